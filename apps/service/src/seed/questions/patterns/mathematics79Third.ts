// A third way to ask what the autumns of years 7 to 9 teach.
import { gcd, isSame, neat, numbersIn, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

/**
 * drawn takes exercises whose numbers come from dice, listed the one whose cases are written out
 * as rows.
 */
const { drawn, listed } = patternsFor('数学', 'junior')

/** Half chords of circles whose distance to the centre is whole, too. */
const HALVES: Record<number, number[]> = { 5: [4, 3], 10: [8, 6], 13: [12, 5], 25: [24, 20, 15, 7] }

// One picture serves two questions: C divides AB, and either the whole of AB is wanted or the
// distance from C to the midpoint M.
drawn({
  id: 'm79t-parts-of-a-segment',
  topic: '线段与两个基本事实',
  figures: (dice, step) => [
    dice.whole(1, [3, 4, 6][step]),
    dice.whole(2, [5, 7, 9][step]),
    dice.whole(2, 9),
    ['全', dice.pick(['全', '中']), '中'][step],
  ],
  // For the midpoint the difference of the parts must be even, or CM wouldn't be whole. a < b puts
  // M beyond C, so that AM − AC is positive, as the shown calculation needs.
  fit: (a, b, unit, kind) => a < b && gcd(a, b) === 1 && (kind === '全' || ((b - a) * unit) % 2 === 0),
  few: 25,
  ask: (a, b, unit, kind) => {
    // With 2, 5 and 4, AC is 8 and CB is 20. AB is then 28, and CM is (20 − 8) / 2 = 6. The slips
    // for CM are AM = 14 and the undivided difference 12.
    const [ac, cb] = [a * unit, b * unit]
    const isWhole = kind === '全'
    const right = isWhole ? ac + cb : (cb - ac) / 2
    return worked(
      isWhole
        ? [`点 C 在线段 AB 上，AC∶CB = ${a}∶${b}，AC = ${ac} cm。求 AB 的长（厘米）。`]
        : [`点 C 在线段 AB 上，AC = ${ac} cm，CB = ${cb} cm，M 是 AB 的中点。求 CM 的长（厘米）。`],
      isWhole ? [`${ac} ÷ ${a} × (${a} + ${b})`, right, '厘米'] : [`(${ac} + ${cb}) ÷ 2 − ${ac}`, right, '厘米'],
      [
        [
          isWhole ? `${a}∶${b}` : 'M 是 AB 的中点',
          isWhole ? `一份是 ${unit} cm，AB 共 ${a + b} 份。` : `AB = ${ac + cb} cm，AM 是它的一半。`,
        ],
      ],
      [
        [isWhole ? cb : (ac + cb) / 2, '步骤跳跃', isWhole ? '这是 CB，还要加上 AC。' : '这是 AM，还要减去 AC。'],
        [
          isWhole ? neat((ac * b) / (a + b)) : cb - ac,
          '概念混淆',
          isWhole ? `${ac} cm 是 AC，不是 AB。` : '这是 CB 与 AC 的差，CM 只有它的一半。',
        ],
      ],
      [
        '求线段的长。',
        '练习线段的和差与中点。',
        '- 线段的计算\n- 易错：没有画图，弄错了哪一段',
        '中点把线段分成相等的两段；几段的和等于全长。',
        '把线段画出来，标上已知的长度，就看得出该加还是该减。',
      ],
    )
  },
  // A stands at 0.
  proves: (answer, a, b, unit, kind) => {
    // C lies at 8 and B at 28 in the same example, so M is at 14, which is 6 away from C.
    const [c, end] = [a * unit, (a + b) * unit]
    return isSame(worthOf(answer), kind === '全' ? end : Math.abs(end / 2 - c))
  },
})

drawn({
  id: 'm79t-two-bisected-angles',
  topic: '角的度量与运算',
  // Both angles are even, so their halves, and with them the answer, are whole degrees.
  figures: (dice, step) => [
    2 * dice.whole(10, [35, 42, 44][step]),
    2 * dice.whole(10, [35, 42, 44][step]),
    ['和', dice.pick(['和', '里']), '里'][step],
  ],
  // Equal angles side by side would give a slip of 0°. For one angle inside the other, a larger
  // one of twice or three times the smaller is refused, because the answer would then be half the
  // smaller angle or that angle itself: 60° and 20° give 20°.
  fit: (one, other, kind) =>
    one + other < 176 && (kind === '和' ? one !== other : one > other + 4 && one !== 2 * other && one !== 3 * other),
  // Adjacent angles add their halves, nested ones subtract them. For 70° and 40° that is 55° or
  // 15°, and the answer to one arrangement is the slip in the other.
  ask: (one, other, kind) => {
    const isSum = kind === '和'
    const right = isSum ? (one + other) / 2 : (one - other) / 2
    return {
      content: [
        isSum
          ? `射线 OB 在∠AOC 的内部，∠AOB = ${one}°，∠BOC = ${other}°。OM 平分∠AOB，ON 平分∠BOC。求∠MON 的度数。`
          : `射线 OC 在∠AOB 的内部，∠AOB = ${one}°，∠AOC = ${other}°。OM 平分∠AOB，ON 平分∠AOC。求∠MON 的度数。`,
      ],
      answer: `${right}°`,
      ways: [`${right}度`, right],
      keys: [
        ['平分', isSum ? `∠MOB = ${one / 2}°，∠BON = ${other / 2}°。` : `∠AOM = ${one / 2}°，∠AON = ${other / 2}°。`],
      ],
      analysis: `<p>${one / 2} ${isSum ? '+' : '−'} ${other / 2} = <b>${right}</b>，所以∠MON = ${right}°。</p>`,
      slips: [
        [`${isSum ? one + other : one - other}°`, '步骤跳跃', '角平分线只取每个角的一半。'],
        [
          `${isSum ? Math.abs(one - other) / 2 : (one + other) / 2}°`,
          '审题错误',
          `画出图形，看清两个半角${isSum ? '在 OB 的两边，要相加' : '重叠在一起，要相减'}。`,
        ],
      ],
      layers: [
        '求两条角平分线的夹角。',
        '练习角的和差。',
        '- 角平分线\n- 易错：不看位置就相加',
        '角平分线把一个角分成相等的两个角。',
        `1. 画出图形。\n2. 求出两个半角。\n3. ∠MON = **${right}°**。`,
        '两个角相邻时，平分线的夹角是两个角的和的一半；一个在另一个里面时，是差的一半。',
      ],
    }
  },
  // The directions of all rays, with OA at 0°.
  proves: (answer, one, other, kind) => {
    // With 70° and 40° side by side the bisectors point to 35° and 70° + 20° = 90°. Nested, both
    // angles start at OA and the bisectors point to 35° and 20°.
    const [m, n] = kind === '和' ? [one / 2, one + other / 2] : [one / 2, other / 2]
    // parseFloat stops at the degree sign, so the answer can be read with its unit.
    return Number.parseFloat(answer) === Math.abs(m - n)
  },
})

// Each row holds nine cells in a fixed order: the question, the words to look at, a hint on them,
// the right choice and its reason, then two wrong choices, each followed by what went wrong. The
// lesson texts given to choiceRow below serve all rows alike, so they have to suit each question.
listed({
  id: 'm79t-is-it-factorised',
  topic: '因式分解',
  rows: `
    下面哪个变形是因式分解？ | 因式分解 | 右边要是几个整式的积。 | x² − 9 = (x + 3)(x − 3) | 把多项式化成了两个整式的积。 | (x + 3)(x − 3) = x² − 9 | 这是整式乘法，方向正好相反。 | x² − 9 + x = x(x + 1) − 9 | 右边最后是减法，不是积。
    多项式 6x²y + 9xy² 的公因式是什么？ | 公因式 | 系数取最大公因数，相同的字母取最低次。 | 3xy | 6 和 9 的最大公因数是 3，x 和 y 都至少有一次。 | 3x²y² | 字母的次数要取最低的。 | xy | 漏了系数的公因数 3。
    把 x² − 4x 因式分解，结果是什么？ | x² − 4x | 两项有什么公因式？ | x(x − 4) | 提取公因式 x。 | (x + 2)(x − 2) | 这是 x² − 4 的结果。 | x(x − 4x) | 第二项提取 x 以后只剩 4。
    把 x² + 6x + 9 因式分解，结果是什么？ | x² + 6x + 9 | 首尾是 x 和 3 的平方，中间是不是 2 × x × 3？ | (x + 3)² | 符合完全平方公式。 | (x + 9)² | 9 是 3 的平方，括号里是 3。 | x(x + 6) + 9 | 最后是加法，不是积。
    把 2x² − 8 因式分解，彻底的结果是什么？ | 彻底 | 先提公因式，再看能不能继续。 | 2(x + 2)(x − 2) | 2(x² − 4) 还能用平方差公式。 | 2(x² − 4) | x² − 4 还能分解。 | (2x + 4)(x − 2) | 第一个括号里还有公因数 2。
    把 a(x − y) − b(y − x) 因式分解，结果是什么？ | (y − x) | y − x = −(x − y)。 | (x − y)(a + b) | 减去 b(y − x)，就是加上 b(x − y)。 | (x − y)(a − b) | 变号时漏了一次。 | (y − x)(a + b) | 提出 y − x，括号里应当是 −a − b。
    x² + ax + 12 能分解成 (x + 3)(x + 4)。a 是多少？ | (x + 3)(x + 4) | 乘开以后，看一次项的系数。 | 7 | 3 + 4 = 7。 | 12 | 这是 3 与 4 的积，是常数项。 | 1 | 这是 4 与 3 的差。
    x³ − x 彻底分解以后，有几个因式？ | 彻底 | 先提公因式 x。 | 3 个 | x(x + 1)(x − 1)。 | 2 个 | x(x² − 1) 还能继续分解。 | 1 个 | 它能分解成几个式子的积。
    n 是整数，(n + 1)² − (n − 1)² 一定能被哪个数整除？ | 一定能 | 用平方差公式化简。 | 4 | (n + 1 + n − 1)(n + 1 − n + 1) = 2n × 2 = 4n。 | 8 | n = 1 时，结果是 4，不能被 8 整除。 | 3 | n = 1 时，结果是 4，不能被 3 整除。
  `,
  ask: choiceRow('概念混淆', [
    '判断或者完成一个因式分解。',
    '弄清因式分解的意思。',
    '- 因式分解\n- 易错：分解得不彻底，或者最后不是积',
    '把一个多项式化成几个整式的积；先提公因式，再用公式，直到不能再分解。',
    '因式分解和整式乘法互相倒过来，所以乘开就能检验。',
  ]),
})

drawn({
  id: 'm79t-sum-of-fractions',
  topic: '分式',
  figures: (dice, step) => [
    dice.whole(1, 9),
    dice.whole(1, 9),
    dice.whole(1, step + 1) * dice.pick(step ? [1, -1] : [1]),
    dice.pick(['+', '−']),
  ],
  // a > 1 matters because with a = 1 the product a × c is just c, and the slip of not multiplying
  // the second term would equal the right answer. A sum or difference of 0 would leave no x in the
  // numerator.
  fit: (a, b, c, sign) => c !== 0 && a > 1 && a !== b && (sign === '+' ? a + b : a - b) !== 0,
  ask: (a, b, c, sign) => {
    // Over x and x + c.
    const top = sign === '+' ? a + b : a - b
    // Over the common denominator the numerator is a(x + c) ± bx, that is (a ± b)x + ac. For 5/x −
    // 2/(x + 3) this gives 3x + 15, and the slip is 3x + 3.
    const rest = a * c
    const second = `x + ${c}`
    const bottom = `x(${second})`
    // Coefficients of 1 and −1 are written without their digit; fit has already ruled out 0.
    const lead = top === 1 ? 'x' : top === -1 ? '-x' : `${top}x`
    const right = `(${lead} + ${rest})/[${bottom}]`
    // choiceRow gives back a function for one row. Here it is called at once, with the nine cells
    // in the same order as in the list on factorising.
    return choiceRow('计算错误', [
      '把两个分式相加减。',
      '练习通分。',
      '- 异分母分式的加减\n- 易错：通分时分子漏乘',
      '先通分，化成分母相同的分式，再把分子相加减。',
      '和分数一样，只有“每份”一样大，才能直接加减份数。',
    ])(
      `计算 ${a}/x ${sign} ${b}/(${second})，结果是什么？`,
      `${b}/(${second})`,
      `最简公分母是 ${bottom}。`,
      right,
      `${a}(${second}) ${sign} ${b}x = ${lead} + ${rest}。`,
      `(${lead} + ${c})/[${bottom}]`,
      `${a} 要和 ${second} 的每一项相乘。`,
      `(${lead} + ${rest})/(2x + ${c})`,
      '公分母是两个分母的积，不是和。',
    )
  },
  proves: (answer, a, b, c, sign) => {
    // Square brackets only mark the outer pair for the reader, so they become parentheses before
    // the term is evaluated.
    const term = answer.replaceAll('[', '(').replaceAll(']', ')')
    // Two values of x are enough for an answer of this shape, since linear numerators over the
    // same denominator that agree twice are identical. At 11 and 17 neither denominator is 0, as c
    // stays within 3 of 0.
    return [11, 17].every((x) => isSame(worthOf(term, { x }), a / x + (sign === '+' ? b : -b) / (x + c)))
  },
})

drawn({
  id: 'm79t-no-solution-there',
  topic: '分式方程',
  figures: (dice, step) => [
    dice.whole(1, [6, 9, 12][step]),
    dice.whole(2, [5, 7, 9][step]),
    dice.pick(step ? ['增', '解'] : ['解']),
  ],
  // If a equalled times, the first slip for m would be the right answer.
  fit: (a, times) => a !== times && a !== 1,
  few: 15,
  // 增 asks for the m that makes x = a a false root: clearing denominators gives m = times(x − a) +
  // x, so m is a. With a = 4 and times = 3, m is 4 and the slips are 3 and 3 × 4 + 4 = 16. The
  // other kind has the solution 4 + 3 = 7.
  ask: (a, times, kind) => {
    if (kind === '增')
      return worked(
        [`关于 x 的方程 m/(x − ${a}) = ${times} + x/(x − ${a}) 有增根。求 m 的值。`],
        [`${times} × 0 + ${a}`, a, ''],
        [['有增根', `增根使分母等于 0，所以增根是 x = ${a}。`]],
        [
          [times, '概念混淆', `去分母得 m = ${times}(x − ${a}) + x，再代入增根。`],
          [times * a + a, '计算错误', `x = ${a} 时，${times}(x − ${a}) 等于 0。`],
        ],
        [
          '由增根求字母。',
          '理解增根从哪里来。',
          '- 增根\n- 易错：把增根代入原来的分式方程',
          `两边乘 x − ${a}，得 m = ${times}(x − ${a}) + x；增根满足这个整式方程。`,
          '去分母时两边乘了可能是 0 的式子，所以会多出使分母为 0 的解。',
        ],
      )
    // times/(x − a) = 1 has the solution a + times.
    return {
      content: [`解方程 ${times}/(x − ${a}) = 1。`],
      answer: `x = ${a + times}`,
      ways: [a + times, `x=${a + times}`],
      keys: [[`x − ${a}`, `两边同乘 x − ${a}，去掉分母。`]],
      analysis: `<p>${times} = x − ${a}，x = ${a + times}。检验：分母是 ${times}，不是 0，所以 <b>x = ${a + times}</b>。</p>`,
      slips: [
        [`x = ${times - a}`, '负号/符号处理错误', '移项要变号。'],
        [`x = ${a}`, '推理不严谨', '这时分母是 0。'],
      ],
      layers: [
        '解分式方程。',
        '练习去分母和检验。',
        '- 分式方程\n- 易错：忘了检验',
        '两边同乘最简公分母，化成整式方程，解出后检验分母。',
        `1. 去分母：${times} = x − ${a}。\n2. 解得 x = ${a + times}。\n3. 检验，**x = ${a + times}**。`,
        '分母为 0 的值没有意义，所以解出来一定要看一看分母。',
      ],
    }
  },
  proves: (answer, a, times, kind) => {
    // The first number is enough, whether the answer is a bare m or reads "x = 7". For the second
    // kind it is put back into the equation: 3 / (7 − 4) = 1.
    const value = numbersIn(answer)[0]
    // The equation without denominators holds where the denominator is 0.
    return kind === '增' ? value === times * (a - a) + a : isSame(times / (value - a), 1)
  },
})

drawn({
  id: 'm79t-prove-by-letters',
  topic: '代数推理',
  figures: (dice, step) => [
    dice.whole(2, [4, 7, 9][step]),
    dice.pick([['连'], ['连', '偶'], ['偶', '奇']][step]),
    dice.whole(1, 20),
  ],
  // An even count of consecutive whole numbers has its mean halfway between two of them, so 连
  // needs an odd count to keep the mean whole.
  fit: (count, kind) => (kind === '连' ? count % 2 === 1 : true) && count > 2,
  few: 20,
  ask: (count, kind, middle) => {
    // Sums of numbers in a row, of which the middle one or the mean is known.
    const gap = kind === '连' ? 1 : 2
    // An odd count has a member as its mean, so the mean has the parity of the kind. An even count
    // has its mean between two members, with the other parity, hence the extra 1. Four even
    // numbers with middle = 5 have the mean 11: 8, 10, 12, 14, with sum 44 and largest 11 + 3 =
    // 14.
    const centre = kind === '连' ? middle : 2 * middle + (kind === '奇' ? 1 : 0) + (count % 2 ? 0 : 1)
    const sum = count * centre
    const largest = centre + ((count - 1) * gap) / 2
    const name = { 连: '整数', 偶: '偶数', 奇: '奇数' }[kind]
    return worked(
      [`${count} 个连续${name}的和是 ${sum}。其中最大的一个是多少？`],
      [`${sum} ÷ ${count} + ${((count - 1) * gap) / 2}`, largest, ''],
      [[`连续${name}`, `相邻的两个相差 ${gap}，它们的平均数在正中间。`]],
      [
        [centre, '步骤跳跃', `这是它们的平均数${count % 2 ? '，也就是中间的一个' : ''}。`],
        [centre - ((count - 1) * gap) / 2, '审题错误', '这是最小的一个。'],
      ],
      [
        `由和求最大的一个连续${name}。`,
        '练习用字母表示一列数。',
        '- 连续的数\n- 易错：求出平均数就停下',
        `设平均数是 n，两边的数成对地抵消，所以和等于 ${count}n。`,
        '用中间的数来表示，多的和少的正好抵消，算起来最简单。',
      ],
    )
  },
  proves: (answer, count, kind, middle) => {
    const gap = kind === '连' ? 1 : 2
    // This is the same formula as in ask, and the two must change together, since the sum in the
    // question comes from it.
    const centre = kind === '连' ? middle : 2 * middle + (kind === '奇' ? 1 : 0) + (count % 2 ? 0 : 1)
    // Rebuilds the row downwards from the answer, which must therefore be the largest member.
    const row = Array.from({ length: count }, (_, at) => worthOf(answer) - at * gap)
    // The absolute value is needed because rows can go below zero, and in JavaScript −3 % 2 is −1.
    const isOfKind = kind === '连' || row.every((one) => Math.abs(one % 2) === (kind === '奇' ? 1 : 0))
    return isOfKind && row.reduce((sum, one) => sum + one, 0) === count * centre
  },
})

drawn({
  id: 'm79t-by-factors',
  topic: '解一元二次方程',
  figures: (dice, step) => [
    dice.whole(2, [9, 12, 15][step]) * (step ? dice.pick([1, -1]) : 1),
    step === 2 ? dice.whole(2, 5) : 1,
    dice.pick([['零'], ['零', '同'], ['同']][step]),
  ],
  // In the second kind the roots are a and times + 1. If they were equal there would be a double
  // root, not two to name.
  fit: (a, times, kind) => kind === '零' || a !== times + 1,
  few: 8,
  ask: (a, times, kind) => {
    // x² = ax, or x(x − a) = t(x − a)
    const lead = times === 1 ? '' : times
    // The third value is the root that disappears when both sides are divided by the common
    // factor: 0 for x, a for x − a. With a = 4 and times = 2, 零 has the roots 0 and 4, and 同 has 4
    // and 3.
    const [equation, roots, lost] =
      kind === '零'
        ? [`${lead}x² = ${times * a}x`, [0, a], 0]
        : [`x(x + ${-a}) = ${times + 1}(x + ${-a})`, [a, times + 1], a]
    // toSorted returns a new array, so x₁ is the smaller root while roots keeps its order. The
    // reversed assignment of roots is listed among the accepted ways.
    const [small, large] = roots.toSorted((one, other) => one - other)
    // What is left after the careless division. fit keeps the two roots apart, so one is found;
    // with 4 and 3 and the lost root 4, the slip is x = 3.
    const rest = roots.find((root) => root !== lost)!
    return {
      content: [`解方程：${equation}`],
      answer: `x₁ = ${small}，x₂ = ${large}`,
      ways: [`x=${small}或x=${large}`, `x1=${large},x2=${small}`],
      keys: [[equation, kind === '零' ? 'x 可能是 0，不能两边除以 x。' : `x + ${-a} 可能是 0，不能两边除以它。`]],
      analysis: `<p>移项，提取公因式，得 ${kind === '零' ? `${lead}x(x + ${-a}) = 0` : `(x + ${-a})(x + ${-times - 1}) = 0`}，所以 <b>x₁ = ${small}，x₂ = ${large}</b>。</p>`,
      slips: [
        [`x = ${rest}`, '推理不严谨', `两边除以了可能为 0 的式子，丢了 x = ${lost}。`],
        [`x₁ = ${-large}，x₂ = ${-small}`, '负号/符号处理错误', '由因式求根时要变号。'],
      ],
      layers: [
        '用因式分解法解方程。',
        '弄懂为什么会丢根。',
        '- 因式分解法\n- 易错：两边除以含有 x 的式子',
        '几个因式的积是 0，至少有一个因式是 0。',
        `1. 全部移到左边。\n2. 提取公因式。\n3. **x₁ = ${small}，x₂ = ${large}**。`,
        '除法要求除数不是 0，而解方程时还不知道它是不是 0，所以不能除。',
      ],
    }
  },
  proves: (answer, a, times, kind) => {
    // The subscripts are removed first, so that only the values of the roots remain as numbers.
    const roots = numbersIn(answer.replace(/x[₁₂]/g, 'x'))
    // The left side minus the right one, in the unfactored form of the question. All figures are
    // whole, so comparing with exactly 0 is sound.
    const left = (x: number) => (kind === '零' ? times * x * x - times * a * x : x * (x - a) - (times + 1) * (x - a))
    // Two different values that both satisfy a quadratic are all its roots, so nothing can be
    // lacking.
    return roots.length === 2 && roots[0] !== roots[1] && roots.every((x) => left(x) === 0)
  },
})

drawn({
  id: 'm79t-turned-and-equal',
  topic: '旋转与中心对称',
  figures: (dice, step) => [
    dice.whole(20, [60, 80, 85][step]),
    dice.whole(25, 100),
    dice.pick([['角'], ['角', '余'], ['余']][step]),
  ],
  // An equal turn and angle would give a slip of 0°. For ∠DAC the angle must exceed the turn, so
  // that AD lies inside ∠BAC; for ∠BAE the sum stays below 170°, so the angle at A isn't a reflex
  // one.
  fit: (turn, angle, kind) =>
    turn !== angle &&
    turn !== 45 &&
    turn !== 60 &&
    (kind === '角' ? angle > turn + 5 : angle + turn < 170 && turn + angle !== 90),
  ask: (turn, angle, kind) => {
    // △ABC turns about A to △ADE.
    const isPart = kind === '角'
    // For a turn of 40° and an angle of 70°, ∠DAC is 30° and ∠BAE is 110°. Each result is also the
    // first slip of the other kind.
    const right = isPart ? angle - turn : angle + turn
    return {
      content: [
        `△ABC 绕点 A 逆时针旋转 ${turn}° 得到△ADE，B、C 的对应点分别是 D、E，从 AB 逆时针转到 AC 的角是 ${angle}°。${isPart ? '∠DAC' : '∠BAE'} 是多少度？`,
      ],
      answer: `${right}°`,
      ways: [`${right}度`, right],
      keys: [[`旋转 ${turn}°`, `∠BAD = ∠CAE = ${turn}°，∠DAE = ∠BAC = ${angle}°。`]],
      analysis: isPart
        ? `<p>∠DAC = ∠BAC − ∠BAD = ${angle}° − ${turn}° = <b>${right}°</b>。</p>`
        : `<p>∠BAE = ∠BAC + ∠CAE = ${angle}° + ${turn}° = <b>${right}°</b>。</p>`,
      slips: [
        [`${isPart ? angle + turn : Math.abs(angle - turn)}°`, '审题错误', '画出图形，看清是相加还是相减。'],
        [`${turn}°`, '概念混淆', '这是对应点与旋转中心连线的夹角。'],
      ],
      layers: [
        '由旋转角求图中的角。',
        '练习旋转的性质。',
        '- 旋转的性质\n- 易错：找错旋转角',
        '对应点与旋转中心连线的夹角都等于旋转角；旋转前后的图形全等。',
        `1. 画出旋转前后的三角形。\n2. 标出旋转角 ${turn}°。\n3. 得 **${right}°**。`,
        '每条过中心的线段都转了同样的角，所以图形的样子没有变。',
      ],
    }
  },
  // The directions of the rays from A.
  proves: (answer, turn, angle, kind) => {
    // With AB at 0° and the turn counted the same way as the angle, AC is at 70°, AD at 40° and AE
    // at 110° in that example.
    const [b, c, d, e] = [0, angle, turn, angle + turn]
    return Number.parseInt(answer, 10) === Math.abs(kind === '角' ? c - d : e - b)
  },
})

drawn({
  id: 'm79t-two-parallel-chords',
  topic: '垂径定理',
  figures: (dice, step) => [
    dice.pick(step ? [5, 10, 13, 25] : [5, 10]),
    dice.whole(0, 3),
    dice.whole(0, 3),
    dice.pick(step ? ['同侧', '两侧'] : ['两侧']),
  ],
  // one and other are positions in the radius's list of half chords, not lengths. They must differ
  // and exist: 5, 10 and 13 have two entries each, so only 0 and 1 pass there.
  fit: (radius, one, other) => {
    const halves = HALVES[radius]
    return one < other && other < halves.length
  },
  few: 2,
  ask: (radius, one, other, side) => {
    // The lists run from long to short, so the smaller position gives the longer chord. A new
    // radius must keep that order.
    const [long, short] = [HALVES[radius][one], HALVES[radius][other]]
    // The longer chord is the nearer one. For radius 25, half chords of 24 and 15 lie 7 and 20
    // from the centre, so the chords are 13 apart on the same side and 27 apart on opposite sides.
    const [near, far] = [long, short].map((half) => Math.sqrt(radius * radius - half * half))
    const right = side === '同侧' ? Math.abs(far - near) : far + near
    return worked(
      [
        `圆的半径是 ${radius} cm，两条平行的弦长 ${2 * long} cm 和 ${2 * short} cm，它们在圆心的${side}。求两条弦之间的距离（厘米）。`,
      ],
      [`${Math.max(near, far)} ${side === '同侧' ? '−' : '+'} ${Math.min(near, far)}`, right, '厘米'],
      [[`圆心的${side}`, `由勾股定理，圆心到两条弦的距离是 ${near} cm 和 ${far} cm。`]],
      [
        [
          side === '同侧' ? far + near : Math.abs(far - near),
          '审题错误',
          `两条弦在圆心的${side}，距离要${side === '同侧' ? '相减' : '相加'}。`,
        ],
        [Math.max(near, far), '步骤跳跃', '这只是一条弦到圆心的距离。'],
      ],
      [
        '求两条平行弦的距离。',
        '练习垂径定理。',
        '- 平行弦\n- 易错：不看弦在圆心的哪一侧',
        '半径² = 半弦² + 圆心到弦的距离²。',
        '弦越长，离圆心越近；同侧的两条弦，距离是两段的差。',
      ],
    )
  },
  proves: (answer, radius, one, other, side) => {
    // Gets the distance to the centre from the angle at the end of the chord instead of by
    // Pythagoras. The trigonometric functions round, which is why the comparison below allows a
    // small difference.
    const heightOf = (half: number) => Math.sin(Math.acos(half / radius)) * radius
    const [a, b] = [heightOf(HALVES[radius][one]), heightOf(HALVES[radius][other])]
    return Math.abs((side === '同侧' ? Math.abs(a - b) : a + b) - worthOf(answer)) < 1e-6
  },
})
