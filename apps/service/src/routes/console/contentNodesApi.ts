import type { ContentNode, contentNodesApi } from '#api/contentNodesApi.ts'
import { isActive, templatesOf } from '#model/practice/templates.ts'
import { addContentNode, contentNodeOf, contentNodes, requireContentNode } from '#model/school/contentNodes.ts'
import { answer } from '#server/answer.ts'
import { badRequest } from '#server/errors.ts'
import { countOf } from '#server/sums.ts'

const listed = (): ContentNode[] =>
  contentNodes().map((node) => ({ ...node, activeTemplateCount: countOf(templatesOf(node._id), isActive) }))

answer<typeof contentNodesApi.nodes>('GET /content/nodes', () => listed().filter(({ status }) => status !== 'offline'))

answer.operator<typeof contentNodesApi.nodesAdmin>('GET /content/nodes/admin', listed)

type Fields = Parameters<typeof contentNodesApi.updateNode>[1]

function checkPoint({ _id, name, parentId, grade_range: grades = [], order }: Fields & { _id?: string }): void {
  const isGrade = (grade: number) => Number.isInteger(grade) && grade >= 1 && grade <= 12
  if (!name?.trim()) throw badRequest('考点名称不能为空')
  if (contentNodeOf(parentId)?.nodeType !== 'module') throw badRequest('考点必须挂在一个模块下')
  if (grades.length && (grades.length !== 2 || !grades.every(isGrade) || grades[0] > grades[1]))
    throw badRequest('适用年级须是 1 到 12 之间的两个整数，小的在前')
  if (!Number.isInteger(order ?? 0)) throw badRequest('教材位次须是整数')
  if (contentNodes().some((other) => other._id !== _id && other.parentId === parentId && other.name === name))
    throw badRequest('这个模块下已有同名考点')
}

const FIELDS = { name: 'text', grade_range: ['number'], 'order?': 'number' } as const

answer.operator<typeof contentNodesApi.createNode, Fields>('POST /content/nodes', FIELDS, ({ body }) => {
  const { name = '', parentId, grade_range } = body
  checkPoint({ name, parentId, grade_range })
  addContentNode({ nodeType: 'knowledge_point', name, parentId, grade_range })
})

answer.operator<typeof contentNodesApi.updateNode, Fields>('PATCH /content/nodes/:id', FIELDS, ({ params, body }) => {
  const node = requireContentNode(params.id)
  const { name, parentId, grade_range, order, status } = { ...node, ...body }
  checkPoint({ _id: node._id, name, parentId, grade_range, order })
  Object.assign(node, { name, parentId, grade_range, order, status, stage: contentNodeOf(parentId)?.stage })
})
