/*
 * Builds the front element and the back view of every portrait tile from the loaded page data. The
 * trend leads are worked out once for all tiles; then each tile's drawer turns its own slice of
 * the data into a view, and that one view feeds both the front component and the back. Because
 * both sides share the view, they can't disagree about figures or mode.
 */
import type { ReactNode } from 'react'
import type { PortraitData } from '../usePortraitData.ts'
import {
  FrequencyTileFront,
  PhraseTileFront,
  ReadingTileFront,
  WordTileFront,
  WritingTileFront,
} from './accumulationFronts.tsx'
import { CauseTileFront } from './CauseTileFront.tsx'
import { causeTileView } from './causeTileView.ts'
import { frequencyTileView } from './frequencyTileView.ts'
import { HandTileFront } from './HandTileFront.tsx'
import { handTileView } from './handTileView.ts'
import { phraseTileView } from './phraseTileView.ts'
import { type BackView, PORTRAIT_TILES, type PortraitTileRow, type TileKey } from './portraitTiles.ts'
import { readingTileView } from './readingTileView.ts'
import { SyncTileFront } from './SyncTileFront.tsx'
import { syncTileView } from './syncTileView.ts'
import { tileLeads } from './tileLeads.ts'
import { wordTileView } from './wordTileView.ts'
import { writingTileView } from './writingTileView.ts'

export interface TileFaces {
  tile: PortraitTileRow
  front: ReactNode
  /** The trend stands above a front that was laid out without it. */
  hasLead?: boolean
  back: BackView
  /** The front in one sentence, for those who hear the page. */
  summary?: string
}

/** Both sides of all eight tiles. */
export function tileFaces(data: PortraitData, today: string): TileFaces[] {
  // Sync, word and phrase get no lead here, so their fronts are drawn without one.
  const leads = tileLeads({
    today,
    trend: data.trend,
    papers: data.hand,
    compositions: data.writing?.items,
    days: data.freq?.days,
    passages: data.reading,
  })
  // Typed as a full Record over TileKey, so a new key fails to compile until it has a drawer here.
  const draw: Record<TileKey, (tile: PortraitTileRow) => Omit<TileFaces, 'tile'>> = {
    cause: (tile) => {
      // A lead takes the room of one row: with it the causes are cut to three rows, without it to
      // four.
      const view = causeTileView(data.cause, leads.cause ? 3 : 4)
      // An empty view has no sentence to offer, so the summary stays undefined.
      const summary = view.mode === 'empty' ? undefined : view.line
      return { front: <CauseTileFront tile={tile} view={view} lead={leads.cause} />, back: view, summary }
    },
    hand: (tile) => {
      const view = handTileView(data.hand)
      return { front: <HandTileFront tile={tile} view={view} lead={leads.hand} />, back: view }
    },
    sync: (tile) => {
      const view = syncTileView(data.sync)
      return { front: <SyncTileFront tile={tile} view={view} />, back: view }
    },
    word: (tile) => {
      const view = wordTileView(data.words)
      return { front: <WordTileFront tile={tile} view={view} />, back: view }
    },
    phrase: (tile) => {
      const view = phraseTileView(data.phrases)
      return { front: <PhraseTileFront tile={tile} view={view} />, back: view }
    },
    writing: (tile) => {
      const view = writingTileView(data.writing?.items)
      const front = <WritingTileFront tile={tile} view={view} lead={leads.writing} />
      // `hasLead` is set only for writing, frequency and reading. The cause and hand fronts also
      // receive a lead but leave the flag unset, so an undefined flag doesn't mean there is no
      // lead.
      return { front, back: view, hasLead: Boolean(leads.writing) }
    },
    frequency: (tile) => {
      const view = frequencyTileView(data.freq?.days, today)
      const front = <FrequencyTileFront tile={tile} view={view} lead={leads.frequency} />
      return { front, back: view, hasLead: Boolean(leads.frequency) }
    },
    reading: (tile) => {
      const view = readingTileView(data.reading)
      const front = <ReadingTileFront tile={tile} view={view} lead={leads.reading} />
      return { front, back: view, hasLead: Boolean(leads.reading) }
    },
  }
  // The order of PORTRAIT_TILES is the order of the result.
  return PORTRAIT_TILES.map((tile) => ({ tile, ...draw[tile.key](tile) }))
}
