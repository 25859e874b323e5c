import { byClass } from './page-files'

/** The pages behind the front door. Their list alone is long enough to load after the start. */
export const journeys = byClass(import.meta.glob(['../agent/*/**/*Page.ts', '../products/**/*Page.ts']))
