import { clamp } from '#domain/numbers.ts'
import { usableScale, type WorldWindow } from '../model/viewport.ts'
import type { Context, PassInputs } from './frame.ts'

const SOIL_STRATA_DEPTHS = [-420, -980, -1560]

/** In world units; on screen the band is never under 6 nor over 40 pixels high. */
export function grassBandHeight(scale: number): number {
  const s = usableScale(scale)
  return clamp(34 * s, 6, 40) / s
}

/** A fixed jitter 0..1 for a number. */
export function hashNoise(x: number): number {
  const v = 43758.5453 * Math.sin(127.1 * x + 311.7)
  return v - Math.floor(v)
}

function strokeLines(
  ctx: Context,
  { wLeft, wRight }: WorldWindow,
  heights: readonly number[],
  style: string,
  width: number,
) {
  if (heights.length === 0) return
  ctx.beginPath()
  for (const y of heights) {
    ctx.moveTo(wLeft, y)
    ctx.lineTo(wRight, y)
  }
  ctx.strokeStyle = style
  ctx.lineWidth = width
  ctx.stroke()
}

/** Soil over all that lies below the ground line; grass, strata and tufts while that line is in view. */
export function paintGround(ctx: Context, window: PassInputs): number {
  const { wLeft, wRight, wBottom, wTop, scale } = window
  const p = 1 / usableScale(scale)
  const width = wRight - wLeft
  if (!(width > 0) || 2 * p <= wBottom) return 0
  const soil = ctx.createLinearGradient(0, wBottom, 0, Math.max(2 * p, wBottom + p))
  soil.addColorStop(0, '#e0d3b9')
  soil.addColorStop(1, '#efe7d4')
  ctx.fillStyle = soil
  ctx.fillRect(wLeft, wBottom, width, 2 * p - wBottom)
  if (!(wBottom < 0 && wTop > 0)) return 1

  const band = grassBandHeight(scale)
  ctx.fillStyle = '#d5e0ba'
  ctx.fillRect(wLeft, -band, width, band + 2 * p)
  ctx.fillStyle = 'rgba(150,158,108,0.20)'
  ctx.fillRect(wLeft, -band - 2 * p, width, 2 * p)
  strokeLines(ctx, window, [0.5 * p], '#b3c493', 1.4 * p)
  const strata = SOIL_STRATA_DEPTHS.filter((depth) => depth > wBottom && depth < -band)
  strokeLines(ctx, window, strata, 'rgba(196,180,148,0.42)', p)
  return 4 + strata.length + paintTufts(ctx, window, usableScale(scale))
}

function paintTufts(ctx: Context, { wLeft, wRight }: WorldWindow, scale: number): number {
  const p = 1 / scale
  const height = clamp(46 * scale, 10, 46) * p
  const spacing = clamp(210 * scale, 24, 40) * p
  let tufts = 0
  ctx.beginPath()
  for (let k = Math.floor(wLeft / spacing); ; k++) {
    const x = (k + 0.5) * spacing + (hashNoise(3.7 * k + 2.1) - 0.5) * 0.55 * spacing
    if (x > wRight) break
    if (x < wLeft) continue
    const tall = height * (0.6 + 0.4 * hashNoise(3.7 * k))
    const lean = 0.7 * (hashNoise(3.7 * k + 1.3) - 0.5)
    for (let j = 0; j < 5; j++) {
      const foot = x + 2.2 * (j - 2) * p
      const blade = tall * (1 - 0.16 * Math.abs(j - 2))
      ctx.moveTo(foot, 0)
      ctx.lineTo(foot + lean * blade * (j < 2 ? -0.6 : 0.6), blade)
    }
    tufts++
  }
  ctx.strokeStyle = '#9cb77b'
  ctx.lineWidth = clamp((scale / 0.35) * 1.2, 1, 2) * p
  ctx.lineCap = 'round'
  ctx.stroke()
  return tufts
}
