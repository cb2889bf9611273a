// Questions that operators take into the bank. Pupils are served them like any other.
import { ANSWER_KINDS, type HandWrittenType } from '#domain/questionType.ts'
import { requireContentNode } from '#model/school/contentNodes.ts'
import { formulasTyped, keepsTex } from '#page/kit/text/withoutTex.ts'
import { typeFor } from '#seed/templates.ts'
import { now } from '#server/days.ts'
import { badRequest } from '#server/errors.ts'
import { slice } from '#server/store.ts'
import { keepFigures } from './importedFigures.ts'
import { asPrinted, stemOf } from './printedText.ts'
import { addQuestion, type Question, questionsAsTaken, requireAnswer, standardAnswer } from './questions.ts'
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

export const stemsInBank = (): Set<string> => new Set(questionsAsTaken().map(({ content }) => content))

export const templateFor = (pointId: string, kind: Incoming['type']): Template | undefined =>
  templatesOf(pointId).find((one) => isActive(one) && one.type === typeFor(subjectOfPoint(pointId), kind))

const LETTER = /^[(（]?([A-H])\s*[.、．:：)）]\s*/

/** Word sets two or four beside each other, and "点 B、C 之间" may stand in one of them. */
const BESIDE = [/(?<!\s)\s+(?=[(（]?[B-H]\s*[.．])/, /(?<!\s)\s+(?=[(（]?[B-H]\s*[、:：)）])/, /(?=[B-H][.．])/]

/** "C:H=1:2" begins with no letter of its own, and "D. E. coli" is one option. */
function withoutLetters(options?: string[]) {
  if (!options?.length) return undefined
  const ways = [options, ...BESIDE.map((mark) => options.flatMap((line) => line.split(mark)))]
  const isLettered = (way: string[]) => way.every((option, at) => LETTER.exec(option)?.[1] === 'ABCDEFGH'[at])
  const lettered = ways.find((way) => way.length > 1 && isLettered(way))
  return lettered?.map((option) => option.replace(LETTER, '')) ?? options
}

/** Whether a pupil could give the answer. */
export const isAnswerable = ({ type, options, answer }: Incoming): boolean =>
  standardAnswer({ type, options: withoutLetters(options) }, answer) !== undefined &&
  !(type === 'fill' && keepsTex(formulasTyped(stemOf(answer))))

/** The stem may list them itself: "A. 3  B. 4", but not "A、B 两地". */
const LISTED = /(^|[\s(（])A\s*[.．、:：)）]\s*\S.*([\s(（]B\s*[.．、:：)）]|B\s*[.．])/s

/** Whether pupils would be asked to choose among nothing. */
export const lacksOptions = ({ type, options, content }: Pick<Incoming, 'type' | 'options' | 'content'>): boolean =>
  ANSWER_KINDS[type] === 'letters' && !options?.length && !LISTED.test(stemOf(content))

/** Of two that read the same, the pupil might tick the one that isn't the key. */
export function repeatsOption({ options }: Pick<Incoming, 'options'>): boolean {
  const texts = withoutLetters(options)?.map(stemOf) ?? []
  return new Set(texts).size < texts.length
}

export function requireOptions(question: Parameters<typeof lacksOptions>[0]): void {
  if (lacksOptions(question)) throw badRequest('选择题缺少选项')
  if (repeatsOption(question)) throw badRequest('选择题有两个选项一样')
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
  const _id = `q-intake-${++intakes().serial}`
  const question = asPrinted({
    _id,
    // It stays the same one under other ids.
    fingerprint: _id,
    subject: subjectOfPoint(pointId) ?? '',
    stage: stage as Question['stage'],
    content,
    type,
    difficulty: 2 * difficulty,
    analysis: analysis ?? '',
    answer: requireAnswer({ type, options }, answer),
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
  return addQuestion(question)
}
