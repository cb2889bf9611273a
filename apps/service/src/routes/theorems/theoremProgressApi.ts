import type { TheoremProgressEntry, theoremProgressApi } from '#api/theoremProgressApi.ts'
import { today } from '#model/days.ts'
import { answer } from '#server/answer.ts'
import { perPupil } from '#server/store.ts'

type Progress = { entries: Record<string, TheoremProgressEntry>; lastSaved?: string }

const progressOf = perPupil('theoremProgress', 1, (): Progress => ({ entries: {} }))
const counted = (progress: Progress) => ({ ...progress, count: Object.keys(progress.entries).length })

answer<typeof theoremProgressApi.snapshot>('GET /students/:id/theorem-progress', ({ pupil }) =>
  counted(progressOf(pupil._id)),
)

answer<typeof theoremProgressApi.save, Partial<Progress>>('PUT /students/:id/theorem-progress', ({ pupil, body }) =>
  counted(Object.assign(progressOf(pupil._id), { entries: body.entries ?? {}, lastSaved: today() })),
)
