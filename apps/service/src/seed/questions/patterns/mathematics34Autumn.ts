// A third way to ask what the autumns of years 3 and 4 teach.
import { worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

/**
 * The figures array sets the argument order of a drawn pattern: fit and ask take its values in
 * that order, and proves takes them after the answer. Reordering figures therefore means changing
 * the other signatures too. The step indexes lists of three, so it has to be 0, 1 or 2.
 */
const { drawn, listed } = patternsFor('数学', 'primary')

drawn({
  id: 'm34a-seen-from-above',
  topic: '观察物体',
  // The lowest step asks only for the view from above. Later steps mix in the total, so the
  // wording has to be read before counting.
  figures: (dice, step) => [
    dice.whole(2, 3 + step),
    dice.whole(2, [4, 5, 6][step]),
    dice.whole(1, [2, 4, 6][step]),
    step ? dice.pick(['上面', '一共']) : '上面',
  ],
  // Strictly fewer cubes above than below keeps lower - upper at 1 or more. It also keeps upper,
  // offered as a slip for the view from above, different from the right answer.
  fit: (rows, each, upper) => upper < rows * each,
  few: 10,
  ask: (rows, each, upper, wanted) => {
    const lower = rows * each
    // The upper layer never changes the view from above, because each of its cubes covers one
    // below. With 2 rows of 3 and 2 on top, the view shows 6 squares and the total is 8.
    const right = wanted === '上面' ? lower : lower + upper
    return {
      content: [
        `用一样大的小正方体搭积木：下层摆 ${rows} 行，每行 ${each} 个，紧紧靠着；上层放 ${upper} 个，每个都正好放在下层的一个上面。${wanted === '上面' ? '从上面看，能看到几个小正方形？' : '一共用了几个小正方体？'}`,
      ],
      answer: right,
      ways: [`${right}个`, `是${right}`],
      keys: [
        wanted === '上面'
          ? ['从上面看', '上层的正好挡住下面的，每个位置只看到一个面。']
          : ['一共用了', '被挡住的也要算。'],
      ],
      analysis:
        wanted === '上面'
          ? `<p>每个位置看到一个正方形，${rows} × ${each} = <b>${right}</b>。</p>`
          : `<p>下层 ${rows} × ${each} = ${lower}，上层 ${upper}，一共 <b>${right}</b>。</p>`,
      slips: [
        wanted === '上面' && [lower + upper, '概念混淆', '被挡住的看不到。上层的一个和它下面的一个，只看到一个面。'],
        [
          lower - upper,
          '概念混淆',
          wanted === '上面' ? '上层的正方体自己也有上面，能看到。' : '被挡住的正方体还在那里，要算进去。',
        ],
        [
          wanted === '上面' ? upper : lower,
          '审题错误',
          wanted === '上面' ? '下层没有被挡住的，也能看到。' : '还有上层的。',
        ],
      ],
      layers: [
        wanted === '上面' ? '想象从上面看到的样子。' : '数出一共有几个小正方体。',
        '练习想象被挡住的部分。',
        '- 观察物体\n- 易错：分不清“有几个”和“看到几个”',
        '从上面看，每个位置只看到最上面的一个面。',
        `1. 下层有 ${lower} 个位置。\n2. ${wanted === '上面' ? '每个位置看到一个面' : `再加上层的 ${upper} 个`}。\n3. 是 **${right}** 个。`,
        '站在不同的地方，看到的样子不同，东西本身却没有变。',
      ],
    }
  },
  // Builds it and looks.
  proves: (answer, rows, each, upper, wanted) => {
    // One entry per position, with the first upper positions two cubes high. For 2 rows of 3 and 2
    // on top this is [2, 2, 1, 1, 1, 1]: its length 6 is the view and its sum 8 the total. It
    // relies on fit, as no stack here goes above two.
    const heights = Array.from({ length: rows * each }, (_, at) => (at < upper ? 2 : 1))
    return Number(answer) === (wanted === '上面' ? heights.length : heights.reduce((sum, height) => sum + height, 0))
  },
})

drawn({
  id: 'm34a-two-sums-in-one',
  topic: '四则混合运算',
  // The first step draws only kinds that need no brackets, the middle one mixes both sorts, and
  // the last draws only kinds that need them.
  figures: (dice, step) => [
    dice.whole(3, [9, 9, 20][step]),
    dice.whole(2, 9),
    dice.whole(20, 99),
    dice.pick(
      [
        ['乘减', '乘加'],
        ['乘减', '加乘', '减除'],
        ['加乘', '减除'],
      ][step],
    ),
  ],
  // Subtraction must leave something positive, and the division must come out whole. For 减除 with a
  // = 3, b = 4 and c = 23, 23 − 3 = 20 divides by 4 and passes, while c = 24 leaves 21 and is
  // drawn again or dropped.
  fit: (a, b, c, kind) => (kind === '乘减' ? c > a * b : kind === '减除' ? c > a && (c - a) % b === 0 : true),
  few: 60,
  ask: (a, b, c, kind) => {
    // All four rows are built before kind selects one, so the unused rows may hold negative or
    // fractional results that nobody sees. Each row keeps the same order: first step, second step,
    // right expression, the same with brackets added or removed, and another order of working. The
    // first text must keep its " = ", because the analysis splits there to get the intermediate
    // result.
    const [first, second, right, wrong, other] = {
      乘减: [
        `${a} × ${b} = ${a * b}`,
        `${c} − ${a * b} = ${c - a * b}`,
        `${c} − ${a} × ${b}`,
        `(${c} − ${a}) × ${b}`,
        `${a} × ${b} − ${c}`,
      ],
      乘加: [
        `${a} × ${b} = ${a * b}`,
        `${c} + ${a * b} = ${c + a * b}`,
        `${c} + ${a} × ${b}`,
        `(${c} + ${a}) × ${b}`,
        `${c} × ${b} + ${a}`,
      ],
      加乘: [
        `${c} + ${a} = ${c + a}`,
        `${c + a} × ${b} = ${(c + a) * b}`,
        `(${c} + ${a}) × ${b}`,
        `${c} + ${a} × ${b}`,
        `${c} × (${a} + ${b})`,
      ],
      减除: [
        `${c} − ${a} = ${c - a}`,
        `${c - a} ÷ ${b} = ${(c - a) / b}`,
        `(${c} − ${a}) ÷ ${b}`,
        `${c} − ${a} ÷ ${b}`,
        `(${c} ÷ ${b}) − ${a}`,
      ],
    }[kind] as string[]
    // Testing the first character is enough because both bracketed kinds open with the bracket.
    // The hint and the slip text depend on it, so a new kind with brackets further along would get
    // the wrong explanation.
    const isBracketed = right.startsWith('(')
    return {
      content: [`小明分两步计算：先算 ${first}，再算 ${second}。合成一个算式，是哪一个？`],
      options: [right, wrong, other],
      answer: right,
      keys: [
        [
          `先算 ${first}`,
          isBracketed ? '先算的是加减，后算的是乘除，要加括号。' : '先乘后加减，本来就是这个顺序，不用加括号。',
        ],
      ],
      analysis: `<p>把第二步里的 ${first.split(' = ')[1]} 换成第一步的算式，得 <b>${right}</b>。</p>`,
      slips: [
        [wrong, '运算顺序错误', isBracketed ? '没有括号，就会先算乘除。' : '加了括号，就会先算括号里的。'],
        [other, '审题错误', '这个算式的计算步骤和小明的不同。'],
      ],
      layers: [
        '把两步算式合成一个。',
        '练习用一个综合算式表示计算的过程。',
        '- 综合算式\n- 易错：该加的括号没有加',
        '先乘除，后加减；有括号，先算括号里的。',
        `1. 看第二步里哪个数是第一步的得数。\n2. 把它换成第一步的算式。\n3. 检查顺序，得 **${right}**。`,
        '括号是告诉别人“先算这里”的记号；顺序本来就对时，不用写。',
      ],
    }
  },
  // The value is worked out again from the drawn numbers and compared with what the chosen
  // expression is worth. Exact equality holds for 减除 because fit only lets whole quotients
  // through.
  proves: (answer, a, b, c, kind) =>
    worthOf(answer) === { 乘减: c - a * b, 乘加: c + a * b, 加乘: (c + a) * b, 减除: (c - a) / b }[kind],
})

drawn({
  id: 'm34a-zero-in-the-middle',
  topic: '多位数乘法',
  // The step is passed on as a fourth figure so that fit can demand a carry from the ones on the
  // later steps. Neither ask nor proves takes it.
  figures: (dice, step) => [
    dice.whole(1, [4, 9, 9][step]),
    dice.whole(1, [4, 9, 9][step]),
    dice.whole(2, [4, 9, 9][step]),
    step,
  ],
  // Easy ones carry nothing.
  fit: (hundreds, ones, by, step) => (step ? ones * by > 9 : ones * by < 10 && hundreds * by < 10),
  few: 15,
  // The two conditional slips exclude each other: a lost carry is offered when ones × by passes 9,
  // and a zero treated as 1 when it does not. For 304 × 6 = 1824 the slips are 34 × 6 = 204 and
  // 1800 + 4 = 1804; for 203 × 3 = 609 they are 69 and 213 × 3 = 639.
  ask: (hundreds, ones, by) => {
    const number = hundreds * 100 + ones
    const right = number * by
    return {
      content: [
        `计算：${number} × ${by}`,
        `一箱有 ${number} 个零件，${by} 箱一共有多少个零件？`,
        `电影院有 ${number} 个座位，${by} 场一共能坐多少人？`,
      ],
      answer: right,
      ways: [`${number}×${by}=${right}`, `一共${right}`],
      keys: [[`${number}`, '十位上是 0，乘的时候这一位也要算。']],
      analysis: `<p>${ones} × ${by} = ${ones * by}，${hundreds} 个百乘 ${by} 是 ${hundreds * by * 100}，合起来是 <b>${right}</b>。</p>`,
      slips: [
        [(hundreds * 10 + ones) * by, '概念混淆', '漏掉了中间的 0，百位上的数就变成了十位上的。'],
        ones * by > 9 && [
          hundreds * by * 100 + ((ones * by) % 10),
          '计算错误',
          `个位上 ${ones} × ${by} = ${ones * by}，要向十位进位，0 乘 ${by} 得 0，再加进位的数。`,
        ],
        ones * by < 10 && [(hundreds * 100 + 10 + ones) * by, '概念混淆', '0 乘任何数都得 0，不是把 0 当成 1。'],
      ],
      layers: [
        '中间有 0 的三位数乘一位数。',
        '练习因数中间有 0 的乘法。',
        '- 中间有 0 的乘法\n- 易错：漏写 0，或者忘了进位',
        '0 和任何数相乘都得 0；有进位时，加上进来的数。',
        `1. 个位：${ones} × ${by} = ${ones * by}。\n2. 十位：0 × ${by} = 0，再加进位的数。\n3. 百位算完，得 **${right}**。`,
        '0 占着十位，百位上的数才站在百位上，所以不能丢掉它。',
      ],
    }
  },
  // Dividing back must give the number with its empty tens place, which checks the product without
  // repeating the multiplication.
  proves: (answer, hundreds, ones, by) => Number(answer) / by === hundreds * 100 + ones,
})

drawn({
  id: 'm34a-put-together',
  topic: '周长',
  figures: (dice, step) => [
    dice.whole(5, [12, 20, 35][step]),
    dice.whole(2, [8, 12, 25][step]),
    step ? dice.pick(['长', '宽']) : '长',
  ],
  // A length of exactly twice the width would make a square when the long sides meet: 10 by 5
  // becomes 10 by 10. Length and width must also differ, or joining on either side would give the
  // same perimeter and the slip would equal the answer.
  fit: (long, wide) => long > wide && long !== 2 * wide,
  few: 30,
  ask: (long, wide, side) => {
    // The joined side keeps its length and the other one doubles. Sheets of 8 by 3 joined along
    // the length give 8 and 6, perimeter 28; joined along the width they give 16 and 3, perimeter
    // 38.
    const [a, b] = side === '长' ? [long, 2 * wide] : [2 * long, wide]
    const right = 2 * (a + b)
    return {
      content: [
        `两张同样的长方形纸，长 ${long} 厘米，宽 ${wide} 厘米。把它们的${side}边紧紧拼在一起，成为一个大长方形。大长方形的周长是多少厘米？`,
        `两块一样的长方形地砖，长 ${long} 厘米，宽 ${wide} 厘米，${side}边靠着${side}边铺成一个大长方形。它的周长是多少厘米？`,
      ],
      answer: right,
      ways: [`(${a}+${b})×2=${right}`, `周长是${right}`],
      keys: [
        ['拼在一起', '拼在一起的两条边到了里面，不再是周长的一部分。'],
        ['靠着', '靠在一起的两条边到了里面，不再是周长的一部分。'],
      ],
      analysis: `<p>拼成的长方形，两条邻边是 ${a} 和 ${b}。(${a} + ${b}) × 2 = <b>${right}</b>。</p>`,
      slips: [
        [4 * (long + wide), '概念混淆', '这是两个小长方形周长的和，拼在里面的两条边要去掉。'],
        [
          side === '长' ? 2 * (2 * long + wide) : 2 * (long + 2 * wide),
          '审题错误',
          `拼在一起的是${side}边，另一条边才变成 2 倍。`,
        ],
      ],
      layers: [
        '两个长方形拼成一个大的，求周长。',
        '练习画图想周长。',
        '- 长方形的周长\n- 易错：把里面的边也算上',
        '长方形的周长 = (长 + 宽) × 2。',
        `1. 画出拼成的图形。\n2. 两条邻边是 ${a} 和 ${b}。\n3. 周长是 **${right}**。`,
        '周长是图形外面一圈的长，藏到里面的边就不算了。',
      ],
    }
  },
  // Starts from both separate perimeters and takes off the two edges now inside. For 8 by 3 joined
  // along the length, 44 − 16 = 28.
  proves: (answer, long, wide, side) => Number(answer) === 4 * (long + wide) - 2 * (side === '长' ? long : wide),
})

drawn({
  id: 'm34a-broken-key',
  topic: '用计算器探索规律',
  figures: (dice, step) => [
    dice.whole(12, [40, 60, 99][step]),
    dice.whole(2, 9),
    dice.whole(2, 9),
    dice.pick(['乘', '加']),
  ],
  // The key must not be needed in the other way either.
  fit: (one, p, q, way) => {
    // The broken key is the last digit of the product, so the product itself can't be typed.
    const broken = String(p * q).at(-1)!
    // The digits searched are those the right expression needs: both factors for 乘, the product
    // plus one for 加. With 23, 6 and 8 the broken key is 8, so 乘 fails because of the factor 8,
    // while 加 passes with 49. A product above 10 also rules out 2 and 2, whose sum equals their
    // product and would make the third option right.
    return p * q > 10 && one % 10 > 0 && !`${one} ${way === '乘' ? `${p} ${q}` : p * q + 1}`.includes(broken)
  },
  few: 90,
  ask: (one, p, q, way) => {
    const other = p * q
    const broken = String(other).at(-1)
    // For 23, 6 and 9 the target is 1242. The 乘 options are worth 1242, 147 and 345; the 加
    // options, built on 23 × 55, are worth 1242, 1264 and 1288.
    const [right, wrong, third] =
      way === '乘'
        ? [`${one} × ${p} × ${q}`, `${one} × ${p} + ${q}`, `${one} × (${p} + ${q})`]
        : [`${one} × ${other + 1} − ${one}`, `${one} × ${other + 1} − 1`, `${one} × ${other + 1} + ${one}`]
    return {
      content: [`计算器的 ${broken} 键坏了，别的键都好用。要算 ${one} × ${other}，可以输入哪个算式？`],
      options: [right, wrong, third],
      answer: right,
      keys: [
        [
          `${one} × ${other}`,
          way === '乘'
            ? `${other} 可以写成 ${p} × ${q}。`
            : `${other} 个 ${one}，比 ${other + 1} 个 ${one} 少一个 ${one}。`,
        ],
      ],
      analysis: `<p>${one} × ${other} = ${one * other}，<b>${right}</b> 也等于 ${one * other}。</p>`,
      slips: [
        [wrong, '概念混淆', way === '乘' ? `要再乘 ${q}，不是加 ${q}。` : `多算的是一个 ${one}，不是 1。`],
        [third, '推理不严谨', `算一算，它等于 ${worthOf(third)}。`],
      ],
      layers: [
        '换一个算式，得到同样的积。',
        '练习灵活地使用计算器。',
        '- 积的变化\n- 易错：多算或者少算的数弄错',
        '一个因数拆成两个数的积，可以连着乘；多算了几个，就要减去几个。',
        `1. 想一想 ${other} 可以怎样变。\n2. 变了以后，得数差多少？\n3. 选 **${right}**。`,
        '同一个得数可以有许多种算法，懂得道理，工具坏了也不怕。',
      ],
    }
  },
  // The way is not needed here, since both forms must be worth the same product. Dividing by p
  // leaves one × q: 1242 ÷ 6 = 207 = 23 × 9.
  proves: (answer, one, p, q) => worthOf(answer) / p === one * q,
})

drawn({
  id: 'm34a-how-many-lines',
  topic: '线段、射线和直线',
  // Both bounds depend on the step: 3 to 5 points, then 4 to 7, then 6 to 10. At least three
  // points are needed, because with two the slip count - 1 would equal the right number of
  // segments.
  figures: (dice, step) => [dice.whole([3, 4, 6][step], [5, 7, 10][step]), dice.pick(['点', '城', '射'])],
  few: 9,
  ask: (count, kind) => {
    // Each point pairs with count - 1 others and every pair is met twice, hence the halving. The
    // result is whole because one of two neighbouring numbers is even.
    const right = (count * (count - 1)) / 2
    // Each key is a phrase taken word for word from its own stem, so keep the two in step when
    // rewording.
    const [stem, key, hint] = {
      点: [
        `一条线段上，连同两个端点一共标了 ${count} 个点。图中一共有多少条线段？`,
        '一共有多少条线段',
        '任意两个点之间都有一条线段。',
      ],
      城: [
        `平面上有 ${count} 个点，其中任意三个都不在一条直线上。每两个点之间画一条线段，一共要画多少条？`,
        '每两个点之间',
        '两个点之间只画一条，不要数两次。',
      ],
      射: [
        `直线上有 ${count} 个点。以这些点为端点，在这条直线上一共有多少条射线？`,
        '射线',
        '每个点可以向左，也可以向右。',
      ],
    }[kind]!
    // 点 and 城 share the pair count, and only 射 differs, with two rays for each point. Four points
    // give 6 segments but 8 rays.
    const answer = kind === '射' ? 2 * count : right
    return {
      content: [stem],
      answer,
      ways: [`${answer}条`, `一共${answer}`],
      keys: [[key, hint]],
      analysis:
        kind === '射'
          ? `<p>每个点是 2 条射线的端点，${count} × 2 = <b>${answer}</b>。</p>`
          : `<p>从第一个点起，依次有 ${Array.from({ length: count - 1 }, (_, at) => count - 1 - at).join(' + ')} = <b>${answer}</b> 条。</p>`,
      slips: [
        [
          kind === '射' ? count : count - 1,
          '概念混淆',
          kind === '射' ? '每个点都能向两边各引一条。' : '只数了相邻两个点之间的。',
        ],
        [
          kind === '射' ? 2 * count - 2 : count * (count - 1),
          '计算错误',
          kind === '射' ? '最外面的两个点也各有两条。' : '每条线段数了两次。',
        ],
      ],
      layers: [
        kind === '射' ? '数直线上的射线。' : '数两点之间的线段。',
        '练习有顺序地数。',
        '- 线段和射线\n- 易错：漏数或者重复数',
        '线段有两个端点，射线只有一个端点。',
        `1. 从第一个点开始数。\n2. 按顺序数完每个点。\n3. 一共 **${answer}** 条。`,
        '有顺序地数，就不会漏掉，也不会重复。',
      ],
    }
  },
  // Counts pairs of points, or ways out of each.
  proves: (answer, count, kind) => {
    let lines = 0
    for (let one = 0; one < count; one++)
      for (let other = 0; other < count; other++) lines += Number(kind === '射' ? other < 2 : other > one)
    // For segments, other > one counts each pair once, so four points give 3 + 2 + 1 + 0 = 6. For
    // rays, other < 2 is true twice for each point, standing for the two directions, which works
    // only while count is at least 2.
    return Number(answer) === lines
  },
})

// Each row has nine cells: question, quoted phrase, hint, right answer, explanation, then two
// wrong answers, each followed by its reason. Questions about free lines say they lie on one sheet
// of paper, because lines in space can miss each other without being parallel. The five texts
// given to choiceRow serve all the rows, so they must not mention a particular figure.
listed({
  id: 'm34a-lines-to-lines',
  topic: '平行与垂直',
  rows: `
    长方形相对的两条边是什么关系？ | 相对的两条边 | 把它们延长，会相交吗？ | 互相平行 | 长方形的对边怎样延长也不相交。 | 互相垂直 | 相邻的两条边才互相垂直。 | 相交但不垂直 | 对边不会相交。
    长方形相邻的两条边是什么关系？ | 相邻的两条边 | 它们相交成什么角？ | 互相垂直 | 长方形的角都是直角，所以相邻的边互相垂直。 | 互相平行 | 相对的边才互相平行。 | 相交但不垂直 | 它们相交成直角。
    在同一张纸上画两条直线，它们怎样延长也不相交。它们是什么关系？ | 怎样延长也不相交 | 同一平面内，不相交的两条直线叫什么？ | 互相平行 | 同一平面内不相交的两条直线互相平行。 | 互相垂直 | 互相垂直的直线相交成直角。 | 相交但不垂直 | 题目说它们不相交。
    直线 a 和 b 都与直线 c 垂直，三条直线在同一张纸上。a 和 b 是什么关系？ | 都与直线 c 垂直 | 画出来看看 a 和 b 会不会相交。 | 互相平行 | 同一平面内，与同一条直线垂直的两条直线互相平行。 | 互相垂直 | 画一画就看到，它们不相交。 | 相交但不垂直 | 画一画就看到，它们不相交。
    直线 a 与 b 平行，b 与 c 平行，三条是不同的直线，都在同一张纸上。a 和 c 是什么关系？ | b 与 c 平行 | 三条直线的方向相同吗？ | 互相平行 | 三条直线方向相同，怎样延长也不相交。 | 互相垂直 | 方向相同的直线不会相交。 | 相交但不垂直 | 方向相同的直线不会相交。
    直线 a 与 b 平行，直线 c 与 a 垂直，它们在同一张纸上。c 和 b 是什么关系？ | 直线 c 与 a 垂直 | a 和 b 方向相同，c 和 a 成直角，那么和 b 呢？ | 互相垂直 | b 和 a 方向相同，所以 c 和 b 也相交成直角。 | 互相平行 | c 和 b 会相交。 | 相交但不垂直 | 它们相交成直角。
    把一张长方形纸上下对折一次，再左右对折一次，打开后的两条折痕是什么关系？ | 上下对折一次，再左右对折一次 | 一条折痕横着，一条折痕竖着。 | 互相垂直 | 两条折痕在中间相交成直角。 | 互相平行 | 两次对折的方向不同，折痕会相交。 | 相交但不垂直 | 边对齐了折，折痕相交成直角。
    把一张长方形纸朝同一个方向对折两次，打开后的三条折痕是什么关系？ | 朝同一个方向 | 折痕的方向相同吗？ | 互相平行 | 三条折痕方向相同，不会相交。 | 互相垂直 | 换一个方向对折，折痕才会垂直。 | 相交但不垂直 | 折痕的方向相同，不会相交。
    钟面上 6 时整，时针和分针在一条直线上。它们所在的直线和 3、9 的连线是什么关系？ | 3、9 的连线 | 从 12 到 6 是竖着的，从 3 到 9 是横着的。 | 互相垂直 | 12 和 6 的连线与 3 和 9 的连线相交成直角。 | 互相平行 | 两条连线在钟面中心相交。 | 相交但不垂直 | 相邻两个整点之间是 30°，隔 3 个正好是 90°。
  `,
  ask: choiceRow('概念混淆', [
    '判断两条直线的位置关系。',
    '练习辨认平行和垂直。',
    '- 平行与垂直\n- 易错：没有画图就判断',
    '同一平面内，不相交的两条直线互相平行；相交成直角的两条直线互相垂直。',
    '平行的直线方向相同，垂直的直线相差一个直角。',
  ]),
})

drawn({
  id: 'm34a-rest-of-the-way',
  topic: '常见的数量关系',
  // All three picks in the last entry run before the step selects one, unlike the number ranges,
  // where the step chooses the bound first.
  figures: (dice, step) => [
    dice.whole(4, [8, 11, 12][step]) * 10,
    dice.whole(2, [4, 6, 8][step]),
    dice.whole(2, 9) * 10,
    [dice.pick(['全长']), dice.pick(['全长', '剩下']), dice.pick(['剩下', '再行'])][step],
  ],
  // If rest equalled speed, the slip all - speed would be the same number as gone: 60 km/h for 3
  // hours with 60 left gives 180 both ways. Keeping rest below the distance covered stops gone
  // from being the right answer to 剩下.
  fit: (speed, hours, rest) => rest !== speed && rest < speed * hours,
  few: 60,
  ask: (speed, hours, rest, wanted) => {
    const gone = speed * hours
    // 再行 ignores rest and places the city exactly two more hours away, so the answer comes out as
    // a whole 2. At 60 km/h for 3 hours, all is 300 and (300 − 180) ÷ 60 = 2.
    const all = wanted === '再行' ? gone + 2 * speed : gone + rest
    const [asked, sum, right, unit] = {
      全长: [`离乙城还有 ${rest} 千米。甲、乙两城相距多少千米？`, `${speed} × ${hours} + ${rest}`, all, '千米'],
      剩下: [`甲、乙两城相距 ${all} 千米。离乙城还有多少千米？`, `${all} − ${speed} × ${hours}`, rest, '千米'],
      再行: [
        `甲、乙两城相距 ${all} 千米。照这样的速度，还要行几小时才能到？`,
        `(${all} − ${speed} × ${hours}) ÷ ${speed}`,
        2,
        '小时',
      ],
    }[wanted] as [string, string, number, string]
    // The slips that depend on wanted turn into false for the other questions, leaving gone as the
    // one shared by all three.
    return worked(
      [
        `一辆汽车从甲城开往乙城，每小时行 ${speed} 千米，行了 ${hours} 小时，${wanted === '全长' ? '' : '还没有到。'}${asked}`,
      ],
      [sum, right, unit],
      [[`行了 ${hours} 小时`, `已经行了 ${speed} × ${hours} = ${gone} 千米。`]],
      [
        [gone, '步骤跳跃', '这是已经行的路程。'],
        wanted === '全长' && [speed + hours + rest, '公式误用', '路程 = 速度 × 时间，不是相加。'],
        wanted === '剩下' && [all - speed, '审题错误', `行了 ${hours} 小时，不是 1 小时。`],
        wanted === '再行' && [2 + hours, '审题错误', '这是从甲城到乙城一共要用的时间。'],
      ],
      [
        '由速度和时间，求路程或剩下的部分。',
        '练习画线段图理清总量和分量。',
        '- 速度、时间和路程\n- 易错：只算了一步',
        '路程 = 速度 × 时间；全长 = 已行的 + 剩下的。',
        '画一条线段表示全长，分成两部分，就看得出该加还是该减。',
      ],
    )
  },
  proves: (answer, speed, hours, rest, wanted) => {
    const value = worthOf(answer)
    // Adds the speed once per hour, so the distance is reached without the multiplication used in
    // ask.
    const gone = Array(hours)
      .fill(speed)
      .reduce((sum, one) => sum + one, 0)
    return wanted === '全长' ? value - rest === gone : wanted === '剩下' ? value === rest : value * speed === 2 * speed
  },
})

drawn({
  id: 'm34a-read-the-bars',
  topic: '条形统计图',
  figures: (dice, step) => [
    dice.pick(
      [
        [2, 5],
        [5, 10],
        [10, 20, 50],
      ][step],
    ),
    dice.whole(2, 9),
    dice.whole(2, 9),
    dice.whole(2, 8),
    step ? dice.pick([0, 1]) : 0,
  ],
  // Three different heights keep the bars apart. A half square needs an even scale so that it
  // stands for a whole number: 10 gives 5, while a scale of 5 is refused.
  fit: (each, one, other, third, half) => new Set([one, other, third]).size === 3 && (half === 0 || each % 2 === 0),
  ask: (each, one, other, third, half) => {
    // With a scale of 10 and bars of 3, 5 and 4 and a half, this is 10 × 12 + 5 = 125. When half
    // is 0 the last term disappears.
    const right = each * (one + other + third) + (half * each) / 2
    const last = half ? `${third} 格半` : `${third} 格`
    // The replace turns 10 × (3 + 5 + 4 + 0.5) into 10 × (3 + 5 + 4) + 5, avoiding a decimal
    // factor; without a half nothing matches and the text stays as it was. The unit is left empty
    // because one wording counts people and the other books.
    return worked(
      [
        `条形统计图里，1 格表示 ${each} 人。喜欢游泳的直条高 ${one} 格，喜欢跑步的高 ${other} 格，喜欢跳绳的高 ${last}。每人只选一项，一共调查了多少人？`,
        `图书角的条形统计图，1 格表示 ${each} 本。故事书的直条高 ${one} 格，科学书的高 ${other} 格，画册的高 ${last}。三种书一共有多少本？`,
      ],
      [
        `${each} × (${one} + ${other} + ${third}${half ? ' + 0.5' : ''})`.replace(
          / × \((.*) \+ 0\.5\)/,
          ` × ($1) + ${each / 2}`,
        ),
        right,
        '',
      ],
      [[`1 格表示 ${each}`, half ? `半格就是 ${each / 2}。` : '先数一共有几格。']],
      [
        [one + other + third, '审题错误', `这是格数，1 格表示 ${each}。`],
        half > 0 && [each * (one + other + third + 1), '概念混淆', `半格只表示 ${each / 2}，不是 ${each}。`],
        [each * (one + other), '步骤跳跃', '只加了两个直条。'],
      ],
      [
        '从条形统计图里求总数。',
        '练习读懂条形统计图。',
        '- 条形统计图\n- 易错：把格数当成数量',
        '数量 = 格数 × 1 格表示的数。',
        '1 格可以表示许多个，所以很大的数也画得下。',
      ],
    )
  },
  // Adds up bar by bar instead of summing the squares first: 30 + 50 + 40 + 5 = 125 for the same
  // bars.
  proves: (answer, each, one, other, third, half) =>
    worthOf(answer) === one * each + other * each + third * each + half * (each / 2),
})
