/*
 * Runs the burst as a chain of timers and effects: play starts on mount, the change to 'fly'
 * starts the flight, and landing hands the experience over and plans the close. All ways out meet
 * in close, whose fade ends with onClose. Steps share one list of timers, which is cleared on
 * unmount.
 */
import { type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react'
import { prefersReducedMotion } from '#kit/motion.ts'
import { emitPetEvent, notifyPetExpGrant } from '#pets/petNews.ts'
import type { PetExpGrant } from '#service/api/attemptsApi.ts'
import { flightTo, wayToPet } from './flight.ts'

/**
 * 'landed' follows 'fly' only; without granted experience, or with reduced motion, the phase stays
 * 'show'.
 */
type Phase = 'show' | 'shrink' | 'fly' | 'landed'

const FADE_MS = 480
/** A landing that nobody reports counts as happened this long after its time. */
const LANDING_GRACE_MS = 260

/**
 * Leads the celebration through its phases. Experience that the answer earned flies to the pet as an orb and is handed over
 * where it lands, once.
 */
export function useBurst(petExp: PetExpGrant | null, onClose: () => void) {
  const [phase, setPhase] = useState<Phase>('show')
  const [isClosing, setClosing] = useState(false)
  const [showsGain, setShowsGain] = useState(false)
  const orb = useRef<HTMLDivElement>(null)
  // A ref, because a second caller must see the change at once, before any render.
  const isHandedOver = useRef(false)
  const timers = useTimers()
  const hasGain = Boolean(petExp?.attrGain)

  // Calling it again is harmless: the state is already true, so the fade does not restart.
  const close = () => {
    setClosing(true)
  }
  // Calls the latest onClose, and a new function from the parent does not restart the fade.
  const closed = useEffectEvent(onClose)
  useEffect(() => {
    if (!isClosing) return
    const timer = setTimeout(() => closed(), FADE_MS)
    return () => clearTimeout(timer)
  }, [isClosing])

  const handOver = () => {
    if (!petExp || isHandedOver.current) return
    isHandedOver.current = true
    notifyPetExpGrant(petExp)
    emitPetEvent(petExp.levelUp ? 'levelup' : 'correct')
  }

  const play = useEffectEvent(() => {
    const isGranted = petExp?.granted === true
    if (hasGain) timers.after(900, () => setShowsGain(true))
    if (!isGranted) {
      timers.after(hasGain ? 5200 : 3600, close)
    } else if (prefersReducedMotion()) {
      handOver()
      setShowsGain(hasGain)
      if (hasGain) timers.after(1600, close)
      else close()
    } else {
      timers.after(900, () => setPhase('shrink'))
      timers.after(1180, () => setPhase('fly'))
    }
    return timers.clear
  })
  useEffect(() => play(), [])

  const fly = useEffectEvent(() => {
    const way = wayToPet()
    // Without a pet to fly to, the burst closes and nothing is handed over.
    if (!way || !orb.current) return close()
    const levelUp = petExp?.levelUp === true
    const land = () => {
      // The animation's end and the fallback timer both call this; the first one wins.
      if (isHandedOver.current) return
      setPhase('landed')
      handOver()
      // Whatever the pet has to tell must be readable.
      timers.after(levelUp || petExp?.canLevelUp || hasGain ? 1700 : 120, close)
    }
    const { keyframes, duration } = flightTo(way.dx, way.dy, levelUp)
    const flight = orb.current.animate(keyframes, {
      duration,
      easing: 'cubic-bezier(0.45, 0.06, 0.55, 0.95)',
      fill: 'forwards',
    })
    flight.onfinish = land
    // A flight of 500 ms counts as landed after 760 ms at the latest.
    timers.after(duration + LANDING_GRACE_MS, land)
    return () => {
      flight.onfinish = null
    }
  })
  useEffect(() => (phase === 'fly' ? fly() : undefined), [phase])

  return { phase, isClosing, showsGain: hasGain && (showsGain || phase === 'landed'), orb, close }
}

/** Timeouts that end together with the component. */
function useTimers() {
  const running: RefObject<ReturnType<typeof setTimeout>[]> = useRef([])
  return {
    after: (ms: number, step: () => void) => {
      running.current.push(setTimeout(step, ms))
    },
    clear: () => {
      // Also stops what StrictMode's first run of play had set.
      for (const timer of running.current) clearTimeout(timer)
      running.current = []
    },
  }
}
