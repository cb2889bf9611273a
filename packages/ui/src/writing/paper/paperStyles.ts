/*
 * Defines the paper styles and settles which one applies: a stored choice wins over the default
 * for the school stage. The choice is kept under one storage key, so it holds for all stages until
 * it is cleared.
 */
import { webStorage } from '#service/store.ts'

export const PAPER_STYLE_IDS = ['grid', 'lined', 'tian', 'plain'] as const
export type PaperStyleId = (typeof PAPER_STYLE_IDS)[number]

/** Text size, line pitch and cell width are pixels; `col` 0 means no cells. */
export type PaperStyle = { id: PaperStyleId; name: string; hint: string; font: number; line: number; col: number }

/**
 * On `grid` and `tian` the text size, line pitch and cell width are all 20, so one full-width
 * character fills one square cell.
 */
export const PAPER_STYLES: Record<PaperStyleId, PaperStyle> = {
  grid: { id: 'grid', name: '方格', hint: '一格一字 · 考试卷同款', font: 20, line: 20, col: 20 },
  lined: { id: 'lined', name: '横线', hint: '宽行距 · 手写感最松', font: 16.5, line: 34, col: 0 },
  tian: { id: 'tian', name: '田格', hint: '格中带十字 · 低年级', font: 20, line: 20, col: 20 },
  plain: { id: 'plain', name: '空白', hint: '无格线 · 最少干扰', font: 20, line: 34, col: 0 },
}

export const DEFAULT_PAPER_STYLE: PaperStyleId = 'grid'

const STORAGE_KEY = 'vellora_paper_style'

export function paperStyleForStage(stage?: string): PaperStyleId {
  if (stage === 'primary-low') return 'tian'
  return stage === 'junior' || stage === 'senior' ? 'lined' : DEFAULT_PAPER_STYLE
}

/**
 * Comparing with the known ids turns a missing or outdated value into null, and
 * `resolvePaperStyle` then falls back to the stage.
 */
export const readStoredPaperStyle = (): PaperStyleId | null =>
  PAPER_STYLE_IDS.find((id) => id === webStorage.get(STORAGE_KEY)) ?? null

export const resolvePaperStyle = (stage?: string): PaperStyleId => readStoredPaperStyle() ?? paperStyleForStage(stage)

export const storePaperStyle = (id: PaperStyleId): void => void webStorage.set(STORAGE_KEY, id)

export const clearStoredPaperStyle = (): void => webStorage.remove(STORAGE_KEY)
