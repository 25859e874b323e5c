import type { App } from '../../app/app'
import { decipher } from '../../core/cipher'
import { now } from '../../core/clock'
import { momentText } from '../../core/dates'
import { type Details, isPaid, type Request } from './outcome'

export interface Bill {
  /** What is paid for: a proposal's `QuotationID`, which stays when another term is chosen. */
  id: string
  /** The same in words. */
  name: string
  /** Whose money it is: after a lost answer the same customer may be sold a new proposal. */
  payer: string
}

/** Something by which a bill may be paid by now. */
export interface Attempt extends Bill {
  key: string
  /** What happened, as in "A payment link was sent", and when. */
  what: string
  at: string
  /** Asks how it went. */
  question: string
}

const KEY = 'unknownOutcomes'

/** The phone remembers so many. */
const MOST = 100

/** A shorter text would be no key. */
const hidingKey = ({ payer }: Bill) => payer.padEnd(16)

/**
 * Payments that may have gone through, or may yet. They outlive the run: an answer may get lost with the app itself.
 * The phone keeps them to recognise a customer, and shall not keep who that is: payer and question are
 * enciphered under the payer's own text.
 */
export class UnknownOutcomes {
  constructor(private readonly app: App) {}

  private get all() {
    return this.app.store.record<Attempt[]>(KEY) ?? []
  }

  private hidden(text: string, bill: Bill) {
    return this.app.service.encryptData(text, hidingKey(bill))
  }

  /** The latest for the same bill, or else of the same payer. */
  latest(bill: Bill) {
    const payer = this.hidden(bill.payer, bill)
    return (
      this.all.findLast(({ id }) => id === bill.id) ?? this.all.findLast(attempt => attempt.payer === payer)
    )
  }

  /** To be awaited before any money can move. Undefined where the phone cannot remember it. */
  async begin(bill: Bill, what: string, question: Request): Promise<Attempt | undefined> {
    const attempt: Attempt = {
      ...bill,
      key: this.app.service.generateString(8),
      what,
      at: now().toISOString(),
      payer: this.hidden(bill.payer, bill),
      question: this.hidden(JSON.stringify(question), bill),
    }
    try {
      await this.app.store.setRecord(KEY, [...this.all, attempt].slice(-MOST))
      return attempt
    } catch {
      await this.end(attempt)
      return undefined
    }
  }

  /** What the agent should know of an attempt before this bill is paid. Of another bill the back end is asked. */
  async reminder({ what, at, id, name, question }: Attempt, bill: Bill) {
    const happened = `${what} ${momentText(new Date(at), now())}`
    const doubt = 'The customer could pay twice.'
    if (id === bill.id) return `${happened}. ${doubt}`
    const request: Request = JSON.parse(decipher(question, hidingKey(bill)))
    const isOver = isPaid(await this.app.service.ask<Details>(...request))
    if (isOver) await this.settle(id)
    return `${happened} for ${name}${isOver ? ', and went through.' : `. ${doubt}`}`
  }

  /** This attempt took no money; earlier ones stay unknown. */
  end({ key }: Attempt) {
    return this.drop(attempt => attempt.key === key)
  }

  /** This bill is paid. */
  settle(id: string) {
    return this.drop(attempt => attempt.id === id)
  }

  /** The payer has paid this bill in spite of others: from now on each matters to itself alone. */
  overrule(bill: Bill) {
    const payer = this.hidden(bill.payer, bill)
    return this.keep(this.all.map(attempt => (attempt.payer === payer ? { ...attempt, payer: '' } : attempt)))
  }

  private async drop(isOver: (attempt: Attempt) => boolean) {
    const left = this.all.filter(attempt => !isOver(attempt))
    if (left.length < this.all.length) await this.keep(left)
  }

  /** What cannot be forgotten is asked about once more: no harm is done. */
  private keep(attempts: Attempt[]) {
    return this.app.store.setRecord(KEY, attempts).catch(() => undefined)
  }
}
