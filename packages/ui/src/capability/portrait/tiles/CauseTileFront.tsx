/*
 * Shows the front of the tile about causes: a note if the view is empty, otherwise a lead, a list
 * of causes and a foot with the top type and the coverage. The first row is highlighted by its
 * position alone, so the order of `view.rows` decides which cause stands out.
 */
import { classes } from '#kit/controls/classes.ts'
import type { CauseView } from './causeTileView.ts'
import { TileFoot, type TileFrontProps, TileHead, TileLead, TileNote } from './TileParts.tsx'

export function CauseTileFront({ tile, view, lead }: TileFrontProps<CauseView>) {
  if (view.mode === 'empty') {
    return (
      <>
        <TileHead tile={tile} status={null} />
        <TileNote text={tile.emptyText} />
      </>
    )
  }
  // Counts appear as a bare number such as `3 道`; otherwise a share of 40 gives a bar 40% wide and
  // the text `40%`.
  const isCounted = view.mode === 'counts'
  return (
    <>
      <TileHead tile={tile} status={tile.window} />
      <TileLead lead={lead} />
      <ul className="pt-causes">
        {view.rows.map(({ id, label, share, count, colour }, index) => (
          <li key={id} className={classes(index === 0 && 'is-top', isCounted && 'is-count')}>
            <span className="pt-cause" style={index === 0 ? { color: colour } : undefined}>
              {label}
            </span>
            {!isCounted && (
              <i className="pt-track">
                <i style={{ width: `${share}%`, background: colour }} />
              </i>
            )}
            <b>{isCounted ? `${count} 道` : `${share}%`}</b>
          </li>
        ))}
      </ul>
      <TileFoot>
        <span>{view.topType ?? '暂无题型'}</span>
        <span>
          已归因 <b>{view.coverage}%</b>
        </span>
      </TileFoot>
    </>
  )
}
