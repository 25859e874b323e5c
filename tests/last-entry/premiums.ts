import { figure } from '../../src/core/amounts'
import type { BuyingPage } from '../../src/kits/plans/BuyingPage'
import { until } from '../start-app'
import type { Agent, Station } from './agent'
import type { Question } from './answers'
import { emailing } from './emailing'
import { expectSame, Form, ownOf } from './form'
import { register } from './registry'
import type { Detours } from './seller'

const card = new Form({ born: 'age' })
const popup = new Form({ name: 'name', email: 'email', mobile: 'mobile' })

/** How premiums are looked at and chosen on a kind of page. */
export interface Shop<P extends BuyingPage> {
  /** Enters who is insured, where the page itself asks for it. */
  prepare?(page: P, agent: Agent): unknown
  isReady(page: P): unknown
  look?(page: P, agent: Agent): void
  /** Why these persons cannot have what was chosen on the page before. */
  refusal?(page: P): string
  /** The ways to pay that can be bought, where there are several. */
  ways?(page: P): string[]
  detours?(page: P, agent: Agent): Detours
  /** Chooses what the customer wishes, as far as it is on offer. */
  choose(page: P, agent: Agent): unknown
}

/** A page that sells. */
export function selling<P extends BuyingPage>(shop: Shop<P>): Station<P> {
  const isReady = (page: P, { started }: Agent) => !started.screen.isLocked && shop.isReady(page)

  return {
    async look(page, agent) {
      const { family } = agent
      await shop.prepare?.(page, agent)
      await until(() => isReady(page, agent) || agent.said.length, 'the premiums')
      agent.listen()
      await until(() => isReady(page, agent), 'other premiums')
      agent.seePremiums()
      expectSame('insured', page.membersInsured.length, family.insured.length)
      const questions: Question[] = family.isPricedByAge ? ['born'] : []
      for (const person of family.insured)
        card.compare(ownOf(page.membersInsured, family, person), person, questions)
      shop.look?.(page, agent)
    },

    detours(page, agent) {
      if (shop.refusal?.(page)) return {}
      const { wish, family, pick, started } = agent
      const term = pick(['1', '2', '3'])
      const way = pick(shop.ways?.(page) ?? [])
      return {
        [`for ${term} years`]: () => {
          wish.term = term
          return shop.choose(page, agent)
        },
        ...(way && {
          [`paid ${way}`]: () => {
            wish.way = way
            return shop.choose(page, agent)
          },
        }),
        'buyer asked for, and given up': async () => {
          await shop.choose(page, agent)
          page.buyPopUpOpen()
          page.closeModalPop()
        },
        ...(family.buyer.told.has('name') && {
          'another buyer': () => {
            family.sellToAnother()
            // The former buyer's KYC check no longer counts.
            started.backend.state.kycResults = {}
          },
        }),
        ...emailing(page, agent, async () => {
          await shop.choose(page, agent)
          nameBuyer(page, agent)
        }),
        ...shop.detours?.(page, agent),
      }
    },

    async goOn(page, agent) {
      if (shop.refusal?.(page)) return page.onBackClick()
      await shop.choose(page, agent)
      nameBuyer(page, agent)
      const { phone } = agent.started
      const visits = phone.browsers.length
      const isAsked = () => phone.browsers.length > visits
      const work = page.proceedMemberDetailsPage()
      await Promise.race([work, until(() => isAsked() || agent.page !== page, 'the KYC check')])
      if (isAsked()) await phone.browser.press('Verify', register(page, agent))
      await agent.tap(work, page)
    },
  }
}

/** Who buys the chosen premium. The customer agrees to its price. */
function nameBuyer(page: BuyingPage, agent: Agent) {
  const { buyer } = agent.family
  agent.agree(figure(page.insuranceDetailsToSend?.CalculatedServiceResp.PremWithServTax))
  if (!page.buyer.open) page.buyPopUpOpen()
  const { contact } = page.buyer
  // Until another buyer is named, the popup shows the former one.
  if (buyer.told.has('name')) popup.compare(contact, buyer)
  const { name, email, mobile } = buyer.says
  popup.enter(contact, buyer, { name, email, mobile })
}
