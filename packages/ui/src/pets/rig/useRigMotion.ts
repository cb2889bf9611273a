// What switches a pet's movements: small ones of an idle pet now and then, and answers to what happens.
import { useEffect, useState } from 'react'
import { prefersReducedMotion } from '#kit/motion.ts'
import type { PetPartName } from '../data/partOrders.ts'
import { pickRandom, randomBetween } from '../random.ts'
import {
  RIG_BLIP_DURATIONS,
  RIG_BLIP_INTERVAL_MS,
  RIG_BLIP_KINDS,
  RIG_BLIP_PARTS,
  RIG_ONESHOT_ACTIONS,
  type RigBlip,
  type RigOneShot,
} from './bindings.ts'
import { RIG_CLIPS } from './clips.ts'
import { rigPartDepth } from './parts.ts'

interface RigTuning {
  amplitude: number
  tempo: number
  lag: number
}

/** Drawn once for each pet, so that no two of them move in step. */
export const randomTuning = (): RigTuning => ({
  amplitude: randomBetween(0.84, 1.2),
  tempo: randomBetween(0.9, 1.14),
  lag: randomBetween(-260, 260),
})

/** A movement's attribute stays a little longer than the movement. */
const MARGIN_MS = 60

export const blipsFor = (parts: readonly PetPartName[]) =>
  RIG_BLIP_KINDS.filter((kind) => {
    const moved = RIG_BLIP_PARTS[kind]
    return moved.length === 0 || moved.some((part) => parts.includes(part))
  })

/** The small movement that an idle pet makes at the moment, if any. */
export function useIdleBlips(isIdle: boolean, parts: readonly PetPartName[]) {
  const [blip, setBlip] = useState<RigBlip | null>(null)
  const kinds = blipsFor(parts).join()
  useEffect(() => {
    if (!isIdle || !kinds || prefersReducedMotion()) return undefined
    const eligible = kinds.split(',') as RigBlip[]
    const [shortest, longest] = RIG_BLIP_INTERVAL_MS
    let timer: ReturnType<typeof setTimeout>
    const rest = (pause: number) => {
      timer = setTimeout(() => {
        const next = pickRandom(eligible)
        setBlip(next)
        timer = setTimeout(() => {
          setBlip(null)
          rest(randomBetween(shortest, longest))
        }, RIG_BLIP_DURATIONS[next] + MARGIN_MS)
      }, pause)
    }
    rest(shortest / 2)
    return () => {
      clearTimeout(timer)
      setBlip(null)
    }
  }, [isIdle, kinds])
  return blip
}

/** How long an answer lasts: until the last of its parts has come to rest. */
export function oneShotDuration(action: RigOneShot, parts: readonly PetPartName[], { tempo, lag }: RigTuning) {
  const ends = RIG_ONESHOT_ACTIONS[action].map(([part, clip, { dur = RIG_CLIPS[clip].dur, delayMs = 0 } = {}]) =>
    part === 'root' || parts.includes(part) ? dur * tempo + delayMs + rigPartDepth(part) * lag : 0,
  )
  return Math.max(...ends)
}

export interface OneShot {
  name: RigOneShot
  seq: number
}

/** The answer that a pet gives at the moment, if any. The next one is asked for by a new `seq`, or by `play`. */
export function useOneShot(asked: OneShot | null | undefined, parts: readonly PetPartName[], tuning: RigTuning) {
  const [playing, setPlaying] = useState<{ name: RigOneShot } | null>(null)
  const [seen, setSeen] = useState<number | null>(null)
  const play = (name: RigOneShot) => setPlaying({ name })
  if (asked && asked.seq !== seen) {
    setSeen(asked.seq)
    play(asked.name)
  }
  const duration = playing ? oneShotDuration(playing.name, parts, tuning) : 0
  useEffect(() => {
    if (!playing) return undefined
    const timer = setTimeout(() => setPlaying(null), duration + MARGIN_MS)
    return () => clearTimeout(timer)
  }, [playing, duration])
  return { playing, play }
}
