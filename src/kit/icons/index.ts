/** The app's icons, drawn on 24 × 24 with one stroke width. */
export * from './first'
export * from './more'
