import { expect, test } from 'vitest'
import {
  abha,
  bank,
  medicalHistory,
  nominee,
  noNominee,
  onOneLine,
  pageKinds,
  phones,
  savedRecord,
  savedRow,
  savedText,
  work,
} from '../../../tests/proposals'
import type { PageKind } from '../../kits/proposal/definition'
import { merrowProposal } from './proposal'

const proposer = {
  InsuredSalutation: 'MRS',
  alternativeEmail: 'rao@example.in',
  alternativeMobile: '9123456780',
  ckycEmail: 'asha@registry.in',
  ckycMobile: '9000000001',
  c_address: '1 Hill Road',
  p_address: '',
  api_result: { gender: 'F' },
}
const options = { proposer, everybody: { Tobacco: 'Y', Alcohol: 'N' }, echo: { Consumable: 'Y' } } as const

// The insurer's registry has a contact of its own; the proposer's page asks for a second one.
const registry = `"CKYC":{"ckycEmail":"asha@registry.in","CKYCMobile":"9000000001","c_address":"1 Hill Road",
  "p_address":"","api_result":{"gender":"F"}}`
const home = (type: string, contact: string) =>
  `{"AddrLine1":"4 Lake Road","AddrLine2":"Flat 2","AddrLine3":"Near the park","Landmark":"","Pincode":"400001",
  "City":"Mumbai","State":"Maharashtra","Country":"IND","AddressType":"${type}",${phones},${contact},
  "alternativeEmail":"rao@example.in","alternativeMobile":"9123456780"}`
const own = '"MobileNo":"9876543210","EmailAddr":"asha@example.in"'
const second = '"MobileNo":"9123456780","EmailAddr":"rao@example.in"'
const homes = `"Address1":${home('R', own)},"Address2":${home('P', second)}`
const quotedHomes = `"Address1":{"AddrLine2":"","AddrLine3":"","Landmark":"","Country":"IND","AddressType":"R",
  ${phones},${own}},"Address2":{"AddrLine1":"","AddrLine2":"","AddrLine3":"","Landmark":"","City":"","State":"",
  "Country":"IND","AddressType":"P",${phones},${own}}`

const person = (Salutation: string, DOB: string) =>
  `"ClientType":"I","CreationType":"C","Salutation":"${Salutation}","FirstName":"Asha Rao","LastName":"",
  "DOB":"${DOB}","Gender":"F","MaritalStatus":"S"`
const worker = `${person('MRS', '05-11-1984')},"Occupation":"SVCM","PANNo":"ABCDE1234F"`
const customer = (aadhaar = '"AadharNo":"",', others = '"othersNationality ":"",') =>
  `"proposerNationality ":"Indian",${others}"GSTIN":"",${aadhaar}"CKYCNo":"30012","CKYCRefNo":"","EIANo":"",
  ${registry}`
const risk = '"PolicyType":"XXF","Duration":"2","Installments":"FULL","IsCmEmployee":"N"'

/** What each page says of the proposer and of the policy, up to the insured persons. */
const heads: Record<PageKind, string> = {
  quote: `"stage":"1","Client":{${person('MRS', '05/11/1984')},${customer(undefined, '')},${quotedHomes}},
    "Risk":{${risk},"Consumable":"Y","IsPos":"false"`,
  proposer: `"stage":"2","Client":{${worker},${customer().replaceAll('Nationality "', 'Nationality"')},${homes}},
    "Risk":{${risk},"Consumable":"Y","IsPos":"false"`,
  nominee: `"stage":"3","Client":{${worker},${customer()},${homes}},
    "Risk":{${risk},"Consumable":"Y","IsPos":"false"`,
  review: `"stage":"4","Client":{${worker},${customer()},"Address1":${home('R', own)},"Address2":${home('P', own)}},
    "Risk":{${risk},"Consumable":"Y","IsPos":"false"`,
  declaration: `"stage":"4","Client":{${worker},${customer()},${homes}},
    "Risk":{${risk},"IsPos":"false","Consumable":"Y"`,
  confirmation: `"stage":"6","Client":{${person('MS', '05/11/1984')},"Occupation":"SVCM","PANNo":"ABCDE1234F",
    ${customer('')},${homes}},"wFlag":"N","SentToOutSourcePrint":0,"PF":"A","version":"1.0",
    "Risk":{${bank},${risk},"Consumable":"Y","IsPos":"false"`,
}

const who = '"MemberId":"1","InsuredName":"Asha Rao","InsuredSalutation":"MRS"'
const body = `"AnualIncome":"","Height":"165","Weight":"60","Smoking":"N","Tobacco":"Y","Alcohol":"N",
  "IsGoodHealth":"Y","IsExistingMerrowPolicy":"N"`
const nobody =
  '"NomineeDOB":"","AppointeeName":"","AptRelWithNominee":"","AppointeeDOB":"","MedicalLoading":null'
const minor = `"NomineeDOB":"16","AppointeeName":"Leela Rao","AptRelWithNominee":"Mother",
  "AppointeeDOB":"05-05-1980","MedicalLoading":null`
const text = '"additionalnformationDeclairation":"Asthma"'

/** The proposer's row in a family. */
const rows: Record<PageKind, string> = {
  quote: `{${who},"InsuredDob":"05/11/1984","InsuredGender":"F","CoverType":"merrow","SumInsured":"500000",
    "InsuredRelation":"SELF",${noNominee},${body},"AdditionalInformation":"",${nobody},"PreExstDisease":"N",${text},
    "AbhaNo":""`,
  proposer: `{"MemberId":"1","InsuredSalutation":"MRS","InsuredName":"Asha Rao","InsuredDob":"05-11-1984",${work},
    "InsuredRelation":"SELF",${noNominee},${body},"AdditionalInformation":"Asthma",${nobody},${text},
    "BaseSubLimit":"Standard","PreExstDisease":"N",${abha}`,
  nominee: `{${who},"InsuredDob":"05-11-1984",${work},"InsuredRelation":"SELF",${nominee},
    "NomineeRelation":"Brother",${body},"AdditionalInformation":"",${minor},${text},${abha},"PreExstDisease":"N"`,
  review: `{${who},"InsuredDob":"05-11-1984",${work},"InsuredRelation":"SELF",${nominee},"RelationName":"Self",
    "NomineeRelation":"Brother ",${body},"AdditionalInformation":"",${minor},${text},${abha},"PreExstDisease":"N"`,
  declaration: `{${who},"InsuredDob":"05-11-1984",${work},"InsuredRelation":"SELF",${nominee},"RelationName":"Self",
    "NomineeRelation":"Brother ",${body},"AdditionalInformation":"Asthma",${minor},
    "medicalDeclarationCover":true,"medicalDeclaration":false,${abha},"PreExstDisease":"N"`,
  confirmation: `{${who},"InsuredDob":"05/11/1984",${work},"InsuredRelation":"SELF",${nominee},
    "NomineeRelation":"Brother ",${body},"AdditionalInformation":"Asthma",${minor},
    "medicalDeclarationCover":true,"medicalDeclaration":false,"AbhaNo":"12345678901234","PreExstDisease":"N"`,
}

test.each(pageKinds)('the %s page sends its record', kind => {
  const saved = savedText(savedRecord(merrowProposal, kind, options))
  const [head, persons] = saved.split(',"BeneficiaryDetails":[')
  expect(head).toBe(onOneLine(`{"QuotationID":"Q1","UID":"U1",${heads[kind]}`))
  expect(persons.split(`,${medicalHistory}},`)[0]).toBe(onOneLine(rows[kind]))
})

test('somebody insured alone has no standard sub-limit, and the first save another order', () => {
  const alone = { ...options, alone: true }
  expect(savedRow(merrowProposal, 'proposer', alone)).not.toContain('BaseSubLimit')
  expect(savedRow(merrowProposal, 'quote', alone)).toContain(`"MedicalLoading":null,${text},"PreExstDisease"`)
})

test('the others name the proposer, who needs no appointee', () => {
  const [, daughter] = savedRecord(merrowProposal, 'nominee', options).Risk.BeneficiaryDetails ?? []
  expect(daughter).toMatchObject({ NomineeName: 'Asha Rao', NomineeDOB: '42', AppointeeDOB: '' })
})
