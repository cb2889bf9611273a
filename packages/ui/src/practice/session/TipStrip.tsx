import { useEffect, useState } from 'react'
import { TIP_ROTATE_MIN_INTERVAL_MS } from '#domain/limits.ts'
import { behaviorTracker } from '#kit/attention/behaviorTracker.ts'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { tipsApi } from '#service/api/tipsApi.ts'
import styles from './TipStrip.module.css'

const anyBelow = (count: number): number => Math.floor(Math.random() * count)

/** A piece of advice at the top of the page; another one comes as the pupil works on. */
export function TipStrip() {
  const { data, initialLoading } = useAsyncData(() => tipsApi.active(), [], 'practice:tips')
  const tips = data ?? []
  const count = tips.length
  /** Counts on past the end of the list. */
  const [place, setPlace] = useState(() => anyBelow(2 ** 31))

  useEffect(() => {
    if (count < 2) return
    let changedAt = Date.now()
    return behaviorTracker.subscribe(() => {
      if (Date.now() - changedAt < TIP_ROTATE_MIN_INTERVAL_MS) return
      changedAt = Date.now()
      const next = anyBelow(count)
      setPlace((now) => (next === now % count ? next + 1 : next))
    })
  }, [count])

  if (count === 0 && !initialLoading) return null
  return (
    <div className={styles.tips}>
      {tips.map(({ content }, index) => (
        <p key={index} hidden={index !== place % count}>
          💡 {content}
        </p>
      ))}
    </div>
  )
}
