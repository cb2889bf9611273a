import { createHash, randomBytes, randomUUID, scryptSync, timingSafeEqual } from 'node:crypto'
import type { LoginResult } from '#api/authApi.ts'
import { ACCOUNTS } from '#seed/people.ts'
import type { Person } from '#server/answer.ts'
import { now, timeAgo } from '#server/days.ts'
import { ServiceError } from '#server/errors.ts'
import { slice } from '#server/store.ts'

export type { Person }

/** A sign-in. Its tokens are kept as digests, since the state file is plain text. */
interface Grant {
  userId: string
  access: string
  refresh: string
  expiresAt: number
  /** The refresh token that brought this pair, which works until the pair is used: the answer may have been lost. */
  broughtBy?: string
}

/** Short, so that every longer visit meets an expired token. */
const ACCESS_LIFE_MS = 5 * 60 * 1000
const GRANT_LIFE_MS = 30 * 24 * 60 * 60 * 1000
/** The seeded passwords are no secret, so they need not hold up the start. */
const PUBLISHED_COST = 16
const digest = (token: string): string => createHash('sha256').update(token).digest('base64url')

export const people = slice('accounts', 2, (): Person[] =>
  ACCOUNTS.map(({ role, password, ...fields }) => ({
    ...fields,
    roles: [role],
    passwordHash: hashPassword(password, PUBLISHED_COST),
    createdAt: timeAgo(fields.tenantId === 't-newcomer' ? 0 : 92, '08:00'),
  })),
)

/** Kept with the state: a service that takes over from another knows who is signed in. */
const grants = slice('grants', 1, (): { list: Grant[] } => ({ list: [] }))

export function hashPassword(password: string, N = 16_384): string {
  const salt = randomBytes(16)
  return `${N}:${salt.toString('hex')}:${scryptSync(password, salt, 32, { N }).toString('hex')}`
}

export function passwordFits({ passwordHash }: Person, password: unknown): boolean {
  if (!passwordHash || typeof password !== 'string') return false
  const [cost, ...parts] = passwordHash.split(':')
  const [salt, hash] = parts.map((part) => Buffer.from(part, 'hex'))
  return timingSafeEqual(scryptSync(password, salt, hash.length, { N: Number(cost) }), hash)
}

/** By account name or phone. Children have their name for it, as their parents are told. */
export const findPerson = (account: string): Person | undefined =>
  people().find((entry) => entry.account === account || entry.phone === account) ??
  people().find((entry) => entry.studentId && entry.name === account)

function requireFreeAccount(...names: (string | undefined)[]): void {
  if (names.some((name) => name && findPerson(name))) throw new ServiceError(409, 'ACCOUNT_EXISTS', '该账号已被注册')
}

type NewPerson = Omit<Person, 'userId' | 'passwordHash' | 'createdAt'> & { password?: string; createdAt?: string }

export function addPerson({ password, createdAt = now(), ...fields }: NewPerson): Person {
  requireFreeAccount(fields.account, fields.phone)
  const person = {
    ...fields,
    createdAt,
    userId: `u-${randomUUID()}`,
    passwordHash: password ? hashPassword(password) : '',
  }
  people().push(person)
  return person
}

export function signIn({ userId, tenantId, roles, disabled }: Person, broughtBy?: string): LoginResult {
  if (disabled) throw new ServiceError(403, 'ACCOUNT_DISABLED', '该账号已停用')
  const [accessToken, refreshToken] = [`a-${randomUUID()}`, `r-${randomUUID()}`]
  const expiresAt = Date.now() + ACCESS_LIFE_MS
  grants().list = grants().list.filter((grant) => grant.expiresAt > Date.now() - GRANT_LIFE_MS)
  grants().list.push({ userId, access: digest(accessToken), refresh: digest(refreshToken), expiresAt, broughtBy })
  return { accessToken, refreshToken, userId, tenantId, roles }
}

const holderOf = (grant: Grant | undefined) =>
  people().find(({ userId, disabled }) => userId === grant?.userId && !disabled)

/** Whoever uses a pair has got it, and needs the one before no more. */
function noteUse(grant: Grant): void {
  const { broughtBy } = grant
  if (!broughtBy) return
  grants().list = grants().list.filter((entry) => entry.refresh !== broughtBy)
  grant.broughtBy = undefined
}

/** The answer brings the next pair. */
export function refresh(refreshToken: string): LoginResult | undefined {
  const sent = digest(refreshToken)
  const grant = grants().list.find((entry) => entry.refresh === sent)
  const person = holderOf(grant)
  if (!grant || !person) return
  noteUse(grant)
  return signIn(person, sent)
}

/** Ends the life of all access tokens; their refresh tokens still work. */
export function expireTokens(): void {
  for (const grant of grants().list) grant.expiresAt = Math.min(grant.expiresAt, Date.now())
}

export function holderOfToken(accessToken: string): Person | undefined {
  const sent = digest(accessToken)
  const grant = grants().list.find(({ access, expiresAt }) => access === sent && expiresAt > Date.now())
  const person = holderOf(grant)
  if (grant && person) noteUse(grant)
  return person
}

export function personOfToken(accessToken: string): Person {
  const person = holderOfToken(accessToken)
  if (!person) throw new ServiceError(401, 'TOKEN_EXPIRED', '登录已过期')
  return person
}

/**
 * For whom the console's token stands: the operator who is signed in beside it, else the operators' own account. A parent
 * who may use the console as well comes last, since nothing says that it is her.
 */
export function operatorBeside(accessToken: string): Person | undefined {
  const operators = people().filter(({ roles, disabled }) => roles.includes('admin') && !disabled)
  const signedIn = holderOfToken(accessToken)
  return (
    operators.find((one) => one === signedIn) ??
    operators.find(({ roles }) => !roles.includes('parent')) ??
    operators[0]
  )
}
