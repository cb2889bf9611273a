import { type CSSProperties, type KeyboardEvent, memo, useRef } from 'react'
import { classes } from '#kit/controls/classes.ts'
import { firstClick } from '#kit/controls/firstClick.ts'
import type { Point } from '../stage/placement.ts'
import { anchorOf } from '../stage/stageFit.ts'
import './tiles.css'
import './fronts.css'
import { PORTRAIT_TILES, type TileKey, tileTone } from './portraitTiles.ts'
import { TileBackFace } from './TileParts.tsx'
import type { TileFaces } from './tileFaces.tsx'

interface PortraitTileProps {
  faces: TileFaces
  index: number
  /** Where the solver put the tile; none in the flowing layout. */
  box: Point | null
  width: number
  height: number
  isHovered: boolean
  isFlipped: boolean
  /** With null when the tile is left. */
  onHover: (index: number, isOver: boolean) => void
  onFlip: (key: TileKey | null) => void
  onExit: (path: string) => void
}

/** One area of the pupil's study: a summary in front, figures and the way there on its back. */
export const PortraitTile = memo(function PortraitTile(props: PortraitTileProps) {
  const { faces, index, box, width, height, isHovered, isFlipped, onHover, onFlip, onExit } = props
  const { tile, front, hasLead, back, summary } = faces
  const card = useRef<HTMLDivElement>(null)

  const turnBack = () => {
    onFlip(null)
    // The button that had the focus is hidden now.
    card.current?.focus({ preventScroll: true })
  }
  const onKeyDown = (event: KeyboardEvent) => {
    if (event.key === 'Escape') return isFlipped ? turnBack() : onFlip(null)
    if (isFlipped || (event.key !== 'Enter' && event.key !== ' ')) return
    event.preventDefault()
    onFlip(tile.key)
  }
  const label = [tile.title, summary, isFlipped ? '已于背面,点返回翻回正面' : '翻开看详情'].filter(Boolean).join(',')

  return (
    // biome-ignore lint/a11y/useAriaPropsSupportedByRole lint/a11y/noStaticElementInteractions: it is a button whenever it says whether it is pressed
    <div
      ref={card}
      className={classes(
        'pt-card',
        tile.key === 'cause' && 'pt-card--cause',
        isHovered && 'is-on',
        isFlipped && 'is-flipped',
      )}
      style={{ ...placeOf(index, box), ...(box && sizeOf(tile.key, width, height)), ...toneStyle(tile.key, index) }}
      role={isFlipped ? 'group' : 'button'}
      tabIndex={isFlipped ? -1 : 0}
      aria-pressed={isFlipped ? undefined : false}
      aria-label={label}
      onPointerEnter={() => onHover(index, true)}
      onPointerLeave={() => onHover(index, false)}
      onFocus={() => onHover(index, true)}
      onBlur={() => onHover(index, false)}
      onClick={firstClick(() => !isFlipped && onFlip(tile.key))}
      onKeyDown={onKeyDown}
    >
      <div className="pt-flip">
        <div className={classes('pt-face pt-front', hasLead && 'is-lead')} inert={isFlipped}>
          {front}
        </div>
        <div className="pt-face pt-back" aria-hidden={!isFlipped} inert={!isFlipped}>
          <TileBackFace tile={tile} view={back} onTurnBack={turnBack} onExit={() => onExit(tile.path)} />
        </div>
      </div>
    </div>
  )
})

function placeOf(index: number, box: Point | null): CSSProperties {
  const [left, top] = anchorOf(index, PORTRAIT_TILES.length)
  const x = box ? `${box.x.toFixed(1)}px` : `${left}%`
  const y = box ? `${box.y.toFixed(1)}px` : `${top}%`
  return { '--pt-x': x, '--pt-y': y } as CSSProperties
}

/** The writing grows with the tile; the cause tile has more lines to hold. */
const sizeOf = (key: TileKey, width: number, height: number): CSSProperties => ({
  width,
  height,
  fontSize: `${((width * 17) / 300) * (key === 'cause' ? 0.85 : 1)}px`,
})

const toneStyle = (key: TileKey, index: number) =>
  ({ '--pt-tone': tileTone(key, index), '--pt-i': index }) as CSSProperties
