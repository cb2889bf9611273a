/*
 * Registers senior-school question patterns about functions: their definition, pieces,
 * monotonicity, parity, zeros and growth models, and also modelling and inquiry. Patterns made
 * with drawn roll a tuple in figures, filter it in fit where needed, word the question in ask and
 * recompute the result in proves; the tuple travels by position, so its order binds all of them.
 * Patterns made with listed hold fixed rows of text instead, with an ask built by choiceRow and no
 * recomputation, so their facts must be right as written. Several drawn patterns call the same
 * choiceRow directly with computed wording.
 */
import { inBrackets, isSame, meets, neat, numbersIn, plus, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

const { drawn, listed } = patternsFor('数学', 'senior')

drawn({
  id: 'm10-inner-function',
  topic: '函数的概念',
  // f(ax + b) = cx² + d, at the place where x is k
  figures: (dice, step) => [
    dice.whole(2, [3, 4, 5][step]),
    dice.whole(step ? -5 : 1, 5),
    dice.whole(1, [2, 3, 4][step]),
    dice.whole(step ? -9 : 1, 9),
    dice.whole(step === 2 ? -4 : 1, 4),
  ],
  // If the place were k or −k, squaring it would give the same value as squaring k, and the slip
  // that puts the place in for x would be the right answer.
  fit: (a, b, _c, d, k) => b * d * k !== 0 && a * k + b !== k && a * k + b !== -k,
  ask: (a, b, c, d, k) => {
    // With a = 2, b = 1, c = 3, d = 4 and k = 2 the place is 5 and f(5) = 3 × 4 + 4 = 16. Putting
    // 5 in for x gives 79 instead. proves goes back from 5 to x = (5 − 1) / 2 before it evaluates.
    const place = a * k + b
    const right = c * k * k + d
    const given = `f(${a}x + ${b}) = ${c}x² + ${d}`
    return {
      content: [`已知 ${given}，求 f(${place}) 的值。`, `函数 f 满足 ${given}，那么 f(${place}) 等于多少？`],
      answer: right,
      ways: [`f(${place})=${right}`, `=${right}`],
      keys: [[given, `括号里的整个式子等于 ${place}，不是 x 等于 ${place}。`]],
      analysis: `<p>令 ${a}x + ${b} = ${place}，得 x = ${k}。f(${place}) = ${c} × ${inBrackets(k)}² + ${inBrackets(d)} = <b>${right}</b>。</p>`,
      slips: [
        [c * place * place + d, '概念混淆', `${place} 是括号里的式子的值，要先求出 x。`],
        [place, '审题错误', '这是自变量的值，题目要求函数值。'],
      ],
      layers: [
        '由含有式子的对应关系，求一个函数值。',
        '理解函数的自变量和对应关系。',
        '- 函数的对应关系\n- 易错：直接把数代给 x',
        'f 作用的是括号里的整体，括号里是什么，自变量就是什么。',
        `1. 令括号里的式子等于 ${place}。\n2. 得 x = ${k}。\n3. 代入，得 **${right}**。`,
        '函数像一台机器，放进去的是括号里的数，不管它原来怎样写。',
      ],
    }
  },
  // Writes f(t) itself, with x = (t − b)/a.
  proves: (answer, a, b, c, d, k) => isSame(worthOf(answer), c * ((a * k + b - b) / a) ** 2 + d),
})

drawn({
  id: 'm10m-where-it-is-defined',
  topic: '函数的概念',
  figures: (dice, step) => [dice.whole(-5, 6), dice.whole(-5, 6), step ? dice.pick([1, -1]) : 1],
  // The excluded point b has to lie strictly on the permitted side of a. Otherwise the root alone
  // would already rule it out, and the option that forgets the denominator would describe the same
  // domain as the right answer.
  fit: (a, b, side) => a * b !== 0 && (b - a) * side > 0,
  few: 50,
  ask: (a, b, side) => {
    const root = side > 0 ? `√(x + ${-a})` : `√(${a} − x)`
    // at is the comparison that includes the border and past the one that leaves it out. For a =
    // −2, b = 3 and side = 1 the root is that of x + 2, and the domain is x ≥ −2 without 3.
    const [at, past] = side > 0 ? ['≥', '>'] : ['≤', '<']
    const right = `x ${at} ${a} 且 x ≠ ${b}`
    // The first call fixes the kind of mistake and the five explanatory texts. The second takes
    // the question, the phrase to notice, a hint, then the right option and two wrong ones, each
    // followed by its reason.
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
    // The answer holds two numbers, the border first and the excluded point second, so index 1
    // picks out the point that the inequality alone would let through.
    const isIn = (x: number) => meets(x, answer) && x !== numbersIn(answer)[1]
    // JavaScript itself decides where the function exists: a negative root gives NaN and a
    // division by 0 gives Infinity, and neither is finite. The whole numbers from −20 to 20 cover
    // the border and the excluded point.
    return Array.from({ length: 41 }, (_, at) => at - 20).every(
      (x) => isIn(x) === Number.isFinite(Math.sqrt(side * (x - a)) + 1 / (x - b)),
    )
  },
})

// A row has nine cells in the order in which choiceRow takes its arguments: question, phrase to
// notice, hint, right option and reason, then two wrong options with a reason after each. A new
// row has to keep this order, and its phrase should occur in its question word for word, as it
// does in the rows here.
listed({
  id: 'm10t-what-a-function-is',
  topic: '函数的概念',
  rows: `
    函数 f(x) = 2x + 1，f(a − 1) 等于什么？ | f(a − 1) | 把 x 整个换成 a − 1。 | 2a − 1 | 2(a − 1) + 1 = 2a − 1。 | 2a + 1 | 没有换掉 x，只改了字母。 | 2a | 这是 2(a − 1) + 2 的结果。
    函数 f(x) = x² 的定义域是 {−1, 0, 1}。它的值域是什么？ | 定义域是 {−1, 0, 1} | 分别求出三个函数值，相同的只写一次。 | {0, 1} | 三个函数值是 1、0、1。 | {−1, 0, 1} | 这是定义域。 | 全体非负实数 | 自变量只有三个值。
    竖直的直线 x = a 与一个函数的图象，最多有几个交点？ | 最多有几个 | x = a 时，函数值有几个？ | 1 个 | 一个自变量只对应一个函数值。 | 2 个 | 那样一个 x 就对应了两个函数值。 | 无数个 | 那样一个 x 就对应了许多函数值。
    下面哪个对应关系是函数？ | 是函数 | 每个数是不是只对应一个数？ | 每个整数对应它的平方 | 一个整数只有一个平方。 | 每个正数对应它的平方根 | 一个正数有两个平方根。 | 每个实数对应比它大的数 | 比它大的数有无数个。
    下面哪个函数与 y = x 是同一个函数？ | 同一个函数 | 定义域和对应关系都要相同，用什么字母没有关系。 | s = t，t 是实数 | 只换了字母，定义域和对应关系都相同。 | y = √(x²) | x 是负数时，它等于 −x。 | y = x²/x | x = 0 时，它没有意义。
    函数 f(x) 的定义域是 [0, 4]。f(x + 1) 的定义域是什么？ | f(x + 1) | 括号里的 x + 1 要在 0 到 4 之间。 | [−1, 3] | 0 ≤ x + 1 ≤ 4，所以 −1 ≤ x ≤ 3。 | [1, 5] | 把加和减弄反了。 | [0, 4] | 这是 x + 1 的范围，不是 x 的。
    函数 f(2x) 的定义域是 [0, 2]。f(x) 的定义域是什么？ | f(2x) | 定义域说的是 x，先求出 2x 的范围。 | [0, 4] | 0 ≤ x ≤ 2 时，0 ≤ 2x ≤ 4。 | [0, 1] | 应当乘 2，不是除以 2。 | [0, 2] | 这是 x 的范围，括号里的是 2x。
    下面哪个函数的值域是全体实数？ | 值域 | 函数值能不能取到很大的正数和很小的负数？ | y = 2x − 3 | 一次函数可以取到任何实数。 | y = x² − 3 | 它的值都不小于 −3。 | y = 1/x | 它的值不能是 0。
    已知 f(x + 1) = x² + 2x。f(x) 是什么？ | f(x + 1) | 把 x² + 2x 写成关于 x + 1 的式子。 | f(x) = x² − 1 | x² + 2x = (x + 1)² − 1。 | f(x) = x² + 2x | 括号里是 x + 1，不是 x。 | f(x) = x² + 1 | (x + 1)² 比 x² + 2x 多 1，要减去 1。
  `,
  ask: choiceRow('概念混淆', [
    '判断或者求一个函数的要素。',
    '理解函数的定义域、对应关系和值域。',
    '- 函数的三要素\n- 易错：弄不清定义域说的是谁的范围',
    '对于定义域里的每个数，都有唯一确定的函数值；定义域总是指自变量的范围。',
    'f 像一台机器，定义域是能放进去的数，值域是能出来的数。',
  ]),
})

drawn({
  id: 'm10-tiered-price',
  topic: '函数的表示与分段函数',
  // So much at the first price, so much more at the second.
  figures: (dice, step) => [
    dice.whole(5, 20),
    dice.whole(2, 4),
    dice.whole(1, 3),
    dice.whole(2, [8, 12, 20][step]),
    step ? '用量' : '费用',
  ],
  ask: (limit, price, more, over, wanted) => {
    // With a limit of 10 tons at 2 yuan, 1 yuan more beyond it and 5 tons over, the second price
    // is 3, the use 15 tons and the bill 20 + 15 = 35 yuan.
    const [used, second] = [limit + over, price + more]
    const paid = limit * price + over * second
    const isPaid = wanted === '费用'
    const right = isPaid ? `${paid} 元` : `${used} 吨`
    const rule = `每月用水不超过 ${limit} 吨的部分，每吨 ${price} 元；超过 ${limit} 吨的部分，每吨 ${second} 元`
    // Both directions share the same figures: one shows the use and asks for the bill, the other
    // the reverse. When the use is asked for, dividing the bill by a single price is offered as a
    // slip only if it comes out whole, since an odd decimal would give itself away.
    return {
      content: isPaid
        ? [`某市的水费这样计算：${rule}。小华家上月用水 ${used} 吨，应付多少元？`]
        : [`某市的水费这样计算：${rule}。小华家上月付了水费 ${paid} 元，用水多少吨？`],
      answer: right,
      ways: [isPaid ? paid : used, right.replace(' ', '')],
      keys: [[`超过 ${limit} 吨的部分`, '只有超过的部分用较高的单价。']],
      analysis: isPaid
        ? `<p>${limit} × ${price} + ${over} × ${second} = <b>${paid}</b>（元）。</p>`
        : `<p>${limit} 吨要付 ${limit * price} 元，${paid} 元超过了它。超过的部分是 (${paid} − ${limit * price}) ÷ ${second} = ${over}（吨），共用水 <b>${used} 吨</b>。</p>`,
      slips: [
        isPaid && [`${used * second} 元`, '审题错误', `前 ${limit} 吨仍按每吨 ${price} 元计算。`],
        isPaid && [`${used * price} 元`, '审题错误', `超过 ${limit} 吨的部分单价更高。`],
        !isPaid && [`${over} 吨`, '步骤跳跃', `这只是超过的部分，还要加上 ${limit} 吨。`],
        !isPaid && paid % second === 0 && [`${paid / second} 吨`, '审题错误', `前 ${limit} 吨按每吨 ${price} 元计算。`],
        !isPaid && paid % price === 0 && [`${paid / price} 吨`, '审题错误', `超过 ${limit} 吨的部分单价更高。`],
      ],
      layers: [
        '按分段的单价，求水费或者用水量。',
        '练习用分段函数解决计费问题。',
        '- 分段函数\n- 易错：全部按一个单价计算',
        '分段函数在不同的范围内有不同的解析式，先判断在哪一段。',
        `1. 判断超过了 ${limit} 吨。\n2. 两部分分开算。\n3. 得 **${right}**。`,
        '每一段从前一段的终点接着往上算，所以费用不会突然跳高。',
      ],
    }
  },
  // Fills in ton by ton.
  proves: (answer, limit, price, more, over, wanted) => {
    let paid = 0
    for (let ton = 1; ton <= limit + over; ton++) paid += ton > limit ? price + more : price
    // The answer carries its unit after a space; parseFloat stops there and keeps the number.
    const given = Number.parseFloat(answer)
    // For the use, the given tons are put back through the tariff and must cost what the
    // ton-by-ton sum says. This tests the answer forwards instead of repeating the division in
    // ask.
    return wanted === '费用' ? given === paid : limit * price + (given - limit) * (price + more) === paid
  },
})

drawn({
  id: 'm10a-back-through-the-pieces',
  topic: '函数的表示与分段函数',
  figures: (dice, step) => [
    dice.whole(1, [5, 7, 9][step]) * dice.pick(step ? [1, -1] : [1]),
    dice.whole(1, 9) * dice.pick(step ? [1, -1] : [1]),
    dice.whole(1, 7) * dice.pick([1, -1]),
  ],
  // Only one of the pieces gives the value.
  fit: (a, b, x) => (x > 0 ? x * x + b > a && x * x + b - a !== x : x + a <= b),
  ask: (a, b, x) => {
    // With a = 3, b = 1 and x = 4 the value is 17; the first piece would give 14, which is not ≤
    // 0, so only 4 remains. With a = 1, b = 5 and x = −2 the value is −1, and m² = −6 has no
    // solution. The condition in fit makes one piece fail in this way.
    const value = x > 0 ? x * x + b : x + a
    const isSquare = x > 0
    return {
      content: [`函数 f(x) = x${plus(a)}（x ≤ 0），f(x) = x²${plus(b)}（x > 0）。已知 f(m) = ${value}，求 m 的值。`],
      answer: `${x}`,
      ways: [`m = ${x}`, `m=${x}`],
      keys: [[`f(m) = ${value}`, '分 m ≤ 0 和 m > 0 两种情况，求出后看是否在这一段里。']],
      analysis: `<p>m ≤ 0 时，m = ${value - a}，${isSquare ? '不合条件，舍去' : '符合条件'}；m > 0 时，m² = ${value - b}，${isSquare ? `m = ${x}` : '没有正数解'}。所以 <b>m = ${x}</b>。</p>`,
      slips: [
        isSquare
          ? [`${value - a}`, '推理不严谨', '它不满足 x ≤ 0，不能用第一段。']
          : [`${value + a}`, '负号/符号处理错误', '移项要变号。'],
        isSquare
          ? [`${-x}`, '推理不严谨', '第二段只用于 x > 0。']
          : [`${value * value + b}`, '审题错误', `${value} 是函数值，不是自变量。`],
      ],
      layers: [
        '由分段函数的值求自变量。',
        '练习分情况讨论。',
        '- 分段函数\n- 易错：求出后没有检验在哪一段',
        '每一段的式子，只能用于这一段的自变量。',
        `1. 分两种情况列方程。\n2. 舍去不在这一段里的解。\n3. **m = ${x}**。`,
        '分段函数是一个函数，有几段规则；每段求出来的解都要回去对一对。',
      ],
    }
  },
  // Tries all numbers that could be meant.
  proves: (answer, a, b, x) => {
    const f = (at: number) => (at > 0 ? at * at + b : at + a)
    // The first piece gives a whole candidate no larger than 67 in these ranges, so the search
    // from −200 to 200 reaches it. Exactly one match is demanded, which also tests that the
    // question has a single answer.
    const found = Array.from({ length: 401 }, (_, at) => at - 200).filter((at) => f(at) === f(x))
    return found.length === 1 && found[0] === worthOf(answer)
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
  // In the double question x > a makes f(−x) negative, so the first piece is used twice and using
  // the second piece the second time is a real mistake. In the single one x ≠ a merely keeps the
  // result from being 0.
  fit: (a, _, x, kind) => (kind === '单' ? x !== a : x > a),
  few: 60,
  ask: (a, b, x, kind) => {
    // f(x) = x + a for negative x, else x² + b.
    const rule = `f(x) = x + ${a}（x < 0），f(x) = x² + ${b}（x ≥ 0）`
    const at = (value: number) => (value < 0 ? value + a : value * value + b)
    const isSingle = kind === '单'
    // x is at least 1, so −x always falls in the first piece. With a = 2, b = 3 and x = 5 the
    // inner value is −3 and the double result −1, while the wrong piece would give 9 + 3 = 12.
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
    const at = (value: number) => (value < 0 ? value + a : value * value + b)
    return worthOf(answer) === (kind === '单' ? at(-x) : at(at(-x)))
  },
})

drawn({
  id: 'm10-parabola-piece',
  topic: '单调性与最值',
  // x² − 2px + c, and the interval
  figures: (dice, step) => [
    dice.whole(step ? -5 : 1, 5),
    dice.whole(step ? -9 : 1, 9),
    dice.whole(-6, 4),
    dice.whole(3, 8),
    dice.pick(['最大值', '最小值']),
  ],
  // The vertex may not sit on an end of the interval, and the middle of the interval may not be
  // the vertex: by symmetry both ends would then be equally high, and the slip that names the
  // lower end would equal the greatest value.
  fit: (p, c, low, wide) =>
    p * c !== 0 && low + wide !== 0 && low !== 0 && low !== p && low + wide !== p && 2 * low + wide !== 2 * p,
  ask: (p, c, low, wide, which) => {
    const high = low + wide
    const f = (x: number) => x * x - 2 * p * x + c
    const isInside = low < p && p < high
    // The parabola opens upwards, so its greatest value is always at an end, while the least is at
    // the vertex only when that lies inside. For p = 1 and c = 2 on [−1, 4] the ends give 5 and 10
    // and the vertex 1.
    const [least, greatest] = [isInside ? f(p) : Math.min(f(low), f(high)), Math.max(f(low), f(high))]
    const right = which === '最大值' ? greatest : least
    const name = `f(x) = x² + ${-2 * p}x + ${c}`
    // The last slip, the opposite extreme, is left out when the greatest value is asked for and
    // the vertex lies outside, because the lower end then is the least value and the slip before
    // it already says so.
    return {
      content: [
        `求函数 ${name} 在区间 [${low}, ${high}] 上的${which}。`,
        `函数 ${name} 的定义域是 [${low}, ${high}]，它的${which}是多少？`,
      ],
      answer: right,
      ways: [`${which}是${right}`, `${which}为${right}`],
      keys: [[`[${low}, ${high}]`, `先看对称轴 x = ${p} 在不在区间内。`]],
      analysis: `<p>对称轴是 x = ${p}，${isInside ? '在区间内，函数先减后增' : `不在区间内，函数在区间上单调递${p < low ? '增' : '减'}`}。f(${low}) = ${f(low)}，f(${high}) = ${f(high)}${isInside ? `，f(${p}) = ${f(p)}` : ''}，${which}是 <b>${right}</b>。</p>`,
      slips: [
        !isInside && which === '最小值' && [f(p), '推理不严谨', '顶点不在区间内，取不到。'],
        isInside && which === '最小值' && [Math.min(f(low), f(high)), '推理不严谨', '顶点在区间内，比两个端点都低。'],
        which === '最大值' && [Math.min(f(low), f(high)), '推理不严谨', '另一个端点离对称轴更远，函数值更大。'],
        (isInside || which === '最小值') && [
          which === '最大值' ? least : greatest,
          '审题错误',
          `题目要求的是${which}。`,
        ],
      ],
      layers: [
        `求二次函数在闭区间上的${which}。`,
        '练习利用单调性求最值。',
        '- 单调性与最值\n- 易错：没有看对称轴在不在区间内',
        '开口向上的抛物线，在对称轴左边单调递减，在右边单调递增。',
        `1. 对称轴是 x = ${p}。\n2. 判断区间上的增减。\n3. ${which}是 **${right}**。`,
        '离对称轴越远，函数值越大；离得越近，函数值越小。',
      ],
    }
  },
  // Looks at every whole place, among which are the ends and the vertex.
  proves: (answer, p, c, low, wide, which) => {
    // The ends and the vertex are whole numbers, so stepping by 1 meets each of them that lies in
    // the interval, and the values can be compared exactly.
    const values = Array.from({ length: wide + 1 }, (_, at) => (low + at) ** 2 - 2 * p * (low + at) + c)
    return worthOf(answer) === (which === '最大值' ? Math.max(...values) : Math.min(...values))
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
  // a is at least 2, so a − 1 is never 0. The remainder test keeps the border whole, and the last
  // condition shuts out a = 2, where there is nothing to divide by and the slip that forgets the
  // division would be right.
  fit: (a, b, c) =>
    b * c !== 0 && (c - b) % (a - 1) === 0 && b !== c && Math.abs((c - b) / (a - 1)) !== Math.abs(c - b),
  few: 20,
  ask: (a, b, c, kind) => {
    // With a = 3, b = 1 and c = 5 an increasing f gives 3m + 1 > m + 5, so m > 2; a decreasing one
    // turns the sign and gives m < 2. The undivided slip has 4 as its border.
    const border = (c - b) / (a - 1)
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
    // A cube and its negative stand in for the unknown f. Any strictly monotonic function on R
    // would do, because the comparison depends only on the order of the arguments.
    const f = (x: number) => (kind === '增' ? x ** 3 : -(x ** 3))
    const border = numbersIn(answer)[0]
    // The borders are at most 9 in size, so the range has room on both sides. At the border itself
    // both function values are equal, so neither an answer with > nor one with < may include it.
    return Array.from({ length: 81 }, (_, at) => at - 40).every(
      (m) => (answer.includes('>') ? m > border : m < border) === f(a * m + b) > f(m + c),
    )
  },
})

drawn({
  id: 'm10t-top-of-a-branch',
  topic: '单调性与最值',
  figures: (dice, step) => [
    dice.whole(1, [9, 15, 24][step]) * (step === 2 ? dice.pick([1, -1]) : 1),
    dice.whole(step ? -3 : 0, 3),
    dice.whole(1, 4),
    dice.whole(1, 6),
    step ? dice.pick(['最大值', '最小值']) : '最大值',
  ],
  // k has to be divisible by the distances of both ends from p, so that the function values there
  // are whole.
  fit: (k, _, near, wide) => k % near === 0 && k % (near + wide) === 0,
  few: 20,
  ask: (k, p, near, wide, wanted) => {
    // near is at least 1, so the interval lies to the right of p and never contains the place
    // where the denominator is 0. The function is therefore monotonic on all of it.
    const [low, high] = [p + near, p + near + wide]
    const [first, last] = [k / near, k / (near + wide)]
    // With k = 12, p = 1, near = 2 and wide = 4 the interval is [3, 7] and the values are 6 and 2.
    // A negative k turns the order, so the greatest value of −12/(x − 1) is −2, at the right end.
    const right = wanted === '最大值' ? Math.max(first, last) : Math.min(first, last)
    const bottom = p ? `(x + ${-p})` : 'x'
    // first and last always differ because wide is at least 1, so comparing right with first tells
    // at which end the extreme lies. The divisor shown and the slip that gives x instead of the
    // value both depend on it.
    return worked(
      [`求函数 f(x) = ${k}/${bottom} 在区间 [${low}, ${high}] 上的${wanted}。`],
      [`${k} ÷ ${right === first ? near : near + wide}`, right, ''],
      [[`[${low}, ${high}]`, `在这个区间上，函数单调递${k > 0 ? '减' : '增'}，最值在端点取到。`]],
      [
        [right === first ? last : first, '审题错误', `这是${wanted === '最大值' ? '最小值' : '最大值'}。`],
        [right === first ? low : high, '概念混淆', '这是取到最值时的 x，不是函数值。'],
      ],
      [
        `求函数在闭区间上的${wanted}。`,
        '练习利用单调性求最值。',
        '- 单调性与最值\n- 易错：把端点的 x 当成最值',
        '单调函数在闭区间上的最值，在两个端点取到。',
        '函数一直上升或者一直下降时，最高和最低的地方只能在两头。',
      ],
    )
  },
  // Looks along the whole interval.
  proves: (answer, k, _, near, wide, wanted) => {
    // p cancels out, since only the distance from it matters. The first and the last sample are
    // the two ends exactly.
    const values = Array.from({ length: 101 }, (_, at) => k / (near + (wide * at) / 100))
    return isSame(worthOf(answer), wanted === '最大值' ? Math.max(...values) : Math.min(...values))
  },
})

drawn({
  id: 'm10-other-side',
  topic: '奇偶性',
  figures: (dice, step) => [
    dice.whole(step ? -6 : 1, 6),
    dice.whole(step ? -9 : 1, 9),
    dice.whole(1, [4, 6, 9][step]),
    dice.pick(['奇', '偶']),
  ],
  // f(k) must not be 0, or an odd and an even function would give the same result. a must not be 0
  // either: for an even function, putting the negative number straight into the formula would then
  // give the right value.
  fit: (a, b, k) => a * b !== 0 && k * k + a * k + b !== 0,
  ask: (a, b, k, kind) => {
    // With a = 2, b = −3 and k = 3 this is 12, so f(−3) is −12 for an odd function and 12 for an
    // even one, while the formula wrongly used at −3 gives 0.
    const there = k * k + a * k + b
    const isOdd = kind === '奇'
    const right = isOdd ? -there : there
    return {
      content: [
        `f(x) 是定义在 R 上的${kind}函数，当 x > 0 时，f(x) = x² + ${a}x + ${b}。求 f(${-k})。`,
        `已知函数 f(x) 的定义域是 R，它是${kind}函数，并且当 x > 0 时 f(x) = x² + ${a}x + ${b}。f(${-k}) 等于多少？`,
      ],
      answer: right,
      ways: [`f(${-k})=${right}`, `=${right}`],
      keys: [['x > 0', `${-k} 不在这个范围内，要先变到另一侧。`]],
      analysis: `<p>f(${k}) = ${there}。${isOdd ? '奇函数满足 f(−x) = −f(x)' : '偶函数满足 f(−x) = f(x)'}，所以 f(${-k}) = <b>${right}</b>。</p>`,
      slips: [
        [-right, '概念混淆', `这是${isOdd ? '偶' : '奇'}函数的结果。`],
        [k * k - a * k + b, '审题错误', '这个解析式只在 x > 0 时成立，不能直接代入负数。'],
      ],
      layers: [
        '由一侧的解析式，求另一侧的函数值。',
        '练习利用奇偶性。',
        '- 奇函数与偶函数\n- 易错：把负数直接代入解析式',
        '偶函数的图象关于 y 轴对称，奇函数的图象关于原点对称。',
        `1. 求 f(${k}) = ${there}。\n2. 利用奇偶性。\n3. 得 **${right}**。`,
        '知道了一侧的图象，由对称就能画出另一侧。',
      ],
    }
  },
  // The mirrored curve on the left side.
  proves: (answer, a, b, k, kind) => {
    const x = -k
    // The formula for the left side is written out directly: −(x² − ax + b) for odd and x² − ax +
    // b for even. For x = −3, a = 2 and b = −3 it gives −12 and 12, as in ask.
    return worthOf(answer) === (kind === '奇' ? -x * x + a * x - b : x * x - a * x + b)
  },
})

drawn({
  id: 'm10m-odd-and-a-constant',
  topic: '奇偶性',
  figures: (dice, step) => [dice.whole(1, [3, 5, 9][step]), dice.whole(-9, 9), dice.whole(-15, 20)],
  // A constant other than 0 separates the answer 2c − value from both slips, −value and c − value.
  // value ≠ c means that the odd part is not 0 at x, so changing the sign of x really changes the
  // result.
  fit: (_, c, value) => c !== 0 && value !== c && value !== 0 && 2 * c !== value && 2 * c - value !== value + c,
  // The two letters a and b are never fixed, and need not be. With x = 2, c = 3 and f(2) = 10 the
  // odd part is 7, so it is −7 at −2 and f(−2) = −7 + 3 = −4, which is 2 × 3 − 10.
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
      // b is solved so that the curve passes through the given value for each choice of a. Two
      // different cubes leading to the same f(−x) show that the answer does not hang on the
      // letters.
      const b = (value - c - a * x ** 3) / x
      return isSame(-a * x ** 3 - b * x + c, worthOf(answer))
    }),
})

/**
 * Terms that change their sign with x. The position counts: ask takes a term from here or from
 * EVEN by index, and proves holds the matching formulas in the same order.
 */
const ODD = ['x', 'x³', '1/x']

/** Terms by whether they keep their sign when x changes its own. */
const EVEN = ['x²', 'x⁴', '|x|']

drawn({
  id: 'm10t-odd-even-or-neither',
  topic: '奇偶性',
  figures: (dice, step) => [
    dice.whole(2, 9),
    dice.whole(1, 9),
    dice.pick(['奇奇', '偶偶', '奇偶', ...(step ? ['偶数', '奇数'] : [])]),
    dice.whole(0, 2),
    dice.whole(0, 2),
  ],
  // Two terms of the same kind and the same index would be one term written twice, so that the sum
  // could simply be collected.
  fit: (_, __, kind, one, other) => !(kind[0] === kind[1] && one === other),
  few: 80,
  ask: (a, b, kind, one, other) => {
    const termOf = (name: string, at: number) => (name === '奇' ? ODD : EVEN)[at]
    const second = kind[1] === '数' ? `${b}` : termOf(kind[1], other)
    // Joining the coefficient to 1/x would read as a larger number: 5 and 1/x give “51/x”, which
    // is turned into “5/x” here.
    const rule = `${a}${termOf(kind[0], one)}`.replace(`${a}1/x`, `${a}/x`)
    // The two characters of kind name the first and the second term, with 数 for a constant. A
    // constant does not change with x, so it counts as even: beside an even term the sum stays
    // even, beside an odd one it is neither.
    const right =
      kind === '奇奇' ? '奇函数' : kind === '偶偶' || kind === '偶数' ? '偶函数' : '既不是奇函数，也不是偶函数'
    const kinds = ['奇函数', '偶函数', '既不是奇函数，也不是偶函数']
    const hint = {
      奇奇: '两项都变号，所以 f(−x) = −f(x)。',
      偶偶: '两项都不变，所以 f(−x) = f(x)。',
      奇偶: '一项变号，另一项不变，所以 f(−x) 既不等于 f(x)，也不等于 −f(x)。',
      偶数: '第一项不变，常数也不变，所以 f(−x) = f(x)。',
      奇数: '第一项变号，常数不变，所以 f(−x) 既不等于 f(x)，也不等于 −f(x)。',
    }[kind]!
    // Both wrong options share one hint, because the same look at the two terms rules out either
    // of them. In the analysis 是 is put in front only where the answer begins with 奇 or 偶; the
    // third answer already has its own verb.
    return {
      content: [`函数 f(x) = ${rule} + ${second} 是奇函数还是偶函数？`],
      options: kinds,
      answer: right,
      keys: [[`${rule} + ${second}`, '把 x 换成 −x，看每一项变不变号。']],
      analysis: `<p>${hint}它<b>${right.replace(/^(?=[奇偶])/, '是')}</b>。</p>`,
      slips: kinds.filter((one) => one !== right).map((one) => [one, '概念混淆', hint]),
      layers: [
        '判断函数的奇偶性。',
        '练习比较 f(−x) 和 f(x)。',
        '- 奇偶性\n- 易错：只看一项',
        'f(−x) = −f(x) 是奇函数，f(−x) = f(x) 是偶函数。',
        `1. 把 x 换成 −x。\n2. ${hint}\n3. **${right}**。`,
        '奇函数的图象关于原点对称，偶函数的图象关于 y 轴对称。',
      ],
    }
  },
  proves: (answer, a, b, kind, one, other) => {
    const worth = (name: string, at: number, x: number) =>
      name === '奇' ? [x, x ** 3, 1 / x][at] : name === '偶' ? [x * x, x ** 4, Math.abs(x)][at] : b
    const f = (x: number) => a * worth(kind[0], one, x) + worth(kind[1], other, x)
    // The sample places leave out 0, where 1/x has no value. Parity is tested straight from its
    // definition, with sign −1 for odd and 1 for even, without looking at what kind says.
    const holds = (sign: number) => [0.7, 2, 3.1].every((x) => isSame(f(-x), sign * f(x)))
    return answer === (holds(-1) ? '奇函数' : holds(1) ? '偶函数' : '既不是奇函数，也不是偶函数')
  },
})

drawn({
  id: 'm10a-how-often-it-meets',
  topic: '函数的零点与二分法',
  figures: (dice, step) => [
    step === 2 ? dice.whole(1, 5) * dice.pick([1, -1]) : 0,
    dice.whole(2, 9),
    dice.whole(1, 5),
    dice.pick(['下', '齐', '上']),
  ],
  // The level must stay above 0 in the lowest case. At 0 the line would lie on the x-axis and meet
  // the folded parabola only twice, not four times.
  fit: (_middle, deep, away, kind) => kind !== '下' || away < deep,
  few: 60,
  ask: (middle, deep, away, kind) => {
    // |(x − middle)² − deep| and a level line.
    const level = deep + { 下: -away, 齐: 0, 上: away }[kind as '下' | '齐' | '上']
    // The square is multiplied out so that the vertex is not given away: middle = 2 and deep = 5
    // become x² − 4x − 1, whose lowest value is −5.
    const inner = `x²${plus(-2 * middle, 'x')}${plus(middle ** 2 - deep)}`
    const counts = { 下: '4 个', 齐: '3 个', 上: '2 个' }
    const marks = {
      下: `直线比翻上来的顶点低，才有 4 个交点。顶点的高度是 ${deep}，直线的高度是 ${level}。`,
      齐: `直线正好经过翻上来的顶点，才有 3 个交点。顶点的高度是 ${deep}，直线的高度是 ${level}。`,
      上: `直线比翻上来的顶点高，才只有 2 个交点。顶点的高度是 ${deep}，直线的高度是 ${level}。`,
    }
    // Filtering out the true kind always leaves two, so each wrong option gets the count and the
    // explanation of a position the line could have had but does not.
    const [wrong, other] = (['下', '齐', '上'] as const).filter((one) => one !== kind)
    return choiceRow('步骤跳跃', [
      '求函数的零点个数。',
      '用图象的交点看零点。',
      '- 零点的个数\n- 易错：去掉绝对值时漏了一种情况',
      'f(x) − k 的零点，就是 y = f(x) 与 y = k 的交点的横坐标。',
      '把方程变成两个熟悉的图象，零点就能数出来。',
    ])(
      `函数 f(x) = |${inner}| − ${level} 有几个零点？`,
      '几个零点',
      `画出 y = |${inner}| 的图象，再看它和直线 y = ${level} 有几个交点。`,
      counts[kind as '下'],
      `抛物线的顶点翻到 x 轴上方，高度是 ${deep}；${level} ${kind === '齐' ? '正好等于' : kind === '上' ? '大于' : '小于'} ${deep}。`,
      counts[wrong],
      marks[wrong],
      counts[other],
      marks[other],
    )
  },
  // Both equations without the bars, each solved by itself.
  proves: (answer, _middle, deep, away, kind) => {
    const level = deep + { 下: -away, 齐: 0, 上: away }[kind as '下' | '齐' | '上']
    // Without the bars the square equals deep + level or deep − level. For deep = 5, level 3 gives
    // 8 and 2, so four roots; level 5 gives 10 and 0, so three; level 7 gives 12 and −2, so two.
    // middle only shifts the roots and leaves their number alone.
    const roots = [deep + level, deep - level].flatMap((square) =>
      square < 0 ? [] : [Math.sqrt(square), -Math.sqrt(square)],
    )
    // The root of 0 enters twice, with either sign, and has to count once; the set sees to that.
    return new Set(roots.map((root) => root + 0)).size === Number.parseInt(answer, 10)
  },
})

drawn({
  id: 'm10-zero-between',
  topic: '函数的零点与二分法',
  // x³ + ax − c with its zero behind n
  figures: (dice, step) => [dice.whole(1, 9), dice.whole(1, [3, 4, 6][step]), dice.whole(1, 90)],
  // c lies strictly between the values of x³ + ax at n and n + 1, so the zero is never a whole
  // number and n is unambiguous. For a = 2 and n = 3 that means 33 < c < 72; c = 40 gives f(3) =
  // −7 and f(4) = 32.
  fit: (a, n, c) => c > n ** 3 + a * n && c < (n + 1) ** 3 + a * (n + 1),
  few: 60,
  ask: (a, n, c) => {
    const f = (x: number) => x ** 3 + a * x - c
    const name = `f(x) = x³ + ${a}x − ${c}`
    return {
      content: [
        `函数 ${name} 的零点在区间 (n, n + 1) 内，n 是整数，求 n 的值。`,
        `方程 x³ + ${a}x − ${c} = 0 的实数根在 n 和 n + 1 之间，n 是整数。求 n 的值。`,
      ],
      answer: `n = ${n}`,
      ways: [`n=${n}`, n],
      keys: [['n 是整数', '逐个代入整数，看函数值在哪里变号。']],
      analysis: `<p>左边随 x 增大而增大，只有一个零点。x = ${n} 时，左边是 ${f(n)}；x = ${n + 1} 时，左边是 ${f(n + 1)}。符号相反，<b>n = ${n}</b>。</p>`,
      slips: [
        [`n = ${n + 1}`, '审题错误', 'n 是区间的左端点。'],
        [`n = ${n - 1}`, '计算错误', `在 ${n - 1} 和 ${n} 处，函数值都是负数。`],
      ],
      layers: [
        '找出零点所在的区间。',
        '练习零点存在定理。',
        '- 函数的零点\n- 易错：没有检查两端是否异号',
        '连续的函数在区间两端的值异号，区间内就一定有零点。',
        `1. 代入整数。\n2. 找到变号的地方。\n3. **n = ${n}**。`,
        '曲线从 x 轴的下方连续地到上方，中间一定穿过 x 轴。',
      ],
    }
  },
  // Halves the interval until the zero is known.
  proves: (answer, a, _n, c) => {
    // The left side grows with x and passes 1000 at 10, far above the largest c of 90, so the zero
    // is certain to lie in this interval.
    let [low, high] = [0, 10]
    for (let turn = 0; turn < 60; turn++) {
      const middle = (low + high) / 2
      if (middle ** 3 + a * middle < c) low = middle
      else high = middle
    }
    // low always stays below the zero, and after 60 halvings it is close enough for rounding down
    // to give n, since the zero is not whole.
    return numbersIn(answer)[0] === Math.floor(low)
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
  // If the ratio were an exact power of two, say 16, four halvings would reach the wanted length
  // exactly without going below it, and rounding the logarithm up would give one time too few.
  fit: (long, close) => !Number.isInteger(Math.log2(long / close)),
  few: 4,
  ask: (long, close) => {
    // From length 3 down to 0.1 the ratio is 30 and its logarithm about 4.9, so 5 times: 3/16 is
    // still too long, 3/32 is short enough. The slip that divides without halving gives 30.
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
    // The loop goes on while the length is equal to the limit as well, because the question asks
    // for strictly less.
    while (length >= close) {
      length /= 2
      times++
    }
    return numbersIn(answer).at(-1) === times
  },
})

drawn({
  id: 'm10-which-growth',
  topic: '函数模型的应用',
  figures: (dice, step) => [dice.whole(2, 12), dice.whole(2, [2, 3, 4][step]), dice.whole(5, [7, 7, 8][step])],
  few: 25,
  ask: (first, times, day) => {
    // The first day already has the starting area, so the exponent is one less than the day. With
    // 3 and a factor of 2 the data are 3, 6, 12 and 24, and day 6 has 96; going on in a straight
    // line gives 48, and one factor too many 192.
    const at = (place: number) => first * times ** (place - 1)
    const right = at(day)
    const data = `${at(1)}、${at(2)}、${at(3)}、${at(4)}`
    return {
      content: [
        `池塘里的浮萍，第 1 天到第 4 天的面积依次是 ${data} 平方分米。按这个规律，第 ${day} 天的面积是多少平方分米？`,
        `湖面上长了一片藻类，前 4 天测得的面积依次是 ${data} 平方分米。如果规律不变，第 ${day} 天的面积是多少平方分米？`,
      ],
      answer: `${right} 平方分米`,
      ways: [right, `${right}平方分米`],
      keys: [[data, `相邻两天的比总是 ${times}，差却越来越大。`]],
      analysis: `<p>每天是前一天的 ${times} 倍，是指数增长。第 ${day} 天是 ${first} × ${times}<sup>${day - 1}</sup> = <b>${right}</b>（平方分米）。</p>`,
      slips: [
        [
          `${at(4) + (day - 4) * (at(4) - at(3))} 平方分米`,
          '知识迁移错误',
          '这是按直线上升算的，而每天增加的面积越来越大。',
        ],
        [`${at(day + 1)} 平方分米`, '计算错误', `从第 1 天到第 ${day} 天，只乘了 ${day - 1} 次。`],
      ],
      layers: [
        '根据数据选择函数模型，再作出预测。',
        '练习辨认直线上升与指数增长。',
        '- 指数增长\n- 易错：当成直线上升',
        '相邻数据的差不变，是直线上升；比不变，是指数增长。',
        `1. 比总是 ${times}。\n2. 选指数模型。\n3. 得 **${right} 平方分米**。`,
        '每一部分都在长，面积越大，一天里长出来的就越多。',
      ],
    }
  },
  proves: (answer, first, times, day) => {
    let area = first
    // The loop multiplies day − 1 times. All values are whole and small enough to be exact, so a
    // strict comparison holds.
    for (let now = 1; now < day; now++) area *= times
    return Number.parseFloat(answer) === area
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
  // low is a multiple of 10 and serves both kinds: as decibels directly, and divided by 10 as a
  // pH. The limits keep the louder sound at no more than 120 decibels and the higher pH below 14.
  fit: (low, more, kind) => (kind === '声' ? low + 10 * more <= 120 : low / 10 > 0 && low / 10 + more < 14),
  few: 8,
  ask: (low, more, kind) => {
    const isSound = kind === '声'
    // The first one named always has more of the measured quantity, so the ratio is above 1. For
    // sound that is the higher level, but for acid the lower pH: 60 against 40 decibels and pH 4
    // against pH 6 both give a factor of 100.
    const [first, second] = isSound ? [low + 10 * more, low] : [low / 10, low / 10 + more]
    // For sound, the slip that takes the difference in decibels for the ratio is left out when
    // more is 1, because 10 decibels really do mean 10 times.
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
        !(isSound && more === 1) && [isSound ? 10 * more : more, '概念混淆', '这是对数尺度上的差，要还原成倍数。'],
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
  proves: (answer, _, more) => Math.abs(Math.log10(numbersIn(answer).at(-1)!) - more) < 1e-9,
})

drawn({
  id: 'm10w-interest-on-interest',
  topic: '函数模型的应用',
  figures: (dice, step) => [dice.whole(1, [9, 15, 20][step]), dice.pick([1, 2, 3]), step === 2 ? 3 : 2],
  // Three years are combined only with a rate of 2 per cent, while two years go with any of the
  // rates.
  fit: (_ten, rate, years) => years === 2 || rate === 2,
  few: 15,
  ask: (ten, rate, years) => {
    const sum = ten * 10000
    const simple = (sum * rate * years) / 100
    // For 50000 yuan at 2 per cent over two years this is 50000 × 0.0404 = 2020, against 2000
    // without interest on interest. The exponent printed below knows only ² and ³, so figures may
    // offer no other number of years.
    const right = neat(sum * ((1 + rate / 100) ** years - 1))
    return worked(
      [
        `把 ${ten} 万元存入银行，年利率是 ${rate}%，每满一年，利息并入本金，一起计算下一年的利息。${years} 年后一共得到多少元利息？`,
      ],
      [`${sum} × ${neat(1 + rate / 100)}${years === 2 ? '²' : '³'} − ${sum}`, right, '元'],
      [['利息并入本金', `每过一年，钱数就变为上一年的 ${neat(1 + rate / 100)} 倍。`]],
      [
        [simple, '概念混淆', '这样计算，利息没有并入本金。'],
        [neat(sum + right), '审题错误', '这是本金和利息的和。'],
      ],
      [
        '求几年后的利息。',
        '用指数函数描述按比例的增长。',
        '- 复利\n- 易错：每年都只按原来的本金计算',
        '本金 a，年利率 r，n 年后的本利和是 a(1 + r)ⁿ。',
        '时间越长，利息产生的利息就越多。',
      ],
    )
  },
  // Year by year.
  proves: (answer, ten, rate, years) => {
    let held = ten * 10000
    // Interest is added to the held sum before the next year is reckoned, which is the compounding
    // itself. The power in ask is thereby tested without being used again.
    for (let year = 0; year < years; year++) held += (held * rate) / 100
    return Math.abs(held - ten * 10000 - worthOf(answer)) < 1e-6
  },
})

// The rows about the tea belong together. Less the room's 25 ℃, the readings are 60, 40, 27 and
// 18, each about 2/3 of the one before, and the next would be 12, which is the 37 ℃ predicted for
// minute 20. Changing one reading means changing the other rows as well.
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
  id: 'm10w-model-nearer-to-life',
  topic: '数学建模活动',
  // After the starting temperature and the first fall come six errors, three for each model, with
  // bounds that widen from ±2 to ±4 with step. The cast is needed because a mapped array has the
  // type number[], which would lose the fixed length of the tuple.
  figures: (dice, step) => [
    dice.whole(70, 85),
    dice.whole(6, 12),
    ...([0, 1, 2, 3, 4, 5].map(() => dice.whole(-2 - step, 2 + step)) as [
      number,
      number,
      number,
      number,
      number,
      number,
    ]),
  ],
  // Each model has to miss at least once, so neither merely repeats the measurements.
  fit: (_hot, _fall, ...errors) => {
    const [one, other] = [errors.slice(0, 3), errors.slice(3)].map((part) =>
      part.reduce((sum, by) => sum + Math.abs(by), 0),
    )
    return one > 0 && other > 0
  },
  ask: (hot, fall, ...errors) => {
    // The second fall is 2 degrees smaller than the first, so that the water cools ever more
    // slowly: 80 with a fall of 10 gives 80, 70 and 62.
    const real = [hot, hot - fall, hot - 2 * fall + 2]
    const told = [errors.slice(0, 3), errors.slice(3)]
    // Errors of 1, −2 and 0 against 2, 2 and −1 add up to 3 and 5, so the first model is nearer.
    // Without the absolute values opposite errors would cancel out, which is the mistake the
    // question warns of.
    const offs = told.map((part) => part.reduce((sum, by) => sum + Math.abs(by), 0))
    const isEven = offs[0] === offs[1]
    // The right option comes first and the two others follow. A tie is an answer of its own, and
    // then both wrong options share the explanation that the sums are equal.
    const [right, wrong, other] = isEven
      ? ['一样符合', '模型甲', '模型乙']
      : offs[0] < offs[1]
        ? ['模型甲', '模型乙', '一样符合']
        : ['模型乙', '模型甲', '一样符合']
    const same = `两个和都是 ${offs[0]}。`
    // The predictions shown are the measurements plus the errors drawn, so the reader who
    // subtracts gets exactly those errors back.
    const write = (part: number[]) => part.map((by, at) => real[at] + by).join('、')
    return choiceRow('计算错误', [
      '比较两个模型。',
      '练习用数据检验模型。',
      '- 模型的检验\n- 易错：把正的误差和负的误差互相抵消',
      '误差 = 预测值与实测值的差；比较时要取绝对值。',
      '模型好不好，要由真实的数据来回答。',
    ])(
      `小组研究一杯热水怎样变凉，三次实测的温度（℃）是 ${real.join('、')}。模型甲的预测是 ${write(told[0])}，模型乙的预测是 ${write(told[1])}。按误差的绝对值之和来比，哪个模型更符合实测？`,
      '误差的绝对值之和',
      '每一次都用预测值和实测值相减，取绝对值，再相加。',
      right,
      `模型甲：${told[0].map(Math.abs).join(' + ')} = ${offs[0]}；模型乙：${told[1].map(Math.abs).join(' + ')} = ${offs[1]}。和越小越符合。`,
      wrong,
      isEven ? same : '它的误差的绝对值之和比较大。',
      other,
      isEven ? same : `${offs[0]} 和 ${offs[1]} 不相等。`,
    )
  },
  proves: (answer, _hot, _fall, a, b, c, d, e, f) => {
    // One signed difference decides among all three answers: below 0 the first model has the
    // smaller sum, above 0 the second, and 0 is a tie.
    const lead = Math.abs(a) + Math.abs(b) + Math.abs(c) - Math.abs(d) - Math.abs(e) - Math.abs(f)
    return answer === (lead < 0 ? '模型甲' : lead > 0 ? '模型乙' : '一样符合')
  },
})

// The counterexamples in these rows are exact and should stay so: 10² + 10 + 11 = 121 = 11 × 11,
// and six points on a circle give at most 1 + 15 + 15 = 31 pieces, one for the circle, one for
// each chord and one for each crossing. Five points still give 1 + 10 + 5 = 16, which is why the
// doubling looks convincing.
listed({
  id: 'm10s-plan-of-an-inquiry',
  topic: '数学探究活动',
  rows: `
    数了 20 个凸多面体，发现顶点数 − 棱数 + 面数总是 2。下一步最应当做什么？ | 总是 2 | 例子再多，也只是猜想。 | 试着证明，或者找反例 | 猜想要由证明来确定，或者被反例推翻。 | 向大家宣布发现了新定理 | 还没有证明。 | 再量 2 个就结束 | 多几个例子仍然不能确定。
    正方体有 8 个顶点、12 条棱、6 个面。四棱锥有 5 个顶点、8 条棱。按“顶点数 − 棱数 + 面数 = 2”推测，四棱锥有几个面？ | 5 个顶点、8 条棱 | 5 − 8 + 面数 = 2。 | 5 个 | 1 个底面和 4 个侧面，正好 5 个。 | 4 个 | 漏了底面。 | 6 个 | 5 − 8 + 6 = 3，不是 2。
    猜想“n² + n + 11 对每个自然数 n 都是质数”。n = 0 到 9 都对，n = 10 时得 121。这说明什么？ | 得 121 | 121 = 11 × 11。 | 猜想不成立 | 一个反例就能推翻猜想。 | 猜想仍然成立 | 已经有了反例。 | 计算一定错了 | 100 + 10 + 11 确实是 121。
    探究“周长一定的四边形，什么时候面积最大”，从哪里开始比较合适？ | 从哪里开始 | 先看简单、特殊的情况。 | 先看周长一定的矩形 | 由特殊到一般，容易发现规律。 | 先看所有的多边形 | 范围太大，不容易看出规律。 | 先看不规则的四边形 | 没有规律可依，计算也复杂。
    在圆周上取 n 个点，连接每两点。n = 2、3、4、5 时，圆最多被分成 2、4、8、16 块。n = 6 时一定是 32 块吗？ | 2、4、8、16 | 前几项的规律一定会继续吗？ | 不一定，要再数或证明 | 实际上最多是 31 块，规律到这里就断了。 | 一定，每次都加倍 | 前四项加倍，不能保证以后也加倍。 | 一定，因为 6 比 5 大 | 这和块数是否加倍无关。
    两个小组探究同一个问题，得到不同的结论。怎样处理最好？ | 不同的结论 | 先找出差别从哪里来。 | 核对条件和每一步推理 | 差别往往来自条件不同或者某一步有误。 | 请大家投票决定哪个对 | 数学结论不由票数决定。 | 取两个结论的平均 | 结论不能这样平均。
    用计算机画出许多三角形，发现三条中线总交于一点。计算机的作用是什么？ | 画出许多三角形 | 许多例子能代替证明吗？ | 帮助发现和检验猜想 | 它能很快给出例子，但不能穷尽所有三角形。 | 代替严格而麻烦的证明 | 例子再多也不是证明。 | 使结论更加复杂 | 它让规律更容易看出来。
    把“平面内三角形的内角和是 180°”推广到空间的四面体，最先应当弄清什么？ | 推广到空间 | 四面体里什么和“内角”对应？ | 用什么代替“内角” | 推广时先要找到对应的概念。 | 四面体有多重 | 重量和角没有关系。 | 用什么颜色画图 | 颜色不影响结论。
    写探究报告时，有一个例子和猜想不符，又找不到计算错误。应当怎样写？ | 和猜想不符 | 不合意的结果能不能不写？ | 如实写出，并修改猜想 | 反例常常带来新的发现。 | 不写这个例子 | 隐瞒结果会误导别人。 | 把它改成相符的 | 改动结果是不诚实的。
  `,
  ask: choiceRow('推理不严谨', [
    '为一次数学探究选择做法，或者判断结论。',
    '了解怎样提出、检验和证明猜想。',
    '- 数学探究\n- 易错：把猜想当成结论',
    '从特殊的情况发现规律，提出猜想，再用证明确定它，或者用反例推翻它。',
    '猜想告诉我们往哪里走，证明才告诉我们真的到了。',
  ]),
})
