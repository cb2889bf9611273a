// A third way to ask what the autumn of year 10 teaches from its second month on.
import { inBrackets, isSame, numbersIn, plus, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

const { drawn } = patternsFor('数学', 'senior')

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
    const found = Array.from({ length: 401 }, (_, at) => at - 200).filter((at) => f(at) === f(x))
    return found.length === 1 && found[0] === worthOf(answer)
  },
})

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
  id: 'm10a-how-often-it-meets',
  topic: '函数的零点与二分法',
  figures: (dice, step) => [
    step === 2 ? dice.whole(1, 5) * dice.pick([1, -1]) : 0,
    dice.whole(2, 9),
    dice.whole(1, 5),
    dice.pick(['下', '齐', '上']),
  ],
  fit: (_middle, deep, away, kind) => kind !== '下' || away < deep,
  few: 60,
  ask: (middle, deep, away, kind) => {
    // |(x − middle)² − deep| and a level line.
    const level = deep + { 下: -away, 齐: 0, 上: away }[kind as '下' | '齐' | '上']
    const inner = `x²${plus(-2 * middle, 'x')}${plus(middle ** 2 - deep)}`
    const counts = { 下: '4 个', 齐: '3 个', 上: '2 个' }
    const marks = {
      下: `直线 y = ${level} 不在 x 轴和 y = ${deep} 之间。`,
      齐: `直线 y = ${level} 不经过翻上来的顶点，顶点的高度是 ${deep}。`,
      上: `直线 y = ${level} 不在翻上来的顶点的上方，顶点的高度是 ${deep}。`,
    }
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
    const roots = [deep + level, deep - level].flatMap((square) =>
      square < 0 ? [] : [Math.sqrt(square), -Math.sqrt(square)],
    )
    return new Set(roots.map((root) => root + 0)).size === Number.parseInt(answer, 10)
  },
})
