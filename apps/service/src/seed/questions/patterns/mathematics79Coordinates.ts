/*
 * Hands drawn a set of junior mathematics patterns about points in the coordinate plane:
 * quadrants, areas, changes of origin, bearings and translations. In each pattern figures draws a
 * tuple, with step as an index from 0 to 2, and that tuple in the same order becomes the arguments
 * of fit, ask and proves. fit says which tuples make a usable question, ask turns one into
 * wording, answer, typical slips and explanations, and proves checks the answer against the
 * figures by a route of its own. Reordering a tuple therefore means changing the parameter lists
 * of the other three functions with it.
 */
import { isSame, numbersIn, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { worked } from '../worked.ts'

const { drawn } = patternsFor('数学', 'junior')

drawn({
  id: 'm7-point-by-distances',
  topic: '平面直角坐标系',
  // The first quadrant is not among the picks. There the right answer would equal the slip (toY,
  // toX), which stands for a pupil who ignores the signs.
  figures: (dice, step) => [
    dice.whole(1, [6, 9, 15][step]),
    dice.whole(1, [6, 9, 15][step]),
    dice.pick(['二', '三', '四']),
  ],
  // With equal distances the slip that swaps the two numbers would be the same as the right
  // answer.
  fit: (toX, toY) => toX !== toY,
  few: 60,
  ask: (toX, toY, quadrant) => {
    // The distances change places here: the distance to the y axis gives the size of x, and the
    // distance to the x axis the size of y. Among the three quadrants drawn, x is positive only in
    // 四 and y only in 二. With 二, toX 3 and toY 5 the point is (-5, 3), and the swapped slip is
    // (-3, 5).
    const [x, y] = [quadrant === '四' ? toY : -toY, quadrant === '二' ? toX : -toX]
    const right = `(${x}, ${y})`
    return {
      content: [
        `点 P 在第${quadrant}象限，到 x 轴的距离是 ${toX}，到 y 轴的距离是 ${toY}。写出点 P 的坐标。`,
        `第${quadrant}象限内有一点 M，它离 x 轴 ${toX} 个单位长度，离 y 轴 ${toY} 个单位长度。点 M 的坐标是什么？`,
      ],
      answer: right,
      ways: [`(${x},${y})`, `（${x}，${y}）`],
      keys: [[`第${quadrant}象限`, '象限决定横、纵坐标的符号。']],
      analysis: `<p>到 y 轴的距离是横坐标的绝对值 ${toY}，到 x 轴的距离是纵坐标的绝对值 ${toX}。第${quadrant}象限的点，横坐标是${x > 0 ? '正' : '负'}数，纵坐标是${y > 0 ? '正' : '负'}数，所以是 <b>${right}</b>。</p>`,
      slips: [
        [`(${Math.sign(x) * toX}, ${Math.sign(y) * toY})`, '概念混淆', '到 x 轴的距离看的是纵坐标，两个数放反了。'],
        [`(${toY}, ${toX})`, '负号/符号处理错误', '这个点在第一象限，没有考虑符号。'],
      ],
      layers: [
        '由象限和到两条坐标轴的距离写坐标。',
        '练习确定点的坐标。',
        '- 点到坐标轴的距离\n- 易错：横坐标和纵坐标弄反',
        '到 x 轴的距离是纵坐标的绝对值，到 y 轴的距离是横坐标的绝对值。',
        `1. 横坐标的绝对值是 ${toY}。\n2. 纵坐标的绝对值是 ${toX}。\n3. 加上符号，得 **${right}**。`,
        '离 x 轴多远，就是上下走了多少，那正是纵坐标告诉我们的。',
      ],
    }
  },
  proves: (answer, toX, toY, quadrant) => {
    const [x, y] = numbersIn(answer)
    // The quadrant is read back from the signs alone, so an answer with the right sizes but a
    // wrong sign fails the comparison with quadrant. Distances start at 1, so a right answer has
    // no zero to misplace.
    const own = x > 0 ? (y > 0 ? '一' : '四') : y > 0 ? '二' : '三'
    return Math.abs(y) === toX && Math.abs(x) === toY && own === quadrant
  },
})

drawn({
  id: 'm7m-quadrant-of-point',
  topic: '平面直角坐标系',
  // The third figure picks the form: 点 shows the numbers themselves, 反 negates the first
  // coordinate and 换 swaps the two. Step 0 offers 点 only, and 换 first appears at step 2.
  figures: (dice, step) => [
    dice.whole(-9, 9),
    dice.whole(-9, 9),
    dice.pick([['点'], ['点', '反'], ['反', '换']][step]),
  ],
  // A zero coordinate would put the point on an axis and in no quadrant, yet nameOf would still
  // name one, because it only asks whether a number is greater than zero.
  fit: (x, y) => x * y !== 0 && Math.abs(x) !== Math.abs(y),
  ask: (x, y, kind) => {
    const nameOf = (a: number, b: number) =>
      b > 0 ? (a > 0 ? '第一象限' : '第二象限') : a > 0 ? '第四象限' : '第三象限'
    // From here on only the signs of a and b matter. For x = 3 and y = -5, 点 stays in the fourth
    // quadrant, 反 gives (-3, -5) in the third and 换 gives (-5, 3) in the second. The keys must
    // match the kinds listed in figures, since the ! keeps the type checker from reporting a
    // missing one.
    const [a, b] = { 点: [x, y], 反: [-x, y], 换: [y, x] }[kind]!
    const right = nameOf(a, b)
    const all = ['第一象限', '第二象限', '第三象限', '第四象限']
    // What is added has the sign that is there already.
    const stem = {
      点: `点 P(${x}, ${y}) 在第几象限？`,
      反: `点 P(a, b) 在${nameOf(x, y)}。点 Q(-a + ${-x}, b + ${y}) 在第几象限？`,
      换: `点 P(a, b) 在${nameOf(x, y)}。点 Q(b + ${y}, a + ${x}) 在第几象限？`,
    }[kind]!
    return {
      content: [stem],
      options: all,
      answer: right,
      keys: [
        [
          kind === '点' ? `P(${x}, ${y})` : `在${nameOf(x, y)}`,
          kind === '点' ? '看横坐标和纵坐标的符号。' : `a ${x > 0 ? '> 0' : '< 0'}，b ${y > 0 ? '> 0' : '< 0'}。`,
        ],
      ],
      analysis: `<p>横坐标是${a > 0 ? '正' : '负'}的，纵坐标是${b > 0 ? '正' : '负'}的，所以在<b>${right}</b>。</p>`,
      slips: all
        .filter((name) => name !== right)
        .map((name) => [
          name,
          '负号/符号处理错误',
          `这一点的横坐标${a > 0 ? '为正，在 y 轴右边' : '为负，在 y 轴左边'}，纵坐标${b > 0 ? '为正，在 x 轴上方' : '为负，在 x 轴下方'}。`,
        ]),
      layers: [
        '由坐标的符号判断象限。',
        '练习认识各象限的点。',
        '- 象限\n- 易错：第二和第四象限弄反',
        '第一象限 (+, +)，第二象限 (−, +)，第三象限 (−, −)，第四象限 (+, −)。',
        `1. 横坐标的符号是${a > 0 ? '正' : '负'}。\n2. 纵坐标的符号是${b > 0 ? '正' : '负'}。\n3. 在 **${right}**。`,
        '两条轴把平面分成四块，每块里坐标的符号都不变。',
      ],
    }
  },
  proves: (answer, x, y, kind) => {
    const [a, b] = kind === '点' ? [x, y] : kind === '反' ? [-x, y] : [y, x]
    // atan2 returns an angle from -180 to 180 degrees; adding 360 and taking the remainder brings
    // it to 0 up to 360, counted anticlockwise from the positive x axis. Each quarter turn is then
    // one quadrant: (-5, 3) lies at about 149 degrees, 149 / 90 rounds down to 1, and index 1 is
    // the second quadrant. The list must stay in that order.
    const turned = ((Math.atan2(b, a) * 180) / Math.PI + 360) % 360
    return answer === ['第一象限', '第二象限', '第三象限', '第四象限'][Math.floor(turned / 90)]
  },
})

drawn({
  id: 'm7s-triangle-by-points',
  topic: '平面直角坐标系',
  // from, to and top are positions along the base's direction, level is where the base lies across
  // it, and high is the signed distance from the base to C. At step 0 the base lies on the x axis
  // with C above it; later steps move the base and let C fall below. Only step 2 can stand the
  // base upright.
  figures: (dice, step) => [
    dice.whole(-6, 2),
    dice.whole(-1, 7),
    dice.whole(-6, 7),
    step ? dice.whole(-4, 4) : 0,
    dice.whole(2, 8) * dice.pick(step ? [1, -1] : [1]),
    step === 2 ? dice.pick(['竖', '横']) : '横',
  ],
  // The base must run from the smaller to the larger position and be at least 2 long. C may not
  // stand level with A or B, so the triangle has no right angle at the base, and an even product
  // keeps the area a whole number. A negative high passes the test too, because -0 === 0 is true.
  fit: (from, to, top, _level, high) =>
    to - from > 1 && top !== from && top !== to && ((to - from) * high) % 2 === 0 && Math.abs(high) > 1,
  ask: (from, to, top, level, high, kind) => {
    // All geometry is worked out as if the base were horizontal; for 竖 the two coordinates are
    // merely written the other way round. The area does not depend on kind for that reason.
    const at = (along: number, across: number) => (kind === '横' ? `(${along}, ${across})` : `(${across}, ${along})`)
    // From -2 to 4 with high -3 the base is 6 and the height 3, so the area is 9. Forgetting to
    // halve gives 18, and counting the 7 points on the base instead of its 6 units gives 10.5.
    const [base, height] = [to - from, Math.abs(high)]
    return worked(
      [
        `在平面直角坐标系中，△ABC 的顶点是 A${at(from, level)}、B${at(to, level)}、C${at(top, level + high)}。它的面积是多少个平方单位？`,
      ],
      [`${base} × ${height} ÷ 2`, (base * height) / 2, ''],
      [
        [
          `A${at(from, level)}、B${at(to, level)}`,
          `A 和 B 的${kind === '横' ? '纵' : '横'}坐标相同，AB 和${kind === '横' ? ' x ' : ' y '}轴平行或在轴上，长 ${base}。`,
        ],
      ],
      [
        [base * height, '公式误用', '三角形的面积还要除以 2。'],
        [((base + 1) * height) / 2, '计算错误', `从 ${from} 到 ${to} 有 ${base} 个单位长，不要数点的个数。`],
      ],
      [
        '由顶点的坐标求面积。',
        '练习由坐标求距离。',
        '- 坐标与距离\n- 易错：坐标有负数时算错长度',
        '两点的纵坐标相同，距离就是横坐标的差；横坐标相同，距离就是纵坐标的差。',
        '选和坐标轴平行的边作底，底和高都能直接从坐标得到。',
      ],
    )
  },
  // By the corners one after the other.
  proves: (answer, from, to, top, level, high) => {
    // kind is left out of the parameters because swapping the axes mirrors the triangle, which can
    // flip the sign of the sum below but not its size.
    const corners = [
      [from, level],
      [to, level],
      [top, level + high],
    ]
    // The cross products of neighbouring corners add up to twice the signed area, and the
    // remainder by 3 leads the last corner back to the first. For (-2, 1), (4, 1) and (0, -2) the
    // terms are -6, -8 and -4, so the sum is -18 and the area 9.
    const doubled = corners.reduce((sum, [x, y], at) => {
      const [nextX, nextY] = corners[(at + 1) % 3]
      return sum + x * nextY - nextX * y
    }, 0)
    return worthOf(answer) === Math.abs(doubled) / 2
  },
})

drawn({
  id: 'm7p-other-origin',
  topic: '建立坐标系描述位置',
  // The new origin (a, b) is positive at step 0 and may be negative later, while the other point
  // may already be negative at step 0.
  figures: (dice, step) => {
    const one = (least: number) => dice.whole(least, [6, 7, 9][step])
    return [one(step ? -7 : 1), one(step ? -7 : 1), one(step === 2 ? -9 : -4), one(step === 2 ? -9 : -4)]
  },
  // No zero is allowed among the four numbers, and x !== a with y !== b keeps the moved point off
  // the new axes. These also keep the slips apart from the answer: subtracting the wrong way round
  // matches only when the points share a coordinate, and adding instead matches only for a zero
  // origin. The last two conditions stop a new coordinate from repeating the origin's old one.
  fit: (a, b, x, y) => a * b * x * y !== 0 && x !== a && y !== b && x !== 2 * a && y !== 2 * b,
  ask: (a, b, x, y) => {
    // The new origin's old coordinates are taken away from the point's. A gate at (2, -3) and a
    // library at (5, 1) give (3, 4); the two slips then read (-3, -4) and (7, -2).
    const right = `(${x - a}, ${y - b})`
    return {
      content: [
        `在校园平面图上建立坐标系，校门的坐标是 (${a}, ${b})，图书馆的坐标是 (${x}, ${y})。如果改用校门作原点，坐标轴的方向和单位长度都不变，图书馆的坐标是什么？`,
        `一张海图上，灯塔在点 (${a}, ${b})，渔船在点 (${x}, ${y})。把原点移到灯塔，坐标轴的方向和单位长度都不变，渔船的坐标变成什么？`,
      ],
      answer: right,
      ways: [`(${x - a},${y - b})`, `是(${x - a}，${y - b})`],
      keys: [
        ['改用校门作原点', '看图书馆在校门的右边还是左边、上边还是下边，各差多少。'],
        ['把原点移到灯塔', '看渔船在灯塔的右边还是左边、上边还是下边，各差多少。'],
      ],
      analysis: `<p>横坐标相差 ${x} − ${a < 0 ? `(${a})` : a} = ${x - a}，纵坐标相差 ${y} − ${b < 0 ? `(${b})` : b} = ${y - b}，所以是 <b>${right}</b>。</p>`,
      slips: [
        [`(${a - x}, ${b - y})`, '负号/符号处理错误', '减反了，这是从另一个点看新原点的位置。'],
        [`(${x + a}, ${y + b})`, '负号/符号处理错误', '要减去新原点原来的坐标，不是加上。'],
      ],
      layers: [
        '换一个原点，写出另一点的新坐标。',
        '练习根据需要选取原点。',
        '- 坐标系的建立\n- 易错：减的顺序弄反',
        '新坐标 = 这个点原来的坐标 − 新原点原来的坐标。',
        `1. 横坐标相减，得 ${x - a}。\n2. 纵坐标相减，得 ${y - b}。\n3. 写成 **${right}**。`,
        '两个地方的相对位置没有变，变的只是从哪里开始数。',
      ],
    }
  },
  // Walks from the new origin.
  proves: (answer, a, b, x, y) => {
    // The answer is taken as steps right and up from the gate, which must end exactly at the
    // library's old coordinates.
    const [right, up] = numbersIn(answer)
    return a + right === x && b + up === y
  },
})

drawn({
  id: 'm7p-corner-of-field',
  topic: '建立坐标系描述位置',
  // Doubling both sides keeps the halves whole when the origin is the centre, which is the only
  // origin at step 2. At step 1 the two lists share 左上, so the draw can name the same corner twice
  // and fit has to reject it.
  figures: (dice, step) => [
    2 * dice.whole(4, [15, 30, 50][step]),
    2 * dice.whole(3, [12, 20, 30][step]),
    dice.pick([['左下', '右上'], ['左下', '右上', '左上'], ['中心']][step]),
    dice.pick(
      [
        ['右下', '左上'],
        ['右下', '左上'],
        ['右上', '左下', '左上', '右下'],
      ][step],
    ),
  ],
  fit: (long, wide, from, to) => long > wide && long < 3 * wide && from !== to,
  ask: (long, wide, from, to) => {
    // Places are measured from the bottom left corner for the moment. The first character of a
    // corner's name decides left or right and the last decides top or bottom, so 中心 has to be
    // tested before either is read.
    const placeOf = (name: string) =>
      name === '中心' ? [long / 2, wide / 2] : [name.startsWith('右') ? long : 0, name.endsWith('上') ? wide : 0]
    const [[x0, y0], [x1, y1]] = [placeOf(from), placeOf(to)]
    // Subtracting the origin's place turns both into coordinates as seen from it. On a field of 20
    // by 12, going from 中心 to 左下 gives (0 - 10, 0 - 6), which is (-10, -6).
    const [x, y] = [x1 - x0, y1 - y0]
    const origin = from === '中心' ? '中心' : `${from}角的顶点`
    return {
      content: [
        `一块长方形场地长 ${long} 米，宽 ${wide} 米。在平面图上，长边水平放置。以它的${origin}为原点，向右为 x 轴的正方向，向上为 y 轴的正方向，1 米为单位长度。${to}角顶点的坐标是什么？`,
        `长方形花坛长 ${long} 分米，宽 ${wide} 分米，平面图上长边是水平的。取${origin}为原点，x 轴向右，y 轴向上，单位长度是 1 分米。写出${to}角顶点的坐标。`,
      ],
      answer: `(${x}, ${y})`,
      ways: [`(${x},${y})`, `${to}角是(${x}，${y})`],
      keys: [[`${origin}为原点`, `从这里出发，走到${to}角。`]],
      analysis: `<p>从原点到${to}角，水平方向是 ${x}，竖直方向是 ${y}，坐标是 <b>(${x}, ${y})</b>。</p>`,
      slips: [
        [`(${-x}, ${-y})`, '负号/符号处理错误', '向左和向下走，坐标才是负的。'],
        [`(${y}, ${x})`, '概念混淆', '先写横坐标，再写纵坐标。'],
        from === '中心' && [`(${2 * x}, ${2 * y})`, '审题错误', '原点在中心，到两边只有长和宽的一半。'],
      ],
      layers: [
        '建立坐标系，写出长方形一个顶点的坐标。',
        '练习用坐标描述位置。',
        '- 坐标的正负\n- 易错：忘了原点在哪里',
        '在原点右边，横坐标是正的；在原点上边，纵坐标是正的。',
        `1. 在图上标出原点。\n2. 看${to}角在原点的哪一边，相距多少。\n3. 写成 **(${x}, ${y})**。`,
        '同一个顶点，原点选得不同，坐标就不同，所以要先说清坐标系是怎样建立的。',
      ],
    }
  },
  proves: (answer, long, wide, from, to) => {
    // The corners are spelled out as a table here instead of being read from their names, so a
    // mistake in placeOf would not be repeated in the check.
    const corners: Record<string, number[]> = { 左下: [0, 0], 右下: [long, 0], 右上: [long, wide], 左上: [0, wide] }
    const start = from === '中心' ? [long / 2, wide / 2] : corners[from]
    return numbersIn(answer).every((step, at) => isSame(start[at] + step, corners[to][at]))
  },
})

drawn({
  id: 'm7p-between-bearings',
  topic: '建立坐标系描述位置',
  // Both angles are multiples of 5 from 10 to 80. The four joined characters give the two bearings
  // in turn: where the first is measured from and towards, then the same for the second.
  figures: (dice, step) => [
    dice.whole(2, 16) * 5,
    dice.whole(2, 16) * 5,
    [
      ['北', '东', '北', '西'],
      dice.pick([
        ['北', '东', '南', '东'],
        ['北', '西', '南', '西'],
      ]),
      ['北', '东', '南', '西'],
    ][step].join(''),
  ],
  // At a sum of 90 the sum and 180 minus the sum are equal, so a slip would match the answer
  // whenever both bearings lie on one side or both start from north. For 北东南西 the first angle must
  // be the larger, or 180 − one + other would reach 180 or more.
  fit: (one, other, sides) => one !== other && one + other !== 90 && (sides !== '北东南西' || one > other),
  few: 80,
  ask: (one, other, sides) => {
    const [up, right, side, way] = sides
    const isAcross = sides === '北东南西'
    // Two bearings from north on opposite sides simply add up. One from north and one from south
    // on the same side leave 180 minus both, so 50 and 30 give 100. On opposite sides, 70 and 40
    // give 180 − 70 + 40 = 150. The written sum below follows the same three cases and has to
    // change together with this line.
    const angle = up === side ? one + other : isAcross ? 180 - one + other : 180 - one - other
    const sum = up === side ? `${one} + ${other}` : isAcross ? `180 − ${one} + ${other}` : `180 − ${one} − ${other}`
    return {
      content: [
        `从观测站 O 看，灯塔 A 在北偏${right} ${one}° 方向，轮船 B 在${side}偏${way} ${other}° 方向。∠AOB 是多少度？（取小于 180° 的角）`,
        `救生船在点 O。遇险船 A 在它的北偏${right} ${one}° 方向，小岛 B 在它的${side}偏${way} ${other}° 方向。求∠AOB 的度数（取小于 180° 的角）。`,
      ],
      answer: `${angle}°`,
      ways: [`${angle}度`, angle],
      keys: [[`北偏${right} ${one}°`, `从正北方向起，向${right}转 ${one}°。`]],
      analysis: `<p>画出南北方向的直线，标上两个角：${sum} = <b>${angle}</b>，所以∠AOB = ${angle}°。</p>`,
      slips: [
        up !== side && [`${one + other}°`, '概念混淆', '两个角不是从同一个方向量起的，一个从正北，一个从正南。'],
        [`${Math.abs(one - other)}°`, '审题错误', '先画图，看清两个方向在南北线的哪一边。'],
        up === side && [`${180 - one - other}°`, '概念混淆', '两个角都从正北量起，中间夹的就是它们的和。'],
        isAcross && [`${180 - one - other}°`, '审题错误', '两个方向在南北线的两边，不在同一边。'],
      ],
      layers: [
        '由两个方位角，求两个方向的夹角。',
        '练习画方位角。',
        '- 方位角\n- 易错：不看从哪个方向量起',
        '“北偏东 30°”是从正北向东转 30°；南北方向在一条直线上，夹角是 180°。',
        `1. 画出南北线，标出两个方向。\n2. ${sum} = ${angle}。\n3. ∠AOB = **${angle}°**。`,
        '方位角都从南北线量起，画出这条线，角的和差就一目了然。',
      ],
    }
  },
  // Turns clockwise from the north.
  proves: (answer, one, other, sides) => {
    // A bearing from south is 180 minus its angle away from north, and anything towards the west
    // counts as negative.
    const turned = (angle: number, up: string, way: string) =>
      (way === '东' ? 1 : -1) * (up === '北' ? angle : 180 - angle)
    // The plain difference can pass 180, and then the smaller angle lies the other way round. 北东
    // 70 and 南西 40 become 70 and -140, which are 210 apart, so 360 − 210 = 150 is the answer.
    // parseFloat stops at the degree sign.
    const between = Math.abs(turned(one, sides[0], sides[1]) - turned(other, sides[2], sides[3]))
    return Number.parseFloat(answer) === Math.min(between, 360 - between)
  },
})

drawn({
  id: 'm7-moved-triangle',
  topic: '图形的运动与坐标',
  figures: (dice, step) => [
    dice.whole(-5, 5),
    dice.whole(-5, 5),
    dice.whole(-6, 6),
    dice.whole(-6, 6),
    dice.whole(-5, 5),
    dice.whole(step ? -5 : 1, 5),
  ],
  // A shift of equal size and sign in both directions would hide the slip that swaps the two
  // changes, and a zero shift would make leaving out the change in y correct. A and B must be
  // different points, and the image of B may not have two equal coordinates.
  fit: (ax, ay, dx, dy, bx, by) => dx * dy !== 0 && dx !== dy && (ax !== bx || ay !== by) && bx + dx !== by + dy,
  ask: (ax, ay, dx, dy, bx, by) => {
    // The question shows only A, its image and B, so the pupil has to find dx and dy first. With
    // A(1, 2) moved to (4, 0) and B(-4, 5), the shift is 3 and -2 and D is (-1, 3).
    const right = `(${bx + dx}, ${by + dy})`
    return {
      content: [
        `把线段 AB 平移得到线段 CD，点 A(${ax}, ${ay}) 的对应点是 C(${ax + dx}, ${ay + dy})。点 B(${bx}, ${by}) 的对应点 D 的坐标是什么？`,
        `三角形平移后，顶点 A(${ax}, ${ay}) 移到了 A′(${ax + dx}, ${ay + dy})。另一个顶点 B(${bx}, ${by}) 移到了哪里？写出坐标。`,
      ],
      answer: right,
      ways: [right.replace(' ', ''), `（${bx + dx}，${by + dy}）`],
      keys: [[`A(${ax}, ${ay})`, '先看这个点的横、纵坐标各变了多少。']],
      analysis: `<p>横坐标${dx > 0 ? '增加' : '减少'} ${Math.abs(dx)}，纵坐标${dy > 0 ? '增加' : '减少'} ${Math.abs(dy)}。点 B 也这样变，得 <b>${right}</b>。</p>`,
      slips: [
        [`(${bx - dx}, ${by - dy})`, '负号/符号处理错误', '移动的方向反了。'],
        [`(${bx + dy}, ${by + dx})`, '概念混淆', '横坐标和纵坐标的变化弄反了。'],
        [`(${bx + dx}, ${by})`, '步骤跳跃', '纵坐标也要变。'],
      ],
      layers: [
        '由一对对应点，求另一点平移后的坐标。',
        '练习平移中坐标的变化。',
        '- 平移与坐标\n- 易错：方向弄反',
        '平移时，每个点的横坐标都增加同一个数，纵坐标也都增加同一个数。',
        `1. 由 A 的对应点看出变化。\n2. 点 B 作同样的变化。\n3. 得 **${right}**。`,
        '平移时图形的每个点都往同一个方向移动同样远。',
      ],
    }
  },
  // Both points and their images make a parallelogram: its diagonals share a midpoint.
  proves: (answer, ax, ay, dx, dy, bx, by) => {
    // Equal midpoints mean that A + D equals B + C in each coordinate, so no halving is needed. In
    // the example both sums are (0, 5).
    const [x, y] = numbersIn(answer)
    return ax + x === bx + ax + dx && ay + y === by + ay + dy
  },
})

drawn({
  id: 'm7m-how-it-moved',
  topic: '图形的运动与坐标',
  figures: (dice, step) => [
    dice.whole(step ? -5 : 1, 6),
    dice.whole(step ? -5 : 1, 6),
    dice.whole(-6, 6),
    dice.whole(-6, 6),
  ],
  // Equal sizes would give two identical options: with right = up the swapped wording is the
  // answer itself, and with right = -up it is the reversed wording.
  fit: (_, __, right, up) => right * up !== 0 && Math.abs(right) !== Math.abs(up),
  ask: (x, y, right, up) => {
    // The sign goes into the direction word and the number is written without it. Zero would be
    // worded as left or down, which is why fit rules it out.
    const wayOf = (across: number, high: number) =>
      `向${across > 0 ? '右' : '左'} ${Math.abs(across)} 个单位，向${high > 0 ? '上' : '下'} ${Math.abs(high)} 个单位`
    const answer = wayOf(right, up)
    return {
      content: [`△ABC 平移后得到△A′B′C′，点 A(${x}, ${y}) 移到了点 A′(${x + right}, ${y + up})。△ABC 是怎样平移的？`],
      options: [answer, wayOf(-right, -up), wayOf(up, right)],
      answer,
      keys: [[`A′(${x + right}, ${y + up})`, '比较横坐标的变化，再比较纵坐标的变化。']],
      analysis: `<p>横坐标从 ${x} 变成 ${x + right}，纵坐标从 ${y} 变成 ${y + up}，所以是<b>${answer}</b>。</p>`,
      slips: [
        [wayOf(-right, -up), '负号/符号处理错误', '方向反了，这是从 A′ 回到 A。'],
        [wayOf(up, right), '概念混淆', '横坐标变化是左右移动，纵坐标变化是上下移动。'],
      ],
      layers: [
        '由一对对应点说出平移的方法。',
        '练习把平移和坐标的变化联系起来。',
        '- 平移与坐标\n- 易错：方向弄反',
        '向右平移，横坐标增加；向上平移，纵坐标增加。',
        `1. 横坐标${right > 0 ? '增加' : '减少'} ${Math.abs(right)}。\n2. 纵坐标${up > 0 ? '增加' : '减少'} ${Math.abs(up)}。\n3. **${answer}**。`,
        '平移时每个点的移动都一样，所以看一个点就知道整个图形。',
      ],
    }
  },
  proves: (answer, _, __, right, up) => {
    // The numbers in the wording carry no sign, so 左 and 下 restore it. A shift of 4 and -3 reads 右
    // 4, 下 3 and comes back as 4 and -3.
    const [across, high] = numbersIn(answer)
    return (answer.includes('左') ? -across : across) === right && (answer.includes('下') ? -high : high) === up
  },
})

drawn({
  id: 'm7s-pushed-onto-an-axis',
  topic: '图形的运动与坐标',
  figures: (dice, step) => [
    dice.whole(1, [6, 8, 9][step]),
    dice.whole(1, [6, 8, 9][step]),
    dice.whole(1, 7) * dice.pick(step ? [1, -1] : [1]),
    dice.pick(step ? ['x', 'y'] : ['x']),
  ],
  // For either axis the first condition keeps the point from landing on the origin, where it would
  // lie on both axes, and the second keeps m from being 0.
  fit: (a, b, way, axis) => (axis === 'x' ? b - way !== -a && b !== way : -a - way !== b && a !== -way),
  ask: (a, b, way, axis) => {
    const isX = axis === 'x'
    // The coordinate that must vanish is m − b + way for the x axis and m + a + way for the y
    // axis. With a = 2, b = 5 and way = 3 on the x axis, m = 2: the point (4, -3) moves up 3 to
    // (4, 0).
    const right = isX ? b - way : -a - way
    const name = isX ? (way > 0 ? '上' : '下') : way > 0 ? '右' : '左'
    // This step is the written change of the coordinate, such as + 3 or − 4, and has nothing to do
    // with the difficulty index that figures receives.
    const step = `${way > 0 ? '+' : '−'} ${Math.abs(way)}`
    return {
      content: [
        `把点 P(m + ${a}, m − ${b}) 向${name}平移 ${Math.abs(way)} 个单位长度，它正好落在 ${axis} 轴上。求 m 的值。`,
      ],
      answer: `${right}`,
      ways: [`m = ${right}`, `m=${right}`],
      keys: [[`${axis} 轴上`, `${axis} 轴上的点，${isX ? '纵' : '横'}坐标是 0。`]],
      analysis: `<p>平移后${isX ? '纵' : '横'}坐标是 0：m ${isX ? `− ${b}` : `+ ${a}`} ${step} = 0，所以 <b>m = ${right}</b>。</p>`,
      slips: [
        [`${isX ? b + way : way - a}`, '负号/符号处理错误', `向${name}平移，坐标要${way > 0 ? '加' : '减'}。`],
        [`${isX ? -a - way : b - way}`, '概念混淆', `${axis} 轴上的点，${isX ? '纵坐标' : '横坐标'}才是 0。`],
      ],
      layers: [
        '由平移后的位置求字母。',
        '练习平移与坐标的关系。',
        '- 平移与坐标\n- 易错：弄混横坐标和纵坐标',
        '左右平移改变横坐标，上下平移改变纵坐标；向右、向上是加。',
        `1. 写出平移后的${isX ? '纵' : '横'}坐标。\n2. 让它等于 0。\n3. **m = ${right}**。`,
        '图形怎样移动，坐标就怎样加减，所以能用方程来求。',
      ],
    }
  },
  proves: (answer, a, b, way, axis) => {
    const m = worthOf(answer)
    // The answer is put back for m and the point is actually moved, vertically for the x axis and
    // horizontally for the y axis.
    const [x, y] = axis === 'x' ? [m + a, m - b + way] : [m + a + way, m - b]
    return (axis === 'x' ? y : x) === 0
  },
})
