/*
 * Checks the HTML built from an analysis: lists, paragraphs, inline marks and escaping, then when
 * nothing is shown and which opening is chosen.
 */
import { expect, test } from 'vitest'
import { questionAnalysisHtml, STAGE_TEACHING_VOICE, sixLayerAnalysisHtml } from './sixLayer.ts'

/**
 * Leaves only the HTML of the one filled layer. The pattern drops everything up to the end of the
 * hint, and the 12 characters cut from the end are the two closing div tags.
 */
const blockOf = (approach: string) =>
  sixLayerAnalysisHtml({ sixLayerAnalysis: { status: 'done', approach } })
    ?.replace(/^.*?<\/h3><p>.*?<\/p>/, '')
    .slice(0, -12)

// A dash or a number opens a list item only with its separator, so '-3' and '3.5' remain
// paragraphs.
test.each([
  ['1. 甲\r\n2) 乙\r③丙\n（4）丁\n- 戊', '<ol><li>甲</li><li>乙</li><li>丙</li><li>丁</li></ol><ul><li>戊</li></ul>'],
  ['• 甲\n\n乙\n· 丙', '<ul><li>甲</li></ul><p>乙</p><ul><li>丙</li></ul>'],
  ['-3 是负数\n3.5 是小数', '<p>-3 是负数</p><p>3.5 是小数</p>'],
  [
    '**先**看 `a**b**_c_` 再 __算__',
    '<p><strong>先</strong>看 <code>a&#42;&#42;b&#42;&#42;&#95;c&#95;</code> 再 <strong>算</strong></p>',
  ],
  ['<script>alert("1")</script>', '<p>&lt;script&gt;alert(&quot;1&quot;)&lt;/script&gt;</p>'],
])('%j', (text, html) => {
  expect(blockOf(text)).toBe(html)
})

test('only a finished analysis with text is shown', () => {
  expect(questionAnalysisHtml({ sixLayerAnalysis: { status: 'running', intent: '甲' } })).toBeNull()
  expect(questionAnalysisHtml({ sixLayerAnalysis: { status: 'done', intent: ' \n' } })).toBeNull()
  expect(questionAnalysisHtml({})).toBeNull()
})

test('the opening speaks to the pupil’s stage, to a primary pupil where it is unknown', () => {
  const sixLayerAnalysis = { status: 'done', intent: '甲' }
  expect(questionAnalysisHtml({ stage: 'university', sixLayerAnalysis })).toContain(
    `<div><p>${STAGE_TEACHING_VOICE.university}`,
  )
  // 英语 is not a calculating subject, so the junior opening, which speaks of 列方程, is left out.
  expect(questionAnalysisHtml({ stage: 'junior', subject: '英语', sixLayerAnalysis })).not.toContain('列方程')
  expect(questionAnalysisHtml({ stage: 'kindergarten', sixLayerAnalysis })).toContain(
    `<div><p>${STAGE_TEACHING_VOICE.primary}`,
  )
})
