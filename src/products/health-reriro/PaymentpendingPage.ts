import { PendingPage } from '../../kits/result/PendingPage'

export class PaymentpendingPage extends PendingPage {}
