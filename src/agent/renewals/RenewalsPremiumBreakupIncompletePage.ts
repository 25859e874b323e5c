import { PremiumBreakup } from './PremiumBreakup'

/** The premium of a renewal that was begun earlier. */
export class RenewalsPremiumBreakupIncompletePage extends PremiumBreakup {}
