// Whether a pupil is at work, by the events that the page sends. What is study, and what isn't, is decided here.
import type { BehaviourEvent, LiveBehaviour } from '#api/behaviorApi.ts'
import { DAY_MS } from '#domain/dateKeys.ts'
import { TRAINING_ITEMS } from '#domain/trainings.ts'
import { bookStudy, type Stay, stretchesOf } from '#model/family/studyTime.ts'
import { offeredKnowledge } from '#model/school/contentNodes.ts'
import { sceneOf } from '#page/kit/attention/learningScenes.ts'
import { dayOf, onDay, today } from '#server/days.ts'
import { perPupil } from '#server/store.ts'
import { countOf } from '#server/sums.ts'

const MINUTE = 60_000
/** A pupil may read and think for so long without a click; after that nobody is there. */
const SILENCE = 5 * MINUTE
/** Events arrive some seconds late; where it is always so much, the device's clock is slow. */
const SLOW_CLOCK = 2 * MINUTE
/** A shorter pause is none; after a longer one a new sitting begins. */
const BREAK = { from: MINUTE, to: 30 * MINUTE }

/** The page of the grammar points is read, and its answers are given elsewhere; reading is timed by its answers alone. */
const TIMED_BY_STAY = TRAINING_ITEMS.filter(({ key, metering }) => metering === 'page' || key === 'grammar-en')

/** Stands in a training's place: what was answered is explained there, and to read that is study too. */
const FEEDBACK = 'feedback'

interface StudyStay extends Stay {
  training?: string
  /** The question that was on screen. */
  question?: string
}

/** What a window shows. Each window and each device has a session of its own. */
interface Screen {
  session: string
  onLearningPage?: boolean
  /** The training that is open, or the feedback, where the stay on its pages is what counts. */
  training?: string
  isHidden?: boolean
  /** Another window is in front. */
  isLeft?: boolean
  nodeName?: string
  /** The open question, and when it came by the device's clock; a sentence of a passage has no id. */
  question?: { id?: string; at: number }
  /** By how many milliseconds its events were heard of later than they happened, at the least. */
  lag?: number
}

/** Times in milliseconds. */
interface Presence {
  /** The one heard of last comes first; the pupil may go back to another, and find there what was open. */
  screens: Screen[]
  /** The last event. */
  lastAt: number
  /** The present or the last run of study. */
  run?: { since: number; until: number }
  /** Since when the window is left, by the device's clock and by this one; only of families that want it known. */
  blurred?: { at: number; heardAt: number }
  /** What was study within the last day, oldest first. */
  study: StudyStay[]
}

const SCREENS_KEPT = 3

const presenceOf = perPupil('presence', 3, (): Presence => ({ screens: [], lastAt: 0, study: [] }), {
  2: () => ({}),
  3: () => ({}),
})

const latestScreenOf = ({ screens }: Presence): Partial<Screen> => screens[0] ?? {}

/** The screen that an event tells of. */
function screenOf(presence: Presence, { sessionId: session, eventType }: BehaviourEvent): Screen {
  const known = presence.screens.find((each) => each.session === session)
  const screen = known && eventType !== 'session_start' ? known : { session }
  presence.screens = [screen, ...presence.screens.filter((each) => each !== known)].slice(0, SCREENS_KEPT)
  return screen
}

const ENDS_QUESTION = ['answer_submit', 'page_enter', 'page_leave', 'session_end']

const isStudying = ({ onLearningPage, isHidden }: Partial<Screen>) => Boolean(onLearningPage && !isHidden)

/** The study since the last event, if it ends at that time: of a silence only its beginning counts. */
function latestStudy(presence: Presence, at: number): StudyStay[] {
  const { lastAt: from } = presence
  const screen = latestScreenOf(presence)
  const { training, question, isLeft } = screen
  const until = Math.min(at, from + SILENCE)
  return isStudying(screen) && !isLeft && until > from ? [{ from, until, training, question: question?.id }] : []
}

/** The stay goes on with the last one where nothing lies between. */
function joined(study: StudyStay[], stay: StudyStay): StudyStay[] {
  const last = study.at(-1)
  return last?.until === stay.from && last.training === stay.training && last.question === stay.question
    ? [...study.slice(0, -1), { ...last, until: stay.until }]
    : [...study, stay]
}

/** Takes in one event of a pupil's page, and books the break or the loss of focus that it ends. */
export function followEvent(studentId: string, event: BehaviourEvent, mayWatchFocus: boolean): void {
  const presence = presenceOf(studentId)
  const { lastAt } = presence
  const at = Math.min(Date.parse(event.clientClock), Date.now())
  // Late events, from a night without network, say nothing about the present.
  if (!(at >= lastAt)) return
  const book = (kind: 'break' | 'distraction', since: number) =>
    bookStudy(studentId, Math.round((at - since) / 1000), { kind, at: new Date(at).toISOString() })
  const wasStudying = isStudying(latestScreenOf(presence))
  const { page = '', knowledgeNodeId, questionId } = (event.payload ?? {}) as Partial<Record<string, string>>
  // Nobody knows when the window of an earlier session went.
  if (event.eventType !== 'session_start') {
    presence.study = latestStudy(presence, at)
      .reduce(joined, presence.study)
      .filter(({ until }) => until > at - DAY_MS)
  }
  presence.lastAt = at
  const screen = screenOf(presence, event)
  const lag = Date.now() - at
  screen.lag = Math.min(lag, screen.lag ?? lag)

  // The verdict on an answer may come when the next question is open already.
  const isOfOther = questionId !== undefined && questionId !== screen.question?.id
  if (ENDS_QUESTION.includes(event.eventType) && !isOfOther) screen.question = undefined
  switch (event.eventType) {
    case 'session_start':
    case 'session_end':
      screen.onLearningPage = false
      presence.blurred = undefined
      break
    case 'page_enter':
      screen.training = page.startsWith('/feedback')
        ? FEEDBACK
        : TIMED_BY_STAY.find(({ route }) => page.startsWith(route))?.key
      screen.onLearningPage = Boolean(screen.training || sceneOf(page))
      if (screen.training !== FEEDBACK) screen.nodeName = undefined
      break
    case 'page_leave':
      screen.onLearningPage = false
      break
    case 'question_show':
      screen.question = { id: questionId, at }
      screen.nodeName = offeredKnowledge().find(({ id }) => id === knowledgeNodeId)?.name
      break
    case 'app_background':
    case 'app_foreground':
      screen.isHidden = event.eventType === 'app_background'
      break
    case 'window_blur':
      screen.isLeft = true
      if (isStudying(screen) && mayWatchFocus) presence.blurred ??= { at, heardAt: Date.now() }
      break
    case 'window_focus':
      screen.isLeft = false
      if (presence.blurred && mayWatchFocus && at - presence.blurred.at <= BREAK.to) {
        book('distraction', presence.blurred.at)
      }
      presence.blurred = undefined
  }

  const { run } = presence
  if (run && wasStudying) run.until = Math.min(at, lastAt + SILENCE)
  const pause = run ? at - run.until : Number.POSITIVE_INFINITY
  if (run && pause < BREAK.from && (wasStudying || isStudying(screen))) run.until = at
  else if (isStudying(screen)) {
    // Time away from the window is booked as a loss of focus, and not a second time.
    const isBooked = presence.blurred || (event.eventType === 'window_focus' && mayWatchFocus)
    if (run && pause <= BREAK.to && !isBooked) book('break', run.until)
    presence.run = { since: at, until: at }
  }
}

/** The stays at trainings and at the feedback that were study and ended after that time. */
export const staysSince = (studentId: string, time: number) =>
  presenceOf(studentId).study.flatMap(({ from, until, training }) =>
    training && until > time ? [{ training, from: Math.max(from, time), until }] : [],
  )

/**
 * What of the time that ends now was study at the question; without an id, at whatever else is answered. A question may
 * have been left open and taken up again, with others in between.
 */
export function staysAt(studentId: string, milliseconds: number, questionId?: string): Stay[] {
  const presence = presenceOf(studentId)
  const { lag = 0, question: open } = latestScreenOf(presence)
  const slow = lag < SLOW_CLOCK ? 0 : lag
  const lastAt = presence.lastAt + slow
  const study = presence.study.map((stay) => ({ ...stay, from: stay.from + slow, until: stay.until + slow }))
  const until = Date.now()
  // An answer may arrive long after its question was left: over a slow line, or sent again when it was refused.
  const left = questionId && questionId !== open?.id && study.findLast(({ question }) => question === questionId)
  const from = (left ? left.until : until) - milliseconds
  const latest = latestStudy({ ...presence, lastAt }, until)
  const known = [...study, ...latest].findLast(({ training }) => !training)
  // Nothing was heard since then. Whoever opened the question on another day came back to it.
  if (!known || known.until < from - MINUTE) return [{ from: Math.max(from, until - BREAK.to), until }]
  // The latest events are on their way still, the question's own arrival perhaps among them.
  const unheard = until - lastAt < MINUTE ? [{ from: lastAt, until }] : latest
  return (left ? [] : unheard)
    .map((stay): StudyStay => ({ from: stay.from, until: stay.until, question: questionId }))
    .reduce(joined, study)
    .flatMap(({ training, question, ...stay }) =>
      training || question !== questionId || stay.until <= from ? [] : { ...stay, from: Math.max(stay.from, from) },
    )
}

/** The question that is on screen now. */
export const openQuestionOf = (studentId: string): Screen['question'] => latestScreenOf(presenceOf(studentId)).question

export function liveOf(studentId: string): LiveBehaviour {
  const presence = presenceOf(studentId)
  const { run } = presence
  const screen = latestScreenOf(presence)
  const todayBreakCount = countOf(stretchesOf(studentId, onDay()), ({ kind }) => kind === 'break')
  if (!run || !isStudying(screen) || Date.now() - run.until > SILENCE) {
    return { online: false, continuousSeconds: 0, todayBreakCount }
  }
  const continuousSeconds = Math.round((Date.now() - run.since) / 1000)
  return { online: true, currentNodeName: screen.nodeName, continuousSeconds, todayBreakCount }
}

/** For how long the window has been left today with an open question in it. */
export function secondsAway(studentId: string): number {
  const { blurred } = presenceOf(studentId)
  const isOfToday = blurred && dayOf(new Date(blurred.heardAt).toISOString()) === today()
  return openQuestionOf(studentId) && isOfToday ? (Date.now() - blurred.heardAt) / 1000 : 0
}
