import type { Proposal } from '../../backend/records'
import type { Page } from '../../src/app/page'
import { figure } from '../../src/core/amounts'
import { ProposerPage } from '../../src/kits/proposer/ProposerPage'
import type { Sale } from '../selling'
import type { Started } from '../start-app'
import type { Question } from './answers'
import type { Family, Person } from './family'
import { Fault } from './form'
import type { Line } from './line'
import { Seller, type Station as SoldAt } from './seller'

/** How an agent works with a kind of page. */
export type Station<P extends Page = any> = SoldAt<P, Agent>

/** What the customer wants beside the persons. */
export interface Wish {
  term?: string
  way?: string
  /** The choices beside the premiums, by their labels. */
  choices: Record<string, string>
}

export class Agent extends Seller {
  /** The proposal as the back end has it. */
  saved?: Proposal
  /** What was chosen beside the premiums so far, by the labels. */
  readonly chosen = new Map<string, string>()
  /** What the customer agreed to pay. */
  price = 0
  /** The dates of birth that the premiums on show are for. */
  private pricedFor = ''
  /** The dates of birth and the home for which the customer last agreed to another price. */
  private agreedFor = ''
  private doubted?: [Person, Question]
  private isAgreed = true
  protected readonly informing =
    /^CKYC Verification Successful|^Selected nominee is a minor|You can now take|^Optional covers .* taken out|^Some covers are lower now|^The longest term/

  constructor(
    started: Started,
    sale: Sale,
    readonly family: Family,
    readonly wish: Wish = { choices: {} },
    line?: Line,
  ) {
    super(started, sale, line)
  }

  stranger() {
    return new Agent(this.started, this.sale, this.family.stranger())
  }

  /** A saved proposal was taken up again: there are no premiums to go back to. */
  get isContinued() {
    return [...this.earlier, this.page][0] instanceof ProposerPage
  }

  /** Everybody's date of birth, where the price depends on it. */
  private get births() {
    const { insured, isPricedByAge } = this.family
    return isPricedByAge ? insured.map(({ says }) => says.born).join() : ''
  }
  private get home() {
    return this.family.buyer.says.home
  }
  /** Whether the premium was worked out for other dates of birth. */
  get hasOtherDates() {
    return this.births !== this.pricedFor
  }
  seePremiums() {
    this.pricedFor = this.births
  }
  agree(price: number) {
    this.price = price
    this.agreedFor = ''
  }

  /** Who will change which answer: often the one that was changed last, as people in doubt do. */
  doubt(people: Person[], asked: (person: Person) => Question[]): [Person, Question] {
    const { doubted, pick } = this
    const isAsked = doubted && people.includes(doubted[0]) && asked(doubted[0]).includes(doubted[1])
    const person = pick(people)
    const questions = asked(person)
    // Answers that a price depends on are changed most often.
    const weighty = questions.filter(question => ['born', 'home', 'status'].includes(question))
    const question = pick([...questions, ...weighty, ...weighty])
    this.doubted = isAsked && pick([true, false]) ? doubted : [person, question]
    return this.doubted
  }

  /** What the customer will say to another price. */
  answer(isYes: boolean) {
    this.isAgreed = isYes
    this.started.answers.push(isYes)
  }

  override get said() {
    const { ProposalDatePopup = true, SIPopup = true } = this.page as {
      ProposalDatePopup?: boolean
      SIPopup?: boolean
    }
    return [
      ...super.said,
      ...this.started.questions
        .filter(({ message }) => !message.startsWith('If you opt for this Policy'))
        .map(({ title, message }) => `${title}: ${message}`),
      ...(ProposalDatePopup ? [] : ['The registry has another date of birth.']),
      ...(SIPopup ? [] : ['Full payment only.']),
    ]
  }

  /** Whatever the user is told must be true. */
  listen() {
    const { said, started } = this
    started.toasts.length = started.questions.length = started.answers.length = 0
    for (const text of said) {
      if (/date of birth has changed/.test(text) && this.hasOtherDates) continue
      if (!this.isNewPrice(text)) throw new Fault(`told "${text}"`)
    }
  }

  /** Whether the app rightly says that the price has changed. */
  private isNewPrice(text: string) {
    const [, after, before] = text.match(/^The premium has changed: It is (\S+) now, no longer (\S+)\./) ?? []
    const pricedFor = `${this.births} ${this.home}`
    if (!after || Math.abs(figure(before) - this.price) >= 1 || this.agreedFor === pricedFor) return false
    if (this.isAgreed) {
      this.price = figure(after)
      this.agreedFor = pricedFor
    }
    return true
  }
}
