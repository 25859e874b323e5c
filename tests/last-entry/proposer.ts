import type { MemberCard } from '../../src/core/members'
import type { ProposerPage } from '../../src/kits/proposer/ProposerPage'
import { until } from '../start-app'
import type { Agent, Station } from './agent'
import type { Question } from './answers'
import { emailing } from './emailing'
import type { Family, Person } from './family'
import { expectSame, Form, ownOf } from './form'
import type { Detours } from './seller'

export const card = new Form({
  name: 'proposerName',
  born: 'age',
  status: 'maritalStatus',
  gender: 'Gender',
  nationality: 'proposerNationality',
  occupation: 'occupationCode',
  home: 'pincode',
  address: 'address',
  email: 'proposerEmail',
  mobile: 'mobile',
  abha: 'AbhaNo',
  pan: 'pan',
})
const ofEverybody: Question[] = ['name', 'born', 'occupation']
const ofBuyer: Question[] = [
  ...(['status', 'gender', 'nationality', 'home', 'address'] as const),
  ...(['email', 'mobile', 'abha', 'pan'] as const),
]

/** The country of somebody who is neither Indian nor a non-resident Indian. */
const countryOf = ({ says }: Person) => (says.nationality === 'O' ? 'Nepali' : '')

const cardOf = (page: ProposerPage, family: Family, person: Person) =>
  ownOf(page.memberDetails, family, person)

/** What the page shows of somebody. */
function shown({ definition, panShowHide }: ProposerPage, person: Person, { buyer }: Family) {
  const hidden = [
    definition.healthAccount === 'none' && 'abha',
    !definition.asksNationality && 'nationality',
    !panShowHide && 'pan',
  ]
  const questions = person === buyer ? [...ofEverybody, ...ofBuyer] : ofEverybody
  return questions.filter(question => !hidden.includes(question))
}

/** Which of these the page asks. A marital status that no earlier page asked for follows from who is insured. */
function asked(page: ProposerPage, person: Person, { family, isContinued }: Agent) {
  const { genders, keepsQuoted } = page.definition
  const fixed = [
    // A proposal that is continued the next day has no premiums for another date of birth.
    (keepsQuoted || (isContinued && person.told.has('born'))) && 'born',
    (keepsQuoted || !family.buyer.early.has('status') || !family.insured.includes(family.buyer)) && 'status',
    genders?.length === 0 && 'gender',
    page.homeIsFixed && 'home',
  ]
  return shown(page, person, family).filter(question => !fixed.includes(question))
}

/** Types into somebody's tab. */
function type(page: ProposerPage, family: Family, person: Person, write: (card: MemberCard) => void) {
  page.activeMemberIndex = page.memberDetails.indexOf(cardOf(page, family, person))
  write(page.member)
  page.onDateChange()
}

async function enter(page: ProposerPage, family: Family, person: Person, question: Question, answer: string) {
  type(page, family, person, own => card.enter(own, person, { [question]: answer }))
  if (question === 'nationality') {
    page.onSelectNationality()
    page.member.othersNationality = countryOf(person)
  }
  if (question === 'home') await page.changePinCode()
}

/** Enters whatever was not told yet. In the end everybody is Indian. */
async function complete(page: ProposerPage, agent: Agent) {
  const { family } = agent
  const { buyer } = family
  if (buyer.says.nationality !== 'Indian') await enter(page, family, buyer, 'nationality', 'Indian')
  for (const person of family.people) {
    for (const question of asked(page, person, agent)) {
      const answer = question === 'status' ? family.status : person.says[question]
      const isTold = person.told.has(question) && person.says[question] === answer
      if (!isTold) await enter(page, family, person, question, answer)
    }
    if (person !== family.buyer) cardOf(page, family, person).abhaAgree = 'N'
  }
  await until(() => page.lookup.status === 'known', 'the city')
}

export const proposer: Station<ProposerPage> = {
  look(page, { family }) {
    const { people, buyer, spouse } = family
    expectSame('people', page.memberDetails.length, people.length)
    for (const person of people)
      card.compare(cardOf(page, family, person), person, shown(page, person, family))
    if (!countryOf(buyer)) expectSame('country', page.memberDetails[0].othersNationality ?? '', '')
    // Whoever insures a spouse is married, asked or not.
    if (spouse && !buyer.told.has('status'))
      expectSame('status', page.memberDetails[0].maritalStatus, 'Married')
  },

  detours(page, agent) {
    const { pick, family } = agent
    const [person, question] = agent.doubt(family.people, person => asked(page, person, agent))
    const own = cardOf(page, family, person)
    const works = page.occupationsOf(own).map(({ OccCode }) => OccCode)
    const answer = pick(
      person.could[question].filter(code => question !== 'occupation' || works.includes(code)),
    )
    const text = `${person.relation}, ${question}: ${answer}`
    const andBack: Detours = {
      ...(answer && {
        [`${text}, and back at once`]: () => {
          enter(page, family, person, question, answer)
          page.onBackClick()
        },
      }),
      ...(!page.definition.keepsQuoted && {
        [`${person.relation}, half a date, and back`]: () => {
          type(page, family, person, own => {
            own.age = '03-08-19'
          })
          page.onBackClick()
        },
      }),
      ...(!page.homeIsFixed && {
        'half a pincode, and back': () => {
          type(page, family, family.buyer, own => {
            own.pincode = '4000'
          })
          page.changePinCode()
          page.onBackClick()
        },
      }),
    }
    return {
      // Nobody waits for the city: the answer may come whenever it likes.
      ...(answer && {
        [text]: () => agent.line.hold(() => enter(page, family, person, question, answer)),
      }),
      ...(!agent.isContinued && andBack),
      ...(!agent.hasOtherDates && emailing(page, agent, () => complete(page, agent))),
    }
  },

  async goOn(page, agent) {
    // The premium was priced for other dates of birth.
    if (agent.hasOtherDates) return page.onBackClick()
    await complete(page, agent)
    agent.answer(agent.pick([true, false]))
    await agent.tap(page.proceedNomineeDetailsPage())
  },
}
