import './browser-window.css'
import type { BrowserWindow } from './phone'

/**
 * The in-app browser: a frame over the whole app. A browser tells the address of a frame only within
 * the app's own origin; pages elsewhere show, but are not reported.
 */
export function openBrowser(address: string): BrowserWindow {
  const handlers: Record<string, ((address: string) => void)[]> = {}
  const emit = (event: string, at = '') => {
    for (const handler of handlers[event] ?? []) handler(at)
  }

  const bar = document.createElement('output')
  bar.textContent = 'Please wait...'
  const closer = document.createElement('button')
  closer.textContent = 'Close'
  const header = document.createElement('div')
  header.append(bar, closer)
  const frame = document.createElement('iframe')
  frame.title = 'Web page'
  // The web page may do all that it could in a window of its own, except replace the app.
  frame.sandbox.add(
    'allow-same-origin',
    'allow-scripts',
    'allow-forms',
    'allow-popups',
    'allow-popups-to-escape-sandbox',
    'allow-modals',
    'allow-downloads',
  )
  frame.src = address
  const dialog = document.createElement('dialog')
  dialog.className = 'browser-window'
  dialog.ariaLabel = 'Web page'
  dialog.append(header, frame)

  frame.onload = () => {
    const at = addressOf(frame)
    // Hides the browser's own error page while there is no network.
    frame.hidden = !at && !navigator.onLine
    bar.textContent = frame.hidden ? 'There is no network.' : ''
    if (at) emit('loadstart', at)
    else if (!navigator.onLine) emit('loaderror', address)
    if (at && dialog.open) emit('loadstop', at)
  }
  const reconnected = () => {
    if (frame.hidden) bar.textContent = 'Please close this, and try again.'
  }
  addEventListener('online', reconnected)
  dialog.onclose = () => {
    removeEventListener('online', reconnected)
    dialog.remove()
    if (document.activeElement === document.body) document.querySelector<HTMLElement>('h1')?.focus()
    emit('exit')
  }
  const close = () => dialog.close()
  closer.onclick = close

  // Each page that is visited in the frame adds a step to the history, which would swallow a press of the back button.
  // So the app's own steps are counted from 0 again: the tap that closes the frame then adds all of them above those.
  history.replaceState(0, '')
  document.body.append(dialog)
  dialog.showModal()
  return {
    on(event: string, handler: (address: string) => void) {
      handlers[event] = [...(handlers[event] ?? []), handler]
    },
    close,
  }
}

function addressOf(frame: HTMLIFrameElement): string | undefined {
  try {
    return frame.contentWindow?.location.href
  } catch {
    return undefined
  }
}
