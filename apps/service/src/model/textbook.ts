// Lays a subject's requirements out as a textbook: a lesson for each, in units by topic, spread over the terms.
// It is one book for all editions, and no publisher's table of contents.

import { digest } from '@vellora/curriculum/modeIds.ts'
import type { RequirementScope } from '#api/practiceApi.ts'
import { gradeLabel } from '#domain/school.ts'
import { findRequirement, type Requirement, SYLLABUS, type Topic } from './syllabus.ts'

export interface Unit {
  id: string
  name: string
  lessons: { id: string; requirement: Requirement }[]
}

export interface Volume {
  id: string
  name: string
  grade: number
  /** 0 from September, 1 from February. */
  term: number
  units: Unit[]
}

type Grades = readonly [first: number, last: number]

const GRADES: Record<string, Grades> = {
  第一学段: [1, 2],
  第二学段: [3, 4],
  第三学段: [5, 6],
  第四学段: [7, 9],
  小学: [3, 6],
  初中: [7, 9],
  高中: [10, 12],
}
const FOURTH_STAGE_GRADES: Partial<Record<string, Grades>> = { 物理: [8, 9], 化学: [9, 9], 生物: [7, 8], 地理: [7, 8] }

/** Until 高中 these take up all their branches every year; the others teach one after the other. */
const SIDE_BY_SIDE = ['数学', '语文', '科学']
const MOST_LESSONS = 6

export const gradesOf = (subject: string, stage: string): Grades =>
  (stage === '第四学段' && FOURTH_STAGE_GRADES[subject]) || GRADES[stage]

/** The share of a list that falls to one of so many parts. */
const share = <T>(list: T[], part: number, parts: number): T[] =>
  list.filter((_, index) => Math.floor((index * parts) / list.length) === part)

function unitsOf({ id, name, items }: Topic): Unit[] {
  const count = Math.ceil(items.length / MOST_LESSONS)
  return Array.from({ length: count }, (_, part) => ({
    id: `u-${digest(id)}-${part + 1}`,
    name: count > 1 ? `${name}（${part + 1}）` : name,
    lessons: share(items, part, count).map((requirement) => ({ id: `l-${digest(requirement.id)}`, requirement })),
  }))
}

function volumesOfStage(subject: string, stage: string, topics: Topic[]): Volume[] {
  const [first, last] = gradesOf(subject, stage)
  const terms = 2 * (last - first + 1)
  const strandOf = ({ branch }: Topic) => (SIDE_BY_SIDE.includes(subject) && stage !== '高中' ? branch : '')
  const woven = [...new Set(topics.map(strandOf))]
    .map((strand) => topics.filter((topic) => strandOf(topic) === strand).flatMap(unitsOf))
    .flatMap((strand) => strand.map((unit, index) => ({ unit, way: (index + 0.5) / strand.length })))
    .sort((one, other) => one.way - other.way)
  return Array.from({ length: terms }, (_, index) => {
    const [grade, term] = [first + Math.floor(index / 2), index % 2]
    const units = share(woven, index, terms).map(({ unit }) => unit)
    return { id: `v-${grade}-${term + 1}`, name: `${gradeLabel(null, grade)}${'上下'[term]}册`, grade, term, units }
  }).filter(({ units }) => units.length)
}

const books = new Map(
  [...SYLLABUS].map(([subject, { topics }]) => [
    subject,
    Object.keys(GRADES).flatMap((stage) =>
      volumesOfStage(
        subject,
        stage,
        topics.filter((topic) => topic.stage === stage),
      ),
    ),
  ]),
)

/** In the order of learning; none for a subject without requirements. */
export const volumesOf = (subject: string): Volume[] => books.get(subject) ?? []

export const lessonsOf = (subject: string) =>
  volumesOf(subject).flatMap((volume) =>
    volume.units.flatMap((unit) => unit.lessons.map((lesson) => ({ ...lesson, unit, volume }))),
  )

/** The requirements that a scope covers; nothing when the book has no such part. */
export function requirementsIn(scope: Partial<Record<keyof RequirementScope, unknown>>): Requirement[] | undefined {
  const { scopeType, subject, reqId, lessonId, unitId, volumeId, grade } = scope
  if (scopeType === 'req') {
    const requirement = findRequirement(String(reqId))
    return requirement && [requirement]
  }
  const covered = lessonsOf(String(subject)).filter(
    ({ id, unit, volume }) =>
      scopeType === 'subject' ||
      (scopeType === 'grade' && volume.grade === Number(grade)) ||
      (scopeType === 'volume' && volume.id === volumeId) ||
      (scopeType === 'unit' && unit.id === unitId) ||
      (scopeType === 'lesson' && id === lessonId),
  )
  return covered.length ? covered.map(({ requirement }) => requirement) : undefined
}
