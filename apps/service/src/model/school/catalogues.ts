// The textbook catalogues that operators keep. One that nobody has saved yet is its subject's common book.
import type { CatalogNode, TextbookCatalog, VolumeSchedule } from '#api/textbookCatalogsApi.ts'
import { SUBJECTS } from '#domain/subjects.ts'
import { editionChoices, PROVINCE_EDITIONS } from '#domain/textbooks.ts'
import { entriesOfVolume } from '#page/plans/volumeLabels.ts'
import { slice } from '#server/store.ts'
import { SYLLABUS } from './syllabus.ts'
import { volumesOf } from './textbook.ts'

type Tree = Pick<TextbookCatalog, 'nodes' | 'schedules'>
export type StoredCatalogue = Omit<TextbookCatalog, keyof Tree> & { tree?: Tree }

/** The default editions and those of the provinces; others have no catalogue. */
const editionsOf = (subject: string) =>
  new Set([null, ...PROVINCE_EDITIONS.map(({ province }) => province)].flatMap((at) => editionChoices(subject, at)))

const rankOf = (subject: string) => [...SUBJECTS, subject].indexOf(subject)

const NOTE = '按多数班级的教学先后编排，不是出版社的目录。'

export const catalogues = slice('catalogues', 1, (): StoredCatalogue[] =>
  [...SYLLABUS]
    .sort(([one], [other]) => rankOf(one) - rankOf(other))
    .flatMap(([subject, { prefix }]) =>
      [...editionsOf(subject)].map((version) => ({ id: `${prefix}-${version}`, version, subject, note: NOTE })),
    ),
)

/** Of several printings pupils get the one that was entered first. */
export const catalogueFor = (subject: string, version: string): StoredCatalogue | undefined =>
  catalogues().find((one) => one.subject === subject && one.version === version && treeOf(one).nodes.length > 0)

export const treeOf = ({ tree, subject }: StoredCatalogue): Tree => tree ?? commonTree(subject)

/** The common book, as a catalogue that nobody has changed. */
export function commonTree(subject: string): Tree {
  const volumes = volumesOf(subject)
  return {
    nodes: volumes.map(({ id, name, units }) => ({
      id,
      name,
      children: units.map(({ id, name, lessons }) => ({
        id,
        name,
        children: lessons.map(({ id, requirement: { name } }) => ({ id, name })),
      })),
    })),
    schedules: volumes.map(
      ({ id, grade, term }): VolumeSchedule => ({
        volumeId: id,
        system: grade > 9 ? null : 'six_three',
        grade,
        term: term ? 'down' : 'up',
        source: 'parsed',
      }),
    ),
  }
}

/** A volume as a pupil meets it. Without a grade it has no fixed time; `term` is 0 from September, 1 from February. */
export interface TaughtVolume {
  id: string
  name: string
  grade: number | null
  term: number
  units: CatalogNode[]
}

export function taughtVolumesOf({ nodes, schedules }: Tree, system?: string): TaughtVolume[] {
  return nodes.map(({ id, name, children: units = [] }) => {
    const entries = entriesOfVolume(schedules, id)
    const entry = entries.find((one) => one.system === system) ?? entries.at(0)
    return { id, name, grade: entry?.grade ?? null, term: Number(entry?.term === 'down'), units }
  })
}
