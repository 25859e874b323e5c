import type { App } from '../../app/app'
import type { ProposalProduct } from '../../kits/proposal/definition'
import type { Covers } from './answers'
import type { VehicleKind } from './risk-rows'
import type { VehicleJourney } from './VehicleJourney'

/** An addition to own damage that has no value of its own: it is on or off. */
export interface AddOn {
  name: { [name in keyof Covers]: Covers[name] extends boolean ? name : never }[keyof Covers]
  title: string
  /** Sold only with zero depreciation, which is "Plan 1" to agents. */
  rider?: true
}

/** What differs between bikes and cars. */
export interface Vehicle {
  kind: VehicleKind
  title: string
  /** In a sentence. */
  noun: string
  /** On the page that asks for its number. */
  numberTexts: { title: string; label: string }
  Journey: new (app: App) => VehicleJourney
  productType: string
  /** The service that prices and saves it, and its method that prices. */
  selling: string
  enquiry: string
  /** The names of its pages, by which they open one another. */
  pages: Record<
    | 'details'
    | 'previousPolicy'
    | 'covers'
    | 'quote'
    | 'proposer'
    | 'extras'
    | 'nominee'
    | 'review'
    | 'confirmation'
    | 'payment',
    string
  >
  /** A registry knows these vehicles by their numbers, and the models of each office. */
  hasRegistry?: true
  kyc: ProposalProduct['kyc']
  /** The body types to choose from; absent: the model tells its own. */
  bodyTypes?: { code: string; title: string }[]
  addOns: AddOn[]
  /** Characters of an engine or chassis number. */
  longestIdentifier: number
  genders: string[]
  resendSeconds: number
}
