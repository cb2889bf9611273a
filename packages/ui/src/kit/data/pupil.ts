import { useEffect, useEffectEvent } from 'react'
import { studentsApi } from '#service/api/studentsApi.ts'
import { useAuth } from '#service/session.tsx'
import { createStore, useStore } from '#service/store.ts'
import { useAsyncData } from './useAsyncData.ts'

const childrenChanges = createStore(0)

/** After a child was created, changed or removed: every list of the children is loaded again. */
export const announceChildrenChanged = (): void => childrenChanges.set(childrenChanges.get() + 1)

/** The child a parent is working on, and all of the parent's children. */
export function useActiveKid() {
  const { isParent, kidId, setKidId } = useAuth()
  const changes = useStore(childrenChanges)
  const children = useAsyncData(async () => (isParent ? studentsApi.bound() : []), [isParent, changes])
  const list = (isParent && children.data) || []
  const chosen = list.find((child) => child._id === kidId)
  const kid = chosen ?? list[0] ?? null

  // A child that was removed, or none chosen yet: the first one takes its place for the whole program.
  const choose = useEffectEvent(setKidId)
  useEffect(() => {
    if (kid && !chosen && !children.stale) choose(kid._id, kid)
  }, [kid, chosen, children.stale])

  return { kid, list, loading: isParent && children.loading, error: children.error, reload: children.reload, setKidId }
}

/** Whose data a page shows: the parent's active child, or the pupil's own; null while that is unknown. */
export function useCurrentStudentId(): string | null {
  const { isParent, studentId } = useAuth()
  const { kid } = useActiveKid()
  return isParent ? (kid?._id ?? null) : studentId
}
