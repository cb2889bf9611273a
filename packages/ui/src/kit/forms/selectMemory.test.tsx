// @vitest-environment jsdom
import { act, fireEvent, render, screen } from '@testing-library/react'
import { useState } from 'react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { Field, Select } from '../controls/Field.tsx'
import { adminPageKey, attachAdminSelectMemory, cleanLabel, selectKeys } from './selectMemory.ts'

let detach = () => {}
beforeEach(() => {
  localStorage.clear()
  vi.useFakeTimers()
})
afterEach(() => {
  detach()
  vi.useRealTimers()
})

const stored = (key: string) => localStorage.getItem(`vellora:sel:admin.ai-failures.${key}`)
const remember = (key: string, value: string) =>
  localStorage.setItem(`vellora:sel:admin.ai-failures.${key}`, JSON.stringify(value))

function Grade({ options = ['1', '2', '3'], ...rest }: { options?: string[]; name?: string }) {
  const [grade, setGrade] = useState('1')
  return (
    <>
      <Select aria-label="年级" {...rest} value={grade} onChange={(event) => setGrade(event.target.value)}>
        {options.map((option) => (
          <option key={option}>{option}</option>
        ))}
      </Select>
      <output>{grade}</output>
    </>
  )
}
const attach = () => {
  detach = attachAdminSelectMemory('/admin/ai-failures')
}

test.each([
  ['/admin', 'admin.home'],
  ['/admin/', 'admin.home'],
  ['/admin/ai-failures', 'admin.ai-failures'],
  ['/admin/shop//items', 'admin.shop.items'],
])('page key of %s', (path, key) => expect(adminPageKey(path)).toBe(key))

test.each([
  ['年级（必填）', '年级'],
  ['题型(可选）: *', '题型'],
  [' 省份、 版本 ', '省份版本'],
  [null, ''],
])('label %s', (text, key) => expect(cleanLabel(text)).toBe(key))

test('lists of the same name are numbered; a label that encloses its list counts without the options', () => {
  const { container } = render(
    <>
      <Field label="年级">
        <Select>
          <option>七年级</option>
        </Select>
      </Field>
      <Field label="年级（必填）">
        <Select />
      </Field>
      <Select name="scene" />
    </>,
  )
  expect([...selectKeys(container).values()]).toEqual(['年级', '年级#2', 'scene'])
})

test('puts the last choice back so that the page notices, and leaves later choices alone', () => {
  remember('年级', '3')
  render(
    <main data-vl-select-memory="admin">
      <Grade />
    </main>,
  )
  attach()
  act(() => void vi.advanceTimersByTime(0))
  expect(screen.getByRole('status').textContent).toBe('3')
  fireEvent.change(screen.getByRole('combobox'), { target: { value: '2' } })
  expect(stored('年级')).toBe('"2"')
  act(() => void vi.advanceTimersByTime(4000))
  expect(screen.getByRole('status').textContent).toBe('2')
})

test('waits for options that load later', () => {
  remember('年级', '3')
  const page = (options: string[]) => (
    <main data-vl-select-memory="admin">
      <Grade options={options} />
    </main>
  )
  const { rerender } = render(page(['1']))
  attach()
  act(() => void vi.advanceTimersByTime(1500))
  rerender(page(['1', '2', '3']))
  act(() => void vi.advanceTimersByTime(500))
  expect(screen.getByRole('status').textContent).toBe('3')
})

test.each([
  ['a form that edits a stored record', { 'data-no-remember': '' }],
  ['a dialog', { role: 'dialog' }],
])('neither stores nor restores inside %s', (_, marks) => {
  remember('年级', '3')
  render(
    <main data-vl-select-memory="admin">
      <div {...marks}>
        <Grade />
      </div>
    </main>,
  )
  attach()
  act(() => void vi.advanceTimersByTime(4000))
  expect(screen.getByRole('status').textContent).toBe('1')
  fireEvent.change(screen.getByRole('combobox'), { target: { value: '2' } })
  expect(stored('年级')).toBe('"3"')
})
