/*
 * Judges a pupil's draft by patterns and fixed thresholds. judgeParagraph gathers the clauses
 * caught by the checklist rules, grades each checklist item by them, and adds reading issues, good
 * sentences, a reader's impression and marks for the planned places. The card supplies only the
 * plan; the findings come from the draft alone. fixOptionsFor takes up an issue afterwards and
 * finds its rule again by the problem text and the quote, so quotes must stay exact pieces of the
 * text.
 */
import type {
  CheckLevel,
  DraftCheckResult,
  DraftIssue,
  DraftOutline,
  DraftToCheck,
  FixOption,
  IssueToFix,
} from '#api/writingApi.ts'
import { buildOutlineAnchors } from '#page/writing/article/outline.ts'
import { splitSentences } from '#page/writing/import/parseArticle.ts'
import { countHanzi } from '#page/writing/measures.ts'
import { CHECKLIST, type ProofRule, READING_RULES, STRENGTHS } from '#seed/proofRules.ts'
import { countOf } from './sums.ts'
import type { WritingCard } from './writing.ts'

/**
 * The patterns are also tested directly, so they must not carry the g flag: test would then go on
 * from where it last stopped.
 */
const ALL_RULES = [...CHECKLIST.flatMap(({ rules }) => rules), ...READING_RULES]
const CLAUSE_MARK = /[\s，。！？；：…—“”「」]/

/** Each match, widened to the clause it stands in. */
function findings(
  text: string,
  { find, problem, direction }: ProofRule,
  level: CheckLevel,
  itemId?: string,
): DraftIssue[] {
  // matchAll needs a g flag, so the pattern is copied with it. With 很很 as the match, 今天，我很很高兴。
  // gives 我很很高兴: the widening stops before a mark on either side.
  const quotes = [...text.matchAll(new RegExp(find, 'g'))].map(({ index, 0: match }) => {
    let [start, end] = [index, index + match.length]
    while (start > 0 && !CLAUSE_MARK.test(text[start - 1]!)) start--
    while (end < text.length && !CLAUSE_MARK.test(text[end]!)) end++
    return text.slice(start, end)
  })
  // Two matches in one clause give the same quote and count once for a rule; another rule may
  // still report that clause.
  return [...new Set(quotes)].map((quote) => ({ itemId, level, quote, problem, direction }))
}

export const issuesIn = (text: string): DraftIssue[] =>
  CHECKLIST.flatMap(({ id, level, rules }) => rules.flatMap((rule) => findings(text, rule, level, id)))

/** Faultless sentences that show something; one of each kind. */
export function strengthsIn(text: string) {
  const sentences = new Set(
    splitSentences(text).filter((one) => countHanzi(one) >= 12 && !ALL_RULES.some(({ find }) => find.test(one))),
  )
  // The order of STRENGTHS decides who picks first. A quoted sentence leaves the set, so it can't
  // be praised twice.
  return STRENGTHS.flatMap(([find, note, reaction]) => {
    const quote = [...sentences].find((sentence) => find.test(sentence))
    return quote && sentences.delete(quote) ? [{ quote, note, reaction }] : []
  })
}

/** How much of a planned place a text tells: the share of the plan's pairs of characters that it holds. */
function shareTold(plan: string, text: string): number {
  // The lookahead takes no characters, so pairs overlap: 我去公园 gives 我去, 去公 and 公园. A plan without
  // pairs is divided by 1 and gets 0.
  const pairs = [...plan.matchAll(/(?=([\u4e00-\u9fa5]{2}))/g)].map((match) => match[1]!)
  return countOf(pairs, (pair) => text.includes(pair)) / (pairs.length || 1)
}

export function placesTold({ steps }: WritingCard, text: string) {
  return buildOutlineAnchors(steps).map(({ ref, kind }) => {
    const plan = kind === 'node' ? steps.narrative?.nodes?.find(({ id }) => id === ref)?.event : steps[kind]?.draft
    const share = shareTold(plan ?? '', text)
    // Of five pairs, three found are 0.6 and done, two are 0.4 and partial, one is 0.2 and none.
    return { ref, kind, share, status: share >= 0.45 ? 'done' : share >= 0.25 ? 'partial' : 'none' } as const
  })
}

function outlineOf(card: WritingCard, { text, before, isLast }: DraftToCheck): DraftOutline | undefined {
  // The last paragraph is measured together with all before it, and keeps its marks for places not
  // told. An earlier one lists only what it touches itself.
  const marks = placesTold(card, isLast ? `${before}\n${text}` : text).map(({ ref, status }) => ({ ref, status }))
  if (marks.length === 0) return undefined
  return isLast
    ? { scope: 'overall', marks }
    : { scope: 'paragraph', marks: marks.filter(({ status }) => status !== 'none') }
}

export function judgeParagraph(card: WritingCard, draft: DraftToCheck): DraftCheckResult {
  const { text } = draft
  const issues = issuesIn(text)
  const items = CHECKLIST.map(({ id, label, level }, at) => ({
    id,
    index: at + 1,
    label,
    level: issues.some(({ itemId }) => itemId === id) ? level : 'pass',
  }))
  const count = (level: CheckLevel) => countOf(items, (item) => item.level === level)
  const strengths = strengthsIn(text)
  const seen = strengths.length > 0 ? '读着有画面，想知道后来怎么样了' : '事情听明白了，只是还没看见当时的样子'
  return {
    checklist: {
      total: items.length,
      counts: { pass: count('pass'), minor: count('minor'), major: count('major') },
      failed: items.find(({ level }) => level === 'major') ?? null,
      items,
    },
    issues,
    articleIssues: READING_RULES.flatMap((rule) => findings(text, rule, 'minor')),
    strengths: strengths.map(({ quote, note }) => ({ quote, note })),
    reader: {
      summary: count('major') > 0 ? `${seen}；中间有地方绊了一下。` : `${seen}。`,
      moments: strengths.slice(0, 1).map(({ quote, reaction }) => ({ quote, reaction })),
    },
    outline: outlineOf(card, draft),
  }
}

export function fixOptionsFor({ text, quote, problem }: IssueToFix): FixOption[] {
  // Several rules may share a problem text, so the pattern has to match the quote too.
  const rule = ALL_RULES.find((other) => other.problem === problem && other.find.test(quote))
  if (!rule || !text.includes(quote)) return []
  return rule.ways.map((way) => {
    const replacement = quote.replace(rule.find, way)
    // The function keeps a $ in the replacement literal, while in the line before a way may use $1
    // for a group. Only the first place where the quote stands is changed.
    return { replacement, text: text.replace(quote, () => replacement) }
  })
}
