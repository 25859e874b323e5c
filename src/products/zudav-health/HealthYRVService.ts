import { baseNames, optionalNames } from './covers'

export type BaseCover = Record<(typeof baseNames)[number], string>
export type OptionalCover = Record<(typeof optionalNames)[number], string>
interface Discounting {
  VoluntaryCopay: string
  /** "0" for none. */
  VoluntarilyDeductible: string
}
export interface Covers {
  BaseCover: BaseCover
  OptionalCover: OptionalCover
  Discounting: Discounting
}

const emptied = <Name extends string>(names: readonly Name[]) =>
  Object.fromEntries(names.map(name => [name, ''])) as Record<Name, string>

const noCovers = (): Covers => ({
  BaseCover: emptied(baseNames),
  OptionalCover: emptied(optionalNames),
  Discounting: { VoluntaryCopay: '', VoluntarilyDeductible: '' },
})

/** The cover that the customer has put together: every price and every save of the sale goes by it. */
export class HealthYRVService {
  covers = noCovers()
  /** Every option as it was chosen: what goes with a partner or a small child comes back with them. */
  chosen: Record<string, string> = {}

  clearAll() {
    this.covers = noCovers()
    this.chosen = {}
  }
}
