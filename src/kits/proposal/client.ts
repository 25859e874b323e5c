import { slashed } from '../../core/dates'
import type { MemberCard } from '../../core/members'
import { sentStatus } from '../../core/people'
import { type ClientNode, clientAddress, inserted } from '../../core/records'
import type { PageKind, Proposal, ProposalProduct } from './definition'

/** The proposer as the back end receives it. What no page has set yet stays out of the record. */
export function getClientNode(product: ProposalProduct, proposal: Proposal): ClientNode {
  const { kind, app, members } = proposal
  const [proposer] = members
  const { proposerName, proposerEmail, mobile } = proposer
  const buyer = proposal.contact ?? { name: proposerName, email: proposerEmail, mobile }
  const contact = { Pincode: proposer.pincode, MobileNo: buyer.mobile, EmailAddr: buyer.email }
  const usual: ClientNode = {
    ClientType: 'I',
    CreationType: 'C',
    Salutation: saluted(product.salutation, kind, proposer),
    FirstName: buyer.name,
    LastName: '',
    DOB: kind === 'quote' || kind === 'confirmation' ? slashed(proposer.age) : proposer.age,
    Gender: kind === 'quote' ? proposer.Gender || 'M' : proposer.Gender,
    MaritalStatus: proposer.maritalCode,
    Occupation: proposer.occupationCode,
    PANNo: proposer.pan,
    GSTIN: '',
    AadharNo: kind === 'confirmation' ? proposal.adhaar || undefined : '',
    CKYCNo: app.session.get('ckyc_number'),
    CKYCRefNo: app.session.get('ReferenceNo'),
    EIANo: '',
    Address1: clientAddress('R', {
      AddrLine1: proposer.address,
      ...(kind !== 'quote' && { AddrLine2: proposer.address2, AddrLine3: proposer.address3 }),
      City: proposer.city,
      State: proposer.state,
      ...contact,
    }),
    Address2: clientAddress('P', contact),
  }
  return product.client?.(usual, proposal) ?? usual
}

function saluted({ MX, MS }: ProposalProduct['salutation'], kind: PageKind, proposer: MemberCard): string {
  if (proposer.Gender === 'T' && MX.includes(kind)) return 'MX'
  if (proposer.Gender !== 'F') return 'MR'
  return kind === 'confirmation' && MS.includes(sentStatus(proposer)) ? 'MS' : 'MRS'
}

/** For products that ask for a nationality. All pages but the proposer's send it under keys that end in a blank. */
export const withNationality: NonNullable<ProposalProduct['client']> = (
  usual,
  { kind, members: [{ proposerNationality, othersNationality }] },
) =>
  inserted(usual, {
    PANNo:
      kind === 'proposer'
        ? { proposerNationality, othersNationality }
        : { 'proposerNationality ': proposerNationality, 'othersNationality ': othersNationality },
  })
