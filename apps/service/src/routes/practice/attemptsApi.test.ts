import { expect, test } from 'vitest'
import type { AttemptDetail, AttemptResult } from '#api/attemptsApi.ts'
import type { DefectProbeStep } from '#api/defectMiningApi.ts'
import { recordAttempt } from '#model/answering.ts'
import { addPupil } from '#model/pupils.ts'
import { addQuestion } from '#model/questions.ts'
import { TOPIC_QUESTIONS } from '#seed/questionBank.ts'
import { serviceForTests } from '#server/testing.ts'

const { newcomer, service } = await serviceForTests()
const studentId = 's-xiaomiao'

test.each([
  ['mastered', ['放学晚了远远就能看见灯光', '没有人等的话，灯就不会亮着', '外婆是在等我回家'], true, 'applied'],
  ['not_mastered', ['不知道', '我不会', '忘了'], null, 'pending'],
])(
  'what rules can’t judge costs nothing, and the follow-up decides: %s',
  async (verdict, replies, isCorrect, status) => {
    const answer = '因为这盏灯用了很多年，已经像家里的一个人一样了。'
    const given = {
      studentId,
      questionId: 'q-chinese-passage',
      answer,
      reasoning: '从最后一句话想到的',
      durationMs: 60_000,
    }
    const result = await newcomer.post<AttemptResult>('/attempts', given)
    expect(result).toMatchObject({ isCorrect: null, evidenceStatus: 'pending', masteryDelta: 0 })

    const { attemptId } = result
    const ask = (reply?: string) =>
      newcomer.post<DefectProbeStep>(`/students/${studentId}/defect-mining/probe`, { attemptId, answer: reply })
    await ask()
    let step: DefectProbeStep | undefined
    for (const reply of replies) step = await ask(reply)
    expect(step).toMatchObject({ done: true, verdict })
    const detail = await newcomer.get<AttemptDetail>(`/attempts/${attemptId}?studentId=${studentId}`)
    expect(detail).toMatchObject({ isCorrect, evidenceStatus: status })
  },
)

test.each([
  ['q-first-sum', '13', 'applied'],
  ['q-first-biggest', 'C', 'pending'],
])(
  'of a small child, who hardly writes, a right result counts without words, a choice may be a guess: %s',
  (id, answer, status) => {
    const { result } = service.inWorld(() => {
      const question = addQuestion(TOPIC_QUESTIONS.find(({ _id }) => _id === id)!)
      const { _id: child } = addPupil({ tenantId: 't-newcomer', name: '小豆', stage: 'primary', grade: 1 })
      return recordAttempt({ studentId: child, questionId: question._id, answer })
    })
    expect(result.evidenceStatus).toBe(status)
  },
)
