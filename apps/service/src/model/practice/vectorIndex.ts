// No model embeds anything here: the index notes what was put in, and texts are near by the character pairs they share.
import type { ContentNode } from '#api/contentNodesApi.ts'
import { switches } from '#model/family/switches.ts'
import { contentNodes } from '#model/school/contentNodes.ts'
import { ServiceError } from '#server/errors.ts'
import { slice } from '#server/store.ts'
import { countOf, rounded } from '#server/sums.ts'
import { allQuestions } from './questions.ts'

export const idsOf = (records: { _id: string }[]): string[] => records.map(({ _id }) => _id)

export const knowledgeInUse = (): ContentNode[] =>
  contentNodes().filter(({ nodeType, status }) => nodeType === 'knowledge_point' && status === 'active')

/** The ids in each collection. The pupils' profiles wait for the first backfill. */
export const collections = slice('vectorIndex', 1, () => ({
  question_emb: idsOf(allQuestions()),
  knowledge_emb: idsOf(knowledgeInUse()),
  student_emb: [] as string[],
}))

export function rowCounts() {
  const { question_emb, knowledge_emb, student_emb } = collections()
  return { question_emb: question_emb.length, knowledge_emb: knowledge_emb.length, student_emb: student_emb.length }
}

export function requireSemanticQuery(): void {
  if (!switches().semanticQuery) throw new ServiceError(503, 'SEMANTIC_QUERY_OFF', '语义查询总开关已关闭')
}

function pairsOf(text: string): Set<string> {
  const words = text.toLowerCase().match(/[\p{L}\p{N}]+/gu) ?? []
  return new Set(
    words.flatMap((word) => Array.from({ length: word.length - 1 || 1 }, (_, at) => word.slice(at, at + 2))),
  )
}

/** From 0 to 1: how much of two texts is the same. */
export function closeness(one: string, other: string): number {
  const [pairs, held] = [pairsOf(one), pairsOf(other)]
  return countOf([...pairs], (pair) => held.has(pair)) / (Math.sqrt(pairs.size * held.size) || 1)
}

/** The records of a collection that share anything with the text, the nearest first. */
export function nearest<T extends { _id: string }>(
  text: string,
  collection: keyof ReturnType<typeof collections>,
  records: T[],
  textOf: (record: T) => string,
): { record: T; distance: number }[] {
  requireSemanticQuery()
  const indexed = new Set(collections()[collection])
  return records
    .filter(({ _id }) => indexed.has(_id))
    .map((record) => ({ record, distance: rounded(closeness(text, textOf(record)), 3) }))
    .filter(({ distance }) => distance > 0)
    .sort((one, other) => other.distance - one.distance)
}
