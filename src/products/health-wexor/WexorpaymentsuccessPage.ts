import { type ResultDefinition, ResultPage } from '../../kits/result/ResultPage'

export class WexorpaymentsuccessPage extends ResultPage {
  readonly definition: ResultDefinition = {
    texts: {
      paid: 'You have successfully generated your Health Wexor policy.',
      link: 'You have successfully generated your Health Wexor payment link.',
    },
    newSalePage: 'WexquickquotePage',
  }
}
