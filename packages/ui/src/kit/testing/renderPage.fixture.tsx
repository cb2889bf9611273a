import { act, render, screen } from '@testing-library/react'
import { type UserEvent, userEvent } from '@testing-library/user-event'
import type { ReactNode } from 'react'
import { Route, Routes } from 'react-router'
import { expect, onTestFinished, vi } from 'vitest'
import { authApi, type Role } from '#service/api/authApi.ts'
import { type StudentProfile, studentsApi } from '#service/api/studentsApi.ts'
import { setAccessToken, storeAdminToken } from '#service/identity.ts'
import { resetQueryCache } from '#service/queryCache.ts'
import { type Auth, AuthProvider, clearSession, useAuth } from '#service/session.tsx'
import { UnsavedRouter } from '../unsaved/UnsavedRouter.tsx'
import { answer, flush } from './answers.fixture.ts'

export { answer, answerLater, flush, loseReply, refuse } from './answers.fixture.ts'

export const button = (name: string | RegExp) => screen.getByRole<HTMLButtonElement>('button', { name })

/** The signed-in pupil, who is also the parent's first child. */
export const PUPIL: StudentProfile = { _id: 's1', name: '林小禾', stage: 'junior', grade: 8 }
export const SIBLING: StudentProfile = { _id: 's2', name: '林小满', stage: 'primary', grade: 4 }

const ROLES = { pupil: 'student', parent: 'parent', designer: 'designer', operator: 'admin' } satisfies Record<
  string,
  Role
>

export interface PageOptions {
  as?: keyof typeof ROLES | 'nobody'
  /** The address after `#`, with its query. */
  at?: string
  /** The route's pattern, for a page that reads parameters: `/training/writing/:workspaceId`. */
  route?: string
  /** What the page before handed over with `navigate`. */
  state?: unknown
  /** What is different about the pupil, or about the parent's first child. */
  pupil?: Partial<StudentProfile>
}

interface RenderedPage {
  user: UserEvent
  container: HTMLElement
  /** Where the router is now; the page is gone once that is another route. */
  address: () => string
  /** The session as the page sees it. */
  auth: () => Auth
  /** The parent turns to another child, as in the sidebar. */
  chooseChild: (child: StudentProfile) => Promise<void>
  unmount: () => void
}

/**
 * Shows a page inside the real session and router, and ends when it has taken in the answers given beforehand with
 * `answer`. A request that nobody answers fails the test. With fake timers use `{ shouldAdvanceTime: true }`.
 */
export async function renderPage(page: ReactNode, options: PageOptions = {}): Promise<RenderedPage> {
  const { as = 'pupil', at = '/', route = at.split('?')[0], state } = options
  wantLessMotion()
  // A page that talks to another server brings its own `fetch`.
  if (!vi.isMockFunction(fetch)) refuseOtherRequests()
  if (as !== 'nobody') storeSession(as, { ...PUPIL, ...options.pupil })
  history.replaceState({ usr: state, key: 'default', idx: 0 }, '', `#${at}`)
  onTestFinished(() => {
    clearSession()
    resetQueryCache()
    localStorage.clear()
    sessionStorage.clear()
  })

  const seen = {} as { auth: Auth }
  const around = (content: ReactNode) => (
    <AuthProvider>
      <Peek seen={seen} />
      <UnsavedRouter>{content}</UnsavedRouter>
    </AuthProvider>
  )
  // As in the program, the page opens only after the sign-in has loaded the pupil.
  const { container, rerender, unmount } = render(around(null))
  await flush()
  rerender(
    around(
      <Routes>
        <Route path={route} element={page} />
        <Route path="*" element={null} />
      </Routes>,
    ),
  )
  await flush()

  return {
    user: userEvent.setup({ advanceTimers: (ms) => void (vi.isFakeTimers() && vi.advanceTimersByTime(ms)) }),
    container,
    address: () => location.hash.slice(1),
    auth: () => seen.auth,
    chooseChild: (child) => act(async () => seen.auth.setKidId(child._id, child)),
    unmount,
  }
}

function Peek({ seen }: { seen: { auth: Auth } }) {
  seen.auth = useAuth()
  return null
}

/** The session's own questions are answered here, unless the test has answered them. */
function storeSession(as: keyof typeof ROLES, pupil: StudentProfile): void {
  setAccessToken('test-token')
  localStorage.setItem('vellora_user', JSON.stringify({ userId: `u-${as}`, tenantId: 't1', roles: [ROLES[as]] }))
  if (as === 'operator') storeAdminToken('test-admin-token')
  if (!vi.isMockFunction(authApi.me))
    answer(authApi, 'me', { name: as === 'pupil' ? pupil.name : '林女士', hasPassword: true })
  if (!vi.isMockFunction(studentsApi.me)) answer(studentsApi, 'me', as === 'pupil' ? [pupil] : [])
  if (!vi.isMockFunction(studentsApi.bound)) answer(studentsApi, 'bound', as === 'parent' ? [pupil, SIBLING] : [])
}

function refuseOtherRequests(): void {
  const unanswered = new Set<string>()
  const spy = vi.spyOn(globalThis, 'fetch').mockImplementation(async (url, init) => {
    const request = `${init?.method ?? 'GET'} ${String(url).replace(/^.*\/api\/v1/, '')}`
    unanswered.add(request)
    throw new Error(`The test has no answer for ${request}`)
  })
  // At the end, since a page may swallow the failure.
  onTestFinished(() => {
    spy.mockRestore()
    expect([...unanswered], 'requests that the test does not answer').toEqual([])
  })
}

/** Numbers and texts stand at once. */
function wantLessMotion(): void {
  const matchMedia = (query: string) => ({
    matches: query.includes('prefers-reduced-motion: reduce'),
    addEventListener: () => {},
    removeEventListener: () => {},
  })
  if (!globalThis.matchMedia) vi.stubGlobal('matchMedia', matchMedia)
}
