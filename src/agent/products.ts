import type { App } from '../app/app'

export interface ProductCard {
  title: string
  text: string
  online: string
  offline: string
  /** Journey keys that are emptied before it opens. */
  keys?: string[]
  /** What else starts afresh. */
  reset?(app: App): void
}

const contact = ['propName', 'email', 'mobile', 'ProposerDetails', 'isViewPopped']
const journey = [...contact, 'sessionmemberarray']
const forgetInformation = ({ service }: App) => {
  service.additionalnformationDeclairation = ''
}
const forgetDetails = ({ service }: App) => service.setDetailstoBlank()

export const healthProducts: ProductCard[] = [
  {
    title: 'Health Reriro',
    text: 'Hospital cover in three plans',
    online: 'BuyPage',
    offline: 'QuickQuotePage',
    keys: journey,
  },
  {
    title: 'Health Lunor',
    text: 'Hospital cover for wider families',
    online: 'BuyLunorPage',
    offline: 'QuickQuoteLunorPage',
    keys: journey,
    reset: forgetInformation,
  },
  {
    title: 'Zudav Health',
    text: 'Build your own cover',
    online: 'BuyYrvPage',
    offline: 'QuickQuoteYrvPage',
    keys: journey,
    reset: forgetInformation,
  },
  {
    title: 'Zadido Dazar',
    text: "Women's health cover",
    online: 'BuyNerelPage',
    offline: 'QuickQuoteNerelPage',
    keys: journey,
    reset: forgetInformation,
  },
  {
    title: 'Health Merrow',
    text: 'With consumables, if you like',
    online: 'BuyMerrowPage',
    offline: 'QuickQuoteHealthMerrowPage',
    keys: journey,
    reset: forgetInformation,
  },
  {
    title: 'Health Orvin',
    text: 'Priced by where you live',
    online: 'HorGetQuickQuotePincodePage',
    offline: 'HorOfflineGetQuickQuotePincodePage',
    reset: forgetDetails,
  },
  {
    title: 'Health Rellow',
    text: 'Tops up the cover you have',
    online: 'HrwBuyPage',
    offline: 'HrwBuyOfflinePage',
    keys: journey,
    reset: ({ service }) => service.setDefaultHRW(),
  },
  {
    title: 'Quenby Bima',
    text: 'For those aged 60 and over',
    online: 'QbBuyPage',
    offline: 'QbOfflineBuyPage',
    reset: forgetDetails,
  },
  {
    title: 'Health Wexor',
    text: 'Fixed sums, fixed premiums',
    online: 'WexquickquotePage',
    offline: 'QuickquoteOfflinePage',
    keys: [...contact, 'memberArraytemp'],
  },
  {
    title: 'Zelmar Top-up',
    text: 'Starts above a deductible',
    online: 'TplandingPage',
    offline: 'TplandingofflinePage',
    keys: ['isViewPopped', 'ProposerDetails', 'planCardDetails', 'ShowDetails', 'memberArrayWithProp'],
    reset: ({ session }) => session.set('withoutSelf', 'false'),
  },
]
