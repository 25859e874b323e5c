import { expect, test } from 'vitest'
import { zadidoMembers } from './members'

test('proposer, partner, parents and parents-in-law are asked for smoking, nobody else', () => {
  const asked = ['SELF', 'SPOU', 'Live-in Partner', 'FATH', 'MOTHER IN LAW']
  const others = ['SON', 'BROT', 'GRAND FATHER', 'GRPA', 'SON IN LAW']
  expect([...asked, ...others].filter(code => zadidoMembers.smokers?.(code))).toEqual(asked)
})
