import { Loading, Notify, Quasar } from 'quasar'
import './ui/quasar.sass'
import './ui/theme.css'
import { entries, set } from 'idb-keyval'
import { createApp } from 'vue'
import { App } from './app/app'
import { MyApp } from './app/MyApp'
import MyAppView from './app/MyApp.vue'
import { hideSplash } from './app/splash'
import { settings } from './core/settings'
import { PersistentStore } from './core/stores'
import { browserPhone } from './phone/browser-phone'
import { icons } from './ui/icons'
import { quasarUi } from './ui/quasar-ui'

// Not awaited: with `await` at this level, the build could not join small files. If all cookies are blocked,
// some browsers throw at once: `async` makes a rejected promise of that, which the store catches.
PersistentStore.open({
  entries: async () => entries<string, string>(),
  set: async (key, value) => set(key, value),
}).then(start)

import('./app/intro').then(({ playIntro }) => playIntro()).catch(() => undefined)
// For those in a hurry.
for (const event of ['click', 'keydown']) addEventListener(event, hideSplash, { once: true })

function start(store: PersistentStore) {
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
  // For trying pages out by hand.
  if (import.meta.env.DEV) Object.assign(globalThis, { app })
}

if (import.meta.env.PROD) console.log = () => {}
