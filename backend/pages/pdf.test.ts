import { expect, test } from 'vitest'
import { pdf } from './pdf'

test('what one page has no room for goes on to the next', () => {
  const people = Array.from({ length: 60 }, (_, i) => ({ text: `Person ${i + 1}`, bold: i % 10 === 0 }))
  const file = pdf('A large family', people).toString('latin1')
  const pages = file.split('stream\n').filter(part => part.startsWith('BT'))
  expect(pages).toHaveLength(2)
  expect(file).toContain('/Count 2')
  expect(file.match(/\(Person \d+\)/g)).toHaveLength(60)
  const heights = [...file.matchAll(/ Tf \d+ ([-\d.]+) Td/g)].map(([, y]) => Number(y))
  expect(Math.min(...heights)).toBeGreaterThanOrEqual(50)

  const places = [...file.matchAll(/^(\d{10}) 00000 n/gm)].map(([, place]) => file.slice(Number(place)))
  expect(places.map(text => text.split(' obj')[0])).toEqual(places.map((_, i) => `${i + 1} 0`))
})

test.each([
  ['Maria D’Souza – née Böll', 'Maria D\x92Souza \x96 née Böll'],
  ['Ā. Śarmā (₹500)', 'A. Sarma \\(Rs. 500\\)'],
  ['अरुण कुमार शर्मा, १२ गांधी मार्ग', 'Arun Kumar Sharma, 12 Gandhi Marg'],
  ['அருண் குமார்', 'Arun Kumar'],
  ['অরুণ মুখার্জি', 'Arun Mukharji'],
  ['ਗੁਰਪ੍ਰੀਤ ਸਿੰਘ', 'Guraprit Singh'],
  ['അരുൺ നായർ', 'Arun Nayar'],
  ['王 Wang', '? Wang'],
])('%s can be read', (text, printed) => {
  expect(pdf('Policy', [{ text }]).toString('latin1')).toContain(`(${printed}) Tj`)
})
