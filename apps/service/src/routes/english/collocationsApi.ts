import type { CollocationToCollect, collocationsApi } from '#api/collocationsApi.ts'
import { now } from '#model/days.ts'
import { collocationsIn } from '#seed/englishLibrary.ts'
import { answer } from '#server/answer.ts'
import { badRequest } from '#server/errors.ts'
import { perPupil } from '#server/store.ts'

const bookOf = perPupil('collocationBook', 1, (): (CollocationToCollect & { addedAt: string })[] => [])

const isCollected = (studentId: string, phrase: string) => bookOf(studentId).some((entry) => entry.phrase === phrase)

answer<typeof collocationsApi.scan, { text?: string; limit?: number }>(
  'POST /students/:id/collocations/scan',
  ({ pupil, body: { text = '', limit = 6 } }) =>
    collocationsIn(text)
      .slice(0, limit)
      .map((hit) => ({ ...hit, collected: isCollected(pupil._id, hit.phrase) })),
)

answer<typeof collocationsApi.collect, CollocationToCollect>(
  'POST /students/:id/collocations/book',
  ({ pupil, body: { phrase, sourceKind = 'manual', sourceRef, viewed } }) => {
    if (!phrase) throw badRequest('请填写搭配')
    const duplicate = isCollected(pupil._id, phrase)
    if (!duplicate) bookOf(pupil._id).push({ phrase, sourceKind, sourceRef, viewed, addedAt: now() })
    return { phrase, duplicate }
  },
)
