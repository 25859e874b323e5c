import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs'
import { dirname } from 'node:path'
import { type Agent, demoAgents } from './data/agents'
import type { KycResult } from './services/kyc'
import type { Payment } from './services/ledger'
import type { OneTimePassword } from './services/one-time-passwords'
import type { Policy } from './services/policies'
import type { Proposal } from './services/proposals'
import type { Quote } from './services/quotes'

export interface Session {
  /** Who signed in. */
  username: string
  /** The agent under whose code they went on. */
  agentCode?: string
  /** Every token given out stays valid until the session ends. */
  tokens: string[]
  started: string
  /** The proposal that a one-time password would confirm. */
  lastProposal?: string
}

export interface Message {
  at: string
  kind: 'e-mail' | 'SMS'
  to: string
  text: string
  link?: string
}

/** Rises when records kept by an earlier run can no longer be used. */
const FORM = 2

/** All that the back end remembers, as plain records: it is kept in one JSON file. */
export interface State {
  form: number
  agents: Record<string, Agent>
  sessions: Session[]
  outbox: Message[]
  /** By purpose. */
  oneTimePasswords: Record<string, OneTimePassword>
  /** Users whose one-time password was right and who may set a new password once. */
  passwordChangesAllowed: string[]
  /** By `QuotationID`. */
  quotes: Record<string, Quote>
  /** By the quotation's `RefrenceNo`. */
  kycResults: Record<string, KycResult>
  /** By `QuotationID`. */
  proposals: Record<string, Proposal>
  payments: Payment[]
  policies: Policy[]
  /** Last number given out, by kind. */
  numbers: Record<string, number>
}

export const freshState = (): State => ({
  form: FORM,
  agents: demoAgents(),
  sessions: [],
  outbox: [],
  oneTimePasswords: {},
  passwordChangesAllowed: [],
  quotes: {},
  kycResults: {},
  proposals: {},
  payments: [],
  policies: [],
  numbers: {},
})

/** The state of the last run, and how to keep it for the next one; in memory only without a file. */
export function openState(file?: string) {
  const state = { ...freshState(), ...(file && earlierState(file)) }
  let kept = ''
  function save() {
    if (!file) return
    // Sessions end with the run: their tokens are written nowhere.
    const text = JSON.stringify({ ...state, sessions: [] })
    if (text === kept) return
    mkdirSync(dirname(file), { recursive: true })
    writeFileSync(`${file}.new`, text)
    renameSync(`${file}.new`, file)
    kept = text
  }
  return { state, save }
}

/** A file that cannot be read, or is of another form, is set aside. */
function earlierState(file: string): Partial<State> | undefined {
  if (!existsSync(file)) return undefined
  try {
    const state = JSON.parse(readFileSync(file, 'utf8'))
    if (state.form === FORM) return state
  } catch {}
  renameSync(file, `${file}.unreadable`)
  return undefined
}

/** The next number of a kind, such as a quote's. */
export function nextNumber(state: State, kind: string): number {
  state.numbers[kind] = (state.numbers[kind] ?? 0) + 1
  return state.numbers[kind]
}
