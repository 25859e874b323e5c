import type { ResultDefinition } from '../../kits/result/ResultPage'

/** The texts of the result page. */
export const accidentResult: ResultDefinition = {
  title: 'BUY ACCIDENT ORVIN POLICY',
  caption: 'Personal Accident',
  texts: {
    paid: 'You have successfully generated accidental orvin policy.',
    link: 'You have successfully generated your accidental orvin policy payment link.',
  },
}
