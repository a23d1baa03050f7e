/** Lets a mouse move rows of things as a finger does. A click that only ends such a move does nothing else. */
export function moveRowsByMouse() {
  addEventListener('pointerdown', (begun) => {
    const row = begun.pointerType === 'mouse' && (begun.target as Element).closest<HTMLElement>('.rail')
    if (!row) return
    const start = row.scrollLeft
    let isMoved = false
    const ended = new AbortController()
    const meanwhile = { capture: true, signal: ended.signal }

    addEventListener(
      'pointermove',
      ({ clientX }) => {
        const way = begun.clientX - clientX
        isMoved ||= Math.abs(way) > 5
        if (!isMoved) return
        row.style.scrollSnapType = 'none'
        row.scrollLeft = start + way
      },
      meanwhile,
    )
    for (const other of ['dragstart', 'selectstart'])
      addEventListener(other, (event) => event.preventDefault(), meanwhile)
    addEventListener(
      'click',
      (event) => {
        if (isMoved) event.stopPropagation()
      },
      meanwhile,
    )
    addEventListener(
      'pointerup',
      () => {
        row.style.scrollSnapType = ''
        setTimeout(() => ended.abort())
      },
      meanwhile,
    )
  })
}
