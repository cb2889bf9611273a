// A third way to ask what the springs of years 3 to 5 teach.
import { gcd, isSame, numbersIn, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

/**
 * What `drawn` and `listed` return is not kept and nothing is exported, so this module works
 * through the calls themselves, made as it loads. The numbers from `figures` reach `fit`, `ask`
 * and `proves` by position: a change to that array has to be carried through their parameter
 * lists.
 */
const { drawn, listed } = patternsFor('数学', 'primary')

/**
 * Clockwise from north, so an index times 45 is the bearing in degrees and adding to an index
 * turns right. Both `ask` and `proves` below count on this order.
 */
const AROUND = ['北', '东北', '东', '东南', '南', '西南', '西', '西北']

drawn({
  id: 'm35s-facing-and-turning',
  topic: '八个方向',
  // First the index she faces, then a clockwise turn in eighths of a circle. The first level keeps
  // to quarter turns; later ones add 1 and 7, the slanting front directions. Turns of 3 and 5 are
  // not drawn, and the tables in `ask` have no entry for them.
  figures: (dice, step) => [dice.whole(0, 7), dice.pick(step ? [1, 2, 4, 6, 7] : [2, 4, 6])],
  few: 20,
  ask: (start, turn) => {
    // The remainder carries the index past northwest: facing 东 (2) and asked for her left (6), 8 %
    // 8 = 0 gives 北.
    const right = AROUND[(start + turn) % 8]
    const name = { 1: '右前方', 2: '右边', 4: '后面', 6: '左边', 7: '左前方' }[turn]
    // The wrong turn swaps left and right. Behind has no such partner, so it takes 2, the right
    // side. No entry equals its own key or 0, which keeps this answer apart from the right one and
    // from the direction she faces.
    const mirrored = { 1: 7, 2: 6, 4: 2, 6: 2, 7: 1 }[turn]!
    // `choiceRow` first takes the kind of slip and the five layers, then returns a function for
    // the cells of one question. The cells go by position: stem, key phrase, hint, right answer,
    // its reason, then two wrong answers, each with its reason.
    return choiceRow('概念混淆', [
      '由面对的方向，找出另一个方向。',
      '练习在八个方向中辨认。',
      '- 八个方向\n- 易错：左和右弄反',
      '从北开始向右转：北、东北、东、东南、南、西南、西、西北。',
      '转身以后，前后左右都变了，东南西北却没有变。',
    ])(
      `小红面向${AROUND[start]}站着。她的${name}是哪个方向？`,
      `面向${AROUND[start]}`,
      '画一个十字，标出东南西北，再画出她面对的方向。',
      right,
      `面向${AROUND[start]}时，${name}是${right}。`,
      AROUND[(start + mirrored) % 8],
      '再转身试一试，左右或者前后弄错了。',
      AROUND[start],
      '这是她面对的方向。',
    )
  },
  // By steps of 45°.
  proves: (answer, start, turn) => (AROUND.indexOf(answer) * 45 - start * 45 + 360) % 360 === turn * 45,
})

drawn({
  id: 'm35s-exact-or-about',
  topic: '估算',
  figures: (dice, step) => [
    dice.whole(2, [4, 6, 9][step]),
    dice.whole(2, [4, 6, 9][step]),
    dice.whole(1, 4),
    dice.pick(['少', '多']),
  ],
  fit: (tens, times, off) => tens * times < 90 && off > 0,
  few: 40,
  ask: (tens, times, off, way) => {
    // With 3, 4, 2 and 少 a row has 28 seats and rounds to 30; `about` is 120 and `real` 112. The
    // same rounding is repeated in each row, so the errors add up in one direction.
    const [each, round] = [way === '少' ? tens * 10 - off : tens * 10 + off, tens * 10]
    const about = round * times
    const real = each * times
    const right = way === '少' ? `比 ${about} 少一些` : `比 ${about} 多一些`
    return choiceRow('推理不严谨', [
      '估计得数比一个整数多还是少。',
      '练习判断估大了还是估小了。',
      '- 估算\n- 易错：不知道估大了还是估小了',
      '把数看大了，估出的得数就比实际大；看小了，就比实际小。',
      '知道估大了还是估小了，才能判断钱够不够、座位够不够。',
    ])(
      `每排有 ${each} 个座位，一共 ${times} 排。不用笔算，座位的总数是多少？`,
      `${each} 个座位`,
      `把 ${each} 看作 ${round}，看${way === '少' ? '大' : '小'}了。`,
      right,
      `${round} × ${times} = ${about}，${each} 比 ${round} ${way}，所以实际${way}一些。`,
      way === '少' ? `比 ${about} 多一些` : `比 ${about} 少一些`,
      `${each} 比 ${round} ${way}，总数也比 ${about} ${way}。`,
      `正好 ${about}`,
      `只有每排正好 ${round} 个时才是这样，实际是 ${real} 个。`,
    )
  },
  // Rebuilds the exact total and reads the claim from the wording: 正好 asks for equality, 多 for a
  // total above the number, anything else for one below. The distance must also stay under ten per
  // row, so a far-off number fails even on the right side.
  proves: (answer, tens, times, off, way) => {
    const real = (tens * 10 + (way === '少' ? -off : off)) * times
    const border = numbersIn(answer)[0]
    return answer.includes('正好')
      ? real === border
      : answer.includes('多')
        ? real > border && real < border + 10 * times
        : real < border && real > border - 10 * times
  },
})

drawn({
  id: 'm35s-what-stays',
  topic: '平移和旋转现象',
  figures: (dice, step) => [
    dice.whole(1, 9),
    dice.whole(1, 9),
    dice.whole(2, [5, 8, 9][step]),
    dice.pick(['右', '左', '上', '下']),
  ],
  // A move to the left or down has to end at 1 or higher, hence the strict comparison: from column
  // 4 at most 3 squares to the left.
  fit: (column, row, far, way) => (way !== '左' || column > far) && (way !== '下' || row > far) && column !== row,
  ask: (column, row, far, way) => {
    // Only one coordinate enters: from column 7, row 2, three squares to the left give 7 − 3 = 4.
    // Counting the starting square stops one short of the target, so that slip is 5 here, and
    // `right - 1` when the numbers rise.
    const right = way === '右' ? column + far : way === '左' ? column - far : way === '上' ? row + far : row - far
    const isAcross = way === '右' || way === '左'
    const [start, name] = isAcross ? [column, '列'] : [row, '行']
    return {
      content: [
        `方格纸上，一个小正方形占一格，它在第 ${column} 列、第 ${row} 行。列从左往右数，行从下往上数。把它向${way}平移 ${far} 格，它到了第几${name}？`,
      ],
      answer: right,
      ways: [`第${right}${name}`, `到了第${right}${name}。`],
      keys: [[`向${way}`, `向${way}走，${name}数变${way === '右' || way === '上' ? '大' : '小'}，另一个数不变。`]],
      analysis: `<p>${start} ${way === '右' || way === '上' ? '+' : '−'} ${far} = <b>${right}</b>，到了第 ${right} ${name}。</p>`,
      slips: [
        [isAcross ? row : column, '审题错误', `这是没有变的${isAcross ? '行' : '列'}数。`],
        [way === '右' || way === '上' ? right - 1 : right + 1, '计算错误', '从下一格开始数，原来的格子不算。'],
      ],
      layers: [
        '求平移以后的位置。',
        '练习数平移的格数。',
        '- 平移\n- 易错：把原来的格子也数进去',
        '平移时，物体的样子、大小和方向都不变，只有位置变了。',
        `1. 看向哪边移。\n2. 从下一格开始数 ${far} 格。\n3. 到第 **${right}** ${name}。`,
        '平移就像在轨道上滑动，自己不转动。',
      ],
    }
  },
  proves: (answer, column, row, far, way) => {
    let place = way === '右' || way === '左' ? column : row
    // Walks square by square, starting with the neighbour, so the check does not repeat the single
    // addition in `ask`.
    for (let step = 0; step < far; step++) place += way === '右' || way === '上' ? 1 : -1
    return Number(answer) === place
  },
})

drawn({
  id: 'm35s-fill-the-table',
  topic: '收集和整理数据',
  figures: (dice, step) => [
    dice.whole(3, [9, 15, 20][step]),
    dice.whole(3, [9, 15, 20][step]),
    dice.whole(3, [9, 15, 20][step]),
    dice.whole(1, 6),
    dice.pick([['空'], ['空', '差'], ['差', '改']][step]),
  ],
  // Three different counts leave one largest and one smallest, so 最多 and 最少 each point to a single
  // entry. Keeping `late` below the smallest count leaves `a - late`, those still skipping rope,
  // above zero.
  fit: (a, b, c, late) => new Set([a, b, c]).size === 3 && late < Math.min(a, b, c),
  few: 90,
  ask: (a, b, c, late, kind) => {
    const all = a + b + c
    const [most, least] = [Math.max(a, b, c), Math.min(a, b, c)]
    // Builds all three variants and takes the one for `kind`; the cast fixes the order of the
    // seven parts. With 5, 8, 3 and `late` 2, the empty cell gives 18 − 5 − 8 − 3 = 2, the
    // difference 8 − 3 = 5 and the change 8 + 2 = 10.
    const [stem, sum, right, key, hint, wrong, why] = {
      空: [
        `统计全班的生日：春天 ${a} 人，夏天 ${b} 人，秋天 ${c} 人，冬天的一格空着。全班共 ${all + late} 人，冬天出生的有几人？`,
        `${all + late} − ${a} − ${b} − ${c}`,
        late,
        `全班共 ${all + late} 人`,
        '从总数里去掉另外三个季节的。',
        all,
        '这是另外三个季节的总数。',
      ],
      差: [
        `统计最喜欢的课间活动：跳绳 ${a} 人，踢球 ${b} 人，下棋 ${c} 人。喜欢人数最多的比最少的多几人？`,
        `${most} − ${least}`,
        most - least,
        '最多的比最少的',
        `最多的是 ${most} 人，最少的是 ${least} 人。`,
        most,
        '这是最多的人数，还要减去最少的。',
      ],
      改: [
        `统计最喜欢的课间活动：跳绳 ${a} 人，踢球 ${b} 人，下棋 ${c} 人。后来有 ${late} 人从跳绳改成了踢球。现在喜欢踢球的有几人？`,
        `${b} + ${late}`,
        b + late,
        '改成了踢球',
        '跳绳的少了，踢球的多了，总数不变。',
        b,
        '这是原来的人数。',
      ],
    }[kind] as [string, string, number, string, string, number, string]
    return worked(
      [stem],
      [sum, right, '人'],
      [[key, hint]],
      [
        [wrong, '审题错误', why],
        [
          kind === '差' ? all : kind === '改' ? a - late : all + late,
          '审题错误',
          kind === '差' ? '这是总人数。' : kind === '改' ? '这是现在喜欢跳绳的人数。' : '这是全班的人数。',
        ],
      ],
      [
        '根据统计的数据回答问题。',
        '练习整理数据。',
        '- 统计表\n- 易错：没有看清问的是哪一项',
        '各项的数加起来，等于总数。',
        '整理好的数据一眼就能比较，还能发现哪里漏了。',
      ],
    )
  },
  proves: (answer, a, b, c, late, kind) => {
    const value = worthOf(answer)
    // A plain sort would order the numbers as text and put 12 before 3.
    const sorted = [a, b, c].sort((one, other) => one - other)
    // Each kind is checked backwards: the filled cell must complete the class total, the
    // difference must lift the smallest count to the largest, and the new count without the
    // newcomers must be the old one.
    return kind === '空'
      ? a + b + c + value === a + b + c + late
      : kind === '差'
        ? sorted[0] + value === sorted[2]
        : value - late === b
  },
})

drawn({
  id: 'm35s-exchange',
  topic: '等量的等量相等',
  // All three start at 2. With one gold star the slip `a * b`, which stops at a single share,
  // would already be the answer.
  figures: (dice, step) => [
    dice.whole(2, [3, 5, 6][step]),
    dice.whole(2, [3, 4, 6][step]),
    dice.whole(2, [3, 4, 5][step]),
  ],
  fit: (a, b) => a !== b,
  few: 4,
  ask: (a, b, c) => {
    const right = a * b * c
    return worked(
      [
        `班里积分：1 枚金星换 ${a} 枚银星，1 枚银星换 ${b} 枚铜星。${c} 枚金星能换多少枚铜星？`,
        `天平上，1 个大铁块和 ${a} 个中铁块一样重，1 个中铁块和 ${b} 个小铁块一样重。${c} 个大铁块和多少个小铁块一样重？`,
      ],
      [`${a} × ${b} × ${c}`, right, ''],
      [
        ['能换', `1 枚金星能换 ${a} × ${b} = ${a * b} 枚铜星。`],
        ['一样重', `1 个大铁块和 ${a} × ${b} = ${a * b} 个小铁块一样重。`],
      ],
      [
        [a * b, '步骤跳跃', `这只是 1 份，题目有 ${c} 份。`],
        [a + b + c, '概念混淆', '每一份都能再换几份，要用乘法。'],
      ],
      [
        '借助中间的量进行替换。',
        '练习用相等的量替换。',
        '- 等量替换\n- 易错：把几次替换相加',
        '两个量都等于第三个量，它们就相等。',
        '中间的量像一座桥，把两边连接起来。',
      ],
    )
  },
  proves: (answer, a, b, c) => {
    // Weights that fit: a small one weighs 5.
    const middle = 5 * b
    // Puts both sides on the scale: for 3, 4 and 2 the answer 24 weighs 5 × 24 = 120, and two
    // large blocks weigh 2 × 3 × 20 = 120.
    return 5 * worthOf(answer) === c * a * middle
  },
})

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
    // Ten numbers in a row hold a multiple of each divisor used here, the largest being 10, so
    // `found` is not empty. It keeps the rising order of `digits`, which lets `at(-1)` below take
    // the largest.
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
    // Decides whether the stem says 最大. For 41□ and '23' only 414 fits, so 4 is the single digit;
    // for 12□ both 120 and 126 fit, and the largest, 6, is wanted.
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
    // The digit has to fit and no higher one may. For 9 the list of higher digits is empty and
    // `some` gives false, so 9 needs only to fit.
    return isMultiple(digit) && !Array.from({ length: 9 - digit }, (_, at) => digit + 1 + at).some(isMultiple)
  },
})

drawn({
  id: 'm35s-share-and-length',
  topic: '分数的意义和性质',
  figures: (dice, step) => [dice.whole(2, [6, 9, 12][step]), dice.whole(3, [8, 10, 15][step]), dice.pick(['份', '长'])],
  // Without a common factor `long/parts` is already in lowest terms, so `ask` can print it without
  // reducing.
  fit: (long, parts) => gcd(long, parts) === 1 && long !== parts,
  few: 30,
  ask: (long, parts, kind) => {
    const isPart = kind === '份'
    // With 3 metres in 8 pieces the share is 1/8 and the length 3/8 of a metre. Each is offered as
    // the slip for the other question.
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
  id: 'm35s-quarter-of-a-clock',
  topic: '平移、旋转和轴对称',
  figures: (dice, step) => [
    dice.whole(1, 12),
    dice.pick(
      [
        [90, 180],
        [90, 180, 270],
        [30, 60, 120, 150, 270],
      ][step],
    ),
    dice.pick(['顺', '逆']),
  ],
  // Half a turn ends on the same number both ways, so only the clockwise one is kept.
  fit: (_, turn, way) => turn !== 180 || way === '顺',
  few: 30,
  ask: (start, turn, way) => {
    const hours = turn / 30
    // Wraps on a dial that runs from 1 to 12, not from 0. The added 24 keeps the left side of `%`
    // positive, since a negative one would give a negative remainder. From 2, three places back:
    // (2 − 3 − 1 + 24) % 12 + 1 = 11.
    const placeOf = (steps: number) => ((start + steps - 1 + 24) % 12) + 1
    const [right, back] = way === '顺' ? [placeOf(hours), placeOf(-hours)] : [placeOf(-hours), placeOf(hours)]
    return {
      content: [
        `转盘像钟面一样平均分成 12 格，标着 1 到 12。指针指着 ${start}，绕中心按${way}时针方向旋转 ${turn}°。现在指着几？`,
      ],
      answer: right,
      ways: [`指着${right}`, `是${right}`],
      keys: [[`旋转 ${turn}°`, `一圈 360°，每格 30°，${turn}° 是 ${hours} 格。`]],
      analysis: `<p>从 ${start} 起，${way}时针数 ${hours} 格，到 <b>${right}</b>。</p>`,
      slips: [
        turn === 180
          ? [start, '概念混淆', '转一整圈 360° 才回到原处。']
          : [back, '审题错误', `方向反了，题目说${way}时针。`],
        [way === '顺' ? placeOf(hours - 1) : placeOf(1 - hours), '计算错误', '从下一格开始数，原来的格子不算。'],
      ],
      layers: [
        '求旋转以后指针的位置。',
        '练习按方向和角度旋转。',
        '- 旋转\n- 易错：方向弄反',
        '说清旋转，要有中心、方向和角度；钟表指针走的方向是顺时针。',
        `1. ${turn}° 是 ${hours} 格。\n2. 按${way}时针数。\n3. 指着 **${right}**。`,
        '旋转时，物体上每一点到中心的距离都不变。',
      ],
    }
  },
  // Compares angles instead of places. A turn of 90° against the clock counts as 270° with it, so
  // from 2 to 11 the difference of 9 × 30° fits.
  proves: (answer, start, turn, way) =>
    (Number(answer) * 30 - start * 30 + 720) % 360 === (way === '顺' ? turn : 360 - turn) % 360,
})

drawn({
  id: 'm35s-cubes-at-least',
  topic: '从不同方向看物体',
  figures: (dice, step) => [
    dice.whole(1, 3),
    dice.whole(1, 3),
    step ? dice.whole(1, 3) : 0,
    dice.pick(step ? [2, 3] : [2]),
    step === 2 ? dice.pick(['少', '多']) : '少',
  ],
  fit: (a, b, c) => a + b + c > 2,
  few: 7,
  ask: (a, b, c, rows, wanted) => {
    const stacks = c ? [a, b, c] : [a, b]
    const seen = stacks.reduce((sum, one) => sum + one, 0)
    // For heights 2 and 3 in 2 rows, `seen` is 5 and `floor` 4. The fewest is 4 + 1 + 2 = 7, as
    // one stack per column has to grow; the most is 5 × 2 = 10, with all stacks at full height.
    const floor = stacks.length * rows
    // Each place of the floor holds one at least; each column once reaches its height.
    const least = floor + stacks.reduce((sum, one) => sum + one - 1, 0)
    const most = seen * rows
    const right = wanted === '少' ? least : most
    return {
      content: [
        `用同样大的小正方体搭成一个物体。从上面看是 ${rows} 行 ${stacks.length} 列的长方形，没有空格；从前面看，从左到右各列依次有 ${stacks.join('、')} 层。搭这个物体，最${wanted}要几个小正方体？`,
      ],
      answer: right,
      ways: [`${right}个`, `最${wanted}${right}个`],
      keys: [[`${rows} 行 ${stacks.length} 列`, `底层有 ${floor} 个，每个位置都不空。`]],
      analysis:
        wanted === '少'
          ? `<p>底层 ${floor} 个；每列只要有一摞达到要求的层数，再加 ${least - floor} 个，共 <b>${least}</b> 个。</p>`
          : `<p>每列的 ${rows} 摞都搭到最高，${seen} × ${rows} = <b>${most}</b> 个。</p>`,
      slips: [
        [wanted === '少' ? most : least, '审题错误', wanted === '少' ? '不用每一摞都搭到最高。' : '这是最少的个数。'],
        [seen, '推理不严谨', `从前面只看到 ${seen} 个面，后面的还没有算。`],
      ],
      layers: [
        '由两个方向的形状，求小正方体的个数。',
        '练习想象物体的样子。',
        '- 由形状图想物体\n- 易错：忘了被挡住的',
        '从上面看知道底层，从前面看知道每列的最高层数。',
        `1. 底层有 ${floor} 个。\n2. 看每列要多高。\n3. 最${wanted}要 **${right}** 个。`,
        '两个方向的形状定不下唯一的物体，所以个数有最少和最多。',
      ],
    }
  },
  // Tries all ways to build it.
  proves: (answer, a, b, c, rows, wanted) => {
    // Lists the cube totals for one column of the front view. `build` gives each of its `rows`
    // stacks a height from 1, as the top view has no gaps, and keeps a total only if the tallest
    // stack reaches `high` exactly.
    const countsOf = (high: number): number[] => {
      const found: number[] = []
      const build = (left: number, top: number, sum: number) => {
        if (!left) {
          if (top === high) found.push(sum)
          return
        }
        for (let one = 1; one <= high; one++) build(left - 1, Math.max(top, one), sum + one)
      }
      build(rows, 0, 0)
      return found
    }
    const pick = wanted === '少' ? Math.min : Math.max
    // Columns do not affect one another, so the extremes of the single columns add up to the
    // extreme of the whole object.
    return Number(answer) === (c ? [a, b, c] : [a, b]).reduce((sum, high) => sum + pick(...countsOf(high)), 0)
  },
})

// Each line holds nine cells in the order of the call to `choiceRow` at the top: stem, key phrase,
// hint, right answer, reason, and two wrong answers with reasons. The key phrase repeats wording
// of its stem, so both change together.
listed({
  id: 'm35s-fitting-chart',
  topic: '折线统计图和扇形统计图',
  since: ['六年级上', '六年级上', '六年级上'],
  rows: `
    要表示小明从一岁到十岁每年的身高变化，用哪种统计图最合适？ | 变化 | 想看出怎样变化，就把各个点连起来。 | 折线统计图 | 折线能清楚地表示增减变化。 | 条形统计图 | 它便于比较多少，变化看得不如折线清楚。 | 扇形统计图 | 它表示各部分占总数的多少。
    要比较五个年级各有多少人参加合唱，用哪种统计图最合适？ | 各有多少人 | 想比较数量的多少。 | 条形统计图 | 直条的长短便于比较数量。 | 折线统计图 | 年级之间不是连续的变化。 | 扇形统计图 | 它表示各部分占总数的多少，看不出具体人数。
    要表示牛奶里水、蛋白质、脂肪等各占多少，用哪种统计图最合适？ | 各占多少 | 想看出每部分和整体的关系。 | 扇形统计图 | 整个圆表示全部，扇形表示各部分所占的比例。 | 折线统计图 | 它表示变化，这里没有变化。 | 条形统计图 | 它表示数量，占整体的多少看得不够清楚。
    病人的体温每隔 4 小时量一次，医生想看它是升了还是降了。用哪种统计图最合适？ | 升了还是降了 | 想看出变化的方向。 | 折线统计图 | 线段向上是升，向下是降。 | 条形统计图 | 升降看得不如折线清楚。 | 扇形统计图 | 体温不是整体的几部分。
    折线统计图上，一段线是水平的。这表示什么？ | 水平的 | 左右两端的高低一样。 | 数量没有变化 | 两端的数相同。 | 数量变成了 0 | 0 在最下面，水平的线不一定在那里。 | 没有收集数据 | 有线段，就有两端的数据。
    折线统计图上，甲段比乙段陡，都向上升，每段经过的时间相同。这表示什么？ | 比乙段陡 | 同样的时间里，哪一段升高得多？ | 甲段增加得快 | 同样的时间里，甲段增加得更多。 | 甲段的数都更大 | 陡缓说的是变化，不是大小。 | 甲段的时间更长 | 题目说时间相同。
    扇形统计图里，喜欢足球的占整个圆的一半。全班 40 人，喜欢足球的有几人？ | 一半 | 整个圆表示全班 40 人。 | 20 人 | 40 的一半是 20。 | 50 人 | 50 是百分数里的数，全班只有 40 人。 | 40 人 | 这是全班的人数。
    甲班 50 人，乙班 40 人，扇形图里两班“喜欢画画”都占 20%。哪个班喜欢画画的人多？ | 都占 20% | 百分数一样，总人数一样吗？ | 甲班 | 50 × 20% = 10，40 × 20% = 8。 | 乙班 | 乙班的总人数少，20% 也少。 | 一样多 | 占的比例一样，人数不一样。
    复式折线图里，两家商店的销售额都在上升，两条线的距离越来越大。这表示什么？ | 距离越来越大 | 两条线的距离表示两个数的差。 | 两家的差距在变大 | 上面的一家增加得更快。 | 两家的销售额相等 | 相等时两条线会相交。 | 有一家的销售额在下降 | 题目说两家都在上升。
  `,
  ask: choiceRow('概念混淆', [
    '选择统计图，或者读懂图中的信息。',
    '练习按需要选择和看懂统计图。',
    '- 三种统计图\n- 易错：不想清楚要表示什么',
    '比较多少用条形图，表示变化用折线图，表示各占多少用扇形图。',
    '同样的数据可以画成不同的图，选哪一种，要看想让别人看出什么。',
  ]),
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
        [count === 2 ? 1 : count - 2, '概念混淆', `1 和 ${number} 也是它的因数。`],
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
    // Counts in pairs up to the square root, where a square number meets a factor paired with
    // itself. For 36, the factors 1, 2, 3 and 4 count twice and 6 once, which makes 9.
    for (let one = 1; one * one <= number; one++) if (number % one === 0) count += one * one === number ? 1 : 2
    return Number(answer) === count
  },
})

const DAYS = ['星期一', '星期二', '星期三', '星期四', '星期五']

drawn({
  id: 'm35s-gap-between-lines',
  topic: '折线统计图和扇形统计图',
  // A whole week travels as one string joined by 、, ready to be printed in the stem; `fit`, `ask`
  // and `proves` split it at the same mark. Weeks have 3, 4 or 5 days, within the length of
  // `DAYS`.
  figures: (dice, step) => {
    const week = () => Array.from({ length: 3 + step }, () => dice.whole(5, 30)).join('、')
    return [week(), week(), dice.pick(['最多', '最少'])]
  },
  // Gaps that all differ leave exactly one day with the largest and one with the smallest.
  fit: (one, other) => {
    const gaps = one.split('、').map((count, at) => Math.abs(Number(count) - Number(other.split('、')[at])))
    return new Set(gaps).size === gaps.length
  },
  ask: (one, other, wanted) => {
    const [first, second] = [one, other].map((week) => week.split('、').map(Number))
    const gaps = first.map((count, at) => Math.abs(count - second[at]))
    // Sorts day indexes, not gaps, so the first leads to the answer and the rest to the slips.
    // Gaps of 3, 10 and 1 give 1, 0, 2 for 最多, hence 星期二; the factor −1 reverses the order for 最少.
    const order = gaps.map((_, at) => at).sort((a, b) => (gaps[b] - gaps[a]) * (wanted === '最多' ? 1 : -1))
    const days = DAYS.slice(0, gaps.length)
    const right = days[order[0]]
    return {
      content: [
        `复式折线统计图表示两个班从星期一起每天借书的本数：一班 ${one}，二班 ${other}。哪一天两班相差${wanted}？`,
      ],
      options: days,
      answer: right,
      keys: [[`相差${wanted}`, `同一天的两个点，上下离得${wanted === '最多' ? '最远' : '最近'}。`]],
      analysis: `<p>各天相差 ${gaps.join('、')} 本，相差${wanted}的是<b>${right}</b>。</p>`,
      slips: order
        .slice(1)
        .map((at) => [days[at], '计算错误', `这一天相差 ${gaps[at]} 本，${right}相差 ${gaps[order[0]]} 本。`]),
      layers: [
        '比较复式折线统计图中的两条线。',
        '练习读复式折线统计图。',
        '- 复式折线统计图\n- 易错：只看一条线的高低',
        '同一天的两个点离得越远，两个数相差越多。',
        `1. 一天一天地看两个数。\n2. 求出相差多少。\n3. 选 **${right}**。`,
        '两条线画在一起，不但能看出各自的变化，还能看出彼此的差别。',
      ],
    }
  },
  proves: (answer, one, other, wanted) => {
    const gapAt = (at: number) => Math.abs(Number(one.split('、')[at]) - Number(other.split('、')[at]))
    const own = gapAt(DAYS.indexOf(answer))
    return one.split('、').every((_, at) => (wanted === '最多' ? gapAt(at) <= own : gapAt(at) >= own))
  },
})
