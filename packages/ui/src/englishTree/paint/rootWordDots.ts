import { clamp } from '#domain/numbers.ts'
import type { RootWord } from '#service/api/englishTreeApi.ts'
import { usableScale } from '../model/viewport.ts'
import { type Context, inWindow, type PassInputs, traceDisc } from './frame.ts'
import { grassBandHeight } from './ground.ts'

/** From the easiest words to the hardest. */
export const ROOT_WORD_DIFFICULTY_RGB = ['212,176,104', '190,148,84', '160,116,66', '136,90,58', '116,58,60'] as const

/** The more a word weighs, the lighter its dot. */
const ROOT_WORD_ALPHAS = [0.82, 0.72, 0.62, 0.52, 0.42]
const ROOT_WORD_STYLES = ROOT_WORD_DIFFICULTY_RGB.flatMap((rgb) =>
  ROOT_WORD_ALPHAS.map((alpha) => `rgba(${rgb},${alpha})`),
)
const MAX_HIGHLIGHTS = 600
/** Radius and alpha of the glow round a word that the search found. */
const HIGHLIGHT_GLOW = [
  [4, 0.14],
  [2.6, 0.17],
  [1.7, 0.24],
] as const

export function rootWordDifficultyIndex({ d, l }: RootWord): number {
  const difficulty = Math.round(Number(d))
  if (difficulty >= 1 && difficulty <= 5) return difficulty - 1
  return l === 'primary' ? 0 : l === 'senior' ? 4 : 2
}

function weightIndex({ f }: RootWord): number {
  return clamp(Math.round(4 * (Number.isFinite(f) ? f! : 1)), 0, 4)
}

interface Dot {
  word: RootWord
  x: number
  y: number
}

interface RootWordInputs extends PassInputs {
  words?: readonly RootWord[]
  /** Words that the search found. */
  highlight?: ReadonlySet<string> | null
  /** Words that have a picture. */
  imagery?: ReadonlySet<string> | null
}

/** One dot for every root word in view, in the colour of its difficulty. */
export function paintRootWordDots(ctx: Context, inputs: RootWordInputs): number {
  const { words, scale, highlight, imagery } = inputs
  if (!words?.length) return 0
  const px = 1 / usableScale(scale)
  const radius = Math.max(11, 2 * px)
  const highest = -grassBandHeight(scale) - radius
  const dots: Dot[] = []
  const alike: Dot[][] = ROOT_WORD_STYLES.map(() => [])
  for (const word of words) {
    if (!inWindow(inputs, word.x, word.y, radius)) continue
    const dot = { word, x: word.x, y: Math.min(word.y, highest) }
    dots.push(dot)
    alike[ROOT_WORD_ALPHAS.length * rootWordDifficultyIndex(word) + weightIndex(word)].push(dot)
  }
  const trace = (some: readonly Dot[], discRadius: number) => {
    ctx.beginPath()
    for (const { x, y } of some) traceDisc(ctx, x, y, discRadius)
  }
  const fill = (some: readonly Dot[], discRadius: number, style: string) => {
    if (some.length === 0) return
    trace(some, discRadius)
    ctx.fillStyle = style
    ctx.fill()
  }
  alike.forEach((some, k) => {
    fill(some, radius, ROOT_WORD_STYLES[k])
  })

  const pictured = imagery?.size ? dots.filter(({ word }) => imagery.has(word.w)) : []
  if (pictured.length > 0) {
    fill(pictured, 1.05 * radius, 'rgba(12,58,76,0.98)')
    trace(pictured, 1.26 * radius)
    ctx.strokeStyle = 'rgba(150,240,255,0.95)'
    ctx.lineWidth = Math.max(0.32 * radius, 1.2 * px)
    ctx.stroke()
  }

  const hits = highlight?.size ? dots.filter(({ word }) => highlight.has(word.w)).slice(0, MAX_HIGHLIGHTS) : []
  if (hits.length > 0) {
    for (const [factor, alpha] of HIGHLIGHT_GLOW) {
      fill(hits, Math.max(radius * factor, 3.1 * px * factor), `rgba(240,179,47,${alpha})`)
    }
    fill(hits, 1.12 * radius, 'rgba(150,94,12,0.96)')
  }
  return dots.length
}
