import type { MemberCard } from '../../../core/members'
import { AccidentMembers } from '../AccidentMembers'
import { isChild } from '../relations'
import { occupations } from './occupations'

const ages: [code: string, title: string][] = [
  ['ag001', '3-17'],
  ['ag002', '18-25'],
  ['ag003', '26-30'],
  ['ag004', '31-35'],
  ['ag005', '36-40'],
  ['ag006', '41-45'],
  ['ag007', '46-50'],
  ['ag008', '51-55'],
  ['ag009', '56-60'],
  ['ag0010', '61-65'],
  ['ag0011', '66-70'],
]
const bands = ages.map(([code, title]) => ({ code, title }))

/** Quotes a family on the phone, without signing in. */
export class QuickqoutePage extends AccidentMembers {
  static override view = () => import('./QuickMembersView.vue')

  readonly people = [
    { code: 'SELF', title: 'Self' },
    { code: 'SPOU', title: 'Spouse' },
    { code: 'SON', title: 'Child1' },
    { code: 'SON1', title: 'Child2' },
  ]
  readonly occupations = occupations
  protected readonly nobody = 'Please fill self details before going ahead.'
  override readonly bands = (member: MemberCard) => (isChild(member) ? bands.slice(0, 2) : bands.slice(1))

  /** The notice that this is a family's policy. */
  familyNotice = false

  protected goOn() {
    this.familyNotice = this.membersInsured.length > 1
    if (!this.familyNotice) return this.openCovers()
  }

  openCovers() {
    this.familyNotice = false
    return this.chooseCovers('PremiumcalciPage')
  }
}
