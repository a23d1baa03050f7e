import { whenSignedIn } from '@/account/whenSignedIn'
import { findPlace } from '@/app/place/findPlace'

/** Waits until the app knows who the user is, and where. */
export const whenUserAndPlaceKnown = () => Promise.all([whenSignedIn(), findPlace()])
