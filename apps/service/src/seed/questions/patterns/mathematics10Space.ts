/*
 * Registers question patterns for senior mathematics on vectors, triangles, complex numbers and
 * solid geometry. In a drawn pattern, figures picks a tuple of numbers or words from the dice for
 * a difficulty step, fit says whether that tuple may be used, and ask turns it into wording,
 * answer, likely slips and layered explanations. Then proves takes the answer with the same tuple
 * and confirms it by another route. The three functions receive the tuple by position, so a change
 * of order in figures must be repeated in the others. Listed patterns have no figures or proof:
 * their facts stand ready in rows of cells separated by bars.
 */
import { fraction, inBrackets, isSame, TURNED_TRIPLES, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'

/**
 * Both functions are bound to the same subject and level. Patterns given to drawn compute their
 * questions, while those given to listed supply a text table and one function that receives the
 * cells of a row.
 */
const { drawn, listed } = patternsFor('数学', 'senior')

// The angles 60° and 120° have the cosines 1/2 and −1/2, which keeps 2a·b, and with it the squared
// length, a whole number.
drawn({
  id: 'm10-vector-product-length',
  topic: '向量的数量积',
  // |a|, |b| with an angle of 60° or 120°, and |a + b|² or |a − b|²
  figures: (dice, step) => [
    dice.whole(1, [6, 9, 12][step]),
    dice.whole(1, [6, 9, 12][step]),
    step ? dice.pick([60, 120]) : 60,
    step === 2 ? dice.pick(['+', '−']) : '+',
  ],
  // Equal lengths would turn the slip (a − b)² into 0 and let a² + b² − ab collapse to plain a².
  fit: (a, b) => a !== b,
  few: 30,
  ask: (a, b, angle, sign) => {
    // Holds 2a·b, not a·b: twice the cosine is 1 or −1, so no half appears. The texts below
    // therefore print dot / 2 as the product itself. For a = 3, b = 4 and 60° dot is 12, and a·b
    // is 6.
    const dot = (angle === 60 ? 1 : -1) * a * b
    // With those figures a plus sign gives 9 + 16 + 12 = 37 and a minus sign 9 + 16 − 12 = 13. The
    // third slip is the result for the opposite sign.
    const right = a * a + b * b + (sign === '+' ? dot : -dot)
    const sum = `|a ${sign} b|²`
    // Each slip holds a wrong answer, the kind of mistake and its explanation. None of the three
    // can equal the answer here, because both lengths are at least 1 and the middle term is
    // therefore never 0.
    return {
      content: [
        `向量 a、b 的夹角是 ${angle}°，|a| = ${a}，|b| = ${b}。求 ${sum} 的值。`,
        `已知 |a| = ${a}，|b| = ${b}，向量 a 与 b 的夹角是 ${angle}°，那么 ${sum} 等于多少？`,
      ],
      answer: right,
      ways: [`原式=${right}`, `=${right}`],
      keys: [[`${angle}°`, `cos ${angle}° = ${angle === 60 ? '1/2' : '−1/2'}。`]],
      analysis: `<p>a·b = ${a} × ${b} × cos ${angle}° = ${dot / 2}。${sum} = ${a * a} + ${b * b} ${sign} 2 × ${inBrackets(dot / 2)} = <b>${right}</b>。</p>`,
      slips: [
        [a * a + b * b, '公式误用', '漏了中间的 2a·b。'],
        [sign === '+' ? (a + b) ** 2 : (a - b) ** 2, '概念混淆', '两个向量不在同一条直线上，长度不能直接相加减。'],
        [a * a + b * b - (sign === '+' ? dot : -dot), '负号/符号处理错误', '中间一项的符号弄反了。'],
      ],
      layers: [
        '由两个向量的模和夹角，求它们的和或差的模的平方。',
        '练习用数量积求模。',
        '- 向量的数量积\n- 易错：漏了中间一项',
        '数量积等于两个模的积再乘夹角的余弦；向量的平方等于模的平方。',
        `1. a·b = ${dot / 2}。\n2. 展开平方。\n3. 得 **${right}**。`,
        '展开以后，其实就是余弦定理。',
      ],
    }
  },
  // Lays a along the axis and adds by coordinates.
  proves: (answer, a, b, angle, sign) => {
    const turn = (angle * Math.PI) / 180
    const way = sign === '+' ? 1 : -1
    // The vector b ends at (b cos, b sin). The sign is applied to the first coordinate alone,
    // since the second is squared and would lose it anyway. Sine and cosine are rounded, hence
    // isSame instead of a strict comparison.
    return isSame(worthOf(answer), (a + way * b * Math.cos(turn)) ** 2 + (b * Math.sin(turn)) ** 2)
  },
})

drawn({
  id: 'm10-parallel-vectors',
  topic: '向量基本定理与坐标表示',
  figures: (dice, step) => {
    // The first step draws from 1 upwards. Later steps start at −9, so a zero can turn up, which
    // fit has to reject.
    const one = () => dice.whole(step ? -9 : 1, [6, 9, 12][step])
    return [one(), one(), one(), dice.pick(['平行', '垂直'])]
  },
  // Nonzero figures keep both divisions in ask possible, and the remainder test makes the
  // requested m whole, which the sign slip needs because Number cannot read text such as 3/2. If
  // |x| and |y| were equal, the two solutions would be opposite numbers and both slips would show
  // the same value.
  fit: (x, y, u, how) =>
    x * y * u !== 0 && Math.abs(x) !== Math.abs(y) && (how === '平行' ? (y * u) % x === 0 : (x * u) % y === 0),
  few: 40,
  ask: (x, y, u, how) => {
    // Both conditions are solved, whichever is asked: xm − yu = 0 gives m = yu/x, and xu + ym = 0
    // gives m = −xu/y. For a = (2, 3) and b = (4, m) these are 6 and −8/3.
    const [parallel, upright] = [fraction(y * u, x), fraction(-x * u, y)]
    // The solution of the condition that was not asked becomes the first slip. It may be a
    // fraction, since fit tests only the requested one for divisibility.
    const [right, other] = how === '平行' ? [parallel, upright] : [upright, parallel]
    // Used in both the analysis and the numbered steps. The leading x needs no brackets; y and u
    // follow an operator and may be negative.
    const condition =
      how === '平行'
        ? `${x} × m − ${inBrackets(y)} × ${inBrackets(u)} = 0`
        : `${x} × ${inBrackets(u)} + ${inBrackets(y)} × m = 0`
    return {
      content: [
        `已知向量 a = (${x}, ${y})，b = (${u}, m)，a 与 b ${how}，求 m 的值。`,
        `m 取什么值时，向量 a = (${x}, ${y}) 与 b = (${u}, m) ${how}？`,
      ],
      answer: `m = ${right}`,
      ways: [`m=${right}`, right],
      keys: [[how, how === '平行' ? '坐标交叉相乘，积相等。' : '对应坐标相乘，和为 0。']],
      analysis: `<p>两个向量${how}，所以 ${condition}，<b>m = ${right}</b>。</p>`,
      slips: [
        [`m = ${other}`, '概念混淆', '平行和垂直的条件弄混了。'],
        [`m = ${-Number(right)}`, '负号/符号处理错误', '移项时符号弄错了。'],
      ],
      layers: [
        `由两个向量${how}，求一个坐标。`,
        '练习平行和垂直的坐标条件。',
        '- 向量的坐标表示\n- 易错：把两个条件弄混',
        '(x₁, y₁) 与 (x₂, y₂) 平行，则 x₁y₂ = x₂y₁；垂直，则 x₁x₂ + y₁y₂ = 0。',
        `1. 列出 ${condition}。\n2. 解得 **m = ${right}**。`,
        '平行的向量坐标成比例，垂直的向量数量积为 0。',
      ],
    }
  },
  // By the directions of both.
  proves: (answer, x, y, u, how) => {
    // The difference between the directions of b and a. It may fall outside −π to π, which does no
    // harm because only its sine or cosine is used.
    const turn = Math.atan2(worthOf(answer), u) - Math.atan2(y, x)
    // A sine of 0 covers the same and the opposite direction, both of which count as parallel; a
    // cosine of 0 means a right angle. The small tolerance absorbs the rounding of the angle
    // functions.
    return Math.abs(how === '平行' ? Math.sin(turn) : Math.cos(turn)) < 1e-9
  },
})

/** Triangles with whole sides around an angle of 60° or 120°. */
const TRIANGLES = [
  [3, 8, 60, 7],
  [5, 8, 60, 7],
  [3, 5, 120, 7],
  [7, 15, 60, 13],
  [8, 15, 60, 13],
  [7, 8, 120, 13],
  [5, 21, 60, 19],
  [16, 21, 60, 19],
  [5, 16, 120, 19],
]

drawn({
  id: 'm10-third-side',
  topic: '余弦定理与正弦定理',
  // The table is read in blocks of three rows, one block for each step, with third sides 7, 13 and
  // 19. Inserting or sorting rows would therefore move triangles to another difficulty.
  figures: (dice, step) => [step * 3 + dice.whole(0, 2), dice.whole(1, 9)],
  few: 20,
  ask: (which, times) => {
    // A row holds the two sides at A, the angle between them and the side opposite. The first row
    // checks as 9 + 64 − 24 = 49 = 7².
    const [b, c, angle, a] = TRIANGLES[which]
    // Enlarging all three sides by the same factor leaves the angle alone and the third side
    // whole: 3, 5, 120° and 7, taken twice, become 6, 10 and 14.
    const [one, other, right] = [b * times, c * times, a * times]
    // The factor −2 cos A is −1 at 60° and +1 at 120°, so the analysis can print the bare product
    // of the sides after this sign. For 6 and 10 at 120° that is 100 + 36 + 60 = 196.
    const sign = angle === 60 ? '−' : '+'
    return {
      content: [
        `在 △ABC 中，AB = ${other}，AC = ${one}，A = ${angle}°，求 BC 的长。`,
        `B、C 两点之间隔着一个池塘。在点 A 处测得 AB = ${other} 米，AC = ${one} 米，∠BAC = ${angle}°。BC 长多少米？`,
      ],
      answer: right,
      ways: [`BC=${right}`, `BC的长是${right}`],
      keys: [[`${angle}°`, '这是已知两边的夹角，用余弦定理。']],
      analysis: `<p>BC² = ${other}² + ${one}² − 2 × ${other} × ${one} × cos ${angle}° = ${other ** 2} + ${one ** 2} ${sign} ${one * other} = ${right ** 2}，BC = <b>${right}</b>。</p>`,
      slips: [
        [right ** 2, '步骤跳跃', '这是 BC 的平方，还要开平方。'],
        [one + other, '概念混淆', '三角形的一边小于另外两边的和。'],
      ],
      layers: [
        '已知两边和夹角，求第三边。',
        '练习运用余弦定理。',
        '- 余弦定理\n- 易错：钝角的余弦是负数',
        '一边的平方，等于另两边的平方和，减去这两边与夹角余弦的积的 2 倍。',
        `1. 已知两边和夹角。\n2. 代入余弦定理。\n3. BC = **${right}**。`,
        '夹角是直角时余弦为 0，余弦定理就成了勾股定理。',
      ],
    }
  },
  // By coordinates, with A in the origin.
  proves: (answer, which, times) => {
    const [b, c, angle] = TRIANGLES[which]
    const turn = (angle * Math.PI) / 180
    // AB lies along the axis and AC is turned by the angle, so BC is the distance between their
    // ends. The lengths come unscaled from the table and times is applied once, outside.
    return isSame(worthOf(answer), times * Math.hypot(c - b * Math.cos(turn), b * Math.sin(turn)))
  },
})

drawn({
  id: 'm10-purely-imaginary',
  topic: '复数的概念',
  // (m − p)(m − q) + (m − p)i
  figures: (dice, step) => [dice.whole(step ? -9 : 1, [9, 9, 12][step]), dice.whole(step ? -9 : 1, [9, 9, 12][step])],
  // With p = q the only root would also make the imaginary part 0 and leave no answer. A zero q
  // would make the slip −q equal the answer, and p + q = 0 would make both slips the same number,
  // besides leaving a term 0m.
  fit: (p, q) => p !== q && p * q !== 0 && p + q !== 0,
  few: 60,
  ask: (p, q) => {
    // Drops a coefficient of 1 before m, so p = 2 and q = −3 print m rather than 1m. The
    // lookbehind leaves 11m untouched, where the 1 belongs to a longer number.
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
  proves: (answer, p, q) => {
    const m = worthOf(answer)
    // The values are whole, so strict comparison is enough. For p = 2 and q = 3 both roots make m²
    // − 5m + 6 zero; the second test turns down m = 2, where the imaginary part vanishes too.
    return m * m - (p + q) * m + p * q === 0 && m !== p
  },
})

/**
 * Writes i for 1i and -i for -1i; the lookbehind protects numbers that merely end in 1, such as
 * 11i.
 */
const complex = (real: number, imaginary: number) => `${real} + ${imaginary}i`.replace(/(?<!\d)1i/, 'i')

drawn({
  id: 'm10-complex-product',
  topic: '复数的运算',
  figures: (dice, step) => {
    const one = () => dice.whole(step ? -6 : 1, [5, 6, 9][step])
    return [one(), one(), one(), one(), dice.pick(['实部', '虚部'])]
  },
  // A zero among the four would cancel a product, and slips that drop it or flip its sign could
  // then equal the right answer.
  fit: (a, b, c, d) => a * b * c * d !== 0,
  ask: (a, b, c, d, part) => {
    // Because i² = −1, the product bd enters the real part with a minus. (1 + 2i)(3 + 4i) gives 3
    // − 8 = −5 and 4 + 6 = 10.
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
    // Multiplying complex numbers multiplies their lengths and adds their angles. The cosine then
    // yields the real part and the sine the imaginary part, without using the expansion from ask.
    const [length, turn] = [Math.hypot(a, b) * Math.hypot(c, d), Math.atan2(b, a) + Math.atan2(d, c)]
    return isSame(worthOf(answer), length * (part === '实部' ? Math.cos(turn) : Math.sin(turn)))
  },
})

drawn({
  id: 'm10-pyramid-volume',
  topic: '表面积与体积',
  figures: (dice, step) => [
    dice.whole(0, 5),
    dice.whole(1, [3, 4, 6][step]),
    step ? dice.pick(['体积', '表面积']) : '体积',
  ],
  // Limits half the base edge to 24 centimetres after scaling, so the base edge itself is at most
  // 48.
  fit: (which, times) => TURNED_TRIPLES[which][0] * times <= 24,
  few: 12,
  ask: (which, times, wanted) => {
    // Half the base edge, the height and the height of a side face form a right triangle, with the
    // last as the longest side. That is why one scaled triple supplies the whole pyramid.
    const [half, height, slant] = TURNED_TRIPLES[which].map((length) => length * times)
    const side = 2 * half
    // The four faces together are 4 × side × slant ÷ 2, hence 2 × side × slant. A triple 3, 4, 5
    // gives side 6, volume 36 × 4 ÷ 3 = 48 and surface 36 + 60 = 96.
    const [volume, surface] = [(side * side * height) / 3, side * side + 2 * side * slant]
    const [right, unit] = wanted === '体积' ? [volume, '立方厘米'] : [surface, '平方厘米']
    return {
      content: [
        `正四棱锥的底面边长是 ${side} 厘米，高是 ${height} 厘米。求它的${wanted}（${unit}）。`,
        `一个正四棱锥形的石膏模型，底面边长 ${side} 厘米，高 ${height} 厘米。它的${wanted}是多少${unit}？`,
      ],
      answer: `${right} ${unit}`,
      ways: [right, `${right}${unit}`],
      keys: [['高', wanted === '体积' ? '从顶点到底面的距离。' : '侧面三角形的高更长，要用勾股定理求。']],
      analysis:
        wanted === '体积'
          ? `<p>${side}² × ${height} ÷ 3 = <b>${right}</b>（立方厘米）。</p>`
          : `<p>侧面三角形的高是 √(${height}² + ${half}²) = ${slant}（厘米）。底面积 ${side * side}，四个侧面共 4 × ${side} × ${slant} ÷ 2 = ${2 * side * slant}，表面积是 <b>${right}</b> 平方厘米。</p>`,
      slips: [
        wanted === '体积' && [`${side * side * height} ${unit}`, '公式误用', '这是棱柱的体积，棱锥还要除以 3。'],
        wanted === '体积' && [
          `${Number(((side * side * slant) / 3).toFixed(2))} ${unit}`,
          '概念混淆',
          '应当用棱锥的高，不是侧面三角形的高。',
        ],
        wanted === '表面积' && [
          `${side * side + 2 * side * height} ${unit}`,
          '概念混淆',
          '侧面三角形的高不是棱锥的高。',
        ],
        wanted === '表面积' && [`${2 * side * slant} ${unit}`, '审题错误', '表面积还包括底面。'],
      ],
      layers: [
        `求正四棱锥的${wanted}。`,
        '练习棱锥的体积和表面积。',
        '- 棱锥的体积与表面积\n- 易错：把两种高弄混',
        '棱锥的体积是底面积乘高，再除以 3；表面积是底面与各侧面的面积之和。',
        `1. 底面积是 ${side * side} 平方厘米。\n2. 看清用哪一条高。\n3. 得 **${right} ${unit}**。`,
        '三个等底等高的三棱锥可以拼成一个三棱柱，所以体积要除以 3。',
      ],
    }
  },
  // The volume as a limit of thin layers, the surface by the area of its faces in space.
  proves: (answer, which, times, wanted) => {
    const [half, height] = TURNED_TRIPLES[which].map((length) => length * times)
    // Reads the number at the front of the answer and stops at the unit, so the number has to come
    // first.
    const given = Number.parseFloat(answer)
    // Computes the height of a side face afresh from the other two lengths rather than taking the
    // third entry of the triple. In terms of half, the base is 4 × half² and the faces are 4 ×
    // half × slant.
    if (wanted === '表面积') return isSame(given, 4 * half * half + 4 * half * Math.hypot(half, height))
    let volume = 0
    // Cuts the pyramid into 1000 slabs counted from the tip. The width at the middle of a slab
    // grows in proportion to its distance from the tip.
    for (let layer = 0; layer < 1000; layer++) volume += (2 * half * ((layer + 0.5) / 1000)) ** 2 * (height / 1000)
    // The comparison is relative, so large and small pyramids are judged alike. The error of the
    // layer sum is far below the permitted one part in ten thousand.
    return Math.abs(given / volume - 1) < 0.0001
  },
})

listed({
  id: 'm10-lines-and-planes',
  topic: '点、直线、平面的位置关系',
  rows: `
    空间中的两条直线没有公共点，它们 | 平行或异面 | 一定平行 | 一定异面 | 没有公共点的两条直线，可能在同一个平面内，也可能不在。
    正方体 ABCD-A₁B₁C₁D₁ 中，直线 AB 与 CC₁ | 异面 | 平行 | 相交 | 它们没有公共点，也不平行，所以不在同一个平面内。
    正方体 ABCD-A₁B₁C₁D₁ 中，直线 AB 与 C₁D₁ | 平行 | 异面 | 相交 | AB 平行于 CD，CD 平行于 C₁D₁，所以 AB 平行于 C₁D₁。
    空间中两条不同的直线都与第三条直线平行，这两条直线 | 平行 | 异面 | 相交 | 平行于同一条直线的两条直线互相平行，在空间中也成立。
    空间中两条不同的直线都与第三条直线垂直，这两条直线 | 平行、相交或异面 | 一定互相平行 | 一定相交或异面 | 看正方体中与同一条棱垂直的棱：它们之间有的平行，有的相交，有的异面。
    正方体 ABCD-A₁B₁C₁D₁ 中，直线 AC 与 B₁D₁ | 异面 | 平行 | 相交 | 它们分别在上、下两个底面内，没有公共点；B₁D₁ 平行于 BD，而 BD 与 AC 不平行。
    两个不重合的平面有一个公共点，它们的公共点 | 组成一条直线 | 只有这一个 | 恰好有两个 | 两个不重合的平面有一个公共点，就有且只有一条过该点的公共直线。
    直线 l 上有两个不同的点在平面 α 内，那么直线 l | 在平面 α 内 | 与平面 α 平行 | 与平面 α 只有一个公共点 | 一条直线上有两个点在平面内，整条直线就在平面内。
    平面 α 与 β 平行，直线 a 在 α 内，直线 b 在 β 内，那么 a 与 b | 平行或异面 | 一定平行 | 可能相交 | 两个平行平面没有公共点，所以 a 与 b 也没有公共点，但方向可以不同。
  `,
  // The five cells are the unfinished sentence, the right option, two wrong ones and one reason.
  // That reason serves the analysis and both slips, so it must refute either wrong option.
  ask: (stem, right, one, other, why) => ({
    content: `${stem} ____。`,
    options: [right, one, other],
    answer: right,
    keys: [[stem, '借助长方体想一想，也可以用笔和桌面摆一摆。']],
    analysis: `<p>${why}选<b>“${right}”</b>。</p>`,
    slips: [
      [one, '推理不严谨', why],
      [other, '推理不严谨', why],
    ],
    layers: [
      '判断空间中的位置关系。',
      '理解点、直线、平面的位置关系。',
      '- 空间中的位置关系\n- 易错：把平面内的结论直接搬到空间',
      '空间中两条不重合的直线有三种位置关系：平行、相交、异面。',
      `1. 看有没有公共点。\n2. 看在不在同一个平面内。\n3. 选**“${right}”**。`,
      '平面内不相交的直线一定平行，空间里多了一个方向，就多了异面。',
    ],
  }),
})

// The nine cells of a row are the question, a phrase from it, a hint on that phrase, then the
// right option and two wrong ones, each followed by its reason. The phrase repeats the wording of
// the question exactly.
listed({
  id: 'm10-about-vectors',
  topic: '向量的概念',
  rows: `
    下面哪一个量是向量？ | 向量 | 向量既有大小，又有方向。 | 位移 | 位移要说出走了多远、朝哪个方向。 | 路程 | 路程只有大小，没有方向。 | 时间 | 时间只有大小，没有方向。
    下面哪一个量不是向量？ | 不是 | 找只有大小、没有方向的量。 | 质量 | 质量只有大小。 | 力 | 力有大小，也有方向。 | 速度 | 速度有大小，也有方向。
    关于零向量，哪一种说法正确？ | 零向量 | 零向量的长度是 0。 | 零向量与任意向量平行 | 这是规定，因为零向量的方向是任意的。 | 零向量没有确定的长度 | 零向量的长度是 0，不确定的是方向。 | 零向量就是实数 0 | 向量和数是两种不同的量。
    关于单位向量，哪一种说法正确？ | 单位向量 | 单位向量只规定了长度。 | 单位向量的长度都是 1 | 长度等于 1 个单位的向量叫单位向量。 | 单位向量全都相等 | 长度相等，方向可以不同。 | 单位向量都互相平行 | 它们可以朝任何方向。
    在平行四边形 ABCD 中，与向量 AB 相等的是哪一个？ | 平行四边形 ABCD | 对边平行，长度相等，还要看方向。 | 向量 DC | DC 与 AB 平行、等长，方向也相同。 | 向量 CD | 方向与 AB 相反。 | 向量 AD | 它与 AB 的方向不同。
    两个非零向量 a 与 b 平行，可以得出什么？ | 平行 | 平行向量也叫共线向量。 | a 与 b 的方向相同或相反 | 平行只说明方向在同一条直线上。 | a 与 b 的方向一定相同 | 方向也可以相反。 | a 与 b 的长度一定相等 | 平行与长度无关。
  `,
  ask: choiceRow('概念混淆', [
    '辨析有关向量的说法。',
    '从大小和方向两方面认识向量。',
    '- 向量的概念\n- 易错：只看大小，忘了方向',
    '向量有大小和方向；大小相等、方向相同的向量是相等向量。',
    '向量可以平行移动，起点在哪里并不重要。',
  ]),
})

// Rows that ask for a missing condition offer it among the options, and the reasons for the wrong
// ones describe what can still happen without it. Such a reason must remain a valid counterexample
// when a row is edited.
listed({
  id: 'm10-when-parallel',
  topic: '空间中的平行',
  rows: `
    直线 a 在平面 α 外，直线 b 在平面 α 内。再知道什么，就能得出 a 平行于 α？ | a 在平面 α 外 | 在平面内找一条与它平行的直线。 | a 平行于 b | 平面外一条直线与平面内一条直线平行，就与平面平行。 | a 垂直于 b | 这时 a 可能与 α 相交。 | a 与 b 没有公共点 | a 与 b 可能异面，a 仍可能与 α 相交。
    三棱锥 P-ABC 中，D、E 分别是 PA、PB 的中点。直线 DE 平行于哪一个平面？ | 中点 | DE 是三角形 PAB 的中位线。 | 平面 ABC | DE 平行于 AB，AB 在平面 ABC 内，DE 不在其中。 | 平面 PAB | DE 就在这个平面内。 | 平面 PBC | 点 E 在这个平面内，DE 与它相交。
    平面 α 内的两条直线都平行于平面 β。再知道什么，就能得出 α 平行于 β？ | 两条直线 | 面面平行的判定需要两条怎样的直线？ | 这两条直线相交 | 一个平面内的两条相交直线都平行于另一个平面，两个平面就平行。 | 这两条直线平行 | 这时 α 与 β 还可能相交，交线与它们平行。 | 这两条直线一样长 | 直线没有长度。
    平面 α 平行于平面 β，平面 γ 与它们分别交于直线 a 和 b。a 与 b 有什么关系？ | 平面 γ | a 与 b 都在平面 γ 内。 | 平行 | 它们在同一个平面内，又没有公共点。 | 异面 | 它们都在平面 γ 内，不会异面。 | 相交 | 交点会同时在 α 和 β 内，而这两个平面没有公共点。
    直线 a 平行于平面 α，直线 b 在平面 α 内。a 与 b 有什么关系？ | b 在平面 α 内 | a 与 α 没有公共点，所以 a 与 b 也没有。 | 平行或异面 | 没有公共点的两条直线，不是平行就是异面。 | 一定平行 | 平面内只有一部分直线与 a 平行。 | 可能相交 | 那样 a 与 α 就有公共点了。
    直线 a 平行于平面 α，过 a 的平面 β 与 α 交于直线 b。a 与 b 有什么关系？ | 过 a 的平面 β | a 与 b 都在平面 β 内。 | 平行 | 它们在同一个平面内，又没有公共点。 | 异面 | 它们都在平面 β 内，不会异面。 | 垂直 | 它们没有公共点，又在同一个平面内，不会垂直。
  `,
  ask: choiceRow('推理不严谨', [
    '判断空间中的平行关系。',
    '练习平行的判定定理和性质定理。',
    '- 线面平行与面面平行\n- 易错：漏了定理的条件',
    '由线线平行得到线面平行，由两条相交直线的线面平行得到面面平行。',
    '每条判定定理都把空间的问题变成平面内的问题。',
  ]),
})

// The five texts passed to choiceRow match the layers of the drawn patterns, except that the
// numbered solution steps are left out.
listed({
  id: 'm10-when-upright',
  topic: '空间中的垂直',
  rows: `
    直线 l 垂直于平面 α，直线 a 在平面 α 内。l 与 a 有什么关系？ | l 垂直于平面 α | 想一想旗杆和地面上的直线。 | 垂直 | 垂直于平面的直线，垂直于平面内的每一条直线。 | 平行 | l 与平面相交，不会与平面内的直线平行。 | 不能确定 | 由线面垂直的定义就能确定。
    直线 l 垂直于平面 α 内的两条直线。再知道什么，就能得出 l 垂直于 α？ | 两条直线 | 线面垂直的判定需要两条怎样的直线？ | 这两条直线相交 | 垂直于平面内两条相交直线的直线，垂直于这个平面。 | 这两条直线平行 | 这时 l 可能倾斜，甚至在平面内。 | l 与平面 α 相交 | 两条直线平行时，l 与平面相交也可能是倾斜的。
    两条不同的直线都垂直于同一个平面，它们有什么关系？ | 同一个平面 | 想一想地面上的两根旗杆。 | 平行 | 垂直于同一个平面的两条直线平行。 | 异面 | 它们的方向相同，不会异面。 | 垂直 | 它们的方向相同，不会垂直。
    直线 l 垂直于平面 α，平面 β 经过 l。α 与 β 有什么关系？ | β 经过 l | 想一想门和地面，门轴垂直于地面。 | 垂直 | 一个平面经过另一个平面的垂线，这两个平面就垂直。 | 平行 | l 与 α 相交，所以 β 与 α 也相交。 | 不能确定 | 由面面垂直的判定定理就能确定。
    平面 α 垂直于平面 β，交线是 l，直线 a 在平面 α 内。再知道什么，就能得出 a 垂直于 β？ | 交线是 l | 面面垂直的性质要用到交线。 | a 垂直于 l | 两个平面垂直，一个平面内垂直于交线的直线，垂直于另一个平面。 | a 平行于 l | 这时 a 与 β 平行。 | a 与 l 相交 | 相交不一定垂直，a 可能是倾斜的。
    正方体 ABCD-A₁B₁C₁D₁ 中，直线 AC₁ 与底面 ABCD 所成的角是哪一个？ | 所成的角 | 先找 AC₁ 在底面内的射影。 | ∠C₁AC | C₁C 垂直于底面，AC 是 AC₁ 在底面内的射影。 | ∠C₁AB | AB 不是 AC₁ 在底面内的射影。 | ∠AC₁C | 这是 AC₁ 与棱 CC₁ 的夹角。
  `,
  ask: choiceRow('推理不严谨', [
    '判断空间中的垂直关系。',
    '练习垂直的判定定理和性质定理。',
    '- 线面垂直与面面垂直\n- 易错：漏了“相交”这个条件',
    '由线线垂直得到线面垂直，由线面垂直得到面面垂直。',
    '平面由两条相交直线确定，所以只要检验这两条。',
  ]),
})

drawn({
  id: 'm10-drawn-flat',
  topic: '空间几何体的结构与直观图',
  // The side along the y axis is drawn as a double, so its half in the oblique drawing is whole
  // too.
  figures: (dice, step) => [
    dice.whole(2, [9, 15, 30][step]),
    dice.whole(1, [6, 9, 15][step]) * 2,
    step ? dice.pick(['画', '还原']) : '画',
  ],
  // The first test rules out a square, the second a drawing with four equal sides: 4 by 8 would be
  // drawn as 4 by 4.
  fit: (long, wide) => long !== wide && long * 2 !== wide,
  few: 35,
  ask: (long, wide, what) => {
    const isDrawing = what === '画'
    // The drawing halves only the y side, so its perimeter is 2 × (long + wide / 2). A rectangle
    // of 5 by 8 gives 18 for the drawing and 26 for the original; each serves as the slip for the
    // other question.
    const [flat, real] = [2 * long + wide, 2 * (long + wide)]
    const right = isDrawing ? flat : real
    return {
      content: isDrawing
        ? [
            `长方形的两边分别在 x 轴和 y 轴上，x 轴上的边长 ${long} 厘米，y 轴上的边长 ${wide} 厘米。用斜二测画法画出的直观图，周长是多少厘米？`,
          ]
        : [
            `用斜二测画法画一个长方形的直观图，得到平行四边形，它在 x′ 轴上的边长 ${long} 厘米，在 y′ 轴上的边长 ${wide / 2} 厘米。原来的长方形周长是多少厘米？`,
          ],
      answer: `${right} 厘米`,
      ways: [right, `${right}厘米`],
      keys: [['斜二测画法', '平行于 x 轴的长度不变，平行于 y 轴的长度减半。']],
      analysis: isDrawing
        ? `<p>直观图是平行四边形，两边长 ${long} 厘米和 ${wide / 2} 厘米，周长是 <b>${right}</b> 厘米。</p>`
        : `<p>原来的长方形两边长 ${long} 厘米和 ${wide} 厘米，周长是 <b>${right}</b> 厘米。</p>`,
      slips: [
        [`${isDrawing ? real : flat} 厘米`, '概念混淆', 'y 轴方向的长度，画图时减半，还原时加倍。'],
        [`${isDrawing ? long + wide : 2 * (2 * long + wide)} 厘米`, '概念混淆', 'x 轴方向的长度不变。'],
      ],
      layers: [
        '求直观图或原图形的周长。',
        '练习斜二测画法。',
        '- 斜二测画法\n- 易错：两个方向都减半',
        '斜二测画法中，平行于 x 轴的线段长度不变，平行于 y 轴的线段长度变为一半。',
        `1. 分清两个方向。\n2. 求出两边。\n3. 周长是 **${right} 厘米**。`,
        '远去的方向看起来短一些，所以把它画短，图才有立体感。',
      ],
    }
  },
  // By the corners, drawn at an angle of 45°.
  proves: (answer, long, wide, what) => {
    // The two coordinates of the slanted side at 45°. Their length comes back to wide / 2, showing
    // that the slant itself does not shorten the side further.
    const shrunk = Math.hypot((wide / 2) * Math.SQRT1_2, (wide / 2) * Math.SQRT1_2)
    return isSame(Number.parseFloat(answer), 2 * long + 2 * (what === '画' ? shrunk : 2 * shrunk))
  },
})

drawn({
  id: 'm10-boat-across',
  topic: '向量的线性运算',
  // Boat and river at right angles: a triple, so many times as fast.
  figures: (dice, step) => [
    dice.whole(0, [1, 3, 5][step]),
    dice.whole(1, [4, 4, 3][step]),
    ['实际', '实际', '静水'][step],
  ],
  // The river is the first number of the triple, so after the factor 10 in ask its speed stays at
  // or below 150 metres a minute.
  fit: (which, times) => TURNED_TRIPLES[which][0] * times <= 15,
  few: 6,
  ask: (which, times, wanted) => {
    // River and boat are the legs and the actual speed is the longest side. A triple 3, 4, 5
    // becomes 30, 40 and 50, so the root is whole whichever speed is asked for.
    const [river, boat, real] = TURNED_TRIPLES[which].map((speed) => speed * times * 10)
    const isReal = wanted === '实际'
    const right = isReal ? real : boat
    return {
      content: isReal
        ? [
            `河水的速度是每分钟 ${river} 米，船头垂直于河岸，船在静水中的速度是每分钟 ${boat} 米。船实际航行的速度是每分钟多少米？`,
          ]
        : [
            `船头垂直于河岸渡河，河水的速度是每分钟 ${river} 米，船实际航行的速度是每分钟 ${real} 米。船在静水中的速度是每分钟多少米？`,
          ],
      answer: right,
      ways: [`每分钟${right}米`, `=${right}`],
      keys: [['垂直于河岸', '船速和水速互相垂直，合速度是长方形的对角线。']],
      analysis: `<p>船实际的速度是船速与水速的和，三个大小组成直角三角形。${isReal ? `√(${river}² + ${boat}²)` : `√(${real}² − ${river}²)`} = <b>${right}</b>。</p>`,
      slips: [
        [isReal ? river + boat : real - river, '概念混淆', '速度是向量，方向不同时，大小不能直接相加减。'],
        [isReal ? river ** 2 + boat ** 2 : real ** 2 - river ** 2, '步骤跳跃', '还要开平方。'],
      ],
      layers: [
        '由船速和水速求实际航行的速度，或者反过来。',
        '练习用平行四边形法则求向量的和。',
        '- 向量的加法\n- 易错：把大小直接相加',
        '两个向量的和，是以它们为邻边的平行四边形的对角线。',
        `1. 画出两个互相垂直的速度。\n2. 用勾股定理。\n3. 得 **${right}**。`,
        '船一边向对岸走，一边被水带向下游，两个运动同时发生。',
      ],
    }
  },
  proves: (answer, which, times, wanted) => {
    const [river, boat, real] = TURNED_TRIPLES[which].map((speed) => speed * times * 10)
    // One equation serves both questions: the answer takes the place of the unknown speed, either
    // as a leg or as the longest side.
    return isSame(
      Math.hypot(river, wanted === '实际' ? boat : worthOf(answer)),
      wanted === '实际' ? worthOf(answer) : real,
    )
  },
})
