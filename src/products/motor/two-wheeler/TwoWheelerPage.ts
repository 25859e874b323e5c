import { ServicePage } from '../../../app/service-page'

/** Opens the web page of a partner who sells two-wheeler cover. */
export class TwoWheelerPage extends ServicePage<{ url: string }> {
  static override view = () => import('./TwoWheelerView.vue')

  override load() {
    this.openOutside(this.params.url)
  }
}
