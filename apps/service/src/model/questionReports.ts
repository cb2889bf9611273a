import { randomUUID } from 'node:crypto'
import type { QuestionReport } from '#api/questionReportsApi.ts'
import type { Word } from '#seed/wordList.ts'
import { slice } from '#server/store.ts'
import { now } from './days.ts'
import type { Question } from './questions.ts'

/** On questions and on word cards, newest first. */
export const questionReports = slice('questionReports', 1, (): QuestionReport[] => [])

type Details = Pick<QuestionReport, 'type' | 'description'> & Partial<QuestionReport>

function file(fields: Details & Pick<QuestionReport, 'questionId'>): QuestionReport {
  const report: QuestionReport = { _id: randomUUID(), status: 'open', createdAt: now(), ...fields }
  questionReports().unshift(report)
  return report
}

export const reportQuestion = (question: Question, details: Details): QuestionReport =>
  file({
    questionId: question._id,
    templateId: question.templateInfo?.template_id,
    questionContent: question.content,
    questionType: question.type,
    answerSnapshot: question.answer,
    analysisSnapshot: question.analysis,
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
