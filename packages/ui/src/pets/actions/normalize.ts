// Published actions come as designers saved them, and end up in a style sheet: nothing passes unchecked.
import { isOneOf } from '#domain/lookup.ts'
import { clamp } from '#domain/numbers.ts'
import { fieldsOf, listOf, textOf } from '#domain/values.ts'
import {
  type ActionFrame,
  neutralFrame,
  normalizeEasing,
  normalizeOrigin,
  normalizeTrigger,
  PET_ACTION_KEY_PATTERN,
  PET_ACTION_LIMITS,
  PET_ACTION_ORIGINS,
  type PetAction,
  parseActionNumber,
  roundTo4,
} from './vocabulary.ts'

const CHANGES = ['x', 'y', 'scale', 'rotate', 'opacity'] as const
const NEUTRAL = { x: 0, y: 0, scale: 1, rotate: 0, opacity: 1 }

const within = (value: number, [low, high]: readonly [number, number]) => clamp(value, low, high)

export function normalizeActionFrame(raw: unknown, moveUnit: PetAction['moveUnit'] = '%'): ActionFrame | null {
  const fields = fieldsOf(raw)
  const at = parseActionNumber(fields.at)
  if (at === null) return null
  const frame = neutralFrame(Math.round(clamp(at, 0, 100) * 10) / 10)
  for (const name of CHANGES) {
    const value = parseActionNumber(fields[name])
    const range = name === 'x' || name === 'y' ? PET_ACTION_LIMITS.move[moveUnit] : PET_ACTION_LIMITS[name]
    if (value !== null && value !== NEUTRAL[name]) frame[name] = roundTo4(within(value, range))
  }
  return frame
}

function normalizeFrames(raw: unknown, moveUnit: PetAction['moveUnit']): ActionFrame[] | null {
  const [fewest, most] = PET_ACTION_LIMITS.frames
  const read = listOf(raw).flatMap((frame) => normalizeActionFrame(frame, moveUnit) ?? [])
  const sorted = [...new Map(read.map((frame) => [frame.at, frame])).values()].sort((a, b) => a.at - b.at)
  if (sorted.length < fewest) return null
  const frames =
    sorted.length > most
      ? Array.from({ length: most }, (_, i) => sorted[Math.round((i * (sorted.length - 1)) / (most - 1))])
      : sorted
  if (frames[0].at !== 0) frames.unshift(neutralFrame(0))
  if (frames.at(-1)!.at !== 100) frames.push(neutralFrame(100))
  return frames
}

/** Null when the record can't animate. */
export function normalizePetAction(raw: unknown): PetAction | null {
  const fields = fieldsOf(raw)
  const actionKey = textOf(fields.actionKey).trim()
  const moveUnit = fields.moveUnit === 'px' ? 'px' : '%'
  const frames = PET_ACTION_KEY_PATTERN.test(actionKey) && normalizeFrames(fields.frames, moveUnit)
  if (!frames) return null
  const loop = fields.loop === 'infinite' ? 'infinite' : 'once'
  const durationMs = parseActionNumber(fields.durationMs) ?? PET_ACTION_LIMITS.defaultDurationMs[loop]
  return {
    actionKey,
    name: textOf(fields.name).trim().slice(0, PET_ACTION_LIMITS.nameLength) || actionKey,
    desc: textOf(fields.desc).trim().slice(0, PET_ACTION_LIMITS.descLength),
    bindings: [...new Set(listOf(fields.bindings).flatMap((trigger) => normalizeTrigger(trigger) ?? []))],
    frames,
    durationMs: Math.round(within(durationMs, PET_ACTION_LIMITS.durationMs)),
    easing: normalizeEasing(fields.easing),
    loop,
    amplitude: roundTo4(within(parseActionNumber(fields.amplitude) ?? 1, PET_ACTION_LIMITS.amplitude)),
    moveUnit,
    // In the designers' records `origin` tells where the record comes from, and the point is called `pivot`.
    origin: isOneOf(PET_ACTION_ORIGINS, fields.origin) ? fields.origin : normalizeOrigin(fields.pivot),
    status: fields.status === 'disabled' ? 'disabled' : 'active',
    sortOrder: Math.round(parseActionNumber(fields.sortOrder) ?? 0),
  }
}
