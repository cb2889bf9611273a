/*
 * Hands drawn a set of junior mathematics patterns about parabolas and inverse proportion:
 * vertices, shifts, symmetry, largest and smallest values, zeros, and the constant product of a
 * hyperbola. figures draws a tuple, fit, where given, filters it, ask words the question and its
 * slips, and proves checks the answer, mostly by symmetry, by substitution or by trying values.
 * Two helpers, squareOf and vertexForm, write parabolas from their vertex and are shared by
 * several patterns. Questions that come down to a single calculation go through worked, while the
 * others build the question object themselves.
 */
import { fraction, isSame, numbersIn, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { worked } from '../worked.ts'

const { drawn } = patternsFor('数学', 'junior')

drawn({
  id: 'm9-vertex',
  topic: '二次函数的图象与性质',
  // From the vertex form, then from the general one.
  figures: (dice, step) => [
    dice.pick(step === 2 ? [1, -1, 2, -2, 3] : [1, -1, 2, -2]),
    dice.whole(-6, 6),
    dice.whole(-9, 9),
    step ? 1 : 0,
  ],
  // Nonzero h and k make each sign slip differ from the answer. The last condition keeps the
  // constant term of the general form from being zero.
  fit: (a, h, k) => h * k !== 0 && Math.abs(h) !== Math.abs(k) && a * h * h + k !== 0,
  ask: (a, h, k, isGeneral) => {
    // The general form comes from multiplying out a(x − h)² + k. With a = 2, h = 3 and k = -5 the
    // coefficients are 2, -12 and 13, and the vertex is (3, -5).
    const term = isGeneral ? `y = ${a}x² + ${-2 * a * h}x + ${a * h * h + k}` : `y = ${a}(x + ${-h})² + ${k}`
    // Both replacements need a bracket right after the factor, so they touch only the vertex form.
    const written = term.replace('= 1(', '= (').replace('= -1(', '= -(')
    const right = `(${h}, ${k})`
    return {
      content: [`抛物线 ${written} 的顶点坐标是什么？`, `二次函数 ${written} 的图象的顶点在哪里？写出坐标。`],
      answer: right,
      ways: [`(${h},${k})`, `（${h}，${k}）`],
      keys: [[written, isGeneral ? '配方，或者用公式求对称轴，再代入求 y。' : '括号里等于 0 时，就到了顶点。']],
      analysis: isGeneral
        ? `<p>对称轴是 x = −b/(2a) = ${h}，代入得 y = ${k}，所以顶点是 <b>${right}</b>。</p>`
        : `<p>x + ${-h} = 0 时 x = ${h}，这时 y = ${k}，所以顶点是 <b>${right}</b>。</p>`,
      slips: [
        [
          `(${-h}, ${k})`,
          '负号/符号处理错误',
          isGeneral ? '对称轴公式前面有一个负号。' : `由 x + ${-h} = 0 求 x，要变号。`,
        ],
        isGeneral
          ? [`(${h}, ${a * h * h + k})`, '概念混淆', `${a * h * h + k} 是 x = 0 时的函数值。`]
          : [`(${h}, ${-k})`, '负号/符号处理错误', `括号外面的 ${k} 就是顶点的纵坐标，不变号。`],
      ],
      layers: [
        '求抛物线的顶点坐标。',
        '练习二次函数的图象与性质。',
        '- 顶点坐标\n- 易错：横坐标的符号',
        'y = a(x − h)² + k 的顶点是 (h, k)。',
        `1. 求出对称轴 x = ${h}。\n2. 求出这时的 y = ${k}。\n3. 顶点是 **${right}**。`,
        '平方不会是负数，等于 0 时函数取到最大或者最小，那里就是顶点。',
      ],
    }
  },
  // On both sides of the vertex the graph is equally high.
  proves: (answer, a, h, k) => {
    const [x, y] = numbersIn(answer)
    // Heights are computed from the expanded polynomial even when the question showed the vertex
    // form. Since a is not 0, the points one unit left and right of x are equally high only if x
    // is on the axis. All inputs are whole numbers, so exact comparison works.
    const at = (place: number) => a * place * place - 2 * a * h * place + a * h * h + k
    return at(x) === y && at(x - 1) === at(x + 1)
  },
})

/**
 * A vertex on the y axis gives plain x² instead of a bracket with zero in it. Otherwise the sign
 * turns round: h = 3 is written with + -3 inside the bracket.
 */
const squareOf = (h: number) => (h ? `(x + ${-h})²` : 'x²')

/**
 * A factor of 1 is left out, -1 leaves only its sign, and a zero k drops the last term. For a =
 * -1, h = 2 and k = 5 the text is y = -(x + -2)² + 5. Options and slips are compared as text, so
 * both should be built with this function.
 */
const vertexForm = (a: number, h: number, k: number) =>
  `y = ${a === 1 ? '' : a === -1 ? '-' : a}${squareOf(h)}${k ? ` + ${k}` : ''}`

drawn({
  id: 'm9f-moved-parabola',
  topic: '二次函数的图象与性质',
  // Step 0 starts from a parabola with its vertex at the origin, step 1 lets the vertex slide
  // along the x axis, and step 2 lets it lie off both axes.
  figures: (dice, step) => [
    dice.pick(
      [
        [1, 2, 3],
        [1, 2, -1, -2],
        [2, 3, -1, -3],
      ][step],
    ),
    step ? dice.whole(-4, 4) : 0,
    step === 2 ? dice.whole(-5, 5) : 0,
    dice.whole(-5, 5),
    dice.whole(-6, 6),
  ],
  // Every option has its vertex at h ± right and k ± up, and these conditions keep all of those
  // numbers from being zero. Otherwise an option with a missing bracket or last term would stand
  // out from the rest.
  fit: (_, h, k, right, up) => right * up !== 0 && h + right !== 0 && h !== right && k !== up && k + up !== 0,
  ask: (a, h, k, right, up) => {
    const moves = `向${right > 0 ? '右' : '左'}平移 ${Math.abs(right)} 个单位长度，再向${up > 0 ? '上' : '下'}平移 ${Math.abs(up)} 个单位长度`
    // Only the vertex moves; a stays as it is. From (1, -3), a shift of 3 right and 5 up leads to
    // (4, 2), while the two wrong options have their vertices at (-2, 2) and (4, -8).
    const result = vertexForm(a, h + right, k + up)
    return {
      content: [`把抛物线 ${vertexForm(a, h, k)} ${moves}，得到的抛物线是哪一条？`],
      options: [result, vertexForm(a, h - right, k + up), vertexForm(a, h + right, k - up)],
      answer: result,
      keys: [[moves, `顶点从 (${h}, ${k}) 移到 (${h + right}, ${k + up})。`]],
      analysis: `<p>顶点从 (${h}, ${k}) 移到 (${h + right}, ${k + up})，开口不变，所以是 <b>${result}</b>。</p>`,
      slips: [
        [vertexForm(a, h - right, k + up), '负号/符号处理错误', `它的顶点的横坐标是 ${h - right}，左右弄反了。`],
        [vertexForm(a, h + right, k - up), '负号/符号处理错误', `它的顶点的纵坐标是 ${k - up}，上下弄反了。`],
      ],
      layers: [
        '求抛物线平移后的表达式。',
        '练习通过顶点看平移。',
        '- 抛物线的平移\n- 易错：左右平移时符号弄反',
        'y = a(x − h)² + k 的顶点是 (h, k)；平移不改变 a。',
        `1. 写出原来的顶点 (${h}, ${k})。\n2. 移动顶点，得 (${h + right}, ${k + up})。\n3. 写成 **${result}**。`,
        '整条抛物线跟着顶点一起移动，所以只要看一个点。',
      ],
    }
  },
  // A point of the old curve, moved by right and up, must lie on the new one. Three different x
  // values are enough, because two quadratics that agree at three places are the same. worthOf
  // works out the answer's expression for the x it is given.
  proves: (answer, a, h, k, right, up) =>
    [-2, 0, 3].every((x) => worthOf(answer, { x: x + right }) === a * (x - h) ** 2 + k + up),
})

drawn({
  id: 'm9f-axis-from-two-points',
  topic: '二次函数的图象与性质',
  figures: (dice, step) => [
    dice.whole(step ? -7 : 0, 5),
    dice.whole(2, [8, 10, 11][step]),
    dice.whole(1, 9),
    ['轴', '轴', '点'][step],
  ],
  // None of the two x values and the axis may be zero. With the axis at 0 the slip -left would be
  // correct, and with left at 0 half the gap would equal the axis. The 点 form also needs a gap of
  // more than 3.
  fit: (left, apart, height, wanted) =>
    2 * left + apart !== 0 && left + apart !== 0 && left !== 0 && height > 0 && (wanted === '轴' || apart > 3),
  ask: (left, apart, height, wanted) => {
    const right = left + apart
    // The axis is the mean of the two x values: from -3 with a gap of 8 the other point is at 5
    // and the axis at 1. An odd gap puts the axis on a half, as 2 and 7 give 4.5.
    const axis = (left + right) / 2
    // The 点 form hides the second point and gives the axis instead, so its answer is 2 × axis −
    // left. With -3 and an axis at 1 that is 5.
    if (wanted === '点')
      return worked(
        [
          `抛物线 y = ax² + bx + c 经过点 (${left}, ${height})，对称轴是直线 x = ${axis}。抛物线上还有一点的纵坐标也是 ${height}，它的横坐标是多少？`,
        ],
        [`2 × ${axis < 0 ? `(${axis})` : axis} − ${left < 0 ? `(${left})` : left}`, right, ''],
        [[`对称轴是直线 x = ${axis}`, `两个点关于对称轴对称，到它的距离都是 ${apart / 2}。`]],
        [
          [-left, '概念混淆', '这是关于 y 轴对称的点，对称轴不是 y 轴。'],
          [axis, '审题错误', '这是对称轴，还要再走同样远。'],
        ],
        [
          '由对称轴和一个点，求另一个同样高的点。',
          '练习利用抛物线的对称性。',
          '- 抛物线的对称性\n- 易错：以为总是关于 y 轴对称',
          '纵坐标相同的两点关于对称轴对称，对称轴在它们的正中间。',
          '沿对称轴对折，两边重合，所以同样高的两点到轴一样远。',
        ],
      )
    return {
      content: [`抛物线经过点 (${left}, ${height}) 和 (${right}, ${height})。它的对称轴是哪条直线？`],
      answer: `x = ${axis}`,
      ways: [`直线x=${axis}`, `x=${left + right}/2=${axis}`],
      keys: [[`(${left}, ${height}) 和 (${right}, ${height})`, '两个点的纵坐标相同，所以关于对称轴对称。']],
      analysis: `<p>两点的纵坐标相同，对称轴在它们正中间：x = (${left} + ${right < 0 ? `(${right})` : right}) ÷ 2，即 <b>x = ${axis}</b>。</p>`,
      slips: [
        [`x = ${left + right}`, '计算错误', '求正中间，要把和除以 2。'],
        [`x = ${apart / 2}`, '概念混淆', '这是点到对称轴的距离，不是对称轴的位置。'],
      ],
      layers: [
        '由两个同样高的点，求对称轴。',
        '练习利用抛物线的对称性。',
        '- 抛物线的对称性\n- 易错：把和当成对称轴',
        '抛物线上纵坐标相同的两点关于对称轴对称。',
        `1. 看出两点一样高。\n2. 求横坐标的平均数。\n3. 对称轴是 **x = ${axis}**。`,
        '沿对称轴对折，两边重合，所以同样高的两点到轴一样远。',
      ],
    }
  },
  proves: (answer, left, apart, _, wanted) => {
    // Taking the last number lets a spelling that shows the division, such as x=9/2=4.5, be read
    // by its result.
    const value = numbersIn(answer).at(-1)!
    // Both branches ask for equal distances on the two sides, once from the axis to the points and
    // once from the points to the axis. Halves are stored exactly in floating point, so === is
    // enough here.
    return wanted === '点'
      ? value - (left + apart / 2) === left + apart / 2 - left
      : value - left === left + apart - value
  },
})

drawn({
  id: 'm9f-heights-by-distance',
  topic: '二次函数的图象与性质',
  figures: (dice, step) => [
    dice.pick(step ? [1, 2, -1, -2, -3] : [1, 2, 3]),
    dice.whole(step ? -5 : 1, 5),
    dice.whole(-6, 7),
    dice.whole(-6, 7),
  ],
  // Unequal distances from the axis mean that the two heights differ, so the option y₁ = y₂ is
  // always wrong. Neither point may be the vertex itself.
  fit: (_, h, one, other) =>
    h !== 0 && Math.abs(one - h) !== Math.abs(other - h) && one !== other && one !== h && other !== h,
  ask: (a, h, one, other) => {
    // These are the distances of the first and the second point in that order; near can be the
    // larger of the two.
    const [near, far] = [one, other].map((x) => Math.abs(x - h))
    // Comparisons bind tighter than ===, so this asks whether a > 0 and near > far are both true
    // or both false. For a = -2, h = 1 and the points 4 and 0 the distances are 3 and 1: the curve
    // opens downwards and the first is farther away, so y₁ is lower.
    const isFirstHigher = a > 0 === near > far
    const [right, wrong] = isFirstHigher ? ['y₁ > y₂', 'y₁ < y₂'] : ['y₁ < y₂', 'y₁ > y₂']
    return {
      content: [
        `点 (${one}, y₁) 和 (${other}, y₂) 都在抛物线 ${vertexForm(a, h, 0)} + c 上，c 是常数。y₁ 和 y₂ 哪个大？`,
      ],
      options: ['y₁ > y₂', 'y₁ < y₂', 'y₁ = y₂'],
      answer: right,
      keys: [[`${vertexForm(a, h, 0)} + c`, `开口向${a > 0 ? '上' : '下'}，对称轴是直线 x = ${h}。`]],
      analysis: `<p>两点到对称轴 x = ${h} 的距离是 ${near} 和 ${far}。开口向${a > 0 ? '上，离轴越远，点越高' : '下，离轴越远，点越低'}，所以 <b>${right}</b>。</p>`,
      slips: [
        [wrong, '推理不严谨', `不能只比较横坐标，要比较到对称轴的距离，还要看开口。`],
        ['y₁ = y₂', '概念混淆', '只有到对称轴的距离相等，纵坐标才相等。'],
      ],
      layers: [
        '比较抛物线上两点的纵坐标。',
        '练习根据到对称轴的距离比较函数值。',
        '- 抛物线的增减\n- 易错：把它当成直线',
        '开口向上，离对称轴越远，函数值越大；开口向下正好相反。',
        `1. 对称轴是 x = ${h}。\n2. 距离是 ${near} 和 ${far}。\n3. 所以 **${right}**。`,
        '抛物线两边对称，所以高低只由离轴的远近决定，和在哪一边没有关系。',
      ],
    }
  },
  // The constant c is the same for both points and can be left out of the comparison. Here the
  // heights are worked out directly, without the rule about distances.
  proves: (answer, a, h, one, other) => answer === `y₁ ${a * (one - h) ** 2 > a * (other - h) ** 2 ? '>' : '<'} y₂`,
})

drawn({
  id: 'm9-best-price',
  topic: '二次函数的最值',
  // Cost, what is sold at the starting price, and how many fewer for each yuan more.
  figures: (dice, step) => [
    dice.whole(2, [4, 6, 8][step]) * 10,
    dice.whole(1, 4) * 5,
    dice.whole(2, 10),
    dice.whole(1, 5) * 2,
  ],
  // In the tuple, profit is what one piece earns at the starting price and rise is the increase
  // that turns out best; the number sold is derived from them in ask. The limit of 60 keeps the
  // price at which sales reach zero within the 100 prices that proves tries.
  fit: (_, profit, rise, fewer) => profit + 2 * rise < 60 && rise * 2 !== profit && fewer > 0,
  ask: (cost, profit, rise, fewer) => {
    // The profit (profit + x)(sold − fewer x) is highest at x = rise.
    const sold = fewer * (profit + 2 * rise)
    const start = cost + profit
    // The answer is the price, not the increase: a cost of 40 in that example gives 40 + 10 + 6 =
    // 56. The bare increase of 6 is listed as a slip.
    const right = start + rise
    return {
      content: [
        `一种商品每件进价 ${cost} 元，售价 ${start} 元时每天卖出 ${sold} 件；售价每上涨 1 元，每天少卖 ${fewer} 件。售价定为多少元时，每天的利润最大？`,
        `网店卖一种茶杯，每只成本 ${cost} 元。按每只 ${start} 元卖，每周能卖 ${sold} 只；每涨价 1 元，每周就少卖 ${fewer} 只。每只卖多少元，一周的利润最大？`,
      ],
      answer: right,
      ways: [`${right}元`, `是${right}`],
      keys: [[`少卖 ${fewer}`, `设涨价 x 元，每件利润是 (${profit} + x) 元，卖出 (${sold} − ${fewer}x) 件。`]],
      analysis: `<p>设涨价 x 元，利润 y = (${profit} + x)(${sold} − ${fewer}x) = ${-fewer}(x − ${rise})² + ${fewer * (profit + rise) ** 2}。x = ${rise} 时 y 最大，售价是 ${start} + ${rise} = <b>${right}</b>（元）。</p>`,
      slips: [
        [rise, '审题错误', '这是涨价的钱数，题目问的是售价。'],
        [start, '推理不严谨', `涨价以后虽然少卖一些，但每件赚得多，利润还能更大。`],
        [start + 2 * rise, '计算错误', '对称轴在两个零点的正中间，这里多算了一倍。'],
      ],
      layers: [
        '求利润最大时的售价。',
        '练习用二次函数的顶点求最值。',
        '- 最大利润\n- 易错：把涨价的钱数当成售价',
        '总利润 = 每件利润 × 件数，在抛物线的顶点处最大。',
        `1. 设涨价 x 元，写出利润的函数。\n2. 求出对称轴 x = ${rise}。\n3. 售价是 **${right}** 元。`,
        '价钱低时卖得多但赚得少，价钱高时赚得多但卖得少，最好的价钱在中间。',
      ],
    }
  },
  // Tries each price.
  proves: (answer, cost, profit, rise, fewer) => {
    // Sales are written in terms of the price, as the starting number less fewer for each yuan
    // above the starting price.
    const gainAt = (price: number) => (price - cost) * (fewer * (profit + 2 * rise) - fewer * (price - cost - profit))
    const best = gainAt(Number(answer))
    // Whole prices from cost to cost + 99 are tried, and none may earn more than the answer. The
    // best price is a whole number itself, so it is among them.
    return Array.from({ length: 100 }, (_, at) => cost + at).every((price) => gainAt(price) <= best)
  },
})

drawn({
  id: 'm9f-largest-garden',
  topic: '二次函数的最值',
  // A multiple of 4 makes the best side a whole number, both with the wall and without it. The
  // fence is at least 12 metres, and the version without a wall appears only at step 0.
  figures: (dice, step) => [
    4 * dice.whole(3, [12, 20, 30][step]),
    [dice.pick(['四', '三']), '三', '三'][step],
    dice.pick(['面积', '边']),
  ],
  few: 20,
  ask: (fence, sides, wanted) => {
    const isWall = sides === '三'
    // The same quarter is best in both cases. Without a wall it gives a square; with one, x(fence
    // − 2x) peaks at fence / 4 and the side along the wall is twice as long. A fence of 40 gives
    // 10 by 10 with area 100, or 10 by 20 with area 200.
    const side = fence / 4
    const area = isWall ? 2 * side * side : side * side
    const right = wanted === '面积' ? area : side
    const asked =
      wanted === '面积'
        ? '菜园的面积最大是多少平方米？'
        : isWall
          ? '面积最大时，垂直于墙的边长多少米？'
          : '面积最大时，一条边长多少米？'
    // The slips depend on what is asked, so those guarded by a condition that fails leave false in
    // the list instead of an entry.
    return worked(
      [
        isWall
          ? `一面墙足够长。靠墙用 ${fence} 米长的篱笆围一个长方形菜园，墙作一边，其余三边是篱笆。${asked}`
          : `用 ${fence} 米长的篱笆围一个长方形菜园，四边都是篱笆。${asked}`,
      ],
      wanted === '面积' ? [`${side} × ${isWall ? 2 * side : side}`, right, '平方米'] : [`${fence} ÷ 4`, right, '米'],
      [
        [
          isWall ? '其余三边' : '四边都是篱笆',
          isWall ? `设垂直于墙的边长 x 米，面积是 x(${fence} − 2x)。` : `设一边长 x 米，面积是 x(${fence / 2} − x)。`,
        ],
      ],
      [
        wanted === '面积' && [
          isWall ? side * side : 2 * side * side,
          '审题错误',
          isWall ? '靠墙的一边不用篱笆，另一边可以更长。' : '这里没有墙，四边都要篱笆。',
        ],
        wanted === '面积' && [side, '步骤跳跃', '这是边长，还要求面积。'],
        wanted === '边' && [
          isWall ? 2 * side : side * side,
          '审题错误',
          isWall ? '这是平行于墙的边长。' : '这是面积，题目问边长。',
        ],
        wanted === '边' && [Number((fence / 3).toFixed(2)), '推理不严谨', '三边一样长时，面积不是最大的。'],
      ],
      [
        '篱笆的长度一定，求面积的最大值。',
        '练习用二次函数求最值。',
        '- 二次函数的最值\n- 易错：不列函数，凭感觉取边长',
        isWall
          ? `面积 S = x(${fence} − 2x) = −2(x − ${side})² + ${2 * side * side}。`
          : `面积 S = x(${fence / 2} − x) = −(x − ${side})² + ${side * side}。`,
        '一边变长，另一边就变短；抛物线的顶点就是两者配合得最好的地方。',
      ],
    )
  },
  // Tries sides in steps of a quarter.
  proves: (answer, fence, sides, wanted) => {
    // With a wall, x is the side at right angles to it, and two such sides are taken from the
    // fence. Otherwise half of the fence is shared between x and its neighbour.
    const sizeOf = (x: number) => x * (sides === '三' ? fence - 2 * x : fence / 2 - x)
    // The sides tried run from 0 to just under the full fence. Those that are too long give zero
    // or negative areas and cannot win, and quarters are exact in floating point, so the best side
    // can be compared with ===.
    const tried = Array.from({ length: 4 * fence }, (_, at) => at / 4)
    const best = tried.reduce((one, other) => (sizeOf(other) > sizeOf(one) ? other : one))
    return worthOf(answer) === (wanted === '面积' ? sizeOf(best) : best)
  },
})

drawn({
  id: 'm9f-least-in-range',
  topic: '二次函数的最值',
  figures: (dice, step) => [
    dice.whole(-4, 4),
    dice.whole(-9, 9),
    dice.whole(-6, 3),
    dice.whole(2, [4, 6, 7][step]),
    step ? dice.pick(['最大', '最小']) : '最小',
  ],
  // The vertex may not lie at an end of the range, nor exactly in its middle, where both ends
  // would be equally high and the slip naming the other end would be right.
  fit: (h, k, low, wide) => h * k !== 0 && h !== low && h !== low + wide && 2 * h !== 2 * low + wide,
  ask: (h, k, low, wide, wanted) => {
    const high = low + wide
    const worthAt = (x: number) => (x - h) ** 2 + k
    const isInside = low < h && h < high
    const [one, other] = [worthAt(low), worthAt(high)]
    // The coefficient of x² is 1, so the curve opens upwards and its highest point in the range is
    // an end. The lowest is the vertex if it lies inside, otherwise the lower end. For h = 1, k =
    // -4 and the range -1 to 4 the ends give 0 and 5, so the largest value is 5 and the smallest
    // -4.
    const right = wanted === '最大' ? Math.max(one, other) : isInside ? k : Math.min(one, other)
    // When h² + k is zero the text ends in + 0, which is cut off where the question is worded.
    const rule = `y = x² + ${-2 * h}x + ${h * h + k}`
    return {
      content: [
        `当 ${low} ≤ x ≤ ${high} 时，求二次函数 ${h * h + k ? rule : rule.replace(' + 0', '')} 的${wanted}值。`,
      ],
      answer: right,
      ways: [`y=${right}`, `${wanted}值是${right}`],
      keys: [[`${low} ≤ x ≤ ${high}`, `顶点的横坐标是 ${h}，${isInside ? '在' : '不在'}这个范围内。`]],
      analysis: `<p>y = ${squareOf(h)} + ${k}，顶点的横坐标 ${h} ${isInside ? '在' : '不在'}范围内。两端的函数值是 ${one} 和 ${other}，${wanted}值是 <b>${right}</b>。</p>`,
      slips: [
        wanted === '最小' && isInside && [Math.min(one, other), '推理不严谨', '顶点在范围内，比两端都低。'],
        !isInside && [k, '推理不严谨', '这是顶点的函数值，而顶点不在范围内，取不到。'],
        wanted === '最小'
          ? [Math.max(one, other), '审题错误', '这是最大值。']
          : [Math.min(one, other), '推理不严谨', '另一端离对称轴更远，函数值更大。'],
        wanted === '最大' && isInside && [k, '审题错误', '这是顶点的函数值，也就是最小值。'],
      ],
      layers: [
        '在给定的范围内，求二次函数的最值。',
        '练习判断顶点是否在范围内。',
        '- 范围内的最值\n- 易错：不看范围就用顶点',
        '开口向上时，顶点最低；范围内的最大值在离对称轴较远的一端。',
        `1. 配方，顶点是 (${h}, ${k})。\n2. 看 ${h} 在不在范围内。\n3. 比较两端，得 **${right}**。`,
        '范围只截取了抛物线的一段，最高点和最低点只能在这一段上找。',
      ],
    }
  },
  proves: (answer, h, k, low, wide, wanted) => {
    // Every whole x in the range is tried, with wide + 1 places so that both ends count. h is
    // whole too, so a vertex inside the range is hit exactly.
    const heights = Array.from({ length: wide + 1 }, (_, at) => (low + at) ** 2 - 2 * h * (low + at) + h * h + k)
    return worthOf(answer) === (wanted === '最大' ? Math.max(...heights) : Math.min(...heights))
  },
})

drawn({
  id: 'm9-where-zero',
  topic: '二次函数与一元二次方程',
  // step itself is passed on as the third figure, because it decides the question: steps 0 and 1
  // ask for the axis, step 2 for the distance between the zeros.
  figures: (dice, step) => [dice.whole(step ? -9 : -6, 5), dice.whole(1, [7, 9, 12][step]), step],
  // Opposite zeros would put the axis at 0, where the undivided sum is right as well. A zero at 0
  // would make the sum of the two as large as their distance, or half their difference equal to
  // the axis.
  fit: (low, high) => low < high - 1 && low !== -high && low * high !== 0,
  few: 30,
  ask: (low, high, step) => {
    // These are the coefficients of (x − low)(x − high) multiplied out. For -2 and 5 they are -3
    // and -10; the distance is 7 and the axis lies at 3/2. Only the distance question shows this
    // equation.
    const [b, c] = [-(low + high), low * high]
    const line = `y = x² + ${b}x + ${c}`
    const right = step === 2 ? high - low : `x = ${fraction(low + high, 2)}`
    return {
      content:
        step === 2
          ? [
              `抛物线 ${line} 与 x 轴交于 A、B 两点。线段 AB 长多少？`,
              `二次函数 ${line} 的图象与 x 轴有两个交点，它们之间的距离是多少？`,
            ]
          : [
              `抛物线与 x 轴交于点 (${low}, 0) 和 (${high}, 0)。它的对称轴是哪条直线？`,
              `一个二次函数的图象与 x 轴的两个交点是 (${low}, 0) 和 (${high}, 0)。写出图象的对称轴。`,
            ],
      answer: right,
      ways:
        step === 2
          ? [`AB=${right}`, `是${right}`]
          : [`x=${fraction(low + high, 2)}`, `直线x=${fraction(low + high, 2)}`],
      keys: [['x 轴', step === 2 ? '交点的横坐标是方程 y = 0 的两个根。' : '两个交点关于对称轴对称。']],
      analysis:
        step === 2
          ? `<p>解 x² + ${b}x + ${c} = 0，得 x = ${low} 或 x = ${high}，距离是 <b>${right}</b>。</p>`
          : `<p>对称轴经过两个交点的中点，横坐标是两数的平均数，<b>${right}</b>。</p>`,
      slips:
        step === 2
          ? [
              [Math.abs(low + high), '概念混淆', '距离是两根的差的绝对值，不是和。'],
              [high, '步骤跳跃', '这只是一个交点的横坐标。'],
            ]
          : [
              [`x = ${low + high}`, '步骤跳跃', '两个横坐标的和还要除以 2。'],
              [`x = ${fraction(high - low, 2)}`, '概念混淆', '这是交点到对称轴的距离。'],
            ],
      layers: [
        step === 2 ? '求抛物线与 x 轴两个交点的距离。' : '由与 x 轴的交点求对称轴。',
        '练习二次函数与方程的联系。',
        '- 抛物线与 x 轴的交点\n- 易错：两根的和与差弄混',
        '抛物线与 x 轴交点的横坐标，就是方程 ax² + bx + c = 0 的根。',
        `1. 找到两个交点。\n2. ${step === 2 ? '用大的横坐标减小的' : '取中点'}。\n3. 得 **${right}**。`,
        '两个交点一样高，抛物线又是轴对称图形，所以对称轴在它们正中间。',
      ],
    }
  },
  proves: (answer, low, high, step) => {
    const value = worthOf(answer)
    // The distance must lead from the lower zero to the upper one; the axis must be equally far
    // from both. isSame is used for the axis because it can be a fraction.
    return step === 2 ? low + value === high : isSame(value - low, high - value)
  },
})

drawn({
  id: 'm9f-how-many-crossings',
  topic: '二次函数与一元二次方程',
  figures: (dice, step) => [dice.pick(step ? [1, 2, -1, 3] : [1]), dice.whole(-8, 8), dice.whole(-9, 16)],
  // Curves that touch the axis pass whenever their coefficients are within bounds, while the
  // others also need a + b + c to be divisible by 3. This thins out the common cases and gives the
  // rare answer 一个 a larger share.
  fit: (a, b, c) =>
    b * c !== 0 && Math.abs(b * b - 4 * a * c) < 60 && (b * b - 4 * a * c === 0 || (a + b + c) % 3 === 0),
  few: 30,
  ask: (a, b, c) => {
    // root holds the discriminant b² − 4ac, not a zero of the curve.
    const root = b * b - 4 * a * c
    const counts = ['两个', '一个', '没有']
    // The sign 1, 0 or -1 becomes index 0, 1 or 2, so counts has to stay in the order two, one,
    // none. With a = 2, b = -3 and c = 4 the discriminant is -23, the index 2 and the answer 没有.
    const right = counts[1 - Math.sign(root)]
    const rule = `y = ${a === 1 ? '' : a === -1 ? '-' : a}x² + ${b}x + ${c}`
    return {
      content: [`抛物线 ${rule} 与 x 轴有几个交点？`],
      options: counts,
      answer: right,
      keys: [['与 x 轴', '令 y = 0，看方程有几个不同的实数根。']],
      analysis: `<p>b² − 4ac = ${b < 0 ? `(${b})` : b}² − 4 × ${a < 0 ? `(${a})` : a} × ${c < 0 ? `(${c})` : c} = ${root}，${root ? (root > 0 ? '大于 0' : '小于 0') : '等于 0'}，所以交点是<b>${right}</b>。</p>`,
      slips: counts
        .filter((count) => count !== right)
        .map((count) => [count, '计算错误', `再算一次 b² − 4ac，它等于 ${root}。`]),
      layers: [
        '判断抛物线与 x 轴的交点个数。',
        '把交点和方程的根联系起来。',
        '- 判别式与交点\n- 易错：代入时漏掉负号',
        'b² − 4ac 大于 0 时有两个交点，等于 0 时有一个，小于 0 时没有。',
        `1. 令 y = 0。\n2. 算出 b² − 4ac = ${root}。\n3. 交点：**${right}**。`,
        'x 轴上的点 y = 0，所以交点的横坐标就是方程的根。',
      ],
    }
  },
  // Counts the places where the sign changes, or the vertex touches.
  proves: (answer, a, b, c) => {
    // This is the height of the vertex. With a = 3 its position can be a number of thirds, so it
    // may miss zero by a rounding error, and isSame has to be tried before the sign is looked at.
    const top = a * (-b / (2 * a)) ** 2 + b * (-b / (2 * a)) + c
    // A vertex below the axis on a curve that opens upwards, or above it on one that opens
    // downwards, means two crossings. The count itself is the index here, so this list runs from
    // none to two, unlike counts.
    const count = isSame(top, 0) ? 1 : top * a < 0 ? 2 : 0
    return ['没有', '一个', '两个'][count] === answer
  },
})

drawn({
  id: 'm9f-other-zero',
  topic: '二次函数与一元二次方程',
  // At step 2 the distance to the axis can be a half. Twice the axis is still whole, and so is the
  // x coefficient in the 式 form.
  figures: (dice, step) => [
    dice.whole(step ? -7 : -4, 6),
    dice.whole(1, [5, 7, 9][step]) / (step === 2 ? 2 : 1),
    dice.pick(['轴', '式']),
  ],
  // The known zero, the axis and the other zero must all differ from 0. An axis at 0 would make
  // the slip -one the right answer.
  fit: (one, far) =>
    one !== 0 && one + 2 * far !== 0 && one + far !== 0 && one + 2 * far !== -one && Number.isInteger(2 * far),
  few: 50,
  ask: (one, far, form) => {
    // One step of far leads to the axis and a second to the other zero: from -3 with 4.5 these are
    // 1.5 and 6. The 式 form shows the axis only through the coefficient -2 × 1.5 = -3 and leaves c
    // as a letter.
    const [axis, other] = [one + far, one + 2 * far]
    return {
      content: [
        form === '轴'
          ? `抛物线 y = ax² + bx + c 的对称轴是直线 x = ${axis}，与 x 轴的一个交点是 (${one}, 0)。方程 ax² + bx + c = 0 的另一个根是多少？`
          : `抛物线 y = x² + ${-2 * axis}x + c 与 x 轴的一个交点是 (${one}, 0)。另一个交点的横坐标是多少？`,
      ],
      answer: other,
      ways: [`x=${other}`, `是${other}`],
      keys: [[`(${one}, 0)`, `对称轴是 x = ${axis}，两个交点到它的距离相等。`]],
      analysis: `<p>对称轴是直线 x = ${axis}，它在两个交点的正中间。从 ${one} 到 ${axis} 是 ${far}，再走 ${far}，得 <b>${other}</b>。</p>`,
      slips: [
        [-one, '概念混淆', '两个交点关于对称轴对称，不是关于 y 轴。'],
        [axis, '审题错误', '这是对称轴的位置。'],
      ],
      layers: [
        '由一个交点和对称轴，求另一个根。',
        '练习利用对称性求方程的根。',
        '- 对称轴与两个根\n- 易错：直接取相反数',
        '对称轴 x = −b/(2a) 在两个根的正中间。',
        `1. 找出对称轴 x = ${axis}。\n2. 求已知的根到它的距离 ${far}。\n3. 到另一边，得 **${other}**。`,
        '抛物线左右对称，所以知道一半就知道了另一半。',
      ],
    }
  },
  // The two zeros add up to twice the axis, whichever form the question took.
  proves: (answer, one, far) => isSame(worthOf(answer) + one, 2 * (one + far)),
})

drawn({
  id: 'm9-hyperbola-point',
  topic: '反比例函数',
  figures: (dice, step) => [
    dice.whole(step ? -9 : 1, 9),
    dice.whole(step ? -12 : 1, 12),
    dice.whole(step === 2 ? -12 : 1, 12),
  ],
  // The product must be divisible by other so that the answer is whole. other = 1 would make the
  // slip k right, and other = x or other = y would only give back the point already shown.
  fit: (x, y, other) =>
    x * y * other !== 0 && other !== 1 && other !== x && (x * y) % other === 0 && Math.abs(x * y) > 1 && y !== other,
  few: 50,
  ask: (x, y, other) => {
    // All points of the curve share this product. (-3, 8) gives k = -24, so at x = 6 the answer is
    // -4, while treating it as direct proportion would give -16. At other = -1 the opposite of the
    // answer equals k, so that sign slip is left out there to avoid listing k twice.
    const k = x * y
    const right = k / other
    return {
      content: [
        `反比例函数 y = k/x 的图象经过点 (${x}, ${y})。当 x = ${other} 时，y 等于多少？`,
        `点 (${x}, ${y}) 和点 (${other}, m) 都在同一个反比例函数的图象上。m 的值是多少？`,
      ],
      answer: right,
      ways: [`是${right}`, `等于${right}`],
      keys: [[`(${x}, ${y})`, `图象上每个点的横坐标乘纵坐标，都等于 k。`]],
      analysis: `<p>k = ${x < 0 ? `(${x})` : x} × ${y < 0 ? `(${y})` : y} = ${k}，${k} ÷ ${other < 0 ? `(${other})` : other} = <b>${right}</b>。</p>`,
      slips: [
        [fraction(y * other, x), '概念混淆', '这是按正比例算的，反比例是积不变。'],
        other !== -1 && [-right, '负号/符号处理错误', '符号弄错了，两个点的坐标之积要相等。'],
        [k, '步骤跳跃', `这是 k 的值，还要除以 ${other}。`],
      ],
      layers: [
        '由图象上一个点，求另一个点的坐标。',
        '练习反比例函数的解析式。',
        '- 反比例函数\n- 易错：和正比例混淆',
        'y = k/x 的图象上，每个点的横坐标与纵坐标的积都是 k。',
        `1. k = ${k}。\n2. 用 k 除以 ${other < 0 ? `(${other})` : other}。\n3. 得 **${right}**。`,
        '一个量变成几倍，另一个量就变成几分之一，积总是不变。',
      ],
    }
  },
  proves: (answer, x, y, other) => worthOf(answer) * other === x * y,
})

drawn({
  id: 'm9f-which-inverse-is-higher',
  topic: '反比例函数',
  figures: (dice, step) => [
    dice.whole(1, 12) * dice.pick(step ? [1, -1] : [1]),
    dice.whole(step === 2 ? -6 : 1, 8),
    dice.whole(step === 2 ? -6 : 1, 8),
  ],
  // Different nonzero x values give different heights, so y₁ = y₂ is always a wrong option.
  fit: (k, one, other) => k !== 0 && one * other !== 0 && one !== other,
  ask: (k, one, other) => {
    const isFirstHigher = k / one > k / other
    const [right, wrong] = isFirstHigher ? ['y₁ > y₂', 'y₁ < y₂'] : ['y₁ < y₂', 'y₁ > y₂']
    // x values of opposite sign lie on different branches, where the rule about rising or falling
    // does not apply and the signs of the heights decide instead. With k = -6, the points -2 and 3
    // have heights 3 and -2, so y₁ is greater.
    const isSplit = one * other < 0
    // One reason serves the analysis, the wrong-order slip and the worked steps, so its wording
    // must read well in all three places.
    const reason = isSplit
      ? `两点在不同的象限，${isFirstHigher ? 'y₁ 是正数，y₂ 是负数' : 'y₁ 是负数，y₂ 是正数'}`
      : `两点在同一象限，k ${k > 0 ? '> 0 时，y 随 x 的增大而减小' : '< 0 时，y 随 x 的增大而增大'}`
    return {
      content: [`点 (${one}, y₁) 和 (${other}, y₂) 都在反比例函数 y = ${k}/x 的图象上。y₁ 和 y₂ 哪个大？`],
      options: ['y₁ > y₂', 'y₁ < y₂', 'y₁ = y₂'],
      answer: right,
      keys: [[`(${one}, y₁) 和 (${other}, y₂)`, '先看两个点在不在同一个象限。']],
      analysis: `<p>${reason}，所以 <b>${right}</b>。</p>`,
      slips: [
        [wrong, isSplit ? '推理不严谨' : '负号/符号处理错误', `${reason}。`],
        ['y₁ = y₂', '概念混淆', '横坐标不同，k 除以它们，得数就不同。'],
      ],
      layers: [
        '比较双曲线上两点的纵坐标。',
        '练习分象限比较。',
        '- 反比例函数的增减性\n- 易错：两点不在同一象限时也用增减性',
        'k > 0 时，在每个象限内 y 随 x 的增大而减小；k < 0 时正好相反。',
        `1. 看两个点的位置。\n2. ${reason}。\n3. 所以 **${right}**。`,
        '双曲线有两支，中间断开，所以增减性只在同一支上成立。',
      ],
    }
  },
  proves: (answer, k, one, other) => answer === `y₁ ${k / one > k / other ? '>' : '<'} y₂`,
})

drawn({
  id: 'm9f-same-product',
  topic: '反比例函数',
  figures: (dice, step) => [
    dice.whole(2, [12, 20, 30][step]),
    dice.whole(2, [12, 20, 30][step]),
    dice.whole(2, 24),
    dice.pick(['电', '路', '水']),
  ],
  // The product must divide evenly by third, and no two of the given numbers may be equal. For 电
  // the product is a voltage and may not exceed 220; the other two kinds have only the lower limit
  // of 30.
  fit: (one, other, third, kind) =>
    (one * other) % third === 0 &&
    third !== one &&
    third !== other &&
    one !== other &&
    (kind !== '电' || one * other <= 220) &&
    one * other > 30,
  ask: (one, other, third, kind) => {
    // One multiplication gives the constant total and one division shares it out again: 12 a day
    // for 15 days makes 180, and at 9 a day that takes 20 days. The direct proportion slip would
    // be 15 × 9 ÷ 12 = 11.25.
    const right = (one * other) / third
    // All three stories are built and one is picked by kind, so a new kind in figures needs an
    // entry here as well. Each entry holds the question, its unit and the reason why the product
    // stays the same.
    const [stem, unit, what] = {
      电: [
        `电源的电压不变。电阻是 ${one} 欧时，电流是 ${other} 安。电阻是 ${third} 欧时，电流是多少安？`,
        '安',
        '电阻和电流的积是电压，电压不变。',
      ],
      路: [
        `施工队修一条路，每天修 ${one} 米，${other} 天可以修完。如果每天修 ${third} 米，要多少天修完？`,
        '天',
        '每天修的米数和天数的积是路的全长，全长不变。',
      ],
      水: [
        `用水管给水池放水，每小时放 ${one} 立方米，${other} 小时放满。如果每小时放 ${third} 立方米，多少小时放满？`,
        '小时',
        '每小时放的水量和时间的积是水池的容积，容积不变。',
      ],
    }[kind]!
    return worked(
      stem,
      [`${one} × ${other} ÷ ${third}`, right, unit],
      [[kind === '电' ? '电压不变' : kind === '路' ? '一条路' : '水池', what]],
      [
        [
          Number(((other * third) / one).toFixed(2)),
          '知识迁移错误',
          '这样算是把它们当成正比例。一个量变大，另一个量应当变小。',
        ],
        [one * other, '步骤跳跃', '这是不变的积，还要再除一次。'],
      ],
      [
        '两个量的积不变，由一个求另一个。',
        '用反比例函数描述实际问题。',
        '- 反比例关系\n- 易错：当成正比例来算',
        '两个量的积是常数 k，就有 y = k/x。',
        '总量一定时，每份越多，份数就越少。',
      ],
    )
  },
  // Multiplying back avoids the division by which the answer was found.
  proves: (answer, one, other, third) => isSame(worthOf(answer) * third, one * other),
})

drawn({
  id: 'm9f-area-under-point',
  topic: '反比例函数',
  // k is even, so half of it is whole for the triangle and for the slip that halves k. Negative
  // values begin at step 1, and asking for k itself becomes possible there too.
  figures: (dice, step) => [
    2 * dice.whole(1, [9, 20, 40][step]) * (step ? dice.pick([1, -1]) : 1),
    dice.pick(['长方形', '三角形']),
    dice.pick([['积'], ['积', 'k'], ['k']][step]),
  ],
  few: 18,
  ask: (k, shape, wanted) => {
    // The rectangle's sides are the sizes of P's two coordinates, so its area is |k|, and the
    // triangle is half of that. With k = -12 the areas are 12 and 6.
    const size = Math.abs(k) / (shape === '三角形' ? 2 : 1)
    // P is placed on the branch above the x axis. The quadrant is needed when k is asked for,
    // because the area alone leaves its sign open: a triangle of 6 fits both 12 and -12.
    const quadrant = k > 0 ? '一' : '二'
    const drawing =
      shape === '长方形'
        ? '作 x 轴和 y 轴的垂线，垂足分别是 A、B，长方形 OAPB 的面积'
        : '作 x 轴的垂线，垂足是 A，△OAP 的面积'
    const right = wanted === '积' ? size : k
    return {
      content: [
        wanted === '积'
          ? `点 P 在反比例函数 y = ${k}/x 的图象上。过 P ${drawing}是多少？（O 是原点）`
          : `点 P 在反比例函数 y = k/x 的图象上，而且在第${quadrant}象限。过 P ${drawing}是 ${size}。求 k 的值。（O 是原点）`,
      ],
      answer: right,
      ways: [wanted === '积' ? `面积是${right}` : `k=${right}`],
      keys: [['反比例函数', `点 P 的横坐标与纵坐标的积是 k。`]],
      analysis:
        wanted === '积'
          ? `<p>|xy| = ${Math.abs(k)}，${shape === '三角形' ? '三角形是长方形的一半，' : ''}面积是 <b>${right}</b>。</p>`
          : `<p>|k| = ${Math.abs(k)}，点在第${quadrant}象限，k ${k > 0 ? '> 0' : '< 0'}，所以 k = <b>${right}</b>。</p>`,
      slips: [
        wanted === '积' && [
          shape === '三角形' ? Math.abs(k) : Math.abs(k) / 2,
          '公式误用',
          shape === '三角形' ? '三角形的面积要除以 2。' : '这是长方形，不用除以 2。',
        ],
        wanted === '积' && [2 * Math.abs(k), '公式误用', '面积就是横坐标与纵坐标的积的绝对值，不用乘 2。'],
        wanted === 'k' && [
          -k,
          '负号/符号处理错误',
          `点在第${quadrant}象限，两个坐标的符号${k > 0 ? '相同' : '不同'}。`,
        ],
        wanted === 'k' && [
          k / 2,
          '公式误用',
          `|k| 是长方形的面积${shape === '三角形' ? '，是三角形的 2 倍' : '，不用除以 2'}。`,
        ],
      ],
      layers: [
        '双曲线上的点与坐标轴围成的面积。',
        '理解 k 的几何意义。',
        '- k 的几何意义\n- 易错：忘了符号或一半',
        '长方形 OAPB 的面积是 |k|，△OAP 的面积是 |k| 的一半。',
        `1. 点 P 满足 xy = k。\n2. 长方形的面积是 |k|。\n3. 得 **${right}**。`,
        '点在曲线上移动，一边变长，另一边就变短，积总不变，所以面积也不变。',
      ],
    }
  },
  // For a point anywhere on the curve.
  proves: (answer, k, shape, wanted) => {
    // Any x other than 0 would do, since it cancels out of the area. With a power of two, dividing
    // by it and multiplying back loses nothing to rounding.
    const [x, part] = [4, shape === '三角形' ? 2 : 1]
    return wanted === '积' ? isSame((x * Math.abs(k / x)) / part, worthOf(answer)) : worthOf(answer) / x === k / x
  },
})
