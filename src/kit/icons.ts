/** The app's icons, drawn on a 24 × 24 field with one stroke width. */
export const icons = {
  back: 'M15 5l-7 7 7 7',
  next: 'M9 5l7 7-7 7',
  down: 'M5 9l7 7 7-7',
  close: 'M6 6l12 12M18 6L6 18',
  home: 'M4 11l8-7 8 7v8a1.5 1.5 0 01-1.5 1.5h-4V15h-5v5.5h-4A1.5 1.5 0 014 19z',
  market: 'M5 9h14l-1 11H6zM9 9V7a3 3 0 016 0v2',
  orders: 'M6 3.5h12v17l-3-2-3 2-3-2-3 2zM9 8.5h6M9 12.5h6',
  me: 'M12 12.5a4 4 0 100-8 4 4 0 000 8zM4.5 20c1-4 4-5.5 7.5-5.5s6.5 1.5 7.5 5.5',
  bowl: 'M3 11h18a9 9 0 01-6 8.5V21H9v-1.5A9 9 0 013 11zM8.5 8c-1.2-1.3 1.2-2.3 0-4M12.5 8c-1.2-1.3 1.2-2.3 0-4M16.5 8c-1.2-1.3 1.2-2.3 0-4',
  check: 'M5 12.5l4.5 4.5L19 7.5',
  warning: 'M12 4l9 16H3zM12 10v4.5M12 17v.5',
} as const

/**
 * Taken from the keys above, so a new icon is a valid name at once, and the type check finds the
 * places that still use a removed one.
 */
export type IconName = keyof typeof icons
