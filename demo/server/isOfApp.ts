/** These pages have addresses like the app's, but belong to the operator. */
const agreements = /^\/customer\/static\/(user-agreement|membership)\.html$/

/** Whether a path belongs to the app, and not to the services. */
export const isOfApp = (path: string) => /^\/(customer(\/.*)?)?$/.test(path) && !agreements.test(path)
