import { type ResultDefinition, ResultPage } from './ResultPage'

/** Tells of a payment under way, without any of its details. */
export abstract class PendingPage extends ResultPage {
  readonly definition: ResultDefinition = { texts: { paid: '', link: '' } }

  override load() {}
}
