import { fraction, gcd, inBrackets, isSame, lowered, neat, numbersIn, plus, raised, worthOf } from '../figures.ts'
import { type Asked, patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

const { drawn } = patternsFor('数学', 'senior')

drawn({
  id: 'm10a-larger-by-its-power',
  topic: '幂函数',
  figures: (dice, step) => [
    2 * dice.whole(1, 6),
    dice.whole(1, 9),
    dice.pick(['<', '>']),
    ['立', dice.pick(['立', '根']), '根'][step],
  ],
  fit: (a, b) => a / 2 !== b && a !== b,
  few: 60,
  ask: (a, b, sign, kind) => {
    const isCube = kind === '立'
    const [border, from] = [a + b, a / 2]
    const turned = sign === '<' ? '>' : '<'
    const [right, wrong, flaw, other, fault] = isCube
      ? [
          `x ${sign} ${border}`,
          `x ${turned} ${border}`,
          'y = x³ 是增函数，不等号的方向不变。',
          `x ${sign} ${b - a}`,
          '移项要变号。',
        ]
      : sign === '<'
        ? [
            `${from} ≤ x < ${border}`,
            `x < ${border}`,
            `根号里的 2x − ${a} 不能是负数。`,
            `x > ${border}`,
            'y = √x 是增函数，不等号的方向不变。',
          ]
        : [
            `x > ${border}`,
            `x ≥ ${from}`,
            '这只是让根号有意义的范围。',
            `${from} ≤ x < ${border}`,
            'y = √x 是增函数，不等号的方向不变。',
          ]
    const [left, end] = isCube ? [`(2x − ${a})³`, `(x + ${b})³`] : [`√(2x − ${a})`, `√(x + ${b})`]
    return choiceRow('概念混淆', [
      '解不等式。',
      '利用幂函数的单调性。',
      '- 幂函数的单调性\n- 易错：忘了定义域',
      'y = x³ 在 R 上是增函数；y = √x 在 [0, +∞) 上是增函数。',
      '增函数的值大，自变量也大，所以不必真的去乘方或者开方。',
    ])(
      `不等式 ${left} ${sign} ${end} 的解集是什么？`,
      `${left} ${sign} ${end}`,
      isCube ? 'y = x³ 是增函数，可以直接比较括号里的数。' : 'y = √x 是增函数，还要让两个根号都有意义。',
      right,
      `由 2x − ${a} ${sign} x + ${b} 得 x ${sign} ${border}${isCube ? '' : `；2x − ${a} ≥ 0，得 x ≥ ${from}`}。`,
      wrong,
      flaw,
      other,
      fault,
    )
  },
  proves: (answer, a, b, sign, kind) => {
    const [from, to] = numbersIn(answer)
    const power = (value: number) => (kind === '立' ? value ** 3 : Math.sqrt(value))
    return Array.from({ length: 121 }, (_, at) => at / 2 - 30.25).every((x) => {
      const [left, end] = [power(2 * x - a), power(x + b)]
      const isSaid = answer.includes('≤') ? x >= from && x < to : answer.includes('>') ? x > from : x < from
      return isSaid === (sign === '<' ? left < end : left > end)
    })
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
    return power === 0.5 ? [power, p * p, q * q] : [power, p, q]
  },
  fit: (_power, p, q) => p !== q,
  few: 60,
  ask: (power, p, q) => {
    const at = (x: number) => (power < 0 ? fraction(1, x ** -power) : `${Math.round(x ** power)}`)
    const name = { 2: 'x²', 3: 'x³', 0.5: '√x', [-1]: '1/x', [-2]: '1/x²' }[power]
    const right = at(q)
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
  proves: (answer, power, _p, q) => isSame(Math.log(worthOf(answer)), power * Math.log(q)),
})

drawn({
  id: 'm10m-is-a-power-function',
  topic: '幂函数',
  figures: (dice, step) => [dice.whole(2, [7, 9, 12][step]), dice.whole(1, [5, 8, 12][step]), dice.pick(['增', '减'])],
  fit: (p, q) => Math.abs(p - q) > 1,
  few: 30,
  ask: (p, q, kind) => {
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
    return m * m + (q - p) * m + 1 - p * q === 1 && (kind === '增' ? 2 ** m > 1 : 2 ** m < 1)
  },
})

drawn({
  id: 'm10a-with-its-inverse',
  topic: '指数幂的运算',
  figures: (dice, step) => [
    dice.whole(3, [14, 12, 9][step]),
    ['方', dice.pick(['方', '半']), dice.pick(['立', '四'])][step],
  ],
  few: 7,
  ask: (sum, kind) => {
    const square = sum * sum - 2
    const [given, asked, right, term, wrong, flaw, other, fault] = {
      方: [
        'a + a⁻¹',
        'a² + a⁻²',
        square,
        `${sum}² − 2`,
        sum * sum,
        '平方后中间还有 2 × a × a⁻¹ = 2。',
        square + 4,
        '2 应当减去，不是加上。',
      ],
      半: [
        '√a + 1/√a',
        'a + a⁻¹',
        square,
        `${sum}² − 2`,
        sum * sum,
        '平方后中间还有 2 × √a × 1/√a = 2。',
        square + 4,
        '2 应当减去，不是加上。',
      ],
      立: [
        'a + a⁻¹',
        'a³ + a⁻³',
        sum ** 3 - 3 * sum,
        `${sum} × ${square} − ${sum}`,
        sum ** 3,
        '和的立方不等于立方的和。',
        sum * square,
        '(a + a⁻¹)(a² + a⁻²) 里还多了 a + a⁻¹。',
      ],
      四: [
        '√a + 1/√a',
        'a² + a⁻²',
        square * square - 2,
        `${square}² − 2`,
        square,
        '这是 a + a⁻¹，还要再平方一次。',
        square * square,
        '第二次平方后，也要减去 2。',
      ],
    }[kind as '方' | '半' | '立' | '四'] as [string, string, number, string, number, string, number, string]
    const hint = {
      方: '把已知的等式两边平方。',
      半: '把已知的等式两边平方。',
      立: `先求 a² + a⁻² = ${square}，再把 (a + a⁻¹)(a² + a⁻²) 乘开。`,
      四: '把已知的等式两边平方，得到 a + a⁻¹，再平方一次。',
    }[kind as '方' | '半' | '立' | '四']
    return worked(
      [`已知 a > 0，${given} = ${sum}。求 ${asked} 的值。`],
      [term, right, ''],
      [[`${given} = ${sum}`, hint]],
      [
        [wrong, '公式误用', flaw],
        [other, '步骤跳跃', fault],
      ],
      [
        '由一个和求另一个和。',
        '练习指数幂的运算和乘法公式。',
        '- 指数幂\n- 易错：平方时漏了中间的一项',
        'a 和 a⁻¹ 的积是 1，所以 (a + a⁻¹)² = a² + a⁻² + 2。',
        '不必求出 a，把两个幂看成一个整体就行。',
      ],
    )
  },
  // Finds a itself.
  proves: (answer, sum, kind) => {
    const part = (sum + Math.sqrt(sum * sum - 4)) / 2
    const power = { 方: 2, 半: 2, 立: 3, 四: 4 }[kind as '方' | '半' | '立' | '四']
    return Math.abs(part ** power + part ** -power - worthOf(answer)) < 1e-6
  },
})

drawn({
  id: 'm10-exponent-rules',
  topic: '指数幂的运算',
  figures: (dice, step) => [dice.whole(2, 9), dice.whole(2, 9), ['ˣ⁺ʸ', '²ˣ⁺ʸ', '²ˣ⁻ʸ'][step]],
  fit: (one, other) => one !== other,
  few: 50,
  ask: (one, other, exponent) => {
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
          : one > 2 && [bare, '公式误用', '指数乘 2 是把幂平方，不是把幂乘 2。'],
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
    const [x, y] = [Math.log10(one), Math.log10(other)]
    const wanted = { 'ˣ⁺ʸ': x + y, '²ˣ⁺ʸ': 2 * x + y, '²ˣ⁻ʸ': 2 * x - y }[exponent]!
    return isSame(Math.log10(worthOf(answer)), wanted)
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
  fit: (base, root, power) => gcd(root, power) === 1 && base ** root < 1000 && base ** power < 1000,
  few: 8,
  ask: (base, root, power, sign) => {
    const value = base ** power
    const right = sign > 0 ? value : `1/${value}`
    const exponent = `${sign < 0 ? '−' : ''}${power}/${root}`
    return worked(
      [`${base ** root} 的 ${exponent} 次方等于多少？`, `计算：${base ** root} 的 ${exponent} 次幂。`],
      [sign > 0 ? `${base}${raised(power)}` : `1 ÷ ${value}`, right, ''],
      [
        [
          exponent,
          `${base ** root} = ${base}${raised(root)}，先开 ${root} 次方得 ${base}${sign < 0 ? '，再取倒数' : ''}。`,
        ],
      ],
      [
        [neat((base ** root * power) / root), '概念混淆', '指数不是乘数，不能用底数去乘它。'],
        sign < 0
          ? [value, '概念混淆', '负指数还要取倒数。']
          : power > 1
            ? [base, '步骤跳跃', `这只是开 ${root} 次方的结果，还要求它的 ${power} 次方。`]
            : [`1/${base}`, '概念混淆', '指数是正数，不用取倒数。'],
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
  proves: (answer, base, root, power, sign) =>
    Math.abs(worthOf(answer) ** root / (base ** root) ** (sign * power) - 1) < 1e-9,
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
    const big = amount * 2 ** times
    const [stem, right, key, work, slips] = {
      分裂: [
        `某种细菌每 ${span} 分钟分裂一次，每个分裂成两个。现在有 ${amount} 个，${span * times} 分钟后有多少个？`,
        `${big} 个`,
        '每个分裂成两个',
        `${span * times} 分钟里分裂 ${times} 次，个数乘了 ${times} 次 2：${amount} × ${2 ** times}`,
        [
          [`${amount * 2 * times} 个`, '概念混淆', `应乘 ${times} 次 2，不是乘 ${2 * times}。`],
          times !== 4 && [`${amount * 2 ** (times - 1)} 个`, '计算错误', '少算了一次分裂。'],
        ],
      ],
      衰变: [
        `某种放射性物质每经过 ${span} 天，质量变为原来的一半。现在有 ${big} 毫克，${span * times} 天后还剩多少毫克？`,
        `${amount} 毫克`,
        '变为原来的一半',
        `${span * times} 天里减半 ${times} 次：${big} ÷ ${2 ** times}`,
        [
          [`${fraction(big, 2 * times)} 毫克`, '概念混淆', `应除以 ${times} 次 2，不是除以 ${2 * times}。`],
          times !== 4 && [`${amount * 2} 毫克`, '计算错误', '少算了一次减半。'],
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
    }[kind] as [string, string, string, string, Asked['slips']]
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
    let [now, time] = [kind === '分裂' ? amount : amount * 2 ** times, 0]
    while (kind === '时间' ? now > amount : time < span * times) {
      now *= factor
      time += span
    }
    return given === (kind === '时间' ? time : now)
  },
})

drawn({
  id: 'm10m-always-through',
  topic: '指数函数',
  figures: (dice, step) => [
    dice.whole(step ? -9 : 1, 9),
    dice.whole(step ? -9 : 1, 9),
    step === 2 ? dice.whole(2, 5) : 1,
  ],
  fit: (p, q, times) => p !== 0 && q !== 0 && q + times !== 0,
  few: 60,
  ask: (p, q, times) => {
    const exponent = `ˣ${p > 0 ? '⁻' : '⁺'}${raised(Math.abs(p))}`
    const rule = `y = ${times === 1 ? '' : times}a${exponent} + ${q}`
    const right = `(${p}, ${q + times})`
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
    return [0.5, 2, 7].every((a) => isSame(times * a ** (x - p) + q, y))
  },
})

drawn({
  id: 'm10t-solve-the-exponent',
  topic: '指数函数',
  figures: (dice, step) => [
    dice.pick([2, 3, 5].slice(0, 2 + Math.min(step, 1))),
    dice.whole(2, 4),
    dice.whole(1, [4, 6, 9][step]),
    dice.pick(step ? ['>', '<'] : ['>']),
    step === 2 ? dice.pick(['大', '小']) : '大',
  ],
  fit: (base, power, more) => base ** power < 700 && power !== more && more !== 2 * power,
  few: 12,
  ask: (base, power, more, sign, kind) => {
    // base^(x + more) > base^power, or with the inverse as the base.
    const isLarge = kind === '大'
    const border = isLarge ? power - more : -power - more
    const [right, wrong] = isLarge === (sign === '>') ? ['>', '<'] : ['<', '>']
    const term = isLarge ? `${base}ˣ⁺${raised(more)}` : `(1/${base})ˣ⁺${raised(more)}`
    return choiceRow('概念混淆', [
      '解指数不等式。',
      '练习利用指数函数的单调性。',
      '- 指数不等式\n- 易错：底数小于 1 时没有改变方向',
      '化成同底；底数大于 1，指数越大值越大；底数在 0 和 1 之间，正好相反。',
      '单调函数的值有大小，自变量也就有相应的大小。',
    ])(
      `不等式 ${term} ${sign} ${base ** power} 的解集是什么？`,
      `${sign} ${base ** power}`,
      isLarge
        ? `${base ** power} 是 ${base} 的 ${power} 次方。`
        : `${base ** power} 是 1/${base} 的 −${power} 次方，底数小于 1。`,
      `x ${right} ${border}`,
      `x + ${more} ${right} ${isLarge ? power : -power}。`,
      `x ${wrong} ${border}`,
      `底数${isLarge ? '大于 1，方向不变' : '小于 1，方向要改变'}。`,
      `x ${right} ${border + 2 * more}`,
      '移项时没有变号。',
    )
  },
  proves: (answer, base, power, more, sign, kind) => {
    const border = numbersIn(answer)[0]
    return Array.from({ length: 81 }, (_, at) => at - 40.5).every((x) => {
      const value = (kind === '大' ? base : 1 / base) ** (x + more)
      return (
        (answer.includes('>') ? x > border : x < border) ===
        (sign === '>' ? value > base ** power : value < base ** power)
      )
    })
  },
})

drawn({
  id: 'm10-log-difference',
  topic: '对数及其运算',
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
  fit: (base, least, power) => least % base !== 0 && least * base ** power < 2000,
  few: 20,
  ask: (base, least, power, more) => {
    const log = `log${lowered(base)} `
    const big = least * base ** power
    const term = `${log}${big} − ${log}${least}${more ? ` + ${log}${base ** more}` : ''}`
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
  proves: (answer, base, least, power, more) =>
    isSame(worthOf(answer) * Math.log(base), Math.log(least * base ** power) - Math.log(least) + more * Math.log(base)),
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
  fit: (a, b, m, n) => a !== b && m * n > 1 && b ** m < 700 && a ** n < 700,
  few: 15,
  ask: (a, b, m, n) => {
    const term = `log${lowered(a)} ${b ** m} × log${lowered(b)} ${a ** n}`
    return worked(
      [`计算：${term}`],
      [`${m} × ${n}`, m * n, ''],
      [[term, `${b ** m} 是 ${b} 的 ${m} 次方，${a ** n} 是 ${a} 的 ${n} 次方，再用换底公式。`]],
      [
        [m + n, '公式误用', '两个对数相乘，提出来的指数也相乘。'],
        // 1 + 2 is 1 × 2 + 1 as well.
        m === 1 || n === 1
          ? [1, '步骤跳跃', `log${lowered(a)} ${b} × log${lowered(b)} ${a} 才等于 1，还要乘提出来的指数。`]
          : [m * n + 1, '计算错误', `log${lowered(a)} ${b} × log${lowered(b)} ${a} = 1，是乘 1，不是加 1。`],
      ],
      [
        '求底数不同的两个对数的积。',
        '练习换底公式。',
        '- 换底公式\n- 易错：指数该乘的却相加',
        '底数和真数互换的两个对数，积是 1；真数的指数可以提到前面。',
        '换成同样的底以后，分子和分母正好约去。',
      ],
    )
  },
  proves: (answer, a, b, m, n) =>
    Math.abs((Math.log(b ** m) / Math.log(a)) * (Math.log(a ** n) / Math.log(b)) - worthOf(answer)) < 1e-9,
})

drawn({
  id: 'm10t-logs-added-up',
  topic: '对数及其运算',
  figures: (dice, step) => [
    dice.pick([6, 10, 12, 14, 15].slice(0, [2, 3, 5][step])),
    dice.whole(1, [2, 2, 3][step]),
    dice.whole(2, [12, 20, 50][step]),
  ],
  // Neither number is a power of the base: only their product is.
  fit: (base, power, part) => base ** power % part === 0 && part < base ** power && part % base > 0,
  few: 11,
  ask: (base, power, part) => {
    const sub = lowered(base)
    const log = base === 10 ? 'lg' : `log${sub}`
    const all = base ** power
    return worked(
      [`计算：${log} ${all / part} + ${log} ${part}`],
      [`${log} ${all}`, power, ''],
      [[`${log} ${part}`, '同底的对数相加，真数相乘。']],
      [
        [all, '步骤跳跃', '这是真数，还要求它的对数。'],
        [power + 1, '计算错误', `${base} 的 ${power} 次方才是 ${all}。`],
      ],
      [
        '求两个对数的和。',
        '练习对数的运算性质。',
        '- 对数的运算\n- 易错：真数也相加',
        '同底的对数：相加时真数相乘，相减时真数相除。',
        '对数把乘法变成了加法，这正是它当初被发明的原因。',
      ],
    )
  },
  proves: (answer, base, power, part) =>
    Math.abs((Math.log(base ** power / part) + Math.log(part)) / Math.log(base) - worthOf(answer)) < 1e-9,
})

drawn({
  id: 'm10a-point-of-all-logs',
  topic: '对数函数',
  figures: (dice, step) => [
    step === 2 ? dice.whole(2, 4) : 1,
    dice.whole(1, 9) * dice.pick(step ? [1, -1] : [1]),
    dice.whole(1, 9) * dice.pick(step ? [1, -1] : [1]),
  ],
  fit: (times, away) => (away + 1) % times === 0 && (away % times !== 0) === times > 1,
  few: 60,
  ask: (times, away, up) => {
    const inner = `${times === 1 ? '' : times}x${plus(-away)}`
    const x = (away + 1) / times
    return choiceRow('概念混淆', [
      '求图象总要经过的点。',
      '理解对数函数的图象。',
      '- 对数函数的定点\n- 易错：让真数等于 0',
      '1 的对数总是 0，和底数无关。',
      '底数变化时，图象跟着变化，只有真数等于 1 的那一点不动。',
    ])(
      `a > 0 且 a ≠ 1，logₐN 表示以 a 为底 N 的对数。函数 y = logₐ(${inner})${plus(up)} 的图象总经过哪一点？`,
      '总经过',
      '真数等于几时，对数和底数 a 无关？',
      `(${x}, ${up})`,
      `${inner} = 1 时，x = ${x}，y = 0${plus(up)} = ${up}。`,
      `(${x}, ${up + 1})`,
      '真数等于 1 时，对数是 0，不是 1。',
      `(${x - 1}, ${up})`,
      `这时真数是 ${1 - times}，对数没有意义。`,
    )
  },
  proves: (answer, times, away, up) => {
    const [x, y] = numbersIn(answer)
    return [0.5, 2, 10].every((a) => isSame(Math.log(times * x - away) / Math.log(a) + up, y))
  },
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
  fit: (base, _less, power) => base ** power < 200,
  few: 60,
  ask: (base, less, power, sign) => {
    const top = base ** power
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
    for (let x = less + 1; x < less + 300; x++) {
      const far = Math.log(x - less) / Math.log(base) - power
      if (far < -1e-9 || (sign === '≤' && far < 1e-9)) count++
    }
    return worthOf(answer) === count
  },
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
    const base = kind === '大' ? `${a}` : `0.${a}`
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
    return answer === `m ${logOf(one) > logOf(other) ? '>' : '<'} n`
  },
})
