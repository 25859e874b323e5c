import { expect, test } from 'vitest'
import { policyOf } from './security-policy'

test.each([
  [{}, "connect-src 'self'", "img-src 'self' blob: data:"],
  [
    {
      VITE_BASE_URL: 'https://insurer.example/services/',
      VITE_HEALTH_ACCOUNT_SERVICE: 'https://health.example:8443/entry',
      VITE_MAP_TILES: 'https://map.example/{z}/{x}/{y}.png?key={key}',
    },
    "connect-src 'self' https://insurer.example https://health.example:8443",
    "img-src 'self' blob: data: https://map.example",
  ],
])('with the settings %o the app reaches what they name', (settings, ...parts) => {
  expect(policyOf(settings, []).split('; ')).toEqual(expect.arrayContaining(parts))
})
