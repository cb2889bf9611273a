/*
 * Registers a set of arithmetic question patterns for primary school maths, all through `drawn`.
 * In each pattern `figures` draws the numbers for a `step` of 0, 1 or 2, a step that also indexes
 * the three-entry range tables, and `fit`, where there is one, says which draws are acceptable.
 * `ask` turns the accepted numbers into Chinese wordings, the answer, explained wrong answers and
 * layered hints, while `proves` tests the answer from the same numbers. The order of the values
 * returned by `figures` is the parameter order of the other three functions, so changing it means
 * changing all of them together.
 */
import { shuffled } from '#domain/random.ts'
import { withNumerals } from '#model/quantities.ts'
import { amountOf, money, spoken, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'

/**
 * Nothing is exported here: the effect of loading the module is the series of `drawn` calls made
 * on this handle, which fixes subject and level for all of them.
 */
const { drawn } = patternsFor('数学', 'primary')

drawn({
  id: 'change',
  topic: '认识人民币',
  since: ['一年级下', '一年级下', '二年级上'],
  // The price in 角: whole 元 at first, and several things in the end.
  figures: (dice, step) => [
    step ? dice.whole(11, 99) : 10 * dice.whole(1, 9),
    step === 2 ? dice.whole(2, 4) : 1,
    dice.pick([10, 20]),
  ],
  // `price` is in 角 and `paid` in 元, hence the factor of 10. The strict comparison keeps the
  // change above zero: three books at 35 角 cost 105, so 10 元 is rejected and 20 元 passes.
  fit: (price, count, paid) => price * count < paid * 10,
  few: 17,
  // Works in 角 throughout and leaves the wording of amounts to `money`. Two items at 37 角 paid
  // with 10 元 give cost 74 and change 26, also accepted as "2.6元" or "26角". The wrong answers are
  // then 74, 174, 36 and 63. The slip of 10 角 needs a cost with odd 角, since otherwise no 元 has to
  // be broken, and the slip of subtracting one price needs more than one item; when a condition
  // fails the entry is `false`.
  ask: (price, count, paid) => {
    const cost = price * count
    const change = paid * 10 - cost
    return {
      content: [
        `一本练习本 ${money(price)}。小军买了 ${count} 本，付了 ${paid} 元，应该找回多少钱？`,
        `面包每个 ${money(price)}。妈妈买了 ${count} 个，付给店员 ${paid} 元。店员应该找给她多少钱？`,
      ],
      answer: money(change),
      ways: [
        `${change / 10}元`,
        `${change}角`,
        `应该找回${money(change)}。`,
        `${paid}元-${money(cost)}=${money(change)}`,
      ],
      keys: [
        [`付了 ${paid} 元`, '付的比要的多，多出来的要找回。'],
        [`付给店员 ${paid} 元`, '付的比要的多，多出来的要找回。'],
      ],
      analysis: `<p>一共要付 ${money(cost)}，${paid} 元 − ${money(cost)} = <b>${money(change)}</b>。</p>`,
      slips: [
        [money(cost), '审题错误', '这是买东西要付的钱，题目问的是找回多少钱。'],
        [money(paid * 10 + cost), '审题错误', '找回的钱不会比付的还多，要用减法。'],
        cost % 10 > 0 && [money(change + 10), '计算错误', '拿出 1 元换成 10 角以后，元数要少 1。'],
        count > 1 && [money(paid * 10 - price), '审题错误', `只减了 1 份的钱，一共买了 ${count} 份。`],
      ],
      layers: [
        '知道价钱、数量和付的钱，求找回多少钱。',
        '练习买东西时算找钱。',
        '- 元和角的减法\n- 易错：把要付的钱当成找回的钱',
        '付的钱 − 要付的钱 = 找回的钱；1 元 = 10 角。',
        `1. 一共要付 ${money(cost)}。\n2. 付了 ${paid} 元。\n3. 找回 **${money(change)}**。`,
        `可以倒过来检查：${money(cost)}加上${money(change)}，正好是 ${paid} 元。`,
      ],
    }
  },
  // Adds the change, read back in 角, to the cost and expects the sum paid, so the check doesn't
  // repeat the subtraction made in `ask`.
  proves: (answer, price, count, paid) => amountOf(answer, '角') + price * count === paid * 10,
})

drawn({
  id: 'take-away',
  topic: '整数加减法',
  since: ['一年级下', '一年级下', '二年级下'],
  // The first step takes a one-digit number from 11 to 18. Later steps take at least 12 and leave
  // at least 5; the smallest `whole` there is 21, so the upper bound of 16 still lies above the
  // lower bound of 12.
  figures: (dice, step) => {
    const whole = [dice.whole(11, 18), dice.whole(21, 99), dice.whole(201, 999)][step]
    return [whole, dice.whole(step ? 12 : 2, step ? whole - 5 : 9)]
  },
  // The ones don't suffice, so that a ten has to be broken up.
  fit: (whole, part) => whole % 10 < part % 10,
  few: 36,
  // For 42 − 17 the rest is 25, and the slip of forgetting the borrowed ten gives 35. The first
  // hint step shows 12 − 7 = 5, which agrees with `rest % 10` only because `fit` guarantees a
  // borrow. The first text of each entry in `keys` repeats a phrase from one of the wordings in
  // `content` word for word, here and in the other patterns, so edit the two together.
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
        [rest + 10, '计算错误', '从十位退了 1，十位上就少了 1，别忘了减掉。'],
        [whole + part, '审题错误', '这里要用减法，不是把两个数合起来。'],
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
  id: 'm12-build-number',
  topic: '万以内数的认识',
  since: ['一年级下', '二年级下', '二年级下'],
  // Returns four digits from thousands down to ones at every step, with 0 in the places a smaller
  // number doesn't use. The fixed length matters because `ask` reads the place from the index. The
  // leading digit of the size wanted is at least 1, while lower digits may be 0 from the second
  // step on.
  figures: (dice, step) => [
    step === 2 ? dice.whole(1, 9) : 0,
    step ? dice.whole(step === 1 ? 1 : 0, 9) : 0,
    dice.whole(step ? 0 : 1, 9),
    dice.whole(step ? 0 : 1, 9),
  ],
  // At least two digits must be non-zero. A number such as 300 would be described by the single
  // part "3 个百", leaving nothing to put together.
  fit: (...digits) => digits.filter(Boolean).length > 1,
  few: 72,
  ask: (...digits) => {
    // Pairs each digit with its index before the zeros are dropped, so the surviving digits still
    // know their place. From 0, 3, 0, 5 come the pairs (1, 3) and (3, 5), worded as "3 个百、5 个一"
    // and as beads on 百位 and 个位.
    const used = [...digits.entries()].filter(([, digit]) => digit)
    // Kept as text, because the slips below edit its digits. 0, 3, 0, 5 becomes "0305" and then
    // "305"; leaving out the zero gives 35 and swapping the last two digits gives 350. For
    // two-digit numbers the replacement writes the ten out in full, so 47 becomes 407: the pattern
    // has just two groups, so `$10` is read as group 1 followed by a 0.
    const number = digits.join('').replace(/^0+/, '')
    const tens = digits[2]
    const parts = used.map(([place, digit]) => `${digit} 个${'千百十一'[place]}`).join('、')
    const beads = used.map(([place, digit]) => `${'千百十个'[place]}位 ${digit} 颗`).join('，')
    return {
      content: [
        `一个数里有 ${parts}。这个数是多少？`,
        `小红在计数器上拨珠子：${beads}，别的数位上没有珠子。她拨出的数是多少？`,
      ],
      answer: number,
      ways: [`是${number}`, `这个数是${number}。`],
      keys: [
        [parts, '看清每个数字站在哪一位上。'],
        [beads, '珠子在哪一位，就表示几个那样的单位。'],
      ],
      analysis: `<p>从左到右一位一位地写${number.includes('0') ? '，一个也没有的数位写 0' : ''}，是 <b>${number}</b>。</p>`,
      slips: [
        number.includes('0') && [number.replaceAll('0', ''), '概念混淆', '哪一位上一个也没有，要写 0 占住位置。'],
        number.length === 2 && [
          number.replace(/(.)(.)/, '$1' + '0$2'),
          '概念混淆',
          `${tens} 个十只要在十位写 ${tens}，后面不再写 0。`,
        ],
        [number.replace(/(.)(.)$/, '$2$1'), '审题错误', '十位和个位上的数字写反了。'],
      ],
      layers: [
        '知道每个数位上有几，写出这个数。',
        '练习数位的意思。',
        '- 数位\n- 易错：忘了用 0 占位，或者写反',
        '从右边起，第一位是个位，第二位是十位，第三位是百位，第四位是千位。',
        `1. 先写最高位上的数字。\n2. 再往右一位一位地写。\n3. 写成 **${number}**。`,
        '同一个数字站的位置不同，大小就不同：十位上的 3 是 30，个位上的 3 只是 3。',
      ],
    }
  },
  // Rebuilds the value by place, so the answer is checked against the drawn digits and not against
  // the joined text.
  proves: (answer, thousands, hundreds, tens, ones) =>
    Number(answer) === thousands * 1000 + hundreds * 100 + tens * 10 + ones,
})

drawn({
  id: 'm12-write-number',
  topic: '万以内数的认识',
  since: ['一年级下', '二年级下', '二年级下'],
  // A single number still goes into an array, as the other functions receive the drawn values as
  // separate arguments. The ranges give two, three and four digits, one size for each step.
  figures: (dice, step) => [dice.whole([11, 101, 1001][step], [99, 999, 9999][step])],
  // A number may not end in 0, and one of four digits must contain a 0, which then has to stand
  // inside it. So 4056 passes, while 4567 and 4050 don't.
  fit: (number) => number % 10 > 0 && (number < 1000 || String(number).includes('0')),
  few: 72,
  // `top` is the value of the leading digit, used for the mistake of writing down each part as it
  // is heard: 356 has top 300 and gives "30056". The other slip depends on the digits: with a zero
  // inside, it is left out, so 4056 becomes 456; without one, the last two digits change places,
  // so 356 becomes 365.
  ask: (number) => {
    const digits = String(number)
    const name = spoken(number)
    const top = Number(digits[0]) * 10 ** (digits.length - 1)
    return {
      content: [`用数字写出这个数：${name}。`, `图书室里有${name}本书。这个数用数字怎么写？`],
      answer: number,
      ways: [`写作${number}`, `${number}本`],
      keys: [[name, `${'个十百千'[digits.length - 1]}位是最高位，所以这个数有 ${digits.length} 位。`]],
      analysis: `<p>${name}是 ${digits.length} 位数，写作 <b>${number}</b>。</p>`,
      slips: [
        [`${top}${number - top}`, '概念混淆', `听到一段写一段，就多写了 0。${name}只有 ${digits.length} 位。`],
        digits.includes('0')
          ? [digits.replaceAll('0', ''), '概念混淆', '中间的 0 要写上，不然别的数字就站错了位置。']
          : [digits.replace(/(.)(.)$/, '$2$1'), '审题错误', '十位和个位上的数字写反了。'],
      ],
      layers: [
        '把读出来的数用数字写下来。',
        '练习写万以内的数。',
        '- 写数\n- 易错：多写 0 或者漏写 0',
        '从高位写起，几个千就在千位写几；哪一位上一个也没有，就写 0。',
        `1. 最高位是${'个十百千'[digits.length - 1]}位，要写 ${digits.length} 个数字。\n2. 从左往右，一位写一个数字。\n3. 写作 **${number}**。`,
        '读的时候要说出“百”和“十”，写的时候不用写，因为数字站的位置已经说明白了。',
      ],
    }
  },
  // Goes from the number to its reading and back to numerals, so the text that the question shows
  // is itself part of the check.
  proves: (answer, number) => withNumerals(spoken(number)) === answer,
})

drawn({
  id: 'm12-compare',
  topic: '比较数的大小',
  since: ['一年级下', '二年级下', '二年级下'],
  // Both numbers have the same digits, the last two the other way round.
  figures: (dice, step) => [
    [0, dice.whole(1, 9), dice.whole(10, 99)][step],
    dice.whole(step ? 0 : 1, 9),
    dice.whole(step ? 0 : 1, 9),
  ],
  // Equal digits would make both numbers the same and ＝ the right sign, though `slips` explains ＝
  // as a mistake.
  fit: (_, tens, ones) => tens !== ones,
  few: 72,
  // `head` holds everything above the tens: 0, one digit or two, for numbers of two, three or four
  // digits. As it is shared, the order of the two numbers follows from `tens` and `ones` alone;
  // the difference is nine times `tens - ones`. With 12, 3 and 8 the numbers are 1238 and 1283,
  // and 3 ＜ 8 settles the sign.
  ask: (head, tens, ones) => {
    const [left, right] = [head * 100 + tens * 10 + ones, head * 100 + ones * 10 + tens]
    const [sign, other] = tens > ones ? ['＞', '＜'] : ['＜', '＞']
    return {
      content: [
        `${left} ○ ${right}，○ 里应该填什么？`,
        `要写清楚 ${left} 和 ${right} 谁大谁小，两个数中间应该写哪个符号？`,
      ],
      options: ['＞', '＜', '＝'],
      answer: sign,
      keys: [
        [`${left} ○ ${right}`, '从最高位比起。'],
        [`${left} 和 ${right}`, '从最高位比起。'],
      ],
      analysis: `<p>${head ? '前面的数位都一样，再看十位' : '先看十位'}：${tens} ${sign} ${ones}，所以 <b>${left} ${sign} ${right}</b>。</p>`,
      slips: [
        [other, '负号/符号处理错误', '符号的开口要对着大的数。'],
        ['＝', '概念混淆', '用的数字一样，可是站的位置不同，大小就不同。'],
      ],
      layers: [
        `比较 ${left} 和 ${right}。`,
        '练习用符号表示大小。',
        '- 比较大小\n- 易错：把两个符号弄反',
        '位数相同，从最高位比起；一样大就比下一位。',
        `1. ${head ? '前面的数位一样' : '两个都是两位数'}，比十位。\n2. ${tens} ${sign} ${ones}。\n3. 填 **${sign}**。`,
        '十位上多 1，就多出 10；个位上最多只有 9，补不回来。所以要先比高位。',
      ],
    }
  },
  // The position of the sign in ＜＝＞, less 1, is −1, 0 or 1, the same scale as `Math.sign`. The
  // numbers are joined from digits here instead of being computed as in `ask`; with a head of 0,
  // "038" still reads as 38.
  proves: (answer, head, tens, ones) =>
    '＜＝＞'.indexOf(answer) - 1 === Math.sign(Number(`${head}${tens}${ones}`) - Number(`${head}${ones}${tens}`)),
})

drawn({
  id: 'm12-middle',
  topic: '比较数的大小',
  since: ['一年级下', '二年级下', '二年级下'],
  // The last step puts all three numbers in the same hundred, for instance between 400 and 499, so
  // that the hundreds digit no longer decides. `near` is drawn outside `one` because the three
  // calls must share it; drawn inside, each number could land in a different hundred.
  figures: (dice, step) => {
    const near = dice.whole(1, 9) * 100
    const one = () => (step === 2 ? near + dice.whole(0, 99) : dice.whole(step ? 100 : 11, step ? 999 : 99))
    return [one(), one(), one()]
  },
  // With a repeated number there might be no single middle value, and `proves` asks for exactly
  // one number on each side.
  fit: (...numbers) => new Set(numbers).size === 3,
  ask: (...numbers) => {
    // `toSorted` returns a new array, so `numbers` keeps the drawn order for the wording below.
    // Sorting in place would print the numbers already in order and give the answer away. 480, 415
    // and 463 are shown as drawn, and 463 is the answer.
    const [least, middle, most] = numbers.toSorted((one, other) => one - other)
    const [first, second, third] = numbers
    return {
      content: [
        `把 ${first}、${second} 和 ${third} 从小到大排好。排在中间的是哪个数？`,
        `故事书有 ${first} 页，童话书有 ${second} 页，科学书有 ${third} 页。不是最厚也不是最薄的那本有多少页？`,
      ],
      answer: middle,
      ways: [`是${middle}`, `中间的是${middle}`],
      keys: [
        ['从小到大排好', '不是看写在中间的，要先排队。'],
        ['不是最厚也不是最薄', '页数也就不是最多和最少的。'],
      ],
      analysis: `<p>${least} ＜ ${middle} ＜ ${most}，中间的是 <b>${middle}</b>。</p>`,
      slips: [
        [most, '审题错误', '这是最大的数，题目问中间的。'],
        [least, '审题错误', '这是最小的数，题目问中间的。'],
      ],
      layers: [
        '给三个数排队，找出中间的。',
        '练习比较几个数的大小。',
        '- 给数排队\n- 易错：没排就选写在中间的',
        '先比位数，再从最高位一位一位地比。',
        `1. 最小的是 ${least}。\n2. 最大的是 ${most}。\n3. 中间的是 **${middle}**。`,
        '先把最大的和最小的找出来，剩下的一定在中间。',
      ],
    }
  },
  // Without sorting, looks once for numbers above the answer and once for numbers below it, and
  // wants exactly one each time. Multiplying by `side` lets the same comparison serve both
  // directions.
  proves: (answer, ...numbers) =>
    [1, -1].every((side) => numbers.filter((number) => (number - Number(answer)) * side > 0).length === 1),
})

drawn({
  id: 'm12-repeated-sum',
  topic: '四则运算的意义',
  // `count` starts at 3, 4 or 5 as the steps go up, so the written sum has at least three terms.
  figures: (dice, step) => [dice.whole(2, [5, 9, 9][step]), dice.whole(step + 3, [5, 6, 9][step])],
  // If both were 4, the options `each × each` and `count × count` would read the same as the
  // answer.
  fit: (each, count) => each !== count,
  few: 9,
  // With 4 and 3 the sum is spelled out as "4 + 4 + 4" and the options are 4 × 3, 4 + 3, 4 × 4 and
  // 3 × 3. The answer and the slips repeat the option texts exactly, spaces included, so a change
  // in how one is written has to be made in all three places.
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
  // Compares the value of the chosen product with that of the written-out sum: for 4 and 3 both
  // sides come to 12.
  proves: (answer, each, count) => worthOf(answer) === worthOf(Array(count).fill(each).join(' + ')),
})

drawn({
  id: 'm12-unknown-number',
  topic: '四则运算的意义',
  // The first two steps use + and −, the third × and ÷. For the third step both numbers stay
  // between 3 and 9, within the multiplication table.
  figures: (dice, step) => [
    dice.whole([2, 11, 3][step], [12, 60, 9][step]),
    dice.whole([2, 11, 3][step], [8, 39, 9][step]),
    dice.pick(step === 2 ? ['×', '÷'] : ['+', '−']),
  ],
  // Subtraction needs the larger number first, so the result stays above zero. The other signs
  // just need two different numbers.
  fit: (wanted, other, sign) => (sign === '−' ? wanted > other : wanted !== other),
  few: 80,
  ask: (wanted, other, sign) => {
    // A number that is divided is a multiple of the other.
    const hidden = sign === '÷' ? wanted * other : wanted
    // All four results are computed and one is picked by sign. The key for subtraction is the
    // character − and not a hyphen, as in `figures`; a sign missing from the table would yield
    // undefined, which the `!` hides from the type checker. For division the drawn `wanted` is the
    // result: 6 and 4 become □ ÷ 4 = 6 with 24 hidden.
    const result = { '+': hidden + other, '−': hidden - other, '×': hidden * other, '÷': wanted }[sign]!
    // For each sign: the reverse sign, the word for what was done and the word for undoing it. The
    // same three serve the accepted equations, the clues and the worked steps.
    const [back, did, undo] = {
      '+': ['−', '加上', '减去'],
      '−': ['+', '减去', '加上'],
      '×': ['÷', '乘', '除以'],
      '÷': ['×', '除以', '乘'],
    }[sign]!
    // For + and − the mistake is to repeat the sign shown: □ + 20 = 35 gives 55 instead of 15. For
    // × and ÷ it is to subtract or add instead: □ × 4 = 24 gives 20, and □ ÷ 4 = 6 gives 10. With
    // − it can fall to zero or below, as in □ − 20 = 10, and the slip is then left out.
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
  // Division has its own branch because `wanted` is the quotient there, not the number in the box.
  // For the other signs the answer goes back into the expression and must give the same value as
  // the drawn number.
  proves: (answer, wanted, other, sign) =>
    sign === '÷'
      ? Number(answer) / other === wanted
      : worthOf(`${answer} ${sign} ${other}`) === worthOf(`${wanted} ${sign} ${other}`),
})

drawn({
  id: 'm12-carry',
  topic: '整数加减法',
  since: ['一年级上', '一年级下', '二年级下'],
  figures: (dice, step) => {
    const [low, high] = [
      [2, 9],
      [12, 69],
      [112, 599],
    ][step]
    // The lower ceiling for the second number in the last step keeps the sum at 599 + 399 = 998 at
    // most, so it stays within three digits.
    return [dice.whole(low, high), dice.whole(low, step === 2 ? 399 : high)]
  },
  // The ones make more than a ten.
  fit: (one, other) => (one % 10) + (other % 10) > 10 && (one > 99 || one + other < 100),
  few: 36,
  // Explains small sums by making a ten and larger ones by carrying. For 7 + 9 `byTen` says that 9
  // takes 1 and leaves 6 of the 7, giving 16; it is built for larger numbers too but used just
  // when `isSmall`. For 47 + 38 the ones make 15, so `unjoined` is "715", the sum without the
  // carry joined in, beside the right 85. Three-digit sums keep only the bare calculation, and the
  // clues for the stories are dropped under the same condition.
  ask: (one, other) => {
    const sum = one + other
    const ones = (one % 10) + (other % 10)
    const [big, small] = one > other ? [one, other] : [other, one]
    const byTen = `${big} 加 ${10 - big} 凑成 10，${small} 还剩 ${big + small - 10}`
    // Testing one number is enough, as both come from 2 to 9 in the first step and from 12 upwards
    // in the others.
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
  id: 'm12-table',
  topic: '表内乘除法',
  figures: (dice, step) => [dice.whole([2, 3, 6][step], [5, 7, 9][step]), dice.whole([2, 3, 6][step], [5, 9, 9][step])],
  // Rules out 2 × 2 alone, where adding gives 4 as well and the slip `each + count` would be the
  // right answer.
  fit: (each, count) => each + count > 4,
  few: 15,
  ask: (each, count) => {
    const total = each * count
    // The table rhyme names the smaller factor first, so 8 × 6 is looked up as "六八". The default
    // sort compares as text, which is correct only while both factors have a single digit, as they
    // do here. In `analysis` 得 is put in before a product under 10 and 一 before exactly 10, and
    // nothing before larger ones.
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
        [each + count, '概念混淆', `是 ${count} 个 ${each} 相加，不是 ${each} 加 ${count}。`],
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
  // Adds up the groups one by one instead of multiplying. `reduce` has no starting value and would
  // throw on an empty array, but `count` is at least 2.
  proves: (answer, each, count) =>
    Array<number>(count)
      .fill(each)
      .reduce((sum, one) => sum + one) === Number(answer),
})

drawn({
  id: 'm12-share',
  topic: '表内乘除法',
  figures: (dice, step) => [dice.whole([2, 3, 6][step], [5, 7, 9][step]), dice.whole([2, 3, 6][step], [5, 9, 9][step])],
  // Again rules out just 2 and 2: there the total is 4, and taking 2 away gives the same 2 as
  // dividing by 2.
  fit: (each, count) => each + count > 4,
  few: 15,
  // The quotient and the divisor are drawn and the total is their product, so the division comes
  // out even. 7 and 6 give 42 ÷ 6 = 7, with slips 8, 6 and 36. The story about bundles asks for
  // the number of groups and the others for the size of one, but all use the same division, so one
  // answer serves them all.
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
        [total - count, '概念混淆', `这是从 ${total} 里拿走 ${count}，不是平均分。`],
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
  // `rest` runs from 1 to `each - 1`: there is something left over, and it is too little for
  // another group. `bags` is therefore the true quotient, without any division.
  figures: (dice, step) => {
    const each = dice.whole([3, 4, 6][step], [5, 9, 9][step])
    return [each, dice.whole([2, 3, 6][step], [6, 7, 9][step]), dice.whole(1, each - 1)]
  },
  few: 30,
  // With 7 to a bag, 4 bags and 2 over, the total is 30 and the answer 2. The slips are the
  // quotient 4, the remainder 9 from stopping one bag too early, and the 5 still needed to fill
  // another bag.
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
        [bags, '审题错误', `${bags} 是分成的份数，题目问剩下的。`],
        [rest + each, '概念混淆', `剩下 ${rest + each}，还够再分一份。余数要比 ${each} 小。`],
        [each - rest, '审题错误', '这是再添几个才够一份，不是剩下的。'],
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
  // Finds the remainder by taking groups away until less than one is left. The loop ends because
  // `each` is at least 3.
  proves: (answer, each, bags, rest) => {
    let left = each * bags + rest
    while (left >= each) left -= each
    return Number(answer) === left
  },
})

drawn({
  id: 'm12-place-in-line',
  topic: '解释计算结果',
  figures: (dice, step) => [dice.whole(2, [7, 12, 29][step]), dice.whole(2, [7, 12, 29][step])],
  fit: (front, back) => front !== back,
  few: 30,
  // Both counts include the one in the middle, so it has to come off once: fifth from the front
  // and eighth from the back make 5 + 8 − 1 = 12. The slips are 13, with no correction, and 14,
  // with the correction made the wrong way.
  ask: (front, back) => ({
    content: [
      `小朋友排成一队。从前面数，小军排第 ${front}；从后面数，小军排第 ${back}。这一队一共有多少人？`,
      `一串珠子里只有一颗是红的。从左边数，它是第 ${front} 颗；从右边数，它是第 ${back} 颗。这串珠子一共有多少颗？`,
    ],
    answer: front + back - 1,
    ways: [`${front}+${back}-1=${front + back - 1}`, `一共有${front + back - 1}`],
    keys: [
      [`从前面数，小军排第 ${front}`, `第 ${front} 也把小军自己数在里面。`],
      [`从左边数，它是第 ${front} 颗`, `第 ${front} 颗也把红珠子自己数在里面。`],
    ],
    analysis: `<p>两次都数到了中间的那一个，要减掉一次：${front} + ${back} − 1 = <b>${front + back - 1}</b>。</p>`,
    slips: [
      [front + back, '审题错误', '中间的那一个从前数了，从后也数了，多算了一次。'],
      [front + back + 1, '审题错误', '中间的那一个已经数过两次了，应该减 1，不是加 1。'],
    ],
    layers: [
      '知道从两头数各排第几，求总数。',
      '分清“第几个”和“有几个”。',
      '- 第几和几个\n- 易错：有一个数了两次',
      '“第几”说的是一个位置，“几个”说的是一共有多少。',
      `1. 从一头数到它，有 ${front} 个。\n2. 从另一头数到它，有 ${back} 个。\n3. 它数了两次，减 1，得 **${front + back - 1}**。`,
      '用圆圈画一队，把中间的那个涂上颜色，就能看见它被数了两次。',
    ],
  }),
  // Builds the line with those before, the child and those behind, then measures it. For 5 and 8
  // that is 4 + 1 + 7 = 12. Both positions start at 2, so the array lengths stay positive.
  proves: (answer, front, back) => {
    const line = [...Array(front - 1).fill('before'), 'self', ...Array(back - 1).fill('behind')]
    return line.length === Number(answer)
  },
})

drawn({
  id: 'm12-off-and-on',
  topic: '解释计算结果',
  figures: (dice, step) => [
    dice.whole([6, 16, 31][step], [12, 35, 80][step]),
    dice.whole([2, 5, 12][step], [5, 12, 30][step]),
    dice.whole([2, 5, 12][step], [6, 14, 30][step]),
  ],
  // Equal changes would cancel, and mixing up which came first would still give the right number.
  // The second condition keeps even the slip that subtracts both numbers above zero.
  fit: (start, less, more) => less !== more && start - less - more > 0,
  few: 70,
  // With 20 at the start, 5 off and 8 on, the answer is 23. The slips stop after the first step at
  // 15, swap the two signs to get 17, or subtract twice to get 7.
  ask: (start, less, more) => {
    const end = start - less + more
    return {
      content: [
        `地铁的一节车厢里有 ${start} 人。到站后下去 ${less} 人，又上来 ${more} 人。现在这节车厢里有多少人？`,
        `图书角有 ${start} 本书。早上借走 ${less} 本，下午还回来 ${more} 本。现在有多少本？`,
        `盘子里有 ${start} 颗草莓。小红吃了 ${less} 颗，妈妈又放进 ${more} 颗。现在有多少颗？`,
      ],
      answer: end,
      ways: [`${start}-${less}+${more}=${end}`, `现在有${end}`],
      keys: [
        [`下去 ${less} 人`, '人少了，用减法。'],
        [`借走 ${less} 本`, '书少了，用减法。'],
        [`吃了 ${less} 颗`, '草莓少了，用减法。'],
      ],
      analysis: `<p>先减后加：${start} − ${less} = ${start - less}，${start - less} + ${more} = <b>${end}</b>。</p>`,
      slips: [
        [start - less, '步骤跳跃', `后来又多了 ${more}，还要加上。`],
        [start + less - more, '审题错误', '哪一次变多，哪一次变少，正好弄反了。'],
        [start - less - more, '审题错误', '第二次是变多，要用加法。'],
      ],
      layers: [
        '先变少，再变多，求现在有多少。',
        '练习按事情的先后列算式。',
        '- 加减混合\n- 易错：只算了一步',
        '只有加法和减法，从左往右一步一步地算。',
        `1. 先变少：${start} − ${less} = ${start - less}。\n2. 再变多：${start - less} + ${more} = **${end}**。`,
        '算式就像在讲故事：先发生什么，就先写什么。',
      ],
    }
  },
  // Compares two sums, 23 + 5 and 20 + 8, so the check needs no subtraction and no order of steps.
  proves: (answer, start, less, more) => Number(answer) + less === start + more,
})

drawn({
  id: 'm12-more-than',
  topic: '用运算解决简单问题',
  since: ['一年级下', '一年级下', '一年级下'],
  // The largest gap of each step is smaller than the smallest known number, so both the answer and
  // the slip in the wrong direction stay positive; the tightest case is 8 − 6 = 2.
  figures: (dice, step) => [
    dice.whole([8, 21, 35][step], [15, 59, 95][step]),
    dice.whole([2, 4, 12][step], [6, 15, 29][step]),
    dice.pick(['多', '少']),
  ],
  few: 60,
  ask: (known, gap, word) => {
    // The comparison is told from the side of the known number, so 多 calls for subtraction and 少
    // for addition. If 30 is 8 more than the other, the other is 22, while adding because of the
    // word 多 gives 38. `sign` and `opposite` must follow the same choice, or the hints would
    // contradict the answer.
    const [wanted, other, sign] = word === '多' ? [known - gap, known + gap, '−'] : [known + gap, known - gap, '+']
    const opposite = word === '多' ? '少' : '多'
    return {
      content: [
        `小红有 ${known} 张贴纸，比小明${word} ${gap} 张。小明有多少张？`,
        `公园里有 ${known} 棵松树，松树比柳树${word} ${gap} 棵。柳树有多少棵？`,
        `姐姐跳绳跳了 ${known} 下，比弟弟${word}跳 ${gap} 下。弟弟跳了多少下？`,
      ],
      answer: wanted,
      ways: [`${known}${sign}${gap}=${wanted}`, `有${wanted}`],
      keys: [
        [`比小明${word}`, `是小红${word}，也就是小明${opposite}。`],
        [`松树比柳树${word}`, `是松树${word}，也就是柳树${opposite}。`],
        [`比弟弟${word}跳`, `是姐姐${word}，也就是弟弟${opposite}。`],
      ],
      analysis: `<p>要求的比 ${known} ${opposite} ${gap}：${known} ${sign} ${gap} = <b>${wanted}</b>。</p>`,
      slips: [
        [other, '审题错误', `看到“${word}”字先别急着算，想一想是谁${word}。`],
        [gap, '审题错误', `${gap} 是两个数相差多少，不是要求的数。`],
      ],
      layers: [
        `知道一个数，也知道它比另一个${word}几，求另一个数。`,
        '练习看清是谁多、谁少。',
        '- 比多少\n- 易错：见“多”就加，见“少”就减',
        '大的数 − 相差的数 = 小的数；小的数 + 相差的数 = 大的数。',
        `1. 先看谁多谁少。\n2. 要求的那个${opposite} ${gap}。\n3. ${known} ${sign} ${gap} = **${wanted}**。`,
        '把两样东西一个对一个地排好，多出来的那一段就看得清清楚楚。',
      ],
    }
  },
  // Checks the signed difference from the known number: 30 − 22 is 8 for 多, and for 少 it must be
  // negative.
  proves: (answer, known, gap, word) => known - Number(answer) === (word === '多' ? gap : -gap),
})

drawn({
  id: 'm12-enough-boats',
  topic: '用运算解决简单问题',
  since: ['二年级下', '二年级下', '二年级下'],
  figures: (dice, step) => {
    const each = dice.whole([3, 4, 6][step], [5, 8, 9][step])
    // A remainder of 0 is never drawn. It would leave nothing for the extra boat, and `full + 1`
    // would be one too many.
    return [each, dice.whole([2, 4, 6][step], [5, 8, 9][step]), dice.whole(1, each - 1)]
  },
  few: 20,
  // Rounds up: 33 children at 5 to a boat fill 6 boats and leave 3, who need a seventh. The slips
  // for these numbers are 6, 3 and 9, the last from giving each remaining child a boat.
  ask: (each, full, rest) => {
    const total = each * full + rest
    return {
      content: [
        `${total} 个小朋友去划船，每条船最多坐 ${each} 人。至少要租几条船？`,
        `有 ${total} 个鸡蛋，每个盒子最多放 ${each} 个。要全部放进盒子，至少要几个盒子？`,
        `${total} 箱苹果要运走，小车一次最多运 ${each} 箱。至少要运几次？`,
      ],
      answer: full + 1,
      ways: [`${full}+1=${full + 1}`, `至少要${full + 1}`],
      keys: [
        [`每条船最多坐 ${each} 人`, '每个小朋友都要坐上船。'],
        ['要全部放进盒子', '剩下的鸡蛋也要有盒子放。'],
        [`一次最多运 ${each} 箱`, '剩下的几箱也要运走。'],
      ],
      analysis: `<p>${total} ÷ ${each} = ${full}……${rest}，剩下的 ${rest} 也要再算一份：${full} + 1 = <b>${full + 1}</b>。</p>`,
      slips: [
        [full, '审题错误', `这样只够 ${each * full}，还有 ${rest} 没有安排。`],
        [rest, '审题错误', `${rest} 是装满以后剩下的，不是要求的份数。`],
        [full + rest, '概念混淆', `剩下的 ${rest} 合在一起只要再多 1 份。`],
      ],
      layers: [
        `每份最多 ${each}，问 ${total} 至少要分成几份。`,
        '练习想一想余数该怎么办。',
        '- 有余数的问题\n- 易错：忘了剩下的',
        '一个也不能落下时，有余数就要多算 1 份。',
        `1. ${total} ÷ ${each} = ${full}……${rest}。\n2. 剩下的 ${rest} 也要安排。\n3. ${full} + 1 = **${full + 1}**。`,
        '算式只告诉我们几份装满了；剩下的怎么办，要看题目里的事情。',
      ],
    }
  },
  // Tests what 至少 means: the answer must hold everything and one fewer must not. For 33 in fives,
  // 7 × 5 = 35 is enough and 6 × 5 = 30 isn't.
  proves: (answer, each, full, rest) => {
    const total = each * full + rest
    return Number(answer) * each >= total && (Number(answer) - 1) * each < total
  },
})

drawn({
  id: 'm12-next-number',
  topic: '找规律',
  since: ['一年级下', '一年级下', '二年级下'],
  // The values are the first number, the gap, the direction and the index of the blank. At step 0
  // the row goes up without `chance` being asked. The blank is the last place, except in the last
  // step, where it is the third or fourth. A gap of at least 2 keeps the slip of counting by ones
  // apart from the answer.
  figures: (dice, step) => [
    dice.whole([1, 10, 40][step], [20, 60, 200][step]),
    dice.whole(2, [5, 9, 12][step]),
    step && dice.chance(0.5) ? -1 : 1,
    step === 2 ? dice.whole(2, 3) : 4,
  ],
  // Looks one gap past the end of the five-number row, because the slip of going a step too far
  // reaches there when the last number is hidden. Going down from 40, a gap of 8 reaches 0 and is
  // rejected, while 7 stops at 5 and passes.
  fit: (start, gap, way) => start + 5 * gap * way > 0,
  few: 80,
  // 50, 6, −1 and 3 give the row 50, 44, 38, □, 26 with 32 hidden. The slips work from the number
  // before the blank: 37 by counting down 1, 44 by going the wrong way and 26 by one step too
  // many. `at` is at least 2, so `row[at - 1]` exists.
  ask: (start, gap, way, at) => {
    const row = Array.from({ length: 5 }, (_, place) => start + place * gap * way)
    const shown = row.map((number, place) => (place === at ? '□' : number)).join('，')
    const [before, wanted] = [row[at - 1], row[at]]
    const word = way > 0 ? '多' : '少'
    return {
      content: [`按规律填数：${shown}。□ 里应该填几？`, `门牌上的数是按规律排的：${shown}。□ 里是几？`],
      answer: wanted,
      ways: [`填${wanted}`, `${before}${way > 0 ? '+' : '-'}${gap}=${wanted}`],
      keys: [[shown, `每次都${word} ${gap}。`]],
      analysis: `<p>后一个数总比前一个${word} ${gap}：${before} ${way > 0 ? '+' : '−'} ${gap} = <b>${wanted}</b>。</p>`,
      slips: [
        [before + way, '审题错误', `这里不是每次${word} 1，要看前后两个数相差几。`],
        [before - gap * way, '审题错误', `数是越来越${way > 0 ? '大' : '小'}的，方向弄反了。`],
        [wanted + gap * way, '计算错误', '多走了一步。'],
      ],
      layers: [
        '一列数按规律排着，填出空着的那个。',
        '练习找数的规律。',
        '- 数的规律\n- 易错：只看了两个数就下结论',
        '先算相邻两个数相差几，再看是不是每次都一样。',
        `1. 每次${word} ${gap}。\n2. □ 前面是 ${before}。\n3. 填 **${wanted}**。`,
        '填好以后从头念一遍，每一步都一样，才是真的找对了规律。',
      ],
    }
  },
  // Turns the answer back into a number of gaps from the start: (32 − 50) ÷ 6 = −3, which is
  // position 3 in direction −1.
  proves: (answer, start, gap, way, at) => (Number(answer) - start) / gap === at * way,
})

drawn({
  id: 'm12-coloured-flags',
  topic: '找规律',
  figures: (dice, step) => {
    // Hands the dice to `shuffled` as its source of chance, so the colours come from the same draw
    // as the other figures. Three colours form the group and the fourth, `spare`, is kept out of
    // it to serve as a wrong option. In the last step the second colour stands twice in a row.
    const [one, two, three, four] = shuffled(['红', '黄', '蓝', '绿'], () => dice.between(0, 1))
    return [
      step === 2 ? `${one}${two}${two}${three}` : `${one}${two}${three}`,
      dice.whole([7, 10, 17][step], [12, 20, 30][step]),
      four,
    ]
  },
  ask: (group, place, spare) => {
    const long = group.length
    // Places count from 1 and string positions from 0, hence the `- 1` before the remainder. For
    // 红黄黄蓝 and place 18, four rounds cover 16 and index 1 is 黄. The next flag is 黄 too, so the
    // slip of counting one too many is left out, while one too few gives 红. Indexing the group
    // this way works because each colour is a single character. The `Set` below removes the
    // doubled colour, leaving four options in every step.
    const at = (place - 1) % long
    const rounds = Math.floor((place - 1) / long)
    const order = Array.from(group).join('、')
    return {
      content: [
        `彩旗按“${order}”的顺序，一组一组地挂下去。第 ${place} 面是什么颜色？`,
        `小丽穿珠子，按“${order}”的顺序一遍一遍地穿。第 ${place} 颗是什么颜色？`,
      ],
      options: [...new Set([...group, spare])].map((colour) => `${colour}色`),
      answer: `${group[at]}色`,
      keys: [[order, `每 ${long} 个是一组，后面都一样。`]],
      analysis: `<p>每组 ${long} 个，${rounds} 组是 ${rounds * long} 个。第 ${place} 个是下一组的第 ${at + 1} 个，是<b>${group[at]}色</b>。</p>`,
      slips: [
        group[at] !== group[(at + 1) % long] && [`${group[(at + 1) % long]}色`, '计算错误', '多数了一个。'],
        group[at] !== group[(at + long - 1) % long] && [
          `${group[(at + long - 1) % long]}色`,
          '计算错误',
          '少数了一个。',
        ],
        [`${spare}色`, '审题错误', `这一组里没有${spare}色。`],
      ],
      layers: [
        `颜色按组重复，问第 ${place} 个的颜色。`,
        '练习找重复的规律。',
        '- 重复的一组\n- 易错：多数或者少数一个',
        '先圈出重复的一组，再看它是一组里的第几个。',
        `1. 一组有 ${long} 个。\n2. ${rounds} 组一共 ${rounds * long} 个。\n3. 再往后数 ${place - rounds * long} 个，是 **${group[at]}色**。`,
        '每一组都一模一样，所以不用全部画出来，只要知道它在一组里的位置。',
      ],
    }
  },
  // Writes the pattern out instead of using remainders. Twenty repeats give at least 60 places,
  // and the highest place drawn is 30.
  proves: (answer, group, place) => answer === `${group.repeat(20)[place - 1]}色`,
})

drawn({
  id: 'm12-count-on',
  topic: '万以内数的认识',
  since: ['一年级下', '二年级下', '二年级下'],
  // Over the next ten, hundred or thousand.
  figures: (dice, step) => [
    [10 * dice.whole(1, 9), 100 * dice.whole(1, 9), 1000 * dice.whole(1, 9)][step] - dice.whole(1, 3),
    dice.whole(2, 5),
    dice.pick([1, -1]),
  ],
  fit: (start, count, way) => start + count * way > 0 && (way > 0 || start % 10 > 5),
  few: 80,
  // Counts from the number after `start`: 398 and 4 upwards run 399, 400, 401, 402. Counting the
  // start itself as the first gives 401, and the wrong direction gives 394. Drawn starts end in 7,
  // 8 or 9, so counting back by at most five still leaves a positive number.
  ask: (start, count, way) => {
    const end = start + count * way
    const word = way > 0 ? '接着数' : '倒着数'
    const row = Array.from({ length: count }, (_, place) => start + (place + 1) * way).join('、')
    return {
      content: [
        `从 ${start} 开始，一个一个地${word}，再数 ${count} 个数，数到几？（${start} 不算在里面）`,
        `小朋友按号码从小到大排成一队，小丽是 ${start} 号。排在她${way > 0 ? '后' : '前'}面的第 ${count} 个人是几号？`,
      ],
      answer: end,
      ways: [`是${end}`],
      keys: [
        [word, `每次${way > 0 ? '多' : '少'} 1。`],
        [`排在她${way > 0 ? '后' : '前'}面`, `号码会${way > 0 ? '变大' : '变小'}，每次差 1。`],
      ],
      analysis: `<p>一个一个地数：${row}，是 <b>${end}</b>。</p>`,
      slips: [
        [end - way, '计算错误', `${start} 自己不算，要从它的下一个数起。`],
        [start - count * way, '审题错误', `是${word}，数应该变${way > 0 ? '大' : '小'}。`],
      ],
      layers: [
        '从一个数开始接着数，说出数到几。',
        '练习按顺序数数。',
        '- 数的顺序\n- 易错：把开始的数也数进去',
        '接着数，每次多 1；倒着数，每次少 1。',
        `1. 从 ${start} 的下一个开始。\n2. 数：${row}。\n3. 数到 **${end}**。`,
        '数到 9 以后，再多 1 就满了十，要向前一位进 1。',
      ],
    }
  },
  // Multiplying by `way` turns a backward difference positive, so one comparison with `count`
  // covers both directions.
  proves: (answer, start, count, way) => (Number(answer) - start) * way === count,
})

drawn({
  id: 'm12-numbers-between',
  topic: '比较数的大小',
  since: ['一年级上', '一年级下', '二年级下'],
  figures: (dice, step) => {
    const low = dice.whole([1, 15, 95][step], [14, 90, 990][step])
    // A distance of at least 3 leaves two or more numbers in between, so the answer is never zero
    // or one.
    return [low, low + dice.whole(3, [6, 9, 12][step])]
  },
  few: 50,
  // Neither end counts, hence the `- 1`: between 18 and 24 lie 19 to 23, five numbers. Including
  // one end gives 6 and including both gives 7, which are the two slips. The full list appears in
  // the explanation, so widening the distances in `figures` makes that text longer.
  ask: (low, high) => {
    const count = high - low - 1
    const between = Array.from({ length: count }, (_, place) => low + 1 + place)
    return {
      content: [`比 ${low} 大，又比 ${high} 小的数有几个？`, `书页按顺序排。第 ${low} 页和第 ${high} 页中间还有几页？`],
      answer: count,
      ways: [`有${count}`, `${count}个`],
      keys: [
        [`比 ${low} 大，又比 ${high} 小`, `${low} 和 ${high} 自己都不算。`],
        ['中间还有几页', `${low} 和 ${high} 这两页不算。`],
      ],
      analysis: `<p>${between.join('、')}，一共有 <b>${count}</b> 个。</p>`,
      slips: [
        [high - low, '概念混淆', `${high} 自己不能算，多数了一个。`],
        [high - low + 1, '概念混淆', `${low} 和 ${high} 都不能算，多数了两个。`],
      ],
      layers: [
        `数一数 ${low} 和 ${high} 中间有几个数。`,
        '练习比较大小，按顺序数数。',
        '- 中间有几个\n- 易错：把两头的数也算进去',
        '比一个数大，就在它的后面；比一个数小，就在它的前面。',
        `1. 从 ${low + 1} 开始。\n2. 数到 ${high - 1}。\n3. 一共 **${count}** 个。`,
        '画一条线，把数按顺序写上去，两头的圈掉，剩下的就是中间的。',
      ],
    }
  },
  proves: (answer, low, high) => {
    let count = 0
    // Counts by trying each number instead of subtracting. The limit must stay above the largest
    // `high`, which is 990 + 12 = 1002; raise it if the ranges in `figures` grow.
    for (let number = 0; number < 1100; number++) if (number > low && number < high) count++
    return Number(answer) === count
  },
})

drawn({
  id: 'm12-which-sum',
  topic: '四则运算的意义',
  figures: (dice, step) => {
    const each = dice.whole(2, [5, 8, 9][step])
    const count = dice.whole(2, [4, 7, 9][step])
    // The first number is a multiple of the second whichever sign is drawn, so that the division
    // story comes out even.
    return [dice.pick(['+', '−', '×', '÷']), each * count, count]
  },
  // Amounts to asking for a quotient above 2. Among the rejected draws is 4 with 2, where 4 − 2
  // and 4 ÷ 2 have the same value, and `proves`, which compares values, couldn't tell the two
  // options apart.
  fit: (_, whole, part) => whole > part * 2,
  few: 30,
  ask: (sign, whole, part) => {
    // Each sign has two stories, one clue phrase for each story in the same order, and the reason,
    // which is reused in the clues, the explanation and all three slips. The cast is needed
    // because the literal would otherwise be typed as an array of mixed elements, not a fixed
    // triple.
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
    // The options, the answer and the slips are all written by this one function, so their texts
    // match character for character.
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
  // Works out the result for the drawn sign directly and compares it with the value of the chosen
  // expression. The numbers differ for all four signs once `fit` has passed.
  proves: (answer, sign, whole, part) => {
    const result = { '+': whole + part, '−': whole - part, '×': whole * part, '÷': whole / part }[sign]
    return worthOf(answer) === result
  },
})

drawn({
  id: 'm12-three-numbers',
  topic: '整数加减法',
  since: ['一年级上', '一年级下', '二年级下'],
  // Two of the numbers make a round ten or hundred.
  figures: (dice, step) => {
    const round = [10, dice.whole(3, 9) * 10, dice.whole(2, 6) * 100][step]
    // Keeps both halves of the round number at 1 or more in the first step and at 11 or more
    // later, since the same margin is taken off at each end.
    const part = dice.whole(step ? 11 : 1, round - (step ? 11 : 1))
    return [part, dice.whole([2, 11, 21][step], [9, 60, 99][step]), round - part]
  },
  // A first number ending in 0 would need no partner to be round. As the pair adds up to a
  // multiple of ten, its other half can't end in 0 either.
  fit: (one, middle, other) => one % 10 > 0 && new Set([one, middle, other]).size === 3,
  few: 50,
  // The matching pair stands first and last, so working from left to right misses it. 37 + 25 + 43
  // becomes 80 + 25 = 105; the slips are 62, with the last number forgotten, and 95, with a ten
  // lost. Sums above 200 occur just in the step with hundreds, and there the reading story and its
  // clue are dropped together.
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
  id: 'm12-people-between',
  topic: '解释计算结果',
  figures: (dice, step) => {
    const front = dice.whole(1, [5, 12, 25][step])
    return [front, front + dice.whole(3, [8, 15, 30][step])]
  },
  // Keeps the answer and the nearest slip from equalling the first position given in the question.
  // Positions 6 and 13 would have 6 people between them, and 6 and 12 a slip of 6.
  fit: (front, back) => back !== 2 * front && back !== 2 * front + 1,
  few: 22,
  // Positions 4 and 11 leave 5 to 10, so the answer is 11 − 4 − 1 = 6. The slips are 7 with one
  // end counted, 8 with both, and 15 from adding the positions. The gap drawn is at least 3, so at
  // least two stand in between.
  ask: (front, back) => ({
    content: [
      `小朋友排成一队上车，小红排第 ${front}，小明排第 ${back}。小红和小明中间有几个人？`,
      `一排房子从左到右数，邮局是第 ${front} 间，书店是第 ${back} 间。邮局和书店中间有几间房子？`,
    ],
    answer: back - front - 1,
    ways: [`${back}-${front}-1=${back - front - 1}`, `有${back - front - 1}`],
    keys: [
      ['小红和小明中间', '小红和小明自己都不算。'],
      ['邮局和书店中间', '邮局和书店自己都不算。'],
    ],
    analysis: `<p>从第 ${front + 1} 个到第 ${back - 1} 个，一共有 ${back} − ${front} − 1 = <b>${back - front - 1}</b>。</p>`,
    slips: [
      [back - front, '审题错误', `这样把第 ${back} 个也算进去了，中间的要再少 1。`],
      [back - front + 1, '审题错误', '这样把两头的都算进去了。'],
      [back + front, '概念混淆', '“第几”是位置，不能相加。'],
    ],
    layers: [
      '知道两个位置，求中间有几个。',
      '分清“第几个”和“有几个”。',
      '- 中间有几个\n- 易错：把两头也算进去',
      '“第几”说的是位置，“几个”说的是多少。',
      `1. 中间从第 ${front + 1} 个开始。\n2. 到第 ${back - 1} 个为止。\n3. 一共 **${back - front - 1}** 个。`,
      '画一画最清楚：两头画三角，中间画圆圈，再数圆圈。',
    ],
  }),
  // Lists the positions and keeps those strictly between the two. The list stops at 59, which is
  // enough because the last position drawn is at most 25 + 30 = 55.
  proves: (answer, front, back) =>
    Array.from({ length: 60 }, (_, place) => place).filter((place) => place > front && place < back).length ===
    Number(answer),
})

drawn({
  id: 'm12-before-it-was-taken',
  topic: '用运算解决简单问题',
  since: ['一年级上', '一年级下', '二年级下'],
  // `second` is 0 in the first two steps and means that nothing was taken a second time. The
  // wording, the accepted equation and the choice of slips in `ask` depend on that.
  figures: (dice, step) => [
    dice.whole([3, 12, 35][step], [9, 45, 160][step]),
    dice.whole([3, 12, 35][step], [9, 45, 160][step]),
    step === 2 ? dice.whole(5, 30) : 0,
  ],
  // Different amounts gone and left keep the slip that subtracts them from being 0. A `second` of
  // 0 passes, since `gone` is at least 3.
  fit: (gone, left, second) => gone !== left && second !== gone,
  few: 40,
  ask: (gone, left, second) => {
    const sum = gone + left + second
    // Drops a clause from the sentence when there was no second removal, so both forms of the
    // story share one template. With 40 gone, then 12, and 55 left, the answer is 107 and
    // forgetting the second removal gives 95. Without a second removal that slip would equal the
    // answer, so the amount left over takes its place.
    const then = (text: string) => (second ? text : '')
    return {
      content: [
        `小红有一些彩纸，用去了 ${gone} 张${then(`，又送给同学 ${second} 张`)}，还剩 ${left} 张。她原来有多少张彩纸？`,
        `商店里有一批小汽车玩具，上午卖出 ${gone} 辆${then(`，下午卖出 ${second} 辆`)}，还剩 ${left} 辆。原来有多少辆？`,
      ],
      answer: sum,
      ways: [`${gone}+${second ? `${second}+` : ''}${left}=${sum}`, `原来有${sum}`],
      keys: [['原来有多少', '把拿走的和剩下的合起来，就是原来的。']],
      analysis: `<p>${gone}${then(` + ${second}`)} + ${left} = <b>${sum}</b>。</p>`,
      slips: [
        [Math.abs(gone - left), '审题错误', '看到“还剩”不一定用减法。这里要把它们合起来。'],
        second > 0 && [gone + left, '步骤跳跃', `还少了 ${second}，一共少了两次。`],
        !second && [left, '审题错误', '这是剩下的，题目问原来的。'],
      ],
      layers: [
        '知道拿走的和剩下的，求原来有多少。',
        '练习看清要求的是什么。',
        '- 求原来的数\n- 易错：看到“剩”就用减法',
        '拿走的 + 剩下的 = 原来的。',
        `1. 拿走：${gone}${then(` 和 ${second}`)}。\n2. 剩下：${left}。\n3. 合起来是 **${sum}**。`,
        '把拿走的放回去，就又和原来一样多了。',
      ],
    }
  },
  // Takes both removals away from the answer and expects what was left: 107 − 40 − 12 = 55. With a
  // `second` of 0 the same line covers the shorter story.
  proves: (answer, gone, left, second) => Number(answer) - gone - second === left,
})
