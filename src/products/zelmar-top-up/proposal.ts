import { isInsured } from '../../core/members'
import { inserted } from '../../core/records'
import type { ProposalProduct } from '../../kits/proposal/definition'
import { withVersion } from '../../kits/proposal/request'
import { withoutDeductible } from '../../kits/proposal/rows'
import { topUp } from './product'

export const topUpProposal: ProposalProduct = {
  title: topUp.title,
  statuses: topUp.statuses,
  emails: kind => kind !== 'quote',
  savePath: () => 'QuotePurchase.svc/Proceed_Policy',
  stages: { declaration: '5' },
  thirdGender: 'Others',
  salutation: { MX: [], MS: ['Single'] },
  request: withVersion,

  row(usual, proposal, sources) {
    const { kind, app, members } = proposal
    const { card, priced } = sources
    const isNominated = kind === 'nominee'
    // The nominee page knows the others only as they were priced.
    const isOther = isNominated && isInsured(members[0]) && card.code !== 'SELF'
    const { Height, Weight, AptRelWithominee: AptRelWithNominee, NomineeAge } = usual
    return inserted(
      {
        ...withoutDeductible(usual, proposal, sources),
        InsuredDob: kind === 'quote' || isOther ? usual.InsuredDob : priced.InsuredDob,
        Height: isOther ? Height : card.Height,
        Weight: isOther ? Weight : card.Weight,
        NomineeAge: NomineeAge && `${NomineeAge} years`,
        AptRelWithominee: undefined,
      },
      {
        CoverType: {
          Plantype: isNominated && !isInsured(members[0]) ? undefined : usual.CoverType,
          Deductible: isOther ? undefined : app.session.get('selectDeduction'),
        },
        AppointeeName: { AptRelWithNominee },
      },
    )
  },
}
