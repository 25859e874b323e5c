import { Loading, Notify } from 'quasar'
import { nextTick } from 'vue'
import { ask } from './ask'
import MessagePopup from './MessagePopup.vue'
import { refuseField } from './refusals'
import type { Ui } from './ui'

let open: (() => void)[] = []

/** Whoever goes on to a button has read what was said before. */
addEventListener(
  'click',
  ({ target }) => (target as Element).closest('button') && quasarUi.closeToasts(),
  true,
)

/** The indicator keeps fingers from the page; keys must not get there either. */
let isWaiting = false
addEventListener(
  'keydown',
  event => {
    if (!isWaiting) return
    event.preventDefault()
    event.stopImmediatePropagation()
  },
  true,
)

async function showAtField(name: string, message: string) {
  // The field may be on its way into the view.
  await nextTick()
  refuseField(name, message)
  const element = document.querySelector<HTMLElement>(`[name="${name}"], [data-name="${name}"]`)
  element?.focus({ preventScroll: true })
  element?.scrollIntoView({ block: 'center', behavior: 'smooth' })
}

export const quasarUi: Ui = {
  toast(message, field) {
    const actions = [{ label: 'Ok', color: 'white' }]
    // Over the page's bar, where no field lies.
    open.push(Notify.create({ message, actions, position: 'top', timeout: 5000 }))
    if (field) showAtField(field, message)
  },
  closeToasts() {
    for (const close of open) close()
    open = []
  },
  showLoading(message, delay) {
    isWaiting = true
    Loading.show({
      message,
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
