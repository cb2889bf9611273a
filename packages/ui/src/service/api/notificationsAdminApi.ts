/*
 * Lets operators find recipients and send them messages, either by chosen users or by a
 * description of the learner profile, and lists what was sent.
 */
import { getList, post } from './http.ts'
import { param, path } from './path.ts'
import { joinQuery } from './query.ts'

export type BroadcastUserEntry = {
  _id: string
  name?: string
  displayName?: string
  phone?: string
  avatar?: string
  roles: string[]
}

export type SentMessageEntry = {
  _id: string
  createdAt: string
  scope: 'broadcast' | 'single'
  title: string
  content: string
  userId?: string
  userName?: string
}

export type ProfileHit = {
  studentId: string
  name?: string
  stage?: string
  grade?: number
  /** Similarity, 0 to 1. */
  distance: number
}

type Message = { title: string; content: string; link?: string }

export const notificationsAdminApi = {
  // `q` is sent even when empty, which `param` permits, while an empty role is left out of the
  // query.
  users: (q?: string, role?: string) =>
    getList<BroadcastUserEntry>(
      path`/admin/notifications/users${joinQuery(param`q=${q ?? ''}`, role && param`role=${role}`)}`,
    ),
  send: (message: Message & { all: boolean; userIds?: string[] }) =>
    post<{ sent: number }>(path`/admin/notifications/send`, message),
  sent: (limit = 30) => getList<SentMessageEntry>(path`/admin/notifications/sent?limit=${limit}`),
  /** Pupils whose learner profile fits a description, the closest first. */
  searchByProfile: (text: string, limit = 20) =>
    getList<ProfileHit>(path`/admin/notifications/search-by-profile?text=${text}&limit=${limit}`),
  // Takes the description and not the ids that `searchByProfile` found, so the backend settles the
  // recipients when it sends. `matched` and `sent` are reported apart and need not be equal.
  sendByProfile: (message: Message & { text: string; limit: number }) =>
    post<{ matched: number; sent: number }>(path`/admin/notifications/send-by-profile`, message),
}
