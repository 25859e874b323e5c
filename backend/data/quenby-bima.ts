const bands = ['60-65', '66-70', '71-75', '76-80', 'Above 80']
const codes = ['060', '066', '071', '076', '081']
const lakhs = [3, 5, 10, 15]

/** A year's premium by sum insured and age, before tax. */
const premiums = (lowest: number) => ({
  SumInsured: lakhs.map(sum => ({
    Amtqb: sum * 1e5,
    Premium: bands.map((AgeLimit, i) => ({
      AgeLimit,
      PremiumAmt: Math.round(lowest * (1 + i * 0.28) * Math.cbrt(sum / 5)),
    })),
  })),
})

/** Members, sums and rates of Quenby Bima. */
export const quenbyData = {
  Age_QB: bands.map((ageTitle, i) => ({ AgeCode: codes[i], ageTitle })),
  Suminsured_QB: lakhs.map((sum, i) => ({
    sicode: `si00${i + 1}`,
    suminsured: sum * 1e5,
    suminsured_text: `${sum} Lakhs`,
    plancode: 'QB',
  })),
  /** The first table is for one person, the second for a couple, by the elder's age. */
  Members_QB_Offline: [premiums(18240), premiums(30450)],
}
