import { KNOWLEDGE } from '../knowledge.ts'
import { QUESTIONS } from '../questionBank.ts'
import type { Area } from '../service.ts'

type Scope = { scopeType?: string; subject?: string; reqId?: string; lessonId?: string; unitId?: string }

const textbookSync: Area = ({ app, person }) => {
  /** A scope covers the points of its subject, or the one that its requirement names; "gone" and "empty" are unusable. */
  app.get<{ Querystring: Scope }>('/textbook-sync/:id/requirement-scope', async (request) => {
    person(request)
    const { scopeType, subject = '数学', reqId = '', lessonId = '', unitId = '' } = request.query
    const named = `${lessonId}${unitId}`
    const points = KNOWLEDGE.filter((node) => node.subject === subject && named !== 'gone' && named !== 'empty')
    const covered = scopeType === 'req' ? points.filter(({ name }) => reqId.endsWith(`|${name}`)) : points
    const items = covered.map(({ name }) => ({ reqId: `${subject}|${name}`, shortName: name }))
    const notes = covered.flatMap(({ id, name }) => {
      const keys = QUESTIONS.filter(({ knowledgePointIds }) => knowledgePointIds.includes(id)).flatMap(
        ({ keyPoints }) => keyPoints,
      )
      if (!keys.length) return []
      return [[`${subject}|${name}`, { points: keys.map((key) => key.expectation), pitfalls: [] }]]
    })
    return {
      resolved: named !== 'gone',
      reqIds: items.map((item) => item.reqId),
      items,
      notes: Object.fromEntries(notes),
      notesTotal: notes.length + (scopeType === 'req' ? 0 : 4),
      subject,
      gradeLabel: '八年级',
      lessonCount: scopeType === 'req' ? 1 : items.length * 2,
    }
  })
}

export default textbookSync
