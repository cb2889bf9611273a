// Whether a pupil is at work, by the events that the page sends. What is study, and what isn't, is decided here.
import type { BehaviourEvent, LiveBehaviour } from '#api/behaviorApi.ts'
import { DAY_MS } from '#domain/dateKeys.ts'
import { TRAINING_ITEMS } from '#domain/trainings.ts'
import { findPupil } from '#model/family/pupils.ts'
import { bookStudy, type Stay, stretchesOf } from '#model/family/studyTime.ts'
import { offeredKnowledge } from '#model/school/contentNodes.ts'
import { sceneOf } from '#page/kit/attention/learningScenes.ts'
import { breakMinutesOf } from '#page/plans/subjectPlan.ts'
import { dayOf, onDay, today } from '#server/days.ts'
import { perPupil } from '#server/store.ts'
import { countOf } from '#server/sums.ts'

const MINUTE = 60_000
/** A pupil may read and think for so long without a click; after that nobody is there. */
const SILENCE = 5 * MINUTE
/** A shorter pause is none; after a longer one a new sitting begins. */
const BREAK = { from: MINUTE, to: 30 * MINUTE }
/** As long as a task of the plan, which has a rest after it. */
const SITTING = 10 * MINUTE

/** The page of the grammar points is read, and its answers are given elsewhere; reading is timed by its answers alone. */
const TIMED_BY_STAY = TRAINING_ITEMS.filter(({ key, metering }) => metering === 'page' || key === 'grammar-en')

/** Stands in a training's place: what was answered is explained there, and to read that is study too. */
const FEEDBACK = 'feedback'

/** Written work is handed in and gone through there, or cards are reviewed: it isn't timed, but no break from study either. */
const UNTIMED_WORK = /^\/(exam-papers|photo-analysis|mistake-book|vocab|collocation|cn-phrases)/

interface StudyStay extends Stay {
  training?: string
  /** The question that was on screen. */
  question?: string
}

/** What a window shows. Each has a session of its own. */
interface Screen {
  session: string
  /** Its last event. */
  lastAt: number
  onLearningPage?: boolean
  atUntimedWork?: boolean
  /** The training that is open, or the feedback, where the stay on its pages is what counts. */
  training?: string
  isHidden?: boolean
  /** Another window is in front. */
  isLeft?: boolean
  nodeName?: string
  /** The open question, and when it came; a sentence of a passage has no id. */
  question?: { id?: string; at: number }
}

/** Times in milliseconds. */
interface Presence {
  /** The one used last comes first; the pupil may go back to another, and find there what was open. */
  screens: Screen[]
  /** The present or the last run of study. */
  run?: { since: number; until: number }
  /** Since when the window is left; only of families that want it known. */
  blurred?: number
  /** What was study within the last day, oldest first. */
  study: StudyStay[]
}

const SCREENS_KEPT = 3

const presenceOf = perPupil('presence', 4, (): Presence => ({ screens: [], study: [] }), {
  2: () => ({}),
  3: () => ({}),
  4: () => ({}),
})

/** When the latest event of any window was. */
const lastEventOf = ({ screens: [latest] }: Presence): number => latest?.lastAt ?? 0

/** The window in front. One that was left for it may have told so later than this one's first events. */
const frontOf = ({ screens }: Presence): Partial<Screen> & Pick<Screen, 'lastAt'> =>
  screens.find(({ isLeft, isHidden }) => !isLeft && !isHidden) ?? screens[0] ?? { lastAt: 0 }

const ENDS_QUESTION = ['answer_submit', 'page_enter', 'page_leave', 'session_end']

/** What the event's window shows from then on. */
function followScreen(presence: Presence, { sessionId: session, eventType, payload }: BehaviourEvent, at: number) {
  const { page = '', knowledgeNodeId, questionId } = (payload ?? {}) as Partial<Record<string, string>>
  const known = presence.screens.find((each) => each.session === session)
  const screen: Screen = { ...(eventType !== 'session_start' && known), session, lastAt: at }
  presence.screens = [screen, ...presence.screens.filter((each) => each !== known)]
    .sort((one, other) => other.lastAt - one.lastAt)
    .slice(0, SCREENS_KEPT)

  // The verdict on an answer may come when the next question is open already.
  const isOfOther = questionId !== undefined && questionId !== screen.question?.id
  if (ENDS_QUESTION.includes(eventType) && !isOfOther) screen.question = undefined
  switch (eventType) {
    case 'session_start':
    case 'session_end':
    case 'page_leave':
      screen.onLearningPage = false
      screen.atUntimedWork = false
      break
    case 'page_enter':
      screen.training = page.startsWith('/feedback')
        ? FEEDBACK
        : TIMED_BY_STAY.find(({ route }) => page.startsWith(route))?.key
      screen.onLearningPage = Boolean(screen.training || sceneOf(page))
      screen.atUntimedWork = UNTIMED_WORK.test(page)
      if (screen.training !== FEEDBACK) screen.nodeName = undefined
      break
    case 'question_show':
      screen.question = { id: questionId, at }
      screen.nodeName = offeredKnowledge().find(({ id }) => id === knowledgeNodeId)?.name
      break
    case 'app_background':
    case 'app_foreground':
      screen.isHidden = eventType === 'app_background'
      break
    case 'window_blur':
    case 'window_focus':
      screen.isLeft = eventType === 'window_blur'
  }
  return screen
}

const isStudying = ({ onLearningPage, isHidden }: Partial<Screen>) => Boolean(onLearningPage && !isHidden)

/** The study since the last event, if it ends at that time: of a silence only its beginning counts. */
function latestStudy(presence: Presence, at: number): StudyStay[] {
  const screen = frontOf(presence)
  const { lastAt, training, question, isLeft } = screen
  const from = lastEventOf(presence)
  const until = Math.min(at, lastAt + SILENCE)
  return isStudying(screen) && !isLeft && until > from ? [{ from, until, training, question: question?.id }] : []
}

/** The stay goes on with the last one where nothing lies between. */
function joined(study: StudyStay[], stay: StudyStay): StudyStay[] {
  const last = study.at(-1)
  return last?.until === stay.from && last.training === stay.training && last.question === stay.question
    ? [...study.slice(0, -1), { ...last, until: stay.until }]
    : [...study, stay]
}

/** The rest that the parent has planned after each task is no break. */
const restAfter = (studentId: string, { since, until }: { since: number; until: number }): number =>
  until - since < SITTING ? 0 : breakMinutesOf(findPupil(studentId).taskBreakMinutes) * MINUTE

/** Takes in one event of a pupil's page, and books the break or the loss of focus that it ends. */
export function followEvent(studentId: string, event: BehaviourEvent, mayWatchFocus: boolean): void {
  const presence = presenceOf(studentId)
  const before = frontOf(presence)
  const lastAt = lastEventOf(presence)
  const at = Math.min(Date.parse(event.clientClock), Date.now())
  const { lastAt: ownLastAt = 0 } = presence.screens.find(({ session }) => session === event.sessionId) ?? {}
  if (!(at >= ownLastAt)) return
  // Where another window was heard of first, or after a night without network, only what the event's own window shows.
  const isLate = at < lastAt
  // Nobody knows when the window of an earlier session went.
  if (!isLate && event.eventType !== 'session_start') {
    presence.study = latestStudy(presence, at)
      .reduce(joined, presence.study)
      .filter(({ until }) => until > at - DAY_MS)
  }
  const screen = followScreen(presence, event, at)
  if (isLate) return

  const book = (kind: 'break' | 'distraction', since: number) =>
    bookStudy(studentId, Math.round((at - since) / 1000), { kind, at: new Date(at).toISOString() })
  const { blurred } = presence
  if (event.eventType === 'window_blur') {
    if (isStudying(screen) && mayWatchFocus) presence.blurred ??= at
  } else if (/^(session_|window_focus)/.test(event.eventType)) {
    const isBack = event.eventType === 'window_focus' && mayWatchFocus
    if (blurred && isBack && at - blurred <= BREAK.to) book('distraction', blurred)
    presence.blurred = undefined
  }

  const { run } = presence
  const wentOn =
    isStudying(before) || (before.atUntimedWork && !before.isHidden && run && lastAt - run.until < BREAK.from)
  if (run && wentOn) run.until = Math.min(at, lastAt + SILENCE)
  const pause = run ? at - run.until : Number.POSITIVE_INFINITY
  if (run && pause < BREAK.from && (wentOn || isStudying(screen))) run.until = at
  else if (isStudying(screen)) {
    // Time away from the window is booked as a loss of focus, and not a second time.
    const isBooked = presence.blurred || (event.eventType === 'window_focus' && mayWatchFocus)
    // A learning page that stays open is no rest.
    const rest = run && !isStudying(before) ? restAfter(studentId, run) : 0
    if (run && pause <= BREAK.to && pause - rest >= BREAK.from && !isBooked) book('break', run.until + rest)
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
  const { study } = presence
  const lastAt = lastEventOf(presence)
  const { question: open } = frontOf(presence)
  const until = Date.now()
  // An answer may arrive long after its question was left: over a slow line, or sent again when it was refused.
  const left = questionId && questionId !== open?.id && study.findLast(({ question }) => question === questionId)
  const from = (left ? left.until : until) - milliseconds
  const latest = latestStudy(presence, until)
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
export const openQuestionOf = (studentId: string): Screen['question'] => frontOf(presenceOf(studentId)).question

export function liveOf(studentId: string): LiveBehaviour {
  const presence = presenceOf(studentId)
  const { run } = presence
  const screen = frontOf(presence)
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
  const isOfToday = blurred && dayOf(new Date(blurred).toISOString()) === today()
  return openQuestionOf(studentId) && isOfToday ? (Date.now() - blurred) / 1000 : 0
}
