// Keeps the whole app in a browser, as a phone keeps its installed apps: it starts and opens its pages even if
// network or host fail. After each start the browser looks for a newer worker, which fetches its own version
// while the old one goes on running. The build fills in the names in capitals.

/** The time of the build: a later version has a greater one. */
const version = VERSION
/** The start page itself: beside this worker, a host may still send the one of an earlier version. */
const page = PAGE
/** The name of each of these files changes with its content. */
const built = BUILT
/** Files that keep their names when their content changes. */
const lasting = LASTING

const addressOf = file => new URL(file, location.href).href
const start = addressOf('./')
const assets = addressOf('assets/')

self.addEventListener('install', event => {
  event.waitUntil(keepAll().then(() => self.skipWaiting()))
})

self.addEventListener('activate', event => {
  event.waitUntil(self.clients.claim())
})

self.addEventListener('fetch', event => {
  const { request } = event
  const isStart = request.mode === 'navigate' && request.url.split(/[?#]/)[0] === start
  if (isStart || request.url.startsWith(assets)) event.respondWith(answerTo(request))
  if (isStart) event.waitUntil(deleteOutdated())
})

/** The file of this version, or else an earlier one's: other windows may still run that. */
async function answerTo(request) {
  // Only one copy of each file is kept, so neither the query nor the server's `Vary` header matters.
  const manner = { ignoreSearch: true, ignoreVary: true }
  const own = await caches.match(request, { ...manner, cacheName: version })
  return own ?? (await caches.match(request, manner)) ?? fetch(request)
}

/** Keeps each file as soon as it has come: if the app is closed meanwhile, the next start fetches only the rest. */
async function keepAll() {
  const cache = await caches.open(version)
  const keep = async (file, isBuilt) => {
    if (await cache.match(file)) return
    const earlier = isBuilt && (await caches.match(file))
    const answer = earlier || (await fetch(file, { cache: isBuilt ? 'default' : 'no-cache' }))
    // Some hosts send the start page in place of a missing file.
    const isPage = /^text\/html/.test(answer.headers.get('content-type'))
    if (!answer.ok || isPage) throw new Error(`${file} is missing.`)
    await cache.put(file, answer)
  }
  await Promise.all([...built.map(file => keep(file, true)), ...lasting.map(file => keep(file, false))])
  // The start page is kept last, so that a version that can be started is complete.
  const headers = { 'content-type': 'text/html; charset=utf-8', 'x-frame-options': 'DENY' }
  await cache.put(start, new Response(page, { headers }))
}

async function deleteOutdated() {
  const windows = await self.clients.matchAll({ type: 'window' })
  if (windows.length) return
  const names = await caches.keys()
  await Promise.all(names.filter(name => name < version).map(name => caches.delete(name)))
}
