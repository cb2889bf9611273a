/*
 * Turns gate issues, shares and field names of an import into the texts shown to operators. The
 * lookups by code or field name accept unknown keys: an issue code without a label stands alone,
 * and a field outside the table counts as processed but not stored.
 */
import { entryOf } from '#domain/lookup.ts'
import type { GateIssue } from '#service/api/templatesAdminApi.ts'

export const TRIMMABLE_IMPORT_FIELDS = ['analysis', 'figureImages']

export const GATE_ISSUE_LABELS = {
  F1: '格式版本未登记',
  F2: '文件不是完美级',
  F3: '考点与学科、学段对不上',
  P1: '必填字段缺失或不合法',
  P2: '答案未经核验',
  P3: '题干含禁用词',
  P4: '需要配图却没有图',
  P5: '版权信息不全',
  P6: '在黑名单中',
  P7: '题库已有此题',
  P8: '没有可绑定的模板',
  W1: '缺少解析',
}

export function formatGateIssue({ a: code, v: value }: GateIssue): string {
  const label = entryOf(GATE_ISSUE_LABELS, code)
  // An absent or empty value drops the colon, while 0 is kept: P3 with the value 0 reads "P3
  // 题干含禁用词: 0".
  return `${code}${label ? ` ${label}` : ''}${String(value ?? '') ? `: ${value}` : ''}`
}

/**
 * A total of 0 gives a dash instead of a division by zero; 1 of 3 gives 33%.
 */
export const percentLabel = (part: number, total: number): string =>
  total ? `${Math.round((100 * part) / total)}%` : '-'

type Disposition = [kind: '入库' | '可裁剪' | '处理', note: string]

export const IMPORT_FIELD_DISPOSITION: Record<string, Disposition> = {
  content: ['入库', '题干'],
  options: ['入库', '选项(剥离 A. 前缀)'],
  answer: ['入库', '答案'],
  analysis: ['可裁剪', '解析;勾选去掉后存空串'],
  type: ['入库', '题型'],
  difficulty: ['入库', '难度 1-5'],
  figure_requirement: ['入库', 'embedded/formula_strip 归一 required'],
  figureImages: ['可裁剪', '全部存 teaching_images(系统租户),第一张=figureImageId'],
  figureImageId: ['处理', '暂存旧 id 丢弃,入库重新生成'],
  copyright: ['入库', 'M52 子文档 1:1 平移'],
  knowledge_point: ['入库', '解析为考点节点 id(学科父链消歧)'],
  sourceNo: ['入库', '经 copyright.originRef.sourceNo 落库'],
  note: ['处理', '仅闸门审计(P3/P4b 白名单),不落库'],
  answer_verified: ['处理', 'P2 断言依据,不落库'],
  figure: ['处理', '布尔旁注,不落库'],
}

export const dispositionOf = (field: string): Disposition =>
  entryOf(IMPORT_FIELD_DISPOSITION, field) ?? ['处理', 'schema 外字段,不落库']
