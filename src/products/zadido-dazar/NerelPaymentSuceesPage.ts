import { type ResultDefinition, ResultPage } from '../../kits/result/ResultPage'

export class NerelPaymentSuceesPage extends ResultPage {
  readonly definition: ResultDefinition = {
    texts: {
      paid: 'You have successfully generated Zadido Dazar insurance policy.',
      link: 'You have successfully generated your Zadido Dazar insurance policy payment link.',
      financing: 'You have successfully generated your Zadido Dazar insurance policy fibe link.',
    },
    newSalePage: 'BuyNerelPage',
  }
}
