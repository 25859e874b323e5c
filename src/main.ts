import { Loading, Notify, Quasar } from 'quasar'
import './ui/quasar.sass'
import './ui/theme.css'
import { entries, set } from 'idb-keyval'
import { createApp } from 'vue'
import { App } from './app/app'
import { MyApp } from './app/MyApp'
import MyAppView from './app/MyApp.vue'
import { settings } from './core/settings'
import { PersistentStore } from './core/stores'
import { browserPhone } from './phone/browser-phone'
import { icons } from './ui/icons'
import { quasarUi } from './ui/quasar-ui'

const store = await PersistentStore.open({ entries: () => entries<string, string>(), set })
const app = new App({
  settings,
  phone: browserPhone,
  ui: quasarUi,
  store,
  fetch: (...call) => fetch(...call),
})
const root = new MyApp(app)
const view = createApp(MyAppView, { root }).use(Quasar, { plugins: { Loading, Notify }, iconSet: icons })
view.config.errorHandler = error => root.tellFailure(error)
addEventListener('unhandledrejection', ({ reason }) => root.tellFailure(reason))
view.mount('#app')

import('./app/intro').then(({ playIntro }) => playIntro()).catch(() => undefined)

if (import.meta.env.DEV) {
  // For trying pages out by hand.
  Object.assign(globalThis, { app })
} else {
  console.log = () => {}
  // After the start, which has the network for itself.
  setTimeout(() => navigator.serviceWorker?.register('worker.js').catch(() => undefined), 3000)
}
