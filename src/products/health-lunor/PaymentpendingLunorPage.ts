import { PendingPage } from '../../kits/result/PendingPage'

export class PaymentpendingLunorPage extends PendingPage {}
