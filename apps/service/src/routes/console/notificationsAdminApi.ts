import { randomUUID } from 'node:crypto'
import type { notificationsAdminApi, ProfileHit, SentMessageEntry } from '#api/notificationsAdminApi.ts'
import { gradeLabel, SCHOOL_STAGE_LABELS } from '#domain/school.ts'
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

const SCHOOLS = [
  (['primary', 'junior', 'senior', 'university'] as const).map((stage) => SCHOOL_STAGE_LABELS[stage]),
  Array.from({ length: 12 }, (_, before) => gradeLabel(null, before + 1)),
]

/** "高中" and "高一". */
const schoolOf = ({ stage, grade, academicSystem }: Pupil): string[] => [
  SCHOOL_STAGE_LABELS[stage],
  stage === 'university' ? '' : gradeLabel(academicSystem, grade),
]

/**
 * No vectors here: a pupil is as similar as the description's pairs of characters turn up in what went wrong. The school that
 * it names is no likeness: whoever goes to another one isn't meant.
 */
function matchesOf(description: string, limit: number): ProfileHit[] {
  const text = description
    .replace(/[七八九]年级/g, (name) => SCHOOLS[1]['七八九'.indexOf(name[0]) + 6])
    // "高三年级" is no 三年级.
    .replace(/(?<=[初高][一二三])年级/g, '')
  const named = SCHOOLS.map((names) => names.filter((name) => text.includes(name)))
  const weakness = named.flat().reduce((rest, name) => rest.replace(name, ' '), text)
  const pairs = [...weakness.replace(/的|学?生/g, ' ').matchAll(/(?=(\p{L}{2}))/gu)].map(([, pair]) => pair)
  return pupils()
    .filter((pupil) => named.every((names, place) => !names.length || names.includes(schoolOf(pupil)[place])))
    .map(({ _id, name, stage, grade }) => {
      const profile = attemptsOf(_id)
        .filter(isWrong)
        .map((attempt) => `${attempt.subject}薄弱 ${attempt.topic}薄弱 ${causeOf(attempt) ?? ''}`)
        .join(' ')
      const share = pairs.length
        ? countOf(pairs, (pair) => profile.includes(pair)) / pairs.length
        : Number(named.flat().length > 0)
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
    const to = matches.flatMap(({ studentId }) => accountOf(studentId) ?? []).filter(({ disabled }) => !disabled)
    return { matched: matches.length, sent: deliver(body, to, 'single') }
  },
)
