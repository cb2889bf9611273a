// A family is the accounts and the pupil profiles of one tenant.
import { notFound } from '#server/errors.ts'
import { groupsOf } from '#server/sums.ts'
import { type Person, people } from './people.ts'
import { type Pupil, pupils } from './pupils.ts'

export interface Family {
  tenantId: string
  name: string
  createdAt: string
  members: Person[]
  profiles: Pupil[]
  /** The first grown-up; a pupil's account owns no family. */
  owner?: Person
  /** Somebody in it may use the console. */
  isSystem: boolean
  isDisabled: boolean
}

export const isAdmin = ({ roles }: Person): boolean => roles.includes('admin')

function familyOf(tenantId: string, members: Person[]): Family {
  const owner = members.find(({ studentId }) => !studentId)
  const { name, phone, createdAt } = owner ?? members[0]
  return {
    tenantId,
    name: `${name || maskedPhone(phone)}的家庭`,
    createdAt,
    members,
    profiles: pupils().filter((pupil) => pupil.tenantId === tenantId),
    owner,
    isSystem: members.some(isAdmin),
    isDisabled: members.every(({ disabled }) => disabled),
  }
}

/** Newest first. */
export const families = (): Family[] =>
  groupsOf(people(), ({ tenantId }) => tenantId)
    .map(([tenantId, members]) => familyOf(tenantId, members))
    .sort((one, other) => other.createdAt.localeCompare(one.createdAt))

export function findFamily(tenantId: string): Family {
  const members = people().filter((person) => person.tenantId === tenantId)
  if (members.length === 0) throw notFound('家庭')
  return familyOf(tenantId, members)
}

export const maskedPhone = (phone?: string): string | undefined => phone && `${phone.slice(0, 3)}****${phone.slice(-4)}`
