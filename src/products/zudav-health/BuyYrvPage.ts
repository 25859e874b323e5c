import { ZudavEntry } from './entry'
import { zudavMembers } from './members'

export class BuyYrvPage extends ZudavEntry {
  readonly definition = zudavMembers
}
