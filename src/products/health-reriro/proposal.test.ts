import { expect, test } from 'vitest'
import type { App } from '../../app/app'
import { type MemberCard, membersArrayFunction } from '../../core/members'
import type { BeneficiaryRow, PlanCard } from '../../core/records'
import { SessionStore } from '../../core/stores'
import type { PageKind, Proposal } from '../../kits/proposal/definition'
import { writeNominee } from '../../kits/proposal/nominee'
import { getProceedrequest } from '../../kits/proposal/request'
import { reriroProposal } from './proposal'

const session = new SessionStore()
for (const [key, value] of Object.entries({
  ckyc_number: '30012',
  ReferenceNo: '',
  IsCMEmployee: 'N',
  Ispos: 'false',
})) {
  session.set(key, value)
}
const app = { session, service: { bankBranchCode: 'B7', StaffCode: 'S9' } } as App

const priced = (MemberId: string, InsuredDob: string, Relation: string): BeneficiaryRow =>
  ({
    MemberId,
    InsuredName: '',
    InsuredDob: `${InsuredDob} 00:00:00`,
    CoverType: 'MERROW',
    SumInsured: '500000',
    DeductibleDiscount: '0',
    Relation,
    Height: '165',
    Weight: '60',
    MedicalLoading: null,
    PreExstDisease: '',
  }) as BeneficiaryRow

const planCard = (PolicyType: string, Member: BeneficiaryRow | BeneficiaryRow[]) =>
  ({
    UID: 'U1',
    QuotationID: 'Q1',
    Request: { PolicyType, Duration: '2', Installments: 'FULL', BeneficiaryDetails: { Member } },
  }) as PlanCard

/** A woman and her daughter, as the pages before this one have filled their cards. */
function family(kind: PageKind): MemberCard[] {
  const [self, daughter] = membersArrayFunction([
    { code: 'SELF', title: 'Self' },
    { code: 'DAUG', title: 'Daughter' },
  ])
  const asha = { Gender: 'F', maritalStatus: 'Single', age: '05-11-1984' }
  if (kind === 'quote') {
    Object.assign(self, asha)
    return [self, daughter]
  }
  Object.assign(self, asha, {
    proposerName: 'Asha Rao',
    proposerEmail: 'asha@example.in',
    mobile: '9876543210',
    address: '4 Lake Road',
    address2: 'Flat 2',
    address3: 'Near the park',
    pincode: '400001',
    city: 'Mumbai',
    state: 'Maharashtra',
    occupationCode: 'SVCM',
    pan: 'ABCDE1234F',
    AbhaNo: '12-3456-7890-1234',
  })
  Object.assign(daughter, { proposerName: 'Mira Rao', age: '01-02-2015', occupationCode: 'STDN' })
  if (kind !== 'proposer') {
    writeNominee(reriroProposal, [self, daughter], {
      nomineeRelation: 'Brother ',
      nomineeName: 'Arun Rao',
      nomineeDate: '10-10-2010',
      appointeeName: 'Leela Rao',
      appointeeRelation: 'Mother',
    })
  }
  return [self, daughter]
}

const medical =
  '"DiseaseMedicalHistoryList":{"DiseaseMedicalHistory":{"PreExistingDiseaseCode":"","MedicalHistoryDetail":""}}'
const phones = '"HomeTelNo":"","OfficeTelNo":"","FAXNO":""'
const contact = '"MobileNo":"9876543210","EmailAddr":"asha@example.in"'
const addresses = `"Address1":{"AddrLine1":"4 Lake Road","AddrLine2":"Flat 2","AddrLine3":"Near the park","Landmark":"",
  "Pincode":"400001","City":"Mumbai","State":"Maharashtra","Country":"IND","AddressType":"R",${phones},${contact}},
  "Address2":{"AddrLine1":"","AddrLine2":"","AddrLine3":"","Landmark":"",
  "Pincode":"400001","City":"","State":"","Country":"IND","AddressType":"P",${phones},${contact}}`
const offer = '"PolicyType":"HKF","Duration":"2","Installments":"FULL","IsCmEmployee":"N","IsPos":"false"'
const cover = '"CoverType":"MERROW","SumInsured":"500000","DeductibleDiscount":"0"'
const body = '"AnualIncome":"","Height":"165","Weight":"60"'

// What the back end is sent, word for word; only the two lists that travel whole are left out.
const examples: Record<PageKind, string> = {
  quote: `{"QuotationID":"Q1","UID":"U1","stage":"1",
    "Client":{"ClientType":"I","CreationType":"C","Salutation":"MRS","FirstName":"Asha Rao","LastName":"",
    "DOB":"05/11/1984","Gender":"F","MaritalStatus":"S","GSTIN":"","AadharNo":"",
    "CKYCNo":"30012","CKYCRefNo":"","EIANo":"",
    "Address1":{"AddrLine2":"","AddrLine3":"","Landmark":"","Country":"IND","AddressType":"R",${phones},${contact}},
    "Address2":{"AddrLine1":"","AddrLine2":"","AddrLine3":"","Landmark":"","City":"","State":"",
    "Country":"IND","AddressType":"P",${phones},${contact}}},
    "Risk":{${offer},"BeneficiaryDetails":[
    {"MemberId":"1","InsuredDob":"05/11/1984","InsuredGender":"F",${cover},"Relation":"SELF",
    "NomineeName":"","NomineeRelation":"",${body},"NomineeAge":"","AppointeeName":"","AptRelWithominee":"",
    "MedicalLoading":null,"PreExstDisease":"N","AbhaNo":"",${medical}},
    {"MemberId":"2","InsuredDob":"01/02/2015","InsuredGender":"F",${cover},"Relation":"DAUG",
    "NomineeName":"","NomineeRelation":"",${body},"NomineeAge":"","AppointeeName":"","AptRelWithominee":"",
    "MedicalLoading":null,"PreExstDisease":"N","AbhaNo":"",${medical}}]}}`,
  proposer: `{"QuotationID":"Q1","UID":"U1","stage":"2",
    "Client":{"ClientType":"I","CreationType":"C","Salutation":"MRS","FirstName":"Asha Rao","LastName":"",
    "DOB":"05-11-1984","Gender":"F","MaritalStatus":"S","Occupation":"SVCM","PANNo":"ABCDE1234F","GSTIN":"",
    "AadharNo":"","CKYCNo":"30012","CKYCRefNo":"","EIANo":"",${addresses}},
    "Risk":{${offer},"BeneficiaryDetails":[
    {"MemberId":"1","InsuredName":"Asha Rao","InsuredDob":"05-11-1984","InsuredGender":"F","InsuredOccpn":"SVCM",
    ${cover},"Relation":"SELF","NomineeName":"","NomineeRelation":"",${body},
    "NomineeAge":"","AppointeeName":"","AptRelWithominee":"","MedicalLoading":null,"BaseSubLimit":"Standard",
    "PreExstDisease":"N","AbhaNo":"12-3456-7890-1234",${medical}},
    {"MemberId":"2","InsuredName":"Mira Rao","InsuredDob":"01-02-2015","InsuredGender":"F","InsuredOccpn":"STDN",
    ${cover},"Relation":"DAUG","NomineeName":"","NomineeRelation":"",${body},
    "NomineeAge":"","AppointeeName":"","AptRelWithominee":"","MedicalLoading":null,"BaseSubLimit":"Standard",
    "PreExstDisease":"N","AbhaNo":"",${medical}}]}}`,
  nominee: `{"QuotationID":"Q1","UID":"U1","stage":"3",
    "Client":{"ClientType":"I","CreationType":"C","Salutation":"MRS","FirstName":"Asha Rao","LastName":"",
    "DOB":"05-11-1984","Gender":"F","MaritalStatus":"S","Occupation":"SVCM","PANNo":"ABCDE1234F","GSTIN":"",
    "AadharNo":"","CKYCNo":"30012","CKYCRefNo":"","EIANo":"",${addresses}},
    "Risk":{${offer},"BeneficiaryDetails":[
    {"MemberId":"1","InsuredName":"Asha Rao","InsuredDob":"05-11-1984","InsuredGender":"F","InsuredOccpn":"SVCM",
    ${cover},"Relation":"SELF","NomineeName":"Arun Rao","RelationName":"Self","NomineeRelation":"Brother",${body},
    "NomineeAge":"16","AppointeeName":"Leela Rao","AptRelWithominee":"Mother","MedicalLoading":null,
    "PreExstDisease":"N","AbhaNo":"12-3456-7890-1234",${medical}},
    {"MemberId":2,"InsuredName":"Mira Rao","InsuredDob":"01-02-2015","InsuredGender":"F","InsuredOccpn":"STDN",
    ${cover},"Relation":"DAUG","NomineeName":"Asha Rao","RelationName":"Daughter","NomineeRelation":"Mother",${body},
    "NomineeAge":"42","AppointeeName":"","AptRelWithominee":"","MedicalLoading":null,
    "PreExstDisease":"N","AbhaNo":"",${medical}}]}}`,
  review: `{"QuotationID":"Q1","UID":"U1","stage":"4",
    "Client":{"ClientType":"I","CreationType":"C","Salutation":"MRS","FirstName":"Asha Rao","LastName":"",
    "DOB":"05-11-1984","Gender":"F","MaritalStatus":"S","Occupation":"SVCM","PANNo":"ABCDE1234F","GSTIN":"",
    "AadharNo":"","CKYCNo":"30012","CKYCRefNo":"","EIANo":"",${addresses}},
    "Risk":{${offer},"BeneficiaryDetails":[
    {"MemberId":"1","InsuredName":"Asha Rao","InsuredDob":"05-11-1984","InsuredGender":"F","InsuredOccpn":"SVCM",
    ${cover},"Relation":"SELF","NomineeName":"Arun Rao","RelationName":"Self","NomineeRelation":"Brother ",${body},
    "NomineeAge":"16","AppointeeName":"Leela Rao","AptRelWithominee":"Mother","MedicalLoading":null,
    "PreExstDisease":"N","AbhaNo":"12-3456-7890-1234",${medical}},
    {"MemberId":"2","InsuredName":"Mira Rao","InsuredDob":"01-02-2015","InsuredGender":"F","InsuredOccpn":"STDN",
    ${cover},"Relation":"DAUG","NomineeName":"Asha Rao","RelationName":"Daughter","NomineeRelation":"Mother",${body},
    "NomineeAge":"42","AppointeeName":"","AptRelWithominee":"Mother","MedicalLoading":null,
    "PreExstDisease":"N","AbhaNo":"",${medical}}]}}`,
  get declaration() {
    return this.review
  },
  confirmation: `{"QuotationID":"Q1","UID":"U1","stage":"6",
    "Client":{"ClientType":"I","CreationType":"C","Salutation":"MS","FirstName":"Asha Rao","LastName":"",
    "DOB":"05/11/1984","Gender":"F","MaritalStatus":"S","Occupation":"SVCM","PANNo":"ABCDE1234F","GSTIN":"",
    "CKYCNo":"30012","CKYCRefNo":"","EIANo":"",${addresses}},
    "wFlag":"N","SentToOutSourcePrint":0,
    "Risk":{"BranchReferenceID":"B7","BankStaffID":"S9","CMBankBranchStaffID":"","BankCustomerID":"",
    "PartnerRefNo":"","PayorID":"","PayerName":"",${offer},"BeneficiaryDetails":[
    {"MemberId":"1","InsuredName":"Asha Rao","InsuredDob":"05/11/1984","InsuredGender":"F","InsuredOccpn":"SVCM",
    ${cover},"Relation":"SELF","NomineeName":"Arun Rao","NomineeRelation":"Brother ",${body},
    "NomineeAge":"16","AppointeeName":"Leela Rao","AptRelWithominee":"Mother","MedicalLoading":0,
    "PreExstDisease":"N","AbhaNo":"12345678901234",${medical}},
    {"MemberId":"2","InsuredName":"Mira Rao","InsuredDob":"01/02/2015","InsuredGender":"F","InsuredOccpn":"STDN",
    ${cover},"Relation":"DAUG","NomineeName":"Asha Rao","NomineeRelation":"Mother",${body},
    "NomineeAge":"42","AppointeeName":"","AptRelWithominee":"","MedicalLoading":0,
    "PreExstDisease":"N","AbhaNo":"",${medical}}]}}`,
}

/** What the forms of single pages add. */
const forms: Partial<Record<PageKind, Partial<Proposal>>> = {
  quote: { proposer: { proposerName: 'Asha Rao', proposerEmail: 'asha@example.in', mobile: '9876543210' } },
  confirmation: { consents: { termsConditionFive: false, termsConditionSix: true }, adhaar: '' },
}

const save = (kind: PageKind, card: PlanCard, members: MemberCard[]) =>
  getProceedrequest(reriroProposal, { app, kind, card, members, now: new Date(2026, 11, 22), ...forms[kind] })

test.each(Object.keys(examples) as PageKind[])('the %s page sends its whole record', kind => {
  const members = family(kind)
  const card = planCard('HKF', [priced('1', '05/11/1984', 'SELF'), priced('2', '01/02/2015', 'DAUG')])
  const record = save(kind, card, members)
  expect(record?.Risk.MemberDetails).toBe(members)
  expect(record?.Risk.CardDetails).toBe(card)
  const { MemberDetails, CardDetails, ...Risk } = record?.Risk ?? {}
  expect(JSON.stringify({ ...record, Risk })).toBe(examples[kind].replace(/\n */g, ''))
})

test.each(Object.keys(examples) as PageKind[])(
  'the %s page sends one row for a person insured alone',
  kind => {
    const [self] = family(kind)
    const record = save(kind, planCard('HKI', priced('1', '05/11/1984', 'SELF')), [self])
    const [row, ...others] = record?.Risk.BeneficiaryDetails ?? []
    expect(others).toEqual([])
    expect(row).toMatchObject({ MemberId: '1', InsuredDob: '05-11-1984', MedicalLoading: null })
    expect(JSON.stringify(row)).not.toMatch(/RelationName|BaseSubLimit/)
  },
)

test.each([
  ['F', 'Married', 'MRS', 'MRS'],
  ['F', 'Widow / Widower', 'MRS', 'MRS'],
  ['F', 'Live-In Partner', 'MRS', 'MS'],
  ['T', 'Single', 'MX', 'MR'],
  ['M', 'Single', 'MR', 'MR'],
])('a proposer "%s", %s, is first saluted %s and in the end %s', (Gender, maritalStatus, first, last) => {
  const [self] = family('confirmation')
  const salutation = (kind: PageKind) =>
    save(kind, planCard('HKI', priced('1', '05/11/1984', 'SELF')), [{ ...self, Gender, maritalStatus }])
      ?.Client.Salutation
  expect([salutation('proposer'), salutation('confirmation')]).toEqual([first, last])
})
