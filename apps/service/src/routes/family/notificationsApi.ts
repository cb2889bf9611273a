import type { NotificationRecord, notificationsApi } from '#api/notificationsApi.ts'
import { type Message, messagesOf } from '#model/family/messages.ts'
import type { Person } from '#model/family/people.ts'
import { childrenOf } from '#model/family/pupils.ts'
import { findGift } from '#model/purse/gifts.ts'
import { tellOfAbsence, tellOfEndedWeeks, tellOfPlan } from '#model/work/goals/familyNews.ts'
import { answer } from '#server/answer.ts'
import { notFound } from '#server/errors.ts'
import { countOf, groupsOf } from '#server/sums.ts'

const PAGE_SIZE = 10

/** Whether a prize is claimed is the gift's to say: it may have been claimed in the shop. */
function viewOf({ userId, day, attachment, ...message }: Message): NotificationRecord {
  if (!attachment) return message
  const status = findGift(attachment.giftId)?.status
  return { ...message, attachment: { ...attachment, claimed: status === 'claimed', revoked: status === 'revoked' } }
}

/** No timer runs: the day's plan is told of when a pupil looks, a child's week and long absence when a parent does. */
function messagesFor(person: Person): Message[] {
  const { userId, studentId } = person
  if (studentId) tellOfPlan(studentId)
  for (const { _id } of childrenOf(person)) {
    tellOfEndedWeeks(_id)
    tellOfAbsence(_id)
  }
  return messagesOf(userId)
}

/** Newest first; the cursor is the id of the last message of the page before. */
answer<typeof notificationsApi.list>('GET /notifications', ({ person, query: { status, type, cursor, limit } }) => {
  const all = messagesFor(person).toReversed()
  const rest = all
    .slice(all.findIndex(({ _id }) => _id === cursor) + 1)
    .filter((message) => (!status || message.status === status) && (!type || message.type === type))
  const items = rest.slice(0, Number(limit) || PAGE_SIZE).map(viewOf)
  const hasMore = rest.length > items.length
  return { items, hasMore, nextCursor: hasMore ? items.at(-1)?._id : null }
})

answer<typeof notificationsApi.summary>('GET /notifications/summary', ({ person }) => {
  const all = messagesFor(person)
  const byType = groupsOf(all, ({ type }) => type).map(([type, messages]) => [type, messages.length] as const)
  return {
    unread: countOf(all, ({ status }) => status === 'unread'),
    total: all.length,
    byType: Object.fromEntries(byType),
  }
})

answer<typeof notificationsApi.markRead>('POST /notifications/:id/read', ({ person, params }) => {
  const message = messagesOf(person.userId).find(({ _id }) => _id === params.id)
  if (!message) throw notFound('消息')
  message.status = 'read'
})

answer<typeof notificationsApi.markReadMany, { ids?: string[]; all?: boolean }>(
  'POST /notifications/read',
  { ids: ['text'] },
  ({ person, body }) => {
    for (const message of messagesOf(person.userId)) {
      if (body.all || body.ids?.includes(message._id)) message.status = 'read'
    }
  },
)
