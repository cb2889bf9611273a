import { spoken, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'

const { drawn } = patternsFor('数学', 'primary')

drawn({
  id: 'm12-repeated-sum',
  topic: '四则运算的意义',
  figures: (dice, step) => [dice.whole(2, [5, 9, 9][step]), dice.whole(step + 3, [5, 6, 9][step])],
  fit: (each, count) => each !== count,
  few: 9,
  ask: (each, count) => ({
    content: [
      `${Array(count).fill(each).join(' + ')}，写成乘法算式是哪一个？`,
      `每个盘子里放 ${each} 个橘子，放了 ${count} 盘。求一共有多少个橘子，应该用哪个算式？`,
      `小兔每次跳 ${each} 格，跳了 ${count} 次。求一共跳了多少格，应该用哪个算式？`,
    ],
    options: [`${each} × ${count}`, `${each} + ${count}`, `${each} × ${each}`, `${count} × ${count}`],
    answer: `${each} × ${count}`,
    keys: [
      [Array(count).fill(each).join(' + '), '每个加数都一样，数一数有几个。'],
      [`放了 ${count} 盘`, `就是 ${count} 个 ${each} 合起来。`],
      [`跳了 ${count} 次`, `就是 ${count} 个 ${each} 合起来。`],
    ],
    analysis: `<p>${count} 个 ${each} 相加，写成乘法是 <b>${each} × ${count}</b>。</p>`,
    slips: [
      [`${each} + ${count}`, '概念混淆', `这是一个 ${each} 和一个 ${count} 合起来，不是 ${count} 个 ${each}。`],
      [`${each} × ${each}`, '审题错误', `这是 ${each} 个 ${each}，题目里有 ${count} 个 ${each}。`],
      [`${count} × ${count}`, '审题错误', `这是 ${count} 个 ${count}，题目里相加的是 ${each}。`],
    ],
    layers: [
      `有 ${count} 个 ${each}，要选出求总数的乘法算式。`,
      '理解乘法是从加法来的。',
      '- 乘法的意思\n- 易错：把“几个几”写成“几加几”',
      '几个相同的数相加，可以写成乘法。',
      `1. 相同的加数是 ${each}。\n2. 有 ${count} 个。\n3. 写成 **${each} × ${count}**。`,
      '加数越多，加法算式越长；乘法只写两个数就说清楚了。',
    ],
  }),
  proves: (answer, each, count) => worthOf(answer) === worthOf(Array(count).fill(each).join(' + ')),
})

drawn({
  id: 'm12-unknown-number',
  topic: '四则运算的意义',
  figures: (dice, step) => [
    dice.whole([2, 11, 3][step], [12, 60, 9][step]),
    dice.whole([2, 11, 3][step], [8, 39, 9][step]),
    dice.pick(step === 2 ? ['×', '÷'] : ['+', '−']),
  ],
  fit: (wanted, other, sign) => (sign === '−' ? wanted > other : wanted !== other),
  few: 80,
  ask: (wanted, other, sign) => {
    // A number that is divided is a multiple of the other.
    const hidden = sign === '÷' ? wanted * other : wanted
    const result = { '+': hidden + other, '−': hidden - other, '×': hidden * other, '÷': wanted }[sign]!
    const [back, did, undo] = {
      '+': ['−', '加上', '减去'],
      '−': ['+', '减去', '加上'],
      '×': ['÷', '乘', '除以'],
      '÷': ['×', '除以', '乘'],
    }[sign]!
    const mistaken = { '+': result + other, '−': result - other, '×': result - other, '÷': result + other }[sign]!
    return {
      content: [
        `□ ${sign} ${other} = ${result}，□ 里应该填几？`,
        `小明想了一个数，${did} ${other} 以后得 ${result}。他想的数是几？`,
      ],
      answer: hidden,
      ways: [`${result}${back}${other}=${hidden}`, `是${hidden}`],
      keys: [
        [`□ ${sign} ${other}`, `倒过来想，用 ${result} ${undo} ${other}。`],
        [`${did} ${other} 以后得 ${result}`, `倒过来想，用 ${result} ${undo} ${other}。`],
      ],
      analysis: `<p>倒过来算：${result} ${back} ${other} = <b>${hidden}</b>。</p>`,
      slips: [
        mistaken > 0 && [mistaken, '概念混淆', `把它放回去试一试：${mistaken} ${sign} ${other} 不等于 ${result}。`],
        [result, '审题错误', `${result} 是算完以后的得数，不是原来的数。`],
      ],
      layers: [
        '知道得数，求原来的数。',
        '弄懂加和减、乘和除的关系。',
        '- 倒过来想\n- 易错：还按原来的符号算',
        '加和减可以互相倒过来，乘和除也可以。',
        `1. 原来是${did} ${other}。\n2. 倒过来就要${undo} ${other}。\n3. ${result} ${back} ${other} = **${hidden}**。`,
        '好像走路：往前走几步，再往回走同样的几步，就回到原来的地方。',
      ],
    }
  },
  proves: (answer, wanted, other, sign) =>
    sign === '÷'
      ? Number(answer) / other === wanted
      : worthOf(`${answer} ${sign} ${other}`) === worthOf(`${wanted} ${sign} ${other}`),
})

drawn({
  id: 'm12-which-sum',
  topic: '四则运算的意义',
  figures: (dice, step) => {
    const each = dice.whole(2, [5, 8, 9][step])
    const count = dice.whole(2, [4, 7, 9][step])
    return [dice.pick(['+', '−', '×', '÷']), each * count, count]
  },
  fit: (_, whole, part) => whole > part * 2,
  few: 30,
  ask: (sign, whole, part) => {
    const [stories, clue, reason] = {
      '+': [
        [
          `树上有 ${whole} 只鸟，又飞来 ${part} 只。现在有多少只？`,
          `小红折了 ${whole} 颗星，小军折了 ${part} 颗。他们一共折了多少颗？`,
        ],
        ['又飞来', '一共折了'],
        '把两部分合起来，用加法',
      ],
      '−': [
        [
          `树上有 ${whole} 只鸟，飞走了 ${part} 只。还剩多少只？`,
          `小红折了 ${whole} 颗星，送给小军 ${part} 颗。她还有多少颗？`,
        ],
        ['飞走了', '送给小军'],
        '从总数里去掉一部分，用减法',
      ],
      '×': [
        [`每棵树上有 ${whole} 只鸟，${part} 棵树上一共有多少只？`, `每人折 ${whole} 颗星，${part} 个人一共折多少颗？`],
        ['每棵树上', '每人折'],
        `求 ${part} 个 ${whole} 是多少，用乘法`,
      ],
      '÷': [
        [
          `${whole} 只鸟平均停在 ${part} 棵树上，每棵树上有多少只？`,
          `把 ${whole} 颗星平均分给 ${part} 个人，每人得多少颗？`,
        ],
        ['平均停在', '平均分给'],
        '平均分，用除法',
      ],
    }[sign] as [string[], string[], string]
    const term = (other: string) => `${whole} ${other} ${part}`
    return {
      content: stories.map((story) => `${story}应该用哪个算式？`),
      options: ['+', '−', '×', '÷'].map(term),
      answer: term(sign),
      keys: clue.map((text): [string, string] => [text, `${reason}。`]),
      analysis: `<p>${reason}：<b>${term(sign)}</b>。</p>`,
      slips: ['+', '−', '×', '÷']
        .filter((other) => other !== sign)
        .map((other) => [term(other), '概念混淆', `这件事是：${reason}。`]),
      layers: [
        '读一个小故事，选出合适的算式。',
        '弄懂加、减、乘、除各表示什么。',
        '- 四种运算的意思\n- 易错：看到两个数就相加',
        '合起来用加法，去掉用减法，几个几用乘法，平均分用除法。',
        `1. 想一想发生了什么。\n2. ${reason}。\n3. 选 **${term(sign)}**。`,
        '算式是故事的短写法，先把故事想明白，符号就选对了。',
      ],
    }
  },
  proves: (answer, sign, whole, part) => {
    const result = { '+': whole + part, '−': whole - part, '×': whole * part, '÷': whole / part }[sign]
    return worthOf(answer) === result
  },
})

drawn({
  id: 'm2-one-more-of-them',
  topic: '四则运算的意义',
  figures: (dice, step) => [
    dice.whole(2, [5, 8, 9][step]),
    dice.whole(2, [4, 7, 7][step]),
    dice.whole(1, step + 1),
    dice.pick(step ? ['多', '少'] : ['多']),
  ],
  fit: (each, count, more, way) => each !== count && (way === '多' ? count + more < 10 : count - more > 1),
  few: 9,
  ask: (each, count, more, way) => {
    const isMore = way === '多'
    const right = isMore ? count + more : count - more
    const added = Array(more)
      .fill(each)
      .join(isMore ? ' + ' : ' − ')
    const sum = `${each} × ${count} ${isMore ? '+' : '−'} ${added}`
    return {
      content: [
        `${sum} = ${each} × □，□ 里填几？`,
        `${count} 个 ${each} 相加，再${isMore ? '加上' : '去掉'} ${more} 个 ${each}，一共是几个 ${each}？`,
      ],
      answer: right,
      ways: [`${right}个`, `填${right}`],
      keys: [
        [sum, `${each} × ${count} 是 ${count} 个 ${each}。`],
        [`${more} 个 ${each}`, `原来有 ${count} 个 ${each}。`],
      ],
      analysis: `<p>${count} 个 ${each}${isMore ? '加' : '减'} ${more} 个 ${each}，是 <b>${right}</b> 个 ${each}。</p>`,
      slips: [
        [
          isMore ? count + each : Math.abs(count - each),
          '概念混淆',
          `${isMore ? '加' : '减'}的是 ${more} 个 ${each}，不是 ${each} 个 ${each}。`,
        ],
        [each * right, '审题错误', `这是得数，题目问有几个 ${each}。`],
      ],
      layers: [
        `数一数一共有几个 ${each}。`,
        '弄懂乘法的意思。',
        '- 几个几\n- 易错：把得数填进去',
        '几个相同的数相加，就用乘法。',
        `1. 先有 ${count} 个 ${each}。\n2. ${isMore ? '多' : '少'} ${more} 个 ${each}。\n3. 是 **${right}** 个。`,
        '忘了一句口诀时，可以从旁边的一句加一份或者减一份想出来。',
      ],
    }
  },
  proves: (answer, each, count, more, way) =>
    each * Number(answer) === each * count + (way === '多' ? each * more : -each * more),
})

drawn({
  id: 'm1-part-in-two',
  topic: '整数加减法',
  figures: (dice, step) => {
    const whole = dice.whole([4, 7, 11][step], [6, 10, 19][step])
    return [whole, step === 2 ? dice.pick([10, whole - 10]) : dice.whole(1, whole - 1)]
  },
  fit: (whole, part) => whole !== 2 * part,
  few: 10,
  ask: (whole, part) => {
    const rest = whole - part
    return {
      content: [
        `${whole} 可以分成 ${part} 和几？`,
        `${whole} 个苹果放在两个盘子里。一个盘子放 ${part} 个，另一个盘子放几个？`,
        `小红的两只手里一共有 ${whole} 颗豆子。左手有 ${part} 颗，右手有几颗？`,
      ],
      answer: rest,
      ways: [`${whole}-${part}=${rest}`, `是${rest}`],
      keys: [
        [`分成 ${part} 和几`, `${part} 和几合起来是 ${whole}？`],
        [`${whole} 个苹果`, '这是两个盘子里全部的苹果。'],
        ['一共有', '这是两只手里全部的豆子。'],
      ],
      analysis: `<p>${part} 和 ${rest} 合起来是 ${whole}，所以是 <b>${rest}</b>。</p>`,
      slips: [
        [whole + part, '审题错误', `${whole} 已经是全部了，不要再加。`],
        part !== rest + 1 && [part, '审题错误', '这是一份，题目问另一份。两份不一样多。'],
        [rest + 1, '计算错误', `${part} 和 ${rest + 1} 合起来是 ${whole + 1}，多了 1。`],
      ],
      layers: [
        `把 ${whole} 分成两份，求另一份。`,
        '练习数的分与合。',
        '- 分与合\n- 易错：又把两个数加起来',
        '两份合起来，就是原来的数。',
        `1. 全部是 ${whole}。\n2. 拿走一份 ${part}。\n3. 另一份是 **${rest}**。`,
        '分开的东西可以再合起来，一个也不多，一个也不少。',
      ],
    }
  },
  proves: (answer, whole, part) => Number(answer) + part === whole,
})

drawn({
  id: 'm1-small-sums',
  topic: '整数加减法',
  since: ['一年级上', '一年级上', '一年级上'],
  figures: (dice, step) => [
    dice.whole([1, 3, 11][step], [6, 9, 18][step]),
    dice.whole([1, 2, 2][step], [4, 6, 7][step]),
    dice.pick(['+', '−']),
  ],
  // No ten is made or broken up.
  fit: (one, other, sign) =>
    sign === '+' ? (one % 10) + other <= (one > 10 ? 9 : 10) : one % 10 >= other && one !== 2 * other && one > other,
  few: 24,
  ask: (one, other, sign) => {
    const result = sign === '+' ? one + other : one - other
    const mistaken = sign === '+' ? one - other : one + other
    return {
      content:
        sign === '+'
          ? [`算一算：${one} + ${other}`, `树上有 ${one} 只鸟，又飞来 ${other} 只。现在有几只鸟？`]
          : [`算一算：${one} − ${other}`, `树上有 ${one} 只鸟，飞走了 ${other} 只。还有几只鸟？`],
      answer: result,
      ways: [`${one}${sign}${other}=${result}`, `${result}只`],
      keys: [
        [`${one} ${sign} ${other}`, sign === '+' ? '把两个数合起来。' : `从 ${one} 里去掉 ${other}。`],
        sign === '+' ? ['又飞来', '鸟多了，用加法。'] : ['飞走了', '鸟少了，用减法。'],
      ],
      analysis: `<p>${one} ${sign} ${other} = <b>${result}</b>。</p>`,
      slips: [
        mistaken > 0 && [mistaken, '审题错误', `这里要用${sign === '+' ? '加' : '减'}法。`],
        [sign === '+' ? result - 1 : result + 1, '计算错误', `数的时候，${one} 自己不要再数一遍。`],
      ],
      layers: [
        sign === '+' ? '求合起来是几。' : '求还剩几。',
        '练习 20 以内的加减法。',
        '- 加法和减法\n- 易错：看错加号和减号',
        '合起来用加法，去掉用减法。',
        `1. 从 ${one} 开始。\n2. 往${sign === '+' ? '后' : '前'}数 ${other} 个。\n3. 得 **${result}**。`,
        '加法往后数，减法往前数。',
      ],
    }
  },
  proves: (answer, one, other, sign) => (sign === '+' ? Number(answer) - other : Number(answer) + other) === one,
})

drawn({
  id: 'm1-up-to-ten',
  topic: '整数加减法',
  since: ['一年级上', '一年级下', '一年级下'],
  figures: (dice, step) => [dice.whole([5, 6, 7][step], 9), dice.whole(step ? 3 : 1, 9), step ? '分' : '凑'],
  fit: (one, other, kind) => (kind === '凑' ? other === 1 : one + other > 11 && other < 9 && one !== other),
  few: 4,
  ask: (one, other, kind) => {
    const toTen = 10 - one
    const isTen = kind === '凑'
    const right = isTen ? toTen : other - toTen
    return {
      content: isTen
        ? [`${one} 加几等于 10？`, `一盒能放 10 个鸡蛋，已经放了 ${one} 个。再放几个就满了？`]
        : [`算 ${one} + ${other} 时，先把 ${one} 凑成 10。${other} 里面拿走 ${toTen}，还剩几？`],
      answer: right,
      ways: [`是${right}`, isTen ? `${right}个` : `${other}-${toTen}=${right}`],
      keys: [
        isTen ? ['等于 10', `从 ${one} 数到 10。`] : [`拿走 ${toTen}`, `${one} 和 ${toTen} 凑成 10。`],
        ...(isTen ? [['就满了', `从 ${one} 数到 10。`] as [string, string]] : []),
      ],
      analysis: isTen
        ? `<p>${one} 和 <b>${right}</b> 凑成 10。</p>`
        : `<p>${other} 分成 ${toTen} 和 <b>${right}</b>。10 加 ${right} 是 ${one + other}。</p>`,
      slips: [
        [
          isTen ? one : one + other,
          '审题错误',
          isTen ? '这是已经有的。' : `这是 ${one} + ${other} 的得数，题目问 ${other} 还剩几。`,
        ],
        [
          right + 1,
          '计算错误',
          isTen ? `${one} 和 ${right + 1} 合起来是 11。` : `${toTen} 和 ${right + 1} 合起来是 ${other + 1}。`,
        ],
        !isTen && [other + toTen, '概念混淆', '拿走以后会变少，要用减法。'],
      ],
      layers: [
        '练习凑成 10。',
        '为进位加法做准备。',
        '- 凑十法\n- 易错：数错一个',
        '9 和 1，8 和 2，7 和 3，6 和 4，5 和 5，都凑成 10。',
        isTen
          ? `1. 从 ${one} 往后数。\n2. 数到 10。\n3. 数了 **${right}** 个。`
          : `1. ${one} 要 ${toTen} 凑成 10。\n2. ${other} 拿走 ${toTen}。\n3. 还剩 **${right}**。`,
        '10 加几就是十几，一下子就能说出来。',
      ],
    }
  },
  proves: (answer, one, other, kind) => one + Number(answer) === (kind === '凑' ? 10 : one + other - (10 - one)),
})

drawn({
  id: 'take-away',
  topic: '整数加减法',
  since: ['一年级下', '二年级上', '二年级下'],
  figures: (dice, step) => {
    const whole = [dice.whole(11, 18), dice.whole(21, 99), dice.whole(201, 999)][step]
    return [whole, dice.whole(step ? 12 : 2, step ? whole - 5 : 9)]
  },
  // The ones don't suffice, so that a ten has to be broken up.
  fit: (whole, part) => whole % 10 < part % 10,
  few: 36,
  ask: (whole, part) => {
    const rest = whole - part
    return {
      content: [
        `计算：${whole} − ${part}`,
        `图书角有 ${whole} 本书，借出了 ${part} 本。还剩多少本？`,
        `小华收集了 ${whole} 张邮票，小丽收集了 ${part} 张。小华比小丽多多少张？`,
      ],
      answer: rest,
      ways: [`${whole}-${part}=${rest}`, `是${rest}。`],
      keys: [
        [`${whole} − ${part}`, '个位不够减，要从十位退 1。'],
        ['还剩', '从原来的里面去掉借出的，用减法。'],
        ['多多少', '比一比相差多少，用减法。'],
      ],
      analysis: `<p>个位 ${whole % 10} 减 ${part % 10} 不够减，从十位退 1：${whole} − ${part} = <b>${rest}</b>。</p>`,
      slips: [
        // 9 + 10 is 14 + 5 as well.
        part !== 5 && [rest + 10, '计算错误', '从十位退了 1，十位上就少了 1，别忘了减掉。'],
        [
          whole + part,
          '审题错误',
          part === 5 ? `减去 ${part}，得数应该比 ${whole} 小。` : '这里要用减法，不是把两个数合起来。',
        ],
      ],
      layers: [
        '求两个数相差多少。',
        '练习退位减法。',
        '- 退位减法\n- 易错：忘了退掉的 1',
        '个位不够减，就从十位退 1，当作 10 个一。',
        `1. 个位不够减，退 1 当 10：${10 + (whole % 10)} − ${part % 10} = ${rest % 10}。\n2. 再减前面的数位。\n3. 得 **${rest}**。`,
        `用加法可以检查：${rest} + ${part} = ${whole}。`,
      ],
    }
  },
  proves: (answer, whole, part) => Number(answer) + part === whole,
})

drawn({
  id: 'm12-carry',
  topic: '整数加减法',
  since: ['一年级下', '二年级上', '二年级下'],
  figures: (dice, step) => {
    const [low, high] = [
      [2, 9],
      [12, 69],
      [112, 599],
    ][step]
    return [dice.whole(low, high), dice.whole(low, step === 2 ? 399 : high)]
  },
  // The ones make more than a ten.
  fit: (one, other) => (one % 10) + (other % 10) > 10 && (one > 99 || one + other < 100),
  few: 36,
  ask: (one, other) => {
    const sum = one + other
    const ones = (one % 10) + (other % 10)
    const [big, small] = one > other ? [one, other] : [other, one]
    const byTen = `${big} 加 ${10 - big} 凑成 10，${small} 还剩 ${big + small - 10}`
    const isSmall = one < 10
    const unjoined = `${Math.floor(one / 10) + Math.floor(other / 10)}${ones}`
    return {
      content: [
        `计算：${one} + ${other}`,
        `合唱队有 ${one} 名女生、${other} 名男生。一共有多少人？`,
        `小华上午摘了 ${one} 颗草莓，下午又摘了 ${other} 颗。一共摘了多少颗？`,
      ].slice(0, one > 99 ? 1 : 3),
      answer: sum,
      ways: [`${one}+${other}=${sum}`, `一共${sum}`],
      keys: [
        [`${one} + ${other}`, isSmall ? '可以先凑成 10。' : '个位相加满十，要向十位进 1。'],
        ...(one > 99
          ? []
          : ([
              ['一共有多少人', '把女生和男生合起来，用加法。'],
              ['一共摘了多少颗', '把上午和下午的合起来，用加法。'],
            ] as [string, string][])),
      ],
      analysis: `<p>${isSmall ? byTen : `个位 ${one % 10} + ${other % 10} = ${ones}，满十进 1`}：${one} + ${other} = <b>${sum}</b>。</p>`,
      slips: [
        [sum - 10, '计算错误', isSmall ? '凑成的那个 10 也要算上。' : '个位满了十，别忘了向十位进 1。'],
        !isSmall && [unjoined, '计算错误', `个位上不能写 ${ones}，只写 ${ones - 10}，把 1 进到十位。`],
        isSmall && [sum - 1, '计算错误', `从 ${one} 的后面一个数开始数，不要把 ${one} 再数一遍。`],
      ],
      layers: [
        '求两个数合起来是多少。',
        '练习进位加法。',
        '- 进位加法\n- 易错：忘了进上去的 1',
        '个位相加满十，就向十位进 1。',
        isSmall
          ? `1. ${byTen}。\n2. 10 加 ${sum - 10} 得 **${sum}**。`
          : `1. 个位 ${one % 10} + ${other % 10} = ${ones}，写 ${ones - 10} 进 1。\n2. 前面的数位相加，再加上进来的 1。\n3. 得 **${sum}**。`,
        '10 个一就是 1 个十，所以满了十根小棒就能捆成一捆，放到十位去。',
      ],
    }
  },
  proves: (answer, one, other) => Number(answer) - other === one,
})

drawn({
  id: 'm12-three-numbers',
  topic: '整数加减法',
  since: ['一年级下', '二年级上', '二年级下'],
  // Two of the numbers make a round ten or hundred.
  figures: (dice, step) => {
    const round = [10, dice.whole(3, 9) * 10, dice.whole(2, 6) * 100][step]
    const part = dice.whole(step ? 11 : 1, round - (step ? 11 : 1))
    return [part, dice.whole([2, 11, 21][step], [9, 60, 99][step]), round - part]
  },
  fit: (one, middle, other) => one % 10 > 0 && new Set([one, middle, other]).size === 3,
  few: 50,
  ask: (one, middle, other) => {
    const [round, sum] = [one + other, one + middle + other]
    return {
      content: [
        `计算：${one} + ${middle} + ${other}`,
        `小军三天看书，第一天看了 ${one} 页，第二天看了 ${middle} 页，第三天看了 ${other} 页。三天一共看了多少页？`,
      ].slice(0, sum > 200 ? 1 : 2),
      answer: sum,
      ways: [`${one}+${middle}+${other}=${sum}`, `${round}+${middle}=${sum}`],
      keys: [
        [`${one} + ${middle} + ${other}`, `${one} 和 ${other} 正好凑成 ${round}。`],
        ...(sum > 200 ? [] : ([['三天一共', `${one} 和 ${other} 正好凑成 ${round}。`]] as [string, string][])),
      ],
      analysis: `<p>先算 ${one} + ${other} = ${round}，再算 ${round} + ${middle} = <b>${sum}</b>。</p>`,
      slips: [
        [one + middle, '步骤跳跃', `还有 ${other} 没有加上。`],
        [sum - 10, '计算错误', `少了一个十，检查 ${one} + ${other} 是不是等于 ${round}。`],
      ],
      layers: [
        '把三个数合起来。',
        '练习先凑整再相加。',
        '- 凑整\n- 易错：漏掉一个数',
        '几个数相加，先加哪两个都可以。',
        `1. 凑整：${one} + ${other} = ${round}。\n2. ${round} + ${middle} = **${sum}**。`,
        '东西还是那么多，先数哪一堆，总数都一样，所以可以挑方便的先算。',
      ],
    }
  },
  proves: (answer, one, middle, other) => Number(answer) - other - middle === one,
})

drawn({
  id: 'm2-hidden-digit',
  topic: '整数加减法',
  since: ['一年级下期中', '二年级上', '二年级下'],
  figures: (dice, step) => [
    dice.whole(1, [5, 6, 4][step]) * (step === 2 ? 100 : 10) + dice.whole(step === 2 ? 10 : 0, step === 2 ? 99 : 9),
    dice.whole([2, 12, 112][step], [9, 39, 499][step]),
  ],
  // The ones make a ten, and the hidden digit stands there.
  fit: (one, other) => (one % 10) + (other % 10) > 9 && one % 10 > 0 && one + other < (one > 99 ? 1000 : 100),
  few: 40,
  ask: (one, other) => {
    const digit = one % 10
    const sum = one + other
    const hidden = `${Math.floor(one / 10)}□`
    return {
      content: [
        `${hidden} + ${other} = ${sum}，□ 里是几？`,
        `小明的本子上有一个数字看不清：${hidden} + ${other} = ${sum}。看不清的是几？`,
      ],
      answer: digit,
      ways: [`是${digit}`, `填${digit}`],
      keys: [[`${hidden} + ${other}`, `个位上，几加 ${other % 10} 等于 ${10 + (sum % 10)}？`]],
      analysis: `<p>个位上 □ + ${other % 10} = ${10 + (sum % 10)}，向十位进 1。□ 里是 <b>${digit}</b>。</p>`,
      slips: [
        [Math.abs((sum % 10) - (other % 10)), '计算错误', '个位满了十，得数的个位只写了零头。'],
        [one, '审题错误', '这是整个加数，题目只问一个数字。'],
      ],
      layers: [
        '找出看不清的数字。',
        '练习进位加法。',
        '- 进位加法\n- 易错：忘了个位满十',
        '个位相加满十，向十位进 1，个位只写零头。',
        `1. 只看个位。\n2. 几加 ${other % 10} 得 ${10 + (sum % 10)}？\n3. 是 **${digit}**。`,
        '填好以后再算一遍，对了才放心。',
      ],
    }
  },
  proves: (answer, one, other) => worthOf(`${Math.floor(one / 10) * 10 + Number(answer)} + ${other}`) === one + other,
})

drawn({
  id: 'm12-table',
  topic: '表内乘除法',
  figures: (dice, step) => [dice.whole([2, 3, 6][step], [5, 7, 9][step]), dice.whole([2, 3, 6][step], [5, 9, 9][step])],
  fit: (each, count) => each + count > 4,
  few: 15,
  ask: (each, count) => {
    const total = each * count
    const line = [each, count].sort().map(spoken).join('')
    return {
      content: [
        `计算：${each} × ${count}`,
        `一盒彩笔有 ${each} 支，${count} 盒一共有多少支？`,
        `每张桌子坐 ${each} 个小朋友，${count} 张桌子一共坐多少个小朋友？`,
        `一个本子 ${each} 元，买 ${count} 个要多少元？`,
      ],
      answer: total,
      ways: [`${each}×${count}=${total}`, `${count}×${each}=${total}`],
      keys: [
        [`${each} × ${count}`, `想口诀：${line}……`],
        [`${count} 盒一共`, `求 ${count} 个 ${each} 是多少，用乘法。`],
        [`${count} 张桌子一共`, `求 ${count} 个 ${each} 是多少，用乘法。`],
        [`买 ${count} 个`, `求 ${count} 个 ${each} 是多少，用乘法。`],
      ],
      analysis: `<p>${line}${total < 10 ? '得' : total === 10 ? '一' : ''}${spoken(total)}，${each} × ${count} = <b>${total}</b>。</p>`,
      slips: [
        [each * (count - 1), '计算错误', `这是 ${count - 1} 个 ${each}，还少一个 ${each}。`],
        [each * (count + 1), '计算错误', `这是 ${count + 1} 个 ${each}，多了一个 ${each}。`],
        each + count !== each * (count - 1) && [
          each + count,
          '概念混淆',
          `是 ${count} 个 ${each} 相加，不是 ${each} 加 ${count}。`,
        ],
      ],
      layers: [
        `求 ${count} 个 ${each} 一共是多少。`,
        '练习乘法口诀。',
        '- 乘法口诀\n- 易错：和相邻的口诀弄混',
        '口诀里小的数说在前面。',
        `1. 有 ${count} 个 ${each}。\n2. 想口诀“${line}”。\n3. 得 **${total}**。`,
        `忘了口诀也能算：先想 ${count - 1} 个 ${each} 是 ${each * (count - 1)}，再加一个 ${each}。`,
      ],
    }
  },
  proves: (answer, each, count) =>
    Array<number>(count)
      .fill(each)
      .reduce((sum, one) => sum + one) === Number(answer),
})

drawn({
  id: 'm12-share',
  topic: '表内乘除法',
  figures: (dice, step) => [dice.whole([2, 3, 6][step], [5, 7, 9][step]), dice.whole([2, 3, 6][step], [5, 9, 9][step])],
  fit: (each, count) => each + count > 4,
  few: 15,
  ask: (each, count) => {
    const total = each * count
    return {
      content: [
        `计算：${total} ÷ ${count}`,
        `${total} 个桃子平均分给 ${count} 只小猴，每只分到几个？`,
        `${total} 本书，每 ${count} 本捆成一捆，可以捆几捆？`,
        `老师把 ${total} 个小朋友平均分成 ${count} 组，每组有几个人？`,
      ],
      answer: each,
      ways: [`${total}÷${count}=${each}`, `是${each}`],
      keys: [
        [`${total} ÷ ${count}`, `想：${count} 乘几得 ${total}？`],
        [`平均分给 ${count} 只小猴`, '每只分得一样多，用除法。'],
        [`每 ${count} 本捆成一捆`, `看 ${total} 里面有几个 ${count}。`],
        [`平均分成 ${count} 组`, '每组一样多，用除法。'],
      ],
      analysis: `<p>${count} × ${each} = ${total}，所以 ${total} ÷ ${count} = <b>${each}</b>。</p>`,
      slips: [
        [each + 1, '计算错误', `${each + 1} × ${count} = ${(each + 1) * count}，比 ${total} 多了。`],
        [each - 1, '计算错误', `${each - 1} × ${count} = ${(each - 1) * count}，比 ${total} 少。`],
        total - count > each + 1 && [total - count, '概念混淆', `这是从 ${total} 里拿走 ${count}，不是平均分。`],
      ],
      layers: [
        `把 ${total} 平均分，求一份或者份数。`,
        '练习用口诀算除法。',
        '- 表内除法\n- 易错：口诀想错一句',
        '算除法，想乘法。',
        `1. 想：${count} 乘几得 ${total}？\n2. ${count} × ${each} = ${total}。\n3. 得 **${each}**。`,
        '一句口诀可以算乘法，也可以算除法，因为除法就是把乘法倒过来。',
      ],
    }
  },
  proves: (answer, each, count) => Number(answer) * count === each * count,
})

drawn({
  id: 'm12-left-over',
  topic: '表内乘除法',
  since: ['二年级下', '二年级下', '二年级下'],
  figures: (dice, step) => {
    const each = dice.whole([3, 4, 6][step], [5, 9, 9][step])
    return [each, dice.whole([2, 3, 6][step], [6, 7, 9][step]), dice.whole(1, each - 1)]
  },
  few: 30,
  ask: (each, bags, rest) => {
    const total = each * bags + rest
    return {
      content: [
        `${total} 个苹果，每 ${each} 个装一袋。装满 ${bags} 袋以后，还剩几个？`,
        `${total} 根小棒，每 ${each} 根捆成一捆，捆到不能再捆为止。还剩几根？`,
        `计算 ${total} ÷ ${each}，余数是几？`,
      ],
      answer: rest,
      ways: [`还剩${rest}`, `${total}-${each * bags}=${rest}`],
      keys: [
        [`每 ${each} 个装一袋`, `${bags} 袋装了 ${each * bags} 个。`],
        ['不能再捆为止', `剩下的不够 ${each} 根。`],
        ['余数', '余数一定比除数小。'],
      ],
      analysis: `<p>${total} ÷ ${each} = ${bags}……${rest}，剩下 <b>${rest}</b>。</p>`,
      slips: [
        bags !== rest && [bags, '审题错误', `${bags} 是分成的份数，题目问剩下的。`],
        [rest + each, '概念混淆', `剩下 ${rest + each}，还够再分一份。余数要比 ${each} 小。`],
        ![bags, rest].includes(each - rest) && [each - rest, '审题错误', '这是再添几个才够一份，不是剩下的。'],
      ],
      layers: [
        `把 ${total} 按每份 ${each} 来分，问剩下多少。`,
        '练习有余数的除法。',
        '- 余数\n- 易错：余数比除数大',
        '余数要比除数小。',
        `1. ${each} × ${bags} = ${each * bags}，最接近 ${total}，又不比它大。\n2. ${total} − ${each * bags} = **${rest}**。`,
        '要是剩下的还够一份，就说明还没分完，再分一份。',
      ],
    }
  },
  proves: (answer, each, bags, rest) => {
    let left = each * bags + rest
    while (left >= each) left -= each
    return Number(answer) === left
  },
})

drawn({
  id: 'm2-word-in-the-table',
  topic: '表内乘除法',
  figures: (dice, step) => [
    dice.whole([2, 2, 5][step], [5, 8, 9][step]),
    dice.whole([2, 4, 6][step], [9, 9, 9][step]),
    dice.pick([0, 1]),
  ],
  // The line begins with the smaller number.
  fit: (one, other) => one < other && one * other > 9,
  few: 10,
  ask: (one, other, gap) => {
    const total = one * other
    const [first, second] = [one, other].map(spoken)
    const right = gap ? other : one
    const line = `${gap ? first : '（　）'}${gap ? '（　）' : second}${spoken(total)}`
    return {
      content: [`口诀：${line}。括号里是几？`],
      answer: right,
      answers: [`${first}${second}${spoken(total)}`],
      ways: [spoken(right), `是${right}`, `${first}${second}${spoken(total)}`],
      keys: [[spoken(total), `${gap ? one : other} 乘几是 ${total}？`]],
      analysis: `<p>${first}${second}${spoken(total)}，括号里是 <b>${right}</b>。</p>`,
      slips: [
        [right + 1, '计算错误', `${gap ? one : other} × ${right + 1} = ${(gap ? one : other) * (right + 1)}。`],
        [right - 1, '计算错误', `${gap ? one : other} × ${right - 1} = ${(gap ? one : other) * (right - 1)}。`],
      ],
      layers: [
        '补全一句口诀。',
        '练习背乘法口诀。',
        '- 乘法口诀\n- 易错：和相邻的口诀弄混',
        '一句口诀能算乘法，也能算除法。',
        `1. 从 ${gap ? one : other} 的口诀背起。\n2. 背到得数是 ${total} 的一句。\n3. 是 **${right}**。`,
        '相邻的两句口诀，得数正好相差一份。',
      ],
    }
  },
  proves: (answer, one, other, gap) => Number(answer) * (gap ? one : other) === one * other,
})
