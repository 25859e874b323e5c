import type { Vehicle } from '../definition'
import { FourWheelerProvider } from './FourWheelerProvider'

export const fourWheeler: Vehicle = {
  kind: 'car',
  title: 'Car',
  noun: 'car',
  Journey: FourWheelerProvider,
  productType: 'fourwheeler',
  selling: 'FourWQuoteEnquiry.svc',
  enquiry: 'ENQ_Policy_TCS',
  pages: {
    details: 'FourWheelerDetailsPage',
    previousPolicy: 'FourWheelerClaimBonusPage',
    covers: 'FourWheelerCoverDetailsPage',
    quote: 'FourWheelerSummaryPage',
    proposer: 'FourWheelerBuyProposerDetailsPage',
    extras: 'FourWheelerBuyExtraDetailsPage',
    nominee: 'FourWheelerNomineeDetailsPage',
    review: 'FourWheelerBuyPolicyReviewPage',
    confirmation: 'FourWheelerVerifyDetailsPage',
    payment: 'FourWheelerPaymentsMethodPage',
  },
  looksUp: true,
  addOns: [
    { name: 'roadSideAssCheck', title: 'Roadside assistance' },
    { name: 'zeroDpCheck', title: 'Plan 1: zero depreciation' },
    { name: 'consumableCheck', title: 'Consumables', rider: true },
    { name: 'engineProCheck', title: 'Engine protection', rider: true },
    { name: 'tyerCov', title: 'Tyre cover', rider: true },
    { name: 'inconvenienceAllow', title: 'Inconvenience allowance', rider: true },
    { name: 'ncbProtect', title: 'No-claim bonus protection', rider: true },
    { name: 'retInvoice', title: 'Return to invoice', rider: true },
  ],
  hasCarCovers: true,
  longestIdentifier: 17,
  genders: ['M', 'F', 'T'],
  resendSeconds: 180,
}
