import { Page } from '../../app/page'

/** Serves all products that quote instalments and cannot take them. */
export class YrvPolicyDisclaimerPage extends Page {
  static override view = () => import('./DisclaimerView.vue')
}
