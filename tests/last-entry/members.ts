import { MemberEntryPage } from '../../src/kits/member-entry/MemberEntryPage'
import type { Agent, Station } from './agent'
import type { Answers, Relation } from './answers'
import type { Person } from './family'
import { alike, expectSame, Fault, ownOf } from './form'
import { canChangeType, changeType, choices, chooseSum, hasTypes, lookAtSum } from './policy'
import type { Detours } from './seller'
import type { MembersPage, Sheet } from './sheets'

/** Who is insured, on whichever page asks for it. */
export function members<P extends MembersPage>(sheet: Sheet<P>): Station<P> {
  const { form, asked } = sheet
  const cardOf = ({ membersShow }: P, { family }: Agent, person: Person) => ownOf(membersShow, family, person)

  /** Opens somebody's sheet, enters what is new or still missing, and saves it. */
  function enter(page: P, agent: Agent, person: Person, answers: Partial<Answers> = {}) {
    if (!cardOf(page, agent, person) && page instanceof MemberEntryPage)
      page.addMemberClicked(alike(page.membersShow, person.relation).slice(-1)[0])
    sheet.open(page, cardOf(page, agent, person))
    // The user was told why it does not open.
    if (!page.memberPopup) return
    const questions = asked(page, person)
    form.compare(page.form, person, questions)
    for (const question of questions) {
      person.early.add(question)
      if (!person.entered) form.enter(page.form, person, { [question]: person.says[question] })
    }
    form.enter(page.form, person, answers)
    sheet.complete?.(page, agent, person)
    page.saveMemberDetails()
    person.entered = true
  }

  /** Looks at somebody's sheet, types something else, and does not save it. */
  function nearlyEnter(page: P, agent: Agent, person: Person, answers: Partial<Answers>) {
    sheet.open(page, cardOf(page, agent, person))
    form.enter(page.form, { ...person, says: { ...person.says } }, answers)
    page.hidePopup()
  }

  function takeOut(page: P, agent: Agent, person: Person) {
    const card = cardOf(page, agent, person)
    agent.family.leave(person)
    page.clearMemberDetails(card)
    settleStatus(page, agent)
  }

  function join(page: P, agent: Agent, relation: Relation, who?: Person) {
    const person = agent.family.join(relation, who)
    settleStatus(page, agent)
    enter(page, agent, person)
  }

  /** Makes the buyer's marital status match who is insured: on a later page it may have been changed. */
  function settleStatus(page: P, agent: Agent) {
    const { buyer, status, isUnsettled } = agent.family
    if (!buyer.entered) buyer.says.status = status
    if (isUnsettled) enter(page, agent, buyer, { status })
  }

  /** Goes on without the details of the last person of a quick quote: the app has to mention that person. */
  function withoutLast(page: P, agent: Agent): Detours {
    const { family, started, pick } = agent
    const [last] = family.insured.slice(-1)
    const isLeft = family.insured.length > 2 && pick([true, false])
    return {
      [`on, ${isLeft ? 'without' : 'before the details of'} ${last.relation}`]: async () => {
        for (const person of family.insured) if (person !== last) enter(page, agent, person)
        agent.answer(isLeft)
        await sheet.proceed(page)
        const { toasts, questions } = started
        const said = [...toasts.splice(0), ...questions.splice(0).map(({ message }) => message)]
        if (!said.some(text => text.toLowerCase().includes(last.relation.toLowerCase())))
          throw new Fault(`${last.relation} was left out without a word`)
        if (isLeft) family.leave(last)
      },
    }
  }

  /** Somebody changes an answer, or gives the change up before it is saved. */
  function doubts(page: P, agent: Agent): Detours {
    const { family, pick } = agent
    const [person, question] = agent.doubt(family.insured, person =>
      asked(page, person).filter(question => question !== 'status'),
    )
    const works = page.occupations.map(({ code }) => code)
    const offered = { occupation: works, nationality: ['Indian'] }[question as string]
    const answer = pick(person.could[question].filter(code => !offered || offered.includes(code)))
    const text = `${person.relation}, ${question}: ${answer}`
    return {
      [text]: () => enter(page, agent, person, { [question]: answer }),
      [`${text}, given up`]: () => nearlyEnter(page, agent, person, { [question]: answer }),
    }
  }

  /** Somebody wants less than the buyer. */
  function ownSums(page: P, agent: Agent): Detours {
    const { family, pick } = agent
    const person = pick(family.insured)
    if (person === family.buyer || !(page instanceof MemberEntryPage) || page.sums !== 'own') return {}
    const { suminsured } = pick(page.choices(cardOf(page, agent, person).code))
    return {
      [`${person.relation}, sum: ${suminsured}`]: () => {
        person.sum = suminsured
        enter(page, agent, person)
      },
    }
  }

  /** Who can be taken out, as long as somebody stays. */
  function leavers(page: P, { family, pick }: Agent) {
    const { insured, buyer, spouse, children } = family
    const canBeAlone = sheet.canBeAlone(page)
    const isOptional = page instanceof MemberEntryPage && page.definition.selfOptional
    // Of two sons, only the second can leave.
    const child = pick(children.filter((child, i) => children[i + 1]?.relation !== child.relation))
    if (insured.length === 1) return []
    return [
      ...(child && (canBeAlone || spouse || children.length > 1) ? [child] : []),
      ...(spouse && (canBeAlone || children.length) ? [spouse] : []),
      ...(isOptional && insured.includes(buyer) ? [buyer] : []),
    ]
  }

  /** Somebody leaves, for good or to be entered once more, or somebody else comes in that place. */
  function departures(page: P, agent: Agent): Detours {
    const { family, pick } = agent
    const { buyer, spouse, insured } = family
    const leaver = pick(leavers(page, agent))
    if (!leaver) return {}
    const { relation } = leaver
    const born = pick(leaver.could.born)
    return {
      [`${relation} leaves`]: () => takeOut(page, agent, leaver),
      ...(leaver !== buyer && {
        [`${relation} entered anew, born ${born}`]: () => {
          takeOut(page, agent, leaver)
          leaver.says.born = born
          join(page, agent, relation, leaver)
        },
        [`another ${relation}`]: () => {
          takeOut(page, agent, leaver)
          join(page, agent, relation)
        },
      }),
      ...(leaver === spouse &&
        insured.includes(buyer) &&
        sheet.partnerLeaves(page) && {
          'Self is divorced': () => {
            family.leave(leaver)
            enter(page, agent, buyer, { status: family.status })
          },
        }),
    }
  }

  function arrivals(page: P, agent: Agent): Detours {
    const { insured, buyer, spouse, children } = agent.family
    const newcomers: Relation[] = [
      ...(children.length < 2 ? [agent.pick(['Son', 'Daughter'] as const)] : []),
      ...(spouse ? [] : (['Spouse'] as const)),
      ...(insured.includes(buyer) ? [] : (['Self'] as const)),
    ]
    const offered = newcomers.filter(relation => alike(page.membersShow, relation).length)
    return Object.fromEntries(
      offered.map(relation => [`${relation} joins`, () => join(page, agent, relation)]),
    )
  }

  return {
    look(page, agent) {
      const { family } = agent
      const entered = family.insured.filter(person => person.entered)
      if (entered.length === family.insured.length) family.isQuoted = false
      const saved = page.membersShow.filter(({ detailsSaved }) => detailsSaved)
      expectSame('insured', saved.length, entered.length)
      if (page instanceof MemberEntryPage) lookAtSum(page, agent)
      for (const person of entered) {
        if (person === family.spouse && family.isUnsettled) continue
        sheet.open(page, cardOf(page, agent, person))
        form.compare(page.form, person, asked(page, person))
        if (page instanceof MemberEntryPage && page.sums === 'own')
          expectSame(
            `${person.relation}, sum`,
            page.optionOf(page.form.slide)?.suminsured,
            person.sum ?? family.sum,
          )
        page.hidePopup()
      }
    },

    detours(page, agent) {
      const { insured, isQuoted, isUnsettled } = agent.family
      if (isUnsettled) return {}
      const { length } = insured.filter(({ entered }) => entered)
      if (length === insured.length)
        return {
          ...doubts(page, agent),
          ...ownSums(page, agent),
          ...departures(page, agent),
          ...arrivals(page, agent),
          ...(page instanceof MemberEntryPage && choices(page, agent)),
        }
      return isQuoted && !length ? withoutLast(page, agent) : {}
    },

    async goOn(page, agent) {
      const { family, pick } = agent
      const { deductible } = family
      const isFirst = !family.isQuoted && !family.insured.some(({ entered }) => entered)
      if (page instanceof MemberEntryPage) {
        if (canChangeType(page, agent) && isFirst && pick([false, false, true])) await changeType(page, agent)
        if (hasTypes(page) && page.individual !== family.isIndividual) await changeType(page, agent)
        if (page.sums === 'one' && !page.familySlide) chooseSum(page, agent, family.sum, deductible)
        family.wished = family.deductible
      }
      settleStatus(page, agent)
      for (const person of family.insured) if (!person.entered) enter(page, agent, person)
      // Other nationalities are not insured in the app: this one was a mistake on a later page.
      const { nationality } = family.buyer.says
      if (nationality !== 'Indian') enter(page, agent, family.buyer, { nationality: 'Indian' })
      await agent.tap(sheet.proceed(page))
    },
  }
}
