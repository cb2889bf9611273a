import type { vectorMaintenanceApi as api, IndexWrite } from '#api/vectorMaintenanceApi.ts'
import { derivedLinks, graphState } from '#model/derivedLinks.ts'
import { pupils } from '#model/pupils.ts'
import { allQuestions, isWithdrawn } from '#model/questions.ts'
import { countOf } from '#model/sums.ts'
import { requirementsOf } from '#model/syllabus.ts'
import { collections, idsOf, knowledgeInUse, requireSemanticQuery, rowCounts } from '#model/vectorIndex.ts'
import { QUESTIONS } from '#seed/questionBank.ts'
import { answer } from '#server/answer.ts'

const allWritten = ({ length }: string[]): IndexWrite => ({ written: length, total: length, failed: 0 })

answer<typeof api.backfillStudents>('POST /admin/vector/backfill-students', ({ query }) => {
  requireSemanticQuery()
  const ids = idsOf(pupils().filter(({ tenantId }) => !query.tenantId || tenantId === query.tenantId))
  collections().student_emb = [...new Set([...collections().student_emb, ...ids])]
  return allWritten(ids)
})

answer<typeof api.reembedQuestions>('POST /admin/vector/reembed-questions', () => {
  requireSemanticQuery()
  const ids = idsOf(allQuestions())
  const purged = countOf(collections().question_emb, (id) => !ids.includes(id))
  collections().question_emb = ids
  return { ...allWritten(ids), excluded: countOf(QUESTIONS, isWithdrawn), purged }
})

answer<typeof api.rebuild>('POST /admin/vector/rebuild', () => {
  requireSemanticQuery()
  const [question_emb, knowledge_emb, student_emb] = [allQuestions(), knowledgeInUse(), pupils()].map(idsOf)
  Object.assign(collections(), { question_emb, knowledge_emb, student_emb })
  const linksRemoved = derivedLinks().length
  graphState().hasDerivedLinks = true
  const [created, scanned] = [derivedLinks().length, requirementsOf('数学').length]
  return {
    collections: rowCounts(),
    knowledge: allWritten(knowledge_emb),
    questions: allWritten(question_emb),
    students: allWritten(student_emb),
    linksRemoved,
    links: { created, scanned, skipped: scanned - created },
  }
})
