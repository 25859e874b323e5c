import type { Covers } from './answers'
import type { Vehicle } from './definition'

type Amount = { [name in keyof Covers]: Covers[name] extends string ? name : never }[keyof Covers]

/** A cover that has a value of its own: a switch, and what it asks while it is on. */
export interface Extra {
  title: string
  fields: { name: Amount; label: string; missing: string; kind: 'amount' | 'digits' | 'passengers' }[]
  /** The cover that it comes with. */
  needs: 'odCheck' | 'tpCheck'
  /** Only cars have it. */
  ofCar?: true
}

/** In the order of the checks. */
export const extras: Extra[] = [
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
    needs: 'odCheck',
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
  },
]

/** For how many years the owner-driver cover can run. */
export function ownerDriverYears({ odCheck, tpCheck }: Covers, isNew: boolean): string[] {
  if (!tpCheck) return []
  return ['1', '2', '3', '4', '5'].slice(0, isNew ? 5 : odCheck ? 3 : 1)
}

/** The covers without what those on no longer allow. */
export function allowed(covers: Covers, { addOns }: Vehicle, isNew: boolean): Covers {
  const kept = { ...covers }
  for (const { fields, needs } of extras) {
    if (!kept[needs]) for (const { name } of fields) kept[name] = ''
  }
  if (!kept.odCheck) for (const { name } of addOns) kept[name] = false
  if (!kept.tpCheck) kept.paOwnerCheck = false
  if (!kept.paOwnerCheck || !ownerDriverYears(kept, isNew).includes(kept.cpaYear)) kept.cpaYear = ''
  return kept
}
