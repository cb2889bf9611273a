/*
 * Takes homework through its stages as parent and pupil see them: a pasted list becomes tasks, and
 * photos become questions that are corrected, judged and filed. The service's pace is set through
 * the control channel, slow to hold an intermediate state still and then 0 to let it finish. That
 * makes passing states testable without guessing at delays. The world is shared, so a test that
 * depends on a pace sets it at its start.
 */
import { expect, test } from 'vitest'
import { pickPhotos } from './pickPhotos.ts'
import { goTo, startWorld } from './support.ts'

const world = await startWorld()

test('a parent imports the day’s list and ticks a task, which the pupil sees as done', async () => {
  // Ten minutes per list holds the work in its "being sorted" state until that text has been seen.
  // Setting 0 further down releases it.
  await world.control('PUT /homework-tasks/pace', { ms: 600_000 })
  const page = await world.openAs('parent', '#/parent/exam-papers')
  await page.getByRole('tab', { name: /作业/ }).click()
  for (const name of ['清空重新上传', '确认清空', '上传作业单']) await page.getByRole('button', { name }).click()
  await page.getByLabel('或者粘贴作业文字').fill('道法 整理第9课笔记，家长签字；数学 练习册P40')
  await page.getByRole('button', { name: '开始整理' }).click()
  await page.getByText('正在整理作业单…').waitFor()
  await world.control('PUT /homework-tasks/pace', { ms: 0 })
  // The wait is set up before the click, because a quick response could otherwise be missed. It is
  // awaited before the pupil's page opens, so the tick has been stored by then.
  const ticked = page.waitForResponse((response) => response.request().method() === 'PUT')
  await page.getByRole('listitem').filter({ hasText: '第9课' }).getByRole('checkbox').click()
  await ticked

  const pupil = await world.openAs('pupil', '#/exam-papers')
  await pupil.getByRole('tab', { name: /作业/ }).click()
  await pupil.getByRole('listitem').filter({ hasText: '第9课' }).getByLabel('已完成（由家长确认）').waitFor()
})

test('a photo is proofread while refreshes arrive, judged, deleted, restored and found in the mistake book', async () => {
  // Pages are recognized at once while the follow-up jobs are held back, so the correction can't
  // arrive before the pupil has begun to type.
  await world.control('PUT /homework-photos/pace', { pageMs: 0, jobsMs: 600_000 })
  const page = await world.openAs('pupil', '#/photo-analysis')
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click()
  await pickPhotos(page, [{}])
  await press('开始分析')
  await page.getByText(/^识别完成/).waitFor()
  await page.getByText('今日剩余 4 / 5 次').waitFor()

  const card = page.getByRole('article', { name: '第 3 题' })
  const response = card.getByRole('textbox', { name: '作答 文本' })
  await press('第 3 题')
  await response.fill('五边')
  await world.control('PUT /homework-photos/pace', { jobsMs: 0 })
  await card.getByText('已智能修正').waitFor()
  // Typed at the caret and not filled in, so "五边形" comes about only if the refresh kept both the
  // unsaved "五边" and the focus in the box.
  await page.keyboard.type('形')
  expect(await response.inputValue()).toBe('五边形')

  await press('保存校对')
  await press('开始判定')
  await card.getByText('错因：步骤跳跃').waitFor()
  await card.getByRole('button', { name: '删除' }).click()
  await press('确认')
  await card.waitFor({ state: 'detached' })
  await press('撤销')
  // Undoing the deletion must bring the card back with its judgement, not as a question still to
  // be judged.
  await card.getByText('已判定').waitFor()

  await goTo(page, '#/mistake-book')
  await page.getByRole('button', { name: /多边形的内角和是 720°/ }).click()
  await page.getByText('五边形').waitFor()
})

test('a number brings its card under the rail, and a cropped page comes back as it was cut', async () => {
  await world.control('PUT /homework-photos/pace', { pageMs: 0, jobsMs: 0 })
  const page = await world.openAs('parent', '#/parent/photo-analysis', { viewport: { width: 960, height: 640 } })
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click()
  const rail = page.getByRole('complementary', { name: '作业原图' })
  const width = () => rail.getByRole('img').evaluate((image: HTMLImageElement) => image.naturalWidth)
  await page.getByRole('listitem').filter({ hasText: '3 页' }).getByRole('button', { name: '打开' }).click()
  await rail.getByTitle('第 1 页 · 第 1 题').click()
  // How far the card's top is from 16 pixels below the rail. With the rail at y 0 and 300 high, a
  // card at 316 gives 0. Both boxes are asked for together, since the page may still be scrolling.
  const gap = async () => {
    const [above, card] = await Promise.all([rail.boundingBox(), page.getByRole('article').first().boundingBox()])
    return Math.abs(card!.y - above!.y - above!.height - 16)
  }
  await expect.poll(gap, { timeout: 20_000 }).toBeLessThanOrEqual(2)

  // The uncut picture is 1100 wide. Waiting for it makes sure that cropping starts on the loaded
  // original.
  await expect.poll(width, { timeout: 20_000 }).toBe(1100)
  await press('裁剪')
  await press('确认')
  await page.getByLabel('右边').press('Shift+ArrowLeft')
  await press('确定')
  const cut = await page.getByText(/第 1 页已裁剪.*2 道题已清空/).innerText()
  await page.getByText('第 1、3 页识别失败').waitFor()
  await press('重试失败页')
  await page.getByRole('article', { name: '第 1 页 第 1 题' }).waitFor()
  await press('第 1 页')
  // Takes the digits before "×" from the message, so "830×1400" would give 830. The picture shown
  // after the retry must have that width, and not 1100 again.
  await expect.poll(width, { timeout: 20_000 }).toBe(Number(/(\d+)×/.exec(cut)![1]))
})
