import './browser-window.css'
import type { BrowserWindow } from './phone'

/**
 * The in-app browser: a frame over the whole app. A desktop browser tells the address of a frame
 * only within the app's own origin, where the local back end lies.
 */
export function openBrowser(address: string): BrowserWindow {
  const handlers: Record<string, ((address: string) => void)[]> = {}
  const emit = (event: string, at = '') => {
    for (const handler of handlers[event] ?? []) handler(at)
  }

  const window = document.createElement('dialog')
  window.className = 'browser-window'
  const closer = document.createElement('button')
  closer.textContent = 'Close'
  const frame = document.createElement('iframe')
  frame.title = 'Web page'
  frame.src = address
  window.append(closer, frame)
  document.body.append(window)
  window.showModal()

  frame.onload = () => {
    const at = addressOf(frame)
    emit('loadstart', at)
    if (window.isConnected) emit('loadstop', at)
  }
  frame.onerror = () => emit('loaderror', address)
  const close = () => {
    if (!window.isConnected) return
    window.remove()
    emit('exit')
  }
  closer.onclick = close
  window.oncancel = close

  return {
    on(event: string, handler: (address: string) => void) {
      handlers[event] = [...(handlers[event] ?? []), handler]
    },
    close,
  }
}

function addressOf(frame: HTMLIFrameElement): string {
  try {
    return frame.contentWindow?.location.href ?? frame.src
  } catch {
    return frame.src
  }
}
