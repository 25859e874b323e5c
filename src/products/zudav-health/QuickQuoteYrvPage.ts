import { zudavQuickQuote } from './members'
import { ZudavEntry } from './ZudavEntry'

export class QuickQuoteYrvPage extends ZudavEntry {
  readonly definition = zudavQuickQuote
}
