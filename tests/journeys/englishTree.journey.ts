/*
 * Acts as a pupil exploring the English tree in a real browser, then checks that the tree's view
 * outlives a restart of the program. The first scenario runs with a mouse and again with touch,
 * both hidden behind the same few gestures. Its steps build on one another: the zoom, the opened
 * leaf and the moved root stay in force for what follows, so their order matters. Gestures aim at
 * spots measured on the screen, and results are read from the page or from its web storage. The
 * second scenario starts the program twice on one home folder and compares where a leaf stands.
 */
import { existsSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Locator, Page } from 'playwright-core'
import { expect, inject, onTestFinished, test } from 'vitest'
import { findWord } from '../../apps/service/src/seed/wordList.ts'
import { describeWindows, newHome, startProgram } from './shellSupport.ts'
import { accounts, goTo, signIn, startWorld } from './support.ts'

const world = await startWorld()

type Point = { x: number; y: number }

interface Hand {
  tap: (at: Point) => Promise<void>
  down: (at: Point) => Promise<unknown>
  move: (to: Point) => Promise<unknown>
  up: () => Promise<unknown>
  zoomIn: (at: Point) => Promise<void>
}

const mouseOn = async ({ mouse }: Page): Promise<Hand> => ({
  tap: ({ x, y }) => mouse.click(x, y),
  // A press lands wherever the pointer is, so the pointer has to arrive first.
  down: ({ x, y }) => mouse.move(x, y).then(() => mouse.down()),
  move: ({ x, y }) => mouse.move(x, y, { steps: 3 }),
  up: () => mouse.up(),
  async zoomIn({ x, y }) {
    await mouse.move(x, y)
    for (let notch = 0; notch < 10; notch++) await mouse.wheel(0, -100)
  },
})

async function fingersOn(page: Page): Promise<Hand> {
  // Playwright's touchscreen can tap but not hold, drag or pinch, so those go through the
  // debugging protocol, which only Chromium browsers offer.
  const device = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: Point[]) =>
    device.send('Input.dispatchTouchEvent', { type, touchPoints })
  return {
    tap: ({ x, y }) => page.touchscreen.tap(x, y),
    down: (at) => touch('touchStart', at),
    move: (to) => touch('touchMove', to),
    // The protocol wants an empty list of points when the fingers lift.
    up: () => touch('touchEnd'),
    async zoomIn({ x, y }) {
      // With x = 200, `apart(40)` gives fingers at 160 and 240; the ids tell the browser which
      // finger is which from one event to the next.
      const apart = (half: number) => [-half, half].map((side, id) => ({ id, x: x + side, y }))
      // The gap grows from 80 to 240 pixels, a threefold spread, which is why the scenario can
      // expect a zoom above 2.9.
      await Promise.all([touch('touchStart', ...apart(40)), touch('touchMove', ...apart(120)), touch('touchEnd')])
    },
  }
}

async function middleOf(target: Locator): Promise<Point> {
  const { x, y, width, height } = (await target.boundingBox())!
  return { x: x + width / 2, y: y + height / 2 }
}

/** The middle of the first of these that nothing covers. */
const reachable = (targets: Locator): Promise<Point> =>
  targets
    .evaluateAll((elements) =>
      elements.flatMap((element) => {
        const { x, y, width, height } = element.getBoundingClientRect()
        const at = { x: x + width / 2, y: y + height / 2 }
        // `elementFromPoint` gives the topmost element, so a target counts if it or something
        // inside it is on top. Outside the window the result is null and the target drops out.
        // Nothing here waits, so the targets must already be drawn.
        return element.contains(document.elementFromPoint(at.x, at.y)) ? [at] : []
      }),
    )
    .then(([first]) => first!)

/** Taps are ignored for a moment after a gesture; like a pupil, this taps again. */
const tapUntil = (tap: () => Promise<void>, outcome: Locator) =>
  expect
    .poll(async () => (await outcome.isVisible()) || (await tap().then(() => outcome.isVisible())), { interval: 400 })
    .toBe(true)

async function openTree(page: Page): Promise<void> {
  await signIn(page, accounts.pupil)
  // On a machine with few cores the tree would be a line drawing.
  await page.evaluate(() => document.documentElement.removeAttribute('data-low-end'))
  await goTo(page, '#/training/english-tree')
  // A ripe candy is the sign that the tree is drawn, and the scenario needs one to pick.
  await page.locator('.etree-candy.is-mature').first().waitFor()
}

/**
 * Leaves out those without words. The space before the 0 matters: a title ending in " 10 词" still
 * matches.
 */
const WORD_LEAVES = '[data-etree-leaf$=":words"]:not([title$=" 0 词"])'

test.each([
  ['the mouse', mouseOn, {}],
  ['fingers', fingersOn, { hasTouch: true }],
] as const)('a pupil explores the tree with %s', async (_, handOn, device) => {
  const page = await world.open('', device)
  await openTree(page)
  const hand = await handOn(page)
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  const dialog = (name: string) => page.getByRole('dialog', { name, exact: true })
  // A missing key comes back as null, which the check after resetting the layout relies on.
  const stored = (key: string) => page.evaluate((name) => JSON.parse(localStorage.getItem(name) ?? 'null'), key)
  const view = () => stored('vellora:treeview:english:junior')
  // The press lasts until the menu shows, so no fixed delay has to guess how long a hold must be.
  const hold = async (at: Point, menu: Locator) => {
    await hand.down(at)
    await menu.waitFor()
    await hand.up()
  }

  const ripe = page.locator('.etree-candy.is-mature')
  const ripeBefore = await ripe.count()
  await hand.tap(await reachable(ripe))
  await page.getByText(/^\+\d 颗糖豆（.+）$/).waitFor()
  expect(await ripe.count()).toBe(ripeBefore - 1)

  // The scale before zooming is the yardstick: later checks divide by it, so 8 means eight times
  // this size.
  const { scale: whole } = await view()
  await hand.zoomIn(await reachable(page.locator(WORD_LEAVES)))
  await expect.poll(async () => (await view()).scale / whole).toBeGreaterThan(2.9)
  // `count` includes hidden elements, so leaves beyond the limit must be absent from the document,
  // not just invisible.
  expect(await page.locator('[data-etree-leaf]').count()).toBeLessThanOrEqual(40)

  // Measured afresh, because the zoom has moved the leaves.
  const leaf = await reachable(page.locator(WORD_LEAVES))
  await hold(leaf, button('练习'))
  expect(await button('学习').getAttribute('aria-disabled')).toBe('true')
  await hand.tap({ x: 20, y: 20 })
  await button('练习').waitFor({ state: 'detached' })

  await tapUntil(() => hand.tap(leaf), button('收起 ×'))
  const greenness = async () => Number(/叶态 (\d)/.exec(await page.getByText(/词槽 · 叶态/).innerText())![1])
  const before = await greenness()
  // The first piece before a space is the English word, whose meaning the service's own word list
  // supplies.
  const asked = (await page.getByText(/的意思是？$/).innerText()).split(' ')[0]
  await button(findWord(asked)!.meaning).click()
  await button('提交').click()
  await expect.poll(greenness).toBe(before + 1)
  await button('收起 ×').dblclick()
  await expect.poll(async () => (await view()).scale / whole).toBeCloseTo(8)
  // The second half of the double click has opened nothing beneath.
  expect(await button('收起 ×').count()).toBe(0)

  await page.keyboard.press('Control+f')
  await dialog('搜索根部的单词').getByRole('textbox').fill('egg')
  // Only once the search has moved the view is the middle of the stage the right place to press.
  await expect.poll(async () => (await view()).cy).toBeLessThan(0)
  await page.keyboard.press('Escape')
  const middle = await middleOf(page.locator('.etree-stage'))
  // On its name, which stands over the dot.
  await hold({ x: middle.x, y: middle.y - 17 }, dialog('egg'))
  await hand.tap(await middleOf(button('查看').locator('text')))
  await dialog('egg 的学习情况').getByText('还没有作答记录。').waitFor()
  await page.keyboard.press('Escape')

  // The word's root lies under the middle of the stage.
  await button('编辑模式').click()
  await page.mouse.move(middle.x, middle.y)
  const tip = await middleOf(page.locator('[data-etree-edit-tip]'))
  await hand.down(middle)
  await hand.move({ x: middle.x + 60, y: middle.y + 40 })
  await hand.up()
  await page.getByText('已调整 1 根').waitFor()
  expect(await middleOf(page.locator('[data-etree-edit-tip]'))).not.toEqual(tip)
  // The wait begins before the click, or the download could start with nobody listening.
  const [download] = await Promise.all([page.waitForEvent('download'), button('导出布局').click()])
  expect(download.suggestedFilename()).toBe('english-tree-edits-v3.18.0.json')
  // Resetting empties the stored edits, so what is found after the import can only have come from
  // the file.
  await button('恢复默认').click()
  expect(await stored('vellora:etree:edits:v1')).toBeNull()
  await page.getByLabel('导入布局').setInputFiles(await download.path())
  await page.getByText('已导入 1 根枝的布局', { exact: true }).waitFor()
  expect((await stored('vellora:etree:edits:v1')).edits).toEqual(
    JSON.parse(readFileSync(await download.path(), 'utf8')).edits,
  )
})

describeWindows('the program', () => {
  test('shows the tree where it was before a restart', async () => {
    const home = newHome()
    const start = async () => {
      const program = await startProgram(home, [], { VELLORA_PAGE: inject('pageUrl') })
      onTestFinished(async () => void (await program.close()))
      const { page } = program
      await page.emulateMedia({ reducedMotion: 'reduce' })
      const override = JSON.stringify({ env: 'prod', apiBase: world.service.pupils })
      // With web storage emptied, only the shell's file can remember the view.
      await page.evaluate((text) => {
        localStorage.clear()
        localStorage.setItem('vellora_env_override', text)
      }, override)
      // The page starts over with the emptied storage and with the override that points it at this
      // world's service.
      await page.reload()
      await openTree(page)
      return program
    }
    const firstLeaf = (page: Page) => middleOf(page.locator(WORD_LEAVES).first())
    const file = join(home.env.XDG_CONFIG_HOME, 'Vellora/tree-view-state.json')

    const first = await start()
    const whole = await firstLeaf(first.page)
    await first.page.locator('.etree-stage').hover({ position: { x: 40, y: 40 } })
    await first.page.mouse.wheel(0, -100)
    await expect.poll(() => existsSync(file)).toBe(true)
    const left = await firstLeaf(first.page)
    // Without this, a wheel turn that did nothing would let the final comparison pass.
    expect(left).not.toEqual(whole)
    await first.close()

    const second = await start()
    await expect.poll(() => firstLeaf(second.page)).toEqual(left)
  })
})
