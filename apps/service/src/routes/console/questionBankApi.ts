import { createHash } from 'node:crypto'
import type { questionBankApi } from '#api/questionBankApi.ts'
import { allAttempts } from '#model/practice/attempts.ts'
import { bankQuestions, bankRecords } from '#model/practice/bankRecords.ts'
import { findQuestion } from '#model/practice/questions.ts'
import { answer } from '#server/answer.ts'
import { notFound } from '#server/errors.ts'
import { countOf } from '#server/sums.ts'

answer.operator<typeof questionBankApi.snapshots>('GET /question-bank/snapshots', ({ query: { act, limit = '50' } }) =>
  bankRecords()
    .actions.filter((action) => !act || action.act === act)
    .map(({ touched, ...snapshot }) => snapshot)
    .reverse()
    .slice(0, Number(limit)),
)

answer.operator<typeof questionBankApi.questionVersions>('GET /question-bank/questions/:id/versions', ({ params }) => {
  const all = bankQuestions()
  const inBank = all.find(({ _id }) => _id === params.id)
  const id = inBank?.bankId ?? params.id
  const forms = new Set([id, ...all.flatMap(({ _id, bankId }) => (bankId === id ? _id : []))])
  const actions = bankRecords().actions.filter(({ touched }) => touched[id])
  if (!inBank && !actions.length) throw notFound('题目')
  const asked = inBank?.passageId ? undefined : findQuestion(id)
  // A deleted question has left the bank, and its history tells why.
  const { status, content } = inBank ?? { status: 'disabled', content: asked?.content ?? '' }
  const baseline = actions.find(({ act }) => act === 'baseline')
  const firstAnswer = allAttempts().find(({ questionId }) => forms.has(questionId))
  const contentActions = actions.filter(({ fields = [] }) => fields.length > 0 && !fields.includes('status'))
  // Rights change nothing that a pupil is judged by, so they raise no version.
  const isJudging = ({ fields }: (typeof actions)[number]) => Boolean(fields?.includes('answer'))
  const versionAfter = (place: number) => 1 + countOf(contentActions.slice(0, place + 1), isJudging)
  return {
    revisionSeq: versionAfter(contentActions.length),
    baselineId: baseline?.snapshotId,
    scoringHash: asked && createHash('sha256').update(`${content}\n${asked.answer}`).digest('hex').slice(0, 24),
    status,
    preview: content.slice(0, 80),
    revisions: contentActions.map((action, place) => {
      const { at, by, act: source, note: reason, snapshotId: actionId, fields = [], touched } = action
      return {
        seq: versionAfter(place),
        kind: isJudging(action) ? 'judge' : 'enrich',
        seqBump: isJudging(action),
        at,
        by,
        source,
        actionId,
        reason,
        changes: fields.map((field) => ({ field, ...touched[id] })),
      }
    }),
    statusHistory: [
      ...(baseline ? [{ at: baseline.at, to: 'cached', by: baseline.by, actionId: baseline.snapshotId }] : []),
      ...actions
        .filter(({ fields }) => fields?.includes('status'))
        .map(({ at, by, note: reason, snapshotId: actionId, touched }) => {
          const { before, after } = touched[id]
          return {
            at,
            from: before ? String(before) : undefined,
            to: String(after ?? 'disabled'),
            by,
            reason,
            actionId,
          }
        }),
      ...(firstAnswer
        ? [{ at: firstAnswer.createdAt, from: 'cached', to: 'reused', by: 'system', reason: '首次作答' }]
        : []),
    ].sort((one, other) => one.at.localeCompare(other.at)),
  }
})
