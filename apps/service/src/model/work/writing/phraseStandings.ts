import type { DraftCheckResult } from '#api/writingApi.ts'
import { hasHistory } from '#model/family/pupils.ts'
import { PHRASES } from '#seed/cnPhrases.ts'
import { now } from '#server/days.ts'
import { dice } from '#server/random.ts'
import { perPupil } from '#server/store.ts'
import { sumOf } from '#server/sums.ts'
import { inDays, type Reviewed, unreviewed } from '../english/reviews.ts'

export interface PhraseStanding extends Reviewed {
  judgedOn?: string
  /** The count of reviews when the phrase was last miswritten in a composition. */
  miswrittenAt?: number
}

/** Score and days until the review. */
const KNOWN: Record<string, [number, number]> = {
  锲而不舍: [62, -3],
  络绎不绝: [66, -1],
  巧妙绝伦: [71, 0],
  见微知著: [28, 1],
  不期而至: [34, 1],
  相得益彰: [41, 2],
}

function practised(): Record<string, PhraseStanding> {
  const { chance, whole } = dice(50)
  const standings: Record<string, PhraseStanding> = {}
  for (const { phraseId, text, level } of PHRASES) {
    if (!KNOWN[text] && !chance({ primary: 0.9, junior: 0.6, senior: 0 }[level])) continue
    const [masteryScore, days] = KNOWN[text] ?? [whole(level === 'primary' ? 72 : 62, 97), whole(3, 30)]
    standings[phraseId] = { masteryScore, reviewCount: 2, streak: 1, nextReviewAt: inDays(days) }
  }
  return standings
}

export const phraseStandingsOf = perPupil('cnPhrases', 1, (studentId) => (hasHistory(studentId) ? practised() : {}))

/** What miswriting a phrase costs of its mastery: as much as a review that is just passed brings. */
const DEDUCTED = 5

/** Phrases that a composition got wrong lose mastery and are due at once; not again before they were reviewed. */
export function deductMiswritten(studentId: string, words: string[]): DraftCheckResult['wordPenalty'] {
  const standings = phraseStandingsOf(studentId)
  const wrong = PHRASES.filter(({ text }) => words.includes(text))
  const items = wrong.flatMap(({ phraseId, text }) => {
    const created = !standings[phraseId]
    standings[phraseId] ??= unreviewed()
    const standing = standings[phraseId]
    if (standing.miswrittenAt === standing.reviewCount) return []
    const before = standing.masteryScore
    const after = Math.max(0, before - DEDUCTED)
    Object.assign(standing, { masteryScore: after, nextReviewAt: now(), miswrittenAt: standing.reviewCount })
    return { text, before, after, created }
  })
  const totalDeducted = sumOf(items, ({ before, after }) => before - after)
  return wrong.length ? { items, totalDeducted, skipped: wrong.length - items.length } : undefined
}
