import { areas } from './pincodes'

export interface Place {
  kind: 'hospital' | 'branch'
  name: string
  city: string
  address: string
  lat: string
  longitude: string
}

/** Invented places need no true position: all lie somewhere in the middle of the country. */
const near = (i: number, kind: number) => ({
  lat: (17 + (i % 9) * 1.1 + kind * 0.004).toFixed(5),
  longitude: (75 + (i % 7) * 1.3 + kind * 0.006).toFixed(5),
})

export const places: Place[] = areas.flatMap(([city], i) => [
  {
    kind: 'hospital',
    name: `${city} Care Hospital`,
    city,
    address: `12 Station Road, ${city}`,
    ...near(i, 1),
  },
  {
    kind: 'hospital',
    name: 'Lotus Children and Heart Hospital',
    city,
    address: `4 Lake View, ${city}`,
    ...near(i, 2),
  },
  { kind: 'branch', name: `${city} Main Branch`, city, address: `1 Market Street, ${city}`, ...near(i, 3) },
  { kind: 'branch', name: `${city} North`, city, address: `88 Ring Road, ${city}`, ...near(i, 4) },
])

export function statesWithCities() {
  const states = new Map<string, string[]>()
  for (const [city, state] of areas) states.set(state, [...(states.get(state) ?? []), city])
  return [...states].map(([State, City]) => ({ State, City }))
}
