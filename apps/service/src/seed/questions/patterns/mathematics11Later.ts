/*
 * Sets up, on import, a run of senior maths questions with drawn numbers, from tangents and
 * extremes through counting to chance and statistics. In each call figures turns the dice and a
 * step of 0, 1 or 2 into a tuple, and its order is the argument order of fit, ask and proves, so
 * the four must change together. The fit test says which draws make a usable question; ask works
 * out the answer and weaves it, with typical wrong results, into the Chinese texts. Last, proves
 * takes the answer back as text and checks it by another route than ask used, so a slip in one
 * formula is not repeated in the other.
 */
import { fraction, inBrackets, isSame, raised, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'

const { drawn } = patternsFor('数学', 'senior')

/**
 * Number of ways to take k things out of n, without factorials. Multiplying before dividing keeps
 * each step whole: choose(5, 2) = choose(4, 1) × 5 / 2 = 4 × 5 / 2 = 10. With k greater than n a
 * factor of 0 turns up and the result is 0. A negative k never reaches the end of the recursion,
 * so callers must keep k at 0 or more.
 */
const choose = (n: number, k: number): number => (k ? (choose(n - 1, k - 1) * n) / k : 1)

drawn({
  id: 'm11-tangent',
  topic: '导数的概念与几何意义',
  // y = ax² + bx + c, and where it is touched.
  figures: (dice, step) => [
    dice.whole(1, [2, 4, 6][step]),
    dice.whole(step ? -6 : 1, 6),
    dice.whole(step ? -9 : 1, 9),
    dice.whole(step ? -4 : 1, 4),
  ],
  // With x = 0 the tangent would meet the y-axis at the point of contact itself, so m would equal
  // c, which is listed as a slip, and proves would divide by zero. A zero b or c would leave an
  // empty term in the written curve.
  fit: (_a, b, c, x) => b * c * x !== 0,
  ask: (a, b, c, x) => {
    const [y, slope] = [a * x * x + b * x + c, 2 * a * x + b]
    // Simplifies to c − ax². For a = 1, b = 2, c = 3, x = 2 the point is (2, 11), the slope 6 and
    // m = 11 − 12 = −1.
    const right = y - slope * x
    const curve = `y = ${a}x² + ${b}x + ${c}`
    return {
      content: [
        `曲线 ${curve} 在横坐标为 ${x} 的点处的切线与 y 轴交于点 (0, m)，求 m 的值。`,
        `作曲线 ${curve} 在点 (${x}, ${y}) 处的切线，它与 y 轴的交点是 (0, m)。求 m 的值。`,
      ],
      answer: `m = ${right}`,
      ways: [`m=${right}`, right],
      keys: [['切线', '切线的斜率是函数在切点处的导数。']],
      analysis: `<p>y′ = ${2 * a}x + ${b}，切点是 (${x}, ${y})，切线的斜率是 ${slope}。切线方程是 y − ${inBrackets(y)} = ${inBrackets(slope)} × (x − ${inBrackets(x)})，令 x = 0，得 <b>m = ${right}</b>。</p>`,
      slips: [
        [`m = ${c}`, '概念混淆', '这是曲线与 y 轴的交点，不是切线与 y 轴的交点。'],
        [`m = ${y + slope * x}`, '负号/符号处理错误', '令 x = 0 时，x 减去切点的横坐标，符号弄错了。'],
        [`m = ${slope}`, '审题错误', '这是切线的斜率。'],
      ],
      layers: [
        '求曲线的切线与 y 轴的交点。',
        '练习用导数求切线。',
        '- 导数的几何意义\n- 易错：把曲线的截距当成切线的截距',
        '函数在一点的导数，就是曲线在这一点的切线的斜率。',
        `1. 求导，得斜率 ${slope}。\n2. 写出过点 (${x}, ${y}) 的切线。\n3. 令 x = 0，得 **m = ${right}**。`,
        '割线的两个交点越靠越近，割线就越来越接近切线。',
      ],
    }
  },
  // The line through (0, m) and the point has no other point in common with the curve.
  proves: (answer, a, b, c, x) => {
    const m = worthOf(answer)
    // Takes the slope from the claimed m and the point on the curve, not from the derivative, so
    // the check does not lean on the formula used in ask.
    const slope = (a * x * x + b * x + c - m) / x
    // Line and curve meet where ax² + (b − slope)x + (c − m) = 0, and they touch when its
    // discriminant is 0. With a = 1, b = 2, c = 3 and m = −1 the slope is 6, and (2 − 6)² = 16 = 4
    // × 1 × (3 + 1).
    return isSame((b - slope) ** 2, 4 * a * (c - m))
  },
})

drawn({
  id: 'm11-product-rule',
  topic: '导数的运算',
  // (ax + b)(cx² + d) at x
  figures: (dice, step) => [
    dice.whole(1, [3, 5, 6][step]),
    dice.whole(step ? -6 : 1, 6),
    dice.whole(1, [2, 3, 4][step]),
    dice.whole(step ? -6 : 1, 6),
    dice.whole(step === 2 ? -3 : 1, 3),
  ],
  // At x = 0 the second half of the product rule vanishes, and the slip with a minus in place of
  // the plus would equal the right answer.
  fit: (_a, b, _c, d, x) => b * d * x !== 0,
  ask: (a, b, c, d, x) => {
    // Derivative of the first factor times the second, plus the first times the derivative 2cx of
    // the second. For (2x + 1)(x² + 3) at 2 this is 2 × 7 + 5 × 4 = 34; proves gets the same from
    // the expanded form, 24 + 4 + 6.
    const right = a * (c * x * x + d) + (a * x + b) * 2 * c * x
    const term = `(${a}x + ${b})(${c}x² + ${d})`
    return {
      content: [`已知 f(x) = ${term}，求 f′(${x}) 的值。`, `求函数 f(x) = ${term} 在 x = ${x} 处的导数值。`],
      answer: right,
      ways: [`f′(${x})=${right}`, `=${right}`],
      keys: [[term, '两个因式的积，要用积的求导法则，或者先展开。']],
      analysis: `<p>f′(x) = ${a > 1 ? a : ''}(${c}x² + ${d}) + ${2 * c}x(${a}x + ${b})。代入 x = ${x}，得 <b>${right}</b>。</p>`,
      slips: [
        [a * 2 * c * x, '公式误用', '积的导数不等于导数的积。'],
        [a * (c * x * x + d) - (a * x + b) * 2 * c * x, '负号/符号处理错误', '积的求导法则中间是加号，商的才是减号。'],
        [(a * x + b) * (c * x * x + d), '审题错误', '这是函数值，题目要求导数的值。'],
      ],
      layers: [
        '求两个因式的积在一点的导数。',
        '练习积的求导法则。',
        '- 导数的四则运算\n- 易错：把两个导数直接相乘',
        '积的导数，是前一个的导数乘后一个，加上前一个乘后一个的导数。',
        `1. 分别求出两个因式的导数。\n2. 用积的求导法则。\n3. 代入 x = ${x}，得 **${right}**。`,
        '长和宽都在变的长方形，面积的变化来自两个方向，所以有两项。',
      ],
    }
  },
  // Multiplies out first.
  proves: (answer, a, b, c, d, x) =>
    isSame(Number(answer.replace('−', '-')), 3 * a * c * x * x + 2 * b * c * x + a * d),
})

drawn({
  id: 'm11-falling-between',
  topic: '导数与单调性',
  // Where x³ + … turns: twice a whole number apart.
  figures: (dice, step) => [dice.whole(step ? -6 : 0, [6, 6, 9][step]), dice.whole(1, [4, 6, 9][step]) * 2],
  // If low and high were opposite numbers, the x² term would vanish and the slip with both signs
  // turned would be the right answer again, since −high is then low.
  fit: (low, apart) => low + apart !== 0 && 2 * low + apart !== 0,
  few: 25,
  ask: (low, apart) => {
    const high = low + apart
    // Built backwards from the zeros: 3(x − low)(x − high) is the derivative, and integrating it
    // gives these two coefficients. The distance drawn is even, so low + high is even and the
    // halving stays whole. For low = 0 and high = 4 they are −6 and 0, which is why the x term is
    // left out when plain is 0.
    const [square, plain] = [(-3 * (low + high)) / 2, 3 * low * high]
    const f = `f(x) = x³ + ${square}x²${plain ? ` + ${plain}x` : ''}`
    return {
      content: [
        `函数 ${f} 的单调递减区间是 (m, n)，求 m 和 n 的值。`,
        `函数 ${f} 恰好在区间 (m, n) 内单调递减，在两边都单调递增。求 m 和 n 的值。`,
      ],
      answer: `m = ${low}，n = ${high}`,
      ways: [`m=${low},n=${high}`, `n=${high}，m=${low}`],
      keys: [['单调递减', '导数小于 0 的地方，函数单调递减。']],
      analysis: `<p>f′(x) = 3x² + ${2 * square}x${plain ? ` + ${plain}` : ''}，它的两个零点是 ${low} 和 ${high}。在两个零点之间导数小于 0，所以 <b>m = ${low}，n = ${high}</b>。</p>`,
      slips: [
        [`m = ${-high}，n = ${-low}`, '负号/符号处理错误', '由因式求零点时要变号。'],
        [`m = ${high}，n = ${low}`, '审题错误', '区间的左端点小于右端点。'],
      ],
      layers: [
        '求一个三次函数的单调递减区间。',
        '练习用导数的符号判断单调性。',
        '- 导数与单调性\n- 易错：零点的符号弄反',
        '在一个区间内，导数大于 0，函数单调递增；导数小于 0，函数单调递减。',
        `1. 求导。\n2. 求导数小于 0 的范围。\n3. **m = ${low}，n = ${high}**。`,
        '导数是切线的斜率，斜率为负，曲线就往下走。',
      ],
    }
  },
  // Walks along the curve: up before m, down between, up after n.
  proves: (answer, low, apart) => {
    // Relies on the exact shape of the answer: m first, then n, parted by the full-width comma.
    // The typographic minus must become a plain one, because Number gives NaN for it.
    const [m, n] = answer
      .replaceAll('−', '-')
      .split('，')
      .map((part) => Number(part.split('=')[1]))
    const f = (x: number) => x ** 3 - 1.5 * (2 * low + apart) * x * x + 3 * low * (low + apart) * x
    // The cubic has just one peak and one dip, so higher than both neighbours can only be the
    // start of the falling stretch, and lower than both only its end. The turning points lie at
    // least 2 apart, so a step of 0.01 never jumps from one to the other. The test m < n turns
    // away swapped ends.
    return m < n && f(m) > f(m - 0.01) && f(m) > f(m + 0.01) && f(n) < f(n - 0.01) && f(n) < f(n + 0.01)
  },
})

drawn({
  id: 'm11-greatest-on-interval',
  topic: '极值与最值',
  // x³ − 3a²x + c from 0 or −b to b
  figures: (dice, step) => [
    dice.whole(1, [3, 4, 5][step]),
    dice.whole(step ? -20 : 1, 20),
    dice.whole(2, 9),
    ['最小值', dice.pick(['最大值', '最小值']), '最大值'][step],
  ],
  // b > a puts both turning points inside the interval. b = 2a is left out because an end then
  // ties with a turning point: f(−2a) = f(a) and f(2a) = f(−a), so neither looking only at the
  // ends nor only at the turning points would be a mistake.
  fit: (a, c, b) => c !== 0 && b > a && b <= a + 4 && b !== 2 * a,
  few: 80,
  ask: (a, c, b, which) => {
    const f = (x: number) => x ** 3 - 3 * a * a * x + c
    // Both turning points and both ends, the only places where an extreme can be. For a = 1, c =
    // 5, b = 3 the values are 7, 3, −13 and 23, so the greatest is at an end. It is at a turning
    // point when b < 2a, and the slips follow the same split.
    const values = [f(-a), f(a), f(-b), f(b)]
    const right = which === '最大值' ? Math.max(...values) : Math.min(...values)
    const name = `f(x) = x³ + ${-3 * a * a}x + ${c}`
    return {
      content: [
        `求函数 ${name} 在区间 [${-b}, ${b}] 上的${which}。`,
        `函数 ${name} 的定义域是 [${-b}, ${b}]，它的${which}是多少？`,
      ],
      answer: right,
      ways: [`${which}是${right}`, `${which}为${right}`],
      keys: [[`[${-b}, ${b}]`, '端点也要算，和极值一起比较。']],
      analysis: `<p>f′(x) = 3x² − ${3 * a * a}，零点是 ${-a} 和 ${a}。f(${-b}) = ${f(-b)}，f(${-a}) = ${f(-a)}，f(${a}) = ${f(a)}，f(${b}) = ${f(b)}，${which}是 <b>${right}</b>。</p>`,
      slips: [
        b > 2 * a && [which === '最大值' ? f(-a) : f(a), '推理不严谨', '只看了极值，没有和端点的函数值比较。'],
        b < 2 * a && [which === '最大值' ? f(b) : f(-b), '推理不严谨', '只看了端点，没有和极值比较。'],
        [which === '最大值' ? Math.min(...values) : Math.max(...values), '审题错误', `题目要求的是${which}。`],
      ],
      layers: [
        `求三次函数在闭区间上的${which}。`,
        '练习用导数求最值。',
        '- 闭区间上的最值\n- 易错：漏了端点或极值',
        '闭区间上的最值，只可能在导数为 0 的点或端点处取得。',
        `1. 求导，找出零点。\n2. 算出极值和端点的函数值。\n3. 比较，得 **${right}**。`,
        '在区间内部，函数从升变降才会到顶；一路上升的话，最高处就在端点。',
      ],
    }
  },
  // Looks at every place of the interval.
  proves: (answer, a, c, b, which) => {
    // Steps of a tenth from −b to b, both ends included: 61 places for b = 3. As a is whole, the
    // turning points −a and a fall on this grid, so the true extreme is among the samples and not
    // just near them.
    const values = Array.from({ length: 20 * b + 1 }, (_, at) => at / 10 - b).map((x) => x ** 3 - 3 * a * a * x + c)
    return isSame(Number(answer.replace('−', '-')), which === '最大值' ? Math.max(...values) : Math.min(...values))
  },
})

drawn({
  id: 'm11-best-box',
  topic: '导数与优化问题',
  // The multiplier shrinks as the range grows: multiples of 6, then of 3, then any whole side. On
  // the first step the best cut, a sixth of the side, is therefore whole.
  figures: (dice, step) => [dice.whole(1, [9, 30, 60][step]) * [6, 3, 1][step], dice.pick(['边长', '容积'])],
  // A question about the volume needs a side that divides by 6, so that cut and volume are whole
  // and the cut lies on the grid used in proves. A question about the cut may end in a fraction.
  fit: (side, what) => side >= 12 && (what === '边长' || side % 6 === 0),
  few: 14,
  ask: (side, what) => {
    // The derivative of x(side − 2x)² is (side − 2x)(side − 6x), and it changes from plus to minus
    // at side / 6. A side of 12 gives a cut of 2 and a volume of 2 × 8² = 128.
    const cut = side / 6
    const volume = cut * (side - 2 * cut) ** 2
    const isCut = what === '边长'
    const right = isCut ? fraction(side, 6) : volume
    const unit = isCut ? '厘米' : '立方厘米'
    const wanted = isCut ? '剪去的小正方形的边长是多少厘米时，盒子的容积最大？' : '盒子的最大容积是多少立方厘米？'
    return {
      content: [
        `从边长 ${side} 厘米的正方形纸板的四个角各剪去一个同样大的小正方形，再折成一个无盖的盒子。${wanted}`,
        `用一张边长 ${side} 厘米的正方形铁皮做无盖的盒子：四个角各剪去一个同样大的小正方形，再把四边折起来。${wanted}`,
      ],
      answer: `${right} ${unit}`,
      ways: [right, `${right}${unit}`],
      keys: [['四个角各剪去', '底面的边长少了两个小正方形的边长。']],
      analysis: `<p>设小正方形的边长是 x 厘米，容积 V = x(${side} − 2x)²，x 大于 0，小于 ${fraction(side, 2)}。V′ = (${side} − 2x)(${side} − 6x)，在 x = ${fraction(side, 6)} 处由正变负，容积最大。${isCut ? '' : `最大容积是 ${cut} × ${side - 2 * cut}² = ${volume}（立方厘米）。`}答案是 <b>${right} ${unit}</b>。</p>`,
      slips: [
        isCut && [`${fraction(side, 2)} 厘米`, '推理不严谨', '这样底面就剪没了，容积是 0。'],
        isCut && [`${fraction(side, 4)} 厘米`, '计算错误', '对括号的平方求导时，漏乘了 x 的系数 2。'],
        !isCut && [`${cut} 立方厘米`, '审题错误', '这是剪去的边长，题目要求容积。'],
        !isCut && [`${cut * (side - cut) ** 2} 立方厘米`, '审题错误', '底面的边长要减去两个小正方形的边长。'],
      ],
      layers: [
        '剪角折盒，求容积最大时的情形。',
        '练习建立目标函数，再用导数求最值。',
        '- 优化问题\n- 易错：底面边长只减去一个 x',
        '先用一个变量表示要优化的量，写出变量的范围，再求导。',
        `1. V = x(${side} − 2x)²。\n2. 令 V′ = 0，得 x = ${fraction(side, 6)}。\n3. 答案是 **${right} ${unit}**。`,
        '剪得太少，盒子太浅；剪得太多，底面太小；最大值在两者之间。',
      ],
    }
  },
  // Cuts a little less and a little more.
  proves: (answer, side, what) => {
    const volume = (x: number) => x * (side - 2 * x) ** 2
    const given = worthOf(answer)
    // For the cut it is enough that volume falls off on both sides, within the half side where a
    // base is left.
    if (what === '边长')
      return given < side / 2 && volume(given) > volume(given - 0.01) && volume(given) > volume(given + 0.01)
    // Tries cuts in tenths from 0 to just under half the side. For a side of 12 that is 0 to 5.9,
    // and the best of them is 128 at a cut of 2.
    return isSame(given, Math.max(...Array.from({ length: side * 5 }, (_, at) => volume(at / 10))))
  },
})

drawn({
  id: 'm11-at-least-one',
  topic: '计数原理与排列组合',
  figures: (dice, step) => [
    dice.whole(3, [6, 8, 10][step]),
    dice.whole(2, [5, 6, 8][step]),
    dice.whole([2, 2, 3][step], [3, 4, 5][step]),
  ],
  // With taken above boys there would be no group of boys alone, and the slip that forgets to
  // subtract it would be right. The last condition keeps two slips apart: girls × choose(boys +
  // girls − 1, taken − 1) equals the full count when girls × taken = boys + girls, as with 3 boys,
  // 3 girls and 2 taken, where both are 15.
  fit: (boys, girls, taken) => taken <= boys && taken <= girls + 1 && girls * taken !== boys + girls,
  few: 14,
  ask: (boys, girls, taken) => {
    const [all, without] = [choose(boys + girls, taken), choose(boys, taken)]
    // For 4 boys, 3 girls and 2 taken: 21 groups in all, 6 of boys alone, so 15.
    const right = all - without
    return {
      content: [
        `从 ${boys} 名男生和 ${girls} 名女生中选 ${taken} 人参加志愿服务，至少有 1 名女生，有多少种选法？`,
        `兴趣小组有 ${boys} 名男生、${girls} 名女生，要选 ${taken} 人去参观科技馆，其中至少有 1 名女生。一共有多少种不同的选法？`,
      ],
      answer: `${right} 种`,
      ways: [right, `${right}种`],
      keys: [['至少有 1 名女生', '反面是“一名女生也没有”，从总数里减去它更快。']],
      analysis: `<p>从 ${boys + girls} 人中任选 ${taken} 人，有 ${all} 种；全是男生的有 ${without} 种。${all} − ${without} = <b>${right}</b>（种）。</p>`,
      slips: [
        [
          `${girls * choose(boys + girls - 1, taken - 1)} 种`,
          '推理不严谨',
          '先选 1 名女生，再从其余的人中任选，有两名或更多女生的选法会重复计算。',
        ],
        [`${all} 种`, '审题错误', '全是男生的选法没有去掉。'],
        [`${girls * choose(boys, taken - 1)} 种`, '审题错误', '这是恰好有 1 名女生的选法。'],
      ],
      layers: [
        '求至少含一名女生的选法总数。',
        '练习用反面来计数。',
        '- 组合\n- 易错：先选一名、再任选，重复计数',
        '“至少有一个”的反面是“一个也没有”，总数减去反面就是所求。',
        `1. 总数是 ${all}。\n2. 全是男生的有 ${without}。\n3. 相减，得 **${right} 种**。`,
        '每一种选法不是含有女生，就是全是男生，两类不重复也不遗漏。',
      ],
    }
  },
  // One girl, two girls, and so on.
  proves: (answer, boys, girls, taken) => {
    let sum = 0
    // The loop must not run past taken, or choose would get a negative k and recurse without end.
    // For 4 boys, 3 girls and 2 taken it adds 3 × 4 with one girl and 3 × 1 with two, which is 15.
    for (let chosen = 1; chosen <= Math.min(girls, taken); chosen++)
      sum += choose(girls, chosen) * choose(boys, taken - chosen)
    return worthOf(answer) === sum
  },
})

drawn({
  id: 'm11-binomial-term',
  topic: '二项式定理',
  // The power of x that is wanted in (ax + b)ⁿ
  figures: (dice, step) => [
    dice.whole(1, [2, 3, 3][step]),
    dice.whole(step ? -3 : 1, 3),
    dice.whole([4, 5, 6][step], [6, 7, 8][step]),
    dice.whole(2, 5),
  ],
  // If a were 1 and b were 1 or −1, the coefficient would equal the bare binomial coefficient,
  // apart from its sign, and the slip about mixing up the two would lose its point. power < n
  // keeps at least one factor b in the term and the exponent n − power above 0.
  fit: (a, b, n, power) => b !== 0 && (a > 1 || Math.abs(b) > 1) && power < n,
  few: 25,
  ask: (a, b, n, power) => {
    // Choose the brackets that give x, then multiply the numbers they bring. For the x³ term of
    // (2x + 3)⁴ this is 4 × 2³ × 3 = 96.
    const right = choose(n, power) * a ** power * b ** (n - power)
    const term = `(${a}x + ${b})${raised(n)}`
    const wanted = `x${raised(power)}`
    return {
      content: [`求 ${term} 的展开式中 ${wanted} 的系数。`, `在 ${term} 的展开式中，含 ${wanted} 的项的系数是多少？`],
      answer: right,
      ways: [`系数是${right}`, `系数为${right}`],
      keys: [['系数', '项的系数包括括号里的数的乘方，和二项式系数不同。']],
      analysis: `<p>含 ${wanted} 的项，要在 ${n} 个括号中选 ${power} 个取 x 项，其余取常数，有 ${choose(n, power)} 种选法。系数是 ${choose(n, power)} × ${a}<sup>${power}</sup> × ${inBrackets(b)}<sup>${n - power}</sup> = <b>${right}</b>。</p>`,
      slips: [
        [choose(n, power), '概念混淆', '这是二项式系数，还要乘括号里的数的乘方。'],
        b < 0 && [-right, '负号/符号处理错误', `${b} 的 ${n - power} 次方，符号弄错了。`],
        [choose(n, power) * a ** (n - power) * b ** power, '公式误用', '两个数的指数用反了。'],
      ],
      layers: [
        '求二项展开式中一项的系数。',
        '练习用通项求指定的项。',
        '- 二项式定理\n- 易错：把二项式系数当成项的系数',
        '展开 (p + q)ⁿ 时，从 n 个括号中各取 p 或 q 相乘，再把同类项合并。',
        `1. 有 ${choose(n, power)} 种取法。\n2. 乘上两个数的乘方。\n3. 得 **${right}**。`,
        '同类项有多少个，就看有多少种取法，所以系数里有组合数。',
      ],
    }
  },
  // Multiplies out, one bracket after the other.
  proves: (answer, a, b, n, power) => {
    let terms = [1]
    // The list holds coefficients from the lowest power up. Each turn adds a place at the end; a
    // coefficient is the old one times b plus its lower neighbour times a. The map still reads the
    // old list, since terms is only replaced afterwards. For (2x + 3)⁴ it goes [1], [3, 2], [9,
    // 12, 4], [27, 54, 36, 8], [81, 216, 216, 96, 16].
    for (let turn = 0; turn < n; turn++) terms = [...terms, 0].map((term, at) => term * b + (terms[at - 1] ?? 0) * a)
    return Number(answer.replace('−', '-')) === terms[power]
  },
})

drawn({
  id: 'm11-total-probability',
  topic: '条件概率与全概率公式',
  figures: (dice, step) => [dice.whole(1, 9) * 10, dice.whole(1, [5, 8, 9][step]), dice.whole(1, [5, 8, 9][step])],
  // Equal shares or equal rates would make the plain average of the two rates correct, though it
  // is listed as a slip.
  fit: (share, one, other) => share !== 50 && one !== other,
  ask: (share, one, other) => {
    // Weighted average, itself a percentage. With 30% at a rate of 2% and 70% at 5% it is (60 +
    // 350) / 100 = 4.1. Shares come in tens, so one decimal is enough.
    const right = (share * one + (100 - share) * other) / 100
    return {
      content: [
        `某厂的产品中，甲车间生产的占 ${share}%，乙车间生产的占 ${100 - share}%。甲车间的次品率是 ${one}%，乙车间的次品率是 ${other}%。从全部产品中任取一件，它是次品的概率是多少？`,
        `一家商店的灯泡，${share}% 来自甲厂，次品率是 ${one}%；其余来自乙厂，次品率是 ${other}%。任取一只灯泡，它是次品的概率是多少？`,
      ],
      answer: `${right}%`,
      ways: [Number((right / 100).toFixed(4)), `概率是${right}%`],
      keys: [[`${share}%`, '两个来源所占的比例不同，不能直接取平均。']],
      analysis: `<p>${share}% × ${one}% + ${100 - share}% × ${other}% = <b>${right}%</b>。</p>`,
      slips: [
        [`${(one + other) / 2}%`, '推理不严谨', '两个来源的产品不一样多，不能直接取平均。'],
        [`${one + other}%`, '公式误用', '每个次品率都要先乘所占的比例。'],
        [`${(share * other + (100 - share) * one) / 100}%`, '审题错误', '两个来源的次品率用反了。'],
      ],
      layers: [
        '由各来源的比例和次品率，求总的次品率。',
        '练习全概率公式。',
        '- 全概率公式\n- 易错：直接取平均',
        '把一件事按来源分成几种情形，每种情形的概率乘该情形下的条件概率，再相加。',
        `1. 甲：${share}% × ${one}%。\n2. 乙：${100 - share}% × ${other}%。\n3. 相加，得 **${right}%**。`,
        '次品不是来自甲，就是来自乙，两种情形互斥，概率可以相加。',
      ],
    }
  },
  // Counts the bad ones among ten thousand.
  proves: (answer, share, one, other) => isSame(Number.parseFloat(answer) * 100, share * one + (100 - share) * other),
})

drawn({
  id: 'm11-expected-value',
  topic: '离散型随机变量',
  // Tenths for the values 1 and 2, the rest for 3; then aX + b.
  figures: (dice, step) => [
    dice.whole(1, 8),
    dice.whole(1, 8),
    step ? dice.whole(2, [0, 4, 9][step]) : 1,
    step ? dice.whole(1, [0, 5, 9][step]) : 0,
  ],
  // The first condition leaves at least one tenth for the value 3. The second rules out equal
  // chances for 1 and 3, where the mean is 2 and the slip 2a + b would be the answer.
  fit: (one, two) => one + two < 10 && one !== 10 - one - two,
  few: 25,
  ask: (one, two, a, b) => {
    const three = 10 - one - two
    // Sums in tenths and divides once, which keeps rounding errors small. Tenths of 2, 3 and 5
    // give (2 + 6 + 15) / 10 = 2.3.
    const mean = (one + 2 * two + 3 * three) / 10
    // The true value has one decimal at most, so toFixed(2) only strips the floating-point
    // remainder. On step 0, a is 1 and b is 0, and the question asks for X itself.
    const right = Number((a * mean + b).toFixed(2))
    const wanted = a > 1 ? `${a}X + ${b}` : 'X'
    return {
      content: [
        `随机变量 X 只取 1、2、3 三个值，P(X = 1) = ${one / 10}，P(X = 2) = ${two / 10}。求 ${wanted} 的均值。`,
        `一次游戏的得分 X 只可能是 1、2、3，得 1 分的概率是 ${one / 10}，得 2 分的概率是 ${two / 10}。求 ${wanted} 的数学期望。`,
      ],
      answer: right,
      ways: [`E=${right}`, `=${right}`],
      keys: [['1、2、3', '三个概率的和是 1，由此求出第三个。']],
      analysis: `<p>X = 3 的概率是 1 − ${one / 10} − ${two / 10} = ${three / 10}。E(X) = 1 × ${one / 10} + 2 × ${two / 10} + 3 × ${three / 10} = ${mean}${a > 1 ? `，E(${wanted}) = ${a} × ${mean} + ${b} = ${right}` : ''}。答案是 <b>${right}</b>。</p>`,
      slips: [
        [2 * a + b, '概念混淆', '三个值的概率不同，不能直接取平均。'],
        [Number(((a * (one + 2 * two)) / 10 + b).toFixed(2)), '步骤跳跃', '漏了 X = 3 的情形。'],
        a > 1 && [mean, '审题错误', `这是 X 的均值，题目要求 ${wanted} 的均值。`],
      ],
      layers: [
        '由分布列求均值。',
        '练习补全分布列，再求均值。',
        '- 均值（数学期望）\n- 易错：把各个值直接取平均',
        '均值是每个值乘它的概率，再相加；E(aX + b) = aE(X) + b。',
        `1. 第三个概率是 ${three / 10}。\n2. E(X) = ${mean}。\n3. 答案是 **${right}**。`,
        '重复很多次以后，每个值出现的比例接近它的概率，平均数就接近均值。',
      ],
    }
  },
  // The average of ten tries that come out just as likely.
  proves: (answer, one, two, a, b) => {
    // Lays out ten equally likely tries. With tenths 2, 3 and 5, a = 2 and b = 1, they are two 3s,
    // three 5s and five 7s; their sum 56 must be ten times the answer 5.6.
    const tries = Array.from({ length: 10 }, (_, at) => a * (at < one ? 1 : at < one + two ? 2 : 3) + b)
    return isSame(
      worthOf(answer) * 10,
      tries.reduce((sum, value) => sum + value, 0),
    )
  },
})

drawn({
  id: 'm11-exactly-so-many',
  topic: '二项分布与超几何分布',
  figures: (dice, step) => [
    dice.whole(1, 3),
    dice.whole(2, 4 + Math.sign(step)),
    dice.whole(3, [3, 4, 5][step]),
    dice.whole(1, 4),
  ],
  // k < n leaves at least one miss; with k = n there is a single arrangement, and forgetting to
  // count arrangements would be no mistake. The last part keeps the given chance in lowest terms,
  // so 2/4 is turned away.
  fit: (top, bottom, n, k) => top < bottom && k < n && (top === 1 || bottom % top !== 0),
  few: 6,
  ask: (top, bottom, n, k) => {
    // Numerator for one fixed order of hits and misses, over bottom to the power n. Both stay
    // whole until fraction is called. For 2/3, three tries and one hit it is 2 × 1 = 2, and the
    // answer is 3 × 2 / 27 = 2/9.
    const one = top ** k * (bottom - top) ** (n - k)
    const right = fraction(choose(n, k) * one, bottom ** n)
    return {
      content: [
        `小明每次投篮命中的概率是 ${top}/${bottom}，各次投篮互不影响。他投 ${n} 次，恰好命中 ${k} 次的概率是多少？`,
        `一粒种子发芽的概率是 ${top}/${bottom}，各粒种子是否发芽互不影响。播下 ${n} 粒，恰好有 ${k} 粒发芽的概率是多少？`,
      ],
      answer: right,
      ways: [`P=${right}`, `概率是${right}`],
      keys: [['恰好', `还要考虑是哪 ${k} 次。`]],
      analysis: `<p>${n} 次中选 ${k} 次，有 ${choose(n, k)} 种情形，每种情形的概率都是 ${fraction(one, bottom ** n)}。相乘，得 <b>${right}</b>。</p>`,
      slips: [
        [fraction(one, bottom ** n), '步骤跳跃', `没有乘情形的种数 ${choose(n, k)}。`],
        [fraction(top ** k, bottom ** k), '推理不严谨', '其余各次不能发生，它们的概率也要乘上。'],
        [
          fraction(choose(n, k) * top ** (n - k) * (bottom - top) ** k, bottom ** n),
          '公式误用',
          '发生和不发生的次数用反了。',
        ],
      ],
      layers: [
        `求 ${n} 次独立重复试验中恰好发生 ${k} 次的概率。`,
        '练习二项分布。',
        '- 二项分布\n- 易错：忘了乘组合数',
        '每次发生的概率是 p，n 次中恰好发生 k 次的概率，是组合数乘 p 的 k 次方，再乘 1 − p 的 n − k 次方。',
        `1. 有 ${choose(n, k)} 种情形。\n2. 每种的概率是 ${fraction(one, bottom ** n)}。\n3. 得 **${right}**。`,
        '各次互不影响，所以概率相乘；不同的情形互斥，所以概率相加。',
      ],
    }
  },
  // Adds one try after the other.
  proves: (answer, top, bottom, n, k) => {
    const p = top / bottom
    let chances = [1]
    for (let turn = 0; turn < n; turn++)
      chances = [...chances, 0].map((chance, hits) => chance * (1 - p) + (chances[hits - 1] ?? 0) * p)
    return isSame(worthOf(answer), chances[k])
  },
})

drawn({
  id: 'm11-normal-symmetry',
  topic: '正态分布',
  figures: (dice, step) => [
    dice.whole(2, 20) * 5,
    dice.whole(1, 9),
    dice.whole(3, 45) / 100,
    ['以下', '之间', '一半'][step],
  ],
  // At 0.25 the piece from the middle to high would be 0.25 as well, so the slip that just repeats
  // the given tail would be correct.
  fit: (_mean, _away, tail) => tail !== 0.25,
  ask: (mean, away, tail, kind) => {
    const [low, high] = [mean - away, mean + away]
    // By symmetry the part above high equals the given part below low, so each wanted piece
    // follows from tail alone; mean and away only label the ends. With a tail of 0.1 the three
    // results are 0.9, 0.8 and 0.4.
    const [wanted, right] = {
      以下: [`P(X ≤ ${high})`, 1 - tail],
      之间: [`P(${low} ≤ X ≤ ${high})`, 1 - 2 * tail],
      一半: [`P(${mean} ≤ X ≤ ${high})`, 0.5 - tail],
    }[kind] as [string, number]
    // Tail has two decimals, so nothing real is lost here. The rounding is needed because 0.5 −
    // 0.4, for one, comes out a little below 0.1.
    const written = Number(right.toFixed(2))
    return {
      content: [
        `随机变量 X 服从正态分布 N(${mean}, σ²)，P(X < ${low}) = ${tail}。求概率 ${wanted}。`,
        `一批零件的长度 X（毫米）服从正态分布 N(${mean}, σ²)，已知 P(X < ${low}) = ${tail}，求概率 ${wanted}。`,
      ],
      answer: written,
      ways: [`${wanted}=${written}`, `概率是${written}`],
      keys: [[`N(${mean}, σ²)`, `正态曲线关于直线 x = ${mean} 对称。`]],
      analysis: `<p>${low} 和 ${high} 关于 ${mean} 对称，所以 X 大于 ${high} 的概率也是 ${tail}。${wanted} = ${kind === '以下' ? `1 − ${tail}` : kind === '之间' ? `1 − 2 × ${tail}` : `0.5 − ${tail}`} = <b>${written}</b>。</p>`,
      slips: [
        [tail, '概念混淆', `这是 X 大于 ${high} 的概率。`],
        kind !== '之间' && [Number((1 - 2 * tail).toFixed(2)), '审题错误', `这是 X 在 ${low} 和 ${high} 之间的概率。`],
        kind !== '以下' && [Number((1 - tail).toFixed(2)), '步骤跳跃', '只去掉了一侧。'],
      ],
      layers: [
        '利用对称性求正态分布的概率。',
        '练习从正态曲线读出概率。',
        '- 正态曲线的对称性\n- 易错：两侧只去掉一侧',
        '正态曲线关于 x = μ 对称，曲线下的总面积是 1，左右各 0.5。',
        `1. 找出对称的两点 ${low} 和 ${high}。\n2. 两侧的概率都是 ${tail}。\n3. 得 **${written}**。`,
        '概率就是曲线下的面积，对称的两块面积相等。',
      ],
    }
  },
  // The four pieces on both sides of the middle make up a whole.
  proves: (answer, _mean, _away, tail, kind) => {
    const given = worthOf(answer)
    // Brings each kind of answer back to the same piece, from the middle to high. With a tail of
    // 0.1, the answers 0.9, 0.8 and 0.4 all give 0.4, and 2 × (0.4 + 0.1) = 1. A new kind needs an
    // entry both here and in ask.
    const piece = { 以下: given - 0.5, 之间: given / 2, 一半: given }[kind]!
    return isSame(2 * (piece + tail), 1)
  },
})

drawn({
  id: 'm11-regression-forecast',
  topic: '相关与回归',
  // The slope is whole, in halves or in tenths by step. All three candidates are rolled and step
  // keeps one of them.
  figures: (dice, step) => [
    dice.whole(4, 12),
    [dice.whole(2, 5), dice.whole(3, 15) / 2, dice.whole(11, 79) / 10][step],
    dice.whole(10, 30),
    dice.whole(5, 20),
  ],
  // With next equal to x the forecast would be the average of y, which the question already
  // states.
  fit: (x, slope, rest, next) => next !== x && slope !== 1 && slope * x !== rest,
  ask: (x, slope, rest, next) => {
    // The third figure, rest, is the intercept a and is never told to the reader, who has to
    // recover it from the averages. For x = 5, slope 1.5, rest 10 and next 8 the average of y is
    // 17.5 and the forecast 22. One decimal holds both exactly, so rounding only clears
    // floating-point remainders.
    const [y, right] = [slope * x + rest, slope * next + rest].map((value) => Number(value.toFixed(1)))
    return {
      content: [
        `某商店统计了几个月的广告费 x（万元）和销售额 y（万元），x 的平均数是 ${x}，y 的平均数是 ${y}。经验回归方程是 y = ${slope}x + a。预测广告费为 ${next} 万元时，销售额是多少万元？`,
        `某公司根据几年的数据，求得研发投入 x（万元）与利润 y（万元）的经验回归方程 y = ${slope}x + a，x 的平均数是 ${x}，y 的平均数是 ${y}。投入 ${next} 万元时，利润预计是多少万元？`,
      ],
      answer: `${right} 万元`,
      ways: [right, `${right}万元`],
      keys: [['平均数', '回归直线一定经过两个平均数组成的点。']],
      analysis: `<p>${y} = ${slope} × ${x} + a，a = ${rest}。x = ${next} 时，y = ${slope} × ${next} + ${rest} = <b>${right}</b>（万元）。</p>`,
      slips: [
        [`${Number((slope * next).toFixed(1))} 万元`, '步骤跳跃', '还要先求出 a，再加上它。'],
        [`${Number((slope * next + y).toFixed(1))} 万元`, '概念混淆', 'a 不是 y 的平均数，要由回归直线经过的点求出。'],
      ],
      layers: [
        '用经验回归方程作预测。',
        '练习利用样本中心求截距。',
        '- 经验回归方程\n- 易错：把 y 的平均数当成 a',
        '回归直线一定经过 x 的平均数与 y 的平均数组成的点。',
        `1. 代入平均数，得 a = ${rest}。\n2. 代入 x = ${next}。\n3. 得 **${right} 万元**。`,
        '直线让误差的平方和最小，这时误差有正有负，总和正好是 0。',
      ],
    }
  },
  // From the centre so many steps along the line.
  proves: (answer, x, slope, rest, next) => {
    const centre = Number((slope * x + rest).toFixed(1))
    // Checks the rise from the centre and not the forecast itself: 22 − 17.5 = 4.5 = 1.5 × 3. Both
    // sides are rounded so that subtraction errors do not matter.
    return isSame(Number((worthOf(answer) - centre).toFixed(6)), Number((slope * (next - x)).toFixed(6)))
  },
})

/**
 * The usual χ² for a 2×2 table, shortened for two groups of the same size: the crosswise
 * difference is half × (one − other), and half² cancels. For 30 and 20 out of 50 each it is 100 ×
 * 10² / (50 × 50) = 4. One and other must not both be 0 or both be half, or it divides by zero.
 */
const chiSquare = (half: number, one: number, other: number) =>
  (2 * half * (one - other) ** 2) / ((one + other) * (2 * half - one - other))

drawn({
  id: 'm11-chi-square',
  topic: '独立性检验',
  figures: (dice, step) => {
    const half = dice.pick([[50], [50, 100], [100, 200]][step])
    // Multiples of 5 from 5 to half − 5, so no cell of the table is empty and the divisor in
    // chiSquare is never 0.
    return [half, dice.whole(1, half / 5 - 1) * 5, dice.whole(1, half / 5 - 1) * 5]
  },
  // A result with two decimals at most.
  fit: (half, one, other) => {
    const result = chiSquare(half, one, other)
    // Keeps only results that end within two decimals, so the rounding in ask changes nothing. 30
    // and 20 out of 50 give 4 and pass; 30 and 25 give 1.0101… and are turned away.
    return one !== other && result > 1 && result < 40 && isSame(result * 100, Math.round(result * 100))
  },
  few: 8,
  ask: (half, one, other) => {
    const right = Number(chiSquare(half, one, other).toFixed(2))
    // Needed only for the worked solution, which shows the full formula. For 30 and 20 out of 50
    // it is 30 × 30 − 20 × 20 = 500, and 100 × 500² ÷ 50⁴ is again 4.
    const cross = Math.abs(one * (half - other) - other * (half - one))
    // 3.841 is the critical value at the 0.05 level for a 2×2 table. It decides the closing
    // sentence of the solution, not the answer.
    const isLinked = right >= 3.841
    return {
      content: [
        `调查男生和女生各 ${half} 人是否喜欢长跑：男生中有 ${one} 人喜欢，女生中有 ${other} 人喜欢。列出 2×2 列联表，求 χ² 的值。`,
        `为了比较两种教法，各选 ${half} 名学生。用第一种教法的有 ${one} 人达到优秀，用第二种教法的有 ${other} 人达到优秀。根据 2×2 列联表求 χ² 的值。`,
      ],
      answer: right,
      ways: [`χ²=${right}`, `=${right}`],
      keys: [[`${half}`, '用总人数减一减，补全列联表的另外两格。']],
      analysis: `<p>列联表的四格是 ${one}、${half - one}、${other}、${half - other}。交叉相乘的差是 ${cross}，χ² = ${2 * half} × ${cross}² ÷ (${half} × ${half} × ${one + other} × ${2 * half - one - other}) = <b>${right}</b>。它${isLinked ? '不小于' : '小于'} 3.841，${isLinked ? '在 0.05 的水平上可以认为两者有关联' : '在 0.05 的水平上没有充分的证据说两者有关联'}。</p>`,
      slips: [
        [Number((right / 2 / half).toFixed(4)), '公式误用', `漏乘了总人数 ${2 * half}。`],
        [Number((right / 2).toFixed(3)), '公式误用', `应乘总人数 ${2 * half}，不是一组的人数。`],
      ],
      layers: [
        '由 2×2 列联表求 χ² 的值。',
        '练习独立性检验的计算。',
        '- 独立性检验\n- 易错：总人数用错',
        'χ² 是总数乘交叉相乘之差的平方，再除以两行的和与两列的和这四个数的积。',
        `1. 补全四格。\n2. 交叉相乘，求差。\n3. 代入，得 **${right}**。`,
        '两者没有关联时，两组的比例应当接近，交叉相乘的差就接近 0。',
      ],
    }
  },
  // Compares each cell with what it would hold without any link.
  proves: (answer, half, one, other) => {
    const [yes, no] = [(one + other) / 2, half - (one + other) / 2]
    // The groups are equally large, so without a link both would hold the same numbers, and all
    // four cells are off by the same amount. For 30 and 20 out of 50, 25 is expected in each cell,
    // the squared gap is 25, and 2 × 25 × (1/25 + 1/25) = 4.
    const far = ((one - other) / 2) ** 2
    return isSame(worthOf(answer), 2 * far * (1 / yes + 1 / no))
  },
})
