/*
 * Holds the fixed choices and labels of the template console, and small helpers that turn record
 * values into text. The tables pair values found in requests and records with Chinese labels, so a
 * label can be reworded but a value has to match the data.
 */
import type { Table } from '#domain/lookup.ts'
import type { HandWrittenType } from '#domain/questionType.ts'
import type { TemplateCandidate } from '#service/api/templatesAdminApi.ts'

export const TEMPLATE_ADMIN_TABS = [
  { value: 'list', label: '模板库' },
  { value: 'derive', label: '成品题反推' },
  { value: 'generate', label: '批量生成' },
  { value: 'exam', label: '真题入库' },
  { value: 'extract', label: '提取入库' },
  { value: 'contribution', label: '草稿审查(M57)' },
] as const

export const TEMPLATE_SOURCE_LABELS: Table<'ai_generated' | 'derived' | 'reviewed', string> = {
  ai_generated: 'AI 生成',
  derived: '成品反推',
  reviewed: '审查修订',
}

export const TEMPLATE_REPORT_TYPE_LABELS: Table<'content' | 'answer' | 'analysis' | 'image' | 'other', string> = {
  content: '题干',
  answer: '答案',
  analysis: '解析',
  image: '图片',
  other: '其他',
}

export const TEMPLATE_SORT_OPTIONS = [
  { value: 'updated_desc', label: '最近更新' },
  { value: 'created_desc', label: '最新创建' },
  { value: 'created_asc', label: '最早创建' },
  { value: 'quality_desc', label: '质量分 高→低' },
  { value: 'quality_asc', label: '质量分 低→高' },
  { value: 'difficulty_desc', label: '难度 高→低' },
  { value: 'difficulty_asc', label: '难度 低→高' },
  { value: 'template_id_asc', label: '模板编号 升序' },
  { value: 'report_desc', label: '报错 多→少' },
] as const

/**
 * The list sends no `sort` when this is chosen, so it has to be the order that the service uses by
 * itself.
 */
export const DEFAULT_TEMPLATE_SORT = 'updated_desc'

/** The kinds of a concrete question; templates have their subject's finer types. */
export const QUESTION_KIND_LABELS: Record<HandWrittenType, string> = {
  choice: '选择题',
  fill: '填空题',
  essay: '解答题',
}

/**
 * ['a', 'b'] becomes 'a、b', a plain string stays as it is, and null or undefined gives an empty
 * string.
 */
export const joinListText = (value: unknown): string => (Array.isArray(value) ? value.join('、') : String(value ?? ''))

/**
 * Weights are fractions, so 0.25 shows as 25%. Each is rounded alone: three weights of 1/3 show as
 * 33% each and add up to 99.
 */
export const impactText = (impacts: TemplateCandidate['capability_impact'] | null | undefined): string =>
  (impacts ?? []).map(({ dimension, weight }) => `${dimension} ${Math.round(weight * 100)}%`).join(' · ')

/** What stands on the lines of a text area, blank ones left out. */
export const filledLines = (text: string): string[] =>
  text
    .split('\n')
    .map((line) => line.trim())
    .filter(Boolean)
