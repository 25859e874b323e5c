import { expect, test } from 'vitest'
import { asksSmoking } from './members'

test('neither children nor relatives of unknown gender are asked for smoking', () => {
  const asked = ['SELF', 'SPOU', 'FATH', 'Mother in law', 'BROT', 'GRAND FATHER']
  const others = ['SON', 'GRAND DAUGHTER', 'CHLD', 'GRCH', 'SIB', 'GRPA']
  expect([...asked, ...others].filter(asksSmoking)).toEqual(asked)
})
