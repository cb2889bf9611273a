// Questions that operators take into the bank. Pupils are served them like any other.
import { ANSWER_KINDS, type HandWrittenType } from '#domain/questionType.ts'
import { TAG, unescapeHtml } from '#domain/texts.ts'
import { requireContentNode } from '#model/school/contentNodes.ts'
import { looksLikeMath } from '#page/kit/text/mathText.ts'
import { formulasTyped, withoutTex } from '#page/kit/text/withoutTex.ts'
import { lowered, raised } from '#seed/questions/figures.ts'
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

/** "$x$", but not the prices in "$3 and $4". */
const FORMULA = /(?<!\$)\$+(?!\s)([^$\n\p{Script=Han}]+)(?<!\s)\$+(?!\d)/gu

/** An explanation is shown as markup, in which formulas aren't drawn and the lines of a plain text would run together. */
function explanationOf(analysis: string): string {
  const text = withoutTex(analysis.replace(FORMULA, '$1')).replace(/\^(-?\d+)/g, (_, power) => raised(power))
  return /<br|<\/(?:p|div|li|tr)>/i.test(text) ? text : text.replaceAll('\n', '<br>\n')
}

/** Only what looks like mathematics is drawn as a formula; of "$x$" pupils would see the dollars. */
const withoutDollars = (text: string) => text.replace(FORMULA, (whole, tex) => (looksLikeMath(tex) ? whole : tex))

/** Counted apart from the bank, which shrinks when a question is withdrawn. */
const intakes = slice('questionIntakes', 1, () => ({ serial: 0 }))

/** Pupils are shown stems and keys as plain text: markup gives way to lines, blanks, "x²" and "H₂O". */
export const stemOf = (content: unknown): string =>
  withoutDollars(
    unescapeHtml(
      String(content ?? '')
        .replace(/<u>(?:\s|&nbsp;)*<\/u>/gi, '____')
        .replace(/<sup>(-?\d+)<\/sup>/gi, (_, power) => raised(power))
        .replace(/<sub>(\d+)<\/sub>/gi, (_, index) => lowered(index))
        .replace(/<sup>([-−+\w]+)<\/sup>/gi, '^($1)')
        .replace(/<\/t[dh]>\s*(?=<t[dh]\b)/gi, ' | ')
        .replace(/(?:<br\s*\/?>|<\/(?:p|div|li|tr|h\d)>)\s*/gi, '\n')
        .replace(TAG, ''),
    ),
  ).trim()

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
  ANSWER_KINDS[type] === 'letters' && !options?.length && !LISTED.test(stemOf(content))

/** Of two that read the same, the pupil might tick the one that isn't the key. */
export const repeatsOption = ({ options }: Pick<Incoming, 'options'>): boolean =>
  new Set(withoutLetters(options)?.map(stemOf)).size < (options?.length ?? 0)

export function requireOptions(question: Parameters<typeof lacksOptions>[0]): void {
  if (lacksOptions(question)) throw badRequest('选择题缺少选项')
  if (repeatsOption(question)) throw badRequest('选择题有两个选项一样')
}

const BLANK = /_{2,}|[(（]\s*[)）]/
const NUMBERED = /[①-⑨]|[(（][1-9][)）]/

/** "(1) 5" is the 5 of a single blank, but "①的面积" and "(1)班" tell which one. */
const NUMBERED_ALONE = new RegExp(`^(?:${NUMBERED.source})[-−\\s\\d]`)

/**
 * What a printed key accepts, the standard first: "was / were" where one blank is to be filled, "太阳（或日）", and
 * "(1) 5 (2) 3" with and without its numbers. "千米/时" and "ac/bd" are one answer.
 */
function acceptedIn(key: string, stem: string, subject: string): string[] {
  const [, standard, other] = /^([^()（）]+)[(（]或者?(.+)[)）]$/.exec(key) ?? []
  if (standard) return [standard.trim(), other.trim()]
  const words = key.split('/').map((word) => word.trim())
  const areWords = words.every((word) => /^(?:[a-z][a-z'’ ]*|\p{Script=Han}+)$/iu.test(word))
  if (areWords && ['语文', '英语'].includes(subject) && stem.split(BLANK).length < 3) return words
  const [before, ...blanks] = key.split(NUMBERED).map((blank) => blank.replace(/[\s,，;；。]+$/, '').trimStart())
  const areBlanks = blanks.length > 1 || NUMBERED_ALONE.test(key)
  return !before && areBlanks && blanks.every(Boolean) ? [blanks.join('；'), key] : [key]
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
  const stem = stemOf(content)
  const key = formulasTyped(stemOf(requireAnswer({ type, options }, answer)))
  const [standard, ...answers] = type === 'fill' ? acceptedIn(key, stem, subject) : [key]
  const _id = `q-intake-${++intakes().serial}`
  return addQuestion({
    _id,
    // It stays the same one under other ids.
    fingerprint: _id,
    subject,
    stage: stage as Question['stage'],
    content: stem,
    type,
    difficulty: 2 * difficulty,
    analysis: explanationOf(analysis ?? ''),
    answer: standard,
    answers,
    options: options?.map(withoutDollars),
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
