/*
 * Lists the user's notifications page by page, counts them and marks them as read. `markReadMany`
 * treats an empty array like a missing one, so a caller with nothing selected must not call it.
 */
import { get, post } from './http.ts'
import { path } from './path.ts'
import { listParams } from './query.ts'

export type NotificationType =
  | 'plan_ready'
  | 'report_ready'
  | 'weak_point_alert'
  | 'behavior_alert'
  | 'reminder'
  | 'feedback_reward'
  | 'item_reward'
  | 'system'

export type NotificationRecord = {
  _id: string
  /**
   * The `string & {}` keeps editor suggestions for the known types while accepting others, so code
   * that switches on the type needs a fallback.
   */
  type: NotificationType | (string & {})
  title: string
  content: string
  status: 'read' | 'unread'
  /** Route of a page to open. */
  link?: string
  createdAt: string
  /** A prize when `kind` is `item`. */
  attachment?: {
    kind: string
    giftId?: string
    name?: string
    icon?: string
    qty?: number
    itemType?: string
    creditPack?: number
    claimed?: boolean
    revoked?: boolean
  }
}

/**
 * Pass `nextCursor` back as `cursor` to `list`, with the same filters, to get the following page.
 */
export type NotificationPage = { items: NotificationRecord[]; nextCursor?: string | null; hasMore: boolean }

export type NotificationSummary = { unread: number; total: number; byType: Record<string, number> }

type Filters = { status?: string; type?: string; cursor?: string | null; limit?: number }

export const notificationsApi = {
  list: ({ status, type, cursor, limit }: Filters = {}) =>
    get<NotificationPage>(path`/notifications?${listParams({ status, type, cursor, limit })}`),
  summary: () => get<NotificationSummary>(path`/notifications/summary`),
  markRead: (notificationId: string) => post(path`/notifications/${notificationId}/read`),
  /** Without ids every notification becomes read. */
  markReadMany: (ids?: string[]) => post(path`/notifications/read`, ids?.length ? { ids } : { all: true }),
}
