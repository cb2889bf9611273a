// The formulas of a school year on one sheet, for looking at every change to their setting.
import { renderMathText, renderTex, TexBlock } from '#kit/text/renderTex.ts'

const SHEET: [title: string, formulas: string[]][] = [
  [
    'Fractions and powers',
    [
      '\\frac{1}{2}+\\frac{2}{3}=\\frac{7}{6}',
      '\\frac12',
      'a\\div\\frac{b}{c}=a\\times\\frac{c}{b}',
      '1+\\frac{1}{1+\\frac{1}{1+\\frac{1}{x}}}',
      'x^{2}+y_1',
      'x_1^2+x_2^{2}-2x_1x_2',
      'a^{m}\\cdot a^{n}=a^{m+n}',
      'a^{-n}=\\frac{1}{a^n}',
      '2^{2^{x}}',
      'x^{\\frac{1}{2}}=\\sqrt{x}',
      '-3-(-5)=2',
      '30^\\circ',
      '\\left(\\frac{a}{b}\\right)^{n}=\\frac{a^n}{b^n}',
    ],
  ],
  [
    'Roots',
    [
      '\\sqrt{2}\\approx1.414',
      '\\sqrt[3]{8}=2',
      '\\sqrt{a^2+b^2}',
      '\\sqrt{\\frac{a}{b}}=\\frac{\\sqrt a}{\\sqrt b}',
      'x=\\frac{-b\\pm\\sqrt{b^2-4ac}}{2a}',
      '\\sqrt{1+\\sqrt{2+\\sqrt{3}}}',
      '\\sqrt[n]{\\frac{x+1}{x-1}}',
    ],
  ],
  [
    'Equations and cases',
    [
      '\\begin{cases}x+y=10\\\\2x-y=5\\end{cases}',
      'f(x)=\\begin{cases}x^2, & x\\geqslant 0\\\\ -x, & x<0\\end{cases}',
      '\\left\\{\\begin{array}{l}x=1\\\\y=2\\\\z=\\frac{3}{2}\\end{array}\\right.',
      '|x|=\\left|\\frac{a}{b}\\right|',
      '\\left[\\frac{1}{2},+\\infty\\right)',
    ],
  ],
  [
    'Matrices',
    [
      '\\begin{pmatrix}1&0\\\\0&1\\end{pmatrix}',
      '\\begin{vmatrix}a&b\\\\c&d\\end{vmatrix}=ad-bc',
      '\\begin{bmatrix}1&2&3\\\\4&5&6\\\\7&8&9\\end{bmatrix}',
    ],
  ],
  [
    'Sums, limits, integrals',
    [
      '\\sum_{i=1}^{n}i=\\frac{n(n+1)}{2}',
      '\\prod_{k=1}^{n}k=n!',
      '\\lim_{x\\to0}\\frac{\\sin x}{x}=1',
      '\\int_0^1x^2\\,dx=\\frac13',
      '\\oint E\\cdot dl',
      '\\max(a,b)',
      '\\left(\\sum_{i=1}^{n}x_i\\right)^2',
      'S_n=a_1+a_2+\\cdots+a_n',
    ],
  ],
  [
    'Trigonometry and geometry',
    [
      '\\sin^2\\alpha+\\cos^2\\alpha=1',
      '\\tan\\theta=\\frac{\\sin\\theta}{\\cos\\theta}',
      '\\triangle ABC\\cong\\triangle DEF',
      '\\angle A=60^\\circ',
      'AB\\parallel CD,\\ AB\\perp EF',
      '\\odot O',
      '\\overset{\\frown}{AB}',
      '\\because a>b\\quad\\therefore a-b>0',
      '\\log_2 8=3',
      '2\\sin x\\cos x=\\sin(2x)',
      "f'(x)=2x",
    ],
  ],
  [
    'Vectors and sets',
    [
      '\\vec{a}\\cdot\\vec{b}=|\\vec{a}||\\vec{b}|\\cos\\theta',
      '\\overrightarrow{AB}+\\overrightarrow{BC}=\\overrightarrow{AC}',
      '\\bar{x}=\\frac{x_1+x_2}{2}',
      '\\overline{AB}',
      'A\\cap B=\\varnothing',
      '\\complement_U A',
      'x\\in\\mathbb{R}',
      '\\left\\{x\\mid x^2<\\frac{1}{4}\\right\\}',
      '\\langle\\vec a,\\vec b\\rangle',
      'C_n^m=\\frac{n!}{m!(n-m)!}',
      '\\hat{y}=\\hat bx+\\hat a',
    ],
  ],
  [
    'Physics',
    [
      'v=\\frac{s}{t}',
      'F=G\\frac{m_1m_2}{r^2}',
      'E_k=\\frac{1}{2}mv^2',
      '\\frac{1}{R}=\\frac{1}{R_1}+\\frac{1}{R_2}',
      'Q=cm\\Delta t',
      'T=2\\pi\\sqrt{\\frac{l}{g}}',
      'g=9.8\\,\\text{m/s}^2',
      '3.0\\times10^{8}\\ \\text{m/s}',
      '\\rho=\\frac{m}{V}',
      '^{235}_{92}\\mathrm{U}+^1_0\\mathrm{n}',
      '\\lambda=\\frac{h}{p}',
      'U=IR',
    ],
  ],
  [
    'Chemistry',
    [
      '2\\mathrm{H}_2+\\mathrm{O}_2\\xlongequal{点燃}2\\mathrm{H}_2\\mathrm{O}',
      '\\ce{2KMnO4 =[\\Delta] K2MnO4 + MnO2 + O2 ^}',
      '\\ce{N2 + 3H2 <=>[高温、高压][催化剂] 2NH3}',
      '\\ce{CaCO3 + 2H+ -> Ca^2+ + H2O + CO2 ^}',
      '\\ce{Ba^{2+} + SO4^{2-} = BaSO4 v}',
      '\\mathrm{C}+\\mathrm{O}_2\\xrightarrow{点燃}\\mathrm{CO}_2',
      '\\ce{Ca(OH)2}',
    ],
  ],
  [
    'More signs',
    [
      '\\overset{\\text{def}}{=}',
      '\\underset{x}{\\max}',
      '\\tilde x',
      '\\dot x',
      '\\ddot x',
      '\\iint f',
      '\\xleftarrow{a}',
      '\\widehat{ABC}',
      '\\underline{\\quad\\quad}',
    ],
  ],
  [
    'Broken input',
    [
      '\\frac{1}{2',
      '\\foo x',
      '\\sqrt',
      'x^',
      '\\begin{cases}x',
      '\\left(\\frac12',
      'a}b',
      '\\',
      '\\frac',
      '{{{x}}}',
      '\\right)',
    ],
  ],
]

const RUNNING = [
  '面积是 \\frac{1}{2}ah，其中 $a=3$，$h=4$，苹果每斤 $3 元，梨每斤 $4 元。',
  '已知二次函数 $y=ax^2+bx+c$ 的图象经过点 $(1,0)$ 和 $(0,-3)$，且对称轴为 $x=-\\frac{b}{2a}=2$，求它的解析式，并求当 $-1\\leq x\\leq 4$ 时 $y$ 的最大值与最小值之差 $y_{max}-y_{min}$。',
  '$$\\begin{aligned}(a+b)^2&=(a+b)(a+b)\\\\&=a^2+2ab+b^2\\\\\\frac{a}{b}&=\\sqrt{c}\\end{aligned}$$',
  '求和：$$\\sum_{i=1}^{n}i^2=\\frac{n(n+1)(2n+1)}{6}$$',
]

export default function Formulas() {
  return (
    <main className="page">
      {SHEET.map(([title, formulas]) => (
        <section key={title} className="card">
          <h2>{title}</h2>
          <div style={{ display: 'flex', flexWrap: 'wrap', gap: '16px 32px', alignItems: 'center', fontSize: 18 }}>
            {formulas.map((tex) => (
              <span key={tex} className="md-math" data-display title={tex}>
                {renderTex(tex)}
              </span>
            ))}
          </div>
        </section>
      ))}
      <section className="card">
        <h2>In running text</h2>
        {RUNNING.map((text) => (
          <p key={text}>{renderMathText(text)}</p>
        ))}
        <TexBlock tex="x=\frac{-b\pm\sqrt{b^2-4ac}}{2a}" blockKey="b" />
      </section>
    </main>
  )
}
