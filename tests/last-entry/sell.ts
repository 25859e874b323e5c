import type { Page } from '../../src/app/page'
import { ConfirmationPage } from '../../src/kits/confirmation/ConfirmationPage'
import { HealthDeclaration } from '../../src/kits/declaration/HealthDeclaration'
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
import { TpquickquoteResultPage } from '../../src/products/zelmar-top-up/TpquickquoteResultPage'
import { CoverBuilder } from '../../src/products/zudav-health/CoverBuilder'
import { takeStep } from '../selling'
import type { PageClass } from '../start-app'
import { accidentCovers, bundle } from './accident-covers'
import type { Agent, Station } from './agent'
import { deductible, pincode } from './beginnings'
import { confirmation, declaration } from './consents'
import { builder, optional } from './covers'
import { members } from './members'
import { nominee, nominees } from './nominees'
import { selling } from './premiums'
import { proposer } from './proposer'
import { quickEntry, quickQuote } from './quick-quote'
import { comparePolicy, compareSent } from './records'
import { review } from './review'
import { accident, health } from './sheets'
import { accidentTerms, bundles, plans, templates } from './shops'
import { type Trade, walk } from './walk'
import { wexor } from './wexor'

const stations: [PageClass, Station][] = [
  [PincodePage, pincode],
  [DeductiblePicker, deductible],
  [MemberEntryPage, members(health)],
  [CoverBuilder, builder],
  [OptionalCovers, optional],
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
  [HealthDeclaration, declaration],
  [ConfirmationPage, confirmation],
  [QuickQuoteResult, quickQuote],
  [TpquickquoteResultPage, { goOn: quickQuote.goOn }],
]

/** Pages on which nobody is asked about anything that other pages know. */
const usual: Station = {
  goOn: (_, agent) => agent.tap(takeStep(agent.started, agent.sale)),
}

const stationOf = (page?: Page): Station =>
  page instanceof MemberEntryPage && page.isQuickQuote
    ? quickEntry
    : (stations.find(([kind]) => page instanceof kind)?.[1] ?? usual)

const trade: Trade<Agent> = {
  stationOf,
  // Instalments need a mandate of the bank first.
  isSold: page => page instanceof ResultPage || page instanceof MandatePage,
  check(agent) {
    agent.listen()
    compareSent(agent)
  },
}

/** Sells a product from its first page to the policy; see `walk`. */
export async function sell(agent: Agent, script?: number[]) {
  await walk(agent, trade, script)
  if (agent.page instanceof ResultPage) comparePolicy(agent)
}
