/*
 * Checks that the home page keeps up with what a pupil does, and that pages survive answers they
 * can't use. The first test compares the text of a tile before and after an action elsewhere. The
 * others put altered answers between browser and service with `spoil`, then look for the error box
 * with its retry button, or for a page that does without the missing part. Routes have to be in
 * place before the page asks, and removed before a retry can succeed.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { accounts, button, goTo, settled, signIn, startWorld } from './support.ts'

const world = await startWorld()

/**
 * Goes to the home page for every reading, so the text reflects the state at that moment and the
 * caller must navigate again afterwards.
 */
const tile = async (page: Page, name: string) => {
  await goTo(page, '#/')
  return button(page, new RegExp(`^${name}`)).textContent()
}

test('what was just learned, begun and read stands on the home page at once', async () => {
  const page = await world.openAs('pupil')

  const line = await tile(page, '教材同步情况')
  await goTo(page, '#/capability-tree')
  await button(page, '下移一格').click()
  await page.getByText('已保存').waitFor()
  expect(await tile(page, '教材同步情况')).not.toBe(line)

  const compositions = await tile(page, '写作情况')
  await goTo(page, '#/training/writing')
  await button(page, '选它').click()
  await button(page, '开始新的构思').click()
  await page.getByRole('textbox', { name: '题目 / 要求' }).fill('以「那把伞」为题写一件事')
  await button(page, /^下一步 · 立意/).click()
  await settled(page)
  expect(await tile(page, '写作情况')).not.toBe(compositions)

  const passages = await tile(page, '阅读情况')
  await goTo(page, encodeURI('#/reading?genre=现代文'))
  await page.getByRole('listitem').filter({ hasText: '蒲公英' }).getByRole('button', { name: '开始训练' }).click()
  await page.getByRole('textbox', { name: '我的理解' }).fill('指种子，让人好奇。')
  await button(page, '提交本句').click()
  await settled(page)
  expect(await tile(page, '阅读情况')).not.toBe(passages)
})

/** The service's answers at `path` arrive as `answer`, or as what it makes of them. */
const spoil = (page: Page, path: RegExp, answer: unknown) =>
  page.route(
    ({ pathname }) => pathname.startsWith('/api/') && path.test(pathname),
    async (route) => {
      // Writes pass through unchanged, so the service's state still follows what the page does.
      if (route.request().method() !== 'GET') return route.fallback()
      // The real request is still made. Status and headers come from the service, and just the
      // body is replaced.
      const response = await route.fetch()
      const json = answer instanceof Function ? answer(await response.json()) : answer
      await route.fulfill({ response, json })
    },
  )

test('an answer that no page can read leaves the page its error box, which helps itself', async () => {
  const page = await world.openAs('pupil')
  const failed = page.getByRole('main').getByText('数据加载失败')
  // Most cases replace the whole body with an empty object or null. The last keeps the real answer
  // and empties one field, so the failure comes from deeper inside the page.
  for (const [address, path, answer] of [
    ['#/session?node=node-math-books', /\/practice\/next/, {}],
    ['#/vocab', /\/vocabulary\/report/, {}],
    ['#/training/wordform/stats', /\/wordform\/stats/, null],
    ['#/reading/session/chun_1', /\/sessions\/chun_1/, {}],
    ['#/training/classics', /\/shelf/, {}],
    ['#/training/writing/w-graded/result', /\/workspaces\/w-graded$/, (card: object) => ({ ...card, segments: {} })],
  ] as const) {
    await spoil(page, path, answer)
    await goTo(page, address)
    await expect.poll(() => failed.count(), { message: address }).toBe(1)
    // Must come before the retry, which would otherwise receive the same spoilt answer, and it
    // also clears the way for the next address.
    await page.unrouteAll()
    await button(page.getByRole('main'), '重试').click()
    await failed.waitFor({ state: 'detached' })
  }
})

test('home page and dashboard stand without their side answers', async () => {
  // Opened without signing in, so that the routes already stand when the pupil's first data is
  // requested.
  const page = await world.open()
  for (const path of [/\/exam-papers$/, /\/reading\/.*\/progress/, /\/error-attribution/]) await spoil(page, path, {})
  await signIn(page, accounts.pupil)
  await settled(page)
  await button(page, /^阅读情况/).waitFor()
  expect(await button(page, /^手写题情况/).textContent()).toContain('还没有上传手写作业')

  await goTo(page, '#/dashboard')
  await page.getByRole('heading', { level: 1 }).waitFor()
  await expect.poll(() => page.getByText('错因走势').count()).toBe(0)
})
