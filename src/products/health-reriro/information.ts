import { Page } from '../../app/page'
import type { PlanRow } from '../../core/master-data'

/** A benefit or a limit that is explained when it is tapped. */
interface Topic {
  title: string
  text: string
}

export interface Section {
  title: string
  text?: string
  topics?: Topic[]
  /** The figures of the plan on show. */
  facts?(plan: PlanRow): Record<string, string>
}

/** Tells an agent about the product: sections that open one at a time, the same for each plan. */
export abstract class InformationPage extends Page {
  static override view = () => import('./InformationView.vue')
  abstract readonly title: string
  abstract readonly sections: Section[]
  /** Without plans to choose from, the page is one text for all of them. */
  readonly hasPlans: boolean = true

  /** Title of the plan on show. */
  tier = ''
  topic?: Topic

  override load() {
    this.tier = this.plans[0]?.title ?? ''
  }

  get plans(): PlanRow[] {
    return this.app.data?.Masters.PlanType ?? []
  }

  get plan() {
    return this.plans.find(({ title }) => title === this.tier)
  }

  goToBuyPage() {
    this.app.nav.begin('BuyPage')
  }
}
