// @vitest-environment jsdom
import { screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { answer, answerLater, button, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { type WritingGrade, writingApi } from '#service/api/writingApi.ts'
import { cardWith } from '../article/article.fixture.ts'
import { WritingGradePage } from './WritingGradePage.tsx'

/**
 * Has no scheme, no reader's text and one dimension out of three, so the fallbacks of the report
 * come into play.
 */
const OLD: WritingGrade = {
  total: 45,
  band: 'B',
  bandLabel: '良好',
  dims: [{ key: 'content', score: 15, max: 20 }],
  strengths: [],
  weaknesses: [],
  suggestions: [],
}

function open(grade: WritingGrade | null) {
  answer(writingApi, 'detail', cardWith(['甲乙。'], { grade }))
  return renderPage(<WritingGradePage />, { at: '/w1', route: '/:workspaceId' })
}

// Band B is no `band` key of the present scale, so the stored label shows. Content keeps its
// maximum of 20, and the missing structure score becomes 0 of 10.
test('a grade of the earlier scale keeps its maxima and wording', async () => {
  const { container } = await open(OLD)
  for (const text of [
    '良好',
    '中心与材料15/20',
    '思路与结构0/10',
    '全文 5 字',
    '旧口径',
    '明显的问题',
    '没有留下读后感',
  ]) {
    expect(container.textContent).toContain(text)
  }
})

test('who writes of danger reads that the reader is worried, and a mark only on request', async () => {
  await open({ ...OLD, reader: '我很担心你。', readerFirst: true })
  // The reader's text occurs again inside the folded marks, so the first match is the one on top.
  // Outside a details element the left side is undefined, and the result is false.
  const isFolded = (text: string) => screen.getAllByText(text)[0]!.closest('details')?.open === false
  expect(['我很担心你。', '45'].map(isFolded)).toEqual([false, true])
})

test('without a grade nothing can be graded here', async () => {
  await open(null)
  screen.getByText(/先把最后一段标记为结尾/)
  expect(screen.queryByText('重新评价')).toBeNull()
})

test('grading again asks first, and offers a retry only where one can help', async () => {
  const grading = answerLater(writingApi, 'gradeArticle')
  const { user } = await open(OLD)
  const click = (name: string) => user.click(button(name))
  await click('重新评价')
  await click('确定重新评价')
  // A blank message brings up the fallback sentence, and the code alone rules out a retry.
  await grading.refuse(' ', { code: 'ARTICLE_TOO_SHORT' })
  screen.getByText(/这次没评成，也没拿到原因。 这不是你操作的问题/)
  expect(screen.queryByText('再试一次')).toBeNull()
  await click('重新评价')
  await click('确定重新评价')
  // The same code with an explicit `retryable` does offer one.
  await grading.refuse('太短', { code: 'ARTICLE_TOO_SHORT', retryable: true })
  await click('再试一次')
  // The answer gets lost, so the page can't tell whether a grade was stored.
  await grading.lose()
  // It was graded all the same.
  answer(writingApi, 'detail', cardWith([], { grade: { ...OLD, total: 50, band: 'second' } }))
  // The retry finds a stored grade that differs from the shown one and takes it without grading
  // again.
  await click('再试一次')
  screen.getByText(/^重新评完了：50 \/ 60（二类文）/)
  screen.getByText('二类文')
  // Two confirmed attempts and the first retry; the last retry added no call.
  expect(grading.calls).toEqual(Array(3).fill(['s1', 'w1', { force: true }]))
})
