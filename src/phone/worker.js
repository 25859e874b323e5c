// Keeps the whole app in a browser, as a phone keeps its installed apps: it starts and opens its pages
// without a network. The build fills in the two names.
const version = VERSION
const files = FILES.map(file => new URL(file, location.href).href)

/** Whatever the server says that its answers vary by: there is one of each file. */
const kept = request => caches.match(request, { ignoreVary: true })

self.addEventListener('install', event => {
  // Never an older version's: the browser may still hold those under the same names.
  const current = files.map(file => new Request(file, { cache: 'no-cache' }))
  event.waitUntil(caches.open(version).then(cache => cache.addAll(current)))
})

self.addEventListener('activate', event => {
  event.waitUntil(Promise.all([deleteOutdated(), self.clients.claim()]))
})

self.addEventListener('fetch', event => {
  const { request } = event
  if (request.mode === 'navigate' && request.url.split(/[?#]/)[0] === files[0]) {
    event.respondWith(newest(request))
  } else if (files.includes(request.url)) {
    event.respondWith(kept(request).then(file => file ?? fetch(request)))
  }
})

async function deleteOutdated() {
  const names = await caches.keys()
  await Promise.all(names.filter(name => name !== version).map(name => caches.delete(name)))
}

/** The start page names the files of its version, so a newer one is taken where the network is good. */
function newest(request) {
  const late = new Promise((_, refuse) => setTimeout(refuse, 3000))
  return Promise.race([fetch(request), late]).catch(() => kept(files[0]))
}
