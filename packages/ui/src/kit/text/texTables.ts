/** Commands that stand for one symbol. */
export const TEX_SYMBOLS: Readonly<Record<string, string>> = {
  // relations
  ge: '≥',
  geq: '≥',
  le: '≤',
  leq: '≤',
  ne: '≠',
  neq: '≠',
  approx: '≈',
  equiv: '≡',
  sim: '\u223c',
  cong: '≅',
  propto: '∝',
  ll: '≪',
  gg: '≫',
  // operators
  times: '×',
  div: '÷',
  cdot: '\u00b7',
  pm: '±',
  mp: '∓',
  ast: '\u2217',
  star: '\u22c6',
  circ: '∘',
  // large operators
  sum: '∑',
  prod: '∏',
  int: '∫',
  oint: '∮',
  // sets and logic
  in: '∈',
  notin: '∉',
  subset: '⊂',
  subseteq: '⊆',
  supset: '⊃',
  supseteq: '⊇',
  cup: '∪',
  cap: '∩',
  emptyset: '∅',
  forall: '∀',
  exists: '∃',
  neg: '¬',
  land: '∧',
  lor: '∨',
  // arrows
  to: '→',
  rightarrow: '→',
  leftarrow: '←',
  Rightarrow: '⇒',
  implies: '⇒',
  Leftarrow: '⇐',
  leftrightarrow: '↔',
  Leftrightarrow: '⇔',
  iff: '⇔',
  mapsto: '↦',
  // geometry and marks
  angle: '∠',
  perp: '⊥',
  parallel: '∥',
  triangle: '\u25b3',
  square: '\u25a1',
  circle: '\u25cb',
  because: '∵',
  therefore: '∴',
  degree: '°',
  prime: '\u2032',
  infty: '∞',
  // dots
  ldots: '\u2026',
  cdots: '\u22ef',
  vdots: '⋮',
  ddots: '⋱',
  // Greek
  alpha: 'α',
  beta: 'β',
  gamma: 'γ',
  delta: 'δ',
  epsilon: '\u03b5',
  varepsilon: '\u03b5',
  zeta: 'ζ',
  eta: 'η',
  theta: 'θ',
  vartheta: '\u03d1',
  iota: 'ι',
  kappa: 'κ',
  lambda: 'λ',
  mu: '\u03bc',
  nu: 'ν',
  xi: 'ξ',
  pi: 'π',
  rho: 'ρ',
  sigma: 'σ',
  tau: 'τ',
  upsilon: 'υ',
  phi: '\u03c6',
  varphi: '\u03d5',
  chi: 'χ',
  psi: 'ψ',
  omega: 'ω',
  Gamma: 'Γ',
  Delta: 'Δ',
  Theta: 'Θ',
  Lambda: 'Λ',
  Xi: 'Ξ',
  Pi: 'Π',
  Sigma: 'Σ',
  Phi: 'Φ',
  Psi: 'Ψ',
  Omega: 'Ω',
  // spaces
  quad: '\u2003',
  qquad: '\u2003\u2003',
  enspace: '\u2002',
}

/** A backslash and one character that is no letter. */
export const TEX_ESCAPES: Readonly<Record<string, string>> = {
  ',': '\u2009',
  ';': '\u2005',
  ':': '\u2005',
  ' ': ' ',
  '!': '',
  '{': '{',
  '}': '}',
  '%': '%',
  $: '$',
  '&': '&',
  '#': '#',
  _: '_',
}

export const TEX_TEXT_COMMANDS: ReadonlySet<string> = new Set([
  'text',
  'textrm',
  'textbf',
  'textit',
  'mathrm',
  'mathbf',
  'mathit',
  'operatorname',
])

export const TEX_FRACTIONS: ReadonlySet<string> = new Set(['frac', 'dfrac', 'tfrac'])

/** Commands that count as mathematics when they stand in running text without delimiters. */
export const BARE_TEX_COMMANDS: ReadonlySet<string> = new Set([
  ...Object.keys(TEX_SYMBOLS),
  ...TEX_TEXT_COMMANDS,
  ...TEX_FRACTIONS,
  'sqrt',
])

/** What else the formulas of school books are written with; understood inside formulas only. */
export const SCHOOL_SYMBOLS: Readonly<Record<string, string>> = {
  lt: '<',
  gt: '>',
  leqslant: '⩽',
  geqslant: '⩾',
  subsetneq: '⊊',
  subsetneqq: '⫋',
  supsetneqq: '⫌',
  varnothing: '∅',
  complement: '∁',
  setminus: '∖',
  mid: '∣',
  odot: '⊙',
  oplus: '⊕',
  otimes: '⊗',
  backsim: '∽',
  nparallel: '∦',
  dots: '…',
  bullet: '•',
  uparrow: '↑',
  downarrow: '↓',
  nearrow: '↗',
  searrow: '↘',
  rightleftharpoons: '⇌',
  rightleftarrows: '⇄',
  langle: '⟨',
  rangle: '⟩',
  lfloor: '⌊',
  rfloor: '⌋',
  lceil: '⌈',
  rceil: '⌉',
  lvert: '|',
  rvert: '|',
  lVert: '‖',
  rVert: '‖',
  partial: '∂',
  nabla: '∇',
  hbar: 'ℏ',
  ell: 'ℓ',
  iint: '∬',
}

/** Letters of `\\mathbb`: the sets of numbers. */
export const DOUBLE_STRUCK: Readonly<Record<string, string>> = { C: 'ℂ', N: 'ℕ', Q: 'ℚ', R: 'ℝ', Z: 'ℤ' }

/** Functions, written upright; what the second kind runs over stands below it. */
export const FUNCTION_NAMES: ReadonlySet<string> = new Set([
  'sin',
  'cos',
  'tan',
  'cot',
  'sec',
  'csc',
  'arcsin',
  'arccos',
  'arctan',
  'sinh',
  'cosh',
  'tanh',
  'log',
  'lg',
  'ln',
  'exp',
  'arg',
  'deg',
  'dim',
  'ker',
  'gcd',
  'det',
])
export const LIMIT_NAMES: ReadonlySet<string> = new Set(['lim', 'max', 'min', 'sup', 'inf'])

/** Marks drawn above or below their argument. */
export const ACCENTS: ReadonlySet<string> = new Set([
  'vec',
  'overrightarrow',
  'overline',
  'bar',
  'underline',
  'hat',
  'widehat',
  'tilde',
  'dot',
  'ddot',
  'overparen',
  'wideparen',
])

/** Long arrows and equals signs that carry their conditions above and below. */
export const LONG_SIGNS: Readonly<Record<string, string>> = {
  xrightarrow: '→',
  xleftarrow: '←',
  xlongequal: '=',
  xrightleftharpoons: '⇌',
}

/** Only steer how other typesetters lay the formula out. */
export const SILENT_COMMANDS: ReadonlySet<string> = new Set([
  'displaystyle',
  'textstyle',
  'limits',
  'nolimits',
  'big',
  'Big',
  'bigg',
  'Bigg',
  'bigl',
  'bigr',
  'Bigl',
  'Bigr',
  'hline',
  'nonumber',
])

/** Environments made of rows and cells: what encloses them, and how their columns are aligned, over and over. */
export const TEX_GRIDS: Readonly<Record<string, { open?: string; close?: string; columns: string }>> = {
  cases: { open: '{', columns: 'l' },
  matrix: { columns: 'c' },
  pmatrix: { open: '(', close: ')', columns: 'c' },
  bmatrix: { open: '[', close: ']', columns: 'c' },
  Bmatrix: { open: '{', close: '}', columns: 'c' },
  vmatrix: { open: '|', close: '|', columns: 'c' },
  Vmatrix: { open: '‖', close: '‖', columns: 'c' },
  aligned: { columns: 'rl' },
  align: { columns: 'rl' },
  'align*': { columns: 'rl' },
  split: { columns: 'rl' },
  gathered: { columns: 'c' },
  array: { columns: 'c' },
}
export type Role = 'plain' | 'letter' | 'bin' | 'rel' | 'open' | 'punct' | 'big' | 'name'

/** How a character behaves among its neighbours; all others are plain. */
const rolesByCharacter: readonly (readonly [Role, string])[] = [
  ['bin', '+-*\u2212×÷±∓\u00b7\u2217\u22c6∘∪∩∧∨∖⊕⊗'],
  ['rel', '=<>≥≤≠≈≡\u223c≅∝≪≫⩽⩾∈∉⊂⊆⊃⊇⊊⫋⫌→←⇒⇐↔⇔↦⊥∥∦∣⇌⇄∽∵∴'],
  ['open', '([{⟨⌊⌈'],
  ['punct', ',;'],
  ['big', '∑∏∫∮∬'],
  ['letter', 'αβγδεζηθϑικλμνξπρστυφϕχψω∂ℓ'],
]
export const ROLES: ReadonlyMap<string, Role> = new Map(
  rolesByCharacter.flatMap(([role, characters]) => [...characters].map((character) => [character, role] as const)),
)
