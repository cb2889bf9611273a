// The question card with the questions of the local service: #questionCard?q=math-books, &read for the look after the
// verdict, &q=long for a stem of 1,500 characters with 24 marks.
import { useEffect, useState } from 'react'
import { MemoryRouter } from 'react-router'
import { Select } from '#kit/controls/Field.tsx'
import { Segmented } from '#kit/controls/Segmented.tsx'
import type { ProcessSignals, QuestionCardValue } from '#practice/attempt.ts'
import { QuestionCard } from '#practice/card/QuestionCard.tsx'
import type { ReviewAttempt } from '#service/api/attemptsApi.ts'
import { authApi } from '#service/api/authApi.ts'
import type { PracticeQuestion } from '#service/api/practiceApi.ts'
import { setAccessToken } from '#service/identity.ts'
import { QUESTIONS } from '../../../apps/service/src/seed/questions/bank.ts'

const EMPTY: QuestionCardValue = { answer: '', reasoning: '', verification: '' }

const sentence = '某校八年级学生沿河岸测量水位，第一天上午记录水深为 3.5 米，下午又上涨了 20 厘米，'
const long: PracticeQuestion = {
  _id: 'q-long',
  subject: '数学',
  type: 'essay',
  difficulty: 9,
  content: sentence.repeat(Math.ceil(1500 / sentence.length)),
}
const longMarks: ReviewAttempt[] = Array.from({ length: 24 }, (_, index) => ({
  selectionText: '第一天上午记录水深为 3.5 米',
  startOffset: index * sentence.length + 15,
  endOffset: index * sentence.length + 31,
  text: '水位的起点',
  judge: {
    coverage: index % 3 ? 'full' : 'partial',
    coverageScore: 1,
    coveredKeyIndices: [],
    markedRanges: [],
    markedTexts: [],
    reason: '说清了起点。',
    guidance: '',
  },
  createdAt: '2026-03-02T08:00:00Z',
}))

const questions: PracticeQuestion[] = [...(QUESTIONS as unknown as PracticeQuestion[]), long]
const query = new URLSearchParams(location.hash.split('?')[1])
const wanted = questions.findIndex((question) => question._id === `q-${query.get('q')}`)

export default function QuestionCardPage() {
  const [signedIn, setSignedIn] = useState(false)
  const [index, setIndex] = useState(Math.max(0, wanted))
  const [mode, setMode] = useState(query.has('read') ? 'read' : 'work')
  const question = questions[index]
  const [work, setWork] = useState({ value: EMPTY, marks: question === long ? longMarks : [] })
  const [signals, setSignals] = useState<ProcessSignals>({})

  useEffect(() => {
    authApi.login('xiaohe', 'xiaohe123').then(({ accessToken }) => {
      setAccessToken(accessToken)
      setSignedIn(true)
    })
  }, [])
  const show = (next: number) => {
    setIndex(next)
    setWork({ value: EMPTY, marks: questions[next] === long ? longMarks : [] })
    setSignals({})
  }

  if (!signedIn) return null
  return (
    <MemoryRouter>
      <main className="page">
        <div className="row">
          <Segmented
            label="样子"
            value={mode}
            options={[
              { value: 'work', label: '作答' },
              { value: 'read', label: '回看' },
            ]}
            onChange={setMode}
          />
          <Select
            aria-label="题目"
            style={{ width: 'auto' }}
            value={index}
            onChange={(event) => show(Number(event.target.value))}
          >
            {questions.map(({ _id, subject, type, content }, at) => (
              <option key={_id} value={at}>
                {subject} · {type} · {content.slice(0, 24)}
              </option>
            ))}
          </Select>
        </div>
        <QuestionCard
          question={question}
          value={work.value}
          onChange={(value) => setWork((now) => ({ ...now, value }))}
          readOnly={mode === 'read'}
          correctness={mode === 'read' ? work.value.answer === question.answer : undefined}
          knowledgeNodeName="示例知识点"
          reviewAttempts={work.marks}
          onReviewChange={(marks) => setWork((now) => ({ ...now, marks }))}
          reviewEval={
            mode === 'read' ? { reviewLevel: 'partial', sReview: 0.5, hPositive: 0.9, hNegative: 1.1 } : undefined
          }
          onProcessChange={(patch) => setSignals((now) => ({ ...now, ...patch }))}
          studentId="s-xiaohe"
          onReport={() => {}}
        />
        <p className="small" id="signals" style={{ overflowWrap: 'anywhere' }}>
          {JSON.stringify(signals)}
        </p>
      </main>
    </MemoryRouter>
  )
}
