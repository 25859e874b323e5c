import type { App } from '../../app/app'
import { now } from '../../core/clock'
import { momentText } from '../../core/dates'
import { type Details, isPaid, type Request } from './outcome'

export interface Bill {
  /** What is paid for: it stays when another term is chosen, or when the premium is asked for anew. */
  id: string
  /** Whose money it is: after a lost answer the same customer may be sold a new proposal. */
  payer?: string
  /** The payer, of this product alone: who was sent a way to pay for it may be sold the same once more. */
  sameProduct?: string
  /** What is paid for, in words: the payer's other bills are told of it. */
  name?: string
}

/** Something by which a bill may be paid by now. */
export interface Attempt extends Bill {
  key: string
  /** What happened, as in "A payment link was sent", and when. */
  what: string
  at: string
  /** Asks how it went, as JSON: of what is known to be paid nobody has to ask. */
  question?: string
}

const KEY = 'unknownOutcomes'

/** The phone remembers so many. */
const MOST = 300

const read = (text: string | undefined): Attempt[] => (text ? JSON.parse(text) : [])

/**
 * Payments that may have gone through, or may yet. They outlive the run: an answer may get lost with the app itself.
 * To recognise a customer and to ask again takes personal data, which only the phone's secure store may keep.
 * Each call reads it anew, for the app may be open in several tabs.
 */
export class UnknownOutcomes {
  constructor(private readonly app: App) {
    // Earlier versions kept them here, where others could read them.
    if (app.store.get(KEY)) app.store.set(KEY, '')
  }

  /** What is known of this bill, of earlier ones for the same, and of others of the same payer, the latest last. */
  async about({ id, payer, sameProduct }: Bill, earlier: Set<string>) {
    const text = await this.app.phone.secureStore.get(KEY).catch(() => undefined)
    return read(text).filter(
      attempt =>
        attempt.id === id ||
        earlier.has(attempt.id) ||
        (attempt.payer && [payer, sameProduct].includes(attempt.payer)),
    )
  }

  /** To be awaited before any money can move. Undefined where the phone cannot remember it. */
  async begin(bill: Bill, what: string, question: Request): Promise<Attempt | undefined> {
    const attempt: Attempt = {
      ...bill,
      key: this.app.service.generateString(8),
      what,
      at: now().toISOString(),
      question: JSON.stringify(question),
    }
    const isKept = await this.change(attempts => [...attempts, attempt])
    return isKept ? attempt : undefined
  }

  /** What the agent should know of an attempt before this bill is paid. Of another bill the back end is asked. */
  async reminder({ what, at, id, name, question }: Attempt, bill: Bill) {
    const happened = `${what} ${momentText(new Date(at), now())}`
    const doubt = 'The customer could pay twice.'
    if (id === bill.id || !question) return `${happened}. ${doubt}`
    const request: Request = JSON.parse(question)
    const isOver = isPaid(await this.app.service.ask<Details>(...request))
    if (isOver) await this.settle({ id })
    return `${happened} for ${name}${isOver ? ', and went through.' : `. ${doubt}`}`
  }

  /** This attempt took no money; earlier ones stay unknown. */
  end({ key }: Attempt) {
    return this.change(attempts => attempts.filter(attempt => attempt.key !== key))
  }

  /**
   * This bill is paid: another tab may still offer to pay it. Where its payer has paid in spite of other bills,
   * each of those matters to itself alone from now on.
   */
  settle({ id, payer, sameProduct }: Bill) {
    const paid = { id, key: '', what: 'The premium was paid', at: now().toISOString() }
    return this.change(attempts => [
      ...attempts
        .filter(attempt => attempt.id !== id)
        .map(attempt =>
          [payer, sameProduct].includes(attempt.payer) ? { ...attempt, payer: undefined } : attempt,
        ),
      paid,
    ])
  }

  /** Tells whether the phone has it. What cannot be forgotten is asked about once more: no harm is done. */
  private change(edit: (attempts: Attempt[]) => Attempt[]): Promise<boolean> {
    const change = (text?: string) => JSON.stringify(edit(read(text)).slice(-MOST))
    return this.app.phone.secureStore.update(KEY, change).then(
      () => true,
      () => false,
    )
  }
}
