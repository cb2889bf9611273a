// The pupils' work on the novel: drafts, reviews, bookmarks and the words that they looked up.
import type { ClassicsProgress, ClassicsReview, ClassicsWordEntry } from '#api/classicsApi.ts'
import { CLASSICS_BOOKS, isGoodTranslationScore } from '#domain/books.ts'
import { tokenizeEnglishWords } from '#domain/words.ts'
import { compareTranslation } from '#model/judge/translations.ts'
import { earnBeans, walletOf } from '#model/purse/beans.ts'
import { beansFor } from '#model/purse/rewards.ts'
import type { NOVEL_CHAPTERS, NovelSentence } from '#seed/classics/chapters.ts'
import { dated, fileByTime, today } from '#server/days.ts'
import { perPupil } from '#server/store.ts'
import { allTranslations, type Translation } from '../english/englishDays.ts'

/** The one volume whose text is here. */
export const [OPEN_BOOK] = CLASSICS_BOOKS

export type NovelChapter = (typeof NOVEL_CHAPTERS)[number]

interface SentenceWork {
  draft?: string
  /** The text that was reviewed. */
  mine?: string
  review?: ClassicsReview
  /** The pupil has read the reference before any review. */
  isRevealed?: boolean
}

interface NovelWork {
  /** By `chapter.sentence`. */
  sentences: Partial<Record<string, SentenceWork>>
  progress?: ClassicsProgress
  /** Newest first, each with the day on which it last cost mastery. */
  words: (ClassicsWordEntry & { day: string })[]
}

function earlierWork({
  mine,
  accuracy,
  verdict = 'good',
  issues = [],
  awardedToday,
  ...day
}: Translation): SentenceWork {
  if (accuracy === null) return { draft: mine ?? '' }
  const { summary, knowledgeHtml, rewarded, zh: referenceZh } = day
  const review = { accuracy, verdict, issues, summary, knowledgeHtml, rewarded, beansEarned: awardedToday }
  return {
    draft: mine ?? '',
    mine: mine ?? '',
    review: { ...review, attempts: 1, referenceUnlocked: true, referenceZh },
  }
}

export const novelWorkOf = perPupil('novelWork', 1, (studentId): NovelWork => {
  const earlier = allTranslations().filter((record) => record.studentId === studentId)
  const last = earlier.at(-1)
  return {
    sentences: Object.fromEntries(
      earlier.map((each) => [`${each.chapterIndex}.${each.sentenceIndex}`, earlierWork(each)]),
    ),
    progress: last && { chapterIndex: last.chapterIndex, sentenceIndex: last.sentenceIndex + 1 },
    words: [],
  }
})

export interface Place {
  studentId: string
  chapter: NovelChapter
  sentence: NovelSentence
}

export const workAt = ({ studentId, chapter, sentence }: Place): SentenceWork =>
  novelWorkOf(studentId).sentences[`${chapter.index}.${sentence.index}`] ?? {}

/** Below the good score the reference stays hidden for as long as a revision is left. */
export function shownReference(place: Place): string | undefined {
  const { review } = workAt(place)
  return review && !review.referenceUnlocked ? undefined : place.sentence.zh
}

/** From now on the sentence is judged no more. */
export function closeSentence(place: Place): void {
  const { studentId, chapter, sentence } = place
  const { review, ...work } = workAt(place)
  const shown = { referenceUnlocked: true, retriesLeft: 0, referenceZh: sentence.zh }
  novelWorkOf(studentId).sentences[`${chapter.index}.${sentence.index}`] = review
    ? { ...work, review: { ...review, ...shown } }
    : { ...work, isRevealed: true }
}

/** Changes the work on a sentence, and tells the day's record of it. */
export function bookWork(place: Place, kind: 'translate' | 'review', change: SentenceWork): void {
  const { studentId, chapter, sentence } = place
  const work = { ...workAt(place), ...change }
  novelWorkOf(studentId).sentences[`${chapter.index}.${sentence.index}`] = work

  const records = allTranslations()
  const where = { studentId, day: today(), chapterIndex: chapter.index, sentenceIndex: sentence.index }
  const at = records.findIndex((record) =>
    Object.entries(where).every(([key, value]) => Reflect.get(record, key) === value),
  )
  const before = at < 0 ? undefined : records.splice(at, 1)[0]
  const kinds = [...new Set([...(before?.kinds ?? []), kind])]
  const review = kinds.includes('review') ? work.review : undefined
  if (!review && !work.draft?.trim()) return
  const { accuracy = null, verdict, summary, issues, knowledgeHtml, rewarded } = review ?? {}
  fileByTime(records, {
    ...where,
    ...dated(),
    kinds,
    bookId: OPEN_BOOK.id,
    bookTitleZh: OPEN_BOOK.titleZh,
    chapterTitleZh: chapter.titleZh,
    en: sentence.en,
    zh: shownReference(place),
    mine: (review ? work.mine : work.draft) ?? null,
    accuracy,
    verdict,
    summary,
    issues,
    knowledgeHtml,
    rewarded,
    awardedToday: (before?.awardedToday ?? 0) + (kind === 'review' ? (review?.awarded ?? 0) : 0),
  })
}

const CHANCES = 2

const VERDICTS = [
  [90, 'great', '意思完整，读起来也顺。'],
  [80, 'good', '主要的意思都译出来了。'],
  // More than half of it is said.
  [71, 'fair', '大意对了，还有地方和原句有出入。'],
  [60, 'fair', '译对了一部分，还有地方没有译出来。'],
  [0, 'weak', '原句的意思大多没有译出来：核对一下谁做了什么，再看有没有漏掉的部分。'],
] as const

const GRAMMAR: [RegExp, string][] = [
  [/, who /, '非限制性定语从句：who 补充说明前面的人'],
  [/\b(when|while|until) /i, '时间状语从句'],
  [/\b(because|since) |, for /i, '表示原因的分句'],
  [/\bso \w+ that /, 'so … that …：如此……以至于……'],
  [/\bas \w+ as /, 'as … as …：同级比较'],
  [/\bhad (once |never )?(been|\w+ed|seen|lost|set)\b/, '过去完成时：在过去某一刻之前已经发生'],
]

/** Uses up one of the sentence's chances. It pays once, with the review that unlocks its reference. */
export function reviewTranslation(place: Place, text: string): ClassicsReview {
  const { en, zh = '', note, points } = place.sentence
  const attempts = (workAt(place).review?.attempts ?? 0) + 1
  const { score, lacking } = compareTranslation(text, zh, points)
  const accuracy = Math.round(100 * score)
  const isGood = isGoodTranslationScore(accuracy)
  const referenceUnlocked = isGood || attempts >= CHANCES
  const [, verdict, summary] = VERDICTS.find(([least]) => accuracy >= least)!
  const beans = isGood && tokenizeEnglishWords(en).length > 12 ? 2 : 1
  const due = accuracy === 100 && attempts === 1 ? beansFor('classics.fullScore') : beans
  const awarded = referenceUnlocked ? earnBeans(place.studentId, due, 'classics', { note: '名著翻译' }) : 0
  const issues = lacking.map((clause) =>
    referenceUnlocked
      ? { problem: '有一层意思没有译清楚。', better: clause }
      : { problem: `有一层意思没有译清楚，可以从“${clause.slice(0, 2)}……”想起。` },
  )
  if (!isGood && lacking.length === 0) issues.push({ problem: '核对一下：是谁做了什么，方向、大小和数目对不对。' })
  return {
    accuracy,
    verdict,
    summary,
    issues,
    knowledgeHtml: note && `<p>${note}</p>`,
    attempts,
    rewardEligible: referenceUnlocked,
    beans,
    awarded,
    beansEarned: awarded,
    rewarded: awarded > 0,
    grammarPoints: GRAMMAR.flatMap(([pattern, point]) => (pattern.test(en) ? point : [])),
    balance: walletOf(place.studentId).balance,
    referenceUnlocked,
    retriesLeft: referenceUnlocked ? 0 : CHANCES - attempts,
    referenceZh: referenceUnlocked ? zh : undefined,
  }
}
