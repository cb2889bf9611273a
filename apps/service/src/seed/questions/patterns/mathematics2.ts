// More ways to ask what the spring of year 1 and year 2 teach.
import { shuffled } from '#domain/random.ts'
import { amountOf, money, spoken, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'

const { drawn, listed } = patternsFor('数学', 'primary')

drawn({
  id: 'm2-two-rows-in-one',
  topic: '找规律',
  figures: (dice, step) => [
    dice.whole(1, [6, 15, 40][step]),
    dice.whole(1, [2, 5, 10][step]),
    dice.whole(1, [9, 9, 20][step]),
    step ? dice.pick(['间', '加']) : '间',
  ],
  fit: (start, by, still, kind) =>
    kind === '加' || (still !== start && still !== start + 3 * by && still !== start + 2 * by),
  few: 50,
  ask: (start, by, still, kind) => {
    // Every other number stays, or what is added grows by one.
    const isGrowing = kind === '加'
    const row = isGrowing
      ? [0, 1, 3, 6, 10].map((more, at) => start + more + at * (by - 1))
      : [0, 1, 2].flatMap((at) => [start + at * by, still])
    const right = isGrowing ? row.at(-1)! + by + 4 : start + 3 * by
    const last = row.at(-1)!
    return {
      content: [`找规律，填一填：${row.join('，')}，□。□ 里填几？`],
      answer: right,
      ways: [`填${right}`, `是${right}`],
      keys: [[row.join('，'), isGrowing ? '看每次加几，加的数也在变。' : '隔一个看一个，有两个规律。']],
      analysis: isGrowing
        ? `<p>依次加 ${[0, 1, 2, 3].map((more) => by + more).join('、')}，下一次加 ${by + 4}，是 <b>${right}</b>。</p>`
        : `<p>第 1、3、5 个数是 ${start}、${start + by}、${start + 2 * by}，每次多 ${by}，接着是 <b>${right}</b>。</p>`,
      slips: [
        [
          isGrowing ? last + by + 3 : still,
          '审题错误',
          isGrowing ? `上一次加了 ${by + 3}，这一次要多加 1。` : `${still} 刚写过，这里轮到另一个规律。`,
        ],
        [last + by, '推理不严谨', isGrowing ? '每次加的数不一样。' : '要隔一个看一个。'],
      ],
      layers: [
        '找出规律，填下一个数。',
        '练习观察一列数。',
        '- 找规律\n- 易错：只看最后两个数',
        isGrowing ? '加的数每次多 1。' : '一列数里可以藏着两个规律，轮着出现。',
        `1. 从头看起。\n2. ${isGrowing ? '写出每次加几' : '隔一个圈一个'}。\n3. 填 **${right}**。`,
        '找到的规律要从头到尾都对，才是真的规律。',
      ],
    }
  },
  proves: (answer, start, by, _, kind) => {
    if (kind !== '加') return Number(answer) === start + by + by + by
    let number = start
    for (let more = by; more < by + 5; more++) number += more
    return Number(answer) === number
  },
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
        [right + 1, '推理不严谨', '还能把几张小的换成一张大的。'],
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
  id: 'm2-one-more-of-them',
  topic: '四则运算的意义',
  figures: (dice, step) => [
    dice.whole(2, [5, 8, 9][step]),
    dice.whole(2, [4, 7, 7][step]),
    dice.whole(1, step + 1),
    dice.pick(step ? ['多', '少'] : ['多']),
  ],
  fit: (each, count, more, way) => each !== count && (way === '多' ? count + more < 10 : count - more > 1),
  few: 9,
  ask: (each, count, more, way) => {
    const isMore = way === '多'
    const right = isMore ? count + more : count - more
    const added = Array(more)
      .fill(each)
      .join(isMore ? ' + ' : ' − ')
    const sum = `${each} × ${count} ${isMore ? '+' : '−'} ${added}`
    return {
      content: [
        `${sum} = ${each} × □，□ 里填几？`,
        `${count} 个 ${each} 相加，再${isMore ? '加上' : '去掉'} ${more} 个 ${each}，一共是几个 ${each}？`,
      ],
      answer: right,
      ways: [`${right}个`, `填${right}`],
      keys: [
        [sum, `${each} × ${count} 是 ${count} 个 ${each}。`],
        [`${more} 个 ${each}`, `原来有 ${count} 个 ${each}。`],
      ],
      analysis: `<p>${count} 个 ${each}${isMore ? '加' : '减'} ${more} 个 ${each}，是 <b>${right}</b> 个 ${each}。</p>`,
      slips: [
        [
          isMore ? count + each : Math.abs(count - each),
          '概念混淆',
          `${isMore ? '加' : '减'}的是 ${more} 个 ${each}，不是 ${each} 个 ${each}。`,
        ],
        [each * right, '审题错误', `这是得数，题目问有几个 ${each}。`],
      ],
      layers: [
        `数一数一共有几个 ${each}。`,
        '弄懂乘法的意思。',
        '- 几个几\n- 易错：把得数填进去',
        '几个相同的数相加，就用乘法。',
        `1. 先有 ${count} 个 ${each}。\n2. ${isMore ? '多' : '少'} ${more} 个 ${each}。\n3. 是 **${right}** 个。`,
        '忘了一句口诀时，可以从旁边的一句加一份或者减一份想出来。',
      ],
    }
  },
  proves: (answer, each, count, more, way) =>
    each * Number(answer) === each * count + (way === '多' ? each * more : -each * more),
})

drawn({
  id: 'm2-word-in-the-table',
  topic: '表内乘除法',
  figures: (dice, step) => [
    dice.whole([2, 2, 5][step], [5, 8, 9][step]),
    dice.whole([2, 4, 6][step], [9, 9, 9][step]),
    dice.pick([0, 1]),
  ],
  // The line begins with the smaller number.
  fit: (one, other) => one < other && one * other > 9,
  few: 10,
  ask: (one, other, gap) => {
    const total = one * other
    const [first, second] = [one, other].map(spoken)
    const right = gap ? other : one
    const line = `${gap ? first : '（　）'}${gap ? '（　）' : second}${spoken(total)}`
    return {
      content: [`口诀：${line}。括号里是几？`],
      answer: right,
      answers: [`${first}${second}${spoken(total)}`],
      ways: [spoken(right), `是${right}`, `${first}${second}${spoken(total)}`],
      keys: [[spoken(total), `${gap ? one : other} 乘几是 ${total}？`]],
      analysis: `<p>${first}${second}${spoken(total)}，括号里是 <b>${right}</b>。</p>`,
      slips: [
        [right + 1, '计算错误', `${gap ? one : other} × ${right + 1} = ${(gap ? one : other) * (right + 1)}。`],
        [right - 1, '计算错误', `${gap ? one : other} × ${right - 1} = ${(gap ? one : other) * (right - 1)}。`],
      ],
      layers: [
        '补全一句口诀。',
        '练习背乘法口诀。',
        '- 乘法口诀\n- 易错：和相邻的口诀弄混',
        '一句口诀能算乘法，也能算除法。',
        `1. 从 ${gap ? one : other} 的口诀背起。\n2. 背到得数是 ${total} 的一句。\n3. 是 **${right}**。`,
        '相邻的两句口诀，得数正好相差一份。',
      ],
    }
  },
  proves: (answer, one, other, gap) => Number(answer) * (gap ? one : other) === one * other,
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
      '它们在一条直路上，不会拐弯。',
    )
  },
  proves: (answer, _, __, ___, side) => answer === { 东: '西面', 西: '东面', 南: '北面', 北: '南面' }[side],
})

listed({
  id: 'm2-why-the-same-measure',
  topic: '厘米和米',
  rows: `
    用尺子量铅笔，铅笔的一头应当对准尺子的哪里？ | 一头 | 这样另一头的数就是长度。 | 刻度 0 | 从 0 量起，读数最方便。 | 刻度 1 | 这样读出的数会多 1。 | 尺子的最边上 | 有的尺子，0 不在最边上。
    1 米和 100 厘米，哪个长？ | 100 厘米 | 1 米里有几厘米？ | 一样长 | 1 米就是 100 厘米。 | 1 米长 | 1 米正好是 100 厘米。 | 100 厘米长 | 100 比 1 大，可是单位不同。
    小明和爸爸用拃量同一张桌子，小明量得 8 拃，爸爸量得 6 拃。这是为什么？ | 同一张桌子 | 桌子没有变，什么不一样？ | 爸爸的一拃比较长 | 一拃越长，拃数越少。 | 桌子变短了 | 是同一张桌子，长短没有变。 | 爸爸一定数错了 | 手的大小不同，拃数就会不同。
    量教室的长，用哪个单位合适？ | 教室的长 | 教室比你高得多。 | 米 | 教室大约长 9 米。 | 厘米 | 用厘米，数会很大。 | 拃 | 每个人的拃不一样长。
    要买一块玻璃配窗户，怎样告诉店里的人窗户多长？ | 告诉店里的人 | 店里的人没有看见你的窗户。 | 说有多少厘米 | 厘米到哪里都一样长。 | 说有多少拃 | 店里的人不知道你的一拃多长。 | 说比桌子长 | 桌子有长有短。
    一根绳子对折一次，量得 50 厘米。绳子全长多少？ | 对折一次 | 对折以后，有几个 50 厘米？ | 1 米 | 两个 50 厘米是 100 厘米，就是 1 米。 | 50 厘米 | 这是对折以后的长。 | 2 米 | 两个 50 厘米只有 100 厘米。
    下面哪一个最接近 1 厘米？ | 最接近 1 厘米 | 1 厘米很短。 | 食指的宽 | 食指大约宽 1 厘米。 | 铅笔的长 | 新铅笔大约长 18 厘米。 | 课桌的高 | 课桌大约高 70 厘米。
    下面哪一个最接近 1 米？ | 最接近 1 米 | 伸开两只胳膊比一比。 | 讲台的高 | 讲台大约高 1 米。 | 铅笔盒的长 | 铅笔盒大约长 20 厘米。 | 教学楼的高 | 教学楼有十几米高。
    一把断了的尺子，只剩下刻度 4 到刻度 12。它最长能量多少厘米？ | 刻度 4 到刻度 12 | 从 4 到 12，有几个 1 厘米？ | 8 厘米 | 12 − 4 = 8。 | 12 厘米 | 前面的 4 厘米已经断掉了。 | 9 厘米 | 数的是格子，不是刻度线。
  `,
  ask: choiceRow('概念混淆', [
    '想一想怎样量长度。',
    '懂得为什么要用同样的单位。',
    '- 厘米和米\n- 易错：只看数，不看单位',
    '1 米 = 100 厘米；单位一样，量出的数才能比。',
    '大家用同样的尺子，说出的长度别人才听得懂。',
  ]),
})

drawn({
  id: 'm2-paced-out',
  topic: '估一估，量一量',
  figures: (dice, step) => [50, dice.whole(4, [14, 18, 20][step])],
  // Whole metres.
  fit: (each, steps) => (each * steps) % 100 === 0 && steps > 2,
  few: 4,
  ask: (each, steps) => {
    const right = (each * steps) / 100
    return {
      content: [
        `小明走一步大约 ${each} 厘米。${right > 5 ? `他从教室这头走到那头，走了 ${steps} 步。教室` : `他沿着花坛的一边走了 ${steps} 步。这一边`}大约长几米？`,
      ],
      answer: right,
      ways: [`${right}米`, `大约${right}米`],
      keys: [[`大约 ${each} 厘米`, '想一想几步是 1 米，也就是 100 厘米。']],
      analysis: `<p>${steps} 个 ${each} 厘米是 ${each * steps} 厘米，也就是 <b>${right}</b> 米。</p>`,
      slips: [
        [steps, '审题错误', '这是步数，一步没有 1 米长。'],
        [each * steps, '审题错误', '这是厘米数，题目问几米。'],
      ],
      layers: [
        '用步子估计长度。',
        '练习借助熟悉的长度来估计。',
        '- 估测\n- 易错：把步数当成米数',
        '1 米 = 100 厘米。',
        `1. 算出一共多少厘米。\n2. 每 100 厘米是 1 米。\n3. 大约 **${right}** 米。`,
        '知道自己一步有多长，走到哪里都带着一把尺子。',
      ],
    }
  },
  proves: (answer, each, steps) =>
    Number(answer) * 100 ===
    Array(steps)
      .fill(each)
      .reduce((sum, one) => sum + one, 0),
})

drawn({
  id: 'm2-plates-and-some-more',
  topic: '解释计算结果',
  figures: (dice, step) => [
    dice.whole(2, [5, 8, 9][step]),
    dice.whole(2, [4, 7, 9][step]),
    dice.whole(1, [3, 7, 8][step]),
    dice.pick(step ? ['多', '少'] : ['多']),
  ],
  fit: (each, count, rest, way) => rest < each && each !== count && (way === '多' || count > 2),
  few: 12,
  ask: (each, count, rest, way) => {
    const isMore = way === '多'
    const right = isMore ? each * count + rest : each * count - rest
    return {
      content: [
        isMore
          ? `每盘放 ${each} 个包子，放满了 ${count} 盘，还多 ${rest} 个。一共有多少个包子？`
          : `有 ${count} 个盘子，每盘能放 ${each} 个包子。最后一盘还差 ${rest} 个才放满，别的都满了。一共有多少个包子？`,
      ],
      answer: right,
      ways: [`${right}个`, `${each}×${count}${isMore ? '+' : '-'}${rest}=${right}`],
      keys: [
        [
          isMore ? `还多 ${rest} 个` : `还差 ${rest} 个`,
          isMore ? '先算装满的，再加多出来的。' : '先当作全都放满，再去掉差的。',
        ],
      ],
      analysis: `<p>${each} × ${count} ${isMore ? '+' : '−'} ${rest} = <b>${right}</b>。</p>`,
      slips: [
        [each * count, '步骤跳跃', isMore ? '多出来的也要算。' : '最后一盘没有满，要去掉差的。'],
        [
          isMore ? each + count + rest : each * count + rest,
          isMore ? '概念混淆' : '审题错误',
          isMore ? `${count} 盘是 ${count} 个 ${each}，要用乘法。` : '还差就是少了，不是多了。',
        ],
      ],
      layers: [
        '数出一共有多少。',
        '练习用乘加和乘减。',
        '- 乘加、乘减\n- 易错：漏掉零散的',
        '先算相同的几份，再加上或者去掉零散的。',
        `1. ${each} × ${count} = ${each * count}。\n2. ${isMore ? '加' : '减'} ${rest}。\n3. 得 **${right}**。`,
        '大多数一样多时，先用乘法，比一个一个地数快得多。',
      ],
    }
  },
  // Counts plate by plate.
  proves: (answer, each, count, rest, way) => {
    const plates = Array(count).fill(each)
    if (way === '多') plates.push(rest)
    else plates[count - 1] -= rest
    return Number(answer) === plates.reduce((sum, one) => sum + one, 0)
  },
})

drawn({
  id: 'm2-largest-from-cards',
  topic: '比较数的大小',
  since: ['一年级下', '二年级下', '二年级下'],
  figures: (dice, step) => {
    const digits = shuffled([1, 2, 3, 4, 5, 6, 7, 8, 9], () => dice.between(0, 1)).slice(0, [2, 3, 4][step])
    return [digits.join('、'), dice.pick(['大', '小'])]
  },
  few: 60,
  ask: (cards, wanted) => {
    const digits = cards.split('、').map(Number)
    const sorted = digits.toSorted((one, other) => (wanted === '大' ? other - one : one - other))
    const [right, back] = [Number(sorted.join('')), Number(sorted.toReversed().join(''))]
    const swapped = Number([...sorted.slice(0, -2), ...sorted.slice(-2).toReversed()].join(''))
    return {
      content: [`用卡片 ${cards} 摆出一个${'两三四'[digits.length - 2]}位数，每张用一次。最${wanted}的是多少？`],
      answer: right,
      ways: [`是${right}`, `最${wanted}是${right}`],
      keys: [[`最${wanted}`, `先看最高位，放最${wanted}的数字。`]],
      analysis: `<p>从最高位起，按从${wanted === '大' ? '大到小' : '小到大'}放，是 <b>${right}</b>。</p>`,
      slips: [
        [back, '审题错误', `这是最${wanted === '大' ? '小' : '大'}的。`],
        digits.length > 2
          ? [swapped, '推理不严谨', '最后两位换一换，还能更合适。']
          : [digits[0] + digits[1], '概念混淆', '这是两个数字的和，不是摆出的数。'],
      ],
      layers: [
        `用卡片摆最${wanted}的数。`,
        '练习数位和比较大小。',
        '- 数位\n- 易错：先摆了个位',
        '最高位上的数字最重要。',
        `1. 最高位放最${wanted}的数字。\n2. 再放下一位。\n3. 摆成 **${right}**。`,
        '同一个数字，站在高位就大，站在低位就小。',
      ],
    }
  },
  // Tries all orders.
  proves: (answer, cards, wanted) => {
    const orders = (left: string[]): string[] =>
      left.length ? left.flatMap((digit, at) => orders(left.toSpliced(at, 1)).map((rest) => digit + rest)) : ['']
    const numbers = orders(cards.split('、')).map(Number)
    return Number(answer) === (wanted === '大' ? Math.max(...numbers) : Math.min(...numbers))
  },
})

drawn({
  id: 'm2-hidden-digit',
  topic: '整数加减法',
  since: ['一年级下', '一年级下', '二年级下'],
  figures: (dice, step) => [
    dice.whole(1, [5, 6, 4][step]) * (step === 2 ? 100 : 10) + dice.whole(step === 2 ? 10 : 0, step === 2 ? 99 : 9),
    dice.whole([2, 12, 112][step], [9, 39, 499][step]),
  ],
  // The ones make a ten, and the hidden digit stands there.
  fit: (one, other) => (one % 10) + (other % 10) > 9 && one % 10 > 0 && one + other < (one > 99 ? 1000 : 100),
  few: 40,
  ask: (one, other) => {
    const digit = one % 10
    const sum = one + other
    const hidden = `${Math.floor(one / 10)}□`
    return {
      content: [
        `${hidden} + ${other} = ${sum}，□ 里是几？`,
        `小明的本子上有一个数字看不清：${hidden} + ${other} = ${sum}。看不清的是几？`,
      ],
      answer: digit,
      ways: [`是${digit}`, `填${digit}`],
      keys: [[`${hidden} + ${other}`, `个位上，几加 ${other % 10} 等于 ${10 + (sum % 10)}？`]],
      analysis: `<p>个位上 □ + ${other % 10} = ${10 + (sum % 10)}，向十位进 1。□ 里是 <b>${digit}</b>。</p>`,
      slips: [
        [Math.abs((sum % 10) - (other % 10)), '计算错误', '个位满了十，得数的个位只写了零头。'],
        [one, '审题错误', '这是整个加数，题目只问一个数字。'],
      ],
      layers: [
        '找出看不清的数字。',
        '练习进位加法。',
        '- 进位加法\n- 易错：忘了个位满十',
        '个位相加满十，向十位进 1，个位只写零头。',
        `1. 只看个位。\n2. 几加 ${other % 10} 得 ${10 + (sum % 10)}？\n3. 是 **${digit}**。`,
        '填好以后再算一遍，对了才放心。',
      ],
    }
  },
  proves: (answer, one, other) => worthOf(`${Math.floor(one / 10) * 10 + Number(answer)} + ${other}`) === one + other,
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
      `${money(one)}就是 ${one} 角。`,
      right,
      `${one} 角和 ${other} 角比，${right}${wanted}。`,
      wrong,
      `题目问哪一样${wanted}，先换成角再比。`,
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
