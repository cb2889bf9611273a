import { useEffect, useEffectEvent } from 'react'
import { useNavigate } from 'react-router'
import { UNREAD_CHANGED_EVENT } from '#kit/data/events.ts'
import { useActiveKid } from '#kit/data/pupil.ts'
import { unreadMessages } from '#kit/data/unreadMessages.ts'
import { useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { type NotificationRecord, notificationsApi } from '#service/api/notificationsApi.ts'
import { useAuth } from '#service/session.tsx'
import { useStore } from '#service/store.ts'
import { childInLink, filterQuery, notificationLink, withFirstPage } from './messageTypes.ts'

/** The messages of a filter with their counts, and what a reader does with them. Only the first page tells of a failure. */
export function useMessages(filter: string) {
  const { user, isParent } = useAuth()
  const navigate = useNavigate()
  const { list: children, setKidId } = useActiveKid()
  const list = useAsyncData(() => notificationsApi.list(filterQuery(filter)), [filter])
  const summary = useAsyncData(() => notificationsApi.summary(), [user?.userId])
  const paging = useAction(filter)
  const marking = useAction()
  const messages = list.data?.items ?? []

  const change = (id: string, changes: Partial<NotificationRecord>) =>
    list.setData((page) => ({
      ...page,
      items: page.items.map((one) => (one._id === id ? { ...one, ...changes } : one)),
    }))

  // Called inside the work, so that the navigation's counters hear of it even when this page has been left.
  const recount = () => {
    summary.reload()
    window.dispatchEvent(new Event(UNREAD_CHANGED_EVENT))
  }

  // The badge hears of a new message, or of one read elsewhere, before this page does.
  const unread = useStore(unreadMessages)
  const readAnew = useEffectEvent(() => {
    if (unread === null || !summary.current || unread === summary.current.unread) return
    void summary.refresh()
    marking.run(() => notificationsApi.list(filterQuery(filter)), {
      id: 'anew',
      onDone: (first) => list.setData((shown) => withFirstPage(shown, first)),
    })
  })
  useEffect(() => readAnew(), [unread])

  const loadMore = () => {
    const cursor = list.current?.nextCursor
    if (!cursor) return
    paging.run(() => notificationsApi.list({ ...filterQuery(filter), cursor }), {
      // Where the first page has come anew meanwhile, this one may no longer join on.
      onDone: (next) =>
        list.setData((page) =>
          page.nextCursor === cursor ? { ...next, items: [...page.items, ...(next.items ?? [])] } : page,
        ),
    })
  }

  const open = (message: NotificationRecord) => {
    const link = notificationLink(message, isParent)
    const follow = () => {
      if (!link) return
      const childId = isParent && childInLink(link)
      const child = children.find(({ _id }) => _id === childId)
      // While the children are on their way the id alone has to do; pages fall back to a child of the reader's own.
      if (childId && (child || !children.length)) setKidId(childId, child)
      navigate(link)
    }
    if (message.status !== 'unread') return follow()
    marking.run(() => notificationsApi.markRead(message._id).then(recount), {
      id: message._id,
      onDone: () => {
        change(message._id, { status: 'read' })
        list.reload()
      },
      onSettled: follow,
    })
  }

  const markAll = () => {
    if (!messages.some(({ status }) => status === 'unread')) return
    marking.run(() => notificationsApi.markReadMany().then(recount), { id: 'all', onDone: list.reload })
  }

  const recordClaim = ({ _id, attachment }: NotificationRecord) => {
    change(_id, { status: 'read', attachment: attachment && { ...attachment, claimed: true } })
    marking.run(() => notificationsApi.markRead(_id).finally(recount), { id: `claim ${_id}` })
  }

  return {
    list,
    messages,
    summary,
    isLoadingMore: paging.busy(),
    isMarkingAll: marking.busy('all'),
    loadMore,
    open,
    markAll,
    recordClaim,
  }
}
