import type { Page } from '../../src/app/page'
import { begin } from '../selling'
import { goBack } from '../start-app'
import { Fault } from './form'
import type { Detours, Seller, Station } from './seller'

/** More than any sale takes. */
const MOST_STEPS = 60

/** `WITHOUT="half a date|sum"` leaves out steps whose faults are known. */
const isWanted = (step: string) => !process.env.WITHOUT || !new RegExp(process.env.WITHOUT).test(step)

/** Numbers from 0 to 1 that look like chance, also for seeds that follow one another. */
function random(seed: number) {
  let state = seed
  return () => {
    state = (state + 0x6d2b79f5) | 0
    let mixed = Math.imul(state ^ (state >>> 15), state | 1)
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61)
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32
  }
}

/** Goes back to any earlier page of this sale. */
const waysBack = ({ earlier, started }: Seller): Detours =>
  Object.fromEntries(
    earlier.map(page => [`back to ${page.constructor.name}`, () => goBack(started.app, top => top === page)]),
  )

/** How something is sold. */
export interface Trade<S extends Seller = any> {
  stationOf(page?: Page): Station<any, S>
  isSold(page?: Page): boolean
  /** Compares what the user was told, and what has left for the back end, with what was entered last. */
  check(seller: S): void
}

const STRANGER = 'another customer comes'
/** Begins to sell the same to somebody else, and comes back. */
const strangers = (seller: Seller, trade: Trade): Detours => ({
  [STRANGER]: async () => {
    const { started, page, pick, line } = seller
    const other = seller.stranger()
    await open(other)
    await take(other, trade)
    // An answer that the first sale still waits for arrives now.
    await line.release()
    for (const _ of Array(pick([0, 2, 4]))) await take(other, trade)
    goBack(started.app, top => top === page)
    started.requests.length = 0
  },
})

/** One look at the page in front, and one step: straight on, or what this number decides. */
async function take(seller: Seller, trade: Trade, choice = 0) {
  const { page, pageName } = seller
  const station = trade.stationOf(page)
  await station.look?.(page, seller)
  trade.check(seller)

  const draw = random(Math.abs(choice))
  seller.pick = choice ? list => list[Math.floor(draw() * list.length)] : ([first]) => first
  const on = () => ({})
  const here = () => station.detours?.(page, seller) ?? {}
  const often = (way: () => Detours, times: number) => Array<typeof way>(times).fill(way)
  const ways = [
    ...often(on, 4),
    ...often(() => waysBack(seller), 3),
    ...often(here, 6),
    // An answer that comes late may find somebody else's sale in front.
    ...often(() => strangers(seller, trade), seller.line.isWaiting ? 6 : 1),
  ]
  const way: () => Detours = choice > 0 ? seller.pick(ways) : on
  const wanted = Object.entries(way()).filter(([text]) => isWanted(`${pageName}: ${text}`))
  const [text, act] = seller.pick(wanted) ?? ['on', () => station.goOn(page, seller)]
  seller.steps.push(`${pageName}: ${text}`)
  if (text !== STRANGER) await seller.line.release()
  await act()
  trade.check(seller)
}

async function open(seller: Seller) {
  const { started, sale } = seller
  await begin(started, sale)
  started.toasts.length = started.requests.length = 0
  seller.begin()
}

/**
 * Sells from the first page to the last. Each number of the script makes a choice among all that can be done where
 * the seller stands then. A number below 0 goes straight on with answers by chance; 0, and the end of the script, with
 * the first answers.
 */
export async function walk<S extends Seller>(seller: S, trade: Trade<S>, script: number[] = []) {
  await open(seller)
  for (let place = 0; !trade.isSold(seller.page); place++) {
    if (place > MOST_STEPS) throw new Fault('the sale does not come to an end')
    await take(seller, trade, script[place])
  }
}
