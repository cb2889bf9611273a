// The first months of school: numbers up to 20, in words that a six-year-old reads.
import { shuffled } from '#domain/random.ts'
import { worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'

/**
 * Patterns made with drawn compute their numbers and words from dice, while listed takes finished
 * rows. In the drawn ones, figures proposes values, fit where present refuses unsuitable ones, ask
 * writes the question and proves works out the answer by another way, so a change to one usually
 * touches the rest.
 */
const { drawn, listed } = patternsFor('数学', 'primary')

drawn({
  id: 'm1-next-number',
  topic: '万以内数的认识',
  since: ['一年级上', '一年级下', '二年级下'],
  // The three steps reach from 2 to 18, 19 to 99 and 190 to 999. Starting at 2 keeps the second
  // slip from going below zero, since 2 counted back twice is 0. The first step has 17 numbers and
  // two directions, which makes the 34 of few.
  figures: (dice, step) => [dice.whole([2, 19, 190][step], [18, 99, 999][step]), dice.pick([1, -1])],
  few: 34,
  // With 18 and −1 the way is 前面 and the answer 17. The slips are 19, from going the wrong way,
  // and 16, from going one too far.
  ask: (number, side) => {
    const [way, back] = side > 0 ? ['后面', '前面'] : ['前面', '后面']
    return {
      content: [
        `一个一个地数数，${number} 的${way}一个数是几？`,
        `小明看书，看到第 ${number} 页。它的${way}一页是第几页？`,
      ],
      answer: number + side,
      ways: [`是${number + side}`, `${number + side}。`],
      keys: [[`${way}一`, side > 0 ? '往后数，数越来越大。' : '往前数，数越来越小。']],
      analysis: `<p>${side > 0 ? `${number}，${number + 1}` : `${number - 1}，${number}`}。${number} 的${way}是 <b>${number + side}</b>。</p>`,
      slips: [
        [number - side, '概念混淆', `这是${back}的数，题目问${way}的。`],
        [number + 2 * side, '计算错误', '多数了一个，要找紧挨着的数。'],
      ],
      layers: [
        `找 ${number} ${way}的数。`,
        '练习按顺序数数。',
        '- 数的顺序\n- 易错：把前面和后面弄反',
        '后面的数多 1，前面的数少 1。',
        `1. 先说 ${number}。\n2. 往${way.charAt(0)}数一个。\n3. 是 **${number + side}**。`,
        '数像排好的队，每个数都比前面的多 1。',
      ],
    }
  },
  // Multiplying by the side turns both directions into one test: (17 − 18) × −1 is 1, and so is
  // (19 − 18) × 1.
  proves: (answer, number, side) => (Number(answer) - number) * side === 1,
})

/**
 * The longest row takes six of these, so the list cannot shrink below that. The names must differ,
 * because a place is found by searching for the name.
 */
const ANIMALS = ['小猫', '小狗', '小兔', '小猴', '小鸡', '小鸭', '小羊']

drawn({
  id: 'm1-place-of-animal',
  topic: '万以内数的认识',
  // Rows have four, five or six animals, and the first step counts from the left alone. The
  // shuffle gets its chance from dice, like the other picks here.
  figures: (dice, step) => {
    const count = 4 + step
    const line = shuffled(ANIMALS, () => dice.between(0, 1)).slice(0, count)
    return [line.join('、'), dice.pick(line), step ? dice.pick(['左', '右']) : '左']
  },
  // In the middle both ends give the same.
  fit: (line, animal) => 2 * line.split('、').indexOf(animal) + 1 !== line.split('、').length,
  // The places from the two ends add up to one more than the row: second from the left among five
  // is fourth from the right. The slip with the full length is left out when the animal stands at
  // either end, where it would repeat the answer or the first slip. The slip of one less is left
  // out when it would be 0 or equal the place from the other side.
  ask: (line, animal, side) => {
    const row = line.split('、')
    const fromLeft = row.indexOf(animal) + 1
    const fromRight = row.length + 1 - fromLeft
    const [place, other] = side === '左' ? [fromLeft, fromRight] : [fromRight, fromLeft]
    return {
      content: [
        `小动物从左到右排成一排：${line}。从${side}边数，${animal}是第几个？`,
        `从左到右坐着：${line}。从${side}边数起，${animal}坐第几个？`,
      ],
      answer: place,
      ways: [`第${place}`, `第${place}个`, `是第${place}个。`],
      keys: [[`从${side}边数`, `先找到最${side}边的，它是第 1 个。`]],
      analysis: `<p>从${side}边开始，一个一个数到${animal}，是<b>第 ${place} 个</b>。</p>`,
      slips: [
        [other, '审题错误', `这是从另一边数的，题目说从${side}边数。`],
        place < row.length &&
          other < row.length && [row.length, '概念混淆', `一共有 ${row.length} 个，可是${animal}不在最后。`],
        place > 1 && place - 1 !== other && [place - 1, '计算错误', `${animal}自己也要数进去。`],
      ],
      layers: [
        `找${animal}排第几。`,
        '练习数“第几”。',
        '- 第几个\n- 易错：从另一边数',
        '“第几个”说的是一个位置，要先看从哪边数。',
        `1. 找到最${side}边的。\n2. 一个一个数到${animal}。\n3. 是 **第 ${place} 个**。`,
        '“有几个”是数全部，“第几个”只说其中的一个。',
      ],
    }
  },
  // Turns the row round for 右 and looks up the answer directly, without the sum used in ask. The
  // reversal touches just the array that split has made.
  proves: (answer, line, animal, side) => {
    const row = side === '左' ? line.split('、') : line.split('、').reverse()
    return row[Number(answer) - 1] === animal
  },
})

drawn({
  id: 'm1-ten-and-ones',
  topic: '万以内数的认识',
  since: ['一年级上', '一年级上', '一年级上'],
  figures: (dice, step) => [dice.whole(1, 9), step],
  // With one unit the number is 11, which reads the same when its digits are exchanged, so that
  // slip would be the right answer. In the middle step the slip 1 would be right too. Eight digits
  // remain.
  fit: (ones) => ones !== 1,
  few: 8,
  // The step chooses the question, and the middle one asks for the units instead of the whole
  // number. For 4 the answers are 14, 4 and 14. The slips are 5 and 41 where the number is asked,
  // and 14 and 1 where the units are.
  ask: (ones, step) => {
    const number = 10 + ones
    const right = step === 1 ? ones : number
    return {
      content: [
        [`1 个十和 ${ones} 个一合起来是多少？`, `一捆小棒是 10 根。1 捆小棒和 ${ones} 根小棒，一共有多少根？`],
        [`${number} 里面有 1 个十和几个一？`, `小红有 ${number} 根小棒，把 10 根捆成一捆。外面还有几根？`],
        [
          `一个数，十位上是 1，个位上是 ${ones}。这个数是多少？`,
          `计数器的十位上有 1 颗珠子，个位上有 ${ones} 颗珠子。这个数是多少？`,
        ],
      ][step],
      answer: right,
      ways: [`是${right}`, step === 1 ? `${right}个` : `10+${ones}=${number}`],
      keys:
        step === 2
          ? [['十位上', '十位上的 1 是 1 个十。']]
          : [
              ['1 个十', '1 个十就是 10 个一。'],
              ['10 根', '一捆就是 1 个十。'],
            ],
      analysis: `<p>10 和 ${ones} 合起来是 ${number}。答案是 <b>${right}</b>。</p>`,
      slips: [
        step !== 1 && [1 + ones, '概念混淆', '1 个十是 10，不是 1。'],
        step !== 1 && [`${ones}1`, '概念混淆', '写反了，十位在左边，个位在右边。'],
        step === 1 && [number, '审题错误', `${number} 是全部，题目问 10 的外面还有几个。`],
        step === 1 && [1, '概念混淆', '这是十的个数，题目问一的个数。'],
      ],
      layers: [
        '一个十和几个一，是十几。',
        '认识 11 到 19 的数。',
        '- 十和一\n- 易错：把 1 个十当成 1',
        '10 个一是 1 个十。',
        `1. 1 个十是 10。\n2. 10 和 ${ones} 是 ${number}。\n3. 答案是 **${right}**。`,
        '把 10 根捆成一捆，就不用每次从 1 数起。',
      ],
    }
  },
  // Builds a row of 10 + ones items and takes its length, so the number is counted out and not
  // taken from ask.
  proves: (answer, ones, step) => Number(answer) === (step === 1 ? ones : Array(10 + ones).fill(1).length),
})

drawn({
  id: 'm1-part-in-two',
  topic: '整数加减法',
  // The last step splits a number from 11 to 19 into ten and the rest, either of which may be the
  // part given. In the first step ten pairs pass fit: two for 4 and four each for 5 and 6.
  figures: (dice, step) => {
    const whole = dice.whole([4, 7, 11][step], [6, 10, 19][step])
    return [whole, step === 2 ? dice.pick([10, whole - 10]) : dice.whole(1, whole - 1)]
  },
  // Equal halves are refused because the given part is also a slip, and with 8 and 4 it would be
  // the right answer.
  fit: (whole, part) => whole !== 2 * part,
  few: 10,
  ask: (whole, part) => {
    const rest = whole - part
    return {
      content: [
        `${whole} 可以分成 ${part} 和几？`,
        `${whole} 个苹果放在两个盘子里。一个盘子放 ${part} 个，另一个盘子放几个？`,
        `小红的两只手里一共有 ${whole} 颗豆子。左手有 ${part} 颗，右手有几颗？`,
      ],
      answer: rest,
      ways: [`${whole}-${part}=${rest}`, `是${rest}`],
      keys: [
        [`分成 ${part} 和几`, `${part} 和几合起来是 ${whole}？`],
        [`${whole} 个苹果`, '这是两个盘子里全部的苹果。'],
        ['一共有', '这是两只手里全部的豆子。'],
      ],
      analysis: `<p>${part} 和 ${rest} 合起来是 ${whole}，所以是 <b>${rest}</b>。</p>`,
      slips: [
        [whole + part, '审题错误', `${whole} 已经是全部了，不要再加。`],
        [part, '审题错误', `这是一份，题目问另一份。两份不一样多。`],
        [rest + 1, '计算错误', `${part} 和 ${rest + 1} 合起来是 ${whole + 1}，多了 1。`],
      ],
      layers: [
        `把 ${whole} 分成两份，求另一份。`,
        '练习数的分与合。',
        '- 分与合\n- 易错：又把两个数加起来',
        '两份合起来，就是原来的数。',
        `1. 全部是 ${whole}。\n2. 拿走一份 ${part}。\n3. 另一份是 **${rest}**。`,
        '分开的东西可以再合起来，一个也不多，一个也不少。',
      ],
    }
  },
  // Puts the parts together again, where ask took one away.
  proves: (answer, whole, part) => Number(answer) + part === whole,
})

drawn({
  id: 'm1-small-sums',
  topic: '整数加减法',
  since: ['一年级上', '一年级上', '一年级上'],
  // The numbers and the sign are drawn apart, so many draws make no sense as they stand; fit sorts
  // them out. Sums may reach 10 from a single digit, but above ten the units must stay within 9:
  // 13 + 6 passes and 13 + 7 does not. A subtraction needs enough units, so 15 − 4 passes and 15 −
  // 7 does not.
  figures: (dice, step) => [
    dice.whole([1, 3, 11][step], [6, 9, 18][step]),
    dice.whole([1, 2, 2][step], [4, 6, 7][step]),
    dice.pick(['+', '−']),
  ],
  // No ten is made or broken up.
  fit: (one, other, sign) =>
    sign === '+' ? (one % 10) + other <= (one > 10 ? 9 : 10) : one % 10 >= other && one !== 2 * other && one > other,
  few: 24,
  // The first slip uses the opposite sign. For 3 + 5 that would be −2, so it is dropped unless it
  // is above zero. The second slip is one short for a sum and one over for a difference, as when
  // the starting number is counted as the first step. fit refuses 6 − 3, where the result equals
  // the number taken away.
  ask: (one, other, sign) => {
    const result = sign === '+' ? one + other : one - other
    const mistaken = sign === '+' ? one - other : one + other
    return {
      content:
        sign === '+'
          ? [`算一算：${one} + ${other}`, `树上有 ${one} 只鸟，又飞来 ${other} 只。现在有几只鸟？`]
          : [`算一算：${one} − ${other}`, `树上有 ${one} 只鸟，飞走了 ${other} 只。还有几只鸟？`],
      answer: result,
      ways: [`${one}${sign}${other}=${result}`, `${result}只`],
      keys: [
        [`${one} ${sign} ${other}`, sign === '+' ? '把两个数合起来。' : `从 ${one} 里去掉 ${other}。`],
        sign === '+' ? ['又飞来', '鸟多了，用加法。'] : ['飞走了', '鸟少了，用减法。'],
      ],
      analysis: `<p>${one} ${sign} ${other} = <b>${result}</b>。</p>`,
      slips: [
        mistaken > 0 && [mistaken, '负号/符号处理错误', `这里要用${sign === '+' ? '加' : '减'}法。`],
        [sign === '+' ? result - 1 : result + 1, '计算错误', `数的时候，${one} 自己不要再数一遍。`],
      ],
      layers: [
        sign === '+' ? '求合起来是几。' : '求还剩几。',
        '练习 20 以内的加减法。',
        '- 加法和减法\n- 易错：看错加号和减号',
        '合起来用加法，去掉用减法。',
        `1. 从 ${one} 开始。\n2. 往${sign === '+' ? '后' : '前'}数 ${other} 个。\n3. 得 **${result}**。`,
        '加法往后数，减法往前数。',
      ],
    }
  },
  // Undoes the sum: the answer less the second number, or plus it after a subtraction, must give
  // back the first.
  proves: (answer, one, other, sign) => (sign === '+' ? Number(answer) - other : Number(answer) + other) === one,
})

drawn({
  id: 'm1-who-has-more',
  topic: '比较数的大小',
  since: ['一年级上', '一年级上', '一年级上'],
  figures: (dice, step) => [
    dice.whole([1, 6, 10][step], [9, 15, 20][step]),
    dice.whole([1, 6, 10][step], [9, 15, 20][step]),
    dice.pick(['多', '少']),
  ],
  // Without this, 一样多 could be true, though it is offered as a wrong choice throughout.
  fit: (one, other) => one !== other,
  // First settles who has more, then exchanges the two names if 少 is asked. With 7 and 4, 小红 has
  // more, so 少 makes 小明 right and 小红 the slip.
  ask: (one, other, wanted) => {
    const [more, less] = one > other ? ['小红', '小明'] : ['小明', '小红']
    const [right, wrong] = wanted === '多' ? [more, less] : [less, more]
    return {
      content: [
        `小红有 ${one} 朵花，小明有 ${other} 朵花。谁的花${wanted}？`,
        `小红拍球拍了 ${one} 下，小明拍了 ${other} 下。谁拍得${wanted}？`,
      ],
      options: ['小红', '小明', '一样多'],
      answer: right,
      keys: [
        [`谁的花${wanted}`, `比一比 ${one} 和 ${other}。`],
        [`谁拍得${wanted}`, `比一比 ${one} 和 ${other}。`],
      ],
      analysis: `<p>${Math.max(one, other)} 比 ${Math.min(one, other)} 大，所以是<b>${right}</b>。</p>`,
      slips: [
        [wrong, '审题错误', `题目问谁${wanted}，不是谁${wanted === '多' ? '少' : '多'}。`],
        ['一样多', '概念混淆', `${one} 和 ${other} 是两个不同的数。`],
      ],
      layers: [
        `比一比，谁${wanted}。`,
        '练习比多少。',
        '- 比多少\n- 易错：没看清问多还是问少',
        '数数的时候，后数到的数大。',
        `1. 小红是 ${one}，小明是 ${other}。\n2. ${more}多，${less}少。\n3. 选 **${right}**。`,
        '一个对一个地比，有剩下的那边就多。',
      ],
    }
  },
  // The comparison is made before ===, so each line asks whether having more agrees with 多 being
  // wanted. For 7, 4 and 少 the line for 小明 compares false with false and holds. This needs unequal
  // numbers, which fit ensures, and 一样多 passes neither line.
  proves: (answer, one, other, wanted) =>
    (answer === '小红' && one > other === (wanted === '多')) ||
    (answer === '小明' && other > one === (wanted === '多')),
})

drawn({
  id: 'm1-sum-and-number',
  topic: '比较数的大小',
  since: ['一年级上', '一年级上', '一年级上'],
  // The first step has plus signs alone; minus comes in from the second.
  figures: (dice, step) => [
    dice.whole([1, 3, 5][step], [5, 8, 10][step]),
    dice.whole(1, [4, 6, 5][step]),
    dice.pick(step ? ['+', '−'] : ['+']),
    dice.whole(1, 10),
  ],
  // The result must lie from 1 to 10 and within 2 of the number beside it. So near together, the
  // two sides have to be worked out before they can be compared.
  fit: (one, other, sign, number) => {
    const result = worthOf(`${one} ${sign} ${other}`)
    return result > 0 && result <= 10 && Math.abs(result - number) < 3
  },
  few: 60,
  // Two kinds of slip are told apart. If the given sign or the right one is ＝, the sum was worked
  // out wrongly; if ＞ and ＜ are exchanged, the sign was turned round. For 7 − 2 beside 6 the right
  // sign is ＜, so ＝ is a slip of reckoning and ＞ one of the sign.
  ask: (one, other, sign, number) => {
    const result = worthOf(`${one} ${sign} ${other}`)
    const right = result > number ? '＞' : result < number ? '＜' : '＝'
    return {
      content: [
        `${one} ${sign} ${other} ○ ${number}，○ 里填什么？`,
        `小明要在 ${one} ${sign} ${other} 和 ${number} 的中间写一个符号。写哪一个？`,
      ],
      options: ['＞', '＜', '＝'],
      answer: right,
      keys: [[`${one} ${sign} ${other}`, '先算出得数，再比。']],
      analysis: `<p>${one} ${sign} ${other} = ${result}。${result} 和 ${number} 比，填 <b>${right}</b>。</p>`,
      slips: ['＞', '＜', '＝']
        .filter((given) => given !== right)
        .map((given) => [
          given,
          given === '＝' || right === '＝' ? '计算错误' : '负号/符号处理错误',
          given === '＝' || right === '＝' ? `再算一算：${one} ${sign} ${other} = ${result}。` : '大口要对着大的数。',
        ]),
      layers: [
        '算式和数，比大小。',
        '练习填大于号、小于号和等于号。',
        '- 比大小\n- 易错：没有算就填',
        '大口对大数，尖尖对小数。一样大，填等于号。',
        `1. ${one} ${sign} ${other} = ${result}。\n2. 比 ${result} 和 ${number}。\n3. 填 **${right}**。`,
        '一个算式也是一个数，算出来就能比了。',
      ],
    }
  },
  // Does the sum itself, without worthOf, and reads the sign of the difference. 7 − 2 − 6 is −1,
  // which gives ＜; a difference of 0 counts as false and gives ＝.
  proves: (answer, one, other, sign, number) => {
    const difference = one + (sign === '+' ? other : -other) - number
    return answer === (difference ? (difference > 0 ? '＞' : '＜') : '＝')
  },
})

/** What stands in a toy shop, by its shape. */
const THINGS: Record<string, string[]> = {
  球: ['足球', '皮球', '玻璃珠', '乒乓球'],
  正方体: ['魔方'],
  长方体: ['牙膏盒', '砖头', '鞋盒'],
  圆柱: ['电池', '圆笔筒', '饮料罐'],
}

drawn({
  id: 'm1-count-by-shape',
  topic: '辨认立体图形和平面图形',
  since: ['一年级上', '一年级上', '一年级上'],
  // The first step shows four things and asks for balls or cuboids, which have several examples
  // each. Later steps show five and may ask for any shape in THINGS, even the cube with its single
  // example.
  figures: (dice, step) => {
    const things = shuffled(Object.values(THINGS).flat(), () => dice.between(0, 1)).slice(0, step ? 5 : 4)
    return [things.join('、'), dice.pick(step ? Object.keys(THINGS) : ['球', '长方体'])]
  },
  // At least one thing must fit, or there would be nothing to count. Exactly half is refused,
  // because the number of things that do not fit is a slip and would then be the answer: two boxes
  // among four leave two others. Among five things a half cannot occur.
  fit: (things, shape) => {
    const count = things.split('、').filter((thing) => THINGS[shape].includes(thing)).length
    return count > 0 && 2 * count !== things.split('、').length
  },
  // Three balls among five things give the answer 3, with 5 for everything, 2 for the rest and 4
  // for one too many.
  ask: (things, shape) => {
    const all = things.split('、')
    const fitting = all.filter((thing) => THINGS[shape].includes(thing))
    return {
      content: [`桌上有：${things}。样子是${shape}的有几个？`, `箱子里有：${things}。几个是${shape}？`],
      answer: fitting.length,
      ways: [`${fitting.length}个`, `有${fitting.length}个。`],
      keys: [
        [`样子是${shape}的`, '一个一个地想它的样子。'],
        [`几个是${shape}`, '一个一个地想它的样子。'],
      ],
      analysis: `<p>${fitting.join('、')}是${shape}，有 <b>${fitting.length}</b> 个。</p>`,
      slips: [
        [all.length, '审题错误', `这是全部的东西，题目只问${shape}。`],
        [all.length - fitting.length, '审题错误', `这些正好不是${shape}。`],
        [fitting.length + 1, '概念混淆', `有一个不是${shape}。再想想它有没有平平的面，能不能滚。`],
      ],
      layers: [
        `数一数有几个${shape}。`,
        '练习认识立体图形。',
        '- 认识立体图形\n- 易错：把圆柱当成球',
        '球没有平平的面。圆柱有两个圆圆的平面。长方体和正方体有 6 个平平的面，正方体的面一样大。',
        `1. 一个一个地看。\n2. ${fitting.join('、')}是${shape}。\n3. 一共 **${fitting.length}** 个。`,
        '东西有大有小，颜色也不一样，样子却可以相同。',
      ],
    }
  },
  // Adds up one for each match instead of filtering. Both this and ask read THINGS, so a thing put
  // under the wrong shape there would be wrong in both.
  proves: (answer, things, shape) =>
    Number(answer) ===
    things.split('、').reduce((count, thing) => count + Number(THINGS[shape].some((one) => one === thing)), 0),
})

drawn({
  id: 'm1-still-missing',
  topic: '用运算解决简单问题',
  since: ['一年级上', '一年级上', '一年级上'],
  // In the last step the wanted number runs from 12 to 19, and fit asks for more units than are
  // already there: 17 with 5 passes, 13 with 5 does not. It also refuses a number that is twice
  // the other, as the slip with what is already there would then be right.
  figures: (dice, step) => [dice.whole([4, 6, 12][step], [7, 10, 19][step]), dice.whole(step + 1, [5, 8, 8][step])],
  // No ten is broken up.
  fit: (wanted, there) => wanted > there && wanted !== 2 * there && (wanted <= 10 || wanted % 10 > there),
  few: 12,
  // For 17 and 5 the answer is 12. The slips are 22, from adding because of the word 还 or 已经, and
  // 5, from naming what is there already.
  ask: (wanted, there) => {
    const missing = wanted - there
    return {
      content: [
        `有 ${wanted} 个小朋友，只有 ${there} 把椅子。一人坐一把，还少几把椅子？`,
        `小红要写 ${wanted} 个字，已经写了 ${there} 个。还要写几个字？`,
        `妈妈要包 ${wanted} 个饺子，已经包了 ${there} 个。还要包几个？`,
      ],
      answer: missing,
      ways: [`${wanted}-${there}=${missing}`, `还要${missing}个`],
      keys: [
        ['还少几把', `${there} 个小朋友有椅子，别的没有。`],
        ['还要写几个', '去掉已经写好的。'],
        ['还要包几个', '去掉已经包好的。'],
      ],
      analysis: `<p>${wanted} − ${there} = <b>${missing}</b>。</p>`,
      slips: [
        [wanted + there, '审题错误', `${wanted} 是全部要的，不能再加上 ${there}。`],
        [there, '审题错误', '这是已经有的，题目问还差的。'],
      ],
      layers: [
        `要 ${wanted}，有 ${there}，还差几。`,
        '练习用减法想问题。',
        '- 还差几个\n- 易错：看到“还”字就用加法',
        '要的去掉有的，就是还差的。',
        `1. 要 ${wanted}。\n2. 有 ${there}。\n3. ${wanted} − ${there} = **${missing}**。`,
        `可以检查：${there} 加 ${missing} 正好是 ${wanted}。`,
      ],
    }
  },
  proves: (answer, wanted, there) => Number(answer) + there === wanted,
})

drawn({
  id: 'm1-whole-queue',
  topic: '用运算解决简单问题',
  since: ['一年级上', '一年级上', '一年级上'],
  // Both sides have someone, so the one in the middle is never at an end of the queue. The largest
  // total is 18, from 9 and 8 in either order, because fit refuses 9 and 9.
  figures: (dice, step) => [dice.whole(1, [3, 5, 9][step]), dice.whole(2, [5, 5, 9][step])],
  fit: (before, behind) => before !== behind,
  few: 9,
  // With 3 before and 5 behind the total is 9. The slip 8 leaves out the one in the middle and 10
  // counts that one twice.
  ask: (before, behind) => {
    const all = before + behind + 1
    return {
      content: [
        `小朋友排队。小明的前面有 ${before} 人，后面有 ${behind} 人。这一队一共有几人？`,
        `路边有一排树。大树的左边有 ${before} 棵小树，右边有 ${behind} 棵小树。大树和小树一共有几棵？`,
      ],
      answer: all,
      ways: [`${before}+${behind}+1=${all}`, `一共${all}`],
      keys: [
        ['这一队', '小明自己也在队里。'],
        ['大树和小树', '大树自己也要算。'],
      ],
      analysis: `<p>${before} + ${behind} + 1 = <b>${all}</b>。</p>`,
      slips: [
        [before + behind, '审题错误', '中间的那一个也要数。'],
        [all + 1, '计算错误', '中间的只有一个，不要数两次。'],
      ],
      layers: [
        '知道两边有几个，求一共有几个。',
        '练习边想边画。',
        '- 排队\n- 易错：忘了中间的那一个',
        '两边的和中间的，合起来才是全部。',
        `1. 画一个圆，当作中间的。\n2. 一边画 ${before} 个，一边画 ${behind} 个。\n3. 数一数，是 **${all}**。`,
        '画一画就能看到，中间的那个不在前面，也不在后面。',
      ],
    }
  },
  // Lays out the queue as an array and measures it. Spreading Array(3) yields three real items, so
  // 3, the child and 5 give a length of 9.
  proves: (answer, before, behind) => Number(answer) === [...Array(before), '明', ...Array(behind)].length,
})

drawn({
  id: 'm1-left-or-right',
  topic: '东、南、西、北',
  // The place runs from 1 to the last but one, so the animal has a neighbour on both sides. At an
  // end, one of the choices would be undefined.
  figures: (dice, step) => {
    const line = shuffled(ANIMALS, () => dice.between(0, 1)).slice(0, 4 + step)
    return [line.join('、'), line[dice.whole(1, line.length - 2)], dice.pick(['左', '右'])]
  },
  // In 小猫、小狗、小兔、小猴 the right neighbour of 小狗 is 小兔, the slip for confusing the sides is 小猫, and 小猴
  // is the one that does not touch.
  ask: (line, animal, side) => {
    const row = line.split('、')
    const at = row.indexOf(animal)
    const [left, right] = [row[at - 1], row[at + 1]]
    const [wanted, other] = side === '左' ? [left, right] : [right, left]
    // The row has at least four animals, so one is left after the three in the middle are set
    // aside; the mark after find relies on that.
    const end = row.find((one) => ![left, right, animal].includes(one))!
    return {
      content: [
        `你面前的架子上，从左到右放着玩具：${line}。紧挨着${animal}的${side}边放着什么？`,
        `照片里，从左到右是：${line}。看照片，${animal}的${side}边紧挨着谁？`,
      ],
      options: [wanted, other, end],
      answer: wanted,
      keys: [
        ['从左到右', '先说到的在左边，后说到的在右边。'],
        [`${side}边`, `找到${animal}，再看它的${side}边。`],
      ],
      analysis: `<p>从左到右是${left}、${animal}、${right}，${side}边是<b>${wanted}</b>。</p>`,
      slips: [
        [other, '概念混淆', `它在${side === '左' ? '右' : '左'}边。举起左手看一看，那一边就是左边。`],
        [end, '审题错误', `它没有紧挨着${animal}。`],
      ],
      layers: [
        `找${animal}的${side}边是谁。`,
        '练习分清左和右。',
        '- 左和右\n- 易错：把左和右弄反',
        '从左到右说的时候，先说到的在左边。',
        `1. 找到${animal}。\n2. 看它的${side}边。\n3. 是 **${wanted}**。`,
        '左和右是看的人说的，所以要先想好：是谁在看？',
      ],
    }
  },
  // Looks for the two names side by side in the text of the row, in the order that the side
  // demands. For 右 the text must have 小狗、小兔 and for 左 小猫、小狗.
  proves: (answer, line, animal, side) =>
    line.includes(side === '左' ? `${answer}、${animal}` : `${animal}、${answer}`),
})

drawn({
  id: 'm1-gap-in-the-row',
  topic: '万以内数的认识',
  since: ['一年级上', '一年级上', '一年级下'],
  // Up or down, one by one, and by twos in the end.
  figures: (dice, step) => [
    dice.whole([1, 5, 10][step], [6, 16, 80][step]),
    dice.whole(1, 3),
    dice.pick([[1], [1, -1], [2, -2]][step]),
  ],
  // Keeps the fifth number of the row from falling below zero. As drawn, the lowest ends are 5 − 4
  // = 1 and 10 − 8 = 2, so this matters most to whoever widens the ranges.
  fit: (start, _, by) => start + 4 * by >= 0,
  few: 15,
  // The gap is the second, third or fourth place, so a number is shown on both sides of it. From
  // 20 down by twos with gap 2, the row is 20, 18, □, 14, 12. The answer is 16, and the slips are
  // its neighbours 18 and 14.
  ask: (start, gap, by) => {
    const row = Array.from({ length: 5 }, (_, at) => start + at * by)
    const right = row[gap]
    const shown = row.map((number, at) => (at === gap ? '□' : number)).join('、')
    const size = Math.abs(by)
    return {
      content: [`看一看，想一想：${shown}。□ 里填几？`, `小火车的车厢上写着：${shown}。□ 里是几？`],
      answer: right,
      ways: [`填${right}`, `是${right}。`],
      keys: [[shown, `每次${by > 0 ? '多' : '少'} ${size}。`]],
      analysis: `<p>每次${by > 0 ? '多' : '少'} ${size}，${row[gap - 1]} 的后面是 <b>${right}</b>。</p>`,
      slips: [
        [right - by, '审题错误', '这个数前面已经有了。'],
        [right + by, '审题错误', '这个数后面已经有了。'],
      ],
      layers: [
        '按顺序填上少了的数。',
        '练习数的顺序。',
        '- 数的顺序\n- 易错：没有看两边的数',
        '先看相邻的数相差几，再往下填。',
        `1. 看前面的 ${row[gap - 1]}。\n2. ${by > 0 ? '多' : '少'} ${size}。\n3. 填 **${right}**。`,
        '填好以后，从头到尾读一遍，顺不顺就知道了。',
      ],
    }
  },
  // The missing number lies midway between its neighbours, whichever way the row runs: 18 and 14
  // make 32, twice 16.
  proves: (answer, start, gap, by) => {
    const [before, after] = [start + (gap - 1) * by, start + (gap + 1) * by]
    return 2 * Number(answer) === before + after
  },
})

drawn({
  id: 'm1-up-to-ten',
  topic: '整数加减法',
  since: ['一年级上', '一年级上', '一年级上'],
  // 凑 asks what makes ten and 分 asks what is left of the second number afterwards. The first step
  // has 凑 and the later two 分.
  figures: (dice, step) => [dice.whole([5, 6, 7][step], 9), dice.whole(step ? 3 : 1, 9), step ? '分' : '凑'],
  // The second number plays no part in 凑, so it is held at 1; otherwise one question would come up
  // under several draws. For 分 the sum must be above 11, which leaves at least 2 after the ten is
  // full.
  fit: (one, other, kind) => (kind === '凑' ? other === 1 : one + other > 11 && other < 9 && one !== other),
  few: 4,
  // For 8 + 5, 2 of the 5 go to fill the ten and 3 are left; the slips are the whole sum 13 and
  // one too many, 4. For 凑 with 7 the answer is 3 and the slips are 7 and 4.
  ask: (one, other, kind) => {
    const toTen = 10 - one
    const isTen = kind === '凑'
    const right = isTen ? toTen : other - toTen
    return {
      content: isTen
        ? [`${one} 加几等于 10？`, `一盒能放 10 个鸡蛋，已经放了 ${one} 个。再放几个就满了？`]
        : [`算 ${one} + ${other} 时，先把 ${one} 凑成 10。${other} 里面拿走 ${toTen}，还剩几？`],
      answer: right,
      ways: [`是${right}`, isTen ? `${right}个` : `${other}-${toTen}=${right}`],
      keys: [
        isTen ? ['等于 10', `从 ${one} 数到 10。`] : [`拿走 ${toTen}`, `${one} 和 ${toTen} 凑成 10。`],
        ...(isTen ? [['就满了', `从 ${one} 数到 10。`] as [string, string]] : []),
      ],
      analysis: isTen
        ? `<p>${one} 和 <b>${right}</b> 凑成 10。</p>`
        : `<p>${other} 分成 ${toTen} 和 <b>${right}</b>。10 加 ${right} 是 ${one + other}。</p>`,
      slips: [
        [
          isTen ? one : one + other,
          '审题错误',
          isTen ? '这是已经有的。' : `这是 ${one} + ${other} 的得数，题目问 ${other} 还剩几。`,
        ],
        [
          right + 1,
          '计算错误',
          isTen ? `${one} 和 ${right + 1} 合起来是 11。` : `${toTen} 和 ${right + 1} 合起来是 ${other + 1}。`,
        ],
      ],
      layers: [
        '练习凑成 10。',
        '为进位加法做准备。',
        '- 凑十法\n- 易错：数错一个',
        '9 和 1，8 和 2，7 和 3，6 和 4，5 和 5，都凑成 10。',
        isTen
          ? `1. 从 ${one} 往后数。\n2. 数到 10。\n3. 数了 **${right}** 个。`
          : `1. ${one} 要 ${toTen} 凑成 10。\n2. ${other} 拿走 ${toTen}。\n3. 还剩 **${right}**。`,
        '10 加几就是十几，一下子就能说出来。',
      ],
    }
  },
  // Adding what is left to the first number must give the sum less the part moved: 8 + 3 is 11,
  // and 13 − 2 is 11. For 凑 the total is simply 10.
  proves: (answer, one, other, kind) => one + Number(answer) === (kind === '凑' ? 10 : one + other - (10 - one)),
})

drawn({
  id: 'm1-give-until-even',
  topic: '用运算解决简单问题',
  since: ['一年级上', '一年级上', '一年级上'],
  // Half of the difference is drawn instead of the larger number, so the difference is even and
  // can be shared without a remainder.
  figures: (dice, step) => [
    dice.whole(1, [4, 7, 7][step]),
    dice.whole(1, [2, 3, 4][step]),
    step ? dice.pick(['给', '多']) : '多',
  ],
  // The larger number stays within 10. A gift of 1 is refused because the slips 2 × half and half
  // + 1 would both be 2.
  fit: (less, half, kind) => less + 2 * half <= 10 && (kind === '多' || half > 1),
  few: 6,
  // With 3 and a half of 2, the brother has 7. Asked how many more, the answer is 4, with slips 10
  // and 7. Asked how many to give, it is 2, with slips 4, the whole difference, and 3.
  ask: (less, half, kind) => {
    const more = less + 2 * half
    const isGift = kind === '给'
    const right = isGift ? half : 2 * half
    return {
      content: [
        isGift
          ? `哥哥有 ${more} 颗糖，弟弟有 ${less} 颗糖。哥哥给弟弟几颗，两个人就一样多？`
          : `哥哥有 ${more} 颗糖，弟弟有 ${less} 颗糖。哥哥比弟弟多几颗？`,
      ],
      answer: right,
      ways: [`${right}颗`, `是${right}`],
      keys: [[isGift ? '就一样多' : '多几颗', isGift ? '哥哥少了，弟弟就多了。' : '一颗对一颗地比。']],
      analysis: isGift
        ? `<p>哥哥多 ${2 * half} 颗。把多的分成一样的两份，给弟弟 <b>${half}</b> 颗。</p>`
        : `<p>${more} − ${less} = <b>${right}</b>。</p>`,
      slips: [
        [
          isGift ? 2 * half : more + less,
          isGift ? '推理不严谨' : '审题错误',
          isGift ? '全给弟弟，弟弟就比哥哥多了。' : '这是两个人一共有的。',
        ],
        [
          isGift ? half + 1 : more,
          isGift ? '计算错误' : '审题错误',
          isGift ? '给了再数一数，还不一样多。' : '这是哥哥的糖。',
        ],
      ],
      layers: [
        isGift ? '让两个人的糖一样多。' : '比一比多几颗。',
        '练习比多少。',
        '- 比多少\n- 易错：把多的全给出去',
        '一颗对一颗，对不上的就是多的。',
        isGift
          ? `1. 哥哥多 ${2 * half} 颗。\n2. 多的分成两份。\n3. 给 **${half}** 颗。`
          : `1. 哥哥 ${more} 颗，弟弟 ${less} 颗。\n2. ${more} − ${less}。\n3. 多 **${right}** 颗。`,
        '给出去一颗，自己少一颗，别人多一颗，两边就近了两颗。',
      ],
    }
  },
  // Acts the gift out: 7 − 2 and 3 + 2 are both 5. For 多 the smaller number plus the answer must
  // reach the larger.
  proves: (answer, less, half, kind) => {
    const [more, moved] = [less + 2 * half, Number(answer)]
    return kind === '给' ? more - moved === less + moved : less + moved === more
  },
})

// A row has nine cells: question, words taken from it, hint, right answer with its reason, then
// two wrong answers with theirs. The words in the second cell must stay as they are in the
// question. One cause and five layers serve the six rows, so the layers speak of solids in general
// and hold no worked steps.
listed({
  id: 'm1-solids-in-the-hand',
  topic: '辨认立体图形和平面图形',
  rows: `
    哪一个能往四面八方滚？ | 四面八方 | 用手推一推，想一想。 | 球 | 球没有平平的面，往哪边都能滚。 | 正方体 | 正方体有平平的面，推它会滑。 | 圆柱 | 圆柱躺着只能往前后滚。
    哪一个的 6 个面都是一样大的正方形？ | 一样大的正方形 | 想一想魔方的样子。 | 正方体 | 正方体的 6 个面都一样大。 | 长方体 | 长方体的面有大有小。 | 圆柱 | 圆柱的上面和下面是圆。
    哪一个上面和下面都是圆的，站着能放稳？ | 上面和下面都是圆的 | 想一想圆笔筒的样子。 | 圆柱 | 圆柱有两个圆圆的平面。 | 球 | 球没有平平的面。 | 长方体 | 长方体没有圆圆的面。
    搭积木时，哪一个最不容易放稳？ | 最不容易放稳 | 哪一个会滚走？ | 球 | 球会滚走。 | 正方体 | 它的面是平的，放得稳。 | 长方体 | 它的面是平的，放得稳。
    把两块一样的正方体拼在一起，成了什么？ | 两块一样的正方体 | 拼好以后，还是每个面都一样大吗？ | 长方体 | 有一个方向变长了。 | 正方体 | 拼成以后，面不再都一样大。 | 圆柱 | 没有圆圆的面。
    圆柱躺在地上，轻轻一推会怎样？ | 躺在地上 | 它弯弯的面碰着地。 | 会滚 | 弯弯的面碰着地，就会滚。 | 会跳 | 轻轻一推，它不会跳起来。 | 动不了 | 弯弯的面一推就滚。
  `,
  ask: choiceRow('概念混淆', [
    '想一想立体图形的样子。',
    '认识球、正方体、长方体和圆柱。',
    '- 立体图形\n- 易错：把球和圆柱弄混',
    '有平平的面就放得稳，有弯弯的面就能滚。',
    '看一看，摸一摸，推一推，就能记住它们的样子。',
  ]),
})
