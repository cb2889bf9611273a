/*
 * Keeps one line drawing for each tile key and puts the chosen one into a common svg frame. The
 * Record over TileKey makes the compiler ask for a drawing per key, so a new row in PORTRAIT_TILES
 * won't compile until its icon is added here. The drawings are fragments without an svg of their
 * own, built once when the module loads and reused by each render.
 */
import type { ReactNode } from 'react'
import type { TileKey } from './portraitTiles.ts'

/** Line icons in a box of 24; what the class marks is drawn in the tile's tone. */
const TILE_ICONS: Readonly<Record<TileKey, ReactNode>> = {
  cause: (
    <>
      <circle cx="10.5" cy="10.5" r="6.5" />
      <path d="m15.3 15.3 5.2 5.2" />
      <path className="pt-accent" d="m8.3 8.3 4.4 4.4M12.7 8.3l-4.4 4.4" />
    </>
  ),
  hand: (
    <>
      <path d="M4 20 6.2 11.6 13 6l5 5-5.6 6.8L4 20Z" />
      <path d="m13 6 2.6-2.6 5 5L18 11" />
      <path className="pt-accent" d="m4.4 19.6 5.1-5.1" />
      <circle className="pt-accent" cx="10.6" cy="13.4" r="1.4" />
    </>
  ),
  sync: (
    <>
      <path d="M5 16.5V5.5A2.5 2.5 0 0 1 7.5 3H19v13H7.5" />
      <path d="M9.5 7.5H15" />
      <path d="M5 20.5h14" opacity="0.3" />
      <path className="pt-accent" d="M5 20.5h8" />
    </>
  ),
  word: (
    <>
      <path d="M7.5 7V5A1.8 1.8 0 0 1 9.3 3.2h9.4A1.8 1.8 0 0 1 20.5 5v8.4a1.8 1.8 0 0 1-1.8 1.8H17" />
      <rect x="3.5" y="8.5" width="13" height="12" rx="1.8" />
      <path className="pt-accent" d="m7.2 17.3 2.8-6 2.8 6M8.2 15.3h3.6" />
    </>
  ),
  phrase: (
    <>
      <rect x="3.5" y="3.5" width="17" height="17" rx="2" />
      <path d="M12 3.5v17M3.5 12h17" strokeDasharray="1.6 2" opacity="0.5" />
      <path
        className="pt-accent"
        d="M7.2 8.4c2.8.9 6.2.6 9.2-.7M12.4 8.2c.2 4-1.6 7-5 8.8M12.3 11.4c1 2.6 2.6 4.4 4.9 5.4"
      />
    </>
  ),
  writing: (
    <>
      <path d="M18.5 10V5.2a2 2 0 0 0-2-2h-10a2 2 0 0 0-2 2v13.6a2 2 0 0 0 2 2H11" />
      <path d="M8 8h7M8 12h4" />
      <path className="pt-accent" d="m14 20.5.6-3 4.6-4.6 2.4 2.4-4.6 4.6-3 .6Z" />
    </>
  ),
  frequency: (
    <>
      <rect x="3.5" y="5" width="17" height="15.5" rx="2.2" />
      <path d="M8 3v4M16 3v4M3.5 10h17" />
      <path className="pt-accent pt-accent--dots" d="M8 13.6h.01M12 13.6h.01M16 13.6h.01M8 17h.01M12 17h.01" />
    </>
  ),
  reading: (
    <>
      <path d="M12 6.5v14c-2.4-1.7-5.3-2.2-8.5-2V4.7C6.7 4.5 9.6 4.9 12 6.500Z" />
      <path d="M12 6.500c2.4-1.6 5.3-2 8.5-1.800v13.800c-3.2-.2-6.1.3-8.5 2" />
      <path className="pt-accent" d="M15 9.300c.9-.3 1.8-.4 2.7-.4M15 12.800c.9-.3 1.8-.4 2.7-.4" />
    </>
  ),
}

/**
 * The viewBox fixes the 24 by 24 grid in which the paths above are written; another size would
 * shrink or crop them all. The svg is hidden from screen readers because TileHead prints the
 * tile's title right beside it, and the icon would add nothing to that.
 */
export function TileIcon({ of }: { of: TileKey }) {
  return (
    <svg className="pt-tileicon" viewBox="0 0 24 24" aria-hidden>
      {TILE_ICONS[of]}
    </svg>
  )
}
