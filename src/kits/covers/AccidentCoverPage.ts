import { ServicePage } from '../../app/service-page'
import { type Cover, hasAmount, step, take } from './covers'

/** A page on which accident covers are chosen, with their amounts. */
export abstract class AccidentCoverPage<Params extends object = object> extends ServicePage<Params> {
  /** Whether a cover cannot be left out. */
  always({ code }: Cover) {
    return code === 'AD'
  }

  /** Called after each change of a cover, and at each digit of a typed amount. */
  protected abstract changed(cover: Cover): void

  take(cover: Cover, taken: boolean) {
    take(cover, taken)
    this.changed(cover)
  }

  step(cover: Cover, by: 1 | -1) {
    const refusal = step(cover, by)
    if (refusal) return this.app.service.showToast({ toast: refusal, field: cover.code })
    this.changed(cover)
    this.settle(cover)
  }

  /** A typed amount. The field reports the one that it begins with, too, which is no change. */
  getCurrVal(cover: Cover, amount: number) {
    if (cover.amount === amount) return
    cover.amount = amount
    this.changed(cover)
  }

  /** Called once the agent has finished an amount: 0 takes the cover out. */
  settle(cover: Cover) {
    const isNothing = cover.taken && hasAmount(cover) && !cover.amount
    if (isNothing && !this.always(cover)) this.take(cover, false)
  }
}
