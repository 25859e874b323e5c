import { markRaw } from 'vue'
import { asAgreed } from './master-data'
import { type PurchaseKey, purchaseKeys, Sale, type SaleKey } from './sale'

const userKeys = [
  'TokenId',
  'loginUserData',
  'UserId',
  'username',
  'AccountTypeID',
  'SubUserCode',
  'SubUserID',
  'Ispos',
  'IsCMEmployee',
  'isAllowedPATemplate',
  'AMLFlag',
  'posVerification',
] as const
type UserKey = (typeof userKeys)[number]
export type SessionKey = UserKey | SaleKey | PurchaseKey
export type SessionValues = Partial<Record<SessionKey, string>>

const isOfUser = (key: SessionKey): key is UserKey => userKeys.includes(key as UserKey)
const isOfPurchase = (key: SessionKey): key is PurchaseKey => purchaseKeys.includes(key as PurchaseKey)

/** The branch and the member of staff for whom a bank's user sells. */
interface BankStaff {
  bankBranchCode: string
  StaffCode: string
  staffName: string
}

/** Who is signed in, and the sale of the page in front. It holds texts, and only until the app is closed. */
export class SessionStore {
  private readonly user = new Map<UserKey, string>()
  /** What each bank user has chosen, by user name: it still holds when they sign in again. */
  private readonly staff = new Map<string | undefined, BankStaff>()
  /** Grows whenever a sign-in ends: a late answer of an ended session must not write into the next. */
  era = 0
  /** The sale of the page in front. */
  sale = new Sale()

  /** A token is not enough: users who have forgotten their password get one, too. */
  get isSignedIn() {
    return !!this.get('UserId')
  }

  get bankStaff(): BankStaff {
    return this.staff.get(this.get('username')) ?? { bankBranchCode: '', StaffCode: '', staffName: '' }
  }
  set bankStaff(chosen) {
    this.staff.set(this.get('username'), chosen)
  }

  get(key: SessionKey): string | undefined {
    return isOfUser(key) ? this.user.get(key) : (this.textsOfSale(key).get(key) ?? '')
  }

  /** Turns the value into a text, since some answers bring numbers or flags instead. */
  set(key: SessionKey, value: string) {
    const text = String(value ?? '')
    if (isOfUser(key)) this.user.set(key, text)
    else this.textsOfSale(key).set(key, text)
  }

  private textsOfSale(key: SaleKey | PurchaseKey): Map<SaleKey | PurchaseKey, string> {
    return isOfPurchase(key) ? this.sale.purchase.texts : this.sale.texts
  }

  setAll(values: SessionValues) {
    for (const [key, value] of Object.entries(values)) this.set(key as SessionKey, value)
  }

  /** The record behind a key; undefined where the text is missing or is no JSON. */
  record<T>(key: SessionKey): T | undefined {
    return parsed<T>(this.get(key))
  }

  setRecord(key: SessionKey, record: unknown) {
    this.set(key, JSON.stringify(record))
  }

  /** Ends the sign-in. The sale stays, so that a quick quote can go on after the next sign-in. */
  clear() {
    this.era++
    this.user.clear()
  }
}

/** Where the persistent store keeps its texts. */
export interface Shelf {
  entries(): Promise<[string, string][]>
  set(key: string, value: string): Promise<void>
}

/**
 * Texts that stay on the phone when the app is closed: the master data and the offline tables. They are read once
 * at start, so that pages can take their lists without waiting.
 */
export class PersistentStore {
  private readonly records = new Map<string, unknown>()

  private constructor(
    private readonly shelf: Shelf,
    private readonly values: Map<string, string>,
  ) {}

  static async open(shelf: Shelf) {
    return new PersistentStore(shelf, new Map(await shelf.entries().catch(() => [])))
  }

  get(key: string): string | undefined {
    return this.values.get(key)
  }

  set(key: string, value: string) {
    this.values.set(key, value)
    this.records.delete(key)
    // If the phone cannot store the text, the app goes on with the one in memory.
    this.shelf.set(key, value).catch(() => undefined)
  }

  setRecord(key: string, record: unknown) {
    this.set(key, JSON.stringify(record))
  }

  /** The record behind a key, parsed once. Views do not watch it: some tables hold megabytes. */
  record<T extends object>(key: string): T | undefined {
    if (!this.records.has(key)) {
      const record = asAgreed(parsed<T>(this.get(key)))
      this.records.set(key, record && markRaw(record))
    }
    return this.records.get(key) as T | undefined
  }
}

function parsed<T>(text: string | undefined): T | undefined {
  if (!text) return undefined
  try {
    return JSON.parse(text) ?? undefined
  } catch {
    return undefined
  }
}
