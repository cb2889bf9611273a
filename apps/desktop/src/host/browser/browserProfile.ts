import { type ChildProcess, spawn } from 'node:child_process'
import { existsSync, mkdirSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import type { Readable, Writable } from 'node:stream'
import { DevTools, type Session } from './devtools.ts'

export interface Page {
  id: string
  session: Session
}

const switches = [
  '--remote-debugging-pipe',
  '--no-first-run',
  '--no-default-browser-check',
  '--hide-crash-restore-bubble',
  // On Windows a browser may start itself anew, and then without our pipes.
  '--edge-skip-compat-layer-relaunch',
  '--do-not-de-elevate',
  // Menus, dialogs and date fields in the program's own language.
  '--lang=zh-CN',
  // The window has no address bar, whose suggestions the browser would prepare for seconds after each start.
  '--disable-features=WebUIOmniboxPopup,WebUIOmniboxAimPopup',
  // Keeps the browser from warning about the switches above the page.
  '--test-type',
  // Chromium refuses to start for root with its sandbox, which happens in containers only.
  ...(process.getuid?.() === 0 ? ['--no-sandbox'] : []),
]

/** A program's window offers neither to translate the page nor to keep its passwords or addresses. */
const preferences = {
  translate: { enabled: false },
  credentials_enable_service: false,
  autofill: { profile_enabled: false, credit_card_enabled: false },
  signin: { allowed: false, allowed_on_next_startup: false },
}

/** One running browser with storage of its own. */
export class BrowserProfile {
  readonly devtools: DevTools
  readonly browser: Session
  /** Ends with the browser and answers its exit code, null when it could not start. */
  readonly ended: Promise<number | null>
  closing: Promise<unknown> | undefined
  readonly #process: ChildProcess

  constructor(executable: string, folder: string, args: string[]) {
    const settings = join(folder, 'Default', 'Preferences')
    if (!existsSync(settings)) {
      mkdirSync(dirname(settings), { recursive: true })
      writeFileSync(settings, JSON.stringify(preferences))
    }
    const child = spawn(executable, [`--user-data-dir=${folder}`, ...switches, ...args], {
      stdio: ['ignore', 'ignore', 'ignore', 'pipe', 'pipe'],
      env: { ...process.env, LANGUAGE: 'zh_CN' },
    })
    this.#process = child
    this.devtools = new DevTools(child.stdio[3] as Writable, child.stdio[4] as Readable)
    this.browser = this.devtools.session()
    this.browser.send('Target.setDiscoverTargets', { discover: true }).catch(() => {})
    this.ended = new Promise<number | null>((resolve) => {
      child.once('exit', resolve)
      child.once('error', () => resolve(null))
    })
  }

  async attach(targetId: string): Promise<Page> {
    const { sessionId } = await this.browser.send('Target.attachToTarget', { targetId, flatten: true })
    return { id: targetId, session: this.devtools.session(sessionId) }
  }

  /** The window with which the browser came up; fails when it ends without one. */
  async firstPage(): Promise<Page> {
    const found = new Promise<string>((resolve, reject) => {
      this.browser.on('Target.targetCreated', ({ targetInfo }) => {
        if (targetInfo.type === 'page') resolve(targetInfo.targetId)
      })
      this.ended.then(() => reject(new Error('no window came up')))
    })
    return this.attach(await found)
  }

  async newPage(width: number, height: number): Promise<Page> {
    const { targetId } = await this.browser.send('Target.createTarget', {
      url: 'about:blank',
      newWindow: true,
      width,
      height,
    })
    return this.attach(targetId)
  }

  /** Ends the browser, by force when it doesn't answer; `closing` tells that this has begun. */
  close(): Promise<unknown> {
    if (!this.closing) {
      this.browser.send('Browser.close').catch(() => {})
      const force = setTimeout(() => this.#process.kill('SIGKILL'), 5000)
      this.closing = this.ended.finally(() => clearTimeout(force))
    }
    return this.closing
  }
}
