import { ZudavEntry } from './entry'
import { zudavQuickQuote } from './members'

export class QuickQuoteYrvPage extends ZudavEntry {
  readonly definition = zudavQuickQuote
}
