import { useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { useDraft } from '#kit/forms/useDraft.ts'
import { plansApi } from '#service/api/plansApi.ts'
import { type Library, withoutStale } from './knowledgeOrder.ts'

async function loadOrder(kidId: string, subject: string) {
  const [first] = (await plansApi.getKnowledgeOrder(kidId, subject)) ?? []
  return { reqIds: first?.orderedReqIds ?? [], nodeIds: first?.orderedNodeIds ?? [] }
}

/** One child's order of one subject while the parent arranges it. */
export function useOrderDraft(kidId: string | null, subject: string) {
  const key = `${kidId}|${subject}`
  const stored = useAsyncData(async () => (kidId && subject ? loadOrder(kidId, subject) : null), [kidId, subject])
  const saved = stored.current
  const { draft: order, set, dirty, markSaved } = useDraft(saved?.reqIds ?? [], key)
  const action = useAction(key)

  const save = async (library: Library) => {
    if (!kidId || !saved) return false
    const reqIds = withoutStale(order, library)
    return action.run(() => plansApi.setKnowledgeOrder(kidId, subject, saved.nodeIds, reqIds), {
      failed: '保存失败: ',
      onDone: () => {
        set((now) => withoutStale(now, library))
        markSaved(reqIds)
        stored.setData({ ...saved, reqIds })
      },
    })
  }

  return {
    key,
    order,
    set,
    isDirty: dirty,
    /** An older order by nodes of the capability tree, which is only kept. */
    nodeCount: saved?.nodeIds.length ?? 0,
    /** Until the saved order is known, a save would wipe it. */
    isLocked: !saved,
    hasFailed: stored.error !== null,
    retry: stored.reload,
    action,
    save,
  }
}

export type OrderDraft = ReturnType<typeof useOrderDraft>
