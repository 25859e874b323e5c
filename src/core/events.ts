interface AppEvents {
  'user:created': [userName: string]
  'invalid:tokenID': []
  'network:offline': []
  'network:online': []
}
type Name = keyof AppEvents

/** The in-app event bus. */
export class Events {
  private readonly handlers = new Map<Name, ((...values: unknown[]) => void)[]>()

  subscribe<N extends Name>(name: N, handler: (...values: AppEvents[N]) => void) {
    this.handlers.set(name, [...(this.handlers.get(name) ?? []), handler as (...values: unknown[]) => void])
  }

  publish<N extends Name>(name: N, ...values: AppEvents[N]) {
    for (const handler of this.handlers.get(name) ?? []) handler(...values)
  }
}
