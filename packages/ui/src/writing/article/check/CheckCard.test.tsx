// @vitest-environment jsdom
import { render, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import type { DraftCheckResult } from '#service/api/writingApi.ts'
import { checkFinding } from '../article.fixture.ts'
import { CheckCard, type FixContext } from './CheckCard.tsx'
import { checkSummaryParts } from './checkTexts.ts'
import { readCheckCollapsed } from './collapseMemory.ts'

/**
 * Renders a card for the text 甲乙 with one finding on 甲, and gives back all its text. `more`
 * replaces fields of the result and `context` those of the fixes, so a row names only what it is
 * about.
 */
function show(more: Partial<DraftCheckResult>, context?: Partial<FixContext>) {
  const fixes = { text: '甲乙', cost: 10, fixed: [], paidQuotes: [], onFix: () => {}, ...context }
  return render(<CheckCard result={{ ...checkFinding('甲'), ...more }} fixes={fixes} />).container.textContent
}
/**
 * Quotation marks, a full-width letter and a closing stop stand here against ` 风停了,A走了` in the
 * award: the chip appears only if `normalizeQuote` makes both equal.
 */
const strengths = [{ quote: '“风停了，Ａ走了。”' }]
const award = { awarded: [], beans: 0, paragraphAwarded: 1, maxPerParagraph: 3 }

// Each row keeps the major item of `checkFinding`, which is why the empty reading is worded for a
// card with something to change. 丙 isn't in the text 甲乙, so that row gets the line for a vanished
// quote.
test.each<[Partial<DraftCheckResult>, string]>([
  [{ articleIssues: [] }, '整段读下来没有别的卡住的地方。'],
  [{ articleIssues: [], issuesDropped: true }, '整段读感给了意见'],
  [{ articleSkipped: 'missing' }, '模型只回了 14 项'],
  [{ articleSkipped: true }, '批改次数用完了'],
  [{ issues: [] }, '按「错别字」这一项自己再通读'],
  [checkFinding('丙'), '原文里已经没有这句了'],
  [{ strengths, goodSentences: { ...award, awarded: [' 风停了,A走了'], beans: 3 } }, '🍬 +3'],
  [{ strengths, goodSentences: { ...award, paragraphAwarded: 3 } }, '名额已经用完了'],
  [{ strengths, goodSentences: award }, '之前已经领过奖励了'],
  [
    {
      strengths,
      wordPenalty: { items: [{ text: '已经', before: 5, after: 0, created: true }], totalDeducted: 5, skipped: 2 },
    },
    '「已经」5→0（新收进词库），共 -5 分（词条掌握度）。另有 2 个词之前已经扣过，不重复扣。 这些词已排进词语复习。',
  ],
])('result %# says its line', (more, line) => expect(show(more)).toContain(line))

// Both issues have position 0, one in the list `characters` and one in the reading, whose list is
// null; the list has to tell them apart.
test('a running fix holds only its own button', () => {
  show(
    { articleIssues: [{ level: 'minor', quote: '乙', problem: '拗口' }] },
    { fixing: { list: 'characters', position: 0 } },
  )
  expect(screen.getAllByRole('button').map((button) => button.textContent)).toEqual([
    'AI 正在想…',
    'AI 改这一处 · 10 糖豆',
  ])
})

// An error of 30 characters is cut to 24 and a summary of 19 to 18, each with an ellipsis after
// it.
test('the head sums a check up, with long texts cut', () => {
  const head = (result: DraftCheckResult | null) =>
    checkSummaryParts({
      result,
      stale: true,
      collapsed: true,
      error: { message: '错'.repeat(30), code: '', retryable: true },
    })
      .map(({ text }) => text)
      .join('')
  expect(head(null)).toBe(`这一段没查成：${'错'.repeat(24)}…`)
  expect(head({ ...checkFinding(), strengths, articleIssues: [], reader: { summary: '好'.repeat(19) } })).toBe(
    `1 处写得好 · 14 项：13 通过 · 1 需要改（先改第 1 项）（改动前的结论） · 整段读感 0 条 · 上次没查成 · 读者：${'好'.repeat(18)}…`,
  )
})

// Only values that are exactly true survive; an array or broken JSON reads as an empty record
// without throwing.
test.each([
  ['{"a":true,"b":1}', { a: true }],
  ['[true]', {}],
  ['{', {}],
])('stored panels %s', (stored, read) => {
  localStorage.setItem('vellora:writing:check-collapsed:v1:w', stored)
  expect(readCheckCollapsed('w')).toEqual(read)
})
