// @vitest-environment jsdom
import { render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { MemoryRouter } from 'react-router'
import { afterEach, expect, test, vi } from 'vitest'
import { AdminShell } from './AdminShell.tsx'

vi.mock('#service/session.tsx', () => ({ useAuth: () => ({ studentId: null }) }))
afterEach(() => vi.unstubAllGlobals())

const open = () =>
  render(
    <MemoryRouter initialEntries={['/admin']}>
      <AdminShell />
    </MemoryRouter>,
  )

test('the buttons and the switch panel show one and the same navigation switch', async () => {
  const ui = { nativeMenuVisible: true, navSidebarVisible: true }
  vi.stubGlobal('vellora', {
    platform: 'darwin',
    uiStateGet: async () => ui,
    setNavSidebarVisible: async (navSidebarVisible: boolean) => ({ ...ui, navSidebarVisible }),
    setNativeMenuVisible: async () => Promise.reject(new Error('gone')),
  })
  open()
  await userEvent.click(screen.getByRole('button', { name: '窗口与菜单显示设置' }))
  const navigation = screen.getByLabelText<HTMLInputElement>('导航菜单(左侧,统一控制:管理/家长/学生端)')
  await userEvent.click(screen.getByRole('button', { name: '◀ 收起导航' }))
  expect(screen.queryByRole('navigation')).toBeNull()
  expect(navigation.checked).toBe(false)
  await userEvent.click(screen.getByRole('button', { name: '☰ 菜单' }))
  expect(screen.getByRole('navigation')).toBeTruthy()
  expect(navigation.checked).toBe(true)

  const menuBar = screen.getByLabelText<HTMLInputElement>('macOS 原生菜单(窗口顶部)')
  await userEvent.click(menuBar)
  expect(menuBar.checked).toBe(true)
})

test('in a browser the navigation stays and the menu bar has no switch', async () => {
  open()
  await userEvent.click(screen.getByRole('button', { name: '◀ 收起导航' }))
  expect(screen.getByRole('navigation')).toBeTruthy()
  await userEvent.click(screen.getByRole('button', { name: '窗口与菜单显示设置' }))
  expect(screen.getByLabelText<HTMLInputElement>(/浏览器无此项/).disabled).toBe(true)
})
