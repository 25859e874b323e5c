import { PremiumBreakup } from './PremiumBreakup'

/** The premium of a policy that falls due. */
export class RenewalPremiumBreakupPage extends PremiumBreakup {
  override termsConditionSix = true
}
