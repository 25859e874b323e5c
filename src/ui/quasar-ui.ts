import { Loading, Notify } from 'quasar'
import { nextTick } from 'vue'
import { ask } from './ask'
import MessagePopup from './MessagePopup.vue'
import type { Ui } from './ui'

let open: (() => void)[] = []

/** Whoever goes on to a button, or types, has read what was said before. */
addEventListener(
  'click',
  ({ target }) => (target as Element).closest('button') && quasarUi.closeToasts(),
  true,
)
addEventListener('input', () => quasarUi.closeToasts(), true)

export const quasarUi: Ui = {
  toast(message) {
    const actions = [{ label: 'Ok', color: 'white' }]
    open.push(Notify.create({ message, actions, position: 'bottom', timeout: 5000 }))
  },
  closeToasts() {
    for (const close of open) close()
    open = []
  },
  showLoading: (message, delay) =>
    Loading.show({
      message,
      delay,
      spinnerColor: 'primary',
      spinnerSize: 40,
      messageColor: '',
      boxClass: 'card',
    }),
  hideLoading: () => Loading.hide(),
  confirm: question =>
    ask(MessagePopup, answer => ({
      ...question,
      onOk: () => answer(true),
      onCancel: () => answer(false),
    })),
  async focus(field) {
    // The field may be on its way into the view.
    await nextTick()
    const element = document.querySelector<HTMLElement>(`[name="${field}"], [data-name="${field}"]`)
    element?.focus({ preventScroll: true })
    element?.scrollIntoView({ block: 'center', behavior: 'smooth' })
  },
}
