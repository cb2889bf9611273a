import type { BehaviourEvent, LiveBehaviour } from '#api/behaviorApi.ts'
import { clamp } from '#domain/numbers.ts'
import { sceneOf } from '#page/kit/attention/learningScenes.ts'
import { perPupil } from '#server/store.ts'
import { offeredKnowledge } from './contentNodes.ts'
import { onDay } from './days.ts'
import { bookStudy, stretchesOf } from './studyTime.ts'
import { countOf } from './sums.ts'

const MINUTE = 60_000
/** A pupil may think for so long without a click; after that nobody is there. */
const SILENCE = 5 * MINUTE
/** A shorter pause is none; after a longer one a new sitting begins. */
const BREAK = { from: MINUTE, to: 30 * MINUTE }

/** Times in milliseconds. */
interface Presence {
  onLearningPage?: boolean
  isHidden?: boolean
  nodeName?: string
  hasOpenQuestion?: boolean
  /** The present or the last run of study. */
  run?: { since: number; until: number }
  blurredAt?: number
}

const presenceOf = perPupil('presence', 1, (): Presence => ({}))

export const ENDS_QUESTION = ['answer_submit', 'page_leave', 'session_end']

const isStudying = ({ onLearningPage, isHidden }: Presence) => Boolean(onLearningPage && !isHidden)

/** Takes in one event of a pupil's page, and books the break or the loss of focus that it ends. */
export function followEvent(studentId: string, event: BehaviourEvent, mayWatchFocus: boolean): void {
  const presence = presenceOf(studentId)
  const at = Math.min(Date.parse(event.clientClock), Date.now())
  // Late events, from a night without network, say nothing about the present.
  if (!(at >= (presence.run?.until ?? 0))) return
  const book = (kind: 'break' | 'distraction', since: number) =>
    bookStudy(studentId, Math.round((at - since) / 1000), { kind, at: new Date(at).toISOString() })
  const wasStudying = isStudying(presence)
  const { page = '', knowledgeNodeId } = (event.payload ?? {}) as { page?: string; knowledgeNodeId?: string }

  if (ENDS_QUESTION.includes(event.eventType)) presence.hasOpenQuestion = false
  switch (event.eventType) {
    case 'session_start':
    case 'session_end':
      Object.assign(presence, { onLearningPage: false, isHidden: false, blurredAt: undefined })
      break
    case 'page_enter':
      presence.onLearningPage = sceneOf(page) !== null || page.startsWith('/feedback')
      if (!page.startsWith('/feedback')) presence.nodeName = undefined
      break
    case 'question_show':
      presence.hasOpenQuestion = true
      presence.nodeName = offeredKnowledge().find(({ id }) => id === knowledgeNodeId)?.name
      break
    case 'app_background':
    case 'app_foreground':
      presence.isHidden = event.eventType === 'app_background'
      break
    case 'window_blur':
      if (wasStudying && mayWatchFocus) presence.blurredAt ??= at
      break
    case 'window_focus':
      if (presence.blurredAt && mayWatchFocus && at - presence.blurredAt <= BREAK.to) {
        book('distraction', presence.blurredAt)
      }
      presence.blurredAt = undefined
  }

  const { run } = presence
  const pause = run ? at - run.until : Number.POSITIVE_INFINITY
  const goesOn = pause < (wasStudying ? SILENCE : BREAK.from)
  if (run && goesOn && (wasStudying || isStudying(presence))) run.until = at
  else if (isStudying(presence) && event.eventType !== 'page_leave') {
    // Time away from the window is booked as a loss of focus, and not a second time.
    const isBooked = presence.blurredAt || (event.eventType === 'window_focus' && mayWatchFocus)
    if (run && pause <= BREAK.to && !isBooked) book('break', run.until)
    presence.run = { since: at, until: at }
  }
}

/** For how many of the seconds that end now the pupil was there. */
export function secondsPresent(studentId: string, seconds: number): number {
  const { run } = presenceOf(studentId)
  const now = Date.now()
  const begun = now - seconds * 1000
  // Nothing was heard since then: events arrive a little late.
  if (!run || run.until < begun - MINUTE) return seconds
  const [from, until] = now - run.until > SILENCE ? [begun, run.until] : [Math.max(begun, run.since), now]
  return clamp(Math.round((until - from) / 1000), 0, seconds)
}

export function liveOf(studentId: string): LiveBehaviour {
  const presence = presenceOf(studentId)
  const { run } = presence
  const todayBreakCount = countOf(stretchesOf(studentId, onDay()), ({ kind }) => kind === 'break')
  if (!run || !isStudying(presence) || Date.now() - run.until > SILENCE) {
    return { online: false, continuousSeconds: 0, todayBreakCount }
  }
  const continuousSeconds = Math.round((Date.now() - run.since) / 1000)
  return { online: true, currentNodeName: presence.nodeName, continuousSeconds, todayBreakCount }
}

/** For how long the window has been left with an open question in it. Nothing is known of families that don't want it. */
export function secondsAway(studentId: string, at = Date.now()): number {
  const { hasOpenQuestion, blurredAt } = presenceOf(studentId)
  return hasOpenQuestion && blurredAt ? (at - blurredAt) / 1000 : 0
}
