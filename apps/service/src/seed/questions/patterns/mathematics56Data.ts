import { isSame, neat } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'

const { drawn, listed } = patternsFor('数学', 'primary')

listed({
  id: 'm5m-asking-people',
  topic: '根据问题收集数据',
  rows: `
    想知道全班同学每天睡多长时间，问哪个问题最合适？ | 每天睡多长时间 | 问题要能问出一个具体的时间。 | 你昨晚几点睡，今早几点起？ | 由两个时刻就能算出睡了多久。 | 你觉得睡觉重要吗？ | 这样问不出时间。 | 你睡觉的时候做不做梦？ | 这和睡多久没有关系。
    想了解全校同学最喜欢哪种课间活动，问哪些人最好？ | 全校同学 | 每个年级、男生女生都要问到。 | 每个班都问几名同学 | 各年级的同学都有，比较能代表全校。 | 只问足球队的同学 | 他们多半喜欢足球，不能代表全校。 | 只问一年级的同学 | 高年级同学喜欢的可能不一样。
    调查表上写着“你最喜欢的水果”，每人只能选一种。三个选项里，哪一组设计得最好？ | 每人只能选一种 | 喜欢别的水果的人也要有地方选。 | 苹果、香蕉、橘子、其他 | 每个人都能找到自己的选项。 | 苹果、香蕉、橘子 | 喜欢西瓜的人没有地方选。 | 苹果、水果、红苹果、橘子 | 几个选项互相包含，不知道选哪个。
    要知道学校门口上学时经过多少辆汽车，用什么方法收集数据最好？ | 学校门口 | 这个数据书上查不到。 | 上学时到门口数 | 亲自去数，得到的是真实的数据。 | 凭感觉猜一个数 | 猜的数没有根据。 | 到书上查资料 | 书上没有你们学校门口的数据。
    要知道我国每年的用水量，用什么方法收集数据最好？ | 我国 | 一个人没有办法量全国的水。 | 查可靠的统计资料 | 国家有专门的人统计并公布。 | 量自己家的用水量 | 一家的用水量不能说明全国的。 | 在班里举手表决 | 用水量不能靠表决。
    全班 40 人中，有 30 人说每天读书超过半小时。能得出哪个结论？ | 全班 40 人 | 只调查了这个班。 | 这个班大多数人每天读书超过半小时 | 30 人比全班的一半多得多。 | 全国的小学生每天都读书超过半小时 | 一个班不能代表全国。 | 这个班每个人每天都读书超过半小时 | 还有 10 人不是这样。
    调查表里有一个问题：“你也同意校服太难看了吧？”这样问有什么问题？ | 你也同意 | 读到这句话，你会觉得应当怎样答？ | 它暗示了别人该怎样答 | 问题里已经带了看法，答案就不真实了。 | 它太短了，说不清楚 | 问题短一些没有关系。 | 它问了两件不同的事 | 它只问了校服好不好看。
    小林想研究“喝水多少和天气热不热有没有关系”，应当每天记录什么？ | 有没有关系 | 两个方面的数据都要有。 | 当天的气温和喝水的量 | 把两种数据放在一起，才看得出关系。 | 当天的气温和日出的时间 | 没有喝水的数据。 | 喝水的量和杯子的颜色 | 没有天气的数据。
    两次调查“每天运动多长时间”，第一次问了 5 人，第二次问了 200 人，都是随意选的。哪一次更能说明全校的情况？ | 5 人 | 人少的时候，碰巧的影响大。 | 第二次，因为问的人多 | 人多，偶然的影响就小。 | 第一次，因为问得快 | 快不等于准。 | 两次一样，因为问题相同 | 问题相同，人数却差得很多。
  `,
  ask: choiceRow('推理不严谨', [
    '为一个问题选择收集数据的办法，或者判断结论。',
    '练习围绕问题设计调查。',
    '- 收集数据\n- 易错：问的人不能代表大家，或者结论说得太大',
    '先想清楚要知道什么，再决定问谁、问什么、怎样记。',
    '数据只能回答它能回答的问题，所以问题要先问对。',
  ]),
})

drawn({
  id: 'm5m-sorted-by-height',
  topic: '根据问题收集数据',
  figures: (dice, step) => {
    const heights = Array.from({ length: 6 + 2 * step }, () => dice.whole(131, 159))
    return [heights.join('、'), dice.pick([130, 140, 150])]
  },
  fit: (heights, from) => {
    const all = heights.split('、').map(Number)
    const count = all.filter((one) => one >= from && one < from + 10).length
    return count > 1 && 2 * count !== all.length && new Set(all).size === all.length
  },
  ask: (heights, from) => {
    const all = heights.split('、').map(Number)
    const inside = all.filter((one) => one >= from && one < from + 10)
    const border = all.filter((one) => one > from && one <= from + 10).length
    return {
      content: [
        `一组同学的身高（厘米）是：${heights}。按 130～139、140～149、150～159 分成三段整理，${from}～${from + 9} 这一段有几人？`,
      ],
      answer: inside.length,
      ways: [`${inside.length}人`, `有${inside.length}人。`],
      keys: [[`${from}～${from + 9} 这一段`, `${from} 和 ${from + 9} 也在这一段里。`]],
      analysis: `<p>在这一段的有 ${inside.join('、')}，共 <b>${inside.length}</b> 人。</p>`,
      slips: [
        [all.length, '审题错误', '这是全组的人数。'],
        [all.length - inside.length, '审题错误', '这些人在别的段里。'],
        border !== inside.length && [border, '概念混淆', `${from} 属于这一段，${from + 10} 属于下一段。`],
      ],
      layers: [
        '把身高分段，数出一段里的人数。',
        '练习分段整理数据。',
        '- 分段整理\n- 易错：漏数，或者放错了段',
        '每个数据只能放在一段里，不能漏掉，也不能重复。',
        `1. 按顺序看每个数据。\n2. 在这一段的就画一笔。\n3. 一共 **${inside.length}** 人。`,
        '数据很多时，分段以后才看得出哪一段的人最多。',
      ],
    }
  },
  proves: (answer, heights, from) =>
    Number(answer) ===
    heights.split('、').reduce((count, one) => count + Number(one.startsWith(String(from).slice(0, 2))), 0),
})

listed({
  id: 'm35s-fitting-chart',
  topic: '折线统计图和扇形统计图',
  since: ['六年级上', '六年级上', '六年级上'],
  rows: `
    要表示小明从一岁到十岁每年的身高变化，用哪种统计图最合适？ | 变化 | 想看出怎样变化，就把各个点连起来。 | 折线统计图 | 折线能清楚地表示增减变化。 | 条形统计图 | 它便于比较多少，变化看得不如折线清楚。 | 扇形统计图 | 它表示各部分占总数的多少。
    要比较五个年级各有多少人参加合唱，用哪种统计图最合适？ | 各有多少人 | 想比较数量的多少。 | 条形统计图 | 直条的长短便于比较数量。 | 折线统计图 | 年级之间不是连续的变化。 | 扇形统计图 | 它表示各部分占总数的多少，看不出具体人数。
    要表示牛奶里水、蛋白质、脂肪等各占多少，用哪种统计图最合适？ | 各占多少 | 想看出每部分和整体的关系。 | 扇形统计图 | 整个圆表示全部，扇形表示各部分所占的比例。 | 折线统计图 | 它表示变化，这里没有变化。 | 条形统计图 | 它表示数量，占整体的多少看得不够清楚。
    病人的体温每隔 4 小时量一次，医生想看它是升了还是降了。用哪种统计图最合适？ | 升了还是降了 | 想看出变化的方向。 | 折线统计图 | 线段向上是升，向下是降。 | 条形统计图 | 升降看得不如折线清楚。 | 扇形统计图 | 体温不是整体的几部分。
    折线统计图上，一段线是水平的。这表示什么？ | 水平的 | 左右两端的高低一样。 | 数量没有变化 | 两端的数相同。 | 数量变成了 0 | 0 在最下面，水平的线不一定在那里。 | 没有收集数据 | 有线段，就有两端的数据。
    折线统计图上，甲段比乙段陡，都向上升，每段经过的时间相同。这表示什么？ | 比乙段陡 | 同样的时间里，哪一段升高得多？ | 甲段增加得快 | 同样的时间里，甲段增加得更多。 | 甲段的数都更大 | 陡缓说的是变化，不是大小。 | 甲段的时间更长 | 题目说时间相同。
    扇形统计图里，喜欢足球的占整个圆的一半。全班 40 人，喜欢足球的有几人？ | 一半 | 整个圆表示全班 40 人。 | 20 人 | 40 的一半是 20。 | 50 人 | 50 是百分数里的数，全班只有 40 人。 | 40 人 | 这是全班的人数。
    甲班 50 人，乙班 40 人，扇形图里两班“喜欢画画”都占 20%。哪个班喜欢画画的人多？ | 都占 20% | 百分数一样，总人数一样吗？ | 甲班 | 50 × 20% = 10，40 × 20% = 8。 | 乙班 | 乙班的总人数少，20% 也少。 | 一样多 | 占的比例一样，人数不一样。
    复式折线图里，两家商店的销售额都在上升，两条线的距离越来越大。这表示什么？ | 距离越来越大 | 两条线的距离表示两个数的差。 | 两家的差距在变大 | 上面的一家增加得更快。 | 两家的销售额相等 | 相等时两条线会相交。 | 有一家的销售额在下降 | 题目说两家都在上升。
  `,
  ask: choiceRow('概念混淆', [
    '选择统计图，或者读懂图中的信息。',
    '练习按需要选择和看懂统计图。',
    '- 三种统计图\n- 易错：不想清楚要表示什么',
    '比较多少用条形图，表示变化用折线图，表示各占多少用扇形图。',
    '同样的数据可以画成不同的图，选哪一种，要看想让别人看出什么。',
  ]),
})

const DAYS = ['星期一', '星期二', '星期三', '星期四', '星期五']

drawn({
  id: 'm35s-gap-between-lines',
  topic: '折线统计图和扇形统计图',
  figures: (dice, step) => {
    const week = () => Array.from({ length: 3 + step }, () => dice.whole(5, 30)).join('、')
    return [week(), week(), dice.pick(['最多', '最少'])]
  },
  fit: (one, other) => {
    const gaps = one.split('、').map((count, at) => Math.abs(Number(count) - Number(other.split('、')[at])))
    return new Set(gaps).size === gaps.length
  },
  ask: (one, other, wanted) => {
    const [first, second] = [one, other].map((week) => week.split('、').map(Number))
    const gaps = first.map((count, at) => Math.abs(count - second[at]))
    const order = gaps.map((_, at) => at).sort((a, b) => (gaps[b] - gaps[a]) * (wanted === '最多' ? 1 : -1))
    const days = DAYS.slice(0, gaps.length)
    const right = days[order[0]]
    return {
      content: [
        `复式折线统计图表示两个班从星期一起每天借书的本数：一班 ${one}，二班 ${other}。哪一天两班相差${wanted}？`,
      ],
      options: days,
      answer: right,
      keys: [[`相差${wanted}`, `同一天的两个点，上下离得${wanted === '最多' ? '最远' : '最近'}。`]],
      analysis: `<p>各天相差 ${gaps.join('、')} 本，相差${wanted}的是<b>${right}</b>。</p>`,
      slips: order
        .slice(1)
        .map((at) => [days[at], '计算错误', `这一天相差 ${gaps[at]} 本，${right}相差 ${gaps[order[0]]} 本。`]),
      layers: [
        '比较复式折线统计图中的两条线。',
        '练习读复式折线统计图。',
        '- 复式折线统计图\n- 易错：只看一条线的高低',
        '同一天的两个点离得越远，两个数相差越多。',
        `1. 一天一天地看两个数。\n2. 求出相差多少。\n3. 选 **${right}**。`,
        '两条线画在一起，不但能看出各自的变化，还能看出彼此的差别。',
      ],
    }
  },
  proves: (answer, one, other, wanted) => {
    const gapAt = (at: number) => Math.abs(Number(one.split('、')[at]) - Number(other.split('、')[at]))
    const own = gapAt(DAYS.indexOf(answer))
    return one.split('、').every((_, at) => (wanted === '最多' ? gapAt(at) <= own : gapAt(at) >= own))
  },
})

/** By how much it changes from day to day in the way that is asked for. */
function risesOf(days: number[], way: string): number[] {
  return days.slice(1).map((day, at) => (day - days[at]) * (way === '上升' ? 1 : -1))
}

drawn({
  id: 'm56-steepest-line',
  topic: '折线统计图和扇形统计图',
  figures: (dice, step) => [
    dice.whole(5, [12, 20, 30][step]),
    ...Array.from({ length: 4 }, () => dice.whole(5, [12, 20, 30][step])),
    dice.pick(['上升', '下降']),
  ],
  fit: (...figures) => {
    const rises = risesOf(figures.slice(0, 5) as number[], figures[5] as string)
    const [first, second] = rises.toSorted((one, other) => other - one)
    return first > second && second > 0 && rises.every(Boolean)
  },
  ask: (...figures) => {
    const [way, days] = [figures[5] as string, figures.slice(0, 5) as number[]]
    const names = ['星期一', '星期二', '星期三', '星期四', '星期五']
    const rises = risesOf(days, way)
    const places = [0, 1, 2, 3].toSorted((one, other) => rises[other] - rises[one])
    const spanOf = (place: number) => `${names[place]}到${names[place + 1]}`
    const [best, next, , last] = places
    const told = names.map((name, at) => `${name} ${days[at]} 本`).join('，')
    return {
      content: [
        `图书角这一周每天借出的书：${told}。把它们画成折线统计图，哪两天之间${way}得最快？`,
        `小店这一周每天卖出的笔记本：${told}。折线统计图上，哪一段线${way}得最陡？`,
      ],
      options: places.toSorted().map(spanOf),
      answer: spanOf(best),
      keys: [
        [`${way}得最快`, `算出相邻两天的差，看哪次${way}得最多。`],
        [`${way}得最陡`, `算出相邻两天的差，看哪次${way}得最多。`],
      ],
      analysis: `<p>${spanOf(best)}，从 ${days[best]} 本变成 ${days[best + 1]} 本，${way}了 ${rises[best]} 本，是最多的。所以选<b>${spanOf(best)}</b>。</p>`,
      slips: [
        [spanOf(next), '计算错误', `这一段${way}了 ${rises[next]} 本，还不是最多的。`],
        [
          spanOf(last),
          '审题错误',
          rises[last] < 0 ? `这一段是${way === '上升' ? '下降' : '上升'}的。` : `这一段${way}得最少。`,
        ],
      ],
      layers: [
        `比较相邻两天的变化，找出${way}最快的一段。`,
        '练习看折线统计图里的变化。',
        '- 折线统计图\n- 易错：只看最高的点或者最低的点',
        '折线越陡，变化越快；向上是增加，向下是减少。',
        `1. 算出相邻两天的差。\n2. 比较${way}的几段。\n3. 选 **${spanOf(best)}**。`,
        '每两个点之间隔的天数一样，差得越多，连成的线就越陡。',
      ],
    }
  },
  proves: (answer, ...figures) => {
    const place = '一二三四'.indexOf(answer[2])
    const rises = risesOf(figures.slice(0, 5) as number[], figures[5] as string)
    return rises.every((rise, at) => at === place || rise < rises[place])
  },
})

drawn({
  id: 'm56-pie-part',
  topic: '折线统计图和扇形统计图',
  since: ['六年级上', '六年级上', '六年级上'],
  figures: (dice, step) => [dice.whole(2, [10, 20, 40][step]) * 20, dice.whole(3, 9) * 5, dice.whole(2, 7) * 5, step],
  fit: (_, one, other) => one !== other && one + other < 90 && one + other !== 50,
  ask: (all, one, other, step) => {
    const rest = 100 - one - other
    // Easy: a part of what is known; usual: the rest; demanding: the whole from a part.
    const right = [(all * one) / 100, (all * rest) / 100, all][step]
    const part = (all * one) / 100
    const told = `喜欢球类的占 ${one}%，喜欢跑步的占 ${other}%，其余的喜欢游泳`
    return {
      content: [
        [
          `学校调查了 ${all} 名同学喜欢的运动，画成扇形统计图：${told}。喜欢球类的有多少人？`,
          `扇形统计图表示 ${all} 名同学喜欢的运动：${told}。图上球类那一块表示多少人？`,
        ],
        [
          `学校调查了 ${all} 名同学喜欢的运动，画成扇形统计图：${told}。喜欢游泳的有多少人？`,
          `扇形统计图表示 ${all} 名同学喜欢的运动：${told}。图上游泳那一块表示多少人？`,
        ],
        [
          `学校调查了同学们喜欢的运动，画成扇形统计图：${told}。喜欢球类的有 ${part} 人。一共调查了多少人？`,
          `扇形统计图表示同学们喜欢的运动：${told}。球类那一块表示 ${part} 人，整个圆表示多少人？`,
        ],
      ][step],
      answer: right,
      ways: [`${right}人`, `一共${right}`],
      keys: [
        [
          [`占 ${one}%`, '整个圆表示全部的人，是单位“1”。'],
          ['其余的', `三块合起来是 100%，游泳占 ${rest}%。`],
          [`占 ${one}%`, `${part} 人正好是全部的 ${one}%。`],
        ][step] as [string, string],
      ],
      analysis: [
        `<p>${all} × ${one}% = <b>${right}</b>（人）。</p>`,
        `<p>游泳占 100% − ${one}% − ${other}% = ${rest}%，${all} × ${rest}% = <b>${right}</b>（人）。</p>`,
        `<p>${part} ÷ ${one}% = <b>${right}</b>（人）。</p>`,
      ][step],
      slips: [
        step < 2 && [(all * other) / 100, '审题错误', '这是喜欢跑步的人数。'],
        step === 0 && [(all * rest) / 100, '审题错误', '这是喜欢游泳的人数。'],
        step === 1 && [(all * (one + other)) / 100, '步骤跳跃', '这是喜欢球类和跑步的人数，要求的是其余的。'],
        step === 2 && [(part * one) / 100, '概念混淆', '总人数不知道，要用除法。'],
        step === 2 && [part * 100, '步骤跳跃', `${part} 人是 ${one}%，不是 1%。`],
      ],
      layers: [
        '根据扇形统计图里的百分比求人数。',
        '练习读懂扇形统计图。',
        '- 扇形统计图\n- 易错：找错单位“1”',
        '部分 = 总数 × 所占的百分比，所有部分合起来是 100%。',
        `1. 整个圆是单位“1”。\n2. 找到对应的百分比。\n3. 得 **${right}** 人。`,
        '扇形越大，占的部分越多，但只看图看不出具体数量，还要知道总数。',
      ],
    }
  },
  proves: (answer, all, one, other, step) =>
    step === 2
      ? isSame((Number(answer) * one) / 100, (all * one) / 100)
      : isSame((Number(answer) / all) * 100, step ? 100 - one - other : one),
})

drawn({
  id: 'm56-percent-change',
  topic: '百分数',
  figures: (dice, step) => [
    dice.whole(2, [10, 20, 25][step]) * 20,
    dice.whole(1, [5, 12, 15][step]) * 5,
    step ? dice.pick(['增加', '减少']) : '占',
  ],
  fit: (base, percent) => percent !== 50 && (base * percent) % 100 === 0,
  few: 30,
  ask: (base, percent, kind) => {
    const difference = (base * percent) / 100
    const now = kind === '增加' ? base + difference : base - difference
    const isShare = kind === '占'
    return {
      content: isShare
        ? [
            `小林投篮 ${base} 次，投中 ${difference} 次。命中率是百分之几？`,
            `农场试种了 ${base} 粒种子，有 ${difference} 粒发芽。发芽率是百分之几？`,
          ]
        : [
            `学校运动会去年有 ${base} 人参加，今年有 ${now} 人参加。今年比去年${kind}了百分之几？`,
            `一种商品原来每天卖 ${base} 件，现在每天卖 ${now} 件。现在比原来${kind}了百分之几？`,
          ],
      answer: `${percent}%`,
      ways: [`百分之${percent}`, percent / 100],
      keys: isShare
        ? [
            ['命中率', '命中率 = 投中的次数 ÷ 投篮的总次数。'],
            ['发芽率', '发芽率 = 发芽的粒数 ÷ 种子的总粒数。'],
          ]
        : [
            [`今年比去年${kind}`, '去年的数量是单位“1”。'],
            [`现在比原来${kind}`, '原来的数量是单位“1”。'],
          ],
      analysis: isShare
        ? `<p>${difference} ÷ ${base} = ${percent / 100} = <b>${percent}%</b>。</p>`
        : `<p>相差 ${difference}，${difference} ÷ ${base} = ${percent / 100} = <b>${percent}%</b>。</p>`,
      slips: [
        isShare && [`${100 - percent}%`, '审题错误', '这是其余那部分所占的百分比。'],
        isShare && [`${difference}%`, '概念混淆', `${difference} 是数量，还要除以总数 ${base}。`],
        !isShare && [`${(now * 100) / base}%`, '步骤跳跃', '这是后来占原来的百分之几，不是变化了百分之几。'],
        !isShare && [`${difference}%`, '概念混淆', `${difference} 是相差的数量，还要除以单位“1”。`],
      ],
      layers: [
        isShare ? '求一个数是另一个数的百分之几。' : `求一个数比另一个数${kind}百分之几。`,
        '练习用百分数描述数据。',
        `- 百分数\n- 易错：${isShare ? '把数量当成百分数' : '除错了单位“1”'}`,
        isShare ? '部分 ÷ 总数，再化成百分数。' : '相差的数量 ÷ 单位“1”，再化成百分数。',
        `1. 单位“1”是 ${base}。\n2. ${difference} ÷ ${base} = ${percent / 100}。\n3. 得 **${percent}%**。`,
        '总数不一样时，直接比数量不公平，都换成每 100 里有多少，才好比较。',
      ],
    }
  },
  proves: (answer, base, percent) => isSame((Number.parseFloat(answer) * base) / 100, (base * percent) / 100),
})

drawn({
  id: 'm56-discount-interest',
  topic: '百分数',
  since: ['六年级上', '六年级上', '六年级下'],
  figures: (dice, step) => [
    dice.whole(3, [30, 40, 50][step]) * (step === 2 ? 1000 : 20),
    step === 2 ? dice.pick([1.5, 1.75, 2, 2.25, 2.5]) : dice.pick([6, 7, 8, 9, 7.5, 8.5]),
    step === 2 ? dice.pick([3, 5]) : step,
  ],
  few: 80,
  ask: (base, rate, years) => {
    if (years > 1) {
      const interest = (base * rate * years) / 100
      return {
        content: [
          `妈妈把 ${base} 元存入银行，存期 ${years} 年，年利率是 ${rate}%。到期时能得到多少元利息？`,
          `王叔叔买了 ${base} 元国债，期限 ${years} 年，年利率是 ${rate}%，到期一次付清。到期时利息是多少元？`,
        ],
        answer: interest,
        ways: [`${interest}元`, `${base}×${rate}%×${years}=${interest}`],
        keys: [[`年利率是 ${rate}%`, `每年的利息是本金的 ${rate}%，一共 ${years} 年。`]],
        analysis: `<p>利息 = 本金 × 年利率 × 存期：${base} × ${rate}% × ${years} = <b>${interest}</b>（元）。</p>`,
        slips: [
          [interest / years, '步骤跳跃', `这只是一年的利息，一共存了 ${years} 年。`],
          [base + interest, '审题错误', '这是本金和利息的和，题目只问利息。'],
          [interest * 100, '计算错误', `${rate}% 是 ${rate / 100}，不是 ${rate}。`],
        ],
        layers: [
          '由本金、年利率和存期求利息。',
          '练习计算利息。',
          '- 利息\n- 易错：忘了乘年数，或者加上了本金',
          '利息 = 本金 × 年利率 × 存期。',
          `1. 一年的利息是 ${base} × ${rate}% = ${(base * rate) / 100} 元。\n2. 乘 ${years} 年。\n3. 得 **${interest}** 元。`,
          '银行用了存进去的钱，按时间付给一份报酬，存得越久，报酬越多。',
        ],
      }
    }
    const isBack = years === 1
    const now = (base * rate) / 10
    const fold = `${'零一二三四五六七八九'[Math.floor(rate)]}${rate % 1 ? '五' : ''}折`
    const right = isBack ? base : now
    return {
      content: isBack
        ? [
            `一件大衣打${fold}后卖 ${now} 元。这件大衣原价多少元？`,
            `一台风扇按原价打${fold}，现价是 ${now} 元。它的原价是多少元？`,
          ]
        : [
            `一件大衣原价 ${base} 元，现在打${fold}。现价是多少元？`,
            `一台风扇标价 ${base} 元，商店打${fold}出售。买这台风扇要付多少元？`,
          ],
      answer: right,
      ways: [`${right}元`, `是${right}`],
      keys: [[`打${fold}`, `现价是原价的 ${rate * 10}%。`]],
      analysis: isBack
        ? `<p>现价是原价的 ${rate * 10}%，${now} ÷ ${rate * 10}% = <b>${right}</b>（元）。</p>`
        : `<p>${base} × ${rate * 10}% = <b>${right}</b>（元）。</p>`,
      slips: [
        isBack && [(now * rate) / 10, '概念混淆', '原价不知道，它是单位“1”，要用除法。'],
        isBack && [now + (now * (10 - rate)) / 10, '概念混淆', '便宜的部分是原价的百分之几，不是现价的。'],
        !isBack && [base - now, '审题错误', '这是便宜了的钱，不是现价。'],
        !isBack && [now / 10, '计算错误', `${fold}是 ${rate * 10}%，不是 ${rate}%。`],
      ],
      layers: [
        isBack ? '已知现价和折扣，求原价。' : '已知原价和折扣，求现价。',
        '练习解决打折的问题。',
        '- 折扣\n- 易错：把便宜的部分当成现价',
        '现价 = 原价 × 折扣，几折就是百分之几十。',
        `1. ${fold}是 ${rate * 10}%。\n2. 单位“1”是原价，${isBack ? '不知道，用除法' : '已知，用乘法'}。\n3. 得 **${right}** 元。`,
        '折扣说的总是原价的几成，所以先找准原价。',
      ],
    }
  },
  proves: (answer, base, rate, years) =>
    years > 1
      ? isSame((Number(answer) * 100) / years / rate, base)
      : isSame(Number(answer) * 10, years ? base * 10 : base * rate),
})

drawn({
  id: 'm6m-better-shooter',
  topic: '百分数',
  figures: (dice, step) => {
    const tries = () =>
      dice.pick(
        [
          [10, 20],
          [20, 25, 50],
          [25, 40, 50],
        ][step],
      )
    const [one, other] = [tries(), tries()]
    return [
      one,
      dice.whole(Math.ceil(one * 0.3), Math.floor(one * 0.8)),
      other,
      dice.whole(Math.ceil(other * 0.3), Math.floor(other * 0.8)),
    ]
  },
  fit: (one, hits, other, hits2) =>
    one !== other && hits !== hits2 && hits * other !== hits2 * one && hits > hits2 !== hits * other > hits2 * one,
  few: 20,
  ask: (one, hits, other, hits2) => {
    const [rate, rate2] = [neat((hits / one) * 100), neat((hits2 / other) * 100)]
    const [right, wrong] = rate > rate2 ? ['小军', '小林'] : ['小林', '小军']
    return {
      content: [`练习投篮，小军投了 ${one} 次，中 ${hits} 次；小林投了 ${other} 次，中 ${hits2} 次。谁的命中率高？`],
      options: ['小军', '小林', '一样高'],
      answer: right,
      keys: [['命中率', '命中率 = 投中的次数 ÷ 投的次数 × 100%。']],
      analysis: `<p>小军 ${hits} ÷ ${one} = ${rate}%，小林 ${hits2} ÷ ${other} = ${rate2}%，所以是<b>${right}</b>。</p>`,
      slips: [
        [wrong, '概念混淆', '他投中的次数多，可是投的次数也多。'],
        ['一样高', '计算错误', `算一算：${rate}% 和 ${rate2}% 不相等。`],
      ],
      layers: [
        '比较两个人的命中率。',
        '练习用百分数比较。',
        '- 命中率\n- 易错：只比投中的次数',
        '投的次数不同，要换成百分数再比。',
        `1. 小军的命中率是 ${rate}%。\n2. 小林的命中率是 ${rate2}%。\n3. 较高的是 **${right}**。`,
        '百分数把不同的总数都看作 100，所以能公平地比较。',
      ],
    }
  },
  proves: (answer, one, hits, other, hits2) => answer === (hits * other > hits2 * one ? '小军' : '小林'),
})

listed({
  id: 'm56-certain-or-not',
  topic: '简单的随机现象',
  rows: `
    明天太阳从东方升起。 | 一定 | 地球每天都自西向东转，太阳总是从东方升起。
    掷一枚骰子，掷出 7 点。 | 不可能 | 骰子的六个面上只有 1 到 6 点。
    抛一枚硬币，正面朝上。 | 可能 | 硬币落地时，正面和反面都会出现。
    盒子里全是红球，从里面摸出一个红球。 | 一定 | 盒子里没有别的颜色，摸哪个都是红球。
    盒子里全是红球，从里面摸出一个白球。 | 不可能 | 盒子里没有白球，怎么摸也摸不到。
    走到路口，正好遇上红灯。 | 可能 | 信号灯会变化，到路口时不一定是哪种颜色。
    掷一枚骰子，掷出的点数比 7 小。 | 一定 | 骰子上最大的点数是 6，每个点数都比 7 小。
    今天是 2 月 28 日，明天是 2 月 29 日。 | 可能 | 闰年有 2 月 29 日，平年没有；题目没说是哪一年。
    小明今年 11 岁，明年 10 岁。 | 不可能 | 年龄一年一年地增加，不会变小。
    连续抛两次硬币，两次都是反面朝上。 | 可能 | 每次都会出现正面或反面，两次都是反面也会发生。
    在 367 个人里，有两个人的生日是同一天。 | 一定 | 一年最多有 366 天，367 个人不会每人占不同的一天。
    掷两枚骰子，点数的和是 1。 | 不可能 | 每枚骰子至少是 1 点，和至少是 2。
    前 5 次抛硬币都是正面朝上，第 6 次是反面朝上。 | 可能 | 硬币不记得前几次的结果，第 6 次两种结果都会出现。
    任意写两个偶数，它们的和是偶数。 | 一定 | 偶数都是 2 的倍数，加起来还是 2 的倍数。
    任意写两个奇数，它们的和是奇数。 | 不可能 | 两个奇数各多出的 1 凑成 2，和总是偶数。
  `,
  ask: (event, word, reason) => ({
    content: `“${event}”这件事会不会发生？`,
    options: ['一定会', '可能会，也可能不会', '不可能'],
    answer: { 一定: '一定会', 可能: '可能会，也可能不会', 不可能: '不可能' }[word]!,
    keys: [[event, '想一想：会不会出现别的结果？']],
    analysis: `<p>${reason}所以选：<b>${{ 一定: '一定会', 可能: '可能会，也可能不会', 不可能: '不可能' }[word]}</b>。</p>`,
    slips: [
      word !== '一定' && ['一定会', '概念混淆', `“一定会”表示没有别的结果。${reason}`],
      word !== '可能' && ['可能会，也可能不会', '概念混淆', `这件事的结果是确定的。${reason}`],
      word !== '不可能' && ['不可能', '概念混淆', `“不可能”表示怎样都不会发生。${reason}`],
    ],
    layers: [
      '判断一件事是确定的还是不确定的。',
      '练习分辨“一定”“可能”和“不可能”。',
      '- 确定和不确定的事\n- 易错：把常见的事当成一定的事',
      '只有一种结果的事是确定的；有几种结果的事是不确定的。',
      `1. 想一想会出现哪些结果。\n2. ${reason}\n3. 再选合适的说法。`,
      '不确定的事也有规律，只是每一次的结果不能提前知道。',
    ],
  }),
})

listed({
  id: 'm56t-what-chance-says',
  topic: '简单的随机现象',
  rows: `
    抛一枚硬币，连续 3 次都是正面。第 4 次会怎样？ | 第 4 次 | 硬币记得前面的结果吗？ | 正面和反面都有可能 | 每次抛都是重新开始，不受前面影响。 | 一定是反面 | 前面的结果不会影响这一次。 | 一定是正面 | 连续出现不等于以后也一定出现。
    掷一枚骰子，下面哪件事不可能发生？ | 不可能 | 骰子上有哪些点数？ | 掷出 7 点 | 骰子上最大是 6 点。 | 掷出 6 点 | 有一面是 6 点，可能掷出。 | 掷出单数 | 1、3、5 点都是单数。
    掷一枚骰子，下面哪件事一定会发生？ | 一定 | 不管掷出几点都成立的是哪一件？ | 点数小于 7 | 最大是 6 点，都小于 7。 | 点数小于 6 | 掷出 6 点时就不成立。 | 点数是双数 | 掷出 1、3、5 点时就不成立。
    盒子里只有 8 个红球。任意摸一个，会怎样？ | 只有 8 个红球 | 能摸到别的颜色吗？ | 一定摸到红球 | 盒子里没有别的球。 | 可能摸到别的颜色 | 盒子里没有别的颜色。 | 不可能摸到红球 | 全是红球，怎么摸都是。
    天气预报说明天下雨的可能性很大。这是什么意思？ | 可能性很大 | “很大”和“一定”一样吗？ | 多半会下，也可能不下 | 可能性大，不等于一定发生。 | 明天一定会下雨 | 预报没有说一定。 | 明天一整天都下雨 | 可能性说的不是下多久。
    从写着 1、2、3 的三张卡片里任意抽一张，可能有几种结果？ | 任意抽一张 | 一张一张地列出来。 | 3 种 | 可能抽到 1、2 或 3。 | 1 种 | 抽之前不知道是哪一张，每张都可能。 | 6 种 | 6 是三个数的和，不是结果的种数。
    同时抛两枚硬币，一枚 1 元，一枚 5 角。两枚的正反面合起来，可能有几种结果？ | 两枚的正反面 | 先定 1 元的，再看 5 角的。 | 4 种 | 正正、正反、反正、反反。 | 2 种 | 这是一枚硬币的结果。 | 3 种 | 1 元正 5 角反，和 1 元反 5 角正，是不同的结果。
    书包里有语文、数学、英语三本书，大小一样。不看书包，一次摸出两本，可能有几种结果？ | 一次摸出两本 | 换一个想法：剩下哪一本？ | 3 种 | 语文和数学，语文和英语，数学和英语。 | 6 种 | 两本是一起摸出的，不分先后。 | 2 种 | 漏了一种。
    一共有 10000 张奖券，其中 100 张能中奖。小华买了 100 张，他会中奖吗？ | 买了 100 张 | 能中奖的会不会全在别人手里？ | 可能中，也可能不中 | 他的 100 张可能正好都不中奖。 | 一定正好中 1 张 | 平均每 100 张有 1 张，不是每 100 张都有。 | 一定中，因为买得多 | 能中奖的可能全在别人手里。
  `,
  ask: choiceRow('推理不严谨', [
    '判断一件事会不会发生，或者有几种结果。',
    '认识随机现象。',
    '- 一定、可能和不可能\n- 易错：以为前面的结果会影响后面',
    '一定发生的和不可能发生的，是确定的；可能发生也可能不发生的，是不确定的。',
    '事先说不准是哪一个，但可以说清一共有哪几个。',
  ]),
})

drawn({
  id: 'm5m-all-outcomes',
  topic: '简单的随机现象',
  figures: (dice, step) => [
    dice.whole(1, 6),
    dice.whole(1, 6),
    dice.whole(0, 5),
    dice.whole(0, step ? 4 : 0),
    dice.pick(step === 2 ? ['色', '和'] : ['色']),
  ],
  fit: (red, yellow, blue, green, kind) => red !== yellow && (kind === '色' || blue + green === 0),
  few: 40,
  ask: (red, yellow, blue, green, kind) => {
    if (kind === '和') {
      const cards = [red, red + 1, red + 2]
      const sums = [2 * red + 1, 2 * red + 2, 2 * red + 3]
      return {
        content: [`三张卡片上写着 ${cards.join('、')}。任意抽出两张，把两个数相加，和可能有几种？`],
        answer: 3,
        ways: ['3种', '有3种。'],
        keys: [['任意抽出两张', `一对一对地列出来，一张也不能漏。`]],
        analysis: `<p>和可能是 ${sums.join('、')}，有 <b>3</b> 种。</p>`,
        slips: [
          [6, '概念混淆', '先抽哪一张，和都一样，不要数两次。'],
          [2, '推理不严谨', '还有第一张和第三张。'],
        ],
        layers: [
          '列出所有可能的和。',
          '练习不重不漏地列举。',
          '- 列出所有结果\n- 易错：漏掉或者重复',
          '按顺序列举，就不会漏掉。',
          `1. 先用第一张和别的配。\n2. 再配剩下的两张。\n3. 有 **3** 种。`,
          '抽之前不知道是哪一种，但能知道一共有哪几种。',
        ],
      }
    }
    const balls = Object.entries({ 红: red, 黄: yellow, 蓝: blue, 绿: green }).filter(([, count]) => count)
    const colours = balls.map(([name, count]) => `${count} 个${name}球`)
    const names = balls.map(([name]) => name)
    const all = red + yellow + blue + green
    return {
      content: [`盒子里有 ${colours.join('、')}，大小一样。不看盒子，任意摸出一个，球的颜色可能有几种？`],
      answer: names.length,
      ways: [`${names.length}种`, `有${names.length}种。`],
      keys: [['颜色可能有几种', '问的是颜色，不是球的个数。']],
      analysis: `<p>可能摸到${names.join('、')}球，有 <b>${names.length}</b> 种。</p>`,
      slips: [
        [all, '审题错误', '这是球的个数，题目问颜色有几种。'],
        [1, '概念混淆', '一次只摸出一种颜色，但摸之前，每种颜色都有可能。'],
      ],
      layers: [
        '说出可能的结果有几种。',
        '练习列出简单随机现象的结果。',
        '- 可能的结果\n- 易错：把球数当成结果的种数',
        '盒子里有哪几种颜色，就可能摸到哪几种颜色。',
        `1. 看盒子里有几种颜色。\n2. 每种都可能摸到。\n3. 有 **${names.length}** 种。`,
        '个数多少影响可能性的大小，不影响有几种可能。',
      ],
    }
  },
  proves: (answer, red, yellow, blue, green, kind) => {
    const outcomes =
      kind === '和'
        ? [red + red + 1, red + red + 2, red + 1 + red + 2]
        : [...Array(red).fill('红'), ...Array(yellow).fill('黄'), ...Array(blue).fill('蓝'), ...Array(green).fill('绿')]
    return Number(answer) === new Set(outcomes).size
  },
})

drawn({
  id: 'm56-likeliest-ball',
  topic: '可能性的大小',
  figures: (dice, step) => [
    dice.whole(1, [6, 12, 20][step]),
    dice.whole(1, [6, 12, 20][step]),
    dice.whole(1, [6, 12, 20][step]),
    dice.pick(['最大', '最小']),
  ],
  fit: (red, yellow, blue) => new Set([red, yellow, blue]).size === 3,
  ask: (red, yellow, blue, most) => {
    const balls: [string, number][] = [
      ['红球', red],
      ['黄球', yellow],
      ['蓝球', blue],
    ]
    const [first, second, third] = balls.toSorted(([, one], [, other]) => (most === '最大' ? other - one : one - other))
    const amount = most === '最大' ? '最多' : '最少'
    return {
      content: [
        `盒子里有 ${red} 个红球、${yellow} 个黄球和 ${blue} 个蓝球，它们只有颜色不同。任意摸出一个，摸到哪种球的可能性${most}？`,
        `布袋里装着 ${blue} 个蓝球、${red} 个红球和 ${yellow} 个黄球，大小和材料都一样。不看袋子摸一个，摸到哪种球的可能性${most}？`,
      ],
      options: balls.map(([name]) => name),
      answer: first[0],
      keys: [[`可能性${most}`, `看哪种球的个数${amount}。`]],
      analysis: `<p>每个球被摸到的机会一样。${first[0]}有 ${first[1]} 个，${amount}，所以摸到<b>${first[0]}</b>的可能性${most}。</p>`,
      slips: [
        [second[0], '审题错误', `${second[0]}有 ${second[1]} 个，不是${amount}的。`],
        [third[0], '审题错误', `问的是可能性${most}，${third[0]}的可能性正好${most === '最大' ? '最小' : '最大'}。`],
      ],
      layers: [
        `判断摸到哪种球的可能性${most}。`,
        '练习比较可能性的大小。',
        '- 可能性与个数\n- 易错：把最大和最小看反',
        '哪种球个数多，摸到它的可能性就大；个数少，可能性就小。',
        `1. 比较三种球的个数。\n2. ${first[0]}${amount}。\n3. 选 **${first[0]}**。`,
        '可能性大不等于一定摸到：个数少的球也可能被摸出来。',
      ],
    }
  },
  proves: (answer, red, yellow, blue, most) => {
    const own = { 红球: red, 黄球: yellow, 蓝球: blue }[answer]
    return own === (most === '最大' ? Math.max : Math.min)(red, yellow, blue)
  },
})

drawn({
  id: 'm56t-more-of-which',
  topic: '可能性的大小',
  figures: (dice, step) => [
    dice.whole(2, 9 + step),
    dice.whole(2, 9 + step),
    dice.whole(1, 6),
    dice.pick([['加'], ['加', '记'], ['记']][step]),
  ],
  fit: (red, blue, off, kind) => {
    const [seen, other] = [red * 10 + off, blue * 10 - off]
    return kind === '加' ? red < blue : red !== blue && Math.max(seen, other) > 1.5 * Math.min(seen, other)
  },
  few: 20,
  ask: (red, blue, off, kind) => {
    if (kind === '加') {
      const gap = blue - red
      return {
        content: [
          `盒子里有 ${red} 个红球和 ${blue} 个蓝球，大小一样。至少再放几个红球，摸到红球的可能性才比摸到蓝球大？`,
        ],
        answer: gap + 1,
        ways: [`${gap + 1}个`, `至少${gap + 1}个`],
        keys: [['才比摸到蓝球大', '红球要比蓝球多。']],
        analysis: `<p>红球至少要有 ${blue + 1} 个，${blue + 1} − ${red} = <b>${gap + 1}</b>。</p>`,
        slips: [
          [gap, '推理不严谨', '这样两种球一样多，可能性一样大。'],
          [blue + 1, '审题错误', '这是红球的总数，盒子里已经有一些了。'],
        ],
        layers: [
          '改变球的个数，使一种颜色更容易摸到。',
          '练习用个数控制可能性。',
          '- 可能性的大小\n- 易错：只放到一样多',
          '哪种球多，摸到哪种的可能性就大。',
          `1. 红球要比 ${blue} 多。\n2. 至少 ${blue + 1} 个。\n3. 再放 **${gap + 1}** 个。`,
          '可能性大，不等于每次都摸到，只是机会更多。',
        ],
      }
    }
    // Records of many draws.
    const [seen, other] = [red * 10 + off, blue * 10 - off]
    const [right, wrong] = seen > other ? ['红球', '蓝球'] : ['蓝球', '红球']
    return choiceRow('推理不严谨', [
      '由摸球的记录推测哪种球多。',
      '练习用记录作推测。',
      '- 由记录作推测\n- 易错：把推测说成一定',
      '摸了很多次，哪种球摸到的次数多得多，盒子里就很可能哪种球多。',
      '摸的次数越多，推测就越可靠，但仍然只是推测。',
    ])(
      `盒子里有红球和蓝球，大小一样。每次摸一个，记下颜色后放回，摇匀再摸。摸到红球 ${seen} 次，蓝球 ${other} 次。盒子里哪种球很可能多一些？`,
      '很可能多一些',
      '比较两种球摸到的次数。',
      right,
      `${right}摸到的次数多得多。`,
      wrong,
      '摸到的次数少，个数很可能也少。',
      '一样多',
      '如果一样多，次数应当差不多。',
    )
  },
  proves: (answer, red, blue, _, kind) => {
    if (kind === '加') {
      const more = Number(answer)
      return red + more > blue && red + more - 1 <= blue
    }
    return answer === (red > blue ? '红球' : '蓝球')
  },
})

drawn({
  id: 'm5m-is-the-game-fair',
  topic: '可能性的大小',
  figures: (dice, step) => [
    dice.whole(1, [4, 6, 8][step]),
    dice.whole(1, [4, 6, 8][step]),
    dice.whole(1, 5),
    dice.chance(0.4) ? 1 : 0,
  ],
  fit: (red, blue, _, same) => (same === 1) === (red === blue),
  few: 20,
  ask: (red, blue, white) => {
    const right = red > blue ? '不公平，小明容易赢' : red < blue ? '不公平，小红容易赢' : '公平，机会一样大'
    const all = ['公平，机会一样大', '不公平，小明容易赢', '不公平，小红容易赢']
    return {
      content: [
        `转盘平均分成 ${red + blue + white} 格：${red} 格红色，${blue} 格蓝色，${white} 格白色。指针停在红色，小明赢；停在蓝色，小红赢；停在白色，重新转。这个游戏公平吗？`,
        `袋子里有 ${red} 个红球、${blue} 个蓝球和 ${white} 个白球，大小一样。不看袋子摸一个：摸到红球小明赢，摸到蓝球小红赢，摸到白球放回去重摸。这个游戏公平吗？`,
      ],
      options: all,
      answer: right,
      keys: [
        [`${red} 格红色`, `和蓝色的 ${blue} 格比一比。`],
        [`${red} 个红球`, `和 ${blue} 个蓝球比一比。`],
      ],
      analysis: `<p>红色有 ${red}，蓝色有 ${blue}，${red === blue ? '一样多' : `${red > blue ? '红' : '蓝'}色多`}。所以<b>${right}</b>。</p>`,
      slips: all
        .filter((one) => one !== right)
        .map((one) => [
          one,
          one.startsWith('公平') ? '推理不严谨' : '审题错误',
          `只要比红色和蓝色：${red} 和 ${blue}。`,
        ]),
      layers: [
        '判断游戏规则是否公平。',
        '练习比较可能性的大小。',
        '- 公平的规则\n- 易错：被不分胜负的白色影响',
        '双方赢的可能性一样大，规则才公平。',
        `1. 小明赢的有 ${red}。\n2. 小红赢的有 ${blue}。\n3. **${right}**。`,
        '重来不会帮助任何一方，所以白色多少没有关系。',
      ],
    }
  },
  proves: (answer, red, blue) =>
    answer.includes(['小红', '公平，', '小明'][Math.sign(red - blue) + 1]) &&
    answer.startsWith('不') === (red !== blue),
})
