import type { WritingGrade, WritingParagraph } from '#api/writingApi.ts'
import { CURRENT_GRADING_SCHEME, GRADE_BANDS, GRADE_DIMENSIONS } from '#page/writing/grades.ts'
import { parseImportedArticle } from '#page/writing/import/parseArticle.ts'
import { WRITING_LIMITS } from '#page/writing/limits.ts'
import { countHanzi } from '#page/writing/measures.ts'
import { STRENGTHS } from '#seed/proofRules.ts'
import { now } from '#server/days.ts'
import { sumOf } from '#server/sums.ts'
import { charsOf, genreOf, saveStep, titleOf, type WritingCard } from './writing.ts'
import { placesTold, readText, sentencesIn, worryOver } from './writingChecks.ts'
import { notesOf } from './writingNotes.ts'
import { missedSubject } from './writingSubject.ts'

export const articleText = ({ article }: WritingCard): string => article.map(({ text }) => text).join('\n')

/** A longer gap between two saves was a break. */
const SITTING_MINUTES = 30

export function saveArticle(card: WritingCard, paragraphs: WritingParagraph[], at = now()): void {
  const textIn = (list: WritingParagraph[], id: string) => list.find((paragraph) => paragraph.id === id)?.text
  for (const [id, check] of Object.entries(card.articleChecks)) {
    if (textIn(paragraphs, id) === undefined) delete card.articleChecks[id]
    else if (textIn(paragraphs, id) !== textIn(card.article, id)) check.stale = true
  }
  const before = articleText(card)
  card.article = paragraphs
  if (card.grade && articleText(card) !== before) card.grade.stale = true
  if (card.articleEndingId) card.articleEndingId = paragraphs.at(-1)?.id ?? null
  const gap = (Date.parse(at) - Date.parse(card.updatedAt)) / 60_000
  if (gap > 0 && gap <= SITTING_MINUTES) notesOf(card).minutes += gap
  card.updatedAt = at
  keepVersions(card)
}

/** Each planned place keeps the versions of the paragraph that tells most of it. */
function keepVersions(card: WritingCard): void {
  const told = card.article.flatMap(({ text }) =>
    placesTold(card, text).map((place) => ({ ...place, text: text.trim() })),
  )
  const best = new Map<string, (typeof told)[number]>()
  for (const place of told) if (place.share > (best.get(place.ref)?.share ?? 0)) best.set(place.ref, place)
  for (const { ref, kind, text } of best.values()) {
    const refId = kind === 'node' ? ref : null
    const segment = card.segments.find((other) => other.kind === kind && other.refId === refId)
    if (!segment) card.segments.push({ kind, refId, versions: [text] })
    else if (segment.versions.at(-1) !== text) segment.versions.push(text)
  }
}

/** The characters that don't only say again what stands before them. */
function freshCharsIn(text: string): number {
  const hanzi = text.match(/[\u4e00-\u9fa5]/g) ?? []
  return new Set(hanzi.map((_, at) => hanzi.slice(Math.max(0, at - 5), at + 1).join(''))).size
}

const LONGEST_ARTICLE = WRITING_LIMITS.articleMaxParagraphs * WRITING_LIMITS.articleParagraphMaxChars

/** Marks follow from what can be counted: the length, strengths and faults. What wasn't found is claimed of nothing. */
export function gradeCard(card: WritingCard, at = now()): WritingGrade {
  const text = articleText(card)
  const chars = charsOf(card)
  const target = card.steps.prompt?.targetWords ?? genreOf(card).minChars[card.stage] ?? 600
  // Whoever copies the task has written nothing yet.
  const task = card.steps.prompt?.promptText ?? ''
  const fresh = freshCharsIn(task + text) - freshCharsIn(task)
  const fullness = Math.min(1, fresh / target)
  const { issues, strengths } = readText(text.slice(0, LONGEST_ARTICLE))
  const faults = issues.filter(({ level }) => level === 'major')
  const rough = issues.filter(({ level }) => level === 'minor')
  const worry = worryOver(text)
  const title = titleOf(card)
  const { subject, isAstray = false } = (!worry && missedSubject(text, title)) || {}
  const toThePoint = isAstray ? 0.2 : 1
  const scores = {
    content: toThePoint * (6 + 12 * fullness + strengths.length),
    language: 11 + 7 * fullness + strengths.length - 1.5 * faults.length - 0.5 * rough.length,
    structure: toThePoint * (Math.min(5, card.article.length) + 4 * fullness),
  }
  const dims = GRADE_DIMENSIONS.map(({ key, max }) => ({ key, max, score: Math.max(0, Math.round(scores[key])) }))
  const total = sumOf(dims, ({ score }) => score)
  const band = GRADE_BANDS.find(({ min }) => total >= min)!
  const hard = faults.map(({ quote, problem }) => ({ quote, note: problem }))
  const [best] = strengths
  const untried = STRENGTHS.find(([, note]) => !strengths.some((strength) => strength.note === note))?.[3]
  const length =
    fullness >= 0.9
      ? '篇幅够了'
      : chars >= target * 0.9 || fresh < chars * 0.75
        ? `去掉重复的话只有 ${fresh} 字，篇幅还不够`
        : `全文比要求少 ${target - chars} 字`
  card.grade = {
    total,
    band: band.band,
    bandLabel: band.label,
    dims,
    chars,
    createdAt: at,
    stale: false,
    gradingScheme: CURRENT_GRADING_SCHEME,
    feedbackScheme: 'two-tier-v1',
    summary: `${length}；${best ? '有写得具体的地方；' : ''}${faults.length > 0 ? `有 ${faults.length} 处字句上的硬伤要先改掉` : '字句上没有查出错处'}。`,
    reader: best
      ? `读到「${best.quote}」我慢了下来，${best.reaction}。读完以后，最先想起来的也是这一处。`
      : '我读完了，最想问你一句：那时候，你心里在想什么？',
    comment: `${best ? '你已经会用细节说话，这是这一篇最可贵的地方。' : '下一步，挑最要紧的那一刻，让读者看见它。'}${
      issues.length > 0 ? '照着下面标出来的地方改一改，' : '字句上这次没有查出问题，不等于一处都没有：'
    }交稿前小声读一遍，绊嘴的地方往往就是该改的地方。`,
    strengths: strengths.map(({ quote, note }) => ({ quote, note })),
    weaknesses: hard,
    suggestions: [
      ...(subject
        ? [
            `题目里的「${subject}」，正文里一次也没有出现。如果写的正是这个，在要紧的地方点一点题；如果写着写着换了别的，先回到题目上来。`,
          ]
        : []),
      ...(fullness < 0.9 ? ['把最要紧的那一刻放慢，补上动作、对话和心里的话。'] : untried ? [untried] : []),
      ...rough.map(({ quote, problem, direction }) => `「${quote}」：${problem}。${direction}。`),
    ],
    ...(isAstray && {
      summary: `没有写到题目里的「${subject}」，多半写偏了。`,
      reader: `我一直在等题目里的「${subject}」，读到最后也没有等到。`,
      comment: '先别急着改字句：对着题目想一想，它要你写的是谁、哪一件事。',
      weaknesses: [{ quote: title, note: `题目里的「${subject}」没有写到` }, ...hard],
      suggestions: ['先想好要写哪一件事，再动笔。'],
    }),
    ...(worry && {
      summary: '',
      reader: worry,
      readerFirst: true,
      comment: '分数和字句都可以以后再说。',
      strengths: [],
      suggestions: [],
    }),
  }
  card.callsUsed += 1
  card.updatedAt = at
  return card.grade
}

/** 后来 and 原来 stand in any story; these words tell what somebody has understood. */
const INSIGHT = /(?<![不没])(?:明白|懂[得了]|读懂|学会|意识到|体会到|想通)|才(?:懂|知道|发[现觉])/

/** Puts a finished text on a new card, and into its conception only sentences that stand in the text. */
export function importArticle(card: WritingCard, text: string) {
  const { title, paragraphs } = parseImportedArticle(text)
  const sentences = paragraphs.map(sentencesIn)
  const read: string[] = []
  const take = (key: string, name: string, content: object | false) => {
    if (!content) return
    saveStep(card, key, content)
    read.push(name)
  }
  // “我早就知道了。” is said by somebody, and no theme.
  const own = (one: string) => one.replace(/“[^”]*”/g, '')
  const sentence = sentences.flat().findLast((one) => INSIGHT.test(own(one)))
  const [opening, ...others] = sentences.map(([first = '']) => first)
  const events = others.slice(0, -1).filter((first) => countHanzi(first) >= WRITING_LIMITS.nodeTextMinChars)
  const nodes = events.slice(0, WRITING_LIMITS.mainChainMax).map((event, at) => ({
    id: `n${at + 1}`,
    event,
    fromNodeId: at ? `n${at}` : null,
    edgeKind: 'temporal',
    chainRole: 'main',
    detail: '略',
  }))
  take('prompt', '题目', !!title && { ...card.steps.prompt, promptText: title })
  take('theme', '主题句', !!sentence && { sentence })
  take('narrative', `叙事线的 ${nodes.length} 步`, nodes.length > 0 && { order: 'chronological', nodes })
  take('opening', '开头', { draft: opening })
  take('ending', '结尾', paragraphs.length > 1 && { draft: paragraphs.at(-1)?.trim() })
  saveArticle(
    card,
    paragraphs.map((words, at) => ({ id: `p${at + 1}`, text: words })),
  )
  return { paragraphs: paragraphs.length, title: title ?? '', summary: `读出了${read.join('、')}。` }
}
