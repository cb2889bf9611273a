import type { theoremProgressApi } from '#api/theoremProgressApi.ts'
import { hasHistory } from '#model/family/pupils.ts'
import { compareTheoremEntries, readCloudEntries, type TheoremProgress } from '#page/theorems/progress/entries.ts'
import { advanceTheoremReview } from '#page/theorems/progress/ladder.ts'
import { answer } from '#server/answer.ts'
import { dayAgo, today } from '#server/days.ts'
import { perPupil } from '#server/store.ts'

type Progress = { entries: TheoremProgress; lastSaved?: string }

function practised(): Progress {
  const passed = (...steps: string[]) => ({ steps, updatedAt: dayAgo(3), reviews: 0 })
  const entries = {
    vieta: passed('guess', 'conditions'),
    'remainder-theorem': advanceTheoremReview(passed('statement', 'triggers', 'recognize'), dayAgo(3)),
    centroid: passed('statement'),
  }
  return { entries, lastSaved: dayAgo(3) }
}

const progressOf = perPupil(
  'theoremProgress',
  2,
  (studentId): Progress => (hasHistory(studentId) ? practised() : { entries: {} }),
)
const counted = (progress: Progress) => ({ ...progress, count: Object.keys(progress.entries).length })

answer<typeof theoremProgressApi.snapshot>('GET /students/:id/theorem-progress', ({ pupil }) =>
  counted(progressOf(pupil._id)),
)

answer<typeof theoremProgressApi.save, { entries?: unknown }>(
  'PUT /students/:id/theorem-progress',
  { entries: { '*': { reviews: 'number' } } },
  ({ pupil, body }) => {
    const progress = progressOf(pupil._id)
    // Of two records of one day, the one with more steps is the later.
    const ahead = Object.entries(readCloudEntries(body.entries)).filter(([id, sent]) => {
      const kept = Object.hasOwn(progress.entries, id) && progress.entries[id]
      return !kept || (compareTheoremEntries(sent, kept) || sent.steps.length - kept.steps.length) > 0
    })
    return counted(
      Object.assign(progress, { entries: { ...progress.entries, ...Object.fromEntries(ahead) }, lastSaved: today() }),
    )
  },
)
