/*
 * Registers senior maths questions on statistics, from sampling and histograms to percentiles,
 * regression and the χ² test, by calling drawn once per pattern while the module loads. A
 * pattern's figures produce a tuple of numbers or words, and fit, where present, turns down tuples
 * that make a poor question. The ask function turns the tuple into the wording, the right answer
 * and wrong answers with reasons, and proves tests an answer against the same tuple by its own
 * calculation. The tuple is matched by position, so a change to the order in figures must be
 * repeated in fit, ask and proves. The step value indexes lists of three, so it has to be 0, 1 or
 * 2.
 */
import { fraction, isSame, neat, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

const { drawn } = patternsFor('数学', 'senior')

drawn({
  id: 'm10-share-of-sample',
  topic: '随机抽样',
  // The three parts are a ratio, not head counts. The largest multiplier at each step (3, 6, 12)
  // stays below that step's scale (20, 30, 50), so the sample is smaller than the population.
  figures: (dice, step) => [
    dice.whole(4, 12),
    dice.whole(4, 12),
    dice.whole(4, 12),
    dice.whole(1, [3, 6, 12][step]),
    [20, 30, 50][step],
  ],
  // If the first two parts were equal, the second layer's share, offered as a wrong answer, would
  // be the right one.
  fit: (one, other, third) => new Set([one, other, third]).size === 3,
  ask: (one, other, third, times, scale) => {
    // Layers are part × scale and the sample is the sum of parts × times, so the scale cancels and
    // the first layer's share is the whole number one × times. Parts 4, 5, 6 with times 3 and
    // scale 20 give 80, 100 and 120 people, a sample of 45 and an answer of 12.
    const [first, second, last] = [one, other, third].map((part) => part * scale)
    const taken = (one + other + third) * times
    const right = one * times
    const all = first + second + last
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
    // Compares the sampling rate inside the first layer with the overall rate: 12 / 80 and 45 /
    // 300 are both 0.15.
    return isSame(worthOf(answer) / (one * scale), taken / ((one + other + third) * scale))
  },
})

drawn({
  id: 'm10s-mean-of-both-groups',
  topic: '随机抽样',
  // The height ranges do not overlap, so the boys' mean is above the girls' in every draw.
  figures: (dice, step) => [
    dice.whole(2, [6, 9, 12][step]) * 5,
    dice.whole(2, [6, 9, 12][step]) * 5,
    dice.whole(165, 176),
    dice.whole(155, 164),
  ],
  // Equal groups would make the plain average of the two means correct, and that is one of the
  // wrong answers. The remainder test lets through only weighted means with at most one decimal.
  fit: (boys, girls, tall, less) => boys !== girls && (10 * (boys * tall + girls * less)) % (boys + girls) === 0,
  few: 60,
  ask: (boys, girls, tall, less) => {
    // Weights each mean by its head count. 10 boys at 170 and 15 girls at 160 give 4100 / 25 =
    // 164, while the plain average gives 165 and swapped weights give 166.
    const right = neat((boys * tall + girls * less) / (boys + girls))
    return worked(
      [
        `按性别分层抽样调查身高，抽到男生 ${boys} 人，平均身高 ${tall} 厘米；女生 ${girls} 人，平均身高 ${less} 厘米。各层按人数的比例抽取。估计全体学生的平均身高是多少厘米？`,
      ],
      [`(${boys} × ${tall} + ${girls} × ${less}) ÷ (${boys} + ${girls})`, right, '厘米'],
      [['按人数的比例', '人数多的一层，占的分量也大。']],
      [
        [(tall + less) / 2, '概念混淆', '两层的人数不同，不能直接取平均。'],
        [neat((boys * less + girls * tall) / (boys + girls)), '审题错误', '两层的人数和平均数对错了。'],
      ],
      [
        '由各层的平均数，估计总体的平均数。',
        '练习分层抽样的估计。',
        '- 分层抽样的平均数\n- 易错：不考虑各层的人数',
        '总平均数 = 各层总和的和 ÷ 总人数。',
        '每个人的身高都应当算一次，所以人多的一层影响更大。',
      ],
    )
  },
  // Above and below cancel each other.
  proves: (answer, boys, girls, tall, less) =>
    isSame(boys * (tall - worthOf(answer)), girls * (worthOf(answer) - less)),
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
  // The four given groups are whole percentages, so a sum below 95 leaves at least 6 for the
  // fifth. Without this limit the rest could fall to 0, as the four can add up to 100.
  fit: (one, two, three, four) => one + two + three + four < 95 && 100 - one - two - three - four !== four,
  ask: (one, two, three, four, count) => {
    const rest = 100 - one - two - three - four
    // The count is a multiple of 100, so a whole percentage of it is a whole number of people.
    // Groups of 10, 20, 25 and 15 leave 30, and 30% of 200 is 60.
    const right = (rest * count) / 100
    // A height is the frequency divided by the group width: percent / 100 / 10, hence 1000. Three
    // decimals hold it exactly, and Number drops trailing zeros, so 20 is shown as 0.02.
    const heights = [one, two, three, four].map((part) => Number((part / 1000).toFixed(3)))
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
  id: 'm10s-middle-of-histogram',
  topic: '统计图表',
  // Multiplying by 0.05 leaves binary rounding noise in some frequencies, so ask passes them
  // through neat before printing them.
  figures: (dice, step) => [
    dice.whole(2, 8) * 0.05,
    dice.whole(4, 12) * 0.05,
    [10, 10, 20][step],
    dice.whole(3, 7) * 10,
  ],
  // The median must fall strictly inside the second group, so the first group stays under one half
  // and both together go over it. The upper limit leaves some frequency for later groups. The last
  // test wants the position inside the group to be a whole percentage, which keeps the answer
  // short.
  fit: (first, second) =>
    first < 0.5 &&
    first + second > 0.5 &&
    first + second < 0.95 &&
    Number.isInteger(neat(((0.5 - first) / second) * 100)),
  few: 15,
  ask: (first, second, wide, low) => {
    const [a, b] = [neat(first), neat(second)]
    // Starts at the left edge of the second group and goes in by the share of it still needed to
    // reach 0.5. With frequencies 0.2 and 0.4, width 10 and low 40, that is 50 + 0.3 / 0.4 × 10 =
    // 57.5.
    const right = neat(low + wide + ((0.5 - a) / b) * wide)
    return worked(
      [
        `一组数据的频率分布直方图，组距是 ${wide}。第一组 [${low}, ${low + wide}) 的频率是 ${a}，第二组 [${low + wide}, ${low + 2 * wide}) 的频率是 ${b}。估计这组数据的中位数。`,
      ],
      [`${low + wide} + (0.5 − ${a}) ÷ ${b} × ${wide}`, right, ''],
      [['中位数', `中位数左边的频率是 0.5，第一组只有 ${a}，还差 ${neat(0.5 - a)}。`]],
      [
        [low + 1.5 * wide, '推理不严谨', '中位数不一定在第二组的正中间。'],
        [neat(low + ((0.5 - a) / b) * wide), '步骤跳跃', '要从第二组的左端算起。'],
      ],
      [
        '由频率分布直方图估计中位数。',
        '练习读直方图。',
        '- 直方图中的中位数\n- 易错：取了一组的中间',
        '中位数把直方图的面积分成相等的两半。',
        '假定一组里的数据分布均匀，就能按比例找到分界的位置。',
      ],
    )
  },
  // Adds up the frequency to the left of the answer and expects one half. It uses the raw
  // frequencies, so the comparison needs a tolerance.
  proves: (answer, first, second, wide, low) =>
    Math.abs(first + ((worthOf(answer) - low - wide) / wide) * second - 0.5) < 1e-6,
})

drawn({
  id: 'm10-variance-of-scaled',
  topic: '估计集中趋势与离散程度',
  // The first step asks only for the variance; later steps may ask for the standard deviation
  // instead. The multiplier is at least 2, since with 1 the squared and unsquared results would be
  // the same.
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
    // The added constant has no part in the result. The multiplier counts squared for a variance
    // and once for a standard deviation: a spread of 3 with multiplier 4 becomes 48 or 12.
    const right = isVariance ? times * times * spread : times * spread
    // A string pattern in replace changes only the first match, which is enough because the term
    // holds a single x. For 4x + 5 the row starts with 4x₁ + 5，4x₂ + 5.
    const row = (term: string) =>
      `${term.replace('x', 'x₁')}，${term.replace('x', 'x₂')}，…，${term.replace('x', 'xₙ')}`
    // The last wrong answer is added for the variance alone. For the standard deviation, times *
    // spread + more is the same number as right + more, which is already in the list.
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
    // The points −far and far have mean 0, variance far² and standard deviation far, so a given
    // variance needs its root first. A variance of 9 with multiplier 4 and constant 5 turns −3 and
    // 3 into −7 and 17; half their distance is 12, and 12² = 144 = 16 × 9.
    const far = wanted === '方差' ? Math.sqrt(spread) : spread
    const [low, high] = [-far, far].map((x) => times * x + more)
    const newFar = (high - low) / 2
    return isSame(worthOf(answer), wanted === '方差' ? newFar * newFar : newFar)
  },
})

drawn({
  id: 'm10s-mean-from-groups',
  topic: '估计集中趋势与离散程度',
  figures: (dice, step) => {
    const shares = [dice.whole(1, 5), dice.whole(2, 6)]
    // Frequencies are drawn in tenths and the third takes what is left. That can be zero or
    // negative, as with 5 and 6, so fit has to reject those draws.
    return [
      shares[0] / 10,
      shares[1] / 10,
      neat((10 - shares[0] - shares[1]) / 10),
      [10, 10, 20][step],
      dice.whole(2, 7) * 10,
    ]
  },
  // With equal outer frequencies the mean would be exactly the middle of the second group, which
  // is offered as a wrong answer.
  fit: (a, _, c) => c > 0 && a !== c,
  few: 40,
  ask: (a, b, c, wide, low) => {
    const middles = [0.5, 1.5, 2.5].map((at) => low + at * wide)
    // Frequencies 0.2, 0.5 and 0.3 on middles 45, 55 and 65 give 9 + 27.5 + 19.5 = 56. As the
    // frequencies add up to 1, using left edges instead lowers the mean by exactly half a width,
    // to 51, which is how that wrong answer is found.
    const right = neat(a * middles[0] + b * middles[1] + c * middles[2])
    return worked(
      [
        `一组数据分成三组：[${low}, ${low + wide})，[${low + wide}, ${low + 2 * wide})，[${low + 2 * wide}, ${low + 3 * wide}]，频率依次是 ${a}、${b}、${c}。用每组中间的数代表这一组，估计平均数。`,
      ],
      [`${middles[0]} × ${a} + ${middles[1]} × ${b} + ${middles[2]} × ${c}`, right, ''],
      [['中间的数', `三组中间的数是 ${middles.join('、')}。`]],
      [
        [middles[1], '概念混淆', '三组的频率不同，不能直接取正中间。'],
        [neat(right - wide / 2), '审题错误', '用了每组左端的数。'],
      ],
      [
        '由分组的频率估计平均数。',
        '练习加权平均。',
        '- 用频率估计平均数\n- 易错：没有乘频率',
        '平均数 ≈ 每组中间的数 × 频率，再相加。',
        '原来的数据已经看不到了，用中间的数代表一组，多估和少估大致抵消。',
      ],
    )
  },
  // With ten numbers.
  proves: (answer, a, b, c, wide, low) => {
    // Tenths become whole counts that add up to ten, so the list can be averaged plainly: two 45s,
    // five 55s and three 65s sum to 560. Rounding keeps binary noise out of the array length.
    const all = [a, b, c].flatMap((share, at) => Array(Math.round(share * 10)).fill(low + (at + 0.5) * wide))
    return isSame(all.reduce((sum, one) => sum + one, 0) / 10, worthOf(answer))
  },
})

drawn({
  id: 'm10-percentile',
  topic: '百分位数',
  figures: (dice, step) => {
    const count = [5, 8, 10][step]
    const data: number[] = []
    // Repeated marks are thrown away, so the values are distinct. The range has 40 marks and at
    // most 10 are needed.
    while (data.length < count) {
      const next = dice.whole(60, 99)
      if (!data.includes(next)) data.push(next)
    }
    // The data travel as one string in drawn order. Both ask and proves split it on the same
    // full-width comma, so the separator must be changed in all places together.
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
    // The place counts from 1, while the array counts from 0. Of 8 marks, 25% gives place 2, a
    // whole number, so the 2nd and 3rd are averaged; 30% gives 2.4, so the 3rd is taken alone. The
    // percentages stay below 100, so a whole place has a next value.
    const place = (sorted.length * percent) / 100
    const isWhole = Number.isInteger(place)
    const at = Math.ceil(place)
    const right = isWhole ? (sorted[at - 1] + sorted[at]) / 2 : sorted[at - 1]
    // Keeps the drawn order, to work out what a pupil gets by using the right position without
    // sorting.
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
    const [below, above] = [data.filter((one) => one <= given).length, data.filter((one) => one >= given).length]
    const isBetween = Number.isInteger((data.length * percent) / 100)
    // The nearest data values on either side of the answer, or the answer itself twice if it is
    // one of the data.
    const [near, next] = [
      Math.max(...data.filter((one) => one <= given)),
      Math.min(...data.filter((one) => one >= given)),
    ]
    // The two counts alone would accept any number between two neighbours when the place is whole.
    // The last condition therefore demands the exact halfway point in that case, and a value from
    // the data otherwise. An answer below all the data fails at the first count.
    return (
      below * 100 >= data.length * percent &&
      above * 100 >= data.length * (100 - percent) &&
      (isBetween ? near < next && isSame(given - near, next - given) : near === next)
    )
  },
})

drawn({
  id: 'm10s-how-many-below',
  topic: '百分位数',
  // Head counts are multiples of 20 and percentages multiples of 5, so both sides of the
  // percentile are whole numbers of people.
  figures: (dice, step) => [
    dice.whole(2, 40) * 20,
    dice.pick(
      [
        [25, 50, 75],
        [20, 30, 80, 90],
        [5, 15, 85, 95],
      ][step],
    ),
    dice.whole(60, 95),
    dice.pick(['低', '高']),
  ],
  // At 50 both sides have equally many people, so the wrong side would be right too. The mark is
  // kept more than 8 from both percentages, because one wrong answer treats it as a percentage and
  // must not land close to a real one.
  fit: (_, share, mark) => share !== 50 && Math.abs(share - mark) > 8 && Math.abs(100 - share - mark) > 8,
  ask: (people, share, mark, wanted) => {
    const [below, above] = [(people * share) / 100, (people * (100 - share)) / 100]
    const right = wanted === '低' ? below : above
    return worked(
      [
        `${people} 名考生的成绩各不相同，第 ${share} 百分位数是 ${mark} 分。成绩${wanted === '低' ? '低于' : '高于'}这个分数的大约有多少人？`,
      ],
      [`${people} × ${wanted === '低' ? share : 100 - share}%`, right, '人'],
      [[`第 ${share} 百分位数`, `大约有 ${share}% 的数据不大于它。`]],
      [
        [wanted === '低' ? above : below, '审题错误', `题目问${wanted}于它的人数。`],
        [neat((people * mark) / 100), '概念混淆', `${mark} 是分数，不是百分比。`],
      ],
      [
        '由百分位数估计人数。',
        '理解百分位数的意义。',
        '- 百分位数\n- 易错：把分数当成百分比',
        '第 p 百分位数：至少有 p% 的数据不大于它，至少有 (100 − p)% 的数据不小于它。',
        '它不说考了多少分，只说在队伍里排在哪里。',
      ],
    )
  },
  // Lines up all the people by rank, flags those below the percentile and counts the wanted side.
  // For 200 people, percentile 80 and 高, ranks 160 to 199 remain, which makes 40.
  proves: (answer, people, share, _, wanted) =>
    worthOf(answer) ===
    Array.from({ length: people }, (_, at) => at < (people * share) / 100).filter(
      (isBelow) => isBelow === (wanted === '低'),
    ).length,
})

drawn({
  id: 'm11-regression-forecast',
  topic: '相关与回归',
  figures: (dice, step) => [
    dice.whole(4, 12),
    [dice.whole(2, 5), dice.whole(3, 15) / 2, dice.whole(11, 79) / 10][step],
    dice.whole(10, 30),
    dice.whole(5, 20),
  ],
  // If the forecast were asked at the mean of x, the answer would be the mean of y already printed
  // in the question.
  fit: (x, slope, rest, next) => next !== x && slope !== 1 && slope * x !== rest,
  ask: (x, slope, rest, next) => {
    // The slope has at most one decimal and x is whole, so rounding to one decimal removes only
    // binary noise. The intercept stays hidden as a: with x 8, slope 2.5 and intercept 10 the text
    // shows y 30, and the forecast at 12 is 40.
    const [y, right] = [slope * x + rest, slope * next + rest].map((value) => Number(value.toFixed(1)))
    return {
      content: [
        `某商店统计了几个月的广告费 x（万元）和销售额 y（万元），x 的平均数是 ${x}，y 的平均数是 ${y}。经验回归方程是 y = ${slope}x + a。预测广告费为 ${next} 万元时，销售额是多少万元？`,
        `某公司根据几年的数据，求得研发投入 x（万元）与利润 y（万元）的经验回归方程 y = ${slope}x + a，x 的平均数是 ${x}，y 的平均数是 ${y}。投入 ${next} 万元时，利润预计是多少万元？`,
      ],
      answer: `${right} 万元`,
      ways: [right, `${right}万元`],
      keys: [['平均数', '回归直线一定经过两个平均数组成的点。']],
      analysis: `<p>${y} = ${slope} × ${x} + a，a = ${rest}。x = ${next} 时，y = ${slope} × ${next} + ${rest} = <b>${right}</b>（万元）。</p>`,
      slips: [
        [`${Number((slope * next).toFixed(1))} 万元`, '步骤跳跃', '还要先求出 a，再加上它。'],
        [`${Number((slope * next + y).toFixed(1))} 万元`, '概念混淆', 'a 不是 y 的平均数，要由回归直线经过的点求出。'],
      ],
      layers: [
        '用经验回归方程作预测。',
        '练习利用样本中心求截距。',
        '- 经验回归方程\n- 易错：把 y 的平均数当成 a',
        '回归直线一定经过 x 的平均数与 y 的平均数组成的点。',
        `1. 代入平均数，得 a = ${rest}。\n2. 代入 x = ${next}。\n3. 得 **${right} 万元**。`,
        '直线让误差的平方和最小，这时误差有正有负，总和正好是 0。',
      ],
    }
  },
  // From the centre so many steps along the line.
  proves: (answer, x, slope, rest, next) => {
    const centre = Number((slope * x + rest).toFixed(1))
    // The rise from the centre must equal slope times the distance in x: 40 − 30 = 2.5 × 4. Both
    // sides are rounded so that they compare equal despite binary noise.
    return isSame(Number((worthOf(answer) - centre).toFixed(6)), Number((slope * (next - x)).toFixed(6)))
  },
})

drawn({
  id: 'm11m-left-over-by-line',
  topic: '相关与回归',
  // The offset is never 0, since a residual of 0 would equal its own negative, the answer for
  // subtracting the wrong way round.
  figures: (dice, step) => [
    dice.whole(2, 9) / 2,
    dice.whole(1, 20),
    dice.whole(2, [10, 20, 30][step]),
    dice.whole(1, 6) * dice.pick([1, -1]),
    step ? dice.pick(['残', '增']) : '残',
  ],
  ask: (slope, start, x, off, kind) => {
    const guess = neat(slope * x + start)
    // This kind reuses the offset as the increase in x, |off| + 1, which runs from 2 to 7. It
    // cannot be 1, where the bare slope, a wrong answer here, would be correct. A slope of 1.5 and
    // offset −3 give 1.5 × 4 = 6.
    if (kind === '增')
      return worked(
        [`经验回归方程是 y = ${slope}x + ${start}。x 增加 ${Math.abs(off) + 1} 个单位时，预测值增加多少？`],
        [`${slope} × ${Math.abs(off) + 1}`, neat(slope * (Math.abs(off) + 1)), ''],
        [['增加', `x 每增加 1，预测值增加 ${slope}。`]],
        [
          [neat(slope * (Math.abs(off) + 1) + start), '概念混淆', `${start} 是 x = 0 时的预测值，相减时已经消去。`],
          [slope, '步骤跳跃', '这是 x 增加 1 个单位时的变化。'],
        ],
        [
          '由回归方程求预测值的变化。',
          '理解回归系数的意义。',
          '- 回归系数\n- 易错：把常数也加进去',
          '回归直线的斜率是 x 每增加 1 时，预测值平均的变化。',
          '它说的是平均的趋势，一次具体的观测还会有偏差。',
        ],
      )
    // The observed value is built as prediction plus offset, so the residual is the offset itself.
    // With y = 1.5x + 4, x = 6 and offset −2, the prediction is 13, the observation 11 and the
    // residual −2.
    return worked(
      [
        `经验回归方程是 y = ${slope}x + ${start}。一次观测中 x = ${x}，实际测得的 y 是 ${neat(guess + off)}。这次观测的残差是多少？`,
      ],
      [`${neat(guess + off)} − ${guess}`, off, ''],
      [['残差', `残差 = 实际值 − 预测值，预测值是 ${guess}。`]],
      [
        [-off, '负号/符号处理错误', '是实际值减预测值，不是倒过来。'],
        [guess, '步骤跳跃', '这是预测值。'],
      ],
      [
        '求一次观测的残差。',
        '理解残差的意义。',
        '- 残差\n- 易错：减的次序弄反',
        '残差 = 观测值 − 预测值。',
        '残差的绝对值越小，这个点离回归直线越近。',
      ],
    )
  },
  proves: (answer, slope, start, x, off, kind) => {
    const guessAt = (place: number) => slope * place + start
    const value = worthOf(answer)
    return kind === '增'
      ? isSame(guessAt(x) + value, guessAt(x + Math.abs(off) + 1))
      : isSame(guessAt(x) + value, slope * x + start + off)
  },
})

/**
 * The usual 2×2 formula shortened for two groups of equal size: the cross difference is half ×
 * (one − other), so half² cancels against the two row totals. Groups of 50 with 30 and 20 give 100
 * × 10² / (50 × 50) = 4. The divisor is 0 if both counts are 0 or both equal half.
 */
const chiSquare = (half: number, one: number, other: number) =>
  (2 * half * (one - other) ** 2) / ((one + other) * (2 * half - one - other))

drawn({
  id: 'm11-chi-square',
  topic: '独立性检验',
  figures: (dice, step) => {
    const half = dice.pick([[50], [50, 100], [100, 200]][step])
    // Both counts run in fives from 5 to half − 5, so no cell of the table is empty and the
    // divisor in chiSquare stays positive.
    return [half, dice.whole(1, half / 5 - 1) * 5, dice.whole(1, half / 5 - 1) * 5]
  },
  // A result with two decimals at most.
  fit: (half, one, other) => {
    const result = chiSquare(half, one, other)
    return one !== other && result > 1 && result < 40 && isSame(result * 100, Math.round(result * 100))
  },
  few: 8,
  ask: (half, one, other) => {
    const right = Number(chiSquare(half, one, other).toFixed(2))
    // Needed only for the written solution, which shows the full formula. For 30 and 20 of 50 it
    // is |30 × 30 − 20 × 20| = 500.
    const cross = Math.abs(one * (half - other) - other * (half - one))
    const isLinked = right >= 3.841
    return {
      content: [
        `调查男生和女生各 ${half} 人是否喜欢长跑：男生中有 ${one} 人喜欢，女生中有 ${other} 人喜欢。列出 2×2 列联表，求 χ² 的值。`,
        `为了比较两种教法，各选 ${half} 名学生。用第一种教法的有 ${one} 人达到优秀，用第二种教法的有 ${other} 人达到优秀。根据 2×2 列联表求 χ² 的值。`,
      ],
      answer: right,
      ways: [`χ²=${right}`, `=${right}`],
      keys: [[`${half}`, '用总人数减一减，补全列联表的另外两格。']],
      analysis: `<p>列联表的四格是 ${one}、${half - one}、${other}、${half - other}。交叉相乘的差是 ${cross}，χ² = ${2 * half} × ${cross}² ÷ (${half} × ${half} × ${one + other} × ${2 * half - one - other}) = <b>${right}</b>。它${isLinked ? '不小于' : '小于'} 3.841，${isLinked ? '在 0.05 的水平上可以认为两者有关联' : '在 0.05 的水平上没有充分的证据说两者有关联'}。</p>`,
      slips: [
        [Number((right / 2 / half).toFixed(4)), '公式误用', `漏乘了总人数 ${2 * half}。`],
        [Number((right / 2).toFixed(3)), '公式误用', `应乘总人数 ${2 * half}，不是一组的人数。`],
      ],
      layers: [
        '由 2×2 列联表求 χ² 的值。',
        '练习独立性检验的计算。',
        '- 独立性检验\n- 易错：总人数用错',
        'χ² 是总数乘交叉相乘之差的平方，再除以两行的和与两列的和这四个数的积。',
        `1. 补全四格。\n2. 交叉相乘，求差。\n3. 代入，得 **${right}**。`,
        '两者没有关联时，两组的比例应当接近，交叉相乘的差就接近 0。',
      ],
    }
  },
  // Compares each cell with what it would hold without any link.
  proves: (answer, half, one, other) => {
    // Without a link, both groups would hold the same expected counts, yes and no. Every cell is
    // off by half of one − other, so the four terms reduce to two for each column: 30 and 20 of 50
    // give 2 × 25 × (1/25 + 1/25) = 4.
    const [yes, no] = [(one + other) / 2, half - (one + other) / 2]
    const far = ((one - other) / 2) ** 2
    return isSame(worthOf(answer), 2 * far * (1 / yes + 1 / no))
  },
})

drawn({
  id: 'm11m-judged-by-table',
  topic: '独立性检验',
  figures: (dice, step) => [dice.whole(5, 140) / 10, dice.pick([['0.05'], ['0.05', '0.01'], ['0.01', '0.001']][step])],
  // Checks the distance to all three critical values, whatever the level, so the value never ties
  // with its border and the words 大于 and 小于 are exact.
  fit: (value) => [3.841, 6.635, 10.828].every((border) => Math.abs(value - border) > 0.3),
  few: 80,
  ask: (value, level) => {
    // A level added to figures needs an entry here and in the same table in proves. The
    // exclamation mark only quiets the type checker; a missing entry would be undefined and make
    // every comparison false.
    const border = { '0.05': 3.841, '0.01': 6.635, '0.001': 10.828 }[level]!
    // The level can turn the conclusion round: 5.2 is above 3.841 at 0.05 but below 6.635 at 0.01.
    const isRelated = value >= border
    const [yes, no] = ['推断两者有关联', '没有充分证据说两者有关联']
    const surely = '证明了一个引起另一个'
    const [right, wrong] = isRelated ? [yes, no] : [no, yes]
    return choiceRow('推理不严谨', [
      '由 χ² 的值作出推断。',
      '练习独立性检验。',
      '- 独立性检验\n- 易错：把有关联当成有因果',
      'χ² 不小于临界值，就推断两者有关联，犯错误的概率不超过 α；小于临界值，就没有充分证据。',
      'χ² 说明实际的数据和“没有关联”时应有的数据相差多少。',
    ])(
      `研究每天运动与睡眠好坏是否有关联，由 2×2 列联表算得 χ² = ${value}。取 α = ${level}，对应的临界值是 ${border}。应当得出什么结论？`,
      `χ² = ${value}`,
      `和临界值 ${border} 比较大小。`,
      right,
      `${value} ${isRelated ? '大于' : '小于'} ${border}。`,
      wrong,
      `${value} ${isRelated ? '大于' : '小于'} ${border}，结论反了。`,
      surely,
      '独立性检验只说明有没有关联，不能说明谁是原因。',
    )
  },
  proves: (answer, value, level) => {
    const border = { '0.05': 3.841, '0.01': 6.635, '0.001': 10.828 }[level]!
    // Compares whole sentences, so these two strings must stay identical to the pair in ask.
    return answer === (value < border ? '没有充分证据说两者有关联' : '推断两者有关联')
  },
})
