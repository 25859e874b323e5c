import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs'
import { dirname } from 'node:path'
import { type Agent, demoAgents } from './data/agents'
import type { KycResult } from './services/kyc'
import type { Payment } from './services/ledger'
import type { Policy } from './services/policies'
import type { Proposal } from './services/proposals'
import type { Quote } from './services/quotes'

export interface Session {
  username: string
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

/** All that the back end remembers, as plain records: it is kept in one JSON file. */
export interface State {
  agents: Record<string, Agent>
  sessions: Session[]
  outbox: Message[]
  /** By purpose. */
  oneTimePasswords: Record<string, { code: string; tries: number }>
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

/** The state of the last run without its sessions; a file that cannot be read is set aside. */
export function loadState(file?: string): State {
  if (!file || !existsSync(file)) return freshState()
  try {
    return { ...freshState(), ...JSON.parse(readFileSync(file, 'utf8')), sessions: [] }
  } catch {
    renameSync(file, `${file}.unreadable`)
    return freshState()
  }
}

export function saveState(state: State, file?: string) {
  if (!file) return
  mkdirSync(dirname(file), { recursive: true })
  writeFileSync(`${file}.new`, JSON.stringify(state))
  renameSync(`${file}.new`, file)
}

/** The next number of a kind, such as a quote's. */
export function nextNumber(state: State, kind: string): number {
  state.numbers[kind] = (state.numbers[kind] ?? 0) + 1
  return state.numbers[kind]
}
