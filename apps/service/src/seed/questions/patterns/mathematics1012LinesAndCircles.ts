import { fraction, gcd, inBrackets, isSame, neat, numbersIn, TRIPLES, TURNED_TRIPLES, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

const { drawn } = patternsFor('数学', 'senior')

drawn({
  id: 'm11-two-lines',
  topic: '直线的方程',
  figures: (dice, step) => {
    const one = () => dice.whole(step ? -6 : 1, [6, 6, 9][step])
    return [one(), one(), one(), one(), one(), dice.pick(['平行', '垂直'])]
  },
  fit: (a, b, c, d, e, how) =>
    a * b * c * d * e !== 0 &&
    a > 0 &&
    Math.abs(a) !== Math.abs(b) &&
    (how === '平行' ? (a * d) % b === 0 && b * e !== c * d : (b * d) % a === 0),
  ask: (a, b, c, d, e, how) => {
    const [parallel, upright] = [fraction(a * d, b), fraction(-b * d, a)]
    const [right, other] = how === '平行' ? [parallel, upright] : [upright, parallel]
    const [first, second] = [`${a}x + ${b}y + ${c} = 0`, `mx + ${d}y + ${e} = 0`]
    const condition =
      how === '平行'
        ? `${a} × ${inBrackets(d)} = ${inBrackets(b)} × m`
        : `${a} × m + ${inBrackets(b)} × ${inBrackets(d)} = 0`
    return {
      content: [
        `已知直线 l₁：${first} 与直线 l₂：${second} 互相${how}，求 m 的值。`,
        `m 取什么值时，直线 ${first} 与直线 ${second} ${how}？`,
      ],
      answer: `m = ${right}`,
      ways: [right, `m=${right}`],
      keys: [[how, how === '平行' ? '两条直线的斜率相等。' : '两条直线的斜率之积是 −1。']],
      analysis: `<p>两条直线${how}，所以 ${condition}，<b>m = ${right}</b>。</p>`,
      slips: [
        [`m = ${other}`, '概念混淆', '平行和垂直的条件弄反了。'],
        [`m = ${-Number(right)}`, '负号/符号处理错误', '写斜率或移项时，符号弄错了。'],
      ],
      layers: [
        `由两条直线${how}，求方程里的字母。`,
        '练习用方程的系数判断两条直线的位置关系。',
        '- 直线的一般式\n- 易错：平行和垂直的条件弄混',
        '两条直线都有斜率时，平行则斜率相等，垂直则斜率之积是 −1。',
        `1. 由${how}列出 ${condition}。\n2. 解得 **m = ${right}**。`,
        '系数 (A, B) 是直线 Ax + By + C = 0 的一个法向量，法向量的关系就是直线的关系。',
      ],
    }
  },
  proves: (answer, a, b, _c, d, _e, how) => {
    const [one, other] = [-a / b, -worthOf(answer) / d]
    return how === '平行' ? isSame(one, other) : isSame(one * other, -1)
  },
})

drawn({
  id: 'm11m-cut-off-by-axes',
  topic: '直线的方程',
  figures: (dice, step) => [
    dice.whole(2, [6, 9, 12][step]) * (step ? dice.pick([1, -1]) : 1),
    dice.whole(2, [6, 9, 12][step]) * (step ? dice.pick([1, -1]) : 1),
    dice.pick(['面积', '斜率']),
  ],
  fit: (a, b, kind) => Math.abs(a) !== Math.abs(b) && (kind === '斜率' || Math.abs(a * b) !== 2 * Math.abs(a)),
  few: 30,
  ask: (a, b, kind) => {
    const isArea = kind === '面积'
    return worked(
      [
        isArea
          ? `直线 l 在 x 轴上的截距是 ${a}，在 y 轴上的截距是 ${b}。l 与两条坐标轴围成的三角形的面积是多少？`
          : `直线 l 在 x 轴上的截距是 ${a}，在 y 轴上的截距是 ${b}。求 l 的斜率。`,
      ],
      isArea
        ? [`${Math.abs(a)} × ${Math.abs(b)} ÷ 2`, Math.abs(a * b) / 2, '']
        : [`(${b} − 0) ÷ (0 − ${inBrackets(a)})`, fraction(-b, a), ''],
      [['截距', `直线经过点 (${a}, 0) 和 (0, ${b})。`]],
      isArea
        ? [
            [Math.abs(a * b), '公式误用', '三角形的面积要除以 2。'],
            a * b < 0
              ? [(a * b) / 2, '负号/符号处理错误', '截距可以是负数，长度和面积不是负数。']
              : [a + b, '概念混淆', '这是两个截距的和。'],
          ]
        : [
            [fraction(b, a), '负号/符号处理错误', '两点的坐标相减时，次序要一致。'],
            [fraction(-a, b), '公式误用', '斜率是纵坐标的差除以横坐标的差。'],
          ],
      [
        isArea ? '求直线与坐标轴围成的面积。' : '由截距求斜率。',
        '练习直线的截距。',
        '- 截距\n- 易错：把截距当成长度',
        '截距是交点的坐标，可以是正数、负数或 0。',
        '两点确定一条直线，两个截距正好给出了两个点。',
      ],
    )
  },
  proves: (answer, a, b, kind) => {
    const value = worthOf(answer)
    return kind === '面积' ? isSame(2 * value, Math.abs(a) * Math.abs(b)) : isSame(value * (0 - a), b)
  },
})

drawn({
  id: 'm11t-through-and-parallel',
  topic: '直线的方程',
  figures: (dice, step) => [
    dice.whole(1, 6),
    dice.whole(1, 6) * (step ? dice.pick([1, -1]) : 1),
    dice.whole(step ? -5 : 1, 5),
    dice.whole(step ? -5 : 1, 5),
    step ? dice.pick(['平行', '垂直']) : '平行',
    dice.whole(-9, 9),
  ],
  fit: (a, b, x, y, kind, c) => {
    const own = kind === '平行' ? -(a * x + b * y) : -(b * x - a * y)
    return x * y !== 0 && Math.abs(a) !== Math.abs(b) && c !== 0 && own !== 0 && own !== c && gcd(a, b) === 1
  },
  ask: (a, b, x, y, kind, c) => {
    const lineOf = (p: number, q: number, r: number) => `${p}x + ${q}y + ${r} = 0`
    const isParallel = kind === '平行'
    const [p, q] = isParallel ? [a, b] : b > 0 ? [b, -a] : [-b, a]
    const right = lineOf(p, q, -(p * x + q * y))
    const [p2, q2] = isParallel ? (b > 0 ? [b, -a] : [-b, a]) : [a, b]
    return choiceRow('概念混淆', [
      '求过一点并与已知直线平行或垂直的直线。',
      '练习直线的位置关系。',
      '- 平行与垂直\n- 易错：两种条件弄混',
      '平行的直线，x 和 y 的系数成比例；垂直时，把两个系数交换，并改变其中一个的符号。',
      '系数决定方向，常数项决定位置，所以先定方向，再代入点。',
    ])(
      `过点 P(${x}, ${y}) 且与直线 ${lineOf(a, b, c)} ${kind}的直线是哪一条？`,
      `${kind}的直线`,
      isParallel ? `设它是 ${a}x + ${b}y + m = 0，代入点 P。` : `设它是 ${p}x + ${q}y + m = 0，代入点 P。`,
      right,
      `代入点 P，得常数项是 ${-(p * x + q * y)}。`,
      lineOf(p2, q2, -(p2 * x + q2 * y)),
      `这条直线经过点 P，却与已知直线${isParallel ? '垂直' : '平行'}。`,
      lineOf(p, q, p * x + q * y),
      '常数项的符号弄反了，它不经过点 P。',
    )
  },
  proves: (answer, a, b, x, y, kind) => {
    const left = answer.split('=')[0]
    const at = (u: number, v: number) => worthOf(left, { x: u, y: v })
    // Steps along the line that is given, or across it.
    const [dx, dy] = kind === '平行' ? [b, -a] : [a, b]
    return isSame(at(x, y), 0) && isSame(at(x + dx, y + dy), 0)
  },
})

drawn({
  id: 'm11-point-to-line',
  topic: '交点与距离',
  figures: (dice, step) => [
    dice.pick(
      [
        [0, 1],
        [0, 1, 2, 3],
        [4, 5, 6, 7],
      ][step],
    ),
    dice.whole(step ? -6 : 0, 6),
    dice.whole(step ? -6 : 0, 6),
    dice.whole(step ? -20 : 1, 20),
  ],
  fit: (triple, x, y, c) => {
    const [a, b] = TURNED_TRIPLES[triple]
    return c !== 0 && Math.abs(a * x - b * y + c) > 1
  },
  ask: (triple, x, y, c) => {
    const [a, b, length] = TURNED_TRIPLES[triple]
    const top = Math.abs(a * x - b * y + c)
    const right = fraction(top, length)
    const line = `${a}x + ${-b}y + ${c} = 0`
    return {
      content: [
        `求点 P(${x}, ${y}) 到直线 ${line} 的距离。`,
        `以点 P(${x}, ${y}) 为圆心的圆与直线 ${line} 相切，求圆的半径。`,
      ],
      answer: right,
      ways: [`d=${right}`, `r=${right}`],
      keys: [
        ['距离', '用点到直线的距离公式。'],
        ['相切', '圆心到切线的距离等于半径。'],
      ],
      analysis: `<p>把点的坐标代入方程的左边，绝对值是 ${top}；√(${a}² + ${b}²) = ${length}。所求的值是 <b>${right}</b>。</p>`,
      slips: [
        [top, '公式误用', `还要除以 √(${a}² + ${b}²)。`],
        [fraction(top, length ** 2), '公式误用', '分母要开平方。'],
        y !== 0 && [
          fraction(Math.abs(a * x + b * y + c), length),
          '负号/符号处理错误',
          `y 的系数是 ${-b}，代入时漏了负号。`,
        ],
      ],
      layers: [
        '求一点到一条直线的距离。',
        '练习点到直线的距离公式。',
        '- 点到直线的距离\n- 易错：漏了分母，或者系数的符号',
        '点 (x₀, y₀) 到直线 Ax + By + C = 0 的距离是 |Ax₀ + By₀ + C| ÷ √(A² + B²)。',
        `1. 代入，取绝对值：${top}。\n2. 分母是 ${length}。\n3. 得 **${right}**。`,
        '沿着垂直于直线的方向 (A, B) 走到直线上，走过的路程就是距离。',
      ],
    }
  },
  // Walks from the point along the normal and has to arrive on the line.
  proves: (answer, triple, x, y, c) => {
    const [a, b, length] = TURNED_TRIPLES[triple]
    const far = worthOf(answer) / length
    return far > 0 && [far, -far].some((t) => isSame(a * (x + t * a) - b * (y - t * b) + c, 0))
  },
})

drawn({
  id: 'm11m-between-parallels',
  topic: '交点与距离',
  figures: (dice, step) => {
    const [a, b, c] = dice.pick(TRIPLES.slice(0, 1 + step))
    const [x, y] = dice.chance(0.5) ? [a, b] : [b, a]
    return [x, y * dice.pick([1, -1]), c, dice.whole(-9, 9), dice.whole(1, [4, 6, 9][step]), step === 2 ? 2 : 1]
  },
  fit: (_, __, ___, c, far) => c !== 0 && far > 0,
  few: 60,
  ask: (a, b, long, c, far, times) => {
    const other = c + far * long
    const second = `${times * a}x + ${times * b}y + ${times * other} = 0`
    return worked(
      [`求平行直线 ${a}x + ${b}y + ${c} = 0 与 ${second} 之间的距离。`],
      [`(${other} − ${inBrackets(c)}) ÷ ${long}`, far, ''],
      [
        [
          second,
          times === 1
            ? `x 和 y 的系数相同，√(${a}² + ${Math.abs(b)}²) = ${long}。`
            : `先两边除以 ${times}，使 x 和 y 的系数相同。`,
        ],
      ],
      [
        [far * long, '步骤跳跃', `还要除以 ${long}。`],
        times > 1
          ? [neat(Math.abs(times * other - c) / long), '公式误用', '两条直线的系数还没有化成相同的。']
          : [neat(Math.abs(other + c) / long), '负号/符号处理错误', '常数项要相减，不是相加。'],
      ],
      [
        '求两条平行直线的距离。',
        '练习距离公式。',
        '- 平行直线的距离\n- 易错：系数没有化成相同的',
        '距离 = |C₁ − C₂| ÷ √(A² + B²)。',
        '一条直线上每一点到另一条的距离都相等，所以取任何一点来算都行。',
      ],
    )
  },
  // From a point of the first line.
  proves: (answer, a, b, _, c, far, times) => {
    const long = Math.hypot(a, b)
    const y = -c / b
    return Math.abs(Math.abs(times * b * y + times * (c + far * long)) / (times * long) - worthOf(answer)) < 1e-6
  },
})

drawn({
  id: 'm11t-nearest-mirror',
  topic: '交点与距离',
  figures: (dice, step) => [
    dice.whole(step ? -6 : 0, 6),
    dice.whole(step ? -6 : 0, 6),
    dice.whole(-5, 6),
    dice.pick(['+', '−']),
  ],
  // Mirrored in y = x + c or y = −x + c.
  fit: (x, y, c, sign) => (sign === '+' ? y !== x + c : x + y !== c) && c !== 0,
  ask: (x, y, c, sign) => {
    const [u, v] = sign === '+' ? [y - c, x + c] : [c - y, c - x]
    const right = `(${u}, ${v})`
    const line = sign === '+' ? `y = x + ${c}` : `y = -x + ${c}`
    return {
      content: [`求点 P(${x}, ${y}) 关于直线 ${line} 的对称点的坐标。`],
      answer: right,
      ways: [`(${u},${v})`, `是(${u}，${v})`],
      keys: [['对称点', '两点的连线与直线垂直，中点在直线上。']],
      analysis: `<p>设对称点是 (m, n)，由垂直和中点列出两个方程，解得 m = ${u}，n = ${v}，所以是 <b>${right}</b>。</p>`,
      slips: [
        [`(${v}, ${u})`, '审题错误', '横坐标和纵坐标写反了。'],
        [`(${-x}, ${-y})`, '概念混淆', '这是关于原点的对称点。'],
      ],
      layers: [
        '求一点关于直线的对称点。',
        '练习用垂直和中点列方程。',
        '- 对称点\n- 易错：只用了一个条件',
        '对称轴是连接两点的线段的垂直平分线。',
        `1. 由垂直得斜率的积是 −1。\n2. 由中点在直线上得另一个方程。\n3. 解得 **${right}**。`,
        '直线像一面镜子，点和它的像到镜子一样远。',
      ],
    }
  },
  proves: (answer, x, y, c, sign) => {
    const [u, v] = numbersIn(answer)
    const slope = sign === '+' ? 1 : -1
    return isSame((y + v) / 2, (slope * (x + u)) / 2 + c) && isSame((v - y) * slope, -(u - x)) && u !== x
  },
})

drawn({
  id: 'm11-circle-radius',
  topic: '圆的方程',
  figures: (dice, step) => [
    dice.whole(step ? -6 : 1, 6),
    dice.whole(step ? -6 : 1, 6),
    dice.whole(3, [7, 9, 12][step]),
  ],
  fit: (x, y, r) => x * y !== 0 && x * x + y * y !== r * r,
  ask: (x, y, r) => {
    const rest = x * x + y * y - r * r
    const equation = `x² + y² + ${-2 * x}x + ${-2 * y}y + ${rest} = 0`
    return {
      content: [`求圆 ${equation} 的半径。`, `方程 ${equation} 表示一个圆，它的半径是多少？`],
      answer: r,
      ways: [`r=${r}`, `半径是${r}`],
      keys: [[equation, '把含 x 的项和含 y 的项分别配方。']],
      analysis: `<p>配方，得 (x + ${-x})² + (y + ${-y})² = ${r * r}，半径是 <b>${r}</b>。</p>`,
      slips: [
        [r * r, '步骤跳跃', '右边是半径的平方，还要开平方。'],
        [2 * r, '公式误用', '这是直径。'],
      ],
      layers: [
        '由圆的一般方程求半径。',
        '练习把圆的一般方程化成标准方程。',
        '- 圆的标准方程与一般方程\n- 易错：忘了开平方',
        '圆心为 (a, b)、半径为 r 的圆，标准方程是 (x − a)² + (y − b)² = r²。',
        `1. 分别配方。\n2. 右边是 ${r * r}。\n3. 半径是 **${r}**。`,
        '标准方程说的是：圆上每一点到圆心的距离都等于半径。',
      ],
    }
  },
  // The point straight above the centre lies on the circle.
  proves: (answer, x, y, r) => {
    const top = y + worthOf(answer)
    return isSame(x * x + top * top - 2 * x * x - 2 * y * top + x * x + y * y - r * r, 0)
  },
})

drawn({
  id: 'm11m-chord-of-circle',
  topic: '圆的方程',
  figures: (dice, step) => {
    const [a, b, c] = dice.pick(TRIPLES.slice(0, 1 + step))
    const [half, away] = dice.chance(0.5) ? [a, b] : [b, a]
    return [half, away, c, dice.whole(step ? -5 : 0, 6), dice.whole(step ? -5 : 0, 6), dice.pick(['x', 'y'])]
  },
  fit: (_, __, ___, x, y) => x !== 0 && y !== 0,
  few: 60,
  ask: (half, away, radius, x, y, axis) => {
    const line = axis === 'x' ? `x = ${x + away}` : `y = ${y + away}`
    return worked(
      [`直线 ${line} 被圆 (x + ${-x})² + (y + ${-y})² = ${radius * radius} 截得的弦长是多少？`],
      [`2 × √(${radius}² − ${away}²)`, 2 * half, ''],
      [[line, `圆心是 (${x}, ${y})，半径是 ${radius}，圆心到直线的距离是 ${away}。`]],
      [
        [half, '步骤跳跃', '这是弦长的一半。'],
        [2 * away, '概念混淆', '这是圆心到直线的距离的 2 倍。'],
      ],
      [
        '求直线被圆截得的弦长。',
        '练习用几何的方法求弦长。',
        '- 弦长\n- 易错：只求了一半',
        '弦长 = 2√(r² − d²)，d 是圆心到直线的距离。',
        '半径、半弦和圆心到弦的距离组成直角三角形，用它比解方程组快。',
      ],
    )
  },
  // By the points where they cross.
  proves: (answer, _, away, radius) =>
    isSame(worthOf(answer), Math.sqrt(radius ** 2 - away ** 2) - -Math.sqrt(radius ** 2 - away ** 2)),
})

drawn({
  id: 'm11t-two-circles',
  topic: '圆的方程',
  figures: (dice, step) => {
    const [a, b, c] = dice.pick(TRIPLES.slice(0, 1 + Math.min(step, 2)))
    return [a, b, c, dice.whole(1, c + 3), dice.whole(1, c + 3)]
  },
  fit: (_, __, far, r, s) => r !== s && [r + s - far, Math.abs(r - s) - far].some((gap) => Math.abs(gap) < 3),
  few: 20,
  ask: (a, b, far, r, s) => {
    const kinds = ['外离', '外切', '相交', '内切', '内含']
    const [sum, gap] = [r + s, Math.abs(r - s)]
    const right = far > sum ? '外离' : far === sum ? '外切' : far > gap ? '相交' : far === gap ? '内切' : '内含'
    return {
      content: [`圆 x² + y² = ${r * r} 与圆 (x + ${-a})² + (y + ${-b})² = ${s * s} 有什么位置关系？`],
      options: kinds,
      answer: right,
      keys: [[`(x + ${-a})² + (y + ${-b})²`, `两个圆心的距离是 √(${a}² + ${b}²) = ${far}，半径是 ${r} 和 ${s}。`]],
      analysis: `<p>圆心距是 ${far}，半径的和是 ${sum}，差是 ${gap}，所以<b>${right}</b>。</p>`,
      slips: kinds
        .filter((kind) => kind !== right)
        .map((kind) => [kind, '概念混淆', `圆心距是 ${far}，和半径的和 ${sum}、差 ${gap} 比一比。`]),
      layers: [
        '判断两个圆的位置关系。',
        '练习比较圆心距与半径。',
        '- 圆与圆的位置关系\n- 易错：只和半径的和比较',
        '圆心距大于半径的和，外离；等于和，外切；在差与和之间，相交；等于差，内切；小于差，内含。',
        `1. 圆心距是 ${far}。\n2. 半径的和是 ${sum}，差是 ${gap}。\n3. **${right}**。`,
        '让一个圆慢慢靠近另一个，就会依次经过这五种情况。',
      ],
    }
  },
  // Points of the first circle that lie inside, on and outside the second.
  proves: (answer, a, b, far, r, s) => {
    const [near, wide] = [Math.abs(far - r), far + r]
    const found =
      near > s && far > r
        ? '外离'
        : near === s && far > r
          ? '外切'
          : near > s || wide < s
            ? '内含'
            : near === s || wide === s
              ? '内切'
              : '相交'
    return answer === found && isSame(Math.hypot(a, b), far)
  },
})
