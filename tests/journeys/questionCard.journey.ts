import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startWorld } from './support.ts'

const world = await startWorld()

const reasoning = (page: Page) => page.getByRole('textbox', { name: '答题思路' })

test('a clause is marked, judged and highlighted; the review’s answer ends the marking', async () => {
  const page = await world.openAs('pupil', '#/session?node=node-physics-bridge')
  const clause = page.locator('[data-clause]').first()
  await clause.click()
  await page.getByRole('button', { name: /这是关键信息/ }).click()
  await page.getByLabel(/说说这里/).fill('火车的长度不能忽略')
  await page.getByRole('button', { name: '提交标注' }).click()
  await expect.poll(() => clause.locator('mark').count()).toBeGreaterThan(0)
  await page.getByText(/点击公布答案/).click()
  await page.getByRole('button', { name: '公布答案', exact: true }).click()
  await page.getByRole('button', { name: '知道了' }).click()
  await clause.click()
  expect(await page.getByRole('button', { name: /这是关键信息/ }).count()).toBe(0)
})

test('the reasoning takes clauses by dragging and words from a photo', async () => {
  const page = await world.openAs('pupil', '#/session?node=node-physics-bridge')
  const box = reasoning(page)
  await page.locator('[data-clause]').last().dragTo(box)
  const dragged = await box.inputValue()
  expect(dragged).not.toBe('')

  const photo = await page.screenshot({ type: 'jpeg' })
  const chooser = page.waitForEvent('filechooser')
  await page.getByRole('button', { name: /拍照录入/ }).click()
  await page.getByRole('button', { name: '继续拍照' }).click()
  // This browser has no camera.
  await page.getByRole('button', { name: '从相册选' }).click()
  await (await chooser).setFiles({ name: '草稿.jpg', mimeType: 'image/jpeg', buffer: photo })
  await expect.poll(() => box.inputValue()).toContain('先圈出题目里的条件')
  expect(await box.inputValue()).not.toContain(dragged)
  // That it is a sample is said beside it, not in the pupil's own words.
  expect(await box.inputValue()).not.toContain('本地示例')
  await page.getByRole('region', { name: '拍照识别结果' }).getByText('本地示例').waitFor()
  await page.getByRole('button', { name: /^原图/ }).click()
  await page.getByRole('img', { name: '照片里识别出的第 1 张图' }).waitFor()
})
