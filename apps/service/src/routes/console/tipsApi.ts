import { randomUUID } from 'node:crypto'
import type { Tip, tipsApi } from '#api/tipsApi.ts'
import { TIP_MAX_LENGTH } from '#domain/limits.ts'
import { answer } from '#server/answer.ts'
import { badRequest, notFound } from '#server/errors.ts'
import { slice } from '#server/store.ts'

const tips = slice('tips', 1, () =>
  [
    '先圈出题目里的条件，再动笔，比做完再检查省时间。',
    '卡住的时候，把“要求什么”写在最上面，再倒着想需要哪一步。',
    '做完一题，用一句话说说它考了什么，记得更牢。',
    '写下的思路越具体，老师越能看出你卡在哪一步。',
  ].map((content, at): Tip => ({ id: `tip-${at + 1}`, content, status: 'active' })),
)

function checked(content = ''): string {
  if (!content.trim() || content.length > TIP_MAX_LENGTH) throw badRequest(`贴士内容须为 1 到 ${TIP_MAX_LENGTH} 字`)
  return content
}

function findTip(id: string): Tip {
  const tip = tips().find((other) => other.id === id)
  if (!tip) throw notFound('小贴士')
  return tip
}

answer<typeof tipsApi.active>('GET /tips', () =>
  tips()
    .filter(({ status }) => status === 'active')
    .map(({ content }) => ({ content })),
)

answer<typeof tipsApi.list>('GET /admin/tips', tips)

answer<typeof tipsApi.create, Partial<Tip>>('POST /admin/tips', { content: 'text' }, ({ body }) => {
  tips().unshift({ id: randomUUID(), content: checked(body.content), status: 'active' })
})

answer<typeof tipsApi.update, Partial<Tip>>('PUT /admin/tips/:tipId', { content: 'text' }, ({ params, body }) => {
  const tip = findTip(params.tipId)
  Object.assign(tip, { content: checked(body.content ?? tip.content), status: body.status ?? tip.status })
})

answer<typeof tipsApi.remove>('DELETE /admin/tips/:tipId', ({ params }) => {
  tips().splice(tips().indexOf(findTip(params.tipId)), 1)
})
