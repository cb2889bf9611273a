// A third way to ask what the springs of years 5 and 6 teach.
import { fraction, gcd, isSame, neat, numbersIn, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

const { drawn } = patternsFor('数学', 'primary')

drawn({
  id: 'm56s-frame-of-wire',
  topic: '长方体和正方体',
  figures: (dice, step) => [
    dice.whole(5, [12, 18, 25][step]),
    dice.whole(4, [10, 15, 20][step]),
    dice.whole(2, [8, 12, 18][step]),
    ['长', dice.pick(['长', '高']), '高'][step],
  ],
  fit: (long, wide, high) => long > wide && wide > high,
  ask: (long, wide, high, kind) => {
    const [sum, all] = [long + wide + high, 4 * (long + wide + high)]
    const isAll = kind === '长'
    return worked(
      isAll
        ? [`用铁丝做一个长方体框架，长 ${long} 厘米，宽 ${wide} 厘米，高 ${high} 厘米。接头不计，要多少厘米铁丝？`]
        : [`用一根 ${all} 厘米长的铁丝，正好做成一个长方体框架。框架长 ${long} 厘米，宽 ${wide} 厘米，高是多少厘米？`],
      isAll ? [`(${long} + ${wide} + ${high}) × 4`, all, '厘米'] : [`${all} ÷ 4 − ${long} − ${wide}`, high, '厘米'],
      [['框架', '长方体有 12 条棱：4 条长、4 条宽、4 条高。']],
      [
        isAll
          ? [sum, '步骤跳跃', '长、宽、高各有 4 条。']
          : [all - long - wide, '步骤跳跃', '长、宽、高各有 4 条，先把铁丝的长除以 4。'],
        isAll
          ? [2 * (long + wide), '概念混淆', '这是一个面的周长。']
          : [sum, '审题错误', '这是长、宽、高的和，还要减去长和宽。'],
      ],
      [
        '求长方体框架的棱长。',
        '认识长方体的棱。',
        '- 长方体的棱\n- 易错：忘了每种棱有 4 条',
        '12 条棱的总长 = (长 + 宽 + 高) × 4。',
        '从一个顶点出发的三条棱，正好是长、宽、高，这样的一组一共有 4 组。',
      ],
    )
  },
  // Adds up the edges one by one.
  proves: (answer, long, wide, high, kind) => {
    const edges = [long, wide, high].flatMap((edge) => [edge, edge, edge, edge])
    return worthOf(answer) === (kind === '长' ? edges.reduce((sum, edge) => sum + edge, 0) : high)
  },
})

drawn({
  id: 'm56s-cubes-into-a-box',
  topic: '体积和容积',
  figures: (dice, step) => [
    dice.whole(6, [12, 20, 30][step]),
    dice.whole(4, [10, 16, 20][step]),
    dice.whole(3, [8, 12, 15][step]),
    dice.whole(2, [2, 3, 4][step]),
  ],
  // At least one side has something left over.
  fit: (long, wide, high, edge) =>
    long > wide &&
    high >= edge &&
    [long, wide, high].some((side) => side % edge > 0) &&
    Math.floor((long * wide * high) / edge ** 3) >
      Math.floor(long / edge) * Math.floor(wide / edge) * Math.floor(high / edge),
  few: 60,
  ask: (long, wide, high, edge) => {
    const [along, across, up] = [long, wide, high].map((side) => Math.floor(side / edge))
    const right = along * across * up
    return worked(
      [
        `一个长方体盒子，从里面量长 ${long} 厘米，宽 ${wide} 厘米，高 ${high} 厘米。把棱长 ${edge} 厘米的正方体积木整齐地放进去，不能露出盒子，最多放多少块？`,
      ],
      [`${along} × ${across} × ${up}`, right, '块'],
      [['整齐地放进去', `沿着长放 ${along} 块，沿着宽放 ${across} 块，可以放 ${up} 层。`]],
      [
        [
          Math.floor((long * wide * high) / edge ** 3),
          '推理不严谨',
          '不能直接用体积去除，剩下的空隙放不下整块的积木。',
        ],
        up > 1 && [along * across, '步骤跳跃', '这只是一层。'],
      ],
      [
        '求盒子里最多放几块积木。',
        '把体积的知识用到实际中。',
        '- 体积的应用\n- 易错：直接用大体积除以小体积',
        '分别看长、宽、高各能放几块，再相乘；有剩余就舍去。',
        '积木不能切开，所以空隙再多，也不能拼成一块。',
      ],
    )
  },
  // Puts them in one by one.
  proves: (answer, long, wide, high, edge) => {
    let count = 0
    for (let x = edge; x <= long; x += edge)
      for (let y = edge; y <= wide; y += edge) for (let z = edge; z <= high; z += edge) count++
    return Number.parseInt(answer, 10) === count
  },
})

const UNITS: Record<string, [small: string, many: number]> = {
  小时: ['分', 60],
  千克: ['克', 1000],
  米: ['厘米', 100],
  天: ['小时', 24],
}

drawn({
  id: 'm56s-part-of-a-unit',
  topic: '分数与除法',
  figures: (dice, step) => [
    dice.pick(Object.keys(UNITS).slice(0, step ? 4 : 3)),
    dice.whole(1, 19),
    dice.pick(
      [
        [5, 10],
        [4, 5, 6, 10],
        [2, 3, 4, 5, 8, 15],
      ][step],
    ),
  ],
  fit: (unit, count, by) => {
    const [, many] = UNITS[unit]
    const size = unit === '千克' ? 50 * count : count * by
    return size < many && gcd(size, many) > 1 && 2 * size !== many
  },
  few: 25,
  ask: (unit, count, by) => {
    const [small, many] = UNITS[unit]
    const size = unit === '千克' ? 50 * count : count * by
    const right = fraction(size, many)
    return {
      content: [`${size} ${small}是几分之几${unit}？写成最简分数。`],
      answer: right,
      ways: [`${right}${unit}`, `是${right}`],
      keys: [[`几分之几${unit}`, `1 ${unit} = ${many} ${small}，用 ${size} 除以 ${many}。`]],
      analysis: `<p>${size} ÷ ${many} = ${size}/${many} = <b>${right}</b>。</p>`,
      slips: [
        [fraction(many, size), '概念混淆', `${size} ${small}不到 1 ${unit}，结果应当小于 1。`],
        [fraction(size, many === 100 ? 1000 : 100), '概念混淆', `1 ${unit}是 ${many} ${small}。`],
      ],
      layers: [
        '把小单位的数写成大单位的分数。',
        '练习用分数表示除法的商。',
        '- 分数与除法\n- 易错：记错进率',
        '低级单位的数 ÷ 进率 = 高级单位的数，除不尽也能用分数表示。',
        `1. 1 ${unit} = ${many} ${small}。\n2. ${size} ÷ ${many} = ${size}/${many}。\n3. 约分：**${right}**。`,
        '同样多的东西，换一个单位，数就跟着变。',
      ],
    }
  },
  proves: (answer, unit, count, by) => {
    const whole = { 小时: 60, 千克: 1000, 米: 100, 天: 24 }[unit]!
    return isSame(worthOf(answer) * whole, unit === '千克' ? 50 * count : count * by)
  },
})

drawn({
  id: 'm56s-largest-of-mixed',
  topic: '小数与分数的互化',
  figures: (dice, step) => [
    dice.whole(1, 19),
    dice.pick(
      [
        [4, 5],
        [4, 5, 8, 20],
        [8, 20, 25, 40],
      ][step],
    ),
    dice.whole(1, 9),
    dice.pick(
      [
        [2, 5, 10],
        [4, 5, 10],
        [5, 20, 25],
      ][step],
    ),
    dice.whole(11, 98),
    dice.pick(['大', '小']),
  ],
  fit: (a, b, c, d, hundredths) => {
    const worths = [a / b, c / d, hundredths / 100]
    const [low, middle, high] = worths.toSorted((one, other) => one - other)
    return (
      a < b &&
      c < d &&
      b !== d &&
      gcd(a, b) === 1 &&
      gcd(c, d) === 1 &&
      hundredths % 10 > 0 &&
      middle - low > 0.004 &&
      high - middle > 0.004 &&
      high - low < 0.3
    )
  },
  ask: (a, b, c, d, hundredths, kind) => {
    const parts = [
      [`${a}/${b}`, neat(a / b)],
      [`${c}/${d}`, neat(c / d)],
      [`${hundredths / 100}`, hundredths / 100],
    ] as const
    const [first, second, third] = parts.toSorted((one, other) =>
      kind === '大' ? other[1] - one[1] : one[1] - other[1],
    )
    const isLess = kind === '大' ? '小' : '大'
    const list = parts.map(([text]) => text).join('、')
    const write = ([text, worth]: readonly [string, number]) =>
      text === `${worth}` ? `${text} 不用变` : `${text} = ${worth}`
    return choiceRow('计算错误', [
      '比较分数和小数的大小。',
      '练习把分数化成小数。',
      '- 小数与分数的互化\n- 易错：只看分子或分母的大小',
      '用分子除以分母，把分数化成小数，再比较。',
      '写成同一种样子，大小就清楚了。',
    ])(
      `${list} 这三个数中，最${kind}的是哪一个？`,
      `最${kind}的`,
      '把两个分数都化成小数。',
      first[0],
      `${parts.map(write).join('，')}。`,
      second[0],
      `${write(second)}，它比 ${first[1]} ${isLess}。`,
      third[0],
      `${write(third)}，它比 ${first[1]} ${isLess}。`,
    )
  },
  proves: (answer, a, b, c, d, hundredths, kind) => {
    // All over one denominator.
    const tops = [a * d * 100, c * b * 100, hundredths * b * d]
    const wanted = kind === '大' ? Math.max(...tops) : Math.min(...tops)
    return isSame(worthOf(answer) * b * d * 100, wanted)
  },
})

drawn({
  id: 'm56s-turned-again-and-again',
  topic: '平移、旋转和轴对称',
  figures: (dice, step) => [
    dice.whole(1, 3),
    dice.whole(1, 3),
    step === 2 ? dice.whole(1, 3) : 0,
    step ? dice.pick(['顺', '逆']) : '顺',
    dice.pick(['一个三角形', '一个箭头', '一个字母 F ', '一面小旗', '一个字母 P ', '一只风筝']),
  ],
  fit: (one, other, third, way) => {
    const all = one + (way === '顺' ? other : -other) + third
    return all > 0 && all % 4 !== 0
  },
  few: 30,
  ask: (one, other, third, way, thing) => {
    const all = one + (way === '顺' ? other : -other) + third
    const left = all % 4
    const [wrong, last] = [1, 2, 3].filter((quarter) => quarter !== left)
    const write = (quarters: number) => `顺时针旋转 ${90 * quarters}°`
    const flaw = (quarters: number) => `再转一转看：${write(quarters)} 以后，位置不一样。`
    return choiceRow('计算错误', [
      '把几次旋转合成一次。',
      '练习旋转的方向和角度。',
      '- 旋转\n- 易错：方向不同时也把角度相加',
      '绕同一点旋转：方向相同，角度相加；方向相反，角度相减；转满 360° 就回到原处。',
      '图形只记得最后转到了哪里，不记得分几次转。',
    ])(
      `${thing}绕点 O 先顺时针旋转 ${90 * one}°，再${way}时针旋转 ${90 * other}°${third ? `，最后又顺时针旋转 ${90 * third}°` : ''}。只转一次，怎样转能到同样的位置？`,
      '只转一次',
      '方向相同的角度相加，方向相反的相减。',
      write(left),
      `${90 * one} ${way === '顺' ? '+' : '−'} ${90 * other}${third ? ` + ${90 * third}` : ''} = ${90 * all}${all > 4 ? `，减去整圈的 ${360 * Math.floor(all / 4)}，是 ${90 * left}` : ''}。`,
      write(wrong),
      flaw(wrong),
      write(last),
      flaw(last),
    )
  },
  // Turns a point, quarter by quarter.
  proves: (answer, one, other, third, way) => {
    const turn = (quarters: number, [x, y]: number[]): number[] =>
      quarters === 0 ? [x, y] : quarters > 0 ? turn(quarters - 1, [y, -x]) : turn(quarters + 1, [-y, x])
    const end = turn(third, turn(way === '顺' ? other : -other, turn(one, [3, 1])))
    return `${turn(numbersIn(answer)[0] / 90, [3, 1])}` === `${end}`
  },
})

drawn({
  id: 'm56s-second-is-longer',
  topic: '分数加减法',
  figures: (dice, step) => [
    dice.whole(1, 7),
    dice.pick(
      [
        [4, 6, 8],
        [5, 6, 8, 9],
        [6, 8, 9, 12],
      ][step],
    ),
    dice.whole(1, 4),
    dice.pick(
      [
        [2, 3, 4],
        [3, 4, 5, 10],
        [4, 5, 8, 9],
      ][step],
    ),
    ['一', dice.pick(['一', '共']), '共'][step],
    dice.pick(['多', '少']),
  ],
  fit: (a, b, c, d, _kind, way) =>
    a < b && c < d && b !== d && gcd(a, b) === 1 && gcd(c, d) === 1 && (way === '多' || a / b > c / d),
  few: 40,
  ask: (a, b, c, d, kind, way) => {
    const sign = way === '多' ? 1 : -1
    const second = a * d + sign * c * b
    const isBoth = kind === '共'
    const right = fraction(isBoth ? second + a * d : second, b * d)
    return worked(
      [
        `果汁店上午用了 ${a}/${b} 箱橙子，下午比上午${way}用了 ${c}/${d} 箱。${isBoth ? '一天一共' : '下午'}用了多少箱？`,
      ],
      [`${isBoth ? `${a}/${b} + ` : ''}${a}/${b} ${way === '多' ? '+' : '−'} ${c}/${d}`, right, '箱'],
      [[`${way}用了`, `下午用的 = 上午用的${way === '多' ? '加上' : '减去'} ${c}/${d} 箱。先通分。`]],
      [
        isBoth && [fraction(second, b * d), '步骤跳跃', '这只是下午用的，还要加上上午用的。'],
        isBoth && [fraction(2 * a, b), '审题错误', '下午和上午用的不一样多。'],
        !isBoth && right !== fraction(c, d) && [fraction(c, d), '审题错误', `这是下午比上午${way}用的，不是下午用的。`],
        !isBoth &&
          way === '多' && [fraction(a + c, b + d), '概念混淆', '分母不同，要先通分，不能把分子和分母分别相加。'],
        !isBoth && way === '少' && [fraction(a * d + c * b, b * d), '审题错误', '下午比上午少，要用减法。'],
      ],
      [
        '用分数加减法解决问题。',
        '练习异分母分数加减法。',
        '- 分数加减法\n- 易错：把相差的数当成下午用的数',
        '先通分，再把分子相加减，分母不变。',
        '单位一样，才能相加减；通分就是让每份一样大。',
      ],
    )
  },
  proves: (answer, a, b, c, d, kind, way) => {
    const second = a / b + (way === '多' ? c / d : -c / d)
    return isSame(worthOf(answer), kind === '共' ? second + a / b : second)
  },
})

drawn({
  id: 'm56s-up-from-the-cellar',
  topic: '具有相反意义的量',
  figures: (dice, step) => [dice.whole(1, 3), dice.whole(2, [9, 18, 30][step]), dice.pick(['车', '家'])],
  fit: (below, above) => below !== above,
  few: 20,
  ask: (below, above, way) =>
    worked(
      [
        way === '车'
          ? `一座大楼的地上 1 层下面就是地下 1 层，地下的楼层用负数表示。小明从 ${above} 层乘电梯到 −${below} 层取车，电梯下降了多少层？`
          : `一座大楼的地上 1 层下面就是地下 1 层，地下的楼层用负数表示。小明停好车，从 −${below} 层乘电梯回 ${above} 层的家，电梯上升了多少层？`,
      ],
      [`${above} + ${below} − 1`, above + below - 1, '层'],
      [['就是地下 1 层', `没有 0 层。${above} 层和 1 层相差 ${above - 1} 层，1 层和 −${below} 层相差 ${below} 层。`]],
      [
        [above + below, '推理不严谨', '楼层里没有 0 层，要少算一层。'],
        [Math.abs(above - below), '概念混淆', '一个在地上，一个在地下，不能直接相减。'],
      ],
      [
        '求电梯经过了几层。',
        '用正数和负数表示楼层。',
        '- 负数的应用\n- 易错：把 0 也算作一层',
        '正数和负数表示相反的方向；楼层没有 0 层，这和温度计不同。',
        '数学的方法要配合实际情况，用之前先想一想有没有 0。',
      ],
    ),
  // Goes from floor to floor.
  proves: (answer, below, above) => {
    let floor = above
    let count = 0
    for (; floor !== -below; count++) floor = floor === 1 ? -1 : floor - 1
    return worthOf(answer) === count
  },
})

drawn({
  id: 'm56s-sawn-into-pieces',
  topic: '圆柱和圆锥',
  figures: (dice, step) => {
    const kind = ['面', dice.pick(['面', '体']), '体'][step]
    return [
      dice.whole(2, [3, 5, 6][step]),
      kind === '面' ? dice.whole(10, 60) : dice.whole(2, 12),
      kind === '面' ? 0 : dice.whole(5, 30),
      kind,
    ]
  },
  ask: (pieces, base, length, kind) => {
    const more = 2 * (pieces - 1) * base
    const isArea = kind === '面'
    return worked(
      isArea
        ? [`一根圆柱形木料，底面积是 ${base} 平方厘米。把它横着锯成 ${pieces} 段小圆柱，表面积一共增加多少平方厘米？`]
        : [
            `一根圆柱形木料长 ${length} 分米，横着锯成 ${pieces} 段小圆柱后，表面积一共增加了 ${more} 平方分米。原来这根木料的体积是多少立方分米？`,
          ],
      isArea
        ? [`${base} × 2 × (${pieces} − 1)`, more, '平方厘米']
        : [`${more} ÷ ${2 * (pieces - 1)} × ${length}`, base * length, '立方分米'],
      [[`锯成 ${pieces} 段`, `要锯 ${pieces - 1} 次，每锯一次多出 2 个底面。`]],
      [
        isArea
          ? [2 * pieces * base, '推理不严谨', `锯成 ${pieces} 段只要锯 ${pieces - 1} 次。`]
          : [more * length, '步骤跳跃', `${more} 平方分米是 ${2 * (pieces - 1)} 个底面的面积。`],
        isArea
          ? [(pieces - 1) * base, '概念混淆', '每锯一次，两边各多出一个面。']
          : pieces > 2 && [2 * base * length, '概念混淆', '每锯一次，两边各多出一个面。'],
      ],
      [
        '由锯开的段数求面积或体积。',
        '认识圆柱的底面。',
        '- 圆柱的表面积\n- 易错：段数和锯的次数弄混',
        '锯的次数 = 段数 − 1；每锯一次，增加两个底面。',
        '锯开以后，体积没有变，表面积却变大了。',
      ],
    )
  },
  // All pieces with both their ends, less the two ends that were there.
  proves: (answer, pieces, base, length, kind) =>
    worthOf(answer) === (kind === '面' ? pieces * 2 * base - 2 * base : base * length),
})

drawn({
  id: 'm56s-shadows-at-noon',
  topic: '成正比的量',
  figures: (dice, step) => [
    dice.whole(2, [4, 6, 8][step]) / 2,
    dice.pick([0.4, 0.5, 0.6, 0.8, 1.2, 1.5]),
    dice.whole(3, [12, 20, 30][step]),
    ['影', dice.pick(['影', '高']), '高'][step],
  ],
  fit: (pole, _times, tall) => tall > pole * 1.5,
  ask: (pole, times, tall, kind) => {
    const [short, long] = [neat(pole * times), neat(tall * times)]
    const isShadow = kind === '影'
    return worked(
      [
        `同一时间、同一地点，物体的高度和影子的长度成正比。一根 ${pole} 米高的竹竿，影子长 ${short} 米。${isShadow ? `旁边一棵树高 ${tall} 米，它的影子长多少米？` : `旁边一棵树的影子长 ${long} 米，这棵树高多少米？`}`,
      ],
      isShadow ? [`${short} ÷ ${pole} × ${tall}`, long, '米'] : [`${pole} ÷ ${short} × ${long}`, tall, '米'],
      [['成正比', `影子的长度 ÷ 高度 = ${short} ÷ ${pole} = ${times}，这个比值不变。`]],
      [
        [
          isShadow ? neat(tall + short - pole) : neat(long + pole - short),
          '概念混淆',
          '成正比是比值相等，不是差相等。',
        ],
        [
          isShadow ? Number((tall / times).toFixed(2)) : neat(long * times),
          '公式误用',
          '比值用反了，看清哪个是高度，哪个是影子。',
        ],
      ],
      [
        '由影子和高度的比求长度。',
        '用正比例解决问题。',
        '- 正比例\n- 易错：把比值用反',
        '两种成正比的量，相对应的两个数的比值不变。',
        '不用爬树，量一量影子就能知道树有多高。',
      ],
    )
  },
  proves: (answer, pole, times, tall, kind) => {
    const found = worthOf(answer)
    const [height, shadow] = kind === '影' ? [tall, found] : [found, neat(tall * times)]
    return isSame(pole * shadow, height * neat(pole * times))
  },
})

drawn({
  id: 'm56s-drawn-larger-than-life',
  topic: '比例尺与图形的放缩',
  figures: (dice, step) => [
    dice.whole(2, [9, 12, 15][step]),
    dice.pick(
      [
        [2, 5, 10],
        [4, 5, 8, 10, 20],
        [4, 8, 20, 25, 40],
      ][step],
    ),
    ['图', dice.pick(['图', '实']), '实'][step],
  ],
  fit: (size, times) => size * times < 400 && size * times > 15,
  few: 15,
  ask: (size, times, kind) => {
    const drawnSize = neat((size * times) / 10)
    const isDrawn = kind === '图'
    return worked(
      [
        isDrawn
          ? `一个手表零件长 ${size} 毫米，画在比例尺是 ${times}∶1 的图纸上，应画多少厘米？`
          : `在比例尺是 ${times}∶1 的图纸上，一个手表零件长 ${drawnSize} 厘米。这个零件实际长多少毫米？`,
      ],
      isDrawn ? [`${size} × ${times} ÷ 10`, drawnSize, '厘米'] : [`${drawnSize} × 10 ÷ ${times}`, size, '毫米'],
      [[`${times}∶1`, `图上的长度是实际长度的 ${times} 倍。`]],
      [
        isDrawn
          ? [size * times, '审题错误', '题目要的单位是厘米，10 毫米是 1 厘米。']
          : [neat(drawnSize * 10 * times), '概念混淆', '这张图是放大的，实际的零件更小。'],
        isDrawn
          ? [neat(size / times / 10), '概念混淆', '前项大于后项，图是放大的。']
          : [neat(size / 10), '审题错误', '题目要的单位是毫米，1 厘米是 10 毫米。'],
      ],
      [
        '用放大的比例尺计算。',
        '理解比例尺的意思。',
        '- 比例尺\n- 易错：以为图总比实物小',
        '比例尺 = 图上距离∶实际距离；前项大于后项，就是放大。',
        '地图把大的画小，零件图把小的画大，都是为了看得清楚。',
      ],
    )
  },
  proves: (answer, size, times, kind) =>
    kind === '图' ? isSame((worthOf(answer) * 10) / size, times) : isSame((size * times) / worthOf(answer), times),
})
