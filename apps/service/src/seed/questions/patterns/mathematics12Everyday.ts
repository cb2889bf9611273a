import { shuffled } from '#domain/random.ts'
import { amountOf, money } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'

const { drawn, listed } = patternsFor('数学', 'primary')

drawn({
  id: 'm12-sorted-twice',
  topic: '分类与整理',
  figures: (dice, step) => {
    const most = [6, 12, 25][step]
    const colours = [dice.whole(2, most), dice.whole(2, most), step ? dice.whole(2, most) : 0]
    const total = colours[0] + colours[1] + colours[2]
    return [colours[0], colours[1], colours[2], dice.whole(1, total - 2)]
  },
  ask: (red, yellow, blue, round) => {
    const total = red + yellow + blue
    const colours = (unit: string) =>
      [`红的 ${red} ${unit}`, `黄的 ${yellow} ${unit}`, blue && `蓝的 ${blue} ${unit}`].filter(Boolean).join('，')
    const sum = [red, yellow, blue].filter(Boolean).join(' + ')
    return {
      content: [
        `一盒纽扣，按颜色分：${colours('颗')}。同样这盒纽扣，按形状分：圆的 ${round} 颗，其余是方的。方的有多少颗？`,
        `一堆卡片，按颜色分：${colours('张')}。把它们收拢，再按形状分：圆的 ${round} 张，其余是方的。方的有多少张？`,
      ],
      answer: total - round,
      ways: [`${total}-${round}=${total - round}`, `方的有${total - round}`],
      keys: [
        ['同样这盒纽扣', '换一种分法，总数不变。'],
        ['把它们收拢，再按形状分', '换一种分法，总数不变。'],
      ],
      analysis: `<p>一共 ${sum} = ${total}，方的有 ${total} − ${round} = <b>${total - round}</b>。</p>`,
      slips: [
        [total, '步骤跳跃', '这是总数，还要去掉圆的。'],
        [total + round, '概念混淆', '圆的已经算在总数里了，不能再加一次。'],
      ],
      layers: [
        '同样的东西分了两次，求第二次里的一类有几个。',
        '明白分法不同，总数一样。',
        '- 分类的标准\n- 易错：把两次分类的数混在一起加',
        '一次分类里，每样东西只算一次，合起来就是总数。',
        `1. 按颜色算总数：${sum} = ${total}。\n2. 去掉圆的 ${round}。\n3. 方的有 **${total - round}**。`,
        '东西没有多也没有少，只是换了一种看法，所以两次合起来的数一定相同。',
      ],
    }
  },
  proves: (answer, red, yellow, blue, round) => Number(answer) + round === red + yellow + blue,
})

listed({
  id: 'm12-odd-one-out',
  topic: '分类与整理',
  rows: `
    能不能吃 | 铅笔 | 苹果 | 面包 | 香蕉 | 苹果、面包和香蕉都能吃，铅笔是写字用的。
    会不会飞 | 金鱼 | 燕子 | 蜜蜂 | 蝴蝶 | 燕子、蜜蜂和蝴蝶都会飞，金鱼只会游。
    是不是穿在脚上的 | 手套 | 袜子 | 运动鞋 | 拖鞋 | 袜子和两种鞋都穿在脚上，手套戴在手上。
    有没有轮子 | 小木船 | 自行车 | 小汽车 | 公共汽车 | 三种车都有轮子，小木船没有。
    有几条腿 | 公鸡 | 小猫 | 小狗 | 小兔 | 小猫、小狗和小兔都有四条腿，公鸡只有两条。
    是水果还是蔬菜 | 梨 | 白菜 | 菠菜 | 萝卜 | 白菜、菠菜和萝卜是蔬菜，梨是水果。
    得数是不是 10 | 5 + 6 | 3 + 7 | 6 + 4 | 8 + 2 | 别的得数都是 10，5 + 6 = 11。
    要不要用电 | 扫帚 | 电视机 | 洗衣机 | 冰箱 | 电视机、洗衣机和冰箱都要用电，扫帚用手扫。
    是单数还是双数 | 17 | 8 | 14 | 20 | 8、14 和 20 都能两个两个地数完，17 会剩下 1 个。
    有几个角 | 三角尺 | 正方形手帕 | 长方形黑板 | 正方形地砖 | 正方形和长方形都有 4 个角，三角尺只有 3 个角。
    是平面图形还是立体图形 | 正方体 | 正方形 | 圆 | 三角形 | 正方形、圆和三角形能画在纸上，是平面图形；正方体是立体图形。
    是量长度的还是量时间的 | 钟表 | 直尺 | 米尺 | 卷尺 | 三种尺子都用来量长度，钟表用来看时间。
  `,
  ask: (rule, odd, one, two, three, reason) => ({
    content: `按“${rule}”来分，下面哪一个和另外三个不在一类？`,
    options: [odd, one, two, three],
    answer: odd,
    keys: [[rule, '只按这一条来分，先不管别的。']],
    analysis: `<p>${reason}选：<b>${odd}</b></p>`,
    slips: [one, two, three].map((thing) => [thing, '审题错误', `要按“${rule}”来分。${reason}`]),
    layers: [
      `按“${rule}”分类，找出不同类的一个。`,
      '练习按一个标准分类。',
      '- 分类的标准\n- 易错：分着分着换了标准',
      '分类时先定一个标准，从头到尾都用它。',
      `1. 标准是“${rule}”。\n2. ${reason}\n3. 选**${odd}**。`,
      '标准换了，分出来的结果也会换，所以说分类的结果时，要说清是按什么分的。',
    ],
  }),
})

const SHAPES = ['○', '△', '□', '☆']

drawn({
  id: 'm12-count-the-shapes',
  topic: '分类与整理',
  figures: (dice, step) => {
    const kinds = step ? 4 : 3
    const row = Array.from({ length: [8, 12, 16][step] }, () => dice.whole(0, kinds - 1))
    return [
      row.map((kind) => SHAPES[kind]).join(''),
      dice.whole(0, kinds - 1),
      dice.whole(0, kinds - 1),
      step === 2 ? 'more' : 'count',
    ]
  },
  fit: (row, kind, other, wanted) => {
    const count = (of: number) => row.split(SHAPES[of]).length - 1
    return (
      kind !== other && count(kind) > 1 && count(other) > 0 && (wanted === 'count' || count(kind) > count(other) + 1)
    )
  },
  ask: (row, kind, other, wanted) => {
    const count = (of: number) => row.split(SHAPES[of]).length - 1
    const [shape, second] = [SHAPES[kind], SHAPES[other]]
    const isMore = wanted === 'more'
    const answer = isMore ? count(kind) - count(other) : count(kind)
    const question = isMore ? `${shape} 比 ${second} 多几个？` : `${shape} 有几个？`
    return {
      content: [`把这些图形分一分，再数一数：${row}。${question}`, `小红盖了一排印章：${row}。${question}`],
      answer,
      ways: [`${answer}个`, `有${answer}个`],
      keys: [[question, '数一个，画掉一个，就不会漏。']],
      analysis: isMore
        ? `<p>${shape} 有 ${count(kind)} 个，${second} 有 ${count(other)} 个，${count(kind)} − ${count(other)} = <b>${answer}</b>。</p>`
        : `<p>一个一个地数，${shape} 有 <b>${answer}</b> 个。</p>`,
      slips: isMore
        ? [
            [count(kind), '步骤跳跃', `这是 ${shape} 的个数，还要减去 ${second} 的。`],
            [count(kind) + count(other), '审题错误', '问的是多几个，要用减法。'],
          ]
        : [
            [count(kind) - 1, '计算错误', '少了一个，从头再数一遍。'],
            ![0, 1].includes(count(kind) - count(other)) && [count(other), '审题错误', `这是 ${second} 的个数。`],
            [row.length, '审题错误', '这是所有图形的个数。'],
          ],
      layers: [
        '一排图形混在一起，数其中一种有几个。',
        '练习分类计数。',
        '- 分类计数\n- 易错：漏数或者重复数',
        '同样的图形归为一类，再分别数一数。',
        isMore
          ? `1. 数 ${shape}：${count(kind)} 个。\n2. 数 ${second}：${count(other)} 个。\n3. 相差 **${answer}** 个。`
          : `1. 从左边开始找 ${shape}。\n2. 找到一个，画掉一个。\n3. 一共 **${answer}** 个。`,
        '先分好类再数，比混在一起数更快，也更不容易出错。',
      ],
    }
  },
  proves: (answer, row, kind, other, wanted) => {
    let left = 0
    for (const shape of row) {
      if (shape === SHAPES[kind]) left++
      if (wanted === 'more' && shape === SHAPES[other]) left--
    }
    return left === Number(answer)
  },
})

listed({
  id: 'm2-sorted-by-what',
  topic: '分类与整理',
  rows: `
    小红把纽扣分成两堆：一堆都是红的，一堆都是蓝的。她是按什么分的？ | 红的 | 看同一堆的有什么一样。 | 颜色 | 同一堆的颜色一样。 | 形状 | 题目没有说纽扣是圆是方。 | 大小 | 题目没有说纽扣是大是小。
    小明把积木分成两堆：一堆是球，一堆是正方体。他是按什么分的？ | 一堆是球 | 看同一堆的有什么一样。 | 形状 | 同一堆的样子一样。 | 颜色 | 题目没有说颜色。 | 轻重 | 题目没有说轻重。
    把苹果、香蕉、梨放一边，把白菜、萝卜、土豆放另一边。这是按什么分的？ | 白菜 | 一边是什么，另一边是什么？ | 水果和蔬菜 | 一边是水果，一边是蔬菜。 | 红色和绿色 | 香蕉是黄的，两边颜色都有很多种。 | 甜的和辣的 | 白菜和土豆都不辣。
    把铅笔、尺子、橡皮放一边，把足球、跳绳、毽子放另一边。这是按什么分的？ | 跳绳 | 想想每样东西拿来做什么。 | 用处 | 一边学习用，一边运动用。 | 颜色 | 同一边的颜色可以不同。 | 长短 | 跳绳很长，毽子很短，却在一边。
    把小狗、小猫、小马放一边，把小鸟、蝴蝶、蜜蜂放另一边。这是按什么分的？ | 蝴蝶 | 想想它们怎样走动。 | 会不会飞 | 小鸟、蝴蝶和蜜蜂都会飞。 | 会不会叫 | 小鸟会叫，却不和小狗在一边。 | 有没有脚 | 它们都有脚。
    把 2、4、6、8 放一边，把 1、3、5、7 放另一边。这是按什么分的？ | 2、4、6、8 | 两个两个地数，能正好数完吗？ | 双数和单数 | 2、4、6、8 能两个两个地数完。 | 大数和小数 | 8 最大，可是 2 比 7 小。 | 会写的和不会写的 | 题目没有说谁会写。
    把 13、25、47 放一边，把 6、8、9 放另一边。这是按什么分的？ | 13、25、47 | 看每个数由几个数字写成。 | 两位数和一位数 | 一边的数有两个数字，另一边只有一个。 | 双数和单数 | 6 和 9 在一边，6 是双数，9 是单数。 | 能不能写成加法 | 每个数都能写成加法。
    一堆卡片，红的有圆有方，蓝的也有圆有方。先按颜色分，再把每堆按形状分。最后分成几堆？ | 再把每堆 | 红的分成两堆，蓝的呢？ | 4 堆 | 红圆、红方、蓝圆、蓝方。 | 2 堆 | 这是第一次分完的堆数。 | 8 堆 | 每堆只再分成两堆。
    同一堆纽扣，按颜色分是 3 堆，按大小分是 2 堆。纽扣的总数变了吗？ | 总数 | 分的时候有没有拿走或者放进纽扣？ | 没有变 | 只是分法不同，一个也没有少。 | 少了 1 个 | 3 和 2 是堆数，不是个数。 | 多了 1 个 | 分堆不会多出纽扣。
  `,
  ask: choiceRow('推理不严谨', [
    '看分好的结果，说出是按什么分的。',
    '练习找分类的标准。',
    '- 分类的标准\n- 易错：只看一样东西',
    '同一堆的东西有一点相同，不同堆的在这一点上不同。',
    '同样的东西可以有好几种分法，说清楚标准，别人才看得懂。',
  ]),
})

drawn({
  id: 'change',
  topic: '认识人民币',
  since: ['一年级下', '一年级下', '二年级上'],
  // The price in 角: whole 元 at first, and several things in the end.
  figures: (dice, step) => [
    step ? dice.whole(11, 99) : 10 * dice.whole(1, 9),
    step === 2 ? dice.whole(2, 4) : 1,
    dice.pick([10, 20]),
  ],
  fit: (price, count, paid) => price * count < paid * 10,
  few: 17,
  ask: (price, count, paid) => {
    const cost = price * count
    const change = paid * 10 - cost
    return {
      content: [
        `一本练习本 ${money(price)}。小军买了 ${count} 本，付了 ${paid} 元，应该找回多少钱？`,
        `面包每个 ${money(price)}。妈妈买了 ${count} 个，付给店员 ${paid} 元。店员应该找给她多少钱？`,
      ],
      answer: money(change),
      ways: [
        `${change / 10}元`,
        `${change}角`,
        `应该找回${money(change)}。`,
        `${paid}元-${money(cost)}=${money(change)}`,
      ],
      keys: [
        [`付了 ${paid} 元`, '付的比要的多，多出来的要找回。'],
        [`付给店员 ${paid} 元`, '付的比要的多，多出来的要找回。'],
      ],
      analysis: `<p>一共要付 ${money(cost)}，${paid} 元 − ${money(cost)} = <b>${money(change)}</b>。</p>`,
      slips: [
        [money(cost), '审题错误', '这是买东西要付的钱，题目问的是找回多少钱。'],
        [money(paid * 10 + cost), '审题错误', '找回的钱不会比付的还多，要用减法。'],
        cost % 10 > 0 && [money(change + 10), '计算错误', '拿出 1 元换成 10 角以后，元数要少 1。'],
        count > 1 && [money(paid * 10 - price), '审题错误', `只减了 1 份的钱，一共买了 ${count} 份。`],
      ],
      layers: [
        '知道价钱、数量和付的钱，求找回多少钱。',
        '练习买东西时算找钱。',
        '- 元和角的减法\n- 易错：把要付的钱当成找回的钱',
        '付的钱 − 要付的钱 = 找回的钱；1 元 = 10 角。',
        `1. 一共要付 ${money(cost)}。\n2. 付了 ${paid} 元。\n3. 找回 **${money(change)}**。`,
        `可以倒过来检查：${money(cost)}加上${money(change)}，正好是 ${paid} 元。`,
      ],
    }
  },
  proves: (answer, price, count, paid) => amountOf(answer, '角') + price * count === paid * 10,
})

drawn({
  id: 'm12-all-in-jiao',
  topic: '认识人民币',
  since: ['一年级下', '二年级下', '二年级下'],
  figures: (dice, step) => [dice.whole([1, 2, 10][step], [9, 19, 50][step]), dice.whole(1, 9)],
  few: 72,
  ask: (yuan, jiao) => {
    const all = yuan * 10 + jiao
    return {
      content: [
        `${yuan} 元 ${jiao} 角 = （　）角`,
        `小红有 ${yuan} 元 ${jiao} 角，想全部换成 1 角的硬币。能换多少枚？`,
        `一盒牛奶的价钱是 ${yuan} 元 ${jiao} 角，也就是多少角？`,
      ].slice(0, yuan > 9 ? 2 : 3),
      answer: all,
      ways: [`${yuan * 10}+${jiao}=${all}`, `是${all}`],
      keys: [[`${yuan} 元 ${jiao} 角`, '1 元等于 10 角。']],
      analysis: `<p>${yuan} 元 = ${yuan * 10} 角，${yuan * 10} + ${jiao} = <b>${all}</b>（角）。</p>`,
      slips: [
        [yuan + jiao, '概念混淆', '元和角不一样大，要先把元换成角。'],
        [yuan * 100 + jiao, '知识迁移错误', '1 元是 10 角，不是 100 角。'],
        [yuan * 10, '步骤跳跃', `还有 ${jiao} 角没有加上。`],
      ],
      layers: [
        '把几元几角全部换成角。',
        '练习元和角的换算。',
        '- 1 元 = 10 角\n- 易错：元数和角数直接相加',
        '单位相同的钱，才能直接相加。',
        `1. ${yuan} 元是 ${yuan * 10} 角。\n2. 再加 ${jiao} 角。\n3. 一共 **${all}** 角。`,
        '钱没有变多，只是每一份小了，所以份数就多了。',
      ],
    }
  },
  proves: (answer, yuan, jiao) => amountOf(`${answer}角`, '元') === amountOf(`${yuan}元${jiao}角`, '元'),
})

drawn({
  id: 'm12-pay-exactly',
  topic: '认识人民币',
  figures: (dice, step) => [
    dice.whole(1, [2, 4, 6][step]),
    dice.whole(1, [4, 6, 9][step]),
    step ? dice.whole(1, [0, 4, 9][step]) : 0,
  ],
  few: 8,
  ask: (fives, ones, jiao) => {
    const all = (fives * 5 + ones) * 10 + jiao
    const coins = [`${fives} 张 5 元`, `${ones} 张 1 元`, jiao && `${jiao} 枚 1 角`].filter(Boolean).join('、')
    return {
      content: [`小军的钱包里有 ${coins}。一共有多少钱？`, `买一本书，妈妈正好付了 ${coins}。这本书多少钱？`],
      answer: money(all),
      ways: [`${all / 10}元`, `一共${money(all)}`],
      keys: [[`${fives} 张 5 元`, `${fives} 个 5 元是 ${fives * 5} 元。`]],
      analysis: `<p>${fives * 5} 元加 ${ones} 元${jiao ? `，再加 ${jiao} 角` : ''}，是 <b>${money(all)}</b>。</p>`,
      slips: [
        jiao > 0 && [`${fives * 5 + ones} 元`, '步骤跳跃', `还有 ${jiao} 角没有加上。`],
        [`${fives + ones + jiao} 元`, '概念混淆', '这是张数，不是钱数。一张 5 元等于五张 1 元。'],
        fives > 1 && [money(all - (fives - 1) * 50), '审题错误', `5 元的有 ${fives} 张，不是 1 张。`],
        jiao > 0 && [`${fives * 5 + ones + jiao} 元`, '概念混淆', '角不能当成元来加。'],
      ],
      layers: [
        '知道每种面值有几张，求一共多少钱。',
        '认识人民币的面值。',
        '- 面值和张数\n- 易错：把张数加起来',
        '先算每种面值合起来是多少，再加在一起。',
        `1. 5 元的：${fives * 5} 元。\n2. 1 元的：${ones} 元。\n3. 一共 **${money(all)}**。`,
        '张数多，钱不一定多，还要看每张值多少。',
      ],
    }
  },
  proves: (answer, fives, ones, jiao) => amountOf(answer, '角') - jiao === fives * 50 + ones * 10,
})

drawn({
  id: 'm2-fewest-notes',
  topic: '认识人民币',
  figures: (dice, step) => [dice.whole([6, 11, 26][step], [19, 49, 99][step])],
  fit: (price) => price % 10 > 0 && price % 5 > 0,
  few: 10,
  ask: (price) => {
    const kinds = [50, 20, 10, 5, 1]
    let rest = price
    const used = kinds.map((note) => {
      const count = Math.floor(rest / note)
      rest -= count * note
      return { note, count }
    })
    const right = used.reduce((sum, { count }) => sum + count, 0)
    const parts = used.filter(({ count }) => count).map(({ note, count }) => `${count} 张 ${note} 元`)
    return {
      content: [`用 50 元、20 元、10 元、5 元和 1 元的纸币正好付 ${price} 元。最少用几张？`],
      answer: right,
      ways: [`${right}张`, `最少${right}张`],
      keys: [['最少用几张', '先用面值大的。']],
      analysis: `<p>用 ${parts.join('、')}，一共 <b>${right}</b> 张。</p>`,
      slips: [
        [price, '审题错误', '全用 1 元的，张数就最多了。'],
        [right + 1, '推理不严谨', '还可以少用 1 张。'],
        parts.length !== right && [parts.length, '审题错误', '这是用了几种，不是几张。'],
      ],
      layers: [
        '用最少的张数付钱。',
        '认识不同面值的人民币。',
        '- 付钱\n- 易错：没有先用大面值',
        '面值越大，张数越少。',
        `1. 先用面值最大的。\n2. 再用小一些的。\n3. 一共 **${right}** 张。`,
        '一张 10 元换两张 5 元，钱一样多，张数就多了。',
      ],
    }
  },
  // Searches the fewest for each amount.
  proves: (answer, price) => {
    const fewest = [0]
    for (let sum = 1; sum <= price; sum++)
      fewest.push(1 + Math.min(...[50, 20, 10, 5, 1].filter((note) => note <= sum).map((note) => fewest[sum - note])))
    return Number(answer) === fewest[price]
  },
})

drawn({
  id: 'm2-which-is-dearer',
  topic: '认识人民币',
  since: ['一年级下', '一年级下', '二年级下'],
  figures: (dice, step) => [
    dice.whole(5, [30, 60, 99][step]),
    dice.whole(5, [30, 60, 99][step]),
    dice.pick(['贵', '便宜']),
  ],
  fit: (one, other) => one !== other && other % 10 > 0 && Math.abs(one - other) < 20,
  ask: (one, other, wanted) => {
    // One price in 元 and 角, the other in 角 alone.
    const isFirst = one > other === (wanted === '贵')
    const [right, wrong] = isFirst ? ['本子', '尺子'] : ['尺子', '本子']
    return choiceRow('审题错误', [
      '比较两样东西的价钱。',
      '练习元和角的换算。',
      '- 元和角\n- 易错：单位不同就比数字',
      '1 元 = 10 角。',
      '单位不同的钱，先换成一样的单位再比。',
    ])(
      `本子 ${money(one)}，尺子 ${other} 角。哪一样${wanted}？`,
      `${other} 角`,
      one < 10 ? '单位都是角，直接比大小。' : `${money(one)}就是 ${one} 角。`,
      right,
      `${one} 角和 ${other} 角比，${right}${wanted}。`,
      wrong,
      `题目问哪一样${wanted}，${one < 10 ? '直接比大小' : '先换成角再比'}。`,
      '一样贵',
      `${one} 角和 ${other} 角不相等。`,
    )
  },
  proves: (answer, one, other, wanted) => {
    const first = amountOf(money(one), '角')
    return (
      (answer === '本子' && first > other === (wanted === '贵')) ||
      (answer === '尺子' && first < other === (wanted === '贵'))
    )
  },
})

drawn({
  id: 'm12-clock-hands',
  topic: '认识时、分、秒',
  // Full and half hours at first, then every five minutes, then each minute.
  figures: (dice, step) => [
    dice.whole(1, 12),
    [30 * dice.whole(0, 1), 5 * dice.whole(1, 11), 5 * dice.whole(1, 10) + dice.whole(1, 4)][step],
  ],
  fit: (hour, minute) => minute > 0 || hour < 12,
  few: 20,
  ask: (hour, minute) => {
    const next = (hour % 12) + 1
    const [mark, more] = [Math.floor(minute / 5) || 12, minute % 5]
    const short = minute ? `在 ${hour} 和 ${next} 之间` : `正对着 ${hour}`
    const long = more ? `走过 ${mark} 以后又走了 ${more} 小格` : `正对着 ${mark}`
    const time = minute ? `${hour} 时 ${minute} 分` : `${hour} 时`
    return {
      content: [
        `钟面上，时针${short}，分针${long}。这时是${minute ? '几时几分' : '几时'}？`,
        `小丽抬头看钟：短针${short}，长针${long}。这时是${minute ? '几时几分' : '几时'}？`,
      ],
      answer: time,
      ways: [`${hour}:${String(minute).padStart(2, '0')}`, minute ? `${hour}点${minute}分` : `${hour}点`],
      keys: [[short, minute ? `过了 ${hour} 时，还不到 ${next} 时。` : '时针正对着哪个数，就是几时。']],
      analysis: `<p>时针${short}，是 ${hour} 时${minute ? '多' : ''}；分针${long}，是 ${minute} 分。所以是 <b>${time}</b>。</p>`,
      slips: [
        minute > 0 && [`${next} 时 ${minute} 分`, '概念混淆', `时针还没有走到 ${next}，所以还是 ${hour} 时多。`],
        !minute && [`12 时 ${hour * 5} 分`, '概念混淆', '短的是时针，长的是分针，看反了。'],
        [
          `${hour} 时 ${mark + more} 分`,
          '概念混淆',
          minute ? '分针走一大格是 5 分，不是 1 分。' : '分针正对着 12，就是整时，不读 12 分。',
        ],
      ],
      layers: [
        '根据时针和分针的位置说出时刻。',
        '练习看钟面。',
        '- 时针和分针\n- 易错：把分针指的数当成分数',
        '时针走过几，就是几时；分针走 1 小格是 1 分，1 大格是 5 分。',
        `1. 先看短的时针：${hour} 时。\n2. 再看长的分针：${minute} 分。\n3. 合起来是 **${time}**。`,
        '分针走一圈，时针才走一大格。所以时针在两个数中间时，这个小时还没有走完。',
      ],
    }
  },
  proves: (answer, hour, minute) => amountOf(answer, '分') === hour * 60 + minute,
})

drawn({
  id: 'm12-how-many-minutes',
  topic: '认识时、分、秒',
  // Within one hour at first, then over the full hour.
  figures: (dice, step) => {
    const start = 5 * dice.whole(step ? 6 : 1, step ? 11 : 5)
    return [dice.whole(7, step ? 10 : 11), step === 2 ? start + dice.whole(0, 4) : start, 5 * dice.whole(2, 9)]
  },
  fit: (_, minute, lasts) => (minute < 30 && minute + lasts < 60) || (minute >= 30 && minute + lasts > 60),
  ask: (hour, minute, lasts) => {
    const time = (at: number) => `${hour + Math.floor(at / 60)}:${String(at % 60).padStart(2, '0')}`
    const [start, end] = [time(minute), time(minute + lasts)]
    const over = minute + lasts > 60
    return {
      content: [
        `动画片 ${start} 开始，${end} 结束。播放了多少分钟？`,
        `小华 ${start} 开始画画，${end} 画完。小华画了多少分钟？`,
        `爸爸带小军散步，${start} 出门，${end} 回到家。他们走了多少分钟？`,
      ],
      answer: lasts,
      ways: [`${lasts}分`, `${lasts}分钟`],
      keys: [[end, over ? `中间经过了 ${hour + 1} 时整，可以分两段算。` : '还在同一个小时里，只看分。']],
      analysis: over
        ? `<p>到 ${hour + 1} 时是 ${60 - minute} 分钟，再过 ${minute + lasts - 60} 分钟，一共 <b>${lasts}</b> 分钟。</p>`
        : `<p>${minute + lasts} − ${minute} = <b>${lasts}</b>（分钟）。</p>`,
      slips: [
        over && [lasts + 40, '知识迁移错误', '1 时是 60 分，不是 100 分。'],
        over && [60 - minute, '步骤跳跃', `${hour + 1} 时的前面和后面各有一段，要合起来。`],
        over && [minute + lasts - 60, '步骤跳跃', `${hour + 1} 时的前面和后面各有一段，要合起来。`],
        !over && [minute + lasts, '步骤跳跃', '这是结束时的分，还要减去开始时的分。'],
        !over && minute > 5 && [lasts + 5, '计算错误', `多了 5 分：从 ${start} 往后数，开始的时刻不算。`],
      ],
      layers: [
        '知道开始和结束的时刻，求经过了多久。',
        '练习计算经过的时间。',
        '- 经过的时间\n- 易错：把 1 时当成 100 分',
        '1 时 = 60 分。',
        over
          ? `1. ${start} 到 ${hour + 1}:00 是 ${60 - minute} 分钟。\n2. ${hour + 1}:00 到 ${end} 是 ${minute + lasts - 60} 分钟。\n3. 一共 **${lasts}** 分钟。`
          : `1. 时没有变，只看分。\n2. ${minute + lasts} − ${minute} = **${lasts}**。`,
        '在钟面上跟着分针走一遍，数它走过几个大格，每个大格是 5 分。',
      ],
    }
  },
  proves: (answer, hour, minute, lasts) =>
    (hour * 60 + minute + Number(answer)) % 60 === (minute + lasts) % 60 && Number(answer) < 60,
})

listed({
  id: 'm12-how-long-it-takes',
  topic: '认识时、分、秒',
  rows: `
    上一节课 | 40 分 | 40 秒 | 40 秒只够拿出书来。 | 40 时 | 40 时比一天一夜还长。
    小学生夜里睡一觉 | 10 时 | 10 分 | 10 分只是打个盹。 | 10 秒 | 10 秒只够闭一闭眼睛。
    系好一双鞋的鞋带 | 20 秒 | 20 分 | 20 分都可以吃完一顿饭了。 | 20 时 | 20 时差不多是一整天。
    早上刷牙 | 3 分 | 3 秒 | 3 秒只够把牙刷放进嘴里。 | 3 时 | 3 时是一个上午那么长。
    50 米赛跑 | 10 秒 | 10 分 | 10 分可以绕操场走两圈多。 | 10 时 | 10 时是整个白天。
    吃一顿午饭 | 20 分 | 20 秒 | 20 秒只够吃几口。 | 20 时 | 20 时差不多是一整天。
    看一场儿童电影 | 90 分 | 90 秒 | 90 秒只够放一段广告。 | 90 时 | 90 时有三天多。
    打一个喷嚏 | 1 秒 | 1 分 | 1 分可以慢慢数到 60。 | 1 时 | 1 时比一节课还长。
    课间休息 | 10 分 | 10 秒 | 10 秒还走不到操场。 | 10 时 | 10 时以后天都黑了。
    从北京坐高铁到上海 | 5 时 | 5 分 | 5 分火车刚刚开出车站。 | 5 秒 | 5 秒只够坐下来。
    把一首五言古诗读一遍 | 15 秒 | 15 分 | 15 分可以读几十遍。 | 15 时 | 15 时比整个白天还长。
    等红灯变成绿灯 | 60 秒 | 60 分 | 60 分就是 1 时，路口早就堵住了。 | 60 时 | 60 时有两天多。
  `,
  ask: (thing, time, one, whyNotOne, other, whyNotOther) => ({
    content: `${thing}，大约要多长时间？选出最合适的。`,
    options: [time, one, other],
    answer: time,
    keys: [[thing, '想一想自己做这件事时过了多久。']],
    analysis: `<p>${whyNotOne}${whyNotOther}最合适的是 <b>${time}</b>。</p>`,
    slips: [
      [one, '概念混淆', whyNotOne],
      [other, '概念混淆', whyNotOther],
    ],
    layers: [
      '估计做一件事要多长时间。',
      '练习选择时间单位。',
      '- 时、分、秒\n- 易错：只看数，不看单位',
      '1 时 = 60 分，1 分 = 60 秒。',
      `1. ${whyNotOne}\n2. ${whyNotOther}\n3. 选 **${time}**。`,
      '拍一下手大约 1 秒，慢慢数到 60 大约 1 分，记住这些就能估计别的时间。',
    ],
  }),
})

drawn({
  id: 'm12-in-minutes',
  topic: '认识时、分、秒',
  figures: (dice, step) => [dice.whole(1, [2, 3, 6][step]), dice.whole(1, 59), dice.pick(['时 分', '分 秒'])],
  ask: (big, small, units) => {
    const [unit, part] = units.split(' ')
    const all = big * 60 + small
    return {
      content: [
        `${big} ${unit} ${small} ${part} = （　）${part}`,
        unit === '时'
          ? `爸爸带小华爬山，走了 ${big} 时 ${small} 分，一共是多少分？`
          : `小军踢毽子，一口气踢了 ${big} 分 ${small} 秒，一共是多少秒？`,
      ],
      answer: all,
      ways: [`${all}${part}`, `${big * 60}+${small}=${all}`],
      keys: [[`${big} ${unit} ${small} ${part}`, `1 ${unit}等于 60 ${part}。`]],
      analysis: `<p>${big} ${unit} = ${big * 60} ${part}，${big * 60} + ${small} = <b>${all}</b>（${part}）。</p>`,
      slips: [
        [big * 100 + small, '知识迁移错误', `1 ${unit}是 60 ${part}，不是 100 ${part}。`],
        [big * 10 + small, '知识迁移错误', `1 ${unit}是 60 ${part}，不是 10 ${part}。`],
        [big + small, '概念混淆', '单位不同，不能直接相加。'],
      ],
      layers: [
        `把几${unit}几${part}全部换成${part}。`,
        '练习时间单位的换算。',
        '- 60 进 1\n- 易错：当成 100',
        '1 时 = 60 分，1 分 = 60 秒。',
        `1. ${big} ${unit} = ${big * 60} ${part}。\n2. 再加 ${small} ${part}。\n3. 得 **${all}** ${part}。`,
        '钟面一圈有 60 小格，长针走完一圈，短的那一根才走到下一个数。',
      ],
    }
  },
  proves: (answer, big, small, units) => {
    const [unit, part] = units.split(' ')
    return amountOf(`${Number(answer) - small}${part}`, unit) === big
  },
})

const ANIMALS = ['小猫', '小狗', '小兔', '小猴', '小鸡', '小鸭', '小羊']

drawn({
  id: 'm1-left-or-right',
  topic: '东、南、西、北',
  figures: (dice, step) => {
    const line = shuffled(ANIMALS, () => dice.between(0, 1)).slice(0, 4 + step)
    return [line.join('、'), line[dice.whole(1, line.length - 2)], dice.pick(['左', '右'])]
  },
  ask: (line, animal, side) => {
    const row = line.split('、')
    const at = row.indexOf(animal)
    const [left, right] = [row[at - 1], row[at + 1]]
    const [wanted, other] = side === '左' ? [left, right] : [right, left]
    const end = row.find((one) => ![left, right, animal].includes(one))!
    return {
      content: [
        `你面前的架子上，从左到右放着玩具：${line}。紧挨着${animal}的${side}边放着什么？`,
        `照片里，从左到右是：${line}。看照片，${animal}的${side}边紧挨着谁？`,
      ],
      options: [wanted, other, end],
      answer: wanted,
      keys: [
        ['从左到右', '先说到的在左边，后说到的在右边。'],
        [`${side}边`, `找到${animal}，再看它的${side}边。`],
      ],
      analysis: `<p>从左到右是${left}、${animal}、${right}，${side}边是<b>${wanted}</b>。</p>`,
      slips: [
        [other, '概念混淆', `它在${side === '左' ? '右' : '左'}边。举起左手看一看，那一边就是左边。`],
        [end, '审题错误', `它没有紧挨着${animal}。`],
      ],
      layers: [
        `找${animal}的${side}边是谁。`,
        '练习分清左和右。',
        '- 左和右\n- 易错：把左和右弄反',
        '从左到右说的时候，先说到的在左边。',
        `1. 找到${animal}。\n2. 看它的${side}边。\n3. 是 **${wanted}**。`,
        '左和右是看的人说的，所以要先想好：是谁在看？',
      ],
    }
  },
  proves: (answer, line, animal, side) =>
    line.includes(side === '左' ? `${answer}、${animal}` : `${animal}、${answer}`),
})

const DIRECTIONS = ['北', '东', '南', '西']

drawn({
  id: 'm12-facing',
  topic: '东、南、西、北',
  figures: (dice, step) => [dice.whole(0, 3), dice.whole(1, 3), step === 2 ? dice.pick([1, 3]) : 0],
  few: 12,
  ask: (facing, side, turn) => {
    const towards = (quarters: number) => DIRECTIONS[(facing + turn + quarters) % 4]
    const hand = ['', '右手边', '背后', '左手边'][side]
    const turned = turn ? `，再向${turn === 1 ? '右' : '左'}转` : ''
    return {
      content: [
        `小明面向${DIRECTIONS[facing]}站好${turned}。这时他的${hand}是哪个方向？`,
        `操场上，小丽面向${DIRECTIONS[facing]}立正${turned}。现在她的${hand}是哪个方向？`,
      ],
      options: DIRECTIONS,
      answer: towards(side),
      keys: [
        [`面向${DIRECTIONS[facing]}`, turn ? `转了以后，就面向${towards(0)}了。` : '可以站起来，转一转身子试一试。'],
      ],
      analysis: `<p>面向${towards(0)}时，背后是${towards(2)}，左手边是${towards(3)}，右手边是${towards(1)}。所以选<b>${towards(side)}</b>。</p>`,
      slips: [
        side !== 2 && [
          towards(side + 2),
          '概念混淆',
          turn ? '左右弄反了。从头做一遍：先转身，再看手。' : '左手边和右手边弄反了。',
        ],
        side === 2 && [towards(1), '审题错误', '这是右手边，题目问背后。'],
        [towards(0), '审题错误', `这是面向的方向，题目问${hand}。`],
      ],
      layers: [
        '知道面向哪里，说出另一边的方向。',
        '练习由一个方向找出其他方向。',
        '- 东、南、西、北\n- 易错：左右弄反',
        '东和西相对，南和北相对；从北开始向右转，依次是东、南、西。',
        `1. 现在面向${towards(0)}。\n2. ${hand}是**${towards(side)}**。`,
        '人转了身，左右也跟着变，可是东、南、西、北不会变。',
      ],
    }
  },
  proves: (answer, facing, side, turn) => {
    let at = facing
    for (let turns = side + turn; turns > 0; turns--) at = at === 3 ? 0 : at + 1
    return DIRECTIONS.indexOf(answer) === at
  },
})

drawn({
  id: 'm12-school-map',
  topic: '东、南、西、北',
  // First as it is drawn, then seen from the other place.
  figures: (dice, step) => {
    const [one, other] = shuffled(['操场', '食堂', '图书馆', '教学楼', '花坛', '音乐教室'], () => dice.between(0, 1))
    return [dice.whole(0, 3), one, other, step]
  },
  ask: (side, one, other, step) => {
    const drawnAt = ['上方', '右边', '下方', '左边'][side]
    const opposite = DIRECTIONS[(side + 2) % 4]
    const right = step ? opposite : DIRECTIONS[side]
    const map = `校园平面图是按上北下南、左西右东画的，${one}画在${other}的正${drawnAt}。`
    return {
      content: [
        `${map}${step ? other : one}在${step ? one : other}的哪一面？`,
        `${map}小军要从${step ? one : other}去${step ? other : one}，应该往哪一面走？`,
      ],
      options: DIRECTIONS.map((direction) => `${direction}面`),
      answer: `${right}面`,
      keys: [['上北下南、左西右东', `图的${drawnAt}是${DIRECTIONS[side]}。`]],
      analysis: `<p>图的${drawnAt}是${DIRECTIONS[side]}，${one}在${other}的${DIRECTIONS[side]}面${step ? `，反过来，${other}在${one}的${opposite}面` : ''}。选<b>${right}面</b>。</p>`,
      slips: [
        [
          `${step ? DIRECTIONS[side] : opposite}面`,
          '审题错误',
          `要看清从哪里看：是从${step ? one : other}看${step ? other : one}。`,
        ],
        [`${DIRECTIONS[(side + 1) % 4]}面`, '概念混淆', '记住：上北，下南，左西，右东。'],
      ],
      layers: [
        '看平面图，说出一个地方在另一个地方的哪一面。',
        '练习看上北下南的平面图。',
        '- 平面图上的方向\n- 易错：弄反从哪里看',
        '上北下南，左西右东。',
        `1. 图的${drawnAt}是${DIRECTIONS[side]}。\n2. 站在${step ? one : other}，看${step ? other : one}。\n3. 是**${right}面**。`,
        '两个地方互相看，方向正好相反：你在我的东面，我就在你的西面。',
      ],
    }
  },
  proves: (answer, side, _one, _other, step) => {
    // As steps to the right and up.
    const [right, up] = [
      [0, 1],
      [1, 0],
      [0, -1],
      [-1, 0],
    ][side].map((way) => (step ? -way : way))
    return answer === (up ? (up > 0 ? '北面' : '南面') : right > 0 ? '东面' : '西面')
  },
})

const OPPOSITE: Record<string, string> = { 东: '西', 西: '东', 南: '北', 北: '南' }

drawn({
  id: 'm2-seen-the-other-way',
  topic: '东、南、西、北',
  figures: (dice, step) => {
    const [one, other, third] = shuffled(['学校', '书店', '公园', '医院', '邮局', '车站'], () => dice.between(0, 1))
    return [one, other, third, dice.pick(Object.keys(OPPOSITE)), step === 2 ? dice.pick(['看', '间']) : '看']
  },
  few: 70,
  ask: (one, other, third, side, kind) => {
    const back = OPPOSITE[side]
    const isBetween = kind === '间'
    const [right, wrong] = [`${back}面`, `${side}面`]
    const aside = `${side === '东' || side === '西' ? '南' : '东'}面`
    return choiceRow('概念混淆', [
      '换一个地方看，说出方向。',
      '练习东、南、西、北。',
      '- 相反的方向\n- 易错：没有换地方看',
      '东和西相反，南和北相反。',
      '你在我的东面，我就在你的西面。',
    ])(
      isBetween
        ? `${other}在${one}的${side}面，${third}在${other}的${side}面，三个地方在一条直路上。${one}在${third}的哪一面？`
        : `${other}在${one}的${side}面。站在${other}看，${one}在哪一面？`,
      isBetween ? `${one}在${third}的哪一面` : `站在${other}看`,
      '画一条路，把地方标上去。',
      right,
      `${side}和${back}相反。`,
      wrong,
      `这是从${one}看过去的方向。`,
      aside,
      `${aside[0]}和${side}不是相反的方向。`,
    )
  },
  proves: (answer, _, __, ___, side) => answer === { 东: '西面', 西: '东面', 南: '北面', 北: '南面' }[side],
})
