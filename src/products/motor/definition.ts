import type { App } from '../../app/app'
import type { ProposalProduct } from '../../kits/proposal/definition'
import type { Covers } from './answers'
import type { VehicleKind } from './risk-rows'
import type { VehicleJourney } from './VehicleJourney'

/** A cover with own damage that is there or not. */
export interface AddOn {
  name: { [name in keyof Covers]: Covers[name] extends boolean ? name : never }[keyof Covers]
  title: string
  /** Only with zero depreciation, which is then "Plan 1". */
  rider?: true
}

/** What a bike and a car do not share. */
export interface Vehicle {
  kind: VehicleKind
  title: string
  /** In a sentence. */
  noun: string
  /** On the page that asks for its number. */
  numberTexts: { title: string; label: string }
  Journey: new (app: App) => VehicleJourney
  productType: string
  /** The file of the services that price and save it, and the method that prices. */
  selling: string
  enquiry: string
  /** Each page's next; `quote` and `proposer` go by the kits' definitions. */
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
  /** Asked for, where the model does not tell it. */
  bodyTypes?: { code: string; title: string }[]
  addOns: AddOn[]
  /** Characters of an engine or chassis number. */
  longestIdentifier: number
  genders: string[]
  resendSeconds: number
}
