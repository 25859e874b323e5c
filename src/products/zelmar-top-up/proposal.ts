import { inserted } from '../../core/records'
import { getRelationForOtherMembers } from '../../core/relations'
import type { ProposalProduct } from '../../kits/proposal/definition'
import { withVersion } from '../../kits/proposal/request'
import { topUp } from './product'

export const topUpProposal: ProposalProduct = {
  title: topUp.title,
  statuses: topUp.statuses,
  savePath: () => 'QuotePurchase.svc/Proceed_Policy',
  stages: { declaration: '5' },
  thirdGender: 'Others',
  tests: ['token', 'network'],
  salutation: { MX: [], MS: ['Single'] },
  relationTo: (title, gender) => getRelationForOtherMembers(title, gender === 'T' ? 'M' : gender),
  request: withVersion,

  row(usual, { kind, app }, { card, priced, inList }) {
    const own = {
      ...usual,
      InsuredDob: kind === 'quote' ? usual.InsuredDob : priced.InsuredDob,
      DeductibleDiscount: inList && kind !== 'proposer' ? '0' : usual.DeductibleDiscount,
      Height: card.Height,
      Weight: card.Weight,
      NomineeAge: usual.NomineeAge && `${usual.NomineeAge} years`,
      AptRelWithominee: undefined,
    }
    return inserted(own, {
      CoverType: { Plantype: priced.CoverType, Deductible: app.session.get('selectDeduction') },
      AppointeeName: { AptRelWithNominee: usual.AptRelWithominee },
    })
  },
}
