import { answerTo, type Given, given } from '../../core/given'
import type { InstalmentRow } from '../../core/master-data'
import { Watched } from '../../core/watched'

/**
 * The way to pay, the term and the sum of the premium that was chosen or looked at last. Later pages with premiums
 * begin with these, also in the sale in which a quick quote goes on.
 */
export class PremiumChoice extends Watched {
  /** How it is paid, in the back end's word. */
  instalment = 'FULL'
  /** For how many years. */
  years = ''
  /** A sum insured in place of the persons' own. */
  sum?: Given<number>

  /** The chosen way to pay, if it is one of these. */
  wayAmong(instalments: InstalmentRow[]) {
    return instalments.find(({ CMCode }) => asAnswered(CMCode) === this.instalment)
  }

  /** The chosen term. A sale may not offer the longest one of its quick quote, and then takes the next shorter one. */
  yearsAmong(terms: string[]) {
    return terms.findLast(term => term <= this.years) ?? terms[0]
  }

  /** The chosen sum insured. It no longer counts once the persons' own has changed. */
  sumInPlaceOf(own?: number) {
    return answerTo(own, this.sum) ?? own
  }

  chooseSum(sum: number, own?: number) {
    this.sum = given(own, sum)
  }
}

/** Yearly instalments have another name in answers than in the master data. */
export const asAnswered = (instalment: string) => (instalment === 'ANNUALLY' ? 'YEARLY' : instalment)
