import type { AppData, VersionControl } from '../core/master-data'
import { Page } from './page'

/** The root page: fetches the master data behind the intro and opens sign-in. */
export class HomePage extends Page {
  override load() {
    throw new Error('to be written')
  }
  protected data?: AppData
  protected version?: VersionControl
}
