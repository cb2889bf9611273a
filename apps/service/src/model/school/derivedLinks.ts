// The links of the graph of mathematics that nobody has drawn by hand.
import type { KnowledgeGraph } from '#api/knowledgeGraphApi.ts'
import { slice } from '#server/store.ts'
import { type Requirement, requirementsOf } from './syllabus.ts'

export type Edge = KnowledgeGraph['edges'][number]

export const graphState = slice('knowledgeGraph', 1, () => ({ hasDerivedLinks: true }))

const SCHOOLS: Record<string, string> = { 第四学段: '初中', 高中: '高中' }
export const stageOf = ({ stage }: Requirement) => `数学-${SCHOOLS[stage] ?? '小学'}`
export const moduleOf = (requirement: Requirement) => `${stageOf(requirement)}/${requirement.topic}`

/** Stands in for the AI: a requirement is linked to the last one of another module that names the same thing. */
export function derivedLinks(): Edge[] {
  if (!graphState().hasDerivedLinks) return []
  const termsOf = ({ name }: Requirement) => name.split(/[的与和及、，]/).filter((term) => term.length > 1)
  return requirementsOf('数学').flatMap((requirement, at, all) => {
    const earlier = all
      .slice(0, at)
      .findLast(
        (other) =>
          moduleOf(other) !== moduleOf(requirement) && termsOf(other).some((term) => requirement.name.includes(term)),
      )
    return earlier ? { source: earlier.id, target: requirement.id, relationType: 'related', sourceOf: 'derived' } : []
  })
}
