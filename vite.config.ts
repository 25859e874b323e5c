import { getRequestListener } from '@hono/node-server'
import { quasar, transformAssetUrls } from '@quasar/vite-plugin'
import vue from '@vitejs/plugin-vue'
import { type Connect, type Plugin, runnerImport } from 'vite'
import { defineConfig } from 'vitest/config'
import { offlineCopy } from './scripts/offline-copy.ts'
import { securityPolicy } from './scripts/security-policy.ts'

/** Serves the local back end beside the app, with its state in one file. */
function localBackend(): Plugin {
  const serve = async (server: { middlewares: Connect.Server }) => {
    const { module } = await runnerImport<typeof import('./backend/backend')>('./backend/backend.ts')
    const { app } = module.backend({
      file: process.env.BACKEND_STATE ?? '.local/backend.json',
      path: '/insurer/',
      withBusiness: true,
    })
    server.middlewares.use('/insurer', getRequestListener(app.fetch, { overrideGlobalObjects: false }))
  }
  return { name: 'local-backend', configureServer: serve, configurePreviewServer: serve }
}

/** Tests use only the local back end, so settings of the machine or in `.env.local` must not reach them. */
function testsAlone(): Plugin {
  return {
    name: 'tests-alone',
    config(_, { mode }) {
      if (mode !== 'test') return
      for (const name in process.env) if (name.startsWith('VITE_')) delete process.env[name]
      return { envPrefix: 'TEST_' }
    },
  }
}

/** Pages share a copy of the icon set: start-up then loads only the icons of the app's own frame. */
function iconsOfPages(): Plugin {
  const set = '@quasar/extras/material-icons-round'
  return {
    name: 'icons-of-pages',
    apply: 'build',
    enforce: 'pre',
    async resolveId(source, importer, options) {
      if (source !== set || /\/src\/(app|ui)\//.test(importer ?? '')) return
      const file = await this.resolve(source, importer, { ...options, skipSelf: true })
      return file && `${file.id}?pages`
    },
  }
}

/**
 * The few large files of a build: on a slow network hundreds of small ones take minutes. Each also holds the modules
 * that it needs and no earlier file has, so that the sign-in page loads nothing that only other pages need.
 */
const files = [
  { name: 'start', test: /src\/(main\.ts|agent\/Login)/ },
  { name: 'home', test: /src\/(agent\/[^/]+$|app\/SideMenu)/ },
  { name: 'kits', test: /src\/(kits|ui|phone)\/|quasar/ },
  { debugName: 'products', name: (file: string) => file.match(/src\/products\/([^/]+)/)?.[1] ?? null },
  // The map is left out: few open it, and it is twice as large as all these pages.
  { name: 'agent', test: /src\/agent\/(?!.*LocationmapView)/ },
]

export default defineConfig({
  plugins: [
    testsAlone(),
    vue({ template: { transformAssetUrls } }),
    quasar(),
    iconsOfPages(),
    securityPolicy(),
    offlineCopy(),
    localBackend(),
  ],
  build: {
    target: ['chrome108', 'safari15.4'],
    // The packages in the app may only be passed on with their licences.
    license: { fileName: 'licences.md' },
    rolldownOptions: {
      output: { codeSplitting: { groups: files } },
      checks: { ineffectiveDynamicImport: false },
    },
  },
  test: {
    projects: [
      {
        extends: true,
        test: {
          name: 'unit',
          include: ['{src,backend,scripts}/**/*.test.ts'],
          isolate: false,
          testTimeout: 30_000,
        },
      },
      {
        extends: true,
        test: {
          name: 'journeys',
          include: ['tests/journeys/**/*.test.ts'],
          isolate: false,
          testTimeout: 60_000,
        },
      },
      {
        extends: true,
        test: {
          name: 'browser',
          include: ['tests/browser/**/*.test.ts'],
          isolate: false,
          testTimeout: 120_000,
          hookTimeout: 60_000,
        },
      },
    ],
  },
})
