import { Page } from '../../../../app/page'

/** What bikes cost, by examples: only the back end prices one. */
export class TwOfflineBuyDetailsPage extends Page {
  static override view = () => import('./ExamplesView.vue')

  readonly insuredValue = 38821
  readonly examples = [
    { title: '1 year', price: 14500 },
    { title: '2 years', price: 17000, oldPrice: 22000 },
    { title: '3 years', price: 25000, oldPrice: 30000 },
  ]
}
