import { Watched } from '../core/watched'
import type { App } from './app'
import { HomePage } from './HomePage'

/** The root component: side menu, back-button rule, network watch. */
export class MyApp extends Watched {
  username = ''

  constructor(readonly app: App) {
    super()
    this.app.nav.show(new HomePage(app, {}))
  }
}
