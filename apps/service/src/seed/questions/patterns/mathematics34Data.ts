import { worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { worked } from '../worked.ts'

const { drawn } = patternsFor('数学', 'primary')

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
  // One character and four strokes are 5 pieces, as many as the strokes of the character.
  fit: (full, strokes) => full > 1 || strokes < 4,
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
        [Math.abs(one - three), '步骤跳跃', '这只是男生相差的人数，女生也要算。'],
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
      slips: [slip, [one + two + three + four, '审题错误', '这是两个班的总人数，再看看题目问的是什么。']],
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
  id: 'm35s-fill-the-table',
  topic: '收集和整理数据',
  figures: (dice, step) => [
    dice.whole(3, [9, 15, 20][step]),
    dice.whole(3, [9, 15, 20][step]),
    dice.whole(3, [9, 15, 20][step]),
    dice.whole(1, 6),
    dice.pick([['空'], ['空', '差'], ['差', '改']][step]),
  ],
  fit: (a, b, c, late) => new Set([a, b, c]).size === 3 && late < Math.min(a, b, c),
  few: 90,
  ask: (a, b, c, late, kind) => {
    const all = a + b + c
    const [most, least] = [Math.max(a, b, c), Math.min(a, b, c)]
    const [stem, sum, right, key, hint, wrong, why] = {
      空: [
        `统计全班的生日：春天 ${a} 人，夏天 ${b} 人，秋天 ${c} 人，冬天的一格空着。全班共 ${all + late} 人，冬天出生的有几人？`,
        `${all + late} − ${a} − ${b} − ${c}`,
        late,
        `全班共 ${all + late} 人`,
        '从总数里去掉另外三个季节的。',
        all,
        '这是另外三个季节的总数。',
      ],
      差: [
        `统计最喜欢的课间活动：跳绳 ${a} 人，踢球 ${b} 人，下棋 ${c} 人。喜欢人数最多的比最少的多几人？`,
        `${most} − ${least}`,
        most - least,
        '最多的比最少的',
        `最多的是 ${most} 人，最少的是 ${least} 人。`,
        most,
        '这是最多的人数，还要减去最少的。',
      ],
      改: [
        `统计最喜欢的课间活动：跳绳 ${a} 人，踢球 ${b} 人，下棋 ${c} 人。后来有 ${late} 人从跳绳改成了踢球。现在喜欢踢球的有几人？`,
        `${b} + ${late}`,
        b + late,
        '改成了踢球',
        '跳绳的少了，踢球的多了，总数不变。',
        b,
        '这是原来的人数。',
      ],
    }[kind] as [string, string, number, string, string, number, string]
    return worked(
      [stem],
      [sum, right, '人'],
      [[key, hint]],
      [
        [wrong, '审题错误', why],
        [
          kind === '差' ? all : kind === '改' ? a - late : all + late,
          '审题错误',
          kind === '差' ? '这是总人数。' : kind === '改' ? '这是现在喜欢跳绳的人数。' : '这是全班的人数。',
        ],
      ],
      [
        '根据统计的数据回答问题。',
        '练习整理数据。',
        '- 统计表\n- 易错：没有看清问的是哪一项',
        '各项的数加起来，等于总数。',
        '整理好的数据一眼就能比较，还能发现哪里漏了。',
      ],
    )
  },
  proves: (answer, a, b, c, late, kind) => {
    const value = worthOf(answer)
    const sorted = [a, b, c].sort((one, other) => one - other)
    return kind === '空'
      ? a + b + c + value === a + b + c + late
      : kind === '差'
        ? sorted[0] + value === sorted[2]
        : value - late === b
  },
})

drawn({
  id: 'm34a-read-the-bars',
  topic: '条形统计图',
  figures: (dice, step) => [
    dice.pick(
      [
        [2, 5],
        [5, 10],
        [10, 20, 50],
      ][step],
    ),
    dice.whole(2, 9),
    dice.whole(2, 9),
    dice.whole(2, 8),
    step ? dice.pick([0, 1]) : 0,
  ],
  fit: (each, one, other, third, half) => new Set([one, other, third]).size === 3 && (half === 0 || each % 2 === 0),
  ask: (each, one, other, third, half) => {
    const right = each * (one + other + third) + (half * each) / 2
    const last = half ? `${third} 格半` : `${third} 格`
    return worked(
      [
        `条形统计图里，1 格表示 ${each} 人。喜欢游泳的直条高 ${one} 格，喜欢跑步的高 ${other} 格，喜欢跳绳的高 ${last}。每人只选一项，一共调查了多少人？`,
        `图书角的条形统计图，1 格表示 ${each} 本。故事书的直条高 ${one} 格，科学书的高 ${other} 格，画册的高 ${last}。三种书一共有多少本？`,
      ],
      [
        `${each} × (${one} + ${other} + ${third}${half ? ' + 0.5' : ''})`.replace(
          / × \((.*) \+ 0\.5\)/,
          ` × ($1) + ${each / 2}`,
        ),
        right,
        '',
      ],
      [[`1 格表示 ${each}`, half ? `半格就是 ${each / 2}。` : '先数一共有几格。']],
      [
        [one + other + third, '审题错误', `这是格数，1 格表示 ${each}。`],
        half > 0 && [each * (one + other + third + 1), '概念混淆', `半格只表示 ${each / 2}，不是 ${each}。`],
        half > 0 && [right - each / 2, '步骤跳跃', `还有半格没有加上，它表示 ${each / 2}。`],
        [each * (one + other), '步骤跳跃', '只加了两个直条。'],
      ],
      [
        '从条形统计图里求总数。',
        '练习读懂条形统计图。',
        '- 条形统计图\n- 易错：把格数当成数量',
        '数量 = 格数 × 1 格表示的数。',
        '1 格可以表示许多个，所以很大的数也画得下。',
      ],
    )
  },
  proves: (answer, each, one, other, third, half) =>
    worthOf(answer) === one * each + other * each + third * each + half * (each / 2),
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
