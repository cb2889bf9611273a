import { numbersIn, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

const { drawn } = patternsFor('数学', 'primary')

drawn({
  id: 'm34-about-how-many',
  topic: '估算',
  figures: (dice, step) => [
    dice.whole([21, 21, 201][step], [89, 89, 789][step]),
    dice.whole(step === 1 ? 12 : 3, step === 1 ? 49 : 9),
    step === 2 ? 100 : 10,
  ],
  // No number lies half-way, and none is round already.
  fit: (one, other, round) =>
    one % round > 0 &&
    Math.abs((one % round) - round / 2) >= round / 10 &&
    (other < 10 || (other % 10 > 0 && other % 10 !== 5)),
  ask: (one, other, round) => {
    const near = Math.round(one / round) * round
    const times = other < 10 ? other : Math.round(other / 10) * 10
    const far = near > one ? near - round : near + round
    const how = `把${other < 10 ? ` ${one} ` : '两个数都'}看作最接近的整${round > 10 ? '百' : '十'}数`
    return {
      content:
        round > 10
          ? [
              `一家书店每个月卖出 ${one} 本书。${how}，来估算 ${other} 个月卖出的本数，得多少？`,
              `一座塔每天有 ${one} 人登上去。${how}，来估算 ${other} 天登塔的人数，得多少？`,
            ]
          : [
              `礼堂每排有 ${one} 个座位，有 ${other} 排。${how}，来估算座位的总数，得多少？`,
              `一箱苹果有 ${one} 个，一共 ${other} 箱。${how}，来估算苹果的总数，得多少？`,
            ],
      answer: near * times,
      ways: [`大约${near * times}`, `${near}×${times}=${near * times}`],
      keys: [[how, `${one} 看作 ${near}${other < 10 ? '' : `，${other} 看作 ${times}`}。`]],
      analysis: `<p>${one} ≈ ${near}${other < 10 ? '' : `，${other} ≈ ${times}`}，${near} × ${times} = <b>${near * times}</b>，大约有这么多。</p>`,
      slips: [
        [one * other, '审题错误', '这是准确的得数，题目只要先取整再估算。'],
        far > 0 && [far * times, '概念混淆', `${one} 离 ${near} 更近，不是 ${far}。`],
        [near * times * 10, '计算错误', '末尾多写了一个 0。'],
      ],
      layers: [
        '先取整，再算大约有多少。',
        '练习乘法估算。',
        '- 估算\n- 易错：先算准确的得数再取整',
        '看作最接近的整十数或整百数，口算就方便了。',
        `1. ${one} ≈ ${near}。\n2. ${other < 10 ? `${other} 不用变` : `${other} ≈ ${times}`}。\n3. ${near} × ${times} = **${near * times}**。`,
        '估算不求准，只求快，用来看看得数大概有多大，也能检查有没有算错。',
      ],
    }
  },
  proves: (answer, one, other, round) => {
    const times = other < 10 ? other : Math.round(other / 10) * 10
    return Math.abs(Number(answer) / times - one) < round / 2 && (Number(answer) / times) % round === 0
  },
})

drawn({
  id: 'm34-enough-money',
  topic: '估算',
  // Price and number lie both a bit below round tens, or both a bit above; the money is what the round ones cost.
  figures: (dice, step) => [
    dice.whole(2, [5, 9, 19][step]) * 10,
    dice.whole(1, [1, 3, 4][step]) * 10,
    dice.whole(1, 3),
    dice.whole(0, 2),
    dice.pick([1, -1]),
  ],
  few: 72,
  ask: (price, count, more, extra, way) => {
    const [each, times, money] = [price + way * more, count + way * extra, price * count]
    const isEnough = way < 0
    const answer = isEnough ? '够，而且有多' : '不够'
    const reason = `${each} 比 ${price} ${isEnough ? '小' : '大'}${extra ? `，${times} 比 ${count} ${isEnough ? '小' : '大'}` : ''}`
    return {
      content: [
        `动物园门票每张 ${each} 元，要买 ${times} 张，带了 ${money} 元。不笔算，估一估：钱够吗？`,
        `每套故事书 ${each} 元，学校要买 ${times} 套，准备了 ${money} 元。不笔算，估一估：钱够吗？`,
      ],
      options: ['够，而且有多', '不够', '正好用完'],
      answer,
      keys: [
        [`带了 ${money} 元`, `${money} 正好是 ${price} × ${count}。`],
        [`准备了 ${money} 元`, `${money} 正好是 ${price} × ${count}。`],
      ],
      analysis: `<p>${price} × ${count} = ${money}。${reason}，所以要付的比 ${money} 元${isEnough ? '少' : '多'}：<b>${answer}</b>。</p>`,
      slips: [
        [isEnough ? '不够' : '够，而且有多', '推理不严谨', `${reason}，要付的钱只会更${isEnough ? '少' : '多'}。`],
        ['正好用完', '概念混淆', `${price} × ${count} 是估出来的，实际的价钱不是 ${price} 元。`],
      ],
      layers: [
        '用估算判断带的钱够不够。',
        '练习往大估或往小估。',
        '- 往大估、往小估\n- 易错：把估出来的当成准确的',
        '往大估都够，就一定够；往小估都不够，就一定不够。',
        `1. 把 ${each} 看作 ${price}${extra ? `，${times} 看作 ${count}` : ''}。\n2. ${price} × ${count} = ${money}。\n3. 实际要付的更${isEnough ? '少' : '多'}，所以**${answer}**。`,
        '只要知道估的时候是估大了还是估小了，不用算准也能放心地下结论。',
      ],
    }
  },
  proves: (answer, price, count, more, extra, way) => {
    const left = price * count - (price + way * more) * (count + way * extra)
    return answer === (left > 0 ? '够，而且有多' : left < 0 ? '不够' : '正好用完')
  },
})

drawn({
  id: 'm35s-exact-or-about',
  topic: '估算',
  figures: (dice, step) => [
    dice.whole(2, [4, 6, 9][step]),
    dice.whole(2, [4, 6, 9][step]),
    dice.whole(1, 4),
    dice.pick(['少', '多']),
  ],
  fit: (tens, times, off) => tens * times < 90 && off > 0,
  few: 40,
  ask: (tens, times, off, way) => {
    const [each, round] = [way === '少' ? tens * 10 - off : tens * 10 + off, tens * 10]
    const about = round * times
    const real = each * times
    const right = way === '少' ? `比 ${about} 少一些` : `比 ${about} 多一些`
    return choiceRow('推理不严谨', [
      '估计得数比一个整数多还是少。',
      '练习判断估大了还是估小了。',
      '- 估算\n- 易错：不知道估大了还是估小了',
      '把数看大了，估出的得数就比实际大；看小了，就比实际小。',
      '知道估大了还是估小了，才能判断钱够不够、座位够不够。',
    ])(
      `每排有 ${each} 个座位，一共 ${times} 排。不用笔算，座位的总数是多少？`,
      `${each} 个座位`,
      `把 ${each} 看作 ${round}，看${way === '少' ? '大' : '小'}了。`,
      right,
      `${round} × ${times} = ${about}，${each} 比 ${round} ${way}，所以实际${way}一些。`,
      way === '少' ? `比 ${about} 多一些` : `比 ${about} 少一些`,
      `${each} 比 ${round} ${way}，总数也比 ${about} ${way}。`,
      `正好 ${about}`,
      `只有每排正好 ${round} 个时才是这样，实际是 ${real} 个。`,
    )
  },
  proves: (answer, tens, times, off, way) => {
    const real = (tens * 10 + (way === '少' ? -off : off)) * times
    const border = numbersIn(answer)[0]
    return answer.includes('正好')
      ? real === border
      : answer.includes('多')
        ? real > border && real < border + 10 * times
        : real < border && real > border - 10 * times
  },
})

drawn({
  id: 'm34-product-changes',
  topic: '用计算器探索规律',
  // One factor grows, then shrinks, then both change.
  figures: (dice, step) => {
    const times = dice.pick([2, 3, 4, 5, 10])
    return [
      dice.whole(12, 60) * times,
      dice.whole(13, 49),
      times,
      step ? dice.pick([2, 5, 10]) : 1,
      step === 1 ? '÷' : '×',
    ]
  },
  fit: (one, other, times, twice, sign) =>
    one !== other && (sign === '×' || one % times === 0) && (twice === 1 || times !== twice),
  ask: (one, other, times, twice, sign) => {
    const product = one * other
    const isBoth = twice > 1 && sign === '×'
    const [left, right] = [sign === '×' ? one * times : one / times, isBoth ? other * twice : other]
    const result = left * right
    const how = isBoth
      ? `一个因数乘 ${times}，另一个因数乘 ${twice}，积就乘 ${times * twice}`
      : `一个因数${sign === '×' ? '乘' : '除以'} ${times}，另一个不变，积也${sign === '×' ? '乘' : '除以'} ${times}`
    return {
      content: [
        `小军用计算器算出 ${one} × ${other} = ${product}。不再按计算器，你知道 ${left} × ${right} 等于多少吗？`,
        `已知 ${one} × ${other} = ${product}，根据积的变化规律，直接写出 ${left} × ${right} 的得数。`,
      ],
      answer: result,
      ways: [`${left}×${right}=${result}`, `等于${result}`],
      keys: [[`${left} × ${right}`, `和 ${one} × ${other} 比一比，哪个因数变了，变成了几倍或几分之一。`]],
      analysis: `<p>${how}：${product} ${sign} ${isBoth ? times * twice : times} = <b>${result}</b>。</p>`,
      slips: [
        [product, '审题错误', '因数变了，积也会跟着变。'],
        isBoth && [product * times, '步骤跳跃', `另一个因数也变了，还要乘 ${twice}。`],
        isBoth && [
          product * (times + twice),
          '概念混淆',
          `先乘 ${times}，再乘 ${twice}，是一共乘 ${times * twice}，不是把两个数相加。`,
        ],
        !isBoth && [
          sign === '×' ? product + times : product * times,
          '概念混淆',
          `因数${sign === '×' ? '乘' : '除以'} ${times}，积也要${sign === '×' ? '乘' : '除以'} ${times}。`,
        ],
      ],
      layers: [
        '由一个乘法算式推出另一个的得数。',
        '练习运用积的变化规律。',
        '- 积的变化规律\n- 易错：因数变了，积没有跟着变',
        '一个因数不变，另一个因数乘几或除以几（0 除外），积也乘几或除以几。',
        `1. 比较两个算式的因数。\n2. ${how}。\n3. 得 **${result}**。`,
        '每箱的个数不变，箱数变成几倍，总数当然也变成几倍。',
      ],
    }
  },
  proves: (answer, one, other, times, twice, sign) =>
    Number(answer) === (sign === '×' ? one * times : one / times) * (sign === '×' ? other * twice : other),
})

drawn({
  id: 'm34-same-quotient',
  topic: '用计算器探索规律',
  figures: (dice, step) => [
    dice.whole([3, 12, 12][step], [9, 39, 39][step]),
    dice.whole(12, 49),
    dice.pick([[10], [2, 4, 5, 10], [3, 5, 10, 20, 100]][step]),
  ],
  fit: (divisor, quotient, times) => divisor !== quotient && times !== quotient,
  ask: (divisor, quotient, times) => {
    const total = divisor * quotient
    return {
      content: [
        `已知 ${total} ÷ ${divisor} = ${quotient}，那么 ${total * times} ÷ ${divisor * times} 等于多少？`,
        `小丽用计算器算出 ${total} ÷ ${divisor} = ${quotient}。想一想规律，直接写出 ${total * times} ÷ ${divisor * times} 的商。`,
      ],
      answer: quotient,
      ways: [`${total * times}÷${divisor * times}=${quotient}`, `等于${quotient}`],
      keys: [[`${total * times} ÷ ${divisor * times}`, `被除数和除数都乘了 ${times}。`]],
      analysis: `<p>被除数和除数都乘 ${times}，商不变，还是 <b>${quotient}</b>。</p>`,
      slips: [
        [quotient * times, '概念混淆', `除数也乘了 ${times}，商就不变了。`],
        [quotient * times * times, '概念混淆', '这里是除法，两个数同时变大，商不会跟着变大。'],
      ],
      layers: [
        '由一个除法算式推出另一个的商。',
        '练习运用商不变的规律。',
        '- 商不变的规律\n- 易错：以为数变大了，商也变大',
        '被除数和除数同时乘或除以同一个数（0 除外），商不变。',
        `1. ${total} × ${times} = ${total * times}。\n2. ${divisor} × ${times} = ${divisor * times}。\n3. 商不变，是 **${quotient}**。`,
        '糖多了几倍，分糖的人也多了同样的倍数，每人分到的还是那么多。',
      ],
    }
  },
  proves: (answer, divisor, quotient, times) => Number(answer) * divisor * times === divisor * quotient * times,
})

drawn({
  id: 'm34a-broken-key',
  topic: '用计算器探索规律',
  figures: (dice, step) => [
    dice.whole(12, [40, 60, 99][step]),
    dice.whole(2, 9),
    dice.whole(2, 9),
    dice.pick(['乘', '加']),
  ],
  // The key must not be needed in the other way either.
  fit: (one, p, q, way) => {
    const broken = String(p * q).at(-1)!
    return p * q > 10 && one % 10 > 0 && !`${one} ${way === '乘' ? `${p} ${q}` : p * q + 1}`.includes(broken)
  },
  few: 90,
  ask: (one, p, q, way) => {
    const other = p * q
    const broken = String(other).at(-1)
    const [right, wrong, third] =
      way === '乘'
        ? [`${one} × ${p} × ${q}`, `${one} × ${p} + ${q}`, `${one} × (${p} + ${q})`]
        : [`${one} × ${other + 1} − ${one}`, `${one} × ${other + 1} − 1`, `${one} × ${other + 1} + ${one}`]
    return {
      content: [`计算器的 ${broken} 键坏了，别的键都好用。要算 ${one} × ${other}，可以输入哪个算式？`],
      options: [right, wrong, third],
      answer: right,
      keys: [
        [
          `${one} × ${other}`,
          way === '乘'
            ? `${other} 可以写成 ${p} × ${q}。`
            : `${other} 个 ${one}，比 ${other + 1} 个 ${one} 少一个 ${one}。`,
        ],
      ],
      analysis: `<p>${one} × ${other} = ${one * other}，<b>${right}</b> 也等于 ${one * other}。</p>`,
      slips: [
        [wrong, '概念混淆', way === '乘' ? `要再乘 ${q}，不是加 ${q}。` : `多算的是一个 ${one}，不是 1。`],
        [third, '推理不严谨', `算一算，它等于 ${worthOf(third)}。`],
      ],
      layers: [
        '换一个算式，得到同样的积。',
        '练习灵活地使用计算器。',
        '- 积的变化\n- 易错：多算或者少算的数弄错',
        '一个因数拆成两个数的积，可以连着乘；多算了几个，就要减去几个。',
        `1. 想一想 ${other} 可以怎样变。\n2. 变了以后，得数差多少？\n3. 选 **${right}**。`,
        '同一个得数可以有许多种算法，懂得道理，工具坏了也不怕。',
      ],
    }
  },
  proves: (answer, one, p, q) => worthOf(answer) / p === one * q,
})

drawn({
  id: 'm34-same-price-each',
  topic: '常见的数量关系',
  figures: (dice, step) => [
    dice.whole([3, 6, 12][step], [9, 25, 48][step]),
    dice.whole(2, [5, 8, 9][step]),
    dice.whole([3, 6, 11][step], [9, 12, 25][step]),
  ],
  fit: (_, few, many) => few !== many,
  ask: (each, few, many) => {
    const paid = each * few
    return {
      content: [
        `买 ${few} 个同样的笔袋要 ${paid} 元。买 ${many} 个要多少元？`,
        `${few} 盒颜料 ${paid} 元。照这样的价钱，${many} 盒颜料要多少元？`,
      ],
      answer: each * many,
      ways: [`${paid}÷${few}×${many}=${each * many}`, `要${each * many}`],
      keys: [
        ['同样的笔袋', '每个的价钱一样，先算一个多少元。'],
        ['照这样的价钱', '每盒的价钱不变，先算一盒多少元。'],
      ],
      analysis: `<p>先求单价：${paid} ÷ ${few} = ${each}（元），再求总价：${each} × ${many} = <b>${each * many}</b>（元）。</p>`,
      slips: [
        [each, '步骤跳跃', `这是 1 个的价钱，还要乘 ${many}。`],
        [paid * many, '概念混淆', `${paid} 元是 ${few} 个的价钱，不是 1 个的。`],
        [paid + many - few, '概念混淆', '多买一个，多付的是一个的价钱，不是 1 元。'],
      ],
      layers: [
        `知道 ${few} 个的总价，求 ${many} 个的总价。`,
        '练习用单价、数量和总价的关系。',
        '- 单价、数量、总价\n- 易错：把总价当成单价',
        '总价 = 单价 × 数量，单价 = 总价 ÷ 数量。',
        `1. 单价：${paid} ÷ ${few} = ${each}。\n2. 总价：${each} × ${many} = **${each * many}**。`,
        '先回到“一个多少钱”，再想要几个，数量怎么变都能算。',
      ],
    }
  },
  proves: (answer, each, few, many) => (Number(answer) * few) / many === each * few,
})

drawn({
  id: 'm34-journey',
  topic: '常见的数量关系',
  // Who travels, and how many kilometres in an hour.
  figures: (dice, step) => {
    const [who, slow, fast] = dice.pick([
      ['一名骑行的人', 12, 18],
      ['一辆大客车', 60, 90],
      ['一列火车', 100, 160],
      ['一艘轮船', 25, 40],
    ] as const)
    return [who as string, dice.whole(slow, fast), dice.whole(2, [4, 7, 9][step]), ['路程', '时间', '速度'][step]]
  },
  few: 90,
  ask: (who, speed, hours, wanted) => {
    const way = speed * hours
    const [content, result, formula, term, slips] = {
      路程: [
        `${who}每小时行 ${speed} 千米，照这样行了 ${hours} 小时。一共行了多少千米？`,
        way,
        '路程 = 速度 × 时间',
        `${speed} × ${hours}`,
        [
          [speed + hours, '概念混淆', '千米和小时是不同的量，不能相加。'],
          [speed * (hours - 1), '计算错误', `这是 ${hours - 1} 小时行的，少算了 1 小时。`],
        ],
      ],
      时间: [
        `${who}要行 ${way} 千米，每小时行 ${speed} 千米。几小时能到？`,
        hours,
        '时间 = 路程 ÷ 速度',
        `${way} ÷ ${speed}`,
        [
          [way * speed, '公式误用', '求时间要用除法。'],
          [way - speed, '概念混淆', `减一次 ${speed} 只是行了 1 小时，要看 ${way} 里有几个 ${speed}。`],
        ],
      ],
      速度: [
        `${who} ${hours} 小时行了 ${way} 千米，每小时行得一样多。每小时行多少千米？`,
        speed,
        '速度 = 路程 ÷ 时间',
        `${way} ÷ ${hours}`,
        [
          [way * hours, '公式误用', '求速度要用除法。'],
          [way - hours, '概念混淆', '千米和小时是不同的量，不能相减。'],
        ],
      ],
    }[wanted] as [string, number, string, string, [number, string, string][]]
    return {
      content,
      answer: result,
      ways: [`${term.replaceAll(' ', '')}=${result}`, `是${result}`],
      keys: [['每小时行', '“每小时行多少千米”说的是速度。']],
      analysis: `<p>${formula}：${term} = <b>${result}</b>。</p>`,
      slips,
      layers: [
        `知道其中两个量，求${wanted}。`,
        '练习用速度、时间和路程的关系。',
        '- 速度、时间、路程\n- 易错：分不清乘和除',
        '路程 = 速度 × 时间。',
        `1. 要求的是${wanted}。\n2. ${formula}。\n3. ${term} = **${result}**。`,
        '每小时行的一样多，行几小时，就是几个那么多。',
      ],
    }
  },
  proves: (answer, _, speed, hours, wanted) =>
    ({
      路程: Number(answer) / hours === speed,
      时间: Number(answer) * speed === speed * hours,
      速度: Number(answer) * hours === speed * hours,
    })[wanted] === true,
})

drawn({
  id: 'm34a-rest-of-the-way',
  topic: '常见的数量关系',
  figures: (dice, step) => [
    dice.whole(4, [8, 11, 12][step]) * 10,
    dice.whole(2, [4, 6, 8][step]),
    dice.whole(2, 9) * 10,
    [dice.pick(['全长']), dice.pick(['全长', '剩下']), dice.pick(['剩下', '再行'])][step],
  ],
  fit: (speed, hours, rest) => rest !== speed && rest < speed * hours,
  few: 60,
  ask: (speed, hours, rest, wanted) => {
    const gone = speed * hours
    const all = wanted === '再行' ? gone + 2 * speed : gone + rest
    const [asked, sum, right, unit] = {
      全长: [`离乙城还有 ${rest} 千米。甲、乙两城相距多少千米？`, `${speed} × ${hours} + ${rest}`, all, '千米'],
      剩下: [`甲、乙两城相距 ${all} 千米。离乙城还有多少千米？`, `${all} − ${speed} × ${hours}`, rest, '千米'],
      再行: [
        `甲、乙两城相距 ${all} 千米。照这样的速度，还要行几小时才能到？`,
        `(${all} − ${speed} × ${hours}) ÷ ${speed}`,
        2,
        '小时',
      ],
    }[wanted] as [string, string, number, string]
    return worked(
      [
        `一辆汽车从甲城开往乙城，每小时行 ${speed} 千米，行了 ${hours} 小时，${wanted === '全长' ? '' : '还没有到。'}${asked}`,
      ],
      [sum, right, unit],
      [[`行了 ${hours} 小时`, `已经行了 ${speed} × ${hours} = ${gone} 千米。`]],
      [
        [gone, '步骤跳跃', '这是已经行的路程。'],
        wanted === '全长' && [speed + hours + rest, '公式误用', '路程 = 速度 × 时间，不是相加。'],
        wanted === '剩下' && [all - speed, '审题错误', `行了 ${hours} 小时，不是 1 小时。`],
        wanted === '再行' && [2 + hours, '审题错误', '这是从甲城到乙城一共要用的时间。'],
      ],
      [
        '由速度和时间，求路程或剩下的部分。',
        '练习画线段图理清总量和分量。',
        '- 速度、时间和路程\n- 易错：只算了一步',
        '路程 = 速度 × 时间；全长 = 已行的 + 剩下的。',
        '画一条线段表示全长，分成两部分，就看得出该加还是该减。',
      ],
    )
  },
  proves: (answer, speed, hours, rest, wanted) => {
    const value = worthOf(answer)
    const gone = Array(hours)
      .fill(speed)
      .reduce((sum, one) => sum + one, 0)
    return wanted === '全长' ? value - rest === gone : wanted === '剩下' ? value === rest : value * speed === 2 * speed
  },
})

drawn({
  id: 'sum-and-times',
  topic: '常见的数量关系',
  point: 'math-books',
  figures: (dice, step) => {
    const times = dice.whole(2 + step, 4 + 2 * step)
    return [dice.whole([5, 12, 25][step], [40, 60, 120][step]) * (times + 1), times]
  },
  ask: (sum, times) => {
    const less = sum / (times + 1)
    return {
      content: [
        `小红和妈妈一共折了 ${sum} 只纸鹤，妈妈折的是小红的 ${times} 倍。小红折了多少只？`,
        `农场里有鸡和鹅共 ${sum} 只，鸡的只数是鹅的 ${times} 倍。鹅有多少只？`,
      ],
      answer: less,
      ways: [`${less}只`, `${sum}÷(${times}+1)=${less}`],
      keys: [
        [`妈妈折的是小红的 ${times} 倍`, `小红折的是 1 份，妈妈折的就是 ${times} 份。`],
        [`鸡的只数是鹅的 ${times} 倍`, `鹅是 1 份，鸡就是 ${times} 份。`],
      ],
      analysis: `<p>一共 ${times} + 1 = ${times + 1} 份，${sum} ÷ ${times + 1} = <b>${less}</b>（只）。</p>`,
      slips: [
        [less * times, '审题错误', '这是较多的那一种，题目问的是较少的。'],
        sum % times === 0 && [sum / times, '概念混淆', '总数里还有较少的那 1 份，要除以倍数加 1。'],
        times > 2 && sum % 2 === 0 && [sum / 2, '概念混淆', '两种不一样多，不能平均分成两份。'],
      ],
      layers: [
        '知道两种一共有多少，也知道多的是少的几倍，求少的。',
        '练习把“几倍”看成“几份”。',
        '- 和倍问题\n- 易错：忘了较少的自己也占 1 份',
        '较小的数 = 和 ÷（倍数 + 1）。',
        `1. 较少的是 1 份，较多的是 ${times} 份。\n2. 一共 ${times + 1} 份，是 ${sum} 只。\n3. 1 份：${sum} ÷ ${times + 1} = **${less}**（只）。`,
        '每份一样多，所以用总数除以总份数，就知道 1 份是多少。',
      ],
    }
  },
  proves: (answer, sum, times) => Number(answer) * times + Number(answer) === sum,
})

drawn({
  id: 'sum-and-times-greater',
  topic: '常见的数量关系',
  point: 'math-books',
  figures: (dice, step) => {
    const times = dice.whole(2 + step, 4 + 2 * step)
    return [dice.whole([3, 11, 21][step], [38, 60, 90][step]) * (times + 1), times]
  },
  ask: (sum, times) => {
    const less = sum / (times + 1)
    const more = less * times
    return {
      content: [
        `一根彩带长 ${sum} 厘米，剪成两段，长的一段是短的 ${times} 倍。长的一段是多少厘米？`,
        `两根木条接起来一共长 ${sum} 厘米，长木条是短木条的 ${times} 倍。长木条是多少厘米？`,
      ],
      answer: more,
      ways: [`${more}厘米`, `${sum}÷(${times}+1)×${times}=${more}`],
      keys: [
        [`长的一段是短的 ${times} 倍`, `短的是 1 份，长的就是 ${times} 份。`],
        [`长木条是短木条的 ${times} 倍`, `短木条是 1 份，长木条就是 ${times} 份。`],
      ],
      analysis: `<p>1 份是 ${sum} ÷ ${times + 1} = ${less}（厘米），长的有 ${times} 份：${less} × ${times} = <b>${more}</b>（厘米）。</p>`,
      slips: [
        [less, '审题错误', '这是短的一段，题目问的是长的。'],
        [sum * times, '概念混淆', '倍数是长的和短的相比，不是和总长相比。'],
        sum > times && [sum - times, '概念混淆', '“几倍”不是“长几厘米”，不能用减法。'],
      ],
      layers: [
        '知道两段一共多长，也知道长的是短的几倍，求长的。',
        '练习先求 1 份，再求几份。',
        '- 和倍问题\n- 易错：求出 1 份就停下来',
        '先用和 ÷（倍数 + 1）求出短的，再乘倍数。',
        `1. 一共 ${times + 1} 份。\n2. 1 份：${sum} ÷ ${times + 1} = ${less}（厘米）。\n3. ${times} 份：${less} × ${times} = **${more}**（厘米）。`,
        `验算很容易：${less} + ${more} = ${sum}，两个条件都用上了。`,
      ],
    }
  },
  proves: (answer, sum, times) => (sum - Number(answer)) * times === Number(answer),
})

drawn({
  id: 'm34-balance',
  topic: '等量的等量相等',
  figures: (dice, step) => [
    dice.whole(2, [4, 6, 9][step]),
    dice.whole(2, [6, 8, 9][step]),
    step === 2 ? dice.whole(2, 5) : 1,
  ],
  fit: (one, other, times) => one !== other && one + other !== one * other && times !== one,
  few: 10,
  ask: (one, other, times) => {
    const result = one * other * times
    return {
      content: [
        `天平上，1 块大积木和 ${one} 块中积木一样重，1 块中积木和 ${other} 块小积木一样重。${times} 块大积木和多少块小积木一样重？`,
        `做游戏换卡片：1 张金卡换 ${one} 张银卡，1 张银卡换 ${other} 张纸卡。${times} 张金卡能换多少张纸卡？`,
      ],
      answer: result,
      ways: [`${one}×${other}${times > 1 ? `×${times}` : ''}=${result}`, `是${result}`],
      keys: [
        [`1 块中积木和 ${other} 块小积木一样重`, `每块中积木都可以换成 ${other} 块小积木。`],
        [`1 张银卡换 ${other} 张纸卡`, `每张银卡都可以换成 ${other} 张纸卡。`],
      ],
      analysis: `<p>先换成中间的，再换成小的：${one}${times > 1 ? ` × ${times}` : ''} × ${other} = <b>${result}</b>。</p>`,
      slips: [
        [(one + other) * times, '概念混淆', `${one} 个里的每一个都要换成 ${other}，要用乘法。`],
        [other * times, '步骤跳跃', `只换了一个，一共有 ${one} 个要换。`],
        times > 1 && [one * other, '审题错误', `这是 1 份换到的，题目问 ${times} 份。`],
      ],
      layers: [
        '借助中间的量，比较两头的量。',
        '练习用相等的量来替换。',
        '- 等量替换\n- 易错：把两个数相加',
        '和同一个量相等的量，彼此也相等。',
        `1. 先换成中间的：${one * times} 个。\n2. 每个再换成 ${other}。\n3. 一共 **${result}**。`,
        '中间的量像一座桥，把两边连了起来。曹冲用石头称大象，也是这个道理。',
      ],
    }
  },
  proves: (answer, one, other, times) => Number(answer) / other / times === one,
})

drawn({
  id: 'm34-shapes-stand-for',
  topic: '等量的等量相等',
  figures: (dice, step) => [
    dice.whole(3, [9, 25, 40][step]),
    dice.whole(2, [9, 25, 40][step]),
    step ? dice.whole(2, 4) : 2,
    step === 2 ? 2 : 1,
  ],
  fit: (round, corner) => round !== corner,
  few: 40,
  ask: (round, corner, count, pairs) => {
    const [all, both] = [round * count, round + corner * pairs]
    const triangles = Array(pairs).fill('△').join(' + ')
    const balls = Array(count).fill('○').join(' + ')
    return {
      content: [
        `${balls} = ${all}，○ + ${triangles} = ${both}。△ 代表几？（同样的图形代表同样的数）`,
        `买 ${count} 个皮球要 ${all} 元，买 1 个皮球和 ${pairs} 根跳绳要 ${both} 元。一根跳绳多少元？`,
      ],
      answer: corner,
      ways: [`△=${corner}`, `是${corner}`],
      keys: [
        [`${balls} = ${all}`, '这里只有一种图形，先从它算起。'],
        [`买 ${count} 个皮球要 ${all} 元`, '这里只有皮球，先算一个皮球的价钱。'],
      ],
      analysis: `<p>${all} ÷ ${count} = ${round}，${both} − ${round} = ${both - round}${pairs > 1 ? `，${both - round} ÷ ${pairs} = ${corner}` : ''}，所以是 <b>${corner}</b>。</p>`,
      slips: [
        [round, '审题错误', '这是先算出来的那一个，题目问的是另一个。'],
        pairs > 1 && [both - round, '步骤跳跃', `这是 ${pairs} 个合起来的，还要除以 ${pairs}。`],
        all > both && [all - both, '概念混淆', '前后两组东西不一样，不能直接相减。'],
      ],
      layers: [
        '两个等式里有同样的量，求其中一个。',
        '练习用已知的量去替换。',
        '- 替换\n- 易错：从有两种量的那个等式开始',
        '先看只有一种量的等式，再把结果放进另一个等式。',
        `1. ${all} ÷ ${count} = ${round}。\n2. ${both} − ${round} = ${both - round}。\n3. 答案是 **${corner}**。`,
        '同样的图形代表同样的数，所以在哪里见到它，都可以换成那个数。',
      ],
    }
  },
  proves: (answer, round, corner, _, pairs) => round + Number(answer) * pairs === round + corner * pairs,
})

drawn({
  id: 'm35s-exchange',
  topic: '等量的等量相等',
  figures: (dice, step) => [
    dice.whole(2, [3, 5, 6][step]),
    dice.whole(2, [3, 4, 6][step]),
    dice.whole(2, [3, 4, 5][step]),
  ],
  fit: (a, b) => a !== b,
  few: 4,
  ask: (a, b, c) => {
    const right = a * b * c
    return worked(
      [
        `班里积分：1 枚金星换 ${a} 枚银星，1 枚银星换 ${b} 枚铜星。${c} 枚金星能换多少枚铜星？`,
        `天平上，1 个大铁块和 ${a} 个中铁块一样重，1 个中铁块和 ${b} 个小铁块一样重。${c} 个大铁块和多少个小铁块一样重？`,
      ],
      [`${a} × ${b} × ${c}`, right, ''],
      [
        ['能换', `1 枚金星能换 ${a} × ${b} = ${a * b} 枚铜星。`],
        ['一样重', `1 个大铁块和 ${a} × ${b} = ${a * b} 个小铁块一样重。`],
      ],
      [
        [a * b, '步骤跳跃', `这只是 1 份，题目有 ${c} 份。`],
        [a + b + c, '概念混淆', '每一份都能再换几份，要用乘法。'],
      ],
      [
        '借助中间的量进行替换。',
        '练习用相等的量替换。',
        '- 等量替换\n- 易错：把几次替换相加',
        '两个量都等于第三个量，它们就相等。',
        '中间的量像一座桥，把两边连接起来。',
      ],
    )
  },
  proves: (answer, a, b, c) => {
    // Weights that fit: a small one weighs 5.
    const middle = 5 * b
    return 5 * worthOf(answer) === c * a * middle
  },
})
