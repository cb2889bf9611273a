import type { CSSProperties } from 'react'

export const ANSI_COLOURS = ['#111', '#e74c3c', '#2ecc71', '#f1c40f', '#3498db', '#9b59b6', '#00bcd4', '#ddd']
export const ANSI_BRIGHT_COLOURS = ['#555', '#ff6b5e', '#58d68d', '#f7dc6f', '#6ab0f3', '#c39bd3', '#70d6ff', '#fff']

// biome-ignore lint/suspicious/noControlCharactersInRegex: a colour sequence begins with the escape character
const SGR = /\u001b\[([\d;]*)m/g

type LogSpan = { key: string; text: string; style: CSSProperties }

function applied(style: CSSProperties, code: number): CSSProperties {
  if (code === 0) return {}
  if (code === 1) return { ...style, fontWeight: 700 }
  if (code === 2) return { ...style, opacity: 0.75 }
  if (code === 3) return { ...style, fontStyle: 'italic' }
  if (code === 4) return { ...style, textDecoration: 'underline' }
  if (code === 22) {
    const { fontWeight: _, opacity: __, ...rest } = style
    return rest
  }
  const color = ANSI_COLOURS[code - 30] ?? ANSI_BRIGHT_COLOURS[code - 90]
  if (color) return { ...style, color }
  const background = ANSI_COLOURS[code - 40] ?? ANSI_BRIGHT_COLOURS[code - 100]
  return background ? { ...style, background } : style
}

/** Every line begins without a style, and every number of a sequence counts by itself. */
export function ansiLogSpans(line: string, key: string): LogSpan[] {
  const spans: LogSpan[] = []
  let style: CSSProperties = {}
  // Texts and runs of numbers take turns.
  line.split(SGR).forEach((piece, at) => {
    if (at % 2 === 1) style = piece.split(';').map(Number).reduce(applied, style)
    else if (piece) spans.push({ key: `${key}-${spans.length}`, text: piece, style })
  })
  return spans
}

export const withoutColours = (text: string): string => text.replace(SGR, '')
