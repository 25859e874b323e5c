/** All that the app expects of the phone. `browser-phone.ts` gives it in a browser. */
export interface Phone {
  /** "I" an iPhone's app, "A" all others. */
  readonly platform: 'A' | 'I'
  readonly deviceId: string
  readonly network: Network
  readonly camera: Camera
  readonly secureStore: SecureStore
  readonly keyboard: { show(): void; hide(): void }
  /** Opens a web page over the app and reports its addresses. */
  openBrowser(address: string): BrowserWindow
  /** Opens a page or a document as the phone opens any other, beside the app. */
  openOutside(address: string): void
  /** Undefined when the user cancels. */
  pickDate(limits: DateLimits): Promise<Date | undefined>
  /** Undefined when the user cancels; older browsers never tell. */
  choosePdf(): Promise<File | undefined>
  setStatusBarColour(colour: string): void
  hideSplashScreen(): void
  lockOrientation(orientation: 'portrait' | 'landscape'): void
  dial(number: string): void
  /** Puts a text on the clipboard. */
  copy(text: string): Promise<void>
  /** Keeps the app on the phone, so that it starts without a network. */
  keepApp(): void
  /** Leads to the newest version. */
  openAppStore(): Promise<void>
  leaveApp(): void
  /** The one handler of the hardware back button; the latest replaces the earlier one. */
  onBackButton(handler: () => void): void
}

interface Network {
  readonly online: boolean
  onConnect(handler: () => void): void
  onDisconnect(handler: () => void): void
}

/** A picture that was taken or chosen. Reading it takes a moment. */
export interface Picture {
  /** Address under which the picture can be shown. */
  address(): Promise<string>
  /** The JPEG's bytes as Base64 text. */
  base64(): Promise<string>
}

export interface Camera {
  /**
   * A JPEG, quality 95, orientation corrected. After a cancel it fails with "No Image Selected". But older browsers
   * never report a cancel, so nothing may wait for the result.
   */
  takePicture(from?: 'camera' | 'library'): Promise<Picture>
}

/** Keeps nothing in the clear. */
export interface SecureStore {
  get(name: string): Promise<string | undefined>
  set(name: string, value: string): Promise<void>
  remove(name: string): Promise<void>
  /** Changes a value that other tabs may change too: none gets in between. */
  update(name: string, change: (value?: string) => string): Promise<void>
}

export interface DateLimits {
  start?: Date
  earliest?: Date
  latest?: Date
}

export interface BrowserWindow {
  on(event: 'loadstart' | 'loadstop' | 'loaderror', handler: (address: string) => void): void
  /** Once, whether the user or the app closed it. */
  on(event: 'exit', handler: () => void): void
  close(): void
}
