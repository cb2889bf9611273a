import { shuffled } from '#domain/random.ts'
import { amountOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'

const { drawn, listed } = patternsFor('数学', 'primary')

drawn({
  id: 'm34-tally-marks',
  topic: '收集和整理数据',
  // Full characters and single strokes; in the end those of two pupils.
  figures: (dice, step) => [
    dice.whole([1, 3, 4][step], [6, 12, 12][step]),
    dice.whole(1, 4),
    step === 2 ? dice.whole(1, 3) : 0,
    step === 2 ? dice.whole(1, 4) : 0,
  ],
  few: 22,
  ask: (full, strokes, otherFull, otherStrokes) => {
    const [votes, other] = [full * 5 + strokes, otherFull * 5 + otherStrokes]
    const result = votes - other
    return {
      content: other
        ? `选班长时用画“正”字的方法记票，一票画一笔。小红得了 ${full} 个完整的“正”字和 ${strokes} 笔，小军得了 ${otherFull} 个完整的“正”字和 ${otherStrokes} 笔。小红比小军多几票？`
        : [
            `选班长时用画“正”字的方法记票，一票画一笔。小红的名字下面有 ${full} 个完整的“正”字，还多 ${strokes} 笔。她得了多少票？`,
            `小华数校门口经过的汽车，一辆画一笔，画成“正”字。他画了 ${full} 个完整的“正”字，还多 ${strokes} 笔。经过了多少辆汽车？`,
          ],
      answer: result,
      ways: [other ? `${votes}-${other}=${result}` : `${full}×5+${strokes}=${result}`, `是${result}`],
      keys: [[`${full} 个完整的“正”字`, '一个“正”字有 5 笔，表示 5。']],
      analysis: `<p>一个“正”字是 5：${full} × 5 + ${strokes} = ${other ? `${votes}，${otherFull} × 5 + ${otherStrokes} = ${other}，${votes} − ${other} = ` : ''}<b>${result}</b>。</p>`,
      slips: [
        [full + strokes - otherFull - otherStrokes, '概念混淆', '一个“正”字有 5 笔，不能只算 1。'],
        other > 0 && [votes, '步骤跳跃', '这是小红的票数，还要减去小军的。'],
        !other && [full * 5, '步骤跳跃', `还多出来 ${strokes} 笔，没有加上。`],
      ],
      layers: [
        '根据“正”字的个数和笔画，算出一共记了多少。',
        '练习用画“正”字的方法整理数据。',
        '- 画“正”字\n- 易错：把一个“正”字当成 1',
        '“正”字有 5 笔，一笔表示 1，一个“正”字表示 5。',
        `1. 完整的“正”字：${full} × 5 = ${full * 5}。\n2. 加上多出的 ${strokes} 笔，是 ${votes}。\n3. 答案是 **${result}**。`,
        '边看边记时来不及写数，一笔一笔地画又快又不会漏，最后五个五个地数。',
      ],
    }
  },
  proves: (answer, full, strokes, otherFull, otherStrokes) =>
    Number(answer) === '正正正正正'.length * (full - otherFull) + strokes - otherStrokes,
})

drawn({
  id: 'm34-two-classes',
  topic: '收集和整理数据',
  figures: (dice, step) => [
    dice.whole(12, 28),
    dice.whole(12, 28),
    dice.whole(12, 28),
    dice.whole(12, 28),
    ['girls', 'class', 'difference'][step],
  ],
  fit: (one, two, three, four, wanted) =>
    new Set([one, two, three, four]).size === 4 && (wanted !== 'difference' || one + two > three + four),
  ask: (one, two, three, four, wanted) => {
    const [question, result, term, slip] = {
      girls: [
        '两个班一共有多少名女生？',
        two + four,
        `${two} + ${four}`,
        [one + three, '审题错误', '这是两个班的男生。'],
      ],
      class: ['二班一共有多少人？', three + four, `${three} + ${four}`, [one + two, '审题错误', '这是一班的人数。']],
      difference: [
        '一班比二班多多少人？',
        one + two - three - four,
        `(${one} + ${two}) − (${three} + ${four})`,
        [Math.abs(one - three), '步骤跳跃', '这里只比了男生，女生也要算。'],
      ],
    }[wanted] as [string, number, string, [number, string, string]]
    return {
      content: [
        `四年级合唱队的人数：一班男生 ${one} 人，女生 ${two} 人；二班男生 ${three} 人，女生 ${four} 人。把它们整理成一张表后回答：${question}`,
        `参加春游的人数统计：一班有男生 ${one} 人、女生 ${two} 人，二班有男生 ${three} 人、女生 ${four} 人。${question}`,
      ],
      answer: result,
      ways: [`${term.replaceAll(' ', '').replaceAll('−', '-')}=${result}`, `是${result}`],
      keys: [[question, '先想要用表里的哪几个数。']],
      analysis: `<p>${term} = <b>${result}</b>（人）。</p>`,
      slips: [slip, [one + two + three + four, '审题错误', '这是两个班的总人数，题目没有问这么多。']],
      layers: [
        '从两个班的统计里找出需要的数，再计算。',
        '练习看复式统计表。',
        '- 复式统计表\n- 易错：找错了行或列',
        '横着看是一个班，竖着看是男生或女生。',
        `1. 找出要用的数。\n2. ${term}。\n3. 得 **${result}** 人。`,
        '把两张表合成一张，相同的项目排在一起，比较起来就方便了。',
      ],
    }
  },
  proves: (answer, one, two, three, four, wanted) =>
    Number(answer) ===
    [one, two, three, four].reduce((sum, count, place) => {
      const uses = { girls: [0, 1, 0, 1], class: [0, 0, 1, 1], difference: [1, 1, -1, -1] }[wanted]!
      return sum + uses[place] * count
    }, 0),
})

drawn({
  id: 'm34-one-square-stands-for',
  topic: '条形统计图',
  // Reads a bar, finds how high one has to be, and reads one that ends half-way.
  figures: (dice, step) => [
    dice.pick(
      [
        [2, 5, 10],
        [2, 4, 5, 10, 20],
        [2, 4, 10, 20, 50, 100],
      ][step],
    ),
    dice.whole(3, [9, 15, 15][step]),
    ['read', 'draw', 'half'][step],
  ],
  few: 20,
  ask: (each, squares, wanted) => {
    const value = each * squares + (wanted === 'half' ? each / 2 : 0)
    const isDraw = wanted === 'draw'
    const result = isDraw ? squares : value
    const high = wanted === 'half' ? `${squares} 格半` : `${squares} 格`
    return {
      content: isDraw
        ? [
            `画条形统计图时，用 1 格表示 ${each} 人。喜欢足球的有 ${value} 人，这个直条要画几格高？`,
            `一幅条形统计图里，1 格表示 ${each} 本书。图书角有 ${value} 本故事书，故事书的直条应该画几格？`,
          ]
        : [
            `条形统计图里，1 格表示 ${each} 人。喜欢足球的直条高 ${high}。喜欢足球的有多少人？`,
            `一幅条形统计图用 1 格表示 ${each} 本书，故事书的直条高 ${high}。故事书有多少本？`,
          ],
      answer: result,
      ways: [isDraw ? `${value}÷${each}=${squares}` : `${result}`, `是${result}`],
      keys: [[`1 格表示 ${each}`, '先看清一格表示几，再算。']],
      analysis: isDraw
        ? `<p>${value} ÷ ${each} = <b>${squares}</b>（格）。</p>`
        : `<p>${squares} 格表示 ${each * squares}${wanted === 'half' ? `，半格表示 ${each / 2}` : ''}，一共是 <b>${value}</b>。</p>`,
      slips: [
        [isDraw ? value : squares, '审题错误', `1 格表示 ${each}，不是表示 1。`],
        wanted === 'half' && [each * squares, '步骤跳跃', `还有半格，表示 ${each / 2}。`],
        wanted === 'read' && [each + squares, '概念混淆', `${squares} 格就是 ${squares} 个 ${each}，要用乘法。`],
        isDraw && [value - each, '概念混淆', `看 ${value} 里有几个 ${each}，要用除法。`],
      ],
      layers: [
        `知道 1 格表示 ${each}，${isDraw ? '求直条画几格' : '读出直条表示的数'}。`,
        '练习看条形统计图的刻度。',
        '- 一格表示几\n- 易错：把一格当成 1',
        '直条表示的数 = 格数 × 一格表示的数。',
        `1. 1 格表示 ${each}。\n2. ${isDraw ? `${value} 里有 ${squares} 个 ${each}` : `直条高 ${high}`}。\n3. 答案是 **${result}**。`,
        '数据很大时，一格表示 1 就画不下了，所以让一格表示 2、5、10 或更多。',
      ],
    }
  },
  proves: (answer, each, squares, wanted) =>
    wanted === 'draw' ? Number(answer) === squares : Number(answer) / each === squares + (wanted === 'half' ? 0.5 : 0),
})

drawn({
  id: 'm34-two-bars',
  topic: '条形统计图',
  figures: (dice, step) => [
    dice.pick(
      [
        [2, 5, 10],
        [2, 4, 5, 10, 20],
        [5, 20, 50, 100],
      ][step],
    ),
    dice.whole(4, [9, 12, 16][step]),
    dice.whole(1, [8, 11, 15][step]),
    step === 2 ? '一共' : '多',
  ],
  fit: (_, high, low) => high > low + 1,
  few: 60,
  ask: (each, high, low, wanted) => {
    const isSum = wanted === '一共'
    const squares = isSum ? high + low : high - low
    const result = squares * each
    return {
      content: [
        `条形统计图里，1 格表示 ${each} 人。跳绳的直条高 ${high} 格，踢毽子的直条高 ${low} 格。${isSum ? '这两项一共有多少人参加' : '跳绳的比踢毽子的多多少人'}？`,
        `一幅条形统计图用 1 格表示 ${each} 本。科学书的直条高 ${high} 格，童话书的直条高 ${low} 格。${isSum ? '这两种书一共有多少本' : '科学书比童话书多多少本'}？`,
      ],
      answer: result,
      ways: [`${squares}×${each}=${result}`, `${each * high}${isSum ? '+' : '-'}${each * low}=${result}`],
      keys: [[`1 格表示 ${each}`, `${isSum ? '两个直条合起来' : '高出来的'}有几格，再看一格表示几。`]],
      analysis: `<p>${high} ${isSum ? '+' : '−'} ${low} = ${squares}（格），${squares} × ${each} = <b>${result}</b>。</p>`,
      slips: [
        [squares, '步骤跳跃', `这是格数，1 格表示 ${each}，还要乘 ${each}。`],
        [high * each, '审题错误', `这只是较高的一个直条，题目问两个${isSum ? '一共' : '相差'}多少。`],
      ],
      layers: [
        `看两个直条的高，求${isSum ? '总数' : '相差多少'}。`,
        '练习从条形统计图里读信息。',
        '- 比较两个直条\n- 易错：只算格数',
        '先算格数，再乘一格表示的数。',
        `1. ${isSum ? '一共' : '相差'} ${squares} 格。\n2. 每格是 ${each}。\n3. ${squares} × ${each} = **${result}**。`,
        '直条的高低让人一眼看出谁多谁少，多多少就要看刻度。',
      ],
    }
  },
  proves: (answer, each, high, low, wanted) =>
    Number(answer) - each * high === (wanted === '一共' ? each * low : -each * low),
})

drawn({
  id: 'm34-average-of-some',
  topic: '平均数',
  figures: (dice, step) => {
    const one = () => dice.whole([12, 20, 80][step], [40, 60, 150][step])
    return [one(), one(), one(), step ? one() : 0, step === 2 ? one() : 0]
  },
  fit: (...numbers) => {
    const used = numbers.filter(Boolean)
    return new Set(used).size === used.length && used.reduce((sum, number) => sum + number) % used.length === 0
  },
  ask: (...numbers) => {
    const used = numbers.filter(Boolean)
    const sum = used.reduce((total, number) => total + number)
    const mean = sum / used.length
    const told = used.join('、')
    const middle = (Math.min(...used) + Math.max(...used)) / 2
    return {
      content: [
        `小华练习跳绳，${used.length} 次分别跳了 ${told} 下。平均每次跳多少下？`,
        `${used.length} 个小组收集废电池，分别收集了 ${told} 节。平均每组收集多少节？`,
      ],
      answer: mean,
      ways: [`(${used.join('+')})÷${used.length}=${mean}`, `平均${mean}`],
      keys: [
        ['平均每次', `先合起来，再平均分成 ${used.length} 份。`],
        ['平均每组', `先合起来，再平均分成 ${used.length} 份。`],
      ],
      analysis: `<p>${used.join(' + ')} = ${sum}，${sum} ÷ ${used.length} = <b>${mean}</b>。</p>`,
      slips: [
        [sum, '步骤跳跃', `这是总数，还要除以 ${used.length}。`],
        Number.isInteger(middle) && [middle, '概念混淆', '不能只用最大的和最小的，每个数都要算进去。'],
        Number.isInteger(sum / 2) && [sum / 2, '计算错误', `一共有 ${used.length} 个数，不是 2 个。`],
      ],
      layers: [
        `求 ${used.length} 个数的平均数。`,
        '练习先合后分求平均数。',
        '- 平均数\n- 易错：忘了除，或者除错了份数',
        '平均数 = 总数 ÷ 份数。',
        `1. 总数：${sum}。\n2. 份数：${used.length}。\n3. ${sum} ÷ ${used.length} = **${mean}**。`,
        '把多的移一些给少的，移到一样多时，就是平均数。所以它总在最大和最小的数之间。',
      ],
    }
  },
  proves: (answer, ...numbers) =>
    numbers.filter(Boolean).reduce((rest, number) => rest + number - Number(answer), 0) === 0,
})

drawn({
  id: 'm34-missing-score',
  topic: '平均数',
  figures: (dice, step) => [
    dice.whole([80, 78, 85][step], [92, 94, 95][step]),
    dice.whole(70, 99),
    dice.whole(70, 99),
    step === 2 ? dice.whole(70, 99) : 0,
  ],
  fit: (mean, ...known) => {
    const used = known.filter(Boolean)
    const missing = mean * (used.length + 1) - used.reduce((sum, score) => sum + score)
    return missing >= 65 && missing <= 100 && missing !== mean
  },
  ask: (mean, ...known) => {
    const used = known.filter(Boolean)
    const count = used.length + 1
    const sum = used.reduce((total, score) => total + score)
    const missing = mean * count - sum
    return {
      content: [
        `小丽 ${count} 次数学练习的平均分是 ${mean} 分，其中 ${used.length} 次分别是 ${used.join(' 分、')} 分。还有一次是多少分？`,
        `${count} 名同学跳绳一分钟，平均每人跳 ${mean} 下。其中 ${used.length} 人分别跳了 ${used.join(' 下、')} 下。剩下的一人跳了多少下？`,
      ],
      answer: missing,
      ways: [`${mean}×${count}-${used.join('-')}=${missing}`, `是${missing}`],
      keys: [
        [`平均分是 ${mean} 分`, `${count} 次的总分就是 ${mean} × ${count}。`],
        [`平均每人跳 ${mean} 下`, `${count} 人的总数就是 ${mean} × ${count}。`],
      ],
      analysis: `<p>总数 ${mean} × ${count} = ${mean * count}，减去已知的：${mean * count} − ${sum} = <b>${missing}</b>。</p>`,
      slips: [
        [mean, '概念混淆', '平均数是整体的水平，不一定等于其中的一个数。'],
        [mean * count - used[0], '步骤跳跃', `已知的有 ${used.length} 个，要全部减去。`],
        sum % used.length === 0 && [sum / used.length, '概念混淆', '这是已知那几个的平均数。'],
      ],
      layers: [
        '知道平均数和其中几个数，求剩下的一个。',
        '练习由平均数求总数。',
        '- 总数 = 平均数 × 份数\n- 易错：把平均数当成剩下的数',
        '总数 = 平均数 × 份数。',
        `1. 总数：${mean} × ${count} = ${mean * count}。\n2. 已知的合起来是 ${sum}。\n3. 相减得 **${missing}**。`,
        '比平均数多的部分，一定要由比平均数少的部分来补，合起来正好抵消。',
      ],
    }
  },
  proves: (answer, mean, ...known) => {
    const all = [...known.filter(Boolean), Number(answer)]
    return all.reduce((sum, score) => sum + score) / all.length === mean
  },
})

const lasting = (minutes: number) =>
  [minutes >= 60 && `${Math.floor(minutes / 60)} 小时`, minutes % 60 > 0 && `${minutes % 60} 分钟`]
    .filter(Boolean)
    .join(' ')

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
        [clock(hour + 10 + later, minute), '计算错误', '要加 12，不是加 10。'],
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

drawn({
  id: 'm34-which-group-is-better',
  topic: '平均数',
  // Groups of different size; the larger one has more in all, but not always on average.
  figures: (dice, step) => [
    dice.whole(3, [4, 5, 6][step]),
    dice.whole(5, [7, 8, 9][step]),
    dice.whole([5, 12, 25][step], [12, 30, 60][step]),
    dice.whole([5, 12, 25][step], [12, 30, 60][step]),
  ],
  fit: (few, many, one, other) => few < many && few * one < many * other,
  ask: (few, many, one, other) => {
    const [first, second] = [few * one, many * other]
    const answer = one === other ? '一样好' : one > other ? '第一组' : '第二组'
    return {
      content: [
        `踢毽子比赛，第一组 ${few} 人一共踢了 ${first} 个，第二组 ${many} 人一共踢了 ${second} 个。按平均每人踢的个数，哪个组的成绩好？`,
        `两个组折纸鹤，第一组 ${few} 人折了 ${first} 只，第二组 ${many} 人折了 ${second} 只。按平均每人折的只数，哪个组的成绩好？`,
      ],
      options: ['第一组', '第二组', '一样好'],
      answer,
      keys: [['平均每人', '两组的人数不一样，不能直接比总数。']],
      analysis: `<p>第一组平均 ${first} ÷ ${few} = ${one}，第二组平均 ${second} ÷ ${many} = ${other}，所以选<b>${answer}</b>。</p>`,
      slips: [
        answer !== '第二组' && ['第二组', '概念混淆', '第二组总数多，是因为人多，要比平均数。'],
        answer !== '第一组' && [
          '第一组',
          '计算错误',
          `第一组平均每人 ${one}，第二组平均每人 ${other}，第一组并不更多。`,
        ],
        answer !== '一样好' && ['一样好', '计算错误', `平均数是 ${one} 和 ${other}，并不一样。`],
      ],
      layers: [
        '两组人数不同，比较哪组成绩好。',
        '练习用平均数作比较。',
        '- 用平均数比较\n- 易错：直接比总数',
        '人数不同时，比平均数才公平。',
        `1. 第一组：${first} ÷ ${few} = ${one}。\n2. 第二组：${second} ÷ ${many} = ${other}。\n3. 选**${answer}**。`,
        '人多的组总数容易多，平均数把人数的影响去掉了，看的是每个人的水平。',
      ],
    }
  },
  proves: (answer, few, many, one, other) => {
    // Compares without dividing.
    const difference = few * one * many - many * other * few
    return answer === (difference > 0 ? '第一组' : difference < 0 ? '第二组' : '一样好')
  },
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
