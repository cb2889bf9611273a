/*
 * Serves the practice routes: the next question, one prepared ahead, whether one is waiting, and
 * the panels around a question. A prefetch puts a chosen question into a map under pupil and node;
 * the next request for the same pair takes it out and serves it, and otherwise has a question made
 * from the node's list. That map lives in memory beside the handlers, while the pupil's supply
 * works on the store. Each handler calls person(request) before it does anything else.
 */
import { ServiceError } from '../errors.ts'
import { findQuestion, KNOWLEDGE, nodeName } from '../knowledge.ts'
import { QUESTIONS, type Question } from '../questionBank.ts'
import { layersOf, questionSupply, questionsOfNode, secondsSinceServed } from '../questionSupply.ts'
import type { Area } from '../service.ts'
import { alreadyPractised } from './examPapers.ts'

/** Nodes that give no question, one for each reason that the page tells apart. */
const REFUSALS: Record<string, () => ServiceError> = {
  // Entries are functions, so an error is built only when its node is asked for and each request
  // throws its own.
  balance: () => new ServiceError(402, 'CREDITS_INSUFFICIENT', '', { balance: -12 }),
  limit: () => new ServiceError(403, 'STUDY_TIME_LIMIT', '每日学习时长已达上限（120 分钟），明天再来吧。'),
  spend: () => new ServiceError(403, 'STUDY_SPEND_LIMIT', '今日学习消费已达上限（50 积分），明天再来吧。'),
  anchor: () => new ServiceError(409, 'GEN_ANCHOR_REQUIRED', '请在「教材同步视图」里选一个课时或课标项。'),
  grade: () => new ServiceError(409, 'GRADE_MISMATCH', '这个知识点属于高一年级，现在还不能练'),
  locked: () => new ServiceError(409, 'REMEDIATION_DAY_LOCKED', ''),
  done: () => alreadyPractised('65f0c0ffee00000000000003'),
}

interface OfPupil {
  Params: { id: string }
}

const practice: Area = ({ app, store, person }) => {
  /** Questions made ahead, by pupil and node. */
  const madeAhead = new Map<string, Question>()

  app.get<OfPupil & { Querystring: { knowledgeNodeId?: string } }>('/students/:id/practice/next', async (request) => {
    person(request)
    const { id } = request.params
    const { knowledgeNodeId = '' } = request.query
    // A request without a node looks up the empty string, finds no refusal and goes on to the
    // supply.
    const refusal = REFUSALS[knowledgeNodeId]
    if (refusal) throw refusal()
    const supply = questionSupply(store, id)
    // Prefetch and cache status build the same key; a change of its form has to be made in all
    // three places.
    const key = `${id} ${knowledgeNodeId}`
    const ahead = madeAhead.get(key)
    // Taking the question out before serving it means that one prefetch answers at most one
    // request.
    madeAhead.delete(key)
    // The spread makes a new object, so marking the source leaves the prepared question itself as
    // it was.
    return ahead ? supply.serve({ ...ahead, formSource: 'cache' }) : supply.make(questionsOfNode(knowledgeNodeId))
  })

  app.post<OfPupil & { Body: { knowledgeNodeId: string; excludeFingerprint?: string } }>(
    '/students/:id/practice/prefetch',
    async (request) => {
      person(request)
      const { id } = request.params
      const { knowledgeNodeId, excludeFingerprint } = request.body
      const others = questionsOfNode(knowledgeNodeId).filter(({ fingerprint }) => fingerprint !== excludeFingerprint)
      // A second prefetch for the same pupil and node replaces the first, so at most one question
      // waits per pair.
      madeAhead.set(`${id} ${knowledgeNodeId}`, questionSupply(store, id).choose(others))
      return {}
    },
  )

  app.get<OfPupil & { Querystring: { knowledgeNodeId?: string } }>(
    '/students/:id/practice/question-cache/status',
    async (request) => {
      person(request)
      // Asking only looks and does not take the question out, so a page may ask repeatedly.
      return { hasCache: madeAhead.has(`${request.params.id} ${request.query.knowledgeNodeId ?? ''}`) }
    },
  )

  app.post<OfPupil & { Body: { subject?: string; reqId?: string } }>(
    '/students/:id/practice/requirement-question',
    async (request) => {
      person(request)
      const { subject = '数学', reqId = '' } = request.body
      // The bar before the name demands a whole last segment: an id ending in "|二次函数" matches a
      // point of that name, but not one called "函数".
      const point = KNOWLEDGE.find(({ nodeType, name }) => nodeType === 'knowledge_point' && reqId.endsWith(`|${name}`))
      // Without a matching point the whole subject serves as the node, for example "subject-数学".
      return questionSupply(store, request.params.id).make(questionsOfNode(point?.id ?? `subject-${subject}`))
    },
  )

  app.get('/students/:id/practice/generation-info', async (request) => {
    person(request)
    return { model: 'deepseek-v4-flash', maxWaitMs: 45_000 }
  })

  app.get<{ Params: { questionId: string } }>('/students/:id/practice/:questionId/prompt-used', async (request) => {
    person(request)
    const { subject, knowledgePointIds } = findQuestion(request.params.questionId)
    return { promptUsed: `请出一道${subject}题，考查「${nodeName(knowledgePointIds[0] ?? '')}」。` }
  })

  app.post<{ Params: { questionId: string }; Body: { studentId: string } }>(
    '/questions/:questionId/report',
    async (request) => {
      person(request)
      return {
        duplicate: !questionSupply(store, request.body.studentId).report(request.params.questionId),
        submitCharge: 0,
      }
    },
  )

  app.get<{ Querystring: { questionId?: string } }>('/background-tasks', async (request) => {
    person(request)
    const question = QUESTIONS.find(({ _id }) => _id === request.query.questionId)
    // An unknown or absent id gets an empty list and not an error.
    if (!question) return { enabled: true, tasks: [] }
    const search = { key: 'similar', label: '相似题检索', attribution: '题库' }
    // The similar search reads as running until secondsSinceServed exceeds 6; exactly 6 is still
    // running, so a page that polls can see both states.
    return {
      enabled: true,
      tasks: [
        { key: 'answer-check', label: '答案复核', status: 'success', result: '一致', durationMs: 1840 },
        secondsSinceServed(question) > 6
          ? { ...search, status: 'success', result: '5 道', durationMs: 5210 }
          : { ...search, status: 'running' },
      ],
      sixLayerAnalysis: layersOf(question),
    }
  })
}

export default practice
