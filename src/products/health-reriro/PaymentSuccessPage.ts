import { type ResultDefinition, ResultPage } from '../../kits/result/ResultPage'

export class PaymentSuccessPage extends ResultPage {
  readonly definition: ResultDefinition = {
    title: 'Buy Health Policy',
    caption: 'Health Insurance',
    texts: {
      paid: 'You have successfully generated health insurance policy.',
      link: 'You have successfully generated your health insurance policy payment link.',
    },
  }
}
