/*
 * Defines question patterns for senior mathematics on sequences: general terms, recurrences, and
 * arithmetic and geometric progressions. In each pattern, figures draws numbers for a difficulty
 * step from 0 to 2, fit (where present) states which combinations are usable, and ask builds the
 * wording, the answer and the slips. proves receives the answer followed by the same numbers in
 * the same order, and checks it another way, often by writing the terms out where ask uses a
 * formula, or the reverse. Several patterns carry a kind as their last number, which switches
 * between two questions, so ask and proves must branch on it alike.
 */
import { fraction, inBrackets, isSame, neat, numbersIn, raised, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { worked } from '../worked.ts'

const { drawn } = patternsFor('数学', 'senior')

drawn({
  id: 'm11w-largest-of-all-terms',
  topic: '数列的概念',
  figures: (dice, step) => [
    step ? dice.whole(1, step + 1) : 1,
    dice.whole(5, [24, 40, 60][step]),
    dice.whole(1, 20) * dice.pick([1, -1]),
    dice.pick(step ? ['几', '值'] : ['几']),
  ],
  // Never two largest terms.
  fit: (times, b) =>
    b % times === 0 && (b / times) % 2 === 0 ? b / times > 4 : times > 1 && (b / times) % 1 !== 0 && b / times > 4,
  ask: (times, b, more, kind) => {
    // The axis of the parabola. fit lets it be a whole number or a fraction other than one half,
    // so exactly one whole number is nearest and Math.round never has to settle a tie. It also
    // keeps the axis above 2, so the largest term is never the first.
    const middle = b / (2 * times)
    const at = Math.round(middle)
    // With times = 2, b = 17 and more = 3 the axis is 4.25, so the place is 4. Term 4 is −32 + 68
    // + 3 = 39 and term 5 is 38. Leaving out the constant gives the slip 36.
    const term = (n: number) => -times * n * n + b * n + more
    const isPlace = kind === '几'
    const formula = `−${times === 1 ? '' : times}n² + ${b}n ${more > 0 ? '+' : '−'} ${Math.abs(more)}`
    const right = isPlace ? at : term(at)
    return {
      content: [`数列的通项公式是 aₙ = ${formula}。${isPlace ? '最大的一项是第几项？' : '最大的一项是多少？'}`],
      answer: `${right}`,
      ways: isPlace ? [`第${at}项`, `n = ${at}`] : [`是${right}`],
      keys: [['最大的一项', `把它看成 n 的二次函数，对称轴是 n = ${fraction(b, 2 * times)}，n 只取正整数。`]],
      analysis: `<p>离对称轴最近的正整数是 ${at}${isPlace ? `，最大的是<b>第 ${at} 项</b>` : `，最大的一项是 <b>${right}</b>`}。也可以配方、对函数求导看单调性，或者作差比较相邻两项。</p>`,
      slips: [
        isPlace
          ? [`${at + 1}`, '计算错误', `第 ${at + 1} 项是 ${term(at + 1)}，第 ${at} 项是 ${term(at)}。`]
          : [`${at}`, '审题错误', '这是项数，题目问的是这一项的值。'],
        isPlace
          ? [`${2 * at}`, '公式误用', '对称轴是 n = −b/(2a)，不要漏掉 2。']
          : [`${term(at) - more}`, '计算错误', '漏了常数。'],
      ],
      layers: [
        '求数列的最大项。',
        '把数列看成函数。',
        '- 数列与函数\n- 易错：忘了 n 是正整数',
        '数列是自变量取正整数的函数。',
        `1. 求对称轴。\n2. 取最近的正整数 ${at}。\n3. **${isPlace ? `第 ${at} 项` : right}**。`,
        '数列的图象是一串点，最大项是最高的一个点。',
      ],
    }
  },
  proves: (answer, times, b, more, kind) => {
    // b is at most 60 and times at least 1, so the largest term stands at place 30 or earlier and
    // a hundred terms are sure to include it.
    const terms = Array.from({ length: 100 }, (_, at) => -times * (at + 1) ** 2 + b * (at + 1) + more)
    const largest = Math.max(...terms)
    const found = numbersIn(answer)[0]
    // The place is right if its term equals the maximum and no later term equals it too, which is
    // what lastIndexOf checks. Places count from 1 and indexes from 0, hence the − 1.
    return kind === '几' ? terms[found - 1] === largest && terms.lastIndexOf(largest) === found - 1 : found === largest
  },
})

drawn({
  id: 'm11-terms-from-sum',
  topic: '数列的概念',
  // Step 0 keeps b positive, and the constant c appears at step 2 alone. n starts at 4, so the
  // first term, which has no earlier sum to subtract, is never asked for.
  figures: (dice, step) => [
    dice.whole(1, [3, 5, 9][step]),
    dice.whole(step ? -9 : 1, 9),
    step === 2 ? dice.whole(1, 9) : 0,
    dice.whole(4, [9, 15, 20][step]),
  ],
  // With b = 0 the formula would print a term 0n.
  fit: (_a, b) => b !== 0,
  ask: (a, b, c, n) => {
    const sum = (upTo: number) => a * upTo * upTo + b * upTo + c
    // The constant c is in both sums and cancels. For a = 2, b = 3, c = 5 and n = 4 the sums are
    // 49 and 32, so the term is 17, which agrees with the check a + b + 2a(n − 1) = 5 + 12.
    const right = sum(n) - sum(n - 1)
    // Writes a coefficient of 1 as nothing, so 1n² becomes n². The lookbehind keeps the pattern
    // from cutting the last digit off a number such as 11n.
    const formula = `Sₙ = ${a}n² + ${b}n${c ? ` + ${c}` : ''}`.replace(/(?<!\d)1n/g, 'n')
    return {
      content: [
        `数列 {aₙ} 的前 n 项和 ${formula}，求它的第 ${n} 项。`,
        `已知数列 {aₙ} 的前 n 项和是 ${formula}。这个数列的第 ${n} 项是多少？`,
      ],
      answer: right,
      ways: [`=${right}`, `第${n}项是${right}`],
      keys: [['前 n 项和', `第 ${n} 项是前 ${n} 项的和减去前 ${n - 1} 项的和。`]],
      analysis: `<p>前 ${n} 项的和是 ${sum(n)}，前 ${n - 1} 项的和是 ${sum(n - 1)}，相减得 <b>${right}</b>。</p>`,
      slips: [
        [sum(n), '概念混淆', `这是前 ${n} 项的和，不是第 ${n} 项。`],
        [sum(n + 1) - sum(n), '推理不严谨', `这是第 ${n + 1} 项，要减去前 ${n - 1} 项的和。`],
      ],
      layers: [
        '由前 n 项和的公式求一项。',
        '理解数列的项与和的关系。',
        '- 数列的项与前 n 项和\n- 易错：把和当成项',
        '当 n ≥ 2 时，aₙ = Sₙ − Sₙ₋₁；第 1 项要另外算，a₁ = S₁。',
        `1. 求前 ${n} 项的和。\n2. 求前 ${n - 1} 项的和。\n3. 相减，得 **${right}**。`,
        '前 n 项比前 n − 1 项只多了最后一项，相减剩下的就是它。',
      ],
    }
  },
  // The terms of a quadratic sum grow evenly.
  proves: (answer, a, b, _c, n) => Number(answer.replace('−', '-')) === a + b + 2 * a * (n - 1),
})

drawn({
  id: 'm11m-next-from-last',
  topic: '数列的概念',
  figures: (dice, step) => [
    dice.whole(1, 5),
    dice.whole(2, [2, 3, 4][step]),
    dice.whole(step ? -4 : 1, 5),
    dice.whole(3, 4 + (step > 0 ? 1 : 0)),
  ],
  // Without the added number the sequence would be merely geometric. The second condition refuses
  // a start that the rule maps to itself: 2 with times 2 and minus 2 gives 2 again, so every term
  // and both slips would be the same.
  fit: (first, times, more) => more !== 0 && first * times + more !== first,
  few: 30,
  ask: (first, times, more, n) => {
    const terms = [first]
    // Builds one term more than asked, because terms[n] serves as the slip of counting too far.
    // From 1 with times 2 plus 3 and n = 3 the list is 1, 5, 13, 29: the answer is 13, and the
    // slips are 29 and 5.
    while (terms.length < n + 1) terms.push(terms.at(-1)! * times + more)
    const right = terms[n - 1]
    return {
      content: [
        `数列 {aₙ} 的第 1 项是 ${first}，以后每一项都等于前一项的 ${times} 倍${more > 0 ? `加 ${more}` : `减 ${-more}`}。第 ${n} 项是多少？`,
      ],
      answer: right,
      ways: [`是${right}`, `第${n}项是${right}`],
      keys: [['每一项都等于前一项', '从第 1 项起，一项一项地算。']],
      analysis: `<p>依次是 ${terms.slice(0, n).join('，')}，所以第 ${n} 项是 <b>${right}</b>。</p>`,
      slips: [
        [terms[n], '计算错误', `多算了一项，这是第 ${n + 1} 项。`],
        [terms[n - 2], '计算错误', `少算了一项，这是第 ${n - 1} 项。`],
      ],
      layers: [
        '由递推关系求数列的一项。',
        '练习递推。',
        '- 递推关系\n- 易错：数错项数',
        '递推关系说明怎样由前一项得到后一项。',
        `1. 写出第 1 项。\n2. 按规则依次往后算。\n3. 第 ${n} 项是 **${right}**。`,
        '只要知道开头和规则，整个数列就确定了。',
      ],
    }
  },
  // By the term itself: the distance to the fixed number grows by the factor.
  proves: (answer, first, times, more, n) => {
    // The value that the rule leaves unchanged; times is at least 2, so the divisor is never 0.
    // For times 2 plus 3 it is −3, and the third term is −3 + 4 × 2² = 13. The division may leave
    // a fraction, hence the tolerance below.
    const still = -more / (times - 1)
    return Math.abs(still + (first - still) * times ** (n - 1) - worthOf(answer)) < 1e-6
  },
})

drawn({
  id: 'm11-arithmetic-sum',
  topic: '等差数列',
  // Two terms, some places apart, and how many are added up.
  figures: (dice, step) => [
    dice.whole(1, 4),
    dice.whole(2, 5),
    dice.whole(step ? -12 : 1, [9, 20, 30][step]),
    dice.whole(step ? -5 : 1, [4, 6, 9][step]),
    dice.whole(8, [12, 20, 30][step]),
  ],
  // A difference of 0 would make all terms equal, and the slip that uses term n + 1 would then be
  // right.
  fit: (_m, _apart, first, d) => first !== 0 && d !== 0,
  ask: (m, apart, first, d, n) => {
    const [at, later] = [m, m + apart]
    const term = (place: number) => first + (place - 1) * d
    // Pairs the first term with the last. For first = 3, d = 2 and n = 8 the last is 17 and the
    // sum 20 × 8 / 2 = 80. The slips give 88 with one difference too many, 160 without the
    // halving, and 17 for the term alone.
    const right = ((first + term(n)) * n) / 2
    return {
      content: [
        `等差数列的第 ${at} 项是 ${term(at)}，第 ${later} 项是 ${term(later)}，求它的前 ${n} 项和。`,
        `一个等差数列，第 ${at} 项是 ${term(at)}，第 ${later} 项是 ${term(later)}。它的前 ${n} 项的和是多少？`,
      ],
      answer: right,
      ways: [`S=${right}`, `和是${right}`],
      keys: [[`第 ${later} 项`, `从第 ${at} 项到第 ${later} 项，多了 ${apart} 个公差。`]],
      analysis: `<p>公差是 (${term(later)} − ${inBrackets(term(at))}) ÷ ${apart} = ${d}，首项是 ${first}，第 ${n} 项是 ${term(n)}。和是 ${n} × (${first} + ${inBrackets(term(n))}) ÷ 2 = <b>${right}</b>。</p>`,
      slips: [
        [((first + term(n + 1)) * n) / 2, '公式误用', `第 ${n} 项比首项多 ${n - 1} 个公差，不是 ${n} 个。`],
        [(first + term(n)) * n, '公式误用', '首尾配对以后，要除以 2。'],
        [term(n), '审题错误', `这是第 ${n} 项，题目要求前 ${n} 项的和。`],
      ],
      layers: [
        '由等差数列的两项，求前若干项的和。',
        '练习通项公式和求和公式。',
        '- 等差数列的前 n 项和\n- 易错：公差的个数数错',
        '第 n 项是 a₁ + (n − 1)d，前 n 项和是首末两项之和乘 n，再除以 2。',
        `1. 公差是 ${d}，首项是 ${first}。\n2. 第 ${n} 项是 ${term(n)}。\n3. 和是 **${right}**。`,
        '第一项与最后一项的和，等于第二项与倒数第二项的和，所以能首尾配对。',
      ],
    }
  },
  proves: (answer, _m, _apart, first, d, n) => {
    let sum = 0
    // place counts the differences already added, so it starts at 0 for the first term: 3 + 5 + …
    // + 17 = 80.
    for (let place = 0; place < n; place++) sum += first + place * d
    return isSame(worthOf(answer), sum)
  },
})

drawn({
  id: 'm11m-evenly-spaced',
  topic: '等差数列',
  figures: (dice, step) => [
    dice.whole(2, [9, 15, 30][step]),
    dice.whole(2, [5, 7, 9][step]),
    dice.whole(1, 4),
    dice.pick([['三'], ['三', '和'], ['和']][step]),
  ],
  few: 40,
  ask: (middle, at, off, kind) => {
    const far = at + off
    // Going back off places could fall before the first term, so near stops at 1. The distance
    // really taken is then mirrored to the other side: at = 3 and off = 4 give near = 1, steps = 2
    // and last = 5, with 3 still in the middle. As at is at least 2, near always lies before it.
    const near = Math.max(1, at - off)
    const steps = at - near
    const last = at + steps
    // Place `at` is the middle of the first 2 × at − 1 places, so the sum is that count times the
    // middle term. For at = 4 and middle = 9 it is 7 × 9 = 63; the slips are 36, from counting 4
    // terms, and 126, from not halving.
    if (kind === '和')
      return worked(
        [`等差数列 {aₙ} 的第 ${at} 项是 ${middle}。求它的前 ${2 * at - 1} 项的和。`],
        [`${2 * at - 1} × ${middle}`, (2 * at - 1) * middle, ''],
        [[`前 ${2 * at - 1} 项的和`, `第 ${at} 项正好在前 ${2 * at - 1} 项的中间。`]],
        [
          [at * middle, '计算错误', `一共有 ${2 * at - 1} 项，不是 ${at} 项。`],
          [(2 * at - 1) * middle * 2, '公式误用', '首末两项的和是中间项的 2 倍，还要除以 2。'],
        ],
        [
          '由中间的一项求和。',
          '练习等差数列的性质。',
          '- 等差数列的中间项\n- 易错：项数弄错',
          '项数是奇数时，和 = 项数 × 中间的项。',
          '两边的项一大一小，正好互相补齐，所以平均数就是中间的项。',
        ],
      )
    return worked(
      [`等差数列 {aₙ} 中，第 ${near} 项与第 ${last} 项的和是 ${2 * middle}。第 ${at} 项是多少？`],
      [`${2 * middle} ÷ 2`, middle, ''],
      [[`第 ${near} 项与第 ${last} 项`, `${near} 和 ${last} 的正中间是 ${at}。`]],
      [
        [2 * middle, '步骤跳跃', '还要除以 2。'],
        [neat((2 * middle) / far), '公式误用', '不是除以项的序号。'],
      ],
      [
        '由两项的和求中间的项。',
        '练习等差数列的性质。',
        '- 等差中项\n- 易错：忘了除以 2',
        '序号之和相等的两项，和也相等；中间的项是它们的平均数。',
        '向前走几步少的，正好等于向后走几步多的。',
      ],
    )
  },
  // For any difference.
  proves: (answer, middle, at, off, kind) =>
    [3, -2].every((step) => {
      // Pins the term at place `at` to middle and lets the difference vary. The answer must hold
      // for both a rising and a falling sequence, which shows that the question need not state the
      // difference.
      const termAt = (n: number) => middle + (n - at) * step
      if (kind === '和')
        return (
          worthOf(answer) ===
          Array.from({ length: 2 * at - 1 }, (_, place) => termAt(place + 1)).reduce((sum, one) => sum + one, 0)
        )
      const near = Math.max(1, at - off)
      // 2 × at − near is the mirrored place that ask calls last, so the same clamp to 1 has to be
      // used in both.
      return 2 * worthOf(answer) === termAt(near) + termAt(2 * at - near)
    }),
})

drawn({
  id: 'm11t-which-term',
  topic: '等差数列',
  // A negative difference comes up at step 2 alone, so counting positive terms can occur only
  // there; at step 1 the count is of negative ones. Step 0 asks just for the place.
  figures: (dice, step) => [
    dice.whole(step ? -9 : 1, 20),
    dice.whole(2, [5, 7, 9][step]) * (step === 2 ? dice.pick([1, -1]) : 1),
    dice.whole(8, [20, 35, 60][step]),
    dice.pick(['项', '个'].slice(0, step ? 2 : 1)),
  ],
  // Counting terms needs a start on one side of zero and a difference leading to the other. The
  // divisibility test keeps a term from being exactly 0, so the sign flips from one term to the
  // next with nothing in between.
  fit: (first, by, n, kind) =>
    kind === '项' || (by > 0 && first < 0 && first % by !== 0) || (by < 0 && first > 0 && first % by !== 0 && n > 0),
  few: 60,
  ask: (first, by, n, kind) => {
    // Used by the question about the place: 5 with difference 3 and n = 8 gives 26, and (26 − 5) ÷
    // 3 + 1 leads back to 8. The count of signs does not depend on n.
    const last = first + (n - 1) * by
    if (kind === '个') {
      // How many terms stand before the sign changes.
      const right = Math.ceil(Math.abs(first / by))
      const sign = first < 0 ? '负' : '正'
      return {
        content: [`等差数列的第 1 项是 ${first}，公差是 ${by}。它有多少项是${sign}数？`],
        answer: right,
        ways: [`${right}项`, `有${right}项`],
        keys: [[`公差是 ${by}`, `每一项${by > 0 ? '增加' : '减少'} ${Math.abs(by)}，看什么时候变号。`]],
        analysis: `<p>第 n 项是 ${first} + ${inBrackets(by)}(n − 1)。第 ${right} 项是 ${first + (right - 1) * by}，第 ${right + 1} 项是 ${first + right * by}，所以有 <b>${right}</b> 项。</p>`,
        slips: [
          [right + 1, '推理不严谨', `第 ${right + 1} 项是 ${first + right * by}，已经不是${sign}数。`],
          [right - 1, '推理不严谨', `第 ${right} 项是 ${first + (right - 1) * by}，还是${sign}数。`],
        ],
        layers: [
          `求等差数列中${sign}数的项数。`,
          '练习用通项公式列不等式。',
          '- 通项公式\n- 易错：多算或者少算一项',
          '第 n 项 = 第 1 项 + (n − 1) × 公差。',
          `1. 写出第 n 项。\n2. 令它${sign === '负' ? '小于' : '大于'} 0。\n3. 有 **${right}** 项。`,
          '等差数列一直增加或者一直减少，所以只变一次号。',
        ],
      }
    }
    return worked(
      [`等差数列的第 1 项是 ${first}，公差是 ${by}。${last} 是它的第几项？`],
      [`(${last} − ${inBrackets(first)}) ÷ ${inBrackets(by)} + 1`, n, ''],
      [['第几项', `从第 1 项到这一项，一共${by > 0 ? '增加' : '减少'} ${Math.abs(last - first)}。`]],
      [
        [n - 1, '公式误用', '这是公差的个数，项数还要加 1。'],
        [n + 1, '公式误用', '第 n 项只加了 (n − 1) 个公差。'],
      ],
      [
        '求一个数是等差数列的第几项。',
        '练习通项公式。',
        '- 通项公式\n- 易错：差了一项',
        '第 n 项 = 第 1 项 + (n − 1) × 公差。',
        '像数篱笆的木桩：间隔的个数总比木桩少 1。',
      ],
    )
  },
  // Writes the terms down.
  proves: (answer, first, by, n, kind) => {
    const value = worthOf(answer)
    // Two hundred terms cover both kinds: n is at most 60, and with a start of at most 20 in size
    // and a difference of at least 2, the sign holds for at most 10 terms.
    const terms = Array.from({ length: 200 }, (_, at) => first + at * by)
    // A term has the sign of the first when their product is positive. For the place, the
    // difference is never 0, so each value occurs once and indexOf finds the right one.
    return kind === '个'
      ? terms.filter((term) => term * first > 0).length === value
      : terms.indexOf(first + (n - 1) * by) + 1 === value
  },
})

drawn({
  id: 'm11-geometric-sum',
  topic: '等比数列',
  figures: (dice, step) => [
    dice.whole(1, [9, 12, 15][step]),
    dice.whole(2, [3, 4, 5][step]),
    dice.whole(4, [7, 7, 8][step]),
  ],
  few: 40,
  ask: (first, q, n) => {
    // q is at least 2, so the divisor is never 0. For first = 3, q = 2 and n = 5 the sum is 3 × 31
    // = 93.
    const right = (first * (q ** n - 1)) / (q - 1)
    // The third term reveals only q², so the wording must say that all terms are positive;
    // otherwise −q would fit as well. One slip takes q² for the ratio: for 3, 2 and 5 that gives 3
    // × (4⁵ − 1) / 3 = 1023 in place of 93.
    return {
      content: [
        `各项都是正数的等比数列，首项是 ${first}，第 3 项是 ${first * q * q}。求它的前 ${n} 项和。`,
        `等比数列的各项都是正数，第 1 项是 ${first}，第 3 项是 ${first * q * q}。它的前 ${n} 项的和是多少？`,
      ],
      answer: right,
      ways: [`S=${right}`, `和是${right}`],
      keys: [['正数', '公比的平方有了，公比只取正的一个。']],
      analysis: `<p>公比的平方是 ${first * q * q} ÷ ${first} = ${q * q}，公比是 ${q}。和是 ${first} × (${q}<sup>${n}</sup> − 1) ÷ (${q} − 1) = <b>${right}</b>。</p>`,
      slips: [
        [first * q ** (n - 1), '审题错误', `这是第 ${n} 项，题目要求前 ${n} 项的和。`],
        [(first * (q ** (n - 1) - 1)) / (q - 1), '公式误用', `这只是前 ${n - 1} 项的和。`],
        [(first * (q ** (2 * n) - 1)) / (q * q - 1), '步骤跳跃', `第 3 项是首项乘两次公比，${q * q} 还要开平方。`],
      ],
      layers: [
        '由等比数列的两项，求前若干项的和。',
        '练习求公比，再用求和公式。',
        '- 等比数列的前 n 项和\n- 易错：把公比的平方当成公比',
        '公比 q 不是 1 时，前 n 项和是首项乘 qⁿ − 1，再除以 q − 1。',
        `1. 公比是 ${q}。\n2. 代入求和公式。\n3. 和是 **${right}**。`,
        '把和乘以公比，每一项都变成后一项；两式相减，中间的项全部消去。',
      ],
    }
  },
  proves: (answer, first, q, n) => {
    let [sum, term] = [0, first]
    for (let place = 0; place < n; place++) {
      // Adds before multiplying, so the first term is counted and the one after the last is not: 3
      // + 6 + 12 + 24 + 48 = 93.
      sum += term
      term *= q
    }
    return isSame(worthOf(answer), sum)
  },
})

drawn({
  id: 'm11m-product-of-outer',
  topic: '等比数列',
  figures: (dice, step) => [
    dice.whole(2, [9, 12, 20][step]),
    dice.whole(3, [5, 7, 9][step]),
    dice.whole(1, 2),
    step ? dice.pick(['中', '积']) : '中',
  ],
  few: 24,
  ask: (middle, at, off, kind) => {
    // at is at least 3 and off at most 2, so near is never below 1 and no clamp is needed. Both
    // places lie equally far from the middle, which is why their product is the square of the
    // middle term.
    const [near, last] = [at - off, at + off]
    if (kind === '积')
      return worked(
        [`等比数列 {aₙ} 的第 ${at} 项是 ${middle}。第 ${near} 项与第 ${last} 项的积是多少？`],
        [`${middle}²`, middle * middle, ''],
        [['的积', `${near} 和 ${last} 的正中间是 ${at}。`]],
        [
          [2 * middle, '概念混淆', '这是等差数列的性质，等比数列看积。'],
          [middle, '步骤跳跃', '两项的积是中间项的平方。'],
        ],
        [
          '由中间的项求两项的积。',
          '练习等比数列的性质。',
          '- 等比中项\n- 易错：和等差数列弄混',
          '序号之和相等的两项，积也相等。',
          '一项除以公比几次，另一项就乘公比几次，相乘时正好抵消。',
        ],
      )
    // The reverse question gives the product and asks for the root. For a middle of 6 the product
    // is 36, and the slips are 18 from halving and −6 from the wrong sign, which the condition of
    // positive terms rules out.
    return worked(
      [`各项都是正数的等比数列 {aₙ} 中，第 ${near} 项与第 ${last} 项的积是 ${middle * middle}。第 ${at} 项是多少？`],
      [`√${middle * middle}`, middle, ''],
      [['各项都是正数', '中间的项是积的算术平方根。']],
      [
        [(middle * middle) / 2, '概念混淆', '等比数列要开平方，不是除以 2。'],
        [-middle, '审题错误', '各项都是正数。'],
      ],
      [
        '由两项的积求中间的项。',
        '练习等比数列的性质。',
        '- 等比中项\n- 易错：和等差数列弄混',
        '序号之和相等的两项，积也相等。',
        '一项除以公比几次，另一项就乘公比几次，相乘时正好抵消。',
      ],
    )
  },
  // For any ratio.
  proves: (answer, middle, _, off, kind) =>
    [2, 5].every((ratio) => {
      // Builds the outer terms from the middle for two different ratios; the ratio cancels in the
      // product, so one answer must satisfy both. Dividing by a power of 5 can leave a rounding
      // error, hence isSame.
      const [near, last] = [middle / ratio ** off, middle * ratio ** off]
      const value = worthOf(answer)
      // Squaring hides the sign, so −6 would pass the comparison as well as 6. When the middle
      // term is asked for, the answer must therefore also be positive.
      return isSame(kind === '积' ? value : value * value, near * last) && (kind === '积' || value > 0)
    }),
})

drawn({
  id: 'm11t-folded-and-halved',
  topic: '等比数列',
  figures: (dice, step) => [
    dice.pick([2, 3].slice(0, step ? 2 : 1)),
    dice.whole(1, [5, 6, 9][step]),
    dice.whole(3, [6, 7, 8][step]),
    dice.pick(step ? ['项', '和'] : ['项']),
  ],
  // Bounds the record after the last one, which is also a slip. The sum stays below it too: with
  // ratio 2, first 3 and n = 4 the next record is 48 and the sum 45.
  fit: (ratio, first, n) => first * ratio ** n < 9000,
  few: 12,
  ask: (ratio, first, n, kind) => {
    // The first record is taken before any growth, so n records mean n − 1 multiplications: 3 × 2³
    // = 24.
    const last = first * ratio ** (n - 1)
    // The ratio is 2 or 3, so the divisor is 1 or 2. When the sum is asked for, the last record is
    // a slip; when the record is asked for, adding in place of multiplying gives 3 × 2 × 3 = 18.
    const sum = (first * (ratio ** n - 1)) / (ratio - 1)
    const isSum = kind === '和'
    const right = isSum ? sum : last
    return worked(
      [
        `一种细菌每过一段时间，数量就变为原来的 ${ratio} 倍。第 1 次记录时有 ${first} 万个，以后每过这样一段时间记录一次。${isSum ? `前 ${n} 次记录的数相加，是多少万个？` : `第 ${n} 次记录时有多少万个？`}`,
      ],
      isSum
        ? [`${first} × (${ratio}${raised(n)} − 1) ÷ ${ratio - 1}`, right, '']
        : [`${first} × ${ratio}${raised(n - 1)}`, right, ''],
      [['第 1 次记录时', `从第 1 次到第 ${n} 次，一共乘了 ${n - 1} 次 ${ratio}。`]],
      [
        [first * ratio ** n, '公式误用', isSum ? '这是下一次记录的数，不是和。' : '多乘了一次。'],
        [
          isSum ? last : first * ratio * (n - 1),
          '概念混淆',
          isSum ? `这只是第 ${n} 次记录的数。` : '每次是乘，不是加。',
        ],
      ],
      [
        isSum ? '求等比数列的和。' : '求等比数列的一项。',
        '用等比数列描述成倍的变化。',
        '- 等比数列\n- 易错：多乘一次',
        isSum ? '前 n 项的和 = 首项 × (公比的 n 次方 − 1) ÷ (公比 − 1)。' : '第 n 项 = 首项 × 公比的 (n − 1) 次方。',
        '每次都在上一次的基础上成倍增加，所以开始慢，后来快得惊人。',
      ],
    )
  },
  proves: (answer, ratio, first, n, kind) => {
    // Both start at the first record, so the loop begins at 1 and runs n − 1 times. For 3, 6, 12,
    // 24 it ends with a term of 24 and a sum of 45, in whole numbers small enough to compare
    // exactly.
    let [term, sum] = [first, first]
    for (let at = 1; at < n; at++) {
      term *= ratio
      sum += term
    }
    return worthOf(answer) === (kind === '和' ? sum : term)
  },
})
