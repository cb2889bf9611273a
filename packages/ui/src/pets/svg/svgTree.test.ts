/*
 * Checks what lenient parsing leaves of a drawing and how the surviving tree becomes React
 * elements. Sources go through parseSvgTree, and its result is compared as a short outline, as
 * JSON, or as the static markup of what svgTreeToElements makes of it. No case expects an
 * exception: odd input only yields a smaller tree.
 */
import { renderToStaticMarkup } from 'react-dom/server'
import { expect, test } from 'vitest'
import { parseSvgTree, prefixSvgUrlRefs, type SvgNode, svgTreeToElements } from './svgTree.ts'

/** The tree in short: names, with what they hold in brackets. */
const outline = (nodes: readonly SvgNode[]): string =>
  nodes.map((node) => (node.kind === 'text' ? `"${node.text}"` : `${node.tag}[${outline(node.kids)}]`)).join(' ')

// A refused element takes its whole subtree along. In the second row the styled g sets the skip
// count to 1, the inner g raises it to 2, both closing tags bring it back to 0, and only then is
// line kept.
test.each([
  ['<g><path/><circle onclick="x"/><rect/></g>', 'g[path[] rect[]]'],
  ['<g style="x"><g><path/></g><rect/></g><line/>', 'line[]'],
  ['<ellipse id="q-anchor-body"/><circle id="q-pivot-head"/>', 'circle[]'],
  ['</g><g><path/>', 'g[path[]]'],
  ['<text>a < b</text>', 'text["a " "< b"]'],
  ['<g> <!-- <path/> --><?x <path/>?> </g>', 'g[]'],
])('%s is read as %s', (source, tree) => expect(outline(parseSvgTree(source))).toBe(tree))

test('elements have the ids of their picture, and keys that tell their place', () => {
  const source =
    '<path/>\n<g id="a"/><g fill="url( \'#渐变_1\' )" clip-path="url(#c)"><circle id="q-pivot-x"/><path class="k" stroke-width="2"/><text>水</text></g>'
  const elements = svgTreeToElements(parseSvgTree(source), 'p1')
  // Keys are the prefix p1 plus the index 0, 1 or 2; the line break after the first path is
  // dropped in parsing and takes no index.
  expect(elements.map(({ key }) => key)).toEqual(['p10', 'p11', 'p12'])
  expect(renderToStaticMarkup(elements)).toBe(
    '<path></path><g id="p1a"></g><g fill="url(&#x27;#p1渐变_1&#x27;)" clip-path="url(#p1c)"><path class="k" stroke-width="2"></path><text>水</text></g>',
  )
  expect([prefixSvgUrlRefs('none', 'p'), prefixSvgUrlRefs('url(#a)', '')]).toEqual(['none', 'url(#a)'])
})

test('masks are not masked in turn, which could take for ever to paint', () => {
  const [mask, shape] = parseSvgTree('<mask><g><path fill="red" mask="url(#a)"/></g></mask><path clip-path="url(#b)"/>')
  expect(JSON.stringify(mask)).toContain('"attrs":{"fill":"red"}')
  expect(shape).toMatchObject({ attrs: { 'clip-path': 'url(#b)' } })
})

test('a drawing that is nested without end can still be shown', () => {
  const deep = parseSvgTree('<g>'.repeat(50_000))
  // Only 200 levels are kept, about 1400 characters of empty g pairs.
  expect(renderToStaticMarkup(svgTreeToElements(deep, '')).length).toBeLessThan(5000)
})
