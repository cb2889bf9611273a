// A second way to ask what the autumn of year 10 teaches.
import {
  fraction,
  gcd,
  inBrackets,
  isSame,
  lowered,
  meets,
  neat,
  numbersIn,
  raised,
  TRIPLES,
  worthOf,
} from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

/**
 * The calls below throw away what drawn and listed return, so loading this module takes effect
 * only through what those two functions do with each pattern. The ids are plain strings passed
 * along with them.
 */
const { drawn, listed } = patternsFor('数学', 'senior')

// figures yields a tuple, and fit, ask and proves receive its members as arguments in the same
// order, so adding or moving a figure means changing every callback of the pattern. step picks
// from three-entry arrays, so it has to be 0, 1 or 2.
drawn({
  id: 'm10m-no-equal-elements',
  topic: '集合的概念与表示',
  figures: (dice, step) => [dice.whole(1, [9, 15, 20][step]), dice.whole(1, [1, 3, 5][step])],
  fit: (p, shift) => p + 1 !== shift,
  few: 9,
  // The target p + 1 + shift is chosen so that the quadratic element factors as (a − 1)(a + p + 1)
  // = 0. With p = 2 and shift = 1 the set is {a + 3, a² + 2a + 1} and 4 belongs to it. Both a = 1
  // and a = −3 reach 4, but a = 1 makes both elements 4, so −3 is the answer.
  ask: (p, shift) =>
    // a = 1 would make both elements the same.
    worked(
      [`集合 A = {a + ${p + shift}, a² + ${p}a + ${shift}}，且 ${p + 1 + shift} ∈ A。求实数 a 的值。`],
      [`−(${p} + 1)`, -(p + 1), ''],
      [['∈ A', '分别令每个元素等于它，再检查两个元素是否相同。']],
      [
        [1, '推理不严谨', `a = 1 时，两个元素都等于 ${p + 1 + shift}，不满足互异性。`],
        [p + 1, '负号/符号处理错误', '解一元二次方程时符号弄反了。'],
      ],
      [
        '由一个元素求集合中的字母。',
        '练习检验集合元素的互异性。',
        '- 元素的互异性\n- 易错：求出字母后不检验',
        `a + ${p + shift} = ${p + 1 + shift} 得 a = 1；a² + ${p}a + ${shift} = ${p + 1 + shift} 得 a = 1 或 a = ${-(p + 1)}。a = 1 要舍去。`,
        '集合里的元素互不相同，所以字母的每个值都要代回去看一看。',
      ],
    ),
  // Puts the answer back into both elements instead of repeating the algebra. The inequality
  // rejects a = 1, which does hit the target but leaves the set with one element.
  proves: (answer, p, shift) => {
    const a = worthOf(answer)
    const [first, second] = [a + p + shift, a * a + p * a + shift]
    return first !== second && [first, second].includes(p + 1 + shift)
  },
})

drawn({
  id: 'm10m-inside-the-other',
  topic: '集合的基本关系',
  // At step 0 the side is '<', so only the upper end of A matters. The later steps may also draw
  // '>', which makes the lower end the deciding one.
  figures: (dice, step) => [
    dice.whole(-6, 3),
    dice.whole(2, 9),
    dice.pick(['≤', '<']),
    dice.pick(step ? ['<', '>'] : ['<']),
  ],
  ask: (low, wide, end, side) => {
    const high = low + wide
    // B runs to the left of m for '<' and to the right of m for '>', so only the end of A that
    // lies nearest to m limits it. For A from 1 to 4 and x < m that end is 4: the closed interval
    // needs m > 4, the open one allows m ≥ 4.
    const border = side === '<' ? high : low
    // The other set has to reach beyond the end, or up to it where that is left out.
    const [right, wrong] =
      end === '≤'
        ? [`m ${side === '<' ? '>' : '<'} ${border}`, `m ${side === '<' ? '≥' : '≤'} ${border}`]
        : [`m ${side === '<' ? '≥' : '≤'} ${border}`, `m ${side === '<' ? '>' : '<'} ${border}`]
    // The right and the wrong option differ at one value, m = border. This third option turns the
    // direction round, so it fails for almost all of its values whichever way A's ends are drawn.
    const other = `m ${side === '<' ? '≤' : '≥'} ${border}`
    // choiceRow is called in two stages: first the kind of slip and the five explanatory texts,
    // then nine positional strings. These are the question, a phrase quoted from it, a hint, the
    // right option with its reason, and two wrong options with theirs. Swapping two of the strings
    // still compiles but pairs an option with the wrong explanation.
    return choiceRow('推理不严谨', [
      '由集合的包含关系，求字母的范围。',
      '练习借助数轴判断端点。',
      '- 子集与端点\n- 易错：端点能不能取到没有检验',
      'A ⊆ B，就是 A 的每个元素都在 B 里。',
      '范围的大方向由数轴看出，端点要单独代进去检验。',
    ])(
      `集合 A = {x | ${low} ${end} x ${end} ${high}}，B = {x | x ${side} m}，且 A ⊆ B。m 的取值范围是什么？`,
      'A ⊆ B',
      `m = ${border} 时，看 ${border} 在不在 A 里，在不在 B 里。`,
      right,
      `m = ${border} 时 B 里没有 ${border}，而 A 里${end === '≤' ? '有它，所以不行' : '也没有它，所以可以'}。`,
      wrong,
      end === '≤'
        ? `m = ${border} 时，${border} 在 A 里，却不在 B 里。`
        : `m = ${border} 时也成立，因为 A 里没有 ${border}。`,
      other,
      '方向反了，这样 A 里有一些元素不在 B 里。',
    )
  },
  proves: (answer, low, wide, end, side) => {
    const high = low + wide
    const isIn = (m: number) => meets(m, answer)
    // Samples A every 0.05 from low to high. Both ends are among the samples, and the filter
    // removes them when the interval is open. neat is applied before the comparison because a sum
    // such as low + at / 20 can carry floating-point error.
    const all = Array.from({ length: 20 * wide + 1 }, (_, at) => neat(low + at / 20)).filter(
      (x) => end === '≤' || (x > low && x < high),
    )
    // Compares the stated range with the meaning of A ⊆ B for values of m outside, inside and
    // exactly on both ends. The two end values are what tell > from ≥, so they must stay in the
    // list.
    return [low - 3, low, low + 1, high - 1, high, high + 3].every(
      (m) => isIn(m) === all.every((x) => (side === '<' ? x < m : x > m)),
    )
  },
})

drawn({
  id: 'm10m-shared-interval',
  topic: '集合的基本运算',
  // The operation depends on step: intersection first, then intersection or union, then union or
  // complement. The array is built before it is indexed, so both picks are rolled whatever step
  // is.
  figures: (dice, step) => [
    dice.whole(-8, 0),
    dice.whole(4, 9),
    dice.whole(1, 3),
    dice.whole(3, 8),
    ['∩', dice.pick(['∩', '∪']), dice.pick(['∪', '补'])][step],
  ],
  // The first two conditions give a < c < b < d in the naming used by ask: the sets overlap, and B
  // runs past the right end of A. Without them the intersection could be empty or one set could
  // swallow the other, and the formulas for the three results would no longer hold.
  fit: (low, wide, more, wide2) => more < wide && more + wide2 > wide && low + more !== 0,
  ask: (low, wide, more, wide2, kind) => {
    const [a, b, c, d] = [low, low + wide, low + more, low + more + wide2]
    const set = (from: number, to: number, left = '<', right = '<') => `{x | ${from} ${left} x ${right} ${to}}`
    // Only the intersection gets a closed left end, since c belongs to B and lies inside A. The
    // union starts at a and stops at d, which are both left out, and the part of A outside B has
    // to drop c. With low = −3, wide = 5, more = 2 and wide2 = 4 the results are −1 ≤ x < 2, −3 <
    // x < 3 and −3 < x < −1.
    const [both, all, rest] = [set(c, b, '≤'), set(a, d), set(a, c)]
    // For the complement, the third option equals the right one except that it keeps c, so it
    // tests the end point alone. For the union the third option is just A, and for the
    // intersection it is the part of A that lies before B.
    const [right, wrong, other] =
      kind === '∩' ? [both, all, rest] : kind === '∪' ? [all, both, set(a, b)] : [rest, both, set(a, c, '<', '≤')]
    const term = kind === '补' ? 'A 与 B 的补集的交集（全集是 R）' : `A ${kind} B`
    return choiceRow(kind === '补' ? '推理不严谨' : '概念混淆', [
      '求两个集合运算的结果。',
      '练习用数轴表示集合的运算。',
      '- 交集、并集与补集\n- 易错：交和并弄混，端点弄错',
      '交集是公共的部分，并集是合起来的部分，补集是剩下的部分。',
      '两个集合画在同一条数轴上，重叠和合起来的部分就看得见了。',
    ])(
      `集合 A = ${set(a, b)}，B = {x | ${c} ≤ x < ${d}}。求 ${term}。`,
      `B = {x | ${c} ≤ x < ${d}}`,
      '在同一条数轴上画出 A 和 B。',
      right,
      kind === '∩'
        ? '取同时属于 A 和 B 的部分。'
        : kind === '∪'
          ? '取属于 A 或属于 B 的部分。'
          : `取属于 A 而不属于 B 的部分，${c} 属于 B，不能取。`,
      wrong,
      kind === '∩' ? '这是并集。' : kind === '∪' ? '这是交集。' : '这是 A 与 B 的交集。',
      other,
      kind === '∩'
        ? '这部分不属于 B。'
        : kind === '∪'
          ? '这只是 A，漏了 B 的一部分。'
          : `${c} 属于 B，不在 B 的补集里。`,
    )
  },
  proves: (answer, low, wide, more, wide2, kind) => {
    const [from, to] = numbersIn(answer)
    // Reads the open and closed ends from the exact texts '≤ x' and 'x ≤', spaces included, so
    // this has to change together with the way set writes an interval.
    const isIn = (x: number) =>
      (answer.includes('≤ x') ? x >= from : x > from) && (answer.includes('x ≤') ? x <= to : x < to)
    // The bounds are whole numbers, so half steps land on each of them and also between
    // neighbours. The samples run from low − 2 to low + 38, while the largest bound is low + 11.
    return Array.from({ length: 81 }, (_, at) => low - 2 + at / 2).every((x) => {
      const [inA, inB] = [x > low && x < low + wide, x >= low + more && x < low + more + wide2]
      return isIn(x) === (kind === '∩' ? inA && inB : kind === '∪' ? inA || inB : inA && !inB)
    })
  },
})

/**
 * The order matters because ask and proves both pick by index: 0 is sufficient only, 1 is
 * necessary only, 2 is both and 3 is neither.
 */
const CONDITIONS = ['充分不必要条件', '必要不充分条件', '充要条件', '既不充分也不必要条件']

drawn({
  id: 'm10m-condition-by-range',
  topic: '充分条件与必要条件',
  figures: (dice, step) => [
    dice.whole(1, [6, 9, 12][step]),
    dice.whole(1, [6, 9, 12][step]),
    dice.pick([['>'], ['>', '|'], ['|', '²']][step]),
  ],
  // Equal bounds would make the two '>' statements identical. With them excluded, no kind leads to
  // the answer "both", so that entry appears only as a wrong option.
  fit: (a, b) => a !== b,
  few: 30,
  ask: (a, b, kind) => {
    // p and q are the two statements for the drawn kind. The cast is needed because kind is used
    // as a key without its type being narrowed to the three table keys, so a new kind needs an
    // entry here as well as a branch in proves.
    const [p, q] = {
      '>': [`x > ${a}`, `x > ${b}`],
      '|': [`x > ${a}`, `|x| > ${b}`],
      '²': [`x² < ${a * a}`, `x < ${b}`],
    }[kind] as [string, string]
    // The condition is sufficient when p's range lies inside q's. x² < a² means −a < x < a, which
    // fits under b when a ≤ b; in the other two kinds the larger lower bound is the narrower
    // range.
    const isEnough = kind === '²' ? a <= b : a >= b
    // Only two plain '>' ranges can be necessary. |x| > b also admits negative numbers that fail x
    // > a, and x < b admits numbers below −a. With a = 5 and b = 3 in the '|' kind, x > 5 gives
    // |x| > 3, but x = −4 shows that the reverse fails.
    const isNeeded = kind === '>' ? a < b : false
    const right = CONDITIONS[isEnough ? (isNeeded ? 2 : 0) : isNeeded ? 1 : 3]
    // All four options are offered for each draw, so the slips are found by filtering out the
    // right one. They share one explanation, which states the result of both directions and
    // therefore fits whichever wrong option was chosen.
    return {
      content: [`“${p}”是“${q}”的什么条件？`],
      options: CONDITIONS,
      answer: right,
      keys: [[p, '看前一个能不能推出后一个，再倒过来看。']],
      analysis: `<p>“${p}”${isEnough ? '能' : '不能'}推出“${q}”，“${q}”${isNeeded ? '能' : '不能'}推出“${p}”，所以是<b>${right}</b>。</p>`,
      slips: CONDITIONS.filter((one) => one !== right).map((one) => [
        one,
        one === '充要条件' ? '推理不严谨' : '概念混淆',
        `从“${p}”到“${q}”${isEnough ? '成立' : '不成立'}，反过来${isNeeded ? '成立' : '不成立'}。`,
      ]),
      layers: [
        '判断一个条件是充分的还是必要的。',
        '练习用数的范围判断条件。',
        '- 充分与必要\n- 易错：两个方向弄反',
        '能推出结论的是充分条件，能由结论推出的是必要条件；范围小的推出范围大的。',
        `1. 在数轴上画出两个范围。\n2. 看哪个包含在哪个里面。\n3. **${right}**。`,
        '在小范围里的数一定在大范围里，所以小推大。',
      ],
    }
  },
  // Tries numbers.
  proves: (answer, a, b, kind) => {
    // Steps of a quarter from −20 to 20 reach past the largest bound, 12, and fall between
    // neighbouring whole numbers. For a = 3 and b = 4 the value 3.25 is the kind of counterexample
    // that whole numbers alone would miss.
    const all = Array.from({ length: 161 }, (_, at) => at / 4 - 20)
    const p = (x: number) => (kind === '²' ? x * x < a * a : x > a)
    const q = (x: number) => (kind === '>' ? x > b : kind === '|' ? Math.abs(x) > b : x < b)
    // Each implication is tested as "not the first, or the second". Both ranges contain samples,
    // so neither test passes merely because there was nothing to check.
    const [enough, needed] = [all.every((x) => !p(x) || q(x)), all.every((x) => !q(x) || p(x))]
    return answer === CONDITIONS[enough ? (needed ? 2 : 0) : needed ? 1 : 3]
  },
})

drawn({
  id: 'm10m-true-for-all',
  topic: '全称量词与存在量词',
  // b is doubled so that it is even, which makes b² a multiple of 4 and the border whole when a is
  // 1. Step 0 keeps to a positive middle term, "for all" and a leading coefficient of 1.
  figures: (dice, step) => [
    2 * dice.whole(1, [5, 8, 10][step]),
    dice.pick(step ? [1, -1] : [1]),
    dice.pick(['∀', '∃'].slice(0, step ? 2 : 1)),
    dice.pick(step === 2 ? [1, 2] : [1]),
  ],
  // Keeps the border b² / (4a) whole. This matters when a is 2: b = 8 gives 8 and passes, while b
  // = 6 would give 4.5 and is rejected.
  fit: (b, _, __, a) => (b * b) % (4 * a) === 0,
  few: 5,
  ask: (b, sign, quantifier, a) => {
    // The lowest value of ax² ± bx + m is m − b² / (4a), and the sign of the middle term does not
    // affect it. With a = 1 and b = 4 the border is 4: "for all x, > 0" needs m > 4, and "there is
    // an x with < 0" needs m < 4. At m = 4 the lowest value is exactly 0, which satisfies neither.
    const border = (b * b) / (4 * a)
    const isAll = quantifier === '∀'
    const [right, wrong, other] = isAll
      ? [`m > ${border}`, `m ≥ ${border}`, `m < ${border}`]
      : [`m < ${border}`, `m ≤ ${border}`, `m > ${border}`]
    const term = `${a === 1 ? '' : a}x² + ${sign * b}x + m`
    return choiceRow('推理不严谨', [
      '由一个命题为真，求字母的范围。',
      '弄懂“任意”和“存在”的意思。',
      '- 全称量词与存在量词\n- 易错：把“存在”当成“任意”',
      '“任意”要求全都满足，“存在”只要有一个满足。',
      '抛物线开口向上，全在 x 轴上方要看最低点，有一点在下方也看最低点。',
    ])(
      `命题“${quantifier}x ∈ R，${term} ${isAll ? '>' : '<'} 0”是真命题。m 的取值范围是什么？`,
      `${quantifier}x ∈ R`,
      isAll ? '抛物线全在 x 轴上方，判别式小于 0。' : '抛物线有一部分在 x 轴下方，判别式大于 0。',
      right,
      `${b * b} − ${4 * a}m ${isAll ? '<' : '>'} 0。`,
      wrong,
      `m = ${border} 时，最小值正好是 0，${isAll ? '不是大于 0' : '没有小于 0 的值'}。`,
      other,
      isAll ? '这样抛物线有一部分在 x 轴下方。' : '这样抛物线全在 x 轴上方。',
    )
  },
  // Judges both quantifiers by the lowest point, just below, on and just above the border. The
  // middle value separates the strict answer from the option that includes the border.
  proves: (answer, b, _, quantifier, a) => {
    const lowestAt = (m: number) => m - (b * b) / (4 * a)
    const isIn = (m: number) => meets(m, answer)
    const exact = (b * b) / (4 * a)
    return [exact - 2, exact, exact + 2].every(
      (m) => isIn(m) === (quantifier === '∀' ? lowestAt(m) > 0 : lowestAt(m) < 0),
    )
  },
})

// Each line of rows holds nine cells in the order of choiceRow's second call, and ask is the
// function its first call returns. The bar separates cells, so a cell cannot contain an
// absolute-value sign written with bars. There is no proves here: the counterexamples in the cells
// have to be worked out by hand when a row changes.
listed({
  id: 'm10m-which-always-holds',
  topic: '不等式的性质',
  rows: `
    已知 a > b，c 是实数。哪个不等式一定成立？ | c 是实数 | c 可能是正数、负数或 0。 | a + c > b + c | 两边加同一个数，不等号的方向不变。 | ac > bc | c 是 0 或负数时不成立。 | ac² > bc² | c = 0 时两边相等。
    已知 a > b > 0。哪个不等式一定成立？ | a > b > 0 | 两个都是正数，试一试 a = 2，b = 1。 | a² > b² | 正数越大，平方越大。 | 1/a > 1/b | 正数越大，倒数越小。 | a − b > b | a = 3，b = 2 时，1 < 2。
    已知 a < b < 0。哪个不等式一定成立？ | a < b < 0 | 两个都是负数，试一试 a = −2，b = −1。 | a² > b² | 负数越小，离原点越远，平方越大。 | a² < ab | 两边同乘负数 a，得 a² > ab。 | 1/a < 1/b | −1/2 > −1，所以 1/a > 1/b。
    已知 a > b，c > d。哪个不等式一定成立？ | c > d | 同方向的不等式可以怎样合起来？ | a + c > b + d | 同方向的不等式可以相加。 | a − c > b − d | a = 3，b = 2，c = 5，d = 0 时，−2 < 2。 | ac > bd | 有负数时不一定成立，例如 a = c = −1，b = d = −2。
    已知 ac² > bc²。哪个不等式一定成立？ | ac² > bc² | c² 一定是正数，因为 c = 0 时两边相等。 | a > b | 两边除以正数 c²。 | a² > b² | a = 1，b = −2 时，a² < b²。 | ac > bc | c 是负数时方向相反。
    已知 a > 0 > b。哪个不等式一定成立？ | a > 0 > b | 正数的倒数是正数，负数的倒数是负数。 | 1/a > 1/b | 左边是正数，右边是负数。 | a² > b² | a = 1，b = −2 时不成立。 | a + b > 0 | a = 1，b = −2 时，和是负数。
    已知 a > b，ab > 0。哪个不等式一定成立？ | ab > 0 | a、b 同号，两边除以 ab。 | 1/a < 1/b | 两边除以正数 ab，得 1/b > 1/a。 | a² > b² | a = −1，b = −2 时不成立。 | 1/a > 1/b | 除以 ab 后，左边是 1/b，右边是 1/a。
    已知 a > b > 0，m > 0。哪个不等式一定成立？ | m > 0 | 糖水里再加糖，会更甜。 | (b + m)/(a + m) > b/a | b/a 小于 1，分子分母同加正数，值变大。 | (b + m)/(a + m) < b/a | a = 2，b = 1，m = 1 时，2/3 > 1/2。 | (b + m)/(a + m) > 1 | 分子比分母小，值小于 1。
    已知 −1 < a < b < 1。a − b 在什么范围内？ | a < b | a − b 一定是负数。 | −2 < a − b < 0 | −1 < a < 1，−1 < −b < 1，相加得 −2 < a − b < 2，又 a < b。 | −2 < a − b < 2 | 没有用上 a < b。 | −1 < a − b < 0 | a = −0.9，b = 0.9 时，a − b = −1.8。
  `,
  ask: choiceRow('推理不严谨', [
    '选出一定成立的不等式。',
    '练习运用不等式的性质。',
    '- 不等式的性质\n- 易错：乘或除以一个数时不看它的正负',
    '两边加同一个数，方向不变；乘正数不变，乘负数改变；同方向的可以相加，都为正数时可以相乘。',
    '要否定一个选项，举出一个反例就够了；要肯定它，得用性质推出来。',
  ]),
})

drawn({
  id: 'm10m-largest-product',
  topic: '基本不等式',
  figures: (dice, step) => [
    step ? dice.whole(1, 4) : 1,
    step ? dice.whole(1, 5) : 1,
    2 * dice.whole(2, [15, 20, 25][step]),
  ],
  // The first condition makes the largest product a whole number, and the second makes the x at
  // which it is reached, sum / (2a), whole too. When a coefficient differs from 1, sums of 6 or
  // less are also refused.
  fit: (a, b, sum) => (sum * sum) % (4 * a * b) === 0 && sum % (2 * a) === 0 && (a * b === 1 || sum > 6),
  few: 12,
  ask: (a, b, sum) => {
    // ax and by have a fixed sum, so their product is at most (sum / 2)², and dividing by ab gives
    // the bound for xy. With 2x + 3y = 12 this is 144 / 24 = 6, reached at x = 3 and y = 2.
    const right = (sum * sum) / (4 * a * b)
    const term = `${a === 1 ? '' : a}x + ${b === 1 ? '' : b}y`
    return worked(
      [`已知 x > 0，y > 0，${term} = ${sum}。求 xy 的最大值。`],
      [a * b === 1 ? `(${sum} ÷ 2)²` : `(${sum} ÷ 2)² ÷ (${a} × ${b})`, right, ''],
      [
        [
          `${term} = ${sum}`,
          `把 ${a === 1 ? 'x' : `${a}x`} 和 ${b === 1 ? 'y' : `${b}y`} 看作两个正数，它们的和一定。`,
        ],
      ],
      [
        [
          (sum * sum) / 4 === right ? sum : (sum * sum) / 4,
          '步骤跳跃',
          a * b === 1 ? '这是和，不是积。' : `这是 ${a}x 与 ${b}y 的积，还要除以 ${a * b}。`,
        ],
        [(sum * sum) / 2, '公式误用', '积不超过和的一半的平方。'],
      ],
      [
        '和一定时，求积的最大值。',
        '练习用基本不等式求最值。',
        '- 基本不等式\n- 易错：系数没有处理',
        '正数 m、n 满足 mn ≤ ((m + n)/2)²，m = n 时取等号。',
        '周长一定的长方形里，正方形的面积最大，说的是同一件事。',
      ],
    )
  },
  // Tries pairs.
  proves: (answer, a, b, sum) => {
    // Walks x from 0 to sum / a in 2000 equal steps. The middle sample is exactly sum / (2a),
    // where the product peaks, so the tight tolerance works. An odd number of steps would skip the
    // peak and could make a correct answer fail.
    const best = Math.max(
      ...Array.from({ length: 2001 }, (_, at) => {
        const x = (sum / a) * (at / 2000)
        return (x * (sum - a * x)) / b
      }),
    )
    return Math.abs(best - worthOf(answer)) < 1e-6
  },
})

drawn({
  id: 'm10m-from-the-solution',
  topic: '从函数观点看一元二次方程',
  figures: (dice, step) => [
    dice.whole(step ? -6 : 1, 5),
    dice.whole(2, 8),
    dice.pick(step === 2 ? [1, 2, 3] : [1]),
    dice.pick(['b', 'c']),
  ],
  // Neither root may be 0 and the roots may not be opposite numbers, so both b and c differ from
  // 0. The first condition also protects proves, which divides by low.
  fit: (low, wide) => low !== 0 && low + wide !== 0 && 2 * low + wide !== 0,
  few: 35,
  ask: (low, wide, a, wanted) => {
    const high = low + wide
    // Expands a(x − low)(x − high). For roots 2 and 5 with a = 1 this gives b = −7 and c = 10;
    // with a = 3 both are three times as large, which is the factor that the slip right / a
    // forgets.
    const [b, c] = [-a * (low + high), a * low * high]
    const right = wanted === 'b' ? b : c
    const lead = a === 1 ? '' : a
    return worked(
      [`不等式 ${lead}x² + bx + c < 0 的解集是 {x | ${low} < x < ${high}}。求 ${wanted} 的值。`],
      wanted === 'b'
        ? [`−${a} × (${low} + ${inBrackets(high)})`, b, '']
        : [`${a} × ${inBrackets(low)} × ${inBrackets(high)}`, c, ''],
      [['解集', `解集的两端 ${low} 和 ${high}，是方程 ${lead}x² + bx + c = 0 的两个根。`]],
      [
        [-right, '负号/符号处理错误', '两根之和是 −b/a，两根之积是 c/a。'],
        a > 1
          ? [right / a, '步骤跳跃', `二次项系数是 ${a}，还要乘 ${a}。`]
          : [wanted === 'b' ? c : b, '审题错误', `这是 ${wanted === 'b' ? 'c' : 'b'} 的值。`],
      ],
      [
        '由不等式的解集求系数。',
        '把不等式、方程和函数联系起来。',
        '- 三个“二次”的关系\n- 易错：符号弄反',
        '不等式解集的端点，是对应方程的根，也是函数的零点。',
        '抛物线在 x 轴下方的一段，两头正好在 x 轴上。',
      ],
    )
  },
  proves: (answer, low, wide, a, wanted) => {
    const value = worthOf(answer)
    const high = low + wide
    // Both ends are zeros.
    const other = wanted === 'b' ? -a * low * low - value * low : (-value - a * low * low) / low
    return isSame(wanted === 'b' ? a * high * high + value * high + other : a * high * high + other * high + value, 0)
  },
})

drawn({
  id: 'm10m-outside-or-inside',
  topic: '一元二次不等式',
  figures: (dice, step) => [dice.whole(-7, 4), dice.whole(2, 9), dice.pick(['>', '<']), step ? dice.pick([1, -1]) : 1],
  // Zero is refused as a root, so the constant term does not vanish. Opposite roots are allowed,
  // and ask treats them separately in two places.
  fit: (low, wide) => low !== 0 && low + wide !== 0,
  ask: (low, wide, sign, lead) => {
    const high = low + wide
    // Writes out lead × (x − low)(x − high). For opposite roots such as −3 and 3 the middle
    // coefficient is 0, and the replace removes that term from the text. The pattern cannot hit
    // 10x, because it expects the 0 right after the plus and space.
    const term = `${lead < 0 ? '-' : ''}x² + ${-lead * (low + high)}x + ${lead * low * high}`.replace(/ \+ 0x/, '')
    // The comparison lead > 0 is evaluated first, so this is true when the sign and the opening
    // direction agree: '>' with an upward parabola or '<' with a downward one.
    const isOutside = (sign === '>') === lead > 0
    const [inside, outside] = [`${low} < x < ${high}`, `x < ${low} 或 x > ${high}`]
    const [right, wrong] = isOutside ? [outside, inside] : [inside, outside]
    // Negating the roots also swaps their order, which is why −high comes first. For opposite
    // roots this text would be the same as the right answer, so the third option then becomes x <
    // low.
    const flipped = isOutside ? `x < ${-high} 或 x > ${-low}` : `${-high} < x < ${-low}`
    return choiceRow('概念混淆', [
      '解一元二次不等式。',
      '练习由抛物线写出解集。',
      '- 一元二次不等式\n- 易错：开口向下时取错了一边',
      '开口向上时，大于 0 取两根之外，小于 0 取两根之间；开口向下时相反。',
      '不等号问的是抛物线在 x 轴的上方还是下方。',
    ])(
      `不等式 ${term} ${sign} 0 的解集是什么？`,
      `${sign} 0`,
      `方程的两根是 ${low} 和 ${high}，抛物线开口向${lead > 0 ? '上' : '下'}。`,
      right,
      `抛物线开口向${lead > 0 ? '上' : '下'}，在 x 轴${sign === '>' ? '上' : '下'}方的部分在两根之${isOutside ? '外' : '间'}。`,
      wrong,
      `在这里，抛物线在 x 轴${sign === '>' ? '下' : '上'}方。`,
      low + high === 0 ? `x < ${low}` : flipped,
      low + high === 0 ? '只取了一边。' : '两根的符号弄反了。',
    )
  },
  proves: (answer, low, wide, sign, lead) => {
    const high = low + wide
    const [first, second] = numbersIn(answer)
    // Recognises the three forms that ask can produce: two outer rays by '或', an inner interval by
    // '< x', and otherwise a single ray. Changing the wording of an option means changing these
    // tests.
    const isIn = (x: number) =>
      answer.includes('或') ? x < first || x > second : answer.includes('< x') ? x > first && x < second : x < first
    // The roots lie between −7 and 13 and are at least 2 apart, so whole numbers from −30 to 30
    // include both roots, something between them and something on either side.
    return Array.from({ length: 61 }, (_, at) => at - 30).every((x) => {
      const y = lead * (x - low) * (x - high)
      return isIn(x) === (sign === '>' ? y > 0 : y < 0)
    })
  },
})

drawn({
  id: 'm10m-where-it-is-defined',
  topic: '函数的概念',
  figures: (dice, step) => [dice.whole(-5, 6), dice.whole(-5, 6), step ? dice.pick([1, -1]) : 1],
  // The second condition puts b strictly inside the half-line where the root exists. Otherwise x ≠
  // b would exclude nothing new, and the third option, which leaves it out, would also be correct.
  // The first condition keeps both a and b away from 0.
  fit: (a, b, side) => a * b !== 0 && (b - a) * side > 0,
  few: 50,
  ask: (a, b, side) => {
    // side decides which way the half-line runs. With a = −1, b = 3 and side 1 the root needs x ≥
    // −1 and the fraction needs x ≠ 3; with side −1 the x is subtracted from a and the inequality
    // turns round.
    const root = side > 0 ? `√(x + ${-a})` : `√(${a} − x)`
    const [at, past] = side > 0 ? ['≥', '>'] : ['≤', '<']
    const right = `x ${at} ${a} 且 x ≠ ${b}`
    return choiceRow('推理不严谨', [
      '求函数的定义域。',
      '练习同时考虑几个条件。',
      '- 定义域\n- 易错：只考虑了一个条件',
      '被开方数不小于 0，分母不等于 0，几个条件要同时满足。',
      '定义域是让每一部分都有意义的 x 的全体，所以取公共部分。',
    ])(
      `函数 f(x) = ${root} + 1/(x + ${-b}) 的定义域是什么？`,
      root,
      '被开方数不能是负数，分母也不能是 0。',
      right,
      `由根号得 x ${at} ${a}，由分母得 x ≠ ${b}。`,
      `x ${past} ${a} 且 x ≠ ${b}`,
      `x = ${a} 时，根号里是 0，有意义。`,
      `x ${at} ${a}`,
      `x = ${b} 时，分母是 0。`,
    )
  },
  proves: (answer, a, b, side) => {
    // Treats the answer as an inequality followed by one excluded point, so the second number in
    // the text must be that point. For the option without an excluded point the index gives
    // undefined, which equals no x.
    const isIn = (x: number) => meets(x, answer) && x !== numbersIn(answer)[1]
    // JavaScript gives NaN for the root of a negative number and Infinity for division by zero.
    // One finiteness test therefore covers both conditions of the domain.
    return Array.from({ length: 41 }, (_, at) => at - 20).every(
      (x) => isIn(x) === Number.isFinite(Math.sqrt(side * (x - a)) + 1 / (x - b)),
    )
  },
})

drawn({
  id: 'm10m-piece-by-piece',
  topic: '函数的表示与分段函数',
  figures: (dice, step) => [
    dice.whole(1, 6),
    dice.whole(1, [4, 5, 6][step]),
    dice.whole(1, [4, 6, 9][step]),
    step ? '双' : '单',
  ],
  // For a double application x > a makes the inner value a − x negative, so the first formula
  // applies twice. For a single one only x = a is refused, which would give 0.
  fit: (a, _, x, kind) => (kind === '单' ? x !== a : x > a),
  few: 60,
  ask: (a, b, x, kind) => {
    // f(x) = x + a for negative x, else x² + b.
    const rule = `f(x) = x + ${a}（x < 0），f(x) = x² + ${b}（x ≥ 0）`
    const at = (value: number) => (value < 0 ? value + a : value * value + b)
    const isSingle = kind === '单'
    // x is at least 1, so −x falls in the first branch and inner is a − x. With a = 2, b = 3 and x
    // = 5 it is −3, and a second application gives −1. Using the second formula there instead
    // would give 12, which is offered as a slip.
    const inner = at(-x)
    return worked(
      [`函数 ${rule}。求 ${isSingle ? `f(−${x})` : `f(f(−${x}))`} 的值。`],
      isSingle ? [`−${x} + ${a}`, inner, ''] : [`${inner} + ${a}`, at(inner), ''],
      [[`f(−${x})`, `−${x} < 0，用第一个式子，得 ${inner}。`]],
      [
        isSingle
          ? [x * x + b, '审题错误', `−${x} 小于 0，不能用第二个式子。`]
          : [inner, '步骤跳跃', `这是 f(−${x})，还要再求一次函数值。`],
        isSingle
          ? [x + a, '负号/符号处理错误', '代入时漏了负号。']
          : [inner * inner + b, '审题错误', `${inner} 小于 0，第二次也用第一个式子。`],
      ],
      [
        '求分段函数的值。',
        '练习按范围选择式子。',
        '- 分段函数\n- 易错：用错了式子',
        '先看自变量在哪个范围，再代入那一段的式子。',
        '分段函数是一个函数，只是不同的自变量走不同的路。',
      ],
    )
  },
  proves: (answer, a, b, x, kind) => {
    // Repeats the rule from ask rather than sharing it, so a change to the function has to be made
    // in both places. The value 0 belongs to the second branch.
    const at = (value: number) => (value < 0 ? value + a : value * value + b)
    return worthOf(answer) === (kind === '单' ? at(-x) : at(at(-x)))
  },
})

drawn({
  id: 'm10m-undo-the-function',
  topic: '单调性与最值',
  figures: (dice, step) => [
    dice.whole(2, 5),
    dice.whole(step ? -9 : 1, 9),
    dice.whole(step ? -9 : 1, 9),
    dice.pick(step ? ['增', '减'] : ['增']),
  ],
  // Divisibility makes the border whole, and b ≠ c keeps it from being 0. The last condition rules
  // out a = 2: dividing by a − 1 = 1 changes nothing, so the option that forgets the division
  // would match the right answer.
  fit: (a, b, c) =>
    b * c !== 0 && (c - b) % (a - 1) === 0 && b !== c && Math.abs((c - b) / (a - 1)) !== Math.abs(c - b),
  few: 20,
  ask: (a, b, c, kind) => {
    const border = (c - b) / (a - 1)
    // After f is removed, (a − 1)m is compared with c − b. a is at least 2, so dividing does not
    // turn the sign; only a decreasing f does. For an increasing f(3m + 1) > f(m + 7) this gives
    // 2m > 6 and m > 3.
    const [sign, back] = kind === '增' ? ['>', '<'] : ['<', '>']
    return choiceRow('概念混淆', [
      '由函数值的大小，求自变量的范围。',
      '练习利用单调性去掉“f”。',
      '- 单调性的应用\n- 易错：减函数也照原来的方向写',
      '增函数的函数值越大，自变量越大；减函数正好相反。',
      '不知道 f 的式子，也能比较自变量，因为单调性说明了它们的次序。',
    ])(
      `f(x) 是 R 上的${kind}函数，且 f(${a}m + ${b}) > f(m + ${c})。m 的取值范围是什么？`,
      `${kind}函数`,
      `${kind}函数的函数值较大时，自变量较${kind === '增' ? '大' : '小'}。`,
      `m ${sign} ${border}`,
      `${a}m + ${b} ${sign} m + ${c}，解得 m ${sign} ${border}。`,
      `m ${back} ${border}`,
      '不等号的方向弄反了。',
      `m ${sign} ${c - b}`,
      `移项后是 ${a - 1}m，还要除以 ${a - 1}。`,
    )
  },
  proves: (answer, a, b, c, kind) => {
    // Uses the cube, or its negative, as one concrete monotonic function. The question leaves f
    // open, but only its direction affects the answer, so one example of each direction is enough.
    const f = (x: number) => (kind === '增' ? x ** 3 : -(x ** 3))
    const border = numbersIn(answer)[0]
    return Array.from({ length: 81 }, (_, at) => at - 40).every(
      (m) => (answer.includes('>') ? m > border : m < border) === f(a * m + b) > f(m + c),
    )
  },
})

drawn({
  id: 'm10m-odd-and-a-constant',
  topic: '奇偶性',
  figures: (dice, step) => [dice.whole(1, [3, 5, 9][step]), dice.whole(-9, 9), dice.whole(-15, 20)],
  // c ≠ 0 keeps the function from being odd as a whole, value ≠ c keeps its odd part from being 0
  // at x, and 2c ≠ value keeps the answer from being 0.
  fit: (_, c, value) => c !== 0 && value !== c && value !== 0 && 2 * c !== value && 2 * c - value !== value + c,
  // The odd part is value − c at x and so c − value at −x; adding the constant again gives 2c −
  // value. With c = 3 and f(x) = 10 the odd part is 7, so f(−x) = −7 + 3 = −4. The unknown
  // coefficients a and b never have to be found.
  ask: (x, c, value) =>
    worked(
      [`函数 f(x) = ax³ + bx + ${c}，且 f(${x}) = ${value}。求 f(−${x}) 的值。`],
      [`2 × ${inBrackets(c)} − ${inBrackets(value)}`, 2 * c - value, ''],
      [['ax³ + bx', `这一部分是奇函数，在 ${x} 处等于 ${value - c}，在 −${x} 处是它的相反数。`]],
      [
        [-value, '概念混淆', `f(x) 本身不是奇函数，因为有常数 ${c}。`],
        [c - value, '计算错误', `f(−${x}) = −(${value} − ${inBrackets(c)}) + ${inBrackets(c)}，常数用了两次。`],
      ],
      [
        '由一个函数值求对称的自变量的函数值。',
        '练习把函数分成奇函数和常数两部分。',
        '- 奇函数\n- 易错：忽略常数',
        'ax³ + bx 是奇函数，所以 f(x) + f(−x) = 2 × 常数。',
        '图象关于点 (0, 常数) 对称，对称的两点高度的平均数就是这个常数。',
      ],
    ),
  // With a cube and a line that fit.
  proves: (answer, x, c, value) =>
    [0, 2].every((a) => {
      // Picks b so that the function really takes the given value at x, then evaluates it at −x.
      // Passing for both a = 0 and a = 2 supports the claim that the answer does not depend on the
      // coefficients. x is at least 1, so the division is defined.
      const b = (value - c - a * x ** 3) / x
      return isSame(-a * x ** 3 - b * x + c, worthOf(answer))
    }),
})

drawn({
  id: 'm10m-is-a-power-function',
  topic: '幂函数',
  figures: (dice, step) => [dice.whole(2, [7, 9, 12][step]), dice.whole(1, [5, 8, 12][step]), dice.pick(['增', '减'])],
  // Keeps the middle coefficient q − p away from 0, 1 and −1, because factor writes it out as it
  // is. It also rules out p = q, where the sign slip would be the other root instead of a number
  // that fails the equation.
  fit: (p, q) => Math.abs(p - q) > 1,
  few: 30,
  ask: (p, q, kind) => {
    // Setting the coefficient to 1 gives (m − p)(m + q) = 0, so there is one positive and one
    // negative root, and the direction of the function chooses between them. With p = 5 and q = 3
    // the equation is m² − 2m − 14 = 1, with roots 5 and −3.
    const right = kind === '增' ? p : -q
    const [b, c] = [q - p, 1 - p * q]
    const factor = `m² + ${b}m + ${c}`
    return worked(
      [`f(x) = (${factor})xᵐ 是幂函数，而且在 (0, +∞) 上是${kind}函数。求 m 的值。`],
      ['m', right, ''],
      [['幂函数', `幂函数的系数是 1，所以 ${factor} = 1，得 m = ${p} 或 m = ${-q}。`]],
      [
        [
          kind === '增' ? -q : p,
          '推理不严谨',
          `m ${kind === '增' ? '< 0 时，在 (0, +∞) 上是减函数' : '> 0 时，在 (0, +∞) 上是增函数'}。`,
        ],
        [-right, '负号/符号处理错误', '解一元二次方程时符号弄反了。'],
      ],
      [
        '由幂函数的条件求字母。',
        '理解幂函数的定义和单调性。',
        '- 幂函数\n- 易错：忘了检查单调性',
        `系数等于 1；指数大于 0 时在 (0, +∞) 上递增，小于 0 时递减。`,
        '幂函数的形状完全由指数决定，所以系数只能是 1。',
      ],
    )
  },
  proves: (answer, p, q, kind) => {
    const m = worthOf(answer)
    // Checks the coefficient, then the direction by comparing the power at 2 with its value 1 at x
    // = 1: it is greater for a positive exponent and smaller for a negative one.
    return m * m + (q - p) * m + 1 - p * q === 1 && (kind === '增' ? 2 ** m > 1 : 2 ** m < 1)
  },
})

drawn({
  id: 'm10m-part-of-an-exponent',
  topic: '指数幂的运算',
  figures: (dice, step) => [
    dice.whole(2, [5, 6, 9][step]),
    dice.whole(2, [3, 4, 4][step]),
    dice.whole(1, [3, 4, 5][step]),
    step ? dice.pick([1, -1]) : 1,
  ],
  // root is at least 2, so with no common factor the exponent is a fraction in lowest terms and
  // never a whole number. The other limits keep the printed powers below 1000.
  fit: (base, root, power) => gcd(root, power) === 1 && base ** root < 1000 && base ** power < 1000,
  few: 8,
  ask: (base, root, power, sign) => {
    // The number shown is base to the power root, so taking that root returns base. For 8 to the
    // power 2/3, base is 2, root is 3 and power is 2, which gives 4; a negative exponent gives
    // 1/4.
    const value = base ** power
    const right = sign > 0 ? value : `1/${value}`
    const exponent = `${sign < 0 ? '−' : ''}${power}/${root}`
    return worked(
      [`${base ** root} 的 ${exponent} 次方等于多少？`, `计算：${base ** root} 的 ${exponent} 次幂。`],
      [sign > 0 ? (power > 1 ? `${base}${raised(power)}` : `${base}`) : `1 ÷ ${value}`, right, ''],
      [
        [
          exponent,
          `${base ** root} = ${base}${raised(root)}，先开 ${root} 次方得 ${base}${sign < 0 ? '，再取倒数' : ''}。`,
        ],
      ],
      [
        [neat((base ** root * power) / root), '概念混淆', '指数不是乘数，不能用底数去乘它。'],
        [
          sign > 0 ? base ** power + 1 : value,
          sign > 0 ? '计算错误' : '概念混淆',
          sign > 0 ? `再算一次 ${base} 的 ${power} 次方。` : '负指数还要取倒数。',
        ],
      ],
      [
        '计算分数指数幂。',
        '理解分数指数的意义。',
        '- 分数指数幂\n- 易错：把指数当成乘数',
        '指数的分母表示开几次方，分子表示几次方，负号表示取倒数。',
        '这样规定以后，整数指数的运算法则对分数指数也成立。',
      ],
    )
  },
  // Raises the answer to the power root, so the comparison needs no fractional exponent. It checks
  // a ratio against 1 because the two sides can be huge or, for negative exponents, tiny, and a
  // fixed difference would not suit both.
  proves: (answer, base, root, power, sign) =>
    Math.abs(worthOf(answer) ** root / (base ** root) ** (sign * power) - 1) < 1e-9,
})

drawn({
  id: 'm10m-always-through',
  topic: '指数函数',
  figures: (dice, step) => [
    dice.whole(step ? -9 : 1, 9),
    dice.whole(step ? -9 : 1, 9),
    step === 2 ? dice.whole(2, 5) : 1,
  ],
  // p and q differ from 0 so that both shifts show in the formula, and the last condition keeps
  // the fixed point off the x axis.
  fit: (p, q, times) => p !== 0 && q !== 0 && q + times !== 0,
  few: 60,
  ask: (p, q, times) => {
    // The exponent is x − p, so the superscript sign is the opposite of p's and raised gets the
    // absolute value. With p = 2, q = −3 and times = 1 the fixed point is (2, −2).
    const exponent = `ˣ${p > 0 ? '⁻' : '⁺'}${raised(Math.abs(p))}`
    const rule = `y = ${times === 1 ? '' : times}a${exponent} + ${q}`
    const right = `(${p}, ${q + times})`
    // The answer is a point, not a number, so the object is put together here. ways lists two
    // further spellings of the same point, one without the space and one with a full-width comma,
    // and they must be kept in step with right.
    return {
      content: [`a > 0 且 a ≠ 1。函数 ${rule} 的图象总经过哪个点？`],
      answer: right,
      ways: [`(${p},${q + times})`, `经过(${p}，${q + times})`],
      keys: [['总经过', '不管 a 是多少，a 的 0 次方都是 1。']],
      analysis: `<p>指数等于 0 时，x = ${p}，y = ${times} + ${inBrackets(q)} = ${q + times}，所以是 <b>${right}</b>。</p>`,
      slips: [
        [`(${-p}, ${q + times})`, '负号/符号处理错误', '让指数等于 0，求 x 时符号弄反了。'],
        [`(${p}, ${q})`, '计算错误', `a 的 0 次方是 1，不是 0，还要加${times === 1 ? ' 1' : `上 ${times}`}。`],
      ],
      layers: [
        '求指数型函数的图象经过的定点。',
        '练习利用 a⁰ = 1。',
        '- 定点\n- 易错：以为 a⁰ = 0',
        'a > 0 且 a ≠ 1 时，a⁰ = 1。',
        `1. 令指数等于 0，x = ${p}。\n2. 求 y。\n3. 得 **${right}**。`,
        '所有指数函数都经过 (0, 1)，平移以后，这个点也跟着平移。',
      ],
    }
  },
  proves: (answer, p, q, times) => {
    const [x, y] = numbersIn(answer)
    // Only an exponent of 0 gives the same power for bases 0.5, 2 and 7, so a point with the wrong
    // x fails for at least one of them. The set includes a base below 1 and two above it.
    return [0.5, 2, 7].every((a) => isSame(times * a ** (x - p) + q, y))
  },
})

drawn({
  id: 'm10m-change-the-base',
  topic: '对数及其运算',
  figures: (dice, step) => [
    dice.pick([2, 3, 5]),
    dice.pick([2, 3, 5, 7]),
    dice.whole(1, step + 2),
    dice.whole(1, step + 2),
  ],
  // Different bases keep each logarithm from being a whole number by itself, so the change of base
  // is really needed. m × n > 1 excludes the case where both exponents are 1, and the limits bound
  // the printed numbers.
  fit: (a, b, m, n) => a !== b && m * n > 1 && b ** m < 700 && a ** n < 700,
  few: 15,
  ask: (a, b, m, n) => {
    // The arguments are crossed on purpose: the first logarithm takes a power of the second one's
    // base and the other way round. With a = 2, b = 3, m = 2 and n = 3 it reads log₂ 9 × log₃ 8,
    // and the product is 2 × 3 = 6.
    const term = `log${lowered(a)} ${b ** m} × log${lowered(b)} ${a ** n}`
    return worked(
      [`计算：${term}`],
      [`${m} × ${n}`, m * n, ''],
      [[term, `${b ** m} 是 ${b} 的 ${m} 次方，${a ** n} 是 ${a} 的 ${n} 次方，再用换底公式。`]],
      [
        [m + n, '公式误用', '两个对数相乘，提出来的指数也相乘。'],
        [m * n + 1, '计算错误', `log${lowered(a)} ${b} × log${lowered(b)} ${a} = 1，是乘 1，不是加 1。`],
      ],
      [
        '求底数不同的两个对数的积。',
        '练习换底公式。',
        '- 换底公式\n- 易错：指数该乘的却相加',
        'logₐ b × log_b a = 1；真数的指数可以提到前面。',
        '换成同样的底以后，分子和分母正好约去。',
      ],
    )
  },
  proves: (answer, a, b, m, n) =>
    Math.abs((Math.log(b ** m) / Math.log(a)) * (Math.log(a ** n) / Math.log(b)) - worthOf(answer)) < 1e-9,
})

drawn({
  id: 'm10m-order-of-logs',
  topic: '对数函数',
  figures: (dice, step) => [
    dice.whole(2, 9),
    dice.whole(2, 40),
    dice.whole(2, 40),
    dice.pick(step ? ['大', '小'] : ['大']),
  ],
  fit: (_, one, other) => one !== other,
  ask: (a, one, other, kind) => {
    // The same digit serves both cases: 3 is the base 3 for an increasing function and 0.3 for a
    // decreasing one. It starts at 2, so the base is never 1.
    const base = kind === '大' ? `${a}` : `0.${a}`
    // one > other is evaluated first and then compared with whether the base exceeds 1. For base
    // 0.3 with 5 and 8, both parts are false, so they agree and m > n, as a decreasing function
    // requires.
    const isGreater = one > other === (kind === '大')
    const [right, wrong] = isGreater ? ['m > n', 'm < n'] : ['m < n', 'm > n']
    return choiceRow('概念混淆', [
      '比较两个对数的大小。',
      '练习利用对数函数的单调性。',
      '- 对数函数的单调性\n- 易错：不看底数',
      '底数大于 1，对数函数递增；底数在 0 和 1 之间，递减。',
      '同底的对数只要比较真数，不用算出它们的值。',
    ])(
      `设 m 是以 ${base} 为底 ${one} 的对数，n 是以 ${base} 为底 ${other} 的对数。哪个关系正确？`,
      `以 ${base} 为底`,
      `底数${kind === '大' ? '大于 1，函数递增' : '在 0 和 1 之间，函数递减'}。`,
      right,
      `${one} ${one > other ? '>' : '<'} ${other}，函数${kind === '大' ? '递增' : '递减'}。`,
      wrong,
      '没有看清底数和单调性。',
      'm = n',
      '真数不同，对数也不同。',
    )
  },
  proves: (answer, a, one, other, kind) => {
    const logOf = (x: number) => Math.log(x) / Math.log(kind === '大' ? a : a / 10)
    // Compares the whole text, so the options in ask must keep exactly this spacing. For a base
    // below 1 the divisor in logOf is negative, which reverses the order without a separate case.
    return answer === `m ${logOf(one) > logOf(other) ? '>' : '<'} n`
  },
})

drawn({
  id: 'm10m-how-often-halved',
  topic: '函数的零点与二分法',
  figures: (dice, step) => [
    dice.whole(1, [2, 5, 9][step]),
    dice.pick(
      [
        [0.1, 0.2],
        [0.1, 0.05, 0.01],
        [0.05, 0.01, 0.001],
      ][step],
    ),
  ],
  // The length has to be strictly below close. If the ratio were exactly 8, three halvings would
  // only equal close and a fourth would be needed, which the rounding in ask would not count.
  fit: (long, close) => !Number.isInteger(Math.log2(long / close)),
  few: 4,
  ask: (long, close) => {
    // Rounds up the number of halvings. From length 1 to below 0.1, log₂ 10 is about 3.3, so 4 are
    // needed: three leave 0.125 and four leave 0.0625.
    const right = Math.ceil(Math.log2(long / close))
    return worked(
      [
        `函数 f(x) 的图象连续不断，在区间 (0, ${long}) 内有一个零点。每次把区间平分，取含零点的一半。至少平分几次，区间的长度才小于 ${close}？`,
      ],
      [`n`, right, '次'],
      [['平分', `平分 n 次后，长度是 ${long} ÷ 2ⁿ。`]],
      [
        [right - 1, '推理不严谨', `平分 ${right - 1} 次后，长度是 ${long}/${2 ** (right - 1)}，还不小于 ${close}。`],
        [Math.ceil(long / close), '概念混淆', '每次剩下一半，不是每次减少同样的长度。'],
      ],
      [
        '求二分法需要的次数。',
        '理解二分法每次把范围缩小一半。',
        '- 二分法\n- 易错：少算一次',
        `${long} ÷ 2ⁿ < ${close}，2ⁿ > ${neat(long / close)}，n 最小是 ${right}。`,
        '每次减半，范围缩小得很快：平分 10 次，就只剩不到千分之一。',
      ],
    )
  },
  proves: (answer, long, close) => {
    let [length, times] = [long, 0]
    // Counts by actually halving, without logarithms. The loop goes on while the length equals
    // close, which matches the strict wording of the question.
    while (length >= close) {
      length /= 2
      times++
    }
    return numbersIn(answer).at(-1) === times
  },
})

drawn({
  id: 'm10m-louder-by-tens',
  topic: '函数模型的应用',
  figures: (dice, step) => [
    dice.whole(2, [5, 8, 11][step]) * 10,
    dice.whole(1, [3, 4, 5][step]),
    dice.pick(['声', '酸'].slice(0, step ? 2 : 1)),
  ],
  // low is drawn as a multiple of ten and serves both kinds: as decibels directly and as a pH
  // after division by ten. The limits hold the louder sound to 120 decibels and the higher pH
  // below 14.
  fit: (low, more, kind) => (kind === '声' ? low + 10 * more <= 120 : low / 10 > 0 && low / 10 + more < 14),
  few: 8,
  ask: (low, more, kind) => {
    const isSound = kind === '声'
    // The larger quantity has to come first so that the factor exceeds 1. That is the higher level
    // for sound but the lower pH for acid: 60 against 40 decibels and pH 4 against pH 6 both give
    // 10² = 100.
    const [first, second] = isSound ? [low + 10 * more, low] : [low / 10, low / 10 + more]
    return worked(
      [
        isSound
          ? `声音的强度级 L = 10 lg(I/I₀)，I 是声音的强度，I₀ 是常数，L 的单位是分贝。${first} 分贝的声音，强度是 ${second} 分贝的多少倍？`
          : `溶液的 pH = −lg c，c 是氢离子的浓度。pH 为 ${first} 的溶液，氢离子的浓度是 pH 为 ${second} 的多少倍？`,
      ],
      [
        isSound ? `10^((${first} − ${second}) ÷ 10)`.replace(/.*/, `10 的 ${more} 次方`) : `10 的 ${more} 次方`,
        10 ** more,
        '倍',
      ],
      [
        [
          isSound ? '10 lg' : '−lg c',
          isSound ? `相差 ${10 * more} 分贝，lg 的值相差 ${more}。` : `pH 相差 ${more}，lg 的值也相差 ${more}。`,
        ],
      ],
      [
        [isSound ? neat(first / second) : neat(second / first), '概念混淆', '对数的比不是原来的量的比。'],
        [isSound ? 10 * more : more, '概念混淆', '这是对数尺度上的差，要还原成倍数。'],
      ],
      [
        '由对数尺度上的差，求原来的量相差几倍。',
        '理解对数模型。',
        '- 对数模型\n- 易错：把差当成倍数',
        'lg a − lg b = lg(a/b)，所以 lg 的值相差 n，原来的量相差 10 的 n 次方倍。',
        '相差很多倍的量，用对数写成不大的数，就容易比较和记录。',
      ],
    )
  },
  // Both kinds come down to a factor of 10 to the power more, so low and the kind play no part in
  // the check.
  proves: (answer, _, more) => Math.abs(Math.log10(numbersIn(answer).at(-1)!) - more) < 1e-9,
})

// The tea rows share one set of data. Above the room's 25 ℃ the readings are 60, 40, 27 and 18,
// close to a factor of 2/3 each time; the next would be 12, which gives the 37 ℃ used further
// down. Changing one of these numbers means adjusting the related rows by hand, since no proves
// checks them.
listed({
  id: 'm10m-steps-of-a-model',
  topic: '数学建模活动',
  rows: `
    要研究“一杯茶多久凉到适合喝的温度”，建模时第一步做什么？ | 第一步 | 先弄清问题里有哪些量。 | 明确要研究的量和条件 | 先确定温度、时间、室温这些量，才知道要建立什么关系。 | 选一个学过的函数来套用 | 还不知道量之间的关系，无法选择函数。 | 写出研究报告 | 报告是最后写的。
    测得茶水的温度：开始 85 ℃，5 分钟后 65 ℃，10 分钟后 52 ℃，15 分钟后 43 ℃，室温 25 ℃。一次函数适合描述它吗？ | 65 ℃，10 分钟后 52 ℃ | 每 5 分钟下降得一样多吗？ | 不适合，降得越来越慢 | 依次下降 20、13、9，不是均匀下降。 | 适合，温度一直在下降 | 一直下降不等于均匀下降。 | 适合，时间是均匀的 | 时间均匀，温度的变化却不均匀。
    茶水的温度减去室温后，每 5 分钟大约变为原来的 2/3。用哪种函数描述“温差”最合适？ | 变为原来的 2/3 | 相同的时间里，比值不变。 | 指数函数 | 每经过相同的时间乘同一个数，是指数型变化。 | 一次函数 | 一次函数是每次减少同样多。 | 二次函数 | 二次函数会先降后升，而温差一直在减小。
    建立模型后，算出第 20 分钟的水温是 37 ℃，实际测得 37.2 ℃。这说明什么？ | 实际测得 37.2 ℃ | 模型和实际相差多少？ | 模型在这里符合得较好 | 相差很小，可以接受。 | 模型完全错误，应当丢掉 | 测量总有误差，相差 0.2 ℃ 不算大。 | 以后不用再检验 | 一次符合不能保证别的时刻也符合。
    用人口数据建立模型，预测出 200 年后人口是现在的 1000 倍。应当怎样对待这个结果？ | 200 年后 | 条件会一直不变吗？ | 检查模型适用的范围 | 增长会受到资源等条件的限制，模型不能无限推下去。 | 直接写进报告的结论里 | 明显不合理的结果要先检查。 | 把 1000 倍改成 10 倍 | 随意改动结果不是科学的做法。
    研究停车场怎样划车位时，假设“每辆车的长和宽都相同”。这样假设有什么作用？ | 假设 | 实际的车有大有小，都考虑会怎样？ | 简化问题，便于计算 | 先抓住主要的因素，得到可以求解的模型。 | 使结果完全准确 | 假设和实际有差别，结果只是近似的。 | 使问题不需要数据 | 仍然需要车的尺寸等数据。
    两个模型都能描述测得的数据，一个有 2 个参数，另一个有 8 个参数，误差差不多。通常选哪个？ | 误差差不多 | 效果差不多时，哪个更好用？ | 参数较少的 | 简单的模型容易解释，预测时也往往更可靠。 | 参数较多的 | 参数太多容易只是凑合已有的数据。 | 两个的平均 | 没有理由把两个模型平均。
    调查同学们每天用手机的时间来建立模型，只在网上发问卷。数据可能有什么问题？ | 只在网上发问卷 | 很少上网的人会看到问卷吗？ | 很少用手机的人被漏掉 | 样本偏向用得多的人，得到的时间会偏长。 | 数据太多，无法处理 | 计算机能处理很多数据。 | 问卷不能调查时间 | 问卷可以问时间。
    写建模报告时，下面哪一项最不能少？ | 最不能少 | 别人怎样知道你的结论可不可信？ | 假设、数据来源和检验结果 | 有了它们，别人才能判断和重复你的研究。 | 漂亮的封面和插图 | 它们不影响结论是否可信。 | 小组成员的考试成绩 | 它和研究的问题无关。
  `,
  ask: choiceRow('推理不严谨', [
    '判断建模过程中的一个做法。',
    '了解数学建模的步骤。',
    '- 数学建模\n- 易错：不检验就下结论',
    '提出问题，作出假设，建立模型，求解，再用实际检验，必要时改进。',
    '模型是对现实的简化，它的价值在于能解释和预测，而不在于样样都像。',
  ]),
})

drawn({
  id: 'm10m-degrees-to-radians',
  topic: '任意角与弧度制',
  figures: (dice, step) => [
    dice.whole(1, [24, 40, 60][step]) * dice.pick([15, 20, 18]) * (step === 2 ? dice.pick([1, -1]) : 1),
    dice.pick(['弧', '度']),
  ],
  // Angles of two full turns or more are dropped, as are multiples of 180°, which would be whole
  // multiples of π.
  fit: (degrees) => Math.abs(degrees) < 720 && degrees % 180 !== 0,
  few: 40,
  ask: (degrees, to) => {
    // Writes value / by as a reduced multiple of π and leaves out a factor or denominator of 1.
    // For 150° it gives 5π/6 with 180; with 360 and 90 it gives 5π/12 and 5π/3, the results of
    // mistaking π for a full turn or a right angle.
    const radians = (value: number, by: number) => {
      const shared = gcd(value, by)
      const [top, bottom] = [value / shared, by / shared]
      return `${top === 1 ? '' : top === -1 ? '-' : top}π${bottom === 1 ? '' : `/${bottom}`}`
    }
    const right = radians(degrees, 180)
    const isTo = to === '弧'
    const options = isTo
      ? [right, radians(degrees, 360), radians(degrees, 90)]
      : [`${degrees}°`, `${2 * degrees}°`, `${degrees / 2}°`]
    return choiceRow('公式误用', [
      '在角度和弧度之间换算。',
      '练习换算角的单位。',
      '- 弧度制\n- 易错：把 π 当成 360°',
      'π 弧度 = 180°。',
      '弧度是弧长与半径的比，半圆的弧长是 π 个半径，所以 π 对应 180°。',
    ])(
      isTo ? `${degrees}° 等于多少弧度？` : `${right} 弧度等于多少度？`,
      isTo ? `${degrees}°` : right,
      'π 弧度就是 180°。',
      options[0],
      isTo ? `${degrees} × π/180。` : '把 π 换成 180°。',
      options[1],
      isTo ? 'π 弧度是 180°，不是 360°。' : 'π 弧度是 180°，不是 360°。',
      options[2],
      isTo ? 'π 弧度是 180°，不是 90°。' : 'π 弧度是 180°，不是 90°。',
    )
  },
  proves: (answer, degrees, to) => {
    // Number parsing does not accept the typographic minus sign, so it is replaced by a hyphen
    // here and again in the line below. parseFloat then stops at the degree sign.
    if (to === '度') return Number.parseFloat(answer.replace('−', '-')) === degrees
    const [top, bottom = '1'] = answer.replace('−', '-').split('/')
    const times = top.replace('π', '')
    // Turns the multiple of π back into degrees. A bare π or −π has no digits in front, so those
    // two cases are given 1 and −1 explicitly.
    return isSame(((times === '' ? 1 : times === '-' ? -1 : Number(times)) * 180) / Number(bottom), degrees)
  },
})

/**
 * The keys are the texts of rounded absolute values, so they must match neat's output character
 * for character: 0.57735, for instance, has no trailing zero. Zero has no entry.
 */
const SURDS: Record<string, string> = {
  '0.5': '1/2',
  '0.707107': '√2/2',
  '0.866025': '√3/2',
  '1.732051': '√3',
  '0.57735': '√3/3',
  '1': '1',
}
/**
 * Looks up the size and puts the sign in front. A value outside the table would put the word
 * "undefined" into the question, so a new acute angle or function needs its values added above.
 */
const surdOf = (value: number) => (value < 0 ? '−' : '') + SURDS[String(neat(Math.abs(value)))]

drawn({
  id: 'm10m-beyond-a-right-angle',
  topic: '三角函数的定义与诱导公式',
  figures: (dice, step) => [
    dice.pick([30, 45, 60]),
    dice.pick([[180], [180, 360], [180, 360, 540, 720]][step]),
    dice.pick([1, -1]),
    dice.pick(['sin', 'cos', 'tan']),
  ],
  few: 18,
  ask: (acute, turn, sign, name) => {
    // The angle is a multiple of 180° plus or minus the acute one, so its function value has the
    // acute angle's size and only the sign can differ. With 180, 1 and 30 the angle is 210° and
    // its sine is −1/2.
    const angle = turn + sign * acute
    const of = (degrees: number, what: string) => {
      const rad = (degrees * Math.PI) / 180
      return what === 'sin' ? Math.sin(rad) : what === 'cos' ? Math.cos(rad) : Math.tan(rad)
    }
    const right = surdOf(of(angle, name))
    const wrong = surdOf(-of(angle, name))
    // Uses the value of the complementary function, the usual mix-up between 30° and 60°. At 45°
    // that value has the same size as the right one and would repeat an option, so 0 or 1/2 takes
    // its place.
    const other =
      name === 'tan'
        ? acute === 45
          ? '0'
          : surdOf(1 / of(angle, name))
        : acute === 45
          ? '1/2'
          : surdOf(of(angle, name === 'sin' ? 'cos' : 'sin'))
    return choiceRow('负号/符号处理错误', [
      '求一个大于 90° 的角的三角函数值。',
      '练习用诱导公式化成锐角。',
      '- 诱导公式\n- 易错：符号弄错',
      '先化成锐角的同名函数，再看原来的角在第几象限，确定符号。',
      '终边的位置决定符号，和 x 轴的夹角决定大小。',
    ])(
      `${name} ${angle}° 的值是多少？`,
      `${angle}°`,
      `${angle}° = ${turn}° ${sign > 0 ? '+' : '−'} ${acute}°。`,
      right,
      `化成 ${acute}° 的函数值，再由终边所在的象限确定符号。`,
      wrong,
      '符号弄反了，要看终边在第几象限。',
      other,
      acute === 45 ? `45° 的函数值记错了。` : `${acute}° 的函数值和 ${90 - acute}° 的弄混了。`,
    )
  },
  proves: (answer, acute, turn, sign, name) => {
    const rad = ((turn + sign * acute) * Math.PI) / 180
    // Works out the tangent as sine over cosine, where ask calls Math.tan, and measures the surd
    // text against that decimal value.
    const value = name === 'sin' ? Math.sin(rad) : name === 'cos' ? Math.cos(rad) : Math.sin(rad) / Math.cos(rad)
    return Math.abs(worthOf(answer) - value) < 1e-9
  },
})

drawn({
  id: 'm10m-sum-then-product',
  topic: '同角三角函数的关系',
  figures: (dice, step) => [
    dice.whole(1, [5, 7, 9][step]),
    dice.whole(2, [5, 8, 10][step]),
    dice.pick(step ? ['+', '−'] : ['+']),
  ],
  // A sum or difference of sine and cosine cannot exceed √2, so the ratio is held below 1.4 and
  // such an angle exists. a = b would make the product 0.
  fit: (a, b) => gcd(a, b) === 1 && a / b < 1.4 && a !== b,
  few: 8,
  ask: (a, b, sign) => {
    // Squaring gives 1 ± 2 sin α cos α, so the product is this numerator over 2b². For a sum of
    // 1/2 it is (1 − 4) / 8 = −3/8; for a difference the numerator changes sign.
    const top = sign === '+' ? a * a - b * b : b * b - a * a
    const right = fraction(top, 2 * b * b)
    return worked(
      [`已知 sin α ${sign} cos α = ${a}/${b}。求 sin α cos α 的值。`],
      [sign === '+' ? `((${a}/${b})² − 1) ÷ 2` : `(1 − (${a}/${b})²) ÷ 2`, right, ''],
      [[`${a}/${b}`, '两边平方，再用 sin² α + cos² α = 1。']],
      [
        [fraction(top, b * b), '步骤跳跃', '平方后中间一项是 2 sin α cos α，还要除以 2。'],
        [fraction(-top, 2 * b * b), '负号/符号处理错误', '移项时符号弄反了。'],
      ],
      [
        '由正弦与余弦的和或差，求它们的积。',
        '练习用平方关系。',
        '- 平方关系\n- 易错：漏了 2',
        '(sin α ± cos α)² = 1 ± 2 sin α cos α。',
        '平方和总是 1，所以和与积互相决定。',
      ],
    )
  },
  // Puts the product back into the squared identity and compares it with (a / b)², so no angle has
  // to be found.
  proves: (answer, a, b, sign) => isSame(1 + (sign === '+' ? 2 : -2) * worthOf(answer), (a / b) ** 2),
})

drawn({
  id: 'm10m-length-of-a-wave',
  topic: '三角函数的图象与性质',
  figures: (dice, step) => [
    dice.whole(2, 9),
    dice.whole(2, [9, 12, 12][step]),
    dice.pick([['sin'], ['sin', 'cos'], ['tan', 'cos']][step]),
    dice.pick([3, 4, 6]),
  ],
  ask: (height, times, name, phase) => {
    // Writes top / bottom times π in lowest terms, leaving out a factor or denominator of 1. For
    // 4x it gives π/2 for sine and cosine and π/4 for the tangent. height and phase do not affect
    // the period and are there only to be ignored.
    const wave = (top: number, bottom: number) => {
      const shared = gcd(top, bottom)
      return `${top / shared === 1 ? '' : top / shared}π${bottom === shared ? '' : `/${bottom / shared}`}`
    }
    const isTan = name === 'tan'
    const [right, wrong, other] = isTan
      ? [wave(1, times), wave(2, times), `${times}π`]
      : [wave(2, times), wave(1, times), `${2 * times}π`]
    return choiceRow('公式误用', [
      '求三角函数的最小正周期。',
      '练习由 x 的系数求周期。',
      '- 周期\n- 易错：乘系数，而不是除以系数',
      'y = A sin(ωx + φ) 的周期是 2π/|ω|，y = A tan(ωx + φ) 的周期是 π/|ω|。',
      'x 的系数越大，一个周期走完得越快，所以周期越短。',
    ])(
      `函数 y = ${height} ${name}(${times}x + π/${phase}) 的最小正周期是多少？`,
      `${times}x`,
      `${name} 的一个周期是 ${isTan ? 'π' : '2π'}，${times}x 走完它时，x 走了多少？`,
      right,
      `${isTan ? 'π' : '2π'} ÷ ${times}。`,
      wrong,
      isTan ? '正切函数的周期是 π，不是 2π。' : '正弦和余弦函数的周期是 2π，不是 π。',
      other,
      `要除以 ${times}，不是乘 ${times}。`,
    )
  },
  proves: (answer, _, times, name, phase) => {
    const [top, bottom = '1'] = answer.split('/')
    const long = ((top === 'π' ? 1 : Number.parseFloat(top)) * Math.PI) / Number(bottom)
    // The cast only satisfies the type checker; at run time name selects sin, cos or tan.
    const f = (x: number) => Math[name as 'sin'](times * x + Math.PI / phase)
    const isWave = (shift: number) => [0.1, 0.7, 1.3].every((x) => Math.abs(f(x + shift) - f(x)) < 1e-6)
    // A multiple of the period also repeats the graph, so the shorter shifts must fail. Half
    // catches a doubled period, and dividing by times catches the option that multiplied by the
    // coefficient: for sin 5x, 10π passes the first test, but 2π does too, so it is rejected.
    return isWave(long) && !isWave(long / 2) && !isWave(long / 3) && !isWave(long / times)
  },
})

drawn({
  id: 'm10m-sum-of-two-angles',
  topic: '三角恒等变换',
  figures: (dice, step) => [
    dice.whole(0, [1, 2, 3][step]),
    dice.whole(0, [1, 2, 3][step]),
    dice.pick([0, 1]),
    dice.pick([0, 1]),
    dice.pick(step ? ['sin', 'cos'] : ['sin']),
  ],
  fit: (one, other) => one !== other,
  few: 8,
  ask: (one, other, turn, turn2, name) => {
    // turn chooses which leg serves as the sine, and the other leg becomes the cosine; the third
    // member is the hypotenuse. Both cosines are positive because the angles are acute. The next
    // line does the same for β.
    const [a, b, c] = [TRIPLES[one][turn], TRIPLES[one][1 - turn], TRIPLES[one][2]]
    const [d, e, f] = [TRIPLES[other][turn2], TRIPLES[other][1 - turn2], TRIPLES[other][2]]
    const isSine = name === 'sin'
    // Both products share the denominator c × f. For triples 3, 4, 5 and 5, 12, 13 in that order,
    // the sine is (3 × 12 + 4 × 5) / 65 = 56/65 and the cosine is (4 × 12 − 3 × 5) / 65 = 33/65.
    const right = fraction(isSine ? a * e + b * d : b * e - a * d, c * f)
    return worked(
      [`α、β 都是锐角，sin α = ${a}/${c}，sin β = ${d}/${f}。求 ${name}(α + β) 的值。`],
      [
        isSine ? `${a}/${c} × ${e}/${f} + ${b}/${c} × ${d}/${f}` : `${b}/${c} × ${e}/${f} − ${a}/${c} × ${d}/${f}`,
        right,
        '',
      ],
      [['都是锐角', `余弦都是正数：cos α = ${b}/${c}，cos β = ${e}/${f}。`]],
      [
        [
          isSine ? fraction(a * f + c * d, c * f) : fraction(b * f + c * e, c * f),
          '公式误用',
          `${name}(α + β) 不等于 ${name} α + ${name} β。`,
        ],
        [
          fraction(isSine ? a * e - b * d : b * e + a * d, c * f),
          '负号/符号处理错误',
          `${name}(α + β) 的中间是${isSine ? '加' : '减'}号。`,
        ],
      ],
      [
        '由两个角的正弦，求和角的函数值。',
        '练习和角公式。',
        '- 和角公式\n- 易错：中间的符号弄反',
        isSine ? 'sin(α + β) = sin α cos β + cos α sin β。' : 'cos(α + β) = cos α cos β − sin α sin β。',
        '角可以相加，函数值却不能，因为正弦和角度不成正比。',
      ],
    )
  },
  proves: (answer, one, other, turn, turn2, name) => {
    // The arcsine of a positive ratio below 1 is an acute angle, which is exactly what the
    // question states, so adding the two needs no choice of quadrant.
    const angle = Math.asin(TRIPLES[one][turn] / TRIPLES[one][2]) + Math.asin(TRIPLES[other][turn2] / TRIPLES[other][2])
    return Math.abs((name === 'sin' ? Math.sin(angle) : Math.cos(angle)) - worthOf(answer)) < 1e-9
  },
})

drawn({
  id: 'm10m-how-far-to-shift',
  topic: '正弦型函数及其应用',
  figures: (dice, step) => [
    dice.whole(step ? 2 : 1, [1, 4, 6][step]),
    dice.pick([3, 4, 5, 6, 8, 12]),
    dice.pick([1, -1]),
    dice.pick(['sin', 'cos']),
  ],
  few: 20,
  ask: (times, part, sign, name) => {
    const [way, back] = sign > 0 ? ['左', '右'] : ['右', '左']
    const inner = times === 1 ? 'x' : `${times}x`
    const shift = (to: string, bottom: number) => `向${to}平移 π/${bottom} 个单位长度`
    // The coefficient has to be taken out first: 2x + π/3 is 2(x + π/6), so the shift is π/6 and
    // not π/3. At coefficient 1 nothing can be forgotten, so the third option halves the distance
    // instead.
    const right = shift(way, times * part)
    return choiceRow('知识迁移错误', [
      '说出图象怎样平移。',
      '练习正弦型函数的图象变换。',
      '- 图象的平移\n- 易错：没有除以 x 的系数',
      'ωx + φ = ω(x + φ/ω)，平移的是 x，所以移动 φ/ω。',
      '平移改变的是 x 本身，x 前面有系数时，要先把它提出来。',
    ])(
      `怎样平移 y = ${name} ${inner} 的图象，就得到 y = ${name}(${inner} ${sign > 0 ? '+' : '−'} π/${part}) 的图象？`,
      `π/${part}`,
      times === 1
        ? '加在 x 上，图象向左移；减则向右移。'
        : `先把 ${times} 提出来：${times}(x ${sign > 0 ? '+' : '−'} π/${times * part})。`,
      right,
      times === 1
        ? `x ${sign > 0 ? '加' : '减'} π/${part}，图象向${way}移。`
        : `提出 ${times} 后，x ${sign > 0 ? '加' : '减'}的是 π/${times * part}。`,
      shift(back, times * part),
      '方向反了：x 加一个正数，图象向左移。',
      times === 1 ? shift(way, 2 * part) : shift(way, part),
      times === 1 ? `移动的距离就是 π/${part}。` : `x 的系数是 ${times}，移动的距离还要除以 ${times}。`,
    )
  },
  proves: (answer, times, part, sign, name) => {
    // Removes 'π/' so that the first number left is the denominator, then counts a shift to the
    // left as positive, because it adds to x.
    const far = (Math.PI / numbersIn(answer.replace('π/', ''))[0]) * (answer.includes('左') ? 1 : -1)
    const f = (x: number) => Math[name as 'sin'](x)
    // Compares the shifted graph with the target at three points. Shifting the wrong way leaves
    // the argument off by 2π/part, which is less than a full period because part is at least 3, so
    // it does not pass.
    return [0.2, 1.1, 2.5].every((x) => Math.abs(f(times * (x + far)) - f(times * x + (sign * Math.PI) / part)) < 1e-9)
  },
})
