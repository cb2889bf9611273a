import { createHash, randomBytes, randomUUID, scryptSync, timingSafeEqual } from 'node:crypto'
import type { FastifyRequest } from 'fastify'
import { ServiceError } from './errors.ts'
import type { Store } from './store.ts'

export interface Person {
  userId: string
  tenantId: string
  roles: string[]
  account: string
  /** Salt and scrypt hash; empty for an account without a password. */
  passwordHash: string
  name: string
  phone?: string
  displayName?: string
  avatar?: string
  skin?: string
  /** The pupil profile that a pupil's account works on. */
  studentId?: string
  /** The pupil profiles that a parent looks after. */
  children?: string[]
}

interface Tokens {
  accessToken: string
  refreshToken: string
}

/** A sign-in. Its tokens are kept as digests, since the state file is plain text. */
interface Grant {
  userId: string
  access: string
  refresh: string
  expiresAt: number
}

/** Short, so that every longer visit meets an expired token. */
const ACCESS_LIFE_MS = 5 * 60 * 1000
const GRANT_LIFE_MS = 30 * 24 * 60 * 60 * 1000
const digest = (token: string): string => createHash('sha256').update(token).digest('base64url')

export function hashPassword(password: string): string {
  const salt = randomBytes(16)
  return `${salt.toString('hex')}:${scryptSync(password, salt, 32).toString('hex')}`
}

export function passwordFits({ passwordHash }: Person, password: unknown): boolean {
  if (!passwordHash || typeof password !== 'string') return false
  const [salt, hash] = passwordHash.split(':').map((part) => Buffer.from(part, 'hex')) as [Buffer, Buffer]
  return timingSafeEqual(scryptSync(password, salt, hash.length), hash)
}

/** The seeded family, a pupil who has only just begun, a designer and an operator. */
const seedAccounts = (): { people: Person[] } => ({
  people: [
    {
      userId: 'u-pupil',
      tenantId: 't-family',
      roles: ['student'],
      account: 'xiaohe',
      passwordHash: hashPassword('xiaohe123'),
      name: '林小禾',
      studentId: 's-xiaohe',
    },
    {
      userId: 'u-parent',
      tenantId: 't-family',
      roles: ['parent'],
      account: 'parent',
      passwordHash: hashPassword('parent123'),
      name: '林妈妈',
      phone: '13800000001',
      children: ['s-xiaohe', 's-dahe'],
    },
    {
      userId: 'u-newcomer',
      tenantId: 't-newcomer',
      roles: ['student'],
      account: 'xiaomiao',
      passwordHash: hashPassword('xiaomiao123'),
      name: '苏小苗',
      studentId: 's-xiaomiao',
    },
    {
      userId: 'u-designer',
      tenantId: 't-studio',
      roles: ['designer'],
      account: 'designer',
      passwordHash: hashPassword('designer123'),
      name: '苏画',
    },
    {
      userId: 'u-operator',
      tenantId: 't-office',
      roles: ['admin'],
      account: 'admin',
      passwordHash: hashPassword('admin123'),
      name: '运营',
    },
  ],
})

/** Accounts and their tokens. */
export class People {
  readonly all: Person[]
  /** Kept with the state: a service that takes over from another knows who is signed in. */
  private readonly grants: { list: Grant[] }

  constructor(private readonly store: Store) {
    this.all = store.slice('accounts', seedAccounts).people
    this.grants = store.slice('grants', () => ({ list: [] }))
  }

  /** Adds an account; its name and phone are free. */
  add(person: Omit<Person, 'userId' | 'passwordHash'> & { password?: string }): Person {
    const { password, ...fields } = person
    if (this.find(fields.account) || (fields.phone && this.find(fields.phone))) {
      throw new ServiceError(409, 'ACCOUNT_EXISTS', '该账号已被注册')
    }
    const added = { ...fields, userId: `u-${randomUUID()}`, passwordHash: password ? hashPassword(password) : '' }
    this.all.push(added)
    this.store.touch()
    return added
  }

  remove(person: Person): void {
    this.all.splice(this.all.indexOf(person), 1)
    this.store.touch()
  }

  /** By account name or phone. */
  find(account: string): Person | undefined {
    return this.all.find((entry) => entry.account === account || entry.phone === account)
  }

  setPassword(person: Person, password: string): void {
    person.passwordHash = hashPassword(password)
    this.store.touch()
  }

  signIn(person: Person): Tokens {
    const tokens = { accessToken: `a-${randomUUID()}`, refreshToken: `r-${randomUUID()}` }
    const now = Date.now()
    this.grants.list = this.grants.list.filter(({ expiresAt }) => expiresAt > now - GRANT_LIFE_MS)
    this.grants.list.push({
      userId: person.userId,
      access: digest(tokens.accessToken),
      refresh: digest(tokens.refreshToken),
      expiresAt: now + ACCESS_LIFE_MS,
    })
    this.store.touch()
    return tokens
  }

  /** What the page gets for a successful sign-in or registration. */
  loginResult(person: Person): Tokens & Pick<Person, 'userId' | 'tenantId' | 'roles'> {
    return { ...this.signIn(person), userId: person.userId, tenantId: person.tenantId, roles: person.roles }
  }

  /** A refresh token works once: the answer brings the next pair. */
  refresh(refreshToken: string): Tokens | null {
    const sent = digest(refreshToken)
    const grant = this.grants.list.find(({ refresh }) => refresh === sent)
    const person = this.all.find((entry) => entry.userId === grant?.userId)
    if (!grant || !person) return null
    this.grants.list.splice(this.grants.list.indexOf(grant), 1)
    return this.signIn(person)
  }

  /** Ends the life of all access tokens; their refresh tokens still work. */
  expireAll(): void {
    for (const grant of this.grants.list) grant.expiresAt = Math.min(grant.expiresAt, Date.now())
  }

  ofRequest(request: FastifyRequest): Person {
    const access = digest(request.headers.authorization?.replace(/^Bearer /, '') ?? '')
    const grant = this.grants.list.find((entry) => entry.access === access)
    const person = this.all.find((entry) => entry.userId === grant?.userId)
    if (grant && person && grant.expiresAt > Date.now()) return person
    throw new ServiceError(401, 'TOKEN_EXPIRED', '登录已过期')
  }
}
