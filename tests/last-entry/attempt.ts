import { signIn } from '../sign-in'
import { startApp, until } from '../start-app'
import { Agent } from './agent'
import { faultOf } from './chance'
import { Family } from './family'
import { Fault } from './form'
import { Line } from './line'
import type { Product } from './products'
import { differenceOf } from './records'
import { sell } from './sell'

/**
 * Sells as the script says, on a phone of its own. In the end the same family buys the same without any detour: the
 * insurer must have the same, for the same price.
 */
export async function attempt(product: Product, script: number[], isQuoted: boolean) {
  const { sale, first = ['Self', 'Spouse', 'Son'], sum = 5e5, special } = product
  const line = new Line()
  // In every third sale, the back end answers in the forms of other insurers.
  const otherForms = Math.abs(script[0]) % 60 === 20
  const started = await startApp({ now: '2026-12-22', journey: line.journey, otherForms })
  await signIn(started.app, sale.user)
  await until(() => started.app.store.get('hor_premium_zone_1'), 'the zones')
  const family = new Family(first, sum, special)
  family.isQuoted = isQuoted
  const agent = new Agent(
    started,
    isQuoted ? { ...sale, entry: sale.quick ?? '' } : sale,
    family,
    undefined,
    line,
  )
  return faultOf(agent, script, async () => {
    await sell(agent, script)
    const straight = new Agent(agent.started, sale, family.unasked(), agent.wish)
    await sell(straight)
    const difference = differenceOf(agent, straight)
    if (difference) throw new Fault(difference)
  })
}
