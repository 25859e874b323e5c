export interface Question {
  title: string
  message: string
  /** The button that changes nothing. */
  cancel: string
  ok: string
  /** When in doubt, `cancel` is the button to press. */
  cautious?: true
}

/** Why something cannot go on, with the `name` of the field that is to blame. */
export interface Refusal {
  toast: string
  field?: string
}

/** What pages may say to the user beside their own view. Quasar in the app, a recorder in tests. */
export interface Ui {
  /**
   * Closes when the page changes. With the `name` of a field, that field gets the focus, and shows the
   * message too until it changes.
   */
  toast(message: string, field?: string): void
  closeToasts(): void
  showLoading(message: string, delay: number): void
  hideLoading(): void
  /** True for `ok`, false for `cancel`. */
  confirm(question: Question): Promise<boolean>
  /** Closes what lies over the page. False where nothing does, or where an answer is needed to go on. */
  closeTop(): boolean
}
