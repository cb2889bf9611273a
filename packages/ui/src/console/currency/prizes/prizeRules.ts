import { entryOf } from '#domain/lookup.ts'
import { formatLocalTime, type Time } from '#kit/localTime.ts'
import type { GiftStudent } from '#service/api/currencyAdminApi.ts'

/** As many pupils as one answer holds. */
export const GIFT_STUDENTS_LIMIT = 200

export const GIFT_STATUS_META = {
  pending: { label: '待领取', tone: 'warn' },
  claimed: { label: '已领取', tone: 'ok' },
  revoked: { label: '已撤回', tone: 'plain' },
} as const

export const GIFT_STAGE_LABELS = { primary: '小学', junior: '初中', senior: '高中', university: '大学' }

export const formatGiftTime = (time: Time): string => formatLocalTime(time, 'YYYY-MM-DD HH:mm', { unreadable: '' })

export const stageText = ({ stage, grade }: GiftStudent): string =>
  stage ? `${entryOf(GIFT_STAGE_LABELS, stage) ?? stage}${grade ?? ''}年级` : '学段未知'

/** Each pupil once, in the order of the first mention. */
export function pupilsMatching(pupils: readonly GiftStudent[], search: string): GiftStudent[] {
  const wanted = search.trim().toLowerCase()
  const matches = pupils.filter(({ name }) => (name ?? '').toLowerCase().includes(wanted))
  return [...new Map(matches.map((pupil) => [pupil.studentId, pupil])).values()]
}

export const grantedText = (sent: number, skipped: number): string =>
  `已发给 ${sent} 位学生${skipped ? `，${skipped} 位跳过` : ''}（奖品已进「消息中心」，学生点卡片「领取」后才入背包）`
