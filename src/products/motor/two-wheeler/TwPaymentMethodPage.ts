import { figure } from '../../../core/amounts'
import type { PaymentDefinition } from '../../../kits/payment/PaymentPage'
import { VehiclePayment } from '../VehiclePayment'
import { twoWheeler } from './vehicle'

export class TwPaymentMethodPage extends VehiclePayment {
  readonly vehicle = twoWheeler
  readonly definition: PaymentDefinition = {
    caption: 'Two-wheeler',
    service: 'MotorPayment.svc',
    resultPage: 'TwPaymentSuccessPage',
    editsContact: true,
    withoutEnach: true,
  }

  /** No cheques for bikes. */
  override get offers() {
    return { ...super.offers, cheque: false }
  }

  override get amount() {
    return String(Math.round(figure(super.amount)))
  }
}
