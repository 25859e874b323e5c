import { figure } from '../../core/amounts'
import { type ResultDefinition, ResultPage } from '../../kits/result/ResultPage'

export class WexorpaymentsuccessPage extends ResultPage {
  readonly definition: ResultDefinition = {
    texts: {
      paid: 'You have successfully generated your Health Wexor policy.',
      link: 'You have successfully generated your Health Wexor payment link.',
    },
    newSalePage: 'WexquickquotePage',
  }

  /** The back end knows the paise, the customer paid whole rupees. */
  override get data() {
    const { PremiumAmount, ...data } = super.data
    return { ...data, PremiumAmount: Math.round(figure(PremiumAmount)) || PremiumAmount }
  }
}
