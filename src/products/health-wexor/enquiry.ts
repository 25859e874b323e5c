import type { App } from '../../app/app'
import { listOf, type Refuse } from '../../core/answer'
import { clientAddress } from '../../core/records'
import type { EnquiryData } from '../../kits/plans/answer'
import { isPriced } from './card'

const OOPS = 'Oops! There seems to be a technical issue at our end. Please try again later.'

interface Enquiry {
  /** The insured persons. */
  rows: object[]
  pincode: string
  /** Prices this quotation again. */
  QuotationID?: string
}

/** An invented customer. Only the pincode changes the price, where a state takes a cess. */
const client = (Pincode: string) => ({
  ClientType: 'I',
  CreationType: 'C',
  Salutation: 'MRS',
  FirstName: '',
  LastName: '',
  DOB: '2018-03-12',
  Gender: 'F',
  MaritalStatus: 'M',
  Occupation: '',
  PANNo: '',
  GSTIN: '',
  AadharNo: '',
  CKYCNo: '',
  EIANo: '',
  Address1: clientAddress('R', { Pincode }),
})

/** Asks the premiums. Undefined once the user was told why there are none: by a toast, or by the page. */
export async function enquire(
  { service, session }: App,
  { rows, pincode, QuotationID }: Enquiry,
  refuse: Refuse,
): Promise<EnquiryData | undefined> {
  const answer = await service.ask<EnquiryData | null>('QuotePurchase.svc/ENQ_Policy', {
    Duration: [1, 2, 3],
    Installments: ['FULL', 'MONTHLY', 'QUARTERLY', 'HALFYEARLY'],
    ProductType: 'wexor',
    RefrenceNo: '',
    QuotationID,
    Client: client(pincode),
    Risk: {
      PolicyType: 'HLI',
      Duration: '1',
      Installments: 'FULL',
      IsCmEmployee: session.get('IsCMEmployee'),
      BeneficiaryDetails: rows,
    },
  })
  const PurchaseResponse = listOf(answer?.Data?.PurchaseResponse).filter(isPriced)
  if (answer?.ReturnCode === '0' && PurchaseResponse.length)
    return { ...answer.Data, PurchaseResponse } as EnquiryData
  if (answer?.ReturnCode === '0') refuse()
  else if (answer?.ReturnCode === '807') refuse(answer)
  else if (answer?.ReturnCode === '500') refuse({ ...answer, ReturnMsg: OOPS })
  else service.showToast(answer?.ReturnMsg || OOPS)
  return undefined
}
