/*
 * Sets questions on space vectors, lines, circles, conics and sequences, with figures drawn so
 * that the answers can be worked by hand. In each pattern figures rolls the numbers for a step,
 * fit, where there is one, turns away unsuitable sets, and ask writes the stems, the answer, the
 * slips and the explanations from one set. The slips are wrong results computed from the same
 * numbers, so many conditions in fit exist to keep them apart from the answer. proves then tests
 * the answer by substitution, measurement or a separate calculation. Two tables, NORMALS and
 * TRIPLES, are addressed by row number, and the rows that figures may roll depend on their order.
 */
import { fraction, inBrackets, isSame, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'

const { drawn } = patternsFor('数学', 'senior')

drawn({
  id: 'm11-space-perpendicular',
  topic: '空间向量及其坐标运算',
  figures: (dice, step) => {
    // A function rather than a value, so that each of the five coordinates gets its own roll.
    const one = () => dice.whole(step ? -5 : 1, [4, 5, 9][step])
    return [one(), one(), one(), one(), one()]
  },
  // Divisibility by z makes m whole. A dot of 0 would make m = 0, and the slip with the opposite
  // sign would then be the answer itself.
  fit: (x, y, z, u, v) => x * y * z * u * v !== 0 && (x * u + y * v) % z === 0 && x * u + y * v !== 0,
  ask: (x, y, z, u, v) => {
    // For a = (2, 1, 4) and b = (3, 2, m) the known part is 6 + 2 = 8, so m = −2. The slips are 2,
    // and 4 × 3 ÷ 2 = 6 from the condition for parallel vectors.
    const dot = x * u + y * v
    const right = -dot / z
    return {
      content: [
        `已知空间向量 a = (${x}, ${y}, ${z})，b = (${u}, ${v}, m)，且 a ⊥ b，求 m 的值。`,
        `空间向量 a = (${x}, ${y}, ${z}) 与 b = (${u}, ${v}, m) 的数量积为 0，求 m 的值。`,
      ],
      answer: `m = ${right}`,
      ways: [right, `m=${right}`],
      keys: [
        ['a ⊥ b', '两个非零向量垂直，数量积等于 0。'],
        ['数量积为 0', '对应坐标相乘，再相加。'],
      ],
      analysis: `<p>a·b = ${x} × ${inBrackets(u)} + ${inBrackets(y)} × ${inBrackets(v)} + ${inBrackets(z)} × m = 0，即 ${dot} + ${inBrackets(z)} × m = 0，<b>m = ${right}</b>。</p>`,
      slips: [
        [`m = ${-right}`, '负号/符号处理错误', '移项时忘了变号。'],
        [`m = ${fraction(z * u, x)}`, '概念混淆', '对应坐标成比例是平行的条件，这里要用数量积。'],
      ],
      layers: [
        '由两个空间向量的数量积为 0，求一个坐标。',
        '练习空间向量数量积的坐标运算。',
        '- 数量积的坐标表示\n- 易错：把垂直的条件和平行的条件弄混',
        '空间向量的数量积等于三组对应坐标的乘积之和；垂直时它等于 0。',
        `1. 写出 a·b 的坐标式。\n2. 令它等于 0。\n3. **m = ${right}**。`,
        '三条坐标轴两两垂直，不同轴上的单位向量数量积是 0，所以只剩下对应坐标的乘积。',
      ],
    }
  },
  proves: (answer, x, y, z, u, v) => isSame(x * u + y * v + z * worthOf(answer), 0),
})

/**
 * Three coordinates of a normal and then its length, as in 6² + (−2)² + 3² = 7². The length is
 * used without being worked out again, so a new row must bring the right whole number.
 */
const NORMALS = [
  [1, 2, 2, 3],
  [2, -1, 2, 3],
  [2, 3, 6, 7],
  [6, -2, 3, 7],
  [1, 4, 8, 9],
  [4, -4, 7, 9],
]

drawn({
  id: 'm11-distance-to-plane',
  topic: '空间向量的应用',
  // Each step uses two neighbouring rows of NORMALS: 0 and 1, 2 and 3, or 4 and 5. The order of
  // the table therefore decides which lengths a step meets.
  figures: (dice, step) => [
    dice.whole(step * 2, step * 2 + 1),
    dice.whole(step ? -6 : 0, 6),
    dice.whole(step ? -6 : 0, 6),
    dice.whole(step ? -6 : 1, 6),
  ],
  // A product of 0 would put P in the plane, where there is no distance to ask for.
  fit: (normal, x, y, z) => {
    const [a, b, c] = NORMALS[normal]
    return Math.abs(a * x + b * y + c * z) > 1
  },
  ask: (normal, x, y, z) => {
    const [a, b, c, length] = NORMALS[normal]
    // For the normal (1, 2, 2) and P(2, 1, 2) the product is 8 and the length 3, so the distance
    // is 8/3. Leaving out the division gives 8, and dividing by the square gives 8/9.
    const dot = Math.abs(a * x + b * y + c * z)
    const right = fraction(dot, length)
    return {
      content: [
        `平面 α 经过点 A，它的一个法向量是 n = (${a}, ${b}, ${c})。点 P 在平面 α 外，向量 AP = (${x}, ${y}, ${z})。求点 P 到平面 α 的距离。`,
        `在空间直角坐标系中，平面 α 经过原点 O，它的一个法向量是 n = (${a}, ${b}, ${c})。求点 P(${x}, ${y}, ${z}) 到平面 α 的距离。`,
      ],
      answer: right,
      ways: [`d=${right}`, `距离是${right}`],
      keys: [[`n = (${a}, ${b}, ${c})`, `法向量的模是 ${length}。`]],
      analysis: `<p>从平面内的已知点到 P 的向量与 n 的数量积的绝对值是 ${dot}，|n| = ${length}，距离是 <b>${right}</b>。</p>`,
      slips: [
        [dot, '公式误用', '还要除以法向量的模。'],
        [fraction(dot, length ** 2), '公式误用', '应除以法向量的模，不是模的平方。'],
      ],
      layers: [
        '已知平面的法向量，求一点到平面的距离。',
        '练习用空间向量求距离。',
        '- 点到平面的距离\n- 易错：忘了除以法向量的模',
        '取平面内一点 A，点 P 到平面的距离是 |AP·n| ÷ |n|。',
        `1. 求数量积的绝对值：${dot}。\n2. 求法向量的模：${length}。\n3. 相除，得 **${right}**。`,
        '点到平面的距离，就是向量 AP 在法向量方向上的投影的长度。',
      ],
    }
  },
  // Goes so far from the point along the normal, one way or the other, and has to arrive in the plane.
  proves: (answer, normal, x, y, z) => {
    const [a, b, c, length] = NORMALS[normal]
    // One whole normal covers length units, so the distance is turned into a number of normals:
    // 8/3 becomes 8/9. Both directions are tried because the absolute value in ask no longer tells
    // on which side P lies.
    const far = worthOf(answer) / length
    return [far, -far].some((t) => isSame(a * (x + t * a) + b * (y + t * b) + c * (z + t * c), 0)) && far > 0
  },
})

drawn({
  id: 'm11-two-lines',
  topic: '直线的方程',
  figures: (dice, step) => {
    const one = () => dice.whole(step ? -6 : 1, [6, 6, 9][step])
    return [one(), one(), one(), one(), one(), dice.pick(['平行', '垂直'])]
  },
  // If a and b had the same size, the parallel and the perpendicular result would be opposite
  // numbers and two slips would coincide. For parallel lines b × e must differ from c × d, or both
  // equations would describe one line. The divisions keep the wanted m whole.
  fit: (a, b, c, d, e, how) =>
    a * b * c * d * e !== 0 &&
    a > 0 &&
    Math.abs(a) !== Math.abs(b) &&
    (how === '平行' ? (a * d) % b === 0 && b * e !== c * d : (b * d) % a === 0),
  ask: (a, b, c, d, e, how) => {
    // For 2x + 3y and mx + 6y, parallel lines need m = 2 × 6 ÷ 3 = 4 and perpendicular ones m = −3
    // × 6 ÷ 2 = −9. The one not asked for becomes the first slip.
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
    // Compares real slopes, which works because b and d are never 0. With m = 4 both are −2/3.
    const [one, other] = [-a / b, -worthOf(answer) / d]
    return how === '平行' ? isSame(one, other) : isSame(one * other, -1)
  },
})

/**
 * Right triangles as two legs and the hypotenuse, each followed by the same one with its legs
 * exchanged. The distance to a line reads a row as two coefficients and the length of the normal,
 * the hyperbola as a, b and c, so a change of rows or order touches both.
 */
const TRIPLES = [
  [3, 4, 5],
  [4, 3, 5],
  [6, 8, 10],
  [8, 6, 10],
  [5, 12, 13],
  [12, 5, 13],
  [8, 15, 17],
  [15, 8, 17],
]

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
    const [a, b] = TRIPLES[triple]
    // The line is ax − by + c = 0. The minus before b has to be the same in fit, ask and proves,
    // since the table holds only positive legs.
    return c !== 0 && Math.abs(a * x - b * y + c) > 1
  },
  ask: (triple, x, y, c) => {
    const [a, b, length] = TRIPLES[triple]
    // For the row 3, 4, 5 with P(2, 1) and c = 5 this is |6 − 4 + 5| = 7, so the distance is 7/5.
    // Losing the sign of the y coefficient gives 15 ÷ 5 = 3 instead.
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
        [fraction(Math.abs(a * x + b * y + c), length), '负号/符号处理错误', `y 的系数是 ${-b}，代入时漏了负号。`],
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
    const [a, b, length] = TRIPLES[triple]
    const far = worthOf(answer) / length
    // The normal is (a, −b), so y changes by −t × b. In the same example t = −7/25 leads onto the
    // line. Both directions are tried, since the distance has no sign.
    return far > 0 && [far, -far].some((t) => isSame(a * (x + t * a) - b * (y - t * b) + c, 0))
  },
})

drawn({
  id: 'm11-circle-radius',
  topic: '圆的方程',
  // A radius of 2 would make the two slips, r² and 2r, both 4; from 3 upwards they differ.
  figures: (dice, step) => [
    dice.whole(step ? -6 : 1, 6),
    dice.whole(step ? -6 : 1, 6),
    dice.whole(3, [7, 9, 12][step]),
  ],
  // Keeps the x term, the y term and the constant of the expanded equation from disappearing.
  fit: (x, y, r) => x * y !== 0 && x * x + y * y !== r * r,
  ask: (x, y, r) => {
    // Works back from centre and radius to the expanded form. Centre (2, −3) and r = 4 give the
    // constant 4 + 9 − 16 = −3, and completing the squares leads back to 16 on the right.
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
    // Puts the point (x, top) into the expanded equation. For the same circle this point is (2,
    // 1), and 4 + 1 − 8 + 6 − 3 = 0.
    return isSame(x * x + top * top - 2 * x * x - 2 * y * top + x * x + y * y - r * r, 0)
  },
})

drawn({
  id: 'm11-ellipse-definition',
  topic: '椭圆',
  // The half axes, and how far the point is from one focus.
  figures: (dice, step) => [dice.whole(3, [8, 12, 15][step]), dice.whole(2, 14), dice.whole(2, 20)],
  // Distances from a focus run from a − c to a + c. Both ends are left out, so P does not lie on
  // the long axis, and near = a is left out because the two distances would be equal. For b > a
  // the root is NaN, but b < a is tested first and rejects the set.
  fit: (a, b, near) => {
    const c = Math.sqrt(a * a - b * b)
    return b < a && near !== a && near > a - c && near < a + c
  },
  few: 60,
  ask: (a, b, near) => {
    // For a = 5, b = 3 and near = 4 the answer is 10 − 4 = 6. The last two slips depend on near:
    // where the subtraction would not leave a positive distance, false stands in the list in place
    // of the slip.
    const right = 2 * a - near
    const equation = `x²/${a * a} + y²/${b * b} = 1`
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
    // A point at x is a + cx/a away from the left focus; this is solved for x. With the same
    // figures c = 4, x = −1.25 and y² = 8.4375, and the right focus is √(5.25² + 8.4375) = 6 away.
    const x = ((near - a) * a) / c
    const y = Math.sqrt(b * b * (1 - (x * x) / (a * a)))
    return isSame(Math.hypot(x - c, y), worthOf(answer))
  },
})

drawn({
  id: 'm11-hyperbola-definition',
  topic: '双曲线',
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
    const [a, , c] = TRIPLES[triple]
    // Points on the farther branch are at least c + a from this focus, so a smaller near leaves
    // only near + 2a. near = 2a is left out because the slip taken from their difference would be
    // 0.
    return near > c - a && near < c + a && near !== 2 * a
  },
  few: 25,
  ask: (triple, near) => {
    const [a, b, c] = TRIPLES[triple]
    // For the row 3, 4, 5 and near = 4 this is 4 + 6 = 10. When near is larger than 2a, the
    // subtraction gives a positive number, but near < c + a always leaves it below c − a: near = 7
    // gives 1, and the least distance is 2.
    const right = near + 2 * a
    const equation = `x²/${a * a} − y²/${b * b} = 1`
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
    const [a, b, c] = TRIPLES[triple]
    // On the right branch the distance to the right focus is cx/a − a, solved here for x. For near
    // = 4 this gives x = 4.2 and y² = 15.36, and the left focus is √(9.2² + 15.36) = 10 away.
    const x = ((near + a) * a) / c
    const y = b * Math.sqrt((x * x) / (a * a) - 1)
    return isSame(Math.hypot(x + c, y), worthOf(answer))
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
  // For a chord x is the sum of two abscissas. That sum is 2f when the chord is upright and larger
  // for every slanted one, so x > 2f keeps to slanted chords and also keeps the root in proves
  // real.
  fit: (f, x, kind) => (kind === '弦' ? x > 2 * f : x !== f && x !== 2 * f),
  ask: (f, x, kind) => {
    const equation = `y² = ${4 * f}x`
    // The three versions share f and x but give x a different meaning, and kind picks one. With f
    // = 2 and x = 5 the distance is 7, and the reverse question goes from 7 back to 5. For a chord
    // with x = 6 the length is 6 + 4 = 10.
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
    const far = (at: number) => Math.hypot(at - f, Math.sqrt(4 * f * at))
    if (kind === '焦点') return isSame(far(x), given)
    if (kind === '横坐标') return isSame(far(given), x + f)
    // The ends of a chord through the focus have abscissas with the product f², so their sum x
    // fixes both as the roots of a quadratic. For f = 2 and x = 6 they are 3 ± √5, and the two
    // distances add up to 10.
    const root = Math.sqrt(x * x - 4 * f * f)
    return isSame(far((x + root) / 2) + far((x - root) / 2), given)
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
  // M must lie strictly inside the ellipse, or no chord has it as its middle. a = b would be a
  // circle. The last condition keeps the slope from being 1 or −1. y is drawn from 1 upwards, so
  // the division by a × y is always possible.
  fit: (a, b, x, y) => a !== b && x !== 0 && (x * x) / a + (y * y) / b < 1 && Math.abs(b * x) !== Math.abs(a * y),
  few: 80,
  ask: (a, b, x, y) => {
    // For a = 8, b = 4 and M(1, 1) the slope is −4/8 = −1/2. The slips are 1/2, −2 and 1.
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
    // With y = kx + rest in the ellipse, the left side is the sum of the two roots, which has to
    // be twice the abscissa of M. In that example rest = 1.5 and 12 ÷ 6 = 2.
    return isSame((-2 * a * k * rest) / (b + a * k * k), 2 * x)
  },
})

drawn({
  id: 'm11-terms-from-sum',
  topic: '数列的概念',
  // The constant c appears only at step 2. n starts at 4, so the first term, the only one that a
  // constant changes, is never asked for.
  figures: (dice, step) => [
    dice.whole(1, [3, 5, 9][step]),
    dice.whole(step ? -9 : 1, 9),
    step === 2 ? dice.whole(1, 9) : 0,
    dice.whole(4, [9, 15, 20][step]),
  ],
  fit: (_a, b) => b !== 0,
  ask: (a, b, c, n) => {
    const sum = (upTo: number) => a * upTo * upTo + b * upTo + c
    // The constant cancels in the subtraction. For a = 2, b = 3, c = 5 and n = 6 the sums are 95
    // and 70, so the term is 25.
    const right = sum(n) - sum(n - 1)
    // Drops a coefficient of 1, so 1n² + 1n is written n² + n. The look back for a digit keeps a
    // number that merely ends in 1 whole.
    const formula = `Sₙ = ${a}n² + ${b}n${c ? ` + ${c}` : ''}`.replace(/(?<!\d)1n/g, 'n')
    return {
      content: [
        `数列 {aₙ} 的前 n 项和 ${formula}，求它的第 ${n} 项。`,
        `已知数列 {aₙ} 的前 n 项和是 ${formula}。这个数列的第 ${n} 项是多少？`,
      ],
      answer: right,
      ways: [`=${right}`, `第${n}项是${right}`],
      keys: [['前 n 项和', `第 ${n} 项是前 ${n} 项的和减去前 ${n - 1} 项的和。`]],
      analysis: `<p>前 ${n} 项的和是 ${sum(n)}，前 ${n - 1} 项的和是 ${sum(n - 1)}，相减得 <b>${right}</b>。</p>`,
      slips: [
        [sum(n), '概念混淆', `这是前 ${n} 项的和，不是第 ${n} 项。`],
        [sum(n + 1) - sum(n), '推理不严谨', `这是第 ${n + 1} 项，要减去前 ${n - 1} 项的和。`],
      ],
      layers: [
        '由前 n 项和的公式求一项。',
        '理解数列的项与和的关系。',
        '- 数列的项与前 n 项和\n- 易错：把和当成项',
        '当 n ≥ 2 时，aₙ = Sₙ − Sₙ₋₁；第 1 项要另外算，a₁ = S₁。',
        `1. 求前 ${n} 项的和。\n2. 求前 ${n - 1} 项的和。\n3. 相减，得 **${right}**。`,
        '前 n 项比前 n − 1 项只多了最后一项，相减剩下的就是它。',
      ],
    }
  },
  // The terms of a quadratic sum grow evenly.
  proves: (answer, a, b, _c, n) => Number(answer.replace('−', '-')) === a + b + 2 * a * (n - 1),
})

drawn({
  id: 'm11-arithmetic-sum',
  topic: '等差数列',
  // Two terms, some places apart, and how many are added up.
  figures: (dice, step) => [
    dice.whole(1, 4),
    dice.whole(2, 5),
    dice.whole(step ? -12 : 1, [9, 20, 30][step]),
    dice.whole(step ? -5 : 1, [4, 6, 9][step]),
    dice.whole(8, [12, 20, 30][step]),
  ],
  // A difference of 0 would make all terms alike and leave nothing to find from the two given
  // ones.
  fit: (_m, _apart, first, d) => first !== 0 && d !== 0,
  ask: (m, apart, first, d, n) => {
    const [at, later] = [m, m + apart]
    const term = (place: number) => first + (place - 1) * d
    // For first = 4, d = 3 and n = 10 the last term is 31 and the sum 35 × 10 ÷ 2 = 175. The
    // product before the division is always even, so the sum is whole. One difference too many
    // gives 190, and forgetting to halve gives 350.
    const right = ((first + term(n)) * n) / 2
    return {
      content: [
        `等差数列的第 ${at} 项是 ${term(at)}，第 ${later} 项是 ${term(later)}，求它的前 ${n} 项和。`,
        `一个等差数列，第 ${at} 项是 ${term(at)}，第 ${later} 项是 ${term(later)}。它的前 ${n} 项的和是多少？`,
      ],
      answer: right,
      ways: [`S=${right}`, `和是${right}`],
      keys: [[`第 ${later} 项`, `从第 ${at} 项到第 ${later} 项，多了 ${apart} 个公差。`]],
      analysis: `<p>公差是 (${term(later)} − ${inBrackets(term(at))}) ÷ ${apart} = ${d}，首项是 ${first}，第 ${n} 项是 ${term(n)}。和是 ${n} × (${first} + ${inBrackets(term(n))}) ÷ 2 = <b>${right}</b>。</p>`,
      slips: [
        [((first + term(n + 1)) * n) / 2, '公式误用', `第 ${n} 项比首项多 ${n - 1} 个公差，不是 ${n} 个。`],
        [(first + term(n)) * n, '公式误用', '首尾配对以后，要除以 2。'],
        [term(n), '审题错误', `这是第 ${n} 项，题目要求前 ${n} 项的和。`],
      ],
      layers: [
        '由等差数列的两项，求前若干项的和。',
        '练习通项公式和求和公式。',
        '- 等差数列的前 n 项和\n- 易错：公差的个数数错',
        '第 n 项是 a₁ + (n − 1)d，前 n 项和是首末两项之和乘 n，再除以 2。',
        `1. 公差是 ${d}，首项是 ${first}。\n2. 第 ${n} 项是 ${term(n)}。\n3. 和是 **${right}**。`,
        '第一项与最后一项的和，等于第二项与倒数第二项的和，所以能首尾配对。',
      ],
    }
  },
  proves: (answer, _m, _apart, first, d, n) => {
    let sum = 0
    // Counts places from 0, so the first term gets no difference added and the last one gets n − 1
    // of them.
    for (let place = 0; place < n; place++) sum += first + place * d
    return isSame(worthOf(answer), sum)
  },
})

drawn({
  id: 'm11-geometric-sum',
  topic: '等比数列',
  // The ratio starts at 2, so the division by q − 1 in ask never meets 0.
  figures: (dice, step) => [
    dice.whole(1, [9, 12, 15][step]),
    dice.whole(2, [3, 4, 5][step]),
    dice.whole(4, [7, 7, 8][step]),
  ],
  few: 40,
  ask: (first, q, n) => {
    // For first = 3, q = 2 and n = 5 the third term is 12 and the sum 3 × 31 = 93. Taking the
    // square 4 for the ratio gives 3 × 1023 ÷ 3 = 1023, the last slip.
    const right = (first * (q ** n - 1)) / (q - 1)
    return {
      content: [
        `各项都是正数的等比数列，首项是 ${first}，第 3 项是 ${first * q * q}。求它的前 ${n} 项和。`,
        `等比数列的各项都是正数，第 1 项是 ${first}，第 3 项是 ${first * q * q}。它的前 ${n} 项的和是多少？`,
      ],
      answer: right,
      ways: [`S=${right}`, `和是${right}`],
      keys: [['正数', '公比的平方有了，公比只取正的一个。']],
      analysis: `<p>公比的平方是 ${first * q * q} ÷ ${first} = ${q * q}，公比是 ${q}。和是 ${first} × (${q}<sup>${n}</sup> − 1) ÷ (${q} − 1) = <b>${right}</b>。</p>`,
      slips: [
        [first * q ** (n - 1), '审题错误', `这是第 ${n} 项，题目要求前 ${n} 项的和。`],
        [(first * (q ** (n - 1) - 1)) / (q - 1), '公式误用', `这只是前 ${n - 1} 项的和。`],
        [(first * (q ** (2 * n) - 1)) / (q * q - 1), '步骤跳跃', `第 3 项是首项乘两次公比，${q * q} 还要开平方。`],
      ],
      layers: [
        '由等比数列的两项，求前若干项的和。',
        '练习求公比，再用求和公式。',
        '- 等比数列的前 n 项和\n- 易错：把公比的平方当成公比',
        '公比 q 不是 1 时，前 n 项和是首项乘 qⁿ − 1，再除以 q − 1。',
        `1. 公比是 ${q}。\n2. 代入求和公式。\n3. 和是 **${right}**。`,
        '把和乘以公比，每一项都变成后一项；两式相减，中间的项全部消去。',
      ],
    }
  },
  proves: (answer, first, q, n) => {
    // Adds the term before multiplying it, so the sum begins with first and takes exactly n terms:
    // 3 + 6 + 12 + 24 + 48 = 93.
    let [sum, term] = [0, first]
    for (let place = 0; place < n; place++) {
      sum += term
      term *= q
    }
    return isSame(worthOf(answer), sum)
  },
})
