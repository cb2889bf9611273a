/*
 * Builds practice questions on roots and real numbers, each kind of question set up by one drawn
 * call. In each call, figures turns dice rolls and a step from 0 to 2 into a list of values, and
 * fit, where present, turns down combinations that would not work. ask then writes the wording,
 * the right answer and the typical wrong answers from those values, while proves tests an answer
 * without reusing the result of ask. The values are matched by position, so the order in figures
 * has to agree with the parameters of fit, ask and proves, where the answer comes first.
 */
import { shuffled } from '#domain/random.ts'
import { fraction, isSame, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

const { drawn } = patternsFor('数学', 'junior')

drawn({
  id: 'm7-square-roots',
  topic: '平方根与立方根',
  // The step fixes the kind: 0 gives 算术平方根, 1 gives 平方根, 2 gives 立方根. Roots are whole numbers
  // except at step 2, where they are tenths from 0.2 to 0.9. Only cube roots can get a negative
  // sign, because a square would lose it.
  figures: (dice, step) => [
    dice.whole(2, [9, 15, 9][step]) / (step === 2 ? 10 : 1),
    ['算术平方根', '平方根', '立方根'][step],
    dice.pick(step === 2 ? [1, -1] : [1]),
  ],
  few: 8,
  ask: (root, kind, sign) => {
    // The sign enters only on the cube side. Root 0.5 with sign −1 gives the number −0.125 and the
    // answer -0.5, while root 5 as 平方根 gives 25 and ±5.
    const isCube = kind === '立方根'
    const number = isCube ? sign * root ** 3 : root * root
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
    // Number() returns NaN for text with ± or the typographic minus, so the first is dropped and
    // the second becomes an ASCII hyphen. The dropped ± is checked separately below.
    const value = Number(answer.replace('±', '').replace('−', '-'))
    if (kind === '立方根') return !answer.includes('±') && isSame(value ** 3, sign * root ** 3)
    // Squaring cannot tell 5 from ±5, so the mark itself has to be present for 平方根 and absent for
    // 算术平方根.
    return answer.includes('±') === (kind === '平方根') && isSame(value ** 2, root * root)
  },
})

drawn({
  id: 'm7m-both-roots',
  topic: '平方根与立方根',
  // Step 0 asks only for the letter; later steps may ask for the positive number itself, which
  // takes one more squaring.
  figures: (dice, step) => [
    dice.whole(1, [9, 12, 20][step]),
    dice.whole(1, [9, 12, 20][step]),
    step ? dice.pick(['字母', '数']) : '字母',
  ],
  // 2a − b and a − c are opposite.
  fit: (b, c) => (b + c) % 3 === 0 && Math.abs((2 * (b + c)) / 3 - b) > 1,
  few: 15,
  // The two roots add up to 0, so 3a = b + c. With b = 1 and c = 5, a is 2, the roots are 3 and
  // −3, and the number is 9. The first slip sets the roots equal instead, which gives a = b − c =
  // −4 and the number 81. fit has already made sure that a is whole and the root is at least 2.
  ask: (b, c, wanted) => {
    const a = (b + c) / 3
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
  // For the letter, the answer is put back into both expressions. For the number, a is tried in
  // thirds from 0 to 20, which covers the largest possible value, (20 + 20) / 3. One of these must
  // make the expressions opposite and also square to the answer. Thirds are inexact in floating
  // point, hence isSame rather than ===.
  proves: (answer, b, c, wanted) => {
    const value = worthOf(answer)
    if (wanted === '字母') return 2 * value - b === -(value - c)
    // Searches the letter.
    return Array.from({ length: 61 }, (_, at) => at / 3).some(
      (a) => isSame(2 * a - b, c - a) && isSame((a - c) ** 2, value),
    )
  },
})

drawn({
  id: 'm7s-back-to-the-edge',
  topic: '平方根与立方根',
  // times stays 1 until step 2. There it is the scale between the small cube and the final one for
  // 铸, and simply enlarges the edge for 面.
  figures: (dice, step) => [
    dice.whole(2, [12, 10, 6][step]),
    step === 2 ? dice.whole(2, 4) : 1,
    [dice.pick(['方', '棱']), dice.pick(['棱', '面']), dice.pick(['铸', '面'])][step],
  ],
  // With times 1, a cube of edge 6 has volume 216 and surface 216, so the answer would already
  // stand in the question. 铸 has its own condition, and the remaining kinds pass freely.
  fit: (edge, times, kind) => (kind === '铸' ? edge !== times : kind !== '面' || edge !== 6),
  few: 12,
  ask: (edge, times, kind) => {
    // For 铸, times ** 3 blocks of edge ** 3 fill a cube whose edge is exactly edge × times, so the
    // cube root comes out whole. Edge 5 and times 2 mean 8 blocks of 125, a total of 1000 and an
    // edge of 10; the slips are 40 and 1000.
    const size = edge * times
    // Rows for all four kinds are built and one is picked. Their entries are read by position, and
    // the cast gives each position its type, so a new row must keep the same order: wording, term,
    // result, unit, key phrase, hint, then two pairs of wrong value and explanation.
    const [stem, term, result, unit, key, hint, slip, flaw, other, fault] = {
      方: [
        `一块正方形地砖的面积是 ${size ** 2} dm²。它的周长是多少分米？`,
        `√${size ** 2} × 4`,
        size * 4,
        '分米',
        '面积',
        '先求面积的算术平方根，得到边长。',
        size,
        '这是边长，还要求周长。',
        size ** 2 * 4,
        '要先开平方，求出边长。',
      ],
      棱: [
        `一个正方体盒子的体积是 ${size ** 3} cm³。它所有棱的长度一共是多少厘米？`,
        `³√${size ** 3} × 12`,
        size * 12,
        '厘米',
        '所有棱',
        '先求体积的立方根，得到棱长；正方体有 12 条棱。',
        size,
        '这是一条棱的长。',
        size * 8,
        '正方体有 8 个顶点、12 条棱。',
      ],
      面: [
        `一个正方体盒子的体积是 ${size ** 3} cm³。它的表面积是多少平方厘米？`,
        `(³√${size ** 3})² × 6`,
        size ** 2 * 6,
        '平方厘米',
        '表面积',
        '先求体积的立方根，得到棱长。',
        size ** 2,
        '这是一个面的面积。',
        size ** 2 * 4,
        '正方体有 6 个面。',
      ],
      铸: [
        `把 ${times ** 3} 块棱长 ${edge} cm 的正方体铁块，熔铸成一个大正方体。大正方体的棱长是多少厘米？`,
        `³√(${times ** 3} × ${edge ** 3})`,
        size,
        '厘米',
        '熔铸',
        '体积不变，先求总体积，再开立方。',
        times ** 3 * edge,
        '棱长不能直接相加，要看体积。',
        times ** 3 * edge ** 3,
        '这是体积，还要开立方。',
      ],
    }[kind as '方' | '棱' | '面' | '铸'] as [
      string,
      string,
      number,
      string,
      string,
      string,
      number,
      string,
      number,
      string,
    ]
    // This list has five layer texts, while the returns written out in full have six; the numbered
    // solution steps are the one not given here.
    return worked(
      [stem],
      [term, result, unit],
      [[key, hint]],
      [
        [slip, '步骤跳跃', flaw],
        [other, '概念混淆', fault],
      ],
      [
        '由面积或体积求长度。',
        '练习开平方和开立方。',
        '- 平方根与立方根\n- 易错：把面积或体积当成长度',
        '由面积求边长要开平方，由体积求棱长要开立方。',
        '乘方和开方互为逆运算，一个走过去，一个走回来。',
      ],
    )
  },
  // Finds the length again from the total volume rather than from edge × times. The cube root may
  // be off by a rounding error, so the comparison goes through isSame. The cast only satisfies the
  // type checker; all four kinds are looked up.
  proves: (answer, edge, times, kind) => {
    const size = Math.cbrt(times ** 3 * edge ** 3)
    return isSame(worthOf(answer), { 方: 4 * size, 棱: 12 * size, 面: 6 * size * size, 铸: size }[kind as '方'])
  },
})

drawn({
  id: 'm7-between-integers',
  topic: '实数',
  figures: (dice, step) => [dice.whole([5, 20, 10][step], [60, 250, 150][step]), step === 2 ? dice.whole(1, 5) : 0],
  // Perfect squares are left out because their root is itself an integer and lies strictly between
  // no two neighbours.
  fit: (inside) => Math.sqrt(inside) % 1 !== 0,
  few: 40,
  // Adding a whole number moves both neighbours equally, so only the root needs rounding down. For
  // 30 with 2 added, 25 < 30 < 36 gives low = 5 and the answer 7, with slips 8, 17 and 5. When
  // more is 0 the last slip is false instead of a list, since forgetting to add would then be no
  // mistake.
  ask: (inside, more) => {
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
  // Takes the added number off again and tests the squares in whole numbers, so no root is
  // computed. Both comparisons are strict, which relies on fit refusing perfect squares.
  proves: (answer, inside, more) => {
    const low = Number(answer) - more
    return low * low < inside && (low + 1) ** 2 > inside
  },
})

/**
 * Order matters here: a question at step 0 draws from the first 6 entries, at step 1 from the
 * first 9, and at step 2 from all 12. Inserting an entry shifts the later ones to other steps.
 */
const RATIONAL = ['√4', '√9', '3.14', '1/3', '0.6', '−√25', '22/7', '√16', '0', '−5', '√(1/4)', '0.333…（3 循环）']

/**
 * Also cut by step, to 5, 7 and then all 9 entries, so √8 and 2√3 appear only at step 2.
 */
const IRRATIONAL = ['√2', '√3', '√5', 'π', '√10', '−√7', 'π/2', '√8', '2√3']

drawn({
  id: 'm7m-which-is-irrational',
  topic: '实数',
  figures: (dice, step) => {
    // slice makes a new array, so shuffling the result cannot reorder the constant lists above.
    const upTo = <T>(list: T[]) => list.slice(0, Math.ceil((list.length * (step + 2)) / 4))
    // Taking the first two of one shuffled list gives two different wrong options without a second
    // draw.
    const [first, second] = shuffled(upTo(RATIONAL), () => dice.between(0, 1))
    return [dice.pick(upTo(IRRATIONAL)), first, second]
  },
  few: 80,
  ask: (right, wrong, other) => {
    // The root test comes first, so √(1/4) is explained as a root that comes out even and not as a
    // ratio.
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
    // The recurring decimal is settled by its wording before any attempt to read it as a number.
    // After that π and π/2 are valued here, and the rest goes to worthOf. Multiplying by 1 to 100
    // exposes a fraction when the product lands on a whole number: 22/7 does at 7 and 3.14 at 50,
    // where it makes 157.
    if (/循环/.test(answer)) return false
    const value = answer.includes('π') ? Math.PI / (answer.includes('/') ? 2 : 1) : worthOf(answer)
    return !Array.from({ length: 100 }, (_, at) => at + 1).some(
      (bottom) => Math.abs(value * bottom - Math.round(value * bottom)) < 1e-9,
    )
  },
})

drawn({
  id: 'm7s-root-between-bars',
  topic: '实数',
  figures: (dice, step) => [
    dice.whole(2, [30, 60, 90][step]),
    dice.whole(1, 10),
    ['只', dice.pick(['只', '加']), '加'][step],
  ],
  // Leaving out perfect squares keeps the root and the whole number from being equal, so the
  // difference has a definite sign. The limit of 1.5 keeps the two close enough that they really
  // need comparing.
  fit: (under, whole) => Math.sqrt(under) % 1 !== 0 && Math.abs(Math.sqrt(under) - whole) < 1.5,
  few: 60,
  ask: (under, whole, kind) => {
    // Comparing squares decides the sign without computing the root. For 7 and 3, 9 > 7, so |√7 −
    // 3| is 3 − √7, and adding √7 leaves 3. For 12 and 3 the root is larger, so adding √12 gives
    // 2√12 − 3. In the adding case, the result of one sign serves as the wrong option for the
    // other.
    const isLess = whole ** 2 > under
    const root = `√${under}`
    const [large, small] = isLess ? [whole, root] : [root, whole]
    const [right, wrong, other] =
      kind === '只'
        ? [`${large} − ${small}`, `${small} − ${large}`, `${root} + ${whole}`]
        : isLess
          ? [`${whole}`, `2${root} − ${whole}`, `2${root} + ${whole}`]
          : [`2${root} − ${whole}`, `${whole}`, `2${root} + ${whole}`]
    return choiceRow('负号/符号处理错误', [
      '去掉绝对值符号。',
      '练习估计无理数的大小。',
      '- 实数的大小和绝对值\n- 易错：不比较大小就去掉绝对值符号',
      '正数的绝对值是它本身，负数的绝对值是它的相反数。',
      '不必算出根号的值，比较平方就知道谁大。',
    ])(
      `化简 |${root} − ${whole}|${kind === '加' ? ` + ${root}` : ''}，结果是什么？`,
      `|${root} − ${whole}|`,
      `${whole}² = ${whole ** 2}，和 ${under} 比一比。`,
      right,
      `${root} 比 ${whole} ${isLess ? '小' : '大'}，所以 |${root} − ${whole}| = ${large} − ${small}。`,
      wrong,
      `${root} − ${whole} 是${isLess ? '负' : '正'}数，${isLess ? '要取它的相反数' : '绝对值是它本身'}。`,
      other,
      '绝对值不是把减号改成加号。',
    )
  },
  proves: (answer, under, whole, kind) => {
    const root = Math.sqrt(under)
    // Evaluates the answer text term by term. The replacement turns a subtraction into adding a
    // negative term, so 2√12 − 3 becomes 2√12 and −3 after the split.
    const found = answer
      .replace(/^(.+) − (.+)$/, '$1 + −$2')
      .split(' + ')
      .reduce((sum, part) => {
        // Reads an optional minus, a coefficient and a root sign. An empty coefficient before a
        // root counts as 1. Digits after the root sign are not read, since ask writes no root
        // other than that of under.
        const [, minus, times, isRoot] = /^(−?)(\d*)(√?)/.exec(part)!
        return sum + (minus ? -1 : 1) * (isRoot ? Number(times || 1) * root : Number(times))
      }, 0)
    return isSame(found, Math.abs(root - whole) + (kind === '加' ? root : 0))
  },
})

drawn({
  id: 'm8-simplify-root',
  topic: '二次根式',
  figures: (dice, step) => [
    dice.whole(2, [9, 9, 7][step]),
    dice.pick([2, 3, 5, 6, 7]),
    step ? dice.whole(2, 6) : 0,
    step === 2 ? -1 : 1,
  ],
  // If one equalled inside, the wrong option with the two swapped would match the right answer.
  // For differences, one must exceed other by at least 2, so the coefficient is never 0, 1 or
  // negative.
  fit: (one, inside, other, sign) => one !== other && one !== inside && (sign > 0 || one - other > 1),
  few: 30,
  // other is 0 at step 0, which switches the question from combining two roots to simplifying one.
  // With 3 and 2, √18 becomes 3√2, against 9√2 and 2√3. With 5, 3, 2 and a minus, √75 − √12
  // becomes 3√3, against √63 and 3√6.
  ask: (one, inside, other, sign) => {
    const total = one + sign * other
    const right = `${total}√${inside}`
    const [first, second] = [one * one * inside, other * other * inside]
    const term = other ? `√${first} ${sign > 0 ? '+' : '−'} √${second}` : `√${first}`
    const wrong = other
      ? [`√${first + sign * second}`, `${total}√${2 * inside}`]
      : [`${one * one}√${inside}`, `${inside}√${one}`]
    return {
      content: [
        other ? `${term} 等于多少？` : `化简 ${term}，结果是哪一个？`,
        `把 ${term} 写成最简二次根式，正确的是哪一个？`,
      ],
      options: [right, ...wrong],
      answer: right,
      keys: [[term, '先找出根号里能开得尽方的因数。']],
      analysis: other
        ? `<p>√${first} = ${one}√${inside}，√${second} = ${other}√${inside}，所以得 <b>${right}</b>。</p>`
        : `<p>${first} = ${one}² × ${inside}，所以 √${first} = <b>${right}</b>。</p>`,
      slips: other
        ? [
            [wrong[0], '概念混淆', '不能把根号里的数直接相加减。'],
            [wrong[1], '概念混淆', '同类二次根式相加减，根号里的数不变。'],
          ]
        : [
            [wrong[0], '计算错误', `${one}² 开方以后是 ${one}，不是 ${one * one}。`],
            [wrong[1], '概念混淆', `开得尽方的是 ${one * one}，${inside} 留在根号里。`],
          ],
      layers: [
        other ? '计算两个二次根式的和或差。' : '把一个二次根式化到最简。',
        '练习二次根式的化简。',
        `- 二次根式\n- 易错：${other ? '直接把被开方数相加减' : '开方后忘了取平方根'}`,
        '√(a²b) = a√b（a、b 都不是负数）；根号里的数相同，才能合并。',
        `1. 把根号里的数写成平方数乘另一个数。\n2. 把平方数开出来。\n3. 得 **${right}**。`,
        `√${inside} 可以看成一个量，几个 √${inside} 合起来，就像几个苹果合起来。`,
      ],
    }
  },
  // Equal value alone is not enough, because √18 equals 3√2 without being simplified. The number
  // after the root sign must also be inside, which is drawn from values with no square factor.
  proves: (answer, one, inside, other, sign) =>
    isSame(worthOf(answer), Math.sqrt(one * one * inside) + sign * Math.sqrt(other * other * inside)) &&
    Number(answer.split('√')[1]) === inside,
})

drawn({
  id: 'm8s-where-roots-have-sense',
  topic: '二次根式',
  figures: (dice, step) => [
    dice.whole(step ? -6 : 0, 5),
    dice.whole(2, [12, 14, 19][step]),
    step ? dice.whole(1, step + 1) : 1,
  ],
  // The gap between from and to keeps the count at 4 or more, so both slips stay positive. A
  // negative from must divide evenly by times, while a positive one may leave a fractional bound.
  fit: (from, to, times) => to - from > 2 && (times === 1 || from % times === 0 || from > 0),
  few: 40,
  ask: (from, to, times) => {
    // The lower bound is rounded up to the first integer that satisfies it, and the + 1 below
    // counts both ends. For √(2x − 5) and √(9 − x), x starts at 2.5, so the integers run from 3 to
    // 9 and there are 7; the slips are 6 and 5.
    const lowest = Math.ceil(from / times)
    const left = `${times === 1 ? '' : times}x${from ? ` ${from > 0 ? '−' : '+'} ${Math.abs(from)}` : ''}`
    const right = to - lowest + 1
    return worked(
      [`要使 √(${left}) 和 √(${to} − x) 都有意义，整数 x 一共有多少个？`],
      [`${to} − ${lowest < 0 ? `(${lowest})` : lowest} + 1`, right, '个'],
      [['都有意义', `${left} ≥ 0，而且 ${to} − x ≥ 0，所以 ${fraction(from, times)} ≤ x ≤ ${to}。`]],
      [
        [right - 1, '计算错误', '两端的数也要算进去。'],
        [right - 2, '概念混淆', '根号里可以等于 0，两端的数也符合。'],
      ],
      [
        '求使两个根式都有意义的整数。',
        '理解二次根式的条件。',
        '- 二次根式\n- 易错：以为根号里不能是 0',
        '二次根式的被开方数不能是负数，可以是 0。',
        '两个条件都要满足，就取公共的部分。',
      ],
    )
  },
  proves: (answer, from, to, times) => {
    // Counts by trying the integers from −49 to 49, wider than the range from −6 to 19 that the
    // bounds can reach. Math.sqrt gives NaN below 0 but 0 at 0, so the end values are counted.
    const fitting = Array.from({ length: 99 }, (_, at) => at - 49).filter(
      (x) => !Number.isNaN(Math.sqrt(times * x - from)) && !Number.isNaN(Math.sqrt(to - x)),
    )
    return worthOf(answer) === fitting.length
  },
})

drawn({
  id: 'm8m-roots-multiplied',
  topic: '二次根式',
  figures: (dice, step) => [
    dice.whole(2, [32, 40, 60][step]),
    dice.whole(2, [20, 30, 40][step]),
    dice.pick([['积'], ['积', '差'], ['差', '商']][step]),
  ],
  // 积 needs a product that is a perfect square, and 商 an even division with a perfect square
  // quotient, so their answers are whole: 18 and 2 give 6 and 3. 差 needs neither, because the
  // roots cancel to a − b. Since neither number is a square, no root can be taken before
  // combining.
  fit: (a, b, kind) =>
    a > b &&
    !Number.isInteger(Math.sqrt(a)) &&
    !Number.isInteger(Math.sqrt(b)) &&
    (kind === '差' ||
      (kind === '积' ? Number.isInteger(Math.sqrt(a * b)) : a % b === 0 && Number.isInteger(Math.sqrt(a / b)))),
  few: 10,
  ask: (a, b, kind) => {
    // All three rows are computed whichever kind is asked, so the rows not chosen may hold
    // fractions; only the chosen one is used.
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
  // Works from the separate roots instead of the combined number, so rounding can leave √18 × √2
  // slightly off 6. The margin of 1e-9 absorbs that.
  proves: (answer, a, b, kind) => {
    const [x, y] = [Math.sqrt(a), Math.sqrt(b)]
    return Math.abs({ 积: x * y, 差: (x + y) * (x - y), 商: x / y }[kind]! - worthOf(answer)) < 1e-9
  },
})
