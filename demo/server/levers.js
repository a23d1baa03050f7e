// Used by all parts of the levers' page. A form sends its fields to the lever in its `action`. A button with a value sends
// the value instead.

export const find = (id) => document.getElementById(id)

const element = (tag, text) => Object.assign(document.createElement(tag), { textContent: text })

const shows = []
let latest

/** Calls a function with the state, now and after each change. */
export function onState(show) {
  shows.push(show)
  if (latest) show(latest)
}

async function ask(path, request) {
  const answer = await fetch(path, request)
  const state = await answer.json()
  find('trouble').textContent = state.error ?? ''
  if (!answer.ok) return
  latest = state
  for (const show of shows) show(state)
}

/** Pulls a lever, and shows how a script can do the same. */
export function pull(lever, sent = {}, method = 'POST') {
  const body = method === 'POST' ? JSON.stringify(sent) : undefined
  find('pulled').replaceChildren('From a script: ', element('code', `${method} /demo/${lever} ${body ?? ''}`))
  return ask(lever, { method, body, headers: { 'content-type': 'application/json' } })
}

/** Fills a list. Each row has texts and buttons: `[['Lin Mei', 'user 7'], { 'Sign out': () => … }]`. */
export function list(id, items, rowOf) {
  const rows = items.map((item) => {
    const [says, buttons = {}] = rowOf(item)
    const row = element('li', '')
    row.append(element('span', says.filter(Boolean).join(' · ')))
    for (const [name, onclick] of Object.entries(buttons))
      row.append(Object.assign(element('button', name), { onclick }))
    return row
  })
  find(id).replaceChildren(...rows)
}

const valueOf = ({ type, value }) => {
  if (type === 'number') return Number(value)
  return type === 'datetime-local' ? new Date(value).toISOString() : value
}

const fieldsOf = (form) =>
  Object.fromEntries(
    [...form.elements]
      .filter(({ name, value, disabled }) => name && value !== '' && !disabled)
      .map((field) => [field.name, valueOf(field)]),
  )

addEventListener('submit', (event) => {
  event.preventDefault()
  const { target: form, submitter } = event
  void pull(form.getAttribute('action'), submitter.value ? JSON.parse(submitter.value) : fieldsOf(form))
})

/** Shows the fields that belong to the choice in their form's first list. */
function showFields(form) {
  for (const label of form.querySelectorAll('[data-for]')) {
    label.hidden = !label.dataset.for.split(' ').includes(form.querySelector('select').value)
    label.querySelector('input').disabled = label.hidden
  }
}
addEventListener('change', ({ target }) => showFields(target.form))
for (const form of document.forms) showFields(form)

for (const heading of document.querySelectorAll('h2')) {
  heading.id = heading.textContent
  find('parts').append(Object.assign(element('a', heading.textContent), { href: `#${heading.id}` }))
}

void ask('state')
setInterval(() => document.hidden || ask('state'), 3000)
