import type { BrowserWindow, DateLimits, Phone, Picture, SecureStore } from '../src/phone/phone'

type Handler = (address: string) => void

/** The in-app browser without a screen: it loads the back end's pages and presses their buttons. */
export class TestBrowser implements BrowserWindow {
  address = ''
  html = ''
  closed = false
  private readonly handlers: Record<string, Handler[]> = {}

  constructor(
    address: string,
    private readonly fetch: typeof globalThis.fetch,
  ) {
    queueMicrotask(() => this.load(address))
  }

  on(event: string, handler: Handler) {
    this.handlers[event] = [...(this.handlers[event] ?? []), handler]
  }

  close() {
    if (this.closed) return
    this.closed = true
    this.emit('exit')
  }

  /** Follows redirections one by one, as a phone reports them. */
  async load(address: string): Promise<void> {
    this.address = address
    if (!this.closed) this.emit('loadstart')
    const answer: Response = await this.fetch(address, { redirect: 'manual' })
    const next = answer.headers.get('location')
    // A closed window follows no redirection, but the back end has acted on its last request.
    if (next && this.closed) return
    if (next) return this.load(new URL(next, address).href)
    this.html = await answer.text()
    if (!this.closed) this.emit(answer.ok ? 'loadstop' : 'loaderror')
  }

  /** Presses the button with this text, with the form's fields filled as given. */
  async press(text: string, fields: Record<string, string> = {}) {
    while (!this.html) await new Promise(setImmediate)
    const button = [...this.html.matchAll(/<button([^>]*)>([^<]*)/g)].find(
      ([, , label]) => label.trim() === text,
    )
    if (!button) throw new Error(`No button "${text}" in ${this.html}`)
    const query = new URLSearchParams()
    for (const [, input] of this.html.matchAll(/<input([^>]*)>/g)) {
      query.set(attribute(input, 'name'), attribute(input, 'value'))
    }
    for (const [name, value] of Object.entries(fields)) query.set(name, value)
    query.set(attribute(button[1], 'name'), attribute(button[1], 'value'))
    const action = this.html.match(/<form([^>]*)>/)?.[1] ?? ''
    const target = new URL(attribute(action, 'action') || this.address, this.address)
    target.search = query.toString()
    await this.load(target.href)
  }

  private emit(event: string) {
    for (const handler of this.handlers[event] ?? []) handler(this.address)
  }
}

const attribute = (tag: string, name: string) =>
  (tag.match(new RegExp(`\\b${name}="([^"]*)"`))?.[1] ?? '')
    .replaceAll('&amp;', '&')
    .replaceAll('&quot;', '"')

/** A phone whose network, camera and pickers are controlled by a test. */
export class TestPhone implements Phone {
  readonly platform = 'A'
  readonly deviceId = 'test-phone'
  readonly browsers: TestBrowser[] = []
  /** What the date picker will give; undefined is a cancel. */
  pickedDate?: Date
  pickedLimits?: DateLimits
  picture?: Picture
  chosenFile?: File
  left = false
  copied = ''
  pressBack: () => void = () => undefined

  private readonly connect: (() => void)[] = []
  private readonly disconnect: (() => void)[] = []
  readonly network = {
    online: true,
    onConnect: (handler: () => void) => void this.connect.push(handler),
    onDisconnect: (handler: () => void) => void this.disconnect.push(handler),
  }

  constructor(
    private readonly fetch: typeof globalThis.fetch,
    /** Survives a restart when the same map is given again. */
    private readonly secrets = new Map<string, string>(),
  ) {}

  setOnline(online: boolean) {
    this.network.online = online
    for (const handler of online ? this.connect : this.disconnect) handler()
  }

  /** The in-app browser opened last. */
  get browser(): TestBrowser {
    const browser = this.browsers.at(-1)
    if (!browser) throw new Error('No web page was opened.')
    return browser
  }

  openBrowser(address: string) {
    const browser = new TestBrowser(address, this.fetch)
    this.browsers.push(browser)
    return browser
  }

  openOutside(address: string) {
    this.openBrowser(address)
  }

  readonly camera = {
    takePicture: async () => {
      if (!this.picture) throw new Error('No Image Selected')
      return this.picture
    },
  }

  readonly secureStore: SecureStore = {
    get: async name => this.secrets.get(name),
    set: async (name, value) => void this.secrets.set(name, value),
    remove: async name => void this.secrets.delete(name),
    update: async (name, change) => void this.secrets.set(name, change(this.secrets.get(name))),
  }

  async pickDate(limits: DateLimits) {
    this.pickedLimits = limits
    return this.pickedDate
  }

  async choosePdf() {
    return this.chosenFile
  }

  onBackButton(handler: () => void) {
    this.pressBack = handler
  }

  leaveApp() {
    this.left = true
  }

  async copy(text: string) {
    this.copied = text
  }

  readonly keyboard = { show() {}, hide() {} }
  lockOrientation() {}
  dial() {}
  setStatusBarColour() {}
  hideSplashScreen() {}
  keepApp() {}
  async openAppStore() {}
}
