import type { vectorMaintenanceApi as api, IndexWrite } from '#api/vectorMaintenanceApi.ts'
import { pupils } from '#model/family/pupils.ts'
import { allQuestions, isWithdrawn } from '#model/practice/questions.ts'
import { collections, idsOf, knowledgeInUse, requireSemanticQuery, rowCounts } from '#model/practice/vectorIndex.ts'
import { derivedLinks, graphState } from '#model/school/derivedLinks.ts'
import { requirementsOf } from '#model/school/syllabus.ts'
import { QUESTIONS } from '#seed/questionBank.ts'
import { answer } from '#server/answer.ts'
import { countOf } from '#server/sums.ts'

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
