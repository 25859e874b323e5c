import { readdir, readFile } from 'node:fs/promises'
import { join } from 'node:path'
import type { Plugin, Rolldown } from 'vite'

/** Writes the worker by which a browser keeps the app, with the start page and the names of all other files of this build. */
export function offlineCopy(): Plugin {
  return {
    name: 'offline-copy',
    apply: 'build',
    // Runs after the start page was written.
    enforce: 'post',
    async generateBundle(_, { 'index.html': page, ...built }) {
      const assets = await readdir('public/assets', { recursive: true, withFileTypes: true })
      const packaged = assets.filter(file => file.isFile()).map(file => join(file.parentPath, file.name))
      const names = {
        VERSION: new Date().toISOString(),
        PAGE: String((page as Rolldown.OutputAsset).source),
        BUILT: Object.keys(built),
        LASTING: packaged.map(path => path.replace(/^public./, '')),
      }
      const worker = await readFile('src/phone/worker.js', 'utf8')
      const source = worker.replace(/\b(VERSION|PAGE|BUILT|LASTING)\b/g, name =>
        JSON.stringify(names[name as keyof typeof names]),
      )
      this.emitFile({ type: 'asset', fileName: 'worker.js', source })
    },
  }
}
