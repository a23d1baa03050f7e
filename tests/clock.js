/**
 * Sets the phone's clock in unit tests, so that they see the same at any hour. It is years ahead of the services, whose time
 * counts. This is loaded before Vitest, which then takes it for the real time.
 */
const start = Date.parse('2027-01-09T22:40+08:00')
const systemNow = Date.now
let ahead = 0
const now = () => systemNow() + ahead

Date.now = now
globalThis.Date = new Proxy(Date, {
  construct: (SystemDate, given, called) => Reflect.construct(SystemDate, given.length ? given : [now()], called),
})

globalThis.resetClock = () => {
  ahead = start - systemNow()
}
resetClock()
