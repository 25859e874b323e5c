import { type ResultDefinition, ResultPage } from '../../../kits/result/ResultPage'
import { texts } from '../texts'

export class PaPaymentSuccessPage extends ResultPage {
  readonly definition: ResultDefinition = { texts }
}
