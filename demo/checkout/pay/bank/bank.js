const form = document.forms[0]

form.addEventListener('submit', async (event) => {
  event.preventDefault()
  const { submitter } = event
  for (const button of form.elements) button.disabled = true
  if (submitter.value === 'paid') await fetch(location.pathname, { method: 'POST' })
  const next = new URL(location.href)
  next.searchParams.set('end', submitter.value)
  // Replaces this page, so that the way back leads to where the payment began.
  location.replace(next)
})

// Tells the app that shows this page. The app has to ask the operator whether it is true.
if (form.dataset.end === 'paid') {
  const holder = parent === window ? opener : parent
  holder?.postMessage([{ dataType: 'VnOnePayGoBack', orderTransactionId: form.dataset.order }], '*')
}
