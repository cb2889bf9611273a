import { fraction, isSame, neat, numbersIn, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

const { drawn } = patternsFor('数学', 'junior')

drawn({
  id: 'm7-inequality-border',
  topic: '一元一次不等式（组）',
  figures: (dice, step) => [
    dice.whole(2, 9) * (step ? dice.pick([-1, 1]) : 1),
    dice.whole(step === 2 ? -9 : 1, 9),
    dice.whole(-9, 9),
    dice.pick(['>', '<', '≥', '≤']),
  ],
  fit: (_, more, border) => more * border !== 0 && Math.abs(border) > 1,
  ask: (times, more, border, sign) => {
    const flip: Record<string, string> = { '>': '<', '<': '>', '≥': '≤', '≤': '≥' }
    const own = times < 0 ? flip[sign] : sign
    const task = `${times}x + ${more} ${sign} ${times * border + more}`
    const right = `x ${own} ${border}`
    const wrong = [`x ${flip[own]} ${border}`, `x ${own} ${-border}`]
    return {
      content: [`不等式 ${task} 的解集是哪一个？`, `解不等式 ${task}，结果是哪一个？`],
      options: [right, ...wrong],
      answer: right,
      keys: [[task, times < 0 ? `最后要除以 ${times}，是负数，不等号要改变方向。` : '移项，再除以 x 的系数。']],
      analysis: `<p>移项得 ${times}x ${sign === '<' ? '&lt;' : sign} ${times * border}，两边除以 ${times}${times < 0 ? '，不等号改变方向' : ''}，得 <b>${right.replace('<', '&lt;')}</b>。</p>`,
      slips: [
        [
          wrong[0],
          '负号/符号处理错误',
          times < 0 ? '两边除以负数，不等号要改变方向。' : '两边除以正数，不等号的方向不变。',
        ],
        [wrong[1], '计算错误', '代一个数进去检验，就会发现符号错了。'],
      ],
      layers: [
        '求不等式的解集。',
        '练习解一元一次不等式。',
        '- 一元一次不等式\n- 易错：除以负数时忘了改变不等号的方向',
        '两边乘或者除以同一个负数，不等号的方向改变。',
        `1. 移项合并，${times}x 单独在左边。\n2. 两边除以 ${times}。\n3. 选出结果，代一个数检验。`,
        '两个数都变成相反数，大的就变成了小的，所以方向要改变。',
      ],
    }
  },
  proves: (answer, times, more, border, sign) => {
    const [, own, edge] = /x (.) (.+)/.exec(answer)!
    const holds = (left: number, mark: string, right: number) =>
      ({ '>': left > right, '<': left < right, '≥': left >= right, '≤': left <= right })[mark]
    return [-30, border - 1, border, border + 1, 30].every(
      (x) => holds(times * x + more, sign, times * border + more) === holds(x, own, Number(edge.replace('−', '-'))),
    )
  },
})

drawn({
  id: 'm7m-whole-numbers-between',
  topic: '一元一次不等式（组）',
  figures: (dice, step) => [
    dice.whole(-6, 4),
    dice.whole(3, [5, 7, 9][step]),
    dice.whole(1, step + 1),
    dice.whole(1, 9),
    dice.pick(['个数', '最大']),
  ],
  ask: (low, wide, a, b, wanted) => {
    const high = low + wide
    // low < x ≤ high
    const [first, second] = [`${a === 1 ? '' : a}x + ${b} > ${a * low + b}`, `${-2}x ≥ ${-2 * high}`]
    const right = wanted === '个数' ? wide : high
    return {
      content: [`不等式组 ${first}，${second} 的${wanted === '个数' ? '整数解有几个' : '最大整数解是多少'}？`],
      answer: right,
      ways: [wanted === '个数' ? `${right}个` : `x=${right}`, `是${right}`],
      keys: [[second, `两边除以 −2，不等号要改变方向，得 x ≤ ${high}。`]],
      analysis: `<p>解得 x > ${low} 和 x ≤ ${high}，公共部分是 ${low} < x ≤ ${high}。答案是 <b>${right}</b>。</p>`,
      slips: [
        [
          wanted === '个数' ? wide + 1 : high - 1,
          '推理不严谨',
          wanted === '个数' ? `x = ${low} 不是解，因为那里是“>”。` : `x = ${high} 能取到，因为那里是“≥”。`,
        ],
        [
          wanted === '个数' ? wide - 1 : low + 1,
          '审题错误',
          wanted === '个数' ? `x = ${high} 也是解。` : '这是最小的整数解。',
        ],
      ],
      layers: [
        '求不等式组的整数解。',
        '练习借助数轴找公共部分。',
        '- 不等式组\n- 易错：除以负数时没有改变方向',
        '两边除以负数，不等号的方向改变；公共部分才是不等式组的解集。',
        `1. 解得 x > ${low}。\n2. 解得 x ≤ ${high}。\n3. 数一数，得 **${right}**。`,
        '整数解在数轴上是一个一个的点，空心圈上的不算。',
      ],
    }
  },
  // Tries all numbers around.
  proves: (answer, low, wide, a, b, wanted) => {
    const found = Array.from({ length: 81 }, (_, at) => at - 40).filter(
      (x) => a * x + b > a * low + b && -2 * x >= -2 * (low + wide),
    )
    return worthOf(answer) === (wanted === '个数' ? found.length : found.at(-1))
  },
})

drawn({
  id: 'm7s-where-both-hold',
  topic: '一元一次不等式（组）',
  figures: (dice, step) => [
    dice.whole(-5, 4),
    dice.whole(-3, 8),
    dice.whole(1, 9),
    dice.whole(2, 5) * (step === 2 ? -1 : 1),
    dice.pick(['大', '小', '中', '无']),
  ],
  fit: (low, high) => low < high,
  ask: (low, high, add, times, kind) => {
    const first = kind === '大' || kind === '中' ? '>' : '<'
    const second = kind === '大' || kind === '无' ? '>' : '<'
    const shown = times > 0 ? second : second === '>' ? '<' : '>'
    const between = `${low} < x < ${high}`
    const inside = `${low} 和 ${high} 之间的数`
    const [right, wrong, flaw, other, fault] = {
      大: [`x > ${high}`, `x > ${low}`, `${inside}不满足 x > ${high}。`, between, `这些数不满足 x > ${high}。`],
      小: [`x < ${low}`, `x < ${high}`, `${inside}不满足 x < ${low}。`, between, `这些数不满足 x < ${low}。`],
      中: [between, `x > ${high}`, `这些数不满足 x < ${high}。`, '无解', `${inside}，两个不等式都满足。`],
      无: ['无解', between, '这些数一个不等式也不满足。', `x > ${high}`, `这些数不满足 x < ${low}。`],
    }[kind as '大' | '小' | '中' | '无']
    return choiceRow('概念混淆', [
      '解不等式组。',
      '练习找两个解集的公共部分。',
      '- 一元一次不等式组\n- 易错：没有画数轴，凭感觉写',
      '先分别解两个不等式，再找解集的公共部分。',
      '不等式组的解，要让每一个不等式都成立。',
    ])(
      `x 同时满足 x + ${add} ${first} ${low + add} 和 ${times}x ${shown} ${times * high}。x 的取值范围是什么？`,
      '同时满足',
      `分别解出来：x ${first} ${low}，x ${second} ${high}。在数轴上画一画。`,
      right,
      kind === '无' ? '两个解集没有公共部分。' : `两个解集的公共部分是 ${right}。`,
      wrong,
      flaw,
      other,
      fault,
    )
  },
  proves: (answer, low, high, add, times, kind) => {
    const [first, second] = { 大: [1, 1], 小: [-1, -1], 中: [1, -1], 无: [-1, 1] }[kind as '大']
    const [from, to = from] = numbersIn(answer)
    return Array.from({ length: 41 }, (_, at) => at / 2 - 10.25).every((x) => {
      const holds = (x + add - (low + add)) * first > 0 && (times * x - times * high) * second * Math.sign(times) > 0
      const isSaid =
        answer !== '无解' &&
        (answer.includes('< x <') ? x > from && x < to : answer.includes('>') ? x > from : x < from)
      return holds === isSaid
    })
  },
})

drawn({
  id: 'm7-enough-right-answers',
  topic: '不等式的应用',
  figures: (dice, step) => [
    dice.pick([20, 25, 30]),
    dice.whole(4, [5, 8, 10][step]),
    dice.whole(1, [2, 3, 5][step]),
    dice.whole(10, 18) * [5, 5, 7][step],
  ],
  fit: (count, good, bad, least) =>
    (least + bad * count) / (good + bad) < count && (least + bad * count) % (good + bad) > 0 && least > good,
  few: 30,
  ask: (count, good, bad, least) => {
    const border = (least + bad * count) / (good + bad)
    const right = Math.ceil(border)
    return {
      content: [
        `知识竞赛有 ${count} 道题，答对一题得 ${good} 分，答错或不答扣 ${bad} 分。得分不低于 ${least} 分才能获奖，至少要答对几道题？`,
        `闯关游戏共 ${count} 关，每过一关得 ${good} 分，没过的每关扣 ${bad} 分。要得到至少 ${least} 分，至少要过几关？`,
      ],
      answer: right,
      ways: [`${right}。`, `是${right}`],
      keys: [
        ['不低于', '就是大于或者等于。'],
        ['得到至少', '就是大于或者等于。'],
      ],
      analysis: `<p>设答对或过关的数量是 x，${good}x − ${bad > 1 ? bad : ''}(${count} − x) ≥ ${least}，${good + bad}x ≥ ${least + bad * count}。x 是整数，所以最小是 <b>${right}</b>。</p>`,
      slips: [
        [right - 1, '推理不严谨', `这时得 ${good * (right - 1) - bad * (count - right + 1)} 分，还不够。`],
        [Math.ceil(least / good), '审题错误', '没有算上扣掉的分。'],
        [right + 1, '推理不严谨', '这样也够，但不是最少的。'],
      ],
      layers: [
        '求达到分数至少需要的数量。',
        '练习用不等式解决问题。',
        '- 一元一次不等式的应用\n- 易错：忘了扣分，或者舍去了小数部分',
        '“至少”“不低于”都用 ≥；结果要取符合实际的整数。',
        `1. 写出得分的式子。\n2. 列不等式并求解。\n3. 取整数，得 **${right}**。`,
        '多对一题，不但多得分，还少扣分，所以每题的差距是两个分数的和。',
      ],
    }
  },
  // Counts up from none.
  proves: (answer, count, good, bad, least) => {
    let hits = 0
    while (hits * good - (count - hits) * bad < least) hits++
    return Number(answer) === hits
  },
})

drawn({
  id: 'm7m-lowest-discount',
  topic: '不等式的应用',
  figures: (dice, step) => [
    dice.whole(4, [20, 40, 80][step]) * 10,
    dice.whole(5, 9),
    dice.pick([5, 10, 20, 25]),
    step ? dice.pick(['折', '个']) : '个',
    dice.whole(2, 9),
  ],
  // The marked price follows from the cost, the lowest discount and the profit.
  fit: (cost, discount, profit, kind) =>
    kind === '个' ||
    (Number.isInteger((cost * (100 + profit)) / (10 * discount)) && (cost * (100 + profit)) / (10 * discount) > cost),
  few: 60,
  ask: (cost, discount, profit, kind, price) => {
    if (kind === '个') {
      const money = cost / 10 + 25
      const most = Math.floor((money - 15) / price)
      return {
        content: [`小林有 ${money} 元，买了一个 15 元的文具盒，剩下的钱买每支 ${price} 元的笔。最多能买几支？`],
        answer: most,
        ways: [`${most}支`, `最多${most}支`],
        keys: [['最多', `设买 x 支，15 + ${price}x ≤ ${money}，x 是整数。`]],
        analysis: `<p>设买 x 支，15 + ${price}x ≤ ${money}，${price}x ≤ ${money - 15}。x 的最大整数值是 <b>${most}</b>。</p>`,
        slips: [
          [most + 1, '推理不严谨', '这样钱就不够了，要取不超过的最大整数。'],
          Math.floor(money / price) > most + 1 && [Math.floor(money / price), '审题错误', '买文具盒的钱也要去掉。'],
        ],
        layers: [
          '在钱够的前提下，求最多能买几支。',
          '练习用不等式表示“不超过”。',
          '- 不等式的应用\n- 易错：四舍五入',
          '花的钱不超过带的钱；支数只能是整数。',
          `1. 列不等式：15 + ${price}x ≤ ${money}。\n2. 求出 x 的范围。\n3. 取最大的整数，得 **${most}**。`,
          '解集是一段范围，再由实际情况决定取其中的哪个数。',
        ],
      }
    }
    const marked = (cost * (100 + profit)) / (10 * discount)
    return worked(
      [`一件商品的进价是 ${cost} 元，标价是 ${marked} 元。打折销售，要保证利润率不低于 ${profit}%，最低可以打几折？`],
      [`${cost} × (1 + ${profit}%) ÷ ${marked} × 10`, discount, '折'],
      [[`不低于 ${profit}%`, `设打 x 折，${marked} × x/10 ≥ ${cost} × (1 + ${profit}%)。`]],
      [
        [neat((cost / marked) * 10), '审题错误', '这样只是不亏，没有利润。'],
        [neat(discount / 10), '概念混淆', '打几折，就是原价的十分之几。'],
      ],
      [
        '求保证利润率时的最低折扣。',
        '练习把“不低于”写成不等式。',
        '- 利润与折扣\n- 易错：利润率除以标价',
        '利润率 = 利润 ÷ 进价；售价 = 标价 × 折数 ÷ 10。',
        '折打得越低，售价越低，利润越少，所以有一个界限。',
      ],
    )
  },
  proves: (answer, cost, discount, profit, kind, price) => {
    const value = worthOf(answer)
    if (kind === '个') {
      const money = cost / 10 + 25
      return 15 + price * value <= money && 15 + price * (value + 1) > money
    }
    const marked = (cost * (100 + profit)) / (10 * discount)
    return isSame(((marked * value) / 10 - cost) / cost, profit / 100)
  },
})

drawn({
  id: 'm7s-last-one-gets-less',
  topic: '不等式的应用',
  figures: (dice, step) => [
    dice.whole(2, 4),
    dice.whole(4, [6, 7, 8][step]),
    dice.whole(4, [9, 12, 15][step]),
    dice.whole(1, 4),
  ],
  // Fewer than so many for the last one that only one number of pupils fits.
  fit: (few, many, pupils, last) => many - few > 1 && last <= many - few && last + many * (pupils - 1) > few * pupils,
  few: 80,
  ask: (few, many, pupils, last) => {
    const rest = last + many * (pupils - 1) - few * pupils
    const limit = many - few + 1
    const less = many - few
    return {
      content: [
        `老师把一些练习本分给学生。每人分 ${few} 本，还剩 ${rest} 本；每人分 ${many} 本，最后一人能分到，但是不到 ${limit} 本。有多少个学生？`,
      ],
      answer: `${pupils} 个`,
      answers: [`${pupils} 人`, `${pupils} 名`],
      ways: [pupils, `${pupils}人`],
      keys: [
        [
          `不到 ${limit} 本`,
          `设有 x 个学生，一共有 (${few}x + ${rest}) 本；最后一人分到 ${few}x + ${rest} − ${many}(x − 1) 本，比 0 多，比 ${limit} 少。`,
        ],
      ],
      analysis: `<p>最后一人分到 (${rest + many} − ${less}x) 本。它大于 0，所以 x 小于 ${fraction(rest + many, less)}；它小于 ${limit}，所以 x 大于 ${fraction(rest + many - limit, less)}。x 是整数，只能是 <b>${pupils}</b>。</p>`,
      slips: [
        [`${pupils + 1} 个`, '推理不严谨', `这时最后一人分不到。`],
        [`${pupils - 1} 个`, '计算错误', `这时最后一人分到的不止 ${limit - 1} 本。`],
      ],
      layers: [
        '由两种分法求人数。',
        '练习列不等式组。',
        '- 不等式的应用\n- 易错：忘了最后一人前面有 (x − 1) 人',
        '“能分到”是大于 0，“不到”是小于；人数是整数。',
        `1. 用 x 表示最后一人分到的本数。\n2. 列出两个不等式，求出 x 的范围。\n3. 取整数：**${pupils} 个**。`,
        '不等式给出一个范围，人数是整数，就只剩下一个答案。',
      ],
    }
  },
  // Tries every number of pupils.
  proves: (answer, few, many, pupils, last) => {
    const rest = last + many * (pupils - 1) - few * pupils
    const fitting = Array.from({ length: 99 }, (_, at) => at + 1).filter((x) => {
      const left = few * x + rest - many * (x - 1)
      return left > 0 && left < many - few + 1
    })
    return fitting.length === 1 && fitting[0] === Number.parseInt(answer, 10)
  },
})
