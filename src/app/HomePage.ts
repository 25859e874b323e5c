import type { LoginPage } from '../agent/LoginPage'
import { RenewalService } from '../agent/renewals/RenewalService'
import { NO_ANSWER } from '../core/answer'
import {
  type AppData,
  isWhole,
  type VehicleData,
  type VersionControl,
  withEarlier,
  withLists,
} from '../core/master-data'
import { storeMerrowTables } from './merrow-tables'
import { storePackagedTables } from './packaged-tables'
import { Page } from './page'
import { hideSplash } from './splash'
import { startRequest } from './start-request'
import { VehicleLists } from './vehicle-lists'

/** The root page: fetches the master data behind the intro and opens sign-in. */
export class HomePage extends Page {
  static override view = () => import('./HomeView.vue')

  /** Why the app cannot start yet; empty while it starts. */
  problem = ''
  private wasLeft = false

  override load() {
    const { nav, phone } = this.app
    nav.prepare('LoginPage')
    phone.network.onConnect(() => {
      if (this.problem) this.start()
    })
    setTimeout(() => this.endIntro(), 7000)
    this.start()
  }

  /** Fetches what can wait until the sign-in page is open: until then the start has the network for itself. */
  override leave() {
    this.wasLeft = true
    this.app.single(VehicleLists).renew()
    this.app.phone.keepApp()
  }

  /** This page comes back only if the view of the sign-in page could not be loaded. */
  override enter() {
    if (this.wasLeft) this.fail(NO_ANSWER)
  }

  async start() {
    const { app } = this
    this.problem = ''
    if (!app.phone.network.online) return this.goOn(app.service.InternetDownMessage)
    const path = 'RODazave.svc/Bootstrap'
    app.single(RenewalService).fetchProdTypeDropDown()
    const bootstrap = app.service.ask<AppData & VehicleData>(path, startRequest(app), {
      signedOut: true,
      quiet: true,
    })
    storePackagedTables(app)
    storeMerrowTables(app, true)
    const answer = await bootstrap
    const { Data, ReturnCode, ReturnMsg } = answer ?? {}
    const version = Data?.versionControl ?? undefined
    if (version?.forceUpdate === 'Y' && version.version !== app.service.appVersion) app.forcedUpdate = version
    const isGranted = ReturnCode === '0'
    if (isGranted && Data && isWhole(withLists(Data))) this.storeMasterData(Data)
    this.goOn(isGranted ? NO_ANSWER : ReturnMsg, version)
  }

  /** Ends the intro. With master data of an earlier start, nobody has to wait any longer for a slow network. */
  private endIntro() {
    hideSplash()
    if (this.hasMasterData) this.goOn()
  }

  /**
   * Opens sign-in, if there is master data of this start or an earlier one: without it nothing can be sold. Users who
   * have to update the app get there in any case, because they are told there.
   */
  private async goOn(problem = NO_ANSWER, versionControl?: VersionControl) {
    const { nav } = this.app
    if (!this.hasMasterData && !this.app.forcedUpdate) {
      this.fail(problem || NO_ANSWER)
    } else if (nav.top === this) {
      // Reads several megabytes while the intro plays, so that the first page with lists opens at once.
      setTimeout(() => this.app.data, 1000)
      const login = await nav.push('LoginPage', versionControl && { versionControl })
      if (!login) this.fail(NO_ANSWER)
    } else if (nav.topName === 'LoginPage') {
      // The answer came after sign-in was opened without it.
      ;(nav.top as LoginPage).checkVersion(versionControl)
    }
  }

  private fail(problem: string) {
    this.problem = problem
    hideSplash()
  }

  private get hasMasterData() {
    return !!this.app.store.get('AppData')
  }

  private storeMasterData({ bikeMasterDetails, FourWheelersMasterDetails, ...sent }: AppData & VehicleData) {
    const { session, store } = this.app
    const data = withEarlier(sent, this.app.data)
    this.app.single(VehicleLists).keep({ bikeMasterDetails, FourWheelersMasterDetails })
    store.set('AppID', String(data.appid ?? ''))
    const records = {
      AppData: data,
      BankData: data.BankDetails,
      ProductData: data.Masters?.ProductMaster,
      superTopUpDeductableData: data.stu_data?.Deductibles,
      STUDeductData: data.stu_premium?.Deductibles,
      STUChildData: data.stu_premium?.FFactorChild,
      STUSpouseData: data.stu_premium?.FFactorChild,
      QbAgeData: data.Age_QB,
      MembersQbOffline: data.Members_QB_Offline,
    }
    for (const [key, record] of Object.entries(records)) if (record) store.setRecord(key, record)
    session.set('posVerification', data.posVerification ?? '')
  }
}
