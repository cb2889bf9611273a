import { expect, test } from 'vitest'
import { formulasTyped } from './withoutTex.ts'

test.each([
  ['绳子长 $1\\frac{1}{2}$ 米', '绳子长 1又1/2 米'],
  ['$x^2+1$ 和 $x_{1}\\geq 3\\sqrt{2}$', 'x²+1 和 x₁≥3√2'],
  ['\\(\\left(\\frac{a+b}{2}\\right)^{2}\\)', '((a+b)/2)²'],
  ['长 $5\\,\\mathrm{cm}$，$\\sin 30^\\circ$', '长 5cm，sin 30°'],
  ['$\\{1,2\\}$，$\\log_{2}8$，$a_{n}$', '{1,2}，log₂8，a_n'],
  ['票价 $3 元或 $4 元', '票价 $3 元或 $4 元'],
])('%s is typed as %s', (text, typed) => {
  expect(formulasTyped(text)).toBe(typed)
})
