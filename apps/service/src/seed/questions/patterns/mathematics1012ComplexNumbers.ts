/*
 * Registers senior maths question patterns on complex numbers: telling kinds apart, modulus and
 * conjugate, products, powers of i, quotients. In each pattern, figures draws a tuple for a step
 * from 0 to 2, and fit (where present), ask and proves take that tuple apart by position, so its
 * order has to change in all of them together. ask turns the tuple into wording, the right answer
 * and typical wrong ones. proves gets the answer with the same figures and confirms it by a
 * different route from the one ask used.
 */
import { fraction, inBrackets, isSame, plus, TRIPLES, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

const { drawn } = patternsFor('数学', 'senior')

drawn({
  id: 'm10-purely-imaginary',
  topic: '复数的概念',
  // (m − p)(m − q) + (m − p)i
  figures: (dice, step) => [dice.whole(step ? -9 : 1, [9, 9, 12][step]), dice.whole(step ? -9 : 1, [9, 9, 12][step])],
  // With p = q the only root would also kill the imaginary part, leaving no valid m. A zero
  // product or sum would print an empty term such as "0m", and p = −q would make both wrong
  // answers the same.
  fit: (p, q) => p !== q && p * q !== 0 && p + q !== 0,
  few: 60,
  ask: (p, q) => {
    // Drops a coefficient of 1: p = 2, q = −3 gives "1m", shown as "m". The lookbehind keeps 11m
    // from turning into "1m".
    const number = `z = (m² + ${-(p + q)}m + ${p * q}) + (m + ${-p})i`.replace(/(?<!\d)1m/, 'm')
    return {
      content: [`复数 ${number} 是纯虚数，求实数 m 的值。`, `实数 m 取什么值时，复数 ${number} 是纯虚数？`],
      answer: `m = ${q}`,
      ways: [`m=${q}`, q],
      keys: [['纯虚数', '实部等于 0，虚部不等于 0。']],
      analysis: `<p>实部等于 0，得 m = ${p} 或 m = ${q}。m = ${p} 时虚部也是 0，z 是实数，舍去。<b>m = ${q}</b>。</p>`,
      slips: [
        [`m = ${p}`, '推理不严谨', '这时虚部是 0，z 不是纯虚数。'],
        [`m = ${-q}`, '负号/符号处理错误', '由因式求根时要变号。'],
      ],
      layers: [
        '由复数是纯虚数，求参数的值。',
        '练习给复数分类。',
        '- 纯虚数\n- 易错：忘了虚部不能是 0',
        '复数 a + bi 中，b = 0 时是实数；a = 0 且 b 不为 0 时是纯虚数。',
        `1. 令实部为 0，得两个值。\n2. 检验虚部。\n3. **m = ${q}**。`,
        '实部和虚部都是 0 的复数就是 0，它是实数。',
      ],
    }
  },
  // Puts m back into the real part, which is exact with whole numbers, and refuses p because the
  // imaginary part m − p vanishes there.
  proves: (answer, p, q) => {
    const m = worthOf(answer)
    return m * m - (p + q) * m + p * q === 0 && m !== p
  },
})

drawn({
  id: 'm10s-length-of-a-number',
  topic: '复数的概念',
  // A scaled triple keeps the modulus whole: 3, 4, 5 with times = 2 gives 6, 8 and 10. The signs
  // are drawn separately, so every quadrant can occur. Step 0 asks only for the modulus.
  figures: (dice, step) => {
    const [a, b, c] = dice.pick(TRIPLES.slice(0, 2 + step))
    const times = dice.whole(1, 4)
    const [x, y] = dice.chance(0.5) ? [a, b] : [b, a]
    return [
      x * times * dice.pick([1, -1]),
      y * times * dice.pick([1, -1]),
      c * times,
      dice.pick(step ? ['模', '象'] : ['模']),
    ]
  },
  few: 40,
  ask: (x, y, long, kind) => {
    const z = `${x} + ${y}i`
    if (kind === '象') {
      // Assumes that neither coordinate is 0, which holds because both are non-zero multiples of a
      // triple's legs.
      const nameOf = (a: number, b: number) =>
        b > 0 ? (a > 0 ? '第一象限' : '第二象限') : a > 0 ? '第四象限' : '第三象限'
      const right = nameOf(x, -y)
      const others = ['第一象限', '第二象限', '第三象限', '第四象限'].filter((one) => one !== right)
      const own = nameOf(x, y)
      // y is not 0, so z and its conjugate lie in different quadrants and own is among the three
      // others. Two candidates remain, hence the "!".
      const rest = others.find((one) => one !== own)!
      return choiceRow('概念混淆', [
        '判断共轭复数对应的点在哪里。',
        '理解复数的几何意义。',
        '- 共轭复数\n- 易错：忘了取共轭',
        'a + bi 的共轭复数是 a − bi，对应的点是 (a, −b)。',
        '共轭复数对应的点关于实轴对称。',
      ])(
        `复数 z = ${z} 的共轭复数，在复平面内对应的点在第几象限？`,
        '共轭复数',
        `虚部变号，对应的点是 (${x}, ${-y})。`,
        right,
        `横坐标 ${x}，纵坐标 ${-y}。`,
        own,
        '这是 z 对应的点所在的象限。',
        rest,
        '看清实部和虚部的符号。',
      )
    }
    // For 6 and −8 the answer is 10, and the wrong ones are 14 (sum of absolute values) and 100
    // (root not taken).
    return worked(
      [`求复数 z = ${z} 的模。`, `复数 ${z} 在复平面内对应的点，到原点的距离是多少？`],
      [`√(${Math.abs(x)}² + ${Math.abs(y)}²)`, long, ''],
      [[z, `对应的点是 (${x}, ${y})。`]],
      [
        [Math.abs(x) + Math.abs(y), '公式误用', '模是平方和的算术平方根，不是绝对值的和。'],
        [long * long, '步骤跳跃', '还要开平方。'],
      ],
      [
        '求复数的模。',
        '理解模的几何意义。',
        '- 复数的模\n- 易错：忘了开平方',
        '|a + bi| = √(a² + b²)。',
        '模就是对应的点到原点的距离，所以能用勾股定理来算。',
      ],
    )
  },
  proves: (answer, x, y, _, kind) => {
    if (kind === '模') return Math.abs(Math.hypot(x, y) - worthOf(answer)) < 1e-9
    // Adding 360 before the remainder moves negative angles into 0 to 360. For z = 3 + 4i the
    // conjugate is at about −53°, so 307°, index 3, the fourth quadrant.
    const turned = ((Math.atan2(-y, x) * 180) / Math.PI + 360) % 360
    return answer === ['第一象限', '第二象限', '第三象限', '第四象限'][Math.floor(turned / 90)]
  },
})

const complex = (real: number, imaginary: number) => `${real} + ${imaginary}i`.replace(/(?<!\d)1i/, 'i')

drawn({
  id: 'm10-complex-product',
  topic: '复数的运算',
  figures: (dice, step) => {
    const one = () => dice.whole(step ? -6 : 1, [5, 6, 9][step])
    return [one(), one(), one(), one(), dice.pick(['实部', '虚部'])]
  },
  // If b * d were 0, the sign slip a * c + b * d would equal the right real part; a zero a * d or
  // b * c spoils the imaginary slips likewise.
  fit: (a, b, c, d) => a * b * c * d !== 0,
  ask: (a, b, c, d, part) => {
    // (2 + 3i)(4 + 5i) gives 8 − 15 = −7 and 10 + 12 = 22.
    const [real, imaginary] = [a * c - b * d, a * d + b * c]
    const right = part === '实部' ? real : imaginary
    const product = `(${complex(a, b)})(${complex(c, d)})`
    return {
      content: [`复数 z = ${product}，求 z 的${part}。`, `计算 ${product}，结果的${part}是多少？`],
      answer: right,
      ways: [`${part}是${right}`, `${part}为${right}`],
      keys: [[part, part === '实部' ? 'i² = −1，两个虚部的积也进入实部。' : '虚部是 i 前面的实数，不带 i。']],
      analysis: `<p>展开，再用 i² = −1，实部是 ${a * c} − ${inBrackets(b * d)} = ${real}，虚部是 ${a * d} + ${inBrackets(b * c)} = ${imaginary}。${part}是 <b>${right}</b>。</p>`,
      slips: [
        [
          part === '实部' ? a * c + b * d : a * d - b * c,
          '负号/符号处理错误',
          part === '实部' ? 'i² = −1，不是 1。' : '虚部的两项是相加的。',
        ],
        [part === '实部' ? a * c : b * d, '公式误用', '要像多项式那样逐项相乘。'],
        [part === '实部' ? imaginary : real, '概念混淆', '实部和虚部弄反了。'],
      ],
      layers: [
        `求两个复数的积的${part}。`,
        '练习复数的乘法。',
        '- 复数的乘法\n- 易错：i² 的符号',
        '复数相乘，像多项式那样展开，再把 i² 换成 −1。',
        `1. 逐项相乘。\n2. 合并实部和虚部。\n3. ${part}是 **${right}**。`,
        '复数的运算律和实数一样，只多了一条 i² = −1。',
      ],
    }
  },
  // By lengths and angles.
  proves: (answer, a, b, c, d, part) => {
    // Lengths multiply and angles add. The sum may pass π, which cosine and sine don't mind, but
    // the result is a rounded float, hence isSame.
    const [length, turn] = [Math.hypot(a, b) * Math.hypot(c, d), Math.atan2(b, a) + Math.atan2(d, c)]
    return isSame(worthOf(answer), length * (part === '实部' ? Math.cos(turn) : Math.sin(turn)))
  },
})

drawn({
  id: 'm10s-powers-of-i',
  topic: '复数的运算',
  figures: (dice, step) => [dice.whole([2, 9, 50][step], [45, 90, 2030][step])],
  few: 40,
  ask: (power) => {
    const names = ['1', 'i', '−1', '−i']
    // The remainder is the index: 7 leaves 3, so −i. Two places on is the opposite value, i, and
    // one place on is 1, so the three choices always differ.
    const right = names[power % 4]
    const wrong = names[(power + 2) % 4]
    const other = names[(power + 1) % 4]
    return choiceRow('负号/符号处理错误', [
      '求虚数单位的幂。',
      '练习找 i 的幂的规律。',
      '- i 的幂\n- 易错：余数看错',
      'i² = −1，i³ = −i，i⁴ = 1，以后每 4 次重复。',
      '在复平面内，乘 i 就是绕原点旋转 90°，转 4 次回到原来的位置。',
    ])(
      `i 的 ${power} 次方等于多少？（i 是虚数单位）`,
      `${power} 次方`,
      `${power} 除以 4，余 ${power % 4}。`,
      right,
      `每 4 次重复一次，余 ${power % 4}，等于 i 的 ${power % 4} 次方。`,
      wrong,
      '符号弄反了：i² = −1。',
      other,
      `余数是 ${power % 4}，再数一次。`,
    )
  },
  // Turns by a right angle each time.
  proves: (answer, power) => {
    let [x, y] = [1, 0]
    // Multiplying by i sends (x, y) to (−y, x). Both new values are computed before either is
    // assigned. One coordinate stays 0 throughout, so testing y first is enough to name the
    // result.
    for (let time = 0; time < power; time++) [x, y] = [0 - y, x]
    return answer === (y ? (y > 0 ? 'i' : '−i') : x > 0 ? '1' : '−1')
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
  // p = q would make the "wrong part" slip correct. The last two conditions keep both terms of the
  // printed dividend non-zero.
  fit: (p, q, c, d) => p !== 0 && q !== 0 && p !== q && p !== -q && p * c - q * d !== 0 && p * d + q * c !== 0,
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
    const found = worthOf(answer)
    // The answer supplies only the asked part; the other one comes from the figures.
    const [real, unreal] = kind === '实部' ? [found, q] : [p, found]
    return real * c - unreal * d === p * c - q * d && real * d + unreal * c === p * d + q * c
  },
})
