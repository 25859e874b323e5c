import type { OptionalCovers } from '../../src/products/zadido-dazar/OptionalCovers'
import type { CoverBuilder } from '../../src/products/zudav-health/CoverBuilder'
import { usualCover } from '../covers'
import type { Station } from './agent'
import { controls, lookAtControls, settleControls } from './controls'
import type { Family, Person } from './family'
import { Form, ownOf } from './form'

/** Covers that depend on who is insured: the partner, a small child, or Self. */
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
