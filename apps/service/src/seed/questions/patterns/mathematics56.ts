/*
 * Defines primary mathematics questions on fractions, decimals, estimating, positions, chance,
 * letters in formulas, equations, factors and multiples. For a drawn question `figures` throws
 * numbers for a level, `step`, from 0 to 2; `fit` tells which sets are usable; `ask` turns a set
 * into stems, answer, accepted spellings, hints and typical slips; `proves` tests an answer
 * against the same numbers. These functions share the numbers by position, so their parameter
 * lists must follow the array from `figures`. The one listed question takes its content from a
 * written table instead. Definitions do not depend on one another; they share only the two
 * helpers.
 */
import { fraction, gcd, isSame, lcm, numbersIn, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'

/**
 * Nothing below uses a return value, so the calls count for their effect when the module loads.
 */
const { drawn, listed } = patternsFor('数学', 'primary')

drawn({
  id: 'fraction-sum',
  topic: '分数加减法',
  // One denominator holds the other at first; in the end both share a factor.
  figures: (dice, step) => {
    // Both numerators stay below their denominators, so each part is a proper fraction. `step` is
    // handed on as a fifth figure because `fit` needs the level to judge the pair of denominators.
    const bottom = dice.whole(2, 9)
    const other = step ? dice.whole(2, 12) : bottom * dice.whole(2, 4)
    return [dice.whole(1, bottom - 1), bottom, dice.whole(1, other - 1), other, step]
  },
  // A product of 1 means that both fractions are in lowest terms, and the sum has to stay below
  // one whole. After the first level neither denominator may divide the other: the second wants
  // pairs without a common factor, such as 3 and 4, the third pairs with one, such as 4 and 6. `>`
  // binds before `===`, so the last test compares two booleans.
  fit: (top, bottom, otherTop, other, step) =>
    gcd(top, bottom) * gcd(otherTop, other) === 1 &&
    top / bottom + otherTop / other < 1 &&
    (step === 0 || (bottom % other > 0 && other % bottom > 0 && gcd(bottom, other) > 1 === (step === 2))),
  few: 50,
  ask: (top, bottom, otherTop, other) => {
    const common = lcm(bottom, other)
    // Multiplying before dividing keeps both numerators whole. For 1/6 + 3/10 the common
    // denominator is 30, the numerators are 5 and 9, and 14/30 reduces to 7/15.
    const [one, two] = [(top * common) / bottom, (otherTop * common) / other]
    const sum = fraction(one + two, common)
    // The unreduced sum is accepted as well, and the analysis shows it as an extra stage only
    // where it differs from the reduced one.
    const unreduced = `${one + two}/${common}`
    return {
      content: [
        `计算：${top}/${bottom} + ${otherTop}/${other}`,
        `一条路，第一天修了全长的 ${top}/${bottom}，第二天修了全长的 ${otherTop}/${other}。两天一共修了全长的几分之几？`,
      ],
      answer: sum,
      ways: [unreduced, `${top}/${bottom}+${otherTop}/${other}=${sum}`, sum.replace(/(.+)\/(.+)/, '$2分之$1')],
      keys: [
        [`${top}/${bottom} + ${otherTop}/${other}`, '两个分母不同，每一份不一样大，要先通分。'],
        ['两天一共', '把两天修的合起来，用加法。'],
      ],
      analysis: `<p>${top}/${bottom} + ${otherTop}/${other} = ${one}/${common} + ${two}/${common} = ${unreduced === sum ? '' : `${unreduced} = `}<b>${sum}</b>。</p>`,
      slips: [
        [fraction(top + otherTop, bottom + other), '概念混淆', '不能分子加分子、分母加分母。'],
        [fraction(top + otherTop, common), '步骤跳跃', '通分时分母乘了几，分子也要乘几。'],
      ],
      layers: [
        '求两个异分母分数的和。',
        '练习先通分再相加。',
        '- 异分母分数加法\n- 易错：分母也相加',
        '分母相同，分数单位才相同，才能直接相加。',
        `1. ${bottom} 和 ${other} 的最小公倍数是 ${common}。\n2. 通分得 ${one}/${common} + ${two}/${common}。\n3. 得 **${sum}**。`,
        '通分就是把两个分数都切成一样大的小份，再数一共有几份。',
      ],
    }
  },
  // Takes the second fraction away again and expects the first. `isSame` is used because fractions
  // such as 1/3 have no exact binary value, so `===` could fail on a right answer.
  proves: (answer, top, bottom, otherTop, other) => isSame(worthOf(answer) - otherTop / other, top / bottom),
})

drawn({
  id: 'm56-decimal-units',
  topic: '小数的意义和性质',
  // The count of smallest units is drawn, not the decimal. Its lower bounds 11, 101 and 1001 go
  // with one, two and three places, so the number is above 1 at each level.
  figures: (dice, step) => [dice.whole([11, 101, 1001][step], [249, 999, 9999][step]), step + 1],
  // A last digit of 0 would vanish in print: 120 hundredths read 1.2, which no longer shows two
  // decimal places.
  fit: (count) => count % 10 > 0,
  ask: (count, places) => {
    const unit = 1 / 10 ** places
    // With 235 and two places the unit is 0.01 and the number 2.35. The slips are then 2350 for a
    // unit ten times too small, 23 for leaving out the last digit and 5 for counting only that
    // digit.
    const number = count * unit
    const name = ['十分之一', '百分之一', '千分之一'][places - 1]
    return {
      content: [`${number} 里面有多少个 ${unit}？`, `多少个 ${unit} 合起来是 ${number}？`],
      answer: count,
      ways: [`${count}个`, `有${count}个`],
      keys: [[`个 ${unit}`, `${unit} 就是${name}，看一看小数有几位。`]],
      analysis: `<p>${number} 是${['一', '两', '三'][places - 1]}位小数，计数单位是 ${unit}，所以它里面有 <b>${count}</b> 个 ${unit}。</p>`,
      slips: [
        [count * 10, '概念混淆', `${count * 10} 个 ${unit} 是 ${number * 10}，是原数的 10 倍。`],
        [Math.floor(count / 10), '概念混淆', '最后一位上的数没有算进去。'],
        [count % 10, '审题错误', `这只是最后一位上的个数，前面各位也是由 ${unit} 组成的。`],
      ],
      layers: [
        `求一个小数是由多少个 ${unit} 组成的。`,
        '练习小数的计数单位。',
        '- 小数的意义\n- 易错：只数最后一位',
        '一位小数的计数单位是 0.1，两位小数是 0.01，三位小数是 0.001。',
        `1. ${unit} 是${name}。\n2. 去掉小数点，看成整数 ${count}。\n3. 有 **${count}** 个。`,
        '小数和整数一样，相邻两个单位之间的进率是 10，所以可以换成最小的单位来数。',
      ],
    }
  },
  proves: (answer, count, places) => isSame(Number(answer) / 10 ** places, count / 10 ** places),
})

drawn({
  id: 'm56-multiply-decimals',
  topic: '小数四则运算',
  // Whole figures, and how many digits stand behind the point of each.
  figures: (dice, step) => [
    dice.whole([12, 12, 105][step], [98, 98, 495][step]),
    step === 2 ? 2 : 1,
    dice.whole(step ? 12 : 3, step ? 48 : 9),
    step ? 1 : 0,
  ],
  // The whole product must not end in 0, or the result would show fewer places than the rule
  // promises: 12 × 5 = 60 would turn 1.2 × 5 into a plain 6.
  fit: (one, _, other) => (one * other) % 10 > 0,
  ask: (one, places, other, otherPlaces) => {
    const [left, right] = [one / 10 ** places, other / 10 ** otherPlaces]
    const all = places + otherPlaces
    // Multiplies the whole numbers and sets the point once, at the end. Multiplying the decimals
    // directly can leave binary residue, as 1.1 × 1.1 does. For 1.25 × 1.3 this is 125 × 13 = 1625
    // with three places, so 1.625.
    const product = (one * other) / 10 ** all
    return {
      content: [
        `计算：${left} × ${right}`,
        `一种钢管每米重 ${left} 千克。${right} 米这样的钢管重多少千克？`,
        `一台空调每小时用电 ${left} 千瓦时。开 ${right} 小时，用电多少千瓦时？`,
      ],
      answer: product,
      ways: [`${left}×${right}=${product}`, `${right}×${left}=${product}`],
      keys: [
        [`${left} × ${right}`, `两个因数一共有 ${all} 位小数。`],
        [`每米重 ${left} 千克`, '每米的质量乘米数，就是总质量。'],
        [`每小时用电 ${left} 千瓦时`, '每小时的用电量乘小时数，就是一共的用电量。'],
      ],
      analysis: `<p>先算 ${one} × ${other} = ${one * other}。因数一共有 ${all} 位小数，从右边起数出 ${all} 位，点上小数点，得 <b>${product}</b>。</p>`,
      slips: [
        [product * 10, '计算错误', `因数一共有 ${all} 位小数，积也要数出 ${all} 位。`],
        [product / 10, '计算错误', '小数点多向左移了一位，估一估就会发现积太小。'],
        [left + right, '概念混淆', '这里要用乘法，不是加法。'],
      ],
      layers: [
        '求两个数的积，因数里有小数。',
        '练习小数乘法。',
        '- 小数乘法\n- 易错：积的小数点点错',
        '先按整数乘，再看因数一共有几位小数，就从积的右边起数出几位。',
        `1. ${one} × ${other} = ${one * other}。\n2. 因数一共有 ${all} 位小数。\n3. 得 **${product}**。`,
        '把因数看成整数，积就跟着扩大了；最后缩小同样的倍数，才是原来的积。',
      ],
    }
  },
  // Divides the answer by one factor and expects the other, within the tolerance a decimal
  // division needs.
  proves: (answer, one, places, other, otherPlaces) =>
    isSame(Number(answer) / (one / 10 ** places), other / 10 ** otherPlaces),
})

drawn({
  id: 'm56-divide-by-decimal',
  topic: '小数四则运算',
  // Draws the divisor as a whole number, its decimal places and the quotient. Starting from the
  // quotient makes the division come out even, as the stems promise.
  figures: (dice, step) => [
    dice.whole([2, 12, 12][step], [9, 38, 95][step]),
    step === 2 ? 2 : 1,
    dice.whole(step ? 11 : 6, step ? 48 : 39),
  ],
  // A divisor ending in 0 would lose a decimal place in print, and with it the step this question
  // is about.
  fit: (divisor, _, quotient) => divisor % 10 > 0 && quotient % 10 > 0,
  ask: (divisor, places, quotient) => {
    const shift = 10 ** places
    // With 24, one place and 15, the total is 360 / 10 = 36 and the part 2.4. Moving the point in
    // the divisor alone gives 36 ÷ 24 = 1.5, the slip `quotient / shift`.
    const [total, part] = [(divisor * quotient) / shift, divisor / shift]
    // The slip `quotient / 10` is offered only for two places. With one place `shift` is 10, and
    // it would repeat the slip `quotient / shift`.
    return {
      content: [
        `计算：${total} ÷ ${part}`,
        `一根彩带长 ${total} 米，每 ${part} 米剪成一段，正好剪完。一共剪成多少段？`,
        `把 ${total} 千克茶叶装成小袋，每袋 ${part} 千克，正好装完。一共装了多少袋？`,
      ],
      answer: quotient,
      ways: [`${total}÷${part}=${quotient}`, `一共${quotient}`],
      keys: [
        [`${total} ÷ ${part}`, '先把除数变成整数。'],
        [`每 ${part} 米剪成一段`, `求 ${total} 里面有几个 ${part}，用除法。`],
        [`每袋 ${part} 千克`, `求 ${total} 里面有几个 ${part}，用除法。`],
      ],
      analysis: `<p>被除数和除数都乘 ${shift}：${total} ÷ ${part} = ${divisor * quotient} ÷ ${divisor} = <b>${quotient}</b>。</p>`,
      slips: [
        places > 1 && [quotient / 10, '计算错误', '除数的小数点移动几位，被除数也要向右移动同样多位。'],
        [quotient * 10, '计算错误', `验算一下：${quotient * 10} × ${part} = ${total * 10}，比被除数大多了。`],
        [quotient / shift, '步骤跳跃', '只把除数变成了整数，被除数没有跟着变。'],
      ],
      layers: [
        `求 ${total} 里面有几个 ${part}。`,
        '练习除数是小数的除法。',
        '- 除数是小数的除法\n- 易错：只移动除数的小数点',
        '被除数和除数同时乘一个不为 0 的数，商不变。',
        `1. 除数 ${part} 乘 ${shift}，变成 ${divisor}。\n2. 被除数也乘 ${shift}，变成 ${divisor * quotient}。\n3. 相除得 **${quotient}**。`,
        '就像把米都换成更小的单位再分：长度没有变，段数也就不变。',
      ],
    }
  },
  // Multiplies back: the answer times the divisor must give the total, both sides written with the
  // same shift.
  proves: (answer, divisor, places, quotient) =>
    isSame((Number(answer) * divisor) / 10 ** places, (divisor * quotient) / 10 ** places),
})

drawn({
  id: 'm56-whole-containers',
  topic: '小数四则运算',
  // Tenths that one takes, how much there is, and whether what is left over needs one more.
  figures: (dice, step) => [
    dice.whole([12, 15, 21][step], [25, 35, 48][step]),
    dice.whole([8, 20, 40][step], [30, 60, 99][step]),
    dice.pick(['装', '做']),
  ],
  // `part` counts tenths and must not be a whole number. The remainder has to be above 0; without
  // it rounding up and rounding down would agree and there would be nothing to decide.
  fit: (part, total) => part % 10 > 0 && (total * 10) % part > 0,
  ask: (part, total, kind) => {
    // Both amounts are in tenths here, which keeps the operands whole. For 2.5 and 33, 330 / 25 =
    // 13.2, so `less` is 13 and `more` 14: containers need 14, but the cloth makes only 13.
    const [less, more] = [Math.floor((total * 10) / part), Math.ceil((total * 10) / part)]
    const isPacked = kind === '装'
    const right = isPacked ? more : less
    // Rounded to one place for the slip that leaves the quotient as it is. A quotient such as 300
    // / 23 = 13.04… becomes 13 and meets `less`; the condition on that slip then drops it.
    const exact = Number(((total * 10) / part).toFixed(1))
    return {
      content: isPacked
        ? [
            `一个油壶最多能装 ${part / 10} 千克油。要把 ${total} 千克油全部装进这样的油壶，至少需要几个？`,
            `一辆小推车每次最多运 ${part / 10} 吨沙子。要运完 ${total} 吨沙子，至少要运几次？`,
          ]
        : [
            `做一套校服要用布 ${part / 10} 米。${total} 米布最多能做几套这样的校服？`,
            `包一个礼盒要用 ${part / 10} 米彩带。${total} 米彩带最多能包几个这样的礼盒？`,
          ],
      answer: right,
      ways: [`是${right}`, `答：${right}`],
      keys: isPacked
        ? [
            ['全部装进', '剩下的不够装满一壶，也要再用一个油壶。'],
            ['运完', '剩下的不够一车，也要再运一次。'],
          ]
        : [
            [`${total} 米布最多`, '剩下的布不够做一套，只能去掉。'],
            [`${total} 米彩带最多`, '剩下的彩带不够包一个，只能去掉。'],
          ],
      analysis: `<p>${total} ÷ ${part / 10} 的商在 ${less} 和 ${more} 之间。${isPacked ? '剩下的虽然不满，也要算一个整的' : '剩下的不够再做一个'}，所以是 <b>${right}</b>。</p>`,
      slips: [
        [
          isPacked ? less : more,
          '审题错误',
          isPacked ? '这样还会剩下一些，剩下的也要算一个整的。' : '材料不够，最后一个做不成。',
        ],
        exact !== less && exact !== more && [exact, '审题错误', '这里的个数只能是整数，想一想剩下的该怎么办。'],
      ],
      layers: [
        isPacked ? '求要把东西都带走，至少需要多少。' : '求这些材料最多能做多少。',
        '练习按实际情况取商的近似数。',
        '- 进一法和去尾法\n- 易错：只会四舍五入',
        '剩下的也要带走，就进一；剩下的不够用，就去尾。',
        `1. 用 ${total} 除以 ${part / 10}，商的整数部分是 ${less}，还有剩余。\n2. 想一想剩下的${isPacked ? '要不要留下' : '够不够再做一个'}。\n3. 得 **${right}**。`,
        '算式给出的是商，生活里要的是整个的东西，所以最后要回到题目里想一想。',
      ],
    }
  },
  proves: (answer, part, total, kind) => {
    const one = Number(answer)
    if (!Number.isInteger(one)) return false
    const isEnough = (count: number) => count * part >= total * 10
    // Tests the neighbour too. Containers must hold everything while one fewer does not; for
    // things made, the answer must still leave some material while one more would use up all of it
    // or go beyond.
    return kind === '装' ? isEnough(one) && !isEnough(one - 1) : !isEnough(one) && isEnough(one + 1)
  },
})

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
    // Goes back from 角 to whole yuan above each price. Since no price here is a multiple of 10,
    // rounding down is exactly one yuan less for each, which is why `low` is `high - 3`.
    const ups = prices.map((price) => Math.ceil(price / 10))
    const high = ups.reduce((sum, price) => sum + price)
    const low = high - 3
    const isEnough = spare > 0
    // `spare` is a signed distance from the estimate that settles the matter. Prices 11.8, 19.9
    // and 29.7 give `high` 62 and `low` 59; a `spare` of 5 makes 67 yuan, surely enough, and −5
    // makes 54, surely too little.
    const money = (isEnough ? high : low) + spare
    const [whole, estimate, way] = isEnough ? ['够', high, '大'] : ['不够', low, '小']
    const [a, b, c] = prices.map((price) => price / 10)
    // Options, answer and slips all come from this one function, so their texts match to the
    // letter. `proves` reads the same wording, so its search for 一共 and the opening word depend on
    // it.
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
    // Rebuilds the money as in `ask`: a negative `spare` counts from the low estimate, 3 yuan
    // under the high one.
    const money = high + spare - (spare > 0 ? 0 : 3)
    // If the wording has no such number the result is NaN, the comparisons below are false and the
    // answer fails.
    const estimate = Number(/一共 (\d+)/.exec(answer)?.[1])
    // 不够 contains 够 as well, so only the start of the text tells them apart. With an exact sum of
    // 61.4 and 67 yuan, the estimate 62 lies between them and proves the claim; 59 lies below the
    // sum and proves nothing.
    return answer.startsWith('够') ? exact <= estimate && estimate <= money : money < estimate && estimate <= exact
  },
})

drawn({
  id: 'm56-moved-pair',
  topic: '用数对表示位置',
  // On the first level the last figure is 0, so the point moves only sideways; `ask` then leaves
  // the second move out of the text.
  figures: (dice, step) => [
    dice.whole(3, 9),
    dice.whole(3, 9),
    dice.pick(['右', '左']),
    dice.whole(1, step ? 5 : 3),
    dice.pick(['上', '下']),
    step ? dice.whole(1, step === 2 ? 6 : 4) : 0,
  ],
  // Moves to the left and down must end at 1 or higher. Different column and row keep a swapped
  // pair from naming the same starting point. Unequal shifts matter for the slip that exchanges
  // them: from (3, 5), two to the right and two up would give (5, 7) either way.
  fit: (column, row, side, across, way, up) =>
    column !== row && (side === '右' || column > across) && (way === '上' || row > up) && across !== up,
  ask: (column, row, side, across, way, up) => {
    // From (4, 6), three to the left and two up give (1, 8). The slips turn this into (8, 1), and
    // into (6, 3) when each shift is applied to the wrong number.
    const [newColumn, newRow] = [column + (side === '右' ? across : -across), row + (way === '上' ? up : -up)]
    const pair = `(${newColumn}, ${newRow})`
    // The same text serves both stems and the key, so the phrase in the key is found in either
    // stem.
    const moves = `向${side}平移 ${across} 格${up ? `，再向${way}平移 ${up} 格` : ''}`
    return {
      content: [
        `方格纸上，点 A 的位置用数对表示是 (${column}, ${row})。把它${moves}，得到点 B。用数对表示点 B 的位置。`,
        `棋盘上一枚棋子在 (${column}, ${row}) 处，第一个数表示列，第二个数表示行，列从左往右数，行从下往上数。把棋子${moves}，它到了哪里？用数对表示。`,
      ],
      answer: pair,
      ways: [`(${newColumn},${newRow})`, `（${newColumn}，${newRow}）`],
      keys: [[moves, '左右平移，列数变；上下平移，行数变。']],
      analysis: `<p>向${side}平移 ${across} 格，列数由 ${column} 变成 ${newColumn}；${up ? `向${way}平移 ${up} 格，行数由 ${row} 变成 ${newRow}` : `行数还是 ${row}`}。所以是 <b>${pair}</b>。</p>`,
      slips: [
        [`(${newRow}, ${newColumn})`, '概念混淆', '数对里先写列，再写行。'],
        [
          `(${column + (way === '上' ? up : -up)}, ${row + (side === '右' ? across : -across)})`,
          '概念混淆',
          '左右平移改变的是列数，不是行数。',
        ],
      ],
      layers: [
        '求一个点平移以后的数对。',
        '练习数对随位置变化的规律。',
        '- 数对先列后行\n- 易错：左右平移时改了行数',
        '向右列数增加，向左列数减少；向上行数增加，向下行数减少。',
        `1. 列数：${column} 变成 ${newColumn}。\n2. 行数：${up ? `${row} 变成 ${newRow}` : `还是 ${row}`}。\n3. 写成 **${pair}**。`,
        '左右移动时还在同一行，上下移动时还在同一列，所以每次只有一个数变。',
      ],
    }
  },
  proves: (answer, column, row, side, across, way, up) => {
    const [left, height] = numbersIn(answer)
    // Measures the way from the start to the answer. The sign turns a move in the named direction
    // into a positive number, so the right distance in the wrong direction fails.
    return (left - column) * (side === '右' ? 1 : -1) === across && (height - row) * (way === '上' ? 1 : -1) === up
  },
})

drawn({
  id: 'm56-likeliest-ball',
  topic: '可能性的大小',
  figures: (dice, step) => [
    dice.whole(1, [6, 12, 20][step]),
    dice.whole(1, [6, 12, 20][step]),
    dice.whole(1, [6, 12, 20][step]),
    dice.pick(['最大', '最小']),
  ],
  // Three different counts leave one clear largest and one clear smallest, and no tie for the
  // answer.
  fit: (red, yellow, blue) => new Set([red, yellow, blue]).size === 3,
  ask: (red, yellow, blue, most) => {
    const balls: [string, number][] = [
      ['红球', red],
      ['黄球', yellow],
      ['蓝球', blue],
    ]
    // `toSorted` returns a new array and leaves `balls` alone. The options are taken from `balls`;
    // sorting in place would put the right answer first every time. With 3 red, 7 yellow and 5
    // blue, 最大 gives yellow, blue, red.
    const [first, second, third] = balls.toSorted(([, one], [, other]) => (most === '最大' ? other - one : one - other))
    const amount = most === '最大' ? '最多' : '最少'
    return {
      content: [
        `盒子里有 ${red} 个红球、${yellow} 个黄球和 ${blue} 个蓝球，它们只有颜色不同。任意摸出一个，摸到哪种球的可能性${most}？`,
        `布袋里装着 ${blue} 个蓝球、${red} 个红球和 ${yellow} 个黄球，大小和材料都一样。不看袋子摸一个，摸到哪种球的可能性${most}？`,
      ],
      options: balls.map(([name]) => name),
      answer: first[0],
      keys: [[`可能性${most}`, `看哪种球的个数${amount}。`]],
      analysis: `<p>每个球被摸到的机会一样。${first[0]}有 ${first[1]} 个，${amount}，所以摸到<b>${first[0]}</b>的可能性${most}。</p>`,
      slips: [
        [second[0], '审题错误', `${second[0]}有 ${second[1]} 个，不是${amount}的。`],
        [third[0], '审题错误', `问的是可能性${most}，${third[0]}的可能性正好${most === '最大' ? '最小' : '最大'}。`],
      ],
      layers: [
        `判断摸到哪种球的可能性${most}。`,
        '练习比较可能性的大小。',
        '- 可能性与个数\n- 易错：把最大和最小看反',
        '哪种球个数多，摸到它的可能性就大；个数少，可能性就小。',
        `1. 比较三种球的个数。\n2. ${first[0]}${amount}。\n3. 选 **${first[0]}**。`,
        '可能性大不等于一定摸到：个数少的球也可能被摸出来。',
      ],
    }
  },
  proves: (answer, red, yellow, blue, most) => {
    // An answer that names none of the three colours gives undefined, which equals no count, so it
    // fails.
    const own = { 红球: red, 黄球: yellow, 蓝球: blue }[answer]
    return own === (most === '最大' ? Math.max : Math.min)(red, yellow, blue)
  },
})

// Three cells to a line: the event, the verdict and the reason. The verdict must be one of 一定, 可能
// and 不可能, as `ask` looks it up by that word.
listed({
  id: 'm56-certain-or-not',
  topic: '简单的随机现象',
  rows: `
    明天太阳从东方升起。 | 一定 | 地球每天都自西向东转，太阳总是从东方升起。
    掷一枚骰子，掷出 7 点。 | 不可能 | 骰子的六个面上只有 1 到 6 点。
    抛一枚硬币，正面朝上。 | 可能 | 硬币落地时，正面和反面都会出现。
    盒子里全是红球，从里面摸出一个红球。 | 一定 | 盒子里没有别的颜色，摸哪个都是红球。
    盒子里全是红球，从里面摸出一个白球。 | 不可能 | 盒子里没有白球，怎么摸也摸不到。
    走到路口，正好遇上红灯。 | 可能 | 信号灯会变化，到路口时不一定是哪种颜色。
    掷一枚骰子，掷出的点数比 7 小。 | 一定 | 骰子上最大的点数是 6，每个点数都比 7 小。
    今天是 2 月 28 日，明天是 2 月 29 日。 | 可能 | 闰年有 2 月 29 日，平年没有；题目没说是哪一年。
    小明今年 11 岁，明年 10 岁。 | 不可能 | 年龄一年一年地增加，不会变小。
    连续抛两次硬币，两次都是反面朝上。 | 可能 | 每次都会出现正面或反面，两次都是反面也会发生。
    在 367 个人里，有两个人的生日是同一天。 | 一定 | 一年最多有 366 天，367 个人不会每人占不同的一天。
    掷两枚骰子，点数的和是 1。 | 不可能 | 每枚骰子至少是 1 点，和至少是 2。
    前 5 次抛硬币都是正面朝上，第 6 次是反面朝上。 | 可能 | 硬币不记得前几次的结果，第 6 次两种结果都会出现。
    任意写两个偶数，它们的和是偶数。 | 一定 | 偶数都是 2 的倍数，加起来还是 2 的倍数。
    任意写两个奇数，它们的和是奇数。 | 不可能 | 两个奇数各多出的 1 凑成 2，和总是偶数。
  `,
  // Each slip is left out when it is the verdict itself, so two of the three remain. The reason is
  // set into the analysis, the slips and the steps, so it has to be a full sentence with its own
  // full stop.
  ask: (event, word, reason) => ({
    content: `“${event}”这件事会不会发生？`,
    options: ['一定会', '可能会，也可能不会', '不可能'],
    answer: { 一定: '一定会', 可能: '可能会，也可能不会', 不可能: '不可能' }[word]!,
    keys: [[event, '想一想：会不会出现别的结果？']],
    analysis: `<p>${reason}所以选：<b>${{ 一定: '一定会', 可能: '可能会，也可能不会', 不可能: '不可能' }[word]}</b>。</p>`,
    slips: [
      word !== '一定' && ['一定会', '概念混淆', `“一定会”表示没有别的结果。${reason}`],
      word !== '可能' && ['可能会，也可能不会', '概念混淆', `这件事的结果是确定的。${reason}`],
      word !== '不可能' && ['不可能', '概念混淆', `“不可能”表示怎样都不会发生。${reason}`],
    ],
    layers: [
      '判断一件事是确定的还是不确定的。',
      '练习分辨“一定”“可能”和“不可能”。',
      '- 确定和不确定的事\n- 易错：把常见的事当成一定的事',
      '只有一种结果的事是确定的；有几种结果的事是不确定的。',
      `1. 想一想会出现哪些结果。\n2. ${reason}\n3. 再选合适的说法。`,
      '不确定的事也有规律，只是每一次的结果不能提前知道。',
    ],
  }),
})

drawn({
  id: 'm56-letter-total',
  topic: '用字母表示数量关系',
  // Subtraction comes only on the last level. The flag is a number, 1 or 0, like the other
  // figures, and is read as true or false.
  figures: (dice, step) => [dice.whole(2, [6, 12, 24][step]), dice.whole(2, [9, 30, 60][step]), step === 2 ? 1 : 0],
  fit: (count, more) => count !== more,
  few: 30,
  ask: (count, other, isLess) => {
    // With 3 and 8 this is 3x + 8. The minus here is the printed sign −, while `ways` also takes
    // the hyphen from a keyboard. The slips are x + 8, 3(x + 8) and, for sums only, 11x.
    const term = `${count}x ${isLess ? '−' : '+'} ${other}`
    return {
      content: isLess
        ? [
            `一箱苹果重 x 千克，食堂买来 ${count} 箱，吃了 ${other} 千克。用含有 x 的式子表示还剩多少千克。`,
            `电影票每张 x 元，买 ${count} 张一共可以少付 ${other} 元。用含有 x 的式子表示实际付多少元。`,
          ]
        : [
            `每本练习本 x 元，小雨买了 ${count} 本，又买了一个 ${other} 元的文具盒。用含有 x 的式子表示一共要付多少元。`,
            `一个书架有 ${count} 层，每层放 x 本书，书架顶上还放着 ${other} 本。用含有 x 的式子表示一共有多少本书。`,
          ],
      answer: term,
      ways: [
        `${count}×x${isLess ? '−' : '+'}${other}`,
        isLess ? `${count}x-${other}` : `${other}+${count}x`,
        `x×${count}${isLess ? '-' : '+'}${other}`,
      ],
      keys: isLess
        ? [
            [`吃了 ${other} 千克`, '从买来的总数里减去。'],
            [`少付 ${other} 元`, '从票价的总数里减去，一共只减一次。'],
          ]
        : [
            [`又买了一个 ${other} 元的文具盒`, '再加上文具盒的价钱。'],
            [`还放着 ${other} 本`, '再加上顶上的书。'],
          ],
      analysis: `<p>${count} 个 x 写成 ${count}x，再${isLess ? '减去' : '加上'} ${other}，得 <b>${term}</b>。</p>`,
      slips: [
        [`x ${isLess ? '−' : '+'} ${other}`, '审题错误', `一共有 ${count} 个 x，不是 1 个。`],
        [
          `${count}(x ${isLess ? '−' : '+'} ${other})`,
          '审题错误',
          `${other} 只${isLess ? '减' : '加'}一次，不是每个都要。`,
        ],
        !isLess && [`${count + other}x`, '概念混淆', `${count}x 和 ${other} 不是同一种量，不能合成一个数乘 x。`],
      ],
      layers: [
        '用含有字母的式子表示一个数量。',
        '练习用字母表示数量关系。',
        '- 用字母表示数\n- 易错：把不同的量合在一起',
        '先说出数量关系，再把不知道的数写成字母；数和字母相乘，乘号可以省略，数写在前面。',
        `1. ${count} 个 x 是 ${count}x。\n2. 再${isLess ? '减去' : '加上'} ${other}。\n3. 得 **${term}**。`,
        '不管 x 是几，数量之间的关系都一样，所以一个式子就能说清所有的情况。',
      ],
    }
  },
  // Sets two values for x and undoes the last step, which must leave `count * x`. One value could
  // agree by chance; two settle it for expressions of the first degree.
  proves: (answer, count, other, isLess) =>
    [50, 73].every((x) => worthOf(answer, { x }) + (isLess ? other : -other) === count * x),
})

drawn({
  id: 'm56-sticks',
  topic: '用字母表示数量关系',
  figures: (dice, step) => [dice.whole(3, 6), dice.whole([4, 12, 40][step], [12, 40, 200][step])],
  few: 36,
  ask: (sides, count) => {
    // The index starts from three sides, so the list and the range 3 to 6 in `figures` have to
    // change together.
    const shape = ['三角形', '正方形', '五边形', '六边形'][sides - 3]
    // One stick opens the row and each shape adds all its sides but one. Ten squares need 3 × 10 +
    // 1 = 31. The slips give 40 without sharing, 30 without the opening stick and 34 with the
    // first square counted twice.
    const total = (sides - 1) * count + 1
    return {
      content: [
        `用小棒摆一排${shape}，相邻的两个共用一根小棒。摆 1 个要 ${sides} 根，摆 2 个要 ${2 * sides - 1} 根。照这样摆 ${count} 个，要多少根小棒？`,
        `小棒摆的${shape}手拉手排成一排，每两个相邻的${shape}都合用一条边。第一个用 ${sides} 根小棒，以后每多摆一个要加 ${sides - 1} 根。摆 ${count} 个一共要用多少根？`,
      ],
      answer: total,
      ways: [`${total}根`, `${sides - 1}×${count}+1=${total}`],
      keys: [
        ['共用一根小棒', `从第二个起，每个只多用 ${sides - 1} 根。`],
        ['都合用一条边', `从第二个起，每个只多用 ${sides - 1} 根。`],
      ],
      analysis: `<p>摆 n 个要 ${sides - 1}n + 1 根。n = ${count} 时，${sides - 1} × ${count} + 1 = <b>${total}</b>（根）。</p>`,
      slips: [
        [sides * count, '审题错误', '相邻的两个共用一根，不能每个都算完整的。'],
        [(sides - 1) * count, '步骤跳跃', '最开头的那一根漏掉了。'],
        [(sides - 1) * count + sides, '概念混淆', `第一个已经用了 ${sides} 根，后面只多了 ${count - 1} 个。`],
      ],
      layers: [
        '找出小棒根数的规律，再求摆很多个时的根数。',
        '练习用字母概括规律。',
        '- 图形的规律\n- 易错：没有去掉共用的小棒',
        `先摆 1 根，以后每摆一个${shape}都加 ${sides - 1} 根。`,
        `1. 摆 n 个要 ${sides - 1}n + 1 根。\n2. 把 n = ${count} 代入。\n3. 得 **${total}** 根。`,
        '有了含字母的式子，就不用一个一个地摆下去了。',
      ],
    }
  },
  // Sets them up one after another.
  proves: (answer, sides, count) => {
    // The first shape is laid in full, so the loop starts with the second: three squares take 4 +
    // 3 + 3 = 10.
    let sticks = sides
    for (let shape = 2; shape <= count; shape++) sticks += sides - 1
    return Number(answer) === sticks
  },
})

drawn({
  id: 'm56-one-step-equation',
  topic: '等式的性质',
  // Tenths in the end.
  figures: (dice, step) => [
    dice.whole([6, 21, 12][step], [40, 99, 98][step]),
    dice.whole([2, 11, 3][step], [9, 48, 9][step]),
    dice.pick(['+', '−', '×']),
    step === 2 ? 10 : 1,
  ],
  // On the last level x is in tenths and must not come out whole. Multiplying is kept to one-digit
  // factors. As x exceeds the other number, `x − other` stays above zero; note that the test uses
  // x itself, after dividing by `parts`.
  fit: (x, other, sign, parts) => (parts === 1 || x % 10 > 0) && (sign !== '×' || other < 10) && x / parts > other,
  few: 90,
  ask: (tenths, other, sign, parts) => {
    const x = tenths / parts
    // Computes the three results and picks one by the sign. The keys use the printed −, the same
    // character as in `figures`; a plain hyphen would find nothing in these tables.
    const result = { '+': x + other, '−': x - other, '×': x * other }[sign]!
    const left = sign === '×' ? `${other}x` : `x ${sign} ${other}`
    // The step that undoes the sign, as a word for the hints and as a sign for the analysis.
    const [word, back] = { '+': ['减去', '−'], '−': ['加上', '+'], '×': ['除以', '÷'] }[sign]!
    // Repeats the operation instead of undoing it: x + 7 = 31 leads to 38 where 24 is right.
    const wrong = { '+': result + other, '−': result - other, '×': result * other }[sign]!
    return {
      content: [`解方程：${left} = ${result}`, `x 是多少时，${left} 等于 ${result}？`],
      answer: `x = ${x}`,
      ways: [`x=${x}`, x],
      keys: [[left, `要让左边只剩 x，两边就同时${word} ${other}。`]],
      analysis: `<p>两边同时${word} ${other}：x = ${result} ${back} ${other}，<b>x = ${x}</b>。</p>`,
      slips: [
        [`x = ${wrong}`, '概念混淆', `把 ${wrong} 代回去，左边不等于 ${result}。`],
        [`x = ${result}`, '步骤跳跃', `左边${word}了 ${other}，右边也要${word} ${other}。`],
      ],
      layers: [
        '求方程里的未知数。',
        '练习用等式的性质解方程。',
        '- 等式的性质\n- 易错：只有一边变了',
        '等式两边同时加上、减去、乘或者除以同一个数（除数不为 0），两边仍然相等。',
        `1. 两边同时${word} ${other}。\n2. 得 **x = ${x}**。\n3. 代回去检验，左边等于右边。`,
        '方程像平衡的天平，两边做同样的变化，天平才会继续平衡。',
      ],
    }
  },
  proves: (answer, tenths, other, sign, parts) => {
    const value = worthOf(answer)
    // Puts the answer into the left side and compares with the same side for the true x, so the
    // check does not solve the equation again.
    return isSame(worthOf(`${value}${sign}${other}`), worthOf(`${tenths / parts}${sign}${other}`))
  },
})

drawn({
  id: 'm56-two-step-equation',
  topic: '等式的性质',
  // The sign is + on the first level. Later `chance` gets 0.5 and then 1, so subtraction becomes
  // more likely with the level.
  figures: (dice, step) => [
    dice.whole(2, [5, 9, 12][step]),
    dice.whole(3, [12, 20, 30][step]),
    dice.whole(2, [20, 40, 60][step]),
    step && dice.chance(step / 2) ? -1 : 1,
  ],
  // Keeps the right side positive. The added number is not a multiple of `times`, so it cannot be
  // divided evenly by it; this favours removing it first.
  fit: (times, x, more, sign) => times * x + sign * more > 0 && more % times > 0 && x !== more,
  ask: (times, x, more, sign) => {
    // With 3, 8, 10 and a plus the equation is 3x + 10 = 34. The slips are 44/3 for adding 10
    // again, 24 for stopping at 3x and 72 for multiplying by 3 once more.
    const result = times * x + sign * more
    const left = `${times}x ${sign > 0 ? '+' : '−'} ${more}`
    const [word, wrongWord] = sign > 0 ? ['减去', '加上'] : ['加上', '减去']
    return {
      content: [
        `解方程：${left} = ${result}`,
        sign > 0
          ? `小林买了 ${times} 支同样的钢笔和一个 ${more} 元的笔袋，一共付了 ${result} 元。每支钢笔多少元？`
          : `一个数的 ${times} 倍减去 ${more}，正好是 ${result}。这个数是多少？`,
      ],
      answer: x,
      ways: [`x=${x}`, `x = ${x}`],
      keys: [
        [left, `把 ${times}x 看成一个整体，先求它。`],
        [sign > 0 ? '一共付了' : `${times} 倍减去 ${more}`, `设要求的数是 x，列出方程 ${left} = ${result}。`],
      ],
      analysis: `<p>${left} = ${result}。两边同时${word} ${more}，得 ${times}x = ${times * x}；再同时除以 ${times}，得 x = <b>${x}</b>。</p>`,
      slips: [
        [fraction(result + sign * more, times), '概念混淆', `两边要同时${word} ${more}，不是${wrongWord}。`],
        [times * x, '步骤跳跃', `这是 ${times}x 的值，还要除以 ${times}。`],
        [times * x * times, '概念混淆', `要求一个 x，是除以 ${times}，不是乘 ${times}。`],
      ],
      layers: [
        `已知 ${left} = ${result}，求 x。`,
        '练习解两步的方程。',
        `- 两步方程\n- 易错：求出 ${times}x 就停下`,
        '先把带 x 的一项看成整体，求出它，再求 x。',
        `1. 两边同时${word} ${more}，${times}x = ${times * x}。\n2. 两边同时除以 ${times}。\n3. x = **${x}**。`,
        '解方程就像拆包裹：最后包上的一层最先拆掉。',
      ],
    }
  },
  proves: (answer, times, x, more, sign) => times * worthOf(answer) + sign * more === times * x + sign * more,
})

drawn({
  id: 'm56-largest-square',
  topic: '倍数与因数',
  // The side of the square, and how many fit along both edges.
  figures: (dice, step) => [
    dice.whole([2, 4, 6][step], [9, 12, 24][step]),
    dice.whole(2, [7, 9, 11][step]),
    dice.whole(2, [7, 9, 11][step]),
  ],
  // As `one` and `other` share no factor, `side` is the greatest common divisor of both lengths
  // and not just some common one. `one` above `other` makes the first length the longer.
  fit: (side, one, other) => one > other && gcd(one, other) === 1 && side * one < 150,
  few: 60,
  ask: (side, one, other) => {
    // With 6, 5 and 3 the sheet is 30 by 18 and the answer 6.
    const [long, wide] = [side * one, side * other]
    // Half the side is a slip only for even sides above 2, since for 2 it would repeat the slip 1.
    // `side * one * other` is the least common multiple, 90 for 30 and 18.
    return {
      content: [
        `一张长方形纸长 ${long} 厘米，宽 ${wide} 厘米。把它剪成同样大小的正方形，没有剩余，正方形的边长最大是多少厘米？`,
        `两根绳子分别长 ${long} 分米和 ${wide} 分米。把它们剪成同样长的小段，每段是整分米数，都没有剩余，每段最长是多少分米？`,
        `${long} 和 ${wide} 的最大公因数是多少？`,
      ],
      answer: side,
      ways: [`是${side}`, `就是${side}`],
      keys: [
        ['边长最大', `边长要同时是 ${long} 和 ${wide} 的因数，而且是最大的一个。`],
        ['每段最长', `每段的长要同时是 ${long} 和 ${wide} 的因数，而且是最大的一个。`],
        ['最大公因数', '两个数都能被它整除，而且没有更大的这样的数。'],
      ],
      analysis: `<p>${long} = ${side} × ${one}，${wide} = ${side} × ${other}，${one} 和 ${other} 没有 1 以外的公因数。所以最大公因数是 <b>${side}</b>。</p>`,
      slips: [
        [1, '审题错误', '1 是公因数，但不是最大的。'],
        side % 2 === 0 && side > 2 && [side / 2, '步骤跳跃', `${side / 2} 是公因数，但还能再大一些。`],
        [side * one * other, '概念混淆', '这是最小公倍数，比两个数都大。'],
        [wide, '概念混淆', `${wide} 不是 ${long} 的因数。`],
      ],
      layers: [
        `求 ${long} 和 ${wide} 最大的公因数。`,
        '练习用最大公因数解决问题。',
        '- 最大公因数\n- 易错：和最小公倍数混淆',
        '要把两个量都正好分完，每份的大小就是公因数；要最大，就取最大公因数。',
        `1. 写出 ${wide} 的因数。\n2. 从大到小看，哪个也是 ${long} 的因数。\n3. 得 **${side}**。`,
        '因数就是能把一个数正好分完的数，公因数能把两个数都正好分完。',
      ],
    }
  },
  // Tries one length after another.
  proves: (answer, side, one, other) => {
    const fits = (length: number) => (side * one) % length === 0 && (side * other) % length === 0
    // The list ends at the shorter length, because nothing longer divides it. That is enough to
    // show that no greater common divisor exists.
    const longer = Array.from({ length: side * other }, (_, at) => at + 1).filter((length) => length > Number(answer))
    return fits(Number(answer)) && !longer.some(fits)
  },
})

drawn({
  id: 'm56-next-together',
  topic: '倍数与因数',
  figures: (dice, step) => [
    dice.whole([2, 4, 6][step], [9, 15, 24][step]),
    dice.whole([3, 4, 8][step], [12, 20, 30][step]),
  ],
  // `one` is the smaller, so `ask` needs to test divisibility in one direction only. The bound on
  // the multiple also limits the loop in `proves` to fewer than 200 rounds.
  fit: (one, other) => one < other && lcm(one, other) < 200,
  few: 25,
  ask: (one, other) => {
    const both = lcm(one, other)
    const isMultiple = other % one === 0
    // Two slips depend on the common divisor. Without a common factor the product is itself the
    // answer, so it is left out. With a divisor of 2 the product equals twice the answer, as 4 × 6
    // = 24 = 2 × 12, so `both * 2` is left out.
    return {
      content: [
        `1 路车每 ${one} 分钟发一辆，2 路车每 ${other} 分钟发一辆。两路车刚刚同时发车，至少再过多少分钟又同时发车？`,
        `小明每 ${one} 天去一次图书馆，小红每 ${other} 天去一次。今天两人都去了，至少再过多少天两人又在同一天去？`,
        `${one} 和 ${other} 的最小公倍数是多少？`,
      ],
      answer: both,
      ways: [`是${both}`, `就是${both}`],
      keys: [
        ['同时发车', `经过的时间既是 ${one} 的倍数，又是 ${other} 的倍数。`],
        ['同一天去', `经过的天数既是 ${one} 的倍数，又是 ${other} 的倍数。`],
        ['最小公倍数', '它是两个数共同的倍数里最小的。'],
      ],
      analysis: isMultiple
        ? `<p>${other} 就是 ${one} 的倍数，所以最小公倍数是 <b>${both}</b>。</p>`
        : `<p>依次看 ${other} 的倍数，第一个也是 ${one} 的倍数的是 ${other} × ${both / other} = <b>${both}</b>。</p>`,
      slips: [
        gcd(one, other) > 1 && [one * other, '步骤跳跃', `${one * other} 是公倍数，但不是最小的。`],
        [gcd(one, other), '概念混淆', '这是最大公因数，不是公倍数。'],
        [one + other, '概念混淆', '不能把两个数加起来，要找它们共同的倍数。'],
        gcd(one, other) !== 2 && [both * 2, '审题错误', '这是第二次，还有更早的一次。'],
      ],
      layers: [
        `求 ${one} 和 ${other} 最小的公倍数。`,
        '练习用最小公倍数解决问题。',
        '- 最小公倍数\n- 易错：总是把两个数相乘',
        '两件事各自隔一段时间发生一次，再次碰到一起的时间就是公倍数。',
        `1. 依次写出 ${other} 的倍数。\n2. 看哪个最先是 ${one} 的倍数。\n3. 得 **${both}**。`,
        '两个数有公因数时，相乘就把公因数多算了一次，所以积不是最小的。',
      ],
    }
  },
  // Waits, minute by minute.
  proves: (answer, one, other) => {
    // Starts at 1, since 0 is a multiple of both and would end the loop at once. It stops at the
    // first minute that both numbers divide, at the latest at their product.
    let minute = 1
    while (minute % one || minute % other) minute++
    return Number(answer) === minute
  },
})

drawn({
  id: 'm56-share-as-fraction',
  topic: '分数与除法',
  figures: (dice, step) => [
    dice.whole(2, [8, 14, 30][step]),
    dice.whole(3, [9, 15, 36][step]),
    dice.pick(step ? ['多少', '几分之几'] : ['多少']),
  ],
  // The total is below the number of parts, so the quantity is a proper fraction and the
  // upside-down slip is greater than 1. As the total is at least 2, the quantity and the share
  // 1/parts also differ.
  fit: (total, parts) => total < parts && (total > 2 || parts > 3),
  few: 22,
  ask: (total, parts, wanted) => {
    const isShare = wanted === '几分之几'
    const right = isShare ? `1/${parts}` : fraction(total, parts)
    // The answer to the question not asked becomes the first slip. For 6 metres in 8 pieces the
    // length is 3/4 of a metre and the share 1/8; 6/8 is accepted for the length too.
    const other = isShare ? fraction(total, parts) : `1/${parts}`
    return {
      content: isShare
        ? [
            `把一根 ${total} 米长的绳子平均剪成 ${parts} 段，每段是全长的几分之几？`,
            `${total} 千克糖平均分给 ${parts} 个小组，每个小组分到这些糖的几分之几？`,
          ]
        : [
            `把一根 ${total} 米长的绳子平均剪成 ${parts} 段，每段长多少米？用分数表示。`,
            `${total} 千克糖平均分给 ${parts} 个小组，每个小组分到多少千克？用分数表示。`,
          ],
      answer: right,
      ways: isShare ? [`${parts}分之1`] : [`${total}/${parts}`, `${total}÷${parts}=${right}`],
      keys: [
        isShare
          ? ['几分之几', `把全部看成单位“1”，平均分成 ${parts} 份。`]
          : ['多少', '求具体的数量，用总数除以份数。'],
      ],
      analysis: isShare
        ? `<p>把全部看成单位“1”，平均分成 ${parts} 份，每份是它的 <b>1/${parts}</b>，和总数是 ${total} 没有关系。</p>`
        : `<p>${total} ÷ ${parts} = ${total}/${parts}${right === `${total}/${parts}` ? '' : ` = ${right}`}，所以是 <b>${right}</b>。</p>`,
      slips: [
        [
          other,
          '概念混淆',
          isShare ? '这是每份的具体数量；问的是每份占全部的几分之几。' : '这是每份占全部的几分之几；问的是具体的数量。',
        ],
        [fraction(parts, total), '概念混淆', '被除数是分子，除数是分母，这里写反了。'],
      ],
      layers: [
        isShare ? '求每份占全部的几分之几。' : '求平均分以后每份是多少。',
        '练习分数与除法的关系。',
        '- 分数与除法\n- 易错：分不清“几分之几”和具体的数量',
        '被除数 ÷ 除数 = 被除数/除数；求占几分之几时，把全部看成“1”。',
        isShare
          ? `1. 全部是单位“1”。\n2. 平均分成 ${parts} 份。\n3. 每份是 **1/${parts}**。`
          : `1. 总数 ${total} 作分子。\n2. 份数 ${parts} 作分母。\n3. 得 **${right}**。`,
        '问“多少米”时，绳子越长，每段越长；问“几分之几”时，只看分成了几份。',
      ],
    }
  },
  // All parts together must give back one whole for the share, or the total for the quantity: 3/4
  // × 8 = 6.
  proves: (answer, total, parts, wanted) => isSame(worthOf(answer) * parts, wanted === '几分之几' ? 1 : total),
})

drawn({
  id: 'm56-lowest-terms',
  topic: '分数的意义和性质',
  figures: (dice, step) => [
    dice.whole(1, [5, 9, 11][step]),
    dice.whole(2, [9, 12, 17][step]),
    dice.whole([2, 3, 6][step], [6, 9, 15][step]),
  ],
  // The small fraction is already in lowest terms, so after enlarging, `times` is the greatest
  // common divisor of both numbers. The analysis and the steps name it as such.
  fit: (top, bottom, times) => top < bottom && gcd(top, bottom) === 1 && top * times > 2,
  few: 80,
  ask: (top, bottom, times) => {
    // For 3/4 and 6 the stem shows 18/24. Reducing only one of the two numbers gives the slips
    // 3/24 and 18/4.
    const [upper, lower] = [top * times, bottom * times]
    return {
      content: [
        `把 ${upper}/${lower} 化成最简分数。`,
        `图书角的 ${lower} 本书里有 ${upper} 本是故事书。故事书占总数的几分之几？写成最简分数。`,
        `${lower} 名同学参加测试，${upper} 名得了优。得优的占几分之几？写成最简分数。`,
      ],
      answer: `${top}/${bottom}`,
      ways: [`${upper}/${lower}=${top}/${bottom}`, `${bottom}分之${top}`],
      keys: [['最简分数', '分子和分母除了 1，不能再有别的公因数。']],
      analysis: `<p>${upper} 和 ${lower} 的最大公因数是 ${times}，分子、分母同时除以 ${times}：${upper}/${lower} = <b>${top}/${bottom}</b>。</p>`,
      slips: [
        [`${top}/${lower}`, '概念混淆', '只有分子变小了，分母也要除以同一个数。'],
        [`${upper}/${bottom}`, '概念混淆', '只有分母变小了，分子也要除以同一个数。'],
        [`${bottom}/${top}`, '概念混淆', '分子和分母写反了。'],
      ],
      layers: [
        '把一个分数约成最简分数。',
        '练习约分。',
        '- 约分\n- 易错：只除分子或者只除分母',
        '分子和分母同时除以同一个不为 0 的数，分数的大小不变。',
        `1. 找出 ${upper} 和 ${lower} 的最大公因数 ${times}。\n2. 分子、分母同时除以 ${times}。\n3. 得 **${top}/${bottom}**。`,
        '约分就是把几小份合成一大份：份数少了，每份大了，合起来还是那么多。',
      ],
    }
  },
  proves: (answer, top, bottom, times) => {
    const [upper, lower] = numbersIn(answer)
    // Compares by cross products, which stay whole and need no tolerance. The second test turns
    // down 9/12 for 18/24: equal in value, but not in lowest terms.
    return upper * bottom * times === lower * top * times && gcd(upper, lower) === 1
  },
})

drawn({
  id: 'm56-compare-fractions',
  topic: '分数的意义和性质',
  figures: (dice, step) => [
    dice.whole(1, [6, 9, 14][step]),
    dice.whole(3, [9, 12, 16][step]),
    dice.whole(1, [6, 9, 14][step]),
    dice.whole(3, [9, 12, 16][step]),
  ],
  // Two fractions in lowest terms with different denominators cannot be equal, so 一样大 is wrong for
  // each pair that passes. Different numerators rule out deciding by the denominators alone.
  fit: (top, bottom, otherTop, other) =>
    top < bottom &&
    otherTop < other &&
    gcd(top, bottom) === 1 &&
    gcd(otherTop, other) === 1 &&
    top !== otherTop &&
    bottom !== other &&
    lcm(bottom, other) < 150,
  ask: (top, bottom, otherTop, other) => {
    const [one, two] = [`${top}/${bottom}`, `${otherTop}/${other}`]
    const common = lcm(bottom, other)
    // For 5/6 and 7/9 the common denominator is 18 and the numerators are 15 and 14, so 5/6 is the
    // larger. Comparing these whole numbers avoids rounding.
    const [upper, otherUpper] = [(top * common) / bottom, (otherTop * common) / other]
    const [more, less] = upper > otherUpper ? [one, two] : [two, one]
    // The space after the fraction in the first key belongs to it: in the first stem a space
    // follows the fraction, in the second a comma, so the key fits only the first.
    return {
      content: [
        `${one} 和 ${two}，哪个大？`,
        `同样长的两根绳子，第一根用去 ${one}，第二根用去 ${two}。用去得多的那根，用去了几分之几？`,
      ],
      options: [one, two, '一样大'],
      answer: more,
      keys: [
        [`${one} `, '分子、分母都不同，先通分再比较。'],
        [`用去 ${one}`, '两根绳子一样长，只要比较两个分数。'],
      ],
      analysis: `<p>通分：${one}${bottom === common ? '' : ` = ${upper}/${common}`}，${two}${other === common ? '' : ` = ${otherUpper}/${common}`}。${Math.max(upper, otherUpper)} 份比 ${Math.min(upper, otherUpper)} 份多，所以 <b>${more}</b> 大。</p>`,
      slips: [
        [less, '概念混淆', `通分以后，它的分子是 ${Math.min(upper, otherUpper)}，比较小。`],
        ['一样大', '思路空白', '通分以后分子不同，所以不一样大。'],
      ],
      layers: [
        '比较两个分数的大小。',
        '练习通分后比较。',
        '- 比较分数的大小\n- 易错：只看分子或者只看分母',
        '分母相同的分数，分子大的那个大。',
        `1. ${bottom} 和 ${other} 的最小公倍数是 ${common}。\n2. 通分后分子是 ${upper} 和 ${otherUpper}。\n3. **${more}** 大。`,
        '通分以后每一份都一样大，份数多的自然大。',
      ],
    }
  },
  proves: (answer, top, bottom, otherTop, other) => isSame(worthOf(answer), Math.max(top / bottom, otherTop / other)),
})

drawn({
  id: 'm56-decimal-to-fraction',
  topic: '小数与分数的互化',
  // Denominators that go into 10, 100 and 1000; and which way it goes.
  figures: (dice, step) => {
    // These denominators have no prime factors but 2 and 5, so each decimal ends, after three
    // places at most. Adding one such as 3 or 6 would break the count of places in `ask`.
    const bottom = dice.pick(
      [
        [2, 4, 5, 10],
        [4, 8, 20, 25],
        [8, 25, 40, 50, 125],
      ][step],
    )
    return [dice.whole(1, bottom - 1), bottom, dice.pick(['分数', '小数'])]
  },
  fit: (top, bottom) => gcd(top, bottom) === 1,
  few: 20,
  ask: (top, bottom, form) => {
    const [exact, decimal] = [`${top}/${bottom}`, top / bottom]
    // The value lies between 0 and 1, so its text starts with "0." and the rest are the decimal
    // places: 3/8 prints as 0.375, which has 3.
    const places = String(decimal).length - 2
    // Gives 375/1000 for 0.375. `Math.round` is needed because multiplying a decimal by a power of
    // ten may miss the whole number by a tiny amount.
    const [upper, lower] = [Math.round(decimal * 10 ** places), 10 ** places]
    const isFraction = form === '分数'
    return {
      content: isFraction
        ? [`把 ${decimal} 化成最简分数。`, `一段路长 ${decimal} 千米。用最简分数表示，是多少千米？`]
        : [`把 ${exact} 化成小数。`, `一瓶油重 ${exact} 千克。用小数表示，是多少千克？`],
      answer: isFraction ? exact : decimal,
      ways: isFraction
        ? [`${decimal}=${exact}`, `${bottom}分之${top}`]
        : [`${exact}=${decimal}`, `${top}÷${bottom}=${decimal}`],
      keys: [isFraction ? ['最简分数', '写成分母是 10、100、1000 的分数，再约分。'] : ['小数', '用分子除以分母。']],
      analysis: isFraction
        ? `<p>${decimal} 是 ${places} 位小数，写成 ${upper}/${lower}${lower === bottom ? '，已经最简' : `，约分得 ${exact}`}。所以是 <b>${exact}</b>。</p>`
        : `<p>${top} ÷ ${bottom} = <b>${decimal}</b>。</p>`,
      slips: isFraction
        ? [
            [`${upper}/${lower * 10}`, '概念混淆', `${places} 位小数，分母的 1 后面有 ${places} 个 0。`],
            places > 1 && [`${upper}/${lower / 10}`, '概念混淆', `${places} 位小数，分母的 1 后面有 ${places} 个 0。`],
            [`1/${upper}`, '概念混淆', '小数点后面的数应该写在分子上。'],
          ]
        : [
            [Number(`${top}.${bottom}`), '概念混淆', '不能把分子、分母直接写在小数点的两边。'],
            [Number(`0.${bottom}`), '概念混淆', '分母不能直接写在小数点后面，要用分子除以分母。'],
            [decimal / 10, '计算错误', '商的小数点点错了位置。'],
          ],
      layers: [
        isFraction ? '把小数写成最简分数。' : '把分数写成小数。',
        '练习小数和分数的互化。',
        `- 小数与分数的互化\n- 易错：${isFraction ? '分母里 0 的个数' : '不做除法，直接拼数字'}`,
        '小数就是分母为 10、100、1000 的分数；分数可以看成分子除以分母。',
        isFraction
          ? `1. 写成 ${upper}/${lower}。\n2. 能约分的要约分。\n3. 得 **${exact}**。`
          : `1. 把分数看成 ${top} ÷ ${bottom}。\n2. 算出商。\n3. 得 **${decimal}**。`,
        '小数和分数只是同一个数的两种写法，在直线上是同一个点。',
      ],
    }
  },
  // One check serves both directions, as `worthOf` is given either 3/8 or 0.375 and times 8 both
  // must be 3.
  proves: (answer, top, bottom) => isSame(worthOf(answer) * bottom, top),
})

drawn({
  id: 'm56-part-of-amount',
  topic: '分数乘除法',
  // In the end more or less than the whole by that part is wanted.
  figures: (dice, step) => {
    const bottom = dice.whole(3, [8, 9, 12][step])
    // The last figure says what is wanted: 0 for the part itself, 1 for the whole and the part
    // together, −1 for the whole without the part.
    return [dice.whole(1, bottom - 1), bottom, dice.whole(5, [20, 40, 60][step]), step === 2 ? dice.pick([1, -1]) : 0]
  },
  // For increases and decreases the part must be less than half. At exactly half, a decrease would
  // leave the same number as the part, and the slip that stops there would be right.
  fit: (top, bottom, unit, more) => gcd(top, bottom) === 1 && (more === 0 || top * 2 < bottom) && unit !== bottom,
  ask: (top, bottom, unit, more) => {
    const all = bottom * unit
    const part = `${top}/${bottom}`
    // Building the whole from `bottom * unit` keeps the results whole. For 2/5 and 12 the whole is
    // 60 and the part 24; an increase gives 84, a decrease 36.
    const right = more ? all + more * top * unit : top * unit
    const word = more > 0 ? '多' : '少'
    const sum = more ? `${all} × (1 ${more > 0 ? '+' : '−'} ${part})` : `${all} × ${part}`
    // The conditions in `slips` compare `more` with 0 instead of using it directly, so an unused
    // entry is `false` and not the number 0.
    return {
      content: more
        ? [
            `四月份图书馆借出 ${all} 本书，五月份比四月份${word} ${part}。五月份借出多少本？`,
            `果园里有梨树 ${all} 棵，桃树比梨树${word} ${part}。桃树有多少棵？`,
          ]
        : [
            `一本书有 ${all} 页，小方已经看了全书的 ${part}。她看了多少页？`,
            `学校有 ${all} 盆花，其中 ${part} 是月季。月季有多少盆？`,
          ],
      answer: right,
      ways: [`${sum}=${right}`.replaceAll(' ', ''), `一共${right}`],
      keys: more
        ? [
            [`比四月份${word}`, '把四月份借出的本数看作单位“1”。'],
            [`比梨树${word}`, '把梨树的棵数看作单位“1”。'],
          ]
        : [
            ['全书的', '把全书的页数看作单位“1”。'],
            ['其中', '把花的总盆数看作单位“1”。'],
          ],
      analysis: `<p>${sum} = <b>${right}</b>。</p>`,
      slips: [
        more !== 0 && [top * unit, '步骤跳跃', `这只是${word}的那部分，还要${more > 0 ? '加上' : '从单位“1”里减去'}。`],
        more !== 0 && [all - more * top * unit, '审题错误', `题目说的是${word}，不是${more > 0 ? '少' : '多'}。`],
        more === 0 && [all - top * unit, '审题错误', '这是剩下的那部分。'],
        more === 0 && [unit, '步骤跳跃', `这只是 1/${bottom}，还要乘 ${top}。`],
        more === 0 && [fraction(all * bottom, top), '概念混淆', '单位“1”是已知的，要用乘法。'],
      ],
      layers: [
        more ? `求比一个数${word}几分之几的数。` : '求一个数的几分之几是多少。',
        '练习找准单位“1”，用乘法解决问题。',
        `- 分数乘法\n- 易错：${more ? '只求出相差的部分' : '忘了乘分子'}`,
        '单位“1”已知，求它的几分之几，用乘法。',
        `1. 单位“1”是 ${all}。\n2. 列式：${sum}。\n3. 得 **${right}**。`,
        `把单位“1”平均分成 ${bottom} 份，每份是 ${unit}，再看要求的是几份。`,
      ],
    }
  },
  proves: (answer, top, bottom, unit, more) => {
    // Counts the answer in shares: 84 / 12 = 7, which is 5 for the whole and 2 for the increase.
    const shares = Number(answer) / unit
    return isSame(shares, more ? bottom + more * top : top)
  },
})

drawn({
  id: 'm56-whole-from-part',
  topic: '分数乘除法',
  figures: (dice, step) => {
    const bottom = dice.whole(3, [7, 9, 15][step])
    return [dice.whole(step ? 2 : 1, bottom - 1), bottom, dice.whole(4, [15, 40, 60][step]), step === 2 ? 1 : 0]
  },
  // When the remainder is told, half is ruled out. The done and the remaining part would then be
  // the same fraction, and dividing by the wrong one would still give the right total.
  fit: (top, bottom, unit, isRest) => gcd(top, bottom) === 1 && top !== unit && (!isRest || top * 2 !== bottom),
  ask: (top, bottom, unit, isRest) => {
    const known = top * unit
    // For 3/5 and 20, `known` is 60 and the whole 100. In the remainder form the stem tells 2/5 as
    // done, and 60 belongs to the other 3/5; dividing by 2/5 gives the slip 150.
    const all = bottom * unit
    // What is told may be the part that is left.
    const part = isRest ? `${bottom - top}/${bottom}` : `${top}/${bottom}`
    return {
      content: isRest
        ? [
            `修一条路，已经修了全长的 ${part}，还剩 ${known} 米。这条路全长多少米？`,
            `一批大米运走了 ${part}，还剩 ${known} 袋。这批大米一共有多少袋？`,
          ]
        : [
            `修一条路，已经修了 ${known} 米，正好是全长的 ${part}。这条路全长多少米？`,
            `合唱队有女生 ${known} 人，占全队人数的 ${part}。合唱队一共有多少人？`,
          ],
      answer: all,
      ways: [`${known}÷${top}/${bottom}=${all}`, `一共${all}`],
      keys: isRest
        ? [[`还剩 ${known}`, `剩下的占 1 − ${part} = ${top}/${bottom}。`]]
        : [
            [`全长的 ${part}`, '全长是单位“1”，它是要求的。'],
            [`全队人数的 ${part}`, '全队人数是单位“1”，它是要求的。'],
          ],
      analysis: `<p>${isRest ? `剩下的占 1 − ${part} = ${top}/${bottom}。` : ''}单位“1”不知道，用除法：${known} ÷ ${top}/${bottom} = <b>${all}</b>。</p>`,
      slips: [
        [fraction(known * top, bottom), '概念混淆', '单位“1”是要求的，不能用乘法。'],
        [unit, '步骤跳跃', `这只是 1/${bottom}，全部有 ${bottom} 份。`],
        isRest > 0 && [fraction(known * bottom, bottom - top), '审题错误', `${known} 是剩下的，和 ${part} 对不上。`],
      ],
      layers: [
        '已知一部分和它所占的几分之几，求全部。',
        '练习找准单位“1”，用除法或者方程解决问题。',
        `- 分数除法\n- 易错：${isRest ? '数量和分数不对应' : '用成了乘法'}`,
        '单位“1”不知道时，用数量除以它对应的分数。',
        `1. ${known} 对应的分数是 ${top}/${bottom}。\n2. ${known} ÷ ${top}/${bottom}。\n3. 得 **${all}**。`,
        `${known} 是其中的 ${top} 份，每份 ${unit}，全部是 ${bottom} 份。`,
      ],
    }
  },
  // Takes the fraction of the answer and expects the known amount. This holds for both forms,
  // because `top` shares are what `known` stands for in each.
  proves: (answer, top, bottom, unit) => isSame((Number(answer) * top) / bottom, top * unit),
})
