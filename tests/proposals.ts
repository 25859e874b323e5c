import type { App } from '../src/app/app'
import { now, setClock } from '../src/core/clock'
import { type MemberCard, membersArrayFunction } from '../src/core/members'
import { maritalCodeOf } from '../src/core/people'
import {
  type BeneficiaryRow,
  beneficiaryRow,
  type EchoedRequest,
  type PlanCard,
  type ProceedRequest,
} from '../src/core/records'
import { Sale } from '../src/core/sale'
import { SessionStore } from '../src/core/stores'
import type { PageKind, Proposal, ProposalProduct } from '../src/kits/proposal/definition'
import { nameNominees, writeNominee } from '../src/kits/proposal/nominee'
import { getProceedrequest } from '../src/kits/proposal/request'

export const pageKinds: PageKind[] = ['quote', 'proposer', 'nominee', 'review', 'declaration', 'confirmation']

setClock(() => new Date(2026, 11, 22))

const session = new SessionStore()
session.set('ckyc_number', '30012')
session.set('ReferenceNo', '')
session.set('IsCMEmployee', 'N')
session.set('Ispos', 'false')
session.set('selectDeduction', '300000')
session.bankStaff = { bankBranchCode: 'B7', StaffCode: 'S9', staffName: '' }
session.sale.purchase.additionalnformationDeclairation = 'Asthma'
const service = { appVersion: '1.0' }

/** A woman and her daughter, as the pages before this one have filled their cards. */
function family(
  product: ProposalProduct,
  kind: PageKind,
  proposer: Partial<MemberCard>,
  everybody: Partial<MemberCard>,
): MemberCard[] {
  const cards = membersArrayFunction([
    { code: 'SELF', title: 'Self' },
    { code: 'DAUG', title: 'Daughter' },
  ])
  const habits = { smoking: 'N', tobbacco: 'Y', DeductibleDiscount: '25000', medicalDeclarationCover: true }
  for (const card of cards) Object.assign(card, habits, everybody)
  const [self, daughter] = cards
  Object.assign(self, {
    proposerName: 'Asha Rao',
    proposerEmail: 'asha@example.in',
    mobile: '9876543210',
    Gender: 'F',
    maritalStatus: 'Single',
    age: '05-11-1984',
    proposerNationality: 'Indian',
  })
  if (kind !== 'quote') {
    Object.assign(self, {
      address: '4 Lake Road',
      address2: 'Flat 2',
      address3: 'Near the park',
      pincode: '400001',
      city: 'Mumbai',
      state: 'Maharashtra',
      occupationCode: 'SVCM',
      pan: 'ABCDE1234F',
      othersNationality: '',
      AbhaNo: '12-3456-7890-1234',
    })
    Object.assign(daughter, { proposerName: 'Mira Rao', age: '01-02-2015', occupationCode: 'STDN' })
  }
  Object.assign(self, proposer)
  self.maritalCode = maritalCodeOf(self.maritalStatus, product.statuses)
  if (kind !== 'quote' && kind !== 'proposer') {
    const sale = Object.assign(new Sale(), { members: cards })
    writeNominee(product, sale, {
      nomineeRelation: 'Brother ',
      nomineeName: 'Arun Rao',
      nomineeDate: '10-10-2010',
      appointeeName: 'Leela Rao',
      appointeeRelation: 'Mother',
      appointeeAge: '05-05-1980',
    })
    nameNominees(product, sale)
  }
  return cards
}

/** A person as the back end repeats the enquiry, a product's own members included. */
const echoed = (MemberId: string, InsuredDob: string, Relation: string) =>
  beneficiaryRow({
    MemberId,
    InsuredDob: `${InsuredDob} 00:00:00`,
    CoverType: 'MERROW',
    SumInsured: '500000',
    DeductibleDiscount: '0',
    Relation,
    InsuredRelation: Relation,
    Height: '165',
    Weight: '60',
    MedicalLoading: null,
    BMI: '22.04',
    Smoking: '',
    AdditionalInformation: '',
    additionalnformationDeclairation: '',
  })

/** The cards as text, without the marital status: some products have fewer words for it than the screens. */
const whole = (cards?: MemberCard[]) => JSON.stringify(cards?.map(card => ({ ...card, maritalStatus: '' })))

/** The record that a page of a product saves: for both, or for the woman alone. */
export function savedRecord(
  product: ProposalProduct,
  kind: PageKind,
  {
    alone = false,
    proposer = {},
    everybody = {},
    echo = {},
    priced = {},
  }: {
    alone?: boolean
    proposer?: Partial<MemberCard>
    everybody?: Partial<MemberCard>
    /** What the product's answers repeat of the enquiry, beside the usual. */
    echo?: Partial<EchoedRequest>
    /** What they repeat of each person in place of the usual. */
    priced?: Partial<BeneficiaryRow>
  } = {},
): ProceedRequest {
  const self = { ...echoed('1', '05/11/1984', 'SELF'), ...priced }
  const Member = alone ? self : [self, { ...echoed('2', '01/02/2015', 'DAUG'), ...priced }]
  const Request = {
    ...echo,
    PolicyType: 'XXF',
    Duration: '2',
    Installments: 'FULL',
    BeneficiaryDetails: { Member },
  }
  const card = { UID: 'U1', QuotationID: 'Q1', Request } as PlanCard
  const proposal: Proposal = {
    app: { session, service, ofSale: Service => new Service({} as App) } as App,
    kind,
    // Health Wexor sends the answer's entry, which its card holds.
    card: Object.assign(card, { entry: card }),
    members: family(product, kind, proposer, everybody).slice(0, alone ? 1 : 2),
    now: now(),
    ...(kind === 'confirmation' && {
      consents: { termsConditionFive: false, termsConditionSix: true },
      adhaar: '',
    }),
  }
  const record = getProceedrequest(product, proposal) as ProceedRequest | undefined
  if (
    whole(record?.Risk.MemberDetails) !== whole(proposal.members) ||
    record?.Risk.CardDetails !== proposal.card
  ) {
    throw new Error('The member cards and the plan card must travel whole.')
  }
  return record
}

/** A record word for word, without the two lists that travel whole. */
export const savedText = ({ Risk, ...record }: ProceedRequest) =>
  JSON.stringify({ ...record, Risk: { ...Risk, MemberDetails: undefined, CardDetails: undefined } })

/** The text of an example that is written over several lines. */
export const onOneLine = (text: string) => text.replace(/\n */g, '')

// Pieces of the examples that no product and no page changes.
export const medicalHistory =
  '"DiseaseMedicalHistoryList":{"DiseaseMedicalHistory":{"PreExistingDiseaseCode":"","MedicalHistoryDetail":""}}'
export const phones = '"HomeTelNo":"","OfficeTelNo":"","FAXNO":""'
const contact = '"MobileNo":"9876543210","EmailAddr":"asha@example.in"'
export const quotedAddresses = `
  "Address1":{"AddrLine2":"","AddrLine3":"","Landmark":"","Country":"IND","AddressType":"R",${phones},${contact}},
  "Address2":{"AddrLine1":"","AddrLine2":"","AddrLine3":"","Landmark":"","City":"","State":"",
  "Country":"IND","AddressType":"P",${phones},${contact}}`
export const addresses = `
  "Address1":{"AddrLine1":"4 Lake Road","AddrLine2":"Flat 2","AddrLine3":"Near the park","Landmark":"",
  "Pincode":"400001","City":"Mumbai","State":"Maharashtra","Country":"IND","AddressType":"R",${phones},${contact}},
  "Address2":{"AddrLine1":"","AddrLine2":"","AddrLine3":"","Landmark":"",
  "Pincode":"400001","City":"","State":"","Country":"IND","AddressType":"P",${phones},${contact}}`
export const offer =
  '"PolicyType":"XXF","Duration":"2","Installments":"FULL","IsCmEmployee":"N","IsPos":"false"'
export const bank = `"BranchReferenceID":"B7","BankStaffID":"S9","CMBankBranchStaffID":"","BankCustomerID":"",
  "PartnerRefNo":"","PayorID":"","PayerName":""`

/** The proposer's row, word for word up to the medical history. */
export const savedRow = (...saved: Parameters<typeof savedRecord>) =>
  JSON.stringify(savedRecord(...saved).Risk.BeneficiaryDetails?.[0]).split(',"DiseaseMedical')[0]

// Pieces of that row.
export const who = '"MemberId":"1","InsuredName":"Asha Rao"'
export const work = '"InsuredGender":"F","InsuredOccpn":"SVCM","CoverType":"MERROW","SumInsured":"500000"'
export const nominee = '"NomineeName":"Arun Rao"'
export const noNominee = '"NomineeName":"","NomineeRelation":""'
export const named = '"NomineeAge":"16 years","AppointeeName":"Leela Rao"'
export const abha = '"AbhaNo":"12-3456-7890-1234"'
