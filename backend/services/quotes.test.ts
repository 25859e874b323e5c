import { expect, test } from 'vitest'
import { appData } from '../data/app-data'
import { proposal, self, testClient } from '../test-client'

const { Age, PlanType, PlanType_HU, Discount, Loading } = appData.Masters
const code = PlanType[0].suminsured.find(({ suminsured }) => suminsured === 500000)?.sicode
const rate = (age: number) => {
  const band = Age.find(({ min, max }) => min <= age && age <= max)
  return (
    appData.Premiums.find(row => row.agecode === band?.ageCode && row.sicode === code)?.rate ?? Number.NaN
  )
}
const policy = (answer: any, Installment: string, Duration: string) =>
  answer.Data.PurchaseResponse.find(
    (row: any) => row.Installment === Installment && row.Duration === Duration,
  ).Result.Root.Policy

test('prices one person for every term and way to pay, full payment first', async () => {
  const { quote } = testClient()
  const answer = await quote([{ ...self, MedicalLoading: 25 }])
  expect(answer.Data.PurchaseResponse.map((row: any) => `${row.Installment} ${row.Duration}`)).toEqual(
    ['FULL', 'MONTHLY', 'QUARTERLY', 'HALFYEARLY'].flatMap(way => [1, 2, 3].map(years => `${way} ${years}`)),
  )
  const yearly = rate(36) * 1.25 * 1.18
  const full = Math.round(yearly * 2)
  const paid = Math.round(yearly * 2 * 0.95)
  expect(policy(answer, 'FULL', '2').OutputRes).toEqual({
    PremWithServTax: paid.toFixed(2),
    LngTrmDisc: (full - paid).toFixed(2),
    LngTrmDiscRate: '5',
    FmlyDiscRate: '0',
    PreviousAmount: paid.toFixed(2),
    KeralaCess: '0',
  })
  const monthly = Number(Loading.indifloaterload.find(({ frequencyCode }) => frequencyCode === 'M')?.perc)
  expect(policy(answer, 'MONTHLY', '2').OutputRes).toMatchObject({
    PremWithServTax: Math.round((yearly * (1 + monthly / 100)) / 12).toFixed(2),
    LngTrmDisc: '0',
  })
  expect(policy(answer, 'FULL', '1').InputParameters).toEqual({
    PolicyType: 'HKI',
    Duration: '1',
    Installments: 'FULL',
    BeneficiaryDetails: {
      PolicyType: 'HKI',
      Member: {
        ...{ MemberId: '1', Relation: 'SELF', InsuredDob: '12/05/1990 00:00:00', CoverType: 'MERROW' },
        ...{
          SumInsured: '500000',
          DeductibleDiscount: '0',
          MedicalLoading: '25',
          Height: '170',
          Weight: '70',
        },
      },
    },
  })
})

test('prices Health Lunor with its own rates, under its own name', async () => {
  const { ask } = testClient()
  const row = { ...self, CoverType: 'classic', InsuredDob: '12/05/1990', Smoking: 'Y', Tobacco: 'N' }
  const answer = await ask('HUQuoteEnquiry.svc/ENQ_Policy', {
    Duration: ['1'],
    Installments: ['YEARLY'],
    QuotationID: '',
    Risk: { PolicyType: 'HUF', BeneficiaryDetails: [row, { ...row, Relation: 'SPOU' }] },
  })
  const agecode = Age.find(({ min }) => min === 36)?.ageCode
  const sicode = PlanType_HU[0].suminsured.find(({ suminsured }) => suminsured === 500000)?.sicode
  const base = Number(
    appData.Premiums_HU_B60.find(row => row.agecode === agecode && row.sicode === sicode)?.rate,
  )
  const discount = Number(Discount.flyfloaterdisc.find(row => row.agecode === agecode)?.perc)
  const [{ Installment, Result_healthlunor }] = answer.Data.PurchaseResponse
  expect(Installment).toBe('YEARLY')
  expect(Number(Result_healthlunor.Root.Policy.OutputRes.PremWithServTax)).toBe(
    Math.round(base * 1.05 * (2 - discount / 100) * 1.18),
  )
})

test('a proposal stays in its first quotation, whatever numbers a repeated enquiry is answered with', async () => {
  const { quote, save, changeAgent } = testClient()
  const first = (await quote()).Data
  const { QuotationID } = first
  const again = (await quote([{ ...self, SumInsured: 300000 }], { QuotationID })).Data
  expect(again).not.toMatchObject({ QuotationID })
  expect(again).not.toMatchObject({ RefrenceNo: first.RefrenceNo })
  const notFound = { ReturnCode: '500', ReturnMsg: 'This quotation was not found.' }
  expect(await save(proposal(again))).toMatchObject(notFound)
  expect(await save({ ...proposal(again), QuotationID })).toMatchObject({ ReturnCode: '0' })
  changeAgent()
  expect(await quote([self], { QuotationID })).toMatchObject(notFound)
})

test.each([
  [
    'an unknown sum insured',
    [{ ...self, SumInsured: 512345 }],
    'The MERROW plan has no sum insured of 512345.',
  ],
  [
    'a date that does not exist',
    [{ ...self, InsuredDob: '31-02-1990' }],
    'A person born on 31-02-1990 cannot be insured.',
  ],
  [
    'somebody not born yet',
    [{ ...self, InsuredDob: '01-01-2027' }],
    'A person born on 01-01-2027 cannot be insured.',
  ],
])('refuses %s', async (_, members, message) => {
  const { quote, state } = testClient()
  expect(await quote(members)).toMatchObject({ ReturnCode: '500', ReturnMsg: message, Data: null })
  expect(state.quotes).toEqual({})
})
