import { type Browser, type BrowserContext, type BrowserContextOptions, chromium, type Page } from 'playwright-core'
import { afterAll, inject } from 'vitest'
import { type RunningService, startService } from '../../apps/service/src/service.ts'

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

export interface World {
  service: RunningService
  browser: Browser
  /** A window of its own, with fresh storage, whose page talks to this file's service. */
  open: (hash?: string, options?: BrowserContextOptions) => Promise<Page>
  /** Calls the service directly, for its control routes and for what it has stored. */
  ask: (path: string, init?: RequestInit) => Promise<unknown>
}

/** A service and a browser, with switches of its own, for one test file; both end with it. */
export async function startWorld(...switches: string[]): Promise<World> {
  const service = await startService({ stateFile: null, adminToken: operatorsToken, port: 0, consolePort: 0 })
  const browser = await chromium.launch({ executablePath: inject('browserPath'), args: switches })
  afterAll(async () => {
    await browser.close()
    await service.close()
  })
  return {
    service,
    browser,
    open: async (hash = '', options = {}) => {
      const context = await browser.newContext({ viewport: { width: 1280, height: 840 }, locale: 'zh-CN', ...options })
      await pointAtService(context, service)
      const page = await context.newPage()
      page.on('pageerror', (error) => console.error('[page]', error))
      await page.goto(inject('pageUrl') + hash)
      return page
    },
    ask: async (path, init) => {
      const answer = await fetch(new URL(service.pupils).origin + path, {
        ...init,
        headers: { 'content-type': 'application/json', ...init?.headers },
      })
      return answer.json()
    },
  }
}

/** The built page looks for the service on its usual ports; here it runs on free ones. */
async function pointAtService(context: BrowserContext, service: RunningService): Promise<void> {
  const override = JSON.stringify({ env: 'prod', apiBase: service.pupils })
  await context.addInitScript((value) => {
    if (window === window.top) localStorage.setItem('vellora_env_override', value)
  }, override)
  await context.route('http://127.0.0.1:3001/**', (route) =>
    route.continue({ url: route.request().url().replace('http://127.0.0.1:3001', new URL(service.console).origin) }),
  )
}
