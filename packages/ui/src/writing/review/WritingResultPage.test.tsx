// @vitest-environment jsdom
import { screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { answer, answerLater, button, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { type WritingWorkspace, writingApi } from '#service/api/writingApi.ts'
import { workspace } from '../conception.fixture.ts'
import { NO_SCORE_NOTE } from './ReviewPanel.tsx'
import { WritingResultPage } from './WritingResultPage.tsx'

/**
 * The answer for detail has to be in place before rendering, because the page loads the card as
 * soon as it mounts.
 */
function open(card: Partial<WritingWorkspace>) {
  answer(writingApi, 'detail', workspace(card))
  return renderPage(<WritingResultPage />, { at: '/w1', route: '/:workspaceId' })
}

test('a stale review still shows, with an unknown verdict as it came', async () => {
  const dims = [{ key: 'theme', name: '立意', status: 'unsure', evidence: [] }]
  await open({ review: { revision: 2, stale: true, dims, openQuestions: [] } })
  screen.getByText('这份评价是构思改动之前的')
  screen.getByText('unsure')
  // Once in the summary card and once at the foot of the panel, as this review has no scoreNote.
  expect(screen.getAllByText(NO_SCORE_NOTE)).toHaveLength(2)
})

test('a comparison belongs to its section, and a failure takes it away', async () => {
  const { user } = await open({
    segments: [
      { kind: 'opening', revision: 2 },
      { kind: 'node', refId: 'n2', revision: 3 },
    ],
  })
  // Replies are held back, so the test can change the selection while a request is still open.
  const diff = answerLater(writingApi, 'diff')
  const compare = () => user.click(button('对比'))
  const versions = { from: { revision: 1, text: '旧' }, to: { revision: 3, text: '新' } }

  await compare()
  await user.selectOptions(screen.getByRole('combobox'), '节点 n2（共 3 版）')
  await diff.reply(versions)
  // The reply was stored for the opening, but node n2 is selected now, so nothing is drawn.
  expect(screen.queryByText('新')).toBeNull()

  await compare()
  await diff.reply(versions)
  screen.getByRole('heading', { name: '第 3 版' })

  await user.selectOptions(screen.getByRole('combobox'), '节点 n2（共 3 版）')
  // Clearing the field makes the upper version 0, which the third request below must carry.
  await user.clear(screen.getByLabelText('到'))
  await compare()
  await diff.refuse('没有这一版')
  expect(diff.calls[2]?.[2]).toEqual({ kind: 'node', refId: 'n2', from: 1, to: 0 })
  // The alert replaces the comparison that was visible after the second request.
  expect([screen.getByRole('alert').textContent, screen.queryByText('新')]).toEqual(['没有这一版', null])
})
