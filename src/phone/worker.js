// Keeps the whole app in a browser, as a phone keeps its installed apps: it starts and opens its pages
// without a network. The build fills in the names in capitals.

/** The time of the build: a later version has a greater one. */
const version = VERSION
/** The name of each of these files changes with its content. */
const built = BUILT
/** The start page, and what it finds under lasting names. */
const lasting = LASTING

const addressOf = file => new URL(file, location.href).href
const start = addressOf('./')
const assets = addressOf('assets/')

/** The file of this version, or else an earlier one's: other windows may still run that. */
async function kept(request) {
  // Whatever the server says that its answers vary by: there is one of each file.
  const manner = { ignoreVary: true }
  return (await caches.match(request, { ...manner, cacheName: version })) ?? caches.match(request, manner)
}

self.addEventListener('install', event => {
  event.waitUntil(keepAll().then(() => self.skipWaiting()))
})

self.addEventListener('activate', event => {
  event.waitUntil(self.clients.claim())
})

self.addEventListener('fetch', event => {
  const { request } = event
  if (request.mode === 'navigate' && request.url.split(/[?#]/)[0] === start) {
    event.respondWith(newest(request))
    event.waitUntil(deleteOutdated())
  } else if (request.url.startsWith(assets)) {
    event.respondWith(kept(request).then(file => file ?? fetch(request)))
  }
})

/** File by file: where the app is closed meanwhile, the next start fetches only the others. */
async function keepAll() {
  const cache = await caches.open(version)
  const keep = async (file, isBuilt) => {
    if (await cache.match(file)) return
    const earlier = isBuilt && (await caches.match(file))
    const answer = earlier || (await fetch(file, { cache: isBuilt ? 'default' : 'no-cache' }))
    // Some hosts send the start page in place of what they lack.
    const isPage = /^text\/html/.test(answer.headers.get('content-type'))
    if (!answer.ok || isPage !== (file === './')) throw new Error(`${file} is missing.`)
    await cache.put(file, answer)
  }
  await Promise.all([...built.map(file => keep(file, true)), ...lasting.map(file => keep(file, false))])
}

async function deleteOutdated() {
  const windows = await self.clients.matchAll({ type: 'window' })
  if (windows.length) return
  const names = await caches.keys()
  await Promise.all(names.filter(name => name < version).map(name => caches.delete(name)))
}

/** The start page names the files of its version, so a newer one is taken where host and network are good. */
async function newest(request) {
  const late = new Promise(resolve => setTimeout(resolve, 3000))
  const answer = await Promise.race([fetch(request).catch(() => undefined), late])
  return answer?.status < 400 ? answer : kept(start)
}
