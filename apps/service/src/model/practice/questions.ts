import type { PracticeQuestion, SixLayerAnalysis } from '#api/practiceApi.ts'
import { QUESTION_WITHDRAWN } from '#domain/limits.ts'
import { ANSWER_KINDS } from '#domain/questionType.ts'
import { requirePracticeAllowed } from '#model/family/dailyLimits.ts'
import { makeImage, wantsImages } from '#model/family/teachingImages.ts'
import { plain, plainAnalysisOf } from '#model/judge/wording.ts'
import { allPoints, findNode } from '#model/school/contentNodes.ts'
import { matchItems, readMatchPairs } from '#page/practice/card/matchAnswer.ts'
import { findSample, formsOf, QUESTIONS, TOPIC_QUESTIONS } from '#seed/questionBank.ts'
import { fingerprintOf, patternOfDrawing, patternWith } from '#seed/questions/pattern.ts'
import type { Question, Slip } from '#seed/questions/written.ts'
import { today } from '#server/days.ts'
import { badRequest, notFound, ServiceError } from '#server/errors.ts'
import { placesIn } from '#server/growingLists.ts'
import { growing, memory, perPupil, slice } from '#server/store.ts'
import { leastOf, sumOf } from '#server/sums.ts'
import { think } from '#server/thinking.ts'
import { acceptedIn, asPrinted, asPrintedSince, stemOf } from './printedText.ts'
import { questionOfSentence } from './readingPassages.ts'
import { isActive, templateOf } from './templates.ts'

export type { Question, Slip }

/** Each had one usual mistake at most. */
const withSlips = (old: Record<string, Question & { slip?: Slip }>): Record<string, Question> =>
  Object.fromEntries(
    Object.entries(old).map(([id, { slip, ...question }]) => [id, slip ? { ...question, slips: [slip] } : question]),
  )

const isList = (fingerprint = '') => patternWith(fingerprint)?.rows !== undefined

/** They were a record by ids, and all rows of a list one question. */
const asList = (old: Record<string, Question>): Question[] =>
  Object.values(old).map((question) =>
    isList(question.fingerprint) ? { ...question, fingerprint: question.drawing?.id } : question,
  )

/** What operators took in first kept its markup, and had no `answers`. So did the copies that pupils were asked. */
const withoutMarkup = (old: Question[]): Question[] =>
  old.map((question) => {
    if (!sameAs(question).startsWith('q-intake-')) return question
    if (question.answers) return asPrintedSince(question, question.answers)
    return asPrinted({ ...question, answer: standardAnswer(question, question.answer) ?? question.answer })
  })

const made = growing('madeQuestions', 4, (): Question[] => [], {
  2: withSlips as () => never,
  3: asList,
  4: withoutMarkup,
})
const placeOf = placesIn(made, ({ _id }) => _id)

/** The ids of those that operators took into the bank: the made ones are thousands. */
const intakes = slice('takenIn', 1, () => made().flatMap(({ _id, intake }) => (intake ? _id : [])))

/** Keeps a question that a route has made, so that it can be reviewed, answered and looked up like those of the bank. */
export function addQuestion(question: Question): Question {
  const place = placeOf(question._id)
  if (place < 0) made().push(question)
  else made()[place] = question
  if (place < 0 && question.intake && sameAs(question) === question._id) intakes().push(question._id)
  return question
}

const BANK = new Map([...QUESTIONS, ...TOPIC_QUESTIONS].map((question) => [question._id, question]))

/**
 * A question of the bank stays the same one when it is asked under another id; all drawings of a pattern are one, too.
 * Each row of a list is one of its own.
 */
export const sameAs = ({ _id, fingerprint }: Question) => fingerprint ?? _id

/** The same, but each drawing for itself. */
export const exactly = (question: Question) => question.drawing?.id ?? sameAs(question)

/** Beside the name of a drawing stood that of its pattern. */
const exactOnly = (names: string[]) => names.filter((name) => !patternWith(name))

/** What is closed with a question of this exact name: where one drawing is faulty, the others of its pattern may be too. */
function closedWith(name: string): string {
  const pattern = patternOfDrawing(name)
  return pattern && !pattern.rows ? fingerprintOf(pattern.id) : name
}

/** By exact names. */
interface Rulings {
  answers: Record<string, string>
  withdrawn: string[]
}

const withExactNames = (old: Rulings): Rulings => ({ ...old, withdrawn: exactOnly(old.withdrawn) })

/** What operators did about reports. A withdrawn question is served no more, but its answers can still be read. */
const rulings = slice('questionRulings', 3, (): Rulings => ({ answers: {}, withdrawn: [] }), {
  2: withExactNames,
  3: withExactNames,
})

/** What nobody is asked any more, as `sameAs` names it. A corrected question is, unless others were drawn like it. */
function closed(): Set<string> {
  const { answers, withdrawn } = rulings()
  const patterns = Object.keys(answers).filter((name) => closedWith(name) !== name)
  return new Set([...withdrawn, ...patterns].map(closedWith))
}

/** A list is withdrawn as soon as no row is left. */
export function isWithdrawn(question: Question): boolean {
  const names = closed()
  return formsOf(question).every((form) => names.has(sameAs(form)))
}

/**
 * Whether nobody is judged by it any more. One whose key was corrected counts by the new key, although the other drawings
 * of its pattern are gone.
 */
function isTakenDown(question: Question): boolean {
  const { withdrawn } = rulings()
  return withdrawn.includes(exactly(question)) || (closed().has(sameAs(question)) && !isCorrected(question))
}

/** For whoever still has it on screen. */
export function requireInForce(question: Question): void {
  if (isTakenDown(question))
    throw new ServiceError(410, QUESTION_WITHDRAWN, '这道题核实后发现有问题，已经下线：不判分，也不扣积分。')
}

/** False when it was withdrawn before. */
export function withdrawQuestion(question: Question): boolean {
  const { withdrawn } = rulings()
  if (withdrawn.includes(exactly(question))) return false
  withdrawn.push(exactly(question))
  return true
}

type Asked = Pick<Question, 'type' | 'matchPairs' | 'matchLeft' | 'matchOptions' | 'options'>

const pairsIn = (question: Asked, answer: string) => {
  const { lefts, rights } = matchItems(question) ?? { lefts: [], rights: [] }
  const pairs = readMatchPairs(answer, lefts, rights)
  return lefts.flatMap((left) => (rights.includes(pairs.get(left) ?? '') ? { left, right: pairs.get(left)! } : []))
}

/**
 * An answer as an operator typed it; undefined when no pupil could give it. Of a choice counts the letter: of "B. 3 m", or
 * of the option that reads "3 m".
 */
export function standardAnswer(question: Asked, typed: string): string | undefined {
  const { type, options = [] } = question
  const kind = ANSWER_KINDS[type]
  if (kind === 'pairs')
    return pairsIn(question, typed).length === matchItems(question)?.lefts.length ? typed : undefined
  if (kind !== 'letters') return typed.trim().replace(/^(?:【答案】|(?:(?:标准|参考|正确)?答案?|解)\s*[:：])\s*/, '')
  const name = typed.trim().length === 1 ? typed.trim().toUpperCase() : typed
  const place = /^[A-F]$/.test(name) ? -1 : options.findIndex((option) => plain(option) === plain(name))
  if (place >= 0) return 'ABCDEF'[place]
  // The article of an English option is no letter, and "B；A项漏了单位" explains itself.
  const letters = /(?<![A-Za-z])[A-F](?:[、,，和\s]*[A-F]|[;；]\s*[A-F](?![^;；。.\s]))*(?!\s*[A-Za-z])/
    .exec(name)?.[0]
    .replace(/[^A-F]/g, '')
  if (!options.length) return letters ?? typed
  return letters && [...letters].every((letter) => options['ABCDEF'.indexOf(letter)]) ? letters : undefined
}

export function requireAnswer(question: Asked, typed: string): string {
  if (!typed.trim()) throw badRequest('还没有标准答案')
  const answer = standardAnswer(question, typed)
  if (answer) return answer
  throw badRequest(
    ANSWER_KINDS[question.type] === 'pairs'
      ? '连线题的答案要写全每一对，如 左→右|左→右'
      : '选择题的答案要填选项的字母，如 B',
  )
}

export function correctAnswer(question: Question, answer: string): void {
  // Its options may have been moved into the stem.
  rulings().answers[exactly(question)] = requireAnswer(lookUp(question._id) ?? question, answer)
}

/** Whether answers may have been judged by another key than it has now. */
export const isCorrected = (question: Question): boolean => exactly(question) in rulings().answers

/** Whether a text has these words, and not as a part of a longer figure. */
function says(text: string, words: string): boolean {
  const parts = text.split(words)
  return parts.slice(1).some((after, at) => !/\d$/.test(parts[at]) && !/^\.?\d/.test(after))
}

/** Whether the explanation leads to this answer, so that only the key was mistyped. */
function explains(question: Question, answer: string): boolean {
  const text = plain(plainAnalysisOf(question))
  const optionOf = (key: string) => (key.length === 1 ? question.options?.['ABCDEF'.indexOf(key)] : undefined)
  const [named, typed] = [answer, question.answer].map((key) => plain(optionOf(key) ?? key))
  return says(text, named) && !says(text, typed)
}

function withNewKey(question: Question): Question {
  const key = rulings().answers[exactly(question)]
  if (!key || key === question.answer) return question
  const [answer, ...answers] = acceptedIn(key, question)
  const matchPairs = ANSWER_KINDS[question.type] === 'pairs' ? pairsIn(question, answer) : undefined
  // What else was written for the old answer may be wrong with it.
  const without = { points: undefined, reason: undefined, slips: undefined }
  const explanation = explains(question, answer) ? {} : { analysis: '', sixLayerAnalysis: undefined }
  return { ...question, answer, answers, matchPairs, ...without, ...explanation }
}

/** The page lets pupils tick one option. Where several are right, they read them in the stem and type the letters. */
function withOptionsInStem(question: Question): Question {
  const { type, content, options, answer } = question
  if (ANSWER_KINDS[type] !== 'letters' || !options?.length || !/^[A-F]{2,}$/.test(answer)) return question
  const listed = options.map((option, place) => `${'ABCDEFGH'[place]}. ${stemOf(option)}\n`)
  const segments = [`${content}\n`, ...listed, '（写出所有正确选项的字母）']
  return { ...question, content: segments.join(''), segments, options: undefined }
}

const corrected = (question: Question): Question => withOptionsInStem(withNewKey(question))

/** Without what was corrected since. */
export const questionsAsTaken = (): Question[] =>
  [...QUESTIONS, ...made()].filter((question) => !rulings().withdrawn.includes(exactly(question)))

export const allQuestions = (): Question[] => questionsAsTaken().map(corrected)

const lookUp = (questionId: string): Question | undefined =>
  BANK.get(questionId) ?? made()[placeOf(questionId)] ?? findSample(questionId) ?? questionOfSentence(questionId)

export function findQuestion(questionId: string): Question {
  const question = lookUp(questionId)
  if (!question?._id) throw notFound('题目')
  return corrected(question)
}

/** The exact name of what was asked under an id. A sentence that is no longer asked about keeps its own. */
export function exactNameOf(questionId: string): string {
  const question = lookUp(questionId)
  return question ? exactly(question) : questionId
}

/** What operators took into the bank. */
export const takenIn = (): Question[] => intakes().map((id) => made()[placeOf(id)])
export const isTakenIn = (name: string): boolean => intakes().includes(name)

/** Those of a knowledge point, or of all points of a module or a subject. */
export function questionsOfNode(nodeId: string): Question[] {
  const { name, nodeType } = findNode(nodeId)
  const points = allPoints().filter(({ id, parentId, subject }) =>
    nodeType === 'subject' ? subject === name : id === nodeId || parentId === nodeId,
  )
  return [...QUESTIONS, ...takenIn()].filter(({ knowledgePointIds }) =>
    points.some(({ id }) => knowledgePointIds.includes(id)),
  )
}

/** The drawings that each pupil was given, to answer or only to look at. */
const drawings = growing('givenDrawings', 1, (): { studentId: string; id: string }[] => [])
const placeOfDrawing = placesIn(drawings, ({ studentId, id }) => `${studentId} ${id}`)

interface OldSupply {
  times: Record<string, number>
  /** By exact names, as in `solved`. */
  reported: string[]
}

/** `times` tells how often each question was handed out; `solved` are those lately shown with their solutions. */
interface Supply extends OldSupply {
  solved: { day: string; names: string[] }
}

/** Drawings were counted there, too, which made it longer with each answer. */
const withoutDrawings = (old: Record<string, OldSupply>): Record<string, OldSupply> =>
  Object.fromEntries(
    Object.entries(old).map(([studentId, { times, reported }]) => {
      drawings().push(...Object.keys(times).flatMap((id) => (patternOfDrawing(id) ? { studentId, id } : [])))
      const counted = Object.entries(times).filter(([name]) => !patternOfDrawing(name)?.proves)
      return [studentId, { times: Object.fromEntries(counted), reported }]
    }),
  )

const newSupply = ({ times, reported }: OldSupply): Supply => ({
  times,
  reported: exactOnly(reported),
  solved: { day: '', names: [] },
})

const handedOut = perPupil('supply', 4, () => newSupply({ times: {}, reported: [] }), {
  3: withoutDrawings as () => never,
  4: (old: Record<string, OldSupply>) =>
    Object.fromEntries(Object.entries(old).map(([studentId, supply]) => [studentId, newSupply(supply)])),
})
const servedAt = memory(() => new Map<string, number>())

const listeners: ((question: Question, studentId: string) => void)[] = []

/** Hears of every question that is handed out. */
export function afterServing(listener: (typeof listeners)[number]): void {
  listeners.push(listener)
}

/** Chooses questions so that a pupil sees the least seen one next, and never one that was reported. */
export function questionSupply(studentId: string) {
  const { times, reported, solved } = handedOut(studentId)
  const timesOf = (question: Question) => sumOf(formsOf(question), (form) => times[sameAs(form)] ?? 0)
  /** Of a pattern, how often all its drawings have come round. */
  const roundsOf = (question: Question) => Math.floor(timesOf(question) / (question.drawing?.of ?? 1))

  const faulty = new Set([...closed(), ...reported.map(closedWith)])
  /** What can be asked of it: of a list the rows that nobody found faulty. */
  const openForms = (question: Question): Question[] => formsOf(question).filter((form) => !faulty.has(sameAs(form)))

  /** Of those that come next, the one with the lowest rank. */
  const choose = (candidates: Question[], rankOf: (question: Question) => number = () => 0): Question | undefined =>
    leastOf(
      candidates.filter((question) => openForms(question).length),
      (question) => [roundsOf(question), rankOf(question), timesOf(question)],
    )

  const lastGiven = ({ drawing }: Question) => placeOfDrawing(`${studentId} ${drawing?.id}`)

  /** Where a drawing is offered, so that it can be looked up, and isn't asked as a new one later. */
  const keepDrawing = (question: Question): Question => {
    if (!question.drawing) return question
    drawings().push({ studentId, id: question.drawing.id })
    return addQuestion(question)
  }

  const serve = (question: Question): PracticeQuestion => {
    requirePracticeAllowed(studentId)
    const { slips, cause, points, reason, intake, since, ...shown } = corrected(question)
    times[sameAs(question)] = (times[sameAs(question)] ?? 0) + 1
    keepDrawing(question)
    servedAt().set(question._id, Date.now())
    for (const listener of listeners) listener(question, studentId)
    const needsFigure = shown.figure_requirement === 'required' && !shown.figureImageId && wantsImages(studentId)
    const figure = needsFigure && makeImage(studentId, question, 'figure')
    // Without a template in use the question is asked on its own.
    const template = templateOf(shown.templateInfo?.template_id)
    if (template && !isActive(template)) shown.templateInfo = undefined
    return { ...shown, ...(figure && { figureImageId: figure.image }), sixLayerAnalysis: layersOf(corrected(question)) }
  }

  return {
    openForms,
    choose,
    serve,
    timesOf,
    /** The later the pupil was given exactly these figures, the more; -1 when never. */
    lastGiven,
    keepDrawing,
    /** Where it is shown with its solution: for this day it proves nothing to answer it. */
    solve(question: Question): Question {
      if (solved.day !== today()) Object.assign(solved, { day: today(), names: [] })
      solved.names.push(exactly(question))
      return keepDrawing(question)
    },
    isSolved: (question: Question) => solved.day === today() && solved.names.includes(exactly(question)),
    /** A question that isn't there yet takes its time. */
    async make(candidates: Question[]): Promise<PracticeQuestion> {
      const question = choose(candidates)
      if (!question) throw new ServiceError(503, 'NO_QUESTION', '这里的题目都报过错了，请换一个知识点')
      await think(700)
      return serve(question)
    },
    /** Keeps what the pupil reported out of this pupil's practice. */
    report(questionId: string): void {
      const name = exactly(findQuestion(questionId))
      if (!reported.includes(name)) reported.push(name)
    },
    /** Nothing is wrong with it, or not any more. */
    reinstate(question: Question): void {
      const place = reported.indexOf(exactly(question))
      if (place >= 0) reported.splice(place, 1)
    },
  }
}

/** The figures drawn on demand, by the pupil and question that each is for. */
const drawnFigures = memory(() => new Set<string>())

export const noteFigure = (studentId: string, { _id }: Question) => drawnFigures().add(`${studentId} ${_id}`)

/** Whether one was drawn for the answer that is given now. */
export const usedFigure = (studentId: string, { _id }: Question) => drawnFigures().delete(`${studentId} ${_id}`)

export const secondsSinceServed = ({ _id }: Question): number =>
  (Date.now() - (servedAt().get(_id) ?? Date.now())) / 1000

/** Finished for a question of the bank; for one that is made on the spot it arrives in two steps. */
export function layersOf(question: Question): SixLayerAnalysis | undefined {
  const { sixLayerAnalysis: whole, formSource } = question
  const seconds = secondsSinceServed(question)
  if (!whole || formSource !== 'realtime' || seconds >= 8) return whole
  return seconds < 4 ? { status: 'pending' } : { status: 'partial', statement: whole.statement, intent: whole.intent }
}
