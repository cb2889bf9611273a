import { currentPath, type SceneKind, sceneOf } from '#kit/attention/learningScenes.ts'
import { windowStorage } from '#service/store.ts'

/** Once a special training has had this much attention, leaving it is free. */
export const TRAINING_GOAL_SECONDS = 1800

const KEY = 'vellora_training_goal_v1'
const STEP_MS = 5_000
/** Timers of a sleeping machine or a slowed window come late; what was missed is not counted. */
const LONGEST_TICK = 15

let studentId: string | null = null
let seconds = 0
/** Of the clock that no user can set. */
let lastTick = 0
let focused = true
let interval: ReturnType<typeof setInterval> | undefined

const isTraining = (): boolean => sceneOf(currentPath()) === 'training'

function store(): void {
  if (seconds > 0) windowStorage.setJson(KEY, { studentId, seconds: Math.round(seconds), at: Date.now() })
  else windowStorage.remove(KEY)
}

/** Time counts only while the window is in front, the page is visible and a training is open. */
function tick(): void {
  const now = performance.now()
  const elapsed = Math.min((now - lastTick) / 1000, LONGEST_TICK)
  lastTick = now
  if (!studentId || !focused || document.hidden || !isTraining()) return
  const before = Math.floor(seconds)
  seconds = Math.min(seconds + elapsed, TRAINING_GOAL_SECONDS)
  if (Math.floor(seconds) !== before) store()
}

function step(): void {
  // Outside the training the count begins again.
  if (!isTraining() && seconds > 0) {
    seconds = 0
    store()
  }
  tick()
}

function restoredSeconds(): number {
  const stored = windowStorage.getJson(KEY) as { studentId?: unknown; seconds?: unknown } | null
  if (stored?.studentId === studentId && isTraining()) {
    return Math.min(Math.max(Number(stored?.seconds) || 0, 0), TRAINING_GOAL_SECONDS)
  }
  windowStorage.remove(KEY)
  return 0
}

export function startTrainingFocusTimer(pupil: string): void {
  if (studentId === pupil) return
  clearInterval(interval)
  studentId = pupil
  focused = true
  lastTick = performance.now()
  seconds = restoredSeconds()
  interval = setInterval(step, STEP_MS)
}

export function stopTrainingFocusTimer(): void {
  clearInterval(interval)
  studentId = null
  seconds = 0
  windowStorage.remove(KEY)
}

/** Tells the timer whether the window is in front; the time until now still counts as it was. */
export function setTrainingFocus(inFront: boolean): void {
  if (inFront === focused) return
  tick()
  focused = inFront
}

export function trainingGoalSeconds(): number {
  tick()
  return Math.floor(seconds)
}

export const trainingGoalReached = (scene: SceneKind): boolean =>
  scene === 'training' && trainingGoalSeconds() >= TRAINING_GOAL_SECONDS
