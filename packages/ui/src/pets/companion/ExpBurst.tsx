/*
 * Turns experience grants heard through onPetExpGrant into a short burst inside the pet's button.
 * A grant goes to take, which hands it to useFlash with BURST_MS, tells the parent through onGrant
 * and restarts the button's catch animation. The flashed value then renders as a gain label and a
 * ring of sparks, and nothing is rendered while there is none.
 */
import { type CSSProperties, type RefObject, useEffect, useEffectEvent, useRef } from 'react'
import { useFlash } from '#kit/data/useFlash.ts'
import type { PetExpGrant } from '#service/api/attemptsApi.ts'
import { petLevelProgress } from '../petLevel.ts'
import { onPetExpGrant } from '../petNews.ts'

const BURST_MS = 2600
const SPARK_ANGLES = [0, 45, 90, 135, 180, 225, 270, 315]

function standing({ level, exp, maxed }: PetExpGrant): string {
  if (maxed) return '已满级'
  const { pending, inLevel, need } = petLevelProgress(level, exp)
  return pending > 0 ? '经验够啦 · 喂颗糖升级' : `经验 ${inLevel}/${need}`
}

/** Shows, inside the pet's button, the experience that an answer has just earned. */
export function ExpBurst({ button, onGrant }: { button: RefObject<HTMLElement | null>; onGrant: () => void }) {
  const [burst, flash] = useFlash<{ grant: PetExpGrant; count: number }>(BURST_MS)
  // Serves as the span's key: two equal grants in a row still get different keys, so the second
  // mounts new elements and its sparks start from the beginning.
  const bursts = useRef(0)
  const take = useEffectEvent((grant: PetExpGrant) => {
    flash({ grant, count: ++bursts.current })
    onGrant()
    // Only a layout between the two makes the animation begin again.
    button.current?.classList.remove('is-catch')
    button.current?.getBoundingClientRect()
    button.current?.classList.add('is-catch')
  })
  useEffect(() => onPetExpGrant((grant) => take(grant)), [])

  return (
    burst && (
      <span key={burst.count}>
        <span className="pet-fab-gain" aria-live="polite">
          <b>+{burst.grant.delta} 经验</b>
          {standing(burst.grant)}
        </span>
        {SPARK_ANGLES.map((angle) => (
          <i key={angle} className="pet-fab-spark" style={{ '--a': `${angle}deg` } as CSSProperties} />
        ))}
      </span>
    )
  )
}
