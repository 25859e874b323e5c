import { figure, rupees } from '../../core/amounts'
import type { MemberCard } from '../../core/members'
import { inYears } from '../../core/words'
import { coverNames, sumText } from '../../kits/covers/covers'
import { type Facts, factsOfInsured } from '../../kits/review/facts'
import { ProposalReview, type ReviewDefinition } from '../../kits/review/ProposalReview'
import { sumsInsured } from './proposal'
import { type AppointeeRule, appointeeRelations, nomineeRelations } from './relations'

const payments: Record<string, string> = {
  Monthly: 'Monthly',
  Quarterly: 'Quarterly',
  HalfYearly: 'Half-yearly',
}

/** Every person's covers once more. */
export abstract class AccidentReview extends ProposalReview {
  abstract override readonly definition: ReviewDefinition & AppointeeRule

  override get policyFacts(): Facts {
    const { ReferenceNo, ptTitle = '', Installment, Request, CalculatedServiceResp } = this.selectedCardArray
    return {
      'Quote number': ReferenceNo,
      'Policy type': Request.PolicyType === 'PATI' ? 'Individual' : 'Family',
      Term: inYears(ptTitle),
      Payment: payments[Installment] ?? 'Full',
      Premium: rupees(CalculatedServiceResp.PremWithServTax),
      Insured: this.memberDetails.map(({ title }) => title).join(', '),
    }
  }

  override insuredFacts(member: MemberCard): Facts {
    const sums = sumsInsured(this.selectedCardArray, member)
    return {
      ...factsOfInsured(member),
      // Nobody was asked for it.
      Smoking: '',
      ...Object.fromEntries(
        sums.map(({ CoverCode, SumInsured }) => [coverNames[CoverCode], sumText(CoverCode, SumInsured)]),
      ),
    }
  }

  /** The share of the cess in what is due now. */
  override get cess() {
    const { PremWithServTax, KeralaCess, TotalFullPayment } = this.selectedCardArray.CalculatedServiceResp
    const revisedAmount = figure(PremWithServTax)
    const share = (revisedAmount * figure(KeralaCess)) / figure(TotalFullPayment)
    const keralaCESSAmount = Number.isInteger(revisedAmount) ? Math.round(share) : Number(share.toFixed(2))
    return {
      previousAmount: Number((revisedAmount - keralaCESSAmount).toFixed(2)),
      keralaCESSAmount,
      revisedAmount,
    }
  }

  override get appointees() {
    const { member = this.proposer } = this.editing ?? {}
    return appointeeRelations(this.app.data, this.definition, member, member.NomineeRelation)
  }

  protected override relationsOf(member: MemberCard) {
    return nomineeRelations(this.app.data, this.memberDetails, member)
  }

  protected override correctionRefusal(member: MemberCard) {
    const refusal = super.correctionRefusal(member)
    return refusal && { ...refusal, toast: refusal.toast.replace('Please e', 'E') }
  }
}
