import type { App } from './app'
import type { Page } from './page'

// biome-ignore lint/suspicious/noExplicitAny: pages differ in their parameters, which a name cannot tell
type PageClass = new (app: App, params: any) => Page
export type PageFile = () => Promise<Record<string, PageClass>>

/** Page files by the names of their classes. */
export const byClass = (files: Record<string, unknown>) =>
  new Map(Object.entries(files).map(([path, file]) => [path.replace(/.*\/|\.ts$/g, ''), file as PageFile]))
