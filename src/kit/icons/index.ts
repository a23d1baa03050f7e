/** The app's icons, drawn on a 24 × 24 field with one stroke width. */
export * from './first'
export * from './more'
