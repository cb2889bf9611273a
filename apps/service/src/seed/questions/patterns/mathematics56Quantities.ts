import { fraction, gcd, isSame, neat, numbersIn, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

const { drawn, listed } = patternsFor('数学', 'primary')

drawn({
  id: 'm56-enough-money',
  topic: '选择方法估算',
  // Prices in 角, a little below whole yuan. The money lies above the high estimate, or below the low one.
  figures: (dice, step) => [
    dice.whole(12, 29) * 10 - dice.whole(1, 3),
    dice.whole(10, 25) * 10 - dice.whole(1, 3),
    dice.whole(26, 59) * 10 - dice.whole(1, 3),
    dice.whole([5, 3, 1][step], [9, 5, 2][step]) * dice.pick([1, -1]),
  ],
  fit: (one, two, three) => new Set([one, two, three]).size === 3,
  ask: (one, two, three, spare) => {
    const prices = [one, two, three]
    const ups = prices.map((price) => Math.ceil(price / 10))
    const high = ups.reduce((sum, price) => sum + price)
    const low = high - 3
    const isEnough = spare > 0
    const money = (isEnough ? high : low) + spare
    const [whole, estimate, way] = isEnough ? ['够', high, '大'] : ['不够', low, '小']
    const [a, b, c] = prices.map((price) => price / 10)
    const told = (verdict: string, by: string) => `${verdict}，每样往${by}估，一共 ${by === '大' ? high : low} 元`
    return {
      content: [
        `妈妈带了 ${money} 元，要买一盒草莓 ${a} 元、一盒鸡蛋 ${b} 元和一块牛肉 ${c} 元。不精确计算，哪种说法最能说明钱够不够？`,
        `小宇有 ${money} 元，想买一本画册 ${a} 元、一盒彩笔 ${b} 元和一个书包 ${c} 元。不精确计算，哪种说法最能说明钱够不够？`,
      ],
      options: [told('够', '大'), told('够', '小'), told('不够', '大'), told('不够', '小')],
      answer: told(whole, way),
      keys: [[`${money} 元`, '往大估都不超过它，就一定够；往小估都超过它，就一定不够。']],
      analysis: isEnough
        ? `<p>往大估：${ups.join(' + ')} = ${high}（元）。实际的价钱比 ${high} 元少，${high} 元又不到 ${money} 元，所以<b>一定够</b>。</p>`
        : `<p>往小估：${ups.map((up) => up - 1).join(' + ')} = ${low}（元）。实际的价钱比 ${low} 元多，${low} 元已经超过 ${money} 元，所以<b>一定不够</b>。</p>`,
      slips: [
        isEnough
          ? [told('够', '小'), '推理不严谨', '往小估时，实际要付的钱更多，所以还不能肯定钱够。']
          : [told('不够', '大'), '推理不严谨', '往大估时，实际要付的钱更少，所以还不能肯定钱不够。'],
        [told(isEnough ? '不够' : '够', way), '审题错误', `把 ${estimate} 元和 ${money} 元再比一比。`],
        [told(isEnough ? '不够' : '够', isEnough ? '小' : '大'), '审题错误', `估出的钱数和 ${money} 元比反了。`],
      ],
      layers: [
        '不精确计算，判断带的钱够不够。',
        '练习按需要选择估算的方法。',
        '- 往大估和往小估\n- 易错：往小估就说钱够',
        '往大估都够，就一定够；往小估都不够，就一定不够。',
        `1. 把三样的价钱都往${way}估成整元数。\n2. 合起来是 ${estimate} 元。\n3. 和 ${money} 元比，**${whole}**。`,
        isEnough ? '估大了还够，实际花得更少，当然也够。' : '估小了都不够，实际花得更多，当然也不够。',
      ],
    }
  },
  // The estimate has to lie between the money and what is really to be paid.
  proves: (answer, one, two, three, spare) => {
    const exact = (one + two + three) / 10
    const high = [one, two, three].reduce((sum, price) => sum + Math.ceil(price / 10), 0)
    const money = high + spare - (spare > 0 ? 0 : 3)
    const estimate = Number(/一共 (\d+)/.exec(answer)?.[1])
    return answer.startsWith('够') ? exact <= estimate && estimate <= money : money < estimate && estimate <= exact
  },
})

drawn({
  id: 'm56t-field-by-a-corner',
  topic: '选择方法估算',
  figures: (dice, step) => [
    dice.whole(3, 9),
    dice.whole(11, [29, 49, 89][step]),
    dice.whole(4, [20, 40, 90][step]) * 10,
    step,
  ],
  // Land gives so much on a square metre.
  fit: (corner, harvest) =>
    harvest % 10 > 0 && Math.abs((harvest % 10) - 5) > 1 && harvest >= 2 * corner && harvest <= 9 * corner,
  ask: (corner, harvest, field) => {
    // A corner of so many m² was harvested; the whole is a multiple of it.
    const round = Math.round(harvest / 10) * 10
    const whole = corner * (field / 10)
    const right = round * (field / 10)
    return worked(
      [
        `一块菜地的一角有 ${corner} 平方米，收了 ${harvest} 千克白菜。整块菜地是 ${whole} 平方米，各处长得差不多。把 ${harvest} 看作最接近的整十数，估计整块菜地能收多少千克？`,
      ],
      [`${round} × (${whole} ÷ ${corner})`, right, '千克'],
      [['各处长得差不多', `整块菜地是这一角的 ${field / 10} 倍，产量也大约是 ${field / 10} 倍。`]],
      [
        [round * whole, '概念混淆', `${round} 千克是 ${corner} 平方米的产量，不是 1 平方米的。`],
        [harvest * (field / 10), '审题错误', `题目要求先把 ${harvest} 看作整十数。`],
      ],
      [
        '由一小块地的产量，估计整块地的产量。',
        '练习用部分估计整体。',
        '- 估算\n- 易错：弄错一份是多少平方米',
        '整块地里有几个这样的小块，产量就大约是它的几倍。',
        '不用全部收完再称，量一小块就能心中有数。',
      ],
    )
  },
  proves: (answer, _, harvest, field) => {
    const each = worthOf(answer) / (field / 10)
    return each % 10 === 0 && Math.abs(each - harvest) < 5
  },
})

drawn({
  id: 'm5m-misplaced-point',
  topic: '选择方法估算',
  figures: (dice, step) => [dice.whole(11, [99, 99, 999][step]), dice.whole(11, 99), step],
  fit: (one, other) => one % 10 > 0 && other % 10 > 0 && (one * other) % 10 > 0,
  ask: (one, other, step) => {
    const [x, y] = [one / 10, other / 10].map(neat)
    const right = neat(x * y)
    const [large, small] = [neat(right * 10), neat(right / 10)]
    const [about, near] = [Math.round(x), Math.round(y)]
    return {
      content: [
        `小林算 ${x} × ${y}，数字都对，只是忘了点小数点。估一估，哪个得数合理？`,
        `一种丝带每米 ${y} 元，买 ${x} 米。不笔算，估一估，哪个数最可能是总价（元）？`,
      ],
      options: [right, large, small].map(String),
      answer: right,
      keys: [['估一估', `把 ${x} 看作 ${about}，把 ${y} 看作 ${near}。`]],
      analysis: `<p>${about} × ${near} = ${about * near}，和它最接近的是 <b>${right}</b>。</p>`,
      slips: [
        [String(large), '计算错误', `${about} × ${near} 只有 ${about * near}，没有这么大。`],
        [String(small), '计算错误', `${about} × ${near} 有 ${about * near}，不会这么小。`],
      ],
      layers: [
        '用估算找出合理的得数。',
        '练习用估算检查计算。',
        '- 用估算检查\n- 易错：不估就选',
        '把小数看作最接近的整数，先算出大约是多少。',
        `1. ${x} 约是 ${about}，${y} 约是 ${near}。\n2. ${about} × ${near} = ${about * near}。\n3. 合理的是 **${right}**。`,
        `小数点错一位，得数就差 10 倍，所以一估就看得出来。${step ? '' : '估算不用算准。'}`,
      ],
    }
  },
  proves: (answer, one, other) => Math.round(Number(answer) * 100) === one * other,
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
        kind === '单位' && [
          `${fraction(one, gcd(one, other * 10))}∶${(other * 10) / gcd(one, other * 10)}`,
          '审题错误',
          '一个是米，一个是分米，没有先统一单位。',
        ],
        [`${one}∶${second}`, '概念混淆', `只有前项除以了 ${times}，后项也要除以 ${times}。`],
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
  id: 'm56t-parts-and-whole',
  topic: '比和比例',
  figures: (dice, step) => [
    dice.whole(1, [5, 7, 9][step]),
    dice.whole(2, [7, 9, 12][step]),
    dice.whole(2, [9, 15, 30][step]),
    ['一份', dice.pick(['一份', '三']), '三'][step],
    dice.whole(1, 6),
  ],
  fit: (a, b, unit, kind, c) =>
    a !== b && gcd(a, b) === 1 && (kind !== '三' || (a < b && b < c)) && unit !== Math.abs(a - b),
  few: 60,
  ask: (a, b, unit, kind, c) => {
    const [first, second, third] = [a * unit, b * unit, c * unit]
    if (kind === '三')
      return worked(
        [`水泥、沙子和石子按 ${a}∶${b}∶${c} 配成混凝土。要配 ${first + second + third} 吨混凝土，需要多少吨沙子？`],
        [`${first + second + third} × ${b}/${a + b + c}`, second, '吨'],
        [[`${a}∶${b}∶${c}`, `一共 ${a + b + c} 份，沙子占 ${b} 份。`]],
        [
          [first, '审题错误', '这是水泥的质量。'],
          [neat((first + second + third) / 3), '概念混淆', '三种材料不一样多，不能平均分。'],
        ],
        [
          '按三个数的比分配。',
          '练习按比例分配。',
          '- 按比例分配\n- 易错：看错了哪一份',
          '先求一共多少份，再求每种占几分之几。',
          '配得多还是少，各种材料的比都不变，混凝土才一样结实。',
        ],
      )
    return worked(
      [`合唱队里男生和女生的人数比是 ${a}∶${b}，男生有 ${first} 人。合唱队一共有多少人？`],
      [`${first} ÷ ${a} × (${a} + ${b})`, first + second, '人'],
      [[`${a}∶${b}`, `男生占 ${a} 份，每份 ${unit} 人。`]],
      [
        [second, '审题错误', '这是女生的人数。'],
        [neat((first * a) / (a + b)), '概念混淆', `${first} 人只是男生，不是全队。`],
      ],
      [
        '由一部分和比，求总数。',
        '练习找出一份是多少。',
        '- 比的应用\n- 易错：份数和人数对错了',
        '先求一份是多少，再求几份。',
        '比说明有几份，只要知道其中几份是多少，就都能求出来。',
      ],
    )
  },
  proves: (answer, a, b, unit, kind, c) => {
    const value = worthOf(answer)
    if (kind === '三') return isSame(value / (unit * (a + b + c)), b / (a + b + c))
    return value === unit * a + unit * b
  },
})

drawn({
  id: 'm6m-unknown-in-proportion',
  topic: '比和比例',
  figures: (dice, step) => [
    dice.whole(2, [6, 9, 12][step]),
    dice.whole(2, [7, 10, 15][step]),
    dice.whole(2, [5, 8, 9][step]) / (step === 2 ? 2 : 1),
    dice.pick(['前', '后']),
  ],
  fit: (a, b, times) => a !== b && gcd(a, b) === 1 && times > 1,
  few: 50,
  ask: (a, b, times, side) => {
    const [c, d] = [a * times, b * times]
    const isFront = side === '前'
    const right = isFront ? c : d
    return {
      content: [
        isFront ? `解比例：x∶${d} = ${a}∶${b}` : `解比例：${a}∶${b} = ${c}∶x`,
        isFront
          ? `调一种饮料，果汁和水的比是 ${a}∶${b}。用 ${d} 杯水，要多少杯果汁？`
          : `调一种饮料，果汁和水的比是 ${a}∶${b}。用 ${c} 杯果汁，要多少杯水？`,
      ],
      answer: right,
      ways: [`x=${right}`, `是${right}`],
      keys: [[`${a}∶${b}`, '内项的积等于外项的积。']],
      analysis: `<p>${isFront ? `${b}x = ${d} × ${a}` : `${a}x = ${b} × ${c}`}，x = <b>${right}</b>。</p>`,
      slips: [
        [neat(isFront ? (d * b) / a : (c * a) / b), '公式误用', '乘的时候配错了：两个内项相乘，两个外项相乘。'],
        [neat(isFront ? d - b + a : c - a + b), '概念混淆', '比的前项和后项要乘同一个数，不是加同一个数。'],
      ],
      layers: [
        '求比例里的未知数。',
        '练习解比例。',
        '- 比例的基本性质\n- 易错：内项和外项弄混',
        '在比例里，两个内项的积等于两个外项的积。',
        `1. 写成乘法的等式。\n2. 两边除以 x 前面的数。\n3. x = **${right}**。`,
        '两个比相等，就是前项和后项同时放大了相同的倍数。',
      ],
    }
  },
  proves: (answer, a, b, times, side) => isSame(worthOf(answer) / (side === '前' ? a : b), times),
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
  id: 'm56s-shadows-at-noon',
  topic: '成正比的量',
  figures: (dice, step) => [
    dice.whole(2, [4, 6, 8][step]) / 2,
    dice.pick([0.4, 0.5, 0.6, 0.8, 1.2, 1.5]),
    dice.whole(3, [12, 20, 30][step]),
    ['影', dice.pick(['影', '高']), '高'][step],
  ],
  fit: (pole, _times, tall) => tall > pole * 1.5,
  ask: (pole, times, tall, kind) => {
    const [short, long] = [neat(pole * times), neat(tall * times)]
    const isShadow = kind === '影'
    return worked(
      [
        `同一时间、同一地点，物体的高度和影子的长度成正比。一根 ${pole} 米高的竹竿，影子长 ${short} 米。${isShadow ? `旁边一棵树高 ${tall} 米，它的影子长多少米？` : `旁边一棵树的影子长 ${long} 米，这棵树高多少米？`}`,
      ],
      isShadow ? [`${short} ÷ ${pole} × ${tall}`, long, '米'] : [`${pole} ÷ ${short} × ${long}`, tall, '米'],
      [['成正比', `影子的长度 ÷ 高度 = ${short} ÷ ${pole} = ${times}，这个比值不变。`]],
      [
        [
          isShadow ? neat(tall + short - pole) : neat(long + pole - short),
          '概念混淆',
          '成正比是比值相等，不是差相等。',
        ],
        [
          isShadow ? Number((tall / times).toFixed(2)) : neat(long * times),
          '公式误用',
          '比值用反了，看清哪个是高度，哪个是影子。',
        ],
      ],
      [
        '由影子和高度的比求长度。',
        '用正比例解决问题。',
        '- 正比例\n- 易错：把比值用反',
        '两种成正比的量，相对应的两个数的比值不变。',
        '不用爬树，量一量影子就能知道树有多高。',
      ],
    )
  },
  proves: (answer, pole, times, tall, kind) => {
    const found = worthOf(answer)
    const [height, shadow] = kind === '影' ? [tall, found] : [found, neat(tall * times)]
    return isSame(pole * shadow, height * neat(pole * times))
  },
})

listed({
  id: 'm6m-is-it-proportional',
  topic: '成正比的量',
  rows: `
    每支铅笔 2 元，买的支数和总价。它们成正比吗？ | 每支铅笔 2 元 | 总价除以支数，得数变不变？ | 成正比，单价一定 | 总价 ÷ 支数 = 2，比值一定。 | 不成正比，总价会变 | 两个量都会变，要看比值变不变。 | 不成正比，支数会变 | 两个量都会变，要看比值变不变。
    汽车的速度不变，行驶的时间和路程。它们成正比吗？ | 速度不变 | 路程除以时间是什么？ | 成正比，速度一定 | 路程 ÷ 时间 = 速度，比值一定。 | 不成正比，路程变长 | 时间变长时路程也变长，比值不变。 | 不成正比，单位不同 | 单位不同没有关系。
    正方形的边长和周长。它们成正比吗？ | 边长和周长 | 周长除以边长是几？ | 成正比，比值总是 4 | 周长 ÷ 边长 = 4。 | 不成正比，周长较大 | 谁大谁小没有关系，要看比值。 | 不成正比，比值会变 | 周长总是边长的 4 倍。
    正方形的边长和面积。它们成正比吗？ | 边长和面积 | 边长是 2 和 3 时，面积除以边长各是几？ | 不成正比，面积和边长的比值会变 | 4 ÷ 2 = 2，9 ÷ 3 = 3，比值不同。 | 成正比，边长越长面积越大 | 一起变大还不够，比值要一定。 | 成正比，比值总是 4 | 周长除以边长才总是 4。
    小明的年龄和他爸爸的年龄。它们成正比吗？ | 年龄 | 明年再算，比值和今年一样吗？ | 不成正比，比值会变 | 两人相差的岁数不变，比值却每年不同。 | 成正比，两人一起长大 | 一起变大还不够，比值要一定。 | 成正比，相差的岁数一定 | 要比值一定，不是差一定。
    一本 200 页的书，已经看的页数和没有看的页数。它们成正比吗？ | 没有看的页数 | 一个变多，另一个怎样变？ | 不成正比，一个多一个就少 | 它们的和一定，比值会变。 | 成正比，总页数一定 | 和一定不是比值一定。 | 成正比，书是同一本 | 要看两个量的比值。
    出租车起步价 10 元（3 千米以内），以后每千米 2 元。行驶的路程和车费成正比吗？ | 起步价 | 3 千米是 10 元，6 千米是 20 元吗？ | 不成正比，比值会变 | 6 千米是 16 元，16 ÷ 6 和 10 ÷ 3 不相等。 | 成正比，路越远车费越高 | 一起变大还不够，比值要一定。 | 成正比，每千米 2 元 | 开始的 3 千米不是这样算的。
    圆的直径和周长。它们成正比吗？ | 直径和周长 | 周长除以直径是什么数？ | 成正比，比值总是 π | 周长 ÷ 直径 = π，是一个固定的数。 | 不成正比，π 写不完 | π 的小数写不完，可是它的大小不变。 | 不成正比，圆有大有小 | 不管圆多大，比值都一样。
    圆的半径和面积。它们成正比吗？ | 半径和面积 | 半径变成 2 倍，面积变成几倍？ | 不成正比，面积和半径的比值会变 | 半径变成 2 倍，面积变成 4 倍。 | 成正比，比值总是 π | 面积除以“半径乘半径”才总是 π。 | 成正比，半径越大面积越大 | 一起变大还不够，比值要一定。
  `,
  ask: choiceRow('概念混淆', [
    '判断两个量是否成正比。',
    '练习检查比值是否一定。',
    '- 成正比的量\n- 易错：看到一起变大就说成正比',
    '两种相关联的量，一种变化，另一种也变化，而且对应的两个数的比值一定，它们就成正比。',
    '成正比的两个量总是放大相同的倍数，所以比值不变。',
  ]),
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
  id: 'm6m-work-together',
  topic: '解决实际问题',
  figures: (dice, step) => [
    dice.whole(3, [12, 20, 30][step]),
    dice.whole(4, [15, 30, 60][step]),
    step === 2 ? dice.pick(['合', '半']) : '合',
  ],
  fit: (one, other) => one < other && (one * other) % (one + other) === 0,
  few: 3,
  ask: (one, other, kind) => {
    const together = (one * other) / (one + other)
    const isHalf = kind === '半'
    const right = isHalf ? together / 2 : together
    return worked(
      [
        `修一条路，甲队单独修要 ${one} 天，乙队单独修要 ${other} 天。两队合修，${isHalf ? '修完这条路的一半' : '修完这条路'}要几天？`,
        `一池水，只开甲管 ${one} 小时放满，只开乙管 ${other} 小时放满。两管一起开，${isHalf ? '放到半池' : '放满'}要几小时？`,
      ],
      [`${isHalf ? '1/2' : '1'} ÷ (1/${one} + 1/${other})`, right, ''],
      [
        [`要 ${one} 天`, `把全部工作看作 1，甲队每天修 1/${one}。`],
        [`${one} 小时放满`, `把一池水看作 1，甲管每小时放 1/${one}。`],
      ],
      [
        [(one + other) / 2, '推理不严谨', '一起做，应当比单独做都快。'],
        other !== 3 * one && [other - one, '推理不严谨', '不能把时间相减，要把同样的时间里完成的部分相加。'],
      ],
      [
        '求合作完成要多长时间。',
        '练习把工作总量看作 1。',
        '- 工程问题\n- 易错：把天数直接相加或者平均',
        '工作时间 = 工作总量 ÷ 每天完成的部分的和。',
        '每天完成的部分可以相加，天数却不能相加。',
      ],
    )
  },
  proves: (answer, one, other, kind) =>
    isSame(worthOf(answer) / one + worthOf(answer) / other, kind === '半' ? 0.5 : 1),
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

drawn({
  id: 'm56t-showers-and-buckets',
  topic: '水是生命之源',
  figures: (dice, step) => [
    dice.whole(6, 15),
    dice.whole(5, 15),
    dice.whole(2, 5),
    dice.pick([['淋'], ['淋', '年'], ['年']][step]),
  ],
  fit: (litres, minutes, people) => people > 1 && minutes > 3 && litres !== minutes,
  few: 30,
  ask: (litres, minutes, people, kind) => {
    const each = litres * minutes
    if (kind === '年') {
      const saved = litres * 2
      return worked(
        [
          `一个淋浴喷头每分钟出水 ${litres} 升。一家 ${people} 口人，每人每天少淋浴 2 分钟，一个月（按 30 天算）能节约多少升水？`,
        ],
        [`${litres} × 2 × ${people} × 30`, saved * people * 30, '升'],
        [['少淋浴 2 分钟', `每人每天节约 ${saved} 升。`]],
        [
          [saved * 30, '步骤跳跃', `这只是一个人的，还要乘 ${people}。`],
          [saved * people, '步骤跳跃', '这只是一天的，还要乘 30。'],
        ],
        [
          '求一家人一个月节约的水。',
          '用数据说明节水的效果。',
          '- 连乘\n- 易错：漏乘人数或者天数',
          '每人每天节约的 × 人数 × 天数。',
          '每次省得不多，人多了，日子长了，就很可观。',
        ],
      )
    }
    const wiped = 5 * people
    return worked(
      [`淋浴喷头每分钟出水 ${litres} 升，小林每次淋浴 ${minutes} 分钟。改用 ${wiped} 升的水擦洗，一次能节约多少升水？`],
      [`${litres} × ${minutes} − ${wiped}`, each - wiped, '升'],
      [['每分钟出水', `一次淋浴用水 ${litres} × ${minutes} = ${each} 升。`]],
      [
        [each, '步骤跳跃', '这是一次淋浴的用水量。'],
        [each + wiped, '审题错误', '节约的是两种用水量的差。'],
      ],
      [
        '比较两种洗法的用水量。',
        '练习通过计算了解用水。',
        '- 用水量\n- 易错：只算了一种',
        '用水量 = 每分钟的出水量 × 时间。',
        '算出具体的数，才知道哪种习惯更省水。',
      ],
    )
  },
  proves: (answer, litres, minutes, people, kind) => {
    const value = worthOf(answer)
    const each = litres * minutes
    return kind === '年' ? isSame(value / 30 / people / 2, litres) : value + 5 * people === each
  },
})

drawn({
  id: 'm6m-water-for-each',
  topic: '水是生命之源',
  figures: (dice, step) => [
    dice.whole(120, 900),
    dice.whole(3, 6),
    dice.whole(90, 180),
    dice.pick([['天'], ['天', '省'], ['省']][step]),
  ],
  fit: (_, people, each, wanted) => each % 10 === 0 && (wanted === '天' ? (each * people * 30) % 1000 === 0 : true),
  few: 30,
  ask: (start, people, each, wanted) => {
    if (wanted === '省') {
      const saved = [10, 20, 25, 30][start % 4]
      const before = people * 2 + each / 10
      const after = neat((before * (100 - saved)) / 100)
      return worked(
        [
          `小林家原来每月用水 ${before} 吨。换上节水龙头，并用洗菜水浇花以后，每月用水 ${after} 吨。用水量减少了百分之几？`,
        ],
        [`(${before} − ${after}) ÷ ${before}`, `${saved}%`, ''],
        [['减少了百分之几', `减少的吨数和原来的 ${before} 吨比。`]],
        [
          [`${100 - saved}%`, '审题错误', '这是现在的用水量占原来的百分之几。'],
          [`${neat(before - after)}%`, '概念混淆', '这是减少的吨数，还要除以原来的用水量。'],
        ],
        [
          '求用水量减少了百分之几。',
          '用数据说明节水的效果。',
          '- 减少了百分之几\n- 易错：除以现在的数',
          '减少的量 ÷ 原来的量 × 100%。',
          '用百分数说效果，用水多的和用水少的人家也能互相比较。',
        ],
      )
    }
    const used = (each * people * 30) / 1000
    return worked(
      [
        `小林家的水表，6 月 1 日零时的读数是 ${start} 吨，7 月 1 日零时的读数是 ${neat(start + used)} 吨。家里有 ${people} 人，平均每人每天用水多少千克？`,
      ],
      [`${used} × 1000 ÷ 30 ÷ ${people}`, each, '千克'],
      [['水表', `两次读数相减，一个月用了 ${used} 吨；6 月有 30 天。`]],
      [
        [each * people, '步骤跳跃', `这是全家每天的用水量，还要除以 ${people}。`],
        [each * 30, '步骤跳跃', '这是每人一个月的用水量。'],
      ],
      [
        '由水表的读数，求每人每天的用水量。',
        '练习用测量和计算了解用水的情况。',
        '- 平均用水量\n- 易错：漏除以天数或者人数',
        '用水量 = 后来的读数 − 原来的读数；1 吨 = 1000 千克。',
        '算成每人每天，就能和别的家庭比较，知道自己用得多不多。',
      ],
    )
  },
  proves: (answer, start, people, each, wanted) =>
    wanted === '省'
      ? Number.parseFloat(answer) === [10, 20, 25, 30][start % 4]
      : isSame(worthOf(answer) * people * 30, each * people * 30),
})
