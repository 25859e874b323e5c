import { rupees } from '../../core/amounts'
import { pricedRows } from '../../core/records'
import { years } from '../../core/words'
import { genderText } from '../../kits/proposal/gender'
import { type Facts, paymentText } from '../../kits/review/facts'
import { ProposalReview, type ReviewDefinition } from '../../kits/review/ProposalReview'
import { productNames } from './bundle'
import type { BundleCard } from './card'
import { combinedProposal } from './proposal'

export class CbBuyPolicyReviewPage extends ProposalReview {
  readonly definition: ReviewDefinition = {
    product: combinedProposal,
    withoutCorrections: true,
    savesLater: true,
    next: 'CbBuyHealthDeclarationPage',
    // As it is sent.
    describe(member) {
      if (member.Gender) member.genderText = genderText(member.Gender, combinedProposal)
    },
  }

  override get policyFacts(): Facts {
    const card = this.selectedCardArray as BundleCard
    const { ReferenceNo, ptTitle = '', Installment, discountAmount, product } = card
    const { PremWithServTax } = card.CalculatedServiceResp
    const [{ Deductible }] = pricedRows(card.Request)
    // Against accidents everybody has sums of their own, which only the insurer knows.
    const sums = product.map(({ row: { ProductType, SumInsured } }) => {
      const above = ProductType === 'topup' ? ` above ${rupees(Deductible)}` : ''
      return [productNames[ProductType], rupees(SumInsured) + above]
    })
    return {
      'Quote number': ReferenceNo,
      'Policy type': 'Combo',
      Products: product.map(({ row }) => productNames[row.ProductType]).join(', '),
      ...Object.fromEntries(sums),
      Term: years(ptTitle),
      Payment: paymentText(Installment),
      Premium: rupees(discountAmount),
      'First payment': PremWithServTax === discountAmount ? '' : rupees(PremWithServTax),
      Insured: this.memberDetails.map(({ title }) => title).join(', '),
    }
  }
}
