// @vitest-environment jsdom
import { renderHook, waitFor } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { type StudentProfile, studentsApi } from '#service/api/studentsApi.ts'
import { useActiveKid, useCurrentStudentId } from './pupil.ts'

const auth = { isParent: true, kidId: null as string | null, studentId: 'own', setKidId: vi.fn() }
vi.mock('#service/session.tsx', () => ({ useAuth: () => auth }))

const kids = [{ _id: 'a' }, { _id: 'b' }] as StudentProfile[]
const bound = vi.spyOn(studentsApi, 'bound')
beforeEach(() => {
  vi.clearAllMocks()
  Object.assign(auth, { isParent: true, kidId: null })
  bound.mockResolvedValue(kids)
})

test('a parent works on the chosen child', async () => {
  auth.kidId = 'b'
  const { result } = renderHook(useCurrentStudentId)
  expect(result.current).toBeNull()
  await waitFor(() => expect(result.current).toBe('b'))
  expect(auth.setKidId).not.toHaveBeenCalled()
})

test('a chosen child that is gone gives way to the first one', async () => {
  auth.kidId = 'removed'
  const { result } = renderHook(useActiveKid)
  await waitFor(() => expect(result.current.kid).toBe(kids[0]))
  expect(auth.setKidId).toHaveBeenCalledWith('a', kids[0])
})

test('a parent without children has none, and a pupil asks for none', async () => {
  bound.mockResolvedValue([])
  const { result } = renderHook(useActiveKid)
  await waitFor(() => expect(result.current.loading).toBe(false))
  expect(result.current).toMatchObject({ kid: null, list: [] })
  expect(auth.setKidId).not.toHaveBeenCalled()

  bound.mockClear()
  auth.isParent = false
  const pupil = renderHook(useCurrentStudentId)
  expect(pupil.result.current).toBe('own')
  expect(bound).not.toHaveBeenCalled()
})
