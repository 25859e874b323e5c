import { expect, test } from 'vitest'
import type { App } from '../../app/app'
import type { MemberCard } from '../../core/members'
import type { SumInsuredOption } from '../../core/sums'
import { type BaseCover, type Covers, HealthYRVService, type OptionalCover } from './HealthYRVService'
import { zudavYearly } from './premiums'

interface Choice {
  base?: Partial<BaseCover>
  optional?: Partial<OptionalCover>
  deductible?: string
  copay?: string
}

const lakhs = (...amounts: number[]) =>
  amounts.map(amount => ({ sicode: `${amount}`, suminsured: amount * 1e5 }))

/** An app with these covers chosen, and a rate for each age. */
function chosen({ base, optional, deductible = '0', copay = '' }: Choice, rates: Record<string, number>) {
  const service = new HealthYRVService()
  Object.assign(service.covers.BaseCover, base)
  Object.assign(service.covers.OptionalCover, optional)
  service.covers.Discounting = {
    VoluntaryCopay: copay,
    VoluntarilyDeductible: deductible,
  } satisfies Covers['Discounting']
  const sums = lakhs(4, 5, 10, 11, 20)
  return {
    ofSale: () => service,
    data: {
      Masters: {
        PlanType_YRV: [{ isquote: true, title: 'Any', suminsured: sums }],
        Age_YRV: [{ ageCode: 'younger', floaterDiscount: 20 }],
        Discount: { indifloaterdisc: [{ perc: 5 }] },
      },
      Premiums_YRV: sums.flatMap(({ sicode }) =>
        Object.entries(rates).map(([agecode, rate]) => ({ agecode, sicode, rate })),
      ),
      RoadAmbulanceCharges_YRV: [],
    },
  } as unknown as App
}

const member = (code: string, age: string, more: Partial<MemberCard> = {}) =>
  ({ code, age, insuredCode: '5', min: 31, max: 35, ...more }) as MemberCard
const taxed = (amount?: number) => Math.round((amount ?? 0) * 1.18)

test('one person pays for every cover, less the deductible and the own share', () => {
  const app = chosen(
    {
      base: {
        PreHospitalization: '90',
        PostHospitalization: '120',
        PreExistingWaitingPeriod: '1',
        NamedIllnessWaitingPeriod: '1',
        RoomAndICURentOptions: 'Y',
        OPDCover: '5000',
        LASIKSurgery: '50000',
      },
      optional: { NonMedicalAndConsumablesExpCover: 'Y', HomeHealthCare: 'Y', CumulativeBonusBooster: 'Y' },
      deductible: '25000',
      copay: '10',
    },
    { self: 6000 },
  )
  const yearly = zudavYearly([member('SELF', 'self')], app)
  expect(yearly).toBeCloseTo(6964.67, 2)
  expect(taxed(yearly)).toBe(8218)
})

test('a family pays each member by habits and age, and above ten lakhs the deductible takes off less', () => {
  const app = chosen(
    {
      base: { RoomAndICURentOptions: 'Y', OPDCover: '2000', LASIKSurgery: '30000' },
      optional: { EmergencyAirAmbulance: '100000', HomeHealthCare: 'Y', AlternativeTreatments: 'Y' },
      deductible: '50000',
    },
    { self: 8000, younger: 7000 },
  )
  const family = [
    member('SELF', 'self', { AccidentalDeath: '100000' }),
    member('SPOU', 'younger', { smoking: true }),
  ]
  const [ten, eleven] = lakhs(10, 11).map(option => zudavYearly(family, app, option as SumInsuredOption))
  expect([taxed(ten), taxed(eleven)]).toEqual([14389, 15324])
})

test.each<[string, Choice, Partial<MemberCard>, number]>([
  ['at four lakhs visits cost less', { base: { OPDCover: '2000' } }, { insuredCode: '4' }, 1048],
  ['and high amounts are not on offer', { base: { OPDCover: '5000' } }, { insuredCode: '4' }, 1000],
  [
    'above fifteen lakhs no room saves',
    { base: { RoomAndICURentOptions: 'Y' } },
    { insuredCode: '20' },
    1000,
  ],
  ['company is for children', { optional: { AccompanyingPerson: '500' } }, {}, 1000],
  [
    'company of a child',
    { optional: { AccompanyingPerson: '500' } },
    { code: 'SON', age: 'ag001', min: 1 },
    1156,
  ],
  ['maternity after 40', { optional: { MaternityBenefit: '30000' } }, { min: 46, max: 50 }, 1610],
  ['maternity for a mother', { optional: { MaternityBenefit: '30000' } }, { code: 'MOTH' }, 1000],
])('%s', (_, choice, more, expected) => {
  expect(
    zudavYearly([member('SELF', 'self', more)], chosen(choice, { self: 1000, ag001: 1000 })),
  ).toBeCloseTo(expected, 6)
})
