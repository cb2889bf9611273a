// @vitest-environment jsdom
import { screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { answer, answerLater, button, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { theoremProgressApi } from '#service/api/theoremProgressApi.ts'
import { loadTheoremProgress, storeTheoremProgress } from '../progress/storage.ts'
import { beginTheoremPractice, markTheoremPracticeJudged, takeTheoremPracticeResult } from '../theoremPracticeQueue.ts'
import { MathTheoremsPage } from './MathTheoremsPage.tsx'

const NOW = Date.parse('2025-01-31T04:00:00Z')
const SIX_HOURS = 21_600_000
beforeEach(() => void vi.useFakeTimers({ now: NOW, toFake: ['Date'] }))
afterEach(() => {
  vi.useRealTimers()
  localStorage.clear()
})

const passed = (...steps: string[]) => ({ steps, updatedAt: '2025-01-20', reviews: 0 })
const show = (query = '') => renderPage(<MathTheoremsPage />, { at: `/training/theorems${query}` })

function practise(theoremId: string, stepKey: string, stepIndex: number, perfect: boolean) {
  beginTheoremPractice('s1', { theoremId, stepKey, stepIndex })
  markTheoremPracticeJudged('s1', perfect, theoremId)
}

test('a ticket waits for its own theorem’s answer, keeps the first judgement and is taken once', () => {
  beginTheoremPractice('s1', { theoremId: 'vieta', stepKey: 'guess', stepIndex: 0 })
  markTheoremPracticeJudged('s1', true, 'ceva')
  expect(takeTheoremPracticeResult('s1')).toBeNull()
  markTheoremPracticeJudged('s1', false, 'vieta')
  markTheoremPracticeJudged('s1', true, 'vieta')
  expect(takeTheoremPracticeResult('s1', NOW + SIX_HOURS)).toMatchObject({ perfect: false })
  expect(takeTheoremPracticeResult('s1')).toBeNull()
})

test.each([SIX_HOURS + 1, -1])('a ticket of the age %i is thrown away', (age) => {
  practise('vieta', 'guess', 0, true)
  expect([takeTheoremPracticeResult('s1', NOW + age), takeTheoremPracticeResult('s1')]).toEqual([null, null])
})

test.each([
  ['vieta', 'proof', 0, true, '第 1 步「猜一猜」满分通过 —— 已记为完成。', 1],
  ['vieta', 'guess', 0, false, '这次没到满分 —— 第 1 步「猜一猜」还没算完成，可以再练一次。', 0],
  ['pick', 'note', 0, true, '第 1 步「一条笔记」满分通过 —— 全部步骤练完，下次复习 2025-02-01。', 1],
  ['pick', '', -1, true, '验收满分通过 —— 下次复习 2025-02-01。', 1],
  ['pick', '', -1, false, '这次没到满分 —— 验收没过，下次还是它，可以再练一次。', 0],
])('back from %s, step "%s" at %i, perfect: %s', async (id, stepKey, stepIndex, perfect, notice, saveCount) => {
  answer(theoremProgressApi, 'snapshot', null)
  const saves = answer(theoremProgressApi, 'save', null)
  practise(id, stepKey, stepIndex, perfect)
  await show()
  expect(screen.getByRole('status').textContent).toBe(`${notice}知道了`)
  expect(saves.calls).toHaveLength(saveCount)
})

test('a step passed before the cloud has answered doesn’t replace the cloud’s copy', async () => {
  const snapshot = answerLater(theoremProgressApi, 'snapshot')
  const saves = answer(theoremProgressApi, 'save', null)
  practise('vieta', 'guess', 0, true)
  await show()
  expect(loadTheoremProgress('s1').vieta.steps).toEqual(['guess'])
  expect(saves.calls).toEqual([])
  await snapshot.reply({ entries: { heron: passed('statement') } })
  expect(saves.calls).toMatchObject([['s1', { vieta: { steps: ['guess'] }, heron: { steps: ['statement'] } }]])
})

test.each([
  [passed('statement'), '练第 2 步 →', '/session?thm=heron&k=triggers'],
  [{ ...passed('statement', 'triggers', 'recognize'), reviewAt: '2025-02-01' }, '巩固练一道 →', '/session?thm=heron'],
  [{ ...passed('statement', 'triggers', 'recognize'), reviewAt: '2025-01-31' }, '复习验收 →', '/session?thm=heron'],
])('the button leads to what is next (%#)', async (heron, name, to) => {
  answer(theoremProgressApi, 'snapshot', { entries: { heron } })
  const { user, address } = await show('?id=heron')
  await user.click(button(name))
  expect(address()).toBe(to)
})

test('the way back from a theorem leads to its tile', async () => {
  answer(theoremProgressApi, 'snapshot', null)
  const { user } = await show()
  await user.click(button(/^B\s*余数定理/))
  await user.click(screen.getByText(/^←/))
  expect(document.activeElement?.textContent).toContain('余数定理')
})

test('progress that is gone from the device is told, with what the cloud could do', async () => {
  storeTheoremProgress('s1', { heron: passed('statement') })
  localStorage.removeItem('vellora:thm:v1:s1')
  const snapshot = answerLater(theoremProgressApi, 'snapshot')
  await show()
  expect(screen.queryByRole('status')).toBeNull()
  await snapshot.refuse('请登录', { status: 403 })
  expect(screen.getByRole('status').textContent).toMatch(/曾记录过 1 条定理进度（上次保存 2025-01-31）.*当前没连上云端/)
})
