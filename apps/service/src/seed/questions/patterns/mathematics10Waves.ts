// Waves and models of the end of year 10's autumn, and curves and sequences of year 11's, asked in a third way.
import { fraction, isSame, neat, numbersIn, TURNED_TRIPLES, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

const { drawn } = patternsFor('数学', 'senior')

drawn({
  id: 'm10w-signs-after-turns',
  topic: '三角函数的定义与诱导公式',
  figures: (dice, step) => [dice.whole(10, 350), dice.whole(1, step + 1) * dice.pick(step ? [1, -1] : [1])],
  // On an axis the sine or the cosine is 0, and neither sign in the options would be true.
  fit: (rest) => rest % 90 !== 0,
  ask: (rest, turns) => {
    // For rest = 200 and turns = −2 the angle is −520°. The signs are read from rest alone, which
    // lies between 0 and 360, so 200 gives index 2, the third quadrant, with both values negative.
    const angle = rest + 360 * turns
    const [isUp, isRight] = [rest < 180, rest < 90 || rest > 270]
    const write = (up: boolean, right: boolean) => `sin α ${up ? '>' : '<'} 0，cos α ${right ? '>' : '<'} 0`
    const quadrant = '一二三四'.charAt(Math.floor(rest / 90))
    // The first call takes the kind of mistake and the layers, the second the question. From the
    // right option on, each option is followed by its own explanation, so they have to move in
    // pairs.
    return choiceRow('负号/符号处理错误', [
      '判断正弦和余弦的正负。',
      '理解任意角的三角函数。',
      '- 三角函数值的符号\n- 易错：没有先找到终边的位置',
      '正弦的正负看终边在 x 轴的上方还是下方，余弦的正负看终边在 y 轴的右边还是左边。',
      '转多少整圈都不改变终边，也就不改变三角函数的值。',
    ])(
      `角 α = ${angle}°。sin α 和 cos α 的正负是怎样的？`,
      `${angle}°`,
      `${angle}° = ${rest}° ${turns > 0 ? '+' : '−'} ${Math.abs(turns)} × 360°，看 ${rest}° 的终边在哪里。`,
      write(isUp, isRight),
      `${rest}° 的终边在第${quadrant}象限。`,
      write(!isUp, isRight),
      `终边在 x 轴的${isUp ? '上' : '下'}方，sin α 是${isUp ? '正' : '负'}数。`,
      write(isUp, !isRight),
      `终边在 y 轴的${isRight ? '右' : '左'}边，cos α 是${isRight ? '正' : '负'}数。`,
    )
  },
  proves: (answer, rest, turns) => {
    const angle = ((rest + 360 * turns) * Math.PI) / 180
    // The pattern has to match the text made by write in ask, down to the full-width comma. An
    // answer in another form gives null here, and taking it apart throws.
    const [, up, right] = /sin α (.) 0，cos α (.) 0/.exec(answer)!
    // The comparison with 0 binds tighter than ===, so each half asks whether the sign in the text
    // agrees with the sign of the real value.
    return (up === '>') === Math.sin(angle) > 0 && (right === '>') === Math.cos(angle) > 0
  },
})

drawn({
  id: 'm10w-from-one-to-the-other',
  topic: '同角三角函数的关系',
  // The first figure is a row of TURNED_TRIPLES, so that table needs at least eight rows. The
  // tangent is asked for only from step 1.
  figures: (dice, step) => [
    dice.whole(0, [3, 5, 7][step]),
    dice.pick(step ? [2, 3, 4] : [1, 2]),
    dice.pick(['正弦', '余弦']),
    dice.pick(step ? ['正切', '另一个'] : ['另一个']),
  ],
  few: 12,
  ask: (row, quadrant, given, wanted) => {
    const [up, along, far] = TURNED_TRIPLES[row]
    // The triple gives only sizes; the quadrant gives the signs. The sine is positive in quadrants
    // 1 and 2, the cosine in 1 and 4. A triple 3, 4, 5 in quadrant 2 means sin α = 3/5, cos α =
    // −4/5 and tan α = −3/4.
    const [sine, cosine] = [quadrant < 3 ? up : -up, quadrant === 1 || quadrant === 4 ? along : -along]
    const isSine = given === '正弦'
    const other = isSine ? cosine : sine
    const name = wanted === '正切' ? 'tan α' : isSine ? 'cos α' : 'sin α'
    const right = wanted === '正切' ? fraction(sine, cosine) : fraction(other, far)
    const otherName = isSine ? 'cos α' : 'sin α'
    return {
      content: [
        `α 是第${'一二三四'.charAt(quadrant - 1)}象限的角，${isSine ? 'sin' : 'cos'} α = ${fraction(isSine ? sine : cosine, far)}。求 ${name} 的值。`,
      ],
      answer: right,
      ways: [`${name} = ${right}`],
      keys: [
        [
          `第${'一二三四'.charAt(quadrant - 1)}象限`,
          `sin²α + cos²α = 1，而且 ${otherName} 是${other > 0 ? '正' : '负'}数，所以 ${otherName} = ${fraction(other, far)}。`,
        ],
      ],
      analysis: `<p>${otherName} = ${fraction(other, far)}${wanted === '正切' ? `，tan α = sin α ÷ cos α = ${right}` : ''}。答案是 <b>${right}</b>。</p>`,
      slips: [
        [
          wanted === '正切' ? fraction(-sine, cosine) : fraction(-other, far),
          '负号/符号处理错误',
          '开平方后，正负由角所在的象限决定。',
        ],
        wanted === '正切'
          ? [fraction(cosine, sine), '公式误用', 'tan α 是 sin α 除以 cos α。']
          : [fraction(far - Math.abs(isSine ? sine : cosine), far), '公式误用', '平方和等于 1，不是和等于 1。'],
      ],
      layers: [
        '由一个三角函数值求另一个。',
        '练习同角三角函数的关系。',
        '- 同角三角函数\n- 易错：忘了判断正负',
        'sin²α + cos²α = 1，tan α = sin α ÷ cos α。',
        `1. 用平方关系求出 ${otherName}。\n2. 由象限定正负。\n3. ${name} = **${right}**。`,
        '平方关系给出大小，象限给出正负，两样合起来才完整。',
      ],
    }
  },
  // By the angle itself.
  proves: (answer, row, quadrant, given, wanted) => {
    const [up, along] = TURNED_TRIPLES[row]
    const sharp = Math.atan2(up, along)
    // Turns the acute angle of the triangle into one angle in each quadrant, in the order 1 to 4.
    // The negative angle serves for the fourth, since a full turn changes no value.
    const angle = [sharp, Math.PI - sharp, Math.PI + sharp, -sharp][quadrant - 1]
    const value = wanted === '正切' ? Math.tan(angle) : given === '正弦' ? Math.cos(angle) : Math.sin(angle)
    return isSame(worthOf(answer), value)
  },
})

drawn({
  id: 'm10w-line-through-waves',
  topic: '三角函数的图象与性质',
  // The heights are text with a typographic minus. The comparisons in ask look for exactly the
  // same characters, so a plain hyphen here would miss the case of the lowest point.
  figures: (dice, step) => [
    dice.whole(step ? 2 : 1, [3, 5, 6][step]),
    dice.pick(step ? ['1/2', '1/3', '1', '−1', '−1/4', '−2/3', '0'] : ['1/2', '1/3', '1/4', '2/3', '1']),
    dice.pick(step === 2 ? ['sin', 'cos'] : ['sin']),
  ],
  // One period at height 1 has a single solution, and both slips would then say 2.
  fit: (rounds, height) => rounds > 1 || height !== '1',
  few: 12,
  ask: (rounds, height, name) => {
    const isSine = name === 'sin'
    const isTop = height === '1'
    const isLow = height === '−1'
    // A line through the highest or lowest points touches the wave once in a period; at the other
    // heights it crosses once going up and once going down.
    const inEach = isTop || isLow ? 1 : 2
    // The ends of the range both count where the wave begins at this height.
    const atBothEnds = isSine ? height === '0' : isTop
    // For sin x = 0 on [0, 4π] this is 2 × 2 + 1 = 5: 0, π, 2π, 3π and 4π. For cos x = 1 it is 2 +
    // 1 = 3, and for sin x = 1/2 just 4, because no solution lies at an end.
    const right = inEach * rounds + (atBothEnds ? 1 : 0)
    const end = `${2 * rounds}π`
    return {
      content: [`方程 ${name} x = ${height} 在区间 [0, ${end}] 上有几个解？`],
      answer: `${right} 个`,
      ways: [right, `有${right}个`],
      keys: [
        [
          `[0, ${end}]`,
          `这里有 ${rounds} 个周期。看直线 y = ${height} 和 y = ${name} x 的图象在一个周期里有几个交点。`,
        ],
      ],
      analysis: `<p>每个周期有 ${inEach} 个${atBothEnds ? '，最后的端点再加 1 个' : ''}：${inEach} × ${rounds}${atBothEnds ? ' + 1' : ''} = <b>${right}</b>。</p>`,
      slips: [
        [
          `${inEach === 1 ? 2 * rounds + (atBothEnds ? 1 : 0) : rounds} 个`,
          '概念混淆',
          `一个周期里${inEach === 1 ? '只有一个最高点和一个最低点' : '，图象上升时和下降时各经过一次'}。`,
        ],
        [`${right + (atBothEnds ? -1 : 1)} 个`, '审题错误', atBothEnds ? '两个端点都是解。' : '端点不是解，不要多数。'],
      ],
      layers: [
        '数三角方程的解。',
        '练习用图象看三角函数。',
        '- 正弦、余弦函数的图象\n- 易错：漏数或多数端点',
        '正弦函数和余弦函数的周期都是 2π，最大值是 1，最小值是 −1。',
        `1. 先数一个周期。\n2. 再乘周期的个数，看一看端点。\n3. **${right} 个**。`,
        '图象一个周期一个周期地重复，数清一个，就数清了全部。',
      ],
    }
  },
  // Walks along the wave in small steps, and counts where it comes to the height.
  proves: (answer, rounds, height, name) => {
    const level = worthOf(height)
    const steps = 720 * rounds
    // One step is half a degree, so 720 steps make a period. Solutions such as 30° or 90° fall on
    // a step, up to rounding.
    const wave = (at: number) => (name === 'sin' ? Math.sin : Math.cos)((at * Math.PI) / 360) - level
    let count = 0
    for (let at = 0; at <= steps; at++) {
      // A step that lands on the height counts by itself. This is the only way to find a highest
      // or lowest point, where the difference does not change its sign.
      if (Math.abs(wave(at)) < 1e-9) count++
      else if (at < steps && Math.abs(wave(at + 1)) > 1e-9 && wave(at) * wave(at + 1) < 0) count++
    }
    return Number.parseInt(answer, 10) === count
  },
})

drawn({
  id: 'm10w-two-waves-in-one',
  topic: '三角恒等变换',
  figures: (dice, step) => [
    dice.whole(0, [3, 5, 7][step]),
    dice.whole(1, [1, 2, 3][step]),
    dice.whole(1, 9) * dice.pick([1, -1]),
    dice.pick(step ? ['大', '小'] : ['大']),
    dice.pick(['+', '−']),
  ],
  ask: (row, times, away, kind, sign) => {
    const [a, b, top] = TURNED_TRIPLES[row].map((part) => part * times)
    const isLargest = kind === '大'
    // The size of the combined wave is the same for + and −, so sign plays no part here. For 3, 4,
    // 5 with away = 2 the largest value is 5 + 2 = 7, and adding the two largest values separately
    // gives 9.
    const right = (isLargest ? top : -top) + away
    const more = `${away > 0 ? '+' : '−'} ${Math.abs(away)}`
    const write = (value: number) => (value < 0 ? `−${-value}` : `${value}`)
    return worked(
      [`求函数 f(x) = ${a} sin x ${sign} ${b} cos x ${more} 的最${kind}值。`],
      [`${write(isLargest ? top : -top)} ${more}`, right, ''],
      [[`${a} sin x ${sign} ${b} cos x`, `它可以写成 ${top} sin(x ${sign} φ)，因为 ${a}² + ${b}² = ${top}²。`]],
      [
        [(isLargest ? a + b : -a - b) + away, '推理不严谨', 'sin x 和 cos x 不会同时取到 1 或 −1。'],
        [isLargest ? top : -top, '步骤跳跃', `还有常数 ${write(away)}。`],
      ],
      [
        '求两个三角函数之和的最值。',
        '练习把两个函数合成一个。',
        '- 辅助角公式\n- 易错：把两个最值直接相加',
        'a sin x + b cos x 的最大值是 √(a² + b²)，最小值是它的相反数。',
        '两列周期相同的波叠加起来，还是一列波。',
      ],
    )
  },
  // The highest and the lowest of very many values.
  proves: (answer, row, times, away, kind, sign) => {
    const [a, b] = TURNED_TRIPLES[row].map((part) => part * times)
    // The samples go once round the circle, 0.05° apart. The peak can lie at most half a step from
    // a sample, which costs less than 0.00001 even for a wave of size 50, so the tolerance of
    // 0.001 is wide enough.
    const values = Array.from({ length: 7200 }, (_, at) => {
      const x = (at * Math.PI) / 3600
      return a * Math.sin(x) + (sign === '+' ? b : -b) * Math.cos(x) + away
    })
    return Math.abs((kind === '大' ? Math.max(...values) : Math.min(...values)) - worthOf(answer)) < 1e-3
  },
})

/** Twice the sine of so many times 30°. */
const HALVES: Record<number, number> = { 1: 1, 3: 2, 5: 1, 7: -1, 9: -2, 11: -1 }

drawn({
  id: 'm10w-water-in-the-harbour',
  topic: '正弦型函数及其应用',
  // Each hour offered here needs an entry in HALVES; without one the depth would become NaN. The
  // swing goes up in halves of a metre.
  figures: (dice, step) => [
    dice.whole(6, 14),
    dice.whole(2, 8) / 2,
    dice.pick(
      [
        [3, 9],
        [1, 3, 5, 9],
        [1, 5, 7, 11],
      ][step],
    ),
  ],
  // Keeps the lowest water, middle − swing, above half of the middle depth.
  fit: (middle, swing) => swing < middle / 2,
  few: 40,
  ask: (middle, swing, hour) => {
    // The table holds twice the sine, hence the division by 2. With middle = 10, swing = 3 and
    // hour = 7 the angle is 210° and the rise is −1.5, so the water is 8.5 metres deep and the
    // slip with the wrong sign says 11.5.
    const rise = (swing * HALVES[hour]) / 2
    // The negative keys stand in brackets because an object literal does not accept a bare −1 as a
    // key.
    const value = ({ 1: '1/2', 2: '1', [-1]: '−1/2', [-2]: '−1' } as Record<number, string>)[HALVES[hour]]
    return worked(
      [
        `某港口的水深 y（米）与时刻 t（时）的关系是 y = ${swing === 1 ? '' : `${swing} `}sin(πt/6) + ${middle}。${hour} 时的水深是多少米？`,
      ],
      [`${middle} ${rise > 0 ? '+' : '−'} ${neat(Math.abs(rise))}`, neat(middle + rise), '米'],
      [[`${hour} 时`, `t = ${hour} 时，πt/6 = ${30 * hour}°，正弦值是 ${value}。`]],
      [
        [neat(middle - rise), '负号/符号处理错误', `${30 * hour}° 的正弦是${rise > 0 ? '正' : '负'}数。`],
        [middle, '步骤跳跃', '这是平均水深，还要看潮水涨落了多少。'],
      ],
      [
        '求某一时刻的水深。',
        '用正弦型函数描述潮水。',
        '- 正弦型函数的应用\n- 易错：弄错正弦值的符号',
        'y = A sin(ωt) + B：B 是中间的高度，A 是上下变动的幅度。',
        '潮水一天涨落两次，用一个正弦型函数就能预报。',
      ],
    )
  },
  // Takes the sine from the angle itself, so a wrong entry in HALVES would show up here.
  proves: (answer, middle, swing, hour) => isSame(worthOf(answer), middle + swing * Math.sin((hour * Math.PI) / 6)),
})

drawn({
  id: 'm10w-interest-on-interest',
  topic: '函数模型的应用',
  figures: (dice, step) => [dice.whole(1, [9, 15, 20][step]), dice.pick([1, 2, 3]), step === 2 ? 3 : 2],
  // Three years occur only at step 2, and there this leaves the rate of 2% alone, so the questions
  // of that step differ only in the sum paid in.
  fit: (_ten, rate, years) => years === 2 || rate === 2,
  few: 15,
  ask: (ten, rate, years) => {
    const sum = ten * 10000
    const simple = (sum * rate * years) / 100
    // For 50000 at 2% over two years this is 50000 × 0.0404 = 2020, against 2000 without interest
    // on interest. The power is worked out in floating point, so the result passes through neat
    // before it is shown and used in the slip.
    const right = neat(sum * ((1 + rate / 100) ** years - 1))
    return worked(
      [
        `把 ${ten} 万元存入银行，年利率是 ${rate}%，每满一年，利息并入本金，一起计算下一年的利息。${years} 年后一共得到多少元利息？`,
      ],
      [`${sum} × ${neat(1 + rate / 100)}${years === 2 ? '²' : '³'} − ${sum}`, right, '元'],
      [['利息并入本金', `每过一年，钱数就变为上一年的 ${neat(1 + rate / 100)} 倍。`]],
      [
        [simple, '概念混淆', '这样计算，利息没有并入本金。'],
        [neat(sum + right), '审题错误', '这是本金和利息的和。'],
      ],
      [
        '求几年后的利息。',
        '用指数函数描述按比例的增长。',
        '- 复利\n- 易错：每年都只按原来的本金计算',
        '本金 a，年利率 r，n 年后的本利和是 a(1 + r)ⁿ。',
        '时间越长，利息产生的利息就越多。',
      ],
    )
  },
  // Year by year.
  proves: (answer, ten, rate, years) => {
    // Adds the interest to what is held before the next year starts: 50000, 51000, 52020. Taking
    // the first sum away leaves 2020.
    let held = ten * 10000
    for (let year = 0; year < years; year++) held += (held * rate) / 100
    return Math.abs(held - ten * 10000 - worthOf(answer)) < 1e-6
  },
})

drawn({
  id: 'm10w-model-nearer-to-life',
  topic: '数学建模活动',
  // The six errors are three for the first model and then three for the second. The cast is needed
  // because map gives an array of no fixed length, while the other functions take a fixed number
  // of figures.
  figures: (dice, step) => [
    dice.whole(70, 85),
    dice.whole(6, 12),
    ...([0, 1, 2, 3, 4, 5].map(() => dice.whole(-2 - step, 2 + step)) as [
      number,
      number,
      number,
      number,
      number,
      number,
    ]),
  ],
  // Both totals must be above 0, so neither model hits all three measurements.
  fit: (_hot, _fall, ...errors) => {
    const [one, other] = [errors.slice(0, 3), errors.slice(3)].map((part) =>
      part.reduce((sum, by) => sum + Math.abs(by), 0),
    )
    return one > 0 && other > 0
  },
  ask: (hot, fall, ...errors) => {
    // The second fall is 2 degrees smaller than the first, so the cooling slows down: hot = 80 and
    // fall = 10 give 80, 70, 62.
    const real = [hot, hot - fall, hot - 2 * fall + 2]
    const told = [errors.slice(0, 3), errors.slice(3)]
    // Absolute values keep errors of opposite sign from cancelling. Errors 1, −2, 0 and 2, 1, −1
    // add up to 3 and 4, so the first model fits better, although the plain sums are −1 and 2.
    const offs = told.map((part) => part.reduce((sum, by) => sum + Math.abs(by), 0))
    const isEven = offs[0] === offs[1]
    // The smaller total wins, and equal totals make the tie the right option. The two that remain
    // become the wrong options, in the order their explanations below expect.
    const [right, wrong, other] = isEven
      ? ['一样符合', '模型甲', '模型乙']
      : offs[0] < offs[1]
        ? ['模型甲', '模型乙', '一样符合']
        : ['模型乙', '模型甲', '一样符合']
    const same = `两个和都是 ${offs[0]}。`
    const write = (part: number[]) => part.map((by, at) => real[at] + by).join('、')
    return choiceRow('计算错误', [
      '比较两个模型。',
      '练习用数据检验模型。',
      '- 模型的检验\n- 易错：把正的误差和负的误差互相抵消',
      '误差 = 预测值与实测值的差；比较时要取绝对值。',
      '模型好不好，要由真实的数据来回答。',
    ])(
      `小组研究一杯热水怎样变凉，三次实测的温度（℃）是 ${real.join('、')}。模型甲的预测是 ${write(told[0])}，模型乙的预测是 ${write(told[1])}。按误差的绝对值之和来比，哪个模型更符合实测？`,
      '误差的绝对值之和',
      '每一次都用预测值和实测值相减，取绝对值，再相加。',
      right,
      `模型甲：${told[0].map(Math.abs).join(' + ')} = ${offs[0]}；模型乙：${told[1].map(Math.abs).join(' + ')} = ${offs[1]}。和越小越符合。`,
      wrong,
      isEven ? same : '它的误差的绝对值之和比较大。',
      other,
      isEven ? same : `${offs[0]} 和 ${offs[1]} 不相等。`,
    )
  },
  proves: (answer, _hot, _fall, a, b, c, d, e, f) => {
    // One signed difference settles all three outcomes: below 0 the first model is nearer, above 0
    // the second, and at 0 they tie.
    const lead = Math.abs(a) + Math.abs(b) + Math.abs(c) - Math.abs(d) - Math.abs(e) - Math.abs(f)
    return answer === (lead < 0 ? '模型甲' : lead > 0 ? '模型乙' : '一样符合')
  },
})

drawn({
  id: 'm11w-shortest-by-the-focus',
  topic: '抛物线',
  // Doubling p keeps p/2 whole, so the focus, the directrix and the answer have no fractions.
  figures: (dice, step) => [2 * dice.whole(1, 6), dice.whole(2, 9), dice.whole(1, 6) * dice.pick(step ? [1, -1] : [1])],
  // The first condition puts A inside the parabola. Only then does the level line from A to the
  // directrix meet the curve on its way, which makes x + p/2 the true minimum.
  fit: (p, x, y) => y * y < 2 * p * x && p !== x,
  // For p = 4 and A(3, 2) the directrix is x = −2 and the minimum is 3 + 2 = 5, reached where P
  // has the same height as A.
  ask: (p, x, y) =>
    worked(
      [
        `F 是抛物线 y² = ${2 * p}x 的焦点，点 A 的坐标是 (${x}, ${y})，点 P 在抛物线上移动。|PA| + |PF| 的最小值是多少？`,
      ],
      [`${x} + ${p / 2}`, x + p / 2, ''],
      [['|PF|', `|PF| 等于 P 到准线 x = −${p / 2} 的距离。`]],
      [
        [x, '步骤跳跃', `这是 A 到 y 轴的距离，准线还在 y 轴左边 ${p / 2} 个单位。`],
        [x + p, '公式误用', `准线是 x = −${p / 2}，不是 x = −${p}。`],
      ],
      [
        '求距离之和的最小值。',
        '利用抛物线的定义。',
        '- 抛物线的定义\n- 易错：弄错准线',
        '抛物线上的点到焦点的距离，等于它到准线的距离；A 在抛物线里面，过 A 作准线的垂线时和最小。',
        '把一段距离换成和它相等的另一段，折线就能拉直。',
      ],
    ),
  // Tries very many points of the curve.
  proves: (answer, p, x, y) => {
    const sums = Array.from({ length: 4001 }, (_, at) => {
      // Heights run from −10 to 10 in steps of 0.005. The best point has the whole-number height
      // y, at most 6 in size, so it is itself one of the samples and the tight tolerance below can
      // hold. A y outside this range would need a wider walk.
      const high = at / 200 - 10
      const along = (high * high) / (2 * p)
      return Math.hypot(along - x, high - y) + Math.hypot(along - p / 2, high)
    })
    return Math.abs(Math.min(...sums) - worthOf(answer)) < 1e-6
  },
})

drawn({
  id: 'm11w-round-the-earth',
  topic: '圆锥曲线的简单应用',
  figures: (dice, step) => [
    dice.whole(67, 90) * 100,
    dice.whole(92, 250) * 100,
    ['长', dice.pick(['长', '焦']), dice.pick(['焦', '率'])][step],
  ],
  // A difference that is a multiple of 200 makes half and centre multiples of 100. With far = 3 ×
  // near the distance between the foci would equal the half axis, and two slips of the same
  // question would coincide.
  fit: (near, far) => (far - near) % 200 === 0 && far !== 3 * near && far !== 2 * near,
  ask: (near, far, kind) => {
    const [half, centre] = [(near + far) / 2, (far - near) / 2]
    // All three versions are built and kind picks one. For 7000 and 11000 the half axis is 9000,
    // the centre lies 2000 from the Earth, and the eccentricity is 2/9.
    const [asked, term, right, unit] = {
      长: ['半长轴长多少千米', `(${near} + ${far}) ÷ 2`, half, '千米'],
      焦: ['地心离椭圆的中心多少千米', `(${far} − ${near}) ÷ 2`, centre, '千米'],
      率: ['离心率是多少（写成最简分数）', `${centre} ÷ ${half}`, fraction(centre, half), ''],
    }[kind as '长' | '焦' | '率'] as [string, string, number | string, string]
    // The stem puts 轨道的 before what is asked, which does not fit the version about the Earth's
    // centre; the replace takes it out there and leaves the other two as they are.
    return worked(
      [
        `一颗卫星的轨道是椭圆，地心是它的一个焦点。卫星离地心最近时是 ${near} 千米，最远时是 ${far} 千米。轨道的${asked}？`.replace(
          '轨道的地心',
          '地心',
        ),
      ],
      [term, right, unit],
      [['最近', '最近的距离是 a − c，最远的距离是 a + c。']],
      [
        kind === '率'
          ? [fraction(near, far), '公式误用', '离心率是 c ÷ a，不是最近与最远的比。']
          : [
              kind === '长' ? near + far : far - near,
              '步骤跳跃',
              `这是${kind === '长' ? '长轴' : '两个焦点之间的距离'}，还要除以 2。`,
            ],
        kind === '率'
          ? [fraction(half, centre), '公式误用', '离心率是 c ÷ a，椭圆的离心率小于 1。']
          : [kind === '长' ? centre : half, '概念混淆', kind === '长' ? '这是半焦距 c。' : '这是半长轴 a。'],
      ],
      [
        '求卫星轨道的大小或形状。',
        '用椭圆描述卫星的轨道。',
        '- 椭圆的应用\n- 易错：把长轴当成半长轴',
        'a 是半长轴，c 是中心到焦点的距离；离心率 = c ÷ a。',
        '只要知道最近和最远的距离，整个轨道的形状就定下来了。',
      ],
    )
  },
  // Puts the orbit on an axis, the Earth at 0.
  proves: (answer, near, far, kind) => {
    const middle = (far - near) / 2
    // The far end lies at far and the centre at middle, so their distance is the half axis: 11000
    // − 2000 = 9000.
    const half = far - middle
    return isSame(worthOf(answer), { 长: half, 焦: middle, 率: middle / half }[kind as '长' | '焦' | '率'])
  },
})

drawn({
  id: 'm11w-largest-of-all-terms',
  topic: '数列的概念',
  // The greatest place comes with times = 1 and b = 60, which puts the axis at 30, well inside the
  // 100 terms that proves lists.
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
    // A tie needs an axis halfway between two whole numbers, that is an odd whole b / times, and
    // fit turns those away, so rounding has one nearest place. For times = 2 and b = 13 the axis
    // is 3.25 and at = 3: the terms there and next to it are 21 + more and 20 + more.
    const middle = b / (2 * times)
    const at = Math.round(middle)
    const term = (n: number) => -times * n * n + b * n + more
    const isPlace = kind === '几'
    const formula = `−${times === 1 ? '' : times}n² + ${b}n ${more > 0 ? '+' : '−'} ${Math.abs(more)}`
    const right = isPlace ? at : term(at)
    return {
      content: [`数列的通项公式是 aₙ = ${formula}。${isPlace ? '最大的一项是第几项？' : '最大的一项是多少？'}`],
      answer: `${right}`,
      ways: isPlace ? [`第${at}项`, `n = ${at}`] : [`是${right}`],
      keys: [['最大的一项', `把它看成 n 的二次函数，对称轴是 n = ${fraction(b, 2 * times)}，n 只取正整数。`]],
      analysis: `<p>离对称轴最近的正整数是 ${at}${isPlace ? `，最大的是<b>第 ${at} 项</b>` : `，最大的一项是 <b>${right}</b>`}。</p>`,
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
    const terms = Array.from({ length: 100 }, (_, at) => -times * (at + 1) ** 2 + b * (at + 1) + more)
    const largest = Math.max(...terms)
    const found = numbersIn(answer)[0]
    // Places count from 1 and the array from 0, hence found − 1. lastIndexOf also makes sure that
    // no later term is just as large.
    return kind === '几' ? terms[found - 1] === largest && terms.lastIndexOf(largest) === found - 1 : found === largest
  },
})
