/**
 * Opens another app by its link. Tells whether the phone has it: then this app loses the screen, or at least the browser
 * asks first.
 */
export function openApp(link: string) {
  const isThere = new Promise<boolean>((tell) => {
    addEventListener('blur', () => tell(true), { once: true })
    setTimeout(tell, 1500, false)
  })
  window.open(link, '_self')
  return isThere
}
