import { expect, test } from 'vitest'
import packaged from '../../public/assets/BootstrapDetails_HOR.json'
import { areaOf } from '../data/pincodes'

test('a pincode has the same zone on the phone and at the insurer', () => {
  const { Pincodes } = packaged.BootstrapDetails_HORResult.Data_Offline.hor_pincode
  for (const { Zone, Pincode } of Pincodes) {
    expect(new Set(Pincode.split(',').map(pincode => areaOf(pincode)?.[2]))).toEqual(new Set([Zone]))
  }
})
