// More ways to ask the algebra, quadrilaterals and data of year 8.
import { fraction, isSame, meets, neat, numbersIn, TRIPLES, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { worked } from '../worked.ts'

/**
 * Each pattern below goes through drawn. It is tied here to one subject and one school stage, so
 * these are not repeated per pattern.
 */
const { drawn } = patternsFor('数学', 'junior')

// The tuple built by figures reaches fit, ask and proves as positional parameters, with the answer
// put in front for proves, so a figure added or moved must change in each of those signatures.
// step picks from lists of three, so it has to be 0, 1 or 2. proves should reach the result by
// another road than ask, otherwise a wrong formula would confirm itself.
drawn({
  id: 'm8m-folded-corner',
  topic: '轴对称',
  // The sum is asked at step 0, the single angle at step 2, and either one at step 1. The list is
  // built before it is indexed, so the inner pick uses up a draw at every step.
  figures: (dice, step) => [dice.whole(25, 80), dice.whole(40, 75), ['和', dice.pick(['和', '一']), '一'][step]],
  // At 60° the slip 180 − angle would equal the right answer 2 × angle, both 120. For the single
  // angle, the first test leaves more than 5° as the answer, and one must differ from angle
  // because the slip |angle − one| would otherwise be 0°.
  fit: (angle, one, kind) => angle !== 45 && angle !== 60 && (kind === '和' || (2 * angle > one + 5 && one !== angle)),
  few: 40,
  ask: (angle, one, kind) => {
    // The two folded-out angles add up to twice ∠A, and the single form takes the known one away.
    // With angle 50 and one 60, the sum is 100 and the single answer 40.
    const right = kind === '和' ? 2 * angle : 2 * angle - one
    return {
      content: [
        `在△ABC 中，∠A = ${angle}°，D、E 分别在 AB、AC 上。沿 DE 折叠，点 A 落在四边形 BCED 内部的点 A′ 处。${kind === '和' ? '∠BDA′ 与∠CEA′ 的和是多少度？' : `∠BDA′ = ${one}°，∠CEA′ 是多少度？`}`,
      ],
      answer: `${right}°`,
      ways: [`${right}度`, right],
      keys: [['沿 DE 折叠', '∠ADE = ∠A′DE，∠AED = ∠A′ED。']],
      analysis: `<p>∠ADE + ∠AED = 180° − ${angle}°，折叠后两对角一共是 2 × (180° − ${angle}°)。两个平角减去它们，得 2 × ${angle}° = ${2 * angle}°。答案是 <b>${right}°</b>。</p>`,
      slips: [
        [
          kind === '和' ? `${angle}°` : `${Math.abs(angle - one)}°`,
          '步骤跳跃',
          '折叠前后各有一个角，两个角的和是∠A 的 2 倍。',
        ],
        [
          kind === '和' ? `${180 - angle}°` : `${2 * angle}°`,
          '概念混淆',
          kind === '和' ? '这是∠ADE 与∠AED 的和。' : '这是两个角的和，还要减去已知的一个。',
        ],
      ],
      layers: [
        '三角形的一个角折叠后，求折出的角。',
        '练习找折叠前后相等的角。',
        '- 折叠与轴对称\n- 易错：漏算折过去的角',
        '折痕是对称轴，折叠前后对应的角相等。',
        `1. 由内角和得∠ADE + ∠AED = ${180 - angle}°。\n2. 折叠后，∠BDA′ + ∠CEA′ = 360° − 2 × ${180 - angle}° = ${2 * angle}°。\n3. 得 **${right}°**。`,
        '折叠就是照镜子，所以每个角都在折痕的另一边再出现一次。',
      ],
    }
  },
  // For any way to part the other two angles.
  proves: (answer, angle, one, kind) =>
    [0.45, 0.55].every((part) => {
      // The other two angles share 180 − angle in a ratio the question leaves open, so the result
      // has to hold for unequal splits as well. For angle 50, part 0.45 gives 58.5 and 71.5.
      const [ade, aed] = [(180 - angle) * part, (180 - angle) * (1 - part)]
      // What is left of each straight angle after taking the angle at the fold twice. With 58.5
      // and 71.5 this is 63 + 37 = 100, again 2 × 50.
      const sum = 180 - 2 * ade + (180 - 2 * aed)
      return isSame(Number.parseFloat(answer) + (kind === '和' ? 0 : one), sum)
    }),
})

drawn({
  id: 'm8m-way-by-the-river',
  topic: '轴对称',
  since: ['初二下', '初二下', '初二下'],
  // The legs of a right triangle become the summed distance to the bank and the distance along it,
  // and the hypotenuse becomes the shortest way. Later steps choose from a longer part of TRIPLES.
  figures: (dice, step) => {
    const [a, b, c] = dice.pick(TRIPLES.slice(0, 2 + step))
    // Scaling by 2 is possible at the first two steps only; the last step keeps the triple as it
    // is.
    const times = dice.whole(1, [2, 2, 1][step])
    // Swapping the legs gives two different questions from one triple with the same answer.
    const [up, along] = dice.chance(0.5) ? [a, b] : [b, a]
    // near stops one short of the whole height, so both villages keep a positive distance from the
    // bank: near for A and up − near for B.
    return [up * times, along * times, c * times, dice.whole(1, up * times - 1)]
  },
  // Equal distances are refused, since the best point would then simply be the middle between the
  // two feet.
  fit: (up, _, __, near) => 2 * near !== up && up > 2,
  few: 20,
  // Reflecting A across the bank makes the bent path straight, so only the sum of the two
  // distances matters and near drops out of the result. For up 4, along 3 and near 1 the answer is
  // √(3² + 4²) = 5, while the slip that walks to the bank and then along it gives 7.
  ask: (up, along, way, near) =>
    worked(
      [
        `笔直的河岸同一侧有 A、B 两个村，到河岸的距离分别是 ${near} 千米和 ${up - near} 千米，两条垂线的垂足相距 ${along} 千米。在河岸上建一个水站 P，使 PA + PB 最小。这个最小值是多少千米？`,
      ],
      [`√(${along}² + (${near} + ${up - near})²)`, way, '千米'],
      [['PA + PB 最小', '作 A 关于河岸的对称点 A′，PA = PA′，A′、P、B 在一条直线上时最短。']],
      [
        [neat(up + along), '推理不严谨', '先垂直走到河边再沿岸走，不是最短的路。'],
        [up, '审题错误', '这是两村到河岸的距离之和。'],
      ],
      [
        '在河岸上找一点，使到两村的距离之和最小。',
        '用轴对称解决最短路径问题。',
        '- 最短路径\n- 易错：不作对称点就猜',
        '两点之间线段最短；作对称点，把折线变成直线。',
        '河岸像一面镜子，把 A 照到对岸，走到它的像和走到它自己一样远。',
      ],
    ),
  // Tries points along the bank.
  proves: (answer, up, along, _, near) => {
    // 4001 points make 4000 equal gaps, so both feet of the perpendiculars are among the points
    // tried.
    const ways = Array.from({ length: 4001 }, (_, at) => {
      const x = (along * at) / 4000
      // Length of the path over the point x, as two hypotenuses. With up 4, along 3 and near 1, x
      // = 0.75 gives 1.25 + 3.75 = 5.
      return Math.hypot(x, near) + Math.hypot(along - x, up - near)
    })
    const least = Math.min(...ways)
    // A point on the grid can't beat the true minimum, so the lower bound allows only for
    // rounding. The upper bound is looser because the best point may fall between two grid points.
    return least >= worthOf(answer) - 1e-9 && least < worthOf(answer) + 1e-3
  },
})

drawn({
  id: 'm8m-quick-product',
  topic: '乘法公式',
  // The round number and the small distance from it are drawn apart, so both factors, or the base
  // of the square, lie close to a number that is easy to square. Squares are asked from step 1 on.
  figures: (dice, step) => [
    dice.pick(
      [
        [50, 100],
        [60, 100, 200],
        [80, 200, 300, 500],
      ][step],
    ),
    dice.whole(1, [3, 5, 9][step]),
    dice.pick(step ? ['差', '方'] : ['差']),
  ],
  few: 4,
  ask: (round, off, kind) => {
    const isSquare = kind === '方'
    // For round 50 and off 3 this gives 53² = 2809 as a square, or 53 × 47 = 2500 − 9 = 2491 as a
    // product.
    const right = isSquare ? (round + off) ** 2 : round * round - off * off
    // Only the finished sum and difference appear in the stem, so the pupil has to find round and
    // off; the keys and the analysis bring them back.
    const term = isSquare ? `${round + off}²` : `${round + off} × ${round - off}`
    return {
      content: [`用乘法公式计算：${term}`],
      answer: right,
      ways: [`=${right}`, isSquare ? `(${round}+${off})²=${right}` : `(${round}+${off})(${round}-${off})=${right}`],
      keys: [[term, isSquare ? `${round + off} = ${round} + ${off}。` : `两个数到 ${round} 的距离都是 ${off}。`]],
      analysis: isSquare
        ? `<p>${round}² + 2 × ${round} × ${off} + ${off}² = <b>${right}</b>。</p>`
        : `<p>(${round} + ${off})(${round} − ${off}) = ${round}² − ${off}² = <b>${right}</b>。</p>`,
      slips: isSquare
        ? [
            [round * round + off * off, '公式误用', '漏了中间的 2ab。'],
            [round * round + round * off + off * off, '公式误用', '中间一项要乘 2。'],
          ]
        : [
            [round * round + off * off, '负号/符号处理错误', '平方差公式中间是减号。'],
            [round * round - off, '计算错误', `减去的是 ${off} 的平方。`],
          ],
      layers: [
        '用乘法公式简算。',
        '练习根据式子的结构选用公式。',
        '- 乘法公式\n- 易错：两个公式弄混',
        '(a + b)(a − b) = a² − b²，(a + b)² = a² + 2ab + b²。',
        `1. 找到附近的整十整百数 ${round}。\n2. 代入公式。\n3. 得 **${right}**。`,
        '整十整百的数好算，公式把难算的乘法变成了好算的。',
      ],
    }
  },
  // Dividing by one factor must give back the other, which never uses the formula being taught:
  // 2491 ÷ 53 = 47. The factors are whole numbers, so strict equality is enough.
  proves: (answer, round, off, kind) => worthOf(answer) / (round + off) === (kind === '方' ? round + off : round - off),
})

drawn({
  id: 'm8m-make-it-a-square',
  topic: '乘法公式',
  // The leading coefficient stays 1 until step 2, where the middle term is always the one asked
  // for. The constant is therefore only asked with x² alone.
  figures: (dice, step) => [
    dice.whole(2, [6, 10, 12][step]),
    step === 2 ? dice.whole(2, 5) : 1,
    ['常', dice.pick(['常', '中']), '中'][step],
  ],
  few: 5,
  // The trinomial is built backwards from (ax ± b)², so it is a perfect square by construction.
  // With a 3 and b 5 it is 9x² + mx + 25, and m is 30 or −30.
  ask: (b, a, kind) => {
    const square = a === 1 ? 'x²' : `${a * a}x²`
    // Twice the product of the two bases. The slips rest on it: half of it stands for the
    // forgotten factor 2, and its square for squaring the coefficient without halving it first.
    const middle = 2 * a * b
    const isMiddle = kind === '中'
    return {
      content: [
        isMiddle
          ? `${square} + mx + ${b * b} 是一个完全平方式。m 的值是多少？写出所有可能的答案。`
          : `${square} + ${middle}x + m 是一个完全平方式。求 m 的值。`,
      ],
      answer: isMiddle ? `${middle} 或 ${-middle}` : b * b,
      ways: isMiddle ? [`±${middle}`, `m=${middle}或m=-${middle}`] : [`m=${b * b}`, `是${b * b}`],
      keys: [
        ['完全平方式', isMiddle ? '中间一项可以是加，也可以是减。' : `中间一项是 2 × ${a === 1 ? '' : a}x × ${b}。`],
      ],
      analysis: isMiddle
        ? `<p>(${a === 1 ? '' : a}x ± ${b})² 的中间一项是 ±${middle}x，所以 m = <b>${middle}</b> 或 <b>${-middle}</b>。</p>`
        : `<p>(${a === 1 ? '' : a}x + ${b})² 的最后一项是 ${b}²，所以 m = <b>${b * b}</b>。</p>`,
      slips: isMiddle
        ? [
            [middle, '推理不严谨', `m = −${middle} 时，也是完全平方式。`],
            [`${a * b} 或 ${-a * b}`, '公式误用', '中间一项是积的 2 倍。'],
          ]
        : [
            [middle * middle, '公式误用', '先取一半，再平方。'],
            [b, '步骤跳跃', '还要平方。'],
          ],
      layers: [
        '求完全平方式中的字母。',
        '理解完全平方公式的结构。',
        '- 完全平方式\n- 易错：漏掉负的情况',
        'a² ± 2ab + b² = (a ± b)²。',
        `1. 写出两个平方的底数。\n2. 中间是积的 2 倍。\n3. 得 **${isMiddle ? `${middle} 或 ${-middle}` : b * b}**。`,
        '三项里知道两项，第三项就由公式定下来了。',
      ],
    }
  },
  // The discriminant is 0.
  proves: (answer, b, a, kind) =>
    kind === '中'
      ? numbersIn(answer).length === 2 && numbersIn(answer).every((m) => m ** 2 === 4 * a * a * b * b)
      : (2 * a * b) ** 2 === 4 * a * a * worthOf(answer),
})

drawn({
  id: 'm8m-difference-of-squares',
  topic: '因式分解',
  // one is what other lacks to reach 50 or 100, so one + other is round and the factored form is
  // quick to work out. The common factor is 1 at step 0, up to 2 at step 1 and up to 4 at step 2.
  figures: (dice, step) => {
    const other = dice.whole(11, [40, 60, 90][step])
    return [[50, 100, 100][step] - other, other, step ? dice.whole(1, 2 * step) : 1]
  },
  // other can be drawn larger than half of the round sum; those draws are dropped so that the
  // difference stays above 0.
  fit: (one, other) => one > other,
  few: 10,
  ask: (one, other, times) => {
    // With one 63, other 37 and times 3, this is 3 × 100 × 26 = 7800. Squaring the difference
    // instead, as the first slip does, gives 3 × 676 = 2028.
    const right = times * (one + other) * (one - other)
    // A factor of 1 is left out of the text. The key and the second slip change with it, because
    // there is then no common factor to take out or forget.
    const term = times === 1 ? `${one}² − ${other}²` : `${times} × ${one}² − ${times} × ${other}²`
    return {
      content: [`利用因式分解计算：${term}`],
      answer: right,
      ways: [`=${right}`, `(${one}+${other})×(${one}-${other})${times === 1 ? '' : `×${times}`}=${right}`],
      keys: [[term, times === 1 ? '两个平方的差，可以分解成两个因式的积。' : `先提出公因数 ${times}。`]],
      analysis: `<p>${times === 1 ? '' : `${times} × `}(${one} + ${other}) × (${one} − ${other}) = ${times === 1 ? '' : `${times} × `}${one + other} × ${one - other} = <b>${right}</b>。</p>`,
      slips: [
        [times * (one - other) ** 2, '公式误用', '平方的差不是差的平方。'],
        [
          times === 1 ? one - other : (one + other) * (one - other),
          '步骤跳跃',
          times === 1 ? `还要乘 ${one + other}。` : `漏乘了 ${times}。`,
        ],
      ],
      layers: [
        '求两个平方的差。',
        '练习用因式分解简化计算。',
        '- 平方差公式\n- 易错：当成差的平方',
        'a² − b² = (a + b)(a − b)。',
        `1. 分解因式。\n2. ${one} + ${other} = ${one + other}，${one} − ${other} = ${one - other}。\n3. 得 **${right}**。`,
        '两个数的和正好是整数时，先分解再算，比先平方快得多。',
      ],
    }
  },
  // Squares first and subtracts afterwards, without factoring: 11907 − 4107 = 7800 for 63, 37 and
  // 3.
  proves: (answer, one, other, times) => worthOf(answer) === times * one * one - times * other * other,
})

drawn({
  id: 'm8m-when-it-is-zero',
  topic: '分式',
  // Step 0 asks only when the value is 0; the undefined case joins at step 1, and a coefficient
  // before x at step 2.
  figures: (dice, step) => [
    dice.whole(1, 9),
    dice.pick(['零', '无'].slice(0, step ? 2 : 1)),
    dice.pick([1, -1]),
    step === 2 ? dice.whole(2, 4) : 1,
  ],
  few: 18,
  ask: (a, kind, sign, times) => {
    // The bottom is times × (x + sign × a), so it shares one root with the top, x² − a², whatever
    // times is. That shared root is what the question turns on.
    const under = `${times === 1 ? '' : times}x + ${sign * a * times}`
    // The bottom vanishes at −sign × a, which answers the undefined case; the other root of the
    // top answers the zero case. With a 3, sign 1 and times 2 the bottom is 2x + 6, so the
    // fraction is 0 at 3 and undefined at −3.
    const right = kind === '零' ? sign * a : -sign * a
    return {
      content: [`x 取什么值时，分式 (x² − ${a * a})/(${under}) ${kind === '零' ? '的值是 0' : '没有意义'}？`],
      answer: `x = ${right}`,
      ways: [right, `x=${right}`],
      keys: [[under, kind === '零' ? '分子是 0，同时分母不能是 0。' : '分母是 0 时，分式没有意义。']],
      analysis:
        kind === '零'
          ? `<p>x² = ${a * a}，x = ±${a}。x = ${-sign * a} 时分母是 0，舍去。所以 <b>x = ${right}</b>。</p>`
          : `<p>${under} = 0，<b>x = ${right}</b>。</p>`,
      slips: [
        [
          `x = ${-right}`,
          kind === '零' ? '推理不严谨' : '负号/符号处理错误',
          kind === '零' ? '这时分母也是 0，分式没有意义。' : '移项要变号。',
        ],
        ['x = 0', '概念混淆', kind === '零' ? '要让分子是 0，不是让 x 是 0。' : 'x = 0 时，分母不是 0。'],
      ],
      layers: [
        kind === '零' ? '求分式的值为 0 的条件。' : '求分式没有意义的条件。',
        '练习确定分式中字母的取值。',
        '- 分式的值\n- 易错：忘了检查分母',
        '分母是 0，分式没有意义；分子是 0 而分母不是 0，分式的值才是 0。',
        `1. 看分子和分母各在什么时候是 0。\n2. 比较这些值。\n3. **x = ${right}**。`,
        '除以 0 没有意义，所以分母永远要先检查。',
      ],
    }
  },
  proves: (answer, a, kind, sign, times) => {
    const x = worthOf(answer)
    // Puts the answer into both parts. For a 3, sign 1 and times 2, x = −3 makes top and bottom 0
    // together, so it is refused as a zero of the fraction and accepted as the undefined point.
    const [top, bottom] = [x * x - a * a, times * x + sign * a * times]
    return kind === '零' ? top === 0 && bottom !== 0 : bottom === 0
  },
})

drawn({
  id: 'm8m-faster-than-before',
  topic: '分式方程',
  figures: (dice, step) => [
    dice.whole(8, [12, 16, 20][step]) * 10,
    dice.pick([1.2, 1.25, 1.5, 2]),
    dice.whole(1, [2, 3, 4][step]),
  ],
  // The distance follows from the time that is saved.
  fit: (speed, times, hours) => {
    // Solves far/speed − far/(speed × times) = hours for the distance. times must be above 1, or
    // the divisor is 0 or negative. Speed 100, times 1.25 and 1 hour give 500 km: 5 hours before,
    // 4 hours after.
    const far = (hours * speed * times) / (times - 1)
    // Factors such as 1.2 have no exact binary form, so the whole-number tests look at what neat
    // returns and not at the raw quotient. The two limits keep the distance and the new speed
    // believable for a train.
    return Number.isInteger(neat(far)) && far <= 1500 && speed * times < 350 && Number.isInteger(neat(speed * times))
  },
  few: 15,
  ask: (speed, times, hours) => {
    // The same expression as in fit, which has already made sure that it comes out whole; change
    // them together.
    const far = neat((hours * speed * times) / (times - 1))
    // When times is 2, far ÷ hours equals the new speed and would repeat the first slip, so the
    // second entry becomes false. Its place in the list is kept, and worked has to cope with that
    // value.
    return worked(
      [
        `甲、乙两城相距 ${far} 千米。火车提速后，速度是原来的 ${times} 倍，全程比原来少用 ${hours} 小时。原来每小时行多少千米？`,
      ],
      [`(${far} − ${far} ÷ ${times}) ÷ ${hours}`, speed, '千米'],
      [[`少用 ${hours} 小时`, `设原来每小时行 x 千米：${far}/x − ${far}/(${times}x) = ${hours}。`]],
      [
        [neat(speed * times), '审题错误', '这是提速后的速度。'],
        far / hours !== speed * times && [neat(far / hours), '概念混淆', `${hours} 小时是少用的时间，不是全程的时间。`],
      ],
      [
        '由提速前后的时间差求速度。',
        '练习列分式方程。',
        '- 分式方程的应用\n- 易错：把时间差当成时间',
        '时间 = 路程 ÷ 速度；原来的时间 − 现在的时间 = 少用的时间。',
        '路程不变，速度变成几倍，时间就变成几分之一。',
      ],
    )
  },
  proves: (answer, speed, times, hours) => {
    const far = (hours * speed * times) / (times - 1)
    // Puts the answer back as the old speed and compares the two travel times. The distance is
    // worked out again without neat, hence isSame and not strict equality.
    return isSame(far / worthOf(answer) - far / (worthOf(answer) * times), hours)
  },
})

drawn({
  id: 'm8m-roots-multiplied',
  topic: '二次根式',
  // Step 2 has quotients in place of products, and the difference is possible from step 1 on. The
  // ranges widen with step because few pairs pass the tests in fit.
  figures: (dice, step) => [
    dice.whole(2, [32, 40, 60][step]),
    dice.whole(2, [20, 30, 40][step]),
    dice.pick([['积'], ['积', '差'], ['差', '商']][step]),
  ],
  // a > b keeps the difference positive and the quotient above 1. Neither root may come out whole
  // on its own, but the result must: 12 and 3 serve both the product, √36 = 6, and the quotient,
  // √4 = 2. The difference form needs nothing more, since a − b is whole anyway.
  fit: (a, b, kind) =>
    a > b &&
    !Number.isInteger(Math.sqrt(a)) &&
    !Number.isInteger(Math.sqrt(b)) &&
    (kind === '差' ||
      (kind === '积' ? Number.isInteger(Math.sqrt(a * b)) : a % b === 0 && Number.isInteger(Math.sqrt(a / b)))),
  few: 10,
  ask: (a, b, kind) => {
    // The three rows are worked out on each call and one is then chosen, so a row may hold a
    // fraction or an irrational root that fit never tested for. Only the row of the drawn kind is
    // used. For 12 and 3 the quotient row has 2 as the answer and 4, the unrooted value, as the
    // slip.
    const [term, right, wrong, why] = {
      积: [`√${a} × √${b}`, Math.sqrt(a * b), a * b, `√${a} × √${b} = √${a * b}，还要开平方。`],
      差: [`(√${a} + √${b})(√${a} − √${b})`, a - b, a + b, '平方差公式中间是减号。'],
      商: [`√${a} ÷ √${b}`, Math.sqrt(a / b), a / b, `√${a} ÷ √${b} = √${a / b}，还要开平方。`],
    }[kind] as [string, number, number, string]
    return {
      content: [`计算：${term}`],
      answer: right,
      ways: [`=${right}`, `得${right}`],
      keys: [[term, kind === '差' ? '用平方差公式。' : '被开方数可以先相乘或相除。']],
      analysis: `<p>${term} = ${{ 积: `√${a * b}`, 差: `${a} − ${b}`, 商: `√${a / b}` }[kind]} = <b>${right}</b>。</p>`,
      slips: [
        [wrong, kind === '差' ? '公式误用' : '步骤跳跃', why],
        [
          kind === '差' ? (a - b) ** 2 : -right,
          kind === '差' ? '公式误用' : '概念混淆',
          kind === '差' ? `√${a} 的平方是 ${a}，不是 ${a}²。` : '算术平方根不是负数。',
        ],
      ],
      layers: [
        '计算二次根式的乘除。',
        '练习二次根式的运算。',
        '- 二次根式的乘除\n- 易错：忘了开平方',
        '√a × √b = √(ab)，√a ÷ √b = √(a/b)，(√a)² = a。',
        `1. 选用法则。\n2. 化简。\n3. 得 **${right}**。`,
        '两个开不尽的根式，相乘以后可能正好开得尽。',
      ],
    }
  },
  proves: (answer, a, b, kind) => {
    const [x, y] = [Math.sqrt(a), Math.sqrt(b)]
    // Multiplies or divides the two irrational roots as they are, so a small tolerance takes up
    // their rounding.
    return Math.abs({ 积: x * y, 差: (x + y) * (x - y), 商: x / y }[kind]! - worthOf(answer)) < 1e-9
  },
})

drawn({
  id: 'm8m-sides-of-polygon',
  topic: '多边形的内角和与外角和',
  figures: (dice, step) => [
    dice.whole(5, [10, 14, 18][step]),
    dice.pick(
      [
        ['线', '形'],
        ['线', '全', '倍'],
        ['倍', '全'],
      ][step],
    ),
  ],
  // The multiple (sides − 2) ÷ 2 appears in the stem and is whole only for an even number of
  // sides: 8 sides give 3, while 7 would give 2.5.
  fit: (sides, kind) => kind !== '倍' || sides % 2 === 0,
  few: 9,
  ask: (sides, kind) => {
    // Each corner counts sides − 3 diagonals and each diagonal is met from both ends, hence the
    // halving. One of sides and sides − 3 is even, so the result is whole; 8 sides give 20.
    const all = (sides * (sides - 3)) / 2
    // The inner angles add up to (sides − 2) × 180° and the outer ones to 360°, so their ratio is
    // (sides − 2) ÷ 2.
    const times = (sides - 2) / 2
    // Each row keeps the order of the names on the left, and the cast hides a misplaced entry from
    // the type checker where the types agree. In the last row, 8 sides give a multiple of 3, and
    // the way back is 1080 ÷ 180 + 2 = 8.
    const [stem, right, key, hint, sum, wrong, why] = {
      线: [
        `从 ${sides} 边形的一个顶点出发，可以画几条对角线？`,
        sides - 3,
        '一个顶点',
        '不能连到自己，也不能连到相邻的两个顶点。',
        `${sides} − 3`,
        sides - 1,
        '相邻的两个顶点连成的是边，不是对角线。',
      ],
      形: [
        `从 ${sides} 边形的一个顶点出发画对角线，把它分成几个三角形？`,
        sides - 2,
        '分成几个三角形',
        `可以画 ${sides - 3} 条对角线。`,
        `${sides} − 2`,
        sides - 3,
        '这是对角线的条数，三角形多一个。',
      ],
      全: [
        `${sides} 边形一共有多少条对角线？`,
        all,
        '一共有多少条',
        `每个顶点有 ${sides - 3} 条，每条对角线有两个端点。`,
        `${sides} × (${sides} − 3) ÷ 2`,
        sides * (sides - 3),
        '每条对角线数了两次。',
      ],
      倍: [
        `一个多边形的内角和是外角和的 ${times} 倍。它是几边形？`,
        sides,
        `${times} 倍`,
        `外角和总是 360°，所以内角和是 ${360 * times}°。`,
        `${360 * times} ÷ 180 + 2`,
        2 * times,
        `内角和是 (n − 2) × 180°，还要加 2。`,
      ],
    }[kind] as [string, number, string, string, string, number, string]
    // The second slip for the angle question comes from taking 180° as the outer sum: a multiple
    // of 3 would then lead to 5 sides and not 8. The other kinds offer the number of sides itself.
    return worked(
      [stem],
      [sum, right, ''],
      [[key, hint]],
      [
        [wrong, '推理不严谨', why],
        [kind === '倍' ? times + 2 : sides, '概念混淆', kind === '倍' ? '外角和是 360°，不是 180°。' : '这是边数。'],
      ],
      [
        '数多边形的对角线、三角形或边。',
        '练习把多边形分成三角形。',
        '- 多边形\n- 易错：把边也当成对角线',
        '从 n 边形的一个顶点可以画 (n − 3) 条对角线，分成 (n − 2) 个三角形。',
        '多边形的内角和、对角线，都可以从一个顶点看出来。',
      ],
    )
  },
  // Counts pairs of corners that aren't neighbours.
  proves: (answer, sides, kind) => {
    const value = worthOf(answer)
    if (kind === '倍') return (value - 2) * 180 === 360 * ((sides - 2) / 2)
    // Expects one < other. A gap of 1 is a side, and so is a gap of sides − 1, which joins the
    // last corner to the first.
    const isDiagonal = (one: number, other: number) => other - one > 1 && other - one < sides - 1
    let [fromFirst, all] = [0, 0]
    for (let one = 0; one < sides; one++)
      for (let other = one + 1; other < sides; other++)
        if (isDiagonal(one, other)) {
          all++
          // Corner 0 is always the smaller number of its pair, so all its diagonals are met while
          // one is 0.
          fromFirst += Number(one === 0)
        }
    // Diagonals from one corner cut off one triangle more than there are diagonals. A pentagon
    // counts 2 from the first corner, 3 triangles and 5 diagonals in all.
    return value === { 线: fromFirst, 形: fromFirst + 1, 全: all }[kind]
  },
})

drawn({
  id: 'm8m-half-diagonals',
  topic: '平行四边形',
  // Both diagonals are even, so their halves, which the triangle is made of, are whole.
  figures: (dice, step) => [
    2 * dice.whole(3, [8, 12, 20][step]),
    2 * dice.whole(3, [8, 12, 20][step]),
    dice.whole(3, [10, 16, 28][step]),
    step ? dice.pick(['周长', '边']) : '周长',
  ],
  // The triangle AOB has sides ac/2, bd/2 and ab, and these limits are its triangle inequality.
  // With 10 and 16, ab must lie strictly between 3 and 13. Equal diagonals would make a rectangle,
  // so they are dropped.
  fit: (ac, bd, ab) => ac !== bd && ab < (ac + bd) / 2 && ab > Math.abs(ac - bd) / 2,
  few: 70,
  ask: (ac, bd, ab, kind) => {
    // The longest whole side is one less than the two halves together, because at their sum the
    // triangle goes flat: 5 + 8 − 1 = 12. That form never shows ab, though the drawn value still
    // had to pass fit.
    const right = kind === '周长' ? ac / 2 + bd / 2 + ab : ac / 2 + bd / 2 - 1
    if (kind === '边')
      return worked(
        [`平行四边形 ABCD 的对角线 AC = ${ac}，BD = ${bd}，边 AB 的长是整数。AB 最长是多少？`],
        [`${ac} ÷ 2 + ${bd} ÷ 2 − 1`, right, ''],
        [['对角线 AC', `设对角线相交于点 O，OA = ${ac / 2}，OB = ${bd / 2}，它们和 AB 围成三角形。`]],
        [
          [right + 1, '推理不严谨', '这时 A、O、B 在一条直线上，围不成三角形。'],
          [ac + bd - 1, '步骤跳跃', 'OA 和 OB 都只是对角线的一半。'],
        ],
        [
          '由两条对角线，求一条边最长是多少。',
          '练习把对角线互相平分和三边关系结合起来。',
          '- 平行四边形的对角线\n- 易错：忘了取一半',
          '平行四边形的对角线互相平分；三角形两边之和大于第三边。',
          '两条对角线像一把剪刀，张得越开，一组对边就越长，但不能张成一条直线。',
        ],
      )
    // The second wording names CD and triangle COD. Opposite sides are equal and the diagonals
    // halve each other, so one answer serves both wordings.
    return worked(
      [
        `平行四边形 ABCD 的对角线相交于点 O，AC = ${ac} cm，BD = ${bd} cm，AB = ${ab} cm。△AOB 的周长是多少厘米？`,
        `在平行四边形 ABCD 中，AC、BD 相交于 O，AC = ${ac} cm，BD = ${bd} cm，CD = ${ab} cm。求△COD 的周长（厘米）。`,
      ],
      [`${ac} ÷ 2 + ${bd} ÷ 2 + ${ab}`, right, '厘米'],
      [['相交于', '平行四边形的对角线互相平分。']],
      [
        [ac + bd + ab, '步骤跳跃', '三角形的两条边只是对角线的一半。'],
        [ac / 2 + bd / 2, '审题错误', '还要加上第三条边。'],
      ],
      [
        '由对角线和一边求三角形的周长。',
        '练习用对角线互相平分。',
        '- 平行四边形的对角线\n- 易错：忘了取一半',
        '平行四边形的对角线互相平分。',
        '两条对角线的交点是平行四边形的对称中心。',
      ],
    )
  },
  proves: (answer, ac, bd, ab, kind) => {
    const [oa, ob, value] = [ac / 2, bd / 2, worthOf(answer)]
    // For the longest side, the value must stay below the sum of the halves while the next whole
    // number reaches it. With 5 and 8, 12 passes, 13 is too long and 11 too short.
    return kind === '周长' ? value - ab === oa + ob : value < oa + ob && value + 1 >= oa + ob
  },
})

drawn({
  id: 'm8m-joined-middles',
  topic: '三角形的中位线',
  figures: (dice, step) => [
    dice.whole(6, [15, 25, 40][step]),
    dice.whole(6, [15, 25, 40][step]),
    dice.whole(6, [15, 25, 40][step]),
    ['三', dice.pick(['三', '四']), '四'][step],
  ],
  // The midlines form a triangle of their own, so their lengths must satisfy the triangle
  // inequality: 6, 8 and 10 pass because 20 < 24. The quadrilateral has no such limit, and there c
  // is drawn but not used.
  fit: (a, b, c, kind) => (kind === '四' ? a !== b : 2 * Math.max(a, b, c) < a + b + c),
  few: 80,
  // A side is twice its midline, so 6, 8 and 10 give a perimeter of 48. In the quadrilateral two
  // joined middles measure a/2 and two measure b/2, which makes a + b and not twice that.
  ask: (a, b, c, kind) =>
    kind === '三'
      ? worked(
          [`△ABC 的三条中位线长 ${a}、${b}、${c}。△ABC 的周长是多少？`],
          [`(${a} + ${b} + ${c}) × 2`, 2 * (a + b + c), ''],
          [['三条中位线', '每条边都是一条中位线的 2 倍。']],
          [
            [a + b + c, '步骤跳跃', '这是三条中位线围成的小三角形的周长。'],
            [neat((a + b + c) / 2), '公式误用', '中位线是第三边的一半，所以边比中位线长。'],
          ],
          [
            '由三条中位线求三角形的周长。',
            '练习运用中位线定理。',
            '- 三角形的中位线\n- 易错：乘 2 和除以 2 弄反',
            '中位线平行于第三边，并且等于它的一半。',
            '三条中位线把三角形分成四个全等的小三角形。',
          ],
        )
      : worked(
          [`四边形 ABCD 的对角线 AC = ${a}，BD = ${b}。依次连接四条边的中点，得到一个四边形。它的周长是多少？`],
          [`${a} + ${b}`, a + b, ''],
          [['四条边的中点', '每条边都是某个三角形的中位线，等于一条对角线的一半。']],
          [
            [neat((a + b) / 2), '步骤跳跃', '这只是相邻两边的和，四边形有四条边。'],
            [2 * (a + b), '公式误用', '每条边只是对角线的一半。'],
          ],
          [
            '求连接四边中点所得四边形的周长。',
            '练习在有多个中点的图形中运用中位线。',
            '- 中点四边形\n- 易错：不连接对角线',
            '连接对角线，四边形分成三角形，中点的连线就是中位线。',
            '不管四边形是什么形状，中点四边形的对边总是平行且相等。',
          ],
        ),
  // By co-ordinates.
  proves: (answer, a, b, c, kind) => {
    const middle = ([x, y]: number[], [u, v]: number[]) => [(x + u) / 2, (y + v) / 2]
    // Perimeter of a closed figure: the remainder leads from the last point back to the first. The
    // points must come in order around the figure, or diagonals would be measured in place of
    // sides.
    const roundOf = (points: number[][]) =>
      points.reduce((sum, [x, y], at) => {
        const [u, v] = points[(at + 1) % points.length]
        return sum + Math.hypot(x - u, y - v)
      }, 0)
    // Places the third corner at distance b from the origin and c from (a, 0), by the law of
    // cosines. For 6, 8 and 10 it is 0, and the corner lands at (0, 8).
    const x = (a * a + b * b - c * c) / (2 * a)
    // The triangle gets the midline lengths as its own sides, so it is smaller than the one asked
    // about. The quadrilateral has unequal parts, but its diagonals measure exactly a and b: one
    // runs from 0 to a, the other from −b/3 to 2b/3.
    const corners =
      kind === '三'
        ? [
            [0, 0],
            [a, 0],
            [x, Math.sqrt(Math.max(0, b * b - x * x))],
          ]
        : [
            [0, 0],
            [a / 3, -b / 3],
            [a, 0],
            [a / 3, (2 * b) / 3],
          ]
    const middles = corners.map((corner, at) => middle(corner, corners[(at + 1) % corners.length]))
    // The triangle check scales by ratio. With sides 6, 8 and 10 the perimeter is 24 and that of
    // the middles 12, so an answer of 48 predicts midlines of 24 in total, which equals a + b + c.
    const found = worthOf(answer)
    // A triangle as large as answered has these lines between its middles.
    if (kind === '三') return Math.abs((roundOf(middles) * found) / roundOf(corners) - (a + b + c)) < 1e-6
    return Math.abs(roundOf(middles) - found) < 1e-6
  },
})

drawn({
  id: 'm8m-special-diagonals',
  topic: '矩形、菱形和正方形',
  // The angle question comes only at step 2, where side goes up to 40, so ∠AOB = side + 40 stays
  // between 43° and 80°.
  figures: (dice, step) => [dice.whole(3, [12, 25, 40][step]), dice.pick([['矩'], ['矩', '菱'], ['菱', '角']][step])],
  few: 9,
  ask: (side, kind) => {
    // Here side is a length in the first two rows but feeds an angle in the third. There ∠OBC is
    // half of ∠AOB, because ∠BOC is its supplement and OB = OC: side 20 gives 60° and then 30°. An
    // odd side gives a half degree.
    const [stem, sum, right, key, hint, wrong, why, unit] = {
      矩: [
        `矩形 ABCD 的对角线相交于点 O，∠AOB = 60°，AB = ${side}。求对角线 AC 的长。`,
        `2 × ${side}`,
        2 * side,
        '∠AOB = 60°',
        'OA = OB，所以△AOB 是等边三角形。',
        side,
        '这是 OA，AC 是它的 2 倍。',
        '',
      ],
      菱: [
        `菱形 ABCD 中，∠A = 60°，对角线 BD = ${side}。求菱形的周长。`,
        `4 × ${side}`,
        4 * side,
        '∠A = 60°',
        'AB = AD，所以△ABD 是等边三角形，AB = BD。',
        2 * side,
        '菱形有四条相等的边。',
        '',
      ],
      角: [
        `矩形 ABCD 的对角线相交于点 O，∠AOB = ${side + 40}°。∠OBC 是多少度？`,
        `(${side} + 40) ÷ 2`,
        (side + 40) / 2,
        '相交于点 O',
        '∠BOC = 180° − ∠AOB，而且 OB = OC。',
        90 - (side + 40) / 2,
        '这是∠OBA，它和∠OBC 合起来是直角。',
        '',
      ],
    }[kind] as [string, string, number, string, string, number, string, string]
    // For the lengths, the second slip is 3 × side, which differs from both the right multiple, 2
    // or 4, and the other slip's 1 or 2. For the angle it is ∠AOB itself.
    return worked(
      [stem],
      [sum, right, unit],
      [[key, hint]],
      [
        [wrong, '审题错误', why],
        [
          kind === '角' ? side + 40 : 3 * side,
          '推理不严谨',
          kind === '角' ? '∠OBC 和∠AOB 不相等。' : '先找出图中的等边三角形。',
        ],
      ],
      [
        '由特殊平行四边形的对角线和角，求长度或角度。',
        '练习运用矩形和菱形的性质。',
        '- 矩形与菱形\n- 易错：把两者的性质弄混',
        '矩形的对角线相等且互相平分；菱形的四条边相等，对角线互相垂直平分。',
        '矩形的对角线带来等腰三角形，菱形的边也带来等腰三角形，遇到 60° 就成了等边三角形。',
      ],
    )
  },
  proves: (answer, side, kind) => {
    const value = worthOf(answer)
    // Half of the triangle AOB is a right triangle with 30° at O, so AB = 2 × OA × sin 30°, and 2
    // × OA is the diagonal. Side 7 needs an answer of 14. The sine isn't exactly 0.5 in floating
    // point, hence isSame.
    if (kind === '矩') return isSame(Math.sin(Math.PI / 6) * value, side)
    // A quarter of the perimeter is the rhombus side, and BD is twice that side times sin 30°, as
    // ∠A is halved by the other diagonal.
    if (kind === '菱') return isSame(2 * (value / 4) * Math.sin(Math.PI / 6), side)
    // The corner B of the rectangle is a right angle.
    return isSame(value + (180 - side - 40) / 2, 90)
  },
})

drawn({
  id: 'm8m-middle-of-list',
  topic: '平均数、中位数和众数',
  figures: (dice, step) => {
    const count = [5, 6, 8][step]
    // The marks travel as one joined string, so the tuple holds a single figure for them. fit, ask
    // and proves split at the same full-width comma; changing it here alone would break all three.
    return [
      Array.from({ length: count }, () => dice.whole(60, 99)).join('，'),
      step ? dice.pick(['中位数', '平均数']) : '中位数',
    ]
  },
  fit: (list, kind) => {
    const all = list.split('，').map(Number)
    const sum = all.reduce((one, other) => one + other, 0)
    // Repeats are refused because proves counts marks strictly below and above the median. A mean
    // may have one decimal at most: six marks with sum 453 give 75.5 and pass, while 454 leaves a
    // remainder.
    return new Set(all).size === all.length && (kind === '中位数' || (10 * sum) % all.length === 0)
  },
  ask: (list, kind) => {
    const all = list.split('，').map(Number)
    // A sorted copy, so all keeps the order shown in the stem. The slip of taking the middle
    // without sorting reads that order, and sorting in place would turn it into the right answer.
    const sorted = all.toSorted((one, other) => one - other)
    const half = all.length / 2
    // Five marks give half = 2.5, rounded down to index 2. Six give half = 3, and the marks at 2
    // and 3 are averaged. It also takes an unsorted row, which the slip needs.
    const middleOf = (row: number[]) => (all.length % 2 ? row[Math.floor(half)] : (row[half - 1] + row[half]) / 2)
    const mean = neat(all.reduce((one, other) => one + other, 0) / all.length)
    const isMiddle = kind === '中位数'
    const right = isMiddle ? middleOf(sorted) : mean
    return {
      content: [`${all.length} 名同学的成绩是：${list}。求这组数据的${kind}。`],
      answer: right,
      ways: [`是${right}`, `${kind}是${right}`],
      keys: [[`这组数据的${kind}`, isMiddle ? '先从小到大排列。' : '先求总和，再除以人数。']],
      analysis: isMiddle
        ? `<p>排列后是 ${sorted.join('，')}，${all.length % 2 ? '正中间的数' : '中间两个数的平均数'}是 <b>${right}</b>。</p>`
        : `<p>总和是 ${neat(mean * all.length)}，除以 ${all.length}，得 <b>${right}</b>。</p>`,
      slips: [
        [
          isMiddle ? middleOf(all) : middleOf(sorted),
          isMiddle ? '步骤跳跃' : '概念混淆',
          isMiddle ? '没有排列就取了中间的数。' : '这是中位数。',
        ],
        [
          isMiddle && all.length % 2 === 0 ? sorted[half] : (sorted[0] + sorted.at(-1)!) / 2,
          '概念混淆',
          isMiddle && all.length % 2 === 0
            ? '数据的个数是偶数，要取中间两个数的平均数。'
            : '这是最大和最小的两个数的平均数。',
        ],
      ],
      layers: [
        `求一组数据的${kind}。`,
        '练习计算表示集中趋势的数。',
        '- 平均数与中位数\n- 易错：没有排序就找中位数',
        '中位数是排列后中间的数，个数是偶数时取中间两个的平均数；平均数是总和除以个数。',
        `1. ${isMiddle ? '从小到大排列' : '求总和'}。\n2. ${isMiddle ? '找中间的数' : '除以个数'}。\n3. 得 **${right}**。`,
        '平均数会被特别大或特别小的数拉动，中位数不会。',
      ],
    }
  },
  // As many lie below as above; or the deviations cancel each other.
  proves: (answer, list, kind) => {
    const [value, all] = [worthOf(answer), list.split('，').map(Number)]
    // Around the right mean the deviations cancel out, so their running sum must return to 0
    // within rounding.
    if (kind === '平均数')
      return isSame(
        all.reduce((sum, one) => sum + one - value, 0),
        0,
      )
    // Equal counts on both sides are not enough for an even list, since any value in the middle
    // gap would pass; it must also lie equally far from its nearest neighbours. An odd list must
    // contain the value itself.
    const [below, above] = [all.filter((one) => one < value), all.filter((one) => one > value)]
    return (
      below.length === above.length &&
      (all.length % 2 ? all.includes(value) : isSame(value - Math.max(...below), Math.min(...above) - value))
    )
  },
})

drawn({
  id: 'm8m-steadier-one',
  topic: '方差',
  // The variances run from 0.5 to 6 in tenths. Step 0 asks only for the steadiest; later steps may
  // ask for the most spread out.
  figures: (dice, step) => [
    dice.whole(75, 92),
    dice.whole(5, 60) / 10,
    dice.whole(5, 60) / 10,
    dice.whole(5, 60) / 10,
    step ? dice.pick(['稳定', '波动']) : '稳定',
  ],
  // Three different variances leave one smallest and one largest, so the choice has a single right
  // answer.
  fit: (_, a, b, c) => new Set([a, b, c]).size === 3,
  ask: (mean, a, b, c, wanted) => {
    const spreads = { 甲: a, 乙: b, 丙: c }
    // Sorts the names by variance, smallest first. With 2.4, 0.8 and 5.1 the order is 乙, 甲, 丙.
    const sorted = Object.entries(spreads)
      .sort(([, one], [, other]) => one - other)
      .map(([name]) => name)
    // Turned round when the largest spread is wanted, so the first name is the answer in both
    // cases, the last one is the mistaken opposite and the middle one the misreading.
    const order = wanted === '稳定' ? sorted : sorted.toReversed()
    return {
      content: [
        `甲、乙、丙三人几次测验的平均分都是 ${mean} 分，方差分别是 ${a}、${b}、${c}。谁的成绩${wanted === '稳定' ? '最稳定' : '波动最大'}？`,
        `三台机器包装糖果，每袋平均都是 ${mean * 5} 克，抽查得到的方差分别是：甲 ${a}，乙 ${b}，丙 ${c}。哪一台${wanted === '稳定' ? '装得最均匀' : '装得最不均匀'}？`,
      ],
      options: ['甲', '乙', '丙'],
      answer: order[0],
      keys: [['方差', '方差越小，数据离平均数越近。']],
      analysis: `<p>${order[0]}的方差${wanted === '稳定' ? '最小' : '最大'}，所以选<b>${order[0]}</b>。</p>`,
      slips: [
        [order[2], '概念混淆', `弄反了：方差大，说明波动大。`],
        [order[1], '审题错误', '比较三个方差，它在中间。'],
      ],
      layers: [
        '由方差比较波动的大小。',
        '练习用方差作判断。',
        '- 方差的意义\n- 易错：以为方差越大越好',
        '平均数相同时，方差越小，数据越稳定。',
        `1. 平均数都一样。\n2. 比较方差。\n3. 选 **${order[0]}**。`,
        '方差是每个数离平均数的距离平方后的平均，离得越散，它就越大。',
      ],
    }
  },
  proves: (answer, _, a, b, c, wanted) => {
    // The place of the name in the string is also the place of its variance. A name that isn't
    // there gives undefined, and the comparisons below then fail.
    const own = [a, b, c]['甲乙丙'.indexOf(answer)]
    return [a, b, c].every((one) => (wanted === '稳定' ? own <= one : own >= one))
  },
})

drawn({
  id: 'm8m-read-the-box',
  topic: '四分位数与箱线图',
  // Adds four positive gaps to the lowest mark, so the five marks rise strictly from minimum to
  // maximum. Low 50 with gaps 5, 8, 4 and 10 gives 50, 55, 63, 67 and 77. The number of people is
  // a multiple of 4, so quarters of it are whole.
  figures: (dice, step) => {
    const gaps = Array.from({ length: 4 }, () => dice.whole(3, 14))
    const low = dice.whole(40, 58)
    const marks = [low]
    for (const gap of gaps) marks.push(marks.at(-1)! + gap)
    return [
      marks.join('，'),
      dice.whole(5, 20) * 4,
      dice.pick(
        [
          ['中位', '箱长'],
          ['箱长', '人数'],
          ['人数', '中间'],
        ][step],
      ),
    ]
  },
  fit: (marks) => {
    const [low, first, middle, third, high] = marks.split('，').map(Number)
    // The gaps can carry the highest mark past 100, so that is checked here. The median must be
    // off the centre of the box, or the slip that averages the two ends of the box would be right.
    return high <= 100 && middle - first !== third - middle && high - low !== 2 * (third - first)
  },
  ask: (marks, people, kind) => {
    const [low, first, middle, third, high] = marks.split('，').map(Number)
    // For the marks 50, 55, 63, 67 and 77 the median is 63 and the box 12 long. With 40 people, 10
    // lie above the box and 20 within it, however long its parts are.
    const [asked, sum, right, hint, wrong, why, other, why2] = {
      中位: [
        '中位数是多少？',
        `箱体中间的线在 ${middle}`,
        middle,
        '箱体中间的线表示中位数。',
        (low + high) / 2,
        '这是最大值和最小值的平均数。',
        (first + third) / 2,
        '中间的线不一定在箱体的正中。',
      ],
      箱长: [
        '第三四分位数与第一四分位数的差是多少？',
        `${third} − ${first}`,
        third - first,
        '箱体的两端就是这两个四分位数。',
        high - low,
        '这是最大值与最小值的差。',
        middle - first,
        '这只是箱体的一部分。',
      ],
      人数: [
        `这个年级有 ${people} 人，成绩各不相同。成绩高于第三四分位数的大约有多少人？`,
        `${people} ÷ 4`,
        people / 4,
        '三个四分位数把数据分成个数相等的四段。',
        people / 2,
        '这是高于中位数的人数。',
        (people * 3) / 4,
        '这是低于第三四分位数的人数。',
      ],
      中间: [
        `这个年级有 ${people} 人，成绩各不相同。成绩在箱体两端之间的大约有多少人？`,
        `${people} ÷ 2`,
        people / 2,
        '箱体包含中间的两段。',
        people / 4,
        '箱体包含两段，不是一段。',
        (people * 3) / 4,
        '箱体外面的两边各有一段。',
      ],
    }[kind] as [string, string, number, string, number, string, number, string]
    return worked(
      [
        `某年级一次测验成绩的箱线图，从左到右五个位置依次是：最小值 ${low}，箱体左端 ${first}，箱体中间的线 ${middle}，箱体右端 ${third}，最大值 ${high}。${asked}`,
      ],
      [sum, right, ''],
      [['箱线图', hint]],
      [
        [wrong, '概念混淆', why],
        [other, '概念混淆', why2],
      ],
      [
        '从箱线图读出数据的分布。',
        '练习读箱线图。',
        '- 箱线图\n- 易错：以为箱体长的一段数据多',
        '箱体两端是第一和第三四分位数，中间的线是中位数，每一段的数据个数都约占四分之一。',
        '每段的个数一样多，所以一段越长，那里的数据就越分散。',
      ],
    )
  },
  proves: (answer, marks, people, kind) => {
    const [, first, middle, third] = marks.split('，').map(Number)
    // A list that has these quartiles.
    const value = numbersIn(answer).at(-1)!
    if (kind === '中位') return value === middle
    if (kind === '箱长') return first + value === third
    // Gives each person, in order of mark, a quarter from 0 to 3. For 40 people the places 0 to 9
    // fall into quarter 0 and 30 to 39 into quarter 3.
    const quarter = Array.from({ length: people }, (_, at) => Math.floor((4 * at) / people))
    // The top quarter lies above the third quartile, and quarters 1 and 2 make up the box, so the
    // count is compared without dividing.
    return value === quarter.filter((one) => (kind === '人数' ? one === 3 : one === 1 || one === 2)).length
  },
})

drawn({
  id: 'm9q-complete-the-square',
  topic: '解一元二次方程',
  // Half of the linear coefficient is drawn, not the coefficient, so completing the square never
  // brings in fractions. Negative halves start at step 1.
  figures: (dice, step) => [dice.whole(1, [5, 8, 10][step]) * (step ? dice.pick([1, -1]) : 1), dice.whole(-9, 20)],
  // A positive right side after completing the square means two real roots. c must not be 0, as
  // the slip with the wrong sign before c would then equal the answer.
  fit: (half, c) => c !== 0 && half * half - c > 0 && c !== half * half && c !== 2 * half * half,
  few: 30,
  ask: (half, c) => {
    const result = (shift: number, right: number) => `(x + ${shift})² = ${right}`
    // With half 3 and c 5, x² + 6x + 5 = 0 becomes (x + 3)² = 4. The slips give (x + 3)² = 14 for
    // the sign and (x + 6)² = 31 for not halving.
    const right = result(half, half * half - c)
    return {
      content: [`用配方法解方程 x² + ${2 * half}x + ${c} = 0，配方后得到哪个方程？`],
      options: [right, result(half, half * half + c), result(2 * half, 4 * half * half - c)],
      answer: right,
      keys: [[`x² + ${2 * half}x`, `一次项系数的一半是 ${half}，它的平方是 ${half * half}。`]],
      analysis: `<p>x² + ${2 * half}x = ${-c}，两边加 ${half * half}，得 <b>${right}</b>。</p>`,
      slips: [
        [result(half, half * half + c), '负号/符号处理错误', '常数项移到右边要变号。'],
        [result(2 * half, 4 * half * half - c), '公式误用', '括号里是一次项系数的一半。'],
      ],
      layers: [
        '把方程配成完全平方的形式。',
        '练习配方法。',
        '- 配方法\n- 易错：忘了取一半',
        '两边同时加上一次项系数一半的平方。',
        `1. 常数项移到右边。\n2. 两边加 ${half * half}。\n3. 得 **${right}**。`,
        '配成平方以后，开平方就能把二次方程变成一次方程。',
      ],
    }
  },
  proves: (answer, half, c) => {
    const [left, right] = answer.split('=')
    // Left minus right must equal the original polynomial at three values of x. Two quadratics
    // that agree at three points are the same, so no further values are needed. For half 3 and c
    // 5, x = 1 gives 16 − 4 = 12 on both sides.
    return [0, 1, 4].every((x) => isSame(worthOf(left, { x }) - worthOf(right), x * x + 2 * half * x + c))
  },
})

drawn({
  id: 'm9q-range-for-roots',
  topic: '根的判别式',
  figures: (dice, step) => [
    2 * dice.whole(1, [7, 8, 9][step]),
    dice.pick(['两', '无'].slice(0, step ? 2 : 1)),
    step === 2 ? dice.pick([1, 2, 4]) : 1,
  ],
  // b² must be divisible by 4a so that the border is whole: b 12 and a 2 give 144 ÷ 8 = 18. With b
  // = 4a the border would equal b, and such draws are dropped.
  fit: (b, _, a) => (b * b) % (4 * a) === 0 && b !== 4 * a,
  few: 6,
  ask: (b, kind, a) => {
    const border = (b * b) / (4 * a)
    // sign stands between m and the border, back between the discriminant and 0. They are opposite
    // because solving for m divides by −4a: 144 − 8m > 0 turns into m < 18.
    const [sign, back] = kind === '两' ? ['<', '>'] : ['>', '<']
    const right = `m ${sign} ${border}`
    const rule = `${a === 1 ? '' : a}x² + ${b}x + m = 0`
    return {
      content: [`关于 x 的方程 ${rule} ${kind === '两' ? '有两个不相等的实数根' : '没有实数根'}。m 在什么范围内？`],
      options: [right, `m ${back} ${border}`, `m ${kind === '两' ? '≤' : '≥'} ${border}`],
      answer: right,
      keys: [
        [kind === '两' ? '两个不相等' : '没有实数根', `b² − 4ac ${back} 0，也就是 ${b * b} − ${4 * a}m ${back} 0。`],
      ],
      analysis: `<p>${b * b} − ${4 * a}m ${back} 0，解得 <b>${right}</b>。</p>`,
      slips: [
        [`m ${back} ${border}`, '负号/符号处理错误', '两边除以负数时，不等号要改变方向。'],
        [`m ${kind === '两' ? '≤' : '≥'} ${border}`, '概念混淆', `m = ${border} 时，方程有两个相等的实数根。`],
      ],
      layers: [
        '由根的情况求字母的范围。',
        '练习用判别式列不等式。',
        '- 根的判别式\n- 易错：能不能相等弄错',
        'b² − 4ac > 0，有两个不相等的实数根；= 0，两根相等；< 0，没有实数根。',
        `1. 写出判别式 ${b * b} − ${4 * a}m。\n2. 列不等式。\n3. 得 **${right}**。`,
        'm 越大，抛物线就被抬得越高，高到一定程度就碰不到 x 轴了。',
      ],
    }
  },
  proves: (answer, b, kind, a) => {
    const isIn = (m: number) => meets(m, answer)
    const exact = (b * b) / (4 * a)
    // Tries a value on either side of the border and the border itself. The middle one tells <
    // from ≤, since at the border there are two equal roots and neither condition holds.
    return [exact - 5, exact, exact + 5].every((m) => {
      // Has the opposite sign to the discriminant, so a negative value means two different roots.
      const top = m - (b * b) / (4 * a)
      return isIn(m) === (kind === '两' ? top < 0 : top > 0)
    })
  },
})

drawn({
  id: 'm9q-by-sum-and-product',
  topic: '根与系数的关系',
  figures: (dice, step) => [
    dice.whole(step ? -6 : 1, 9),
    dice.whole(step ? -6 : 2, 9),
    dice.pick([['倒数'], ['倒数', '积'], ['积']][step]),
  ],
  // A root of 0 has no reciprocal. Opposite roots would make the sum 0, which is the bottom of the
  // upside-down fraction offered as a slip.
  fit: (one, other) => one * other !== 0 && one !== other && one + other !== 0,
  few: 30,
  ask: (one, other, kind) => {
    const [sum, product] = [one + other, one * other]
    const isProduct = kind === '积'
    const term = isProduct ? '(x₁ + 1)(x₂ + 1)' : '1/x₁ + 1/x₂'
    const hint = isProduct ? '展开后是 x₁x₂ + (x₁ + x₂) + 1。' : '通分以后，分子是两根的和，分母是两根的积。'
    // Both forms need only the sum and product of the roots. Roots 2 and 3 give 6 + 5 + 1 = 12, or
    // the reciprocal sum 5/6.
    const right = isProduct ? product + sum + 1 : fraction(sum, product)
    return {
      content: [`x₁、x₂ 是方程 x² + ${-sum}x + ${product} = 0 的两个根。求 ${term} 的值。`],
      answer: right,
      ways: [`=${right}`, `是${right}`],
      keys: [[term, hint]],
      analysis: `<p>两根的和是 ${sum}，积是 ${product}。${hint}得 <b>${right}</b>。</p>`,
      slips: [
        isProduct
          ? [product + 1, '步骤跳跃', '展开时漏掉了 x₁ + x₂。']
          : [fraction(product, sum), '概念混淆', '分子和分母弄反了。'],
        [
          isProduct ? product - sum + 1 : fraction(-sum, product),
          '负号/符号处理错误',
          '两根的和是一次项系数的相反数。',
        ],
      ],
      layers: [
        '不解方程，求与两个根有关的值。',
        '练习运用根与系数的关系。',
        '- 根与系数的关系\n- 易错：和的符号弄反',
        'x² + px + q = 0 的两根满足 x₁ + x₂ = −p，x₁x₂ = q。',
        `1. 写出两根的和与积。\n2. ${hint}\n3. 得 **${right}**。`,
        '方程可以写成 (x − x₁)(x − x₂) = 0，展开以后就看到了和与积。',
      ],
    }
  },
  // Uses the roots themselves, not their sum and product: for 2 and 3 this is 3 × 4 = 12, or 1/2 +
  // 1/3.
  proves: (answer, one, other, kind) =>
    isSame(worthOf(answer), kind === '积' ? (one + 1) * (other + 1) : 1 / one + 1 / other),
})

drawn({
  id: 'm9q-image-of-scaling',
  topic: '位似',
  figures: (dice, step) => [
    dice.whole(1, [2, 4, 5][step]),
    dice.whole(2, [4, 7, 9][step]),
    dice.whole(2, 9),
    dice.pick([['边'], ['边', '距'], ['距', '面']][step]),
  ],
  // Comparison binds tighter than ===, so this asks that b is no multiple of a exactly when a is
  // above 1. Ratio 2∶5 passes, while 2∶4 is refused because it is only 1∶2. a < b makes the second
  // triangle the larger one, which the stems and slips rely on.
  fit: (a, b, unit) => a < b && b % a > 0 === a > 1 && unit !== b && unit !== a,
  few: 15,
  ask: (a, b, unit, kind) => {
    // unit multiplies the ratio so that the given lengths and areas divide evenly. With 2∶5 and
    // unit 3, AB 6 gives DE 15, OA 6 gives AD 15 − 6 = 9, and area 12 gives 75. The area row
    // states OA∶AD as 2∶3, so the pupil has to form OD first.
    const [stem, sum, right, wrong, why] = {
      边: [
        `△ABC 与△DEF 位似，位似中心是 O，OA∶OD = ${a}∶${b}，AB = ${a * unit}。求 DE 的长。`,
        `${a * unit} × ${b} ÷ ${a}`,
        b * unit,
        (b - a) * unit,
        '这是两条边的差。',
      ],
      距: [
        `△ABC 与△DEF 位似，位似中心是 O，A、D 在 O 的同侧，AB∶DE = ${a}∶${b}，OA = ${a * unit}。求 AD 的长。`,
        `${a * unit} × ${b} ÷ ${a} − ${a * unit}`,
        (b - a) * unit,
        b * unit,
        '这是 OD，还要减去 OA。',
      ],
      面: [
        `△ABC 与△DEF 位似，位似中心是 O，OA∶AD = ${a}∶${b - a}，A 在 O、D 之间。△ABC 的面积是 ${a * a * unit}，求△DEF 的面积。`,
        `${a * a * unit} × ${b}² ÷ ${a}²`,
        b * b * unit,
        a * b * unit,
        '面积的比是相似比的平方。',
      ],
    }[kind] as [string, string, number, number, string]
    // The second slip uses the wrong ratio: for areas it squares b − a in place of a, and for
    // lengths it turns the ratio upside down. Neither need come out whole, so neat is applied.
    return worked(
      [stem],
      [sum, right, ''],
      [['位似', `对应边的比等于对应点到位似中心的距离的比，是 ${a}∶${b}。`]],
      [
        [wrong, kind === '面' ? '公式误用' : '审题错误', why],
        [
          neat(kind === '面' ? (a * a * unit * b * b) / Math.max(1, (b - a) ** 2) : (a * unit * a) / b),
          '概念混淆',
          kind === '面' ? 'AD 不是对应点到位似中心的距离，要用 OD。' : '△DEF 较大，比用反了。',
        ],
      ],
      [
        '由位似求长度或面积。',
        '练习找位似中的比。',
        '- 位似\n- 易错：用错了对应的距离',
        '位似图形一定相似；对应点到位似中心的距离的比等于相似比。',
        '位似像投影：离中心远几倍，图形就大几倍。',
      ],
    )
  },
  proves: (answer, a, b, unit, kind) => {
    const [scale, value] = [b / a, worthOf(answer)]
    // Works from the single factor b ÷ a: once for a side, less 1 for the gap between A and D,
    // squared for an area. A factor such as 7/3 is inexact, hence isSame.
    return isSame(value, { 边: a * unit * scale, 距: a * unit * (scale - 1), 面: a * a * unit * scale * scale }[kind]!)
  },
})
