/*
 * Defines question patterns for senior mathematics on random variables: expected value, variance,
 * binomial counts and the normal distribution. In each pattern, figures draws numbers for a
 * difficulty step from 0 to 2, and those numbers then go by position to fit, ask and proves. Where
 * fit exists, it states which combinations make a sound question. ask turns the numbers into
 * wording, the right answer and slips, which are wrong answers paired with an explanation. proves
 * gets the answer first and the same numbers after it, and recomputes the result along a different
 * route from ask, so a change to one has to be matched in the other.
 */
import { choose, fraction, isSame, neat, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { worked } from '../worked.ts'

const { drawn } = patternsFor('数学', 'senior')

drawn({
  id: 'm11-expected-value',
  topic: '离散型随机变量',
  // Tenths for the values 1 and 2, the rest for 3; then aX + b.
  figures: (dice, step) => [
    dice.whole(1, 8),
    dice.whole(1, 8),
    step ? dice.whole(2, [0, 4, 9][step]) : 1,
    step ? dice.whole(1, [0, 5, 9][step]) : 0,
  ],
  // The sum below 10 leaves the value 3 a chance of at least one tenth. Equal chances for 1 and 3
  // are refused because the mean is then 2, the plain average: with 3, 4 and 3 tenths it is (3 + 8
  // + 9) / 10 = 2, and the first slip, 2a + b, would be the right answer.
  fit: (one, two) => one + two < 10 && one !== 10 - one - two,
  few: 25,
  ask: (one, two, a, b) => {
    const three = 10 - one - two
    // Works in tenths and divides once at the end. With one = 2 and two = 5, three is 3 and the
    // mean is (2 + 10 + 9) / 10 = 2.1.
    const mean = (one + 2 * two + 3 * three) / 10
    // The mean has one decimal and a and b are whole, so rounding to two places loses nothing and
    // only strips floating-point residue. With a = 3 and b = 4, a mean of 2.1 gives 10.3.
    const right = Number((a * mean + b).toFixed(2))
    // Step 0 draws a = 1 and b = 0, which asks for X itself; from step 1 on a is at least 2. The
    // same test on a drops the slip that offers the mean of X, since it would equal the answer
    // there.
    const wanted = a > 1 ? `${a}X + ${b}` : 'X'
    return {
      content: [
        `随机变量 X 只取 1、2、3 三个值，P(X = 1) = ${one / 10}，P(X = 2) = ${two / 10}。求 ${wanted} 的均值。`,
        `一次游戏的得分 X 只可能是 1、2、3，得 1 分的概率是 ${one / 10}，得 2 分的概率是 ${two / 10}。求 ${wanted} 的数学期望。`,
      ],
      answer: right,
      ways: [`E=${right}`, `=${right}`],
      keys: [['1、2、3', '三个概率的和是 1，由此求出第三个。']],
      analysis: `<p>X = 3 的概率是 1 − ${one / 10} − ${two / 10} = ${three / 10}。E(X) = 1 × ${one / 10} + 2 × ${two / 10} + 3 × ${three / 10} = ${mean}${a > 1 ? `，E(${wanted}) = ${a} × ${mean} + ${b} = ${right}` : ''}。答案是 <b>${right}</b>。</p>`,
      slips: [
        [2 * a + b, '概念混淆', '三个值的概率不同，不能直接取平均。'],
        [Number(((a * (one + 2 * two)) / 10 + b).toFixed(2)), '步骤跳跃', '漏了 X = 3 的情形。'],
        a > 1 && [mean, '审题错误', `这是 X 的均值，题目要求 ${wanted} 的均值。`],
      ],
      layers: [
        '由分布列求均值。',
        '练习补全分布列，再求均值。',
        '- 均值（数学期望）\n- 易错：把各个值直接取平均',
        '均值是每个值乘它的概率，再相加；E(aX + b) = aE(X) + b。',
        `1. 第三个概率是 ${three / 10}。\n2. E(X) = ${mean}。\n3. 答案是 **${right}**。`,
        '重复很多次以后，每个值出现的比例接近它的概率，平均数就接近均值。',
      ],
    }
  },
  // The average of ten tries that come out just as likely.
  proves: (answer, one, two, a, b) => {
    // Lays out ten equally likely results: the first `one` places hold 1, the next `two` hold 2,
    // the rest 3. For 2, 5 and 3 tenths with 3X + 4 they add up to 103, which is ten times 10.3.
    const tries = Array.from({ length: 10 }, (_, at) => a * (at < one ? 1 : at < one + two ? 2 : 3) + b)
    return isSame(
      worthOf(answer) * 10,
      tries.reduce((sum, value) => sum + value, 0),
    )
  },
})

drawn({
  id: 'm11m-missing-chance',
  topic: '离散型随机变量',
  figures: (dice, step) => [
    dice.whole(1, 5),
    dice.whole(1, 5),
    ['缺', dice.pick(['缺', '差']), '差'][step],
    dice.whole(1, 4),
  ],
  // A sum of 10 would leave the third value no chance. The variance question also needs a === b,
  // because its formula takes the mean to be 0, which holds only when −most and most are equally
  // likely.
  fit: (a, b, kind, most) => a + b < 10 && (kind === '缺' || (a === b && most > 0)),
  few: 5,
  ask: (a, b, kind, most) => {
    const rest = neat((10 - a - b) / 10)
    if (kind === '差') {
      // With a mean of 0 the variance is the mean of X², and both outer values contribute most² ×
      // a / 10. For a = 3 and most = 2 that is 2 × 3 × 4 / 10 = 2.4; the slip without the square
      // gives 1.2.
      const right = neat((2 * a * most * most) / 10)
      return worked(
        [`随机变量 X 只取 −${most}、0、${most} 三个值，概率依次是 ${a / 10}、${rest}、${b / 10}。求 X 的方差。`],
        [`${most}² × ${a / 10} × 2`, right, ''],
        [['方差', 'X 的数学期望是 0，方差就是 X² 的期望。']],
        [
          [neat((2 * a * most) / 10), '公式误用', '到期望的距离要平方。'],
          [0, '概念混淆', '这是数学期望。'],
        ],
        [
          '求离散型随机变量的方差。',
          '练习方差的计算。',
          '- 方差\n- 易错：忘了平方',
          'D(X) = Σ(xᵢ − E(X))²pᵢ。',
          '期望说明中心在哪里，方差说明离中心有多散。',
        ],
      )
    }
    // Asks for everything except X = 1, so the answer needs just one given chance. With a = 3 and
    // b = 4 it is 0.7, while the slips stop at one part of it, 0.3 or 0.4.
    return worked(
      [`随机变量 X 只取 1、2、3 三个值，P(X = 1) = ${a / 10}，P(X = 2) = ${b / 10}。求 P(X ≥ 2)。`],
      [`1 − ${a / 10}`, neat(1 - a / 10), ''],
      [['X ≥ 2', '包括 X = 2 和 X = 3，三个概率的和是 1。']],
      [
        [rest, '审题错误', '这是 P(X = 3)，漏了 X = 2。'],
        [b / 10, '审题错误', '这是 P(X = 2)，漏了 X = 3。'],
      ],
      [
        '由分布列求概率。',
        '练习分布列的性质。',
        '- 分布列\n- 易错：漏掉一个值',
        '所有概率的和是 1。',
        '从反面想，X ≥ 2 就是 X 不等于 1。',
      ],
    )
  },
  proves: (answer, a, b, kind, most) => {
    const chances = [a / 10, b / 10, (10 - a - b) / 10]
    // Adds the chances of 2 and 3 directly, where ask subtracts the chance of 1 from the whole.
    if (kind === '缺') return isSame(worthOf(answer), chances[1] + chances[2])
    // Ten equally likely draws, with zeros filling what a and b leave over. The mean of their
    // squares is the variance only because fit made the two outer groups the same size.
    const draws = [...Array(a).fill(-most), ...Array(b).fill(most), ...Array(10 - a - b).fill(0)]
    return isSame(worthOf(answer), draws.reduce((sum, one) => sum + one * one, 0) / 10)
  },
})

drawn({
  id: 'm11-exactly-so-many',
  topic: '二项分布与超几何分布',
  figures: (dice, step) => [
    dice.whole(1, 3),
    dice.whole(2, 4 + Math.sign(step)),
    dice.whole(3, [3, 4, 5][step]),
    dice.whole(1, 4),
  ],
  // Keeps the chance below 1 and leaves at least one miss. The last clause keeps the printed
  // chance in lowest terms, so 2/4 is refused; testing divisibility is enough because top is at
  // most 3.
  fit: (top, bottom, n, k) => top < bottom && k < n && (top === 1 || bottom % top !== 0),
  few: 6,
  ask: (top, bottom, n, k) => {
    // The numerator for one fixed arrangement of k hits and n − k misses, over bottom ** n. For
    // 2/3, n = 3 and k = 2 it is 4 × 1 = 4 over 27.
    const one = top ** k * (bottom - top) ** (n - k)
    // Each choice of places for the hits has that same chance, so it is multiplied by their
    // number: 3 × 4 = 12 over 27. The slip that swaps hits and misses is left out when the chance
    // is one half, because the swap then yields the right answer.
    const right = fraction(choose(n, k) * one, bottom ** n)
    return {
      content: [
        `小明每次投篮命中的概率是 ${top}/${bottom}，各次投篮互不影响。他投 ${n} 次，恰好命中 ${k} 次的概率是多少？`,
        `一粒种子发芽的概率是 ${top}/${bottom}，各粒种子是否发芽互不影响。播下 ${n} 粒，恰好有 ${k} 粒发芽的概率是多少？`,
      ],
      answer: right,
      ways: [`P=${right}`, `概率是${right}`],
      keys: [['恰好', `看看是哪 ${k} 次；其余 ${n - k} 次没有发生，也有它的概率。`]],
      analysis: `<p>${n} 次中选 ${k} 次，有 ${choose(n, k)} 种情形，每种情形的概率都是 ${fraction(one, bottom ** n)}。相乘，得 <b>${right}</b>。</p>`,
      slips: [
        [fraction(one, bottom ** n), '步骤跳跃', `没有乘情形的种数 ${choose(n, k)}。`],
        [fraction(top ** k, bottom ** k), '推理不严谨', '其余各次不能发生，它们的概率也要乘上。'],
        2 * top !== bottom && [
          fraction(choose(n, k) * top ** (n - k) * (bottom - top) ** k, bottom ** n),
          '公式误用',
          '发生和不发生的次数用反了。',
        ],
      ],
      layers: [
        `求 ${n} 次独立重复试验中恰好发生 ${k} 次的概率。`,
        '练习二项分布。',
        '- 二项分布\n- 易错：忘了乘组合数',
        '每次发生的概率是 p，n 次中恰好发生 k 次的概率，是组合数乘 p 的 k 次方，再乘 1 − p 的 n − k 次方。',
        `1. 有 ${choose(n, k)} 种情形。\n2. 每种的概率是 ${fraction(one, bottom ** n)}。\n3. 得 **${right}**。`,
        '各次互不影响，所以概率相乘；不同的情形互斥，所以概率相加。',
      ],
    }
  },
  // Adds one try after the other.
  proves: (answer, top, bottom, n, k) => {
    const p = top / bottom
    let chances = [1]
    // After each turn, chances[h] is the chance of h hits so far. The appended 0 makes room for
    // one more hit, and the ?? 0 covers h = 0, which has no lower neighbour. For p = 2/3 the list
    // goes from [1] to [1/3, 2/3], then [1/9, 4/9, 4/9], and after three turns the entry for 2
    // hits is 12/27.
    for (let turn = 0; turn < n; turn++)
      chances = [...chances, 0].map((chance, hits) => chance * (1 - p) + (chances[hits - 1] ?? 0) * p)
    return isSame(worthOf(answer), chances[k])
  },
})

drawn({
  id: 'm11m-how-many-tries',
  topic: '二项分布与超几何分布',
  figures: (dice, step) => [
    dice.whole(2, [10, 20, 40][step]) * 5,
    dice.pick([0.6, 0.8, 0.9]),
    dice.pick([['期'], ['期', '差'], ['差', '次']][step]),
  ],
  few: 20,
  ask: (count, chance, kind) => {
    // The mean np and the variance np(1 − p). For 50 seeds at 0.8 they are 40 and 8, and the
    // question about n runs backwards from them: 8 / 40 = 0.2 is 1 − p, so n = 40 / 0.8 = 50.
    const [mean, spread] = [neat(count * chance), neat(count * chance * (1 - chance))]
    if (kind === '次')
      return worked(
        [`随机变量 X 服从二项分布 B(n, p)，数学期望是 ${mean}，方差是 ${spread}。求 n 的值。`],
        [`${mean} ÷ (1 − ${spread} ÷ ${mean})`, count, ''],
        [['二项分布', `np = ${mean}，np(1 − p) = ${spread}，相除得 1 − p = ${neat(1 - chance)}。`]],
        [
          [
            neat(mean / (1 - chance)) === count ? mean : neat(mean / (1 - chance)),
            '概念混淆',
            '相除得到的是 1 − p，不是 p。',
          ],
          [neat(mean + spread), '公式误用', '期望和方差不能相加。'],
        ],
        [
          '由期望和方差求试验的次数。',
          '练习二项分布的期望和方差。',
          '- 二项分布\n- 易错：把 1 − p 当成 p',
          'E(X) = np，D(X) = np(1 − p)。',
          '两个式子相除，n 和 p 就约去了一部分，剩下 1 − p。',
        ],
      )
    // From here the kind is either the mean or the variance, and whichever one is not asked for
    // becomes the first slip.
    const isMean = kind === '期'
    return worked(
      [
        `一批种子的发芽率是 ${chance}，播下 ${count} 粒，各粒是否发芽互不影响。发芽粒数的${isMean ? '数学期望' : '方差'}是多少？`,
      ],
      [isMean ? `${count} × ${chance}` : `${count} × ${chance} × (1 − ${chance})`, isMean ? mean : spread, ''],
      [['互不影响', `发芽粒数服从二项分布 B(${count}, ${chance})。`]],
      [
        [isMean ? spread : mean, '概念混淆', isMean ? '这是方差。' : '这是数学期望。'],
        [neat(count * (1 - chance)), '审题错误', '这是不发芽粒数的期望。'],
      ],
      [
        isMean ? '求发芽粒数的期望。' : '求发芽粒数的方差。',
        '练习二项分布的期望和方差。',
        '- 二项分布\n- 易错：期望和方差弄混',
        'E(X) = np，D(X) = np(1 − p)。',
        '每粒种子贡献的期望是 p，n 粒合起来就是 np。',
      ],
    )
  },
  // By the sum over all numbers.
  proves: (answer, count, chance, kind) => {
    // Starts from the chance of no success at all. With count at most 200 and chance at most 0.9
    // this is no smaller than about 1e-200, which a double can still hold.
    let [chanceOf, mean, square] = [(1 - chance) ** count, 0, 0]
    for (let k = 0; k <= count; k++) {
      mean += k * chanceOf
      square += k * k * chanceOf
      // Steps from the chance of k successes to that of k + 1, so no binomial coefficient is
      // needed. It has to come after both sums, which use the chance for the current k. At k =
      // count the factor is 0.
      chanceOf *= (((count - k) / (k + 1)) * chance) / (1 - chance)
    }
    // The variance is the mean of the squares minus the square of the mean. For the question about
    // n, the expected value is count itself.
    const expected = { 期: mean, 差: square - mean * mean, 次: count }[kind]!
    // Up to 201 rounded terms are summed and two large numbers subtracted, so the comparison
    // allows a small error instead of asking for equality.
    return Math.abs(expected - worthOf(answer)) < 1e-4
  },
})

drawn({
  id: 'm11-normal-symmetry',
  topic: '正态分布',
  figures: (dice, step) => [
    dice.whole(2, 20) * 5,
    dice.whole(1, 9),
    dice.whole(3, 45) / 100,
    ['以下', '之间', '一半'][step],
  ],
  // A tail of 0.25 would make the half-range answer 0.5 − 0.25 equal to the tail, which is offered
  // as a slip.
  fit: (_mean, _away, tail) => tail !== 0.25,
  ask: (mean, away, tail, kind) => {
    const [low, high] = [mean - away, mean + away]
    // low and high lie equally far from the mean, so the part above high is also tail. With a tail
    // of 0.2 the three kinds give 0.8, 0.6 and 0.3.
    const [wanted, right] = {
      以下: [`P(X ≤ ${high})`, 1 - tail],
      之间: [`P(${low} ≤ X ≤ ${high})`, 1 - 2 * tail],
      一半: [`P(${mean} ≤ X ≤ ${high})`, 0.5 - tail],
    }[kind] as [string, number]
    // The tail is a whole number of hundredths, so two decimals hold the exact result and drop the
    // residue of the subtraction. Further down, each conditional slip is left out for the kind
    // whose right answer it is.
    const written = Number(right.toFixed(2))
    return {
      content: [
        `随机变量 X 服从正态分布 N(${mean}, σ²)，P(X < ${low}) = ${tail}。求概率 ${wanted}。`,
        `一批零件的长度 X（毫米）服从正态分布 N(${mean}, σ²)，已知 P(X < ${low}) = ${tail}，求概率 ${wanted}。`,
      ],
      answer: written,
      ways: [`${wanted}=${written}`, `概率是${written}`],
      keys: [[`N(${mean}, σ²)`, `正态曲线关于直线 x = ${mean} 对称。`]],
      analysis: `<p>${low} 和 ${high} 关于 ${mean} 对称，所以 X 大于 ${high} 的概率也是 ${tail}。${wanted} = ${kind === '以下' ? `1 − ${tail}` : kind === '之间' ? `1 − 2 × ${tail}` : `0.5 − ${tail}`} = <b>${written}</b>。</p>`,
      slips: [
        [tail, '概念混淆', `这是 X 大于 ${high} 的概率。`],
        kind !== '之间' && [Number((1 - 2 * tail).toFixed(2)), '审题错误', `这是 X 在 ${low} 和 ${high} 之间的概率。`],
        kind !== '以下' && [Number((1 - tail).toFixed(2)), '步骤跳跃', '只去掉了一侧。'],
      ],
      layers: [
        '利用对称性求正态分布的概率。',
        '练习从正态曲线读出概率。',
        '- 正态曲线的对称性\n- 易错：两侧只去掉一侧',
        '正态曲线关于 x = μ 对称，曲线下的总面积是 1，左右各 0.5。',
        `1. 找出对称的两点 ${low} 和 ${high}。\n2. 两侧的概率都是 ${tail}。\n3. 得 **${written}**。`,
        '概率就是曲线下的面积，对称的两块面积相等。',
      ],
    }
  },
  // The four pieces on both sides of the middle make up a whole.
  proves: (answer, _mean, _away, tail, kind) => {
    const given = worthOf(answer)
    // Brings each kind back to the piece between the mean and high. Answers of 0.8, 0.6 and 0.3
    // all come to 0.3, and twice 0.3 + 0.2 makes 1.
    const piece = { 以下: given - 0.5, 之间: given / 2, 一半: given }[kind]!
    return isSame(2 * (piece + tail), 1)
  },
})

drawn({
  id: 'm11m-within-sigmas',
  topic: '正态分布',
  figures: (dice, step) => [
    dice.whole(5, 20) * 10,
    dice.whole(2, 9),
    dice.whole(1, 20) * 1000,
    dice.pick([['中'], ['中', '外'], ['外', '一边']][step]),
  ],
  ask: (mean, sigma, people, kind) => {
    // Shares are percentages. The fourth entry is the share a pupil gets by misreading the range,
    // and the fifth explains that mistake, so the two must change together.
    const [share, range, hint, wrong, why] = {
      中: [
        95.4,
        `在 ${mean - 2 * sigma} 和 ${mean + 2 * sigma} 之间`,
        '这是平均数左右各 2σ 的范围，概率约 0.954。',
        68.3,
        '0.683 对应左右各 1σ。',
      ],
      外: [
        4.6,
        `小于 ${mean - 2 * sigma} 或大于 ${mean + 2 * sigma}`,
        '这是 2σ 以外的部分，概率约 1 − 0.954。',
        95.4,
        '这是范围以内的。',
      ],
      一边: [2.3, `大于 ${mean + 2 * sigma}`, '2σ 以外的概率约 0.046，两边各占一半。', 4.6, '只要右边的一半。'],
    }[kind] as [number, string, string, number, string]
    // people is a multiple of 1000 and the shares have one decimal, so the counts come out whole:
    // 2.3% of 3000 is 69, and the slip with both sides is 138.
    const [right, mistaken] = [neat((people * share) / 100), neat((people * wrong) / 100)]
    return worked(
      [
        `${people} 个零件的质量（克）服从正态分布，平均数是 ${mean}，标准差 σ = ${sigma}。质量${range}的大约有多少个？（左右各 σ 的概率取 0.683，各 2σ 的取 0.954）`,
      ],
      [`${people} × ${share / 100}`, right, '个'],
      [[range, hint]],
      [
        [mistaken, '概念混淆', why],
        [people / 2, '推理不严谨', '正态分布中间多，两边少，不能平均分。'],
      ],
      [
        '由正态分布估计个数。',
        '练习用 σ 判断范围。',
        '- 正态分布\n- 易错：看错是几个 σ',
        '左右各 σ 约占 68.3%，各 2σ 约占 95.4%，各 3σ 约占 99.7%。',
        '曲线关于平均数对称，所以两边剩下的部分一样多。',
      ],
    )
  },
  proves: (answer, _, __, people, kind) => {
    // Derives all three shares from 0.954 alone, apart from the percentages that ask lists: 0.954
    // inside, 0.046 outside and 0.023 on one side.
    const outside = 1 - 0.954
    return Math.abs(worthOf(answer) / people - { 中: 1 - outside, 外: outside, 一边: outside / 2 }[kind]!) < 1e-6
  },
})
