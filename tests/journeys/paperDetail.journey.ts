/*
 * Works through a marked paper from recognition to appeal, practice and the comparison of photo
 * and text. The paper's pace is slowed to show an unfinished state, or sped up so that processing
 * ends during the test. One test passes an appeal from pupil to parent, another leaves the paper
 * for a similar question and must return to the same scroll position, and the last checks the
 * boxes drawn over the photos.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { button, startWorld } from './support.ts'

const world = await startWorld()
const MATH = 'exam-papers?paper=65f0c0ffee000000000000aa'

/**
 * A locator is looked up anew at each use, so a row found by its question text stays valid after
 * the list has been redrawn.
 */
const rowOf = (page: Page, stem: string) => page.locator('#exam-wronglist li').filter({ hasText: stem })

test('a paper is marked while it is open; the pupil appeals a question and the parent decides', async () => {
  // Ten minutes per step keeps the paper in recognition while the pupil opens it. The pace of 1
  // below lets it finish, and the open page must follow without a reload.
  await world.control('PUT /papers/pace', { msPerStep: 600_000 })
  const pupil = await world.openAs('pupil', '#/exam-papers?paper=paper-running')
  await pupil.getByText('正在识别全部照片').waitFor()
  await world.control('PUT /papers/pace', { msPerStep: 1 })
  await pupil.getByRole('heading', { name: '本次作业结论' }).waitFor()

  const row = rowOf(pupil, "Tom isn't here")
  await button(row, '展开这道题').click()
  await row.getByRole('textbox').fill('我后来改成 gone 了')
  await button(row, '这题做对了').click()
  await button(row, '撤回申诉').waitFor()

  const parent = await world.openAs('parent', '#/parent/exam-papers?paper=paper-running')
  await button(parent, '逐题确认').click()
  await parent.getByText('「我后来改成 gone 了」').waitFor()
  await button(parent, '同意，算做对').click()
  // Granting the appeal has to change both the list of wrong answers and the score.
  await parent.getByRole('heading', { name: '做错的 · 1 道' }).waitFor()
  await parent.getByText('80%', { exact: true }).waitFor()
})

test('the pupil practises a similar question, comes back to the same place and finds the answers unlocked', async () => {
  await world.control('PUT /attempts', { stream: false })
  const page = await world.openAs('pupil', `#/${MATH}`)
  await button(page, '展开全部讲解').waitFor()
  await button(page, '看原图').click()
  await button(page, 'OCR 原文').click()
  const viewer = page.getByRole('dialog')
  await viewer.getByRole('button', { name: /^整卷分段核对/ }).click()
  await viewer.getByText(/^参考答案：/).waitFor()
  await viewer.getByLabel('选择要核对的大题').selectOption({ label: '4' })
  await viewer.getByText(/两边长分别是 3 和 7/).waitFor()
  // The absence is checked after the section's own question has appeared; earlier, the answers of
  // the previous section could still be there or nothing at all. This question's answer is held
  // back until a similar one has been practised.
  expect(await viewer.getByText(/^参考答案：/).count()).toBe(0)
  await page.keyboard.press('Escape')
  await button(page, '收起原图').click()

  await button(page, '全部 11').click()
  const row = rowOf(page, '两边长分别是 3 和 7')
  await button(row, '展开这道题').click()
  await row.getByText('判题结果先收起来了：').waitFor()
  await button(row, '收起这道题').click()
  await row.evaluate((element) => element.scrollIntoView({ block: 'center' }))
  const left = await page.evaluate(() => scrollY)
  // Guards the later comparison: near the top of the page, a return that lost the position could
  // pass unnoticed.
  expect(left).toBeGreaterThan(500)

  await button(row, '练类似题').click()
  await page.getByRole('textbox', { name: '答题思路' }).fill('先看条件，再想方法。')
  const option = page.getByRole('radio').first()
  // The similar question may be a choice or a free answer. `isVisible` doesn't wait, but the
  // reasoning box filled above shows that the question is already there.
  if (await option.isVisible()) await option.click()
  else await page.getByRole('textbox', { name: '答案' }).fill('1')
  await button(page, '提交正式作答').click()
  await page.getByRole('heading', { name: '答题反馈' }).waitFor()
  await button(page, '继续学习').click()
  // No next question was made ahead, which the feedback may take for haste.
  const tooFast = button(page.getByRole('dialog'), '继续学习')
  const list = page.getByRole('heading', { name: '全部题目 · 11 道' })
  // Either the haste dialog or the list can come next, so the test waits for whichever appears and
  // dismisses the dialog if it is there.
  await tooFast.or(list).waitFor()
  if (await tooFast.isVisible()) await tooFast.click()

  await list.waitFor()
  // Polls because the position is restored some time after the list appears; two pixels allow for
  // rounding.
  await page.waitForFunction((top) => Math.abs(scrollY - top) <= 2, left)
  await button(row, '展开这道题').click()
  await row.getByText('卷面参考答案：').waitFor()
})

test('boxes are fitted to the ink of both pictures, and a turned page has none until it is processed again', async () => {
  await world.control('PUT /papers/pace', { msPerStep: 1 })
  const page = await world.openAs('pupil', `#/${MATH}`)
  const questionBox = button(page, '4 · 做错')
  await button(page, '看原图').click()
  await questionBox.waitFor()
  await button(page, 'OCR 原文').click()
  const viewer = page.getByRole('dialog')
  await viewer.getByText('13/13 个框量到了墨迹').waitFor()
  await button(viewer, '左栏看送模型的图').click()
  // The picture is awaited before the count, because the same "13/13" was already on the page for
  // the other picture.
  await viewer.getByAltText('第 1 页送模型的图').waitFor()
  await viewer.getByText('13/13 个框量到了墨迹').waitFor()
  await page.keyboard.press('ArrowRight')
  await viewer.getByAltText('第 2 页送模型的图').waitFor()
  await page.keyboard.press('ArrowLeft')
  await page.keyboard.press('Escape')

  await button(page, '↻ 右转').click()
  await page.getByText('第 1 页已摆正 90°').waitFor()
  await page.getByAltText('第 1 页送模型的图').waitFor()
  // Boxes measured on the upright photo would lie in the wrong places once it is turned.
  expect(await questionBox.count()).toBe(0)
  await button(page, '重新做所有处理').click()
  await page.getByText('已把全部照片重新识别一遍。').waitFor()
  const { width, height } = (await questionBox.boundingBox())!
  // A quarter turn swaps the sides: a box of 300 by 60 becomes 60 by 300, so a box that is still
  // wider than high was not measured anew.
  expect(height).toBeGreaterThan(width)
})
