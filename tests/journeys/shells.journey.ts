/*
 * Drives the frames a signed-in user works in: menus, the sidebar, the menu effects, the traffic
 * of a hidden window and the routes of each role. All tests share one world, and most get their
 * page from signIn, which hands it over once the shell is there. The pupil's menuEffect is kept at
 * the service and outlives a page, so a test that needs an effect sets it before signing in. The
 * last two tests that set one also write it back, for those that follow.
 */
import type { BrowserContextOptions, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { accounts, MOVING, settled, startWorld, submitSignIn } from './support.ts'

const world = await startWorld()

/**
 * Waits for the shell, not just for the answer to the form, so callers can address menus and links
 * at once. The options go to the new page's context, which is how a test passes MOVING.
 */
async function signIn(who: keyof typeof accounts, options?: BrowserContextOptions): Promise<Page> {
  const page = await world.open('', options)
  await submitSignIn(page, accounts[who])
  await page.locator('.shell').waitFor()
  return page
}

/** The pupil's profile, changed at the service. */
const changePupil = (fields: object) => world.control('PUT /pupils/s-xiaohe', fields)

/**
 * The route without its sign: an address ending in #/messages gives /messages.
 */
const path = (page: Page) => new URL(page.url()).hash.slice(1)

test('a pupil gets everywhere with the keyboard, and back to where the menu was opened', async () => {
  const page = await signIn('pupil')
  await page.locator('.account-button').focus()
  await page.keyboard.press('Enter')
  await page.keyboard.press('ArrowDown')
  // End jumps to the last entry of the menu, whose text then proves that the whole list can be
  // reached.
  await page.keyboard.press('End')
  expect(await page.locator(':focus').textContent()).toBe('退出登录')
  // Escape has to hand the focus back to the button, since the next Enter is pressed without
  // focusing anything again.
  await page.keyboard.press('Escape')
  expect(await page.locator(':focus').getAttribute('class')).toContain('account-button')

  await page.keyboard.press('Enter')
  await page.keyboard.press('ArrowDown')
  await page.keyboard.press('Enter')
  await expect.poll(() => path(page)).toBe('/messages')
  expect(await page.locator('[role="menu"]').count()).toBe(0)
})

test('a parent changes the child in the sidebar, and on a phone above the page', async () => {
  const page = await world.open()
  // Three attempts, 8, 20 and 35 minutes old, which the sidebar has to count as 3. The route below
  // answers only for s-xiaohe, so the other child's record comes from the service. It is set
  // before signing in, so that the first request already meets it.
  const answers = [8, 20, 35].map((minutes) => ({ id: minutes, createdAt: new Date(Date.now() - minutes * 60_000) }))
  await page.route('**/attempts/history?studentId=s-xiaohe*', (route) => route.fulfill({ json: answers }))
  await submitSignIn(page, accounts.parent)
  await page.locator('.shell').waitFor()
  // Arriving at home closes a menu that was opened before.
  await settled(page)
  await page.locator('.akb-brand').click()
  await page.getByText('今日已完成 3 题').first().waitFor()
  await page.getByRole('option', { name: '林大禾' }).click()
  await expect.poll(() => page.locator('.akb-brand').getAttribute('title')).toContain('林大禾')

  // The child chosen in the sidebar has to stay chosen when the narrow layout takes over, so the
  // bar shows the second child's empty day and level.
  await page.setViewportSize({ width: 390, height: 780 })
  const bar = page.locator('.akb-bar')
  await bar.getByText('今天还没有答题记录').waitFor()
  expect(await bar.locator('.chip').first().textContent()).toBe('大学')
  await page.getByRole('button', { name: '打开导航菜单' }).click()
  await page.getByRole('dialog').getByRole('link', { name: '孩子管理' }).click()
  await expect.poll(() => page.locator('.phone-bar h1').textContent()).toBe('孩子管理')
  // Read once, without polling: when the new heading is there, the navigation dialog must be gone
  // already.
  expect(await page.getByRole('dialog').count()).toBe(0)
})

test('icons of the rail swell under the pointer, and settle when it leaves', async () => {
  await changePupil({ menuEffect: 'rail-hover' })
  const page = await signIn('pupil', MOVING)
  await page.locator('.rail-toggle').click()
  const entry = page.getByRole('link', { name: '错题本' })
  await entry.hover()
  await expect.poll(() => page.locator('.rail-tip.is-on').textContent()).toBe('错题本')
  // The share of the effect that each entry has, read as raw text from its inline style, so that
  // the end of the test can compare the exact spelling.
  const shares = () =>
    page.locator('.nav-item').evaluateAll((entries) => entries.map((entry) => entry.style.getPropertyValue('--dock')))
  // The icon is measured only after the largest share has passed 0.95; earlier it could still be
  // growing.
  await expect.poll(async () => Math.max(...(await shares()).map(Number))).toBeGreaterThan(0.95)
  const icon = await entry.locator('svg').boundingBox()
  expect(icon?.width).toBeGreaterThan(40)

  // Moving away starts the way back. The class is-idle is read at once because it is there only
  // while the entries settle; the poll then waits until both classes are gone, and only then are
  // the shares final.
  await page.mouse.move(700, 400)
  const track = page.locator('.nav-track')
  expect(await track.getAttribute('class')).toContain('is-idle')
  await expect.poll(() => track.getAttribute('class')).not.toMatch(/is-idle|is-docking/)
  // The set folds equal shares together, so a single entry left at 0.012 would add a second member
  // and fail.
  expect(new Set(await shares())).toEqual(new Set(['0.000']))
})

test('the pill glides to the active entry, and jumps when less motion is wanted', async () => {
  await changePupil({ menuEffect: 'liquid-pill' })
  // Signs in anew for each call, because the wish for less motion belongs to the browser context
  // and can't be changed by a click. Answers the distance in pixels between pill and entry, first
  // when the entry turns active and again when the pill has come to rest.
  const gapAfterClick = async (options?: BrowserContextOptions) => {
    const page = await signIn('pupil', options)
    await page.locator('.nav-pill').waitFor()
    // Click and measurements run in one call inside the page. With a round trip between them, the
    // glide could be well under way before the first look.
    return page.evaluate(async () => {
      const gap = () => {
        const [pill, entry] = ['.nav-pill', '.nav-item[href="#/mistake-book"]'].map((name) =>
          document.querySelector(name)!.getBoundingClientRect(),
        )
        // At rest the pill's top lies 2 pixels below the entry's. With the entry at 100, a pill at
        // 102 gives 0 and one at 42 gives 60.
        return Math.abs(pill!.top - entry!.top - 2)
      }
      document.querySelector<HTMLElement>('.nav-item[href="#/mistake-book"]')?.click()
      while (!document.querySelector('.nav-item[href="#/mistake-book"].active'))
        await new Promise(requestAnimationFrame)
      const before = gap()
      const started = performance.now()
      // Looks once per frame until the pill has arrived, but for 5 seconds at most; a pill that
      // gets stuck then fails by its remaining gap instead of hanging the test.
      while (gap() > 0.2 && performance.now() - started < 5000) await new Promise(requestAnimationFrame)
      return { before, after: gap() }
    })
  }
  const glide = await gapAfterClick(MOVING)
  expect(glide.before).toBeGreaterThan(50)
  expect(glide.after).toBeLessThan(0.2)
  // Without MOVING the pill must be in place at the very first measurement.
  expect((await gapAfterClick()).before).toBeLessThan(0.2)
})

test('a panel of the mega menu survives the first click and the way into it', async () => {
  await changePupil({ menuEffect: 'top-mega' })
  const page = await signIn('pupil')
  // With the page's timers in hand, the delay before a panel closes can be run through below
  // without waiting for it.
  await page.clock.install()
  const trigger = page.getByRole('button', { name: '成长乐园' })
  const panel = page.getByRole('region', { name: '成长乐园 · 6 个页面' })
  await trigger.hover()
  await panel.waitFor()
  // The pointer has opened the panel already, so a click that merely toggled would close it. The
  // first click has to keep it, and the second one closes it.
  await trigger.click()
  expect(await panel.count()).toBe(1)
  await trigger.click()
  await panel.waitFor({ state: 'detached' })

  // The pointer still rests on the trigger; it must leave first, or the next hover would not enter
  // anything.
  await page.mouse.move(700, 500)
  await trigger.hover()
  await panel.getByRole('link', { name: '排行榜' }).hover()
  // Crossing from the trigger to a link inside the panel may start a timer for closing. Running
  // 300 ms shows that none takes the panel away.
  await page.clock.runFor(300)
  expect(await panel.count()).toBe(1)
  await page.mouse.move(700, 600)
  await panel.waitFor({ state: 'detached' })

  await trigger.hover()
  await panel.getByRole('link', { name: '商城' }).click()
  await expect.poll(() => path(page)).toBe('/shop')
  expect(await panel.count()).toBe(0)
  await changePupil({ menuEffect: '' })
})

test('a hidden window sends nothing but the health check', async () => {
  await changePupil({ menuEffect: 'status-badge' })
  const page = await world.open()
  await page.clock.install()
  // The page starts again under the installed clock, so its timers belong to that clock from the
  // first script on.
  await page.reload()
  // The clock runs ahead of the service: a health check would run out of time, and the connection found again make the
  // page load its data anew.
  await page.evaluate(() => {
    // Gives a signal that never aborts, as nothing keeps the controller. The replacement lasts
    // until the next load, so it has to come after the reload.
    AbortSignal.timeout = () => new AbortController().signal
  })
  await submitSignIn(page, accounts.pupil)
  await page.clock.runFor(5000)
  await page.locator('.shell').waitFor()
  await page.evaluate(() => {
    // Own properties cover the document's real getters. They must be in place before the event,
    // which is sent by hand because defining them announces nothing to the listeners.
    Object.defineProperty(document, 'hidden', { value: true })
    Object.defineProperty(document, 'visibilityState', { value: 'hidden' })
    document.dispatchEvent(new Event('visibilitychange'))
  })
  // Lets work that began while the window was visible run out; recording starts only after that,
  // so its requests don't count.
  await page.clock.runFor(30_000)
  await page.waitForLoadState('networkidle')
  const sent: string[] = []
  const waiting = new Set<unknown>()
  page.on('request', (request) => {
    sent.push(new URL(request.url()).pathname)
    waiting.add(request)
  })
  // Only a response takes a request off the list. One that fails stays there, and the poll below
  // ends the test.
  page.on('response', (answer) => waiting.delete(answer.request()))
  // In steps shorter than a health check may take, each with its answer: one that runs out of time counts as a loss.
  for (let seconds = 0; seconds < 180; seconds += 4) {
    await page.clock.runFor(4000)
    await expect.poll(() => waiting.size, { interval: 10, timeout: 10_000 }).toBe(0)
  }
  // Looks at 45 steps of 4 seconds, three minutes in all. Only the path was recorded, so a query
  // can't disturb the comparison of its end.
  expect(sent.filter((url) => !url.endsWith('/health'))).toEqual([])
  await changePupil({ menuEffect: '' })
})

test('operators and designers land in their own frames; texts of the console can be copied', async () => {
  const operator = await signIn('operator')
  await expect.poll(() => path(operator)).toBe('/admin')
  await operator.getByRole('link', { name: '题库版本' }).click()
  await expect.poll(() => path(operator)).toBe('/admin/question-bank')
  expect(await operator.locator('html').getAttribute('class')).toContain('vl-select-all')

  const designer = await signIn('designer')
  await expect.poll(() => path(designer)).toBe('/designer/pet')
  await designer.evaluate(() => location.assign('#/designer/unknown'))
  await expect.poll(() => path(designer)).toBe('/designer/pet')
  await designer.getByRole('button', { name: '退出' }).click()
  await expect.poll(() => path(designer)).toBe('/login')
})

test('a double click opens a page once, so that Back leads back', async () => {
  const page = await world.openAs('pupil', '#/training')
  await page.getByRole('heading', { name: '专项训练', exact: true }).waitFor()
  // Had both clicks opened the page, the history would hold it twice and going back would still
  // show /training/writing.
  await page.getByRole('button', { name: /^写作/ }).dblclick()
  await expect.poll(() => path(page)).toBe('/training/writing')
  await page.goBack()
  await expect.poll(() => path(page)).toBe('/training')
  await page.context().close()
})
