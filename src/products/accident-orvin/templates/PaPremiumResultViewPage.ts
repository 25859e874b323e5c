import { figure } from '../../../core/amounts'
import type { PlanCard } from '../../../core/records'
import { coversFrom, type PricedCover, sumsOf } from '../../../kits/covers/covers'
import type { BuyingDefinition } from '../../../kits/plans/definition'
import { AccidentPremiums } from '../AccidentPremiums'
import { accidentCard, insuredRows, pricedIn } from '../card'
import { earlyAnswers } from '../early'
import { templateProposal } from '../proposal'
import { askTemplate, askTemplates, type Template, type TemplateData } from './templates'

interface Offered {
  ENQ_PolicyResponse: TemplateData
}

/** Ready-made covers to choose from. Each is fetched when it is first looked at. */
export class PaPremiumResultViewPage extends AccidentPremiums<Offered> {
  static override view = () => import('./TemplatesView.vue')

  readonly definition: BuyingDefinition = {
    ...earlyAnswers,
    product: templateProposal,
    next: 'PaCrBuyProposerDetailsPage',
    sellsInstalments: true,
  }

  /** The UID of the template that was tapped last. Its covers may still be loading. */
  chosen = ''
  /** Absent while the templates could not be fetched. */
  offered?: TemplateData
  /** The covers of the templates that were looked at, by UID. */
  private breakUps: Record<string, PricedCover[]> = {}

  get templates() {
    return this.offered?.Templates ?? []
  }
  protected override get isPriced() {
    return this.templates.length > 0
  }
  /** The covers of the chosen template. */
  get covers() {
    return this.coversOf(this.insuranceDetailsToSend?.UID ?? '')
  }
  private coversOf(uid: string) {
    return coversFrom(this.breakUps[uid] ?? [], this.membersInsured[0].code).filter(({ taken }) => taken)
  }

  override load() {
    this.asks()
    this.offered = this.params.ENQ_PolicyResponse
  }

  /** Chooses a template and shows its covers. A late answer does not replace a newer choice. */
  async showCardDetailsPop(template: Template) {
    const { UID } = template
    this.chosen = UID
    this.dropChoice()
    if (!this.cardOf(UID)) await this.fetch(template)
    if (this.chosen !== UID) return
    const card = this.cardOf(UID)
    if (card) this.selectSumInsured(card)
    else this.chosen = ''
  }

  private cardOf(uid: string) {
    return this.cards.find(({ UID }) => UID === uid)
  }

  /** Fetches a template's covers and price. The proposal has the ids of the list, even if this answer has others. */
  private async fetch(template: Template) {
    const { UID, Duration, TotalPremium } = template
    const { offered } = this
    const data = await askTemplate(this.app, template, this.told)
    const priced = data && pricedIn(data)
    if (!priced || !offered || offered !== this.offered || this.cardOf(UID)) return
    this.breakUps[UID] = priced.covers
    const rows = insuredRows(this.membersInsured, () => sumsOf(this.coversOf(UID)))
    const { QuotationID, RefrenceNo: ReferenceNo } = offered
    const quoted = { QuotationID, UID, ReferenceNo, PolicyType: 'PATI', rows }
    const [term] = priced.terms
    // Where this answer lacks the price, that of the list counts.
    const TotalFullPayment = figure(term.TotalFullPayment) ? term.TotalFullPayment : TotalPremium
    this.cards.push(accidentCard(quoted, { Duration, ...term, TotalFullPayment }, 'OneTime'))
  }

  override selectSumInsured(card: PlanCard) {
    this.chosen = card.UID
    super.selectSumInsured(card)
  }

  /** Fetches the templates for another date of birth, with the details of the one that was chosen. */
  async loadDisplayMemberData() {
    const before = this.templates.find(({ UID }) => UID === this.chosen)
    this.asks()
    this.chosen = ''
    this.offered = undefined
    this.offered = await askTemplates(this.app, this.membersInsured[0], this.told)
    const again = this.templates.find(({ TemplateId }) => TemplateId === before?.TemplateId)
    if (again) await this.fetch(again)
  }
}
