import type { App } from '../../app/app'
import type { MemberCard } from '../../core/members'
import type { SumInsuredOption } from '../../core/sums'
import { addedUp, rateOf, severalDiscount } from '../../kits/quick-quote/yearly'
import { tablesOf, type ZadidoTables } from './tables'
import { ZadidoDazarServiceProvider } from './ZadidoDazarServiceProvider'

const copayDiscounts: Record<number, number> = { 10: 8, 20: 15, 30: 25 }

/** Five per cent each for smoking and tobacco, and ten for either with a critical-illness cover. */
function loadingOf({ smoking, tobbacco, CriticalCare }: MemberCard) {
  const habits = [smoking, tobbacco].filter(habit => habit === 'Y').length
  return habits * 5 + (habits && Number(CriticalCare) ? 10 : 0)
}

/** The tables have the rate for an amount of critical-illness cover under the sum insured of the same amount. */
function criticalRate(tables: ZadidoTables, { age, CriticalCare }: MemberCard, plancode: string) {
  const sums = tables.Masters.PlanType_HNR.flatMap(({ suminsured }) => suminsured)
  const sicode = sums.find(({ suminsured }) => suminsured === Number(CriticalCare))?.sicode
  return tables.TBL_PREMIUMS_CRITICALCARE_HNR.find(
    row => row.agecode === age && row.sicode === sicode && row.plancode === plancode,
  )?.rate
}

/** What all members pay for a year, before tax. In a family the optional covers are neither loaded nor discounted. */
export function zadidoYearly(members: MemberCard[], app: App, option?: SumInsuredOption) {
  const tables = tablesOf(app)
  const { coPay } = app.ofSale(ZadidoDazarServiceProvider)
  if (!tables) return undefined
  return addedUp(members, member => {
    const table =
      tables[member.Gender === 'F' ? 'PREMIUMS_AGEWISEFEMALE_HNR' : 'TBL_PREMIUMS_AGEWISEMALE_HNR']
    const rate = rateOf(table, member, option)
    const critical = Number(member.CriticalCare)
      ? criticalRate(tables, member, option?.plancode ?? member.insuredPlanTypeCode)
      : 0
    if (rate === undefined || critical === undefined) return undefined
    const share = copayDiscounts[coPay] ?? 0
    const base = share ? Math.round(rate - (rate * share) / 100) : rate
    const covers = critical + (Number(member.AccidentCare || 0) * 2.2) / 1000
    const loading = loadingOf(member)
    if (option) return base * (1 + loading / 100) * (1 - familyDiscount(member, tables) / 100) + covers
    const loaded = Math.trunc(base + covers) + ((base + covers) * loading) / 100
    return loaded - (loaded * severalDiscount(members, app)) / 100
  })
}

function familyDiscount({ code, min = 0 }: MemberCard, { Masters }: ZadidoTables): number {
  if (code === 'SELF') return 0
  return Masters.Age_HNR.find(band => band.min <= min && min <= band.max)?.floaterDis ?? 0
}
