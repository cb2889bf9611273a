/*
 * Describes senior mathematics questions on statistics and probability and hands each description
 * to drawn. In a description, figures turns dice and a step index from 0 to 2 into a tuple, and
 * fit, ask and proves receive its entries as positional parameters, so reordering the tuple means
 * reordering all of them. Where fit is given, it states which tuples are usable. ask builds the
 * wording, the right answer, accepted spellings, typical wrong answers and explanations, while
 * proves checks an answer by another route than ask took. The descriptions share no state.
 */
import { fraction, isSame, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'

const { drawn } = patternsFor('数学', 'senior')

drawn({
  id: 'm10-share-of-sample',
  topic: '随机抽样',
  // The first three entries are parts, not head counts: ask multiplies them by the scale to get
  // the layers. The sampling rate is times / scale, which stays below 1 because times reaches at
  // most 3, 6 or 12 against scales of 20, 30 and 50.
  figures: (dice, step) => [
    dice.whole(4, 12),
    dice.whole(4, 12),
    dice.whole(4, 12),
    dice.whole(1, [3, 6, 12][step]),
    [20, 30, 50][step],
  ],
  // Distinct parts keep the second layer's share, other * times, apart from the right answer, one
  // * times.
  fit: (one, other, third) => new Set([one, other, third]).size === 3,
  ask: (one, other, third, times, scale) => {
    const [first, second, last] = [one, other, third].map((part) => part * scale)
    // Building the sample from the same parts makes each share whole without rounding. Parts 4, 6
    // and 10 with times 3 and scale 20 give layers of 80, 120 and 200, a sample of 60 out of 400,
    // and 4 * 3 = 12 for the first layer.
    const taken = (one + other + third) * times
    const right = one * times
    const all = first + second + last
    // The equal split appears among the slips only if the sample divides by 3; otherwise that
    // entry is false, which spares the text a fraction of a person.
    return {
      content: [
        `某校高一有 ${first} 人，高二有 ${second} 人，高三有 ${last} 人。按年级用比例分配的分层随机抽样，抽取 ${taken} 人，高一应抽取多少人？`,
        `一家公司有青年员工 ${first} 人，中年员工 ${second} 人，老年员工 ${last} 人。按年龄分层，按比例分配，共抽取 ${taken} 人，青年员工应抽取多少人？`,
      ],
      answer: `${right} 人`,
      ways: [right, `${right}人`],
      keys: [['比例', '每一层抽取的比例都相同。']],
      analysis: `<p>总人数是 ${all}，抽取的比例是 ${fraction(taken, all)}。${first} × ${fraction(taken, all)} = <b>${right}</b>（人）。</p>`,
      slips: [
        taken % 3 === 0 && [`${taken / 3} 人`, '概念混淆', '各层人数不同，不能平均分配。'],
        [`${other * times} 人`, '审题错误', '这是第二层应抽取的人数。'],
        [`${taken - right} 人`, '审题错误', '这是其他两层应抽取的人数。'],
      ],
      layers: [
        '求分层抽样中一层的样本量。',
        '练习按比例分配样本量。',
        '- 分层随机抽样\n- 易错：把样本平均分给各层',
        '按比例分配时，各层的样本量与该层的个体数之比都相同。',
        `1. 总人数是 ${all}。\n2. 求抽取的比例。\n3. 得 **${right} 人**。`,
        '比例相同，样本的结构就和总体一样，估计才不会偏。',
      ],
    }
  },
  proves: (answer, one, other, third, times, scale) => {
    const taken = (one + other + third) * times
    // Compares two rates instead of repeating the product: the first layer's share over its size,
    // and the sample over the whole. In the example with parts 4, 6 and 10 both are 0.15.
    return isSame(worthOf(answer) / (one * scale), taken / ((one + other + third) * scale))
  },
})

drawn({
  id: 'm10-percentile',
  topic: '百分位数',
  // The step fixes the length of the list and, with it, which percentages fit. Five numbers at 20,
  // 40 or 60 percent give whole places; the later steps mix whole and broken ones, such as 8
  // numbers at 25 percent (place 2) and at 30 percent (place 2.4).
  figures: (dice, step) => {
    const count = [5, 8, 10][step]
    const data: number[] = []
    // Repeats are thrown away and drawn again. The loop can finish because 60 to 99 offers far
    // more values than the ten needed at most. proves relies on the values being distinct: two
    // equal neighbours would make near and next the same where it expects a gap.
    while (data.length < count) {
      const next = dice.whole(60, 99)
      if (!data.includes(next)) data.push(next)
    }
    // The list travels as one string joined with the full-width comma. ask and proves split on
    // that same character, so the three must change together.
    return [
      data.join('，'),
      dice.pick(
        [
          [20, 40, 60],
          [25, 50, 75, 30, 70],
          [10, 30, 50, 70, 75, 85],
        ][step],
      ),
    ]
  },
  ask: (list, percent) => {
    const sorted = list
      .split('，')
      .map(Number)
      .sort((one, other) => one - other)
    // Multiplying before dividing keeps the product a whole number, so the test for a whole place
    // below is exact.
    const place = (sorted.length * percent) / 100
    const isWhole = Number.isInteger(place)
    const at = Math.ceil(place)
    // Places count from 1 and indexes from 0, so sorted[at - 1] is the number at the place and
    // sorted[at] the one after it. With 8 numbers, 25 percent gives place 2 and the mean of the
    // second and third; 30 percent gives 2.4, rounded up to the third number alone. The whole
    // places possible here end before the last number, so sorted[at] exists.
    const right = isWhole ? (sorted[at - 1] + sorted[at]) / 2 : sorted[at - 1]
    // Splits the string a second time because sort reordered the first array in place. This copy
    // keeps the drawn order for the wrong answer of someone who did not sort.
    const unsorted = list.split('，').map(Number)
    return {
      content: [
        `${sorted.length} 名学生的成绩是：${list}。求这组数据的第 ${percent} 百分位数。`,
        `求数据 ${list} 的第 ${percent} 百分位数。`,
      ],
      answer: right,
      ways: [`答案是${right}`, `=${right}`],
      keys: [[`第 ${percent} 百分位数`, '先把数据从小到大排列。']],
      analysis: `<p>从小到大排列：${sorted.join('，')}。${sorted.length} × ${percent}% = ${place}，${isWhole ? `是整数，取第 ${at} 个数与第 ${at + 1} 个数的平均数` : `不是整数，取第 ${at} 个数`}，得 <b>${right}</b>。</p>`,
      slips: [
        [isWhole ? (unsorted[at - 1] + unsorted[at]) / 2 : unsorted[at - 1], '步骤跳跃', '没有先排序。'],
        isWhole && [sorted[at - 1], '公式误用', '位置是整数时，要与后一个数取平均。'],
        !isWhole && [
          (sorted[at - 1] + (sorted[at] ?? sorted[at - 2])) / 2,
          '公式误用',
          '位置不是整数时，只取一个数，不取平均。',
        ],
      ],
      layers: [
        '求一组数据的百分位数。',
        '练习排序后按位置取值。',
        '- 百分位数\n- 易错：没有排序',
        '第 p 百分位数，使至少 p% 的数据不大于它，至少 (100 − p)% 的数据不小于它。',
        `1. 排序。\n2. 算位置：${place}。\n3. 得 **${right}**。`,
        '中位数就是第 50 百分位数。',
      ],
    }
  },
  // So many are not greater, and so many not less.
  proves: (answer, list, percent) => {
    const given = worthOf(answer)
    const data = list.split('，').map(Number)
    // Both counts include numbers equal to the given one, so a number from the list counts on both
    // sides.
    const [below, above] = [data.filter((one) => one <= given).length, data.filter((one) => one >= given).length]
    const isBetween = Number.isInteger((data.length * percent) / 100)
    // near is the closest number not above the given value and next the closest not below it. They
    // coincide exactly when the given value is itself in the list.
    const [near, next] = [
      Math.max(...data.filter((one) => one <= given)),
      Math.min(...data.filter((one) => one >= given)),
    ]
    // The two counts alone would accept a whole range of values when the place is whole, so the
    // last condition asks for the midpoint there and for a number from the list otherwise. With
    // 60, 62, 65 and five larger numbers at 25 percent, 63.5 has 2 numbers below and 6 above, and
    // lies 1.5 from both 62 and 65.
    return (
      below * 100 >= data.length * percent &&
      above * 100 >= data.length * (100 - percent) &&
      (isBetween ? near < next && isSame(given - near, next - given) : near === next)
    )
  },
})

drawn({
  id: 'm10-variance-of-scaled',
  topic: '估计集中趋势与离散程度',
  // The first entry is the variance or the standard deviation, depending on the last one. Step 0
  // asks for the variance only.
  figures: (dice, step) => [
    dice.whole(2, [9, 12, 20][step]),
    dice.whole(2, [3, 5, 9][step]),
    dice.whole(1, 9),
    step ? dice.pick(['方差', '标准差']) : '方差',
  ],
  fit: (spread, times, more) => spread !== times && more !== spread,
  few: 60,
  ask: (spread, times, more, wanted) => {
    const isVariance = wanted === '方差'
    // The added constant has no part in the result. With a spread of 3, times 4 and more 5, a
    // variance becomes 16 * 3 = 48 and a standard deviation 4 * 3 = 12.
    const right = isVariance ? times * times * spread : times * spread
    // Each replace changes the first x only, which is enough because a term holds a single x: "4x
    // + 5" becomes 4x₁ + 5, 4x₂ + 5 and so on up to 4xₙ + 5.
    const row = (term: string) =>
      `${term.replace('x', 'x₁')}，${term.replace('x', 'x₂')}，…，${term.replace('x', 'xₙ')}`
    return {
      content: [
        `数据 ${row('x')} 的${wanted}是 ${spread}，求数据 ${row(`${times}x + ${more}`)} 的${wanted}。`,
        `一组数据的${wanted}是 ${spread}。把每个数都乘 ${times}，再加 ${more}，新数据的${wanted}是多少？`,
      ],
      answer: right,
      ways: [`${wanted}是${right}`, `${wanted}为${right}`],
      keys: [[wanted, isVariance ? '方差由离平均数的距离的平方求得。' : '标准差与数据有相同的单位。']],
      analysis: `<p>每个数加 ${more}，离平均数的距离不变；乘 ${times}，距离变为 ${times} 倍，${isVariance ? `方差变为 ${times * times} 倍` : `标准差也变为 ${times} 倍`}：<b>${right}</b>。</p>`,
      slips: [
        [
          isVariance ? times * spread : times * times * spread,
          '公式误用',
          isVariance ? '距离变为几倍，方差要乘它的平方。' : '乘平方的是方差，不是标准差。',
        ],
        [right + more, '概念混淆', '每个数都加上同一个数，波动的大小不变。'],
        isVariance && [times * spread + more, '概念混淆', '这是平均数的变化规律。'],
      ],
      layers: [
        `数据作同样的变化以后，求新的${wanted}。`,
        '理解方差和标准差的含义。',
        '- 方差与标准差\n- 易错：方差忘了乘平方',
        '每个数都变成 ax + b 时，方差变为原来的 a² 倍，标准差变为 a 的绝对值倍。',
        `1. 加 ${more} 不影响波动。\n2. 乘 ${times} 使距离变为 ${times} 倍。\n3. 得 **${right}**。`,
        '方差衡量数据离平均数有多远，整体移动时谁也没有离得更远。',
      ],
    }
  },
  // Two figures that spread like this, changed one by one.
  proves: (answer, spread, times, more, wanted) => {
    // The points -far and far have mean 0, and both lie at distance far from it, so far is their
    // standard deviation and its square their variance. A given variance therefore needs the root
    // first.
    const far = wanted === '方差' ? Math.sqrt(spread) : spread
    const [low, high] = [-far, far].map((x) => times * x + more)
    // After the change the mean lies halfway between the two points, so half the gap is the new
    // distance. A variance of 9 with times 2 and more 5 gives points -1 and 11, distance 6 and
    // variance 36, which is 4 * 9.
    const newFar = (high - low) / 2
    return isSame(worthOf(answer), wanted === '方差' ? newFar * newFar : newFar)
  },
})

drawn({
  id: 'm10-missing-bar',
  topic: '统计图表',
  // Groups of ten points: frequencies in hundredths, one is missing.
  figures: (dice, step) => [
    dice.whole(5, 20),
    dice.whole(10, 30),
    dice.whole(10, 30),
    dice.whole(5, 20),
    [100, 200, 400][step],
  ],
  // The four drawn groups could add up to 100 and leave the fifth empty. The first condition
  // leaves it at least 6 hundredths, and the second keeps it from equalling the fourth.
  fit: (one, two, three, four) => one + two + three + four < 95 && 100 - one - two - three - four !== four,
  ask: (one, two, three, four, count) => {
    const rest = 100 - one - two - three - four
    // count is a multiple of 100, so the result is a whole number of people.
    const right = (rest * count) / 100
    // A height is the frequency divided by the width of 10, hence part / 1000. Rounding to three
    // places and converting back drops trailing zeros: 25 becomes 0.025 and 20 becomes 0.02.
    const heights = [one, two, three, four].map((part) => Number((part / 1000).toFixed(3)))
    // Groups of 10, 25, 30 and 15 leave 20 hundredths, or 40 out of 200. Taking heights for
    // frequencies would subtract 0.08 instead of 0.8 and give 184, which is the second wrong
    // answer.
    return {
      content: [
        `${count} 名学生的成绩分成五组，组距是 10 分。频率分布直方图中，前四组的高（频率 ÷ 组距）依次是 ${heights.join('、')}。第五组有多少人？`,
        `把 ${count} 个零件的长度分成五组，组距是 10 毫米。频率分布直方图中，前四个小矩形的高（频率 ÷ 组距）依次是 ${heights.join('、')}。第五组有多少个零件？`,
      ],
      answer: right,
      ways: [`有${right}`, `=${right}`],
      keys: [['频率 ÷ 组距', '高乘组距才是频率。']],
      analysis: `<p>前四组的频率之和是 (${heights.join(' + ')}) × 10 = ${(100 - rest) / 100}，第五组的频率是 ${rest / 100}。${count} × ${rest / 100} = <b>${right}</b>。</p>`,
      slips: [
        [((100 - rest) * count) / 100, '审题错误', '这是前四组的总数。'],
        [Number((count * (1 - (100 - rest) / 1000)).toFixed(1)), '概念混淆', '小矩形的高不是频率，还要乘组距。'],
      ],
      layers: [
        '由频率分布直方图求一组的个数。',
        '练习解读频率分布直方图。',
        '- 频率分布直方图\n- 易错：把高当成频率',
        '直方图中小矩形的面积表示频率，所有面积的和是 1。',
        `1. 前四组的频率之和是 ${(100 - rest) / 100}。\n2. 第五组是 ${rest / 100}。\n3. 得 **${right}**。`,
        '每个数据恰好落在一组里，所以各组的频率加起来是 1。',
      ],
    }
  },
  // All groups together have to be everybody.
  proves: (answer, one, two, three, four, count) =>
    isSame(
      [one, two, three, four].reduce((sum, part) => sum + (part * count) / 100, worthOf(answer)),
      count,
    ),
})

drawn({
  id: 'm10-one-of-each',
  topic: '古典概型',
  figures: (dice, step) => [
    dice.whole(2, [4, 6, 8][step]),
    dice.whole(2, [4, 6, 8][step]),
    step ? dice.pick(['一红一白', '颜色相同']) : '一红一白',
  ],
  fit: (red, white) => red + white > 4,
  few: 8,
  ask: (red, white, wanted) => {
    // Counts pairs without order, so both numerators in the next line must do the same. Three red
    // and four white balls give 21 pairs, 12 of them mixed and 9 of one colour, hence 12/21 = 4/7
    // for a mixed pair.
    const all = ((red + white) * (red + white - 1)) / 2
    const good = wanted === '一红一白' ? red * white : all - red * white
    const right = fraction(good, all)
    return {
      content: [
        `袋中有 ${red} 个红球和 ${white} 个白球，大小相同。一次摸出两个球，${wanted}的概率是多少？`,
        `盒子里有 ${red} 个红球、${white} 个白球，除颜色外都相同。从中随机取出两个球，求${wanted}的概率。`,
      ],
      answer: right,
      ways: [`P=${right}`, `概率是${right}`],
      keys: [['两个球', `从 ${red + white} 个球中取两个，不分先后。`]],
      analysis: `<p>取出两个球，共 ${all} 种等可能的结果，${wanted}的有 ${good} 种，概率是 <b>${right}</b>。</p>`,
      slips: [
        [fraction(all - good, all), '审题错误', `这是${wanted === '一红一白' ? '颜色相同' : '一红一白'}的概率。`],
        [fraction(good, 2 * all), '推理不严谨', '数总数时分了先后，数符合的结果时没有分。'],
      ],
      layers: [
        '求摸出两个球的颜色的概率。',
        '练习古典概型。',
        '- 古典概型\n- 易错：两次计数的方法不一致',
        '各个结果等可能时，概率等于符合的结果数除以总数。',
        `1. 共 ${all} 种。\n2. 符合的有 ${good} 种。\n3. 得 **${right}**。`,
        '分不分先后都可以，但分子和分母要用同一种数法。',
      ],
    }
  },
  // One ball after the other.
  proves: (answer, red, white, wanted) => {
    // Here the order counts, on both sides of the fraction: a mixed pair can start with either
    // colour, hence the factor 2. The same three and four balls give 24 of 42, again 4/7.
    const [all, mixed] = [(red + white) * (red + white - 1), 2 * red * white]
    return isSame(worthOf(answer), (wanted === '一红一白' ? mixed : all - mixed) / all)
  },
})

drawn({
  id: 'm10-either-event',
  topic: '概率的性质与频率',
  // In hundredths: both single ones, and together.
  figures: (dice, step) => [
    dice.whole(3, 9) * (step === 2 ? 7 : 10),
    dice.whole(2, 8) * (step ? 5 : 10),
    dice.whole(1, 8) * (step ? 5 : 10),
  ],
  // The overlap is smaller than either event and the union stays below 1, so "only A", "only B"
  // and "neither" all keep a positive probability.
  fit: (one, other, both) => both < Math.min(one, other) && one + other - both < 100,
  few: 20,
  ask: (one, other, both) => {
    // Works in whole hundredths and divides once at the end. Adding decimals directly can leave
    // long tails, as 0.1 + 0.2 does, and the result is printed in the question's text.
    const right = (one + other - both) / 100
    return {
      content: [
        `事件 A 发生的概率是 ${one / 100}，事件 B 发生的概率是 ${other / 100}，A 和 B 同时发生的概率是 ${both / 100}。求 A、B 中至少有一个发生的概率。`,
        `随机选一名学生，他会游泳的概率是 ${one / 100}，会滑冰的概率是 ${other / 100}，两样都会的概率是 ${both / 100}。他至少会一样的概率是多少？`,
      ],
      answer: right,
      ways: [`P=${right}`, `概率是${right}`],
      keys: [[`${both / 100}`, '两个事件能同时发生，相加时这一部分算了两次。']],
      analysis: `<p>${one / 100} + ${other / 100} − ${both / 100} = <b>${right}</b>。</p>`,
      slips: [
        [(one + other) / 100, '推理不严谨', '两个事件不互斥，不能直接相加。'],
        [(one + other - 2 * both) / 100, '概念混淆', '这是恰好发生一个的概率。'],
        [(100 - one - other + both) / 100, '审题错误', '这是两个都不发生的概率。'],
      ],
      layers: [
        '求两个事件至少发生一个的概率。',
        '练习概率的运算法则。',
        '- 概率的加法\n- 易错：不互斥时直接相加',
        '至少发生一个的概率，等于两个概率之和，减去同时发生的概率。',
        `1. 看清两个事件能不能同时发生。\n2. 相加，再减去重复的部分。\n3. 得 **${right}**。`,
        '这和数两个集合的并集是一个道理。',
      ],
    }
  },
  // Only the one, only the other, and both.
  proves: (answer, one, other, both) => isSame(worthOf(answer) * 100, one - both + (other - both) + both),
})

drawn({
  id: 'm10-exactly-one-hits',
  topic: '事件的独立性',
  figures: (dice, step) => [dice.whole(2, 9), dice.whole(2, 9), ['都', '恰好', '至少'][step]],
  // At 5 tenths a hit and a miss are equally likely. With other = 5, the wrong answers "both hit"
  // and "only the first hits" would be the same number.
  fit: (one, other) => one !== other && one !== 5 && other !== 5,
  few: 30,
  ask: (one, other, kind) => {
    const both = one * other
    const none = (10 - one) * (10 - other)
    // Whole hundredths again. For 7 and 8 tenths, both hit in 56, none in 3 * 2 = 6, exactly one
    // in 38 and at least one in 94. kind has to be one of these three keys, or the lookup yields
    // undefined.
    const parts = { 都: both, 恰好: 100 - both - none, 至少: 100 - none }[kind]!
    const wanted = { 都: '两人都命中', 恰好: '恰好有一人命中', 至少: '至少有一人命中' }[kind]
    const work = {
      都: `${one / 10} × ${other / 10}`,
      恰好: `${one / 10} × ${(10 - other) / 10} + ${(10 - one) / 10} × ${other / 10}`,
      至少: `1 − ${(10 - one) / 10} × ${(10 - other) / 10}`,
    }[kind]
    const right = parts / 100
    return {
      content: [
        `甲、乙两人各射击一次，命中的概率分别是 ${one / 10} 和 ${other / 10}，互不影响。${wanted}的概率是多少？`,
        `甲投篮命中的概率是 ${one / 10}，乙投篮命中的概率是 ${other / 10}，两人是否命中互不影响。各投一次，求${wanted}的概率。`,
      ],
      answer: right,
      ways: [`P=${right}`, `概率是${right}`],
      keys: [['互不影响', '两个事件相互独立，同时发生的概率等于概率的积。']],
      analysis: `<p>${work} = <b>${right}</b>。</p>`,
      slips: [
        kind !== '都' && [both / 100, '审题错误', '这是两人都命中的概率。'],
        kind === '都' && [(one + other) / 10, '公式误用', '同时发生的概率是积，不是和。'],
        kind === '都' && [none / 100, '审题错误', '这是两人都没有命中的概率。'],
        kind === '恰好' && [(one * (10 - other)) / 100, '步骤跳跃', '还有乙命中、甲没有命中的情形。'],
        kind === '至少' && [(100 - both - none) / 100, '审题错误', '两人都命中也符合“至少一人”。'],
      ],
      layers: [
        `求${wanted}的概率。`,
        '练习利用事件的独立性。',
        '- 相互独立事件\n- 易错：漏了一种情形',
        '两个事件相互独立时，它们同时发生的概率等于各自概率的积。',
        `1. 分清有哪几种情形。\n2. 列出 ${work}。\n3. 得 **${right}**。`,
        '一个人是否命中，不改变另一个人命中的可能性，所以可以相乘。',
      ],
    }
  },
  // Counts the squares of a field of ten by ten.
  proves: (answer, one, other, kind) => {
    let count = 0
    for (let row = 0; row < 10; row++)
      for (let column = 0; column < 10; column++) {
        // Each of the 100 squares is equally likely. A row below one is a hit for the first
        // person, a column below other a hit for the second, so hits runs from 0 to 2. Chances of
        // 7 and 8 tenths leave 7 * 2 + 3 * 8 = 38 squares with exactly one.
        const hits = Number(row < one) + Number(column < other)
        if (kind === '都' ? hits === 2 : kind === '恰好' ? hits === 1 : hits > 0) count++
      }
    return isSame(worthOf(answer) * 100, count)
  },
})

drawn({
  id: 'm10-sample-space',
  topic: '样本空间与随机事件',
  // Two dice, whose points come to this sum
  figures: (dice, step) => [dice.whole([3, 3, 8][step], [11, 6, 11][step]), ['等于', '小于', '大于'][step]],
  few: 3,
  ask: (sum, how) => {
    // Unfolds 0 to 35 into ordered pairs, with the first die changing every six entries: 8 becomes
    // (2, 3).
    const pairs = Array.from({ length: 36 }, (_, at) => [Math.floor(at / 6) + 1, (at % 6) + 1])
    const good = pairs.filter(([one, other]) =>
      how === '等于' ? one + other === sum : how === '小于' ? one + other < sum : one + other > sum,
    )
    // For a sum below 5 this is 6. The slip that wrongly includes the boundary adds 6 - |sum - 7|,
    // the number of ordered pairs with exactly that sum, here 4, and arrives at 10.
    const right = good.length
    return {
      content: [
        `先后抛掷两枚骰子，用 (x, y) 表示第一枚和第二枚的点数。事件“点数之和${how} ${sum}”包含多少个样本点？`,
        `一枚骰子抛掷两次，用 (x, y) 表示两次的点数。事件“两次点数之和${how} ${sum}”包含多少个样本点？`,
      ],
      answer: `${right} 个`,
      ways: [right, `${right}个`],
      keys: [['(x, y)', '(1, 2) 和 (2, 1) 是两个不同的样本点。']],
      analysis: `<p>按第一个点数列举：${good.map((pair) => `(${pair.join(', ')})`).join('、')}，共 <b>${right} 个</b>。</p>`,
      slips: [
        [
          `${good.filter(([one, other]) => one <= other).length} 个`,
          '概念混淆',
          '两次的点数有先后，交换以后是另一个样本点。',
        ],
        how !== '等于' && [`${right + 6 - Math.abs(sum - 7)} 个`, '审题错误', `和等于 ${sum} 的样本点不算。`],
        how === '等于' && ['36 个', '审题错误', '这是整个样本空间的样本点的个数。'],
      ],
      layers: [
        '数一数一个事件包含多少个样本点。',
        '练习用集合表示试验的结果和事件。',
        '- 样本点与事件\n- 易错：没有区分先后',
        '试验的每个可能结果是一个样本点，事件是样本空间的子集。',
        `1. 固定第一个点数。\n2. 找出第二个点数。\n3. 共 **${right} 个**。`,
        '区分先后以后，36 个样本点的可能性都相同，才便于求概率。',
      ],
    }
  },
  proves: (answer, sum, how) => {
    let count = 0
    for (let one = 1; one <= 6; one++)
      for (let other = 1; other <= 6; other++)
        if (how === '等于' ? one + other === sum : how === '小于' ? one + other < sum : one + other > sum) count++
    // Both sides are whole counts, so plain equality is enough once worthOf has read the number in
    // front of the unit.
    return worthOf(answer) === count
  },
})
