import { byClass } from './page-files'

/** All pages beyond those around sign-in and home. Even their list is so long that it is loaded after the start. */
export const journeys = byClass(import.meta.glob(['../agent/*/**/*Page.ts', '../products/**/*Page.ts']))
