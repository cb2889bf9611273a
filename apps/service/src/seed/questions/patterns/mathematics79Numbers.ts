import { shuffled } from '#domain/random.ts'
import { fraction, inBrackets, isSame, neat, numbersIn, raised, sumOf, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { worked } from '../worked.ts'

const { drawn } = patternsFor('数学', 'junior')

drawn({
  id: 'm7-order-on-line',
  topic: '有理数与数轴',
  // Tenths; the two negative ones are those that are easily taken the wrong way.
  figures: (dice, step) => {
    const parts = step ? 1 : 10
    return [
      -dice.whole(1, 45) * parts,
      -dice.whole(1, 45) * parts,
      dice.whole(1, 45) * parts,
      dice.pick(['最小', '最大']),
    ]
  },
  fit: (one, two, three, most) =>
    new Set([one, two, three].map(Math.abs)).size === 3 && (most === '最小' || Math.max(one, two) > -three),
  ask: (one, two, three, most) => {
    const numbers = (most === '最小' ? [one, two, three] : [one, two, Math.min(one, two) - 10]).map(
      (tenths) => tenths / 10,
    )
    const order = numbers.toSorted((left, right) => (most === '最小' ? left - right : right - left))
    const shown = [numbers[1], numbers[2], numbers[0]]
    return {
      content: [
        `在 ${shown.join('，')} 这三个数中，哪个${most}？`,
        `数轴上的三个点分别表示 ${shown.join('，')}。最${most === '最小' ? '左' : '右'}边的点表示哪个数？`,
      ],
      options: shown.map(String),
      answer: String(order[0]),
      keys: [
        [`哪个${most}`, '在数轴上，右边的数总比左边的数大。'],
        [`最${most === '最小' ? '左' : '右'}边`, `越往${most === '最小' ? '左，数越小' : '右，数越大'}。`],
      ],
      analysis: `<p>在数轴上，${order[0]} 在最${most === '最小' ? '左' : '右'}边，所以 <b>${order[0]}</b> ${most}。</p>`,
      slips: [
        [String(order[1]), '概念混淆', '两个负数比较，离原点远的那个反而小。'],
        [String(order[2]), '概念混淆', `它在数轴上正好在最${most === '最小' ? '右' : '左'}边。`],
      ],
      layers: [
        '比较几个有理数的大小。',
        '练习借助数轴比较大小。',
        '- 有理数的大小\n- 易错：比较两个负数时只看负号后面的数',
        '正数大于 0，负数小于 0；两个负数，绝对值大的反而小。',
        `1. 先分清正数和负数。\n2. 负数再看离原点的远近。\n3. 得 **${order[0]}**。`,
        '负数表示在原点左边，离原点越远，就越往左，也就越小。',
      ],
    }
  },
  proves: (answer, one, two, three, most) => {
    const numbers = most === '最小' ? [one, two, three] : [one, two, Math.min(one, two) - 10]
    return numbers.every((tenths) =>
      most === '最小' ? worthOf(answer) * 10 <= tenths + 1e-9 : worthOf(answer) * 10 >= tenths - 1e-9,
    )
  },
})

/** Numbers as they are written, by what they are. */
const NUMBERS: [text: string, value: number][] = [
  ['-3', -3],
  ['0', 0],
  ['2.5', 2.5],
  ['-1/2', -0.5],
  ['7', 7],
  ['-0.8', -0.8],
  ['4', 4],
  ['-12', -12],
  ['2/3', 2 / 3],
  ['-6.4', -6.4],
  ['15', 15],
  ['-9', -9],
]

const KINDS: Record<string, [is: (value: number) => boolean, hint: string]> = {
  负数: [(value) => value < 0, '小于 0 的数都是负数，不管是整数还是分数。'],
  整数: [(value) => Number.isInteger(value), '正整数、0 和负整数都是整数。'],
  负整数: [(value) => Number.isInteger(value) && value < 0, '既是整数，又小于 0。'],
  非负数: [(value) => value >= 0, '不是负数的数，也就是正数和 0。'],
  分数: [(value) => !Number.isInteger(value), '有限小数也能写成分数。'],
}

drawn({
  id: 'm7m-count-a-kind',
  topic: '有理数与数轴',
  figures: (dice, step) => [
    shuffled(NUMBERS, () => dice.between(0, 1))
      .slice(0, 5 + step)
      .map(([text]) => text)
      .join('，'),
    dice.pick(
      [
        ['负数', '整数'],
        ['负整数', '整数', '分数'],
        ['非负数', '分数', '负整数'],
      ][step],
    ),
  ],
  fit: (list, kind) => {
    const worths = list.split('，').map((text) => new Map(NUMBERS).get(text)!)
    const count = worths.filter(KINDS[kind][0]).length
    return count > 0 && count < worths.length && 2 * count !== worths.length
  },
  ask: (list, kind) => {
    const texts = list.split('，')
    const [is, hint] = KINDS[kind]
    const meant = texts.filter((text) => is(new Map(NUMBERS).get(text)!))
    return {
      content: [`在 ${list} 中，${kind}有几个？`],
      answer: meant.length,
      ways: [`${meant.length}个`, `有${meant.length}个`],
      keys: [[`${kind}有几个`, hint]],
      analysis: `<p>${kind}有 ${meant.join('，')}，共 <b>${meant.length}</b> 个。</p>`,
      slips: [
        texts.length !== 2 * meant.length + 1 && [
          texts.length - meant.length,
          '审题错误',
          `这是其余的数的个数。${hint}`,
        ],
        [meant.length + 1, '概念混淆', `多数了一个。${hint}`],
      ],
      layers: [
        `数出一组数中的${kind}。`,
        '练习给有理数分类。',
        '- 有理数的分类\n- 易错：忘了 0，或者把小数漏掉',
        '整数和分数统称有理数；0 是整数，它既不是正数，也不是负数。',
        `1. ${hint}\n2. 找出 ${meant.join('，')}。\n3. 共 **${meant.length}** 个。`,
        '同一个数可以按符号分，也可以按是不是整数分，分的标准不同，结果就不同。',
      ],
    }
  },
  proves: (answer, list, kind) => {
    const tests: Record<string, RegExp> = { 负数: /^-/, 整数: /^-?\d+$/, 负整数: /^-\d+$/, 非负数: /^\d/, 分数: /[./]/ }
    return Number(answer) === list.split('，').filter((text) => tests[kind].test(text)).length
  },
})

drawn({
  id: 'm7m-within-tolerance',
  topic: '有理数与数轴',
  figures: (dice, step) => [
    dice.whole(2, 9) * 10,
    dice.whole(2, 5),
    dice.whole(2, 5),
    dice.whole(1, 3),
    dice.pick(['合格', '不合格']),
    step,
  ],
  fit: (_, up, down, off, __, step) => off < Math.min(up, down) && (step > 0 || up === down),
  ask: (size, up, down, off, wanted) => {
    const lengthAt = (hundredths: number) => (size + hundredths / 100).toFixed(2)
    const [good, high, low] = [lengthAt(off), lengthAt(up + off), lengthAt(-down - off)]
    const isGood = wanted === '合格'
    const options = isGood ? [good, high, low] : [high, good, lengthAt(-off)]
    const limits = up === down ? `±0.0${up}` : `+0.0${up}，−0.0${down}`
    return {
      content: [`图纸上标着零件的直径是 ${size} mm，允许的偏差是 ${limits}。下面三个零件的直径，哪一个${wanted}？`],
      options: options.map((size) => `${size} mm`),
      answer: `${options[0]} mm`,
      keys: [[limits, `直径最大 ${lengthAt(up)} mm，最小 ${lengthAt(-down)} mm。`]],
      analysis: `<p>合格的直径在 ${lengthAt(-down)} mm 和 ${lengthAt(up)} mm 之间，所以选 <b>${options[0]} mm</b>。</p>`,
      slips: options
        .slice(1)
        .map((one) => [
          `${one} mm`,
          isGood ? '概念混淆' : '审题错误',
          isGood ? `它超出了 ${lengthAt(-down)} 到 ${lengthAt(up)} 的范围。` : '它在允许的范围内，是合格的。',
        ]),
      layers: [
        '判断零件的尺寸是否在允许的范围内。',
        '理解正负偏差的意义。',
        '- 正负偏差\n- 易错：把偏差当成尺寸',
        '正号表示可以比标准大多少，负号表示可以比标准小多少。',
        `1. 最大是 ${lengthAt(up)} mm。\n2. 最小是 ${lengthAt(-down)} mm。\n3. 选 **${options[0]} mm**。`,
        '加工总有误差，所以图纸给出一个范围，而不是一个数。',
      ],
    }
  },
  proves: (answer, size, up, down, _, wanted) => {
    const off = Math.round((Number.parseFloat(answer) - size) * 100)
    return (off <= up && off >= -down) === (wanted === '合格')
  },
})

drawn({
  id: 'm7-distance-on-line',
  topic: '相反数与绝对值',
  figures: (dice, step) => [
    dice.whole(step === 2 ? -20 : -9, -1),
    dice.whole(step ? -9 : 1, step === 2 ? 20 : 9),
    step,
  ],
  fit: (one, other, step) => one < other && other !== 0 && one !== -other && (step !== 1 || other < 0),
  few: 30,
  ask: (one, other) => {
    const right = other - one
    const [far, near] = [Math.abs(one), Math.abs(other)]
    return {
      content: [
        `数轴上，点 A 表示 ${one}，点 B 表示 ${other}。A、B 两点之间的距离是多少？`,
        `一只蚂蚁在数轴上从表示 ${one} 的点沿直线爬到表示 ${other} 的点，爬了多少个单位长度？`,
      ],
      answer: right,
      ways: [`=${right}`, `是${right}`],
      keys: [[`表示 ${one}`, `它在原点左边，离原点 ${far} 个单位长度。`]],
      analysis:
        other > 0
          ? `<p>两点在原点的两侧，距离是两个绝对值的和：${far} + ${near} = <b>${right}</b>。</p>`
          : `<p>两点在原点的同侧，距离是两个绝对值的差：${far} − ${near} = <b>${right}</b>。</p>`,
      slips: [
        [
          other > 0 ? Math.abs(far - near) : far + near,
          '概念混淆',
          other > 0 ? '两点在原点两侧，绝对值要相加。' : '两点在原点同侧，绝对值要相减。',
        ],
        [-right, '负号/符号处理错误', '距离不会是负数。'],
        [far, '审题错误', `这是表示 ${one} 的点到原点的距离。`],
      ],
      layers: [
        '由两个点表示的数，求它们的距离。',
        '练习用绝对值表示距离。',
        '- 绝对值的几何意义\n- 易错：不看两点在原点的哪一侧',
        '一个数的绝对值就是它到原点的距离。',
        `1. 到原点的距离分别是 ${far} 和 ${near}。\n2. 看两点在原点的同侧还是两侧。\n3. 得 **${right}**。`,
        '距离只说隔多远，不说往哪边，所以总是正数或者 0。',
      ],
    }
  },
  // Counts the steps.
  proves: (answer, one, other) => {
    let steps = 0
    for (let at = one; at < other; at++) steps++
    return Number(answer) === steps
  },
})

drawn({
  id: 'm7m-signs-in-signs',
  topic: '相反数与绝对值',
  figures: (dice, step) => [
    dice.whole(2, 15),
    dice.whole(2, 15),
    dice.pick(
      [
        ['−(−a)', '−|−a|', '|−a|'],
        ['|−a| − |b|', '−|−a| + b', '−(−a) − b'],
        ['−|a − b|', '|b − a| − |−a|', '−(−a) − |−b|'],
      ][step],
    ),
  ],
  fit: (a, b) => a !== b && a !== 2 * b && b !== 2 * a,
  few: 30,
  ask: (a, b, form) => {
    const results: Record<string, [right: number, mistaken: number]> = {
      '−(−a)': [a, -a],
      '−|−a|': [-a, a],
      '|−a|': [a, -a],
      '|−a| − |b|': [a - b, -a - b],
      '−|−a| + b': [b - a, a + b],
      '−(−a) − b': [a - b, -a - b],
      '−|a − b|': [-Math.abs(a - b), Math.abs(a - b)],
      '|b − a| − |−a|': [Math.abs(b - a) - a, Math.abs(b - a) + a],
      '−(−a) − |−b|': [a - b, a + b],
    }
    const [right, mistaken] = results[form]
    const why = form.startsWith('|−a')
      ? '负数的绝对值是正数。'
      : form.includes('|')
        ? '绝对值不会是负数，但它前面的负号要保留。'
        : '两个负号合起来是正号。'
    const term = form.replaceAll('a', String(a)).replaceAll('b', String(b))
    return {
      content: [`化简或计算：${term}`],
      answer: right,
      ways: [`=${right}`, `是${right}`],
      keys: [[term, form.includes('|') ? '先求绝对值里面的，再看外面的符号。' : '一个数的相反数的相反数，是它自己。']],
      analysis: `<p>${term} = <b>${right}</b>。</p>`,
      slips: [
        [mistaken, '负号/符号处理错误', why],
        [-right, '负号/符号处理错误', mistaken === -right ? why : '最后的符号弄反了。'],
      ],
      layers: [
        '化简带有负号和绝对值的式子。',
        '练习相反数和绝对值。',
        '- 相反数与绝对值\n- 易错：把绝对值外面的负号也去掉',
        '−a 是 a 的相反数；|a| 是 a 到原点的距离，不会是负数。',
        `1. 从里向外看。\n2. 绝对值得正数或 0，再加上外面的符号。\n3. 得 **${right}**。`,
        '括号前的负号把数移到原点的另一边，绝对值只问离原点多远。',
      ],
    }
  },
  proves: (answer, a, b, form) => {
    const value = form
      .replaceAll('a', String(a))
      .replaceAll('b', String(b))
      .replace(/\|([^|]+)\|/g, (_, inside) => `(${Math.abs(worthOf(inside))})`)
    return worthOf(answer) === worthOf(value)
  },
})

drawn({
  id: 'm7m-from-absolutes',
  topic: '相反数与绝对值',
  figures: (dice, step) => [
    dice.whole(2, [9, 15, 25][step]),
    dice.whole(2, [9, 15, 25][step]),
    dice.pick([1, -1]),
    dice.pick([1, -1]),
    step ? dice.pick(['和', '差']) : '和',
  ],
  fit: (a, b, one, other) => a !== b && (one < 0 || other < 0),
  ask: (a, b, one, other, wanted) => {
    const [x, y] = [a * one, b * other]
    const right = wanted === '和' ? x + y : x - y
    const signOf = (sign: number) => (sign > 0 ? '正数' : '负数')
    return {
      content: [
        `已知 |a| = ${a}，|b| = ${b}，a 是${signOf(one)}，b 是${signOf(other)}。求 a ${wanted === '和' ? '+' : '−'} b 的值。`,
      ],
      answer: right,
      ways: [`=${right}`, `${inBrackets(x)}${wanted === '和' ? '+' : '-'}${inBrackets(y)}=${right}`],
      keys: [
        [`a 是${signOf(one)}`, `所以 a = ${x}。`],
        [`b 是${signOf(other)}`, `所以 b = ${y}。`],
      ],
      analysis: `<p>a = ${x}，b = ${y}，${x} ${wanted === '和' ? '+' : '−'} ${inBrackets(y)} = <b>${right}</b>。</p>`,
      slips: [
        // With a positive a, both mistakes lead to the same.
        [
          wanted === '和' ? a + b : a - b,
          '概念混淆',
          one > 0 ? `要算的是 ${x} ${wanted === '和' ? '+' : '−'} ${inBrackets(y)}。` : '没有用上 a 和 b 的正负。',
        ],
        one > 0
          ? [-right, '负号/符号处理错误', '结果的正负弄反了。']
          : [
              wanted === '和' ? x - y : x + y,
              '负号/符号处理错误',
              wanted === '和' ? '看清是求和。' : '减去一个数，等于加上它的相反数。',
            ],
      ],
      layers: [
        '由绝对值和符号求出两个数，再计算。',
        '练习由绝对值确定一个数。',
        '- 绝对值\n- 易错：忘了负数',
        '绝对值等于一个正数的数有两个，它们互为相反数。',
        `1. a = ${x}，b = ${y}。\n2. 代入计算。\n3. 得 **${right}**。`,
        '绝对值只告诉我们离原点多远，正负告诉我们在哪一边。',
      ],
    }
  },
  proves: (answer, a, b, one, other, wanted) => {
    const value = worthOf(answer)
    return wanted === '和' ? value - a * one === b * other : value + b * other === a * one
  },
})

drawn({
  id: 'm7-mixed-signs',
  topic: '有理数的运算',
  figures: (dice, step) => [
    dice.whole(-9, 9),
    dice.whole(-9, -2),
    dice.whole(step ? -9 : 2, 9),
    step === 2 ? dice.whole(-5, -2) : 0,
  ],
  fit: (start, one, other) => start !== 0 && Math.abs(other) > 1 && start !== one * other,
  ask: (start, one, other, base) => {
    const [product, square] = [one * other, base * base]
    const term = `${start} − ${inBrackets(one)} × ${inBrackets(other)}${base ? ` + ${inBrackets(base)}²` : ''}`
    const right = start - product + square
    return {
      content: [`计算：${term}`, `求 ${term} 的值。`],
      answer: right,
      ways: [`原式=${right}`, `=${right}`],
      keys: [[term, base ? '先算乘方，再算乘法，最后加减。' : '先算乘法，再算减法。']],
      analysis: `<p>${inBrackets(one)} × ${inBrackets(other)} = ${product}${base ? `，${inBrackets(base)}² = ${square}` : ''}。原式 = ${start} − ${inBrackets(product)}${base ? ` + ${square}` : ''} = <b>${right}</b>。</p>`,
      slips: [
        [start + product + square, '负号/符号处理错误', `减去 ${product}，要加上它的相反数 ${-product}。`],
        [(start - one) * other + square, '运算顺序错误', '要先算乘法，再算减法。'],
        base !== 0 && [
          start - product - square,
          '负号/符号处理错误',
          `${inBrackets(base)}² 是两个 ${base} 相乘，得正数 ${square}。`,
        ],
      ],
      layers: [
        '求一个含有负数的算式的值。',
        '练习有理数的混合运算。',
        '- 有理数的混合运算\n- 易错：减去负数时弄错符号',
        '先乘方，再乘除，后加减；减去一个数，等于加上它的相反数。',
        `1. 乘积是 ${product}。\n2. 减去 ${product} 就是加上 ${-product}。\n3. 得 **${right}**。`,
        '同号两数相乘得正，异号两数相乘得负，先定符号再算数，就不容易错。',
      ],
    }
  },
  proves: (answer, start, one, other, base) => worthOf(answer) + one * other - base ** 2 === start,
})

drawn({
  id: 'm7-standard-weight',
  topic: '有理数的运算',
  figures: (dice, step) => [
    dice.pick([20, 25, 50, 100]),
    ...Array.from({ length: 4 }, () => dice.whole([-5, -9, -25][step], [5, 9, 25][step]) / (step === 2 ? 10 : 1)),
  ],
  fit: (_, ...gaps) => gaps.every(Boolean) && gaps.some((gap) => gap < 0) && !isSame(sumOf(gaps), 0),
  ask: (base, ...gaps) => {
    const all = sumOf(gaps)
    const right = 4 * base + all
    const told = gaps.map((gap) => (gap > 0 ? `+${gap}` : `${gap}`)).join('，')
    return {
      content: [
        `4 袋大米，每袋以 ${base} 千克为标准，超过的千克数记作正数，不足的记作负数，记录为：${told}。这 4 袋大米一共重多少千克？`,
        `称 4 筐苹果，以每筐 ${base} 千克为标准，超过记为正，不足记为负，结果（千克）是：${told}。4 筐苹果共重多少千克？`,
      ],
      answer: right,
      ways: [`${right}千克`, `${right}kg`],
      keys: [[told, '这些数是与标准的差，先把它们加起来。']],
      analysis: `<p>差的和是 ${all}，${base} × 4 + ${inBrackets(all)} = <b>${right}</b>（千克）。</p>`,
      slips: [
        [4 * base - all, '负号/符号处理错误', `差的和是 ${all}，要加上它，不是减去。`],
        gaps.some((gap) => gap > 0) && [
          4 * base + sumOf(gaps.map(Math.abs)),
          '负号/符号处理错误',
          '不足的要减去，不能都当成超过。',
        ],
        [all, '步骤跳跃', '这只是与标准的差，还要加上 4 份标准的质量。'],
      ],
      layers: [
        '由每袋与标准的差，求总质量。',
        '练习用有理数的加法简便地解决问题。',
        '- 与标准的差\n- 易错：把不足的也加上去',
        '总质量 = 标准 × 份数 + 差的和。',
        `1. 差的和是 ${all}。\n2. 标准的总质量是 ${4 * base}。\n3. 得 **${right}** 千克。`,
        '每个数都接近标准，只加小小的差，比把大数一个个加起来快。',
      ],
    }
  },
  proves: (answer, base, ...gaps) => isSame(Number(answer), sumOf(gaps.map((gap) => base + gap))),
})

drawn({
  id: 'm7m-powers-and-signs',
  topic: '有理数的运算',
  figures: (dice, step) => [
    dice.whole(2, 4),
    dice.whole(2, 5),
    dice.pick([['²+²'], ['²+²', '³+²'], ['³+²', '³×', '²×']][step]),
    dice.pick([1, -1]),
  ],
  fit: (a, b) => a !== b,
  few: 12,
  ask: (a, b, form, sign) => {
    const [term, right, wrong, other] = {
      '²+²': [
        `−${a}² ${sign > 0 ? '+' : '−'} (−${b})²`,
        -a * a + sign * b * b,
        a * a + sign * b * b,
        -a * a - sign * b * b,
      ],
      '³+²': [
        `(−${a})³ ${sign > 0 ? '+' : '−'} ${b}²`,
        -(a ** 3) + sign * b * b,
        a ** 3 + sign * b * b,
        -3 * a + sign * 2 * b,
      ],
      '³×': [
        `(−1)³ × ${a} ${sign > 0 ? '+' : '−'} (−${b})²`,
        -a + sign * b * b,
        a + sign * b * b,
        -3 * a + sign * b * b,
      ],
      '²×': [
        `−${a}² × ${b} ${sign > 0 ? '+' : '−'} (−${b})³`,
        -a * a * b - sign * b ** 3,
        a * a * b - sign * b ** 3,
        -a * a * b + sign * b ** 3,
      ],
    }[form] as [string, number, number, number]
    return {
      content: [`计算：${term}`],
      answer: right,
      ways: [`=${right}`, `得${right}`],
      keys: [[term, '先算乘方。看清负号在不在括号里。']],
      analysis: `<p>先算乘方，再算乘除，最后算加减，得 <b>${right}</b>。</p>`,
      slips: [
        [
          wrong,
          '负号/符号处理错误',
          form.startsWith('²')
            ? `−${a}² 是 ${a}² 的相反数，等于 ${-a * a}。`
            : `(−${form === '³×' ? 1 : a})³ 是负数，负数的奇次方还是负数。`,
        ],
        [
          other,
          form === '³+²' || form === '³×' ? '概念混淆' : '负号/符号处理错误',
          form === '³+²' || form === '³×'
            ? '乘方是几个相同的数相乘，不是底数乘指数。'
            : '负数的偶次方是正数，奇次方是负数。',
        ],
      ],
      layers: [
        '计算含有乘方的式子。',
        '练习乘方的符号和运算顺序。',
        '- 乘方\n- 易错：不看括号',
        '负数的偶次方是正数，奇次方是负数；没有括号时，指数只管前面的一个数。',
        `1. 算出每个乘方。\n2. 按顺序计算。\n3. 得 **${right}**。`,
        '括号决定了谁是底数，也就决定了负号乘了几次。',
      ],
    }
  },
  proves: (answer, a, b, form, sign) => {
    const product = (...factors: number[]) => factors.reduce((all, one) => all * one, 1)
    const [first, second] = {
      '²+²': [0 - product(a, a), product(-b, -b)],
      '³+²': [product(-a, -a, -a), product(b, b)],
      '³×': [product(-1, -1, -1, a), product(-b, -b)],
      '²×': [0 - product(a, a, b), product(-b, -b, -b)],
    }[form]!
    return worthOf(answer) === first + sign * second
  },
})

drawn({
  id: 'm7-rounded',
  topic: '近似数',
  figures: (dice, step) => [dice.whole(10001, [49999, 99999, 99999][step]), [1, 2, 2][step], step === 2 ? 9 : 0],
  // In the end the rounded figure ends in 0, which has to stay.
  fit: (number, places, nine) => {
    const rounded = Math.round(number / 10 ** (4 - places))
    return number % 10 > 0 && (nine ? rounded % 10 === 0 && rounded % 100 > 0 : rounded % 10 > 0)
  },
  ask: (number, places, nine) => {
    const exact = number / 10000
    const right = exact.toFixed(places)
    const place = places === 1 ? '十分位' : '百分位'
    const next = Math.floor(number / 10 ** (3 - places)) % 10
    return {
      content: [
        `用四舍五入法，把 ${exact} 精确到${place}，得到的近似数是哪一个？`,
        `一个零件的长度是 ${exact} 厘米。精确到${place}，它的长度约是多少厘米？`,
      ],
      options: [
        ...new Set([right, exact.toFixed(places + 1), nine ? String(Number(right)) : exact.toFixed(places - 1)]),
      ],
      answer: right,
      keys: [[`精确到${place}`, `看后面一位，也就是${places === 1 ? '百分位' : '千分位'}上的数字。`]],
      analysis: `<p>${places === 1 ? '百分位' : '千分位'}上是 ${next}，${next > 4 ? '向前一位进 1' : '舍去'}，得 <b>${right}</b>。${nine ? '末尾的 0 表示精确度，不能去掉。' : ''}</p>`,
      slips: [
        [exact.toFixed(places + 1), '审题错误', `这是精确到${places === 1 ? '百分位' : '千分位'}的结果。`],
        [
          nine ? String(Number(right)) : exact.toFixed(places - 1),
          '概念混淆',
          nine ? `末尾的 0 去掉以后，就只精确到十分位了。` : `这是精确到${places === 1 ? '个位' : '十分位'}的结果。`,
        ],
      ],
      layers: [
        `求一个数精确到${place}的近似数。`,
        '练习按精确度取近似数。',
        `- 精确度\n- 易错：${nine ? '去掉末尾的 0' : '数错数位'}`,
        '精确到哪一位，就看它的后一位，四舍五入。',
        `1. 找到${place}。\n2. 后一位是 ${next}。\n3. 得 **${right}**。`,
        '近似数的最后一位说明它有多准，所以 1.8 和 1.80 大小相等，精确度不同。',
      ],
    }
  },
  proves: (answer, number, places) =>
    answer.length === places + 2 && Math.abs(Number(answer) * 10000 - number) <= 10 ** (4 - places) / 2,
})

drawn({
  id: 'm7m-last-sure-place',
  topic: '近似数',
  figures: (dice, step) => [
    dice.whole(11, 99),
    dice.whole(1, 9),
    dice.pick(
      [
        ['十分位', '百分位'],
        ['百分位', '百位', '千位'],
        ['百位', '千位', '十万位'],
      ][step],
    ),
  ],
  fit: (digits) => digits % 10 > 0,
  ask: (front, last, place) => {
    const [number, wrong, other] = {
      十分位: [`${front}.${last}`, '百分位', '个位'],
      百分位: [`${front}.${last}0`, '十分位', '千分位'],
      百位: [`${Math.floor(front / 10)}.${front % 10}${last} 万`, '百分位', '万位'],
      千位: [`${front}.${last} 万`, '十分位', '万位'],
      十万位: [`${Math.floor(front / 10)}.${front % 10}${last} 千万`, '百分位', '千万位'],
    }[place] as [string, string, string]
    return {
      content: [`近似数 ${number}精确到哪一位？`, `报纸上说，某地有 ${number}人。这个近似数精确到哪一位？`].slice(
        0,
        number.includes('万') ? 2 : 1,
      ),
      options: [place, wrong, other],
      answer: place,
      keys: [
        [
          number,
          number.includes('万')
            ? '还原成普通的数，看最后一个写出来的数字在哪一位。'
            : '看最后一个数字在哪一位，末尾的 0 也算。',
        ],
      ],
      analysis: `<p>最后一个写出来的数字在<b>${place}</b>。</p>`,
      slips: [
        [
          wrong,
          '概念混淆',
          number.includes('万')
            ? '后面有“万”字，这个数字不在小数的数位上。'
            : place === '十分位'
              ? '小数点后第一位是十分位，第二位才是百分位。'
              : '末尾的 0 也表示精确的程度，不能去掉。',
        ],
        [other, '概念混淆', '精确到哪一位，要看最后一个写出来的数字。'],
      ],
      layers: [
        '判断近似数精确到哪一位。',
        '理解精确度。',
        '- 精确度\n- 易错：不看后面的单位',
        '最后一个写出来的数字在哪一位，就说精确到哪一位。',
        `1. 找到最后一个数字。\n2. ${number.includes('万') ? '还原以后看它的数位' : '看它的数位'}。\n3. 是 **${place}**。`,
        '3.5 和 3.50 大小相同，精确的程度不同，后者更细。',
      ],
    }
  },
  // What the last figure that is written stands for.
  proves: (answer, front, last, place) => {
    const places: Record<string, number> = {
      千分位: 0.001,
      百分位: 0.01,
      十分位: 0.1,
      个位: 1,
      百位: 100,
      千位: 1000,
      万位: 1e4,
      十万位: 1e5,
      千万位: 1e7,
    }
    const steps: Record<string, number> = {
      十分位: 0.1,
      百分位: 0.01,
      百位: 0.01 * 1e4,
      千位: 0.1 * 1e4,
      十万位: 0.01 * 1e7,
    }
    return front > 0 && last > 0 && isSame(places[answer], steps[place])
  },
})

drawn({
  id: 'm7m-before-rounding',
  topic: '近似数',
  figures: (dice, step) => [dice.whole(11, [99, 99, 999][step]), [1, dice.pick([1, 2]), 2][step]],
  fit: (digits) => digits % 10 > 0,
  few: 70,
  ask: (digits, places) => {
    const unit = 10 ** -places
    const number = (digits * unit).toFixed(places)
    const at = (halves: number) => (digits * unit + (halves * unit) / 2).toFixed(places + 1)
    const right = `${at(-1)} ≤ a < ${at(1)}`
    return {
      content: [`一个数 a 用四舍五入法得到近似数 ${number}。a 在什么范围内？`],
      options: [right, `${at(-1)} < a ≤ ${at(1)}`, `${at(-2)} < a < ${at(2)}`],
      answer: right,
      keys: [[`近似数 ${number}`, `它精确到${'十百'[places - 1]}分位，看下一位上的数字是舍还是入。`]],
      analysis: `<p>最小是 ${at(-1)}，正好进上来；${at(1)} 会进成 ${(digits * unit + unit).toFixed(places)}，所以取不到。<b>${right}</b>。</p>`,
      slips: [
        [`${at(-1)} < a ≤ ${at(1)}`, '概念混淆', `5 要进位，所以 ${at(-1)} 能取到，${at(1)} 取不到。`],
        [`${at(-2)} < a < ${at(2)}`, '推理不严谨', '范围太大，离得较远的数会舍入到别的数。'],
      ],
      layers: [
        '由近似数求原来的数的范围。',
        '练习倒过来想四舍五入。',
        '- 近似数的范围\n- 易错：两端能不能取到弄反',
        '下一位小于 5 舍去，大于或等于 5 进一。',
        `1. 进上来的最小的数是 ${at(-1)}。\n2. 舍下去的数都小于 ${at(1)}。\n3. **${right}**。`,
        '一个近似数代表了许多数，它们离它都不超过半个单位。',
      ],
    }
  },
  proves: (answer, digits, places) => {
    const [low, high] = numbersIn(answer)
    const isIn = (a: number) =>
      (answer.includes('≤ a') ? a >= low : a > low) && (answer.includes('a ≤') ? a <= high : a < high)
    const scale = 10 ** places
    return [-1, -0.5, -0.4, 0, 0.4, 0.5, 0.9].every((off) => {
      const a = neat((digits + off) / scale)
      return isIn(a) === (Math.floor(neat(a * scale + 0.5)) === digits)
    })
  },
})

drawn({
  id: 'm7-scientific',
  topic: '整数指数幂与科学记数法',
  // The amount as it is told, its unit, and the digits in front.
  figures: (dice, step) => [
    dice.whole(step ? 101 : 11, step ? 999 : 99),
    step === 0 ? '个' : dice.pick(['万', '亿']),
    step === 2 ? dice.whole(1, 2) : 0,
  ],
  fit: (digits) => digits % 10 > 0,
  few: 80,
  ask: (digits, unit, places) => {
    const length = String(digits).length
    const shown = unit === '个' ? digits * 1000 : digits / 10 ** places
    const power = unit === '个' ? length + 2 : length - 1 - places + (unit === '万' ? 4 : 8)
    const front = digits / 10 ** (length - 1)
    const up = (exponent: number) => Array.from(String(exponent), (digit) => '⁰¹²³⁴⁵⁶⁷⁸⁹'[Number(digit)]).join('')
    const name = unit === '个' ? `${shown}` : `${shown}${unit}`
    const right = `${front}×10${up(power)}`
    const others = [`${front}×10${up(power + 1)}`, `${front * 10}×10${up(power - 1)}`, `${front}×10${up(power - 1)}`]
    return {
      content: [
        `用科学记数法表示 ${name}，正确的是哪一个？`,
        `某市一年的客运量是 ${name}人次。用科学记数法表示这个数，正确的是哪一个？`,
      ],
      options: [right, ...others],
      answer: right,
      keys: [[name, unit === '个' ? '先数一数有几位整数。' : `1 ${unit} = 10${up(unit === '万' ? 4 : 8)}。`]],
      analysis: `<p>把小数点移到第一个数字后面，前面是 ${front}；这个数有 ${power + 1} 位整数，10 的指数是 ${power}。所以是 <b>${right}</b>。</p>`,
      slips: [
        [others[0], '计算错误', `指数比整数的位数少 1，是 ${power}，不是 ${power + 1}。`],
        [others[1], '概念混淆', '大小相等，但前面的数要小于 10。'],
        [others[2], '计算错误', `少算了一位，指数是 ${power}。`],
      ],
      layers: [
        '把一个大数写成科学记数法。',
        '练习确定 10 的指数。',
        '- 科学记数法\n- 易错：指数多 1 或者少 1',
        '写成 a × 10 的 n 次方，其中 1 ≤ a < 10，n 比整数的位数少 1。',
        `1. a 是 ${front}。\n2. 整数有 ${power + 1} 位，n = ${power}。\n3. 得 **${right}**。`,
        '小数点向左移动几位，就要乘几个 10，数的大小才不变。',
      ],
    }
  },
  proves: (answer, digits, unit, places) => {
    const [front, exponent] = answer.split('×10')
    const power = Number(Array.from(exponent, (digit) => '⁰¹²³⁴⁵⁶⁷⁸⁹'.indexOf(digit)).join(''))
    const worth = unit === '个' ? digits * 1000 : (digits / 10 ** places) * (unit === '万' ? 1e4 : 1e8)
    return Number(front) < 10 && Math.abs((Number(front) * 10 ** power) / worth - 1) < 1e-9
  },
})

drawn({
  id: 'm7m-negative-exponent',
  topic: '整数指数幂与科学记数法',
  since: ['初二上', '初二上', '初二上'],
  figures: (dice, step) => [
    dice.whole(2, [9, 9, 10][step]),
    dice.whole(2, [3, 4, 5][step]),
    step ? dice.whole(0, 9) : 0,
  ],
  fit: (base, exponent) => base ** exponent < 260 && base ** exponent !== base * exponent,
  few: 7,
  // A zero stands for no second summand.
  ask: (base, exponent, more) => {
    const power = base ** exponent
    const isSum = more > 0
    const right = isSum ? fraction(1 + power, power) : `1/${power}`
    const term = `${base}${raised(-exponent)}${isSum ? ` + ${more}⁰` : ''}`
    return {
      content: [`计算：${term}。结果写成分数。`],
      answer: right,
      ways: [`=${right}`, `是${right}`],
      keys: [[`${base}${raised(-exponent)}`, `负整数指数表示倒数：1/${base}${exponent > 1 ? raised(exponent) : ''}。`]],
      analysis: `<p>${base}${raised(-exponent)} = 1/${power}${isSum ? `，${more}⁰ = 1` : ''}，得 <b>${right}</b>。</p>`,
      slips: [
        [isSum ? 1 - power : -power, '概念混淆', '负指数不是把结果变成负数，而是取倒数。'],
        isSum && [`1/${power}`, '概念混淆', '不等于 0 的数的零次方是 1，不是 0。'],
        !isSum && [power, '概念混淆', '这是正指数的结果，还要取倒数。'],
      ],
      layers: [
        '计算负整数指数幂。',
        '练习零指数和负整数指数。',
        '- 负整数指数\n- 易错：当成负数',
        'a ≠ 0 时，a⁰ = 1，a 的 −n 次方等于 a 的 n 次方的倒数。',
        `1. 先算 ${base}${exponent > 1 ? raised(exponent) : ''} = ${power}。\n2. 取倒数。\n3. 得 **${right}**。`,
        '指数每减少 1，就除以一次底数，减到 0 得 1，再减就得到分数。',
      ],
    }
  },
  proves: (answer, base, exponent, more) => {
    let value = 1
    for (let times = 0; times < exponent; times++) value /= base
    return isSame(worthOf(answer), value + (more ? 1 : 0))
  },
})

drawn({
  id: 'm7m-back-from-scientific',
  topic: '整数指数幂与科学记数法',
  figures: (dice, step) => [
    dice.whole(11, [99, 999, 999][step]),
    dice.whole([3, 4, 5][step], [5, 7, 8][step]),
    dice.pick(step ? ['数', '比'] : ['数']),
  ],
  fit: (digits) => digits % 10 > 0,
  ask: (digits, exponent, kind) => {
    const places = String(digits).length - 1
    const front = neat(digits / 10 ** places)
    const number = String(digits).padEnd(exponent + 1, '0')
    const written = `${front}×10${raised(exponent)}`
    if (kind === '比')
      return worked(
        [`一个数用科学记数法写成 ${written}。它的整数部分有几位？`],
        [`${exponent} + 1`, exponent + 1, '位'],
        [[written, `小数点要向右移动 ${exponent} 位。`]],
        [
          [exponent, '概念混淆', '整数的位数比 10 的指数多 1。'],
          [exponent + String(digits).length, '计算错误', '小数点后面的数字也占了移动的位数。'],
        ],
        [
          '由科学记数法判断整数的位数。',
          '练习理解 10 的指数。',
          '- 科学记数法\n- 易错：把指数当成位数',
          '位数 = 10 的指数 + 1。',
          '前面的数只有一位整数，乘 10 一次就多一位。',
        ],
      )
    return {
      content: [
        `把 ${written} 写成普通的数。`,
        `据估计，一个星系里的某类恒星约有 ${written} 颗。这个数不用科学记数法，写作多少？`,
      ],
      answer: number,
      ways: [`=${number}`, `是${number}`],
      keys: [[written, `小数点向右移动 ${exponent} 位，位数不够就补 0。`]],
      analysis: `<p>小数点向右移动 ${exponent} 位，得 <b>${number}</b>。</p>`,
      slips: [
        [`${digits}${'0'.repeat(exponent)}`, '概念混淆', `不是在后面添 ${exponent} 个 0，小数点后面的数字也占位置。`],
        [number.slice(0, -1), '计算错误', `少了一位，整数部分应当有 ${exponent + 1} 位。`],
      ],
      layers: [
        '把科学记数法表示的数还原。',
        '练习科学记数法。',
        '- 科学记数法\n- 易错：多写或者少写 0',
        '乘 10 的几次方，小数点就向右移动几位。',
        `1. 看指数：${exponent}。\n2. 移动小数点。\n3. 得 **${number}**。`,
        '科学记数法把数的大小写在指数里，所以不用数一长串 0。',
      ],
    }
  },
  proves: (answer, digits, exponent, kind) => {
    const value = worthOf(answer)
    const number = Math.round((digits / 10 ** (String(digits).length - 1)) * 10 ** exponent)
    return kind === '比' ? String(number).length === value : value === number
  },
})
