import { type MemberCard, membersArrayFunction } from '../../core/members'

/** With the proposer in front, who has a card of his own where only others are insured. */
export function withProposer(members: MemberCard[]): MemberCard[] {
  const [first] = members
  if (first.code === 'SELF') return members
  const [card] = membersArrayFunction([{ code: 'SELF', title: 'Proposer' }])
  const proposer = {
    ...card,
    SumInsured: '',
    isSelected: 'N',
    PolicyType: first.PolicyType,
    bmiLoading: 'No',
    loadingPerc: 0,
    maritalCode: '',
    ProposerDetailsDivShow: true,
    detailsSaved: true,
  }
  return [proposer, ...members]
}
