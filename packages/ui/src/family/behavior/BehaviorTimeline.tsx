import { type PointerEvent, useLayoutEffect, useMemo, useRef, useState } from 'react'
import { clamp } from '#domain/numbers.ts'
import { classes } from '#kit/controls/classes.ts'
import { formatClock, formatDuration } from '#kit/format.ts'
import type { BehaviourSegment } from '#service/api/behaviorApi.ts'
import styles from './BehaviorTimeline.module.css'
import {
  type LabelPlace,
  placeLabels,
  scaleOf,
  segmentPlace,
  shareAt,
  type TimeScale,
  ticksOf,
} from './timelineLayout.ts'

const KIND_NAMES = { active: '活跃', break: '中断', distraction: '失焦' }
const LEGEND = { active: '活跃段', break: '中断段', distraction: '失焦段' }

/** A day as one bar; there is at least one segment. */
export function BehaviorTimeline({ segments }: { segments: BehaviourSegment[] }) {
  const scale = useMemo(() => scaleOf(segments), [segments])
  const [pointed, setPointed] = useState<number | null>(null)

  const point = ({ clientX, currentTarget }: PointerEvent) => {
    const { left, width } = currentTarget.getBoundingClientRect()
    setPointed(clamp((clientX - left) / width, 0, 1))
  }

  return (
    <div className={styles.timeline}>
      {pointed !== null && (
        <span className={styles.tip} style={{ left: `${pointed * 100}%` }}>
          {formatClock(scale.origin + pointed * scale.span)}
        </span>
      )}
      <div className={styles.bar} onPointerMove={point} onPointerLeave={() => setPointed(null)}>
        {segments.map((segment, at) => {
          const kind = segment.kind === 'active' || segment.kind === 'distraction' ? segment.kind : 'break'
          const title = `${KIND_NAMES[kind]}: ${formatDuration(segment.seconds)}`
          return <span key={at} role="img" data-kind={kind} title={title} style={segmentPlace(segment, scale)} />
        })}
      </div>
      <Axis key={`${scale.origin}+${scale.span}`} scale={scale} />
      <div className={classes('small', styles.legend)}>
        {Object.entries(LEGEND).map(([kind, name]) => (
          <span key={kind}>
            <i data-kind={kind} />
            {name}
          </span>
        ))}
        <span className={styles.ends}>
          {formatClock(segments[0].start)} 起 · 至 {formatClock(segments.at(-1)?.end)}
        </span>
      </div>
    </div>
  )
}

function Axis({ scale }: { scale: TimeScale }) {
  const axis = useRef<HTMLDivElement>(null)
  const ticks = useMemo(() => ticksOf(scale), [scale])
  const [places, setPlaces] = useState<(LabelPlace | null)[]>()

  useLayoutEffect(() => {
    const element = axis.current!
    const layOut = () => {
      const { clientWidth } = element
      const labels = [...element.querySelectorAll('span')].map(({ offsetWidth }, at) => ({
        ideal: shareAt(ticks[at], scale) * clientWidth,
        width: offsetWidth,
      }))
      setPlaces(placeLabels(labels, clientWidth))
    }
    layOut()
    const resizing = new ResizeObserver(layOut)
    resizing.observe(element)
    return () => resizing.disconnect()
  }, [ticks, scale])

  return (
    <div ref={axis} className={classes('small', styles.axis)}>
      {ticks.map((tick, at) => {
        const place = places?.[at]
        const percent = `${shareAt(tick, scale) * 100}%`
        return (
          <div key={tick} className={place === null ? styles.leftOut : undefined}>
            <i style={{ left: place?.tick ?? percent }} />
            <span style={{ left: place?.left ?? percent }}>{formatClock(tick)}</span>
          </div>
        )
      })}
    </div>
  )
}
