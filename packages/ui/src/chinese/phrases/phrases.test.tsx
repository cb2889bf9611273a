// @vitest-environment jsdom
import { screen } from '@testing-library/react'
import { Link } from 'react-router'
import { expect, test } from 'vitest'
import { answer, button, loseReply, refuse, renderPage, SIBLING } from '#kit/testing/renderPage.fixture.tsx'
import { type CnPhraseDueCard, type CnPhrasesReport, cnPhrasesApi } from '#service/api/cnPhrasesApi.ts'
import { ParentCnPhrasesPage } from './ParentCnPhrasesPage.tsx'
import { StudentCnPhrasesPage } from './StudentCnPhrasesPage.tsx'

/**
 * Chosen so that the derived figures differ: 1 of 8 is 12.5%, shown as 13%, with 2 measured but
 * not mastered and 5 not measured.
 */
const counts = { N: 8, measuredCount: 3, masteredCount: 1 }
/**
 * The score has two decimals so that rounding shows; `as const` keeps category and level as the
 * literal types the report needs.
 */
const mark = { text: '犹豫', category: 'word', level: 'primary', masteryScore: 65.25 } as const
/**
 * The overdue phrase lies two and a half days back, and the parent test expects this to read as 2
 * days.
 */
const REPORT: CnPhrasesReport = {
  overall: counts,
  levels: [{ ...counts, level: 'primary', radar: { needsImprovement: 1, pass: 1, good: 1, excellent: 0 } }],
  weakPhrases: [mark],
  atRiskPhrases: [{ ...mark, nextReviewAt: new Date(Date.now() - 2.5 * 86_400_000).toISOString() }],
}
/**
 * The text doubles as the id, so cards in one batch need different texts.
 */
const card = (text: string): CnPhraseDueCard => ({ phraseId: text, text, category: 'idiom', level: 'junior' })

/**
 * Answers the report call before rendering, since the page asks for it at once. A test must still
 * supply `due` before it presses a review button. The returned `reports` records the report calls.
 */
async function show() {
  const reports = answer(cnPhrasesApi, 'report', REPORT)
  const { user, container } = await renderPage(<StudentCnPhrasesPage />)
  const press = (name: string) => user.click(button(name))
  const explain = async () => {
    await user.type(screen.getByRole('textbox'), '坚持')
    await press('提交我的理解')
  }
  return { reports, container, press, explain }
}

// The first card fails to submit, then passes. The second gets no evaluation, its first
// self-report is refused and the next one says forgotten. Four attempts must still end as two
// cards, one passed and one not.
test('a batch survives failed submissions and counts each card once', async () => {
  answer(cnPhrasesApi, 'due', [card('锲而不舍'), card('巧妙绝伦')])
  const { reports, container, press, explain } = await show()
  await press('去复习 1 条')
  answer(cnPhrasesApi, 'reviewEvaluate', () => refuse('批改太忙'))
  await explain()
  expect(screen.getByRole('alert').textContent).toBe('批改太忙')
  // A delta of 0 and no next review date bring out both fallback texts at once.
  answer(cnPhrasesApi, 'reviewEvaluate', { ok: true, passed: true, score: 80, delta: 0 })
  await press('提交我的理解')
  expect(container.textContent).toContain('掌握度不变 · 明天再来复习')
  await press('下一张')

  answer(cnPhrasesApi, 'reviewEvaluate', { ok: false, message: '没有结果' })
  // The text box is empty again because the second card is a fresh CardTurn, so typing doesn't add
  // to the first answer.
  await explain()
  answer(cnPhrasesApi, 'flashcardSubmit', () => refuse('没记上'))
  await press('记得')
  expect(screen.getByRole('alert').textContent).toBe('没记上')
  answer(cnPhrasesApi, 'flashcardSubmit', undefined)
  await press('忘记')
  expect(container.textContent).toContain('共 2 张词卡,合格 1 张, 未达标 1 张。')
  await press('返回词语积累')
  // One call comes from opening the page, the other from the reload on leaving the review.
  expect(reports.calls).toHaveLength(2)
})

test('the menu leads out of a review', async () => {
  answer(cnPhrasesApi, 'report', REPORT)
  answer(cnPhrasesApi, 'due', [card('锲而不舍')])
  const { user } = await renderPage(
    <>
      <StudentCnPhrasesPage />
      <Link to="/">菜单</Link>
    </>,
  )
  await user.click(button('去复习 1 条'))
  screen.getByText('词语复习')
  // The click has to drop the batch, which brings the report and its review button back.
  await user.click(screen.getByRole('link', { name: '菜单' }))
  button('去复习 1 条')
})

test('a self-report whose answer was lost counts once the phrase is no longer due', async () => {
  answer(cnPhrasesApi, 'due', [card('锲而不舍')])
  const { container, press, explain } = await show()
  await press('去复习 1 条')
  // Without a message the card must still move on to the self-report, using its own default
  // reason.
  answer(cnPhrasesApi, 'reviewEvaluate', { ok: false })
  await explain()
  // Despite its name, `reports` here records the flashcard submissions, not the loading of the
  // report.
  const reports = answer(cnPhrasesApi, 'flashcardSubmit', loseReply)
  // The due list still holds the phrase at this point, so the lost reply counts as a failure and
  // the card stays.
  await press('记得')
  expect(screen.getByRole('alert').textContent).toContain('没有收到服务器的答复')
  // Null is read as an empty list: the phrase is no longer due, so the next lost reply is taken as
  // recorded.
  answer(cnPhrasesApi, 'due', null)
  await press('记得')
  expect(container.textContent).toContain('共 1 张词卡,合格 1 张')
  // Both presses sent a submission; the check on the due list comes after sending and doesn't
  // replace it.
  expect(reports.calls).toHaveLength(2)
})

test('a stage’s due list that fails is asked for again, for that stage', async () => {
  const { container, press } = await show()
  answer(cnPhrasesApi, 'due', () => refuse('词库维护中'))
  await press('复习本学段')
  expect(container.textContent).toContain('词库维护中')
  const due = answer(cnPhrasesApi, 'due', [])
  await press('重试')
  // The stage comes from the level kept with the failed batch, and 10 is BATCH_SIZE.
  expect(due.calls.at(-1)).toEqual(['s1', 'primary', 10])
  expect(container.textContent).toContain('当前没有到期需要复习的词语/成语')
})

test('a parent reads the chosen child’s report, to one decimal and without buttons', async () => {
  // The sibling gets null, which must lead to the empty state in the parent's wording.
  answer(cnPhrasesApi, 'report', (id) => (id === 's1' ? REPORT : null))
  const { container, chooseChild } = await renderPage(<ParentCnPhrasesPage />, { as: 'parent' })
  // The pattern also fixes the order on the page: coverage, then the measured split, the score and
  // the overdue count.
  expect(container.textContent).toMatch(/掌握覆盖率 13%.*已测得未掌握 2 · 未测 5.*65\.3.*1 条已超期 2 天/)
  expect(screen.queryByRole('button')).toBeNull()
  await chooseChild(SIBLING)
  expect(container.textContent).toContain('孩子尚未进行语文词语/成语相关学习')
})
