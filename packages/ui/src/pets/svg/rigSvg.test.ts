import { expect, test } from 'vitest'
import { hasRig, parseRigSvg, type RigNode, rigPartOfId, svgViewBox } from './rigSvg.ts'

const svg = (content: string, root = 'viewBox="0 0 120 120"') => `<svg ${root}>${content}</svg>`
const EAR = '<g id="q-part-earL"><path/></g>'

/** "part(what it draws)[what moves with it]" */
const outline = (nodes: readonly RigNode[] = []): string =>
  nodes
    .map(({ part, pivot, content, children }) => {
      const drawn = content.map((node) => (node.kind === 'element' ? node.tag + node.kids.length : 'text')).join()
      return `${part}${pivot ? `@${pivot}` : ''}(${drawn})${children ? `[${outline(children)}]` : ''}`
    })
    .join(' ')

test.each([
  // loose drawing keeps its place in the painting order, and stays with the part that holds it
  [`<rect/>${EAR}<line/><circle id="q-part-eyes"/>`, 'body(rect0) earL(g1) body(line0) eyes(circle0)'],
  ['<g id="q-part-head"><path/><g id="q-part-eyes"><path/></g><path/></g>', 'head(g2)[eyes(g1)]'],
  // a marker serves the part that it names wherever it stands, and the last one counts
  [
    `<circle id="q-pivot-earL" cx="1" cy="2"/>${EAR}<g><rect id="q-pivot-earL" x="3" y="4" width="10" height="20"/></g>`,
    'earL@8,14(g1) body(g1)',
  ],
  [`${EAR}<line id="q-pivot-earL" x1="5"/>`, 'earL(g1)'],
  [`<g id="q-part-headL"><path/></g>${EAR}`, 'body(g1) earL(g1)'],
])('%s moves as %s', (content, parts) => expect(outline(parseRigSvg(svg(content))?.nodes)).toBe(parts))

test('what the whole drawing shares is kept', () => {
  const content = `<defs><clipPath id="a"/></defs><g id="q-part-head"><defs><mask id="b"/></defs>${EAR}</g>${EAR}
    <circle id="q-pivot-root" cx="60" cy="100"/>`
  const rig = parseRigSvg(svg(content, 'width="9" fill="none" viewBox=" 0,0 120  120"'))
  expect(rig).toMatchObject({ parts: ['head', 'earL'], rootPivot: [60, 100], inherited: { fill: 'none' } })
  expect(rig?.defsNodes).toHaveLength(2)
})

test.each([
  [svg('<path/>')],
  [svg(`<g>${EAR}</g>`)],
  [svg(EAR, 'viewBox="0 0 240 240"')],
  [svg(EAR, 'viewBox="0 0 120.0 120"')],
  [svg(`${EAR}<script/>`)],
  [' '],
  [undefined],
])('%s has no moving parts', (source) => expect(hasRig(source)).toBe(false))

test('64 drawings are remembered, by the time they were first read', () => {
  const source = (i: number) => svg(EAR + i)
  const first = parseRigSvg(source(0))
  for (let i = 1; i < 64; i += 1) parseRigSvg(source(i))
  expect(parseRigSvg(source(0))).toBe(first)
  parseRigSvg(source(64))
  expect(parseRigSvg(source(0))).not.toBe(first)
})

test('names and boxes', () => {
  expect([rigPartOfId('q-part-earL'), rigPartOfId('q-part-wing'), rigPartOfId('body')]).toEqual(['earL', null, null])
  expect(svgViewBox(svg('', 'viewBox="0, 0,  24 24 "'))).toBe('0 0 24 24')
  expect([svgViewBox('<g/>'), svgViewBox(7)]).toEqual([null, null])
})
