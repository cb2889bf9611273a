import { useEffect, useState } from 'react'
import { type RootTree, vocabularyApi } from '#service/api/vocabularyApi.ts'

/** Kept as long as the program runs; null for a root of which there is no tree. */
const trees = new Map<string, RootTree | null>()
const requests = new Map<string, Promise<void>>()

function loadTree(rootKey: string, studentId: string): Promise<void> {
  const running = requests.get(rootKey)
  if (running) return running
  const request = vocabularyApi
    .rootTreeOfRoot(studentId, rootKey)
    .then(
      (tree) => void trees.set(rootKey, tree ?? null),
      // Not kept, so that the next sheet asks again.
      () => {},
    )
    .finally(() => requests.delete(rootKey))
  requests.set(rootKey, request)
  return request
}

export function useRootTree(
  rootKey: string | null | undefined,
  studentId: string | null | undefined,
): { data: RootTree | null; loading: boolean } {
  const [tried, setTried] = useState<string | null>(null)
  useEffect(() => {
    if (!rootKey || !studentId || trees.has(rootKey)) return
    let wanted = true
    void loadTree(rootKey, studentId).then(() => {
      if (wanted) setTried(rootKey)
    })
    return () => {
      wanted = false
    }
  }, [rootKey, studentId])

  if (!rootKey || !studentId) return { data: null, loading: false }
  return { data: trees.get(rootKey) ?? null, loading: !trees.has(rootKey) && tried !== rootKey }
}
