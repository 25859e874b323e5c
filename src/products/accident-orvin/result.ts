import type { ResultDefinition } from '../../kits/result/ResultPage'

/** How the customer is told. */
export const accidentResult: ResultDefinition = {
  title: 'BUY ACCIDENT ORVIN POLICY',
  caption: 'Personal Accident',
  texts: {
    paid: 'You have successfully generated accidental orvin policy.',
    link: 'You have successfully generated your accidental orvin policy payment link.',
  },
}
