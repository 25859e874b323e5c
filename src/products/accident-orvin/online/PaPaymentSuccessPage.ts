import { ResultPage } from '../../../kits/result/ResultPage'
import { accidentResult } from '../result'

export class PaPaymentSuccessPage extends ResultPage {
  readonly definition = accidentResult
}
