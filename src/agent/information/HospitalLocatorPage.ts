import { ServicePage } from '../../app/service-page'
import { listOf } from '../../core/answer'
import type { Place } from './place'

interface StateRecord {
  State: string
  City: string[] | null
}

interface Found {
  Root?: { hospitals?: Place[]; Branches?: Place[] }
}

const byCode = (a: string, b: string) => Number(a > b) - Number(a < b)

/** Finds the insurer's hospitals or branches. */
export class HospitalLocatorPage extends ServicePage<{ gotoWhichPage?: string }> {
  static override view = () => import('./HospitalLocatorView.vue')
  allStateCity: StateRecord[] = []
  /** The states did not arrive. */
  failed = false
  state = ''
  city = ''
  /** Missing until something is typed: an erased name finds all hospitals. */
  hospitalName?: string

  get isHospital() {
    return this.params.gotoWhichPage === 'hospital'
  }

  get cityList() {
    const { City } = this.allStateCity.find(({ State }) => State === this.state) ?? {}
    return listOf(City).sort(byCode)
  }

  override load() {
    this.getStateCityList()
  }

  async getStateCityList() {
    if (!this.ready('token')) return
    const record = { mode: this.isHospital ? 'h' : 'b' }
    const path = 'NetworkLocator.svc/GetStateDetails'
    const answer = await this.app.service.ask<{ Details?: StateRecord[] } | null>(path, record)
    this.failed = answer?.ReturnCode !== '0'
    if (answer?.ReturnCode !== '0') return this.refuse(answer)
    const states = listOf(answer.Data?.Details).filter(({ State }) => State)
    this.allStateCity = states.sort((a, b) => byCode(a.State, b.State))
  }

  /** Another state has other cities. */
  changeStateDummy() {
    this.city = ''
  }

  async goToSearchResultPage() {
    const { service, nav } = this.app
    if (!this.state && this.hospitalName === undefined) {
      return service.showToast({ toast: 'Please search by any one from above options', field: 'state' })
    }
    // If the state has no cities, a hospital can still be searched for by name, in all states.
    const needsCity = this.cityList.length || !this.hospitalName?.trim()
    if (this.state && !this.city && needsCity) {
      return service.showToast({ toast: 'Please search by State with city', field: 'city' })
    }
    if (!this.ready('token')) return
    const answer = this.isHospital
      ? await service.ask<Found | null>('NetworkLocator.svc/GetHospitalList', {
          cityORstate: this.city,
          hospital: this.hospitalName?.trim() ?? '',
        })
      : await service.ask<Found | null>('NetworkLocator.svc/GetBranchList', { cityORstate: this.city })
    if (answer?.ReturnCode !== '0') return this.refuse(answer)
    const { hospitals, Branches } = answer.Data?.Root ?? {}
    const hospitalData = listOf(this.isHospital ? hospitals : Branches)
    await nav.push('HospitalSearchResultPage', { hospitalData, page: this.params.gotoWhichPage })
  }
}
