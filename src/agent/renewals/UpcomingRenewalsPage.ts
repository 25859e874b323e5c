import { SampleScreen } from './samples'

export class UpcomingRenewalsPage extends SampleScreen {
  readonly sample = {
    heading: 'Renewals Date wise',
    choice: { label: 'Select Product *', choices: ['Product name'] },
  }
}
