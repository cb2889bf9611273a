import { expect, test } from 'vitest'
import { formulasTyped } from './withoutTex.ts'

test.each([
  ['绳子长 $1\\frac{1}{2}$ 米', '绳子长 1又1/2 米'],
  ['$x^2+1$ 和 $x_{1}\\geq 3\\sqrt{2}$', 'x²+1 和 x₁≥3√2'],
  ['\\(\\left(\\frac{a+b}{2}\\right)^{2}\\)', '((a+b)/2)²'],
  ['长 $5\\,\\mathrm{cm}$，$\\sin 30^\\circ$，$\\frac{360^\\circ}{n}$', '长 5cm，sin 30°，360°/n'],
  ['$\\{1,2\\}$，$\\log_{2}8$，$a_{n}$', '{1,2}，log₂8，a_n'],
  ['$-2\\sqrt2\\leqslant x$，$\\frac{\\frac{1}{2}}{\\sqrt[3]{x}}$', '-2√2≤x，(1/2)/∛x'],
  ['$\\mathrm{H_2O}$，$\\vec{a}\\cdot\\vec{b}$，$\\rightarrow$', 'H₂O，a·b，→'],
  ['$\\frac{1}{2x}$，$\\frac{2a}{3}$', '1/(2x)，2a/3'],
  ['$\\sqrt{\\frac12}$，$x^{\\frac34}$', '√(1/2)，x^(3/4)'],
  ['$-1\\lt x$，$\\mathrm{SO_4^{2-}}$，$\\mathrm{NH_4^+}$，$x^-1$', '-1<x，SO₄²⁻，NH₄⁺，x^-1'],
  ['$a\\xlongequal{b}c$', '$a\\xlongequal{b}c$'],
  ['票价 $3 元或 $4 元', '票价 $3 元或 $4 元'],
])('%s is typed as %s', (text, typed) => {
  expect(formulasTyped(text)).toBe(typed)
})
