/*
 * Records what the shell does and lets a test play the user and the system. A test sets choice,
 * taken, focused or a window's answer, runs the shell against the host, and then reads the logs,
 * questions and opened windows. Calls are logged on the host or on the window they concern.
 * Closing a window goes through emit, which is how the last one reaches the listeners of
 * onAllWindowsClosed.
 */
import { mkdtempSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { Handlers, Host, HostWindow, Question, WindowEvent, WindowOptions } from './host.ts'

export interface MemoryWindow extends HostWindow {
  options: WindowOptions
  closed: boolean
  /** What the shell did with the window, and what it sent to its page. */
  log: unknown[][]
  emit: (event: WindowEvent) => void
  /** What `run` answers. */
  answer: () => unknown
}

export interface MemoryHost extends Host {
  root: string
  handlers: Handlers
  opened: MemoryWindow[]
  log: unknown[][]
  focused: HostWindow | undefined
  /** The button that every question gets. */
  choice: number
  questions: Question[]
  /** The user-data folders on which another start runs. */
  taken: string[]
  startAgain: () => void
}

/** A host without windows for the tests of the shell; its folders are real. */
export function createMemoryHost(): MemoryHost {
  const root = mkdtempSync(join(tmpdir(), 'vellora-shell-'))
  const log: unknown[][] = []
  const whenAllClosed: (() => void)[] = []
  let name = 'Vellora'
  const host: MemoryHost = {
    root,
    log,
    handlers: {} as Handlers,
    opened: [],
    focused: undefined,
    choice: 0,
    questions: [],
    taken: [],
    // Does nothing until claimUserData puts the shell's listener here.
    startAgain: () => {},
    version: '1.2.3',
    executable: '/program',
    applicationFolder: join(root, 'project/apps/desktop'),
    shellFolder: join(root, 'project/apps/desktop/shell'),
    pageAddress: 'vellora://page/',
    staysWithoutWindows: false,
    secrets: {
      available: () => true,
      // Reversing the bytes undoes itself: "ab" is sealed as "ba" and opens as "ab".
      seal: (text) => Buffer.from(text).reverse(),
      // Buffer.from copies first, since reverse works in place and would change the caller's
      // sealed bytes.
      open: (sealed) => Buffer.from(sealed).reverse().toString(),
    },
    // With the root /r and the name Vellora, userData is /r/appData/Vellora and temp is /r/temp.
    // Asking for a folder doesn't create it.
    folder: (which) => join(root, which === 'userData' ? `appData/${name}` : which),
    useName: (given) => {
      name = given
    },
    claimUserData: (onSecondStart) => {
      host.startAgain = onSecondStart
      // Goes by the name in force now, so a start that was refused under one name can succeed
      // after useName gives another.
      return !host.taken.includes(host.folder('userData'))
    },
    ready: async () => {},
    serve: (handlers) => {
      host.handlers = handlers
    },
    openWindow: (options) => {
      const window = memoryWindow(options)
      host.opened.push(window)
      window.on('closed', () => {
        // emit marks the window closed before it calls the listeners, so the closing window no
        // longer counts here. This listener is the first on the window and runs before those that
        // the shell adds.
        if (!host.windows().length) for (const listener of whenAllClosed) listener()
      })
      return window
    },
    windows: () => host.opened.filter((window) => !window.closed),
    focusedWindow: () => host.focused,
    onActivate: () => {},
    onAllWindowsClosed: (listener) => whenAllClosed.push(listener),
    openInBrowser: (address) => log.push(['openInBrowser', address]),
    openFile: async (path) => {
      log.push(['openFile', path])
      // The call is noted and then fails every time, which leads the shell into its handling of a
      // refused file.
      throw new Error('refused')
    },
    copyText: async (text) => {
      log.push(['copyText', text])
    },
    ask: async (_window, question) => {
      host.questions.push(question)
      return host.choice
    },
    quit: () => log.push(['quit']),
  }
  return host
}

function memoryWindow(options: WindowOptions): MemoryWindow {
  const listeners: [WindowEvent, () => void][] = []
  const log: unknown[][] = []
  const note =
    (name: string) =>
    (...args: unknown[]) => {
      log.push([name, ...args])
    }
  const window: MemoryWindow = {
    options,
    log,
    closed: false,
    answer: () => null,
    on: (event, listener) => listeners.push([event, listener]),
    emit: (event) => {
      if (event === 'closed') window.closed = true
      for (const [wanted, listener] of listeners) if (wanted === event) listener()
    },
    load: async (address) => {
      log.push(['load', address])
    },
    show: note('show'),
    restore: note('restore'),
    focus: note('focus'),
    close: () => window.emit('closed'),
    send: note('send'),
    // The script isn't executed; the test's answer stands for its result.
    run: async <T>() => window.answer() as T,
    setMenuBarVisible: note('setMenuBarVisible'),
    setBackgroundThrottling: note('setBackgroundThrottling'),
    setContentProtection: (on) => {
      log.push(['setContentProtection', on])
      return on
    },
  }
  return window
}
