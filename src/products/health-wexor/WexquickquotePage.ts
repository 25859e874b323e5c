import { BuyingPage, type BuyingParameters } from '../../kits/plans/BuyingPage'
import type { Contact } from '../../kits/plans/contact'
import type { BuyingDefinition } from '../../kits/plans/definition'
import { goOnWith } from '../../kits/plans/purchase'
import { forgetNominee } from '../../kits/proposal/nominee'
import { type WexorCard, wexorCards } from './card'
import { enquire } from './enquiry'
import { enquiryRow, isProposer, memberCard, proposerFirst } from './members'
import { wexorProposal } from './proposal'
import { type Chosen, FamilySums, type Relation } from './sums'

/** Where the price is asked for before anybody's address is known. */
const ANYWHERE = '401107'

interface QuoteParams extends BuyingParameters {
  /** Who was quoted for, in a quick quote that goes on here. */
  preLoginData?: Chosen[]
}

/** Who is insured for which sum, and what that costs: every change is priced at once. */
export class WexquickquotePage extends BuyingPage<QuoteParams> {
  static override view = () => import('./QuoteView.vue')
  readonly definition: BuyingDefinition = {
    product: wexorProposal,
    next: 'WexproposerdetailsPage',
    kyc: 'none',
    reopensAsTyped: true,
  }

  readonly family = new FamilySums(this.app, this.params.preLoginData)
  /** One premium for each term. */
  override cards: WexorCard[] = []
  /** The chosen term outlives the premiums. */
  years = '1'
  /** The premiums could not be fetched for the members as they are now. */
  incomplete = false
  /** Somebody was added or taken out since the page came to the front. */
  private popUPClosed = false

  override load() {
    this.calculatePremium()
  }

  protected override comeBack() {
    super.comeBack()
    this.popUPClosed = false
  }

  updateMembersArray(insuranceHolder: Relation, suminsured: number) {
    const isNew = !this.family.getSumInsuredFor(insuranceHolder)
    if (!this.family.choose(insuranceHolder, suminsured)) return
    this.popUPClosed ||= isNew
    return this.calculatePremium()
  }

  deleteSection(relation: Relation) {
    this.popUPClosed = true
    this.family.remove(relation)
    const { purchase } = this.sale
    const others = purchase.quoted.filter(({ code }) => code !== relation)
    // Who is not insured still buys; anybody else's place may be taken.
    if (relation === 'SELF') this.family.liftLimit()
    else goOnWith(purchase, others)
    return this.calculatePremium()
  }

  loadDisplayMemberData() {
    return this.calculatePremium()
  }

  /** No premium of other members than these can be bought. */
  async calculatePremium() {
    const { app, family, years } = this
    const rows = family.membersList.map(enquiryRow)
    this.dropChoice()
    this.incomplete = false
    if (!rows.length) {
      this.cards = []
      return
    }
    const data =
      this.ready('token') && (await enquire(app, { rows, pincode: ANYWHERE }, answer => this.refuse(answer)))
    this.incomplete = !data
    if (!data) return
    this.cards = wexorCards(data)
    this.membersInsured = rows.map(memberCard)
    this.listClick(years)
  }

  /** Chooses a term. */
  listClick(years: string) {
    const card = this.cards.find(({ ptTitle }) => ptTitle === years)
    if (!card || this.incomplete) return
    this.years = years
    this.selectSumInsured(card)
  }

  navigateToNextPage() {
    if (this.family.isChosen()) this.buyPopUpOpen()
  }

  /** Until the first save, the first card may be anybody's. */
  protected override get persons() {
    const { members } = this.sale.purchase
    return isProposer(members[0]) ? proposerFirst(this.membersInsured) : this.membersInsured
  }

  protected override nameProposer(contact: Contact) {
    if (isProposer(this.sale.purchase.members[0])) super.nameProposer(contact)
  }

  /** The proposal begins once the customer has been sent the quote. */
  protected override async goOn() {
    goOnWith(this.sale.purchase, proposerFirst(this.membersInsured))
    this.nameProposer(this.contact)
    // The nominee may have been one of them.
    if (this.popUPClosed) forgetNominee(wexorProposal, this.sale.purchase.members)
    if (await this.sendEMailSMS()) await this.openNext(this.definition.next)
  }
}
