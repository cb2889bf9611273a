// A third way to ask what the springs of years 8 and 9 teach.
import { fraction, gcd, isSame, neat, numbersIn, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

/**
 * Registers randomly drawn junior maths questions, one drawn call per question type, on topics
 * running from square roots and polygons to variance, box plots and similarity. The list returned
 * by figures is handed on in the same order to fit (where there is one), ask and proves, so
 * reordering it means changing all of them. Where step indexes a three-item array, it has to be 0,
 * 1 or 2. ask builds the wording, the right answer, a hint and the wrong answers with a reason for
 * each, while proves checks an answer by another route such as counting, coordinates or
 * substitution. The patterns share no mutable state.
 */
const { drawn } = patternsFor('数学', 'junior')

/** As a pupil writes down a mistake that doesn't come out even. */
const rounded = (value: number) => Number(value.toFixed(2))

drawn({
  id: 'm8s-where-roots-have-sense',
  topic: '二次根式',
  // Step 0 keeps from at 0 or above and the coefficient at 1. Later steps let from go negative,
  // which turns the printed minus into a plus, and put a coefficient before x.
  figures: (dice, step) => [
    dice.whole(step ? -6 : 0, 5),
    dice.whole(2, [12, 14, 19][step]),
    step ? dice.whole(1, step + 1) : 1,
  ],
  // The gap keeps the count large enough for right − 2 to stay positive. A negative from passes
  // only when times divides it, so rounding up a negative fraction does not come up. −6 % 3 gives
  // −0 in JavaScript, which still equals 0 here.
  fit: (from, to, times) => to - from > 2 && (times === 1 || from % times === 0 || from > 0),
  few: 40,
  ask: (from, to, times) => {
    // The smallest whole x with times · x − from ≥ 0. For from = 3 and times = 2 the bound is 1.5,
    // so counting starts at 2.
    const lowest = Math.ceil(from / times)
    // from is subtracted, so a positive value prints a minus and a negative one a plus. A
    // coefficient of 1 and a from of 0 are left out: (−6, 3) reads 3x + 6, and (0, 1) reads just
    // x.
    const left = `${times === 1 ? '' : times}x${from ? ` ${from > 0 ? '−' : '+'} ${Math.abs(from)}` : ''}`
    // Both ends count, hence the + 1: from 2 up to 8 there are 7 integers, not 6.
    const right = to - lowest + 1
    return worked(
      [`要使 √(${left}) 和 √(${to} − x) 都有意义，整数 x 一共有多少个？`],
      [`${to} − ${lowest < 0 ? `(${lowest})` : lowest} + 1`, right, '个'],
      [['都有意义', `${left} ≥ 0，而且 ${to} − x ≥ 0，所以 ${fraction(from, times)} ≤ x ≤ ${to}。`]],
      [
        [right - 1, '计算错误', '两端的数也要算进去。'],
        [right - 2, '概念混淆', '根号里可以等于 0，两端的数也符合。'],
      ],
      [
        '求使两个根式都有意义的整数。',
        '理解二次根式的条件。',
        '- 二次根式\n- 易错：以为根号里不能是 0',
        '二次根式的被开方数不能是负数，可以是 0。',
        '两个条件都要满足，就取公共的部分。',
      ],
    )
  },
  proves: (answer, from, to, times) => {
    // Tries x from −49 to 49, far beyond the drawn bounds on both sides, and keeps those for which
    // neither root is NaN. The root of 0 is a number, so the end points are kept.
    const fitting = Array.from({ length: 99 }, (_, at) => at - 49).filter(
      (x) => !Number.isNaN(Math.sqrt(times * x - from)) && !Number.isNaN(Math.sqrt(to - x)),
    )
    return worthOf(answer) === fitting.length
  },
})

// lines is the number of diagonals from one corner, not the number of sides. 角 asks for the angle
// sum, and 线 gives the angle sum and asks for all diagonals. With lines = 4 the polygon has 7
// corners, a sum of 900° and 7 × 4 ÷ 2 = 14 diagonals.
drawn({
  id: 'm8s-lines-from-one-corner',
  topic: '多边形的内角和与外角和',
  figures: (dice, step) => [dice.whole(2, [9, 12, 15][step]), ['角', dice.pick(['角', '线']), '线'][step]],
  few: 8,
  ask: (lines, kind) => {
    // A corner has no diagonal to itself or to its two neighbours, so it reaches all but three
    // corners.
    const corners = lines + 3
    const sum = 180 * (corners - 2)
    const isAngle = kind === '角'
    return worked(
      isAngle
        ? [`从一个多边形的一个顶点出发，可以画 ${lines} 条对角线。这个多边形的内角和是多少度？`]
        : [`一个多边形的内角和是 ${sum}°。它一共有多少条对角线？`],
      isAngle
        ? [`(${lines} + 1) × 180`, sum, '度']
        : [`${corners} × (${corners} − 3) ÷ 2`, (corners * lines) / 2, '条'],
      [
        isAngle
          ? ['一个顶点', `${lines} 条对角线把它分成 ${lines + 1} 个三角形。`]
          : ['内角和', `${sum} ÷ 180 + 2 = ${corners}，它是 ${corners} 边形。`],
      ],
      [
        isAngle
          ? [lines * 180, '推理不严谨', `${lines} 条对角线分出的三角形有 ${lines + 1} 个。`]
          : [corners * lines, '推理不严谨', '每条对角线连着两个顶点，算了两次。'],
        isAngle
          ? [(lines + 3) * 180, '公式误用', `它是 ${corners} 边形，内角和要用边数减 2。`]
          : [lines, '步骤跳跃', '这只是从一个顶点出发的对角线。'],
      ],
      [
        '由对角线求内角和，或者反过来。',
        '理解内角和公式从哪里来。',
        '- 多边形的对角线\n- 易错：对角线的条数与三角形的个数弄混',
        'n 边形从一个顶点可以画 (n − 3) 条对角线，分成 (n − 2) 个三角形。',
        '把多边形分成三角形，内角和就能算出来。',
      ],
    )
  },
  // Joins all corners by pairs.
  proves: (answer, lines, kind) => {
    const corners = lines + 3
    // Dividing the sum by 180 must give the number of triangles, which is two fewer than the
    // corners.
    if (kind === '角') return worthOf(answer) / 180 === corners - 2
    let count = 0
    // Starting other at one + 1 counts each pair once. The pairs that are neighbours are sides, so
    // the next line subtracts corners: for 7 corners, 21 − 7 = 14.
    for (let one = 0; one < corners; one++) for (let other = one + 1; other < corners; other++) count++
    return worthOf(answer) === count - corners
  },
})

// one and other are the sides AB and BC, high is the height on AB, and the height on BC follows
// from the equal area. The factor 10 in fit holds that second height to one decimal place: 6 × 4 ÷
// 10 = 2.4 passes. one !== high prevents the 周 variant from printing its answer as the given
// height.
drawn({
  id: 'm8s-two-heights-one-area',
  topic: '平行四边形',
  figures: (dice, step) => [
    dice.whole(4, [10, 15, 20][step]),
    dice.whole(5, [12, 18, 24][step]),
    dice.whole(2, [8, 12, 18][step]),
    step === 2 ? '周' : '高',
  ],
  // Each height is shorter than the other side.
  fit: (one, other, high) => one < other && high < other && (one * high * 10) % other === 0 && one !== high,
  few: 30,
  ask: (one, other, high, kind) => {
    // In the 高 variant this is the answer, while in the 周 variant it is given and AB is asked.
    // With sides 6 and 10 and height 4, it is 2.4, and (16 × 2.4) ÷ (4 + 2.4) leads back to 6.
    const second = neat((one * high) / other)
    const isRound = kind === '周'
    return worked(
      isRound
        ? [
            `▱ABCD 的周长是 ${2 * (one + other)} cm，AB 边上的高是 ${high} cm，BC 边上的高是 ${second} cm。求 AB 的长（厘米）。`,
          ]
        : [`在▱ABCD 中，AB = ${one} cm，BC = ${other} cm，AB 边上的高是 ${high} cm。求 BC 边上的高（厘米）。`],
      isRound
        ? [`${one + other} × ${second} ÷ (${high} + ${second})`, one, '厘米']
        : [`${one} × ${high} ÷ ${other}`, second, '厘米'],
      [
        [
          'AB 边上的高',
          isRound
            ? `面积相等：${high}·AB = ${second}·BC，而且 AB + BC = ${one + other}。`
            : `平行四边形的面积是 ${one * high} cm²，用哪一条边作底都一样。`,
        ],
      ],
      [
        isRound
          ? [other, '审题错误', '这是 BC 的长。']
          : [rounded((other * high) / one), '公式误用', '底和高要对应：高越短，底越长。'],
        isRound
          ? [neat((one + other) / 2), '概念混淆', '邻边不一定相等。']
          : [high, '概念混淆', '两条边不相等，它们上的高也不相等。'],
      ],
      [
        '由面积求高或边长。',
        '练习平行四边形的面积。',
        '- 平行四边形的底和高\n- 易错：底和高不对应',
        '面积 = 底 × 这条底边上的高，换一条底，面积不变。',
        '同一个面积用两种方法表示，就得到一个方程。',
      ],
    )
  },
  proves: (answer, one, other, high, kind) => {
    const found = worthOf(answer)
    // For 周 the answer is put in as AB and the rest of the half perimeter as BC, and both ways of
    // writing the area must agree. For 高 the answer times BC must give the area back.
    return kind === '周'
      ? isSame(found * high, (one + other - found) * neat((one * high) / other))
      : isSame(found * other, one * high)
  },
})

drawn({
  id: 'm8s-triangle-in-triangle',
  topic: '三角形的中位线',
  // A multiple of 8 can be halved three times, so a perimeter stays whole even at times = 3. An
  // area divided by 64 may end in up to three decimals, such as 24 ÷ 64 = 0.375.
  figures: (dice, step) => [8 * dice.whole(2, 15), dice.whole(1, step + 1), dice.pick(step ? ['周', '面'] : ['周'])],
  few: 12,
  ask: (whole, times, kind) => {
    const isRound = kind === '周'
    // Each round halves lengths and quarters areas. After two rounds a perimeter of 48 becomes 12,
    // but an area of 48 becomes 3.
    const ratio = (isRound ? 2 : 4) ** times
    const right = neat(whole / ratio)
    const unit = isRound ? 'cm' : 'cm²'
    // One sentence for each possible number of rounds, so times must stay between 1 and 3; raising
    // the upper bound in figures would leave told undefined.
    const told = [
      '连接三边的中点，得到一个小三角形。它的',
      '连接三边的中点，得到一个小三角形；再连接小三角形三边的中点。最后得到的三角形的',
      '连接三边的中点，得到一个小三角形；照这样一共连接 3 次。最后得到的三角形的',
    ][times - 1]
    return worked(
      [
        `△ABC 的${isRound ? '周长' : '面积'}是 ${whole} ${unit}。${told}${isRound ? '周长是多少厘米' : '面积是多少平方厘米'}？`,
      ],
      [`${whole} ÷ ${ratio}`, right, isRound ? '厘米' : '平方厘米'],
      [
        [
          '中点',
          `中位线是第三边的一半，所以每连接一次，${isRound ? '周长变为一半' : '分成四个全等的三角形，面积变为四分之一'}。`,
        ],
      ],
      [
        isRound
          ? [rounded(whole / 4 ** times), '概念混淆', '周长是长度，每次只变为一半。']
          : [rounded(whole / 2 ** times), '概念混淆', '边长变为一半，面积变为四分之一。'],
        [
          rounded(whole / 3 ** times),
          '公式误用',
          isRound ? '中位线是第三边的一半，不是三分之一。' : '分成的是四个全等的三角形，不是三个。',
        ],
      ],
      [
        '求连接中点得到的三角形的大小。',
        '练习三角形的中位线定理。',
        '- 三角形的中位线\n- 易错：弄混周长和面积的变化',
        '三角形的中位线平行于第三边，并且等于第三边的一半。',
        '边长每次减半，形状却始终不变。',
      ],
    )
  },
  // With a right triangle in the plane.
  proves: (answer, whole, times, kind) => {
    // A 3-4-5 triangle, whose perimeter is 12 and area 6. Those two numbers are the divisors in
    // the last line, and they have to change if these corners do.
    let corners = [
      [0, 0],
      [3, 0],
      [0, 4],
    ]
    // Each round replaces the triangle by the one through its midpoints. map reads the old array
    // throughout, so no new midpoint enters the calculation of another, and % 3 joins the last
    // corner to the first.
    for (let at = 0; at < times; at++)
      corners = corners.map(([x, y], corner) => {
        const [nextX, nextY] = corners[(corner + 1) % 3]
        return [(x + nextX) / 2, (y + nextY) / 2]
      })
    const [a, b, c] = corners
    const round =
      Math.hypot(a[0] - b[0], a[1] - b[1]) + Math.hypot(b[0] - c[0], b[1] - c[1]) + Math.hypot(c[0] - a[0], c[1] - a[1])
    // Half the absolute cross product of two sides, so the direction in which the corners run does
    // not matter.
    const area = Math.abs((b[0] - a[0]) * (c[1] - a[1]) - (c[0] - a[0]) * (b[1] - a[1])) / 2
    // Scales the small triangle's measure up to the question's figure. After one round the
    // perimeter is 6, so a whole of 48 must give 48 × 6 ÷ 12 = 24.
    return isSame(worthOf(answer), kind === '周' ? (whole * round) / 12 : (whole * area) / 6)
  },
})

drawn({
  id: 'm8s-point-on-a-diagonal',
  topic: '矩形、菱形和正方形',
  // size changes its meaning with kind: for 面 it is the diagonal in centimetres, for 外 and 等 it is
  // ∠PAB in degrees.
  figures: (dice, step) => [dice.whole(step ? 10 : 4, step ? 80 : 40), ['面', '外', '等'][step]],
  // At 45° the point P is the centre of the square, so ∠APD and ∠APB are both 90° and the wrong
  // answer 135 − size would equal the right one. The same happens for ∠BPC.
  fit: (size, kind) => kind === '面' || size !== 45,
  few: 37,
  ask: (size, kind) => {
    if (kind === '面')
      return worked(
        [`正方形的对角线长 ${size} cm。它的面积是多少平方厘米？`],
        [`${size} × ${size} ÷ 2`, neat((size * size) / 2), '平方厘米'],
        [['对角线', '正方形也是菱形，两条对角线互相垂直，而且一样长。']],
        [
          [size * size, '公式误用', '对角线不是边，对角线的积还要除以 2。'],
          [neat((size * size) / 4), '步骤跳跃', '这只是一半的面积，对角线把正方形分成两个这样的三角形。'],
        ],
        [
          '由对角线求正方形的面积。',
          '练习把正方形看作菱形。',
          '- 正方形的对角线\n- 易错：把对角线当成边',
          '对角线互相垂直的四边形，面积等于对角线的积的一半。',
          '正方形既是矩形又是菱形，两种图形的性质它都有。',
        ],
      )
    // From here on size is an angle. With ∠PAB = 30°, ∠APD is 45 + 30 = 75° and ∠BPC is 180 − 45 −
    // 30 = 105°.
    const isOutside = kind === '外'
    return worked(
      [`正方形 ABCD 中，点 P 在对角线 BD 上，∠PAB = ${size}°。∠${isOutside ? 'APD' : 'BPC'} 是多少度？`],
      isOutside ? [`45 + ${size}`, 45 + size, '度'] : [`180 − 45 − ${size}`, 135 - size, '度'],
      [
        [
          '对角线 BD',
          isOutside
            ? 'BD 平分直角，∠ABD = 45°；∠APD 是△ABP 的外角。'
            : `△ABP 和△CBP 全等，∠PCB = ∠PAB = ${size}°，∠PBC = 45°。`,
        ],
      ],
      [
        [isOutside ? 135 - size : 45 + size, '审题错误', `这是∠${isOutside ? 'APB' : 'DPC'}，两个角合起来是平角。`],
        [isOutside ? 90 - size : size, '概念混淆', `这是∠${isOutside ? 'PAD' : 'PCB'}。`],
      ],
      [
        '由正方形对角线上的一点求角。',
        '练习正方形的性质。',
        '- 正方形的对角线\n- 易错：没有用上 45° 的角',
        '正方形的每条对角线平分一组对角，分成的角都是 45°。',
        '对角线是正方形的对称轴，所以一边的角在另一边也能找到。',
      ],
    )
  },
  // In the plane: A lies in the origin, B at (1, 0).
  proves: (answer, size, kind) => {
    const found = worthOf(answer)
    // The root of the area is the side, and the hypotenuse over two sides must be the given
    // diagonal again.
    if (kind === '面') return isSame(Math.hypot(Math.sqrt(found), Math.sqrt(found)), size)
    const slope = Math.tan((size * Math.PI) / 180)
    // P is where the ray from A at the given angle meets the diagonal x + y = 1 from B to D.
    // Putting y = slope · x into that line gives these coordinates.
    const [x, y] = [1 / (1 + slope), slope / (1 + slope)]
    const wayTo = ([toX, toY]: number[]) => (Math.atan2(toY - y, toX - x) * 180) / Math.PI
    // The two corners that the angle at P opens towards: A and D for ∠APD, B and C for ∠BPC.
    const ends =
      kind === '外'
        ? [
            [0, 0],
            [0, 1],
          ]
        : [
            [1, 0],
            [1, 1],
          ]
    // atan2 jumps from 180 to −180, so the plain difference can be the reflex angle. For 30° the
    // directions to A and D are −150 and 135, which differ by 285, and 360 − 285 = 75 is the angle
    // wanted.
    const turned = Math.abs(wayTo(ends[0]) - wayTo(ends[1]))
    return Math.abs(Math.min(turned, 360 - turned) - found) < 1e-6
  },
})

drawn({
  id: 'm8s-all-changed-alike',
  topic: '平均数、中位数和众数',
  figures: (dice, step) => [
    dice.whole(5, [20, 40, 60][step]),
    step ? dice.whole(2, 5) : 1,
    dice.whole(1, 9) * dice.pick([1, -1]),
    dice.pick(['平均数', '中位数', '众数']),
  ],
  // The first condition keeps the new value positive. The second matters when times is 2: with
  // middle = 5 and more = −5 the result would be 5 again, the same as the wrong answer that claims
  // nothing changes.
  fit: (middle, times, more) => middle * times + more > 0 && middle !== -more,
  ask: (middle, times, more, kind) => {
    const sign = more > 0 ? '+' : '−'
    const act = more > 0 ? '加' : '减'
    const away = Math.abs(more)
    return worked(
      [
        `一组数据的${kind}是 ${middle}。把每个数据都${times > 1 ? `先乘 ${times}，再` : ''}${act} ${away}，新的一组数据的${kind}是多少？`,
      ],
      [`${times > 1 ? `${middle} × ${times}` : middle} ${sign} ${away}`, middle * times + more, ''],
      [['每个数据', `每个数据都这样变化，大小的顺序不变，${kind}也跟着这样变化。`]],
      [
        [middle, '概念混淆', `${kind}会随着数据一起变化。`],
        [
          times > 1 ? middle * times : middle * 1 - more,
          times > 1 ? '步骤跳跃' : '审题错误',
          times > 1 ? `还要${act} ${away}。` : `每个数据都是${act} ${away}。`,
        ],
      ],
      [
        `求变化以后的${kind}。`,
        '理解数据的集中趋势。',
        '- 平均数、中位数和众数\n- 易错：以为它们不随数据变化',
        '每个数据都加上同一个数、乘同一个正数，平均数、中位数和众数也同样变化。',
        '知道了这个规律，就能先把大数变小再求平均数。',
      ],
    )
  },
  // With a list of its own.
  proves: (answer, middle, times, more, kind) => {
    // The offsets −3, 0, 0, 1 and 2 add up to 0, so mean, median and mode are all middle before
    // the change. A positive times keeps the order, so positions 1 and 2 stay valid. For 8,
    // doubled and less 3, the list is 7, 13, 13, 15, 17, and all three are 13.
    const list = [middle - 3, middle, middle, middle + 1, middle + 2].map((value) => value * times + more)
    const found = { 平均数: list.reduce((sum, value) => sum + value, 0) / 5, 中位数: list[2], 众数: list[1] }
    return isSame(worthOf(answer), found[kind as '平均数'])
  },
})

drawn({
  id: 'm8s-spread-after-a-change',
  topic: '方差',
  figures: (dice, step) => [
    dice.whole(2, [12, 20, 30][step]) / (step === 2 ? 2 : 1),
    ['加', dice.pick(['加', '乘']), '乘'][step],
    dice.whole(2, [9, 6, 6][step]),
  ],
  // Without this, a 加 question could have its answer, the unchanged variance, equal to the number
  // being added.
  fit: (spread, _kind, by) => spread !== by,
  few: 50,
  ask: (spread, kind, by) => {
    const isMoved = kind === '加'
    // Adding moves the mean along with the data, so the variance stays. Multiplying scales each
    // distance from the mean, and the variance by the square: 4.5 with factor 3 becomes 40.5.
    const right = isMoved ? spread : neat(spread * by * by)
    const asked = worked(
      [
        isMoved
          ? `一组数据的方差是 ${spread}。把每个数据都加 ${by}，新数据的方差是多少？`
          : `一组数据的方差是 ${spread}。把每个数据都乘 ${by}，新数据的方差是多少？`,
      ],
      isMoved ? ['新方差 = 原方差', right, ''] : [`${spread} × ${by}²`, right, ''],
      [
        [
          '每个数据',
          isMoved
            ? `平均数也加 ${by}，每个数据与平均数的差没有变。`
            : `每个数据与平均数的差都变为 ${by} 倍，差的平方就变为 ${by * by} 倍。`,
        ],
      ],
      [
        isMoved
          ? [spread + by, '概念混淆', '数据一起移动，波动的大小不变。']
          : [neat(spread * by), '公式误用', '方差由差的平方得到，要乘两次。'],
        isMoved
          ? [spread + by * by, '公式误用', '差没有变，平方也不会变。']
          : [spread, '概念混淆', '数据之间拉开了距离，方差会变大。'],
      ],
      [
        '求变化以后的方差。',
        '理解方差表示什么。',
        '- 方差\n- 易错：以为方差和平均数一样变化',
        '每个数据都加同一个数，方差不变；都乘 k，方差乘 k²。',
        '方差只看数据离平均数有多远，不看它们在哪里。',
      ],
    )
    // The 加 variant also carries wordings that say the variance stays the same. They come after
    // the spread and so replace any ways that asked already holds.
    return isMoved ? { ...asked, ways: [`方差不变，还是 ${right}`, `是${right}`] } : asked
  },
  // With two figures, as far apart as the spread wants it.
  proves: (answer, spread, kind, by) => {
    // Two values at 10 ± √spread have mean 10 and variance spread. For spread 4 and factor 3, 8
    // and 12 become 24 and 36, whose variance is 36 = 4 × 3².
    const list = [10 - Math.sqrt(spread), 10 + Math.sqrt(spread)].map((value) =>
      kind === '加' ? value + by : value * by,
    )
    const mean = (list[0] + list[1]) / 2
    return isSame(worthOf(answer), ((list[0] - mean) ** 2 + (list[1] - mean) ** 2) / 2)
  },
})

drawn({
  id: 'm8s-which-box-is-narrower',
  topic: '四分位数与箱线图',
  figures: (dice) => [
    dice.whole(60, 78),
    dice.whole(5, 20),
    dice.whole(60, 78),
    dice.whole(5, 20),
    dice.whole(3, 12),
    dice.pick(['集中', '分散']),
  ],
  // The box lengths must differ by at least 2, so there is one clear answer. The other two
  // conditions keep both maximum scores at 100 or below; the second has no 15 because that class
  // is written with 15 − away as its lower whisker.
  fit: (low, wide, other, width, away) =>
    Math.abs(wide - width) > 1 && low + wide + 15 - away < 101 && other + width + away < 101,
  ask: (low, wide, other, width, away, kind) => {
    // The two whiskers share a total of 15, so a longer lower one means a shorter upper one. From
    // 70 with size 10 and least 5 this gives 65, 70, 80 and 90.
    const write = (from: number, size: number, least: number) =>
      `最小值 ${from - least}，下四分位数 ${from}，上四分位数 ${from + size}，最大值 ${from + size + 15 - least}`
    // The comparison wide < width is made first. 集中 picks the shorter box and 分散 the longer one,
    // so when the question turns round, so does the winner.
    const isFirst = (kind === '集中') === wide < width
    const [right, wrong] = isFirst ? ['一班', '二班'] : ['二班', '一班']
    return choiceRow('概念混淆', [
      '比较两组数据中间的一半。',
      '练习读箱线图。',
      '- 箱线图\n- 易错：只看最大值和最小值',
      '箱子从下四分位数到上四分位数，里面是中间一半的数据。',
      '箱子越短，中间的一半数据越集中。',
    ])(
      `两个班成绩的箱线图上：一班${write(low, wide, away)}；二班${write(other, width, 15 - away)}。哪个班中间一半学生的成绩更${kind}？`,
      '中间一半',
      '看箱子的长度：上四分位数减去下四分位数。',
      right,
      `一班的箱子长 ${wide}，二班的箱子长 ${width}。`,
      wrong,
      `箱子${kind === '集中' ? '短' : '长'}的才更${kind}。`,
      '两个班一样',
      `${wide} 和 ${width} 不相等。`,
    )
  },
  proves: (answer, low, wide, other, width, _away, kind) => {
    // Subtracts the first class's quartiles, then the second's, so a negative lead means that the
    // first box is shorter.
    const lead = low + wide - low - (other + width - other)
    return answer === (lead === 0 ? '两个班一样' : lead < 0 === (kind === '集中') ? '一班' : '二班')
  },
})

drawn({
  id: 'm9p-golden-place',
  topic: '成比例线段',
  figures: (dice, step) => [5 * dice.whole(2, 8), ['远', dice.pick(['远', '近']), '近'][step]],
  few: 6,
  ask: (wide, kind) => {
    // Multiples of 5 give at most two decimals here: a stage of 20 m splits into 12.36 and 7.64.
    const [long, short] = [neat(wide * 0.618), neat(wide * 0.382)]
    const isFar = kind === '远'
    return worked(
      [
        `舞台宽 ${wide} m。主持人站在舞台前沿的黄金分割点上，较长的一段按全长的 0.618 倍计算。主持人离较${isFar ? '远' : '近'}的一端多少米？`,
      ],
      isFar ? [`${wide} × 0.618`, long, '米'] : [`${wide} × (1 − 0.618)`, short, '米'],
      [['0.618', `较长的一段是 ${wide} × 0.618 米。`]],
      [
        [isFar ? short : long, '审题错误', `这是离较${isFar ? '近' : '远'}的一端的距离。`],
        [wide / 2, '概念混淆', '这是中点，不是黄金分割点。'],
      ],
      [
        '求黄金分割点的位置。',
        '认识黄金分割。',
        '- 黄金分割\n- 易错：弄混较长和较短的一段',
        '较长的一段与全长的比，等于较短的一段与较长的一段的比，约是 0.618。',
        '站在这里，舞台看上去既不呆板，也不失去平衡。',
      ],
    )
  },
  // The longer part is the mean of the whole and the shorter one.
  proves: (answer, wide, kind) => {
    const long = kind === '远' ? worthOf(answer) : wide - worthOf(answer)
    // 0.618 is itself rounded, so the two ratios agree only roughly: 0.618 against 0.382 ÷ 0.618 ≈
    // 0.6181. An exact comparison would refuse the right answer.
    return Math.abs(long / wide - (wide - long) / long) < 0.001
  },
})

drawn({
  id: 'm9p-part-behind-the-corner',
  topic: '位似',
  figures: (dice, step) => [
    dice.whole(1, [1, 3, 4][step]),
    dice.whole(1, [5, 5, 7][step]),
    dice.whole(2, 12),
    dice.pick(step ? ['周', '面'] : ['周']),
  ],
  // Keeps OA∶AA′ in lowest terms, so 2∶4 is not asked alongside 1∶2.
  fit: (near, more) => gcd(near, more) === 1,
  few: 30,
  ask: (near, more, size, kind) => {
    const isRound = kind === '周'
    const power = isRound ? 1 : 2
    // Building both figures from size keeps them whole. With near 2, more 3 and size 4, the
    // perimeters are 8 and 20 and the areas 16 and 100. The scale uses near + more because OA′ is
    // the whole way from O.
    const [small, large] = [size * near ** power, size * (near + more) ** power]
    const name = isRound ? '周长' : '面积'
    return worked(
      [
        `△ABC 和△A′B′C′ 位似，位似中心是 O，点 A 在线段 OA′ 上，OA∶AA′ = ${near}∶${more}。△ABC 的${name}是 ${small}，△A′B′C′ 的${name}是多少？`,
      ],
      [isRound ? `${small} × ${near + more} ÷ ${near}` : `${small} × ${(near + more) ** 2} ÷ ${near ** 2}`, large, ''],
      [[`OA∶AA′ = ${near}∶${more}`, `先求 OA∶OA′ = ${near}∶${near + more}，这才是相似比。`]],
      [
        [rounded((small * more ** power) / near ** power), '审题错误', 'AA′ 不是从位似中心量起的，相似比是 OA∶OA′。'],
        [
          rounded(isRound ? (small * (near + more) ** 2) / near ** 2 : (small * (near + more)) / near),
          '概念混淆',
          isRound ? '周长的比等于相似比，不用平方。' : '面积的比等于相似比的平方。',
        ],
      ],
      [
        `求位似图形的${name}。`,
        '练习位似和相似比。',
        '- 位似\n- 易错：把 OA∶AA′ 当成相似比',
        '位似图形上对应点到位似中心的距离的比，等于相似比。',
        '像投影仪一样，离中心越远，像就越大。',
      ],
    )
  },
  // Moves real corners away from O.
  proves: (answer, near, more, size, kind) => {
    const scale = (near + more) / near
    const area = ([a, b, c]: number[][]) => Math.abs((b[0] - a[0]) * (c[1] - a[1]) - (c[0] - a[0]) * (b[1] - a[1])) / 2
    const corners = [
      [1, 1],
      [4, 1],
      [1, 5],
    ]
    const times = area(corners.map((corner) => corner.map((part) => part * scale))) / area(corners)
    const found = numbersIn(answer)[0]
    // times is the ratio of areas, measured on real corners. A ratio of perimeters must therefore
    // be squared before it is compared, while a ratio of areas is compared as it is.
    return kind === '周' ? isSame((found / (size * near)) ** 2, times) : isSame(found / (size * near ** 2), times)
  },
})
