import { randomUUID } from 'node:crypto'
import type { notificationsAdminApi, ProfileHit, SentMessageEntry } from '#api/notificationsAdminApi.ts'
import { SCHOOL_STAGE_LABELS } from '#domain/school.ts'
import { sendMessage } from '#model/family/messages.ts'
import { type Person, people } from '#model/family/people.ts'
import { accountOf, pupils } from '#model/family/pupils.ts'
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

/** No vectors here: a pupil is as similar as the description's pairs of characters turn up in what went wrong. */
function matchesOf(description: string, limit: number): ProfileHit[] {
  const pairs = [...description.matchAll(/(?=(\p{L}{2}))/gu)].map(([, pair]) => pair)
  return pupils()
    .map(({ _id, name, stage, grade }) => {
      const weaknesses = attemptsOf(_id)
        .filter(isWrong)
        .map((attempt) => `${attempt.subject}薄弱 ${attempt.topic}薄弱 ${causeOf(attempt) ?? ''}`)
      const profile = `${SCHOOL_STAGE_LABELS[stage]}生 ${weaknesses.join(' ')}`
      const share = countOf(pairs, (pair) => profile.includes(pair)) / pairs.length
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
