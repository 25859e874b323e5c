import type { App } from '../../app/app'
import { dashed } from '../../core/dates'
import type { MemberCard } from '../../core/members'
import { type ClientNode, clientAddress } from '../../core/records'
import type { VehicleKind } from './risk-rows'

/**
 * The date of birth that records have for every bike's owner. Enquiries, which name nobody, send the same text in
 * place of an e-mail address. The insurer's services may count on both.
 */
export const BIKE_OWNERS_BIRTH = '01/10/1980'

const salutations: Record<string, string> = { F: 'MS', T: 'MX' }

/** The owner's record. Little is asked of somebody who is not insured. `isKnown`: with a salutation. */
export function getClientNode(
  { session }: App,
  kind: VehicleKind,
  owner: Partial<MemberCard>,
  isKnown = false,
): ClientNode {
  const isCar = kind === 'car'
  const { pincode: Pincode } = owner
  const Gender = owner.Gender || 'M'
  return {
    ClientType: 'I',
    CreationType: 'C',
    Salutation: isKnown ? (salutations[Gender] ?? 'MR') : '',
    FirstName: owner.proposerName ?? '',
    LastName: '',
    DOB: isCar ? dashed(owner.age ?? '') : BIKE_OWNERS_BIRTH,
    Gender,
    MaritalStatus: 'M',
    Occupation: 'SVCM',
    PANNo: owner.pan ?? '',
    GSTIN: '',
    AadharNo: '',
    CKYCNo: (isCar && session.get('ckyc_number')) || '',
    ...(isCar && { CKYCRefNo: session.get('ReferenceNo') ?? '' }),
    EIANo: '',
    Address1: clientAddress('R', {
      AddrLine1: owner.address ?? '',
      AddrLine2: owner.address2 ?? '',
      AddrLine3: owner.address3 ?? '',
      Pincode,
      City: owner.city,
      State: owner.state,
      MobileNo: owner.mobile,
      EmailAddr: owner.proposerEmail,
    }),
    Address2: { ...clientAddress('P', { Pincode }), Country: '', AddressType: '' },
    VIPFlag: 'N',
    VIPCategory: '',
  }
}
