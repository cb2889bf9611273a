import type { DraftCheckResult, DraftToCheck, IssueToFix, WritingParagraph, writingApi } from '#api/writingApi.ts'
import { requireCredits } from '#model/family/credits.ts'
import { earnBeans, payBeans, walletOf } from '#model/purse/beans.ts'
import { beansFor } from '#model/purse/rewards.ts'
import { deductMiswritten } from '#model/work/writing/phraseStandings.ts'
import {
  cardsOf,
  charsOf,
  createCard,
  findCard,
  genreOf,
  requireCallLeft,
  type WritingCard,
} from '#model/work/writing/writing.ts'
import { articleText, gradeCard, importArticle, saveArticle } from '#model/work/writing/writingArticle.ts'
import { fixOptionsFor, judgeParagraph, worryOver } from '#model/work/writing/writingChecks.ts'
import { isFixPaid, keepPaidFix, keepRewarded, notesOf, wasRewarded } from '#model/work/writing/writingNotes.ts'
import { IMPORT_MAX_CHINESE_CHARS, IMPORT_MIN_CHINESE_CHARS } from '#page/writing/import/parseArticle.ts'
import { WRITING_LIMITS } from '#page/writing/limits.ts'
import { countHanzi } from '#page/writing/measures.ts'
import { isBlank } from '#page/writing/paper/paragraphs.ts'
import { answer } from '#server/answer.ts'
import { now } from '#server/days.ts'
import { badRequest, notFound, ServiceError } from '#server/errors.ts'

const CARDS = '/students/:id/writing/workspaces'
const CARD = `${CARDS}/:card`

const GRADE_MIN_CHARS = 100
const GOOD_SENTENCES_MAX = 3

answer<typeof writingApi.importArticle, { text: string; genreId: string; stage: string }>(
  `POST ${CARDS}/import`,
  ({ pupil, body }) => {
    const chars = countHanzi(body.text)
    if (chars < IMPORT_MIN_CHINESE_CHARS) throw badRequest('文章里的汉字太少，读不出构思')
    // The title is not counted.
    if (chars > IMPORT_MAX_CHINESE_CHARS + 24) throw badRequest('文章太长了，一次读不完')
    requireCredits(pupil)
    const card = createCard(pupil._id, body)
    return { workspaceId: card.workspaceId, imported: importArticle(card, body.text) }
  },
)

answer<typeof writingApi.saveArticle, { paragraphs: WritingParagraph[] }>(
  `PUT ${CARD}/article`,
  { 'paragraphs!': [{ id: 'text', 'text!': 'text' }] },
  ({ pupil, params, body }) => {
    const card = findCard(pupil._id, params.card)
    saveArticle(card, body.paragraphs)
    return { paragraphs: card.article }
  },
)

answer<typeof writingApi.markEnding, { clear?: boolean }>(`POST ${CARD}/article/ending`, ({ pupil, params, body }) => {
  const card = findCard(pupil._id, params.card)
  const last = card.article.at(-1)
  if (body.clear) card.articleEndingId = null
  else if (last && !isBlank(last.text)) card.articleEndingId = last.id
  else throw new ServiceError(400, 'ENDING_MISSING', '最后一段还是空的：先把它写完，或者删掉它，再标记结尾')
  card.updatedAt = now()
})

/** Only whole sentences are paid. Those for which the day's cap leaves no beans can still earn them tomorrow. */
function awardGoodSentences(
  card: WritingCard,
  paraId: string,
  { strengths = [] }: DraftCheckResult,
  isRepeated: boolean,
): DraftCheckResult['goodSentences'] {
  const { awarded: counts } = notesOf(card)
  const before = counts[paraId] ?? 0
  const earning = strengths
    .map(({ quote }) => quote)
    .filter((quote) => !wasRewarded(card.studentId, quote))
    .slice(0, GOOD_SENTENCES_MAX - before)
  const { dailyEarnCap, todayEarned } = walletOf(card.studentId)
  const awarded = earning.filter((_, at) => beansFor('writing.goodSentence', at + 1) <= dailyEarnCap - todayEarned)
  if (earning.length && !awarded.length) return
  const details = { refId: card.workspaceId, note: '写作 · 好句子' }
  const beans =
    awarded.length && earnBeans(card.studentId, beansFor('writing.goodSentence', awarded.length), 'writing', details)
  keepRewarded(card.studentId, awarded)
  counts[paraId] = before + awarded.length
  const repeated = isRepeated && !awarded.length
  return { awarded, beans, repeated, paragraphAwarded: counts[paraId], maxPerParagraph: GOOD_SENTENCES_MAX }
}

answer<typeof writingApi.checkDraft, DraftToCheck>(
  `POST ${CARD}/article/check`,
  { 'text!': 'text', before: 'text' },
  ({ pupil, params, body }) => {
    const card = findCard(pupil._id, params.card)
    const paragraph = card.article.find(({ id }) => id === body.paraId)
    if (!paragraph) throw notFound('这一段')
    if (countHanzi(body.text) < WRITING_LIMITS.articleCheckMinChars)
      throw new ServiceError(400, 'DRAFT_TOO_SHORT', '这一段太短，还查不出什么')
    if (!worryOver(body.text)) requireCredits(pupil)
    const { result, words } = judgeParagraph(card, body)
    result.wordPenalty = deductMiswritten(pupil._id, words)
    result.goodSentences = awardGoodSentences(
      card,
      paragraph.id,
      result,
      card.articleChecks[paragraph.id]?.stale === false && paragraph.text === body.text,
    )
    card.articleChecks[paragraph.id] = { result, stale: paragraph.text !== body.text, at: now() }
    return result
  },
)

answer<typeof writingApi.fixIssue, IssueToFix>(
  `POST ${CARD}/article/fix`,
  { 'text!': 'text', 'quote!': 'text' },
  ({ pupil, params, body }) => {
    const card = findCard(pupil._id, params.card)
    requireCredits(pupil)
    const options = fixOptionsFor(body)
    if (options.length === 0) throw badRequest('这一处没改出合适的方案，没有扣糖豆')
    const cost = isFixPaid(card, body.text, body.quote) ? 0 : WRITING_LIMITS.fixIssueSugarCost
    const details = { refId: card.workspaceId, note: '写作 · AI 改一处' }
    if (cost > 0) {
      const paid = payBeans(pupil._id, cost, 'writing', details)
      if (!paid.ok) throw new ServiceError(400, 'SUGAR_NOT_ENOUGH', `改一处要 ${cost} 个糖豆：${paid.reason}`)
      keepPaidFix(card, body.text, body.quote)
    }
    return { options, cost, balance: walletOf(pupil._id).balance }
  },
)

answer<typeof writingApi.gradeArticle, { force?: boolean }>(`POST ${CARD}/grade`, ({ pupil, params, body }) => {
  const card = findCard(pupil._id, params.card)
  if (card.grade && !card.grade.stale && !body.force) return card.grade
  if (!card.articleEndingId) throw new ServiceError(400, 'ARTICLE_NOT_ENDED', '这篇还没有标记结尾。')
  if (charsOf(card) < GRADE_MIN_CHARS)
    throw new ServiceError(400, 'ARTICLE_TOO_SHORT', `全文不到 ${GRADE_MIN_CHARS} 字，还评不了。`)
  if (!worryOver(articleText(card))) requireCredits(pupil)
  requireCallLeft(card)
  return gradeCard(card)
})

answer<typeof writingApi.diff>(`GET ${CARD}/diff`, ({ pupil, params, query }) => {
  const { segments } = findCard(pupil._id, params.card)
  const segment = segments.find(({ kind, refId }) => kind === query.kind && (refId ?? '') === (query.refId ?? ''))
  const version = (revision: number) => {
    const text = segment?.versions[revision - 1]
    if (text === undefined) throw notFound('这一版')
    return { revision, text }
  }
  return { from: version(Number(query.from)), to: version(Number(query.to)) }
})

answer<typeof writingApi.stats>('GET /students/:id/writing/stats', ({ pupil }) => ({
  items: cardsOf(pupil._id).map((card) => ({
    genreName: genreOf(card).name,
    completed: card.articleEndingId !== null || card.grade !== null,
    lastAt: card.updatedAt,
    segments: card.article.filter(({ text }) => !isBlank(text)).length,
    minutes: Math.ceil(notesOf(card).minutes) || undefined,
    sharedText: notesOf(card).isShared ? articleText(card) : undefined,
  })),
}))
