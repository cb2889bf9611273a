import type { Answer, Arguments, EventChannel, Events, RequestChannel } from '@vellora/bridge'

/**
 * The platform as the shell sees it. Everything in `shell/` is written against this;
 * `electron/` and `browser/` are the two programs that offer it.
 */
export interface Host {
  readonly version: string
  readonly executable: string
  /** The folder of the desktop program, two levels below the project while developing. */
  readonly applicationFolder: string
  /** Where the shell itself lies, with its icons. */
  readonly shellFolder: string
  /** The page's start document. Its origin never changes, or the page would lose its storage. */
  readonly pageAddress: string
  /** True where a program stays in the dock after its last window. */
  readonly staysWithoutWindows: boolean
  readonly secrets: SecretStore

  folder: (name: FolderName) => string
  /** Gives the program a name of its own and with it a user-data folder; only before `ready`. */
  useName: (name: string) => void
  /**
   * Makes the user-data folder this program's own; false when another start runs on it. That one hears of it: two that
   * write the page's storage would throw away each other's.
   */
  claimUserData: (onSecondStart: () => void) => boolean
  ready: () => Promise<void>
  serve: (handlers: Handlers) => void

  openWindow: (options: WindowOptions) => HostWindow
  /** Open windows, the oldest first. */
  windows: () => HostWindow[]
  focusedWindow: () => HostWindow | undefined
  onActivate: (listener: () => void) => void
  onAllWindowsClosed: (listener: () => void) => void

  openInBrowser: (address: string) => void
  /** Opens a file as a double click would, asking for more rights where that needs them. */
  openFile: (path: string) => Promise<void>
  copyText: (text: string) => Promise<void>
  /** Asks a question over a window and answers the chosen button's place in the list. */
  ask: (window: HostWindow, question: Question) => Promise<number>
  quit: () => void
}

export type FolderName = 'appData' | 'userData' | 'temp' | 'downloads'

/** The operating system's secret store. Any call may throw where the system refuses. */
export interface SecretStore {
  available: () => boolean
  seal: (text: string) => Buffer
  open: (sealed: Buffer) => string
}

export type Handlers = {
  [C in RequestChannel]: (sender: HostWindow, ...args: Arguments<C>) => Answer<C> | Promise<Answer<C>>
}

export interface Question {
  title: string
  message: string
  detail: string
  buttons: string[]
  /** The place of the button that stands for closing the box. */
  cancel: number
}

export interface WindowOptions {
  title: string
  width: number
  height: number
  minWidth?: number
  minHeight?: number
  icon?: string
  /** The program's own window: its page gets the bridge, and its links are ours to decide. */
  own?: {
    /** Whether an address is the program's page: no other document may use the bridge or the camera. */
    isHome: (address: string) => boolean
    mayNavigate: (address: string) => boolean
    openLink: (address: string) => void
  }
  /** Keeps cookies and storage under this name, apart from the program's own. */
  partition?: string
}

/** `ready` when there is something to show, `loaded` when the page is complete. */
export type WindowEvent = 'ready' | 'loaded' | 'focus' | 'blur' | 'closed'

/** A window stays hidden until `show`; a host that can't hide windows opens it at once. */
export interface HostWindow {
  readonly closed: boolean
  on: (event: WindowEvent, listener: () => void) => void
  /** Ends when the page is there, also after a redirect of its own; fails when it can't be loaded. */
  load: (address: string) => Promise<void>
  show: () => void
  restore: () => void
  focus: () => void
  close: () => void
  send: <C extends EventChannel>(channel: C, value: Events[C]) => void
  /** Runs a function in the window's page; it is sent as text and may use nothing from outside itself. */
  run: <T>(script: () => T) => Promise<T>
  setMenuBarVisible: (visible: boolean) => void
  setBackgroundThrottling: (on: boolean) => void
  /** Answers whether the window is protected now. */
  setContentProtection: (on: boolean) => boolean
}
