import { expect, test } from 'vitest'
import { medicalHistory, onOneLine, pageKinds } from '../../../tests/proposals'
import type { App } from '../../app/app'
import { type MemberCard, membersArrayFunction } from '../../core/members'
import type { ProceedRequest } from '../../core/records'
import { SessionStore } from '../../core/stores'
import type { PageKind, ProposalProduct } from '../../kits/proposal/definition'
import { getProceedrequest } from '../../kits/proposal/request'
import { accidentCard, insuredRows } from './card'
import { accidentProposal, nomineeYears, templateProposal } from './proposal'

const session = new SessionStore()
session.set('IsCMEmployee', 'N')
session.set('Ispos', 'false')
const service = { bankBranchCode: 'B7', StaffCode: 'S9' }

const nominee = { nominee: 'Arun Rao', NomineeRelation: 'Brother', nomineeAge: '15-06-2010' }
const appointee = { appointeeName: 'Leela Rao', appointeeRelation: 'Mother' }

/** A woman and her two sons. */
function people(): MemberCard[] {
  const cards = membersArrayFunction([
    { code: 'SELF', title: 'Self' },
    { code: 'SON', title: 'Child1' },
    { code: 'SON1', title: 'Child2' },
  ])
  const [self, ...sons] = cards
  const work = { occupationCode: 'SVCM', annualIncome: '300000', maritalStatus: 'Single' }
  Object.assign(self, {
    proposerName: 'Asha Rao',
    age: '05-11-1984',
    Gender: 'F',
    AbhaNo: '12-3456-7890-1234',
    ...work,
  })
  for (const son of sons) Object.assign(son, { age: '01-02-2015', Gender: 'M', annualIncome: '' })
  for (const card of cards) Object.assign(card, nominee, appointee)
  return cards
}

function saved(product: ProposalProduct, kind: PageKind) {
  const members = people()
  const quoted = { QuotationID: 'Q1', UID: 'U1', ReferenceNo: 'R1', PolicyType: 'PATF' }
  const rows = insuredRows(members, () => cover => (cover === 'AD' ? '500000' : '0'))
  const term = { Duration: '2', TotalFullPayment: '8000.00', MonthlyEmiPayment: '412.00', KeralaCess: '0' }
  return getProceedrequest(product, {
    app: { session, service } as unknown as App,
    kind,
    card: accidentCard({ ...quoted, rows }, term, 'Monthly'),
    members,
    now: new Date(2026, 11, 22),
  }) as ProceedRequest
}

const who =
  '"MemberId":1,"InsuredName":"Asha Rao","InsuredDob":"05-11-1984","InsuredGender":"F","InsuredOccpn":"SVCM"'
const cover = '"CoverType":"MERROW","SumInsured":""'
const body = '"AnualIncome":"300000","Height":"","Weight":""'
const end = '"MedicalLoading":"0","PreExstDisease":"N"'
const named = '"NomineeAge":"16","AppointeeName":"Leela Rao","AppointeeRelationshipwithNominee":"Mother"'
const abha = '"AbhaNo":"12-3456-7890-1234"'
const review = `${who},${cover},"DeductibleDiscount":"0","Relation":"SELF","NomineeName":"Arun Rao"`

test.each<[PageKind, string]>([
  [
    'quote',
    `${who},${cover},"DeductibleDiscount":"","Relation":"SELF","NomineeName":"A","NomineeRelation":"SON",${body},
    "NomineeAge":"","AppointeeName":"","AptRelWithominee":"",${end},"AbhaNo":"","abhaAgree":"Y"`,
  ],
  [
    'proposer',
    `${who},${cover},"DeductibleDiscount":"","Relation":"SELF","NomineeName":"","NomineeRelation":"","NomineeAge":"",
    "AppointeeName":"","AptRelWithominee":"","AppointeeRelationshipwithNominee":"",${body},${end},${abha}`,
  ],
  [
    'nominee',
    `${who},${cover},"DeductibleDiscount":"","Relation":"SELF","NomineeName":"Arun Rao","NomineeRelation":"Brother",
    ${named},${body},${end},${abha}`,
  ],
  ['review', `${review},"NomineeRelation":"Brother","RelationName":"Self",${named},${body},${end},${abha}`],
  ['confirmation', `${review},"NomineeRelation":"Brother",${named},${body},${end},"AbhaNo":"12345678901234"`],
])('the %s page sends a row with everything in its place', (kind, row) => {
  const { BeneficiaryDetails, ...Risk } = saved(accidentProposal, kind).Risk
  const rows =
    BeneficiaryDetails ?? (Risk as { beneficiaryDetailsMember?: unknown[] }).beneficiaryDetailsMember
  expect(JSON.stringify(rows?.[0]).split(`,${medicalHistory}`)[0]).toBe(onOneLine(`{${row}`))
  expect(rows).toMatchObject([{}, { Relation: 'SON' }, { Relation: 'SON1' }])
})

test('ready-made covers are saved without a health account', () => {
  const row = `{${review},"RelationName":"Self","NomineeRelation":"Brother",${body},${named},${end}`
  const [first] = saved(templateProposal, 'declaration').Risk.BeneficiaryDetails ?? []
  expect(JSON.stringify(first).split(`,${medicalHistory}`)[0]).toBe(row)
})

test.each(pageKinds)('the %s page sends the chosen term, and in the end what is paid of it', kind => {
  const { MemberDetails, CardDetails, BeneficiaryDetails, ...Risk } = saved(accidentProposal, kind).Risk
  expect(Risk).toMatchObject({
    PolicyType: 'PATF',
    Duration: '2',
    Installments: 'Monthly',
    IscmEmployee: 'N',
  })
  expect(CardDetails).toEqual({
    Duration: '2',
    TotalFullPayment: kind === 'confirmation' ? '412' : '8000.00',
    MonthlyEmiPayment: '412.00',
    KeralaCess: '0',
  })
  expect(Object.keys(saved(accidentProposal, kind).Risk).slice(-3)).toEqual([
    kind === 'quote' ? 'beneficiaryDetailsMember' : 'BeneficiaryDetails',
    'MemberDetails',
    'CardDetails',
  ])
})

test.each([
  ['09-06-2025', 17],
  ['10-06-2025', 18],
])('on %s a nominee born on 15-06-2007 is %d', (date, years) => {
  const [day, month, year] = date.split('-').map(Number)
  expect(nomineeYears('15-06-2007', new Date(year, month - 1, day, 12))).toBe(years)
})
