import type { MemberCard } from '../../core/members'
import type { Bundle } from './bundle'

/** What the covers of these persons depend on. */
const personsText = (members: MemberCard[]) =>
  JSON.stringify(
    members.map(({ age, code, occupationCode, AnnualIncome }) => [age, code, occupationCode, AnnualIncome]),
  )

/** What was put together in this sale, and for whom. */
export class LastChoice {
  private bundle?: Bundle
  private persons = ''

  keep(bundle: Bundle, members: MemberCard[]) {
    this.bundle = bundle
    this.persons = personsText(members)
  }

  /** Of other persons the back end names the covers anew. */
  for(members: MemberCard[]): Bundle | undefined {
    const { bundle, persons } = this
    return bundle?.accident && persons !== personsText(members) ? { ...bundle, accident: [] } : bundle
  }
}
