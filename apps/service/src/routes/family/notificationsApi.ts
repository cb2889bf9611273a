import type { notificationsApi } from '#api/notificationsApi.ts'
import { messagesOf } from '#model/messages.ts'
import { groupsOf } from '#model/sums.ts'
import { answer } from '#server/answer.ts'

answer<typeof notificationsApi.summary>('GET /notifications/summary', ({ person }) => {
  const all = messagesOf(person.userId)
  const unread = all.filter(({ status }) => status === 'unread')
  const byType = groupsOf(unread, ({ type }) => type).map(([type, messages]) => [type, messages.length] as const)
  return { unread: unread.length, total: all.length, byType: Object.fromEntries(byType) }
})
