import { randomUUID } from 'node:crypto'
import type { feedbackApi, NewFeedback, RewardGrant } from '#api/feedbackApi.ts'
import { people } from '#model/family/people.ts'
import { chargeSubmission, feedbackRecords, grantReward, markHandled } from '#model/purse/feedback.ts'
import { now } from '#server/days.ts'
import '#model/history/inboxes.ts'
import { answer } from '#server/answer.ts'
import { badRequest, notFound } from '#server/errors.ts'

/** How reports begin that the page sends by itself; nobody pays for those. */
const AUTOMATIC = '[自动上报'

answer<typeof feedbackApi.create, NewFeedback>(
  'POST /feedback',
  { content: 'text', images: [{ size: 'number' }] },
  ({ person, body }) => {
    const { userId, name: userName, roles } = person
    if (!body.content?.trim() || body.content.length > 1000) throw badRequest('内容需为 1 到 1000 字')
    const submitCharge = body.content.startsWith(AUTOMATIC) ? 0 : chargeSubmission(person)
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
  },
)

answer<typeof feedbackApi.list>('GET /admin/feedback', ({ query }) =>
  feedbackRecords().filter(({ status }) => !query.status || status === query.status),
)

function findRecord(id: string) {
  const record = feedbackRecords().find(({ _id }) => _id === id)
  if (!record) throw notFound('反馈')
  return record
}

answer<typeof feedbackApi.markHandled>('POST /admin/feedback/:id/handled', ({ params }) =>
  markHandled(findRecord(params.id)),
)

answer<typeof feedbackApi.reward, RewardGrant>(
  'POST /admin/feedback/:id/reward',
  { amount: 'number', sugarBeans: 'number' },
  ({ params, body }) => {
    const record = findRecord(params.id)
    const sender = people().find(({ userId }) => userId === record.userId)
    if (!sender) throw notFound('发起人')
    return grantReward(record, body, sender, `反馈「${record.content.slice(0, 30)}」`)
  },
)
