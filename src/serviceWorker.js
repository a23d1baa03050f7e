// Keeps the app on the phone, so that it starts without network: the start, the texts and the pages at hand from the first
// visit on, every other page once it was opened, and the latest pictures.

// The build fills these in: the files of the start, each with its hash, and the pack. That is one file with the texts and the
// pages at hand, and its name is new in each version.
const START = '__START__'
const PACK = '__PACK__'

const PICTURES = 'pictures'
const MOST_PICTURES = 300

const startFiles = Object.keys(START)

/**
 * While a release is under way, a file may be there in part, or the server may answer another one in its place. Then the
 * installation fails, the former version goes on, and the browser tries again later.
 */
async function install() {
  const [app, reply] = await Promise.all([caches.open(PACK), fetch(PACK, { cache: 'no-cache' })])
  const files = Object.entries(await reply.json())
  await Promise.all([
    keepDocument(app),
    app.addAll(startFiles.map((file) => new Request(file, { cache: 'no-cache', integrity: START[file] }))),
    ...files.map(([file, text]) => {
      const type = file.endsWith('.css') ? 'text/css' : 'text/javascript'
      return app.put(file, new Response(text, { headers: { 'content-type': type } }))
    }),
  ])
}

/** The document has the same address in each version. The former one can't start without the former files. */
async function keepDocument(app) {
  const reply = await fetch('./', { cache: 'reload' })
  const text = await reply.clone().text()
  if (!startFiles.every((file) => text.includes(file))) throw new Error('The document is of another version')
  await app.put('./', reply)
}

async function removeFormerVersions() {
  const names = await caches.keys()
  await Promise.all(names.filter((name) => name !== PACK && name !== PICTURES).map((name) => caches.delete(name)))
}

/** Takes a file of the app from the phone, or fetches and keeps it. */
async function fileOfApp(event, request) {
  const app = await caches.open(PACK)
  const kept = await app.match(request)
  if (kept) return kept
  const reply = await fetch(request)
  if (reply.ok) event.waitUntil(app.put(request, reply.clone()).catch(() => undefined))
  return reply
}

/**
 * Asks other hosts for pictures in a way that lets the app keep the answer. Hosts that don't allow this are asked as the page
 * did.
 */
const fetchPicture = (request) =>
  new URL(request.url).origin === location.origin
    ? fetch(request)
    : fetch(request.url, { mode: 'cors', credentials: 'omit' }).catch(() => fetch(request))

/** Shows a kept picture at once, and renews it for the next time. */
async function picture(event) {
  const pictures = await caches.open(PICTURES)
  const kept = await pictures.match(event.request)
  const fetched = fetchPicture(event.request)
  const renewed = fetched.then(async (reply) => {
    if (reply.status !== 200) return
    await pictures.put(event.request, reply.clone())
    if (kept) return
    const all = await pictures.keys()
    await Promise.all(all.slice(0, -MOST_PICTURES).map((oldest) => pictures.delete(oldest)))
  })
  event.waitUntil(renewed.catch(() => undefined))
  return kept ?? fetched
}

/** Some browsers take the start straight from the phone with this, and don't have to wake the service worker for it. */
const routes = ['./', ...startFiles].map((file) => ({
  condition: { urlPattern: { pathname: new URL(file, location.href).pathname, search: '' } },
  source: { cacheName: PACK },
}))

addEventListener('install', (event) => {
  void event.addRoutes?.(routes)
  event.waitUntil(install())
})
addEventListener('activate', (event) => event.waitUntil(Promise.all([removeFormerVersions(), clients.claim()])))
// A new version waits until the app lets it take over.
addEventListener('message', ({ data }) => data?.type === 'SKIP_WAITING' && skipWaiting())

addEventListener('fetch', (event) => {
  const { destination, method, mode, url } = event.request
  const { pathname } = new URL(url)
  if (method !== 'GET') return
  if (mode === 'navigate') {
    // The app is one document. Whatever else is opened under its address belongs to the services.
    if (/^\/customer\/(index\.html)?$/.test(pathname)) event.respondWith(fileOfApp(event, './'))
  } else if (pathname.startsWith('/customer/assets/')) {
    event.respondWith(fileOfApp(event, event.request))
  } else if (destination === 'image' && !/avatar|upload/.test(pathname)) {
    // Pictures that users have sent would outlive their sign-out.
    event.respondWith(picture(event))
  }
})
