import type { PlanCard } from '../../core/records'
import { titleCase } from '../../core/words'
import { BuyingPage } from '../../kits/plans/BuyingPage'
import type { BuyingDefinition } from '../../kits/plans/definition'
import type { Contact } from '../../kits/proposal/contact'
import { withoutDigits } from '../../ui/inputs'
import type { Bundle } from './bundle'
import { accidentRefusal, type BundleCard, type BundleData, bundleCards } from './card'
import { type Asked, enquiry } from './enquiry'
import { earlyAnswers } from './members'
import { bundleRefusal } from './on-offer'
import { combinedProposal } from './proposal'

interface SummaryParams {
  bundle: Bundle
  /** What each product cost when it was chosen. */
  amounts?: Asked['amounts']
}

/** What the whole bundle costs for each term. */
export class CbSummaryPage extends BuyingPage<SummaryParams> {
  static override view = () => import('./SummaryView.vue')
  readonly definition: BuyingDefinition = {
    ...earlyAnswers,
    product: combinedProposal,
    sellsInstalments: true,
    typedName: text => titleCase(withoutDigits(text)),
    next: 'CbBuyProposerDetailsPage',
  }

  override cards: BundleCard[] = []
  /** Why these persons cannot be insured. */
  refusal = ''
  declare insuranceDetailsToSend?: BundleCard

  /** The one way to pay that is on sale. */
  get way() {
    return this.app.data?.Masters.Installments[0]
  }

  override load() {
    this.loadDisplayMemberData()
  }

  /** Asks for a new quotation, whose number the KYC check needs. */
  async loadDisplayMemberData() {
    this.asks()
    const { app, params, membersInsured, way } = this
    this.refusal = bundleRefusal(app, membersInsured, params.bundle)?.toast ?? ''
    if (this.refusal || !way || !this.ready('token', 'network')) return
    const answer = await app.service.ask<BundleData>(
      'Combo.svc/ENQ_Policy',
      enquiry(app, membersInsured, params.bundle, { Installments: [way.CMCode], amounts: params.amounts }),
      { needs: 'QuotationID' },
    )
    if (answer?.ReturnCode !== '0') return this.refuse(answer)
    this.refusal = accidentRefusal(answer.Data) ?? ''
    this.cards = bundleCards(answer.Data, params.bundle, membersInsured, way)
  }

  showBreakup() {
    return this.app.nav.push('CbPremiumBreakupPage', { premData: this.insuranceDetailsToSend })
  }

  /** Sends the customer the quote, with every product in it. */
  protected override async share(
    { name: pname, email: emailto, mobile }: Contact,
    card: PlanCard,
    manner: { quiet?: true },
  ) {
    const { service } = this.app
    const { product, QuotationID: qid } = card as BundleCard
    const uidOf = (type: string) => product.find(({ row }) => row.ProductType === type)?.row.uid ?? ''
    const quote = {
      pname,
      qid,
      HOR_uid: uidOf('healthorvin'),
      HKL_uid: uidOf('hkl'),
      PA_uid: uidOf('pa'),
      TOPUP_uid: uidOf('topup'),
    }
    const answer = await service.ask('RODazave.svc/SendQuotationByEmail_Combo', { emailto, ...quote }, manner)
    if (answer?.ReturnCode !== '0') return answer
    return service.ask('RODazave.svc/SendQuotationBySMS_Combo', { mobile, ...quote }, manner)
  }
}
