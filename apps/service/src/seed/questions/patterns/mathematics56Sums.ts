import { fraction, gcd, isSame, lcm, neat, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { worked } from '../worked.ts'

const { drawn } = patternsFor('数学', 'primary')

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
  fit: (one, _, other) => (one * other) % 10 > 0,
  ask: (one, places, other, otherPlaces) => {
    const [left, right] = [one / 10 ** places, other / 10 ** otherPlaces]
    const all = places + otherPlaces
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
  proves: (answer, one, places, other, otherPlaces) =>
    isSame(Number(answer) / (one / 10 ** places), other / 10 ** otherPlaces),
})

drawn({
  id: 'm56-divide-by-decimal',
  topic: '小数四则运算',
  figures: (dice, step) => [
    dice.whole([2, 12, 12][step], [9, 38, 95][step]),
    step === 2 ? 2 : 1,
    dice.whole(step ? 11 : 6, step ? 48 : 39),
  ],
  fit: (divisor, _, quotient) => divisor % 10 > 0 && quotient % 10 > 0,
  ask: (divisor, places, quotient) => {
    const shift = 10 ** places
    const [total, part] = [(divisor * quotient) / shift, divisor / shift]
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
  fit: (part, total) => part % 10 > 0 && (total * 10) % part > 0,
  ask: (part, total, kind) => {
    const [less, more] = [Math.floor((total * 10) / part), Math.ceil((total * 10) / part)]
    const isPacked = kind === '装'
    const right = isPacked ? more : less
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
    return kind === '装' ? isEnough(one) && !isEnough(one - 1) : !isEnough(one) && isEnough(one + 1)
  },
})

drawn({
  id: 'fraction-sum',
  topic: '分数加减法',
  // One denominator holds the other at first; in the end both share a factor.
  figures: (dice, step) => {
    const bottom = dice.whole(2, 9)
    const other = step ? dice.whole(2, 12) : bottom * dice.whole(2, 4)
    return [dice.whole(1, bottom - 1), bottom, dice.whole(1, other - 1), other, step]
  },
  fit: (top, bottom, otherTop, other, step) =>
    gcd(top, bottom) * gcd(otherTop, other) === 1 &&
    top / bottom + otherTop / other < 1 &&
    (step === 0 || (bottom % other > 0 && other % bottom > 0 && gcd(bottom, other) > 1 === (step === 2))),
  few: 50,
  ask: (top, bottom, otherTop, other) => {
    const common = lcm(bottom, other)
    const [one, two] = [(top * common) / bottom, (otherTop * common) / other]
    const sum = fraction(one + two, common)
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
  proves: (answer, top, bottom, otherTop, other) => isSame(worthOf(answer) - otherTop / other, top / bottom),
})

drawn({
  id: 'm56s-second-is-longer',
  topic: '分数加减法',
  figures: (dice, step) => [
    dice.whole(1, 7),
    dice.pick(
      [
        [4, 6, 8],
        [5, 6, 8, 9],
        [6, 8, 9, 12],
      ][step],
    ),
    dice.whole(1, 4),
    dice.pick(
      [
        [2, 3, 4],
        [3, 4, 5, 10],
        [4, 5, 8, 9],
      ][step],
    ),
    ['一', dice.pick(['一', '共']), '共'][step],
    dice.pick(['多', '少']),
  ],
  fit: (a, b, c, d, _kind, way) =>
    a < b && c < d && b !== d && gcd(a, b) === 1 && gcd(c, d) === 1 && (way === '多' || a / b > c / d),
  few: 40,
  ask: (a, b, c, d, kind, way) => {
    const sign = way === '多' ? 1 : -1
    const second = a * d + sign * c * b
    const isBoth = kind === '共'
    const right = fraction(isBoth ? second + a * d : second, b * d)
    return worked(
      [
        `果汁店上午用了 ${a}/${b} 箱橙子，下午比上午${way}用了 ${c}/${d} 箱。${isBoth ? '一天一共' : '下午'}用了多少箱？`,
      ],
      [`${isBoth ? `${a}/${b} + ` : ''}${a}/${b} ${way === '多' ? '+' : '−'} ${c}/${d}`, right, '箱'],
      [[`${way}用了`, `下午用的 = 上午用的${way === '多' ? '加上' : '减去'} ${c}/${d} 箱。先通分。`]],
      [
        isBoth && [fraction(second, b * d), '步骤跳跃', '这只是下午用的，还要加上上午用的。'],
        isBoth && [fraction(2 * a, b), '审题错误', '下午和上午用的不一样多。'],
        !isBoth && right !== fraction(c, d) && [fraction(c, d), '审题错误', `这是下午比上午${way}用的，不是下午用的。`],
        !isBoth &&
          way === '多' && [fraction(a + c, b + d), '概念混淆', '分母不同，要先通分，不能把分子和分母分别相加。'],
        !isBoth && way === '少' && [fraction(a * d + c * b, b * d), '审题错误', '下午比上午少，要用减法。'],
      ],
      [
        '用分数加减法解决问题。',
        '练习异分母分数加减法。',
        '- 分数加减法\n- 易错：把相差的数当成下午用的数',
        '先通分，再把分子相加减，分母不变。',
        '单位一样，才能相加减；通分就是让每份一样大。',
      ],
    )
  },
  proves: (answer, a, b, c, d, kind, way) => {
    const second = a / b + (way === '多' ? c / d : -c / d)
    return isSame(worthOf(answer), kind === '共' ? second + a / b : second)
  },
})

drawn({
  id: 'm5m-rest-of-one',
  topic: '分数加减法',
  figures: (dice, step) => {
    const bottoms = [
      [2, 3, 4, 5],
      [3, 4, 5, 6, 8],
      [4, 6, 8, 9, 10, 12],
    ][step]
    return [dice.whole(1, 3), dice.pick(bottoms), dice.whole(1, 3), dice.pick(bottoms)]
  },
  fit: (a, b, c, d) => b !== d && gcd(a, b) === 1 && gcd(c, d) === 1 && a < b && c < d && a / b + c / d < 1,
  few: 8,
  ask: (a, b, c, d) => {
    const used = fraction(a * d + c * b, b * d)
    const right = fraction(b * d - a * d - c * b, b * d)
    return {
      content: [
        `一块地，${a}/${b} 种白菜，${c}/${d} 种萝卜，其余种辣椒。辣椒占这块地的几分之几？`,
        `一本书，小林第一天看了全书的 ${a}/${b}，第二天看了全书的 ${c}/${d}。还剩全书的几分之几没有看？`,
      ],
      answer: right,
      ways: [`1-${a}/${b}-${c}/${d}=${right}`, `是${right}`],
      keys: [
        ['其余', '把整块地看作 1。'],
        ['还剩', '把全书看作 1。'],
      ],
      analysis: `<p>1 − ${a}/${b} − ${c}/${d} = <b>${right}</b>。</p>`,
      slips: [
        [used, '步骤跳跃', '这是前两部分的和，题目问剩下的。'],
        [fraction(b + d - a - c, b + d), '计算错误', '不能把分子和分母分别相加，要先通分。'],
      ],
      layers: [
        '从 1 里减去两个分数。',
        '练习异分母分数的加减。',
        '- 异分母分数减法\n- 易错：没有通分就加减',
        '分母不同的分数，先通分，再加减。',
        `1. 前两部分一共是 ${used}。\n2. 1 − ${used} = ${right}。\n3. 得 **${right}**。`,
        '分数单位相同才能直接加减，就像米和厘米要先换成一样的单位。',
      ],
    }
  },
  proves: (answer, a, b, c, d) => isSame(worthOf(answer) + a / b + c / d, 1),
})

drawn({
  id: 'm56-part-of-amount',
  topic: '分数乘除法',
  // In the end more or less than the whole by that part is wanted.
  figures: (dice, step) => {
    const bottom = dice.whole(3, [8, 9, 12][step])
    return [dice.whole(1, bottom - 1), bottom, dice.whole(5, [20, 40, 60][step]), step === 2 ? dice.pick([1, -1]) : 0]
  },
  fit: (top, bottom, unit, more) => gcd(top, bottom) === 1 && (more === 0 || top * 2 < bottom) && unit !== bottom,
  ask: (top, bottom, unit, more) => {
    const all = bottom * unit
    const part = `${top}/${bottom}`
    const right = more ? all + more * top * unit : top * unit
    const word = more > 0 ? '多' : '少'
    const sum = more ? `${all} × (1 ${more > 0 ? '+' : '−'} ${part})` : `${all} × ${part}`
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
        more === 0 && top > 1 && [unit, '步骤跳跃', `这只是 1/${bottom}，还要乘 ${top}。`],
        more === 0 && top !== bottom - 1 && [all - top * unit, '审题错误', '这是其余的那部分。'],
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
  fit: (top, bottom, unit, isRest) => gcd(top, bottom) === 1 && top !== unit && (!isRest || top * 2 !== bottom),
  ask: (top, bottom, unit, isRest) => {
    const known = top * unit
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
  proves: (answer, top, bottom, unit) => isSame((Number(answer) * top) / bottom, top * unit),
})

drawn({
  id: 'm6m-more-by-a-part',
  topic: '分数乘除法',
  figures: (dice, step) => [
    dice.whole(2, [9, 15, 30][step]),
    dice.whole(1, 4),
    dice.whole(3, [6, 8, 10][step]),
    dice.pick(['多', '少']),
    step === 2 ? '原' : '后',
  ],
  fit: (unit, top, bottom) => top < bottom && gcd(top, bottom) === 1 && unit * bottom > 11 && bottom !== 2 * top,
  few: 50,
  ask: (unit, top, bottom, way, wanted) => {
    const before = unit * bottom
    const after = way === '多' ? before + unit * top : before - unit * top
    const part = `${top}/${bottom}`
    const sign = way === '多' ? '+' : '−'
    const isBack = wanted === '原'
    return worked(
      isBack
        ? [
            `今年植树 ${after} 棵，比去年${way} ${part}。去年植树多少棵？`,
            `乙班有图书 ${after} 本，比甲班${way} ${part}。甲班有图书多少本？`,
          ]
        : [
            `去年植树 ${before} 棵，今年比去年${way} ${part}。今年植树多少棵？`,
            `甲班有图书 ${before} 本，乙班比甲班${way} ${part}。乙班有图书多少本？`,
          ],
      [`${isBack ? after : before} ${isBack ? '÷' : '×'} (1 ${sign} ${part})`, isBack ? before : after, ''],
      [
        ['比去年', `把去年看作单位“1”，今年是它的 ${fraction(way === '多' ? bottom + top : bottom - top, bottom)}。`],
        ['比甲班', `把甲班看作单位“1”，乙班是它的 ${fraction(way === '多' ? bottom + top : bottom - top, bottom)}。`],
      ],
      [
        isBack
          ? [
              neat(way === '多' ? after * (1 - top / bottom) : after * (1 + top / bottom)),
              '概念混淆',
              '单位“1”是要求的数，不能用已知的数去乘。',
            ]
          : [unit * top, '步骤跳跃', `这只是${way}出的部分。`.replace('少出', '少掉')],
        [
          isBack
            ? neat(after * (way === '多' ? 1 + top / bottom : 1 - top / bottom))
            : way === '多'
              ? before - unit * top
              : before + unit * top,
          '审题错误',
          isBack ? '单位“1”不知道，要用除法。' : `题目说的是${way}，不是${way === '多' ? '少' : '多'}。`,
        ],
      ],
      [
        `求比一个数${way}几分之几的数，或者倒过来求。`,
        '练习找准单位“1”。',
        '- 分数的实际问题\n- 易错：单位“1”找错',
        '“比”字后面的量是单位“1”：知道它就用乘法，不知道就用除法。',
        '几分之几总是对某个量说的，找到这个量，就知道该乘还是该除。',
      ],
    )
  },
  proves: (answer, unit, top, bottom, way, wanted) => {
    const before = wanted === '原' ? worthOf(answer) : unit * bottom
    const after = wanted === '原' ? unit * bottom + (way === '多' ? 1 : -1) * unit * top : worthOf(answer)
    return isSame((after - before) / before, ((way === '多' ? 1 : -1) * top) / bottom)
  },
})
