import { readdir, readFile } from 'node:fs/promises'
import { join, relative } from 'node:path'
import { getRequestListener } from '@hono/node-server'
import { quasar, transformAssetUrls } from '@quasar/vite-plugin'
import vue from '@vitejs/plugin-vue'
import { type Connect, type Plugin, runnerImport } from 'vite'
import { defineConfig } from 'vitest/config'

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

/** Writes the worker by which a browser keeps the app, with the names of all files of this build. */
function workerForBrowsers(): Plugin {
  return {
    name: 'worker-for-browsers',
    apply: 'build',
    async generateBundle(_, bundle) {
      const packaged = await readdir('public', { recursive: true, withFileTypes: true })
      const files = [
        './',
        ...Object.keys(bundle).filter(name => name !== 'index.html'),
        ...packaged
          .filter(file => file.isFile())
          .map(file => relative('public', join(file.parentPath, file.name))),
      ]
      const text = await readFile('src/phone/worker.js', 'utf8')
      const source = text
        .replace('VERSION', JSON.stringify(new Date().toISOString()))
        .replace('FILES', JSON.stringify(files))
      this.emitFile({ type: 'asset', fileName: 'worker.js', source })
    },
  }
}

/** What the sign-in page draws comes in one piece: compressed one by one, its many parts would weigh more. */
const widgets = { name: 'widgets', test: /src\/ui\/(TextField|ChoiceTiles|FormSheet)/ }

export default defineConfig({
  plugins: [
    vue({ template: { transformAssetUrls } }),
    quasar(),
    iconsOfPages(),
    workerForBrowsers(),
    localBackend(),
  ],
  build: {
    target: ['chrome108', 'safari15.4'],
    rolldownOptions: { output: { codeSplitting: { groups: [widgets] } } },
  },
  test: {
    projects: [
      {
        extends: true,
        test: {
          name: 'unit',
          include: ['{src,backend}/**/*.test.ts'],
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
