/*
 * Registers junior maths exercises on functions and linear functions, some generated from drawn
 * figures and some written out by hand as rows. For a generated one, `figures` draws a tuple of
 * values for a step, `fit` rejects tuples that would spoil the question, `ask` turns the tuple
 * into wording, answer, explanation and typical wrong answers, and `proves` tests the answer
 * against the same tuple. These callbacks share values by position only, so a change of order in
 * `figures` has to be made in the others too. Lookups by `step` have three entries, so a step is
 * 0, 1 or 2.
 */
import { fraction, isSame, meets, numbersIn, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

/**
 * The calls below discard their results, so they work through their effect when the module is
 * loaded. Both functions are bound here to the subject and the school level, and this line has to
 * run before the first exercise.
 */
const { drawn, listed } = patternsFor('数学', 'junior')

drawn({
  id: 'm8-candle',
  topic: '函数的概念',
  // Step 0 sets `hours` to 0, which serves as a flag: the pupil is then asked for the formula
  // instead of a value. A real time therefore has to start above 0.
  figures: (dice, step) => [dice.whole(15, 40), dice.whole(1, [3, 5, 6][step]), step ? dice.whole(2, 8) : 0],
  // More than one further unit of time must fit into what is left, so the candle or tank never
  // runs out within the question. With 20, 3 and 5, 3 × 6 = 18 is below 20 and the answer is 5.
  // For the formula, `hours` is 0 and the test only asks that `long` exceeds `each`.
  fit: (long, each, hours) => long > each * (hours + 1) && hours !== each,
  few: 50,
  ask: (long, each, hours) => {
    const right = hours ? `${long - each * hours}` : `y = ${long} − ${each}x`
    // Both wordings use the same numbers, so one answer, one analysis and one set of slips serve
    // either. Each entry in `keys` hangs on a verb that occurs in just one of the wordings, which
    // is why there are two entries with the same hint.
    return {
      content: hours
        ? [
            `一支蜡烛长 ${long} cm，点燃后每小时缩短 ${each} cm。剩下的长度 y（cm）是燃烧时间 x（时）的函数。x = ${hours} 时，函数值是多少？`,
            `水箱里有 ${long} 升水，每分钟放出 ${each} 升，剩下的水量 y（升）是时间 x（分）的函数。求 x = ${hours} 时的函数值。`,
          ]
        : [
            `一支蜡烛长 ${long} cm，点燃后每小时缩短 ${each} cm。写出剩下的长度 y（cm）与燃烧时间 x（时）的函数解析式。`,
            `水箱里有 ${long} 升水，每分钟放出 ${each} 升。写出剩下的水量 y（升）与时间 x（分）的函数解析式。`,
          ],
      answer: right,
      ways: hours ? [`y=${right}`, `是${right}`] : [`y=${long}-${each}x`, `y=-${each}x+${long}`],
      keys: [
        ['缩短', '剩下的 = 原来的 − 减少的。'],
        ['放出', '剩下的 = 原来的 − 减少的。'],
      ],
      analysis: hours
        ? `<p>y = ${long} − ${each}x，x = ${hours} 时，y = ${long} − ${each} × ${hours} = <b>${right}</b>。</p>`
        : `<p>x 个单位时间减少 ${each}x，所以 <b>${right}</b>。</p>`,
      slips: hours
        ? [
            [each * hours, '审题错误', '这是减少的量，题目问剩下的。'],
            [long - each, '步骤跳跃', `这是 x = 1 时的函数值。`],
          ]
        : [
            [`y = ${long} + ${each}x`, '审题错误', '它越来越少，要用减法。'],
            [`y = ${each}x`, '审题错误', '这是减少的量，题目问剩下的。'],
          ],
      layers: [
        hours ? '求函数值。' : '写出函数的解析式。',
        '练习用函数表示变化。',
        '- 函数\n- 易错：把减少的量当成剩下的量',
        'x 每取一个值，y 都有唯一的值和它对应，y 就是 x 的函数。',
        `1. 减少的量是 ${each}x。\n2. 用原来的量减去它。\n3. 得 **${right}**。`,
        '时间一定，剩下多少也就定了，这就是“对应”。',
      ],
    }
  },
  // What is left plus what has gone must give the starting amount. A value is tested at the time
  // asked about; a formula is tested at x = 1 and x = 2, because two points are enough to fix a
  // straight line.
  proves: (answer, long, each, hours) =>
    (hours ? [hours] : [1, 2]).every((x) => worthOf(answer, { x }) + each * x === long),
})

// Each row has nine cells split by "|": question, a phrase quoted from it, a hint for that phrase,
// the right answer, its reason, then two wrong answers each followed by its reason. The phrase has
// to occur word for word in the question, and the right answer comes before the wrong ones.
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

drawn({
  id: 'm8f-allowed-values',
  topic: '函数的概念',
  // Step 0 keeps to a plain fraction with coefficient 1 and a positive border. Later steps bring
  // in negative numbers and square roots, and the last one puts a root in the denominator.
  figures: (dice, step) => [
    dice.whole(step ? -9 : 1, 9),
    dice.pick([['分'], ['分', '根'], ['根', '都']][step]),
    dice.whole(1, step ? 5 : 1),
  ],
  // Zero is refused because the border and its negative would be equal, and two options would then
  // read the same. Divisibility keeps the border whole: `a` = 6 with `times` = 3 gives 3x − 6 and
  // the border 2. The combined kind is limited to coefficient 1.
  fit: (a, kind, times) => a !== 0 && a % times === 0 && (kind !== '都' || times === 1),
  few: 9,
  ask: (a, kind, times) => {
    const border = a / times
    const term = `${times}x + ${-a}`
    // Each kind supplies its rule, the right range, two wrong ranges and the reason, in that
    // order. For 6 and 3, the fraction kind gives x ≠ 2 as right, with x ≠ -2 and x ≥ 2 as wrong.
    // An object is built for all three kinds and one is picked by key, so the keys must match
    // those in `figures`.
    const [rule, right, wrong, other, why] = {
      分: [`y = 5/(${term})`, `x ≠ ${border}`, `x ≠ ${-border}`, `x ≥ ${border}`, '分母不能是 0'],
      根: [`y = √(${term})`, `x ≥ ${border}`, `x > ${border}`, `x ≥ ${-border}`, '被开方数不能是负数'],
      都: [`y = 1/√(${term})`, `x > ${border}`, `x ≥ ${border}`, `x ≠ ${border}`, '被开方数不能是负数，分母也不能是 0'],
    }[kind] as string[]
    // Finds the reason for a wrong range from its sign and the kind. "≥" and ">" are different
    // characters, so the later test for ">" does not catch "≥". The final branch is left for the
    // ranges built on the negated border, such as x ≠ -2 when the border is 2, where the mistake
    // is one of sign.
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
    // The border itself separates "≥" from ">" and from "≠", while the points below it separate
    // "≠" from the two inequalities. The neighbours at distance 1 and 20 also expose a border with
    // the wrong sign or direction.
    return [border - 20, border - 1, border, border + 1, border + 20].every((x) => {
      const inside = times * x - a
      // JavaScript does not throw here: division by zero gives Infinity and the root of a negative
      // number gives NaN. Both fail `Number.isFinite`, so a finite y means that x is allowed. With
      // 3x − 6, x = 2 gives 5 / 0, and 2 must lie outside the answer's range.
      const y = kind === '分' ? 5 / inside : kind === '根' ? Math.sqrt(inside) : 1 / Math.sqrt(inside)
      return Number.isFinite(y) === isIn(x)
    })
  },
})

drawn({
  id: 'm8c-way-and-back',
  topic: '从图象读信息',
  // The three durations are multiples of 5 minutes and the speed is a multiple of 10 metres a
  // minute. The last entry chooses what is asked; its strings are the keys of `asks` and are
  // compared again in the slips and in `proves`.
  figures: (dice, step) => [
    dice.whole(2, [5, 9, 9][step]) * 5,
    dice.whole(2, [5, 8, 12][step]) * 5,
    dice.whole(2, [5, 8, 9][step]) * 5,
    dice.whole(4, 12) * 10,
    dice.pick(
      [
        ['停留', '去'],
        ['去', '回'],
        ['回', '停留', '相差'],
      ][step],
    ),
  ],
  // Different durations keep the wrong answers apart from the right one, and going and returning
  // at different speeds means the difference asked for is not zero. The distance must divide
  // evenly by the return time so that the speed home is whole, between 40 and 120 metres a minute.
  fit: (go, stay, back, speed) =>
    go !== stay &&
    go !== back &&
    stay !== back &&
    (speed * go) % back === 0 &&
    speed * go >= 400 &&
    (speed * go) / back <= 120 &&
    (speed * go) / back >= 40,
  few: 40,
  ask: (go, stay, back, speed, wanted) => {
    const far = go * speed
    // These are clock readings counted from departure, not durations. With 10 minutes out, 15 at
    // the library, 20 back and a speed of 80, he leaves at 25 and is home at 45; the distance is
    // 800 metres and the speed home 40.
    const [left, home] = [go + stay, go + stay + back]
    const home2 = far / back
    // Each entry holds the question, the written sum, its value, the unit, the quoted phrase and
    // the hint, in the order unpacked below. The phrase must match the text of the graph
    // description exactly. The sum for the difference puts the faster speed first, so it agrees
    // with the absolute value given as the result.
    const asks: Record<string, [string, string, number, string, string, string]> = {
      停留: [
        '他在图书馆停留了多少分钟？',
        `${left} − ${go}`,
        stay,
        '分钟',
        `从 (${go}, ${far}) 到 (${left}, ${far})`,
        '距离没有变，说明他停在那里。',
      ],
      去: [
        '他去的时候，每分钟走多少米？',
        `${far} ÷ ${go}`,
        speed,
        '米',
        `从 (0, 0) 到 (${go}, ${far})`,
        `${go} 分钟走了 ${far} 米。`,
      ],
      回: [
        '他回家时，每分钟走多少米？',
        `${far} ÷ (${home} − ${left})`,
        home2,
        '米',
        `从 (${left}, ${far}) 到 (${home}, 0)`,
        `走完 ${far} 米用了 ${home} − ${left} 分钟。`,
      ],
      相差: [
        '他去的时候和回来的时候，每分钟走的路相差多少米？',
        speed > home2 ? `${far} ÷ ${go} − ${far} ÷ ${back}` : `${far} ÷ ${back} − ${far} ÷ ${go}`,
        Math.abs(speed - home2),
        '米',
        `到 (${home}, 0)`,
        `去用了 ${go} 分钟，回来用了 ${back} 分钟，分别求出速度。`,
      ],
    }
    const [question, sum, right, unit, key, hint] = asks[wanted]
    // A slip whose condition fails leaves `false` in the list, so two real slips remain for
    // whichever question was asked. They come from mixing up moments and durations: with the
    // figures 10, 15, 20 and 80, dividing by the moment of arrival gives 800 / 45, about 17.78,
    // instead of 800 / 20 = 40.
    return worked(
      [
        `小明从家去图书馆，看完书后原路回家。他离家的距离 y（米）和时间 x（分）的图象由三条线段组成：从 (0, 0) 到 (${go}, ${far})，从 (${go}, ${far}) 到 (${left}, ${far})，再从 (${left}, ${far}) 到 (${home}, 0)。${question}`,
      ],
      [sum, right, unit],
      [[key, hint]],
      [
        wanted === '停留' && [left, '概念混淆', '这是离开图书馆的时刻，要减去到达的时刻。'],
        wanted === '停留' && [back, '审题错误', '这是回家用的时间。'],
        wanted === '去' && [Number((far / left).toFixed(2)), '审题错误', '停留的时间没有走路，不能算进去。'],
        wanted === '去' && [home2, '审题错误', '这是回家的速度。'],
        wanted === '回' && [
          Number((far / home).toFixed(2)),
          '概念混淆',
          `${home} 是从出发算起的时刻，不是回家用的时间。`,
        ],
        wanted === '回' && [speed, '审题错误', '这是去的时候的速度。'],
        wanted === '相差' && [speed, '步骤跳跃', '这是去的时候的速度，还要和回来的比。'],
        wanted === '相差' && [Math.abs(go - back), '审题错误', '这是时间相差多少，题目问每分钟走的路。'],
      ],
      [
        '由图象上的线段，求停留的时间或速度。',
        '练习说出图象上点和线段的意义。',
        '- 函数图象的意义\n- 易错：把时刻当成经过的时间',
        '横坐标的差是经过的时间，纵坐标的差是走过的路；水平的线段表示停留。',
        '线段越陡，同样的时间里距离变化越多，也就是走得越快。',
      ],
    )
  },
  proves: (answer, go, stay, back, speed, wanted) => {
    const value = worthOf(answer)
    const far = go * speed
    // The answer is put back into the story instead of being worked out again: the three durations
    // must add up to the whole trip, and a speed times its own duration must give the distance.
    // Only the difference of speeds needs divisions, so it is compared through `isSame`.
    if (wanted === '停留') return go + value + back === go + stay + back
    if (wanted === '去') return value * go === far
    if (wanted === '回') return value * back === far
    return isSame(Math.abs(far / go - far / back), value)
  },
})

// The rows follow the same nine-cell order as those of `m8f-is-it-a-function`. Several wrong
// answers are the right answer of a neighbouring row, so their reasons name the situation that
// such a graph would fit.
listed({
  id: 'm8c-fitting-graph',
  topic: '从图象读信息',
  rows: `
    水龙头均匀地往圆柱形水桶里放水。水面高度随时间变化的图象是怎样的？ | 圆柱形 | 从下到上一样粗，每分钟升高多少？ | 一直均匀上升的线段 | 水桶上下一样粗，水面升高的快慢不变。 | 先陡后缓的上升曲线 | 容器越往上越粗，才会越升越慢。 | 先缓后陡的上升曲线 | 容器越往上越细，才会越升越快。
    水龙头均匀地往一个上宽下窄的碗里放水。水面高度随时间变化的图象是怎样的？ | 上宽下窄 | 越往上越宽，升高同样的高度需要更多的水。 | 先陡后缓的上升曲线 | 下面窄，水面升得快；上面宽，水面升得慢。 | 先缓后陡的上升曲线 | 这是下宽上窄的容器。 | 一直均匀上升的线段 | 这是上下一样粗的容器。
    水龙头均匀地往一个下宽上窄的锥形瓶里放水。水面高度随时间变化的图象是怎样的？ | 下宽上窄 | 越往上越窄，升高同样的高度只需要更少的水。 | 先缓后陡的上升曲线 | 下面宽，水面升得慢；上面窄，水面升得快。 | 先陡后缓的上升曲线 | 这是上宽下窄的容器。 | 一直均匀上升的线段 | 这是上下一样粗的容器。
    小华离家去上学，走到半路等同学，然后一起走到学校。表示“离家的距离”的图象中，等同学的一段是怎样的？ | 等同学 | 等的时候，离家的距离变了没有？ | 水平的线段 | 时间在增加，离家的距离不变。 | 竖直的线段 | 竖直的线段表示时间不变而距离变了，这不可能。 | 下降的线段 | 下降表示离家越来越近，而他没有往回走。
    一壶开水放在室内慢慢变凉。水温随时间变化的图象是怎样的？ | 慢慢变凉 | 水和室内的温度相差越大，凉得越快。 | 先陡后缓地下降，接近室温 | 开始时温差大，降得快，后来越来越慢，最后接近室温。 | 均匀地下降，一直降到 0 ℃ | 水温不会低于室温。 | 先缓后陡地下降，接近室温 | 温差越来越小，水只会凉得越来越慢。
    两人同时从同一地点出发，沿同一条路走。“路程—时间”图象上，甲的线段比乙的陡。这说明什么？ | 比乙的陡 | 同样的时间里，谁走的路多？ | 甲走得比乙快 | 同样的时间里，甲的路程增加得多。 | 甲走的路是上坡 | 图象表示路程和时间的关系，不是路的样子。 | 甲出发得比乙早 | 两人同时出发，图象都从同一点开始。
    “路程—时间”图象上，甲、乙两人的图象相交于点 (20, 1200)。两人从同一地点出发，沿同一条路走。这个点表示什么？ | (20, 1200) | 在这个点，两人的时间和路程都相同。 | 两人在 20 分时相遇 | 同一时刻离出发地一样远，而且在同一条路上。 | 两人的速度一样快 | 速度要看图象的陡缓，不是看交点。 | 两人都走了 20 分就停下 | 停下来要看后面的图象是不是水平的。
    汽车匀速行驶一段时间后，加满油继续匀速行驶。油箱里的油量随时间变化的图象是怎样的？ | 加满油 | 行驶时油减少，加油时油增加。 | 下降、上升、再下降 | 行驶时油量下降，加油时上升，继续行驶又下降。 | 上升、水平、再上升 | 这像汽车走过的路程，不是油量。 | 一直下降 | 加油的时候油量会增加。
    弹簧没有超过弹性限度，挂的物体越重，弹簧越长，每多挂 1 千克都多伸长 2 厘米。弹簧长度随所挂质量变化的图象是怎样的？ | 都多伸长 2 厘米 | 每次增加的一样多，图象是什么形状？ | 上升的线段，不从原点开始 | 增加得均匀，所以是线段；不挂物体时弹簧本来就有长度。 | 上升的线段，从原点开始 | 不挂物体时，弹簧的长度不是 0。 | 越来越陡的曲线，不从原点开始 | 每多挂 1 千克，伸长的长度都相同。
  `,
  ask: choiceRow('知识迁移错误', [
    '为一个变化过程选择相符的图象，或者说出图象的意义。',
    '练习把变化过程和图象联系起来。',
    '- 图象与变化过程\n- 易错：把图象当成路或者容器的样子',
    '图象上升表示变大，下降表示变小，水平表示不变；越陡，变化越快。',
    '图象画的是一个量怎样随另一个量变化，所以先要看清两条轴各表示什么。',
  ]),
})

drawn({
  id: 'line-two-points',
  topic: '一次函数的图象与性质',
  // `left` is at most 2 and `right` at least 3, so the points are distinct and the difference of x
  // in the analysis is positive.
  figures: (dice, step) => [
    dice.whole(step ? -5 : 1, 5),
    dice.whole(step ? -9 : 1, 9),
    dice.whole(step === 2 ? -4 : 1, 2),
    dice.whole(3, step ? 6 : 4),
  ],
  // None of the three may be zero. A zero slope gives no linear function, a zero `start` makes the
  // slip with the reversed sign equal to the answer, and with `left` = 0 the value `low` is
  // `start` itself, so the slip that uses it would be correct.
  fit: (slope, start, left) => slope * start * left !== 0,
  ask: (slope, start, left, right) => {
    // The points are computed from the line, so the coefficients come out whole. Slope 2 and start
    // 3 at x = 1 and x = 3 give (1, 5) and (3, 9); subtracting leaves 2k = 4, so k = 2 and b = 3,
    // while the slip that takes 5 for b gives y = 2x + 5.
    const [low, high] = [left, right].map((x) => slope * x + start)
    const line = `y = ${slope}x + ${start}`
    return {
      content: [
        `一次函数 y = kx + b 的图象经过点 (${left}, ${low}) 和 (${right}, ${high})。求这个函数的解析式。`,
        `一条直线经过点 (${left}, ${low}) 和 (${right}, ${high})。它是哪个一次函数的图象？写出解析式。`,
      ],
      answer: line,
      ways: [`y=${slope}x+${start}`, `y=${start}+${slope}x`, `${slope}x+${start}`],
      keys: [[`经过点 (${left}, ${low}) 和 (${right}, ${high})`, '点在图象上，坐标就满足解析式，可以代进去。']],
      analysis: `<p>把两点代入 y = kx + b，两式相减得 ${right - left}k = ${high - low}，k = ${slope}，b = ${start}，所以 <b>${line}</b>。</p>`,
      slips: [
        [`y = ${slope}x + ${-start}`, '负号/符号处理错误', `求 b 时移项要变号，b 是 ${start}。`],
        [`y = ${slope}x + ${low}`, '概念混淆', `${low} 是 x = ${left} 时的函数值；b 是 x = 0 时的函数值。`],
        [`y = ${-slope}x + ${start}`, '负号/符号处理错误', '求 k 时，y 的差和 x 的差要按同样的顺序相减。'],
      ],
      layers: [
        '知道直线上的两个点，求一次函数的解析式。',
        '练习待定系数法。',
        '- 待定系数法\n- 易错：求 b 时弄错符号',
        '两点确定一条直线；两个未知的系数，需要两个方程。',
        `1. 代入两点，得到关于 k 和 b 的两个方程。\n2. 相减得 k = ${slope}。\n3. 代回去得 b = ${start}，所以 **${line}**。`,
        'k 是 x 每增加 1 时 y 的变化，所以用 y 的差除以 x 的差就能得到它。',
      ],
    }
  },
  // Two different points determine the line, so passing through both proves the coefficients as
  // well.
  proves: (answer, slope, start, left, right) =>
    [left, right].every((x) => worthOf(answer, { x }) === slope * x + start),
})

/** "(3 + b)" with signs as pupils write them. */
const lineOf = (k: number, b: number) => `${k}x${b ? ` + ${b}` : ''}`

drawn({
  id: 'm8f-missing-quadrant',
  topic: '一次函数的图象与性质',
  // Only the last step can ask from signs alone. Numbers are drawn for that form too, since the
  // signs shown, the answer and the check all depend on them.
  figures: (dice, step) => [dice.whole(-6, 6), dice.whole(-9, 9), step === 2 ? dice.pick(['符号', '图象']) : '图象'],
  // A line through the origin or a horizontal line misses two quadrants, and the question would
  // have no single answer.
  fit: (k, b) => k * b !== 0,
  few: 50,
  ask: (k, b, form) => {
    const quadrants = ['第一象限', '第二象限', '第三象限', '第四象限']
    // The result is an index into `quadrants`, counted from 0. For k = 2 and b = -3 the line rises
    // and cuts the y axis below the origin, so it passes through the first, third and fourth
    // quadrants; index 1 names the second.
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
    // Turns the answer into the signs of x and y in that quadrant. The lookup needs the exact
    // name, because any other string gives undefined and the destructuring throws.
    const [right, up] = { 第一象限: [1, 1], 第二象限: [-1, 1], 第三象限: [-1, -1], 第四象限: [1, -1] }[answer]!
    // The samples lie at distances 0.02 to 40 from the y axis, on the side given by `right`. With
    // |k| up to 6 and |b| from 1 to 9, the line meets the x axis between 1/6 and 9 away from the
    // origin, so any quadrant it enters contains at least one sample.
    return !Array.from({ length: 2000 }, (_, at) => (at + 1) / 50).some((x) => (k * x * right + b) * up > 0)
  },
})

drawn({
  id: 'm8f-two-heights',
  topic: '一次函数的图象与性质',
  figures: (dice, step) => [dice.whole(step ? -7 : 1, 7), dice.whole(-9, 9), dice.whole(-6, 5), dice.whole(-5, 6)],
  // With a slope other than zero and two different x values, the heights cannot be equal, so the
  // option y₁ = y₂ is wrong for each accepted tuple.
  fit: (k, b, one, other) => k * b !== 0 && one !== other,
  ask: (k, b, one, other) => {
    const places = `${one} ${one < other ? '<' : '>'} ${other}`
    // The comparisons bind tighter than `===`, so this asks whether "the line rises" and "the
    // first point lies further left" are both true or both false. For k = -2 with x values -1 and
    // 3, the line falls while the first point is on the left, so y₁ > y₂.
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
  // Computes both heights outright instead of reasoning from the sign of k, so it does not depend
  // on the logic used in `ask`.
  proves: (answer, k, b, one, other) => answer === `y₁ ${k * one + b > k * other + b ? '>' : '<'} y₂`,
})

drawn({
  id: 'm8f-moved-line',
  topic: '一次函数的图象与性质',
  // Sideways moves appear only in the last step; before that the line moves up or down, which
  // changes nothing but the constant.
  figures: (dice, step) => [
    dice.whole(step ? -6 : 1, 6),
    dice.whole(step ? -9 : 0, 9),
    dice.whole(1, 8),
    dice.pick(step === 2 ? ['左', '右'] : ['上', '下']),
  ],
  // With k = 1 a sideways move changes the constant by exactly `far`, so the slip that forgets to
  // multiply by k would be the right answer.
  fit: (k, b, far) => k * b !== 0 && far !== b && far !== 2 * b && k !== 1,
  ask: (k, b, far, way) => {
    // Every move ends up as a change of the constant. Moving left replaces x by x + `far`, which
    // adds k × `far`; moving right subtracts it. For y = -3x + 4 moved 2 to the left the change is
    // -6, giving y = -3x − 2.
    const changes: Record<string, number> = { 上: far, 下: -far, 左: k * far, 右: -k * far }
    const right = lineOf(k, b + changes[way])
    // This is the line moved the opposite way, used as the first slip. At k = -1 the slip for
    // sideways moves, which adds or subtracts `far` without multiplying, would be this same line,
    // so it is left out there. For vertical moves the second slip is dropped when the altered
    // coefficient would be 0.
    const back = lineOf(k, b - changes[way])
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
          : k !== -1 && [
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
    // If a point (x, y) lies on the old line, the shifted point must lie on the answer's line. Two
    // points settle both slope and constant. Moving y = -3x + 4 left by 2 takes (0, 4) to (-2, 4),
    // and -3 × (-2) − 2 is indeed 4.
    return [0, 3].every((x) => isSame(worthOf(answer, { x: x + dx }), k * x + b + dy))
  },
})

drawn({
  id: 'm8-line-meets-axes',
  topic: '一次函数与方程',
  // The second figure is the x coordinate where the line meets the x axis, not a coefficient. The
  // first two steps ask for that point and the last asks for the area of the triangle cut off by
  // the axes.
  figures: (dice, step) => [dice.whole(step ? -6 : 1, 6), dice.whole(step ? -9 : 1, 9), ['x 轴', 'x 轴', '面积'][step]],
  fit: (k, x) => k * x !== 0 && x !== -k * x && Math.abs(k) > 1 && Math.abs(x) > 1,
  few: 30,
  ask: (k, x, kind) => {
    // Deriving the constant from the crossing point keeps that point whole. With k = 2 and x = 3
    // the constant is -6, the line is y = 2x − 6, and the triangle has legs 3 and 6 and area 9.
    // The area can end in .5 when the product of the legs is odd.
    const b = -k * x
    const line = `y = ${k}x + ${b}`
    const area = Math.abs(x * b) / 2
    const right = kind === '面积' ? `${area}` : `(${x}, 0)`
    return {
      content:
        kind === '面积'
          ? [
              `直线 ${line} 与两条坐标轴围成的三角形面积是多少？`,
              `一次函数 ${line} 的图象与 x 轴、y 轴分别交于点 A、B，O 是原点。求△AOB 的面积。`,
            ]
          : [`直线 ${line} 与 x 轴的交点坐标是什么？`, `一次函数 ${line} 的图象与 x 轴交于点 A。写出点 A 的坐标。`],
      answer: right,
      ways: kind === '面积' ? [`=${right}`, `是${right}`] : [`(${x},0)`, `（${x}，0）`],
      keys: [
        kind === '面积'
          ? [line, '先求与两条轴的交点，得到两条直角边。']
          : ['x 轴', 'x 轴上的点纵坐标是 0，所以解方程 y = 0。'],
      ],
      analysis:
        kind === '面积'
          ? `<p>y = 0 时 x = ${x}，x = 0 时 y = ${b}。两条直角边长 ${Math.abs(x)} 和 ${Math.abs(b)}，面积是 <b>${right}</b>。</p>`
          : `<p>令 y = 0，${k}x + ${b} = 0，x = ${x}，交点是 <b>${right}</b>。</p>`,
      slips:
        kind === '面积'
          ? [
              [2 * area, '公式误用', '三角形的面积要除以 2。'],
              [-area, '负号/符号处理错误', '边长要取绝对值，面积不会是负数。'],
            ]
          : [
              [`(0, ${b})`, '概念混淆', '这是与 y 轴的交点。'],
              [`(${-x}, 0)`, '负号/符号处理错误', '解方程时移项要变号。'],
            ],
      layers: [
        kind === '面积' ? '求直线与坐标轴围成的面积。' : '求直线与 x 轴的交点。',
        '练习一次函数与方程的联系。',
        '- 直线与坐标轴的交点\n- 易错：两条轴弄反',
        '直线与 x 轴交点的横坐标，就是方程 kx + b = 0 的解。',
        `1. 令 y = 0，求 x。\n2. ${kind === '面积' ? '令 x = 0，求 y' : '写成坐标'}。\n3. 得 **${right}**。`,
        '解方程就是找函数值等于 0 的地方，图象正好在那里穿过 x 轴。',
      ],
    }
  },
  proves: (answer, k, x, kind) => {
    // Twice the area must equal the product of the legs, where |k × x| is the distance from the
    // origin to the crossing with the y axis.
    if (kind === '面积') return isSame(Number(answer) * 2, Math.abs(x) * Math.abs(k * x))
    // `Number` does not accept the typographic minus, so it is replaced by a hyphen first. If the
    // answer does not have the form "(a, b)", the empty array leaves both parts undefined; they
    // become NaN and the check fails without throwing.
    const [, left, high] = /\((.+), (.+)\)/.exec(answer.replaceAll('−', '-')) ?? []
    return Number(high) === 0 && k * Number(left) === k * x
  },
})

drawn({
  id: 'm8f-crossing-lines',
  topic: '一次函数与方程',
  // Draws two slopes and then the crossing point itself. Both lines are built backwards from that
  // point, so the system has a whole solution.
  figures: (dice, step) => {
    const slope = () => dice.whole(step ? -4 : 1, 5)
    return [slope(), slope(), dice.whole(step ? -5 : 1, 5), dice.whole(step ? -8 : 1, 9)]
  },
  // Different slopes guarantee exactly one crossing. The other conditions give both lines a
  // constant term and keep the slips wrong: with x = y swapping the coordinates would change
  // nothing, and with x = 0 neither would reversing its sign.
  fit: (k, m, x, y) => k * m * x * y !== 0 && k !== m && y - k * x !== 0 && y - m * x !== 0 && x !== y,
  ask: (k, m, x, y) => {
    // The constant is what remains of y after slope × x. Slopes 2 and -1 through (3, 4) give y =
    // 2x − 2 and y = -x + 7. The sign slip then takes x = -3 and the first line's value there,
    // (-3, -8), so it lies on one line but not on the other.
    const [first, second] = [k, m].map((slope) => `y = ${lineOf(slope, y - slope * x)}`)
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
    // The point must satisfy both equations. As the slopes differ, only the crossing point can do
    // so.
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
  // Equal slopes would give no crossing, and equal coordinates would make the option that uses y
  // as the border identical to the right one. The last two conditions keep both constants from
  // vanishing.
  fit: (k, m, x, y) =>
    k * m * x * y !== 0 &&
    k !== m &&
    x !== y &&
    Math.abs(y - k * x) + Math.abs(y - m * x) > 0 &&
    y !== k * x &&
    y !== m * x,
  ask: (k, m, x, y) => {
    const [first, second] = [k, m].map((slope) => lineOf(slope, y - slope * x))
    // To the right of the crossing the line with the larger slope is on top, and to the left the
    // other one is. Slopes 1 and 3 through (2, 5) give x + 3 and 3x − 1, so y₁ > y₂ holds for x <
    // 2; at x = 3 the values are 6 and 8.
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
    // The lines meet at `x`, so y₁ − y₂ equals (k − m) × (one − x) and the height of the crossing
    // is not needed. Borders are whole numbers, so the points half a unit away on either side
    // reject a border that is off by even 1, and the outer points test the direction far from it.
    return [x - 30, x - 0.5, x + 0.5, x + 30].every((one) => isIn(one) === (k - m) * (one - x) > 0)
  },
})

drawn({
  id: 'm8-two-prices',
  topic: '一次函数的应用',
  figures: (dice, step) => [
    dice.whole(3, [12, 18, 24][step]) * 10,
    dice.whole(8, [16, 20, 30][step]),
    dice.whole(3, [9, 14, 20][step]),
  ],
  // A gap of 1 between the prices would make the answer equal to the fee, which is also one of the
  // slips. Divisibility keeps the count whole, and a fee equal to the gap is refused because the
  // answer would be 1.
  fit: (fee, high, low) => high > low + 1 && fee % (high - low) === 0 && fee !== high - low,
  few: 50,
  ask: (fee, high, low) => {
    // The fee is shared out over what is saved each time. A fee of 120 with prices 20 and 8 saves
    // 12 a visit, so the break-even is 10 visits: 200 on one side and 80 + 120 on the other. The
    // slips divide by 20 or by 28, or stop at 120.
    const right = fee / (high - low)
    return {
      content: [
        `游泳馆有两种收费办法：不办卡每次 ${high} 元；办一张 ${fee} 元的会员卡，每次只付 ${low} 元。游多少次时，两种办法花的钱一样多？`,
        `印制纪念册，甲店每本 ${high} 元；乙店先付 ${fee} 元制版费，每本再付 ${low} 元。印多少本时，两家店的总价相同？`,
      ],
      answer: right,
      ways: [`x=${right}`, `是${right}`],
      keys: [[`${fee} 元`, `它只付一次，所以一种是 y = ${high}x，另一种是 y = ${low}x + ${fee}。`]],
      analysis: `<p>设数量是 x，${high}x = ${low}x + ${fee}，${high - low}x = ${fee}，x = <b>${right}</b>。</p>`,
      slips: [
        [fraction(fee, high), '步骤跳跃', `先付了 ${fee} 元，还要另外付 ${low}x 元。`],
        [fraction(fee, high + low), '负号/符号处理错误', `${low}x 移到左边要变号。`],
        [fee, '步骤跳跃', `还要除以两种单价相差的 ${high - low} 元。`],
      ],
      layers: [
        '求两种收费办法总价相同时的数量。',
        '练习用一次函数比较方案。',
        '- 两个一次函数的交点\n- 易错：忘了一种办法还有固定的费用',
        '总价 = 单价 × 数量 + 固定的费用；总价相同时，两条直线相交。',
        `1. 写出两个函数。\n2. 令它们相等。\n3. 得 **${right}**。`,
        `每次能省 ${high - low} 元，省够 ${fee} 元时就持平，再多就是办卡或者制版的划算。`,
      ],
    }
  },
  proves: (answer, fee, high, low) => isSame(Number(answer) * high, Number(answer) * low + fee),
})

drawn({
  id: 'm8f-spring',
  topic: '一次函数的应用',
  // The ranges of the three weights do not overlap, so `light` < `heavy` < `last` holds without a
  // `fit`, and the division by `heavy` − `light` in `proves` cannot be by zero. The stretch per
  // kilogram is a multiple of 0.5.
  figures: (dice, step) => [
    dice.whole(6, 20),
    dice.pick([0.5, 1, 1.5, 2]),
    dice.whole(1, 3),
    dice.whole(4, 6),
    dice.whole(7, 10),
    ['长', '长', '重'][step],
  ],
  // The first two steps give a weight and ask for the length; the last gives the length and asks
  // for the weight. With 10 cm at rest and 1.5 cm per kilogram, weights 2, 4 and 8 give 13, 16 and
  // 22 cm. The second slip treats length as proportional to weight, so 8 kg would give 13 / 2 × 8
  // = 52.
  ask: (start, each, light, heavy, last, wanted) => {
    const lengthOf = (weight: number) => start + each * weight
    const isLength = wanted === '长'
    const right = isLength ? lengthOf(last) : last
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
    const lengthAt = (weight: number) => low + ((high - low) / (heavy - light)) * (weight - light)
    // When the weight is asked for, the answer is put through the same line and the resulting
    // length is compared, so no inverse formula is needed. In the example, 13 + 3 / 2 × (8 − 2) =
    // 22.
    return wanted === '长'
      ? isSame(lengthAt(last), worthOf(answer))
      : isSame(lengthAt(worthOf(answer)), start + each * last)
  },
})

drawn({
  id: 'm8f-least-cost',
  topic: '一次函数的应用',
  // The total is even and the prices are multiples of 5. `part` may be drawn as 2, but `fit`
  // refuses it: half of each kind would make the slip that swaps the two quantities cost the same
  // as the right answer. `fit` also wants `part` to divide the total, so the smallest allowed
  // number of dear items is whole.
  figures: (dice, step) => [
    dice.whole(3, [9, 15, 30][step]) * 2,
    dice.whole(2, 8) * 5,
    dice.whole(3, 12) * 5,
    dice.whole(2, [3, 4, 5][step]),
  ],
  // The dear kind makes up a part of all at least.
  fit: (count, cheap, dear, part) => dear > cheap && count % part === 0 && count > part && count / part !== count / 2,
  few: 40,
  ask: (count, cheap, dear, part) => {
    // The dear kind is bought only as often as the condition demands. For 12 items at 10 and 25
    // yuan with at least 1/3 dear, that is 4 dear and 8 cheap ones, 100 + 80 = 180 yuan. Buying
    // none of the dear kind gives the slip 120, and swapping the quantities gives 240.
    const needed = count / part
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
    // The condition is tested by multiplication, which avoids fractions. Buying only the dear kind
    // satisfies it, so the list is not empty and `Math.min` does not fall back to Infinity.
    const costs = Array.from({ length: count + 1 }, (_, many) => many)
      .filter((many) => many * part >= count)
      .map((many) => dear * many + cheap * (count - many))
    return worthOf(answer) === Math.min(...costs)
  },
})
