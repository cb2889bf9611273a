import type { SchoolSystem } from '#domain/school.ts'
import {
  type EditionGroup,
  editionChoices,
  editionOptions,
  groupEditionOptions,
  isUnifiedEditionSubject,
  provinceEditions,
  resolveDefaultEdition,
} from '#domain/textbooks.ts'
import type { StudentProfile } from '#service/api/studentsApi.ts'
import type { CatalogueVersionRow } from '#service/api/textbookSyncApi.ts'
import { enabledSubjectsOf, systemChoiceOf } from '../childProfile.ts'
import { CUSTOM_PROVINCE_VALUE, provinceFieldsOf } from './provinces.ts'

/** The stages of every edition that has a synchronised catalogue; null until that is known. */
export type Catalogue = ReadonlyMap<string, readonly string[]> | null

/** The edition of each row by its key; empty for none. */
export type Selection = Readonly<Record<string, string>>

/** All that decides which rows there are and what they start with. */
export interface EditionSetting {
  profile: StudentProfile
  /** One of the province choices. */
  choice: string
  catalogue: Catalogue
}

export interface SubjectEditions {
  subject: string
  options: readonly string[]
  /** Why the parent has no choice. */
  lock: 'unified' | 'province' | 'only' | null
  rows: (EditionGroup & { key: string })[]
}

const UNIFIED_EDITION = 'tongbian'
const CHIPS_SHOWN = 6

export const editionRowKey = (subject: string, group: EditionGroup['group']): string => `${subject}|${group ?? ''}`
const pairKey = (subject: string, edition: string) => `${subject}|${edition}`

export const catalogueOf = (rows: readonly CatalogueVersionRow[] | null): Catalogue =>
  rows &&
  new Map(rows.map(({ subject, version, stages }) => [pairKey(subject, version), Array.isArray(stages) ? stages : []]))

export const isAbsent = (catalogue: Catalogue, subject: string, edition: string): boolean =>
  catalogue !== null && !catalogue.has(pairKey(subject, edition))

export function defaultSystemOf(profile: StudentProfile): SchoolSystem | null {
  const system = systemChoiceOf(profile)
  return system === 'university' ? null : system
}

export function subjectEditionsOf({ profile, choice, catalogue }: EditionSetting): SubjectEditions[] {
  const { province, textbookMode } = provinceFieldsOf(choice)
  return enabledSubjectsOf(profile).map((subject) => {
    const options = editionChoices(subject, province, textbookMode)
    const groups = groupEditionOptions(options, (edition) => catalogue?.get(pairKey(subject, edition)) ?? [])
    const rows = groups.map((group) => ({ ...group, key: editionRowKey(subject, group.group) }))
    let lock: SubjectEditions['lock'] = null
    if (isUnifiedEditionSubject(subject)) lock = 'unified'
    else if (provinceEditions(subject, province).length > 0) lock = 'province'
    else if (textbookMode !== 'custom' && options.length === 1) lock = 'only'
    return { subject, options, lock, rows }
  })
}

const rowOf = ({ rows }: SubjectEditions, edition: string) =>
  rows.find(({ options }) => options.includes(edition)) ?? rows[0]

/** The saved editions that the subject still offers, in the order of its options. */
function recordedOf({ profile, choice }: EditionSetting, { subject, options }: SubjectEditions): string[] {
  const saved = editionOptions(profile.textbooks ?? [], subject, provinceFieldsOf(choice).province)
  return options.filter((edition) => saved.includes(edition))
}

export function seedEditionSelection(setting: EditionSetting): Selection {
  const { profile, choice } = setting
  const selection: Record<string, string> = {}
  for (const entry of subjectEditionsOf(setting)) {
    const { subject, lock, rows } = entry
    const recorded = lock === 'unified' || lock === 'province' ? [] : recordedOf(setting, entry)
    for (const { key, options } of rows) selection[key] = options.find((edition) => recorded.includes(edition)) ?? ''
    if (recorded.length > 0 || (choice === CUSTOM_PROVINCE_VALUE && lock !== 'unified')) continue
    const { province } = provinceFieldsOf(choice)
    const edition = resolveDefaultEdition(subject, defaultSystemOf(profile), province, profile.stage)
    if (edition) selection[rowOf(entry, edition).key] = edition
  }
  return selection
}

/** A senior edition that was picked before the catalogue split its subject moves to the senior row. */
export function placedPicks(setting: EditionSetting, picks: Selection): Selection {
  const placed = { ...picks }
  for (const entry of subjectEditionsOf(setting)) {
    const general = entry.rows[0].key
    const { key } = rowOf(entry, picks[general])
    if (key === general) continue
    placed[key] = picks[general]
    delete placed[general]
  }
  return placed
}

/** The rows that the parent has touched, over a fresh seed of all others. */
export const selectionOf = (setting: EditionSetting, picks: Selection): Selection => ({
  ...seedEditionSelection(setting),
  ...placedPicks(setting, picks),
})

export function differsFromSeed(setting: EditionSetting, picks: Selection): boolean {
  const seed = seedEditionSelection(setting)
  return Object.entries(placedPicks(setting, picks)).some(([key, edition]) => edition !== (seed[key] ?? ''))
}

/** Also empties the senior rows that only the catalogue will bring. */
export const clearedPicks = (profile: StudentProfile): Selection =>
  Object.fromEntries(
    enabledSubjectsOf(profile).flatMap((subject) => [
      [editionRowKey(subject, null), isUnifiedEditionSubject(subject) ? UNIFIED_EDITION : ''],
      [editionRowKey(subject, 'senior'), ''],
    ]),
  )

export function textbooksOf(setting: EditionSetting, picks: Selection): { subject: string; version: string }[] {
  const selection = selectionOf(setting, picks)
  return subjectEditionsOf(setting).flatMap((entry) => {
    const { subject, lock, rows } = entry
    // Without the catalogue the one row shows the first saved edition only; the others must outlast the save.
    const hasUnseen = !setting.catalogue && !lock && !(editionRowKey(subject, 'senior') in picks)
    const editions = [
      ...rows.map(({ key }) => selection[key]),
      ...(hasUnseen ? recordedOf(setting, entry).slice(1) : []),
    ]
    return [...new Set(editions)].filter(Boolean).map((version) => ({ subject, version }))
  })
}

export function absentCountOf(setting: EditionSetting): number {
  if (setting.choice !== CUSTOM_PROVINCE_VALUE) return 0
  return subjectEditionsOf(setting).flatMap(({ subject, options }) =>
    options.filter((edition) => isAbsent(setting.catalogue, subject, edition)),
  ).length
}

export const isLongRow = (options: readonly string[]): boolean => options.length > CHIPS_SHOWN

export const collapsedOptions = (options: readonly string[], selected: string): string[] =>
  options.filter((edition, at) => at < CHIPS_SHOWN || edition === selected)
