import { expect, test } from 'vitest'
import type { PaperQuestionRow, QuestionSegment } from '#service/api/examPapersApi.ts'
import { isSegmentLocked } from './answerLock.ts'

const lockedAt = (questionNo: string) => [{ questionNo, pageIndex: 0 } as PaperQuestionRow]
const segment = (questionNo: string, ...pages: number[]) =>
  ({ questionNo, segments: pages.map((pageIndex) => ({ pageIndex, box: [0, 0, 9, 9] })) }) as QuestionSegment
const segments = [segment('1', 0), segment('2', 0, 1), segment('3', 1), segment('4')]

test.each([
  ['1', [true, false, false, false]],
  ['2(1)', [false, true, false, false]],
  ['9', [true, true, false, true]],
])('a lock on question %s hides the segments %j', (questionNo, hidden) => {
  expect(segments.map((_, index) => isSegmentLocked(segments, index, lockedAt(questionNo)))).toEqual(hidden)
})
