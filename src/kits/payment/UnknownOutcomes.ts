import type { App } from '../../app/app'
import { now } from '../../core/clock'
import { momentText } from '../../core/dates'
import { type Details, isPaid, type Request } from './outcome'

export interface Bill {
  /** Names what is paid for. It stays the same when another term is chosen, or when the premium is asked for anew. */
  id: string
  /** What is paid for, in words: the agent reads it when another bill is to be paid. */
  name?: string
  /** The sale: after a correction another bill may take this one's place. */
  sale?: string
  /** Name, mobile number and date of birth: the same customer may be sold a new proposal. */
  customer?: string[]
  /** What is bought. An attempt without it concerns whatever the customer buys next. */
  product?: string
}

/** An attempt to pay a bill, which may have gone through by now. */
export interface Attempt extends Bill {
  key: string
  /** What happened, as in "A payment link was sent", and when. */
  what: string
  at: string
  /** The request that asks how it went, as JSON. Absent: it is known to be paid. */
  question?: string
}

const KEY = 'unknownOutcomes'

/** How many attempts the phone remembers. */
const MOST = 300

const read = (text: string | undefined): Attempt[] => (text ? JSON.parse(text) : [])

/** Two of name, number and date of birth are enough: the third may have been corrected meanwhile. */
const hasSameCustomer = (bill: Bill, { customer = [], product = bill.product }: Attempt) =>
  product === bill.product && customer.filter((text, i) => text && text === bill.customer?.[i]).length > 1

/** After 30 days, the same customer probably buys something else. */
const isRecent = ({ at }: Attempt) => now().getTime() - Date.parse(at) < 30 * 864e5

/** Whether the customer may have paid by this attempt what the bill asks for. */
const concerns = (bill: Bill, attempt: Attempt) =>
  attempt.id === bill.id ||
  (!!attempt.sale && attempt.sale === bill.sale) ||
  (isRecent(attempt) && hasSameCustomer(bill, attempt))

/**
 * Payments that may have gone through, or may yet. They are kept when the app ends, for an answer may get lost then.
 * To recognise a customer and to ask again takes personal data, which only the phone's secure store may keep.
 * Each call reads it anew, for the app may be open in several tabs.
 */
export class UnknownOutcomes {
  constructor(private readonly app: App) {
    // Earlier versions left them in the open store, which others can read.
    if (app.store.get(KEY)) app.store.set(KEY, '')
  }

  /** The attempts to pay this bill, or another one that it may replace, the latest last. */
  async about(bill: Bill) {
    const text = await this.app.phone.secureStore.get(KEY).catch(() => undefined)
    return read(text).filter(attempt => concerns(bill, attempt))
  }

  /** Notes an attempt. Await this before any money can move. Undefined where the phone cannot remember it. */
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

  /** What the agent should know before this bill is paid: that another one was, or else what happened last. */
  async reminder(known: Attempt[], { id }: Bill) {
    const latest = known.at(-1)
    if (!latest) return undefined
    const told = ({ what, at }: Attempt) => `${what} ${momentText(new Date(at), now())}`
    const bills = new Map(known.map(attempt => [attempt.id, attempt]))
    bills.delete(id)
    for (const other of bills.values()) {
      if (await this.wentThrough(other)) return `${told(other)} for ${other.name}, and went through.`
    }
    return `${told(latest)}${latest.id === id ? '' : ` for ${latest.name}`}. The customer could pay twice.`
  }

  private async wentThrough({ question }: Attempt) {
    if (!question) return true
    const request: Request = JSON.parse(question)
    return isPaid(await this.app.service.ask<Details>(...request))
  }

  /** Forgets an attempt that took no money. Earlier ones stay. */
  end({ key }: Attempt) {
    return this.change(attempts => attempts.filter(attempt => attempt.key !== key))
  }

  /**
   * Notes that this bill is paid: another tab may still offer to pay it. The agent went on in spite of the customer's
   * other open bills, so from now on each of them concerns its own sale alone.
   */
  settle(bill: Bill) {
    const { id, name, sale } = bill
    const paid = { id, name, sale, key: '', what: 'A payment was made', at: now().toISOString() }
    return this.change(attempts => [
      ...attempts
        .filter(attempt => attempt.id !== id)
        .map(attempt => (hasSameCustomer(bill, attempt) ? { ...attempt, customer: undefined } : attempt)),
      paid,
    ])
  }

  /** Tells whether the phone has stored the change. An attempt that it cannot forget is only asked about again. */
  private change(edit: (attempts: Attempt[]) => Attempt[]): Promise<boolean> {
    const change = (text?: string) => JSON.stringify(edit(read(text)).slice(-MOST))
    return this.app.phone.secureStore.update(KEY, change).then(
      () => true,
      () => false,
    )
  }
}
