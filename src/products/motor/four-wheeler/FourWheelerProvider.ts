import { VehicleJourney } from '../VehicleJourney'

/** The journey of a car. */
export class FourWheelerProvider extends VehicleJourney {}
