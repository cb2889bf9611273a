import { type CSSProperties, type RefObject, useEffect, useLayoutEffect, useRef, useState } from 'react'
import { isLoadEffectId } from '#domain/shopItems.ts'
import { prefersReducedMotion } from '#kit/motion.ts'
import type { StudyDay } from '#service/api/behaviorApi.ts'
import { formatMonthDay } from './dashboard/figures.ts'
import styles from './LoadReveal.module.css'

export const loadEffectOrNull = (id: unknown): string | null => (isLoadEffectId(id) ? id : null)
export { loadEffectOrNull as activeLoadEffect }

/** A figure that grows from 0 once, when it first arrives; null until the growing begins. Callers format it. */
export function useCountUp(
  target: number | null | undefined,
  delayMs: number,
  enabled = true,
  durationMs = 900,
): number | null {
  const [value, setValue] = useState<number | null>(null)
  const hasGrown = useRef(false)

  useEffect(() => {
    if (target === null || target === undefined) return
    if (!enabled || hasGrown.current) return setValue(target)
    hasGrown.current = true
    if (target === 0 || prefersReducedMotion()) return setValue(target)
    let frame = 0
    const timer = setTimeout(
      () => {
        let start: number | null = null
        const step = (now: number) => {
          start ??= now
          const progress = Math.min(1, Math.max(0, (now - start) / durationMs))
          setValue(progress < 1 ? target * (1 - (1 - progress) ** 3) : target)
          if (progress < 1) frame = requestAnimationFrame(step)
        }
        frame = requestAnimationFrame(step)
      },
      Math.max(0, delayMs),
    )
    return () => {
      clearTimeout(timer)
      cancelAnimationFrame(frame)
    }
  }, [target, delayMs, enabled, durationMs])

  return enabled ? value : (value ?? target ?? null)
}

interface StudyTrendProps {
  days: readonly StudyDay[] | null
  loading: boolean
  error: string | null
}

/** The study time of the last seven days, drawn from left to right. */
export function StudyTrendSection({ days, loading, error }: StudyTrendProps) {
  const minutes = (days ?? []).map(({ seconds }) => Math.round(seconds / 60))
  return (
    <section className={`card ${styles.trend}`} data-load-effect="data-reveal" aria-label="近 7 天学习趋势">
      {days && minutes.some((count) => count > 0) ? (
        <StudyTrendChart minutes={minutes} dates={days.map(({ date }) => date)} />
      ) : (
        <p className="small">
          {loading
            ? '正在读取最近 7 天的学习记录…'
            : error
              ? '趋势数据没拉到，稍后会自动重试'
              : '最近 7 天还没有学习记录，今天开始就有了'}
        </p>
      )}
    </section>
  )
}

const HEIGHT = 84
const MARGIN = 8
const PLOT = HEIGHT - 2 * MARGIN

/** "2026-03-01" → "3/1". */
const monthDayLabel = formatMonthDay

export function StudyTrendChart({ minutes, dates }: { minutes: readonly number[]; dates: readonly string[] }) {
  const plot = useRef<HTMLDivElement>(null)
  const width = useWidth(plot)
  const peak = Math.max(1, ...minutes)
  const points = minutes.map((count, index) => ({
    x: minutes.length > 1 ? MARGIN + (index * (width - 2 * MARGIN)) / (minutes.length - 1) : width / 2,
    y: MARGIN + PLOT * (1 - count / peak),
  }))
  const line = points.map(({ x, y }) => `${x.toFixed(2)} ${y.toFixed(2)}`).join('L')
  const spoken = dates.map((date, index) => `${monthDayLabel(date)} ${minutes[index]} 分钟`).join('，')
  return (
    <>
      <header className={styles.head}>
        <h2>近 7 天每天学习时长</h2>
        <span className="small">峰值 {peak} 分钟</span>
      </header>
      <div ref={plot} className={styles.plot}>
        {width > 0 && (
          <svg width={width} height={HEIGHT} role="img" aria-label={`近 7 天每天学习时长：${spoken}`}>
            <path className={styles.area} d={`M${MARGIN} ${HEIGHT}L${line}L${width - MARGIN} ${HEIGHT}Z`} />
            <path className={styles.line} d={`M${line}`} pathLength={1} />
            {points.map(({ x, y }, index) => (
              <circle key={index} cx={x} cy={y} r="3" style={{ '--i': index } as CSSProperties} />
            ))}
          </svg>
        )}
      </div>
      <div className={styles.axis} aria-hidden>
        {dates.map((date) => (
          <span key={date}>{monthDayLabel(date)}</span>
        ))}
      </div>
    </>
  )
}

/** Follows an element's width; 0 until it was measured. */
function useWidth(ref: RefObject<HTMLElement | null>): number {
  const [width, setWidth] = useState(0)
  useLayoutEffect(() => {
    const element = ref.current
    if (!element) return
    const measure = () => setWidth(element.clientWidth)
    measure()
    if (!globalThis.ResizeObserver) {
      window.addEventListener('resize', measure)
      return () => window.removeEventListener('resize', measure)
    }
    const observer = new ResizeObserver(measure)
    observer.observe(element)
    return () => observer.disconnect()
  }, [ref])
  return width
}
