import { isYes, type MemberCard } from '../../core/members'
import { inserted } from '../../core/records'
import type { ProposalProduct } from '../../kits/proposal/definition'
import { withVersion } from '../../kits/proposal/request'
import { withoutDeductible } from '../../kits/proposal/rows'
import { quenby } from './product'
import { QuenbyChoice } from './QuenbyChoice'

const yesOrNo = (answer: boolean | undefined) => (answer ? 'Y' : 'N')

/** The health of all insured persons in one record. A disease needs no details: it ends the sale. */
export const healthDetails = (members: MemberCard[], isDeclared = false) => ({
  GoodHealthOrMedicalComplaints: isDeclared
    ? yesOrNo(members.some(({ medicalDeclaration }) => medicalDeclaration))
    : '',
  RegularSmoker: yesOrNo(members.some(({ smoking }) => isYes(smoking))),
  haveanymajorotherdisease: isDeclared ? yesOrNo(members.some(({ medicalDisease }) => medicalDisease)) : '',
  nameofpastorpresentdisease: '',
  whenfirsttreated: '',
  Treatmentreceiving: '',
  fullycured: '',
})

export const quenbyProposal: ProposalProduct = {
  title: quenby.title,
  kyc: 'plain',
  statuses: quenby.statuses,
  emails: kind => kind !== 'quote' && kind !== 'confirmation',
  savePath: () => 'QuotePurchase.svc/Proceed_Policy',
  thirdGender: 'Others',
  salutation: { MX: ['proposer'], MS: ['Single'] },
  appointeeOnEveryCard: true,
  thirdGenderPartner: true,

  client: (usual, { kind }) => (kind === 'quote' ? { ...usual, Gender: 'M' } : usual),

  request(usual, proposal) {
    const { kind, app, members } = proposal
    const { Risk } = usual
    const CoPay = app.ofSale(QuenbyChoice).coPaymentVal
    if (kind === 'quote') {
      const HealthDetails = { ...healthDetails(members), RegularSmoker: '' }
      return { ...usual, Risk: { CoPay, ...Risk, HealthDetails } }
    }
    const isDeclared = kind === 'declaration' || kind === 'confirmation'
    const own = {
      BankCustomerID: '',
      BankStaffID: '',
      BranchReferenceID: '',
      CoPay,
      CMBankBranchStaffID: '',
      HealthDetails: healthDetails(members, isDeclared),
      PartnerRefNo: '',
      PayerName: '',
      PayorID: '',
    }
    const record = { ...usual, Risk: { ...own, ...Risk } }
    return kind === 'proposer'
      ? inserted(record, { Client: { wFlag: usual.wFlag ?? '' } })
      : withVersion(record, proposal)
  },

  row(usual, proposal, sources) {
    const row = withoutDeductible(usual, proposal, sources)
    return proposal.kind === 'quote' ? inserted(row, { AbhaNo: { abhaAgree: 'Y' } }) : row
  },
}
