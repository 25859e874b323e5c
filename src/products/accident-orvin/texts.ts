/** How the customer is told. */
export const texts = {
  paid: 'You have successfully generated accidental orvin policy.',
  link: 'You have successfully generated your accidental orvin policy payment link.',
}
