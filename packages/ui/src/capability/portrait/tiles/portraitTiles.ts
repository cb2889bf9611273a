import { compareText } from '#domain/texts.ts'
import { PORTRAIT_DAYS } from '#service/portrait.ts'
import { toneOf } from '../dimensionView.ts'

const WINDOW = `近 ${PORTRAIT_DAYS} 天`

/** Display order; their places on the stage follow it. */
export const PORTRAIT_TILES = [
  {
    key: 'cause',
    path: '/mistake-book',
    title: '错因总结分析',
    window: `${WINDOW} · 全科`,
    emptyText: '还没有可归因的错题',
  },
  {
    key: 'hand',
    path: '/exam-papers',
    title: '手写题情况',
    window: `${WINDOW} · 纸质`,
    emptyText: `${WINDOW}还没有上传手写作业`,
  },
  {
    key: 'sync',
    path: '/capability-tree',
    title: '教材同步情况',
    window: '本册 · 全科',
    emptyText: '还没有设置教材版本',
  },
  { key: 'word', path: '/vocab', title: '单词积累', window: '积累 · 英语', emptyText: '还没有收录生词' },
  { key: 'phrase', path: '/cn-phrases', title: '词语积累', window: '积累 · 语文', emptyText: '还没有收录词语' },
  { key: 'writing', path: '/training/writing', title: '写作情况', window: '积累 · 语文', emptyText: '还没有写过作文' },
  { key: 'frequency', path: '/', title: '学习频率', window: WINDOW, emptyText: `${WINDOW}还没有学习` },
  { key: 'reading', path: '/reading', title: '阅读情况', window: '积累 · 全科', emptyText: '还没有做过阅读' },
] as const

export type PortraitTileRow = (typeof PORTRAIT_TILES)[number]
export type TileKey = PortraitTileRow['key']

export const tileTone = (key: TileKey, index: number): string => (key === 'cause' ? '#4a3f52' : toneOf(index))

export interface Figure {
  value: string | number
  label: string
  /** Written smaller after the value. */
  tail?: string
}

/** What a tile's back shows; every tile's view has it. */
export interface BackView {
  mode: string
  figs: Figure[]
  keyLine: string | null
  /** Instead of the figures while there are none. */
  note?: string
  exit: string
}

/** The front and back of a tile without data. */
export const emptyBack = (exit: string) => ({ mode: 'empty' as const, figs: [], keyLine: null, exit })

/** Counts come from outside: what is no number counts as none. */
export const toCount = (value: unknown): number =>
  typeof value === 'number' && Number.isFinite(value) ? Math.max(0, value) : 0

export const sumOf = <T>(items: readonly T[] | null | undefined, value: (item: T) => unknown): number =>
  (items ?? []).reduce((sum, item) => sum + toCount(value(item)), 0)

/** The day that a time begins with, as YYYY-MM-DD. */
export function dayOf(time: string | null | undefined): string | null {
  const day = String(time ?? '').slice(0, 10)
  return /^\d{4}-\d{2}-\d{2}$/.test(day) ? day : null
}

/** Compares texts by their characters, as dates in writing are; a missing one comes first. */
export const byText = (a = '', b = ''): number => compareText(a, b)
