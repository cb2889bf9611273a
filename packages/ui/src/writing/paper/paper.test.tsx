// @vitest-environment jsdom
import { fireEvent, render, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { placeMarks } from './highlights.ts'
import { PaperPicker } from './PaperPicker.tsx'
import { resolvePaperStyle } from './paperStyles.ts'
import { PARAGRAPH_INDENT as IN, splitText } from './paragraphs.ts'

// The caret counts the two characters of the indent, so 3 is just behind `甲`. At 0 the whole
// paragraph moves on, and one that holds nothing but its indent isn't split.
test.each([
  [`${IN}甲`, 3, { head: `${IN}甲`, tail: IN }],
  [`${IN}甲`, 0, { head: '', tail: `${IN}甲` }],
  [`${IN}甲\n\n乙`, 3, { head: `${IN}甲`, tail: `${IN}乙` }],
  [IN, 2, null],
])('Enter in %j at %i', (text, caret, cut) => expect(splitText(text, caret)).toEqual(cut))

// In the second case `乙丙` would share `乙` with the earlier mark and gets no range. The third shows
// that the order follows the text, not the marks.
test.each([
  ['我我我', '我', '我', ['good 0', 'must 1']],
  ['甲乙丙', '甲乙', '乙丙', ['good 0']],
  ['甲乙丙', '丙', '甲', ['must 0', 'good 2']],
  ['甲乙丙', '', '丁', []],
])('in %s, %j and %j are tinted apart', (text, good, must, tints) => {
  const ranges = placeMarks(text, [
    { quote: good, kind: 'good' },
    { quote: must, kind: 'must' },
  ])
  expect(ranges.map(({ kind, start }) => `${kind} ${start}`)).toEqual(tints)
})

test('a chosen paper holds for every stage until the default is restored', () => {
  // `silk` is no known style, so the stored value is ignored and the stage decides.
  localStorage.setItem('vellora_paper_style', 'silk')
  expect(resolvePaperStyle('junior')).toBe('lined')
  const onChange = vi.fn()
  render(<PaperPicker paper="tian" stage="primary-low" onChange={onChange} />)
  // The order counts: the reset has to remove what the first choice stored.
  for (const [choice, paper] of [
    ['空白', 'plain'],
    ['恢复默认', 'tian'],
  ] as const) {
    fireEvent.click(screen.getByTitle(/^换一张纸/))
    fireEvent.click(screen.getByText(choice))
    expect([onChange.mock.lastCall?.[0], resolvePaperStyle('primary-low')]).toEqual([paper, paper])
  }
})
