import { type ResultDefinition, ResultPage } from '../../kits/result/ResultPage'
import { zudav } from './product'

export class PaymentSuccessYrvPage extends ResultPage {
  readonly definition: ResultDefinition = {
    title: 'Buy Zudav Health Policy',
    caption: zudav.title,
    texts: {
      paid: 'You have successfully generated YRV insurance policy.',
      link: 'You have successfully generated your YRV insurance policy payment link.',
      financing: 'You have successfully generated your YRV insurance policy fibe link.',
    },
    newSalePage: 'BuyYrvPage',
  }
}
