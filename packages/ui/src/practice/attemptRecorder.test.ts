import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { type AttemptRecorder, buildAttemptSubmission, createAttemptRecorder } from './attemptRecorder.ts'

let recorder: AttemptRecorder

beforeEach(() => {
  vi.useFakeTimers({ now: new Date('2026-03-02T08:00:00Z') })
  recorder = createAttemptRecorder()
  recorder.questionRequested()
  vi.advanceTimersByTime(3600)
  recorder.questionShown()
})
afterEach(() => {
  vi.useRealTimers()
})

/** Types a text character by character, with a pause after each. */
function type(text: string, pause: number, from = '') {
  for (let length = 1; length <= text.length; length += 1) {
    recorder.reasoningChanged(from + text.slice(0, length))
    vi.advanceTimersByTime(pause)
  }
}

test('waiting and working time, whatever happens to the time of day', () => {
  vi.advanceTimersByTime(2000)
  vi.setSystemTime(0)
  vi.advanceTimersByTime(40_000)
  expect(recorder.finish('')).toMatchObject({ waitSeconds: 4, durationMs: 42_000 })
})

test('a question asked for while another is worked on counts for the new one only', () => {
  vi.advanceTimersByTime(10_000)
  recorder.questionRequested()
  vi.advanceTimersByTime(5000)
  expect(recorder.finish('')).toMatchObject({ waitSeconds: 4, durationMs: 15_000 })
  recorder.questionShown()
  vi.advanceTimersByTime(1000)
  expect(recorder.finish('')).toMatchObject({ waitSeconds: 5, durationMs: 1000 })
})

test('the first change of the reasoning only starts the clock', () => {
  type('abc', 100)
  expect(recorder.finish('abc').reasoningInputStats).toEqual({ editCount: 2, charsTyped: 2, deletes: 0, spanMs: 200 })
  recorder.reasoningChanged('')
  expect(recorder.finish('').reasoningInputStats).toMatchObject({ editCount: 3, deletes: 3 })
})

test('a reasoning that arrives at once sends no statistics', () => {
  recorder.reasoningChanged('从照片里读到的一整段思路')
  expect(recorder.finish('从照片里读到的一整段思路').reasoningInputStats).toBeUndefined()
})

test('a pause of 1.2 seconds leaves a snapshot, typing on leaves one every 8 seconds', () => {
  type('先设未知数', 200)
  vi.advanceTimersByTime(1200)
  const typed = '甲'.repeat(90)
  type(typed, 200, '先设未知数')
  const { reasoningChanges = [] } = recorder.finish(`先设未知数${typed}`)
  const start = reasoningChanges[0].t
  expect(reasoningChanges.map(({ v, t }) => [v.length, t - start])).toEqual([
    [5, 0],
    [46, 8200],
    [87, 16_400],
    [95, 18_200],
  ])
})

test('snapshots hold the first 100 characters, never one twice, six at most', () => {
  recorder.reasoningChanged('长'.repeat(150))
  vi.advanceTimersByTime(1200)
  recorder.reasoningChanged('长'.repeat(151))
  vi.advanceTimersByTime(1200)
  expect(recorder.finish('长'.repeat(151)).reasoningChanges).toEqual([expect.objectContaining({ v: '长'.repeat(100) })])
  for (let index = 0; index < 8; index += 1) {
    recorder.reasoningChanged(`第 ${index} 稿`)
    vi.advanceTimersByTime(1200)
  }
  expect(recorder.finish('第 7 稿').reasoningChanges?.map((change) => change.v)).toEqual(
    [2, 3, 4, 5, 6, 7].map((index) => `第 ${index} 稿`),
  )
})

test('nothing of a question reaches the next one', () => {
  type('写到一半', 100)
  recorder.signalled({ keyPointsRevealed: true, reviewSkipped: true, answerChanges: [{ v: 'A', t: 1 }] })
  recorder.questionRequested()
  recorder.questionShown()
  vi.advanceTimersByTime(5000)
  expect(recorder.finish('')).toEqual({ durationMs: 5000, waitSeconds: 0, helpViewed: {} })
})

test('the submission carries what was measured and leaves out what was not', () => {
  recorder.signalled({ figureViewed: true })
  recorder.signalled({ answerChanges: [{ v: 'B', t: 2 }] })
  const submission = buildAttemptSubmission(
    {
      studentId: 's1',
      questionId: 'q1',
      value: { answer: 'B', reasoning: '', verification: '' },
      reviewAttempts: [],
      sessionId: null,
      nodeId: 'n1',
      planTasks: [{ knowledgeNodeId: 'n2' }, { knowledgeNodeId: 'n1' }],
    },
    recorder.finish(''),
  )
  expect(JSON.parse(JSON.stringify(submission))).toEqual({
    studentId: 's1',
    questionId: 'q1',
    answer: 'B',
    reasoning: '',
    verification: '',
    mode: 'formal',
    sessionId: null,
    reviewAttempts: [],
    planTaskId: 'n1',
    clientInfo: { clientType: 'web', clientVersion: expect.any(String) },
    durationMs: 0,
    waitSeconds: 4,
    helpViewed: { figure: true },
    answerChanges: [{ v: 'B', t: 2 }],
  })
})
