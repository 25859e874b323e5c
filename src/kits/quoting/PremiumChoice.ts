import { answerTo, type Given, given } from '../../core/given'
import type { InstalmentRow } from '../../core/master-data'
import { Watched } from '../../core/watched'

/**
 * Which premium was chosen or looked at last. Whatever premiums the sale shows later begin there, and so do those of a
 * sale in which a quick quote goes on.
 */
export class PremiumChoice extends Watched {
  /** How it is paid, in the back end's word. */
  instalment = 'FULL'
  /** For how many years. */
  years = ''
  /** A sum insured in place of the persons' own. */
  sum?: Given<number>

  /** The chosen way to pay, where these are on offer. */
  wayAmong(instalments: InstalmentRow[]) {
    return instalments.find(({ CMCode }) => asAnswered(CMCode) === this.instalment)
  }

  /** A sale may not offer the longest term of its quick quote: the one below stands for it. */
  yearsAmong(terms: string[]) {
    return terms.findLast(term => term <= this.years) ?? terms[0]
  }

  /** It holds until the persons' own is another one. */
  sumInPlaceOf(own?: number) {
    return answerTo(own, this.sum) ?? own
  }

  chooseSum(sum: number, own?: number) {
    this.sum = given(own, sum)
  }
}

/** Yearly instalments have another name in answers than in the list of all. */
export const asAnswered = (instalment: string) => (instalment === 'ANNUALLY' ? 'YEARLY' : instalment)
