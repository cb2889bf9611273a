/*
 * Renders the view to static HTML and compares strings, covering inline marks, formulas shown as
 * words, typeset formulas and a page with nothing to show.
 */
import { renderToStaticMarkup } from 'react-dom/server'
import { expect, test } from 'vitest'
import { OcrMarkdownView } from './OcrMarkdownView.tsx'

/**
 * Peels off the wrapper of a document with one paragraph, so the tables list only the inline
 * markup.
 */
const inline = (markdown: string) =>
  renderToStaticMarkup(<OcrMarkdownView markdown={markdown} />)
    .replace('<div class="md-doc"><p class="md-p">', '')
    .replace('</p></div>', '')

test.each([
  ['**粗** *斜* * 不斜 * __线__ `a*b*`', '<b>粗</b> <i>斜</i> * 不斜 * <u>线</u> <code>a*b*</code>'],
  ['![图1](a.png) 和 ![](b.png)', '<span class="md-imgph">〔图：图1〕</span> 和 <span class="md-imgph">〔图〕</span>'],
  ['[甲](http://x) 与 [1]', '甲 与 [1]'],
  ['$\\text{速度 50\\%}$ $\\underline{\\text{答}}$', '速度 50% <u>答</u>'],
  ['$\\underline{50\\%}$ $\\underline{\\_\\_\\_}$', '<u>50%</u> <u>___</u>'],
  ['甲\n乙 <b>', '甲<br/>乙 &lt;b&gt;'],
])('%s', (markdown, html) => {
  expect(inline(markdown)).toBe(html)
})

test.each(['\\text{速度}=\\frac{s}{t}', '\\text{甲}+\\text{乙}', '\\underline{a}^{2}'])('%s is a formula', (tex) => {
  const html = inline(`$${tex}$`)
  expect(html).toContain('md-math')
  // With the tags removed, a leftover brace or backslash would mean that TeX source reached the
  // reader.
  expect(html.replace(/<[^>]*>/g, '')).not.toMatch(/[{}\\]/)
})

test('a page of layout marks alone is empty', () => {
  const marks = '<|ref|>title<|/ref|><|box|>[[1, 2, 3, 4]]<|/box|>'
  expect(renderToStaticMarkup(<OcrMarkdownView markdown={marks} />)).toBe('<div class="md-empty">没有任何内容。</div>')
})
