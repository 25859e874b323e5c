import { test } from 'vitest'
import { faultOf, sellOften } from '../last-entry/chance'
import { expectSame } from '../last-entry/form'
import { Line } from '../last-entry/line'
import { type Kind, VehicleSeller, vehicles } from '../last-entry/vehicle-seller'
import { walk } from '../last-entry/walk'
import { signIn } from '../sign-in'
import { startApp } from '../start-app'

async function attempt(kind: Kind, otherForms: boolean, script: number[]) {
  const line = new Line()
  const started = await startApp({ now: '2026-12-22', journey: line.journey, otherForms })
  await signIn(started.app)
  const seller = new VehicleSeller(started, kind, line)
  return faultOf(seller, script, async () => {
    await walk(seller, vehicles, script)
    expectSame('premium', started.backend.state.policies.at(-1)?.premium, seller.price)
  })
}

const kinds: [Kind, string, boolean][] = [
  ['bike', 'the usual forms', false],
  ['car', 'the usual forms', false],
  ['bike', 'other forms', true],
  ['car', 'other forms', true],
]

test.each(kinds.map((kind, place) => [...kind, place] as const))(
  'whatever was answered last about a %s is insured, at the price that was shown, by an insurer who answers in %s',
  (kind, _, otherForms, place) =>
    sellOften(script => attempt(kind, otherForms, script), 25, [place, kinds.length]),
  3_600_000,
)
