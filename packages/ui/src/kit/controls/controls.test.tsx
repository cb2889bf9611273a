// @vitest-environment jsdom
import { render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState } from 'react'
import { expect, test } from 'vitest'
import { Field, Input } from './Field.tsx'
import { Tabs } from './Tabs.tsx'

function Parts() {
  const [part, setPart] = useState('a')
  const tabs = ['a', 'b', 'c', 'd'].map((value) => ({ value, label: value, disabled: value === 'b' }))
  return <Tabs label="部分" tabs={tabs} value={part} onChange={setPart} />
}

test('tabs are one stop for the keyboard; arrows pass over what is disabled and wrap around', async () => {
  render(<Parts />)
  const seen = []
  for (const key of ['{Tab}', '{ArrowRight}', '{End}', '{ArrowRight}', '{ArrowLeft}', '{Home}']) {
    await userEvent.keyboard(key)
    seen.push(screen.getByRole('tab', { selected: true }).textContent)
    expect(document.activeElement).toBe(screen.getByRole('tab', { selected: true }))
  }
  expect(seen.join('')).toBe('acdada')
})

test('a field names its control and tells what is wrong with it', () => {
  render(
    <Field label="昵称" hint="最多 12 个字" error="昵称不能为空">
      <Input />
    </Field>,
  )
  const input = screen.getByRole('textbox', { name: '昵称', description: '昵称不能为空' })
  expect(input.getAttribute('aria-invalid')).toBe('true')
  expect(screen.queryByText('最多 12 个字')).toBeNull()
})
