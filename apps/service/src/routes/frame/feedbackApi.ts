import { randomUUID } from 'node:crypto'
import type { feedbackApi, NewFeedback } from '#api/feedbackApi.ts'
import { bookCredits } from '#model/credits.ts'
import { now } from '#model/days.ts'
import { feedbackPolicy, feedbackRecords } from '#model/feedback.ts'
import { answer } from '#server/answer.ts'
import { badRequest } from '#server/errors.ts'

/** How reports begin that the page sends by itself; nobody pays for those. */
const AUTOMATIC = '[自动上报'

answer<typeof feedbackApi.create, NewFeedback>('POST /feedback', ({ person, body }) => {
  const { userId, tenantId, name: userName, roles } = person
  if (!body.content?.trim() || body.content.length > 1000) throw badRequest('内容需为 1 到 1000 字')
  const submitCharge = body.content.startsWith(AUTOMATIC) ? 0 : feedbackPolicy().submitCost
  bookCredits({ tenantId, type: 'consume', scene: 'feedback_submit', amount: -submitCharge })
  feedbackRecords().unshift({
    ...body,
    _id: randomUUID(),
    createdAt: now(),
    status: 'open',
    userId,
    userName,
    roles,
    submitCharge,
  })
  return { submitCharge }
})

answer<typeof feedbackApi.list>('GET /admin/feedback', ({ query }) =>
  feedbackRecords().filter(({ status }) => !query.status || status === query.status),
)
