import type { App } from '../../app/app'
import { now } from '../../core/clock'
import { pickDate } from '../../core/pick-date'
import { type Fault, refusalOf } from '../../core/refusals'
import { Watched } from '../../core/watched'

/** How many days ahead a cheque may be dated. */
const DAYS_AHEAD = 30

/** A bank in the insurer's list. */
export interface BankRow {
  BankName: string
  BankCode?: string
}

export interface ChequeRules {
  /** Texts of blanks alone, and a cheque number of zeros, are refused too. */
  strictCheque?: true
  /** The product's own message for a cheque without a date. */
  noChequeDate?: string
}

function faults(
  form: ChequeForm,
  { strictCheque: isStrict, noChequeDate = `Please enter cheque date${isStrict ? '.' : ''}` }: ChequeRules,
): Fault[] {
  const isMissing = (text: string) => !(isStrict ? text.trim() : text)
  const { chequeNumber, chequeDate, bankName, bank, issuerName } = form
  return [
    [isMissing(chequeNumber), 'Please enter Cheque number.', 'chequeNumber'],
    [
      chequeNumber.length < 6 || (isStrict && chequeNumber === '000000'),
      'Please enter valid Cheque number.',
      'chequeNumber',
    ],
    [isMissing(chequeDate), noChequeDate, 'chequeDate'],
    [isMissing(bankName), 'Please enter Bank name.', 'bankName'],
    [!bank, 'Please select bank name.', 'bankName'],
    [
      !bank?.BankCode,
      'The insurer has sent no code for this bank. Please choose another way to pay.',
      'bankName',
    ],
    [isMissing(issuerName), 'Please enter Issuer name.', 'issuerName'],
  ]
}

/** The cheque that a customer has handed over. */
export class ChequeForm extends Watched {
  chequeNumber = ''
  chequeDate = ''
  bankName = ''
  issuerName = ''
  /** Chosen from the list; a typed name is not enough. */
  bank?: BankRow
  /** The photo as Base64 text, and the address that shows it. */
  imageView = ''
  thumbnail = ''

  constructor(
    private readonly app: App,
    private readonly rules: ChequeRules = {},
  ) {
    super()
  }

  /** Banks are suggested once three letters are typed, until one is chosen. */
  get looksForBank() {
    return !this.bank && this.bankName.length >= 3
  }

  get bank_list(): BankRow[] {
    if (!this.looksForBank) return []
    const typed = this.bankName.trim().toLowerCase()
    const banks = this.app.store.record<BankRow[]>('BankData') ?? []
    return banks.filter(({ BankName }) => BankName.toLowerCase().includes(typed))
  }

  /** Another name was typed, so the bank has to be chosen again. */
  onCountryTextChange() {
    this.bank = undefined
  }

  chooseBank(bank: BankRow) {
    this.bank = bank
    // The field drops a trailing blank when it is left, and that change would undo the choice.
    this.bankName = bank.BankName.trim()
  }

  async DatePick() {
    const latest = now()
    latest.setDate(latest.getDate() + DAYS_AHEAD)
    const date = await pickDate(this.app.phone, this.chequeDate, { start: now(), earliest: now(), latest })
    if (date) this.chequeDate = date
  }

  async captureImage() {
    const { service, phone } = this.app
    try {
      const picture = await phone.camera.takePicture()
      const read = Promise.all([picture.base64(), picture.address()])
      ;[this.imageView, this.thumbnail] = await service.whileLoading(read)
      service.showToast('Cheque image is captured.')
    } catch {
      // The earlier photo stays, if there was one.
    }
  }

  get refusal() {
    return refusalOf(faults(this, this.rules), this)
  }

  /** The cheque's part of its payment request. */
  get record() {
    return {
      IssuerName: this.issuerName,
      Bank: this.bankName,
      Chequeno: this.chequeNumber,
      Chequedate: this.chequeDate,
      Chequephoto: this.imageView,
      CheckType: 'L',
      BSBCode: this.bank?.BankCode,
    }
  }
}
