import { entryOf, type Table } from './lookup.ts'
import type { SchoolStage } from './school.ts'
import { escapeHtml } from './texts.ts'

/** The layers of a question's teaching analysis, in reading order. */
export const SIX_LAYER_SECTIONS = [
  { key: 'statement', label: '题面' },
  { key: 'intent', label: '出题意图' },
  { key: 'knowledgePoint', label: '考察点' },
  { key: 'knowledge', label: '涉及知识' },
  { key: 'approach', label: '解题思路' },
  { key: 'mechanism', label: '运转原理' },
] as const

type SixLayerKey = (typeof SIX_LAYER_SECTIONS)[number]['key']

/** The guiding question under each layer's title. */
export const SIX_LAYER_HINTS: Readonly<Record<SixLayerKey, string>> = {
  statement: '已知什么 / 要求什么 / 隐藏条件·单位·范围·图形',
  intent: '出题人想训练的能力（计算 / 建模 / 推理 / 分类 / 防错）',
  knowledgePoint: '显性知识 + 隐性能力 + 易错点',
  knowledge: '定义 / 公式 / 定理 / 常用模型',
  approach: '由目标反推、由条件正推、找中间桥梁',
  mechanism: '每一步为何成立、为何该知识能连接条件与结论',
}

/** How the analysis opens, by the pupil's stage. */
export const STAGE_TEACHING_VOICE: Table<SchoolStage, string> = {
  primary:
    '老师会用你看得懂的方式讲——遇到图形就想想它的样子，遇到数量关系就画一画、摆一摆、分段说明，一步一步把答案算出来。',
  junior:
    '老师会带着你把题目拆成已知和未知：设未知数、找等量关系、列方程或函数，一步步算清楚，并说明每一步为什么这么做。',
  senior: '老师会带你抓住通用方法：从条件出发，用符号和公式往下推导，得到结果后再回头核查每一步是否成立。',
  university: '老师会按定义和定理逐步推导，必要时给出一般化结论，并说明每一步的成立依据。',
}

export type SixLayerAnalysis = { status?: string } & Partial<Record<SixLayerKey, string | null>>

/** The openings promise to calculate, which no phrase or poem bears out. */
const CALCULATING_SUBJECTS = ['数学', '物理', '化学']

interface AnalysedQuestion {
  subject?: string | null
  stage?: string | null
  sixLayerAnalysis?: SixLayerAnalysis | null
}

export function questionAnalysisHtml(question: AnalysedQuestion): string | null {
  const { subject, stage } = question
  if (subject && !CALCULATING_SUBJECTS.includes(subject)) return sixLayerAnalysisHtml(question)
  return sixLayerAnalysisHtml(question, entryOf(STAGE_TEACHING_VOICE, stage) ?? STAGE_TEACHING_VOICE.primary)
}

/** The finished analysis as a small fragment without attributes, all of its text escaped; null when there is none. */
export function sixLayerAnalysisHtml(question: AnalysedQuestion, opening?: string | null): string | null {
  const analysis = question.sixLayerAnalysis
  if (analysis?.status !== 'done') return null
  const layers = SIX_LAYER_SECTIONS.map(({ key, label }) => {
    const block = blockHtml(analysis[key] ?? '')
    return block && `<div><h3>${escapeHtml(label)}</h3><p>${escapeHtml(SIX_LAYER_HINTS[key])}</p>${block}</div>`
  }).join('')
  if (!layers) return null
  return `<div>${opening ? `<p>${escapeHtml(opening)}</p>` : ''}${layers}</div>`
}

const BULLET = /^[-•·]\s+/
const NUMBER = /^(?:\d{1,2}(?:[.)]\s+|、\s*)|[(（]\d{1,2}[)）]\s*|[①-⑳]\s*)/

function blockHtml(text: string): string {
  const parts: string[] = []
  let openList = ''
  const switchTo = (list: string) => {
    if (list === openList) return
    if (openList) parts.push(`</${openList}>`)
    if (list) parts.push(`<${list}>`)
    openList = list
  }
  for (const line of text.split(/\r\n?|\n/).map((each) => each.trim())) {
    if (!line) continue
    const list = BULLET.test(line) ? 'ul' : NUMBER.test(line) ? 'ol' : ''
    switchTo(list)
    if (list) parts.push(`<li>${inlineHtml(line.replace(list === 'ul' ? BULLET : NUMBER, ''))}</li>`)
    else parts.push(`<p>${inlineHtml(line)}</p>`)
  }
  switchTo('')
  return parts.join('')
}

/** Code spans and strong text; the marks of emphasis inside code are written so that they stay as they are. */
function inlineHtml(text: string): string {
  return escapeHtml(text)
    .replace(/`([^`]+)`/g, (_, code: string) => `<code>${code.replace(/\*/g, '&#42;').replace(/_/g, '&#95;')}</code>`)
    .replace(/\*\*([^*]+)\*\*/g, '<strong>$1</strong>')
    .replace(/__([^_]+)__/g, '<strong>$1</strong>')
}
