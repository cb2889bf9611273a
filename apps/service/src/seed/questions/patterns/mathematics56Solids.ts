import { isSame, neat, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { worked } from '../worked.ts'

const { drawn } = patternsFor('数学', 'primary')

drawn({
  id: 'm56-risen-water',
  topic: '体积和容积',
  // The water rises by tenths of a centimetre in the end.
  figures: (dice, step) => [
    dice.whole(10, [16, 20, 25][step]),
    dice.whole(8, [12, 15, 18][step]),
    dice.whole([5, 5, 8][step], 15),
    step === 2 ? dice.whole(11, 49) : dice.whole(1, step ? 5 : 3) * 10,
  ],
  fit: (long, wide, deep, rise) =>
    long > wide && deep * 10 !== rise && (rise < 50 || deep < 12) && (long * wide * rise) % 10 === 0,
  ask: (long, wide, deep, rise) => {
    const [up, volume] = [rise / 10, (long * wide * rise) / 10]
    return {
      content: [
        `一个长方体玻璃缸从里面量长 ${long} 厘米、宽 ${wide} 厘米，水深 ${deep} 厘米。放进一块石头，石头完全没入水中，水面上升了 ${up} 厘米，没有水溢出。石头的体积是多少立方厘米？`,
        `从装着水的长方体水槽里取出一个完全没入水中的铁球，水面从 ${deep + up} 厘米降到 ${deep} 厘米。水槽从里面量长 ${long} 厘米、宽 ${wide} 厘米。铁球的体积是多少立方厘米？`,
      ],
      answer: volume,
      ways: [`${volume}立方厘米`, `${long}×${wide}×${up}=${volume}`],
      keys: [
        [`水面上升了 ${up} 厘米`, '上升的那一层水的体积，就是石头的体积。'],
        [`从 ${deep + up} 厘米降到 ${deep} 厘米`, '少掉的那一层的体积，就是铁球的体积。'],
      ],
      analysis: `<p>水面变化了 ${up} 厘米：${long} × ${wide} × ${up} = <b>${volume}</b>（立方厘米）。</p>`,
      slips: [
        [long * wide * deep, '审题错误', '这是水的体积，不是放进去的东西的体积。'],
        [long * wide * (deep + up), '步骤跳跃', '这是水和东西一共的体积，还要减去水的体积。'],
        rise !== 10 && [long * wide, '步骤跳跃', '这是底面积，还要乘水面变化的高度。'],
      ],
      layers: [
        '利用水面的变化，求不规则物体的体积。',
        '练习用排水的方法测量体积。',
        '- 不规则物体的体积\n- 易错：用了水深，没有用水面的变化',
        '物体的体积 = 容器的底面积 × 水面变化的高度。',
        `1. 水面变化了 ${up} 厘米。\n2. ${long} × ${wide} × ${up}。\n3. 得 **${volume}** 立方厘米。`,
        '东西占了水的地方，水只好往上升；升高的那部分正好和它一样大。',
      ],
    }
  },
  proves: (answer, long, wide, deep, rise) =>
    isSame((Number(answer) + long * wide * deep) / long / wide, deep + rise / 10),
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

drawn({
  id: 'm5m-litres-of-tank',
  topic: '体积和容积',
  figures: (dice, step) => [
    dice.whole(2, [6, 9, 12][step]) * 10,
    dice.whole(2, [5, 8, 9][step]) * 10,
    dice.whole(2, [5, 8, 9][step]) * (step ? 5 : 10),
    dice.pick(step ? ['升', '毫升'] : ['升']),
  ],
  fit: (long, wide, deep, unit) => long >= wide && (unit === '升' || long * wide * deep <= 15000),
  few: 30,
  ask: (long, wide, deep, unit) => {
    const room = long * wide * deep
    const right = unit === '升' ? room / 1000 : room
    return worked(
      [`一个长方体鱼缸，从里面量长 ${long} 厘米，宽 ${wide} 厘米。放入 ${deep} 厘米深的水，有多少${unit}水？`],
      [`${long} × ${wide} × ${deep}${unit === '升' ? ' ÷ 1000' : ''}`, right, unit],
      [[`多少${unit}`, unit === '升' ? '1000 立方厘米是 1 升。' : '1 立方厘米是 1 毫升。']],
      [
        [
          unit === '升' ? room : room / 1000,
          '概念混淆',
          unit === '升' ? '这是毫升数，1 升是 1000 毫升。' : '这是升数。',
        ],
        [room / 100, '计算错误', '立方厘米和升之间是 1000 倍。'],
      ],
      [
        '求鱼缸里有多少水。',
        '练习换算体积和容积单位。',
        '- 升和毫升\n- 易错：进率弄错',
        '1 升 = 1 立方分米 = 1000 立方厘米；1 毫升 = 1 立方厘米。',
        '水的形状和鱼缸里面一样，所以能用长方体的公式来算。',
      ],
    )
  },
  // By the cubes of a 分米.
  proves: (answer, long, wide, deep, unit) =>
    isSame(worthOf(answer) / (unit === '升' ? 1 : 1000), (long / 10) * (wide / 10) * (deep / 10)),
})

drawn({
  id: 'm56-open-tank',
  topic: '长方体和正方体',
  figures: (dice, step) => [
    dice.whole(4, [9, 12, 15][step]),
    dice.whole(2, [6, 9, 11][step]),
    dice.whole(2, [6, 9, 11][step]),
    ['容积', '棱长', '玻璃'][step],
  ],
  fit: (long, wide, high) => long > wide && long > high && wide !== high,
  few: 40,
  ask: (long, wide, high, wanted) => {
    const size = `长 ${long} 分米、宽 ${wide} 分米、高 ${high} 分米`
    const [volume, edges, surface] = [
      long * wide * high,
      4 * (long + wide + high),
      2 * (long * wide + long * high + wide * high),
    ]
    const glass = surface - long * wide
    const [right, unit, sum] = {
      容积: [volume, '立方分米', `${long} × ${wide} × ${high}`],
      棱长: [edges, '分米', `(${long} + ${wide} + ${high}) × 4`],
      玻璃: [glass, '平方分米', `${long} × ${wide} + (${long} × ${high} + ${wide} × ${high}) × 2`],
    }[wanted] as [number, string, string]
    return {
      content: {
        容积: [
          `一个长方体木箱从里面量${size}。它能装多少立方分米的东西？`,
          `一块长方体石料${size}。它的体积是多少立方分米？`,
        ],
        棱长: [
          `用铁丝做一个${size}的长方体框架，至少要多少分米铁丝？接头不计。`,
          `一个长方体灯笼架${size}，每条棱都用一根竹条。一共要多少分米竹条？`,
        ],
        玻璃: [
          `做一个${size}的长方体鱼缸，上面没有盖。至少要多少平方分米玻璃？`,
          `一个无盖的长方体纸盒${size}。做这个纸盒至少要多少平方分米纸板？`,
        ],
      }[wanted]!,
      answer: right,
      ways: [`${right}${unit}`, `${sum}=${right}`.replaceAll(' ', '')],
      keys: {
        容积: [[size, '体积 = 长 × 宽 × 高。']],
        棱长: [[size, '长、宽、高各有 4 条。']],
        玻璃: [
          ['没有盖', '只要 5 个面，上面不用算。'],
          ['无盖', '只要 5 个面，上面不用算。'],
        ],
      }[wanted] as [string, string][],
      analysis: `<p>${sum} = <b>${right}</b>（${unit}）。</p>`,
      slips: [
        wanted === '玻璃' && [surface, '审题错误', '上面没有盖，要少算一个面。'],
        wanted === '玻璃' && [
          long * wide + long * high + wide * high,
          '步骤跳跃',
          '前后、左右各有两个面，只算了一个。',
        ],
        wanted === '棱长' && [long + wide + high, '步骤跳跃', '长、宽、高各有 4 条，还要乘 4。'],
        wanted === '棱长' && [2 * (long + wide + high), '概念混淆', '长、宽、高各有 4 条，不是 2 条。'],
        wanted !== '容积' && [volume, '概念混淆', '这是体积，不是题目要的。'],
        wanted === '容积' && [surface, '概念混淆', '这是 6 个面的面积，不是体积。'],
        wanted === '容积' && [long + wide + high, '公式误用', '体积要用长、宽、高相乘，不是相加。'],
      ],
      layers: [
        { 容积: '求长方体的体积。', 棱长: '求长方体所有棱的总长。', 玻璃: '求无盖长方体 5 个面的面积。' }[wanted]!,
        '练习分清棱长、表面积和体积。',
        '- 长方体\n- 易错：分不清要求的是长度、面积还是体积',
        '框架看 12 条棱，外皮看面的面积，能装多少看体积。',
        `1. 想清楚要求的是什么。\n2. 列式：${sum}。\n3. 得 **${right}** ${unit}。`,
        '长度是一条线，面积是一层皮，体积是里面占的地方，所以单位也不同。',
      ],
    }
  },
  proves: (answer, long, wide, high, wanted) => {
    const sides = [long, wide, high]
    if (wanted === '容积') return Number(answer) / long / wide === high
    if (wanted === '棱长') return Number(answer) / 4 - long - wide === high
    // Five faces: one less than all six.
    const faces = sides.flatMap((side, at) => [side * sides[(at + 1) % 3], side * sides[(at + 1) % 3]])
    return Number(answer) + long * wide === faces.reduce((sum, face) => sum + face)
  },
})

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
  id: 'm5m-opposite-corner-cubes',
  topic: '长方体和正方体',
  figures: (dice, step) => [
    dice.whole(3, [8, 12, 20][step]),
    dice.whole(2, [7, 10, 15][step]),
    dice.whole(2, [6, 9, 12][step]),
    dice.pick([['体积'], ['体积', '表面'], ['表面']][step]),
  ],
  fit: (a, b, c) => a >= b && b >= c && a !== c,
  few: 60,
  ask: (a, b, c, wanted) => {
    const [room, skin] = [a * b * c, 2 * (a * b + b * c + a * c)]
    const isRoom = wanted === '体积'
    return worked(
      isRoom
        ? [
            `用棱长 1 厘米的小正方体搭一个长 ${a} 厘米、宽 ${b} 厘米、高 ${c} 厘米的实心长方体，要多少个？`,
            `仓库里，棱长 1 分米的正方体纸箱紧紧码成一堆：长 ${a} 分米，宽 ${b} 分米，高 ${c} 分米。一共有多少个纸箱？`,
          ]
        : [`一个长方体木箱，长 ${a} 分米，宽 ${b} 分米，高 ${c} 分米。给六个面都刷上漆，刷漆的面积是多少平方分米？`],
      isRoom ? [`${a} × ${b} × ${c}`, room, ''] : [`(${a} × ${b} + ${a} × ${c} + ${b} × ${c}) × 2`, skin, ''],
      [
        [
          isRoom ? `高 ${c}` : '六个面',
          isRoom ? '长乘宽是一层的大小，再乘层数。' : '相对的两个面一样大，三种面各有两个。',
        ],
      ],
      [
        [isRoom ? skin : room, '概念混淆', isRoom ? '这是六个面的面积的和。' : '这是体积。'],
        [isRoom ? a * b : skin / 2, '步骤跳跃', isRoom ? '这只是一层。' : '每种面有两个，还要乘 2。'],
      ],
      [
        isRoom ? '求长方体的体积。' : '求长方体的表面积。',
        '分清体积和表面积。',
        '- 体积与表面积\n- 易错：两个公式弄混',
        isRoom ? '长方体的体积 = 长 × 宽 × 高。' : '表面积 = (长 × 宽 + 长 × 高 + 宽 × 高) × 2。',
        '体积是里面占多大地方，表面积是外面有多大的面。',
      ],
    )
  },
  // Counts the little cubes, or their faces on the outside.
  proves: (answer, a, b, c, wanted) => {
    let count = 0
    for (let x = 0; x < a; x++)
      for (let y = 0; y < b; y++)
        for (let z = 0; z < c; z++)
          count +=
            wanted === '体积'
              ? 1
              : [x === 0, x === a - 1, y === 0, y === b - 1, z === 0, z === c - 1].filter(Boolean).length
    return worthOf(answer) === count
  },
})

drawn({
  id: 'm56-round-bodies',
  topic: '圆柱和圆锥',
  figures: (dice, step) => [
    dice.whole(1, [6, 9, 9][step]),
    dice.whole(2, [12, 15, 12][step]) * (step === 1 ? 3 : 1),
    ['圆柱', '圆锥', '侧面'][step],
  ],
  fit: (radius, high) => radius !== high && high !== 2 * radius && radius !== 2,
  few: 40,
  ask: (radius, high, kind) => {
    const cylinder = 3.14 * radius ** 2 * high
    const side = 2 * 3.14 * radius * high
    const [right, sum, unit] = {
      圆柱: [cylinder, `3.14 × ${radius}² × ${high}`, '立方厘米'],
      圆锥: [cylinder / 3, `3.14 × ${radius}² × ${high} ÷ 3`, '立方厘米'],
      侧面: [side, `2 × 3.14 × ${radius} × ${high}`, '平方厘米'],
    }[kind] as [number, string, string]
    const size = `底面半径 ${radius} 厘米，高 ${high} 厘米`
    return {
      content: {
        圆柱: [
          `一个圆柱形零件，${size}。它的体积是多少立方厘米？（π 取 3.14）`,
          `一个圆柱形杯子从里面量，${size}。它能装多少立方厘米的水？（π 取 3.14）`,
        ],
        圆锥: [
          `一个圆锥形铅锤，${size}。这个铅锤的体积是多少立方厘米？（π 取 3.14）`,
          `一个圆锥形零件，${size}。它的体积是多少立方厘米？（π 取 3.14）`,
        ],
        侧面: [
          `做一节圆柱形铁皮管，${size}，接头不计。至少要多少平方厘米铁皮？（π 取 3.14）`,
          `一个圆柱形茶叶罐，${size}。给它的侧面贴满一圈包装纸，接头不计，要多少平方厘米纸？（π 取 3.14）`,
        ],
      }[kind]!,
      answer: right,
      ways: [`${right}${unit}`, `约${right}`],
      keys: {
        圆柱: [[size, '体积 = 底面积 × 高。']],
        圆锥: [['圆锥形', '等底等高时，圆锥的体积是圆柱的 1/3。']],
        侧面: [
          ['铁皮管', '管子两头是空的，只要算侧面。'],
          ['侧面贴满一圈', '侧面展开是长方形，长是底面周长，宽是高。'],
        ],
      }[kind] as [string, string][],
      analysis: `<p>${sum} = <b>${right}</b>（${unit}）。</p>`,
      slips: [
        kind === '圆锥' && [cylinder, '公式误用', '这是等底等高的圆柱的体积，圆锥还要除以 3。'],
        kind !== '侧面' &&
          radius > 1 && [right / radius, '公式误用', '底面积是 3.14 × 半径 × 半径，这里少乘了一次半径。'],
        kind === '圆柱' && [side, '公式误用', '这是侧面积，不是体积。'],
        // With these it is what the other mistakes lead to.
        kind === '圆柱' && radius !== 3 && radius !== 6 && [cylinder / 3, '公式误用', '圆柱的体积不用除以 3。'],
        kind === '侧面' && [cylinder, '公式误用', '这是体积，不是侧面积。'],
        kind === '侧面' && [side + 2 * 3.14 * radius ** 2, '审题错误', '两个底面不用算。'],
      ],
      layers: [
        kind === '侧面' ? '求圆柱的侧面积。' : `求${kind}的体积。`,
        '练习圆柱和圆锥的公式。',
        `- 圆柱和圆锥\n- 易错：${kind === '圆锥' ? '忘了除以 3' : '侧面积和体积混淆'}`,
        {
          圆柱: '圆柱的体积 = 底面积 × 高。',
          圆锥: '圆锥的体积 = 底面积 × 高 ÷ 3。',
          侧面: '圆柱的侧面积 = 底面周长 × 高。',
        }[kind]!,
        `1. 想清楚要求的是${kind === '侧面' ? '侧面积' : '体积'}。\n2. 列式：${sum}。\n3. 得 **${right}** ${unit}。`,
        kind === '圆锥'
          ? '用等底等高的圆锥往圆柱里倒水，正好三次倒满。'
          : kind === '侧面'
            ? '把圆柱的侧面沿高剪开，就展成一个长方形。'
            : '底面一层一层往上叠，叠到多高，就用底面积乘多高。',
      ],
    }
  },
  proves: (answer, radius, high, kind) => {
    const layer = Number(answer) / high / radius / 3.14
    return isSame({ 圆柱: layer, 圆锥: layer * 3, 侧面: (layer * radius) / 2 }[kind]!, radius)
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
  id: 'm6m-cone-beside-cylinder',
  topic: '圆柱和圆锥',
  figures: (dice, step) => [
    dice.whole(2, [15, 30, 60][step]),
    dice.pick(
      [
        ['锥', '柱'],
        ['锥', '柱', '差'],
        ['差', '高'],
      ][step],
    ),
  ],
  few: 28,
  ask: (cone, kind) => {
    const cylinder = 3 * cone
    const [stem, sum, right, key, hint, wrong, why] = {
      锥: [
        `一个圆柱的体积是 ${cylinder} 立方厘米。和它等底等高的圆锥，体积是多少立方厘米？`,
        `${cylinder} ÷ 3`,
        cone,
        '等底等高',
        '圆锥的体积是圆柱的 1/3。',
        3 * cylinder,
        '圆锥比圆柱小。',
      ],
      柱: [
        `一个圆锥的体积是 ${cone} 立方厘米。和它等底等高的圆柱，体积是多少立方厘米？`,
        `${cone} × 3`,
        cylinder,
        '等底等高',
        '圆柱的体积是圆锥的 3 倍。',
        2 * cone,
        '圆柱是圆锥的 3 倍，不是 2 倍。',
      ],
      差: [
        `把一个圆柱削成等底等高的圆锥，削去了 ${2 * cone} 立方厘米。圆锥的体积是多少立方厘米？`,
        `${2 * cone} ÷ 2`,
        cone,
        '削去了',
        '削去的部分是圆柱的 2/3，是圆锥的 2 倍。',
        neat((2 * cone) / 3),
        '削去的不是整个圆柱，不能直接除以 3。',
      ],
      高: [
        `一个圆柱和一个圆锥，底面积和体积都相等。圆柱高 ${cone} 厘米，圆锥高多少厘米？`,
        `${cone} × 3`,
        cylinder,
        '底面积和体积都相等',
        '圆锥的体积还要乘 1/3，所以要更高。',
        neat(cone / 3),
        '圆锥上面尖，同样的体积要更高。',
      ],
    }[kind] as [string, string, number, string, string, number, string]
    return worked(
      [stem],
      [sum, right, ''],
      [[key, hint]],
      [
        [wrong, '公式误用', why],
        [
          kind === '锥' ? cylinder / 2 : kind === '差' ? 3 * cone : cone,
          '概念混淆',
          {
            锥: '圆锥是圆柱的 1/3，不是一半。',
            柱: '底和高相等，体积并不相等。',
            差: '这是圆柱的体积。',
            高: '底面积和高都相等时，体积就不相等了。',
          }[kind]!,
        ],
      ],
      [
        '利用圆柱和圆锥的关系求体积或高。',
        '练习运用三倍的关系。',
        '- 圆柱与圆锥\n- 易错：忘了 1/3',
        '等底等高时，圆锥的体积是圆柱的 1/3。',
        '用等底等高的圆锥装水倒进圆柱，正好倒 3 次。',
      ],
    )
  },
  // With a base of 6.
  proves: (answer, cone, kind) => {
    const value = worthOf(answer)
    const cylinderOf = (height: number) => 6 * height
    const coneOf = (height: number) => (6 * height) / 3
    if (kind === '锥') return isSame(coneOf((3 * cone) / 6), value)
    if (kind === '柱') return isSame(cylinderOf((3 * cone) / 6), value)
    if (kind === '差') return isSame(3 * value - value, 2 * cone)
    return isSame(cylinderOf(cone), coneOf(value))
  },
})

drawn({
  id: 'm35s-cubes-at-least',
  topic: '从不同方向看物体',
  figures: (dice, step) => [
    dice.whole(1, 3),
    dice.whole(1, 3),
    step ? dice.whole(1, 3) : 0,
    dice.pick(step ? [2, 3] : [2]),
    step === 2 ? dice.pick(['少', '多']) : '少',
  ],
  fit: (a, b, c) => a + b + c > 2,
  few: 7,
  ask: (a, b, c, rows, wanted) => {
    const stacks = c ? [a, b, c] : [a, b]
    const seen = stacks.reduce((sum, one) => sum + one, 0)
    const floor = stacks.length * rows
    // Each place of the floor holds one at least; each column once reaches its height.
    const least = floor + stacks.reduce((sum, one) => sum + one - 1, 0)
    const most = seen * rows
    const right = wanted === '少' ? least : most
    return {
      content: [
        `用同样大的小正方体搭成一个物体。从上面看是 ${rows} 行 ${stacks.length} 列的长方形，没有空格；从前面看，从左到右各列依次有 ${stacks.join('、')} 层。搭这个物体，最${wanted}要几个小正方体？`,
      ],
      answer: right,
      ways: [`${right}个`, `最${wanted}${right}个`],
      keys: [[`${rows} 行 ${stacks.length} 列`, `底层有 ${floor} 个，每个位置都不空。`]],
      analysis:
        wanted === '少'
          ? `<p>底层 ${floor} 个；每列只要有一摞达到要求的层数，再加 ${least - floor} 个，共 <b>${least}</b> 个。</p>`
          : `<p>每列的 ${rows} 摞都搭到最高，${seen} × ${rows} = <b>${most}</b> 个。</p>`,
      slips: [
        [wanted === '少' ? most : least, '审题错误', wanted === '少' ? '不用每一摞都搭到最高。' : '这是最少的个数。'],
        [seen, '推理不严谨', `从前面只看到 ${seen} 个面，后面的还没有算。`],
      ],
      layers: [
        '由两个方向的形状，求小正方体的个数。',
        '练习想象物体的样子。',
        '- 由形状图想物体\n- 易错：忘了被挡住的',
        '从上面看知道底层，从前面看知道每列的最高层数。',
        `1. 底层有 ${floor} 个。\n2. 看每列要多高。\n3. 最${wanted}要 **${right}** 个。`,
        '两个方向的形状定不下唯一的物体，所以个数有最少和最多。',
      ],
    }
  },
  // Tries all ways to build it.
  proves: (answer, a, b, c, rows, wanted) => {
    const countsOf = (high: number): number[] => {
      const found: number[] = []
      const build = (left: number, top: number, sum: number) => {
        if (!left) {
          if (top === high) found.push(sum)
          return
        }
        for (let one = 1; one <= high; one++) build(left - 1, Math.max(top, one), sum + one)
      }
      build(rows, 0, 0)
      return found
    }
    const pick = wanted === '少' ? Math.min : Math.max
    return Number(answer) === (c ? [a, b, c] : [a, b]).reduce((sum, high) => sum + pick(...countsOf(high)), 0)
  },
})

/** How many squares of some stacks are seen from a side. */
function seenFrom(side: string, figures: (number | string)[]): number {
  const heights = figures.slice(0, 6).map(Number)
  if (side === '上面') return heights.filter(Boolean).length
  if (side === '左面') return Math.max(...heights.slice(0, 3)) + Math.max(...heights.slice(3))
  return [0, 1, 2].reduce((sum, at) => sum + Math.max(heights[at], heights[at + 3]), 0)
}

drawn({
  id: 'm56-seen-cubes',
  topic: '从不同方向看物体',
  // How high the cubes stand at each place of the front row, then of the one behind it.
  figures: (dice, step) => [
    ...Array.from({ length: 3 }, () => dice.whole(1, step ? 4 : 5)),
    ...Array.from({ length: 3 }, () => (step === 2 ? dice.whole(1, 4) : 0)),
    dice.pick(step === 2 ? ['前面', '左面'] : ['前面', '上面', '左面']),
  ],
  fit: (...figures) => new Set(['前面', '上面', '左面'].map((side) => seenFrom(side, figures))).size === 3,
  few: 60,
  ask: (...figures) => {
    const side = figures[6] as string
    const [front, behind] = [figures.slice(0, 3), figures.slice(3, 6)]
    const right = seenFrom(side, figures)
    const isDeep = Number(behind[0]) > 0
    const told = isDeep
      ? `前后摆两排，每排从左到右有 3 摞。前排各摞的个数是 ${front.join('、')}，后排是 ${behind.join('、')}`
      : `从左到右摆成一排，共 3 摞，各摞的个数是 ${front.join('、')}`
    const reason = {
      前面: isDeep ? '从前面看，前后两摞挡在一起，每一列看到较高的那一摞' : '从前面看，每一摞的每个小正方体都看得见',
      上面: '从上面看，每一摞只看到最上面的一个面',
      左面: isDeep ? '从左面看，每一排只看到最高的那一摞' : '从左面看，只看到最高的那一摞的高度',
    }[side]
    return {
      content: [
        `用同样大的小正方体紧挨着叠放：${told}。从${side}看到的图形由几个小正方形组成？`,
        `桌上紧挨着叠着一些同样大的小正方体，${told}。画出从${side}看到的图形，要画几个小正方形？`,
      ],
      answer: right,
      ways: [`${right}个`, `是${right}`],
      keys: [[`从${side}看到`, `想象自己站在${side}，哪些面会重叠在一起。`]],
      analysis: `<p>${reason}，一共是 <b>${right}</b> 个。</p>`,
      slips: ['前面', '上面', '左面']
        .filter((other) => other !== side)
        .map((other) => [seenFrom(other, figures), '审题错误', `这是从${other}看到的个数。`]),
      layers: [
        `想象从${side}看到的图形。`,
        '练习从不同方向观察物体。',
        '- 观察物体\n- 易错：弄错观察的方向',
        '从一个方向看，前后重叠的面只看到一个。',
        `1. 想清楚站在哪一面。\n2. ${reason}。\n3. 得 **${right}** 个。`,
        '看到的是一个平面图形，所以物体的前后远近看不出来。',
      ],
    }
  },
  // Looks through each line of places, level by level.
  proves: (answer, ...figures) => {
    const [side, heights] = [figures[6], figures.slice(0, 6).map(Number)]
    const seen = new Set<string>()
    for (const [at, height] of heights.entries())
      for (let level = 0; level < height; level++)
        seen.add({ 前面: `${at % 3} ${level}`, 上面: `${at}`, 左面: `${at < 3} ${level}` }[side as '前面'])
    return Number(answer) === seen.size
  },
})
