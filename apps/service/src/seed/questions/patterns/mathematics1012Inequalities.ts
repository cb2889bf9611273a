import { fraction, inBrackets, isSame, neat, numbersIn, plus, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

const { drawn, listed } = patternsFor('数学', 'senior')

drawn({
  id: 'm10-range-of-difference',
  topic: '不等式的性质',
  figures: (dice, step) => {
    const start = () => dice.whole(step ? -6 : 1, 6)
    const [a, b] = [start(), start()]
    return [a, a + dice.whole(1, 6), b, b + dice.whole(1, 6), step === 2 ? dice.whole(2, 4) : 1]
  },
  fit: (low, _high, from, to) => from !== to && low !== 0 && from + to !== 0,
  ask: (low, high, from, to, times) => {
    const [m, n] = [times * low - to, times * high - from]
    const term = `${times > 1 ? times : ''}a − b`
    const answerOf = (one: number, other: number) => `m = ${one}，n = ${other}`
    return {
      content: [
        `已知 ${low} < a < ${high}，${from} < b < ${to}，${term} 的取值范围是 (m, n)。求 m 和 n 的值。`,
        `实数 a、b 满足 ${low} < a < ${high}，${from} < b < ${to}，那么 ${term} 的取值范围是 (m, n)。求 m 和 n 的值。`,
      ],
      answer: answerOf(m, n),
      ways: [`m=${m},n=${n}`, `n=${n}，m=${m}`],
      keys: [[`${from} < b < ${to}`, '减去 b，就是加上 −b；同乘 −1，不等号要改变方向。']],
      analysis: `<p>−b 在 ${-to} 和 ${-from} 之间，${times > 1 ? `${times}a 在 ${times * low} 和 ${times * high} 之间，` : ''}相加，${term} 在 ${m} 和 ${n} 之间：<b>${answerOf(m, n)}</b>。</p>`,
      slips: [
        times * low - from < times * high - to && [
          answerOf(times * low - from, times * high - to),
          '推理不严谨',
          '两个同向不等式不能直接相减。',
        ],
        [answerOf(times * low + from, times * high + to), '审题错误', '这是两个数的和的范围。'],
      ],
      layers: [
        '由两个数的范围，求它们的差的范围。',
        '练习运用不等式的性质。',
        '- 不等式的性质\n- 易错：把同向不等式相减',
        '同向的不等式可以相加；两边同乘负数，不等号改变方向。',
        `1. 先求 −b 的范围。\n2. 再相加。\n3. **${answerOf(m, n)}**。`,
        '差要最小，就要被减数最小，减数最大。',
      ],
    }
  },
  // Tries the corners.
  proves: (answer, low, high, from, to, times) => {
    const corners = [low, high].flatMap((a) => [times * a - from, times * a - to])
    const [m, n] = numbersIn(answer)
    return m === Math.min(...corners) && n === Math.max(...corners)
  },
})

drawn({
  id: 'm10a-which-product-is-larger',
  topic: '不等式的性质',
  figures: (dice, step) => [
    dice.whole([1, -6, -9][step], 6),
    dice.whole(1, 4),
    dice.whole(0, 4),
    dice.pick(['外', '内']),
  ],
  // The outer two and the inner two have the same sum; none of them is 0.
  fit: (low, gap, inner) => [low, low + gap, low + gap + inner, low + 2 * gap + inner].every((part) => part !== 0),
  ask: (low, gap, inner, kind) => {
    const write = (one: number, other: number) =>
      one === other ? `(x${plus(one)})²` : `(x${plus(one)})(x${plus(other)})`
    const outer = [low, low + 2 * gap + inner] as const
    const middle = [low + gap, low + gap + inner] as const
    const [first, second] = kind === '外' ? [outer, middle] : [middle, outer]
    const [one, other] = [first[0] * first[1], second[0] * second[1]]
    const [right, wrong] = one > other ? ['M > N', 'M < N'] : ['M < N', 'M > N']
    return choiceRow('推理不严谨', [
      '比较两个式子的大小。',
      '练习用作差法比较大小。',
      '- 作差法\n- 易错：只代入一个数就下结论',
      'M − N > 0，M > N；M − N < 0，M < N。',
      '把“谁大”变成“差是正还是负”，字母也就能比较了。',
    ])(
      `x 是实数，M = ${write(...first)}，N = ${write(...second)}。M 和 N 的大小关系是什么？`,
      '大小关系',
      '把两个式子展开，再相减。',
      right,
      `M − N = ${one} − ${inBrackets(other)} = ${one - other}，含 x 的项都消去了。`,
      wrong,
      `M − N = ${one - other}，看清它的正负。`,
      '与 x 有关',
      '两个式子的 x² 项和 x 项都相同，相减后没有 x。',
    )
  },
  proves: (answer, low, gap, inner, kind) => {
    const differences = [-20, -3.5, 0, 1, 7.25, 40].map((x) => {
      const outer = (x + low) * (x + low + 2 * gap + inner)
      const middle = (x + low + gap) * (x + low + gap + inner)
      return kind === '外' ? outer - middle : middle - outer
    })
    return differences.every((difference) => answer === (difference > 0 ? 'M > N' : 'M < N'))
  },
})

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
  id: 'm10-least-sum',
  topic: '基本不等式',
  // ax + b/(x − c), where ab is a square
  figures: (dice, step) => [
    step ? dice.whole(1, 4) : 1,
    dice.whole(1, [15, 20, 30][step]) ** (step ? 1 : 2),
    step === 2 ? dice.whole(1, 6) : 0,
  ],
  fit: (a, b) => Number.isInteger(Math.sqrt(a * b)) && a * b > 1 && a !== b,
  few: 9,
  ask: (a, b, c) => {
    const root = Math.sqrt(a * b)
    const right = 2 * root + a * c
    const term = `${a}x + ${b}/${c ? `(x − ${c})` : 'x'}`
    return {
      content: [`已知 x > ${c}，求 ${term} 的最小值。`, `当 x > ${c} 时，${term} 的最小值是多少？`],
      answer: right,
      ways: [`最小值是${right}`, `最小值为${right}`],
      keys: [[`x > ${c}`, '保证两项都是正数，才能用基本不等式。']],
      analysis: c
        ? `<p>${term} = ${a > 1 ? a : ''}(x − ${c}) + ${b}/(x − ${c}) + ${a * c}，前两项的积是 ${a * b}，它们的和不小于 2 × ${root}。最小值是 ${2 * root} + ${a * c} = <b>${right}</b>，在 x = ${fraction(root + a * c, a)} 时取得。</p>`
        : `<p>两项的积是 ${a * b}，它们的和不小于 2 × ${root} = <b>${right}</b>，在 x = ${fraction(root, a)} 时取得。</p>`,
      slips: [
        [root + a * c, '公式误用', '漏乘了 2。'],
        c > 0 && [2 * root, '步骤跳跃', `配凑时多减了 ${a * c}，要加回来。`],
        [2 * a * b + a * c, '公式误用', '两项的积要开平方。'],
      ],
      layers: [
        '求两个正数之和的最小值。',
        '练习运用基本不等式。',
        '- 基本不等式\n- 易错：漏乘 2，或者没有检验等号',
        '两个正数的积一定时，它们相等的时候和最小，是积的算术平方根的 2 倍。',
        `1. 两项都是正数，积一定。\n2. 用基本不等式。\n3. 最小值是 **${right}**。`,
        '两个正数的算术平方根之差的平方不小于 0，展开就是基本不等式。',
      ],
    }
  },
  // At this height a line touches the curve: the equation has one root.
  proves: (answer, a, b, c) => {
    const left = worthOf(answer) - a * c
    return left > 0 && isSame(left * left, 4 * a * b)
  },
})

drawn({
  id: 'm10m-largest-product',
  topic: '基本不等式',
  figures: (dice, step) => [
    step ? dice.whole(1, 4) : 1,
    step ? dice.whole(1, 5) : 1,
    2 * dice.whole(2, [15, 20, 25][step]),
  ],
  fit: (a, b, sum) => (sum * sum) % (4 * a * b) === 0 && sum % (2 * a) === 0 && (a * b === 1 || sum > 6),
  few: 12,
  ask: (a, b, sum) => {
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
  id: 'm10t-sum-of-inverses',
  topic: '基本不等式',
  figures: (dice, step) => [
    dice.whole(1, [3, 5, 7][step]),
    dice.whole(1, [3, 5, 7][step]),
    dice.whole(1, [1, 4, 6][step]),
  ],
  fit: (a, b, sum) => (a + b) ** 2 % sum === 0 && a + b > 2,
  few: 5,
  ask: (a, b, sum) => {
    const right = (a + b) ** 2 / sum
    const term = `${a * a}/x + ${b * b}/y`
    return worked(
      [`已知 x > 0，y > 0，x + y = ${sum}。求 ${term} 的最小值。`],
      [`(${a} + ${b})² ÷ ${sum}`, right, ''],
      [[`x + y = ${sum}`, `把 ${term} 乘 (x + y)/${sum}，再用基本不等式。`]],
      [
        [neat((4 * a * b) / sum), '步骤跳跃', `对 x + y 和 ${term} 各用一次基本不等式，两个等号一般不能同时成立。`],
        [neat((2 * (a * a + b * b)) / sum), '推理不严谨', '这是 x = y 时的值，还可以更小。'],
      ],
      [
        '和一定时，求两个分式的和的最小值。',
        '练习用“1”来代换。',
        '- 基本不等式\n- 易错：两次使用，等号不能同时成立',
        `(${term})(x + y) = ${a * a} + ${b * b} + ${a * a}y/x + ${b * b}x/y，后两项的积一定。`,
        '乘上的是一个等于 1 的式子，值不变，却出现了积为定值的两项。',
      ],
    )
  },
  // Tries pairs.
  proves: (answer, a, b, sum) => {
    const least = Math.min(
      ...Array.from({ length: 20000 }, (_, at) => {
        const x = (sum * (at + 1)) / 20001
        return (a * a) / x + (b * b) / (sum - x)
      }),
    )
    return Math.abs(least - worthOf(answer)) < 1e-3 && least >= worthOf(answer) - 1e-9
  },
})

drawn({
  id: 'm10-from-zeros',
  topic: '从函数观点看一元二次方程',
  figures: (dice, step) => {
    const one = () => dice.whole(step ? -5 : 1, 6)
    return [one(), one(), one(), one(), dice.whole(step ? -3 : 1, 3)]
  },
  fit: (p, q, at, next, a) =>
    p < q && a !== 0 && new Set([p, q, at, next]).size === 4 && p * q !== 0 && at + next !== p + q,
  ask: (p, q, at, next, a) => {
    const f = (x: number) => a * (x - p) * (x - q)
    const right = f(next)
    return {
      content: [
        `二次函数 f(x) 的零点是 ${p} 和 ${q}，且 f(${at}) = ${f(at)}。求 f(${next})。`,
        `方程 f(x) = 0 的两个根是 ${p} 和 ${q}，其中 f(x) 是二次函数，f(${at}) = ${f(at)}。求 f(${next}) 的值。`,
      ],
      answer: right,
      ways: [`f(${next})=${right}`, `=${right}`],
      keys: [[`${p} 和 ${q}`, '函数的零点就是方程的根，由此写出两个因式。']],
      analysis: `<p>设 f(x) = a(x + ${-p})(x + ${-q})。由 f(${at}) = ${f(at)}，得 a = ${a}。f(${next}) = <b>${right}</b>。</p>`,
      slips: [
        Math.abs(a) > 1 && [right / a, '步骤跳跃', '还要求出二次项系数 a。'],
        next !== 0 && [a * (next + p) * (next + q), '负号/符号处理错误', `零点是 ${p}，因式里应当减去它。`],
        [-right, '负号/符号处理错误', '两个因式相乘时，符号弄错了。'],
      ],
      layers: [
        '由零点和一个函数值，求另一个函数值。',
        '理解函数的零点与方程的根。',
        '- 函数的零点\n- 易错：漏了二次项系数',
        '二次函数的零点是 x₁、x₂ 时，可以写成 a(x − x₁)(x − x₂)。',
        `1. 由零点写出因式。\n2. 求出 a = ${a}。\n3. 代入，得 **${right}**。`,
        '同样的两个零点，可以有许多条抛物线，再知道一个点才能确定是哪一条。',
      ],
    }
  },
  // Compares the two values, whatever the factor in front is.
  proves: (answer, p, q, at, next, a) =>
    isSame(worthOf(answer) * (at - p) * (at - q), a * (at - p) * (at - q) * (next - p) * (next - q)),
})

drawn({
  id: 'm10a-a-root-on-each-side',
  topic: '从函数观点看一元二次方程',
  figures: (dice, step) => [dice.whole(-5, 5) * 2, step ? dice.whole(-4, 5) : dice.whole(1, 4)],
  fit: (b, border) => b !== 0 && border !== 0 && 2 * border !== -b,
  few: 30,
  ask: (b, border) => {
    const limit = -(border ** 2) - b * border
    return choiceRow('步骤跳跃', [
      '由根的位置求字母的范围。',
      '用二次函数的图象看方程的根。',
      '- 一元二次方程根的分布\n- 易错：只用判别式',
      '开口向上的抛物线，在两个零点之间的函数值小于 0。',
      '把方程的根看成图象与 x 轴的交点，位置就看得见了。',
    ])(
      `关于 x 的方程 x²${plus(b, 'x')} + m = 0 有两个实数根，一个大于 ${border}，另一个小于 ${border}。m 的取值范围是什么？`,
      `一个大于 ${border}`,
      `设 f(x) = x²${plus(b, 'x')} + m，看 f(${border}) 的正负。`,
      `m < ${limit}`,
      `${border} 在两个零点之间，所以 f(${border}) = ${border ** 2 + b * border} + m < 0。`,
      `m > ${limit}`,
      `这时 f(${border}) > 0，${border} 不在两个零点之间。`,
      `m < ${b ** 2 / 4}`,
      '这只保证有两个不相等的实数根，没有用到它们的位置。',
    )
  },
  proves: (answer, b, border) => {
    const limit = numbersIn(answer)[0]
    return Array.from({ length: 401 }, (_, at) => at / 2 - 100.25).every((m) => {
      const half = Math.sqrt(b * b - 4 * m) / 2
      const isParted = half > 0 && -b / 2 - half < border && -b / 2 + half > border
      return isParted === (answer.includes('<') ? m < limit : m > limit)
    })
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
  fit: (low, wide) => low !== 0 && low + wide !== 0 && 2 * low + wide !== 0,
  few: 35,
  ask: (low, wide, a, wanted) => {
    const high = low + wide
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
  id: 'm10-whole-solutions',
  topic: '一元二次不等式',
  figures: (dice, step) => [
    dice.whole(step ? -9 : 1, 6),
    dice.whole(3, [9, 12, 15][step]),
    step === 2 ? '≤' : dice.pick(['<', '≤']),
  ],
  fit: (low, apart) => low !== 0 && low + apart !== 0 && 2 * low + apart !== 0,
  few: 60,
  ask: (low, apart, sign) => {
    const high = low + apart
    const inequality = `x² + ${-(low + high)}x + ${low * high} ${sign} 0`
    const right = sign === '<' ? apart - 1 : apart + 1
    return {
      content: [`满足不等式 ${inequality} 的整数 x 有多少个？`, `不等式 ${inequality} 有多少个整数解？`],
      answer: `${right} 个`,
      ways: [right, `${right}个`],
      keys: [[`${sign} 0`, sign === '<' ? '没有等号，两个根不能取。' : '有等号，两个根也能取。']],
      analysis: `<p>方程的两个根是 ${low} 和 ${high}，抛物线开口向上，解在两根之间，两根${sign === '<' ? '不能取' : '也能取'}。整数解有 <b>${right} 个</b>。</p>`,
      slips: [
        [
          `${sign === '<' ? apart + 1 : apart - 1} 个`,
          '审题错误',
          sign === '<' ? '两个根不满足不等式。' : '两个根也满足不等式。',
        ],
        [`${apart} 个`, '计算错误', '从一个整数数到另一个整数，个数不等于它们的差。'],
      ],
      layers: [
        '求一元二次不等式的整数解的个数。',
        '练习借助抛物线写出解集。',
        '- 一元二次不等式\n- 易错：端点能否取到',
        '二次项系数为正时，小于 0 的解在两根之间，大于 0 的解在两根之外。',
        `1. 两个根是 ${low} 和 ${high}。\n2. 解在两根之间。\n3. 数一数，得 **${right} 个**。`,
        '抛物线在 x 轴下方的部分，函数值小于 0。',
      ],
    }
  },
  proves: (answer, low, apart, sign) => {
    let count = 0
    for (let x = -40; x <= 40; x++) {
      const value = x * x - (2 * low + apart) * x + low * (low + apart)
      if (value < 0 || (value === 0 && sign === '≤')) count++
    }
    return worthOf(answer) === count
  },
})

drawn({
  id: 'm10a-time-above-a-height',
  topic: '一元二次不等式',
  figures: (dice, step) => [dice.whole(1, 4) / (step ? 2 : 1), dice.whole(2, step ? 12 : 6) / (step ? 2 : 1)],
  fit: (up, down) => up < down && up + down > 1.5 && up + down < 7,
  few: 6,
  ask: (up, down) => {
    const [speed, height] = [5 * (up + down), 5 * up * down]
    return worked(
      [
        `弹射器把一个小球从地面竖直向上弹出，t 秒后小球的高度是 h = ${speed}t − 5t²（米）。小球的高度超过 ${height} 米的时间有多少秒？`,
      ],
      [`${down} − ${up}`, down - up, '秒'],
      [[`超过 ${height} 米`, `解不等式 ${speed}t − 5t² > ${height}，得 ${up} < t < ${down}。`]],
      [
        [down, '步骤跳跃', `这是落回 ${height} 米的时刻，还要减去升到 ${height} 米的时刻。`],
        [up + down, '审题错误', '这是从弹出到落回地面的时间。'],
      ],
      [
        '求高度超过某个值的时间。',
        '用一元二次不等式解决问题。',
        '- 一元二次不等式的应用\n- 易错：只求出一个时刻',
        '先求出对应方程的两个根；抛物线开口向下，函数值在两根之间较大。',
        '上升时经过一次，下落时又经过一次，中间的一段就是答案。',
      ],
    )
  },
  // Looks at every hundredth of a second.
  proves: (answer, up, down) => {
    const above = Array.from({ length: 1000 }, (_, at) => at / 100 + 0.005).filter(
      (t) => 5 * (up + down) * t - 5 * t * t > 5 * up * down,
    )
    return isSame(worthOf(answer), above.length / 100)
  },
})

drawn({
  id: 'm10m-outside-or-inside',
  topic: '一元二次不等式',
  figures: (dice, step) => [dice.whole(-7, 4), dice.whole(2, 9), dice.pick(['>', '<']), step ? dice.pick([1, -1]) : 1],
  fit: (low, wide) => low !== 0 && low + wide !== 0,
  ask: (low, wide, sign, lead) => {
    const high = low + wide
    const term = `${lead < 0 ? '-' : ''}x² + ${-lead * (low + high)}x + ${lead * low * high}`.replace(/ \+ 0x/, '')
    const isOutside = (sign === '>') === lead > 0
    const [inside, outside] = [`${low} < x < ${high}`, `x < ${low} 或 x > ${high}`]
    const [right, wrong] = isOutside ? [outside, inside] : [inside, outside]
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
    const isIn = (x: number) =>
      answer.includes('或') ? x < first || x > second : answer.includes('< x') ? x > first && x < second : x < first
    return Array.from({ length: 61 }, (_, at) => at - 30).every((x) => {
      const y = lead * (x - low) * (x - high)
      return isIn(x) === (sign === '>' ? y > 0 : y < 0)
    })
  },
})
