import type { mistakeBookApi } from '#api/mistakeBookApi.ts'
import { filedMistakesOf, questionDraftsOf } from '#model/work/answers/mistakes.ts'
import { answer } from '#server/answer.ts'
import { badRequest, notFound } from '#server/errors.ts'

answer<typeof mistakeBookApi.listMyDrafts>('GET /students/:id/question-drafts', ({ pupil }) =>
  questionDraftsOf(pupil._id),
)

answer<typeof mistakeBookApi.withdrawContribution>(
  'DELETE /students/:id/mistake-book/:entryId/contribution',
  ({ pupil, params: { entryId } }) => {
    const entry = filedMistakesOf(pupil._id).find(({ photoEntryId }) => photoEntryId === entryId)
    if (!entry) throw notFound('错题')
    if (entry.contributionState !== 'contribution_started') throw badRequest('这道题没有可以撤回的沉淀')
    entry.contributionState = 'archived'
    const drafts = questionDraftsOf(pupil._id)
    const place = drafts.findIndex(({ photoEntryId }) => photoEntryId === entryId)
    if (place >= 0) drafts.splice(place, 1)
  },
)
