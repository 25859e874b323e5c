import { version } from '../../package.json'
import type { AppData } from '../../src/core/master-data'
import { accidentData } from './accident-orvin'
import { lunorData } from './health-lunor'
import { merrowData } from './health-merrow'
import { orvinData } from './health-orvin'
import { rellowData } from './health-rellow'
import { reriroData } from './health-reriro'
import { wexorData } from './health-wexor'
import { people } from './people'
import { quenbyData } from './quenby-bima'
import { ageBands, familyDiscounts } from './rates'
import { topUpData } from './zelmar-top-up'
import { zudavData } from './zudav-health'

const products: [name: string, code: string][] = [
  ['Health Reriro', 'HK'],
  ['Health Lunor', 'HU'],
  ['YRV', 'YR'],
  ['Zadido Dazar', 'HN'],
  ['Health Merrow', 'HM'],
  ['Health Orvin', 'KO'],
  ['Health Rellow', 'KR'],
]
const banks = ['Alder Bank', 'Banyan Bank', 'Cedar Bank', 'Deodar Cooperative Bank', 'Elm Savings Bank']

/** The master data that every app fetches at its start. */
export const appData: AppData = {
  ...reriroData,
  ...lunorData,
  ...zudavData,
  ...merrowData,
  ...orvinData,
  ...rellowData,
  ...quenbyData,
  ...wexorData,
  ...topUpData,
  ...accidentData,
  appid: 'A1',
  versionControl: { version, forceUpdate: 'N' },
  posVerification: 'Y',
  NomineeRelation: people.NomineeRelation,
  AppointeeRelation: people.AppointeeRelation,
  BankDetails: banks.map((BankName, i) => ({ BankName, BankCode: `B${i + 101}` })),
  Masters: {
    ...reriroData.Masters,
    ...lunorData.Masters,
    ...zudavData.Masters,
    ...merrowData.Masters,
    ...rellowData.Masters,
    ...accidentData.Masters,
    Occupation: people.Occupation,
    PolicyType: products.flatMap(([name, code]) => [
      { code: `${code}I`, title: `${name} Individual` },
      { code: `${code}F`, title: `${name} Family` },
    ]),
    Loading: {
      smokingload: [{ perc: 10 }],
      indifloaterload: [
        { frequencyCode: 'M', perc: 5 },
        { frequencyCode: 'Q', perc: 4 },
        { frequencyCode: 'HY', perc: 3 },
        { frequencyCode: 'A', perc: 2 },
      ],
    },
    Discount: {
      longtermdisc: [
        { ptcode: '1', perc: 0 },
        { ptcode: '2', perc: 5 },
        { ptcode: '3', perc: 10 },
      ],
      flyfloaterdisc: ageBands.map(({ ageCode }, i) => ({ agecode: ageCode, perc: familyDiscounts[i] })),
      indifloaterdisc: [{ perc: 5 }],
    },
    ProductMaster: [
      { code: 'HKL', title: 'Health Reriro' },
      { code: 'wexor', title: 'Health Wexor' },
      { code: 'topup', title: 'Zelmar Top-up' },
      { code: 'pa', title: 'Accident Orvin' },
      { code: 'QBF', title: 'Quenby Bima' },
      { code: 'KHR', title: 'Health Orvin' },
    ],
  },
}
