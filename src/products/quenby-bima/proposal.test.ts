import { expect, test } from 'vitest'
import { savedRecord, savedRow } from '../../../tests/proposals'
import type { PageKind } from '../../kits/proposal/definition'
import { quenbyProposal } from './proposal'

const health = (complaints: string, smokes: string, disease: string) =>
  `"HealthDetails":{"GoodHealthOrMedicalComplaints":"${complaints}","RegularSmoker":"${smokes}","haveanymajorotherdisease":"${disease}","nameofpastorpresentdisease":"","whenfirsttreated":"","Treatmentreceiving":"","fullycured":""}`
const offer = '"PolicyType":"XXF","Duration":"2","Installments":"FULL","IsCmEmployee":"N","IsPos":"false"'
const bank = (staff: string, branch: string, answers: string) =>
  `{"BankCustomerID":"","BankStaffID":"${staff}","BranchReferenceID":"${branch}","CoPay":"Y","CMBankBranchStaffID":"",${answers},"PartnerRefNo":"","PayerName":"","PayorID":"",${offer}}`

test.each<[PageKind, string, string, string]>([
  ['quote', 'Client,Risk', `{"CoPay":"Y",${offer},${health('', '', '')}}`, '"DeductibleDiscount":0'],
  ['proposer', 'Client,wFlag,Risk', bank('', '', health('', 'Y', '')), '"DeductibleDiscount":"0"'],
  ['nominee', 'Client,Risk', bank('', '', health('', 'Y', '')), '"DeductibleDiscount":"0"'],
  ['declaration', 'Client,Risk', bank('', '', health('N', 'Y', 'N')), '"DeductibleDiscount":"0"'],
  [
    'confirmation',
    'Client,wFlag,SentToOutSourcePrint,PF,version,Risk',
    bank('S9', 'B7', health('N', 'Y', 'N')),
    '"DeductibleDiscount":"0"',
  ],
])('the %s page sends its record', (kind, names, risk, deductible) => {
  const saved = [quenbyProposal, kind, { proposer: { smoking: true } }] as const
  const record = savedRecord(...saved)
  expect(Object.keys(record).join()).toBe(`QuotationID,UID,stage,${names}`)
  const { BeneficiaryDetails, MemberDetails, CardDetails, ...more } = record.Risk
  expect(JSON.stringify(more)).toBe(risk)
  expect(savedRow(...saved)).toContain(deductible)
})
