import { VehicleNumber } from '../../VehicleNumber'
import { twoWheeler } from '../vehicle'

export class TwOfflineRegistrationNumberPage extends VehicleNumber {
  readonly vehicle = {
    ...twoWheeler,
    numberTexts: { title: 'Bike Insurance', label: 'Enter Bike Registration Number' },
    pages: { ...twoWheeler.pages, details: 'TwOfflineBikeDetailsPage' },
  }
}
