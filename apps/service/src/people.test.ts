/*
 * Takes one session through sign-in, refresh, a second People on the same state file, and expiry,
 * checking which tokens still work at each step.
 */
import { mkdtempSync, readFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { FastifyRequest } from 'fastify'
import { expect, test } from 'vitest'
import { People } from './people.ts'
import { Store } from './store.ts'

const file = join(mkdtempSync(join(tmpdir(), 'vellora-service-')), 'state.json')
const withToken = (token: string) => ({ headers: { authorization: `Bearer ${token}` } }) as FastifyRequest

test('a service that takes over knows who is signed in, though the file holds no token', () => {
  const store = new Store(file)
  const people = new People(store)
  const first = people.signIn(people.find('parent')!)
  const tokens = people.refresh(first.refreshToken)!
  // The file is read right after this, by the test and by the second Store, so the state must be
  // on disk by now.
  store.flush()
  expect(readFileSync(file, 'utf8')).not.toContain(tokens.refreshToken)

  const next = new People(new Store(file))
  expect(next.ofRequest(withToken(tokens.accessToken)).account).toBe('parent')
  expect(() => next.ofRequest(withToken(first.accessToken))).toThrow('登录已过期')
  expect(next.refresh(first.refreshToken)).toBeNull()
  // Expiry ends the access token only: the refresh token still gets a new pair afterwards.
  next.expireAll()
  expect(() => next.ofRequest(withToken(tokens.accessToken))).toThrow('登录已过期')
  expect(next.refresh(tokens.refreshToken)).not.toBeNull()
})
