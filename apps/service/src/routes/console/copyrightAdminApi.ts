import type {
  copyrightAdminApi,
  QuestionRights,
  RightsGateState,
  RightsPolicy,
  RightsTag,
  RightsTier,
} from '#api/copyrightAdminApi.ts'
import { allAttempts } from '#model/practice/attempts.ts'
import {
  type BankQuestion,
  bankQuestions,
  bankRecords,
  changeRights,
  isListed,
  isSupplied,
  type RightsChange,
} from '#model/practice/bankRecords.ts'
import { RIGHTS_TIERS, tagRefusal } from '#page/console/rights/rightsTiers.ts'
import { answer } from '#server/answer.ts'
import { lastDays, now, within } from '#server/days.ts'
import { badRequest } from '#server/errors.ts'
import { pageOf } from '#server/paging.ts'
import { slice } from '#server/store.ts'
import { countOf, groupsOf, sharesOf } from '#server/sums.ts'

const PATH = '/admin/copyright'

const storedGate = slice(
  'rightsGate',
  2,
  () => ({
    enabled: false,
    policy: {
      thresholds: { R1: 10000, R2: 30000, R3: 60000, R4: 100000 },
      quotas: { R3: 50, R4: 20 },
    } as RightsPolicy,
  }),
  { 2: (policy: RightsPolicy) => ({ enabled: false, policy }) },
)

/** This service holds back no question, so its deployment switch is off and the gate stays in shadow mode. */
const gate = (): RightsGateState => ({
  deployEnabled: false,
  effectiveEnabled: false,
  effectivePolicy: storedGate().policy,
})

/** Undone only where nobody has decided anew since `taggedAt`. */
type Undoable = RightsChange & { taggedAt?: string }

/** What the latest change of rights to any of these questions did to each that it touched. */
function latestChange(ids: string[]) {
  const latest = bankRecords().actions.findLast(
    ({ fields, touched }) => fields?.includes('copyright') && ids.some((id) => Object.hasOwn(touched, id)),
  )
  return Object.entries(latest?.touched ?? {}) as [string, { before?: QuestionRights; after?: QuestionRights }][]
}

/** Whenever it was decided. */
const decisionText = (rights: (readonly [string, QuestionRights | undefined])[]) =>
  JSON.stringify(rights, (key, value) => (key === 'reviewedAt' ? undefined : value))

const tierOf = (question?: BankQuestion): RightsTier => question?.copyright?.tier ?? 'unknown'

const perTier = (figure: (tier: RightsTier, place: number) => number) =>
  Object.fromEntries(RIGHTS_TIERS.map((tier, place) => [tier, figure(tier, place)])) as Record<RightsTier, number>

const countTiers = (questions: BankQuestion[]) => perTier((tier) => countOf(questions, (one) => tierOf(one) === tier))

const tally = (keys: string[]) => Object.fromEntries(groupsOf(keys, String).map(([key, all]) => [key, all.length]))

answer<typeof copyrightAdminApi.stats>(`GET ${PATH}/stats`, () => {
  const byId = new Map(bankQuestions().map((question) => [question._id, question]))
  const all = [...byId.values()].filter(isListed)
  const supplied = all.filter(isSupplied)
  const [byTier, byTierSupply] = [countTiers(all), countTiers(supplied)]
  const ratios = sharesOf(Object.values(byTierSupply), 1)
  const missingField = countOf(all, ({ copyright }) => !copyright)
  const week = lastDays(7)
  const delivered = allAttempts().filter(({ day }) => within(week, day))
  return {
    total: all.length,
    supplyTotal: supplied.length,
    unknownGoverned: byTier.unknown,
    unknownLiteral: byTier.unknown - missingField,
    missingField,
    byTier,
    byTierSupply,
    supplyRatio: perTier((_, place) => ratios[place]),
    byOriginKind: tally(all.flatMap(({ copyright }) => copyright?.originKind ?? [])),
    deliveryLast7d: tally(delivered.map(({ questionId }) => tierOf(byId.get(questionId)))),
    gate: { deployEnabled: gate().deployEnabled, enforcing: gate().effectiveEnabled },
  }
})

answer<typeof copyrightAdminApi.statsByKp>(`GET ${PATH}/stats-by-kp`, () => {
  const hung = bankQuestions()
    .filter(isListed)
    .flatMap((question) => question.knowledgePointIds.map((id) => ({ id, question })))
  const rows = groupsOf(hung, ({ id }) => id).map(([id, entries]) => [
    id,
    { total: entries.length, ...countTiers(entries.map(({ question }) => question)) },
  ])
  return { byKp: Object.fromEntries(rows), generatedAt: now() }
})

answer<typeof copyrightAdminApi.listQuestions>(`GET ${PATH}/questions`, ({ query }) => {
  const matches = (question: BankQuestion) => {
    const { status, source, passageId, copyright } = question
    const texts = { passageId, ...copyright?.originRef }
    return (
      (!query.tier || (query.tier === 'untagged' ? !copyright : tierOf(question) === query.tier)) &&
      (!query.status || status === query.status) &&
      (!query.source || source === query.source) &&
      (['passageId', 'batch', 'sourceBook'] as const).every((key) => (texts[key] ?? '').includes(query[key] ?? ''))
    )
  }
  return pageOf(bankQuestions().filter(isListed).filter(matches), query)
})

answer<typeof copyrightAdminApi.batchTag, RightsTag>(
  `POST ${PATH}/batch-tag`,
  { reviewedBy: 'text', questionIds: ['text'] },
  ({ body }) => {
    const { questionIds = [], tier, originKind, reviewedBy = '', basis = '', evidence = '' } = body
    const refusal = RIGHTS_TIERS.includes(tier) ? tagRefusal({ tier, reviewedBy, basis, evidence }) : '没有这个档位'
    if (refusal) throw badRequest(refusal)
    const origins = new Map(bankQuestions().map(({ _id, copyright }) => [_id, copyright?.originRef]))
    const tag = { tier, originKind, reviewedBy, basis, evidence, locked: true, reviewedAt: now() }
    const tags = [...new Set(questionIds)].map((id) => [id, { ...tag, originRef: origins.get(id) }] as const)
    // The same batch again is one whose reply was lost: it was done already, and is answered as the first time.
    const done = latestChange(questionIds).map(([id, { after }]) => [id, after] as const)
    if (decisionText(tags) !== decisionText(done)) {
      const changes = tags.map(([id, copyright]) => ({ id, copyright }))
      changeRights(changes, { act: 'field-fix', by: reviewedBy, note: `人工置档为 ${tier}` })
    }
    const before = latestChange(questionIds).map(
      ([id, { before = null, after }]): Undoable => ({ id, copyright: before, taggedAt: after?.reviewedAt }),
    )
    return { tagged: before.length, before }
  },
)

answer<typeof copyrightAdminApi.undo, { items?: Undoable[] }>(
  `POST ${PATH}/undo`,
  { items: [{}] },
  ({ body: { items = [] } }) => {
    const decidedAt = new Map(bankQuestions().map(({ _id, copyright }) => [_id, copyright?.reviewedAt]))
    // Those undone already belong to it too: a reply may have been lost.
    const own = items.filter(({ id, taggedAt, copyright }) =>
      [taggedAt, copyright?.reviewedAt].includes(decidedAt.get(id)),
    )
    const reverted = changeRights(own, { act: 'restore', by: 'admin', note: '撤销上一批置档' }).length
    return { reverted, requested: items.length }
  },
)

answer<typeof copyrightAdminApi.getGate>(`GET ${PATH}/gate`, gate)

answer<typeof copyrightAdminApi.setGate, RightsPolicy & { enabled?: boolean }>(`PUT ${PATH}/gate`, ({ body }) => {
  const { thresholds, quotas, enabled = storedGate().enabled } = body
  const figures = [...Object.values(thresholds ?? {}), ...Object.values(quotas ?? {})]
  if (figures.length !== 6 || !figures.every((figure) => Number.isInteger(figure) && figure >= 0))
    throw badRequest('门槛和配额须是不小于 0 的整数')
  Object.assign(storedGate(), { enabled, policy: { thresholds, quotas } })
  return gate()
})
