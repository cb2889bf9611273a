// @vitest-environment jsdom
import { screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { button, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import type { CreditLedgerEntry } from '#service/api/creditsApi.ts'
import { LedgerCard } from './LedgerCard.tsx'
import { ledgerEntryTitle, ledgerList, ledgerStatistics, visibleEntries } from './ledger.ts'

/**
 * Gives each entry its own id, since ids become the keys of single items and of rows that are not
 * merged.
 */
let count = 0
/**
 * Makes a charge of one credit; the last argument may replace any field, including type and
 * amount.
 */
const entry = (
  scene: string,
  meta: CreditLedgerEntry['meta'] = {},
  more: Partial<CreditLedgerEntry> = {},
): CreditLedgerEntry => ({
  id: `e${++count}`,
  type: 'consume',
  scene,
  amount: -1,
  balanceAfter: 9,
  createdAt: '2026-11-02T02:00:00Z',
  meta,
  ...more,
})

// The override for chat is blank and so counts as none, while the one for teach is trimmed and
// used. An unknown sub falls back to a general title, and a scene called constructor must not find
// the property that every object inherits.
test.each([
  [entry('answer_analysis', { sub: 'judge' }), '答题分析·判分'],
  [entry('answer_analysis', { sub: 'teach' }), '讲解'],
  [entry('answer_analysis', { sub: 'new' }), '答题分析'],
  [entry('question_generate', { sub: 'six_layer', layer: 'approach' }), '六层解析-解题思路'],
  [entry('question_generate', { sub: 'six_layer' }), '六层解析-其他层'],
  [entry('exam_paper', { sub: 'ocr' }), '手写题·卷面识别'],
  [entry('exam_paper', { sub: 'new' }), '我的手写题'],
  [entry('chat'), 'AI 对话'],
  [entry('constructor'), '其他 AI 调用'],
])('title %#', (charge, title) => {
  expect(ledgerEntryTitle(charge, { chat: '  ' }, { 'answer_analysis.teach': ' 讲解 ' })).toBe(title)
})

// The recognition row comes first although the analysis was met first, because a paper's rows
// follow the step order. Title and subject come from the second entry of the paper, as its first
// has neither.
test('a paper is one group with its steps in order; a lone entry is an item', () => {
  const paper = (sub: string, more = {}) => entry('exam_paper', { sub, paperId: 'p', ...more })
  const entries = [
    paper('analyze'),
    entry('chat'),
    paper('ocr', { paperTitle: '期中', paperSubject: ' 数学' }),
    paper('ocr'),
  ]
  expect(ledgerList(entries, {})).toMatchObject([
    {
      title: '手写题 · 期中',
      subject: '数学',
      count: 3,
      total: -3,
      rows: [{ label: '卷面识别', count: 2, amount: -2 }, { label: '判卷' }],
    },
    { kind: 'item' },
  ])
})

// All three share scene and title. The gift keeps its row of 5, the two charges merge to -2, and
// the group's total is 3.
test('a charge never joins the row of a gift with the same title', () => {
  const entries = [entry('chat', {}, { type: 'reward', amount: 5 }), entry('chat'), entry('chat')]
  expect(ledgerList(entries, {})).toMatchObject([
    {
      total: 3,
      rows: [
        { entry: true, amount: 5 },
        { entry: false, amount: -2 },
      ],
    },
  ])
})

// Of the three charges one is hidden and one cost 0, so a single charge of 3 is left and the
// average is 3 / 1.
test('hidden scenes count nowhere, and what cost nothing is no charge', () => {
  const entries = [
    entry('chat'),
    entry('question_reuse', {}, { amount: 0 }),
    entry('pet_chat', {}, { amount: -3 }),
    entry('recharge', {}, { type: 'recharge', amount: 50 }),
  ]
  expect(ledgerStatistics(visibleEntries(entries, { hiddenScenes: ['chat'] }))).toEqual({
    consumed: 3,
    chargeCount: 1,
    average: 3,
    recharged: 50,
    rechargeCount: 1,
  })
})

test('a remembered filter without a tab still filters; tokens are shown by the factor', async () => {
  // The stored text carries its own quotes, as a JSON string does.
  localStorage.setItem('vellora:sel:credits.filter', '"reward"')
  const charge = entry('chat', {}, { promptTokens: 101, completionTokens: 20, durationMs: 2500 })
  const { user } = await renderPage(<LedgerCard entries={[charge]} display={{}} showsTokens tokenFactor={1.5} />)
  screen.getByText('当前筛选下没有流水')
  expect(screen.queryByRole('button', { name: /赠送/ })).toBeNull()
  await user.click(button('全部 1'))
  screen.getByText(/输入 152 \/ 输出 30 token · 耗时 2.5s/)
})
