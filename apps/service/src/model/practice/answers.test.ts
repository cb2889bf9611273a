import { beforeEach, expect, test, vi } from 'vitest'
import { addPupil } from '#model/family/pupils.ts'
import { beanLinesOf } from '#model/purse/beans.ts'
import { recordAttempt } from '#model/work/answers/answering.ts'
import { badgesOf } from '#model/work/goals/badges.ts'
import { bookSentence } from '#model/work/reading/sentenceGradings.ts'
import { serviceForTests } from '#server/testing.ts'
import { dimensionsOf } from './dimensions.ts'
import { questionsOfNode } from './questions.ts'
import { requirePassage } from './readingPassages.ts'
import { readingsOf } from './readings.ts'

const { service } = await serviceForTests()
const { inWorld } = service

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date'], now: Date.parse('2027-03-01T18:00:00+08:00') })
  return () => void vi.useRealTimers()
})

const child = () => addPupil({ tenantId: 't-family', name: '小读', stage: 'junior', grade: 7 })._id
const focusOf = (studentId: string) => dimensionsOf(studentId).find(({ name }) => name === '专注力')!.gradeScore

test('who only reads sentence by sentence has a portrait, and is paid for badges and for a week without a gap', () => {
  inWorld(() => {
    const studentId = child()
    const passage = requirePassage('chun')
    readingsOf(studentId)[passage.id] = { answers: [] }
    for (const { reference } of passage.questions.slice(0, 7)) {
      bookSentence(studentId, passage, { thought: reference }, 60_000)
      vi.setSystemTime(Date.now() + 86_400_000)
    }
    const shown = dimensionsOf(studentId).flatMap(({ name, gradeScore }) =>
      gradeScore ? `${name} ${gradeScore > 50}` : [],
    )
    expect(shown).toEqual(['语言表达 true', '阅读能力 true'])
    const paid = beanLinesOf(studentId).flatMap(({ scene, amount }) =>
      ['badge', 'streak'].includes(scene) ? amount : [],
    )
    const won = badgesOf(studentId).filter(({ unlocked }) => unlocked)
    expect(paid).toEqual([...won.map(({ reward }) => reward), 10])
  })
})

test('every three minutes of practice without a distraction show focus, however many answers they hold', () => {
  inWorld(() => {
    const [question] = questionsOfNode('node-math-extremum')
    const practise = (...seconds: number[]) => {
      const studentId = child()
      for (const each of seconds) {
        recordAttempt({ studentId, questionId: question._id, answer: question.answer, durationMs: 1000 * each })
      }
      return focusOf(studentId)
    }
    const once = practise(180)
    expect(once).toBeGreaterThan(50)
    expect([practise(60, 70), practise(70, 60, 50), practise(1, 1, 179)]).toEqual([50, once, 50])
    expect(practise(100, 100, 200)).toBeGreaterThan(once!)
    // The pupil is told with the answer, which speaks for skills of focus, too.
    const { answer, _id: questionId } = question
    const { result } = recordAttempt({ studentId: child(), questionId, answer, durationMs: 180_000 })
    expect(result.capabilityDeltas).toContainEqual(expect.objectContaining({ dimension: '专注力', delta: 0.3 }))
  })
})
