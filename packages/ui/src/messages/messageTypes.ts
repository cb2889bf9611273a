import { AlarmClock, CalendarCheck, ChartColumn, Coins, Eye, Gift, type IconNode, Megaphone, Target } from 'lucide'
import { entryOf } from '#domain/lookup.ts'
import { isClosedTo } from '#kit/pageLinks.ts'
import type { NotificationPage, NotificationRecord, NotificationType } from '#service/api/notificationsApi.ts'

interface MessageLook {
  label: string
  tone: 'info' | 'alert' | 'system'
  icon: IconNode
}

/** In the order of the filter chips. */
export const MESSAGE_LOOKS: Record<NotificationType, MessageLook> = {
  plan_ready: { label: '计划', tone: 'info', icon: CalendarCheck },
  report_ready: { label: '报告', tone: 'info', icon: ChartColumn },
  weak_point_alert: { label: '薄弱点', tone: 'alert', icon: Target },
  behavior_alert: { label: '行为', tone: 'alert', icon: Eye },
  reminder: { label: '提醒', tone: 'info', icon: AlarmClock },
  feedback_reward: { label: '积分', tone: 'info', icon: Coins },
  item_reward: { label: '奖品', tone: 'info', icon: Gift },
  system: { label: '系统', tone: 'system', icon: Megaphone },
}

export const messageLookOf = (type: string): MessageLook =>
  entryOf(MESSAGE_LOOKS, type) ?? { ...MESSAGE_LOOKS.system, label: type }

const TARGETS: Partial<Record<NotificationType, { pupil?: string; parent?: string }>> = {
  plan_ready: { pupil: '/plans', parent: '/parent' },
  report_ready: { pupil: '/report', parent: '/parent/report' },
  weak_point_alert: { pupil: '/capability-tree', parent: '/parent/tree' },
  behavior_alert: { parent: '/parent/behavior' },
  reminder: { pupil: '/session' },
  feedback_reward: { parent: '/parent/credits' },
  item_reward: { pupil: '/shop' },
}

export const NOTIFICATION_ACTION_LABELS: Record<NotificationType, string> = {
  plan_ready: '查看计划',
  report_ready: '查看报告',
  weak_point_alert: '查看知识与能力',
  behavior_alert: '查看详情',
  reminder: '去学习',
  feedback_reward: '查看积分',
  item_reward: '去我的背包',
  system: '查看详情',
}

/** Pets never enter the backpack. */
export const actionLabelOf = ({ type, attachment }: Pick<NotificationRecord, 'type' | 'attachment'>): string =>
  attachment?.itemType === 'pet_species'
    ? '去首页看它'
    : (entryOf(NOTIFICATION_ACTION_LABELS, type) ?? NOTIFICATION_ACTION_LABELS.system)

/** The page that a message opens, if any. A prize lies in the child's account, where a parent can't follow. */
export function notificationLink({ type, link }: Pick<NotificationRecord, 'type' | 'link'>, isParent: boolean) {
  if (isParent && type === 'item_reward') return null
  // Whatever else was stored there, such as a web address, is no page.
  if (link && /^\/(?!\/)/.test(link) && !isClosedTo(isParent ? 'parent' : 'student', link)) return link
  return entryOf(TARGETS, type)?.[isParent ? 'parent' : 'pupil'] ?? null
}

/** The child that a link is about, for parents of several. */
export const childInLink = (link: string): string | null =>
  new URLSearchParams(link.slice(link.indexOf('?') + 1)).get('child')

/** The first page as it is now, with what follows it of the pages that were loaded before. */
export function withFirstPage(shown: NotificationPage, first: NotificationPage): NotificationPage {
  const last = shown.items.findIndex(({ _id }) => _id === first.items.at(-1)?._id)
  const following = first.hasMore && last >= 0 ? shown.items.slice(last + 1) : []
  return following.length ? { ...shown, items: [...first.items, ...following] } : first
}

export function filterQuery(filter: string): { status?: string; type?: string } {
  if (filter === 'all') return {}
  return filter === 'unread' ? { status: 'unread' } : { type: filter }
}
