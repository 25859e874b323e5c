import { Page } from '../../app/page'

/** Empty: what a search finds opens on the page of its details. */
export class SearchResultPage extends Page {
  static override view = () => import('./SearchResultView.vue')
}
