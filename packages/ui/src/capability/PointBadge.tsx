import { Chip } from '#kit/controls/Chip.tsx'

/** Marks mistakes that are grouped by knowledge point, because their question names no requirement. */
export function PointBadge({
  nodeKind,
  title = '历史考点口径的错题(该题未挂课标条目)',
}: {
  nodeKind?: string
  title?: string
}) {
  return nodeKind === 'knowledge_point' && <Chip title={title}>考点</Chip>
}
