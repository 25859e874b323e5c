import type { ProceedRequest } from '../../core/records'
import type { Proposal, ProposalDefinition } from '../../kits/proposal/definition'
import { getClientNode } from './client'
import type { Vehicle } from './definition'
import { getRiskNode } from './risk'

/** How a vehicle's proposal is saved: a record with the owner and the vehicle, and nobody insured. */
export function vehicleProposal(vehicle: Vehicle): ProposalDefinition {
  const { kind, title, selling, kyc } = vehicle
  return {
    product: {
      title,
      kyc,
      emails: () => false,
      savePath: () => `${selling}/Proceed_Policy`,
      identifiedBy: ['proposer', 'nominee', 'confirmation'],
      // The same stage as that of the page before: the insurer has none for a vehicle's review.
      stages: { review: '3' },
      thirdGender: 'Others',
      salutation: { MX: [], MS: [] },
      nomineeRules: { adultOnly: ['Mother', 'Father', 'Spouse'] },
      request: ({ QuotationID, UID, stage }: ProceedRequest, proposal: Proposal) => {
        const { app, members, card, consents = app.session.sale.purchase.consents } = proposal
        const journey = app.ofSale(vehicle.Journey)
        const [member] = members
        // Until the owner has been entered, no more is known than where the vehicle is kept.
        const owner = journey.isOwnerKnown ? member : { ...member, ...journey.answers.home }
        return {
          QuotationID,
          UID,
          stage,
          Client: getClientNode(app, kind, owner, !!member.pincode),
          wFlag: consents?.termsConditionFive ? 'Y' : 'N',
          ...(proposal.kind === 'confirmation' && { PF: 'A', version: app.service.appVersion }),
          Risk: getRiskNode(kind, journey, member, card),
        }
      },
    },
  }
}
