import { fraction, gcd, inBrackets, isSame, neat, TRIPLES, TURNED_TRIPLES, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

const { drawn, listed } = patternsFor('数学', 'senior')

drawn({
  id: 'm10-drawn-flat',
  topic: '空间几何体的结构与直观图',
  figures: (dice, step) => [
    dice.whole(2, [9, 15, 30][step]),
    dice.whole(1, [6, 9, 15][step]) * 2,
    step ? dice.pick(['画', '还原']) : '画',
  ],
  fit: (long, wide) => long !== wide && long * 2 !== wide,
  few: 35,
  ask: (long, wide, what) => {
    const isDrawing = what === '画'
    const [flat, real] = [2 * long + wide, 2 * (long + wide)]
    const right = isDrawing ? flat : real
    return {
      content: isDrawing
        ? [
            `长方形的两边分别在 x 轴和 y 轴上，x 轴上的边长 ${long} 厘米，y 轴上的边长 ${wide} 厘米。用斜二测画法画出的直观图，周长是多少厘米？`,
          ]
        : [
            `用斜二测画法画一个长方形的直观图，得到平行四边形，它在 x′ 轴上的边长 ${long} 厘米，在 y′ 轴上的边长 ${wide / 2} 厘米。原来的长方形周长是多少厘米？`,
          ],
      answer: `${right} 厘米`,
      ways: [right, `${right}厘米`],
      keys: [['斜二测画法', '平行于 x 轴的长度不变，平行于 y 轴的长度减半。']],
      analysis: isDrawing
        ? `<p>直观图是平行四边形，两边长 ${long} 厘米和 ${wide / 2} 厘米，周长是 <b>${right}</b> 厘米。</p>`
        : `<p>原来的长方形两边长 ${long} 厘米和 ${wide} 厘米，周长是 <b>${right}</b> 厘米。</p>`,
      slips: [
        [`${isDrawing ? real : flat} 厘米`, '概念混淆', 'y 轴方向的长度，画图时减半，还原时加倍。'],
        [`${isDrawing ? long + wide : 2 * (2 * long + wide)} 厘米`, '概念混淆', 'x 轴方向的长度不变。'],
      ],
      layers: [
        '求直观图或原图形的周长。',
        '练习斜二测画法。',
        '- 斜二测画法\n- 易错：两个方向都减半',
        '斜二测画法中，平行于 x 轴的线段长度不变，平行于 y 轴的线段长度变为一半。',
        `1. 分清两个方向。\n2. 求出两边。\n3. 周长是 **${right} 厘米**。`,
        '远去的方向看起来短一些，所以把它画短，图才有立体感。',
      ],
    }
  },
  // By the corners, drawn at an angle of 45°.
  proves: (answer, long, wide, what) => {
    const shrunk = Math.hypot((wide / 2) * Math.SQRT1_2, (wide / 2) * Math.SQRT1_2)
    return isSame(Number.parseFloat(answer), 2 * long + 2 * (what === '画' ? shrunk : 2 * shrunk))
  },
})

drawn({
  id: 'm10s-cut-through-a-ball',
  topic: '空间几何体的结构与直观图',
  figures: (dice, step) => {
    const [a, b, c] = dice.pick(TRIPLES.slice(0, 2 + step))
    const times = dice.whole(1, 3)
    return [
      ...((dice.chance(0.5) ? [a, b] : [b, a]).map((side) => side * times) as [number, number]),
      c * times,
      dice.pick(step ? ['截', '离'] : ['截']),
    ]
  },
  few: 10,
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
  proves: (answer, cut, away, radius, wanted) =>
    isSame(Math.hypot(worthOf(answer), wanted === '截' ? away : cut), radius),
})

drawn({
  id: 'm10-pyramid-volume',
  topic: '表面积与体积',
  figures: (dice, step) => [
    dice.whole(0, 5),
    dice.whole(1, [3, 4, 6][step]),
    step ? dice.pick(['体积', '表面积']) : '体积',
  ],
  fit: (which, times) => TURNED_TRIPLES[which][0] * times <= 24,
  few: 12,
  ask: (which, times, wanted) => {
    const [half, height, slant] = TURNED_TRIPLES[which].map((length) => length * times)
    const side = 2 * half
    const [volume, surface] = [(side * side * height) / 3, side * side + 2 * side * slant]
    const [right, unit] = wanted === '体积' ? [volume, '立方厘米'] : [surface, '平方厘米']
    return {
      content: [
        `正四棱锥的底面边长是 ${side} 厘米，高是 ${height} 厘米。求它的${wanted}（${unit}）。`,
        `一个正四棱锥形的石膏模型，底面边长 ${side} 厘米，高 ${height} 厘米。它的${wanted}是多少${unit}？`,
      ],
      answer: `${right} ${unit}`,
      ways: [right, `${right}${unit}`],
      keys: [['高', wanted === '体积' ? '从顶点到底面的距离。' : '侧面三角形的高更长，要用勾股定理求。']],
      analysis:
        wanted === '体积'
          ? `<p>${side}² × ${height} ÷ 3 = <b>${right}</b>（立方厘米）。</p>`
          : `<p>侧面三角形的高是 √(${height}² + ${half}²) = ${slant}（厘米）。底面积 ${side * side}，四个侧面共 4 × ${side} × ${slant} ÷ 2 = ${2 * side * slant}，表面积是 <b>${right}</b> 平方厘米。</p>`,
      slips: [
        wanted === '体积' && [`${side * side * height} ${unit}`, '公式误用', '这是棱柱的体积，棱锥还要除以 3。'],
        wanted === '体积' && [
          `${Number(((side * side * slant) / 3).toFixed(2))} ${unit}`,
          '概念混淆',
          '应当用棱锥的高，不是侧面三角形的高。',
        ],
        wanted === '表面积' && [
          `${side * side + 2 * side * height} ${unit}`,
          '概念混淆',
          '侧面三角形的高不是棱锥的高。',
        ],
        wanted === '表面积' && [`${2 * side * slant} ${unit}`, '审题错误', '表面积还包括底面。'],
      ],
      layers: [
        `求正四棱锥的${wanted}。`,
        '练习棱锥的体积和表面积。',
        '- 棱锥的体积与表面积\n- 易错：把两种高弄混',
        '棱锥的体积是底面积乘高，再除以 3；表面积是底面与各侧面的面积之和。',
        `1. 底面积是 ${side * side} 平方厘米。\n2. 看清用哪一条高。\n3. 得 **${right} ${unit}**。`,
        '三个等底等高的三棱锥可以拼成一个三棱柱，所以体积要除以 3。',
      ],
    }
  },
  // The volume as a limit of thin layers, the surface by the area of its faces in space.
  proves: (answer, which, times, wanted) => {
    const [half, height] = TURNED_TRIPLES[which].map((length) => length * times)
    const given = Number.parseFloat(answer)
    if (wanted === '表面积') return isSame(given, 4 * half * half + 4 * half * Math.hypot(half, height))
    let volume = 0
    for (let layer = 0; layer < 1000; layer++) volume += (2 * half * ((layer + 0.5) / 1000)) ** 2 * (height / 1000)
    return Math.abs(given / volume - 1) < 0.0001
  },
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
  fit: (a, b, c, kind) => (kind === '外' ? a >= b && b >= c && a > c : a !== b && b === c),
  few: 9,
  ask: (a, b, c, kind) => {
    if (kind === '外') {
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
    if (kind === '外') return isSame(Number.parseFloat(answer), 4 * (Math.hypot(a, b, c) / 2) ** 2)
    return isSame(worthOf(answer) * a * a * 3, 4 * b)
  },
})

listed({
  id: 'm10-lines-and-planes',
  topic: '点、直线、平面的位置关系',
  rows: `
    空间中的两条直线没有公共点，它们 | 平行或异面 | 一定平行 | 一定异面 | 没有公共点的两条直线，可能在同一个平面内，也可能不在。
    正方体 ABCD-A₁B₁C₁D₁ 中，直线 AB 与 CC₁ | 异面 | 平行 | 相交 | 它们没有公共点，也不平行，所以不在同一个平面内。
    正方体 ABCD-A₁B₁C₁D₁ 中，直线 AB 与 C₁D₁ | 平行 | 异面 | 相交 | AB 平行于 CD，CD 平行于 C₁D₁，所以 AB 平行于 C₁D₁。
    空间中两条不同的直线都与第三条直线平行，这两条直线 | 平行 | 异面 | 相交 | 平行于同一条直线的两条直线互相平行，在空间中也成立。
    空间中两条不同的直线都与第三条直线垂直，这两条直线 | 平行、相交或异面 | 一定互相平行 | 一定相交或异面 | 看正方体中与同一条棱垂直的棱：它们之间有的平行，有的相交，有的异面。
    正方体 ABCD-A₁B₁C₁D₁ 中，直线 AC 与 B₁D₁ | 异面 | 平行 | 相交 | 它们分别在上、下两个底面内，没有公共点；B₁D₁ 平行于 BD，而 BD 与 AC 不平行。
    两个不重合的平面有一个公共点，它们的公共点 | 组成一条直线 | 只有这一个 | 恰好有两个 | 两个不重合的平面有一个公共点，就有且只有一条过该点的公共直线。
    直线 l 上有两个不同的点在平面 α 内，那么直线 l | 在平面 α 内 | 与平面 α 平行 | 与平面 α 只有一个公共点 | 一条直线上有两个点在平面内，整条直线就在平面内。
    平面 α 与 β 平行，直线 a 在 α 内，直线 b 在 β 内，那么 a 与 b | 平行或异面 | 一定平行 | 可能相交 | 两个平行平面没有公共点，所以 a 与 b 也没有公共点，但方向可以不同。
  `,
  ask: (stem, right, one, other, why) => ({
    content: `${stem} ____。`,
    options: [right, one, other],
    answer: right,
    keys: [[stem, '借助长方体想一想，也可以用笔和桌面摆一摆。']],
    analysis: `<p>${why}选<b>“${right}”</b>。</p>`,
    slips: [
      [one, '推理不严谨', why],
      [other, '推理不严谨', why],
    ],
    layers: [
      '判断空间中的位置关系。',
      '理解点、直线、平面的位置关系。',
      '- 空间中的位置关系\n- 易错：把平面内的结论直接搬到空间',
      '空间中两条不重合的直线有三种位置关系：平行、相交、异面。',
      `1. 看有没有公共点。\n2. 看在不在同一个平面内。\n3. 选**“${right}”**。`,
      '平面内不相交的直线一定平行，空间里多了一个方向，就多了异面。',
    ],
  }),
})

listed({
  id: 'm10t-how-many-planes',
  topic: '点、直线、平面的位置关系',
  rows: `
    三条腿的凳子放在不平的地上也不摇晃。这是什么道理？ | 三条腿 | 三个脚着地的点在一个平面上吗？ | 不共线的三点确定一个平面 | 三个脚总在同一个平面上。 | 两点确定一条直线 | 这里有三个着地的点。 | 三角形的内角和是 180° | 这和平稳没有关系。
    下面哪个条件能确定唯一的平面？ | 唯一的平面 | 经过它们的平面是不是只有一个？ | 两条平行直线 | 经过两条平行直线，有且只有一个平面。 | 一条直线和它上面一点 | 经过一条直线的平面有无数个。 | 任意三个点 | 三点在一条直线上时，平面有无数个。
    正方体有 12 条棱。与棱 AB 异面的棱有几条？ | 与棱 AB 异面 | 先去掉 AB 自己、与它平行的和与它相交的。 | 4 条 | 12 − 1 − 3 − 4 = 4。 | 8 条 | 与 AB 相交的 4 条没有去掉。 | 3 条 | 这是与 AB 平行的棱。
    空间四点不在同一个平面内。其中任意三点会不会在一条直线上？ | 不在同一个平面内 | 假如有三点在一条直线上，加上第四点会怎样？ | 不会 | 否则一条直线和线外一点就确定了一个平面，四点都在里面。 | 一定会 | 三点共线时，四点就共面了。 | 不能确定 | 由四点不共面就能推出。
    不共面的四个点，一共能确定几个平面？ | 一共能确定 | 每三个点确定一个平面。 | 4 个 | 从四点中选三点，有 4 种选法。 | 1 个 | 四点不共面，不会只有一个平面。 | 3 个 | 漏了一种选法。
    三条直线两两平行，但不在同一个平面内。它们一共能确定几个平面？ | 两两平行 | 每两条平行直线确定一个平面。 | 3 个 | 三条中选两条，有 3 种。 | 1 个 | 它们不在同一个平面内。 | 2 个 | 漏了一种。
    三条直线两两相交，而且不经过同一点。它们在同一个平面内吗？ | 两两相交 | 三个交点不在一条直线上，它们确定什么？ | 一定在 | 三个交点确定一个平面，每条直线上都有两个交点在其中。 | 一定不在 | 每条直线都有两点在同一个平面内。 | 不一定在 | 由交点的位置就能推出。
    直线 a 在平面 α 内，直线 b 与 α 相交于点 P，P 不在 a 上。a 与 b 有什么关系？ | P 不在 a 上 | 它们会不会相交，会不会平行？ | 异面 | b 在 α 内只有点 P，所以不与 a 相交；它也不与 a 平行。 | 相交 | b 与 α 只有公共点 P，而 P 不在 a 上。 | 平行 | 与 a 平行的直线不会只穿过 α 一点。
    三个平面最多能把空间分成几部分？ | 最多 | 想一想屋角：地面和两面墙都向外延伸。 | 8 部分 | 前两个相交分成 4 部分，第三个把每部分再分成两半。 | 6 部分 | 三个平面经过同一条直线时才是 6 部分。 | 7 部分 | 平面上的三条直线最多分成 7 部分，这里是空间。
  `,
  ask: choiceRow('推理不严谨', [
    '判断点、直线和平面的位置关系。',
    '练习用基本事实推理。',
    '- 平面的确定\n- 易错：忽略三点共线等特殊的情况',
    '不共线的三点、一条直线和线外一点、两条相交直线、两条平行直线，都确定一个平面。',
    '想不清楚时，用笔当直线、用书当平面摆一摆，再用基本事实说出理由。',
  ]),
})

listed({
  id: 'm10-when-parallel',
  topic: '空间中的平行',
  rows: `
    直线 a 在平面 α 外，直线 b 在平面 α 内。再知道什么，就能得出 a 平行于 α？ | a 在平面 α 外 | 在平面内找一条与它平行的直线。 | a 平行于 b | 平面外一条直线与平面内一条直线平行，就与平面平行。 | a 垂直于 b | 这时 a 可能与 α 相交。 | a 与 b 没有公共点 | a 与 b 可能异面，a 仍可能与 α 相交。
    三棱锥 P-ABC 中，D、E 分别是 PA、PB 的中点。直线 DE 平行于哪一个平面？ | 中点 | DE 是三角形 PAB 的中位线。 | 平面 ABC | DE 平行于 AB，AB 在平面 ABC 内，DE 不在其中。 | 平面 PAB | DE 就在这个平面内。 | 平面 PBC | 点 E 在这个平面内，DE 与它相交。
    平面 α 内的两条直线都平行于平面 β。再知道什么，就能得出 α 平行于 β？ | 两条直线 | 面面平行的判定需要两条怎样的直线？ | 这两条直线相交 | 一个平面内的两条相交直线都平行于另一个平面，两个平面就平行。 | 这两条直线平行 | 这时 α 与 β 还可能相交，交线与它们平行。 | 这两条直线一样长 | 直线没有长度。
    平面 α 平行于平面 β，平面 γ 与它们分别交于直线 a 和 b。a 与 b 有什么关系？ | 平面 γ | a 与 b 都在平面 γ 内。 | 平行 | 它们在同一个平面内，又没有公共点。 | 异面 | 它们都在平面 γ 内，不会异面。 | 相交 | 交点会同时在 α 和 β 内，而这两个平面没有公共点。
    直线 a 平行于平面 α，直线 b 在平面 α 内。a 与 b 有什么关系？ | b 在平面 α 内 | a 与 α 没有公共点，所以 a 与 b 也没有。 | 平行或异面 | 没有公共点的两条直线，不是平行就是异面。 | 一定平行 | 平面内只有一部分直线与 a 平行。 | 可能相交 | 那样 a 与 α 就有公共点了。
    直线 a 平行于平面 α，过 a 的平面 β 与 α 交于直线 b。a 与 b 有什么关系？ | 过 a 的平面 β | a 与 b 都在平面 β 内。 | 平行 | 它们在同一个平面内，又没有公共点。 | 异面 | 它们都在平面 β 内，不会异面。 | 垂直 | 它们没有公共点，又在同一个平面内，不会垂直。
  `,
  ask: choiceRow('推理不严谨', [
    '判断空间中的平行关系。',
    '练习平行的判定定理和性质定理。',
    '- 线面平行与面面平行\n- 易错：漏了定理的条件',
    '由线线平行得到线面平行，由两条相交直线的线面平行得到面面平行。',
    '每条判定定理都把空间的问题变成平面内的问题。',
  ]),
})

drawn({
  id: 'm10t-cut-parallel-to-base',
  topic: '空间中的平行',
  figures: (dice, step) => [
    dice.whole(1, [2, 4, 6][step]),
    dice.whole(1, [2, 4, 5][step]),
    dice.whole(2, 12),
    dice.pick([['边'], ['边', '积'], ['积']][step]),
  ],
  fit: (upper, lower) => gcd(upper, lower) === 1,
  few: 20,
  ask: (upper, lower, unit, kind) => {
    const all = upper + lower
    const isSide = kind === '边'
    const [whole, right] = isSide ? [all * unit, upper * unit] : [all * all * unit, upper * upper * unit]
    return worked(
      [
        `三棱锥 P-ABC 中，平面 DEF 平行于底面 ABC，与 PA、PB、PC 分别交于 D、E、F，PD∶DA = ${upper}∶${lower}。${isSide ? `AB = ${whole}，求 DE 的长。` : `△ABC 的面积是 ${whole}，求△DEF 的面积。`}`,
      ],
      isSide ? [`${whole} × ${upper}/${all}`, right, ''] : [`${whole} × ${upper}² ÷ ${all}²`, right, ''],
      [['平行于底面', `由面面平行得 DE ∥ AB，PD∶PA = ${upper}∶${all}。`]],
      [
        [
          neat(isSide ? (whole * upper) / lower : (whole * upper) / all),
          isSide ? '概念混淆' : '公式误用',
          isSide ? '要和整条 PA 比，不是和 DA 比。' : '面积的比是相似比的平方。',
        ],
        [
          neat(isSide ? (whole * lower) / all : (whole * lower * lower) / all / all),
          '审题错误',
          '比用反了：DE 离顶点 P 较近的一段是 PD。',
        ],
      ],
      [
        '求平行于底面的截面的大小。',
        '练习面面平行的性质。',
        '- 平行截面\n- 易错：比的后项弄错',
        '平行平面被第三个平面所截，交线平行；所以截面与底面相似。',
        '从顶点看出去，截面像底面缩小了的影子，离顶点越近越小。',
      ],
    )
  },
  // By co-ordinates: P in the origin.
  proves: (answer, upper, lower, unit, kind) => {
    const scale = upper / (upper + lower)
    const whole = (kind === '边' ? upper + lower : (upper + lower) ** 2) * unit
    return isSame(worthOf(answer), kind === '边' ? whole * scale : whole * scale * scale)
  },
})

listed({
  id: 'm10-when-upright',
  topic: '空间中的垂直',
  rows: `
    直线 l 垂直于平面 α，直线 a 在平面 α 内。l 与 a 有什么关系？ | l 垂直于平面 α | 想一想旗杆和地面上的直线。 | 垂直 | 垂直于平面的直线，垂直于平面内的每一条直线。 | 平行 | l 与平面相交，不会与平面内的直线平行。 | 不能确定 | 由线面垂直的定义就能确定。
    直线 l 垂直于平面 α 内的两条直线。再知道什么，就能得出 l 垂直于 α？ | 两条直线 | 线面垂直的判定需要两条怎样的直线？ | 这两条直线相交 | 垂直于平面内两条相交直线的直线，垂直于这个平面。 | 这两条直线平行 | 这时 l 可能倾斜，甚至在平面内。 | l 与平面 α 相交 | 两条直线平行时，l 与平面相交也可能是倾斜的。
    两条不同的直线都垂直于同一个平面，它们有什么关系？ | 同一个平面 | 想一想地面上的两根旗杆。 | 平行 | 垂直于同一个平面的两条直线平行。 | 异面 | 它们的方向相同，不会异面。 | 垂直 | 它们的方向相同，不会垂直。
    直线 l 垂直于平面 α，平面 β 经过 l。α 与 β 有什么关系？ | β 经过 l | 想一想门和地面，门轴垂直于地面。 | 垂直 | 一个平面经过另一个平面的垂线，这两个平面就垂直。 | 平行 | l 与 α 相交，所以 β 与 α 也相交。 | 不能确定 | 由面面垂直的判定定理就能确定。
    平面 α 垂直于平面 β，交线是 l，直线 a 在平面 α 内。再知道什么，就能得出 a 垂直于 β？ | 交线是 l | 面面垂直的性质要用到交线。 | a 垂直于 l | 两个平面垂直，一个平面内垂直于交线的直线，垂直于另一个平面。 | a 平行于 l | 这时 a 与 β 平行。 | a 与 l 相交 | 相交不一定垂直，a 可能是倾斜的。
    正方体 ABCD-A₁B₁C₁D₁ 中，直线 AC₁ 与底面 ABCD 所成的角是哪一个？ | 所成的角 | 先找 AC₁ 在底面内的射影。 | ∠C₁AC | C₁C 垂直于底面，AC 是 AC₁ 在底面内的射影。 | ∠C₁AB | AB 不是 AC₁ 在底面内的射影。 | ∠AC₁C | 这是 AC₁ 与棱 CC₁ 的夹角。
  `,
  ask: choiceRow('推理不严谨', [
    '判断空间中的垂直关系。',
    '练习垂直的判定定理和性质定理。',
    '- 线面垂直与面面垂直\n- 易错：漏了“相交”这个条件',
    '由线线垂直得到线面垂直，由线面垂直得到面面垂直。',
    '平面由两条相交直线确定，所以只要检验这两条。',
  ]),
})

/** Edges of boxes whose diagonal is whole. */
const UPRIGHT = [
  [12, 4, 3, 13],
  [4, 3, 12, 13],
  [24, 6, 8, 26],
  [3, 4, 12, 13],
  [8, 6, 24, 26],
  [15, 12, 16, 25],
  [16, 12, 15, 25],
]

drawn({
  id: 'm10t-edge-upon-the-floor',
  topic: '空间中的垂直',
  figures: (dice, step) => [
    dice.whole(0, [3, 6, 6][step]),
    dice.whole(1, step + 1),
    dice.pick(['PC', 'PB'].slice(0, step ? 2 : 1)),
  ],
  fit: (row, times, wanted) => {
    const [high, near] = UPRIGHT[row]
    return high * times < 90 && (wanted === 'PC' || Number.isInteger(Math.hypot(high, near)))
  },
  few: 2,
  ask: (row, times, wanted) => {
    const [high, near, far, long] = UPRIGHT[row].map((edge) => edge * times)
    const isLong = wanted === 'PC'
    const right = isLong ? long : Math.hypot(high, near)
    return worked(
      [`三棱锥 P-ABC 中，PA ⊥ 平面 ABC，AB ⊥ BC，PA = ${high}，AB = ${near}，BC = ${far}。求 ${wanted} 的长。`],
      isLong ? [`√(${high}² + ${near}² + ${far}²)`, right, ''] : [`√(${high}² + ${near}²)`, right, ''],
      [['PA ⊥ 平面 ABC', isLong ? 'PA ⊥ AC，AC² = AB² + BC²。' : 'PA ⊥ AB，所以△PAB 是直角三角形。']],
      [
        [isLong ? high + near + far : high + near, '公式误用', '要用勾股定理，不能把长度相加。'],
        [
          isLong ? near + far : long,
          isLong ? '公式误用' : '审题错误',
          isLong ? '这是 AB 与 BC 的和，不是 PC。' : '这是 PC 的长。',
        ],
      ],
      [
        '由线面垂直求棱长。',
        '练习线面垂直的性质。',
        '- 线面垂直\n- 易错：找错直角三角形',
        '直线垂直于平面，就垂直于平面内的每一条直线。',
        '一条垂线带来许多直角，空间的长度就能一步一步地算。',
      ],
    )
  },
  // By co-ordinates: B in the origin.
  proves: (answer, row, times, wanted) => {
    const [high, near, far] = UPRIGHT[row].map((edge) => edge * times)
    const points: Record<string, number[]> = { P: [near, 0, high], B: [0, 0, 0], C: [0, far, 0] }
    const end = points[wanted[1]]
    return Math.abs(Math.hypot(...points.P.map((place, at) => place - end[at])) - worthOf(answer)) < 1e-9
  },
})

drawn({
  id: 'm11-space-perpendicular',
  topic: '空间向量及其坐标运算',
  figures: (dice, step) => {
    const one = () => dice.whole(step ? -5 : 1, [4, 5, 9][step])
    return [one(), one(), one(), one(), one()]
  },
  fit: (x, y, z, u, v) => x * y * z * u * v !== 0 && (x * u + y * v) % z === 0 && x * u + y * v !== 0,
  ask: (x, y, z, u, v) => {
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
  figures: (dice, step) => {
    const [a, b, c, long] = dice.pick(BOXES.slice(0, 2 + 2 * step))
    return [
      ...([a, b, c].map((edge) => edge * dice.pick([1, -1])) as [number, number, number]),
      long,
      dice.whole(-3, 4),
      dice.whole(-3, 4),
      dice.whole(-3, 4),
    ]
  },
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
  proves: (answer, a, b, c) => isSame(Math.hypot(a, b, c), worthOf(answer)),
})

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
  fit: (a, b) => a * b !== 0 && a !== b,
  few: 50,
  ask: (a, b, c, times, wanted) => {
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
    const [x, y, z] = [wanted === 'x' ? value : times * a, wanted === 'y' ? value : times * b, times * c]
    return isSame(b * z, c * y) && isSame(c * x, a * z) && isSame(a * y, b * x)
  },
})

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
  figures: (dice, step) => [
    dice.whole(step * 2, step * 2 + 1),
    dice.whole(step ? -6 : 0, 6),
    dice.whole(step ? -6 : 0, 6),
    dice.whole(step ? -6 : 1, 6),
  ],
  fit: (normal, x, y, z) => {
    const [a, b, c] = NORMALS[normal]
    return Math.abs(a * x + b * y + c * z) > 1
  },
  ask: (normal, x, y, z) => {
    const [a, b, c, length] = NORMALS[normal]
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
    const far = worthOf(answer) / length
    return [far, -far].some((t) => isSame(a * (x + t * a) + b * (y + t * b) + c * (z + t * c), 0)) && far > 0
  },
})

drawn({
  id: 'm11m-line-against-plane',
  topic: '空间向量的应用',
  figures: (dice, step) => {
    const [one, other] = [dice.whole(0, 1 + 2 * step), dice.whole(0, 1 + 2 * step)]
    return [one, other, dice.whole(0, 3), dice.whole(0, 2)]
  },
  fit: (one, other, signs, turn) => {
    const [a, n] = [BOXES[one], BOXES[other]]
    const dot =
      a[0] * n[turn] + a[1] * n[(turn + 1) % 3] * (signs % 2 ? -1 : 1) + a[2] * n[(turn + 2) % 3] * (signs > 1 ? -1 : 1)
    return dot !== 0 && Math.abs(dot) < a[3] * n[3]
  },
  few: 20,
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
    const angle = Math.acos((a[0] * n[0] + a[1] * n[1] + a[2] * n[2]) / Math.hypot(a[0], a[1], a[2]) / Math.hypot(...n))
    return Math.abs(Math.abs(Math.PI / 2 - angle) - Math.asin(worthOf(answer))) < 1e-6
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
  ask: (row, turn, unit, line) => {
    // In the box AB = a, AD = b, AA₁ = h; the face's diagonal is whole.
    const [a, h, long] = [TRIPLES[row][turn], TRIPLES[row][1 - turn], TRIPLES[row][2]].map((side) => side * unit)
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
    return isSame((a * 1 + h * 0) / Math.hypot(a, h), worthOf(answer))
  },
})
