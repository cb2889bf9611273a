// Questions whose figures are drawn, so that they don't run out. The README tells how to write one.

import { createHash } from 'node:crypto'
import { fnv1a } from '#domain/hash.ts'
import { mulberry32, shuffled } from '#domain/random.ts'
import { cellsOf } from '#domain/texts.ts'
import type { Dice } from '#server/random.ts'
import { inBankWriting } from './figures.ts'
import type { ForTopic, Slip, Term } from './written.ts'

/** Easy, usual and demanding. */
export const STEPS = [0, 1, 2] as const
export type Step = (typeof STEPS)[number]

export type Figure = number | string

/** All that a written question has. Numbers may stand where it has a text. */
export type Asked = Omit<ForTopic, '_id' | 'topic' | 'content' | 'answer' | 'slips' | 'difficulty'> & {
  /** The stem, in two or three situations: the figures decide which one is asked. */
  content: string | string[]
  /** With `options` the text of the right one. */
  answer: Figure
  /** The other ways in which pupils write the answer; the test sees that they are judged right. */
  ways?: Figure[]
  /** The usual mistakes, those that these figures allow; with `options` the text of each wrong one. */
  slips: (false | [answer: Figure, cause: string, detail: string])[]
}

interface Asking<Figures extends Figure[]> {
  /** Unique. Once pupils or operators found a pattern faulty and it was mended, it needs a new one. */
  id: string
  /** The short name of its requirement. */
  topic: string
  /** The terms that teach its three steps, such as "一年级下", where not all are taught with the requirement. */
  since?: [Term, Term, Term]
  /** The knowledge point that it is about, such as "english-look", where that is narrower than its requirement. */
  point?: string
  ask: (...figures: Figures) => Asked
}

interface Drawn<Figures extends Figure[]> extends Asking<Figures> {
  figures: (dice: Dice, step: Step) => Figures
  /** Figures that don't are drawn anew. */
  fit?: (...figures: Figures) => boolean
  /** Finds out by another road than `ask` whether an answer is right: by putting it back, counting or searching. */
  proves: (answer: string, ...figures: Figures) => boolean
  /** How many drawings each step has, where the matter gives fewer than 100. */
  few?: number
}

interface Listed extends Asking<string[]> {
  /** A line for each question, its cells parted by " | ". The easiest stand first: each step draws from a third of them. */
  rows: string
}

export interface Pattern {
  id: string
  topic: string
  subject: string
  stage: 'primary' | 'junior' | 'senior'
  since?: Term[]
  point?: string
  /** Of a list all that it asks, each with its step. */
  rows?: [step: Step, cells: string[]][]
  /** So many different questions come from it at least. */
  size: number
  draw: (dice: Dice, step: Step) => Figure[]
  ask: (...figures: Figure[]) => Asked
  proves?: (answer: string, ...figures: Figure[]) => boolean
}

export const PATTERNS: Pattern[] = []
const byFingerprint = new Map<string, Pattern>()

export const fingerprintOf = (id: string) => `fp-d-${id}`

/** The pattern whose drawings have this fingerprint. Each row of a list has its own; the sample has the list's. */
export const patternWith = (fingerprint: string): Pattern | undefined => byFingerprint.get(fingerprint)

/** The pattern that drew what has this id. */
export const patternOfDrawing = (id: string): Pattern | undefined =>
  patternWith(fingerprintOf(/^d-(.+)-/.exec(id)?.[1] ?? ''))

export function addPattern(pattern: Pattern): void {
  const fingerprint = fingerprintOf(pattern.id)
  if (byFingerprint.has(fingerprint)) throw new Error(`The pattern "${pattern.id}" is given twice`)
  byFingerprint.set(fingerprint, pattern)
  PATTERNS.push(pattern)
}

/** Gives the two ways to write patterns for a subject and stage: with figures that are drawn, and with a list of rows. */
export const patternsFor = (subject: string, stage: Pattern['stage']) => ({
  drawn<Figures extends Figure[]>({ figures, fit, few = 100, ...pattern }: Drawn<[...Figures]>): void {
    const draw = (dice: Dice, step: Step) => {
      for (let turn = 0; turn < 1000; turn++) {
        const drawing = figures(dice, step)
        if (!fit || fit(...drawing)) return drawing
      }
      throw new Error(`"${pattern.id}" finds no figures that fit at step ${step}`)
    }
    addPattern({ ...pattern, subject, stage, draw, size: few } as unknown as Pattern)
  },
  listed({ rows, ...pattern }: Listed): void {
    const cells = cellsOf(rows)
    const odd = cells.findIndex(({ length }) => length !== pattern.ask.length)
    if (odd >= 0)
      throw new Error(`"${pattern.id}" needs ${pattern.ask.length} cells in the row ${cells[odd]!.join(' | ')}`)
    if (cells.length < STEPS.length) throw new Error(`"${pattern.id}" needs a row for each step`)
    const steps = cells.map((row, place): [Step, string[]] => [
      STEPS[Math.floor((place * STEPS.length) / cells.length)],
      row,
    ])
    const draw = (dice: Dice, step: Step) => dice.pick(steps.filter(([own]) => own === step))[1]
    addPattern({ ...pattern, subject, stage, draw, rows: steps, size: cells.length } as Pattern)
  },
})

/** The question for some figures, in one of its situations: as a rule in the one that they decide. */
export function asked(
  { id, topic, size, rows, ask }: Pattern,
  figures: Figure[],
  situation = fnv1a(figures.join()),
): ForTopic {
  const { content, ways, keys, answer, slips, options, ...asked } = inBankWriting(ask(...figures))
  const stems = [content].flat()
  const stem = stems[situation % stems.length]
  // Several rows may share a stem, and the right option shall not always stand at the same place.
  const shown = options && shuffled(options, mulberry32(fnv1a(stem + options)))
  const asGiven = (text: Figure) => (shown ? 'ABCDEF'.charAt(shown.indexOf(String(text))) : String(text))
  const question = {
    ...asked,
    // "x < 3" is no markup.
    analysis: asked.analysis.replace(/<(?![/a-z])/g, '&lt;'),
    topic,
    content: stem,
    options: shown,
    answer: asGiven(answer),
    // Each situation may have key information of its own.
    keys: keys.filter(([text]) => stem.includes(text)),
    slips: slips.filter((slip) => slip !== false).map(([given, ...why]): Slip => [asGiven(given), ...why]),
  }
  // What was asked is kept, and its pattern may change: so the id follows from the whole question.
  const digest = createHash('sha1').update(JSON.stringify(question)).digest('hex').slice(0, 16)
  const _id = `d-${id}-${digest}`
  return { ...question, _id, fingerprint: rows ? _id : fingerprintOf(id), drawing: { id: _id, of: size } }
}
