import type { Page } from '../../src/app/page'
import { MandatePage } from '../../src/kits/mandate/MandatePage'
import { MemberEntryPage } from '../../src/kits/member-entry/MemberEntryPage'
import { NomineePage } from '../../src/kits/nominee/NomineePage'
import { PincodePage } from '../../src/kits/pincode/PincodePage'
import { PlanSelectionPage } from '../../src/kits/plans/PlanSelectionPage'
import { ProposerPage } from '../../src/kits/proposer/ProposerPage'
import { QuickQuoteResult } from '../../src/kits/quick-quote/QuickQuoteResult'
import { ResultPage } from '../../src/kits/result/ResultPage'
import { ProposalReview } from '../../src/kits/review/ProposalReview'
import { AccidentMembers } from '../../src/products/accident-orvin/AccidentMembers'
import { AccidentNominees } from '../../src/products/accident-orvin/AccidentNominees'
import { CoverChoice } from '../../src/products/accident-orvin/CoverChoice'
import { BuyPremiumlistviewPage } from '../../src/products/accident-orvin/online/BuyPremiumlistviewPage'
import { PaPremiumResultViewPage } from '../../src/products/accident-orvin/templates/PaPremiumResultViewPage'
import { CbBaseProductHealthReriroPage } from '../../src/products/combined/CbBaseProductHealthReriroPage'
import { CbSummaryPage } from '../../src/products/combined/CbSummaryPage'
import { WexquickquotePage } from '../../src/products/health-wexor/WexquickquotePage'
import { OptionalCovers } from '../../src/products/zadido-dazar/OptionalCovers'
import { DeductiblePicker } from '../../src/products/zelmar-top-up/DeductiblePicker'
import { CoverBuilder } from '../../src/products/zudav-health/CoverBuilder'
import { begin, takeStep } from '../selling'
import { goBack, type PageClass } from '../start-app'
import { Agent, type Detours, type Station } from './agent'
import { deductible, pincode } from './beginnings'
import { accidentCovers, bundle, covers } from './covers'
import { Fault } from './form'
import { members } from './members'
import { nominee, nominees } from './nominees'
import { selling } from './premiums'
import { proposer } from './proposer'
import { quickEntry, quickQuote } from './quick-quote'
import { comparePolicy, compareSent } from './records'
import { review } from './review'
import { accident, health } from './sheets'
import { accidentTerms, bundles, plans, templates } from './shops'
import { wexor } from './wexor'

const stations: [PageClass, Station][] = [
  [PincodePage, pincode],
  [DeductiblePicker, deductible],
  [MemberEntryPage, members(health)],
  [CoverBuilder, covers],
  [OptionalCovers, covers],
  [CoverChoice, accidentCovers],
  [AccidentMembers, members(accident)],
  [CbBaseProductHealthReriroPage, bundle],
  [PlanSelectionPage, selling(plans)],
  [BuyPremiumlistviewPage, selling(accidentTerms)],
  [PaPremiumResultViewPage, selling(templates)],
  [CbSummaryPage, selling(bundles)],
  [WexquickquotePage, selling(wexor)],
  [ProposerPage, proposer],
  [NomineePage, nominee],
  [AccidentNominees, nominees],
  [ProposalReview, review],
  [QuickQuoteResult, quickQuote],
]

/** Pages on which nobody is asked about anything that other pages know. */
const usual: Station = {
  goOn: (_, agent) => agent.tap(takeStep(agent.started, agent.sale)),
}

const stationOf = (page?: Page): Station =>
  page instanceof MemberEntryPage && page.isQuickQuote
    ? quickEntry
    : (stations.find(([kind]) => page instanceof kind)?.[1] ?? usual)

/** Instalments need a mandate of the bank first. */
const isSold = (page?: Page) => page instanceof ResultPage || page instanceof MandatePage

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

/** To any page of this sale. */
const waysBack = (agent: Agent): Detours =>
  Object.fromEntries(
    agent.earlier.map(page => [
      `back to ${page.constructor.name}`,
      () => goBack(agent.started.app, top => top === page),
    ]),
  )

const STRANGER = 'another customer comes'
/** Begins to sell the same to somebody else, and comes back. */
const strangers = (agent: Agent): Detours => ({
  [STRANGER]: async () => {
    const { started, sale, family, page, pick, line } = agent
    const other = new Agent(started, sale, family.stranger())
    await open(other)
    await take(other)
    // What the first customer still waits for comes now.
    await line.release()
    for (const _ of Array(pick([0, 2, 4]))) await take(other)
    goBack(started.app, top => top === page)
    started.requests.length = 0
  },
})

/** One look at the page in front, and one step: straight on, or what this number decides. */
async function take(agent: Agent, choice = 0) {
  const { page, pageName } = agent
  const station = stationOf(page)
  await station.look?.(page, agent)
  agent.listen()
  compareSent(agent)

  const draw = random(choice)
  agent.pick = choice ? list => list[Math.floor(draw() * list.length)] : ([first]) => first
  const on = () => ({})
  const here = () => station.detours?.(page, agent) ?? {}
  const often = (way: (agent: Agent) => Detours, times: number) => Array<typeof way>(times).fill(way)
  const ways = [
    ...often(on, 4),
    ...often(waysBack, 3),
    ...often(here, 6),
    // An answer that comes late may find somebody else's sale in front.
    ...often(strangers, agent.line.isWaiting ? 6 : 1),
  ]
  const wanted = Object.entries(agent.pick(ways)(agent)).filter(([text]) => isWanted(`${pageName}: ${text}`))
  const [text, act] = agent.pick(wanted) ?? ['on', () => station.goOn(page, agent)]
  agent.steps.push(`${pageName}: ${text}`)
  if (text !== STRANGER) await agent.line.release()
  await act()
  // A quick quote goes on in a sale of its own, which asks for the home once more.
  if (page instanceof QuickQuoteResult && agent.page !== page) {
    agent.begin()
    agent.family.buyer.told.delete('home')
  }
  agent.listen()
  compareSent(agent)
}

async function open(agent: Agent) {
  const { started, sale } = agent
  await begin(started, sale)
  started.toasts.length = started.requests.length = 0
  agent.begin()
}

/**
 * Sells a product from its first page to the policy. Each number of the script makes a choice among all that can be
 * done where the agent stands then; 0, and the end of the script, lead straight on.
 */
export async function sell(agent: Agent, script: number[] = []) {
  await open(agent)
  for (let place = 0; !isSold(agent.page); place++) {
    if (place > MOST_STEPS) throw new Fault('the sale does not come to an end')
    await take(agent, script[place])
  }
  if (agent.page instanceof ResultPage) comparePolicy(agent)
}
