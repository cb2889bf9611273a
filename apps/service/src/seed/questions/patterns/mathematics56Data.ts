import { fraction, gcd, isSame, numbersIn, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'

const { drawn } = patternsFor('数学', 'primary')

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

/** By how much it changes from day to day in the way that is asked for. */
function risesOf(days: number[], way: string): number[] {
  return days.slice(1).map((day, at) => (day - days[at]) * (way === '上升' ? 1 : -1))
}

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
        isShare && [`${100 - percent}%`, '审题错误', '这是没有做到的那部分所占的百分比。'],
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
  id: 'm56-share-by-ratio',
  topic: '比和比例',
  // In the end the difference is told, not the sum.
  figures: (dice, step) => [
    dice.whole(2, [5, 9, 11][step]),
    dice.whole(1, [4, 8, 9][step]),
    dice.whole(3, [12, 25, 40][step]),
    step === 2 ? 1 : 0,
  ],
  fit: (one, other, unit, isGap) => one > other && gcd(one, other) === 1 && unit !== one && (!isGap || one - other > 1),
  few: 60,
  ask: (one, other, unit, isGap) => {
    const [all, gap, right] = [(one + other) * unit, (one - other) * unit, one * unit]
    const parts = isGap ? one - other : one + other
    const known = isGap ? gap : all
    return {
      content: isGap
        ? [
            `果园里苹果树和梨树棵数的比是 ${one}∶${other}，苹果树比梨树多 ${gap} 棵。苹果树有多少棵？`,
            `合唱队女生和男生人数的比是 ${one}∶${other}，女生比男生多 ${gap} 人。女生有多少人？`,
          ]
        : [
            `用水和洗涤液按 ${one}∶${other} 配成 ${all} 毫升清洁液，要用水多少毫升？`,
            `两个班按 ${one}∶${other} 分 ${all} 本书，一班分得多的一份。一班分到多少本？`,
          ],
      answer: right,
      ways: [`${known}÷${parts}×${one}=${right}`, `是${right}`],
      keys: [
        [
          `${one}∶${other}`,
          isGap
            ? `一个是 ${one} 份，一个是 ${other} 份，相差 ${parts} 份。`
            : `一共是 ${one} + ${other} = ${parts} 份。`,
        ],
      ],
      analysis: `<p>${known} 对应 ${parts} 份，每份是 ${known} ÷ ${parts} = ${unit}，${one} 份是 <b>${right}</b>。</p>`,
      slips: [
        [other * unit, '审题错误', `这是 ${other} 份的那一个。`],
        other > 1 && [unit, '步骤跳跃', `这只是一份，还要乘 ${one}。`],
        [
          fraction(isGap ? known * one : known, isGap ? one + other : 2),
          '概念混淆',
          isGap ? `${gap} 是相差的数量，对应 ${parts} 份，不是 ${one + other} 份。` : '要按比来分，不是平均分成两份。',
        ],
      ],
      layers: [
        isGap ? '已知两个量的比和它们的差，求其中一个量。' : '把总数按给定的比分开，求其中一份。',
        '练习按比例分配。',
        `- 按比例分配\n- 易错：${isGap ? '把差当成总数' : '没有先求总份数'}`,
        '先求出一份是多少，再乘份数。',
        `1. ${known} 对应 ${parts} 份。\n2. 一份是 ${unit}。\n3. ${one} 份是 **${right}**。`,
        '比告诉我们各占几份，只要知道一份有多大，就什么都能求出来。',
      ],
    }
  },
  proves: (answer, one, other, unit, isGap) => {
    const second = (Number(answer) / one) * other
    return isSame(isGap ? Number(answer) - second : Number(answer) + second, (isGap ? one - other : one + other) * unit)
  },
})

drawn({
  id: 'm56-simplest-ratio',
  topic: '比和比例',
  // Whole numbers, then decimals, then two units.
  figures: (dice, step) => [
    dice.whole(1, 9),
    dice.whole(2, 9),
    dice.whole(2, [9, 9, 12][step]),
    ['整数', '小数', '单位'][step],
  ],
  fit: (one, other, times) => one !== other && gcd(one, other) === 1 && times * other !== 10,
  ask: (one, other, times, kind) => {
    const [first, second] = [one * times, other * times]
    const [left, right] = {
      整数: [`${first}`, `${second}`],
      小数: [`${first / 10}`, `${second / 10}`],
      单位: [`${first / 10} 米`, `${second} 分米`],
    }[kind]!
    const ratio = `${one}∶${other}`
    return {
      content: [
        `把 ${left} ∶ ${right} 化成最简单的整数比。`,
        kind === '单位'
          ? `一条红丝带长 ${left}，一条蓝丝带长 ${right}。写出红丝带与蓝丝带长度的最简整数比。`
          : `甲袋面粉重 ${left} 千克，乙袋面粉重 ${right} 千克。写出甲袋与乙袋质量的最简整数比。`,
      ],
      answer: ratio,
      ways: [`${one}:${other}`, `${one}：${other}`],
      keys: [
        [
          left,
          {
            整数: '前项和后项同时除以最大公因数。',
            小数: '先把前项和后项同时乘 10，化成整数。',
            单位: '单位不同，先统一单位。',
          }[kind]!,
        ],
      ],
      analysis: `<p>${kind === '单位' ? `${left} = ${first} 分米。` : ''}${kind === '小数' ? `同时乘 10，得 ${first} ∶ ${second}。` : ''}前项和后项同时除以 ${times}：${first} ∶ ${second} = <b>${ratio}</b>。</p>`,
      slips: [
        [`${other}∶${one}`, '审题错误', '前项和后项的顺序不能颠倒。'],
        [`${one}∶${second}`, '概念混淆', `只有前项除以了 ${times}，后项也要除以 ${times}。`],
        kind === '单位' && [
          `${fraction(one, gcd(one, other * 10))}∶${(other * 10) / gcd(one, other * 10)}`,
          '审题错误',
          '一个是米，一个是分米，没有先统一单位。',
        ],
      ],
      layers: [
        '把两个量的比化成最简单的整数比。',
        '练习化简比。',
        `- 化简比\n- 易错：${kind === '单位' ? '没有统一单位' : '颠倒前项和后项'}`,
        '比的前项和后项同时乘或者除以同一个不为 0 的数，比值不变。',
        `1. 写成整数比 ${first} ∶ ${second}。\n2. 同时除以最大公因数 ${times}。\n3. 得 **${ratio}**。`,
        '比和分数一样，只说两个量的倍数关系，所以能约分。',
      ],
    }
  },
  proves: (answer, one, other, times) => {
    const [left, right] = numbersIn(answer)
    return left * other * times === right * one * times && gcd(left, right) === 1
  },
})

drawn({
  id: 'm56-same-speed',
  topic: '成正比的量',
  figures: (dice, step) => [
    dice.whole([3, 11, 13][step], [12, 30, 60][step]),
    dice.whole(2, [6, 9, 9][step]),
    dice.whole(3, [9, 15, 25][step]),
  ],
  fit: (rate, one, other) => one !== other && other % one > 0 && rate !== one && rate !== other,
  ask: (rate, one, other) => {
    const [known, right] = [rate * one, rate * other]
    return {
      content: [
        `一台打印机 ${one} 分钟打印 ${known} 页。照这样计算，${other} 分钟能打印多少页？`,
        `买 ${one} 千克同样的茶叶要 ${known} 元。买 ${other} 千克这样的茶叶要多少元？`,
        `同一种铁丝，${one} 米重 ${known} 克。${other} 米这种铁丝重多少克？`,
      ],
      answer: right,
      ways: [`${known}÷${one}×${other}=${right}`, `是${right}`],
      keys: [
        ['照这样计算', '每分钟打印的页数不变，所以页数和时间成正比。'],
        ['买', '单价不变，所以总价和数量成正比。'],
        ['同一种铁丝', '每米的质量不变，所以质量和长度成正比。'],
      ],
      analysis: `<p>${known} ÷ ${one} = ${rate}，这个比值不变，所以 ${rate} × ${other} = <b>${right}</b>。</p>`,
      slips: [
        [known + other - one, '概念混淆', '成正比是比值不变，不是差不变。'],
        [known * other, '步骤跳跃', `${known} 对应的是 ${one}，要先求出 1 对应多少。`],
        [fraction(known * one, other), '概念混淆', '一个量变大，另一个量也要变大，这里反过来了。'],
      ],
      layers: [
        '两个量的比值不变，由一组对应的数求另一组。',
        '练习用正比例的关系解决问题。',
        '- 成正比的量\n- 易错：以为差不变',
        '两种量相对应的两个数的比值一定，它们就成正比。',
        `1. 求出不变的比值：${known} ÷ ${one} = ${rate}。\n2. 乘 ${other}。\n3. 得 **${right}**。`,
        '一个量扩大到几倍，另一个量也扩大到几倍，画在方格纸上就是一条直线。',
      ],
    }
  },
  proves: (answer, rate, one, other) => isSame((Number(answer) / other) * one, rate * one),
})

drawn({
  id: 'm56-coldest-place',
  topic: '具有相反意义的量',
  figures: (dice, step) => [
    -dice.whole(2, [9, 20, 30][step]),
    -dice.whole(2, [9, 20, 30][step]),
    step === 2 ? -dice.whole(2, 30) : dice.whole(0, 9),
    dice.pick(['最低', '最高']),
  ],
  fit: (one, two, three) => new Set([one, two, three]).size === 3,
  ask: (one, two, three, most) => {
    const places: [string, number][] = [
      ['甲地', one],
      ['乙地', two],
      ['丙地', three],
    ]
    const order = places.toSorted(([, left], [, right]) => (most === '最低' ? left - right : right - left))
    const [first, second, third] = order.map(([name]) => name)
    const [lowest, next, last] = order.map(([, degrees]) => degrees)
    const told = places.map(([name, degrees]) => `${name} ${degrees} ℃`).join('，')
    return {
      content: [
        `同一天早晨的气温：${told}。哪里的气温${most}？`,
        `三个地方冬天的平均气温是：${told}。气温${most}的是哪里？`,
      ],
      options: ['甲地', '乙地', '丙地'],
      answer: first,
      keys: [[most, '零下的温度，度数越大越冷。']],
      analysis: `<p>从${most === '最低' ? '低到高' : '高到低'}是 ${lowest} ℃、${next} ℃、${last} ℃，所以<b>${first}</b>的气温${most}。</p>`,
      slips: [
        [second, '概念混淆', `在温度计上，${next} ℃ 在 ${lowest} ℃ 的${most === '最低' ? '上' : '下'}面。`],
        [third, '审题错误', `这里的气温正好${most === '最低' ? '最高' : '最低'}。`],
      ],
      layers: [
        '比较几个气温，里面有负数。',
        '练习结合情境比较含有负数的数量。',
        '- 正数和负数\n- 易错：以为负号后面的数越大，温度越高',
        '零上的温度用正数表示，零下的用负数表示；零下越多，温度越低。',
        `1. 想象温度计，0 ℃ 在中间。\n2. 找到三个温度的位置。\n3. 选 **${first}**。`,
        '负数表示比 0 少多少，少得越多，就越小。',
      ],
    }
  },
  proves: (answer, one, two, three, most) =>
    [one, two, three]['甲乙丙'.indexOf(answer[0])] === (most === '最低' ? Math.min : Math.max)(one, two, three),
})

drawn({
  id: 'm56-meet-or-work',
  topic: '解决实际问题',
  // Two that come towards each other; in the end two that work together.
  figures: (dice, step) => [
    dice.whole([50, 45, 4][step], [75, 95, 24][step]),
    dice.whole([50, 45, 4][step], [75, 95, 30][step]),
    step === 2 ? 0 : dice.whole(2, step ? 9 : 12),
  ],
  fit: (one, other, time) =>
    one !== other &&
    (time > 0 || ((one * other) % (one + other) === 0 && one < other) || (one < other && gcd(one, other) > 1)),
  few: 60,
  ask: (one, other, time) => {
    if (time) {
      const way = (one + other) * time
      return {
        content: [
          `甲、乙两人从相距 ${way} 米的两地同时出发，相向而行。甲每分钟走 ${one} 米，乙每分钟走 ${other} 米。几分钟后两人相遇？`,
          `两支工程队从两头同时开凿一条 ${way} 米长的隧道，一队每月凿 ${one} 米，另一队每月凿 ${other} 米。几个月后凿通？`,
        ],
        answer: time,
        ways: [`${way}÷(${one}+${other})=${time}`, `是${time}`],
        keys: [
          ['相向而行', `每分钟两人一共走 ${one} + ${other} = ${one + other} 米。`],
          ['从两头同时', `每个月两队一共凿 ${one} + ${other} = ${one + other} 米。`],
        ],
        analysis: `<p>${way} ÷ (${one} + ${other}) = <b>${time}</b>。</p>`,
        slips: [
          [fraction(way, one), '步骤跳跃', '只算了其中一方，另一方也在前进。'],
          [fraction(way, Math.abs(one - other)), '概念混淆', '两边相对着前进，应该用速度的和，不是差。'],
        ],
        layers: [
          '两方从两头同时开始，求多久碰到一起。',
          '练习解决相遇问题。',
          '- 相遇问题\n- 易错：只用一方的速度',
          '总路程 ÷ 速度和 = 相遇时间。',
          `1. 速度和是 ${one + other}。\n2. ${way} ÷ ${one + other}。\n3. 得 **${time}**。`,
          '两方一起缩短中间的距离，每个单位时间缩短的，就是两个速度的和。',
        ],
      }
    }
    const right = fraction(one * other, one + other)
    return {
      content: [
        `一批零件，甲单独做要 ${one} 天完成，乙单独做要 ${other} 天完成。两人合作，多少天完成？`,
        `修一条路，一队单独修要 ${one} 天，二队单独修要 ${other} 天。两队合修，要多少天？`,
      ],
      answer: right,
      ways: [`${right}天`, `要${right}`],
      keys: [
        ['单独做', '把这批零件看作“1”，先求每人每天做几分之几。'],
        ['单独修', '把这条路看作“1”，先求每队每天修几分之几。'],
      ],
      analysis: `<p>每天一共完成 1/${one} + 1/${other} = ${fraction(one + other, one * other)}，1 ÷ ${fraction(one + other, one * other)} = <b>${right}</b>（天）。</p>`,
      slips: [
        [fraction(one + other, 2), '概念混淆', '合作比一个人做得快，不能求平均天数。'],
        [one + other, '概念混淆', '合作只会更快，不会把天数加起来。'],
        [fraction(one + other, one * other), '步骤跳跃', '这是每天一共完成几分之几，还要用 1 除以它。'],
      ],
      layers: [
        '已知各自单独做的天数，求合作的天数。',
        '练习解决工程问题。',
        '- 工程问题\n- 易错：把天数相加或者求平均',
        '工作总量看作“1”，合作的时间 = 1 ÷ 工作效率的和。',
        `1. 每天各做 1/${one} 和 1/${other}。\n2. 合起来是 ${fraction(one + other, one * other)}。\n3. 得 **${right}** 天。`,
        '天数不能相加，每天做的部分可以相加。',
      ],
    }
  },
  proves: (answer, one, other, time) =>
    isSame(
      time ? one * Number(answer) + other * Number(answer) : worthOf(answer) / one + worthOf(answer) / other,
      time ? (one + other) * time : 1,
    ),
})

drawn({
  id: 'm56-stepped-price',
  topic: '解决实际问题',
  figures: (dice, step) => [
    dice.whole(2, 4),
    dice.whole(7, 12),
    dice.whole([1, 3, 4][step], [3, 9, 20][step]),
    dice.whole(step === 2 ? 15 : 2, step === 2 ? 28 : 3) / (step === 2 ? 10 : 1),
  ],
  fit: (within, start, more, each) => start > within * each && within !== more,
  few: 40,
  ask: (within, start, more, each) => {
    const way = within + more
    const right = start + more * each
    return {
      content: [
        `出租车 ${within} 千米以内（含 ${within} 千米）收 ${start} 元，超过的部分每千米收 ${each} 元。乘车 ${way} 千米要付多少元？`,
        `寄包裹，${within} 千克以内（含 ${within} 千克）收 ${start} 元，超过的部分每千克收 ${each} 元。寄 ${way} 千克的包裹要付多少元？`,
      ],
      answer: right,
      ways: [`${right}元`, `一共${right}`],
      keys: [['超过的部分', `分两段算：前一段收 ${start} 元，超过的部分另外算。`]],
      analysis: `<p>超过 ${way} − ${within} = ${more}，${start} + ${more} × ${each} = <b>${right}</b>（元）。</p>`,
      slips: [
        [start + way * each, '审题错误', `前一段已经算在 ${start} 元里，不能再算一次。`],
        [way * each, '步骤跳跃', `前一段要收 ${start} 元，这里没有分段。`],
        [more * each, '步骤跳跃', `这只是超过的部分，还要加上 ${start} 元。`],
      ],
      layers: [
        '按分段的收费办法求总价。',
        '练习分段计算。',
        '- 分段收费\n- 易错：把前一段又算了一遍',
        '总价 = 前一段的钱 + 超过的部分 × 单价。',
        `1. 超过的部分是 ${more}。\n2. 超过的部分要 ${more * each} 元。\n3. 加上 ${start} 元，得 **${right}** 元。`,
        '每一段的价钱不一样，所以要分开算，再合起来。',
      ],
    }
  },
  proves: (answer, within, start, more, each) => {
    // Pays for one after another.
    let paid = start
    for (let at = within; at < within + more; at++) paid += each
    return isSame(Number(answer), paid)
  },
})

drawn({
  id: 'm56-dripping-tap',
  topic: '水是生命之源',
  figures: (dice, step) => [
    dice.whole([2, 11, 15][step], [9, 45, 60][step]) * (step === 0 ? 10 : 1),
    [1, 24, 24][step],
    step === 2 ? dice.whole(2, 30) : 1,
  ],
  few: 8,
  ask: (each, hours, days) => {
    const litres = (each * 60 * hours * days) / 1000
    const time = days > 1 ? `${days} 天` : hours > 1 ? '一天' : '一小时'
    const sum = `${each} × 60${hours > 1 ? ' × 24' : ''}${days > 1 ? ` × ${days}` : ''}`
    return {
      content: [
        `一个没有关紧的水龙头每分钟漏水 ${each} 毫升。照这样，${time}漏掉多少升水？`,
        `同学们测得一根破了的水管每分钟漏水 ${each} 毫升。不修好它，${time}会白白流掉多少升水？`,
      ],
      answer: `${litres} 升`,
      ways: [litres, `${litres * 1000}毫升`],
      keys: [[`每分钟漏水 ${each} 毫升`, `先算${time}有多少分钟，最后把毫升换成升。`]],
      analysis: `<p>${sum} = ${litres * 1000}（毫升），${litres * 1000} 毫升 = <b>${litres} 升</b>。</p>`,
      slips: [
        [`${litres * 10} 升`, '计算错误', '1 升 = 1000 毫升，不是 100 毫升。'],
        [`${litres / 60} 升`, '步骤跳跃', '一小时有 60 分钟，还要乘 60。'],
        hours > 1 && [`${litres / 24} 升`, '步骤跳跃', '一天有 24 小时，还要乘 24。'],
      ],
      layers: [
        `由每分钟的漏水量推算${time}的漏水量。`,
        '练习用计算了解用水的情况。',
        '- 时间和容积的换算\n- 易错：漏乘 60 或者 24',
        '1 小时 = 60 分钟，1 天 = 24 小时，1 升 = 1000 毫升。',
        `1. 把时间换成分钟。\n2. 乘每分钟的漏水量，得 ${litres * 1000} 毫升。\n3. 换成 **${litres} 升**。`,
        '一滴一滴看着不多，时间一长就很多，所以见到漏水要马上关紧或者报修。',
      ],
    }
  },
  proves: (answer, each, hours, days) => isSame((Number.parseFloat(answer) * 1000) / each / 60, hours * days),
})
