import { expect, test } from 'vitest'
import type { ExamPaper } from '#service/api/examPapersApi.ts'
import { causeSegmentsOf, mainVerdictOf } from './verdict.ts'

const RATED: ExamPaper = {
  id: 'p',
  coverage: { level: 'ok' },
  accuracyBasis: 'answer_key',
  denominatorKind: 'score',
  summary: { scoreRatePct: 0, accuracyPct: 70 },
}
const NO_RATIO = { kind: 'noRatio' }

test.each<[Partial<ExamPaper>, object]>([
  [{ scenario: 'quiz' }, { big: '0%', small: '得分率' }],
  [
    { denominatorKind: 'count', accuracyBasis: 'ai_only' },
    { big: '70%', small: '正确率 · AI 判分口径' },
  ],
  [{ summary: {} }, { big: '—' }],
  [{ coverage: undefined }, NO_RATIO],
  [{ coverage: { level: 'low' } }, NO_RATIO],
  [{ accuracyBasis: null }, NO_RATIO],
  [{ denominatorKind: 'pages' }, NO_RATIO],
  [{ scenario: ' free_response ' }, NO_RATIO],
  [{ analysis: { insufficientSample: true } }, { big: '样本不足' }],
  [
    { scenario: 'blank_material', analysis: { insufficientSample: true } },
    { advice: expect.stringMatching(/^建议重拍/) },
  ],
  [{ scenario: 'blank_material', blankCause: 'no_answer' }, { small: '这份材料没有作答痕迹' }],
])('the verdict of %j', (more, verdict) => expect(mainVerdictOf({ ...RATED, ...more })).toMatchObject(verdict))

test('without families the first four error types form the bar, and none is too thin to see', () => {
  const errorProfile = [197, 2, 0, 1, 9].map((count) => ({ errorType: `错${count}`, count }))
  const { total, segments } = causeSegmentsOf({ id: 'p', errorProfile })
  expect([total, segments.map(({ width }) => width)]).toEqual([200, [99, 3, 3]])
})
