import type {
  CheckLevel,
  DraftCheckResult,
  DraftIssue,
  DraftOutline,
  DraftToCheck,
  FixOption,
  IssueToFix,
} from '#api/writingApi.ts'
import { careFor } from '#domain/troubles.ts'
import { wordsIn } from '#model/judge/wordKinds.ts'
import { type Fault, faultsIn, filled } from '#model/judge/writingFaults.ts'
import { buildOutlineAnchors } from '#page/writing/article/outline.ts'
import { WRITING_LIMITS } from '#page/writing/limits.ts'
import { countHanzi } from '#page/writing/measures.ts'
import { SYNONYMS } from '#seed/proof/synonyms.ts'
import { CHECKLIST, STRENGTHS } from '#seed/proofRules.ts'
import { countOf } from '#server/sums.ts'
import type { WritingCard } from './writing.ts'

const CLAUSE_MARKS = /[\s，。！？；：…—“”「」]/g

/** Each fault's clause. Clauses that share a fault, or a list, are one passage: one fix mends all that is wrong in it. */
function passagesOf(text: string, faults: Fault[]): { start: number; end: number }[] {
  const marks = [-1, ...[...text.matchAll(CLAUSE_MARKS)].map(({ index }) => index), text.length]
  const isMark = new Set(marks)
  let before = 0
  const clauses = faults.map(({ start, end }) => {
    while (marks[before + 1]! < start) before++
    const isClosed = end > start && isMark.has(end - 1)
    let after = before
    while (!isClosed && marks[after]! < end) after++
    return { start: marks[before]! + 1, end: isClosed ? end : marks[after]! }
  })
  const passages: typeof clauses = []
  for (const [at, clause] of clauses.entries()) {
    const last = passages.at(-1)
    // 苹果，香蕉，橘子和梨: one list, though two marks of it are wrong.
    const goesOn =
      text[clause.start - 1] === '，' && clause.start === last?.end && faults[at]!.rule === faults[at - 1]!.rule
    if (last && (clause.start < last.end || goesOn)) last.end = Math.max(last.end, clause.end)
    else passages.push(clause)
  }
  return passages
}

function findIssues(text: string, faults: Fault[]): DraftIssue[] {
  const passages = passagesOf(text, faults)
  const issues = new Map<string, DraftIssue>()
  let at = 0
  for (const { end, match, rule, level, itemId } of faults) {
    while (passages[at]!.end < end) at++
    const problem = filled(rule.problem, match)
    const key = `${at} ${problem}`
    const quote = text.slice(passages[at]!.start, passages[at]!.end)
    if (!issues.has(key)) issues.set(key, { itemId, level, quote, problem, direction: rule.direction })
  }
  return [...new Map([...issues.values()].map((issue) => [`${issue.quote} ${issue.problem}`, issue])).values()]
}

/** Up to an end mark; of a quotation only its own end counts. */
const SENTENCE =
  /(?:[^“。！？!?…]+|“[^“”\n]*”(?<![。！？!?…]”)|“(?![^“”\n]*”))*(?:“[^“”\n]*”|[。！？!?…]+[”’」』）】》]*)?/g

/** What somebody says isn't cut up. */
export const sentencesIn = (text: string): string[] =>
  (text.match(SENTENCE) ?? []).map((sentence) => sentence.trim()).filter(Boolean)

/** Faultless sentences that show something; one of each kind. */
function strengthsIn(text: string, issues: DraftIssue[]) {
  const isFaultless = (sentence: string) =>
    !issues.some(({ quote }) => sentence.includes(quote) || quote.includes(sentence))
  const sentences = new Set(sentencesIn(text).filter((one) => countHanzi(one) >= 12 && isFaultless(one)))
  return STRENGTHS.flatMap(([find, note, reaction]) => {
    const quote = [...sentences].find((sentence) => find.test(sentence))
    return quote && sentences.delete(quote) ? [{ quote, note, reaction }] : []
  })
}

/** Also tells which words were miswritten, as they are right. */
export function readText(text: string) {
  const faults = faultsIn(text)
  const found = findIssues(text, faults)
  return {
    issues: found.filter(({ itemId }) => itemId),
    articleIssues: found.filter(({ itemId }) => !itemId),
    strengths: strengthsIn(text, found),
    words: faults.flatMap(({ rule }) => rule.word ?? []),
  }
}

/** How much of a planned place a text tells: the share of the plan's pairs of characters that it holds. */
function shareTold(plan: string, text: string): number {
  const pairs = [...plan.matchAll(/(?=([\u4e00-\u9fa5]{2}))/g)].map((match) => match[1]!)
  return countOf(pairs, (pair) => text.includes(pair)) / (pairs.length || 1)
}

/** The planned places that are told in words of the plan. Of one told in other words nothing can be said. */
export function placesTold({ steps }: WritingCard, text: string) {
  return buildOutlineAnchors(steps).flatMap(({ ref, kind }) => {
    const plan = kind === 'node' ? steps.narrative?.nodes?.find(({ id }) => id === ref)?.event : steps[kind]?.draft
    const share = shareTold(plan ?? '', text)
    const status = share >= 0.45 ? ('done' as const) : ('partial' as const)
    return share >= 0.25 ? [{ ref, kind, share, status }] : []
  })
}

function outlineOf(card: WritingCard, { text, before, isLast }: DraftToCheck): DraftOutline | undefined {
  const marks = placesTold(card, isLast ? `${before}\n${text}` : text).map(({ ref, status }) => ({ ref, status }))
  return marks.length > 0 ? { scope: isLast ? 'overall' : 'paragraph', marks } : undefined
}

/** A paragraph has some hundred characters; of one that is endless only so many are read. */
const READ_AT_MOST = 8000

/** What a reader says who meets somebody in danger, and then neither praises nor wants more of it. It may be invented. */
export function worryOver(text: string): string | undefined {
  const care = careFor(text.slice(0, READ_AT_MOST), 'story')
  return care && `读到这里我停了很久。如果写的是你自己：${care}`
}

/** All that a conception tells, in the pupil's own words. */
export function conceptionText({ steps }: WritingCard): string {
  const { prompt, theme, materials, narrative, details, opening, ending } = steps
  const notes = (materials?.items ?? []).flatMap(({ text, purpose }) => [text, purpose])
  const events = (narrative?.nodes ?? []).map(({ event }) => event)
  const seen = (details?.items ?? []).map(({ text }) => text)
  return [prompt?.promptText, theme?.sentence, ...notes, ...events, ...seen, opening?.draft, ending?.draft].join('。')
}

export function judgeParagraph(card: WritingCard, draft: DraftToCheck): { result: DraftCheckResult; words: string[] } {
  const { issues, articleIssues, strengths, words } = readText(draft.text.slice(0, READ_AT_MOST))
  const items = CHECKLIST.map(({ id, label, level }, at) => ({
    id,
    index: at + 1,
    label,
    level: issues.some(({ itemId }) => itemId === id) ? level : 'pass',
  }))
  const count = (level: CheckLevel) => countOf(items, (item) => item.level === level)
  const worry = worryOver(draft.text)
  const vivid = draft.isLast ? '读着有画面，读完了还在想' : '读着有画面，想知道后来怎么样了'
  const seen = strengths.length > 0 ? vivid : '还想多看看当时的样子'
  const result: DraftCheckResult = {
    checklist: {
      total: items.length,
      counts: { pass: count('pass'), minor: count('minor'), major: count('major') },
      failed: items.find(({ level }) => level === 'major') ?? null,
      items,
    },
    issues,
    articleIssues,
    strengths: worry ? [] : strengths.map(({ quote, note }) => ({ quote, note })),
    reader: {
      summary: worry ?? (count('major') > 0 ? `${seen}；中间有地方绊了一下。` : `${seen}。`),
      moments: worry ? [] : strengths.slice(0, 1).map(({ quote, reaction }) => ({ quote, reaction })),
    },
    outline: outlineOf(card, draft),
  }
  // Whoever asks for help loses nothing by a wrong character.
  return { result, words: worry ? [] : words }
}

/** So much of what stands around a passage tells what is wrong in it. */
const AROUND = 300

/** The passage without its faults. Of a fault that has several ways out the one at `choice` is taken. */
function mended(text: string, start: number, passage: string, choice: number): string {
  const before = text.slice(Math.max(0, start - AROUND), start)
  const after = text.slice(start + passage.length, start + passage.length + AROUND)
  const from = before.length
  // A fault may only show once another is mended.
  for (let round = 0; round < 4; round++) {
    const faults = faultsIn(before + passage + after)
      .filter((fault) => fault.start >= from && fault.end <= from + passage.length)
      .sort((a, b) => b.start - a.start)
    if (faults.length === 0) break
    let free = Number.POSITIVE_INFINITY
    for (const { start: at, end, match, rule } of faults) {
      if (end > free) continue
      const words = filled(rule.ways[choice] ?? rule.ways[0]!, match)
      passage = passage.slice(0, at - from) + words + passage.slice(end - from)
      free = at
    }
  }
  return passage
}

/** The plain mending, then others that also put a word in another way. */
export function fixOptionsFor({ text, quote }: Pick<IssueToFix, 'text' | 'quote'>): FixOption[] {
  const start = text.indexOf(quote)
  if (!quote || start < 0 || quote.length > READ_AT_MOST / 8) return []
  const [plain, ...others] = [0, 1, 2].map((choice) => ({ replacement: mended(text, start, quote, choice) }))
  if (plain!.replacement === quote) return []
  const seams = new Set(wordsIn(`${plain!.replacement}。`).map((word) => word.start))
  const reworded = SYNONYMS.flatMap(([find, instead]) => {
    const { 0: word = '', index = 0 } = find.exec(plain!.replacement) ?? {}
    // 高兴 in 高高兴兴 is no word.
    if (!word || !seams.has(index) || !seams.has(index + word.length)) return []
    const note = instead ? `顺手把「${word}」换成「${instead}」` : `顺手去掉「${word}」`
    return { replacement: plain!.replacement.replace(find, instead), note }
  })
  const withOption = ({ replacement }: { replacement: string }) => text.replaceAll(quote, () => replacement)
  return [plain!, ...others, ...reworded]
    .filter(({ replacement }, at, all) => all.findIndex((other) => other.replacement === replacement) === at)
    .filter((option) => mended(withOption(option), start, option.replacement, 0) === option.replacement)
    .slice(0, WRITING_LIMITS.fixIssueOptionCount)
    .map((option) => ({ ...option, text: withOption(option) }))
}
