import type { PlanRow } from '../src/core/master-data'
import { type MemberCard, membersArrayFunction } from '../src/core/members'
import { PlanSelectionPage } from '../src/kits/plans/PlanSelectionPage'
import { signIn } from './sign-in'
import { front, startApp, until } from './start-app'

/** Members as the page before hands them over. */
const insured = (plan: PlanRow, PolicyType: string, ages: Record<string, number>): MemberCard[] =>
  Object.entries(ages).map(([title, age]) => ({
    ...membersArrayFunction([{ code: title.slice(0, 4).toUpperCase(), title }])[0],
    PolicyType,
    detailsSaved: true,
    age: `12-05-${2026 - age}`,
    insuredCode: plan.suminsured[0].sicode,
    insuredPlanTypeText: plan.title.toUpperCase(),
    Height: '170.18',
    Weight: '70',
  }))

/** A signed-in agent who is about to see the premiums of these people. */
export async function agentWith(PolicyType: string, ages: Record<string, number>) {
  const started = await startApp({ now: '2026-12-22' })
  const { app, requests } = started
  await signIn(app)
  const isLunor = PolicyType.startsWith('HU')
  const masters = app.data?.Masters
  const [plan] = (isLunor ? masters?.PlanType_HU : masters?.PlanType) ?? []
  const displayMembers = insured(plan, PolicyType, ages)
  return {
    ...started,
    sent: (path: string) => requests.filter(request => request.path === path).map(({ record }) => record),
    displayMembers,
    openPremiums: async () => {
      app.session.sale.members = displayMembers
      await app.nav.push(isLunor ? 'BuyLunorPageResultPage' : 'BuyPageResultPage')
      const page = await front(app, PlanSelectionPage)
      await until(() => page.cards.length || page.pricing.refusal || !page.serviceResponsePopup)
      return page
    },
  }
}
