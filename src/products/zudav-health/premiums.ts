import type { App } from '../../app/app'
import { isYes, type MemberCard } from '../../core/members'
import { getSumInsuredArray, type SumInsuredOption } from '../../core/sums'
import { isPartner } from '../../kits/member-entry/members'
import { addedUp, rateOf, severalDiscount } from '../../kits/quick-quote/yearly'
import {
  accidentalDeathPremiums,
  accidentBoosterPremiums,
  accompanyingPremiums,
  basePercents,
  copayDiscounts,
  deductibleDiscounts,
  flatPremiums,
  lasikPremiums,
  maternityPremiums,
  opdPremiums,
  roomDiscounts,
} from './covers'
import { isSmall } from './family'
import { type Covers, HealthYRVService } from './HealthYRVService'

type Table = Partial<Record<string, number>>

const changed = (amount: number, percent = 0) => amount + (amount * percent) / 100
const priceOf = (table: Table, choice = '') => table[choice] ?? 0

/** The rate with all base covers, and the same without those that cost a flat amount. */
function baseCoverCalculation(rate: number, suminsured: number, { BaseCover }: Covers) {
  const percents = Object.entries<Table>(basePercents).map(([name, table]) =>
    priceOf(table, BaseCover[name as keyof typeof basePercents]),
  )
  const room = BaseCover.RoomAndICURentOptions === 'Y' ? priceOf(roomDiscounts, `${suminsured / 1e5}`) : 0
  const exceptOpdLasik = [...percents, -room].reduce(changed, rate)
  const flat =
    priceOf(opdPremiums(suminsured), BaseCover.OPDCover) + priceOf(lasikPremiums, BaseCover.LASIKSurgery)
  return { exceptOpdLasik, premium: exceptOpdLasik + flat }
}

/** What a person's optional covers cost, without the bonus booster. */
function optionalCovers(app: App, member: MemberCard, suminsured: number, { OptionalCover }: Covers) {
  const { code, age, insuredCode, max = 0 } = member
  const { RoadAmbulance, CriticalIllnessBooster, MaternityBenefit } = OptionalCover
  const { data } = app
  const mayBeMother = code === 'SELF' || isPartner(code)
  const boosters = {
    1.5: data?.CriticalIllnessBooster_X_YRV,
    2: data?.CriticalIllnessBooster_XX_YRV,
  }[CriticalIllnessBooster]
  const ambulance = data?.RoadAmbulanceCharges_YRV.find(
    ({ agecode, roadcharges }) => agecode === age && `${roadcharges}` === RoadAmbulance,
  )
  const maternity = maternityPremiums[MaternityBenefit]?.find(([maxL]) => maxL >= Math.min(max, 40))
  const amounts = [
    ...Object.entries<Table>(flatPremiums).map(([name, table]) =>
      priceOf(table, OptionalCover[name as keyof typeof flatPremiums]),
    ),
    ambulance?.suminsured,
    mayBeMother ? maternity?.[1] : 0,
    boosters?.find(row => row.agecode === age && row.sicode === insuredCode)?.rate,
    (priceOf(accidentBoosterPremiums, OptionalCover.AccidentBooster) * suminsured) / 1e5,
    isSmall(member) ? priceOf(accompanyingPremiums, OptionalCover.AccompanyingPerson) : 0,
    priceOf(accidentalDeathPremiums, member.AccidentalDeath),
  ]
  return amounts.reduce<number>((sum, amount = 0) => sum + amount, 0)
}

function discountingCalculation(
  premium: number,
  suminsured: number,
  discount: number,
  { Discounting }: Covers,
) {
  const deductible = priceOf(deductibleDiscounts(suminsured), Discounting.VoluntarilyDeductible)
  return [discount, deductible, priceOf(copayDiscounts, Discounting.VoluntaryCopay)].reduce(
    (amount, percent) => changed(amount, -percent),
    premium,
  )
}

/** What all members pay for a year, before tax. */
export function zudavYearly(members: MemberCard[], app: App, option?: SumInsuredOption) {
  const { covers } = app.ofSale(HealthYRVService)
  const options = getSumInsuredArray(app.data?.Masters.PlanType_YRV ?? [])
  return addedUp(members, member => {
    const rate = rateOf(app.data?.Premiums_YRV, member, option)
    const { suminsured } = option ?? options.find(({ sicode }) => sicode === member.insuredCode) ?? {}
    if (rate === undefined || suminsured === undefined) return undefined
    const base = baseCoverCalculation(rate, suminsured, covers)
    const bonus = covers.OptionalCover.CumulativeBonusBooster === 'Y' ? base.exceptOpdLasik * 0.12 : 0
    const whole = base.premium + optionalCovers(app, member, suminsured, covers) + bonus
    const loaded = changed(whole, isYes(member.smoking) || isYes(member.tobbacco) ? 10 : 0)
    const discount = option ? familyDiscount(member, app) : severalDiscount(members, app)
    return discountingCalculation(loaded, suminsured, discount, covers)
  })
}

/** This product keeps the family discount with the age bands. */
const familyDiscount = ({ code, age }: MemberCard, { data }: App) =>
  (code !== 'SELF' && data?.Masters.Age_YRV.find(({ ageCode }) => ageCode === age)?.floaterDiscount) || 0
