// @vitest-environment jsdom
import { screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { answer, answerLater, button, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { questionBankApi } from '#service/api/questionBankApi.ts'
import { formatRevisionValue } from './bankVersions.ts'
import { QuestionBankAdminPage } from './QuestionBankAdminPage.tsx'

test.each([
  [undefined, '（无）'],
  [null, 'null'],
  ['', '（空串）'],
  [false, 'false'],
  ['x'.repeat(160), 'x'.repeat(160)],
  ['x'.repeat(161), `${'x'.repeat(160)}…`],
  [['x'.repeat(300)], `["${'x'.repeat(218)}…`],
  [{ big: 1n }, '（无法序列化）'],
])('a revised value, case %#', (value, text) => {
  expect(formatRevisionValue(value)).toBe(text)
})

test('the ledger shows the latest answer and outlasts a failure; a failed query leaves no history', async () => {
  const ledgers = answerLater(questionBankApi, 'snapshots')
  const entry = (snapshotId: string) => [{ snapshotId, act: 'ingest', status: 'applied', at: '' }]
  const { user, container } = await renderPage(<QuestionBankAdminPage />, { as: 'operator' })
  await user.selectOptions(screen.getByLabelText('动作类型'), 'ingest')
  await ledgers.call(1).reply(entry('bank-new'))
  await ledgers.call(0).reply(entry('bank-old'))
  await user.click(button('刷新'))
  await ledgers.refuse('库忙')
  expect(container.textContent).toMatch(/库忙bank-new/)

  const revisions = [1, 2].map((seq) => ({ seq, kind: 'odd', seqBump: seq === 1, at: '', changes: [] }))
  const history = { revisionSeq: 2, status: '', preview: '', revisions, statusHistory: [] }
  answer(questionBankApi, 'questionVersions', (id) => (id === 'q' ? history : refuse('题目不存在')))
  await user.click(screen.getByRole('tab', { name: '单题版本查询' }))
  await user.type(screen.getByRole('textbox'), ' q{Enter}')
  expect(container.textContent).toMatch(/未纳入基线.*（未生成）.*第 2 版odd（不加版）.*第 1 版odd—.*无状态迁移记录/)
  await user.keyboard('x{Enter}')
  expect(container.textContent).toMatch(/题目不存在$/)
})
