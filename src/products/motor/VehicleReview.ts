import { figure, rupees } from '../../core/amounts'
import type { MemberCard } from '../../core/members'
import { inYears } from '../../core/words'
import type { Facts } from '../../kits/review/facts'
import { ProposalReview, type ReviewDefinition } from '../../kits/review/ProposalReview'
import { bought } from './covers'
import type { Vehicle } from './definition'
import { modelsOf } from './models'
import { vehicleProposal } from './proposal'

/** The vehicle and its owner once more. */
export abstract class VehicleReview extends ProposalReview {
  abstract readonly vehicle: Vehicle

  get definition(): ReviewDefinition {
    return {
      ...vehicleProposal(this.vehicle),
      savesLater: true,
      withoutCorrections: true,
      next: this.vehicle.pages.confirmation,
    }
  }

  private get answers() {
    return this.app.ofSale(this.vehicle.Journey).answers
  }

  override get policyFacts(): Facts {
    const { ReferenceNo, ptTitle = '', CalculatedServiceResp } = this.selectedCardArray
    const { coverdetails } = this.answers
    // The back end may have granted another term than was asked for.
    const cpaYear = `${CalculatedServiceResp.CPAYear || coverdetails.cpaYear}`
    return {
      'Quote number': ReferenceNo,
      ...bought({ ...coverdetails, cpaYear }, this.vehicle),
      Term: inYears(ptTitle),
      Payment: 'Full',
      Premium: rupees(CalculatedServiceResp.PremWithServTax),
    }
  }

  override insuredFacts(owner: MemberCard): Facts {
    const { regNo, bikeDetails, hypothecationDetails, claimBonusPageDetails, coverdetails } = this.answers
    const { IDV_selected_value: insuredValue } = this.answers
    const { engineNumber, chasisNumber, previousPolicyNumber } = hypothecationDetails
    const { nominee, NomineeRelation } = owner
    return {
      Owner: owner.proposerName,
      Gender: owner.genderText,
      Vehicle: this.model,
      'Number plate': regNo,
      'Insured value': coverdetails.odCheck && figure(insuredValue) ? rupees(insuredValue) : '',
      Engine: engineNumber,
      Chassis: chasisNumber,
      ...(!bikeDetails.isBikeNew && {
        'Previous policy': previousPolicyNumber,
        'Ends on': claimBonusPageDetails.PolicYExpiryDate,
      }),
      ...(coverdetails.paOwnerCheck && { Nominee: nominee, 'Nominee Relation': NomineeRelation }),
    }
  }

  private get model() {
    const { makeModelCode, make } = this.answers.bikeDetails
    const models = modelsOf(this.app, this.vehicle.kind)
    return models.find(({ VehCode }) => VehCode === makeModelCode)?.Make ?? make
  }
}
