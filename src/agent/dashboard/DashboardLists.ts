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
  /** The sales that were taken up again from here, with their pages: what was typed there waits for another tap. */
  private readonly continued = markRaw(new Map<string, { sale: Sale; page: Page }>())
  /** Where dates can be chosen on the page itself. */
  readonly range?: DateRange
  /** From when to when the rows are, as the user reads it. */
  get dates() {
    return ''
  }

  override get list(): PagedList<DashboardRow> | undefined {
    return this.lists[this.policy_type]
  }

  /** Whoever comes back to the list finds the proposals as they were saved last: their prices may be others. */
  override enter() {
    const saved = [...this.continued.values()].filter(({ sale }) => sale.isSaved)
    if (saved.length) this.refresh()
    for (const { sale } of saved) sale.isSaved = false
  }

  readonly isShown = (row: DashboardRow) =>
    !this.activeStatus || this.policy_type !== 'policy_issued' || endIn(row.PolicyEndDate) > +now()

  /** After the switch; what is loaded is filtered by the view. */
  lookActivePolicies() {}

  onSubmitClick() {}

  showAllDates() {}

  /** The phone knows how many there are; the back end sends them page by page. */
  override get foundText() {
    const { list } = this
    return list?.isWhole ? `${list.found.filter(this.isShown).length} found` : super.foundText
  }

  get isSearched() {
    return true
  }

  /** The policy numbers under which a row has documents, by what their buttons say. */
  documentsOf(row: DashboardRow): [string, string][] {
    return row.PolicyNo ? [['Document', row.PolicyNo]] : []
  }

  getPDF(policyNo: string) {
    return this.openPolicy(policyNo)
  }

  /** Of the quotes on show, those of some products cannot be continued. */
  protected get isSelective() {
    return false
  }

  /** An unfinished proposal may have a number already; a quote with one has been bought. */
  private isOpen({ PolicyNo }: DashboardRow) {
    return this.policy_type === 'policy_incomplete' || (this.policy_type === 'quotes_generated' && !PolicyNo)
  }

  /** Why an open proposal is not continued here. A row may not name its product: then the tap tells. */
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

  /** The customer is asked to complete a proposal: there is none to complete after the sale. */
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
