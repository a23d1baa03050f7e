/**
 * Opens another app by its link. Answers whether the phone has it: if so, this app loses the focus to the other app, or to
 * the browser's question.
 */
export function openApp(link: string) {
  const hasApp = new Promise<boolean>((resolve) => {
    addEventListener('blur', () => resolve(true), { once: true })
    setTimeout(resolve, 1500, false)
  })
  window.open(link, '_self')
  return hasApp
}
