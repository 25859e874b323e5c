import type { Covers } from '../src/products/motor/answers'
import type { PreviousPolicy } from '../src/products/motor/PreviousPolicy'
import type { VehicleCovers } from '../src/products/motor/VehicleCovers'
import type { VehicleDetails } from '../src/products/motor/VehicleDetails'
import type { VehicleExtras } from '../src/products/motor/VehicleExtras'
import type { VehicleNumber } from '../src/products/motor/VehicleNumber'
import type { VehicleQuote } from '../src/products/motor/VehicleQuote'
import { buy as buyPremium, family, relative, type Sale } from './selling'
import { type Started, until } from './start-app'

interface SoldVehicle {
  /** Empty: there is no plate yet. */
  regNo: string
  /** The plate is left out at first, and entered later with the engine number. */
  isPlatedLater?: boolean
  engine?: string
  model: string
  regDate: string
  /** Chosen on the cover page, beside what it proposes. */
  covers?: Partial<Covers>
  /** The place of the insured value on its slider. */
  position?: number
  /** The last day of an expired policy, which is entered only after the premium. */
  expired?: string
}

export const bike: SoldVehicle = {
  regNo: 'MH01AS1234',
  model: 'B102',
  regDate: '10-03-2021',
  covers: { cpaYear: '1', zeroDpCheck: true },
}
const car: SoldVehicle = {
  regNo: 'MH01AS1234',
  model: 'C201',
  regDate: '12-08-2021',
  covers: { tpCheck: true, paOwnerCheck: true, cpaYear: '1', zeroDpCheck: true, retInvoice: true },
}

/** The last day of a previous policy that is still running. */
const lastDay = '10-01-2027'

/** What an agent does on the pages that only vehicles have; begins again on the same pages after a resume. */
function steps({
  regNo,
  isPlatedLater,
  engine = 'ENG12345',
  model,
  regDate,
  covers = {},
  position = 3,
  expired,
}: SoldVehicle): NonNullable<Sale['steps']> {
  const details = async (page: VehicleDetails) => {
    page.oncitySelection('MH01')
    page.home.pincode = '400001'
    await page.changePinCode()
    page.onmakeModelSelection(model)
    Object.assign(page.form, { manuFactYear: regDate.slice(6), regDate })
    if (page.vehicle.bodyTypes) page.form.bodyType = 'BIKE'
    await page.onProceedClick()
  }
  const previousPolicy = (page: PreviousPolicy) => {
    page.policy.polExpDate = lastDay
    page.form.NoClaimBonusVal = '20'
    if (expired) {
      page.form.isPolicyExpired = true
      page.onPoliyStateChange()
      page.form.policyExpMonths = 'lessThan90'
    }
    return page.onProceedClick()
  }
  const choose = (page: VehicleCovers) => {
    Object.assign(page.form, covers)
    return page.onProceedClick()
  }
  const buy = async (page: VehicleQuote, sale: Required<Sale>, started: Started) => {
    await until(() => page.insuranceDetailsToSend, 'the premium')
    page.position = position
    await page.sliderUpdate()
    await buyPremium(page, sale, started)
  }
  const identify = (page: VehicleExtras) => {
    page.answers.regNo = regNo
    Object.assign(page.form, { engineNumber: engine, chasisNumber: 'CHA12345' })
    if (page.hasPreviousPolicy) {
      page.onInsurerSelection('previousPolicyName', 'Arden General')
      Object.assign(page.form, { previousPolicyNumber: 'AG/77', polExpDate: expired ?? lastDay })
    }
    if (page.hasThirdPartyPolicy && page.hasPreviousPolicy) {
      page.onInsurerSelection('tpinsurerName', 'Bellis General')
      Object.assign(page.form, {
        tpPolicyNumber: 'TP/1',
        tpPolicyStart: '01-07-2022',
        tPPolicyExpiryUploadDoc: 'cGhvdG8=',
      })
      page.form.tpPolicyEnd = '30-06-2027'
    }
    return page.onSubmit()
  }
  const enter = (page: VehicleNumber) => {
    page.regNo = regNo
    return regNo && !isPlatedLater ? page.proceed() : page.skip()
  }
  return {
    TwRegistrationNumberPage: enter,
    FourWheelersNumberPage: enter,
    TwBikeDetailsPage: details,
    FourWheelerDetailsPage: details,
    TwClaimBonusPage: previousPolicy,
    FourWheelerClaimBonusPage: previousPolicy,
    TwCoverDetailsPage: choose,
    FourWheelerCoverDetailsPage: choose,
    TwBuyPageResultPage: buy,
    FourWheelerSummaryPage: buy,
    TwExtraDetailsPage: identify,
    FourWheelerBuyExtraDetailsPage: identify,
    ...nominees,
  }
}

const nominate = async (page: any, sale: Required<Sale>) => {
  Object.assign(page, {
    nomineeRelation: 'Spouse',
    nomineeName: relative('Arun', sale),
    nomineeDate: '03-08-1992',
  })
  await page.proceedNext()
}
const nominees = { TwNomineeDetailsPage: nominate, FourWheelerNomineeDetailsPage: nominate }

export const bikeSale = (changes: Partial<SoldVehicle> = {}): Sale & { title: string } => ({
  title: 'Two-wheeler',
  entry: 'TwRegistrationNumberPage',
  members: family.slice(0, 1),
  steps: steps({ ...bike, ...changes }),
})
export const carSale = (changes: Partial<SoldVehicle> = {}): Sale & { title: string } => ({
  title: 'Car',
  entry: 'FourWheelersNumberPage',
  members: family.slice(0, 1),
  steps: steps({ ...car, ...changes }),
})
