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

/** The covers that the customer has put together, for all premiums and records of the sale. */
export class HealthYRVService {
  covers = noCovers()
  /** Every option as it was chosen. Those for a partner or a small child are kept while nobody needs them. */
  chosen: Record<string, string> = {}

  clearAll() {
    this.covers = noCovers()
    this.chosen = {}
  }
}
