/** The icons that the app's start and home's first screen need. All users load them at once. */
export const backIcon = 'M15 5l-7 7 7 7'
/**
 * `index.ts` passes on this file and `more.ts` with `export *`, so an icon's name may exist in
 * only one of them.
 */
export const nextIcon = 'M9 5l7 7-7 7'
export const downIcon = 'M5 9l7 7 7-7'
export const homeIcon = 'M4 11l8-7 8 7v8a1.5 1.5 0 01-1.5 1.5h-4V15h-5v5.5h-4A1.5 1.5 0 014 19z'
export const marketIcon = 'M5 9h14l-1 11H6zM9 9V7a3 3 0 016 0v2'
/**
 * The lower edge goes back from x = 18 to 6 in four steps of 3, so that `z` closes the sheet with
 * a straight left side.
 */
export const ordersIcon = 'M6 3.5h12v17l-3-2-3 2-3-2-3 2zM9 8.5h6M9 12.5h6'
/**
 * One arc can't make a full circle, as its start and end would coincide. The head is therefore two
 * half circles, from y = 12.5 up to 4.5 and back.
 */
export const meIcon = 'M12 12.5a4 4 0 100-8 4 4 0 000 8zM4.5 20c1-4 4-5.5 7.5-5.5s6.5 1.5 7.5 5.5'
export const bowlIcon =
  'M3 11h18a9 9 0 01-6 8.5V21H9v-1.5A9 9 0 013 11zM8.5 8c-1.2-1.3 1.2-2.3 0-4M12.5 8c-1.2-1.3 1.2-2.3 0-4M16.5 8c-1.2-1.3 1.2-2.3 0-4'
export const pinIcon =
  'M12 21s7-6.2 7-11.5a7 7 0 10-14 0C5 14.8 12 21 12 21zM12 11.9a2.4 2.4 0 100-4.8 2.4 2.4 0 000 4.8z'
export const checkIcon = 'M5 12.5l4.5 4.5L19 7.5'
export const searchIcon = 'M10.5 17.5a7 7 0 100-14 7 7 0 000 14zM15.5 15.5l5 5'
export const heartIcon = 'M12 20S4 15.2 4 9.3A4.3 4.3 0 0112 7a4.3 4.3 0 018 2.3C20 15.2 12 20 12 20z'
export const flameIcon =
  'M12 21a6.5 6.5 0 006.5-6.5c0-4.5-4-5.5-4.5-11.5-3.5 1.5-5.5 5-5 8.5-1-.5-1.5-1.5-1.7-2.5A8 8 0 005.5 14.5 6.5 6.5 0 0012 21z'
/**
 * The wheels stand at x = 6 and 18 with a radius of 2.5, so the floor starts at 8.5, on the edge
 * of the left one.
 */
export const scooterIcon =
  'M6 19.5a2.5 2.5 0 100-5 2.5 2.5 0 000 5zM18 19.5a2.5 2.5 0 100-5 2.5 2.5 0 000 5zM8.5 17h5c0-4 1.5-6 4-6.5L15.5 5H13M3.5 13c0-2.5 1.5-3.5 4-3.5H12V17'
export const warningIcon = 'M12 4l9 16H3zM12 10v4.5M12 17v.5'
