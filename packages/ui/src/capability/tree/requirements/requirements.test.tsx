// @vitest-environment jsdom
import { act, screen } from '@testing-library/react'
import { expect, onTestFinished, test, vi } from 'vitest'
import type { ExamModeGroup, ExamModeRow } from '#domain/examModes.ts'
import { renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { EXAM_MODE_SHARD_LOADERS, ensureExamModes } from '../../examModes.loader.ts'
import { REQUIREMENT } from '../sync/textbook.fixture.ts'
import { clausesOf, filterClauses } from './clauses.ts'
import { MasteryExplanation } from './MasteryExplanation.tsx'
import { RequirementDocument } from './RequirementDocument.tsx'

// Vitest lifts this mock above the imports, so the loader sees a single shard that holds
// requirement b. The last test can then steer all loading through loader 0.
vi.mock('#generated/examModes.shards.ts', () => ({ EXAM_MODE_SHARD_COUNT: 1, REQ_SHARD: { b: 0 } }))

test('clauses are cut outside brackets only, and lose their number', () => {
  // The first clause is a requirement by itself and therefore a tail; the other three are cut from
  // one, so only the last is. The semicolon in "(见图；表)" makes no cut.
  expect(clausesOf(REQUIREMENT).map(({ text, isTail }) => [text, isTail])).toEqual([
    ['会估算；', true],
    ['认识A；', false],
    ['理解B(见图；表)；', false],
    ['会C', true],
  ])
})

// Each mark stands for a kept row, true when only the contract matched. 乘方 is in none of the three
// cut texts, yet all three rows stay, because the whole requirement and its short name are
// searched.
test.each([
  ['会估算', [false]],
  ['乘方', [false, false, false]],
  ['power', [true, true, true]],
  ['过时的要素', []],
  ['负指数', []],
])('a search for %s keeps rows, found by their contract or not: %j', (words, marks) => {
  // The exam modes answer no here, so a true mark can come only from the contract's directions and
  // elements.
  const shown = filterClauses(clausesOf(REQUIREMENT), REQUIREMENT, words, () => false)
  expect(shown.map(({ isContractHit = false }) => isContractHit)).toEqual(marks)
})

test('a tier is explained by its modes', async () => {
  const elements = [{ modeId: 'm', elementText: '**底数**', typeLabel: '', perfect: true, attempted: true }]
  // 1 of 3 would be 33, so the expected 35% proves that the score is shown as given.
  const detail = { source: 'band', k: 2, numerator: 1, denominator: 3, elements }
  const { container } = await renderPage(<MasteryExplanation detail={detail} score={35} />)
  expect(container.textContent).toContain('完美 1 个 ÷ 本档考查方式共 3 个 × 100 ≈ 35%底数')
})

test('requirements stand without exam modes when these fail to load, and gain them when a later load succeeds', async () => {
  // Keeps console errors out of the test output; the restore runs even when an assertion fails.
  const logged = vi.spyOn(console, 'error').mockImplementation(() => {})
  onTestFinished(() => logged.mockRestore())
  let fail = (_: Error) => {}
  EXAM_MODE_SHARD_LOADERS[0] = () =>
    new Promise((_, reject) => {
      // Hands the rejection to the test, so the waiting line can be checked before the load fails.
      fail = reject
    })
  const show = (words: string) =>
    renderPage(<RequirementDocument requirement={REQUIREMENT} search={{ text: words, words }} />)
  const first = await show('')
  screen.getByText('正在读取考查方式…')
  await act(async () => fail(new Error('offline')))
  // After the failure the sentence is there, but as plain text without a button.
  expect(screen.getByText('能说出底数').closest('button')).toBeNull()

  const row = (难度: number, more: Partial<ExamModeRow>): ExamModeRow => ({
    题型: '选择题',
    任务功能: '辨认',
    情境: '生活',
    核心素养: '运算能力',
    难度,
    modeId: `m${难度}`,
    ...more,
  })
  const rows = [row(3, { 情境: 'Sin x 与 sin y' }), row(8, { 混合对象: '方程' })]
  // The group is found by requirement and exact sentence, so canDoText has to repeat the
  // contract's wording.
  const group = { kind: 'dir', reqId: 'b', canDoText: '能说出底数', axis: 'B', rows } as ExamModeGroup
  EXAM_MODE_SHARD_LOADERS[0] = async () => ({ GROUPS: [group] })
  // The document is still mounted and is not drawn again by hand: the button has to come from its
  // own subscription to the load.
  await act(() => ensureExamModes(['b']))
  expect(screen.getByText('能说出底数').closest('button')).not.toBeNull()
  // Otherwise the queries below would find two copies of the document.
  first.unmount()

  // The word stands in an exam mode only: it keeps the requirement, opens its contract and is marked in the table.
  const { user, container } = await show('sin')
  screen.getByText('筛出 3 / 共 4 条')
  expect(container.querySelector('details')?.open).toBe(true)
  await user.click(screen.getByTitle('查看这一考查方向的考查方式'))
  const dialog = screen.getByRole('dialog', { name: '考查方式' })
  const texts = (selector: string) => [...dialog.querySelectorAll(selector)].map((found) => found.textContent)
  // One cell holds both spellings; the lower-case search marks each and leaves its capitals as
  // they are.
  expect(texts('.ts-hit')).toEqual(['Sin', 'sin'])
  // Only one row has a 混合对象, and that is enough to give the table its column.
  expect(texts('th').slice(5)).toEqual(['混合对象', '做过', '完美'])
  expect([texts('.is-lo'), texts('.is-hi')]).toEqual([['3'], ['8']])
})
