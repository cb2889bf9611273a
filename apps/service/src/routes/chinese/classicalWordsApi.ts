import type { ClassicalWordEntry, classicalWordsApi } from '#api/classicalWordsApi.ts'
import { bookBeans } from '#model/beans.ts'
import { chargeWork } from '#model/charges.ts'
import { GIVES_UP } from '#model/claims.ts'
import { requireCredits } from '#model/credits.ts'
import { dayAgo, today } from '#model/days.ts'
import { hasHistory } from '#model/pupils.ts'
import { CLASSICAL_WORDS, findClassicalWord } from '#page/chinese/classical/catalogue.ts'
import {
  type ClassicalProgress,
  mergeWordProgress,
  sanitizeClassicalProgress,
} from '#page/chinese/classical/entries.ts'
import {
  litRewardBeans,
  recordRecallPass,
  recordRightAnswer,
  recordWrongAnswer,
} from '#page/chinese/classical/recording.ts'
import { isFullyPassed } from '#page/chinese/classical/wordState.ts'
import { isKnownWord, waysToSay } from '#seed/sameWords.ts'
import { answer } from '#server/answer.ts'
import { notFound } from '#server/errors.ts'
import { perPupil } from '#server/store.ts'

/** A dozen words passed, of which two were missed once and two can be explained, and a few more begun. */
function practised(): ClassicalProgress {
  let map: ClassicalProgress = {}
  for (const [place, { id, usages }] of CLASSICAL_WORDS.slice(0, 16).entries()) {
    if (place === 4 || place === 9) map = recordWrongAnswer(map, id, dayAgo(13))
    for (const { i } of place < 12 ? usages : usages.slice(0, 1)) map = recordRightAnswer(map, id, i, dayAgo(12 - i))
    for (const { i } of place < 2 ? usages : []) map = recordRecallPass(map, id, i, dayAgo(5 - i))
  }
  return map
}

type Progress = { entries: ClassicalProgress; lastSaved?: string }

const progressOf = perPupil(
  'classicalWords',
  1,
  (studentId): Progress => (hasHistory(studentId) ? { entries: practised(), lastSaved: dayAgo(4) } : { entries: {} }),
)
const counted = (progress: Progress) => ({ ...progress, count: Object.keys(progress.entries).length })

answer<typeof classicalWordsApi.snapshot>('GET /students/:id/classical-word-progress', ({ pupil }) =>
  counted(progressOf(pupil._id)),
)

/** A new miss brings the review forward; a plain merge would keep the later day. */
function withMiss(
  merged: ClassicalWordEntry,
  sent?: ClassicalWordEntry,
  kept?: ClassicalWordEntry,
): ClassicalWordEntry {
  if (!sent?.dueOn || !kept || sent.wrong <= kept.wrong || sent.at < kept.at) return merged
  return { ...merged, dueOn: sent.dueOn, level: sent.level, reviewPassed: sent.reviewPassed }
}

answer<typeof classicalWordsApi.save, { entries?: unknown }>(
  'PUT /students/:id/classical-word-progress',
  ({ pupil, body }) => {
    const progress = progressOf(pupil._id)
    const [sent, kept] = [sanitizeClassicalProgress(body.entries), progress.entries]
    const { merged } = mergeWordProgress(sent, kept)
    for (const word of CLASSICAL_WORDS) {
      if (!isFullyPassed(word, merged[word.id]) || isFullyPassed(word, kept[word.id])) continue
      bookBeans(pupil._id, 'gift', litRewardBeans(word.usages.length), 'classical_word', {
        refId: word.id,
        note: `点亮「${word.word}」`,
      })
    }
    const entries = Object.entries(merged).map(([id, entry]) => [id, withMiss(entry, sent[id], kept[id])])
    return counted(Object.assign(progress, { entries: Object.fromEntries(entries), lastSaved: today() }))
  },
)

/** How much of a gloss the pupil's words hit: the length of the longest of its senses that they share. */
function likeness(gloss: string, stated: string): number {
  const [, variant = ''] = /同“(.)”/.exec(gloss) ?? []
  if (variant && new RegExp(`[同通]“?${variant}`).test(stated)) return stated.length
  const senses = gloss.replace(/同“.”|……|（.*?）/g, '').split('，')
  const shared = senses.flatMap(waysToSay).map((way) => {
    // One sign may stand in any word: "使用" doesn't say "使".
    if (way.length > 1 ? stated.includes(way) : stated === way) return way
    // Most of a sense is enough, but "妻子" isn't "妻子和儿女", nor "什么" "为什么".
    return stated.length > 2 && 2 * stated.length > way.length && way.includes(stated) ? stated : ''
  })
  return Math.max(...shared.map(({ length }) => length))
}

/** A known word may still be right, as "安定" is for "安稳". */
const isNear = (gloss: string, stated: string): boolean =>
  Array.from(stated).some((sign) => !/[的了地得着，]/.test(sign) && gloss.includes(sign))

answer<typeof classicalWordsApi.recallEvaluate, { wordId: string; usageIndex: number; answer?: string }>(
  'POST /students/:id/classical-words/recall-evaluate',
  ({ pupil, body }) => {
    const { word = '', usages = [] } = findClassicalWord(body.wordId) ?? {}
    const usage = usages.find(({ i }) => i === body.usageIndex)
    if (!usage) throw notFound('用法')
    const stated = (body.answer ?? '').replace(/……|的意思|^(结构)?助词[，、：]?(?=.)/g, '')
    if (!/\p{Script=Han}/u.test(stated))
      return { ok: false, reason: 'unreadable', message: '没看懂这句话，请用汉字再写一遍。' }
    const best = Math.max(...usages.map(({ gloss }) => likeness(gloss, stated)))
    // Whoever repeats "妻子" takes it for today's word.
    const isModern = stated.length > 1 && stated === word
    const isWrong = GIVES_UP.test(stated) || isModern || (isKnownWord(stated) && !isNear(usage.gloss, stated))
    if (!best && !isWrong)
      return { ok: false, reason: 'unclear', message: '还拿不准这句话对不对，换个说法再写一次（不记录）。' }
    requireCredits(pupil)
    chargeWork(pupil, 'classical_recall')

    const passed = best > 0 && likeness(usage.gloss, stated) === best
    return { ok: true, passed, verdict: passed ? 'right' : best > 0 ? 'other_sense' : 'wrong', gloss: usage.gloss }
  },
)
