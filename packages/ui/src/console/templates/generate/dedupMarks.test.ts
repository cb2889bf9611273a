// @vitest-environment jsdom
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { answer, answerLater } from '#kit/testing/answers.fixture.ts'
import { templatesAdminApi } from '#service/api/templatesAdminApi.ts'
import { createDedupMarks } from './dedupMarks.ts'

// `void` keeps the hook from returning a value, as Vitest takes a returned function for a cleanup.
beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/**
 * The local list must be stored before `createDedupMarks`, which reads it on creation. The visit
 * starts at once, with its first read still unanswered.
 */
function visit(local = '["mine"]') {
  localStorage.setItem('vellora_dedup_marked', local)
  const read = answerLater(templatesAdminApi, 'dedupMarked')
  const { calls } = answer(templatesAdminApi, 'saveDedupMarked', undefined)
  const marks = createDedupMarks()
  return { read, marks, leave: marks.start(), saved: () => calls.map(([ids]) => ids) }
}
const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms)

// A shared list that isn't empty replaces the local one, an empty one leaves it, and stored JSON
// that is no array counts as no marks.
test.each([
  ['["mine"]', ['theirs'], ['theirs']],
  ['["mine"]', [], ['mine']],
  ['{"no":"list"}', [], []],
])('local marks %s and shared ones %j become %j, saved 600 ms after the read', async (local, ids, marks) => {
  const { read, saved } = visit(local)
  await pass(5000)
  await read.reply({ ids })
  await pass(599)
  expect(saved()).toEqual([])
  await pass(1)
  // Saving reads the list once more before it writes, so a second reply is needed.
  await read.reply({ ids })
  expect([saved(), localStorage.getItem('vellora_dedup_marked')]).toEqual([[marks], JSON.stringify(marks)])
})

test('after a failed read nothing is saved until one succeeds, and a tick set meanwhile joins the shared list', async () => {
  const { read, marks, saved } = visit()
  await read.lose()
  await pass(600)
  // The delayed save tried the read again, and that fails too.
  await read.lose()
  marks.toggle('new')
  await pass(5000)
  expect(saved()).toEqual([])
  await read.reply({ ids: ['theirs'] })
  // 'later' was added between the two reads and must survive the save.
  await read.reply({ ids: ['theirs', 'later'] })
  expect(saved()).toEqual([['theirs', 'new', 'later']])
})

test('a tick set just before the tab is left is still sent, once', async () => {
  const { read, marks, leave, saved } = visit()
  await read.reply({ ids: ['theirs'] })
  marks.toggle('new')
  marks.toggle('theirs')
  leave()
  await pass(0)
  await read.reply({ ids: ['theirs'] })
  // 'theirs' was unticked, so only 'new' is left.
  expect(saved()).toEqual([['new']])
  await pass(5000)
  expect(saved()).toHaveLength(1)
})
