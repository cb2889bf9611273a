import { setTimeout as wait } from 'node:timers/promises'
import { notFound, ServiceError } from './errors.ts'
import { findQuestion, KNOWLEDGE, nodeName } from './knowledge.ts'
import { QUESTIONS, type Question } from './questionBank.ts'
import type { Store } from './store.ts'

interface SupplySlice {
  /** Questions that a pupil reported as faulty, by pupil. */
  reported: Record<string, string[]>
  /** How often a question was handed out, by pupil and question. */
  served: Record<string, number>
}

/** When each question was handed out last; its analysis grows from then on. */
const servedAt = new Map<string, number>()

/** Chooses questions so that a pupil sees neither the last one again nor one that was reported. */
export function questionSupply(store: Store, studentId: string) {
  const slice = store.slice('supply', (): SupplySlice => ({ reported: {}, served: {} }))
  const timesServed = ({ _id }: Question) => slice.served[`${studentId} ${_id}`] ?? 0
  slice.reported[studentId] ??= []
  const reported = slice.reported[studentId]

  const choose = (candidates: Question[]): Question => {
    const open = candidates.filter(({ _id }) => !reported.includes(_id))
    const least = Math.min(...open.map(timesServed))
    const question = open.find((entry) => timesServed(entry) === least)
    if (!question) throw new ServiceError(503, 'NO_QUESTION', '这里的题目都报过错了，请换一个知识点')
    return question
  }
  const serve = (question: Question): Question => {
    slice.served[`${studentId} ${question._id}`] = timesServed(question) + 1
    servedAt.set(question._id, Date.now())
    store.touch()
    return { ...question, sixLayerAnalysis: layersOf(question) }
  }

  return {
    choose,
    serve,
    /** A question that isn't there yet takes its time. */
    async make(candidates: Question[]): Promise<Question> {
      const question = choose(candidates)
      await wait(700)
      return serve(question)
    },
    /** False when it was reported before. */
    report(questionId: string): boolean {
      const { _id } = findQuestion(questionId)
      if (reported.includes(_id)) return false
      reported.push(_id)
      store.touch()
      return true
    },
  }
}

/** The node's own questions first, then the others of its subject. */
export function questionsOfNode(nodeId: string): Question[] {
  const node = KNOWLEDGE.find(({ id }) => id === nodeId)
  if (!node) throw notFound('知识点')
  const own = QUESTIONS.filter(({ knowledgePointIds }) => knowledgePointIds.includes(nodeId))
  const subject = node.subject ?? node.name
  return [...own, ...QUESTIONS.filter((entry) => entry.subject === subject && !own.includes(entry))]
}

export const secondsSinceServed = ({ _id }: Question): number => (Date.now() - (servedAt.get(_id) ?? Date.now())) / 1000

/** The teaching analysis arrives in two steps. */
export function layersOf(question: Question) {
  const seconds = secondsSinceServed(question)
  if (seconds < 4) return { status: 'pending' }
  const topic = nodeName(question.knowledgePointIds[0] ?? '')
  const list = (lines: string[]) => lines.map((line) => `- ${line}`).join('\n')
  const first = {
    statement: list(question.keyPoints.map(({ text }) => text)) || question.content,
    intent: `看能不能在具体的题目里用好「${topic}」。`,
  }
  if (seconds < 8) return { status: 'partial', ...first }
  return {
    status: 'done',
    ...first,
    knowledgePoint: topic,
    knowledge: `「${topic}」的含义和常用方法。`,
    approach: question.analysis.replace(/<[^>]+>/g, ''),
    mechanism: list(question.keyPoints.map(({ expectation }) => expectation)) || '每一步都能在题目里找到依据。',
  }
}
