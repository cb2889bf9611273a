import { gcd, meets, neat, numbersIn, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

const { drawn, listed } = patternsFor('数学', 'senior')

drawn({
  id: 'm10-count-elements',
  topic: '集合的概念与表示',
  figures: (dice, step) => [step ? dice.whole(-12, -1) : dice.whole(1, 12), dice.whole(3, 20), step === 2 ? 'N' : 'Z'],
  fit: (low, high) => high > low + 2,
  few: 60,
  ask: (low, high, kind) => {
    const right = kind === 'N' ? high : high - low
    const set = `{x ∈ ${kind} | ${low} ≤ x < ${high}}`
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
    for (let x = low; x < high; x++) if (kind === 'Z' || x >= 0) count++
    return worthOf(answer) === count
  },
})

drawn({
  id: 'm10m-no-equal-elements',
  topic: '集合的概念与表示',
  figures: (dice, step) => [dice.whole(1, [9, 15, 20][step]), dice.whole(1, [1, 3, 5][step])],
  fit: (p, shift) => p + 1 !== shift,
  few: 9,
  ask: (p, shift) =>
    // a = 1 would make both elements the same.
    worked(
      [`集合 A = {a + ${p + shift}, a² + ${p}a + ${shift}}，且 ${p + 1 + shift} ∈ A。求实数 a 的值。`],
      [`−(${p} + 1)`, -(p + 1), ''],
      [['∈ A', '分别令每个元素等于它，再检查两个元素是否相同。']],
      [
        [1, '推理不严谨', `a = 1 时，两个元素都等于 ${p + 1 + shift}，不满足互异性。`],
        [p + 1, '负号/符号处理错误', '解一元二次方程时符号弄反了。'],
      ],
      [
        '由一个元素求集合中的字母。',
        '练习检验集合元素的互异性。',
        '- 元素的互异性\n- 易错：求出字母后不检验',
        `a + ${p + shift} = ${p + 1 + shift} 得 a = 1；a² + ${p}a + ${shift} = ${p + 1 + shift} 得 a = 1 或 a = ${-(p + 1)}。a = 1 要舍去。`,
        '集合里的元素互不相同，所以字母的每个值都要代回去看一看。',
      ],
    ),
  proves: (answer, p, shift) => {
    const a = worthOf(answer)
    const [first, second] = [a + p + shift, a * a + p * a + shift]
    return first !== second && [first, second].includes(p + 1 + shift)
  },
})

listed({
  id: 'm10t-in-or-not',
  topic: '集合的概念与表示',
  rows: `
    下面哪些对象能组成一个集合？ | 能组成一个集合 | 能不能明确地判断一个对象在不在里面？ | 小于 10 的全体质数 | 2、3、5、7，界限清楚。 | 班里个子较高的同学 | “较高”没有明确的标准。 | 很接近 0 的全体实数 | “很接近”没有明确的标准。
    下面哪个关系正确？ | 正确 | N 是自然数集，Z 是整数集，Q 是有理数集。 | 0 ∈ N | 0 是自然数。 | √2 ∈ Q | √2 是无理数。 | −1 ∈ N | 自然数里没有负数。
    满足 x² = 4 的全体实数 x 组成的集合，用列举法怎样表示？ | x² = 4 | 平方等于 4 的数有几个？ | {−2, 2} | 2 和 −2 的平方都是 4。 | {2} | 漏了 −2。 | {4} | 4 是平方以后的数，不是 x。
    集合 {1, 2, 3} 和 {3, 1, 2} 有什么关系？ | {3, 1, 2} | 集合的元素讲不讲次序？ | 两个集合相等 | 元素完全相同，次序没有关系。 | 前者是后者的真子集 | 两个集合的元素一样多，而且相同。 | 它们没有共同的元素 | 三个元素全都相同。
    方程组 x + y = 3，x − y = 1 的解集是什么？ | 方程组 | 一个解由 x 和 y 一起组成。 | {(2, 1)} | 只有一个元素，是有序数对 (2, 1)。 | {2, 1} | 这个集合有两个数，不是一个解。 | (2, 1) | 这是一个解，还没有写成集合。
    {0} 和空集有什么不同？ | 空集 | 数一数各有几个元素。 | {0} 有一个元素 | 空集没有元素，{0} 里有 0。 | 两者完全相同 | 空集里连 0 也没有。 | 空集里有 0 | 空集没有任何元素。
    k 取遍全体整数，2k + 1 的值组成什么集合？ | 取遍全体整数 | 让 k 取几个整数试一试，也试试负数。 | 全体奇数 | 每个奇数都能写成 2k + 1。 | 全体正奇数 | k = −1 时得 −1，是负数。 | 全体偶数 | 2k + 1 不能被 2 整除。
    x 是实数。函数 y = x² 的全体自变量组成集合 A，全体函数值组成集合 B。A 与 B 相等吗？ | 全体函数值 | x² 能不能是负数？ | 不相等，B 里没有负数 | A 是全体实数，B 是全体非负实数。 | 相等，来自同一个函数 | 自变量和函数值是不同的数。 | 不相等，A 里没有负数 | x 可以是任何实数。
    集合 {a, a², 1} 有三个元素。a 不能取哪些数？ | 三个元素 | 三个元素要互不相同。 | 0、1 和 −1 | a = 0 时 a = a²，a = 1 时全相同，a = −1 时 a² = 1。 | 只有 1 | a = 0 和 a = −1 时，也有相同的元素。 | 只有 0 和 1 | a = −1 时，a² = 1，和第三个元素相同。
  `,
  ask: choiceRow('概念混淆', [
    '判断元素与集合，或者集合的表示。',
    '理解集合的概念。',
    '- 集合的元素\n- 易错：不看代表的元素是什么',
    '集合的元素是确定的、互不相同的，不讲次序。',
    '集合像一个有明确规定的袋子，任何东西在不在里面，都能说清楚。',
  ]),
})

drawn({
  id: 'm10-count-subsets',
  topic: '集合的基本关系',
  figures: (dice, step) => [
    dice.whole(1, 20),
    dice.whole(3, [5, 6, 7][step]),
    step === 2 ? dice.whole(1, 3) : 0,
    ['子集', '真子集', '之间'][step],
  ],
  fit: (_first, size, held) => size - held > 1,
  few: 40,
  ask: (first, size, held, kind) => {
    const list = (count: number) => `{${Array.from({ length: count }, (_, at) => first + at).join(', ')}}`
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
    for (let at = held; at < size; at++) sets = sets.flatMap((set) => [set, set + at])
    return worthOf(answer) === sets.filter((set) => kind !== '真子集' || set.length < size).length
  },
})

drawn({
  id: 'm10m-inside-the-other',
  topic: '集合的基本关系',
  figures: (dice, step) => [
    dice.whole(-6, 3),
    dice.whole(2, 9),
    dice.pick(['≤', '<']),
    dice.pick(step ? ['<', '>'] : ['<']),
  ],
  ask: (low, wide, end, side) => {
    const high = low + wide
    const border = side === '<' ? high : low
    // The other set has to reach beyond the end, or up to it where that is left out.
    const [right, wrong] =
      end === '≤'
        ? [`m ${side === '<' ? '>' : '<'} ${border}`, `m ${side === '<' ? '≥' : '≤'} ${border}`]
        : [`m ${side === '<' ? '≥' : '≤'} ${border}`, `m ${side === '<' ? '>' : '<'} ${border}`]
    const other = `m ${side === '<' ? '≤' : '≥'} ${border}`
    return choiceRow('推理不严谨', [
      '由集合的包含关系，求字母的范围。',
      '练习借助数轴判断端点。',
      '- 子集与端点\n- 易错：端点能不能取到没有检验',
      'A ⊆ B，就是 A 的每个元素都在 B 里。',
      '范围的大方向由数轴看出，端点要单独代进去检验。',
    ])(
      `集合 A = {x | ${low} ${end} x ${end} ${high}}，B = {x | x ${side} m}，且 A ⊆ B。m 的取值范围是什么？`,
      'A ⊆ B',
      `m = ${border} 时，看 ${border} 在不在 A 里，在不在 B 里。`,
      right,
      `m = ${border} 时 B 里没有 ${border}，而 A 里${end === '≤' ? '有它，所以不行' : '也没有它，所以可以'}。`,
      wrong,
      end === '≤'
        ? `m = ${border} 时，${border} 在 A 里，却不在 B 里。`
        : `m = ${border} 时也成立，因为 A 里没有 ${border}。`,
      other,
      '方向反了，这样 A 里有一些元素不在 B 里。',
    )
  },
  proves: (answer, low, wide, end, side) => {
    const high = low + wide
    const isIn = (m: number) => meets(m, answer)
    const all = Array.from({ length: 20 * wide + 1 }, (_, at) => neat(low + at / 20)).filter(
      (x) => end === '≤' || (x > low && x < high),
    )
    return [low - 3, low, low + 1, high - 1, high, high + 3].every(
      (m) => isIn(m) === all.every((x) => (side === '<' ? x < m : x > m)),
    )
  },
})

drawn({
  id: 'm10t-sets-in-between',
  topic: '集合的基本关系',
  figures: (dice, step) => [
    dice.whole(1, [2, 3, 4][step]),
    dice.whole(2, [3, 4, 5][step]),
    dice.whole(1, 9),
    step ? dice.pick(['⊆', '真']) : '⊆',
  ],
  few: 30,
  ask: (inner, more, start, kind) => {
    const listOf = (count: number) => `{${Array.from({ length: count }, (_, at) => start + at).join(', ')}}`
    const [small, large] = [listOf(inner), listOf(inner + more)]
    const all = 2 ** more
    const isProper = kind === '真'
    const right = isProper ? all - 2 : all
    return worked(
      [
        isProper
          ? `集合 ${small} 是 A 的真子集，A 是 ${large} 的真子集。这样的集合 A 有多少个？`
          : `集合 A 满足 ${small} ⊆ A ⊆ ${large}。这样的集合 A 有多少个？`,
      ],
      [isProper ? `${all} − 2` : `2 × ${all / 2}`, right, '个'],
      [[large, `A 一定有 ${inner} 个元素，另外 ${more} 个可有可无，各有两种选择，一共 ${all} 种。`]],
      [
        [2 ** (inner + more), '推理不严谨', `${small} 的元素一定在 A 里，没有选择。`],
        [
          isProper ? all : all - 1,
          '概念混淆',
          isProper ? 'A 不能等于两边的集合，要去掉 2 个。' : 'A 可以等于两边的集合。',
        ],
      ],
      [
        '数出夹在两个集合之间的集合。',
        '练习子集和真子集。',
        '- 子集的个数\n- 易错：不分子集和真子集',
        'n 个可有可无的元素，有 2 的 n 次方种选法。',
        '每个元素选或不选，互不影响，所以把选择的种数相乘。',
      ],
    )
  },
  // Writes down all choices of the free elements.
  proves: (answer, _, more, __, kind) => {
    let count = 0
    for (let choice = 0; choice < 2 ** more; choice++) {
      const isBorder = choice === 0 || choice === 2 ** more - 1
      count += Number(kind !== '真' || !isBorder)
    }
    return worthOf(answer) === count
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
  fit: (one, other, both, neither) => one !== other && both !== neither,
  ask: (one, other, both, neither) => {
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
        [`${Math.abs(first - second)} 人`, '概念混淆', '两个人数相减，得不到重叠的部分。'],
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
    return one + both - given + (other + both - given) + given + neither === one + other + both + neither
  },
})

drawn({
  id: 'm10m-shared-interval',
  topic: '集合的基本运算',
  figures: (dice, step) => [
    dice.whole(-8, 0),
    dice.whole(4, 9),
    dice.whole(1, 3),
    dice.whole(3, 8),
    ['∩', dice.pick(['∩', '∪']), dice.pick(['∪', '补'])][step],
  ],
  fit: (low, wide, more, wide2) => more < wide && more + wide2 > wide && low + more !== 0,
  ask: (low, wide, more, wide2, kind) => {
    const [a, b, c, d] = [low, low + wide, low + more, low + more + wide2]
    const set = (from: number, to: number, left = '<', right = '<') => `{x | ${from} ${left} x ${right} ${to}}`
    const [both, all, rest] = [set(c, b, '≤'), set(a, d), set(a, c)]
    const [right, wrong, other] =
      kind === '∩' ? [both, all, rest] : kind === '∪' ? [all, both, set(a, b)] : [rest, both, set(a, c, '<', '≤')]
    const term = kind === '补' ? 'A 与 B 的补集的交集（全集是 R）' : `A ${kind} B`
    return choiceRow(kind === '补' ? '推理不严谨' : '概念混淆', [
      '求两个集合运算的结果。',
      '练习用数轴表示集合的运算。',
      '- 交集、并集与补集\n- 易错：交和并弄混，端点弄错',
      '交集是公共的部分，并集是合起来的部分，补集是剩下的部分。',
      '两个集合画在同一条数轴上，重叠和合起来的部分就看得见了。',
    ])(
      `集合 A = ${set(a, b)}，B = {x | ${c} ≤ x < ${d}}。求 ${term}。`,
      `B = {x | ${c} ≤ x < ${d}}`,
      '在同一条数轴上画出 A 和 B。',
      right,
      kind === '∩'
        ? '取同时属于 A 和 B 的部分。'
        : kind === '∪'
          ? '取属于 A 或属于 B 的部分。'
          : `取属于 A 而不属于 B 的部分，${c} 属于 B，不能取。`,
      wrong,
      kind === '∩' ? '这是并集。' : kind === '∪' ? '这是交集。' : '这是 A 与 B 的交集。',
      other,
      kind === '∩'
        ? '这部分不属于 B。'
        : kind === '∪'
          ? '这只是 A，漏了 B 的一部分。'
          : `${c} 属于 B，不在 B 的补集里。`,
    )
  },
  proves: (answer, low, wide, more, wide2, kind) => {
    const [from, to] = numbersIn(answer)
    const isIn = (x: number) =>
      (answer.includes('≤ x') ? x >= from : x > from) && (answer.includes('x ≤') ? x <= to : x < to)
    return Array.from({ length: 81 }, (_, at) => low - 2 + at / 2).every((x) => {
      const [inA, inB] = [x > low && x < low + wide, x >= low + more && x < low + more + wide2]
      return isIn(x) === (kind === '∩' ? inA && inB : kind === '∪' ? inA || inB : inA && !inB)
    })
  },
})

drawn({
  id: 'm10t-outside-of-both',
  topic: '集合的基本运算',
  figures: (dice, step) => [
    dice.whole(9, [12, 20, 30][step]),
    dice.whole(2, 3),
    dice.whole(3, [4, 5, 7][step]),
    dice.pick([['交'], ['交', '并'], ['并', '补']][step]),
  ],
  fit: (_, a, b) => a !== b && gcd(a, b) === 1,
  few: 8,
  ask: (most, a, b, kind) => {
    const all = Array.from({ length: most }, (_, at) => at + 1)
    const [inA, inB] = [a, b].map((by) => all.filter((one) => one % by === 0))
    const both = inA.filter((one) => inB.includes(one)).length
    const either = inA.length + inB.length - both
    const [right, asked, sum] = {
      交: [both, `A ∪ B 有 ${either} 个元素，A ∩ B `, `${inA.length} + ${inB.length} − ${either}`],
      并: [either, 'A ∪ B ', `${inA.length} + ${inB.length} − ${both}`],
      补: [most - either, 'A ∪ B 的补集', `${most} − (${inA.length} + ${inB.length} − ${both})`],
    }[kind] as [number, string, string]
    return worked(
      [
        `全集是 1 到 ${most} 的全体整数，A 是其中 ${a} 的倍数组成的集合，B 是其中 ${b} 的倍数组成的集合。${asked}有多少个元素？`,
      ],
      [sum, right, '个'],
      [
        [
          `1 到 ${most}`,
          `A 有 ${inA.length} 个元素，B 有 ${inB.length} 个${kind === '交' ? '' : `，${a * b} 的倍数同时在两个集合里，有 ${both} 个`}。`,
        ],
      ],
      [
        [
          kind === '交' ? either : inA.length + inB.length,
          kind === '交' ? '概念混淆' : '推理不严谨',
          kind === '交' ? '这是并集的元素个数。' : '同时在两个集合里的数算了两次。',
        ],
        [
          kind === '补' ? either : kind === '并' ? both : inA.length,
          '审题错误',
          kind === '补' ? '这是并集的元素个数。' : kind === '并' ? '这是交集的元素个数。' : '这是 A 的元素个数。',
        ],
      ],
      [
        '数出集合运算以后的元素个数。',
        '练习交集、并集和补集。',
        '- 元素的个数\n- 易错：重复的算了两次',
        '并集的个数 + 交集的个数 = 两个集合的个数之和。',
        '重叠的部分属于两边，相加时算了两次，所以要减去一次。',
      ],
    )
  },
  proves: (answer, most, a, b, kind) => {
    let count = 0
    for (let one = 1; one <= most; one++) {
      const [isA, isB] = [one % a === 0, one % b === 0]
      count += Number(kind === '交' ? isA && isB : kind === '并' ? isA || isB : !(isA || isB))
    }
    return worthOf(answer) === count
  },
})

const CONDITIONS = ['充分不必要条件', '必要不充分条件', '充要条件', '既不充分也不必要条件']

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
      const isTurned = given === CONDITIONS[1 - Number(place)]
      return isTurned
        ? [given, '概念混淆', '充分和必要弄反了：能推出结论的条件是充分的。']
        : [given, '推理不严谨', '恰好有一个方向能推出，另一个方向有反例。']
    }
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

drawn({
  id: 'm10m-condition-by-range',
  topic: '充分条件与必要条件',
  figures: (dice, step) => [
    dice.whole(1, [6, 9, 12][step]),
    dice.whole(1, [6, 9, 12][step]),
    dice.pick([['>'], ['>', '|'], ['|', '²']][step]),
  ],
  fit: (a, b) => a !== b,
  few: 30,
  ask: (a, b, kind) => {
    const [p, q] = {
      '>': [`x > ${a}`, `x > ${b}`],
      '|': [`x > ${a}`, `|x| > ${b}`],
      '²': [`x² < ${a * a}`, `x < ${b}`],
    }[kind] as [string, string]
    const isEnough = kind === '²' ? a <= b : a >= b
    const isNeeded = kind === '>' ? a < b : false
    const right = CONDITIONS[isEnough ? (isNeeded ? 2 : 0) : isNeeded ? 1 : 3]
    return {
      content: [`“${p}”是“${q}”的什么条件？`],
      options: CONDITIONS,
      answer: right,
      keys: [[p, '看前一个能不能推出后一个，再倒过来看。']],
      analysis: `<p>“${p}”${isEnough ? '能' : '不能'}推出“${q}”，“${q}”${isNeeded ? '能' : '不能'}推出“${p}”，所以是<b>${right}</b>。</p>`,
      slips: CONDITIONS.filter((one) => one !== right).map((one) => [
        one,
        one === '充要条件' ? '推理不严谨' : '概念混淆',
        `从“${p}”到“${q}”${isEnough ? '成立' : '不成立'}，反过来${isNeeded ? '' : isEnough ? '不' : '也不'}成立。`,
      ]),
      layers: [
        '判断一个条件是充分的还是必要的。',
        '练习用数的范围判断条件。',
        '- 充分与必要\n- 易错：两个方向弄反',
        '能推出结论的是充分条件，能由结论推出的是必要条件；范围小的推出范围大的。',
        `1. 在数轴上画出两个范围。\n2. 看哪个包含在哪个里面。\n3. **${right}**。`,
        '在小范围里的数一定在大范围里，所以小推大。',
      ],
    }
  },
  // Tries numbers.
  proves: (answer, a, b, kind) => {
    const all = Array.from({ length: 161 }, (_, at) => at / 4 - 20)
    const p = (x: number) => (kind === '²' ? x * x < a * a : x > a)
    const q = (x: number) => (kind === '>' ? x > b : kind === '|' ? Math.abs(x) > b : x < b)
    const [enough, needed] = [all.every((x) => !p(x) || q(x)), all.every((x) => !q(x) || p(x))]
    return answer === CONDITIONS[enough ? (needed ? 2 : 0) : needed ? 1 : 3]
  },
})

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
  id: 'm10m-true-for-all',
  topic: '全称量词与存在量词',
  figures: (dice, step) => [
    2 * dice.whole(1, [5, 8, 10][step]),
    dice.pick(step ? [1, -1] : [1]),
    dice.pick(['∀', '∃'].slice(0, step ? 2 : 1)),
    dice.pick(step === 2 ? [1, 2] : [1]),
  ],
  fit: (b, _, __, a) => (b * b) % (4 * a) === 0,
  few: 5,
  ask: (b, sign, quantifier, a) => {
    const border = (b * b) / (4 * a)
    const isAll = quantifier === '∀'
    const [right, wrong, other] = isAll
      ? [`m > ${border}`, `m ≥ ${border}`, `m < ${border}`]
      : [`m < ${border}`, `m ≤ ${border}`, `m > ${border}`]
    const term = `${a === 1 ? '' : a}x² + ${sign * b}x + m`
    return choiceRow('推理不严谨', [
      '由一个命题为真，求字母的范围。',
      '弄懂“任意”和“存在”的意思。',
      '- 全称量词与存在量词\n- 易错：把“存在”当成“任意”',
      '“任意”要求全都满足，“存在”只要有一个满足。',
      '抛物线开口向上，全在 x 轴上方要看最低点，有一点在下方也看最低点。',
    ])(
      `命题“${quantifier}x ∈ R，${term} ${isAll ? '>' : '<'} 0”是真命题。m 的取值范围是什么？`,
      `${quantifier}x ∈ R`,
      isAll ? '抛物线全在 x 轴上方，判别式小于 0。' : '抛物线有一部分在 x 轴下方，判别式大于 0。',
      right,
      `${b * b} − ${4 * a}m ${isAll ? '<' : '>'} 0。`,
      wrong,
      `m = ${border} 时，最小值正好是 0，${isAll ? '不是大于 0' : '没有小于 0 的值'}。`,
      other,
      isAll ? '这样抛物线有一部分在 x 轴下方。' : '这样抛物线全在 x 轴上方。',
    )
  },
  proves: (answer, b, _, quantifier, a) => {
    const lowestAt = (m: number) => m - (b * b) / (4 * a)
    const isIn = (m: number) => meets(m, answer)
    const exact = (b * b) / (4 * a)
    return [exact - 2, exact, exact + 2].every(
      (m) => isIn(m) === (quantifier === '∀' ? lowestAt(m) > 0 : lowestAt(m) < 0),
    )
  },
})
