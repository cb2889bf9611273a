/*
 * Registers senior maths question patterns on ellipses, hyperbolas, parabolas and their uses.
 * figures draws half axes, Pythagorean triples or distances, often with a last string naming the
 * variant, and fit, where present, drops combinations that are impossible or would spoil the
 * question. ask and proves read the tuple by position and both branch on that string, so a new
 * variant has to be added to both. proves avoids trusting the formula in ask: it places points,
 * samples the curve or substitutes back, and allows a tolerance where roots are rounded.
 */
import { fraction, isSame, neat, numbersIn, TRIPLES, TURNED_TRIPLES, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

const { drawn } = patternsFor('数学', 'senior')

drawn({
  id: 'm11-ellipse-definition',
  topic: '椭圆',
  // The half axes, and how far the point is from one focus.
  figures: (dice, step) => [dice.whole(3, [8, 12, 15][step]), dice.whole(2, 14), dice.whole(2, 20)],
  // A point of the ellipse is between a − c and a + c from a focus; the ends are left out. near =
  // a is dropped because both distances would be equal. With a = 5, b = 3, c = 4, near may lie
  // between 1 and 9, but not be 5.
  fit: (a, b, near) => {
    const c = Math.sqrt(a * a - b * b)
    return b < a && near !== a && near > a - c && near < a + c
  },
  few: 60,
  ask: (a, b, near) => {
    const right = 2 * a - near
    const equation = `x²/${a * a} + y²/${b * b} = 1`
    // The last two slips become false when they would give a distance that is zero or negative.
    // For a = 5, b = 3, near = 2 the answer is 8 and the slips are 48, 3 and 4; for near = 7 only
    // the first one, 43, stays.
    return {
      content: [
        `椭圆 ${equation} 的两个焦点是 F₁、F₂，椭圆上一点 P 到 F₁ 的距离是 ${near}。求点 P 到 F₂ 的距离。`,
        `点 P 在椭圆 ${equation} 上，F₁、F₂ 是椭圆的焦点，|PF₁| = ${near}，求 |PF₂|。`,
      ],
      answer: right,
      ways: [`|PF₂|=${right}`, `PF2=${right}`],
      keys: [[equation, `a² = ${a * a}，所以 a = ${a}。`]],
      analysis: `<p>a = ${a}，|PF₁| + |PF₂| = 2a = ${2 * a}，|PF₂| = ${2 * a} − ${near} = <b>${right}</b>。</p>`,
      slips: [
        [2 * a * a - near, '审题错误', `分母 ${a * a} 是 a²，要先开平方。`],
        near < a && [a - near, '公式误用', '两个距离的和是 2a，不是 a。'],
        near < 2 * b && [2 * b - near, '概念混淆', '距离的和等于长轴的长，不是短轴的长。'],
      ],
      layers: [
        '已知椭圆上一点到一个焦点的距离，求到另一个焦点的距离。',
        '练习运用椭圆的定义。',
        '- 椭圆的定义\n- 易错：把 a² 当成 a，或者忘了乘 2',
        '椭圆上任意一点到两个焦点的距离之和是定值 2a。',
        `1. 由方程得 a = ${a}。\n2. 距离之和是 ${2 * a}。\n3. 相减，得 **${right}**。`,
        '把绳子的两端固定在焦点上，用笔绷紧绳子画一圈，就是椭圆；绳子的长度不变。',
      ],
    }
  },
  // Finds the point by its distance from the left focus, and measures how far the right one is.
  proves: (answer, a, b, near) => {
    const c = Math.sqrt(a * a - b * b)
    // The distance to the left focus is a + cx/a, solved here for x. With a = 5, b = 3, near = 7,
    // x is 2.5 and the right focus is 3 away, which is 10 − 7. The strict bounds in fit keep |x|
    // below a, so the next root is real.
    const x = ((near - a) * a) / c
    const y = Math.sqrt(b * b * (1 - (x * x) / (a * a)))
    return isSame(Math.hypot(x - c, y), worthOf(answer))
  },
})

drawn({
  id: 'm11m-flatness-of-ellipse',
  topic: '椭圆',
  figures: (dice, step) => {
    // The triple's largest number is the half major axis, and the legs serve as b and c in either
    // order, so b² + c² = a² holds in whole numbers.
    const [a, b, c] = dice.pick(TRIPLES.slice(0, 2 + step))
    const [short, focus] = dice.chance(0.5) ? [a, b] : [b, a]
    return [c, short, focus, dice.pick([['率'], ['率', '周'], ['周', '反']][step])]
  },
  few: 4,
  ask: (long, short, focus, kind) => {
    const rule = `x²/${long * long} + y²/${short * short} = 1`
    // The chord passes through F₁, so the perimeter splits into two sums of 2a. For 5, 3, 4 it is
    // 20, against slips of 10 and 18.
    if (kind === '周')
      return worked(
        [`椭圆 ${rule} 的两个焦点是 F₁、F₂，过 F₁ 的直线与椭圆交于 A、B 两点。求△ABF₂ 的周长。`],
        [`4 × ${long}`, 4 * long, ''],
        [['△ABF₂', `AF₁ + AF₂ = ${2 * long}，BF₁ + BF₂ = ${2 * long}。`]],
        [
          [2 * long, '步骤跳跃', 'A 和 B 两点都要用一次定义。'],
          [2 * long + 2 * focus, '概念混淆', '这是椭圆上一点与两个焦点组成的三角形的周长。'],
        ],
        [
          '求过焦点的弦与另一焦点组成的三角形的周长。',
          '练习椭圆的定义。',
          '- 椭圆的定义\n- 易错：只用了一次定义',
          '椭圆上任一点到两个焦点的距离之和是 2a。',
          'F₁ 在 AB 上，所以 AB 可以拆成 AF₁ 和 BF₁。',
        ],
      )
    // Both remaining variants share one layout. For 5, 3, 4 the forward one gives 4/5 with slips
    // 3/5 and 5/4; the backward one gives the short axis 6 with slips 3 and 8.
    const isBack = kind === '反'
    return worked(
      [
        isBack
          ? `椭圆的焦点在 x 轴上，长轴长 ${2 * long}，离心率是 ${fraction(focus, long)}。短轴长多少？`
          : `求椭圆 ${rule} 的离心率。`,
      ],
      isBack ? [`2 × √(${long}² − ${focus}²)`, 2 * short, ''] : [`${focus} ÷ ${long}`, fraction(focus, long), ''],
      [
        [
          isBack ? '离心率' : rule,
          `a = ${long}，${isBack ? `c = ${focus}，b = √(a² − c²)` : `b = ${short}，c = √(a² − b²) = ${focus}`}。`,
        ],
      ],
      [
        [
          isBack ? short : fraction(short, long),
          isBack ? '步骤跳跃' : '公式误用',
          isBack ? '这是短半轴，短轴是它的 2 倍。' : '离心率是 c/a，不是 b/a。',
        ],
        [isBack ? 2 * focus : fraction(long, focus), '概念混淆', isBack ? '这是焦距。' : '椭圆的离心率小于 1。'],
      ],
      [
        isBack ? '由离心率求短轴。' : '求椭圆的离心率。',
        '练习椭圆中 a、b、c 的关系。',
        '- 离心率\n- 易错：把 b 当成 c',
        '椭圆中 a² = b² + c²，e = c/a。',
        '离心率越接近 0，椭圆越圆；越接近 1，椭圆越扁。',
      ],
    )
  },
  proves: (answer, long, short, focus, kind) => {
    // Each variant is turned back into b² + c² = a²: half the short axis is b, and the
    // eccentricity times a is c.
    const value = worthOf(answer)
    if (kind === '周') return value === 2 * (2 * long)
    return kind === '反'
      ? isSame((value / 2) ** 2 + focus ** 2, long ** 2)
      : isSame((value * long) ** 2 + short ** 2, long ** 2)
  },
})

drawn({
  id: 'm11t-triangle-on-foci',
  topic: '椭圆',
  figures: (dice, step) => {
    const [a, b, c] = dice.pick(TRIPLES.slice(0, 2 + step))
    const times = dice.whole(1, [2, 2, 3][step])
    const [short, focus] = dice.chance(0.5) ? [a, b] : [b, a]
    // All three numbers take the same factor, so the relation between the half axes and c survives
    // the scaling.
    return [c * times, short * times, focus * times, dice.pick(['周长', '面积'])]
  },
  few: 6,
  ask: (long, short, focus, wanted) => {
    const isRound = wanted === '周长'
    // The area is largest when P is at an end of the short axis: 2c · b ÷ 2 = bc. For 5, 3, 4 the
    // perimeter is 18 and the largest area 12.
    const right = isRound ? 2 * long + 2 * focus : short * focus
    return worked(
      [
        isRound
          ? `P 是椭圆 x²/${long * long} + y²/${short * short} = 1 上一点，不在 x 轴上，F₁、F₂ 是焦点。求△PF₁F₂ 的周长。`
          : `P 是椭圆 x²/${long * long} + y²/${short * short} = 1 上的点，F₁、F₂ 是焦点。△PF₁F₂ 的面积最大是多少？`,
      ],
      isRound ? [`2 × ${long} + 2 × ${focus}`, right, ''] : [`2 × ${focus} × ${short} ÷ 2`, right, ''],
      [
        [
          '焦点',
          `c = √(${long}² − ${short}²) = ${focus}，F₁F₂ = ${2 * focus}。${isRound ? `PF₁ + PF₂ = ${2 * long}。` : `P 离 x 轴最远是 ${short}。`}`,
        ],
      ],
      [
        [isRound ? 2 * long : long * short, '步骤跳跃', isRound ? '还要加上 F₁F₂。' : '底边是 F₁F₂，不是长轴。'],
        [
          isRound ? 2 * long + focus : 2 * focus * short,
          '计算错误',
          isRound ? 'F₁F₂ 是 2c，不是 c。' : '三角形的面积要除以 2。',
        ],
      ],
      [
        '求焦点三角形的周长或最大面积。',
        '练习椭圆的定义和性质。',
        '- 焦点三角形\n- 易错：忘了焦距是 2c',
        'PF₁ + PF₂ = 2a，F₁F₂ = 2c，a² = b² + c²。',
        'P 在椭圆上移动时，两条边此长彼短，和总不变。',
      ],
    )
  },
  // With P on the short axis, and walking round.
  proves: (answer, long, short, focus, wanted) => {
    // At the end of the short axis both sides are √(c² + b²), which also has to equal a.
    if (wanted === '周长')
      return isSame(2 * Math.hypot(focus, short) + 2 * focus, worthOf(answer)) && isSame(Math.hypot(focus, short), long)
    // One full turn in steps of 0.1°. Sample 900 is the top of the ellipse, so the maximum is hit
    // and the narrow tolerance holds; another step size has to keep a sample there.
    const sizes = Array.from({ length: 3601 }, (_, at) => focus * Math.abs(short * Math.sin((at * Math.PI) / 1800)))
    return Math.abs(Math.max(...sizes) - worthOf(answer)) < 1e-6
  },
})

drawn({
  id: 'm11-hyperbola-definition',
  topic: '双曲线',
  // Draws a position in TURNED_TRIPLES, not the numbers themselves, so fit, ask and proves each
  // look the triple up again.
  figures: (dice, step) => [
    dice.pick(
      [
        [0, 1, 2, 3],
        [2, 3, 4, 5],
        [4, 5, 6, 7],
      ][step],
    ),
    dice.whole(1, 31),
  ],
  // So near to one focus that the point can only lie on its branch.
  fit: (triple, near) => {
    const [a, , c] = TURNED_TRIPLES[triple]
    // Below c + a, the other candidate near − 2a falls under c − a, the least possible distance,
    // so near + 2a is the single answer. near = 2a would turn the first slip into 0. For 3, 4, 5,
    // near lies between 2 and 8, but is not 6.
    return near > c - a && near < c + a && near !== 2 * a
  },
  few: 25,
  ask: (triple, near) => {
    const [a, b, c] = TURNED_TRIPLES[triple]
    const right = near + 2 * a
    const equation = `x²/${a * a} − y²/${b * b} = 1`
    // The first slip depends on near so that it stays positive. With a = 3, near = 7 gives 7 − 6 =
    // 1, which is under c − a = 2 when c is 5; near = 4 gives 6 − 4 = 2.
    return {
      content: [
        `双曲线 ${equation} 的两个焦点是 F₁、F₂，双曲线上一点 P 到 F₁ 的距离是 ${near}。求点 P 到 F₂ 的距离。`,
        `点 P 在双曲线 ${equation} 上，F₁、F₂ 是它的焦点，|PF₁| = ${near}，求 |PF₂|。`,
      ],
      answer: right,
      ways: [`|PF₂|=${right}`, `PF2=${right}`],
      keys: [[equation, `a = ${a}，b = ${b}，c = ${c}。`]],
      analysis: `<p>两个距离相差 2a = ${2 * a}。双曲线上的点到焦点的距离不小于 c − a = ${c - a}，所以 |PF₂| 不能比 ${near} 小 ${2 * a}，只能是 ${near} + ${2 * a} = <b>${right}</b>。</p>`,
      slips: [
        near > 2 * a
          ? [near - 2 * a, '推理不严谨', `到焦点的距离不能小于 c − a = ${c - a}，这个值要舍去。`]
          : [2 * a - near, '概念混淆', '双曲线上的点，到两个焦点的距离之差是 2a，不是和。'],
        [near + a, '公式误用', '两个距离相差 2a，不是 a。'],
        [near + 2 * b, '概念混淆', '距离的差由 a 决定，不是由 b 决定。'],
      ],
      layers: [
        '已知双曲线上一点到一个焦点的距离，求到另一个焦点的距离。',
        '练习运用双曲线的定义，并检验结果。',
        '- 双曲线的定义\n- 易错：没有检验，留下了不可能的距离',
        '双曲线上任意一点到两个焦点的距离之差的绝对值是定值 2a。',
        `1. a = ${a}，距离相差 ${2 * a}。\n2. 用 c − a = ${c - a} 检验。\n3. 得 **${right}**。`,
        '离一个焦点很近的点，一定在这个焦点那一侧的一支上，离另一个焦点更远。',
      ],
    }
  },
  // Finds the point by its distance from the right focus, and measures how far the left one is.
  proves: (answer, triple, near) => {
    const [a, b, c] = TURNED_TRIPLES[triple]
    // On the right branch the distance to the right focus is cx/a − a, solved for x. With 3, 4, 5
    // and near = 7, x is 6 and the left focus is 13 away. near > c − a makes x > a, so the root
    // below is real.
    const x = ((near + a) * a) / c
    const y = b * Math.sqrt((x * x) / (a * a) - 1)
    return isSame(Math.hypot(x + c, y), worthOf(answer))
  },
})

drawn({
  id: 'm11m-lines-it-nears',
  topic: '双曲线',
  figures: (dice, step) => [
    dice.whole(1, [4, 7, 9][step]),
    dice.whole(1, [4, 7, 9][step]),
    step ? dice.pick(['x', 'y']) : 'x',
  ],
  // Equal values would give y = ±x either way round, and the swapped slip would be right.
  fit: (a, b) => a !== b,
  few: 12,
  ask: (a, b, axis) => {
    // Leaves out a denominator of 1, so the equation reads x² rather than x²/1.
    const square = (letter: string, size: number) => (size === 1 ? `${letter}²` : `${letter}²/${size * size}`)
    const rule =
      axis === 'x' ? `${square('x', a)} − ${square('y', b)} = 1` : `${square('y', a)} − ${square('x', b)} = 1`
    // A fractional slope gets brackets so that x is not read as part of the denominator: 3 over 2
    // gives y = ±(3/2)x, while 3 over 1 gives y = ±3x.
    const lineOf = (top: number, bottom: number) =>
      `y = ±${fraction(top, bottom) === '1' ? '' : fraction(top, bottom).includes('/') ? `(${fraction(top, bottom)})` : fraction(top, bottom)}x`
    // The slope is the half axis under y over the one under x, whichever of them is the real one.
    // With a = 2, b = 3 on the x axis it is 3/2; the slips are 2/3 and 9/4.
    const right = axis === 'x' ? lineOf(b, a) : lineOf(a, b)
    return choiceRow('公式误用', [
      '求双曲线的渐近线。',
      '练习由方程写出渐近线。',
      '- 渐近线\n- 易错：两个系数弄反',
      '把方程右边的 1 换成 0，就得到两条渐近线的方程。',
      '离原点很远的地方，1 比两个平方小得多，双曲线就几乎和渐近线重合。',
    ])(
      `双曲线 ${rule} 的渐近线是什么？`,
      rule,
      '把右边的 1 换成 0，再解出 y。',
      right,
      `${rule.replace('= 1', '= 0')}，解出 y。`,
      axis === 'x' ? lineOf(a, b) : lineOf(b, a),
      'x 和 y 的系数弄反了。',
      axis === 'x' ? lineOf(b * b, a * a) : lineOf(a * a, b * b),
      '忘了开平方。',
    )
  },
  // A far point of the curve lies close to it.
  proves: (answer, a, b, axis) => {
    // Reads the slope back from the text. A whole slope has no second number, so bottom falls back
    // to 1, and a bare x is first given the coefficient 1.
    const [top, bottom = 1] = numbersIn(answer.replace('±', '').replace(/= x/, '= 1x'))
    const x = 1e5
    // The gap between curve and line is about ab/(2x). With half axes up to 9 and x = 100000 that
    // is near 0.0004, well under 0.01, while a wrong slope is off by far more.
    const y = axis === 'x' ? b * Math.sqrt((x / a) ** 2 - 1) : a * Math.sqrt((x / b) ** 2 + 1)
    return Math.abs(y - (top / bottom) * x) < 0.01
  },
})

drawn({
  id: 'm11t-open-curve',
  topic: '双曲线',
  figures: (dice, step) => {
    const [a, b, c] = dice.pick(TRIPLES.slice(0, 2 + step))
    // Here the triple's largest number is c, since a² + b² = c² for a hyperbola; either leg may be
    // the real half axis.
    const [real, other] = dice.chance(0.5) ? [a, b] : [b, a]
    return [real, other, c, dice.pick([['率'], ['率', '距'], ['距', '焦']][step])]
  },
  few: 4,
  ask: (real, other, focus, kind) => {
    const rule = `x²/${real * real} − y²/${other * other} = 1`
    // Each row holds the question, the working, the answer, a hint, then two wrong answers with
    // their reasons, in this fixed order. The cast hides a missing row from the type check. For 3,
    // 4, 5 the answers are 5/3, then 4, then 10.
    const [stem, sum, right, hint, wrong, why, second, why2] = {
      率: [
        `求双曲线 ${rule} 的离心率。`,
        `${focus} ÷ ${real}`,
        fraction(focus, real),
        `a = ${real}，c = √(a² + b²) = ${focus}。`,
        fraction(real, focus),
        '双曲线的离心率大于 1。',
        fraction(other, real),
        '离心率是 c/a，不是 b/a。',
      ],
      距: [
        `双曲线 ${rule} 的一个焦点到它的一条渐近线的距离是多少？`,
        `${other} × ${focus} ÷ ${focus}`,
        other,
        `焦点是 (${focus}, 0)，渐近线是 ${other}x − ${real}y = 0。`,
        real,
        '焦点到渐近线的距离等于 b，不是 a。',
        focus,
        '这是焦点到原点的距离。',
      ],
      焦: [
        `求双曲线 ${rule} 的焦距。`,
        `2 × √(${real}² + ${other}²)`,
        2 * focus,
        '双曲线中 c² = a² + b²。',
        focus,
        '这是 c，焦距是 2c。',
        2 * real,
        '这是实轴长。',
      ],
    }[kind] as [string, string, number | string, string, number | string, string, number | string, string]
    return worked(
      [stem],
      [sum, right, ''],
      [[rule, hint]],
      [
        [wrong, kind === '焦' ? '步骤跳跃' : '概念混淆', why],
        [second, '概念混淆', why2],
      ],
      [
        '求双曲线的离心率、焦距或者距离。',
        '练习双曲线中 a、b、c 的关系。',
        '- 双曲线的性质\n- 易错：和椭圆的关系式弄混',
        '双曲线中 c² = a² + b²，e = c/a > 1。',
        '椭圆里 a 最大，双曲线里 c 最大，因为焦点在曲线的“里面”，比顶点更远。',
      ],
    )
  },
  proves: (answer, real, other, _, kind) => {
    // c is worked out again from the half axes, and the drawn value is ignored.
    const focus = Math.hypot(real, other)
    const value = worthOf(answer)
    if (kind === '率') return isSame(value * real, focus)
    // The distance variant uses the point-to-line formula for (c, 0) and bx − ay = 0, which gives
    // bc/√(a² + b²) and so comes down to b.
    return kind === '焦' ? isSame(value, 2 * focus) : isSame(value, (other * focus) / Math.hypot(other, real))
  },
})

drawn({
  id: 'm11w-shortest-by-the-focus',
  topic: '抛物线',
  // p is even, so the directrix x = −p/2 sits at a whole number.
  figures: (dice, step) => [2 * dice.whole(1, 6), dice.whole(2, 9), dice.whole(1, 6) * dice.pick(step ? [1, -1] : [1])],
  // The first condition puts A inside the parabola. Only then does the level line from A to the
  // directrix cross the curve on its way, which is what makes the minimum x + p/2.
  fit: (p, x, y) => y * y < 2 * p * x && p !== x,
  // With p = 4 and A(3, 2), |PF| is replaced by the distance to x = −2, so the least sum is 3 + 2
  // = 5. The slips are 3 and 7.
  ask: (p, x, y) =>
    worked(
      [
        `F 是抛物线 y² = ${2 * p}x 的焦点，点 A 的坐标是 (${x}, ${y})，点 P 在抛物线上移动。|PA| + |PF| 的最小值是多少？`,
      ],
      [`${x} + ${p / 2}`, x + p / 2, ''],
      [['|PF|', `|PF| 等于 P 到准线 x = −${p / 2} 的距离。`]],
      [
        [x, '步骤跳跃', `这是 A 到 y 轴的距离，准线还在 y 轴左边 ${p / 2} 个单位。`],
        [x + p, '公式误用', `准线是 x = −${p / 2}，不是 x = −${p}。`],
      ],
      [
        '求距离之和的最小值。',
        '利用抛物线的定义。',
        '- 抛物线的定义\n- 易错：弄错准线',
        '抛物线上的点到焦点的距离，等于它到准线的距离；A 在抛物线里面，过 A 作准线的垂线时和最小。',
        '把一段距离换成和它相等的另一段，折线就能拉直。',
      ],
    ),
  // Tries very many points of the curve.
  proves: (answer, p, x, y) => {
    // Heights run from −10 to 10 in steps of 0.005. The best P is level with A, and a whole y is
    // itself a sample (y = 2 is number 2400), so 1e-6 is enough. A larger or finer y would need a
    // different grid.
    const sums = Array.from({ length: 4001 }, (_, at) => {
      const high = at / 200 - 10
      const along = (high * high) / (2 * p)
      return Math.hypot(along - x, high - y) + Math.hypot(along - p / 2, high)
    })
    return Math.abs(Math.min(...sums) - worthOf(answer)) < 1e-6
  },
})

drawn({
  id: 'm11-parabola-focus',
  topic: '抛物线',
  // y² = 4fx
  figures: (dice, step) => [
    dice.whole(1, [6, 9, 12][step]),
    dice.whole(2, [20, 25, 30][step]),
    ['焦点', '横坐标', '弦'][step],
  ],
  // The two ends of a focal chord have places adding up to at least 2f, with equality when the
  // chord is upright. The strict bound keeps the root in proves above 0.
  fit: (f, x, kind) => (kind === '弦' ? x > 2 * f : x !== f && x !== 2 * f),
  ask: (f, x, kind) => {
    const equation = `y² = ${4 * f}x`
    // All rows are built and kind selects one: questions, answer, working, slips. With f = 2, x =
    // 5 the point is 7 from the focus; the reverse question gives 7 and asks for 5; the chord with
    // place sum 5 is 9 long.
    const [stems, right, work, slips] = {
      焦点: [
        [
          `抛物线 ${equation} 上一点 M 的横坐标是 ${x}，求点 M 到焦点的距离。`,
          `点 M 在抛物线 ${equation} 上，横坐标是 ${x}，F 是焦点，求 |MF|。`,
        ],
        x + f,
        `点 M 到焦点的距离等于它到准线 x = ${-f} 的距离：${x} + ${f}`,
        [
          [x + 2 * f, '公式误用', '要加的是 p/2，不是 p。'],
          [x, '概念混淆', '这是点到 y 轴的距离，准线还在 y 轴的左边。'],
        ],
      ],
      横坐标: [
        [
          `抛物线 ${equation} 上一点 M 到焦点的距离是 ${x + f}，求点 M 的横坐标。`,
          `点 M 在抛物线 ${equation} 上，F 是焦点，|MF| = ${x + f}。点 M 的横坐标是多少？`,
        ],
        x,
        `点 M 到准线 x = ${-f} 的距离也是 ${x + f}，横坐标是 ${x + f} − ${f}`,
        [
          [x + f, '概念混淆', '这是点到准线的距离，不是到 y 轴的距离。'],
          [x + 2 * f, '负号/符号处理错误', '准线在 y 轴的左边，应减去 p/2。'],
        ],
      ],
      弦: [
        [
          `过抛物线 ${equation} 的焦点的直线与抛物线交于 A、B 两点，A、B 的横坐标之和是 ${x}，求 |AB|。`,
          `AB 是抛物线 ${equation} 的一条过焦点的弦，两端点的横坐标之和是 ${x}。这条弦长多少？`,
        ],
        x + 2 * f,
        `A、B 到焦点的距离分别等于它们到准线 x = ${-f} 的距离，相加得 ${x} + 2 × ${f}`,
        [
          [x + f, '步骤跳跃', '两个端点都要加 p/2。'],
          [x + 4 * f, '公式误用', `2p = ${4 * f}，要加的是 p。`],
        ],
      ],
    }[kind] as [string[], number, string, [number, string, string][]]
    return {
      content: stems,
      answer: right,
      ways: [`=${right}`, `答案是${right}`],
      keys: [[equation, `2p = ${4 * f}，焦点是 (${f}, 0)，准线是 x = ${-f}。`]],
      analysis: `<p>${work} = <b>${right}</b>。</p>`,
      slips,
      layers: [
        '利用抛物线的焦点和准线求距离或坐标。',
        '练习用定义转化抛物线上的距离。',
        '- 抛物线的定义\n- 易错：把 p 和 p/2 弄混',
        '抛物线上的点到焦点的距离，等于它到准线的距离。',
        `1. 由方程得准线 x = ${-f}。\n2. 把到焦点的距离换成到准线的距离。\n3. 得 **${right}**。`,
        '到准线的距离只和横坐标有关，所以换过去以后不用开平方。',
      ],
    }
  },
  // Measures with coordinates; a chord is found by its slope.
  proves: (answer, f, x, kind) => {
    const given = worthOf(answer)
    // Distance from the focus (f, 0) to the point of the curve above the given place, by
    // coordinates and not by the directrix.
    const far = (at: number) => Math.hypot(at - f, Math.sqrt(4 * f * at))
    if (kind === '焦点') return isSame(far(x), given)
    // Here the answer is itself a place, so it goes into far and has to return the distance stated
    // in the question.
    if (kind === '横坐标') return isSame(far(given), x + f)
    // The places of a focal chord's ends multiply to f², so with their sum x they solve t² − xt +
    // f² = 0. For f = 2, x = 5 the root is 3, the places are 4 and 1, and the distances 6 + 3 = 9.
    const root = Math.sqrt(x * x - 4 * f * f)
    return isSame(far((x + root) / 2) + far((x - root) / 2), given)
  },
})

drawn({
  id: 'm11m-chord-through-focus',
  topic: '抛物线',
  figures: (dice, step) => [
    2 * dice.whole(1, [4, 7, 10][step]),
    dice.whole(3, [12, 20, 30][step]),
    dice.pick(step ? ['弦', '中'] : ['弦']),
  ],
  // sum = p is the upright chord, whose slope proves could not compute. At sum = 2p the two wrong
  // chord lengths, sum and sum / 2 + p, would coincide.
  fit: (p, sum) => sum > p && sum !== 2 * p,
  few: 25,
  ask: (p, sum, kind) => {
    const isChord = kind === '弦'
    // Both variants use |AB| = sum + p, read in opposite directions. With p = 4, sum = 10 the
    // midpoint is at 5 and the chord is 14; the slips are 10 and 9 one way, 10 and 7 the other.
    return worked(
      [
        isChord
          ? `过抛物线 y² = ${2 * p}x 的焦点的直线与抛物线交于 A、B 两点，线段 AB 中点的横坐标是 ${sum / 2}。求 |AB|。`
          : `过抛物线 y² = ${2 * p}x 的焦点的直线与抛物线交于 A、B 两点，|AB| = ${sum + p}。求线段 AB 中点的横坐标。`,
      ],
      isChord ? [`2 × ${sum / 2} + ${p}`, sum + p, ''] : [`(${sum + p} − ${p}) ÷ 2`, sum / 2, ''],
      [['焦点', `A 到焦点的距离等于到准线 x = ${-p / 2} 的距离，B 也一样。`]],
      [
        [sum, '步骤跳跃', isChord ? `每个点到准线的距离比横坐标多 ${p / 2}。` : '这是横坐标之和，还要除以 2。'],
        [
          isChord ? neat(sum / 2 + p) : neat((sum + p) / 2),
          '公式误用',
          isChord ? '中点的横坐标乘 2，才是两点横坐标的和。' : `先要减去 ${p}。`,
        ],
      ],
      [
        '求过焦点的弦长，或者中点的位置。',
        '练习抛物线的定义。',
        '- 焦点弦\n- 易错：忘了准线的位置',
        'y² = 2px 上的点到焦点的距离是 x + p/2，所以 |AB| = x₁ + x₂ + p。',
        '到焦点的距离不好算，换成到准线的距离，只要看横坐标。',
      ],
    )
  },
  // By a line through the focus: the sum of the places is p(1 + 2/k²).
  proves: (answer, p, sum, kind) => {
    // Solves that relation for k. With p = 4, sum = 10, k² is 4/3, the ends are 2√21 apart in x,
    // and √(1 + k²) stretches this to a length of 14. For the midpoint variant, twice the answer
    // has to give sum.
    const slope = Math.sqrt((2 * p) / (sum - p))
    const root = Math.sqrt((sum / 2) ** 2 - (p / 2) ** 2)
    const long = 2 * root * Math.sqrt(1 + slope * slope)
    return kind === '弦' ? Math.abs(long - worthOf(answer)) < 1e-6 : isSame(2 * worthOf(answer), sum)
  },
})

drawn({
  id: 'm11w-round-the-earth',
  topic: '圆锥曲线的简单应用',
  figures: (dice, step) => [
    dice.whole(67, 90) * 100,
    dice.whole(92, 250) * 100,
    ['长', dice.pick(['长', '焦']), dice.pick(['焦', '率'])][step],
  ],
  // A difference divisible by 200 makes half and centre whole hundreds. At far = 3 × near, the two
  // wrong answers for the centre distance, far − near and half, would be equal.
  fit: (near, far) => (far - near) % 200 === 0 && far !== 3 * near && far !== 2 * near,
  ask: (near, far, kind) => {
    // The nearest distance is a − c and the farthest a + c, so their half sum is a and half
    // difference c. For 7000 and 9000 that is 8000 and 1000, with eccentricity 1/8.
    const [half, centre] = [(near + far) / 2, (far - near) / 2]
    const [asked, term, right, unit] = {
      长: ['半长轴长多少千米', `(${near} + ${far}) ÷ 2`, half, '千米'],
      焦: ['地心离椭圆的中心多少千米', `(${far} − ${near}) ÷ 2`, centre, '千米'],
      率: ['离心率是多少（写成最简分数）', `${centre} ÷ ${half}`, fraction(centre, half), ''],
    }[kind as '长' | '焦' | '率'] as [string, string, number | string, string]
    // The replacement only matters for the centre question, whose wording starts with the Earth's
    // centre and would otherwise read as "the orbit's Earth's centre".
    return worked(
      [
        `一颗卫星的轨道是椭圆，地心是它的一个焦点。卫星离地心最近时是 ${near} 千米，最远时是 ${far} 千米。轨道的${asked}？`.replace(
          '轨道的地心',
          '地心',
        ),
      ],
      [term, right, unit],
      [['最近', '最近的距离是 a − c，最远的距离是 a + c。']],
      [
        kind === '率'
          ? [fraction(near, far), '公式误用', '离心率是 c ÷ a，不是最近与最远的比。']
          : [
              kind === '长' ? near + far : far - near,
              '步骤跳跃',
              `这是${kind === '长' ? '长轴' : '两个焦点之间的距离'}，还要除以 2。`,
            ],
        kind === '率'
          ? [fraction(half, centre), '公式误用', '离心率是 c ÷ a，椭圆的离心率小于 1。']
          : [kind === '长' ? centre : half, '概念混淆', kind === '长' ? '这是半焦距 c。' : '这是半长轴 a。'],
      ],
      [
        '求卫星轨道的大小或形状。',
        '用椭圆描述卫星的轨道。',
        '- 椭圆的应用\n- 易错：把长轴当成半长轴',
        'a 是半长轴，c 是中心到焦点的距离；离心率 = c ÷ a。',
        '只要知道最近和最远的距离，整个轨道的形状就定下来了。',
      ],
    )
  },
  // Puts the orbit on an axis, the Earth at 0.
  proves: (answer, near, far, kind) => {
    // The ends of the long axis are at −near and far, so their middle is the centre and far −
    // middle is the half axis.
    const middle = (far - near) / 2
    const half = far - middle
    return isSame(worthOf(answer), { 长: half, 焦: middle, 率: middle / half }[kind as '长' | '焦' | '率'])
  },
})

drawn({
  id: 'm11-chord-middle',
  topic: '圆锥曲线的简单应用',
  // The middle of the chord in x²/a + y²/b = 1.
  figures: (dice, step) => [
    dice.whole(2, [9, 12, 16][step]) * 2,
    dice.whole(1, [9, 12, 16][step]),
    dice.whole(step ? -3 : 1, 3),
    dice.whole(1, 3),
  ],
  // The point has to lie inside the ellipse to be the middle of a chord. x ≠ 0 avoids a level
  // chord, a ≠ b keeps the swapped-denominators slip wrong, and the last condition rules out
  // slopes of 1 and −1.
  fit: (a, b, x, y) => a !== b && x !== 0 && (x * x) / a + (y * y) / b < 1 && Math.abs(b * x) !== Math.abs(a * y),
  few: 80,
  ask: (a, b, x, y) => {
    // a and b are the denominators themselves, not half axes, so neither is squared here. For a =
    // 8, b = 3 and M(1, 1) the slope is −3/8, with slips 3/8, −8/3 and 1.
    const right = fraction(-b * x, a * y)
    const equation = `x²/${a} + y²/${b} = 1`
    return {
      content: [
        `直线 l 与椭圆 ${equation} 交于 A、B 两点，线段 AB 的中点是 M(${x}, ${y})，求直线 l 的斜率 k。`,
        `椭圆 ${equation} 的一条弦以点 M(${x}, ${y}) 为中点，求这条弦所在直线的斜率 k。`,
      ],
      answer: `k = ${right}`,
      ways: [`k=${right}`, right],
      keys: [['中点', '两个端点的坐标之和，是中点坐标的 2 倍。']],
      analysis: `<p>把 A、B 的坐标分别代入椭圆方程，相减，得 (x₁ + x₂)(x₁ − x₂)/${a} + (y₁ + y₂)(y₁ − y₂)/${b} = 0。代入 x₁ + x₂ = ${2 * x}，y₁ + y₂ = ${2 * y}，斜率 (y₁ − y₂)/(x₁ − x₂) = <b>${right}</b>。</p>`,
      slips: [
        [`k = ${fraction(b * x, a * y)}`, '负号/符号处理错误', '把一项移到等号另一边时，忘了变号。'],
        [`k = ${fraction(-a * x, b * y)}`, '公式误用', `x² 下面是 ${a}，y² 下面是 ${b}，两个分母用反了。`],
        [`k = ${fraction(y, x)}`, '概念混淆', '这是原点与中点连线的斜率。'],
      ],
      layers: [
        '已知椭圆的弦的中点，求弦的斜率。',
        '练习用坐标研究直线与椭圆。',
        '- 点差法\n- 易错：漏了负号，或者分母用反',
        '两个端点都满足椭圆方程，两式相减就出现斜率和中点。',
        `1. 代入两个端点，相减。\n2. 代入中点坐标。\n3. 斜率是 **${right}**。`,
        '相减以后常数 1 消去了，所以不必求出两个端点。',
      ],
    }
  },
  // Puts the line into the equation: its roots have to lie equally far from the middle.
  proves: (answer, a, b, x, y) => {
    const k = worthOf(answer)
    const rest = y - k * x
    // Substituting y = kx + rest gives (b + ak²)x² + 2ak·rest·x + … = 0. The left side is the sum
    // of its roots, which has to be twice the middle's x.
    return isSame((-2 * a * k * rest) / (b + a * k * k), 2 * x)
  },
})

drawn({
  id: 'm11m-bowl-and-bridge',
  topic: '圆锥曲线的简单应用',
  figures: (dice, step) => [
    dice.whole(1, [6, 10, 15][step]) * 2,
    dice.whole(1, [6, 10, 15][step]),
    dice.pick(['灯', '桥']),
  ],
  // The lamp needs a whole focal distance, half² ÷ (4 × deep). For the bridge, p = half² ÷ (2 ×
  // deep) comes out whole or with a half, and the arch is wider than it is deep.
  fit: (half, deep, kind) =>
    kind === '灯' ? (half * half) % (4 * deep) === 0 : (half * half) % deep === 0 && half > deep && deep > 1,
  few: 10,
  ask: (half, deep, kind) => {
    // The rim point (deep, half) gives 2p = half²/deep, and the focus is at p/2. With half = 12,
    // deep = 3 the answer is 12; the slips are 24 (p itself) and 48.
    if (kind === '灯')
      return worked(
        [
          `探照灯反射镜的轴截面是抛物线的一部分，灯口的直径是 ${2 * half} 厘米，深 ${deep} 厘米。灯泡放在焦点处，它离镜面的顶点多少厘米？`,
        ],
        [`${half}² ÷ (4 × ${deep})`, (half * half) / (4 * deep), '厘米'],
        [['焦点', `以顶点为原点，抛物线 y² = 2px 经过点 (${deep}, ${half})。`]],
        [
          [(half * half) / (2 * deep), '步骤跳跃', '这是 p，焦点到顶点的距离是 p/2。'],
          [(half * half) / deep, '公式误用', '漏除了系数 4。'],
        ],
        [
          '由反射镜的大小求焦点的位置。',
          '用抛物线的方程解决实际问题。',
          '- 抛物线的应用\n- 易错：把 p 当成焦点到顶点的距离',
          `${half}² = 2p × ${deep}，焦点到顶点的距离是 p/2。`,
          '从焦点发出的光，经抛物线反射后互相平行，所以灯泡要放在焦点。',
        ],
      )
    // Here p itself is asked for, so the divisor is 2 × deep. With half = 12, deep = 3 it is 24;
    // using the whole width gives 96, and forgetting the 2 gives 48.
    return worked(
      [
        `抛物线形拱桥，水面离拱顶 ${deep} 米时，水面宽 ${2 * half} 米。以拱顶为原点，对称轴为 y 轴，向上为正，抛物线的方程是 x² = −2py。求 p 的值。`,
      ],
      [`${half}² ÷ (2 × ${deep})`, (half * half) / (2 * deep), ''],
      [['以拱顶为原点', `水面的一端是点 (${half}, −${deep})。`]],
      [
        [(2 * half * 2 * half) / (2 * deep), '审题错误', '水面宽的一半才是横坐标。'],
        [(half * half) / deep, '计算错误', '还要除以 2。'],
      ],
      [
        '建立坐标系，求拱桥所在抛物线的方程。',
        '用抛物线的方程解决实际问题。',
        '- 拱桥问题\n- 易错：用了整个水面的宽',
        `点 (${half}, −${deep}) 在抛物线上：${half}² = 2p × ${deep}。`,
        '原点选在拱顶，方程最简单，只剩一个未知的数。',
      ],
    )
  },
  proves: (answer, half, deep, kind) => {
    // For the lamp, half = 12, deep = 3 and an answer of 12 put the rim √(144 + 81) = 15 from the
    // focus, equal to 3 + 12. For the bridge, the water's edge has to satisfy x² = −2py.
    const value = worthOf(answer)
    // The distance to the focus equals that to the other side of the vertex.
    if (kind === '灯') return isSame(Math.hypot(half, deep - value), deep + value)
    return isSame(half * half, 2 * value * deep)
  },
})
