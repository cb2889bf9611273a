import { randomUUID } from 'node:crypto'
import type { NotificationRecord } from '#api/notificationsApi.ts'
import { type Dated, dated, fileByTime } from '#server/days.ts'
import { slice } from '#server/store.ts'

export type Message = NotificationRecord & Dated & { userId: string }

type NewMessage = Omit<NotificationRecord, '_id' | 'status' | 'createdAt'> & { at?: string; status?: Message['status'] }

export const allMessages = slice('messages', 1, (): Message[] => [])

export const messagesOf = (userId: string): Message[] => allMessages().filter((message) => message.userId === userId)

/** Takes back what has been overtaken. */
export function withdrawMessages(isOvertaken: (message: Message) => boolean): void {
  const messages = allMessages()
  messages.splice(0, messages.length, ...messages.filter((message) => !isOvertaken(message)))
}

export const sendMessage = (userId: string, { at, status = 'unread', ...message }: NewMessage): Message =>
  fileByTime(allMessages(), { _id: randomUUID(), userId, status, ...message, ...dated(at) })

/** For messages to parents: of several children they land with the one that it is about. */
export const linkToChild = (page: `/parent${string}`, child: string, more: Record<string, string> = {}): string =>
  `${page}?${new URLSearchParams({ child, ...more })}`
