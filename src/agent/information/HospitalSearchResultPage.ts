import { Page } from '../../app/page'
import type { Place } from './place'

/** The hospitals or branches that were found. */
export class HospitalSearchResultPage extends Page<{ hospitalData?: Place[]; page?: string }> {
  static override view = () => import('./HospitalSearchResultView.vue')

  get isHospital() {
    return this.params.page === 'hospital'
  }

  get hospitalDataList() {
    return this.params.hospitalData ?? []
  }

  showLocationInMap(place: Place) {
    const { lat, longitude: lang } = place
    this.app.nav.push('LocationmapPage', { lat, lang, hospitaldetails: place })
  }
}
