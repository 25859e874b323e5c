import { SampleScreen, sampleList } from './samples'

export class UpcomingListingPage extends SampleScreen {
  readonly sample = sampleList('Upcoming', 'Occupation', ['Professional', 'Bussiness man'])
}
