// More about functions of the first degree, and what a function is.
import { isSame, meets, numbersIn, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

/**
 * Builds junior maths questions on what a function is and on first-degree functions, pairing wrong
 * answers with a reply to the mistake behind them. The rows for `listed` are fixed text, while the
 * patterns for `drawn` make their questions from numbers. In those, `figures` offers values that
 * suit a step, `fit` turns down combinations that would spoil the question, `ask` writes the
 * question with its answer and slips, and `proves` tests the answer by a separate calculation. The
 * values reach `fit`, `ask` and `proves` by position, so a change of order in `figures` has to be
 * made in all of them.
 */
const { drawn, listed } = patternsFor('数学', 'junior')

/** "(3 + b)" with signs as pupils write them. */
const lineOf = (k: number, b: number) => `${k}x${b ? ` + ${b}` : ''}`

// Each row has nine cells parted by |: the question, words quoted exactly from it, a hint, the
// right option with its reason, then two wrong options, each followed by its reply. When the
// question is reworded, the quoted words in the second cell must still occur in it.
listed({
  id: 'm8f-is-it-a-function',
  topic: '函数的概念',
  rows: `
    正方形的边长是 x，面积是 y。y 是 x 的函数吗？ | 边长是 x | 边长定了，面积有几个值？ | 是，每个 x 有唯一的 y | 边长确定，面积就唯一确定：y = x²。 | 不是，y 变得比 x 快 | 变得快慢和是不是函数没有关系。 | 不是，x 和 y 单位不同 | 两个变量的单位可以不同。
    一天中，每个时刻 t 都对应一个气温 T。T 是 t 的函数吗？ | 每个时刻 | 同一个时刻有几个气温？ | 是，每个 t 有唯一的 T | 同一时刻只有一个气温。 | 不是，没有算式 | 函数也可以用图象或表格表示，不一定有算式。 | 不是，气温有时相同 | 不同的 t 可以对应同一个 T。
    圆的周长公式是 C = 2πr。其中哪些是变量？ | 哪些是变量 | 圆变大时，哪些量在变？ | C 和 r | 半径改变，周长跟着改变。 | 2 和 π | 它们的值不变，是常量。 | C、π 和 r | π 的值不变，是常量。
    等式 y² = x 中，x 是正数。y 是 x 的函数吗？ | y² = x | 取 x = 4，y 可以是几？ | 不是，一个 x 对应两个 y | x = 4 时，y 可以是 2，也可以是 −2。 | 是，一个 x 对应一个 y | x = 4 时，y = 2 和 y = −2 都成立。 | 不是，一个 y 对应两个 x | y 定了，x 只有一个值。
    一家商店，每支笔 3 元，买 x 支付 y 元。自变量 x 可以取哪些数？ | 买 x 支 | 笔能买半支吗？ | 自然数 | 支数只能是 0，1，2，3，… | 所有正数 | 不能买 1.5 支。 | 所有整数 | 支数不能是负数。
    两个变量 x、y 的对应值是：x = 1 时 y = 5，x = 2 时 y = 5，x = 3 时 y = 5。只看这三组值，y 是 x 的函数吗？ | y = 5 | 每个 x 对应的 y 是不是唯一？ | 是，每个 x 有唯一的 y | 几个 x 可以对应同一个 y。 | 不是，y 没有变化 | y 的值不变，也满足函数的定义。 | 不是，一个 y 对应三个 x | 函数只要求每个 x 有唯一的 y。
    学校里每个学生的年龄是 x 岁，体重是 y 千克。y 是 x 的函数吗？ | 体重是 y 千克 | 年龄相同的两个人，体重一定相同吗？ | 不是，同岁的人体重不同 | 一个 x 对应了许多个 y。 | 是，年龄越大体重越大 | 一起变大不等于有唯一的对应。 | 是，每个人都有体重 | 要看年龄对应的体重是否唯一，不是看人。
    坐标系中有一条竖直的直线，上面的点横坐标都是 3。它能表示 y 是 x 的函数吗？ | 竖直的直线 | x = 3 时，有几个点在图象上？ | 不能，x = 3 对应许多 y | 一个 x 对应了许多个 y 值。 | 能，它是一条直线 | 不是每条直线都表示函数。 | 能，x 的值没有变 | 要看每个 x 是否只有一个 y。
    圆心在原点的圆，能表示 y 是 x 的函数吗？ | 圆 | 作一条竖直的直线，它和圆能有几个交点？ | 不能，有的 x 对应两个 y | 例如 x = 0 时，圆上有上、下两个点。 | 能，圆有自己的方程 | 有方程不等于有唯一的对应。 | 不能，有的 y 对应两个 x | 这一点不妨碍它是函数。
  `,
  ask: choiceRow('概念混淆', [
    '判断两个变量之间是不是函数关系，或者认出变量。',
    '理解函数的意义。',
    '- 函数的定义\n- 易错：以为函数一定要有算式，或者 y 的值都要不同',
    '对于 x 的每一个值，y 都有唯一的值和它对应，y 就是 x 的函数。',
    '函数说的是“给一个 x，就能定下一个 y”，至于用算式、表格还是图象，都可以。',
  ]),
})

// The three kinds are a denominator (分), a square root (根) and a root inside a denominator (都).
// They differ in whether the border itself, and the numbers below it, may be used for x.
drawn({
  id: 'm8f-allowed-values',
  topic: '函数的概念',
  // Step 0 keeps to a fraction with a positive figure and a coefficient of 1. Later steps let in
  // negative figures, roots and coefficients up to 5.
  figures: (dice, step) => [
    dice.whole(step ? -9 : 1, 9),
    dice.pick([['分'], ['分', '根'], ['根', '都']][step]),
    dice.whole(1, step ? 5 : 1),
  ],
  // Divisibility keeps the border whole: a = 6 with times = 3 gives 2, while times = 4 is turned
  // down. With a = 0 the border and its opposite would be the same, so a wrong option could equal
  // the right one.
  fit: (a, kind, times) => a !== 0 && a % times === 0 && (kind !== '都' || times === 1),
  few: 9,
  ask: (a, kind, times) => {
    // The border is the x that makes the term 0. The term adds -a, so a = 6 and times = 3 stand
    // for 3x − 6, which is 0 at x = 2.
    const border = a / times
    const term = `${times}x + ${-a}`
    // Each entry holds the formula, the right range, two wrong ranges and the reason, in the order
    // they are unpacked. For a border of 2, 分 gives x ≠ 2 as right, against x ≠ -2 and x ≥ 2.
    const [rule, right, wrong, other, why] = {
      分: [`y = 5/(${term})`, `x ≠ ${border}`, `x ≠ ${-border}`, `x ≥ ${border}`, '分母不能是 0'],
      根: [`y = √(${term})`, `x ≥ ${border}`, `x > ${border}`, `x ≥ ${-border}`, '被开方数不能是负数'],
      都: [`y = 1/√(${term})`, `x > ${border}`, `x ≥ ${border}`, `x ≠ ${border}`, '被开方数不能是负数，分母也不能是 0'],
    }[kind] as string[]
    // Picks the reply from the sign in the wrong range together with the kind. The characters ≥
    // and > are different, so the test for '>' does not catch '≥'. What falls through to the last
    // reply is a range built on the opposite of the border, so a new wrong option needs its own
    // branch unless it is that same sign mistake.
    const whyNot = (given: string) =>
      given === `x ≥ ${border}` && kind === '都'
        ? `x = ${border} 时，分母是 0。`
        : given.includes('≥') && kind === '分'
          ? `x 小于 ${border} 时，分母不是 0，也可以取。`
          : given.includes('≠') && kind === '都'
            ? `x 小于 ${border} 时，根号里是负数。`
            : given.includes('>')
              ? `x = ${border} 时，根号里是 0，0 的算术平方根是 0，可以取。`
              : `解的时候符号弄错了：${term} = 0 时，x = ${border}。`
    // The first wrong option is a sign mistake for 分, but for 根 and 都 it is a mistake about
    // whether the border counts. The second is a sign mistake just for 根.
    return {
      content: [`函数 ${rule} 中，自变量 x 的取值范围是什么？`],
      options: [right, wrong, other],
      answer: right,
      keys: [[rule, `${why}。`]],
      analysis: `<p>${why}，所以 ${term} ${{ 分: '≠', 根: '≥', 都: '>' }[kind]} 0，得 <b>${right}</b>。</p>`,
      slips: [
        [
          wrong,
          wrong.includes('≠') || (kind === '根' && !wrong.includes('>')) ? '负号/符号处理错误' : '推理不严谨',
          whyNot(wrong),
        ],
        [other, kind === '根' ? '负号/符号处理错误' : '概念混淆', whyNot(other)],
      ],
      layers: [
        '求函数自变量的取值范围。',
        '练习由分母和被开方数确定范围。',
        '- 自变量的取值范围\n- 易错：分不清能不能等于 0',
        '分母不能是 0；被开方数不能是负数。',
        `1. 看 x 出现在什么位置。\n2. ${why}。\n3. 解得 **${right}**。`,
        '取值范围就是那些能让算式算得出结果的 x。',
      ],
    }
  },
  // Tries numbers on both sides of the border, and the border itself.
  proves: (answer, a, kind, times) => {
    const border = a / times
    const isIn = (x: number) => meets(x, answer)
    // For a = 6 and times = 3 this tries -18, 1, 2, 3 and 22. The whole border matters here,
    // because the term must come out as exactly 0 there.
    return [border - 20, border - 1, border, border + 1, border + 20].every((x) => {
      const inside = times * x - a
      const y = kind === '分' ? 5 / inside : kind === '根' ? Math.sqrt(inside) : 1 / Math.sqrt(inside)
      // A root of a negative number gives NaN and a division by 0 gives Infinity, so a finite y
      // means that x is allowed. The answer must agree at each of the five numbers.
      return Number.isFinite(y) === isIn(x)
    })
  },
})

drawn({
  id: 'm8f-missing-quadrant',
  topic: '一次函数的图象与性质',
  // The last step may show just the signs of k and b instead of a formula. The numbers are still
  // drawn, since the signs and the proof come from them.
  figures: (dice, step) => [dice.whole(-6, 6), dice.whole(-9, 9), step === 2 ? dice.pick(['符号', '图象']) : '图象'],
  // A line through the origin or a level line misses more than one quadrant, so neither k nor b
  // may be 0.
  fit: (k, b) => k * b !== 0,
  few: 50,
  ask: (k, b, form) => {
    const quadrants = ['第一象限', '第二象限', '第三象限', '第四象限']
    // This is an index into `quadrants`, counted from 0. For k = 2 and b = -3 it is 1, the second
    // quadrant: the line rises and meets the y axis below the origin, so it has no point with x <
    // 0 and y > 0.
    const missing = k > 0 ? (b > 0 ? 3 : 1) : b > 0 ? 2 : 0
    const right = quadrants[missing]
    const signs = `k ${k > 0 ? '>' : '<'} 0，b ${b > 0 ? '>' : '<'} 0`
    const line = form === '符号' ? 'y = kx + b' : `y = ${lineOf(k, b)}`
    return {
      content: [
        form === '符号'
          ? `已知 ${signs}。一次函数 y = kx + b 的图象不经过哪个象限？`
          : `一次函数 ${line} 的图象不经过哪个象限？`,
      ],
      options: quadrants,
      answer: right,
      keys: [[form === '符号' ? signs : line, `${signs}：先看升降，再看它和 y 轴交在哪里。`]],
      analysis: `<p>k ${k > 0 ? '> 0，图象从左到右上升' : '< 0，图象从左到右下降'}；b ${b > 0 ? '> 0，与 y 轴交在正半轴' : '< 0，与 y 轴交在负半轴'}。所以不经过<b>${right}</b>。</p>`,
      slips: quadrants
        .filter((name) => name !== right)
        .map((name, at) => [name, at ? '概念混淆' : '负号/符号处理错误', `画一条草图看看：图象经过${name}。`]),
      layers: [
        '由 k 和 b 的符号，判断直线不经过的象限。',
        '练习说明系数与图象的关系。',
        '- k 和 b 的作用\n- 易错：把升降弄反',
        'k 决定上升还是下降，b 决定与 y 轴的交点。',
        `1. ${signs}。\n2. 画出草图。\n3. 不经过 **${right}**。`,
        '直线不过原点时，总是穿过三个象限，所以正好剩下一个。',
      ],
    }
  },
  // Looks for points of the line in the quadrant.
  proves: (answer, k, b) => {
    // Gives the signs that x and y have in the quadrant named by the answer.
    const [right, up] = { 第一象限: [1, 1], 第二象限: [-1, 1], 第三象限: [-1, -1], 第四象限: [1, -1] }[answer]!
    // Tries distances from 0.02 to 40 on the proper side of the y axis. With these figures the
    // line meets the x axis at most 9 from the origin, and never nearer than 1/6, so the steps are
    // fine enough and go far enough. Points on an axis do not count, hence the strict comparison.
    return !Array.from({ length: 2000 }, (_, at) => (at + 1) / 50).some((x) => (k * x * right + b) * up > 0)
  },
})

drawn({
  id: 'm8f-two-heights',
  topic: '一次函数的图象与性质',
  figures: (dice, step) => [dice.whole(step ? -7 : 1, 7), dice.whole(-9, 9), dice.whole(-6, 5), dice.whole(-5, 6)],
  // Equal x values or a slope of 0 would make the two heights equal, and that is offered as a
  // wrong option.
  fit: (k, b, one, other) => k * b !== 0 && one !== other,
  ask: (k, b, one, other) => {
    const places = `${one} ${one < other ? '<' : '>'} ${other}`
    // The comparisons are worked out before ===, so this asks whether "the line rises" and "the
    // first x is smaller" are both true or both false. For k = -2 with x values -1 and 3 they
    // disagree, so y₁ is the larger.
    const [right, wrong] = k > 0 === one < other ? ['y₁ < y₂', 'y₁ > y₂'] : ['y₁ > y₂', 'y₁ < y₂']
    return {
      content: [`点 (${one}, y₁) 和 (${other}, y₂) 都在直线 y = ${lineOf(k, b)} 上。y₁ 和 y₂ 哪个大？`],
      options: ['y₁ > y₂', 'y₁ < y₂', 'y₁ = y₂'],
      answer: right,
      keys: [[`y = ${lineOf(k, b)}`, `k = ${k}，y 随 x 的增大而${k > 0 ? '增大' : '减小'}。`]],
      analysis: `<p>k = ${k} ${k > 0 ? '>' : '<'} 0，y 随 x 的增大而${k > 0 ? '增大' : '减小'}。${places}，所以 <b>${right}</b>。</p>`,
      slips: [
        [wrong, '负号/符号处理错误', `k ${k > 0 ? '> 0 时，x 越大，y 越大' : '< 0 时，x 越大，y 越小'}。`],
        ['y₁ = y₂', '概念混淆', '直线是斜的，横坐标不同，纵坐标就不同。'],
      ],
      layers: [
        '比较直线上两个点的纵坐标。',
        '练习利用一次函数的增减性。',
        '- 增减性\n- 易错：没看 k 的符号',
        'k > 0，y 随 x 的增大而增大；k < 0，y 随 x 的增大而减小。',
        `1. k = ${k}。\n2. ${places}。\n3. 所以 **${right}**。`,
        '看清直线是上升还是下降，不用算出 y 的值就能比较。',
      ],
    }
  },
  // Works out both heights instead of using the direction of the line. They cannot be equal after
  // `fit`, so '<' is right whenever '>' is not.
  proves: (answer, k, b, one, other) => answer === `y₁ ${k * one + b > k * other + b ? '>' : '<'} y₂`,
})

drawn({
  id: 'm8f-moved-line',
  topic: '一次函数的图象与性质',
  figures: (dice, step) => [
    dice.whole(step ? -6 : 1, 6),
    dice.whole(step ? -9 : 0, 9),
    dice.whole(1, 8),
    dice.pick(step === 2 ? ['左', '右'] : ['上', '下']),
  ],
  // With k = 1, a sideways move changes the constant by just the distance, so the slip that
  // forgets to multiply by k would equal the right answer. Keeping far apart from b stops a move
  // down from leaving a constant of 0.
  fit: (k, b, far) => k * b !== 0 && far !== b && far !== 2 * b && k !== 1,
  ask: (k, b, far, way) => {
    // Holds what each move adds to the constant. A move to the left turns kx + b into k(x + far) +
    // b, so 2x + 1 moved left by 3 gains 6 and becomes 2x + 7. Moved the wrong way it would be 2x
    // − 5, and without multiplying by k it would be 2x + 4.
    const changes: Record<string, number> = { 上: far, 下: -far, 左: k * far, 右: -k * far }
    const right = lineOf(k, b + changes[way])
    const back = lineOf(k, b - changes[way])
    // The slip that changes k in a move up or down is replaced by false when the new coefficient
    // would be 0, as with k = -3 moved up by 3.
    return {
      content: [`把直线 y = ${lineOf(k, b)} 向${way}平移 ${far} 个单位长度，得到的直线是哪个函数的图象？写出表达式。`],
      answer: `y = ${right}`,
      ways: [`y=${right}`, right],
      keys: [
        [
          `向${way}平移 ${far} 个单位`,
          way === '上' || way === '下'
            ? `每个点的纵坐标都${way === '上' ? '加' : '减'} ${far}。`
            : `把 x 换成 x ${way === '左' ? '+' : '−'} ${far}。`,
        ],
      ],
      analysis: `<p>${way === '上' || way === '下' ? `y = ${lineOf(k, b)} ${way === '上' ? '+' : '−'} ${far}` : `y = ${k}(x ${way === '左' ? '+' : '−'} ${far}) + ${b}`}，即 <b>y = ${right}</b>。</p>`,
      slips: [
        [
          `y = ${back}`,
          '负号/符号处理错误',
          `平移的方向反了。用一个点试一试：x = 0 时，原来的点 (0, ${b}) 移到了哪里？`,
        ],
        way === '上' || way === '下'
          ? k + changes[way] !== 0 && [
              `y = ${lineOf(k + changes[way], b)}`,
              '概念混淆',
              '平移不改变直线的倾斜程度，k 不变。',
            ]
          : [
              `y = ${lineOf(k, b + (way === '左' ? far : -far))}`,
              '概念混淆',
              `左右平移时，变化的是 x，${k} 要和括号里的每一项相乘。`,
            ],
      ],
      layers: [
        '求直线平移后的表达式。',
        '练习把图象的平移和表达式联系起来。',
        '- 直线的平移\n- 易错：左右平移时只改了常数项',
        '上下平移，改变 y；左右平移，改变 x：向左是 x 加，向右是 x 减。',
        `1. 看平移的方向。\n2. 改写表达式并化简。\n3. 得 **y = ${right}**。`,
        '平移后的直线和原来的平行，所以 x 的系数相同。',
      ],
    }
  },
  // Moves two points of the line.
  proves: (answer, k, b, far, way) => {
    const [dx, dy] = { 上: [0, far], 下: [0, -far], 左: [-far, 0], 右: [far, 0] }[way]!
    // Two points are enough to fix a line. For 2x + 1 moved left by 3, the points (0, 1) and (3,
    // 7) go to (-3, 1) and (0, 7), and 2x + 7 passes through both. The table of changes in `ask`
    // is not used, so a wrong sign there would show up.
    return [0, 3].every((x) => isSame(worthOf(answer, { x: x + dx }), k * x + b + dy))
  },
})

drawn({
  id: 'm8f-crossing-lines',
  topic: '一次函数与方程',
  // Draws the two slopes and the crossing point, not the constants. That way the solution is
  // always a whole-number point.
  figures: (dice, step) => {
    const slope = () => dice.whole(step ? -4 : 1, 5)
    return [slope(), slope(), dice.whole(step ? -5 : 1, 5), dice.whole(step ? -8 : 1, 9)]
  },
  // Different slopes make the lines cross exactly once. With x and y unequal, the slip that swaps
  // the coordinates cannot be the right answer.
  fit: (k, m, x, y) => k * m * x * y !== 0 && k !== m && y - k * x !== 0 && y - m * x !== 0 && x !== y,
  ask: (k, m, x, y) => {
    // Each constant is chosen so that the line passes through (x, y). Slopes 2 and -1 through (3,
    // 4) give the constants -2 and 7.
    const [first, second] = [k, m].map((slope) => `y = ${lineOf(slope, y - slope * x)}`)
    // The sign slip takes the opposite x and works out y on the first line, which gives (-3, -8)
    // for 2x − 2. It is a point of the first line, but not of the second.
    return {
      content: [
        `求直线 ${first} 与 ${second} 的交点坐标。`,
        `在同一坐标系中，直线 ${first} 和直线 ${second} 相交于哪一点？写出坐标。`,
      ],
      answer: `(${x}, ${y})`,
      ways: [`(${x},${y})`, `交点是(${x}，${y})`],
      keys: [[first, '交点同时在两条直线上，所以它的坐标同时满足两个表达式。']],
      analysis: `<p>${lineOf(k, y - k * x)} = ${lineOf(m, y - m * x)}，解得 x = ${x}，代入得 y = ${y}。交点是 <b>(${x}, ${y})</b>。</p>`,
      slips: [
        [`(${y}, ${x})`, '概念混淆', '先写横坐标 x，再写纵坐标 y。'],
        [`(${-x}, ${k * -x + y - k * x})`, '负号/符号处理错误', `移项时要变号，x = ${x}。`],
      ],
      layers: [
        '求两条直线的交点。',
        '把交点看作方程组的解。',
        '- 一次函数与二元一次方程组\n- 易错：求出 x 后没有求 y',
        '两条直线交点的坐标，就是两个表达式组成的方程组的解。',
        `1. 令两个表达式相等。\n2. 解得 x = ${x}。\n3. 代入求 y，得 **(${x}, ${y})**。`,
        '每条直线上的点都满足一个方程，所以公共的点就满足两个方程。',
      ],
    }
  },
  proves: (answer, k, m, x, y) => {
    const [across, up] = numbersIn(answer)
    // Puts the answer's x into both lines and wants its y from each. The numbers are whole, so an
    // exact comparison will do.
    return [k, m].every((slope) => slope * across + y - slope * x === up)
  },
})

drawn({
  id: 'm8f-which-is-higher',
  topic: '一次函数与方程',
  figures: (dice, step) => [
    dice.whole(step ? -5 : 1, 6),
    dice.whole(step ? -5 : 1, 6),
    dice.whole(-6, 6),
    dice.whole(-7, 9),
  ],
  // With x equal to y, the option that takes its border from the y coordinate would match the
  // right answer. The last two conditions keep both constants from being 0.
  fit: (k, m, x, y) =>
    k * m * x * y !== 0 &&
    k !== m &&
    x !== y &&
    Math.abs(y - k * x) + Math.abs(y - m * x) > 0 &&
    y !== k * x &&
    y !== m * x,
  ask: (k, m, x, y) => {
    const [first, second] = [k, m].map((slope) => lineOf(slope, y - slope * x))
    // To the right of the crossing the line with the larger k is above. For k = -1 and m = 2
    // crossing at (3, 4), the first line is above on the left, so the answer is x < 3.
    const [sign, other] = k > m ? ['>', '<'] : ['<', '>']
    return {
      content: [`直线 y₁ = ${first} 与 y₂ = ${second} 相交于点 (${x}, ${y})。x 在什么范围内，y₁ > y₂？`],
      options: [`x ${sign} ${x}`, `x ${other} ${x}`, `x ${sign} ${y}`],
      answer: `x ${sign} ${x}`,
      keys: [['y₁ > y₂', '在交点的哪一边，第一条直线在第二条的上方？']],
      analysis: `<p>交点的横坐标是 ${x}。${k > m ? '第一条直线的 k 较大，交点右边它在上方' : '第一条直线的 k 较小，交点左边它在上方'}，所以 <b>x ${sign} ${x}</b>。</p>`,
      slips: [
        [`x ${other} ${x}`, '推理不严谨', `取一个数试试：x = ${x + (other === '>' ? 1 : -1)} 时，y₁ 比 y₂ 小。`],
        [`x ${sign} ${y}`, '概念混淆', `${y} 是交点的纵坐标，x 的范围要看横坐标。`],
      ],
      layers: [
        '由两条直线的交点，写出一条在另一条上方时 x 的范围。',
        '练习利用图象比较两个函数的值。',
        '- 图象的上下\n- 易错：用了交点的纵坐标',
        'y₁ > y₂，就是第一条直线在第二条直线的上方。',
        `1. 以交点为界，分左右两边。\n2. 取一个数试一试。\n3. 得 **x ${sign} ${x}**。`,
        '两条直线只在交点处换一次上下，所以只要试一边就够了。',
      ],
    }
  },
  proves: (answer, k, m, x) => {
    const border = numbersIn(answer)[0]
    const isIn = (one: number) => (answer.includes('>') ? one > border : one < border)
    // Both lines pass through the crossing, so y₁ − y₂ is (k − m)(one − x) and the y coordinate is
    // not needed. The near samples, half a unit to each side, catch a whole-number border that is
    // off by even 1, and the far ones check the direction.
    return [x - 30, x - 0.5, x + 0.5, x + 30].every((one) => isIn(one) === (k - m) * (one - x) > 0)
  },
})

drawn({
  id: 'm8f-spring',
  topic: '一次函数的应用',
  // The three ranges of weights do not overlap, so light < heavy < last always holds. The two
  // measured weights therefore differ, and the proof can divide by their difference.
  figures: (dice, step) => [
    dice.whole(6, 20),
    dice.pick([0.5, 1, 1.5, 2]),
    dice.whole(1, 3),
    dice.whole(4, 6),
    dice.whole(7, 10),
    ['长', '长', '重'][step],
  ],
  ask: (start, each, light, heavy, last, wanted) => {
    const lengthOf = (weight: number) => start + each * weight
    const isLength = wanted === '长'
    // The same figures serve both ways of asking. With 10 cm at rest and 1.5 cm per kilogram, 8 kg
    // gives 22 cm, so the answer is 22 when the length is wanted and 8 when the weight is.
    const right = isLength ? lengthOf(last) : last
    // The second slip treats the whole length as proportional to the weight. If 2 kg gives 13 cm,
    // 8 kg would wrongly give 52 cm. That ratio need not come out even, so it is rounded to two
    // places.
    return worked(
      [
        `在弹性限度内，弹簧的长度是所挂物体质量的一次函数。挂 ${light} 千克时长 ${lengthOf(light)} 厘米，挂 ${heavy} 千克时长 ${lengthOf(heavy)} 厘米。${isLength ? `挂 ${last} 千克时长多少厘米？` : `弹簧长 ${lengthOf(last)} 厘米时，挂着多少千克的物体？`}`,
      ],
      isLength
        ? [`${start} + ${each} × ${last}`, right, '厘米']
        : [`(${lengthOf(last)} − ${start}) ÷ ${each}`, right, '千克'],
      [
        [
          '一次函数',
          `多挂 ${heavy - light} 千克，伸长 ${lengthOf(heavy) - lengthOf(light)} 厘米，所以每千克伸长 ${each} 厘米，不挂物体时长 ${start} 厘米。`,
        ],
      ],
      [
        [isLength ? each * last : lengthOf(last) / each, '概念混淆', `不挂物体时，弹簧已经长 ${start} 厘米。`],
        [
          isLength
            ? Number(((lengthOf(light) / light) * last).toFixed(2))
            : Number(((lengthOf(last) * light) / lengthOf(light)).toFixed(2)),
          '知识迁移错误',
          '弹簧的总长和质量不成正比，成正比的是伸长的部分。',
        ],
      ],
      [
        '由两次测量，推算弹簧的长度或所挂的质量。',
        '练习为均匀变化的量建立一次函数。',
        '- 一次函数模型\n- 易错：忘了弹簧原来的长度',
        `长度 = 原长 + 每千克伸长的长度 × 质量，即 y = ${each}x + ${start}。`,
        '每多挂 1 千克，伸长的长度都一样，所以图象是直线。',
      ],
    )
  },
  // Goes on from the two points that were measured.
  proves: (answer, start, each, light, heavy, last, wanted) => {
    const [low, high] = [start + each * light, start + each * heavy]
    // Takes the stretch per kilogram from the two measurements, as the pupil has to. From 13 cm at
    // 2 kg and 16 cm at 4 kg it gets 1.5, and so 22 cm at 8 kg. When the weight is wanted, the
    // answer is turned back into a length and compared.
    const lengthAt = (weight: number) => low + ((high - low) / (heavy - light)) * (weight - light)
    return wanted === '长'
      ? isSame(lengthAt(last), worthOf(answer))
      : isSame(lengthAt(worthOf(answer)), start + each * last)
  },
})

drawn({
  id: 'm8f-least-cost',
  topic: '一次函数的应用',
  // The total is even and the prices are multiples of 5. The upper limits for the total and for
  // the part grow with the step.
  figures: (dice, step) => [
    dice.whole(3, [9, 15, 30][step]) * 2,
    dice.whole(2, 8) * 5,
    dice.whole(3, 12) * 5,
    dice.whole(2, [3, 4, 5][step]),
  ],
  // The dear kind makes up a part of all at least.
  fit: (count, cheap, dear, part) => dear > cheap && count % part === 0 && count > part && count / part !== count / 2,
  few: 40,
  // `fit` makes the required number whole and turns down a part of 2, because with equal halves
  // the slip that swaps the two numbers would cost the same as the right answer.
  ask: (count, cheap, dear, part) => {
    const needed = count / part
    // Buys just the required number of the dear kind. For 12 prizes at 10 and 25 yuan with a part
    // of 3, that is 4 dear and 8 cheap ones, or 180 yuan. Buying only cheap ones gives the slip
    // 120, and swapping the numbers gives 240.
    const right = cheap * (count - needed) + dear * needed
    return worked(
      [
        `学校要买甲、乙两种奖品共 ${count} 件，甲种每件 ${dear} 元，乙种每件 ${cheap} 元。甲种的件数不少于总数的 1/${part}。至少要花多少元？`,
      ],
      [`${dear} × ${needed} + ${cheap} × ${count - needed}`, right, '元'],
      [['不少于', `甲种至少 ${needed} 件。甲种贵，买得越少，总价越低。`]],
      [
        [cheap * count, '审题错误', '甲种不能一件也不买。'],
        [dear * (count - needed) + cheap * needed, '推理不严谨', '贵的甲种应当尽量少买。'],
      ],
      [
        '在条件允许的范围内，求最少的费用。',
        '练习借助一次函数选择方案。',
        '- 一次函数的增减性\n- 易错：没有用上件数的限制',
        `设甲种买 x 件，总价 y = ${dear - cheap}x + ${cheap * count}，x ≥ ${needed}，y 随 x 的增大而增大。`,
        '一次函数一直上升或一直下降，所以最小值总在范围的一头。',
      ],
    )
  },
  // Tries all ways to buy.
  proves: (answer, count, cheap, dear, part) => {
    // Runs through every number of dear prizes from 0 to the total. Multiplying by the part
    // instead of dividing the total keeps the test in whole numbers. Buying only the dear kind
    // always meets the condition, so the list of costs is never empty.
    const costs = Array.from({ length: count + 1 }, (_, many) => many)
      .filter((many) => many * part >= count)
      .map((many) => dear * many + cheap * (count - many))
    return worthOf(answer) === Math.min(...costs)
  },
})
