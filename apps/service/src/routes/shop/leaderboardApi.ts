import type { LeaderboardBoard, LeaderboardRow, leaderboardApi } from '#api/leaderboardApi.ts'
import { entryOf } from '#domain/lookup.ts'
import { addDaysToKey, periodRange } from '#domain/periods.ts'
import { LEADERBOARD_CONFIG } from '#domain/shopItems.ts'
import { accountOf, type Pupil, pupils } from '#model/family/pupils.ts'
import { studySecondsOf } from '#model/family/studyTime.ts'
import { addSiblings } from '#model/history/siblings.ts'
import { answersOf } from '#model/practice/answers.ts'
import { tally } from '#model/practice/attempts.ts'
import { beansWonIn, currency } from '#model/purse/beans.ts'
import { isPetEnabled, mainPetOf, petRecordOf } from '#model/purse/pets.ts'
import { answer, control } from '#server/answer.ts'
import { type Span, today } from '#server/days.ts'
import { badRequest } from '#server/errors.ts'
import { countOf } from '#server/sums.ts'

const { accuracyMinQuestions: threshold, boardSize } = LEADERBOARD_CONFIG

/** With a `reason` the pupil is not ranked. */
type Score = Pick<LeaderboardRow, 'value' | 'total' | 'pet'> & { reason?: string }

const counted = (value: number, reason: string): Score => (value > 0 ? { value } : { value, reason })

const SCORES: Record<LeaderboardBoard, (studentId: string, span: Span) => Score> = {
  beans: (id, span) => counted(beansWonIn(id, span), '还没有赚到糖豆，答对一题就能上榜'),
  duration: (id, span) => counted(studySecondsOf(id, span), '还没有学习记录，做一道题就能上榜'),
  accuracy(id, span) {
    const { count, correctRate } = tally(answersOf(id, span))
    const reason = count < threshold ? `再答 ${threshold - count} 题就能上榜` : undefined
    return { value: correctRate ?? 0, total: count, reason }
  },
  pet(id) {
    if (!isPetEnabled(id)) return { value: 0, reason: '宠物功能关着，重新打开后再来比' }
    const pet = mainPetOf(id)
    if (!pet) return { value: 0, reason: '还没有宠物，有了伙伴就能上榜' }
    const { level, intimacy, speciesId, ear, defaultColor: color } = petRecordOf(pet)
    return { value: level, total: intimacy, pet: { speciesId, ear, color } }
  },
}

function standings(family: Pupil[], scoreOf: (studentId: string) => Score) {
  const scores = family.map((pupil) => ({ pupil, studentId: pupil._id, ...scoreOf(pupil._id) }))
  const betterThan = (value: number) => (other: Score) => !other.reason && other.value > value
  return scores
    .sort((one, other) => other.value - one.value || (other.total ?? 0) - (one.total ?? 0))
    .map((score) => {
      const ahead = scores.findLast(betterThan(score.value))
      const rank = score.reason ? null : countOf(scores, betterThan(score.value)) + 1
      return { ...score, rank, gapToPrev: ahead && rank ? ahead.value - score.value : null }
    })
}

answer<typeof leaderboardApi.view>('GET /leaderboard', ({ person, query }) => {
  const scoreOf = entryOf(SCORES, query.board)
  const kind = entryOf({ today: 'day', week: 'week', month: 'month' }, query.period)
  if (!scoreOf || !kind) throw badRequest('没有这个榜单')
  const span = periodRange(kind, today())!
  const spanBefore = periodRange(kind, addDaysToKey(span.from, -1))!
  const family = pupils().filter(({ tenantId }) => tenantId === person.tenantId)
  const before = query.board === 'pet' ? [] : standings(family, (id) => scoreOf(id, spanBefore))

  const all = standings(family, (id) => scoreOf(id, span)).map(({ pupil, ...own }) => {
    const past = before.find(({ studentId, rank }) => studentId === own.studentId && rank)
    return {
      ...own,
      name: pupil.name,
      avatar: accountOf(pupil._id)?.avatar ?? pupil.avatar,
      avatarFrame: pupil.avatarFrame,
      prevValue: past?.value ?? null,
      rankDelta: past?.rank && own.rank ? past.rank - own.rank : null,
    }
  })
  return {
    rows: all.flatMap(({ rank, ...row }) => (rank ? [{ ...row, rank }] : [])).slice(0, boardSize),
    me: all.find(({ studentId }) => studentId === (query.studentId ?? person.studentId)) ?? null,
    range: { refreshAt: `${addDaysToKey(span.to, 1)}T00:00:00+08:00` },
    currency: { name: currency().currencyName },
    threshold,
  }
})

control('POST /leaderboard/siblings', addSiblings)
