import { ServicePage } from '../../app/service-page'
import { type Cover, hasAmount, step, take } from './covers'

/** Where covers are taken and left out, raised and lowered. */
export abstract class AccidentCoverPage<Params extends object = object> extends ServicePage<Params> {
  /** Whether a cover cannot be left out. */
  always({ code }: Cover) {
    return code === 'AD'
  }

  /** After each change of a cover, at each typed digit too. */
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

  /** A typed amount. The field tells the one that it begins with, too. */
  getCurrVal(cover: Cover, amount: number) {
    if (cover.amount === amount) return
    cover.amount = amount
    this.changed(cover)
  }

  /** Once an amount stands as it is meant: who is insured for nothing has no cover. */
  settle(cover: Cover) {
    const isNothing = cover.taken && hasAmount(cover) && !cover.amount
    if (isNothing && !this.always(cover)) this.take(cover, false)
  }
}
