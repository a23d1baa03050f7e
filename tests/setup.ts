import { findChromium } from '../scripts/chromium.ts'

/** Gets the browser before the flows start, which run side by side. */
export default () => void findChromium()
