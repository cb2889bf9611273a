import type { CapabilityNode } from '#api/capabilityApi.ts'
import { STANDS_FOR } from '#seed/standsFor.ts'
import { MODULES } from '#seed/topics.ts'
import { findRequirement, modesAt, requirementAbout } from './syllabus.ts'

/** A knowledge point. Answers are booked under its `reqId`, so that node and requirement share one mastery. */
export type KnowledgePoint = CapabilityNode & { subject: string; module: string; reqId: string }

const subjectId = (subject: string) => `subject-${subject}`
const moduleId = (subject: string, module: string) => `module-${subject}-${module}`

/** A point that the syllabus doesn't cover gathers its answers under a name of its own. */
function reqIdOf(subject: string, id: string, name: string): string {
  const about = STANDS_FOR[id]
  return (about && requirementAbout(subject, ...about)?.id) ?? `${subject}|${name}`
}

/** As they were first set up. What operators made of them since is told by `contentNodes.ts`. */
export const POINTS: KnowledgePoint[] = MODULES.flatMap(([subject, module, points]) =>
  points.map(([id, name], order) => ({
    id: `node-${id}`,
    name,
    parentId: moduleId(subject, module),
    nodeType: 'knowledge_point',
    subject,
    module,
    reqId: reqIdOf(subject, id, name),
    order,
  })),
)

/** Subjects and their modules. */
export const KNOWLEDGE_GROUPS: CapabilityNode[] = [
  ...[...new Set(MODULES.map(([subject]) => subject))].map(
    (name, order): CapabilityNode => ({ id: subjectId(name), name, parentId: null, nodeType: 'subject', order }),
  ),
  ...MODULES.map(
    ([subject, name], order): CapabilityNode => ({
      id: moduleId(subject, name),
      name,
      parentId: subjectId(subject),
      nodeType: 'module',
      order,
    }),
  ),
]

/** The way of examining that a question of this point and difficulty counts as. */
export function modeIdOf({ id, reqId }: KnowledgePoint, difficulty: number): string | undefined {
  const requirement = findRequirement(reqId)
  const modes = requirement ? modesAt(requirement, Math.min(difficulty, requirement.cap)) : []
  const words = STANDS_FOR[id.replace('node-', '')]?.[1]
  return (modes.find(({ elementText }) => words?.test(elementText)) ?? modes[0])?.modeId
}
