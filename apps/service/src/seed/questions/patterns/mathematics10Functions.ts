/*
 * Describes senior mathematics questions on functions, powers, logarithms and trigonometry, and
 * passes each description to drawn. The tuple from figures feeds fit, ask and proves by position,
 * and its last entry often selects a variant, so a label there must match the keys or comparisons
 * used later. ask mostly works with whole numbers and fraction, keeping answers exact, while
 * proves tends to go numerically through logarithms, angles, sampling or simulation. Only the
 * question about a point on the terminal side uses the ANGLES table, where ask reads the rule and
 * proves the function stored beside it.
 */
import { fraction, inBrackets, isSame, lowered, numbersIn, TURNED_TRIPLES, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'

const { drawn } = patternsFor('数学', 'senior')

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
  // Excludes zero coefficients, ends at 0 and a vertex lying on an end. The last condition keeps
  // the axis off the middle of the interval: there f(low) equals f(high), and the slip that picks
  // the other end for the greatest value would be right.
  fit: (p, c, low, wide) =>
    p * c !== 0 && low + wide !== 0 && low !== 0 && low !== p && low + wide !== p && 2 * low + wide !== 2 * p,
  ask: (p, c, low, wide, which) => {
    const high = low + wide
    const f = (x: number) => x * x - 2 * p * x + c
    // Strict comparisons lose no case, because fit has ruled out a vertex on either end.
    const isInside = low < p && p < high
    // The parabola opens upwards, so the greatest value is at an end in both cases, and the least
    // is at the vertex only if that lies inside. With p = 2, c = 3 and [-1, 3], the ends give 8
    // and 0 and the vertex -1, so the greatest is 8 and the least -1.
    const [least, greatest] = [isInside ? f(p) : Math.min(f(low), f(high)), Math.max(f(low), f(high))]
    const right = which === '最大值' ? greatest : least
    const name = `f(x) = x² + ${-2 * p}x + ${c}`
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
        [which === '最大值' ? least : greatest, '审题错误', `题目要求的是${which}。`],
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
    // The length is wide + 1 because both ends count: low = -1 and wide = 4 give -1, 0, 1, 2, 3.
    // Whole places suffice since p is whole; a fractional p would let the vertex slip between
    // them.
    const values = Array.from({ length: wide + 1 }, (_, at) => (low + at) ** 2 - 2 * p * (low + at) + c)
    return worthOf(answer) === (which === '最大值' ? Math.max(...values) : Math.min(...values))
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
  // f(k) must not be 0, or the odd and the even result would coincide and the slip with the wrong
  // sign would be correct. For an even function, a other than 0 also keeps direct substitution of
  // -k from giving the right value.
  fit: (a, b, k) => a * b !== 0 && k * k + a * k + b !== 0,
  ask: (a, b, k, kind) => {
    // k is positive, so the given formula applies to it directly; only the sign still depends on
    // the kind. With a = 2, b = 3 and k = 2, f(2) is 11, so f(-2) is -11 for an odd function and
    // 11 for an even one. Substituting -2 into the formula would give 3.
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
    // Uses the formula that holds for negative x: x² - ax + b for an even function, and its
    // negative for an odd one. For x = -2, a = 2 and b = 3 the odd branch is -4 - 4 - 3 = -11.
    return worthOf(answer) === (kind === '奇' ? -x * x + a * x - b : x * x - a * x + b)
  },
})

drawn({
  id: 'm10-power-through-point',
  topic: '幂函数',
  // 0.5 stands for the square root.
  figures: (dice, step) => {
    const power = dice.pick(
      [
        [2, 3],
        [0.5, 3],
        [-1, -2],
      ][step],
    )
    const [p, q] = [dice.whole(2, 9), dice.whole(2, 9)]
    // For the square root both places are squared, so the values at them are whole: 3 and 4 become
    // the places 9 and 16. fit still compares correctly, since different positive numbers have
    // different squares.
    return power === 0.5 ? [power, p * p, q * q] : [power, p, q]
  },
  fit: (_power, p, q) => p !== q,
  few: 60,
  ask: (power, p, q) => {
    // Negative powers are written as fractions, so 3 under power -2 gives 1/9 rather than a
    // rounded decimal. Rounding in the other branch removes any floating-point remainder of the
    // root; the values are whole anyway.
    const at = (x: number) => (power < 0 ? fraction(1, x ** -power) : `${Math.round(x ** power)}`)
    // The negative keys need brackets because an object literal takes no bare negative number as a
    // key. The lookup turns power into a string, so 0.5 and -1 find their entries.
    const name = { 2: 'x²', 3: 'x³', 0.5: '√x', [-1]: '1/x', [-2]: '1/x²' }[power]
    const right = at(q)
    // The slip that multiplies by the exponent is written as power * 2 * q over 2, which keeps the
    // numerator whole for the square root too: q = 16 gives 16 over 2. For negative powers,
    // removing "1/" leaves the power without its reciprocal.
    return {
      content: [
        `幂函数 f(x) 的图象经过点 (${p}, ${at(p)})，求 f(${q})。`,
        `已知 f(x) 是幂函数，f(${p}) = ${at(p)}。f(${q}) 等于多少？`,
      ],
      answer: right,
      ways: [`f(${q})=${right}`, `=${right}`],
      keys: [['幂函数', '底数是自变量 x，指数是常数。']],
      analysis: `<p>设 f(x) 是 x 的 α 次幂，由 f(${p}) = ${at(p)}，得 f(x) = ${name}。f(${q}) = <b>${right}</b>。</p>`,
      slips: [
        power > 0 && [fraction(q * Math.round(p ** power), p), '概念混淆', '这是按正比例函数算的。'],
        power < 0 && [at(q).replace('1/', ''), '公式误用', '指数是负数，要取倒数。'],
        [fraction(power * 2 * q, 2), '概念混淆', '幂是乘方，不是用指数去乘。'],
      ],
      layers: [
        '由图象上的一点确定幂函数，再求函数值。',
        '练习识别幂函数。',
        '- 幂函数\n- 易错：把乘方当成乘法',
        '形如 y = xᵅ 的函数是幂函数，其中 α 是常数。',
        `1. 由已知点求出指数。\n2. 写出 f(x) = ${name}。\n3. 得 **${right}**。`,
        '幂函数里只有指数一个未知的数，所以知道一个点就够了。',
      ],
    }
  },
  // Taking logarithms turns the power into a product, so one formula covers whole, negative and
  // half exponents. The known point is not needed here, because the exponent itself is part of the
  // tuple.
  proves: (answer, power, _p, q) => isSame(Math.log(worthOf(answer)), power * Math.log(q)),
})

drawn({
  id: 'm10-exponent-rules',
  topic: '指数幂的运算',
  // The superscript string is both printed after "a" and used as the key in ask and proves, so a
  // change of a single character has to be made in all three places.
  figures: (dice, step) => [dice.whole(2, 9), dice.whole(2, 9), ['ˣ⁺ʸ', '²ˣ⁺ʸ', '²ˣ⁻ʸ'][step]],
  fit: (one, other) => one !== other,
  few: 50,
  ask: (one, other, exponent) => {
    // Each row holds the right value, the working, the result of adding or subtracting the powers
    // themselves, and the result of doubling instead of squaring. For 3 and 5 the last row gives
    // 9/5, then 9 - 5 = 4 and 6/5. The first row's last entry is not used, since its exponent has
    // nothing to double.
    const [right, work, wrong, bare] = {
      'ˣ⁺ʸ': [`${one * other}`, 'aˣ × aʸ', one + other, one],
      '²ˣ⁺ʸ': [`${one * one * other}`, '(aˣ)² × aʸ', one * one + other, 2 * one * other],
      '²ˣ⁻ʸ': [fraction(one * one, other), '(aˣ)² ÷ aʸ', one * one - other, fraction(2 * one, other)],
    }[exponent] as [string, string, number, number | string]
    return {
      content: [
        `已知 aˣ = ${one}，aʸ = ${other}，求 a${exponent} 的值。`,
        `如果 aˣ = ${one}，aʸ = ${other}，那么 a${exponent} 等于多少？`,
      ],
      answer: right,
      ways: [`原式=${right}`, `=${right}`],
      keys: [[`a${exponent}`, '指数相加是幂相乘，指数相减是幂相除。']],
      analysis: `<p>a${exponent} = ${work} = <b>${right}</b>。</p>`,
      slips: [
        [wrong, '公式误用', '指数相加减，对应的是幂相乘除，不是幂相加减。'],
        exponent === 'ˣ⁺ʸ'
          ? [one ** 2 * other, '计算错误', 'aˣ 只乘一次。']
          : [bare, '公式误用', '指数乘 2 是把幂平方，不是把幂乘 2。'],
      ],
      layers: [
        '由两个幂的值，求另一个幂的值。',
        '练习指数幂的运算性质。',
        '- 指数幂的运算\n- 易错：把指数相加当成幂相加',
        '同底数的幂相乘，指数相加；相除，指数相减；幂的乘方，指数相乘。',
        `1. 拆开指数。\n2. 写成 ${work}。\n3. 得 **${right}**。`,
        '这些性质对整数指数成立，推广到有理数和实数指数以后仍然成立。',
      ],
    }
  },
  // With a = 10, x and y are common logarithms.
  proves: (answer, one, other, exponent) => {
    // Any base would satisfy the identities; with 10 the unknown exponents become plain numbers,
    // and the rule under test is replaced by adding and subtracting them. For 3 and 5 with 2x + y
    // that is about 0.954 + 0.699 = 1.653, the logarithm of 45.
    const [x, y] = [Math.log10(one), Math.log10(other)]
    const wanted = { 'ˣ⁺ʸ': x + y, '²ˣ⁺ʸ': 2 * x + y, '²ˣ⁻ʸ': 2 * x - y }[exponent]!
    return isSame(Math.log10(worthOf(answer)), wanted)
  },
})

drawn({
  id: 'm10-halves-and-doubles',
  topic: '指数函数',
  figures: (dice, step) => [
    dice.whole(1, 9) * 10,
    dice.whole(2, 30),
    dice.whole(3, [5, 6, 6][step]),
    ['分裂', '衰变', '时间'][step],
  ],
  fit: (_amount, span, times) => span !== times,
  ask: (amount, span, times, kind) => {
    // The larger amount is built from the smaller by doubling, so the halving questions run back
    // to a whole number. With amount 30, span 7 and times 4, big is 480: one variant grows from 30
    // to 480, another shrinks from 480 to 30, and the third asks for the 28 days this takes.
    const big = amount * 2 ** times
    // All three rows are built on every call and kind picks one. Each must keep the order stem,
    // answer, key phrase, working, slips, because the cast at the end hides a mismatch from the
    // type checker.
    const [stem, right, key, work, slips] = {
      分裂: [
        `某种细菌每 ${span} 分钟分裂一次，每个分裂成两个。现在有 ${amount} 个，${span * times} 分钟后有多少个？`,
        `${big} 个`,
        '每个分裂成两个',
        `${span * times} 分钟里分裂 ${times} 次，个数乘了 ${times} 次 2：${amount} × ${2 ** times}`,
        [
          [`${amount * 2 * times} 个`, '概念混淆', `应乘 ${times} 次 2，不是乘 ${2 * times}。`],
          [`${amount * 2 ** (times - 1)} 个`, '计算错误', '少算了一次分裂。'],
        ],
      ],
      衰变: [
        `某种放射性物质每经过 ${span} 天，质量变为原来的一半。现在有 ${big} 毫克，${span * times} 天后还剩多少毫克？`,
        `${amount} 毫克`,
        '变为原来的一半',
        `${span * times} 天里减半 ${times} 次：${big} ÷ ${2 ** times}`,
        [
          [`${fraction(big, 2 * times)} 毫克`, '概念混淆', `应除以 ${times} 次 2，不是除以 ${2 * times}。`],
          [`${amount * 2} 毫克`, '计算错误', '少算了一次减半。'],
        ],
      ],
      时间: [
        `某种放射性物质每经过 ${span} 天，质量变为原来的一半。现在有 ${big} 毫克，多少天后只剩 ${amount} 毫克？`,
        `${span * times} 天`,
        '变为原来的一半',
        `${big} ÷ ${amount} = ${2 ** times}，是 ${times} 个 2 相乘，要减半 ${times} 次：${times} × ${span}`,
        [
          [`${times} 天`, '步骤跳跃', `这是减半的次数，每次要 ${span} 天。`],
          [
            `${span * 2 ** (times - 1)} 天`,
            '概念混淆',
            `${2 ** times} 是 ${times} 个 2 相乘，所以减半 ${times} 次，不是 ${2 ** (times - 1)} 次。`,
          ],
        ],
      ],
    }[kind] as [string, string, string, string, [string, string, string][]]
    // The answer starts with its number, followed by a space and the unit. Number.parseInt stops
    // at the space, which gives the bare number, and removing that space gives the second accepted
    // spelling.
    return {
      content: stem,
      answer: right,
      ways: [Number.parseInt(right, 10), right.replace(' ', '')],
      keys: [[key, '每次乘的是同一个数，不是加减同一个数。']],
      analysis: `<p>${work} = <b>${Number.parseInt(right, 10)}</b>。</p>`,
      slips,
      layers: [
        '解决按固定比例增减的问题。',
        '练习用指数函数描述变化。',
        '- 指数函数的应用\n- 易错：当成按固定的数量增减',
        '每过一段相同的时间就乘同一个数，这样的变化用指数函数描述。',
        `1. 求变化的次数：${times}。\n2. 用 2 的 ${times} 次方。\n3. 得 **${right}**。`,
        '变化的快慢和现有的数量成正比，所以越多变得越快，越少变得越慢。',
      ],
    }
  },
  // Follows it step by step.
  proves: (answer, amount, span, times, kind) => {
    const given = Number.parseFloat(answer)
    const factor = kind === '分裂' ? 2 : 0.5
    // Growth starts from the small amount, and both halving variants start from the large one.
    let [now, time] = [kind === '分裂' ? amount : amount * 2 ** times, 0]
    // The question about time runs until the amount is reached, the others until the time is up.
    // Halving amount * 2 ** times is exact in floating point, so the loop lands precisely on
    // amount and does not take an extra turn.
    while (kind === '时间' ? now > amount : time < span * times) {
      now *= factor
      time += span
    }
    return given === (kind === '时间' ? time : now)
  },
})

drawn({
  id: 'm10-log-difference',
  topic: '对数及其运算',
  // The last entry is an exponent for a third logarithm; 0 in the first two steps means that there
  // is no such term.
  figures: (dice, step) => [
    dice.pick(
      [
        [2, 3],
        [2, 3, 5],
        [2, 3, 5, 6],
      ][step],
    ),
    dice.whole(2, 12),
    dice.whole(2, [3, 4, 4][step]),
    step === 2 ? dice.whole(2, 3) : 0,
  ],
  // least must not be divisible by the base, so the quotient holds all the factors that form the
  // power. The second condition limits the size of the printed number, which grows quickly with
  // base 6.
  fit: (base, least, power) => least % base !== 0 && least * base ** power < 2000,
  few: 20,
  ask: (base, least, power, more) => {
    const log = `log${lowered(base)} `
    const big = least * base ** power
    const term = `${log}${big} − ${log}${least}${more ? ` + ${log}${base ** more}` : ''}`
    // The quotient big / least is base ** power, so least cancels out. With base 2, least 5, power
    // 3 and more 2, the term is log₂ 40 - log₂ 5 + log₂ 4 = 3 + 2 = 5.
    const right = power + more
    return {
      content: [`计算：${term}。`, `求 ${term} 的值。`],
      answer: right,
      ways: [`原式=${right}`, `=${right}`],
      keys: [[term, '同底的对数相减，真数相除。']],
      analysis: `<p>${log}${big} − ${log}${least} = ${log}${base ** power} = ${power}${more ? `，${log}${base ** more} = ${more}` : ''}，结果是 <b>${right}</b>。</p>`,
      slips: [
        [base ** right, '步骤跳跃', '这是合并以后的真数，还要求它的对数。'],
        more > 0 && [power - more, '负号/符号处理错误', '最后一项是加上的。'],
        more > 0 && [power * more, '公式误用', '对数相加时，只有真数相乘，对数本身是相加。'],
        more === 0 && [big - least, '公式误用', '对数相减，不是真数相减。'],
      ],
      layers: [
        '求几个同底对数的和与差。',
        '练习对数的运算性质。',
        '- 对数的运算\n- 易错：把真数直接相减',
        '同底的对数相加，真数相乘；相减，真数相除。',
        `1. 真数相除，得 ${base ** power}。\n2. 它是 ${base} 的 ${power} 次方。\n3. 得 **${right}**。`,
        '对数就是指数，所以对数的加减对应幂的乘除。',
      ],
    }
  },
  // Multiplies the answer by the logarithm of the base instead of dividing the other side by it.
  // Both sides are then natural logarithms, whatever base was drawn.
  proves: (answer, base, least, power, more) =>
    isSame(worthOf(answer) * Math.log(base), Math.log(least * base ** power) - Math.log(least) + more * Math.log(base)),
})

drawn({
  id: 'm10-log-inequality',
  topic: '对数函数',
  figures: (dice, step) => [
    dice.pick([[2], [2, 3], [2, 3, 5]][step]),
    dice.whole(1, 20),
    dice.whole(2, [4, 4, 5][step]),
    dice.pick(['<', '≤']),
  ],
  // The limit of 200 also matters to proves, whose search covers 299 places above less; a much
  // larger power would have solutions beyond its end.
  fit: (base, _less, power) => base ** power < 200,
  few: 60,
  ask: (base, less, power, sign) => {
    const top = base ** power
    // x - less has to be at least 1 and below top, or up to top when equality is allowed. With
    // base 2, less 3 and power 3, top is 8: "<" leaves x from 4 to 10, which is 7 numbers, and "≤"
    // adds 11.
    const right = sign === '<' ? top - 1 : top
    const inequality = `log${lowered(base)}(x − ${less}) ${sign} ${power}`
    return {
      content: [`满足不等式 ${inequality} 的整数 x 有多少个？`, `不等式 ${inequality} 有多少个整数解？`],
      answer: `${right} 个`,
      ways: [right, `${right}个`],
      keys: [[`x − ${less}`, '真数必须大于 0。']],
      analysis: `<p>底数大于 1，对数函数单调递增，所以 x − ${less} 大于 0，并且${sign === '<' ? '小于' : '不超过'} ${top}。x 从 ${less + 1} 到 ${less + right}，共 <b>${right} 个</b>。</p>`,
      slips: [
        [`${right + less} 个`, '推理不严谨', `没有保证真数大于 0，x 要大于 ${less}。`],
        [
          `${sign === '<' ? right + 1 : right - 1} 个`,
          '审题错误',
          sign === '<' ? '没有等号，右端点不能取。' : '有等号，右端点也能取。',
        ],
      ],
      layers: [
        '求对数不等式的整数解的个数。',
        '练习利用对数函数的单调性。',
        '- 对数函数的单调性\n- 易错：忘了真数大于 0',
        '底数大于 1 时，对数函数在 (0, +∞) 上单调递增。',
        `1. 真数大于 0。\n2. 与 ${base} 的 ${power} 次方比较。\n3. 共 **${right} 个**。`,
        '正数的任何次幂都是正数，所以只有正数才有对数。',
      ],
    }
  },
  proves: (answer, base, less, power, sign) => {
    let count = 0
    // Starts one above less because the logarithm needs a positive argument.
    for (let x = less + 1; x < less + 300; x++) {
      const far = Math.log(x - less) / Math.log(base) - power
      // The quotient of two logarithms may miss a whole number by a tiny amount, so a difference
      // within 1e-9 counts as equality. Below 200, neighbouring whole numbers differ by far more
      // than that in their logarithms, so no other x is taken for the boundary.
      if (far < -1e-9 || (sign === '≤' && far < 1e-9)) count++
    }
    return worthOf(answer) === count
  },
})

drawn({
  id: 'm10-sector-area',
  topic: '任意角与弧度制',
  // The angles are whole, then in halves, then in quarters, and stay at or below 6, less than a
  // full turn of about 6.28. Halves and quarters are exact in binary, so the perimeter and area
  // print without stray digits.
  figures: (dice, step) => [
    dice.whole(2, [10, 20, 30][step]),
    [dice.whole(1, 4), dice.whole(1, 10) / 2, dice.whole(2, 24) / 4][step],
  ],
  // At 2 radians the perimeter is 4r, and two slips coincide: forgetting to halve and using the
  // perimeter for the arc both give 2r².
  fit: (_r, angle) => angle !== 2,
  few: 20,
  ask: (r, angle) => {
    const round = r * (2 + angle)
    // The answer comes from the hidden radius, while the wording shows only perimeter and angle.
    // For r = 6 and an angle of 1.5, the perimeter is 21 and the area 27; the slips are 54, 63 and
    // 9.
    const right = (angle * r * r) / 2
    return {
      content: [
        `扇形的周长是 ${round} 厘米，圆心角是 ${angle} 弧度，求它的面积（平方厘米）。`,
        `一块扇形铁皮的周长是 ${round} 厘米，圆心角是 ${angle} 弧度。铁皮的面积是多少平方厘米？`,
      ],
      answer: `${right} 平方厘米`,
      ways: [right, `${right}平方厘米`],
      keys: [['周长', '扇形的周长包括两条半径和一段弧。']],
      analysis: `<p>设半径是 r 厘米，弧长是 ${angle} × r 厘米，2 × r + ${angle} × r = ${round}，r = ${r}。面积是 ${angle} × ${r}² ÷ 2 = <b>${right}</b>（平方厘米）。</p>`,
      slips: [
        [`${angle * r * r} 平方厘米`, '公式误用', '漏除以 2。'],
        [`${(round * r) / 2} 平方厘米`, '概念混淆', '公式里是弧长，不是周长。'],
        [`${angle * r} 平方厘米`, '审题错误', '这是弧长。'],
      ],
      layers: [
        '由扇形的周长和圆心角求面积。',
        '练习弧度制下的弧长和面积公式。',
        '- 弧长与扇形面积\n- 易错：周长漏了两条半径',
        '圆心角是 α 弧度时，弧长是 αr，面积是 αr² ÷ 2。',
        `1. 由周长求半径：${r}。\n2. 代入面积公式。\n3. 得 **${right} 平方厘米**。`,
        '1 弧度的角所对的弧正好和半径一样长，所以公式里没有 π。',
      ],
    }
  },
  // Half the arc times the radius.
  proves: (answer, r, angle) => isSame(Number.parseFloat(answer), ((r * (2 + angle) - 2 * r) * r) / 2),
})

/** By the place of a point: each function with the step that asks for it, whether it takes y, and its sign. */
const ANGLES: [name: string, takesY: boolean, sign: number, rule: string, value: (angle: number) => number][] = [
  ['sin α', true, 1, 'sin α 是纵坐标除以点到原点的距离', Math.sin],
  ['cos α', false, 1, 'cos α 是横坐标除以点到原点的距离', Math.cos],
  ['sin(π + α)', true, -1, 'sin(π + α) = −sin α', (angle) => Math.sin(Math.PI + angle)],
  ['cos(π − α)', false, -1, 'cos(π − α) = −cos α', (angle) => Math.cos(Math.PI - angle)],
  ['sin(π/2 + α)', false, 1, 'sin(π/2 + α) = cos α', (angle) => Math.sin(Math.PI / 2 + angle)],
  ['cos(π/2 + α)', true, -1, 'cos(π/2 + α) = −sin α', (angle) => Math.cos(Math.PI / 2 + angle)],
]

drawn({
  id: 'm10-angle-through-point',
  topic: '三角函数的定义与诱导公式',
  // step * 2 plus 0 or 1 picks a row of ANGLES, so the table has to stay in pairs ordered by step:
  // first the plain definitions, then the formulas with π, then those with π/2. The two signs
  // choose the quadrant.
  figures: (dice, step) => [dice.whole(0, 7), dice.pick([1, -1]), dice.pick([1, -1]), step * 2 + dice.whole(0, 1)],
  few: 60,
  ask: (triple, left, down, which) => {
    const [a, b, r] = TURNED_TRIPLES[triple]
    const [x, y] = [a * left, b * down]
    const [name, takesY, sign, rule] = ANGLES[which]
    // The coordinate already carries the sign of the quadrant, and sign adds that of the reduction
    // formula. With a triple 3, 4, 5 and the point (-3, 4), cos(π − α) takes x with sign -1, which
    // gives 3/5.
    const right = fraction(sign * (takesY ? y : x), r)
    return {
      content: [
        `角 α 的终边经过点 P(${x}, ${y})，求 ${name} 的值。`,
        `已知点 P(${x}, ${y}) 在角 α 的终边上，那么 ${name} 等于多少？`,
      ],
      answer: right,
      ways: [`${name}=${right}`, `=${right}`],
      keys: [[`P(${x}, ${y})`, `点 P 到原点的距离是 ${r}。`]],
      analysis: `<p>点 P 到原点的距离是 ${r}。${rule}，所以 ${name} = <b>${right}</b>。</p>`,
      slips: [
        [fraction(-sign * (takesY ? y : x), r), '负号/符号处理错误', '符号弄反了：看坐标的正负，也看诱导公式的符号。'],
        [fraction(sign * (takesY ? x : y), r), '概念混淆', '正弦和余弦弄混了。'],
      ],
      layers: [
        '由终边上的一点求三角函数值。',
        '练习三角函数的定义和诱导公式。',
        '- 三角函数的定义\n- 易错：符号，正弦和余弦弄混',
        '终边上一点 (x, y) 到原点的距离是 r，则 sin α = y/r，cos α = x/r。',
        `1. 求距离：${r}。\n2. ${rule}。\n3. 得 **${right}**。`,
        '终边上换一个点，坐标和距离按同样的比例变化，比值不变。',
      ],
    }
  },
  proves: (answer, triple, left, down, which) => {
    const [a, b] = TURNED_TRIPLES[triple]
    // Evaluates the function stored in the row at the actual angle, so a wrong takesY or sign in
    // the table shows up here. atan2 takes y first and uses both signs; a plain arctangent of y/x
    // could not tell opposite quadrants apart.
    return isSame(worthOf(answer), ANGLES[which][4](Math.atan2(b * down, a * left)))
  },
})

drawn({
  id: 'm10-by-tangent',
  topic: '同角三角函数的关系',
  figures: (dice, step) => {
    const one = () => dice.whole(step === 2 ? -4 : 1, [3, 5, 5][step])
    return [dice.whole(step ? -5 : 2, 5), one(), one(), one(), one()]
  },
  // The size limits keep coefficients of 0 and 1 out of the printed term. The next two conditions
  // keep the denominators of the answer and of the swapped slip away from 0. The last excludes
  // proportional rows, for which the fraction has the same value whatever the tangent is.
  fit: (t, a, b, c, d) =>
    Math.abs(t) > 1 &&
    a * b * c * d !== 0 &&
    a > 1 &&
    c > 1 &&
    Math.abs(b) > 1 &&
    Math.abs(d) > 1 &&
    c * t + d !== 0 &&
    c + d * t !== 0 &&
    a * d !== b * c,
  few: 10,
  ask: (t, a, b, c, d) => {
    const term = `(${a}sin α + ${b}cos α)/(${c}sin α + ${d}cos α)`
    // With tan α = 3 and coefficients 2, 5, 3, 4 this is (6 + 5)/(9 + 4) = 11/13. Swapping sine
    // and cosine gives (2 + 15)/(3 + 12) = 17/15, the first slip. The second slip divides by c +
    // d, which fit does not check, so it has its own guard.
    const right = fraction(a * t + b, c * t + d)
    return {
      content: [`已知 tan α = ${t}，求 ${term} 的值。`, `如果 tan α = ${t}，那么 ${term} 等于多少？`],
      answer: right,
      ways: [`原式=${right}`, `=${right}`],
      keys: [[`tan α = ${t}`, '分子、分母同除以 cos α，就只剩下 tan α。']],
      analysis: `<p>分子、分母同除以 cos α，得 (${a}tan α + ${b})/(${c}tan α + ${d})。代入 tan α = ${t}，分子是 ${a * t + b}，分母是 ${c * t + d}，结果是 <b>${right}</b>。</p>`,
      slips: [
        [fraction(a + b * t, c + d * t), '概念混淆', 'tan α 是 sin α 除以 cos α，弄反了。'],
        c + d !== 0 && [fraction(a + b, c + d), '推理不严谨', 'sin α 和 cos α 不相等，不能一起约去。'],
      ],
      layers: [
        '已知正切，求正弦和余弦的分式的值。',
        '练习同角三角函数的关系。',
        '- sin α ÷ cos α = tan α\n- 易错：把正切看反了',
        '分子和分母的每一项都含有一个正弦或余弦时，可以同除以余弦。',
        `1. 同除以 cos α。\n2. 代入 tan α = ${t}。\n3. 得 **${right}**。`,
        '正弦和余弦各是多少还要看象限，它们的比却只由正切决定。',
      ],
    }
  },
  proves: (answer, t, a, b, c, d) => {
    // The arctangent yields just one of the angles with this tangent. That is enough: half a turn
    // further both sine and cosine change sign, and the ratio stays the same.
    const [sin, cos] = [Math.sin(Math.atan(t)), Math.cos(Math.atan(t))]
    return isSame(worthOf(answer), (a * sin + b * cos) / (c * sin + d * cos))
  },
})

drawn({
  id: 'm10-highest-of-wave',
  topic: '三角函数的图象与性质',
  figures: (dice, step) => [
    dice.whole(2, 9) * (step ? dice.pick([1, -1]) : 1),
    dice.whole(step ? -9 : 1, 9),
    dice.whole(2, 5),
    dice.pick([3, 4, 6]),
    dice.pick(['最大值', '最小值']),
  ],
  // With b = 0, forgetting the constant would still give the right answer. Different sizes of a
  // and b keep the asked extreme away from 0.
  fit: (a, b) => b !== 0 && Math.abs(a) !== Math.abs(b),
  ask: (a, b, speed, part, which) => {
    // The range is set by the size of a, not its sign: a = -3 and b = 5 give 2 to 8. A negative a
    // only means that the greatest value is reached where the sine is -1, which is why the first
    // slip changes its label and explanation then.
    const high = Math.abs(a)
    const right = which === '最大值' ? b + high : b - high
    const wave = `y = ${a}sin(${speed}x + π/${part}) + ${b}`
    return {
      content: [`求函数 ${wave} 的${which}。`, `函数 ${wave}（x 是任意实数）的${which}是多少？`],
      answer: right,
      ways: [`${which}是${right}`, `${which}为${right}`],
      keys: [['sin', '正弦的值在 −1 和 1 之间，两端都能取到。']],
      analysis: `<p>正弦的值从 −1 到 1，乘 ${a} 以后从 ${-high} 到 ${high}，再加 ${inBrackets(b)}，${which}是 <b>${right}</b>。</p>`,
      slips: [
        [
          which === '最大值' ? b - high : b + high,
          a < 0 ? '负号/符号处理错误' : '审题错误',
          a < 0 ? `正弦前面是负数，正弦取 ${which === '最大值' ? -1 : 1} 时才得到${which}。` : `题目要求的是${which}。`,
        ],
        [which === '最大值' ? high : -high, '步骤跳跃', `漏了最后的常数 ${b}。`],
        [which === '最大值' ? b + high * speed : b - high * speed, '概念混淆', `${speed} 只影响周期，不影响高低。`],
      ],
      layers: [
        `求正弦型函数的${which}。`,
        '理解正弦函数的值域。',
        '- 正弦函数的最大值与最小值\n- 易错：系数为负时弄反',
        '正弦函数的最大值是 1，最小值是 −1。',
        `1. 正弦的值从 −1 到 1。\n2. 乘 ${a}，再加 ${inBrackets(b)}。\n3. ${which}是 **${right}**。`,
        '括号里的部分取遍所有实数，所以不影响正弦能取到哪些值。',
      ],
    }
  },
  // Looks all along one period.
  proves: (answer, a, b, speed, part, which) => {
    // The samples cover x from 0 to just under 2π, a tenth of a degree apart. speed is whole, so
    // that stretch holds full periods and contains both extremes.
    const values = Array.from(
      { length: 3600 },
      (_, at) => a * Math.sin((speed * at * Math.PI) / 1800 + Math.PI / part) + b,
    )
    // The samples may miss the exact peak. With speed at most 5 and an amplitude of at most 9 the
    // shortfall stays below 0.0001, well inside the tolerance.
    return Math.abs(worthOf(answer) - (which === '最大值' ? Math.max(...values) : Math.min(...values))) < 0.001
  },
})

drawn({
  id: 'm10-big-wheel',
  topic: '正弦型函数及其应用',
  // Radius, lowest place, minutes for a round, and how many twelfths of it have passed.
  figures: (dice, step) => [
    dice.whole(10, 30) * 2,
    dice.whole(2, 10),
    dice.whole(1, 3) * 12,
    dice.pick(
      [
        [2, 4],
        [2, 4, 8],
        [8, 10],
      ][step],
    ),
  ],
  ask: (radius, least, round, part) => {
    // The parts stand for 60, 120, 240 and 300 degrees. The cosine is 1/2 for the first and last
    // and -1/2 for the others, so radius * (1 - cos) is half the radius or three halves of it. The
    // radius is even, which keeps the rise whole. Any other part would need a further case here.
    const rise = part === 2 || part === 10 ? radius / 2 : (radius * 3) / 2
    const right = least + rise
    // round is a multiple of 12, so the minutes are whole.
    const time = (round * part) / 12
    const turned = part * 30
    // With radius 40, least 5, round 24 and part 4, the cabin has turned 120° in 8 minutes, risen
    // 60 metres and stands at 65. The slip for uniform rising spreads the diameter over six
    // twelfths, a third of the radius for each, and counts back down after the top: 5 + 160/3,
    // printed as 58.33.
    return {
      content: [
        `摩天轮的半径是 ${radius} 米，最低点离地面 ${least} 米，匀速转一圈要 ${round} 分钟。小明在最低点坐进座舱，${time} 分钟后他离地面多少米？`,
        `一座摩天轮匀速转动，每 ${round} 分钟转一圈，半径是 ${radius} 米，最低点离地面 ${least} 米。座舱从最低点出发，${time} 分钟后离地面多少米？`,
      ],
      answer: `${right} 米`,
      ways: [right, `${right}米`],
      keys: [['最低点', '从这里开始计时，高度按余弦变化。']],
      analysis: `<p>${time} 分钟转过 ${turned}°。离地面的高度是 ${least} + ${radius} − ${radius} × cos ${turned}° = <b>${right}</b>（米）。</p>`,
      slips: [
        [`${rise} 米`, '步骤跳跃', `这是离最低点的高度，还要加上 ${least} 米。`],
        [
          `${Number((least + (radius * Math.min(part, 12 - part)) / 3).toFixed(2))} 米`,
          '知识迁移错误',
          '座舱匀速转动，高度却不是匀速变化的。',
        ],
        [`${least + 2 * radius - rise} 米`, '负号/符号处理错误', '从最低点算起，应减去余弦的部分。'],
      ],
      layers: [
        '求摩天轮的座舱在某一时刻的高度。',
        '练习用三角函数刻画周期变化。',
        '- 三角函数的应用\n- 易错：把高度当成匀速变化',
        '匀速圆周运动的高度，等于圆心的高度加上或减去半径乘一个三角函数。',
        `1. 转过 ${turned}°。\n2. 圆心离地面 ${least + radius} 米。\n3. 得 **${right} 米**。`,
        '在最低点和最高点附近，座舱差不多水平移动，所以高度变得慢。',
      ],
    }
  },
  // Measures from the centre with a sine instead of from the bottom with a cosine. Subtracting a
  // quarter turn puts the start at the lowest point; 120° then becomes 30°, and 5 + 40 + 20 is 65.
  // The length of a round does not matter, since part is already a share of it.
  proves: (answer, radius, least, _round, part) =>
    isSame(Number.parseFloat(answer), least + radius + radius * Math.sin((part * Math.PI) / 6 - Math.PI / 2)),
})

drawn({
  id: 'm10-double-angle',
  topic: '三角恒等变换',
  figures: (dice, step) => [
    dice.whole(1, [3, 5, 9][step]) * (step ? dice.pick([1, -1]) : 1),
    dice.whole(3, [7, 9, 12][step]),
    dice.pick(['sin', 'cos']),
  ],
  // A sine or cosine must lie strictly between -1 and 1 here. Comparing with the plain text
  // accepts only fractions that fraction leaves unchanged, so 2/6 is drawn again or dropped while
  // 1/3 can pass.
  fit: (top, bottom) => Math.abs(top) < bottom && fraction(top, bottom) === `${top}/${bottom}`,
  few: 20,
  ask: (top, bottom, name) => {
    const square = 2 * top * top
    const isSine = name === 'sin'
    // Everything is put over bottom², so the numerators stay whole. For 2/5, square is 8: a sine
    // gives (25 - 8)/25 = 17/25 and a cosine -17/25. The sign of top vanishes in the square.
    const right = isSine ? fraction(bottom ** 2 - square, bottom ** 2) : fraction(square - bottom ** 2, bottom ** 2)
    const given = `${name} α = ${fraction(top, bottom)}`
    const rule = isSine ? '1 − 2sin²α' : '2cos²α − 1'
    return {
      content: [`已知 ${given}，求 cos 2α 的值。`, `如果 ${given}，那么 cos 2α 等于多少？`],
      answer: right,
      ways: [`cos2α=${right}`, `=${right}`],
      keys: [[given, `选用 cos 2α = ${rule}，就不必求另一个函数值。`]],
      analysis: `<p>cos 2α = ${rule} = <b>${right}</b>。</p>`,
      slips: [
        [
          isSine ? fraction(square - bottom ** 2, bottom ** 2) : fraction(bottom ** 2 - square, bottom ** 2),
          '公式误用',
          '已知正弦和已知余弦时，公式的符号相反。',
        ],
        [fraction(2 * top, bottom), '公式误用', '角乘 2，函数值不是乘 2。'],
        [
          isSine ? fraction(bottom ** 2 - top * top, bottom ** 2) : fraction(top * top - bottom ** 2, bottom ** 2),
          '公式误用',
          '平方前面漏了 2。',
        ],
      ],
      layers: [
        '由一个三角函数值，求二倍角的余弦。',
        '练习二倍角公式。',
        '- 二倍角的余弦\n- 易错：公式的符号弄反',
        'cos 2α = cos²α − sin²α = 2cos²α − 1 = 1 − 2sin²α。',
        `1. 已知的是${isSine ? '正弦' : '余弦'}。\n2. 用 ${rule}。\n3. 得 **${right}**。`,
        '在两角和的余弦公式里，让两个角相等，就得到二倍角公式。',
      ],
    }
  },
  // The inverse function returns one angle with the given sine or cosine. Which one does not
  // matter, because cos 2α depends only on the square of the given value.
  proves: (answer, top, bottom, name) =>
    isSame(worthOf(answer), Math.cos(2 * (name === 'sin' ? Math.asin(top / bottom) : Math.acos(top / bottom)))),
})

drawn({
  id: 'm10-zero-between',
  topic: '函数的零点与二分法',
  // x³ + ax − c with its zero behind n
  figures: (dice, step) => [dice.whole(1, 9), dice.whole(1, [3, 4, 6][step]), dice.whole(1, 90)],
  // x³ + ax increases for positive a, so a c strictly between its values at n and n + 1 puts the
  // single zero strictly inside. For a = 2 and n = 3 the limits are 33 and 72; c = 50 gives -17 at
  // 3 and 22 at 4.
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
    // At 0 the left side is below c, and at 10 it is at least 1000 while c stays at 90 or less, so
    // the zero lies between these bounds for any draw.
    let [low, high] = [0, 10]
    for (let turn = 0; turn < 60; turn++) {
      const middle = (low + high) / 2
      // low moves only to places where the value is still below c, so it approaches the zero from
      // the left. Rounding it down gives n, because fit keeps the zero off the whole numbers.
      if (middle ** 3 + a * middle < c) low = middle
      else high = middle
    }
    // The answer reads "n = 3", so the number is picked out of the text.
    return numbersIn(answer)[0] === Math.floor(low)
  },
})

drawn({
  id: 'm10-which-growth',
  topic: '函数模型的应用',
  figures: (dice, step) => [dice.whole(2, 12), dice.whole(2, [2, 3, 4][step]), dice.whole(5, [7, 7, 8][step])],
  few: 25,
  ask: (first, times, day) => {
    // Days count from 1, so day 1 has exponent 0 and returns first itself.
    const at = (place: number) => first * times ** (place - 1)
    // day is at least 5, always after the four values shown. With first 3, times 2 and day 6, the
    // data are 3, 6, 12, 24 and the answer is 96. Continuing the last difference of 12 gives 48,
    // and one multiplication too many gives 192.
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
    // Starting at 1 and stopping before day makes day - 1 multiplications, the count that one of
    // the slips gets wrong. The products are small whole numbers, so plain equality holds.
    for (let now = 1; now < day; now++) area *= times
    return Number.parseFloat(answer) === area
  },
})
