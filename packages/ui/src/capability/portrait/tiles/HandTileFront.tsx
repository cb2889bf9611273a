/*
 * Draws the front of the handwriting tile from a view that is already worked out: the mode picks
 * either a note with a hint, or the lead, the stops and two foot lines. Each stop's label doubles
 * as its React key, so labels must differ within one view.
 */
import type { HandView } from './handTileView.ts'
import { FigureValue, TileFoot, type TileFrontProps, TileHead, TileLead, TileNote } from './TileParts.tsx'

export function HandTileFront({ tile, view, lead }: TileFrontProps<HandView>) {
  if (view.mode === 'empty') {
    return (
      <>
        <TileHead tile={tile} status={null} />
        <TileNote text={tile.emptyText} hint={view.hint} />
      </>
    )
  }
  return (
    <>
      <TileHead tile={tile} status={tile.window} />
      <TileLead lead={lead} />
      <ol className="pt-stops">
        {view.stops.map(({ label, ...figure }) => (
          <li key={label}>
            <FigureValue {...figure} />
            <span>{label}</span>
          </li>
        ))}
      </ol>
      <TileFoot>
        <span>{view.readLine}</span>
        <span>{view.todoLine}</span>
      </TileFoot>
    </>
  )
}
