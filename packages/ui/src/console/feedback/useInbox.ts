import { useState } from 'react'
import { FEEDBACK_POLICY_DEFAULTS } from '#domain/limits.ts'
import { useAction } from '#kit/data/useAction.tsx'
import { type AsyncData, useAsyncData } from '#kit/data/useAsyncData.ts'
import { creditsApi } from '#service/api/creditsApi.ts'
import type { RewardGrant, RewardGrantResult } from '#service/api/feedbackApi.ts'
import { createStore } from '#service/store.ts'
import { useFailureNotice } from '../shared/useFailureNotice.ts'
import { grantNotice, type RewardTexts, type RewardWording, readGrant } from './rewards.ts'

interface InboxApi {
  markHandled: (id: string) => Promise<unknown>
  reward: (id: string, grant: RewardGrant) => Promise<RewardGrantResult>
}

const NOTHING_TYPED: RewardTexts = { amount: '', beans: '' }

export type Inbox<Entry = unknown> = ReturnType<typeof useInbox<Entry>>

/** What both inboxes do with their records. Marking and rewarding a record share its id as their busy key. */
export function useInbox<Entry>(list: AsyncData<Entry[]>, api: InboxApi, wording: RewardWording) {
  const action = useAction()
  useFailureNotice(list, action)
  const { rewardMin, rewardMax } = useAsyncData(() => creditsApi.feedbackPolicy(), []).data ?? FEEDBACK_POLICY_DEFAULTS
  const range = { min: rewardMin, max: rewardMax }
  // Kept here, since the cards give way to a placeholder during every load; in a store, so that a key draws one row.
  const [typed] = useState(() => createStore<Partial<Record<string, RewardTexts>>>({}))
  const textsOf = (id: string) => typed.get()[id] ?? NOTHING_TYPED
  const type = (id: string, texts: Partial<RewardTexts>) =>
    typed.set((before) => ({ ...before, [id]: { ...NOTHING_TYPED, ...before[id], ...texts } }))

  return {
    action,
    wording,
    range,
    textsOf,
    watchTexts: typed.subscribe,
    type,
    records: list.data ?? [],
    loading: list.loading,
    loaded: list.loaded,
    /** After an action, whose notice stays. */
    reload: list.reload,
    /** A change whose reply was lost may have been made: the records tell. */
    onLost: list.refresh,
    refresh() {
      action.tell(null)
      list.reload()
    },
    markHandled: (id: string) =>
      action.run(() => api.markHandled(id), { id, failed: '操作失败: ', onLost: list.refresh, onDone: list.reload }),
    grant(id: string) {
      const grant = readGrant(textsOf(id), range)
      if (typeof grant === 'string') return action.tell(grant, 'bad')
      action.run(() => api.reward(id, grant), {
        id,
        done: (result) => grantNotice(result, wording),
        failed: '发放失败: ',
        onLost: list.refresh,
        onDone() {
          type(id, NOTHING_TYPED)
          list.reload()
        },
      })
    },
  }
}
