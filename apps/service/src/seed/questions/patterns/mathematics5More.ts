// More ways to ask what year 5 teaches.
import { fraction, gcd, isSame, neat, numbersIn, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

/**
 * Makes year 5 maths questions on decimals, chance, equations, shapes, land units, data and
 * fractions. An entry's figures are drawn first, fit judges whether they make a sound question,
 * ask turns them into text and answer, and proves tests an answer against them. Some ask functions
 * return the whole question as an object, while others hand a written sum and its value to worked,
 * or fixed rows to choiceRow. Slips pair a wrong answer with the kind of mistake behind it, so the
 * conditions in fit often serve to keep a slip from matching the right answer.
 */
const { drawn, listed } = patternsFor('数学', 'primary')

/** Without the noise of decimals. */
drawn({
  id: 'm5m-moved-point',
  topic: '小数的意义和性质',
  // The step travels along as a fourth figure because ask and proves need it to place the point:
  // two decimal places at step 2, one before that.
  figures: (dice, step) => [
    dice.whole(11, [99, 999, 999][step]),
    dice.pick([[10], [10, 100], [100, 1000]][step]),
    dice.pick(['大', '小']),
    step,
  ],
  // A last digit other than 0 makes the number really use its decimal places. Dividing by 1000 is
  // left out, so a point moves left by two places at most.
  fit: (digits, times, way) => digits % 10 > 0 && (way === '大' || times < 1000),
  // With digits 345, times 100 and step 1, number is 34.5. Making it larger gives 3450, and making
  // it smaller gives 0.345. The slips move the point the wrong way, or end up ten times too large.
  ask: (digits, times, way, step) => {
    const number = neat(digits / (step === 2 ? 100 : 10))
    const right = neat(way === '大' ? number * times : number / times)
    // The zeros in the power of ten are the places to move: 100 has three characters, so 2. The
    // same count picks the Chinese numeral in the question, which has words for one to three
    // places.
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
  // Reverses the move and compares with the starting number. isSame is used instead of === because
  // decimal division is not exact in floating point.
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
  // Compares the three in thousandths, so 0.4, 0.37 and 0.385 become 400, 370 and 385. They must
  // differ and lie within 0.2 of each other, and no number may end in a 0 that adds nothing to its
  // value.
  fit: (_, a, b, c) =>
    b % 10 > 0 &&
    c % 10 > 0 &&
    new Set([a * 100, b * 10, c]).size === 3 &&
    Math.max(a * 100, b * 10, c) - Math.min(a * 100, b * 10, c) < 200,
  ask: (whole, a, b, c, wanted) => {
    // Built as text, so the number of places stays as drawn. The order is from the shortest to the
    // longest decimal, and the slips below rely on it.
    const numbers = [`${whole}.${a}`, `${whole}.${b}`, `${whole}.${c}`]
    // toSorted returns a new array and leaves numbers in its order by length, which is still
    // needed for numbers[0] and numbers[2].
    const sorted = numbers.toSorted((one, other) => Number(one) - Number(other))
    const right = wanted === '大' ? sorted[2] : sorted[0]
    // Choosing the longest decimal as the largest, or the shortest as the smallest, counts as a
    // wrong idea about length; another wrong choice counts as misreading. For 0.4, 0.37 and 0.385
    // the largest is 0.4, so 0.385 gets the first label and 0.37 the second.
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
        other === numbers[2] ? '位数多的小数不一定大，要从十分位比起。' : `从十分位比起，${right} 更${wanted}。`,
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
    // Takes off the whole part and counts in thousandths again. Rounding is needed because a
    // difference such as 3.4 − 3 is not exactly 0.4 in floating point.
    return Math.round((Number(answer) - whole) * 1000) === (wanted === '大' ? Math.max(...all) : Math.min(...all))
  },
})

drawn({
  id: 'm5m-misplaced-point',
  topic: '选择方法估算',
  figures: (dice, step) => [dice.whole(11, [99, 99, 999][step]), dice.whole(11, 99), step],
  // The product must not end in 0, so it keeps both of its decimal places. A pair such as 1.2 ×
  // 1.5 = 1.80 is refused, as its last digit would vanish.
  fit: (one, other) => one % 10 > 0 && other % 10 > 0 && (one * other) % 10 > 0,
  // For 48 and 31 the question is 4.8 × 3.1. The right option is 14.88, the others are 148.8 and
  // 1.488, and the estimate shown is 5 × 3 = 15.
  ask: (one, other, step) => {
    const [x, y] = [one / 10, other / 10].map(neat)
    const right = neat(x * y)
    const [large, small] = [neat(right * 10), neat(right / 10)]
    // Used in the explanations alone; the answer comes from the exact product. Both factors are at
    // least 1.1, so neither rounds to 0.
    const [about, near] = [Math.round(x), Math.round(y)]
    return {
      content: [
        `小林算 ${x} × ${y}，数字都对，只是忘了点小数点。估一估，哪个得数合理？`,
        `一种丝带每米 ${y} 元，买 ${x} 米。不笔算，估一估，哪个数最可能是总价（元）？`,
      ],
      options: [right, large, small].map(String),
      answer: right,
      keys: [['估一估', `把 ${x} 看作 ${about}，把 ${y} 看作 ${near}。`]],
      analysis: `<p>${about} × ${near} = ${about * near}，和它最接近的是 <b>${right}</b>。</p>`,
      slips: [
        [String(large), '计算错误', `${about} × ${near} 只有 ${about * near}，没有这么大。`],
        [String(small), '计算错误', `${about} × ${near} 有 ${about * near}，不会这么小。`],
      ],
      layers: [
        '用估算找出合理的得数。',
        '练习用估算检查计算。',
        '- 用估算检查\n- 易错：不估就选',
        '把小数看作最接近的整数，先算出大约是多少。',
        `1. ${x} 约是 ${about}，${y} 约是 ${near}。\n2. ${about} × ${near} = ${about * near}。\n3. 合理的是 **${right}**。`,
        `小数点错一位，得数就差 10 倍，所以一估就看得出来。${step ? '' : '估算不用算准。'}`,
      ],
    }
  },
  // Two factors with one decimal place give hundredths, so a hundred times the answer must be the
  // product of the drawn integers. For 14.88 that is 1488 = 48 × 31.
  proves: (answer, one, other) => Math.round(Number(answer) * 100) === one * other,
})

drawn({
  id: 'm5m-fourth-corner',
  topic: '用数对表示位置',
  figures: (dice, step) => [
    dice.whole(1, [3, 5, 9][step]),
    dice.whole(1, [3, 5, 9][step]),
    dice.whole(2, [4, 6, 8][step]),
    dice.whole(2, [4, 6, 8][step]),
    dice.whole(0, 3),
  ],
  few: 60,
  // Beyond ruling out squares, this makes the column and row differ at every corner. Otherwise the
  // slip with the two numbers reversed would be the right answer itself.
  fit: (x, y, wide, high) => x !== y && wide !== high && x + wide !== y + high && x !== y + high && y !== x + wide,
  ask: (x, y, wide, high, missing) => {
    // The corners go round the rectangle in order. The slip with (missing + 2) % 4 depends on
    // that, as it takes the opposite corner, which the question has already named.
    const corners = [
      [x, y],
      [x + wide, y],
      [x + wide, y + high],
      [x, y + high],
    ]
    const nameOf = ([column, row]: number[]) => `(${column}, ${row})`
    // With x 1, y 4, wide 2, high 3 and missing 2, this is (3, 7). The slips are (7, 3), made from
    // a reversed copy so that corners stays unchanged, and (1, 4).
    const right = nameOf(corners[missing])
    const others = corners.filter((_, at) => at !== missing).map(nameOf)
    return {
      content: [
        `方格纸上，长方形的边都沿着格线。它的三个顶点用数对表示是 ${others.join('、')}。第四个顶点在哪里？`,
        `小军在方格纸上画了一个边沿着格线的长方形，已经标出三个顶点：${others.join('、')}。还差的顶点怎样用数对表示？`,
      ],
      answer: right,
      ways: [right.replace(' ', ''), `在${right}`],
      keys: [['三个顶点', '同一列的两个顶点，第一个数相同；同一行的，第二个数相同。']],
      analysis: `<p>它和一个顶点同列，和另一个顶点同行，所以是 <b>${right}</b>。</p>`,
      slips: [
        [nameOf(corners[missing].toReversed()), '概念混淆', '先写列，再写行。'],
        [nameOf(corners[(missing + 2) % 4]), '审题错误', '这个顶点已经标出来了。'],
      ],
      layers: [
        '由三个顶点，找长方形的第四个顶点。',
        '练习发现数对的规律。',
        '- 用数对表示位置\n- 易错：列和行写反',
        '数对的第一个数是列，第二个数是行。',
        `1. 找出只出现一次的列，是 ${corners[missing][0]}。\n2. 找出只出现一次的行，是 ${corners[missing][1]}。\n3. 写成 **${right}**。`,
        '长方形对边一样长，所以四个顶点只用到两列和两行，每一列、每一行都有两个顶点。',
      ],
    }
  },
  proves: (answer, x, y, wide, high, missing) => {
    // The diagonals of a rectangle share their middle, so the columns of two opposite corners add
    // up to 2x + wide and their rows to 2y + high. For (3, 7) and (1, 4) that is 4 and 11.
    const [column, row] = numbersIn(answer)
    // The middle of both diagonals is the same.
    const opposite = [
      [x + wide, y + high],
      [x, y + high],
      [x, y],
      [x + wide, y],
    ][missing]
    return column + opposite[0] === 2 * x + wide && row + opposite[1] === 2 * y + high
  },
})

drawn({
  id: 'm5m-all-outcomes',
  topic: '简单的随机现象',
  // Green stays at 0 on the first step, and the question about sums can come up on the last one
  // alone. Blue may be 0 at any step, so a box can hold two to four colours.
  figures: (dice, step) => [
    dice.whole(1, 6),
    dice.whole(1, 6),
    dice.whole(0, 5),
    dice.whole(0, step ? 4 : 0),
    dice.pick(step === 2 ? ['色', '和'] : ['色']),
  ],
  fit: (red, yellow, blue, green, kind) => red !== yellow && (kind === '色' || blue + green === 0),
  few: 40,
  ask: (red, yellow, blue, green, kind) => {
    if (kind === '和') {
      const cards = [red, red + 1, red + 2]
      // Three cards in a row give three different sums whatever the first card is: 4, 5 and 6 give
      // 9, 10 and 11. That is why the answer below is a fixed 3, and yellow, blue and green play
      // no part.
      const sums = [2 * red + 1, 2 * red + 2, 2 * red + 3]
      return {
        content: [`三张卡片上写着 ${cards.join('、')}。任意抽出两张，把两个数相加，和可能有几种？`],
        answer: 3,
        ways: ['3种', '有3种。'],
        keys: [['任意抽出两张', `一对一对地列出来，一张也不能漏。`]],
        analysis: `<p>和可能是 ${sums.join('、')}，有 <b>3</b> 种。</p>`,
        slips: [
          [6, '概念混淆', '先抽哪一张，和都一样，不要数两次。'],
          [2, '推理不严谨', '还有第一张和第三张。'],
        ],
        layers: [
          '列出所有可能的和。',
          '练习不重不漏地列举。',
          '- 列出所有结果\n- 易错：漏掉或者重复',
          '按顺序列举，就不会漏掉。',
          `1. 先用第一张和别的配。\n2. 再配剩下的两张。\n3. 有 **3** 种。`,
          '抽之前不知道是哪一种，但能知道一共有哪几种。',
        ],
      }
    }
    // Drops the colours with no balls, so they are neither named nor counted. Red and yellow are
    // at least 1, so two or more names remain and the slip of 1 can't be right.
    const balls = Object.entries({ 红: red, 黄: yellow, 蓝: blue, 绿: green }).filter(([, count]) => count)
    const colours = balls.map(([name, count]) => `${count} 个${name}球`)
    const names = balls.map(([name]) => name)
    // The slip that counts balls. It is larger than the number of colours because fit makes red
    // and yellow differ, so at least one of them has 2 balls or more.
    const all = red + yellow + blue + green
    return {
      content: [`盒子里有 ${colours.join('、')}，大小一样。不看盒子，任意摸出一个，球的颜色可能有几种？`],
      answer: names.length,
      ways: [`${names.length}种`, `有${names.length}种。`],
      keys: [['颜色可能有几种', '问的是颜色，不是球的个数。']],
      analysis: `<p>可能摸到${names.join('、')}球，有 <b>${names.length}</b> 种。</p>`,
      slips: [
        [all, '审题错误', '这是球的个数，题目问颜色有几种。'],
        [1, '概念混淆', '一次只摸出一种颜色，但摸之前，每种颜色都有可能。'],
      ],
      layers: [
        '说出可能的结果有几种。',
        '练习列出简单随机现象的结果。',
        '- 可能的结果\n- 易错：把球数当成结果的种数',
        '盒子里有哪几种颜色，就可能摸到哪几种颜色。',
        `1. 看盒子里有几种颜色。\n2. 每种都可能摸到。\n3. 有 **${names.length}** 种。`,
        '个数多少影响可能性的大小，不影响有几种可能。',
      ],
    }
  },
  proves: (answer, red, yellow, blue, green, kind) => {
    // Lists one outcome per ball, or per pair of cards, and lets a Set merge the equal ones. Two
    // red, three yellow and one green ball give six entries but three outcomes.
    const outcomes =
      kind === '和'
        ? [red + red + 1, red + red + 2, red + 1 + red + 2]
        : [...Array(red).fill('红'), ...Array(yellow).fill('黄'), ...Array(blue).fill('蓝'), ...Array(green).fill('绿')]
    return Number(answer) === new Set(outcomes).size
  },
})

drawn({
  id: 'm5m-is-the-game-fair',
  topic: '可能性的大小',
  figures: (dice, step) => [
    dice.whole(1, [4, 6, 8][step]),
    dice.whole(1, [4, 6, 8][step]),
    dice.whole(1, 5),
    dice.chance(0.4) ? 1 : 0,
  ],
  // The drawn flag says whether the game is to be fair, and numbers that disagree with it are
  // refused. Equal numbers thus come up by intention instead of by a lucky match of two draws.
  fit: (red, blue, _, same) => (same === 1) === (red === blue),
  few: 20,
  ask: (red, blue, white) => {
    // White plays no part, since it means another turn. This text must match one of the three in
    // all, letter for letter, because the slips are found by leaving out the option equal to it.
    const right = red > blue ? '不公平，小明容易赢' : red < blue ? '不公平，小红容易赢' : '公平，机会一样大'
    const all = ['公平，机会一样大', '不公平，小明容易赢', '不公平，小红容易赢']
    return {
      content: [
        `转盘平均分成 ${red + blue + white} 格：${red} 格红色，${blue} 格蓝色，${white} 格白色。指针停在红色，小明赢；停在蓝色，小红赢；停在白色，重新转。这个游戏公平吗？`,
        `袋子里有 ${red} 个红球、${blue} 个蓝球和 ${white} 个白球，大小一样。不看袋子摸一个：摸到红球小明赢，摸到蓝球小红赢，摸到白球放回去重摸。这个游戏公平吗？`,
      ],
      options: all,
      answer: right,
      keys: [
        [`${red} 格红色`, `和蓝色的 ${blue} 格比一比。`],
        [`${red} 个红球`, `和 ${blue} 个蓝球比一比。`],
      ],
      analysis: `<p>红色有 ${red}，蓝色有 ${blue}，${red === blue ? '一样多' : `${red > blue ? '红' : '蓝'}色多`}。所以<b>${right}</b>。</p>`,
      slips: all
        .filter((one) => one !== right)
        .map((one) => [
          one,
          one.startsWith('公平') ? '推理不严谨' : '审题错误',
          `只要比红色和蓝色：${red} 和 ${blue}。`,
        ]),
      layers: [
        '判断游戏规则是否公平。',
        '练习比较可能性的大小。',
        '- 公平的规则\n- 易错：被不分胜负的白色影响',
        '双方赢的可能性一样大，规则才公平。',
        `1. 小明赢的有 ${red}。\n2. 小红赢的有 ${blue}。\n3. **${right}**。`,
        '重来不会帮助任何一方，所以白色多少没有关系。',
      ],
    }
  },
  // The sign of red − blue, shifted by 1, picks the words to look for: 3 red and 5 blue give −1
  // and so 小红. The unfair texts also contain 公平，, so the test on the first character is what
  // rejects them when the numbers are equal.
  proves: (answer, red, blue) =>
    answer.includes(['小红', '公平，', '小明'][Math.sign(red - blue) + 1]) &&
    answer.startsWith('不') === (red !== blue),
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
  // When water is used up, some must be left: more has to exceed times × value, or the answer
  // would be 0 or negative.
  fit: (times, more, value, sign) => sign === '加' || more > times * value,
  ask: (times, more, value, sign) => {
    // With more 20, times 3 and value 4, adding gives 32 and taking away gives 8. The slips for
    // adding are (20 + 3) × 4 = 92, 20 + 34 = 54 from writing the digits side by side, and 20 + 3
    // + 4 = 27. For taking away, false stands in place of the third slip.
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
          : [times * value, '步骤跳跃', '这是用去的部分，题目问剩下的。'],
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
    // Goes month by month, or day by day, instead of multiplying, so a mistake in the order of
    // operations in ask would not be repeated here.
    for (let month = 0; month < value; month++) amount += sign === '加' ? times : -times
    return Number(answer) === amount
  },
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
  // With a equal to b, the first wrong option would be as true as the right one: x + 3 = y + 3 in
  // both places.
  fit: (a, b) => a !== b,
  few: 50,
  ask: (a, b, kind) => {
    // Builds the texts for all five kinds and takes the one for this kind: the right equation, two
    // wrong ones and the reason. The right one treats both sides alike.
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
    // The question says x and y are not 0 because x ÷ a = y × a would hold for 0. Some wrong
    // options are true for a single value as well, so the wording asks what must hold.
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
    // Puts the same number in for x and y and compares the two sides. One value is not enough, as
    // 2x = y + 2 balances when both are 2; an option whose sides differ can't balance at both 7
    // and 24.
    return [7, 24].every((x) => isSame(worthOf(left, { x }), worthOf(right, { y: x })))
  },
})

drawn({
  id: 'm5m-third-stick',
  topic: '三角形的边和角',
  figures: (dice, step) => [dice.whole(4, [9, 14, 20][step]), dice.whole(3, [8, 12, 18][step]), dice.whole(1, 4)],
  // Keeps the right length strictly between the difference and the sum of the two sticks. The
  // difference is above 1, so the short option is at least 2 centimetres.
  fit: (one, other, more) => one > other && one - other > 1 && more < one + other && one + other - more > one - other,
  few: 60,
  ask: (one, other, more) => {
    // Sticks of 7 and 4 with more 2 give 9 as the right length. The wrong ones, 11 and 3, sit
    // exactly on the two limits, where the sticks lie flat on each other and enclose nothing.
    const [right, long, short] = [one + other - more, one + other, one - other]
    return {
      content: [
        `两根小棒长 ${one} 厘米和 ${other} 厘米。再选哪一根，三根能首尾相接围成三角形？`,
        `三角形的两条边长 ${one} 厘米和 ${other} 厘米。第三条边可能长多少？`,
      ],
      options: [right, long, short].map((length) => `${length} 厘米`),
      answer: `${right} 厘米`,
      keys: [[`${one} 厘米和 ${other} 厘米`, `第三条边比 ${long} 厘米短，比 ${short} 厘米长。`]],
      analysis: `<p>两条较短的边合起来要比最长的边长。<b>${right} 厘米</b>可以。</p>`,
      slips: [
        [`${long} 厘米`, '推理不严谨', `${one} + ${other} 正好等于 ${long}，三根小棒重合在一起了。`],
        [`${short} 厘米`, '推理不严谨', `${other} + ${short} 正好等于 ${one}，三根小棒重合在一起了。`],
      ],
      layers: [
        '选出能围成三角形的第三条边。',
        '练习判断三条线段能不能围成三角形。',
        '- 三角形的三边\n- 易错：以为正好相等也可以',
        '三角形任意两边的和大于第三边。',
        `1. 找出每组里最长的一根。\n2. 另外两根的和要比它长。\n3. 选 **${right} 厘米**。`,
        '两点之间线段最短，所以绕一个角走的路总比直走长。',
      ],
    }
  },
  proves: (answer, one, other) => {
    // parseInt reads the number before the unit. The sort needs its comparing function, because
    // the default order is by text and would put 10 before 9.
    const [a, b, c] = [one, other, Number.parseInt(answer, 10)].sort((x, y) => x - y)
    // Testing the two shorter sides against the longest covers the other pairs too. For 4, 7 and
    // 9, 11 > 9 holds; with 11 in place of 9 the sides are equal and it fails.
    return a + b > c
  },
})

drawn({
  id: 'm5m-last-angle',
  topic: '三角形的边和角',
  // From the second step on the angle stops at 54, so in the question with the double angle 180 −
  // 3 × 54 = 18 degrees are still left.
  figures: (dice, step) => [dice.whole(15, step ? 54 : 75), ['直', dice.pick(['直', '倍']), '倍'][step]],
  // At 45 the answer would repeat the given angle in both kinds. In the second kind, 30 would
  // leave a right angle and 36 would give 72 twice.
  fit: (angle, kind) => angle !== 45 && (kind === '直' || ![30, 36].includes(angle)),
  few: 37,
  ask: (angle, kind) => {
    const isRight = kind === '直'
    // An angle of 28 gives 90 − 28 = 62, or 180 − 28 − 56 = 96 when another angle is double. The
    // last slip adds 180, which is what comes out when the angles are thought to sum to 360.
    const [right, sum] = isRight ? [90 - angle, `90 − ${angle}`] : [180 - 3 * angle, `180 − ${angle} − ${2 * angle}`]
    const hint = isRight ? '有一个角是 90°，另外两个角的和也是 90°。' : `另一个角是 ${2 * angle}°。`
    return {
      content: [
        isRight
          ? `直角三角形的一个锐角是 ${angle}°，另一个锐角是多少度？`
          : `三角形的一个角是 ${angle}°，另一个角是它的 2 倍。第三个角是多少度？`,
      ],
      answer: `${right}°`,
      ways: [`${right}度`, right],
      keys: [[isRight ? '直角三角形' : '2 倍', hint]],
      analysis: `<p>${sum} = <b>${right}</b>，是 ${right}°。</p>`,
      slips: [
        isRight
          ? [`${180 - angle}°`, '步骤跳跃', '还有一个直角要减去。']
          : [`${180 - 2 * angle}°`, '步骤跳跃', '两个角都要减去。'],
        [`${180 + right}°`, '公式误用', '三角形三个角的和是 180°，不是 360°。'],
      ],
      layers: [
        '求三角形的一个角。',
        '练习运用三角形的内角和。',
        '- 三角形的内角和\n- 易错：漏减一个角',
        '三角形三个角的和是 180°。',
        `1. ${hint}\n2. ${sum} = ${right}。\n3. 是 **${right}°**。`,
        '把三个角撕下来拼在一起，正好是一个平角，三角形大小都一样。',
      ],
    }
  },
  // Adds the answer to the known angles and expects 180; parseInt stops at the degree sign.
  proves: (answer, angle, kind) => Number.parseInt(answer, 10) + angle + (kind === '直' ? 90 : 2 * angle) === 180,
})

drawn({
  id: 'm5m-height-from-area',
  topic: '多边形的面积',
  figures: (dice, step) => [
    dice.whole(4, [12, 20, 30][step]),
    dice.whole(3, [10, 15, 24][step]),
    dice.pick([['平行四边形'], ['平行四边形', '三角形'], ['三角形', '梯形']][step]),
    dice.whole(2, 8),
  ],
  // An odd base × high is refused for triangles and trapeziums, and the trapezium's own product
  // must be even too, so the stated area is a whole number.
  fit: (base, high, shape, top) =>
    base !== high &&
    base !== 2 * high &&
    (shape === '平行四边形' || (base * high) % 2 === 0) &&
    (shape !== '梯形' || (top < base && ((top + base) * high) % 2 === 0)),
  few: 50,
  ask: (base, high, shape, top) => {
    // The area is worked out from the hidden height, and the question then asks for that height.
    // Base 10 and height 6 give 60 for a parallelogram and 30 for a triangle, and a trapezium with
    // top 4 has (4 + 10) × 6 / 2 = 42.
    const size =
      shape === '平行四边形' ? base * high : shape === '三角形' ? (base * high) / 2 : ((top + base) * high) / 2
    const sum = {
      平行四边形: `${size} ÷ ${base}`,
      三角形: `${size} × 2 ÷ ${base}`,
      梯形: `${size} × 2 ÷ (${top} + ${base})`,
    }[shape]!
    const sides = shape === '梯形' ? `上底 ${top} 厘米，下底 ${base} 厘米` : `底 ${base} 厘米`
    // The answer from mishandling the 2 in the formula. It is double the height for a
    // parallelogram, where no 2 belongs, and half of it for the others: 30 ÷ 10 = 3 instead of 6.
    const half = shape === '平行四边形' ? 2 * high : high / 2
    return worked(
      [`一个${shape}的面积是 ${size} 平方厘米，${sides}。它的高是多少厘米？`],
      [sum, high, '厘米'],
      [
        [
          `面积是 ${size}`,
          shape === '平行四边形' ? '面积 ÷ 底 = 高。' : `面积公式里除以了 2，倒过来先乘 2，变成 ${2 * size}。`,
        ],
      ],
      [
        [half, '公式误用', shape === '平行四边形' ? '平行四边形的面积公式里没有除以 2。' : '倒过来算时，忘了先乘 2。'],
        shape === '梯形'
          ? [neat((2 * size) / base), '公式误用', '要除以上底与下底的和。']
          : [size - base, '公式误用', '面积是乘出来的，倒过来用除法。'],
      ],
      [
        `由${shape}的面积求高。`,
        '练习倒过来使用面积公式。',
        '- 面积公式\n- 易错：忘了乘 2',
        {
          平行四边形: '平行四边形的面积 = 底 × 高。',
          三角形: '三角形的面积 = 底 × 高 ÷ 2。',
          梯形: '梯形的面积 = (上底 + 下底) × 高 ÷ 2。',
        }[shape]!,
        '公式说明了几个量的关系，知道其中的几个，就能倒过来求剩下的一个。',
      ],
    )
  },
  // By the strips of one unit's height.
  proves: (answer, base, high, shape, top) => {
    // Treats the three shapes as trapeziums: a parallelogram has a top as long as its base, and a
    // triangle has a top of 0. The mean of top and base is then the width of one strip.
    const upper = { 平行四边形: base, 三角形: 0, 梯形: top }[shape]!
    return isSame(((upper + base) / 2) * worthOf(answer), ((upper + base) / 2) * high)
  },
})

drawn({
  id: 'm5m-cut-off-corner',
  topic: '多边形的面积',
  // The first short side is twice a drawn number, so the triangle's area a × b / 2 is whole.
  figures: (dice, step) => [
    dice.whole(8, [12, 20, 30][step]),
    dice.whole(5, [10, 15, 25][step]),
    2 * dice.whole(1, 4),
    dice.whole(2, [4, 6, 8][step]),
    step ? dice.pick(['剪', '补']) : '剪',
  ],
  // Both short sides are less than the side of the sheet they lie on, so the cut stays inside it
  // and something is left over.
  fit: (long, wide, a, b) => long > wide && a < long && b < wide && a !== b,
  ask: (long, wide, a, b, way) => {
    // A sheet of 10 by 6 with a triangle of 4 and 3 has whole 60 and corner 6, so 54 is left or 66
    // is the joined area. The slips use 12 for the triangle, or go the wrong way.
    const [whole, corner] = [long * wide, (a * b) / 2]
    const right = way === '剪' ? whole - corner : whole + corner
    return worked(
      [
        way === '剪'
          ? `长方形铁皮长 ${long} 分米，宽 ${wide} 分米。从一个角上剪去一个直角三角形，它的两条直角边长 ${a} 分米和 ${b} 分米。剩下的面积是多少平方分米？`
          : `一块地由一个长方形和一个直角三角形拼成，不重叠。长方形长 ${long} 米，宽 ${wide} 米；三角形的两条直角边长 ${a} 米和 ${b} 米。这块地的面积是多少平方米？`,
      ],
      [`${long} × ${wide} ${way === '剪' ? '−' : '+'} ${a} × ${b} ÷ 2`, right, ''],
      [['直角三角形', '两条直角边互相垂直，一条作底，另一条就是高。']],
      [
        [way === '剪' ? whole - a * b : whole + a * b, '公式误用', '三角形的面积要除以 2。'],
        [
          way === '剪' ? whole + corner : whole - corner,
          '审题错误',
          way === '剪' ? '剪去了一块，面积变小。' : '拼上了一块，面积变大。',
        ],
      ],
      [
        '求组合图形的面积。',
        '练习用分割或添补的方法。',
        '- 组合图形的面积\n- 易错：三角形忘了除以 2',
        '长方形的面积 = 长 × 宽；三角形的面积 = 底 × 高 ÷ 2。',
        '不会算的图形，可以看成会算的图形拼起来，或者剪去了一部分。',
      ],
    )
  },
  // By the corners of the sheet that is left, or of both parts.
  proves: (answer, long, wide, a, b, way) => {
    // Finds the area of a polygon from its corners: the cross products of neighbouring points are
    // added and the total halved. The points must go round the edge in order; the absolute value
    // makes the direction irrelevant.
    const sizeOf = (points: number[][]) =>
      Math.abs(
        points.reduce((sum, [x, y], at) => {
          // The remainder brings the last point back to the first, which closes the outline.
          const [u, v] = points[(at + 1) % points.length]
          return sum + x * v - u * y
        }, 0),
      ) / 2
    // For a cut sheet the corner at the origin is replaced by the two ends of the cut, (a, 0) and
    // (0, b). With 10, 6, 4 and 3 the cross products add up to 108, which gives 54. A joined plot
    // keeps its rectangle, and the triangle is measured separately.
    const sheet =
      way === '剪'
        ? [
            [a, 0],
            [long, 0],
            [long, wide],
            [0, wide],
            [0, b],
          ]
        : [
            [0, 0],
            [long, 0],
            [long, wide],
            [0, wide],
          ]
    return isSame(
      worthOf(answer),
      sizeOf(sheet) +
        (way === '剪'
          ? 0
          : sizeOf([
              [0, 0],
              [a, 0],
              [0, b],
            ])),
    )
  },
})

drawn({
  id: 'm5m-size-of-leaf',
  topic: '土地面积与估测',
  // The number of partly covered squares is even, so half of it is a whole number of squares.
  // Squares worth 25 or 100 square metres appear on the last step alone.
  figures: (dice, step) => [
    dice.whole(8, [20, 40, 60][step]),
    2 * dice.whole(3, [8, 12, 20][step]),
    step === 2 ? dice.pick([25, 100]) : 1,
  ],
  fit: (whole, part) => whole !== part && 2 * whole !== part,
  few: 60,
  ask: (whole, part, each) => {
    const right = (whole + part / 2) * each
    // The size of a square decides the story: 1 means a leaf on squared paper, more means a pond
    // on a map. The pond also gets a slip for stopping at the number of squares.
    const isLake = each > 1
    // With whole 20, part 12 and each 25, right is (20 + 6) × 25 = 650. Counting the partial
    // squares as full ones gives 800, and ignoring them gives 500.
    return worked(
      [
        isLake
          ? `地图上画着方格，每格表示 ${each} 平方米。一个池塘占了 ${whole} 个整格，还有 ${part} 个不满一格。不满一格的按半格算，池塘的面积大约是多少平方米？`
          : `把一片树叶放在方格纸上描下来，每格 1 平方厘米。整格有 ${whole} 个，不满一格的有 ${part} 个，都按半格算。树叶的面积大约是多少平方厘米？`,
      ],
      [`${isLake ? '(' : ''}${whole} + ${part} ÷ 2${isLake ? `) × ${each}` : ''}`, right, ''],
      [['按半格算', `${part} 个半格合成 ${part / 2} 个整格。`]],
      [
        [(whole + part) * each, '概念混淆', '不满一格的当成了整格，估得太大。'],
        [whole * each, '审题错误', '不满一格的也占了地方，要按半格算进去。'],
        isLake && [whole + part / 2, '步骤跳跃', `这是格数，每格表示 ${each} 平方米。`],
      ],
      [
        '估计边线弯曲的图形的面积。',
        '练习用数方格的方法估计面积。',
        '- 不规则图形的面积\n- 易错：把不满一格的当成整格',
        '先数整格，再把不满一格的按半格算。',
        '不满一格的有大有小，按半格算，多估的和少估的大致抵消。',
      ],
    )
  },
  // Goes back from area to squares, takes off the full ones and doubles the rest, which must be
  // the partial squares: 650 / 25 − 20 = 6, and twice that is 12.
  proves: (answer, whole, part, each) => isSame((worthOf(answer) / each - whole) * 2, part),
})

// The rows state their own arithmetic in the reasons, and nothing here recomputes it. A changed
// number therefore has to be followed through the hint, the answer and both wrong options of its
// row.
listed({
  id: 'm5m-fitting-land-unit',
  topic: '土地面积与估测',
  rows: `
    教室地面的面积大约是 60（　）。括号里填哪个单位？ | 教室地面 | 教室大约长 9 米、宽 7 米。 | 平方米 | 9 × 7 = 63，大约是 60 平方米。 | 公顷 | 1 公顷有 10000 平方米，比教室大得多。 | 平方分米 | 60 平方分米还不到 1 平方米。
    中国的陆地面积大约是 960 万（　）。括号里填哪个单位？ | 中国的陆地面积 | 国家的面积用最大的单位。 | 平方千米 | 国土面积用平方千米表示。 | 公顷 | 960 万公顷只有 9.6 万平方千米。 | 平方米 | 960 万平方米不到 10 平方千米。
    一个标准足球场的面积大约是 7000（　）。括号里填哪个单位？ | 足球场 | 足球场大约长 100 米、宽 70 米。 | 平方米 | 100 × 70 = 7000，是 7000 平方米。 | 公顷 | 7000 公顷是 70 平方千米，像一座小城。 | 平方千米 | 7000 平方千米比许多城市都大。
    边长 100 米的正方形土地，面积是多少？ | 边长 100 米 | 100 × 100 = 10000（平方米）。 | 1 公顷 | 10000 平方米就是 1 公顷。 | 1 平方千米 | 边长 1000 米的正方形才是 1 平方千米。 | 100 平方米 | 面积是边长乘边长，不是边长。
    边长 1000 米的正方形土地，面积是多少？ | 边长 1000 米 | 1000 × 1000 = 1000000（平方米）。 | 1 平方千米 | 1000 米是 1 千米，1 × 1 = 1（平方千米）。 | 1 公顷 | 边长 100 米的正方形才是 1 公顷。 | 1000 平方米 | 面积是边长乘边长，不是边长。
    一所小学占地 2 公顷，也就是多少平方米？ | 2 公顷 | 1 公顷是 10000 平方米。 | 20000 平方米 | 2 × 10000 = 20000。 | 2000 平方米 | 少了一个 0，1 公顷不是 1000 平方米。 | 200 平方米 | 200 平方米只有几间教室那么大。
    一个水库的面积是 3 平方千米，也就是多少公顷？ | 3 平方千米 | 1 平方千米是 100 公顷。 | 300 公顷 | 3 × 100 = 300。 | 3000 公顷 | 1 平方千米是 100 公顷，不是 1000 公顷。 | 30 公顷 | 1 平方千米是 100 公顷，不是 10 公顷。
    一个公园占地 45000 平方米，也就是多少公顷？ | 45000 平方米 | 每 10000 平方米是 1 公顷。 | 4.5 公顷 | 45000 ÷ 10000 = 4.5。 | 45 公顷 | 要除以 10000，不是除以 1000。 | 450 公顷 | 要除以 10000，不是除以 100。
    大约多少个 50 平方米的教室，合起来有 1 公顷？ | 1 公顷 | 1 公顷是 10000 平方米。 | 200 个 | 10000 ÷ 50 = 200。 | 20 个 | 20 个只有 1000 平方米。 | 2000 个 | 2000 个有 100000 平方米，是 10 公顷。
  `,
  ask: choiceRow('概念混淆', [
    '选择或者换算土地的面积单位。',
    '练习用合适的单位描述土地的大小。',
    '- 公顷和平方千米\n- 易错：弄错单位之间的进率',
    '1 公顷 = 10000 平方米，1 平方千米 = 100 公顷。',
    '把单位想成一块看得见的地，例如 1 公顷是边长 100 米的正方形，就不容易弄错。',
  ]),
})

// These answers rest on judgement, not on a sum. The wrong options need a flaw that their reasons
// can name, such as a group that can't speak for the whole school or data that miss one side of
// the question.
listed({
  id: 'm5m-asking-people',
  topic: '根据问题收集数据',
  rows: `
    想知道全班同学每天睡多长时间，问哪个问题最合适？ | 每天睡多长时间 | 问题要能问出一个具体的时间。 | 你昨晚几点睡，今早几点起？ | 由两个时刻就能算出睡了多久。 | 你觉得睡觉重要吗？ | 这样问不出时间。 | 你睡觉的时候做不做梦？ | 这和睡多久没有关系。
    想了解全校同学最喜欢哪种课间活动，问哪些人最好？ | 全校同学 | 每个年级、男生女生都要问到。 | 每个班都问几名同学 | 各年级的同学都有，比较能代表全校。 | 只问足球队的同学 | 他们多半喜欢足球，不能代表全校。 | 只问一年级的同学 | 高年级同学喜欢的可能不一样。
    调查表上写着“你最喜欢的水果”，每人只能选一种。三个选项里，哪一组设计得最好？ | 每人只能选一种 | 喜欢别的水果的人也要有地方选。 | 苹果、香蕉、橘子、其他 | 每个人都能找到自己的选项。 | 苹果、香蕉、橘子 | 喜欢西瓜的人没有地方选。 | 苹果、水果、红苹果、橘子 | 几个选项互相包含，不知道选哪个。
    要知道学校门口上学时经过多少辆汽车，用什么方法收集数据最好？ | 学校门口 | 这个数据书上查不到。 | 上学时到门口数 | 亲自去数，得到的是真实的数据。 | 凭感觉猜一个数 | 猜的数没有根据。 | 到书上查资料 | 书上没有你们学校门口的数据。
    要知道我国每年的用水量，用什么方法收集数据最好？ | 我国 | 一个人没有办法量全国的水。 | 查可靠的统计资料 | 国家有专门的人统计并公布。 | 量自己家的用水量 | 一家的用水量不能说明全国的。 | 在班里举手表决 | 用水量不能靠表决。
    全班 40 人中，有 30 人说每天读书超过半小时。能得出哪个结论？ | 全班 40 人 | 只调查了这个班。 | 这个班大多数人每天读书超过半小时 | 30 人比全班的一半多得多。 | 全国的小学生每天都读书超过半小时 | 一个班不能代表全国。 | 这个班每个人每天都读书超过半小时 | 还有 10 人不是这样。
    调查表里有一个问题：“你也同意校服太难看了吧？”这样问有什么问题？ | 你也同意 | 读到这句话，你会觉得应当怎样答？ | 它暗示了别人该怎样答 | 问题里已经带了看法，答案就不真实了。 | 它太短了，说不清楚 | 问题短一些没有关系。 | 它问了两件不同的事 | 它只问了校服好不好看。
    小林想研究“喝水多少和天气热不热有没有关系”，应当每天记录什么？ | 有没有关系 | 两个方面的数据都要有。 | 当天的气温和喝水的量 | 把两种数据放在一起，才看得出关系。 | 当天的气温和日出的时间 | 没有喝水的数据。 | 喝水的量和杯子的颜色 | 没有天气的数据。
    两次调查“每天运动多长时间”，第一次问了 5 人，第二次问了 200 人，都是随意选的。哪一次更能说明全校的情况？ | 5 人 | 人少的时候，碰巧的影响大。 | 第二次，因为问的人多 | 人多，偶然的影响就小。 | 第一次，因为问得快 | 快不等于准。 | 两次一样，因为问题相同 | 问题相同，人数却差得很多。
  `,
  ask: choiceRow('推理不严谨', [
    '为一个问题选择收集数据的办法，或者判断结论。',
    '练习围绕问题设计调查。',
    '- 收集数据\n- 易错：问的人不能代表大家，或者结论说得太大',
    '先想清楚要知道什么，再决定问谁、问什么、怎样记。',
    '数据只能回答它能回答的问题，所以问题要先问对。',
  ]),
})

drawn({
  id: 'm5m-sorted-by-height',
  topic: '根据问题收集数据',
  // The heights, 6, 8 or 10 of them by step, travel as one joined text that goes straight into the
  // question. fit, ask and proves split it again at the same mark, so the mark must stay the same
  // in all four.
  figures: (dice, step) => {
    const heights = Array.from({ length: 6 + 2 * step }, () => dice.whole(131, 159))
    return [heights.join('、'), dice.pick([130, 140, 150])]
  },
  fit: (heights, from) => {
    const all = heights.split('、').map(Number)
    const count = all.filter((one) => one >= from && one < from + 10).length
    // Heights must not repeat. Half the group in the band is refused because the slip counting the
    // people outside it would then equal the answer.
    return count > 1 && 2 * count !== all.length && new Set(all).size === all.length
  },
  ask: (heights, from) => {
    const all = heights.split('、').map(Number)
    const inside = all.filter((one) => one >= from && one < from + 10)
    // Counts with the wrong end included, from above the lower limit up to the next band's first
    // value. For 132, 140, 142, 148, 149 and 156 from 140, inside has 4 and border 3. When both
    // counts agree, false takes the slip's place.
    const border = all.filter((one) => one > from && one <= from + 10).length
    return {
      content: [
        `一组同学的身高（厘米）是：${heights}。按 130～139、140～149、150～159 分成三段整理，${from}～${from + 9} 这一段有几人？`,
      ],
      answer: inside.length,
      ways: [`${inside.length}人`, `有${inside.length}人。`],
      keys: [[`${from}～${from + 9} 这一段`, `${from} 和 ${from + 9} 也在这一段里。`]],
      analysis: `<p>在这一段的有 ${inside.join('、')}，共 <b>${inside.length}</b> 人。</p>`,
      slips: [
        [all.length, '审题错误', '这是全组的人数。'],
        [all.length - inside.length, '审题错误', '这些人在别的段里。'],
        border !== inside.length && [border, '概念混淆', `${from} 属于这一段，${from + 10} 属于下一段。`],
      ],
      layers: [
        '把身高分段，数出一段里的人数。',
        '练习分段整理数据。',
        '- 分段整理\n- 易错：漏数，或者放错了段',
        '每个数据只能放在一段里，不能漏掉，也不能重复。',
        `1. 按顺序看每个数据。\n2. 在这一段的就画一笔。\n3. 一共 **${inside.length}** 人。`,
        '数据很多时，分段以后才看得出哪一段的人最多。',
      ],
    }
  },
  // Uses the first two digits instead of the limits: heights from 140 to 149 start with 14. This
  // works because the drawn heights have three digits and the bands begin at full tens.
  proves: (answer, heights, from) =>
    Number(answer) ===
    heights.split('、').reduce((count, one) => count + Number(one.startsWith(String(from).slice(0, 2))), 0),
})

drawn({
  id: 'm5m-opposite-corner-cubes',
  topic: '长方体和正方体',
  figures: (dice, step) => [
    dice.whole(3, [8, 12, 20][step]),
    dice.whole(2, [7, 10, 15][step]),
    dice.whole(2, [6, 9, 12][step]),
    dice.pick([['体积'], ['体积', '表面'], ['表面']][step]),
  ],
  // Orders the edges as length, width and height, and rules out a cube, though two of them may be
  // equal.
  fit: (a, b, c) => a >= b && b >= c && a !== c,
  few: 60,
  ask: (a, b, c, wanted) => {
    // Edges of 5, 4 and 3 give a volume of 60 and a surface of 2 × (20 + 12 + 15) = 94. The two
    // serve as each other's slip, beside one layer (20) or half the surface (47).
    const [room, skin] = [a * b * c, 2 * (a * b + b * c + a * c)]
    const isRoom = wanted === '体积'
    return worked(
      isRoom
        ? [
            `用棱长 1 厘米的小正方体搭一个长 ${a} 厘米、宽 ${b} 厘米、高 ${c} 厘米的实心长方体，要多少个？`,
            `仓库里，棱长 1 分米的正方体纸箱紧紧码成一堆：长 ${a} 分米，宽 ${b} 分米，高 ${c} 分米。一共有多少个纸箱？`,
          ]
        : [`一个长方体木箱，长 ${a} 分米，宽 ${b} 分米，高 ${c} 分米。给六个面都刷上漆，刷漆的面积是多少平方分米？`],
      isRoom ? [`${a} × ${b} × ${c}`, room, ''] : [`(${a} × ${b} + ${a} × ${c} + ${b} × ${c}) × 2`, skin, ''],
      [
        [
          isRoom ? `高 ${c}` : '六个面',
          isRoom ? '长乘宽是一层的大小，再乘层数。' : '相对的两个面一样大，三种面各有两个。',
        ],
      ],
      [
        [isRoom ? skin : room, '概念混淆', isRoom ? '这是六个面的面积的和。' : '这是体积。'],
        [isRoom ? a * b : skin / 2, '步骤跳跃', isRoom ? '这只是一层。' : '每种面有两个，还要乘 2。'],
      ],
      [
        isRoom ? '求长方体的体积。' : '求长方体的表面积。',
        '分清体积和表面积。',
        '- 体积与表面积\n- 易错：两个公式弄混',
        isRoom ? '长方体的体积 = 长 × 宽 × 高。' : '表面积 = (长 × 宽 + 长 × 高 + 宽 × 高) × 2。',
        '体积是里面占多大地方，表面积是外面有多大的面。',
      ],
    )
  },
  // Counts the little cubes, or their faces on the outside.
  proves: (answer, a, b, c, wanted) => {
    let count = 0
    // Visits the unit cubes one by one. A cube adds 1 to the volume, or the number of its faces
    // lying on the outside: 3 at a corner, 0 deep inside.
    for (let x = 0; x < a; x++)
      for (let y = 0; y < b; y++)
        for (let z = 0; z < c; z++)
          count +=
            wanted === '体积'
              ? 1
              : [x === 0, x === a - 1, y === 0, y === b - 1, z === 0, z === c - 1].filter(Boolean).length
    return worthOf(answer) === count
  },
})

drawn({
  id: 'm5m-litres-of-tank',
  topic: '体积和容积',
  figures: (dice, step) => [
    dice.whole(2, [6, 9, 12][step]) * 10,
    dice.whole(2, [5, 8, 9][step]) * 10,
    dice.whole(2, [5, 8, 9][step]) * (step ? 5 : 10),
    dice.pick(step ? ['升', '毫升'] : ['升']),
  ],
  // Answers in millilitres are held to 15000, while litres have no such limit.
  fit: (long, wide, deep, unit) => long >= wide && (unit === '升' || long * wide * deep <= 15000),
  few: 30,
  ask: (long, wide, deep, unit) => {
    const room = long * wide * deep
    // A tank of 40 by 20 filled 15 deep holds 12000 cubic centimetres, which is 12 litres or 12000
    // millilitres. The slips are the number in the other unit and 120, from dividing by 100.
    const right = unit === '升' ? room / 1000 : room
    return worked(
      [`一个长方体鱼缸，从里面量长 ${long} 厘米，宽 ${wide} 厘米。放入 ${deep} 厘米深的水，有多少${unit}水？`],
      [`${long} × ${wide} × ${deep}${unit === '升' ? ' ÷ 1000' : ''}`, right, unit],
      [[`多少${unit}`, unit === '升' ? '1000 立方厘米是 1 升。' : '1 立方厘米是 1 毫升。']],
      [
        [
          unit === '升' ? room : room / 1000,
          '概念混淆',
          unit === '升' ? '这是毫升数，1 升是 1000 毫升。' : '这是升数。',
        ],
        [room / 100, '计算错误', '立方厘米和升之间是 1000 倍。'],
      ],
      [
        '求鱼缸里有多少水。',
        '练习换算体积和容积单位。',
        '- 升和毫升\n- 易错：进率弄错',
        '1 升 = 1 立方分米 = 1000 立方厘米；1 毫升 = 1 立方厘米。',
        '水的形状和鱼缸里面一样，所以能用长方体的公式来算。',
      ],
    )
  },
  // By the cubes of a 分米.
  proves: (answer, long, wide, deep, unit) =>
    isSame(worthOf(answer) / (unit === '升' ? 1 : 1000), (long / 10) * (wide / 10) * (deep / 10)),
})

drawn({
  id: 'm5m-part-of-the-other',
  topic: '分数与除法',
  figures: (dice, step) => [
    dice.whole(2, [9, 20, 40][step]),
    dice.whole(3, [10, 25, 50][step]),
    dice.pick([['灰兔'], ['灰兔', '全部'], ['全部']][step]),
  ],
  // When the comparison is with the grey rabbits, their number may not be a multiple of the white
  // ones, so the fraction doesn't shrink to a numerator of 1.
  fit: (white, grey, to) => white < grey && (to === '全部' || grey % white > 0),
  few: 15,
  ask: (white, grey, to) => {
    // Picks the number to divide by and keeps the other candidate for a slip. With 6 white and 9
    // grey, the share is 6/9 of the grey but 6/15 of all rabbits. The remaining slip turns the
    // fraction upside down.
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
  // Multiplying the fraction by the number it refers to must bring back the white rabbits: 2/3 of
  // 9 is 6.
  proves: (answer, white, grey, to) => isSame(worthOf(answer) * (to === '全部' ? white + grey : grey), white),
})

drawn({
  id: 'm5m-decimal-or-fraction',
  topic: '小数与分数的互化',
  figures: (dice, step) => {
    // These denominators have no prime factors but 2 and 5, so the fractions end as decimals and
    // can be compared exactly. A 3 here would break that.
    const bottom = dice.pick(
      [
        [2, 4, 5, 10],
        [4, 5, 8, 20, 25],
        [8, 20, 25, 40, 50],
      ][step],
    )
    // The offset is 1 to 9 hundredths up or down and never 0, so the two numbers differ and the
    // option 一样大 is wrong in every question.
    return [dice.whole(1, bottom - 1), bottom, dice.whole(1, 9) * (dice.chance(0.5) ? 1 : -1), dice.pick(['大', '小'])]
  },
  fit: (top, bottom, off) => gcd(top, bottom) === 1 && top / bottom + off / 100 > 0 && top / bottom + off / 100 < 1,
  ask: (top, bottom, off, wanted) => {
    const [part, value] = [`${top}/${bottom}`, neat(top / bottom)]
    const other = neat(value + off / 100)
    // The fraction is right when the decimal lies above it and the smaller is wanted, or below it
    // and the larger is wanted. For 3/8 = 0.375 and offset 4 the decimal is 0.415, so the larger
    // is 0.415 and the smaller 3/8.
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
        [part, `把分数化成小数：${top} ÷ ${bottom}。`],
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
    // Scales both numbers by 100 × bottom to stay with integers: 3/8 and its decimal become 300
    // and 332.
    const [one, other] = [top * 100, bottom * off + top * 100]
    const isPart = answer === `${top}/${bottom}`
    // The option 一样大 needs its own test. It is not the fraction, so without it the comparison
    // would accept it wherever the decimal is right.
    return answer !== '一样大' && isPart === (wanted === '大' ? one > other : one < other)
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
  // The denominators differ, so a common one has to be found. Both fractions are in lowest terms
  // and add up to less than 1, so something is left.
  fit: (a, b, c, d) => b !== d && gcd(a, b) === 1 && gcd(c, d) === 1 && a < b && c < d && a / b + c / d < 1,
  few: 8,
  ask: (a, b, c, d) => {
    // Uses b × d as the common denominator. For 1/2 and 1/3, used is 5/6 and right is 1/6. The
    // other slip adds tops and bottoms to 2/5 and takes that from 1, which gives 3/5.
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
  // The three shares must make up the whole: 1/6 + 1/2 + 1/3 = 1. isSame allows for the rounding
  // in these divisions.
  proves: (answer, a, b, c, d) => isSame(worthOf(answer) + a / b + c / d, 1),
})
