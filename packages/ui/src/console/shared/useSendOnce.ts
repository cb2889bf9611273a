import { useRef } from 'react'
import { isReplyLost } from '#kit/data/errorText.ts'

/**
 * For what must not go out twice. Answers null when it has gone out although its reply was lost: since before it was
 * sent, the record has got an entry of it. What remains in doubt is looked for again before it is sent once more.
 *
 *     const sendOnce = useSendOnce(() => api.gifts(), ({ giftId }) => giftId)
 *     action.run(() => sendOnce(request, api.grantGift, (gift) => gift.itemId === request.itemId), …)
 */
export function useSendOnce<Entry>(read: () => Promise<Entry[] | null>, idOf: (entry: Entry) => string) {
  const doubtful = useRef<{ text: string; before: string[] } | null>(null)

  return async <Request, Answer>(
    request: Request,
    send: (request: Request) => Promise<Answer>,
    isOfIt: (entry: Entry) => boolean,
  ): Promise<Answer | null> => {
    const listed = async () => ((await read()) ?? []).filter(isOfIt).map(idOf)
    const isNewSince = async (before: string[]) => (await listed()).some((id) => !before.includes(id))
    const text = JSON.stringify(request)
    const doubt = doubtful.current?.text === text ? doubtful.current : null
    const hasGoneOut = doubt !== null && (await isNewSince(doubt.before))
    doubtful.current = null
    if (hasGoneOut) return null
    // Without the record from before, an equal one of earlier would pass for this one.
    const before = doubt?.before ?? (await listed().catch(() => null))
    try {
      return await send(request)
    } catch (failure) {
      if (!isReplyLost(failure) || !before) throw failure
      if (await isNewSince(before).catch(() => false)) return null
      doubtful.current = { text, before }
      throw failure
    }
  }
}
