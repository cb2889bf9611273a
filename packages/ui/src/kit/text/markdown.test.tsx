// @vitest-environment jsdom
import { render } from '@testing-library/react'
import { expect, test } from 'vitest'
import { growthOverEightfold, LINEAR } from './growth.fixture.ts'
import { boldMarkdownToHtml, InlineMarkdown, MarkdownBlocks } from './markdown.ts'

test.each([
  ['a<b> **重点** c**', 'a&lt;b&gt; <b>重点</b> c'],
  ['**a\nb** &', 'a\nb &amp;'],
  [undefined, ''],
])('bold marks in %j become %j', (text, expected) => {
  expect(boldMarkdownToHtml(text)).toBe(expected)
})

const shown = (text: string) =>
  render(<MarkdownBlocks text={text} />).container.firstElementChild!.innerHTML.replace(/<\/?(?:span|div)[^>]*>/g, '')

test.each([
  ['# 用户协议\n## 一、总则\n#### 细则\n##### x', '<h3>一、总则</h3><h4>细则</h4><p>##### x</p>'],
  ['3. a\r\n7. **b**', '<ol><li>a</li><li><b>b</b></li></ol>'],
  ['- a\n  * b\n\n-c', '<ul><li>a</li><li>b</li></ul><p>-c</p>'],
  ['> a\n>b', '<blockquote>a b</blockquote>'],
  ['a\nb\n---\nc\n|x|', '<p>a b</p><hr><p>c</p><table><thead><tr><th>x</th></tr></thead><tbody></tbody></table>'],
  [
    '| 名 | 值 |\n|:--|--:|\n|a|1|\n|**b**|2|',
    '<table><thead><tr><th>名</th><th>值</th></tr></thead><tbody><tr><td>a</td><td>1</td></tr><tr><td><b>b</b></td><td>2</td></tr></tbody></table>',
  ],
  ['|--|\n| |', '<table><tbody></tbody></table>'],
  ['<img src=x onerror=alert(1)>', '<p>&lt;img src=x onerror=alert(1)&gt;</p>'],
])('%j becomes %s', (text, expected) => {
  expect(shown(text)).toBe(expected)
})

test.each(['**', '**a', '*', '|', '> ', '- a\n', 'a\n', '# ', ' ', '1'])(
  'twice the text costs about twice the time: %j',
  (unit) => {
    const growth = growthOverEightfold((size) => {
      const text = unit.repeat(size / unit.length)
      MarkdownBlocks({ text })
      InlineMarkdown(text, 'k')
      boldMarkdownToHtml(text)
    })
    expect(growth).toBeLessThan(LINEAR)
  },
)
