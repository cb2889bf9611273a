import { expect, test } from 'vitest'
import { insertAtCaret } from './insertAtCaret.ts'

test.each([
  [['x', '²', 1, 1], 'x²', 2],
  [['x', '²', 0, 1], '²', 1],
  [['x', '²'], 'x²', 2],
  [[null, '²', 0, 0], '²', 1],
  [['abc', '²', 9, 9], 'abc²', 4],
  [['abc', '²', 2, 1], 'ab²c', 3],
  [['12345', '≤', 5, 5, 5], '12345', 5],
  [['12345', '≤', 2, 2, 5], '12≤34', 3],
] as const)('%j', ([text, ...rest], expected, caret) => {
  expect(insertAtCaret(text, ...(rest as [string, number?, number?, number?]))).toEqual({ text: expected, caret })
})
