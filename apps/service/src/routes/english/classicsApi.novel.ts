/*
 * Answers the classics routes for one pupil: shelf, book, chapter, progress, translations and
 * looked-up words. Texts come from NOVEL_CHAPTERS, and the pupil's own work from novelWorkOf and
 * workAt. Routes for a sentence turn the path into a Place through placeAt, which the model's
 * functions then take to read or store work. A draft can be saved freely, a review costs credits,
 * and a reveal closes the sentence. Looking up a word adds it to the pupil's list and may also
 * lower its mastery in the vocabulary.
 */
import type { ClassicsProgress, ClassicsSentence, classicsApi } from '#api/classicsApi.ts'
import { CLASSICS_SERIES, LOOKUP_PENALTY_POINTS, normalizeLookupWord } from '#domain/books.ts'
import { requireCredits } from '#model/family/credits.ts'
import { requireTimeLeft } from '#model/family/dailyLimits.ts'
import { chargeWork } from '#model/purse/charges.ts'
import { inDays, isDue } from '#model/work/english/reviews.ts'
import { scheduleWord, wordsOf } from '#model/work/english/vocabulary.ts'
import {
  bookWork,
  closeSentence,
  type NovelChapter,
  novelWorkOf,
  OPEN_BOOK,
  type Place,
  reviewTranslation,
  shownReference,
  workAt,
} from '#model/work/reading/classics.ts'
import { NOVEL_CHAPTERS } from '#seed/classics/chapters.ts'
import { lookUp } from '#seed/classics/dictionary.ts'
import { answer } from '#server/answer.ts'
import { today } from '#server/days.ts'
import { badRequest, notFound } from '#server/errors.ts'
import { countOf, sumOf } from '#server/sums.ts'

const CLASSICS = '/classics/students/:id'
const BOOK = `${CLASSICS}/books/:bookId`
const SENTENCE = `${BOOK}/chapters/:chapter/sentences/:sentence`
/**
 * Stands in for the mastery of a word that was never reviewed, so that the penalty has something
 * to be taken from.
 */
const NEW_WORD_SCORE = 50

type Params = Partial<Record<string, string>>

/**
 * Only OPEN_BOOK has text; any other id gives an empty list, which the routes below turn into an
 * unreadable or missing book.
 */
const chaptersOf = (bookId: string | undefined) => (bookId === OPEN_BOOK.id ? NOVEL_CHAPTERS : [])
/**
 * A missing or non-numeric chapter becomes NaN, which equals no index, so the result is undefined.
 */
const chapterAt = ({ bookId, chapter }: Params) => chaptersOf(bookId).find(({ index }) => index === Number(chapter))

/**
 * Throws for an unknown book, chapter or sentence alike, so callers can use the Place without
 * further checks.
 */
function placeAt(studentId: string, params: Params): Place {
  const chapter = chapterAt(params)
  const sentence = chapter?.sentences.find(({ index }) => index === Number(params.sentence))
  if (!chapter || !sentence) throw notFound('句子')
  return { studentId, chapter, sentence }
}

const chapterInfo = ({ sentences, ...titles }: NovelChapter) => ({
  ...titles,
  sentenceCount: sentences.length,
  translatedCount: countOf(sentences, ({ zh }) => zh),
})

answer<typeof classicsApi.shelf>(`GET ${CLASSICS}/shelf`, ({ pupil }) => {
  const [{ titleZh, titleEn, books }] = CLASSICS_SERIES
  return {
    series: { titleZh, titleEn },
    books: books.map((book) => {
      // A book without chapters stays on the shelf with readable false, counts of 0 and no
      // progress.
      const chapters = chaptersOf(book.id).map(chapterInfo)
      const readable = chapters.length > 0
      return {
        // The text is out of copyright and its retelling our own.
        ...book,
        rights: 'public_domain',
        readable,
        availableChapters: chapters.length,
        sentenceCount: sumOf(chapters, ({ sentenceCount }) => sentenceCount),
        translatedCount: sumOf(chapters, ({ translatedCount }) => translatedCount),
        progress: readable ? novelWorkOf(pupil._id).progress : null,
      }
    }),
  }
})

answer<typeof classicsApi.book>(`GET ${BOOK}`, ({ pupil: { _id: studentId }, params }) => {
  // Only drafts with more than blanks count as the pupil's translations.
  const chapters = chaptersOf(params.bookId).map((chapter) => ({
    ...chapterInfo(chapter),
    myTranslationCount: countOf(chapter.sentences, (sentence) =>
      workAt({ studentId, chapter, sentence }).draft?.trim(),
    ),
  }))
  return chapters.length ? { book: { ...OPEN_BOOK, progress: novelWorkOf(studentId).progress }, chapters } : null
})

answer<typeof classicsApi.chapter>(`GET ${BOOK}/chapters/:chapter`, ({ pupil, params }) => {
  const studentId = pupil._id
  const chapter = chapterAt(params)
  if (!chapter) return null
  const { progress, sentences } = novelWorkOf(studentId)
  // A chapter counts as begun when the saved progress is in it or any of its sentences has stored
  // work. The keys join both indexes, so sentence 7 of chapter 2 is '2.7'.
  const isBegun =
    progress?.chapterIndex === chapter.index ||
    chapter.sentences.some(({ index }) => sentences[`${chapter.index}.${index}`])
  // The time limit guards only the opening of a new chapter; one already begun can be read on
  // after the day's time is used up.
  if (!isBegun) requireTimeLeft(pupil)
  const paragraphs: ClassicsSentence[][] = []
  for (const sentence of chapter.sentences) {
    const { index, paragraphIndex, en } = sentence
    const place = { studentId, chapter, sentence }
    const { draft, review, isRevealed } = workAt(place)
    // Paragraphs are numbered from 1, so paragraph 3 fills slot 2. The first sentence of a
    // paragraph creates its list, and the others follow in chapter order.
    paragraphs[paragraphIndex - 1] ??= []
    // Asked of shownReference rather than taken from the sentence, which would give the reference
    // away before it is due.
    const zh = shownReference(place)
    paragraphs[paragraphIndex - 1].push({ index, paragraphIndex, en, zh, draft, review, isRevealed })
  }
  return { chapter: chapterInfo(chapter), paragraphs, progress }
})

answer<typeof classicsApi.saveProgress, ClassicsProgress>(
  `PUT ${BOOK}/progress`,
  { chapterIndex: 'number', sentenceIndex: 'number' },
  ({ pupil, params, body }) => {
    // The book comes from the path but the position from the body, so both are joined into the
    // shape that placeAt checks. An unknown position throws and leaves the saved progress as it
    // was.
    const where = { ...params, chapter: String(body.chapterIndex), sentence: String(body.sentenceIndex) }
    const { chapter, sentence } = placeAt(pupil._id, where)
    novelWorkOf(pupil._id).progress = { chapterIndex: chapter.index, sentenceIndex: sentence.index }
  },
)

// A body without text stores an empty draft over the earlier one.
answer<typeof classicsApi.saveDraft, { text?: string }>(`PUT ${SENTENCE}`, ({ pupil, params, body: { text = '' } }) =>
  bookWork(placeAt(pupil._id, params), 'translate', { draft: text }),
)

answer<typeof classicsApi.reviewSentence, { text?: string }>(
  `POST ${SENTENCE}/review`,
  { text: 'text' },
  ({ pupil, params, body: { text = '' } }) => {
    const place = placeAt(pupil._id, params)
    // Checked before anything is charged: without a reference translation there is nothing to
    // judge against, and the pupil pays nothing.
    if (!place.sentence.zh) {
      return { ok: false, reason: 'no_reference', message: '这一句的参考译文还在整理中，暂不评判；你的译文照常保存。' }
    }
    const before = workAt(place)
    // Sent again after a lost reply: the same text spends neither the revision nor credits.
    if (before.review && before.mine === text) return { ok: true, review: before.review }
    // Comes after the check for a repeated text, so a lost final review can still be fetched once
    // the sentence is closed. A new text, even one that differs by a single space, is refused
    // here.
    if (before.isRevealed || before.review?.referenceUnlocked)
      return { ok: false, reason: 'closed', message: '这一句已经评完了。' }
    // Credits are required before the charge, and the charge stands before the review is made and
    // stored; a throw in either leaves the sentence unreviewed.
    requireCredits(pupil)
    chargeWork(pupil, 'classics_review')
    const review = reviewTranslation(place, text)
    // Text and review are stored together, because the check for a repeated text needs both.
    bookWork(place, 'review', { mine: text, review })
    return { ok: true, review }
  },
)

answer<typeof classicsApi.sentenceReview>(`GET ${SENTENCE}/review`, ({ pupil, params }) => {
  // Serves the stored review again without charge; balance is blanked in a copy, so the stored one
  // keeps it.
  const { review, mine } = workAt(placeAt(pupil._id, params))
  return { review: review ? { ...review, balance: undefined } : null, mine }
})

answer<typeof classicsApi.revealSentence>(`POST ${SENTENCE}/reveal`, ({ pupil, params }) => {
  const place = placeAt(pupil._id, params)
  // Closed before the reference is handed out. A sentence without a reference is closed too and
  // answers with an empty text.
  closeSentence(place)
  return { referenceZh: place.sentence.zh ?? '' }
})

/**
 * Counts the vocabulary entries that are due and were looked up in the novel. The set holds base
 * words, so two looked-up forms of one word count once.
 */
function dueCount(studentId: string): number {
  const names = new Set(novelWorkOf(studentId).words.map(({ key }) => lookUp(key)?.word))
  return countOf(wordsOf(studentId), (entry) => names.has(entry.word) && isDue(entry))
}

// Without a usable limit the slice ends at undefined and returns the whole list. The due count
// covers all words either way.
answer<typeof classicsApi.words>(`GET ${CLASSICS}/words`, ({ pupil, query }) => ({
  due: dueCount(pupil._id),
  words: novelWorkOf(pupil._id).words.slice(0, Number(query.limit) || undefined),
}))

/** A word of the vocabulary loses mastery once a day, in whichever of its forms it is looked up. */
answer<typeof classicsApi.addWord, { word?: string } & ClassicsProgress>(
  `POST ${CLASSICS}/words`,
  { word: 'text', chapterIndex: 'number', sentenceIndex: 'number' },
  ({ pupil, body }) => {
    const key = normalizeLookupWord(body.word)
    const base = lookUp(key)?.word
    if (!base) throw badRequest('词库里还没有这个词')
    const work = novelWorkOf(pupil._id)
    // Must be worked out before the list changes below, as the new entry carries today's day and
    // would always make it false. It compares base words, so a second form looked up the same day
    // is no first time.
    const isFirstToday = !work.words.some((other) => other.day === today() && lookUp(other.key)?.word === base)
    const word = { key, display: key, chapterIndex: body.chapterIndex, sentenceIndex: body.sentenceIndex, day: today() }
    // The newest word goes to the front and replaces an earlier entry with the same key; another
    // form of the same base keeps its own entry.
    work.words = [word, ...work.words.filter((other) => other.key !== key)]

    const record = scheduleWord(pupil._id, base)
    if (record) record.lookedUp = true
    // Without a vocabulary record the word is only listed. A repeat on the same day still marks
    // the record as looked up but costs no more mastery.
    if (!record || !isFirstToday) return { word, due: dueCount(pupil._id), creditLinked: Boolean(record) }
    // The choice rests on reviewCount, not on the score: a reviewed word with a mastery of 0 stays
    // at 0, while a new one starts from 50. A score below the penalty ends at 0.
    const from = record.reviewCount > 0 ? record.masteryScore : NEW_WORD_SCORE
    const to = Math.max(0, from - LOOKUP_PENALTY_POINTS)
    // Raising reviewCount means that the next lookup starts from the stored score and not from
    // NEW_WORD_SCORE again.
    Object.assign(record, {
      masteryScore: to,
      streak: 0,
      reviewCount: record.reviewCount + 1,
      nextReviewAt: inDays(1),
    })
    const effects = { masteryPenalty: { from, to }, markedUnknown: true, reviewScheduled: true }
    // The due count is taken after the record was rescheduled, so it reflects the new date.
    return { word, due: dueCount(pupil._id), creditLinked: true, ...effects }
  },
)
