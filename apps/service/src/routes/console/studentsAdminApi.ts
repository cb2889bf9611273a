import type { studentsAdminApi } from '#api/studentsAdminApi.ts'
import { activeDaysOf, attemptDetailOf, dayListOf } from '#model/attemptRecords.ts'
import { answer } from '#server/answer.ts'

answer<typeof studentsAdminApi.attempts>('GET /admin/students/:id/attempts', ({ pupil, query }) =>
  dayListOf(pupil._id, query.date),
)

answer<typeof studentsAdminApi.attemptActiveDays>('GET /admin/students/:id/attempts/active-days', ({ pupil, query }) =>
  activeDaysOf(pupil._id, query),
)

answer<typeof studentsAdminApi.attemptDetail>('GET /admin/students/:id/attempts/:attemptId', ({ pupil, params }) =>
  attemptDetailOf(pupil._id, params.attemptId),
)
