// @vitest-environment jsdom
import { fireEvent, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { answer, answerLater, button, flush, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { vectorApi } from '#service/api/vectorApi.ts'
import { vectorMaintenanceApi } from '#service/api/vectorMaintenanceApi.ts'
import { VectorAdminPage } from './VectorAdminPage.tsx'

const STATUS = { switchOn: true, enabled: true, model: 'm', dim: 8, collections: { student_emb: 0 } }
/**
 * Ten of twelve with two failed, so a report has to name the failures as well.
 */
const WRITTEN = { written: 10, total: 12, failed: 2 }

/**
 * The status is answered before the page is drawn, as the page reads it on opening. "text" is a
 * function so that each check reads the page as it is at that moment.
 */
async function open(tab?: string) {
  const status = answer(vectorApi, 'status', STATUS)
  const { user, container } = await renderPage(<VectorAdminPage />, { as: 'operator' })
  const press = (name: string | RegExp) => user.click(button(name))
  const turnTo = (name: string) => user.click(screen.getByRole('tab', { name }))
  if (tab) await turnTo(tab)
  return { user, status, press, turnTo, text: () => container.textContent }
}

test('only switching off asks, and the bar follows the status and not what was sent', async () => {
  const { press, text } = await open()
  expect(text()).toContain('● Embedding m · 8 维○ student_emb 0 条')
  const sent = answer(vectorApi, 'setSemanticSwitch', () => refuse('繁忙'))
  await press('关闭语义查询')
  // A refused confirmation must send nothing; the empty list of calls shows it.
  await press('取消')
  expect(sent.calls).toEqual([])
  await press('关闭语义查询')
  await press('确认')
  await screen.findByText('繁忙')

  // The refresh brings a new status and also takes the old failure away.
  answer(vectorApi, 'status', { ...STATUS, switchOn: false })
  await press('刷新')
  expect(text()).not.toContain('繁忙')
  // The switch answers that it is on, but the status read after it fails. The bar must then stay
  // at the last status, which was off, and not believe the answer of the switch.
  const again = answer(vectorApi, 'setSemanticSwitch', { enabled: true })
  answer(vectorApi, 'status', () => refuse('读不到'))
  await press('开启语义查询')
  await screen.findByText('读不到')
  expect(again.calls).toEqual([[true]])
  expect(text()).toContain('语义查询总开关: 已关闭')
})

test('similar questions: the count stays within 1 to 20, and a preview never shows another question', async () => {
  const { user, press, text } = await open()
  // 0.876 is shown as 88%, and a hit without a result or a student gets dashes. A "correct" of 0
  // is a wrong answer and must not be taken for an absent one.
  const similar = answer(vectorApi, 'similar', [
    { distance: 0.876, questionId: 'q1' },
    { distance: 0.5, questionId: 'q2', correct: 0, studentId: 's1' },
  ])
  // Enter searches nothing here: the calls counted below are those of the four presses. The blank
  // before the text is not sent.
  await user.type(screen.getByLabelText('题干/题意'), ' 分数{Enter}')
  for (const value of ['35', '-2', '0', '']) {
    fireEvent.change(screen.getByTitle('返回条数'), { target: { value } })
    await press('相似题检索')
  }
  // 35 is cut to 20 and -2 raised to 1, while 0 and an empty field fall back to 10.
  expect(similar.calls).toEqual([20, 1, 10, 10].map((count) => ['分数', undefined, count]))
  expect(text()).toContain('88%q1---查看题目50%q2✗ 错-s1')

  const question = answerLater(vectorApi, 'questionsWithId')
  await user.click(screen.getAllByText('查看题目')[0])
  // The first row's button now reads "收起", so this name finds the second row.
  await press('查看题目')
  await question.call(1).reply([{ subject: '数学', content: '第二题', options: ['甲', '乙'], answer: 'B' }])
  // The first question arrives after the second one is open, and its text must not appear.
  await question.call(0).reply([{ content: '第一题' }])
  expect(text()).toContain('数学 · - · 难度-第二题A. 甲B. 乙答案: B')
  await press('查看题目')
  // An empty list is an answer too: the question no longer exists, and the notice says so.
  await question.reply([])
  await screen.findByText('题目加载失败或已被删除')
})

test('Enter searches once, a refusal takes the result away, and a tab comes back empty', async () => {
  const { user, turnTo, text } = await open('语义搜索(F31.5)')
  const search = answerLater(vectorApi, 'search')
  // The first Enter finds nothing but a blank and sends nothing; the last comes while the search
  // is running. One call remains.
  await user.type(screen.getByPlaceholderText(/^自然语言查询/), ' {Enter}方程{Enter}{Enter}')
  expect(search.calls).toEqual([['方程', undefined]])
  await search.reply({ knowledge: [{ distance: 0.7, nodeId: 'n', name: '方程', nodeType: 'concept' }], questions: [] })
  expect(text()).toContain('知识点(1)70% · 方程 #concept题目(0)无')
  await user.keyboard('{Enter}')
  // After the refusal the earlier result is gone and the opening hint is back, so old hits do not
  // stand beside the failure.
  await search.refuse('已关闭', { status: 503 })
  expect(text()).toContain('已关闭输入关键词后')
  await turnTo('RAG 召回(F31.3)')
  await turnTo('语义搜索(F31.5)')
  expect(screen.getByPlaceholderText(/^自然语言查询/)).toHaveProperty('value', '')
})

test('recall asks for ten points of the named graph and lists them; a null list is no hit', async () => {
  const { user, text } = await open('RAG 召回(F31.3)')
  const recall = answerLater(vectorApi, 'recall')
  // Enter with a graph but no point typed asks nothing, as the single call below shows. Both texts
  // are sent without their outer blanks.
  await user.type(screen.getByPlaceholderText(/^图谱ID/), ' math {Enter}')
  await user.type(screen.getByPlaceholderText(/^考点/), '方程 {Enter}')
  expect(recall.calls).toEqual([['方程', 'math', 10]])
  await recall.reply([
    { distance: 0.9, nodeId: 'a', name: '方程', nodeType: 'concept', text: '含未知数的等式' },
    { distance: 0.4, nodeId: 'b' },
  ])
  // The second hit has no name, type or text: a dash stands for the name and the rest is left out.
  expect(text()).toMatch(/90% · 方程 #concept含未知数的等式40% · - $/)
  await user.keyboard('{Enter}')
  // Null in place of a list must read as no hit and not break the page.
  await recall.reply(null as never)
  expect(text()).toContain('无命中(知识图谱向量未回填')
})

test('profiles are filled for every tenant, but searched only within a named one', async () => {
  const { user, press, text } = await open('同类学生(F31.6)')
  const backfill = answer(vectorMaintenanceApi, 'backfillStudents', WRITTEN)
  const search = answer(vectorApi, 'similarStudents', [])
  await user.type(screen.getByPlaceholderText('学生ID'), 's1 ')
  // No tenant is given yet, so this press must send no search.
  await press('检索相似学生')
  // The backfill does go ahead without a tenant, after its confirmation, and is sent with
  // undefined for it.
  await press('回填学生画像')
  await press('确认')
  await user.type(screen.getByPlaceholderText(/^租户ID/), ' t1')
  await press('检索相似学生')
  // One call each: the search was sent only after the tenant was typed, with both ids free of
  // blanks.
  expect([backfill.calls, search.calls]).toEqual([[[undefined]], [['s1', 't1', 10]]])
  expect(text()).toMatch(/已回填 10\/12 \(失败 2\).*无相似学生/)
})

test('a job outlives a change of tabs and keeps the other one out; its report does not', async () => {
  const { press, turnTo, status, text } = await open('重建向量库')
  // Leaving the tab and coming back shows what is held outside of it.
  const awayAndBack = () => turnTo('RAG 召回(F31.3)').then(() => turnTo('重建向量库'))
  const rebuild = answerLater(vectorMaintenanceApi, 'rebuild')
  await press('重建向量库')
  await press('确认')
  await awayAndBack()
  // The running job has changed the label of its own button, and both jobs are locked although the
  // tab was left meanwhile.
  for (const name of ['重建中(耗时较长)...', '仅重嵌入题目']) expect(button(name)).toHaveProperty('disabled', true)
  await rebuild.refuse('空间不足')
  await screen.findByText('空间不足')
  // A failed job does not read the status again: the one call is that of the opening.
  expect(status.calls).toHaveLength(1)

  answer(vectorMaintenanceApi, 'reembedQuestions', { ...WRITTEN, failed: 0, excluded: 0, purged: 3 })
  await press('仅重嵌入题目')
  await press('确认')
  await flush()
  // The report ends with the purged rows; the counts of failed and excluded questions are zero and
  // are not mentioned. This time the status is read again.
  expect(text()).toMatch(/重嵌入完成题目向量: 10\/12已清理这些题的残留向量 3 条$/)
  expect(status.calls).toHaveLength(2)
  await awayAndBack()
  expect(text()).not.toContain('重嵌入完成')
})
