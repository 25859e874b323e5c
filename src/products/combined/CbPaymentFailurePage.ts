import { PendingPage } from '../../kits/result/PendingPage'

export class CbPaymentFailurePage extends PendingPage {}
