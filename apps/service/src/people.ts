import { randomUUID } from 'node:crypto'
import type { FastifyRequest } from 'fastify'
import { ServiceError } from './errors.ts'
import type { Store } from './store.ts'

export interface Person {
  userId: string
  tenantId: string
  roles: string[]
  account: string
  password: string
  name: string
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

interface Grant extends Tokens {
  userId: string
  expiresAt: number
}

/** The seeded family, its designer and its operator. */
const seedPeople = (): { people: Person[] } => ({
  people: [
    {
      userId: 'u-pupil',
      tenantId: 't-family',
      roles: ['student'],
      account: 'xiaohe',
      password: 'xiaohe123',
      name: '林小禾',
      studentId: 's-xiaohe',
    },
    {
      userId: 'u-parent',
      tenantId: 't-family',
      roles: ['parent'],
      account: 'parent',
      password: 'parent123',
      name: '林妈妈',
      children: ['s-xiaohe', 's-dahe'],
    },
    {
      userId: 'u-designer',
      tenantId: 't-studio',
      roles: ['designer'],
      account: 'designer',
      password: 'designer123',
      name: '苏画',
    },
    {
      userId: 'u-operator',
      tenantId: 't-office',
      roles: ['admin'],
      account: 'admin',
      password: 'admin123',
      name: '运营',
    },
  ],
})

/** Accounts and their tokens. */
export class People {
  readonly all: Person[]
  private readonly grants = new Map<string, Grant>()
  /** How long an access token lasts; tests shorten it. */
  accessLifeMs = 60 * 60 * 1000

  constructor(store: Store) {
    this.all = store.slice('people', seedPeople).people
  }

  signIn(person: Person): Tokens {
    const grant: Grant = {
      userId: person.userId,
      accessToken: `a-${randomUUID()}`,
      refreshToken: `r-${randomUUID()}`,
      expiresAt: Date.now() + this.accessLifeMs,
    }
    this.grants.set(grant.refreshToken, grant)
    return { accessToken: grant.accessToken, refreshToken: grant.refreshToken }
  }

  /** A refresh token works once: the answer brings the next pair. */
  refresh(refreshToken: string): Tokens | null {
    const grant = this.grants.get(refreshToken)
    const person = this.all.find((entry) => entry.userId === grant?.userId)
    if (!grant || !person) return null
    this.grants.delete(refreshToken)
    return this.signIn(person)
  }

  ofRequest(request: FastifyRequest): Person {
    const token = request.headers.authorization?.replace(/^Bearer /, '')
    for (const grant of this.grants.values()) {
      if (grant.accessToken !== token) continue
      const person = this.all.find((entry) => entry.userId === grant.userId)
      if (person && grant.expiresAt > Date.now()) return person
    }
    throw new ServiceError(401, 'TOKEN_EXPIRED', '登录已过期')
  }
}
