import { type ResultDefinition, ResultPage } from '../../../kits/result/ResultPage'
import { accidentResult } from '../result'

export class PaCrPaymentSuccessPage extends ResultPage {
  readonly definition: ResultDefinition = { ...accidentResult, newSalePage: 'PaPremiunBuyPage' }
}
