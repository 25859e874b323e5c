import { type StandingDefinition, StandingPage } from '../../kits/mandate/StandingPage'
import { lunorInstalments } from './payments'

export class DisclaimerLunorPage extends StandingPage {
  readonly definition: StandingDefinition = { ...lunorInstalments, bankMandate: true }
}
