import type { Vehicle } from '../definition'
import { twservice } from './twservice'

export const twoWheeler: Vehicle = {
  kind: 'bike',
  title: 'Two-wheeler',
  noun: 'bike',
  numberTexts: { title: 'Buy bike insurance policy', label: 'Bike Registration Number' },
  Journey: twservice,
  productType: 'Motor',
  selling: 'MotorQuoteEnquiry.svc',
  enquiry: 'ENQ_Policy_V1',
  pages: {
    details: 'TwBikeDetailsPage',
    previousPolicy: 'TwClaimBonusPage',
    covers: 'TwCoverDetailsPage',
    quote: 'TwBuyPageResultPage',
    proposer: 'TwBuyProposerDetailsPage',
    extras: 'TwExtraDetailsPage',
    nominee: 'TwNomineeDetailsPage',
    review: 'TwBuyPolicyReviewPage',
    confirmation: 'TwVerifyDetailsPage',
    payment: 'TwPaymentMethodPage',
  },
  kyc: 'none',
  bodyTypes: [
    { code: 'BIKE', title: 'Bike' },
    { code: 'SCOO', title: 'Scooter' },
  ],
  addOns: [
    { name: 'zeroDpCheck', title: 'Zero depreciation' },
    { name: 'roadSideAssCheck', title: 'Roadside assistance' },
    { name: 'consumableCheck', title: 'Consumables' },
    { name: 'engineProCheck', title: 'Engine protection' },
  ],
  longestIdentifier: 25,
  genders: ['M', 'F'],
  resendSeconds: 60,
}
