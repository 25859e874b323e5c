import { SampleScreen } from './samples'

export class PolicyRenewedPage extends SampleScreen {
  readonly sample = {
    heading: 'Policies to be renewed',
    tabs: ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul'].map(month => `${month}'20`),
  }
}
