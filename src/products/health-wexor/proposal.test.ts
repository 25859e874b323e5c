import { expect, test } from 'vitest'
import {
  addresses,
  nominee,
  noNominee,
  onOneLine,
  pageKinds,
  savedRecord,
  savedRow,
  savedText,
} from '../../../tests/proposals'
import type { PageKind } from '../../kits/proposal/definition'
import { wexorProposal } from './proposal'

/** The back end repeats a plan and a deductible that nobody chose. */
const priced = { CoverType: 'Gold', DeductibleDiscount: '7' }

const who = '"MemberId":"1","InsuredName":"Asha Rao"'
const worker = `${who},"InsuredDob":"05-11-1984","InsuredGender":"F","InsuredOccpn":"SVCM"`
const sum = '"SumInsured":"500000"'
const body = '"AnualIncome":"","Height":"165","Weight":"60"'
const nobody = '"NomineeAge":"","AppointeeName":"","AptRelWithominee":""'
const minor = '"NomineeAge":"10-10-2010","AppointeeName":"Leela Rao","AptRelWithominee":"Mother"'
const corrected = `"DeductibleDiscount":"0","Relation":"SELF",${nominee},"RelationName":"Self",
  "NomineeRelation":"Brother ",${body},${minor},"MedicalLoading":null,"PreExstDisease":"N"`

/** The proposer's row in a family. */
const rows: Record<PageKind, string> = {
  quote: `{${who},"InsuredDob":"","InsuredGender":"F","CoverType":"MERROW",${sum},"DeductibleDiscount":"",
    "Relation":"SELF",${noNominee},"AnualIncome":"","Height":"","Weight":"",${nobody},"MedicalLoading":"",
    "PreExstDisease":"N"`,
  proposer: `{${worker},"CoverType":"Gold",${sum},"DeductibleDiscount":"7","Relation":"SELF",${noNominee},
    ${body},${nobody},"MedicalLoading":null,"PreExstDisease":"N"`,
  nominee: `{${worker},"CoverType":"Gold",${sum},"DeductibleDiscount":"0","Relation":"SELF",${nominee},
    "RelationName":"Self","NomineeRelation":"Brother",${body},${minor},"MedicalLoading":null,"PreExstDisease":"N"`,
  review: `{${worker},"CoverType":"Gold",${sum},${corrected}`,
  declaration: `{${worker},"CoverType":"MERROW",${sum},${corrected}`,
  confirmation: `{${worker},"CoverType":"Gold",${sum},${corrected.replace('"RelationName":"Self",', '')}`,
}

test.each(pageKinds)('the %s page says of the proposer what the product knows', kind => {
  expect(savedRow(wexorProposal, kind, { priced })).toBe(onOneLine(rows[kind]))
  expect(savedRow(wexorProposal, kind, { priced, alone: true })).toContain('"DeductibleDiscount":"7"')
})

test('who is not insured is everybody’s nominee, in rows without a deductible', () => {
  const proposer = { isSelected: 'N' }
  const { Risk } = savedRecord(wexorProposal, 'nominee', { priced, proposer, alone: true })
  expect(Risk.BeneficiaryDetails).toMatchObject([{ MemberId: 1, DeductibleDiscount: '0' }])
})

test('the last save names the proposer in full', () => {
  const [head] = savedText(savedRecord(wexorProposal, 'confirmation')).split(',"BeneficiaryDetails"')
  expect(head).toBe(
    onOneLine(`{"QuotationID":"Q1","UID":"U1","stage":"6",
    "Client":{"ClientType":"I","CreationType":"C","Salutation":"MS","FirstName":"Asha Rao","LastName":"",
    "DOB":"05/11/1984","Gender":"F","MaritalStatus":"S","Occupation":"SVCM","PANNo":"ABCDE1234F","GSTIN":"",
    "CKYCNo":"","EIANo":"",${addresses}},"wFlag":"N","SentToOutSourcePrint":0,
    "Risk":{"PolicyType":"XXF","Duration":"2","Installments":"FULL","IsCmEmployee":"N","IsPos":"false"`),
  )
})
