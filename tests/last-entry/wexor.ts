import type { Relation as Section } from '../../src/products/health-wexor/sums'
import type { WexquickquotePage } from '../../src/products/health-wexor/WexquickquotePage'
import type { Agent } from './agent'
import type { Relation } from './answers'
import { isChild, type Person } from './family'
import { expectSame } from './form'
import type { Shop } from './premiums'

const sections: Record<Relation, Section[]> = {
  Self: ['SELF'],
  Spouse: ['SPOUSE'],
  Son: ['SON', 'SON2', 'SON3'],
  Daughter: ['DAUGHTER', 'DAUGHTER2', 'DAUGHTER3'],
}

/** Where people of a relation stand, in the order in which they were chosen. */
const taken = ({ family }: WexquickquotePage, { relation }: Person) =>
  family.membersList.flatMap(chosen => (sections[relation].includes(chosen.relation) ? chosen.relation : []))

const sectionOf = (page: WexquickquotePage, { family }: Agent, person: Person) =>
  taken(page, person)[family.insured.filter(({ relation }) => relation === person.relation).indexOf(person)]

/** Children are insured for less. */
const sumOf = ({ family }: Agent, person: Person) => (isChild(person) ? 10000 : family.sum)

async function insure(page: WexquickquotePage, agent: Agent, person: Person) {
  const free = sections[person.relation].find(section => !taken(page, person).includes(section))
  await page.updateMembersArray(sectionOf(page, agent, person) ?? (free as Section), sumOf(agent, person))
  person.entered = true
}

/** Everybody's sum insured stands beside the premiums. */
export const wexor: Shop<WexquickquotePage> = {
  async prepare(page, agent) {
    for (const person of agent.family.members) if (!person.entered) await insure(page, agent, person)
  },
  isReady: page => page.cards.length,
  look(page, agent) {
    for (const person of agent.family.insured) {
      const sum = page.family.getSumInsuredFor(sectionOf(page, agent, person))
      expectSame(`sum of ${person.relation}`, sum, sumOf(agent, person))
    }
  },
  detours(page, agent) {
    const { family, pick } = agent
    const { insured } = family
    const leaver = pick(insured)
    const isFree = (relation: Relation) => !insured.some(person => person.relation === relation)
    const newcomers: Relation[] = family.children.length < 3 ? ['Son', 'Daughter'] : []
    const relation = pick([...newcomers, ...(['Self', 'Spouse'] as const).filter(isFree)])
    const sum = pick([25000, 50000])
    return {
      ...(insured.length > 1 && {
        [`${leaver.relation} leaves`]: async () => {
          const section = sectionOf(page, agent, leaver)
          family.leave(leaver)
          await page.deleteSection(section)
        },
      }),
      ...(relation && { [`${relation} joins`]: () => insure(page, agent, family.join(relation)) }),
      [`sum ${sum}`]: async () => {
        family.sum = sum
        for (const person of insured) await insure(page, agent, person)
      },
    }
  },
  choose(page, { wish }) {
    page.listClick(wish.term ?? page.years)
    wish.term = page.years
  },
}
