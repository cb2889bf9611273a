// A third way to ask what the autumns of years 10 and 11 teach.
import { fraction, gcd, inBrackets, isSame, lowered, neat, numbersIn, raised, TRIPLES, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

/**
 * In each pattern below, figures returns a list whose entries reach fit, ask and proves by
 * position, and proves gets the answer in front of them. Reordering a list therefore means
 * reordering the parameters of all three. Tables such as [5, 9, 12][step] hold one entry for each
 * of the steps 0, 1 and 2.
 */
const { drawn } = patternsFor('数学', 'senior')

drawn({
  id: 'm11t-same-direction',
  topic: '空间向量及其坐标运算',
  figures: (dice, step) => [
    dice.whole(step ? -4 : 1, 4),
    dice.whole(step ? -4 : 1, 4),
    dice.whole(1, 5),
    dice.whole(2, 4) * (step ? dice.pick([1, -1]) : 1),
    dice.pick(['x', 'y']),
  ],
  // A zero coordinate would stay zero under any multiple. With a equal to b, the coordinate left
  // visible in the second vector would already show the answer.
  fit: (a, b) => a * b !== 0 && a !== b,
  few: 50,
  ask: (a, b, c, times, wanted) => {
    // The second vector is the first one times a factor, and the wanted coordinate is then hidden
    // behind its letter. For (2, 3, 1), times 2 and wanted x, the question shows (x, 6, 2) and the
    // answer is 4. The factor is at least 2 in size, so the slip that copies 2 from the first
    // vector can't equal the answer.
    const [x, y] = [times * a, times * b]
    const right = wanted === 'x' ? x : y
    const second = wanted === 'x' ? `(x, ${y}, ${times * c})` : `(${x}, y, ${times * c})`
    return worked(
      [`空间向量 a = (${a}, ${b}, ${c}) 与 b = ${second} 平行。求 ${wanted} 的值。`],
      [`${inBrackets(times)} × ${inBrackets(wanted === 'x' ? a : b)}`, right, ''],
      [['平行', `第三个坐标从 ${c} 变成 ${times * c}，所以 b = ${times}a。`]],
      [
        [-right, '负号/符号处理错误', '倍数的符号弄反了。'],
        [wanted === 'x' ? a : b, '概念混淆', '平行不等于相等，对应的坐标成比例。'],
      ],
      [
        '由两个向量平行求坐标。',
        '练习空间向量平行的条件。',
        '- 向量平行\n- 易错：当成相等',
        'a ≠ 0 时，a ∥ b 就是 b = λa，三个坐标同时乘 λ。',
        '方向在一条直线上，只是长短不同，所以每个坐标放大的倍数相同。',
      ],
    )
  },
  // The cross product is zero.
  proves: (answer, a, b, c, times, wanted) => {
    const value = worthOf(answer)
    // Puts the answer back in the hidden place and rebuilds the other two coordinates from the
    // figures. As c is at least 1, only one value there makes all three parts of the product
    // vanish.
    const [x, y, z] = [wanted === 'x' ? value : times * a, wanted === 'y' ? value : times * b, times * c]
    return isSame(b * z, c * y) && isSame(c * x, a * z) && isSame(a * y, b * x)
  },
})

drawn({
  id: 'm11t-angle-of-two-lines',
  topic: '空间向量的应用',
  // Edges of a box whose floor has a whole diagonal.
  figures: (dice, step) => [
    dice.whole(0, [1, 2, 3][step]),
    dice.pick([0, 1]),
    dice.whole(1, [5, 9, 12][step]),
    dice.pick(step ? ['AB₁', 'BC₁'] : ['AB₁']),
  ],
  few: 15,
  // Row picks a triple, turn decides which leg lies on the floor, and unit scales all three sides.
  // With 3, 4, 5, turn 0 and unit 2, the floor edge is 6, the height 8 and the diagonal 10, so the
  // cosine is 6/10. The slips are the sine 8/10 and the tangent 8/6.
  ask: (row, turn, unit, line) => {
    // In the box AB = a, AD = b, AA₁ = h; the face's diagonal is whole.
    const [a, h, long] = [TRIPLES[row][turn], TRIPLES[row][1 - turn], TRIPLES[row][2]].map((side) => side * unit)
    // AB₁ lies in the front face and is paired with CD, which is parallel to AB. BC₁ lies in the
    // side face and is paired with AD, which is parallel to BC. In both cases the angle sits in a
    // right triangle with legs a and h, so one formula serves both.
    const isFront = line === 'AB₁'
    const right = fraction(a, long)
    const other = isFront ? 'CD' : 'AD'
    return worked(
      [
        `长方体 ABCD-A₁B₁C₁D₁ 中，${isFront ? 'AB' : 'BC'} = ${a}，AA₁ = ${h}。求异面直线 ${line} 与 ${other} 所成角的余弦值。`,
      ],
      [`${a} ÷ ${long}`, right, ''],
      [
        [
          `异面直线 ${line} 与 ${other}`,
          `${other} ∥ ${isFront ? 'AB' : 'BC'}，所成的角就是 ${line} 与 ${isFront ? 'AB' : 'BC'} 的夹角，${line} = ${long}。`,
        ],
      ],
      [
        [fraction(h, long), '概念混淆', '这是正弦值，要用邻边比斜边。'],
        [fraction(h, a), '概念混淆', '这是正切值。'],
      ],
      [
        '求两条异面直线所成的角。',
        '练习把空间的角移到平面上。',
        '- 异面直线所成的角\n- 易错：对边和邻边弄反',
        '把一条直线平移，使两条直线相交，夹角不变；也可以用方向向量的数量积。',
        '异面直线没有交点，但方向之间有夹角，平移不改变方向。',
      ],
    )
  },
  // By the product of both directions.
  proves: (answer, row, turn, unit) => {
    const [a, h] = [TRIPLES[row][turn] * unit, TRIPLES[row][1 - turn] * unit]
    // The direction of the edge is (1, 0) and that of the diagonal is (a, h), both within the
    // face. The length comes from hypot instead of the triple's third number, so this also tests
    // that the triple is a right triangle. The line's name isn't needed, as both faces give the
    // same numbers.
    return isSame((a * 1 + h * 0) / Math.hypot(a, h), worthOf(answer))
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
    // The constant term of the wanted line, up to its sign: ask may flip the signs of a
    // perpendicular line.
    const own = kind === '平行' ? -(a * x + b * y) : -(b * x - a * y)
    // If own were 0, the choice with the wrong sign of the constant would be the right line
    // itself. If own equalled c in the parallel case, P would lie on the given line and the
    // parallel would be that same line.
    return x * y !== 0 && Math.abs(a) !== Math.abs(b) && c !== 0 && own !== 0 && own !== c && gcd(a, b) === 1
  },
  ask: (a, b, x, y, kind, c) => {
    const lineOf = (p: number, q: number, r: number) => `${p}x + ${q}y + ${r} = 0`
    const isParallel = kind === '平行'
    // Swapping the coefficients and negating one gives the perpendicular direction; which one is
    // negated depends on b, so that x keeps a positive coefficient. From 2x − 3y the result is 3x
    // + 2y, and 2 × 3 − 3 × 2 = 0.
    const [p, q] = isParallel ? [a, b] : b > 0 ? [b, -a] : [-b, a]
    // The constant is whatever makes the left side 0 at P. For 3x + 2y through P(1, 2) it is −7.
    const right = lineOf(p, q, -(p * x + q * y))
    // The first wrong choice also passes through P but has the other relation to the given line,
    // so checking the point alone doesn't rule it out. In the example it is 2x − 3y + 4 = 0.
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
    // Two points fix a line, so it is enough that the left side is 0 at P and again one step
    // further on. The step (b, −a) runs along the given line and (a, b) runs at right angles to
    // it.
    return isSame(at(x, y), 0) && isSame(at(x + dx, y + dy), 0)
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
    // For y = x + c, each coordinate of the image is read off the line from the other coordinate
    // of P. P(1, 4) in y = x + 1 gives (3, 2), and the midpoint (2, 3) does lie on the line.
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
    // Tests the two conditions that define a mirror image: the midpoint lies on the line, and the
    // join has a slope whose product with the line's is −1. The second is written without a
    // division, so u equal to x needs its own test.
    return isSame((y + v) / 2, (slope * (x + u)) / 2 + c) && isSame((v - y) * slope, -(u - x)) && u !== x
  },
})

drawn({
  id: 'm11t-two-circles',
  topic: '圆的方程',
  figures: (dice, step) => {
    const [a, b, c] = dice.pick(TRIPLES.slice(0, 1 + Math.min(step, 2)))
    // Radii up to c + 3 let their difference reach c + 2, which is what makes 内切 and 内含 possible.
    return [a, b, c, dice.whole(1, c + 3), dice.whole(1, c + 3)]
  },
  // Keeps only pairs within 2 of a border case, either outer or inner touching, so that the sum
  // and the difference really have to be compared. Distance 5 with radii 4 and 2 passes, because
  // the sum 6 is just 1 away.
  fit: (_, __, far, r, s) => r !== s && [r + s - far, Math.abs(r - s) - far].some((gap) => Math.abs(gap) < 3),
  few: 20,
  ask: (a, b, far, r, s) => {
    const kinds = ['外离', '外切', '相交', '内切', '内含']
    const [sum, gap] = [r + s, Math.abs(r - s)]
    // The tests run from far apart to one inside the other, and each relies on those before it
    // having failed. Distance 5 with radii 4 and 2 is neither above nor equal to the sum 6, but it
    // is above the difference 2, so the circles cross.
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
    // The least and greatest distance from the second centre to a point of the first circle.
    // Comparing both with s places the whole first circle. The test far > r tells apart two
    // circles outside each other from the second lying within the first: distance 5 with radii 8
    // and 2 gives near 3, above 2, yet it is 内含.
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

drawn({
  id: 'm11t-triangle-on-foci',
  topic: '椭圆',
  figures: (dice, step) => {
    const [a, b, c] = dice.pick(TRIPLES.slice(0, 2 + step))
    const times = dice.whole(1, [2, 2, 3][step])
    const [short, focus] = dice.chance(0.5) ? [a, b] : [b, a]
    // The triple's longest side becomes the half long axis, since a² = b² + c² makes that the
    // largest of the three in an ellipse. The two legs may swap roles as half short axis and focus
    // distance.
    return [c * times, short * times, focus * times, dice.pick(['周长', '面积'])]
  },
  few: 6,
  ask: (long, short, focus, wanted) => {
    const isRound = wanted === '周长'
    // The perimeter is the constant sum 2a plus the base 2c. The area is greatest when P is at the
    // end of the short axis: base 2c, height b, halved. With 5, 3 and 4 these are 18 and 12, and
    // the slips are 10 and 14, or 15 and 24.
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
    // At the end of the short axis both distances to the foci are equal, so one hypot gives them.
    // The sum is the same for every P, so this one position can stand for all, provided the hypot
    // agrees with the half long axis.
    if (wanted === '周长')
      return isSame(2 * Math.hypot(focus, short) + 2 * focus, worthOf(answer)) && isSame(Math.hypot(focus, short), long)
    // Goes once round the ellipse in tenths of a degree. Step 900 is exactly a quarter turn, so
    // the highest point is among the samples and the largest area isn't merely approached.
    const sizes = Array.from({ length: 3601 }, (_, at) => focus * Math.abs(short * Math.sin((at * Math.PI) / 1800)))
    return Math.abs(Math.max(...sizes) - worthOf(answer)) < 1e-6
  },
})

drawn({
  id: 'm11t-open-curve',
  topic: '双曲线',
  figures: (dice, step) => {
    const [a, b, c] = dice.pick(TRIPLES.slice(0, 2 + step))
    const [real, other] = dice.chance(0.5) ? [a, b] : [b, a]
    // The longest side goes to the focus here, because a hyperbola has c² = a² + b². Step 0 asks
    // only for 率, step 1 adds 距, and step 2 offers 距 or 焦.
    return [real, other, c, dice.pick([['率'], ['率', '距'], ['距', '焦']][step])]
  },
  few: 4,
  ask: (real, other, focus, kind) => {
    const rule = `x²/${real * real} − y²/${other * other} = 1`
    // Each row holds the question, the sum, the answer, the hint, then two wrong answers, each
    // followed by its reason; a new row must keep that order. For real 3, other 4 and focus 5, the
    // answers are 5/3 for 率, 4 for 距 and 10 for 焦.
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
  // The drawn focus is passed over and worked out again from the two axes, so a triple that broke
  // c² = a² + b² would be caught. For 距 the full point-to-line formula is used, not the shortcut
  // that the distance equals b.
  proves: (answer, real, other, _, kind) => {
    const focus = Math.hypot(real, other)
    const value = worthOf(answer)
    if (kind === '率') return isSame(value * real, focus)
    return kind === '焦' ? isSame(value, 2 * focus) : isSame(value, (other * focus) / Math.hypot(other, real))
  },
})

drawn({
  id: 'm11t-which-term',
  topic: '等差数列',
  figures: (dice, step) => [
    dice.whole(step ? -9 : 1, 20),
    dice.whole(2, [5, 7, 9][step]) * (step === 2 ? dice.pick([1, -1]) : 1),
    dice.whole(8, [20, 35, 60][step]),
    dice.pick(['项', '个'].slice(0, step ? 2 : 1)),
  ],
  // Counting terms before the sign changes needs a first term and a difference of opposite signs.
  // The remainder test keeps out any term equal to 0, which would be neither positive nor
  // negative. Questions of the kind 项 need none of this.
  fit: (first, by, n, kind) =>
    kind === '项' || (by > 0 && first < 0 && first % by !== 0) || (by < 0 && first > 0 && first % by !== 0 && n > 0),
  few: 60,
  ask: (first, by, n, kind) => {
    const last = first + (n - 1) * by
    // The count is the first term divided by the difference, in size, rounded up. From −7 in steps
    // of 3 that is 7/3, so 3: the terms are −7, −4, −1 and then 2. The slips are one more and one
    // less, each explained by the term that refutes it.
    if (kind === '个') {
      // How many terms stand before the sign changes.
      const right = Math.ceil(Math.abs(first / by))
      const sign = first < 0 ? '负' : '正'
      return {
        content: [`等差数列的第 1 项是 ${first}，公差是 ${by}。它有多少项是${sign}数？`],
        answer: right,
        ways: [`${right}项`, `有${right}项`],
        keys: [[`公差是 ${by}`, `每一项${by > 0 ? '增加' : '减少'} ${Math.abs(by)}，看什么时候变号。`]],
        analysis: `<p>第 n 项是 ${first} + ${inBrackets(by)}(n − 1)。第 ${right} 项是 ${first + (right - 1) * by}，第 ${right + 1} 项是 ${first + right * by}，所以有 <b>${right}</b> 项。</p>`,
        slips: [
          [right + 1, '推理不严谨', `第 ${right + 1} 项是 ${first + right * by}，已经不是${sign}数。`],
          [right - 1, '推理不严谨', `第 ${right} 项是 ${first + (right - 1) * by}，还是${sign}数。`],
        ],
        layers: [
          `求等差数列中${sign}数的项数。`,
          '练习用通项公式列不等式。',
          '- 通项公式\n- 易错：多算或者少算一项',
          '第 n 项 = 第 1 项 + (n − 1) × 公差。',
          `1. 写出第 n 项。\n2. 令它${sign === '负' ? '小于' : '大于'} 0。\n3. 有 **${right}** 项。`,
          '等差数列一直增加或者一直减少，所以只变一次号。',
        ],
      }
    }
    // Runs the formula backwards, from a term to its place. For first 5, difference 3 and n 10 the
    // term is 32, and (32 − 5) ÷ 3 + 1 = 10. The slips 9 and 11 come from miscounting the gaps
    // between terms.
    return worked(
      [`等差数列的第 1 项是 ${first}，公差是 ${by}。${last} 是它的第几项？`],
      [`(${last} − ${inBrackets(first)}) ÷ ${inBrackets(by)} + 1`, n, ''],
      [['第几项', `从第 1 项到这一项，一共${by > 0 ? '增加' : '减少'} ${Math.abs(last - first)}。`]],
      [
        [n - 1, '公式误用', '这是公差的个数，项数还要加 1。'],
        [n + 1, '公式误用', '第 n 项只加了 (n − 1) 个公差。'],
      ],
      [
        '求一个数是等差数列的第几项。',
        '练习通项公式。',
        '- 通项公式\n- 易错：差了一项',
        '第 n 项 = 第 1 项 + (n − 1) × 公差。',
        '像数篱笆的木桩：间隔的个数总比木桩少 1。',
      ],
    )
  },
  // Writes the terms down.
  proves: (answer, first, by, n, kind) => {
    const value = worthOf(answer)
    // The list of 200 is long enough for both kinds: n is at most 60, and a first term of at most
    // 20 in size changes sign within ten steps of 2 or more. The difference is never 0, so no term
    // repeats and indexOf finds the right place.
    const terms = Array.from({ length: 200 }, (_, at) => first + at * by)
    return kind === '个'
      ? terms.filter((term) => term * first > 0).length === value
      : terms.indexOf(first + (n - 1) * by) + 1 === value
  },
})

drawn({
  id: 'm11t-folded-and-halved',
  topic: '等比数列',
  figures: (dice, step) => [
    dice.pick([2, 3].slice(0, step ? 2 : 1)),
    dice.whole(1, [5, 6, 9][step]),
    dice.whole(3, [6, 7, 8][step]),
    dice.pick(step ? ['项', '和'] : ['项']),
  ],
  // Limits the term after the last one, which is also offered as a wrong answer and is larger than
  // both the last term and the sum.
  fit: (ratio, first, n) => first * ratio ** n < 9000,
  few: 12,
  ask: (ratio, first, n, kind) => {
    const last = first * ratio ** (n - 1)
    // The ratio is at least 2, so the divisor is never 0. Ratio 3, first 2 and n 4 give the last
    // term 54 and the sum 2 × 80 ÷ 2 = 80.
    const sum = (first * (ratio ** n - 1)) / (ratio - 1)
    const isSum = kind === '和'
    const right = isSum ? sum : last
    return worked(
      [
        `一种细菌每过一段时间，数量就变为原来的 ${ratio} 倍。第 1 次记录时有 ${first} 万个，以后每过这样一段时间记录一次。${isSum ? `前 ${n} 次记录的数相加，是多少万个？` : `第 ${n} 次记录时有多少万个？`}`,
      ],
      isSum
        ? [`${first} × (${ratio}${raised(n)} − 1) ÷ ${ratio - 1}`, right, '']
        : [`${first} × ${ratio}${raised(n - 1)}`, right, ''],
      [['第 1 次记录时', `从第 1 次到第 ${n} 次，一共乘了 ${n - 1} 次 ${ratio}。`]],
      [
        [first * ratio ** n, '公式误用', isSum ? '这是下一次记录的数，不是和。' : '多乘了一次。'],
        [
          isSum ? last : first * ratio * (n - 1),
          '概念混淆',
          isSum ? `这只是第 ${n} 次记录的数。` : '每次是乘，不是加。',
        ],
      ],
      [
        isSum ? '求等比数列的和。' : '求等比数列的一项。',
        '用等比数列描述成倍的变化。',
        '- 等比数列\n- 易错：多乘一次',
        isSum ? '前 n 项的和 = 首项 × (公比的 n 次方 − 1) ÷ (公比 − 1)。' : '第 n 项 = 首项 × 公比的 (n − 1) 次方。',
        '每次都在上一次的基础上成倍增加，所以开始慢，后来快得惊人。',
      ],
    )
  },
  proves: (answer, ratio, first, n, kind) => {
    let [term, sum] = [first, first]
    // Starts at 1 because the first term is already counted in both term and sum; n terms need
    // only n − 1 multiplications.
    for (let at = 1; at < n; at++) {
      term *= ratio
      sum += term
    }
    return worthOf(answer) === (kind === '和' ? sum : term)
  },
})

drawn({
  id: 'm10t-solve-the-exponent',
  topic: '指数函数',
  figures: (dice, step) => [
    dice.pick([2, 3, 5].slice(0, 2 + Math.min(step, 1))),
    dice.whole(2, 4),
    dice.whole(1, [4, 6, 9][step]),
    dice.pick(step ? ['>', '<'] : ['>']),
    step === 2 ? dice.pick(['大', '小']) : '大',
  ],
  fit: (base, power, more) => base ** power < 700 && power !== more && more !== 2 * power,
  few: 12,
  ask: (base, power, more, sign, kind) => {
    // base^(x + more) > base^power, or with the inverse as the base.
    const isLarge = kind === '大'
    // With the inverse as the base, base^power is that inverse to the power −power, so the border
    // becomes −power − more.
    const border = isLarge ? power - more : -power - more
    // The direction stays for a base above 1 and turns round for one below it. Comparing the two
    // conditions covers all four cases: 小 with < gives >, just as 大 with > does. For (1/2)^(x + 1)
    // > 8 the answer is x < −4, and x < −2 is the slip of moving the 1 without changing its sign.
    const [right, wrong] = isLarge === (sign === '>') ? ['>', '<'] : ['<', '>']
    const term = isLarge ? `${base}ˣ⁺${raised(more)}` : `(1/${base})ˣ⁺${raised(more)}`
    return choiceRow('概念混淆', [
      '解指数不等式。',
      '练习利用指数函数的单调性。',
      '- 指数不等式\n- 易错：底数小于 1 时没有改变方向',
      '化成同底；底数大于 1，指数越大值越大；底数在 0 和 1 之间，正好相反。',
      '单调函数的值有大小，自变量也就有相应的大小。',
    ])(
      `不等式 ${term} ${sign} ${base ** power} 的解集是什么？`,
      `${sign} ${base ** power}`,
      isLarge
        ? `${base ** power} 是 ${base} 的 ${power} 次方。`
        : `${base ** power} 是 1/${base} 的 −${power} 次方，底数小于 1。`,
      `x ${right} ${border}`,
      `x + ${more} ${right} ${isLarge ? power : -power}。`,
      `x ${wrong} ${border}`,
      `底数${isLarge ? '大于 1，方向不变' : '小于 1，方向要改变'}。`,
      `x ${right} ${border + 2 * more}`,
      '移项时没有变号。',
    )
  },
  proves: (answer, base, power, more, sign, kind) => {
    const border = numbersIn(answer)[0]
    // Tries x at every half from −40.5 to 39.5. The borders are whole numbers between −13 and 3,
    // so no sample falls on one, where rounding could decide the comparison, and there are samples
    // on both sides.
    return Array.from({ length: 81 }, (_, at) => at - 40.5).every((x) => {
      const value = (kind === '大' ? base : 1 / base) ** (x + more)
      return (
        (answer.includes('>') ? x > border : x < border) ===
        (sign === '>' ? value > base ** power : value < base ** power)
      )
    })
  },
})

drawn({
  id: 'm10t-logs-added-up',
  topic: '对数及其运算',
  figures: (dice, step) => [
    dice.pick([6, 10, 12, 14, 15].slice(0, [2, 3, 5][step])),
    dice.whole(1, [2, 2, 3][step]),
    dice.whole(2, [12, 20, 50][step]),
  ],
  // Neither number is a power of the base: only their product is.
  fit: (base, power, part) => base ** power % part === 0 && part < base ** power && part % base > 0,
  few: 11,
  ask: (base, power, part) => {
    const sub = lowered(base)
    const log = base === 10 ? 'lg' : `log${sub}`
    // The question splits this power into two factors. Base 6, power 2 and part 4 ask for log₆ 9 +
    // log₆ 4, which is log₆ 36 = 2.
    const all = base ** power
    return worked(
      [`计算：${log} ${all / part} + ${log} ${part}`],
      [`${log} ${all}`, power, ''],
      [[`${log} ${part}`, '同底的对数相加，真数相乘。']],
      [
        [all, '步骤跳跃', '这是真数，还要求它的对数。'],
        [power + 1, '计算错误', `${base} 的 ${power} 次方才是 ${all}。`],
      ],
      [
        '求两个对数的和。',
        '练习对数的运算性质。',
        '- 对数的运算\n- 易错：真数也相加',
        '同底的对数：相加时真数相乘，相减时真数相除。',
        '对数把乘法变成了加法，这正是它当初被发明的原因。',
      ],
    )
  },
  // Changes to natural logarithms and adds them separately, never using the product rule that is
  // being asked about. The result isn't exact, hence the small tolerance.
  proves: (answer, base, power, part) =>
    Math.abs((Math.log(base ** power / part) + Math.log(part)) / Math.log(base) - worthOf(answer)) < 1e-9,
})

drawn({
  id: 'm10t-arc-and-angle',
  topic: '任意角与弧度制',
  figures: (dice, step) => [
    dice.whole(2, [9, 15, 24][step]),
    dice.whole(1, [4, 5, 6][step]) / (step ? 2 : 1),
    dice.pick([['弧长'], ['弧长', '角'], ['角', '半径']][step]),
  ],
  // At 1 radian the arc equals the radius, so dividing the wrong way round, or multiplying instead
  // of dividing, would still give the right answer.
  fit: (radius, angle) => angle < 6.2 && angle !== 1 && radius !== 2 * angle,
  few: 20,
  ask: (radius, angle, wanted) => {
    const arc = neat(radius * angle)
    // All three questions come from one relation, arc = radius × angle, and wanted chooses which
    // quantity is hidden. Radius 6 and angle 1.5 give the arc 9; the first slip is then 4.5 for
    // 弧长, 6 ÷ 9 for 角 and 13.5 for 半径.
    const [stem, sum, right, wrong, why] = {
      弧长: [
        `半径 ${radius} 厘米的圆中，${angle} 弧度的圆心角所对的弧长是多少厘米？`,
        `${radius} × ${angle}`,
        arc,
        neat((radius * angle) / 2),
        '这样像是在求面积，弧长不用除以 2。',
      ],
      角: [
        `半径 ${radius} 厘米的圆中，长 ${arc} 厘米的弧所对的圆心角是多少弧度？`,
        `${arc} ÷ ${radius}`,
        angle,
        neat(radius / arc),
        '除反了，弧度是弧长与半径的比。',
      ],
      半径: [
        `${angle} 弧度的圆心角所对的弧长是 ${arc} 厘米。圆的半径是多少厘米？`,
        `${arc} ÷ ${angle}`,
        radius,
        neat(arc * angle),
        '要用弧长除以弧度数。',
      ],
    }[wanted] as [string, string, number, number, string]
    return worked(
      [stem],
      [sum, right, ''],
      [['弧', '弧长 = 弧度数 × 半径。']],
      [
        [wrong, '公式误用', why],
        [neat(right + radius), '公式误用', '三个量是相乘的关系，不是相加。'],
      ],
      [
        '在弧长、半径和圆心角之间推算。',
        '理解弧度的意义。',
        '- 弧度制\n- 易错：把弧度数当成度数',
        '弧度数 = 弧长 ÷ 半径。',
        '弧长正好等于半径时，圆心角就是 1 弧度，和圆的大小没有关系。',
      ],
    )
  },
  proves: (answer, radius, angle, wanted) => {
    const value = worthOf(answer)
    // The share of a full turn. The arc is then checked as that share of the circumference, which
    // doesn't lean on the radian formula used in ask.
    const part = angle / (2 * Math.PI)
    if (wanted === '弧长') return Math.abs(2 * Math.PI * radius * part - value) < 1e-6
    return wanted === '角' ? isSame(value * radius, radius * angle) : isSame(value * angle, radius * angle)
  },
})
