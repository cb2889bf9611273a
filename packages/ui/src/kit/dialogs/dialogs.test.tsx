// @vitest-environment jsdom
import { fireEvent, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test, vi } from 'vitest'
import { playSound } from '../sound/playSound.ts'
import { ConfirmModal } from './ConfirmModal.tsx'
import { Dialog } from './Dialog.tsx'
import { Drawer } from './Drawer.tsx'
import { Modal } from './Modal.tsx'

vi.mock('../sound/playSound.ts', () => ({ playSound: vi.fn() }))
beforeEach(() => void vi.clearAllMocks())
const mask = () => document.querySelector('.modal-mask, .drawer-mask') as HTMLElement

test('a busy question takes no answer but can be left by its mask', () => {
  const cancel = vi.fn()
  const confirm = vi.fn()
  const { rerender } = render(<ConfirmModal open title="删除？" onConfirm={confirm} onCancel={cancel} />)
  fireEvent.click(screen.getByRole('button', { name: '确认' }))
  expect(confirm).toHaveBeenCalledOnce()

  rerender(<ConfirmModal open busy title="删除？" onConfirm={confirm} onCancel={cancel} />)
  expect(screen.getByRole('button', { name: '处理中...' })).toHaveProperty('disabled', true)
  expect(screen.getByRole('button', { name: '取消' })).toHaveProperty('disabled', true)
  fireEvent.click(screen.getByRole('dialog', { name: '删除？' }))
  expect(cancel).not.toHaveBeenCalled()
  fireEvent.click(mask())
  expect(cancel).toHaveBeenCalledOnce()
  expect(playSound).toHaveBeenCalledExactlyOnceWith('open')
})

test('letting go beside the box after selecting text inside keeps it open', () => {
  const close = vi.fn()
  render(<Dialog open title="编辑" onClose={close} />)
  fireEvent.pointerDown(screen.getByRole('heading'))
  fireEvent.click(mask())
  expect(close).not.toHaveBeenCalled()
})

test('the double click that opens a dialog does not close it again', () => {
  const close = vi.fn()
  render(<Dialog open title="奖品" onClose={close} />)
  fireEvent.click(mask(), { detail: 2 })
  expect(close).not.toHaveBeenCalled()
})

test('a drawer sounds when its own button or mask closes it', () => {
  const close = vi.fn()
  const { rerender } = render(<Drawer open title="详情" onClose={close} />)
  fireEvent.click(screen.getByRole('button', { name: '关闭' }))
  fireEvent.click(mask())
  expect(close).toHaveBeenCalledTimes(2)
  expect(vi.mocked(playSound).mock.calls.flat()).toEqual(['open', 'close', 'close'])
  rerender(<Drawer open={false} title="详情" onClose={close} />)
  expect(screen.queryByRole('dialog')).toBeNull()
  expect(playSound).toHaveBeenCalledTimes(3)
})

test('Escape reaches only the topmost layer, and a question ignores it', async () => {
  const close = vi.fn()
  const cancel = vi.fn()
  const page = (asking: boolean) => (
    <>
      <Dialog open title="编辑" onClose={close} />
      <ConfirmModal open={asking} title="放弃修改？" onConfirm={() => {}} onCancel={cancel} />
    </>
  )
  const { rerender } = render(page(true))
  await userEvent.keyboard('{Escape}')
  expect([close, cancel].map((call) => call.mock.calls.length)).toEqual([0, 0])
  rerender(page(false))
  fireEvent.keyDown(document.body, { key: 'Escape', isComposing: true })
  expect(close).not.toHaveBeenCalled()
  await userEvent.keyboard('{Escape}')
  expect(close).toHaveBeenCalledOnce()
})

test('the focus stays inside and returns to where it was', async () => {
  const page = (open: boolean) => (
    <>
      <button type="button">打开</button>
      <Dialog open={open} title="编辑" onClose={() => {}}>
        <input aria-label="昵称" />
      </Dialog>
    </>
  )
  const { rerender } = render(page(false))
  const opener = screen.getByRole('button', { name: '打开' })
  opener.focus()
  rerender(page(true))
  const focused = () => document.activeElement?.getAttribute('aria-label')
  const seen = []
  for (const keys of ['{Tab}', '{Tab}', '{Tab}', '{Shift>}{Tab}{/Shift}']) {
    await userEvent.keyboard(keys)
    seen.push(focused())
  }
  expect(seen).toEqual(['关闭', '昵称', '关闭', '昵称'])
  rerender(page(false))
  expect(document.activeElement).toBe(opener)
})

test('a dialog opened from one that closes gives the focus to what had opened the first', () => {
  const page = (step: number) => (
    <>
      <button type="button">更多</button>
      <Dialog open={step === 1} title="菜单" onClose={() => {}}>
        <button type="button">反馈</button>
      </Dialog>
      <Dialog open={step === 2} title="反馈" onClose={() => {}} />
    </>
  )
  const { rerender } = render(page(0))
  const opener = screen.getByRole('button', { name: '更多' })
  opener.focus()
  rerender(page(1))
  screen.getByRole('button', { name: '反馈' }).focus()
  rerender(page(2))
  rerender(page(0))
  expect(document.activeElement).toBe(opener)
})

test('a dialog that opens below another leaves it the focus and the keyboard', async () => {
  const above = vi.fn()
  const below = vi.fn()
  const top = (
    <Modal label="上层" level={2} onEscape={above}>
      <button type="button">重试</button>
    </Modal>
  )
  const { rerender } = render(top)
  rerender(
    <>
      {top}
      <Modal label="下层" level={1} onEscape={below}>
        <button type="button">等待</button>
      </Modal>
    </>,
  )
  await userEvent.tab()
  expect(document.activeElement?.textContent).toBe('重试')
  await userEvent.keyboard('{Escape}')
  expect(above).toHaveBeenCalledOnce()
  expect(below).not.toHaveBeenCalled()
})
