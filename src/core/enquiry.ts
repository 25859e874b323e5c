import type { MemberCard } from './members'
import { type BeneficiaryRow, type ClientNode, clientAddress, type EnquiryRequest } from './records'
import type { SessionStore } from './stores'

/** The request for premiums, for all terms and payment modes; the caller may narrow it down. */
export const callServiceForFirstTimeDetails = (
  session: SessionStore,
  PolicyType: string,
  BeneficiaryDetails: BeneficiaryRow[],
  members: MemberCard[],
): EnquiryRequest => ({
  Duration: ['1', '2', '3'],
  Installments: ['FULL', 'MONTHLY', 'QUARTERLY', 'HALFYEARLY'],
  RefrenceNo: '',
  Client: getClientNode(session, members),
  QuotationID: '',
  Risk: {
    PolicyType,
    Duration: '1',
    IsCmEmployee: session.get('IsCMEmployee'),
    IsPos: session.get('Ispos'),
    BeneficiaryDetails,
  },
})

/** The proposer, of whom little is known yet: fixed values such as "MR" fill the gaps. */
const getClientNode = (session: SessionStore, [{ age, maritalCode }]: MemberCard[]): ClientNode => ({
  ClientType: 'I',
  CreationType: 'C',
  Salutation: 'MR',
  FirstName: '',
  LastName: '',
  DOB: age,
  Gender: 'M',
  MaritalStatus: maritalCode,
  Occupation: '',
  PANNo: '',
  GSTIN: '',
  AadharNo: '',
  CKYCNo: session.get('ckyc_number'),
  CKYCRefNo: session.get('ReferenceNo'),
  EIANo: '',
  Address1: clientAddress('R', {}),
})
