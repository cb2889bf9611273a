import { randomUUID } from 'node:crypto'
import type { QuestionReport } from '#api/questionReportsApi.ts'
import { plain } from '#model/judge/wording.ts'
import type { Word } from '#seed/wordList.ts'
import { now } from '#server/days.ts'
import { slice } from '#server/store.ts'
import { attemptsOf } from './attempts.ts'
import { exactly, exactNameOf, type Question } from './questions.ts'

export type StoredReport = QuestionReport & {
  /** The pupil's answer, where there was exactly one when the report was filed. */
  studentAnswer?: string
}

/** On questions and on word cards, newest first. */
export const questionReports = slice('questionReports', 1, (): StoredReport[] => [])

type Details = Pick<QuestionReport, 'type' | 'description'> & Partial<QuestionReport>

function file(fields: Details & Pick<StoredReport, 'questionId' | 'studentAnswer'>): StoredReport {
  const report: StoredReport = { _id: randomUUID(), status: 'open', createdAt: now(), ...fields }
  questionReports().unshift(report)
  return report
}

function onlyAnswerOf(studentId: string, { _id }: Question): string | undefined {
  const given = attemptsOf(studentId).flatMap(({ questionId, submission }) =>
    questionId === _id && submission.answer.trim() ? submission.answer : [],
  )
  return new Set(given.map(plain)).size === 1 ? given[0] : undefined
}

/** Under whatever id it was asked. */
export const reportsOn = (question: Question): StoredReport[] =>
  questionReports().filter(
    ({ targetKind, questionId }) => targetKind !== 'vocab_card' && exactNameOf(questionId) === exactly(question),
  )

/** Of the same pupil; once operators have closed a report, the question can be reported again. */
export const hasOpenReport = (studentId: string, question: Question): boolean =>
  reportsOn(question).some((report) => report.status === 'open' && report.studentId === studentId)

/** Nobody can say which letter is right without the options. */
const stemOf = ({ content, options = [] }: Question): string =>
  [content, ...options.map((option, place) => `${'ABCDEF'[place]}. ${option}`)].join('\n')

export const reportQuestion = (question: Question, details: Details): QuestionReport =>
  file({
    questionId: question._id,
    templateId: question.templateInfo?.template_id,
    questionContent: stemOf(question),
    questionType: question.type,
    answerSnapshot: question.answer,
    analysisSnapshot: question.analysis,
    studentAnswer: onlyAnswerOf(details.studentId ?? '', question),
    ...details,
  })

export const reportWordCard = ({ vocabId, word, meaning, pos, phonetic }: Word, details: Details): QuestionReport =>
  file({
    targetKind: 'vocab_card',
    questionId: vocabId,
    questionContent: meaning,
    questionType: 'vocab_card',
    answerSnapshot: word,
    analysisSnapshot: phonetic ? `${pos} · ${phonetic}` : pos,
    ...details,
  })
