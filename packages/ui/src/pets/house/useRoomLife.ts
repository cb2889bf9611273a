import { useEffect, useEffectEvent, useState } from 'react'
import { prefersReducedMotion } from '#kit/motion.ts'
import { randomBetween } from '../random.ts'
import type { RigOneShot } from '../rig/bindings.ts'
import type { OneShot } from '../rig/useRigMotion.ts'
import { type FloorPoint, randomFloorPoint } from './roomFloor.ts'

const UNITS_PER_SECOND = 52
const SHORTEST_WALK = 4
/** With less motion the pet glides to its place in this time, however far it is. */
const GLIDE_SECONDS = 0.25
/** A hidden or interrupted transition never tells of its end. */
const OVERDUE_MS = 200

interface Walk {
  seconds: number
  onArrival?: () => void
}

/** Where the pet is in its room and what it does there; left alone, it wanders. */
export function useRoomLife() {
  // While it walks, this is already its goal.
  const [place, setPlace] = useState({ x: 100, y: 138, facing: 1 })
  const [walk, setWalk] = useState<Walk | null>(null)
  const [game, setGame] = useState<{ ms: number } | null>(null)
  const [once, setOnce] = useState<OneShot | null>(null)
  const isBusy = walk !== null || game !== null

  /** False when the pet is there already. A walk that is cut short by the next one never arrives. */
  function walkTo({ x, y }: FloorPoint, onArrival?: () => void): boolean {
    const distance = Math.hypot(x - place.x, y - place.y)
    if (distance < SHORTEST_WALK) {
      onArrival?.()
      return false
    }
    setPlace({ x, y, facing: x < place.x ? -1 : 1 })
    setWalk({ seconds: prefersReducedMotion() ? 0 : distance / UNITS_PER_SECOND, onArrival })
    return true
  }

  function arrive() {
    setWalk(null)
    walk?.onArrival?.()
  }

  function playOnce(name: RigOneShot, ms = 900) {
    setOnce((last) => ({ name, seq: (last?.seq ?? 0) + 1 }))
    setGame({ ms })
  }

  const arriveLate = useEffectEvent(arrive)
  useEffect(() => {
    if (!walk) return undefined
    const timer = setTimeout(() => arriveLate(), (walk.seconds || GLIDE_SECONDS) * 1000 + OVERDUE_MS)
    return () => clearTimeout(timer)
  }, [walk])

  useEffect(() => {
    if (!game) return undefined
    const timer = setTimeout(() => setGame(null), game.ms)
    return () => clearTimeout(timer)
  }, [game])

  const wander = useEffectEvent(() => isBusy || walkTo(randomFloorPoint()))
  useEffect(() => {
    if (prefersReducedMotion()) return undefined
    let timer: ReturnType<typeof setTimeout>
    const rest = () => {
      const pause = randomBetween(5200, 9600)
      timer = setTimeout(() => {
        wander()
        rest()
      }, pause)
    }
    rest()
    return () => clearTimeout(timer)
  }, [])

  return {
    place,
    transition: walk?.seconds ? `transform ${walk.seconds}s linear` : `transform ${GLIDE_SECONDS}s ease-out`,
    state: walk ? ('walk' as const) : game && ('play' as const),
    once,
    isBusy,
    walkTo,
    arrive,
    playOnce,
  }
}
