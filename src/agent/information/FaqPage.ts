import { Page } from '../../app/page'
import type { Choice } from '../../ui/choices'
import { questions } from './questions'

/** Questions that customers ask, by product. */
export class FaqPage extends Page {
  static override view = () => import('./FaqView.vue')
  readonly productList = this.app.store.record<Choice[]>('ProductData') ?? []
  product = 'HKL'

  get questions() {
    return questions[this.product] ?? []
  }
}
