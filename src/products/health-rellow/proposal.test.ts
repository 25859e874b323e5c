import { expect, test } from 'vitest'
import {
  named,
  nominee,
  noNominee,
  onOneLine,
  savedRecord,
  savedRow,
  who,
  work,
} from '../../../tests/proposals'
import type { PageKind } from '../../kits/proposal/definition'
import { rellowProposal } from './proposal'

const body = '"AnualIncome":"","Height":"165","Weight":"60","BMI":"22.04"'
const limits = '"BaseSubLimit":"Standard","OptionalSubLimit":"Opted"'
const later = `"NomineeRelation":"Brother",${body},${named},"ApointeeRelation":"Mother","MedicalLoading":null,${limits},"PreExstDisease":"N"`
const untrimmed = later.replace('"Brother"', '"Brother "')
const proposer = { PolicyType: 'KRI', optSubLimitToggle: true }

test.each<[PageKind, string]>([
  [
    'quote',
    `{${who},"InsuredDob":"05-11-1984","InsuredGender":"F","SumInsured":"500000","Relation":"SELF",
    ${noNominee},${body},"NomineeAge":"","AppointeeName":"","AptRelWithominee":"","MedicalLoading":null,
    "PreExstDisease":"N"`,
  ],
  [
    'proposer',
    `{${who},"InsuredDob":"05-11-1984",${work},"DeductibleDiscount":"0","Relation":"SELF",${noNominee},
    ${body},"NomineeAge":"","AppointeeName":"","ApointeeRelation":"","MedicalLoading":null,${limits},
    "PreExstDisease":"N"`,
  ],
  [
    'nominee',
    `{${who},"InsuredDob":"05-11-1984",${work},"DeductibleDiscount":"0","Relation":"SELF",${nominee},
    "RelationName":"Self",${later}`,
  ],
  [
    'declaration',
    `{${who},"InsuredDob":"05-11-1984",${work},"DeductibleDiscount":"0","Relation":"SELF",${nominee},
    "RelationName":"Self",${untrimmed}`,
  ],
  [
    'confirmation',
    `{${who},"InsuredDob":"05/11/1984",${work},"DeductibleDiscount":"0","Relation":"SELF",${nominee},${untrimmed}`,
  ],
])('the %s page sends its rows', (kind, row) => {
  expect(savedRow(rellowProposal, kind, { proposer }).replaceAll(' years"', '"')).toBe(
    onOneLine(row).replaceAll(' years"', '"'),
  )
})

test('an employee is known by another member, and the plan goes along', () => {
  const risk = (kind: PageKind) => {
    const { BeneficiaryDetails, MemberDetails, CardDetails, ...more } = savedRecord(rellowProposal, kind).Risk
    return JSON.stringify(more)
  }
  const offer = '"PolicyType":"XXF","Duration":"2"'
  expect(risk('quote')).toBe(
    `{${offer},"CoverType":"1X","Installments":"FULL","IsCmEmployee":"N","IsPos":"false"}`,
  )
  const rest = '"BankCustomerID":"","PartnerRefNo":"","PayorID":"","PayerName":""'
  const online = `{${offer},"Installments":"FULL","IsCmEmployee":"N","IsPos":"false","CoverType":"1X","IsOnlineDiscount":"N"`
  expect(risk('review')).toBe(
    `${online},"BranchReferenceID":"1S","CMBankBranchStaffID":"1F","BankStaffID":"",${rest}}`,
  )
  expect(risk('confirmation')).toBe(
    `${online},"BranchReferenceID":"B7","CMBankBranchStaffID":"1F","BankStaffID":"S9",${rest}}`,
  )
})

test.each<[PageKind, string, string]>([
  ['nominee', 'M', 'Son in law'],
  ['nominee', 'F', 'Daughter in law'],
  ['review', 'F', 'Daughter-In-Law'],
])('the %s page calls a proposer (%s) "%s" of parents-in-law', (kind, Gender, relation) => {
  const proposer = { Gender, title: 'Self', proposerName: 'Asha Rao' }
  const { BeneficiaryDetails = [] } = savedRecord(rellowProposal, kind, {
    proposer,
    everybody: { title: 'Father-In-Law' },
  }).Risk
  expect(BeneficiaryDetails[1].NomineeRelation).toBe(relation)
})
