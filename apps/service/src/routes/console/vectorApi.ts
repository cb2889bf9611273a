import type { ContentNode } from '#api/contentNodesApi.ts'
import type { vectorApi as api, KnowledgeHit, SimilarAnswer } from '#api/vectorApi.ts'
import { type Pupil, pupils } from '#model/family/pupils.ts'
import { switches } from '#model/family/switches.ts'
import { plainAnalysisOf } from '#model/judge/wording.ts'
import { allAttempts, attemptsOf, isWrong } from '#model/practice/attempts.ts'
import { allQuestions, type Question } from '#model/practice/questions.ts'
import { collections, idsOf, knowledgeInUse, nearest, rowCounts } from '#model/practice/vectorIndex.ts'
import { ancestorOf, contentNodeOf } from '#model/school/contentNodes.ts'
import { answer } from '#server/answer.ts'

const first = <T>(hits: T[], limit?: string): T[] => hits.slice(0, Number(limit) || 10)

const pupilsOf = (tenant: string | undefined) => pupils().filter(({ tenantId }) => !tenant || tenantId === tenant)

/** Each with its latest answer; a family's are those that its pupils have answered. */
function questionHits(text = '', tenant?: string): SimilarAnswer[] {
  const theirs = new Set(idsOf(pupilsOf(tenant)))
  const attempts = allAttempts().filter(({ studentId }) => theirs.has(studentId))
  const latest = new Map(attempts.map((attempt) => [attempt.questionId, attempt]))
  const textOf = ({ content, knowledgePointIds }: Question) =>
    `${contentNodeOf(knowledgePointIds[0])?.name ?? ''} ${content}`
  const questions = allQuestions().filter(({ _id }) => !tenant || latest.has(_id))
  return nearest(text, 'question_emb', questions, textOf).map(({ record, distance }) => {
    const attempt = latest.get(record._id)
    return {
      distance,
      questionId: record._id,
      knowledgeNodeId: record.knowledgePointIds[0],
      ...(attempt && { correct: attempt.result.isCorrect ? 1 : 0, studentId: attempt.studentId }),
    }
  })
}

const placeOf = (node: ContentNode): string =>
  (['subject', 'stage', 'module', 'knowledge_point'] as const)
    .flatMap((type) => ancestorOf(node, type)?.name ?? [])
    .join(' / ')

/** Mathematics alone has a graph. */
function knowledgeHits(text = '', graphId?: string): KnowledgeHit[] {
  const nodes = knowledgeInUse().filter(
    (node) => !graphId || (graphId === 'math' && ancestorOf(node, 'subject')?.name === '数学'),
  )
  return nearest(text, 'knowledge_emb', nodes, placeOf).map(({ record, distance }) => ({
    distance,
    nodeId: record._id,
    name: record.name,
    nodeType: record.nodeType,
    text: placeOf(record),
  }))
}

function profileOf({ _id, stage, grade }: Pupil): string {
  const weakTopics = attemptsOf(_id)
    .filter(isWrong)
    .map(({ topic }) => topic)
  return [stage, `${grade}年级`, ...weakTopics].join(' ')
}

answer<typeof api.status>('GET /admin/vector/status', () => ({
  switchOn: switches().semanticQuery,
  enabled: true,
  model: 'local-bigram',
  dim: 1024,
  collections: rowCounts(),
}))

answer<typeof api.similar>('GET /admin/vector/similar', ({ query }) =>
  first(questionHits(query.text, query.tenantId), query.limit),
)

answer<typeof api.search>('GET /admin/vector/search', ({ query }) => ({
  knowledge: first(knowledgeHits(query.q)),
  questions: first(questionHits(query.q, query.tenantId)),
}))

answer<typeof api.recall>('GET /admin/vector/recall', ({ query }) =>
  first(knowledgeHits(query.text, query.graphId), query.limit),
)

answer<typeof api.similarStudents>('GET /admin/vector/similar-students', ({ query, pupil }) => {
  const isKnown = pupil.tenantId === query.tenantId && collections().student_emb.includes(pupil._id)
  const others = isKnown ? pupils().filter(({ _id }) => _id !== pupil._id) : []
  const hits = first(nearest(profileOf(pupil), 'student_emb', others, profileOf), query.limit)
  return hits.map(({ record: { _id, stage, grade }, distance }) => ({ distance, studentId: _id, stage, grade }))
})

answer.operator<typeof api.questionsWithId>('GET /content/questions', ({ query }) =>
  allQuestions()
    .filter(({ _id }) => _id === query._id)
    .map((question) => ({ ...question, slips: undefined, analysis: plainAnalysisOf(question) })),
)
