// A third way to ask what the autumn of year 9 teaches.
import { fraction, isSame, neat, numbersIn, plus, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

/**
 * Builds year 9 questions on quadratic roots, circles, sectors and chance out of a few drawn
 * numbers. In a pattern, figures picks the numbers, and step, an index from 0 to 2, widens the
 * ranges or brings in other kinds. Where there is a fit, it turns down combinations that give
 * awkward values or choices that clash. Then ask words the question with its answer, hints and
 * typical slips, and proves tests that answer by a different calculation. The array from figures
 * lines up with the parameters of the other callbacks, so its order can't change in one place
 * alone.
 */
const { drawn } = patternsFor('数学', 'junior')

drawn({
  id: 'm9a-are-there-roots',
  topic: '根的判别式',
  // The leading coefficient stays positive, which the check by the vertex relies on, and middle is
  // never 0, so there is always an x term. A value for far is drawn for 等 as well, but adds
  // nothing there.
  figures: (dice, step) => [
    dice.whole(1, step + 1),
    dice.whole(1, [5, 6, 7][step]) * dice.pick([1, -1]),
    dice.whole(1, 6),
    dice.pick(['异', '等', '无']),
  ],
  few: 60,
  ask: (a, middle, far, kind) => {
    const b = -2 * a * middle
    // b and c come from expanding a(x − middle)² plus a shift, which makes Δ equal to −4a times
    // the shift, so the kind alone settles its sign. With a = 2, middle = 3, far = 1 and 异: b =
    // −12, c = 18 − 1 = 17 and Δ = 144 − 136 = 8.
    const c = a * middle ** 2 + { 异: -far, 等: 0, 无: far }[kind as '异' | '等' | '无']
    const delta = b * b - 4 * a * c
    const ways = { 异: '有两个不相等的实数根', 等: '有两个相等的实数根', 无: '没有实数根' }
    const marks = { 异: 'Δ 大于 0 时才这样。', 等: 'Δ 等于 0 时才这样。', 无: 'Δ 小于 0 时才这样。' }
    const [wrong, other] = (['异', '等', '无'] as const).filter((one) => one !== kind)
    // choiceRow works in two calls. The first takes the type of slip and five texts that suit any
    // figures; the second takes nine parts in a fixed order: question, phrase to look at, hint,
    // right choice, reason, then two wrong choices with a reply after each.
    return choiceRow('计算错误', [
      '判断方程的根的情况。',
      '练习计算判别式。',
      '- 根的判别式\n- 易错：b 是负数时算错 b²',
      'Δ = b² − 4ac：大于 0，有两个不相等的实数根；等于 0，两个根相等；小于 0，没有实数根。',
      '不用解方程，算一个数就知道有没有根。',
    ])(
      `方程 ${a === 1 ? '' : a}x²${plus(b, 'x')}${plus(c)} = 0 的根是什么情况？`,
      '什么情况',
      '先算 Δ = b² − 4ac。',
      ways[kind as '异'],
      `Δ = ${b * b} − 4 × ${a} × ${c < 0 ? `(${c})` : c} = ${delta}。`,
      ways[wrong],
      marks[wrong],
      ways[other],
      marks[other],
    )
  },
  // By the height of the vertex.
  proves: (answer, a, middle, far, kind) => {
    const c = a * middle ** 2 + { 异: -far, 等: 0, 无: far }[kind as '异' | '等' | '无']
    // Reduces to the shift alone, −1 in the example above. As a is positive, the curve opens
    // upwards, so a lowest point under the axis means two crossings, on the axis one, and above it
    // none.
    const lowest = a * middle ** 2 - 2 * a * middle * middle + c
    return answer === (lowest < 0 ? '有两个不相等的实数根' : lowest === 0 ? '有两个相等的实数根' : '没有实数根')
  },
})

drawn({
  id: 'm9a-the-other-root',
  topic: '根与系数的关系',
  figures: (dice, step) => [
    dice.whole(-7, 8),
    dice.whole(-7, 9),
    dice.pick(step ? ['和', '积'] : ['和']),
    step === 2 ? dice.whole(2, 3) : 1,
  ],
  // Besides zeros and equal roots, this keeps the slips apart from the answer. For 和, a known root
  // of 1 would make the product equal the other root, and opposite roots would make the slip with
  // the lost sign come out right. For 积, product minus known must not hit the other root.
  fit: (known, other, kind) =>
    known !== 0 &&
    other !== 0 &&
    known + other !== 0 &&
    known !== other &&
    (kind === '和' ? known * other !== other && -2 * known !== 2 * other : known * other - known !== other),
  ask: (known, other, kind, a) => {
    const [sum, product] = [known + other, known * other]
    const isSum = kind === '和'
    const lead = `${a === 1 ? '' : a}x²`
    // m stands for the coefficient that isn't needed, so the kind decides which relation can be
    // used. With roots 2 and −5, a = 1 and 和, the equation is x² + 3x + m = 0 and the other root
    // is −3 − 2 = −5; losing the minus sign gives 3 − 2 = 1.
    return {
      content: [
        `关于 x 的方程 ${isSum ? `${lead}${plus(-a * sum, 'x')} + m` : `${lead} + mx${plus(a * product)}`} = 0 有一个根是 ${known}。求另一个根。`,
      ],
      answer: `${other}`,
      ways: [`x = ${other}`, `另一个根是${other}`],
      keys: [['另一个根', isSum ? `两个根的和是 −b/a = ${sum}。` : `两个根的积是 c/a = ${product}。`]],
      analysis: `<p>${isSum ? `${sum} − ${known < 0 ? `(${known})` : known}` : `${product} ÷ ${known < 0 ? `(${known})` : known}`} = <b>${other}</b>。</p>`,
      slips: [
        isSum
          ? [`${-sum - known}`, '负号/符号处理错误', '两个根的和是 −b/a，不要漏掉负号。']
          : [`${-other}`, '负号/符号处理错误', '两个根的积是 c/a，没有负号。'],
        isSum
          ? [`${product}`, '步骤跳跃', '这是两个根的积。']
          : [`${product - known}`, '公式误用', `${product} 是两个根的积，要用除法。`],
      ],
      layers: [
        '由一个根求另一个根。',
        '练习根与系数的关系。',
        '- 根与系数的关系\n- 易错：和的前面漏了负号',
        '两个根的和是 −b/a，积是 c/a。',
        `1. m 不知道，就用不含 m 的那个关系。\n2. 求出另一个根：**${other}**。`,
        '选对了关系，就不用先求 m。',
      ],
    }
  },
  // Finds m by the known root and puts the other one in.
  proves: (answer, known, other, kind, a) => {
    const x = worthOf(answer)
    if (kind === '和') {
      const m = -(a * known ** 2 - a * (known + other) * known)
      // The given root satisfies the equation too, so without the first test an answer that merely
      // repeats it would pass.
      return x !== known && a * x * x - a * (known + other) * x + m === 0
    }
    // Dividing by known relies on fit having refused 0.
    const m = -(a * known ** 2 + a * known * other) / known
    return x !== known && isSame(a * x * x + m * x + a * known * other, 0)
  },
})

drawn({
  id: 'm9a-seen-from-the-rim',
  topic: '圆周角',
  figures: (dice, step) => [dice.whole(12, 78), ['心', '侧', dice.pick(['侧', '劣'])][step]],
  // These angles make two choices coincide. At 45°, 90 − angle equals the angle itself; at 30°,
  // the two slips of 心 are both 60°; at 60°, the two slips of 劣 are both 60°.
  fit: (angle) => angle !== 45 && angle !== 30 && angle !== 60,
  few: 55,
  ask: (angle, kind) => {
    // The tuples of the three kinds share one order: stem, answer, phrase from the stem, hint,
    // first slip and its reply, second slip and its reply. The cast hides a mistake in that order
    // from the type checker.
    const [stem, right, key, hint, slip, flaw, other, fault] = {
      心: [
        `AB 是⊙O 的直径，点 C 在圆上，∠BOC = ${2 * angle}°。∠BAC 是多少度？`,
        angle,
        '∠BOC',
        '∠BOC 和∠BAC 对着同一段弧 BC。',
        2 * angle,
        '圆周角是圆心角的一半。',
        90 - angle,
        '这是∠ABC。',
      ],
      侧: [
        `AB 是⊙O 的直径，点 C、D 在圆上，分别在 AB 的两侧，∠BAC = ${angle}°。∠ADC 是多少度？`,
        90 - angle,
        'AB 是⊙O 的直径',
        `∠ACB = 90°，所以∠ABC = ${90 - angle}°。`,
        angle,
        '∠BAC 对着弧 BC，∠ADC 对着弧 AC。',
        90 + angle,
        '∠ADC 和∠ABC 对着同一段弧，它们相等。',
      ],
      劣: [
        `A、B 是⊙O 上的两点，∠AOB = ${2 * angle}°。点 C 在劣弧 AB 上，不和 A、B 重合。∠ACB 是多少度？`,
        180 - angle,
        '劣弧 AB 上',
        '∠ACB 对着的是优弧 AB。',
        angle,
        '点 C 在优弧上时才是这样。',
        180 - 2 * angle,
        '这是三角形 AOB 的另外两个角的和。',
      ],
    }[kind as '心' | '侧' | '劣'] as [string, number, string, string, number, string, number, string]
    const reason = {
      心: `圆周角是圆心角的一半：${2 * angle}° ÷ 2 = ${right}°。`,
      侧: `∠ADC 和∠ABC 都对着弧 AC，所以∠ADC = ${right}°。`,
      劣: `优弧 AB 是 ${360 - 2 * angle}°，它的一半是 ${right}°。`,
    }[kind as '心' | '侧' | '劣']
    return {
      content: [stem],
      answer: `${right}°`,
      ways: [`${right}度`, right],
      keys: [[key, hint]],
      analysis: `<p>${hint}${reason}答案是 <b>${right}°</b>。</p>`,
      slips: [
        [`${slip}°`, '概念混淆', flaw],
        [`${other}°`, '审题错误', fault],
      ],
      layers: [
        '求圆周角。',
        '练习圆周角定理。',
        '- 圆周角\n- 易错：没有看清角对着哪一段弧',
        '圆周角是同弧所对的圆心角的一半；同弧所对的圆周角相等；直径所对的圆周角是 90°。',
        `1. ${hint}\n2. ${reason}`,
        '先找出角对着哪一段弧，再看还有哪个角也对着它。',
      ],
    }
  },
  // Puts the points on a circle and measures.
  proves: (answer, angle, kind) => {
    const at = (degrees: number) => [Math.cos((degrees * Math.PI) / 180), Math.sin((degrees * Math.PI) / 180)]
    // Measures the angle at the second point, the corner, between the directions to the other two.
    // Directions from atan2 jump by 360° at the negative x axis, so a difference may come out as
    // 300° where 60° is meant; taking the smaller of the two mends that.
    const between = ([x, y]: number[], [cornerX, cornerY]: number[], [endX, endY]: number[]) => {
      const turn = Math.atan2(y - cornerY, x - cornerX) - Math.atan2(endY - cornerY, endX - cornerX)
      const degrees = Math.abs((turn * 180) / Math.PI)
      return Math.min(degrees, 360 - degrees)
    }
    // B lies at 0°, and A opposite, but for the short arc.
    const found = {
      心: between(at(0), at(180), at(2 * angle)),
      侧: between(at(180), at(-70), at(2 * angle)),
      劣: between(at(0), at(angle / 2), at(2 * angle)),
    }[kind as '心' | '侧' | '劣']
    return Math.abs(found - Number.parseFloat(answer)) < 1e-6
  },
})

drawn({
  id: 'm9a-swept-by-the-wiper',
  topic: '弧长与扇形面积',
  figures: (dice, step) => [
    dice.pick([90, 120, 135, 144, 150]),
    dice.whole(4, 12) * 5,
    dice.whole(2, 8) * 5,
    ['刷', dice.pick(['刷', '扇']), dice.pick(['扇', '角'])][step],
  ],
  // For 角 the arc must be a whole multiple of π. For the other kinds the large sector, the small
  // one and the slip that subtracts the radii first must be whole multiples too. The limits on far
  // give the fan ribs of up to 40 cm and the wiper at least 35 cm.
  fit: (angle, far, near, kind) =>
    far - near > 9 &&
    far !== 2 * near &&
    (kind === '角'
      ? (angle * far) % 180 === 0
      : (angle * far ** 2) % 360 === 0 &&
        (angle * near ** 2) % 360 === 0 &&
        (kind === '扇' ? far < 41 : far > 34) &&
        (angle * (far - near) ** 2) % 360 === 0),
  few: 12,
  ask: (angle, far, near, kind) => {
    if (kind === '角')
      return worked(
        [`一段弯道是圆弧，半径是 ${far} m，弧长是 ${(angle * far) / 180}π m。它所对的圆心角是多少度？`],
        [`${(angle * far) / 180} × 180 ÷ ${far}`, angle, '度'],
        [['弧长', '弧长 = nπr ÷ 180，倒过来求 n。']],
        [
          [neat(angle / 2), '公式误用', '整个圆的弧长是 2πr，对着 360°。'],
          [360 - angle, '审题错误', '这是剩下的弧所对的圆心角。'],
        ],
        [
          '由弧长求圆心角。',
          '练习倒着使用弧长公式。',
          '- 弧长公式\n- 易错：把 180 和 360 弄混',
          '弧长 = nπr ÷ 180，所以 n = 弧长 × 180 ÷ (πr)。',
          '弧长占整个圆周的几分之几，圆心角就占 360° 的几分之几。',
        ],
      )
    const isFan = kind === '扇'
    // Takes a squared radius, or a difference of squares, and leaves out a coefficient of 1. For
    // 90°, far 30 and near 10, the answer is 800 ÷ 4 = 200π, while squaring the difference gives
    // 400 ÷ 4 = 100π.
    const part = (square: number) => `${(angle * square) / 360 === 1 ? '' : neat((angle * square) / 360)}π cm²`
    return choiceRow('公式误用', [
      '求两个扇形之间的面积。',
      '练习扇形面积的实际应用。',
      '- 扇形面积\n- 易错：把半径先相减再平方',
      '大扇形的面积减去小扇形的面积，两个扇形的圆心角相同。',
      '不规则的图形，常常是两个规则图形的差。',
    ])(
      isFan
        ? `一把折扇打开成 ${angle}° 的扇形，扇骨长 ${far} cm，从外端往里贴了 ${far - near} cm 宽的纸。这一面纸的面积是多少？`
        : `雨刮器转过 ${angle}°，刮片的外端离转轴 ${far} cm，内端离转轴 ${near} cm。刮片刮过的面积是多少？`,
      isFan ? `${far - near} cm 宽` : '内端',
      `大扇形的半径是 ${far} cm，小扇形的半径是 ${near} cm。`,
      part(far ** 2 - near ** 2),
      `${angle}π × (${far}² − ${near}²) ÷ 360 = ${part(far ** 2 - near ** 2)}。`,
      part((far - near) ** 2),
      '要先平方，再相减。',
      part(far ** 2),
      '里面的小扇形还要减去。',
    )
  },
  // Adds up thin rings.
  proves: (answer, angle, far, near, kind) => {
    if (kind === '角') return isSame(worthOf(answer) / 360, (angle * far) / 180 / (2 * far))
    // Rings 1 cm wide, measured at their middle radius, with π left out. The middle radius makes
    // the sum exact rather than approximate: from 10 to 30 at 90° the rings add up to 800 ÷ 4 =
    // 200.
    const rings = Array.from({ length: far - near }, (_, at) => (near + at + 0.5) * 2 * (angle / 360))
    return isSame(
      numbersIn(answer)[0],
      rings.reduce((sum, ring) => sum + ring, 0),
    )
  },
})

/**
 * The order counts, because figures offers only the first 2 + step keys, so the later tests appear
 * at higher steps. The keys are also printed in the question and must read well before 的概率.
 */
const WANTED: Record<string, (figure: number) => boolean> = {
  偶数: (figure) => figure % 2 === 0,
  奇数: (figure) => figure % 2 === 1,
  '3 的倍数': (figure) => figure % 3 === 0,
  '大于 50 的数': (figure) => figure > 50,
}

/**
 * Lists the ordered pairs as two-digit numbers: 1, 4 and 7 give 14, 17, 41, 47, 71 and 74. Cards
 * are told apart by value, so they must differ, which fit ensures with a < b < c.
 */
const numbersOf = (cards: number[]) =>
  cards.flatMap((ten) => cards.filter((one) => one !== ten).map((one) => 10 * ten + one))

drawn({
  id: 'm9a-number-of-two-cards',
  topic: '用列举法求概率',
  figures: (dice, step) => [
    dice.whole(1, 5),
    dice.whole(2, 8),
    dice.whole(3, 9),
    dice.pick(Object.keys(WANTED).slice(0, 2 + step)),
  ],
  // Counts of 0 and 6 would be impossible or certain. A count of 3 is refused because the slip
  // with the opposite event, 6 − 3, would then equal the answer.
  fit: (a, b, c, kind) => a < b && b < c && [1, 2, 4, 5].includes(numbersOf([a, b, c]).filter(WANTED[kind]).length),
  few: 60,
  ask: (a, b, c, kind) => {
    const all = numbersOf([a, b, c])
    const wanted = all.filter(WANTED[kind])
    const right = fraction(wanted.length, 6)
    return {
      content: [
        `三张卡片上分别写着 ${a}、${b}、${c}。先随机抽一张，作十位上的数；不放回，再抽一张，作个位上的数。得到的两位数是${kind}的概率是多少？`,
      ],
      answer: right,
      ways: [`P=${right}`, `是${right}`],
      keys: [['不放回', `一共有 6 种等可能的结果：${all.join('、')}。`]],
      analysis: `<p>6 种结果中，是${kind}的有 ${wanted.join('、')}，共 ${wanted.length} 种，概率是 <b>${right}</b>。</p>`,
      slips: [
        [fraction(wanted.length, 9), '审题错误', '第一张不放回，一共只有 6 种结果。'],
        [fraction(6 - wanted.length, 6), '审题错误', `这是得到其他两位数的概率。`],
      ],
      layers: [
        '求两位数符合要求的概率。',
        '练习不重不漏地列举。',
        '- 用列举法求概率\n- 易错：不放回却按放回来数',
        '概率 = 符合要求的结果数 ÷ 所有等可能的结果数。',
        `1. 列出所有的两位数：${all.join('、')}。\n2. 符合要求的有 ${wanted.length} 个。\n3. 概率是 **${right}**。`,
        '按十位上的数依次列举，就不会重复，也不会遗漏。',
      ],
    }
  },
  // Goes through all two-digit numbers instead.
  proves: (answer, a, b, c, kind) => {
    const can = Array.from({ length: 90 }, (_, at) => at + 10).filter((figure) => {
      const digits = [Math.floor(figure / 10), figure % 10]
      return digits[0] !== digits[1] && digits.every((digit) => [a, b, c].includes(digit))
    })
    // Divides by the count found here instead of a fixed 6, so a wrong total in the question would
    // show up as well.
    return isSame(worthOf(answer), can.filter(WANTED[kind]).length / can.length)
  },
})

drawn({
  id: 'm9a-measured-by-chance',
  topic: '用频率估计概率',
  figures: (dice, step) => {
    const isFish = step === 2
    return [
      10 * (isFish ? dice.whole(4, 20) : dice.whole(2, [10, 15][step])),
      isFish ? 10 * dice.whole(4, 12) : 5 * dice.whole(4, 16),
      isFish ? dice.whole(2, 15) : 0,
      isFish ? '鱼' : '图',
    ]
  },
  // The fish must come to a whole number, and that number must differ from the slip that adds both
  // catches. For the drawing, 50% is refused because the area outside it would equal the area
  // inside.
  fit: (first, second, marked, kind) =>
    kind === '鱼'
      ? (first * second) % marked === 0 && second >= 6 * marked && first + second !== (first * second) / marked
      : second !== 50,
  few: 60,
  ask: (first, second, marked, kind) => {
    // The marked share of the second catch stands for the whole pond: with 100 marked fish, then
    // 60 caught and 5 of them marked, the estimate is 100 × 60 ÷ 5 = 1200.
    if (kind === '鱼')
      return worked(
        [
          `从鱼塘里捞出 ${first} 条鱼，做上记号后放回。过了几天，鱼完全混合以后，再捞出 ${second} 条，其中有记号的有 ${marked} 条。估计鱼塘里有多少条鱼？`,
        ],
        [`${first} ÷ (${marked} ÷ ${second})`, (first * second) / marked, '条'],
        [['有记号的', `有记号的鱼大约占 ${fraction(marked, second)}。`]],
        [
          [first + second, '概念混淆', '这只是两次捞出的鱼的总数。'],
          [first * marked, '公式误用', `${first} 条占全部的 ${fraction(marked, second)}，要用除法。`],
        ],
        [
          '用样本里的频率估计总数。',
          '用频率估计概率。',
          '- 频率与概率\n- 易错：把两次捞出的鱼相加',
          '捞得足够多时，有记号的鱼在样本里占的比例，接近它在鱼塘里占的比例。',
          '数不清的东西，也能用比例估计出来。',
        ],
      )
    // second is a percentage here, not a count. A side of 20 cm and 35 give 400 × 0.35 = 140;
    // using the side instead of the area gives 7.
    const share = second / 100
    const area = first ** 2
    return worked(
      [
        `一张边长 ${first} cm 的正方形纸上，画了一个不规则的图案。把小珠子随机投到纸上很多次，珠子落在图案里的频率稳定在 ${share} 左右。图案的面积大约是多少平方厘米？`,
      ],
      [`${first} × ${first} × ${share}`, neat(area * share), '平方厘米'],
      [['频率稳定在', `落在图案里的概率大约是 ${share}，图案也大约占整张纸的 ${second}%。`]],
      [
        [neat(first * share), '步骤跳跃', '要乘整张纸的面积，不是边长。'],
        [neat(area * (1 - share)), '审题错误', '这是图案外面的面积。'],
      ],
      [
        '用频率估计图案的面积。',
        '用频率估计概率。',
        '- 频率与概率\n- 易错：用边长乘频率',
        '投的次数很多时，频率接近概率；落在图案里的概率等于面积的比。',
        '没有公式的图形，也能用试验估计面积。',
      ],
    )
  },
  proves: (answer, first, second, marked, kind) => {
    const found = worthOf(answer)
    return kind === '鱼' ? isSame(first / found, marked / second) : isSame((found / first / first) * 100, second)
  },
})
