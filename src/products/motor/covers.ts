import { rupees } from '../../core/amounts'
import { years } from '../../core/words'
import type { Facts } from '../../kits/review/facts'
import type { Covers } from './answers'
import type { Vehicle } from './definition'

type Amount = { [name in keyof Covers]: Covers[name] extends string ? name : never }[keyof Covers]

/** A cover with values of its own: a switch, and the fields that it shows while it is on. */
export interface Extra {
  title: string
  fields: { name: Amount; label: string; missing: string; kind: 'amount' | 'digits' | 'passengers' }[]
  /** The main cover that it needs; absent: either will do. */
  needs?: 'odCheck' | 'tpCheck'
  /** Only cars have it. */
  ofCar?: true
  /** Bikes can have it without that main cover, too. */
  staysOnBikes?: true
}

/** In the order of the checks. */
const extras: Extra[] = [
  {
    title: 'Bi-fuel kit',
    fields: [
      {
        name: 'fuelKitCount',
        label: 'Value of the kit',
        missing: 'Please enter Bi-fuel kit value',
        kind: 'amount',
      },
    ],
    ofCar: true,
  },
  {
    title: 'Electrical accessories',
    fields: [
      {
        name: 'electricalAcCount',
        label: 'Value of electrical accessories',
        missing: 'Please enter Electrical accessories value',
        kind: 'amount',
      },
    ],
    needs: 'odCheck',
  },
  {
    title: 'Other accessories',
    fields: [
      {
        name: 'nonElectricalAcCount',
        label: 'Value of other accessories',
        missing: 'Please enter nonElectrical accessories value',
        kind: 'amount',
      },
    ],
    needs: 'odCheck',
  },
  {
    title: 'Accidents of a paid driver',
    fields: [
      {
        name: 'noPAPaidDriverValue',
        label: 'Number of paid drivers',
        missing: 'Please enter PA to unnamed paid driver value',
        kind: 'digits',
      },
      {
        name: 'noPAPaidSumInsuredValue',
        label: 'Sum insured for each driver',
        missing: 'Please enter PA to unnamed paid driver sum insured value',
        kind: 'amount',
      },
    ],
    needs: 'tpCheck',
    ofCar: true,
  },
  {
    title: 'Accidents of passengers',
    fields: [
      {
        name: 'paUnPassengerCheckValue',
        label: 'Sum insured for each passenger',
        missing: 'Please enter PA to unnamed passenger value',
        kind: 'passengers',
      },
    ],
    needs: 'tpCheck',
  },
  {
    title: 'Liability to drivers',
    fields: [
      {
        name: 'llDriverEmpCount',
        label: 'Number of drivers',
        missing: 'Please enter Limited liability to drivers/employees value',
        kind: 'digits',
      },
    ],
    needs: 'tpCheck',
    staysOnBikes: true,
  },
  {
    title: 'Liability to other employees',
    fields: [
      {
        name: 'llOtherEmpCOunt',
        label: 'Number of employees',
        missing: 'Please enter Legal liability to other employees value',
        kind: 'digits',
      },
    ],
    needs: 'tpCheck',
    staysOnBikes: true,
  },
]

/** For how many years the owner-driver cover can run. */
export function ownerDriverYears({ odCheck, tpCheck }: Covers, isNew: boolean): string[] {
  if (!tpCheck) return []
  return ['1', '2', '3', '4', '5'].slice(0, isNew ? 5 : odCheck ? 3 : 1)
}

/** What can be chosen beside these covers. */
export const extrasFor = (covers: Covers, { kind }: Vehicle) =>
  extras.filter(
    ({ needs, ofCar, staysOnBikes }) =>
      (!ofCar || kind === 'car') && (!needs || covers[needs] || (staysOnBikes && kind === 'bike')),
  )

/** The same covers without those that need a cover which is off. */
export function allowed(covers: Covers, vehicle: Vehicle, isNew: boolean): Covers {
  const { addOns } = vehicle
  const kept = { ...covers }
  const offered = extrasFor(covers, vehicle)
  for (const extra of extras) {
    if (!offered.includes(extra)) for (const { name } of extra.fields) kept[name] = ''
  }
  if (!kept.odCheck) for (const { name } of addOns) kept[name] = false
  if (!kept.tpCheck) kept.paOwnerCheck = false
  if (!kept.paOwnerCheck || !ownerDriverYears(kept, isNew).includes(kept.cpaYear)) kept.cpaYear = ''
  return kept
}

/** The chosen covers in words, for the review. */
export function bought(covers: Covers, vehicle: Vehicle): Facts {
  const { odCheck, tpCheck, paOwnerCheck, cpaYear, onArai, handicap } = covers
  const names = (chosen: [isOn: boolean, title: string][]) =>
    chosen
      .filter(([isOn]) => isOn)
      .map(([, title]) => title)
      .join(', ')
  const further = extrasFor(covers, vehicle).map(({ title, fields }) => [
    title,
    fields
      .map(({ name, kind }) => (kind === 'digits' ? covers[name] : rupees(covers[name])))
      .filter(Boolean)
      .join(' × '),
  ])
  return {
    Cover: names([
      [odCheck, 'Own damage'],
      [tpCheck, 'Third party'],
    ]),
    'Owner-driver accident': paOwnerCheck ? years(cpaYear) : '',
    'Add-ons': names(vehicle.addOns.map(({ name, title }) => [covers[name], title])),
    ...Object.fromEntries(further),
    Discounts: names([
      [onArai, 'Anti-theft device'],
      [handicap, 'Adapted car'],
    ]),
  }
}
