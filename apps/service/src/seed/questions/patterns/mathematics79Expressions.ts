import { inBrackets, isSame, numbersIn, raised, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

const { drawn, listed } = patternsFor('数学', 'junior')

drawn({
  id: 'm7-value-of-term',
  topic: '代数式及其求值',
  figures: (dice, step) => [
    dice.whole(2, step ? 6 : 4),
    dice.whole(step ? -9 : 1, 9),
    dice.whole(step ? -9 : 1, 9),
    step === 2 ? 0 : dice.whole(step ? -5 : -4, -1),
  ],
  fit: (_, more, value) => more !== 0 && value !== 0 && value !== 1,
  ask: (times, more, value, x) => {
    if (!x) {
      // The term in brackets is taken as a whole.
      const term = `${times}a − ${times}b + ${more}`
      const right = times * value + more
      return {
        content: [`已知 a − b = ${value}，求 ${term} 的值。`, `如果 a − b = ${value}，那么 ${term} 等于多少？`],
        answer: right,
        ways: [`原式=${right}`, `=${right}`],
        keys: [[`a − b = ${value}`, '不用分别求出 a 和 b，把 a − b 看成一个整体。']],
        analysis: `<p>原式 = ${times}(a − b) + ${more} = ${times} × ${inBrackets(value)} + ${more} = <b>${right}</b>。</p>`,
        slips: [
          [value + more, '步骤跳跃', `${times}a − ${times}b 是 ${times} 个 (a − b)，还要乘 ${times}。`],
          [times * (value + more), '运算顺序错误', `${more} 不在括号里，不用乘 ${times}。`],
          [-times * value + more, '负号/符号处理错误', `${times} × ${inBrackets(value)} 的符号错了。`],
        ],
        layers: [
          '已知一个式子的值，求另一个式子的值。',
          '练习整体代入。',
          '- 整体代入\n- 易错：漏乘系数',
          '把含有相同部分的式子写成它的几倍，再代入。',
          `1. 前两项写成 ${times}(a − b)。\n2. 代入 a − b = ${value}。\n3. 得 **${right}**。`,
          '不管 a 和 b 各是多少，只要差不变，结果就不变。',
        ],
      }
    }
    const term = `${times}x² + ${more}x + ${value}`
    const right = times * x * x + more * x + value
    return {
      content: [`当 x = ${x} 时，求代数式 ${term} 的值。`, `x = ${x} 时，${term} 等于多少？`],
      answer: right,
      ways: [`原式=${right}`, `=${right}`],
      keys: [[`x = ${x}`, '代入负数时要加上括号。']],
      analysis: `<p>原式 = ${times} × ${inBrackets(x)}² + ${inBrackets(more)} × ${inBrackets(x)} + ${inBrackets(value)} = ${times * x * x} + ${inBrackets(more * x)} + ${inBrackets(value)} = <b>${right}</b>。</p>`,
      slips: [
        [-times * x * x + more * x + value, '负号/符号处理错误', `${inBrackets(x)}² = ${x * x}，是正数。`],
        [times * x * x - more * x + value, '负号/符号处理错误', `${more}x 的值是 ${more * x}，符号错了。`],
        [(times * x) ** 2 + more * x + value, '运算顺序错误', `只有 x 平方，系数 ${times} 不用平方。`],
      ],
      layers: [
        '把 x 的值代入，求代数式的值。',
        '练习代入求值。',
        '- 代数式的值\n- 易错：代入负数时丢了括号',
        '用数代替字母，再按运算顺序计算。',
        `1. 代入 x = ${x}，加上括号。\n2. 先算平方，得 ${x * x}。\n3. 得 **${right}**。`,
        '代数式是一套算法，代入不同的数，就得到不同的结果。',
      ],
    }
  },
  proves: (answer, times, more, value, x) =>
    x
      ? worthOf(answer) === worthOf('mx² + nx + p', { m: times, n: more, p: value, x })
      : [0, 7].every((b) => worthOf(answer) === times * (b + value) - times * b + more),
})

drawn({
  id: 'm7m-put-in-as-a-whole',
  topic: '代数式及其求值',
  figures: (dice, step) => [
    dice.whole(2, 6),
    dice.whole(1, 9),
    dice.whole(2, [3, 4, 5][step]),
    dice.whole(step ? -9 : 1, 9),
    step === 2 ? -1 : 1,
  ],
  fit: (_, value, times, more) => more !== 0 && times * value !== Math.abs(more),
  ask: (b, value, times, more, sign) => {
    const factor = sign * times
    const right = factor * value + more
    const whole = `x² − ${b}x`
    return {
      content: [`已知 ${whole} = ${value}，求 ${factor}x² + ${-factor * b}x + ${more} 的值。`],
      answer: right,
      ways: [`=${right}`, `是${right}`],
      keys: [[`${whole} = ${value}`, `把 ${whole} 看作一个整体，式子的前两项是它的 ${factor} 倍。`]],
      analysis: `<p>前两项等于 ${factor}(${whole})，所以原式 = ${factor} × ${value} + ${inBrackets(more)} = <b>${right}</b>。</p>`,
      slips: [
        [value + more, '步骤跳跃', `前两项是 ${whole} 的 ${factor} 倍，不是 1 倍。`],
        [-factor * value + more, '负号/符号处理错误', '提出倍数时符号弄反了。'],
        [factor * (value + more), '运算顺序错误', `${more} 不在前两项里，不用乘 ${factor}。`],
      ],
      layers: [
        '不求出 x，直接求式子的值。',
        '练习整体代入。',
        '- 整体代入\n- 易错：想先求出 x',
        '把已知的式子看作一个整体，看要求的式子是它的几倍。',
        `1. 前两项提出 ${factor}。\n2. 把整体换成 ${value}。\n3. 得 **${right}**。`,
        'x 是多少还不会求，也没有关系：只要整体的值知道了，它的几倍就知道了。',
      ],
    }
  },
  // With both numbers that fit.
  proves: (answer, b, value, times, more, sign) =>
    [1, -1].every((side) => {
      const x = (b + side * Math.sqrt(b * b + 4 * value)) / 2
      return Math.abs(sign * times * x * x - sign * times * b * x + more - worthOf(answer)) < 1e-6
    }),
})

listed({
  id: 'm7m-said-by-a-term',
  topic: '代数式及其求值',
  rows: `
    比 x 的 3 倍少 5 的数，用代数式怎样表示？ | 3 倍少 5 | 先求 3 倍，再减去 5。 | 3x − 5 | 3 倍是 3x，少 5 就减 5。 | 3(x − 5) | 这是先减去 5，再取 3 倍。 | 5 − 3x | 这是 5 比 3x 多多少。
    a 与 b 的和的平方，用代数式怎样表示？ | 和的平方 | 先求和，再平方。 | (a + b)² | 先相加，再平方，要加括号。 | a² + b² | 这是两个数的平方的和。 | a + b² | 只平方了 b。
    a、b 两数的平方差，用代数式怎样表示？ | 平方差 | 先平方，再相减。 | a² − b² | 两个数分别平方，再求差。 | (a − b)² | 这是差的平方。 | a² − b | b 没有平方。
    一件衣服原价 a 元，打八折后多少元？ | 打八折 | 八折就是原价的 80%。 | 0.8a | 原价乘 0.8。 | a − 0.8 | 这是便宜了 0.8 元。 | 0.2a | 这是便宜的钱数。
    一个两位数，十位数字是 a，个位数字是 b。这个数怎样表示？ | 十位数字 | 十位上的 a 表示 a 个十。 | 10a + b | a 个十加 b 个一。 | a + b | 这是两个数字的和。 | 10b + a | 十位和个位弄反了。
    甲地到乙地 s 千米，汽车原来每小时行 v 千米，现在每小时多行 10 千米。现在要行几小时？ | 多行 10 千米 | 时间 = 路程 ÷ 现在的速度。 | s/(v + 10) | 现在的速度是 v + 10。 | s/v + 10 | 这是原来的时间加上 10 小时。 | s/(10v) | 多 10 千米不是 10 倍。
    长方形的周长是 20，一边长 x。它的面积怎样表示？ | 周长是 20 | 相邻两边的和是周长的一半。 | x(10 − x) | 另一边长 10 − x。 | x(20 − x) | 20 是四条边的和，不是相邻两边的和。 | 10 − x | 这是另一边的长。
    某厂今年的产量是 a，每年比上一年增加 10%。后年的产量是多少？ | 后年 | 从今年到后年增加了两次。 | 1.1²a | 每年乘 1.1，两年乘两次。 | 1.2a | 第二年是在第一年的基础上增加的。 | 1.1a | 这是明年的产量。
    n 是整数，三个连续的偶数中间一个是 2n。另外两个是什么？ | 连续的偶数 | 相邻的偶数相差 2。 | 2n − 2 和 2n + 2 | 前一个少 2，后一个多 2。 | 2n − 1 和 2n + 1 | 它们是奇数。 | n − 2 和 n + 2 | n 不一定是偶数，而且和 2n 相差得不对。
  `,
  ask: choiceRow('概念混淆', [
    '把一句话写成代数式。',
    '练习用字母表示数量关系。',
    '- 列代数式\n- 易错：运算的先后弄错',
    '按说的顺序写，先算的部分在必要时加括号。',
    '代数式像一句很短的话，每个符号都要和原来的意思对得上。',
  ]),
})

drawn({
  id: 'm7-drop-brackets',
  topic: '整式的加减与乘法',
  // In the end two binomials are multiplied.
  since: ['初一上', '初一上', '初二上'],
  figures: (dice, step) => [
    dice.whole(2, 9),
    dice.whole(step ? -9 : 1, 9),
    dice.whole(2, 9),
    dice.whole(-9, 9),
    step === 2 ? '×' : '−',
  ],
  fit: (one, more, other, less, sign) =>
    more * less !== 0 && (sign === '−' ? one - other > 1 && more !== less : more !== -less),
  ask: (one, more, other, less, sign) => {
    const isProduct = sign === '×'
    const [x, last] = isProduct ? [more + less, more * less] : [one - other, more - less]
    const result = isProduct ? `x² + ${x}x + ${last}` : `${x}x + ${last}`
    const task = isProduct ? `(x + ${more})(x + ${less})` : `(${one}x + ${more}) − (${other}x + ${less})`
    const squared = isProduct ? 'x² + ' : ''
    return {
      content: [
        `化简：${task}`,
        isProduct
          ? `一个长方形的长和宽分别是 x + ${more} 和 x + ${less}。用展开后的式子表示它的面积。`
          : `从 ${one}x + ${more} 里减去 ${other}x + ${less}，差是多少？`,
      ],
      answer: result,
      ways: [result.replaceAll(' ', ''), isProduct ? `x²+${last}+${x}x` : `${last}+${x}x`],
      keys: [
        [task, isProduct ? '每一项都要乘到，一共四次乘法。' : '括号前是减号，去掉括号时，里面每一项都要变号。'],
        [isProduct ? '面积' : '减去', isProduct ? '长乘宽，再展开。' : '减去一个式子，要把它放在括号里。'],
      ],
      analysis: isProduct
        ? `<p>${task} = x² + ${less}x + ${more}x + ${last} = <b>${result}</b>。</p>`
        : `<p>${task} = ${one}x + ${more} − ${other}x + ${-less} = <b>${result}</b>。</p>`,
      slips: isProduct
        ? [
            [`x² + ${last}`, '步骤跳跃', '漏乘了中间的两项。'],
            [`x² + ${last}x + ${x}`, '概念混淆', '一次项的系数是两数的和，常数项是两数的积。'],
          ]
        : [
            [`${squared}${x}x + ${more + less}`, '负号/符号处理错误', '去括号时只有第一项变了号，后面的项也要变号。'],
            [`${one + other}x + ${more + less}`, '审题错误', '两个括号之间是减号。'],
          ],
      layers: [
        isProduct ? '把两个一次式的乘积展开。' : '求两个整式的差。',
        isProduct ? '练习整式的乘法。' : '练习去括号和合并同类项。',
        `- 整式的运算\n- 易错：${isProduct ? '漏乘' : '去括号时漏变号'}`,
        isProduct
          ? '用一个式子的每一项，去乘另一个式子的每一项，再合并。'
          : '括号前是减号，去掉括号后各项都变号，再合并同类项。',
        isProduct
          ? `1. 四次乘法得四项。\n2. 合并 ${more}x 和 ${less}x。\n3. 得 **${result}**。`
          : `1. 去括号，各项变号。\n2. 合并含 x 的项和常数项。\n3. 得 **${result}**。`,
        isProduct
          ? '把长方形按长和宽各分成两段，正好分成四小块，面积合起来不变。'
          : '减去一个和，就要把里面的每一项都减去。',
      ],
    }
  },
  proves: (answer, one, more, other, less, sign) =>
    [2, 5, 11].every(
      (x) => worthOf(answer, { x }) === (sign === '×' ? (x + more) * (x + less) : one * x + more - (other * x + less)),
    ),
})

drawn({
  id: 'm7m-like-terms',
  topic: '整式的加减与乘法',
  figures: (dice, step) => [dice.whole(2, 9), dice.whole(2, 9), dice.whole(2, 6), dice.whole(2, 6), step],
  fit: (a, b, m, n) => a !== b && m !== n,
  ask: (a, b, m, n, step) => {
    const isHard = step === 2
    const right = isHard ? 2 * m - n : m + n
    const term = isHard ? '2m − n' : 'm + n'
    return {
      content: [`单项式 ${a}xᵐy${raised(n)} 与 ${step ? '−' : ''}${b}x${raised(m)}yⁿ 是同类项。求 ${term} 的值。`],
      answer: right,
      ways: [`=${right}`, `${term}=${right}`],
      keys: [['同类项', `x 的指数相同，y 的指数也相同，所以 m = ${m}，n = ${n}。`]],
      analysis: `<p>m = ${m}，n = ${n}，所以是 <b>${right}</b>。</p>`,
      slips: [
        [m * n, '计算错误', isHard ? '题目求的不是 m 与 n 的积。' : '题目求和，不是求积。'],
        [isHard ? 2 * n - m : Math.abs(m - n), '审题错误', isHard ? 'm 和 n 弄反了。' : '题目求和，不是求差。'],
        [a + b, '概念混淆', '同类项看字母和指数，和系数没有关系。'],
      ],
      layers: [
        '由同类项求指数中的字母。',
        '理解同类项的定义。',
        '- 同类项\n- 易错：去比较系数',
        '所含字母相同，相同字母的指数也相同的项，是同类项。',
        `1. 比较 x 的指数：m = ${m}。\n2. 比较 y 的指数：n = ${n}。\n3. 得 **${right}**。`,
        '只有字母部分完全一样，才能像“3 个苹果加 2 个苹果”那样合并。',
      ],
    }
  },
  proves: (answer, _, __, m, n, step) => worthOf(answer) === (step === 2 ? m - n + m : n + m),
})

drawn({
  id: 'm7m-two-brackets',
  topic: '整式的加减与乘法',
  since: ['初二上', '初二上', '初二上'],
  figures: (dice, step) => [dice.whole(2, [3, 4, 5][step]), dice.whole(step ? -8 : 1, 8), dice.whole(step ? -8 : 2, 9)],
  fit: (a, b, c) => b * c !== 0 && b !== c && a * c + b !== 0,
  few: 50,
  ask: (a, b, c) => {
    const square = `${a}x²`.replace(/^1/, '')
    const right = `${square} + ${a * c + b}x + ${b * c}`
    return {
      content: [`计算：(${a}x + ${b})(x + ${c})`],
      answer: right,
      ways: [`=${right}`, `${b * c}+${a * c + b}x+${square}`],
      keys: [[`(x + ${c})`, '前面括号里的每一项，都要乘后面括号里的每一项。']],
      analysis: `<p>${square} + ${a * c}x + ${b}x + ${inBrackets(b * c)} = <b>${right}</b>。</p>`,
      slips: [
        [`${square} + ${b * c}`, '步骤跳跃', '漏掉了中间的两项，要乘四次。'],
        [`${square} + ${a * c + b}x + ${b + c}`, '计算错误', `最后一项是 ${b} 与 ${c} 的积，不是和。`],
        [`${square} + ${a * c + b}x + ${-b * c}`, '负号/符号处理错误', '最后一项的符号弄反了。'],
      ],
      layers: [
        '展开两个一次式的积。',
        '练习不重不漏地相乘。',
        '- 多项式乘多项式\n- 易错：漏乘',
        '(a + b)(c + d) = ac + ad + bc + bd。',
        `1. 每一项都相乘，得四项。\n2. 合并同类项。\n3. **${right}**。`,
        '可以画一个长方形，两条边各分成两段，四小块的面积合起来就是积。',
      ],
    }
  },
  proves: (answer, a, b, c) => [1, 2, 5].every((x) => worthOf(answer, { x }) === (a * x + b) * (x + c)),
})

drawn({
  id: 'm8-sum-and-product',
  topic: '乘法公式',
  figures: (dice, step) => [dice.whole(step === 2 ? -6 : 1, 9), dice.whole(step ? -9 : 1, 9), step],
  fit: (a, b) => a > b && a * b !== 0 && a + b !== 0 && Math.abs(a * b) > 1,
  few: 30,
  ask: (a, b, step) => {
    const [sum, product] = [a + b, a * b]
    // In the end the square of the difference.
    const right = step === 2 ? (a - b) ** 2 : a * a + b * b
    const wanted = step === 2 ? '(a − b)²' : 'a² + b²'
    const times = step === 2 ? 4 : 2
    return {
      content: [
        `已知 a + b = ${sum}，ab = ${product}，求 ${wanted} 的值。`,
        `两个数 a、b 的和是 ${sum}，积是 ${product}。${wanted} 等于多少？`,
      ],
      answer: right,
      ways: [`原式=${right}`, `=${right}`],
      keys: [[wanted, `不用求出 a 和 b，从 (a + b)² 里减去 ${times}ab。`]],
      analysis: `<p>${wanted} = (a + b)² − ${times}ab = ${sum ** 2} + ${-times * product} = <b>${right}</b>。</p>`,
      slips: [
        [sum ** 2, '公式误用', `(a + b)² = a² + 2ab + b²，还要减去 ${times}ab。`],
        [sum ** 2 + times * product, '负号/符号处理错误', `要减去 ${times}ab，不是加上。`],
        [sum ** 2 - product * (times - 1), '公式误用', `减去的是 ${times}ab，系数弄错了。`],
      ],
      layers: [
        '由两数的和与积，求另一个式子的值。',
        '练习完全平方公式的变形。',
        '- 完全平方公式\n- 易错：漏掉中间的 2ab',
        '(a + b)² = a² + 2ab + b²，(a − b)² = (a + b)² − 4ab。',
        `1. (a + b)² = ${sum ** 2}。\n2. 减去 ${times}ab，也就是 ${times * product}。\n3. 得 **${right}**。`,
        '边长 a + b 的正方形可以分成两个小正方形和两个长方形，去掉长方形，就剩 a² + b²。',
      ],
    }
  },
  proves: (answer, a, b, step) => worthOf(answer) === (step === 2 ? a * a - 2 * a * b + b * b : a * a + b * b),
})

drawn({
  id: 'm8m-quick-product',
  topic: '乘法公式',
  figures: (dice, step) => [
    dice.pick(
      [
        [50, 100],
        [60, 100, 200],
        [80, 200, 300, 500],
      ][step],
    ),
    dice.whole(1, [3, 5, 9][step]),
    dice.pick(step ? ['差', '方'] : ['差']),
  ],
  few: 4,
  ask: (round, off, kind) => {
    const isSquare = kind === '方'
    const right = isSquare ? (round + off) ** 2 : round * round - off * off
    const term = isSquare ? `${round + off}²` : `${round + off} × ${round - off}`
    return {
      content: [`用乘法公式计算：${term}`],
      answer: right,
      ways: [`=${right}`, isSquare ? `(${round}+${off})²=${right}` : `(${round}+${off})(${round}-${off})=${right}`],
      keys: [[term, isSquare ? `${round + off} = ${round} + ${off}。` : `两个数到 ${round} 的距离都是 ${off}。`]],
      analysis: isSquare
        ? `<p>${round}² + 2 × ${round} × ${off} + ${off}² = <b>${right}</b>。</p>`
        : `<p>(${round} + ${off})(${round} − ${off}) = ${round}² − ${off}² = <b>${right}</b>。</p>`,
      slips: isSquare
        ? [
            [round * round + off * off, '公式误用', '漏了中间的 2ab。'],
            [round * round + round * off + off * off, '公式误用', '中间一项要乘 2。'],
          ]
        : [
            [round * round + off * off, '负号/符号处理错误', '平方差公式中间是减号。'],
            [round * round - off, '计算错误', `减去的是 ${off} 的平方。`],
          ],
      layers: [
        '用乘法公式简算。',
        '练习根据式子的结构选用公式。',
        '- 乘法公式\n- 易错：两个公式弄混',
        '(a + b)(a − b) = a² − b²，(a + b)² = a² + 2ab + b²。',
        `1. 找到附近的整十整百数 ${round}。\n2. 代入公式。\n3. 得 **${right}**。`,
        '整十整百的数好算，公式把难算的乘法变成了好算的。',
      ],
    }
  },
  proves: (answer, round, off, kind) => worthOf(answer) / (round + off) === (kind === '方' ? round + off : round - off),
})

drawn({
  id: 'm8m-make-it-a-square',
  topic: '乘法公式',
  figures: (dice, step) => [
    dice.whole(2, [6, 10, 12][step]),
    step === 2 ? dice.whole(2, 5) : 1,
    ['常', dice.pick(['常', '中']), '中'][step],
  ],
  few: 5,
  ask: (b, a, kind) => {
    const square = a === 1 ? 'x²' : `${a * a}x²`
    const middle = 2 * a * b
    const isMiddle = kind === '中'
    return {
      content: [
        isMiddle
          ? `${square} + mx + ${b * b} 是一个完全平方式。m 的值是多少？写出所有可能的答案。`
          : `${square} + ${middle}x + m 是一个完全平方式。求 m 的值。`,
      ],
      answer: isMiddle ? `${middle} 或 ${-middle}` : b * b,
      ways: isMiddle ? [`±${middle}`, `m=${middle}或m=-${middle}`] : [`m=${b * b}`, `是${b * b}`],
      keys: [
        ['完全平方式', isMiddle ? '中间一项可以是加，也可以是减。' : `中间一项是 2 × ${a === 1 ? '' : a}x × ${b}。`],
      ],
      analysis: isMiddle
        ? `<p>(${a === 1 ? '' : a}x ± ${b})² 的中间一项是 ±${middle}x，所以 m = <b>${middle}</b> 或 <b>${-middle}</b>。</p>`
        : `<p>(${a === 1 ? '' : a}x + ${b})² 的最后一项是 ${b}²，所以 m = <b>${b * b}</b>。</p>`,
      slips: isMiddle
        ? [
            [middle, '推理不严谨', `m = −${middle} 时，也是完全平方式。`],
            [`${a * b} 或 ${-a * b}`, '公式误用', '中间一项是积的 2 倍。'],
          ]
        : [
            [middle * middle, '公式误用', '先取一半，再平方。'],
            [b, '步骤跳跃', '还要平方。'],
          ],
      layers: [
        '求完全平方式中的字母。',
        '理解完全平方公式的结构。',
        '- 完全平方式\n- 易错：漏掉负的情况',
        'a² ± 2ab + b² = (a ± b)²。',
        `1. 写出两个平方的底数。\n2. 中间是积的 2 倍。\n3. 得 **${isMiddle ? `${middle} 或 ${-middle}` : b * b}**。`,
        '三项里知道两项，第三项就由公式定下来了。',
      ],
    }
  },
  // The discriminant is 0.
  proves: (answer, b, a, kind) =>
    kind === '中'
      ? numbersIn(answer).length === 2 && numbersIn(answer).every((m) => m ** 2 === 4 * a * a * b * b)
      : (2 * a * b) ** 2 === 4 * a * a * worthOf(answer),
})

listed({
  id: 'm79t-is-it-factorised',
  topic: '因式分解',
  rows: `
    下面哪个变形是因式分解？ | 因式分解 | 右边要是几个整式的积。 | x² − 9 = (x + 3)(x − 3) | 把多项式化成了两个整式的积。 | (x + 3)(x − 3) = x² − 9 | 这是整式乘法，方向正好相反。 | x² − 9 + x = x(x + 1) − 9 | 右边最后是减法，不是积。
    多项式 6x²y + 9xy² 的公因式是什么？ | 公因式 | 系数取最大公因数，相同的字母取最低次。 | 3xy | 6 和 9 的最大公因数是 3，x 和 y 都至少有一次。 | 3x²y² | 字母的次数要取最低的。 | xy | 漏了系数的公因数 3。
    把 x² − 4x 因式分解，结果是什么？ | x² − 4x | 两项有什么公因式？ | x(x − 4) | 提取公因式 x。 | (x + 2)(x − 2) | 这是 x² − 4 的结果。 | x(x − 4x) | 第二项提取 x 以后只剩 4。
    把 x² + 6x + 9 因式分解，结果是什么？ | x² + 6x + 9 | 首尾是 x 和 3 的平方，中间是不是 2 × x × 3？ | (x + 3)² | 符合完全平方公式。 | (x + 9)² | 9 是 3 的平方，括号里是 3。 | x(x + 6) + 9 | 最后是加法，不是积。
    把 2x² − 8 因式分解，彻底的结果是什么？ | 彻底 | 先提公因式，再看能不能继续。 | 2(x + 2)(x − 2) | 2(x² − 4) 还能用平方差公式。 | 2(x² − 4) | x² − 4 还能分解。 | (2x + 4)(x − 2) | 第一个括号里还有公因数 2。
    把 a(x − y) − b(y − x) 因式分解，结果是什么？ | (y − x) | y − x = −(x − y)。 | (x − y)(a + b) | 减去 b(y − x)，就是加上 b(x − y)。 | (x − y)(a − b) | 变号时漏了一次。 | (y − x)(a + b) | 提出 y − x，括号里应当是 −a − b。
    x² + ax + 12 能分解成 (x + 3)(x + 4)。a 是多少？ | (x + 3)(x + 4) | 乘开以后，看一次项的系数。 | 7 | 3 + 4 = 7。 | 12 | 这是 3 与 4 的积，是常数项。 | 1 | 这是 4 与 3 的差。
    x³ − x 彻底分解以后，有几个因式？ | 彻底 | 先提公因式 x。 | 3 个 | x(x + 1)(x − 1)。 | 2 个 | x(x² − 1) 还能继续分解。 | 1 个 | 它能分解成几个式子的积。
    n 是整数，(n + 1)² − (n − 1)² 一定能被哪个数整除？ | 一定能 | 用平方差公式化简。 | 4 | (n + 1 + n − 1)(n + 1 − n + 1) = 2n × 2 = 4n。 | 8 | n = 1 时，结果是 4，不能被 8 整除。 | 3 | n = 1 时，结果是 4，不能被 3 整除。
  `,
  ask: choiceRow('概念混淆', [
    '判断或者完成一个因式分解。',
    '弄清因式分解的意思。',
    '- 因式分解\n- 易错：分解得不彻底，或者最后不是积',
    '把一个多项式化成几个整式的积；先提公因式，再用公式，直到不能再分解。',
    '因式分解和整式乘法互相倒过来，所以乘开就能检验。',
  ]),
})

drawn({
  id: 'm8-factorise',
  topic: '因式分解',
  figures: (dice, step) => [
    dice.whole(2, step ? 12 : 15),
    step ? dice.whole(2, 9) : 1,
    ['平方差', '平方差', '完全平方'][step],
  ],
  few: 12,
  ask: (root, factor, kind) => {
    const front = factor > 1 ? `${factor}` : ''
    const isPair = kind === '平方差'
    const term = isPair
      ? `${front}x² − ${factor * root * root}`
      : `${front}x² − ${2 * factor * root}x + ${factor * root * root}`
    const right = isPair ? `${front}(x + ${root})(x − ${root})` : `${front}(x − ${root})²`
    const half = isPair ? `${front}(x² − ${root * root})` : `${front}(x² − ${2 * root}x + ${root * root})`
    const other = isPair ? `${front}(x − ${root})²` : `${front}(x + ${root})(x − ${root})`
    // Who takes the last or the middle figure as it stands.
    const wide = isPair ? `${front}(x + ${root * root})(x − ${root * root})` : `${front}(x − ${2 * root})²`
    return {
      content: [`把 ${term} 因式分解，正确的是哪一个？`, `多项式 ${term} 分解因式的结果是什么？`],
      options: [right, other, wide, ...(factor > 1 ? [half] : [])],
      answer: right,
      keys: [
        [
          term,
          factor > 1 ? `每一项都有因数 ${factor}，先提出来，再看能不能用公式。` : '是两个平方的差，用平方差公式。',
        ],
      ],
      analysis: `<p>${factor > 1 ? `${term} = ${half} = ` : `${term} = `}<b>${right}</b>。</p>`,
      slips: [
        [other, '公式误用', isPair ? `展开后中间会多出一项 ${2 * factor * root}x。` : '展开后没有含 x 的一次项。'],
        [
          wide,
          '公式误用',
          isPair
            ? `${root * root} 是 ${root} 的平方，括号里要写 ${root}。`
            : `中间一项是 2 × ${root}x，括号里要写 ${root}。`,
        ],
        factor > 1 && [half, '步骤跳跃', '括号里还能继续分解，要分解到底。'],
      ],
      layers: [
        '把一个多项式写成几个整式的积。',
        '练习提公因式法和公式法。',
        '- 因式分解\n- 易错：没有分解到底，或者用错公式',
        'a² − b² = (a + b)(a − b)，a² − 2ab + b² = (a − b)²。',
        `1. ${factor > 1 ? `提出公因式 ${factor}` : '看出两个平方'}。\n2. 套用公式。\n3. 得 **${right}**，展开检验。`,
        '因式分解是整式乘法反过来，所以总可以乘回去检验。',
      ],
    }
  },
  // As far as it goes: the factors hold no square any more.
  proves: (answer, root, factor, kind) =>
    !answer.includes('x²') &&
    [3, 20, 31].every(
      (x) => worthOf(answer, { x }) === factor * (kind === '平方差' ? x * x - root * root : (x - root) ** 2),
    ),
})

drawn({
  id: 'm8m-difference-of-squares',
  topic: '因式分解',
  figures: (dice, step) => {
    const other = dice.whole(11, [40, 60, 90][step])
    return [[50, 100, 100][step] - other, other, step ? dice.whole(1, 2 * step) : 1]
  },
  fit: (one, other) => one > other,
  few: 10,
  ask: (one, other, times) => {
    const right = times * (one + other) * (one - other)
    const term = times === 1 ? `${one}² − ${other}²` : `${times} × ${one}² − ${times} × ${other}²`
    return {
      content: [`利用因式分解计算：${term}`],
      answer: right,
      ways: [`=${right}`, `(${one}+${other})×(${one}-${other})${times === 1 ? '' : `×${times}`}=${right}`],
      keys: [[term, times === 1 ? '两个平方的差，可以分解成两个因式的积。' : `先提出公因数 ${times}。`]],
      analysis: `<p>${times === 1 ? '' : `${times} × `}(${one} + ${other}) × (${one} − ${other}) = ${times === 1 ? '' : `${times} × `}${one + other} × ${one - other} = <b>${right}</b>。</p>`,
      slips: [
        [times * (one - other) ** 2, '公式误用', '平方的差不是差的平方。'],
        [
          times === 1 ? one - other : (one + other) * (one - other),
          '步骤跳跃',
          times === 1 ? `还要乘 ${one + other}。` : `漏乘了 ${times}。`,
        ],
      ],
      layers: [
        '求两个平方的差。',
        '练习用因式分解简化计算。',
        '- 平方差公式\n- 易错：当成差的平方',
        'a² − b² = (a + b)(a − b)。',
        `1. 分解因式。\n2. ${one} + ${other} = ${one + other}，${one} − ${other} = ${one - other}。\n3. 得 **${right}**。`,
        '两个数的和正好是整数时，先分解再算，比先平方快得多。',
      ],
    }
  },
  proves: (answer, one, other, times) => worthOf(answer) === times * one * one - times * other * other,
})

drawn({
  id: 'm79t-sum-of-fractions',
  topic: '分式',
  figures: (dice, step) => [
    dice.whole(1, 9),
    dice.whole(1, 9),
    dice.whole(1, step + 1) * dice.pick(step ? [1, -1] : [1]),
    dice.pick(['+', '−']),
  ],
  fit: (a, b, c, sign) => c !== 0 && a > 1 && a !== b && (sign === '+' ? a + b : a - b) !== 0,
  ask: (a, b, c, sign) => {
    // Over x and x + c.
    const top = sign === '+' ? a + b : a - b
    const rest = a * c
    const second = `x + ${c}`
    const bottom = `x(${second})`
    const lead = top === 1 ? 'x' : top === -1 ? '-x' : `${top}x`
    const right = `(${lead} + ${rest})/[${bottom}]`
    return choiceRow('计算错误', [
      '把两个分式相加减。',
      '练习通分。',
      '- 异分母分式的加减\n- 易错：通分时分子漏乘',
      '先通分，化成分母相同的分式，再把分子相加减。',
      '和分数一样，只有“每份”一样大，才能直接加减份数。',
    ])(
      `计算 ${a}/x ${sign} ${b}/(${second})，结果是什么？`,
      `${b}/(${second})`,
      `最简公分母是 ${bottom}。`,
      right,
      `${a}(${second}) ${sign} ${b}x = ${lead} + ${rest}。`,
      `(${lead} + ${c})/[${bottom}]`,
      `${a} 要和 ${second} 的每一项相乘。`,
      `(${lead} + ${rest})/(2x + ${c})`,
      '公分母是两个分母的积，不是和。',
    )
  },
  proves: (answer, a, b, c, sign) => {
    const term = answer.replaceAll('[', '(').replaceAll(']', ')')
    return [11, 17].every((x) => isSame(worthOf(term, { x }), a / x + (sign === '+' ? b : -b) / (x + c)))
  },
})

drawn({
  id: 'm8-reduce-and-put-in',
  topic: '分式',
  figures: (dice, step) => [dice.whole(2, step ? 12 : 9), dice.whole([11, 21, -60][step], [30, 99, -13][step])],
  ask: (root, x) => {
    const term = `(x² − ${root * root})/(x − ${root})`
    const right = x + root
    return {
      content: [`先化简，再求值：${term}，其中 x = ${x}。`, `当 x = ${x} 时，分式 ${term} 的值是多少？`],
      answer: right,
      ways: [`原式=${right}`, `x+${root}=${right}`],
      keys: [[term, '分子能用平方差公式分解，再和分母约分。']],
      analysis: `<p>${term} = (x + ${root})(x − ${root})/(x − ${root}) = x + ${root}，x = ${x} 时，值是 <b>${right}</b>。</p>`,
      slips: [
        [x - root, '公式误用', `约去的是 x − ${root}，剩下的是 x + ${root}。`],
        [x * x - root * root, '步骤跳跃', '这是分子的值，还要除以分母。'],
      ],
      layers: [
        '化简分式，再代入求值。',
        '练习分式的约分。',
        '- 分式的化简\n- 易错：没有分解就约分',
        '分子、分母先分解因式，再约去公因式，公因式不能等于 0。',
        `1. 分子分解成 (x + ${root})(x − ${root})。\n2. 约去 x − ${root}。\n3. 代入得 **${right}**。`,
        '和分数一样，只能约去整个分子和整个分母的公因式。',
      ],
    }
  },
  proves: (answer, root, x) => isSame(worthOf(answer) * (x - root), x * x - root * root),
})

drawn({
  id: 'm8m-when-it-is-zero',
  topic: '分式',
  figures: (dice, step) => [
    dice.whole(1, 9),
    dice.pick(['零', '无'].slice(0, step ? 2 : 1)),
    dice.pick([1, -1]),
    step === 2 ? dice.whole(2, 4) : 1,
  ],
  few: 18,
  ask: (a, kind, sign, times) => {
    const under = `${times === 1 ? '' : times}x + ${sign * a * times}`
    const right = kind === '零' ? sign * a : -sign * a
    return {
      content: [`x 取什么值时，分式 (x² − ${a * a})/(${under}) ${kind === '零' ? '的值是 0' : '没有意义'}？`],
      answer: `x = ${right}`,
      ways: [right, `x=${right}`],
      keys: [[under, kind === '零' ? '分子是 0，同时分母不能是 0。' : '分母是 0 时，分式没有意义。']],
      analysis:
        kind === '零'
          ? `<p>x² = ${a * a}，x = ±${a}。x = ${-sign * a} 时分母是 0，舍去。所以 <b>x = ${right}</b>。</p>`
          : `<p>${under} = 0，<b>x = ${right}</b>。</p>`,
      slips: [
        [
          `x = ${-right}`,
          kind === '零' ? '推理不严谨' : '负号/符号处理错误',
          kind === '零' ? '这时分母也是 0，分式没有意义。' : '移项要变号。',
        ],
        ['x = 0', '概念混淆', kind === '零' ? '要让分子是 0，不是让 x 是 0。' : 'x = 0 时，分母不是 0。'],
      ],
      layers: [
        kind === '零' ? '求分式的值为 0 的条件。' : '求分式没有意义的条件。',
        '练习确定分式中字母的取值。',
        '- 分式的值\n- 易错：忘了检查分母',
        '分母是 0，分式没有意义；分子是 0 而分母不是 0，分式的值才是 0。',
        `1. 看分子和分母各在什么时候是 0。\n2. 比较这些值。\n3. **x = ${right}**。`,
        '除以 0 没有意义，所以分母永远要先检查。',
      ],
    }
  },
  proves: (answer, a, kind, sign, times) => {
    const x = worthOf(answer)
    const [top, bottom] = [x * x - a * a, times * x + sign * a * times]
    return kind === '零' ? top === 0 && bottom !== 0 : bottom === 0
  },
})

drawn({
  id: 'm79t-prove-by-letters',
  topic: '代数推理',
  figures: (dice, step) => [
    dice.whole(2, [4, 7, 9][step]),
    dice.pick([['连'], ['连', '偶'], ['偶', '奇']][step]),
    dice.whole(1, 20),
  ],
  fit: (count, kind) => (kind === '连' ? count % 2 === 1 : true) && count > 2,
  few: 20,
  ask: (count, kind, middle) => {
    // Sums of numbers in a row, of which the middle one or the mean is known.
    const gap = kind === '连' ? 1 : 2
    const centre = kind === '连' ? middle : 2 * middle + (kind === '奇' ? 1 : 0) + (count % 2 ? 0 : 1)
    const sum = count * centre
    const largest = centre + ((count - 1) * gap) / 2
    const name = { 连: '整数', 偶: '偶数', 奇: '奇数' }[kind]
    return worked(
      [`${count} 个连续${name}的和是 ${sum}。其中最大的一个是多少？`],
      [`${sum} ÷ ${count} + ${((count - 1) * gap) / 2}`, largest, ''],
      [[`连续${name}`, `相邻的两个相差 ${gap}，它们的平均数在正中间。`]],
      [
        [centre, '步骤跳跃', `这是它们的平均数${count % 2 ? '，也就是中间的一个' : ''}。`],
        [centre - ((count - 1) * gap) / 2, '审题错误', '这是最小的一个。'],
      ],
      [
        `由和求最大的一个连续${name}。`,
        '练习用字母表示一列数。',
        '- 连续的数\n- 易错：求出平均数就停下',
        `设平均数是 n，两边的数成对地抵消，所以和等于 ${count}n。`,
        '用中间的数来表示，多的和少的正好抵消，算起来最简单。',
      ],
    )
  },
  proves: (answer, count, kind, middle) => {
    const gap = kind === '连' ? 1 : 2
    const centre = kind === '连' ? middle : 2 * middle + (kind === '奇' ? 1 : 0) + (count % 2 ? 0 : 1)
    const row = Array.from({ length: count }, (_, at) => worthOf(answer) - at * gap)
    const isOfKind = kind === '连' || row.every((one) => Math.abs(one % 2) === (kind === '奇' ? 1 : 0))
    return isOfKind && row.reduce((sum, one) => sum + one, 0) === count * centre
  },
})

listed({
  id: 'm8c-said-by-letters',
  topic: '代数推理',
  rows: `
    n 是整数，下面哪个式子一定表示奇数？ | 一定表示奇数 | 奇数比 2 的倍数多 1。 | 2n + 1 | 2n 是偶数，加 1 就是奇数。 | n + 1 | n 是奇数时，n + 1 是偶数。 | 3n + 1 | n 是奇数时，3n + 1 是偶数。
    一个两位数，十位上的数字是 a，个位上的数字是 b。这个数怎样表示？ | 十位上 | 十位上的 a 表示 a 个十。 | 10a + b | a 个十和 b 个一，合起来是 10a + b。 | a + b | 这是两个数字的和，不是这个两位数。 | a + 10b | 这是交换两个数字以后的数。
    中间一个数是 n，三个连续整数的和等于多少？ | 三个连续整数 | 另外两个数是 n − 1 和 n + 1。 | 3n | (n − 1) + n + (n + 1) = 3n，所以和一定是 3 的倍数。 | 3n + 3 | 这是把 n 当作最小的数时的和。 | n³ | 这是三个 n 相乘，不是相加。
    交换一个两位数的两个数字，把所得的数和原数相加。和一定能被哪个数整除？ | 交换 | 原数是 10a + b，新数是 10b + a。 | 11 | 和是 11a + 11b = 11(a + b)。 | 9 | 相减得 9(a − b)，相加不一定能被 9 整除：12 + 21 = 33。 | 10 | 12 + 21 = 33，不能被 10 整除。
    交换一个两位数的两个数字，用较大的数减去较小的数。差一定能被哪个数整除？ | 减去 | 原数是 10a + b，新数是 10b + a。 | 9 | 差是 9a − 9b = 9(a − b)。 | 11 | 相加得 11(a + b)，相减不一定能被 11 整除：21 − 12 = 9。 | 10 | 21 − 12 = 9，不能被 10 整除。
    要说明两个连续奇数的平方差是 8 的倍数，可以计算哪个式子？ | 两个连续奇数 | 连续奇数相差 2，n 是整数时怎样表示？ | (2n + 1)² − (2n − 1)² | 它等于 8n，一定是 8 的倍数。 | (n + 1)² − n² | n 和 n + 1 是连续整数，不都是奇数。 | (2n + 2)² − (2n)² | 2n 和 2n + 2 是连续偶数。
    小华算了 5 组数，发现两个连续整数的积加上较大的数，总等于较大数的平方。怎样才能说明它总是成立？ | 总是成立 | 举再多的例子也举不完所有的整数。 | 计算 n(n + 1) + (n + 1) | 提出 n + 1，得 (n + 1)(n + 1) = (n + 1)²，对所有整数都成立。 | 再算 100 组数 | 100 组都对，也不能保证下一组对。 | 找一组最大的数来算 | 整数没有最大的，而且一组数说明不了所有的数。
    一个三位数，百位、十位、个位上的数字依次是 a、b、c，a + b + c 是 3 的倍数。为什么这个数也是 3 的倍数？ | a + b + c 是 3 的倍数 | 把 100a + 10b + c 拆出一个 a + b + c。 | 因为 99a + 9b 是 3 的倍数 | 100a + 10b + c = (99a + 9b) + (a + b + c)，两部分都是 3 的倍数。 | 因为 100a + 10b 是 3 的倍数 | 例如 a = 1，b = 0 时，100 不是 3 的倍数。 | 因为 a、b、c 都是 3 的倍数 | 例如 111，三个数字都是 1，和是 3。
    要说明 n² + n 总是偶数（n 是整数），下面哪个理由最有力？ | 总是偶数 | 先把它写成两个数的积。 | n 与 n + 1 中必有一个偶数 | n² + n = n(n + 1)，两个连续整数里总有一个偶数，积就是偶数。 | n² 与 n 都一定是偶数 | n = 3 时，n² = 9 和 n = 3 都是奇数。 | n = 1、2、3 时都是偶数 | 只试了三个数，不能说明所有的整数。
  `,
  ask: choiceRow('推理不严谨', [
    '用字母表示整数，说明一个结论。',
    '练习代数推理。',
    '- 用字母说理\n- 易错：只举几个例子就下结论',
    '偶数写成 2n，奇数写成 2n + 1；几个例子只能帮助猜想，运算才能说明它总是成立。',
    '一个字母代表了所有的整数，所以算一次就等于算了无数次。',
  ]),
})

drawn({
  id: 'm8c-nth-difference',
  topic: '代数推理',
  // (n + start + apart)² − (n + start)²
  figures: (dice, step) => [
    dice.whole(1, [3, 4, 6][step]),
    dice.whole([0, 0, 1][step], [3, 5, 7][step]),
    dice.pick(['式子', '得数']),
  ],
  few: 20,
  ask: (apart, start, wanted) => {
    const worthAt = (n: number) => (n + start + apart) ** 2 - (n + start) ** 2
    const lines = [1, 2, 3].map((n) => `${n + start + apart}² − ${n + start}² = ${worthAt(n)}`).join('，')
    const [times, more] = [2 * apart, apart * (2 * start + apart)]
    const term = `${times}n + ${more}`
    const far = 20 + apart
    const isTerm = wanted === '式子'
    return {
      content: [
        isTerm
          ? `观察：${lines}，……照这样写下去，第 n 个等式的右边是多少？用含 n 的式子表示，并化简。`
          : `观察：${lines}，……照这样写下去，第 ${far} 个等式的右边是多少？`,
      ],
      answer: isTerm ? term : worthAt(far),
      ways: isTerm ? [`${times}n+${more}`, `${more}+${times}n`] : [`是${worthAt(far)}`],
      keys: [
        isTerm
          ? ['第 n 个等式', `左边是 (n + ${start + apart})² − ${start ? `(n + ${start})²` : 'n²'}。`]
          : [`第 ${far} 个`, `左边是 ${far + start + apart}² − ${far + start}²，可以用平方差公式。`],
      ],
      analysis: `<p>第 n 个等式的左边是 (n + ${start + apart})² − ${start ? `(n + ${start})²` : 'n²'} = ${term}。${isTerm ? `所以是 <b>${term}</b>。` : `n = ${far} 时，得 <b>${worthAt(far)}</b>。`}</p>`,
      slips: isTerm
        ? [
            [`${times}n`, '计算错误', `代入 n = 1 检验：右边是 ${worthAt(1)}，不是 ${times}。`],
            [
              `${times}n + ${more + times}`,
              '推理不严谨',
              `代入 n = 1 检验：得 ${more + 2 * times}，不是 ${worthAt(1)}，错开了一个。`,
            ],
          ]
        : [
            [worthAt(far - 1), '推理不严谨', `这是第 ${far - 1} 个等式，第 1 个等式的左边从 ${1 + start} 开始。`],
            [apart ** 2, '公式误用', '平方的差不等于差的平方。'],
          ],
      layers: [
        '由前几个等式，找出第 n 个。',
        '从特例中猜想规律，并用运算证实。',
        '- 规律与验证\n- 易错：序号错开一个',
        'a² − b² = (a + b)(a − b)。',
        `1. 看左边的数和序号差多少。\n2. 写出第 n 个等式，用平方差公式化简，得 ${term}。\n3. 答案是 **${isTerm ? term : worthAt(far)}**。`,
        '只看前几个等式是猜想；用字母算出来，才知道它对每个 n 都成立。',
      ],
    }
  },
  proves: (answer, apart, start, wanted) => {
    const sum = (n: number) => {
      // The gaps between squares are the odd numbers.
      let odds = 0
      for (let k = n + start; k < n + start + apart; k++) odds += 2 * k + 1
      return odds
    }
    return wanted === '式子'
      ? [1, 4, 9].every((n) => worthOf(answer, { n }) === sum(n))
      : Number(answer) === sum(20 + apart)
  },
})
