/*
 * Defines junior probability questions, some counted by listing outcomes and some estimated from a
 * stable frequency. In each pattern the tuple from figures supplies the arguments of fit, ask and
 * proves in the same order, so a changed position must be changed in all of them. The fit
 * conditions mostly drop draws whose answer would be trivial, not whole, or equal to one of the
 * listed slips. Each proves reaches the result by another route than ask, either by a separate
 * count or by working back from the answer to the given figures.
 */
import { fraction, isSame, neat, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { worked } from '../worked.ts'

const { drawn } = patternsFor('数学', 'junior')

drawn({
  id: 'm9-draw-two-balls',
  topic: '用列举法求概率',
  // Step 0 asks only about a single draw; later steps choose between drawing with and without
  // replacement.
  figures: (dice, step) => [
    dice.whole(1, [3, 4, 5][step]),
    dice.whole(1, [3, 4, 5][step]),
    step === 0 ? '一个' : dice.pick(['放回', '不放回']),
  ],
  // Equal colours would make the chance of white, offered as a slip, the same as the right answer.
  // Without replacement one red ball could never be drawn twice, so at least two are needed.
  fit: (red, white, way) => red !== white && (way !== '不放回' || red > 1),
  few: 5,
  ask: (red, white, way) => {
    const all = red + white
    // This is also false for a single draw, so the code below tests for 一个 before it looks at
    // isPut.
    const isPut = way === '放回'
    // With 3 red and 2 white the three cases are 3/5 for one ball, 9/25 with replacement and 6/20
    // without.
    const right =
      way === '一个'
        ? fraction(red, all)
        : isPut
          ? fraction(red * red, all * all)
          : fraction(red * (red - 1), all * (all - 1))
    const bag = `袋中有 ${red} 个红球和 ${white} 个白球，它们除颜色外都相同`
    return {
      content:
        way === '一个'
          ? [`${bag}。从中任意摸出一个，是红球的概率是多少？`, `${bag}。小明闭着眼睛摸一个球，摸到红球的概率是多少？`]
          : [
              `${bag}。随机摸出一个球，${way}，再随机摸出一个。两次都摸到红球的概率是多少？`,
              `${bag}。先摸一个球，${isPut ? '放回搅匀后' : '不放回，接着'}再摸一个。两个都是红球的概率是多少？`,
            ],
      answer: right,
      ways: [`P=${right}`, `是${right}`],
      keys:
        way === '一个'
          ? [[bag, `一共有 ${all} 种等可能的结果。`]]
          : [[isPut ? '放回' : '不放回', isPut ? '第二次摸时，球的个数不变。' : '第二次摸时，少了一个球。']],
      analysis:
        way === '一个'
          ? `<p>一共 ${all} 个球，红球 ${red} 个，概率是 <b>${right}</b>。</p>`
          : `<p>一共有 ${all} × ${isPut ? all : all - 1} = ${isPut ? all * all : all * (all - 1)} 种等可能的结果，两次都是红球的有 ${red} × ${isPut ? red : red - 1} = ${isPut ? red * red : red * (red - 1)} 种，概率是 <b>${right}</b>。</p>`,
      slips: [
        way === '一个' && [fraction(red, white), '概念混淆', '分母是所有的结果，不是白球的个数。'],
        way === '一个' && [fraction(white, all), '审题错误', '这是摸到白球的概率。'],
        way !== '一个' && [fraction(red, all), '步骤跳跃', '这只是第一次摸到红球的概率。'],
        way !== '一个' && [
          isPut ? fraction(red * (red - 1), all * (all - 1)) : fraction(red * red, all * all),
          '审题错误',
          isPut ? '球放回去了，第二次摸时个数不变。' : '球没有放回去，第二次摸时少了一个红球。',
        ],
      ],
      layers: [
        '求摸到红球的概率。',
        '练习不重不漏地列出等可能的结果。',
        '- 列举法求概率\n- 易错：分不清放回和不放回',
        '概率 = 符合条件的结果数 ÷ 所有等可能的结果数。',
        `1. 列表或者画树状图。\n2. 数出所有结果和符合条件的结果。\n3. 得 **${right}**。`,
        '每个球被摸到的机会一样，所以数结果的个数就能求出概率。',
      ],
    }
  },
  // Lists them all.
  proves: (answer, red, white, way) => {
    // Balls are numbered so that those below red are the red ones, which keeps balls of one colour
    // distinct and every outcome equally likely.
    const balls = Array.from({ length: red + white }, (_, at) => at)
    // Pairs are ordered: five balls give 25 draws with replacement and 20 without. A single draw
    // becomes a list of one, so the same red test below fits all three cases.
    const draws = balls.flatMap((first) =>
      way === '一个'
        ? [[first]]
        : balls.filter((second) => way === '放回' || second !== first).map((second) => [first, second]),
    )
    // Multiplying the answer by the number of draws compares it with a count: for 3 red of 5
    // without replacement, 6/20 × 20 = 6.
    return isSame(worthOf(answer) * draws.length, draws.filter((draw) => draw.every((ball) => ball < red)).length)
  },
})

/**
 * The keys are both lookup names and wording printed in the question. Their order matters too,
 * because the card pattern takes the first 2 + step of them, so harder conditions belong at the
 * end.
 */
const WANTED: Record<string, (figure: number) => boolean> = {
  偶数: (figure) => figure % 2 === 0,
  奇数: (figure) => figure % 2 === 1,
  '3 的倍数': (figure) => figure % 3 === 0,
  '大于 50 的数': (figure) => figure > 50,
}

/**
 * Builds every two-digit number from two different cards, grouped by tens digit: 1, 2, 3 give 12,
 * 13, 21, 23, 31, 32. Cards are told apart by value, so repeated values would lose results.
 */
const numbersOf = (cards: number[]) =>
  cards.flatMap((ten) => cards.filter((one) => one !== ten).map((one) => 10 * ten + one))

drawn({
  id: 'm9a-number-of-two-cards',
  topic: '用列举法求概率',
  figures: (dice, step) => [
    dice.whole(1, 5),
    dice.whole(2, 8),
    dice.whole(3, 9),
    dice.pick(Object.keys(WANTED).slice(0, 2 + step)),
  ],
  // Strict order keeps the cards distinct, which guarantees six numbers. Counts of 0 and 6 are
  // impossible or certain events, and 3 would make the complement slip equal the answer. Cards 1,
  // 2, 3 with 偶数 pass, since 12 and 32 match.
  fit: (a, b, c, kind) => a < b && b < c && [1, 2, 4, 5].includes(numbersOf([a, b, c]).filter(WANTED[kind]).length),
  few: 60,
  ask: (a, b, c, kind) => {
    const all = numbersOf([a, b, c])
    const wanted = all.filter(WANTED[kind])
    // The denominator 6 is 3 × 2 and relies on fit having kept the three cards different.
    const right = fraction(wanted.length, 6)
    return {
      content: [
        `三张卡片上分别写着 ${a}、${b}、${c}。先随机抽一张，作十位上的数；不放回，再抽一张，作个位上的数。得到的两位数是${kind}的概率是多少？`,
      ],
      answer: right,
      ways: [`P=${right}`, `是${right}`],
      keys: [['不放回', `一共有 6 种等可能的结果：${all.join('、')}。`]],
      analysis: `<p>6 种结果中，是${kind}的有 ${wanted.join('、')}，共 ${wanted.length} 种，概率是 <b>${right}</b>。</p>`,
      slips: [
        [fraction(wanted.length, 9), '审题错误', '第一张不放回，一共只有 6 种结果。'],
        [fraction(6 - wanted.length, 6), '审题错误', `这是得到其他两位数的概率。`],
      ],
      layers: [
        '求两位数符合要求的概率。',
        '练习不重不漏地列举。',
        '- 用列举法求概率\n- 易错：不放回却按放回来数',
        '概率 = 符合要求的结果数 ÷ 所有等可能的结果数。',
        `1. 列出所有的两位数：${all.join('、')}。\n2. 符合要求的有 ${wanted.length} 个。\n3. 概率是 **${right}**。`,
        '按十位上的数依次列举，就不会重复，也不会遗漏。',
      ],
    }
  },
  // Goes through all two-digit numbers instead.
  proves: (answer, a, b, c, kind) => {
    // Filters 10 to 99 by digits without calling numbersOf, so an error in that helper would show
    // up as a mismatch. The WANTED tests are still shared by both routes.
    const can = Array.from({ length: 90 }, (_, at) => at + 10).filter((figure) => {
      const digits = [Math.floor(figure / 10), figure % 10]
      return digits[0] !== digits[1] && digits.every((digit) => [a, b, c].includes(digit))
    })
    return isSame(worthOf(answer), can.filter(WANTED[kind]).length / can.length)
  },
})

drawn({
  id: 'm9s-sum-of-two-dice',
  topic: '用列举法求概率',
  figures: (dice, step) => [dice.whole(2, 12), dice.pick([['等于'], ['等于', '大于'], ['大于', '小于']][step])],
  // The bounds for 大于 and 小于 leave out impossible and nearly certain or nearly impossible events.
  // At the edges, above 10 and below 4 each still have 3 of the 36 outcomes.
  fit: (sum, kind) => (kind === '等于' ? sum > 1 : kind === '大于' ? sum < 11 && sum > 2 : sum > 3 && sum < 12),
  few: 10,
  ask: (sum, kind) => {
    // Keeps all 36 ordered throws, repeated sums included; removing duplicates here would break
    // the equal chances that the count depends on.
    const all = [1, 2, 3, 4, 5, 6].flatMap((one) => [1, 2, 3, 4, 5, 6].map((other) => one + other))
    const isMeant = (total: number) => (kind === '等于' ? total === sum : kind === '大于' ? total > sum : total < sum)
    const count = all.filter(isMeant).length
    const right = fraction(count, 36)
    // Counts different sums instead of throws, for the slip that treats the 11 sums as equally
    // likely. Above 9 there are 3 sums but 6 throws.
    const sums = new Set(all.filter(isMeant)).size
    return {
      content: [
        `同时掷两枚均匀的骰子，点数之和${kind} ${sum} 的概率是多少？`,
        `小华先后掷两次骰子，两次的点数相加。和${kind} ${sum} 的概率是多少？`,
      ],
      answer: right,
      ways: [`${count}/36`, `概率是${right}`],
      keys: [[`${kind} ${sum}`, `列表：一枚有 6 种，另一枚也有 6 种，一共 36 种等可能的结果。`]],
      analysis: `<p>36 种结果里，和${kind} ${sum} 的有 ${count} 种，概率是 <b>${right}</b>。</p>`,
      slips: [
        [fraction(sums, 11), '概念混淆', '和有 11 种，但它们出现的可能性不一样大。'],
        [fraction(36 - count, 36), '审题错误', '这是相反的事件的概率。'],
        count > 1 && [fraction(Math.ceil(count / 2), 21), '推理不严谨', '(2, 3) 和 (3, 2) 是两种不同的结果。'],
      ],
      layers: [
        '求两枚骰子点数之和的概率。',
        '练习用列表法不重不漏地列举。',
        '- 列表法\n- 易错：把两枚骰子的结果当成没有先后',
        '概率 = 符合的结果数 ÷ 所有等可能的结果数。',
        `1. 列出 6 × 6 = 36 种结果。\n2. 数出符合的 ${count} 种。\n3. 概率是 **${right}**。`,
        '给两枚骰子涂上不同的颜色，就看得出每种结果都是分开的。',
      ],
    }
  },
  // Counts pairs by the number of ways to make each sum.
  proves: (answer, sum, kind) => {
    let ways = 0
    // A sum can be made in 6 - |7 - total| ways: 1 for 2, 3 for 4, 6 for 7, and 1 again for 12.
    for (let total = 2; total <= 12; total++)
      if (kind === '等于' ? total === sum : kind === '大于' ? total > sum : total < sum) ways += 6 - Math.abs(7 - total)
    return isSame(worthOf(answer), ways / 36)
  },
})

drawn({
  id: 'm9-share-of-red',
  topic: '用频率估计概率',
  // Doubling keeps red even, so that dividing by 0.4 gives a whole total: 6 gives 15, while 3
  // would give 7.5.
  figures: (dice, step) => [dice.whole(2, [9, 16, 30][step]) * 2, dice.pick([0.1, 0.2, 0.25, 0.4, 0.5])],
  few: 30,
  ask: (red, share) => {
    const all = red / share
    // Rounding only clears floating-point noise, since the total is whole by construction. For 6
    // red at 0.4 it leaves 9.
    const right = Math.round(all - red)
    return {
      content: [
        `袋中有 ${red} 个红球和若干个白球，它们除颜色外都相同。多次摸球后放回，摸到红球的频率稳定在 ${share} 左右。估计袋中有多少个白球？`,
        `盒子里有 ${red} 张红卡片和一些蓝卡片，大小相同。反复抽一张再放回，抽到红卡片的频率稳定在 ${share} 附近。估计有多少张蓝卡片？`,
      ],
      answer: right,
      ways: [`约${right}`, `是${right}`],
      keys: [[`稳定在 ${share}`, '大量重复试验时，可以把这个频率当作概率。']],
      analysis: `<p>总数约是 ${red} ÷ ${share} = ${Math.round(all)}，${Math.round(all)} − ${red} = <b>${right}</b>。</p>`,
      slips: [
        [Math.round(all), '审题错误', '这是总数，还要减去红色的。'],
        [Number((red * share).toFixed(2)), '概念混淆', '总数不知道，要用除法。'],
      ],
      layers: [
        '由稳定的频率估计个数。',
        '练习用频率估计概率。',
        '- 频率与概率\n- 易错：求出总数就停下',
        '试验次数很多时，频率稳定在概率附近。',
        `1. 概率约是 ${share}。\n2. 总数约是 ${Math.round(all)}。\n3. 减去红色的，得 **${right}**。`,
        '每次的结果说不准，但次数越多，频率一般越接近概率。',
      ],
    }
  },
  // Works forward from the answer: 6 / (6 + 9) gives back the share 0.4.
  proves: (answer, red, share) => isSame(red / (red + Number(answer)), share),
})

drawn({
  id: 'm9a-measured-by-chance',
  topic: '用频率估计概率',
  // Two kinds of question share one tuple. For 鱼 it holds the first catch, the second catch and
  // the marked fish in it; for 图 it holds a side length, a percentage and an unused 0.
  figures: (dice, step) => {
    const isFish = step === 2
    return [
      10 * (isFish ? dice.whole(4, 20) : dice.whole(2, [10, 15][step])),
      isFish ? 10 * dice.whole(4, 12) : 5 * dice.whole(4, 16),
      isFish ? dice.whole(2, 15) : 0,
      isFish ? '鱼' : '图',
    ]
  },
  // The fish total must be whole and differ from the two catches added together, which is a slip.
  // Catches of 100 and 60 with 5 marked give 1200. For 图, 50 percent would make the areas inside
  // and outside equal.
  fit: (first, second, marked, kind) =>
    kind === '鱼'
      ? (first * second) % marked === 0 && second >= 6 * marked && first + second !== (first * second) / marked
      : second !== 50,
  few: 60,
  ask: (first, second, marked, kind) => {
    if (kind === '鱼')
      return worked(
        [
          `从鱼塘里捞出 ${first} 条鱼，做上记号后放回。过了几天，鱼完全混合以后，再捞出 ${second} 条，其中有记号的有 ${marked} 条。估计鱼塘里有多少条鱼？`,
        ],
        [`${first} ÷ (${marked} ÷ ${second})`, (first * second) / marked, '条'],
        [['有记号的', `有记号的鱼大约占 ${fraction(marked, second)}。`]],
        [
          [first + second, '概念混淆', '这只是两次捞出的鱼的总数。'],
          [first * marked, '公式误用', `${first} 条占全部的 ${fraction(marked, second)}，要用除法。`],
        ],
        [
          '用样本里的频率估计总数。',
          '用频率估计概率。',
          '- 频率与概率\n- 易错：把两次捞出的鱼相加',
          '捞得足够多时，有记号的鱼在样本里占的比例，接近它在鱼塘里占的比例。',
          '数不清的东西，也能用比例估计出来。',
        ],
      )
    // The fish case has returned by now, so second is a percentage: side 20 and 35 give 400 × 0.35
    // = 140.
    const share = second / 100
    const area = first ** 2
    return worked(
      [
        `一张边长 ${first} cm 的正方形纸上，画了一个不规则的图案。把小珠子随机投到纸上很多次，珠子落在图案里的频率稳定在 ${share} 左右。图案的面积大约是多少平方厘米？`,
      ],
      [`${first} × ${first} × ${share}`, neat(area * share), '平方厘米'],
      [['频率稳定在', `落在图案里的概率大约是 ${share}，图案也大约占整张纸的 ${second}%。`]],
      [
        [neat(first * share), '步骤跳跃', '要乘整张纸的面积，不是边长。'],
        [neat(area * (1 - share)), '审题错误', '这是图案外面的面积。'],
      ],
      [
        '用频率估计图案的面积。',
        '用频率估计概率。',
        '- 频率与概率\n- 易错：用边长乘频率',
        '投的次数很多时，频率接近概率；落在图案里的概率等于面积的比。',
        '没有公式的图形，也能用试验估计面积。',
      ],
    )
  },
  proves: (answer, first, second, marked, kind) => {
    const found = worthOf(answer)
    // Recovers a given figure from the answer: 100 / 1200 equals 5 / 60 for fish, and 140 / 20 /
    // 20 × 100 equals 35 for the picture.
    return kind === '鱼' ? isSame(first / found, marked / second) : isSame((found / first / first) * 100, second)
  },
})

drawn({
  id: 'm9s-living-trees',
  topic: '用频率估计概率',
  figures: (dice, step) => [
    dice.whole(80, 97),
    dice.whole(2, [9, 20, 40][step]) * 100,
    step ? dice.pick(['活', '需']) : '活',
  ],
  // Counts are whole hundreds, so 活 always gives a whole number of trees. 需 divides by the rate
  // and must be checked: 400 at 80 percent needs exactly 500.
  fit: (rate, count, wanted) => rate !== 50 && (wanted === '活' || Number.isInteger((count * 100) / rate)),
  ask: (rate, count, wanted) => {
    const tried = [200, 500, 1000, 2000]
    // The offsets make early records stray and the last one hit the rate exactly. A rate of 90
    // gives 184, 445, 904 and 1800; the third is 90.4 percent, which still rounds to 90.
    const living = tried.map((many, at) => Math.round((many * (rate + [2, -1, 0.4, 0][at])) / 100))
    const records = tried.map((many, at) => `${many} 棵活了 ${living[at]} 棵`).join('，')
    const right = wanted === '活' ? (count * rate) / 100 : (count * 100) / rate
    return worked(
      [
        `某种树苗的几次移植记录：${records}。${wanted === '活' ? `照这样移植 ${count} 棵，估计能活多少棵？（成活率取整数百分比）` : `要有 ${count} 棵成活，估计至少要移植多少棵？（成活率取整数百分比）`}`,
      ],
      wanted === '活' ? [`${count} × ${rate}%`, right, '棵'] : [`${count} ÷ ${rate}%`, right, '棵'],
      [['移植记录', `移植得越多，频率越稳定，在 ${rate}% 附近。`]],
      [
        [
          wanted === '活' ? count - right : (count * rate) / 100,
          '审题错误',
          wanted === '活' ? '这是估计不能成活的棵数。' : '移植的棵数应当比成活的多。',
        ],
        [count, '推理不严谨', '不是每棵都能成活。'],
      ],
      [
        '由移植记录估计成活的棵数。',
        '练习用稳定的频率估计概率。',
        '- 频率与概率\n- 易错：只看第一次记录',
        '试验的次数很多时，频率稳定在概率附近。',
        '次数少时偶然的影响大，次数多了，偶然的偏差就互相抵消。',
      ],
    )
  },
  // Both directions reduce to living trees over planted trees, so the answer is the numerator for
  // 活 and the denominator for 需.
  proves: (answer, rate, count, wanted) =>
    isSame(wanted === '活' ? worthOf(answer) / count : count / worthOf(answer), rate / 100),
})
