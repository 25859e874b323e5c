import { type StandingDefinition, StandingPage } from '../../kits/mandate/StandingPage'
import { reriroInstalments } from './payments'

export class DisclaimerPage extends StandingPage {
  readonly definition: StandingDefinition = { ...reriroInstalments, withoutTerms: true }
}
