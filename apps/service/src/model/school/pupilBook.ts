// The textbook that a pupil learns from: the catalogue of the edition, as operators keep it.
import type { RequirementScope } from '#api/practiceApi.ts'
import type { Pupil } from '#model/family/pupils.ts'
import { usualEdition } from '#seed/schooling.ts'
import { catalogueFor, commonTree, type TaughtVolume, taughtVolumesOf, treeOf } from './catalogues.ts'
import { findRequirement, type Requirement } from './syllabus.ts'
import { requirementOfLesson } from './textbook.ts'

/** The edition as it was chosen in the profile, else the default. */
export function editionOf(pupil: Pupil, subject: string, asked?: string) {
  const chosen = asked || pupil.textbooks?.find((book) => book.subject === subject)?.version
  const version = chosen || (usualEdition(pupil, subject) ?? '')
  return { version, isChosen: Boolean(chosen), catalogue: catalogueFor(subject, version) }
}

export interface PupilBook {
  /** None for the common book. */
  catalogId?: string
  volumes: TaughtVolume[]
}

/** As operators keep it, with the lessons that stand for no requirement; empty for an edition without a catalogue. */
export function catalogueOf(pupil: Pupil, subject: string, version?: string): PupilBook {
  const { catalogue } = editionOf(pupil, subject, version)
  const volumes = catalogue ? taughtVolumesOf(treeOf(catalogue), pupil.academicSystem) : []
  return { catalogId: catalogue?.id, volumes }
}

/** The lessons that stand for a requirement, in the order of the book. */
export const lessonsIn = (volumes: TaughtVolume[]) =>
  volumes.flatMap((volume) =>
    volume.units.flatMap((unit) =>
      (unit.children ?? []).flatMap(({ id }) => {
        const requirement = requirementOfLesson(id)
        return requirement ? [{ id, requirement, unit, volume }] : []
      }),
    ),
  )

/** What practice and plans follow: the common book where the catalogue has no lesson that they know a time for. */
export function bookOf(pupil: Pupil, subject: string, version?: string): PupilBook {
  const book = catalogueOf(pupil, subject, version)
  return lessonsIn(book.volumes).some(({ volume }) => volume.grade !== null)
    ? book
    : { volumes: taughtVolumesOf(commonTree(subject), pupil.academicSystem) }
}

type Scope = Partial<Record<keyof RequirementScope, unknown>>

/** The requirements that a scope covers; nothing when the pupil's book has no such part. */
export function requirementsIn(pupil: Pupil, scope: Scope): Requirement[] | undefined {
  const { scopeType, subject, version, reqId, lessonId, unitId, volumeId, grade } = scope
  if (scopeType === 'req') {
    const requirement = findRequirement(String(reqId))
    return requirement && [requirement]
  }
  const { volumes } = bookOf(pupil, String(subject), version ? String(version) : undefined)
  const covered = lessonsIn(volumes).filter(
    ({ id, unit, volume }) =>
      scopeType === 'subject' ||
      (scopeType === 'grade' && volume.grade === Number(grade)) ||
      (scopeType === 'volume' && volume.id === volumeId) ||
      (scopeType === 'unit' && unit.id === unitId) ||
      (scopeType === 'lesson' && id === lessonId),
  )
  return covered.length ? covered.map(({ requirement }) => requirement) : undefined
}
