import { randomUUID } from 'node:crypto'
import { PRACTISED_PUPIL, PROFILES } from '#seed/people.ts'
import type { Pupil } from '#server/answer.ts'
import { now, today } from '#server/days.ts'
import { notFound } from '#server/errors.ts'
import { slice } from '#server/store.ts'
import { type Person, people } from './people.ts'

export type { Pupil }

/** Of whom the day isn't known entered the school year when it began. */
export function withYear<T extends object>(pupil: T) {
  const [year, month] = today().split('-')
  return { gradeSince: `${Number(year) - Number(month < '09')}-09-01`, ...pupil }
}

export const pupils = slice('pupils', 3, (): Pupil[] => structuredClone(PROFILES).map(withYear), {
  3: (old: Pupil[]) => old.map(withYear),
})

export function findPupil(studentId: string): Pupil {
  const pupil = pupils().find(({ _id }) => _id === studentId)
  if (!pupil) throw notFound('学生')
  return pupil
}

export function addPupil(fields: Omit<Pupil, '_id' | 'createdAt' | 'gradeSince'>): Pupil {
  const pupil = { ...fields, createdAt: now(), gradeSince: today(), _id: `s-${randomUUID().slice(0, 8)}` }
  pupils().push(pupil)
  return pupil
}

/** A small child, who can't be asked for words yet. */
export const writesLittle = ({ stage, grade }: Pick<Pupil, 'stage' | 'grade'>): boolean =>
  stage === 'primary' && grade <= 2

/** For seeds: whether the pupil comes with a past. */
export const hasHistory = (studentId: string): boolean => studentId === PRACTISED_PUPIL

/** The pupil's own sign-in, if there is one. */
export const accountOf = (studentId: string): Person | undefined =>
  people().find((person) => person.studentId === studentId)

export function parentsOf(studentId: string): Person[] {
  const { tenantId } = findPupil(studentId)
  return people().filter((person) => person.tenantId === tenantId && person.roles.includes('parent'))
}

export const childrenOf = ({ roles, tenantId }: Person): Pupil[] =>
  roles.includes('parent') ? pupils().filter((pupil) => pupil.tenantId === tenantId) : []

export const maySee = (person: Person, studentId: string): boolean =>
  person.studentId === studentId || person.roles.includes('admin') || parentsOf(studentId).includes(person)
