import { fraction, gcd, isSame, lcm, neat, numbersIn, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

const { drawn } = patternsFor('数学', 'primary')

drawn({
  id: 'm35s-digit-for-three',
  topic: '倍数与因数',
  figures: (dice, step) => [
    dice.whole(1, 9),
    dice.whole(0, 9),
    dice.pick(
      [
        ['5', '2'],
        ['3', '25'],
        ['3', '23'],
      ][step],
    ),
  ],
  few: 60,
  ask: (a, b, kind) => {
    // A digit for the gap at the end, or in the middle.
    const digits = Array.from({ length: 10 }, (_, digit) => digit)
    const numberOf = (digit: number) => 100 * a + 10 * b + digit
    const isMeant = (number: number) =>
      ({
        '5': number % 5 === 0,
        '2': number % 2 === 0,
        '3': number % 3 === 0,
        '25': number % 10 === 0,
        '23': number % 6 === 0,
      })[kind]
    const found = digits.filter((digit) => isMeant(numberOf(digit)))
    const name = {
      '5': '5 的倍数',
      '2': '2 的倍数',
      '3': '3 的倍数',
      '25': '2 和 5 的公倍数',
      '23': '2 和 3 的公倍数',
    }[kind]!
    const hint = {
      '5': '个位是 0 或 5 的数是 5 的倍数。',
      '2': '个位是 0、2、4、6、8 的数是 2 的倍数。',
      '3': `${a} + ${b} = ${a + b}，再加上个位，和要是 3 的倍数。`,
      '25': '既是 2 的倍数又是 5 的倍数，个位只能是 0。',
      '23': `个位是双数，而且各位数字的和是 3 的倍数。`,
    }[kind]!
    const right = found.at(-1)!
    const isOnly = found.length === 1
    return {
      content: [`三位数 ${a}${b}□ 是 ${name}。□ 里${isOnly ? '' : '最大'}能填几？`],
      answer: right,
      ways: [`填${right}`, `是${right}`],
      keys: [[name, hint]],
      analysis: `<p>${hint}□ 里${isOnly ? '只能填' : `可以填 ${found.join('、')}，最大是`} <b>${right}</b>。</p>`,
      slips: [
        !isOnly && [found[0], '审题错误', '这是最小的，题目问最大的。'],
        right !== 9 && [9, '推理不严谨', `${numberOf(9)} 不是 ${name}。`],
        right === 9 && [6, '审题错误', '还能填更大的。'],
        isOnly && [right === 5 ? 0 : 5, '概念混淆', `${numberOf(right === 5 ? 0 : 5)} 不是 ${name}。`],
      ],
      layers: [
        `让一个三位数成为 ${name}。`,
        '练习用特征判断倍数。',
        '- 2、3、5 的倍数的特征\n- 易错：看个位判断 3 的倍数',
        '2 和 5 的倍数看个位，3 的倍数看各位数字的和。',
        `1. ${hint}\n2. 找出能填的数：${found.join('、')}。\n3. ${isOnly ? '填' : '最大是'} **${right}**。`,
        '整百、整十的数都是 2 和 5 的倍数，所以只看个位；它们除以 3 却有余数，所以每一位都要看。',
      ],
    }
  },
  proves: (answer, a, b, kind) => {
    const by = { '5': 5, '2': 2, '3': 3, '25': 10, '23': 6 }[kind]!
    const digit = Number(answer)
    const isMultiple = (last: number) => (100 * a + 10 * b + last) % by === 0
    return isMultiple(digit) && !Array.from({ length: 9 - digit }, (_, at) => digit + 1 + at).some(isMultiple)
  },
})

drawn({
  id: 'm35s-all-factors',
  topic: '倍数与因数',
  figures: (dice, step) => [dice.whole(4, [30, 50, 90][step])],
  few: 25,
  ask: (number) => {
    const factors = Array.from({ length: number }, (_, at) => at + 1).filter((one) => number % one === 0)
    const count = factors.length
    return {
      content: [`${number} 有多少个因数？`],
      answer: count,
      ways: [`${count}个`, `有${count}个`],
      keys: [['因数', '从 1 开始，一对一对地找两个数的积。']],
      analysis: `<p>${number} 的因数是 ${factors.join('、')}，共 <b>${count}</b> 个。</p>`,
      slips: [
        [count === 2 ? 1 : count - 2, '概念混淆', `1 和 ${number} 都是它的因数。`],
        [count + 1, '计算错误', '有一个重复了，或者不能整除。'],
      ],
      layers: [
        '数出一个数的因数。',
        '练习有顺序地找因数。',
        '- 因数\n- 易错：漏掉 1 和它自己',
        '只有两个因数的数是质数，因数多于两个的是合数。',
        `1. 从 1 × ${number} 开始找。\n2. 写出 ${factors.join('、')}。\n3. 共 **${count}** 个。`,
        '两个因数总是成对出现，它们的积就是这个数。',
      ],
    }
  },
  proves: (answer, number) => {
    let count = 0
    for (let one = 1; one * one <= number; one++) if (number % one === 0) count += one * one === number ? 1 : 2
    return Number(answer) === count
  },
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
  fit: (side, one, other) => one > other && gcd(one, other) === 1 && side * one < 150,
  few: 60,
  ask: (side, one, other) => {
    const [long, wide] = [side * one, side * other]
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
  fit: (one, other) => one < other && lcm(one, other) < 200,
  few: 25,
  ask: (one, other) => {
    const both = lcm(one, other)
    const isMultiple = other % one === 0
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
    let minute = 1
    while (minute % one || minute % other) minute++
    return Number(answer) === minute
  },
})

drawn({
  id: 'm56-decimal-units',
  topic: '小数的意义和性质',
  figures: (dice, step) => [dice.whole([11, 101, 1001][step], [249, 999, 9999][step]), step + 1],
  fit: (count) => count % 10 > 0 && count % 10 !== Math.floor(count / 10),
  ask: (count, places) => {
    const unit = 1 / 10 ** places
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

/** Without the noise of decimals. */
drawn({
  id: 'm5m-moved-point',
  topic: '小数的意义和性质',
  figures: (dice, step) => [
    dice.whole(11, [99, 999, 999][step]),
    dice.pick([[10], [10, 100], [100, 1000]][step]),
    dice.pick(['大', '小']),
    step,
  ],
  fit: (digits, times, way) => digits % 10 > 0 && (way === '大' || times < 1000),
  ask: (digits, times, way, step) => {
    const number = neat(digits / (step === 2 ? 100 : 10))
    const right = neat(way === '大' ? number * times : number / times)
    const places = String(times).length - 1
    const [direction, act] = way === '大' ? ['右', '乘'] : ['左', '除以']
    return {
      content: [
        `把 ${number} 的小数点向${direction}移动${'一两三'[places - 1]}位，得到的数是多少？`,
        `${number} ${act} ${times}，得多少？想一想小数点怎样移动。`,
      ],
      answer: right,
      ways: [`是${right}`, `得${right}。`],
      keys: [
        [`向${direction}移动`, `小数点向${direction}移，数就变${way}。`],
        [`${act} ${times}`, `${times} 有 ${places} 个 0，小数点就移动 ${places} 位。`],
      ],
      analysis: `<p>小数点向${direction}移动 ${places} 位，相当于${act} ${times}，得 <b>${right}</b>。</p>`,
      slips: [
        [
          neat(way === '大' ? number / times : number * times),
          '概念混淆',
          `方向反了。数变${way}，小数点向${direction}移。`,
        ],
        [neat(right * 10), '计算错误', `数一数，移动的应当是 ${places} 位。`],
      ],
      layers: [
        '移动小数点，写出得到的数。',
        '练习小数点的移动。',
        '- 小数点的移动\n- 易错：方向弄反，或者忘了补 0',
        '小数点向右移动一位，数乘 10；向左移动一位，数除以 10。',
        `1. 看方向：向${direction}。\n2. 看位数：${places} 位，位数不够就补 0。\n3. 得 **${right}**。`,
        '小数点动了，每个数字就换了数位，表示的大小也跟着变。',
      ],
    }
  },
  proves: (answer, digits, times, way, step) => {
    const number = digits / (step === 2 ? 100 : 10)
    return isSame(way === '大' ? Number(answer) / times : Number(answer) * times, number)
  },
})

drawn({
  id: 'm5m-largest-decimal',
  topic: '小数的意义和性质',
  // Three numbers with one, two and three digits behind the point.
  figures: (dice, step) => [
    dice.whole(0, step * 4),
    dice.whole(2, 9),
    dice.whole(11, 98),
    dice.whole(101, 989),
    dice.pick(['大', '小']),
  ],
  fit: (_, a, b, c) =>
    b % 10 > 0 &&
    c % 10 > 0 &&
    new Set([a * 100, b * 10, c]).size === 3 &&
    Math.max(a * 100, b * 10, c) - Math.min(a * 100, b * 10, c) < 200,
  ask: (whole, a, b, c, wanted) => {
    const numbers = [`${whole}.${a}`, `${whole}.${b}`, `${whole}.${c}`]
    const sorted = numbers.toSorted((one, other) => Number(one) - Number(other))
    const right = wanted === '大' ? sorted[2] : sorted[0]
    const others = numbers.filter((number) => number !== right)
    return {
      content: [
        `${numbers.join('、')}，哪个数最${wanted}？`,
        `三根铁丝分别长 ${numbers.join(' 米、')} 米。最${wanted === '大' ? '长' : '短'}的一根长多少米？`,
      ],
      options: numbers,
      answer: right,
      keys: [[numbers[0], '整数部分一样，从十分位比起，不是看位数多少。']],
      analysis: `<p>从小到大是 ${sorted.join(' < ')}，最${wanted}的是 <b>${right}</b>。</p>`,
      slips: others.map((other) => [
        other,
        other === numbers[wanted === '大' ? 2 : 0] ? '概念混淆' : '审题错误',
        other === numbers[2]
          ? `位数多的小数不一定${wanted}，要从十分位比起。`
          : other === numbers[0] && wanted === '小'
            ? '位数少的小数不一定小，要从十分位比起。'
            : `从十分位比起，${right} 更${wanted}。`,
      ]),
      layers: [
        '比较三个小数。',
        '练习比较位数不同的小数。',
        '- 小数的大小\n- 易错：以为位数越多，数就越大',
        '先比整数部分，再比十分位、百分位、千分位。',
        `1. 整数部分都是 ${whole}。\n2. 比十分位，一样就比下一位。\n3. 最${wanted}的是 **${right}**。`,
        '末尾添上 0，大小不变，所以可以先把位数补成一样多再比。',
      ],
    }
  },
  proves: (answer, whole, a, b, c, wanted) => {
    const all = [a * 100, b * 10, c]
    return Math.round((Number(answer) - whole) * 1000) === (wanted === '大' ? Math.max(...all) : Math.min(...all))
  },
})

drawn({
  id: 'm35s-share-and-length',
  topic: '分数的意义和性质',
  figures: (dice, step) => [dice.whole(2, [6, 9, 12][step]), dice.whole(3, [8, 10, 15][step]), dice.pick(['份', '长'])],
  fit: (long, parts) => gcd(long, parts) === 1 && long !== parts,
  few: 30,
  ask: (long, parts, kind) => {
    const isPart = kind === '份'
    const right = isPart ? `1/${parts}` : `${long}/${parts}`
    return {
      content: [
        `把 ${long} 米长的彩带平均剪成 ${parts} 段。${isPart ? '每段是全长的几分之几？' : '每段长多少米？用分数表示。'}`,
        `${long} 千克糖平均装成 ${parts} 袋。${isPart ? '每袋是全部的几分之几？' : '每袋重多少千克？用分数表示。'}`,
      ],
      answer: right,
      ways: [`是${right}`, `=${right}`],
      keys: isPart
        ? [
            ['是全长的', '和全长比，只看平均分成了几段。'],
            ['是全部的', '和全部比，只看平均分成了几袋。'],
          ]
        : [
            ['每段长', `求长度，用 ${long} ÷ ${parts}。`],
            ['每袋重', `求质量，用 ${long} ÷ ${parts}。`],
          ],
      analysis: `<p>${isPart ? `平均分成 ${parts} 份，每份是 <b>1/${parts}</b>。` : `${long} ÷ ${parts} = <b>${right}</b>。`}</p>`,
      slips: [
        [
          isPart ? `${long}/${parts}` : `1/${parts}`,
          '概念混淆',
          isPart ? '这是每份的长度或者质量，不是它和全部的关系。' : '这是每份占全部的几分之几，没有单位。',
        ],
        [`${parts}/${long}`, '计算错误', '分子和分母弄反了。'],
      ],
      layers: [
        isPart ? '求每份占全部的几分之几。' : '求每份有多少。',
        '分清“几分之几”和“几分之几米”。',
        '- 分数的意义\n- 易错：不看后面有没有单位',
        '占全部的几分之几，只和份数有关；每份有多少，还和总数有关。',
        `1. 看问的是关系还是数量。\n2. ${isPart ? '把全部看作 1' : '用总数除以份数'}。\n3. 得 **${right}**。`,
        '彩带再长，平均分成几段，每段总是全长的几分之一；可是每段的长度变了。',
      ],
    }
  },
  proves: (answer, long, parts, kind) => isSame(worthOf(answer) * parts, kind === '份' ? 1 : long),
})

drawn({
  id: 'm56-lowest-terms',
  topic: '分数的意义和性质',
  figures: (dice, step) => [
    dice.whole(1, [5, 9, 11][step]),
    dice.whole(2, [9, 12, 17][step]),
    dice.whole([2, 3, 6][step], [6, 9, 15][step]),
  ],
  fit: (top, bottom, times) => top < bottom && gcd(top, bottom) === 1 && top * times > 2,
  few: 80,
  ask: (top, bottom, times) => {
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
    const [upper, otherUpper] = [(top * common) / bottom, (otherTop * common) / other]
    const [more, less] = upper > otherUpper ? [one, two] : [two, one]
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
        ['一样大', '概念混淆', '通分以后分子不同，所以不一样大。'],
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
  id: 'm56-share-as-fraction',
  topic: '分数与除法',
  figures: (dice, step) => [
    dice.whole(2, [8, 14, 30][step]),
    dice.whole(3, [9, 15, 36][step]),
    dice.pick(step ? ['多少', '几分之几'] : ['多少']),
  ],
  fit: (total, parts) => total < parts && (total > 2 || parts > 3),
  few: 22,
  ask: (total, parts, wanted) => {
    const isShare = wanted === '几分之几'
    const right = isShare ? `1/${parts}` : fraction(total, parts)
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
  proves: (answer, total, parts, wanted) => isSame(worthOf(answer) * parts, wanted === '几分之几' ? 1 : total),
})

const UNITS: Record<string, [small: string, many: number]> = {
  小时: ['分', 60],
  千克: ['克', 1000],
  米: ['厘米', 100],
  天: ['小时', 24],
}

drawn({
  id: 'm56s-part-of-a-unit',
  topic: '分数与除法',
  figures: (dice, step) => [
    dice.pick(Object.keys(UNITS).slice(0, step ? 4 : 3)),
    dice.whole(1, 19),
    dice.pick(
      [
        [5, 10],
        [4, 5, 6, 10],
        [2, 3, 4, 5, 8, 15],
      ][step],
    ),
  ],
  fit: (unit, count, by) => {
    const [, many] = UNITS[unit]
    const size = unit === '千克' ? 50 * count : count * by
    return size < many && gcd(size, many) > 1 && 2 * size !== many
  },
  few: 25,
  ask: (unit, count, by) => {
    const [small, many] = UNITS[unit]
    const size = unit === '千克' ? 50 * count : count * by
    const right = fraction(size, many)
    return {
      content: [`${size} ${small}是几分之几${unit}？写成最简分数。`],
      answer: right,
      ways: [`${right}${unit}`, `是${right}`],
      keys: [[`几分之几${unit}`, `1 ${unit} = ${many} ${small}，用 ${size} 除以 ${many}。`]],
      analysis: `<p>${size} ÷ ${many} = ${size}/${many} = <b>${right}</b>。</p>`,
      slips: [
        [fraction(many, size), '概念混淆', `${size} ${small}不到 1 ${unit}，结果应当小于 1。`],
        [fraction(size, many === 100 ? 1000 : 100), '概念混淆', `1 ${unit}是 ${many} ${small}。`],
      ],
      layers: [
        '把小单位的数写成大单位的分数。',
        '练习用分数表示除法的商。',
        '- 分数与除法\n- 易错：记错进率',
        '低级单位的数 ÷ 进率 = 高级单位的数，除不尽也能用分数表示。',
        `1. 1 ${unit} = ${many} ${small}。\n2. ${size} ÷ ${many} = ${size}/${many}。\n3. 约分：**${right}**。`,
        '同样多的东西，换一个单位，数就跟着变。',
      ],
    }
  },
  proves: (answer, unit, count, by) => {
    const whole = { 小时: 60, 千克: 1000, 米: 100, 天: 24 }[unit]!
    return isSame(worthOf(answer) * whole, unit === '千克' ? 50 * count : count * by)
  },
})

drawn({
  id: 'm5m-part-of-the-other',
  topic: '分数与除法',
  figures: (dice, step) => [
    dice.whole(2, [9, 20, 40][step]),
    dice.whole(3, [10, 25, 50][step]),
    dice.pick([['灰兔'], ['灰兔', '全部'], ['全部']][step]),
  ],
  fit: (white, grey, to) => white < grey && (to === '全部' || grey % white > 0),
  few: 15,
  ask: (white, grey, to) => {
    const [whole, other] = to === '全部' ? [white + grey, grey] : [grey, white + grey]
    const right = fraction(white, whole)
    return {
      content: [
        `农场养了白兔 ${white} 只，灰兔 ${grey} 只，没有别的兔子。白兔的只数是${to === '全部' ? '全部兔子' : to}的几分之几？`,
      ],
      answer: right,
      ways: [`${white}/${whole}`, `是${right}`],
      keys: [[to === '全部' ? '全部兔子' : '是灰兔的', `和 ${whole} 只比，用它作除数。`]],
      analysis: `<p>${white} ÷ ${whole} = <b>${right}</b>。</p>`,
      slips: [
        [fraction(whole, white), '概念混淆', '除反了。“是谁的几分之几”，就除以谁。'],
        [fraction(white, other), '审题错误', `题目是和${to === '全部' ? '全部兔子' : '灰兔'}比。`],
      ],
      layers: [
        '求一个数是另一个数的几分之几。',
        '练习用除法比较两个数量。',
        '- 分数与除法\n- 易错：除数找错',
        '被除数作分子，除数作分母；“是谁的几分之几”，就除以谁。',
        `1. 找到和谁比，是 ${whole} 只。\n2. ${white} ÷ ${whole}。\n3. 得 **${right}**。`,
        '同样的几只兔子，和不同的数量比，得到的分数就不同。',
      ],
    }
  },
  proves: (answer, white, grey, to) => isSame(worthOf(answer) * (to === '全部' ? white + grey : grey), white),
})

drawn({
  id: 'm56-decimal-to-fraction',
  topic: '小数与分数的互化',
  // Denominators that go into 10, 100 and 1000; and which way it goes.
  figures: (dice, step) => {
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
    const places = String(decimal).length - 2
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
  proves: (answer, top, bottom) => isSame(worthOf(answer) * bottom, top),
})

drawn({
  id: 'm56s-largest-of-mixed',
  topic: '小数与分数的互化',
  figures: (dice, step) => [
    dice.whole(1, 19),
    dice.pick(
      [
        [4, 5],
        [4, 5, 8, 20],
        [8, 20, 25, 40],
      ][step],
    ),
    dice.whole(1, 9),
    dice.pick(
      [
        [2, 5, 10],
        [4, 5, 10],
        [5, 20, 25],
      ][step],
    ),
    dice.whole(11, 98),
    dice.pick(['大', '小']),
  ],
  fit: (a, b, c, d, hundredths) => {
    const worths = [a / b, c / d, hundredths / 100]
    const [low, middle, high] = worths.toSorted((one, other) => one - other)
    return (
      a < b &&
      c < d &&
      b !== d &&
      gcd(a, b) === 1 &&
      gcd(c, d) === 1 &&
      hundredths % 10 > 0 &&
      middle - low > 0.004 &&
      high - middle > 0.004 &&
      high - low < 0.3
    )
  },
  ask: (a, b, c, d, hundredths, kind) => {
    const parts = [
      [`${a}/${b}`, neat(a / b)],
      [`${c}/${d}`, neat(c / d)],
      [`${hundredths / 100}`, hundredths / 100],
    ] as const
    const [first, second, third] = parts.toSorted((one, other) =>
      kind === '大' ? other[1] - one[1] : one[1] - other[1],
    )
    const isLess = kind === '大' ? '小' : '大'
    const list = parts.map(([text]) => text).join('、')
    const write = ([text, worth]: readonly [string, number]) =>
      text === `${worth}` ? `${text} 不用变` : `${text} = ${worth}`
    return choiceRow('计算错误', [
      '比较分数和小数的大小。',
      '练习把分数化成小数。',
      '- 小数与分数的互化\n- 易错：只看分子或分母的大小',
      '用分子除以分母，把分数化成小数，再比较。',
      '写成同一种样子，大小就清楚了。',
    ])(
      `${list} 这三个数中，最${kind}的是哪一个？`,
      `最${kind}的`,
      '把两个分数都化成小数。',
      first[0],
      `${parts.map(write).join('，')}。`,
      second[0],
      `${write(second)}，它比 ${first[1]} ${isLess}。`,
      third[0],
      `${write(third)}，它比 ${first[1]} ${isLess}。`,
    )
  },
  proves: (answer, a, b, c, d, hundredths, kind) => {
    // All over one denominator.
    const tops = [a * d * 100, c * b * 100, hundredths * b * d]
    const wanted = kind === '大' ? Math.max(...tops) : Math.min(...tops)
    return isSame(worthOf(answer) * b * d * 100, wanted)
  },
})

drawn({
  id: 'm5m-decimal-or-fraction',
  topic: '小数与分数的互化',
  figures: (dice, step) => {
    const bottom = dice.pick(
      [
        [2, 4, 5, 10],
        [4, 5, 8, 20, 25],
        [8, 20, 25, 40, 50],
      ][step],
    )
    return [dice.whole(1, bottom - 1), bottom, dice.whole(1, 9) * (dice.chance(0.5) ? 1 : -1), dice.pick(['大', '小'])]
  },
  fit: (top, bottom, off) => gcd(top, bottom) === 1 && top / bottom + off / 100 > 0 && top / bottom + off / 100 < 1,
  ask: (top, bottom, off, wanted) => {
    const [part, value] = [`${top}/${bottom}`, neat(top / bottom)]
    const other = neat(value + off / 100)
    const [right, wrong] = off > 0 === (wanted === '小') ? [part, String(other)] : [String(other), part]
    return {
      content: [
        `${part} 和 ${other}，哪个${wanted}？`,
        `甲用了 ${part} 小时，乙用了 ${other} 小时。用时较${wanted === '大' ? '多' : '少'}的是哪个数？`,
      ],
      options: [part, String(other), '一样大'],
      answer: right,
      keys: [
        [`${part} 和 ${other}`, `把分数化成小数：${top} ÷ ${bottom}。`],
        [`甲用了 ${part} 小时`, `把分数化成小数：${top} ÷ ${bottom}。`],
      ],
      analysis: `<p>${part} = ${value}，和 ${other} 比，较${wanted}的是 <b>${right}</b>。</p>`,
      slips: [
        [wrong, '计算错误', `化成小数再比：${part} = ${value}。`],
        ['一样大', '计算错误', `${part} = ${value}，不等于 ${other}。`],
      ],
      layers: [
        '比较一个分数和一个小数。',
        '练习把分数化成小数。',
        '- 分数与小数\n- 易错：不化成同一种形式就比',
        '用分子除以分母，就把分数化成小数。',
        `1. ${top} ÷ ${bottom} = ${value}。\n2. 和 ${other} 比。\n3. 较${wanted}的是 **${right}**。`,
        '分数和小数是同一个数的两种写法，写成一样的才好比。',
      ],
    }
  },
  proves: (answer, top, bottom, off, wanted) => {
    const [one, other] = [top * 100, bottom * off + top * 100]
    const isPart = answer === `${top}/${bottom}`
    return answer !== '一样大' && isPart === (wanted === '大' ? one > other : one < other)
  },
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
  id: 'm56s-up-from-the-cellar',
  topic: '具有相反意义的量',
  figures: (dice, step) => [dice.whole(1, 3), dice.whole(2, [9, 18, 30][step]), dice.pick(['车', '家'])],
  fit: (below, above) => below !== above,
  few: 20,
  ask: (below, above, way) =>
    worked(
      [
        way === '车'
          ? `一座大楼的地上 1 层下面就是地下 1 层，地下的楼层用负数表示。小明从 ${above} 层乘电梯到 −${below} 层取车，电梯下降了多少层？`
          : `一座大楼的地上 1 层下面就是地下 1 层，地下的楼层用负数表示。小明停好车，从 −${below} 层乘电梯回 ${above} 层的家，电梯上升了多少层？`,
      ],
      [`${above} + ${below} − 1`, above + below - 1, '层'],
      [['就是地下 1 层', `没有 0 层。${above} 层和 1 层相差 ${above - 1} 层，1 层和 −${below} 层相差 ${below} 层。`]],
      [
        [above + below, '推理不严谨', '楼层里没有 0 层，要少算一层。'],
        [Math.abs(above - below), '概念混淆', '一个在地上，一个在地下，不能直接相减。'],
      ],
      [
        '求电梯经过了几层。',
        '用正数和负数表示楼层。',
        '- 负数的应用\n- 易错：把 0 也算作一层',
        '正数和负数表示相反的方向；楼层没有 0 层，这和温度计不同。',
        '数学的方法要配合实际情况，用之前先想一想有没有 0。',
      ],
    ),
  // Goes from floor to floor.
  proves: (answer, below, above) => {
    let floor = above
    let count = 0
    for (; floor !== -below; count++) floor = floor === 1 ? -1 : floor - 1
    return worthOf(answer) === count
  },
})

drawn({
  id: 'm6m-records-with-signs',
  topic: '具有相反意义的量',
  figures: (dice, step) => [
    dice.whole(2, [9, 30, 60][step]),
    dice.whole(2, [9, 30, 60][step]),
    dice.pick(['温', '车', '钱']),
  ],
  fit: (one, other, kind) => one !== other && (kind !== '温' || one + other < 19),
  few: 90,
  ask: (one, other, kind) => {
    const [stem, key, hint, right] = {
      温: [
        `早晨的气温是零下 ${one} ℃，中午是零上 ${other} ℃。中午比早晨高多少摄氏度？`,
        '零下',
        '从零下到 0，再从 0 到零上。',
        one + other,
      ],
      车: [
        `以学校为起点，向东走记作正数。小明的位置记作 +${one} 米，小红的位置记作 −${other} 米。两人相距多少米？`,
        `−${other}`,
        '一个在东，一个在西，学校在中间。',
        one + other,
      ],
      钱: [
        `小店记账，赚钱记作正数，亏钱记作负数。星期一记作 −${one} 元，星期二记作 +${one + other} 元。两天合起来赚了多少元？`,
        `−${one}`,
        `星期一亏了 ${one} 元，要用星期二赚的钱去补。`,
        other,
      ],
    }[kind] as [string, string, string, number]
    return {
      content: [stem],
      answer: right,
      ways: [`是${right}`, `${right}${{ 温: '℃', 车: '米', 钱: '元' }[kind]}`],
      keys: [[key, hint]],
      analysis: `<p>${hint}${kind === '钱' ? `${one + other} − ${one}` : `${one} + ${other}`} = <b>${right}</b>。</p>`,
      slips: [
        [
          kind === '钱' ? 2 * one + other : Math.abs(one - other),
          '概念混淆',
          kind === '钱' ? '亏的钱要减去，不是加上。' : '它们在 0 的两边，要相加。',
        ],
        [kind === '钱' ? one + other : other, '审题错误', kind === '钱' ? '这只是星期二赚的。' : '只算了 0 的一边。'],
      ],
      layers: [
        '用正数和负数记录的两个量，求相差或者合起来多少。',
        '理解正数和负数在生活中的意思。',
        '- 相反意义的量\n- 易错：不看正负号就加减',
        '正数和负数表示相反的意思，0 是它们的分界。',
        `1. 想清楚每个数表示什么。\n2. 画一条线，标出 0 和这两个数。\n3. 得 **${right}**。`,
        '有了正负号，一个数就能同时说出“多少”和“哪一边”。',
      ],
    }
  },
  proves: (answer, one, other, kind) => {
    const [low, high] = { 温: [-one, other], 车: [-other, one], 钱: [-one, one + other] }[kind]!
    return Number(answer) === (kind === '钱' ? low + high : high - low)
  },
})
