// @vitest-environment jsdom
import { act, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { answer, button, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { readingApi } from '#service/api/readingApi.ts'
import { theoremProgressApi } from '#service/api/theoremProgressApi.ts'
import { CONNECTION_RESTORED_EVENT } from '#service/identity.ts'
import { theoremCounters } from './goalRows.ts'
import { ReadingGoalsPanel } from './ReadingGoalsPanel.tsx'

/**
 * The default of 2 passages is what a newly added row starts with, hence the targets 3 and 2
 * further down.
 */
const WEEK = { entries: [{ key: 'reading-en', metric: 'passages', value: 3 }], metricDefaults: { passages: 2 } }
const targets = () => screen.getAllByRole<HTMLInputElement>('spinbutton').map(({ value }) => value)

function open() {
  // Refusing the other periods keeps the week's rows on screen after a switch, because no new
  // goals replace them.
  answer(readingApi, 'goal', (_, period) => (period === 'week' ? WEEK : refuse('忙')))
  answer(readingApi, 'goalPlan', () => refuse('忙'))
  answer(theoremProgressApi, 'snapshot', null)
  return renderPage(<ReadingGoalsPanel studentId="s1" kidName="小禾" />, { as: 'parent' })
}

test("one period's rows are never saved as another's", async () => {
  const save = answer(readingApi, 'setGoal', WEEK)
  const { user } = await open()
  await user.click(screen.getByRole('radio', { name: '月' }))
  await screen.findByText('目标读取失败：忙')
  // The loaded rows are tagged week while month is chosen, so the fieldset is disabled and the
  // click sends nothing.
  await user.click(button('保存月目标'))
  expect([targets(), save.calls]).toEqual([['3'], []])
})

test('changed rows outlast a reload and a declined change of period', async () => {
  const { user } = await open()
  // The 0 is typed after the stored 3, which makes the target 30.
  await user.type(screen.getByRole('spinbutton'), '0')
  // The new item does not keep passages, so the row falls back to minutes, while the typed 30
  // stays.
  await user.selectOptions(screen.getByRole('combobox'), 'grammar-en')
  answer(readingApi, 'goal', { entries: [] })
  await act(async () => window.dispatchEvent(new Event(CONNECTION_RESTORED_EVENT)))
  await user.click(screen.getByRole('radio', { name: '日' }))
  await user.click(button('取消'))
  // The query throws when nothing matches, so it checks both the item and the unit.
  screen.getByRole('spinbutton', { name: '语法专项训练 的每周目标（分钟）' })
  expect(targets()).toEqual(['30'])
})

test('a blank target is sent as 0, and its row goes with the save', async () => {
  const save = answer(readingApi, 'setGoal', WEEK)
  const { user } = await open()
  await user.click(button('＋ 添加目标'))
  expect(targets()).toEqual(['3', '2'])
  await user.clear(screen.getAllByRole('spinbutton')[1])
  await user.click(button('保存周目标'))
  await screen.findByText('已保存 1 条：逐句精读 3 篇')
  expect(save.calls).toEqual([
    ['s1', [...WEEK.entries, { key: 'reading-modern', metric: 'passages', value: 0 }], 'week'],
  ])
  expect(targets()).toEqual(['3'])
})

// The rated entry has a mastery but ladder 0, so it is begun and not mastered, and its review is a
// day off. The due entry counts in all three, since a review on the day itself is due.
test('theorems are counted as begun, mastered and due', () => {
  const blank = { steps: [], updatedAt: '', reviews: 0 }
  const entries = {
    blank,
    rated: { ...blank, mastery: 1, ladder: 0, reviewAt: '2026-03-03' },
    due: { ...blank, steps: ['guess'], ladder: 1, reviewAt: '2026-03-02' },
  }
  expect(theoremCounters(entries, '2026-03-02')).toEqual({ started: 2, mastered: 1, due: 1 })
})
