import type { ReactNode } from 'react'
import { isFilterEffectId, isLoadEffectId, isMenuEffectId } from '#domain/shopItems.ts'
import { classes } from '#kit/controls/classes.ts'
import styles from './swatches.module.css'

type Effect = { effectId: string }

export function Swatch({ className, children }: { className?: string; children: ReactNode }) {
  return (
    <span className={classes(styles.swatch, className)} aria-hidden>
      {children}
    </span>
  )
}

export const IconSwatch = ({ icon }: { icon: string }) => <Swatch className={styles.icon}>{icon}</Swatch>

function Miniature({ children }: { children: ReactNode }) {
  return (
    <Swatch>
      <svg viewBox="0 0 100 70" className={styles.miniature} aria-hidden>
        {children}
      </svg>
    </Swatch>
  )
}

const bar = (x: number, y: number, width: number, height: number, look = styles.dim) => (
  <rect
    key={`${x} ${y}`}
    x={x}
    y={y}
    width={width}
    height={height}
    rx={Math.min(width, height, 12) / 2}
    className={look}
  />
)
const dot = (x: number, y: number, r: number, look = styles.lit) => (
  <circle key={x} cx={x} cy={y} r={r} className={look} />
)
const word = (x: number, y: number, text: string) => (
  <text x={x} y={y + 3}>
    {text}
  </text>
)

const menuAround = (middleRow: ReactNode) => (
  <>
    {bar(12, 2, 76, 66, styles.panel)}
    {bar(24, 12, 40, 6)}
    {middleRow}
    {bar(24, 52, 34, 6)}
  </>
)

function menuMiniature(effectId: string): ReactNode {
  if (effectId === 'top-mega') {
    return (
      <>
        {bar(4, 4, 92, 16, styles.panel)}
        {[10, 38, 66].map((x) => bar(x, 9, 24, 6, x === 10 ? styles.lit : styles.dim))}
        {bar(4, 24, 92, 42, styles.panel)}
        {[31, 48].flatMap((y) => [10, 38, 66].map((x) => bar(x, y, 24, 11, styles.soft)))}
      </>
    )
  }
  if (effectId === 'rail-hover') {
    return (
      <>
        {bar(16, 0, 24, 70, styles.panel)}
        {bar(21, 5, 16, 16)}
        {bar(21, 24, 22, 22, styles.lit)}
        {bar(21, 49, 16, 16)}
        {bar(50, 27, 32, 16, styles.ink)}
        {word(66, 35, '学习')}
      </>
    )
  }
  return menuAround(
    effectId === 'status-badge' ? (
      <>
        {bar(24, 32, 30, 6)}
        {dot(62, 35, 3, styles.live)}
        {dot(75, 35, 7, styles.live)}
        {word(75, 35, '3')}
      </>
    ) : (
      <>
        {bar(17, 26, 66, 18, styles.soft)}
        {dot(27, 35, 4)}
        {bar(36, 32, 36, 6, styles.lit)}
      </>
    ),
  )
}

export function MenuEffectSwatch({ effectId }: Effect) {
  return isMenuEffectId(effectId) ? <Miniature>{menuMiniature(effectId)}</Miniature> : <IconSwatch icon="🫧" />
}

export function FilterEffectSwatch({ effectId }: Effect) {
  if (!isFilterEffectId(effectId)) return <IconSwatch icon="💧" />
  return (
    <Miniature>
      <rect x={0} y={23} width={62} height={24} rx={12} className={styles.panel} />
      <path d="M13 28q5 6 5 9a5 5 0 0 1-10 0q0-3 5-9" className={styles.lit} />
      {bar(22, 32, 18, 6)}
      {dot(50, 35, 7)}
      {word(50, 35, '4')}
      {[6, 4.5, 3].map((r, place) => dot(71 + place * 13, 35, r, styles.dim))}
    </Miniature>
  )
}

const TREND = '2,36 18,29 34,31 50,20 66,22 82,11 96,4'

export function LoadEffectSwatch({ effectId }: Effect) {
  if (!isLoadEffectId(effectId)) return <IconSwatch icon="📈" />
  return (
    <Miniature>
      {[2, 27, 52, 77].map((x) => bar(x, 6, 21, 14, styles.panel))}
      <g transform="translate(0 26)">
        <polygon points={`${TREND} 96,40 2,40`} className={styles.soft} />
        <polyline points={TREND} className={styles.line} />
        {dot(96, 4, 3.5)}
      </g>
    </Miniature>
  )
}
