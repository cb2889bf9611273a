/*
 * Checks both readers of recognised text on small pages: one strips region marks and gives the
 * figure boxes, the other builds document blocks from what remains.
 */
import { expect, test } from 'vitest'
import { parseOcrBlocks } from './ocrBlocks.ts'
import { parseOcrFigureBoxes, stripOcrGrounding } from './ocrText.ts'

const page =
  '<|ref|>title<|/ref|><|det|>[[80, 60, 420, 110]]<|/det|>\n# 草稿\n\n<｜ ref ｜> Image <｜ / ref ｜>\n<｜box｜>[[500, 600, 10, 20], [5, 5, 5, 9], [0, 0, 1200, 10.5]]<｜/box｜>\n设 x'

test('layout marks go, pictures leave their place', () => {
  expect(stripOcrGrounding(page)).toBe('\n# 草稿\n\n〔图〕\n\n设 x')
  // An opening mark without its closing one is left as text.
  expect(stripOcrGrounding('a <|ref|> b')).toBe('a <|ref|> b')
})

test('boxes in percent of the page', () => {
  // The corners 500, 600, 10, 20 come in reverse, so left is 10 / 10 = 1 and width 490 / 10 = 49.
  // The box from 5 to 5 has no width and is dropped; 1200 is cut to 1000 for the width, but `raw`
  // keeps it.
  expect(parseOcrFigureBoxes(page)).toEqual([
    { left: 8, top: 6, width: 34, height: 5, kind: 'title', raw: [80, 60, 420, 110] },
    { left: 1, top: 2, width: 49, height: 58, kind: 'image', raw: [500, 600, 10, 20] },
    { left: 0, top: 0, width: 100, height: 1.05, kind: 'image', raw: [0, 0, 1200, 10.5] },
  ])
  expect(parseOcrFigureBoxes(page, 2)).toHaveLength(2)
  // A box without a name before it is ignored.
  expect(parseOcrFigureBoxes('<|box|>[1,2,3,4]<|/box|>')).toEqual([])
})

test('the blocks of a recognised page', () => {
  const text = `# 标题
####### 不是标题
第二行

| a | b |
|---|---|
| 1 |
|不是表

> 引
>用
① 一
  续
 断
$$x^2$$
$$
a
b
$$
---
\`\`\`js
**x**
\`\`\``
  expect(parseOcrBlocks(text)).toEqual([
    { kind: 'heading', level: 1, text: '标题' },
    { kind: 'paragraph', text: '####### 不是标题\n第二行' },
    { kind: 'table', head: ['a', 'b'], rows: [['1'], ['不是表']] },
    { kind: 'quote', text: '引\n用' },
    { kind: 'list', items: [{ mark: '①', text: '一 续' }] },
    { kind: 'paragraph', text: '断' },
    { kind: 'math', tex: 'x^2' },
    { kind: 'math', tex: '\na\nb' },
    { kind: 'rule' },
    { kind: 'code', text: '**x**' },
  ])
})
