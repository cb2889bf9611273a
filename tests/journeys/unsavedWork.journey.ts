/*
 * Leaves a half-written text by the menu, the back key, signing out and a reload, and checks that
 * it is still there afterwards. Each place describes how to reach its box and what it promises: to
 * save by itself, or to ask before leaving. The test drives them all through the same steps, and
 * the text grows before each one, so an older copy cannot pass for the latest.
 */
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import type { Who } from '../world.ts'
import { accounts, button, goTo, signIn, startWorld } from './support.ts'

const world = await startWorld()

interface Place {
  who: Who
  hash: string
  /** Where the address opens neither the record nor its box. */
  choose?: (page: Page) => Promise<unknown>
  open?: (page: Page) => Promise<unknown>
  box: (page: Page) => Locator
  /** Saves itself; other work is asked about. */
  saves?: boolean
  /** Is there again after a reload, without a question. */
  returns?: boolean
  /**
   * Without it, the sign-out step is left out for the place.
   */
  signOut?: (page: Page) => Promise<unknown>
}

const textbox = (name: string) => (page: Page) => page.getByRole('textbox', { name, exact: true }).first()
const leaveAsPupil = async (page: Page) => {
  await button(page, '账户与设置').click()
  await page.getByRole('menuitem', { name: '退出登录' }).click()
}

const PLACES: [string, Place][] = [
  [
    'composition',
    {
      who: 'pupil',
      hash: '#/training/writing/w-planned/write',
      box: textbox('第 1 段'),
      saves: true,
      signOut: leaveAsPupil,
    },
  ],
  [
    'step of a conception',
    {
      who: 'pupil',
      hash: '#/training/writing/w-begun?step=theme',
      box: textbox('主题句'),
      saves: true,
      signOut: leaveAsPupil,
    },
  ],
  [
    'reasoning of a practice',
    {
      who: 'pupil',
      hash: '#/session?node=node-math-absolute',
      box: textbox('答题思路'),
      returns: true,
      signOut: leaveAsPupil,
    },
  ],
  [
    'drawing of a species',
    {
      who: 'designer',
      hash: '#/designer/pet',
      // The pattern lets the button carry more text than this name.
      choose: (page) => button(page, /学仔/).click(),
      open: (page) => page.getByRole('tab', { name: '外形' }).click(),
      box: textbox('库 SVG 源码'),
      signOut: (page) => button(page, '退出').click(),
    },
  ],
  ['tree of a textbook', { who: 'operator', hash: '#/admin/textbook-catalogs', box: textbox('课时名称') }],
]

test.each(PLACES)('no way out drops a half-written %s unasked', { timeout: 120_000 }, async (_name, place) => {
  const page = await world.openAs(place.who)
  // A page to which the back key leads.
  await goTo(page, '#/about')
  await goTo(page, place.hash)
  await place.choose?.(page)
  const box = place.box(page)
  let written = ''
  const write = async () => {
    await place.open?.(page)
    // One character more each time: with three ways out, the reload has to bring back four.
    written += '写'
    await box.fill(written)
  }
  const isThere = async () => {
    await place.open?.(page)
    // Polled, because a restored text may arrive after the box itself.
    await expect.poll(async () => (await box.inputValue()).trim()).toBe(written)
  }

  const signInAgain = () => signIn(page, accounts[place.who])

  const ways = {
    // The first link that is not the current page; a click on the current one would leave nothing.
    menu: () => page.locator('.sidebar nav a:not([aria-current])').first().click(),
    back: () => page.evaluate(() => history.back()),
    ...(place.signOut && { signOut: () => place.signOut!(page) }),
  }
  for (const [way, leave] of Object.entries(ways)) {
    await write()
    await leave()
    if (place.saves) {
      // The box must be gone before the way back begins, or the check could read the page that was
      // never left.
      await box.waitFor({ state: 'detached' })
      if (way === 'signOut') await signInAgain()
      await goTo(page, place.hash)
    } else {
      // A place that does not save has to ask. Declining keeps the page open, so the text must
      // still be in the box without any reopening.
      await button(page.getByRole('dialog'), /^(取消|继续学习)$/).click()
    }
    await isThere()
  }
  await write()
  await page.reload()
  if (place.signOut) await signInAgain()
  await goTo(page, place.hash)
  // What remains are places that keep a copy but put it back only on request, after the record has
  // been chosen again.
  if (!place.saves && !place.returns) {
    await place.choose?.(page)
    await button(page, '放回来').click()
  }
  await isThere()
})
