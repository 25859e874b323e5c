import type { App } from '../../app/app'
import { decipher } from '../../core/cipher'
import type { Request } from './inquiry'

export interface Bill {
  /** What is paid for: a proposal's `QuotationID`, which stays when another term is chosen. */
  id: string
  /** Whose money it is: after a lost answer the same customer may be sold a new proposal. */
  payer: string
}

/** A payment that was begun and has come to no known end. */
export interface Attempt extends Bill {
  key: string
  /** How it was to be paid: each is asked about in its own way. */
  road: 'gateway' | 'float' | 'mandate'
  /** Asks how it went. */
  question: string
  /** The gateway told of a success: a back end that knows nothing of it leaves doubt. */
  succeeded?: true
}

const KEY = 'unknownOutcomes'

/** A shorter text would be no key. */
const hidingKey = ({ payer }: Bill) => payer.padEnd(16)

/**
 * Payments that may have gone through. They outlive the run: an answer may get lost with the app itself.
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

  /** Those of the same bill or the same payer, the newest first. */
  of(bill: Bill) {
    const payer = this.hidden(bill.payer, bill)
    return this.all.filter(attempt => attempt.id === bill.id || attempt.payer === payer).reverse()
  }

  /** To be awaited before any money can move. Undefined where the phone cannot remember it. */
  async begin(bill: Bill, road: Attempt['road'], question: Request): Promise<Attempt | undefined> {
    const attempt: Attempt = {
      key: this.app.service.generateString(8),
      id: bill.id,
      payer: this.hidden(bill.payer, bill),
      road,
      question: this.hidden(JSON.stringify(question), bill),
    }
    try {
      await this.app.store.setRecord(KEY, [...this.all, attempt])
      return attempt
    } catch {
      await this.end(attempt)
      return undefined
    }
  }

  /** The request that asks after an attempt of this bill's payer. */
  question(attempt: Attempt, bill: Bill): Request {
    return JSON.parse(decipher(attempt.question, hidingKey(bill)))
  }

  succeeded({ key }: Attempt) {
    return this.keep(
      this.all.map(attempt => (attempt.key === key ? { ...attempt, succeeded: true } : attempt)),
    )
  }

  /** This attempt took no money; earlier ones stay unknown. */
  end({ key }: Attempt) {
    return this.keep(this.all.filter(attempt => attempt.key !== key))
  }

  /** The back end has received no payment at the gateway. Of an agent's float it says nothing by that. */
  deny(id: string) {
    const isDenied = (attempt: Attempt) =>
      attempt.id === id && attempt.road === 'gateway' && !attempt.succeeded
    return this.keep(this.all.filter(attempt => !isDenied(attempt)))
  }

  /** This bill is paid. */
  settle(id: string) {
    return this.keep(this.all.filter(attempt => attempt.id !== id))
  }

  /** The payer has paid this bill in spite of others: from now on each matters to itself alone. */
  overrule(bill: Bill) {
    const payer = this.hidden(bill.payer, bill)
    return this.keep(this.all.map(attempt => (attempt.payer === payer ? { ...attempt, payer: '' } : attempt)))
  }

  /** What cannot be forgotten is asked about once more: no harm is done. */
  private keep(attempts: Attempt[]) {
    return this.app.store.setRecord(KEY, attempts).catch(() => undefined)
  }
}
