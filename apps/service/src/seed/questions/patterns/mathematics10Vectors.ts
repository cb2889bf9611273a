// Vectors, triangles and complex numbers of year 10's spring, asked in a third way.
import { fraction, gcd, isSame, neat, plus, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { worked } from '../worked.ts'

/**
 * The values listed by figures are taken by position: fit and ask name them in the same order, and
 * proves names them after the answer. A figure that is added or moved has to change in all of
 * these together.
 */
const { drawn } = patternsFor('数学', 'senior')

/** "a", "−2a", "3a" */
const times = (count: number, name: string) => `${count === 1 ? '' : count === -1 ? '−' : count}${name}`

drawn({
  id: 'm10v-on-one-line',
  topic: '向量的线性运算',
  // Lists indexed by step have three entries, so step is 0, 1 or 2. Negative figures come in only
  // from step 1.
  figures: (dice, step) => [
    dice.whole(1, [3, 5, 7][step]),
    dice.whole(1, [5, 7, 9][step]) * dice.pick(step ? [1, -1] : [1]),
    dice.whole(2, [3, 4, 5][step]) * dice.pick(step ? [1, -1] : [1]),
  ],
  // The second vector is so many times the first.
  fit: (one, other, by) =>
    Math.abs(one) !== Math.abs(other) && Math.abs(by * one * one) !== Math.abs(other * other * by),
  few: 16,
  ask: (one, other, by) => {
    // With one = 2, other = 3 and by = 2 the vectors are 2a + 3b and 4a + kb, so k = 6, and the
    // additive slip is 3 + 4 − 2 = 5. That slip meets the answer only if one equals other or by is
    // 1, which fit and the range of by rule out.
    const right = other * by
    return worked(
      [
        `向量 a 和 b 不共线。已知向量 ${times(one, 'a')}${plus(other, 'b')} 与 ${times(one * by, 'a')} + kb 共线，求 k 的值。`,
      ],
      [`${other < 0 ? `(${other})` : other} × ${by < 0 ? `(${by})` : by}`, right, ''],
      [['不共线', `两个向量共线，a 的系数变为 ${by} 倍，b 的系数也要变为 ${by} 倍。`]],
      [
        [-right, '负号/符号处理错误', '看清两个系数的符号。'],
        [other + one * by - one, '概念混淆', '共线时系数成比例，不是增加同样多。'],
      ],
      [
        '由共线求系数。',
        '练习向量共线的条件。',
        '- 共线向量\n- 易错：把成倍当成相加',
        '两个非零向量共线，其中一个就是另一个的若干倍。',
        '方向相同或相反，只是长短不同，所以每个部分都按同一个倍数变化。',
      ],
    )
  },
  // With two real vectors: the cross product is 0.
  proves: (answer, one, other, by) => {
    // Puts (2, 1) for a and (1, 3) for b, which are not parallel. In the case of k = 6, 2a + 3b
    // becomes (7, 11) and 4a + 6b becomes (14, 22), and 7 × 22 = 11 × 14.
    const at = (a: number, b: number) => [2 * a + b, a + 3 * b]
    const [first, second] = [at(one, other), at(one * by, worthOf(answer))]
    return isSame(first[0] * second[1], first[1] * second[0])
  },
})

drawn({
  id: 'm10v-product-with-a-sum',
  topic: '向量的数量积',
  // The length of b is doubled so that half of a × b, which the cosines 1/2 and −1/2 call for,
  // stays whole.
  figures: (dice, step) => [
    dice.whole(1, [5, 7, 9][step]),
    dice.whole(1, [6, 8, 9][step]) * 2,
    step ? dice.whole(1, 3) * dice.pick([1, -1]) : 1,
    dice.pick([60, 120]),
  ],
  few: 50,
  ask: (a, b, count, angle) => {
    // For a = 3, b = 4, count = 2 and 120° the product is −6, so the answer is 9 − 12 = −3.
    const product = (a * b * (angle === 60 ? 1 : -1)) / 2
    const right = a * a + count * product
    return worked(
      [`已知 |a| = ${a}，|b| = ${b}，a 与 b 的夹角是 ${angle}°。求 a·(a${plus(count, 'b')}) 的值。`],
      [`${a}²${plus(count * product)}`, right, ''],
      [[`夹角是 ${angle}°`, `a·b = ${a} × ${b} × cos ${angle}° = ${product}，a·a = ${a * a}。`]],
      [
        [a * a + count * a * b, '公式误用', '数量积还要乘夹角的余弦。'],
        [
          a * a - count * product,
          '负号/符号处理错误',
          `cos ${angle}° 是${angle === 60 ? '正' : '负'}数，再看清括号里的符号。`,
        ],
      ],
      [
        '求数量积。',
        '练习数量积的运算律。',
        '- 向量的数量积\n- 易错：漏乘夹角的余弦',
        'a·b = |a||b|cos θ，a·a = |a|²；数量积也能去括号。',
        '先去括号，再把每个数量积分别求出来。',
      ],
    )
  },
  proves: (answer, a, b, count, angle) => {
    const turned = (angle * Math.PI) / 180
    return isSame(worthOf(answer), a * (a + count * b * Math.cos(turned)))
  },
})

drawn({
  id: 'm10v-three-points-in-line',
  topic: '向量基本定理与坐标表示',
  figures: (dice, step) => [
    dice.whole(-5, 5),
    dice.whole(-5, 5),
    dice.whole(1, [2, 3, 4][step]),
    dice.whole(1, [5, 6, 7][step]) * dice.pick([1, -1]),
    dice.whole(2, 4) * dice.pick(step ? [1, -1] : [1]),
  ],
  // A y of 0 would make the first slip, up × by, equal to the answer.
  fit: (_x, y, right, up, by) =>
    gcd(right, up) === 1 && y !== 0 && Math.abs(right) !== Math.abs(up) && y + up * by !== up * by,
  ask: (x, y, right, up, by) => {
    // From A(1, 2) with right = 2, up = 3 and by = 2 come B(3, 5) and C(5, m), so m = 2 + 6 = 8.
    const found = y + up * by
    return worked(
      [`点 A(${x}, ${y})、B(${x + right}, ${y + up})、C(${x + right * by}, m) 在同一条直线上。求 m 的值。`],
      [`${y}${plus(up * by)}`, found, ''],
      [['同一条直线', `向量 AB = (${right}, ${up})，AC = (${right * by}, m${plus(-y)})，它们共线。`]],
      [
        [up * by, '步骤跳跃', `这是 m${plus(-y)} 的值，还要求 m。`],
        [y - up * by, '负号/符号处理错误', '用终点的坐标减去起点的坐标。'],
      ],
      [
        '由三点共线求坐标。',
        '练习向量共线的坐标表示。',
        '- 共线向量的坐标\n- 易错：坐标相减的顺序弄反',
        '(x₁, y₁) 和 (x₂, y₂) 共线，x₁y₂ = x₂y₁。',
        '从同一点出发的两个向量共线，三个点就在一条直线上。',
      ],
    )
  },
  // The triangle of the three has no area.
  proves: (answer, x, y, right, up, by) => {
    const m = worthOf(answer)
    const [bx, byUp, cx] = [x + right, y + up, x + right * by]
    // The figures are whole numbers, so the sum can be compared with 0 exactly: 1 × (5 − 8) + 3 ×
    // (8 − 2) + 5 × (2 − 5) = 0.
    return x * (byUp - m) + bx * (m - y) + cx * (y - byUp) === 0
  },
})

drawn({
  id: 'm10v-area-by-two-sides',
  topic: '余弦定理与正弦定理',
  // The middle entry rolls the dice at every step, even where its result is not used, because the
  // whole list is built before step picks from it.
  figures: (dice, step) => [
    dice.whole(3, [12, 20, 30][step]),
    dice.whole(3, [12, 20, 30][step]),
    dice.pick([30, 150]),
    ['面', dice.pick(['面', '边']), '边'][step],
  ],
  // A side of 4 would make the area equal to the other side, so one number would stand for two
  // things in the question.
  fit: (one, other) => one !== other && one !== 4 && other !== 4,
  ask: (one, other, angle, kind) => {
    // Half the product times a sine of 1/2 is a quarter of it: sides 6 and 10 give 15. The reverse
    // question starts from 15 and 6 and gets back 15 × 2 ÷ 3 = 10.
    const area = neat((one * other) / 4)
    const isArea = kind === '面'
    return worked(
      isArea
        ? [`在△ABC 中，AB = ${one}，AC = ${other}，A = ${angle}°。求△ABC 的面积。`]
        : [`△ABC 的面积是 ${area}，AB = ${one}，A = ${angle}°。求 AC 的长。`],
      isArea ? [`${one} × ${other} × 1/2 ÷ 2`, area, ''] : [`${area} × 2 ÷ (${one} × 1/2)`, other, ''],
      [[`A = ${angle}°`, `sin ${angle}° = 1/2。`]],
      [
        isArea
          ? [neat((one * other) / 2), '公式误用', `还要乘 sin ${angle}°。`]
          : [neat(other / 2), '公式误用', `还要除以 sin ${angle}°。`],
        isArea
          ? [one * other, '步骤跳跃', `这只是两条边的积。`]
          : [Number((area / one).toFixed(2)), '步骤跳跃', '面积公式里还有 1/2 和正弦。'],
      ],
      [
        '由两边和夹角求面积，或者反过来。',
        '练习三角形的面积公式。',
        '- 三角形的面积\n- 易错：漏乘 1/2 或正弦',
        '三角形的面积 = 两边的积 × 夹角的正弦 ÷ 2。',
        '一条边乘夹角的正弦，就是另一条边上的高。',
      ],
    )
  },
  // By the height over AB.
  proves: (answer, one, other, angle, kind) => {
    const found = worthOf(answer)
    const high = (kind === '面' ? other : found) * Math.sin((angle * Math.PI) / 180)
    return isSame((one * high) / 2, kind === '面' ? found : (one * other) / 4)
  },
})

drawn({
  id: 'm10v-divided-by-a-complex',
  topic: '复数的运算',
  figures: (dice, step) => [
    dice.whole(-6, 7),
    dice.whole(-6, 7),
    dice.whole(1, [1, 2, 3][step]),
    dice.whole(1, [2, 3, 4][step]) * dice.pick([1, -1]),
    dice.pick(['实部', '虚部']),
  ],
  // Parts of equal size would blur the slip that gives the other part of z. The last two
  // conditions keep both parts of the dividend from vanishing.
  fit: (p, q, c, d) => p !== 0 && q !== 0 && p !== q && p !== -q && p * c - q * d !== 0 && p * d + q * c !== 0,
  // The quotient is drawn first and the dividend built from it, so the division comes out whole.
  // For z = 3 + 2i and the divisor 1 + 2i the dividend is −1 + 8i; the real part is then (−1 + 16)
  // ÷ 5 = 3.
  ask: (p, q, c, d, kind) => {
    // (p + qi)(c + di) is what is divided.
    const [a, b] = [p * c - q * d, p * d + q * c]
    const size = c * c + d * d
    const isReal = kind === '实部'
    const right = isReal ? p : q
    const top = isReal ? a * c + b * d : b * c - a * d
    return worked(
      [`复数 z = (${a}${plus(b, 'i')}) ÷ (${c}${plus(d, 'i')})。求 z 的${kind}。`],
      [`${top} ÷ ${size}`, right, ''],
      [['÷', `分子和分母同乘 ${c}${plus(-d, 'i')}，分母变为 ${c}² + ${Math.abs(d)}² = ${size}。`]],
      [
        [isReal ? q : p, '审题错误', `这是 z 的${isReal ? '虚部' : '实部'}。`],
        [top, '步骤跳跃', `还要除以 ${size}。`],
      ],
      [
        `求商的${kind}。`,
        '练习复数的除法。',
        '- 复数的除法\n- 易错：忘了除以分母的模的平方',
        '分子和分母同乘分母的共轭复数，分母就变成实数。',
        `和分母有理化一样，先把分母变简单；这里 z = ${fraction(p, 1)}${plus(q, 'i')}。`,
      ],
    )
  },
  // What comes out, times the divisor, is the dividend again.
  proves: (answer, p, q, c, d, kind) => {
    // The part that was not asked for is filled in from the figures, so both parts of the product
    // can be tested.
    const found = worthOf(answer)
    const [real, unreal] = kind === '实部' ? [found, q] : [p, found]
    return real * c - unreal * d === p * c - q * d && real * d + unreal * c === p * d + q * c
  },
})
