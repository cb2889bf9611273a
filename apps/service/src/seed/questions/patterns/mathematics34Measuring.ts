import { amountOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'

const { drawn, listed } = patternsFor('数学', 'primary')

drawn({
  id: 'm34-kilometres',
  topic: '长度单位和面积单位',
  since: ['三年级下', '四年级上', '四年级上'],
  figures: (dice, step) => [
    dice.whole(1, [9, 30, 60][step]),
    dice.whole([1, 10, 5][step], [9, 99, 99][step]) * (step === 2 ? 1 : [100, 10][step]),
  ],
  few: 80,
  ask: (km, m) => {
    const all = km * 1000 + m
    return {
      content: [
        `${km} 千米 ${m} 米 = （　）米`,
        `从家到公园有 ${km} 千米 ${m} 米，也就是多少米？`,
        `爷爷骑车走了 ${km} 千米，又走路走了 ${m} 米。他一共走了多少米？`,
      ],
      answer: all,
      ways: [`${all}米`, `${km * 1000}+${m}=${all}`],
      keys: [[`${km} 千米`, '1 千米等于 1000 米。']],
      analysis: `<p>${km} 千米 = ${km * 1000} 米，${km * 1000} + ${m} = <b>${all}</b>（米）。</p>`,
      slips: [
        [
          km * 100 + m,
          '知识迁移错误',
          // The same as both numbers written in a row.
          m > 9 && m < 100 ? `${km} 千米就有 ${km * 1000} 米，得数应该比它大。` : '1 千米是 1000 米，不是 100 米。',
        ],
        m < 10 && [`${km}${m}`, '概念混淆', '不能把两个数直接连起来写，百位和十位上要用 0 占位。'],
        [km + m, '概念混淆', '单位不同，不能直接相加。'],
      ],
      layers: [
        '把千米和米合成米。',
        '练习长度单位的换算。',
        '- 1 千米 = 1000 米\n- 易错：少写一个 0',
        '先把千米换成米，单位相同了再相加。',
        `1. ${km} 千米 = ${km * 1000} 米。\n2. 再加 ${m} 米。\n3. 得 **${all}** 米。`,
        '操场跑道一圈常是 400 米，走两圈半就是 1 千米。',
      ],
    }
  },
  proves: (answer, km, m) => amountOf(`${Number(answer) - m}米`, '千米') === km,
})

drawn({
  id: 'm34-area-units',
  topic: '长度单位和面积单位',
  figures: (dice, step) => [
    dice.whole(2, [30, 99, 99][step]),
    dice.pick(['平方米 平方分米', '平方分米 平方厘米']),
    step === 2 ? 'back' : 'on',
  ],
  few: 50,
  ask: (count, units, way) => {
    const [big, small] = units.split(' ')
    const isBack = way === 'back'
    const [given, from, to, wanted] = isBack ? [count * 100, small, big, count] : [count, big, small, count * 100]
    return {
      content: [
        `${given} ${from} = （　）${to}`,
        `${big === '平方米' ? '一块地毯' : '一张彩纸'}的面积是 ${given} ${from}，合多少${to}？`,
      ],
      answer: wanted,
      ways: [`${wanted}${to}`, `是${wanted}`],
      keys: [[`${given} ${from}`, `1 ${big} = 100 ${small}。`]],
      analysis: `<p>1 ${big} = 100 ${small}，${given} ${isBack ? '÷' : '×'} 100 = <b>${wanted}</b>（${to}）。</p>`,
      slips: [
        [isBack ? given / 10 : given * 10, '知识迁移错误', '长度单位之间才是 10 倍，相邻的面积单位之间是 100 倍。'],
        [
          isBack ? given * 100 : given / 100,
          '概念混淆',
          `换成${isBack ? '大' : '小'}的单位，数应该变${isBack ? '小' : '大'}。`,
        ],
      ],
      layers: [
        `把${from}换成${to}。`,
        '练习面积单位的换算。',
        '- 相邻面积单位是 100 倍\n- 易错：当成 10 倍',
        '1 平方米 = 100 平方分米，1 平方分米 = 100 平方厘米。',
        `1. 1 ${big} = 100 ${small}。\n2. ${given} ${isBack ? '÷' : '×'} 100。\n3. 得 **${wanted}** ${to}。`,
        '边长 1 米的正方形，每条边能排 10 个 1 分米，一共 10 排，所以是 100 个小方格。',
      ],
    }
  },
  proves: (answer, count, units, way) => {
    const [big, small] = units.split(' ')
    const [from, to] = way === 'back' ? [small, big] : [big, small]
    return amountOf(`${answer}${to}`, from) === (way === 'back' ? count * 100 : count)
  },
})

listed({
  id: 'm34-sensible-units',
  topic: '长度单位和面积单位',
  rows: `
    一枚一元硬币的厚度 | 2 毫米 | 2 厘米 | 2 厘米比手指头还厚，钱包里放不下几枚。 | 2 分米 | 2 分米有一支铅笔那么长。
    一本数学书封面的面积 | 5 平方分米 | 5 平方厘米 | 5 平方厘米只有几个手指甲大。 | 5 平方米 | 5 平方米是一小间屋子的地面。
    一间教室地面的面积 | 56 平方米 | 56 平方分米 | 56 平方分米只有两张课桌面那么大。 | 56 平方厘米 | 56 平方厘米还没有手掌大。
    马拉松比赛的路程 | 42 千米 | 42 米 | 42 米几秒就跑完了。 | 42 分米 | 42 分米只要走几步。
    一张邮票的面积 | 9 平方厘米 | 9 平方分米 | 9 平方分米比一本书的封面还大。 | 9 平方米 | 9 平方米是一间小卧室的地面。
    一根黄瓜的长 | 2 分米 | 2 毫米 | 2 毫米只有一枚硬币那么厚。 | 2 米 | 2 米比大人还高。
    一张单人床床面的面积 | 2 平方米 | 2 平方分米 | 2 平方分米只有手帕那么大，躺不下人。 | 2 平方厘米 | 2 平方厘米只有手指甲那么大。
    汽车在高速公路上 1 小时行的路 | 90 千米 | 90 米 | 90 米走路也只要一两分钟。 | 900 千米 | 1 小时行 900 千米的是飞机。
    一粒米的长 | 6 毫米 | 6 厘米 | 6 厘米和一根手指差不多长。 | 6 分米 | 6 分米快到课桌那么高了。
    一个手指甲的面积 | 1 平方厘米 | 1 平方分米 | 1 平方分米差不多有手掌那么大。 | 1 平方米 | 1 平方米的方砖上能站好几个人。
    一张课桌桌面的面积 | 24 平方分米 | 24 平方厘米 | 24 平方厘米只放得下一块橡皮。 | 24 平方米 | 24 平方米是半间教室的地面。
    从北京到上海的铁路 | 1300 千米 | 13 千米 | 13 千米骑自行车一小时就到了。 | 1300 米 | 1300 米走路二十分钟就到了。
  `,
  ask: (thing, size, one, whyNotOne, other, whyNotOther) => ({
    content: `${thing}大约是多少？选出最合适的。`,
    options: [size, one, other],
    answer: size,
    keys: [[thing, '想想熟悉的东西有多长、多大，再来比。']],
    analysis: `<p>${whyNotOne}${whyNotOther}最合适的是 <b>${size}</b>。</p>`,
    slips: [
      [one, '概念混淆', whyNotOne],
      [other, '概念混淆', whyNotOther],
    ],
    layers: [
      `估计${thing}。`,
      '练习根据实际大小选择单位。',
      '- 长度单位和面积单位\n- 易错：不和实物比一比',
      '1 平方厘米约有手指甲大，1 平方分米约有手掌大，1 平方米能站好几个人。',
      `1. ${whyNotOne}\n2. ${whyNotOther}\n3. 选 **${size}**。`,
      '单位选得合适，数就不会太大也不会太小，一听就明白有多大。',
    ],
  }),
})

drawn({
  id: 'm34a-put-together',
  topic: '周长',
  figures: (dice, step) => [
    dice.whole(5, [12, 20, 35][step]),
    dice.whole(2, [8, 12, 25][step]),
    step ? dice.pick(['长', '宽']) : '长',
  ],
  fit: (long, wide) => long > wide && long !== 2 * wide,
  few: 30,
  ask: (long, wide, side) => {
    const [a, b] = side === '长' ? [long, 2 * wide] : [2 * long, wide]
    const right = 2 * (a + b)
    return {
      content: [
        `两张同样的长方形纸，长 ${long} 厘米，宽 ${wide} 厘米。把它们的${side}边紧紧拼在一起，成为一个大长方形。大长方形的周长是多少厘米？`,
        `两块一样的长方形地砖，长 ${long} 厘米，宽 ${wide} 厘米，${side}边靠着${side}边铺成一个大长方形。它的周长是多少厘米？`,
      ],
      answer: right,
      ways: [`(${a}+${b})×2=${right}`, `周长是${right}`],
      keys: [
        ['拼在一起', '拼在一起的两条边到了里面，不再是周长的一部分。'],
        ['靠着', '靠在一起的两条边到了里面，不再是周长的一部分。'],
      ],
      analysis: `<p>拼成的长方形，两条邻边是 ${a} 和 ${b}。(${a} + ${b}) × 2 = <b>${right}</b>。</p>`,
      slips: [
        [4 * (long + wide), '概念混淆', '这是两个小长方形周长的和，拼在里面的两条边要去掉。'],
        [
          side === '长' ? 2 * (2 * long + wide) : 2 * (long + 2 * wide),
          '审题错误',
          `拼在一起的是${side}边，另一条边才变成 2 倍。`,
        ],
      ],
      layers: [
        '两个长方形拼成一个大的，求周长。',
        '练习画图想周长。',
        '- 长方形的周长\n- 易错：把里面的边也算上',
        '长方形的周长 = (长 + 宽) × 2。',
        `1. 画出拼成的图形。\n2. 两条邻边是 ${a} 和 ${b}。\n3. 周长是 **${right}**。`,
        '周长是图形外面一圈的长，藏到里面的边就不算了。',
      ],
    }
  },
  proves: (answer, long, wide, side) => Number(answer) === 4 * (long + wide) - 2 * (side === '长' ? long : wide),
})

drawn({
  id: 'm34-round-the-field',
  topic: '周长',
  // Round once, with one side at a wall, and several times.
  figures: (dice, step) => [
    dice.whole([5, 8, 30][step], [30, 60, 90][step]),
    dice.whole([2, 4, 15][step], [20, 40, 60][step]),
    [1, 0, dice.whole(2, 5)][step],
  ],
  fit: (long, wide) => long > wide,
  ask: (long, wide, rounds) => {
    const round = 2 * (long + wide)
    const result = rounds ? round * rounds : long + 2 * wide
    const field = `长 ${long} 米、宽 ${wide} 米`
    return {
      content:
        rounds > 1
          ? [
              `一个长方形操场${field}。小军沿着它的边跑了 ${rounds} 圈，一共跑了多少米？`,
              `一个长方形花坛${field}，要在四周绕 ${rounds} 圈彩灯。彩灯至少要多少米？`,
            ]
          : rounds
            ? [
                `一个长方形菜园${field}，四周围上篱笆。篱笆长多少米？`,
                `一块长方形草地${field}。沿着它的边走一圈，要走多少米？`,
              ]
            : [
                `一个长方形菜园${field}，一条长边靠着墙，其余三边围上篱笆。篱笆长多少米？`,
                `靠墙围一个长方形鸡圈，${field}，长边就用墙，不用围。围栏要多少米？`,
              ],
      answer: result,
      ways: [`${result}米`, `是${result}`],
      keys: [[field, rounds ? '长方形有两条长和两条宽。' : '靠墙的一条长不用围，只算一条长和两条宽。']],
      analysis: rounds
        ? `<p>(${long} + ${wide}) × 2${rounds > 1 ? ` × ${rounds}` : ''} = <b>${result}</b>（米）。</p>`
        : `<p>一条长和两条宽：${long} + ${wide} × 2 = <b>${result}</b>（米）。</p>`,
      slips: [
        rounds !== 2 && [(long + wide) * (rounds || 1), '公式误用', '只加了一条长和一条宽，还有别的边。'],
        rounds !== 1 && [round, '审题错误', rounds ? `这是 1 圈，题目里是 ${rounds} 圈。` : '靠墙的一边不用围。'],
        rounds === 1 && [long * wide, '概念混淆', '长乘宽是面积，这里求一圈的长。'],
        !rounds && [2 * long + wide, '审题错误', '靠墙的是长边，不是宽边。'],
      ],
      layers: [
        '求长方形一圈或几条边的长。',
        '练习用周长解决问题。',
        '- 长方形的周长\n- 易错：少算或多算了边',
        '长方形的周长 = (长 + 宽) × 2。',
        rounds
          ? `1. 一条长和一条宽：${long + wide}。\n2. 一圈：${round}。\n3. 得 **${result}** 米。`
          : `1. 两条宽：${wide * 2}。\n2. 加一条长：${long}。\n3. 得 **${result}** 米。`,
        '先画一个图，把要走的或者要围的边描粗，就不会数错。',
      ],
    }
  },
  proves: (answer, long, wide, rounds) => {
    const sides = rounds ? Array(rounds).fill([long, wide, long, wide]).flat() : [wide, long, wide]
    return sides.reduce((sum, side) => sum + side, 0) === Number(answer)
  },
})

drawn({
  id: 'm34-width-from-perimeter',
  topic: '周长',
  figures: (dice, step) => [
    dice.whole([4, 11, 26][step], [20, 50, 95][step]),
    dice.whole([2, 5, 12][step], [15, 45, 90][step]),
  ],
  fit: (long, wide) => long > wide,
  ask: (long, wide) => {
    const round = 2 * (long + wide)
    return {
      content: [
        `一根 ${round} 厘米长的铁丝，正好围成一个长方形。长方形的长是 ${long} 厘米，宽是多少厘米？`,
        `一块长方形桌布的周长是 ${round} 分米，长是 ${long} 分米。宽是多少分米？`,
      ],
      answer: wide,
      ways: [`${round}÷2-${long}=${wide}`, `(${round}-${long}×2)÷2=${wide}`],
      keys: [
        [`${round} 厘米长的铁丝`, '铁丝的长就是长方形的周长。'],
        [`周长是 ${round} 分米`, '周长里有两条长和两条宽。'],
      ],
      analysis: `<p>${round} ÷ 2 = ${long + wide}，这是一条长加一条宽；${long + wide} − ${long} = <b>${wide}</b>。</p>`,
      slips: [
        [round - long, '公式误用', '周长里有两条长和两条宽，不是各一条。'],
        [2 * wide, '步骤跳跃', '这是两条宽，还要除以 2。'],
        [long + wide, '步骤跳跃', `这是一条长加一条宽，还要减去 ${long}。`],
      ],
      layers: [
        '知道周长和长，求宽。',
        '练习把周长公式倒过来用。',
        '- 周长的一半是长加宽\n- 易错：忘了除以 2',
        '长 + 宽 = 周长 ÷ 2。',
        `1. ${round} ÷ 2 = ${long + wide}。\n2. ${long + wide} − ${long} = **${wide}**。`,
        '长方形对边相等，从一个角走到对角，正好走了一圈的一半。',
      ],
    }
  },
  proves: (answer, long, wide) => long + Number(answer) + long + Number(answer) === 2 * (long + wide),
})

drawn({
  id: 'm34-field-area',
  topic: '面积',
  since: ['三年级下', '三年级下', '四年级上'],
  figures: (dice, step) => [
    dice.whole([4, 12, 12][step], [20, 48, 60][step]),
    dice.whole([2, 6, 6][step], [9, 39, 30][step]),
    step === 2 ? 'side' : 'area',
  ],
  fit: (long, wide) => long > wide,
  few: 90,
  ask: (long, wide, wanted) => {
    const area = long * wide
    const isSide = wanted === 'side'
    const result = isSide ? long : area
    return {
      content: isSide
        ? [
            `一块长方形菜地的面积是 ${area} 平方米，宽是 ${wide} 米。长是多少米？`,
            `一间长方形仓库占地 ${area} 平方米，宽 ${wide} 米。它长多少米？`,
          ]
        : [
            `一块长方形菜地长 ${long} 米，宽 ${wide} 米。它的面积是多少平方米？`,
            `给长 ${long} 米、宽 ${wide} 米的长方形舞台铺满地毯。地毯至少要多少平方米？`,
          ],
      answer: result,
      ways: isSide ? [`${area}÷${wide}=${long}`, `${long}米`] : [`${long}×${wide}=${area}`, `${area}平方米`],
      keys: [[isSide ? `${area} 平方米` : `长 ${long} 米`, isSide ? '面积是长乘宽，求长要用除法。' : '面积是长乘宽。']],
      analysis: `<p>${isSide ? `${area} ÷ ${wide}` : `${long} × ${wide}`} = <b>${result}</b>（${isSide ? '米' : '平方米'}）。</p>`,
      slips: isSide
        ? [
            [area - wide, '概念混淆', '平方米和米是不同的量，不能相减。'],
            area % 2 === 0 && area / 2 > wide && [area / 2 - wide, '公式误用', '已知的是面积，不是周长。'],
          ]
        : [
            [2 * (long + wide), '公式误用', '这是一圈的长，也就是周长。'],
            [long + wide, '公式误用', '求面积要用乘法。'],
          ],
      layers: [
        isSide ? '知道面积和宽，求长。' : '知道长和宽，求面积。',
        '练习用长方形的面积公式。',
        '- 长方形的面积\n- 易错：和周长弄混',
        '长方形的面积 = 长 × 宽。',
        `1. 写出公式：面积 = 长 × 宽。\n2. ${isSide ? `长 = ${area} ÷ ${wide}` : `${long} × ${wide}`}。\n3. 得 **${result}**。`,
        '宽是几米，就能铺几排 1 平方米的方砖；长是几米，每排就有几块。',
      ],
    }
  },
  proves: (answer, long, wide, wanted) =>
    wanted === 'side' ? Number(answer) * wide === long * wide : Number(answer) / wide === long,
})

drawn({
  id: 'm34-floor-tiles',
  topic: '面积',
  // In decimetres at first, then the floor in metres.
  figures: (dice, step) => {
    const tile = dice.pick([[2, 3, 4], [5], [2, 5]][step])
    return [
      dice.whole([4, 3, 4][step], [12, 14, 12][step]),
      dice.whole([3, 2, 3][step], [9, 11, 9][step]),
      tile,
      step ? '米' : '分米',
    ]
  },
  fit: (long, wide) => long > wide,
  few: 60,
  ask: (across, down, tile, unit) => {
    // With metres the two are those of the floor, else they count the tiles in a row and the rows.
    const isMetres = unit === '米'
    const [long, wide] = isMetres ? [across, down] : [across * tile, down * tile]
    const inRow = isMetres ? (across * 10) / tile : across
    const rows = isMetres ? (down * 10) / tile : down
    const count = inRow * rows
    return {
      content: [
        `一块长方形${isMetres ? '地面' : '墙面'}长 ${long} ${unit}，宽 ${wide} ${unit}，用边长 ${tile} 分米的方砖铺满。需要多少块方砖？`,
        `把长 ${long} ${unit}、宽 ${wide} ${unit}的长方形${isMetres ? '舞台' : '展板'}贴满边长 ${tile} 分米的正方形${isMetres ? '软垫' : '彩纸'}，不重叠也不留空。一共要多少张？`,
      ],
      answer: count,
      ways: [`${inRow}×${rows}=${count}`, `要${count}`],
      keys: [
        [
          `边长 ${tile} 分米`,
          isMetres ? '单位不一样，先把米换成分米。' : `每块是 ${tile} × ${tile} = ${tile * tile} 平方分米。`,
        ],
      ],
      analysis: `<p>${isMetres ? `${long} 米 = ${long * 10} 分米，${wide} 米 = ${wide * 10} 分米。` : ''}一排 ${inRow} 块，有 ${rows} 排，${inRow} × ${rows} = <b>${count}</b>（块）。</p>`,
      slips: [
        [
          long * wide,
          '步骤跳跃',
          isMetres ? '这是一共有多少平方米，题目问的是个数。' : '这是一共有多少平方分米，还要除以一块的面积。',
        ],
        [inRow + rows, '概念混淆', '每排一样多，求几排一共有几块，用乘法。'],
        [count * tile, '公式误用', `一块的面积是 ${tile} × ${tile}，不是 ${tile}。`],
      ],
      layers: [
        '求铺满一个长方形要多少块方砖。',
        '练习用面积解决问题。',
        '- 铺砖问题\n- 易错：单位没有统一',
        '块数 = 总面积 ÷ 一块的面积，也等于一排的块数 × 排数。',
        `1. 一排铺 ${inRow} 块。\n2. 铺 ${rows} 排。\n3. ${inRow} × ${rows} = **${count}**。`,
        '两种算法得数一样，因为都是在数这块地方有多少个同样的方格。',
      ],
    }
  },
  proves: (answer, across, down, tile, unit) =>
    Number(answer) * tile * tile === across * down * (unit === '米' ? 100 : tile * tile),
})

drawn({
  id: 'm34-biggest-square',
  topic: '面积',
  // The square itself, then what is left of the sheet.
  figures: (dice, step) => [
    dice.whole([6, 12, 12][step], [20, 40, 40][step]),
    dice.whole([3, 6, 6][step], [12, 25, 25][step]),
    step === 2 ? 'rest' : 'square',
  ],
  fit: (long, wide) => long > wide && long !== 2 * wide,
  ask: (long, wide, wanted) => {
    const isRest = wanted === 'rest'
    const [square, rest] = [wide * wide, long * wide - wide * wide]
    const answer = isRest ? rest : square
    return {
      content: [
        `从一张长 ${long} 厘米、宽 ${wide} 厘米的长方形纸上，剪下一个最大的正方形。${isRest ? '剩下的纸' : '这个正方形'}的面积是多少平方厘米？`,
        `一块长 ${long} 厘米、宽 ${wide} 厘米的长方形木板，锯下一个最大的正方形。${isRest ? '剩下的木板' : '锯下的正方形'}的面积是多少平方厘米？`,
      ],
      answer,
      ways: [isRest ? `${long}×${wide}-${wide}×${wide}=${rest}` : `${wide}×${wide}=${square}`, `${answer}平方厘米`],
      keys: [['最大的正方形', `正方形的边不能比 ${wide} 厘米长，所以边长就是 ${wide} 厘米。`]],
      analysis: isRest
        ? `<p>正方形的边长是 ${wide} 厘米，剩下的一边是 ${wide} 厘米，另一边是 ${long - wide} 厘米，${wide} × ${long - wide} = <b>${rest}</b>（平方厘米）。</p>`
        : `<p>正方形的边长是 ${wide} 厘米，${wide} × ${wide} = <b>${square}</b>（平方厘米）。</p>`,
      slips: [
        [long * long, '审题错误', `宽只有 ${wide} 厘米，放不下边长 ${long} 厘米的正方形。`],
        [
          isRest ? square : long * wide,
          '审题错误',
          isRest ? '这是那个正方形的面积，题目问剩下的。' : '这是整块长方形的面积。',
        ],
        !isRest && wide !== 4 && [wide * 4, '公式误用', '这是正方形的周长。'],
      ],
      layers: [
        `在长方形里剪最大的正方形，求${isRest ? '剩下的' : '它的'}面积。`,
        '练习用面积解决剪纸问题。',
        '- 最大的正方形\n- 易错：用长作边长',
        '长方形里最大的正方形，边长等于长方形的宽。',
        `1. 边长是 ${wide} 厘米。\n2. 正方形的面积是 ${square}。\n3. 答案是 **${answer}** 平方厘米。`,
        '把宽的一边斜着折到长边上，多出来的剪掉，展开就是最大的正方形。',
      ],
    }
  },
  proves: (answer, long, wide, wanted) =>
    wanted === 'rest' ? Number(answer) + wide * wide === long * wide : Math.sqrt(Number(answer)) === wide,
})
