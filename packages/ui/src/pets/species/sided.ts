import { n1 } from '../paint/markup.ts'

/**
 * Writes a path for the left side (-1) or its mirror image for the right one (1). Every x is given as its distance from
 * the middle line. For pieces whose two sides carry gradients of their own; others are drawn once and mirrored.
 */
export const sided =
  (side: -1 | 1) =>
  (text: TemplateStringsArray, ...distances: number[]) =>
    text.map((part, i) => part + (i < distances.length ? n1(60 + side * distances[i]) : '')).join('')
