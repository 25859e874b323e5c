import { Page } from '../../app/page'

/** What a screen shows for the time being, in place of a list. */
interface Sample {
  heading?: string
  tabs?: string[]
  /** How many records it claims, and of which day. */
  records?: { count: number; day: string }
  choice?: { label: string; choices: string[] }
  /** A word in red on the first of three cards. */
  tag?: string
}

/** A sketch of a list: nothing on it acts. */
export abstract class SampleScreen extends Page {
  static override view = () => import('./SampleView.vue')
  abstract readonly sample: Sample
}

/** The sample of a list of policies. Two screens show it, and differ only in these words. */
export const sampleList = (tag: string, label: string, choices: string[]): Sample => ({
  tabs: ['All', 'Upcoming', 'Expired'],
  records: { count: 10, day: '08 Jan 2020' },
  choice: { label, choices },
  tag,
})
