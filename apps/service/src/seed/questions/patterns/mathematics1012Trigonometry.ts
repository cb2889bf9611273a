/*
 * Defines question templates for senior trigonometry, from radian measure to compound angles, by
 * calling `drawn` once per template as the module loads; nothing is exported, so loading the
 * module is what counts. In each template `figures` draws a tuple of numbers and words for a
 * difficulty `step` of 0, 1 or 2, and `fit`, where given, turns down tuples that would make a poor
 * question. `ask` builds the wording, answer, wrong answers and explanation from that tuple, and
 * `proves` takes the finished answer text and tests it against the same tuple, often by a
 * different route. The position of each value in the tuple is therefore a contract between these
 * functions: reordering `figures` means reordering the parameters of the others. The lookup tables
 * between the templates depend on the number formatting and draw ranges of the templates that use
 * them.
 */
import { fraction, gcd, inBrackets, isSame, neat, numbersIn, TRIPLES, TURNED_TRIPLES, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

const { drawn } = patternsFor('数学', 'senior')

drawn({
  id: 'm10-sector-area',
  topic: '任意角与弧度制',
  // The angle is whole at step 0, in halves at step 1 and in quarters at step 2. Its largest value
  // is 6, which stays below a full turn of about 6.28 radians.
  figures: (dice, step) => [
    dice.whole(2, [10, 20, 30][step]),
    [dice.whole(1, 4), dice.whole(1, 10) / 2, dice.whole(2, 24) / 4][step],
  ],
  // At 2 radians the first two wrong answers, angle × r² and perimeter × r ÷ 2, would both be 2r²,
  // so that angle is left out.
  fit: (_r, angle) => angle !== 2,
  few: 20,
  // The perimeter is built from the hidden radius, and the pupil has to work back to it. With r =
  // 4 and angle 1.5 the perimeter is 4 × 3.5 = 14 and the area 1.5 × 16 ÷ 2 = 12; the wrong
  // answers are 24, 28 and 6.
  ask: (r, angle) => {
    const round = r * (2 + angle)
    const right = (angle * r * r) / 2
    return {
      content: [
        `扇形的周长是 ${round} 厘米，圆心角是 ${angle} 弧度，求它的面积（平方厘米）。`,
        `一块扇形铁皮的周长是 ${round} 厘米，圆心角是 ${angle} 弧度。铁皮的面积是多少平方厘米？`,
      ],
      answer: `${right} 平方厘米`,
      ways: [right, `${right}平方厘米`],
      keys: [['周长', '扇形的周长包括两条半径和一段弧。']],
      analysis: `<p>设半径是 r 厘米，弧长是 ${angle} × r 厘米，2 × r + ${angle} × r = ${round}，r = ${r}。面积是 ${angle} × ${r}² ÷ 2 = <b>${right}</b>（平方厘米）。</p>`,
      slips: [
        [`${angle * r * r} 平方厘米`, '公式误用', '漏除以 2。'],
        [`${(round * r) / 2} 平方厘米`, '概念混淆', '公式里是弧长，不是周长。'],
        [`${angle * r} 平方厘米`, '审题错误', '这是弧长。'],
      ],
      layers: [
        '由扇形的周长和圆心角求面积。',
        '练习弧度制下的弧长和面积公式。',
        '- 弧长与扇形面积\n- 易错：周长漏了两条半径',
        '圆心角是 α 弧度时，弧长是 αr，面积是 αr² ÷ 2。',
        `1. 由周长求半径：${r}。\n2. 代入面积公式。\n3. 得 **${right} 平方厘米**。`,
        '1 弧度的角所对的弧正好和半径一样长，所以公式里没有 π。',
      ],
    }
  },
  // Half the arc times the radius.
  proves: (answer, r, angle) => isSame(Number.parseFloat(answer), ((r * (2 + angle) - 2 * r) * r) / 2),
})

drawn({
  id: 'm10m-degrees-to-radians',
  topic: '任意角与弧度制',
  // Multiples of 15°, 20° or 18° keep the fractions of π simple. Negative angles come in only at
  // step 2.
  figures: (dice, step) => [
    dice.whole(1, [24, 40, 60][step]) * dice.pick([15, 20, 18]) * (step === 2 ? dice.pick([1, -1]) : 1),
    dice.pick(['弧', '度']),
  ],
  // Multiples of 180° go because they turn into whole multiples of π with no fraction to work out,
  // and the size is kept under two full turns.
  fit: (degrees) => Math.abs(degrees) < 720 && degrees % 180 !== 0,
  few: 40,
  // The right option comes first, followed by the results of taking π as 360° and as 90°. For 150°
  // that gives 5π/6, 5π/12 and 5π/3 towards radians, and 150°, 300° and 75° towards degrees.
  ask: (degrees, to) => {
    // Writes value/by × π in lowest terms: radians(150, 180) has the common divisor 30 and gives
    // 5π/6. A coefficient of 1 or −1 is reduced to its sign, and a denominator of 1 is dropped.
    // `proves` has to undo exactly these shortenings.
    const radians = (value: number, by: number) => {
      const shared = gcd(value, by)
      const [top, bottom] = [value / shared, by / shared]
      return `${top === 1 ? '' : top === -1 ? '-' : top}π${bottom === 1 ? '' : `/${bottom}`}`
    }
    const right = radians(degrees, 180)
    const isTo = to === '弧'
    const options = isTo
      ? [right, radians(degrees, 360), radians(degrees, 90)]
      : [`${degrees}°`, `${2 * degrees}°`, `${degrees / 2}°`]
    // `choiceRow` is called in two stages: first the kind of mistake and the five explanation
    // layers, then a flat list of strings. That list runs stem, quoted key, hint, right option
    // with its reason, then two wrong options with theirs. They are all plain strings, so a
    // swapped pair would not be caught by the types.
    return choiceRow('公式误用', [
      '在角度和弧度之间换算。',
      '练习换算角的单位。',
      '- 弧度制\n- 易错：把 π 当成 360°',
      'π 弧度 = 180°。',
      '弧度是弧长与半径的比，半圆的弧长是 π 个半径，所以 π 对应 180°。',
    ])(
      isTo ? `${degrees}° 等于多少弧度？` : `${right} 弧度等于多少度？`,
      isTo ? `${degrees}°` : right,
      'π 弧度就是 180°。',
      options[0],
      isTo ? `${degrees} × π/180。` : '把 π 换成 180°。',
      options[1],
      isTo ? 'π 弧度是 180°，不是 360°。' : 'π 弧度是 180°，不是 360°。',
      options[2],
      isTo ? 'π 弧度是 180°，不是 90°。' : 'π 弧度是 180°，不是 90°。',
    )
  },
  // Converts back to degrees. The typographic minus is swapped for a hyphen first, because Number
  // and parseFloat can't read it.
  proves: (answer, degrees, to) => {
    if (to === '度') return Number.parseFloat(answer.replace('−', '-')) === degrees
    const [top, bottom = '1'] = answer.replace('−', '-').split('/')
    // What is left after removing π is the coefficient, where an empty string means 1 and a lone
    // hyphen means −1. For 5π/6 this gives 5 × 180 ÷ 6 = 150.
    const times = top.replace('π', '')
    return isSame(((times === '' ? 1 : times === '-' ? -1 : Number(times)) * 180) / Number(bottom), degrees)
  },
})

drawn({
  id: 'm10t-arc-and-angle',
  topic: '任意角与弧度制',
  // Step 0 uses whole angles and asks only for the arc; later steps use half radians and ask for
  // the other quantities too.
  figures: (dice, step) => [
    dice.whole(2, [9, 15, 24][step]),
    dice.whole(1, [4, 5, 6][step]) / (step ? 2 : 1),
    dice.pick([['弧长'], ['弧长', '角'], ['角', '半径']][step]),
  ],
  // At 1 radian the arc equals the radius, so dividing the wrong way round, or multiplying instead
  // of dividing, would still give the right answer.
  fit: (radius, angle) => angle < 6.2 && angle !== 1 && radius !== 2 * angle,
  few: 20,
  // Builds the rows for all three unknowns and then picks one by `wanted`, so the keys must match
  // the words drawn in `figures`. With radius 6 and angle 1.5 the arc is 9: the arc row answers 9
  // with 4.5 as its mistake, the angle row answers 1.5, and the radius row answers 6 with 13.5 as
  // its mistake.
  ask: (radius, angle, wanted) => {
    const arc = neat(radius * angle)
    const [stem, sum, right, wrong, why] = {
      弧长: [
        `半径 ${radius} 厘米的圆中，${angle} 弧度的圆心角所对的弧长是多少厘米？`,
        `${radius} × ${angle}`,
        arc,
        neat((radius * angle) / 2),
        '这样像是在求面积，弧长不用除以 2。',
      ],
      角: [
        `半径 ${radius} 厘米的圆中，长 ${arc} 厘米的弧所对的圆心角是多少弧度？`,
        `${arc} ÷ ${radius}`,
        angle,
        neat(radius / arc),
        '除反了，弧度是弧长与半径的比。',
      ],
      半径: [
        `${angle} 弧度的圆心角所对的弧长是 ${arc} 厘米。圆的半径是多少厘米？`,
        `${arc} ÷ ${angle}`,
        radius,
        neat(arc * angle),
        '要用弧长除以弧度数。',
      ],
    }[wanted] as [string, string, number, number, string]
    // `worked` takes the stems, then the working with its result and unit (empty here), then the
    // keys, the wrong answers with their reasons, and the five layers.
    return worked(
      [stem],
      [sum, right, ''],
      [['弧', '弧长 = 弧度数 × 半径。']],
      [
        [wrong, '公式误用', why],
        [neat(right + radius), '公式误用', '三个量是相乘的关系，不是相加。'],
      ],
      [
        '在弧长、半径和圆心角之间推算。',
        '理解弧度的意义。',
        '- 弧度制\n- 易错：把弧度数当成度数',
        '弧度数 = 弧长 ÷ 半径。',
        '弧长正好等于半径时，圆心角就是 1 弧度，和圆的大小没有关系。',
      ],
    )
  },
  // Finds the arc as a share of the whole circumference, not as radius × angle. The other two
  // cases multiply the answer back, so the arc stands on both sides and no division is needed.
  proves: (answer, radius, angle, wanted) => {
    const value = worthOf(answer)
    const part = angle / (2 * Math.PI)
    if (wanted === '弧长') return Math.abs(2 * Math.PI * radius * part - value) < 1e-6
    return wanted === '角' ? isSame(value * radius, radius * angle) : isSame(value * angle, radius * angle)
  },
})

/** By the place of a point: each function with the step that asks for it, whether it takes y, and its sign. */
const ANGLES: [name: string, takesY: boolean, sign: number, rule: string, value: (angle: number) => number][] = [
  ['sin α', true, 1, 'sin α 是纵坐标除以点到原点的距离', Math.sin],
  ['cos α', false, 1, 'cos α 是横坐标除以点到原点的距离', Math.cos],
  ['sin(π + α)', true, -1, 'sin(π + α) = −sin α', (angle) => Math.sin(Math.PI + angle)],
  ['cos(π − α)', false, -1, 'cos(π − α) = −cos α', (angle) => Math.cos(Math.PI - angle)],
  ['sin(π/2 + α)', false, 1, 'sin(π/2 + α) = cos α', (angle) => Math.sin(Math.PI / 2 + angle)],
  ['cos(π/2 + α)', true, -1, 'cos(π/2 + α) = −sin α', (angle) => Math.cos(Math.PI / 2 + angle)],
]

drawn({
  id: 'm10-angle-through-point',
  topic: '三角函数的定义与诱导公式',
  // The last figure is an index into `ANGLES`: 0 or 1 at step 0, 2 or 3 at step 1, 4 or 5 at step
  // 2. The order of that table therefore sets the difficulty, and a new row in the middle would
  // shift it.
  figures: (dice, step) => [dice.whole(0, 7), dice.pick([1, -1]), dice.pick([1, -1]), step * 2 + dice.whole(0, 1)],
  few: 60,
  // The two factors of 1 or −1 put the point in one of the four quadrants. With a row of 3, 4, 5,
  // `left` = −1 and `down` = 1 the point is P(−3, 4). For cos(π − α) the table's sign is −1 and x
  // is used, so the answer is 3/5; the wrong ones are −3/5 from the sign and −4/5 from taking y.
  ask: (triple, left, down, which) => {
    const [a, b, r] = TURNED_TRIPLES[triple]
    const [x, y] = [a * left, b * down]
    const [name, takesY, sign, rule] = ANGLES[which]
    const right = fraction(sign * (takesY ? y : x), r)
    return {
      content: [
        `角 α 的终边经过点 P(${x}, ${y})，求 ${name} 的值。`,
        `已知点 P(${x}, ${y}) 在角 α 的终边上，那么 ${name} 等于多少？`,
      ],
      answer: right,
      ways: [`${name}=${right}`, `=${right}`],
      keys: [[`P(${x}, ${y})`, `点 P 到原点的距离是 ${r}。`]],
      analysis: `<p>点 P 到原点的距离是 ${r}。${rule}，所以 ${name} = <b>${right}</b>。</p>`,
      slips: [
        [fraction(-sign * (takesY ? y : x), r), '负号/符号处理错误', '符号弄反了：看坐标的正负，也看诱导公式的符号。'],
        [fraction(sign * (takesY ? x : y), r), '概念混淆', '正弦和余弦弄混了。'],
      ],
      layers: [
        '由终边上的一点求三角函数值。',
        '练习三角函数的定义和诱导公式。',
        '- 三角函数的定义\n- 易错：符号，正弦和余弦弄混',
        '终边上一点 (x, y) 到原点的距离是 r，则 sin α = y/r，cos α = x/r。',
        `1. 求距离：${r}。\n2. ${rule}。\n3. 得 **${right}**。`,
        '终边上换一个点，坐标和距离按同样的比例变化，比值不变。',
      ],
    }
  },
  // Recovers the angle with atan2, which keeps the quadrant, and applies the real function from
  // the table. A wrong `sign` or `takesY` in a row of `ANGLES` would show up here.
  proves: (answer, triple, left, down, which) => {
    const [a, b] = TURNED_TRIPLES[triple]
    return isSame(worthOf(answer), ANGLES[which][4](Math.atan2(b * down, a * left)))
  },
})

/**
 * Exact forms of the sine, cosine and tangent sizes for 30°, 45° and 60°. The keys must be spelt
 * just as a rounded number turns into a string: six decimals at most and no trailing zeros, hence
 * 0.57735.
 */
const SURDS: Record<string, string> = {
  '0.5': '1/2',
  '0.707107': '√2/2',
  '0.866025': '√3/2',
  '1.732051': '√3',
  '0.57735': '√3/3',
  '1': '1',
}

/**
 * The rounding is what makes the lookup work, since Math.sin of 30° in floating point is slightly
 * off 0.5. The sign is split off first, as the table holds only sizes. A size missing from the
 * table, such as 0, would come out as the text "undefined", so callers must pass only values it
 * covers.
 */
const surdOf = (value: number) => (value < 0 ? '−' : '') + SURDS[String(neat(Math.abs(value)))]

drawn({
  id: 'm10m-beyond-a-right-angle',
  topic: '三角函数的定义与诱导公式',
  // The angle is a multiple of 180° plus or minus an acute angle, so its function value has the
  // same size as that of the acute angle and only the sign has to be settled.
  figures: (dice, step) => [
    dice.pick([30, 45, 60]),
    dice.pick([[180], [180, 360], [180, 360, 540, 720]][step]),
    dice.pick([1, -1]),
    dice.pick(['sin', 'cos', 'tan']),
  ],
  few: 18,
  // For 180° − 30° and sin, the right option is 1/2, the sign mistake is −1/2, and the mix-up with
  // cosine is cos 150° = −√3/2.
  ask: (acute, turn, sign, name) => {
    const angle = turn + sign * acute
    const of = (degrees: number, what: string) => {
      const rad = (degrees * Math.PI) / 180
      return what === 'sin' ? Math.sin(rad) : what === 'cos' ? Math.cos(rad) : Math.tan(rad)
    }
    const right = surdOf(of(angle, name))
    const wrong = surdOf(-of(angle, name))
    // The third option swaps sine with cosine, or turns the tangent upside down. At 45° both swaps
    // give a value of the same size, which would repeat one of the other options, so fixed values
    // stand in: 0 for the tangent and 1/2 for the rest. The 0 is written out because `SURDS` has
    // no entry for it.
    const other =
      name === 'tan'
        ? acute === 45
          ? '0'
          : surdOf(1 / of(angle, name))
        : acute === 45
          ? '1/2'
          : surdOf(of(angle, name === 'sin' ? 'cos' : 'sin'))
    return choiceRow('负号/符号处理错误', [
      '求一个大于 90° 的角的三角函数值。',
      '练习用诱导公式化成锐角。',
      '- 诱导公式\n- 易错：符号弄错',
      '先化成锐角的同名函数，再看原来的角在第几象限，确定符号。',
      '终边的位置决定符号，和 x 轴的夹角决定大小。',
    ])(
      `${name} ${angle}° 的值是多少？`,
      `${angle}°`,
      `${angle}° = ${turn}° ${sign > 0 ? '+' : '−'} ${acute}°。`,
      right,
      `化成 ${acute}° 的函数值，再由终边所在的象限确定符号。`,
      wrong,
      '符号弄反了，要看终边在第几象限。',
      other,
      acute === 45 ? `45° 的函数值记错了。` : `${acute}° 的函数值和 ${90 - acute}° 的弄混了。`,
    )
  },
  // Takes the tangent as sine over cosine and compares with a small tolerance, since the surds in
  // the answer are irrational.
  proves: (answer, acute, turn, sign, name) => {
    const rad = ((turn + sign * acute) * Math.PI) / 180
    const value = name === 'sin' ? Math.sin(rad) : name === 'cos' ? Math.cos(rad) : Math.sin(rad) / Math.cos(rad)
    return Math.abs(worthOf(answer) - value) < 1e-9
  },
})

drawn({
  id: 'm10w-signs-after-turns',
  topic: '三角函数的定义与诱导公式',
  // `rest` is the angle within one turn and `turns` the full turns added to it. Step 0 adds
  // exactly one turn; later steps go up to two or three, in either direction.
  figures: (dice, step) => [dice.whole(10, 350), dice.whole(1, step + 1) * dice.pick(step ? [1, -1] : [1])],
  // On an axis the sine or the cosine is 0, and neither > nor < would be true.
  fit: (rest) => rest % 90 !== 0,
  // Everything is decided from `rest`, because full turns leave the terminal side where it is.
  // With `rest` = 200 and `turns` = −2 the angle shown is −520°, the quadrant index is floor(200 /
  // 90) = 2, the third, and both signs are negative. The wrong options flip one sign each.
  ask: (rest, turns) => {
    const angle = rest + 360 * turns
    const [isUp, isRight] = [rest < 180, rest < 90 || rest > 270]
    const write = (up: boolean, right: boolean) => `sin α ${up ? '>' : '<'} 0，cos α ${right ? '>' : '<'} 0`
    const quadrant = '一二三四'.charAt(Math.floor(rest / 90))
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
  // The pattern repeats the wording of `write` in `ask`, full-width comma included. If one changes
  // without the other, the match is null and the destructuring throws.
  proves: (answer, rest, turns) => {
    const angle = ((rest + 360 * turns) * Math.PI) / 180
    const [, up, right] = /sin α (.) 0，cos α (.) 0/.exec(answer)!
    // The > binds tighter than ===, so each half compares two booleans: what the answer claims and
    // whether the value is positive.
    return (up === '>') === Math.sin(angle) > 0 && (right === '>') === Math.cos(angle) > 0
  },
})

drawn({
  id: 'm10-by-tangent',
  topic: '同角三角函数的关系',
  // Draws the tangent first and then the four coefficients, in the order numerator sine and
  // cosine, denominator sine and cosine. Negative coefficients can appear only at step 2.
  figures: (dice, step) => {
    const one = () => dice.whole(step === 2 ? -4 : 1, [3, 5, 5][step])
    return [dice.whole(step ? -5 : 2, 5), one(), one(), one(), one()]
  },
  // With a tangent of 1 or −1 the mistake of swapping sine and cosine gives the right value, so
  // its size must exceed 1. The bounds on the coefficients avoid terms such as "1sin α". Neither
  // the real denominator nor the swapped one may be 0. When a × d = b × c the fraction has the
  // same value for every tangent, and the question would be empty.
  fit: (t, a, b, c, d) =>
    Math.abs(t) > 1 &&
    a * b * c * d !== 0 &&
    a > 1 &&
    c > 1 &&
    Math.abs(b) > 1 &&
    Math.abs(d) > 1 &&
    c * t + d !== 0 &&
    c + d * t !== 0 &&
    a * d !== b * c,
  few: 10,
  // Dividing through by cos α leaves (at + b)/(ct + d). With t = 2 and coefficients 3, 2, 2, 3
  // that is 8/7, and the swapped mistake is 7/8. The mistake of cancelling sine against cosine
  // divides by c + d, which `fit` doesn't rule out as 0, so `false` takes its place in that case.
  ask: (t, a, b, c, d) => {
    const term = `(${a}sin α + ${b}cos α)/(${c}sin α + ${d}cos α)`
    const right = fraction(a * t + b, c * t + d)
    return {
      content: [`已知 tan α = ${t}，求 ${term} 的值。`, `如果 tan α = ${t}，那么 ${term} 等于多少？`],
      answer: right,
      ways: [`原式=${right}`, `=${right}`],
      keys: [[`tan α = ${t}`, '分子、分母同除以 cos α，就只剩下 tan α。']],
      analysis: `<p>分子、分母同除以 cos α，得 (${a}tan α + ${b})/(${c}tan α + ${d})。代入 tan α = ${t}，分子是 ${a * t + b}，分母是 ${c * t + d}，结果是 <b>${right}</b>。</p>`,
      slips: [
        [fraction(a + b * t, c + d * t), '概念混淆', 'tan α 是 sin α 除以 cos α，弄反了。'],
        c + d !== 0 && [fraction(a + b, c + d), '推理不严谨', 'sin α 和 cos α 不相等，不能一起约去。'],
      ],
      layers: [
        '已知正切，求正弦和余弦的分式的值。',
        '练习同角三角函数的关系。',
        '- sin α ÷ cos α = tan α\n- 易错：把正切看反了',
        '分子和分母的每一项都含有一个正弦或余弦时，可以同除以余弦。',
        `1. 同除以 cos α。\n2. 代入 tan α = ${t}。\n3. 得 **${right}**。`,
        '正弦和余弦各是多少还要看象限，它们的比却只由正切决定。',
      ],
    }
  },
  // Math.atan gives only the angle with a positive cosine. That is enough, because in the opposite
  // quadrant sine and cosine both change sign and the fraction stays the same.
  proves: (answer, t, a, b, c, d) => {
    const [sin, cos] = [Math.sin(Math.atan(t)), Math.cos(Math.atan(t))]
    return isSame(worthOf(answer), (a * sin + b * cos) / (c * sin + d * cos))
  },
})

drawn({
  id: 'm10m-sum-then-product',
  topic: '同角三角函数的关系',
  figures: (dice, step) => [
    dice.whole(1, [5, 7, 9][step]),
    dice.whole(2, [5, 8, 10][step]),
    dice.pick(step ? ['+', '−'] : ['+']),
  ],
  // The sum or difference of a sine and a cosine can't exceed √2 ≈ 1.414, so a/b stays below 1.4.
  // A ratio of 1 would make the product 0 and is left out as well.
  fit: (a, b) => gcd(a, b) === 1 && a / b < 1.4 && a !== b,
  few: 8,
  // Squaring gives 1 ± 2 sin α cos α = a²/b², so the product is ±(a² − b²)/(2b²). For 1/2 the sum
  // leads to (1 − 4)/8 = −3/8 and the difference to 3/8. Both wrong answers reuse `top`: one
  // forgets the 2, the other flips the sign.
  ask: (a, b, sign) => {
    const top = sign === '+' ? a * a - b * b : b * b - a * a
    const right = fraction(top, 2 * b * b)
    return worked(
      [`已知 sin α ${sign} cos α = ${a}/${b}。求 sin α cos α 的值。`],
      [sign === '+' ? `((${a}/${b})² − 1) ÷ 2` : `(1 − (${a}/${b})²) ÷ 2`, right, ''],
      [[`${a}/${b}`, '两边平方，再用 sin² α + cos² α = 1。']],
      [
        [fraction(top, b * b), '步骤跳跃', '平方后中间一项是 2 sin α cos α，还要除以 2。'],
        [fraction(-top, 2 * b * b), '负号/符号处理错误', '移项时符号弄反了。'],
      ],
      [
        '由正弦与余弦的和或差，求它们的积。',
        '练习用平方关系。',
        '- 平方关系\n- 易错：漏了 2',
        '(sin α ± cos α)² = 1 ± 2 sin α cos α。',
        '平方和总是 1，所以和与积互相决定。',
      ],
    )
  },
  // Puts the product back into the squared identity: for the sum 1/2, 1 + 2 × (−3/8) = 1/4, which
  // is (1/2)².
  proves: (answer, a, b, sign) => isSame(1 + (sign === '+' ? 2 : -2) * worthOf(answer), (a / b) ** 2),
})

drawn({
  id: 'm10w-from-one-to-the-other',
  topic: '同角三角函数的关系',
  // Step 0 stays in the first two quadrants and asks only for the other of sine and cosine. Later
  // steps use quadrants 2 to 4, where at least one of the two is negative, and may ask for the
  // tangent.
  figures: (dice, step) => [
    dice.whole(0, [3, 5, 7][step]),
    dice.pick(step ? [2, 3, 4] : [1, 2]),
    dice.pick(['正弦', '余弦']),
    dice.pick(step ? ['正切', '另一个'] : ['另一个']),
  ],
  few: 12,
  ask: (row, quadrant, given, wanted) => {
    const [up, along, far] = TURNED_TRIPLES[row]
    // Sine is positive in quadrants 1 and 2, cosine in 1 and 4. The sides from the table supply
    // only the sizes.
    const [sine, cosine] = [quadrant < 3 ? up : -up, quadrant === 1 || quadrant === 4 ? along : -along]
    const isSine = given === '正弦'
    const other = isSine ? cosine : sine
    const name = wanted === '正切' ? 'tan α' : isSine ? 'cos α' : 'sin α'
    // The tangent needs both signed sides, whichever was given. With a row of 3, 4, 5 in quadrant
    // 2 and the sine 3/5 given, the cosine is −4/5 and the tangent −3/4. The mistakes for the
    // cosine are 4/5, and 1 − 3/5 = 2/5 from treating the plain sum as 1.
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
    // Builds the acute angle from the two sides and reflects it into the quadrant, so the list
    // must stay in quadrant order, with index 0 for the first.
    const [up, along] = TURNED_TRIPLES[row]
    const sharp = Math.atan2(up, along)
    const angle = [sharp, Math.PI - sharp, Math.PI + sharp, -sharp][quadrant - 1]
    const value = wanted === '正切' ? Math.tan(angle) : given === '正弦' ? Math.cos(angle) : Math.sin(angle)
    return isSame(worthOf(answer), value)
  },
})

drawn({
  id: 'm10-highest-of-wave',
  topic: '三角函数的图象与性质',
  figures: (dice, step) => [
    dice.whole(2, 9) * (step ? dice.pick([1, -1]) : 1),
    dice.whole(step ? -9 : 1, 9),
    dice.whole(2, 5),
    dice.pick([3, 4, 6]),
    dice.pick(['最大值', '最小值']),
  ],
  // Without a constant, the mistake of forgetting it would give the right answer. Unequal sizes
  // also keep the maximum and the minimum away from 0.
  fit: (a, b) => b !== 0 && Math.abs(a) !== Math.abs(b),
  // Only the size of `a` sets the range; its sign decides at which end the sine stands when the
  // extreme is reached. For a = −3, b = 5 and speed 2 the maximum is 8, and the wrong answers are
  // 2 (the minimum), 3 (constant forgotten) and 11 (speed multiplied in).
  ask: (a, b, speed, part, which) => {
    const high = Math.abs(a)
    const right = which === '最大值' ? b + high : b - high
    const wave = `y = ${a}sin(${speed}x + π/${part}) + ${b}`
    return {
      content: [`求函数 ${wave} 的${which}。`, `函数 ${wave}（x 是任意实数）的${which}是多少？`],
      answer: right,
      ways: [`${which}是${right}`, `${which}为${right}`],
      keys: [['sin', '正弦的值在 −1 和 1 之间，两端都能取到。']],
      analysis: `<p>正弦的值从 −1 到 1，乘 ${a} 以后从 ${-high} 到 ${high}，再加 ${inBrackets(b)}，${which}是 <b>${right}</b>。</p>`,
      slips: [
        [
          which === '最大值' ? b - high : b + high,
          a < 0 ? '负号/符号处理错误' : '审题错误',
          a < 0 ? `正弦前面是负数，正弦取 ${which === '最大值' ? -1 : 1} 时才得到${which}。` : `题目要求的是${which}。`,
        ],
        [which === '最大值' ? high : -high, '步骤跳跃', `漏了最后的常数 ${b}。`],
        [which === '最大值' ? b + high * speed : b - high * speed, '概念混淆', `${speed} 只影响周期，不影响高低。`],
      ],
      layers: [
        `求正弦型函数的${which}。`,
        '理解正弦函数的值域。',
        '- 正弦函数的最大值与最小值\n- 易错：系数为负时弄反',
        '正弦函数的最大值是 1，最小值是 −1。',
        `1. 正弦的值从 −1 到 1。\n2. 乘 ${a}，再加 ${inBrackets(b)}。\n3. ${which}是 **${right}**。`,
        '括号里的部分取遍所有实数，所以不影响正弦能取到哪些值。',
      ],
    }
  },
  // Looks all along one period.
  proves: (answer, a, b, speed, part, which) => {
    // Samples x every 0.1° over a full turn. With speeds up to 5, some sample lies within 0.25° of
    // the peak, and for sizes up to 9 that costs less than 0.0001, well inside the tolerance of
    // 0.001.
    const values = Array.from(
      { length: 3600 },
      (_, at) => a * Math.sin((speed * at * Math.PI) / 1800 + Math.PI / part) + b,
    )
    return Math.abs(worthOf(answer) - (which === '最大值' ? Math.max(...values) : Math.min(...values))) < 0.001
  },
})

drawn({
  id: 'm10m-length-of-a-wave',
  topic: '三角函数的图象与性质',
  figures: (dice, step) => [
    dice.whole(2, 9),
    dice.whole(2, [9, 12, 12][step]),
    dice.pick([['sin'], ['sin', 'cos'], ['tan', 'cos']][step]),
    dice.pick([3, 4, 6]),
  ],
  // The period is 2π ÷ `times` for sine and cosine but π ÷ `times` for tangent, so the wrong
  // option of one case is the right one of the other. For 4x, sine gives π/2 with π/4 and 8π as
  // mistakes, and tangent gives π/4 with π/2 and 4π.
  ask: (height, times, name, phase) => {
    // Reduces top/bottom and drops a coefficient or denominator of 1, so wave(2, 4) reads π/2 and
    // wave(2, 2) just π.
    const wave = (top: number, bottom: number) => {
      const shared = gcd(top, bottom)
      return `${top / shared === 1 ? '' : top / shared}π${bottom === shared ? '' : `/${bottom / shared}`}`
    }
    const isTan = name === 'tan'
    const [right, wrong, other] = isTan
      ? [wave(1, times), wave(2, times), `${times}π`]
      : [wave(2, times), wave(1, times), `${2 * times}π`]
    return choiceRow('公式误用', [
      '求三角函数的最小正周期。',
      '练习由 x 的系数求周期。',
      '- 周期\n- 易错：乘系数，而不是除以系数',
      'y = A sin(ωx + φ) 的周期是 2π/|ω|，y = A tan(ωx + φ) 的周期是 π/|ω|。',
      'x 的系数越大，一个周期走完得越快，所以周期越短。',
    ])(
      `函数 y = ${height} ${name}(${times}x + π/${phase}) 的最小正周期是多少？`,
      `${times}x`,
      `${name} 的一个周期是 ${isTan ? 'π' : '2π'}，${times}x 走完它时，x 走了多少？`,
      right,
      `${isTan ? 'π' : '2π'} ÷ ${times}。`,
      wrong,
      isTan ? '正切函数的周期是 π，不是 2π。' : '正弦和余弦函数的周期是 2π，不是 π。',
      other,
      `要除以 ${times}，不是乘 ${times}。`,
    )
  },
  // Checks that the shift repeats the function at three sample points and that a half, a third and
  // the `times`-th part of it do not. This turns down multiples of the period, such as 2π ÷
  // `times` for a tangent. It relies on `times` being at least 2: with 1 the last test would
  // reject the period itself.
  proves: (answer, _, times, name, phase) => {
    const [top, bottom = '1'] = answer.split('/')
    const long = ((top === 'π' ? 1 : Number.parseFloat(top)) * Math.PI) / Number(bottom)
    const f = (x: number) => Math[name as 'sin'](times * x + Math.PI / phase)
    const isWave = (shift: number) => [0.1, 0.7, 1.3].every((x) => Math.abs(f(x + shift) - f(x)) < 1e-6)
    return isWave(long) && !isWave(long / 2) && !isWave(long / 3) && !isWave(long / times)
  },
})

drawn({
  id: 'm10w-line-through-waves',
  topic: '三角函数的图象与性质',
  // Heights are kept as text, since they go straight into the equation. Their minus is the
  // typographic one, and `ask` compares against that same character.
  figures: (dice, step) => [
    dice.whole(step ? 2 : 1, [3, 5, 6][step]),
    dice.pick(step ? ['1/2', '1/3', '1', '−1', '−1/4', '−2/3', '0'] : ['1/2', '1/3', '1/4', '2/3', '1']),
    dice.pick(step === 2 ? ['sin', 'cos'] : ['sin']),
  ],
  // For sin x = 1 over a single period the answer is 1, and both wrong answers would be 2.
  fit: (rounds, height) => rounds > 1 || height !== '1',
  few: 12,
  ask: (rounds, height, name) => {
    const isSine = name === 'sin'
    const isTop = height === '1'
    const isLow = height === '−1'
    // The line touches the wave once per period at its top or bottom, and crosses it twice at
    // every height between.
    const inEach = isTop || isLow ? 1 : 2
    // The ends of the range both count where the wave begins at this height.
    const atBothEnds = isSine ? height === '0' : isTop
    // The interval is closed, so when the wave starts at this height the last endpoint adds one
    // more solution. Over 3 periods, sin x = 0 has 2 × 3 + 1 = 7, cos x = 1 has 3 + 1 = 4 and sin
    // x = 1/2 has 6.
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
    // One step is half a degree, so 720 steps make a period. The tops and bottoms fall exactly on
    // a step, which matters because the wave only touches the line there and never changes sign.
    const wave = (at: number) => (name === 'sin' ? Math.sin : Math.cos)((at * Math.PI) / 360) - level
    let count = 0
    for (let at = 0; at <= steps; at++) {
      // A sample on the line counts once. A change of sign counts only if the next sample is not
      // itself on the line, otherwise that solution would be counted again on the next pass. The
      // bound on `at` keeps the look ahead inside the interval.
      if (Math.abs(wave(at)) < 1e-9) count++
      else if (at < steps && Math.abs(wave(at + 1)) > 1e-9 && wave(at) * wave(at + 1) < 0) count++
    }
    return Number.parseInt(answer, 10) === count
  },
})

drawn({
  id: 'm10-big-wheel',
  topic: '正弦型函数及其应用',
  // Radius, lowest place, minutes for a round, and how many twelfths of it have passed.
  figures: (dice, step) => [
    dice.whole(10, 30) * 2,
    dice.whole(2, 10),
    dice.whole(1, 3) * 12,
    dice.pick(
      [
        [2, 4],
        [2, 4, 8],
        [8, 10],
      ][step],
    ),
  ],
  // With radius 20, lowest point 5, a 24-minute round and 4 twelfths, the ride lasts 8 minutes and
  // turns 120°, so the height is 5 + 30 = 35. The wrong answers are 30, then 31.67 from a steady
  // climb of a third of the radius per twelfth, and 15 from the wrong sign.
  ask: (radius, least, round, part) => {
    // Covers only the parts drawn in `figures`. At 2 and 10 twelfths the cosine is 1/2, so the
    // rise is half the radius; at 4 and 8 it is −1/2 and the rise is one and a half. Any other
    // part would need its own case.
    const rise = part === 2 || part === 10 ? radius / 2 : (radius * 3) / 2
    const right = least + rise
    const time = (round * part) / 12
    const turned = part * 30
    return {
      content: [
        `摩天轮的半径是 ${radius} 米，最低点离地面 ${least} 米，匀速转一圈要 ${round} 分钟。小明在最低点坐进座舱，${time} 分钟后他离地面多少米？`,
        `一座摩天轮匀速转动，每 ${round} 分钟转一圈，半径是 ${radius} 米，最低点离地面 ${least} 米。座舱从最低点出发，${time} 分钟后离地面多少米？`,
      ],
      answer: `${right} 米`,
      ways: [right, `${right}米`],
      keys: [['最低点', '从这里开始计时，高度按余弦变化。']],
      analysis: `<p>${time} 分钟转过 ${turned}°。离地面的高度是 ${least} + ${radius} − ${radius} × cos ${turned}° = <b>${right}</b>（米）。</p>`,
      slips: [
        [`${rise} 米`, '步骤跳跃', `这是离最低点的高度，还要加上 ${least} 米。`],
        [
          `${Number((least + (radius * Math.min(part, 12 - part)) / 3).toFixed(2))} 米`,
          '知识迁移错误',
          '座舱匀速转动，高度却不是匀速变化的。',
        ],
        [`${least + 2 * radius - rise} 米`, '负号/符号处理错误', '从最低点算起，应减去余弦的部分。'],
      ],
      layers: [
        '求摩天轮的座舱在某一时刻的高度。',
        '练习用三角函数刻画周期变化。',
        '- 三角函数的应用\n- 易错：把高度当成匀速变化',
        '匀速圆周运动的高度，等于圆心的高度加上或减去半径乘一个三角函数。',
        `1. 转过 ${turned}°。\n2. 圆心离地面 ${least + radius} 米。\n3. 得 **${right} 米**。`,
        '在最低点和最高点附近，座舱差不多水平移动，所以高度变得慢。',
      ],
    }
  },
  // Writes the height as a sine that starts a quarter turn late, at its lowest point, where the
  // explanation uses a cosine.
  proves: (answer, radius, least, _round, part) =>
    isSame(Number.parseFloat(answer), least + radius + radius * Math.sin((part * Math.PI) / 6 - Math.PI / 2)),
})

drawn({
  id: 'm10m-how-far-to-shift',
  topic: '正弦型函数及其应用',
  figures: (dice, step) => [
    dice.whole(step ? 2 : 1, [1, 4, 6][step]),
    dice.pick([3, 4, 5, 6, 8, 12]),
    dice.pick([1, -1]),
    dice.pick(['sin', 'cos']),
  ],
  few: 20,
  // The shift is the phase divided by the coefficient of x. For sin(3x + π/4) it is π/12 to the
  // left; the mistakes are π/12 to the right and the undivided π/4. With a coefficient of 1 the
  // undivided shift is the right answer, so π/(2 × part) replaces it.
  ask: (times, part, sign, name) => {
    const [way, back] = sign > 0 ? ['左', '右'] : ['右', '左']
    const inner = times === 1 ? 'x' : `${times}x`
    const shift = (to: string, bottom: number) => `向${to}平移 π/${bottom} 个单位长度`
    const right = shift(way, times * part)
    return choiceRow('知识迁移错误', [
      '说出图象怎样平移。',
      '练习正弦型函数的图象变换。',
      '- 图象的平移\n- 易错：没有除以 x 的系数',
      'ωx + φ = ω(x + φ/ω)，平移的是 x，所以移动 φ/ω。',
      '平移改变的是 x 本身，x 前面有系数时，要先把它提出来。',
    ])(
      `怎样平移 y = ${name} ${inner} 的图象，就得到 y = ${name}(${inner} ${sign > 0 ? '+' : '−'} π/${part}) 的图象？`,
      `π/${part}`,
      times === 1
        ? '加在 x 上，图象向左移；减则向右移。'
        : `先把 ${times} 提出来：${times}(x ${sign > 0 ? '+' : '−'} π/${times * part})。`,
      right,
      times === 1
        ? `x ${sign > 0 ? '加' : '减'} π/${part}，图象向${way}移。`
        : `提出 ${times} 后，x ${sign > 0 ? '加' : '减'}的是 π/${times * part}。`,
      shift(back, times * part),
      '方向反了：x 加一个正数，图象向左移。',
      times === 1 ? shift(way, 2 * part) : shift(way, part),
      times === 1 ? `移动的距离就是 π/${part}。` : `x 的系数是 ${times}，移动的距离还要除以 ${times}。`,
    )
  },
  // Once "π/" is removed, the first number in the text is the denominator of the shift. A move to
  // the left counts as positive because it adds to x, and the moved graph must then agree with the
  // target at three points.
  proves: (answer, times, part, sign, name) => {
    const far = (Math.PI / numbersIn(answer.replace('π/', ''))[0]) * (answer.includes('左') ? 1 : -1)
    const f = (x: number) => Math[name as 'sin'](x)
    return [0.2, 1.1, 2.5].every((x) => Math.abs(f(times * (x + far)) - f(times * x + (sign * Math.PI) / part)) < 1e-9)
  },
})

/** Twice the sine of so many times 30°. */
const HALVES: Record<number, number> = { 1: 1, 3: 2, 5: 1, 7: -1, 9: -2, 11: -1 }

drawn({
  id: 'm10w-water-in-the-harbour',
  topic: '正弦型函数及其应用',
  // The hours at each step must be keys of `HALVES`: odd hours, where the sine is exactly ±1/2 or
  // ±1.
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
  // Keeps the lowest water above half the middle depth, so the depth stays positive.
  fit: (middle, swing) => swing < middle / 2,
  few: 40,
  // Uses the table rather than Math.sin so that the figures shown are free of rounding errors.
  // With middle 10, swing 3 and hour 7 the angle is 210°, the table gives −1, the rise is −1.5 and
  // the depth 8.5; the sign mistake gives 11.5.
  ask: (middle, swing, hour) => {
    const rise = (swing * HALVES[hour]) / 2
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
  proves: (answer, middle, swing, hour) => isSame(worthOf(answer), middle + swing * Math.sin((hour * Math.PI) / 6)),
})

drawn({
  id: 'm10-double-angle',
  topic: '三角恒等变换',
  figures: (dice, step) => [
    dice.whole(1, [3, 5, 9][step]) * (step ? dice.pick([1, -1]) : 1),
    dice.whole(3, [7, 9, 12][step]),
    dice.pick(['sin', 'cos']),
  ],
  // A sine or cosine must stay below 1 in size, and the text comparison lets through only
  // fractions already in lowest terms: 2/4 would come back as 1/2 and be dropped.
  fit: (top, bottom) => Math.abs(top) < bottom && fraction(top, bottom) === `${top}/${bottom}`,
  few: 20,
  // Picks the form of cos 2α that needs only the given function. For 1/3 the answer is 7/9 from
  // the sine and −7/9 from the cosine, so each is the other's first mistake. The remaining ones
  // are 2/3 from doubling the value and, with the factor 2 left out, 8/9 or −8/9.
  ask: (top, bottom, name) => {
    const square = 2 * top * top
    const isSine = name === 'sin'
    const right = isSine ? fraction(bottom ** 2 - square, bottom ** 2) : fraction(square - bottom ** 2, bottom ** 2)
    const given = `${name} α = ${fraction(top, bottom)}`
    const rule = isSine ? '1 − 2sin²α' : '2cos²α − 1'
    return {
      content: [`已知 ${given}，求 cos 2α 的值。`, `如果 ${given}，那么 cos 2α 等于多少？`],
      answer: right,
      ways: [`cos2α=${right}`, `=${right}`],
      keys: [[given, `选用 cos 2α = ${rule}，就不必求另一个函数值。`]],
      analysis: `<p>cos 2α = ${rule} = <b>${right}</b>。</p>`,
      slips: [
        [
          isSine ? fraction(square - bottom ** 2, bottom ** 2) : fraction(bottom ** 2 - square, bottom ** 2),
          '公式误用',
          '已知正弦和已知余弦时，公式的符号相反。',
        ],
        [fraction(2 * top, bottom), '公式误用', '角乘 2，函数值不是乘 2。'],
        [
          isSine ? fraction(bottom ** 2 - top * top, bottom ** 2) : fraction(top * top - bottom ** 2, bottom ** 2),
          '公式误用',
          '平方前面漏了 2。',
        ],
      ],
      layers: [
        '由一个三角函数值，求二倍角的余弦。',
        '练习二倍角公式。',
        '- 二倍角的余弦\n- 易错：公式的符号弄反',
        'cos 2α = cos²α − sin²α = 2cos²α − 1 = 1 − 2sin²α。',
        `1. 已知的是${isSine ? '正弦' : '余弦'}。\n2. 用 ${rule}。\n3. 得 **${right}**。`,
        '在两角和的余弦公式里，让两个角相等，就得到二倍角公式。',
      ],
    }
  },
  // The inverse functions return just one of the possible angles, but all angles with the same
  // sine, or the same cosine, share one value of cos 2α.
  proves: (answer, top, bottom, name) =>
    isSame(worthOf(answer), Math.cos(2 * (name === 'sin' ? Math.asin(top / bottom) : Math.acos(top / bottom)))),
})

drawn({
  id: 'm10m-sum-of-two-angles',
  topic: '三角恒等变换',
  figures: (dice, step) => [
    dice.whole(0, [1, 2, 3][step]),
    dice.whole(0, [1, 2, 3][step]),
    dice.pick([0, 1]),
    dice.pick([0, 1]),
    dice.pick(step ? ['sin', 'cos'] : ['sin']),
  ],
  // Two angles from the same triangle can add up to exactly 90°, which would leave a sum of just 1
  // or 0.
  fit: (one, other) => one !== other,
  few: 8,
  // Each `turn` chooses which leg is opposite the angle, and 1 − turn picks the other. With rows
  // 3, 4, 5 and 5, 12, 13 and both turns 0, the sine of the sum is (36 + 20)/65 = 56/65 and the
  // cosine (48 − 15)/65 = 33/65. For the sine, adding the two values gives 64/65 and the wrong
  // middle sign 16/65.
  ask: (one, other, turn, turn2, name) => {
    const [a, b, c] = [TRIPLES[one][turn], TRIPLES[one][1 - turn], TRIPLES[one][2]]
    const [d, e, f] = [TRIPLES[other][turn2], TRIPLES[other][1 - turn2], TRIPLES[other][2]]
    const isSine = name === 'sin'
    const right = fraction(isSine ? a * e + b * d : b * e - a * d, c * f)
    return worked(
      [`α、β 都是锐角，sin α = ${a}/${c}，sin β = ${d}/${f}。求 ${name}(α + β) 的值。`],
      [
        isSine ? `${a}/${c} × ${e}/${f} + ${b}/${c} × ${d}/${f}` : `${b}/${c} × ${e}/${f} − ${a}/${c} × ${d}/${f}`,
        right,
        '',
      ],
      [['都是锐角', `余弦都是正数：cos α = ${b}/${c}，cos β = ${e}/${f}。`]],
      [
        [
          isSine ? fraction(a * f + c * d, c * f) : fraction(b * f + c * e, c * f),
          '公式误用',
          `${name}(α + β) 不等于 ${name} α + ${name} β。`,
        ],
        [
          fraction(isSine ? a * e - b * d : b * e + a * d, c * f),
          '负号/符号处理错误',
          `${name}(α + β) 的中间是${isSine ? '加' : '减'}号。`,
        ],
      ],
      [
        '由两个角的正弦，求和角的函数值。',
        '练习和角公式。',
        '- 和角公式\n- 易错：中间的符号弄反',
        isSine ? 'sin(α + β) = sin α cos β + cos α sin β。' : 'cos(α + β) = cos α cos β − sin α sin β。',
        '角可以相加，函数值却不能，因为正弦和角度不成正比。',
      ],
    )
  },
  // Math.asin returns the acute angle, which fits because the stem says both angles are acute.
  proves: (answer, one, other, turn, turn2, name) => {
    const angle = Math.asin(TRIPLES[one][turn] / TRIPLES[one][2]) + Math.asin(TRIPLES[other][turn2] / TRIPLES[other][2])
    return Math.abs((name === 'sin' ? Math.sin(angle) : Math.cos(angle)) - worthOf(answer)) < 1e-9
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
  // Multiplying the whole triple by `times` keeps a² + b² = top², so the amplitude stays a whole
  // number. The sign between the terms only shifts the wave and doesn't enter the answer. For 6,
  // 8, 10 with −3 added, the minimum is −13, and the mistakes are −17 from adding both minima and
  // −10 without the constant.
  ask: (row, times, away, kind, sign) => {
    const [a, b, top] = TURNED_TRIPLES[row].map((part) => part * times)
    const isLargest = kind === '大'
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
    // Samples one full period every 0.05°. The nearest sample is at most 0.025° from the peak, so
    // the error is about a ten-millionth of the amplitude, and the tolerance of 0.001 leaves ample
    // room.
    const values = Array.from({ length: 7200 }, (_, at) => {
      const x = (at * Math.PI) / 3600
      return a * Math.sin(x) + (sign === '+' ? b : -b) * Math.cos(x) + away
    })
    return Math.abs((kind === '大' ? Math.max(...values) : Math.min(...values)) - worthOf(answer)) < 1e-3
  },
})
