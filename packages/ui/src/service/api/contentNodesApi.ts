import { getList, patch, post } from './http.ts'
import { path } from './path.ts'

export type ContentNode = {
  _id: string
  nodeType: 'subject' | 'stage' | 'module' | 'knowledge_point'
  name: string
  parentId?: string | null
  stage?: string
  /** Missing counts as active. */
  status?: 'active' | 'offline'
  activeTemplateCount?: number
  /** First and last grade; every grade of its stage when empty. */
  grade_range?: number[]
  order?: number | null
}

export const contentNodesApi = {
  nodes: () => getList<ContentNode>(path`/content/nodes`),
  /** Those out of use included. */
  nodesAdmin: () => getList<ContentNode>(path`/content/nodes/admin`),
  createNode: (node: { nodeType: string; name: string; parentId: string; grade_range: number[] }) =>
    post(path`/content/nodes`, node),
  updateNode: (
    nodeId: string,
    fields: Partial<Pick<ContentNode, 'name' | 'parentId' | 'grade_range' | 'order' | 'status'>>,
  ) => patch(path`/content/nodes/${nodeId}`, fields),
}
