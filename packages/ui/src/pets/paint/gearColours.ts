/*
 * Colours shared by the painted gear, and a shorthand for a fill with an outline.
 */
import type { Colours } from './markup.ts'

export const SEAM = '#4E3C45'
export const GOLD = '#FFD86B'
export const GOLD_EDGE = '#8A6420'
export const CREAM = '#F6F1E6'
export const RED = '#E0655F'
export const WHITE = '#FFFFFF'

export const edged = (fill: string, stroke: string, width: number): Colours => ({ fill, stroke, width })
