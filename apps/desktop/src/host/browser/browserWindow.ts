import { EventEmitter, once } from 'node:events'
import type { EventChannel, Events } from '@vellora/bridge'
import type { HostWindow, Question, WindowEvent, WindowOptions } from '../host.ts'
import { pageScript } from '../pageScript.ts'
import { bridgeScript, DELIVER, type PageMessage, type ShellMessage, TAKE } from './bridgeScript.ts'
import type { BrowserProfile, Page } from './browserProfile.ts'
import type { Session } from './devtools.ts'
import { messageBox } from './messageBox.ts'

/** Scripts of the shell share the page's document here, but none of its variables. */
const OWN_WORLD = 'vellora-shell'
/** Focus can move through several states within one click. */
const FOCUS_SETTLES = 40

export interface OpenedPage {
  profile: BrowserProfile
  page: Page
  /** Lets the page start that the browser asked for on its own; null when it shows nothing yet. */
  begin: (() => void) | null
}

/** What a window needs of the program around it. */
export interface WindowKeeper {
  open: (window: BrowserWindow, address: string) => Promise<OpenedPage>
  answer: (window: BrowserWindow, channel: string, args: unknown[]) => Promise<unknown>
  /** The user agent and the fixed values of the page's bridge. */
  identity: (profile: BrowserProfile) => Promise<{ userAgent: string; versions: Record<string, string> }>
}

export class BrowserWindow implements HostWindow {
  closed = false
  focused = false
  readonly options: WindowOptions
  readonly #keeper: WindowKeeper
  readonly #events = new EventEmitter()
  /** Fails when the window closes: the browser leaves what it was asked about a closed page unanswered. */
  readonly #gone = once(this.#events, 'closed').then(() => {
    throw new Error('window closed')
  })
  #opened: Promise<OpenedPage> | null = null
  #focusReport: NodeJS.Timeout | undefined
  #pacemaker: Promise<Session> | null = null

  constructor(options: WindowOptions, keeper: WindowKeeper) {
    this.options = options
    this.#keeper = keeper
    this.#gone.catch(() => {})
  }

  on(event: WindowEvent, listener: () => void): void {
    this.#events.on(event, listener)
  }

  async load(address: string): Promise<void> {
    const isFirst = !this.#opened
    this.#opened ??= this.#open(address)
    const { page, begin } = await this.#opened
    const loaded = Promise.race([once(this.#events, 'loaded'), once(this.#events, 'closed')])
    if (isFirst && begin) {
      begin()
    } else {
      const { errorText, loaderId } = await page.session.send('Page.navigate', { url: address })
      // A page that sends its reader on at once ends its own loading that way.
      if (errorText && errorText !== 'net::ERR_ABORTED') throw new Error(errorText)
      if (!loaderId) return
    }
    await loaded
  }

  async #open(address: string): Promise<OpenedPage> {
    const opened = await this.#keeper.open(this, address).catch((error) => {
      this.#close()
      throw error
    })
    const { profile, page } = opened
    profile.ended.then(() => this.#close())
    profile.browser.on('Target.targetDestroyed', ({ targetId }) => {
      if (targetId === page.id) this.#close()
    })
    page.session.on('Page.domContentEventFired', () => this.#events.emit('ready'))
    page.session.on('Page.loadEventFired', () => this.#events.emit('loaded'))
    page.session.on('Page.frameNavigated', ({ frame }) => {
      if (frame.parentId) return
      this.#watchFocus()
      if (this.options.own) this.#hearPage(page, this.options.own.openLink)
    })
    await Promise.all([
      page.session.send('Page.enable'),
      ...(this.options.own ? [this.#addBridge(opened, new URL(address).origin, this.options.own.mayNavigate)] : []),
    ])
    return opened
  }

  async #addBridge(
    { profile, page: { id, session } }: OpenedPage,
    origin: string,
    mayNavigate: (address: string) => boolean,
  ): Promise<void> {
    session.on('Fetch.requestPaused', ({ requestId, frameId, request }) => {
      const go = frameId !== id || mayNavigate(request.url)
      const verdict = go
        ? session.send('Fetch.continueRequest', { requestId })
        : session.send('Fetch.failRequest', { requestId, errorReason: 'Aborted' })
      verdict.catch(() => {})
    })
    const { userAgent, versions } = await this.#keeper.identity(profile)
    const source = bridgeScript({ origin, title: this.options.title, platform: process.platform, versions })
    await Promise.all([
      session.send('Emulation.setUserAgentOverride', { userAgent }),
      session.send('Page.addScriptToEvaluateOnNewDocument', { source }),
      session.send('Fetch.enable', { patterns: [{ resourceType: 'Document' }] }),
    ])
  }

  /** Fetches what the page has to tell, for as long as its document lives. */
  async #hearPage({ session }: Page, openLink: (address: string) => void): Promise<void> {
    const call = { expression: `window.${TAKE}?.()`, awaitPromise: true, returnByValue: true }
    for (;;) {
      const taken = await session.send('Runtime.evaluate', call).catch(() => null)
      if (!Array.isArray(taken?.result.value)) return
      for (const text of taken.result.value) {
        const message = JSON.parse(text) as PageMessage
        if ('link' in message) openLink(message.link)
        else this.#answer(message.id, message.channel, message.args)
      }
    }
  }

  async #watchFocus(): Promise<void> {
    let focused: boolean | null = null
    for (;;) {
      focused = await this.#evaluate<boolean>(pageScript(focusOtherThan, focused)).catch(() => null)
      if (focused === null) return
      this.#reportFocus(focused)
    }
  }

  async #answer(id: number, channel: string, args: unknown[]): Promise<void> {
    const message = await this.#keeper.answer(this, channel, args).then(
      (answer) => ({ id, answer }),
      (error: Error) => ({ id, error: error.message }),
    )
    this.#deliver(message)
  }

  #deliver(message: ShellMessage): void {
    this.#tell('Runtime.evaluate', { expression: `window.${DELIVER}?.(${JSON.stringify(message)})` })
  }

  send<C extends EventChannel>(event: C, value: Events[C]): void {
    this.#deliver({ event, value })
  }

  run<T>(script: () => T): Promise<T> {
    return this.#evaluate<T>(pageScript(script))
  }

  ask(question: Question): Promise<number> {
    // With the page the box is gone, too.
    return this.#evaluate<number>(pageScript(messageBox, question)).catch(() => question.cancel)
  }

  copy(text: string): Promise<boolean> {
    return this.#evaluate<boolean>(pageScript(copyText, text), true)
  }

  async #evaluate<T>(expression: string, userGesture = false): Promise<T> {
    const { page } = await this.#whenOpen()
    const { executionContextId } = await page.session.send('Page.createIsolatedWorld', {
      frameId: page.id,
      worldName: OWN_WORLD,
    })
    const answer = page.session.send('Runtime.evaluate', {
      expression,
      contextId: executionContextId,
      awaitPromise: true,
      returnByValue: true,
      userGesture,
    })
    const { result, exceptionDetails } = await Promise.race([answer, this.#gone])
    if (exceptionDetails) throw new Error(exceptionDetails.exception?.description ?? exceptionDetails.text)
    return result.value as T
  }

  /** A browser's window can't be hidden. */
  show(): void {}

  restore(): void {
    this.#whenOpen()
      .then(async ({ profile, page }) => {
        const { windowId, bounds } = await profile.browser.send('Browser.getWindowForTarget', { targetId: page.id })
        if (bounds.windowState !== 'minimized') return
        await profile.browser.send('Browser.setWindowBounds', { windowId, bounds: { windowState: 'normal' } })
      })
      .catch(() => {})
  }

  focus(): void {
    this.#tell('Page.bringToFront')
  }

  close(): void {
    this.#whenOpen()
      .then(({ profile, page }) => profile.browser.send('Target.closeTarget', { targetId: page.id }))
      .catch(() => {})
  }

  /** The windows have no menu bar. */
  setMenuBarVisible(): void {}

  /**
   * A second session that plays at having focus keeps the page awake while it is hidden;
   * the first one then takes back what the page itself would notice of that.
   */
  setBackgroundThrottling(on: boolean): void {
    this.#pacemaker ??= this.#whenOpen().then(async ({ profile, page }) => (await profile.attach(page.id)).session)
    this.#pacemaker
      .then((session) => session.send('Emulation.setFocusEmulationEnabled', { enabled: !on }))
      .then(() => this.#tell('Emulation.setFocusEmulationEnabled', { enabled: false }))
      .catch(() => {})
  }

  /** Browsers can't keep their windows out of pictures of the screen. */
  setContentProtection(): boolean {
    return false
  }

  #whenOpen(): Promise<OpenedPage> {
    return this.closed || !this.#opened ? Promise.reject(new Error('window closed')) : this.#opened
  }

  #tell(...command: Parameters<Session['send']>): void {
    this.#whenOpen()
      .then(({ page }) => page.session.send(...command))
      .catch(() => {})
  }

  #reportFocus(focused: boolean): void {
    clearTimeout(this.#focusReport)
    this.#focusReport = setTimeout(() => {
      if (focused === this.focused || this.closed) return
      this.focused = focused
      this.#events.emit(focused ? 'focus' : 'blur')
    }, FOCUS_SETTLES)
  }

  #close(): void {
    if (this.closed) return
    this.closed = true
    this.focused = false
    clearTimeout(this.#focusReport)
    this.#events.emit('closed')
  }
}

// The functions below run in pages.

/** Whether the page has focus, as soon as that is not what is known. */
function focusOtherThan(known: boolean | null): Promise<boolean> {
  return new Promise((resolve) => {
    // Focus that goes to an embedded page leaves the window, too, but not the program.
    const check = (): void => {
      if (document.hasFocus() === known) return
      removeEventListener('focus', check)
      removeEventListener('blur', check)
      resolve(document.hasFocus())
    }
    addEventListener('focus', check)
    addEventListener('blur', check)
    check()
  })
}

function copyText(text: string): boolean {
  const fill = (event: ClipboardEvent): void => {
    event.clipboardData?.setData('text/plain', text)
    event.preventDefault()
    event.stopImmediatePropagation()
  }
  addEventListener('copy', fill, true)
  try {
    return document.execCommand('copy')
  } finally {
    removeEventListener('copy', fill, true)
  }
}
