/** A swipe back or forward starts this near to the edge of the screen, in px, and lasts no longer than this, in ms. */
const EDGE = 30
const LONGEST = 2000

/** When a finger last touched an edge of the screen. */
let edgeTouched = -Infinity

/** Watches all touches. Safari also needs a listener for them to show which button is pressed. */
export function watchTouches() {
  const remember = ({ timeStamp, touches: [finger] }: TouchEvent) => {
    if (finger && Math.min(finger.clientX, innerWidth - finger.clientX) < EDGE) edgeTouched = timeStamp
  }
  document.addEventListener('touchstart', remember, { passive: true })
}

/** Whether the browser has just shown how one page gives way to another, as it does during a swipe. */
export const wasSwiped = ({ hasUAVisualTransition, timeStamp }: PopStateEvent) =>
  hasUAVisualTransition || timeStamp - edgeTouched < LONGEST
