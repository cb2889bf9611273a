import type { studentsAdminApi } from '#api/studentsAdminApi.ts'
import { type Family, families, maskedPhone } from '#model/family/families.ts'
import type { Person } from '#model/family/people.ts'
import type { Pupil } from '#model/family/pupils.ts'
import { answersOf } from '#model/practice/answers.ts'
import { activeDaysOf, attemptDetailOf, dayListOf } from '#model/work/answers/attemptRecords.ts'
import { answer } from '#server/answer.ts'

interface Found {
  pupil: Pupil
  family: Family
  account?: Person
}

/** A child may join a family that is years old. */
const createdAt = ({ pupil, family, account }: Found): string =>
  pupil.createdAt ?? account?.createdAt ?? family.createdAt

answer<typeof studentsAdminApi.search>('GET /admin/students', ({ query: { keyword = '', limit } }) => {
  const found = families()
    .flatMap((family) =>
      family.profiles.map((pupil) => ({
        pupil,
        family,
        account: family.members.find(({ studentId }) => studentId === pupil._id),
        parent: family.members.find(({ roles }) => roles.includes('parent')),
      })),
    )
    .filter(
      ({ pupil, family, parent }) =>
        pupil._id === keyword ||
        [pupil.name, family.name, parent?.name, parent?.phone].some((text) => text?.includes(keyword)),
    )
    .sort((one, other) => createdAt(other).localeCompare(createdAt(one)))
  const items = found
    .slice(0, Number(limit) || 30)
    .map(({ pupil: { _id, name, stage, grade }, family, account, parent }) => ({
      _id,
      name,
      stage,
      grade,
      accountStatus: account ? (account.disabled ? 'disabled' : 'active') : 'missing',
      familyName: family.name,
      parentName: parent?.name,
      parentPhoneMasked: maskedPhone(parent?.phone),
      lastAttemptAt: answersOf(_id).at(-1)?.createdAt,
    }))
  return { items, total: found.length }
})

answer<typeof studentsAdminApi.attempts>('GET /admin/students/:id/attempts', ({ pupil, query }) =>
  dayListOf(pupil._id, query.date),
)

answer<typeof studentsAdminApi.attemptActiveDays>('GET /admin/students/:id/attempts/active-days', ({ pupil, query }) =>
  activeDaysOf(pupil._id, query),
)

answer<typeof studentsAdminApi.attemptDetail>('GET /admin/students/:id/attempts/:attemptId', ({ pupil, params }) =>
  attemptDetailOf(pupil._id, params.attemptId),
)
