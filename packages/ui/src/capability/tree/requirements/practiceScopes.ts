/*
 * Lists what can be practised around one lesson, as labels with their scopes. Lesson and subject
 * are always offered; unit, volume and grade join only when known. Each scope type occurs at most
 * once, which the panel relies on for its keys.
 */
import type { RequirementScope } from '#service/api/practiceApi.ts'
import type { TextbookSyncView } from '#service/api/textbookSyncApi.ts'
import { volumeKey } from '../../syncScope.ts'
import type { ActiveLesson } from '../sync/catalogue.ts'

/** The stretches of the textbook around a lesson that can be practised, from the narrowest to the widest. */
export function practiceScopes(view: TextbookSyncView, lesson: ActiveLesson, unitId: string | undefined) {
  const { lessonId, volumeId, version } = lesson
  // Sections without a numeric grade are passed over even when they hold the volume, and then no
  // grade is offered.
  const section = view.sections.find(
    ({ grade, volumeIds }) => typeof grade === 'number' && volumeIds.includes(volumeKey(lesson)),
  )
  const scopes: { label: string; scope: RequirementScope }[] = [
    { label: '本课时', scope: { scopeType: 'lesson', lessonId, version } },
  ]
  if (unitId) scopes.push({ label: '本单元', scope: { scopeType: 'unit', unitId, version } })
  if (volumeId) scopes.push({ label: '本册', scope: { scopeType: 'volume', volumeId, version } })
  if (typeof section?.grade === 'number') {
    const { grade, gradeLabel } = section
    scopes.push({ label: gradeLabel || `${grade} 年级`, scope: { scopeType: 'grade', grade } })
  }
  scopes.push({ label: `整个${view.subject}`, scope: { scopeType: 'subject' } })
  return scopes
}
