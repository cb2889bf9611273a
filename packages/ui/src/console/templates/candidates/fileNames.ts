// Template files are named after their knowledge point, at best as 数学-初中-一元一次方程.
import { SCHOOL_STAGE_LABELS } from '#domain/school.ts'
import type { ContentNode } from '#service/api/contentNodesApi.ts'
import { activeKnowledgePoints, type PointChoice } from '../nodeWalks.ts'

export const TEXT_FILE_ENDING = /\.(json|txt|md)$/i

export const foldMatchName = (name: string): string =>
  name
    .replace(TEXT_FILE_ENDING, '')
    .replace(/[\s_\-—~·、,.()（）[\]【】]+/g, '')
    .toLowerCase()

export function partsOfFileName(name: string): { subject: string; stage?: string; point: string } | undefined {
  const parts = /^(.+?)-(小学|初中|高中|大学)-(.+)$/.exec(name.replace(TEXT_FILE_ENDING, ''))
  if (!parts) return
  const [, subject, word, point] = parts
  return { subject, stage: Object.keys(SCHOOL_STAGE_LABELS).find((key) => SCHOOL_STAGE_LABELS[key] === word), point }
}

/** The point of the same name, else the only one whose name holds the file's or lies in it. */
export function matchFileToKnowledgePoint(name: string, { nodes, points }: PointChoice): ContentNode | undefined {
  const parts = partsOfFileName(name)
  const target = foldMatchName(parts?.point ?? name)
  if (!target) return
  const near: ContentNode[] = []
  for (const point of parts ? activeKnowledgePoints(nodes, parts.subject, parts.stage) : points) {
    const folded = foldMatchName(point.name)
    if (folded === target) return point
    if (folded && (target.includes(folded) || folded.includes(target))) near.push(point)
  }
  return near.length === 1 ? near[0] : undefined
}
