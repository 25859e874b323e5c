import {
  roundAddModerator,
  roundAutorenew,
  roundHelpOutline,
  roundInsights,
  roundLocalHospital,
  roundPlace,
  roundSchool,
} from '@quasar/extras/material-icons-round'
import { ServicePage } from '../app/service-page'
import { Sale } from '../core/sale'

interface LandingParams {
  page?: string
}

interface Tile {
  pageTitle: string
  text?: string
  icon: string
  pageName: string
  data?: object
}

/** The signed-in user's home. Opening it ends the journey in progress. */
export class LandingScreenPage extends ServicePage<LandingParams> {
  static override view = () => import('./LandingScreenView.vue')
  readonly PageInfo = this.setPages()
  /** True while the guideline is hidden. */
  hideMemberPopup = true
  amlCheck = false
  /** True while the thank-you message is hidden. */
  thankyouPopup = true

  get username() {
    return this.app.session.get('username')
  }

  override load() {
    this.app.session.sale = new Sale()
    this.hideMemberPopup = this.app.session.get('AMLFlag') !== 'N'
  }

  private setPages(): Tile[] {
    const { page } = this.params
    return [
      {
        pageTitle: 'Buy new policy',
        text: 'Quote, propose and insure',
        icon: roundAddModerator,
        pageName: 'ProductLandingPage',
        data: { page },
      },
      {
        pageTitle: 'Renewals',
        text: 'Renew what falls due',
        icon: roundAutorenew,
        pageName: 'RenewalLandingPage',
      },
      {
        pageTitle: 'Dashboard',
        text: 'Your quotes and sales',
        icon: roundInsights,
        pageName: 'DashboardPage',
      },
      { pageTitle: 'e-Training', icon: roundSchool, pageName: 'KnowledgebasePage' },
      { pageTitle: 'FAQs', icon: roundHelpOutline, pageName: 'FaqPage' },
      {
        pageTitle: 'Hospital List',
        icon: roundLocalHospital,
        pageName: 'HospitalLocatorPage',
        data: { gotoWhichPage: 'hospital' },
      },
      {
        pageTitle: 'Branch List',
        icon: roundPlace,
        pageName: 'HospitalLocatorPage',
        data: { gotoWhichPage: 'branch' },
      },
    ]
  }

  openTile({ pageName, data }: Tile) {
    this.app.nav.push(pageName, data)
  }

  /** Accepts the anti-money-laundering guideline. Where no answer comes, it is asked again next time. */
  async submitBtn() {
    const { app } = this
    if (!this.amlCheck) {
      return app.service.showToast({ toast: 'Please select AML Guideline', field: 'amlCheck' })
    }
    this.hideMemberPopup = true
    const record = { userid: app.session.get('UserId') }
    const answer = await app.service.ask('Authenticate.svc/UpdateAMLDate', record, { quiet: true })
    if (answer?.ReturnCode === '0') {
      app.session.set('AMLFlag', 'Y')
      this.thankyouPopup = false
      setTimeout(() => {
        this.thankyouPopup = true
      }, 2500)
    } else if (answer) {
      this.refuse(answer)
    }
  }
}
