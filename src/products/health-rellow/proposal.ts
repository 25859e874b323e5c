import type { App } from '../../app/app'
import { getBMI } from '../../core/checks'
import { dashed } from '../../core/dates'
import type { MemberCard } from '../../core/members'
import { inserted } from '../../core/records'
import type { ProposalProduct } from '../../kits/proposal/definition'
import { isLimited, rellow } from './product'
import { RellowChoice } from './RellowChoice'

/** Up to which limits a person's treatments are paid. */
export const subLimits = (app: App, member: MemberCard, sumInsured?: string | number | null) => ({
  BaseSubLimit: app.ofSale(RellowChoice).BaseSubLimit,
  OptionalSubLimit: isLimited(app, member, sumInsured) ? 'Opted' : 'Not Opted',
})

const VIP = { VIPFlag: 'N', VIPCategory: '' }

export const rellowProposal: ProposalProduct = {
  title: rellow.title,
  kyc: 'plain',
  statuses: rellow.statuses,
  emails: kind => kind !== 'confirmation',
  savePath: () => 'HRWQuoteEnquiry.svc/Proceed_Policy',
  thirdGender: 'Third Gender',
  salutation: { MX: [], MS: ['Single'] },

  client(usual, { kind }) {
    if (kind === 'quote') return { ...usual, Gender: 'M' }
    return kind === 'confirmation' ? usual : { ...usual, ...VIP }
  },

  request(usual, { kind, app }) {
    const { session } = app
    const CoverType = app.ofSale(RellowChoice).selectedPlan
    if (kind === 'quote') return { ...usual, Risk: inserted(usual.Risk, { Duration: { CoverType } }) }
    const isConfirmed = kind === 'confirmation'
    const Risk = inserted(
      { ...usual.Risk, IsCmEmployee: 'N' },
      {
        IsPos: {
          CoverType,
          IsOnlineDiscount: session.get('IsCMEmployee'),
          BranchReferenceID: isConfirmed ? session.bankStaff.bankBranchCode : '1S',
          CMBankBranchStaffID: '1F',
          BankStaffID: isConfirmed ? session.bankStaff.StaffCode : '',
          BankCustomerID: '',
          PartnerRefNo: '',
          PayorID: '',
          PayerName: '',
        },
      },
    )
    return { ...usual, Risk, ...(isConfirmed && VIP) }
  },

  row(usual, { kind, app, members: [proposer] }, { card, priced, inList }) {
    const own = { ...usual, AbhaNo: undefined }
    const Weight = { BMI: getBMI(String(priced.Height), String(priced.Weight)) }
    if (kind === 'quote') {
      const InsuredDob = dashed(own.InsuredDob)
      return inserted(
        { ...own, InsuredDob, CoverType: undefined as never, DeductibleDiscount: undefined },
        { Weight },
      )
    }
    return inserted(
      {
        ...own,
        DeductibleDiscount: inList && kind !== 'proposer' ? '0' : usual.DeductibleDiscount,
        AptRelWithominee: undefined,
        // Only the nominee page spells the proposer's relation to parents-in-law in this way.
        ...(kind === 'nominee' &&
          card !== proposer && { NomineeRelation: usual.NomineeRelation?.replace('-In-Law', ' in law') }),
      },
      {
        Weight,
        AppointeeName: { ApointeeRelation: usual.AptRelWithominee },
        MedicalLoading: subLimits(app, card, priced.SumInsured),
      },
    )
  },
}
