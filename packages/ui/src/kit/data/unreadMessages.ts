import { createStore } from '#service/store.ts'

/** How many messages were unread when the badge was last brought up to date; null until there is an answer. */
export const unreadMessages = createStore<number | null>(null)
