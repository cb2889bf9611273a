// @vitest-environment jsdom
import { act, renderHook, waitFor } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { ENGLISH_TREE_NAV_ITEM, PARENT_NAV_ITEMS, STUDENT_NAV_ITEMS } from '../nav/navItems.ts'
import { avatarHue } from './person.ts'
import { useNavigation } from './useNavigation.ts'

const auth = { isParent: false, studentProfile: {} as Record<string, unknown> }
vi.mock('#service/session.tsx', () => ({ useAuth: () => auth }))

beforeEach(() => {
  localStorage.clear()
  vi.unstubAllGlobals()
  auth.isParent = false
})

test('the bar across the window takes the place of the icon rail, unless the navigation is hidden', async () => {
  auth.studentProfile = { menuEffect: 'top-mega' }
  const { result } = renderHook(useNavigation)
  act(() => result.current.toggleRail())
  expect(result.current).toMatchObject({ isVisible: true, isTop: true, isRail: false })

  vi.stubGlobal('vellora', { uiStateGet: async () => ({ nativeMenuVisible: true, navSidebarVisible: false }) })
  const hidden = renderHook(useNavigation).result
  await waitFor(() => expect(hidden.current).toMatchObject({ isVisible: false, isTop: false }))
})

test('only a pupil who planted the English tree gets its entry', () => {
  auth.studentProfile = { englishTreeUnlocked: 'true' }
  expect(renderHook(useNavigation).result.current.items).toBe(STUDENT_NAV_ITEMS)
  auth.studentProfile = { englishTreeUnlocked: true, menuEffect: 'top-mega' }
  expect(renderHook(useNavigation).result.current.items).toContain(ENGLISH_TREE_NAV_ITEM)
  auth.isParent = true
  expect(renderHook(useNavigation).result.current).toMatchObject({
    items: PARENT_NAV_ITEMS,
    isTop: false,
    menuEffect: undefined,
  })
})

test('a user keeps one avatar colour', () => {
  expect([avatarHue(), avatarHue('0'), avatarHue('ab')]).toEqual([48, 48, (31 * 97 + 98) % 360])
})
