/** The operator's agreements stand under the app's address, and are none of its files. */
const agreements = /^\/customer\/static\/(user-agreement|membership)\.html$/

/** Whether it is the app itself that has what is asked for. */
export const isOfApp = (path: string) => /^\/(customer(\/.*)?)?$/.test(path) && !agreements.test(path)
