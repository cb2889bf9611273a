/*
 * Defines randomised 数学 exercises on large numbers, long multiplication and division, simple
 * fractions and decimals, order of operations, arithmetic laws, estimation and quantity relations.
 * In each pattern, figures turns dice and a step into a tuple of numbers, fit (where given) says
 * whether the tuple is usable, ask builds the wording, answer, hints and typical wrong answers
 * from it, and proves checks an answer against the same tuple. The callbacks share that tuple by
 * position alone, so reordering what figures returns means changing the others too. Arrays indexed
 * by step hold three entries, for steps 0, 1 and 2.
 */
import { withNumerals } from '#model/quantities.ts'
import { amountOf, isSame, spoken, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'

const { drawn } = patternsFor('数学', 'primary')

drawn({
  id: 'm34-write-large',
  topic: '万以上的数',
  // How many 亿, 万 and ones; some group is shorter than four digits.
  figures: (dice, step) => [
    step === 2 ? dice.whole(1, 99) : 0,
    dice.whole(1, [99, 9999, 9999][step]),
    dice.pick([dice.whole(1, 999), dice.whole(1000, 9999)]),
  ],
  // A group after the leading one must need padding, or the first slip would equal the answer. 35
  // and 1420 read 351420 with or without padStart, while 35 and 420 give 350420 against 35420.
  // Full ones are still accepted when 亿 is present and the 万 group is short.
  fit: (hundredMillions, tenThousands, ones) => ones < 1000 || (hundredMillions > 0 && tenThousands < 1000),
  // For 35 and 420 the second slip writes 350000 and then 420, giving 350000420, as if 万 itself
  // called for four zeros before the ones are written.
  ask: (...groups) => {
    // Dropping zeros can remove just the 亿 group, since figures draws the other two from 1
    // upwards. A zero in the middle would have to stay, because it holds four places.
    const used = groups.filter(Boolean)
    // The leading group keeps its natural length and later ones are padded to four digits. The
    // result stays a string, so it can be compared with the slips digit by digit.
    const number = used.map((group, at) => String(group).padStart(at ? 4 : 1, '0')).join('')
    const name = spoken(Number(number))
    const lost = used.join('')
    return {
      content: [`用数字写出这个数：${name}。`, `一个网上图书馆去年被打开了${name}次。这个数用数字怎么写？`],
      answer: number,
      ways: [`写作${number}`, `${number}次`],
      keys: [[name, `先找“${groups[0] ? '亿”和“万' : '万'}”字，把数分成几级。`]],
      analysis: `<p>一级一级地写，除了最高一级，每级都要写满四位，不够就用 0 补：<b>${number}</b>。</p>`,
      slips: [
        [lost, '概念混淆', '后面的每一级都要写满四位，不够的用 0 占位。'],
        [
          used.map((group, at) => `${group}${'0000'.repeat(used.length - 1 - at)}`).join(''),
          '概念混淆',
          '听到“万”不用先写四个 0，万级后面接着写个级的四位。',
        ],
      ],
      layers: [
        '把读出来的大数用数字写下来。',
        '练习分级写数。',
        '- 写大数\n- 易错：一级不够四位时漏写 0',
        '从右边起每四位是一级：个级、万级、亿级。',
        `1. 按“亿”“万”把数分成 ${used.length} 级。\n2. 从高到低写，后面的每级写满四位。\n3. 写作 **${number}**。`,
        '每一级里都是千、百、十、个四位，所以会写四位数，就会写很大的数。',
      ],
    }
  },
  // Works backwards from the answer: the number is read out again, cut at 亿 and 万, and each piece
  // is turned back into a figure and compared with the drawn group.
  proves: (answer, ...groups) => {
    // All parts of the expression are optional, so it matches whatever spoken returns; the empty
    // array is there for the type of exec. The hole in the pattern skips the full match and leaves
    // the three captures in the order of groups.
    const [, ...heard] = /(?:(.+)亿)?(?:(.+)万)?(.*)/.exec(spoken(Number(answer))) ?? []
    // Without 亿 in the reading the first capture is undefined and becomes an empty string, which
    // has to convert to 0 to agree with groups[0].
    return heard.every((group = '', at) => Number(withNumerals(group)) === groups[at])
  },
})

drawn({
  id: 'm34-round-large',
  topic: '万以上的数',
  // Steps 0 and 1 round to 万 and differ in length, five digits against six or seven; step 2 moves
  // up to 亿. The lower bounds keep the number at or above one whole unit, so the rounded count is
  // at least 1.
  figures: (dice, step) => [
    step === 2 ? dice.whole(1e8, 99e8) : dice.whole(step ? 100001 : 10001, step ? 9999999 : 99999),
    step === 2 ? '亿' : '万',
  ],
  // An exact multiple of the unit would make floor and ceil equal, leaving the right answer and
  // the wrong-way slip the same.
  fit: (number, unit) => number % (unit === '亿' ? 1e8 : 1e4) > 0,
  // For 34567 and 万 the deciding digit is 4, the neighbours are 3 and 4, and the answer is "3 万".
  // The slips are "4 万" and a bare "3" with the unit left off.
  ask: (number, unit) => {
    const worth = unit === '亿' ? 1e8 : 1e4
    // Cuts off the whole units and takes the highest digit of the tail: 34567 % 10000 is 4567, and
    // 4567 / 1000 floors to 4. This one digit decides the direction, so 5 followed by zeros goes
    // up.
    const digit = Math.floor((number % worth) / (worth / 10))
    // These two differ by exactly 1, because fit has ruled out a zero remainder.
    const [low, high] = [Math.floor(number / worth), Math.ceil(number / worth)]
    const [near, far] = digit > 4 ? [high, low] : [low, high]
    const place = unit === '亿' ? '千万' : '千'
    return {
      content: [
        `省略 ${number} ${unit}位后面的尾数，得到的近似数是多少？`,
        `去年有 ${number} 人次坐过这家公司的公共汽车。四舍五入到${unit}位，是多少人次？`,
      ],
      answer: `${near} ${unit}`,
      ways: [`约${near}${unit}`, near * worth],
      keys: [
        [`${unit}位后面的尾数`, `只看${place}位上的数字，决定舍去还是进 1。`],
        [`四舍五入到${unit}位`, `只看${place}位上的数字，决定舍去还是进 1。`],
      ],
      analysis: `<p>${place}位上是 ${digit}，${digit > 4 ? '满 5，向前一位进 1' : '不满 5，舍去'}，大约是 <b>${near} ${unit}</b>。</p>`,
      slips: [
        [`${far} ${unit}`, '概念混淆', `${place}位上是 ${digit}，应该${digit > 4 ? '进 1' : '舍去'}。`],
        [String(near), '步骤跳跃', `后面要写上“${unit}”字，不然数就小了很多。`],
      ],
      layers: [
        `把一个大数四舍五入到${unit}位。`,
        '练习求大数的近似数。',
        `- 四舍五入\n- 易错：漏写“${unit}”`,
        '看要省略的最高一位：不满 5 舍去，满 5 就向前一位进 1。',
        `1. 找到${unit}位。\n2. 看它后面的${place}位，是 ${digit}。\n3. 大约是 **${near} ${unit}**。`,
        `四舍五入就是找离它最近的整${unit}数，所以误差最小。`,
      ],
    }
  },
  // Accepts an answer that ends in the unit and lies within half a unit of the number, without
  // looking at the deciding digit. For 34567, "3 万" is off by 4567 and passes, while "4 万" is off
  // by 5433 and fails.
  proves: (answer, number, unit) => {
    const worth = unit === '亿' ? 1e8 : 1e4
    // parseFloat stops at the space before the unit, so "3 万" reads as 3; Number would give NaN
    // here.
    return answer.endsWith(unit) && Math.abs(Number.parseFloat(answer) * worth - number) <= worth / 2
  },
})

drawn({
  id: 'm34-multiply',
  topic: '多位数乘法',
  since: ['三年级上', '三年级下', '四年级上'],
  // Step 0 pairs a two-digit number with one digit, step 1 uses two by two digits, step 2 three by
  // two. The layout chosen in ask depends on the size of the second factor, not on the step.
  figures: (dice, step) => [
    dice.whole([12, 12, 102][step], [99, 99, 899][step]),
    dice.whole(step ? 12 : 3, step ? 99 : 9),
  ],
  // The ones give more than a ten.
  fit: (one, other) => (one % 10) * (other % 10) > 10 && one !== other,
  // 34 × 27 is split into 238 and 680, sum 918; the slips are 34 × 9 = 306, where the second row
  // was not shifted, and 680 alone. For 34 × 7 = 238, forgetting the carried 2 tens gives 218, and
  // adding instead gives 41. Slips of the other layout leave false in their slot.
  ask: (one, other) => {
    const product = one * other
    // With a one-digit factor tens is 0 and ones is the factor itself, which lets the
    // forgotten-carry slip use ones in that layout.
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
        isLong && [one * (tens + ones), '概念混淆', `${tens} 在十位上，表示 ${tens * 10}，乘得的数要从十位写起。`],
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
  // Divides the product back. Both are small integers and the division has no remainder, so strict
  // equality is exact.
  proves: (answer, one, other) => Number(answer) / other === one,
})

drawn({
  id: 'm34-zeros-at-end',
  topic: '多位数乘法',
  since: ['三年级下', '四年级上', '四年级上'],
  // The second factor is a multiple of ten at all steps, which keeps product / 10 in the slips a
  // whole number. Step 1 adds a trailing 0 to the first factor as well.
  figures: (dice, step) => [
    dice.whole([11, 11, 101][step], [49, 99, 249][step]) * (step === 1 ? 10 : 1),
    dice.whole(2, 9) * 10,
  ],
  // Turns down two-digit first factors that end in 0, such as 30; from 100 up trailing zeros are
  // let through, so 230 and 200 both pass.
  fit: (one) => one % 10 > 0 || one > 99,
  // 230 × 40 becomes 23 × 4 = 92 with 2 zeros put back, 9200. The slips miss by one zero in either
  // direction, 920 and 92000.
  ask: (one, other) => {
    const product = one * other
    // The expression is anchored at the end, so 200 becomes 2 while the inner zero of 105 stays.
    const bare = (number: number) => Number(String(number).replace(/0+$/, ''))
    // Counts the zeros stripped from both factors by comparing lengths: 230 and 40 have 5 digits,
    // 23 and 4 have 3, so 2. It must not be counted on the product: 25 × 40 = 1000 ends in three
    // zeros, yet one is added, as 25 × 4 is already 100.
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
  // Dividing by the first factor must give back the second, so a zero too many or too few fails.
  proves: (answer, one, other) => Number(answer) / one === other,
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
  // Holds the dividend to three digits and refuses quotients such as 200 or 300. The explanation
  // and the first slip deal with a single 0, and replace takes out just the first one it meets.
  fit: (divisor, quotient) => divisor * quotient < 1000 && divisor * quotient > 99 && quotient % 100 > 0,
  few: 50,
  // The dividend is built from the quotient, so the division leaves no remainder. With 3 and 305
  // the task is 915 ÷ 3, and the slips are 35, with the 0 left out, and 3050.
  ask: (divisor, quotient) => {
    const total = divisor * quotient
    // The step is not passed in here, so the place of the 0 is read from the quotient: 305 ends in
    // a nonzero digit and has it in the middle, 120 and 40 have it at the end.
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
  // Checks by multiplying, as the explanation tells the pupil to do.
  proves: (answer, divisor, quotient) => Number(answer) * divisor === divisor * quotient,
})

drawn({
  id: 'm34-find-dividend',
  topic: '多位数除法',
  since: ['三年级下', '三年级下', '四年级上'],
  // The divisor has to be drawn first, because the remainder is limited by it: from 1 to divisor −
  // 1, so there is a real remainder and it is smaller than the divisor.
  figures: (dice, step) => {
    const divisor = dice.whole([4, 6, 13][step], [9, 9, 45][step])
    return [divisor, dice.whole([11, 31, 12][step], [39, 99, 39][step]), dice.whole(1, divisor - 1)]
  },
  // A quotient equal to the remainder would put the same number on both sides of ……. The upper
  // bound applies to the product before the remainder is added, so 43 × 23 + 42 = 1031 can still
  // come up.
  fit: (divisor, quotient, rest) => divisor !== rest && quotient !== rest && divisor * quotient < 990,
  // With 8, 25 and 3 the answer is 203. The slips are 200 (remainder forgotten), 197 (remainder
  // subtracted) and (25 + 3) × 8 = 224 (remainder given to each share).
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
  // Quotient and remainder are both tested. The quotient alone would let 200 through for 8, 25 and
  // 3, since 200 ÷ 8 is also 25.
  proves: (answer, divisor, quotient, rest) =>
    Math.floor(Number(answer) / divisor) === quotient && Number(answer) % divisor === rest,
})

drawn({
  id: 'm34-like-fractions',
  topic: '分数的初步认识',
  // Both numerators lie between 1 and bottom − 1, so the two fractions are proper and not zero.
  // The minus is the typographic sign '−', not a hyphen; fit, ask and proves compare against these
  // characters.
  figures: (dice, step) => {
    const bottom = dice.whole([3, 6, 6][step], [9, 12, 12][step])
    return [dice.whole(1, bottom - 1), dice.whole(1, bottom - 1), bottom, step === 2 ? '−' : '+']
  },
  // Sums stay below one whole and differences above zero, so the result is a proper fraction in
  // both cases.
  fit: (one, other, bottom, sign) => (sign === '+' ? one + other < bottom : one > other),
  few: 80,
  // 3/8 + 2/8 gives 5/8, with 5/16 (denominators added too) and a bare 5 as slips. 5/8 − 2/8 gives
  // 3/8, where the slip for the wrong operation is 7/8.
  ask: (one, other, bottom, sign) => {
    // The result is not reduced: 3/8 + 1/8 is answered as 4/8, in line with the explanation, which
    // counts pieces of 1/8.
    const top = sign === '+' ? one + other : one - other
    const [left, right] = [`${one}/${bottom}`, `${other}/${bottom}`]
    return {
      content:
        sign === '+'
          ? [
              `计算：${left} + ${right}`,
              `一块月饼平均切成 ${bottom} 小块。爸爸吃了这块月饼的 ${left}，小红吃了 ${right}。两人一共吃了这块月饼的几分之几？`,
            ]
          : [`计算：${left} − ${right}`, `一大瓶果汁还有 ${left} 瓶，又喝掉了 ${right} 瓶。还剩几分之几瓶？`],
      answer: `${top}/${bottom}`,
      ways: [`${bottom}分之${top}`, `${left}${sign === '+' ? '+' : '-'}${right}=${top}/${bottom}`],
      keys: [
        [`${left} ${sign} ${right}`, `都是几个 1/${bottom}，可以直接算。`],
        sign === '+' ? ['一共吃了', '合起来，用加法。'] : ['还剩', '从有的里面去掉喝掉的，用减法。'],
      ],
      analysis: `<p>${one} 个 1/${bottom} ${sign === '+' ? '加' : '减'} ${other} 个 1/${bottom}，是 ${top} 个 1/${bottom}，也就是 <b>${top}/${bottom}</b>。</p>`,
      slips: [
        sign === '+' && [`${top}/${bottom * 2}`, '概念混淆', '分母表示每份有多大，每份没有变，分母也不变。'],
        sign === '−' && [`${one + other}/${bottom}`, '审题错误', '这里要用减法。'],
        [String(top), '概念混淆', `是 ${top} 个 1/${bottom}，不是 ${top} 个 1。`],
      ],
      layers: [
        `求两个分母是 ${bottom} 的分数${sign === '+' ? '一共是' : '相差'}多少。`,
        '练习同分母分数加减法。',
        '- 同分母分数加减\n- 易错：分母也跟着加减',
        '分母不变，只把分子相加减。',
        `1. 分母都是 ${bottom}，每份一样大。\n2. ${one} ${sign} ${other} = ${top}。\n3. 得 **${top}/${bottom}**。`,
        '好像数苹果：2 个苹果加 3 个苹果是 5 个苹果，苹果还是苹果。',
      ],
    }
  },
  // Compares by value, so the form of the fraction does not matter to the check. Scaling by the
  // denominator brings it back to a count of pieces, but a fraction like 1/3 is inexact in binary,
  // hence isSame and not ===.
  proves: (answer, one, other, bottom, sign) =>
    isSame(worthOf(answer) * bottom, sign === '+' ? one + other : one - other),
})

drawn({
  id: 'm34-part-left',
  topic: '分数的初步认识',
  // At step 0 the second share is 0, which stands for "no second person or colour" and shortens
  // the wording in ask. The later steps start at 5 parts or more, which keeps the range up to
  // bottom − 2 valid.
  figures: (dice, step) => {
    const bottom = dice.whole([3, 5, 7][step], [10, 12, 16][step])
    return [dice.whole(1, bottom - 1), step ? dice.whole(1, bottom - 2) : 0, bottom]
  },
  // Something must be left over, and the used part must not be exactly half. With 4 of 8 used, the
  // used and the remaining fraction are both 4/8 and the first slip would be right.
  fit: (one, other, bottom) => one + other < bottom && bottom !== 2 * (one + other),
  few: 30,
  // With 8 parts, 3 and 2 used, gone is 5 and the answer 3/8. The slips are 5/8, the used part,
  // and 3/5, the remaining parts over the used ones.
  ask: (one, other, bottom) => {
    const left = bottom - one - other
    const gone = one + other
    // Drops the clause about the second share when that share is 0, so the sentence does not speak
    // of 0 parts.
    const more = (text: string) => (other ? text : '')
    return {
      content: [
        `一根彩带平均分成 ${bottom} 段，小红用了 ${one} 段${more(`，小丽用了 ${other} 段`)}。剩下的是这根彩带的几分之几？`,
        `一张纸平均折成 ${bottom} 格，${one} 格涂红色${more(`，${other} 格涂蓝色`)}，其余不涂。没有涂色的部分是这张纸的几分之几？`,
      ],
      answer: `${left}/${bottom}`,
      ways: [`${bottom}分之${left}`, `1-${gone}/${bottom}=${left}/${bottom}`],
      keys: [
        ['剩下的', `一共 ${bottom} 段，先算还剩几段。`],
        ['没有涂色的', `一共 ${bottom} 格，先算还有几格没涂。`],
      ],
      analysis: `<p>还有 ${bottom} − ${gone} = ${left} 份，每份是 1/${bottom}，一共是 <b>${left}/${bottom}</b>。</p>`,
      slips: [
        [`${gone}/${bottom}`, '审题错误', '这是用掉或者涂了色的部分，题目问另外的部分。'],
        [`${left}/${gone}`, '概念混淆', `分母是一共分成的份数 ${bottom}，不是另一部分的份数。`],
      ],
      layers: [
        '知道一共分成几份、去掉几份，求其余的是几分之几。',
        '理解分子和分母的意思。',
        '- 几分之几\n- 易错：用一部分的份数作分母',
        '分母是平均分成的份数，分子是要说的份数。',
        `1. 一共 ${bottom} 份，分母是 ${bottom}。\n2. 还有 ${bottom} − ${gone} = ${left} 份，分子是 ${left}。\n3. 是 **${left}/${bottom}**。`,
        `整个可以看作 ${bottom}/${bottom}，也就是 1，所以也能用 1 去减。`,
      ],
    }
  },
  // The remaining and the used fraction have to make one whole, a different route from the
  // subtraction in ask.
  proves: (answer, one, other, bottom) => isSame(worthOf(answer) + (one + other) / bottom, 1),
})

drawn({
  id: 'm34-price-tags',
  topic: '小数的初步认识',
  // In tenths: added at first, then subtracted.
  figures: (dice, step) => [
    dice.whole([11, 15, 50][step], [49, 99, 199][step]),
    dice.whole([11, 15, 12][step], [49, 99, 99][step]),
    step === 2 ? '−' : '+',
  ],
  // Both numbers need a nonzero tenths digit. Addition must carry, and tenths adding to exactly 10
  // are refused, so 2.5 + 3.5 = 6 with its vanishing decimal does not occur. Subtraction must
  // borrow and leave more than 1: 6.2 − 3.5 fits, 6.5 − 3.2 does not.
  fit: (one, other, sign) =>
    one % 10 > 0 &&
    other % 10 > 0 &&
    (sign === '+' ? (one % 10) + (other % 10) > 10 : one > other + 10 && one % 10 < other % 10),
  // 27 and 35 tenths show as 2.7 + 3.5 = 6.2; the slips include 5.12, where the 12 tenths are
  // written behind the point without carrying, and 62, where the point is missing.
  ask: (one, other, sign) => {
    const [left, right] = [one / 10, other / 10]
    // Adds or subtracts whole tenths and divides once at the end. Working on the decimals
    // themselves could bring in binary rounding, as in 0.1 + 0.2.
    const result = (sign === '+' ? one + other : one - other) / 10
    // Used by the addition slip alone; there fit guarantees 11 or more, so the wrong result does
    // show two digits after the point.
    const tenths = (one % 10) + (other % 10)
    return {
      content:
        sign === '+'
          ? [
              `计算：${left} + ${right}`,
              `一盒牛奶 ${left} 元，一个面包 ${right} 元。买这两样一共要多少元？`,
              `一根竹竿插进水里，水下有 ${left} 分米，水上有 ${right} 分米。竹竿长多少分米？`,
            ]
          : [
              `计算：${left} − ${right}`,
              `一本故事书 ${left} 元，一本练习册 ${right} 元。故事书比练习册贵多少元？`,
              `一根绳子长 ${left} 米，用去 ${right} 米。还剩多少米？`,
            ],
      answer: result,
      ways: [`${left}${sign === '+' ? '+' : '-'}${right}=${result}`, `是${result}`],
      keys:
        sign === '+'
          ? [
              [`${left} + ${right}`, '小数点对齐，从末位算起。'],
              ['一共要多少元', '把两样的价钱合起来，用加法。'],
              ['竹竿长多少', '水上和水下的合起来，就是全长。'],
            ]
          : [
              [`${left} − ${right}`, '小数点对齐，从末位算起。'],
              ['贵多少元', '求相差多少，用减法。'],
              ['还剩多少米', '从全长里去掉用去的，用减法。'],
            ],
      analysis: `<p>小数点对齐，${sign === '+' ? '十分位满十，向个位进 1' : '十分位不够减，从个位退 1'}：${left} ${sign} ${right} = <b>${result}</b>。</p>`,
      slips: [
        sign === '+' && [
          `${Math.floor(left) + Math.floor(right)}.${tenths}`,
          '计算错误',
          `十分位上有 ${tenths} 个 0.1，满十要向个位进 1。`,
        ],
        [
          sign === '+' ? result - 1 : result + 1,
          '计算错误',
          `别忘了${sign === '+' ? '向个位进的 1' : '个位已经退掉了 1'}。`,
        ],
        [sign === '+' ? one + other : one - other, '步骤跳跃', '得数里漏了小数点。'],
      ],
      layers: [
        `求两个一位小数的${sign === '+' ? '和' : '差'}。`,
        '练习一位小数的加减法。',
        `- 小数点对齐\n- 易错：忘了${sign === '+' ? '进位' : '退位'}`,
        '小数点对齐，相同数位就对齐了，再像整数一样算。',
        `1. 对齐小数点。\n2. 先算十分位，再算个位。\n3. 得 **${result}**。`,
        '3.5 元就是 3 元 5 角。角和角算，元和元算，满 10 角就换成 1 元。',
      ],
    }
  },
  // Takes the first number away from the answer, in tenths, and expects the second one with its
  // sign. Multiplying a decimal by 10 may be slightly off, so the comparison goes through isSame.
  proves: (answer, one, other, sign) => isSame(Number(answer) * 10 - one, sign === '+' ? other : -other),
})

drawn({
  id: 'm34-as-decimal',
  topic: '小数的初步认识',
  // Each pair of units is a factor of ten apart, which ask and proves both rely on; a pair such as
  // 米 厘米 would break the one-digit decimal. The second number is a single digit from 1 to 9 for
  // the same reason.
  figures: (dice, step) => [
    dice.whole([1, 10, 0][step], [9, 49, 99][step]),
    dice.whole(1, 9),
    dice.pick(['元 角', '米 分米', '分米 厘米']),
  ],
  // 3 元 7 角 becomes 3.7, with 3.07 (digit one place too far right) and 37 (the amount in 角) as
  // slips.
  ask: (whole, tenths, units) => {
    const [unit, part] = units.split(' ')
    // At step 2 the whole part can be 0. It is then left out of the given amount, so the text says
    // 7 角 and not 0 元 7 角, while the answer still reads 0.7.
    const given = `${whole ? `${whole} ${unit} ` : ''}${tenths} ${part}`
    // Joined as text, not computed, which is right as long as the second number has one digit.
    const decimal = `${whole}.${tenths}`
    return {
      content: [
        `${given} = （　）${unit}，括号里填小数。`,
        `小明在记录里写的是 ${given}。用${unit}作单位，写成小数是多少${unit}？`,
      ],
      answer: decimal,
      ways: [`${decimal}${unit}`, `${given}=${decimal}${unit}`],
      keys: [[given, `1 ${part}是 1 ${unit}的 1/10，也就是 0.1 ${unit}。`]],
      analysis: `<p>${tenths} ${part}是 0.${tenths} ${unit}${whole ? `，加上 ${whole} ${unit}` : ''}，是 <b>${decimal}</b> ${unit}。</p>`,
      slips: [
        [
          `${whole}.0${tenths}`,
          '概念混淆',
          `${tenths} ${part}是 ${tenths} 个 0.1 ${unit}，${tenths} 要写在小数点后面第一位。`,
        ],
        [whole * 10 + tenths, '审题错误', `这是用${part}作单位的数，题目要用${unit}作单位。`],
      ],
      layers: [
        `把${given}写成用${unit}作单位的小数。`,
        '练习用小数表示钱数和长度。',
        '- 小数的含义\n- 易错：多写一个 0',
        '1 角 = 0.1 元，1 分米 = 0.1 米，1 厘米 = 0.1 分米。',
        `1. 小数点前面写整${unit}数：${whole}。\n2. 小数点后面第一位写 ${tenths}。\n3. 是 **${decimal}** ${unit}。`,
        `把 1 ${unit}平均分成 10 份，每份就是 1 ${part}，所以${part}数写在十分位上。`,
      ],
    }
  },
  // Converts the answer back into the smaller unit: 3.7元 in 角 has to match 3 × 10 + 7 = 37.
  proves: (answer, whole, tenths, units) => {
    const [unit, part] = units.split(' ')
    return isSame(amountOf(`${answer}${unit}`, part), whole * 10 + tenths)
  },
})

drawn({
  id: 'm34-times-first',
  topic: '四则混合运算',
  // The sign is drawn at all steps, so both the saving and the spending story can appear at each
  // level. Its minus is the same typographic character that fit and ask test for.
  figures: (dice, step) => [
    dice.whole([20, 60, 200][step], [90, 200, 500][step]),
    dice.whole([2, 6, 12][step], [9, 19, 25][step]),
    dice.whole(3, 9),
    dice.pick(['+', '−']),
  ],
  // Subtraction needs a start larger than the product, so something is left over; equality is
  // refused too. Addition has no such limit.
  fit: (start, each, count, sign) => sign === '+' || start > each * count,
  // For 90 − 9 × 4 the product is 36 and the answer 54. The slips are 324 for working from left to
  // right, 126 for the wrong operation and 36 for stopping after the multiplication.
  ask: (start, each, count, sign) => {
    const product = each * count
    const result = sign === '+' ? start + product : start - product
    // The result of ignoring precedence: (90 − 9) × 4 = 324.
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
        [sign === '+' ? start - product : start + product, '审题错误', `这里要用${sign === '+' ? '加' : '减'}法。`],
        [product, '步骤跳跃', `这只算了乘法，还要和 ${start} 一起算。`],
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
  // Adds or takes away the same amount count times in place of multiplying, so it shares no
  // product with ask. For 90 − 9 × 4 it goes 81, 72, 63, 54.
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
  // The last number is 0 at steps 0 and 1 and selects the form with one pair of brackets. At step
  // 2 it is a multiple of ten from 150 to 300 and brings in the square brackets.
  figures: (dice, step) => [
    dice.whole([31, 45, 21][step], [60, 99, 60][step]),
    dice.whole([21, 35, 12][step], [50, 89, 60][step]),
    dice.whole([2, 3, 3][step], [9, 9, 9][step]),
    step === 2 ? dice.whole(15, 30) * 10 : 0,
  ],
  // Two equal addends would make two slips the same, since 45 + 45 × 4 and 45 × 4 + 45 agree. With
  // an outer number, the amount inside the square brackets has to be clearly positive.
  fit: (one, other, _, whole) => one !== other && (!whole || whole > (one + other) * 1.2),
  // (45 + 35) × 4 = 320 has the slips 185, 80 and 215. [200 − (40 + 30)] × 5 = 650 has 130 and
  // 950; its third one, 200 − 70 × 5 = −150, is removed by the filter, which keeps positive
  // values.
  ask: (one, other, times, whole) => {
    const sum = one + other
    // The value in the outermost brackets: 80 in the short form of the example, 200 − 70 = 130 in
    // the long one.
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
        [whole ? whole - sum * times : one + other * times, '运算顺序错误', '括号里的要先算，不能先乘。'],
        [inside, '步骤跳跃', `括号里的算完了，还要乘 ${times}。`],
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
  // Opens the brackets and multiplies term by term: 5 × 200 − (5 × 40 + 5 × 30) = 650. Without an
  // outer number the first part is 0 and the products are added.
  proves: (answer, one, other, times, whole) =>
    Number(answer) === (whole ? times * whole : 0) + (whole ? -1 : 1) * (one * times + other * times),
})

drawn({
  id: 'm34-near-hundred',
  topic: '运算律',
  // The lists leave out 100 and 1000, so there is always a gap to the round number and the sign in
  // ask is well defined. The step picks the list first, then the dice pick from it.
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
  // 98 × 23 is worked as 2300 − 46 = 2254. The slips are 2298, which takes the gap off once, 2300,
  // which forgets it, and 2346, which goes the wrong way.
  ask: (near, times) => {
    // The listed numbers lie near 100 or near 1000, so a limit of 900 is enough to tell them
    // apart. Adding, say, numbers near 200 would need another rule here.
    const round = near > 900 ? 1000 : 100
    const gap = Math.abs(near - round)
    // The three values change together: the sign for the formula, the word for the hint, and the
    // opposite sign for the last slip.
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
  // Dividing by the other factor must give the unrounded number, which rejects a result that
  // stopped at 2300 for 98 × 23.
  proves: (answer, near, times) => Number(answer) / times === near,
})

drawn({
  id: 'm34-common-factor',
  topic: '运算律',
  // Steps 0 and 1 split 10 or 100 into two parts that add up to it; step 2 takes two numbers
  // exactly 100 apart and subtracts. The sum or difference in ask is therefore round by
  // construction.
  figures: (dice, step) => {
    const round = [10, 100, 100][step]
    // Step 0 gives 1 to 9, the others 11 to 89, so both parts of 100 have two digits.
    const part = dice.whole(step ? 11 : 1, round - (step ? 11 : 1))
    return [
      step === 2 ? part + 100 : part,
      step === 2 ? part : round - part,
      dice.whole(12, 89),
      step === 2 ? '−' : '+',
    ]
  },
  // The three numbers must differ, so the shared factor is the one number that appears twice in
  // the expression. This also refuses a split into 50 and 50.
  fit: (one, other, shared) => one !== other && new Set([one, other, shared]).size === 3,
  // 37 × 24 + 63 × 24 is 100 × 24 = 2400, with slips 4800 and 100 + 24 = 124. For 137 × 24 − 37 ×
  // 24 the answer is again 2400, and the second slip adds the counts: 174 × 24 = 4176.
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
          sign === '+' ? `括号外面是乘 ${shared}，不是加。` : `中间是减号，${one} 和 ${other} 也要相减。`,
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
  // Takes the first product off the answer and expects the second, with its sign, so the bracketed
  // form is not used in the check.
  proves: (answer, one, other, shared, sign) =>
    Number(answer) - one * shared === (sign === '+' ? other * shared : -other * shared),
})

/**
 * The position in this list is the law number drawn by figures. The equations, the reasons, the
 * slip table and the endings in proves follow the same order: two laws of addition, then three of
 * multiplication.
 */
const LAWS = ['加法交换律', '加法结合律', '乘法交换律', '乘法结合律', '乘法分配律']

drawn({
  id: 'm34-which-law',
  topic: '运算律',
  // The law is drawn in the same way at all steps; just the size of the three numbers grows.
  figures: (dice, step) => {
    const most = [20, 60, 150][step]
    return [dice.whole(0, 4), dice.whole(2, most), dice.whole(2, most), dice.whole(2, most)]
  },
  // Distinct numbers make the change visible. With 7 + 7 + 5, swapping the first two would leave
  // both sides of the equation looking alike.
  fit: (_, ...numbers) => new Set(numbers).size === 3,
  // The law number selects the equation, the reason and two wrong laws. Law 1 gets law 0 as its
  // partner and law 3 as the same idea under the other operation. 乘法分配律 has no partner, so it is
  // given the other two laws of multiplication.
  ask: (law, a, b, c) => {
    // All five equations are built and one is taken out by index, so an entry must stay at the
    // position its law has in LAWS.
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
  // Checks the two halves of the name separately, the operation at the start and the kind of law
  // at the end, without going through LAWS.
  proves: (answer, law) =>
    answer.startsWith(law < 2 ? '加法' : '乘法') &&
    answer.endsWith(['交换律', '结合律', '交换律', '结合律', '分配律'][law]),
})

drawn({
  id: 'm34-about-how-many',
  topic: '估算',
  // Step 1 has a two-digit second factor that is rounded too; in the others it is a single digit
  // and stays as it is. Step 2 rounds the first factor to hundreds, the rest to tens.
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
  // 38 × 23 rounded to tens is 40 × 20 = 800. The slips are the exact 874, 30 × 20 = 600 from
  // rounding the wrong way, and 8000 with a zero too many.
  ask: (one, other, round) => {
    const near = Math.round(one / round) * round
    const times = other < 10 ? other : Math.round(other / 10) * 10
    // The round number on the other side: 38 rounds up to 40, so this is 30; 32 rounds down to 30,
    // so this is 40.
    const far = near > one ? near - round : near + round
    // States in the question which numbers to round and to what, so that a single estimate is
    // correct. A one-digit second factor is left out of the instruction.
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
  // Undoes the multiplication and looks at the rounded first factor: it must be a multiple of the
  // rounding unit and less than half a unit away. For 800 and 38 × 23 that is 800 / 20 = 40, which
  // is 2 away.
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
  // With 50, 30, 2, 1 and −1 the ticket costs 48, 29 are bought and 1500 is at hand. The round
  // product overstates the cost, so the money is enough; with +1 it would be 52 × 31 and fall
  // short.
  ask: (price, count, more, extra, way) => {
    // The same direction is applied to price and number. If one rose while the other fell, the
    // estimate alone would no longer settle the question.
    const [each, times, money] = [price + way * more, count + way * extra, price * count]
    // The direction decides the answer by itself, because the price differs from the round one by
    // at least 1. The number may be unchanged, and an exact match cannot arise.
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
  // Works out the true cost and compares it with the money. It can also return the third option,
  // which would expose a tuple whose cost met the money exactly.
  proves: (answer, price, count, more, extra, way) => {
    const left = price * count - (price + way * more) * (count + way * extra)
    return answer === (left > 0 ? '够，而且有多' : left < 0 ? '不够' : '正好用完')
  },
})

drawn({
  id: 'm34-product-changes',
  topic: '用计算器探索规律',
  // One factor grows, then shrinks, then both change.
  figures: (dice, step) => {
    // Drawn before the first factor, which is then made a multiple of it; that keeps one / times
    // whole when the step divides.
    const times = dice.pick([2, 3, 4, 5, 10])
    return [
      dice.whole(12, 60) * times,
      dice.whole(13, 49),
      times,
      step ? dice.pick([2, 5, 10]) : 1,
      step === 1 ? '÷' : '×',
    ]
  },
  // Equal multipliers are refused when a second one is in play. With 2 and 2, multiplying by both
  // and by their sum would both give 4, and the slip that adds them would be right.
  fit: (one, other, times, twice, sign) =>
    one !== other && (sign === '×' || one % times === 0) && (twice === 1 || times !== twice),
  // From 60 × 15 = 900 with 3 and 2, the new task is 180 × 30 = 5400; the slips are 900, 2700 (one
  // change missed) and 900 × 5 = 4500. Dividing 60 by 3 gives 20 × 15 = 300, with 2700 as the slip
  // in the wrong direction.
  ask: (one, other, times, twice, sign) => {
    const product = one * other
    // The second multiplier is also drawn at the dividing step, where it has no effect. The sign
    // must therefore be tested along with it, and proves follows the same rule.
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
  // Recomputes both factors from the tuple and multiplies them, without using the known product or
  // the rule that the pupil applies.
  proves: (answer, one, other, times, twice, sign) =>
    Number(answer) === (sign === '×' ? one * times : one / times) * (sign === '×' ? other * twice : other),
})

drawn({
  id: 'm34-same-quotient',
  topic: '用计算器探索规律',
  // The multiplier is 10 at step 0; later steps choose from wider lists. The inner array is
  // selected by step before the dice pick from it.
  figures: (dice, step) => [
    dice.whole([3, 12, 12][step], [9, 39, 39][step]),
    dice.whole(12, 49),
    dice.pick([[10], [2, 4, 5, 10], [3, 5, 10, 20, 100]][step]),
  ],
  // Keeps the quotient, which is the answer, from also appearing in the question as the divisor or
  // serving as the multiplier, which can be 20.
  fit: (divisor, quotient, times) => divisor !== quotient && times !== quotient,
  // 180 ÷ 12 = 15 turns into 720 ÷ 48 with a multiplier of 4. The answer stays 15; the slips scale
  // it once to 60 and twice to 240.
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
  // Multiplies the answer by the enlarged divisor and expects the enlarged dividend, so no
  // division is involved.
  proves: (answer, divisor, quotient, times) => Number(answer) * divisor * times === divisor * quotient * times,
})

drawn({
  id: 'm34-same-price-each',
  topic: '常见的数量关系',
  figures: (dice, step) => [
    dice.whole([3, 6, 12][step], [9, 25, 48][step]),
    dice.whole(2, [5, 8, 9][step]),
    dice.whole([3, 6, 11][step], [9, 12, 25][step]),
  ],
  // Equal counts would make the price given in the question the answer.
  fit: (_, few, many) => few !== many,
  // The unit price is drawn but not told; the text gives the total built from it, which therefore
  // divides evenly. With 6, 4 and 7 the total is 24 and the answer 42; the slips are 6, 24 × 7 =
  // 168 and 24 + 7 − 4 = 27.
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
  // Scales the answer back to the smaller or larger known count: 42 × 4 / 7 has to be the 24 from
  // the question.
  proves: (answer, each, few, many) => (Number(answer) * few) / many === each * few,
})

drawn({
  id: 'm34-journey',
  topic: '常见的数量关系',
  // Who travels, and how many kilometres in an hour.
  figures: (dice, step) => {
    // Traveller and speed range are picked as one entry, so the speed suits who is travelling.
    const [who, slow, fast] = dice.pick([
      ['一名骑行的人', 12, 18],
      ['一辆大客车', 60, 90],
      ['一列火车', 100, 160],
      ['一艘轮船', 25, 40],
    ] as const)
    // The step decides which quantity is asked for. These three labels are the keys of the lookups
    // in ask and proves, so they must be spelled the same in all places.
    return [who as string, dice.whole(slow, fast), dice.whole(2, [4, 7, 9][step]), ['路程', '时间', '速度'][step]]
  },
  few: 90,
  // At 60 km an hour for 3 hours the distance is 180. Asked for distance, the slips are 63 and
  // 120; for time, 10800 and 120; for speed, 540 and 177.
  ask: (who, speed, hours, wanted) => {
    const way = speed * hours
    // All three variants are built on each call and one is taken by its label. The assertion gives
    // the mixed array a tuple type, so the order of the five parts has to match the names on the
    // left.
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
    // The formula text doubles as an accepted form once its spaces are removed, as in 60×3=180.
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
  // Each label has its own check, tying the answer to the two other quantities. An unknown label
  // looks up undefined, which the comparison with true turns into a failure.
  proves: (answer, _, speed, hours, wanted) =>
    ({
      路程: Number(answer) / hours === speed,
      时间: Number(answer) * speed === speed * hours,
      速度: Number(answer) * hours === speed * hours,
    })[wanted] === true,
})

drawn({
  id: 'm34-balance',
  topic: '等量的等量相等',
  // The last number is how many of the large items are exchanged. It is 1 until step 2, and ask
  // then leaves the extra factor out of the formula.
  figures: (dice, step) => [
    dice.whole(2, [4, 6, 9][step]),
    dice.whole(2, [6, 8, 9][step]),
    step === 2 ? dice.whole(2, 5) : 1,
  ],
  // Each condition keeps results apart. If sum and product were equal, as with 2 and 2, the adding
  // slip would be correct; if the last number equalled the first, two of the slips would be the
  // same.
  fit: (one, other, times) => one !== other && one + other !== one * other && times !== one,
  few: 10,
  // With 3, 4 and 2 the answer is 24. The slips are (3 + 4) × 2 = 14, 4 × 2 = 8 for skipping the
  // first exchange, and 3 × 4 = 12 for exchanging a single item.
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
  // Goes back through the exchanges by division; both are exact because the answer is a product of
  // the three numbers.
  proves: (answer, one, other, times) => Number(answer) / other / times === one,
})

drawn({
  id: 'm34-shapes-stand-for',
  topic: '等量的等量相等',
  // The third number says how many circles stand in the first equation, the fourth how many
  // triangles in the second. Two triangles appear at step 2 alone and bring in one more division.
  figures: (dice, step) => [
    dice.whole(3, [9, 25, 40][step]),
    dice.whole(2, [9, 25, 40][step]),
    step ? dice.whole(2, 4) : 2,
    step === 2 ? 2 : 1,
  ],
  // The value of the circle is offered as a slip, so it must not equal the triangle's.
  fit: (round, corner) => round !== corner,
  few: 40,
  // With 5, 3, 3 and 2 the equations are ○ + ○ + ○ = 15 and ○ + △ + △ = 11. The first gives 5, the
  // second leaves 6 for two triangles, so the answer is 3; stopping at 6 is one of the slips.
  ask: (round, corner, count, pairs) => {
    // The first total holds circles alone and is a multiple of their count, so the opening
    // division works out evenly.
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
        all > both && [all - both, '概念混淆', '两个算式里的图形不一样多，不能直接相减。'],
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
  // Puts the answer back into the second equation in place of solving it again.
  proves: (answer, round, corner, _, pairs) => round + Number(answer) * pairs === round + corner * pairs,
})

drawn({
  id: 'm34-written-in-wan',
  topic: '万以上的数',
  // Steps 0 and 1 shorten a long number to 万, step 2 goes the other way and may also use 亿. The
  // direction is passed on as a word, since ask and proves do not receive the step.
  figures: (dice, step) => [
    dice.whole([2, 100, 2][step], [99, 9999, 99][step]),
    step === 2 ? dice.pick(['万', '亿']) : '万',
    step === 2 ? 'back' : 'on',
  ],
  // A count ending in 0 would add zeros of its own: 120 万 is 1200000, with five at the end, and
  // the hint that the unit stands for four would mislead.
  fit: (count) => count % 10 > 0,
  few: 80,
  // 35 万 and 350000 are the two forms. Going to 万 the slips are "350 万" and a bare "35"; going
  // back they are 3500000 and 35000, one zero too many and one too few.
  ask: (count, unit, way) => {
    const zeros = unit === '亿' ? 8 : 4
    // Built as text so that the slips can add or cut a single digit at the end.
    const long = `${count}${'0'.repeat(zeros)}`
    const isBack = way === 'back'
    return {
      content: isBack
        ? [
            `${count} ${unit}，不用“${unit}”字，写成数是多少？`,
            `报纸上说一共生产了 ${count} ${unit}支铅笔。把“${unit}”字去掉，这个数怎样写？`,
          ]
        : [`把 ${long} 改写成用“${unit}”作单位的数。`, `一个县去年种了 ${long} 棵树。用“${unit}”作单位，是多少棵？`],
      answer: isBack ? long : `${count} ${unit}`,
      ways: isBack ? [`是${long}`, `${count}${unit}=${long}`] : [`${long}=${count}${unit}`, `是${count}${unit}`],
      keys: [[isBack ? `${count} ${unit}` : long, `1 ${unit}的后面有 ${zeros} 个 0。`]],
      analysis: isBack
        ? `<p>去掉“${unit}”字，要在 ${count} 后面添上 ${zeros} 个 0，是 <b>${long}</b>。</p>`
        : `<p>去掉末尾的 ${zeros} 个 0，再写上“${unit}”字，是 <b>${count} ${unit}</b>。</p>`,
      slips: isBack
        ? [
            [`${long}0`, '计算错误', `1 ${unit}的后面是 ${zeros} 个 0，多写了一个。`],
            [long.slice(0, -1), '计算错误', `1 ${unit}的后面是 ${zeros} 个 0，少写了一个。`],
          ]
        : [
            [`${count}0 ${unit}`, '计算错误', `要去掉 ${zeros} 个 0，少去了一个。`],
            [String(count), '步骤跳跃', `去掉了 0，别忘了写上“${unit}”字。`],
          ],
      layers: [
        isBack ? `把用“${unit}”作单位的数写完整。` : `把一个大数改写成用“${unit}”作单位的数。`,
        '练习改写大数。',
        '- 改写大数\n- 易错：0 的个数弄错，或者漏写单位',
        '1 万是 10000，1 亿是 100000000。',
        `1. 1 ${unit}的后面有 ${zeros} 个 0。\n2. ${isBack ? `添上 ${zeros} 个 0` : `去掉 ${zeros} 个 0，写上“${unit}”`}。\n3. 是 **${isBack ? long : `${count} ${unit}`}**。`,
        '改写只是换了一种写法，数的大小没有变，所以用等号连接。',
      ],
    }
  },
  // Checks by value for the full number and by unit and count for the short one. In the short form
  // endsWith is what rejects the slip that leaves the unit off.
  proves: (answer, count, unit, way) => {
    const worth = unit === '亿' ? 1e8 : 1e4
    return way === 'back'
      ? Number(answer) / worth === count
      : answer.endsWith(unit) && Number.parseFloat(answer) === count
  },
})

drawn({
  id: 'm34-digits-of-quotient',
  topic: '多位数除法',
  since: ['三年级下', '三年级下', '四年级上'],
  // The dividend has three digits and is larger than any divisor drawn, 101 against at most 98, so
  // the quotient is at least 1 and has one to three digits.
  figures: (dice, step) => [dice.whole(101, 989), dice.whole([2, 2, 11][step], [9, 9, 98][step])],
  fit: (total, divisor) => total > divisor * 10 || divisor > 10,
  // 638 ÷ 7 looks at 6, which is too small, so the quotient starts in the tens: two digits. 638 ÷
  // 42 looks at 63, which is enough, and again gives two digits. The slips are the two remaining
  // names.
  ask: (total, divisor) => {
    // Counts the digits of the whole part, 91 for 638 ÷ 7. The explanation through the leading
    // digits is worded separately and has to agree with this number.
    const digits = String(Math.floor(total / divisor)).length
    // Takes as many leading digits as the divisor has: one for a one-digit divisor, two otherwise.
    // This relies on a three-digit dividend.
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
  // Decides by bounds, without dividing: a two-digit quotient means 7 × 10 ≤ 638 < 7 × 100.
  proves: (answer, total, divisor) => {
    const place = ['一位数', '两位数', '三位数'].indexOf(answer)
    // For a one-digit quotient the factor 0 removes the lower bound. A name outside the list gives
    // place −1, and the upper bound then fails because the dividend exceeds the divisor.
    return total >= divisor * 10 ** place * (place ? 1 : 0) && total < divisor * 10 ** (place + 1)
  },
})

drawn({
  id: 'm34-share-sizes',
  topic: '分数的初步认识',
  // Parts of one whole at first, then several parts of the same size.
  figures: (dice, step) => {
    // Step 1 reuses this denominator for both fractions and varies the numerators. The other steps
    // keep both numerators at 1 and draw a second denominator, so the two fractions have one part
    // in common in all cases.
    const bottom = dice.whole([2, 3, 5][step], [12, 15, 16][step])
    return step === 1
      ? [dice.whole(1, bottom - 1), bottom, dice.whole(1, bottom - 1), bottom]
      : [1, bottom, 1, dice.whole(2, step ? 20 : 12)]
  },
  // Equal fractions are refused, so the option 一样大 is a wrong choice throughout, as the slips and
  // proves assume.
  fit: (top, bottom, otherTop, other) => top / bottom !== otherTop / other,
  few: 60,
  // 1/5 against 1/8 is explained by fewer, larger shares; 3/7 against 5/7 by more shares of the
  // same size. The larger one is the answer, the smaller one the first slip.
  ask: (top, bottom, otherTop, other) => {
    const [one, second] = [`${top}/${bottom}`, `${otherTop}/${other}`]
    const isFirst = top / bottom > otherTop / other
    const [larger, smaller] = isFirst ? [one, second] : [second, one]
    const isSameBottom = bottom === other
    // Covers two cases: equal denominators, or numerators that are both 1. A pair like 2/3 and 3/4
    // would get a false reason here, so figures must not produce one.
    const why = isSameBottom
      ? `每份一样大，${Math.max(top, otherTop)} 份比 ${Math.min(top, otherTop)} 份多`
      : `分的份数越少，每份越大，${Math.min(bottom, other)} 份比 ${Math.max(bottom, other)} 份的每份大`
    return {
      content: [
        `${one} 和 ${second}，哪个大？`,
        `两张一样大的饼，小红吃了其中一张的 ${one}，小军吃了另一张的 ${second}。吃得多的人吃了一张饼的几分之几？`,
      ],
      options: [one, second, '一样大'],
      answer: larger,
      keys: [
        [`${one} 和 ${second}`, isSameBottom ? '分母一样，每份就一样大。' : '都只有 1 份，看哪一份更大。'],
        ['两张一样大的饼', isSameBottom ? '分母一样，每份就一样大。' : '都只有 1 份，看哪一份更大。'],
      ],
      analysis: `<p>${why}，所以 <b>${larger}</b> 大。</p>`,
      slips: [
        [smaller, '概念混淆', `${why}。`],
        ['一样大', '概念混淆', `${isSameBottom ? '取的份数不同' : '每份的大小不同'}，不会一样大。`],
      ],
      layers: [
        '比较两个分数的大小。',
        '练习从分数的意思来比较。',
        '- 比较分数\n- 易错：以为分母大，分数就大',
        '分母相同，分子大的分数大；分子都是 1，分母小的分数大。',
        `1. 先看${isSameBottom ? '分母，它们相同' : '分子，它们都是 1'}。\n2. ${why}。\n3. 选 **${larger}**。`,
        '一张饼，分的人越多，每个人得到的就越少。',
      ],
    }
  },
  // Compares the value of the chosen fraction with the greater of the two. The text for equality
  // is ruled out first, so worthOf is not asked to read it.
  proves: (answer, top, bottom, otherTop, other) =>
    answer !== '一样大' && isSame(worthOf(answer), Math.max(top / bottom, otherTop / other)),
})

drawn({
  id: 'm34-largest-decimal',
  topic: '小数的初步认识',
  figures: (dice, step) => {
    // One base shared by the three numbers of a draw. From step 1 on their whole parts are this
    // base or the next integer, so the tenths often have to decide.
    const near = dice.whole(1, [3, 9, 20][step])
    // Works in tenths: a base of 4 gives values from 40 to 59, that is 4.0 to 5.9. At step 0 the
    // three are drawn independently from 1.1 to 9.9.
    const one = () => (step === 0 ? dice.whole(11, 99) : (near + dice.whole(0, 1)) * 10 + dice.whole(0, 9))
    return [one(), one(), one(), dice.pick(['大', '小'])]
  },
  // The set holds three numbers and one word, so a size of 4 means that the numbers differ. Whole
  // values are refused because 40 tenths would print as 4, without a decimal.
  fit: (...figures) => new Set(figures).size === 4 && figures.slice(0, 3).every((figure) => Number(figure) % 10 > 0),
  // For 47, 52, 49 and 大 the sorted list is 5.2, 4.9, 4.7: the first is the answer, the second the
  // near miss and the last the opposite extreme. With 小 the order is reversed and the same
  // positions hold.
  ask: (one, two, three, word) => {
    // Sorted as numbers before they become text; as strings, 10.2 would come before 9.8.
    const all = [one, two, three]
      .toSorted((a, b) => (word === '大' ? b - a : a - b))
      .map((tenths) => String(tenths / 10))
    // Keeps the drawn order for the question, so the wording does not give away the ranking.
    const told = [one, two, three].map((tenths) => tenths / 10)
    const [answer, second, last] = all
    return {
      content: [
        `${told.join('、')} 三个数中，最${word}的是哪个？`,
        `三种饮料的价钱分别是 ${told.join(' 元、')} 元。最${word === '大' ? '贵' : '便宜'}的是多少元？`,
      ],
      options: all,
      answer,
      keys: [
        [`最${word}的是哪个`, '先比整数部分，一样大再比小数点后面的一位。'],
        ['三种饮料的价钱', '先比整数部分，一样大再比小数点后面的一位。'],
      ],
      analysis: `<p>从${word}到${word === '大' ? '小' : '大'}排好：${all.join('、')}，最${word}的是 <b>${answer}</b>。</p>`,
      slips: [
        [last, '审题错误', `这是最${word === '大' ? '小' : '大'}的。`],
        [second, '计算错误', `${answer} 比它更${word}，先比整数部分，再比十分位。`],
      ],
      layers: [
        `比较三个小数，找出最${word}的。`,
        '练习比较一位小数。',
        '- 比较小数\n- 易错：只看小数点后面的数字',
        '先比整数部分，整数部分相同，再比十分位。',
        `1. 先比整数部分。\n2. 相同就比十分位。\n3. 选 **${answer}**。`,
        '想成几元几角就容易了：元多的就多，元一样多，再看角。',
      ],
    }
  },
  // Tests the answer against all three numbers in tenths. Equality has to be allowed, since the
  // answer is one of them.
  proves: (answer, one, two, three, word) =>
    [one, two, three].every((tenths) =>
      word === '大' ? Number(answer) * 10 >= tenths : Number(answer) * 10 <= tenths,
    ),
})
