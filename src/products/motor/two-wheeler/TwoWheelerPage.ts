import { Page } from '../../../app/page'
import { openOutside } from '../../../core/outside'

/** A partner sells two-wheeler cover on the web. */
export class TwoWheelerPage extends Page<{ url: string }> {
  static override view = () => import('./TwoWheelerView.vue')

  override load() {
    openOutside(this.app, this.params.url)
  }
}
