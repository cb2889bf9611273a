import { todayKey } from '#domain/dateKeys.ts'
import { useActiveKid } from '#kit/data/pupil.ts'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { attemptsApi } from '#service/api/attemptsApi.ts'

/** The child a parent works on, and what the child answered today. */
export function useActiveChildSummary() {
  const { kid: activeKid, list, loading, error, setKidId } = useActiveKid()
  const id = activeKid?._id
  const day = todayKey()
  const today = useAsyncData(
    async () => (id ? attemptsApi.history(id, day) : []),
    [id, day],
    // The sidebar and the content area both show it.
    id && `shell:${id}:today:${day}`,
  )
  // Not the answers of the child before, while those of the next one load.
  const answers = (!today.loading && !today.error && today.data) || []
  return { list, activeKid, loading, error, setKidId, todayCount: answers.length, latestAt: answers[0]?.createdAt }
}
