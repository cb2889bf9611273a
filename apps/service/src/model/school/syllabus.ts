// The requirements of all subjects, read from the files of which the page's exam modes are made.

import { itemGroups } from '@vellora/curriculum/modeGroups.ts'
import { type Item, itemsOf, type SubjectSource } from '@vellora/curriculum/modeRecords.ts'
import { readModeSource } from '@vellora/curriculum/modeSource.ts'
import type { LessonRequirement, RequirementContract } from '#api/textbookSyncApi.ts'
import type { ExamModeGroup } from '#domain/examModes.ts'

export type { Topic } from '@vellora/curriculum/modeRecords.ts'
export type Requirement = Item

export const SYLLABUS_SOURCE = '本项目依据课程标准整理的学习要求，措辞参照课标，不是课标原文。'

/** By the page's name of the subject. A broken line is left out here; `npm run data` names it. */
export const SYLLABUS = new Map<string, SubjectSource>(
  readModeSource().subjects.map((source) => [source.prefix === 'politics' ? '道法' : source.subject, source]),
)

const byId = new Map(
  [...SYLLABUS].flatMap(([subject, source]) => itemsOf(source).map((item) => [item.id, { item, subject, source }])),
)

export const findRequirement = (reqId: string | undefined): Requirement | undefined => byId.get(reqId ?? '')?.item

export const subjectOf = ({ id }: Requirement): string => byId.get(id)!.subject

export const requirementsOf = (subject: string): Requirement[] =>
  SYLLABUS.get(subject)?.topics.flatMap(({ items }) => items) ?? []

const formed = new Map<Requirement, ExamModeGroup[]>()

export function modeGroupsOf(requirement: Requirement): ExamModeGroup[] {
  if (!formed.has(requirement)) formed.set(requirement, itemGroups(byId.get(requirement.id)!.source, requirement))
  return formed.get(requirement)!
}

export const contractOf = ({ level, cap, directions, notYet }: Requirement): RequirementContract => ({
  level,
  gradeCap: String(cap),
  canDo: directions.map(({ canDo }) => canDo),
  notYet,
})

export const elementsOf = ({ directions }: Requirement): LessonRequirement['elements'][string] => ({
  directions: directions.map(({ canDo, elements }, i) => ({
    i,
    canDoText: canDo,
    elements: elements.map(({ text }) => text),
  })),
})

/** The first requirement of a stage with the words in its name, else in one of its elements. */
export function requirementAbout(subject: string, stage: string, words: RegExp): Requirement | undefined {
  const ofStage = requirementsOf(subject).filter((requirement) => requirement.stage === stage)
  return (
    ofStage.find(({ name }) => words.test(name)) ??
    ofStage.find(({ directions }) => directions.some(({ elements }) => elements.some(({ text }) => words.test(text))))
  )
}

/** The ways of examining a requirement's elements at one difficulty, in the order of its directions. */
export const modesAt = (requirement: Requirement, difficulty: number) =>
  modeGroupsOf(requirement)
    .filter(({ kind }) => kind === 'pt')
    .sort((one, other) => one.dirIndex! - other.dirIndex! || one.elIndex! - other.elIndex!)
    .flatMap(({ elementText, rows }) =>
      rows.filter(({ 难度 }) => 难度 === difficulty).map(({ modeId }) => ({ modeId, elementText })),
    )
