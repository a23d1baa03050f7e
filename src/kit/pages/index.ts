export { pageAddress, readAddress, startsAt } from './pageAddress'
export { fetchAhead, fetchCode } from './code'
export { default as PageFoot } from './frame/PageFoot.vue'
export { default as PageStack } from './frame/PageStack.vue'
export { default as BackButton } from './frame/BackButton.vue'
export type { Opened, Shown } from './opened'
export { definePage, type Page, type PageSpec } from './page'
export {
  back,
  goHome,
  leave,
  open,
  openAbove,
  openAddress,
  pageBelow,
  pagesAtRest,
  relaunch,
  replace,
  startPages,
  switchTab,
  topPage,
} from './stack'
export { usePage } from './usePage'
export { keepForReload } from './keepForReload'
export { holdBackSecondTap } from './secondTap'
export { useLayer } from './useLayer'
