import {
  roundCurrencyRupee,
  roundDashboardCustomize,
  roundElderly,
  roundFamilyRestroom,
  roundFavorite,
  roundJoinFull,
  roundLayers,
  roundMedicalServices,
  roundPlace,
  roundUpgrade,
  roundWoman,
} from '@quasar/extras/material-icons-round'

export interface ProductCard {
  title: string
  text: string
  icon: string
  online: string
  /** Absent: it has no quick quote. */
  offline?: string
}

export const healthProducts: ProductCard[] = [
  {
    title: 'Health Reriro',
    text: 'Hospital cover in three plans',
    icon: roundFavorite,
    online: 'BuyPage',
    offline: 'QuickQuotePage',
  },
  {
    title: 'Health Lunor',
    text: 'For the family, in-laws too',
    icon: roundFamilyRestroom,
    online: 'BuyLunorPage',
    offline: 'QuickQuoteLunorPage',
  },
  {
    title: 'Zudav Health',
    text: 'Build a cover of your own',
    icon: roundDashboardCustomize,
    online: 'BuyYrvPage',
    offline: 'QuickQuoteYrvPage',
  },
  {
    title: 'Zadido Dazar',
    text: "Women's health",
    icon: roundWoman,
    online: 'BuyNerelPage',
    offline: 'QuickQuoteNerelPage',
  },
  {
    title: 'Health Merrow',
    text: 'With consumables, if you like',
    icon: roundMedicalServices,
    online: 'BuyMerrowPage',
    offline: 'QuickQuoteHealthMerrowPage',
  },
  {
    title: 'Health Orvin',
    text: 'Priced for the place you live in',
    icon: roundPlace,
    online: 'HorGetQuickQuotePincodePage',
    offline: 'HorOfflineGetQuickQuotePincodePage',
  },
  {
    title: 'Health Rellow',
    text: 'Tops up the cover you have',
    icon: roundUpgrade,
    online: 'HrwBuyPage',
    offline: 'HrwBuyOfflinePage',
  },
  {
    title: 'Quenby Bima',
    text: 'From the age of 60',
    icon: roundElderly,
    online: 'QbBuyPage',
    offline: 'QbOfflineBuyPage',
  },
  {
    title: 'Health Wexor',
    text: 'Fixed sums at fixed premiums',
    icon: roundCurrencyRupee,
    online: 'WexquickquotePage',
    offline: 'QuickquoteOfflinePage',
  },
  {
    title: 'Zelmar Top-up',
    text: 'Pays above a deductible',
    icon: roundLayers,
    online: 'TplandingPage',
    offline: 'TplandingofflinePage',
  },
  {
    title: 'Combo',
    text: 'Health, accident and top-up in one policy',
    icon: roundJoinFull,
    online: 'CbPincodePage',
  },
]
