// A second way to ask what the spring of year 10 teaches.
import { fraction, gcd, inBrackets, isSame, neat, numbersIn, TRIPLES, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

/**
 * Two helpers shape the questions below. The function worked takes the wordings, a triple of
 * calculation, result and unit, then the keys, the slips and five layers. The function choiceRow
 * takes a kind of mistake and five layers, and returns a function that expects the nine texts of a
 * choice question.
 */
const { drawn, listed } = patternsFor('数学', 'senior')

// No proof stands behind these rows, so the reasons in them have to be right as written. The
// second cell must occur word for word in the question, as 中心 does in the one about the hexagon.
listed({
  id: 'm10s-true-of-vectors',
  topic: '向量的概念',
  rows: `
    向量 AB 和向量 BA 有什么关系？ | 向量 BA | 起点和终点交换了，长度变不变？ | 长度相等，方向相反 | 它们是相反向量。 | 完全相等，没有区别 | 相等的向量方向也要相同。 | 互相垂直 | 它们在同一条直线上。
    下面哪种说法正确？ | 正确 | 零向量的长度是 0。 | 零向量与任意向量平行 | 这是规定，零向量的方向是任意的。 | 零向量没有方向，只有长度 | 零向量有方向，只是方向任意。 | 零向量的长度是 1 | 长度是 1 的是单位向量。
    四边形 ABCD 中，向量 AB = 向量 DC。它一定是什么图形？ | 向量 AB = 向量 DC | 相等的向量长度相等，方向相同。 | 平行四边形 | 一组对边平行且相等。 | 矩形 | 没有说有直角。 | 梯形 | 这组对边不仅平行，而且相等。
    向量 a 与 b 平行，能得出什么？ | 平行 | 平行的向量方向可以相反。 | 方向相同或相反，或有零向量 | 平行向量也叫共线向量。 | 长度一定相等，方向也相同 | 平行只说方向，不说长度。 | 所在的直线一定不重合 | 两个平行向量可以在同一条直线上。
    向量 a 与 b 的长度相等。下面哪种说法正确？ | 长度相等 | 长度相等，方向呢？ | a 与 b 不一定相等 | 方向可以不同。 | a 与 b 一定相等 | 方向不一定相同。 | a 与 b 相等或者相反 | 两个向量还可能不平行。
    向量 a 与 b 平行，b 与 c 平行。什么时候 a 与 c 不一定平行？ | 不一定平行 | 哪个向量与任何向量都平行？ | b 是零向量时 | 零向量与任意向量平行，传递不过去。 | a 与 b 方向相反时 | 方向相反也是平行，a 与 c 仍然平行。 | c 比 a 长时 | 平行与长度没有关系。
    在边长为 1 的正六边形 ABCDEF 中，O 是中心。哪个向量与向量 AB 相等？ | 中心 | 相等的向量方向相同，长度相等。 | 向量 ED | ED 与 AB 平行且同向，长度都是 1。 | 向量 DE | 方向与 AB 相反。 | 向量 BC | 方向不同。
    把平面上所有单位向量的起点放在同一点，它们的终点组成什么图形？ | 单位向量 | 单位向量的长度都是 1，方向各不相同。 | 一个圆 | 终点到起点的距离都是 1。 | 一条直线 | 直线上的点到一点的距离各不相同。 | 一个点 | 方向不同，终点就不同。
  `,
  ask: choiceRow('概念混淆', [
    '判断关于向量的说法。',
    '理解向量的大小和方向。',
    '- 向量的概念\n- 易错：只看长度，不看方向',
    '向量既有大小，又有方向；长度相等且方向相同的向量才相等。',
    '数只有多少，向量还多了“朝哪里”，所以比较时两方面都要看。',
  ]),
})

drawn({
  id: 'm10s-point-on-a-side',
  topic: '向量的线性运算',
  // The ratio grows with the step, while either coefficient may be asked for from the start.
  figures: (dice, step) => [dice.whole(1, [3, 5, 7][step]), dice.whole(1, [3, 5, 7][step]), dice.pick(['x', 'y'])],
  // Equal parts would make both coefficients 1/2, and the slip that swaps them would be correct. A
  // ratio in lowest terms also keeps the printed bd/all reduced, since a common divisor of bd and
  // the sum would divide dc as well.
  fit: (bd, dc) => gcd(bd, dc) === 1 && bd !== dc,
  few: 8,
  ask: (bd, dc, wanted) => {
    const all = bd + dc
    // AD = AB + bd/all × (AC − AB), so AB keeps the share dc/all and AC gets bd/all. For BD∶DC =
    // 1∶3 that is x = 3/4 and y = 1/4: the nearer corner weighs more.
    const [x, y] = [fraction(dc, all), fraction(bd, all)]
    const right = wanted === 'x' ? x : y
    return worked(
      [
        `在△ABC 中，点 D 在边 BC 上，BD∶DC = ${bd}∶${dc}。若 AD = xAB + yAC（AD、AB、AC 都是向量），求 ${wanted} 的值。`,
      ],
      [wanted === 'x' ? `1 − ${bd}/${all}` : `${bd} ÷ ${all}`, right, ''],
      [[`BD∶DC = ${bd}∶${dc}`, `AD = AB + BD，而 BD 是 BC 的 ${bd}/${all}，BC = AC − AB。`]],
      [
        [wanted === 'x' ? y : x, '概念混淆', 'x 和 y 弄反了：D 离 B 越近，AB 的系数越大。'],
        [wanted === 'x' ? fraction(dc, bd) : fraction(bd, dc), '公式误用', 'BD 要和整条 BC 比，不是和 DC 比。'],
      ],
      [
        '用两条边的向量表示第三个向量，求系数。',
        '练习向量的线性运算。',
        '- 向量的加减与数乘\n- 易错：系数弄反',
        `AD = AB + ${bd}/${all}(AC − AB)。`,
        '点 D 在直线 BC 上，所以两个系数的和是 1。',
      ],
    )
  },
  // By co-ordinates, with A in the origin.
  proves: (answer, bd, dc, wanted) => {
    // Any two points would do as long as they do not lie on one line with the origin; otherwise
    // different coefficients could lead to the same D.
    const [b, c] = [
      [1, 5],
      [4, -2],
    ]
    // Each corner is weighted with the part of the side next to the other corner. For 1∶3 this
    // gives D = (1.75, 3.25).
    const d = b.map((one, at) => (one * dc + c[at] * bd) / (bd + dc))
    const value = worthOf(answer)
    // Only one coefficient was asked for. The other follows because D lies on BC, where the two
    // add up to 1.
    const [x, y] = wanted === 'x' ? [value, 1 - value] : [1 - value, value]
    // Both coordinates have to agree, since a wrong coefficient might still fit one of them.
    return d.every((one, at) => isSame(one, x * b[at] + y * c[at]))
  },
})

drawn({
  id: 'm10s-at-right-angles',
  topic: '向量的数量积',
  figures: (dice, step) => [
    dice.whole(1, [4, 6, 8][step]),
    dice.whole(1, [4, 6, 8][step]),
    dice.pick(step ? [60, 120] : [60]),
  ],
  // Solving gives k = ∓2a/b. Equal lengths would thus make it −2 or 2 whatever the length, and b =
  // 2a would make it −1 or 1.
  fit: (a, b) => a !== b && 2 * a !== b,
  few: 9,
  ask: (a, b, angle) => {
    // (a + kb) ⊥ a
    const dot = (a * b * (angle === 60 ? 1 : -1)) / 2
    // The product a·b can end in a half, so both parts are doubled to give fraction whole numbers.
    // For a = 3, b = 5 and 60°, dot is 7.5 and k = −18/15 = −6/5. At 120° the divisor is negative
    // and k comes out positive.
    const right = fraction(-a * a * 2, dot * 2)
    return worked(
      [`已知 |a| = ${a}，|b| = ${b}，向量 a 与 b 的夹角是 ${angle}°，且 (a + kb) ⊥ a。求实数 k 的值。`],
      [`−${a}² ÷ ${inBrackets(dot)}`, right, ''],
      [['(a + kb) ⊥ a', '垂直就是数量积等于 0：a² + k a·b = 0。']],
      [
        [fraction(a * a * 2, dot * 2), '负号/符号处理错误', '移项要变号。'],
        [fraction(-a * (angle === 60 ? 1 : -1), b), '公式误用', `a·b = |a||b| cos ${angle}°，漏乘了余弦。`],
      ],
      [
        '由垂直求实数。',
        '练习向量的数量积。',
        '- 数量积与垂直\n- 易错：漏了夹角的余弦',
        'a·b = |a||b| cos θ；a ⊥ b 等价于 a·b = 0。',
        '数量积说明一个向量在另一个方向上走了多远，垂直时一点也没有走。',
      ],
    )
  },
  proves: (answer, a, b, angle) => {
    const [k, rad] = [worthOf(answer), (angle * Math.PI) / 180]
    // The product of a + kb with a is a times the part of the sum that lies along a. It may miss 0
    // by a rounding error, because the cosine of 60° is not exactly 0.5 in floating point.
    return Math.abs(a * (a + k * b * Math.cos(rad))) < 1e-9
  },
})

drawn({
  id: 'm10s-made-of-two',
  topic: '向量基本定理与坐标表示',
  // The order is the two coordinates of a, the two of b, the coefficients x and y, and the one to
  // ask for. Coefficients turn negative only after the first step.
  figures: (dice, step) => [
    dice.whole(1, 4),
    dice.whole(-3, 4),
    dice.whole(-3, 4),
    dice.whole(1, 4),
    dice.whole(step ? -4 : 1, 5),
    dice.whole(step ? -4 : 1, 5),
    dice.pick(['x', 'y']),
  ],
  // A nonzero determinant means that a and b are not parallel, so x and y are unique. With b and c
  // nonzero neither equation gives an unknown away at once. Different, nonzero coefficients keep
  // the swapped and the negated slip apart from the answer.
  fit: (a, b, c, d, x, y) => a * d !== b * c && x * y !== 0 && x !== y && b !== 0 && c !== 0,
  ask: (a, b, c, d, x, y, wanted) => {
    // The coefficients are drawn first and the target is built from them, so the system has a
    // whole solution. Vectors (1, 2) and (3, 1) with x = 2 and y = 1 give (5, 5). The parameter c
    // is a coordinate of b, not the vector c in the text.
    const goal = `(${x * a + y * c}, ${x * b + y * d})`
    const right = wanted === 'x' ? x : y
    return {
      content: [`已知向量 a = (${a}, ${b})，b = (${c}, ${d})，c = ${goal}，且 c = xa + yb。求 ${wanted} 的值。`],
      answer: right,
      ways: [`${wanted}=${right}`, `是${right}`],
      keys: [['c = xa + yb', '横坐标和纵坐标分别相等，得到两个方程。']],
      analysis: `<p>由两个坐标分别相等，解得 x = ${x}，y = ${y}，所以 ${wanted} = <b>${right}</b>。</p>`,
      slips: [
        [wanted === 'x' ? y : x, '审题错误', `这是 ${wanted === 'x' ? 'y' : 'x'} 的值。`],
        [-right, '负号/符号处理错误', '消元时符号弄反了。'],
      ],
      layers: [
        '把一个向量用另外两个表示出来。',
        '练习向量的坐标运算。',
        '- 平面向量基本定理\n- 易错：只列了一个方程',
        '两个不共线的向量，能唯一地表示平面内的任何向量。',
        `1. 写出横坐标的方程。\n2. 写出纵坐标的方程。\n3. 解得 ${wanted} = **${right}**。`,
        '像在斜着的街道上走路：沿两个方向各走几段，就能到任何一个路口。',
      ],
    }
  },
  // By determinants.
  proves: (answer, a, b, c, d, x, y, wanted) => {
    const [p, q] = [x * a + y * c, x * b + y * d]
    const all = a * d - b * c
    // Solves the two equations by Cramer's rule from the target alone. For the target (5, 5) the
    // determinant is −5, so x = (5 − 15) / −5 = 2 and y = (5 − 10) / −5 = 1.
    return isSame(worthOf(answer), (wanted === 'x' ? p * d - q * c : a * q - b * p) / all)
  },
})

drawn({
  id: 'm10s-by-two-angles',
  topic: '余弦定理与正弦定理',
  figures: (dice, step) => {
    // The first step asks only for the circle, the last only for the sine, and the middle one for
    // either.
    const kind = dice.pick([['圆'], ['圆', '角'], ['角']][step])
    const most = [12, 20, 40][step]
    // The first number changes its meaning with the kind: 3 or 4 is the numerator of sin A over 5,
    // otherwise it is the side BC. The second is even, so the radius 5 × other / 2 comes out
    // whole.
    return [kind === '圆' ? dice.pick([3, 4]) : 2 * dice.whole(2, most), 2 * dice.whole(2, most), kind]
  },
  // In the sine question BC must be shorter than AC. Then A is smaller than the 30° at B, and the
  // triangle exists and is unique.
  fit: (one, other, kind) => kind === '圆' || one < other,
  few: 22,
  // For the circle, BC = one × other divided by one/5 is the diameter 5 × other: 24 and 3/5 give
  // 40, so the radius is 20. For the sine, BC × 0.5 ÷ AC gives one / (2 × other), so sides 6 and
  // 10 yield 3/10.
  ask: (one, other, kind) =>
    kind === '圆'
      ? worked(
          [`在△ABC 中，BC = ${one * other}，sin A = ${one}/5。求△ABC 外接圆的半径。`],
          [`${one * other} × 5/${one} ÷ 2`, (5 * other) / 2, ''],
          [['外接圆', '正弦定理：边与对角正弦的比等于外接圆的直径。']],
          [
            [5 * other, '步骤跳跃', '这是直径，还要除以 2。'],
            [neat((one * one * other) / 10), '公式误用', '要除以 sin A，不是乘。'],
          ],
          [
            '由一边和它的对角的正弦，求外接圆的半径。',
            '练习正弦定理。',
            '- 正弦定理\n- 易错：把直径当成半径',
            'a/sin A = b/sin B = c/sin C = 2R。',
            '同一条弦所对的圆周角不变，所以这个比只和圆的大小有关。',
          ],
        )
      : worked(
          [`在△ABC 中，BC = ${one}，AC = ${other}，∠B = 30°。求 sin A 的值。`],
          [`${one} × 0.5 ÷ ${other}`, fraction(one, 2 * other), ''],
          [['∠B = 30°', 'BC 的对角是 A，AC 的对角是 B，sin 30° = 0.5。']],
          [
            [fraction(other, 2 * one), '概念混淆', '边和对角对错了。'],
            [fraction(one, other), '公式误用', '漏乘了 sin 30°。'],
          ],
          [
            '由两边和一角求另一个角的正弦。',
            '练习正弦定理。',
            '- 正弦定理\n- 易错：边和角不对应',
            'BC/sin A = AC/sin B。',
            '大边对大角，所以较短的 BC 对着较小的角。',
          ],
        ),
  // Both sides of the angle C give the same height over AB.
  proves: (answer, one, other, kind) =>
    isSame(
      kind === '圆' ? (2 * worthOf(answer) * one) / 5 : other * worthOf(answer),
      kind === '圆' ? one * other : one / 2,
    ),
})

drawn({
  id: 'm10s-length-of-a-number',
  topic: '复数的概念',
  figures: (dice, step) => {
    // Later steps open more of the table, so its order decides which triples count as easy.
    const [a, b, c] = dice.pick(TRIPLES.slice(0, 2 + step))
    const times = dice.whole(1, 4)
    // Swaps the legs at random. Their signs are drawn separately below, so the point can land in
    // any quadrant while the length stays positive.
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
      // The sign of b separates the upper half from the lower, then a separates right from left.
      // Points on an axis have no case of their own, because the legs of a triple are never 0.
      const nameOf = (a: number, b: number) =>
        b > 0 ? (a > 0 ? '第一象限' : '第二象限') : a > 0 ? '第四象限' : '第三象限'
      // Taking the conjugate flips the sign of the imaginary part. For x = 3 and y = −4 the point
      // is (3, 4) in the first quadrant, while z itself lies in the fourth.
      const right = nameOf(x, -y)
      const others = ['第一象限', '第二象限', '第三象限', '第四象限'].filter((one) => one !== right)
      const own = nameOf(x, y)
      // Since y is not 0, z and its conjugate lie in different quadrants. Its own quadrant is
      // therefore among the three wrong ones, two more remain, and find cannot come back empty.
      const rest = others.find((one) => one !== own)!
      // Here choiceRow is fed directly with nine texts instead of table cells. The order is the
      // same: question, phrase, hint, then three options with their reasons, the right one first.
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
    // Turns the direction of the conjugate into degrees from 0 up to 360. Adding 360 before the
    // remainder lifts the negative angles that atan2 returns below the axis.
    const turned = ((Math.atan2(-y, x) * 180) / Math.PI + 360) % 360
    // Each quadrant spans 90°, so the quotient rounded down is its place in the list. The point
    // (3, 4) stands at about 53° and gives 0. The answer is compared as text, so the names must
    // match those in ask.
    return answer === ['第一象限', '第二象限', '第三象限', '第四象限'][Math.floor(turned / 90)]
  },
})

drawn({
  id: 'm10s-powers-of-i',
  topic: '复数的运算',
  figures: (dice, step) => [dice.whole([2, 9, 50][step], [45, 90, 2030][step])],
  few: 40,
  ask: (power) => {
    const names = ['1', 'i', '−1', '−i']
    // The powers repeat after four, so the remainder is the index into the names. For the power 7
    // it is 3, giving −i.
    const right = names[power % 4]
    // Two places further on is the opposite value, which is what a wrong sign leads to; one place
    // further on is a miscounted remainder. For the power 7 these are i and 1.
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
    // Multiplying by i takes (x, y) to (−y, x). Both are assigned together, as the new y needs the
    // old x. Writing 0 - y avoids a negative zero.
    for (let time = 0; time < power; time++) [x, y] = [0 - y, x]
    // After whole quarter turns exactly one coordinate is nonzero. The minus sign in these texts
    // has to be the same character as in the names above.
    return answer === (y ? (y > 0 ? 'i' : '−i') : x > 0 ? '1' : '−1')
  },
})

drawn({
  id: 'm10s-cut-through-a-ball',
  topic: '空间几何体的结构与直观图',
  figures: (dice, step) => {
    const [a, b, c] = dice.pick(TRIPLES.slice(0, 2 + step))
    const times = dice.whole(1, 3)
    // The cast tells the compiler that exactly two numbers are spread here, which map alone would
    // not show. The legs become the radius of the cut and its distance from the centre, and the
    // longest side is the radius of the ball.
    return [
      ...((dice.chance(0.5) ? [a, b] : [b, a]).map((side) => side * times) as [number, number]),
      c * times,
      dice.pick(step ? ['截', '离'] : ['截']),
    ]
  },
  few: 10,
  // The two questions hide one leg each. With radius 5 and distance 3 the cut has radius 4, and
  // the first slip would be 5 − 3 = 2.
  ask: (cut, away, radius, wanted) =>
    worked(
      wanted === '截'
        ? [`球的半径是 ${radius}，一个平面到球心的距离是 ${away}。平面截球得到的圆，半径是多少？`]
        : [`球的半径是 ${radius}，一个平面截球得到的圆的半径是 ${cut}。球心到这个平面的距离是多少？`],
      wanted === '截' ? [`√(${radius}² − ${away}²)`, cut, ''] : [`√(${radius}² − ${cut}²)`, away, ''],
      [[`球的半径是 ${radius}`, '球心、截面的圆心和圆上一点组成直角三角形，球的半径是斜边。']],
      [
        [radius - (wanted === '截' ? away : cut), '公式误用', '要用勾股定理，不能直接相减。'],
        [wanted === '截' ? cut * cut : away * away, '步骤跳跃', '还要开平方。'],
      ],
      [
        '求球的截面的大小或位置。',
        '把空间的问题化成平面的直角三角形。',
        '- 球的截面\n- 易错：直接相减',
        '球的半径² = 球心到截面的距离² + 截面圆的半径²。',
        '离球心越远，截得的圆越小；过球心时最大，这时它的半径就是球的半径。',
      ],
    ),
  // The answer replaces the hidden leg, and together with the given one it has to lead back to the
  // radius.
  proves: (answer, cut, away, radius, wanted) =>
    isSame(Math.hypot(worthOf(answer), wanted === '截' ? away : cut), radius),
})

drawn({
  id: 'm10s-ball-around-a-box',
  topic: '表面积与体积',
  figures: (dice, step) => [
    dice.whole(1, [4, 6, 9][step]),
    dice.whole(1, [4, 6, 9][step]),
    dice.whole(1, [4, 6, 9][step]),
    step ? dice.pick(['外', '柱']) : '柱',
  ],
  // For the box, descending order stops the same three edges from appearing in another
  // arrangement, and a > c leaves out cubes. The container question does not use c, so tying it to
  // b prevents repeats that differ only in an unseen number.
  fit: (a, b, c, kind) => (kind === '外' ? a >= b && b >= c && a > c : a !== b && b === c),
  few: 9,
  ask: (a, b, c, kind) => {
    if (kind === '外') {
      // The space diagonal squared equals (2R)², and 4πR² is π times exactly that, so no root is
      // needed. Edges 3, 2 and 1 give 14π; mistaking the diagonal for the radius gives 56π.
      const squares = a * a + b * b + c * c
      return choiceRow('公式误用', [
        '求长方体外接球的表面积。',
        '练习找长方体和外接球的关系。',
        '- 外接球\n- 易错：把直径当成半径',
        '球的直径等于长方体的体对角线；球的表面积 = 4πR²。',
        '长方体的八个顶点到中心的距离都相等，所以中心就是球心。',
      ])(
        `长方体的长、宽、高是 ${a}、${b}、${c}，八个顶点都在同一个球面上。球的表面积是多少？`,
        '都在同一个球面上',
        `球的直径等于体对角线，它的平方是 ${a}² + ${b}² + ${c}² = ${squares}。`,
        `${squares}π`,
        `4πR² = π × (2R)² = ${squares}π。`,
        `${4 * squares}π`,
        '把体对角线当成了半径，它是直径。',
        `${2 * (a * b + b * c + a * c)}π`,
        '这里的数是长方体的表面积，不是球的。',
      )
    }
    // The balls have radius 1, so b of them take up 4πb/3, and dividing by πa² leaves 4b/(3a²).
    // Three balls in a container of radius 4 raise the water by 12/48 = 1/4.
    return worked(
      [
        `一个圆柱形容器的底面半径是 ${a} 厘米，里面的水足够深。放入 ${b} 个半径 1 厘米的钢球，全部没入水中，水没有溢出。水面上升多少厘米？`,
      ],
      [`${b} × 4/3 ÷ ${a}²`, fraction(4 * b, 3 * a * a), '厘米'],
      [['全部没入水中', '上升的水的体积等于钢球的体积，两边的 π 可以约去。']],
      [
        [fraction(4 * b, 3 * a), '公式误用', '底面积是 πr²，半径要平方。'],
        [fraction(b, a * a), '公式误用', '球的体积是 (4/3)πR³，漏了 4/3。'],
      ],
      [
        '由没入的球求水面上升的高度。',
        '练习球和圆柱的体积公式。',
        '- 球的体积\n- 易错：公式记错',
        '球的体积 = (4/3)πR³；上升的高度 = 球的体积 ÷ 底面积。',
        '球占去了水的地方，水只好往上走，体积正好相等。',
      ],
    )
  },
  proves: (answer, a, b, c, kind) => {
    // Parsing stops at the π, so both sides are compared as multiples of it.
    if (kind === '外') return isSame(Number.parseFloat(answer), 4 * (Math.hypot(a, b, c) / 2) ** 2)
    // Multiplied out, so that volume gained and volume added are compared without a division.
    return isSame(worthOf(answer) * a * a * 3, 4 * b)
  },
})

// Several rows rest on results that have to stay exact: 5 − 8 + 5 = 2 for the pyramid, 10² + 10 +
// 11 = 11 × 11, and at most 1 + 15 + 15 = 31 regions for six points on a circle.
listed({
  id: 'm10s-plan-of-an-inquiry',
  topic: '数学探究活动',
  rows: `
    数了 20 个凸多面体，发现顶点数 − 棱数 + 面数总是 2。下一步最应当做什么？ | 总是 2 | 例子再多，也只是猜想。 | 试着证明，或者找反例 | 猜想要由证明来确定，或者被反例推翻。 | 向大家宣布发现了新定理 | 还没有证明。 | 再量 2 个就结束 | 多几个例子仍然不能确定。
    正方体有 8 个顶点、12 条棱、6 个面。四棱锥有 5 个顶点、8 条棱。按“顶点数 − 棱数 + 面数 = 2”推测，四棱锥有几个面？ | 5 个顶点、8 条棱 | 5 − 8 + 面数 = 2。 | 5 个 | 1 个底面和 4 个侧面，正好 5 个。 | 4 个 | 漏了底面。 | 6 个 | 5 − 8 + 6 = 3，不是 2。
    猜想“n² + n + 11 对每个自然数 n 都是质数”。n = 0 到 9 都对，n = 10 时得 121。这说明什么？ | 得 121 | 121 = 11 × 11。 | 猜想不成立 | 一个反例就能推翻猜想。 | 猜想仍然成立 | 已经有了反例。 | 计算一定错了 | 100 + 10 + 11 确实是 121。
    探究“周长一定的四边形，什么时候面积最大”，从哪里开始比较合适？ | 从哪里开始 | 先看简单、特殊的情况。 | 先看周长一定的矩形 | 由特殊到一般，容易发现规律。 | 先看所有的多边形 | 范围太大，不容易看出规律。 | 先看不规则的四边形 | 没有规律可依，计算也复杂。
    在圆周上取 n 个点，连接每两点。n = 2、3、4、5 时，圆最多被分成 2、4、8、16 块。n = 6 时一定是 32 块吗？ | 2、4、8、16 | 前几项的规律一定会继续吗？ | 不一定，要再数或证明 | 实际上最多是 31 块，规律到这里就断了。 | 一定，每次都加倍 | 前四项加倍，不能保证以后也加倍。 | 一定，因为 6 比 5 大 | 这和块数是否加倍无关。
    两个小组探究同一个问题，得到不同的结论。怎样处理最好？ | 不同的结论 | 先找出差别从哪里来。 | 核对条件和每一步推理 | 差别往往来自条件不同或者某一步有误。 | 请大家投票决定哪个对 | 数学结论不由票数决定。 | 取两个结论的平均 | 结论不能这样平均。
    用计算机画出许多三角形，发现三条中线总交于一点。计算机的作用是什么？ | 画出许多三角形 | 许多例子能代替证明吗？ | 帮助发现和检验猜想 | 它能很快给出例子，但不能穷尽所有三角形。 | 代替严格而麻烦的证明 | 例子再多也不是证明。 | 使结论更加复杂 | 它让规律更容易看出来。
    把“平面内三角形的内角和是 180°”推广到空间的四面体，最先应当弄清什么？ | 推广到空间 | 四面体里什么和“内角”对应？ | 用什么代替“内角” | 推广时先要找到对应的概念。 | 四面体有多重 | 重量和角没有关系。 | 用什么颜色画图 | 颜色不影响结论。
    写探究报告时，有一个例子和猜想不符，又找不到计算错误。应当怎样写？ | 和猜想不符 | 不合意的结果能不能不写？ | 如实写出，并修改猜想 | 反例常常带来新的发现。 | 不写这个例子 | 隐瞒结果会误导别人。 | 把它改成相符的 | 改动结果是不诚实的。
  `,
  ask: choiceRow('推理不严谨', [
    '为一次数学探究选择做法，或者判断结论。',
    '了解怎样提出、检验和证明猜想。',
    '- 数学探究\n- 易错：把猜想当成结论',
    '从特殊的情况发现规律，提出猜想，再用证明确定它，或者用反例推翻它。',
    '猜想告诉我们往哪里走，证明才告诉我们真的到了。',
  ]),
})

drawn({
  id: 'm10s-mean-of-both-groups',
  topic: '随机抽样',
  // The two height ranges do not overlap, so the boys' mean is above the girls' in every question.
  figures: (dice, step) => [
    dice.whole(2, [6, 9, 12][step]) * 5,
    dice.whole(2, [6, 9, 12][step]) * 5,
    dice.whole(165, 176),
    dice.whole(155, 164),
  ],
  // Groups of equal size would make the plain average of the two means correct, and it is meant as
  // a slip. The remainder test lets through only results with at most one decimal.
  fit: (boys, girls, tall, less) => boys !== girls && (10 * (boys * tall + girls * less)) % (boys + girls) === 0,
  few: 60,
  ask: (boys, girls, tall, less) => {
    // Twenty boys at 170 and thirty girls at 160 give 8200 ÷ 50 = 164. The plain average would be
    // 165, and swapping the group sizes gives 166.
    const right = neat((boys * tall + girls * less) / (boys + girls))
    return worked(
      [
        `按性别分层抽样调查身高，抽到男生 ${boys} 人，平均身高 ${tall} 厘米；女生 ${girls} 人，平均身高 ${less} 厘米。各层按人数的比例抽取。估计全体学生的平均身高是多少厘米？`,
      ],
      [`(${boys} × ${tall} + ${girls} × ${less}) ÷ (${boys} + ${girls})`, right, '厘米'],
      [['按人数的比例', '人数多的一层，占的分量也大。']],
      [
        [(tall + less) / 2, '概念混淆', '两层的人数不同，不能直接取平均。'],
        [neat((boys * less + girls * tall) / (boys + girls)), '审题错误', '两层的人数和平均数对错了。'],
      ],
      [
        '由各层的平均数，估计总体的平均数。',
        '练习分层抽样的估计。',
        '- 分层抽样的平均数\n- 易错：不考虑各层的人数',
        '总平均数 = 各层总和的和 ÷ 总人数。',
        '每个人的身高都应当算一次，所以人多的一层影响更大。',
      ],
    )
  },
  // Above and below cancel each other.
  proves: (answer, boys, girls, tall, less) =>
    isSame(boys * (tall - worthOf(answer)), girls * (worthOf(answer) - less)),
})

drawn({
  id: 'm10s-middle-of-histogram',
  topic: '统计图表',
  figures: (dice, step) => [
    dice.whole(2, 8) * 0.05,
    dice.whole(4, 12) * 0.05,
    [10, 10, 20][step],
    dice.whole(3, 7) * 10,
  ],
  // The first two tests put the median inside the second group, and the third leaves some
  // frequency for later ones. The last keeps the share of the second group to whole percents; neat
  // is applied first because multiples of 0.05 are not exact in binary.
  fit: (first, second) =>
    first < 0.5 &&
    first + second > 0.5 &&
    first + second < 0.95 &&
    Number.isInteger(neat(((0.5 - first) / second) * 100)),
  few: 15,
  ask: (first, second, wide, low) => {
    const [a, b] = [neat(first), neat(second)]
    // Starts at the left end of the second group and goes as far into it as the missing frequency
    // requires. With 0.2, 0.4, width 10 and low 50 that is 60 + 0.3 ÷ 0.4 × 10 = 67.5.
    const right = neat(low + wide + ((0.5 - a) / b) * wide)
    return worked(
      [
        `一组数据的频率分布直方图，组距是 ${wide}。第一组 [${low}, ${low + wide}) 的频率是 ${a}，第二组 [${low + wide}, ${low + 2 * wide}) 的频率是 ${b}。估计这组数据的中位数。`,
      ],
      [`${low + wide} + (0.5 − ${a}) ÷ ${b} × ${wide}`, right, ''],
      [['中位数', `中位数左边的频率是 0.5，第一组只有 ${a}，还差 ${neat(0.5 - a)}。`]],
      [
        [low + 1.5 * wide, '推理不严谨', '中位数不一定在第二组的正中间。'],
        [neat(low + ((0.5 - a) / b) * wide), '步骤跳跃', '要从第二组的左端算起。'],
      ],
      [
        '由频率分布直方图估计中位数。',
        '练习读直方图。',
        '- 直方图中的中位数\n- 易错：取了一组的中间',
        '中位数把直方图的面积分成相等的两半。',
        '假定一组里的数据分布均匀，就能按比例找到分界的位置。',
      ],
    )
  },
  // Runs the estimate backwards: the frequency to the left of the answer must be one half. For
  // 67.5 this is 0.2 + 0.75 × 0.4 = 0.5.
  proves: (answer, first, second, wide, low) =>
    Math.abs(first + ((worthOf(answer) - low - wide) / wide) * second - 0.5) < 1e-6,
})

drawn({
  id: 'm10s-how-many-below',
  topic: '百分位数',
  // The number of people is a multiple of 20 and the shares are multiples of 5, so people × share
  // ÷ 100 is always whole.
  figures: (dice, step) => [
    dice.whole(2, 40) * 20,
    dice.pick(
      [
        [25, 50, 75],
        [20, 30, 80, 90],
        [5, 15, 85, 95],
      ][step],
    ),
    dice.whole(60, 95),
    dice.pick(['低', '高']),
  ],
  // At the 50th percentile as many lie below as above, and the swapped slip would be right. The
  // other two tests keep the slip that takes the mark for a percentage clearly away from both
  // counts.
  fit: (_, share, mark) => share !== 50 && Math.abs(share - mark) > 8 && Math.abs(100 - share - mark) > 8,
  ask: (people, share, mark, wanted) => {
    // Both counts are needed, one as the answer and the other as a slip. Of 200 people at the 30th
    // percentile, 60 are below and 140 above.
    const [below, above] = [(people * share) / 100, (people * (100 - share)) / 100]
    const right = wanted === '低' ? below : above
    return worked(
      [
        `${people} 名考生的成绩各不相同，第 ${share} 百分位数是 ${mark} 分。成绩${wanted === '低' ? '低于' : '高于'}这个分数的大约有多少人？`,
      ],
      [`${people} × ${wanted === '低' ? share : 100 - share}%`, right, '人'],
      [[`第 ${share} 百分位数`, `大约有 ${share}% 的数据不大于它。`]],
      [
        [wanted === '低' ? above : below, '审题错误', `题目问${wanted}于它的人数。`],
        [neat((people * mark) / 100), '概念混淆', `${mark} 是分数，不是百分比。`],
      ],
      [
        '由百分位数估计人数。',
        '理解百分位数的意义。',
        '- 百分位数\n- 易错：把分数当成百分比',
        '第 p 百分位数：至少有 p% 的数据不大于它，至少有 (100 − p)% 的数据不小于它。',
        '它不说考了多少分，只说在队伍里排在哪里。',
      ],
    )
  },
  // Lines the people up by rank, marks those before the percentile and counts the side in
  // question. The mark itself plays no part, so its place in the parameters is skipped.
  proves: (answer, people, share, _, wanted) =>
    worthOf(answer) ===
    Array.from({ length: people }, (_, at) => at < (people * share) / 100).filter(
      (isBelow) => isBelow === (wanted === '低'),
    ).length,
})

drawn({
  id: 'm10s-mean-from-groups',
  topic: '估计集中趋势与离散程度',
  figures: (dice, step) => {
    // The shares are drawn in whole tenths and the third is what remains of ten. It can reach 0 or
    // even −1, and fit then rejects the draw.
    const shares = [dice.whole(1, 5), dice.whole(2, 6)]
    return [
      shares[0] / 10,
      shares[1] / 10,
      neat((10 - shares[0] - shares[1]) / 10),
      [10, 10, 20][step],
      dice.whole(2, 7) * 10,
    ]
  },
  // Equal outer frequencies would balance around the middle group, and its midpoint, offered as a
  // slip, would be the true mean.
  fit: (a, _, c) => c > 0 && a !== c,
  few: 40,
  ask: (a, b, c, wide, low) => {
    const middles = [0.5, 1.5, 2.5].map((at) => low + at * wide)
    // With 0.2, 0.3 and 0.5 on midpoints 25, 35 and 45 the mean is 5 + 10.5 + 22.5 = 38. Using
    // left ends moves each midpoint down by half a width, and as the frequencies add up to 1, the
    // mean moves just as far, to 33.
    const right = neat(a * middles[0] + b * middles[1] + c * middles[2])
    return worked(
      [
        `一组数据分成三组：[${low}, ${low + wide})，[${low + wide}, ${low + 2 * wide})，[${low + 2 * wide}, ${low + 3 * wide}]，频率依次是 ${a}、${b}、${c}。用每组中间的数代表这一组，估计平均数。`,
      ],
      [`${middles[0]} × ${a} + ${middles[1]} × ${b} + ${middles[2]} × ${c}`, right, ''],
      [['中间的数', `三组中间的数是 ${middles.join('、')}。`]],
      [
        [middles[1], '概念混淆', '三组的频率不同，不能直接取正中间。'],
        [neat(right - wide / 2), '审题错误', '用了每组左端的数。'],
      ],
      [
        '由分组的频率估计平均数。',
        '练习加权平均。',
        '- 用频率估计平均数\n- 易错：没有乘频率',
        '平均数 ≈ 每组中间的数 × 频率，再相加。',
        '原来的数据已经看不到了，用中间的数代表一组，多估和少估大致抵消。',
      ],
    )
  },
  // With ten numbers.
  proves: (answer, a, b, c, wide, low) => {
    // Turns the frequencies into ten actual values, such as two of 25, three of 35 and five of 45.
    // Rounding matters because Array throws for a length that is not whole.
    const all = [a, b, c].flatMap((share, at) => Array(Math.round(share * 10)).fill(low + (at + 0.5) * wide))
    return isSame(all.reduce((sum, one) => sum + one, 0) / 10, worthOf(answer))
  },
})

drawn({
  id: 'm10s-outcomes-of-coins',
  topic: '样本空间与随机事件',
  figures: (dice, step) => [
    dice.whole(3, [4, 5, 6][step]),
    dice.whole(1, 4),
    dice.pick([['全'], ['全', '恰'], ['恰', '至少']][step]),
  ],
  // The question about the whole sample space ignores heads, so only one value is let through to
  // avoid repeats. The last test leaves out an even split such as 2 heads in 4 throws.
  fit: (coins, heads, kind) => heads < coins && (kind !== '全' || heads === 1) && 2 * heads !== coins,
  few: 2,
  ask: (coins, heads, kind) => {
    // Builds the binomial coefficient from the one before it. Multiplying before dividing keeps
    // each step whole: for five coins, ways(1) = 5 and ways(2) = 5 × 4 ÷ 2 = 10.
    const ways = (k: number): number => (k === 0 ? 1 : (ways(k - 1) * (coins - k + 1)) / k)
    const all = 2 ** coins
    // For "at least" the counts from heads up to coins are added, which takes coins − heads + 1
    // terms. Five coins and at least two heads give 10 + 10 + 5 + 1 = 26.
    const right =
      kind === '全'
        ? all
        : kind === '恰'
          ? ways(heads)
          : Array.from({ length: coins - heads + 1 }, (_, at) => ways(heads + at)).reduce((sum, one) => sum + one, 0)
    // The explanation for "at least" goes the other way round, by removing the cases with too few
    // heads: 32 − 6 = 26. All three texts are built before one is picked, so each must be
    // computable for any kind.
    const how = {
      全: `每次有 2 种结果，2 的 ${coins} 次方是 ${all}`,
      恰: `从 ${coins} 次中选出正面的位置，有 ${right} 种`,
      至少: `从全部 ${all} 个里，去掉正面不到 ${heads} 次的 ${all - right} 个`,
    }[kind]
    const event = {
      全: '样本空间一共有多少个样本点？',
      恰: `事件“恰好 ${heads} 次正面”包含多少个样本点？`,
      至少: `事件“至少 ${heads} 次正面”包含多少个样本点？`,
    }[kind]
    return {
      content: [`连续抛一枚硬币 ${coins} 次，依次记下每次是正面还是反面。${event}`],
      answer: right,
      ways: [`${right}个`, `有${right}个`],
      keys: [['依次记下', '先后次序不同，就是不同的样本点。']],
      analysis: `<p>${how}。所以是 <b>${right}</b> 个。</p>`,
      slips: [
        [
          kind === '全' ? 2 * coins : all,
          kind === '全' ? '公式误用' : '审题错误',
          kind === '全' ? '每次都有 2 种，要相乘，不是相加。' : '这是样本空间中样本点的个数。',
        ],
        [
          kind === '全' ? coins + 1 : kind === '恰' ? heads : ways(heads),
          '概念混淆',
          kind === '全'
            ? '只看了正面的次数，没有看先后。'
            : kind === '恰'
              ? '正面可以出现在不同的位置。'
              : '正面更多的情况也要算。',
        ],
      ],
      layers: [
        '数出样本点的个数。',
        '练习列出样本空间。',
        '- 样本点\n- 易错：忽略先后次序',
        '样本空间是全体可能的基本结果；随机事件是它的子集。',
        `1. 用“正”“反”依次写出结果。\n2. 数出符合的。\n3. **${right}** 个。`,
        '把先后分清楚，每个样本点的可能性才相等，以后求概率才方便。',
      ],
    }
  },
  // Writes all of them down.
  proves: (answer, coins, heads, kind) => {
    // Each number below 2 to the power of coins stands for one sequence, with the digit 1 as
    // heads. Leading zeros are missing from the text, but that changes nothing since only ones are
    // counted.
    const counts = Array.from(
      { length: 2 ** coins },
      (_, at) => [...at.toString(2)].filter((digit) => digit === '1').length,
    )
    return (
      worthOf(answer) ===
      counts.filter((count) => kind === '全' || (kind === '恰' ? count === heads : count >= heads)).length
    )
  },
})

drawn({
  id: 'm10s-two-numbers-drawn',
  topic: '古典概型',
  figures: (dice, step) => [dice.whole(4, [6, 8, 10][step]), dice.pick([['偶'], ['偶', '奇'], ['奇', '积']][step])],
  few: 3,
  ask: (count, kind) => {
    // The inner length equals the outer index, so the second number is always smaller than the
    // first. Every pair thus appears once and no number meets itself: four numbers give 6 pairs.
    const pairs = Array.from({ length: count }, (_, one) =>
      Array.from({ length: one }, (_, other) => [one + 1, other + 1]),
    ).flat()
    // A product is even as soon as one factor is, whereas a sum is judged by its own remainder.
    const isMeant = ([a, b]: number[]) => (kind === '积' ? (a * b) % 2 === 0 : (a + b) % 2 === (kind === '奇' ? 1 : 0))
    const good = pairs.filter(isMeant).length
    // From 1 to 5 an even sum occurs in 4 of 10 pairs, 3 with both odd and 1 with both even, so
    // the answer is 2/5. The unreduced 4/10 is listed among the accepted ways as well.
    const right = fraction(good, pairs.length)
    // Counting starts at 1, so with an odd count there is one more odd number than even ones.
    const odd = Math.ceil(count / 2)
    // The guess 1/2 is a slip only when it is not the answer; in that case a wrong total of count²
    // takes its place. The entry that does not apply is left in the list as false.
    return {
      content: [
        `从 1 到 ${count} 这 ${count} 个整数中，随机取出两个不同的数。它们的${kind === '积' ? '积是偶数' : `和是${kind}数`}的概率是多少？`,
      ],
      answer: right,
      ways: [`${good}/${pairs.length}`, `概率是${right}`],
      keys: [['两个不同的数', `一共有 ${pairs.length} 种取法，每种可能性相同。`]],
      analysis: `<p>奇数有 ${odd} 个，偶数有 ${count - odd} 个。${{ 偶: '和是偶数，两个数同奇或同偶', 奇: '和是奇数，一奇一偶', 积: '积是偶数，至少有一个偶数' }[kind]}，有 ${good} 种，概率是 <b>${right}</b>。</p>`,
      slips: [
        [fraction(pairs.length - good, pairs.length), '审题错误', '这是相反的事件的概率。'],
        right !== '1/2' && ['1/2', '推理不严谨', '奇偶两种情况的可能性不一定相等，要数出来。'],
        right === '1/2' && [fraction(good, count * count), '公式误用', '取出的数不同，也不分先后，总数不是平方。'],
      ],
      layers: [
        '求取出两个数的概率。',
        '练习古典概型。',
        '- 古典概型\n- 易错：凭感觉说一半',
        '概率 = 事件包含的样本点数 ÷ 样本点总数。',
        `1. 总数是 ${pairs.length}。\n2. 符合的有 ${good} 种。\n3. **${right}**。`,
        '两个数的奇偶并不独立：取走一个奇数，剩下的奇数就少了一个。',
      ],
    }
  },
  proves: (answer, count, kind) => {
    const [odd, even] = [Math.ceil(count / 2), Math.floor(count / 2)]
    // Works with ordered draws instead of pairs: odd then even or even then odd, out of count ×
    // (count − 1). For five numbers this is 12/20, so an even sum has 1 − 0.6 = 0.4.
    const mixed = (2 * odd * even) / (count * (count - 1))
    const bothOdd = (odd * (odd - 1)) / (count * (count - 1))
    return isSame(worthOf(answer), kind === '奇' ? mixed : kind === '偶' ? 1 - mixed : 1 - bothOdd)
  },
})

drawn({
  id: 'm10s-one-of-three-ways',
  topic: '概率的性质与频率',
  figures: (dice, step) => [
    dice.whole(5, 45) / 100,
    dice.whole(5, 45) / 100,
    ['平', dice.pick(['平', '不输']), '不输'][step],
  ],
  // Leaves more than 0.05 for a draw and gives the players different chances, so confusing the two
  // changes the result.
  fit: (win, lose) => win + lose < 0.95 && win !== lose,
  ask: (win, lose, kind) => {
    const draw = neat(1 - win - lose)
    // Not losing is the opposite of the other player winning. With 0.35 and 0.25 a draw has 0.4,
    // and not losing has 0.75, the same as 0.35 + 0.4. Rounding through neat removes binary
    // remainders from the subtraction.
    const right = kind === '平' ? draw : neat(1 - lose)
    return worked(
      [
        `甲、乙下棋，甲获胜的概率是 ${win}，乙获胜的概率是 ${lose}，其余是和棋。${kind === '平' ? '下成和棋' : '甲不输'}的概率是多少？`,
      ],
      [kind === '平' ? `1 − ${win} − ${lose}` : `1 − ${lose}`, right, ''],
      [['其余是和棋', '三种结果互斥，概率的和是 1。']],
      [
        [
          kind === '平' ? neat(win + lose) : win,
          kind === '平' ? '审题错误' : '推理不严谨',
          kind === '平' ? '这是分出胜负的概率。' : '甲不输，还包括和棋。',
        ],
        [
          kind === '平' ? neat(1 - win) : draw,
          '步骤跳跃',
          kind === '平' ? '乙获胜的概率也要减去。' : '甲不输，还包括甲获胜。',
        ],
      ],
      [
        '由两种结果的概率求其余的。',
        '练习互斥事件和对立事件。',
        '- 互斥与对立\n- 易错：漏掉一种结果',
        '互斥事件至少发生一个的概率等于概率的和；对立事件的概率和是 1。',
        '所有的结果合起来是一定会发生的，所以概率的和是 1。',
      ],
    )
  },
  // The answer and the outcomes it leaves out must fill up to 1: both wins for a draw, the
  // opponent's win alone for not losing.
  proves: (answer, win, lose, kind) => isSame(worthOf(answer) + lose + (kind === '平' ? win : 0), 1),
})

drawn({
  id: 'm10s-at-least-one-works',
  topic: '事件的独立性',
  // The step is passed on as the last figure, because ask and proves need it to know whether there
  // is a third component.
  figures: (dice, step) => [
    dice.whole(5, 9) / 10,
    dice.whole(5, 9) / 10,
    ['并', dice.pick(['并', '串']), '并'][step],
    step,
  ],
  few: 9,
  fit: (a, b, _, step) => step < 2 || a !== b,
  ask: (a, b, kind, step) => {
    // Without a third component its chance counts as 0, so the factor 1 − third becomes 1 and
    // drops out. The slip that multiplies all chances needs the reverse and replaces the 0 by 1.
    const third = step === 2 ? 0.5 : 0
    // In parallel the system fails only if every component fails. Chances 0.8 and 0.6 give 1 − 0.2
    // × 0.4 = 0.92, and a third with 0.5 raises this to 0.96. In series they give 0.48.
    const right = kind === '串' ? neat(a * b) : neat(1 - (1 - a) * (1 - b) * (1 - third))
    const parts = step === 2 ? '三个' : '两个'
    return worked(
      [
        `一个系统有${parts}互不影响的元件，正常工作的概率是 ${a}、${b}${step === 2 ? '、0.5' : ''}。${kind === '串' ? '两个都正常，系统才正常' : '只要有一个正常，系统就正常'}。系统正常的概率是多少？`,
      ],
      kind === '串'
        ? [`${a} × ${b}`, right, '']
        : [`1 − (1 − ${a}) × (1 − ${b})${step === 2 ? ' × (1 − 0.5)' : ''}`, right, ''],
      [['互不影响', kind === '串' ? '互相独立，同时发生的概率是积。' : '先求全都不正常的概率，再用 1 去减。']],
      [
        [
          kind === '串' ? neat(1 - (1 - a) * (1 - b)) : neat(a * b * (third || 1)),
          '审题错误',
          kind === '串' ? '这是至少一个正常的概率。' : '这是全都正常的概率。',
        ],
        [
          kind === '串' ? neat((a + b) / 2) : neat(a + b + third),
          '公式误用',
          kind === '串' ? '同时发生的概率是积，不是平均数。' : '概率不能这样相加，结果超过了 1。',
        ],
      ],
      [
        '求系统正常工作的概率。',
        '练习独立事件的概率。',
        '- 独立事件\n- 易错：把概率直接相加',
        '独立事件同时发生的概率等于各自概率的积。',
        '“至少有一个”的反面是“一个也没有”，从反面算只有一种情况。',
      ],
    )
  },
  // Goes through all states.
  proves: (answer, a, b, kind, step) => {
    const chances = step === 2 ? [a, b, 0.5] : [a, b]
    let works = 0
    // Each number is read as a pattern of bits, one for each component, with 1 meaning that it
    // works. Two components have 4 states, three have 8.
    for (let state = 0; state < 2 ** chances.length; state++) {
      const up = chances.map((_, at) => ((state >> at) & 1) === 1)
      // Independence allows the chance of a state to be a plain product, taking 1 − one for each
      // component that is down.
      const chance = chances.reduce((all, one, at) => all * (up[at] ? one : 1 - one), 1)
      // The states exclude each other, so their chances may simply be added. Series needs all
      // components up, parallel at least one.
      if (kind === '串' ? up.every(Boolean) : up.some(Boolean)) works += chance
    }
    // The last number found in the answer is taken as the result. The sum of several products
    // carries rounding errors, hence the tolerance.
    return Math.abs(works - numbersIn(answer).at(-1)!) < 1e-9
  },
})
