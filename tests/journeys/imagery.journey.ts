/*
 * Tests a dialog about a word's imagery on a bare page, without the rest of the app around it. The
 * development entry is bundled once when the file loads, and every test puts the result into a
 * fresh page of the size it needs. From there the tests click a word, measure the card and its
 * sections, and close it by button, key, mouse or touch. The world serves here for its browser.
 */
import type { Page } from 'playwright-core'
import { describe, expect, test } from 'vitest'
import { bundleDevPage } from './devBundle.ts'
import { button, startWorld } from './support.ts'

const world = await startWorld()

const bundle = await bundleDevPage('dev/mountImagery.ts', 'imagery')

/**
 * Scripts and styles are injected straight into an empty document, so no address is loaded. The
 * root element has to exist before the scripts run. Reduced motion is requested because heights
 * are measured right after a click.
 */
async function openPage(width: number, hasTouch = false): Promise<Page> {
  const page = await world.browser.newPage({ viewport: { width, height: 844 }, reducedMotion: 'reduce', hasTouch })
  await page.setContent('<!doctype html><div id="root"></div>')
  for (const file of bundle!.output) {
    if (file.type === 'chunk') await page.addScriptTag({ content: file.code })
    else if (file.fileName.endsWith('.css')) await page.addStyleTag({ content: String(file.source) })
  }
  return page
}

const card = (page: Page) => page.locator('[data-etree-word-imagery]')
const bodyHeight = async (page: Page, at: number) =>
  (await page.locator(`#etwi-sense-body-${at}`).boundingBox())?.height

describe.each([390, 1600])('%i pixels wide', (width) => {
  test('a word opens with its first sense, and a closed sense keeps what was unfolded in it', async () => {
    const page = await openPage(width)
    await button(page, 'light').click()
    // 390 pixels give a card of 390, and 1600 give 820, its greatest width.
    expect((await card(page).boundingBox())?.width).toBe(Math.min(width, 820))
    // Any difference would mean that content sticks out sideways.
    expect(await card(page).evaluate((box) => box.scrollWidth - box.clientWidth)).toBe(0)
    expect(await page.getByText('点开看例句与词源').isVisible()).toBe(width > 560)
    expect(await bodyHeight(page, 0)).toBeGreaterThan(100)
    // A closed sense is still in the document with height 0. If it were removed, the height would
    // be undefined and this would fail.
    expect(await bodyHeight(page, 1)).toBe(0)

    await page.getByText('为什么还是那个意象').first().click()
    const unfolded = await bodyHeight(page, 0)
    const heads = page.locator('.etwi-acc-head')
    // Opening the third sense closes the first. When the first is opened again it must have its
    // earlier height, which includes the passage that was unfolded in it.
    await heads.nth(2).click()
    expect(await bodyHeight(page, 0)).toBe(0)
    await heads.first().click()
    expect(await bodyHeight(page, 0)).toBe(unfolded)

    await page.locator('.etwi-foot').scrollIntoViewIfNeeded()
    const [head, whole] = [await page.locator('.etwi-head').boundingBox(), await card(page).boundingBox()]
    // After scrolling down to the foot, the head must still be at the card's top edge. A precision
    // of 0 allows less than half a pixel.
    expect(head?.y).toBeCloseTo(whole!.y, 0)
    await button(page, '关闭意象页').click()
    expect(await card(page).count()).toBe(0)
  })

  test('a word without an entry offers the sample, and Escape closes nothing but the dialog', async () => {
    const page = await openPage(width)
    // Listens in the capture phase on the document, ahead of handlers further down. The title
    // stays empty after the first Escape only if the key was stopped before it got here; the
    // second, with no dialog open, must arrive.
    await page.evaluate(() => document.addEventListener('keydown', () => (document.title = 'seen'), true))
    await button(page, 'Umbrella').click()
    await page.getByText('「Umbrella」的意象页待接入数据源').waitFor()
    await button(page, '查看示例（watch）').click()
    expect(await page.locator('.etwi-word').textContent()).toBe('watch')
    expect(await bodyHeight(page, 0)).toBeGreaterThan(100)
    expect(await button(page, '展开词源原文').count()).toBe(0)

    await page.keyboard.press('Escape')
    expect(await card(page).count()).toBe(0)
    expect(await page.title()).toBe('')
    await page.keyboard.press('Escape')
    expect(await page.title()).toBe('seen')
  })

  test('a long etymology unfolds and folds from the keyboard', async () => {
    const page = await openPage(width)
    await button(page, 'find').click()
    // The height of the text that is cut off: 0 when unfolded, more than 2 when folded, which
    // leaves room for rounding.
    const hidden = () => page.locator('.etwi-etym').evaluate((text) => text.scrollHeight - text.clientHeight)
    expect(await hidden()).toBeGreaterThan(2)
    await button(page, '展开词源原文').press('Enter')
    await button(page, '收起词源原文').waitFor()
    expect(await hidden()).toBe(0)
    // The first press folds the text and the second unfolds it, so the button has to end with the
    // same label as before.
    await page.keyboard.press('Enter')
    await page.keyboard.press('Enter')
    await button(page, '收起词源原文').waitFor()
  })
})

test('the backdrop closes on the press, the card never', async () => {
  const page = await openPage(1600)
  await button(page, 'bad').click()
  await page.locator('.etwi-lead').click()
  expect(await card(page).count()).toBe(1)
  await page.mouse.move(20, 400)
  // The button is never released, so the card must close on the press itself and not wait for a
  // click.
  await page.mouse.down()
  expect(await card(page).count()).toBe(0)
})

test('a finger on the backdrop presses nothing that lies beneath', async () => {
  const page = await openPage(1600, true)
  // Measured before the card opens, because the tap has to land where this button lies under the
  // backdrop. A browser sends a click after a tap; if the backdrop is already gone by then, that
  // click could reach the button and open another card.
  const { x, y } = (await button(page, 'Umbrella').boundingBox())!
  await button(page, 'bad').click()
  await page.touchscreen.tap(x + 5, y + 5)
  await card(page).waitFor({ state: 'detached' })
  // Long enough for the click to arrive.
  await page.waitForTimeout(200)
  expect(await card(page).count()).toBe(0)
})

test('an etymology that a narrowed window cuts off gets its button', async () => {
  const page = await openPage(1600)
  await button(page, 'turn').click()
  expect(await button(page, '展开词源原文').count()).toBe(0)
  // The same text fits at 1600 and is cut off at 320, so the button must come and go with the
  // window's width, without the card being opened again.
  await page.setViewportSize({ width: 320, height: 844 })
  await button(page, '展开词源原文').waitFor()
  await page.setViewportSize({ width: 1600, height: 844 })
  await button(page, '展开词源原文').waitFor({ state: 'detached' })
})
