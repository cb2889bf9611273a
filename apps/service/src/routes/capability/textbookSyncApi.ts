import type { SyncProgress, SyncSubjectEntry, TextbookSyncView, textbookSyncApi } from '#api/textbookSyncApi.ts'
import { gradeLabel, stageOfGrade } from '#domain/school.ts'
import { editionName } from '#domain/textbooks.ts'
import type { Pupil } from '#model/family/pupils.ts'
import { modeStatsOf } from '#model/practice/mastery.ts'
import { standingAt } from '#model/practice/standing.ts'
import { catalogueFor, catalogues, type TaughtVolume, taughtVolumesOf, treeOf } from '#model/school/catalogues.ts'
import { learnedLineOf, linesSetBy, setLine, termName, termNow } from '#model/school/learnedLine.ts'
import { bookOf, catalogueOf, editionOf, lessonsIn, requirementsIn } from '#model/school/pupilBook.ts'
import {
  contractOf,
  elementsOf,
  type Requirement,
  SYLLABUS,
  SYLLABUS_SOURCE,
  subjectOf,
} from '#model/school/syllabus.ts'
import { gradesOf, requirementOfLesson } from '#model/school/textbook.ts'
import { englishTree, isAbout } from '#model/work/english/englishTree.ts'
import { answer } from '#server/answer.ts'
import { today } from '#server/days.ts'
import { badRequest, notFound } from '#server/errors.ts'
import { sumOf } from '#server/sums.ts'

const SENIOR_ONLY_EDITION = 'huwaijiao'

function entryOf(pupil: Pupil, subject: string, asked?: string): SyncSubjectEntry {
  const { version, isChosen, catalogue } = editionOf(pupil, subject, asked)
  const versionLabel = editionName(version)
  return {
    subject,
    version,
    versionLabel,
    versionLabels: version ? [versionLabel] : [],
    versionSource: isChosen ? 'profile' : 'default',
    catalogId: catalogue?.id,
  }
}

/** The school years of a book, with the pupil's own also where it has no volume. */
function yearsOf({ stage, grade: own }: Pupil, book: TaughtVolume[]): (number | null)[] {
  const years = [...new Set(book.map(({ grade }) => grade))]
  const later = years.findIndex((grade) => grade === null || grade > own)
  if (stage !== 'university' && !years.includes(own)) years.splice(later < 0 ? years.length : later, 0, own)
  return years
}

function viewOf(pupil: Pupil, askedSubject?: string, askedVersion?: string): TextbookSyncView {
  const enabled = (pupil.subjects ?? []).filter((plan) => plan.enabled !== false).map((plan) => plan.subject)
  const subject = askedSubject || enabled[0] || ''
  const { version, versionLabel = '' } = entryOf(pupil, subject, askedVersion)
  const { catalogId, volumes: book } = catalogueOf(pupil, subject, askedVersion)
  const labelOf = (grade: number) => gradeLabel(pupil.academicSystem, grade)
  const steps = book
    .flatMap((volume) => volume.units.map((unit) => ({ volume, unit })))
    .map(({ volume, unit }, index) => ({
      index,
      volumeId: volume.id,
      volumeName: volume.name,
      unitName: unit.name,
      lessons: (unit.children ?? []).map(({ id, name }) => ({
        id,
        name,
        requirementBasis: requirementOfLesson(id) ? ('lesson' as const) : null,
      })),
    }))
  const { term, holiday = termName(term) } = termNow()
  return {
    subject,
    subjects: enabled.map((name) => entryOf(pupil, name, name === subject ? askedVersion : undefined)),
    catalog: catalogId ? { id: catalogId, version, versionLabel } : null,
    books: catalogId ? [{ version, catalogId }] : [],
    volumes: book.map(({ id: volumeId, name, grade, term, units: { length: unitCount } }, place) => {
      const start = sumOf(book.slice(0, place), ({ units }) => units.length)
      const scheduleLabel = grade === null ? undefined : `${labelOf(grade)}${termName(term)}`
      return { volumeId, name, scheduleLabel, unitCount, start, end: start + unitCount }
    }),
    sections: yearsOf(pupil, book).map((grade) => ({
      grade,
      gradeLabel: grade === null ? null : labelOf(grade),
      stage: (grade !== null && stageOfGrade(pupil.academicSystem ?? 'six_three', grade)) || undefined,
      volumeIds: book.filter((volume) => volume.grade === grade).map(({ id }) => id),
    })),
    steps,
    total: steps.length,
    ...(catalogId ? learnedLineOf(pupil, subject, { catalogId, volumes: book }) : { cursor: null }),
    // A student's year at university is no grade of these books.
    grade: pupil.stage === 'university' ? undefined : pupil.grade,
    stage: pupil.stage,
    schedulesEmpty: book.length > 0 && book.every(({ grade }) => grade === null),
    today: { monthHint: `现在是 ${Number(today().slice(5, 7))} 月 · ${holiday}` },
  }
}

answer<typeof textbookSyncApi.view>('GET /textbook-sync/:studentId', ({ pupil, query }) =>
  viewOf(pupil, query.subject, query.version),
)

answer<typeof textbookSyncApi.save, { subject?: string; progress?: SyncProgress | null }>(
  'PUT /textbook-sync/:studentId',
  { subject: 'text', 'progress?': { unitIndex: 'number' } },
  ({ pupil, query, body: { subject = '', progress } }) => {
    const { catalogId, volumes } = catalogueOf(pupil, subject, query.version)
    if (!catalogId) throw notFound('教材目录')
    if (!progress) delete linesSetBy(pupil._id)[subject]
    else if (progress.catalogId !== catalogId) throw badRequest('教材版本已经更换，请重新打开本页')
    else if (!setLine(pupil._id, volumes, { ...progress, subject })) throw badRequest('这个位置不在教材目录里')
    return viewOf(pupil, subject, query.version)
  },
)

answer<typeof textbookSyncApi.lessonRequirement>(
  'GET /textbook-sync/:studentId/lesson-requirement',
  ({ pupil, query: { subject = '', version, volumeId, lessonId } }) => {
    const volume = catalogueOf(pupil, subject, version).volumes.find(({ id }) => id === volumeId)
    const unit = volume?.units.find(({ children }) => children?.some(({ id }) => id === lessonId))
    if (!unit) throw notFound('课时')
    const requirement = requirementOfLesson(lessonId)
    if (!requirement) {
      return {
        basis: 'none',
        content: [],
        academic: [],
        reqIds: [],
        contracts: {},
        elements: {},
        mastery: {},
        modeStats: {},
      }
    }
    const { id: reqId, clause, name } = requirement
    const isCommon = !editionOf(pupil, subject, version).catalogue?.tree
    const standing = standingAt(pupil._id, requirement)
    const modeStats = Object.entries(modeStatsOf(pupil._id)).filter(([modeId]) => modeId.startsWith(`${reqId}#`))
    return {
      unitId: unit.id,
      basis: 'lesson',
      source: `${SYLLABUS_SOURCE}${isCommon ? '单元按多数班级的教学先后编排，不是所选版本教材的目录。' : ''}`,
      content: [{ role: 'item', text: clause, reqId, shortName: name }],
      academic: [],
      reqIds: [reqId],
      contracts: { [reqId]: contractOf(requirement) },
      elements: { [reqId]: elementsOf(requirement) },
      mastery: standing ? { [reqId]: standing } : {},
      modeStats: Object.fromEntries(modeStats),
    }
  },
)

/** What to have in mind while the question is made. */
const noteOn = (requirement: Requirement) => ({ points: contractOf(requirement).canDo, pitfalls: [] })
const MOST_NOTES = 12

answer<typeof textbookSyncApi.requirementScope>(
  'GET /textbook-sync/:studentId/requirement-scope',
  ({ pupil, query }) => {
    const found = requirementsIn(pupil, query)
    // A grammar point that only the English tree knows.
    const leaf = !found && query.reqId && englishTree().leaves.find((one) => isAbout(one, query.reqId))
    if (leaf) {
      const items = [{ reqId: leaf.reqId!, shortName: leaf.shortName! }]
      return { resolved: true, reqIds: [leaf.reqId!], items, notes: {}, notesTotal: 0, subject: '英语', lessonCount: 0 }
    }
    const covered = found ?? []
    const subject = found ? subjectOf(covered[0]) : query.subject
    const lessons = lessonsIn(bookOf(pupil, subject ?? '', query.version).volumes).filter(({ requirement }) =>
      covered.includes(requirement),
    )
    const [grade, ...others] = new Set(lessons.map(({ volume }) => volume.grade))
    return {
      resolved: Boolean(found),
      reqIds: covered.map(({ id }) => id),
      items: covered.map(({ id, name }) => ({ reqId: id, shortName: name })),
      notes: Object.fromEntries(covered.slice(0, MOST_NOTES).map((one) => [one.id, noteOn(one)])),
      notesTotal: covered.length,
      subject,
      gradeLabel: grade && !others.length ? gradeLabel(pupil.academicSystem, grade) : undefined,
      lessonCount: lessons.length,
    }
  },
)

answer<typeof textbookSyncApi.subjectRequirements>(
  'GET /textbook-sync/requirements',
  ({ query: { subject = '' } }) => ({
    groups: (SYLLABUS.get(subject)?.topics ?? []).map(({ stage, branch, name, items }) => ({
      part: stage === '高中' ? '高中' : '义务教育',
      stage,
      domain: branch || items[0]?.branch || name,
      topic: name,
      grades: `${[...new Set(gradesOf(subject, stage))].join('～')} 年级`,
      items: items.map(({ id, name, clause }) => ({
        reqId: id,
        shortName: name,
        text: clause,
        kind: 'content' as const,
      })),
    })),
  }),
)

answer<typeof textbookSyncApi.catalogVersions>('GET /textbook-sync/catalog-versions', () =>
  catalogues()
    .filter((catalogue) => catalogueFor(catalogue.subject, catalogue.version) === catalogue)
    .map((catalogue) => {
      const { subject, version } = catalogue
      const stages = new Set(
        taughtVolumesOf(treeOf(catalogue)).map(({ grade }) => ((grade ?? 0) > 9 ? 'senior' : 'yijiao')),
      )
      return { subject, version, stages: version === SENIOR_ONLY_EDITION ? ['senior'] : [...stages] }
    }),
)
