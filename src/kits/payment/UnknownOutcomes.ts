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
  /**
   * How far it came. Of one at the gateway's page the back end's word is the last. It may not know yet of a
   * success that the gateway told of, nor of the agent's float; and a mandate may be left to set up.
   */
  road: 'gateway' | 'success' | 'mandate' | 'float'
  /** Asks how it went. */
  question: string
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

  turn({ key }: Attempt, road: Attempt['road']) {
    return this.keep(this.all.map(attempt => (attempt.key === key ? { ...attempt, road } : attempt)))
  }

  /** This attempt took no money; earlier ones stay unknown. */
  end({ key }: Attempt) {
    return this.drop(attempt => attempt.key === key)
  }

  /** The back end has received no payment for this bill. */
  deny(id: string) {
    return this.drop(attempt => attempt.id === id && attempt.road === 'gateway')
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
