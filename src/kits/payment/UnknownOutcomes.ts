import type { App } from '../../app/app'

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
  /** The request that asks how it went, enciphered. */
  question: string
  /** The gateway told of a success: a back end that knows nothing of it leaves doubt. */
  succeeded?: true
}

const KEY = 'unknownOutcomes'

/** Payments that may have gone through. They outlive the run: an answer may get lost with the app itself. */
export class UnknownOutcomes {
  constructor(private readonly app: App) {}

  private get all() {
    return this.app.store.record<Attempt[]>(KEY) ?? []
  }

  /** The newest first. */
  of({ id, payer }: Bill) {
    return this.all.filter(attempt => attempt.id === id || attempt.payer === payer).reverse()
  }

  /** To be awaited before any money can move. Undefined where the phone cannot remember it. */
  async begin(start: Omit<Attempt, 'key'>): Promise<Attempt | undefined> {
    const attempt = { key: this.app.service.generateString(8), ...start }
    try {
      await this.app.store.setRecord(KEY, [...this.all, attempt])
      return attempt
    } catch {
      await this.end(attempt)
      return undefined
    }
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

  /** It is paid. What the same customer left open before was asked about, and matters to that bill alone. */
  settle({ id, payer }: Bill) {
    const others = this.all.filter(attempt => attempt.id !== id)
    return this.keep(others.map(attempt => (attempt.payer === payer ? { ...attempt, payer: '' } : attempt)))
  }

  /** What cannot be forgotten is asked about once more: no harm is done. */
  private keep(attempts: Attempt[]) {
    return this.app.store.setRecord(KEY, attempts).catch(() => undefined)
  }
}
