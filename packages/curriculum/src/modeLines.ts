// What the line forms of the exam-mode source share: fields, options, pairs and the rules file.
import { digest } from './modeIds.ts'
import { type Pair, type Rules, STAGES, type Step } from './modeRecords.ts'

/**
 * One line of a source file that holds text. Each field is trimmed, so the indentation survives
 * only as the flag, and the place reads like "math.rules.txt:12" for use in a problem's text.
 */
export interface Line {
  place: string
  indented: boolean
  fields: string[]
}

/**
 * Marks a refusal of the source text. It isn't exported, so refuse is the way to raise one, and
 * noting can tell it from a fault of the program.
 */
class LineProblem extends Error {}

export function refuse(problem: string): never {
  throw new LineProblem(problem)
}

/** Runs a step of reading. What it refuses is noted with its place, so that one run names every broken line. */
export function noting(problems: string[], place: string, read: () => void): void {
  try {
    read()
  } catch (error) {
    // Anything but a refusal goes on upward, so that a programming error isn't listed as a broken
    // line of the source.
    if (!(error instanceof LineProblem)) throw error
    problems.push(`${place}: ${error.message}`)
  }
}

/**
 * A byte order mark has to go first: \s matches it, so the first line would count as indented.
 * Empty lines and // lines are dropped inside flatMap, after the index is given, and so the places
 * still count the lines of the file.
 */
export const linesOf = (file: string, text: string): Line[] =>
  text
    .replace(/^\ufeff/, '')
    .split('\n')
    .flatMap((line, index) => {
      if (!line.trim() || line.trim().startsWith('//')) return []
      const fields = line.split('|').map((field) => field.trim())
      return [{ place: `${file}:${index + 1}`, indented: /^\s/.test(line), fields }]
    })

/**
 * Reads name=value fields and bare names; a bare name such as pinned gets the empty text. Only the
 * first "=" divides, so "level=a=b" gives "a=b". A text that was cut by a stray bar ends up here
 * as an unknown option, hence the hint in the refusal.
 */
export function optionsOf<Name extends string>(fields: string[], known: Name[]): Partial<Record<Name, string>> {
  const options: Partial<Record<Name, string>> = {}
  for (const field of fields) {
    const name = field.split('=')[0].trim() as Name
    if (!known.includes(name)) refuse(`"${field}" is no option here (${known.join(', ')}); no text may hold a bar`)
    if (name in options) refuse(`${name} is given twice`)
    options[name] = field.includes('=') ? field.slice(field.indexOf('=') + 1).trim() : ''
  }
  return options
}

/**
 * Takes digits alone: "12" gives 12, while a missing text, "-1" and "1.5" are refused.
 */
export function wholeNumber(name: string, text: string | undefined): number {
  if (!/^\d+$/.test(text ?? '')) refuse(`${name}= needs a whole number`)
  return Number(text)
}

/**
 * An empty text counts as missing. The two full-width signs are refused because topicId puts "｜"
 * between its segments and rowHash puts "＋" between mixed pieces; inside a text they would blur
 * those joints.
 */
export function plainText(what: string, text: string | undefined): string {
  if (!text) refuse(`${what} is missing`)
  if (/[｜＋]/.test(text)) refuse(`${what} holds a bar or "＋": ${text}`)
  return text
}

/**
 * Beyond plainText's signs, ".content." is refused, since contentId sets it between the topic and
 * the digits.
 */
export function idSegment(what: string, text: string | undefined): string {
  if (/#|\.content\./.test(text ?? '')) refuse(`malformed id: ${what} holds "#" or ".content."`)
  return plainText(what, text)
}

export function canDoSentence(text: string | undefined): string {
  if (!/^[能会].+。$/.test(text ?? '')) refuse(`a can-do sentence runs from 能 or 会 to 。: ${text ?? ''}`)
  return plainText('the sentence', text)
}

/**
 * Without digits= the digits follow from the clause, so rewording the clause changes the item's
 * id. Given digits keep the id as it is whatever the clause says.
 */
export function contentDigits(digits: string | undefined, clause: string): string {
  if (digits === undefined) return digest(clause)
  if (!/^[0-9a-f]{8}$/.test(digits)) refuse('malformed id: digits= needs eight lower-case hexadecimal digits')
  return digits
}

/**
 * The mere presence of pinned counts, since a bare name arrives as the empty text and not as
 * undefined.
 */
export const shardMarks = ({ opens, pinned }: { opens?: string; pinned?: string }) => ({
  opens: opens === undefined ? undefined : wholeNumber('opens', opens),
  pinned: pinned !== undefined,
})

/** Splits at the last slash, since a question type may hold one: 书面表达（记叙/议论）/书面表达. */
function halves(text: string | undefined, form: string): readonly [string, string] {
  const [, first, second] = /^(.+)\/([^/]+)$/.exec(text ?? '') ?? refuse(`expected ${form}, found "${text ?? ''}"`)
  return [plainText(form, first.trim()), plainText(form, second.trim())]
}

/**
 * The sets are filled by readRules, so the rules must be read before any outline that uses their
 * labels.
 */
function allowed(rules: Rules, column: keyof Rules['values'], label: string): string {
  if (!rules.values[column].has(label)) refuse(`${label} is not among the subject's values of ${column}`)
  return label
}

export function pairOf(rules: Rules, text: string | undefined): Pair {
  const [situation, competence] = halves(text, '情境/核心素养')
  return [allowed(rules, '情境', situation), allowed(rules, '核心素养', competence)]
}

export function stepOf(rules: Rules, text: string | undefined): Step {
  const [type, task] = halves(text, '题型/任务功能')
  return [allowed(rules, '题型', type), allowed(rules, '任务功能', task)]
}

/**
 * The ladders stand in the order of their A lines, and start= and ladder= count them from 0.
 */
export const cycleOf = (rules: Rules, cap: number): Step[][] =>
  rules.cycles.get(cap) ?? refuse(`cap ${cap} has no ladders: the rules need a line A${cap}`)

export function readRules(file: string, text: string, problems: string[]): Rules {
  const values: Rules['values'] = { 题型: new Set(), 任务功能: new Set(), 情境: new Set(), 核心素养: new Set() }
  const rules: Rules = { ladderB: [], cycles: new Map(), values, needs: new Map() }

  const ladderOf = (fields: string[], length: number): Step[] => {
    if (fields.length !== length) refuse(`this ladder needs ${length} pairs and has ${fields.length}`)
    // Every field is split before a label is added below, so a refused ladder leaves no labels
    // behind.
    const ladder = fields.map((field) => halves(field, '题型/任务功能'))
    for (const [type, task] of ladder) {
      values.题型.add(type)
      values.任务功能.add(task)
    }
    return ladder
  }

  // Reads kinds, a stage and words, as in "needs|kind、kind|stage|word". A kind must already be
  // known from a line further up, so needs come after the ladders; a misspelt kind is thus refused
  // instead of never applying.
  const readNeed = ([kinds, stage, ...words]: string[]) => {
    if (stage && !STAGES.includes(stage)) refuse(`the stage is one of ${STAGES.join(', ')}, or left empty`)
    if (!stage && !words.length) refuse('a need names a stage, words or both')
    for (const kind of kinds.split('、')) {
      if (!values.题型.has(kind) && !values.任务功能.has(kind)) refuse(`${kind} stands in no ladder above`)
      if (rules.needs.has(kind)) refuse(`${kind} has its needs already`)
      rules.needs.set(kind, { stage, words: words.map((word) => plainText('a word', word)) })
    }
  }

  for (const { place, fields } of linesOf(file, text)) {
    const [head, ...rest] = fields
    noting(problems, place, () => {
      if (head === 'B') {
        if (rules.ladderB.length) refuse('a subject has one line B')
        rules.ladderB = ladderOf(rest, 10)
      } else if (/^A([1-9]|10)$/.test(head)) {
        const cap = Number(head.slice(1))
        // A second line for the same cap adds a ladder to its cycle: two lines A4 give two ladders
        // of four steps each.
        rules.cycles.set(cap, [...(rules.cycles.get(cap) ?? []), ladderOf(rest, cap)])
      } else if (Object.hasOwn(values, head)) {
        for (const label of rest) values[head as keyof typeof values].add(plainText('a value', label))
      } else if (head === 'needs') readNeed(rest)
      else refuse(`a line of the rules begins with B, A4, A6, …, ${Object.keys(values).join(', ')}, needs`)
    })
  }
  // A line B that was refused also leaves the ladder empty, and is then named twice: at its own
  // place and here.
  if (!rules.ladderB.length) problems.push(`${file}:1: the line B is missing`)
  return rules
}
