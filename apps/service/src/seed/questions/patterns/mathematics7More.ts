// More ways to ask what year 7 teaches.
import { shuffled } from '#domain/random.ts'
import { fraction, inBrackets, isSame, neat, numbersIn, raised, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

/**
 * Builds year 7 mathematics exercises in Chinese, covering numbers, algebra, equations, geometry,
 * coordinates, inequalities and simple statistics. A drawn pattern gets random figures for a
 * difficulty step used as an index from 0 to 2, and where it has a fit, that rejects figures that
 * would spoil the question. The same figures then go, in the same order, to ask, which words the
 * question, answer, hints and typical mistakes, and to proves, which checks the answer by another
 * route where it can. A listed pattern has fixed rows of text instead. The order of the figures is
 * therefore a contract between the functions of a pattern, and changing it in one place means
 * changing it in all of them.
 */
const { drawn, listed } = patternsFor('数学', 'junior')

/** Numbers as they are written, by what they are. */
const NUMBERS: [text: string, value: number][] = [
  ['-3', -3],
  ['0', 0],
  ['2.5', 2.5],
  ['-1/2', -0.5],
  ['7', 7],
  ['-0.8', -0.8],
  ['4', 4],
  ['-12', -12],
  ['2/3', 2 / 3],
  ['-6.4', -6.4],
  ['15', 15],
  ['-9', -9],
]

/**
 * Pairs each kind with its test and the hint shown to the pupil. The keys are also the words
 * printed in the question, and figures, ask and proves share them, so a new kind needs an entry
 * here and in the patterns that proves uses. Every value is either 整数 or 分数, because 分数 here means
 * anything that is not whole, and 0 counts as both 整数 and 非负数.
 */
const KINDS: Record<string, [is: (value: number) => boolean, hint: string]> = {
  负数: [(value) => value < 0, '小于 0 的数都是负数，不管是整数还是分数。'],
  整数: [(value) => Number.isInteger(value), '正整数、0 和负整数都是整数。'],
  负整数: [(value) => Number.isInteger(value) && value < 0, '既是整数，又小于 0。'],
  非负数: [(value) => value >= 0, '不是负数的数，也就是正数和 0。'],
  分数: [(value) => !Number.isInteger(value), '有限小数也能写成分数。'],
}

drawn({
  id: 'm7m-count-a-kind',
  topic: '有理数与数轴',
  // Takes five, six or seven of the twelve numbers, depending on the step. The shuffle draws from
  // the dice, so the list depends on the same source as the other figures. The texts are joined
  // with a full-width comma, and the other functions split on that same character.
  figures: (dice, step) => [
    shuffled(NUMBERS, () => dice.between(0, 1))
      .slice(0, 5 + step)
      .map(([text]) => text)
      .join('，'),
    dice.pick(
      [
        ['负数', '整数'],
        ['负整数', '整数', '分数'],
        ['非负数', '分数', '负整数'],
      ][step],
    ),
  ],
  // Asks for at least one match and at least one number that does not match. A count of exactly
  // half is refused because the first slip is the number of the remaining ones: with 3 negatives
  // among 6 numbers, that wrong answer would also be 3 and so be right.
  fit: (list, kind) => {
    // Turns each text back into its value through the table. The assertion holds only while the
    // list is made of texts from NUMBERS.
    const worths = list.split('，').map((text) => new Map(NUMBERS).get(text)!)
    const count = worths.filter(KINDS[kind][0]).length
    return count > 0 && count < worths.length && 2 * count !== worths.length
  },
  ask: (list, kind) => {
    const texts = list.split('，')
    const [is, hint] = KINDS[kind]
    // Keeps the texts rather than the values, so the explanation can quote the numbers as they
    // stand in the question.
    const meant = texts.filter((text) => is(new Map(NUMBERS).get(text)!))
    return {
      content: [`在 ${list} 中，${kind}有几个？`],
      answer: meant.length,
      ways: [`${meant.length}个`, `有${meant.length}个`],
      keys: [[`${kind}有几个`, hint]],
      analysis: `<p>${kind}有 ${meant.join('，')}，共 <b>${meant.length}</b> 个。</p>`,
      slips: [
        [texts.length - meant.length, '审题错误', `这是其余的数的个数。${hint}`],
        [meant.length + 1, '概念混淆', `多数了一个。${hint}`],
      ],
      layers: [
        `数出一组数中的${kind}。`,
        '练习给有理数分类。',
        '- 有理数的分类\n- 易错：忘了 0，或者把小数漏掉',
        '整数和分数统称有理数；0 是整数，它既不是正数，也不是负数。',
        `1. ${hint}\n2. 找出 ${meant.join('，')}。\n3. 共 **${meant.length}** 个。`,
        '同一个数可以按符号分，也可以按是不是整数分，分的标准不同，结果就不同。',
      ],
    }
  },
  // Counts by the spelling of each number, not by its value, which makes it independent of the
  // tests in KINDS. This relies on how NUMBERS is written: a plain hyphen for the sign, and a
  // point or slash exactly where the value is not whole. An entry such as 4.0 would count as 分数
  // here but as 整数 in ask.
  proves: (answer, list, kind) => {
    const tests: Record<string, RegExp> = { 负数: /^-/, 整数: /^-?\d+$/, 负整数: /^-\d+$/, 非负数: /^\d/, 分数: /[./]/ }
    return Number(answer) === list.split('，').filter((text) => tests[kind].test(text)).length
  },
})

drawn({
  id: 'm7m-within-tolerance',
  topic: '有理数与数轴',
  // The step is passed on as the last figure because fit needs it; ask does not take it. The
  // tolerances and the offset are in hundredths of a millimetre.
  figures: (dice, step) => [
    dice.whole(2, 9) * 10,
    dice.whole(2, 5),
    dice.whole(2, 5),
    dice.whole(1, 3),
    dice.pick(['合格', '不合格']),
    step,
  ],
  // The offset has to be smaller than both tolerances, so that a part lying that far above or
  // below the nominal size is still within limits. At step 0 both tolerances must be equal, which
  // gives the simpler ± notation.
  fit: (_, up, down, off, __, step) => off < Math.min(up, down) && (step > 0 || up === down),
  ask: (size, up, down, off, wanted) => {
    // Converts an offset in hundredths into a written length, so 50 with an offset of −3 becomes
    // 49.97. Two decimals are always printed, which keeps the options alike in form.
    const lengthAt = (hundredths: number) => (size + hundredths / 100).toFixed(2)
    // The offset is added beyond each limit, so the last two lengths lie strictly outside. With
    // size 50, limits +3 and −2 and offset 1, the three are 50.01, 50.04 and 49.97.
    const [good, high, low] = [lengthAt(off), lengthAt(up + off), lengthAt(-down - off)]
    const isGood = wanted === '合格'
    // The answer has to come first, since the code below takes the first option as right and the
    // rest as slips. When the bad part is wanted, both others must be good, so the second good one
    // lies just below the nominal size: 50.04 against 50.01 and 49.99.
    const options = isGood ? [good, high, low] : [high, good, lengthAt(-off)]
    // The limits are pasted behind 0.0 as a single digit, so a tolerance of 10 or more would print
    // a wrong limit.
    const limits = up === down ? `±0.0${up}` : `+0.0${up}，−0.0${down}`
    return {
      content: [`图纸上标着零件的直径是 ${size} mm，允许的偏差是 ${limits}。下面三个零件的直径，哪一个${wanted}？`],
      options: options.map((size) => `${size} mm`),
      answer: `${options[0]} mm`,
      keys: [[limits, `直径最大 ${lengthAt(up)} mm，最小 ${lengthAt(-down)} mm。`]],
      analysis: `<p>合格的直径在 ${lengthAt(-down)} mm 和 ${lengthAt(up)} mm 之间，所以选 <b>${options[0]} mm</b>。</p>`,
      slips: options
        .slice(1)
        .map((one) => [
          `${one} mm`,
          isGood ? '概念混淆' : '审题错误',
          isGood ? `它超出了 ${lengthAt(-down)} 到 ${lengthAt(up)} 的范围。` : '它在允许的范围内，是合格的。',
        ]),
      layers: [
        '判断零件的尺寸是否在允许的范围内。',
        '理解正负偏差的意义。',
        '- 正负偏差\n- 易错：把偏差当成尺寸',
        '正号表示可以比标准大多少，负号表示可以比标准小多少。',
        `1. 最大是 ${lengthAt(up)} mm。\n2. 最小是 ${lengthAt(-down)} mm。\n3. 选 **${options[0]} mm**。`,
        '加工总有误差，所以图纸给出一个范围，而不是一个数。',
      ],
    }
  },
  // Works back from the chosen length to its offset. The number is read up to the unit, and
  // rounding is needed because a difference such as 50.04 − 50 is not exact in floating point and
  // could miss the limit by a hair.
  proves: (answer, size, up, down, _, wanted) => {
    const off = Math.round((Number.parseFloat(answer) - size) * 100)
    return (off <= up && off >= -down) === (wanted === '合格')
  },
})

drawn({
  id: 'm7m-signs-in-signs',
  topic: '相反数与绝对值',
  // The forms use the typographic minus and plain bars, and each string is also a key of the table
  // in ask, so the spelling must match to the character, spaces included.
  figures: (dice, step) => [
    dice.whole(2, 15),
    dice.whole(2, 15),
    dice.pick(
      [
        ['−(−a)', '−|−a|', '|−a|'],
        ['|−a| − |b|', '−|−a| + b', '−(−a) − b'],
        ['−|a − b|', '|b − a| − |−a|', '−(−a) − |−b|'],
      ][step],
    ),
  ],
  // Keeps the result away from 0, where a sign slip would change nothing. Equal numbers would
  // cancel a − b, and b = 2a would cancel |b − a| − |−a|: for 3 and 6 that is 3 − 3.
  fit: (a, b) => a !== b && a !== 2 * b && b !== 2 * a,
  few: 30,
  ask: (a, b, form) => {
    // Each form gives the right value and the one reached by mishandling a sign or a bar. For a =
    // 7 and b = 3, |b − a| − |−a| is 4 − 7 = −3, while losing the outer minus gives 4 + 7 = 11.
    // The whole table is computed on each call and one row is used.
    const results: Record<string, [right: number, mistaken: number]> = {
      '−(−a)': [a, -a],
      '−|−a|': [-a, a],
      '|−a|': [a, -a],
      '|−a| − |b|': [a - b, -a - b],
      '−|−a| + b': [b - a, a + b],
      '−(−a) − b': [a - b, -a - b],
      '−|a − b|': [-Math.abs(a - b), Math.abs(a - b)],
      '|b − a| − |−a|': [Math.abs(b - a) - a, Math.abs(b - a) + a],
      '−(−a) − |−b|': [a - b, a + b],
    }
    const [right, mistaken] = results[form]
    // Plain replacement of the letters is enough because a form holds no other a or b. With 7 and
    // 3, −(−a) − |−b| becomes −(−7) − |−3|.
    const term = form.replaceAll('a', String(a)).replaceAll('b', String(b))
    return {
      content: [`化简或计算：${term}`],
      answer: right,
      ways: [`=${right}`, `是${right}`],
      keys: [[term, form.includes('|') ? '先求绝对值里面的，再看外面的符号。' : '一个数的相反数的相反数，是它自己。']],
      analysis: `<p>${term} = <b>${right}</b>。</p>`,
      slips: [
        [
          mistaken,
          '负号/符号处理错误',
          form.includes('|') ? '绝对值不会是负数，但它前面的负号要保留。' : '两个负号合起来是正号。',
        ],
        [right === 0 ? 1 : -right, '负号/符号处理错误', '最后的符号弄反了。'],
      ],
      layers: [
        '化简带有负号和绝对值的式子。',
        '练习相反数和绝对值。',
        '- 相反数与绝对值\n- 易错：把绝对值外面的负号也去掉',
        '−a 是 a 的相反数；|a| 是 a 到原点的距离，不会是负数。',
        `1. 从里向外看。\n2. 绝对值得正数或 0，再加上外面的符号。\n3. 得 **${right}**。`,
        '括号前的负号把数移到原点的另一边，绝对值只问离原点多远。',
      ],
    }
  },
  proves: (answer, a, b, form) => {
    // Evaluates the written form instead of looking it up. Each pair of bars is worked out first
    // and replaced by its absolute value in brackets, so |3 − 7| − |−7| turns into (4) − (7)
    // before the rest is computed. The expression pairs bars from left to right, so nested bars
    // would be matched wrongly.
    const value = form
      .replaceAll('a', String(a))
      .replaceAll('b', String(b))
      .replace(/\|([^|]+)\|/g, (_, inside) => `(${Math.abs(worthOf(inside))})`)
    return worthOf(answer) === worthOf(value)
  },
})

drawn({
  id: 'm7m-from-absolutes',
  topic: '相反数与绝对值',
  // Two sizes and two separate signs are drawn, so the question can state the absolute values and
  // the signs apart. Step 0 asks only for sums.
  figures: (dice, step) => [
    dice.whole(2, [9, 15, 25][step]),
    dice.whole(2, [9, 15, 25][step]),
    dice.pick([1, -1]),
    dice.pick([1, -1]),
    step ? dice.pick(['和', '差']) : '和',
  ],
  // At least one number must be negative, or the slip that ignores the signs would give the right
  // answer. Equal sizes are refused because opposite signs would then add up to 0.
  fit: (a, b, one, other) => a !== b && (one < 0 || other < 0),
  ask: (a, b, one, other, wanted) => {
    // Puts the signs back on the sizes. With 5 and 3, signs −1 and 1, the numbers are −5 and 3, so
    // the sum is −2 and the difference −8.
    const [x, y] = [a * one, b * other]
    const right = wanted === '和' ? x + y : x - y
    const signOf = (sign: number) => (sign > 0 ? '正数' : '负数')
    return {
      content: [
        `已知 |a| = ${a}，|b| = ${b}，a 是${signOf(one)}，b 是${signOf(other)}。求 a ${wanted === '和' ? '+' : '−'} b 的值。`,
      ],
      answer: right,
      ways: [`=${right}`, `${inBrackets(x)}${wanted === '和' ? '+' : '-'}${inBrackets(y)}=${right}`],
      keys: [
        [`a 是${signOf(one)}`, `所以 a = ${x}。`],
        [`b 是${signOf(other)}`, `所以 b = ${y}。`],
      ],
      analysis: `<p>a = ${x}，b = ${y}，${x} ${wanted === '和' ? '+' : '−'} ${inBrackets(y)} = <b>${right}</b>。</p>`,
      slips: [
        [wanted === '和' ? a + b : a - b, '概念混淆', '没有用上 a 和 b 的正负。'],
        [
          wanted === '和' ? x - y : x + y,
          '负号/符号处理错误',
          wanted === '和' ? '看清是求和。' : '减去一个数，等于加上它的相反数。',
        ],
      ],
      layers: [
        '由绝对值和符号求出两个数，再计算。',
        '练习由绝对值确定一个数。',
        '- 绝对值\n- 易错：忘了负数',
        '绝对值等于一个正数的数有两个，它们互为相反数。',
        `1. a = ${x}，b = ${y}。\n2. 代入计算。\n3. 得 **${right}**。`,
        '绝对值只告诉我们离原点多远，正负告诉我们在哪一边。',
      ],
    }
  },
  // Undoes the operation instead of repeating it. From a sum it takes the first number away and
  // expects the second; to a difference it adds the second and expects the first, as in −8 + 3 =
  // −5. All numbers are whole, so strict equality is enough.
  proves: (answer, a, b, one, other, wanted) => {
    const value = worthOf(answer)
    return wanted === '和' ? value - a * one === b * other : value + b * other === a * one
  },
})

drawn({
  id: 'm7m-powers-and-signs',
  topic: '有理数的运算',
  // The third figure names the shape of the expression and the fourth is the sign between its two
  // parts. Each name has to exist as a key in both ask and proves.
  figures: (dice, step) => [
    dice.whole(2, 4),
    dice.whole(2, 5),
    dice.pick([['²+²'], ['²+²', '³+²'], ['³+²', '³×', '²×']][step]),
    dice.pick([1, -1]),
  ],
  // With equal bases and a plus sign, −a² + (−b)² would collapse to 0.
  fit: (a, b) => a !== b,
  few: 12,
  ask: (a, b, form, sign) => {
    // Each row holds the expression, the right value and two mistakes. The first mistake loses the
    // leading minus; the second either flips the sign of the last power or multiplies base by
    // exponent. For a = 2, b = 3 and a plus sign, (−2)³ + 3² is 1, the lost minus gives 17, and
    // multiplying gives −6 + 6 = 0.
    const [term, right, wrong, other] = {
      '²+²': [
        `−${a}² ${sign > 0 ? '+' : '−'} (−${b})²`,
        -a * a + sign * b * b,
        a * a + sign * b * b,
        -a * a - sign * b * b,
      ],
      '³+²': [
        `(−${a})³ ${sign > 0 ? '+' : '−'} ${b}²`,
        -(a ** 3) + sign * b * b,
        a ** 3 + sign * b * b,
        -3 * a + sign * 2 * b,
      ],
      '³×': [
        `(−1)³ × ${a} ${sign > 0 ? '+' : '−'} (−${b})²`,
        -a + sign * b * b,
        a + sign * b * b,
        -3 * a + sign * b * b,
      ],
      '²×': [
        `−${a}² × ${b} ${sign > 0 ? '+' : '−'} (−${b})³`,
        -a * a * b - sign * b ** 3,
        a * a * b - sign * b ** 3,
        -a * a * b + sign * b ** 3,
      ],
    }[form] as [string, number, number, number]
    return {
      content: [`计算：${term}`],
      answer: right,
      ways: [`=${right}`, `得${right}`],
      keys: [[term, '先算乘方。看清负号在不在括号里。']],
      analysis: `<p>先算乘方，再算乘除，最后算加减，得 <b>${right}</b>。</p>`,
      slips: [
        [wrong, '负号/符号处理错误', `−${a}² 是 ${a}² 的相反数，(−${a})³ 是负数。`],
        [
          other,
          form === '³+²' || form === '³×' ? '概念混淆' : '负号/符号处理错误',
          form === '³+²' || form === '³×'
            ? '乘方是几个相同的数相乘，不是底数乘指数。'
            : '负数的偶次方是正数，奇次方是负数。',
        ],
      ],
      layers: [
        '计算含有乘方的式子。',
        '练习乘方的符号和运算顺序。',
        '- 乘方\n- 易错：不看括号',
        '负数的偶次方是正数，奇次方是负数；没有括号时，指数只管前面的一个数。',
        `1. 算出每个乘方。\n2. 按顺序计算。\n3. 得 **${right}**。`,
        '括号决定了谁是底数，也就决定了负号乘了几次。',
      ],
    }
  },
  proves: (answer, a, b, form, sign) => {
    // Writes every power out as repeated factors, so no exponent rule is taken over from ask.
    const product = (...factors: number[]) => factors.reduce((all, one) => all * one, 1)
    // The place of the minus decides the result: it is subtracted from 0 when it stands outside
    // the power, and goes into every factor when it is inside the brackets. So −3² becomes 0 − 9,
    // but (−3)² becomes (−3)(−3) = 9.
    const [first, second] = {
      '²+²': [0 - product(a, a), product(-b, -b)],
      '³+²': [product(-a, -a, -a), product(b, b)],
      '³×': [product(-1, -1, -1, a), product(-b, -b)],
      '²×': [0 - product(a, a, b), product(-b, -b, -b)],
    }[form]!
    return worthOf(answer) === first + sign * second
  },
})

drawn({
  id: 'm7m-negative-exponent',
  topic: '整数指数幂与科学记数法',
  since: ['初二上', '初二上', '初二上'],
  // Step 0 passes 0 as the last figure. The later steps can draw 0 as well, so they give a mixture
  // of single powers and sums.
  figures: (dice, step) => [
    dice.whole(2, [9, 9, 10][step]),
    dice.whole(2, [3, 4, 5][step]),
    step ? dice.whole(0, 9) : 0,
  ],
  // Keeps the denominator below 260 and refuses 2², where the power and the product of base and
  // exponent are both 4, so that a pupil who multiplies would not be found out.
  fit: (base, exponent) => base ** exponent < 260 && base ** exponent !== base * exponent,
  few: 7,
  // A zero stands for no second summand.
  ask: (base, exponent, more) => {
    const power = base ** exponent
    // Also decides which slips apply. The guarded entries become false when they do not, so the
    // list of slips can contain false beside the pairs.
    const isSum = more > 0
    // A zeroth power adds exactly 1, so the sum is (1 + power) / power. For 2⁻³ + 5⁰ that is 9/8,
    // and the slip that takes 2⁻³ for −8 gives −7.
    const right = isSum ? fraction(1 + power, power) : `1/${power}`
    const term = `${base}${raised(-exponent)}${isSum ? ` + ${more}⁰` : ''}`
    return {
      content: [`计算：${term}。结果写成分数。`],
      answer: right,
      ways: [`=${right}`, `是${right}`],
      keys: [[`${base}${raised(-exponent)}`, `负整数指数表示倒数：1/${base}${exponent > 1 ? raised(exponent) : ''}。`]],
      analysis: `<p>${base}${raised(-exponent)} = 1/${power}${isSum ? `，${more}⁰ = 1` : ''}，得 <b>${right}</b>。</p>`,
      slips: [
        [isSum ? 1 - power : -power, '概念混淆', '负指数不是把结果变成负数，而是取倒数。'],
        isSum && [`1/${power}`, '概念混淆', '不等于 0 的数的零次方是 1，不是 0。'],
        !isSum && [power, '概念混淆', '这是正指数的结果，还要取倒数。'],
      ],
      layers: [
        '计算负整数指数幂。',
        '练习零指数和负整数指数。',
        '- 负整数指数\n- 易错：当成负数',
        'a ≠ 0 时，a⁰ = 1，a 的 −n 次方等于 a 的 n 次方的倒数。',
        `1. 先算 ${base}${exponent > 1 ? raised(exponent) : ''} = ${power}。\n2. 取倒数。\n3. 得 **${right}**。`,
        '指数每减少 1，就除以一次底数，减到 0 得 1，再减就得到分数。',
      ],
    }
  },
  proves: (answer, base, exponent, more) => {
    // Divides by the base as often as the exponent says, starting from 1, which is the meaning of
    // a negative exponent. Division by 3 or 7 leaves a rounding error, hence the tolerant
    // comparison at the end.
    let value = 1
    for (let times = 0; times < exponent; times++) value /= base
    return isSame(worthOf(answer), value + (more ? 1 : 0))
  },
})

drawn({
  id: 'm7m-back-from-scientific',
  topic: '整数指数幂与科学记数法',
  // The smallest exponent is 3 and the digits are at most three long, so moving the point gives a
  // whole number. The padding in ask depends on that.
  figures: (dice, step) => [
    dice.whole(11, [99, 999, 999][step]),
    dice.whole([3, 4, 5][step], [5, 7, 8][step]),
    dice.pick(step ? ['数', '比'] : ['数']),
  ],
  // A last digit of 0 would vanish from the front number, so 340 would be written 3.4 and no
  // longer show all its digits.
  fit: (digits) => digits % 10 > 0,
  ask: (digits, exponent, kind) => {
    // The number of decimals in the front number: 345 has two, which gives 3.45.
    const places = String(digits).length - 1
    const front = neat(digits / 10 ** places)
    // A number with exponent 5 has six digits, so 345 is filled up with zeros to 345000. Padding
    // only lengthens, so the exponent must be at least as large as the number of decimals.
    const number = String(digits).padEnd(exponent + 1, '0')
    const written = `${front}×10${raised(exponent)}`
    // The question about the number of digits is finished here; the rest of the function deals
    // with writing the number out. For 3.45×10⁵ the answer is 6, and the slip that adds the length
    // of the digits to the exponent gives 8. It differs from the answer because there are at least
    // two digits.
    if (kind === '比')
      return worked(
        [`一个数用科学记数法写成 ${written}。它的整数部分有几位？`],
        [`${exponent} + 1`, exponent + 1, '位'],
        [[written, `小数点要向右移动 ${exponent} 位。`]],
        [
          [exponent, '概念混淆', '整数的位数比 10 的指数多 1。'],
          [exponent + String(digits).length, '计算错误', '小数点后面的数字也占了移动的位数。'],
        ],
        [
          '由科学记数法判断整数的位数。',
          '练习理解 10 的指数。',
          '- 科学记数法\n- 易错：把指数当成位数',
          '位数 = 10 的指数 + 1。',
          '前面的数只有一位整数，乘 10 一次就多一位。',
        ],
      )
    return {
      content: [
        `把 ${written} 写成普通的数。`,
        `据估计，一个星系里的某类恒星约有 ${written} 颗。这个数不用科学记数法，写作多少？`,
      ],
      answer: number,
      ways: [`=${number}`, `是${number}`],
      keys: [[written, `小数点向右移动 ${exponent} 位，位数不够就补 0。`]],
      analysis: `<p>小数点向右移动 ${exponent} 位，得 <b>${number}</b>。</p>`,
      slips: [
        [`${digits}${'0'.repeat(exponent)}`, '概念混淆', `不是在后面添 ${exponent} 个 0，小数点后面的数字也占位置。`],
        [number.slice(0, -1), '计算错误', `少了一位，整数部分应当有 ${exponent + 1} 位。`],
      ],
      layers: [
        '把科学记数法表示的数还原。',
        '练习科学记数法。',
        '- 科学记数法\n- 易错：多写或者少写 0',
        '乘 10 的几次方，小数点就向右移动几位。',
        `1. 看指数：${exponent}。\n2. 移动小数点。\n3. 得 **${number}**。`,
        '科学记数法把数的大小写在指数里，所以不用数一长串 0。',
      ],
    }
  },
  proves: (answer, digits, exponent, kind) => {
    const value = worthOf(answer)
    // Rounding clears what division and multiplication leave behind in floating point. With
    // exponents up to 8 the number has at most nine digits, so turning it into text gives plain
    // digits that can be counted.
    const number = Math.round((digits / 10 ** (String(digits).length - 1)) * 10 ** exponent)
    return kind === '比' ? String(number).length === value : value === number
  },
})

drawn({
  id: 'm7m-last-sure-place',
  topic: '近似数',
  figures: (dice, step) => [
    dice.whole(11, 99),
    dice.whole(1, 9),
    dice.pick(
      [
        ['十分位', '百分位'],
        ['百分位', '百位', '千位'],
        ['百位', '千位', '十万位'],
      ][step],
    ),
  ],
  fit: (digits) => digits % 10 > 0,
  // Receives the whole part and one further digit. These are arranged so that the last written
  // figure falls on the place asked for.
  ask: (front, last, place) => {
    // Each row holds the number and two wrong places. With 35 and 7, the row 百位 gives 3.57 万,
    // which is 35700, so the 7 stands for hundreds. 千位 gives 35.7 万, or 357000, with the 7 at
    // thousands. In 百分位 a 0 is added on purpose, as it counts as a written figure. The front has
    // two digits, so splitting it leaves a leading digit other than 0.
    const [number, wrong, other] = {
      十分位: [`${front}.${last}`, '百分位', '个位'],
      百分位: [`${front}.${last}0`, '十分位', '千分位'],
      百位: [`${Math.floor(front / 10)}.${front % 10}${last} 万`, '百分位', '万位'],
      千位: [`${front}.${last} 万`, '十分位', '万位'],
      十万位: [`${Math.floor(front / 10)}.${front % 10}${last} 千万`, '百分位', '千万位'],
    }[place] as [string, string, string]
    // The second wording speaks of a number of people, which needs a whole number, so it is
    // offered only when the figure is given in 万 or 千万. The others keep just the first wording.
    return {
      content: [`近似数 ${number}精确到哪一位？`, `报纸上说，某地有 ${number}人。这个近似数精确到哪一位？`].slice(
        0,
        number.includes('万') ? 2 : 1,
      ),
      options: [place, wrong, other],
      answer: place,
      keys: [
        [
          number,
          number.includes('万')
            ? '还原成普通的数，看最后一个写出来的数字在哪一位。'
            : '看最后一个数字在哪一位，末尾的 0 也算。',
        ],
      ],
      analysis: `<p>最后一个写出来的数字在<b>${place}</b>。</p>`,
      slips: [
        [
          wrong,
          '概念混淆',
          number.includes('万')
            ? '后面有“万”字，这个数字不在小数的数位上。'
            : place === '十分位'
              ? '小数点后第一位是十分位，第二位才是百分位。'
              : '末尾的 0 也表示精确的程度，不能去掉。',
        ],
        [other, '概念混淆', '精确到哪一位，要看最后一个写出来的数字。'],
      ],
      layers: [
        '判断近似数精确到哪一位。',
        '理解精确度。',
        '- 精确度\n- 易错：不看后面的单位',
        '最后一个写出来的数字在哪一位，就说精确到哪一位。',
        `1. 找到最后一个数字。\n2. ${number.includes('万') ? '还原以后看它的数位' : '看它的数位'}。\n3. 是 **${place}**。`,
        '3.5 和 3.50 大小相同，精确的程度不同，后者更细。',
      ],
    }
  },
  // What the last figure that is written stands for.
  proves: (answer, front, last, place) => {
    // What one unit of each place is worth, for the wrong options as well, so that any of the
    // options can be tested.
    const places: Record<string, number> = {
      千分位: 0.001,
      百分位: 0.01,
      十分位: 0.1,
      个位: 1,
      百位: 100,
      千位: 1000,
      万位: 1e4,
      十万位: 1e5,
      千万位: 1e7,
    }
    // Takes the decimal place of the last figure times the unit behind the number: in 3.57 万 it is
    // 0.01 × 10000 = 100. An answer holds if its place is worth the same. The products are not
    // exact, so they are compared with a tolerance.
    const steps: Record<string, number> = {
      十分位: 0.1,
      百分位: 0.01,
      百位: 0.01 * 1e4,
      千位: 0.1 * 1e4,
      十万位: 0.01 * 1e7,
    }
    return front > 0 && last > 0 && isSame(places[answer], steps[place])
  },
})

drawn({
  id: 'm7m-before-rounding',
  topic: '近似数',
  // The number of decimals is 1 at step 0, either at step 1 and 2 at step 2. The inner pick is
  // made at every step, because the whole list is built before one entry is taken. The value has
  // to stay 1 or 2, since the hint reads the name of the place from a string of two characters.
  figures: (dice, step) => [dice.whole(11, [99, 99, 999][step]), [1, dice.pick([1, 2]), 2][step]],
  // Without a final 0, the last figure of the rounded number is one that a pupil can see to
  // matter.
  fit: (digits) => digits % 10 > 0,
  few: 70,
  ask: (digits, places) => {
    const unit = 10 ** -places
    const number = (digits * unit).toFixed(places)
    // Gives the number moved by a count of half units, with one decimal more than the rounded
    // number. For 37 tenths, −1 and 1 give 3.65 and 3.75, while −2 and 2 give 3.60 and 3.80, the
    // range that is too wide.
    const at = (halves: number) => (digits * unit + (halves * unit) / 2).toFixed(places + 1)
    // The lower end belongs to the range because a 5 rounds up: 3.65 becomes 3.7, but 3.75 already
    // becomes 3.8. One wrong option swaps the two ends, so the signs alone tell it from the right
    // one.
    const right = `${at(-1)} ≤ a < ${at(1)}`
    return {
      content: [`一个数 a 用四舍五入法得到近似数 ${number}。a 在什么范围内？`],
      options: [right, `${at(-1)} < a ≤ ${at(1)}`, `${at(-2)} < a < ${at(2)}`],
      answer: right,
      keys: [[`近似数 ${number}`, `它精确到${'十百'[places - 1]}分位，看下一位上的数字是舍还是入。`]],
      analysis: `<p>最小是 ${at(-1)}，正好进上来；${at(1)} 会进成 ${(digits * unit + unit).toFixed(places)}，所以取不到。<b>${right}</b>。</p>`,
      slips: [
        [`${at(-1)} < a ≤ ${at(1)}`, '概念混淆', `5 要进位，所以 ${at(-1)} 能取到，${at(1)} 取不到。`],
        [`${at(-2)} < a < ${at(2)}`, '推理不严谨', '范围太大，离得较远的数会舍入到别的数。'],
      ],
      layers: [
        '由近似数求原来的数的范围。',
        '练习倒过来想四舍五入。',
        '- 近似数的范围\n- 易错：两端能不能取到弄反',
        '下一位小于 5 舍去，大于或等于 5 进一。',
        `1. 进上来的最小的数是 ${at(-1)}。\n2. 舍下去的数都小于 ${at(1)}。\n3. **${right}**。`,
        '一个近似数代表了许多数，它们离它都不超过半个单位。',
      ],
    }
  },
  proves: (answer, digits, places) => {
    const [low, high] = numbersIn(answer)
    // Reads from the written signs whether each end belongs to the range. It depends on the
    // spacing around the letter, so the options in ask must keep exactly that form.
    const isIn = (a: number) =>
      (answer.includes('≤ a') ? a >= low : a > low) && (answer.includes('a ≤') ? a <= high : a < high)
    const scale = 10 ** places
    // Tries seven numbers around the rounded one and requires that the range contains exactly
    // those that round to it. The offsets −0.5 and 0.5 are the ends, which uncover swapped signs,
    // and 0.9 falls into the range that is too wide.
    return [-1, -0.5, -0.4, 0, 0.4, 0.5, 0.9].every((off) => {
      const a = neat((digits + off) / scale)
      // Rounds half up by adding a half and cutting off. The cleaning before the cut matters,
      // because 3.65 × 10 + 0.5 must reach 37 and not fall a trace below it, which would cut to
      // 36.
      return isIn(a) === (Math.floor(neat(a * scale + 0.5)) === digits)
    })
  },
})

drawn({
  id: 'm7m-put-in-as-a-whole',
  topic: '代数式及其求值',
  // The last figure makes the multiple negative at step 2, so the pupil also has to take out a
  // minus.
  figures: (dice, step) => [
    dice.whole(2, 6),
    dice.whole(1, 9),
    dice.whole(2, [3, 4, 5][step]),
    dice.whole(step ? -9 : 1, 9),
    step === 2 ? -1 : 1,
  ],
  // Without the added number, the slip that multiplies it as well would give the right answer. The
  // second condition keeps the result from being 0, which happens when the multiple and the added
  // number cancel.
  fit: (_, value, times, more) => more !== 0 && times * value !== Math.abs(more),
  ask: (b, value, times, more, sign) => {
    // The first two terms are this multiple of the known expression. With b = 3, value 4, times 2,
    // sign −1 and 5 added, the question is −2x² + 6x + 5 and the answer −2 × 4 + 5 = −3. The slips
    // give 9, 13 and −18.
    const factor = sign * times
    const right = factor * value + more
    const whole = `x² − ${b}x`
    return {
      content: [`已知 ${whole} = ${value}，求 ${factor}x² + ${-factor * b}x + ${more} 的值。`],
      answer: right,
      ways: [`=${right}`, `是${right}`],
      keys: [[`${whole} = ${value}`, `把 ${whole} 看作一个整体，式子的前两项是它的 ${factor} 倍。`]],
      analysis: `<p>前两项等于 ${factor}(${whole})，所以原式 = ${factor} × ${value} + ${inBrackets(more)} = <b>${right}</b>。</p>`,
      slips: [
        [value + more, '步骤跳跃', `前两项是 ${whole} 的 ${factor} 倍，不是 1 倍。`],
        [-factor * value + more, '负号/符号处理错误', '提出倍数时符号弄反了。'],
        [factor * (value + more), '运算顺序错误', `${more} 没有乘 ${factor}。`],
      ],
      layers: [
        '不求出 x，直接求式子的值。',
        '练习整体代入。',
        '- 整体代入\n- 易错：想先求出 x',
        '把已知的式子看作一个整体，看要求的式子是它的几倍。',
        `1. 前两项提出 ${factor}。\n2. 把整体换成 ${value}。\n3. 得 **${right}**。`,
        'x 是多少还不会求，也没有关系：只要整体的值知道了，它的几倍就知道了。',
      ],
    }
  },
  // With both numbers that fit.
  proves: (answer, b, value, times, more, sign) =>
    [1, -1].every((side) => {
      // Solves x² − bx = value and puts both roots into the expression, although the exercise
      // avoids finding x. The value is positive, so the root is taken of a positive number. The
      // comparison allows a small error because these roots are often irrational.
      const x = (b + side * Math.sqrt(b * b + 4 * value)) / 2
      return Math.abs(sign * times * x * x - sign * times * b * x + more - worthOf(answer)) < 1e-6
    }),
})

// Each row has nine fields parted by bars: the question, a phrase quoted from it, a hint for that
// phrase, the answer with its reason, then two wrong answers with theirs. The bar is reserved for
// parting fields, so an absolute value cannot be written with bars in a row.
listed({
  id: 'm7m-said-by-a-term',
  topic: '代数式及其求值',
  rows: `
    比 x 的 3 倍少 5 的数，用代数式怎样表示？ | 3 倍少 5 | 先求 3 倍，再减去 5。 | 3x − 5 | 3 倍是 3x，少 5 就减 5。 | 3(x − 5) | 这是先减去 5，再取 3 倍。 | 5 − 3x | 这是 5 比 3x 多多少。
    a 与 b 的和的平方，用代数式怎样表示？ | 和的平方 | 先求和，再平方。 | (a + b)² | 先相加，再平方，要加括号。 | a² + b² | 这是两个数的平方的和。 | a + b² | 只平方了 b。
    a、b 两数的平方差，用代数式怎样表示？ | 平方差 | 先平方，再相减。 | a² − b² | 两个数分别平方，再求差。 | (a − b)² | 这是差的平方。 | a² − b | b 没有平方。
    一件衣服原价 a 元，打八折后多少元？ | 打八折 | 八折就是原价的 80%。 | 0.8a | 原价乘 0.8。 | a − 0.8 | 这是便宜了 0.8 元。 | 0.2a | 这是便宜的钱数。
    一个两位数，十位数字是 a，个位数字是 b。这个数怎样表示？ | 十位数字 | 十位上的 a 表示 a 个十。 | 10a + b | a 个十加 b 个一。 | a + b | 这是两个数字的和。 | 10b + a | 十位和个位弄反了。
    甲地到乙地 s 千米，汽车原来每小时行 v 千米，现在每小时多行 10 千米。现在要行几小时？ | 多行 10 千米 | 时间 = 路程 ÷ 现在的速度。 | s/(v + 10) | 现在的速度是 v + 10。 | s/v + 10 | 这是原来的时间加上 10 小时。 | s/(10v) | 多 10 千米不是 10 倍。
    长方形的周长是 20，一边长 x。它的面积怎样表示？ | 周长是 20 | 相邻两边的和是周长的一半。 | x(10 − x) | 另一边长 10 − x。 | x(20 − x) | 20 是四条边的和，不是相邻两边的和。 | 10 − x | 这是另一边的长。
    某厂今年的产量是 a，每年比上一年增加 10%。后年的产量是多少？ | 后年 | 从今年到后年增加了两次。 | 1.1²a | 每年乘 1.1，两年乘两次。 | 1.2a | 第二年是在第一年的基础上增加的。 | 1.1a | 这是明年的产量。
    n 是整数，三个连续的偶数中间一个是 2n。另外两个是什么？ | 连续的偶数 | 相邻的偶数相差 2。 | 2n − 2 和 2n + 2 | 前一个少 2，后一个多 2。 | 2n − 1 和 2n + 1 | 它们是奇数。 | n − 2 和 n + 2 | n 不一定是偶数，而且和 2n 相差得不对。
  `,
  ask: choiceRow('概念混淆', [
    '把一句话写成代数式。',
    '练习用字母表示数量关系。',
    '- 列代数式\n- 易错：运算的先后弄错',
    '按说的顺序写，先算的部分在必要时加括号。',
    '代数式像一句很短的话，每个符号都要和原来的意思对得上。',
  ]),
})

drawn({
  id: 'm7m-like-terms',
  topic: '整式的加减与乘法',
  // The step goes along as a figure because it changes the question itself: from step 1 the second
  // coefficient is negative, and step 2 asks for 2m − n instead of m + n.
  figures: (dice, step) => [dice.whole(2, 9), dice.whole(2, 9), dice.whole(2, 6), dice.whole(2, 6), step],
  // Equal exponents would make 2m − n and the swapped 2n − m the same, so the slip would be right.
  fit: (a, b, m, n) => a !== b && m !== n,
  ask: (a, b, m, n, step) => {
    const isHard = step === 2
    // The stem puts the letter m on one x and its value on the other, and does the same crosswise
    // for n and y. For m = 5 and n = 3 the answer is 8, or 7 at step 2, where mixing up the
    // letters gives 1.
    const right = isHard ? 2 * m - n : m + n
    const term = isHard ? '2m − n' : 'm + n'
    return {
      content: [`单项式 ${a}xᵐy${raised(n)} 与 ${step ? '−' : ''}${b}x${raised(m)}yⁿ 是同类项。求 ${term} 的值。`],
      answer: right,
      ways: [`=${right}`, `${term}=${right}`],
      keys: [['同类项', `x 的指数相同，y 的指数也相同，所以 m = ${m}，n = ${n}。`]],
      analysis: `<p>m = ${m}，n = ${n}，所以是 <b>${right}</b>。</p>`,
      slips: [
        [m * n, '计算错误', isHard ? '题目求的不是 m 与 n 的积。' : '题目求和，不是求积。'],
        [isHard ? 2 * n - m : Math.abs(m - n), '审题错误', isHard ? 'm 和 n 弄反了。' : '题目求和，不是求差。'],
        [a + b, '概念混淆', '同类项看字母和指数，和系数没有关系。'],
      ],
      layers: [
        '由同类项求指数中的字母。',
        '理解同类项的定义。',
        '- 同类项\n- 易错：去比较系数',
        '所含字母相同，相同字母的指数也相同的项，是同类项。',
        `1. 比较 x 的指数：m = ${m}。\n2. 比较 y 的指数：n = ${n}。\n3. 得 **${right}**。`,
        '只有字母部分完全一样，才能像“3 个苹果加 2 个苹果”那样合并。',
      ],
    }
  },
  // Adds in another order than ask does, with m − n + m for 2m − n. The coefficients are ignored,
  // as they have no part in the answer.
  proves: (answer, _, __, m, n, step) => worthOf(answer) === (step === 2 ? m - n + m : n + m),
})

drawn({
  id: 'm7m-two-brackets',
  topic: '整式的加减与乘法',
  since: ['初二上', '初二上', '初二上'],
  // Step 0 keeps every number positive; later the constants can be negative.
  figures: (dice, step) => [dice.whole(2, [3, 4, 5][step]), dice.whole(step ? -8 : 1, 8), dice.whole(step ? -8 : 2, 9)],
  // Makes sure that all three terms of the product exist: no constant is 0 and the two middle
  // terms do not cancel. Equal constants are refused as well.
  fit: (a, b, c) => b * c !== 0 && b !== c && a * c + b !== 0,
  few: 50,
  ask: (a, b, c) => {
    const square = `${a}x²`.replace(/^1/, '')
    // The middle coefficient gathers both cross products. For (2x + 3)(x − 4) it is 2 × (−4) + 3 =
    // −5, and the last term is −12.
    const right = `${square} + ${a * c + b}x + ${b * c}`
    return {
      content: [`计算：(${a}x + ${b})(x + ${c})`],
      answer: right,
      ways: [`=${right}`, `${b * c}+${a * c + b}x+${square}`],
      keys: [[`(x + ${c})`, '前面括号里的每一项，都要乘后面括号里的每一项。']],
      analysis: `<p>${square} + ${a * c}x + ${b}x + ${inBrackets(b * c)} = <b>${right}</b>。</p>`,
      slips: [
        [`${square} + ${b * c}`, '步骤跳跃', '漏掉了中间的两项，要乘四次。'],
        [`${square} + ${a * c + b}x + ${b + c}`, '计算错误', `最后一项是 ${b} 与 ${c} 的积，不是和。`],
        [`${square} + ${a * c + b}x + ${-b * c}`, '负号/符号处理错误', '最后一项的符号弄反了。'],
      ],
      layers: [
        '展开两个一次式的积。',
        '练习不重不漏地相乘。',
        '- 多项式乘多项式\n- 易错：漏乘',
        '(a + b)(c + d) = ac + ad + bc + bd。',
        `1. 每一项都相乘，得四项。\n2. 合并同类项。\n3. **${right}**。`,
        '可以画一个长方形，两条边各分成两段，四小块的面积合起来就是积。',
      ],
    }
  },
  // Three values of x are enough, because two expressions of at most second degree that agree at
  // three points are the same. It therefore accepts the terms in whatever order they are written.
  proves: (answer, a, b, c) => [1, 2, 5].every((x) => worthOf(answer, { x }) === (a * x + b) * (x + c)),
})

drawn({
  id: 'm7m-constant-from-solution',
  topic: '一元一次方程',
  // The fourth figure says whether m is the constant term (常) or the coefficient of x (系). Step 0
  // uses the first, step 2 the second, and step 1 either.
  figures: (dice, step) => [
    dice.whole(step ? -6 : 1, 7),
    dice.whole(2, 6),
    dice.whole(step ? -9 : 1, 9),
    ['常', dice.pick(['常', '系']), '系'][step],
    dice.whole(1, 9),
  ],
  // A solution of 0 would leave no trace of a coefficient m, so it is refused. As a coefficient, m
  // must not be 1, and x must not be 1 or −1, so that the last division by x really changes the
  // number.
  fit: (x, a, m, kind) => x !== 0 && m !== 0 && (kind === '常' || (Math.abs(x) > 1 && m !== 1)) && a !== m,
  few: 80,
  ask: (x, a, m, kind, c) => {
    const isPlain = kind === '常'
    // The right side is worked out from the solution, so the equation is true by construction. For
    // x = 3, a = 2, m = 5 it reads 2x + m = 11; for m = 4 and c = 2 as the other kind it reads mx
    // + 2 = 14. Only one of a and c appears in the text each time.
    const equation = isPlain ? `${a}x + m = ${a * x + m}` : `mx + ${c} = ${m * x + c}`
    return {
      content: [`已知 x = ${x} 是方程 ${equation} 的解，求 m 的值。`],
      answer: m,
      ways: [`m=${m}`, `是${m}`],
      keys: [[`x = ${x} 是方程`, `把 x 换成 ${x}，就得到关于 m 的方程。`]],
      analysis: `<p>代入得 ${isPlain ? `${a * x} + m = ${a * x + m}` : `${x}m + ${c} = ${m * x + c}`}，m = <b>${m}</b>。</p>`,
      slips: [
        [isPlain ? 2 * a * x + m : neat((m * x + 2 * c) / x), '负号/符号处理错误', '移项要变号。'],
        [
          isPlain ? a * x + m - a : m * x,
          '步骤跳跃',
          isPlain ? `${a}x 是 ${a} 乘 ${x}，不是 ${a}。` : `这是 ${x}m 的值，还要除以 ${x}。`,
        ],
      ],
      layers: [
        '知道方程的解，求方程中的字母。',
        '理解方程的解的意义。',
        '- 方程的解\n- 易错：把 m 当成未知数 x 去解',
        '把解代入方程，左右两边相等。',
        `1. 把 x 换成 ${x}。\n2. 解关于 m 的方程。\n3. m = **${m}**。`,
        '解就是能让等式成立的数，所以代进去以后，等式一定成立。',
      ],
    }
  },
  // Puts both the solution and the answer into the equation and compares the two sides, so no
  // solving is repeated here.
  proves: (answer, x, a, m, kind, c) => {
    const value = worthOf(answer)
    return kind === '常' ? a * x + value === a * x + m : value * x + c === m * x + c
  },
})

drawn({
  id: 'm7m-bolts-and-nuts',
  topic: '根据情境列方程',
  // The numbers of workers are drawn first and the output for nuts is derived from them, so the
  // answer is whole without a search. The ratio is fixed at 2, but is passed on like a drawn
  // figure because the other functions read it.
  figures: (dice, step) => [dice.whole(2, [9, 20, 30][step]), dice.whole(2, [9, 20, 30][step]), dice.whole(4, 24), 2],
  // Workers on bolts, on nuts, bolts a worker makes, nuts for each bolt.
  fit: (bolts, nuts, each, pairs) =>
    bolts !== nuts &&
    (each * bolts * pairs) % nuts === 0 &&
    (each * bolts * pairs) / nuts > each &&
    (each * bolts * pairs) / nuts < 40,
  few: 30,
  ask: (bolts, nuts, each, pairs) => {
    // The output per worker that makes both groups match exactly; fit has checked that it is
    // whole. With 6 and 8 workers and 12 bolts each, it is 12 × 6 × 2 ÷ 8 = 18. The pupil then
    // finds 18 × 14 ÷ (24 + 18) = 6.
    const made = (each * bolts * pairs) / nuts
    const all = bolts + nuts
    return worked(
      [
        `车间有 ${all} 名工人，每人每小时能做 ${each} 个螺栓或 ${made} 个螺母。1 个螺栓配 ${pairs} 个螺母，要使做出的正好配套，应安排多少人做螺栓？`,
        `${all} 名工人做铁皮罐头盒，每人每小时能做 ${each} 个盒身或 ${made} 个盒底。1 个盒身配 ${pairs} 个盒底，要正好配套，应安排多少人做盒身？`,
      ],
      [`${made} × ${all} ÷ (${each * pairs} + ${made})`, bolts, '人'],
      [
        [`1 个螺栓配 ${pairs} 个螺母`, `螺母的个数是螺栓的 ${pairs} 倍：${pairs} × ${each}x = ${made}(${all} − x)。`],
        [`1 个盒身配 ${pairs} 个盒底`, `盒底的个数是盒身的 ${pairs} 倍：${pairs} × ${each}x = ${made}(${all} − x)。`],
      ],
      [
        [nuts, '审题错误', '这是另外一部分人。'],
        [
          neat((made * all) / (each + made * pairs)),
          '概念混淆',
          `${pairs} 乘错了一边，少的那种要乘 ${pairs} 才和多的相等。`,
        ],
      ],
      [
        '安排人数，使两种零件正好配套。',
        '练习找配套问题里的等量关系。',
        '- 配套问题\n- 易错：倍数乘错了一边',
        `设 x 人做前一种，${all} − x 人做后一种，列方程求解。`,
        '两种零件的个数不相等，成一定的倍数，乘上倍数才能用等号连接。',
      ],
    )
  },
  // Compares what the answer would produce on each side. With 6 of 14 people on bolts, 6 × 12 × 2
  // = 144 nuts are needed and 8 × 18 = 144 are made.
  proves: (answer, bolts, nuts, each, pairs) => {
    const [people, made] = [worthOf(answer), (each * bolts * pairs) / nuts]
    return people * each * pairs === (bolts + nuts - people) * made
  },
})

drawn({
  id: 'm7m-too-much-too-little',
  topic: '根据情境列方程',
  // The last figure decides whether people (人) or goods (物) are asked for; the story is the same
  // in both cases.
  figures: (dice, step) => [
    dice.whole(4, [12, 25, 45][step]),
    dice.whole(3, 8),
    dice.whole(1, [1, 2, 3][step]),
    dice.whole(2, 15),
    dice.pick(['人', '物']),
  ],
  // The first condition makes the second sharing fall short, so that there is a lack to speak of.
  // What is left must be less than one item a head. Lack and remainder must differ, or the slip
  // that subtracts them would give 0 people.
  fit: (people, _, more, left) => people * more > left && left < people && people * more - left !== left,
  ask: (people, each, more, left, wanted) => {
    // Derived so that both ways of sharing describe the same total. With 8 people, 4 each, 2 more
    // and 5 left, the lack is 11: 8 × 4 + 5 and 8 × 6 − 11 are both 37. The number of people comes
    // back as (5 + 11) ÷ 2 = 8.
    const lack = people * more - left
    const goods = people * each + left
    const right = wanted === '人' ? people : goods
    return worked(
      [
        `把一些练习本分给小组的同学。每人分 ${each} 本，还剩 ${left} 本；每人分 ${each + more} 本，还缺 ${lack} 本。${wanted === '人' ? '小组有多少人？' : '一共有多少本练习本？'}`,
        `几个人合买一件东西。每人出 ${each + more} 元，多出 ${lack} 元；每人出 ${each} 元，还差 ${left} 元。${wanted === '人' ? '有多少人？' : '这件东西多少元？'}`,
      ],
      [wanted === '人' ? `(${left} + ${lack}) ÷ ${more}` : `${each} × ${people} + ${left}`, right, ''],
      [
        [`还剩 ${left} 本`, `设有 x 人，练习本的总数不变：${each}x + ${left} = ${each + more}x − ${lack}。`],
        [`还差 ${left} 元`, `设有 x 人，价钱不变：${each}x + ${left} = ${each + more}x − ${lack}。`],
      ],
      [
        [
          wanted === '人' ? goods : people,
          '审题错误',
          wanted === '人' ? '这是总数，题目问人数。' : '这是人数，还要代回去求总数。',
        ],
        [
          wanted === '人' ? neat(Math.abs(lack - left) / more) : people * each - left,
          '负号/符号处理错误',
          wanted === '人' ? '一次有余，一次不足，相差的是它们的和。' : '剩下的或者差的要加上。',
        ],
      ],
      [
        '两种分法，一种有余，一种不足，求人数或总数。',
        '练习找出不变的量来列方程。',
        '- 盈不足问题\n- 易错：剩和缺的符号弄反',
        '总数不变，用两种方式表示它，再用等号连接。',
        '每人多分一些，剩下的就变成缺少的，所以两次相差的是剩和缺的和。',
      ],
    )
  },
  proves: (answer, people, each, more, left, wanted) => {
    const lack = people * more - left
    const value = worthOf(answer)
    // Turns either kind of answer into a number of people, so that one check serves both. From 37
    // items it gets (37 − 5) ÷ 4 = 8, and then the two ways of sharing must give the same total.
    const count = wanted === '人' ? value : (value - left) / each
    return count * each + left === count * (each + more) - lack
  },
})

drawn({
  id: 'm7m-point-on-either-side',
  topic: '线段与两个基本事实',
  // Step 0 puts the point on the segment, step 2 on the line, and step 1 on either. That one word
  // decides whether there are one or two answers.
  figures: (dice, step) => [
    dice.whole(6, [15, 25, 40][step]),
    dice.whole(2, [10, 18, 30][step]),
    ['线段', dice.pick(['线段', '直线']), '直线'][step],
  ],
  // The point has to be able to lie between the ends, so BC is shorter than AB. If AB were twice
  // BC, AC would equal BC, and the slip that takes C for the midpoint would be right.
  fit: (long, short) => long > short && long !== 2 * short,
  few: 40,
  ask: (long, short, where) => {
    const isLine = where === '直线'
    // For AB = 10 and BC = 4 these are 6 and 14. On the segment only 6 is possible, and 14 serves
    // as a slip; on the line both together form the answer, and each one alone is a slip.
    const [near, far] = [long - short, long + short]
    const right = isLine ? `${near} cm 或 ${far} cm` : near
    return {
      content: [
        `线段 AB 长 ${long} cm，点 C 在${where} AB 上，BC = ${short} cm。AC 长多少厘米？${isLine ? '写出所有可能的答案。' : ''}`,
      ],
      answer: right,
      ways: isLine ? [`${near}或${far}`, `${far}cm或${near}cm`] : [`${near}厘米`, `${near}cm`],
      keys: [
        [`${where} AB 上`, isLine ? '点 C 可能在 A 和 B 之间，也可能在 AB 的延长线上。' : '点 C 在 A 和 B 之间。'],
      ],
      analysis: isLine
        ? `<p>C 在 A、B 之间，AC = ${long} − ${short} = ${near}；C 在 AB 的延长线上，AC = ${long} + ${short} = ${far}。所以是 <b>${right}</b>。</p>`
        : `<p>${long} − ${short} = <b>${near}</b>（cm）。</p>`,
      slips: isLine
        ? [
            [near, '推理不严谨', `点 C 还可能在 AB 的延长线上，这时 AC = ${far} cm。`],
            [far, '推理不严谨', `点 C 还可能在 A、B 之间，这时 AC = ${near} cm。`],
          ]
        : [
            [far, '审题错误', '点 C 在线段上，AC 不会比 AB 长。'],
            [short, '推理不严谨', '没有说 C 是 AB 的中点。'],
          ],
      layers: [
        '由两条线段求第三条。',
        '练习分清点在线段上还是在直线上。',
        '- 线段的和差\n- 易错：漏掉一种情况',
        '直线没有端点，所以点可以在线段外面。',
        `1. 画出线段 AB。\n2. 标出 C 可能的位置。\n3. AC 是 **${right}**${isLine ? '' : ' cm'}。`,
        '一个词的差别，就决定了有几种情况，所以画图以前先看清题目。',
      ],
    }
  },
  // A stands at 0.
  proves: (answer, long, short, where) => {
    // On the segment C cannot be farther from A than B is, so a distance above AB is dropped. On
    // the line both stay.
    const places = [long - short, long + short].filter((place) => where === '直线' || place <= long)
    const given = numbersIn(answer)
    // Comparing the count as well as the members refuses an answer with a missing or an extra
    // distance, while the order does not matter.
    return given.length === places.length && places.every((place) => given.includes(place))
  },
})

drawn({
  id: 'm7m-angle-of-hands',
  topic: '角的度量与运算',
  // Step 0 uses full and half hours, step 1 tens of minutes and step 2 fives. The angles of all
  // these times are whole or half degrees.
  figures: (dice, step) => [
    dice.whole(1, 11),
    [dice.pick([0, 30]), dice.whole(1, 5) * 10, dice.whole(1, 11) * 5][step],
  ],
  fit: (hour, minute) => {
    // The hour hand starts 30° ahead for every hour, and the minute hand gains 6 − 0.5 = 5.5° a
    // minute. A straight angle is refused because the question asks for one below 180°, and hands
    // that nearly cover each other are refused too.
    const between = Math.abs(30 * hour - 5.5 * minute)
    return between !== 180 && between > 5
  },
  few: 20,
  ask: (hour, minute) => {
    // Both positions are measured clockwise from 12. At 10:10 the hour hand is at 305° and the
    // minute hand at 60°.
    const [short, long] = [30 * hour + minute / 2, 6 * minute]
    const between = Math.abs(short - long)
    // The difference can be the long way round the dial: 245° at 10:10, which leaves 115° on the
    // other side.
    const right = Math.min(between, 360 - between)
    // The difference if the hour hand had stayed at the full hour, which is a common mistake: 240°
    // at 10:10, so 120° after taking the shorter way. On the hour this equals the right answer,
    // which is why that slip is offered only when minutes have passed.
    const still = Math.abs(30 * hour - long)
    return {
      content: [`钟面上 ${hour} 时${minute ? ` ${minute} 分` : '整'}，时针和分针夹的角（小于 180°）是多少度？`],
      answer: `${right}°`,
      ways: [`${right}度`, right],
      keys: [
        [`${hour} 时`, `时针每分钟走 0.5°，分针每分钟走 6°${minute ? `，${minute} 分时，时针已经过了 ${hour}` : ''}。`],
      ],
      analysis: `<p>从 12 算起，时针在 ${short}°，分针在 ${long}°，相差 ${between}°${between > 180 ? `，较小的角是 360° − ${between}°` : ''}，得 <b>${right}°</b>。</p>`,
      slips: [
        minute > 0 && [
          `${Math.min(still, 360 - still)}°`,
          '推理不严谨',
          `分针走的时候，时针也在走，${minute} 分走了 ${minute / 2}°。`,
        ],
        [`${360 - right}°`, '审题错误', '题目要小于 180° 的角。'],
        right % 6 === 0 && [`${right / 6}°`, '概念混淆', '这是相隔的小格数，每格是 6°。'],
      ],
      layers: [
        '求某一时刻两针的夹角。',
        '练习角的和差。',
        '- 钟面上的角\n- 易错：以为时针不动',
        '钟面一圈 360°，每个大格 30°；时针 1 小时走 30°，分针 1 小时走 360°。',
        `1. 时针在 ${short}°。\n2. 分针在 ${long}°。\n3. 夹角是 **${right}°**。`,
        '两根针同时在走，只是快慢不同，所以要分别算出它们的位置。',
      ],
    }
  },
  proves: (answer, hour, minute) => {
    // Steps of half a degree a minute, from the last full hour on.
    let angle = 30 * hour
    // Lets the minute hand catch up minute by minute instead of placing each hand. Halves are
    // exact in floating point, so the repeated subtraction gathers no error. The result turns
    // negative once the hour hand has been overtaken, which the absolute value takes care of.
    for (let passed = 0; passed < minute; passed++) angle -= 5.5
    const between = Math.abs(angle)
    return isSame(Number.parseFloat(answer), between > 180 ? 360 - between : between)
  },
})

drawn({
  id: 'm7m-upright-and-crossing',
  topic: '相交线',
  // The names of the given and the wanted angle are joined with a comma into one figure, which
  // serves as a key in ask and is split again where the single names are needed.
  figures: (dice, step) => [
    dice.whole(15, 75),
    [
      ['AOC', 'COE'],
      ['COE', 'BOD'],
      ['AOC', 'EOD'],
    ][step].join(),
  ],
  // At 45° the complement equals the given angle, so the slip that takes the two for equal would
  // be right.
  fit: (angle) => angle !== 45 && angle !== 30 && angle !== 60,
  few: 50,
  ask: (angle, names) => {
    const [known, wanted] = names.split(',')
    // Two cases lead to the complement and one to a right angle plus the given one, since angle
    // EOD is made of BOE and BOD. A new pair of names needs an entry both here and in the hints,
    // because a missing key is not caught by the assertion.
    const right = { 'AOC,COE': 90 - angle, 'COE,BOD': 90 - angle, 'AOC,EOD': 90 + angle }[names]!
    const hint = {
      'AOC,COE': '∠AOC 和∠COE 合成直角 AOE。',
      'COE,BOD': '先求∠AOC，它和∠BOD 是对顶角。',
      'AOC,EOD': '∠BOD = ∠AOC，再加上直角 BOE。',
    }[names]!
    return {
      content: [`直线 AB、CD 相交于点 O，OE ⊥ AB，射线 OC 在∠AOE 的内部，∠${known} = ${angle}°。求∠${wanted} 的度数。`],
      answer: `${right}°`,
      ways: [`${right}度`, right],
      keys: [['OE ⊥ AB', hint]],
      analysis: `<p>${hint}所以∠${wanted} = ${names === 'AOC,EOD' ? `90° + ${angle}°` : `90° − ${angle}°`} = <b>${right}°</b>。</p>`,
      slips: [
        [`${angle}°`, '概念混淆', '它们不是对顶角。'],
        [`${180 - right}°`, '推理不严谨', '画出图形，看清这个角由哪几部分组成。'],
      ],
      layers: [
        '由垂线和相交线求角。',
        '练习利用余角和对顶角推算。',
        '- 垂直与对顶角\n- 易错：找错了角',
        '垂直得到 90° 的角；对顶角相等。',
        `1. 画出图形，标上直角。\n2. ${hint}\n3. 得 **${right}°**。`,
        '几条线交于一点时，一个角知道了，其余的角都能一步一步推出来。',
      ],
    }
  },
  // The directions of all rays, with B at 0°.
  proves: (answer, angle, names) => {
    // Brings both kinds of given angle to AOC. If COE is given, AOC is what it lacks to the right
    // angle AOE.
    const aoc = names.startsWith('AOC') ? angle : 90 - angle
    // C lies between A and E, so it is taken back from 180°, and D is exactly opposite. For AOC =
    // 35° that puts C at 145° and D at 325°.
    const ways: Record<string, number> = { B: 0, E: 90, A: 180, C: 180 - aoc, D: 360 - aoc }
    // Picks the first and third letters of a name such as EOD, as the middle one is the vertex.
    // With E at 90° and D at 325° the difference is 235°, and the shorter way is 125°, which is
    // 90° + 35°.
    const [one, , other] = names.split(',')[1]
    const between = Math.abs(ways[one] - ways[other])
    return Number.parseInt(answer, 10) === Math.min(between, 360 - between)
  },
})

drawn({
  id: 'm7m-bend-between-parallels',
  topic: '平行线的判定与性质',
  // The three kinds ask for the sum of two angles (和), for one part of a known sum (差), and for
  // the angle when E is on the other side of BD (外).
  figures: (dice, step) => [
    dice.whole(20, 70),
    dice.whole(20, 70),
    ['和', dice.pick(['和', '差']), dice.pick(['差', '外'])][step],
  ],
  // For 差 the given sum must exceed the known part by more than 5°, so the answer is positive and
  // not tiny. Two angles adding up to 90° are refused, because the slip that takes the supplement
  // would then equal the answer.
  fit: (one, other, kind) => one !== other && (kind !== '差' || other > one + 5) && one + other !== 90,
  ask: (one, other, kind) => {
    // Inside the strip both angles add up; beyond, the way round is asked.
    const right = { 和: one + other, 差: other - one, 外: 360 - one - other }[kind]!
    // For 差 the second figure is the whole angle BED, not the angle at D. For 外 the stem gives the
    // supplements of both figures, since the angles at B and D open away from E there.
    const stem = {
      和: `AB ∥ CD，A、C 在左边，B、D 在右边。点 E 在两条平行线之间，在 BD 的左侧。∠ABE = ${one}°，∠CDE = ${other}°。求∠BED 的度数。`,
      差: `AB ∥ CD，A、C 在左边，B、D 在右边。点 E 在两条平行线之间，在 BD 的左侧。∠ABE = ${one}°，∠BED = ${other}°。求∠CDE 的度数。`,
      外: `AB ∥ CD，A、C 在左边，B、D 在右边。点 E 在两条平行线之间，在 BD 的右侧。∠ABE = ${180 - one}°，∠CDE = ${180 - other}°。求∠BED（小于 180°）的度数。`,
    }[kind]!
    // With E on the right, the parallel through E cuts the angle into the supplements of the two
    // given ones, which are the original figures. For 40 and 65 the stem says 140° and 115°, and
    // the angle is 40° + 65° = 105°.
    const answer = kind === '外' ? one + other : right
    return {
      content: [stem],
      answer: `${answer}°`,
      ways: [`${answer}度`, answer],
      keys: [['AB ∥ CD', '过点 E 作 AB 的平行线，它把∠BED 分成两个角。']],
      analysis: `<p>过 E 作 EF ∥ AB，则 EF ∥ CD。${kind === '外' ? `∠BED 分成 180° − ${180 - one}° 和 180° − ${180 - other}° 两个角` : `∠BED = ∠ABE + ∠CDE`}，所以是 <b>${answer}°</b>。</p>`,
      slips: [
        [`${kind === '差' ? one + other : Math.abs(one - other)}°`, '推理不严谨', '过点 E 作平行线，看清是加还是减。'],
        [`${180 - answer}°`, '概念混淆', '这里用的是内错角相等，不是同旁内角互补。'],
      ],
      layers: [
        '求两条平行线之间的折线的角。',
        '练习过拐点作平行线。',
        '- 平行线的性质\n- 易错：没有作辅助线就猜',
        '两直线平行，内错角相等，同旁内角互补。',
        `1. 过 E 作 AB 的平行线。\n2. 把∠BED 分成两个角。\n3. 得 **${answer}°**。`,
        '平行线能把角“搬”到另一个地方，拐点处作一条，就把两边的角搬到了一起。',
      ],
    }
  },
  // By co-ordinates: B above D, with the rays to the left.
  proves: (answer, one, other, kind) => {
    const value = Number.parseInt(answer, 10)
    // Only for 差 is the answer one of the two angles at the parallels, so it takes the place of
    // the second figure there. Otherwise both are known and the answer is the angle at E.
    const [b, d] = kind === '差' ? [one, value] : [one, other]
    const rad = (angle: number) => (angle * Math.PI) / 180
    // Both legs run from E to the parallels, which they meet at these angles.
    const [up, down] = [Math.atan2(Math.sin(rad(b)), Math.cos(rad(b))), Math.atan2(-Math.sin(rad(d)), Math.cos(rad(d)))]
    // One leg rises and the other falls, so the difference of their directions is the angle at E.
    // For 差 with 40° given and 25° answered, it must come to the stated 65°. A small tolerance
    // covers the trip through radians.
    return Math.abs(((up - down) * 180) / Math.PI - (kind === '差' ? other : value)) < 1e-6
  },
})

drawn({
  id: 'm7m-shifted-triangle',
  topic: '平移',
  // At step 1 either question can come up; step 0 asks only for the perimeter and step 2 only for
  // the distance.
  figures: (dice, step) => [
    dice.whole(10, [20, 35, 50][step]),
    dice.whole(2, [5, 8, 12][step]),
    dice.pick([['周长'], ['周长', '距离'], ['距离']][step]),
  ],
  // Keeps the shift below a quarter of the perimeter and so shorter than BC, which is a little
  // over a third of it.
  fit: (round, far) => round > 4 * far,
  few: 20,
  ask: (round, far, wanted) => {
    const isRound = wanted === '周长'
    // Gives BC a plausible whole length from the same figures. For a perimeter of 30 it is 11, so
    // a shift of 4 makes BF 15. Proves repeats this formula, so both places have to change
    // together.
    const long = Math.floor(round / 3) + 1
    return worked(
      isRound
        ? [
            `△ABC 的周长是 ${round} cm。把它沿 BC 方向向右平移 ${far} cm，得到△DEF，A、B、C 的对应点分别是 D、E、F。四边形 ABFD 的周长是多少厘米？`,
          ]
        : [
            `把△ABC 沿 BC 方向向右平移得到△DEF，B、C 的对应点分别是 E、F。BC = ${long} cm，BF = ${long + far} cm。平移的距离是多少厘米？`,
          ],
      isRound ? [`${round} + 2 × ${far}`, round + 2 * far, '厘米'] : [`${long + far} − ${long}`, far, '厘米'],
      [['平移', isRound ? `AD = CF = ${far}，DF = AC。` : '对应点之间的距离 CF 就是平移的距离。']],
      [
        [
          isRound ? round + far : long + far,
          '审题错误',
          isRound ? `AD 和 CF 都是 ${far} cm，有两段。` : '这是 BF，还要减去 BC。',
        ],
        [
          isRound ? 2 * round : 2 * long + far,
          '概念混淆',
          isRound ? '四边形没有用到两个三角形的全部边。' : 'BF 由 BC 和 CF 组成，不要再加。',
        ],
      ],
      [
        '由平移的性质求长度。',
        '练习找平移中的对应点和对应线段。',
        '- 平移的性质\n- 易错：对应点找错',
        '平移不改变图形的大小；对应点连成的线段平行且相等，长度就是平移的距离。',
        '每个点都向同一个方向走了同样远，所以整个图形的样子不变。',
      ],
    )
  },
  proves: (answer, round, far, wanted) => {
    // Sides that add up to the perimeter.
    const [ab, bc] = [round * 0.3, round * 0.34]
    const ac = round - ab - bc
    const long = Math.floor(round / 3) + 1
    // Walks round the new figure: AB, then BC lengthened by the shift, then DF, which equals AC,
    // and back along AD, another shift. The shares are not exact, so the sum is compared with a
    // tolerance.
    return wanted === '周长'
      ? isSame(ab + (bc + far) + ac + far, worthOf(answer))
      : long + worthOf(answer) === long + far
  },
})

drawn({
  id: 'm7m-both-roots',
  topic: '平方根与立方根',
  // Both subtracted numbers are drawn and the letter follows from them. From step 1 on, the number
  // itself (数) can be asked for instead of the letter.
  figures: (dice, step) => [
    dice.whole(1, [9, 12, 20][step]),
    dice.whole(1, [9, 12, 20][step]),
    step ? dice.pick(['字母', '数']) : '字母',
  ],
  // 2a − b and a − c are opposite.
  fit: (b, c) => (b + c) % 3 === 0 && Math.abs((2 * (b + c)) / 3 - b) > 1,
  few: 15,
  ask: (b, c, wanted) => {
    // Opposite roots add up to 0, so 3a = b + c, and fit lets through only sums divisible by 3.
    // With 2 and 7, a is 3 and the roots are 4 and −4.
    const a = (b + c) / 3
    // Fit keeps this above 1, so the root and its square differ and the slip that forgets to
    // square is really wrong. In the example the number is 16 and the slip is 4.
    const root = Math.abs(2 * a - b)
    const right = wanted === '字母' ? a : root * root
    return {
      content: [`一个正数的两个平方根是 2a − ${b} 和 a − ${c}。求${wanted === '字母' ? ' a 的值' : '这个正数'}。`],
      answer: right,
      ways: [wanted === '字母' ? `a=${right}` : `这个数是${right}`, `是${right}`],
      keys: [['两个平方根', '它们互为相反数，和是 0。']],
      analysis: `<p>2a − ${b} + a − ${c} = 0，a = ${a}。${wanted === '字母' ? '' : `平方根是 ±${root}，这个正数是 ${root}² = ${right}。`}答案是 <b>${right}</b>。</p>`,
      slips: [
        [wanted === '字母' ? b - c : (2 * (b - c) - b) ** 2, '概念混淆', '两个平方根互为相反数，不是相等。'],
        [
          wanted === '字母' ? b + c : root,
          '步骤跳跃',
          wanted === '字母' ? '合并后是 3a，还要除以 3。' : '这是它的算术平方根，还要平方。',
        ],
      ],
      layers: [
        '由两个平方根的关系求字母或这个数。',
        '理解一个正数的两个平方根。',
        '- 平方根\n- 易错：以为两个平方根相等',
        '正数有两个平方根，它们互为相反数。',
        `1. 两个平方根的和是 0。\n2. 解得 a = ${a}。\n3. 得 **${right}**。`,
        '一个数和它的相反数平方以后相等，所以正数的平方根总是成对出现。',
      ],
    }
  },
  proves: (answer, b, c, wanted) => {
    const value = worthOf(answer)
    // The two roots must be opposite. If the number is asked for instead, the letter is not known
    // here, and the search below has to find it.
    if (wanted === '字母') return 2 * value - b === -(value - c)
    // Searches the letter.
    return Array.from({ length: 61 }, (_, at) => at / 3).some(
      (a) => isSame(2 * a - b, c - a) && isSame((a - c) ** 2, value),
    )
  },
})

/**
 * The order matters here and in the next list: early steps use only the front part, so harder
 * entries belong at the end.
 */
const IRRATIONAL = ['√2', '√3', '√5', 'π', '√10', '−√7', 'π/2', '√8', '2√3']
const RATIONAL = ['√4', '√9', '3.14', '1/3', '0.6', '−√25', '22/7', '√16', '0', '−5', '√(1/4)', '0.333…（3 循环）']

drawn({
  id: 'm7m-which-is-irrational',
  topic: '实数',
  figures: (dice, step) => {
    // Opens half of a list at step 0, three quarters at step 1 and the whole at step 2. For the
    // nine irrational numbers that is 5, 7 and 9 entries.
    const upTo = <T>(list: T[]) => list.slice(0, Math.ceil((list.length * (step + 2)) / 4))
    // Taking the first two of one shuffled list ensures that the two wrong options differ.
    const [first, second] = shuffled(upTo(RATIONAL), () => dice.between(0, 1))
    return [dice.pick(upTo(IRRATIONAL)), first, second]
  },
  few: 80,
  ask: (right, wrong, other) => {
    // Explains a wrong option by the way it is written. The root sign is looked for first, so
    // √(1/4) is explained as a root and not as a quotient.
    const whyOf = (text: string) =>
      text.includes('√')
        ? `${text} 能开得尽，结果是有理数。`
        : text === '3.14' || text === '22/7'
          ? `${text} 只是 π 的近似值，它自己是有理数。`
          : `${text}能写成两个整数的比，是有理数。`
    return {
      content: ['下面哪个数是无理数？'],
      options: [right, wrong, other],
      answer: right,
      keys: [['无理数', '无限不循环小数是无理数。带根号的数要先看能不能开得尽。']],
      analysis: `<p>${right.includes('π') ? 'π 是无限不循环小数' : `${right} 开不尽`}，所以 <b>${right}</b> 是无理数。</p>`,
      slips: [
        [wrong, '概念混淆', whyOf(wrong)],
        [other, '概念混淆', whyOf(other)],
      ],
      layers: [
        '从三个数中找出无理数。',
        '练习给实数分类。',
        '- 无理数\n- 易错：以为带根号的都是无理数',
        '整数和分数是有理数；无限不循环小数是无理数。',
        `1. 先化简每个数。\n2. 看它能不能写成两个整数的比。\n3. 选 **${right}**。`,
        '有理数的小数总会停下或者循环，无理数的小数永远不会。',
      ],
    }
  },
  // No fraction with a small denominator comes close enough.
  proves: (answer) => {
    // The repeating decimal is written with words, so it is settled before the text is read as a
    // number.
    if (/循环/.test(answer)) return false
    // The two entries with π are worked out by hand, and a slash is taken to mean half of π.
    // Another fraction of π would need its own case.
    const value = answer.includes('π') ? Math.PI / (answer.includes('/') ? 2 : 1) : worthOf(answer)
    // Looks for a denominator from 1 to 100 that makes the value whole within a tiny error. It
    // finds 7 for 22/7 and 50 for 3.14. A rational entry whose reduced denominator is above 100
    // would pass as irrational.
    return !Array.from({ length: 100 }, (_, at) => at + 1).some(
      (bottom) => Math.abs(value * bottom - Math.round(value * bottom)) < 1e-9,
    )
  },
})

drawn({
  id: 'm7m-quadrant-of-point',
  topic: '平面直角坐标系',
  figures: (dice, step) => [
    dice.whole(-9, 9),
    dice.whole(-9, 9),
    dice.pick([['点'], ['点', '反'], ['反', '换']][step]),
  ],
  // A coordinate of 0 would put the point on an axis, where it belongs to no quadrant.
  fit: (x, y) => x * y !== 0 && Math.abs(x) !== Math.abs(y),
  ask: (x, y, kind) => {
    // Expects both numbers to differ from 0, as anything not above 0 is treated as negative.
    const nameOf = (a: number, b: number) =>
      b > 0 ? (a > 0 ? '第一象限' : '第二象限') : a > 0 ? '第四象限' : '第三象限'
    // Reduces each kind to a point with known coordinates whose signs match those asked about. For
    // x = 4 and y = −3, P lies in the fourth quadrant. Then 反 asks about (−a − 4, b − 3), where
    // both are negative as for (−4, −3), so the answer is the third. 换 has the signs of (−3, 4),
    // the second.
    const [a, b] = { 点: [x, y], 反: [-x, y], 换: [y, x] }[kind]!
    const right = nameOf(a, b)
    const all = ['第一象限', '第二象限', '第三象限', '第四象限']
    // What is added has the sign that is there already.
    const stem = {
      点: `点 P(${x}, ${y}) 在第几象限？`,
      反: `点 P(a, b) 在${nameOf(x, y)}。点 Q(-a + ${-x}, b + ${y}) 在第几象限？`,
      换: `点 P(a, b) 在${nameOf(x, y)}。点 Q(b + ${y}, a + ${x}) 在第几象限？`,
    }[kind]!
    return {
      content: [stem],
      options: all,
      answer: right,
      keys: [
        [
          kind === '点' ? `P(${x}, ${y})` : `在${nameOf(x, y)}`,
          kind === '点' ? '看横坐标和纵坐标的符号。' : `a ${x > 0 ? '> 0' : '< 0'}，b ${y > 0 ? '> 0' : '< 0'}。`,
        ],
      ],
      analysis: `<p>横坐标是${a > 0 ? '正' : '负'}的，纵坐标是${b > 0 ? '正' : '负'}的，所以在<b>${right}</b>。</p>`,
      slips: all
        .filter((name) => name !== right)
        .map((name) => [
          name,
          '负号/符号处理错误',
          `这一点的横坐标${a > 0 ? '为正，在 y 轴右边' : '为负，在 y 轴左边'}，纵坐标${b > 0 ? '为正，在 x 轴上方' : '为负，在 x 轴下方'}。`,
        ]),
      layers: [
        '由坐标的符号判断象限。',
        '练习认识各象限的点。',
        '- 象限\n- 易错：第二和第四象限弄反',
        '第一象限 (+, +)，第二象限 (−, +)，第三象限 (−, −)，第四象限 (+, −)。',
        `1. 横坐标的符号是${a > 0 ? '正' : '负'}。\n2. 纵坐标的符号是${b > 0 ? '正' : '负'}。\n3. 在 **${right}**。`,
        '两条轴把平面分成四块，每块里坐标的符号都不变。',
      ],
    }
  },
  proves: (answer, x, y, kind) => {
    const [a, b] = kind === '点' ? [x, y] : kind === '反' ? [-x, y] : [y, x]
    // Turns the direction of the point into an angle from 0° up to 360°, so that dividing by 90
    // gives the quadrant. For (−4, −3) the angle is about 217°, which gives index 2, the third.
    // The point is not on an axis, so no direction falls on a border.
    const turned = ((Math.atan2(b, a) * 180) / Math.PI + 360) % 360
    return answer === ['第一象限', '第二象限', '第三象限', '第四象限'][Math.floor(turned / 90)]
  },
})

drawn({
  id: 'm7m-how-it-moved',
  topic: '图形的运动与坐标',
  figures: (dice, step) => [
    dice.whole(step ? -5 : 1, 6),
    dice.whole(step ? -5 : 1, 6),
    dice.whole(-6, 6),
    dice.whole(-6, 6),
  ],
  // Both movements must exist, since the answer names a direction for each. Equal sizes are
  // refused: for 3 and 3 the swapped slip would be the right answer, and for 3 and −3 it would be
  // the same text as the reversed one.
  fit: (_, __, right, up) => right * up !== 0 && Math.abs(right) !== Math.abs(up),
  ask: (x, y, right, up) => {
    // Puts the sign into the word for the direction and leaves a positive count. The horizontal
    // movement comes first, and proves relies on that order.
    const wayOf = (across: number, high: number) =>
      `向${across > 0 ? '右' : '左'} ${Math.abs(across)} 个单位，向${high > 0 ? '上' : '下'} ${Math.abs(high)} 个单位`
    const answer = wayOf(right, up)
    return {
      content: [`△ABC 平移后得到△A′B′C′，点 A(${x}, ${y}) 移到了点 A′(${x + right}, ${y + up})。△ABC 是怎样平移的？`],
      options: [answer, wayOf(-right, -up), wayOf(up, right)],
      answer,
      keys: [[`A′(${x + right}, ${y + up})`, '比较横坐标的变化，再比较纵坐标的变化。']],
      analysis: `<p>横坐标从 ${x} 变成 ${x + right}，纵坐标从 ${y} 变成 ${y + up}，所以是<b>${answer}</b>。</p>`,
      slips: [
        [wayOf(-right, -up), '负号/符号处理错误', '方向反了，这是从 A′ 回到 A。'],
        [wayOf(up, right), '概念混淆', '横坐标变化是左右移动，纵坐标变化是上下移动。'],
      ],
      layers: [
        '由一对对应点说出平移的方法。',
        '练习把平移和坐标的变化联系起来。',
        '- 平移与坐标\n- 易错：方向弄反',
        '向右平移，横坐标增加；向上平移，纵坐标增加。',
        `1. 横坐标${right > 0 ? '增加' : '减少'} ${Math.abs(right)}。\n2. 纵坐标${up > 0 ? '增加' : '减少'} ${Math.abs(up)}。\n3. **${answer}**。`,
        '平移时每个点的移动都一样，所以看一个点就知道整个图形。',
      ],
    }
  },
  proves: (answer, _, __, right, up) => {
    // Reads the two counts and gives them back their signs from the words for left and down.
    const [across, high] = numbersIn(answer)
    return (answer.includes('左') ? -across : across) === right && (answer.includes('下') ? -high : high) === up
  },
})

drawn({
  id: 'm7m-two-shopping-bills',
  topic: '二元一次方程组',
  // The first two figures are the prices, the other four the amounts on the two bills.
  figures: (dice, step) => [
    dice.whole(2, [9, 15, 25][step]),
    dice.whole(2, [9, 15, 25][step]),
    dice.whole(1, 5),
    dice.whole(1, 5),
    dice.whole(1, 5),
    dice.whole(1, 5),
  ],
  // The determinant must not be 0, or the second bill would only be a multiple of the first and
  // the prices would stay open. The first price is larger, so it differs from both slips, the
  // other price and the average.
  fit: (x, y, a, b, c, d) => x > y && a * d !== b * c && !(a === c && b === d),
  ask: (x, y, a, b, c, d) => {
    // Totals are computed from the prices, so the system has whole solutions. With prices 8 and 3,
    // bills of 2 and 3 pieces and of 4 and 1 cost 25 and 35. Then (25 − 105) ÷ (2 − 12) = 8;
    // numerator and denominator can both be negative, and the quotient is still right.
    const [first, second] = [a * x + b * y, c * x + d * y]
    return worked(
      [
        `买 ${a} 支钢笔和 ${b} 个笔记本要 ${first} 元，买 ${c} 支同样的钢笔和 ${d} 个同样的笔记本要 ${second} 元。一支钢笔多少元？`,
        `${a} 张成人票和 ${b} 张学生票共 ${first} 元，${c} 张成人票和 ${d} 张学生票共 ${second} 元。一张成人票多少元？`,
      ],
      [`(${first} × ${d} − ${second} × ${b}) ÷ (${a} × ${d} − ${c} × ${b})`, x, '元'],
      [[`${first} 元`, `设两种单价是 x 元和 y 元，列方程组：${a}x + ${b}y = ${first}，${c}x + ${d}y = ${second}。`]],
      [
        [y, '审题错误', '这是另一种的单价。'],
        [neat(first / (a + b)), '概念混淆', '两种东西的价钱不同，不能平均分。'],
      ],
      [
        '由两次购物的总价求单价。',
        '练习列二元一次方程组。',
        '- 二元一次方程组的应用\n- 易错：求出的两个数对错了',
        '两个未知数需要两个等量关系；用加减消元，先去掉 y。',
        '两次买的数量不同，总价的差别就说明了每种东西的价钱。',
      ],
    )
  },
  proves: (answer, x, y, a, b, c, d) => {
    const value = worthOf(answer)
    // Derives the second price from the first bill and the answer, then tests it on the second
    // bill. Because the determinant is not 0, only the true price passes. Dividing by the amount
    // can leave thirds, so the comparison has a tolerance.
    const rest = (a * x + b * y - a * value) / b
    return isSame(c * value + d * rest, c * x + d * y)
  },
})

drawn({
  id: 'm7m-whole-numbers-between',
  topic: '一元一次不等式（组）',
  figures: (dice, step) => [
    dice.whole(-6, 4),
    dice.whole(3, [5, 7, 9][step]),
    dice.whole(1, step + 1),
    dice.whole(1, 9),
    dice.pick(['个数', '最大']),
  ],
  ask: (low, wide, a, b, wanted) => {
    // The bounds are chosen first and the inequalities built around them. As the lower end is
    // excluded and the upper one included, the number of whole solutions is just the width.
    const high = low + wide
    // low < x ≤ high
    const [first, second] = [`${a === 1 ? '' : a}x + ${b} > ${a * low + b}`, `${-2}x ≥ ${-2 * high}`]
    const right = wanted === '个数' ? wide : high
    return {
      content: [`不等式组 ${first}，${second} 的${wanted === '个数' ? '整数解有几个' : '最大整数解是多少'}？`],
      answer: right,
      ways: [wanted === '个数' ? `${right}个` : `x=${right}`, `是${right}`],
      keys: [[second, `两边除以 −2，不等号要改变方向，得 x ≤ ${high}。`]],
      analysis: `<p>解得 x > ${low} 和 x ≤ ${high}，公共部分是 ${low} < x ≤ ${high}。答案是 <b>${right}</b>。</p>`,
      slips: [
        [
          wanted === '个数' ? wide + 1 : high - 1,
          '推理不严谨',
          wanted === '个数' ? `x = ${low} 不是解，因为那里是“>”。` : `x = ${high} 能取到，因为那里是“≥”。`,
        ],
        [
          wanted === '个数' ? wide - 1 : low + 1,
          '审题错误',
          wanted === '个数' ? `x = ${high} 也是解。` : '这是最小的整数解。',
        ],
      ],
      layers: [
        '求不等式组的整数解。',
        '练习借助数轴找公共部分。',
        '- 不等式组\n- 易错：除以负数时没有改变方向',
        '两边除以负数，不等号的方向改变；公共部分才是不等式组的解集。',
        `1. 解得 x > ${low}。\n2. 解得 x ≤ ${high}。\n3. 数一数，得 **${right}**。`,
        '整数解在数轴上是一个一个的点，空心圈上的不算。',
      ],
    }
  },
  // Tries all numbers around.
  proves: (answer, low, wide, a, b, wanted) => {
    // The range from −40 to 40 is ample, because the bounds lie between −6 and 13. The numbers run
    // upwards, so the last one found is the largest solution.
    const found = Array.from({ length: 81 }, (_, at) => at - 40).filter(
      (x) => a * x + b > a * low + b && -2 * x >= -2 * (low + wide),
    )
    return worthOf(answer) === (wanted === '个数' ? found.length : found.at(-1))
  },
})

drawn({
  id: 'm7m-lowest-discount',
  topic: '不等式的应用',
  // One set of figures serves two different questions. The one about pens (个) uses the cost and
  // the last figure, the one about a discount (折) the first three. Step 0 asks only about pens.
  figures: (dice, step) => [
    dice.whole(4, [20, 40, 80][step]) * 10,
    dice.whole(5, 9),
    dice.pick([5, 10, 20, 25]),
    step ? dice.pick(['折', '个']) : '个',
    dice.whole(2, 9),
  ],
  // The marked price follows from the cost, the lowest discount and the profit.
  fit: (cost, discount, profit, kind) =>
    kind === '个' ||
    (Number.isInteger((cost * (100 + profit)) / (10 * discount)) && (cost * (100 + profit)) / (10 * discount) > cost),
  few: 60,
  ask: (cost, discount, profit, kind, price) => {
    if (kind === '个') {
      // The cost is a multiple of 10, so this is a whole amount, and it is well above the 15 for
      // the pencil case.
      const money = cost / 10 + 25
      // Rounds down, as a part of a pen cannot be bought. With 37 and pens at 5, 22 ÷ 5 gives 4,
      // while forgetting the pencil case gives 7. A pen costs at most 9, so the 15 is worth more
      // than one pen and that slip differs from the answer.
      const most = Math.floor((money - 15) / price)
      return {
        content: [`小林有 ${money} 元，买了一个 15 元的文具盒，剩下的钱买每支 ${price} 元的笔。最多能买几支？`],
        answer: most,
        ways: [`${most}支`, `最多${most}支`],
        keys: [['最多', `设买 x 支，15 + ${price}x ≤ ${money}，x 是整数。`]],
        analysis: `<p>设买 x 支，15 + ${price}x ≤ ${money}，${price}x ≤ ${money - 15}。x 的最大整数值是 <b>${most}</b>。</p>`,
        slips: [
          [most + 1, '推理不严谨', '这样钱就不够了，要取不超过的最大整数。'],
          [Math.floor(money / price), '审题错误', '买文具盒的钱也要去掉。'],
        ],
        layers: [
          '在钱够的前提下，求最多能买几支。',
          '练习用不等式表示“不超过”。',
          '- 不等式的应用\n- 易错：四舍五入',
          '花的钱不超过带的钱；支数只能是整数。',
          `1. 列不等式：15 + ${price}x ≤ ${money}。\n2. 求出 x 的范围。\n3. 取最大的整数，得 **${most}**。`,
          '解集是一段范围，再由实际情况决定取其中的哪个数。',
        ],
      }
    }
    // Works back from the answer: the marked price at this discount brings exactly the wanted
    // profit. For a cost of 120, a profit of 25% and a discount of 5, it is 300, and half of that
    // is 150 = 120 × 1.25. Fit has checked that the price is whole and above the cost.
    const marked = (cost * (100 + profit)) / (10 * discount)
    return worked(
      [`一件商品的进价是 ${cost} 元，标价是 ${marked} 元。打折销售，要保证利润率不低于 ${profit}%，最低可以打几折？`],
      [`${cost} × (1 + ${profit}%) ÷ ${marked} × 10`, discount, '折'],
      [[`不低于 ${profit}%`, `设打 x 折，${marked} × x/10 ≥ ${cost} × (1 + ${profit}%)。`]],
      [
        [neat((cost / marked) * 10), '审题错误', '这样只是不亏，没有利润。'],
        [neat(discount / 10), '概念混淆', '打几折，就是原价的十分之几。'],
      ],
      [
        '求保证利润率时的最低折扣。',
        '练习把“不低于”写成不等式。',
        '- 利润与折扣\n- 易错：利润率除以标价',
        '利润率 = 利润 ÷ 进价；售价 = 标价 × 折数 ÷ 10。',
        '折打得越低，售价越低，利润越少，所以有一个界限。',
      ],
    )
  },
  proves: (answer, cost, discount, profit, kind, price) => {
    const value = worthOf(answer)
    if (kind === '个') {
      const money = cost / 10 + 25
      // The amount must be affordable and one more must not be, which together single out the
      // largest number.
      return 15 + price * value <= money && 15 + price * (value + 1) > money
    }
    const marked = (cost * (100 + profit)) / (10 * discount)
    // At the lowest discount the profit rate is exactly the one demanded, so equality is tested
    // rather than at least. Percentages are not exact in floating point, hence the tolerance.
    return isSame(((marked * value) / 10 - cost) / cost, profit / 100)
  },
})

// The rows have the same nine fields as the other list. The second field repeats words of the
// question, so rewording a question means checking that its phrase still occurs in it.
listed({
  id: 'm7m-all-or-some',
  topic: '抽样调查',
  rows: `
    要知道一批灯泡能用多久，用哪种调查方式合适？ | 能用多久 | 测完以后，灯泡还能卖吗？ | 抽样调查 | 测一个就用坏一个，只能抽查一部分。 | 全面调查 | 全部测完，就没有灯泡可卖了。 | 不用调查 | 灯泡的寿命要测了才知道。
    飞机起飞前要检查每名乘客是否带了危险品，用哪种调查方式合适？ | 每名乘客 | 漏查一个人会怎样？ | 全面调查 | 关系到安全，不能漏掉一个人。 | 抽样调查 | 没有抽到的人可能带了危险品。 | 不用调查 | 不检查就无法保证安全。
    要了解全国中学生的睡眠时间，用哪种调查方式合适？ | 全国中学生 | 人数很多，逐个去问做得到吗？ | 抽样调查 | 人数太多，抽取一部分来估计。 | 全面调查 | 花的人力和时间太多。 | 只问自己的同桌 | 一个人不能代表全国的中学生。
    从全校 1200 名学生中抽取 100 名，测量他们的身高。总体是什么？ | 测量他们的身高 | 调查的对象是人，还是身高？ | 1200 名学生的身高 | 考察的是身高，总体是全体的身高。 | 1200 名学生 | 考察的是身高，不是学生本身。 | 100 名学生的身高 | 这是样本。
    从全校 1200 名学生中抽取 100 名，测量他们的身高。样本容量是多少？ | 抽取 100 名 | 样本容量是样本里个体的数目。 | 100 | 样本里有 100 个身高。 | 100 名学生的身高 | 这是样本，不是样本容量。 | 1200 | 这是总体里个体的数目。
    要了解一个城市居民的运动习惯，怎样抽取样本最合适？ | 一个城市居民 | 样本里要有各种各样的人。 | 从全市居民名单中随机抽取 | 每个人被抽到的机会相同，比较有代表性。 | 在健身房门口询问顾客 | 去健身房的人多半爱运动。 | 在一所中学里询问学生 | 中学生不能代表各个年龄的居民。
    为了解全校学生每天做家务的时间，小林只问了自己班的女生。这个样本有什么问题？ | 只问了自己班的女生 | 别的班和男生有没有机会被问到？ | 缺少代表性 | 男生和别的班级没有机会被抽到。 | 问的问题太难 | 做家务的时间不难回答。 | 人数太多 | 一个班的女生并不多。
    两次抽样调查同一所学校的近视率，第一次抽 20 人，第二次抽 300 人，都是随机抽取的。用哪一次来估计更可靠？ | 抽 20 人 | 样本越大，偶然的影响越小。 | 第二次 | 样本容量大，估计通常更准确。 | 第一次 | 只有 20 人，偶然的影响较大。 | 两次一样 | 样本容量不同，可靠的程度也不同。
    从池塘里捕 50 条鱼，做上记号放回。过几天再捕 100 条，其中 5 条有记号。估计池塘里有多少条鱼？ | 5 条有记号 | 有记号的鱼约占 5/100。 | 1000 条 | 50 ÷ (5/100) = 1000。 | 500 条 | 有记号的占 5%，50 是全部的 5%，不是 10%。 | 150 条 | 两次捕到的鱼不是池塘里全部的鱼。
  `,
  ask: choiceRow('概念混淆', [
    '选择调查方式，或者认出总体和样本。',
    '练习评价抽样调查。',
    '- 抽样调查\n- 易错：把人或物当成总体，而不是要考察的数据',
    '有破坏性、范围很大时用抽样调查；要求精确、不能遗漏时用全面调查。',
    '尝一勺汤就知道整锅的味道，前提是先搅匀：样本要能代表总体。',
  ]),
})

drawn({
  id: 'm7m-two-charts',
  topic: '扇形图与频数直方图',
  // The total and two percentages are drawn; the third group is whatever remains. The last figure
  // chooses what is asked: the total (总数), the second group (另一) or the rest (其余).
  figures: (dice, step) => [
    dice.whole(2, [8, 15, 30][step]) * 10,
    dice.pick([10, 15, 20, 25, 30, 35, 40]),
    dice.pick([10, 20, 30, 40]),
    dice.pick([['总数'], ['总数', '另一'], ['另一', '其余']][step]),
  ],
  // Both groups must be whole numbers of people. Equal shares are refused because the second group
  // would then have the size already given in the question, and the sum stays below 90 so that the
  // rest is more than a tenth.
  fit: (all, one, other) =>
    one !== other && one + other < 90 && one + other !== 50 && (all * one) % 100 === 0 && (all * other) % 100 === 0,
  few: 30,
  ask: (all, one, other, wanted) => {
    // With 200 people, 25% and 40%, the groups are 50 and 80, which leaves 70. Only the 50 is
    // printed, so the pupil has to find the total first, even when another group is asked for.
    const [part, second] = [(all * one) / 100, (all * other) / 100]
    const rest = all - part - second
    // Each row holds the question, the calculation and its result. In the example 50 ÷ 25% × 40%
    // gives 80.
    const [asked, sum, right] = {
      总数: ['一共调查了多少人？', `${part} ÷ ${one}%`, all],
      另一: ['喜欢跑步的有多少人？', `${part} ÷ ${one}% × ${other}%`, second],
      其余: ['其余的同学都喜欢游泳，有多少人？', `${part} ÷ ${one}% × (1 − ${one}% − ${other}%)`, rest],
    }[wanted] as [string, string, number]
    return worked(
      [
        `调查一些同学最喜欢的运动。条形图上，喜欢球类的有 ${part} 人；扇形图上，球类占 ${one}%，跑步占 ${other}%。${asked}`,
      ],
      [sum, right, '人'],
      [[`球类占 ${one}%`, `球类的人数两幅图都有：总数 × ${one}% = ${part}。`]],
      [
        [
          wanted === '总数' ? neat((part * one) / 100) : all,
          wanted === '总数' ? '概念混淆' : '步骤跳跃',
          wanted === '总数' ? '总数比一部分多，要用除法。' : '这是调查的总人数。',
        ],
        [
          wanted === '其余' ? second : wanted === '总数' ? part + one : neat((part * other) / 100),
          '审题错误',
          wanted === '其余'
            ? '这是喜欢跑步的人数。'
            : wanted === '总数'
              ? '人数和百分数不能相加。'
              : '百分数对的是总人数，不是喜欢球类的人数。',
        ],
      ],
      [
        '综合条形图和扇形图求人数。',
        '练习在两幅图中找同一部分。',
        '- 统计图\n- 易错：只看一幅图',
        '总数 = 一部分的数量 ÷ 它所占的百分比。',
        '一幅图说数量，一幅图说比例，同一部分把它们连接起来。',
      ],
    )
  },
  proves: (answer, all, one, other, wanted) => {
    const value = worthOf(answer)
    // The share of the whole that the answer stands for, in percent, with the total as 100.
    const share = { 总数: 100, 另一: other, 其余: 100 - one - other }[wanted]!
    // Compares the answer with the known group by cross multiplication, without computing the
    // total: 80 × 25 and 50 × 40 are both 2000.
    return isSame(value * one, ((all * one) / 100) * share)
  },
})
