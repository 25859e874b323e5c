import { test } from 'vitest'
import { faultOf, sellOften } from '../last-entry/chance'
import { expectSame } from '../last-entry/form'
import { Line } from '../last-entry/line'
import { walk } from '../last-entry/walk'
import { signIn } from '../sign-in'
import { startApp } from '../start-app'
import { type Kind, VehicleSeller, vehicles } from '../vehicle-seller'

async function attempt(kind: Kind, script: number[]) {
  const line = new Line()
  const started = await startApp({ now: '2026-12-22', journey: line.journey })
  await signIn(started.app)
  const seller = new VehicleSeller(started, kind, line)
  return faultOf(seller, script, async () => {
    await walk(seller, vehicles, script)
    expectSame('premium', started.backend.state.policies.at(-1)?.premium, seller.price)
  })
}

const kinds: Kind[] = ['bike', 'car']

test.each(kinds)(
  'whatever was answered last is insured, at the price that was shown: %s',
  kind => sellOften(script => attempt(kind, script), 40, [kinds.indexOf(kind), kinds.length]),
  3_600_000,
)
