import type { Answers, Question, Relation } from './answers'
import type { Family, Person } from './family'

/** What the app does otherwise than it was told. */
export class Fault extends Error {}

export function expectSame(what: string, shown: unknown, entered: unknown) {
  if (JSON.stringify(shown) === JSON.stringify(entered)) return
  throw new Fault(`${what}: ${JSON.stringify(shown)}, but entered last: ${JSON.stringify(entered)}`)
}

/** Questions that pages answer themselves at first. */
const presets: Question[] = [
  'status',
  'gender',
  'smokes',
  'tobacco',
  'care',
  'limited',
  'nationality',
  'born',
  'messages',
  'paper',
]

/** Where records keep the answers to some questions, and in which words. */
export class Form {
  constructor(
    private readonly names: Partial<Record<Question, string>>,
    private readonly words: Partial<Record<Question, Record<string, unknown>>> = {},
  ) {}

  private written({ says }: Person, question: Question) {
    return this.words[question]?.[says[question]] ?? says[question]
  }
  private shown(record: object, question: Question) {
    return record[this.names[question] as keyof typeof record] ?? ''
  }

  /** Enters answers: from now on they are the last ones. */
  enter(record: object, person: Person, answers: Partial<Answers>) {
    for (const question of Object.keys(answers) as Question[]) {
      person.says[question] = answers[question] ?? ''
      person.told.add(question)
      Object.assign(record, { [this.names[question] as string]: this.written(person, question) })
    }
  }

  /** The question that a record answers otherwise than the person. Until it is asked, it may be empty or preset. */
  difference(record: object, person: Person, questions = Object.keys(this.names) as Question[]) {
    return questions.find(question => {
      const shown = this.shown(record, question)
      const isOpen = !person.told.has(question) && (!shown || presets.includes(question))
      return !isOpen && shown !== this.written(person, question)
    })
  }

  compare(record: object | undefined, person: Person, questions?: Question[]) {
    if (!record) throw new Fault(`${person.relation} is missing`)
    const question = this.difference(record, person, questions)
    if (!question) return
    const name = `${person.relation}, ${question}`
    expectSame(name, this.shown(record, question), this.written(person, question))
  }
}

/** The relation that a record names. Accident covers know only children, who count as sons here. */
const relationOf = ({ code, title }: { code: string; title: string }) =>
  [
    [/^Child\d/.test(title) || /^SON\d?$/.test(code), 'Son'],
    [/^DAUG(HTER)?\d?$/.test(code), 'Daughter'],
    [/^SPOU/.test(code), 'Spouse'],
    [code === 'SELF', 'Self'],
  ].find(([isMeant]) => isMeant)?.[1]

/** The records for people of a relation. */
export const alike = <Card extends { code: string; title: string }>(cards: Card[], relation: Relation) =>
  cards.filter(card => relationOf(card) === relation)

/** A person's own record among these: the first son has the first one for sons. */
export const ownOf = <Card extends { code: string; title: string }>(
  cards: Card[],
  family: Family,
  person: Person,
) =>
  alike(cards, person.relation)[
    family.people.filter(({ relation }) => relation === person.relation).indexOf(person)
  ]
