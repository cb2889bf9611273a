import { setTimeout as wait } from 'node:timers/promises'
import type { ExamPaper, examPapersApi } from '#api/examPapersApi.ts'
import { REMEDIATION_DAY_LOCKED } from '#domain/limits.ts'
import { timeAgo } from '#model/days.ts'
import { pointOf } from '#model/knowledge.ts'
import { hasHistory } from '#model/pupils.ts'
import { findQuestion, questionSupply } from '#model/questions.ts'
import { alreadyPractised, REMEDIED_PAPER, remedies } from '#model/remedies.ts'
import { answer } from '#server/answer.ts'
import { notFound, ServiceError } from '#server/errors.ts'
import { perPupil } from '#server/store.ts'

const paper = (
  id: string,
  daysBack: number,
  subject: string,
  kind: ExamPaper['kind'],
  more: Partial<ExamPaper>,
): ExamPaper => ({
  id,
  subject,
  kind,
  title: `${subject}${kind === 'exam' ? '单元卷' : '作业'}`,
  status: 'done',
  createdAt: timeAgo(daysBack, '20:05'),
  denominatorKind: 'count',
  ...more,
})

const papersOf = perPupil('papers', 1, (studentId) =>
  hasHistory(studentId)
    ? [
        paper('paper-1', 0, '英语', 'homework', { status: 'analyzing' }),
        paper('paper-2', 2, '数学', 'exam', {
          summary: { wrong: 4, accuracyPct: 82 },
          remediationTotal: 4,
          remediationDone: 1,
        }),
        paper('paper-3', 4, '物理', 'homework', {
          summary: { wrong: 3, accuracyPct: 78 },
          remediationTotal: 3,
          remediationDone: 3,
        }),
        paper('paper-4', 9, '语文', 'homework', { summary: { wrong: 2, accuracyPct: 90 } }),
        paper('paper-5', 16, '数学', 'homework', {
          summary: { wrong: 5, accuracyPct: 74 },
          remediationTotal: 5,
          remediationDone: 4,
        }),
      ]
    : [],
)

answer<typeof examPapersApi.list>('GET /students/:id/exam-papers', ({ pupil }) => papersOf(pupil._id))

function findRemedy(rowId = '') {
  const row = remedies()[rowId]
  if (!row) throw notFound('错题')
  return row
}

answer<typeof examPapersApi.remediationPractice>(
  'GET /students/:id/exam-papers/remediation/:rowId/practice',
  async ({ pupil, params: { rowId } }) => {
    const { questionNo, nodeId, variants, index, locked, practised } = findRemedy(rowId)
    if (locked) throw new ServiceError(409, REMEDIATION_DAY_LOCKED, '')
    if (practised) throw alreadyPractised(rowId)
    const { reqId, subject, name } = pointOf(nodeId)!
    return {
      question: await questionSupply(pupil._id).make([findQuestion(variants[index])]),
      hint: '上次少用了一个条件，这次先把条件逐个标出来。',
      origin: { questionNo },
      paperId: REMEDIED_PAPER,
      scope: { scopeType: 'req' as const, reqId, subject },
      topic: name,
    }
  },
)

answer<typeof examPapersApi.generateRemediation, { questionIds?: string[] }>(
  'POST /students/:id/exam-papers/:paperId/remediation/generate',
  async ({ body }) => {
    const row = findRemedy(body.questionIds?.[0])
    await wait(700)
    if (row.index + 1 >= row.variants.length) {
      return { generated: false, skipped: [{ reason: '这道题的变式已经全部出完' }] }
    }
    row.index += 1
    row.practised = false
    return { generated: true }
  },
)
