import { expect, test } from 'vitest'
import type { ClassicalWordEntry } from '#service/api/classicalWordsApi.ts'
import { CLASSICAL_WORDS, findClassicalWord } from './catalogue.ts'
import { type ClassicalProgress, mergeWordProgress, readWordEntry, sanitizeClassicalProgress } from './entries.ts'
import { noteAfterRightPick } from './notes.ts'
import { recordRecallPass, recordRightAnswer, recordWrongAnswer, reviewIntervalDays } from './recording.ts'
import { isReviewDue, isWordLit, nextWordToPractise, usageToOpen } from './wordState.ts'

/** Has three usages. */
const WORD = findClassicalWord('ri')!
const ALL = [0, 1, 2]
const day = (number: number) => `2025-03-${String(number).padStart(2, '0')}`
const mapOf = (fields: Partial<ClassicalWordEntry>): ClassicalProgress => ({
  ri: { ...readWordEntry({}, 'ri'), ...fields },
})
const passAll = (map: ClassicalProgress, from: number, factor = 1) =>
  ALL.reduce((before, usage) => recordRightAnswer(before, 'ri', usage, day(from + usage), factor), map)

test('a word passed without a miss stays lit; with one it is due the day after', () => {
  expect(isWordLit(WORD, passAll({}, 2).ri, '2030-01-01')).toBe(true)
  const { ri } = passAll(recordWrongAnswer({}, 'ri', day(1)), 2)
  expect(ri).toMatchObject({ passed: ALL, wrong: 1, lockedOn: day(4), dueOn: day(5), level: 0 })
  expect([isWordLit(WORD, ri, day(4)), isReviewDue(WORD, ri, day(5))]).toEqual([true, true])
})

test('a miss in a round keeps what was passed again and goes back to the first rung', () => {
  const begun = recordRightAnswer(mapOf({ passed: ALL, dueOn: day(1), level: 3 }), 'ri', 0, day(1))
  const missed = recordWrongAnswer(begun, 'ri', day(2))
  expect(missed.ri).toMatchObject({ reviewPassed: [0], level: 0, dueOn: day(3) })
  expect(usageToOpen(WORD, missed.ri, day(3))).toBe(1)
  const nearly = recordRightAnswer(missed, 'ri', 1, day(3))
  expect(noteAfterRightPick(WORD, missed.ri, nearly.ri, day(3))).toContain('这一轮还剩 1 个用法没复习')
  const done = recordRightAnswer(nearly, 'ri', 2, day(4))
  expect(noteAfterRightPick(WORD, nearly.ri, done.ri, day(4))).toContain('重新点亮，下次复习2 天后（3 月 6 日）。')
})

test.each([
  [3, 1.2, day(21)],
  [4, 1, day(18)],
])('a round from level %i with the factor %d ends on the top rung', (level, factor, dueOn) => {
  expect(passAll(mapOf({ passed: ALL, dueOn: day(1), level }), 1, factor).ri).toMatchObject({
    level: 4,
    dueOn,
    reviewPassed: [],
  })
})

test.each([
  [1.1, [2, 4, 8, 17]],
  [1.2, [2, 5, 8, 18]],
  [9, [4, 8, 14, 30]],
  [Number.NaN, [2, 4, 7, 15]],
])('the pauses with the factor %d', (factor, days) => {
  expect([1, 2, 3, 4].map((level) => reviewIntervalDays(level, factor))).toEqual(days)
})

test('a word that became whole through a merge can finish its review', () => {
  const { merged } = mergeWordProgress(
    mapOf({ passed: [0, 1], wrong: 1, at: day(1) }),
    mapOf({ passed: [2], at: day(1) }),
  )
  expect(isReviewDue(WORD, merged.ri, day(2))).toBe(true)
  expect(passAll(merged, 2).ri).toMatchObject({ level: 1, dueOn: day(6) })
})

test('a recall turns only a passed usage purple, and what changes nothing gives the same map', () => {
  const map = recordRecallPass(mapOf({ passed: [0], at: day(1) }), 'ri', 0, day(2))
  expect(map.ri).toMatchObject({ recalled: [0], lockedOn: day(2), at: day(1) })
  expect(recordRecallPass(map, 'ri', 0, day(2))).toBe(map)
  expect(recordRecallPass(map, 'ri', 1, day(3))).toBe(map)
  expect(recordRightAnswer(map, 'ri', 3, day(3))).toBe(map)
  expect(recordWrongAnswer(map, 'nothing', day(3))).toBe(map)
})

test('stored records are repaired or dropped', () => {
  const ri = {
    passed: ['2', 0, 0, -1, 1.5, 3],
    wrong: 12_000,
    level: 3,
    reviewPassed: [0],
    recalled: [1, 2],
    at: '昨天',
  }
  expect(sanitizeClassicalProgress({ ri, qu: { wrong: -3 }, zou: 'x', nothing: { wrong: 1 } })).toEqual(
    mapOf({ passed: [0, 2], wrong: 9999, recalled: [2] }),
  )
})

test.each([
  [
    'the later due day leads',
    { passed: ALL, at: day(1) },
    { passed: ALL, dueOn: day(9), level: 2, reviewPassed: [1] },
    { dueOn: day(9), level: 2, reviewPassed: [1] },
    [],
  ],
  [
    'one round is joined',
    { passed: ALL, dueOn: day(9), level: 2, reviewPassed: [0] },
    { passed: ALL, dueOn: day(9), level: 1, reviewPassed: [2] },
    { level: 2, reviewPassed: [0, 2] },
    [],
  ],
  [
    'more passes are restored',
    { passed: [1], wrong: 2, at: day(3), recalled: [1] },
    { passed: [0], lockedOn: day(4) },
    { passed: [0, 1], wrong: 2, at: day(3), lockedOn: day(4), recalled: [1] },
    ['ri'],
  ],
])('merging: %s', (_name, local, remote, entry, fromRemote) => {
  expect(mergeWordProgress(mapOf(local), mapOf(remote))).toMatchObject({ merged: { ri: entry }, fromRemote })
})

test('the next word is a due one, never a locked one, and the search goes round', () => {
  const due = { passed: ALL, dueOn: day(1) }
  expect(nextWordToPractise(mapOf(due), day(1))).toBe(WORD)
  expect(nextWordToPractise(mapOf({ ...due, lockedOn: day(1) }), day(1), CLASSICAL_WORDS.at(-1)!.id)).toBe(
    CLASSICAL_WORDS[0],
  )
  const tested = CLASSICAL_WORDS.reduce((map, { id }) => recordWrongAnswer(map, id, day(1)), {})
  expect(nextWordToPractise(tested, day(1))).toBeNull()
})
