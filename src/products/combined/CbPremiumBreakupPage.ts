import { Page } from '../../app/page'
import { pricedRows } from '../../core/records'
import { productNames } from './bundle'
import type { BundleCard } from './card'

/** How a premium adds up, product by product: each has rates of its own. */
export class CbPremiumBreakupPage extends Page<{ premData: BundleCard }> {
  static override view = () => import('./BreakupView.vue')

  prdtSegm = ''

  get tabs() {
    return this.params.premData.product.map(({ row: { ProductType } }) => ({
      code: ProductType,
      title: productNames[ProductType],
    }))
  }
  get selected() {
    return this.params.premData.product.find(({ row }) => row.ProductType === this.prdtSegm)
  }
  get smokingloadSelf() {
    const [self] = pricedRows(this.params.premData.Request)
    return Number(self.MedicalLoading)
  }

  /** Opens the tab of the health product, which is always the last. */
  override load() {
    this.prdtSegm = this.tabs.at(-1)?.code ?? ''
  }
}
