/*
 * Checks that picture marks are stripped from recognised text and that long runs of unclosed marks
 * don't slow the stripping down.
 */
import { expect, test } from 'vitest'
import { recognisedText } from './recognisedText.ts'

test('only words go into the reasoning', () => {
  // A line that held only a picture goes whole, while 「 见图」 keeps its leading space, since single
  // lines are trimmed at the end only.
  expect(recognisedText('〔图：图1〕\r\n设 x  \n![图](a.png) 见图\n\n\n\n<img src="a">\n求 y')).toBe(
    '设 x\n 见图\n\n求 y',
  )
  expect(recognisedText('〔图〕\n![](x)')).toBe('')
})

test.each(['![', '![](', '<img ', '〔图：'])('a long run of %s costs no time', (mark) => {
  const begun = performance.now()
  expect(recognisedText(mark.repeat(30_000))).toContain(mark.trim())
  expect(performance.now() - begun).toBeLessThan(1000)
})
