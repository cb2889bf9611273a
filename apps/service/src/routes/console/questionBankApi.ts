import { createHash } from 'node:crypto'
import type { questionBankApi } from '#api/questionBankApi.ts'
import { allAttempts } from '#model/attempts.ts'
import { bankQuestions, bankRecords } from '#model/bankRecords.ts'
import { allQuestions } from '#model/questions.ts'
import { answer } from '#server/answer.ts'
import { notFound } from '#server/errors.ts'

answer.operator<typeof questionBankApi.snapshots>('GET /question-bank/snapshots', ({ query: { act, limit = '50' } }) =>
  bankRecords()
    .actions.filter((action) => !act || action.act === act)
    .map(({ touched, ...snapshot }) => snapshot)
    .reverse()
    .slice(0, Number(limit)),
)

answer.operator<typeof questionBankApi.questionVersions>('GET /question-bank/questions/:id/versions', ({ params }) => {
  const question = bankQuestions().find(({ _id }) => _id === params.id)
  if (!question) throw notFound('题目')
  const { _id, status, content } = question
  const actions = bankRecords().actions.filter(({ touched }) => touched[_id])
  const baseline = actions.find(({ act }) => act === 'baseline')
  const solution = allQuestions().find((one) => one._id === _id)?.answer
  const firstAnswer = allAttempts().find(({ questionId }) => questionId === _id)
  return {
    // Rights change nothing that a pupil is judged by, so they raise no version.
    revisionSeq: 1,
    baselineId: baseline?.snapshotId,
    scoringHash: solution && createHash('sha256').update(`${content}\n${solution}`).digest('hex').slice(0, 24),
    status,
    preview: content.slice(0, 80),
    revisions: actions
      .filter((action) => action !== baseline)
      .map(({ at, by, act: source, note: reason, snapshotId: actionId, touched }) => ({
        seq: 1,
        kind: 'enrich',
        seqBump: false,
        at,
        by,
        source,
        actionId,
        reason,
        changes: [{ field: 'copyright', ...touched[_id] }],
      })),
    statusHistory: [
      ...(baseline ? [{ at: baseline.at, to: 'cached', by: baseline.by, actionId: baseline.snapshotId }] : []),
      ...(firstAnswer
        ? [{ at: firstAnswer.createdAt, from: 'cached', to: 'reused', by: 'system', reason: '首次作答' }]
        : []),
    ],
  }
})
