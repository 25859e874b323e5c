/** The home for which this sale last asked for premiums: the quotation of a chosen one is for no other. */
export class AskedHome {
  pincode?: string
}
