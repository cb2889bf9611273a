// The common textbook of each subject: a lesson for each requirement, in the term in which most classes are taught it.
import { digest } from '@vellora/curriculum/modeIds.ts'
import { gradeLabel } from '#domain/school.ts'
import { SCHOOL_YEARS } from '#seed/schoolYear/index.ts'
import { type Requirement, requirementsOf, SYLLABUS, type Topic } from './syllabus.ts'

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

export const gradesOf = (subject: string, stage: string): Grades =>
  (stage === '第四学段' && FOURTH_STAGE_GRADES[subject]) || GRADES[stage]

const TERMS = Array.from({ length: 24 }, (_, index) => {
  const [grade, term] = [Math.floor(index / 2) + 1, index % 2]
  return { grade, term, label: `${gradeLabel(null, grade)}${'上下'[term]}` }
})

/** The place of a term such as "一年级下" among all of school; half a term further for "一年级下期中". */
export const placeOfTerm = (label: string): number =>
  TERMS.findIndex((each) => label.startsWith(each.label)) + Number(label.endsWith('期中')) / 2

const unitOf = (name: string, requirements: Requirement[]): Unit => ({
  id: `u-${digest(requirements[0].id)}`,
  name,
  lessons: requirements.map((requirement) => ({ id: `l-${digest(requirement.id)}`, requirement })),
})

/** The units of each term as they are written. A name that the syllabus doesn't have is left out here; a test names it. */
function writtenUnits(subject: string): Map<string, Unit[]> {
  const [, ...terms] = (SCHOOL_YEARS[subject] ?? '').split('# ')
  return new Map(
    terms.map((term) => {
      const [label, ...lines] = term.split('\n').filter(Boolean)
      const { grade = 0 } = TERMS.find((each) => each.label === label) ?? {}
      const isTaughtThen = ({ stage }: Requirement) => GRADES[stage][0] <= grade && grade <= GRADES[stage][1]
      const ofStage = requirementsOf(subject).filter(isTaughtThen)
      const units = lines.flatMap((line) => {
        const [name, names] = line.split(' | ')
        const requirements = names.split('；').flatMap((each) => ofStage.find((one) => one.name === each) ?? [])
        return requirements.length ? unitOf(name, requirements) : []
      })
      return [label, units]
    }),
  )
}

const MOST_LESSONS = 6

/** The share of a list that falls to one of so many parts. */
const share = <T>(list: T[], part: number, parts: number): T[] =>
  list.filter((_, index) => Math.floor((index * parts) / list.length) === part)

function unitsOfTopic({ name, items }: Topic): Unit[] {
  const count = Math.ceil(items.length / MOST_LESSONS)
  return Array.from({ length: count }, (_, part) =>
    unitOf(count > 1 ? `${name}（${part + 1}）` : name, share(items, part, count)),
  )
}

/** A stage without fixed years is spread evenly over them; science takes up all its branches every year. */
function spreadUnits(subject: string, stage: string, topics: Topic[]): [label: string, units: Unit[]][] {
  const [first, last] = gradesOf(subject, stage)
  const strandOf = ({ branch }: Topic) => (subject === '科学' ? branch : '')
  const woven = [...new Set(topics.map(strandOf))]
    .map((strand) => topics.filter((topic) => strandOf(topic) === strand).flatMap(unitsOfTopic))
    .flatMap((strand) => strand.map((unit, index) => ({ unit, way: (index + 0.5) / strand.length })))
    .sort((one, other) => one.way - other.way)
    .map(({ unit }) => unit)
  const terms = TERMS.filter(({ grade }) => grade >= first && grade <= last)
  return terms.map(({ label }, index) => [label, share(woven, index, terms.length)])
}

function bookOf(subject: string, topics: Topic[]): Volume[] {
  const written = writtenUnits(subject)
  const isWritten = (stage: string) =>
    TERMS.some(({ grade, label }) => written.has(label) && GRADES[stage][0] <= grade && grade <= GRADES[stage][1])
  const spread = [...new Set(topics.map(({ stage }) => stage))].filter((stage) => !isWritten(stage))
  const ofStage = (stage: string) => topics.filter((topic) => topic.stage === stage)
  const units = new Map([...written, ...spread.flatMap((stage) => spreadUnits(subject, stage, ofStage(stage)))])
  return TERMS.map(({ grade, term, label }) => ({
    id: `v-${grade}-${term + 1}`,
    name: `${label}册`,
    grade,
    term,
    units: units.get(label) ?? [],
  })).filter((volume) => volume.units.length)
}

const books = new Map([...SYLLABUS].map(([subject, { topics }]) => [subject, bookOf(subject, topics)]))

/** In the order of learning; none for a subject without requirements. */
export const volumesOf = (subject: string): Volume[] => books.get(subject) ?? []

const REQUIREMENTS = new Map(
  [...books.values()].flatMap((volumes) =>
    volumes.flatMap(({ units }) =>
      units.flatMap(({ lessons }) => lessons.map((lesson) => [lesson.id, lesson.requirement])),
    ),
  ) as [string, Requirement][],
)

/** What a lesson stands for, wherever operators put it; one that they added stands for nothing. */
export const requirementOfLesson = (lessonId: string | undefined): Requirement | undefined =>
  REQUIREMENTS.get(lessonId ?? '')
