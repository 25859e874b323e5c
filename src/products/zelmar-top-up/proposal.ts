import { isInsured } from '../../core/members'
import { statusesOf } from '../../core/people'
import { inserted } from '../../core/records'
import type { ProposalProduct } from '../../kits/proposal/definition'
import { withVersion } from '../../kits/proposal/request'
import { withoutDeductible } from '../../kits/proposal/rows'
import { topUp } from './product'

export const topUpProposal: ProposalProduct = {
  title: topUp.title,
  statuses: statusesOf(undefined, 'MDW'),
  emails: kind => kind !== 'quote',
  savePath: () => 'QuotePurchase.svc/Proceed_Policy',
  stages: { declaration: '5' },
  signsInFrom: 'proposer',
  thirdGender: 'Others',
  salutation: { MX: [], MS: ['Single'] },
  nomineeRules: { adultOnly: [] },
  request: withVersion,

  row(usual, proposal, sources) {
    const { kind, app, members } = proposal
    const { card, priced } = sources
    // A buyer who is not insured skips the nominee page. The save in its place has titles even for a single person.
    const isLeftOut = kind === 'nominee' && !isInsured(members[0])
    // The nominee page knows the others only as they were priced.
    const isOther = kind === 'nominee' && !isLeftOut && card.code !== 'SELF'
    const { Height, Weight, AptRelWithominee: AptRelWithNominee, NomineeAge } = usual
    return inserted(
      {
        ...withoutDeductible(usual, proposal, isLeftOut ? { ...sources, inList: true } : sources),
        ...(isLeftOut && { MemberId: Number(priced.MemberId), RelationName: card.title }),
        InsuredDob: kind === 'quote' || isOther ? usual.InsuredDob : priced.InsuredDob,
        Height: isOther ? Height : card.Height,
        Weight: isOther ? Weight : card.Weight,
        NomineeAge: NomineeAge && `${NomineeAge} years`,
        AptRelWithominee: undefined,
      },
      {
        CoverType: {
          Plantype: isLeftOut ? undefined : usual.CoverType,
          Deductible: isOther ? undefined : app.session.get('selectDeduction'),
        },
        AppointeeName: { AptRelWithNominee },
      },
    )
  },
}
