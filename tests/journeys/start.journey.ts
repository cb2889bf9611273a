/*
 * Checks what the app does from its start on: how long the splash stays, what becomes of an old
 * session, where each path leads and what the page's policy permits. The path tests derive their
 * expectations from the app's own route tables, so a new route is covered without a change here.
 * strays walks these paths in one page by changing the hash, because a reload would end the
 * session.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import {
  CONSOLE_ROUTES,
  DESIGNER_ROUTES,
  type PageRoute,
  SHELL_ROUTES,
} from '../../packages/ui/src/frame/routes/routeTable.ts'
import { accounts, signIn, startWorld } from './support.ts'

const world = await startWorld()

test('the splash outlives the loading box and goes with the sign-in screen', async () => {
  const page = await world.open()
  await page.locator('input[name="account"]').waitFor()
  await page.locator('#boot-splash').waitFor({ state: 'detached' })

  const slow = await page.context().newPage()
  // Replaced as soon as the promise below is made, since its executor runs at once.
  let letGo = () => {}
  const held = new Promise<void>((resolve) => {
    letGo = resolve
  })
  // Holds back the code of the page being opened, so the loading state lasts until letGo is
  // called. The route and the clock must both be set before the page is visited.
  await slow.route(/ManagerHomePage/, async (route) => {
    await held
    await route.continue()
  })
  await slow.clock.install()
  await slow.goto(`${page.url().split('#')[0]}#/admin`)
  await slow.locator('[data-vl-boot-fallback]').waitFor({ state: 'attached' })
  // Gives the splash 600 ms in which a timer could remove it; while the page's code is held, it
  // has to stay.
  await slow.clock.runFor(600)
  expect(await slow.locator('#boot-splash').count()).toBe(1)
  letGo()
  await slow.locator('#boot-splash').waitFor({ state: 'detached' })
})

test('a start with a stored session still ends at the sign-in screen', async () => {
  const page = await world.open()
  await page.evaluate(() => {
    localStorage.setItem('vellora_access_token', 'left over')
    localStorage.setItem('vellora_user', '{"userId":"u-pupil","roles":["student"]}')
    localStorage.setItem('vellora_student_id', 's-xiaohe')
    localStorage.setItem('vellora_skin', 'ocean')
  })
  await page.reload()
  await page.locator('input[name="account"]').waitFor()
  const left = ['vellora_access_token', 'vellora_user', 'vellora_student_id', 'vellora_skin']
  // A missing key reads as null, so all four must have been removed, the skin included.
  expect(await page.evaluate((keys) => keys.map((key) => localStorage.getItem(key)), left)).toEqual(
    left.map(() => null),
  )
})

/** Opens each path and names those that don't end, and stay, where they should. */
async function strays(page: Page, expected: Record<string, string>): Promise<string[]> {
  const found: string[] = []
  // Each path starts from where the one before ended, so a failure can depend on the order of the
  // entries.
  for (const [path, end] of Object.entries(expected)) {
    const arrived = await page.evaluate(
      async ([target, goal]) => {
        location.hash = target
        for (let tick = 0, there = 0; tick < 400; tick++) {
          await new Promise((resolve) => setTimeout(resolve, 30))
          // The goal must be seen at three ticks in a row, 30 ms apart. A redirect that only
          // passes through it sets the count back to 0, and after 400 ticks, some 12 seconds, the
          // path counts as lost.
          there = location.hash === `#${goal}` ? there + 1 : 0
          if (there === 3) return true
        }
        return false
      },
      [path, end] as const,
    )
    if (!arrived) found.push(`${path} ended at ${await page.evaluate(() => location.hash)}`)
  }
  return found
}

/**
 * Fills each parameter with 1, so that a pattern like /a/:id becomes the path /a/1.
 */
const pathOf = ({ path }: PageRoute) => path.replace(/:\w+/g, '1')

test.each([
  ['pupil', 'student', '/'],
  ['parent', 'parent', '/parent'],
] as const)('every path leads a %s where it should', async (who, audience, home) => {
  const page = await world.open()
  await signIn(page, accounts[who])
  // A route that names no audience is open to both; one meant for the other audience has to lead
  // home.
  const routes = SHELL_ROUTES.map((route) => [
    pathOf(route),
    !route.audience || route.audience === audience ? pathOf(route) : home,
  ])
  // When a path occurs twice, the later entry wins, so the fixed ones below overrule the table.
  const expected = Object.fromEntries([
    ...routes,
    ['/portrait', home],
    ['/nowhere', home],
    ['/login', home],
    ['/designer', home],
  ])
  expect(await strays(page, expected)).toEqual([])
})

test('signed out, only the console opens; designers have a home of their own', async () => {
  const page = await world.open()
  const consolePaths = CONSOLE_ROUTES.map((route) => `/admin/${route.path}`)
  const expected = Object.fromEntries([
    ['/parent/report', '/login'],
    ['/designer/pet', '/login'],
    ...['/admin', ...consolePaths].map((path) => [path, path]),
    ['/admin/nowhere', '/admin'],
  ])
  expect(await strays(page, expected)).toEqual([])

  // The walk ended inside the console, which shows no sign-in form to signed-out visitors, so the
  // page is sent to /login first.
  await page.evaluate(() => {
    location.hash = '/login'
  })
  await signIn(page, accounts.designer)
  const own = DESIGNER_ROUTES.map((route) => `/designer/${route.path}`)
  const designers = Object.fromEntries([
    ...own.map((path) => [path, path]),
    ['/designer', '/designer/pet'],
    ['/designer/nowhere', '/designer/pet'],
  ])
  expect(await strays(page, designers)).toEqual([])
})

test('the page may compile WebAssembly and frame the service, but evaluate no text and frame nobody else', async () => {
  const page = await world.open()
  const outcome = await page.evaluate(async () => {
    // The policy judges them in this order, so the second one's refusal ends the wait.
    const addresses = ['http://127.0.0.1:3000/api/v1/announcement', 'http://127.0.0.1:9/']
    // Collects the ports of refused frames. As the service's address is judged first, a list with
    // only 9 also proves that the service was let through.
    const refused: string[] = []
    await new Promise<void>((resolve) => {
      document.addEventListener('securitypolicyviolation', ({ blockedURI, effectiveDirective }) => {
        if (effectiveDirective === 'frame-src') refused.push(new URL(blockedURI).port)
        if (refused.includes('9')) resolve()
      })
      // The frames come after the listener, or a refusal could go unheard and the wait would never
      // end.
      for (const src of addresses) document.body.append(Object.assign(document.createElement('iframe'), { src }))
    })
    // In a turn of its own: what a driven browser runs at once is exempt from the policy.
    const evaluates = await new Promise<boolean>((resolve) => {
      setTimeout(() => {
        try {
          // Under the policy the constructor throws, which is answered with false; true would mean
          // that text was run as code.
          resolve(new Function('return true')())
        } catch {
          resolve(false)
        }
      })
    })
    const emptyModule = new Uint8Array([0, 0x61, 0x73, 0x6d, 1, 0, 0, 0])
    return {
      compiles: Boolean(await WebAssembly.compile(emptyModule)),
      evaluates,
      refused,
    }
  })
  expect(outcome).toEqual({ compiles: true, evaluates: false, refused: ['9'] })
})
