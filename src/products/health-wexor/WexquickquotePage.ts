import { isSameName } from '../../core/words'
import { BuyingPage } from '../../kits/plans/BuyingPage'
import type { BuyingDefinition } from '../../kits/plans/definition'
import type { Contact } from '../../kits/proposal/contact'
import { PremiumChoice } from '../../kits/quoting/PremiumChoice'
import { type WexorCard, wexorCards } from './card'
import { enquire } from './enquiry'
import { earlyAnswers, enquiryRow, insure, isProposer } from './members'
import { wexorProposal } from './proposal'
import { FamilySums, type Relation } from './sums'

/** The pincode of an enquiry while no address is known. */
const ANYWHERE = '401107'

/** Who is insured for which sum, and what that costs: every change is priced at once. */
export class WexquickquotePage extends BuyingPage {
  static override view = () => import('./QuoteView.vue')
  readonly definition: BuyingDefinition = {
    ...earlyAnswers,
    product: wexorProposal,
    next: 'WexproposerdetailsPage',
    reopensAsTyped: true,
  }

  readonly family = this.app.ofSale(FamilySums)
  /** One premium for each term. */
  override cards: WexorCard[] = []
  private readonly choice = this.app.ofSale(PremiumChoice)
  /** The premiums could not be fetched for the members as they are now. */
  incomplete = false

  /** The chosen term. It stays when the premiums are asked for again. */
  get years() {
    return this.choice.years || '1'
  }

  override load() {
    Object.assign(this.sale.members[0], earlyAnswers.card)
    if (!this.family.getSumInsuredFor('SELF')) this.family.liftLimit()
    this.calculatePremium()
  }

  updateMembersArray(insuranceHolder: Relation, suminsured: number) {
    if (this.family.choose(insuranceHolder, suminsured)) return this.calculatePremium()
  }

  deleteSection(relation: Relation) {
    this.family.remove(relation)
    if (relation === 'SELF') this.family.liftLimit()
    return this.calculatePremium()
  }

  loadDisplayMemberData() {
    return this.calculatePremium()
  }

  /** Drops the former premiums first: none can be bought for other members than it was priced for. */
  async calculatePremium() {
    const { app, family, sale, years } = this
    const rows = family.membersList.map(enquiryRow)
    insure(sale, rows)
    this.asks()
    this.incomplete = false
    if (!rows.length) return
    const data =
      this.ready('token') && (await enquire(app, { rows, pincode: ANYWHERE }, answer => this.refuse(answer)))
    if (data) this.cards = wexorCards(data)
    this.incomplete = !this.cards.length
    this.listClick(years)
  }

  /** Chooses a term. */
  listClick(years: string) {
    const card = this.cards.find(({ ptTitle }) => ptTitle === years)
    if (!card || this.incomplete) return
    this.choice.years = years
    this.selectSumInsured(card)
  }

  navigateToNextPage() {
    if (this.family.isChosen()) this.buyPopUpOpen()
  }

  /** The first save has the insured persons in the order in which they were chosen, and names nobody yet. */
  protected override get lists() {
    const { family } = this
    const { members, card } = super.lists
    if (isProposer(members[0])) return { members, card }
    const chosen = family.membersList.flatMap(
      ({ relation }) => members.find(({ code }) => code === relation) ?? [],
    )
    return { members: chosen, card }
  }

  protected override startPurchase() {
    const { sale, buyer } = this
    if (!isSameName(sale.purchase.buyer, buyer.contact.name)) sale.members[0].title = 'Self'
    super.startPurchase()
  }

  protected override nameProposer(contact: Contact) {
    if (isProposer(this.sale.members[0])) super.nameProposer(contact)
  }

  /** The proposal begins once the customer has been sent the quote. */
  protected override async goOn() {
    this.sale.members[0].title = 'Proposer'
    this.nameProposer(this.buyer.contact)
    if (await this.sendEMailSMS()) await this.openNext(this.definition.next)
  }
}
