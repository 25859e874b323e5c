import { expect, test } from 'vitest'
import {
  abha,
  addresses,
  bank,
  named,
  nominee,
  noNominee,
  onOneLine,
  pageKinds,
  savedRecord,
  savedRow,
  savedText,
  who,
  work,
} from '../../../tests/proposals'
import type { PageKind } from '../../kits/proposal/definition'
import { zudavProposal } from './proposal'

const habits = '"Smoking":"N","Tobacco":"Y","IsGoodHealth":"Y","IsExistingLunorPolicy":"N"'
const body = `"AnualIncome":"","Height":"165","Weight":"60",${habits}`
const flags = '"medicalDeclarationCover"'
const death = '"AccidentalDeath":"100000"'
const text = '"additionalnformationDeclairation":"Asthma"'

/** The proposer's row in a family, and alone if that differs, word for word up to the medical history. */
const rows: Record<PageKind, [inList: string, alone?: string]> = {
  quote: [
    `{${who},"InsuredDob":"05/11/1984","InsuredGender":"F","CoverType":"Merrow","SumInsured":"500000",
    "Relation":"SELF",${noNominee},${body},"AdditionalInformation":"","NomineeAge":"","AppointeeName":"",
    "AbhaNo":"","AptRelWithominee":"","MedicalLoading":null,${text},${death},"PreExstDisease":"N"`,
  ],
  proposer: [
    `{${who},"InsuredDob":"05-11-1984",${work},"DeductibleDiscount":"0","Relation":"SELF",${noNominee},${body},
    "AdditionalInformation":"Asthma","NomineeAge":"","AppointeeName":"","AptRelWithominee":"",
    "MedicalLoading":null,${text},"BaseSubLimit":"Standard","PreExstDisease":"N",${abha},${death}`,
  ],
  nominee: [
    `{${who},"InsuredDob":"05-11-1984",${work},"DeductibleDiscount":"25000","Relation":"SELF",${nominee},
    "RelationName":"Self","NomineeRelation":"Brother",${body},"AdditionalInformation":"",${named},${abha},
    "AptRelWithominee":"Mother","MedicalLoading":null,${text},${death},"PreExstDisease":"N"`,
  ],
  review: [
    `{${who},"InsuredDob":"05-11-1984",${work},"DeductibleDiscount":"25000","Relation":"SELF",${nominee},
    "RelationName":"Self","NomineeRelation":"Brother ",${body},"AdditionalInformation":"",${named},
    "AptRelWithominee":"Mother","MedicalLoading":null,${text},${death},"PreExstDisease":"N",${abha}`,
    `{${who},"InsuredDob":"05-11-1984",${work},"DeductibleDiscount":"0","Relation":"SELF",${nominee},
    "NomineeRelation":"Brother ",${body},"AdditionalInformation":"",${named},
    "AptRelWithominee":"Mother","MedicalLoading":null,${text},${death},"PreExstDisease":"N"`,
  ],
  declaration: [
    `{${who},"InsuredDob":"05-11-1984",${work},"DeductibleDiscount":"25000","Relation":"SELF",${nominee},
    "RelationName":"Self","NomineeRelation":"Brother ",${body},"AdditionalInformation":"Asthma",${named},
    "AptRelWithominee":"Mother","MedicalLoading":null,${flags}:false,"medicalDeclaration":false,${death},
    "PreExstDisease":"N",${abha}`,
  ],
  confirmation: [
    `{${who},"InsuredDob":"05/11/1984",${work},"DeductibleDiscount":"25000","Relation":"SELF",${nominee},
    "NomineeRelation":"Brother ",${body},"AdditionalInformation":"Asthma",${named},
    "AptRelWithominee":"Mother","MedicalLoading":null,${flags}:true,"medicalDeclaration":false,${death},
    "PreExstDisease":"N","AbhaNo":"12345678901234"`,
  ],
}
const stages = { quote: '1', proposer: '2', nominee: '3', review: '4', declaration: '5', confirmation: '6' }
const proposer = { AccidentalDeath: '100000' }

test.each(Object.entries(rows) as [PageKind, [string, string?]][])(
  'the %s page sends its rows',
  (kind, row) => {
    for (const [i, expected] of row.entries()) {
      const saved = [zudavProposal, kind, { proposer, alone: i === 1 }] as const
      expect(savedRecord(...saved).stage).toBe(stages[kind])
      expect(savedRow(...saved)).toBe(onOneLine(expected ?? ''))
    }
  },
)

test.each(pageKinds)('the %s page keeps the numbers that all were priced under', kind => {
  const rows = savedRecord(zudavProposal, kind).Risk.BeneficiaryDetails
  expect(rows?.map(({ MemberId }) => MemberId)).toEqual(['1', '2'])
})

test('the last save holds the covers, the bank and the version', () => {
  const none = (...names: string[]) => `{${names.map(name => `"${name}":""`).join()}}`
  const base = none(
    ...['PreHospitalization', 'PostHospitalization', 'PreExistingWaitingPeriod', 'NamedIllnessWaitingPeriod'],
    ...['RoomAndICURentOptions', 'OPDCover', 'LASIKSurgery'],
  )
  const optional = none(
    ...['MaternityBenefit', 'RoadAmbulance', 'EmergencyAirAmbulance', 'DailyHospitalCash'],
    ...['ConvalescenceBenefit', 'AccompanyingPerson', 'CriticalIllnessBooster', 'AccidentBooster'],
    ...['NonMedicalAndConsumablesExpCover', 'HomeHealthCare', 'AlternativeTreatments'],
    'CumulativeBonusBooster',
  )
  const saved = savedText(savedRecord(zudavProposal, 'confirmation')).split(',"BeneficiaryDetails"')[0]
  expect(saved).toBe(
    onOneLine(`{"QuotationID":"Q1","UID":"U1","stage":"6",
    "Client":{"ClientType":"I","CreationType":"C","Salutation":"MS","FirstName":"Asha Rao","LastName":"",
    "DOB":"05/11/1984","Gender":"F","MaritalStatus":"S","Occupation":"SVCM","PANNo":"ABCDE1234F",
    "proposerNationality ":"Indian","othersNationality ":"",
    "GSTIN":"","CKYCNo":"30012","CKYCRefNo":"","EIANo":"",${addresses}},
    "wFlag":"N","SentToOutSourcePrint":0,"PF":"A","version":"1.0",
    "Risk":{${bank},"PolicyType":"XXF","Duration":"2","Installments":"FULL","IsCmEmployee":"N","IsPos":"false",
    "BaseCover":${base},"OptionalCover":${optional},
    "Discounting":${none('VoluntaryCopay', 'VoluntarilyDeductible')}`),
  )
})
