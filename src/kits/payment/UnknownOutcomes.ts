import type { App } from '../../app/app'

interface Proposal {
  /** Its `QuotationID`, which stays when another term is chosen. */
  id: string
  /** Whose money it is: after a lost answer the same customer may be sold a new proposal. */
  payer: string
}

/** A payment that was begun and has come to no known end. */
export interface Attempt extends Proposal {
  key: string
  /** How it was to be paid: each is asked about in its own way. */
  road: 'gateway' | 'float' | 'mandate'
}

const KEY = 'unknownOutcomes'

/** Payments that may have gone through. They outlive the run: an answer may get lost with the app itself. */
export class UnknownOutcomes {
  constructor(private readonly app: App) {}

  private get all() {
    return this.app.store.record<Attempt[]>(KEY) ?? []
  }

  of({ id, payer }: Proposal) {
    return this.all.filter(attempt => attempt.id === id || attempt.payer === payer)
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

  /** This attempt took no money; earlier ones stay unknown. */
  end({ key }: Attempt) {
    return this.forget(attempt => attempt.key === key)
  }

  /** The proposal is paid. */
  settle({ id }: Proposal) {
    return this.forget(attempt => attempt.id === id)
  }

  /** What cannot be forgotten is asked about once more: no harm is done. */
  private forget(known: (attempt: Attempt) => boolean) {
    const others = this.all.filter(attempt => !known(attempt))
    return this.app.store.setRecord(KEY, others).catch(() => undefined)
  }
}
