import { markRaw } from 'vue'
import type { Page } from '../../app/page'
import { now } from '../../core/clock'
import { endIn } from '../../core/dates'
import type { Sale } from '../../core/sale'
import { ListPage } from '../../kits/listing/ListPage'
import type { PagedList } from '../../kits/listing/PagedList'
import type { Choice } from '../../ui/choices'
import type { DateRange } from './DateRange'
import type { DashboardRow } from './lists'
import { obstacleTo } from './resumable'
import { resume } from './resume'

/** The lists behind the figures of a dashboard. */
export abstract class DashboardLists<Params extends object> extends ListPage<Params> {
  static override view = () => import('./DashboardListsView.vue')
  abstract readonly tabs: Choice[]
  abstract override readonly lists: Record<string, PagedList<DashboardRow>>
  /** Policies that have ended are left out. */
  activeStatus = false
  /** The proposals continued from here, with their sales and pages: another tap goes on with what was typed there. */
  private readonly continued = markRaw(new Map<string, { sale: Sale; page: Page }>())
  /** Where dates can be chosen on the page itself. */
  readonly range?: DateRange
  /** The dates of the rows on show, as the user reads them. */
  get dates() {
    return ''
  }

  override get list(): PagedList<DashboardRow> | undefined {
    return this.lists[this.policy_type]
  }

  /** Loads the list anew if a continued proposal was saved meanwhile: its price may have changed. */
  override enter() {
    const saved = [...this.continued.values()].filter(({ sale }) => sale.isSaved)
    if (saved.length) this.refresh()
    for (const { sale } of saved) sale.isSaved = false
  }

  readonly isShown = (row: DashboardRow) =>
    !this.activeStatus || this.policy_type !== 'policy_issued' || endIn(row.PolicyEndDate) > +now()

  /** Called after `activeStatus` was switched. The view itself filters what is loaded. */
  lookActivePolicies() {}

  onSubmitClick() {}

  showAllDates() {}

  /** Tells how many rows there are, if the list was loaded as a whole; otherwise the phone does not know. */
  override get foundText() {
    const { list } = this
    return list?.isWhole ? `${list.found.filter(this.isShown).length} found` : super.foundText
  }

  get isSearched() {
    return true
  }

  /** The documents of a row: the label of the button, and the policy number that opens it. */
  documentsOf(row: DashboardRow): [string, string][] {
    return row.PolicyNo ? [['Document', row.PolicyNo]] : []
  }

  getPDF(policyNo: string) {
    return this.openPolicy(policyNo)
  }

  /** Whether the quotes of some products cannot be continued from the list on show. */
  protected get isSelective() {
    return false
  }

  /** An unfinished proposal may have a number already; a quote with one has been bought. */
  private isOpen({ PolicyNo }: DashboardRow) {
    return this.policy_type === 'policy_incomplete' || (this.policy_type === 'quotes_generated' && !PolicyNo)
  }

  /** Why an open proposal cannot be continued here. If its row names no product, the user is told after a tap. */
  obstacleTo(row: DashboardRow) {
    return this.isOpen(row) ? obstacleTo(row.ProductType, this.isSelective) : undefined
  }

  canContinue(row: DashboardRow) {
    return this.isOpen(row) && !this.obstacleTo(row)
  }

  async callHalfFilledDetails(row: DashboardRow) {
    const { session, nav } = this.app
    // A quotation has several premiums, each with an id of its own.
    const id = `${row.QuotationID} ${row.UID || row.PID}`
    const known = this.continued.get(id)
    if (known) {
      session.sale = known.sale
      return nav.show(known.page)
    }
    const page = await resume(this.app, row, answer => this.refuse(answer), this.isSelective)
    if (page) this.continued.set(id, { sale: session.sale, page })
  }

  /** Whether the customer can be asked again to complete a proposal: not after the policy was sold. */
  canSend({ PolicyNo, QuotationID, UID }: DashboardRow) {
    const isNamed = !!QuotationID && !!UID
    return isNamed && !PolicyNo && ['quotes_generated', 'e_proposal'].includes(this.policy_type)
  }

  async sendEmail({ QuotationID, UID }: DashboardRow) {
    if (!this.ready('token')) return
    const answer = await this.app.service.ask('RODazave.svc/Retrigger_Eproposal', { QuotationID, UID })
    if (answer?.ReturnCode === '0') this.showServicePopup(answer.ReturnMsg, 0)
    else this.refuse(answer)
  }

  call({ MobileNo }: DashboardRow) {
    this.app.phone.dial(MobileNo)
  }
}
