import { rupees } from '../../core/amounts'
import type { MemberCard } from '../../core/members'
import { pricedRows } from '../../core/records'
import { capital, inYears } from '../../core/words'
import { coverNames, coversFrom, sumText } from '../../kits/covers/covers'
import { describeGender } from '../../kits/review/describe'
import { type Facts, paymentText } from '../../kits/review/facts'
import { ProposalReview, type ReviewDefinition } from '../../kits/review/ProposalReview'
import { productNames } from './bundle'
import { type BundleCard, totalSum } from './card'
import { combinedProposal } from './proposal'

export class CbBuyPolicyReviewPage extends ProposalReview {
  readonly definition: ReviewDefinition = {
    product: combinedProposal,
    withoutCorrections: true,
    savesLater: true,
    describe: describeGender,
    next: 'CbBuyHealthDeclarationPage',
  }

  override get policyFacts(): Facts {
    const card = this.selectedCardArray as BundleCard
    const { ReferenceNo, ptTitle = '', Installment, discountAmount, product } = card
    const { PremWithServTax } = card.CalculatedServiceResp
    const [{ Deductible }] = pricedRows(card.Request)
    // The accident cover has no common sum: those of each person are listed with the person.
    const sums = product.map(({ row: { ProductType, SumInsured, Plantype, CoverType } }) => {
      const above = ProductType === 'topup' ? ` above ${rupees(Deductible)}` : ''
      const plan = capital(Plantype || CoverType || '')
      const facts = [plan, rupees(SumInsured) + above].filter(Boolean)
      return [productNames[ProductType], SumInsured && facts.join(', ')]
    })
    return {
      'Quote number': ReferenceNo,
      'Policy type': 'Combo',
      Products: product.map(({ row }) => productNames[row.ProductType]).join(', '),
      ...Object.fromEntries(sums),
      'Total sum insured': rupees(totalSum(card)),
      Term: inYears(ptTitle),
      Payment: paymentText(Installment),
      Premium: rupees(discountAmount),
      'First payment': PremWithServTax === discountAmount ? '' : rupees(PremWithServTax),
      Insured: this.memberDetails.map(({ title }) => title).join(', '),
    }
  }

  /** Adds the person's accident covers. The enquiry was the same for everybody, but the insurer may grant some less. */
  override insuredFacts(member: MemberCard): Facts {
    const { product } = this.selectedCardArray as BundleCard
    const covers = coversFrom(
      product.flatMap(({ covers }) => covers ?? []),
      member.code,
    )
    return {
      ...super.insuredFacts(member),
      ...Object.fromEntries(covers.map(({ code, amount }) => [coverNames[code], sumText(code, amount)])),
    }
  }
}
