// @vitest-environment jsdom
import { fireEvent, render, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { STUDY_PAGE_WORDS } from '#generated/wordImagery.words.ts'
import { EntrySections } from './imagery/EntrySections.tsx'
import { EnglishTreeWordImagery, imageryOfWord, WORD_IMAGERY_STUB } from './wordImagery.ts'

const all = (selector: string) => [...document.querySelectorAll<HTMLElement>(selector)]
const openSenses = () =>
  all('[data-etwi-sense]')
    .map(({ dataset }) => dataset.open)
    .join('')
const pressSense = (at: number) => fireEvent.click(all('.etwi-acc-head')[at])
const dialog = (word: string) => <EnglishTreeWordImagery word={word} onClose={() => {}} />

test.each<[unknown, string | undefined]>([
  [' WATCH ', 'watch'],
  ['Bad', 'bad'],
  ['watches', undefined],
  ['  ', undefined],
  [undefined, undefined],
  [7, undefined],
  ['constructor', undefined],
  ['__proto__', undefined],
])('looking up %j finds %s', (word, key) => expect(imageryOfWord(word)).toBe(key ? WORD_IMAGERY_STUB[key] : null))

test('the words that promise a study page are exactly those that have one', () => {
  expect(STUDY_PAGE_WORDS).toEqual(new Set(Object.keys(WORD_IMAGERY_STUB)))
})

test('at most one sense is open', () => {
  render(dialog('watch'))
  expect(openSenses()).toBe('1000')
  pressSense(2)
  expect(openSenses()).toBe('0010')
  pressSense(2)
  expect(openSenses()).toBe('0000')
})

test('the second press of the double click that opened it leaves it open', () => {
  const onClose = vi.fn()
  render(<EnglishTreeWordImagery word="watch" onClose={onClose} />)
  const [backdrop] = all('.etwi-scrim')
  fireEvent.mouseDown(backdrop!, { detail: 2 })
  expect(onClose).not.toHaveBeenCalled()
  fireEvent.mouseDown(backdrop!, { detail: 1 })
  expect(onClose).toHaveBeenCalledOnce()
})

test('another word starts afresh', () => {
  const { rerender } = render(dialog('watch'))
  pressSense(1)
  for (const fold of all('details')) fold.setAttribute('open', '')
  rerender(dialog('light'))
  screen.getByText(WORD_IMAGERY_STUB.light!.core)
  expect(openSenses()).toBe('1000')
  expect(all('details[open]')).toEqual([])
})

test("the sample stays under the caller's name until the caller names another word", () => {
  const { rerender } = render(dialog(' Nope'))
  expect(all('.etwi-empty h3')[0].textContent).toBe('「 Nope」的意象页待接入数据源')
  screen.getByText('来源 — · 独立导入 / 教学页，零接口、零写库、零 LLM')
  fireEvent.click(screen.getByText('查看示例（watch）'))
  rerender(dialog(' Nope'))
  expect(all('.etwi-word')[0].textContent).toBe('watch')
  screen.getByRole('dialog', { name: 'Nope 的意象页' })
  rerender(dialog('bad'))
  rerender(dialog(' Nope'))
  screen.getByText('查看示例（watch）')
})

test('repeats are shown, and what an entry lacks leaves the rest standing', () => {
  const watch = WORD_IMAGERY_STUB.watch!
  const chip = { w: 'up', cn: '<b>上</b>' }
  render(
    <EntrySections
      entry={{
        ...watch,
        senses: [{ ...watch.senses[0], icon: 'undrawn' }, watch.senses[1]],
        family: [chip, chip],
        corrections: [],
        contrast: [
          ['a', '甲'],
          ['b', '乙', ''],
          ['c', '丙', 'An example.'],
        ],
      }}
    />,
  )
  screen.getByRole('heading', { name: '2 种用法 · 同一条动作' })
  expect(all('.etwi-badge').map((badge) => badge.childElementCount)).toEqual([0, 1])
  expect(screen.getAllByText('<b>上</b>')).toHaveLength(2)
  screen.getByText('史实订正')
  expect(all('.etwi-contrast-example')).toHaveLength(1)
})
