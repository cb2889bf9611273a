/*
 * Registers senior-school question patterns about derivatives, from tangents and differentiation
 * rules to extremes and optimisation. In a pattern, figures rolls a tuple of numbers, with ranges
 * picked from three-entry lists by step, which therefore runs from 0 to 2. The tuple is passed on
 * by position: to fit, where there is one, which says whether the numbers make a usable question;
 * to ask, which builds wording, answer and typical slips; and to proves, which receives it after
 * the answer and tests the result by another route. Reordering figures therefore means reordering
 * the parameters of the others too.
 */
import { fraction, inBrackets, isSame, meets, neat, raised, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

const { drawn } = patternsFor('数学', 'senior')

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
  // x must not be 0, because proves divides by it and because the tangent would then touch the
  // curve on the y-axis, making m equal to c, which is offered below as a slip.
  fit: (_a, b, c, x) => b * c * x !== 0,
  ask: (a, b, c, x) => {
    // With a = 1, b = 2, c = 3 and x = 2 the point is (2, 11) and the slope 6, so the tangent
    // meets the y-axis at 11 − 12 = −1.
    const [y, slope] = [a * x * x + b * x + c, 2 * a * x + b]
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
    const slope = (a * x * x + b * x + c - m) / x
    // Setting the line equal to the curve gives ax² + (b − slope)x + (c − m) = 0, and touching
    // means a double root, so the discriminant is 0. For a = 1, b = 2, c = 3, x = 2 and m = −1
    // both sides are 16.
    return isSame((b - slope) ** 2, 4 * a * (c - m))
  },
})

drawn({
  id: 'm11m-speed-at-a-moment',
  topic: '导数的概念与几何意义',
  figures: (dice, step) => [
    dice.whole(1, 5),
    dice.whole(step ? 1 : 0, 6),
    dice.whole(1, [4, 6, 9][step]),
    dice.pick(step ? ['瞬', '均'] : ['瞬']),
  ],
  fit: (a, b) => a + b > 1,
  few: 60,
  ask: (a, b, t, kind) => {
    const rule = `s = ${a === 1 ? '' : a}t²${b ? ` + ${b === 1 ? '' : b}t` : ''}`
    const at = (time: number) => a * time * time + b * time
    const isNow = kind === '瞬'
    // The average is taken over exactly one second, so no division is needed. With a = 2, b = 3
    // and t = 1 the instantaneous speed is 7 and the average 14 − 5 = 9; they differ by a, which
    // keeps the first slip of the average question wrong.
    const right = isNow ? 2 * a * t + b : at(t + 1) - at(t)
    // In the instantaneous question the second slip is left out at t = 1, where the average speed
    // of the first second has the same value as the displacement and would repeat the first slip.
    return worked(
      [
        isNow
          ? `一个物体的位移 s（米）与时间 t（秒）的关系是 ${rule}。t = ${t} 时，它的瞬时速度是每秒多少米？`
          : `一个物体的位移 s（米）与时间 t（秒）的关系是 ${rule}。从第 ${t} 秒末到第 ${t + 1} 秒末，它的平均速度是每秒多少米？`,
      ],
      isNow ? [`2 × ${a} × ${t}${b ? ` + ${b}` : ''}`, right, '米'] : [`(${at(t + 1)} − ${at(t)}) ÷ 1`, right, '米'],
      [
        [
          isNow ? '瞬时速度' : '平均速度',
          isNow ? '瞬时速度是位移对时间的导数。' : '平均速度是位移的变化除以时间的变化。',
        ],
      ],
      [
        [isNow ? at(t) : 2 * a * t + b, '概念混淆', isNow ? '这是位移，不是速度。' : `这是 t = ${t} 时的瞬时速度。`],
        (!isNow || t > 1) && [
          isNow ? neat(at(t) / t) : at(t + 1),
          '概念混淆',
          isNow ? `这是前 ${t} 秒的平均速度。` : '这是位移，不是速度。',
        ],
      ],
      [
        isNow ? '由位移求瞬时速度。' : '由位移求平均速度。',
        '理解导数的意义。',
        '- 平均速度与瞬时速度\n- 易错：两者弄混',
        '平均变化率是 Δs/Δt；让 Δt 趋近 0，就得到瞬时变化率，也就是导数。',
        '时间取得越短，平均速度就越接近那一刻的速度。',
      ],
    )
  },
  proves: (answer, a, b, t, kind) => {
    const at = (time: number) => a * time * time + b * time
    const value = worthOf(answer)
    // A central difference has no error of its own for a quadratic, so the tolerance only absorbs
    // rounding. The average is tested forwards instead: the earlier position plus one second at
    // that speed must reach the later one.
    return kind === '瞬'
      ? Math.abs((at(t + 1e-5) - at(t - 1e-5)) / 2e-5 - value) < 1e-3
      : isSame(at(t) + value, at(t + 1))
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
  fit: (_a, b, _c, d, x) => b * d * x !== 0,
  ask: (a, b, c, d, x) => {
    // With a = 2, b = 1, c = 1, d = 3 and x = 2 this is 2 × 7 + 5 × 4 = 34, and the expanded form
    // in proves gives 24 + 4 + 6. At x = 0 the second term would vanish and the slip with the
    // minus sign would be right, hence the condition in fit.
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
  id: 'm11m-inner-derivative',
  topic: '导数的运算',
  figures: (dice, step) => [
    dice.whole(2, [3, 5, 6][step]),
    dice.whole(step ? -5 : 1, 5),
    dice.whole(2, [3, 4, 5][step]),
    dice.whole(step ? -1 : 0, 2),
  ],
  // The inner value stays between 1 and 5 in size, which keeps the powers small. It must not be 0,
  // since the derivative would be 0 as well and proves divides by the answer.
  fit: (a, b, _, x) => b !== 0 && Math.abs(a * x + b) < 6 && Math.abs(a * x + b) > 0,
  few: 20,
  ask: (a, b, n, x) => {
    const inner = a * x + b
    // With a = 3, b = 1, n = 3 and x = 1 the inner value is 4 and the result 3 × 3 × 16 = 144;
    // forgetting the inner derivative gives 48.
    const right = n * a * inner ** (n - 1)
    const power = raised(n)
    return worked(
      [`求函数 f(x) = (${a}x + ${b})${power} 在 x = ${x} 处的导数。`],
      [`${n} × ${a} × ${inBrackets(inner)}${n > 2 ? raised(n - 1) : ''}`, right, ''],
      [[`(${a}x + ${b})${power}`, `这是复合函数，里面的 ${a}x + ${b} 的导数是 ${a}。`]],
      [
        [n * inner ** (n - 1), '步骤跳跃', `漏乘了里面函数的导数 ${a}。`],
        [inner ** n, '审题错误', '这是函数值，不是导数。'],
      ],
      [
        '求复合函数的导数。',
        '练习复合函数求导。',
        '- 复合函数的导数\n- 易错：漏乘里面的导数',
        'y = uⁿ，u = ax + b，则 y′ = n × u 的 (n − 1) 次方 × a。',
        'x 变化 1，里面就变化几倍，外面再跟着变化，所以两个变化率要相乘。',
      ],
    )
  },
  proves: (answer, a, b, n, x) => {
    const f = (at: number) => (a * at + b) ** n
    // The comparison is relative, as a ratio to the answer, because the results range from a few
    // units to thousands and one absolute tolerance would not suit them all.
    return Math.abs((f(x + 1e-4) - f(x - 1e-4)) / 2e-4 / worthOf(answer) - 1) < 1e-4
  },
})

drawn({
  id: 'm11-falling-between',
  topic: '导数与单调性',
  // Where x³ + … turns: twice a whole number apart.
  figures: (dice, step) => [dice.whole(step ? -6 : 0, [6, 6, 9][step]), dice.whole(1, [4, 6, 9][step]) * 2],
  // The upper turning point must not be 0, and the two must not be opposite numbers: then the x²
  // term would vanish and the slip with both signs turned would equal the answer.
  fit: (low, apart) => low + apart !== 0 && 2 * low + apart !== 0,
  few: 25,
  ask: (low, apart) => {
    const high = low + apart
    // The distance between the turning points is even, so their sum is even too and the half stays
    // whole. For −1 and 3 this gives −3 and −9, and f′ = 3x² − 6x − 9 = 3(x + 1)(x − 3).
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
    const [m, n] = answer
      .replaceAll('−', '-')
      .split('，')
      .map((part) => Number(part.split('=')[1]))
    const f = (x: number) => x ** 3 - 1.5 * (2 * low + apart) * x * x + 3 * low * (low + apart) * x
    // The turning points lie at least 2 apart, so a step of 0.01 never reaches from one to the
    // other. The test m < n turns down an answer with the ends swapped.
    return m < n && f(m) > f(m - 0.01) && f(m) > f(m + 0.01) && f(n) < f(n - 0.01) && f(n) < f(n + 0.01)
  },
})

drawn({
  id: 'm11m-always-rising',
  topic: '导数与单调性',
  figures: (dice, step) => [dice.whole(1, [4, 7, 10][step]), dice.pick(step ? ['增', '区'] : ['增'])],
  few: 4,
  ask: (p, kind) => {
    const isWhole = kind === '增'
    // x³ − 3px² + ax, or x³ − ax on (p, +∞)
    const border = 3 * p * p
    // The order is right, same border without equality, wrong direction. For p = 2 the border is
    // 12: x³ − 6x² + ax has its least slope a − 12 at x = 2, while x³ − ax on (2, +∞) needs a ≤
    // 3x² for values above 12.
    const [right, wrong, other] = isWhole
      ? [`a ≥ ${border}`, `a > ${border}`, `a ≤ ${border}`]
      : [`a ≤ ${border}`, `a < ${border}`, `a ≥ ${border}`]
    return choiceRow('推理不严谨', [
      '由单调性求字母的范围。',
      '练习用导数研究单调性。',
      '- 导数与单调性\n- 易错：漏掉等号',
      '可导函数在区间上递增，导数在区间上处处不小于 0。',
      '导数只在个别点等于 0，不影响函数一直上升，所以等号能取到。',
    ])(
      isWhole
        ? `函数 f(x) = x³ − ${3 * p}x² + ax 在 R 上单调递增。a 的取值范围是什么？`
        : `函数 f(x) = x³ − ax 在区间 (${p}, +∞) 上单调递增。a 的取值范围是什么？`,
      '单调递增',
      isWhole ? `f′(x) = 3x² − ${6 * p}x + a 要处处不小于 0。` : `f′(x) = 3x² − a，在区间内要处处不小于 0。`,
      right,
      isWhole
        ? `f′(x) 的最小值是 a − ${border}，它要不小于 0。`
        : `区间内 3x² 大于 ${border}，所以 a 不超过 ${border}。`,
      wrong,
      `a = ${border} 时，函数也在${isWhole ? ' R ' : '这个区间'}上递增。`,
      other,
      '不等号的方向弄反了。',
    )
  },
  // Looks whether it rises everywhere, for letters around the border.
  proves: (answer, p, kind) => {
    const isIn = (a: number) => meets(a, answer)
    const exact = 3 * p * p
    // The border itself tells ≥ from >, and its two neighbours fix the direction, so three values
    // of a are enough to tell the three options apart.
    return [exact - 1, exact, exact + 1].every((a) => {
      const f = (x: number) => (kind === '增' ? x ** 3 - 3 * p * x * x + a * x : x ** 3 - a * x)
      // The samples surround p for the whole line, where the slope is least, and start at p for
      // the interval; that is where a falling stretch would show first.
      const rises = Array.from({ length: 400 }, (_, at) => p + (at - (kind === '增' ? 200 : 0)) / 100).every(
        (x) => f(x + 0.01) > f(x),
      )
      return isIn(a) === rises
    })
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
  // b > a puts both turning points inside the interval. At b = 2a the end b would be exactly as
  // high as the turning point −a, and −b as low as a, so neither slip about a forgotten comparison
  // would apply.
  fit: (a, c, b) => c !== 0 && b > a && b <= a + 4 && b !== 2 * a,
  few: 80,
  ask: (a, c, b, which) => {
    const f = (x: number) => x ** 3 - 3 * a * a * x + c
    // With a = 1, c = 5 and b = 3 the values are 7, 3, −13 and 23, so the ends win; with a = 2 and
    // b = 3 they are 21, −11, 14 and −4, and the turning points win.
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
    // Steps of a tenth land exactly on whole numbers, so the ends and the turning points ±a are
    // among the samples.
    const values = Array.from({ length: 20 * b + 1 }, (_, at) => at / 10 - b).map((x) => x ** 3 - 3 * a * a * x + c)
    return isSame(Number(answer.replace('−', '-')), which === '最大值' ? Math.max(...values) : Math.min(...values))
  },
})

drawn({
  id: 'm11m-letter-from-extreme',
  topic: '极值与最值',
  figures: (dice, step) => [dice.whole(1, [4, 6, 8][step]), dice.whole(-6, 3), dice.pick(['a', 'b'])],
  // The sum of the two places has to be even for a to come out whole, and must not be 0, or a
  // would be 0. For 1 and −3, a = 3 and b = −9.
  fit: (x, other) => x !== other && other !== 0 && (3 * (x + other)) % 2 === 0 && x + other !== 0 && x !== -other,
  few: 10,
  ask: (x, other, wanted) => {
    // f′ = 3(x − one)(x − other)
    const [a, b] = [(-3 * (x + other)) / 2, 3 * x * other]
    const right = wanted === 'a' ? a : b
    return worked(
      [`函数 f(x) = x³ + ax² + bx 在 x = ${x} 和 x = ${other} 处取得极值。求 ${wanted} 的值。`],
      wanted === 'a' ? [`−3 × (${x} + ${inBrackets(other)}) ÷ 2`, a, ''] : [`3 × ${x} × ${inBrackets(other)}`, b, ''],
      [['取得极值', `f′(x) = 3x² + 2ax + b，它的两个零点是 ${x} 和 ${other}。`]],
      [
        [-right, '负号/符号处理错误', '两根之和是 −2a/3，两根之积是 b/3。'],
        [wanted === 'a' ? b : a, '审题错误', `这是 ${wanted === 'a' ? 'b' : 'a'} 的值。`],
      ],
      [
        '由极值点求字母。',
        '练习极值与导数的关系。',
        '- 极值点\n- 易错：用函数值等于 0 来列方程',
        '可导函数在极值点处的导数是 0。',
        '极值点是函数由升变降或由降变升的地方，那里的切线是水平的。',
      ],
    )
  },
  proves: (answer, x, other, wanted) => {
    const value = worthOf(answer)
    const slopeAt = (a: number, b: number, at: number) => 3 * at * at + 2 * a * at + b
    // The letter that was not asked for is recovered from f′(x) = 0, then the slope at the other
    // place must vanish too. x is at least 1, so the division by 2x on the next line holds.
    const b = wanted === 'b' ? value : -3 * x * x - 2 * value * x
    const a = wanted === 'a' ? value : (-value - 3 * x * x) / (2 * x)
    return isSame(slopeAt(a, b, other), 0)
  },
})

drawn({
  id: 'm11-best-box',
  topic: '导数与优化问题',
  figures: (dice, step) => [dice.whole(1, [9, 30, 60][step]) * [6, 3, 1][step], dice.pick(['边长', '容积'])],
  // A volume question needs a side divisible by 6, so that the cut is whole: side 18 gives a cut
  // of 3 and 3 × 12² = 432. The question about the cut may have a fraction as its answer.
  fit: (side, what) => side >= 12 && (what === '边长' || side % 6 === 0),
  few: 14,
  ask: (side, what) => {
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
    // The bound side / 2 matters because the formula grows again beyond it, where no box exists.
    // For volumes the tenths sampled below include the best cut, which is whole there.
    if (what === '边长')
      return given < side / 2 && volume(given) > volume(given - 0.01) && volume(given) > volume(given + 0.01)
    return isSame(given, Math.max(...Array.from({ length: side * 5 }, (_, at) => volume(at / 10))))
  },
})

drawn({
  id: 'm11m-cheapest-tin',
  topic: '导数与优化问题',
  figures: (dice, step) => [
    dice.whole(2, [6, 9, 12][step]),
    dice.whole(2, [6, 9, 12][step]),
    dice.pick(step ? ['量', '利'] : ['量']),
  ],
  fit: (best, extra) => best !== extra,
  few: 20,
  ask: (best, extra, kind) => {
    // Profit −x³ + 3·best²·x − extra
    const rate = 3 * best * best
    const most = 2 * best ** 3 - extra
    const isAmount = kind === '量'
    // The slip best² is left out at best = 3, where it equals the other slip, 3 × best = 9. For
    // best = 4 and extra = 5 the amount is 4 and the profit 128 − 5 = 123.
    return worked(
      [
        `工厂每天生产 x 吨某种产品，利润（千元）是 P(x) = −x³ + ${rate}x − ${extra}，0 < x ≤ ${3 * best}。${isAmount ? '每天生产多少吨，利润最大？' : '每天的最大利润是多少千元？'}`,
      ],
      isAmount ? [`√(${rate} ÷ 3)`, best, '吨'] : [`−${best}³ + ${rate} × ${best} − ${extra}`, most, '千元'],
      [['利润', `P′(x) = −3x² + ${rate}，令它等于 0。`]],
      [
        [
          isAmount ? 3 * best : best,
          isAmount ? '推理不严谨' : '审题错误',
          isAmount ? '产量最大时，利润不一定最大。' : '这是利润最大时的产量。',
        ],
        !(isAmount && best === 3) && [
          isAmount ? best * best : most + extra,
          '计算错误',
          isAmount ? '还要开平方。' : `漏减了 ${extra}。`,
        ],
      ],
      [
        '求利润最大时的产量，或者最大利润。',
        '用导数解决优化问题。',
        '- 优化问题\n- 易错：求出 x 就停下，或者答错了量',
        '先求导，令导数等于 0，再检查这一点两边的增减。',
        '利润先升后降，转折的地方导数是 0，那里就是最高点。',
      ],
    )
  },
  // Tries all amounts in steps of a hundredth.
  proves: (answer, best, extra, kind) => {
    const profitOf = (x: number) => -(x ** 3) + 3 * best * best * x - extra
    const tried = Array.from({ length: 300 * best }, (_, at) => (at + 1) / 100)
    // The reduction keeps the amount and not the profit, so one search serves both kinds of
    // question. Whole amounts are among the hundredths, so the true best is tried exactly.
    const top = tried.reduce((one, other) => (profitOf(other) > profitOf(one) ? other : one))
    return Math.abs((kind === '量' ? top : profitOf(top)) - worthOf(answer)) < 1e-6
  },
})
