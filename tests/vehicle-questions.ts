import { ConfirmationPage } from '../src/kits/confirmation/ConfirmationPage'
import { NomineePage } from '../src/kits/nominee/NomineePage'
import { ProposalReview } from '../src/kits/review/ProposalReview'
import type { Covers } from '../src/products/motor/answers'
import { PreviousPolicy } from '../src/products/motor/PreviousPolicy'
import { VehicleCovers } from '../src/products/motor/VehicleCovers'
import { VehicleDetails } from '../src/products/motor/VehicleDetails'
import { VehicleExtras } from '../src/products/motor/VehicleExtras'
import { VehicleNumber } from '../src/products/motor/VehicleNumber'
import { VehicleProposer } from '../src/products/motor/VehicleProposer'
import { VehicleQuote } from '../src/products/motor/VehicleQuote'
import type { PageClass } from './start-app'

/** What the agent has answered last, by question. Nothing here knows how the app keeps it. */
export type Told = Record<string, string | undefined>

/** How a question is read on its page, and answered there. */
interface Question<Shown = any> {
  read(page: Shown): unknown
  answer(page: Shown, value: string, told: Told): unknown
  values(told: Told): string[]
  /** Absent: always. */
  isAsked?(told: Told): boolean
}

/** Half a number is none yet. */
export const plateOf = ({ regNo = '' }: Told) => (/\d{4}$/.test(regNo) ? regNo : '')
export const isNew = ({ regDate }: Told) => regDate === '01-11-2026'
export const isExpired = ({ expired }: Told) => expired === 'true'
/** Claims and bonus count. */
export const hasBonus = (told: Told) => !isExpired(told) || told.lapse === 'lessThan90'

const both = { odCheck: true, tpCheck: true, paOwnerCheck: true, cpaYear: '1' }
export const covers: Record<string, Partial<Covers>> = {
  both: { ...both, zeroDpCheck: false, electricalAcCount: '' },
  more: { ...both, zeroDpCheck: true, electricalAcCount: '5000' },
  own: { odCheck: true, tpCheck: false, paOwnerCheck: false, zeroDpCheck: false, electricalAcCount: '' },
  third: { ...both, odCheck: false, zeroDpCheck: false, electricalAcCount: '' },
}

const typed = (read: (page: any) => any, name: string, ...values: string[]): Question => ({
  read: page => read(page)[name],
  answer: (page, value) => void Object.assign(read(page), { [name]: value }),
  values: () => values,
})

const details: Record<string, Question<VehicleDetails>> = {
  office: {
    read: ({ form }) => form.cityRtoCode,
    answer: (page, office) => page.oncitySelection(office),
    values: () => ['MH01', 'MH02'],
    isAsked: told => !plateOf(told),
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
  regDate: typed(({ form }) => form, 'regDate', '12-08-2021', '10-03-2022', '01-11-2026'),
  body: { ...typed(({ form }) => form, 'bodyType', 'BIKE', 'SCOO'), isAsked: ({ kind }) => kind === 'bike' },
}

/** The last day of a policy, which two pages ask. */
const lastDays = (told: Told) =>
  isExpired(told)
    ? ({ lessThan90: ['15-10-2026', '16-10-2026'], moreThan90: ['01-02-2026'] }[told.lapse ?? ''] ?? [])
    : ['05-01-2027', '10-01-2027']

const policy: Record<string, Question<PreviousPolicy>> = {
  expired: {
    read: ({ form }) => String(form.isPolicyExpired),
    answer(page, value, told) {
      if (told.expired === value) return
      page.form.isPolicyExpired = value === 'true'
      page.onPoliyStateChange()
      Object.assign(told, { lastDay: undefined, lapse: undefined })
    },
    values: () => ['false', 'false', 'true'],
  },
  lapse: {
    ...typed(({ form }) => form, 'policyExpMonths', 'lessThan90', 'moreThan90'),
    answer(page, lapse, told) {
      page.form.policyExpMonths = lapse
      page.onPolicyExpire()
      if (lapse !== told.lapse) told.lastDay = undefined
    },
    isAsked: isExpired,
  },
  lastDay: {
    ...typed(({ policy }) => policy, 'polExpDate'),
    values: lastDays,
    isAsked: told => !isExpired(told),
  },
  claim: {
    read: ({ form }) => String(form.isPolicyClaimMade),
    answer(page, value, told) {
      page.form.isPolicyClaimMade = value === 'true'
      page.onClaimStateChange()
      if (value === 'false') told.bonus = undefined
    },
    values: () => ['true', 'false'],
    isAsked: hasBonus,
  },
  bonus: {
    ...typed(({ form }) => form, 'NoClaimBonusVal', '0', '20', '50'),
    isAsked: told => hasBonus(told) && told.claim === 'false',
  },
}

const choice: Record<string, Question<VehicleCovers>> = {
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
    values: () => Object.keys(covers),
  },
}

const hasOwnDamage = (told: Told) => told.covers !== 'third'
const terms: Record<string, Question<VehicleQuote>> = {
  value: {
    read: ({ rangeArray, position }) => rangeArray[position],
    answer(page, value, told) {
      page.position = Number(value)
      told.value = page.rangeArray[page.position]
      return page.sliderUpdate()
    },
    values: () => ['0', '1', '2', '3', '4'],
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
const proposer: Record<string, Question<VehicleProposer>> = {
  email: typed(owner, 'proposerEmail', ...contacts.email),
  mobile: typed(owner, 'mobile', ...contacts.mobile),
  gender: typed(owner, 'Gender', 'M', 'F'),
  pan: typed(owner, 'pan', 'ABCDE1234F', 'PQRSX9876K'),
  address: typed(owner, 'address', '4 Lake Road', '7 Hill Street'),
  ownHome: {
    read: ({ member }) => member.pincode,
    answer(page, pincode) {
      page.member.pincode = pincode
      return page.changePinCode()
    },
    values: () => ['400001', '682001', '560001'],
  },
}

const extras: Record<string, Question<VehicleExtras>> = {
  regNo: {
    ...typed(({ answers }) => answers, 'regNo'),
    values: ({ office }) => [`${office}AS1234`, `${office}BT4321`, `${office}BT43`],
  },
  engine: typed(({ form }) => form, 'engineNumber', 'ENG12345', 'ENG54321'),
  chassis: typed(({ form }) => form, 'chasisNumber', 'CHA12345', 'CHA54321'),
  insurer: {
    read: ({ form }) => form.previousPolicyName,
    answer: (page, name) => page.onInsurerSelection('previousPolicyName', name),
    values: () => ['Arden General', 'Bellis General'],
    isAsked: told => !isNew(told),
  },
  policyNumber: {
    ...typed(({ form }) => form, 'previousPolicyNumber', 'AG/77', 'BG/88'),
    isAsked: told => !isNew(told),
  },
  lastDay: {
    ...typed(({ form }) => form, 'polExpDate'),
    values: lastDays,
    isAsked: told => !isNew(told),
  },
}

const nominee: Record<string, Question<NomineePage>> = {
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

export const questionsOn: [PageClass, Record<string, Question>][] = [
  [VehicleNumber, { regNo: typed(page => page, 'regNo') }],
  [VehicleDetails, details],
  [PreviousPolicy, policy],
  [VehicleCovers, choice],
  [VehicleQuote, terms],
  [VehicleProposer, proposer],
  [VehicleExtras, extras],
  [NomineePage, nominee],
  [ProposalReview, review],
  [ConfirmationPage, { mobile: typed(page => page, 'mobile') }],
]
