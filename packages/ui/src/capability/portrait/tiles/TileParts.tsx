/*
 * Supplies the pieces from which the tile fronts are put together, and the complete back face. A
 * front receives its row, its own view type and perhaps a lead; the back needs only the BackView
 * part that the tile views share, so one component serves them all. The state of the flip lives in
 * the card, which hands its actions down as callbacks.
 */
import type { MouseEvent, ReactNode } from 'react'
import { classes } from '#kit/controls/classes.ts'
import { firstClick } from '#kit/controls/firstClick.ts'
import type { BackView, Figure, PortraitTileRow } from './portraitTiles.ts'
import { TileIcon } from './TileIcons.tsx'
import type { TileLead as Lead } from './tileLeads.ts'

export interface TileFrontProps<View> {
  tile: PortraitTileRow
  view: View
  lead?: Lead | null
}

/** `status` tells what span of time or subject the tile looks at; without data it says so. */
export function TileHead({ tile, status }: { tile: PortraitTileRow; status: string | null }) {
  // Only null gives the placeholder word, while the muted style also applies to an empty status.
  return (
    <header className="pt-head">
      <TileIcon of={tile.key} />
      <b>{tile.title}</b>
      <span className={classes('pt-status', !status && 'is-muted')}>• {status ?? '暂无'}</span>
    </header>
  )
}

export function TileLead({ lead }: { lead: Lead | null | undefined }) {
  // Fronts may pass on a lead they never received, so undefined is treated like null.
  if (!lead) return null
  return (
    <p className={`pt-lead is-${lead.dir}`}>
      <span>{lead.axis}</span>
      <b>{lead.value}</b>
      <span>{lead.unit}</span>
      <small>{lead.note}</small>
    </p>
  )
}

/** Instead of a front's figures while there are none. */
export function TileNote({ text, hint }: { text: string; hint?: string }) {
  return (
    <div className="pt-note">
      <p>{text}</p>
      {hint && <small>{hint}</small>}
    </div>
  )
}

export function TileFoot({ children }: { children: ReactNode }) {
  return <footer className="pt-foot">{children}</footer>
}

export function FigureValue({ value, tail }: Pick<Figure, 'value' | 'tail'>) {
  // The label is left out on purpose: callers split it off and place it in their own markup. A
  // value of 0 is still printed, because only the tail is tested.
  return (
    <b className="pt-value">
      {value}
      {tail && <small>{tail}</small>}
    </b>
  )
}

/** The second half of a double click was meant for the front, which has turned away under it. */
const onFirst = (act: () => void) => (event: MouseEvent) => {
  // Stopping comes before firstClick, so even a click that firstClick ignores doesn't bubble up to
  // the card's own click handler.
  event.stopPropagation()
  firstClick(act)(event)
}

interface TileBackFaceProps {
  tile: PortraitTileRow
  view: BackView
  onTurnBack: () => void
  onExit: () => void
}

export function TileBackFace({ tile, view, onTurnBack, onExit }: TileBackFaceProps) {
  // The figures decide the body: with an empty list the note takes their place, and the tile's
  // emptyText stands in for a missing note. A view with an empty exit gets no exit button.
  return (
    <>
      <header className="pt-head">
        <b>{tile.title} · 明细</b>
        <button type="button" className="pt-return" onClick={onFirst(onTurnBack)}>
          ↺ 返回
        </button>
      </header>
      {view.figs.length > 0 ? (
        <>
          <dl className="pt-figs">
            {view.figs.map(({ label, ...figure }) => (
              <div key={label}>
                <dt>{label}</dt>
                <dd>
                  <FigureValue {...figure} />
                </dd>
              </div>
            ))}
          </dl>
          <p className="pt-keyline">{view.keyLine ?? tile.emptyText}</p>
        </>
      ) : (
        <TileNote text={view.note ?? tile.emptyText} />
      )}
      {view.exit && (
        <button type="button" className="pt-exit" onClick={onFirst(onExit)}>
          → {view.exit}
        </button>
      )}
    </>
  )
}
