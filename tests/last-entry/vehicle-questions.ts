import { figure } from '../../src/core/amounts'
import type { NomineePage } from '../../src/kits/nominee/NomineePage'
import type { ProposalReview } from '../../src/kits/review/ProposalReview'
import type { Covers } from '../../src/products/motor/answers'
import type { PreviousPolicy } from '../../src/products/motor/PreviousPolicy'
import type { VehicleCovers } from '../../src/products/motor/VehicleCovers'
import type { VehicleDetails } from '../../src/products/motor/VehicleDetails'
import type { VehicleExtras } from '../../src/products/motor/VehicleExtras'
import type { VehicleProposer } from '../../src/products/motor/VehicleProposer'
import type { VehicleQuote } from '../../src/products/motor/VehicleQuote'

/** What was answered last, by question. Nothing here knows how the app keeps it. */
export type Told = Record<string, string | undefined>

/** How a question is read on its page, and answered there. */
export interface Question<Shown = any> {
  read(page: Shown): unknown
  /** Gives the answer as the page has taken it, where that is another one. */
  answer(page: Shown, value: string, told: Told): unknown
  /** The first ones are usual. */
  values(told: Told): string[]
  /** Absent: always. */
  isAsked?(told: Told): boolean
  /** Nobody has to answer it. */
  isOptional?(told: Told): boolean
  /** What the page may begin with, beside nothing. */
  presets?(told: Told): unknown[]
  /** Whether an answer holds beside the others; absent: always. */
  fits?(value: string, told: Told): boolean
}
type Questions<Shown> = Record<string, Question<Shown>>

export const isPlate = (text?: string) => /\d{4}$/.test(text ?? '')
/** A new vehicle has no former policy. One that a registry knows to be insured is not new. */
export const isNew = ({ regDate, isInsured }: Told) => regDate === '01-07-2026' && !isInsured
export const isExpired = ({ expired }: Told) => expired === 'true'
/** Whether claims and bonus of the former policy still count. */
export const hasBonus = (told: Told) => !isExpired(told) || told.lapse === 'lessThan90'
/** Own damage alone is insured only beside a policy for third parties. */
export const hasThirdParty = (told: Told) => told.covers === 'own' && !isNew(told)

const both = { odCheck: true, tpCheck: true, paOwnerCheck: true, cpaYear: '1' }
export const covers: Record<string, Partial<Covers>> = {
  both: { ...both, zeroDpCheck: false, electricalAcCount: '' },
  more: { ...both, zeroDpCheck: true, electricalAcCount: '5000' },
  third: { ...both, odCheck: false, zeroDpCheck: false, electricalAcCount: '' },
  own: { odCheck: true, tpCheck: false, paOwnerCheck: false, zeroDpCheck: false, electricalAcCount: '' },
}

const typed = (read: (page: any) => any, name: string, ...values: string[]): Question => ({
  read: page => read(page)[name],
  answer: (page, value) => void Object.assign(read(page), { [name]: value }),
  values: () => values,
})

const details: Questions<VehicleDetails> = {
  office: {
    read: ({ form }) => form.cityRtoCode,
    answer: (page, office) => page.oncitySelection(office),
    values: () => ['MH01', 'MH02'],
    isAsked: ({ number }) => !number,
  },
  home: {
    read: ({ home }) => home.pincode,
    answer(page, pincode) {
      page.home.pincode = pincode
      return page.changePinCode()
    },
    values: () => ['400001', '682001', '560001'],
  },
  model: {
    read: ({ form }) => form.makeModelCode,
    answer: (page, model) => page.onmakeModelSelection(model),
    values: ({ kind }) => (kind === 'car' ? ['C201', 'C202', 'C203'] : ['B101', 'B102', 'B103']),
  },
  year: typed(({ form }) => form, 'manuFactYear', '2019', '2020', '2021'),
  regDate: typed(({ form }) => form, 'regDate', '12-08-2021', '10-03-2022', '01-07-2026'),
  body: { ...typed(({ form }) => form, 'bodyType', 'BIKE', 'SCOO'), isAsked: ({ kind }) => kind === 'bike' },
}

/** Last days of expired policies. The second ones are those that are sent for cars whose last day is unknown. */
const lapses = { lessThan90: ['15-10-2026', '01-10-2026'], moreThan90: ['01-08-2026', '01-09-2026'] }
const lapseOf = (day?: string) => Object.entries(lapses).find(([, days]) => days.includes(day ?? ''))?.[0]
const running = ['05-01-2027', '10-01-2027']

/** The last day of the former policy, which two pages ask for. */
const lastDay = {
  values: (told: Told) => (isExpired(told) ? (lapses[told.lapse as keyof typeof lapses] ?? []) : running),
  fits: (day: string, told: Told) =>
    isExpired(told) ? !!lapseOf(day) && lapseOf(day) === told.lapse : day.endsWith('-01-2027'),
}

const policy: Questions<PreviousPolicy> = {
  expired: {
    read: ({ form }) => String(form.isPolicyExpired),
    answer(page, value, told) {
      if (String(page.form.isPolicyExpired) === value) return
      page.form.isPolicyExpired = value === 'true'
      page.onPoliyStateChange()
      Object.assign(told, { lastDay: undefined, lapse: undefined })
    },
    values: () => ['false', 'false', 'true'],
    presets: () => ['false'],
  },
  lapse: {
    ...typed(({ form }) => form, 'policyExpMonths', 'lessThan90', 'moreThan90'),
    answer(page, lapse, told) {
      page.form.policyExpMonths = lapse
      page.onPolicyExpire()
      if (lapseOf(told.lastDay) !== lapse) told.lastDay = undefined
    },
    isAsked: isExpired,
  },
  lastDay: {
    ...lastDay,
    read: ({ policy }) => policy.polExpDate,
    answer(page, day, told) {
      page.policy.polExpDate = day
      page.onOtherDateChange()
      if (isExpired(told)) told.lapse = lapseOf(day)
    },
    values: told => (isExpired(told) ? Object.values(lapses).flat() : running),
    isOptional: isExpired,
  },
  claim: {
    read: ({ form }) => String(form.isPolicyClaimMade),
    answer(page, value, told) {
      if (String(page.form.isPolicyClaimMade) === value) return
      page.form.isPolicyClaimMade = value === 'true'
      page.onClaimStateChange()
      if (value === 'false') told.bonus = undefined
    },
    values: () => ['false', 'true'],
    isAsked: hasBonus,
    presets: () => ['false'],
  },
  bonus: {
    ...typed(({ form }) => form, 'NoClaimBonusVal', '0', '20', '50'),
    isAsked: told => hasBonus(told) && told.claim === 'false',
    presets: () => ['0'],
  },
}

const choice: Questions<VehicleCovers> = {
  covers: {
    read: ({ form }) =>
      Object.keys(covers).find(name =>
        Object.entries(covers[name]).every(([cover, value]) => form[cover as keyof Covers] === value),
      ),
    answer(page, value) {
      const { odCheck, tpCheck, electricalAcCount } = covers[value]
      Object.assign(page.form, { odCheck, tpCheck })
      page.onCoverChange()
      const accessories = page.extras.find(({ title }) => title === 'Electrical accessories')
      const isOn = accessories && page.open.includes(accessories.title)
      if (accessories && isOn !== !!electricalAcCount) page.toggle(accessories)
      Object.assign(page.form, covers[value])
    },
    // The usual bike has own damage alone, so that the policy for third parties is asked for.
    values: ({ kind }) => (kind === 'car' ? Object.keys(covers) : Object.keys(covers).toReversed()),
    // Cars begin with own damage.
    presets: ({ kind }) => (kind === 'car' ? ['own'] : []),
  },
}

const hasOwnDamage = (told: Told) => told.covers !== 'third'
const terms: Questions<VehicleQuote> = {
  value: {
    read: ({ rangeArray, position }) => String(figure(rangeArray[position])),
    async answer(page, place) {
      const value = String(figure(page.rangeArray[Number(place)]))
      page.position = Number(place)
      await page.sliderUpdate()
      return value
    },
    values: () => ['2', '0', '1', '3', '4'],
    isAsked: hasOwnDamage,
  },
  discount: {
    read: ({ discountAmount }) => discountAmount,
    answer(page, value) {
      page.discountAmount = value
      return page.discountPremium()
    },
    values: () => ['0', '10', '25'],
    isAsked: hasOwnDamage,
  },
}

const owner = ({ member }: VehicleProposer) => member
export const contacts = {
  name: ['Asha Rao', 'Ravi Iyer'],
  email: ['asha@example.in', 'post@example.in'],
  mobile: ['9876543210', '9123456789'],
}
const proposer: Questions<VehicleProposer> = {
  email: typed(owner, 'proposerEmail', ...contacts.email),
  mobile: typed(owner, 'mobile', ...contacts.mobile),
  gender: { ...typed(owner, 'Gender', 'F', 'M'), presets: () => ['M'] },
  pan: typed(owner, 'pan', 'ABCDE1234F', 'PQRSX9876K'),
  address: typed(owner, 'address', '4 Lake Road', '7 Hill Street'),
  ownHome: {
    read: ({ member }) => member.pincode,
    answer(page, pincode) {
      page.member.pincode = pincode
      return page.changePinCode()
    },
    values: () => ['400001', '682001', '560001'],
    // The page begins with the place where the vehicle is kept.
    presets: ({ home }) => [home],
  },
}

const ofUsed = { isAsked: (told: Told) => !isNew(told) }
const extras: Questions<VehicleExtras> = {
  regNo: {
    read: ({ answers }) => answers.regNo,
    answer(page, regNo) {
      page.answers.regNo = regNo
      page.checkRegNoRTO()
      return page.answers.regNo
    },
    values: ({ office }) => ['AS1234', 'AS1235', 'BT4321', 'BT4301', 'BT43'].map(text => `${office}${text}`),
    fits: (regNo, told) => isPlate(regNo) || (isNew(told) && !told.isFound && !regNo),
  },
  engine: typed(({ form }) => form, 'engineNumber', 'ENG12345', 'ENG54321', ''),
  chassis: typed(({ form }) => form, 'chasisNumber', 'CHA12345', 'CHA54321'),
  bank: {
    read: ({ form }) => (form.isFinanced ? form.bankNames : ''),
    answer: ({ form }, bankNames) => void Object.assign(form, { isFinanced: !!bankNames, bankNames }),
    values: () => ['Bank of Arden', ''],
    isAsked: ({ kind }) => kind === 'car',
    isOptional: () => true,
  },
  insurer: {
    ...ofUsed,
    read: ({ form }) => form.previousPolicyName,
    answer: (page, name) => page.onInsurerSelection('previousPolicyName', name),
    values: () => ['Arden General', 'Bellis General'],
  },
  policyNumber: { ...ofUsed, ...typed(({ form }) => form, 'previousPolicyNumber', 'AG/77', 'BG/88', '') },
  lastDay: { ...ofUsed, ...typed(({ form }) => form, 'polExpDate'), ...lastDay },
  otherInsurer: {
    read: ({ form }) => form.tpinsurerName,
    answer: (page, name) => page.onInsurerSelection('tpinsurerName', name),
    values: () => ['Bellis General', 'Arden General'],
    isAsked: hasThirdParty,
  },
  otherNumber: { ...typed(({ form }) => form, 'tpPolicyNumber', 'TP/1', 'TP/2'), isAsked: hasThirdParty },
  otherStart: {
    read: ({ form }) => form.tpPolicyStart,
    answer(page, start) {
      page.form.tpPolicyStart = start
      page.onStartChange()
      page.form.tpPolicyEnd = otherEnds[start]
    },
    values: () => Object.keys(otherEnds),
    isAsked: hasThirdParty,
  },
  photo: {
    ...typed(({ form }) => form, 'tPPolicyExpiryUploadDoc', 'cGhvdG8=', 'b3RoZXI='),
    isAsked: hasThirdParty,
  },
}
/** Last days of the policy for third parties, by its first day: it runs for five years. */
export const otherEnds: Record<string, string> = { '01-07-2022': '30-06-2027', '01-08-2022': '31-07-2027' }

const nominee: Questions<NomineePage> = {
  nominee: {
    read: ({ nomineeName }) => nomineeName,
    answer: (page, nomineeName) =>
      void Object.assign(page, { nomineeRelation: 'Spouse', nomineeName, nomineeDate: '03-08-1992' }),
    values: () => ['Arun Rao', 'Mira Rao'],
  },
}

/** Corrects what the proposer page has asked. */
const corrected = (
  name: 'proposerEmail' | 'mobile' | 'address',
  question: string,
): Question<ProposalReview> => ({
  read: ({ proposer }) => proposer[name],
  answer(page, value) {
    page.onEditContactDetails()
    page.proposer[name] = value
    page.saveContactData()
  },
  values: proposer[question].values,
})
const review = {
  email: corrected('proposerEmail', 'email'),
  mobile: corrected('mobile', 'mobile'),
  address: corrected('address', 'address'),
}

export const questions = { details, policy, choice, terms, proposer, extras, nominee, review }
