import { vi } from 'vitest'
import { answer, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { type ExamPaper, examPapersApi, type PaperQuestionRow } from '#service/api/examPapersApi.ts'
import { PaperDetail } from './PaperDetail.tsx'

export const question = (more: Partial<PaperQuestionRow> = {}): PaperQuestionRow => ({
  id: 'q1',
  index: 0,
  pageIndex: 0,
  questionNo: '4',
  stem: '等腰三角形的两边长分别是 3 和 7，求它的周长。',
  studentAnswer: '13',
  correctAnswer: '17',
  outcome: 'wrong',
  ...more,
})

export const paper = (more: Partial<ExamPaper> = {}): ExamPaper => ({
  id: 'p1',
  kind: 'exam',
  title: '单元卷',
  subject: '数学',
  status: 'done',
  questions: [question()],
  ...more,
})

export async function openPaper(shown: ExamPaper, as: 'pupil' | 'parent' = 'pupil') {
  const detail = answer(examPapersApi, 'detail', shown)
  const leaving = { onBack: vi.fn(), onBackgroundFail: vi.fn() }
  const isPupil = as === 'pupil'
  const page = await renderPage(
    <PaperDetail
      studentId="s1"
      paperId="p1"
      canPractice={isPupil}
      canMarkWrong={isPupil}
      canRevise={!isPupil}
      {...leaving}
    />,
    { as, at: '/exam-papers' },
  )
  return { ...page, ...leaving, detail }
}
