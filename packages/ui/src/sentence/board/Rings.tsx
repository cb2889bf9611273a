import { memo } from 'react'
import { classes } from '#kit/controls/classes.ts'
import type { SentenceRequirement } from '#service/api/sentenceApi.ts'
import type { RequirementState } from '../checks/detectors.ts'
import type { Point, RingLayout } from './ringLayout.ts'
import './rings.css'

const squareAt = ({ x, y }: Point, side: number, fontSize: number) => ({
  left: x - side / 2,
  top: y - side / 2,
  width: side,
  height: side,
  fontSize,
})

interface RingProps {
  layout: RingLayout
  spinning: boolean
  lit: number
}

interface CardsProps extends RingProps {
  cards: readonly SentenceRequirement[]
  requiredKeys: readonly string[]
  states: readonly RequirementState[]
}

const LAYER_CLASSES: Partial<Record<string, string>> = { A: 'form', B: 'add' }

export const RequirementRingCards = memo(({ layout, cards, requiredKeys, states, spinning, lit }: CardsProps) => {
  const { ring, so } = layout
  const markOf = (key: string) => {
    if (spinning || !requiredKeys.includes(key)) return 'idle'
    return states.some(({ k, state }) => k === key && state === 'done') ? 'done' : 'pending'
  }
  return (
    <div className="sqm-ring" aria-hidden>
      {cards.slice(0, ring.length).map(({ k, label, layer = '' }, at) => (
        <div
          key={at}
          className={classes('sqm-card', LAYER_CLASSES[layer] ?? 'pattern', markOf(k), spinning && at === lit && 'lit')}
          style={squareAt(ring[at], so, Math.max(10, Math.round(0.21 * so)))}
          title={label}
        >
          {label}
        </div>
      ))}
    </div>
  )
})

/** Long verbs are written smaller, so that they keep clear of their cell's edge. */
const verbSize = (si: number, verb = ''): number =>
  Math.max(8, Math.min(Math.max(9, Math.round(0.3 * si)), (1.55 * si) / verb.length))

interface CellsProps extends RingProps {
  /** The ring index that each cell shows. */
  indices: readonly number[]
  verbRing: readonly string[]
  verbIdx: number
  phase: string
  frozen: boolean
}

export const VerbRingCells = memo((props: CellsProps) => {
  const { layout, indices, verbRing, verbIdx, phase, spinning, frozen, lit } = props
  const { cells, si } = layout
  const marksVerb = phase !== 'waiting' && !spinning && !frozen
  return (
    <div className="sqm-cells" aria-hidden>
      {cells.map((centre, at) => (
        <div
          key={at}
          className={classes('sqm-cell', spinning && at === lit && 'lit', marksVerb && indices[at] === verbIdx && 'on')}
          style={squareAt(centre, si, verbSize(si, verbRing[indices[at]]))}
        >
          {verbRing[indices[at]]}
        </div>
      ))}
    </div>
  )
})
