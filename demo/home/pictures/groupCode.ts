/*
 * Turns an address into a QR code, drawn as one path of unit squares, and lays the logo for the
 * name over its middle. Error correction level H makes up for the squares left out there.
 */
import { create } from 'qrcode'
import { logoPicture } from '../../world/pictures/restaurant.ts'
import { repeat } from '../../world/pictures/svg.ts'

/** The code that opens a chat group, with the group's sign in the middle. */
export function groupCodePicture(name: string, address: string) {
  const { size, data } = create(address, { errorCorrectionLevel: 'H' }).modules
  const middle = size / 2
  // Measured from cell centres, this clears 9 by 9 cells: with 25 cells a side, centres 8.5 to
  // 16.5. The logo, 7 wide, keeps a rim of one cell.
  const hidden = 4.2
  const isDark = (i: number) => {
    const [x, y] = [(i % size) + 0.5, Math.floor(i / size) + 0.5]
    return data[i] && (Math.abs(x - middle) > hidden || Math.abs(y - middle) > hidden)
  }
  const cells = repeat(size * size, (i) => (isDark(i) ? `M${i % size} ${Math.floor(i / size)}h1v1h-1z` : ''))
  const side = size + 6
  return `<svg xmlns="http://www.w3.org/2000/svg" width="480" height="480" viewBox="-3 -3 ${side} ${side}">
    <rect x="-3" y="-3" width="${side}" height="${side}" fill="#fff"/>
    <path d="${cells}" fill="#231f17"/>
    <svg x="${middle - 3.5}" y="${middle - 3.5}" width="7" height="7">${logoPicture(name)}</svg>
  </svg>`
}
