import { expect, test } from 'vitest'
import {
  abha,
  nominee,
  noNominee,
  onOneLine,
  savedRecord,
  savedRow,
  who,
  work,
} from '../../../tests/proposals'
import type { PageKind } from '../../kits/proposal/definition'
import { zadidoProposal } from './proposal'

const covers = '"CriticalCare":"300000","AccidentCare":"0"'
const body = '"AnualIncome":"","Height":"165","Weight":"60","Smoking":"N","Tobacco":"Y","IsGoodHealth":"Y"'
const health = `${body},"IsExistingLunorPolicy":"N","AdditionalInformation"`
const text = '"MedicalLoading":null,"additionalnformationDeclairation":"Asthma"'
const appointee = '"NomineeAge":"16","AppointeeName":"Leela Rao","AptRelWithNominee":"Mother"'

/** The proposer's row in a family, and alone if that differs, word for word up to the medical history. */
const rows: Record<PageKind, [inList: string, alone?: string]> = {
  quote: [
    `{${who},"InsuredDob":"05/11/1984","InsuredGender":"F","CoverType":"MERROW","SumInsured":"500000",
    "Relation":"SELF",${covers},${noNominee},${body},"NomineeAge":"","AppointeeName":"","AptRelWithNominee":"",
    "MedicalLoading":null,"PreExstDisease":"N","AbhaNo":"","AppointeeDOB":"","AptRelWithominee":""}`,
  ],
  proposer: [
    `{${who},"InsuredDob":"05-11-1984",${work},"DeductibleDiscount":"0","Relation":"SELF",${covers},
    ${noNominee},${health}:"Asthma","NomineeAge":"","AppointeeName":"","AptRelWithNominee":"",${abha},${text},
    "BaseSubLimit":"Standard","PreExstDisease":"N"`,
  ],
  nominee: [
    `{${who},"InsuredDob":"05-11-1984",${work},"DeductibleDiscount":"0","Relation":"SELF",${covers},
    ${nominee},"RelationName":"Self","NomineeRelation":"Brother",${health}:"",${appointee},${text},
    "PreExstDisease":"N",${abha}`,
  ],
  review: [
    `{${who},"InsuredDob":"05-11-1984",${work},"DeductibleDiscount":"","Relation":"SELF",${covers},
    ${nominee},"RelationName":"Self","NomineeRelation":"Brother ",${health}:"",${appointee},${text},
    "PreExstDisease":"N",${abha}`,
  ],
  declaration: [
    `{${who},"InsuredDob":"05-11-1984",${work},"DeductibleDiscount":"","Relation":"SELF",${covers},
    ${nominee},"RelationName":"Self","NomineeRelation":"Brother ",${health}:"Asthma",${appointee},
    "MedicalLoading":null,"medicalDeclarationCover":false,"medicalDeclaration":false,${abha},"PreExstDisease":"N"`,
  ],
  confirmation: [
    `{${who},"InsuredDob":"05/11/1984",${work},"DeductibleDiscount":"",${covers},"Relation":"SELF",
    ${nominee},"NomineeRelation":"Brother ",${health}:"Asthma","NomineeAge":"16",
    "NomineeDOB":"10/10/2010","AppointeeName":"Leela Rao","AptRelWithNominee":"Mother","MedicalLoading":null,
    "medicalDeclarationCover":true,"medicalDeclaration":false,"AbhaNo":"12345678901234","PreExstDisease":"N"`,
    `{${who},"InsuredDob":"05-11-1984",${work},${covers},"DeductibleDiscount":"0","Relation":"SELF",
    ${nominee},"NomineeRelation":"Brother ",${health}:"Asthma","NomineeAge":"16",
    "NomineeDOB":"10/10/2010","AppointeeName":"Leela Rao","AptRelWithNominee":"Mother","MedicalLoading":null,
    "medicalDeclarationCover":true,"medicalDeclaration":false,"AbhaNo":"12345678901234","PreExstDisease":"N"`,
  ],
}
const proposer = { CriticalCare: '300000', AccidentCare: '0' }

test.each(Object.entries(rows) as [PageKind, [string, string?]][])(
  'the %s page sends its rows',
  (kind, row) => {
    for (const [i, expected] of row.entries()) {
      const saved = [zadidoProposal, kind, { proposer, alone: i === 1 }] as const
      expect(savedRow(...saved)).toBe(onOneLine(expected ?? ''))
      expect(Object.keys(savedRecord(...saved).Risk).join()).toContain('IsPos,CoPay,BeneficiaryDetails')
    }
  },
)
