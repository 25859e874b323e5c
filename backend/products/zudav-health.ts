import { rupees } from '../../src/core/amounts'
import {
  accidentalDeathPremiums,
  accidentBoosterPremiums,
  accompanyingPremiums,
  basePercents,
  copayDiscounts,
  flatPremiums,
  lasikPremiums,
  maternityPremiums,
  opdPremiums,
  roomDiscounts,
} from '../../src/products/zudav-health/covers'
import { inWords } from '../../src/products/zudav-health/offers'
import { appData } from '../data/app-data'
import { type Asked, byAge, type Rated } from './age-rates'
import { health, plansOf } from './health'
import { less, more } from './terms'

type Prices = Partial<Record<string, number>>

/** The price or the per cent of each of these covers, as it was chosen. */
const pricesOf = (tables: Record<string, Prices>, chosen: Record<string, string>) =>
  Object.entries(tables).map(([name, prices]) => prices[chosen[name]] ?? 0)

/** A person's rate with the price of all covers that the enquiry asks for. */
function withCovers(rate: number, { row, band, enquiry }: Asked): number {
  const { BaseCover, OptionalCover } = enquiry.record.Risk
  const chosen: Record<string, string> = { ...BaseCover, ...OptionalCover, ...row }
  const sum = Number(row.SumInsured)
  const lakhs = sum / 1e5
  const room = chosen.RoomAndICURentOptions === 'Y' ? (roomDiscounts[lakhs] ?? 0) : 0
  const base = [...pricesOf(basePercents, chosen), -room].reduce(more, rate)
  const booster = { 1.5: appData.CriticalIllnessBooster_X_YRV, 2: appData.CriticalIllnessBooster_XX_YRV }[
    chosen.CriticalIllnessBooster
  ]
  const sicode = appData.Masters.PlanType_YRV.flatMap(({ suminsured }) => suminsured).find(
    ({ suminsured }) => suminsured === sum,
  )?.sicode
  const isParent = ['SELF', 'SPOU', 'LIVE-IN PARTNER'].includes(row.Relation.toUpperCase())
  const maternity = isParent ? maternityPremiums[chosen.MaternityBenefit] : undefined
  const [accidentBooster] = pricesOf({ AccidentBooster: accidentBoosterPremiums }, chosen)
  const amounts = [
    ...pricesOf(
      {
        ...flatPremiums,
        OPDCover: opdPremiums(sum),
        LASIKSurgery: lasikPremiums,
        AccidentalDeath: accidentalDeathPremiums,
        AccompanyingPerson: band.min ? {} : accompanyingPremiums,
      },
      chosen,
    ),
    booster?.find(({ agecode, sicode: code }) => agecode === band.ageCode && code === sicode)?.rate ?? 0,
    appData.RoadAmbulanceCharges_YRV.find(
      ({ agecode, roadcharges }) => agecode === band.ageCode && `${roadcharges}` === chosen.RoadAmbulance,
    )?.suminsured ?? 0,
    (maternity?.find(([oldest]) => band.max <= oldest) ?? maternity?.at(-1))?.[1] ?? 0,
    accidentBooster * lakhs,
    chosen.CumulativeBonusBooster === 'Y' ? base * 0.12 : 0,
  ]
  return amounts.reduce((total, amount) => total + amount, base)
}

function premium({ rate, loading, discount }: Rated, at: Asked): number {
  const { VoluntaryCopay, VoluntarilyDeductible } = at.enquiry.record.Risk.Discounting
  const borne = appData.Masters.PlanType_YRV.find(
    ({ title }) => title.toLowerCase() === at.row.CoverType.toLowerCase(),
  )?.detavailable?.find(({ amount }) => amount === Number(VoluntarilyDeductible))
  const [copay] = pricesOf({ VoluntaryCopay: copayDiscounts }, { VoluntaryCopay })
  return [discount, borne?.perc ?? 0, copay].reduce(less, more(withCovers(rate, at), loading))
}

/** In the answer, each person's deductible is 0: the one that was chosen is among the covers. */
function withDeductible({ BeneficiaryDetails }: Record<string, any>) {
  const { Member } = BeneficiaryDetails
  const rows = [Member].flat().map(row => ({ ...row, DeductibleDiscount: '0' }))
  return { ...BeneficiaryDetails, Member: Array.isArray(Member) ? rows : rows[0] }
}

export const zudavHealth = health({
  title: 'Zudav Health',
  productType: 'YRV',
  individual: 'YRI',
  floater: 'YRF',
  smallestFamily: 1,
  services: { selling: ['YRVQuoteEnquiry.svc'], payment: 'YRVPayment.svc' },
  result: 'Result_yrv',
  policyPrefix: 'KYR',
  yearly: byAge({
    plans: appData.Masters.PlanType_YRV,
    ages: appData.Masters.Age_YRV,
    premiums: () => appData.Premiums_YRV,
    loading: ({ MedicalLoading, Smoking }) => Number(MedicalLoading) + (Smoking === 'Y' ? 10 : 0),
    individualPremium: premium,
    floaterPremium: premium,
  }),
  chosen: risk => [plansOf(risk), ...Object.entries(inWords(risk)).map(cover => cover.join(' '))],
  own: ({ AccidentalDeath }) => [AccidentalDeath && `Accidental death ${rupees(AccidentalDeath)}`],
  figures: ({ OutputRes, InputParameters }, { premium, loadingRate }) => ({
    OutputRes: {
      ...OutputRes,
      GrossPremInstallmentIncGST: premium.toFixed(2),
      FamilyDiscountRate: String(loadingRate),
    },
    InputParameters: { ...InputParameters, BeneficiaryDetails: withDeductible(InputParameters) },
  }),
})
