/*
 * Tests the pupil's home page with its dial, tiles and cards by real pointer input and by
 * measuring what the browser laid out. `openHome` signs in and waits until the stage is ready, and
 * `dialPoint` turns a radius and an angle into a place to press. Further tests count redraws,
 * frames and requests to prove that the page does no needless work. Counters and listeners are put
 * in place after the page has settled or loaded, so that its start is not counted.
 */
import type { BrowserContextOptions, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { accounts, MOVING, settled, startWorld, submitSignIn } from './support.ts'

const world = await startWorld()

async function openHome(who: keyof typeof accounts, width = 1280, options?: BrowserContextOptions): Promise<Page> {
  const page = await world.open('', { viewport: { width, height: 840 }, ...options })
  // A floating pet would ask for frames of its own.
  await page.route(/\/pet$/, (route) => route.fulfill({ json: { enabled: false } }))
  await submitSignIn(page, accounts[who])
  await page.locator('.pt-stage:not(.is-armed)').waitFor()
  return page
}

/** A point of the dial: its radius in thousandths of the dial's width, and its angle from the top. */
async function dialPoint(page: Page, radius: number, angle: number): Promise<[x: number, y: number]> {
  // Width serves for both directions, so the dial has to be square. The angle runs clockwise, and
  // cosine is subtracted because y grows downwards. On a dial 500 px wide, radius 360 at 16
  // degrees lies 180 px out: about 50 px right of the centre and 173 px above it.
  const { x, y, width } = (await page.getByRole('slider').boundingBox())!
  const turn = (angle * Math.PI) / 180
  const reach = (radius / 1000) * width
  return [x + width / 2 + reach * Math.sin(turn), y + width / 2 - reach * Math.cos(turn)]
}

const path = (page: Page) => new URL(page.url()).hash.slice(1)

test('a tap on the dial opens a capability or a skill, and the way back is Escape', async () => {
  const page = await openHome('pupil')
  await page.mouse.click(...(await dialPoint(page, 360, 16)))
  const insight = page.getByRole('dialog', { name: '元认知' })
  await insight.getByText('最近 10 次来源').waitFor()
  await expect.poll(() => insight.locator('ol li').count()).toBeGreaterThan(3)
  await page.keyboard.press('Escape')
  await insight.waitFor({ state: 'detached' })

  // Same angle, but nearer the centre: here a tap must open nothing.
  await page.mouse.click(...(await dialPoint(page, 300, 16)))
  expect(await page.getByRole('dialog').count()).toBe(0)

  const dot = (await page.locator('.pt-skilldot__core').first().boundingBox())!
  // Clicking by coordinates gives the tap to whatever lies on top at that spot, as a pupil's
  // finger would.
  await page.mouse.click(dot.x + dot.width / 2, dot.y + dot.height / 2)
  await page.getByRole('dialog', { name: /^技能详情：/ }).waitFor()
})

test('spinning changes attributes only; the ring comes back to rest and asks for no more frames', async () => {
  const page = await openHome('pupil', 1280, MOVING)
  await page.evaluate(() => {
    const counts = { rendered: 0, frames: 0 }
    const ask = window.requestAnimationFrame.bind(window)
    window.requestAnimationFrame = (callback) => {
      counts.frames += 1
      return ask(callback)
    }
    // Attributes are not observed, so turning the ring through its `transform` counts as nothing,
    // while an added node or changed text does.
    new MutationObserver((changes) => {
      counts.rendered += changes.length
    }).observe(document.getElementById('root')!, { childList: true, characterData: true, subtree: true })
    Object.assign(window, { counts })
  })
  const counts = () => page.evaluate(() => (window as unknown as { counts: Record<string, number> }).counts)
  const ring = () => page.locator('.pt-tickring').getAttribute('transform')

  await page.mouse.move(...(await dialPoint(page, 470, 0)))
  await page.mouse.down()
  // Twelve moves of 5 degrees lead along the rim, a drag that must spin the ring and not be taken
  // for a tap.
  for (let angle = 5; angle <= 60; angle += 5) await page.mouse.move(...(await dialPoint(page, 470, angle)))
  expect(await ring()).not.toBe('rotate(0.00 500 500)')
  await page.mouse.up()
  await expect.poll(ring, { timeout: 20_000 }).toBe('rotate(0.00 500 500)')
  expect(await page.getByRole('dialog').count()).toBe(0)

  // Counts the frames asked for while the page settles. Polling repeats this until one whole
  // stretch passes without any.
  const framesAtRest = async () => {
    const before = (await counts()).frames
    await settled(page)
    return (await counts()).frames - before
  }
  await expect.poll(framesAtRest).toBe(0)
  const { rendered, frames } = await counts()
  // More than 20 frames proves that the counter was at work during the spin; without it, the zero
  // at rest would mean little.
  expect([rendered, frames > 20]).toEqual([0, true])
})

test('a tile turns over and leads on; back home within the minute all is there without a request', async () => {
  const page = await openHome('pupil')
  await settled(page)
  const missing = () => page.locator('.pt-number.is-missing').count()
  // The day has no rate before its first answer.
  const before = await missing()
  await page.getByRole('button', { name: /^单词积累/ }).click()
  await page.getByRole('button', { name: /^→ 去复习这 \d+ 个词/ }).click()
  await page.locator('.pt-stage').waitFor({ state: 'detached' })
  expect(path(page)).toBe('/vocab')
  // Requests of the vocabulary page have to be over before listening starts, or they would be
  // blamed on the way back.
  await settled(page)

  const asked: string[] = []
  page.on('request', (request) => asked.push(new URL(request.url()).pathname))
  await page.evaluate(() => history.back())
  await page.getByRole('button', { name: /^单词积累/ }).waitFor()
  expect(await missing()).toBe(before)
  await settled(page)
  // The floating pet asks on every page.
  expect(asked.filter((url) => /\/(students|textbook-sync)\//.test(url) && !url.endsWith('/pet'))).toEqual([])
})

test('nothing overlaps, sticks out or is cut off in any window', async () => {
  const page = await openHome('pupil')
  for (const [width, height] of [
    [1600, 900],
    [1280, 840],
    [1280, 640],
    [960, 640],
    [390, 844],
  ] as const) {
    await page.setViewportSize({ width, height })
    await settled(page)
    const faults = await page.evaluate(() => {
      const boxes = [...document.querySelectorAll('.pt-today, .pt-dial, .pt-card')].map((element) => ({
        name: element.getAttribute('aria-label') ?? '',
        box: element.getBoundingClientRect(),
        isRound: element.classList.contains('pt-dial'),
      }))
      // Boxes must overlap by more than a pixel in both directions. With one ending at 100 and the
      // next starting at 99.5, rounding is forgiven.
      const meet = (a: DOMRect, b: DOMRect) =>
        a.left < b.right - 1 && b.left < a.right - 1 && a.top < b.bottom - 1 && b.top < a.bottom - 1
      const wide = document.documentElement.scrollWidth - window.innerWidth
      return [
        ...(wide > 0 ? [`${wide} too wide`] : []),
        ...boxes.flatMap((one, index) =>
          boxes
            .slice(index + 1)
            .filter((other) => !one.isRound && !other.isRound && meet(one.box, other.box))
            .map((other) => `${one.name} × ${other.name}`),
        ),
        ...[...document.querySelectorAll<HTMLElement>('.pt-face')]
          .filter((face) => face.scrollHeight > face.clientHeight + 1)
          .map((face) => `${face.textContent?.slice(0, 12)} cut off`),
      ]
    })
    expect(faults, `${width} × ${height}`).toEqual([])
  }
})

test('a pupil who starts today is invited to practise', async () => {
  const page = await openHome('newcomer')
  await page.getByText('你的画像还没开始成形').waitFor()
  // Nothing has been measured for a newcomer yet, so the invitation stands without any cards.
  expect(await page.locator('.pt-card').count()).toBe(0)
  await page.getByRole('button', { name: '去练一次' }).click()
  await expect.poll(() => path(page)).toBe('/training')
})
