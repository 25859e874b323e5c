import { ageYears, dashed } from '../../core/dates'
import { statusesOf } from '../../core/people'
import { type BeneficiaryRow, inserted } from '../../core/records'
import type { ProposalProduct } from '../../kits/proposal/definition'
import type { BundleCard } from './card'

const orEmpty = (record: object) =>
  Object.fromEntries(Object.entries(record).map(([name, value]) => [name, value ?? '']))

/** Every save holds the whole bundle. */
export const combinedProposal: ProposalProduct = {
  title: 'Combo',
  kyc: 'plain',
  emails: kind => kind === 'declaration',
  onePayment: ({ discountAmount }) => discountAmount,
  statuses: statusesOf(),
  savePath: () => 'Combo.svc/Proceed_Policy',
  identifiedBy: ['proposer', 'nominee', 'confirmation'],
  stages: { confirmation: '5' },
  thirdGender: 'Others',
  salutation: { MX: [], MS: [] },
  notNominated: ['Child', 'Grand Child', 'Sibling', 'Grand Parent'],
  relationTo: () => 'Self',

  client({ Address2: _, ...usual }) {
    const Gender = usual.Gender || 'M'
    return {
      ...(orEmpty(usual) as typeof usual),
      Salutation: { M: 'MR', F: 'MS' }[Gender] ?? 'MX',
      DOB: dashed(usual.DOB),
      Gender,
      Address1: orEmpty(usual.Address1) as typeof usual.Address1,
    }
  },

  row(usual, _, { card, priced }) {
    const { MemberId, PrimaryCover, SecondaryCover, Deductible } = priced
    const row: BeneficiaryRow = {
      ...usual,
      MemberId,
      InsuredDob: dashed(usual.InsuredDob),
      AnualIncome: card.AnnualIncome ?? priced.AnualIncome,
      AptRelWithominee: undefined,
      RelationName: undefined,
      Deductible,
      PrimaryCover,
      SecondaryCover,
    }
    return inserted(row, { AppointeeName: { AptRelWithNominee: usual.AptRelWithominee } })
  },

  request(
    { QuotationID, UID, stage, Client, Risk },
    { app, card, members, now, consents = app.session.sale.purchase.consents },
  ) {
    const { product, ...chosen } = card as BundleCard
    const { Duration, Installments, IsCmEmployee: IscmEmployee, IsPos, BeneficiaryDetails } = Risk
    const Member = BeneficiaryDetails ?? []
    return {
      QuotationID,
      UID,
      stage,
      Client,
      wFlag: consents?.termsConditionFive ? 'Y' : 'N',
      SentToOutSourcePrint: consents?.termsConditionSix ? 0 : 1,
      Product: product.map(({ row }) => row),
      PF: 'A',
      version: app.service.appVersion,
      Risk: {
        TotalPremiumAmount: card.CalculatedServiceResp.PremWithServTax,
        Duration,
        IscmEmployee,
        IsPos,
        Installments,
        BeneficiaryDetails,
        MemberDetails: members.map(member => ({
          ...member,
          NomineeAge: `${ageYears(member.nomineeAge, now) ?? ''}`,
        })),
        CardDetails: { ...chosen, product, Request: { ...card.Request, BeneficiaryDetails: { Member } } },
      },
    }
  },
}
