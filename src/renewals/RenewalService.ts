import type { App } from '../app/app'

interface ProductRow {
  DisplayValue: string
  StoreValue: string
  Placeholder: string
}

/** What the renewal pages share during a run. */
export class RenewalService {
  prodType: ProductRow[] = []

  constructor(private readonly app: App) {}

  async fetchProdTypeDropDown() {
    const answer = await this.app.service.ask<{ liDropDown: ProductRow[] }>(
      'RODazave.svc/GetDropDownValues',
      { sType: 'RP' },
      { signedOut: true, plain: true, quiet: true },
    )
    if (answer?.Data) this.prodType = answer.Data.liDropDown ?? []
  }
}
