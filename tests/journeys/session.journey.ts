import { expect, test, vi } from 'vitest'
import { accounts, startWorld, submitSignIn } from './support.ts'

const world = await startWorld()

test('a token that expires while the first screens load costs one refresh; a restart begins signed out', async () => {
  const page = await world.open()
  let expired = ''
  let refreshes = 0
  const refused: string[] = []
  const repeated: string[] = []
  await page.route('**/students/s-xiaohe/**', async (route) => {
    const request = route.request()
    const { authorization } = request.headers()
    if (request.method() === 'OPTIONS' || !authorization) return route.continue()
    expired ||= authorization
    if (authorization !== expired) {
      repeated.push(request.url())
      return route.continue()
    }
    refused.push(request.url())
    return route.fulfill({ status: 401, headers: { 'access-control-allow-origin': '*' }, json: { code: 'EXPIRED' } })
  })
  await page.route('**/auth/refresh', async (route) => {
    if (route.request().method() === 'POST') refreshes += 1
    await vi.waitUntil(() => refused.length >= 5, 15_000)
    return route.continue()
  })

  await submitSignIn(page, accounts.pupil)
  await expect.poll(() => refreshes).toBe(1)
  await expect.poll(() => repeated).toEqual(expect.arrayContaining(refused))
  expect(refused.length).toBeGreaterThanOrEqual(5)
  expect(refreshes).toBe(1)

  await page.reload()
  await page.locator('input[name="account"]').waitFor()
  const kept = await page.evaluate(() =>
    Object.keys(localStorage).filter((key) => /_(token|user|student_id|kid_id)$/.test(key)),
  )
  expect(kept).toEqual([])
})
