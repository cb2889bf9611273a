/*
 * Plays a pupil's dealings with the floating pet in a real browser: moving it, feeding it,
 * chatting with it, and reaching the page around it. Gestures go through a `Pointer`, so the same
 * long press and slide can be made with a mouse or a finger. The later tests measure boxes in the
 * page to prove that the pet does not stay in the way of what is pressed, scrolled to or focused.
 * All share one world, whose answers are slow enough to be caught half done.
 */
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { goTo } from '../world.ts'
import { accounts, letSkillsCome, MOVING, signIn, startWorld } from './support.ts'

// The chat is watched while it comes.
const world = await startWorld({ thinking: 1 })

const QUESTION = '#/session?node=node-geography-scale'
const PHONE = { viewport: { width: 390, height: 780 }, hasTouch: true }

const petOf = (page: Page) => page.locator('[data-pet-fab]')
const chatOf = (page: Page) => page.getByRole('dialog', { name: '和豆包聊天' })

/**
 * Whole pixels let a centre be compared exactly with a point written in integers. The element has
 * to be visible, since a hidden one has no box to take apart.
 */
async function centreOf(locator: Locator) {
  const { x, y, width, height } = (await locator.boundingBox())!
  return { x: Math.round(x + width / 2), y: Math.round(y + height / 2) }
}

type Point = { x: number; y: number }
type Pointer = Record<'down' | 'move', (at: Point) => Promise<unknown>> & { up: () => Promise<unknown> }

/**
 * A press lands wherever the mouse already is, so `down` moves there first. Four steps per move
 * give the page a path to follow instead of one jump.
 */
const mouseOf = async ({ mouse }: Page): Promise<Pointer> => ({
  down: ({ x, y }) => mouse.move(x, y).then(() => mouse.down()),
  move: ({ x, y }) => mouse.move(x, y, { steps: 4 }),
  up: () => mouse.up(),
})

/**
 * Playwright's touchscreen offers taps but no drags, so touches are sent through the DevTools
 * protocol, which ties this to Chromium. `touchEnd` goes out with an empty list, as no finger is
 * left on the glass.
 */
async function fingerOf(page: Page): Promise<Pointer> {
  const session = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: Point[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints })
  return { down: (at) => touch('touchStart', at), move: (at) => touch('touchMove', at), up: () => touch('touchEnd') }
}

/** Long press on the drawing, slide, release: one gesture. */
async function slideTo(page: Page, pointer: Pointer, name: string) {
  // The pointer stays down from here to the release below; letting go before the ring is open
  // would end the gesture as a plain tap.
  await pointer.down(await centreOf(petOf(page)))
  await page.locator('.pet-ring.is-open[data-pet-ring-mode="drag"]').waitFor()
  const item = page.getByRole('menuitem', { name })
  // Measured while still flying out, the item's centre would be a spot it soon leaves.
  // `allSettled` also copes with a cancelled animation, whose `finished` promise rejects.
  await item.evaluate((button) => Promise.allSettled(button.getAnimations().map(({ finished }) => finished)))
  await pointer.move(await centreOf(item))
  await page.locator('.pet-ring-label', { hasText: name }).waitFor()
  // The menu has the pointer now, and no longer pulls the pet along.
  const picture = petOf(page).locator('.pet-rig-wrap > svg')
  expect(await picture.evaluate(({ style }) => style.transform)).toBe('translate(0px, 0px) rotate(0deg)')
  await pointer.up()
  await page.locator('.pet-ring').waitFor({ state: 'detached' })
}

test.each([
  ['mouse', mouseOf, {}],
  ['finger', fingerOf, PHONE],
])('the %s moves the pet, and it is there after a restart', async (_, pointerOf, options) => {
  const page = await world.openAs('pupil', '#/plans', { ...options, ...MOVING })
  const pointer = await pointerOf(page)
  await slideTo(page, pointer, '换个位置')
  const hint = page.getByRole('dialog', { name: '调整宠物位置' })
  await hint.waitFor()
  // A mouse drops the pet where it is pressed, a finger where it is lifted.
  const place = { x: 90, y: 300 }
  // The finger starts 110 px right of and 150 px below the goal, so it has to carry the pet there;
  // the mouse is at the goal from the start.
  await pointer.down(pointerOf === mouseOf ? place : { x: 200, y: 450 })
  await pointer.move(place)
  // Checked before the release, so the pet must already be following the pointer.
  await expect.poll(() => centreOf(petOf(page))).toEqual(place)
  await pointer.up()
  await hint.waitFor({ state: 'detached' })
  // The press that drops the pet must not count as a tap too, which would open its chat.
  expect(await page.getByRole('dialog').count()).toBe(0)

  await page.reload()
  await signIn(page, accounts.pupil)
  await goTo(page, '#/plans')
  expect(await centreOf(petOf(page))).toEqual(place)
  // From here the arc runs past a full turn.
  await slideTo(page, pointer, '今日学习')
  // Leaving the page proves that the item was chosen, whichever page it leads to.
  await expect.poll(() => new URL(page.url()).hash).not.toBe('#/plans')
  await page.close()
})

test('the pet is fed, asked about the question, and gains experience from a perfect answer', async () => {
  letSkillsCome(world, ['地理'])
  const page = await world.openAs('pupil', QUESTION, MOVING)
  await slideTo(page, await mouseOf(page), '照顾它')
  const drawer = page.getByRole('dialog', { name: '我的宠物 · 豆包' })
  // Read afresh from the drawer at each call. The second reading waits until the food is used up
  // and the button is locked, or it could still show the old number.
  const satiety = async () => Number(await drawer.locator('.hunger b').textContent())
  const before = await satiety()
  await drawer.getByRole('button', { name: /^喂食 糖霜苹果/ }).click()
  await drawer.getByText('糖霜苹果用掉 1 件').waitFor()
  await drawer.getByRole('button', { name: '喂食 30 分钟后', disabled: true }).waitFor()
  expect(await satiety()).toBeGreaterThan(before + 20)
  // Feeding leaves experience at 2; the 12 points for the answer further down make the 14 of 20
  // expected there.
  await drawer.getByText('2/20').waitFor()
  await drawer.getByRole('button', { name: '关闭' }).click()

  await petOf(page).click()
  const chat = chatOf(page)
  await chat.getByRole('button', { name: '开启新话题' }).click()
  const sent = page.waitForRequest(/pet\/chat\/stream/)
  await chat.getByRole('button', { name: '这道题我卡住了，从哪儿想' }).click()
  const { screen } = (await sent).postDataJSON()
  // The question travels along with the message as text taken from the screen, and the chat's own
  // buttons must not be mixed into it.
  expect(screen).toMatchObject({ scene: 'practice', screenText: expect.stringContaining('量得甲、乙两地') })
  expect(screen.screenText).not.toContain('开启新话题')
  // A busy message that already holds text is an answer still being written. The count below is
  // read once, so it has to wait until nothing is busy.
  await chat.locator('[aria-busy="true"]', { hasText: '我看到' }).waitFor()
  await chat.locator('[aria-busy="true"]').waitFor({ state: 'detached' })
  expect(await chat.getByRole('listitem').count()).toBe(3)
  await page.keyboard.press('Escape')
  await chat.waitFor({ state: 'hidden' })

  await page.getByRole('textbox', { name: '答题思路' }).fill('图上 1 厘米代表实地 5 千米，再乘 6。')
  await page.getByRole('textbox', { name: '答案' }).fill('30')
  await page.getByRole('button', { name: '提交正式作答' }).click()
  await petOf(page).getByText('+12 经验经验 14/20').waitFor()
  await page.getByRole('dialog', { name: '技能成长' }).getByRole('button', { name: '关闭' }).click()
  await goTo(page, '#/plans')
  // A right click opens the same menu without the long press, and its items are then clicked one
  // by one.
  await petOf(page).click({ button: 'right' })
  await page.getByRole('menuitem', { name: '照顾它' }).click()
  await drawer.getByText('14/20').waitFor()
  await page.close()
})

test('earlier messages appear above without moving what is being read', async () => {
  const page = await world.open()
  const json = Array.from({ length: 25 }, (_, at) => ({ role: 'ai', content: `第 ${at + 1} 句` }))
  // Status and headers stay those of the real answer, and the body alone is replaced. The route
  // must stand before signing in, hence `open` and not `openAs`.
  await page.route(/pet\/chat$/, async (route) => route.fulfill({ response: await route.fetch(), json }))
  await signIn(page, accounts.pupil)
  await petOf(page).click()
  const chat = chatOf(page)
  const message = (number: number) => chat.locator('.petc-msg', { hasText: `第 ${number} 句` })
  // Of 25 messages the latest ten, 16 to 25, are shown first. One click adds ten more, making 6
  // the topmost, and the next adds the remaining five.
  for (const [count, top] of [
    [10, 16],
    [5, 6],
  ]) {
    const earlier = chat.getByRole('button', { name: `看更早的 ${count} 条` })
    // Hovering scrolls the button into view before the position is taken; otherwise the click
    // might scroll and spoil the comparison.
    await earlier.hover()
    const before = await centreOf(message(top!))
    await earlier.click()
    await message(top! - 1).waitFor()
    // A precision of -0.5 allows a difference below 10^0.5 / 2, about 1.58. As centres are whole
    // pixels, one pixel passes and two fail.
    expect((await centreOf(message(top!))).y).toBeCloseTo(before.y, -0.5)
  }
  await page.close()
})

test.each([
  [
    'in its corner',
    null,
    ['#/', '#/plans', '#/dashboard', '#/capability-tree', '#/mistake-book', '#/settings', QUESTION],
  ],
  ['put as low as it goes', '{"x":1,"y":1}', ['#/settings', '#/training/grammar']],
])('on a phone every control can be scrolled out from under a pet %s', async (_, anchor, pages) => {
  const page = await world.openAs('pupil', '#/', PHONE)
  if (anchor) {
    // The place is written to storage first and takes effect with the reload, after which the
    // pupil has to sign in again.
    await page.evaluate((text) => localStorage.setItem('vl.pet-anchor', text), anchor)
    await page.reload()
    await signIn(page, accounts.pupil)
  }
  for (const hash of pages) {
    await goTo(page, hash)
    const covered = await petOf(page).evaluate((pet) => {
      const over = pet.getBoundingClientRect()
      const coveredAt = (top: number) => {
        // A smooth scroll would still be under way when the boxes are read in the next lines.
        scrollTo({ top, behavior: 'instant' })
        return [...document.querySelectorAll('main :is(button, a), nav a')].filter((control) => {
          const { left, top, width, height } = control.getBoundingClientRect()
          const [x, y] = [left + width / 2, top + height / 2]
          return x > over.left && x < over.right && y > over.top && y < over.bottom
        })
      }
      const atTop = coveredAt(0)
      // The browser cuts 1e6 down to the lowest position there is. A control is reported when its
      // centre lies under the pet at both ends; one covered at the top but free at the bottom can
      // be reached. On a page too short to scroll, both lists are the same.
      return coveredAt(1e6).flatMap((control) => (atTop.includes(control) ? control.textContent : []))
    })
    expect(covered, hash).toEqual([])
  }
  await page.close()
})

test('in its corner the pet rests beside all that is pressed, wherever a page is scrolled to', async () => {
  const page = await world.openAs('pupil', '#/', { viewport: { width: 960, height: 640 } })
  for (const hash of ['#/shop', '#/quests', '#/training', '#/mistake-book', QUESTION]) {
    await goTo(page, hash)
    const reached = await petOf(page).evaluate((pet) => {
      const { left } = pet.getBoundingClientRect()
      const controls = [...document.querySelectorAll('main :is(button, a, input, textarea)')]
      // Height is left out on purpose of the comparison: scrolling can bring a control to any
      // height, so none may reach past the pet's left edge at all.
      return controls.filter((control) => control.getBoundingClientRect().right > left).map((one) => one.textContent)
    })
    expect(reached, hash).toEqual([])
  }
  await page.close()
})

test('what the keyboard reaches never rests under the pet', async () => {
  const page = await world.openAs('pupil', '#/shop', { viewport: { width: 960, height: 640 } })
  await page.getByRole('button', { name: '购买' }).first().focus()
  const covered: string[] = []
  for (let stop = 0; stop < 25; stop++) {
    await page.keyboard.press('Tab')
    const name = await petOf(page).evaluate((pet) => {
      const [under, over] = [document.activeElement!, pet].map((element) => element.getBoundingClientRect())
      // Clear means wholly above, wholly below or wholly to the left of the pet. Names are
      // gathered over all 25 stops, so a failure lists them together.
      const isClear = under!.top > over!.bottom || under!.bottom < over!.top || under!.right < over!.left
      return isClear ? null : document.activeElement!.textContent
    })
    if (name) covered.push(name)
  }
  expect(covered).toEqual([])
  await page.close()
})
