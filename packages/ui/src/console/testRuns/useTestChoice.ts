import { usePersistentState, useResetInvalidChoice } from '#kit/forms/persistentState.ts'
import type { QuestTestSubject } from '#service/api/questTestApi.ts'

const idsOf = (list: { id: string }[]) => ['', ...list.map(({ id }) => id)]

/** Subject, school year and knowledge point: kept between visits, and each choice clears those below it. */
export function useTestChoice(subjects: QuestTestSubject[]) {
  const [subjectId, setSubjectId] = usePersistentState('admin.questTest.subjectId', '')
  const [stageId, setStageId] = usePersistentState('admin.questTest.stageId', '')
  const [pointId, choosePoint] = usePersistentState('admin.questTest.kpId', '')

  function chooseStage(id: string) {
    setStageId(id)
    choosePoint('')
  }
  function chooseSubject(id: string) {
    setSubjectId(id)
    chooseStage('')
  }

  const subject = subjects.find(({ id }) => id === subjectId)
  const stages = subject?.stages ?? []
  const points = (subject?.knowledgePoints ?? []).filter((point) => !stageId || point.stageId === stageId)
  useResetInvalidChoice(subjectId, chooseSubject, subjects.length ? idsOf(subjects) : null, '')
  useResetInvalidChoice(stageId, chooseStage, subject || !subjectId ? idsOf(stages) : null, '')
  useResetInvalidChoice(pointId, choosePoint, subject ? idsOf(points) : null, '')

  return { subjectId, stageId, pointId, stages, points, chooseSubject, chooseStage, choosePoint }
}
