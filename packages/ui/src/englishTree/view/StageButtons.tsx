import type { CSSProperties, MouseEventHandler } from 'react'
import { classes } from '#kit/controls/classes.ts'
import type { TreeSun } from '#service/api/englishTreeApi.ts'
import type { ScreenPoint } from '../model/viewport.ts'
import { leafLabelLayout } from '../paint/leafLabel.ts'
import type { CandyTarget, LeafTarget } from './targets.ts'

/** Placed by `translate`, so that a pan lays nothing out anew. */
const centredOn = ({ x, y }: ScreenPoint, side: number): CSSProperties => ({
  width: side,
  height: side,
  translate: `${x - side / 2}px ${y - side / 2}px`,
})

interface LeafButtonProps {
  target: LeafTarget
  isNamed: boolean
  isPressing: boolean
  onClick: MouseEventHandler
}

export function LeafButton(props: LeafButtonProps) {
  const { leaf, halfPx } = props.target
  const { text, tilt, px, vertical } = leafLabelLayout(leaf, halfPx)
  return (
    <button
      type="button"
      className="etree-leaf-hit"
      style={centredOn(props.target, Math.max(24, 2.1 * halfPx))}
      data-etree-leaf={leaf.leafKey}
      data-pressing={props.isPressing ? '' : undefined}
      title={`${leaf.label} · ${leaf.words?.length ?? 0} 词`}
      aria-label={`打开叶 ${leaf.label}`}
      onClick={props.onClick}
    >
      {props.isNamed && (
        <span style={{ rotate: `${tilt}deg`, fontSize: px, writingMode: vertical ? 'vertical-rl' : undefined }}>
          {text}
        </span>
      )}
    </button>
  )
}

export function SunButton(props: { sun: TreeSun; at: ScreenPoint; isActive: boolean; onClick: MouseEventHandler }) {
  const { id, name } = props.sun
  return (
    <button
      type="button"
      className="etree-sun"
      style={centredOn(props.at, 20)}
      data-etree-sun={id}
      title={`太阳 ${name}`}
      aria-label={`切换太阳 ${name}`}
      aria-pressed={props.isActive}
      onClick={props.onClick}
    />
  )
}

export function CandyButton(props: { target: CandyTarget; isClaiming: boolean; onClick: MouseEventHandler }) {
  const { twigId, title, mature, diameter, ratio, bean, ring } = props.target
  const look = { '--bean': bean, '--rim': ring, '--sweep': `${Math.round(360 * ratio)}deg`, '--side': `${diameter}px` }
  return (
    <button
      type="button"
      className={classes('etree-candy', mature && 'is-mature')}
      style={{ ...centredOn(props.target, Math.max(28, diameter + 8)), ...look }}
      data-etree-candy={twigId}
      title={title}
      aria-label={title}
      disabled={props.isClaiming}
      onClick={props.onClick}
    >
      <i />
    </button>
  )
}
