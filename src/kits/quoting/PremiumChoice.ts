import type { Given } from '../../core/given'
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
}

/** Yearly instalments have another name in answers than in the list of all. */
export const asAnswered = (instalment: string) => (instalment === 'ANNUALLY' ? 'YEARLY' : instalment)
