import { patience } from '../start-app'
import { Fault } from './form'
import type { Seller } from './seller'

/** How many sales of each kind, and the first one's number: `SALES=1000 SEED=9 npx vitest run --project journeys …`. */
const SALES = Number(process.env.SALES ?? 0)
const SEED = Number(process.env.SEED ?? 1)

/** What went wrong in a sale, and how it came to that. */
interface Found {
  message: string
  steps: string[]
  script: number[]
}

/** A sale as the script says. */
type Attempt = (script: number[]) => Promise<Found | undefined>

/** Choices for one sale; see `walk`. Some come to the last pages before the first detour. */
const scriptOf = (seed: number) =>
  Array.from({ length: 20 }, (_, place) => (seed * 20 + place) * (place < seed % 9 ? -1 : 1))

/** What goes wrong while somebody sells. */
export async function faultOf(
  { steps }: Seller,
  script: number[],
  work: () => Promise<unknown>,
): Promise<Found | undefined> {
  try {
    await work()
    return undefined
  } catch (error) {
    const { message, stack } = error as Error
    return { message: error instanceof Fault ? message : (stack ?? message), steps, script }
  }
}

/** Faults are the same where only names and figures differ. */
const kindOf = ({ message }: Found) =>
  message
    .replace(/"[^"]*"/g, '…')
    .replace(/\d[\d,.-]*/g, '0')
    .replace(/\b[A-Z]\w+ (Kumar )?(Rao|Iyer|Menon|Joshi|Nair)/g, '…')

/** The same fault with as few steps as can be found within some seconds by leaving some out. */
async function shortened(attempt: Attempt, found: Found, end = performance.now() + 20_000): Promise<Found> {
  const { script } = found
  for (const length of [4, 3, 2, 1]) {
    for (let place = script.length - length; place >= 0; place--) {
      for (const shorter of [script.toSpliced(place, length), script.with(place, 0)]) {
        if (performance.now() > end) return found
        if (`${shorter}` === `${script}`) continue
        const other = await attempt(shorter)
        if (other && kindOf(other) === kindOf(found) && other.steps.length <= found.steps.length)
          return shortened(attempt, other, end)
      }
    }
  }
  return found
}

/** Sells by chance, again and again, and tells the shortest way to each fault. Each kind of sale has its own seeds. */
export async function sellOften(attempt: Attempt, usual: number, [kind, kinds]: [number, number]) {
  const { limit } = patience
  // Whatever takes longer than this never comes.
  patience.limit = 1000
  const faults = new Map<string, Found & { seeds: number[] }>()
  for (let seed = SEED; seed < SEED + (SALES || usual); seed++) {
    const found = await attempt(scriptOf(seed * kinds + kind))
    if (!found) continue
    const before = faults.get(kindOf(found)) ?? { ...found, seeds: [] }
    const shorter = before.steps.length <= found.steps.length ? before : found
    faults.set(kindOf(found), { ...shorter, seeds: [...before.seeds, seed] })
  }
  const texts: string[] = []
  for (const found of faults.values()) {
    const { message, steps } = await shortened(attempt, found)
    texts.push([`${message} (seeds ${found.seeds})`, ...steps].join('\n    '))
  }
  patience.limit = limit
  if (texts.length) throw new Error(`\n${texts.join('\n\n')}`)
}
