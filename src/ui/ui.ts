export interface Question {
  title: string
  message: string
  /** The button that changes nothing. */
  cancel: string
  ok: string
  /** When in doubt, `cancel` is the button to press. */
  cautious?: true
}

/** What pages may say to the user beside their own view. Quasar in the app, a recorder in tests. */
export interface Ui {
  /** Closes when the page changes. */
  toast(message: string): void
  closeToasts(): void
  showLoading(message: string, delay: number): void
  hideLoading(): void
  /** True for `ok`, false for `cancel`. */
  confirm(question: Question): Promise<boolean>
  /** Puts the focus on the field with this `name`. */
  focus(field: string): void
}
