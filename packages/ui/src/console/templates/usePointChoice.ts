import { useMemo } from 'react'
import { SCHOOL_STAGE_LABELS } from '#domain/school.ts'
import { optionsOf } from '#kit/controls/ChoiceSelect.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { usePersistentState, useResetInvalidChoice } from '#kit/forms/persistentState.ts'
import { type ContentNode, contentNodesApi } from '#service/api/contentNodesApi.ts'
import { activeKnowledgePoints, type PointChoice, subjectNamesOf } from './nodeWalks.ts'

const NO_NODES: ContentNode[] = []

/** For a tab that keeps the point itself. `subjects` and `stages` are what their two selects need. */
export function useOfferedPoints(tab: string, pointId: string, setPointId: (id: string) => void) {
  const { data } = useAsyncData(() => contentNodesApi.nodes(), [])
  const [subject, setSubject] = usePersistentState(`admin.templates.${tab}.subject`, '')
  const [stage, setStage] = usePersistentState(`admin.templates.${tab}.stage`, '')
  const nodes = data ?? NO_NODES
  const names = useMemo(() => subjectNamesOf(nodes), [nodes])
  const points = useMemo(() => activeKnowledgePoints(nodes, subject, stage), [nodes, subject, stage])
  useResetInvalidChoice(subject, setSubject, data && ['', ...names], '')
  useResetInvalidChoice(pointId, setPointId, data && ['', ...points.map(({ _id }) => _id)], '')

  const narrowing = (set: (value: string) => void) => (value: string) => {
    set(value)
    setPointId('')
  }
  return {
    ...({ nodes, points, subject, stage, pointId } satisfies PointChoice),
    subjects: {
      value: subject,
      options: [{ value: '', label: '全部学科' }, ...names],
      onChange: narrowing(setSubject),
    },
    stages: { value: stage, options: optionsOf(SCHOOL_STAGE_LABELS, '全部学段'), onChange: narrowing(setStage) },
    /** What the point's select needs; `none` labels the empty choice. */
    pointSelect: (none: string, labelOf = ({ name }: ContentNode) => name) => ({
      value: pointId,
      options: [{ value: '', label: none }, ...points.map((point) => ({ value: point._id, label: labelOf(point) }))],
      onChange: setPointId,
    }),
  }
}

export function usePointChoice(tab: string) {
  const [pointId, setPointId] = usePersistentState(`admin.templates.${tab}.kpId`, '')
  return useOfferedPoints(tab, pointId, setPointId)
}
