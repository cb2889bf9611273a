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
export function useInbox<Entry>(list: AsyncData<Entry[] | null>, api: InboxApi, wording: RewardWording) {
  const action = useAction()
  useFailureNotice(list, action)
  const { rewardMin, rewardMax } = useAsyncData(() => creditsApi.feedbackPolicy(), []).data ?? FEEDBACK_POLICY_DEFAULTS
  const range = { min: rewardMin, max: rewardMax }
  // Kept here, since the cards give way to a placeholder while another list loads; in a store, so that a key draws one
  // row.
  const [typed] = useState(() => createStore<Partial<Record<string, RewardTexts>>>({}))
  const textsOf = (id: string) => typed.get()[id] ?? NOTHING_TYPED
  const type = (id: string, texts: Partial<RewardTexts>) =>
    typed.set((before) => ({ ...before, [id]: { ...NOTHING_TYPED, ...before[id], ...texts } }))

  /** Work that ends once the records are read anew: they stay in their place, and offer nothing that was just done. */
  const andRead =
    <T>(work: () => Promise<T>) =>
    async () => {
      const result = await work()
      if (!(await list.refresh())) list.reload()
      return result
    }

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
    andRead,
    /** After a failure: the change may have been made all the same, or by somebody else before. The records tell. */
    onFailed: list.refresh,
    refresh() {
      action.tell(null)
      list.reload()
    },
    markHandled: (id: string) =>
      action.run(
        andRead(() => api.markHandled(id)),
        { id, failed: '操作失败: ', onFailed: list.refresh },
      ),
    grant(id: string) {
      const grant = readGrant(textsOf(id), range)
      if (typeof grant === 'string') return action.tell(grant, 'bad')
      action.run(
        andRead(() => api.reward(id, grant)),
        {
          id,
          done: (result) => grantNotice(result, wording),
          failed: '发放失败: ',
          onFailed: list.refresh,
          onDone: () => type(id, NOTHING_TYPED),
        },
      )
    },
  }
}
