// Makes the word index and the icon table of the imagery pages from packages/ui/data/source/imagery.
import { readdirSync, readFileSync } from 'node:fs'
import type { ImageryEntry } from '../../../packages/ui/src/englishTree/imagery/imageryEntry.ts'
import { type Generated, SOURCE_FOLDER, SourceError } from '../generator.ts'
import { factFaults, markerFaults, repeatFaults, verbFaults } from './checks.ts'
import { compose, type Predecessor, predecessorFrom } from './compose.ts'
import { type Drawing, readDrawings } from './drawings.ts'
import { FACTS, type Facts, VERB, type Verb } from './facts.ts'

/** File names with their text. */
export type Sources = Record<string, string>

export interface Imagery {
  /** In the order of the series. */
  entries: ImageryEntry[]
  /**
   * By icon key, the name under which a sense refers to its drawing.
   */
  drawings: Map<string, Drawing>
  /**
   * Faults of the drawings first, then those of the words, each beginning with its file name. The
   * entries can be used as a full set only when this is empty.
   */
  problems: string[]
}

/**
 * The slash at the end matters: without it, `new URL(name, FOLDER)` would replace "imagery"
 * instead of looking inside it.
 */
const FOLDER = new URL('imagery/', SOURCE_FOLDER)
const HEADER = '// Written by `npm run data` from data/source/imagery; changes made here are lost.'

export function readSources(): Sources {
  const names = readdirSync(FOLDER).filter((name) => /\.(json|txt)$/.test(name))
  return Object.fromEntries(names.map((name) => [name, readFileSync(new URL(name, FOLDER), 'utf8')]))
}

/**
 * Throws before any module text is made, so a caller gets either all three files or none.
 */
export function generate(sources = readSources()): Generated {
  const { entries, drawings, problems } = assemble(sources)
  if (problems.length) throw new SourceError(problems)
  return {
    files: {
      'wordImagery.entries.ts': entriesModule(entries),
      'wordImagery.icons.ts': iconsModule(drawings),
      'wordImagery.words.ts': wordsModule(entries),
    },
    report: [`${entries.length} entries`, `${drawings.size} drawings`],
  }
}

/** Builds as much as can be built, so that one word can be checked while another is broken. */
export function assemble(sources: Sources): Imagery {
  // Without `icons.txt` the words are still checked; each icon they name is then reported as
  // having no drawing.
  const { byKey: drawings, problems } = readDrawings(sources['icons.txt'] ?? '')
  const report = (word: string, faults: string[]) => problems.push(...faults.map((fault) => `${word}.json: ${fault}`))

  const words: (Facts | Verb)[] = []
  for (const [name, json] of Object.entries(sources).filter(([name]) => name.endsWith('.json'))) {
    const word = name.slice(0, -'.json'.length)
    const read = readWord(word, json)
    if (Array.isArray(read)) report(word, read)
    else words.push(read)
  }
  // Each word is compared with the one before it, so the order must be settled before the loop. A
  // file with a faulty shape isn't in this list, and the word after it may therefore lack its
  // predecessor.
  words.sort((a, b) => a.position - b.position)

  const entries: ImageryEntry[] = []
  const wordOfExample = new Map<string, string>()
  words.forEach((source, at) => {
    const previous = words[at - 1]
    if (previous?.position === source.position) report(source.word, [`has the position of ${previous.word}`])
    // A source with `form` is composed from its facts; one without it is a verb, whose entry is
    // already written out.
    const { entry, faults } = 'form' in source ? composed(source, previous) : written(source)
    report(source.word, faults)
    if (!entry) return
    report(source.word, repeatFaults(entry))
    for (const { icon, example } of entry.senses) {
      // Capitals don't count. A word that uses an example twice is reported as sharing it with
      // itself.
      const other = wordOfExample.get(example.toLowerCase())
      if (other) report(source.word, [`shares an example with ${other}: ${example}`])
      wordOfExample.set(example.toLowerCase(), source.word)
      if (!drawings.has(icon)) report(source.word, [`${icon} has no drawing`])
    }
    entries.push(entry)
  })
  return { entries, drawings, problems }
}

/** The word's source, or what is wrong with its shape. */
function readWord(word: string, json: string): Facts | Verb | string[] {
  // At most one hyphen is allowed, and `entriesModule` relies on this when it makes a constant of
  // the word.
  if (!/^[a-z]+(-[a-z]+)?$/.test(word)) return ['is not named after a word in small letters']
  let value: object
  try {
    // `Object` turns a bare number or null into an object; otherwise the `in` below would throw
    // instead of the shape being reported.
    value = Object(JSON.parse(json))
  } catch (error) {
    return [String(error)]
  }
  const faults = ('invariant' in value ? VERB : FACTS).faults(value, '')
  return faults.length ? faults : ({ word, ...value } as Facts | Verb)
}

interface Built {
  entry?: ImageryEntry
  faults: string[]
}

function written(verb: Verb): Built {
  // The position only serves to order the series and isn't part of the entry.
  const { position: _, ...entry } = verb
  return { entry, faults: verbFaults(verb) }
}

function composed(facts: Facts, previous: Facts | Verb | undefined): Built {
  const before = predecessorOf(facts, previous)
  // Without a predecessor there is no text whose markers could be counted, but the faults of the
  // facts are still given.
  if (typeof before === 'string') return { faults: [before, ...factFaults(facts)] }
  const entry = compose(facts, before)
  return { entry, faults: [...factFaults(facts), ...markerFaults(entry)] }
}

/** The predecessor, or why there is none. */
function predecessorOf(facts: Facts, previous: Facts | Verb | undefined): Predecessor | string {
  const { after, position } = facts
  // Only a composed word exactly one position earlier counts. If bad stands at 1038 and names
  // welcome, welcome must stand at 1037; a gap or a verb there gives no neighbour.
  const neighbour = previous?.position === position - 1 && 'form' in previous ? previous : undefined
  // When `after` is no string, it describes the predecessor itself. That is refused if the
  // predecessor has an entry, so the same facts aren't kept twice.
  if (typeof after !== 'string') return neighbour ? `after must be just "${neighbour.word}", which has an entry` : after
  if (neighbour?.word === after) return predecessorFrom(neighbour, facts)
  return `after: ${after} has no sound entry at position ${position - 1}`
}

/** The words alone, so that asking for a study page doesn't load the pages. */
function wordsModule(entries: ImageryEntry[]): string {
  const words = JSON.stringify(entries.map(({ word }) => word))
  return `${HEADER}\nexport const STUDY_PAGE_WORDS: ReadonlySet<string> = new Set(${words})\n`
}

function entriesModule(entries: ImageryEntry[]): string {
  // "well-off" would become WELL_OFF. The capitals also keep a word such as "new" from clashing
  // with a keyword of the language.
  const constant = (word: string) => word.toUpperCase().replace('-', '_')
  return [
    HEADER,
    "import type { ImageryEntry } from '#englishTree/imagery/imageryEntry.ts'",
    ...entries.map((entry) => `const ${constant(entry.word)}: ImageryEntry = ${JSON.stringify(entry)}`),
    'export const WORD_IMAGERY_STUB: Readonly<Record<string, ImageryEntry>> = {',
    ...entries.map(({ word }) => `  '${word}': ${constant(word)},`),
    '}\n',
  ].join('\n')
}

function iconsModule(drawings: Map<string, Drawing>): string {
  return [
    HEADER,
    "import type { IconNode } from 'lucide'",
    'export const ICONS: Readonly<Record<string, IconNode>> = {',
    ...[...drawings].map(([key, drawing]) => `  ${JSON.stringify(key)}: ${JSON.stringify(drawing)},`),
    '}\n',
  ].join('\n')
}
