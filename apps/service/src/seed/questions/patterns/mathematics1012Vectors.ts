import { fraction, gcd, inBrackets, isSame, neat, plus, TURNED_TRIPLES, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

const { drawn, listed } = patternsFor('数学', 'senior')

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
  id: 'm10-boat-across',
  topic: '向量的线性运算',
  // Boat and river at right angles: a triple, so many times as fast.
  figures: (dice, step) => [
    dice.whole(0, [1, 3, 5][step]),
    dice.whole(1, [4, 4, 3][step]),
    ['实际', '实际', '静水'][step],
  ],
  fit: (which, times) => TURNED_TRIPLES[which][0] * times <= 15,
  few: 6,
  ask: (which, times, wanted) => {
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
    return isSame(
      Math.hypot(river, wanted === '实际' ? boat : worthOf(answer)),
      wanted === '实际' ? worthOf(answer) : real,
    )
  },
})

drawn({
  id: 'm10s-point-on-a-side',
  topic: '向量的线性运算',
  figures: (dice, step) => [dice.whole(1, [3, 5, 7][step]), dice.whole(1, [3, 5, 7][step]), dice.pick(['x', 'y'])],
  fit: (bd, dc) => gcd(bd, dc) === 1 && bd !== dc,
  few: 8,
  ask: (bd, dc, wanted) => {
    const all = bd + dc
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
    const [b, c] = [
      [1, 5],
      [4, -2],
    ]
    const d = b.map((one, at) => (one * dc + c[at] * bd) / (bd + dc))
    const value = worthOf(answer)
    const [x, y] = wanted === 'x' ? [value, 1 - value] : [1 - value, value]
    return d.every((one, at) => isSame(one, x * b[at] + y * c[at]))
  },
})

/** "a", "−2a", "3a" */
const times = (count: number, name: string) => `${count === 1 ? '' : count === -1 ? '−' : count}${name}`

drawn({
  id: 'm10v-on-one-line',
  topic: '向量的线性运算',
  figures: (dice, step) => [
    dice.whole(1, [3, 5, 7][step]),
    dice.whole(1, [5, 7, 9][step]) * dice.pick(step ? [1, -1] : [1]),
    dice.whole(2, [3, 4, 5][step]) * dice.pick(step ? [1, -1] : [1]),
  ],
  // The second vector is so many times the first.
  fit: (one, other, by) =>
    Math.abs(one) !== Math.abs(other) && Math.abs(by * one * one) !== Math.abs(other * other * by),
  few: 16,
  ask: (one, other, by) => {
    const right = other * by
    return worked(
      [
        `向量 a 和 b 不共线。已知向量 ${times(one, 'a')}${plus(other, 'b')} 与 ${times(one * by, 'a')} + kb 共线，求 k 的值。`,
      ],
      [`${other < 0 ? `(${other})` : other} × ${by < 0 ? `(${by})` : by}`, right, ''],
      [['不共线', `两个向量共线，a 的系数变为 ${by} 倍，b 的系数也要变为 ${by} 倍。`]],
      [
        [-right, '负号/符号处理错误', '看清两个系数的符号。'],
        [other + one * by - one, '概念混淆', '共线时系数成比例，不是增加同样多。'],
      ],
      [
        '由共线求系数。',
        '练习向量共线的条件。',
        '- 共线向量\n- 易错：把成倍当成相加',
        '两个非零向量共线，其中一个就是另一个的若干倍。',
        '方向相同或相反，只是长短不同，所以每个部分都按同一个倍数变化。',
      ],
    )
  },
  // With two real vectors: the cross product is 0.
  proves: (answer, one, other, by) => {
    const at = (a: number, b: number) => [2 * a + b, a + 3 * b]
    const [first, second] = [at(one, other), at(one * by, worthOf(answer))]
    return isSame(first[0] * second[1], first[1] * second[0])
  },
})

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
  fit: (a, b) => a !== b,
  few: 30,
  ask: (a, b, angle, sign) => {
    const dot = (angle === 60 ? 1 : -1) * a * b
    const right = a * a + b * b + (sign === '+' ? dot : -dot)
    const sum = `|a ${sign} b|²`
    return {
      content: [
        `向量 a、b 的夹角是 ${angle}°，|a| = ${a}，|b| = ${b}。求 ${sum} 的值。`,
        `已知 |a| = ${a}，|b| = ${b}，向量 a 与 b 的夹角是 ${angle}°，那么 ${sum} 等于多少？`,
      ],
      answer: right,
      ways: [`原式=${right}`, `=${right}`],
      keys: [
        [sum, `展开以后是三项：|a|² ${sign} 2a·b + |b|²。`],
        [`${angle}°`, `cos ${angle}° = ${angle === 60 ? '1/2' : '−1/2'}。`],
      ],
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
    return isSame(worthOf(answer), (a + way * b * Math.cos(turn)) ** 2 + (b * Math.sin(turn)) ** 2)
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
  fit: (a, b) => a !== b && 2 * a !== b,
  few: 9,
  ask: (a, b, angle) => {
    // (a + kb) ⊥ a
    const dot = (a * b * (angle === 60 ? 1 : -1)) / 2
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
    return Math.abs(a * (a + k * b * Math.cos(rad))) < 1e-9
  },
})

drawn({
  id: 'm10v-product-with-a-sum',
  topic: '向量的数量积',
  figures: (dice, step) => [
    dice.whole(1, [5, 7, 9][step]),
    dice.whole(1, [6, 8, 9][step]) * 2,
    step ? dice.whole(1, 3) * dice.pick([1, -1]) : 1,
    dice.pick([60, 120]),
  ],
  few: 50,
  ask: (a, b, count, angle) => {
    const product = (a * b * (angle === 60 ? 1 : -1)) / 2
    const right = a * a + count * product
    return worked(
      [`已知 |a| = ${a}，|b| = ${b}，a 与 b 的夹角是 ${angle}°。求 a·(a${plus(count, 'b')}) 的值。`],
      [`${a}²${plus(count * product)}`, right, ''],
      [[`夹角是 ${angle}°`, `a·b = ${a} × ${b} × cos ${angle}° = ${product}，a·a = ${a * a}。`]],
      [
        [a * a + count * a * b, '公式误用', '数量积还要乘夹角的余弦。'],
        [
          a * a - count * product,
          '负号/符号处理错误',
          `cos ${angle}° 是${angle === 60 ? '正' : '负'}数，再看清括号里的符号。`,
        ],
      ],
      [
        '求数量积。',
        '练习数量积的运算律。',
        '- 向量的数量积\n- 易错：漏乘夹角的余弦',
        'a·b = |a||b|cos θ，a·a = |a|²；数量积也能去括号。',
        '先去括号，再把每个数量积分别求出来。',
      ],
    )
  },
  proves: (answer, a, b, count, angle) => {
    const turned = (angle * Math.PI) / 180
    return isSame(worthOf(answer), a * (a + count * b * Math.cos(turned)))
  },
})

drawn({
  id: 'm10-parallel-vectors',
  topic: '向量基本定理与坐标表示',
  figures: (dice, step) => {
    const one = () => dice.whole(step ? -9 : 1, [6, 9, 12][step])
    return [one(), one(), one(), dice.pick(['平行', '垂直'])]
  },
  fit: (x, y, u, how) =>
    x * y * u !== 0 && Math.abs(x) !== Math.abs(y) && (how === '平行' ? (y * u) % x === 0 : (x * u) % y === 0),
  few: 40,
  ask: (x, y, u, how) => {
    const [parallel, upright] = [fraction(y * u, x), fraction(-x * u, y)]
    const [right, other] = how === '平行' ? [parallel, upright] : [upright, parallel]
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
    const turn = Math.atan2(worthOf(answer), u) - Math.atan2(y, x)
    return Math.abs(how === '平行' ? Math.sin(turn) : Math.cos(turn)) < 1e-9
  },
})

drawn({
  id: 'm10s-made-of-two',
  topic: '向量基本定理与坐标表示',
  figures: (dice, step) => [
    dice.whole(1, 4),
    dice.whole(-3, 4),
    dice.whole(-3, 4),
    dice.whole(1, 4),
    dice.whole(step ? -4 : 1, 5),
    dice.whole(step ? -4 : 1, 5),
    dice.pick(['x', 'y']),
  ],
  fit: (a, b, c, d, x, y) => a * d !== b * c && x * y !== 0 && x !== y && b !== 0 && c !== 0,
  ask: (a, b, c, d, x, y, wanted) => {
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
    return isSame(worthOf(answer), (wanted === 'x' ? p * d - q * c : a * q - b * p) / all)
  },
})

drawn({
  id: 'm10v-three-points-in-line',
  topic: '向量基本定理与坐标表示',
  figures: (dice, step) => [
    dice.whole(-5, 5),
    dice.whole(-5, 5),
    dice.whole(1, [2, 3, 4][step]),
    dice.whole(1, [5, 6, 7][step]) * dice.pick([1, -1]),
    dice.whole(2, 4) * dice.pick(step ? [1, -1] : [1]),
  ],
  fit: (_x, y, right, up, by) =>
    gcd(right, up) === 1 && y !== 0 && Math.abs(right) !== Math.abs(up) && y + up * by !== up * by,
  ask: (x, y, right, up, by) => {
    const found = y + up * by
    return worked(
      [`点 A(${x}, ${y})、B(${x + right}, ${y + up})、C(${x + right * by}, m) 在同一条直线上。求 m 的值。`],
      [`${y}${plus(up * by)}`, found, ''],
      [['同一条直线', `向量 AB = (${right}, ${up})，AC = (${right * by}, m${plus(-y)})，它们共线。`]],
      [
        [up * by, '步骤跳跃', `这是 m${plus(-y)} 的值，还要求 m。`],
        [y - up * by, '负号/符号处理错误', '用终点的坐标减去起点的坐标。'],
      ],
      [
        '由三点共线求坐标。',
        '练习向量共线的坐标表示。',
        '- 共线向量的坐标\n- 易错：坐标相减的顺序弄反',
        '(x₁, y₁) 和 (x₂, y₂) 共线，x₁y₂ = x₂y₁。',
        '从同一点出发的两个向量共线，三个点就在一条直线上。',
      ],
    )
  },
  // The triangle of the three has no area.
  proves: (answer, x, y, right, up, by) => {
    const m = worthOf(answer)
    const [bx, byUp, cx] = [x + right, y + up, x + right * by]
    return x * (byUp - m) + bx * (m - y) + cx * (y - byUp) === 0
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
  figures: (dice, step) => [step * 3 + dice.whole(0, 2), dice.whole(1, 9)],
  few: 20,
  ask: (which, times) => {
    const [b, c, angle, a] = TRIANGLES[which]
    const [one, other, right] = [b * times, c * times, a * times]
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
    return isSame(worthOf(answer), times * Math.hypot(c - b * Math.cos(turn), b * Math.sin(turn)))
  },
})

drawn({
  id: 'm10s-by-two-angles',
  topic: '余弦定理与正弦定理',
  figures: (dice, step) => {
    const kind = dice.pick([['圆'], ['圆', '角'], ['角']][step])
    const most = [12, 20, 40][step]
    return [kind === '圆' ? dice.pick([3, 4]) : 2 * dice.whole(2, most), 2 * dice.whole(2, most), kind]
  },
  fit: (one, other, kind) => kind === '圆' || one < other,
  few: 22,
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
  id: 'm10v-area-by-two-sides',
  topic: '余弦定理与正弦定理',
  figures: (dice, step) => [
    dice.whole(3, [12, 20, 30][step]),
    dice.whole(3, [12, 20, 30][step]),
    dice.pick([30, 150]),
    ['面', dice.pick(['面', '边']), '边'][step],
  ],
  fit: (one, other) => one !== other && one !== 4 && other !== 4,
  ask: (one, other, angle, kind) => {
    const area = neat((one * other) / 4)
    const isArea = kind === '面'
    return worked(
      isArea
        ? [`在△ABC 中，AB = ${one}，AC = ${other}，A = ${angle}°。求△ABC 的面积。`]
        : [`△ABC 的面积是 ${area}，AB = ${one}，A = ${angle}°。求 AC 的长。`],
      isArea ? [`${one} × ${other} × 1/2 ÷ 2`, area, ''] : [`${area} × 2 ÷ (${one} × 1/2)`, other, ''],
      [[`A = ${angle}°`, `sin ${angle}° = 1/2。`]],
      [
        isArea
          ? [neat((one * other) / 2), '公式误用', `还要乘 sin ${angle}°。`]
          : [neat(other / 2), '公式误用', `还要除以 sin ${angle}°。`],
        isArea
          ? [one * other, '步骤跳跃', `这只是两条边的积。`]
          : [Number((area / one).toFixed(2)), '步骤跳跃', '面积公式里还有 1/2 和正弦。'],
      ],
      [
        '由两边和夹角求面积，或者反过来。',
        '练习三角形的面积公式。',
        '- 三角形的面积\n- 易错：漏乘 1/2 或正弦',
        '三角形的面积 = 两边的积 × 夹角的正弦 ÷ 2。',
        '一条边乘夹角的正弦，就是另一条边上的高。',
      ],
    )
  },
  // By the height over AB.
  proves: (answer, one, other, angle, kind) => {
    const found = worthOf(answer)
    const high = (kind === '面' ? other : found) * Math.sin((angle * Math.PI) / 180)
    return isSame((one * high) / 2, kind === '面' ? found : (one * other) / 4)
  },
})
