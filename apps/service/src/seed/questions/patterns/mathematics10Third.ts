// A third way to ask what the first weeks of year 10 teach, and more about lines and planes.
import { gcd, isSame, neat, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

/**
 * The two builders take different entries. A listed entry holds finished rows of text, while a
 * drawn entry rolls its numbers in figures, turns them into a question in ask, and recomputes the
 * answer by a separate route in proves. The figures array is spread over the parameters of fit,
 * ask and proves by position, so reordering it means changing those signatures together. Where
 * step indexes an array of three, it must stay within 0 to 2.
 */
const { drawn, listed } = patternsFor('数学', 'senior')

// A row has nine cells: question, a phrase copied word for word from that question, a hint, the
// right option with its reason, then two wrong options, each followed by its reason. The right
// option comes first, so moving cells changes which answer counts as correct. A cell cannot
// contain a vertical bar, because that splits the cells.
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
  id: 'm10t-sets-in-between',
  topic: '集合的基本关系',
  // The order is size of the smaller set, number of extra elements, first element, and kind. At
  // least two extras keep the count for proper subsets above zero, since one extra would leave 2 −
  // 2 = 0 sets in between.
  figures: (dice, step) => [
    dice.whole(1, [2, 3, 4][step]),
    dice.whole(2, [3, 4, 5][step]),
    dice.whole(1, 9),
    step ? dice.pick(['⊆', '真']) : '⊆',
  ],
  few: 30,
  // Worked case: inner 2, more 3, start 4 gives {4, 5} and {4, 5, 6, 7, 8}. The three free
  // elements make 2³ = 8 sets, or 6 when both relations must be proper. The first wrong answer, 2⁵
  // = 32, also gives the two fixed elements a choice.
  ask: (inner, more, start, kind) => {
    const listOf = (count: number) => `{${Array.from({ length: count }, (_, at) => start + at).join(', ')}}`
    // Both lists begin at the same start, so the smaller is a prefix of the larger and the
    // inclusion in the question holds by construction.
    const [small, large] = [listOf(inner), listOf(inner + more)]
    const all = 2 ** more
    const isProper = kind === '真'
    // Two is subtracted because exactly two candidates are ruled out, the small set and the large
    // set themselves. They differ from one another as long as more is above zero.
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
    // The bits of choice say which free elements are taken. Zero takes none and gives the small
    // set, and 2 ** more − 1 takes all of them and gives the large set, so these two masks are the
    // borders skipped for proper subsets.
    let count = 0
    for (let choice = 0; choice < 2 ** more; choice++) {
      const isBorder = choice === 0 || choice === 2 ** more - 1
      count += Number(kind !== '真' || !isBorder)
    }
    return worthOf(answer) === count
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
  // Having no common factor makes the numbers divisible by both exactly the multiples of a × b,
  // which the hint and the sum for the intersection rely on. With 2 and 4 the shared multiples
  // would be those of 4, not of 8.
  fit: (_, a, b) => a !== b && gcd(a, b) === 1,
  few: 8,
  // Worked case: most 20, a 2, b 3. A has 10 elements, B has 6, and 6, 12 and 18 are shared, so
  // the intersection has 3, the union 10 + 6 − 3 = 13 and the complement 20 − 13 = 7. The wrong
  // answers for the union are 16, which counts the shared ones twice, and 3.
  ask: (most, a, b, kind) => {
    const all = Array.from({ length: most }, (_, at) => at + 1)
    const [inA, inB] = [a, b].map((by) => all.filter((one) => one % by === 0))
    const both = inA.filter((one) => inB.includes(one)).length
    const either = inA.length + inB.length - both
    // All three cases are built and kind then selects one, giving the answer, the set named in the
    // question and the sum displayed. The keys must match the characters that figures can draw;
    // the cast hides a missing key from the type checker.
    const [right, asked, sum] = {
      交: [both, 'A ∩ B', `${Math.floor(most / (a * b))} × 1`],
      并: [either, 'A ∪ B', `${inA.length} + ${inB.length} − ${both}`],
      补: [most - either, 'A ∪ B 的补集', `${most} − (${inA.length} + ${inB.length} − ${both})`],
    }[kind] as [number, string, string]
    return worked(
      [
        `全集是 1 到 ${most} 的全体整数，A 是其中 ${a} 的倍数组成的集合，B 是其中 ${b} 的倍数组成的集合。${asked} 有多少个元素？`,
      ],
      [sum, right, '个'],
      [
        [
          `1 到 ${most}`,
          `A 有 ${inA.length} 个元素，B 有 ${inB.length} 个，${a * b} 的倍数同时在两个集合里，有 ${both} 个。`,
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
        '并集的个数 = 两个集合的个数之和 − 交集的个数。',
        '重叠的部分属于两边，相加时算了两次，所以要减去一次。',
      ],
    )
  },
  // Tests divisibility number by number and never uses the inclusion and exclusion formula, so a
  // slip in that formula would show up here. The last branch counts numbers in neither set, which
  // is the complement of the union.
  proves: (answer, most, a, b, kind) => {
    let count = 0
    for (let one = 1; one <= most; one++) {
      const [isA, isB] = [one % a === 0, one % b === 0]
      count += Number(kind === '交' ? isA && isB : kind === '并' ? isA || isB : !(isA || isB))
    }
    return worthOf(answer) === count
  },
})

drawn({
  id: 'm10t-sum-of-inverses',
  topic: '基本不等式',
  figures: (dice, step) => [
    dice.whole(1, [3, 5, 7][step]),
    dice.whole(1, [3, 5, 7][step]),
    dice.whole(1, [1, 4, 6][step]),
  ],
  // The minimum is (a + b)² / sum, so this divisibility makes the answer a whole number. It also
  // leaves out the pair where a and b are both 1.
  fit: (a, b, sum) => (a + b) ** 2 % sum === 0 && a + b > 2,
  few: 5,
  // Multiplying by (x + y)/sum leaves a² + b² plus two terms whose product is a²b², so their sum
  // is at least 2ab and the total at least (a + b)². With a 1, b 3, sum 4 the minimum is 16 / 4 =
  // 4, reached at x = 1, y = 3. The wrong answers are 3, which loses the constants, and 5, the
  // value at x = y = 2.
  ask: (a, b, sum) => {
    const right = (a + b) ** 2 / sum
    const term = `${a * a}/x + ${b * b}/y`
    return worked(
      [`已知 x > 0，y > 0，x + y = ${sum}。求 ${term} 的最小值。`],
      [`(${a} + ${b})² ÷ ${sum}`, right, ''],
      [[`x + y = ${sum}`, `把 ${term} 乘 (x + y)/${sum}，再用基本不等式。`]],
      [
        [neat((4 * a * b) / sum), '步骤跳跃', `展开后还有两个常数 ${a * a} 和 ${b * b}。`],
        [neat((2 * (a * a + b * b)) / sum), '推理不严谨', 'x = y 时不一定取到最小值。'],
      ],
      [
        '和一定时，求两个分式的和的最小值。',
        '练习用“1”来代换。',
        '- 基本不等式\n- 易错：两次使用，等号不能同时成立',
        `(${term})(x + y) = ${a * a} + ${b * b} + ${a * a}y/x + ${b * b}x/y，后两项的积一定。`,
        '乘上的是一个等于 1 的式子，值不变，却出现了积为定值的两项。',
      ],
    )
  },
  // Tries pairs.
  proves: (answer, a, b, sum) => {
    const least = Math.min(
      ...Array.from({ length: 20000 }, (_, at) => {
        // Running from 1/20001 to 20000/20001 of the sum keeps x and sum − x above zero, so
        // neither division meets a zero.
        const x = (sum * (at + 1)) / 20001
        return (a * a) / x + (b * b) / (sum - x)
      }),
    )
    // The grid may step past the exact minimum, so its least value can be slightly too high but
    // not too low, apart from rounding. Hence the uneven tolerances: 1e-3 for closeness, and only
    // 1e-9 for a sample falling below the claimed minimum.
    return Math.abs(least - worthOf(answer)) < 1e-3 && least >= worthOf(answer) - 1e-9
  },
})

// Two rows on domains run in opposite directions. When f has domain [0, 4], f(x + 1) needs x + 1
// in that range, so the interval shifts back to [−1, 3]. When f(2x) has domain [0, 2], that range
// belongs to x, so doubling gives [0, 4] for f.
listed({
  id: 'm10t-what-a-function-is',
  topic: '函数的概念',
  rows: `
    函数 f(x) = 2x + 1，f(a − 1) 等于什么？ | f(a − 1) | 把 x 整个换成 a − 1。 | 2a − 1 | 2(a − 1) + 1 = 2a − 1。 | 2a + 1 | 没有换掉 x，只改了字母。 | 2a | 这是 2(a − 1) + 2 的结果。
    函数 f(x) = x² 的定义域是 {−1, 0, 1}。它的值域是什么？ | 定义域是 {−1, 0, 1} | 分别求出三个函数值，相同的只写一次。 | {0, 1} | 三个函数值是 1、0、1。 | {−1, 0, 1} | 这是定义域。 | 全体非负实数 | 自变量只有三个值。
    竖直的直线 x = a 与一个函数的图象，最多有几个交点？ | 最多有几个 | x = a 时，函数值有几个？ | 1 个 | 一个自变量只对应一个函数值。 | 2 个 | 那样一个 x 就对应了两个函数值。 | 无数个 | 那样一个 x 就对应了许多函数值。
    下面哪个对应关系是函数？ | 是函数 | 每个数是不是只对应一个数？ | 每个整数对应它的平方 | 一个整数只有一个平方。 | 每个正数对应它的平方根 | 一个正数有两个平方根。 | 每个实数对应比它大的数 | 比它大的数有无数个。
    下面哪个函数与 y = x 是同一个函数？ | 同一个函数 | 定义域和对应关系都要相同，用什么字母没有关系。 | s = t，t 是实数 | 只换了字母，定义域和对应关系都相同。 | y = √(x²) | x 是负数时，它等于 −x。 | y = x²/x | x = 0 时，它没有意义。
    函数 f(x) 的定义域是 [0, 4]。f(x + 1) 的定义域是什么？ | f(x + 1) | 括号里的 x + 1 要在 0 到 4 之间。 | [−1, 3] | 0 ≤ x + 1 ≤ 4，所以 −1 ≤ x ≤ 3。 | [1, 5] | 把加和减弄反了。 | [0, 4] | 这是 x + 1 的范围，不是 x 的。
    函数 f(2x) 的定义域是 [0, 2]。f(x) 的定义域是什么？ | f(2x) | 定义域说的是 x，先求出 2x 的范围。 | [0, 4] | 0 ≤ x ≤ 2 时，0 ≤ 2x ≤ 4。 | [0, 1] | 应当乘 2，不是除以 2。 | [0, 2] | 这是 x 的范围，括号里的是 2x。
    下面哪个函数的值域是全体实数？ | 值域 | 函数值能不能取到很大的正数和很小的负数？ | y = 2x − 3 | 一次函数可以取到任何实数。 | y = x² − 3 | 它的值都不小于 −3。 | y = 1/x | 它的值不能是 0。
    已知 f(x + 1) = x² + 2x。f(x) 是什么？ | f(x + 1) | 把 x² + 2x 写成关于 x + 1 的式子。 | f(x) = x² − 1 | x² + 2x = (x + 1)² − 1。 | f(x) = x² + 2x | 括号里是 x + 1，不是 x。 | f(x) = x² + 1 | (x + 1)² 比 x² + 2x 多 1，要减去 1。
  `,
  ask: choiceRow('概念混淆', [
    '判断或者求一个函数的要素。',
    '理解函数的定义域、对应关系和值域。',
    '- 函数的三要素\n- 易错：弄不清定义域说的是谁的范围',
    '对于定义域里的每个数，都有唯一确定的函数值；定义域总是指自变量的范围。',
    'f 像一台机器，定义域是能放进去的数，值域是能出来的数。',
  ]),
})

drawn({
  id: 'm10t-top-of-a-branch',
  topic: '单调性与最值',
  // The order is numerator, position of the pole, distance from the pole to the interval, length
  // of the interval, and which extreme is wanted. A negative numerator appears only at step 2, and
  // a minimum or a pole left of zero only from step 1.
  figures: (dice, step) => [
    dice.whole(1, [9, 15, 24][step]) * (step === 2 ? dice.pick([1, -1]) : 1),
    dice.whole(step ? -3 : 0, 3),
    dice.whole(1, 4),
    dice.whole(1, 6),
    step ? dice.pick(['最大值', '最小值']) : '最大值',
  ],
  // Makes the function value whole at both ends. Negative k passes too, because a remainder of −0
  // still equals 0 in JavaScript.
  fit: (k, _, near, wide) => k % near === 0 && k % (near + wide) === 0,
  few: 20,
  // Worked case: k 12, p 2, near 2, wide 4 gives 12/(x − 2) on [4, 8], with end values 6 and 2.
  // The maximum is 6, and the wrong answers are 2, the other extreme, and 4, the x where the
  // maximum occurs. With k −12 the ends give −6 and −2, so the maximum moves to x = 8.
  ask: (k, p, near, wide, wanted) => {
    // Since near is at least 1, the interval lies wholly to the right of the pole at p. The
    // function is therefore monotonic there and its extremes sit at the ends.
    const [low, high] = [p + near, p + near + wide]
    const [first, last] = [k / near, k / (near + wide)]
    const right = wanted === '最大值' ? Math.max(first, last) : Math.min(first, last)
    const bottom = p ? `(x + ${-p})` : 'x'
    return worked(
      [`求函数 f(x) = ${k}/${bottom} 在区间 [${low}, ${high}] 上的${wanted}。`],
      [`${k} ÷ ${right === first ? near : near + wide}`, right, ''],
      [[`[${low}, ${high}]`, `在这个区间上，函数单调递${k > 0 ? '减' : '增'}，最值在端点取到。`]],
      [
        [right === first ? last : first, '审题错误', `这是${wanted === '最大值' ? '最小值' : '最大值'}。`],
        [right === first ? low : high, '概念混淆', '这是取到最值时的 x，不是函数值。'],
      ],
      [
        `求函数在闭区间上的${wanted}。`,
        '练习利用单调性求最值。',
        '- 单调性与最值\n- 易错：把端点的 x 当成最值',
        '单调函数在闭区间上的最值，在两个端点取到。',
        '函数一直上升或者一直下降时，最高和最低的地方只能在两头。',
      ],
    )
  },
  // Looks along the whole interval.
  proves: (answer, k, _, near, wide, wanted) => {
    // The value depends only on the distance from the pole, so p is not needed. Samples 0 and 100
    // land on the two ends, which must be included for the extremes to be met.
    const values = Array.from({ length: 101 }, (_, at) => k / (near + (wide * at) / 100))
    return isSame(worthOf(answer), wanted === '最大值' ? Math.max(...values) : Math.min(...values))
  },
})

/** Terms by whether they keep their sign when x changes its own. */
const EVEN = ['x²', 'x⁴', '|x|']
/**
 * Positions matter in both lists: proves repeats the same order as numeric formulas, so a term
 * added or moved here has to be changed there as well.
 */
const ODD = ['x', 'x³', '1/x']

drawn({
  id: 'm10t-odd-even-or-neither',
  topic: '奇偶性',
  // The kind has one character per term, and 数 in second place means a constant. The constant
  // starts at 1 because adding 0 to an odd term would leave the function odd, contrary to the
  // answer given for 奇数.
  figures: (dice, step) => [
    dice.whole(2, 9),
    dice.whole(1, 9),
    dice.pick(['奇奇', '偶偶', '奇偶', ...(step ? ['偶数', '奇数'] : [])]),
    dice.whole(0, 2),
    dice.whole(0, 2),
  ],
  // Rejects two copies of the same term, such as 3x + x, which would collapse into one. Equal
  // positions are fine when the kinds differ, since they then point into different lists.
  fit: (_, __, kind, one, other) => !(kind[0] === kind[1] && one === other),
  few: 80,
  ask: (a, b, kind, one, other) => {
    const termOf = (name: string, at: number) => (name === '奇' ? ODD : EVEN)[at]
    const second = kind[1] === '数' ? `${b}` : termOf(kind[1], other)
    // Joining 3 and 1/x as text would read 31/x, so that case is rewritten as 3/x. Only the first
    // term carries a; the second has coefficient 1, or is b alone.
    const rule = `${a}${termOf(kind[0], one)}`.replace(`${a}1/x`, `${a}/x`)
    const right =
      kind === '奇奇' ? '奇函数' : kind === '偶偶' || kind === '偶数' ? '偶函数' : '既不是奇函数，也不是偶函数'
    const kinds = ['奇函数', '偶函数', '既不是奇函数，也不是偶函数']
    const hint = {
      奇奇: '两项都变号，所以 f(−x) = −f(x)。',
      偶偶: '两项都不变，所以 f(−x) = f(x)。',
      奇偶: '一项变号，另一项不变，所以 f(−x) 既不等于 f(x)，也不等于 −f(x)。',
      偶数: '第一项不变，常数也不变，所以 f(−x) = f(x)。',
      奇数: '第一项变号，常数不变，所以 f(−x) 既不等于 f(x)，也不等于 −f(x)。',
    }[kind]!
    // The answer is one of three fixed phrases, so the question object is built directly instead
    // of through worked. In the analysis, the lookahead puts 是 before an answer starting with 奇 or
    // 偶 without consuming a character, and leaves the "neither" phrase alone, as it contains its
    // own verb.
    return {
      content: [`函数 f(x) = ${rule} + ${second} 是奇函数还是偶函数？`],
      options: kinds,
      answer: right,
      keys: [[`${rule} + ${second}`, '把 x 换成 −x，看每一项变不变号。']],
      analysis: `<p>${hint}它<b>${right.replace(/^(?=[奇偶])/, '是')}</b>。</p>`,
      slips: kinds.filter((one) => one !== right).map((one) => [one, '概念混淆', hint]),
      layers: [
        '判断函数的奇偶性。',
        '练习比较 f(−x) 和 f(x)。',
        '- 奇偶性\n- 易错：只看一项',
        'f(−x) = −f(x) 是奇函数，f(−x) = f(x) 是偶函数。',
        `1. 把 x 换成 −x。\n2. ${hint}\n3. **${right}**。`,
        '奇函数的图象关于原点对称，偶函数的图象关于 y 轴对称。',
      ],
    }
  },
  proves: (answer, a, b, kind, one, other) => {
    const worth = (name: string, at: number, x: number) =>
      name === '奇' ? [x, x ** 3, 1 / x][at] : name === '偶' ? [x * x, x ** 4, Math.abs(x)][at] : b
    const f = (x: number) => a * worth(kind[0], one, x) + worth(kind[1], other, x)
    // The sample points are positive, which avoids dividing by zero in 1/x. There f is a sum of
    // positive terms and never 0, so the odd and even tests cannot both succeed and their order
    // does not affect the result.
    const holds = (sign: number) => [0.7, 2, 3.1].every((x) => isSame(f(-x), sign * f(x)))
    return answer === (holds(-1) ? '奇函数' : holds(1) ? '偶函数' : '既不是奇函数，也不是偶函数')
  },
})

// The rows use the same nine cells, but the label passed for wrong options is about loose
// reasoning instead of confused concepts. Several wrong options come from a dropped special case,
// such as three points on one line, which lie in endless planes.
listed({
  id: 'm10t-how-many-planes',
  topic: '点、直线、平面的位置关系',
  rows: `
    三条腿的凳子放在不平的地上也不摇晃。这是什么道理？ | 三条腿 | 三个脚着地的点在一个平面上吗？ | 不共线的三点确定一个平面 | 三个脚总在同一个平面上。 | 两点确定一条直线 | 这里有三个着地的点。 | 三角形的内角和是 180° | 这和平稳没有关系。
    下面哪个条件能确定唯一的平面？ | 唯一的平面 | 经过它们的平面是不是只有一个？ | 两条平行直线 | 经过两条平行直线，有且只有一个平面。 | 一条直线和它上面一点 | 经过一条直线的平面有无数个。 | 任意三个点 | 三点在一条直线上时，平面有无数个。
    正方体有 12 条棱。与棱 AB 异面的棱有几条？ | 与棱 AB 异面 | 先去掉 AB 自己、与它平行的和与它相交的。 | 4 条 | 12 − 1 − 3 − 4 = 4。 | 8 条 | 与 AB 相交的 4 条没有去掉。 | 3 条 | 这是与 AB 平行的棱。
    空间四点不在同一个平面内。其中任意三点会不会在一条直线上？ | 不在同一个平面内 | 假如有三点在一条直线上，加上第四点会怎样？ | 不会 | 否则一条直线和线外一点就确定了一个平面，四点都在里面。 | 一定会 | 三点共线时，四点就共面了。 | 不能确定 | 由四点不共面就能推出。
    不共面的四个点，一共能确定几个平面？ | 一共能确定 | 每三个点确定一个平面。 | 4 个 | 从四点中选三点，有 4 种选法。 | 1 个 | 四点不共面，不会只有一个平面。 | 3 个 | 漏了一种选法。
    三条直线两两平行，但不在同一个平面内。它们一共能确定几个平面？ | 两两平行 | 每两条平行直线确定一个平面。 | 3 个 | 三条中选两条，有 3 种。 | 1 个 | 它们不在同一个平面内。 | 2 个 | 漏了一种。
    三条直线两两相交，而且不经过同一点。它们在同一个平面内吗？ | 两两相交 | 三个交点不在一条直线上，它们确定什么？ | 一定在 | 三个交点确定一个平面，每条直线上都有两个交点在其中。 | 一定不在 | 每条直线都有两点在同一个平面内。 | 不一定在 | 由交点的位置就能推出。
    直线 a 在平面 α 内，直线 b 与 α 相交于点 P，P 不在 a 上。a 与 b 有什么关系？ | P 不在 a 上 | 它们会不会相交，会不会平行？ | 异面 | b 在 α 内只有点 P，所以不与 a 相交；它也不与 a 平行。 | 相交 | b 与 α 只有公共点 P，而 P 不在 a 上。 | 平行 | 与 a 平行的直线不会只穿过 α 一点。
    三个平面最多能把空间分成几部分？ | 最多 | 想一想屋角：地面和两面墙都向外延伸。 | 8 部分 | 前两个相交分成 4 部分，第三个把每部分再分成两半。 | 6 部分 | 三个平面经过同一条直线时才是 6 部分。 | 7 部分 | 平面上的三条直线最多分成 7 部分，这里是空间。
  `,
  ask: choiceRow('推理不严谨', [
    '判断点、直线和平面的位置关系。',
    '练习用基本事实推理。',
    '- 平面的确定\n- 易错：忽略三点共线等特殊的情况',
    '不共线的三点、一条直线和线外一点、两条相交直线、两条平行直线，都确定一个平面。',
    '想不清楚时，用笔当直线、用书当平面摆一摆，再用基本事实说出理由。',
  ]),
})

drawn({
  id: 'm10t-cut-parallel-to-base',
  topic: '空间中的平行',
  figures: (dice, step) => [
    dice.whole(1, [2, 4, 6][step]),
    dice.whole(1, [2, 4, 5][step]),
    dice.whole(2, 12),
    dice.pick([['边'], ['边', '积'], ['积']][step]),
  ],
  // Keeps the ratio PD∶DA in lowest terms, so 2∶4 is not asked as a variant of 1∶2.
  fit: (upper, lower) => gcd(upper, lower) === 1,
  few: 20,
  // Worked case: upper 2, lower 3, unit 4. As a side, AB = 5 × 4 = 20 and DE = 8; as an area, the
  // base is 25 × 4 = 100 and the section 4 × 4 = 16. The wrong areas are 40, from using the ratio
  // unsquared, and 36, from taking the lower part.
  ask: (upper, lower, unit, kind) => {
    const all = upper + lower
    const isSide = kind === '边'
    // The whole is built as a multiple of all, or of its square for areas, so that the fraction
    // cancels and the answer is a whole number.
    const [whole, right] = isSide ? [all * unit, upper * unit] : [all * all * unit, upper * upper * unit]
    return worked(
      [
        `三棱锥 P-ABC 中，平面 DEF 平行于底面 ABC，与 PA、PB、PC 分别交于 D、E、F，PD∶DA = ${upper}∶${lower}。${isSide ? `AB = ${whole}，求 DE 的长。` : `△ABC 的面积是 ${whole}，求△DEF 的面积。`}`,
      ],
      isSide ? [`${whole} × ${upper}/${all}`, right, ''] : [`${whole} × ${upper}² ÷ ${all}²`, right, ''],
      [['平行于底面', `由面面平行得 DE ∥ AB，PD∶PA = ${upper}∶${all}。`]],
      [
        [
          neat(isSide ? (whole * upper) / lower : (whole * upper) / all),
          isSide ? '概念混淆' : '公式误用',
          isSide ? '要和整条 PA 比，不是和 DA 比。' : '面积的比是相似比的平方。',
        ],
        [
          neat(isSide ? (whole * lower) / all : (whole * lower * lower) / all / all),
          '审题错误',
          '比用反了：DE 离顶点 P 较近的一段是 PD。',
        ],
      ],
      [
        '求平行于底面的截面的大小。',
        '练习面面平行的性质。',
        '- 平行截面\n- 易错：比的后项弄错',
        '平行平面被第三个平面所截，交线平行；所以截面与底面相似。',
        '从顶点看出去，截面像底面缩小了的影子，离顶点越近越小。',
      ],
    )
  },
  // By co-ordinates: P in the origin.
  proves: (answer, upper, lower, unit, kind) => {
    // With P as origin, D, E and F are A, B and C multiplied by this one factor, so lengths shrink
    // by it and areas by its square. A factor such as 2/5 is not exact in floating point, so the
    // comparison goes through isSame.
    const scale = upper / (upper + lower)
    const whole = (kind === '边' ? upper + lower : (upper + lower) ** 2) * unit
    return isSame(worthOf(answer), kind === '边' ? whole * scale : whole * scale * scale)
  },
})

/** Edges of boxes whose diagonal is whole. */
const UPRIGHT = [
  [12, 4, 3, 13],
  [4, 3, 12, 13],
  [24, 6, 8, 26],
  [3, 4, 12, 13],
  [8, 6, 24, 26],
  [15, 12, 16, 25],
  [16, 12, 15, 25],
]

drawn({
  id: 'm10t-edge-upon-the-floor',
  topic: '空间中的垂直',
  // The first figure is a row number in UPRIGHT, not a length, and the second enlarges that box.
  // Step 0 stays within the first four rows, unscaled, and asks only for PC.
  figures: (dice, step) => [
    dice.whole(0, [3, 6, 6][step]),
    dice.whole(1, step + 1),
    dice.pick(['PC', 'PB'].slice(0, step ? 2 : 1)),
  ],
  // PC is whole for any row, because the table stores whole diagonals. PB needs its own test: 4
  // and 3 give 5, but 12 and 4 give √160, so that row can only ask for PC. Scaling by times does
  // not change whether a row qualifies.
  fit: (row, times, wanted) => {
    const [high, near] = UPRIGHT[row]
    return high * times < 90 && (wanted === 'PC' || Number.isInteger(Math.hypot(high, near)))
  },
  few: 2,
  // Worked case: row 1 doubled gives PA 8, AB 6, BC 24 and diagonal 26. PC is 26, since AC² = 6² +
  // 24² and PA is perpendicular to AC, and PB is √(64 + 36) = 10. The wrong answers are 38 and 30
  // for PC, and 14 and 26 for PB.
  ask: (row, times, wanted) => {
    const [high, near, far, long] = UPRIGHT[row].map((edge) => edge * times)
    const isLong = wanted === 'PC'
    const right = isLong ? long : Math.hypot(high, near)
    return worked(
      [`三棱锥 P-ABC 中，PA ⊥ 平面 ABC，AB ⊥ BC，PA = ${high}，AB = ${near}，BC = ${far}。求 ${wanted} 的长。`],
      isLong ? [`√(${high}² + ${near}² + ${far}²)`, right, ''] : [`√(${high}² + ${near}²)`, right, ''],
      [['PA ⊥ 平面 ABC', isLong ? 'PA ⊥ AC，AC² = AB² + BC²。' : 'PA ⊥ AB，所以△PAB 是直角三角形。']],
      [
        [isLong ? high + near + far : high + near, '公式误用', '要用勾股定理，不能把长度相加。'],
        [
          isLong ? near + far : long,
          isLong ? '公式误用' : '审题错误',
          isLong ? '这是 AB 与 BC 的和，不是 PC。' : '这是 PC 的长。',
        ],
      ],
      [
        '由线面垂直求棱长。',
        '练习线面垂直的性质。',
        '- 线面垂直\n- 易错：找错直角三角形',
        '直线垂直于平面，就垂直于平面内的每一条直线。',
        '一条垂线带来许多直角，空间的长度就能一步一步地算。',
      ],
    )
  },
  // By co-ordinates: B in the origin.
  proves: (answer, row, times, wanted) => {
    // The stored diagonal is left out on purpose of the check, so a wrong fourth number in the
    // table would make PC fail here.
    const [high, near, far] = UPRIGHT[row].map((edge) => edge * times)
    // A would be at (near, 0, 0), with P straight above it and C along the second axis, which
    // yields both right angles of the question.
    const points: Record<string, number[]> = { P: [near, 0, high], B: [0, 0, 0], C: [0, far, 0] }
    // The second letter of PC or PB names the far end; the distance is measured from P in both
    // cases.
    const end = points[wanted[1]]
    return Math.abs(Math.hypot(...points.P.map((place, at) => place - end[at])) - worthOf(answer)) < 1e-9
  },
})
