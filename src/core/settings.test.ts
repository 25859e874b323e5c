import { afterEach, expect, test, vi } from 'vitest'

afterEach(() => vi.unstubAllEnvs())

test.each([
  [{}, '40012604'],
  [{ VITE_BASE_URL: 'https://insurer.example/' }, '43207108'],
  [{ VITE_BASE_URL: 'https://trials.example/', VITE_MOTOR_CLIENT_CODE: '40012604' }, '40012604'],
])('a build with %o insures vehicles under the client code %s', async (fromBuild, code) => {
  for (const [name, value] of Object.entries(fromBuild)) vi.stubEnv(name, value)
  vi.resetModules()
  expect((await import('./settings')).settings.motorClientCode).toBe(code)
})
