import { worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'

const { drawn } = patternsFor('数学', 'primary')

drawn({
  id: 'm34-multiply',
  topic: '多位数乘法',
  since: ['三年级上', '三年级下', '四年级上'],
  figures: (dice, step) => [
    dice.whole([12, 12, 102][step], [99, 99, 899][step]),
    dice.whole(step ? 12 : 3, step ? 99 : 9),
  ],
  // The ones give more than a ten.
  fit: (one, other) => (one % 10) * (other % 10) > 10 && one !== other,
  ask: (one, other) => {
    const product = one * other
    const [tens, ones] = [Math.floor(other / 10), other % 10]
    const isLong = tens > 0
    return {
      content: [
        `计算：${one} × ${other}`,
        `一箱橙子有 ${one} 个，${other} 箱一共有多少个？`,
        `学校买了 ${other} 套图书，每套 ${one} 元。一共要付多少元？`,
      ],
      answer: product,
      ways: [`${one}×${other}=${product}`, `${other}×${one}=${product}`],
      keys: [
        [`${one} × ${other}`, '满几十就向前一位进几。'],
        [`${other} 箱一共`, `求 ${other} 个 ${one} 是多少，用乘法。`],
        [`每套 ${one} 元`, `求 ${other} 个 ${one} 是多少，用乘法。`],
      ],
      analysis: isLong
        ? `<p>${one} × ${ones} = ${one * ones}，${one} × ${tens * 10} = ${one * tens * 10}，合起来是 <b>${product}</b>。</p>`
        : `<p>${one - (one % 10)} × ${other} = ${(one - (one % 10)) * other}，${one % 10} × ${other} = ${(one % 10) * other}，合起来是 <b>${product}</b>。</p>`,
      slips: [
        isLong &&
          ones !== 9 * tens && [
            one * (tens + ones),
            '概念混淆',
            `${tens} 在十位上，表示 ${tens * 10}，乘得的数要从十位写起。`,
          ],
        isLong && [one * tens * 10, '步骤跳跃', `只乘了 ${tens * 10}，还要加上 ${one} × ${ones}。`],
        !isLong && [
          product - Math.floor(((one % 10) * ones) / 10) * 10,
          '计算错误',
          '个位相乘满了几十，别忘了向十位进几。',
        ],
        !isLong && [one + other, '概念混淆', '求几个相同的数一共是多少，要用乘法。'],
      ],
      layers: [
        `求 ${other} 个 ${one} 是多少。`,
        '练习笔算乘法。',
        `- 进位乘法\n- 易错：${isLong ? '两层积没有错开一位' : '忘了进位'}`,
        '从个位乘起；用十位上的数去乘，积的末位要和十位对齐。',
        isLong
          ? `1. ${one} × ${ones} = ${one * ones}。\n2. ${one} × ${tens * 10} = ${one * tens * 10}。\n3. 加起来得 **${product}**。`
          : `1. 个位 ${one % 10} × ${other} = ${(one % 10) * other}，满几十就进几。\n2. 十位再乘 ${other}，加上进来的数。\n3. 得 **${product}**。`,
        '把一个数拆成几十和几，分别去乘再合起来，竖式就是这样算的。',
      ],
    }
  },
  proves: (answer, one, other) => Number(answer) / other === one,
})

drawn({
  id: 'm34-zeros-at-end',
  topic: '多位数乘法',
  since: ['三年级下', '四年级上', '四年级上'],
  figures: (dice, step) => [
    dice.whole([11, 11, 101][step], [49, 99, 249][step]) * (step === 1 ? 10 : 1),
    dice.whole(2, 9) * 10,
  ],
  fit: (one) => one % 10 > 0 || one > 99,
  ask: (one, other) => {
    const product = one * other
    const bare = (number: number) => Number(String(number).replace(/0+$/, ''))
    const zeros = String(one).length + String(other).length - `${bare(one)}${bare(other)}`.length
    return {
      content: [
        `计算：${one} × ${other}`,
        `一本相册能放 ${one} 张照片，${other} 本一共能放多少张？`,
        `打印机一小时能印 ${one} 页，${other} 小时能印多少页？`,
      ],
      answer: product,
      ways: [`${one}×${other}=${product}`, `一共${product}`],
      keys: [
        [`${one} × ${other}`, '末尾的 0 可以先不乘，最后添上。'],
        [`${other} 本一共`, `求 ${other} 个 ${one} 是多少。`],
        [`${other} 小时能印`, `求 ${other} 个 ${one} 是多少。`],
      ],
      analysis: `<p>先算 ${bare(one)} × ${bare(other)} = ${bare(one) * bare(other)}，再在末尾添 ${zeros} 个 0，得 <b>${product}</b>。</p>`,
      slips: [
        [product / 10, '计算错误', `两个数末尾一共有 ${zeros} 个 0，少添了一个。`],
        [product * 10, '计算错误', `两个数末尾一共有 ${zeros} 个 0，多添了一个。`],
      ],
      layers: [
        '求两个数的积，末尾有 0。',
        '练习末尾有 0 的乘法。',
        '- 末尾的 0\n- 易错：多添或者少添 0',
        '先把 0 前面的数相乘，再数一数末尾一共有几个 0，添在积的后面。',
        `1. ${bare(one)} × ${bare(other)} = ${bare(one) * bare(other)}。\n2. 末尾添 ${zeros} 个 0。\n3. 得 **${product}**。`,
        `${other} 就是 ${other / 10} 个十，所以先乘 ${other / 10}，再乘 10，数就往前移一位。`,
      ],
    }
  },
  proves: (answer, one, other) => Number(answer) / one === other,
})

drawn({
  id: 'm34a-zero-in-the-middle',
  topic: '多位数乘法',
  figures: (dice, step) => [
    dice.whole(1, [4, 9, 9][step]),
    dice.whole(1, [4, 9, 9][step]),
    dice.whole(2, [4, 9, 9][step]),
    step,
  ],
  // Easy ones carry nothing.
  fit: (hundreds, ones, by, step) => (step ? ones * by > 9 : ones * by < 10 && hundreds * by < 10),
  few: 15,
  ask: (hundreds, ones, by) => {
    const number = hundreds * 100 + ones
    const right = number * by
    return {
      content: [
        `计算：${number} × ${by}`,
        `一箱有 ${number} 个零件，${by} 箱一共有多少个零件？`,
        `电影院有 ${number} 个座位，${by} 场一共能坐多少人？`,
      ],
      answer: right,
      ways: [`${number}×${by}=${right}`, `一共${right}`],
      keys: [[`${number}`, '十位上是 0，乘的时候这一位也要算。']],
      analysis: `<p>${ones} × ${by} = ${ones * by}，${hundreds} 个百乘 ${by} 是 ${hundreds * by * 100}，合起来是 <b>${right}</b>。</p>`,
      slips: [
        [(hundreds * 10 + ones) * by, '概念混淆', '漏掉了中间的 0，百位上的数就变成了十位上的。'],
        ones * by > 9 && [
          hundreds * by * 100 + ((ones * by) % 10),
          '计算错误',
          `个位上 ${ones} × ${by} = ${ones * by}，要向十位进位，0 乘 ${by} 得 0，再加进位的数。`,
        ],
        ones * by < 10 && [(hundreds * 100 + 10 + ones) * by, '概念混淆', '0 乘任何数都得 0，不是把 0 当成 1。'],
      ],
      layers: [
        '中间有 0 的三位数乘一位数。',
        '练习因数中间有 0 的乘法。',
        '- 中间有 0 的乘法\n- 易错：漏写 0，或者忘了进位',
        '0 和任何数相乘都得 0；有进位时，加上进来的数。',
        `1. 个位：${ones} × ${by} = ${ones * by}。\n2. 十位：0 × ${by} = 0，再加进位的数。\n3. 百位算完，得 **${right}**。`,
        '0 占着十位，百位上的数才站在百位上，所以不能丢掉它。',
      ],
    }
  },
  proves: (answer, hundreds, ones, by) => Number(answer) / by === hundreds * 100 + ones,
})

drawn({
  id: 'm34-zero-in-quotient',
  topic: '多位数除法',
  since: ['三年级下', '三年级下', '四年级上'],
  // The 0 stands in the middle, then at the end, then the divisor has two digits.
  figures: (dice, step) =>
    [
      [dice.whole(2, 6), dice.whole(1, 4) * 100 + dice.whole(1, 9)],
      [dice.whole(3, 9), dice.whole(11, 33) * 10],
      [dice.whole(12, 48), dice.whole(2, 8) * 10],
    ][step],
  fit: (divisor, quotient) => divisor * quotient < 1000 && divisor * quotient > 99 && quotient % 100 > 0,
  few: 50,
  ask: (divisor, quotient) => {
    const total = divisor * quotient
    const isMiddle = quotient % 10 > 0
    return {
      content: [
        `计算：${total} ÷ ${divisor}`,
        `把 ${total} 本书平均放在 ${divisor} 个书架上，每个书架放多少本？`,
        `${divisor} 个同样的礼盒一共 ${total} 元，每个礼盒多少元？`,
      ],
      answer: quotient,
      ways: [`${total}÷${divisor}=${quotient}`, `是${quotient}`],
      keys: [
        [`${total} ÷ ${divisor}`, '除到哪一位，商就写在哪一位上。'],
        [`平均放在 ${divisor} 个书架上`, '平均分，用除法。'],
        [`${divisor} 个同样的礼盒一共`, '总价除以个数，就是每个的价钱。'],
      ],
      analysis: `<p>${total} ÷ ${divisor} = <b>${quotient}</b>，${isMiddle ? '中间' : '末尾'}不够商 1 的数位要写 0。验算：${quotient} × ${divisor} = ${total}。</p>`,
      slips: [
        [
          String(quotient).replace('0', ''),
          '计算错误',
          `${isMiddle ? '中间' : '末尾'}不够商 1，要写 0 占位，不能空着。`,
        ],
        [quotient * 10, '计算错误', '多写了一个 0，用乘法验算就能看出来。'],
      ],
      layers: [
        `把 ${total} 平均分成 ${divisor} 份，求一份。`,
        '练习商里有 0 的除法。',
        '- 商里的 0\n- 易错：漏写 0',
        '哪一位不够商 1，就在那一位上写 0。',
        `1. 从高位除起，除到哪一位，商就写在哪一位。\n2. 不够商 1 的数位写 0。\n3. 得 **${quotient}**。`,
        '商的每个数字都要站对位置，0 就是替别的数字占住位置的。',
      ],
    }
  },
  proves: (answer, divisor, quotient) => Number(answer) * divisor === divisor * quotient,
})

drawn({
  id: 'm34-find-dividend',
  topic: '多位数除法',
  since: ['三年级下', '三年级下', '四年级上'],
  figures: (dice, step) => {
    const divisor = dice.whole([4, 6, 13][step], [9, 9, 45][step])
    return [divisor, dice.whole([11, 31, 12][step], [39, 99, 39][step]), dice.whole(1, divisor - 1)]
  },
  fit: (divisor, quotient, rest) => divisor !== rest && quotient !== rest && divisor * quotient < 990,
  ask: (divisor, quotient, rest) => {
    const total = divisor * quotient + rest
    return {
      content: [
        `□ ÷ ${divisor} = ${quotient}……${rest}，□ 里的数是多少？`,
        `一些羽毛球，每 ${divisor} 个装一筒，装满了 ${quotient} 筒，还剩 ${rest} 个。一共有多少个羽毛球？`,
        `王老师把彩纸发给 ${divisor} 个小组，每组 ${quotient} 张，最后还剩 ${rest} 张。原来有多少张彩纸？`,
      ],
      answer: total,
      ways: [`${quotient}×${divisor}+${rest}=${total}`, `是${total}`],
      keys: [
        [`${quotient}……${rest}`, `${quotient} 是商，${rest} 是余数。`],
        [`还剩 ${rest} 个`, '剩下的也在总数里。'],
        [`最后还剩 ${rest} 张`, '剩下的也在总数里。'],
      ],
      analysis: `<p>${quotient} × ${divisor} + ${rest} = ${quotient * divisor} + ${rest} = <b>${total}</b>。</p>`,
      slips: [
        [quotient * divisor, '步骤跳跃', `还要加上剩下的 ${rest}。`],
        [quotient * divisor - rest, '审题错误', '剩下的也是原来就有的，要加上，不是减去。'],
        [(quotient + rest) * divisor, '运算顺序错误', `只剩 ${rest}，不是每份都多 ${rest}。先乘，再加。`],
      ],
      layers: [
        '知道除数、商和余数，求被除数。',
        '练习用乘法检查除法。',
        '- 验算除法\n- 易错：忘了加余数',
        '被除数 = 商 × 除数 + 余数。',
        `1. 分掉的：${quotient} × ${divisor} = ${quotient * divisor}。\n2. 加上剩下的 ${rest}。\n3. 得 **${total}**。`,
        '把分出去的收回来，再加上没分的，就回到了原来的数。',
      ],
    }
  },
  proves: (answer, divisor, quotient, rest) =>
    Math.floor(Number(answer) / divisor) === quotient && Number(answer) % divisor === rest,
})

drawn({
  id: 'm34-digits-of-quotient',
  topic: '多位数除法',
  since: ['三年级下', '三年级下', '四年级上'],
  figures: (dice, step) => [dice.whole(101, 989), dice.whole([2, 2, 11][step], [9, 9, 98][step])],
  fit: (total, divisor) => total > divisor * 10 || divisor > 10,
  ask: (total, divisor) => {
    const digits = String(Math.floor(total / divisor)).length
    const head = Math.floor(total / (divisor > 9 ? 10 : 100))
    const isEnough = head >= divisor
    const where = divisor > 9 ? '前两位' : '最高位'
    const first = ['个', '十', '百'][digits - 1]
    const names = ['一位数', '两位数', '三位数']
    return {
      content: [
        `不用笔算，${total} ÷ ${divisor} 的商是几位数？`,
        `小明还没有算 ${total} ÷ ${divisor}，就说出了商是几位数。商是几位数？`,
      ],
      options: names,
      answer: names[digits - 1],
      keys: [[`${total} ÷ ${divisor}`, `先看被除数的${where}够不够除。`]],
      analysis: `<p>被除数的${where}是 ${head}，${isEnough ? `够除以 ${divisor}` : `比 ${divisor} 小，不够除，要多看一位`}，商的最高位在${first}位，是<b>${names[digits - 1]}</b>。</p>`,
      slips: names
        .filter((_, place) => place !== digits - 1)
        .map((name) => [name, '概念混淆', `商的最高位在${first}位，数一数从这里到个位有几位。`]),
      layers: [
        '不计算，先判断商是几位数。',
        '练习试商前的估计。',
        '- 商的位数\n- 易错：以为商和被除数的位数一样',
        '除到哪一位，商的最高位就写在哪一位上。',
        `1. 看${where}：${head}。\n2. ${isEnough ? '够除' : '不够除，多看一位'}。\n3. 商是**${names[digits - 1]}**。`,
        '先知道商有几位，算完就能一眼看出有没有漏写 0。',
      ],
    }
  },
  proves: (answer, total, divisor) => {
    const place = ['一位数', '两位数', '三位数'].indexOf(answer)
    return total >= divisor * 10 ** place * (place ? 1 : 0) && total < divisor * 10 ** (place + 1)
  },
})

drawn({
  id: 'm34-times-first',
  topic: '四则混合运算',
  figures: (dice, step) => [
    dice.whole([20, 60, 200][step], [90, 200, 500][step]),
    dice.whole([2, 6, 12][step], [9, 19, 25][step]),
    dice.whole(3, 9),
    dice.pick(['+', '−']),
  ],
  fit: (start, each, count, sign) => sign === '+' || start > each * count,
  ask: (start, each, count, sign) => {
    const product = each * count
    const result = sign === '+' ? start + product : start - product
    const inRow = (sign === '+' ? start + each : start - each) * count
    return {
      content: [
        `计算：${start} ${sign} ${each} × ${count}`,
        sign === '+'
          ? `小华已经攒了 ${start} 元。以后每周攒 ${each} 元，再过 ${count} 周，他一共攒了多少元？`
          : `妈妈带了 ${start} 元，买了 ${count} 盒饼干，每盒 ${each} 元。还剩多少元？`,
      ],
      answer: result,
      ways: [`${start}${sign === '+' ? '+' : '-'}${each}×${count}=${result}`, `是${result}`],
      keys: [
        [`${each} × ${count}`, '有乘法也有加减法，先算乘法。'],
        sign === '+'
          ? [`每周攒 ${each} 元`, `先算 ${count} 周攒了多少。`]
          : [`每盒 ${each} 元`, `先算 ${count} 盒要多少元。`],
      ],
      analysis: `<p>先算乘法：${each} × ${count} = ${product}，再算 ${start} ${sign} ${product} = <b>${result}</b>。</p>`,
      slips: [
        [inRow, '运算顺序错误', '不能从左往右一路算下去，要先算乘法。'],
        [product, '步骤跳跃', `这只算了乘法，还要和 ${start} 一起算。`],
        [sign === '+' ? start - product : start + product, '审题错误', `这里要用${sign === '+' ? '加' : '减'}法。`],
      ],
      layers: [
        '算式里有乘法，也有加法或减法。',
        '练习混合运算的顺序。',
        '- 先乘除，后加减\n- 易错：从左往右一路算',
        '没有括号时，先算乘除，再算加减。',
        `1. ${each} × ${count} = ${product}。\n2. ${start} ${sign} ${product} = **${result}**。`,
        '乘法是几个相同的数合在一起的一整块，要先知道这一块是多少，才能去加、去减。',
      ],
    }
  },
  proves: (answer, start, each, count, sign) => {
    let left = start
    for (let turn = 0; turn < count; turn++) left += sign === '+' ? each : -each
    return Number(answer) === left
  },
})

drawn({
  id: 'm34-brackets',
  topic: '四则混合运算',
  since: ['三年级上', '三年级上', '四年级下'],
  figures: (dice, step) => [
    dice.whole([31, 45, 21][step], [60, 99, 60][step]),
    dice.whole([21, 35, 12][step], [50, 89, 60][step]),
    dice.whole([2, 3, 3][step], [9, 9, 9][step]),
    step === 2 ? dice.whole(15, 30) * 10 : 0,
  ],
  fit: (one, other, _, whole) => one !== other && (!whole || whole > (one + other) * 1.2),
  ask: (one, other, times, whole) => {
    const sum = one + other
    const inside = whole ? whole - sum : sum
    const result = inside * times
    const term = whole ? `[${whole} − (${one} + ${other})] × ${times}` : `(${one} + ${other}) × ${times}`
    return {
      content: [
        `计算：${term}`,
        whole
          ? `一个书架能放 ${whole} 本书，现在上层有 ${one} 本，下层有 ${other} 本。${times} 个这样的书架，一共还能放多少本？`
          : `一件上衣 ${one} 元，一条裤子 ${other} 元。买 ${times} 套这样的衣服，一共要多少元？`,
      ],
      answer: result,
      ways: [`${term.replaceAll(' ', '')}=${result}`, `一共${result}`],
      keys: [
        [`(${one} + ${other})`, '有括号，先算括号里的。'],
        whole
          ? ['还能放多少本', '先算一个书架还能放多少。']
          : [`买 ${times} 套`, '一套是一件上衣加一条裤子，先算一套的钱。'],
      ],
      analysis: `<p>${one} + ${other} = ${sum}${whole ? `，${whole} − ${sum} = ${inside}` : ''}，${inside} × ${times} = <b>${result}</b>。</p>`,
      slips: [
        [whole ? whole - sum * times : one + other * times, '运算顺序错误', `${whole || one} 也要乘 ${times}。`],
        [inside, '步骤跳跃', `到 ${inside} 都对，还要乘 ${times}。`],
        whole
          ? [(whole - one + other) * times, '运算顺序错误', `要减去 ${one} 与 ${other} 的和，两个都要减。`]
          : [one * times + other, '运算顺序错误', `${other} 也要乘 ${times}。`],
      ].filter(([given]) => Number(given) > 0) as [number, string, string][],
      layers: [
        '算式里有括号。',
        '练习有括号的混合运算。',
        '- 括号\n- 易错：跳过括号先算乘法',
        '先算小括号里的，再算中括号里的，最后算括号外面的。',
        `1. 小括号：${one} + ${other} = ${sum}。\n2. ${whole ? `中括号：${whole} − ${sum} = ${inside}` : `再乘 ${times}`}。\n3. 得 **${result}**。`,
        '括号就是说：这几步先做好，再当成一个数来用。',
      ],
    }
  },
  proves: (answer, one, other, times, whole) =>
    Number(answer) === (whole ? times * whole : 0) + (whole ? -1 : 1) * (one * times + other * times),
})

drawn({
  id: 'm34a-two-sums-in-one',
  topic: '四则混合运算',
  figures: (dice, step) => [
    dice.whole(3, [9, 9, 20][step]),
    dice.whole(2, 9),
    dice.whole(20, 99),
    dice.pick(
      [
        ['乘减', '乘加'],
        ['乘减', '加乘', '减除'],
        ['加乘', '减除'],
      ][step],
    ),
  ],
  fit: (a, b, c, kind) => (kind === '乘减' ? c > a * b : kind === '减除' ? c > a && (c - a) % b === 0 : true),
  few: 60,
  ask: (a, b, c, kind) => {
    const [first, second, right, wrong, other] = {
      乘减: [
        `${a} × ${b} = ${a * b}`,
        `${c} − ${a * b} = ${c - a * b}`,
        `${c} − ${a} × ${b}`,
        `(${c} − ${a}) × ${b}`,
        `${a} × ${b} − ${c}`,
      ],
      乘加: [
        `${a} × ${b} = ${a * b}`,
        `${c} + ${a * b} = ${c + a * b}`,
        `${c} + ${a} × ${b}`,
        `(${c} + ${a}) × ${b}`,
        `${c} × ${b} + ${a}`,
      ],
      加乘: [
        `${c} + ${a} = ${c + a}`,
        `${c + a} × ${b} = ${(c + a) * b}`,
        `(${c} + ${a}) × ${b}`,
        `${c} + ${a} × ${b}`,
        `${c} × (${a} + ${b})`,
      ],
      减除: [
        `${c} − ${a} = ${c - a}`,
        `${c - a} ÷ ${b} = ${(c - a) / b}`,
        `(${c} − ${a}) ÷ ${b}`,
        `${c} − ${a} ÷ ${b}`,
        `(${c} ÷ ${b}) − ${a}`,
      ],
    }[kind] as string[]
    const isBracketed = right.startsWith('(')
    return {
      content: [`小明分两步计算：先算 ${first}，再算 ${second}。合成一个算式，是哪一个？`],
      options: [right, wrong, other],
      answer: right,
      keys: [
        [
          `先算 ${first}`,
          isBracketed ? '先算的是加减，后算的是乘除，要加括号。' : '先乘后加减，本来就是这个顺序，不用加括号。',
        ],
      ],
      analysis: `<p>把第二步里的 ${first.split(' = ')[1]} 换成第一步的算式，得 <b>${right}</b>。</p>`,
      slips: [
        [wrong, '运算顺序错误', isBracketed ? '没有括号，就会先算乘除。' : '加了括号，就会先算括号里的。'],
        [other, '审题错误', '这个算式的计算步骤和小明的不同。'],
      ],
      layers: [
        '把两步算式合成一个。',
        '练习用一个综合算式表示计算的过程。',
        '- 综合算式\n- 易错：该加的括号没有加',
        '先乘除，后加减；有括号，先算括号里的。',
        `1. 看第二步里哪个数是第一步的得数。\n2. 把它换成第一步的算式。\n3. 检查顺序，得 **${right}**。`,
        '括号是告诉别人“先算这里”的记号；顺序本来就对时，不用写。',
      ],
    }
  },
  proves: (answer, a, b, c, kind) =>
    worthOf(answer) === { 乘减: c - a * b, 乘加: c + a * b, 加乘: (c + a) * b, 减除: (c - a) / b }[kind],
})

drawn({
  id: 'm34-near-hundred',
  topic: '运算律',
  figures: (dice, step) => [
    dice.pick(
      [
        [99, 101],
        [98, 99, 101, 102],
        [97, 98, 103, 998, 999, 1001, 1002],
      ][step],
    ),
    dice.whole(step ? 12 : 11, step === 2 ? 49 : 99),
  ],
  ask: (near, times) => {
    const round = near > 900 ? 1000 : 100
    const gap = Math.abs(near - round)
    const [sign, word, wrong] = near > round ? ['+', '多', '−'] : ['−', '少', '+']
    const result = near * times
    return {
      content: [
        `用简便方法计算：${near} × ${times}`,
        `学校买了 ${times} 套课桌椅，每套 ${near} 元。一共要多少元？想一想怎样算最快。`,
      ],
      answer: result,
      ways: [`${near}×${times}=${result}`, `${round}×${times}${sign === '+' ? '+' : '-'}${gap}×${times}=${result}`],
      keys: [
        [`${near} × ${times}`, `${near} 和 ${round} 只差 ${gap}。`],
        [`每套 ${near} 元`, `${near} 和 ${round} 只差 ${gap}。`],
      ],
      analysis: `<p>${near} = ${round} ${sign} ${gap}，${round} × ${times} ${sign} ${gap} × ${times} = ${round * times} ${sign} ${gap * times} = <b>${result}</b>。</p>`,
      slips: [
        [
          sign === '+' ? round * times + gap : round * times - gap,
          '公式误用',
          `${near} 比 ${round} ${word} ${gap}，${times} 个就${word} ${times} 个 ${gap}，所以 ${gap} 也要乘 ${times}。`,
        ],
        [round * times, '步骤跳跃', `${near} 不是 ${round}，还要${sign === '+' ? '加上' : '减去'} ${gap} × ${times}。`],
        [
          wrong === '+' ? round * times + gap * times : round * times - gap * times,
          '负号/符号处理错误',
          `${near} 比 ${round} ${word}，所以要${sign === '+' ? '加' : '减'}。`,
        ],
      ],
      layers: [
        `一个接近 ${round} 的数乘 ${times}。`,
        '练习用分配律简便计算。',
        `- 乘法分配律\n- 易错：${gap} 忘了乘 ${times}`,
        '(a + b) × c = a × c + b × c，减法也一样。',
        `1. 把 ${near} 看作 ${round} ${sign} ${gap}。\n2. 分别乘 ${times}。\n3. ${round * times} ${sign} ${gap * times} = **${result}**。`,
        `${times} 个 ${near}，就是 ${times} 个 ${round} 再${sign === '+' ? '加上' : '去掉'} ${times} 个 ${gap}。`,
      ],
    }
  },
  proves: (answer, near, times) => Number(answer) / times === near,
})

drawn({
  id: 'm34-common-factor',
  topic: '运算律',
  figures: (dice, step) => {
    const round = [10, 100, 100][step]
    const part = dice.whole(step ? 11 : 1, round - (step ? 11 : 1))
    return [
      step === 2 ? part + 100 : part,
      step === 2 ? part : round - part,
      dice.whole(12, 89),
      step === 2 ? '−' : '+',
    ]
  },
  fit: (one, other, shared) => one !== other && new Set([one, other, shared]).size === 3,
  ask: (one, other, shared, sign) => {
    const round = sign === '+' ? one + other : one - other
    const result = round * shared
    const term = `${one} × ${shared} ${sign} ${other} × ${shared}`
    return {
      content: [
        `用简便方法计算：${term}`,
        sign === '+'
          ? `一本字典 ${shared} 元。三年级买了 ${one} 本，四年级买了 ${other} 本。两个年级一共花了多少元？`
          : `一本字典 ${shared} 元。五年级买了 ${one} 本，四年级买了 ${other} 本。五年级比四年级多花多少元？`,
      ],
      answer: result,
      ways: [`${round}×${shared}=${result}`, `是${result}`],
      keys: [
        [term, `两个乘法里都有 ${shared}。`],
        [`一本字典 ${shared} 元`, `每本一样贵，可以先算${sign === '+' ? '一共买了' : '多买了'}几本。`],
      ],
      analysis: `<p>${term} = (${one} ${sign} ${other}) × ${shared} = ${round} × ${shared} = <b>${result}</b>。</p>`,
      slips: [
        [round * shared * 2, '公式误用', `相同的 ${shared} 只写一次，不能加起来。`],
        [
          sign === '+' ? round + shared : (one + other) * shared,
          '公式误用',
          sign === '+'
            ? `一共是 ${round} 个 ${shared}，要用乘法，不是加。`
            : `中间是减号，${one} 和 ${other} 也要相减。`,
        ],
      ],
      layers: [
        `两个乘法都乘 ${shared}，再相${sign === '+' ? '加' : '减'}。`,
        '练习把分配律倒过来用。',
        '- 乘法分配律\n- 易错：相同的数写了两次',
        'a × c + b × c = (a + b) × c，减法也一样。',
        `1. 找出相同的数 ${shared}。\n2. ${one} ${sign} ${other} = ${round}。\n3. ${round} × ${shared} = **${result}**。`,
        `${one} 个 ${shared} ${sign === '+' ? '加上' : '去掉'} ${other} 个 ${shared}，就是 ${round} 个 ${shared}。`,
      ],
    }
  },
  proves: (answer, one, other, shared, sign) =>
    Number(answer) - one * shared === (sign === '+' ? other * shared : -other * shared),
})

const LAWS = ['加法交换律', '加法结合律', '乘法交换律', '乘法结合律', '乘法分配律']

drawn({
  id: 'm34-which-law',
  topic: '运算律',
  figures: (dice, step) => {
    const most = [20, 60, 150][step]
    return [dice.whole(0, 4), dice.whole(2, most), dice.whole(2, most), dice.whole(2, most)]
  },
  fit: (_, ...numbers) => new Set(numbers).size === 3,
  ask: (law, a, b, c) => {
    const equation = [
      `${a} + ${b} + ${c} = ${b} + ${a} + ${c}`,
      `${a} + ${b} + ${c} = ${a} + (${b} + ${c})`,
      `${a} × ${b} × ${c} = ${b} × ${a} × ${c}`,
      `${a} × ${b} × ${c} = ${a} × (${b} × ${c})`,
      `(${a} + ${b}) × ${c} = ${a} × ${c} + ${b} × ${c}`,
    ][law]
    const reason = [
      '两个加数换了位置',
      '加数没有换位置，只是先算后两个',
      '两个因数换了位置',
      '因数没有换位置，只是先算后两个',
      `括号里的每个数都分别乘了 ${c}`,
    ][law]
    // 交换 and 结合 are taken for each other, as addition and multiplication are.
    const [pair, otherSign] = law === 4 ? [3, 2] : [[1, 0, 3, 2][law], (law + 2) % 4]
    return {
      content: [`${equation}，这个等式用了哪条运算律？`, `小丽计算时写了：${equation}。她这一步的根据是什么？`],
      options: LAWS,
      answer: LAWS[law],
      keys: [[equation, '看等号两边：数换了位置，还是先算的换了，还是分开去乘了。']],
      analysis: `<p>${reason}，用的是<b>${LAWS[law]}</b>。</p>`,
      slips: [
        [LAWS[pair], '概念混淆', `等号两边不同的地方是：${reason}。`],
        [
          LAWS[otherSign],
          '概念混淆',
          law === 4 ? '这里既有乘法又有加法。' : `看一看运算符号，这里是${law < 2 ? '加' : '乘'}法。`,
        ],
      ],
      layers: [
        '看一个等式，说出用了哪条运算律。',
        '练习分清五条运算律。',
        '- 五条运算律\n- 易错：把交换律和结合律弄混',
        '换位置是交换律，先算的不同是结合律，分开去乘是分配律。',
        `1. 比较等号两边。\n2. ${reason}。\n3. 是**${LAWS[law]}**。`,
        '运算律说的都是：换一种算法，结果不变。知道根据哪一条，才不会把数算错。',
      ],
    }
  },
  proves: (answer, law) =>
    answer.startsWith(law < 2 ? '加法' : '乘法') &&
    answer.endsWith(['交换律', '结合律', '交换律', '结合律', '分配律'][law]),
})
