import type { Agent } from './data/agents'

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
  /** By the quotation's `RefrenceNo`, or the number of a policy. */
  kycResults: Record<string, KycResult>
  /** By `QuotationID`. */
  proposals: Record<string, Proposal>
  payments: Payment[]
  policies: Policy[]
  /** By the number of the policy that falls due. */
  renewals: Record<string, Renewal>
  uploads: Upload[]
  /** Last number given out, by kind. */
  numbers: Record<string, number>
}

export interface Session {
  /** Who signed in. */
  username: string
  /** The agent whose code the user gave after signing in: from then on the session sells for this agent. */
  agentCode?: string
  /** The tokens that are still honoured, the oldest first. */
  tokens: string[]
  /** The tokens under which web pages were opened. The buttons of these pages go on working. */
  visits?: string[]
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

interface OneTimePassword {
  code: string
  sent: string
  tries: number
}

export interface Contact {
  email: string
  mobile: string
}

export interface Quote {
  QuotationID: string
  RefrenceNo: string
  username: string
  created: string
  /** All later services find the product by this. */
  productType: string
  /** The insured persons as they were priced; nobody for a vehicle. */
  members: any[]
  /** The persons of the first enquiry. A proposal keeps their `MemberId`s, however often it is priced again. */
  first?: any[]
  /** When and for which address it was priced last. Every save is checked against the price of that day. */
  priced?: { at: string; address?: any }
  /** What can be bought, by `UID`. */
  offers: Record<string, Offer>
  /** The customer whom it was sent to, and the offer that was sent. */
  sentTo?: { UID: string; name: string } & Partial<Contact>
}

/** One way to pay for one term. */
export interface Offer {
  UID: string
  Installment: string
  Duration: string
  /** One payment with tax. */
  premium: number
  /** The first payment where a bank needs time to set up its mandate; `premium` where absent. */
  first?: number
  /** Each further payment, where `premium` pays several instalments at once, whatever the bank. */
  later?: number
  /** The ready-made accident cover that is offered: several have the same term. */
  plan?: string
}

/** What the registry found for a customer, as the app reads it. */
export interface KycResult {
  ckyc_number: string
  registered_name: string
  dob: string | null
  age: string | null
  gender: string
  email: string
  mobile: string
  c_address: string
  p_address: string
}

/** The last saved state of a proposal; every save replaces the one before. */
export interface Proposal {
  pID: string
  QuotationID: string
  UID: string
  /** What the customer will pay. */
  offer: Offer
  stage: string
  /** The record as the app sent it, for the day it is taken up again. */
  text: string
  saved: string
  /** The customer has confirmed this state with a one-time password. */
  confirmed: boolean
  /** When the customer was last sent the proposal. */
  sent?: string
  /** The insurer will not insure this customer. */
  rejected?: true
}

export interface Payment {
  /** Long and random, because whoever knows it may pay. */
  TransactionID: string
  BankTransactionID: string
  QuotationID: string
  UID: string
  way: 'gateway' | 'cheque' | 'link' | 'float' | 'financing'
  /** Pending: the customer or a bank still has to act. */
  outcome: 'paid' | 'pending' | 'failed'
  amount: number
  at: string
  /** The proposal had been paid before: this money would have to go back. */
  again?: true
  /** Later instalments may be collected. */
  mandate?: true
  cheque?: { number: string; date: string; bank: string; bankCode: string; issuer: string; photo: string }
}

export interface Policy {
  PolicyNo: string
  QuotationID: string
  username: string
  title: string
  productType: string
  /** First and last day of cover. */
  start: string
  end: string
  /** One payment with tax, and how often it falls due. */
  premium: number
  Installment: string
  holder: Contact & {
    name: string
    address: string
    born: string
    gender: string
    maritalStatus: string
    /** What the KYC registry says of this customer, where the insurer knows it already. */
    kyc?: { number: string; born: string }
  }
  /** Of a vehicle. */
  registrationNo?: string
  /** The number of the policy that this one renews. */
  renews?: string
  covers: Cover[]
  issued: string
  /** Name of the document's file: long and random, because whoever has its address can read it. */
  document: string
}

/** What it costs to renew a policy, and whom the new one is for. */
export interface Renewal extends Contact {
  /** Payments name the renewal by this number. */
  enqID: string
  /** The policy that falls due. */
  PolicyNo: string
  name: string
  amount: number
  at: string
}

/** A signed form that an agent filed under a policy. */
interface Upload {
  /** Long and random, because whoever has the address can read the file. */
  Id: string
  username: string
  PolicyNo: string
  ProductType: string
  FileName: string
  at: string
  base64: string
}

/** What a policy lists: a person, a vehicle or another product, with what is to be known of it. */
export interface Cover {
  title: string
  facts: string[]
}
