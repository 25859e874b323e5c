import { readdir, readFile } from 'node:fs/promises'
import { join } from 'node:path'
import type { Plugin } from 'vite'

/** Writes the worker by which a browser keeps the app, with the names of all files of this build. */
export function offlineCopy(): Plugin {
  return {
    name: 'offline-copy',
    apply: 'build',
    async generateBundle(_, bundle) {
      const assets = await readdir('public/assets', { recursive: true, withFileTypes: true })
      const packaged = assets.filter(file => file.isFile()).map(file => join(file.parentPath, file.name))
      const names = {
        VERSION: new Date().toISOString(),
        BUILT: Object.keys(bundle).filter(name => name !== 'index.html'),
        LASTING: ['./', ...packaged.map(path => path.replace(/^public./, ''))],
      }
      const worker = await readFile('src/phone/worker.js', 'utf8')
      const source = worker.replace(/\b(VERSION|BUILT|LASTING)\b/g, name =>
        JSON.stringify(names[name as keyof typeof names]),
      )
      this.emitFile({ type: 'asset', fileName: 'worker.js', source })
    },
  }
}
