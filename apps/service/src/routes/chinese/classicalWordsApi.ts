import type { ClassicalWordEntry, classicalWordsApi } from '#api/classicalWordsApi.ts'
import { requireCredits } from '#model/family/credits.ts'
import { hasHistory } from '#model/family/pupils.ts'
import { judgeRecall } from '#model/judge/recalledMeanings.ts'
import { awardBeans } from '#model/purse/beans.ts'
import { chargeWork } from '#model/purse/charges.ts'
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
import { answer } from '#server/answer.ts'
import { dayAgo, today } from '#server/days.ts'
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
  { entries: { '*': { passed: ['number'], wrong: 'number', level: 'number' } } },
  ({ pupil, body }) => {
    const progress = progressOf(pupil._id)
    const [sent, kept] = [sanitizeClassicalProgress(body.entries), progress.entries]
    const { merged } = mergeWordProgress(sent, kept)
    for (const word of CLASSICAL_WORDS) {
      if (!isFullyPassed(word, merged[word.id]) || isFullyPassed(word, kept[word.id])) continue
      awardBeans(pupil._id, litRewardBeans(word.usages.length), 'classical_word', {
        refId: word.id,
        note: `点亮「${word.word}」`,
      })
    }
    const entries = Object.entries(merged).map(([id, entry]) => [id, withMiss(entry, sent[id], kept[id])])
    return counted(Object.assign(progress, { entries: Object.fromEntries(entries), lastSaved: today() }))
  },
)

/** What was charged on the last day with any: the word, its use and the answer. */
const chargedRecallsOf = perPupil('chargedRecalls', 1, () => ({ day: '', answers: [] as string[] }))

answer<typeof classicalWordsApi.recallEvaluate, { wordId: string; usageIndex: number; answer?: string }>(
  'POST /students/:id/classical-words/recall-evaluate',
  { usageIndex: 'number', answer: 'text' },
  ({ pupil, body }) => {
    const word = findClassicalWord(body.wordId)
    const usage = word?.usages.find(({ i }) => i === body.usageIndex)
    if (!word || !usage) throw notFound('用法')
    const stated = body.answer ?? ''
    if (!/\p{Script=Han}/u.test(stated))
      return { ok: false, reason: 'unreadable', message: '没看懂这句话，请用汉字再写一遍。' }
    const verdict = judgeRecall(word, usage, stated)
    if (!verdict) return { ok: false, reason: 'unclear', message: '还拿不准这句话对不对，换个说法再写一次（不记录）。' }
    const charged = chargedRecallsOf(pupil._id)
    if (charged.day !== today()) Object.assign(charged, { day: today(), answers: [] })
    // Sent again after a lost reply, it is answered again and costs nothing.
    const recall = JSON.stringify([word.id, usage.i, stated.trim()])
    if (!charged.answers.includes(recall)) {
      requireCredits(pupil)
      chargeWork(pupil, 'classical_recall')
      charged.answers.push(recall)
    }
    return { ok: true, passed: verdict === 'right', verdict, gloss: usage.gloss }
  },
)
