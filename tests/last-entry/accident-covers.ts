import type { AccidentCoverPage } from '../../src/kits/covers/AccidentCoverPage'
import type { Cover } from '../../src/kits/covers/covers'
import type { CoverChoice } from '../../src/products/accident-orvin/CoverChoice'
import type { CbBaseProductHealthReriroPage } from '../../src/products/combined/CbBaseProductHealthReriroPage'
import { until } from '../start-app'
import type { Station } from './agent'
import type { Family, Person } from './family'
import { expectSame, ownOf } from './form'

const LOWERED = 100000

/** The one cover that these sales change: everybody can lower or decline it. */
const disability = (covers: Cover[] = []) => covers.find(({ code }) => code === 'PP')
const choiceOf = ({ taken, amount, most }: Cover) =>
  !taken ? 'declined' : amount === most ? 'highest' : amount === LOWERED ? 'lowered' : `${amount} of ${most}`

function compare(covers: Cover[] | undefined, { relation, says, told }: Person) {
  const cover = disability(covers)
  if (cover && told.has('cover')) expectSame(`${relation}, cover`, choiceOf(cover), says.cover)
}

/** Chooses what the person says, and tells whether that changed anything. */
function choose(page: AccidentCoverPage, covers: Cover[] | undefined, { says, told, early }: Person) {
  const cover = disability(covers)
  if (!cover) return false
  told.add('cover')
  early.add('cover')
  if (choiceOf(cover) === says.cover) return false
  page.take(cover, says.cover !== 'declined')
  if (cover.taken) page.getCurrVal(cover, says.cover === 'lowered' ? LOWERED : cover.most)
  return true
}

function coversOf({ people }: CoverChoice, family: Family, person: Person) {
  const card = ownOf(
    people.map(({ member }) => member),
    family,
    person,
  )
  return people.find(({ member }) => member === card)?.covers
}

/** Each person has covers of their own. What was chosen earlier may have to be priced first. */
export const accidentCovers: Station<CoverChoice> = {
  async look(page, { started, family }) {
    await until(() => !started.screen.isLocked, 'the price of the covers')
    for (const person of family.insured) compare(coversOf(page, family, person), person)
  },
  detours(page, { family, pick }) {
    const person = pick(family.insured)
    const answer = pick(person.could.cover)
    return {
      [`${person.relation}, cover: ${answer}`]: () => {
        person.says.cover = answer
        choose(page, coversOf(page, family, person), person)
      },
    }
  },
  async goOn(page, agent) {
    const { family } = agent
    for (const person of family.insured) choose(page, coversOf(page, family, person), person)
    if (page.action === 'Recalculate') await page.nextPageClick()
    for (const _ of page.people.slice(1)) await page.nextPageClick()
    await agent.tap(page.nextPageClick())
  },
}

/** Health Orvin with all that can be added for these persons: everybody has the covers that the buyer chooses. */
export const bundle: Station<CbBaseProductHealthReriroPage> = {
  async look(page, agent) {
    await until(() => page.isPriced || agent.said.length, 'the premiums')
    compare(page.bundle.accident, agent.family.buyer)
  },
  detours(page, { family: { buyer }, pick }) {
    const answer = pick(buyer.could.cover)
    return {
      ...(page.bundle.accident && {
        [`cover: ${answer}`]: () => {
          buyer.says.cover = answer
          return chooseForAll(page, buyer)
        },
      }),
    }
  },
  async goOn(page, agent) {
    const { wish, family } = agent
    const { choices } = wish
    if (page.bundle.base.ProductType !== 'healthorvin') await page.changeBase({ ProductType: 'healthorvin' })
    if (!page.bundle.topUp) await page.addTopUp(true)
    const isWanted = choices.accident !== 'without'
    if (isWanted && !page.hasInfant && !page.bundle.accident) await page.addAccident(true)
    choices.accident = page.bundle.accident ? 'with' : 'without'
    await chooseForAll(page, family.buyer)
    await agent.tap(page.navBuild())
  },
}

async function chooseForAll(page: CbBaseProductHealthReriroPage, buyer: Person) {
  if (choose(page, page.bundle.accident, buyer)) await page.getPremium()
}
