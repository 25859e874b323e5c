import type { MemberCard } from '../../core/members'
import { sentStatus } from '../../core/people'
import { inserted, type ProceedRequest } from '../../core/records'
import type { Purchase } from '../../core/sale'
import { getClientNode } from './client'
import type { PageKind, Proposal, ProposalProduct } from './definition'
import { getBeneficiaryDetails } from './rows'

const stages: Record<PageKind, string> = {
  quote: '1',
  proposer: '2',
  nominee: '3',
  review: '4',
  declaration: '4',
  confirmation: '6',
}

/** The whole proposal in its present state; undefined where an insured person has no card. */
export function getProceedrequest(product: ProposalProduct, proposal: Proposal): object | undefined {
  const { app, kind, card, members, consents = refusedIn(app.session.sale.purchase) } = proposal
  const { PolicyType, Duration, Installments } = card.Request
  const BeneficiaryDetails = getBeneficiaryDetails(product, proposal)
  if (!BeneficiaryDetails) return undefined
  const usual: ProceedRequest = {
    QuotationID: card.QuotationID,
    UID: card.UID,
    stage: product.stages?.[kind] ?? stages[kind],
    Client: getClientNode(product, proposal),
    ...(consents && {
      wFlag: consents.termsConditionFive ? 'Y' : 'N',
      SentToOutSourcePrint: consents.termsConditionSix ? 0 : 1,
    }),
    Risk: {
      ...(kind === 'confirmation' && {
        BranchReferenceID: app.session.bankStaff.bankBranchCode,
        BankStaffID: app.session.bankStaff.StaffCode,
        CMBankBranchStaffID: '',
        BankCustomerID: '',
        PartnerRefNo: '',
        PayorID: '',
        PayerName: '',
      }),
      PolicyType,
      Duration,
      Installments,
      IsCmEmployee: app.session.get('IsCMEmployee'),
      IsPos: app.session.get('Ispos'),
      BeneficiaryDetails,
      MemberDetails: kind === 'quote' ? members : asSent(members),
      CardDetails: card,
    },
  }
  return product.request?.(usual, proposal) ?? usual
}

/** Consents that a customer has refused go along with every save, because the sale may end before the last one. */
const refusedIn = ({ consents }: Purchase) =>
  consents?.termsConditionFive && consents.termsConditionSix ? undefined : consents

/** The cards as they are saved from the proposer page on: with a marital status that the product knows. */
function asSent(members: MemberCard[]): MemberCard[] {
  const [proposer, ...others] = members
  const maritalStatus = sentStatus(proposer)
  return maritalStatus === proposer.maritalStatus ? members : [{ ...proposer, maritalStatus }, ...others]
}

/** The last save of some products tells which app it comes from. */
export const withVersion = (record: ProceedRequest, { kind, app }: Proposal): ProceedRequest =>
  kind === 'confirmation'
    ? inserted(record, { SentToOutSourcePrint: { PF: 'A', version: app.service.appVersion } })
    : record
