/*
 * Draws the front of the textbook tile: a note in any mode but 'data', otherwise the units done, a
 * rail and the book line. The rail counts units from zero, so with 3 of 8 done, marks 0 to 2 are
 * done and mark 3 is the current one; with all 8 done, no mark is current.
 */
import { classes } from '#kit/controls/classes.ts'
import type { SyncView } from './syncTileView.ts'
import { TileFoot, type TileFrontProps, TileHead, TileNote } from './TileParts.tsx'

export function SyncTileFront({ tile, view }: TileFrontProps<SyncView>) {
  if (view.mode !== 'data') {
    return (
      <>
        <TileHead tile={tile} status={null} />
        <TileNote text={view.note} hint={view.lessonLine} />
      </>
    )
  }
  return (
    <>
      <TileHead tile={tile} status={view.window} />
      <p className="pt-main">
        <b>{view.done}</b>/{view.units} 单元
      </p>
      <div className="pt-rail">
        {Array.from({ length: view.units }, (_, unit) => (
          <i key={unit} className={classes(unit < view.done && 'is-done', unit === view.done && 'is-here')} />
        ))}
      </div>
      <TileFoot>
        <span>{view.bookLine}</span>
        {view.lessonLine && <span>{view.lessonLine}</span>}
      </TileFoot>
    </>
  )
}
