import { randomUUID } from 'node:crypto'
import type { notificationsAdminApi, ProfileHit, SentMessageEntry } from '#api/notificationsAdminApi.ts'
import { SCHOOL_STAGE_LABELS, stageOfGrade } from '#domain/school.ts'
import { sendMessage } from '#model/family/messages.ts'
import { type Person, people } from '#model/family/people.ts'
import { accountOf, type Pupil, pupils } from '#model/family/pupils.ts'
import { causeOf } from '#model/judge/causes.ts'
import { attemptsOf, isWrong } from '#model/practice/attempts.ts'
import { answer } from '#server/answer.ts'
import { now } from '#server/days.ts'
import { badRequest } from '#server/errors.ts'
import { slice } from '#server/store.ts'
import { countOf, rounded } from '#server/sums.ts'

const NOTIFICATIONS = '/admin/notifications'

type Sending<Name extends 'send' | 'sendByProfile'> = Parameters<(typeof notificationsAdminApi)[Name]>[0]

/** Newest first. */
const sentMessages = slice('sentMessages', 1, (): SentMessageEntry[] => [])

const receivers = (): Person[] =>
  people().filter(({ roles, disabled }) => !disabled && (roles.includes('student') || roles.includes('parent')))

function deliver(
  { title, content, link }: Omit<Sending<'send'>, 'all'>,
  to: Person[],
  scope: SentMessageEntry['scope'],
): number {
  if (!title?.trim() || !content?.trim()) throw badRequest('标题与内容必填')
  for (const { userId } of to) sendMessage(userId, { type: 'system', title, content, link })
  const entries = scope === 'single' ? to.map(({ userId, name }) => ({ userId, userName: name })) : [{}]
  sentMessages().unshift(
    ...entries.map((entry) => ({ _id: randomUUID(), createdAt: now(), scope, title, content, ...entry })),
  )
  return to.length
}

const STAGES = Object.entries(SCHOOL_STAGE_LABELS)
const DIGITS = '一二三四五六七八九'

/** "三年级", "十一年级", "七、八年级", "3-5年级", "初二", "高三年级", "高中一年级" and "高中一年级到三年级". */
const YEARS = new RegExp(
  `(?<!大学)(?:([初高])中?)?([十${DIGITS}\\d](?:[十${DIGITS}\\d、和至到~-]|年级(?=[、和至到~-][十${DIGITS}\\d])){0,9})年级|([初高])([一二三])`,
  'g',
)

/** What tells nothing of a pupil's weaknesses. */
const IDLE = new RegExp(`${YEARS.source}|${STAGES.map(([, name]) => name).join('|')}|学生|薄弱|的`, 'g')

/** "初一到初三" names two years and means three. */
function yearsIn(description: string): number[] {
  const counted = description.replaceAll('#', ' ').replace(YEARS, (_, school, list, high = school, one = list) => {
    const before = high === '初' ? 6 : high === '高' ? 9 : 0
    return one.replaceAll('年级', '').replace(/\d+|十?[^十\d、和至到~-]|十/g, (name: string) => {
      const year = Number(name) || (name.startsWith('十') ? 10 : 0) + DIGITS.indexOf(name.at(-1)!) + 1
      return `#${year > 3 ? year : before + year}`
    })
  })
  return [...counted.matchAll(/#(\d+)(?:\s*[至到~-]\s*#(\d+))?/g)].flatMap(([, first, last = first]) =>
    Array.from({ length: 12 }, (_, at) => at + 1).filter((year) => (year - +first) * (year - +last) <= 0),
  )
}

/** Who goes to a school that the description names, if it names any. "初中八年级" means that year alone. */
function schoolIn(description: string): ((pupil: Pupil) => boolean) | undefined {
  const years = yearsIn(description)
  const closer = years.map((year) => stageOfGrade('six_three', year))
  const stages = STAGES.filter(
    ([stage, name]) => name && description.includes(name) && !closer.some((one) => one === stage),
  )
  if (!years.length && !stages.length) return undefined
  return ({ stage, grade }) =>
    stages.some(([named]) => named === stage) || (stage !== 'university' && years.includes(grade))
}

/**
 * No vectors here: a pupil is as similar as the description's pairs of characters turn up in what went wrong. The school that
 * it names is no likeness: whoever goes to another one isn't meant.
 */
function matchesOf(description: string, limit: number): ProfileHit[] {
  const text = description.replace(/(?<![初高])中学/g, '初中、高中').replace(/[～—–－]+/g, '-')
  const pairs = [...text.replace(IDLE, ' ').matchAll(/(?=(\p{L}{2}))/gu)].map(([, pair]) => pair)
  const isThere = schoolIn(text)
  return pupils()
    .filter((pupil) => !accountOf(pupil._id)?.disabled && isThere?.(pupil) !== false)
    .map(({ _id, name, stage, grade }) => {
      const profile = attemptsOf(_id)
        .filter(isWrong)
        .map((attempt) => `${attempt.subject} ${attempt.topic} ${causeOf(attempt) ?? ''}`)
        .join(' ')
      const share = pairs.length ? countOf(pairs, (pair) => profile.includes(pair)) / pairs.length : Number(!!isThere)
      return { studentId: _id, name, stage, grade, distance: rounded(share, 2) }
    })
    .filter(({ distance }) => distance >= 0.2)
    .sort((one, other) => other.distance - one.distance)
    .slice(0, limit || 20)
}

answer<typeof notificationsAdminApi.users>(`GET ${NOTIFICATIONS}/users`, ({ query: { q = '', role } }) =>
  receivers()
    .filter(
      ({ name, phone, roles }) => `${name} ${phone ?? ''}`.includes(q) && (!role || roles.some((own) => own === role)),
    )
    .map(({ userId, name, displayName, phone, avatar, roles }) => ({
      _id: userId,
      name,
      displayName,
      phone,
      avatar,
      roles,
    })),
)

answer<typeof notificationsAdminApi.sent>(`GET ${NOTIFICATIONS}/sent`, ({ query }) =>
  sentMessages().slice(0, Number(query.limit) || 30),
)

answer<typeof notificationsAdminApi.send, Sending<'send'>>(
  `POST ${NOTIFICATIONS}/send`,
  { title: 'text', content: 'text', userIds: ['text'] },
  ({ body }) => {
    const to = receivers().filter(({ userId }) => body.all || body.userIds?.includes(userId))
    return { sent: deliver(body, to, body.all ? 'broadcast' : 'single') }
  },
)

answer<typeof notificationsAdminApi.searchByProfile>(`GET ${NOTIFICATIONS}/search-by-profile`, ({ query }) =>
  matchesOf(query.text ?? '', Number(query.limit)),
)

answer<typeof notificationsAdminApi.sendByProfile, Sending<'sendByProfile'>>(
  `POST ${NOTIFICATIONS}/send-by-profile`,
  { title: 'text', content: 'text', text: 'text', limit: 'number' },
  ({ body }) => {
    const matches = matchesOf(body.text ?? '', body.limit)
    const to = matches.flatMap(({ studentId }) => accountOf(studentId) ?? [])
    return { matched: matches.length, sent: deliver(body, to, 'single') }
  },
)
