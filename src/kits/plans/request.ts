import type { App } from '../../app/app'
import { slashed } from '../../core/dates'
import type { ClientNode } from '../../core/records'

/** The customer as some insurers want it before the KYC check. */
export const uncheckedClient = (client: ClientNode): ClientNode => ({
  ...client,
  DOB: slashed(client.DOB),
  CKYCNo: '',
  CKYCRefNo: '',
  VIPFlag: 'N',
  VIPCategory: '',
})

/** The bank's branch and staff who sell; no partner takes part. Absent: nobody of a bank. */
export const bankMembers = (session?: App['session']) => ({
  CMBankBranchStaffID: '1F',
  BranchReferenceID: session ? session.bankStaff.bankBranchCode : '1S',
  BankStaffID: session ? session.bankStaff.StaffCode : '',
  BankCustomerID: '',
  PartnerRefNo: '',
  PayorID: '',
  PayerName: '',
})
