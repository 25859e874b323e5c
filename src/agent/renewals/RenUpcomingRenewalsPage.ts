import { SampleScreen } from './samples'

export class RenUpcomingRenewalsPage extends SampleScreen {
  readonly sample = {}
}
