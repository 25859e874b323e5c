import { expect, test } from 'vitest'
import type { App } from '../../app/app'
import { sharedRelations } from './shared-plan'

test.each([
  [true, ['SELF', 'FATH', 'SIB']],
  [false, ['SELF', 'SIB']],
])(
  'relations of other products have no card, nor has a parent on a floater (individual: %s)',
  (individual, codes) => {
    const Members = ['SELF', 'SON1', 'FATH', 'BROT', 'Live-In Partner', 'SIB'].map(code => ({
      code,
      title: code,
    }))
    const app = { data: { Masters: { Members } } } as unknown as App
    expect(sharedRelations(app, individual)?.map(({ code }) => code)).toEqual(codes)
  },
)
