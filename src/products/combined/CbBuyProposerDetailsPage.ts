import { listOf } from '../../core/answer'
import type { AppData } from '../../core/master-data'
import type { MemberCard } from '../../core/members'
import { pricedRows } from '../../core/records'
import { isChild, isPartner } from '../../kits/member-entry/members'
import { asksOccupation, earns } from '../../kits/member-entry/occupation'
import { type Check, inWords } from '../../kits/proposer/checks'
import type { ProposerDefinition } from '../../kits/proposer/definition'
import { openHealthAccountPage } from '../../kits/proposer/health-account'
import { ProposerPage } from '../../kits/proposer/ProposerPage'
import type { BundleCard } from './card'
import { lacksIncome, statusRefusal } from './members'
import { combinedProposal } from './proposal'
import { resumeBundle, type SavedBundle } from './resume'

const childAtHome: Check = [
  'occupationCode',
  ({ code, occupationCode = '' }) => isChild(code) && !/UNEM|STDN/.test(occupationCode),
  'Invalid Child occupation',
]

export class CbBuyProposerDetailsPage extends ProposerPage<SavedBundle> {
  readonly definition: ProposerDefinition = {
    product: combinedProposal,
    pan: 'optional',
    healthAccount: 'optional',
    resendsNominees: true,
    checks: (usual, { title }) => {
      const refusal = statusRefusal(this.memberDetails) ?? ''
      return [
        ...inWords(usual, {
          [`Enter ${title} Name`]: `Please enter ${title} name to proceed`,
          [`Select ${title} occupation`]: 'Please select occupation to proceed',
        }),
        childAtHome,
        ['AnnualIncome', card => this.asksIncome(card) && lacksIncome(card), 'Please enter annual income.'],
        ['maritalStatus', ({ code }) => code === 'SELF' && refusal, refusal],
      ]
    },
    next: 'CbNomineeDetailsPage',
  }

  protected override resume(saved: SavedBundle) {
    return resumeBundle(this.app, saved)
  }

  /** The premium of the health product may depend on the pincode. */
  override get homeIsFixed() {
    return true
  }

  /** If the accident cover was priced for an adult's occupation, no other one is on offer. */
  override occupationsOf(member: MemberCard) {
    const { Occupation, PA_Occupation } = (this.app.data as AppData).Masters
    if (isChild(member.code)) return Occupation.filter(({ OccCode }) => ['STDN', 'UNEM'].includes(OccCode))
    const all = PA_Occupation.map(({ OccupationCode, occupationName }) => ({
      OccCode: OccupationCode,
      OccTitle: occupationName,
    }))
    const priced = all.filter(({ OccCode }) => OccCode === this.pricedOccupation(member))
    return priced.length ? priced : all
  }

  /** A corrected occupation needs its income: an accident cover that is added later depends on both. */
  override asksIncome(member: MemberCard) {
    return this.canCorrect(member) && earns(member.occupationCode ?? '')
  }

  private canCorrect(member: MemberCard) {
    return asksOccupation(member.code) && !this.pricedOccupation(member)
  }

  private pricedOccupation({ code }: MemberCard) {
    const { product, Request } = this.selectedCardArray as BundleCard
    if (!product.some(({ row }) => row.ProductType === 'pa')) return undefined
    return pricedRows(Request).find(({ Relation }) => Relation === code)?.InsuredOccpn
  }

  /** The members' page has the occupations of adults under other names: corrections go there, too. */
  protected override getMemberContactDetails() {
    super.getMemberContactDetails()
    for (const member of this.memberDetails.filter(({ code }) => asksOccupation(code))) {
      member.Occupation = member.occupationCode
      member.OccupationName = member.occupation
      if (this.canCorrect(member) && !this.asksIncome(member)) member.AnnualIncome = '0'
    }
  }

  protected override async beforeSave() {
    const [proposer, ...others] = this.memberDetails
    for (const partner of others.filter(({ code }) => isPartner(code))) {
      partner.Gender = proposer.Gender === 'M' ? 'F' : 'M'
    }
    return true
  }

  /** This product has a page of its own for new health accounts. */
  override CreateAbha() {
    const { service, settings } = this.app
    return openHealthAccountPage(this.app, answer => {
      const [entry] = listOf(answer.Table as { Message: string; Token: string }[] | undefined)
      if (entry?.Message !== 'Valid') return undefined
      const query = new URLSearchParams({ Token: entry.Token, SystemName: 'ONDARA' })
      return `${settings.healthAccountWeb || service.baseUrl}ABHAProcess/web/#/app-home-page?${query}`
    })
  }
}
