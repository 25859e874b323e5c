import { VehicleJourney } from '../VehicleJourney'

/** The journey of a bike. */
export class twservice extends VehicleJourney {}
