// A second way to ask what year 11 teaches.
import { fraction, inBrackets, isSame, meets, neat, numbersIn, raised, TRIPLES, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

/**
 * drawn takes one exercise per call, as functions that share a list of figures. The array returned
 * by figures supplies the arguments of fit, ask and proves in the same order, with the answer put
 * first for proves, so adding or moving a figure means changing all of them together. step serves
 * as an index from 0 to 2 into lists of three, and so sets how hard the numbers are. ask writes
 * the question and its expected answer; proves tests an answer against the same figures, often by
 * another road than the one ask took.
 */
const { drawn } = patternsFor('数学', 'senior')

/** Edges of boxes whose diagonal is whole, too. */
const BOXES = [
  [1, 2, 2, 3],
  [2, 3, 6, 7],
  [1, 4, 8, 9],
  [4, 4, 7, 9],
  [2, 6, 9, 11],
  [6, 6, 7, 11],
]

drawn({
  id: 'm11m-way-through-space',
  topic: '空间向量及其坐标运算',
  // The edges come from a box with a whole diagonal, so the distance is whole by construction.
  // Turning the sign of an edge changes the coordinates of B but not its square, which is why long
  // can be passed on untouched.
  figures: (dice, step) => {
    // The table is ordered by use: step 0 draws from the first two boxes, step 1 from four and
    // step 2 from all six. A new box put at the front would reach the easiest level.
    const [a, b, c, long] = dice.pick(BOXES.slice(0, 2 + 2 * step))
    return [
      ...([a, b, c].map((edge) => edge * dice.pick([1, -1])) as [number, number, number]),
      long,
      dice.whole(-3, 4),
      dice.whole(-3, 4),
      dice.whole(-3, 4),
    ]
  },
  // The lists for worked hold the wordings, then the sum with its answer and unit, then a phrase
  // with a remark, then wrong answers with kind and reason, then the layers of explanation. The
  // phrase stands word for word in the question, here and in the other exercises, so keep both in
  // step when rewording. With edges 2, −3, 6 the answer is 7 and the wrong ones are 11, the plain
  // sum, and 49, the square before the root.
  ask: (a, b, c, long, x, y, z) =>
    worked(
      [
        `在空间直角坐标系中，A(${x}, ${y}, ${z})，B(${x + a}, ${y + b}, ${z + c})。求 A、B 两点间的距离。`,
        `已知点 A(${x}, ${y}, ${z}) 和 B(${x + a}, ${y + b}, ${z + c})，求向量 AB 的模。`,
      ],
      [`√(${Math.abs(a)}² + ${Math.abs(b)}² + ${Math.abs(c)}²)`, long, ''],
      [[`A(${x}, ${y}, ${z})`, `三个坐标的差是 ${a}、${b}、${c}。`]],
      [
        [Math.abs(a) + Math.abs(b) + Math.abs(c), '公式误用', '要求平方和的算术平方根，不是把差相加。'],
        [long * long, '步骤跳跃', '还要开平方。'],
      ],
      [
        '求空间两点间的距离。',
        '练习空间向量的坐标运算。',
        '- 空间两点的距离\n- 易错：坐标相减时弄错符号',
        '距离 = √((x₂ − x₁)² + (y₂ − y₁)² + (z₂ − z₁)²)。',
        '先在水平面上用一次勾股定理，再和高度用一次，就得到这个公式。',
      ],
    ),
  // The length is reckoned from the three differences alone, without the fourth number of the
  // table, so a box with a wrong diagonal fails here.
  proves: (answer, a, b, c) => isSame(Math.hypot(a, b, c), worthOf(answer)),
})

drawn({
  id: 'm11m-line-against-plane',
  topic: '空间向量的应用',
  // one and other are places in BOXES, not vectors; at step 2 the upper bound is 5, the last place
  // of the table. signs and turn say how the second box is changed into the normal vector.
  figures: (dice, step) => {
    const [one, other] = [dice.whole(0, 1 + 2 * step), dice.whole(0, 1 + 2 * step)]
    return [one, other, dice.whole(0, 3), dice.whole(0, 2)]
  },
  // signs holds two switches: an odd value turns the second component negative, and a value above
  // 1 the third. turn rotates the edges of the second box. Neither changes its length, so the
  // fourth number of the row still holds.
  fit: (one, other, signs, turn) => {
    const [a, n] = [BOXES[one], BOXES[other]]
    // This repeats, written out, the product that ask takes with its own n. ask and proves build
    // the normal by the same rule, and a change to signs or turn in one place only would let fit
    // accept a different question from the one asked.
    const dot =
      a[0] * n[turn] + a[1] * n[(turn + 1) % 3] * (signs % 2 ? -1 : 1) + a[2] * n[(turn + 2) % 3] * (signs > 1 ? -1 : 1)
    // A product of 0 means the line is parallel to the plane, and a product as large as both
    // lengths multiplied means it is perpendicular. Both are left out. Two unturned copies of the
    // first box give 9 = 3 × 3 and are refused; with turn 1 the normal is (2, 2, 1), the product
    // 8, and the sine 8/9.
    return dot !== 0 && Math.abs(dot) < a[3] * n[3]
  },
  few: 20,
  // The sine of the angle with the plane is the absolute product over both lengths. With direction
  // (1, 2, 2) and normal (2, 2, 1) that is 8 ÷ (3 × 3). A negative product brings its own wrong
  // answer, the fraction with the sign left on; otherwise the wrong answer forgets the length of
  // the normal, here 8/3.
  ask: (one, other, signs, turn) => {
    const a = BOXES[one]
    const n = [
      BOXES[other][turn],
      BOXES[other][(turn + 1) % 3] * (signs % 2 ? -1 : 1),
      BOXES[other][(turn + 2) % 3] * (signs > 1 ? -1 : 1),
    ]
    const dot = a[0] * n[0] + a[1] * n[1] + a[2] * n[2]
    const [long, long2] = [a[3], BOXES[other][3]]
    return worked(
      [
        `直线 l 的方向向量是 (${a.slice(0, 3).join(', ')})，平面 α 的一个法向量是 (${n.join(', ')})。求 l 与 α 所成角的正弦值。`,
      ],
      [`${Math.abs(dot)} ÷ (${long} × ${long2})`, fraction(Math.abs(dot), long * long2), ''],
      [['法向量', `两个向量的数量积是 ${dot}，模是 ${long} 和 ${long2}。`]],
      [
        dot < 0
          ? [fraction(dot, long * long2), '负号/符号处理错误', '直线与平面所成的角不大于 90°，正弦值不是负数。']
          : [fraction(dot, long), '步骤跳跃', '还要除以法向量的模。'],
        [Math.abs(dot), '步骤跳跃', '这是数量积的绝对值，还要除以两个模的积。'],
      ],
      [
        '由方向向量和法向量，求直线与平面所成的角。',
        '练习用向量求角。',
        '- 直线与平面所成的角\n- 易错：忘了取绝对值',
        'sin θ = |a·n| ÷ (|a||n|)。',
        '法向量与平面垂直，所以直线和法向量的夹角，与直线和平面的夹角互余。',
      ],
    )
  },
  proves: (answer, one, other, signs, turn) => {
    const a = BOXES[one]
    const n = [
      BOXES[other][turn],
      BOXES[other][(turn + 1) % 3] * (signs % 2 ? -1 : 1),
      BOXES[other][(turn + 2) % 3] * (signs > 1 ? -1 : 1),
    ]
    // The angle between line and normal is found first, with lengths measured afresh instead of
    // read from the table. What it lacks of, or has beyond, a right angle is the angle with the
    // plane, and that is compared with the arcsine of the answer. The tolerance takes up the
    // rounding of acos and asin.
    const angle = Math.acos((a[0] * n[0] + a[1] * n[1] + a[2] * n[2]) / Math.hypot(a[0], a[1], a[2]) / Math.hypot(...n))
    return Math.abs(Math.abs(Math.PI / 2 - angle) - Math.asin(worthOf(answer))) < 1e-6
  },
})

drawn({
  id: 'm11m-cut-off-by-axes',
  topic: '直线的方程',
  // Both intercepts are at least 2 in size, so the line never passes through the origin and the
  // slope never divides by zero. Negative intercepts come in from step 1 on.
  figures: (dice, step) => [
    dice.whole(2, [6, 9, 12][step]) * (step ? dice.pick([1, -1]) : 1),
    dice.whole(2, [6, 9, 12][step]) * (step ? dice.pick([1, -1]) : 1),
    dice.pick(['面积', '斜率']),
  ],
  // With |a| = |b| the turned-over fraction −a/b equals the true slope −b/a, so a wrong answer
  // would be right. For an area |b| = 2 is refused as well, because the area would then be |a|
  // itself: 5 and 2 enclose an area of 5.
  fit: (a, b, kind) => Math.abs(a) !== Math.abs(b) && (kind === '斜率' || Math.abs(a * b) !== 2 * Math.abs(a)),
  few: 30,
  // Intercepts 4 and −6 give the area 4 × 6 ÷ 2 = 12, with 24 and −12 as wrong answers, or the
  // slope 6/4 = 3/2, with −3/2 and −2/3. The signed half product is offered only when a and b
  // differ in sign, since otherwise it equals the area.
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
    // Both tests multiply back instead of dividing: twice the area must be the product of the
    // lengths, and the slope times the run from (a, 0) to (0, b) must give the rise. For 4 and −6
    // that is 1.5 × (−4) = −6.
    return kind === '面积' ? isSame(2 * value, Math.abs(a) * Math.abs(b)) : isSame(value * (0 - a), b)
  },
})

drawn({
  id: 'm11m-between-parallels',
  topic: '交点与距离',
  // The coefficients are the two legs of a right triangle with whole sides, in either order, so
  // the root in the distance formula is the whole number c. far, the distance itself, is drawn
  // first and the second line is built from it. Only step 2 doubles the second equation.
  figures: (dice, step) => {
    const [a, b, c] = dice.pick(TRIPLES.slice(0, 1 + step))
    const [x, y] = dice.chance(0.5) ? [a, b] : [b, a]
    return [x, y * dice.pick([1, -1]), c, dice.whole(-9, 9), dice.whole(1, [4, 6, 9][step]), step === 2 ? 2 : 1]
  },
  // With c = 0, adding the constants gives the same as subtracting them, and the wrong answer
  // built on that mix-up would be right.
  fit: (_, __, ___, c, far) => c !== 0 && far > 0,
  few: 60,
  ask: (a, b, long, c, far, times) => {
    // Moving the line by far means moving its constant by far times the root. From 3x + 4y + 2 = 0
    // with far 3 the new constant is 2 + 3 × 5 = 17.
    const other = c + far * long
    // times multiplies the whole equation, which leaves the line where it is but hides that the
    // coefficients agree: 6x + 8y + 34 = 0 is the same line. Taking the constants as they stand
    // then gives (34 − 2) ÷ 5 = 6.4 instead of 3, and that is the wrong answer offered.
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
    // The root is measured again from a and b, and the figure that ask used for it is ignored.
    const long = Math.hypot(a, b)
    // The point of the first line with x = 0 is taken; b is a leg of a triangle and so never 0.
    // Its distance to the second line is then reckoned with the doubled coefficients, so times has
    // to cancel out.
    const y = -c / b
    return Math.abs(Math.abs(times * b * y + times * (c + far * long)) / (times * long) - worthOf(answer)) < 1e-6
  },
})

drawn({
  id: 'm11m-chord-of-circle',
  topic: '圆的方程',
  // Half the chord, the distance from the centre and the radius are the sides of one whole right
  // triangle, which makes the chord whole. The legs are swapped half of the time, so either may be
  // the half chord.
  figures: (dice, step) => {
    const [a, b, c] = dice.pick(TRIPLES.slice(0, 1 + step))
    const [half, away] = dice.chance(0.5) ? [a, b] : [b, a]
    return [half, away, c, dice.whole(step ? -5 : 0, 6), dice.whole(step ? -5 : 0, 6), dice.pick(['x', 'y'])]
  },
  // Both coordinates of the centre are printed inside the brackets of the equation, and a zero
  // would leave an idle term there.
  fit: (_, __, ___, x, y) => x !== 0 && y !== 0,
  few: 60,
  // The line is placed at the distance away on the positive side of the centre. With half 3, away
  // 4, radius 5 and centre (2, −1), the line is x = 6 or y = 3 and the chord is 6. The wrong
  // answers are 3 and 8; the last can't equal the chord, as the two legs of a whole triangle
  // always differ.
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
  id: 'm11m-flatness-of-ellipse',
  topic: '椭圆',
  // The hypotenuse serves as the long half axis, and the legs as the short half axis and the
  // distance from centre to focus, so that a² = b² + c² holds in whole numbers. The kind depends
  // on the step: only step 2 asks back from the eccentricity.
  figures: (dice, step) => {
    const [a, b, c] = dice.pick(TRIPLES.slice(0, 2 + step))
    const [short, focus] = dice.chance(0.5) ? [a, b] : [b, a]
    return [c, short, focus, dice.pick([['率'], ['率', '周'], ['周', '反']][step])]
  },
  few: 4,
  // With half axes 5 and 3 the focus lies at 4. The three kinds then ask for the eccentricity 4/5,
  // for the perimeter 4 × 5 = 20, or for the short axis 2 × 3 = 6. The wrong answers come from the
  // same three numbers.
  ask: (long, short, focus, kind) => {
    const rule = `x²/${long * long} + y²/${short * short} = 1`
    // This kind returns early because its text shares nothing with the other two. The perimeter
    // doesn't depend on which line is drawn through the focus, so the question need not give a
    // slope. For 5, 3, 4 the wrong answers are 10, one use of the definition, and 18, the triangle
    // formed by one point and both foci.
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
    // From here on the two kinds left are mirror images, and isBack has to be read the same way in
    // every pair of texts and values below. Forward, 5, 3, 4 gives 4/5 against 3/5 and 5/4;
    // backward it gives 6 against 3 and 8.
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
  // The eccentricity and the short axis are put back into a² = b² + c². For 5, 3, 4 the answer 4/5
  // gives (4/5 × 5)² + 3² = 25, and the answer 6 gives 3² + 4² = 25.
  proves: (answer, long, short, focus, kind) => {
    const value = worthOf(answer)
    if (kind === '周') return value === 2 * (2 * long)
    return kind === '反'
      ? isSame((value / 2) ** 2 + focus ** 2, long ** 2)
      : isSame((value * long) ** 2 + short ** 2, long ** 2)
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
  // With a = b the asymptotes are y = ±x, and swapping or squaring the coefficients would change
  // nothing, so all the choices would read the same.
  fit: (a, b) => a !== b,
  few: 12,
  // a belongs to the positive term whichever letter that is. With a = 2 and b = 3 the slope is 3/2
  // when x comes first and 2/3 when y does.
  ask: (a, b, axis) => {
    // A denominator of 1 is not written, so the equation reads x² and not x²/1.
    const square = (letter: string, size: number) => (size === 1 ? `${letter}²` : `${letter}²/${size * size}`)
    const rule =
      axis === 'x' ? `${square('x', a)} − ${square('y', b)} = 1` : `${square('y', a)} − ${square('x', b)} = 1`
    // A fraction is put in brackets, as in y = ±(3/2)x, so that x isn't read as part of the
    // denominator; a whole slope is written without them. proves reads the numbers back out of
    // this text, so the two must fit each other.
    const lineOf = (top: number, bottom: number) =>
      `y = ±${fraction(top, bottom) === '1' ? '' : fraction(top, bottom).includes('/') ? `(${fraction(top, bottom)})` : fraction(top, bottom)}x`
    const right = axis === 'x' ? lineOf(b, a) : lineOf(a, b)
    // choiceRow is called in two stages: first the kind of mistake and the layers, then plain
    // strings whose meaning lies in their place. These are the question, the phrase, its hint, the
    // right answer and its reason, then two wrong answers, each followed by its reason. As they
    // are all strings, a swap would go unnoticed by the type checker.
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
    // A fraction yields two numbers and a whole slope only one, in which case the denominator
    // falls back to 1.
    const [top, bottom = 1] = numbersIn(answer.replace('±', '').replace(/= x/, '= 1x'))
    const x = 1e5
    // At this x the curve and its asymptote differ by about ab/(2x). With a and b at most 9 that
    // is about 0.0004, well under the limit of 0.01, while the swapped or squared slope is off by
    // thousands.
    const y = axis === 'x' ? b * Math.sqrt((x / a) ** 2 - 1) : a * Math.sqrt((x / b) ** 2 + 1)
    return Math.abs(y - (top / bottom) * x) < 0.01
  },
})

drawn({
  id: 'm11m-chord-through-focus',
  topic: '抛物线',
  // p is even, so the directrix x = −p/2 is at a whole number. sum stands for the two
  // x-coordinates added together, from which both the midpoint and the chord follow.
  figures: (dice, step) => [
    2 * dice.whole(1, [4, 7, 10][step]),
    dice.whole(3, [12, 20, 30][step]),
    dice.pick(step ? ['弦', '中'] : ['弦']),
  ],
  // A chord through the focus has sum ≥ p, with equality only for the upright one, whose slope
  // proves could not work with. With sum = 2p the two wrong answers to the chord question would
  // both be 2p.
  fit: (p, sum) => sum > p && sum !== 2 * p,
  few: 25,
  // For p = 4 and sum = 10 the curve is y² = 8x, the midpoint is at 5 and the chord is 10 + 4 =
  // 14. One kind gives the 5 and asks for the 14, the other does the reverse. The wrong answers
  // are 10 and 9 for the chord, 10 and 7 for the midpoint.
  ask: (p, sum, kind) => {
    const isChord = kind === '弦'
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
    // The relation above is solved for the slope; fit keeps sum − p above zero. p = 4 and sum = 10
    // give k² = 8/6.
    const slope = Math.sqrt((2 * p) / (sum - p))
    // The product of the two x-coordinates is p²/4, so this root is half of their difference. In
    // the example it is √(25 − 4), about 4.583, and twice that times √(1 + 4/3) gives the chord 14
    // again.
    const root = Math.sqrt((sum / 2) ** 2 - (p / 2) ** 2)
    const long = 2 * root * Math.sqrt(1 + slope * slope)
    return kind === '弦' ? Math.abs(long - worthOf(answer)) < 1e-6 : isSame(2 * worthOf(answer), sum)
  },
})

drawn({
  id: 'm11m-bowl-and-bridge',
  topic: '圆锥曲线的简单应用',
  // half is half the width of the opening or of the water, and always even. The questions print
  // the full width, 2 × half.
  figures: (dice, step) => [
    dice.whole(1, [6, 10, 15][step]) * 2,
    dice.whole(1, [6, 10, 15][step]),
    dice.pick(['灯', '桥']),
  ],
  // For the lamp the division must come out whole, so the focus lies at a whole number of
  // centimetres. For the bridge half² is a multiple of the depth, which leaves p whole or ending
  // in a half.
  fit: (half, deep, kind) =>
    kind === '灯' ? (half * half) % (4 * deep) === 0 : (half * half) % deep === 0 && half > deep && deep > 1,
  few: 10,
  ask: (half, deep, kind) => {
    // Half width 12 and depth 9 put the focus at 144 ÷ 36 = 4. The wrong answers are 8, which is p
    // itself, and 16, with the factor 4 left out.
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
    // The bridge asks for p and not for the focus, so it divides by 2 × deep only. Half width 6
    // and depth 3 give 36 ÷ 6 = 6; using the whole width gives 24, and leaving out the 2 gives 12.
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
    // For half width 12, depth 9 and the answer 4, the test for the lamp compares √(12² + 5²) = 13
    // with 9 + 4 = 13. The bridge only needs its edge point put into the equation.
    const value = worthOf(answer)
    // The distance to the focus equals that to the other side of the vertex.
    if (kind === '灯') return isSame(Math.hypot(half, deep - value), deep + value)
    return isSame(half * half, 2 * value * deep)
  },
})

drawn({
  id: 'm11m-next-from-last',
  topic: '数列的概念',
  figures: (dice, step) => [
    dice.whole(1, 5),
    dice.whole(2, [2, 3, 4][step]),
    dice.whole(step ? -4 : 1, 5),
    dice.whole(3, 4 + (step > 0 ? 1 : 0)),
  ],
  // With more = 0 the rule would have nothing to add or take away. If the second term equalled the
  // first, the sequence would stand still, as with 2, factor 2 and minus 2, and the neighbouring
  // terms offered as wrong answers would be right.
  fit: (first, times, more) => more !== 0 && first * times + more !== first,
  few: 30,
  ask: (first, times, more, n) => {
    const terms = [first]
    // One term more than asked is built, because the mistake of counting too far needs it. For
    // first 1, factor 2, plus 3 and n = 3 the list is 1, 5, 13, 29.
    while (terms.length < n + 1) terms.push(terms.at(-1)! * times + more)
    // The list starts at 0, so the nth term stands at n − 1. In the example the answer is 13 and
    // its neighbours 29 and 5 are the wrong answers.
    const right = terms[n - 1]
    // The row is written out here without worked, since the solution lists a chain of terms and
    // not a single sum.
    return {
      content: [
        `数列 {aₙ} 的第 1 项是 ${first}，以后每一项都等于前一项的 ${times} 倍${more > 0 ? `加 ${more}` : `减 ${-more}`}。第 ${n} 项是多少？`,
      ],
      answer: right,
      ways: [`是${right}`, `第${n}项是${right}`],
      keys: [['每一项都等于前一项', '从第 1 项起，一项一项地算。']],
      analysis: `<p>依次是 ${terms.slice(0, n).join('，')}，所以第 ${n} 项是 <b>${right}</b>。</p>`,
      slips: [
        [terms[n], '计算错误', `多算了一项，这是第 ${n + 1} 项。`],
        [terms[n - 2], '计算错误', `少算了一项，这是第 ${n - 1} 项。`],
      ],
      layers: [
        '由递推关系求数列的一项。',
        '练习递推。',
        '- 递推关系\n- 易错：数错项数',
        '递推关系说明怎样由前一项得到后一项。',
        `1. 写出第 1 项。\n2. 按规则依次往后算。\n3. 第 ${n} 项是 **${right}**。`,
        '只要知道开头和规则，整个数列就确定了。',
      ],
    }
  },
  // By the term itself: the distance to the fixed number grows by the factor.
  proves: (answer, first, times, more, n) => {
    // still is the number the rule maps to itself; factors start at 2, so the division is sound.
    // For factor 2 and plus 3 it is −3. The first term 1 lies 4 away, 4 × 2² = 16, and −3 + 16 =
    // 13. The tolerance below is for values of still that aren't whole.
    const still = -more / (times - 1)
    return Math.abs(still + (first - still) * times ** (n - 1) - worthOf(answer)) < 1e-6
  },
})

drawn({
  id: 'm11m-evenly-spaced',
  topic: '等差数列',
  figures: (dice, step) => [
    dice.whole(2, [9, 15, 30][step]),
    dice.whole(2, [5, 7, 9][step]),
    dice.whole(1, 4),
    dice.pick([['三'], ['三', '和'], ['和']][step]),
  ],
  few: 40,
  // middle is the term at place at, and the answer to one kind while it is given in the other. For
  // middle 8 at place 3 the first five terms add up to 5 × 8 = 40, and the wrong answers are 24
  // and 80.
  ask: (middle, at, off, kind) => {
    const far = at + off
    // Place numbers start at 1, so the lower place is held there. steps is then the distance
    // really used, and last is set by it to keep the pair even about the middle: at 3 with off 4
    // gives places 1 and 5, not 1 and 7. far keeps the uncut place and serves only as the divisor
    // in a wrong answer.
    const near = Math.max(1, at - off)
    const steps = at - near
    const last = at + steps
    if (kind === '和')
      return worked(
        [`等差数列 {aₙ} 的第 ${at} 项是 ${middle}。求它的前 ${2 * at - 1} 项的和。`],
        [`${2 * at - 1} × ${middle}`, (2 * at - 1) * middle, ''],
        [[`前 ${2 * at - 1} 项的和`, `第 ${at} 项正好在前 ${2 * at - 1} 项的中间。`]],
        [
          [at * middle, '计算错误', `一共有 ${2 * at - 1} 项，不是 ${at} 项。`],
          [(2 * at - 1) * middle * 2, '公式误用', '首末两项的和是中间项的 2 倍，还要除以 2。'],
        ],
        [
          '由中间的一项求和。',
          '练习等差数列的性质。',
          '- 等差数列的中间项\n- 易错：项数弄错',
          '项数是奇数时，和 = 项数 × 中间的项。',
          '两边的项一大一小，正好互相补齐，所以平均数就是中间的项。',
        ],
      )
    return worked(
      [`等差数列 {aₙ} 中，第 ${near} 项与第 ${last} 项的和是 ${2 * middle}。第 ${at} 项是多少？`],
      [`${2 * middle} ÷ 2`, middle, ''],
      [[`第 ${near} 项与第 ${last} 项`, `${near} 和 ${last} 的正中间是 ${at}。`]],
      [
        [2 * middle, '步骤跳跃', '还要除以 2。'],
        [neat((2 * middle) / far), '公式误用', '不是除以项的序号。'],
      ],
      [
        '由两项的和求中间的项。',
        '练习等差数列的性质。',
        '- 等差中项\n- 易错：忘了除以 2',
        '序号之和相等的两项，和也相等；中间的项是它们的平均数。',
        '向前走几步少的，正好等于向后走几步多的。',
      ],
    )
  },
  // For any difference.
  proves: (answer, middle, at, off, kind) =>
    [3, -2].every((step) => {
      // step here is the common difference, not the level. The terms are built outward from the
      // middle one, and the answer has to hold both for a rising and for a falling sequence, which
      // shows that the question needs no difference.
      const termAt = (n: number) => middle + (n - at) * step
      if (kind === '和')
        return (
          worthOf(answer) ===
          Array.from({ length: 2 * at - 1 }, (_, place) => termAt(place + 1)).reduce((sum, one) => sum + one, 0)
        )
      // The lower place has to be held at 1 exactly as in ask, or another pair would be added up.
      // With middle 8 at place 3, difference 3 and places 1 and 5, the terms are 2 and 14, and
      // their sum is 2 × 8.
      const near = Math.max(1, at - off)
      return 2 * worthOf(answer) === termAt(near) + termAt(2 * at - near)
    }),
})

drawn({
  id: 'm11m-product-of-outer',
  topic: '等比数列',
  // The middle place is at least 3 and off at most 2, so the lower place never falls below 1 and
  // needs no limit as in the exercise before.
  figures: (dice, step) => [
    dice.whole(2, [9, 12, 20][step]),
    dice.whole(3, [5, 7, 9][step]),
    dice.whole(1, 2),
    step ? dice.pick(['中', '积']) : '中',
  ],
  few: 24,
  // For middle 6 at place 5 with off 2, the third and seventh terms multiply to 36. One kind asks
  // for that product, the other gives it and asks for the 6.
  ask: (middle, at, off, kind) => {
    const [near, last] = [at - off, at + off]
    if (kind === '积')
      return worked(
        [`等比数列 {aₙ} 的第 ${at} 项是 ${middle}。第 ${near} 项与第 ${last} 项的积是多少？`],
        [`${middle}²`, middle * middle, ''],
        [['的积', `${near} 和 ${last} 的正中间是 ${at}。`]],
        [
          [2 * middle, '概念混淆', '这是等差数列的性质，等比数列看积。'],
          [middle, '步骤跳跃', '两项的积是中间项的平方。'],
        ],
        [
          '由中间的项求两项的积。',
          '练习等比数列的性质。',
          '- 等比中项\n- 易错：和等差数列弄混',
          '序号之和相等的两项，积也相等。',
          '一项除以公比几次，另一项就乘公比几次，相乘时正好抵消。',
        ],
      )
    // The root alone would allow 6 and −6. The words that all terms are positive settle it, and −6
    // is offered as the wrong answer for a reader who passes over them.
    return worked(
      [`各项都是正数的等比数列 {aₙ} 中，第 ${near} 项与第 ${last} 项的积是 ${middle * middle}。第 ${at} 项是多少？`],
      [`√${middle * middle}`, middle, ''],
      [['各项都是正数', '中间的项是积的算术平方根。']],
      [
        [(middle * middle) / 2, '概念混淆', '等比数列要开平方，不是除以 2。'],
        [-middle, '审题错误', '各项都是正数。'],
      ],
      [
        '由两项的积求中间的项。',
        '练习等比数列的性质。',
        '- 等比中项\n- 易错：和等差数列弄混',
        '序号之和相等的两项，积也相等。',
        '一项除以公比几次，另一项就乘公比几次，相乘时正好抵消。',
      ],
    )
  },
  // For any ratio.
  proves: (answer, middle, _, off, kind) =>
    [2, 5].every((ratio) => {
      // The two outer terms are made from the middle one by dividing and multiplying equally
      // often. For 6, ratio 2 and off 2 they are 1.5 and 24, with the product 36; ratio 5 must
      // lead to the same.
      const [near, last] = [middle / ratio ** off, middle * ratio ** off]
      const value = worthOf(answer)
      // Squaring loses the sign, so for the middle term a positive value is demanded separately;
      // without that −6 would pass.
      return isSame(kind === '积' ? value : value * value, near * last) && (kind === '积' || value > 0)
    }),
})

drawn({
  id: 'm11m-speed-at-a-moment',
  topic: '导数的概念与几何意义',
  figures: (dice, step) => [
    dice.whole(1, 5),
    dice.whole(step ? 1 : 0, 6),
    dice.whole(1, [4, 6, 9][step]),
    dice.pick(step ? ['瞬', '均'] : ['瞬']),
  ],
  // a is at least 1 and b at least 0, so this refuses just one motion, s = t².
  fit: (a, b) => a + b > 1,
  few: 60,
  // For s = 2t² + 3t and t = 4 the speed at that moment is 2 × 2 × 4 + 3 = 19, and the average
  // over the next second is 65 − 44 = 21. The first is also a wrong answer to the second question;
  // the others are positions, or the average since the start, 44 ÷ 4 = 11.
  ask: (a, b, t, kind) => {
    // A coefficient of 1 and a term with 0 are left unwritten, so that the rule reads like one in
    // a textbook.
    const rule = `s = ${a === 1 ? '' : a}t²${b ? ` + ${b === 1 ? '' : b}t` : ''}`
    const at = (time: number) => a * time * time + b * time
    const isNow = kind === '瞬'
    // The interval for the average is one second long, so the difference of the positions is
    // already the speed.
    const right = isNow ? 2 * a * t + b : at(t + 1) - at(t)
    return worked(
      [
        isNow
          ? `一个物体的位移 s（米）与时间 t（秒）的关系是 ${rule}。t = ${t} 时，它的瞬时速度是每秒多少米？`
          : `一个物体的位移 s（米）与时间 t（秒）的关系是 ${rule}。从第 ${t} 秒末到第 ${t + 1} 秒末，它的平均速度是每秒多少米？`,
      ],
      isNow ? [`2 × ${a} × ${t}${b ? ` + ${b}` : ''}`, right, '米'] : [`(${at(t + 1)} − ${at(t)}) ÷ 1`, right, '米'],
      [
        [
          isNow ? '瞬时速度' : '平均速度',
          isNow ? '瞬时速度是位移对时间的导数。' : '平均速度是位移的变化除以时间的变化。',
        ],
      ],
      [
        [isNow ? at(t) : 2 * a * t + b, '概念混淆', isNow ? '这是位移，不是速度。' : `这是 t = ${t} 时的瞬时速度。`],
        [
          isNow ? neat(at(t) / t) : at(t + 1),
          '概念混淆',
          isNow ? `这是前 ${t} 秒的平均速度。` : '这是位移，不是速度。',
        ],
      ],
      [
        isNow ? '由位移求瞬时速度。' : '由位移求平均速度。',
        '理解导数的意义。',
        '- 平均速度与瞬时速度\n- 易错：两者弄混',
        '平均变化率是 Δs/Δt；让 Δt 趋近 0，就得到瞬时变化率，也就是导数。',
        '时间取得越短，平均速度就越接近那一刻的速度。',
      ],
    )
  },
  proves: (answer, a, b, t, kind) => {
    const at = (time: number) => a * time * time + b * time
    const value = worthOf(answer)
    // The slope is taken between two points equally far before and after t. For a quadratic this
    // equals the derivative apart from rounding, which the tolerance covers.
    return kind === '瞬'
      ? Math.abs((at(t + 1e-5) - at(t - 1e-5)) / 2e-5 - value) < 1e-3
      : isSame(at(t) + value, at(t + 1))
  },
})

drawn({
  id: 'm11m-inner-derivative',
  topic: '导数的运算',
  figures: (dice, step) => [
    dice.whole(2, [3, 5, 6][step]),
    dice.whole(step ? -5 : 1, 5),
    dice.whole(2, [3, 4, 5][step]),
    dice.whole(step ? -1 : 0, 2),
  ],
  // An inner value of 0 would make the derivative 0, and proves divides by the answer. The upper
  // limit keeps the powers small enough to reckon by hand.
  fit: (a, b, _, x) => b !== 0 && Math.abs(a * x + b) < 6 && Math.abs(a * x + b) > 0,
  few: 20,
  // For (2x + 2)³ at x = 1 the inner value is 4 and the derivative is 3 × 2 × 4² = 96. Forgetting
  // the inner factor gives 48, and the value of the function is 64.
  ask: (a, b, n, x) => {
    const inner = a * x + b
    const right = n * a * inner ** (n - 1)
    const power = raised(n)
    return worked(
      [`求函数 f(x) = (${a}x + ${b})${power} 在 x = ${x} 处的导数。`],
      [`${n} × ${a} × ${inBrackets(inner)}${n > 2 ? raised(n - 1) : ''}`, right, ''],
      [[`(${a}x + ${b})${power}`, `这是复合函数，里面的 ${a}x + ${b} 的导数是 ${a}。`]],
      [
        [n * inner ** (n - 1), '步骤跳跃', `漏乘了里面函数的导数 ${a}。`],
        [inner ** n, '审题错误', '这是函数值，不是导数。'],
      ],
      [
        '求复合函数的导数。',
        '练习复合函数求导。',
        '- 复合函数的导数\n- 易错：漏乘里面的导数',
        'y = uⁿ，u = ax + b，则 y′ = n × u 的 (n − 1) 次方 × a。',
        'x 变化 1，里面就变化几倍，外面再跟着变化，所以两个变化率要相乘。',
      ],
    )
  },
  proves: (answer, a, b, n, x) => {
    const f = (at: number) => (a * at + b) ** n
    // The difference quotient is compared as a ratio, because the derivatives vary widely in size
    // and one fixed gap would not suit them all.
    return Math.abs((f(x + 1e-4) - f(x - 1e-4)) / 2e-4 / worthOf(answer) - 1) < 1e-4
  },
})

drawn({
  id: 'm11m-always-rising',
  topic: '导数与单调性',
  figures: (dice, step) => [dice.whole(1, [4, 7, 10][step]), dice.pick(step ? ['增', '区'] : ['增'])],
  few: 4,
  // Both kinds share the border 3p² but open to opposite sides. For p = 2 the first needs a ≥ 12,
  // as its derivative is least at x = 2 with the value a − 12. The second needs a ≤ 12, as 3x²
  // stays above 12 for x > 2.
  ask: (p, kind) => {
    const isWhole = kind === '增'
    // x³ − 3px² + ax, or x³ − ax on (p, +∞)
    const border = 3 * p * p
    // The first wrong answer lacks only the equals sign, the second points the other way. meets
    // reads these strings in proves, so they have to stay plain inequalities in a.
    const [right, wrong, other] = isWhole
      ? [`a ≥ ${border}`, `a > ${border}`, `a ≤ ${border}`]
      : [`a ≤ ${border}`, `a < ${border}`, `a ≥ ${border}`]
    return choiceRow('推理不严谨', [
      '由单调性求字母的范围。',
      '练习用导数研究单调性。',
      '- 导数与单调性\n- 易错：漏掉等号',
      '可导函数在区间上递增，导数在区间上处处不小于 0。',
      '导数只在个别点等于 0，不影响函数一直上升，所以等号能取到。',
    ])(
      isWhole
        ? `函数 f(x) = x³ − ${3 * p}x² + ax 在 R 上单调递增。a 的取值范围是什么？`
        : `函数 f(x) = x³ − ax 在区间 (${p}, +∞) 上单调递增。a 的取值范围是什么？`,
      '单调递增',
      isWhole ? `f′(x) = 3x² − ${6 * p}x + a 要处处不小于 0。` : `f′(x) = 3x² − a，在区间内要处处不小于 0。`,
      right,
      isWhole
        ? `f′(x) 的最小值是 a − ${border}，它要不小于 0。`
        : `区间内 3x² 大于 ${border}，所以 a 不超过 ${border}。`,
      wrong,
      `a = ${border} 时，函数也在${isWhole ? ' R ' : '这个区间'}上递增。`,
      other,
      '不等号的方向弄反了。',
    )
  },
  // Looks whether it rises everywhere, for letters around the border.
  proves: (answer, p, kind) => {
    const isIn = (a: number) => meets(a, answer)
    const exact = 3 * p * p
    // The border itself is tried as well as a value on either side. Only there do ≥ and > differ,
    // and the function still rises there.
    return [exact - 1, exact, exact + 1].every((a) => {
      const f = (x: number) => (kind === '增' ? x ** 3 - 3 * p * x * x + a * x : x ** 3 - a * x)
      // The first kind is sampled from p − 2 to about p + 2, around the place where the derivative
      // is least; the second starts at p, the open end of its interval. The steps have to be
      // short: for p = 10 and a = 301 the second function falls only between 10 and about 10.017.
      const rises = Array.from({ length: 400 }, (_, at) => p + (at - (kind === '增' ? 200 : 0)) / 100).every(
        (x) => f(x + 0.01) > f(x),
      )
      return isIn(a) === rises
    })
  },
})

drawn({
  id: 'm11m-letter-from-extreme',
  topic: '极值与最值',
  figures: (dice, step) => [dice.whole(1, [4, 6, 8][step]), dice.whole(-6, 3), dice.pick(['a', 'b'])],
  // Two different zeros are needed for two extremes. The sum must be even for a to be whole, and
  // neither a nor b may be 0, because the wrong answer with the sign turned would then be right.
  fit: (x, other) => x !== other && other !== 0 && (3 * (x + other)) % 2 === 0 && x + other !== 0 && x !== -other,
  few: 10,
  // Extremes at 1 and −3 have the sum −2 and the product −3, so a = 3 and b = −9. When a is wanted
  // the wrong answers are −3 and −9, the latter being the other letter.
  ask: (x, other, wanted) => {
    // f′ = 3(x − one)(x − other)
    const [a, b] = [(-3 * (x + other)) / 2, 3 * x * other]
    const right = wanted === 'a' ? a : b
    return worked(
      [`函数 f(x) = x³ + ax² + bx 在 x = ${x} 和 x = ${other} 处取得极值。求 ${wanted} 的值。`],
      wanted === 'a' ? [`−3 × (${x} + ${inBrackets(other)}) ÷ 2`, a, ''] : [`3 × ${x} × ${inBrackets(other)}`, b, ''],
      [['取得极值', `f′(x) = 3x² + 2ax + b，它的两个零点是 ${x} 和 ${other}。`]],
      [
        [-right, '负号/符号处理错误', '两根之和是 −2a/3，两根之积是 b/3。'],
        [wanted === 'a' ? b : a, '审题错误', `这是 ${wanted === 'a' ? 'b' : 'a'} 的值。`],
      ],
      [
        '由极值点求字母。',
        '练习极值与导数的关系。',
        '- 极值点\n- 易错：用函数值等于 0 来列方程',
        '可导函数在极值点处的导数是 0。',
        '极值点是函数由升变降或由降变升的地方，那里的切线是水平的。',
      ],
    )
  },
  // The letter given as answer is put in, and the other one is worked out from the derivative
  // being 0 at x. The derivative must then also be 0 at the second place. With a = 3 and x = 1
  // this yields b = −9, and at −3 it gives 27 − 18 − 9 = 0. x starts at 1, so the division by 2x
  // is sound.
  proves: (answer, x, other, wanted) => {
    const value = worthOf(answer)
    const slopeAt = (a: number, b: number, at: number) => 3 * at * at + 2 * a * at + b
    const b = wanted === 'b' ? value : -3 * x * x - 2 * value * x
    const a = wanted === 'a' ? value : (-value - 3 * x * x) / (2 * x)
    return isSame(slopeAt(a, b, other), 0)
  },
})

drawn({
  id: 'm11m-cheapest-tin',
  topic: '导数与优化问题',
  figures: (dice, step) => [
    dice.whole(2, [6, 9, 12][step]),
    dice.whole(2, [6, 9, 12][step]),
    dice.pick(step ? ['量', '利'] : ['量']),
  ],
  fit: (best, extra) => best !== extra,
  few: 20,
  // best is chosen first and the profit built around it, so the derivative is 0 at a whole amount.
  // best 4 and extra 5 give −x³ + 48x − 5 with the top value 128 − 5 = 123. Wrong answers are 12,
  // the largest output allowed, and 16 for the amount, or 4 and 128 for the profit.
  ask: (best, extra, kind) => {
    // Profit −x³ + 3·best²·x − extra
    const rate = 3 * best * best
    const most = 2 * best ** 3 - extra
    const isAmount = kind === '量'
    return worked(
      [
        `工厂每天生产 x 吨某种产品，利润（千元）是 P(x) = −x³ + ${rate}x − ${extra}，0 < x ≤ ${3 * best}。${isAmount ? '每天生产多少吨，利润最大？' : '每天的最大利润是多少千元？'}`,
      ],
      isAmount ? [`√(${rate} ÷ 3)`, best, '吨'] : [`−${best}³ + ${rate} × ${best} − ${extra}`, most, '千元'],
      [['利润', `P′(x) = −3x² + ${rate}，令它等于 0。`]],
      [
        [
          isAmount ? 3 * best : best,
          isAmount ? '推理不严谨' : '审题错误',
          isAmount ? '产量最大时，利润不一定最大。' : '这是利润最大时的产量。',
        ],
        [isAmount ? best * best : most + extra, '计算错误', isAmount ? '还要开平方。' : `漏减了 ${extra}。`],
      ],
      [
        '求利润最大时的产量，或者最大利润。',
        '用导数解决优化问题。',
        '- 优化问题\n- 易错：求出 x 就停下，或者答错了量',
        '先求导，令导数等于 0，再检查这一点两边的增减。',
        '利润先升后降，转折的地方导数是 0，那里就是最高点。',
      ],
    )
  },
  // Tries all amounts in steps of a hundredth.
  proves: (answer, best, extra, kind) => {
    const profitOf = (x: number) => -(x ** 3) + 3 * best * best * x - extra
    // The list covers the whole range allowed in the question, up to 3 × best. best is whole and
    // so falls exactly on one of the hundredths; otherwise the narrow tolerance below would fail.
    const tried = Array.from({ length: 300 * best }, (_, at) => (at + 1) / 100)
    const top = tried.reduce((one, other) => (profitOf(other) > profitOf(one) ? other : one))
    return Math.abs((kind === '量' ? top : profitOf(top)) - worthOf(answer)) < 1e-6
  },
})

drawn({
  id: 'm11m-side-by-side',
  topic: '计数原理与排列组合',
  // The smallest group has three people, so there is always at least one way to keep the two
  // apart. The kind about the ends appears only at step 2, with five or more.
  figures: (dice, step) => [
    dice.whole([3, 4, 5][step], [5, 6, 7][step]),
    dice.pick([['邻'], ['邻', '不邻'], ['不邻', '端']][step]),
  ],
  few: 3,
  // For five people there are 120 orders. The two stand together in 2 × 24 = 48 of them and apart
  // in 72.
  ask: (people, kind) => {
    const factorial = (n: number): number => (n < 2 ? 1 : n * factorial(n - 1))
    const all = factorial(people)
    const together = 2 * factorial(people - 1)
    // Keeping one person from the ends rules out 2 × (people − 1)! orders, just as many as there
    // are with the two together, so both kinds share one difference: 3 × 24 is also 72. The kinds
    // are keys in this table, in the one below and in proves, and a new kind needs an entry in all
    // three.
    const right = { 邻: together, 不邻: all - together, 端: all - together }[kind]!
    const [asked, hint, sum] = {
      邻: [
        '甲、乙两人相邻，有多少种排法？',
        '把甲、乙看作一个整体，两人之间还可以交换。',
        `2 × ${factorial(people - 1)}`,
      ],
      不邻: ['甲、乙两人不相邻，有多少种排法？', '用全部的排法减去相邻的排法。', `${all} − ${together}`],
      端: [
        '甲不站在两端，有多少种排法？',
        `甲有 ${people - 2} 个位置可选，其余的人任意排。`,
        `${people - 2} × ${factorial(people - 1)}`,
      ],
    }[kind] as [string, string, string]
    return worked(
      [`${people} 个人排成一排照相，${asked}`],
      [sum, right, '种'],
      [[kind === '端' ? '两端' : '相邻', hint]],
      [
        [all, '审题错误', '这是没有限制时的排法。'],
        [
          kind === '邻' ? factorial(people - 1) : kind === '不邻' ? all - factorial(people - 1) : factorial(people - 1),
          '步骤跳跃',
          kind === '端' ? '甲的位置还有几种选择，要乘上。' : '甲、乙两人之间还可以交换次序。',
        ],
      ],
      [
        '求有限制条件的排法。',
        '练习排列。',
        '- 相邻与不相邻\n- 易错：忘了内部的次序',
        '相邻的看作一个整体；有特殊要求的人先安排。',
        '先满足特殊的要求，剩下的人就可以自由地排。',
      ],
    )
  },
  // Counts the places of both, with the others in any order.
  proves: (answer, people, kind) => {
    // places counts ordered pairs of positions for the two people. For the ends only the first
    // matters, but the second still runs through its places, because the factor below covers the
    // other people alone.
    let places = 0
    for (let one = 0; one < people; one++)
      for (let other = 0; other < people; other++)
        if (one !== other)
          places += Number(
            { 邻: Math.abs(one - other) === 1, 不邻: Math.abs(one - other) > 1, 端: one > 0 && one < people - 1 }[kind],
          )
    // This is (people − 2)!, the orders of the rest. For five people together: 8 pairs of places ×
    // 6 = 48.
    let rest = 1
    for (let n = 2; n <= people - 2; n++) rest *= n
    return worthOf(answer) === places * rest
  },
})

drawn({
  id: 'm11m-sum-of-coefficients',
  topic: '二项式定理',
  figures: (dice, step) => [
    dice.whole(1, [3, 4, 5][step]),
    dice.whole(step ? -4 : 1, 3),
    dice.whole(3, [5, 6, 7][step]),
    step ? dice.pick(['系', '式']) : '系',
  ],
  // When a + b = 2 the sum of all coefficients and that of the binomial coefficients are both 2ⁿ,
  // and the question could not tell them apart. Sums of 0, 1 and −1 are refused too, and the limit
  // of 2500 keeps the power within hand reckoning.
  fit: (a, b, n) => b !== 0 && Math.abs(a + b) > 1 && Math.abs(a + b) ** n < 2500 && a + b !== 2,
  few: 10,
  // Each kind uses the other's result as a wrong answer. (3x + 1)³ has the coefficient sum 4³ = 64
  // and the binomial sum 2³ = 8; multiplying by the exponent gives the wrong 12 and 6.
  ask: (a, b, n, kind) => {
    const isAll = kind === '系'
    const right = isAll ? (a + b) ** n : 2 ** n
    const term = `(${a}x + ${b})${raised(n)}`
    return worked(
      [`${term} 的展开式中，${isAll ? '各项系数的和' : '二项式系数的和'}是多少？`],
      [isAll ? `${inBrackets(a + b)}${raised(n)}` : `2${raised(n)}`, right, ''],
      [
        [
          isAll ? '各项系数的和' : '二项式系数的和',
          isAll ? '令 x = 1，得到的就是各项系数的和。' : '二项式系数只和 n 有关，和 x 前面的数无关。',
        ],
      ],
      [
        [isAll ? 2 ** n : (a + b) ** n, '概念混淆', isAll ? '这是二项式系数的和。' : '这是各项系数的和。'],
        [isAll ? (a + b) * n : 2 * n, '公式误用', '是 n 次方，不是乘 n。'],
      ],
      [
        isAll ? '求展开式各项系数的和。' : '求二项式系数的和。',
        '分清系数和二项式系数。',
        '- 系数与二项式系数\n- 易错：两者弄混',
        '令 x = 1 得各项系数的和；二项式系数的和是 2 的 n 次方。',
        'x = 1 时，每一项都只剩下系数，加起来就是它们的和。',
      ],
    )
  },
  // Multiplies it out.
  proves: (answer, a, b, n, kind) => {
    // row holds the coefficients from the constant upward and grows by one place with each factor.
    // row[at - 1] still reads the old row inside map, since the assignment comes afterwards. For
    // 3x + 1 it runs 1, then 1 3, then 1 6 9, then 1 9 27 27, which adds up to 64. With 1 in place
    // of a and b it yields the binomial coefficients.
    let row = [1]
    for (let time = 0; time < n; time++)
      row = [...row, 0].map((one, at) => (kind === '系' ? b : 1) * one + (kind === '系' ? a : 1) * (row[at - 1] ?? 0))
    return worthOf(answer) === row.reduce((sum, one) => sum + one, 0)
  },
})

drawn({
  id: 'm11m-second-draw',
  topic: '条件概率与全概率公式',
  figures: (dice, step) => [
    dice.whole(2, [5, 7, 9][step]),
    dice.whole(2, [5, 7, 9][step]),
    ['条', dice.pick(['条', '第二']), '第二'][step],
  ],
  // These two cases are the ones where a chance becomes exactly 1/2: with equal colours the one
  // without a condition, with one red more the conditional one.
  fit: (red, white) => red !== white && red !== white + 1,
  few: 8,
  // With 4 red and 2 white the chance is 3/5 once a red ball is known to be gone, and 4/6 = 2/3
  // when nothing is known. Each serves as the wrong answer for the other, next to 12/30 = 2/5 for
  // two red balls.
  ask: (red, white, kind) => {
    const all = red + white
    const isGiven = kind === '条'
    const right = isGiven ? fraction(red - 1, all - 1) : fraction(red, all)
    return worked(
      [
        `袋中有 ${red} 个红球和 ${white} 个白球，大小相同。不放回地依次摸出两个球。${isGiven ? '已知第一次摸到红球，第二次也摸到红球的概率是多少？' : '不知道第一次的结果，第二次摸到红球的概率是多少？'}`,
      ],
      isGiven
        ? [`(${red} − 1) ÷ (${all} − 1)`, right, '']
        : [`${red}/${all} × ${red - 1}/${all - 1} + ${white}/${all} × ${red}/${all - 1}`, right, ''],
      [
        [
          '不放回',
          isGiven
            ? `第一次摸走了一个红球，还剩 ${all - 1} 个球，其中 ${red - 1} 个是红的。`
            : '第一次可能是红球，也可能是白球，分两种情况相加。',
        ],
      ],
      [
        [
          isGiven ? fraction(red, all) : fraction(red - 1, all - 1),
          '概念混淆',
          isGiven ? '球少了一个，红球也少了一个。' : '这是已知第一次摸到红球时的概率。',
        ],
        [fraction(red * (red - 1), all * (all - 1)), '概念混淆', '这是两次都摸到红球的概率。'],
      ],
      [
        '求第二次摸到红球的概率。',
        '分清条件概率和全概率。',
        '- 条件概率\n- 易错：不看有没有已知条件',
        isGiven ? '在已知条件下，只在剩下的情况里计算。' : '全概率公式：把各种情况的概率分别求出，再相加。',
        '不知道第一次的结果时，第二个球和第一个球没有区别，机会相同。',
      ],
    )
  },
  // Goes through all pairs of balls.
  proves: (answer, red, white, kind) => {
    // The balls are numbered with the red ones first, so a number below red means a red ball.
    const all = red + white
    let [wanted, possible] = [0, 0]
    // one is the first draw and other the second, and they must differ because nothing is put
    // back. Under a condition only pairs with a red first ball count as possible. For 4 and 2 that
    // makes 12 of 20, and 20 of 30 without the condition.
    for (let one = 0; one < all; one++)
      for (let other = 0; other < all; other++)
        if (one !== other && (kind !== '条' || one < red)) {
          possible++
          wanted += Number(other < red)
        }
    return isSame(worthOf(answer), wanted / possible)
  },
})

drawn({
  id: 'm11m-missing-chance',
  topic: '离散型随机变量',
  // a and b are tenths, so the chances stay whole numbers until they are printed. The inner pick
  // is rolled at every step, even where its result isn't used, so the figure after it comes at the
  // same place in the run of the dice.
  figures: (dice, step) => [
    dice.whole(1, 5),
    dice.whole(1, 5),
    ['缺', dice.pick(['缺', '差']), '差'][step],
    dice.whole(1, 4),
  ],
  // The sum below 10 leaves a real chance for the third value. The variance kind also needs a = b,
  // since only then is the mean 0 and the variance simply the mean of the squares.
  fit: (a, b, kind, most) => a + b < 10 && (kind === '缺' || (a === b && most > 0)),
  few: 5,
  // For a = 3 and b = 5 the first kind has 1 − 0.3 = 0.7, with the single chances 0.2 and 0.5 as
  // wrong answers. For a = b = 3 and values ±2 the variance is 2 × 0.3 × 4 = 2.4, and 1.2 if the
  // square is forgotten.
  ask: (a, b, kind, most) => {
    const rest = neat((10 - a - b) / 10)
    if (kind === '差') {
      const right = neat((2 * a * most * most) / 10)
      return worked(
        [`随机变量 X 只取 −${most}、0、${most} 三个值，概率依次是 ${a / 10}、${rest}、${b / 10}。求 X 的方差。`],
        [`${most}² × ${a / 10} × 2`, right, ''],
        [['方差', 'X 的数学期望是 0，方差就是 X² 的期望。']],
        [
          [neat((2 * a * most) / 10), '公式误用', '到期望的距离要平方。'],
          [0, '概念混淆', '这是数学期望。'],
        ],
        [
          '求离散型随机变量的方差。',
          '练习方差的计算。',
          '- 方差\n- 易错：忘了平方',
          'D(X) = Σ(xᵢ − E(X))²pᵢ。',
          '期望说明中心在哪里，方差说明离中心有多散。',
        ],
      )
    }
    return worked(
      [`随机变量 X 只取 1、2、3 三个值，P(X = 1) = ${a / 10}，P(X = 2) = ${b / 10}。求 P(X ≥ 2)。`],
      [`1 − ${a / 10}`, neat(1 - a / 10), ''],
      [['X ≥ 2', '包括 X = 2 和 X = 3，三个概率的和是 1。']],
      [
        [rest, '审题错误', '这是 P(X = 3)，漏了 X = 2。'],
        [b / 10, '审题错误', '这是 P(X = 2)，漏了 X = 3。'],
      ],
      [
        '由分布列求概率。',
        '练习分布列的性质。',
        '- 分布列\n- 易错：漏掉一个值',
        '所有概率的和是 1。',
        '从反面想，X ≥ 2 就是 X 不等于 1。',
      ],
    )
  },
  proves: (answer, a, b, kind, most) => {
    const chances = [a / 10, b / 10, (10 - a - b) / 10]
    if (kind === '缺') return isSame(worthOf(answer), chances[1] + chances[2])
    // The chances are laid out as ten equally likely draws. Three times −2, three times 2 and four
    // times 0 have the squares 24 in all, a tenth of which is 2.4. The mean isn't subtracted,
    // which rests on fit demanding a = b.
    const draws = [...Array(a).fill(-most), ...Array(b).fill(most), ...Array(10 - a - b).fill(0)]
    return isSame(worthOf(answer), draws.reduce((sum, one) => sum + one * one, 0) / 10)
  },
})

drawn({
  id: 'm11m-how-many-tries',
  topic: '二项分布与超几何分布',
  figures: (dice, step) => [
    dice.whole(2, [10, 20, 40][step]) * 5,
    dice.pick([0.6, 0.8, 0.9]),
    dice.pick([['期'], ['期', '差'], ['差', '次']][step]),
  ],
  few: 20,
  // Fifty seeds with chance 0.8 have the mean 40 and the variance 8. The kind at step 2 goes back
  // from these: 8 ÷ 40 = 0.2 is 1 − p, so n = 40 ÷ 0.8 = 50.
  ask: (count, chance, kind) => {
    // Both pass through neat before they are printed or used as answers, as products such as these
    // can carry a tail of rounding.
    const [mean, spread] = [neat(count * chance), neat(count * chance * (1 - chance))]
    if (kind === '次')
      return worked(
        [`随机变量 X 服从二项分布 B(n, p)，数学期望是 ${mean}，方差是 ${spread}。求 n 的值。`],
        [`${mean} ÷ (1 − ${spread} ÷ ${mean})`, count, ''],
        [['二项分布', `np = ${mean}，np(1 − p) = ${spread}，相除得 1 − p = ${neat(1 - chance)}。`]],
        [
          [
            neat(mean / (1 - chance)) === count ? mean : neat(mean / (1 - chance)),
            '概念混淆',
            '相除得到的是 1 − p，不是 p。',
          ],
          [neat(mean + spread), '公式误用', '期望和方差不能相加。'],
        ],
        [
          '由期望和方差求试验的次数。',
          '练习二项分布的期望和方差。',
          '- 二项分布\n- 易错：把 1 − p 当成 p',
          'E(X) = np，D(X) = np(1 − p)。',
          '两个式子相除，n 和 p 就约去了一部分，剩下 1 − p。',
        ],
      )
    const isMean = kind === '期'
    return worked(
      [
        `一批种子的发芽率是 ${chance}，播下 ${count} 粒，各粒是否发芽互不影响。发芽粒数的${isMean ? '数学期望' : '方差'}是多少？`,
      ],
      [isMean ? `${count} × ${chance}` : `${count} × ${chance} × (1 − ${chance})`, isMean ? mean : spread, ''],
      [['互不影响', `发芽粒数服从二项分布 B(${count}, ${chance})。`]],
      [
        [isMean ? spread : mean, '概念混淆', isMean ? '这是方差。' : '这是数学期望。'],
        [neat(count * (1 - chance)), '审题错误', '这是不发芽粒数的期望。'],
      ],
      [
        isMean ? '求发芽粒数的期望。' : '求发芽粒数的方差。',
        '练习二项分布的期望和方差。',
        '- 二项分布\n- 易错：期望和方差弄混',
        'E(X) = np，D(X) = np(1 − p)。',
        '每粒种子贡献的期望是 p，n 粒合起来就是 np。',
      ],
    )
  },
  // By the sum over all numbers.
  proves: (answer, count, chance, kind) => {
    // chanceOf begins as the chance that nothing sprouts. With 200 seeds and 0.9 that is 1e-200,
    // which a double still holds; with a count well above 320 it would become 0, and both sums
    // with it.
    let [chanceOf, mean, square] = [(1 - chance) ** count, 0, 0]
    for (let k = 0; k <= count; k++) {
      mean += k * chanceOf
      square += k * k * chanceOf
      // This moves from the chance of k to that of k + 1 without factorials, which would grow too
      // large. It has to come after both sums are fed, and at k = count it becomes 0.
      chanceOf *= (((count - k) / (k + 1)) * chance) / (1 - chance)
    }
    // The variance is the mean of the squares less the square of the mean. For the number of tries
    // the answer is held against count itself.
    const expected = { 期: mean, 差: square - mean * mean, 次: count }[kind]!
    return Math.abs(expected - worthOf(answer)) < 1e-4
  },
})

drawn({
  id: 'm11m-within-sigmas',
  topic: '正态分布',
  // The pieces come in thousands, so that shares given to a tenth of a percent yield whole counts.
  // The mean is at least 50 and σ at most 9, so the lower limit never falls below zero grams.
  figures: (dice, step) => [
    dice.whole(5, 20) * 10,
    dice.whole(2, 9),
    dice.whole(1, 20) * 1000,
    dice.pick([['中'], ['中', '外'], ['外', '一边']][step]),
  ],
  ask: (mean, sigma, people, kind) => {
    // The rows hold the share in percent, the range as printed, its hint, the share of a typical
    // mistake and the reason for it. Of 2000 pieces with mean 100 and σ = 5, 1908 lie between 90
    // and 110, 92 lie outside and 46 above 110.
    const [share, range, hint, wrong, why] = {
      中: [
        95.4,
        `在 ${mean - 2 * sigma} 和 ${mean + 2 * sigma} 之间`,
        '这是平均数左右各 2σ 的范围，概率约 0.954。',
        68.3,
        '0.683 对应左右各 1σ。',
      ],
      外: [
        4.6,
        `小于 ${mean - 2 * sigma} 或大于 ${mean + 2 * sigma}`,
        '这是 2σ 以外的部分，概率约 1 − 0.954。',
        95.4,
        '这是范围以内的。',
      ],
      一边: [2.3, `大于 ${mean + 2 * sigma}`, '2σ 以外的概率约 0.046，两边各占一半。', 4.6, '只要右边的一半。'],
    }[kind] as [number, string, string, number, string]
    const [right, mistaken] = [neat((people * share) / 100), neat((people * wrong) / 100)]
    return worked(
      [
        `${people} 个零件的质量（克）服从正态分布，平均数是 ${mean}，标准差 σ = ${sigma}。质量${range}的大约有多少个？（左右各 σ 的概率取 0.683，各 2σ 的取 0.954）`,
      ],
      [`${people} × ${share / 100}`, right, '个'],
      [[range, hint]],
      [
        [mistaken, '概念混淆', why],
        [people / 2, '推理不严谨', '正态分布中间多，两边少，不能平均分。'],
      ],
      [
        '由正态分布估计个数。',
        '练习用 σ 判断范围。',
        '- 正态分布\n- 易错：看错是几个 σ',
        '左右各 σ 约占 68.3%，各 2σ 约占 95.4%，各 3σ 约占 99.7%。',
        '曲线关于平均数对称，所以两边剩下的部分一样多。',
      ],
    )
  },
  proves: (answer, _, __, people, kind) => {
    // Only 0.954 is taken as given; the share outside and its half follow from it, so the
    // percentages written out in ask are tested against each other.
    const outside = 1 - 0.954
    return Math.abs(worthOf(answer) / people - { 中: 1 - outside, 外: outside, 一边: outside / 2 }[kind]!) < 1e-6
  },
})

drawn({
  id: 'm11m-left-over-by-line',
  topic: '相关与回归',
  // The slope goes in halves and off is never 0, so a reading always lies off the line and the
  // residual has a sign to get wrong.
  figures: (dice, step) => [
    dice.whole(2, 9) / 2,
    dice.whole(1, 20),
    dice.whole(2, [10, 20, 30][step]),
    dice.whole(1, 6) * dice.pick([1, -1]),
    step ? dice.pick(['残', '增']) : '残',
  ],
  // off has two uses. As a residual it keeps its sign: slope 1.5, start 4 and x = 6 predict 13,
  // and off −2 makes the reading 11. As an increase of x it becomes |off| + 1 = 3, giving 4.5. The
  // added 1 keeps the increase at 2 or more, so that the slope alone stays a wrong answer.
  ask: (slope, start, x, off, kind) => {
    const guess = neat(slope * x + start)
    if (kind === '增')
      return worked(
        [`经验回归方程是 y = ${slope}x + ${start}。x 增加 ${Math.abs(off) + 1} 个单位时，预测值增加多少？`],
        [`${slope} × ${Math.abs(off) + 1}`, neat(slope * (Math.abs(off) + 1)), ''],
        [['增加', `x 每增加 1，预测值增加 ${slope}。`]],
        [
          [neat(slope * (Math.abs(off) + 1) + start), '概念混淆', `${start} 是 x = 0 时的预测值，相减时已经消去。`],
          [slope, '步骤跳跃', '这是 x 增加 1 个单位时的变化。'],
        ],
        [
          '由回归方程求预测值的变化。',
          '理解回归系数的意义。',
          '- 回归系数\n- 易错：把常数也加进去',
          '回归直线的斜率是 x 每增加 1 时，预测值平均的变化。',
          '它说的是平均的趋势，一次具体的观测还会有偏差。',
        ],
      )
    return worked(
      [
        `经验回归方程是 y = ${slope}x + ${start}。一次观测中 x = ${x}，实际测得的 y 是 ${neat(guess + off)}。这次观测的残差是多少？`,
      ],
      [`${neat(guess + off)} − ${guess}`, off, ''],
      [['残差', `残差 = 实际值 − 预测值，预测值是 ${guess}。`]],
      [
        [-off, '负号/符号处理错误', '是实际值减预测值，不是倒过来。'],
        [guess, '步骤跳跃', '这是预测值。'],
      ],
      [
        '求一次观测的残差。',
        '理解残差的意义。',
        '- 残差\n- 易错：减的次序弄反',
        '残差 = 观测值 − 预测值。',
        '残差的绝对值越小，这个点离回归直线越近。',
      ],
    )
  },
  proves: (answer, slope, start, x, off, kind) => {
    const guessAt = (place: number) => slope * place + start
    const value = worthOf(answer)
    // For an increase, the answer is added to the prediction at x and must reach the prediction at
    // the later place: 13 + 4.5 = 17.5. For a residual it must reach the reading.
    return kind === '增'
      ? isSame(guessAt(x) + value, guessAt(x + Math.abs(off) + 1))
      : isSame(guessAt(x) + value, slope * x + start + off)
  },
})

drawn({
  id: 'm11m-judged-by-table',
  topic: '独立性检验',
  figures: (dice, step) => [dice.whole(5, 140) / 10, dice.pick([['0.05'], ['0.05', '0.01'], ['0.01', '0.001']][step])],
  // The value is kept more than 0.3 away from all three borders, whichever level is asked, so the
  // comparison is never close and equality never occurs.
  fit: (value) => [3.841, 6.635, 10.828].every((border) => Math.abs(value - border) > 0.3),
  few: 80,
  // The same value can lead to either conclusion: 7.2 is above 6.635 at level 0.01 but below
  // 10.828 at level 0.001. The third choice, that one thing causes the other, is wrong in both
  // cases.
  ask: (value, level) => {
    // The level is a string and the key of this table. A level added to figures needs its border
    // here, in fit and in proves.
    const border = { '0.05': 3.841, '0.01': 6.635, '0.001': 10.828 }[level]!
    const isRelated = value >= border
    const [yes, no] = ['推断两者有关联', '没有充分证据说两者有关联']
    const surely = '证明了一个引起另一个'
    const [right, wrong] = isRelated ? [yes, no] : [no, yes]
    return choiceRow('推理不严谨', [
      '由 χ² 的值作出推断。',
      '练习独立性检验。',
      '- 独立性检验\n- 易错：把有关联当成有因果',
      'χ² 不小于临界值，就推断两者有关联，犯错误的概率不超过 α；小于临界值，就没有充分证据。',
      'χ² 说明实际的数据和“没有关联”时应有的数据相差多少。',
    ])(
      `研究每天运动与睡眠好坏是否有关联，由 2×2 列联表算得 χ² = ${value}。取 α = ${level}，对应的临界值是 ${border}。应当得出什么结论？`,
      `χ² = ${value}`,
      `和临界值 ${border} 比较大小。`,
      right,
      `${value} ${isRelated ? '大于' : '小于'} ${border}。`,
      wrong,
      `${value} ${isRelated ? '大于' : '小于'} ${border}，结论反了。`,
      surely,
      '独立性检验只说明有没有关联，不能说明谁是原因。',
    )
  },
  proves: (answer, value, level) => {
    const border = { '0.05': 3.841, '0.01': 6.635, '0.001': 10.828 }[level]!
    // The answer is compared as text, letter for letter, so a change to the wording of either
    // conclusion in ask has to be made here as well.
    return answer === (value < border ? '没有充分证据说两者有关联' : '推断两者有关联')
  },
})
