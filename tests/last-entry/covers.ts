import type { Cover } from '../../src/kits/covers/covers'
import type { CoverChoice } from '../../src/products/accident-orvin/CoverChoice'
import type { CbBaseProductHealthReriroPage } from '../../src/products/combined/CbBaseProductHealthReriroPage'
import type { OptionalCovers } from '../../src/products/zadido-dazar/OptionalCovers'
import type { CoverBuilder } from '../../src/products/zudav-health/CoverBuilder'
import { usualCover } from '../covers'
import { until } from '../start-app'
import type { Station } from './agent'
import { controls, lookAtControls, settleControls } from './controls'
import type { Family, Person } from './family'
import { expectSame, Form, ownOf } from './form'

/** These go with the partner, a small child, or Self. */
const personal = ['MaternityBenefit', 'AccompanyingPerson', 'AccidentalDeath', 'AccidentalDeathSpouse']

/** A cover that the customer puts together: its choices are like those beside premiums. */
const choosing = (page: CoverBuilder) => ({
  get controls() {
    const base = page.baseCovers.map(({ name, choices }) => ({
      label: name,
      choices,
      code: page.base[name],
      choose(code: string) {
        page.base[name] = code
      },
    }))
    const options = page.options.map(option => ({
      label: option.name,
      choices: option.choices,
      code: option.value,
      choose(code: string) {
        page.tick(option, true)
        option.value = code
      },
    }))
    return [...base, ...options]
  },
})

export const builder: Station<CoverBuilder> = {
  look(page, agent) {
    for (const name of personal) agent.chosen.delete(name)
    lookAtControls(choosing(page), agent)
  },
  detours: (page, agent) => controls(choosing(page), agent),
  async goOn(page, agent) {
    const { wish } = agent
    wish.choices = { ...usualCover, ...wish.choices }
    await settleControls(choosing(page), agent)
    await agent.tap(page.proceedClick())
  },
}

const care = new Form({ care: 'AccidentCare' })

/** Two covers for each person. One is the same for all who can have it. */
export const optional: Station<OptionalCovers> = {
  look(page, { family }) {
    for (const person of family.insured) care.compare(ownOf(page.memberArray, family, person), person)
  },
  detours(page, { family, pick }) {
    const [first] = family.insured
    const person = pick(first.told.has('care') ? family.insured : [first])
    const answer = pick(person.could.care)
    return {
      [`${person.relation}, care: ${answer}`]: () => {
        person.says.care = answer
        chooseCare(page, family, person)
      },
    }
  },
  async goOn(page, agent) {
    const { family } = agent
    for (const person of family.insured) if (!person.told.has('care')) chooseCare(page, family, person)
    await agent.tap(page.proceedPremiumPage())
  },
}

function chooseCare(page: OptionalCovers, family: Family, person: Person) {
  page.segmentClick(page.memberArray.indexOf(ownOf(page.memberArray, family, person)))
  page.choose('CriticalCare', '300000')
  page.choose('AccidentCare', person.says.care)
  person.early.add('care')
  person.told.add('care')
}

const LOWERED = 100000

/** What stands for one cover, which everybody can lower or decline. */
const disability = (covers: Cover[] = []) => covers.find(({ code }) => code === 'PP')
const choiceOf = ({ taken, amount, most }: Cover) =>
  !taken ? 'declined' : amount === most ? 'highest' : amount === LOWERED ? 'lowered' : `${amount} of ${most}`

function compare(covers: Cover[] | undefined, { relation, says, told }: Person) {
  const cover = disability(covers)
  if (cover && told.has('cover')) expectSame(`${relation}, cover`, choiceOf(cover), says.cover)
}

interface Hand {
  take(cover: Cover, taken: boolean): void
  type(cover: Cover, amount: number): void
}

/** Chooses as the person says. Tells whether that was another choice. */
function choose(covers: Cover[] | undefined, { says, told, early }: Person, { take, type }: Hand) {
  const cover = disability(covers)
  if (!cover) return false
  told.add('cover')
  early.add('cover')
  if (choiceOf(cover) === says.cover) return false
  take(cover, says.cover !== 'declined')
  if (cover.taken) type(cover, says.cover === 'lowered' ? LOWERED : cover.most)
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

const handOn = (page: CoverChoice): Hand => ({
  take: (cover, taken) => page.take(cover, taken),
  type: (cover, amount) => page.getCurrVal(cover, amount),
})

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
        choose(coversOf(page, family, person), person, handOn(page))
      },
    }
  },
  async goOn(page, agent) {
    const { family } = agent
    for (const person of family.insured) choose(coversOf(page, family, person), person, handOn(page))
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
  const hand: Hand = {
    take: (cover, taken) => page.takeCover(cover, taken),
    type: (cover, amount) => page.typeCover(cover, amount),
  }
  if (choose(page.bundle.accident, buyer, hand)) await page.getPremium()
}
