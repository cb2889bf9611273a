import { addPupil, findPupil } from '#model/family/pupils.ts'
import { questionsOfNode } from '#model/practice/questions.ts'
import { bookBeans } from '#model/purse/beans.ts'
import { POINTS } from '#model/school/knowledge.ts'
import { recordAttempt } from '#model/work/answers/answering.ts'
import { PRACTISED_PUPIL } from '#seed/people.ts'
import { timeAgo } from '#server/days.ts'

/** Answers, right ones among them, and yesterday's beans. The twins tie; the youngest has too few answers for a rate. */
const DAYS = { 林小穗: [24, 21, 30], 林小麦: [24, 21, 55], 林小芽: [4, 3, 2], 林大禾: [20, 12, 40] }

/** Fills the practised pupil's family up to five children, all of whom have practised today. */
export function addSiblings(): void {
  const { tenantId } = findPupil(PRACTISED_PUPIL)
  const questions = POINTS.flatMap(({ id }) => questionsOfNode(id)).filter(({ options, slips }) => options && slips)
  for (const [name, [answers, right, beansBefore]] of Object.entries(DAYS)) {
    const studentId = name === '林大禾' ? 's-dahe' : addPupil({ tenantId, name, stage: 'junior', grade: 7 })._id
    bookBeans(studentId, 'earn', beansBefore, 'answer', { at: timeAgo(1) })
    for (let turn = 0; turn < answers; turn++) {
      const { _id: questionId, answer, slips } = questions[turn % questions.length]
      recordAttempt({ studentId, questionId, answer: turn < right ? answer : slips![0][0], durationMs: 60_000 })
    }
  }
}
