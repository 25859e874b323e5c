import type { MemberCard } from '../../src/core/members'
import type { NomineePage } from '../../src/kits/nominee/NomineePage'
import type { NomineeForm } from '../../src/kits/proposal/nominee'
import type { AccidentNominees } from '../../src/products/accident-orvin/AccidentNominees'
import type { Agent, Station } from './agent'
import { emailing } from './emailing'
import type { Family, Nominee } from './family'
import { expectSame, ownOf } from './form'

/** Anybody below 18 cannot be paid without an appointee. */
export const isMinor = (born: string) => born.split('-').reverse().join() > '2008,12,22'

/** Some products want to know the appointee's date of birth too. */
function appointeeFor({ appointeeAge }: NomineeForm, born: string) {
  const [name, relation, age] = isMinor(born) ? ['Leela Rao', 'Mother', '05-05-1970'] : ['', '', '']
  const asksBirth = appointeeAge !== undefined
  return { appointeeName: name, appointeeRelation: relation, ...(asksBirth && { appointeeAge: age }) }
}

/** The same relative of every proposer. */
const father = ({ buyer }: Family): Nominee => ({
  relation: 'Father',
  name: buyer.says.name.replace(/.* /, 'Ravi '),
  born: '02-02-1935',
})

/** Whom the buyer can name: the partner, the father, a child. */
const candidates = (family: Family): Nominee[] => [
  ...family.insured
    .filter(person => person !== family.buyer)
    .map(person => ({ relation: person.relation, name: '', born: '', person })),
  father(family),
]

/** How the page calls a nominee's relation: of several sons each has a number. */
const titleOf = ({ relation, person }: Nominee, cards: MemberCard[], family: Family) =>
  person ? ownOf(cards, family, person)?.title : relation

function compare(form: NomineeForm, cards: MemberCard[], { family }: Agent) {
  const { named } = family
  if (!named) return
  const entered = {
    nomineeRelation: titleOf(named, cards, family),
    nomineeName: named.name,
    nomineeDate: named.born,
    ...appointeeFor(form, named.born),
  }
  const names = Object.keys(entered) as (keyof NomineeForm)[]
  expectSame('nominee', Object.fromEntries(names.map(name => [name, form[name]])), entered)
}

/** Names whom the buyer wishes, or leaves the nominee as it stands. */
function name(page: NomineePage | AccidentNominees, form: NomineeForm, { family, pick }: Agent) {
  if (family.nominee) return
  family.nominee = family.nomineeToBe ?? pick(candidates(family))
  const { named } = family
  if (!named) return
  form.nomineeRelation = titleOf(named, page.memberDetails, family) ?? ''
  page.setNomineeRelation()
  if (!named.person) Object.assign(form, { nomineeName: named.name, nomineeDate: named.born })
  page.onDateChange()
  Object.assign(form, appointeeFor(form, named.born))
}

export const nominee: Station<NomineePage> = {
  look(page, agent) {
    const { family } = agent
    // Who is no longer married names nobody as spouse.
    const isOffered = page.rellationArrayMembers.some(({ title }) => title === family.nominee?.relation)
    if (!family.nominee?.person && !isOffered) family.nominee = undefined
    compare(page, page.memberDetails, agent)
  },

  detours(page, agent) {
    const { person } = agent.family.nominee ?? {}
    const born = agent.pick(person?.could.born ?? [])
    return {
      ...(person &&
        !agent.isContinued && {
          [`nominee born ${born}, and back`]: () => {
            page.nomineeDate = born
            page.onDateChange()
            Object.assign(page, appointeeFor(page, born))
            person.says.born = born
            page.onBackClick()
          },
        }),
      ...(agent.family.nominee && emailing(page, agent)),
    }
  },

  async goOn(page, agent) {
    name(page, page, agent)
    await agent.tap(page.proceedNext())
  },
}

/** Everybody has a nominee: all others have the buyer. */
export const nominees: Station<AccidentNominees> = {
  look: (page, agent) => compare(page.forms[0], page.memberDetails, agent),

  async goOn(page, agent) {
    name(page, page.forms[0], agent)
    for (const [place, form] of page.forms.entries()) {
      if (form.nomineeRelation) continue
      page.place = place
      form.nomineeRelation = 'Self'
      page.setNomineeRelation()
    }
    page.place = 0
    await agent.tap(page.proceedNext())
  },
}
