import { ServicePage } from '../../../app/service-page'

/** A partner sells two-wheeler cover on the web. */
export class TwoWheelerPage extends ServicePage<{ url: string }> {
  static override view = () => import('./TwoWheelerView.vue')

  override load() {
    this.openOutside(this.params.url)
  }
}
