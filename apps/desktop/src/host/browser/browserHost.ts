import { join } from 'node:path'
import type { RequestChannel } from '@vellora/bridge'
import type { FolderName, Handlers, Host, SecretStore } from '../host.ts'
import { BrowserProfile, type Page } from './browserProfile.ts'
import { BrowserWindow, type OpenedPage, type WindowKeeper } from './browserWindow.ts'
import { applicationData, downloadsFolder, temporaryFolder } from './folders.ts'
import { servePage } from './pageServer.ts'
import { openSecretStore } from './secretStore.ts'
import { openAddress, openFile } from './system.ts'

/**
 * Every start serves the page on another port, yet the page always finds its storage: the browser
 * maps this name to the port. Names below "localhost" count as secure, so the page may use the
 * camera, and plain http lets it reach services on this machine.
 */
const PAGE_HOST = 'vellora.localhost'
const PAGE_ADDRESS = `http://${PAGE_HOST}/`

interface BrowserHostOptions {
  executable: string
  version: string
  shellFolder: string
  applicationFolder: string
  /** The built page. */
  pageFolder: string
  /** Further switches for the browser. */
  switches?: string[]
}

interface BrowserHost extends Host {
  /** Ends when the program has quit. */
  finished: Promise<void>
}

/** Shows the program in windows of an installed Chromium, Chrome or Edge. */
export function createBrowserHost({
  executable,
  pageFolder,
  switches = [],
  ...options
}: BrowserHostOptions): BrowserHost {
  const windows: BrowserWindow[] = []
  const whenAllClosed: (() => void)[] = []
  const profiles = new Map<string, BrowserProfile>()
  /** The window that got focus last: one hears of that sooner than another of its loss. */
  let current: BrowserWindow | undefined
  let name = 'Vellora'
  let handlers: Handlers | undefined
  let secrets: SecretStore | undefined
  let opensSecrets: Promise<void> | undefined
  let finish = (): void => {}
  const finished = new Promise<void>((resolve) => {
    finish = resolve
  })

  const folder = (which: FolderName): string => {
    if (which === 'temp') return temporaryFolder()
    if (which === 'downloads') return downloadsFolder()
    return which === 'appData' ? applicationData() : join(applicationData(), name)
  }

  /** The program's own window, with which its browser comes up. */
  const openOwn = async (window: BrowserWindow, address: string): Promise<OpenedPage> => {
    const { width, height, icon } = window.options
    const isOurs = address.startsWith(PAGE_ADDRESS)
    let begin = (): void => {}
    const prepared = new Promise<void>((resolve) => {
      begin = resolve
    })
    const { server, port } = await servePage({ folder: pageFolder, icon, prepared })
    const profile = new BrowserProfile(executable, join(folder('userData'), 'Browser'), [
      // The server keeps the browser waiting for this page until the window is prepared, or goes elsewhere.
      `--app=${isOurs ? address : PAGE_ADDRESS}`,
      `--window-size=${width},${height}`,
      `--host-resolver-rules=MAP ${PAGE_HOST}:80 127.0.0.1:${port}`,
      ...switches,
    ])
    profiles.set('', profile)
    profile.ended.then(() => server.close())
    const page = await profile.firstPage().catch(async (error) => {
      // A browser that finds its folder in use hands over to the one that runs there.
      const code = await profile.ended
      console.log(code === 0 ? '[Vellora] is open already' : `[Vellora] ${executable} ended with code ${code}`)
      throw error
    })
    profile.browser.on('Target.targetCreated', ({ targetInfo }) => {
      if (targetInfo.type === 'page' && targetInfo.targetId !== page.id) dismiss(profile, window, targetInfo)
    })
    const { origin } = new URL(address)
    const camera = { origin, permission: { name: 'camera' }, setting: 'granted' } as const
    // Where that isn't possible the browser asks the user.
    await profile.browser.send('Browser.setPermission', camera).catch(() => {})
    return { profile, page, begin: isOurs ? begin : null }
  }

  /** The program has one window: a second start brings it to the front, and other pages belong elsewhere. */
  const dismiss = (
    profile: BrowserProfile,
    window: BrowserWindow,
    { targetId, url }: { targetId: string; url: string },
  ): void => {
    profile.browser.send('Target.closeTarget', { targetId }).catch(() => {})
    if (url.startsWith(PAGE_ADDRESS)) window.focus()
    else window.options.own?.openLink(url)
  }

  const openApart = async ({ options: { width, height, partition = '' } }: BrowserWindow): Promise<OpenedPage> => {
    await profiles.get(partition)?.closing
    let profile = profiles.get(partition)
    if (!profile) {
      const place = join(folder('userData'), 'Partitions', partition.replace(/\W+/g, '-'))
      profile = new BrowserProfile(executable, place, ['--no-startup-window', ...switches])
      profiles.set(partition, profile)
      profile.ended.then(() => profiles.delete(partition))
    }
    const page: Page = await profile.newPage(width, height)
    return { profile, page, begin: null }
  }

  const keeper: WindowKeeper = {
    open: (window, address) => (window.options.own ? openOwn(window, address) : openApart(window)),
    identity: async (profile) => {
      const { userAgent, product } = await profile.browser.send('Browser.getVersion')
      return {
        userAgent: `${userAgent} VelloraDesktop/${options.version}`,
        versions: { shell: options.version, engine: product, script: process.versions.node },
      }
    },
    answer: async (window, channel, args) => {
      // Only sign-ins need the secret store, which may first ask the user to unlock it.
      if (channel.startsWith('vellora:remember-')) await opensSecrets
      if (!handlers || !Object.hasOwn(handlers, channel)) throw new Error(`no handler for ${channel}`)
      const handler = handlers[channel as RequestChannel] as (sender: BrowserWindow, ...args: unknown[]) => unknown
      return handler(window, ...args)
    },
  }

  return {
    ...options,
    executable,
    pageAddress: PAGE_ADDRESS,
    staysWithoutWindows: false,
    finished,
    folder,
    secrets: {
      available: () => secrets?.available() ?? false,
      seal: (text) => secrets!.seal(text),
      open: (sealed) => secrets!.open(sealed),
    },
    useName: (given) => {
      name = given
    },
    // The browser finds out by itself when it opens the first window, and brings forward the one that is there.
    claimUserData: () => true,
    ready: async () => {
      // Asked while the browser starts; the first request for a sign-in waits for it.
      opensSecrets = openSecretStore(join(applicationData(), 'Vellora')).then((store) => {
        secrets = store
      })
    },
    serve: (given) => {
      handlers = given
    },
    openWindow: (wanted) => {
      const window = new BrowserWindow(wanted, keeper)
      windows.push(window)
      window.on('focus', () => {
        current = window
      })
      window.on('closed', () => {
        windows.splice(windows.indexOf(window), 1)
        // Without windows its browser would run on unseen.
        if (!windows.some(({ options }) => options.partition === wanted.partition)) {
          profiles.get(wanted.partition ?? '')?.close()
        }
        if (!windows.length) for (const listener of whenAllClosed) listener()
      })
      return window
    },
    windows: () => [...windows],
    focusedWindow: () => (current?.focused ? current : undefined),
    onActivate: () => {},
    onAllWindowsClosed: (listener) => {
      whenAllClosed.push(listener)
    },
    openInBrowser: (address) => {
      openAddress(address).catch((error: Error) => console.error(`[Vellora] not opened: ${error.message}`))
    },
    openFile,
    copyText: async (text) => {
      if (!(await current?.copy(text))) throw new Error('no window took the text')
    },
    ask: (window, question) => (window as BrowserWindow).ask(question),
    quit: () => {
      Promise.all([...profiles.values()].map((profile) => profile.close())).then(finish)
    },
  }
}
