import type { ContentNode } from '#service/api/contentNodesApi.ts'
import type { TemplateCandidate, TemplateRecord } from '#service/api/templatesAdminApi.ts'
import { activeKnowledgePoints, type PointChoice } from './nodeWalks.ts'

const point = (_id: string, name: string, parentId: string): ContentNode => ({
  _id,
  name,
  parentId,
  nodeType: 'knowledge_point',
  status: 'active',
})

export const NODES: ContentNode[] = [
  { _id: 'math', nodeType: 'subject', name: '数学' },
  { _id: 'math-junior', nodeType: 'stage', name: '初中', stage: 'junior', parentId: 'math' },
  point('equation', '一元一次方程', 'math-junior'),
  point('factor', '因式分解', 'math-junior'),
  { _id: 'chinese', nodeType: 'subject', name: '语文' },
  point('sentence', '病句辨析', 'chinese'),
]

export const choiceOf = (pointId = '', subject = ''): PointChoice => ({
  pointId,
  subject,
  stage: '',
  nodes: NODES,
  points: activeKnowledgePoints(NODES, subject),
})

export const candidate = (difficulty = 1): TemplateCandidate => ({
  type: '应用题(情境化)',
  difficulty,
  thought: { relation_chain: ['设未知数', '列方程'] },
  capability_impact: [],
})

export const replyOf = (...difficulties: number[]): string => JSON.stringify({ items: difficulties.map(candidate) })

export const template = (_id: string, more: Partial<TemplateRecord> = {}): TemplateRecord => ({
  ...candidate(),
  _id,
  template_id: `code-${_id}`,
  knowledge_point: '一元一次方程',
  status: 'active',
  related_points: [],
  error_types: [],
  ...more,
})

export const textFile = (name: string, text: string, size = text.length) => ({ name, size, text: async () => text })
