import { ServicePage } from '../../app/service-page'
import { openDocument } from '../../kits/listing/document'
import type { DashboardRow } from '../dashboard/lists'

/** The policy that was found, and its document. */
export class HealthSearchAndDownloadViewDetalsPage extends ServicePage<{ policy?: DashboardRow }> {
  static override view = () => import('./HealthSearchAndDownloadViewDetalsView.vue')

  onViewButtonClick() {
    return openDocument(this.app, this.params.policy?.PolicyNo ?? '', answer => this.refuse(answer))
  }
}
