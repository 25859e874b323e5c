import type { MemberCard } from '../../src/core/members'
import type { NomineePage } from '../../src/kits/nominee/NomineePage'
import type { Appointee, NomineeForm } from '../../src/kits/proposal/nominee'
import type { AccidentNominees } from '../../src/products/accident-orvin/AccidentNominees'
import type { Agent, Station } from './agent'
import { emailing } from './emailing'
import type { Family, Nominee, Person } from './family'
import { expectSame, ownOf } from './form'

/** Anybody below 18 cannot be paid without an appointee. */
export const isMinor = (born: string) => born.split('-').reverse().join() > '2008,12,22'

/** Some products want to know the appointee's date of birth too. */
export function appointeeFor({ appointeeAge }: Appointee, born: string) {
  const [name, relation, age] = isMinor(born) ? ['Leela Rao', 'Mother', '05-05-1970'] : ['', '', '']
  const asksBirth = appointeeAge !== undefined
  return { appointeeName: name, appointeeRelation: relation, ...(asksBirth && { appointeeAge: age }) }
}

/** Every buyer's father, who is never insured. */
const father = ({ buyer }: Family): Nominee => ({
  relation: 'Father',
  says: { name: buyer.says.name.replace(/.* /, 'Ravi '), born: '02-02-1935' },
})

/** Whom somebody can name: the partner, the father, a child. */
export const candidates = (family: Family, who: Person): Nominee[] => [
  ...family.insured
    .filter(person => person !== family.buyer && person !== who)
    .map(person => ({ relation: person.relation, says: person.says, person })),
  father(family),
]

/** How the pages call a nominee's relation: of several sons each has a number. */
export const titleOf = ({ relation, person }: Nominee, cards: MemberCard[], family: Family) =>
  (person && ownOf(cards, family, person)?.title) ?? relation

function compare(form: NomineeForm, cards: MemberCard[], { family }: Agent) {
  const { nominee } = family.buyer
  if (!nominee) return expectSame('nominee', `${form.nomineeRelation}${form.nomineeName}`, '')
  const { name, born } = nominee.says
  const entered = {
    nomineeRelation: titleOf(nominee, cards, family),
    nomineeName: name,
    nomineeDate: born,
    // An appointee may be missing: between two minors an adult may have been named, who needs none.
    ...(form.appointeeName || !isMinor(born) ? appointeeFor(form, born) : {}),
  }
  const names = Object.keys(entered) as (keyof NomineeForm)[]
  expectSame('nominee', Object.fromEntries(names.map(name => [name, form[name]])), entered)
}

/** Names whom the buyer wishes, or leaves the nominee as it stands. */
function name(page: NomineePage | AccidentNominees, form: NomineeForm, { family, pick }: Agent) {
  const { buyer } = family
  if (!buyer.nominee) {
    buyer.nominee = buyer.nomineeToBe ?? pick(candidates(family, buyer))
    const { person, says } = buyer.nominee
    Object.assign(form, { nomineeName: '', nomineeDate: '' })
    form.nomineeRelation = titleOf(buyer.nominee, page.memberDetails, family)
    page.setNomineeRelation()
    if (!person) Object.assign(form, { nomineeName: says.name, nomineeDate: says.born })
    page.onDateChange()
  }
  Object.assign(form, appointeeFor(form, buyer.nominee.says.born))
}

export const nominee: Station<NomineePage> = {
  look: (page, agent) => compare(page, page.memberDetails, agent),

  detours(page, agent) {
    const { nominee } = agent.family.buyer
    const { person } = nominee ?? {}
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
      ...emailing(page, agent, () => name(page, page, agent)),
    }
  },

  async goOn(page, agent) {
    name(page, page, agent)
    await agent.tap(page.proceedNext())
  },
}

/** The buyer names a nominee, and is the nominee of everybody else. */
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
