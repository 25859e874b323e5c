import { describe, expect, test } from 'vitest'
import { NomineePage } from '../../src/kits/nominee/NomineePage'
import { family, type Sale, sellUntil } from '../selling'
import { bikeSale, carSale } from '../vehicles'
import { wexorSale } from '../wexor'

const mother = { title: 'Mother', born: '01-02-1970', name: 'Leela Rao', occupation: 'HSWF' }

/** Somebody who is insured with her mother. */
const withMother = (marriedStatus: string): Sale => ({
  entry: 'BuyPage',
  members: [{ ...family[0], answers: { marriedStatus } }, mother],
})

describe('with another relation', () => {
  const typed = { nomineeName: 'Ravi Rao', nomineeDate: '02-02-1985' }
  const nobody = { nomineeName: '', nomineeDate: '' }
  test.each<[string, Sale, object]>([
    ['a single proposer names another person', withMother('Single'), nobody],
    ['a divorced one keeps who was typed', withMother('Divorced'), typed],
    ['the owner of a bike names another person', bikeSale(), nobody],
    ['the owner of a car keeps who was typed', carSale(), typed],
  ])('%s', async (_, sale, left) => {
    const { page } = await sellUntil(sale, NomineePage)
    page.nomineeRelation = 'Son'
    page.setNomineeRelation()
    Object.assign(page, typed, { nomineeRelation: 'Father' })
    page.setNomineeRelation()
    expect(page).toMatchObject(left)
  })

  test('an insured person is nobody else’s', async () => {
    const { page } = await sellUntil(withMother('Divorced'), NomineePage)
    page.nomineeRelation = 'Mother'
    page.setNomineeRelation()
    expect(page).toMatchObject({ nomineeName: 'Leela Rao', nomineeDate: '01-02-1970' })
    page.nomineeRelation = 'Brother'
    page.setNomineeRelation()
    expect(page).toMatchObject(nobody)
  })
})

test('nobody who is insured becomes too old by a corrected date of birth', async () => {
  const { page, toasts } = await sellUntil({ ...wexorSale, members: family }, NomineePage)
  page.nomineeRelation = 'Spouse'
  page.setNomineeRelation()
  page.nomineeDate = '02-02-1940'
  await page.proceedNext()
  expect(toasts.at(-1)).toMatch(/age is above 65 years/)
  page.onBackClick()
  expect(page.memberDetails[1].age).toBe('03-08-1992')
})
