import { ServicePage } from '../app/service-page'

interface LandingParams {
  page?: string
  preLoginQuickQuote?: boolean
  preLoginQuickQuoteData?: unknown[]
}

interface Tile {
  pageTitle: string
  pageName: string
  data: object
}

/** The signed-in user's home. Opening it ends the journey in progress. */
export class LandingScreenPage extends ServicePage<LandingParams> {
  static override view = () => import('./LandingScreenView.vue')
  PageInfo: Tile[] = []
  /** True while the guideline is hidden. */
  hideMemberPopup = true
  amlCheck = false
  /** True while the note is hidden. */
  thankyouPopup = true

  get username() {
    return this.app.session.get('username')
  }

  override load() {
    this.PageInfo = this.setPages()
    this.app.service.setSessionBlank()
    this.hideMemberPopup = this.app.session.get('AMLFlag') !== 'N'
  }

  private setPages(): Tile[] {
    const { page, preLoginQuickQuote: preLogin, preLoginQuickQuoteData } = this.params
    return [
      {
        pageTitle: 'Buy new policy',
        pageName: 'ProductLandingPage',
        data: { page, preLogin, preLoginQuickQuoteData },
      },
      { pageTitle: 'Renewals', pageName: 'RenewalLandingPage', data: {} },
      { pageTitle: 'Dashboard', pageName: 'DashboardPage', data: {} },
      { pageTitle: 'e-Training', pageName: 'KnowledgebasePage', data: {} },
      { pageTitle: 'FAQs', pageName: 'FaqPage', data: {} },
      { pageTitle: 'Hospital List', pageName: 'HospitalLocatorPage', data: { gotoWhichPage: 'hospital' } },
      { pageTitle: 'Branch List', pageName: 'HospitalLocatorPage', data: { gotoWhichPage: 'branch' } },
    ]
  }

  openTile({ pageName, data }: Tile) {
    this.app.nav.push(pageName, data)
  }

  /** The anti-money-laundering guideline is accepted for good; without an answer it is asked again next time. */
  async submitBtn() {
    const { app } = this
    if (!this.amlCheck) return app.ui.toast('Please select AML Guideline', 2500)
    this.hideMemberPopup = true
    const record = { userid: app.session.get('UserId') }
    const answer = await app.service.ask('Authenticate.svc/UpdateAMLDate', record, { quiet: true })
    if (answer?.ReturnCode === '0') {
      this.thankyouPopup = false
      setTimeout(() => {
        this.thankyouPopup = true
      }, 2500)
    } else if (answer) {
      this.refuse(answer)
    }
  }
}
