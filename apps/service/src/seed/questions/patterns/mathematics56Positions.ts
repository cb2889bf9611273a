import { isSame, neat, numbersIn, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

const { drawn, listed } = patternsFor('数学', 'primary')

listed({
  id: 'm56-way-back',
  topic: '方向与距离',
  rows: `
    学校 | 书店 | 东偏北 30° | 西偏南 30° | 300
    公园 | 车站 | 西偏北 20° | 东偏南 20° | 800
    小华家 | 邮局 | 东偏南 40° | 西偏北 40° | 450
    体育馆 | 图书馆 | 西偏南 25° | 东偏北 25° | 600
    灯塔 | 渔船 | 北偏东 35° | 南偏西 35° | 5000
    码头 | 小岛 | 南偏东 50° | 北偏西 50° | 3000
    气象站 | 观测点 | 北偏西 15° | 南偏东 15° | 2000
    山脚 | 凉亭 | 南偏西 65° | 北偏东 65° | 700
    雷达站 | 轮船 | 北偏东 10° | 南偏西 10° | 9000
  `,
  ask: (from, to, way, back, metres) => {
    const flipped = back.replace(/\d+/, (angle) => `${90 - Number(angle)}`)
    return {
      content: `${to}在${from}的${way}方向 ${metres} 米处。${from}在${to}的什么方向、多远的地方？`,
      options: [`${back}方向 ${metres} 米处`, `${way}方向 ${metres} 米处`, `${flipped}方向 ${metres} 米处`],
      answer: `${back}方向 ${metres} 米处`,
      keys: [[`${from}在${to}的`, `现在要站在${to}看${from}，参照点变了。`]],
      analysis: `<p>参照点换了，方向正好相反，角度和距离不变，所以是<b>${back}方向 ${metres} 米处</b>。</p>`,
      slips: [
        [`${way}方向 ${metres} 米处`, '审题错误', `这是从${from}看${to}的方向，题目反过来问。`],
        [
          `${flipped}方向 ${metres} 米处`,
          '概念混淆',
          `偏的角度不变，还是 ${Number.parseInt(way.slice(3), 10)}°，不用从 90° 里减。`,
        ],
      ],
      layers: [
        `已知${to}在${from}的什么位置，反过来说${from}的位置。`,
        '练习改变参照点以后描述位置。',
        '- 方向的相对性\n- 易错：忘了换参照点',
        '两地互相看，方向相反，角度和距离相同：东对西，南对北。',
        `1. 原来的方向是${way}。\n2. 东西对换，南北对换。\n3. 得 **${back}**，距离不变。`,
        `沿着原路往回走，走的是同一条直线，只是面朝相反的方向。`,
      ],
    }
  },
})

drawn({
  id: 'm56t-how-far-on-the-map',
  topic: '方向与距离',
  figures: (dice, step) => [
    dice.whole(2, [6, 9, 12][step]) * 100,
    dice.whole(2, [6, 9, 12][step]) * 100,
    dice.pick(step ? ['线', '角'] : ['线']),
    dice.whole(2, 16) * 5,
  ],
  fit: (one, other) => one !== other,
  few: 20,
  ask: (one, other, kind, angle) => {
    if (kind === '角')
      return {
        content: [
          `小林先从家向北偏东 ${angle}° 方向走 ${one} 米到书店，再从书店向南偏西 ${angle}° 方向走 ${other} 米。他现在离家多少米？`,
        ],
        answer: Math.abs(one - other),
        ways: [`${Math.abs(one - other)}米`, `离家${Math.abs(one - other)}米`],
        keys: [[`南偏西 ${angle}°`, '它和去的方向正好相反，他往回走了。']],
        analysis: `<p>第二段正好往回走，${Math.max(one, other)} − ${Math.min(one, other)} = <b>${Math.abs(one - other)}</b>（米）。</p>`,
        slips: [
          [one + other, '审题错误', '两个方向相反，不是一直往前走。'],
          [other, '审题错误', '这是他离书店的距离。'],
        ],
        layers: [
          '走了两段相反的路，求离家多远。',
          '练习画路线图。',
          '- 路线图\n- 易错：把两段路直接相加',
          '北偏东和南偏西，角度相同时，方向正好相反。',
          `1. 画出第一段。\n2. 第二段沿原路往回。\n3. 离家 **${Math.abs(one - other)}** 米。`,
          '走过的路程和离开的距离不是一回事。',
        ],
      }
    return worked(
      [
        `按图上 1 厘米表示 100 米画路线图。小林从家向东走 ${one} 米，再向北走 ${other} 米到学校。图上的路线一共长多少厘米？`,
      ],
      [`(${one} + ${other}) ÷ 100`, (one + other) / 100, '厘米'],
      [['1 厘米表示 100 米', '看实际的路程里有几个 100 米。']],
      [
        [one + other, '审题错误', '这是实际走的米数。'],
        [Math.max(one, other) / 100, '步骤跳跃', '只画了一段。'],
      ],
      [
        '求路线图上的长度。',
        '练习按比例画路线。',
        '- 路线图\n- 易错：漏了一段',
        '图上的厘米数 = 实际的米数 ÷ 1 厘米表示的米数。',
        '路线图把很长的路画在纸上，方向不变，长度都缩小相同的倍数。',
      ],
    )
  },
  proves: (answer, one, other, kind) => {
    const value = worthOf(answer)
    return kind === '角' ? value === Math.max(one, other) - Math.min(one, other) : value * 100 - one === other
  },
})

drawn({
  id: 'm6m-walk-there-and-back',
  topic: '方向与距离',
  figures: (dice, step) => [
    dice.pick(['北偏东', '北偏西', '南偏东', '南偏西']),
    dice.whole(2, 17) * 5,
    dice.whole(2, [9, 15, 20][step]) * 100,
    dice.pick(['东偏北', '等']),
  ],
  fit: (_, angle) => angle !== 45,
  ask: (side, angle, far, kind) => {
    const [first, second] = [side.charAt(0), side.charAt(2)]
    const opposite: Record<string, string> = { 东: '西', 西: '东', 南: '北', 北: '南' }
    const isBack = kind === '等'
    const right = isBack ? `${opposite[first]}偏${opposite[second]} ${angle}°` : `${second}偏${first} ${90 - angle}°`
    const [wrong, other] = isBack
      ? [`${opposite[first]}偏${opposite[second]} ${90 - angle}°`, `${side} ${angle}°`]
      : [`${second}偏${first} ${angle}°`, `${opposite[second]}偏${first} ${90 - angle}°`]
    return {
      content: [
        isBack
          ? `小林从家出发，向${side} ${angle}° 方向走 ${far} 米到图书馆。原路回家时，他应向哪个方向走？`
          : `学校在小林家的${side} ${angle}° 方向 ${far} 米处。这个方向还可以怎样说？`,
      ],
      options: [right, wrong, other],
      answer: right,
      keys: [
        [
          `${side} ${angle}°`,
          isBack ? '回去的方向正好相反，角度不变。' : `从正${first}转 ${angle}°，离正${second}还有 ${90 - angle}°。`,
        ],
      ],
      analysis: isBack
        ? `<p>${first}和${opposite[first]}相反，${second}和${opposite[second]}相反，角度不变，所以是<b>${right}</b>。</p>`
        : `<p>${first}和${second}之间是 90°，90 − ${angle} = ${90 - angle}，所以是<b>${right}</b>。</p>`,
      slips: [
        [wrong, '计算错误', isBack ? '方向相反时，角度不变。' : '换了开始的方向，角度要用 90° 去减。'],
        [other, '概念混淆', isBack ? '这是去的方向。' : '说到了另一边。先画一个十字标出四个方向。'],
      ],
      layers: [
        isBack ? '由去的方向，说出回来的方向。' : '用另一种说法表示同一个方向。',
        '练习用角度描述方向。',
        '- 方向与角度\n- 易错：开始的方向弄错',
        '“北偏东 30°”是从正北开始，向东转 30°。',
        `1. 画出十字，标上东南西北。\n2. 标出${side} ${angle}°。\n3. 读出**${right}**。`,
        '方向是从一个地方看出去的，站的地方换了，方向也换了。',
      ],
    }
  },
  // Turns clockwise from the north.
  proves: (answer, side, angle, _, kind) => {
    const turnOf = (name: string) => {
      const [first, second, size] = [name.charAt(0), name.charAt(2), Number.parseInt(name.replace(/\D+/, ''), 10)]
      const place: Record<string, number> = { 北: 0, 东: 90, 南: 180, 西: 270 }
      const step = (place[second] - place[first] + 360) % 360 === 90 ? size : -size
      return (place[first] + step + 360) % 360
    }
    return turnOf(answer) === (turnOf(`${side} ${angle}°`) + (kind === '等' ? 180 : 0)) % 360
  },
})

drawn({
  id: 'm56-moved-pair',
  topic: '用数对表示位置',
  figures: (dice, step) => [
    dice.whole(3, 9),
    dice.whole(3, 9),
    dice.pick(['右', '左']),
    dice.whole(1, step ? 5 : 3),
    dice.pick(['上', '下']),
    step ? dice.whole(1, step === 2 ? 6 : 4) : 0,
  ],
  fit: (column, row, side, across, way, up) =>
    column !== row && (side === '右' || column > across) && (way === '上' || row > up) && across !== up,
  ask: (column, row, side, across, way, up) => {
    const [newColumn, newRow] = [column + (side === '右' ? across : -across), row + (way === '上' ? up : -up)]
    const pair = `(${newColumn}, ${newRow})`
    const moves = `向${side}平移 ${across} 格${up ? `，再向${way}平移 ${up} 格` : ''}`
    return {
      content: [
        `方格纸上，点 A 的位置用数对表示是 (${column}, ${row})。把它${moves}，得到点 B。用数对表示点 B 的位置。`,
        `棋盘上一枚棋子在 (${column}, ${row}) 处，第一个数表示列，第二个数表示行，列从左往右数，行从下往上数。把棋子${moves}，它到了哪里？用数对表示。`,
      ],
      answer: pair,
      ways: [`(${newColumn},${newRow})`, `（${newColumn}，${newRow}）`],
      keys: [[moves, '左右平移，列数变；上下平移，行数变。']],
      analysis: `<p>向${side}平移 ${across} 格，列数由 ${column} 变成 ${newColumn}；${up ? `向${way}平移 ${up} 格，行数由 ${row} 变成 ${newRow}` : `行数还是 ${row}`}。所以是 <b>${pair}</b>。</p>`,
      slips: [
        [`(${newRow}, ${newColumn})`, '概念混淆', '数对里先写列，再写行。'],
        [
          `(${column + (way === '上' ? up : -up)}, ${row + (side === '右' ? across : -across)})`,
          '概念混淆',
          '左右平移改变的是列数，不是行数。',
        ],
      ],
      layers: [
        '求一个点平移以后的数对。',
        '练习数对随位置变化的规律。',
        '- 数对先列后行\n- 易错：左右平移时改了行数',
        '向右列数增加，向左列数减少；向上行数增加，向下行数减少。',
        `1. 列数：${column} 变成 ${newColumn}。\n2. 行数：${up ? `${row} 变成 ${newRow}` : `还是 ${row}`}。\n3. 写成 **${pair}**。`,
        '左右移动时还在同一行，上下移动时还在同一列，所以每次只有一个数变。',
      ],
    }
  },
  proves: (answer, column, row, side, across, way, up) => {
    const [left, height] = numbersIn(answer)
    return (left - column) * (side === '右' ? 1 : -1) === across && (height - row) * (way === '上' ? 1 : -1) === up
  },
})

drawn({
  id: 'm56t-same-row-or-column',
  topic: '用数对表示位置',
  figures: (dice, step) => [
    dice.whole(1, [6, 8, 9][step]),
    dice.whole(1, [6, 8, 9][step]),
    dice.whole(1, 4),
    dice.whole(1, 4),
    dice.pick(['列', '行']),
  ],
  fit: (column, row, off, more) => column !== row && column + off !== row && row + more !== column && off !== more,
  ask: (column, row, off, more, wanted) => {
    const own = `(${column}, ${row})`
    const [inColumn, inRow, elsewhere] = [
      `(${column}, ${row + more})`,
      `(${column + off}, ${row})`,
      `(${row}, ${column})`,
    ]
    const [right, wrong] = wanted === '列' ? [inColumn, inRow] : [inRow, inColumn]
    return choiceRow('概念混淆', [
      `找出和一个座位同${wanted}的座位。`,
      '练习看懂数对。',
      '- 数对\n- 易错：列和行弄反',
      '数对先写列，再写行；第一个数相同是同列，第二个数相同是同行。',
      '两个数各管一个方向，缺了哪一个，位置都说不清。',
    ])(
      `小林的座位用数对表示是 ${own}，先写列，再写行。谁和他坐在同一${wanted}？选出那个人的座位。`,
      `同一${wanted}`,
      `同一${wanted}，数对的第${wanted === '列' ? '一' : '二'}个数相同。`,
      right,
      `${right} 和 ${own} 的第${wanted === '列' ? '一' : '二'}个数都是 ${wanted === '列' ? column : row}。`,
      wrong,
      `它和小林同${wanted === '列' ? '行' : '列'}。`,
      elsewhere,
      '两个数换了位置，就是另一个座位了。',
    )
  },
  proves: (answer, column, row, _, __, wanted) => {
    const [x, y] = numbersIn(answer)
    return wanted === '列' ? x === column : y === row
  },
})

drawn({
  id: 'm5m-fourth-corner',
  topic: '用数对表示位置',
  figures: (dice, step) => [
    dice.whole(1, [3, 5, 9][step]),
    dice.whole(1, [3, 5, 9][step]),
    dice.whole(2, [4, 6, 8][step]),
    dice.whole(2, [4, 6, 8][step]),
    dice.whole(0, 3),
  ],
  few: 60,
  fit: (x, y, wide, high) => x !== y && wide !== high && x + wide !== y + high && x !== y + high && y !== x + wide,
  ask: (x, y, wide, high, missing) => {
    const corners = [
      [x, y],
      [x + wide, y],
      [x + wide, y + high],
      [x, y + high],
    ]
    const nameOf = ([column, row]: number[]) => `(${column}, ${row})`
    const right = nameOf(corners[missing])
    const others = corners.filter((_, at) => at !== missing).map(nameOf)
    return {
      content: [
        `方格纸上，长方形的边都沿着格线。它的三个顶点用数对表示是 ${others.join('、')}。第四个顶点在哪里？`,
        `小军在方格纸上画了一个边沿着格线的长方形，已经标出三个顶点：${others.join('、')}。还差的顶点怎样用数对表示？`,
      ],
      answer: right,
      ways: [right.replace(' ', ''), `在${right}`],
      keys: [['三个顶点', '同一列的两个顶点，第一个数相同；同一行的，第二个数相同。']],
      analysis: `<p>它和一个顶点同列，和另一个顶点同行，所以是 <b>${right}</b>。</p>`,
      slips: [
        [nameOf(corners[missing].toReversed()), '概念混淆', '先写列，再写行。'],
        [nameOf(corners[(missing + 2) % 4]), '审题错误', '这个顶点已经标出来了。'],
      ],
      layers: [
        '由三个顶点，找长方形的第四个顶点。',
        '练习发现数对的规律。',
        '- 用数对表示位置\n- 易错：列和行写反',
        '数对的第一个数是列，第二个数是行。',
        `1. 找出只出现一次的列，是 ${corners[missing][0]}。\n2. 找出只出现一次的行，是 ${corners[missing][1]}。\n3. 写成 **${right}**。`,
        '长方形对边一样长，所以四个顶点只用到两列和两行，每一列、每一行都有两个顶点。',
      ],
    }
  },
  proves: (answer, x, y, wide, high, missing) => {
    const [column, row] = numbersIn(answer)
    // The middle of both diagonals is the same.
    const opposite = [
      [x + wide, y + high],
      [x, y + high],
      [x, y],
      [x + wide, y],
    ][missing]
    return column + opposite[0] === 2 * x + wide && row + opposite[1] === 2 * y + high
  },
})

drawn({
  id: 'm56-map-scale',
  topic: '比例尺与图形的放缩',
  figures: (dice, step) => [
    dice.whole(step ? 11 : 2, step ? 99 : 12) * (step ? 1 : 10),
    dice.pick(
      [
        [1, 2, 5, 10],
        [2, 3, 4, 5, 6],
        [15, 25, 35, 45],
      ][step],
    ),
    step === 2 ? dice.pick(['图上', '实际']) : '实际',
  ],
  fit: (tenths) => tenths % 10 > 0 || tenths % 100 > 0,
  few: 30,
  ask: (tenths, km, wanted) => {
    const onMap = tenths / 10
    const scale = `1∶${km * 100000}`
    const real = onMap * km
    const isReal = wanted === '实际'
    const right = isReal ? `${real} 千米` : `${onMap} 厘米`
    return {
      content: isReal
        ? [
            `在比例尺是 ${scale} 的地图上，量得两地的距离是 ${onMap} 厘米。两地的实际距离是多少千米？`,
            `一幅地图的比例尺是 ${scale}，图上一条公路长 ${onMap} 厘米。这条公路实际长多少千米？`,
          ]
        : [
            `两地相距 ${real} 千米。在比例尺是 ${scale} 的地图上，它们的距离是多少厘米？`,
            `一条铁路长 ${real} 千米。把它画在比例尺是 ${scale} 的地图上，要画多少厘米？`,
          ],
      answer: right,
      ways: [isReal ? real : onMap, right.replace(' ', '')],
      keys: [[scale, `图上 1 厘米表示实际 ${km * 100000} 厘米，也就是 ${km} 千米。`]],
      analysis: isReal
        ? `<p>图上 1 厘米表示 ${km} 千米，${onMap} × ${km} = ${real}，所以是 <b>${right}</b>。</p>`
        : `<p>图上 1 厘米表示 ${km} 千米，${real} ÷ ${km} = ${onMap}，所以是 <b>${right}</b>。</p>`,
      slips: [
        isReal && [`${real * 100} 千米`, '计算错误', '1 千米 = 100000 厘米，换算时少去掉了两个 0。'],
        isReal && [`${real * 10} 千米`, '计算错误', '1 千米 = 100000 厘米，换算时少去掉了一个 0。'],
        !isReal && [`${onMap * 10} 厘米`, '计算错误', `实际 ${km} 千米才画 1 厘米，再数一数 0 的个数。`],
        !isReal && [`${real * km} 厘米`, '概念混淆', `${km} 千米画 1 厘米，要用除法。`],
      ],
      layers: [
        isReal ? '由图上距离求实际距离。' : '由实际距离求图上距离。',
        '练习运用比例尺。',
        '- 比例尺\n- 易错：厘米和千米换算时数错 0',
        '比例尺 = 图上距离 ∶ 实际距离，两个距离的单位要相同。',
        `1. ${km * 100000} 厘米 = ${km} 千米。\n2. 图上 1 厘米表示 ${km} 千米。\n3. 得 **${right}**。`,
        '地图把所有的距离都缩小同样的倍数，所以图上的形状和实际一样。',
      ],
    }
  },
  proves: (answer, tenths, km, wanted) =>
    isSame(Number.parseFloat(answer) * 10, wanted === '实际' ? tenths * km : tenths),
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

drawn({
  id: 'm6m-enlarged-figure',
  topic: '比例尺与图形的放缩',
  figures: (dice, step) => [
    dice.whole(2, [5, 8, 12][step]),
    dice.whole(2, [5, 8, 12][step]),
    dice.whole(2, [3, 4, 5][step]),
    dice.pick(
      [
        ['边', '周长'],
        ['周长', '面积'],
        ['面积', '倍'],
      ][step],
    ),
  ],
  // Adding shall not lead to the new width.
  fit: (long, wide, times) => long > wide && times !== long && times !== wide && long + times !== wide * times,
  few: 10,
  ask: (long, wide, times, wanted) => {
    const [asked, sum, right, wrong, why] = {
      边: ['放大后的长是多少厘米？', `${long} × ${times}`, long * times, long + times, '放大是乘，不是加。'],
      周长: [
        '放大后的周长是多少厘米？',
        `(${long} + ${wide}) × 2 × ${times}`,
        2 * (long + wide) * times,
        2 * (long + wide) * times * times,
        '周长和边长放大相同的倍数。',
      ],
      面积: [
        '放大后的面积是多少平方厘米？',
        `${long} × ${times} × (${wide} × ${times})`,
        long * wide * times * times,
        long * wide * times,
        `长和宽都变成 ${times} 倍，面积就变成 ${times} × ${times} 倍。`,
      ],
      倍: ['放大后的面积是原来的多少倍？', `${times} × ${times}`, times * times, times, '长和宽都放大了，要乘两次。'],
    }[wanted] as [string, string, number, number, string]
    return worked(
      [`一个长方形长 ${long} 厘米，宽 ${wide} 厘米。按 ${times}∶1 把它放大，${asked}`],
      [sum, right, ''],
      [[`${times}∶1`, `每条边都变成原来的 ${times} 倍。`]],
      [
        [wrong, '概念混淆', why],
        // 2 + 2 is 2 × 2 as well.
        !(wanted === '倍' && times === 2) && [
          wanted === '倍'
            ? 2 * times
            : wanted === '边'
              ? wide * times
              : wanted === '周长'
                ? 2 * (long + wide)
                : long * wide,
          '审题错误',
          {
            边: '这是放大后的宽。',
            周长: '这是原来的周长。',
            面积: '这是原来的面积。',
            倍: '两个方向的倍数要相乘，不是相加。',
          }[wanted]!,
        ],
      ],
      [
        '按比放大一个长方形，求它的大小。',
        '练习放大图形，并比较面积的变化。',
        '- 图形的放大\n- 易错：面积也只乘一次',
        `按 ${times}∶1 放大，就是每条边都乘 ${times}，形状不变。`,
        '面积由两个方向决定，两个方向都放大了，所以要乘两次。',
      ],
    )
  },
  proves: (answer, long, wide, times, wanted) => {
    const [a, b] = [long * times, wide * times]
    return worthOf(answer) === { 边: a, 周长: a + a + b + b, 面积: a * b, 倍: (a * b) / (long * wide) }[wanted]
  },
})

drawn({
  id: 'm35s-quarter-of-a-clock',
  topic: '平移、旋转和轴对称',
  figures: (dice, step) => [
    dice.whole(1, 12),
    dice.pick(
      [
        [90, 180],
        [90, 180, 270],
        [30, 60, 120, 150, 270],
      ][step],
    ),
    dice.pick(['顺', '逆']),
  ],
  fit: (_, turn, way) => turn !== 180 || way === '顺',
  few: 30,
  ask: (start, turn, way) => {
    const hours = turn / 30
    const placeOf = (steps: number) => ((start + steps - 1 + 24) % 12) + 1
    const [right, back] = way === '顺' ? [placeOf(hours), placeOf(-hours)] : [placeOf(-hours), placeOf(hours)]
    return {
      content: [
        `转盘像钟面一样平均分成 12 格，标着 1 到 12。指针指着 ${start}，绕中心按${way}时针方向旋转 ${turn}°。现在指着几？`,
      ],
      answer: right,
      ways: [`指着${right}`, `是${right}`],
      keys: [[`旋转 ${turn}°`, `一圈 360°，每格 30°，${turn}° 是 ${hours} 格。`]],
      analysis: `<p>从 ${start} 起，${way}时针数 ${hours} 格，到 <b>${right}</b>。</p>`,
      slips: [
        turn === 180
          ? [start, '概念混淆', '转一整圈 360° 才回到原处。']
          : [back, '审题错误', `方向反了，题目说${way}时针。`],
        [way === '顺' ? placeOf(hours - 1) : placeOf(1 - hours), '计算错误', '从下一格开始数，原来的格子不算。'],
      ],
      layers: [
        '求旋转以后指针的位置。',
        '练习按方向和角度旋转。',
        '- 旋转\n- 易错：方向弄反',
        '说清旋转，要有中心、方向和角度；钟表指针走的方向是顺时针。',
        `1. ${turn}° 是 ${hours} 格。\n2. 按${way}时针数。\n3. 指着 **${right}**。`,
        '旋转时，物体上每一点到中心的距离都不变。',
      ],
    }
  },
  proves: (answer, start, turn, way) =>
    (Number(answer) * 30 - start * 30 + 720) % 360 === (way === '顺' ? turn : 360 - turn) % 360,
})

listed({
  id: 'm56-symmetry-axes',
  topic: '平移、旋转和轴对称',
  rows: `
    长方形（不是正方形） | 2 | 沿两组对边中点的连线对折，两边完全重合；沿对角线对折不重合。 | 4 | 沿对角线对折时两边不能重合，对角线不是对称轴。
    正方形 | 4 | 两条对边中点的连线和两条对角线，都是对称轴。 | 2 | 沿对角线对折也能完全重合，别漏掉。
    等边三角形 | 3 | 每个顶点和对边中点的连线都是对称轴。 | 1 | 三条边一样长，从每个顶点都能对折。
    等腰三角形（不是等边三角形） | 1 | 只有从顶角的顶点到底边中点的直线能使两边重合。 | 3 | 三条边都相等时才有 3 条。
    等腰梯形 | 1 | 只有上底和下底中点的连线能使两边重合。 | 2 | 上底和下底不一样长，横着对折不能重合。
    半圆形 | 1 | 只有垂直于直径、经过圆心的直线能使两边重合。 | 2 | 直径是它的一条边，沿着它没法把图形对折。
    正五边形 | 5 | 每个顶点和对边中点的连线都是对称轴。 | 10 | 一条对称轴连着一个顶点和对边的中点，不能算两次。
    菱形（不是正方形） | 2 | 两条对角线都是对称轴；对边中点的连线不是。 | 4 | 沿对边中点的连线对折，两边不重合。
    正六边形 | 6 | 相对顶点的连线有 3 条，对边中点的连线有 3 条。 | 3 | 除了相对顶点的连线，对边中点的连线也是对称轴。
  `,
  ask: (shape, count, reason, wrong, flaw) => ({
    content: `${shape}有几条对称轴？`,
    answer: count,
    ways: [`${count}条`, `有${count}条`],
    keys: [['对称轴', '想象沿一条直线对折，两边能不能完全重合。']],
    analysis: `<p>${reason}一共有 <b>${count}</b> 条。</p>`,
    slips: [
      [wrong, '概念混淆', flaw],
      ['0', '概念混淆', '它是轴对称图形，至少有一条对称轴。'],
    ],
    layers: [
      '数出一个图形的对称轴。',
      '练习用对折的方法找对称轴。',
      '- 轴对称图形\n- 易错：漏数，或者把不能重合的也算上',
      '沿一条直线对折，两边完全重合，这条直线就是对称轴。',
      `1. 画出图形，试着沿不同的直线对折。\n2. ${reason}\n3. 有 **${count}** 条。`,
      '把图形画在纸上剪下来，折一折就能检验。',
    ],
  }),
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
