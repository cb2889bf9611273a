// What can be wrong with a file whose shape is right. Every check gives its faults as sentences.
import type { ImageryEntry } from '../../../packages/ui/src/englishTree/imagery/imageryEntry.ts'
import { comparedWords, FORMS, nearWords, partnerOf } from './compose.ts'
import { SOURCE_OPENING } from './dictionaries.ts'
import { type Facts, FIELD_CLASSES, type SenseFacts, type Verb } from './facts.ts'

const CATEGORIES = '义域宽 边界 词族 习语 词源 词性 搭配 短语 用法 语气 书写 词义 语义 拼写'.split(' ')
/**
 * How often each marker must occur in a whole composed entry, all its texts taken together.
 */
const MARKERS = { '⇒': 50, '🔴': 16, '→': 5 }
/** Periods, corrections, family words and contrasts: a verb has one of these sets of lengths. */
const VERB_LENGTHS = ['2, 4, 8, 3', '3, 4, 9, 4', '3, 5, 6, 4']

/**
 * Gives a list of none or one, so that checks can be spread into a single list of faults.
 */
const unless = (holds: unknown, fault: string) => (holds ? [] : [fault])

export function factFaults(facts: Facts): string[] {
  const form = FORMS[facts.form]
  const isNoun = facts.form === 'noun'
  const bounds = facts.senses.flatMap((sense) => sense.bounds.map(([word]) => word))
  const compared = comparedWords(facts)
  // Eight family words are expected unless the file sets a number of its own.
  const familySize = facts.familySize ?? 8
  // All checks run, whatever the earlier ones found. The first wants a noun to have a field
  // without an entry in `FIELD_CLASSES`, and any other form to have a field with one. The
  // positions in the messages count from one.
  return [
    ...unless(isNoun === !FIELD_CLASSES[facts.field ?? ''], `field doesn't go with the ${facts.form} form`),
    ...unless(isNoun || facts.frequency, 'frequency is missing'),
    ...unless(facts.theme ?? facts.familyTitle, 'theme is missing'),
    ...unless(facts.form !== 'character' || facts.quiz?.words, 'quiz.words is missing'),
    ...unless(facts.family.length === familySize, `family has ${facts.family.length} items, not ${familySize}`),
    ...unless(
      form.compared.some((length) => length === compared.length),
      `compare has ${compared.length} items, not ${form.compared.join(' or ')}`,
    ),
    ...(facts.compare ?? []).flatMap((word) => unless(bounds.includes(word), `compare: ${word} is no boundary word`)),
    ...nearWords(facts).flatMap(([word, gloss]) => unless(gloss, `near: ${word} needs its gloss`)),
    ...facts.corrections.flatMap(([, , category], at) =>
      unless(CATEGORIES.includes(category ?? form.categories[at]), `corrections[${at + 1}] needs a known category`),
    ),
    ...facts.senses.flatMap((sense, at) => senseFaults(facts, sense).map((fault) => `senses[${at + 1}]: ${fault}`)),
  ]
}

function senseFaults(facts: Facts, sense: SenseFacts): string[] {
  // If Britannica has a reason in place of its senses, its list counts as empty, and any citation
  // above 0 is a fault.
  const lists = [
    ['mw', facts.mw],
    ['ahd', facts.ahd],
    ['britannica', Array.isArray(facts.britannica) ? facts.britannica : []],
  ] as const
  const example = sense.example.toLowerCase()
  const partner = partnerOf(sense)
  // A citation that is absent counts as 0 and passes. With [1, 1, 4] and three Britannica senses,
  // only the last is reported. The example is compared in small letters, so a word or cue at its
  // start is found too.
  return [
    ...lists.flatMap(([name, { length }], at) =>
      unless((sense.cites[at] ?? 0) <= length, `cites ${name} ${sense.cites[at]}, which lists ${length}`),
    ),
    ...unless(
      sense.bounds.some(([word]) => word === partner),
      `the partner ${partner} is not one of its boundary words`,
    ),
    ...unless(facts.form !== 'noun' || sense.keyword, 'keyword is missing'),
    ...unless(example.includes(facts.word), `the example lacks ${facts.word}`),
    ...unless(example.includes(sense.cue.toLowerCase()), 'the cue is not taken from the example'),
  ]
}

export function markerFaults(entry: ImageryEntry): string[] {
  // Searching the JSON covers every text of the entry at once. Two markers cut it into three
  // pieces, hence the minus one; a single arrow added to a fact already makes 6 of the wanted 5.
  const whole = JSON.stringify(entry)
  return Object.entries(MARKERS).flatMap(([marker, wanted]) => {
    const found = whole.split(marker).length - 1
    return unless(found === wanted, `has ${found} "${marker}", not ${wanted}`)
  })
}

export function verbFaults({ history, corrections, family, contrast, source }: Verb): string[] {
  // The four lengths are compared as one string because only whole sets are allowed: "2, 5, 8, 3"
  // fails, although each number fits its place in some set.
  const lengths = [history, corrections, family, contrast].map(({ length }) => length).join(', ')
  return [
    ...unless(
      VERB_LENGTHS.includes(lengths),
      `history, corrections, family and contrast have ${lengths} items, not ${VERB_LENGTHS.join(' or ')}`,
    ),
    ...unless(source.startsWith(SOURCE_OPENING), `source must open with ${SOURCE_OPENING}`),
  ]
}

/** Chips and periods may repeat; these may not. */
export function repeatFaults(entry: ImageryEntry): string[] {
  // Each list is searched on its own, so the same text may stand in two of them.
  const lists = [
    entry.senses.map(({ name }) => name),
    entry.chain.map(({ n }) => n),
    entry.corrections,
    entry.contrast.map(([words]) => words),
    entry.quiz.map(({ q }) => q),
  ]
  // `indexOf` finds the first occurrence, which passes; each later one is reported, so a text that
  // stands three times gives two faults.
  return lists.flatMap((texts) => texts.flatMap((text, at) => unless(texts.indexOf(text) === at, `repeats ${text}`)))
}
