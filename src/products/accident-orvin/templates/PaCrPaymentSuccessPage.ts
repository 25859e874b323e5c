import { type ResultDefinition, ResultPage } from '../../../kits/result/ResultPage'
import { texts } from '../texts'

export class PaCrPaymentSuccessPage extends ResultPage {
  readonly definition: ResultDefinition = { texts, newSalePage: 'PaPremiunBuyPage' }
}
