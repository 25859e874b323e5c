import { signIn } from '../sign-in'
import { startApp, until } from '../start-app'
import { Agent } from './agent'
import { Family } from './family'
import { Fault } from './form'
import { Line } from './line'
import type { Product } from './products'
import { differenceOf } from './records'
import { sell } from './sell'

/** What went wrong in a sale, and how it came to that. */
export interface Found {
  message: string
  steps: string[]
  script: number[]
}

/** Choices for one sale; see `sell`. */
export const scriptOf = (seed: number) => Array.from({ length: 14 }, (_, place) => seed * 14 + place)

/**
 * Sells as the script says, on a phone of its own. In the end the same family buys the same without any detour: the
 * insurer must have the same, for the same price.
 */
export async function attempt(
  product: Product,
  script: number[],
  isQuoted = false,
): Promise<Found | undefined> {
  const { sale, first = ['Self', 'Spouse', 'Son'], sum = 5e5, special, quick = sale.entry } = product
  const line = new Line()
  const started = await startApp({ now: '2026-12-22', journey: line.journey })
  await signIn(started.app, sale.user)
  await until(() => started.app.store.get('hor_premium_zone_1'), 'the zones')
  const family = new Family(first, sum, special)
  family.isQuoted = isQuoted
  const agent = new Agent(started, isQuoted ? { ...sale, entry: quick } : sale, family, undefined, line)
  try {
    await sell(agent, script)
    const straight = new Agent(started, sale, family.unasked(), agent.wish)
    await sell(straight)
    const difference = differenceOf(agent, straight)
    if (difference) throw new Fault(difference)
    return undefined
  } catch (error) {
    const { message, stack } = error as Error
    return { message: error instanceof Fault ? message : (stack ?? message), steps: agent.steps, script }
  }
}

/** Faults are the same where only names and figures differ. */
export const kindOf = ({ message }: Found) =>
  message
    .replace(/"[^"]*"/g, '…')
    .replace(/\d[\d,.-]*/g, '0')
    .replace(/\b[A-Z]\w+ (Kumar )?(Rao|Iyer|Menon|Joshi|Nair)/g, '…')

/** The same fault with as few steps as can be found by leaving some out. */
export async function shortened(product: Product, found: Found, isQuoted?: boolean): Promise<Found> {
  const { script } = found
  for (const length of [4, 3, 2, 1]) {
    for (let place = script.length - length; place >= 0; place--) {
      for (const shorter of [script.toSpliced(place, length), script.with(place, 0)]) {
        if (`${shorter}` === `${script}`) continue
        const other = await attempt(product, shorter, isQuoted)
        if (other && kindOf(other) === kindOf(found) && other.steps.length <= found.steps.length)
          return shortened(product, other, isQuoted)
      }
    }
  }
  return found
}
