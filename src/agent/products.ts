import {
  roundCurrencyRupee,
  roundDashboardCustomize,
  roundElderly,
  roundFamilyRestroom,
  roundFavorite,
  roundLayers,
  roundMedicalServices,
  roundPlace,
  roundUpgrade,
  roundWoman,
} from '@quasar/extras/material-icons-round'
import type { App } from '../app/app'

export interface ProductCard {
  title: string
  text: string
  icon: string
  online: string
  offline: string
  /** Journey keys that are emptied before it opens. */
  keys?: string[]
  /** What else starts afresh. */
  reset?(app: App, isOnline: boolean): void
}

const contact = ['propName', 'email', 'mobile', 'ProposerDetails', 'isViewPopped']
const journey = [...contact, 'sessionmemberarray']
const forgetInformation = ({ service }: App) => {
  service.additionalnformationDeclairation = ''
}

export const healthProducts: ProductCard[] = [
  {
    title: 'Health Reriro',
    text: 'Hospital cover in three plans',
    icon: roundFavorite,
    online: 'BuyPage',
    offline: 'QuickQuotePage',
    keys: journey,
  },
  {
    title: 'Health Lunor',
    text: 'For the family, in-laws too',
    icon: roundFamilyRestroom,
    online: 'BuyLunorPage',
    offline: 'QuickQuoteLunorPage',
    keys: journey,
    reset: forgetInformation,
  },
  {
    title: 'Zudav Health',
    text: 'Build a cover of your own',
    icon: roundDashboardCustomize,
    online: 'BuyYrvPage',
    offline: 'QuickQuoteYrvPage',
    keys: journey,
    reset: forgetInformation,
  },
  {
    title: 'Zadido Dazar',
    text: "Women's health",
    icon: roundWoman,
    online: 'BuyNerelPage',
    offline: 'QuickQuoteNerelPage',
    keys: journey,
    reset: forgetInformation,
  },
  {
    title: 'Health Merrow',
    text: 'With consumables, if you like',
    icon: roundMedicalServices,
    online: 'BuyMerrowPage',
    offline: 'QuickQuoteHealthMerrowPage',
    keys: journey,
    reset: forgetInformation,
  },
  {
    title: 'Health Orvin',
    text: 'Priced for the place you live in',
    icon: roundPlace,
    online: 'HorGetQuickQuotePincodePage',
    offline: 'HorOfflineGetQuickQuotePincodePage',
    reset: ({ service }) => service.setDetailstoBlank(),
  },
  {
    title: 'Health Rellow',
    text: 'Tops up the cover you have',
    icon: roundUpgrade,
    online: 'HrwBuyPage',
    offline: 'HrwBuyOfflinePage',
    keys: journey,
    reset: ({ service }) => service.setDefaultHRW(),
  },
  {
    title: 'Quenby Bima',
    text: 'From the age of 60',
    icon: roundElderly,
    online: 'QbBuyPage',
    offline: 'QbOfflineBuyPage',
    reset({ service }, isOnline) {
      service.setDetailstoBlank()
      if (isOnline) service.coPaymentVal = 'Y'
    },
  },
  {
    title: 'Health Wexor',
    text: 'Fixed sums at fixed premiums',
    icon: roundCurrencyRupee,
    online: 'WexquickquotePage',
    offline: 'QuickquoteOfflinePage',
    keys: [...contact, 'memberArraytemp'],
  },
  {
    title: 'Zelmar Top-up',
    text: 'Pays above a deductible',
    icon: roundLayers,
    online: 'TplandingPage',
    offline: 'TplandingofflinePage',
    keys: ['isViewPopped', 'ProposerDetails', 'planCardDetails', 'ShowDetails', 'memberArrayWithProp'],
    reset: ({ session }) => session.set('withoutSelf', 'false'),
  },
]
