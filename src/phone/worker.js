// Keeps the whole app in a browser, as a phone keeps its installed apps: it starts and opens its pages
// without a network. The build fills in the two names.
const version = VERSION
const files = FILES.map(file => new URL(file, location.href).href)

self.addEventListener('install', event => {
  event.waitUntil(caches.open(version).then(cache => cache.addAll(files)))
})

self.addEventListener('activate', event => {
  const outdated = names => names.filter(name => name !== version)
  event.waitUntil(caches.keys().then(names => Promise.all(outdated(names).map(name => caches.delete(name)))))
})

self.addEventListener('fetch', event => {
  const { request } = event
  if (request.mode === 'navigate' && request.url.split(/[?#]/)[0] === files[0]) {
    event.respondWith(newest(request))
  } else if (files.includes(request.url)) {
    event.respondWith(caches.match(request).then(kept => kept ?? fetch(request)))
  }
})

/** The start page names the files of its version, so a newer one is taken where the network is good. */
function newest(request) {
  const late = new Promise((_, refuse) => setTimeout(refuse, 3000))
  return Promise.race([fetch(request), late]).catch(() => caches.match(files[0]))
}
