import { randomBytes } from 'node:crypto'
import type { QuestTestRecord, questTestApi } from '#api/questTestApi.ts'
import { TAG, unescapeHtml } from '#domain/texts.ts'
import { judgeMark } from '#model/judge/reviewMarks.ts'
import { allQuestions, type Question } from '#model/practice/questions.ts'
import { ancestorOf, contentNodes, requireContentNode } from '#model/school/contentNodes.ts'
import { verdictOf } from '#model/work/answers/verdict.ts'
import { answer } from '#server/answer.ts'
import { now } from '#server/days.ts'
import { notFound } from '#server/errors.ts'
import { slice } from '#server/store.ts'

const PATH = '/admin/quest-test'

/** Newest first. */
const runs = slice('questTestRuns', 1, (): QuestTestRecord[] => [])

answer<typeof questTestApi.meta>(`GET ${PATH}/meta`, () => {
  const inUse = (type: string) => contentNodes().filter((node) => node.nodeType === type && node.status !== 'offline')
  return inUse('subject').map((subject) => {
    const own = (type: string) => inUse(type).filter((node) => ancestorOf(node, 'subject') === subject)
    return {
      id: subject._id,
      name: subject.name,
      stages: own('stage').map(({ _id: id, name }) => ({ id, name })),
      knowledgePoints: own('knowledge_point').map((point) => ({
        id: point._id,
        name: point.name,
        stageId: ancestorOf(point, 'stage')?._id ?? '',
      })),
    }
  })
})

const textOf = (html: string) => unescapeHtml(html.replace(/<\/(p|li)>/g, '\n').replace(TAG, '')).trim()

/** The simulated pupil manages a question when her mastery reaches its difficulty; the real judges then look at it. */
function simulate(question: Question, topic: string, mastery: number): Partial<QuestTestRecord> {
  const steps: Record<string, number> = {}
  const timed = <T>(step: string, work: () => T): T => {
    const start = performance.now()
    const result = work()
    steps[step] = Math.ceil(performance.now() - start)
    return result
  }
  const { _id: questionId, type, content, options, keyPoints } = question
  const manages = mastery >= question.difficulty * 10
  const { text: selectionText = content, expectation = '' } = keyPoints.at(0) ?? {}
  const reviewText = manages ? expectation : '看起来有用'
  const startOffset = Math.max(0, content.indexOf(selectionText))
  const mark = { selectionText, startOffset, endOffset: startOffset + selectionText.length, text: reviewText }
  const judge = timed('judge', () => judgeMark(question, mark))
  const work = manages
    ? { answer: question.answer, reasoning: keyPoints.map((point) => point.expectation).join('；') }
    : { answer: question.slips?.[0][0] ?? '不会', reasoning: '没想清楚，先猜一个。' }
  const submission = { studentId: '', questionId, ...work, reviewAttempts: [{ ...mark, judge, createdAt: now() }] }
  const verdict = timed('analyze', () =>
    verdictOf({ question, submission, mastery, topic, reqId: '', distractionCount: 0 }),
  )
  const { isCorrect, reasoningLevel, reasoningScore, isPerfect, reviewEval } = verdict
  return {
    question: { type, realAnswer: question.answer, content, options: options?.map(textOf) },
    student: { selectionText, reviewText, ...work },
    judge,
    analyze: {
      isCorrect: isCorrect ?? undefined,
      reasoningLevel,
      reasoningScore,
      isPerfect,
      reviewEval,
      recommendation: textOf(verdict.recommendation ?? ''),
    },
    steps,
  }
}

answer<typeof questTestApi.run, { knowledgeNodeId?: string; masteryScore?: number }>(
  `POST ${PATH}/run`,
  { masteryScore: 'number' },
  ({ body }) => {
    const start = performance.now()
    const point = requireContentNode(body.knowledgeNodeId)
    const [subject, stage] = [ancestorOf(point, 'subject')?.name ?? '', ancestorOf(point, 'stage')?.name ?? '']
    const own = allQuestions().filter(({ knowledgePointIds }) => knowledgePointIds.includes(point._id))
    const question = own.at(runs().length % (own.length || 1))
    const parts = question ? simulate(question, point.name, body.masteryScore ?? 50) : { steps: { generate: -1 } }
    const errors = question ? [] : ['本地服务不出新题，题库里也没有这个考点的题']
    const outcome = { ok: !errors.length, errors, totalMs: Math.ceil(performance.now() - start) }
    const id = randomBytes(12).toString('hex')
    const names = { subjectName: subject, stageName: stage, knowledgeNodeName: point.name }
    const record: QuestTestRecord = { id, createdAt: now(), ...names, ...outcome, ...parts }
    runs().unshift(record)
    const { isCorrect, reasoningLevel, reviewEval } = record.analyze ?? {}
    const summary = { subject, stage, knowledgePoint: point.name, isCorrect, reasoningLevel, reviewEval }
    return { ...outcome, runId: id, summary: { ...summary, steps: record.steps ?? {} } }
  },
)

answer<typeof questTestApi.history>(`GET ${PATH}/history`, ({ query: { limit = '20' } }) =>
  runs()
    .slice(0, Number(limit))
    .map(({ question, student, judge, steps, ...row }) => row),
)

answer<typeof questTestApi.detail>(`GET ${PATH}/history/:id`, ({ params }) => {
  const record = runs().find(({ id }) => id === params.id)
  if (!record) throw notFound('测试记录')
  return record
})
