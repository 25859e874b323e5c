import type { Cover, Offer, Quote } from '../records'

/** What sets one product apart from the others in the services that all share. */
export interface Product {
  title: string
  /** Its `ProductType` in an enquiry, and where an unfinished proposal is taken up again. */
  productType: string
  /** They identify its enquiries where several products share a service and the enquiry names none. */
  policyTypes: string[]
  policyPrefix: string
  /** Digits in the last group of its policy numbers; three where absent. */
  lastDigits?: number
  services: {
    /** The files whose services price it and save its proposals. */
    selling: string[]
    payment: string
    /** The method that prices it; "ENQ_Policy" where absent. */
    enquiry?: string
    /** Prices and saves are answered in cipher. */
    cipherAnswer?: true
  }
  /** Prices an enquiry, or refuses it. */
  price(record: any, now: Date): Priced
  /** What a save lacks at its stage, beside contact and KYC. */
  lacks(record: any, quote: Quote): string | undefined
  covers(record: any): Cover[]
  /** The first day of cover where it is paid now; today where absent. */
  firstDay?(record: any, now: Date): Date
  /** What a save chooses to pay, where one `UID` stands for several offers. */
  due?(record: any, quote: Quote): Offer
  /** Priced again, a quotation keeps its numbers. Other products answer with new ones. */
  namesQuotation?: true
  /** The code for a payment in full that is still being confirmed; "806" where absent. */
  pendingCode?: string
  /** The stage that the customer confirms; "6" where absent. */
  lastStage?: string
}

export interface Priced {
  /** The insured persons as the answer repeats them; nobody for a vehicle. */
  members: any[]
  offers: PricedOffer[]
  /** What the answer holds beside `PurchaseResponse`, or in its place. */
  data?(quote: Quote): object
}

export interface PricedOffer extends Omit<Offer, 'UID'> {
  /** What its entry in `PurchaseResponse` says beside the ids; without it there is no entry. */
  answer?: object
}

export const OTHER_COVERS = 'The covers are not those of the quotation.'

/** What a proposal must hold from a stage on. */
type Need = [fromStage: number, met: unknown, message: string]

export const firstUnmet = (needs: Need[], { stage }: { stage: string }) =>
  needs.find(([fromStage, met]) => !met && Number(stage) >= fromStage)?.[2]
