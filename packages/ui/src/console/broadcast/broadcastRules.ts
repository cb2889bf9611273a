import { entryOf } from '#domain/lookup.ts'
import { clamp } from '#domain/numbers.ts'
import { SCHOOL_STAGE_LABELS } from '#domain/school.ts'
import { isPageLink } from '#kit/pageLinks.ts'
import type { BroadcastUserEntry, ProfileHit } from '#service/api/notificationsAdminApi.ts'

export const AUDIENCES = {
  all: '📢 全员群发(所有学生/家长账号)',
  users: '👤 指定用户',
  profile: '🎯 按画像定向(向量检索命中相似学生)',
}

export type Audience = keyof typeof AUDIENCES

export const USER_ROLE_LABELS = { student: '学生', parent: '家长', teacher: '教师', admin: '管理员' }

export const DESCRIPTION_MISSING = '请先输入目标群体描述(如:三角函数薄弱、计算能力弱的高中生)'

const NO_PAGE = '跳转链接须是程序里的页面,如 /plans;网址请写在内容里,消息会把它显示成可点的链接'

export interface BroadcastDraft {
  scope: Audience
  title: string
  content: string
  link: string
  userIds: string[]
  userFilter: string
  /** Of the pupils that are looked for by their profiles, and how many of them at most. */
  description: string
  limit: number
  hits: ProfileHit[]
}

export const NO_MESSAGE = { title: '', content: '', link: '' }
export const FIRST_DRAFT: BroadcastDraft = {
  scope: 'all',
  ...NO_MESSAGE,
  userIds: [],
  userFilter: '',
  description: '',
  limit: 20,
  hits: [],
}

export const hitLimitOf = (typed: number): number => clamp(typed || FIRST_DRAFT.limit, 1, 200)

/** The first reason not to send. */
export function sendRefusal({ scope, title, content, link, userIds, description }: BroadcastDraft): string | null {
  if (!title.trim() || !content.trim()) return '标题与内容必填'
  if (link.trim() && !isPageLink(link.trim())) return NO_PAGE
  if (scope === 'users' && userIds.length === 0) return '请至少选择一位接收用户'
  return scope === 'profile' && !description.trim() ? DESCRIPTION_MISSING : null
}

export const sendLabel = ({ scope, hits, userIds }: BroadcastDraft): string =>
  ({ all: '全员群发', users: `发送给 ${userIds.length} 位用户`, profile: `按画像发送(命中 ${hits.length} 名学生)` })[
    scope
  ]

export function filterUsers(users: BroadcastUserEntry[], filter: string): BroadcastUserEntry[] {
  const text = filter.trim().toLowerCase()
  if (!text) return users
  return users.filter(({ name, displayName, phone }) =>
    [name, displayName, phone].some((field) => field?.toLowerCase().includes(text)),
  )
}

export const roleLabel = (roles: string[]): string => entryOf(USER_ROLE_LABELS, roles[0]) ?? roles.join('/')

export const schoolingLabel = ({ stage, grade }: ProfileHit): string =>
  `${entryOf(SCHOOL_STAGE_LABELS, stage) ?? (stage || '未知学段')} ${grade ?? ''}年级`
