import { type ResultDefinition, ResultPage } from '../../kits/result/ResultPage'

export class PaymentSuccessLunorPage extends ResultPage {
  readonly definition: ResultDefinition = {
    title: 'Buy CM Health Lunor Policy',
    caption: 'CM Health Lunor',
    texts: {
      paid: 'You have successfully generated lunor insurance policy.',
      link: 'You have successfully generated your health lunor insurance policy payment link.',
    },
    newSalePage: 'BuyLunorPage',
  }
}
