import { isInsured } from '../../core/members'
import { inserted } from '../../core/records'
import { getRelationForOtherMembers } from '../../core/relations'
import type { PageKind, ProposalProduct } from '../../kits/proposal/definition'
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

  row(usual, { kind, app, members }, { card, priced, inList }) {
    const isNominated = kind === 'nominee'
    // The nominee page knows the others only as they were priced.
    const isOther = isNominated && isInsured(members[0]) && card.code !== 'SELF'
    const { Height, Weight, AptRelWithominee: AptRelWithNominee, NomineeAge } = usual
    return inserted(
      {
        ...usual,
        InsuredDob: kind === 'quote' || isOther ? usual.InsuredDob : priced.InsuredDob,
        DeductibleDiscount: deductibleDiscount(kind, inList) ?? usual.DeductibleDiscount,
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

/** Of a list of persons, only the proposer page repeats what was priced. */
function deductibleDiscount(kind: PageKind, inList: boolean) {
  if (!inList || kind === 'proposer') return undefined
  return kind === 'quote' ? 0 : '0'
}
