import type { writingApi } from '#api/writingApi.ts'
import { requireCredits } from '#model/family/credits.ts'
import { payBeans, walletOf } from '#model/purse/beans.ts'
import {
  cardsOf,
  createCard,
  findCard,
  genreOf,
  requireCallLeft,
  saveStep,
  summaryOf,
  workspaceOf,
} from '#model/work/writing/writing.ts'
import { evaluateCard } from '#model/work/writing/writingAdvice.ts'
import { conceptionText, worryOver } from '#model/work/writing/writingChecks.ts'
import { directionsFor } from '#model/work/writing/writingDirections.ts'
import { deleteCard } from '#model/work/writing/writingNotes.ts'
import { STEP_SUGGEST_KEYS, stepName } from '#page/writing/genres.ts'
import { WRITING_LIMITS } from '#page/writing/limits.ts'
import '#model/history/writingCards.ts'
import { answer } from '#server/answer.ts'
import { badRequest, ServiceError } from '#server/errors.ts'

const CARDS = '/students/:id/writing/workspaces'
const CARD = `${CARDS}/:card`

answer<typeof writingApi.list>(`GET ${CARDS}`, ({ pupil, query }) => ({
  items: cardsOf(pupil._id)
    .map(summaryOf)
    .filter(({ status }) => !query.status || status === query.status)
    .slice(0, Number(query.limit) || undefined),
}))

/** One in which nothing was written is begun again: its making may never have been answered. */
answer<typeof writingApi.create, { genreId: string; stage: string }>(`POST ${CARDS}`, ({ pupil, body }) => {
  const untouched = cardsOf(pupil._id).find(
    ({ genreId, stage, verdicts, article }) =>
      genreId === body.genreId && stage === body.stage && !Object.keys(verdicts).length && !article.length,
  )
  const { workspaceId } = untouched ?? createCard(pupil._id, body)
  return { workspaceId }
})

answer<typeof writingApi.detail>(`GET ${CARD}`, ({ pupil, params }) => workspaceOf(findCard(pupil._id, params.card)))

answer<typeof writingApi.remove>(`DELETE ${CARD}`, ({ pupil, params }) => {
  deleteCard(findCard(pupil._id, params.card))
})

answer<typeof writingApi.patchStep, Record<string, unknown>>(
  `PATCH ${CARD}/steps/:step`,
  {
    promptText: 'text',
    targetWords: 'number',
    sentence: 'text',
    draft: 'text',
    items: [{ id: 'text', kind: 'text', 'nodeRef?': 'text', purpose: 'text', text: 'text' }],
    nodes: [{ id: 'text', event: 'text' }],
    points: [{ nodeId: 'text', label: 'text' }],
  },
  ({ pupil, params, body }) => saveStep(findCard(pupil._id, params.card), params.step!, body),
)

answer<typeof writingApi.suggestStep, { stepKey: string }>(`POST ${CARD}/suggest`, ({ pupil, params, body }) => {
  const card = findCard(pupil._id, params.card)
  const { stepKey } = body
  if (!STEP_SUGGEST_KEYS.includes(stepKey)) throw badRequest('这一步没有 AI 方向')
  const options = directionsFor(card, stepKey)

  const { steps } = genreOf(card)
  const earlier = steps.slice(
    0,
    steps.findIndex(({ key }) => key === stepKey),
  )
  const basis = JSON.stringify(earlier.map(({ key }) => card.steps[key as keyof typeof card.steps]))
  const paidFor = card.paidFor[stepKey] ?? []
  const cost = paidFor.includes(basis) ? 0 : WRITING_LIMITS.stepSuggestSugarCost
  if (cost > 0) {
    requireCredits(pupil)
    requireCallLeft(card)
    const details = { refId: card.workspaceId, note: `写作 · ${stepName(genreOf(card), stepKey)}的三个方向` }
    const paid = payBeans(pupil._id, cost, 'writing', details)
    if (!paid.ok) throw new ServiceError(400, 'INSUFFICIENT_BEANS', `这一次要 ${cost} 个糖豆：${paid.reason}`)
    card.paidFor[stepKey] = [...paidFor, basis]
    card.callsUsed += 1
  }
  return { options, cost, balance: walletOf(pupil._id).balance }
})

answer<typeof writingApi.evaluate>(`POST ${CARD}/evaluate`, ({ pupil, params }) => {
  const card = findCard(pupil._id, params.card)
  if (!workspaceOf(card).stepsPassed)
    throw new ServiceError(409, 'STEP_NOT_PASSED', '构思还有步骤没通过，先补齐再生成评价')
  if (!card.review || card.review.stale) {
    if (!worryOver(conceptionText(card))) requireCredits(pupil)
    requireCallLeft(card)
  }
  evaluateCard(card)
})
