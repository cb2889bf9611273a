/*
 * Draws the fronts of the word, phrase, writing, frequency and reading tiles. They share one
 * pattern: the mode 'empty' is answered first with the common EmptyFront, which also narrows the
 * view type so that the data fields can be read below it. After that come the head, the tile's own
 * chart and a foot. Numbers, widths and texts arrive ready from the view functions, and the markup
 * only decides what is left out.
 */
import { classes } from '#kit/controls/classes.ts'
import type { FrequencyView } from './frequencyTileView.ts'
import type { PhraseView } from './phraseTileView.ts'
import type { ReadingView } from './readingTileView.ts'
import { TileFoot, type TileFrontProps, TileHead, TileLead, TileNote } from './TileParts.tsx'
import type { WordView } from './wordTileView.ts'
import type { WritingView } from './writingTileView.ts'

/** The front of a tile without data yet: what will be here, and how to begin. */
function EmptyFront({ tile, view, lead }: TileFrontProps<{ hint: string }>) {
  // A null status makes the head say that there is nothing yet. Word and phrase tiles pass no
  // lead, in which case TileLead renders nothing.
  return (
    <>
      <TileHead tile={tile} status={null} />
      <TileLead lead={lead} />
      <TileNote text={tile.emptyText} hint={view.hint} />
    </>
  )
}

export function WordTileFront({ tile, view }: TileFrontProps<WordView>) {
  if (view.mode === 'empty') return <EmptyFront tile={tile} view={view} />
  // A band's pct is used directly as its width, so the bands fill the bar only as far as their
  // percentages add up to 100. Bands at 0 are skipped and leave no empty element behind.
  return (
    <>
      <TileHead tile={tile} status={tile.window} />
      <p className="pt-main">
        <b>{view.head}</b> {view.headLabel}
      </p>
      <div className="pt-bands">
        {view.bands.map(
          ({ id, label, pct }) =>
            pct > 0 && <i key={id} data-band={id} style={{ width: `${pct}%` }} title={`${label} ${pct}%`} />,
        )}
      </div>
      <TileFoot>
        <span>{view.readLine}</span>
        {view.todoLine && <span>{view.todoLine}</span>}
      </TileFoot>
    </>
  )
}

export function PhraseTileFront({ tile, view }: TileFrontProps<PhraseView>) {
  if (view.mode === 'empty') return <EmptyFront tile={tile} view={view} />
  // A level without phrases still gets its bar: the view gives it a height of 2 per cent, and the
  // class is-zero lets it be styled apart from a real count.
  return (
    <>
      <TileHead tile={tile} status={tile.window} />
      <ul className="pt-levels">
        {view.bars.map(({ id, label, opacity, count, height }) => (
          <li key={id}>
            <span className="pt-level-track">
              <i className={count ? undefined : 'is-zero'} style={{ height: `${height}%`, opacity }} />
            </span>
            <b>{count}</b>
            <span>{label}</span>
          </li>
        ))}
      </ul>
      <TileFoot>
        <span>{view.readLine}</span>
        <span>{view.masteredLine}</span>
      </TileFoot>
    </>
  )
}

export function WritingTileFront({ tile, view, lead }: TileFrontProps<WritingView>) {
  if (view.mode === 'empty') return <EmptyFront tile={tile} view={view} lead={lead} />
  // The status comes from the view here and not from the tile's fixed window text, so the view can
  // say which span it covers. The cells are bare booleans without an id; their position is their
  // identity, which is why the index serves as key.
  return (
    <>
      <TileHead tile={tile} status={view.window} />
      <TileLead lead={lead} />
      <div className="pt-split">
        <p className="pt-main">
          <b>{view.total}</b> 篇 · {view.genreLine}
        </p>
        <div className="pt-cells">
          {view.cells.map((isDone, index) => (
            <i key={index} className={classes(isDone && 'is-done')} />
          ))}
        </div>
      </div>
      <TileFoot>
        <span>{view.readLine}</span>
        {view.genres && <span>{view.genres}</span>}
      </TileFoot>
    </>
  )
}

export function FrequencyTileFront({ tile, view, lead }: TileFrontProps<FrequencyView>) {
  if (view.mode === 'empty') return <EmptyFront tile={tile} view={view} lead={lead} />
  // A day without study gets no inline height, so its look is left to the stylesheet; an active
  // day takes its per cent from the view. Dates are the keys and must therefore be unique in the
  // list.
  return (
    <>
      <TileHead tile={tile} status={tile.window} />
      <TileLead lead={lead} />
      <div className="pt-split">
        <p className="pt-main">
          <b>{view.active}</b> 天有学习
        </p>
        <div className="pt-days">
          {view.days.map(({ date, height, active, today }) => (
            <span key={date} className={classes(today && 'is-today')}>
              <i className={classes(!active && 'is-zero')} style={active ? { height: `${height}%` } : undefined} />
            </span>
          ))}
        </div>
      </div>
      <TileFoot>
        <span>{view.averageLine}</span>
        <span>{view.peakLine}</span>
      </TileFoot>
    </>
  )
}

export function ReadingTileFront({ tile, view, lead }: TileFrontProps<ReadingView>) {
  if (view.mode === 'empty') return <EmptyFront tile={tile} view={view} lead={lead} />
  // With pathLength set to 100, the dashes of the arc can be written in per cent whatever the
  // radius: a pct of 30 gives "30 70", one dash and the gap that completes the circle. At 0 the
  // arc is left out, since a dash of no length can still show as a dot when line caps are round.
  // Without a recent line, the foot falls back to the number of passages.
  return (
    <>
      <TileHead tile={tile} status={tile.window} />
      <TileLead lead={lead} />
      <div className="pt-split">
        <div className="pt-ring">
          <svg viewBox="0 0 100 100" aria-hidden>
            <circle cx="50" cy="50" r="42" />
            {view.pct > 0 && (
              <circle
                className="pt-arc"
                cx="50"
                cy="50"
                r="42"
                pathLength={100}
                strokeDasharray={`${view.pct} ${100 - view.pct}`}
              />
            )}
          </svg>
          <b>{view.pct}%</b>
        </div>
        <div>
          <p className="pt-main">
            <b>{view.answered}</b>
            <span>/{view.total} 句已答</span>
          </p>
          <p className="pt-aside">
            <span>{view.doneLine}</span>
            <span>{view.readingLine}</span>
          </p>
        </div>
      </div>
      <TileFoot>
        <span>{view.recentLine ?? `共 ${view.passages} 篇`}</span>
      </TileFoot>
    </>
  )
}
