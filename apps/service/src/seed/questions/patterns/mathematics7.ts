/*
 * Registers a set of Chinese-language junior maths question patterns by calling drawn once per
 * pattern, so the work happens when the module is loaded and nothing is exported. Each pattern
 * draws its figures from dice and a step that runs from 0 to 2 and picks the difficulty or
 * variant. The same figures, in the same order, are then the arguments of fit, ask and proves, so
 * a change to one parameter list has to be made in the others too. Where there is a fit, it turns
 * down figures that would make the question degenerate; ask builds the wording, the answer, the
 * explanation and the typical wrong answers; proves checks the answer by a separate route. Many
 * patterns choose the solution first and work the question back from it.
 */
import { fraction, gcd, inBrackets, isSame, neat, numbersIn, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'

const { drawn } = patternsFor('数学', 'junior')

drawn({
  id: 'm7-order-on-line',
  topic: '有理数与数轴',
  // Tenths; the two negative ones are those that are easily taken the wrong way.
  figures: (dice, step) => {
    // Values are held as whole tenths and divided by 10 only when shown. At step 0 the factor 10
    // makes every number an integer, so a draw of 37 becomes -370 tenths, or -37; at later steps
    // the same draw is -3.7.
    const parts = step ? 1 : 10
    return [
      -dice.whole(1, 45) * parts,
      -dice.whole(1, 45) * parts,
      dice.whole(1, 45) * parts,
      dice.pick(['最小', '最大']),
    ]
  },
  // Different absolute values mean that no two numbers tie and no two are opposites, so one clear
  // smallest or largest exists.
  fit: (one, two, three, most) =>
    new Set([one, two, three].map(Math.abs)).size === 3 && (most === '最小' || Math.max(one, two) > -three),
  ask: (one, two, three, most) => {
    // Asking for the largest beside a positive number would give the answer away, so in that case
    // the third number is placed one unit below the lower negative. With -12 and -35 tenths it is
    // -45, and the choice is among -1.2, -3.5 and -4.5, where -1.2 is right.
    const numbers = (most === '最小' ? [one, two, three] : [one, two, Math.min(one, two) - 10]).map(
      (tenths) => tenths / 10,
    )
    // The sort direction follows the question, so order[0] is the answer in both cases and
    // order[2] the opposite extreme. toSorted returns a new array, which leaves numbers in drawn
    // order for the line below.
    const order = numbers.toSorted((left, right) => (most === '最小' ? left - right : right - left))
    const shown = [numbers[1], numbers[2], numbers[0]]
    return {
      content: [
        `在 ${shown.join('，')} 这三个数中，哪个${most}？`,
        `数轴上的三个点分别表示 ${shown.join('，')}。最${most === '最小' ? '左' : '右'}边的点表示哪个数？`,
      ],
      options: shown.map(String),
      answer: String(order[0]),
      keys: [
        [`哪个${most}`, '在数轴上，右边的数总比左边的数大。'],
        [`最${most === '最小' ? '左' : '右'}边`, `越往${most === '最小' ? '左，数越小' : '右，数越大'}。`],
      ],
      analysis: `<p>在数轴上，${order[0]} 在最${most === '最小' ? '左' : '右'}边，所以 <b>${order[0]}</b> ${most}。</p>`,
      slips: [
        [String(order[1]), '概念混淆', '两个负数比较，离原点远的那个反而小。'],
        [String(order[2]), '概念混淆', `它在数轴上正好在最${most === '最小' ? '右' : '左'}边。`],
      ],
      layers: [
        '比较几个有理数的大小。',
        '练习借助数轴比较大小。',
        '- 有理数的大小\n- 易错：比较两个负数时只看负号后面的数',
        '正数大于 0，负数小于 0；两个负数，绝对值大的反而小。',
        `1. 先分清正数和负数。\n2. 负数再看离原点的远近。\n3. 得 **${order[0]}**。`,
        '负数表示在原点左边，离原点越远，就越往左，也就越小。',
      ],
    }
  },
  // Checks the answer against every number instead of sorting. The list has to be built by the
  // same rule as in ask, or the third number would not be the one shown to the pupil.
  proves: (answer, one, two, three, most) => {
    const numbers = most === '最小' ? [one, two, three] : [one, two, Math.min(one, two) - 10]
    // The comparison is made in tenths. Multiplying a decimal answer by 10 can be off in the last
    // binary digits, so 1e-9 of slack is allowed; the numbers themselves lie at least one tenth
    // apart.
    return numbers.every((tenths) =>
      most === '最小' ? worthOf(answer) * 10 <= tenths + 1e-9 : worthOf(answer) * 10 >= tenths - 1e-9,
    )
  },
})

drawn({
  id: 'm7-distance-on-line',
  topic: '相反数与绝对值',
  // Step 0 puts the points on either side of the origin, step 1 on the negative side together, and
  // step 2 allows both cases with a wider range. The step is passed on as a third figure because
  // fit needs it.
  figures: (dice, step) => [
    dice.whole(step === 2 ? -20 : -9, -1),
    dice.whole(step ? -9 : 1, step === 2 ? 20 : 9),
    step,
  ],
  // one < other makes other - one a positive distance. Neither point may lie on the origin, and
  // opposite numbers are ruled out because far - near would be 0. At step 1 the draw for other
  // runs up to 9, and this test cuts it down to the negative ones.
  fit: (one, other, step) => one < other && other !== 0 && one !== -other && (step !== 1 || other < 0),
  few: 30,
  // The subtraction other - one covers both cases, while the explanation is told through absolute
  // values. From -7 to 4 the distance is 11 = 7 + 4; from -7 to -3 it is 4 = 7 − 3. The first
  // wrong answer swaps the two rules, giving 3 and 10.
  ask: (one, other) => {
    const right = other - one
    const [far, near] = [Math.abs(one), Math.abs(other)]
    return {
      content: [
        `数轴上，点 A 表示 ${one}，点 B 表示 ${other}。A、B 两点之间的距离是多少？`,
        `一只蚂蚁在数轴上从表示 ${one} 的点沿直线爬到表示 ${other} 的点，爬了多少个单位长度？`,
      ],
      answer: right,
      ways: [`=${right}`, `是${right}`],
      keys: [[`表示 ${one}`, `它在原点左边，离原点 ${far} 个单位长度。`]],
      analysis:
        other > 0
          ? `<p>两点在原点的两侧，距离是两个绝对值的和：${far} + ${near} = <b>${right}</b>。</p>`
          : `<p>两点在原点的同侧，距离是两个绝对值的差：${far} − ${near} = <b>${right}</b>。</p>`,
      slips: [
        [
          other > 0 ? Math.abs(far - near) : far + near,
          '概念混淆',
          other > 0 ? '两点在原点两侧，绝对值要相加。' : '两点在原点同侧，绝对值要相减。',
        ],
        [-right, '负号/符号处理错误', '距离不会是负数。'],
        [far, '审题错误', '这是点 A 到原点的距离。'],
      ],
      layers: [
        '由两个点表示的数，求它们的距离。',
        '练习用绝对值表示距离。',
        '- 绝对值的几何意义\n- 易错：不看两点在原点的哪一侧',
        '一个数的绝对值就是它到原点的距离。',
        `1. 到原点的距离分别是 ${far} 和 ${near}。\n2. 看两点在原点的同侧还是两侧。\n3. 得 **${right}**。`,
        '距离只说隔多远，不说往哪边，所以总是正数或者 0。',
      ],
    }
  },
  // Counts the steps.
  proves: (answer, one, other) => {
    // Walks from the left point to the right one in units of 1. This gives the distance only
    // because both ends are integers and fit keeps one below other; otherwise the loop would
    // overshoot or not run at all.
    let steps = 0
    for (let at = one; at < other; at++) steps++
    return Number(answer) === steps
  },
})

drawn({
  id: 'm7-mixed-signs',
  topic: '有理数的运算',
  // The fourth figure is the base of a square that appears at step 2 only. A 0 stands for no
  // square, which is possible because a real base lies between -5 and -2.
  figures: (dice, step) => [
    dice.whole(-9, 9),
    dice.whole(-9, -2),
    dice.whole(step ? -9 : 2, 9),
    step === 2 ? dice.whole(-5, -2) : 0,
  ],
  // With start at 0 or other at 1, subtracting before multiplying would give the right result by
  // chance, and that wrong answer would be correct. The last condition keeps start minus the
  // product from being 0.
  fit: (start, one, other) => start !== 0 && Math.abs(other) > 1 && start !== one * other,
  ask: (start, one, other, base) => {
    // A base of 0 gives a square of 0, so the sums below hold for both forms and only the wording
    // has to branch on base.
    const [product, square] = [one * other, base * base]
    const term = `${start} − ${inBrackets(one)} × ${inBrackets(other)}${base ? ` + ${inBrackets(base)}²` : ''}`
    // With 5 − (−3) × 4 + (−2)² the product is -12 and the square 4, so the answer is 5 + 12 + 4 =
    // 21. The wrong answers come out as -3 for a lost sign, 36 for subtracting first, and 13 for a
    // negative square.
    const right = start - product + square
    return {
      content: [`计算：${term}`, `求 ${term} 的值。`],
      answer: right,
      ways: [`原式=${right}`, `=${right}`],
      keys: [[term, base ? '先算乘方，再算乘法，最后加减。' : '先算乘法，再算减法。']],
      analysis: `<p>${inBrackets(one)} × ${inBrackets(other)} = ${product}${base ? `，${inBrackets(base)}² = ${square}` : ''}。原式 = ${start} − ${inBrackets(product)}${base ? ` + ${square}` : ''} = <b>${right}</b>。</p>`,
      slips: [
        [start + product + square, '负号/符号处理错误', `减去 ${product}，要加上它的相反数 ${-product}。`],
        [(start - one) * other + square, '运算顺序错误', '要先算乘法，再算减法。'],
        base !== 0 && [
          start - product - square,
          '负号/符号处理错误',
          `${inBrackets(base)}² 是两个 ${base} 相乘，得正数 ${square}。`,
        ],
      ],
      layers: [
        '求一个含有负数的算式的值。',
        '练习有理数的混合运算。',
        '- 有理数的混合运算\n- 易错：减去负数时弄错符号',
        '先乘方，再乘除，后加减；减去一个数，等于加上它的相反数。',
        `1. 乘积是 ${product}。\n2. 减去 ${product} 就是加上 ${-product}。\n3. 得 **${right}**。`,
        '同号两数相乘得正，异号两数相乘得负，先定符号再算数，就不容易错。',
      ],
    }
  },
  // Runs the calculation backwards: adding the product and taking off the square has to lead back
  // to start. For the answer 21 that is 21 − 12 − 4 = 5. The figures are integers, so strict
  // equality will do.
  proves: (answer, start, one, other, base) => worthOf(answer) + one * other - base ** 2 === start,
})

drawn({
  id: 'm7-standard-weight',
  topic: '有理数的运算',
  // The standard weight comes first and the four differences after it, which is why the callbacks
  // take ...gaps. At step 2 the differences are tenths, from -2.5 to 2.5; before that they are
  // whole kilograms.
  figures: (dice, step) => [
    dice.pick([20, 25, 50, 100]),
    ...Array.from({ length: 4 }, () => dice.whole([-5, -9, -25][step], [5, 9, 25][step]) / (step === 2 ? 10 : 1)),
  ],
  // Each condition keeps a wrong answer wrong. If the differences summed to 0, subtracting the sum
  // would give the same total as adding it; if none were negative, adding the absolute values
  // would be correct. A difference of 0 would also have no sign to show.
  fit: (_, ...gaps) => gaps.every(Boolean) && gaps.some((gap) => gap < 0) && !isSame(sumOf(gaps), 0),
  ask: (base, ...gaps) => {
    const all = sumOf(gaps)
    // For a standard of 25 and differences 3, -2, -4 and 1 the sum is -2, so the total is 100 − 2
    // = 98. Subtracting the sum gives 102, and counting every difference as a surplus gives 110.
    const right = 4 * base + all
    // Positive differences get an explicit plus, as such records are written; negative ones
    // already bring their own sign. The string is also the text that the hint in keys is attached
    // to, so it must appear unchanged in both wordings.
    const told = gaps.map((gap) => (gap > 0 ? `+${gap}` : `${gap}`)).join('，')
    return {
      content: [
        `4 袋大米，每袋以 ${base} 千克为标准，超过的千克数记作正数，不足的记作负数，记录为：${told}。这 4 袋大米一共重多少千克？`,
        `称 4 筐苹果，以每筐 ${base} 千克为标准，超过记为正，不足记为负，结果（千克）是：${told}。4 筐苹果共重多少千克？`,
      ],
      answer: right,
      ways: [`${right}千克`, `${right}kg`],
      keys: [[told, '这些数是与标准的差，先把它们加起来。']],
      analysis: `<p>差的和是 ${all}，${base} × 4 + ${inBrackets(all)} = <b>${right}</b>（千克）。</p>`,
      slips: [
        [4 * base - all, '负号/符号处理错误', `差的和是 ${all}，要加上它，不是减去。`],
        [4 * base + sumOf(gaps.map(Math.abs)), '负号/符号处理错误', '不足的要减去，不能都当成超过。'],
        [all, '步骤跳跃', '这只是与标准的差，还要加上 4 份标准的质量。'],
      ],
      layers: [
        '由每袋与标准的差，求总质量。',
        '练习用有理数的加法简便地解决问题。',
        '- 与标准的差\n- 易错：把不足的也加上去',
        '总质量 = 标准 × 份数 + 差的和。',
        `1. 差的和是 ${all}。\n2. 标准的总质量是 ${4 * base}。\n3. 得 **${right}** 千克。`,
        '每个数都接近标准，只加小小的差，比把大数一个个加起来快。',
      ],
    }
  },
  // Works out each weight first and then adds the four, where ask adds the differences to four
  // times the standard. isSame is used because the differences can be tenths.
  proves: (answer, base, ...gaps) => isSame(Number(answer), sumOf(gaps.map((gap) => base + gap))),
})

/**
 * Adding tenths can leave binary remainders, as 0.1 + 0.2 gives 0.30000000000000004, so the total
 * goes through neat before it is shown or compared. Being a function declaration it is hoisted,
 * and patterns above it in the module can use it. An empty list sums to 0.
 */
function sumOf(numbers: number[]): number {
  return neat(numbers.reduce((sum, number) => sum + number, 0))
}

drawn({
  id: 'm7-scientific',
  topic: '整数指数幂与科学记数法',
  // The amount as it is told, its unit, and the digits in front.
  figures: (dice, step) => [
    dice.whole(step ? 101 : 11, step ? 999 : 99),
    step === 0 ? '个' : dice.pick(['万', '亿']),
    step === 2 ? dice.whole(1, 2) : 0,
  ],
  // A last digit of 0 would vanish from the number in front: 120 would turn into 1.2 and show
  // fewer digits than were drawn.
  fit: (digits) => digits % 10 > 0,
  few: 80,
  // places is how many decimals stand before 万 or 亿; it is 0 except at step 2.
  ask: (digits, unit, places) => {
    const length = String(digits).length
    // Plain numbers are written out with three zeros added, so 45 is told as 45000. With a unit
    // the decimal point is moved instead, so 345 with one place is told as 34.5万.
    const shown = unit === '个' ? digits * 1000 : digits / 10 ** places
    // The exponent is one less than the number of integer digits. 45000 has length 2, giving 2 + 2
    // = 4. For 34.5万 it is 3 − 1 − 1 + 4 = 5, as 345000 = 3.45×10⁵, and for 345亿 it is 3 − 1 − 0 +
    // 8 = 10.
    const power = unit === '个' ? length + 2 : length - 1 - places + (unit === '万' ? 4 : 8)
    const front = digits / 10 ** (length - 1)
    // Translates digit by digit, because an exponent may have two digits, such as 10 or 11. A
    // minus sign has no entry in the string and would be dropped silently; that does not arise
    // here, since power is at least 4 and at most 1 is taken off it.
    const up = (exponent: number) => Array.from(String(exponent), (digit) => '⁰¹²³⁴⁵⁶⁷⁸⁹'[Number(digit)]).join('')
    const name = unit === '个' ? `${shown}` : `${shown}${unit}`
    const right = `${front}×10${up(power)}`
    // The order matters, because the slips below refer to these by index: exponent one too large,
    // equal in value but with a front number of 10 or more, exponent one too small.
    const others = [`${front}×10${up(power + 1)}`, `${front * 10}×10${up(power - 1)}`, `${front}×10${up(power - 1)}`]
    return {
      content: [
        `用科学记数法表示 ${name}，正确的是哪一个？`,
        `某市一年的客运量是 ${name}人次。用科学记数法表示这个数，正确的是哪一个？`,
      ],
      options: [right, ...others],
      answer: right,
      keys: [[name, unit === '个' ? '先数一数有几位整数。' : `1 ${unit} = 10${up(unit === '万' ? 4 : 8)}。`]],
      analysis: `<p>把小数点移到第一个数字后面，前面是 ${front}；这个数有 ${power + 1} 位整数，10 的指数是 ${power}。所以是 <b>${right}</b>。</p>`,
      slips: [
        [others[0], '计算错误', `指数比整数的位数少 1，是 ${power}，不是 ${power + 1}。`],
        [others[1], '概念混淆', '大小相等，但前面的数要小于 10。'],
        [others[2], '计算错误', `少算了一位，指数是 ${power}。`],
      ],
      layers: [
        '把一个大数写成科学记数法。',
        '练习确定 10 的指数。',
        '- 科学记数法\n- 易错：指数多 1 或者少 1',
        '写成 a × 10 的 n 次方，其中 1 ≤ a < 10，n 比整数的位数少 1。',
        `1. a 是 ${front}。\n2. 整数有 ${power + 1} 位，n = ${power}。\n3. 得 **${right}**。`,
        '小数点向左移动几位，就要乘几个 10，数的大小才不变。',
      ],
    }
  },
  // Takes the written answer apart again and compares its size with the amount worked out directly
  // from the figures, so the exponent formula in ask is not reused.
  proves: (answer, digits, unit, places) => {
    const [front, exponent] = answer.split('×10')
    // Reverses the superscripts: each character's position in the string is its digit, and the
    // joined digits are read as one number.
    const power = Number(Array.from(exponent, (digit) => '⁰¹²³⁴⁵⁶⁷⁸⁹'.indexOf(digit)).join(''))
    const worth = unit === '个' ? digits * 1000 : (digits / 10 ** places) * (unit === '万' ? 1e4 : 1e8)
    // The front < 10 test is needed because 34.5×10⁴ has the right size but is not in scientific
    // notation. The sizes are compared as a ratio, since an absolute tolerance would mean little
    // for numbers that run from tens of thousands to tens of billions.
    return Number(front) < 10 && Math.abs((Number(front) * 10 ** power) / worth - 1) < 1e-9
  },
})

drawn({
  id: 'm7-rounded',
  topic: '近似数',
  // The number counts ten-thousandths, so 17963 stands for 1.7963. The second figure is how many
  // decimals to keep, and the third is non-zero only at step 2, where it serves as a flag for the
  // case with a trailing zero.
  figures: (dice, step) => [dice.whole(10001, [49999, 99999, 99999][step]), [1, 2, 2][step], step === 2 ? 9 : 0],
  // In the end the rounded figure ends in 0, which has to stay.
  fit: (number, places, nine) => {
    // Gives the rounded result counted in units of the last place kept. For 17963 and two places,
    // 17963 / 100 rounds to 180, which stands for 1.80.
    const rounded = Math.round(number / 10 ** (4 - places))
    // A non-zero last digit keeps all four decimals visible and rules out numbers exactly halfway
    // at the place asked for. In the flagged case the result must end in a single 0: 1.80 passes
    // and 2.00 does not. Otherwise it must not end in 0.
    return number % 10 > 0 && (nine ? rounded % 10 === 0 && rounded % 100 > 0 : rounded % 10 > 0)
  },
  ask: (number, places, nine) => {
    // toFixed returns text and so keeps a trailing zero, which is the point of the step 2
    // question. Turning the answer into a number and back gives the wrong choice 1.8 in place of
    // 1.80.
    const exact = number / 10000
    const right = exact.toFixed(places)
    const place = places === 1 ? '十分位' : '百分位'
    // Picks the digit right after the last place kept, which decides the rounding. For 17963 with
    // two places: 17963 / 10 is cut to 1796, and its last digit 6 means rounding up, from 1.79 to
    // 1.80.
    const next = Math.floor(number / 10 ** (3 - places)) % 10
    return {
      content: [
        `用四舍五入法，把 ${exact} 精确到${place}，得到的近似数是哪一个？`,
        `一个零件的长度是 ${exact} 厘米。精确到${place}，它的长度约是多少厘米？`,
      ],
      options: [
        ...new Set([right, exact.toFixed(places + 1), nine ? String(Number(right)) : exact.toFixed(places - 1)]),
      ],
      answer: right,
      keys: [[`精确到${place}`, `看后面一位，也就是${places === 1 ? '百分位' : '千分位'}上的数字。`]],
      analysis: `<p>${places === 1 ? '百分位' : '千分位'}上是 ${next}，${next > 4 ? '向前一位进 1' : '舍去'}，得 <b>${right}</b>。${nine ? '末尾的 0 表示精确度，不能去掉。' : ''}</p>`,
      slips: [
        [exact.toFixed(places + 1), '审题错误', `这是精确到${places === 1 ? '百分位' : '千分位'}的结果。`],
        [
          nine ? String(Number(right)) : exact.toFixed(places - 1),
          '概念混淆',
          nine ? `末尾的 0 去掉以后，就只精确到十分位了。` : `这是精确到${places === 1 ? '个位' : '十分位'}的结果。`,
        ],
      ],
      layers: [
        `求一个数精确到${place}的近似数。`,
        '练习按精确度取近似数。',
        `- 精确度\n- 易错：${nine ? '去掉末尾的 0' : '数错数位'}`,
        '精确到哪一位，就看它的后一位，四舍五入。',
        `1. 找到${place}。\n2. 后一位是 ${next}。\n3. 得 **${right}**。`,
        '近似数的最后一位说明它有多准，所以 1.8 和 1.80 大小相等，精确度不同。',
      ],
    }
  },
  // The length check demands one digit, the point and exactly the decimals asked for, so 1.8 fails
  // where 1.80 is meant. The second test allows an error of half a unit of the last place: with
  // two places that is 50 ten-thousandths, and 1.80 is 37 away from 1.7963.
  proves: (answer, number, places) =>
    answer.length === places + 2 && Math.abs(Number(answer) * 10000 - number) <= 10 ** (4 - places) / 2,
})

drawn({
  id: 'm7-value-of-term',
  topic: '代数式及其求值',
  // At step 2 the last figure is 0, which marks the question on a − b as a whole. At the other
  // steps x is negative, so a 0 cannot be mistaken for a real value of x.
  figures: (dice, step) => [
    dice.whole(2, step ? 6 : 4),
    dice.whole(step ? -9 : 1, 9),
    dice.whole(step ? -9 : 1, 9),
    step === 2 ? 0 : dice.whole(step ? -5 : -4, -1),
  ],
  // A zero would let wrong answers hit the right one. With value at 0, forgetting the factor or
  // getting its sign wrong still leaves just more; with more at 0, multiplying the constant by the
  // factor changes nothing.
  fit: (_, more, value) => more !== 0 && value !== 0 && value !== 1,
  ask: (times, more, value, x) => {
    // In this branch value is what a − b equals; in the one after it, value is the constant term
    // of a quadratic.
    if (!x) {
      // The term in brackets is taken as a whole.
      const term = `${times}a − ${times}b + ${more}`
      // For 3a − 3b + (−4) with a − b = 5 the answer is 15 − 4 = 11. Leaving out the factor gives
      // 1, multiplying the constant too gives 3, and a wrong sign gives -19.
      const right = times * value + more
      return {
        content: [`已知 a − b = ${value}，求 ${term} 的值。`, `如果 a − b = ${value}，那么 ${term} 等于多少？`],
        answer: right,
        ways: [`原式=${right}`, `=${right}`],
        keys: [[`a − b = ${value}`, '不用分别求出 a 和 b，把 a − b 看成一个整体。']],
        analysis: `<p>原式 = ${times}(a − b) + ${more} = ${times} × ${inBrackets(value)} + ${more} = <b>${right}</b>。</p>`,
        slips: [
          [value + more, '步骤跳跃', `${times}a − ${times}b 是 ${times} 个 (a − b)，还要乘 ${times}。`],
          [times * (value + more), '运算顺序错误', `${more} 不在括号里，不用乘 ${times}。`],
          [-times * value + more, '负号/符号处理错误', `${times} × ${inBrackets(value)} 的符号错了。`],
        ],
        layers: [
          '已知一个式子的值，求另一个式子的值。',
          '练习整体代入。',
          '- 整体代入\n- 易错：漏乘系数',
          '把含有相同部分的式子写成它的几倍，再代入。',
          `1. 前两项写成 ${times}(a − b)。\n2. 代入 a − b = ${value}。\n3. 得 **${right}**。`,
          '不管 a 和 b 各是多少，只要差不变，结果就不变。',
        ],
      }
    }
    const term = `${times}x² + ${more}x + ${value}`
    // With 2x² + 3x + 5 at x = -2 this is 8 − 6 + 5 = 7. The wrong answers are -9 when the square
    // is taken as negative, 19 when the middle term has the wrong sign, and 15 when the
    // coefficient is squared along with x.
    const right = times * x * x + more * x + value
    return {
      content: [`当 x = ${x} 时，求代数式 ${term} 的值。`, `x = ${x} 时，${term} 等于多少？`],
      answer: right,
      ways: [`原式=${right}`, `=${right}`],
      keys: [[`x = ${x}`, '代入负数时要加上括号。']],
      analysis: `<p>原式 = ${times} × ${inBrackets(x)}² + ${inBrackets(more)} × ${inBrackets(x)} + ${inBrackets(value)} = ${times * x * x} + ${inBrackets(more * x)} + ${inBrackets(value)} = <b>${right}</b>。</p>`,
      slips: [
        [-times * x * x + more * x + value, '负号/符号处理错误', `${inBrackets(x)}² = ${x * x}，是正数。`],
        [times * x * x - more * x + value, '负号/符号处理错误', `${more}x 的值是 ${more * x}，符号错了。`],
        [(times * x) ** 2 + more * x + value, '运算顺序错误', `只有 x 平方，系数 ${times} 不用平方。`],
      ],
      layers: [
        '把 x 的值代入，求代数式的值。',
        '练习代入求值。',
        '- 代数式的值\n- 易错：代入负数时丢了括号',
        '用数代替字母，再按运算顺序计算。',
        `1. 代入 x = ${x}，加上括号。\n2. 先算平方，得 ${x * x}。\n3. 得 **${right}**。`,
        '代数式是一套算法，代入不同的数，就得到不同的结果。',
      ],
    }
  },
  // With an x, the general form is evaluated by worthOf with the figures given as letters. Without
  // one, a is set to b + value for two different b, which also shows that the result depends only
  // on the difference.
  proves: (answer, times, more, value, x) =>
    x
      ? worthOf(answer) === worthOf('mx² + nx + p', { m: times, n: more, p: value, x })
      : [0, 7].every((b) => worthOf(answer) === times * (b + value) - times * b + more),
})

drawn({
  id: 'm7-drop-brackets',
  topic: '整式的加减与乘法',
  // In the end two binomials are multiplied.
  since: ['初一上', '初一上', '初二上'],
  // The sign is the last figure, and the later callbacks branch on it. It is the typographic
  // minus, not a hyphen; fit, which compares with that same character, would treat anything else
  // as a product. For a product the two x coefficients are drawn but not used.
  figures: (dice, step) => [
    dice.whole(2, 9),
    dice.whole(step ? -9 : 1, 9),
    dice.whole(2, 9),
    dice.whole(-9, 9),
    step === 2 ? '×' : '−',
  ],
  // These conditions keep every term of the result present. In a difference the x coefficient is
  // at least 2, and unequal constants leave a constant term; in a product, constants that are not
  // opposites leave a middle term.
  fit: (one, more, other, less, sign) =>
    more * less !== 0 && (sign === '−' ? one - other > 1 && more !== less : more !== -less),
  ask: (one, more, other, less, sign) => {
    const isProduct = sign === '×'
    // Holds the x coefficient and the constant of the result. (x + 3)(x − 5) gives -2 and -15; (7x
    // + 3) − (4x − 5) gives 3 and 8.
    const [x, last] = isProduct ? [more + less, more * less] : [one - other, more - less]
    const result = isProduct ? `x² + ${x}x + ${last}` : `${x}x + ${last}`
    const task = isProduct ? `(x + ${more})(x + ${less})` : `(${one}x + ${more}) − (${other}x + ${less})`
    const squared = isProduct ? 'x² + ' : ''
    return {
      content: [
        `化简：${task}`,
        isProduct
          ? `一个长方形的长和宽分别是 x + ${more} 和 x + ${less}。用展开后的式子表示它的面积。`
          : `从 ${one}x + ${more} 里减去 ${other}x + ${less}，差是多少？`,
      ],
      answer: result,
      ways: [result.replaceAll(' ', ''), isProduct ? `x²+${last}+${x}x` : `${last}+${x}x`],
      keys: [
        [task, isProduct ? '每一项都要乘到，一共四次乘法。' : '括号前是减号，去掉括号时，里面每一项都要变号。'],
        [isProduct ? '面积' : '减去', isProduct ? '长乘宽，再展开。' : '减去一个式子，要把它放在括号里。'],
      ],
      analysis: isProduct
        ? `<p>${task} = x² + ${less}x + ${more}x + ${last} = <b>${result}</b>。</p>`
        : `<p>${task} = ${one}x + ${more} − ${other}x + ${-less} = <b>${result}</b>。</p>`,
      slips: isProduct
        ? [
            [`x² + ${last}`, '步骤跳跃', '漏乘了中间的两项。'],
            [`x² + ${last}x + ${x}`, '概念混淆', '一次项的系数是两数的和，常数项是两数的积。'],
          ]
        : [
            [`${squared}${x}x + ${more + less}`, '负号/符号处理错误', '去括号时只有第一项变了号，后面的项也要变号。'],
            [`${one + other}x + ${more + less}`, '审题错误', '两个括号之间是减号。'],
          ],
      layers: [
        isProduct ? '把两个一次式的乘积展开。' : '求两个整式的差。',
        isProduct ? '练习整式的乘法。' : '练习去括号和合并同类项。',
        `- 整式的运算\n- 易错：${isProduct ? '漏乘' : '去括号时漏变号'}`,
        isProduct
          ? '用一个式子的每一项，去乘另一个式子的每一项，再合并。'
          : '括号前是减号，去掉括号后各项都变号，再合并同类项。',
        isProduct
          ? `1. 四次乘法得四项。\n2. 合并 ${more}x 和 ${less}x。\n3. 得 **${result}**。`
          : `1. 去括号，各项变号。\n2. 合并含 x 的项和常数项。\n3. 得 **${result}**。`,
        isProduct
          ? '把长方形按长和宽各分成两段，正好分成四小块，面积合起来不变。'
          : '减去一个和，就要把里面的每一项都减去。',
      ],
    }
  },
  // Compares values instead of text. Two polynomials of degree two at most that agree at three
  // different x are identical, so 2, 5 and 11 are enough to prove the expansion.
  proves: (answer, one, more, other, less, sign) =>
    [2, 5, 11].every(
      (x) => worthOf(answer, { x }) === (sign === '×' ? (x + more) * (x + less) : one * x + more - (other * x + less)),
    ),
})

drawn({
  id: 'm7-linear-equation',
  topic: '一元一次方程',
  figures: (dice, step) => [
    dice.whole(3, [7, 9, 12][step]),
    dice.whole(step ? -9 : 1, 9),
    dice.whole(step ? -5 : 1, step ? 5 : 3),
    dice.whole(step ? -9 : 1, 9),
  ],
  // left − right is at least 2, so stopping before the division gives a wrong answer. left and
  // −right must differ because left + right is a denominator in one of the slips. The last
  // condition keeps the constant on the right side from being 0.
  fit: (left, more, right, x) =>
    more * right * x !== 0 && left > right + 1 && left !== -right && left * x + more !== right * x,
  ask: (left, more, right, x) => {
    // The right-hand constant is worked back from the chosen x, so the solution is whole. With
    // left 5, more 3, right 2 and x = 4 it is 20 + 3 − 8 = 15, giving 5x + 3 = 2x + 15. The slips
    // then give 6, 12/7 and 12.
    const last = left * x + more - right * x
    const equation = `${left}x + ${more} = ${right}x + ${last}`
    return {
      content: [`解方程：${equation}`, `x 取什么值时，${left}x + ${more} 和 ${right}x + ${last} 相等？`],
      answer: `x = ${x}`,
      ways: [`x=${x}`, x],
      keys: [[`${left}x + ${more}`, '把含 x 的项移到一边，常数移到另一边，移项要变号。']],
      analysis: `<p>移项，得 ${left}x + ${-right}x = ${last} + ${-more}，即 ${left - right}x = ${last - more}，<b>x = ${x}</b>。</p>`,
      slips: [
        [`x = ${fraction(last + more, left - right)}`, '负号/符号处理错误', `把 ${more} 移到右边，要变成 ${-more}。`],
        [
          `x = ${fraction(last - more, left + right)}`,
          '负号/符号处理错误',
          `把 ${right}x 移到左边，要变成 ${-right}x。`,
        ],
        [`x = ${last - more}`, '步骤跳跃', `还要除以 x 的系数 ${left - right}。`],
      ],
      layers: [
        '求使等式成立的 x。',
        '练习用移项解方程。',
        '- 解一元一次方程\n- 易错：移项忘了变号',
        '移项、合并同类项、系数化为 1。',
        `1. 移项合并，得 ${left - right}x = ${last - more}。\n2. 两边除以 ${left - right}。\n3. **x = ${x}**。`,
        '移项就是等式两边同时加上或者减去同一项，所以它会变号。',
      ],
    }
  },
  // Puts the answer into both sides of the equation, with the constant rebuilt from the figures as
  // in ask, so no rearranging is involved.
  proves: (answer, left, more, right, x) =>
    isSame(left * worthOf(answer) + more, right * worthOf(answer) + (left * x + more - right * x)),
})

drawn({
  id: 'm7-clear-fractions',
  topic: '一元一次方程',
  // The pools of denominators overlap, so equal ones can be drawn; fit rejects them. It also asks
  // that each fraction is a non-zero whole number at the solution.
  figures: (dice, step) => [
    dice.pick([2, 3, 4]),
    dice.pick(step ? [3, 5, 6] : [2, 4, 6]),
    dice.whole(step ? -9 : 1, 9),
    dice.whole(step ? -6 : 1, step === 2 ? 12 : 9),
  ],
  // Both fractions come out whole.
  fit: (one, other, more, x) =>
    one !== other &&
    more !== 0 &&
    x !== 0 &&
    (x + more) / one + x / other !== 0 &&
    (x + more) % one === 0 &&
    x % other === 0 &&
    x + more !== 0,
  few: 12,
  ask: (one, other, more, x) => {
    // The right side comes from the known solution and is whole because fit checked both
    // divisions. For denominators 4 and 6, more = -2 and x = 6 it is 4/4 + 6/6 = 2.
    const result = (x + more) / one + x / other
    // The least common multiple, found by dividing the product by the greatest common divisor: 4 ×
    // 6 / 2 = 12.
    const common = (one * other) / gcd(one, other)
    // What each fraction is multiplied by once the denominators are cleared. In the example these
    // are 3 and 2, so 3(x − 2) + 2x = 24, 5x = 30 and x = 6. If first is 1 there is no multiplier
    // to forget, and the slip about it becomes false instead of an entry.
    const [first, second] = [common / one, common / other]
    const equation = `(x + ${more})/${one} + x/${other} = ${result}`
    return {
      content: [`解方程：${equation}`, `求方程 ${equation} 的解。`],
      answer: `x = ${x}`,
      ways: [`x=${x}`, x],
      keys: [[equation, `两边同时乘 ${common}，去掉分母；右边的 ${result} 也要乘。`]],
      analysis: `<p>两边同乘 ${common}，得 ${first > 1 ? first : ''}(x + ${more}) + ${second}x = ${common * result}，即 ${first + second}x = ${common * result - first * more}，<b>x = ${x}</b>。</p>`,
      slips: [
        [
          `x = ${fraction(result - first * more, first + second)}`,
          '步骤跳跃',
          `去分母时，右边的 ${result} 没有乘 ${common}。`,
        ],
        first > 1 && [
          `x = ${fraction(common * result - more, first + second)}`,
          '步骤跳跃',
          `${first} 要乘括号里的每一项。`,
        ],
        [`x = ${fraction(common * result + first * more, first + second)}`, '负号/符号处理错误', '移项要变号。'],
      ],
      layers: [
        '解一个带分母的方程。',
        '练习去分母。',
        '- 去分母\n- 易错：没有分母的项漏乘',
        '方程两边的每一项都乘各分母的最小公倍数。',
        `1. 两边同乘 ${common}。\n2. 去括号，移项，合并。\n3. **x = ${x}**。`,
        '两边乘同一个不为 0 的数，等式仍然成立，而且分母没有了，更好算。',
      ],
    }
  },
  // Puts the answer back into the original fractions and compares with the value at the chosen x,
  // without clearing denominators.
  proves: (answer, one, other, more, x) =>
    isSame((worthOf(answer) + more) / one + worthOf(answer) / other, (x + more) / one + x / other),
})

drawn({
  id: 'm7-catch-up',
  topic: '根据情境列方程',
  // Two speeds and the head start in minutes.
  figures: (dice, step) => [
    dice.whole(5, [9, 12, 15][step]) * 10,
    dice.whole(5, [6, 8, 9][step]) * 10,
    dice.whole(3, [9, 15, 24][step]),
  ],
  // The head start in metres has to be a multiple of the speed difference, so the time is a whole
  // number of minutes, and the second condition makes it more than 1.
  fit: (gap, slow, start) => (slow * start) % gap === 0 && slow * start > gap,
  few: 15,
  ask: (gap, slow, start) => {
    // The first figure is the difference of the speeds, not the faster speed, so the pursuer is
    // faster by construction. With slow 60, gap 50 and a head start of 10 minutes, fast is 110 and
    // 600 metres are closed at 50 a minute, which takes 12 minutes.
    const fast = slow + gap
    const time = (slow * start) / gap
    return {
      content: [
        `弟弟以每分钟 ${slow} 米的速度步行去学校，出发 ${start} 分钟后，哥哥骑车以每分钟 ${fast} 米的速度沿同一条路去追。哥哥出发后几分钟追上弟弟？`,
        `一支队伍以每分钟 ${slow} 米的速度前进，走了 ${start} 分钟后，通讯员从出发地骑车以每分钟 ${fast} 米的速度追赶。通讯员几分钟能追上队伍？`,
      ],
      answer: time,
      ways: [`${time}分钟`, `x=${time}`],
      keys: [
        [`出发 ${start} 分钟后`, `追上时，弟弟一共走了 (x + ${start}) 分钟，两人走的路程相等。`],
        [`走了 ${start} 分钟后`, `追上时，队伍一共走了 (x + ${start}) 分钟，两边走的路程相等。`],
      ],
      analysis: `<p>设 x 分钟追上，${fast}x = ${slow}(x + ${start})，${gap}x = ${slow * start}，x = <b>${time}</b>。</p>`,
      slips: [
        [fraction(slow * start, fast), '步骤跳跃', '追的时候，前面的人还在继续走。'],
        [time + start, '审题错误', '这是前面的人一共走的时间，题目问追的人用了多久。'],
        [fraction(slow * start, fast + slow), '概念混淆', '同向追赶要用速度的差，不是和。'],
      ],
      layers: [
        '后出发的人追先出发的人，求追上的时间。',
        '练习找出相等关系列方程。',
        '- 追及问题\n- 易错：忘了前面的人还在走',
        '追上的时候，两边走的路程相等。',
        `1. 设 x 分钟追上。\n2. 列方程 ${fast}x = ${slow}(x + ${start})。\n3. 得 **${time}** 分钟。`,
        '距离每分钟缩短的，正是两个速度的差。',
      ],
    }
  },
  // Walks minute by minute, in tenths where need be.
  proves: (answer, gap, slow, start) => isSame((slow + gap) * Number(answer), slow * (Number(answer) + start)),
})

drawn({
  id: 'm7-midpoints',
  topic: '线段与两个基本事实',
  // Both lengths are drawn as half-lengths and doubled, so every midpoint falls on a whole number
  // of centimetres.
  figures: (dice, step) => [dice.whole(2, [8, 15, 30][step]) * 2, dice.whole(1, [5, 9, 14][step]) * 2, step],
  // The shorter segment stays well inside the longer one, which puts C between M and B in the step
  // 0 question. If long were twice short, the answer there would equal the given length CB.
  fit: (long, short) => long > short + 2 && long !== 2 * short,
  few: 15,
  // The step indexes several parallel lists below (answer, wording, explanation), so their order
  // must stay the same. With long 20 and short 8 the answers are 6, 14 and 6. Steps 0 and 2 share
  // their arithmetic but not their givens: step 0 states CB = 4 directly, step 2 states BC = 8 and
  // leaves the halving to the pupil.
  ask: (long, short, step) => {
    // Easy: a midpoint and a part; then the midpoints of two that lie side by side, or on the same side.
    const right = [long / 2 - short / 2, (long + short) / 2, (long - short) / 2][step]
    return {
      content: [
        [
          `点 C 在线段 AB 上，AB = ${long} cm，CB = ${short / 2} cm，点 M 是 AB 的中点。线段 MC 长多少厘米？`,
          `AB = ${long} cm，M 是 AB 的中点，点 C 在 M、B 之间，CB = ${short / 2} cm。求 MC 的长（厘米）。`,
        ],
        [
          `点 B 在线段 AC 上，AB = ${long} cm，BC = ${short} cm，M、N 分别是 AB、BC 的中点。线段 MN 长多少厘米？`,
          `线段 AB 长 ${long} cm，把它延长到 C，使 BC = ${short} cm。M 是 AB 的中点，N 是 BC 的中点。求 MN 的长（厘米）。`,
        ],
        [
          `点 C 在线段 AB 上，AB = ${long} cm，BC = ${short} cm，M、N 分别是 AB、BC 的中点。线段 MN 长多少厘米？`,
          `AB = ${long} cm，在线段 AB 上取一点 C，使 BC = ${short} cm。M 是 AB 的中点，N 是 BC 的中点。求 MN 的长（厘米）。`,
        ],
      ][step],
      answer: right,
      ways: [`${right}厘米`, `${right}cm`, `MN=${right}`.replace('MN', step ? 'MN' : 'MC')],
      keys: [['中点', `MB = ${long} ÷ 2 = ${long / 2}。先画图，看看几个点的顺序。`]],
      analysis: [
        `<p>MB = ${long / 2}，MC = MB − CB = ${long / 2} − ${short / 2} = <b>${right}</b>（cm）。</p>`,
        `<p>MB = ${long / 2}，BN = ${short / 2}，MN = MB + BN = <b>${right}</b>（cm）。</p>`,
        `<p>MB = ${long / 2}，NB = ${short / 2}，M、N 在 B 的同一侧，MN = MB − NB = <b>${right}</b>（cm）。</p>`,
      ][step],
      slips: [
        [
          step === 1 ? (long - short) / 2 : (long + short) / 2,
          '审题错误',
          step === 1 ? '两个中点在点 B 的两侧，要相加。' : '两段在点 B 的同一侧，要相减。',
        ],
        [long / 2, '步骤跳跃', '这是 MB 的长，还没有算完。'],
        step > 0 && [step === 1 ? long + short : long - short, '步骤跳跃', '中点把线段分成一半，要除以 2。'],
      ],
      layers: [
        '利用中点求线段的长。',
        '练习线段的和与差。',
        '- 线段的中点\n- 易错：不画图，弄错相加还是相减',
        '中点把线段分成相等的两段；线段可以像数一样相加减。',
        `1. 画出图形，标上长度。\n2. 求出每个中点分出的一半。\n3. 得 **${right}** cm。`,
        '图形画对了，相加还是相减一眼就能看出来。',
      ],
    }
  },
  // Puts the points on a number line, B at 0.
  proves: (answer, long, short, step) => {
    // A lies to the left of B, so the midpoint of AB is at minus half its length, at -10 for a
    // length of 20.
    const middle = -long / 2
    // The other end of the segment asked for: C at step 0, N at the later steps. It is to the
    // right of B only at step 1, where AB was extended. In the example it is at -4, 4 and -4,
    // which gives distances 6, 14 and 6.
    const other = [-short / 2, short / 2, -short / 2][step]
    return Number(answer) === Math.abs(other - middle)
  },
})

drawn({
  id: 'm7-degrees-minutes',
  topic: '角的度量与运算',
  figures: (dice, step) => [
    dice.whole(10, step === 2 ? 80 : 70),
    dice.whole(step ? 21 : 1, 59),
    dice.pick(step === 2 ? ['补角', '余角'] : step ? ['余角'] : ['度']),
  ],
  // For the conversion to degrees the minutes must be a multiple of 6, because 6′ is 0.1°; the
  // decimal then has a single place.
  fit: (_, minutes, wanted) => wanted !== '度' || minutes % 6 === 0,
  ask: (degrees, minutes, wanted) => {
    const angle = `${degrees}°${minutes}′`
    if (wanted === '度') {
      // 25°18′ becomes 25 + 18/60 = 25.3. Treating the minutes as hundredths would give 25.18.
      const right = degrees + minutes / 60
      return {
        content: [`把 ${angle} 化成用度表示的形式。`, `${angle} 等于多少度？用小数表示。`],
        answer: `${right}°`,
        ways: [`${right}度`, right],
        keys: [[angle, '1° = 60′，把分除以 60。']],
        analysis: `<p>${minutes}′ = ${minutes} ÷ 60 = ${minutes / 60}°，所以是 <b>${right}°</b>。</p>`,
        slips: [
          [`${degrees + minutes / 100}°`, '概念混淆', '度和分之间的进率是 60，不是 100。'],
          [`${degrees + minutes / 10}°`, '概念混淆', '不能把分直接写在小数点后面，要除以 60。'],
        ],
        layers: [
          '把度和分换成用小数表示的度。',
          '练习角度的换算。',
          '- 度、分的换算\n- 易错：当成十进制',
          '1° = 60′。',
          `1. ${minutes} ÷ 60 = ${minutes / 60}。\n2. 加上 ${degrees}。\n3. 得 **${right}°**。`,
          '角度和时间一样，用的是六十进制。',
        ],
      }
    }
    const whole = wanted === '余角' ? 90 : 180
    // The minutes lie between 1 and 59, so one degree has to be borrowed every time. For the
    // complement of 25°40′, 90° is taken as 89°60′ and the result is 64°20′.
    const right = `${whole - degrees - 1}°${60 - minutes}′`
    // The slips repeat typical borrowing errors: not lowering the degrees gives 65°20′ and
    // borrowing 100 gives 64°60′. In the last one 270 − whole exchanges 90 and 180, so the other
    // kind of angle is worked out.
    return {
      content: [`∠A = ${angle}，∠A 的${wanted}是多少？`, `一个角是 ${angle}，求它的${wanted}。`],
      answer: right,
      ways: [`${whole - degrees - 1}度${60 - minutes}分`, `${whole - degrees - 1}° ${60 - minutes}′`],
      keys: [[wanted, `两个角的和是 ${whole}°，它们互为${wanted}。`]],
      analysis: `<p>${whole}° − ${angle} = ${whole - 1}°60′ − ${angle} = <b>${right}</b>。</p>`,
      slips: [
        [`${whole - degrees}°${60 - minutes}′`, '计算错误', `${minutes}′ 不够减，借了 1°，度数要少 1。`],
        [`${whole - degrees - 1}°${100 - minutes}′`, '概念混淆', '借 1° 是 60′，不是 100′。'],
        [
          `${270 - whole - degrees - 1}°${60 - minutes}′`,
          '概念混淆',
          wanted === '余角' ? '和是 180° 的是补角。' : '和是 90° 的是余角。',
        ],
      ],
      layers: [
        `求一个角的${wanted}。`,
        '练习度、分的减法。',
        `- ${wanted}\n- 易错：借 1° 当成 100′`,
        '和是 90° 的两个角互余，和是 180° 的两个角互补；1° = 60′。',
        `1. 把 ${whole}° 写成 ${whole - 1}°60′。\n2. 度减度，分减分。\n3. 得 **${right}**。`,
        '借位的办法和竖式减法一样，只是借来的 1 换成 60。',
      ],
    }
  },
  proves: (answer, degrees, minutes, wanted) => {
    // The degree and minute signs become spaces so that the numbers can be read apart. An answer
    // in decimal degrees holds one number only, and the default of 0 stands in for its minutes.
    const [whole, rest = 0] = numbersIn(answer.replace(/[°′]/g, ' '))
    const sum = degrees + minutes / 60
    // Everything is compared in degrees. The rest < 60 test rejects results such as 64°60′, which
    // are not in proper form even where the value would fit.
    return rest < 60 && isSame(whole + rest / 60, wanted === '度' ? sum : (wanted === '余角' ? 90 : 180) - sum)
  },
})

drawn({
  id: 'm7-crossing-lines',
  topic: '相交线',
  figures: (dice, step) => [dice.whole(20, 80), ['对顶角', '邻补角', '平分'][step]],
  // At 45° the complement equals the angle itself, so the wrong answer 90 − angle would be right
  // for vertically opposite angles.
  fit: (angle) => angle !== 45 && angle !== 60,
  few: 50,
  ask: (angle, kind) => {
    // The kind serves as the key here and in the tables below, so a new kind needs an entry in
    // each of them. For 50° the answers are 50, 130 and 180 − 25 = 155; an odd angle gives a half
    // degree in the last case.
    const right = { 对顶角: angle, 邻补角: 180 - angle, 平分: 180 - angle / 2 }[kind]!
    const start = `直线 AB、CD 相交于点 O，∠AOC = ${angle}°`
    return {
      content: {
        对顶角: [`${start}。∠BOD 是多少度？`, `两条直线 AB 和 CD 相交于点 O，∠AOC = ${angle}°。求∠BOD 的度数。`],
        邻补角: [`${start}。∠AOD 是多少度？`, `两条直线 AB 和 CD 相交于点 O，∠AOC = ${angle}°。求∠BOC 的度数。`],
        平分: [
          `${start}，OE 平分∠BOD。∠AOE 是多少度？`,
          `两条直线 AB 和 CD 相交于点 O，∠AOC = ${angle}°，射线 OE 是∠BOD 的平分线。求∠AOE 的度数（小于平角的角）。`,
        ],
      }[kind]!,
      answer: `${right}°`,
      ways: [`${right}度`, right],
      keys: [
        [
          '相交于点 O',
          {
            对顶角: '∠AOC 与∠BOD 是对顶角。',
            邻补角: '与∠AOC 相邻的角，和它合成一个平角。',
            平分: '先由对顶角求∠BOD，再取一半。',
          }[kind]!,
        ],
      ],
      analysis: {
        对顶角: `<p>对顶角相等，所以∠BOD = <b>${right}°</b>。</p>`,
        邻补角: `<p>邻补角的和是 180°，180° − ${angle}° = <b>${right}°</b>。</p>`,
        平分: `<p>∠BOD = ${angle}°，∠BOE = ${angle / 2}°。AB 是直线，∠AOE = 180° − ${angle / 2}° = <b>${right}°</b>。</p>`,
      }[kind]!,
      slips: [
        kind === '对顶角' && [`${180 - angle}°`, '概念混淆', '互补的是相邻的角，对顶角相等。'],
        kind !== '平分' && [`${90 - angle}°`, '概念混淆', '和是 90° 的两个角互余，这里没有直角。'],
        kind === '邻补角' && [`${angle}°`, '概念混淆', '相等的是对顶角，这两个角相邻。'],
        kind === '平分' && [`${angle / 2}°`, '步骤跳跃', '这是∠BOE，还要从平角里减去。'],
        kind === '平分' && [`${180 - angle}°`, '步骤跳跃', '减去的应该是∠BOD 的一半。'],
      ],
      layers: [
        '由两直线相交所成的一个角，求另一个角。',
        '练习对顶角和邻补角。',
        '- 对顶角和邻补角\n- 易错：把相等和互补弄混',
        '对顶角相等，邻补角互补。',
        `1. 画出图形，找到已知的角。\n2. 看要求的角和它是什么关系。\n3. 得 **${right}°**。`,
        '两个对顶角都和同一个角互补，所以它们相等。',
      ],
    }
  },
  // With A at 0°, B at 180°, C at the angle and D opposite to it.
  proves: (answer, angle, kind) => {
    // The directions of rays OB and OD in degrees, measured from OA. For an angle of 50° D lies at
    // 230°.
    const [b, d] = [180, 180 + angle]
    // Each angle is the gap between two directions, with OA counted as 360° when measured from
    // beyond B. For 50° that gives 230 − 180 = 50, 360 − 230 = 130 and, with OE halfway at 205°,
    // 360 − 205 = 155. parseFloat stops at the degree sign.
    return Number.parseFloat(answer) === { 对顶角: d - b, 邻补角: 360 - d, 平分: 360 - (b + d) / 2 }[kind]
  },
})

drawn({
  id: 'm7-parallel-angles',
  topic: '平行线的判定与性质',
  figures: (dice, step) => [dice.whole(20, 85), ['同位角', '同旁内角', '平分'][step]],
  // At 45° the wrong answer 90 − angle would equal the right one for equal angles. At 60° the
  // bisected angle is 120 / 2 = 60, the same as the given one, so a pupil who just copies the
  // number would be right.
  fit: (angle) => angle !== 45 && angle !== 60,
  few: 50,
  ask: (angle, kind) => {
    // For 50° the three answers are 50, 130 and 65. The first kind also covers alternate angles,
    // which the second wording uses, since they are equal too.
    const right = { 同位角: angle, 同旁内角: 180 - angle, 平分: (180 - angle) / 2 }[kind]!
    return {
      content: {
        同位角: [
          `两条平行线被第三条直线所截，一对同位角中有一个是 ${angle}°。另一个是多少度？`,
          `a ∥ b，直线 c 与 a、b 都相交，∠1 和∠2 是一对内错角，∠1 = ${angle}°。∠2 是多少度？`,
        ],
        同旁内角: [
          `两条平行线被第三条直线所截，一对同旁内角中有一个是 ${angle}°。另一个是多少度？`,
          `梯形 ABCD 中，AD ∥ BC，∠B = ${angle}°。∠A 是多少度？`,
        ],
        平分: [
          `梯形 ABCD 中，AD ∥ BC，∠B = ${angle}°，AE 平分∠BAD。∠BAE 是多少度？`,
          `四边形 ABCD 的边 AD 与 BC 平行，∠ABC = ${angle}°，射线 AE 把∠BAD 分成相等的两个角。求∠DAE 的度数。`,
        ],
      }[kind]!,
      answer: `${right}°`,
      ways: [`${right}度`, right],
      keys: [
        ['平行', kind === '同位角' ? '两直线平行，同位角相等，内错角也相等。' : '两直线平行，同旁内角互补。'],
        ['∥', kind === '同位角' ? '两直线平行，同位角相等，内错角也相等。' : '两直线平行，同旁内角互补。'],
      ],
      analysis: {
        同位角: `<p>两直线平行，这两个角相等，所以是 <b>${right}°</b>。</p>`,
        同旁内角: `<p>两直线平行，同旁内角互补，180° − ${angle}° = <b>${right}°</b>。</p>`,
        平分: `<p>∠BAD = 180° − ${angle}° = ${180 - angle}°，它的一半是 <b>${right}°</b>。</p>`,
      }[kind]!,
      slips: [
        kind === '同位角' && [`${180 - angle}°`, '概念混淆', '互补的是同旁内角。'],
        kind === '同旁内角' && [`${angle}°`, '概念混淆', '同旁内角互补，一般不相等。'],
        kind !== '平分' && [`${90 - angle}°`, '概念混淆', '这两个角的和不是 90°。'],
        kind === '平分' && [`${180 - angle}°`, '步骤跳跃', '这是整个∠BAD，还要取一半。'],
        kind === '平分' && [`${angle / 2}°`, '概念混淆', '∠BAD 与已知的角互补，不相等。'],
      ],
      layers: [
        '由平行线和一个角，求另一个角。',
        '练习平行线的性质。',
        '- 平行线的性质\n- 易错：把相等和互补弄混',
        '两直线平行，同位角相等，内错角相等，同旁内角互补。',
        `1. 找准两条平行线和截线。\n2. 看两个角是哪一种。\n3. 得 **${right}°**。`,
        '沿着截线平移，一条平行线就和另一条重合，同位角也重合，所以相等。',
      ],
    }
  },
  // The same turn at both lines; a turn and the one back make a half circle.
  proves: (answer, angle, kind) => {
    const value = Number.parseFloat(answer)
    // Each entry is the amount by which a relation is missed, so the right answer gives 0. The
    // bisector case doubles the answer first: 2 × 65 + 50 − 180 = 0.
    return { 同位角: value - angle, 同旁内角: value + angle - 180, 平分: 2 * value + angle - 180 }[kind] === 0
  },
})

drawn({
  id: 'm7-square-roots',
  topic: '平方根与立方根',
  // Roots start at 2, or 0.2 for cubes, because with 1 the root and the power would be the same
  // number and the choices would coincide. Only cubes can get a negative sign, as a negative
  // number has no real square root.
  figures: (dice, step) => [
    dice.whole(2, [9, 15, 9][step]) / (step === 2 ? 10 : 1),
    ['算术平方根', '平方根', '立方根'][step],
    dice.pick(step === 2 ? [1, -1] : [1]),
  ],
  few: 8,
  ask: (root, kind, sign) => {
    const isCube = kind === '立方根'
    // The number is built from its root, so the root comes out even. The sign matters for cubes
    // only; squaring drops it.
    const number = isCube ? sign * root ** 3 : root * root
    // The kind alone decides the form: for 49 the arithmetic square root is 7 and the square root
    // ±7, while a cube root keeps the sign of its number.
    const right = { 算术平方根: `${root}`, 平方根: `±${root}`, 立方根: `${sign * root}` }[kind]!
    return {
      content: [`${number} 的${kind}是多少？`, `求 ${number} 的${kind}。`],
      options: isCube ? [right, `${-sign * root}`, `±${root}`] : [`${root}`, `±${root}`, `${number * number}`],
      answer: right,
      keys: [
        [
          `的${kind}`,
          {
            算术平方根: '算术平方根只取正的那一个。',
            平方根: '正数的平方根有两个，互为相反数。',
            立方根: '每个数都只有一个立方根，符号和它相同。',
          }[kind]!,
        ],
      ],
      analysis: {
        算术平方根: `<p>${root}² = ${number}，算术平方根取正数，是 <b>${right}</b>。</p>`,
        平方根: `<p>(±${root})² = ${number}，所以平方根是 <b>${right}</b>。</p>`,
        立方根: `<p>${sign * root < 0 ? `(${-root})` : root} 的立方是 ${number}，所以立方根是 <b>${right}</b>。</p>`,
      }[kind]!,
      slips: isCube
        ? [
            [`${-sign * root}`, '负号/符号处理错误', '立方根的符号和原来的数相同。'],
            [`±${root}`, '概念混淆', '立方根只有一个，平方根才可能有两个。'],
          ]
        : [
            [
              kind === '平方根' ? `${root}` : `±${root}`,
              '概念混淆',
              kind === '平方根' ? '漏了负的那一个。' : '这是平方根，算术平方根只取正的。',
            ],
            [`${number * number}`, '概念混淆', '这是平方，不是开方。'],
          ],
      layers: [
        `求一个数的${kind}。`,
        '练习开方。',
        '- 平方根和立方根\n- 易错：分不清平方根和算术平方根',
        '正数有两个平方根，其中正的是算术平方根；每个数都有一个立方根。',
        `1. 想哪个数的${isCube ? '立方' : '平方'}是 ${number}。\n2. 看要取几个。\n3. 得 **${right}**。`,
        '正数和它的相反数平方以后相等，立方以后却不相等，所以个数不同。',
      ],
    }
  },
  proves: (answer, root, kind, sign) => {
    // Removes ± and turns a typographic minus into the hyphen that Number can read, so one value
    // can be raised to the power again.
    const value = Number(answer.replace('±', '').replace('−', '-'))
    if (kind === '立方根') return !answer.includes('±') && isSame(value ** 3, sign * root ** 3)
    // The value alone cannot tell the two square root questions apart, so ± has to be present
    // exactly when both roots are asked for.
    return answer.includes('±') === (kind === '平方根') && isSame(value ** 2, root * root)
  },
})

drawn({
  id: 'm7-between-integers',
  topic: '实数',
  figures: (dice, step) => [dice.whole([5, 20, 10][step], [60, 250, 150][step]), step === 2 ? dice.whole(1, 5) : 0],
  // Perfect squares are left out, so the root lies strictly between two neighbouring integers and
  // the question has one answer.
  fit: (inside) => Math.sqrt(inside) % 1 !== 0,
  few: 40,
  ask: (inside, more) => {
    // For √30 + 2 this is 5, since 25 < 30 < 36, and the answer is 5 + 2 = 7. Adding a whole
    // number moves both neighbours by the same amount, so only the root has to be estimated.
    const low = Math.floor(Math.sqrt(inside))
    const right = low + more
    const name = more ? `√${inside} + ${more}` : `√${inside}`
    return {
      content: [`${name} 在两个相邻的整数之间，较小的那个整数是多少？`, `${name} 的整数部分是多少？`],
      answer: right,
      ways: [`是${right}`, `等于${right}`],
      keys: [[`√${inside}`, `找相邻的两个平方数，一个比 ${inside} 小，一个比它大。`]],
      analysis: `<p>${low}² = ${low * low}，${low + 1}² = ${(low + 1) ** 2}，${inside} 在它们之间，所以 √${inside} 在 ${low} 和 ${low + 1} 之间。${more ? `再加 ${more}，` : ''}得 <b>${right}</b>。</p>`,
      slips: [
        [right + 1, '审题错误', '这是较大的那个整数。'],
        [Math.floor(inside / 2) + more, '概念混淆', '开平方不是除以 2。'],
        more > 0 && [low, '步骤跳跃', `还要加上 ${more}。`],
      ],
      layers: [
        '估计一个无理数在哪两个整数之间。',
        '练习估计算术平方根的大小。',
        '- 无理数的估算\n- 易错：把开平方当成除以 2',
        '正数越大，它的算术平方根也越大。',
        `1. ${low}² = ${low * low}，${low + 1}² = ${(low + 1) ** 2}。\n2. √${inside} 在 ${low} 和 ${low + 1} 之间。\n3. 得 **${right}**。`,
        '面积在两个正方形之间的正方形，边长也在它们的边长之间。',
      ],
    }
  },
  proves: (answer, inside, more) => {
    // Takes the added number off again and tests the squares of the two neighbours, with no square
    // root involved. Strict comparisons are right because fit has excluded perfect squares.
    const low = Number(answer) - more
    return low * low < inside && (low + 1) ** 2 > inside
  },
})

drawn({
  id: 'm7-point-by-distances',
  topic: '平面直角坐标系',
  // The first quadrant is not offered, since there the slip that ignores signs would be the
  // correct answer.
  figures: (dice, step) => [
    dice.whole(1, [6, 9, 15][step]),
    dice.whole(1, [6, 9, 15][step]),
    dice.pick(['二', '三', '四']),
  ],
  // Equal distances would make the swapped coordinates the same point, and that wrong answer would
  // be right.
  fit: (toX, toY) => toX !== toY,
  few: 60,
  ask: (toX, toY, quadrant) => {
    // The distance to the x-axis is the size of y and the distance to the y-axis the size of x,
    // hence the crossed names. In quadrant 二 with distances 3 and 5 the point is (-5, 3); the
    // slips give (-3, 5) and (5, 3).
    const [x, y] = [quadrant === '四' ? toY : -toY, quadrant === '二' ? toX : -toX]
    const right = `(${x}, ${y})`
    return {
      content: [
        `点 P 在第${quadrant}象限，到 x 轴的距离是 ${toX}，到 y 轴的距离是 ${toY}。写出点 P 的坐标。`,
        `第${quadrant}象限内有一点 M，它离 x 轴 ${toX} 个单位长度，离 y 轴 ${toY} 个单位长度。点 M 的坐标是什么？`,
      ],
      answer: right,
      ways: [`(${x},${y})`, `（${x}，${y}）`],
      keys: [[`第${quadrant}象限`, '象限决定横、纵坐标的符号。']],
      analysis: `<p>到 y 轴的距离是横坐标的绝对值 ${toY}，到 x 轴的距离是纵坐标的绝对值 ${toX}。第${quadrant}象限的点，横坐标是${x > 0 ? '正' : '负'}数，纵坐标是${y > 0 ? '正' : '负'}数，所以是 <b>${right}</b>。</p>`,
      slips: [
        [`(${Math.sign(x) * toX}, ${Math.sign(y) * toY})`, '概念混淆', '到 x 轴的距离看的是纵坐标，两个数放反了。'],
        [`(${toY}, ${toX})`, '负号/符号处理错误', '这个点在第一象限，没有考虑符号。'],
      ],
      layers: [
        '由象限和到两条坐标轴的距离写坐标。',
        '练习确定点的坐标。',
        '- 点到坐标轴的距离\n- 易错：横坐标和纵坐标弄反',
        '到 x 轴的距离是纵坐标的绝对值，到 y 轴的距离是横坐标的绝对值。',
        `1. 横坐标的绝对值是 ${toY}。\n2. 纵坐标的绝对值是 ${toX}。\n3. 加上符号，得 **${right}**。`,
        '离 x 轴多远，就是上下走了多少，那正是纵坐标告诉我们的。',
      ],
    }
  },
  proves: (answer, toX, toY, quadrant) => {
    const [x, y] = numbersIn(answer)
    // Works out the quadrant from the signs of the answer, so sizes and signs are tested
    // separately. fit and figures leave no zero coordinate, so a point on an axis need not be told
    // apart here.
    const own = x > 0 ? (y > 0 ? '一' : '四') : y > 0 ? '二' : '三'
    return Math.abs(y) === toX && Math.abs(x) === toY && own === quadrant
  },
})

drawn({
  id: 'm7-moved-triangle',
  topic: '图形的运动与坐标',
  figures: (dice, step) => [
    dice.whole(-5, 5),
    dice.whole(-5, 5),
    dice.whole(-6, 6),
    dice.whole(-6, 6),
    dice.whole(-5, 5),
    dice.whole(step ? -5 : 1, 5),
  ],
  // Both shifts must be non-zero and different: otherwise leaving out the vertical change, or
  // swapping the two changes, would still lead to the right point. A and B must differ too, or the
  // image given for A would already be the answer.
  fit: (ax, ay, dx, dy, bx, by) => dx * dy !== 0 && dx !== dy && (ax !== bx || ay !== by) && bx + dx !== by + dy,
  ask: (ax, ay, dx, dy, bx, by) => {
    // The shift itself is not told; the pupil reads it off A and its image. With A(1, 2) going to
    // (5, -1) the shift is 4 and -3, so B(-2, 4) goes to (2, 1).
    const right = `(${bx + dx}, ${by + dy})`
    return {
      content: [
        `把线段 AB 平移得到线段 CD，点 A(${ax}, ${ay}) 的对应点是 C(${ax + dx}, ${ay + dy})。点 B(${bx}, ${by}) 的对应点 D 的坐标是什么？`,
        `三角形平移后，顶点 A(${ax}, ${ay}) 移到了 A′(${ax + dx}, ${ay + dy})。另一个顶点 B(${bx}, ${by}) 移到了哪里？写出坐标。`,
      ],
      answer: right,
      ways: [right.replace(' ', ''), `（${bx + dx}，${by + dy}）`],
      keys: [[`A(${ax}, ${ay})`, '先看这个点的横、纵坐标各变了多少。']],
      analysis: `<p>横坐标${dx > 0 ? '增加' : '减少'} ${Math.abs(dx)}，纵坐标${dy > 0 ? '增加' : '减少'} ${Math.abs(dy)}。点 B 也这样变，得 <b>${right}</b>。</p>`,
      slips: [
        [`(${bx - dx}, ${by - dy})`, '负号/符号处理错误', '移动的方向反了。'],
        [`(${bx + dy}, ${by + dx})`, '概念混淆', '横坐标和纵坐标的变化弄反了。'],
        [`(${bx + dx}, ${by})`, '步骤跳跃', '纵坐标也要变。'],
      ],
      layers: [
        '由一对对应点，求另一点平移后的坐标。',
        '练习平移中坐标的变化。',
        '- 平移与坐标\n- 易错：方向弄反',
        '平移时，每个点的横坐标都增加同一个数，纵坐标也都增加同一个数。',
        `1. 由 A 的对应点看出变化。\n2. 点 B 作同样的变化。\n3. 得 **${right}**。`,
        '平移时图形的每个点都往同一个方向移动同样远。',
      ],
    }
  },
  // Both points and their images make a parallelogram: its diagonals share a midpoint.
  proves: (answer, ax, ay, dx, dy, bx, by) => {
    const [x, y] = numbersIn(answer)
    // Compares sums of coordinates instead of the midpoints themselves, which avoids halving. In
    // the example A plus the answer gives 1 + 2 = 3 and 2 + 1 = 3, and B plus the image of A gives
    // -2 + 5 = 3 and 4 − 1 = 3.
    return ax + x === bx + ax + dx && ay + y === by + ay + dy
  },
})

drawn({
  id: 'm7-two-unknowns',
  topic: '二元一次方程组',
  figures: (dice, step) => [
    dice.whole(step ? -6 : 1, 9),
    dice.whole(step ? -6 : 1, 9),
    dice.whole(2, step ? 5 : 3),
    dice.whole(1, step ? 5 : 2),
    dice.whole(1, 4),
  ],
  // Equal unknowns would make the swapped solution right, and a zero would hide a sign error. a +
  // b × c is the coefficient of x after substitution; it must not be 0, or the system would not
  // have a single solution.
  fit: (x, y, a, b, c) => x * y !== 0 && x !== y && a !== c && a + b * c !== 0,
  ask: (x, y, a, b, c) => {
    // Both right sides are computed from the chosen x and y, so the system fits them exactly. With
    // x = 3, y = 2 and a, b, c = 4, 3, 2 it reads 4x + 3y = 18 and 2x − y = 4; substituting y = 2x
    // − 4 gives 10x = 30.
    const [first, second] = [`${a}x + ${b}y = ${a * x + b * y}`, `${c}x − y = ${c * x - y}`]
    // One helper writes the answer and the slips in the same form. x has to stay first, because
    // proves reads the two numbers by position.
    const solution = (one: number, other: number) => `x = ${one}，y = ${other}`
    return {
      content: [`解方程组：${first}，${second}`, `x、y 同时满足 ${first} 和 ${second}。求 x 和 y 的值。`],
      answer: solution(x, y),
      ways: [`x=${x},y=${y}`, `x=${x} y=${y}`],
      keys: [[second, `y 的系数是 −1，可以先写成 y = ${c}x + ${y - c * x}，再代入。`]],
      analysis: `<p>由第二个方程得 y = ${c}x + ${y - c * x}，代入第一个方程，解得 x = ${x}，再求得 y = ${y}。所以 <b>${solution(x, y)}</b>。</p>`,
      slips: [
        [solution(y, x), '审题错误', 'x 和 y 的值写反了。'],
        [solution(x, -y), '负号/符号处理错误', '求 y 时移项要变号。'],
        [solution(-x, y), '负号/符号处理错误', '求 x 时符号弄错了，代回两个方程检验一下。'],
      ],
      layers: [
        '求同时满足两个方程的 x 和 y。',
        '练习代入消元。',
        '- 二元一次方程组\n- 易错：求出一个未知数就停下',
        '用一个未知数表示另一个，代入后就只剩一个未知数。',
        `1. 用 x 表示 y。\n2. 代入，求出 x = ${x}。\n3. **${solution(x, y)}**，代回两个方程检验。`,
        '两个方程各是一条直线，解就是它们的交点。',
      ],
    }
  },
  proves: (answer, x, y, a, b, c) => {
    const [one, other] = numbersIn(answer)
    // Both equations must hold: each alone is satisfied by a whole line of points.
    return a * one + b * other === a * x + b * y && c * one - other === c * x - y
  },
})

drawn({
  id: 'm7-enough-right-answers',
  topic: '不等式的应用',
  figures: (dice, step) => [
    dice.pick([20, 25, 30]),
    dice.whole(4, [5, 8, 10][step]),
    dice.whole(1, [2, 3, 5][step]),
    dice.whole(10, 18) * [5, 5, 7][step],
  ],
  // The needed number stays below count, so rounding up still gives a reachable result. The
  // remainder must not be 0, so that the rounding really matters, and least > good means a single
  // right answer is not enough.
  fit: (count, good, bad, least) =>
    (least + bad * count) / (good + bad) < count && (least + bad * count) % (good + bad) > 0 && least > good,
  few: 30,
  ask: (count, good, bad, least) => {
    // Comes from good × x − bad × (count − x) ≥ least: each right answer gains good and also saves
    // bad. With 20 questions, 5 and 2 points and a goal of 60 it is 100 / 7, a little over 14.
    const border = (least + bad * count) / (good + bad)
    // Rounds up, since the goal must be reached: 15 right answers give 75 − 10 = 65 points, while
    // 14 give 70 − 12 = 58 and fall short.
    const right = Math.ceil(border)
    return {
      content: [
        `知识竞赛有 ${count} 道题，答对一题得 ${good} 分，答错或不答扣 ${bad} 分。得分不低于 ${least} 分才能获奖，至少要答对几道题？`,
        `闯关游戏共 ${count} 关，每过一关得 ${good} 分，没过的每关扣 ${bad} 分。要得到至少 ${least} 分，至少要过几关？`,
      ],
      answer: right,
      ways: [`${right}。`, `是${right}`],
      keys: [
        ['不低于', '就是大于或者等于。'],
        ['得到至少', '就是大于或者等于。'],
      ],
      analysis: `<p>设答对或过关的数量是 x，${good}x − ${bad}(${count} − x) ≥ ${least}，${good + bad}x ≥ ${least + bad * count}。x 是整数，所以最小是 <b>${right}</b>。</p>`,
      slips: [
        [right - 1, '推理不严谨', `这时得 ${good * (right - 1) - bad * (count - right + 1)} 分，还不够。`],
        [Math.ceil(least / good), '审题错误', '没有算上扣掉的分。'],
        [right + 1, '推理不严谨', '这样也够，但不是最少的。'],
      ],
      layers: [
        '求达到分数至少需要的数量。',
        '练习用不等式解决问题。',
        '- 一元一次不等式的应用\n- 易错：忘了扣分，或者舍去了小数部分',
        '“至少”“不低于”都用 ≥；结果要取符合实际的整数。',
        `1. 写出得分的式子。\n2. 列不等式并求解。\n3. 取整数，得 **${right}**。`,
        '多对一题，不但多得分，还少扣分，所以每题的差距是两个分数的和。',
      ],
    }
  },
  // Counts up from none.
  proves: (answer, count, good, bad, least) => {
    let hits = 0
    // Tries each number of right answers in turn and stops at the first that reaches the goal,
    // which is the smallest one by construction. Each further hit raises the score by good + bad,
    // so the loop ends.
    while (hits * good - (count - hits) * bad < least) hits++
    return Number(answer) === hits
  },
})

drawn({
  id: 'm7-inequality-border',
  topic: '一元一次不等式（组）',
  figures: (dice, step) => [
    dice.whole(2, 9) * (step ? dice.pick([-1, 1]) : 1),
    dice.whole(step === 2 ? -9 : 1, 9),
    dice.whole(-9, 9),
    dice.pick(['>', '<', '≥', '≤']),
  ],
  // A border of 0 would equal its own opposite, and the choice with the wrong sign would be the
  // right one.
  fit: (_, more, border) => more * border !== 0 && Math.abs(border) > 1,
  ask: (times, more, border, sign) => {
    const flip: Record<string, string> = { '>': '<', '<': '>', '≥': '≤', '≤': '≥' }
    // Dividing by a negative coefficient turns the sign round. -3x + 2 > -10 becomes -3x > -12 and
    // then x < 4.
    const own = times < 0 ? flip[sign] : sign
    const task = `${times}x + ${more} ${sign} ${times * border + more}`
    // Kept with a plain < because options and answer must match as text. The explanation is
    // markup, so there the sign is written as an entity.
    const right = `x ${own} ${border}`
    // Both wrong choices start from the solved sign, not the one in the task: the first has the
    // direction reversed, the second the border with the opposite sign. The slips refer to them by
    // index.
    const wrong = [`x ${flip[own]} ${border}`, `x ${own} ${-border}`]
    return {
      content: [`不等式 ${task} 的解集是哪一个？`, `解不等式 ${task}，结果是哪一个？`],
      options: [right, ...wrong],
      answer: right,
      keys: [[task, times < 0 ? `最后要除以 ${times}，是负数，不等号要改变方向。` : '移项，再除以 x 的系数。']],
      analysis: `<p>移项得 ${times}x ${sign === '<' ? '&lt;' : sign} ${times * border}，两边除以 ${times}${times < 0 ? '，不等号改变方向' : ''}，得 <b>${right.replace('<', '&lt;')}</b>。</p>`,
      slips: [
        [
          wrong[0],
          '负号/符号处理错误',
          times < 0 ? '两边除以负数，不等号要改变方向。' : '两边除以正数，不等号的方向不变。',
        ],
        [wrong[1], '计算错误', '代一个数进去检验，就会发现符号错了。'],
      ],
      layers: [
        '求不等式的解集。',
        '练习解一元一次不等式。',
        '- 一元一次不等式\n- 易错：除以负数时忘了改变不等号的方向',
        '两边乘或者除以同一个负数，不等号的方向改变。',
        `1. 移项合并，${times}x 单独在左边。\n2. 两边除以 ${times}。\n3. 选出结果，代一个数检验。`,
        '两个数都变成相反数，大的就变成了小的，所以方向要改变。',
      ],
    }
  },
  proves: (answer, times, more, border, sign) => {
    // Splits the answer into its sign and its border. The pattern expects an x, one space, a
    // single character, one space and the rest, so a change to the format of right has to be made
    // here as well.
    const [, own, edge] = /x (.) (.+)/.exec(answer)!
    const holds = (left: number, mark: string, right: number) =>
      ({ '>': left > right, '<': left < right, '≥': left >= right, '≤': left <= right })[mark]
    // The truth of the inequality and of its solution can only change at the border. Testing it
    // and its two neighbours settles the direction and whether the border belongs to the solution;
    // -30 and 30 lie beyond the drawn borders and check the far ends.
    return [-30, border - 1, border, border + 1, 30].every(
      (x) => holds(times * x + more, sign, times * border + more) === holds(x, own, Number(edge.replace('−', '-'))),
    )
  },
})

drawn({
  id: 'm7-sample-estimate',
  topic: '抽样调查',
  figures: (dice, step) => [
    dice.whole(3, [9, 19, 24][step]),
    dice.pick([40, 50, 60, 80]),
    dice.whole(4, [15, 25, 40][step]),
  ],
  fit: (hits, size, times) => hits < size && times !== hits,
  ask: (hits, size, times) => {
    // The total is a whole multiple of the sample, so the estimate is a whole number. With 6 out
    // of 50 and a factor of 8, the total is 400 and the estimate 6 × 8 = 48.
    const all = size * times
    const right = hits * times
    return {
      content: [
        `为了解全校 ${all} 名学生的视力，随机抽查了 ${size} 名，其中 ${hits} 名视力不良。估计全校视力不良的学生有多少名？`,
        `从一批 ${all} 个零件中随机抽取 ${size} 个检查，有 ${hits} 个不合格。估计这批零件中不合格的有多少个？`,
      ],
      answer: right,
      ways: [`约${right}`, `大约${right}`],
      keys: [['随机抽', '样本是随机抽的，可以用样本中的比例估计总体。']],
      analysis: `<p>${all} × ${hits}/${size} = <b>${right}</b>。</p>`,
      slips: [
        [all - right, '审题错误', '这是另外那一部分的数量。'],
        [hits, '步骤跳跃', '这只是样本里的数量，还要推算到总体。'],
        [fraction(all, hits), '概念混淆', '应该用总体的数量乘样本中的比例。'],
      ],
      layers: [
        '由样本的情况估计总体。',
        '练习用样本估计总体。',
        '- 用样本估计总体\n- 易错：没有先求比例',
        '样本有代表性时，样本中的比例接近总体中的比例。',
        `1. 样本中的比例是 ${hits}/${size}。\n2. 乘总体的数量 ${all}。\n3. 约是 **${right}**。`,
        '就像尝一勺汤就知道咸淡，只要先搅匀，也就是随机抽取。',
      ],
    }
  },
  // Compares the share in the whole with the share in the sample, which is the assumption the
  // estimate rests on.
  proves: (answer, hits, size, times) => isSame(Number(answer) / (size * times), hits / size),
})

drawn({
  id: 'm7-sector-angle',
  topic: '扇形图与频数直方图',
  figures: (dice, step) => [
    dice.whole(2, [9, 19, 39][step]),
    dice.pick(
      [
        [20, 30],
        [40, 60],
        [60, 90, 120],
      ][step],
    ),
    step,
  ],
  // The part stays under half of the whole, so the angle is below 180° and the part differs from
  // the rest. The second condition makes the angle a whole number of degrees, and a quarter, which
  // would be a right angle, is left out.
  fit: (part, all) => part < all / 2 && (part * 360) % all === 0 && part * 4 !== all,
  few: 12,
  ask: (part, all, step) => {
    // The angle is needed in every variant: steps 0 and 1 ask for it, while step 2 tells it and
    // asks for the number of people. For 3 out of 20 it is 54°; the wrong factors 100 and 180
    // would give 15° and 27°.
    const angle = (part * 360) / all
    const right = step === 2 ? part : angle
    return {
      content:
        step === 2
          ? [
              `调查 ${all} 名学生最喜欢的书，画成扇形图，“科普”对应的圆心角是 ${angle}°。最喜欢科普书的有多少人？`,
              `扇形图表示 ${all} 名学生的上学方式，“骑车”那一块的圆心角是 ${angle}°。骑车上学的有多少人？`,
            ]
          : [
              `调查 ${all} 名学生最喜欢的书，有 ${part} 人选了科普书。画成扇形图，“科普”对应的圆心角是多少度？`,
              `${all} 名学生中有 ${part} 名骑车上学。在扇形图上，“骑车”那一块的圆心角是多少度？`,
            ],
      answer: step === 2 ? right : `${right}°`,
      ways: step === 2 ? [`${right}人`, `是${right}`] : [`${right}度`, right],
      keys: [['圆心角', '整个圆是 360°，表示全部的人。']],
      analysis:
        step === 2
          ? `<p>${all} × ${angle}/360 = <b>${right}</b>（人）。</p>`
          : `<p>360° × ${part}/${all} = <b>${right}°</b>。</p>`,
      slips:
        step === 2
          ? [
              [angle, '概念混淆', '这是圆心角的度数，不是人数。'],
              [all - part, '审题错误', '这是其余的人数。'],
            ]
          : [
              [`${(part * 100) / all}°`, '概念混淆', '这是所占的百分比，圆心角要用 360° 去乘。'],
              [`${(part * 180) / all}°`, '公式误用', '整个圆是 360°，不是 180°。'],
            ],
      layers: [
        step === 2 ? '由扇形的圆心角求人数。' : '求一部分对应的圆心角。',
        '练习扇形图的计算。',
        '- 扇形图的圆心角\n- 易错：用 100 或者 180 去乘',
        '圆心角 = 360° × 这部分所占的比例。',
        `1. 求出比例。\n2. ${step === 2 ? `乘 ${all}` : '乘 360°'}。\n3. 得 **${right}${step === 2 ? '' : '°'}**。`,
        '圆心角占周角的几分之几，扇形就占整个圆的几分之几。',
      ],
    }
  },
  // Divides by the whole that suits the answer, people at step 2 and 360° otherwise, so both
  // variants come down to the same share.
  proves: (answer, part, all, step) => isSame(Number.parseFloat(answer) / (step === 2 ? all : 360), part / all),
})

drawn({
  id: 'm7-stair-carpet',
  topic: '平移',
  // Tenths of a metre.
  figures: (dice, step) => [
    dice.whole(21, [40, 60, 80][step]),
    dice.whole(11, [20, 35, 50][step]),
    step ? dice.pick([2, 3]) : 0,
  ],
  // The total must not be a whole number of metres, so the answer to the length question has a
  // decimal place.
  fit: (wide, high) => wide > high && (wide + high) % 10 > 0,
  ask: (wide, high, across) => {
    // All treads together are as long as the width and all risers together as high as the stairs,
    // whatever the number of steps. For 32 and 19 tenths the carpet is 5.1 metres long.
    const long = (wide + high) / 10
    // across is 0 when only the length is asked for, and it also serves as the flag for wording
    // and unit. With 5.1 metres and steps 2 metres wide the answer is 10.2 square metres.
    const right = across ? long * across : long
    const told = `楼梯的水平宽度共 ${wide / 10} 米，总高 ${high / 10} 米`
    return {
      content: across
        ? [`在一段直楼梯的台阶上铺满地毯。${told}，每级台阶长 ${across} 米。至少需要多少平方米地毯？`]
        : [`沿一段直楼梯的台阶面从下到上铺地毯。${told}。地毯至少要多长？（单位：米）`],
      answer: right,
      ways: [`${right}${across ? '平方米' : '米'}`, `是${right}`],
      keys: [[told, '把台阶的横面都平移到地面，竖面都平移到一侧。']],
      analysis: `<p>横面合起来是 ${wide / 10} 米，竖面合起来是 ${high / 10} 米，地毯长 ${long} 米${across ? `，面积是 ${long} × ${across} = ${right} 平方米` : ''}。所以是 <b>${right}</b>。</p>`,
      slips: [
        [across ? (wide * across) / 10 : wide / 10, '步骤跳跃', '台阶的竖面也要铺。'],
        [across ? (high * across) / 10 : high / 10, '步骤跳跃', '台阶的横面也要铺。'],
      ],
      layers: [
        '求铺满楼梯需要的地毯。',
        '练习用平移简化计算。',
        '- 平移\n- 易错：漏了竖面',
        '平移不改变线段的长短。',
        `1. 横面平移后合成 ${wide / 10} 米。\n2. 竖面平移后合成 ${high / 10} 米。\n3. 得 **${right}**。`,
        '不用知道有几级台阶，横的总和与竖的总和都不变。',
      ],
    }
  },
  // Ten steps, one after another.
  proves: (answer, wide, high, across) => {
    // Lays the carpet over ten equal steps. The figures are tenths of a metre, so dividing by 100
    // gives one tenth of the width and of the height in metres.
    const steps = Array.from({ length: 10 }, () => wide / 100 + high / 100)
    // Divides the area by the step length to get back to the carpet's length; when across is 0 the
    // answer is already a length, and the 1 avoids dividing by zero. isSame is needed because ten
    // decimal fractions are added up.
    return isSame(Number(answer) / (across || 1), sumOf(steps))
  },
})
