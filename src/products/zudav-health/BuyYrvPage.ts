import { zudavMembers } from './members'
import { ZudavEntry } from './ZudavEntry'

export class BuyYrvPage extends ZudavEntry {
  readonly definition = zudavMembers
}
