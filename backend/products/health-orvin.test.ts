import { expect, test } from 'vitest'
import packaged from '../../public/assets/BootstrapDetails_HOR.json'
import { familyOf } from '../../src/products/health-orvin/premiums'
import { areaOf } from '../data/pincodes'

test('a pincode has the same zone on the phone and at the insurer', () => {
  const { Pincodes } = packaged.BootstrapDetails_HORResult.Data_Offline.hor_pincode
  for (const { Zone, Pincode } of Pincodes) {
    expect(new Set(Pincode.split(',').map(pincode => areaOf(pincode)?.[2]))).toEqual(new Set([Zone]))
  }
})

test('every family has its premiums in all zones', () => {
  const parents = ['SELF', 'SPOU', 'FATH', 'MOTH', 'FATH']
  const children = Array(5).fill('SON')
  const families = [
    ...parents.map((_, i) => parents.slice(0, i + 1)),
    ...children.flatMap((_, i) => [1, 2].map(adults => [...parents.slice(0, adults), ...children.slice(i)])),
  ]
  const names = families.slice(1).map(codes => familyOf(codes.map(code => ({ code }))))
  for (const { Plans } of packaged.BootstrapDetails_HORResult.Data_Offline.hor_premium.Zones) {
    for (const { SumInsured } of Plans) {
      expect(SumInsured.map(({ Member_Type }) => Member_Type)).toEqual(expect.arrayContaining(names))
    }
  }
})
