import { Loading, Notify } from 'quasar'
import { nextTick } from 'vue'
import { ask } from './ask'
import MessagePopup from './MessagePopup.vue'
import { refuseInPlace } from './refusals'
import type { Ui } from './ui'

let open: (() => void)[] = []
/** The toasts that were open before a tap or a key. The same tap may leave a field, and so open one not read yet. */
let read: typeof open = []
for (const event of ['pointerdown', 'keydown']) {
  addEventListener(event, () => (read = [...open]), true)
}

/** Users who tap a button or choose from a list have read the toasts shown before: these close. */
addEventListener('click', ({ target }) => (target as Element).closest('button') && closeAll(read), true)
addEventListener('change', ({ target }) => (target as Element).closest('select') && closeAll(open), true)

function closeAll(toasts: typeof open) {
  for (const close of toasts) close()
}

/** The loading indicator covers the page against taps. Keys must not reach the page either. */
let isWaiting = false
for (const event of ['keydown', 'keyup']) {
  addEventListener(
    event,
    event => {
      if (!isWaiting) return
      event.preventDefault()
      event.stopImmediatePropagation()
    },
    true,
  )
}

/** Toasts lie right above the buttons at the bottom. If a sheet lies over the page, its buttons are the last ones. */
const bottom = () => [...document.querySelectorAll<HTMLElement>('footer')].at(-1)?.offsetHeight ?? 0

export const quasarUi: Ui = {
  async toast(refusal) {
    const current = open
    if (refusal.field) {
      // The control to blame may not have been drawn yet.
      await nextTick()
      if (current !== open || refuseInPlace(refusal)) return
    }
    const actions = [{ label: 'Ok', color: 'white' }]
    const attrs = { style: `margin-bottom: max(${bottom()}px, env(safe-area-inset-bottom))` }
    open.push(Notify.create({ message: refusal.toast, actions, attrs, timeout: 5000 }))
  },
  closeToasts() {
    closeAll(open)
    open = []
  },
  showLoading(delay) {
    isWaiting = true
    Loading.show({
      // As an alert, it is read out, too.
      message: '<span role="alert">Please wait...</span>',
      html: true,
      delay,
      spinnerColor: 'primary',
      spinnerSize: 40,
      messageColor: '',
      boxClass: 'card',
    })
  },
  hideLoading() {
    isWaiting = false
    Loading.hide()
  },
  confirm: question =>
    ask(MessagePopup, answer => ({
      ...question,
      onOk: () => answer(true),
      onCancel: () => answer(false),
    })),
  closeTop() {
    if (isWaiting) return true
    const top = [...document.querySelectorAll('.q-dialog')].at(-1)
    const closer = top?.querySelector<HTMLElement>('[data-back]')
    closer?.click()
    return !!closer
  },
}
