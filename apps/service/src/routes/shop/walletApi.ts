import type { QuestRecord, walletApi } from '#api/walletApi.ts'
import { attemptsOf, tally } from '#model/attempts.ts'
import { walletOf } from '#model/beans.ts'
import { onDay } from '#model/days.ts'
import { claimGift, giftsOf } from '#model/gifts.ts'
import { studySecondsOf } from '#model/studyTime.ts'
import { countOf } from '#model/sums.ts'
import { answer } from '#server/answer.ts'

answer<typeof walletApi.wallet>('GET /students/:id/wallet', ({ pupil }) => walletOf(pupil._id))

const quest = (questId: string, icon: string, name: string, done: number, target: number, reward: number) =>
  ({
    questId,
    period: 'daily',
    name,
    icon,
    description: `${name}，领取 ${reward} 颗糖豆`,
    reward,
    progress: Math.min(done, target),
    target,
    status: done >= target ? 'claimable' : 'active',
  }) satisfies QuestRecord

answer<typeof walletApi.quests>('GET /students/:id/quests', ({ pupil }) => {
  const { correct, perfect } = tally(attemptsOf(pupil._id, onDay()))
  return [
    quest('daily-answer', '✏️', '今天答对 5 题', correct, 5, 10),
    quest('daily-perfect', '🏆', '完美回答 1 题', perfect, 1, 8),
    quest('daily-minutes', '⏱️', '学习 60 分钟', Math.floor(studySecondsOf(pupil._id, onDay()) / 60), 60, 6),
  ]
})

answer<typeof walletApi.gifts>('GET /students/:id/gifts', ({ pupil }) => {
  const items = giftsOf(pupil._id)
  return { items, pending: countOf(items, ({ status }) => status === 'pending') }
})

answer<typeof walletApi.claimGift>('POST /students/:id/gifts/:giftId/claim', ({ pupil, params }) =>
  claimGift(pupil._id, params.giftId),
)
