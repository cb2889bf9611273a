/*
 * Keeps study events, focus consent, penalties and unfinished study time in one stored slice and
 * serves them over HTTP. Routes that take a pupil's id pass it through one check, which admits the
 * signed-in pupil or a listed child. Consent is held per tenant and decides whether a distraction
 * penalty is recorded; an end-study penalty does not ask for it. Both penalties set the pupil's
 * unfinished seconds back to zero.
 */
import type { FastifyRequest } from 'fastify'
import { badRequest, ServiceError } from '../errors.ts'
import type { Area } from '../service.ts'

interface StoredEvent {
  eventId: string
  eventType: string
  studentId: string
  [more: string]: unknown
}

interface BehaviorSlice {
  events: StoredEvent[]
  /** Events that came again and were refused. */
  doubles: number
  /** Families (tenants) in which a parent has agreed to focus monitoring. */
  consenting: string[]
  penalties: { studentId: string; points: number; at: string }[]
  /** Seconds of study at a question that was begun and not ended, by pupil. */
  unfinished: Record<string, number>
}

const behavior: Area = ({ app, store, person }) => {
  const slice = store.slice(
    'behavior',
    (): BehaviorSlice => ({
      events: [],
      doubles: 0,
      consenting: ['t-family'],
      penalties: [],
      unfinished: { 's-xiaohe': 260 },
    }),
  )

  /** The pupil of a request, who must be the signed-in pupil or a child of the signed-in parent. */
  const pupilOf = (request: FastifyRequest, id: unknown): string => {
    // Without a `children` list the account can name only its own pupil id.
    const { studentId, children = [] } = person(request)
    if (typeof id !== 'string' || !id) throw badRequest('缺少学生')
    if (id !== studentId && !children.includes(id)) throw new ServiceError(403, 'FORBIDDEN', '没有权限查看该学生')
    return id
  }

  app.post('/behavior/events', async (request) => {
    const { studentId: id, events } = (request.body ?? {}) as { studentId?: string; events?: StoredEvent[] }
    const studentId = pupilOf(request, id)
    if (!Array.isArray(events)) throw badRequest('缺少事件')
    // Ids already stored are gathered first, so a batch that is sent again adds nothing: of three
    // events with two known, one is accepted and `doubles` rises by two.
    const known = new Set(slice.events.map(({ eventId }) => eventId))
    const fresh = events.filter(({ eventId }) => !known.has(eventId))
    // The checked id is spread last and so replaces any studentId that the event itself carried.
    slice.events.push(...fresh.map((event) => ({ ...event, studentId })))
    slice.doubles += events.length - fresh.length
    store.touch()
    return { accepted: fresh.length }
  })

  /** For trials: all that was stored. */
  app.get('/_control/behavior', async () => slice)

  app.get('/behavior/focus-consent', async (request) => ({
    enabled: slice.consenting.includes(person(request).tenantId),
  }))

  app.put('/behavior/focus-consent', async (request) => {
    const { tenantId } = person(request)
    const { enabled } = (request.body ?? {}) as { enabled?: boolean }
    // Taking the tenant out first keeps it in the list at most once, however often consent is
    // switched on.
    slice.consenting = slice.consenting.filter((id) => id !== tenantId)
    if (enabled) slice.consenting.push(tenantId)
    store.touch()
    return { enabled: enabled === true }
  })

  app.post('/students/:id/behavior/distraction-penalty', async (request) => {
    const studentId = pupilOf(request, (request.params as { id: string }).id)
    const { points = '-1' } = request.query as { points?: string }
    const applied = slice.consenting.includes(person(request).tenantId)
    // Read before the reset below, because the reply must tell how many seconds the penalty
    // cleared.
    const unfinishedSeconds = slice.unfinished[studentId] ?? 0
    if (applied) {
      slice.penalties.push({ studentId, points: Number(points), at: new Date().toISOString() })
      slice.unfinished[studentId] = 0
      store.touch()
    }
    // Without consent nothing was changed, and the reply shows 0 seconds even if some are still
    // stored.
    return { applied, unfinishedSeconds: applied ? unfinishedSeconds : 0 }
  })

  app.post('/students/:id/behavior/end-study-penalty', async (request) => {
    const studentId = pupilOf(request, (request.params as { id: string }).id)
    slice.penalties.push({ studentId, points: -1, at: new Date().toISOString() })
    slice.unfinished[studentId] = 0
    store.touch()
    return {}
  })

  app.get('/students/:id/behavior/unfinished', async (request) => {
    const seconds = slice.unfinished[pupilOf(request, (request.params as { id: string }).id)] ?? 0
    return { hasUnfinished: seconds > 0, seconds }
  })
}

export default behavior
