/*
 * Runs one small valid subject text and one valid figure through the builder, then breaks them one
 * edit at a time and expects the problem to be named with its file and line. The module tests go
 * through generate and pass their sources in as strings, so no source file is read; the tests of
 * broken input call buildSubject and look at its list of problems. Both samples are shared, so a
 * line added to either shifts the line numbers that the tables expect.
 */
import { describe, expect, it } from 'vitest'
import { SourceError } from '../generator.ts'
import { buildSubject, generate } from './buildCurriculum.ts'

const TEXT = `tags: 知道, 会, 探究
tags-per-item: 1-2
never-alone: 探究
senior-comma: full-width
short-lectures: 1.1.10, G1.1, G1.2

# 1 力 | 学习领域
> 力】力改变运动状态。
## 合力
- 1.1.9 | 合力 | 知道, 会 | 知道合力,会求 | F | 的大小。
  同向**相加**。
  = F**2
  ! 反向时相减。
  fig arrows | 两个力
- 1.1.10 | 平衡 | 会, 探究 | 探究二力平衡。
  合力为零。
# 高中·必修1
## 运动
- G1.1 | 位移 | 知道 | 知道位移，了解路程。
  位移有方向。
- G1.2 | 速度 | 会 | 会求速度。
  速度有方向。
`
const FIGURE = `<svg viewBox="0 0 40 20" fill="currentColor">
  <path id="a" d="M0 0H9"/><use href="#a"/>
</svg>
`
const problemsOf = (text: string, figures: Record<string, string> = { arrows: FIGURE }) =>
  buildSubject('math', { text, figures }).problems

describe('the modules', () => {
  // The figures go to the subjects without a text as well. They cause no complaint there, because
  // buildSubject returns before it looks at figures when the text is undefined.
  const onlyMath = (text: string) => (subject: string) => ({
    text: subject === 'math' ? text : undefined,
    figures: { arrows: FIGURE },
  })
  // Cuts at the first brace, which suits both the default export of a subject and the named
  // constant of the stats. A file that was not generated becomes an empty string, and JSON.parse
  // throws on it.
  const exported = (module = '') => JSON.parse(module.slice(module.indexOf('{')))

  it('hold the tree, lectures and figures, with their counts beside them', () => {
    // Windows line ends must give the same points and texts, with no carriage return left at their
    // ends.
    const { files, report } = generate(onlyMath(TEXT.replaceAll('\n', '\r\n')))
    const { themes, lecture, figs } = exported(files['kg-math.js'])
    // Arrays are compared in order, so this also fixes the order of the keys, and shows that a
    // theme without type or preamble lacks those keys.
    expect(themes.map(Object.keys)).toEqual([
      ['title', 'type', 'pre', 'groups'],
      ['title', 'groups'],
    ])
    // Only the first three bars of an item line divide it; the bars around F belong to the text.
    expect(themes[0].groups[0].items[0]).toEqual({
      code: '1.1.9',
      name: '合力',
      verbs: ['知道', '会'],
      text: '知道合力,会求 | F | 的大小。',
    })
    // The marks "=" and "!" stay in the points, and the single "**" of a formula line does not
    // count as unpaired.
    expect(lecture['1.1.9']).toEqual({
      points: ['同向**相加**。', '= F**2', '! 反向时相减。'],
      fig: 'arrows',
      figcap: '两个力',
    })
    // The dot matches no line break, so this passes only when the figure was joined into one line.
    expect(figs.arrows).toMatch(/^<svg .*<\/svg>$/)
    expect(exported(files['curriculumStats.ts']).math).toEqual({ items: 4, explained: 4, figs: 1 })
    expect(report[0]).toBe('kg-math: compulsory 2 items, 2 lectures, 1 figures; senior 2 items, 2 lectures, 0 figures')
  })

  it('are empty for a subject without a file', () => {
    expect(exported(generate(onlyMath(TEXT)).files['kg-history.js'])).toEqual({ themes: [], lecture: {}, figs: {} })
  })

  it('are not made while a source is broken', () => {
    expect(() => generate(onlyMath(TEXT.replace('】', '')))).toThrow(SourceError)
  })
})

describe('a broken text', () => {
  it.each([
    ['tags-per-item: 1-2', 'tags-per-item: 1-4', '2: this is no head line'],
    ['力】', '力:', '8: a preamble is a heading'],
    ['> 力】', '> 【力】', '8: a preamble is a heading'],
    ['  合力为零。', '  合力为零。\n> 力】迟了。', '17: a preamble is one line'],
    ['  合力为零。', '合力为零。', '16: this is no theme'],
    ['## 运动\n', '', '18: an item needs a group'],
    ['## 运动\n', '## 空\n## 运动\n', '18: the group has no item'],
    ['# 高中·必修1', '# 2 空\n# 高中·必修1', '17: the theme has no group'],
    ['# 高中·必修1', '# 1 力', '17: 1 力 is used twice'],
    ['- 1.1.10', '## 合力\n- 1.1.10', '15: 合力 is used twice'],
    ['- G1.2', '- G1.1', '21: G1.1 is used twice'],
    ['- G1.2', '# 2 热\n## 热\n- 2.1', '21: a compulsory theme stands after'],
    ['- G1.2', '- 1.2', '21: 1.2 is no senior code'],
    ['- 1.1.9', '- 1.01.9', '10: 1.01.9 is no compulsory code'],
    ['- 1.1.9', '- 1.1.11', '15: 1.1.10 stands after 1.1.11'],
    ['- 1.1.10', '- 1.1', '15: 1.1 stands after 1.1.9'],
    ['- G1.1', '- G1.3', '21: G1.2 stands after G1.3'],
    [' | 会 | 会求速度。', ' | 会', '21: an item is "code'],
    ['| 位移 |', '| 位 |', '19: a name has 2 to 20'],
    ['| 知道 |', '| 了解 |', '19: 了解 is not one of'],
    ['| 知道 |', '| 会, 会 |', '19: a tag stands twice'],
    ['| 知道 |', '| 知道, 会, 探究 |', '19: an item has 1 to 2 tags'],
    ['| 知道 |', '| 探究 |', '19: 探究 never stands alone'],
    ['| 知道, 会 |', '| 会, 知道 |', '10: 会 is used before 知道'],
    ['  = F**2\n', '', '10: a lecture has 3 to 6 points, not 2'],
    ['  位移有方向。\n', '', '19: a lecture has 1 to 6 points, not 0'],
    ['**相加**', '**相加', '11: "**" marks are unpaired'],
    ['探究二力', '**探究**二力', '15: "**" belongs in lecture points'],
    ['合力,会', '合力，会', '10: full-width ，'],
    ['位移有方向', '位移（矢量）', '20: full-width （）'],
    ['位移，了解', '位移；了解', '19: full-width ；'],
    ['位移，了解', '位移,了解', '19: the senior texts'],
    ['senior-comma: full-width', '', '19: full-width ，'],
    ['fig arrows', 'fig arrow', '14: there is no figures/math/arrow.svg'],
    ['  ! 反向时相减。', '  fig arrows', '14: a lecture has one figure'],
    ['  合力为零。', '  合力为零。\n  fig arrows', '17: the figure arrows is shown by another'],
  ])('%j written as %j is named', (good, bad, problem) => {
    // One edit may cause several problems, so the expected one need only be among them. Writing
    // "fig arrow", for example, names the absent file and also leaves arrows without a lecture.
    expect(problemsOf(TEXT.replace(good, bad)).join('\n')).toContain(`math.txt:${problem}`)
  })

  it('is not one whose head frees the order of senior codes', () => {
    // Replacing the code everywhere changes the short-lectures line too, so G8.1 may keep its
    // single point. It then stands before G1.2, which only the free order permits.
    expect(problemsOf(`senior-order: free\n${TEXT.replaceAll('G1.1', 'G8.1')}`)).toEqual([])
  })
})

describe('a broken figure', () => {
  it.each([
    [' viewBox="0 0 40 20"', '', '1: the svg needs a viewBox'],
    ['<svg ', '<svg width="40" ', '1: the svg needs a viewBox'],
    ['</svg>', '</svg><svg viewBox="0 0 1 1"></svg>', '1: a figure is one whole'],
    ['</svg>', '</svg>text', '1: a figure is one whole'],
    ['<use', '<g><use', '3: </svg> closes something else'],
    ['<use', '<script>alert(1)</script><use', '2: <script> is not allowed'],
    ['<use', '<foreignObject/><use', '2: <foreignObject> is not allowed'],
    ['<use', '<style>*{}</style><use', '2: <style> is not allowed'],
    ['<use', '<use onload="go()"', '2: the attribute onload'],
    ['<use', '<use/onload=go()', '2: "<" opens no plain tag'],
    ['"#a"', '"https://example.com/x.svg#a"', '2: href='],
    ['<use', '<use marker-end="url(//example.com/#a)"', '2: marker-end='],
    [' fill="currentColor"', '', '1: the svg needs a fill'],
    ['currentColor', '#000', '1: fill="#000" is neither'],
  ])('%j written as %j is named', (good, bad, problem) => {
    const problems = problemsOf(TEXT, { arrows: FIGURE.replace(good, bad) })
    expect(problems.join('\n')).toContain(`figures/math/arrows.svg:${problem}`)
  })

  it('may be one that no lecture shows', () => {
    expect(problemsOf(TEXT, { arrows: FIGURE, spare: FIGURE })).toEqual([
      'figures/math/spare.svg:1: no lecture shows this figure',
    ])
  })
})
