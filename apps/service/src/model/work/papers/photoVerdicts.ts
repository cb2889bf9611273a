import type { HomeworkOutcome, HomeworkPhotoItem, HomeworkPhotoVerdict } from '#api/homeworkPhotosApi.ts'
import type { MistakeFeedEntry } from '#api/mistakeFeedApi.ts'
import { matches } from '#model/judge/shortAnswers.ts'
import { hwMarkClass, textOfType } from '#page/papers/photoAnalysis/vocabulary.ts'
import { exercisesOn, SHEET_NAMES } from '#seed/worksheets.ts'
import { now } from '#server/days.ts'
import { filedMistakesOf } from '../answers/mistakes.ts'
import { SAMPLE_NOTE } from './pictures.ts'

const MARKED: Partial<Record<string, HomeworkOutcome>> = { right: 'correct', wrong: 'wrong', partial: 'partial' }

const isSame = (one: string, other: string) => {
  const bare = (text: string) => text.normalize('NFKC').replace(/\s/g, '').replaceAll('−', '-').toLowerCase()
  return bare(one) === bare(other)
}

/** What the item's blocks say now, and the known exercise with that question. */
function readingOf({ blocks }: HomeworkPhotoItem) {
  const question = textOfType(blocks, 'question')
  const answered = blocks.find(({ type }) => type === 'response')
  return {
    question,
    answered,
    response: textOfType(blocks, 'response'),
    correction: textOfType(blocks, 'correction'),
    marked: MARKED[answered?.teacherMark ?? 'none'],
    known: SHEET_NAMES.flatMap(exercisesOn).find((exercise) => isSame(exercise.question, question)),
  }
}

export function preOutcomeOf(item: HomeworkPhotoItem): Pick<HomeworkPhotoItem, 'preOutcome' | 'preOutcomeBasis'> {
  const { response, marked, correction } = readingOf(item)
  if (!response) return { preOutcome: 'wrong', preOutcomeBasis: 'not_attempted' }
  if (marked) return { preOutcome: marked, preOutcomeBasis: 'teacher_mark' }
  if (correction) return { preOutcome: 'wrong', preOutcomeBasis: 'correction_block' }
  return { preOutcome: 'unknown', preOutcomeBasis: 'none' }
}

function verdictOf(
  item: HomeworkPhotoItem,
): Pick<HomeworkPhotoItem, 'answerSource'> & { verdict: HomeworkPhotoVerdict } {
  const { question, answered, response, correction, marked, known } = readingOf(item)
  const undecidable = (undecidableReason?: string) => ({
    verdict: { responseCorrect: 'undecidable' as const, undecidableReason },
  })
  if (!response) return { verdict: { responseCorrect: 'wrong', notAttempted: answered ? 'blank' : 'missing' } }
  if (!marked && !question) return undecidable('no_question')
  if (!marked && answered?.formula) return undecidable('formula_not_supported')
  if (!marked && !known) return undecidable('no_reference')

  const isKnownAnswer = (text: string) => (known ? matches(question, known.answer, text) : null)
  const found = isKnownAnswer(response)
  if (!marked && found === null) return undecidable()
  const responseCorrect = marked ?? (found ? 'correct' : 'wrong')
  const isRight = responseCorrect === 'correct'
  // The teacher's mark stands, and says nothing of what is written there.
  const keyPoints = [{ text: '最后的答案正确', hit: found ?? isRight }]
  const verdict: HomeworkPhotoVerdict = { responseCorrect, keyPoints }
  if (correction && known) {
    const hit = isKnownAnswer(correction) === true
    if (isRight) verdict.improvement = hit ? 'no_correction_needed' : 'regressed'
    else verdict.improvement = hit ? 'improved' : 'unchanged_wrong'
    verdict.keyPoints?.push({ text: '最后的答案正确', hit, slot: 'correction' })
  }
  return { verdict, answerSource: { level: marked ? 'L1' : 'L2' } }
}

/** Gives the item its verdict, from its text as it stands, and files it. */
export function judgeItem(studentId: string, item: HomeworkPhotoItem, at?: string): void {
  const { verdict, answerSource } = verdictOf(item)
  const [before, after] = [item.preOutcome, verdict.responseCorrect].map(hwMarkClass)
  const { known, response } = readingOf(item)
  const isMissed = after === 'is-bad' && response && !verdict.keyPoints?.some(({ hit, slot }) => hit && !slot)
  const cause = isMissed ? known?.notes.wrongCause : undefined
  Object.assign(item, {
    verdict,
    answerSource,
    outcome: item.userOutcome ?? verdict.responseCorrect,
    preOutcomeOverturned: Boolean(before && after) && before !== after,
    attribution: cause && { reason: cause, evidence: known?.notes.analysis },
  })
  fileItem(studentId, item, at)
}

/** Writes the item's entry of the mistake book, or brings it up to date. */
export function fileItem(studentId: string, item: HomeworkPhotoItem, at = now()): void {
  const { question, response, known } = readingOf(item)
  const { id, blocks, outcome = 'unknown' } = item
  const book = filedMistakesOf(studentId)
  const fields: Omit<MistakeFeedEntry, 'occurredAt'> = {
    id,
    photoEntryId: id,
    source: 'photo',
    outcome: outcome === 'undecidable' ? 'unknown' : outcome,
    subject: known?.notes.subject,
    curriculumNames: known?.notes.curriculumNames,
    questionText: question,
    contextLabel: known && blocks.some(({ aiIssue }) => aiIssue?.reason === SAMPLE_NOTE) ? SAMPLE_NOTE : undefined,
    myAnswer: response,
    wrongCause: outcome === 'correct' ? undefined : item.attribution?.reason,
    // A question that wasn't attempted is given no answer.
    correctAnswer: response ? known?.answer : undefined,
    analysis: response ? known?.notes.analysis : undefined,
  }
  const entry = book.find(({ photoEntryId }) => photoEntryId === id)
  if (entry) Object.assign(entry, fields)
  else book.push({ ...fields, occurredAt: at, contributionState: 'archived' })
  item.mistakeBookEntryId = id
}

/** Takes the item's entry out of the mistake book, unless it was offered to the question bank: tells whether it stays. */
export function unfileItem(studentId: string, { id }: HomeworkPhotoItem): boolean {
  const book = filedMistakesOf(studentId)
  const place = book.findIndex(({ photoEntryId }) => photoEntryId === id)
  if (place < 0) return false
  const stays = ['contribution_started', 'promoted'].includes(book[place].contributionState ?? '')
  if (!stays) book.splice(place, 1)
  return stays
}
