// @vitest-environment jsdom
import { render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useRef, useState } from 'react'
import { expect, test } from 'vitest'
import { SymbolPicker } from './SymbolPicker.tsx'
import { placePanel, SYMBOL_GROUPS, symbolTabs } from './symbolGroups.ts'

test('look-alikes are the characters meant', () => {
  const all = new Set(SYMBOL_GROUPS.flatMap((group) => group.symbols))
  for (const code of [
    0xff1c, 0x2032, 0x2033, 0xb7, 0x2022, 0x223d, 0x224c, 0x22bf, 0x25b1, 0x2312, 0x3bc, 0x394, 0x25b3,
  ]) {
    expect(all, code.toString(16)).toContain(String.fromCodePoint(code))
  }
  for (const { symbols } of SYMBOL_GROUPS) expect(new Set(symbols).size).toBe(symbols.length)
})

test.each([
  [' 化学 ', '化学'],
  ['英语', '音标'],
  ['历史', '数学'],
  ['constructor', '数学'],
  [undefined, '数学'],
])('for %s the first tab is %s', (subject, label) => {
  expect(symbolTabs(subject)[0]?.label).toBe(label)
  expect(symbolTabs(subject)).toHaveLength(7)
})

test.each([
  [
    'below the button',
    { top: 100, bottom: 132, right: 600 },
    1280,
    900,
    { width: 344, maxHeight: 400, left: 256, top: 140 },
  ],
  [
    'above near the lower edge',
    { top: 700, bottom: 732, right: 600 },
    1280,
    800,
    { width: 344, maxHeight: 400, left: 256, bottom: 108 },
  ],
  ['in a tiny window', { top: 40, bottom: 72, right: 60 }, 180, 150, { width: 200, maxHeight: 120, left: 8, top: 80 }],
])('the panel stands %s', (_case, button, width, height, expected) => {
  expect(placePanel(button, width, height)).toEqual(expected)
})

function Field() {
  const [text, setText] = useState('ab')
  const field = useRef<HTMLInputElement>(null)
  return (
    <>
      <input ref={field} value={text} onChange={(event) => setText(event.target.value)} />
      <SymbolPicker value={text} onChange={setText} inputRef={field} subject="物理" />
    </>
  )
}

test('a symbol goes to the caret, and typing goes on behind it', async () => {
  const user = userEvent.setup()
  render(<Field />)
  const field = screen.getByRole<HTMLInputElement>('textbox')
  await user.click(field)
  field.setSelectionRange(1, 1)
  await user.click(screen.getByRole('button', { name: '插入特殊符号' }))
  await user.click(screen.getByRole('tab', { name: '化学' }))
  await user.click(screen.getByRole('button', { name: '⇌' }))
  expect(screen.queryByRole('dialog')).toBeNull()
  await user.keyboard('!')
  expect(field.value).toBe('a⇌!b')

  await user.click(screen.getByRole('button', { name: '插入特殊符号' }))
  expect(screen.getByRole('tab', { selected: true }).textContent).toBe('化学')
  await user.keyboard('{Escape}')
  expect(screen.queryByRole('dialog')).toBeNull()
  await user.click(screen.getByRole('button', { name: '插入特殊符号' }))
  await user.click(document.body)
  expect(screen.queryByRole('dialog')).toBeNull()
  expect(field.value).toBe('a⇌!b')
})
