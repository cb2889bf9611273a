// @vitest-environment jsdom
import { render } from '@testing-library/react'
import type { ReactNode } from 'react'
import { expect, test } from 'vitest'
import { growthOverEightfold, LINEAR } from './growth.fixture.ts'
import { renderMathText, renderTex, TexBlock } from './renderTex.ts'

/** What a reader sees, in one line: (a/b) for a fraction, √[n]{x}, ^{2}, _{1}, ⏎, ⟦formula⟧ and ‹source› for the unknown. */
function outline(nodes: ReactNode): string {
  const walk = (node: Node): string => {
    if (!(node instanceof HTMLElement)) return node.textContent ?? ''
    const inside = [...node.childNodes].map(walk)
    const whole = inside.join('')
    switch (node.className || node.tagName) {
      case 'md-frac':
        return `(${inside.join('/')})`
      case 'md-sqrt-idx':
        return `[${whole}]`
      case 'md-sqrt':
        return inside.length === 3 ? `√${inside[0]}${inside[2]}` : whole
      case 'md-sqrt-body':
        return `{${whole}}`
      case 'md-sup':
        return `^{${whole}}`
      case 'md-sub':
        return `_{${whole}}`
      case 'md-tex-unknown':
        return `‹${whole}›`
      case 'md-math':
        return `⟦${whole}⟧`
      case 'md-tex-row':
        return `${inside.join(' ¦ ')};`
      case 'md-grid-cell':
        return `${whole}|`
      case 'md-grid-row':
        return `${whole};`
      case 'md-tex-block':
        return `${node.dataset.kind}: ${whole}`
      case 'BR':
        return '⏎'
      default:
        return whole
    }
  }
  return walk(render(<div>{nodes}</div>).container)
}

test.each([
  ['\\frac{a+b}{2}', '(a+b/2)'],
  ['\\frac12', '(1/2)'],
  ['x^{2}+y_1', 'x^{2}+y_{1}'],
  ['x^\\alpha', 'x^{α}'],
  ['a{b}c', 'abc'],
  ['\\sqrt[3]{8}', '√[3]{8}'],
  ['\\sqrt [3]{8}', '√{[}3]8'],
  ['\\left( x \\right)', '(x)'],
  ['\\left. x \\right|', 'x|'],
  ['\\left\\{x\\right\\}', '{x}'],
  ['\\left(\\frac12\\right)^2', '((1/2))^{2}'],
  ['\\rightarrow x \\leftarrow y', '→ x ← y'],
  ['\\text{a\\_b}', 'a_b'],
  ['\\mathrm{kg/m^{3}}\\mathrm{a\\_b}', 'kg/m^{3}a_b'],
  ['\\textcircled{2}\\underline{\\hspace{2cm}}', '②'],
  ['\\foo', '‹\\foo›'],
  ['\\constructor', '‹\\constructor›'],
  ['\\begin{cases}', '‹\\begin{cases}›'],
  ['\\end{cases}', '‹\\end{cases}›'],
  ['a\\\\b', 'a⏎b'],
  ['a\\!b\\,c\\%', 'ab\u2009c%'],
  ['a\\', 'a\\'],
  ['x^', 'x^{}'],
  ['\\frac{1}{2', '(1/2)'],
  ['a}b', 'a}b'],
  ['x^😀', 'x^{😀}'],
  ['\\begin{cases}x=1\\\\[4pt] y=\\frac12&z\\end{cases}', '{x=1|;y=(1/2)|z|;'],
  ['\\begin{pmatrix}1&\\begin{matrix}a\\\\b\\end{matrix}\\end{pmatrix}', '(1|a|;b|;|;)'],
  ['\\sum_{i=1}^{n}i', '∑_{i=1}^{n}i'],
  ['\\vec{a}+\\overrightarrow{AB}', 'a+AB'],
  ['\\ce{2H2O -> 2H2 ^ + O2 ^}', '2\u2009H_{2}O → 2\u2009H_{2} ↑ + O_{2} ↑'],
  ['\\ce{H2O2 ->[MnO2] H2O}', 'H_{2}O_{2} MnO_{2}→ H_{2}O'],
  ['\\ce{SO4^2- + Ca(OH)2}', 'SO_{4}^{2-} + Ca(OH)_{2}'],
])('%s reads as %s', (tex, expected) => {
  expect(outline(renderTex(tex))).toBe(expected)
})

test('delimiters grow around what is high and stay characters around a line', () => {
  const grows = (tex: string) => render(<div>{renderTex(tex)}</div>).container.querySelector('.md-fence') !== null
  expect(grows('\\left(\\sum_{i=1}^n x_i\\right)^2')).toBe(true)
  expect(grows('\\left({x^{\\frac12}}\\right)')).toBe(false)
  expect(grows('\\left(x^2\\right)')).toBe(false)
  expect(grows('\\left({\\frac12}')).toBe(false)
})

test('keys tell siblings apart and begin with the prefix', () => {
  const keys = renderTex('a\\frac12^3\\left(\\frac12\\right)\\sqrt{x}', 'q').map(
    (node) => (node as { key: string }).key,
  )
  expect(new Set(keys).size).toBe(keys.length)
  expect(keys.every((key) => key.startsWith('q-t'))).toBe(true)
})

test.each([
  ['$5$ and $x^2$', '⟦5⟧ and ⟦x^{2}⟧'],
  ['$x$ and $x+1$', '$x$ and $x+1$'],
  ['costs $3 and $4', 'costs $3 and $4'],
  ['苹果 $3 元，$x=2$', '苹果 $3 元，$x=2$'],
  ['面积是 \\frac{1}{2}ah', '面积是 ⟦(1/2)⟧ah'],
  ['\\foo \\sqrt[3] {8} 和 \\pi r', '\\foo ⟦√[3]{8}⟧ 和 ⟦π⟧ r'],
  ['$$\\begin{aligned}a&=1\\\\b&=2\\end{aligned}$$', 'aligned: a ¦ =1;b ¦ =2;'],
  ['$$x=\n1$$', '⟦x=\n1⟧'],
  ['\\[x\\] \\(y\\)', '⟦x⟧ ⟦y⟧'],
  ['$$ 没有结尾 \\( \\[', '$$ 没有结尾 \\( \\['],
])('in running text %s reads as %s', (text, expected) => {
  expect(outline(renderMathText(text))).toBe(expected)
})

test('a block keeps further marks and tables inside a row together', () => {
  const tex = '\\begin{aligned} x=1 \\\\ \\\\ a&=b&c\\\\ f&=\\begin{cases}1\\\\2\\end{cases} \\end{aligned}'
  expect(outline(<TexBlock tex={tex} blockKey="b" />)).toBe('aligned:  ¦ x=1;a ¦ =b&c;f ¦ ={1|;2|;;')
  expect(outline(<TexBlock tex={' \\frac12 '} blockKey="b" />)).toBe('plain: (1/2);')
})

test.each([
  '{',
  '\\frac',
  '\\sqrt[',
  '^',
  'x^{',
  '\\begin{cases}',
  '\\left(\\frac12',
  '\\right)',
  '\\text{',
  '\\mathrm{_',
  '&',
  '\\\\',
  'a+',
  ' ',
  '\\begin{matrix}&\\end{matrix}',
  '\\ce{H->[',
  '\\overset',
  '\\sum_a',
])('twice the formula costs about twice the time: %s', (unit) => {
  expect(growthOverEightfold((size) => renderTex(unit.repeat(size / unit.length)))).toBeLessThan(LINEAR)
})

test.each(['$', '$$', '$a', '\\(', '\\[', '\\pi {', '\\sqrt [', '$$x'])(
  'twice the text costs about twice the time: %s',
  (unit) => {
    expect(growthOverEightfold((size) => renderMathText(unit.repeat(size / unit.length)))).toBeLessThan(LINEAR)
  },
)
