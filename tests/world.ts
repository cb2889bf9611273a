import { type Browser, type BrowserContextOptions, chromium, type Page } from 'playwright-core'
import { type RunningPublisher, startPublisher } from '../apps/service/src/publisher/server.ts'
import { type RunningService, startService } from '../apps/service/src/service.ts'
import { findTestBrowser, LEAN_BROWSER } from './browser.ts'
import { settled, type Trouble, told, watch } from './watch.ts'

export const operatorsToken = 'journey-token'

/** The seeded sign-ins. */
export const accounts = {
  pupil: { account: 'xiaohe', password: 'xiaohe123' },
  /** Has never practised. */
  newcomer: { account: 'xiaomiao', password: 'xiaomiao123' },
  parent: { account: 'parent', password: 'parent123' },
  designer: { account: 'designer', password: 'designer123' },
  operator: { account: 'admin', password: 'admin123' },
} as const

export type Who = keyof typeof accounts

/** The usual window, the smallest one, and a phone. */
export const SIZES = [
  { width: 1280, height: 840 },
  { width: 960, height: 640 },
  { width: 390, height: 844 },
] as const

interface SignIn {
  account: string
  password: string
}

export async function submitSignIn(page: Page, { account, password }: SignIn): Promise<void> {
  await page.locator('input[name="account"]').fill(account)
  await page.locator('input[name="password"]').fill(password)
  await page.locator('button[type="submit"]').click()
}

/** Signs in and waits until the person's home is opened. */
export async function signIn(page: Page, person: SignIn): Promise<void> {
  await submitSignIn(page, person)
  await page.waitForFunction(() => !location.hash.startsWith('#/login'))
}

/** Opens another page of the program, `#/shop` say, and waits until it has come to rest. */
export async function goTo(page: Page, hash: string): Promise<void> {
  await page.evaluate((address) => location.assign(address), hash)
  await settled(page)
}

export interface World {
  service: RunningService
  /** Stands where the publishing page looks for the operators' publishing service. */
  publisher: RunningPublisher
  browser: Browser
  /** A window of its own, with fresh storage, whose page talks to this world's service. */
  open: (hash?: string, options?: BrowserContextOptions) => Promise<Page>
  /** The same, signed in and come to rest at `hash` or at home. The operator has the console's token. */
  openAs: (who: Who, hash?: string, options?: BrowserContextOptions) => Promise<Page>
  /** Calls the service directly. */
  ask: (path: string, init?: RequestInit) => Promise<unknown>
  /** Its switches for trials, named as the service names them: `control('PUT /papers/pace', { msPerStep: 1 })`. */
  control: <Answer>(route: string, body?: object) => Promise<Answer>
  /** What went wrong in the windows since the last call. */
  takeTroubles: () => Promise<Trouble[]>
  close: () => Promise<void>
}

/** How the windows of checks open: at rest, so that none waits for an ornament. */
export const AT_REST = { reducedMotion: 'reduce' } as const

/** For the few whose movement is what is looked at. */
export const MOVING = { reducedMotion: 'no-preference' } as const

export interface WorldOptions {
  /** Switches of the browser. */
  switches?: string[]
  /** How its windows open unless one asks for something else. */
  windows?: BrowserContextOptions
  /** How much of a model's believable time the service takes for its work. */
  thinking?: number
}

/** Where the page looks for the console: on the port after that of the pupils' service, which its content policy names. */
async function consoleOf(pageUrl: string): Promise<string> {
  const document = await (await fetch(pageUrl)).text()
  return `127.0.0.1:${Number(/http:\/\/127\.0\.0\.1:(\d+)/.exec(document)?.[1] ?? 3000) + 1}`
}

/** A freshly seeded service on free ports, and a browser that shows the page at `pageUrl` against it. */
export async function openWorld(
  pageUrl: string,
  { switches = [], windows, thinking }: WorldOptions = {},
): Promise<World> {
  const executablePath = findTestBrowser()
  if (!executablePath) throw new Error('No Chromium, Chrome or Edge was found; set VELLORA_BROWSER to its path.')
  // Before the service starts: meanwhile the page's server closes the connection that it has.
  const addressOfConsole = await consoleOf(pageUrl)
  const service = await startService({ stateFile: null, adminToken: operatorsToken, port: 0, consolePort: 0, thinking })
  const publisher = await startPublisher({ port: 0, backend: service.console, adminToken: operatorsToken })
  // The page can be told another address for pupils, but not for the console.
  const toConsole = `--host-resolver-rules=MAP ${addressOfConsole} ${new URL(service.console).host}, MAP 127.0.0.1:8090 127.0.0.1:${publisher.port}`
  const browser = await chromium.launch({ executablePath, args: [LEAN_BROWSER, toConsole, ...switches] })
  const troubles: Trouble[] = []

  const open: World['open'] = async (hash = '', options = {}) => {
    const context = await browser.newContext({ viewport: SIZES[0], locale: 'zh-CN', ...windows, ...options })
    watch(context, (trouble) => troubles.push(trouble))
    await context.addInitScript(
      (override) => {
        if (window === window.top && location.host) localStorage.setItem('vellora_env_override', override)
      },
      JSON.stringify({ env: 'prod', apiBase: service.pupils }),
    )
    // The seeded parent has seen today's notice, which would otherwise cover the home.
    await context.addInitScript(() => {
      const today = new Date().toLocaleDateString('sv', { timeZone: 'Asia/Shanghai' })
      if (window === window.top && location.host) localStorage.setItem('vellora_parent_notice_seen:u-parent', today)
    })
    const page = await context.newPage()
    await page.goto(pageUrl + hash)
    return page
  }

  const ask: World['ask'] = async (path, init) => {
    const answer = await fetch(new URL(service.pupils).origin + path, {
      ...init,
      headers: { 'content-type': 'application/json', ...init?.headers },
    })
    return answer.json()
  }

  return {
    service,
    publisher,
    browser,
    open,
    openAs: async (who, hash, options) => {
      const page = await open('', options)
      if (who === 'operator')
        await page.evaluate((token) => localStorage.setItem('vellora_admin_token', token), operatorsToken)
      await signIn(page, accounts[who])
      await (hash ? goTo(page, hash) : settled(page))
      return page
    },
    ask,
    control: async <Answer>(route: string, body?: object) => {
      const [method, path] = route.split(' ')
      return (await ask(`/_control${path}`, { method, body: JSON.stringify(body) })) as Answer
    },
    takeTroubles: async () => {
      await Promise.all(browser.contexts().map(told))
      return troubles.splice(0)
    },
    close: async () => {
      await browser.close()
      await publisher.close()
      await service.close()
    },
  }
}
