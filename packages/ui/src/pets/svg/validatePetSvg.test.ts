/*
 * Pins down which sources validatePetSvg refuses, with the exact message and place, and which it
 * hands back unchanged. The tables run from faults of the whole source to faults of one tag or
 * attribute, then to harmless oddities that must pass. The last test joins validation to drawing:
 * random sources that pass are parsed and rendered, and the resulting markup is searched for names
 * and references that should not be there.
 */
import fc from 'fast-check'
import { renderToStaticMarkup } from 'react-dom/server'
import { expect, test } from 'vitest'
import { parseSvgTree, svgTreeToElements } from './svgTree.ts'
import { decodeCharacterReferences, formatSvgCheckResult, sourceLineCol, validatePetSvg } from './validatePetSvg.ts'
import { isAllowedSvgAttribute, isAllowedSvgTag } from './vocabulary.ts'

const drawing = (content: string) => `<svg viewBox="0 0 120 120">\n${content}</svg>`
const verdict = (source: unknown) => formatSvgCheckResult(validatePetSvg(source))

const OUTSIDE = '禁止外链 url(...) 引用(仅允许 url(#localId))'
const NOTHING = '未找到任何元素(根节点必须是 <svg>)'

// Unclosed parts end the scan at once; declarations, the root and its viewBox are judged after it,
// in that order, and ahead of any fault in a tag. That is why a DOCTYPE is reported although a
// proper svg follows.
test.each([
  [' \n ', 'SVG 源码为空'],
  [undefined, 'SVG 源码为空'],
  ['a drawing', NOTHING],
  ['<?xml version="1.0"?>', NOTHING],
  ['</svg>', NOTHING],
  ['<!DOCTYPE svg><svg viewBox="0 0 1 1"/>', '禁止 DOCTYPE 声明(第 1 行,第 1 列)'],
  ['<!entity x "y"><svg viewBox="0 0 1 1"/>', '禁止实体声明(ENTITY)(第 1 行,第 1 列)'],
  ['<svg viewBox="0 0 1 1"><![CDATA[x]]></svg>', '禁止 <!...> 文档声明(第 1 行,第 24 列)'],
  ['<svg>\n<!-- open', '注释未闭合(第 2 行,第 1 列)'],
  ['<?xml version="1.0"><svg viewBox="0 0 1 1"/>', 'XML 声明未闭合(第 1 行,第 1 列)'],
  ['<svg viewBox="0 0 1 1"/><!x', '声明未闭合(第 1 行,第 25 列)'],
  ['<svg viewBox="0 0 1 1"><g id="x></g></svg>', '属性值引号未闭合(第 1 行,第 27 列)'],
  ['<SVG viewBox="0 0 1 1"/>', '根节点必须是 <svg>(实际为 <SVG>)(第 1 行,第 1 列)'],
  ['<svg viewBox=" "/>', '根 <svg> 必须带非空 viewBox(第 1 行,第 1 列)'],
  ['<svg viewbox="0 0 1 1"/>', '根 <svg> 必须带非空 viewBox(第 1 行,第 1 列)'],
])('the whole of %j is refused', (source, message) => expect(verdict(source)).toBe(message))

// The column is that of the tag for a bad name and that of the attribute's name for a bad
// attribute. The checks run in a fixed order, so a style with url( gets its own message and a
// plain style the general one.
test.each([
  ['</foo>', '不允许的元素 </foo>', 1],
  ['</script>', '不允许的元素 </script>', 1],
  ['<animateTransform/>', '禁止动画元素 <animate*>', 1],
  ['<Script>', '禁止 <Script>', 1],
  ['<foo/>', '不允许的元素 <foo>', 1],
  ['<lineargradient/>', '不允许的元素 <lineargradient>', 1],
  ['<g ONLOAD="x"/>', '禁止事件属性 ONLOAD', 4],
  ['<g id="java&#115cript : x"/>', '禁止 javascript: 协议', 4],
  ['<g id="javascript&colon;x"/>', '禁止 javascript: 协议', 4],
  ['<g STYLE="fill:URL (#a)"/>', '禁止 style 属性含 url()/expression()', 4],
  ['<g style="fill:red"/>', '不允许的属性 style', 4],
  ['<g href=" #a"/>', '不允许的属性 href(库 SVG 不支持引用)', 4],
  ['<g xlink:href="b.svg"/>', '禁止外链 href(仅允许本地 #id 引用)', 4],
  ['<g fill="url( \'b.svg#a\')"/>', OUTSIDE, 4],
  ['<g id="DATA :x"/>', '禁止 data: 外部引用', 4],
  ['<g\n  version="1"/>', '不允许的属性 version', 3, 3],
  // addresses that browsers find although they aren't written as url("…")
  ['<g fill="\\75rl(http://x/a)"/>', OUTSIDE, 4],
  ['<g clip-path="u\\72 l(//x/a)"/>', OUTSIDE, 4],
  ['<g mask="/*url(#*/url(//elsewhere.test/a)"/>', OUTSIDE, 4],
  ['<g fill="/*url(#*/url(//elsewhere.test/a)"/>', OUTSIDE, 4],
  ['<g mask="/*url(#*/image-set(\'//elsewhere.test/a\' 1x)"/>', OUTSIDE, 4],
  ['<g mask="image-set(\'http://x/a\' 1x)"/>', OUTSIDE, 4],
  // a closing tag ends at its first ">", whatever it holds: nothing hides behind it
  ['</g a="><path fill=\'url(http://x)\'/>">', OUTSIDE, 15],
])('%s is refused in a drawing', (content, reason, col, line = 2) =>
  expect(verdict(drawing(content))).toBe(`${reason}(第 ${line} 行,第 ${col} 列)`),
)

// Tags need not balance, so the surplus closing g passes, and a script inside a comment is part of
// one aside token that is never read as a tag.
test.each([
  '<g fill="url(#a)" stroke="url( \'#a\' )" mask=\'url("#m")\' clip-path="circle(40%)"/>',
  '<text font-family="\\5FAE\\8F6F">5 < 6 </text></g>',
  '<!-- <script> --><path d=M0,0z />',
])('%s passes', (content) => {
  const svg = drawing(content)
  expect(validatePetSvg(svg)).toEqual({ ok: true, svg })
})

test('places and character references', () => {
  // An offset on the line feed itself still belongs to the line it ends, hence column 3 for offset
  // 2; offset 99 is cut to the text's length.
  expect([sourceLineCol('a\nb', 0), sourceLineCol('a\r\nb', 2), sourceLineCol('a\nb', 99)]).toEqual([
    { line: 1, col: 1 },
    { line: 1, col: 3 },
    { line: 2, col: 2 },
  ])
  // Numeric references work without their semicolon, a code above 0x10ffff becomes nothing, and
  // names outside the short list, such as amp, stay as written.
  expect(decodeCharacterReferences('&#x6A;&#97&#x110000;&LPAR;&amp;')).toBe('ja(&amp;')
})

const HOSTILE = [
  ...'<>/="\' #',
  ...['<svg viewBox="0 0 1 1">', '<g ', '</g ', '<path fill=', '<script>', '</svg>', '<!--', '-->', '<?', '?>', '<!'],
  ...[
    'url(',
    'url(http://x)',
    '\\75rl(',
    'image-set(',
    ')',
    'onload=',
    'href=',
    'mask=',
    'id=',
    'style=',
    'javascript:',
  ],
]

test('nothing that passes can run or load anything once it is drawn', () => {
  // Counts the sources that got through, since a property that returns early for every input would
  // prove nothing.
  let passed = 0
  fc.assert(
    fc.property(fc.array(fc.constantFrom(...HOSTILE), { maxLength: 14 }), (pieces) => {
      const result = validatePetSvg(drawing(pieces.join('')))
      if (!result.ok) return
      passed += 1
      const page = renderToStaticMarkup(svgTreeToElements(parseSvgTree(result.svg), 'p'))
      // React escapes quotes inside values, so a value ends at the next plain quote and the
      // pattern can take a tag's attributes as a whole.
      for (const [, tag, attributes] of page.matchAll(/<([\w:-]+)((?: [\w:-]+="[^"]*")*)/g)) {
        expect(isAllowedSvgTag(tag!), page).toBe(true)
        for (const [, name, value] of attributes!.matchAll(/ ([\w:-]+)="([^"]*)"/g)) {
          expect(isAllowedSvgAttribute(name!), page).toBe(true)
          // Quotes arrive here as entities, so a local reference may have one of them between the
          // bracket and the #.
          expect(value).not.toMatch(/(url|\\75rl)\((?!(&quot;|&#x27;)?#)/)
          if (name === 'mask') expect(value).not.toMatch(/image-set\(&(quot|#)/)
        }
      }
    }),
    { numRuns: 600 },
  )
  expect(passed).toBeGreaterThan(20)
})
