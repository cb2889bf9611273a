/*
 * Turns raw article text into a title, indented paragraphs and a few counts.
 * `parseImportedArticle` normalises the text, `findBlocks` decides whether blank lines or single
 * line breaks part the blocks, and `titleIn` may take the first block off as the title. A long
 * lone block, and blocks over the paragraph limit, are then cut between sentences, after which
 * `fold` merges short neighbours. Merging has to come last, since cutting can raise the number of
 * blocks above the limit. No state survives a call.
 */
import { WRITING_LIMITS } from '../limits.ts'
import { countHanzi, visibleLength } from '../measures.ts'
import { PARAGRAPH_INDENT } from '../paper/paragraphs.ts'

export const IMPORT_MIN_CHINESE_CHARS = 50
export const IMPORT_MAX_CHINESE_CHARS = 8000
export const IMPORT_FILE_MAX_BYTES = 2 * 1024 * 1024
const IMPORT_TITLE_MAX_CHARS = 24
const SENTENCE_GROUP_CHARS = 150
const SINGLE_BLOCK_SPLIT_CHARS = 150
const SENTENCE_END_MARKS = '。！？!?…'
const SENTENCE_CLOSERS = '”’」』）】》'
const TITLE_REJECT_ENDINGS = '，、；：,;:'

const { articleMaxParagraphs, articleParagraphMaxChars } = WRITING_LIMITS

export interface ImportPreview {
  title: string | null
  paragraphs: string[]
  /**
   * `sentences` is set when a lone block was cut up; cutting an overlong block among several
   * leaves the mode as `findBlocks` chose it.
   */
  mode: 'blocks' | 'lines' | 'single' | 'sentences'
  /** Chinese characters, without the title. */
  chars: number
  mergedFolds: number
}

type Text = string | null | undefined

const filled = (pieces: readonly Text[]): string[] => pieces.map((piece) => piece?.trim() ?? '').filter(Boolean)

/**
 * Trimming also takes off ideographic spaces, so a text that came with its own indent doesn't get
 * a second one.
 */
export const indentImportedParagraph = (text: string): string => PARAGRAPH_INDENT + text.trim()

/**
 * Closing quotes stay with the sentence they end: `“走！”他说。` gives `“走！”` and `他说。`. A tail without
 * an end mark still matches, and so does the empty string, which `filled` drops.
 */
const SENTENCE = new RegExp(`[^${SENTENCE_END_MARKS}]*(?:[${SENTENCE_END_MARKS}]+[${SENTENCE_CLOSERS}]*)?`, 'g')

export const splitSentences = (text: string): string[] => filled(text.match(SENTENCE) ?? [])

export function groupSentences(given: readonly Text[], targetChars: number, maxGroups: number): string[] {
  const pieces = filled(given)
  const total = visibleLength(pieces.join(''))
  // 400 visible characters at a target of 150 make round(2.67) = 3 groups, so a group closes once
  // it holds at least 134.
  const wanted = Math.min(maxGroups, Math.max(1, Math.round(total / Math.max(1, targetChars))))
  if (pieces.length <= wanted) return pieces
  const closed: string[] = []
  let group = ''
  let sum = 0
  for (const [at, piece] of pieces.entries()) {
    group += piece
    sum += visibleLength(piece)
    const toForm = wanted - closed.length - 1
    // The last group is never closed here but takes whatever is left. The final condition keeps at
    // least one piece for each group still to come.
    if (toForm > 0 && sum * wanted >= total && pieces.length - at - 1 >= toForm) {
      closed.push(group)
      group = ''
      sum = 0
    }
  }
  return filled([...closed, group])
}

function cutUp(block: string): string[] {
  const groups = groupSentences(splitSentences(block), SENTENCE_GROUP_CHARS, articleMaxParagraphs)
  return groups.length > 1 ? groups : [block]
}

function findBlocks(text: string): { blocks: string[]; mode: ImportPreview['mode'] } {
  const blocks = filled(text.split(/\n{2,}/))
  const lines = filled(text.split('\n'))
  // With a title, one blank line and then `甲。\n乙。`, splitting by blocks would glue both sentences
  // into one paragraph, so lines are used instead.
  if (blocks.length < 2 || isTitleAbove(blocks, lines.slice(1)))
    return { blocks: lines, mode: lines.length > 1 ? 'lines' : 'single' }
  // Inside a block a line break counts as mere wrapping and is removed without a space.
  return { blocks: blocks.map((block) => block.replaceAll('\n', '')), mode: 'blocks' }
}

const ENDS_SENTENCE = new RegExp(`[${SENTENCE_END_MARKS}][${SENTENCE_CLOSERS}"']*$`)

/** The only blank line stands below the title: lines that each end a sentence are paragraphs. */
const isTitleAbove = (blocks: string[], body: string[]) =>
  blocks.length === 2 && titleIn(blocks) !== null && body.length > 1 && body.every((line) => ENDS_SENTENCE.test(line))

/** Many an article opens with words that somebody says: only between 《 and 》 is a whole sentence a title. */
function titleIn([first, second]: string[]): string | null {
  // A title needs something below it, so a text of one block has none.
  if (!first || !second || visibleLength(first) > IMPORT_TITLE_MAX_CHARS) return null
  const isSentence = ENDS_SENTENCE.test(first) && !/^《.*》$/.test(first)
  if (isSentence || TITLE_REJECT_ENDINGS.includes(first.at(-1)!)) return null
  return first.replace(/^[《「『“"']|[》」』”"']$/g, '').trim() || first
}

/**
 * Joins the shortest pair of neighbours until few enough are left, or no pair fits into one paragraph. The lengths of
 * the pairs are the leaves of a tree whose every node has the lesser of the two below it: a novel picked by mistake has
 * tens of thousands of lines.
 */
function fold(given: string[]): { blocks: string[]; folds: number } {
  const blocks = [...given]
  const lengths = given.map(visibleLength)
  const next = given.map((_, at) => at + 1)
  const previous = given.map((_, at) => at - 1)
  // The extra leaf keeps the width at 1 for an empty list, where the logarithm of 0 would break
  // it.
  const width = 2 ** Math.ceil(Math.log2(given.length + 1))
  const least = new Float64Array(2 * width).fill(Number.POSITIVE_INFINITY)
  const measure = (at: number) => {
    let node = width + at
    // A merged-away block and the last block have no pair to offer; infinity keeps them from being
    // picked.
    least[node] = blocks[at] ? lengths[at] + (lengths[next[at]] ?? Number.POSITIVE_INFINITY) : Number.POSITIVE_INFINITY
    for (node >>= 1; node > 0; node >>= 1) least[node] = Math.min(least[2 * node], least[2 * node + 1])
  }
  for (const at of given.keys()) measure(at)

  let folds = 0
  while (given.length - folds > articleMaxParagraphs && least[1] <= articleParagraphMaxChars) {
    let node = 1
    // On a tie the walk goes left, so the earliest of equally short pairs is joined first.
    while (node < width) node = 2 * node + (least[2 * node] === least[node] ? 0 : 1)
    const at = node - width
    const gone = next[at]
    blocks[at] += blocks[gone]
    lengths[at] += lengths[gone]
    blocks[gone] = ''
    next[at] = next[gone]
    previous[next[gone]] = at
    // Three leaves change: `at` has a new right neighbour, `gone` drops out, and the block before
    // `at` now borders a longer one. For the first block `previous` is -1, which is skipped.
    for (const changed of [at, gone, previous[at]]) if (changed >= 0) measure(changed)
    folds++
  }
  return { blocks: blocks.filter(Boolean).slice(0, articleMaxParagraphs), folds }
}

/** How a pasted article would be cut into a title and paragraphs. */
export function parseImportedArticle(text: Text): ImportPreview {
  // Zero-width characters must go before the split, because a line holding just one of them would
  // hide a blank line.
  const found = findBlocks((text ?? '').replace(/\r\n?/g, '\n').replace(/[\u200b-\u200f\ufeff]/g, ''))
  const title = titleIn(found.blocks)
  const body = found.blocks.slice(title === null ? 0 : 1)
  // From 150 visible characters a lone block is tried, but below 225 the rounding in
  // `groupSentences` still gives one group and it stays whole.
  const isLone = body.length === 1 && visibleLength(body[0]) >= SINGLE_BLOCK_SPLIT_CHARS
  const grouped = isLone ? cutUp(body[0]) : body
  const { blocks, folds } = fold(
    grouped.flatMap((block) => (visibleLength(block) > articleParagraphMaxChars ? cutUp(block) : block)),
  )
  return {
    title,
    paragraphs: blocks.map(indentImportedParagraph),
    mode: grouped.length > body.length ? 'sentences' : found.mode,
    chars: countHanzi(blocks.join('')),
    mergedFolds: folds,
  }
}
