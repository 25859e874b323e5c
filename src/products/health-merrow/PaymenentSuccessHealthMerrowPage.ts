import { type ResultDefinition, ResultPage } from '../../kits/result/ResultPage'

export class PaymenentSuccessHealthMerrowPage extends ResultPage {
  readonly definition: ResultDefinition = {
    title: 'Buy CM Health Merrow Policy',
    caption: 'CM Health Merrow',
    texts: {
      paid: 'You have successfully generated Merrow insurance policy.',
      link: 'You have successfully generated your health Merrow insurance policy payment link.',
      financing: 'You have successfully generated your health Merrow insurance policy fibe link.',
    },
    newSalePage: 'BuyMerrowPage',
  }
}
