import { whenSignedIn } from '@/account/whenSignedIn'
import { findPlace } from '@/app/place/findPlace'

/** Waits until the app knows who the user is, and where. */
export const whenKnown = () => Promise.all([whenSignedIn(), findPlace()])
