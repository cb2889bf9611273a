/*
 * Clicks through the words of an English question in a pupil's session and checks that
 * explanations open without taking over the marking of key information. A phrase asks before it is
 * explained the first time, and a prefix leads to its word family. The drawer is closed after each
 * look so that the stem can be clicked again.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startWorld } from './support.ts'

const world = await startWorld()

const drawer = (page: Page) => page.locator('.drawer')
const closeDrawer = (page: Page) => drawer(page).getByRole('button', { name: '关闭' }).click()

test('the words of an English stem open up, and the stem can still be marked', async () => {
  const page = await world.openAs('pupil', '#/session?node=node-english-borrow')
  const phrase = page.locator('[data-cz]', { hasText: 'long' })

  await phrase.click()
  await page.getByRole('button', { name: '先不看' }).click()
  // Declining must not use the phrase up: a second click asks again.
  await phrase.click()
  await page.getByRole('button', { name: '查看解释' }).click()
  await drawer(page).getByText('已收进搭配本').waitFor()
  await closeDrawer(page)
  // Collected, it opens without asking.
  await phrase.click()
  await drawer(page).getByText('多久').waitFor()
  await closeDrawer(page)

  await page.locator('.mz-prefix', { hasText: 're' }).click()
  await drawer(page).getByRole('button', { name: '查看同族词' }).click()
  await drawer(page).getByText('report', { exact: true }).waitFor()
  await closeDrawer(page)
  // None of the clicks on words may have counted as marking. The offer to mark comes up only when
  // a clause is clicked outside them.
  expect(await page.getByRole('button', { name: /这是关键信息/ }).count()).toBe(0)

  await page.locator('[data-clause]', { hasText: 'For two weeks' }).click()
  await page.getByRole('button', { name: /这是关键信息/ }).waitFor()
})
