import type { PaymentDefinition } from '../../../kits/payment/PaymentPage'
import { VehiclePayment } from '../VehiclePayment'
import { fourWheeler } from './vehicle'

export class FourWheelerPaymentsMethodPage extends VehiclePayment {
  readonly vehicle = fourWheeler
  readonly definition: PaymentDefinition = {
    caption: 'Car',
    service: 'FourWPayment.svc',
    resultPage: 'FourwheelerPaymentSuccessPage',
    editsContact: true,
    noEmail: 'Enter email id',
    withoutEnach: true,
    returnFolder: 'any',
  }
}
