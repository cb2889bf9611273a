/*
 * Makes questions on solving quadratic equations, on the discriminant and on the sums and products
 * of roots. Most of them start from the roots, the vertex or the border value and build the
 * coefficients from there, so the answer comes out tidy without solving anything. Then fit drops
 * figures that would make an equation degenerate or a slip equal to the answer. Finally proves
 * puts the answer back into the equation, or looks at the parabola, instead of repeating the steps
 * of ask. The figures reach all these methods in the order in which they were rolled.
 */
import { fraction, isSame, meets, numbersIn, plus, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'

const { drawn } = patternsFor('数学', 'junior')

drawn({
  id: 'm79t-by-factors',
  topic: '解一元二次方程',
  // The kind 零 has 0 as a root and 同 has a common bracket on both sides; step 0 gives the first,
  // step 2 the second and step 1 either. Negative values of a start at step 1.
  figures: (dice, step) => [
    dice.whole(2, [9, 12, 15][step]) * (step ? dice.pick([1, -1]) : 1),
    step === 2 ? dice.whole(2, 5) : 1,
    dice.pick([['零'], ['零', '同'], ['同']][step]),
  ],
  // In the kind 同 the roots are a and times + 1, so they must differ or there would be one double
  // root and nothing to lose. With a = 2 and times = 1 both would be 2.
  fit: (a, times, kind) => kind === '零' || a !== times + 1,
  few: 8,
  ask: (a, times, kind) => {
    // x² = ax, or x(x − a) = t(x − a)
    const lead = times === 1 ? '' : times
    // The third item is the root that disappears when both sides are divided by the common factor.
    // For 同 with a = 3 and times = 1 the equation is x(x − 3) = 2(x − 3), with roots 3 and 2, and
    // 3 is the lost one.
    const [equation, roots, lost] =
      kind === '零'
        ? [`${lead}x² = ${times * a}x`, [0, a], 0]
        : [`x(x + ${-a}) = ${times + 1}(x + ${-a})`, [a, times + 1], a]
    // Puts the smaller root first, which matters once a is negative: 0 and −5 become −5 and 0. The
    // comparator is needed because the default sort compares numbers as text.
    const [small, large] = roots.toSorted((one, other) => one - other)
    // What is left after the wrong division; it becomes the slip. It exists because the two roots
    // differ.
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
  // The subscripts of x₁ and x₂ are stripped before the numbers are read, so that just the roots
  // remain as figures.
  proves: (answer, a, times, kind) => {
    const roots = numbersIn(answer.replace(/x[₁₂]/g, 'x'))
    // Left side minus right side of the original equation, before anything is moved or factored.
    // All terms are whole, so comparing with 0 exactly is sound.
    const left = (x: number) => (kind === '零' ? times * x * x - times * a * x : x * (x - a) - (times + 1) * (x - a))
    // Demands two different roots, because repeating one correct root would otherwise pass. A
    // quadratic has no more than two, so this also shows the answer is complete.
    return roots.length === 2 && roots[0] !== roots[1] && roots.every((x) => left(x) === 0)
  },
})

drawn({
  id: 'm9q-complete-the-square',
  topic: '解一元二次方程',
  figures: (dice, step) => [dice.whole(1, [5, 8, 10][step]) * (step ? dice.pick([1, -1]) : 1), dice.whole(-9, 20)],
  // A right side above 0 means two real roots. A c of 0 is excluded because the option with the
  // wrong sign, half² + c, would then be the same as the right one.
  fit: (half, c) => c !== 0 && half * half - c > 0 && c !== half * half && c !== 2 * half * half,
  few: 30,
  ask: (half, c) => {
    // Options, answer and slips all come from this helper, so their texts match exactly. For half
    // = 3 and c = 5 they are (x + 3)² = 4, the wrong sign (x + 3)² = 14 and the unhalved (x + 6)²
    // = 31.
    const result = (shift: number, right: number) => `(x + ${shift})² = ${right}`
    const right = result(half, half * half - c)
    return {
      content: [`用配方法解方程 x² + ${2 * half}x + ${c} = 0，配方后得到哪个方程？`],
      options: [right, result(half, half * half + c), result(2 * half, 4 * half * half - c)],
      answer: right,
      keys: [[`x² + ${2 * half}x`, `一次项系数的一半是 ${half}，它的平方是 ${half * half}。`]],
      analysis: `<p>x² + ${2 * half}x = ${-c}，两边加 ${half * half}，得 <b>${right}</b>。</p>`,
      slips: [
        [result(half, half * half + c), '负号/符号处理错误', '常数项移到右边要变号。'],
        [result(2 * half, 4 * half * half - c), '公式误用', '括号里是一次项系数的一半。'],
      ],
      layers: [
        '把方程配成完全平方的形式。',
        '练习配方法。',
        '- 配方法\n- 易错：忘了取一半',
        '两边同时加上一次项系数一半的平方。',
        `1. 常数项移到右边。\n2. 两边加 ${half * half}。\n3. 得 **${right}**。`,
        '配成平方以后，开平方就能把二次方程变成一次方程。',
      ],
    }
  },
  proves: (answer, half, c) => {
    const [left, right] = answer.split('=')
    // Two quadratics that agree at three points are the same, so three values of x prove the
    // identity. At x = 0 the example gives 9 − 4 = 5, which is c.
    return [0, 1, 4].every((x) => isSame(worthOf(left, { x }) - worthOf(right), x * x + 2 * half * x + c))
  },
})

drawn({
  id: 'm9-two-roots',
  topic: '解一元二次方程',
  figures: (dice, step) => [dice.whole(step ? -9 : 1, [6, 9, 12][step]), dice.whole(step ? -9 : 2, [9, 9, 12][step])],
  // The ascending order rules out a double root and fixes which root is x₁. No root may be 0, and
  // opposite roots are left out because the x term would vanish.
  fit: (one, other) => one < other && one * other !== 0 && one !== -other,
  few: 30,
  ask: (one, other) => {
    // The coefficients come from the roots: minus their sum, and their product. Roots 2 and 5 give
    // x² − 7x + 10 = 0.
    const equation = `x² + ${-(one + other)}x + ${one * other} = 0`
    const factors = `(x + ${-one})(x + ${-other})`
    // Writes the answer as well as the slip with both signs wrong. That slip passes −other before
    // −one, which keeps the smaller number first there too.
    const rootsOf = (first: number, second: number) => `x₁ = ${first}，x₂ = ${second}`
    return {
      content: [`解方程：${equation}`, `求一元二次方程 ${equation} 的两个根。`],
      answer: rootsOf(one, other),
      ways: [`x1=${one},x2=${other}`, `x1=${other},x2=${one}`, `x=${one}或x=${other}`],
      keys: [[equation, `找两个数，积是 ${one * other}，和是 ${-(one + other)}。`]],
      analysis: `<p>${factors} = 0，所以 <b>${rootsOf(one, other)}</b>。</p>`,
      slips: [
        [rootsOf(-other, -one), '负号/符号处理错误', `由 x + ${-one} = 0 得 x = ${one}，要变号。`],
        [`x = ${one}`, '步骤跳跃', '两个因式都可能等于 0，还有一个根。'],
        [`x = ${other}`, '步骤跳跃', '两个因式都可能等于 0，还有一个根。'],
      ],
      layers: [
        '求一元二次方程的两个根。',
        '练习用因式分解法解方程。',
        '- 因式分解法\n- 易错：根的符号弄反',
        '两个因式的积是 0，至少有一个因式是 0。',
        `1. 左边分解成 ${factors}。\n2. 令每个因式等于 0。\n3. **${rootsOf(one, other)}**。`,
        '降次：把一个二次方程变成两个一次方程，就会解了。',
      ],
    }
  },
  proves: (answer, one, other) => {
    // As in the factoring question above, the subscripts go first and the answer must hold two
    // different roots that both give exactly 0.
    const roots = numbersIn(answer.replace(/x[₁₂]/g, 'x'))
    return (
      roots.length === 2 && roots[0] !== roots[1] && roots.every((x) => x * x - (one + other) * x + one * other === 0)
    )
  },
})

drawn({
  id: 'm9q-range-for-roots',
  topic: '根的判别式',
  // An even b makes b² a multiple of 4. Step 0 asks for two roots only, and a leading coefficient
  // other than 1 can appear at step 2.
  figures: (dice, step) => [
    2 * dice.whole(1, [7, 8, 9][step]),
    dice.pick(['两', '无'].slice(0, step ? 2 : 1)),
    step === 2 ? dice.pick([1, 2, 4]) : 1,
  ],
  // The first test makes the border b² / 4a whole. The second drops the case where the border
  // equals b itself, as with a = 1 and b = 4.
  fit: (b, _, a) => (b * b) % (4 * a) === 0 && b !== 4 * a,
  few: 6,
  ask: (b, kind, a) => {
    const border = (b * b) / (4 * a)
    // The sign for m is the reverse of the sign for the discriminant, because solving for m
    // divides by −4a. With b = 6 and a = 1, 36 − 4m > 0 turns into m < 9.
    const [sign, back] = kind === '两' ? ['<', '>'] : ['>', '<']
    const right = `m ${sign} ${border}`
    const rule = `${a === 1 ? '' : a}x² + ${b}x + m = 0`
    return {
      content: [`关于 x 的方程 ${rule} ${kind === '两' ? '有两个不相等的实数根' : '没有实数根'}。m 在什么范围内？`],
      options: [right, `m ${back} ${border}`, `m ${kind === '两' ? '≤' : '≥'} ${border}`],
      answer: right,
      keys: [
        [kind === '两' ? '两个不相等' : '没有实数根', `b² − 4ac ${back} 0，也就是 ${b * b} − ${4 * a}m ${back} 0。`],
      ],
      analysis: `<p>${b * b} − ${4 * a}m ${back} 0，解得 <b>${right}</b>。</p>`,
      slips: [
        [`m ${back} ${border}`, '负号/符号处理错误', '两边除以负数时，不等号要改变方向。'],
        [`m ${kind === '两' ? '≤' : '≥'} ${border}`, '概念混淆', `m = ${border} 时，方程有两个相等的实数根。`],
      ],
      layers: [
        '由根的情况求字母的范围。',
        '练习用判别式列不等式。',
        '- 根的判别式\n- 易错：能不能相等弄错',
        'b² − 4ac > 0，有两个不相等的实数根；= 0，两根相等；< 0，没有实数根。',
        `1. 写出判别式 ${b * b} − ${4 * a}m。\n2. 列不等式。\n3. 得 **${right}**。`,
        'm 越大，抛物线就被抬得越高，高到一定程度就碰不到 x 轴了。',
      ],
    }
  },
  proves: (answer, b, kind, a) => {
    const isIn = (m: number) => meets(m, answer)
    const exact = (b * b) / (4 * a)
    // Tries a value on either side of the border and the border itself. The middle one tells <
    // from ≤, which is exactly what the third option gets wrong.
    return [exact - 5, exact, exact + 5].every((m) => {
      // Height of the vertex of ax² + bx + m. Since a is positive the parabola opens upwards, so
      // below the axis means two roots and above it none.
      const top = m - (b * b) / (4 * a)
      return isIn(m) === (kind === '两' ? top < 0 : top > 0)
    })
  },
})

drawn({
  id: 'm9-equal-roots',
  topic: '根的判别式',
  // x² + bx + m = 0, then mx² + bx + c = 0
  figures: (dice, step) => [
    dice.whole(1, [9, 12, 9][step]) * 2,
    step === 2 ? dice.whole(1, 9) : 1,
    step ? dice.pick([1, -1]) : 1,
  ],
  // Makes m = b² / 4c whole. A b of 2 is dropped; it would leave m = 1.
  fit: (b, c) => (b * b) % (4 * c) === 0 && b !== 2,
  few: 8,
  ask: (b, c, sign) => {
    // When c is 1 the unknown stands at the end, otherwise it stands before x². This can happen at
    // step 2 as well, since c may be rolled as 1 there.
    const isFront = c > 1
    // One formula serves both forms, as the discriminant is b² − 4cm in each. For b = 12 and c = 9
    // it gives 144 / 36 = 4, and 4x² + 12x + 9 is indeed a square.
    const right = (b * b) / 4 / c
    const equation = isFront ? `mx² + ${sign * b}x + ${c} = 0` : `x² + ${sign * b}x + m = 0`
    return {
      content: [
        `关于 x 的一元二次方程 ${equation} 有两个相等的实数根，求 m 的值。`,
        `m 取什么值时，关于 x 的一元二次方程 ${equation} 的两个实数根相等？`,
      ],
      answer: `m = ${right}`,
      ways: [`m=${right}`, right],
      keys: [['相等', '两个相等的实数根，说明判别式等于 0。']],
      analysis: `<p>b² − 4ac = ${b * b} − ${4 * c}m = 0，<b>m = ${right}</b>。</p>`,
      slips: [
        [`m = ${-right}`, '负号/符号处理错误', '移项或者平方时符号弄错了。'],
        [`m = ${fraction(b * b, c)}`, '公式误用', '判别式是 b² − 4ac，漏了 4。'],
        [`m = ${fraction(b, 4 * c)}`, '公式误用', 'b 要平方。'],
      ],
      layers: [
        '由两个相等的实数根，求系数里的字母。',
        '练习运用根的判别式。',
        '- 根的判别式\n- 易错：漏了 4，或者忘了平方',
        'b² − 4ac 大于 0，有两个不等的实数根；等于 0，有两个相等的；小于 0，没有实数根。',
        `1. 写出 a、b、c。\n2. ${b * b} − ${4 * c}m = 0。\n3. **m = ${right}**。`,
        '求根公式里要给判别式开方；它是 0 时，加和减都一样，两个根就相等。',
      ],
    }
  },
  proves: (answer, b, c, sign) => {
    // The parabola touches the axis at its vertex.
    const m = worthOf(answer)
    // Puts m back where ask left the gap, so the test on c has to stay the same as in isFront.
    const [first, last] = c > 1 ? [m, c] : [1, m]
    const x = (-sign * b) / (2 * first)
    // With equal roots the vertex lies on the axis, so the value at −b / 2a must be 0. The sign of
    // b shifts the vertex sideways but does not change m.
    return isSame(first * x * x + sign * b * x + last, 0)
  },
})

drawn({
  id: 'm9a-are-there-roots',
  topic: '根的判别式',
  // The figures describe the parabola and not the equation: leading coefficient, x of the vertex,
  // distance of the vertex from the axis, and the kind of case wanted.
  figures: (dice, step) => [
    dice.whole(1, step + 1),
    dice.whole(1, [5, 6, 7][step]) * dice.pick([1, -1]),
    dice.whole(1, 6),
    dice.pick(['异', '等', '无']),
  ],
  few: 60,
  ask: (a, middle, far, kind) => {
    const b = -2 * a * middle
    // Expands a(x − middle)² and shifts it down by far for two roots, not at all for a double
    // root, and up for none. With a = 1, middle = 3, far = 2 and two roots this is x² − 6x + 7.
    const c = a * middle ** 2 + { 异: -far, 等: 0, 无: far }[kind as '异' | '等' | '无']
    // For that example 36 − 28 = 8. Its sign follows the kind, since the shift alone decides it.
    const delta = b * b - 4 * a * c
    // These texts are the choices themselves, and proves compares the answer with its own copies
    // of them, so both places must change together.
    const ways = { 异: '有两个不相等的实数根', 等: '有两个相等的实数根', 无: '没有实数根' }
    const marks = { 异: 'Δ 大于 0 时才这样。', 等: 'Δ 等于 0 时才这样。', 无: 'Δ 小于 0 时才这样。' }
    // Filtering out the right kind leaves exactly two others, which become the wrong choices.
    const [wrong, other] = (['异', '等', '无'] as const).filter((one) => one !== kind)
    // The function returned by choiceRow takes its nine texts in the same order as the cells of a
    // listed row: question, phrase, hint, right choice with reason, then two wrong ones with
    // theirs.
    return choiceRow('计算错误', [
      '判断方程的根的情况。',
      '练习计算判别式。',
      '- 根的判别式\n- 易错：b 是负数时算错 b²',
      'Δ = b² − 4ac：大于 0，有两个不相等的实数根；等于 0，两个根相等；小于 0，没有实数根。',
      '不用解方程，算一个数就知道有没有根。',
    ])(
      `方程 ${a === 1 ? '' : a}x²${plus(b, 'x')}${plus(c)} = 0 的根是什么情况？`,
      '什么情况',
      '先算 Δ = b² − 4ac。',
      ways[kind as '异'],
      `Δ = ${b * b} − 4 × ${a} × ${c < 0 ? `(${c})` : c} = ${delta}。`,
      ways[wrong],
      marks[wrong],
      ways[other],
      marks[other],
    )
  },
  // By the height of the vertex.
  proves: (answer, a, middle, far, kind) => {
    const c = a * middle ** 2 + { 异: -far, 等: 0, 无: far }[kind as '异' | '等' | '无']
    // Value of the quadratic at x = middle, its lowest point because a is positive. The example
    // gives 9 − 18 + 7 = −2, below the axis, so two roots.
    const lowest = a * middle ** 2 - 2 * a * middle * middle + c
    return answer === (lowest < 0 ? '有两个不相等的实数根' : lowest === 0 ? '有两个相等的实数根' : '没有实数根')
  },
})

drawn({
  id: 'm9q-by-sum-and-product',
  topic: '根与系数的关系',
  figures: (dice, step) => [
    dice.whole(step ? -6 : 1, 9),
    dice.whole(step ? -6 : 2, 9),
    dice.pick([['倒数'], ['倒数', '积'], ['积']][step]),
  ],
  // A product of 0 would leave 1/x₁ + 1/x₂ undefined, and a sum of 0 would put 0 under the line in
  // the slip that turns the fraction over.
  fit: (one, other) => one * other !== 0 && one !== other && one + other !== 0,
  few: 30,
  ask: (one, other, kind) => {
    const [sum, product] = [one + other, one * other]
    const isProduct = kind === '积'
    const term = isProduct ? '(x₁ + 1)(x₂ + 1)' : '1/x₁ + 1/x₂'
    const hint = isProduct ? '展开后是 x₁x₂ + (x₁ + x₂) + 1。' : '通分以后，分子是两根的和，分母是两根的积。'
    // Uses just the sum and the product, as the pupil should. Roots 2 and 3 give 6 + 5 + 1 = 12
    // for the brackets and 5/6 for the reciprocals.
    const right = isProduct ? product + sum + 1 : fraction(sum, product)
    return {
      content: [`x₁、x₂ 是方程 x² + ${-sum}x + ${product} = 0 的两个根。求 ${term} 的值。`],
      answer: right,
      ways: [`=${right}`, `是${right}`],
      keys: [[term, hint]],
      analysis: `<p>两根的和是 ${sum}，积是 ${product}。${hint}得 <b>${right}</b>。</p>`,
      slips: [
        isProduct
          ? [product + 1, '步骤跳跃', '展开时漏掉了 x₁ + x₂。']
          : [fraction(product, sum), '概念混淆', '分子和分母弄反了。'],
        [
          isProduct ? product - sum + 1 : fraction(-sum, product),
          '负号/符号处理错误',
          '两根的和是一次项系数的相反数。',
        ],
      ],
      layers: [
        '不解方程，求与两个根有关的值。',
        '练习运用根与系数的关系。',
        '- 根与系数的关系\n- 易错：和的符号弄反',
        'x² + px + q = 0 的两根满足 x₁ + x₂ = −p，x₁x₂ = q。',
        `1. 写出两根的和与积。\n2. ${hint}\n3. 得 **${right}**。`,
        '方程可以写成 (x − x₁)(x − x₂) = 0，展开以后就看到了和与积。',
      ],
    }
  },
  // Puts the two roots straight into the expression, without going through sum and product.
  proves: (answer, one, other, kind) =>
    isSame(worthOf(answer), kind === '积' ? (one + 1) * (other + 1) : 1 / one + 1 / other),
})

drawn({
  id: 'm9-sum-of-roots',
  topic: '根与系数的关系',
  // Rolls the sum and the product instead of the roots, so the roots may well be irrational. The
  // step alone picks which expression is asked for.
  figures: (dice, step) => [
    dice.whole(step ? -9 : 1, 9),
    dice.whole(-12, step ? 12 : -1),
    ['和', '平方和', '平方差'][step],
  ],
  // Real roots, of which nobody needs to know more than sum and product.
  fit: (sum, product) => sum * product !== 0 && sum * sum > 4 * product && Math.abs(sum) > 1 && Math.abs(product) > 1,
  few: 60,
  ask: (sum, product, kind) => {
    const equation = `x² + ${-sum}x + ${product} = 0`
    // With sum 5 and product 3 the three values are 8, 25 − 6 = 19 and 25 − 12 = 13.
    const [right, wanted] = {
      和: [sum + product, 'x₁ + x₂ + x₁x₂'],
      平方和: [sum ** 2 - 2 * product, 'x₁² + x₂²'],
      平方差: [sum ** 2 - 4 * product, '(x₁ − x₂)²'],
    }[kind] as [number, string]
    // How many products are taken from the squared sum. Zero also marks the plain case and selects
    // its own explanation and slips below.
    const times = { 和: 0, 平方和: 2, 平方差: 4 }[kind]!
    return {
      content: [
        `方程 ${equation} 的两个根是 x₁ 和 x₂，求 ${wanted} 的值。`,
        `已知 x₁、x₂ 是方程 ${equation} 的两个根，那么 ${wanted} 等于多少？`,
      ],
      answer: right,
      ways: [`原式=${right}`, `=${right}`],
      keys: [[equation, `不用解方程：x₁ + x₂ = ${sum}，x₁x₂ = ${product}。`]],
      analysis: times
        ? `<p>x₁ + x₂ = ${sum}，x₁x₂ = ${product}。${wanted} = (x₁ + x₂)² − ${times}x₁x₂ = ${sum ** 2} + ${-times * product} = <b>${right}</b>。</p>`
        : `<p>x₁ + x₂ = ${sum}，x₁x₂ = ${product}，和是 <b>${right}</b>。</p>`,
      slips: [
        times === 0 && [product - sum, '负号/符号处理错误', `两根的和是 −b/a = ${sum}，不是 ${-sum}。`],
        times === 0 && [sum, '步骤跳跃', '还要加上两根的积。'],
        times > 0 && [sum ** 2 + times * product, '负号/符号处理错误', `要减去 ${times}x₁x₂。`],
        times > 0 && [sum ** 2, '公式误用', `还要减去 ${times}x₁x₂。`],
      ],
      layers: [
        '不解方程，求含有两个根的式子的值。',
        '练习根与系数的关系。',
        '- 根与系数的关系\n- 易错：两根的和忘了变号',
        '对于 ax² + bx + c = 0，两根的和是 −b/a，积是 c/a。',
        `1. 和是 ${sum}，积是 ${product}。\n2. 把 ${wanted} 用和与积表示。\n3. 得 **${right}**。`,
        '把 (x − x₁)(x − x₂) 展开，就能看出系数和两个根的关系。',
      ],
    }
  },
  // Solves it and puts the roots in.
  proves: (answer, sum, product, kind) => {
    // Real and above 0, because fit requires sum² > 4 × product.
    const root = Math.sqrt(sum * sum - 4 * product)
    const [one, other] = [(sum + root) / 2, (sum - root) / 2]
    const value = { 和: one + other + one * other, 平方和: one ** 2 + other ** 2, 平方差: (one - other) ** 2 }[kind]!
    // Irrational roots carry rounding errors, so the comparison goes through isSame and not ===.
    return isSame(worthOf(answer), value)
  },
})

drawn({
  id: 'm9a-the-other-root',
  topic: '根与系数的关系',
  figures: (dice, step) => [
    dice.whole(-7, 8),
    dice.whole(-7, 9),
    dice.pick(step ? ['和', '积'] : ['和']),
    step === 2 ? dice.whole(2, 3) : 1,
  ],
  // Besides ruling out zero, equal and opposite roots, this keeps the slips away from the answer.
  // In the sum case a known root of 1 would make the product equal to the other root; in the
  // product case product − known must not hit it.
  fit: (known, other, kind) =>
    known !== 0 &&
    other !== 0 &&
    known + other !== 0 &&
    known !== other &&
    (kind === '和' ? known * other !== other && -2 * known !== 2 * other : known * other - known !== other),
  ask: (known, other, kind, a) => {
    // The question hides one coefficient behind m: the constant if the sum is to be used, the x
    // coefficient if the product is. For roots 2 and 5 with a = 2 the sum case reads 2x² − 14x + m
    // = 0, and 7 − 2 = 5 solves it.
    const [sum, product] = [known + other, known * other]
    const isSum = kind === '和'
    const lead = `${a === 1 ? '' : a}x²`
    return {
      content: [
        `关于 x 的方程 ${isSum ? `${lead}${plus(-a * sum, 'x')} + m` : `${lead} + mx${plus(a * product)}`} = 0 有一个根是 ${known}。求另一个根。`,
      ],
      answer: `${other}`,
      ways: [`x = ${other}`, `另一个根是${other}`],
      keys: [['另一个根', isSum ? `两个根的和是 −b/a = ${sum}。` : `两个根的积是 c/a = ${product}。`]],
      analysis: `<p>${isSum ? `${sum} − ${known < 0 ? `(${known})` : known}` : `${product} ÷ ${known < 0 ? `(${known})` : known}`} = <b>${other}</b>。</p>`,
      slips: [
        isSum
          ? [`${-sum - known}`, '负号/符号处理错误', '两个根的和是 −b/a，不要漏掉负号。']
          : [`${-other}`, '负号/符号处理错误', '两个根的积是 c/a，没有负号。'],
        isSum
          ? [`${product}`, '步骤跳跃', '这是两个根的积。']
          : [`${product - known}`, '公式误用', `${product} 是两个根的积，要用除法。`],
      ],
      layers: [
        '由一个根求另一个根。',
        '练习根与系数的关系。',
        '- 根与系数的关系\n- 易错：和的前面漏了负号',
        '两个根的和是 −b/a，积是 c/a。',
        `1. m 不知道，就用不含 m 的那个关系。\n2. 求出另一个根：**${other}**。`,
        '选对了关系，就不用先求 m。',
      ],
    }
  },
  // Finds m by the known root and puts the other one in.
  proves: (answer, known, other, kind, a) => {
    const x = worthOf(answer)
    if (kind === '和') {
      // Solves the equation for m at the known root; in the example −(8 − 28) = 20, which is a ×
      // known × other.
      const m = -(a * known ** 2 - a * (known + other) * known)
      // The known root satisfies the equation too, so it has to be refused as an answer
      // explicitly. Whole numbers allow the exact test.
      return x !== known && a * x * x - a * (known + other) * x + m === 0
    }
    // Dividing by the known root relies on fit having excluded 0. For 2, 5 and a = 2 this gives
    // −(8 + 20) / 2 = −14.
    const m = -(a * known ** 2 + a * known * other) / known
    return x !== known && isSame(a * x * x + m * x + a * known * other, 0)
  },
})
