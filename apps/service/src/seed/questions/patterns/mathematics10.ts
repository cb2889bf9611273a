/*
 * Builds senior-level maths question patterns by calling drawn and listed at load time; nothing is
 * exported, so importing the module is what runs those calls. In a drawn pattern, figures yields a
 * tuple for a step of 0, 1 or 2, and fit, ask and proves take that tuple by position, so
 * reordering it means changing all of them. The ask function starts from the chosen figures, works
 * out the answer and words the question around it. Then proves tests the answer by another route,
 * such as counting, corner values or a discriminant. Listed patterns instead spread the columns of
 * a hand-written table into ask.
 */
import { fraction, inBrackets, isSame, numbersIn, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'

const { drawn, listed } = patternsFor('数学', 'senior')

drawn({
  id: 'm10-count-elements',
  topic: '集合的概念与表示',
  // N comes only with step 2, where low is negative. The shortcut in ask depends on that pairing.
  figures: (dice, step) => [step ? dice.whole(-12, -1) : dice.whole(1, 12), dice.whole(3, 20), step === 2 ? 'N' : 'Z'],
  // Leaves at least three elements, so the slip that is one short still names a positive count. It
  // also drops draws where high lies below low, such as 12 and 3.
  fit: (low, high) => high > low + 2,
  few: 60,
  ask: (low, high, kind) => {
    // For N the negative part falls away and 0 to high − 1 remain, which is exactly high numbers.
    // With low = −3 and high = 5, N gives 5 (0 to 4) and Z gives 8 (−3 to 4). A positive low
    // together with N would make this wrong.
    const right = kind === 'N' ? high : high - low
    const set = `{x ∈ ${kind} | ${low} ≤ x < ${high}}`
    // The first half of a keys pair repeats a phrase of content word for word, here and in the
    // patterns below, so reword both together. A slip that does not apply evaluates to false and
    // stays in the array as that. The analysis is HTML, while layers use Markdown.
    return {
      content: [`集合 A = ${set} 中有多少个元素？`, `用列举法表示集合 A = ${set}，要写出多少个元素？`],
      answer: `${right} 个`,
      ways: [right, `${right}个`],
      keys: [[`x ∈ ${kind}`, kind === 'N' ? 'N 是自然数集，0 也在其中，负数不在。' : 'Z 是整数集。']],
      analysis: `<p>符合条件的${kind === 'N' ? '自然数' : '整数'}从 ${kind === 'N' ? 0 : low} 到 ${high - 1}，共 <b>${right}</b> 个。</p>`,
      slips: [
        [`${right + 1} 个`, '审题错误', `x 小于 ${high}，${high} 不在集合中。`],
        [`${right - 1} 个`, '计算错误', `两端的 ${kind === 'N' ? 0 : low} 和 ${high - 1} 都要算上。`],
        kind === 'N' && [`${high - low} 个`, '概念混淆', 'N 是自然数集，负整数不在其中。'],
      ],
      layers: [
        '数一数用描述法给出的集合有多少个元素。',
        '理解描述法和常用数集的记号。',
        '- 集合的表示\n- 易错：端点能否取到，0 是不是自然数',
        'N 表示自然数集（包括 0），Z 表示整数集，竖线后面是元素满足的条件。',
        `1. 看清是哪个数集。\n2. 看清两端能否取到。\n3. 共 **${right} 个**。`,
        '集合由它的元素确定，描述法和列举法只是两种写法。',
      ],
    }
  },
  proves: (answer, low, high, kind) => {
    let count = 0
    // Walks the half-open range and tests membership for each number, so it does not lean on the
    // pairing of N with a negative low.
    for (let x = low; x < high; x++) if (kind === 'Z' || x >= 0) count++
    return worthOf(answer) === count
  },
})

drawn({
  id: 'm10-count-subsets',
  topic: '集合的基本关系',
  // Only step 2 holds elements fixed; for the other two kinds held is 0 and the whole set is free.
  // Size starts at 3 because with two elements the slip 2 × size would equal the true count, 2² =
  // 4.
  figures: (dice, step) => [
    dice.whole(1, 20),
    dice.whole(3, [5, 6, 7][step]),
    step === 2 ? dice.whole(1, 3) : 0,
    ['子集', '真子集', '之间'][step],
  ],
  // Keeps two or more elements free, which also rules out a lower set as large as the upper one,
  // such as 3 held out of 3.
  fit: (_first, size, held) => size - held > 1,
  few: 40,
  ask: (first, size, held, kind) => {
    // Both sets start at the same first number, so the shorter list is a prefix of the longer one
    // and the chain of inclusions in the question holds.
    const list = (count: number) => `{${Array.from({ length: count }, (_, at) => first + at).join(', ')}}`
    // Held elements are in B anyway, so only the others double the count. Size 5 with 2 held gives
    // 2³ = 8, both end sets included.
    const all = 2 ** (size - held)
    const right = kind === '真子集' ? all - 1 : all
    const isBetween = kind === '之间'
    return {
      content: isBetween
        ? [`满足 ${list(held)} ⊆ B ⊆ ${list(size)} 的集合 B 有多少个？`]
        : [`集合 ${list(size)} 有多少个${kind}？`, `写出集合 ${list(size)} 的所有${kind}，一共有多少个？`],
      answer: `${right} 个`,
      ways: [right, `${right}个`],
      keys: [isBetween ? [list(held), '这些元素 B 一定有，只有其余的元素可以选。'] : [kind, '空集也是子集。']],
      analysis: `<p>${isBetween ? `其余 ${size - held} 个` : `${size} 个`}元素，每个都有“在”和“不在”两种可能，共 2<sup>${size - held}</sup> = ${all} 种${kind === '真子集' ? '，去掉集合本身' : ''}，答案是 <b>${right} 个</b>。</p>`,
      slips: [
        kind !== '真子集' && [
          `${all - 1} 个`,
          '概念混淆',
          isBetween ? '两端的集合都符合条件。' : '集合本身也是它的子集。',
        ],
        kind === '真子集' && [`${all} 个`, '概念混淆', '集合本身不是它的真子集。'],
        kind === '真子集' && [`${all - 2} 个`, '概念混淆', '空集也是真子集。'],
        isBetween && [`${2 ** size} 个`, '审题错误', `B 一定含有 ${list(held)} 的元素。`],
        kind === '子集' && [`${2 * size} 个`, '公式误用', '每多一个元素，子集的个数就乘 2，不是加 2。'],
      ],
      layers: [
        '求符合条件的集合的个数。',
        '理解子集和真子集。',
        '- 子集的个数\n- 易错：漏了空集，或者集合本身',
        '有 n 个元素的集合，子集有 2ⁿ 个，真子集有 2ⁿ − 1 个。',
        `1. 数出可以选择的元素：${size - held} 个。\n2. 每个有两种可能。\n3. 得 **${right} 个**。`,
        '组成一个子集，就是对每个元素回答一次“要不要”。',
      ],
    }
  },
  // Doubles the sets with each further element.
  proves: (answer, _first, size, held, kind) => {
    let sets = ['']
    // Each set is a string of element positions, one character per element. That works because
    // size stops at 7, so positions stay single digits; a position of 10 would add two characters
    // and spoil the length test below.
    for (let at = held; at < size; at++) sets = sets.flatMap((set) => [set, set + at])
    // Only the full set reaches length size when held is 0, so for 真子集 the filter removes exactly
    // one entry.
    return worthOf(answer) === sets.filter((set) => kind !== '真子集' || set.length < size).length
  },
})

drawn({
  id: 'm10-both-courses',
  topic: '集合的基本运算',
  // Only the one, only the other, both, neither.
  figures: (dice, step) => [
    dice.whole(5, [12, 20, 40][step]),
    dice.whole(5, [12, 20, 40][step]),
    dice.whole(3, [9, 15, 30][step]),
    step ? dice.whole(2, 9) : 0,
  ],
  // Equal single groups would turn the slip that subtracts the two totals into 0. The slip that
  // forgets the non-participants comes to both − neither, so equal values there would give 0 as
  // well.
  fit: (one, other, both, neither) => one !== other && both !== neither,
  ask: (one, other, both, neither) => {
    // The totals in the question are summed from four separate groups, so the overlap is whole and
    // consistent by construction. With 6, 8, 5 and 2 they are 21, 11 and 13: the union is 19 and
    // 11 + 13 − 19 = 5. Forgetting the 2 outsiders gives 24 − 21 = 3, a slip offered only when it
    // is positive.
    const [all, first, second] = [one + other + both + neither, one + both, other + both]
    const rest = neither ? `有 ${neither} 人两项都没参加` : '每人至少参加一项'
    return {
      content: [
        `调查了 ${all} 名学生，参加合唱的有 ${first} 人，参加长跑的有 ${second} 人，${rest}。两项都参加的有多少人？`,
        `车间有 ${all} 名工人，${first} 人参加了安全培训，${second} 人参加了技术培训，${rest}。同时参加两项培训的有多少人？`,
      ],
      answer: `${both} 人`,
      ways: [both, `${both}人`],
      keys: [[rest, '并集的人数由此求出。']],
      analysis: `<p>至少参加一项的有 ${all - neither} 人。${first} + ${second} − ${all - neither} = <b>${both}</b>（人）。</p>`,
      slips: [
        neither > 0 &&
          first + second > all && [`${first + second - all} 人`, '审题错误', '两项都没参加的人，要先从总人数中去掉。'],
        [`${all - neither - both} 人`, '概念混淆', '这是只参加一项的人数。'],
        [`${Math.abs(first - second)} 人`, '思路空白', '两个人数相减，得不到重叠的部分。'],
      ],
      layers: [
        '求同时参加两项的人数。',
        '练习用 Venn 图表示交集和并集。',
        '- 交集与并集\n- 易错：忘了去掉两项都没参加的人',
        '并集的元素个数，等于两个集合的元素个数之和，减去交集的元素个数。',
        `1. 并集有 ${all - neither} 人。\n2. 两项人数相加，是 ${first + second}。\n3. 多算的就是交集：**${both} 人**。`,
        '两项都参加的人在相加时算了两次，所以多出来的正好是他们。',
      ],
    }
  },
  // Draws the three fields of the diagram.
  proves: (answer, one, other, both, neither) => {
    const given = worthOf(answer)
    // Rebuilds the total from the claimed overlap. The left side falls by one for each person the
    // claim is too high, so only the true overlap balances it.
    return one + both - given + (other + both - given) + given + neither === one + other + both + neither
  },
})

/**
 * The order is fixed by use: the third column of the table below is an index into this array, and
 * the code that spots swapped answers needs the two one-way conditions at 0 and 1.
 */
const CONDITIONS = ['充分不必要条件', '必要不充分条件', '充要条件', '既不充分也不必要条件']

// Columns are the condition, the conclusion, the index into CONDITIONS and the reason. A vertical
// bar separates columns, so the absolute values in the last row are replaced by words before the
// table is handed over; left as bars they would read as extra columns.
listed({
  id: 'm10-conditions',
  topic: '充分条件与必要条件',
  rows: `
    x = 0 | x² = x | 0 | x = 0 时 x² = x 成立；但 x = 1 时 x² = x 也成立。
    x² = 9 | x = 3 | 1 | x = −3 时 x² 也是 9；反过来，x = 3 时一定有 x² = 9。
    x + 2 = 5 | x = 3 | 2 | 方程 x + 2 = 5 只有一个解 x = 3，两个方向都能推出。
    四边形是正方形 | 四边形是矩形 | 0 | 正方形都是矩形；但邻边不等的矩形不是正方形。
    x 是 2 的倍数（x 是整数） | x 是 6 的倍数 | 1 | 4 是 2 的倍数，却不是 6 的倍数；反过来，6 的倍数都是 2 的倍数。
    x² > 1 | x > 1 | 1 | x = −2 时 x² > 1 成立，x > 1 不成立；反过来，x > 1 时一定有 x² > 1。
    三角形的两个内角相等 | 三角形的两条边相等 | 2 | 等角对等边，等边对等角，两个方向都能推出。
    a > b | a² > b² | 3 | a = 1，b = −2 时 a > b，但 a² < b²；a = −2，b = 1 时 a² > b²，但 a < b。
    ab = 0 | a = 0 | 1 | a = 1，b = 0 时 ab = 0，但 a 不是 0；反过来，a = 0 时一定有 ab = 0。
    四边形的对角线相等 | 四边形是矩形 | 1 | 等腰梯形的对角线也相等；反过来，矩形的对角线一定相等。
    a > b > 0 | 1/a < 1/b | 0 | a > b > 0 时，两边同除以 ab，得 1/a < 1/b；但 a = −1，b = 1 时后者成立，前者不成立。
    x > 0 且 y > 0 | xy > 0 | 0 | 两个正数的积是正数；但两个负数的积也是正数。
    ac² > bc² | a > b | 0 | 由前者知道 c² > 0，两边同除以它，得 a > b；但 c = 0 时，由 a > b 推不出前者。
    x + y > 2 | x > 1 且 y > 1 | 1 | x = 3，y = 0 时和大于 2，但 y 不大于 1；反过来，两个都大于 1 的数，和一定大于 2。
    |x| > |y| | x > y | 3 | x = −2，y = 1 时前者成立，后者不成立；x = 1，y = −2 时后者成立，前者不成立。
  `.replaceAll('|x| > |y|', 'x 的绝对值大于 y 的绝对值'),
  ask: (p, q, place, why) => {
    const right = CONDITIONS[Number(place)]
    const slipOf = (given: string): [string, string, string] => {
      if (place === '3') return [given, '推理不严谨', '两个方向都有反例。']
      if (place === '2') return [given, '推理不严谨', '两个方向都能推出。']
      // Only places 0 and 1 get this far, and 1 − place swaps them. For place 0 the wrong choice
      // at index 1 counts as turned round, while those at 2 and 3 get the general message. Places
      // 2 and 3 must return earlier, since the subtraction would give a negative index.
      const isTurned = given === CONDITIONS[1 - Number(place)]
      return isTurned
        ? [given, '概念混淆', '充分和必要弄反了：能推出结论的条件是充分的。']
        : [given, '推理不严谨', '恰好有一个方向能推出，另一个方向有反例。']
    }
    // The reason goes into HTML, so its less-than signs are escaped. The replacement matches the
    // sign only with a space on both sides, so table rows must keep that spacing.
    return {
      content: `“${p}”是“${q}”的什么条件？`,
      options: CONDITIONS,
      answer: right,
      keys: [[`“${p}”`, '先由它推结论，再由结论推它。']],
      analysis: `<p>${why.replaceAll(' < ', ' &lt; ')}所以是<b>${right}</b>。</p>`,
      slips: CONDITIONS.filter((given) => given !== right).map(slipOf),
      layers: [
        '判断一个条件是否充分，是否必要。',
        '练习从两个方向检验。',
        '- 充分条件与必要条件\n- 易错：只检验一个方向',
        'p 能推出 q，p 就是 q 的充分条件；q 能推出 p，p 就是 q 的必要条件。',
        `1. 由前者推后者。\n2. 由后者推前者。\n3. 得**${right}**。`,
        '要说明推不出，只要举出一个反例。',
      ],
    }
  },
})

// Columns are the statement, its correct negation and two wrong ones. The wrong ones leave the
// quantifier alone, leave the conclusion alone, shift the range or negate the conclusion
// incompletely, so a new row needs the correct negation second.
listed({
  id: 'm10-negation',
  topic: '全称量词与存在量词',
  rows: `
    所有的正方形都是矩形 | 有的正方形不是矩形 | 所有的正方形都不是矩形 | 有的正方形是矩形
    有的三角形是直角三角形 | 所有的三角形都不是直角三角形 | 有的三角形不是直角三角形 | 所有的三角形都是直角三角形
    每一个整数都是有理数 | 存在一个整数不是有理数 | 每一个整数都不是有理数 | 存在一个整数是有理数
    ∀x ∈ R，x² ≥ 0 | ∃x ∈ R，x² < 0 | ∀x ∈ R，x² < 0 | ∃x ∈ R，x² ≥ 0
    ∃x ∈ R，x² = 2 | ∀x ∈ R，x² ≠ 2 | ∃x ∈ R，x² ≠ 2 | ∀x ∈ R，x² = 2
    ∀x > 0，x + 1 > 1 | ∃x > 0，x + 1 ≤ 1 | ∃x ≤ 0，x + 1 ≤ 1 | ∀x > 0，x + 1 ≤ 1
    ∃x ∈ N，x² ≤ x | ∀x ∈ N，x² > x | ∃x ∈ N，x² > x | ∀x ∈ N，x² ≥ x
    ∀x > 1，x² > x | ∃x > 1，x² ≤ x | ∃x ≤ 1，x² ≤ x | ∃x > 1，x² < x
    ∃x < 0，x² − x − 2 = 0 | ∀x < 0，x² − x − 2 ≠ 0 | ∀x ≥ 0，x² − x − 2 ≠ 0 | ∃x < 0，x² − x − 2 ≠ 0
  `,
  ask: (statement, right, one, other) => ({
    content: `命题“${statement}”的否定是哪一个？`,
    options: [right, one, other],
    answer: right,
    keys: [[`“${statement}”`, '找出量词和结论。']],
    analysis: `<p>换掉量词，否定结论，范围不变：<b>${right.replaceAll(' < ', ' &lt; ')}</b>。</p>`,
    slips: [
      [one, '概念混淆', '量词要换，结论要否定，讨论的范围不变。'],
      [other, '概念混淆', '量词要换，结论也要完整地否定。'],
    ],
    layers: [
      '写出含有一个量词的命题的否定。',
      '理解全称量词与存在量词。',
      '- 含量词的命题的否定\n- 易错：只改一处',
      '“所有的都是”的否定是“有的不是”，“有的是”的否定是“所有的都不是”。',
      '1. 换量词。\n2. 否定结论。\n3. 范围照抄。',
      '要推翻“所有的都是”，举出一个反例就够了，所以它的否定是存在量词命题。',
    ],
  }),
})

drawn({
  id: 'm10-range-of-difference',
  topic: '不等式的性质',
  figures: (dice, step) => {
    const start = () => dice.whole(step ? -6 : 1, 6)
    const [a, b] = [start(), start()]
    // Upper ends are built by adding to the lower ones, so neither range can be empty or reversed.
    return [a, a + dice.whole(1, 6), b, b + dice.whole(1, 6), step === 2 ? dice.whole(2, 4) : 1]
  },
  // When from = −to, the range of the sum equals the range of the difference, and the slip about
  // adding would be the right answer. The last condition excludes that.
  fit: (low, _high, from, to) => from !== to && low !== 0 && from + to !== 0,
  ask: (low, high, from, to, times) => {
    // The least difference pairs the smallest a with the largest b. For 1 < a < 4 and 2 < b < 5
    // this gives m = 1 − 5 = −4 and n = 4 − 2 = 2. Subtracting like ends would give −1 and −1, an
    // empty range, so that slip is offered only when its lower end is really below its upper end.
    const [m, n] = [times * low - to, times * high - from]
    const term = `${times > 1 ? times : ''}a − b`
    const answerOf = (one: number, other: number) => `m = ${one}，n = ${other}`
    return {
      content: [
        `已知 ${low} < a < ${high}，${from} < b < ${to}，${term} 的取值范围是 (m, n)。求 m 和 n 的值。`,
        `实数 a、b 满足 ${low} < a < ${high}，${from} < b < ${to}，那么 ${term} 的取值范围是 (m, n)。求 m 和 n 的值。`,
      ],
      answer: answerOf(m, n),
      ways: [`m=${m},n=${n}`, `n=${n}，m=${m}`],
      keys: [[`${from} < b < ${to}`, '减去 b，就是加上 −b；同乘 −1，不等号要改变方向。']],
      analysis: `<p>−b 在 ${-to} 和 ${-from} 之间，${times > 1 ? `${times}a 在 ${times * low} 和 ${times * high} 之间，` : ''}相加，${term} 在 ${m} 和 ${n} 之间：<b>${answerOf(m, n)}</b>。</p>`,
      slips: [
        times * low - from < times * high - to && [
          answerOf(times * low - from, times * high - to),
          '推理不严谨',
          '两个同向不等式不能直接相减。',
        ],
        [answerOf(times * low + from, times * high + to), '审题错误', '这是两个数的和的范围。'],
      ],
      layers: [
        '由两个数的范围，求它们的差的范围。',
        '练习运用不等式的性质。',
        '- 不等式的性质\n- 易错：把同向不等式相减',
        '同向的不等式可以相加；两边同乘负数，不等号改变方向。',
        `1. 先求 −b 的范围。\n2. 再相加。\n3. **${answerOf(m, n)}**。`,
        '差要最小，就要被减数最小，减数最大。',
      ],
    }
  },
  // Tries the corners.
  proves: (answer, low, high, from, to, times) => {
    // The expression is linear in both variables, so its extremes over the rectangle lie at
    // corners. Taking the minimum and maximum of all four avoids deciding which end of b goes with
    // which end of a.
    const corners = [low, high].flatMap((a) => [times * a - from, times * a - to])
    // Relies on the answer text naming m before n.
    const [m, n] = numbersIn(answer)
    return m === Math.min(...corners) && n === Math.max(...corners)
  },
})

drawn({
  id: 'm10-least-sum',
  topic: '基本不等式',
  // ax + b/(x − c), where ab is a square
  figures: (dice, step) => [
    step ? dice.whole(1, 4) : 1,
    dice.whole(1, [15, 20, 30][step]) ** (step ? 1 : 2),
    step === 2 ? dice.whole(1, 6) : 0,
  ],
  // At step 0 b is already a square and a is 1; later steps draw b freely, and this keeps only
  // pairs with a whole root, such as 2 and 8. A product of 1 is excluded because the slip that
  // forgets the square root would then match the true minimum.
  fit: (a, b) => Number.isInteger(Math.sqrt(a * b)) && a * b > 1 && a !== b,
  few: 9,
  ask: (a, b, c) => {
    const root = Math.sqrt(a * b)
    // Rewriting ax as a(x − c) + ac leaves two positive terms with the constant product ab, plus
    // ac. For a = 2, b = 8, c = 3 the root is 4 and the minimum is 2 × 4 + 6 = 14. It is reached
    // where a(x − c) equals the root, at x = (4 + 6)/2 = 5.
    const right = 2 * root + a * c
    const term = `${a}x + ${b}/${c ? `(x − ${c})` : 'x'}`
    return {
      content: [`已知 x > ${c}，求 ${term} 的最小值。`, `当 x > ${c} 时，${term} 的最小值是多少？`],
      answer: right,
      ways: [`最小值是${right}`, `最小值为${right}`],
      keys: [[`x > ${c}`, '保证两项都是正数，才能用基本不等式。']],
      analysis: c
        ? `<p>${term} = ${a > 1 ? a : ''}(x − ${c}) + ${b}/(x − ${c}) + ${a * c}，前两项的积是 ${a * b}，它们的和不小于 2 × ${root}。最小值是 ${2 * root} + ${a * c} = <b>${right}</b>，在 x = ${fraction(root + a * c, a)} 时取得。</p>`
        : `<p>两项的积是 ${a * b}，它们的和不小于 2 × ${root} = <b>${right}</b>，在 x = ${fraction(root, a)} 时取得。</p>`,
      slips: [
        [root + a * c, '公式误用', '漏乘了 2。'],
        c > 0 && [2 * root, '步骤跳跃', `配凑时多减了 ${a * c}，要加回来。`],
        [2 * a * b + a * c, '公式误用', '两项的积要开平方。'],
      ],
      layers: [
        '求两个正数之和的最小值。',
        '练习运用基本不等式。',
        '- 基本不等式\n- 易错：漏乘 2，或者没有检验等号',
        '两个正数的积一定时，它们相等的时候和最小，是积的算术平方根的 2 倍。',
        `1. 两项都是正数，积一定。\n2. 用基本不等式。\n3. 最小值是 **${right}**。`,
        '两个正数的算术平方根之差的平方不小于 0，展开就是基本不等式。',
      ],
    }
  },
  // At this height a line touches the curve: the equation has one root.
  proves: (answer, a, b, c) => {
    const left = worthOf(answer) - a * c
    // With u = x − c and the remaining height h, au + b/u = h becomes au² − hu + b = 0, which has
    // a double root when h² = 4ab. In the example h = 14 − 6 = 8 and 64 = 4 × 16. The sign test
    // rejects −h, which touches the branch where u is negative.
    return left > 0 && isSame(left * left, 4 * a * b)
  },
})

drawn({
  id: 'm10-from-zeros',
  topic: '从函数观点看一元二次方程',
  figures: (dice, step) => {
    const one = () => dice.whole(step ? -5 : 1, 6)
    return [one(), one(), one(), one(), dice.whole(step ? -3 : 1, 3)]
  },
  // Four distinct places keep f(at) away from 0; at a zero it would say nothing about a, and both
  // sides of the proof would vanish for any answer. The last condition rules out places symmetric
  // about the axis: with zeros 1 and 4, f(2) = f(3), so the given value would already be the
  // answer.
  fit: (p, q, at, next, a) =>
    p < q && a !== 0 && new Set([p, q, at, next]).size === 4 && p * q !== 0 && at + next !== p + q,
  ask: (p, q, at, next, a) => {
    const f = (x: number) => a * (x - p) * (x - q)
    const right = f(next)
    // The slip that forgets a is offered only when a is beyond ±1. For a = 1 it would be the right
    // answer, and for a = −1 it would repeat the slip with the opposite sign.
    return {
      content: [
        `二次函数 f(x) 的零点是 ${p} 和 ${q}，且 f(${at}) = ${f(at)}。求 f(${next})。`,
        `方程 f(x) = 0 的两个根是 ${p} 和 ${q}，其中 f(x) 是二次函数，f(${at}) = ${f(at)}。求 f(${next}) 的值。`,
      ],
      answer: right,
      ways: [`f(${next})=${right}`, `=${right}`],
      keys: [[`${p} 和 ${q}`, '函数的零点就是方程的根，由此写出两个因式。']],
      analysis: `<p>设 f(x) = a(x + ${-p})(x + ${-q})。由 f(${at}) = ${f(at)}，得 a = ${a}。f(${next}) = <b>${right}</b>。</p>`,
      slips: [
        Math.abs(a) > 1 && [right / a, '步骤跳跃', '还要求出二次项系数 a。'],
        [a * (next + p) * (next + q), '负号/符号处理错误', `零点是 ${p}，因式里应当减去它。`],
        [-right, '负号/符号处理错误', '两个因式相乘时，符号弄错了。'],
      ],
      layers: [
        '由零点和一个函数值，求另一个函数值。',
        '理解函数的零点与方程的根。',
        '- 函数的零点\n- 易错：漏了二次项系数',
        '二次函数的零点是 x₁、x₂ 时，可以写成 a(x − x₁)(x − x₂)。',
        `1. 由零点写出因式。\n2. 求出 a = ${a}。\n3. 代入，得 **${right}**。`,
        '同样的两个零点，可以有许多条抛物线，再知道一个点才能确定是哪一条。',
      ],
    }
  },
  // Compares the two values, whatever the factor in front is.
  proves: (answer, p, q, at, next, a) =>
    isSame(worthOf(answer) * (at - p) * (at - q), a * (at - p) * (at - q) * (next - p) * (next - q)),
})

drawn({
  id: 'm10-whole-solutions',
  topic: '一元二次不等式',
  figures: (dice, step) => [
    dice.whole(step ? -9 : 1, 6),
    dice.whole(3, [9, 12, 15][step]),
    step === 2 ? '≤' : dice.pick(['<', '≤']),
  ],
  // Neither root is 0 and the roots do not cancel, so the printed quadratic has no zero
  // coefficient.
  fit: (low, apart) => low !== 0 && low + apart !== 0 && 2 * low + apart !== 0,
  few: 60,
  ask: (low, apart, sign) => {
    const high = low + apart
    const inequality = `x² + ${-(low + high)}x + ${low * high} ${sign} 0`
    // Both roots are whole, so the sign alone decides whether they count. Roots −2 and 3 are 5
    // apart: strictly between them lie −1 to 2, four numbers, and with the roots included there
    // are six.
    const right = sign === '<' ? apart - 1 : apart + 1
    return {
      content: [`满足不等式 ${inequality} 的整数 x 有多少个？`, `不等式 ${inequality} 有多少个整数解？`],
      answer: `${right} 个`,
      ways: [right, `${right}个`],
      keys: [[`${sign} 0`, sign === '<' ? '没有等号，两个根不能取。' : '有等号，两个根也能取。']],
      analysis: `<p>方程的两个根是 ${low} 和 ${high}，抛物线开口向上，解在两根之间，两根${sign === '<' ? '不能取' : '也能取'}。整数解有 <b>${right} 个</b>。</p>`,
      slips: [
        [
          `${sign === '<' ? apart + 1 : apart - 1} 个`,
          '审题错误',
          sign === '<' ? '两个根不满足不等式。' : '两个根也满足不等式。',
        ],
        [`${apart} 个`, '计算错误', '从一个整数数到另一个整数，个数不等于它们的差。'],
      ],
      layers: [
        '求一元二次不等式的整数解的个数。',
        '练习借助抛物线写出解集。',
        '- 一元二次不等式\n- 易错：端点能否取到',
        '二次项系数为正时，小于 0 的解在两根之间，大于 0 的解在两根之外。',
        `1. 两个根是 ${low} 和 ${high}。\n2. 解在两根之间。\n3. 数一数，得 **${right} 个**。`,
        '抛物线在 x 轴下方的部分，函数值小于 0。',
      ],
    }
  },
  proves: (answer, low, apart, sign) => {
    let count = 0
    // The window must cover every root. They lie between −9 and 6 + 15 = 21, so 40 leaves room;
    // figures widened past it would make the count too small.
    for (let x = -40; x <= 40; x++) {
      const value = x * x - (2 * low + apart) * x + low * (low + apart)
      // The arithmetic is on whole numbers, so comparing with 0 exactly is reliable at the roots.
      if (value < 0 || (value === 0 && sign === '≤')) count++
    }
    return worthOf(answer) === count
  },
})

drawn({
  id: 'm10-inner-function',
  topic: '函数的概念',
  // f(ax + b) = cx² + d, at the place where x is k
  figures: (dice, step) => [
    dice.whole(2, [3, 4, 5][step]),
    dice.whole(step ? -5 : 1, 5),
    dice.whole(1, [2, 3, 4][step]),
    dice.whole(step ? -9 : 1, 9),
    dice.whole(step === 2 ? -4 : 1, 4),
  ],
  // Only the square of x enters the value, so a place equal to k or −k would make the mistake of
  // putting the place straight into the right-hand side give the correct answer.
  fit: (a, b, _c, d, k) => b * d * k !== 0 && a * k + b !== k && a * k + b !== -k,
  ask: (a, b, c, d, k) => {
    // Works outward from k, so solving for x comes out whole. With a = 2, b = 3, c = 1, d = 4 and
    // k = 2 the question asks for f(7); the answer is 2² + 4 = 8, while putting 7 in for x gives
    // 53.
    const place = a * k + b
    const right = c * k * k + d
    const given = `f(${a}x + ${b}) = ${c}x² + ${d}`
    return {
      content: [`已知 ${given}，求 f(${place}) 的值。`, `函数 f 满足 ${given}，那么 f(${place}) 等于多少？`],
      answer: right,
      ways: [`f(${place})=${right}`, `=${right}`],
      keys: [[given, `括号里的整个式子等于 ${place}，不是 x 等于 ${place}。`]],
      analysis: `<p>令 ${a}x + ${b} = ${place}，得 x = ${k}。f(${place}) = ${c} × ${inBrackets(k)}² + ${inBrackets(d)} = <b>${right}</b>。</p>`,
      slips: [
        [c * place * place + d, '概念混淆', `${place} 是括号里的式子的值，要先求出 x。`],
        [place, '审题错误', '这是自变量的值，题目要求函数值。'],
      ],
      layers: [
        '由含有式子的对应关系，求一个函数值。',
        '理解函数的自变量和对应关系。',
        '- 函数的对应关系\n- 易错：直接把数代给 x',
        'f 作用的是括号里的整体，括号里是什么，自变量就是什么。',
        `1. 令括号里的式子等于 ${place}。\n2. 得 x = ${k}。\n3. 代入，得 **${right}**。`,
        '函数像一台机器，放进去的是括号里的数，不管它原来怎样写。',
      ],
    }
  },
  // Writes f(t) itself, with x = (t − b)/a.
  proves: (answer, a, b, c, d, k) => isSame(worthOf(answer), c * ((a * k + b - b) / a) ** 2 + d),
})

drawn({
  id: 'm10-tiered-price',
  topic: '函数的表示与分段函数',
  // So much at the first price, so much more at the second.
  figures: (dice, step) => [
    dice.whole(5, 20),
    dice.whole(2, 4),
    dice.whole(1, 3),
    dice.whole(2, [8, 12, 20][step]),
    step ? '用量' : '费用',
  ],
  ask: (limit, price, more, over, wanted) => {
    // At least 2 tons are always over the limit, so both prices apply in each question and the
    // explanation can take the second tier for granted.
    const [used, second] = [limit + over, price + more]
    // Paid serves as the answer at step 0 and as given data later. A limit of 10 at 3 yuan with 4
    // tons over at 5 gives 30 + 20 = 50.
    const paid = limit * price + over * second
    const isPaid = wanted === '费用'
    const right = isPaid ? `${paid} 元` : `${used} 吨`
    const rule = `每月用水不超过 ${limit} 吨的部分，每吨 ${price} 元；超过 ${limit} 吨的部分，每吨 ${second} 元`
    // The single-price slips for usage appear only when the division comes out whole. In the
    // example 50 ÷ 5 = 10 tons is offered, but 50 ÷ 3 is not.
    return {
      content: isPaid
        ? [`某市的水费这样计算：${rule}。小华家上月用水 ${used} 吨，应付多少元？`]
        : [`某市的水费这样计算：${rule}。小华家上月付了水费 ${paid} 元，用水多少吨？`],
      answer: right,
      ways: [isPaid ? paid : used, right.replace(' ', '')],
      keys: [[`超过 ${limit} 吨的部分`, '只有超过的部分用较高的单价。']],
      analysis: isPaid
        ? `<p>${limit} × ${price} + ${over} × ${second} = <b>${paid}</b>（元）。</p>`
        : `<p>${limit} 吨要付 ${limit * price} 元，${paid} 元超过了它。超过的部分是 (${paid} − ${limit * price}) ÷ ${second} = ${over}（吨），共用水 <b>${used} 吨</b>。</p>`,
      slips: [
        isPaid && [`${used * second} 元`, '审题错误', `前 ${limit} 吨仍按每吨 ${price} 元计算。`],
        isPaid && [`${used * price} 元`, '审题错误', `超过 ${limit} 吨的部分单价更高。`],
        !isPaid && [`${over} 吨`, '步骤跳跃', `这只是超过的部分，还要加上 ${limit} 吨。`],
        !isPaid && paid % second === 0 && [`${paid / second} 吨`, '审题错误', `前 ${limit} 吨按每吨 ${price} 元计算。`],
        !isPaid && paid % price === 0 && [`${paid / price} 吨`, '审题错误', `超过 ${limit} 吨的部分单价更高。`],
      ],
      layers: [
        '按分段的单价，求水费或者用水量。',
        '练习用分段函数解决计费问题。',
        '- 分段函数\n- 易错：全部按一个单价计算',
        '分段函数在不同的范围内有不同的解析式，先判断在哪一段。',
        `1. 判断超过了 ${limit} 吨。\n2. 两部分分开算。\n3. 得 **${right}**。`,
        '每一段从前一段的终点接着往上算，所以费用不会突然跳高。',
      ],
    }
  },
  // Fills in ton by ton.
  proves: (answer, limit, price, more, over, wanted) => {
    let paid = 0
    for (let ton = 1; ton <= limit + over; ton++) paid += ton > limit ? price + more : price
    // Parsing stops at the space before the unit, so a single line reads both yuan and tons.
    const given = Number.parseFloat(answer)
    // For usage the claimed tons are priced again and compared with the bill. The price per extra
    // ton is positive, so just one amount fits: 30 + (14 − 10) × 5 = 50.
    return wanted === '费用' ? given === paid : limit * price + (given - limit) * (price + more) === paid
  },
})
