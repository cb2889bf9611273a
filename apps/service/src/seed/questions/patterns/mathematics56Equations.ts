import { fraction, isSame, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'

const { drawn } = patternsFor('数学', 'primary')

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
  fit: (x, other, sign, parts) => (parts === 1 || x % 10 > 0) && (sign !== '×' || other < 10) && x / parts > other,
  few: 90,
  ask: (tenths, other, sign, parts) => {
    const x = tenths / parts
    const result = { '+': x + other, '−': x - other, '×': x * other }[sign]!
    const left = sign === '×' ? `${other}x` : `x ${sign} ${other}`
    const [word, back] = { '+': ['减去', '−'], '−': ['加上', '+'], '×': ['除以', '÷'] }[sign]!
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
    return isSame(worthOf(`${value}${sign}${other}`), worthOf(`${tenths / parts}${sign}${other}`))
  },
})

drawn({
  id: 'm56-two-step-equation',
  topic: '等式的性质',
  figures: (dice, step) => [
    dice.whole(2, [5, 9, 12][step]),
    dice.whole(3, [12, 20, 30][step]),
    dice.whole(2, [20, 40, 60][step]),
    step && dice.chance(step / 2) ? -1 : 1,
  ],
  fit: (times, x, more, sign) => times * x + sign * more > 0 && more % times > 0 && x !== more,
  ask: (times, x, more, sign) => {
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
  id: 'm5m-still-balanced',
  topic: '等式的性质',
  figures: (dice, step) => [
    dice.whole(2, [5, 8, 9][step]),
    dice.whole(2, 9),
    dice.pick(
      [
        ['加', '乘'],
        ['减', '乘', '除'],
        ['乘加', '除'],
      ][step],
    ),
  ],
  fit: (a, b) => a !== b,
  few: 50,
  ask: (a, b, kind) => {
    const [right, wrong, other, why] = {
      加: [`x + ${a} = y + ${a}`, `x + ${a} = y + ${b}`, `x + ${a} = y − ${a}`, `两边都加 ${a}`],
      减: [`x − ${a} = y − ${a}`, `x − ${a} = y − ${b}`, `x − ${a} = y + ${a}`, `两边都减 ${a}`],
      乘: [`${a}x = ${a}y`, `${a}x = ${b}y`, `${a}x = y + ${a}`, `两边都乘 ${a}`],
      除: [`x ÷ ${a} = y ÷ ${a}`, `x ÷ ${a} = y × ${a}`, `x ÷ ${a} = y − ${a}`, `两边都除以 ${a}`],
      乘加: [
        `${a}x + ${b} = ${a}y + ${b}`,
        `${a}x + ${b} = ${b}y + ${a}`,
        `${a}x + ${b} = ${a}y − ${b}`,
        `两边都乘 ${a}，再加 ${b}`,
      ],
    }[kind] as string[]
    return {
      content: [
        `x = y，而且它们不是 0。下面哪个等式一定成立？`,
        `天平两边的苹果一样重，左边重 x，右边重 y。怎样改变两边，天平一定还平衡？选出对应的等式。`,
      ],
      options: [right, wrong, other],
      answer: right,
      keys: [
        ['一定成立', '看等号两边是不是做了同样的改变。'],
        ['一定还平衡', '看等号两边是不是做了同样的改变。'],
      ],
      analysis: `<p>${why}，仍然相等：<b>${right}</b>。</p>`,
      slips: [
        [wrong, '概念混淆', '两边的改变不一样，就不一定相等了。'],
        [other, '概念混淆', '两边的改变不一样，就不一定相等了。'],
      ],
      layers: [
        '选出仍然成立的等式。',
        '理解等式的性质。',
        '- 等式的性质\n- 易错：只看一边',
        '等式两边同时加、减、乘同一个数，或者除以同一个不是 0 的数，仍然相等。',
        `1. 比较左边和右边的改变。\n2. 一样的才能成立。\n3. 选 **${right}**。`,
        '天平两边放上或拿走同样重的东西，它还是平的。',
      ],
    }
  },
  proves: (answer) => {
    const [left, right] = answer.split('=')
    return [7, 24].every((x) => isSame(worthOf(left, { x }), worthOf(right, { y: x })))
  },
})

drawn({
  id: 'm56-letter-total',
  topic: '用字母表示数量关系',
  figures: (dice, step) => [dice.whole(2, [6, 12, 24][step]), dice.whole(2, [9, 30, 60][step]), step === 2 ? 1 : 0],
  fit: (count, more) => count !== more,
  few: 30,
  ask: (count, other, isLess) => {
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
        !isLess && [`${count + other}x`, '概念混淆', `${other} 不用乘 x，不能和 ${count} 加在一起。`],
      ],
      layers: [
        '用含有字母的式子表示一个数量。',
        '练习用字母表示数量关系。',
        '- 用字母表示数\n- 易错：把不带 x 的数也乘 x',
        '先说出数量关系，再把不知道的数写成字母；数和字母相乘，乘号可以省略，数写在前面。',
        `1. ${count} 个 x 是 ${count}x。\n2. 再${isLess ? '减去' : '加上'} ${other}。\n3. 得 **${term}**。`,
        '不管 x 是几，数量之间的关系都一样，所以一个式子就能说清所有的情况。',
      ],
    }
  },
  proves: (answer, count, other, isLess) =>
    [50, 73].every((x) => worthOf(answer, { x }) + (isLess ? other : -other) === count * x),
})

drawn({
  id: 'm56-sticks',
  topic: '用字母表示数量关系',
  figures: (dice, step) => [dice.whole(3, 6), dice.whole([4, 12, 40][step], [12, 40, 200][step])],
  few: 36,
  ask: (sides, count) => {
    const shape = ['三角形', '正方形', '五边形', '六边形'][sides - 3]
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
        count !== sides && [
          (sides - 1) * count + sides,
          '概念混淆',
          `第一个已经用了 ${sides} 根，后面只多了 ${count - 1} 个。`,
        ],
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
    let sticks = sides
    for (let shape = 2; shape <= count; shape++) sticks += sides - 1
    return Number(answer) === sticks
  },
})

drawn({
  id: 'm5m-put-numbers-in',
  topic: '用字母表示数量关系',
  figures: (dice, step) => [
    dice.whole(2, 9),
    dice.whole(3, [20, 40, 60][step]),
    dice.whole(2, [9, 15, 25][step]),
    ['加', dice.pick(['加', '减']), '减'][step],
  ],
  fit: (times, more, value, sign) => sign === '加' || more > times * value,
  ask: (times, more, value, sign) => {
    const right = sign === '加' ? more + times * value : more - times * value
    const [term, stem, key] =
      sign === '加'
        ? [
            `${more} + ${times}n`,
            `小华已经攒了 ${more} 元，以后每个月攒 ${times} 元，n 个月后有 (${more} + ${times}n) 元`,
            '每个月攒',
          ]
        : [
            `${more} − ${times}n`,
            `水箱里有 ${more} 升水，每天用去 ${times} 升，n 天后还剩 (${more} − ${times}n) 升`,
            '每天用去',
          ]
    return {
      content: [`${stem}。n = ${value} 时，是多少？`, `当 n = ${value} 时，求 ${term} 的值。`],
      answer: right,
      ways: [`=${right}`, `是${right}`],
      keys: [
        [key, `${times}n 就是 ${times} × n。`],
        [term, `${times}n 就是 ${times} × n。`],
      ],
      analysis: `<p>${more} ${sign === '加' ? '+' : '−'} ${times} × ${value} = <b>${right}</b>。</p>`,
      slips: [
        [sign === '加' ? (more + times) * value : (more - times) * value, '运算顺序错误', '要先算乘法。'],
        sign === '加'
          ? [more + Number(`${times}${value}`), '概念混淆', `${times}n 表示 ${times} 乘 n，不是把数字并排写。`]
          : [times * value, '步骤跳跃', `这只是 ${times} × ${value}，还要从 ${more} 里减去。`],
        sign === '加' && [more + times + value, '概念混淆', `${times}n 表示 ${times} 乘 n，不是加。`],
      ],
      layers: [
        '把字母换成数，求式子的值。',
        '练习代入求值。',
        '- 代入求值\n- 易错：忘了字母前面的数要乘',
        '数和字母连着写，中间省略了乘号。',
        `1. 把 n 换成 ${value}。\n2. 先算 ${times} × ${value} = ${times * value}。\n3. 得 **${right}**。`,
        '一个式子写好了，n 是几都能用它来算。',
      ],
    }
  },
  proves: (answer, times, more, value, sign) => {
    let amount = more
    for (let month = 0; month < value; month++) amount += sign === '加' ? times : -times
    return Number(answer) === amount
  },
})
