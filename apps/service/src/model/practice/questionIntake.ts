// Questions that operators take into the bank. Pupils are served them like any other.
import { ANSWER_KINDS, type HandWrittenType } from '#domain/questionType.ts'
import { requireContentNode } from '#model/school/contentNodes.ts'
import { typeFor } from '#seed/templates.ts'
import { now } from '#server/days.ts'
import { badRequest } from '#server/errors.ts'
import { slice } from '#server/store.ts'
import { keepFigures } from './importedFigures.ts'
import { addQuestion, allQuestions, type Question, requireAnswer, standardAnswer } from './questions.ts'
import { isActive, subjectOfPoint, type Template, templatesOf } from './templates.ts'

export interface Incoming {
  content: string
  answer: string
  type: HandWrittenType
  /** From 1 to 5; the bank counts to 10. */
  difficulty: number
  options?: string[]
  analysis?: string
  figure_requirement?: string
  /** Data URLs; pupils see the first. */
  figures?: string[]
}

/** Counted apart from the bank, which shrinks when a question is withdrawn. */
const intakes = slice('questionIntakes', 1, () => ({ serial: 0 }))

export const stemsInBank = (): Set<string> => new Set(allQuestions().map(({ content }) => content))

export const templateFor = (pointId: string, kind: Incoming['type']): Template | undefined =>
  templatesOf(pointId).find((one) => isActive(one) && one.type === typeFor(subjectOfPoint(pointId), kind))

const LETTER = /^[(（]?([A-H])\s*[.、．:：)）]\s*/

/** "C:H=1:2" begins with no letter of its own. */
function withoutLetters(options?: string[]) {
  if (!options?.length) return undefined
  const isLettered = options.every((option, at) => LETTER.exec(option)?.[1] === 'ABCDEFGH'[at])
  return isLettered ? options.map((option) => option.replace(LETTER, '')) : options
}

/** Whether a pupil could give the answer. */
export const isAnswerable = ({ type, options, answer }: Incoming): boolean =>
  standardAnswer({ type, options: withoutLetters(options) }, answer) !== undefined

/** The stem may list them itself: "A. 3  B. 4", but not "A、B 两地". */
const LISTED = /(^|[\s(（])A\s*[.．、:：)）]\s*\S.*([\s(（]B\s*[.．、:：)）]|B\s*[.．])/s

/** Whether pupils would be asked to choose among nothing. */
export const lacksOptions = ({ type, options, content }: Pick<Incoming, 'type' | 'options' | 'content'>): boolean =>
  ANSWER_KINDS[type] === 'letters' && !options?.length && !LISTED.test(content)

export function requireOptions(question: Parameters<typeof lacksOptions>[0]): void {
  if (lacksOptions(question)) throw badRequest('选择题缺少选项')
}

const BLANK = /_{2,}|[(（]\s*[)）]/
const NUMBERED = /[①-⑨]|[(（][1-9][)）]/

/**
 * What a printed key accepts, the standard first: "was / were" where one blank is to be filled, "太阳（或日）", and
 * "(1) 5 (2) 3" with and without its numbers. "千米/时" and "ac/bd" are one answer.
 */
function acceptedIn(key: string, stem: string, subject: string): string[] {
  const [, standard, other] = /^([^()（）]+)[(（]或者?(.+)[)）]$/.exec(key) ?? []
  if (standard) return [standard.trim(), other.trim()]
  const words = key.split('/').map((word) => word.trim())
  const areWords = words.every((word) => /^(?:[a-z][a-z'’ ]+|\p{Script=Han}+)$/iu.test(word))
  if (areWords && ['语文', '英语'].includes(subject) && stem.split(BLANK).length < 3) return words
  const [before, ...blanks] = key.split(NUMBERED).map((blank) => blank.replace(/[\s,，;；。]+$/, '').trimStart())
  return !before && blanks.length > 1 && blanks.every(Boolean) ? [blanks.join('；'), key] : [key]
}

export function takeIntoBank(
  { content, answer, type, difficulty, options: sent, analysis, figure_requirement, figures = [] }: Incoming,
  pointId: string,
  template: Template | undefined,
  intake: Omit<NonNullable<Question['intake']>, 'at'>,
): Question {
  requireOptions({ content, type, options: sent })
  const { stage } = requireContentNode(pointId)
  const options = withoutLetters(sent)
  const subject = subjectOfPoint(pointId) ?? ''
  const key = requireAnswer({ type, options }, answer)
  const [standard, ...answers] = type === 'fill' ? acceptedIn(key, content, subject) : [key]
  const _id = `q-intake-${++intakes().serial}`
  return addQuestion({
    _id,
    // It stays the same one under other ids.
    fingerprint: _id,
    subject,
    stage: stage as Question['stage'],
    content: content.trim(),
    type,
    difficulty: 2 * difficulty,
    // It is shown as markup, in which only the lines of a plain text would run together.
    analysis: (analysis ?? '').replace(/\n(?!\s*<)/g, '<br>\n'),
    answer: standard,
    answers,
    options,
    keyPoints: [],
    knowledgePointIds: [pointId],
    figure_requirement,
    figureImageId: keepFigures(_id, figures),
    formSource: 'bank',
    templateInfo: template && { template_id: template.template_id },
    // Told to pupils, since what people wrote isn't marked as made by a model.
    source: intake.source,
    intake: { ...intake, at: now() },
  })
}
