import type { CapabilityNode } from '#service/api/capabilityApi.ts'

/** The subject a node belongs to: its own, or the name of the subject it hangs under. */
export function subjectOfNode(nodes: readonly CapabilityNode[], nodeId: string | null): string | null {
  const start = nodes.find((node) => node.id === nodeId)
  if (start?.subject) return start.subject
  const seen = new Set<CapabilityNode>()
  for (let node = start; node && !seen.has(node); ) {
    if (node.nodeType === 'subject') return node.name
    seen.add(node)
    const { parentId } = node
    node = nodes.find((entry) => entry.id === parentId)
  }
  return null
}

export interface StudyTime {
  subject: string
  /** 0: nothing is planned today. */
  plannedMinutes: number
  studiedSeconds: number
}

export const isPlanMet = ({ plannedMinutes, studiedSeconds }: StudyTime): boolean =>
  plannedMinutes > 0 && studiedSeconds >= 60 * plannedMinutes

/** How far today's plan is done, 0 to 100. */
export const studyShare = ({ plannedMinutes, studiedSeconds }: StudyTime): number =>
  Math.min(100, Math.max(0, (studiedSeconds / 60 / plannedMinutes) * 100)) || 0

export function studyProgressText(time: StudyTime): string {
  if (isPlanMet(time)) return '已达标 ✓'
  const left = Math.max(0, Math.ceil(time.plannedMinutes - time.studiedSeconds / 60))
  return `${Math.floor(studyShare(time))}% · 剩余约 ${left} 分钟`
}

/** The study time of the question at hand, which would be lost. */
export const unfinishedText = (seconds: number): string =>
  seconds < 60 ? '不足 1 分钟' : `约 ${Math.round(seconds / 60)} 分钟`
