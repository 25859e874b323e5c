import { expect, test } from 'vitest'
import {
  addresses,
  bank,
  medicalHistory,
  offer,
  onOneLine,
  pageKinds,
  quotedAddresses,
  savedRecord,
  savedText,
} from '../../../tests/proposals'
import type { PageKind } from '../../kits/proposal/definition'
import { reriroProposal } from './proposal'

const cover = '"CoverType":"MERROW","SumInsured":"500000","DeductibleDiscount":"0"'
const body = '"AnualIncome":"","Height":"165","Weight":"60"'

const examples: Record<PageKind, string> = {
  quote: `{"QuotationID":"Q1","UID":"U1","stage":"1",
    "Client":{"ClientType":"I","CreationType":"C","Salutation":"MRS","FirstName":"Asha Rao","LastName":"",
    "DOB":"05/11/1984","Gender":"F","MaritalStatus":"S","GSTIN":"","AadharNo":"",
    "CKYCNo":"30012","CKYCRefNo":"","EIANo":"",${quotedAddresses}},
    "Risk":{${offer},"BeneficiaryDetails":[
    {"MemberId":"1","InsuredName":"Asha Rao","InsuredDob":"05/11/1984","InsuredGender":"F",${cover},"Relation":"SELF",
    "NomineeName":"","NomineeRelation":"",${body},"NomineeAge":"","AppointeeName":"","AptRelWithominee":"",
    "MedicalLoading":null,"PreExstDisease":"N","AbhaNo":"",${medicalHistory}},
    {"MemberId":"2","InsuredDob":"01/02/2015","InsuredGender":"F",${cover},"Relation":"DAUG",
    "NomineeName":"","NomineeRelation":"",${body},"NomineeAge":"","AppointeeName":"","AptRelWithominee":"",
    "MedicalLoading":null,"PreExstDisease":"N","AbhaNo":"",${medicalHistory}}]}}`,
  proposer: `{"QuotationID":"Q1","UID":"U1","stage":"2",
    "Client":{"ClientType":"I","CreationType":"C","Salutation":"MRS","FirstName":"Asha Rao","LastName":"",
    "DOB":"05-11-1984","Gender":"F","MaritalStatus":"S","Occupation":"SVCM","PANNo":"ABCDE1234F","GSTIN":"",
    "AadharNo":"","CKYCNo":"30012","CKYCRefNo":"","EIANo":"",${addresses}},
    "Risk":{${offer},"BeneficiaryDetails":[
    {"MemberId":"1","InsuredName":"Asha Rao","InsuredDob":"05-11-1984","InsuredGender":"F","InsuredOccpn":"SVCM",
    ${cover},"Relation":"SELF","NomineeName":"","NomineeRelation":"",${body},
    "NomineeAge":"","AppointeeName":"","AptRelWithominee":"","MedicalLoading":null,"BaseSubLimit":"Standard",
    "PreExstDisease":"N","AbhaNo":"12-3456-7890-1234",${medicalHistory}},
    {"MemberId":"2","InsuredName":"Mira Rao","InsuredDob":"01-02-2015","InsuredGender":"F","InsuredOccpn":"STDN",
    ${cover},"Relation":"DAUG","NomineeName":"","NomineeRelation":"",${body},
    "NomineeAge":"","AppointeeName":"","AptRelWithominee":"","MedicalLoading":null,"BaseSubLimit":"Standard",
    "PreExstDisease":"N","AbhaNo":"",${medicalHistory}}]}}`,
  nominee: `{"QuotationID":"Q1","UID":"U1","stage":"3",
    "Client":{"ClientType":"I","CreationType":"C","Salutation":"MRS","FirstName":"Asha Rao","LastName":"",
    "DOB":"05-11-1984","Gender":"F","MaritalStatus":"S","Occupation":"SVCM","PANNo":"ABCDE1234F","GSTIN":"",
    "AadharNo":"","CKYCNo":"30012","CKYCRefNo":"","EIANo":"",${addresses}},
    "Risk":{${offer},"BeneficiaryDetails":[
    {"MemberId":"1","InsuredName":"Asha Rao","InsuredDob":"05-11-1984","InsuredGender":"F","InsuredOccpn":"SVCM",
    ${cover},"Relation":"SELF","NomineeName":"Arun Rao","RelationName":"Self","NomineeRelation":"Brother",${body},
    "NomineeAge":"16","AppointeeName":"Leela Rao","AptRelWithominee":"Mother","MedicalLoading":null,
    "PreExstDisease":"N","AbhaNo":"12-3456-7890-1234",${medicalHistory}},
    {"MemberId":2,"InsuredName":"Mira Rao","InsuredDob":"01-02-2015","InsuredGender":"F","InsuredOccpn":"STDN",
    ${cover},"Relation":"DAUG","NomineeName":"Asha Rao","RelationName":"Daughter","NomineeRelation":"Mother",${body},
    "NomineeAge":"42","AppointeeName":"","AptRelWithominee":"","MedicalLoading":null,
    "PreExstDisease":"N","AbhaNo":"",${medicalHistory}}]}}`,
  review: `{"QuotationID":"Q1","UID":"U1","stage":"4",
    "Client":{"ClientType":"I","CreationType":"C","Salutation":"MRS","FirstName":"Asha Rao","LastName":"",
    "DOB":"05-11-1984","Gender":"F","MaritalStatus":"S","Occupation":"SVCM","PANNo":"ABCDE1234F","GSTIN":"",
    "AadharNo":"","CKYCNo":"30012","CKYCRefNo":"","EIANo":"",${addresses}},
    "Risk":{${offer},"BeneficiaryDetails":[
    {"MemberId":"1","InsuredName":"Asha Rao","InsuredDob":"05-11-1984","InsuredGender":"F","InsuredOccpn":"SVCM",
    ${cover},"Relation":"SELF","NomineeName":"Arun Rao","RelationName":"Self","NomineeRelation":"Brother ",${body},
    "NomineeAge":"16","AppointeeName":"Leela Rao","AptRelWithominee":"Mother","MedicalLoading":null,
    "PreExstDisease":"N","AbhaNo":"12-3456-7890-1234",${medicalHistory}},
    {"MemberId":"2","InsuredName":"Mira Rao","InsuredDob":"01-02-2015","InsuredGender":"F","InsuredOccpn":"STDN",
    ${cover},"Relation":"DAUG","NomineeName":"Asha Rao","RelationName":"Daughter","NomineeRelation":"Mother",${body},
    "NomineeAge":"42","AppointeeName":"","AptRelWithominee":"Mother","MedicalLoading":null,
    "PreExstDisease":"N","AbhaNo":"",${medicalHistory}}]}}`,
  get declaration() {
    return this.review
  },
  confirmation: `{"QuotationID":"Q1","UID":"U1","stage":"6",
    "Client":{"ClientType":"I","CreationType":"C","Salutation":"MS","FirstName":"Asha Rao","LastName":"",
    "DOB":"05/11/1984","Gender":"F","MaritalStatus":"S","Occupation":"SVCM","PANNo":"ABCDE1234F","GSTIN":"",
    "CKYCNo":"30012","CKYCRefNo":"","EIANo":"",${addresses}},
    "wFlag":"N","SentToOutSourcePrint":0,
    "Risk":{${bank},${offer},"BeneficiaryDetails":[
    {"MemberId":"1","InsuredName":"Asha Rao","InsuredDob":"05/11/1984","InsuredGender":"F","InsuredOccpn":"SVCM",
    ${cover},"Relation":"SELF","NomineeName":"Arun Rao","NomineeRelation":"Brother ",${body},
    "NomineeAge":"16","AppointeeName":"Leela Rao","AptRelWithominee":"Mother","MedicalLoading":0,
    "PreExstDisease":"N","AbhaNo":"12345678901234",${medicalHistory}},
    {"MemberId":"2","InsuredName":"Mira Rao","InsuredDob":"01/02/2015","InsuredGender":"F","InsuredOccpn":"STDN",
    ${cover},"Relation":"DAUG","NomineeName":"Asha Rao","NomineeRelation":"Mother",${body},
    "NomineeAge":"42","AppointeeName":"","AptRelWithominee":"","MedicalLoading":0,
    "PreExstDisease":"N","AbhaNo":"",${medicalHistory}}]}}`,
}

test.each(pageKinds)('the %s page sends its whole record', kind => {
  expect(savedText(savedRecord(reriroProposal, kind))).toBe(onOneLine(examples[kind]))
})

test.each(pageKinds)('the %s page sends one row for a person insured alone', kind => {
  const { BeneficiaryDetails } = savedRecord(reriroProposal, kind, { alone: true }).Risk
  expect(BeneficiaryDetails).toHaveLength(1)
  expect(BeneficiaryDetails?.[0]).toMatchObject({
    MemberId: '1',
    InsuredDob: '05-11-1984',
    MedicalLoading: null,
  })
  expect(JSON.stringify(BeneficiaryDetails)).not.toMatch(/RelationName|BaseSubLimit/)
})

test.each([
  ['F', 'Married', 'MRS', 'MRS'],
  ['F', 'Widow / Widower', 'MRS', 'MRS'],
  ['F', 'Live-In Partner', 'MRS', 'MS'],
  ['T', 'Single', 'MX', 'MR'],
  ['M', 'Single', 'MR', 'MR'],
])('a proposer "%s", %s, is first saluted %s and in the end %s', (Gender, maritalStatus, first, last) => {
  const salutation = (kind: PageKind) =>
    savedRecord(reriroProposal, kind, { proposer: { Gender, maritalStatus } }).Client.Salutation
  expect([salutation('proposer'), salutation('confirmation')]).toEqual([first, last])
})

test.each([
  ['quote', 'M', 'M'],
  ['review', undefined, undefined],
  ['confirmation', undefined, 'M'],
] as const)('the %s page names the gender of a sibling that no page has told', (kind, client, row) => {
  const { Client, Risk } = savedRecord(reriroProposal, kind, {
    proposer: { title: 'Sibling', Gender: undefined },
  })
  expect([Client.Gender, Risk.BeneficiaryDetails?.[0].InsuredGender]).toEqual([client, row])
})
