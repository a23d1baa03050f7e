import { isText, lastingRecord, readStored, store } from './storage'

/** The build number is the version's digits. */
export const appVersion = { versionName: __APP_VERSION__, versionCode: Number(__APP_VERSION__.replaceAll('.', '')) }

const UPDATES = lastingRecord('hotUpdateVersion')

/** The versions that the user has installed by hand. */
export const installedUpdates = () => readStored<string[]>(UPDATES, (names) => names.every(isText))
export const noteUpdate = (name: string) => store(UPDATES, [...(installedUpdates() ?? []), name])
