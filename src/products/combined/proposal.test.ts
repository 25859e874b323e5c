import { expect, test } from 'vitest'
import { medicalHistory, onOneLine, savedText } from '../../../tests/proposals'
import type { App } from '../../app/app'
import { membersArrayFunction } from '../../core/members'
import type { ProceedRequest } from '../../core/records'
import { Sale } from '../../core/sale'
import { SessionStore } from '../../core/stores'
import type { Cover } from '../../kits/covers/covers'
import { nameNominees, writeNominee } from '../../kits/proposal/nominee'
import { getProceedrequest } from '../../kits/proposal/request'
import type { Bundle } from './bundle'
import { bundleCards } from './card'
import { combinedProposal } from './proposal'

const accident = [
  ['AD', 1000000],
  ['TT', 200000],
  ['CS', 10000],
].map(([code, amount]) => ({ code, amount, taken: true, most: amount, premium: 1 }) as Cover)
const bundle: Bundle = { base: { ProductType: 'hkl', sum: 500000, plan: 'GOLD' }, accident }

/** A woman who smokes, and her son. */
function family() {
  const cards = membersArrayFunction([
    { code: 'SELF', title: 'Self' },
    { code: 'SON', title: 'Son' },
  ])
  const [self, son] = cards
  Object.assign(self, {
    ...{ proposerName: 'Asha Rao', age: '12-05-1990', Gender: 'F', smoking: true, maritalCode: 'D' },
    ...{ occupationCode: 'SVCM', AnnualIncome: '900000', Height: '165.10', Weight: '60' },
    ...{ mobile: '9876543210', proposerEmail: 'asha@example.in', address: '4 Lake Road', pincode: '400001' },
    ...{ city: 'Mumbai', state: 'Maharashtra', AbhaNo: '12-3456-7890-1234' },
  })
  Object.assign(son, {
    proposerName: 'Kiran Rao',
    age: '01-02-2018',
    occupationCode: 'STDN',
    Height: '120',
    Weight: '25',
  })
  const sale = Object.assign(new Sale(), { members: cards })
  writeNominee(combinedProposal, sale, {
    nomineeRelation: 'Brother',
    nomineeName: 'Arun Rao',
    nomineeDate: '02-02-1985',
    appointeeName: '',
    appointeeRelation: '',
  })
  nameNominees(combinedProposal, sale)
  return cards
}

const result = (PremWithServTax: string) => ({ Root: { Policy: { OutputRes: { PremWithServTax } } } })
const covered = { Root: { Policy: { NewDataSet: { Premium: { PremiumWithServiceTax: 354.2 } } } } }
const answer = {
  QuotationID: 'Q1',
  RefrenceNo: 'R1',
  HKL: [{ Duration: '1', uid: 'U1', eid: 'E1', Result: result('9440.10') }],
  PA: [{ Duration: 1, uid: 'U2', eid: 'E2', Result_pa: covered }],
}
const monthly = { CMCode: 'MONTHLY', frequencyCode: 'M', frequencyTitle: 'Monthly' }

const cover = (sums: Record<string, string>, ...codes: string[]) =>
  `{"Cover":[${codes.map(code => `{"CoverCode":"${code}","SumInsured":${sums[code] ?? 0}}`)}]}`
const covers = (sums: Record<string, string>) =>
  `"PrimaryCover":${cover(sums, 'AD', 'PP', 'PT', 'TT')},"SecondaryCover":${cover(
    sums,
    ...['RF', 'HC', 'AA', 'FT', 'LP', 'LS', 'ME', 'AM', 'CS', 'BB', 'RBC', 'AAC', 'AS', 'CP'],
  )}`
const amounts = { AD: '"1000000"', TT: '"200000"' }

test('what has a price but no number cannot be bought', () => {
  for (const lacking of [{ PA: [{ ...answer.PA[0], uid: '' }] }, { RefrenceNo: '' }]) {
    expect(bundleCards({ ...answer, ...lacking }, bundle, family(), monthly)).toEqual([])
  }
})

test('the last save holds the client, the products and what everybody is covered for', () => {
  const members = family()
  const [card] = bundleCards(answer, bundle, members, monthly)
  const session = new SessionStore()
  session.setAll({ ckyc_number: '30012', IsCMEmployee: 'N', Ispos: 'false' })
  const record = getProceedrequest(combinedProposal, {
    app: { session, service: { appVersion: '1.0' } } as unknown as App,
    kind: 'confirmation',
    card,
    members,
    now: new Date(2026, 11, 22),
    consents: { termsConditionFive: true, termsConditionSix: false },
  }) as ProceedRequest
  expect(savedText(record)).toBe(
    onOneLine(`{"QuotationID":"Q1","UID":"U1","stage":"5",
      "Client":{"ClientType":"I","CreationType":"C","Salutation":"MS","FirstName":"Asha Rao","LastName":"",
      "DOB":"12-05-1990","Gender":"F","MaritalStatus":"D","Occupation":"SVCM","PANNo":"","GSTIN":"","AadharNo":"",
      "CKYCNo":"30012","CKYCRefNo":"","EIANo":"",
      "Address1":{"AddrLine1":"4 Lake Road","AddrLine2":"","AddrLine3":"","Landmark":"",
      "Pincode":"400001","City":"Mumbai","State":"Maharashtra","Country":"IND","AddressType":"R",
      "HomeTelNo":"","OfficeTelNo":"","FAXNO":"","MobileNo":"9876543210","EmailAddr":"asha@example.in"}},
      "wFlag":"Y","SentToOutSourcePrint":1,
      "Product":[
      {"PolicyType":"PATI","ProductType":"pa","Plantype":"","CoverType":"MERROW","SumInsured":"",
      "Amount":"354.2","uid":"U2","eid":"E2"},
      {"PolicyType":"HKF","ProductType":"hkl","Plantype":"","CoverType":"MERROW","SumInsured":"500000",
      "Amount":"9440.10","uid":"U1","eid":"E1"}],
      "PF":"A","version":"1.0",
      "Risk":{"TotalPremiumAmount":"19234.4","Duration":"1","IscmEmployee":"N","IsPos":"false","Installments":"MONTHLY",
      "BeneficiaryDetails":[
      {"MemberId":1,"InsuredName":"Asha Rao","InsuredDob":"12-05-1990","InsuredGender":"F","InsuredOccpn":"SVCM",
      "CoverType":"","SumInsured":"","DeductibleDiscount":"","Relation":"SELF",
      "NomineeName":"Arun Rao","NomineeRelation":"Brother","AnualIncome":"900000","Height":165,"Weight":"60",
      "NomineeAge":"41","AppointeeName":"","AptRelWithNominee":"","MedicalLoading":10,"PreExstDisease":"N",
      "AbhaNo":"12345678901234",${medicalHistory},${covers({ ...amounts, CS: '"10000"' })}},
      {"MemberId":2,"InsuredName":"Kiran Rao","InsuredDob":"01-02-2018","InsuredGender":"M","InsuredOccpn":"STDN",
      "CoverType":"","SumInsured":"","DeductibleDiscount":"","Relation":"SON",
      "NomineeName":"Asha Rao","NomineeRelation":"Self","AnualIncome":"","Height":120,"Weight":"25",
      "NomineeAge":"36","AppointeeName":"","AptRelWithNominee":"","MedicalLoading":0,"PreExstDisease":"N",
      "AbhaNo":"",${medicalHistory},${covers(amounts)}}]}}`),
  )
  expect(record.Risk.CardDetails).toMatchObject({
    Installment: 'MONTHLY',
    Request: {
      installmentTitle: 'Monthly',
      ReferenceNo: 'R1',
      CalculatedServiceResp: { PremWithServTax: '19234.4' },
      BeneficiaryDetails: { Member: record.Risk.BeneficiaryDetails },
    },
  })
})
