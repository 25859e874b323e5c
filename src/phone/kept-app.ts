/** Has the browser keep all files of the app, as a phone does: `worker.js` is what keeps them. */
export function keepApp() {
  if (import.meta.env.PROD) navigator.serviceWorker?.register('worker.js').catch(() => undefined)
}

/** Starts the newest version, once the browser has all of it: the start page alone may be too slow to come. */
export async function openNewest() {
  const kept = await navigator.serviceWorker?.getRegistration()
  await kept?.update().catch(() => undefined)
  const next = kept?.installing ?? kept?.waiting
  if (next) await ended(next)
  // Never ends, so that the loading indicator stays until the page is gone.
  await new Promise(() => location.reload())
}

/** Waits until a worker is ready, or could not be loaded. */
const ended = (worker: ServiceWorker) =>
  new Promise<void>(resolve => {
    const look = () => {
      if (['activated', 'redundant'].includes(worker.state)) resolve()
    }
    worker.addEventListener('statechange', look)
    look()
  })
