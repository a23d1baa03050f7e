/** Lets a mouse drag rows as a finger does. The click that ends such a drag does nothing else. */
export function moveRowsByMouse() {
  addEventListener('pointerdown', (begun) => {
    const row = begun.pointerType === 'mouse' && (begun.target as Element).closest<HTMLElement>('.rail')
    if (!row) return
    const start = row.scrollLeft
    let isMoved = false
    const drag = new AbortController()
    const duringDrag = { capture: true, signal: drag.signal }

    addEventListener(
      'pointermove',
      ({ clientX }) => {
        const distance = begun.clientX - clientX
        isMoved ||= Math.abs(distance) > 5
        if (!isMoved) return
        row.style.scrollSnapType = 'none'
        row.scrollLeft = start + distance
      },
      duringDrag,
    )
    for (const other of ['dragstart', 'selectstart'])
      addEventListener(other, (event) => event.preventDefault(), duringDrag)
    addEventListener(
      'click',
      (event) => {
        if (isMoved) event.stopPropagation()
      },
      duringDrag,
    )
    addEventListener(
      'pointerup',
      () => {
        row.style.scrollSnapType = ''
        setTimeout(() => drag.abort())
      },
      duringDrag,
    )
  })
}
