import { SampleScreen, sampleList } from './samples'

export class ExpiredListingPage extends SampleScreen {
  readonly sample = sampleList('Expired', 'Product', ['All Products', 'Product 1', 'Product 2', 'Product 3'])
}
