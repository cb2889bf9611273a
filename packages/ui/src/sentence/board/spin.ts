// The light that runs round a ring and stops where the backend has decided.
import { clamp } from '#domain/numbers.ts'
import { prefersReducedMotion } from '#kit/motion.ts'
import { pause } from '#kit/pause.ts'
import type { SentenceRound } from '#service/api/sentenceApi.ts'
import { verbCellWindow, visibleRequirementCards } from './ringEntries.ts'
import type { RingLayout } from './ringLayout.ts'

export const SPIN_TIMING = {
  slowMs: 200,
  fastMs: 28,
  brakeMs: 300,
  headRatio: 0.22,
  tailRatio: 0.3,
  maxHeadSteps: 6,
  maxTailSteps: 8,
}
const REST_MS = 90
const LAYOUT_CHECKS = 12
const LAYOUT_PAUSE_MS = 16

/** Speeds up evenly, runs, and brakes ever harder. */
export function spinStepDelay(step: number, steps: number): number {
  const { slowMs, fastMs, brakeMs, headRatio, tailRatio, maxHeadSteps, maxTailSteps } = SPIN_TIMING
  const count = Math.max(1, Math.floor(steps))
  const at = Math.max(0, Math.floor(step))
  const head = clamp(Math.round(headRatio * count), 2, maxHeadSteps)
  const tail = clamp(Math.round(tailRatio * count), 3, maxTailSteps)
  if (at < head) return slowMs - (at / head) * (slowMs - fastMs)
  if (at < count - tail) return fastMs
  return fastMs + ((at - (count - tail) + 1) / tail) ** 2 * (brakeMs - fastMs)
}

export function spinPlan(positions: number, target: number) {
  const slots = Math.max(1, Math.floor(positions))
  const onRing = (position: number) => ((position % slots) + slots) % slots
  const stop = onRing(Number.isFinite(target) ? Math.floor(target) : 0)
  const steps = slots + clamp(Math.round(0.45 * slots), 8, 24)
  const delays = Array.from({ length: steps }, (_, step) => spinStepDelay(step, steps))
  return { start: onRing(stop - steps), steps, stop, delays, totalMs: delays.reduce((sum, ms) => sum + ms), slots }
}

export const skipSpinAnimation = (): boolean =>
  document.documentElement.hasAttribute('data-low-end') || prefersReducedMotion()

/** What a spin needs of the page. */
export interface SpinBoard {
  layout: () => RingLayout | null
  light: (position: number) => void
  isOpen: () => boolean
}

async function awaitRingLayout({ layout, isOpen }: SpinBoard): Promise<RingLayout | null> {
  for (let check = 0; check < LAYOUT_CHECKS && isOpen() && !layout(); check++) await pause(LAYOUT_PAUSE_MS)
  return layout()
}

async function spin({ light, isOpen }: SpinBoard, positions: number, target: number): Promise<void> {
  if (!isOpen()) return
  const { start, stop, delays, slots } = spinPlan(positions, Math.max(0, target))
  if (skipSpinAnimation()) return light(stop)
  light(start)
  for (const [move, delay] of delays.entries()) {
    await pause(delay)
    if (!isOpen()) return
    light((start + move + 1) % slots)
  }
  await pause(REST_MS)
}

export async function spinVerbRing(board: SpinBoard, { verbRing, verbIdx }: SentenceRound): Promise<void> {
  const layout = await awaitRingLayout(board)
  const cells = verbCellWindow(verbRing.length, layout?.N ?? verbRing.length, verbIdx)
  await spin(board, cells.length, cells.indexOf(verbIdx))
}

export async function spinRequirementRing(board: SpinBoard, round: SentenceRound): Promise<void> {
  const layout = await awaitRingLayout(board)
  const required = round.requirements.map(({ k }) => k)
  const cards = visibleRequirementCards(round.reqRing, layout?.K ?? round.reqRing.length, required)
  const target = cards.findIndex(({ k }) => k === round.req?.k)
  await spin(board, cards.length, target)
}
