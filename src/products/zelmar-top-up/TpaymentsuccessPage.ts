import { type ResultDefinition, ResultPage } from '../../kits/result/ResultPage'

export class TpaymentsuccessPage extends ResultPage {
  readonly definition: ResultDefinition = {
    texts: {
      paid: 'You have successfully generated top-up insurance policy.',
      link: 'You have successfully generated your top-up insurance policy payment link.',
    },
    newSalePage: 'TplandingPage',
  }
}
