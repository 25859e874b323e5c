import { Page } from '../../app/page'

/** Stays empty, because a policy that was found opens on a page of its own. */
export class SearchResultPage extends Page {
  static override view = () => import('./SearchResultView.vue')
}
