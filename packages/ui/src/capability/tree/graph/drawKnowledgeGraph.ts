/*
 * Paints a finished layout onto a canvas in one pass. Positions and radii come in board units and
 * are converted through `boardOn`; text sizes and offsets are pixels. The small helpers share the
 * context's state, so colour, dash, opacity and text alignment carry over from one step to the
 * next and the order of the steps matters.
 */
import { entryOf } from '#domain/lookup.ts'
import { GRAPH_CENTER, NODE_TYPE_COLORS } from './board.ts'
import { truncateLabel } from './labels.ts'
import type { KnowledgeGraphLayout, Line } from './layoutKnowledgeGraph.ts'
import { boardOn, type Size } from './viewBox.ts'

const FONTS = '"PingFang SC","Microsoft YaHei",sans-serif'
/**
 * The layout names its anchors in SVG terms; the canvas wants its own words.
 */
const ALIGNS = { start: 'left', end: 'right', middle: 'center' } as const
const GLOW = [
  [0, 'rgba(239,159,39,0.30)'],
  [0.22, 'rgba(239,159,39,0.12)'],
  [0.55, 'rgba(58,91,140,0.05)'],
  [1, 'rgba(16,19,31,0)'],
] as const

/** Paints the whole graph, back to front. Fonts are in pixels of the painting, whatever its size. */
export function drawKnowledgeGraph(ctx: CanvasRenderingContext2D, backing: Size, layout: KnowledgeGraphLayout): void {
  const { unit, toX, toY } = boardOn(backing)
  // Line widths and dashes grow with the painting, but never get thinner than their nominal size:
  // a unit of 16 doubles them, a unit of 4 leaves them as they are.
  const k = Math.max(1, unit / 8)
  const cx = toX(GRAPH_CENTER)
  const cy = toY(GRAPH_CENTER)

  // Strokes whatever path is current, so it has to follow `lines` or `circle` directly.
  const stroke = (color: string, width: number) => {
    ctx.strokeStyle = color
    ctx.lineWidth = width * k
    ctx.stroke()
  }
  // One path and one stroke for the whole list, so translucent lines that cross do not add up to a
  // darker spot.
  const lines = (list: Line[], color: string, width: number) => {
    ctx.beginPath()
    for (const { x1, y1, x2, y2 } of list) {
      ctx.moveTo(toX(x1), toY(y1))
      ctx.lineTo(toX(x2), toY(y2))
    }
    stroke(color, width)
  }
  // The centre is in painting pixels, the radius in board units. Without a fill only the path is
  // set, ready for `stroke`.
  const circle = (x: number, y: number, radius: number, fill?: string | CanvasGradient) => {
    ctx.beginPath()
    ctx.arc(x, y, radius * unit, 0, 2 * Math.PI)
    if (!fill) return
    ctx.fillStyle = fill
    ctx.fill()
  }
  const write = (text: string, x: number, y: number, font: string, color: string) => {
    ctx.font = `${font} ${FONTS}`
    ctx.fillStyle = color
    ctx.fillText(text, x, y)
  }

  ctx.fillStyle = '#000000'
  ctx.fillRect(0, 0, backing.width, backing.height)
  // A gradient takes plain canvas coordinates, so its radius is scaled here, while `circle` scales
  // the same 616 itself.
  const glow = ctx.createRadialGradient(cx, cy, 0, cx, cy, 616 * unit)
  for (const [at, color] of GLOW) glow.addColorStop(at, color)
  circle(cx, cy, 616, glow)

  ctx.fillStyle = '#C7D2F2'
  for (const { x, y, size, opacity } of layout.stars) {
    ctx.globalAlpha = opacity
    ctx.fillRect(toX(x), toY(y), size * unit, size * unit)
  }
  // Otherwise everything after the stars would take the opacity of the last one.
  ctx.globalAlpha = 1

  const links = (isDerived: boolean) => layout.edges.filter(({ src }) => (src === 'derived') === isDerived)
  ctx.setLineDash([6 * k, 4 * k])
  lines(links(true), 'rgba(96,165,250,0.35)', 1)
  // The dash pattern stays on the context, so it is cleared before the solid links.
  ctx.setLineDash([])
  lines(links(false), 'rgba(232,147,106,0.22)', 1)

  for (const { type, line } of layout.ring) {
    lines([line], type === 'stage' ? 'rgba(216,90,48,0.25)' : 'rgba(92,202,165,0.25)', 0.7)
  }
  ctx.textBaseline = 'alphabetic'
  for (const { x, y, name, type, count, anchor } of layout.ring) {
    ctx.textAlign = ALIGNS[anchor]
    if (type === 'stage') {
      write(name, toX(x), toY(y), '700 28px', '#F0D9C8')
      write(`${count} 节点`, toX(x), toY(y) + 30, '400 19px', '#A99E95')
    } else write(truncateLabel(name, 100), toX(x), toY(y), '600 20px', '#7FBFA6')
  }

  ctx.textAlign = 'center'
  circle(cx, cy, 26, NODE_TYPE_COLORS.subject)
  stroke('#FFE0B0', 1.5)
  circle(cx, cy, 36)
  stroke('rgba(239,159,39,0.35)', 1)
  circle(cx, cy, 47)
  stroke('rgba(239,159,39,0.16)', 1)
  write(layout.coreName, cx, cy + 42 * unit, '700 32px', '#F5E9D0')

  for (const { x, y, rr, type, label } of layout.pts.values()) {
    // A type without an entry in the colour table is painted grey.
    circle(toX(x), toY(y), rr, entryOf(NODE_TYPE_COLORS, type) ?? '#888')
    stroke('#10131F', 0.6)
    write(label, toX(x), toY(y) + rr * unit + 19, '19px', '#C9CDDA')
  }
}
