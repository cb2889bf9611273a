import { shuffled } from '#domain/random.ts'
import { amountOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'

const { drawn, listed } = patternsFor('数学', 'primary')

const clock = (hour: number, minute: number) => `${hour}:${String(minute).padStart(2, '0')}`

drawn({
  id: 'm34-on-24-hours',
  topic: '年、月、日',
  // First only another way to write it, then some hours later.
  figures: (dice, step) => [
    dice.whole(1, step === 2 ? 7 : 11),
    step ? dice.whole(1, 59) : 5 * dice.whole(0, 11),
    step === 2 ? dice.whole(1, 4) : 0,
  ],
  ask: (hour, minute, later) => {
    const part = hour < 6 ? '下午' : hour === 6 ? '傍晚' : '晚上'
    const told = `${part} ${clock(hour, minute)}`
    const answer = clock(hour + 12 + later, minute)
    return {
      content: later
        ? [
            `一列火车${told}开出，${later} 小时以后到站。到站的时刻用 24 时记时法怎样写？`,
            `小军一家${told}出发，路上用了 ${later} 小时。到达的时刻用 24 时记时法怎样写？`,
          ]
        : [`把“${told}”改写成 24 时记时法，是多少？`, `电影票上写着${told}开演。用 24 时记时法，这个时刻怎样写？`],
      answer,
      answers: minute ? [] : [`${hour + 12 + later} 时`, `${hour + 12 + later} 点`],
      ways: [answer.replace(':', '：'), `${hour + 12 + later}时${minute ? `${minute}分` : ''}`],
      keys: [[told, '中午以后的时刻，时数要加 12。']],
      analysis: `<p>${hour} + 12 = ${hour + 12}${later ? `，${hour + 12} + ${later} = ${hour + 12 + later}` : ''}，分不变，是 <b>${answer}</b>。</p>`,
      slips: [
        [
          clock(hour + later, minute),
          '概念混淆',
          `${clock(hour + later, minute)} 是上午或凌晨的时刻，中午以后要加 12。`,
        ],
        later !== 2 && [clock(hour + 10 + later, minute), '计算错误', '要加 12，不是加 10。'],
        later > 0 && [clock(hour + 12, minute), '步骤跳跃', `这是出发的时刻，还要加上 ${later} 小时。`],
      ],
      layers: [
        '把中午以后的时刻用 24 时记时法写出来。',
        '练习两种记时法的转换。',
        '- 24 时记时法\n- 易错：忘了加 12',
        '中午 12 时以后，时数加 12，分不变，不再写“下午”“晚上”。',
        `1. ${told}，时数加 12 得 ${hour + 12}。\n2. ${later ? `再过 ${later} 小时` : '分不变'}。\n3. 是 **${answer}**。`,
        '一天有 24 小时，钟面上的时针要走两圈。第二圈接着 12 往下数，就不会和上午弄混。',
      ],
    }
  },
  proves: (answer, hour, minute, later) => {
    const [hours, minutes] = answer.split(':').map(Number)
    return (hours - 12 - later) * 60 + minutes === hour * 60 + minute
  },
})

const lasting = (minutes: number) =>
  [minutes >= 60 && `${Math.floor(minutes / 60)} 小时`, minutes % 60 > 0 && `${minutes % 60} 分钟`]
    .filter(Boolean)
    .join(' ')

drawn({
  id: 'm34-time-on-the-train',
  topic: '年、月、日',
  // Full hours at first, then minutes that don't suffice, then over midnight.
  figures: (dice, step) => [
    dice.whole(step === 2 ? 19 : 6, step === 2 ? 23 : 12),
    step ? 5 * dice.whole(5, 11) : 0,
    dice.whole(2, [9, 8, 10][step]),
    5 * dice.whole(1, 11),
  ],
  fit: (hour, minute, hours, minutes) =>
    (minute === 0 || (minute + minutes > 60 && minutes < 60)) && hour > 18 === hour + hours > 24,
  ask: (hour, minute, hours, minutes) => {
    const end = (hour + hours) * 60 + minute + minutes
    const isNext = end >= 24 * 60
    const [start, arrival] = [clock(hour, minute), clock(Math.floor(end / 60) % 24, end % 60)]
    const answer = lasting(hours * 60 + minutes)
    return {
      content: [
        `火车 ${start} 出发，${isNext ? '第二天' : '当天'} ${arrival} 到达。路上用了多长时间？`,
        `一辆长途客车 ${start} 开车，${isNext ? '第二天' : '当天'} ${arrival} 到终点。乘车时间有多长？`,
      ],
      answer,
      ways: [`${hours}时${minutes}分`, `${hours * 60 + minutes}分钟`],
      keys: [[arrival, isNext ? '过了半夜，可以分成当天和第二天两段。' : '用到达的时刻减去出发的时刻。']],
      analysis: isNext
        ? `<p>到半夜 24:00 有 ${lasting(1440 - hour * 60 - minute)}，半夜以后还有 ${lasting(end - 1440)}，一共 <b>${answer}</b>。</p>`
        : `<p>从 ${start} 到 ${clock(hour + hours, minute)} 是 ${hours} 小时，再到 ${arrival} 是 ${minutes} 分钟，一共 <b>${answer}</b>。</p>`,
      slips: [
        [
          `${hours + 1} 小时 ${minutes} 分钟`,
          '计算错误',
          minute ? '分不够减，从时退了 1，时数要少 1。' : '时数多算了 1。',
        ],
        minute > 0 && [`${hours} 小时 ${minutes + 40} 分钟`, '知识迁移错误', '1 小时退下来是 60 分钟，不是 100 分钟。'],
        !minute && [`${hours} 小时`, '步骤跳跃', `还有 ${minutes} 分钟没有算。`],
      ],
      layers: [
        '知道出发和到达的时刻，求经过了多长时间。',
        '练习计算经过的时间。',
        '- 经过的时间\n- 易错：把 1 小时当成 100 分钟',
        '经过的时间 = 结束时刻 − 开始时刻；1 小时 = 60 分钟。',
        `1. 先数整小时：${hours} 小时。\n2. 再数剩下的：${minutes} 分钟。\n3. 一共 **${answer}**。`,
        '画一条时间线，一段一段地跳过去，就不会数错。',
      ],
    }
  },
  proves: (answer, hour, minute, hours, minutes) => {
    const [start, end] = [hour * 60 + minute, (hour + hours) * 60 + minute + minutes]
    return (start + amountOf(answer, '分钟')) % 1440 === end % 1440
  },
})

drawn({
  id: 'm34-february',
  topic: '年、月、日',
  // In the end also the first years of centuries.
  figures: (dice, step) => [
    step === 2
      ? dice.pick([100 * dice.whole(17, 24), dice.whole(1801, 2099)])
      : dice.whole(step ? 1901 : 1990, step ? 2099 : 2039),
  ],
  few: 50,
  ask: (year) => {
    const isCentury = year % 100 === 0
    const divisor = isCentury ? 400 : 4
    const isLeap = year % divisor === 0
    const why = `${year} ${isLeap ? '是' : '不是'} ${divisor} 的倍数`
    return {
      content: [`${year} 年的 2 月有多少天？`, `翻开 ${year} 年的年历，2 月的最后一天是几号？`],
      answer: isLeap ? 29 : 28,
      ways: [isLeap ? '29天' : '28天'],
      keys: [[`${year} 年`, isCentury ? '整百的年份，要看是不是 400 的倍数。' : '看年份是不是 4 的倍数。']],
      analysis: `<p>${why}，是${isLeap ? '闰' : '平'}年，2 月有 <b>${isLeap ? 29 : 28}</b> 天。</p>`,
      slips: [
        [isLeap ? 28 : 29, '概念混淆', `${why}，所以是${isLeap ? '闰' : '平'}年。`],
        [30, '概念混淆', '2 月最多只有 29 天。'],
      ],
      layers: [
        '判断一年是平年还是闰年，说出 2 月的天数。',
        '练习判断平年和闰年。',
        '- 平年和闰年\n- 易错：整百的年份也只看 4',
        '年份是 4 的倍数，一般是闰年；整百的年份要是 400 的倍数才是闰年。',
        `1. ${isCentury ? `${year} 是整百的年份，用 400 去除` : `用 4 去除 ${year}`}。\n2. ${why}。\n3. 2 月有 **${isLeap ? 29 : 28}** 天。`,
        '地球绕太阳一圈比 365 天多将近四分之一天，四年多出大约一天，就加在 2 月。',
      ],
    }
  },
  proves: (answer, year) => new Date(Date.UTC(year, 2, 0)).getUTCDate() === Number(answer),
})

drawn({
  id: 'm34-month-lengths',
  topic: '年、月、日',
  // One month, then two that follow each other.
  figures: (dice, step) => [dice.whole(3, step ? 11 : 12), step ? 2 : 1],
  few: 9,
  ask: (month, count) => {
    const lengthOf = (of: number) => ([4, 6, 9, 11].includes(of) ? 30 : 31)
    const [first, second] = [lengthOf(month), count > 1 ? lengthOf(month + 1) : 0]
    const answer = first + second
    const isPair = count > 1
    return {
      content: isPair
        ? [
            `${month} 月和 ${month + 1} 月一共有多少天？`,
            `小华从 ${month} 月 1 日到 ${month + 1} 月的最后一天，每天写一页字。他一共写了多少页？`,
          ]
        : [`${month} 月有多少天？`, `${month} 月的最后一天是几号？`],
      answer,
      ways: isPair ? [`${first}+${second}=${answer}`, `一共${answer}`] : [`有${answer}`, `是${answer}`],
      keys: [
        [
          `${month} 月`,
          isPair
            ? `${month} 月有 ${first} 天，再想 ${month + 1} 月有几天。`
            : '伸出拳头数一数：凸起的是大月，凹下的是小月。',
        ],
      ],
      analysis: isPair
        ? `<p>${month} 月有 ${first} 天，${month + 1} 月有 ${second} 天，一共 <b>${answer}</b> 天。</p>`
        : `<p>${month} 月是${first > 30 ? '大' : '小'}月，有 <b>${answer}</b> 天。</p>`,
      slips: isPair
        ? [
            [answer - 1, '概念混淆', '记错了一个月的天数，用拳头再数一遍。'],
            [answer === 62 ? 60 : 62, '概念混淆', answer === 62 ? '这两个月都是大月。' : '不是每个月都有 31 天。'],
          ]
        : [
            [first > 30 ? 30 : 31, '概念混淆', `${month} 月是${first > 30 ? '大月，有 31' : '小月，只有 30'} 天。`],
            [28, '概念混淆', '只有 2 月才会是 28 天。'],
          ],
      layers: [
        isPair ? '求连着两个月的总天数。' : '说出一个月的天数。',
        '练习分清大月和小月。',
        '- 大月和小月\n- 易错：以为大月小月总是轮流来',
        '1、3、5、7、8、10、12 月是大月，有 31 天；4、6、9、11 月是小月，有 30 天。',
        `1. ${month} 月有 ${first} 天。\n2. ${isPair ? `${month + 1} 月有 ${second} 天` : '它不是 2 月，不用看平年闰年'}。\n3. 答案是 **${answer}**。`,
        '7 月和 8 月是连着的两个大月，数拳头时正好从一只手换到另一只手。',
      ],
    }
  },
  proves: (answer, month, count) =>
    Number(answer) === (Date.UTC(2025, month - 1 + count, 1) - Date.UTC(2025, month - 1, 1)) / 86400000,
})

drawn({
  id: 'm34-heavy-and-light',
  topic: '克、千克和吨',
  since: ['三年级上', '四年级上', '三年级上'],
  // Added at first, then something is taken away.
  figures: (dice, step) => [
    dice.whole(1, [9, 20, 9][step]),
    dice.whole(1, [9, 99, 99][step]) * [100, 10, 5][step],
    dice.pick(['千克 克', '吨 千克']),
    step === 2 ? '−' : '+',
  ],
  fit: (big, small, _, sign) => small < 1000 * (sign === '+' ? 1 : big),
  ask: (big, small, units, sign) => {
    const [unit, part] = units.split(' ')
    const result = big * 1000 + (sign === '+' ? small : -small)
    const thing = unit === '吨' ? ['一个仓库里有大米', '运进'] : ['一个袋子里有大米', '倒进']
    const gone = unit === '吨' ? '运走' : '吃掉'
    return {
      content:
        sign === '+'
          ? [
              `${big} ${unit} ${small} ${part} = （　）${part}`,
              `${thing[0]} ${big} ${unit}，又${thing[1]} ${small} ${part}。现在有大米多少${part}？`,
            ]
          : [
              `${thing[0]} ${big} ${unit}，${gone}了 ${small} ${part}。还剩多少${part}？`,
              `${big} ${unit} − ${small} ${part} = （　）${part}`,
            ],
      answer: result,
      ways: [`${result}${part}`, `${big * 1000}${sign === '+' ? '+' : '-'}${small}=${result}`],
      keys: [[`${big} ${unit}`, `1 ${unit} = 1000 ${part}。`]],
      analysis: `<p>${big} ${unit} = ${big * 1000} ${part}，${big * 1000} ${sign} ${small} = <b>${result}</b>（${part}）。</p>`,
      slips: [
        [
          Math.abs(big * 100 + (sign === '+' ? small : -small)),
          '知识迁移错误',
          `1 ${unit}是 1000 ${part}，不是 100 ${part}。`,
        ],
        [
          sign === '+' ? big + small : big * 1000 + small,
          sign === '+' ? '概念混淆' : '审题错误',
          sign === '+' ? '单位不同，不能直接相加。' : '少了就要用减法。',
        ],
      ],
      layers: [
        `先换成${part}，再计算。`,
        '练习质量单位的换算。',
        '- 相邻质量单位是 1000 倍\n- 易错：少写一个 0',
        '1 千克 = 1000 克，1 吨 = 1000 千克。',
        `1. ${big} ${unit} = ${big * 1000} ${part}。\n2. ${big * 1000} ${sign} ${small} = **${result}**。`,
        '单位相同，数的是同样重的一份，才能直接相加减。',
      ],
    }
  },
  proves: (answer, big, small, units, sign) => {
    const [unit, part] = units.split(' ')
    return amountOf(`${Number(answer) + (sign === '+' ? -small : small)}${part}`, unit) === big
  },
})

drawn({
  id: 'm34-truck-load',
  topic: '克、千克和吨',
  since: ['四年级上', '四年级上', '四年级上'],
  figures: (dice, step) => [
    dice.whole(2, [9, 12, 30][step]),
    dice.pick(
      [
        [20, 50],
        [20, 25, 40, 50],
        [8, 20, 25, 40],
      ][step],
    ),
    dice.pick(['苹果', '牛奶', '书', '瓷砖', '白菜']),
  ],
  few: 70,
  ask: (tons, each, goods) => {
    const all = tons * 1000
    return {
      content: [
        `一辆卡车最多能装 ${tons} 吨。每箱${goods}重 ${each} 千克，最多能装多少箱？`,
        `有 ${tons} 吨${goods}要装箱，每箱装 ${each} 千克，可以装满多少箱？`,
      ],
      answer: all / each,
      ways: [`${all}÷${each}=${all / each}`, `${all / each}箱`],
      keys: [[`${tons} 吨`, `${tons} 吨就是 ${all} 千克。`]],
      analysis: `<p>${tons} 吨 = ${all} 千克，${all} ÷ ${each} = <b>${all / each}</b>（箱）。</p>`,
      slips: [
        [all / each / 10, '知识迁移错误', '1 吨是 1000 千克，不是 100 千克。'],
        [tons * each, '概念混淆', `要看 ${all} 千克里有几个 ${each} 千克，用除法。`],
        [all, '步骤跳跃', '这是一共多少千克，还要看能装几箱。'],
      ],
      layers: [
        '知道总重和每箱的重，求箱数。',
        '练习吨和千克的换算。',
        '- 1 吨 = 1000 千克\n- 易错：单位没有统一',
        '箱数 = 总重 ÷ 每箱的重，两个重量的单位要一样。',
        `1. ${tons} 吨 = ${all} 千克。\n2. ${all} ÷ ${each} = **${all / each}**。`,
        '超载的车刹不住，很危险，所以装车以前要先算一算。',
      ],
    }
  },
  proves: (answer, tons, each) => amountOf(`${Number(answer) * each}千克`, '吨') === tons,
})

listed({
  id: 'm34-sensible-weights',
  topic: '克、千克和吨',
  rows: `
    一个鸡蛋 | 50 克 | 50 千克 | 50 千克比一个四年级同学还重。 | 5 克 | 5 克还没有一枚一元硬币重。
    一个大西瓜 | 5 千克 | 5 克 | 5 克只有几颗花生米重。 | 5 吨 | 5 吨有一头大象那么重。
    一头成年大象 | 5 吨 | 5 千克 | 5 千克只有一个西瓜重。 | 50 克 | 50 克只有一个鸡蛋重。
    一个三年级同学 | 28 千克 | 28 克 | 28 克比一个鸡蛋还轻。 | 280 千克 | 280 千克有四五个大人那么重。
    一袋方便面 | 100 克 | 100 千克 | 100 千克比一个大人还重。 | 1 克 | 1 克只有一两枚回形针重。
    一个苹果 | 200 克 | 200 千克 | 200 千克的苹果要用车来拉。 | 2 克 | 2 克只有几枚回形针重。
    一辆小汽车 | 1500 千克 | 1500 克 | 1500 克只有三瓶水重。 | 150 吨 | 150 吨有一百辆小汽车那么重。
    一枚一元硬币 | 6 克 | 6 千克 | 6 千克的硬币没有人拿得动几枚。 | 600 克 | 600 克比一瓶矿泉水还重。
    一只老母鸡 | 2 千克 | 2 克 | 2 克只有几片羽毛那么轻。 | 20 千克 | 20 千克快有一个一年级同学重了。
    一只蚂蚁举着的一粒芝麻 | 不到 1 克 | 1 千克 | 1 千克有好几十万粒芝麻。 | 10 克 | 10 克有好几千粒芝麻。
    一本数学书 | 200 克 | 20 千克 | 20 千克的书，书包背不动。 | 2 克 | 2 克只有半张纸重。
    一节装满货物的火车车厢 | 60 吨 | 60 千克 | 60 千克只有一个大人重。 | 600 克 | 600 克只有一瓶水重。
  `,
  ask: (thing, weight, one, whyNotOne, other, whyNotOther) => ({
    content: `${thing}大约有多重？选出最合适的。`,
    options: [weight, one, other],
    answer: weight,
    keys: [[thing, '想一想拿在手里是什么感觉，拿不拿得动。']],
    analysis: `<p>${whyNotOne}${whyNotOther}最合适的是 <b>${weight}</b>。</p>`,
    slips: [
      [one, '概念混淆', whyNotOne],
      [other, '概念混淆', whyNotOther],
    ],
    layers: [
      `估计${thing}有多重。`,
      '练习选择合适的质量单位。',
      '- 克、千克和吨\n- 易错：只看数，不看单位',
      '轻的东西用克，一般的东西用千克，很重的东西用吨。',
      `1. ${whyNotOne}\n2. ${whyNotOther}\n3. 选 **${weight}**。`,
      '一个鸡蛋约 50 克，两瓶水约 1 千克，记住几样，别的就能比着估计。',
    ],
  }),
})

const CORNERS = ['东北', '东南', '西南', '西北']

drawn({
  id: 'm34-seen-from-the-other-side',
  topic: '八个方向',
  // As it is drawn, seen from the other place, and after a way with one corner.
  figures: (dice, step) => {
    const [one, other] = shuffled(['猴山', '熊猫馆', '大象馆', '孔雀园', '水族馆', '鸟岛'], () => dice.between(0, 1))
    return [dice.whole(0, 3), one, other, ['map', 'back', 'walk'][step]]
  },
  few: 100,
  ask: (corner, one, other, kind) => {
    const direction = CORNERS[corner]
    const opposite = CORNERS[(corner + 2) % 4]
    const answer = kind === 'back' ? opposite : direction
    const drawnAt = ['右上方', '右下方', '左下方', '左上方'][corner]
    const [side, height] = [direction[0], direction[1]]
    const told = {
      map: `动物园的平面图是按上北下南、左西右东画的，${one}画在${other}的${drawnAt}。`,
      back: `${one}在${other}的${direction}方向。`,
      walk: `从${other}出发，先向${side}走 200 米，再向${height}走 200 米，就到了${one}。`,
    }[kind]
    const clue = { map: `画在${other}的${drawnAt}`, back: `在${other}的${direction}方向`, walk: `再向${height}走` }[
      kind
    ]!
    const why = {
      map: `图的${drawnAt}是${direction}`,
      back: `两个地方互相看，方向正好相反，${direction}的相反方向是${opposite}`,
      walk: `又向${side}、又向${height}，合起来就是${direction}`,
    }[kind]
    const [place, from] = kind === 'back' ? [other, one] : [one, other]
    return {
      content: [`${told}${place}在${from}的哪个方向？`, `${told}站在${from}看，${place}在哪个方向？`],
      options: CORNERS,
      answer,
      keys: [[clue, `${why}。`]],
      analysis: `<p>${why}，所以${place}在${from}的<b>${answer}</b>方向。</p>`,
      slips: [
        [kind === 'back' ? direction : opposite, '审题错误', `要看清站在哪里看：是站在${from}看${place}。`],
        [CORNERS[(corner + 1) % 4], '概念混淆', `${why}。`],
      ],
      layers: [
        '说出一个地方在另一个地方的哪个方向。',
        '练习辨认东北、东南、西南、西北。',
        '- 八个方向\n- 易错：弄错从哪里看',
        '东和北之间是东北，东和南之间是东南，西和南之间是西南，西和北之间是西北。',
        `1. 站在${from}看。\n2. ${why}。\n3. 是**${answer}**。`,
        '观察的地方换了，方向就反过来：东北对西南，西北对东南。',
      ],
    }
  },
  proves: (answer, corner, _one, _other, kind) => {
    const way = kind === 'back' ? -1 : 1
    const [right, up] = [corner < 2 ? way : -way, corner % 3 ? -way : way]
    return answer === (right > 0 ? '东' : '西') + (up > 0 ? '北' : '南')
  },
})

drawn({
  id: 'm34-way-with-turns',
  topic: '八个方向',
  figures: (dice, step) => [
    dice.whole(1, [5, 9, 30][step]) * (step === 2 ? 10 : 100),
    dice.whole(1, [5, 9, 30][step]) * (step === 2 ? 10 : 100),
    dice.whole(1, [5, 9, 30][step]) * (step === 2 ? 10 : 100),
    dice.pick(['北', '南']),
  ],
  few: 80,
  ask: (east, ahead, west, height) => {
    const side = east > west ? '东' : '西'
    const answer = east === west ? `正${height}` : `${side}${height}`
    const gap = Math.abs(east - west)
    const way = `先向东走 ${east} 米，再向${height}走 ${ahead} 米，最后向西走 ${west} 米`
    const why = east === west ? '向东和向西走得一样远，抵消了' : `向${side}多走了 ${gap} 米`
    const other = height === '北' ? '南' : '北'
    return {
      content: [
        `小华从家出发，${way}，到了图书馆。图书馆在他家的哪个方向？`,
        `一辆洒水车从停车场开出，${way}。这时它在停车场的哪个方向？`,
      ],
      options: [`东${height}`, `西${height}`, `正${height}`, `${east === west ? '正' : side}${other}`],
      answer,
      keys: [[way, '向东和向西是相反的，先比一比哪边走得多。']],
      analysis: `<p>${why}，又向${height}走了 ${ahead} 米，所以在<b>${answer}</b>方向。</p>`,
      slips: [
        [
          east > west ? `西${height}` : `东${height}`,
          '审题错误',
          `${why}，不能只看${east > west ? '最后' : '最先'}走的一段。`,
        ],
        [`${east === west ? '正' : side}${other}`, '审题错误', `中间一段是向${height}走的。`],
      ],
      layers: [
        '根据走过的路线，判断到达的地方在起点的哪个方向。',
        '练习描述路线和方向。',
        '- 路线和方向\n- 易错：只看最后一段路',
        '向东和向西相反，向南和向北相反，可以互相抵消。',
        `1. 东西方向：${why}。\n2. 南北方向：向${height} ${ahead} 米。\n3. 在**${answer}**方向。`,
        '在方格纸上画出路线，再从起点向终点看，方向就清楚了。',
      ],
    }
  },
  proves: (answer, east, _ahead, west, height) => answer === ['西', '正', '东'][Math.sign(east - west) + 1] + height,
})

const AROUND = ['北', '东北', '东', '东南', '南', '西南', '西', '西北']

drawn({
  id: 'm35s-facing-and-turning',
  topic: '八个方向',
  figures: (dice, step) => [dice.whole(0, 7), dice.pick(step ? [1, 2, 4, 6, 7] : [2, 4, 6])],
  few: 20,
  ask: (start, turn) => {
    const right = AROUND[(start + turn) % 8]
    const name = { 1: '右前方', 2: '右边', 4: '后面', 6: '左边', 7: '左前方' }[turn]
    const mirrored = { 1: 7, 2: 6, 4: 2, 6: 2, 7: 1 }[turn]!
    return choiceRow('概念混淆', [
      '由面对的方向，找出另一个方向。',
      '练习在八个方向中辨认。',
      '- 八个方向\n- 易错：左和右弄反',
      '从北开始向右转：北、东北、东、东南、南、西南、西、西北。',
      '转身以后，前后左右都变了，东南西北却没有变。',
    ])(
      `小红面向${AROUND[start]}站着。她的${name}是哪个方向？`,
      `面向${AROUND[start]}`,
      '画一个十字，标出东南西北，再画出她面对的方向。',
      right,
      `面向${AROUND[start]}时，${name}是${right}。`,
      AROUND[(start + mirrored) % 8],
      '再转身试一试，左右或者前后弄错了。',
      AROUND[start],
      '这是她面对的方向。',
    )
  },
  // By steps of 45°.
  proves: (answer, start, turn) => (AROUND.indexOf(answer) * 45 - start * 45 + 360) % 360 === turn * 45,
})
