/** The phone's network, which can keep an answer waiting while everything else goes on. */
export class Line {
  private held?: Promise<void>
  private free?: () => void

  /** For `startApp`: how long requests and answers are on their way. */
  readonly journey = async () => this.held

  get isWaiting() {
    return !!this.free
  }

  /** Whatever this sends waits until it is released. */
  hold(send: () => unknown) {
    this.held = new Promise(resolve => {
      this.free = resolve
    })
    send()
    this.held = undefined
  }

  /** Lets it arrive. */
  async release() {
    if (!this.free) return
    this.free()
    this.free = undefined
    for (let turns = 0; turns < 20; turns++) await new Promise(setImmediate)
  }
}
