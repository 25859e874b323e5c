import {
  type Answers,
  type Choices,
  choicesOf,
  type Question,
  type Relation,
  relations,
  type Special,
} from './answers'

/** Whom a policy pays. An insured nominee is that person, anybody else has a name and a date of birth of their own. */
export interface Nominee {
  relation: string
  says: Pick<Answers, 'name' | 'born'> & { gender?: string }
  person?: Person
}

export interface Person {
  readonly relation: Relation
  readonly could: Choices
  /** The present answers. */
  readonly says: Answers
  /** What was asked so far: from then on every page knows it. */
  readonly told: Set<Question>
  /** What the product asks before its premiums. */
  readonly early: Set<Question>
  /** The person's details were entered where the page asks who is insured. */
  entered: boolean
  /** The person's sum insured in an individual policy, where it is not the buyer's. */
  sum?: number
  /** Where absent, all but the buyer have the buyer as their nominee. */
  nominee?: Nominee
  /** Whom the person will name when asked for a nominee. */
  nomineeToBe?: Nominee
}

export const isChild = ({ relation }: Person) => relation === 'Son' || relation === 'Daughter'

const firstOf = (could: Partial<Choices>) =>
  Object.fromEntries(Object.entries(could).map(([question, [first]]) => [question, first])) as Answers

/** Whom a sale is about, as their agent knows them. Nothing here knows how the app keeps anybody. */
export class Family {
  /** Who buys, insured or not. */
  buyer: Person
  /** The insured, in the order in which they joined. */
  members: Person[]
  /** What the KYC registry says of the buyer. */
  registered?: { name: string; gender: string }
  /** What the family pays itself first. */
  deductible = '0'
  /** The deductible that was chosen with the members. It counts again with each sum that offers it. */
  wished = '0'
  /** An individual policy, in place of a floater that all share. */
  isIndividual = false
  /** They come from a quick quote, and not all of their details are entered yet. */
  isQuoted = false
  /** How many of each relation there have been. */
  private readonly joined = new Map<Relation, number>()

  constructor(
    private readonly first: Relation[],
    /** What everybody is insured for. */
    public sum: number,
    private readonly special: Special = {},
    /** How many have bought before. */
    private buyers = 0,
  ) {
    this.buyer = this.newcomer('Self')
    this.members = first.map(relation => (relation === 'Self' ? this.buyer : this.newcomer(relation)))
  }

  /** The buyer, the partner, then the children, the first one first. */
  get insured(): Person[] {
    return relations.flatMap(relation => this.members.filter(person => person.relation === relation))
  }
  /** With the buyer in front, insured or not. */
  get people(): Person[] {
    return [this.buyer, ...this.insured.filter(person => person !== this.buyer)]
  }
  get spouse() {
    return this.members.find(({ relation }) => relation === 'Spouse')
  }
  /** Whether this product's price depends on dates of birth. */
  get isPricedByAge() {
    return this.members.some(({ early }) => early.has('born'))
  }
  get children() {
    return this.insured.filter(isChild)
  }
  /** The marital status that goes with who is insured. */
  get status() {
    return this.spouse ? 'Married' : 'Divorced'
  }

  /** Whether somebody has told another status since: nobody changes the members before that is settled. */
  get isUnsettled() {
    return this.buyer.entered && this.buyer.says.status !== this.status
  }

  /** Somebody new, who shares no answer with earlier persons: a second son has nothing of the first. */
  private newcomer(relation: Relation): Person {
    const place = this.joined.get(relation) ?? 0
    this.joined.set(relation, place + 1)
    const could = { ...choicesOf(relation, place, this.buyers), ...this.special[relation] }
    return { relation, could, says: firstOf(could), told: new Set(), early: new Set(), entered: false }
  }

  join(relation: Relation, person = relation === 'Self' ? this.buyer : this.newcomer(relation)): Person {
    this.members.push(person)
    return person
  }

  leave(person: Person) {
    this.members = this.members.filter(other => other !== person)
    this.forget([person])
  }

  /** What these people said is asked again, and who named them is asked for a nominee. */
  forget(people = this.insured) {
    for (const person of people) {
      for (const one of this.people) if (one.nominee?.person === person) one.nominee = undefined
      if (person.entered) person.sum = undefined
      if (person !== this.buyer) person.nominee = undefined
      person.entered = false
      person.told.clear()
      // Where the buyer lives is asked first, and stays known.
      for (const question of person.early) if (question !== 'home') person.early.delete(question)
    }
  }

  /** What the buyer consented to is asked anew. */
  forgetConsents() {
    const { says, could, told } = this.buyer
    for (const question of ['messages', 'paper', 'aadhaar'] as const) {
      says[question] = could[question][0]
      told.delete(question)
    }
  }

  /** Somebody else buys the same: of the former buyer's family only what was asked before the premiums is left. */
  sellToAnother() {
    this.buyers++
    this.registered = undefined
    this.joined.clear()
    for (const person of this.people) person.nominee = undefined
    for (const { relation, says, told, could, early } of this.people) {
      const choices = Object.entries(this.newcomer(relation).could)
      const late = Object.fromEntries(choices.filter(([question]) => !early.has(question as Question)))
      Object.assign(could, late)
      Object.assign(says, firstOf(late))
      for (const question in late) told.delete(question as Question)
    }
  }

  /** The family of another customer, who wants the same. */
  stranger() {
    return new Family(this.first, this.sum, this.special, 4)
  }

  /** The same people, before anybody has asked them anything. */
  unasked(): Family {
    const family = new Family([], this.sum)
    const copies = new Map<Person, Person>()
    const copyOf = (person: Person) => copies.get(person) ?? person
    for (const person of this.people) {
      const { relation, could, says, sum } = person
      const fresh = { told: new Set<Question>(), early: new Set<Question>(), entered: false }
      copies.set(person, { relation, could, sum, says: { ...says }, ...fresh })
    }
    for (const [{ nominee }, copy] of copies) {
      const person = nominee?.person && copyOf(nominee.person)
      copy.nomineeToBe = nominee && { ...nominee, ...(person && { person, says: person.says }) }
    }
    family.buyer = copyOf(this.buyer)
    family.isIndividual = this.isIndividual
    family.deductible = this.deductible
    family.members = this.members.map(copyOf)
    return family
  }
}
