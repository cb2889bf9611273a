import { shuffled } from '#domain/random.ts'
import { withNumerals } from '#server/quantities.ts'
import { spoken, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'

const { drawn } = patternsFor('数学', 'primary')

drawn({
  id: 'm1-next-number',
  topic: '万以内数的认识',
  since: ['一年级上', '一年级下', '二年级下'],
  figures: (dice, step) => [dice.whole([2, 19, 190][step], [9, 99, 999][step]), dice.pick([1, -1])],
  few: 16,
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
  proves: (answer, number, side) => (Number(answer) - number) * side === 1,
})

const ANIMALS = ['小猫', '小狗', '小兔', '小猴', '小鸡', '小鸭', '小羊']

drawn({
  id: 'm1-place-of-animal',
  topic: '万以内数的认识',
  figures: (dice, step) => {
    const count = 4 + step
    const line = shuffled(ANIMALS, () => dice.between(0, 1)).slice(0, count)
    return [line.join('、'), dice.pick(line), step ? dice.pick(['左', '右']) : '左']
  },
  // In the middle both ends give the same.
  fit: (line, animal) => 2 * line.split('、').indexOf(animal) + 1 !== line.split('、').length,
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
        [
          other,
          '审题错误',
          place - 1 === other
            ? `从${side}边数起，${animal}自己也要数进去。`
            : `这是从另一边数的，题目说从${side}边数。`,
        ],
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
  proves: (answer, line, animal, side) => {
    const row = side === '左' ? line.split('、') : line.split('、').reverse()
    return row[Number(answer) - 1] === animal
  },
})

drawn({
  id: 'm1-ten-and-ones',
  topic: '万以内数的认识',
  since: ['一年级上期中', '一年级上期中', '一年级上期中'],
  figures: (dice, step) => [dice.whole(1, 9), step],
  fit: (ones) => ones !== 1,
  few: 8,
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
  proves: (answer, ones, step) => Number(answer) === (step === 1 ? ones : Array(10 + ones).fill(1).length),
})

drawn({
  id: 'm1-gap-in-the-row',
  topic: '万以内数的认识',
  since: ['一年级上', '一年级上期中', '一年级下'],
  // Up or down, one by one, and by twos in the end.
  figures: (dice, step) => [
    dice.whole([1, 5, 10][step], [6, 16, 80][step]),
    dice.whole(1, 3),
    dice.pick([[1], [1, -1], [2, -2]][step]),
  ],
  fit: (start, _, by) => start + 4 * by >= 0,
  few: 15,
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
  proves: (answer, start, gap, by) => {
    const [before, after] = [start + (gap - 1) * by, start + (gap + 1) * by]
    return 2 * Number(answer) === before + after
  },
})

drawn({
  id: 'm12-build-number',
  topic: '万以内数的认识',
  since: ['一年级下期中', '二年级下', '二年级下'],
  figures: (dice, step) => [
    step === 2 ? dice.whole(1, 9) : 0,
    step ? dice.whole(step === 1 ? 1 : 0, 9) : 0,
    dice.whole(step ? 0 : 1, 9),
    dice.whole(step ? 0 : 1, 9),
  ],
  fit: (...digits) => digits.filter(Boolean).length > 1,
  few: 72,
  ask: (...digits) => {
    const used = [...digits.entries()].filter(([, digit]) => digit)
    const number = digits.join('').replace(/^0+/, '')
    const tens = digits[2]
    const parts = used.map(([place, digit]) => `${digit} 个${'千百十一'[place]}`).join('、')
    const beads = used.map(([place, digit]) => `${'千百十个'[place]}位 ${digit} 颗`).join('，')
    return {
      content: [
        `一个数里有 ${parts}。这个数是多少？`,
        `小红在计数器上拨珠子：${beads}，别的数位上没有珠子。她拨出的数是多少？`,
      ],
      answer: number,
      ways: [`是${number}`, `这个数是${number}。`],
      keys: [
        [parts, '看清每个数字站在哪一位上。'],
        [beads, '珠子在哪一位，就表示几个那样的单位。'],
      ],
      analysis: `<p>从左到右一位一位地写${number.includes('0') ? '，一个也没有的数位写 0' : ''}，是 <b>${number}</b>。</p>`,
      slips: [
        number.includes('0') && [number.replaceAll('0', ''), '概念混淆', '哪一位上一个也没有，要写 0 占住位置。'],
        number.length === 2 && [
          number.replace(/(.)(.)/, '$1' + '0$2'),
          '概念混淆',
          `${tens} 个十只要在十位写 ${tens}，后面不再写 0。`,
        ],
        digits[2] !== digits[3]
          ? [number.replace(/(.)(.)$/, '$2$1'), '审题错误', '十位和个位上的数字写反了。']
          : [number.replace(/(.)(.)(.)$/, '$2$1$3'), '审题错误', '百位和十位上的数字写反了。'],
      ],
      layers: [
        '知道每个数位上有几，写出这个数。',
        '练习数位的意思。',
        '- 数位\n- 易错：忘了用 0 占位，或者写反',
        '从右边起，第一位是个位，第二位是十位，第三位是百位，第四位是千位。',
        `1. 先写最高位上的数字。\n2. 再往右一位一位地写。\n3. 写成 **${number}**。`,
        '同一个数字站的位置不同，大小就不同：十位上的 3 是 30，个位上的 3 只是 3。',
      ],
    }
  },
  proves: (answer, thousands, hundreds, tens, ones) =>
    Number(answer) === thousands * 1000 + hundreds * 100 + tens * 10 + ones,
})

drawn({
  id: 'm12-write-number',
  topic: '万以内数的认识',
  since: ['一年级下期中', '二年级下', '二年级下'],
  figures: (dice, step) => [dice.whole([11, 101, 1001][step], [99, 999, 9999][step])],
  fit: (number) => number % 10 > 0 && (number < 1000 || String(number).includes('0')),
  few: 72,
  ask: (number) => {
    const digits = String(number)
    const name = spoken(number)
    const top = Number(digits[0]) * 10 ** (digits.length - 1)
    return {
      content: [`用数字写出这个数：${name}。`, `图书室里有${name}本书。这个数用数字怎么写？`],
      answer: number,
      ways: [`写作${number}`, `${number}本`],
      keys: [[name, `${'个十百千'[digits.length - 1]}位是最高位，所以这个数有 ${digits.length} 位。`]],
      analysis: `<p>${name}是 ${digits.length} 位数，写作 <b>${number}</b>。</p>`,
      slips: [
        [`${top}${number - top}`, '概念混淆', `听到一段写一段，就多写了 0。${name}只有 ${digits.length} 位。`],
        digits.includes('0')
          ? [digits.replaceAll('0', ''), '概念混淆', '中间的 0 要写上，不然别的数字就站错了位置。']
          : [digits.replace(/(.)(.)$/, '$2$1'), '审题错误', '十位和个位上的数字写反了。'],
      ],
      layers: [
        '把读出来的数用数字写下来。',
        '练习写万以内的数。',
        '- 写数\n- 易错：多写 0 或者漏写 0',
        '从高位写起，几个千就在千位写几；哪一位上一个也没有，就写 0。',
        `1. 最高位是${'个十百千'[digits.length - 1]}位，要写 ${digits.length} 个数字。\n2. 从左往右，一位写一个数字。\n3. 写作 **${number}**。`,
        '读的时候要说出“百”和“十”，写的时候不用写，因为数字站的位置已经说明白了。',
      ],
    }
  },
  proves: (answer, number) => withNumerals(spoken(number)) === answer,
})

drawn({
  id: 'm12-count-on',
  topic: '万以内数的认识',
  since: ['一年级下期中', '二年级下', '二年级下'],
  // Over the next ten, hundred or thousand.
  figures: (dice, step) => [
    [10 * dice.whole(1, 9), 100 * dice.whole(1, 9), 1000 * dice.whole(1, 9)][step] - dice.whole(1, 3),
    dice.whole(2, 5),
    dice.pick([1, -1]),
  ],
  fit: (start, count, way) => start + count * way > 0 && (way > 0 || start % 10 > 5),
  few: 80,
  ask: (start, count, way) => {
    const end = start + count * way
    const word = way > 0 ? '接着数' : '倒着数'
    const row = Array.from({ length: count }, (_, place) => start + (place + 1) * way).join('、')
    return {
      content: [
        `从 ${start} 开始，一个一个地${word}，再数 ${count} 个数，数到几？（${start} 不算在里面）`,
        `小朋友按号码从小到大排成一队，小丽是 ${start} 号。排在她${way > 0 ? '后' : '前'}面的第 ${count} 个人是几号？`,
      ],
      answer: end,
      ways: [`是${end}`],
      keys: [
        [word, `每次${way > 0 ? '多' : '少'} 1。`],
        [`排在她${way > 0 ? '后' : '前'}面`, `号码会${way > 0 ? '变大' : '变小'}，每次差 1。`],
      ],
      analysis: `<p>一个一个地数：${row}，是 <b>${end}</b>。</p>`,
      slips: [
        [end - way, '计算错误', `${start} 自己不算，要从它的下一个数起。`],
        [start - count * way, '审题错误', way > 0 ? '应该越数越大。' : '应该越数越小。'],
      ],
      layers: [
        '从一个数开始接着数，说出数到几。',
        '练习按顺序数数。',
        '- 数的顺序\n- 易错：把开始的数也数进去',
        '接着数，每次多 1；倒着数，每次少 1。',
        `1. 从 ${start} 的下一个开始。\n2. 数：${row}。\n3. 数到 **${end}**。`,
        '数到 9 以后，再多 1 就满了十，要向前一位进 1。',
      ],
    }
  },
  proves: (answer, start, count, way) => (Number(answer) - start) * way === count,
})

drawn({
  id: 'm1-who-has-more',
  topic: '比较数的大小',
  since: ['一年级上', '一年级上期中', '一年级上期中'],
  figures: (dice, step) => [
    dice.whole([1, 6, 10][step], [9, 15, 20][step]),
    dice.whole([1, 6, 10][step], [9, 15, 20][step]),
    dice.pick(['多', '少']),
  ],
  fit: (one, other) => one !== other,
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
  proves: (answer, one, other, wanted) =>
    (answer === '小红' && one > other === (wanted === '多')) ||
    (answer === '小明' && other > one === (wanted === '多')),
})

drawn({
  id: 'm1-sum-and-number',
  topic: '比较数的大小',
  since: ['一年级上期中', '一年级上期中', '一年级上期中'],
  figures: (dice, step) => [
    dice.whole([1, 3, 5][step], [5, 8, 10][step]),
    dice.whole(1, [4, 6, 5][step]),
    dice.pick(step ? ['+', '−'] : ['+']),
    dice.whole(1, 10),
  ],
  fit: (one, other, sign, number) => {
    const result = worthOf(`${one} ${sign} ${other}`)
    return result > 0 && result <= 10 && Math.abs(result - number) < 3
  },
  few: 60,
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
  proves: (answer, one, other, sign, number) => {
    const difference = one + (sign === '+' ? other : -other) - number
    return answer === (difference ? (difference > 0 ? '＞' : '＜') : '＝')
  },
})

drawn({
  id: 'm12-compare',
  topic: '比较数的大小',
  since: ['一年级下期中', '二年级下', '二年级下'],
  // Both numbers have the same digits, the last two the other way round.
  figures: (dice, step) => [
    [0, dice.whole(1, 9), dice.whole(10, 99)][step],
    dice.whole(step ? 0 : 1, 9),
    dice.whole(step ? 0 : 1, 9),
  ],
  fit: (_, tens, ones) => tens !== ones,
  few: 72,
  ask: (head, tens, ones) => {
    const [left, right] = [head * 100 + tens * 10 + ones, head * 100 + ones * 10 + tens]
    const [sign, other] = tens > ones ? ['＞', '＜'] : ['＜', '＞']
    return {
      content: [
        `${left} ○ ${right}，○ 里应该填什么？`,
        `要写清楚 ${left} 和 ${right} 谁大谁小，两个数中间应该写哪个符号？`,
      ],
      options: ['＞', '＜', '＝'],
      answer: sign,
      keys: [
        [`${left} ○ ${right}`, '从最高位比起。'],
        [`${left} 和 ${right}`, '从最高位比起。'],
      ],
      analysis: `<p>${head ? '前面的数位都一样，再看十位' : '先看十位'}：${tens} ${sign} ${ones}，所以 <b>${left} ${sign} ${right}</b>。</p>`,
      slips: [
        [other, '负号/符号处理错误', '符号的开口要对着大的数。'],
        ['＝', '概念混淆', '用的数字一样，可是站的位置不同，大小就不同。'],
      ],
      layers: [
        `比较 ${left} 和 ${right}。`,
        '练习用符号表示大小。',
        '- 比较大小\n- 易错：把两个符号弄反',
        '位数相同，从最高位比起；一样大就比下一位。',
        `1. ${head ? '前面的数位一样' : '两个都是两位数'}，比十位。\n2. ${tens} ${sign} ${ones}。\n3. 填 **${sign}**。`,
        '十位上多 1，就多出 10；个位上最多只有 9，补不回来。所以要先比高位。',
      ],
    }
  },
  proves: (answer, head, tens, ones) =>
    '＜＝＞'.indexOf(answer) - 1 === Math.sign(Number(`${head}${tens}${ones}`) - Number(`${head}${ones}${tens}`)),
})

drawn({
  id: 'm12-middle',
  topic: '比较数的大小',
  since: ['一年级下期中', '二年级下', '二年级下'],
  figures: (dice, step) => {
    const near = dice.whole(1, 9) * 100
    const one = () => (step === 2 ? near + dice.whole(0, 99) : dice.whole(step ? 100 : 11, step ? 999 : 99))
    return [one(), one(), one()]
  },
  fit: (...numbers) => new Set(numbers).size === 3,
  ask: (...numbers) => {
    const [least, middle, most] = numbers.toSorted((one, other) => one - other)
    const [first, second, third] = numbers
    return {
      content: [
        `把 ${first}、${second} 和 ${third} 从小到大排好。排在中间的是哪个数？`,
        `故事书有 ${first} 页，童话书有 ${second} 页，科学书有 ${third} 页。不是最厚也不是最薄的那本有多少页？`,
      ],
      answer: middle,
      ways: [`是${middle}`, `中间的是${middle}`],
      keys: [
        ['从小到大排好', '不是看写在中间的，要先排队。'],
        ['不是最厚也不是最薄', '页数也就不是最多和最少的。'],
      ],
      analysis: `<p>${least} ＜ ${middle} ＜ ${most}，中间的是 <b>${middle}</b>。</p>`,
      slips: [
        [most, '审题错误', '这是最大的数，题目问中间的。'],
        [least, '审题错误', '这是最小的数，题目问中间的。'],
      ],
      layers: [
        '给三个数排队，找出中间的。',
        '练习比较几个数的大小。',
        '- 给数排队\n- 易错：没排就选写在中间的',
        '先比位数，再从最高位一位一位地比。',
        `1. 最小的是 ${least}。\n2. 最大的是 ${most}。\n3. 中间的是 **${middle}**。`,
        '先把最大的和最小的找出来，剩下的一定在中间。',
      ],
    }
  },
  proves: (answer, ...numbers) =>
    [1, -1].every((side) => numbers.filter((number) => (number - Number(answer)) * side > 0).length === 1),
})

drawn({
  id: 'm12-numbers-between',
  topic: '比较数的大小',
  since: ['一年级上', '一年级下', '二年级下'],
  figures: (dice, step) => {
    const low = dice.whole([1, 15, 95][step], [4, 90, 990][step])
    return [low, low + dice.whole(3, [6, 9, 12][step])]
  },
  few: 16,
  ask: (low, high) => {
    const count = high - low - 1
    const between = Array.from({ length: count }, (_, place) => low + 1 + place)
    return {
      content: [`比 ${low} 大，又比 ${high} 小的数有几个？`, `书页按顺序排。第 ${low} 页和第 ${high} 页中间还有几页？`],
      answer: count,
      ways: [`有${count}`, `${count}个`],
      keys: [
        [`比 ${low} 大，又比 ${high} 小`, `${low} 和 ${high} 自己都不算。`],
        ['中间还有几页', `${low} 和 ${high} 这两页不算。`],
      ],
      analysis: `<p>${between.join('、')}，一共有 <b>${count}</b> 个。</p>`,
      slips: [
        [high - low, '概念混淆', `${low} 和 ${high} 自己都不算，多数了一个。`],
        [high - low + 1, '概念混淆', `${low} 和 ${high} 都不能算，多数了两个。`],
      ],
      layers: [
        `数一数 ${low} 和 ${high} 中间有几个数。`,
        '练习比较大小，按顺序数数。',
        '- 中间有几个\n- 易错：把两头的数也算进去',
        '比一个数大，就在它的后面；比一个数小，就在它的前面。',
        `1. 从 ${low + 1} 开始。\n2. 数到 ${high - 1}。\n3. 一共 **${count}** 个。`,
        '画一条线，把数按顺序写上去，两头的圈掉，剩下的就是中间的。',
      ],
    }
  },
  proves: (answer, low, high) => {
    let count = 0
    for (let number = 0; number < 1100; number++) if (number > low && number < high) count++
    return Number(answer) === count
  },
})

drawn({
  id: 'm2-largest-from-cards',
  topic: '比较数的大小',
  since: ['一年级下期中', '二年级下', '二年级下'],
  figures: (dice, step) => {
    const digits = shuffled([1, 2, 3, 4, 5, 6, 7, 8, 9], () => dice.between(0, 1)).slice(0, [2, 3, 4][step])
    return [digits.join('、'), dice.pick(['大', '小'])]
  },
  few: 60,
  ask: (cards, wanted) => {
    const digits = cards.split('、').map(Number)
    const sorted = digits.toSorted((one, other) => (wanted === '大' ? other - one : one - other))
    const [right, back] = [Number(sorted.join('')), Number(sorted.toReversed().join(''))]
    const swapped = Number([...sorted.slice(0, -2), ...sorted.slice(-2).toReversed()].join(''))
    return {
      content: [`用卡片 ${cards} 摆出一个${'两三四'[digits.length - 2]}位数，每张用一次。最${wanted}的是多少？`],
      answer: right,
      ways: [`是${right}`, `最${wanted}是${right}`],
      keys: [[`最${wanted}`, `先看最高位，放最${wanted}的数字。`]],
      analysis: `<p>从最高位起，按从${wanted === '大' ? '大到小' : '小到大'}放，是 <b>${right}</b>。</p>`,
      slips: [
        [back, '审题错误', `这是最${wanted === '大' ? '小' : '大'}的。`],
        digits.length > 2
          ? [swapped, '推理不严谨', '最后两位换一换，还能更合适。']
          : [digits[0] + digits[1], '概念混淆', '这是两个数字的和，不是摆出的数。'],
      ],
      layers: [
        `用卡片摆最${wanted}的数。`,
        '练习数位和比较大小。',
        '- 数位\n- 易错：先摆了个位',
        '最高位上的数字最重要。',
        `1. 最高位放最${wanted}的数字。\n2. 再放下一位。\n3. 摆成 **${right}**。`,
        '同一个数字，站在高位就大，站在低位就小。',
      ],
    }
  },
  // Tries all orders.
  proves: (answer, cards, wanted) => {
    const orders = (left: string[]): string[] =>
      left.length ? left.flatMap((digit, at) => orders(left.toSpliced(at, 1)).map((rest) => digit + rest)) : ['']
    const numbers = orders(cards.split('、')).map(Number)
    return Number(answer) === (wanted === '大' ? Math.max(...numbers) : Math.min(...numbers))
  },
})

drawn({
  id: 'm12-place-in-line',
  topic: '解释计算结果',
  figures: (dice, step) => [dice.whole(2, [7, 12, 29][step]), dice.whole(2, [7, 12, 29][step])],
  fit: (front, back) => front !== back,
  few: 30,
  ask: (front, back) => ({
    content: [
      `小朋友排成一队。从前面数，小军排第 ${front}；从后面数，小军排第 ${back}。这一队一共有多少人？`,
      `一串珠子里只有一颗是红的。从左边数，它是第 ${front} 颗；从右边数，它是第 ${back} 颗。这串珠子一共有多少颗？`,
    ],
    answer: front + back - 1,
    ways: [`${front}+${back}-1=${front + back - 1}`, `一共有${front + back - 1}`],
    keys: [
      [`从前面数，小军排第 ${front}`, `第 ${front} 也把小军自己数在里面。`],
      [`从左边数，它是第 ${front} 颗`, `第 ${front} 颗也把红珠子自己数在里面。`],
    ],
    analysis: `<p>两次都数到了中间的那一个，要减掉一次：${front} + ${back} − 1 = <b>${front + back - 1}</b>。</p>`,
    slips: [
      [front + back, '审题错误', '中间的那一个，从两头都数到了，多算了一次。'],
      [front + back + 1, '审题错误', '中间的那一个已经数过两次了，应该减 1，不是加 1。'],
    ],
    layers: [
      '知道从两头数各排第几，求总数。',
      '分清“第几个”和“有几个”。',
      '- 第几和几个\n- 易错：有一个数了两次',
      '“第几”说的是一个位置，“几个”说的是一共有多少。',
      `1. 从一头数到它，有 ${front} 个。\n2. 从另一头数到它，有 ${back} 个。\n3. 它数了两次，减 1，得 **${front + back - 1}**。`,
      '用圆圈画一队，把中间的那个涂上颜色，就能看见它被数了两次。',
    ],
  }),
  proves: (answer, front, back) => {
    const line = [...Array(front - 1).fill('before'), 'self', ...Array(back - 1).fill('behind')]
    return line.length === Number(answer)
  },
})

drawn({
  id: 'm12-off-and-on',
  topic: '解释计算结果',
  figures: (dice, step) => [
    dice.whole([6, 16, 31][step], [12, 35, 80][step]),
    dice.whole([2, 5, 12][step], [5, 12, 30][step]),
    dice.whole([2, 5, 12][step], [6, 14, 30][step]),
  ],
  fit: (start, less, more) => less !== more && start - less - more > 0,
  few: 70,
  ask: (start, less, more) => {
    const end = start - less + more
    return {
      content: [
        `地铁的一节车厢里有 ${start} 人。到站后下去 ${less} 人，又上来 ${more} 人。现在这节车厢里有多少人？`,
        `图书角有 ${start} 本书。早上借走 ${less} 本，下午还回来 ${more} 本。现在有多少本？`,
        `盘子里有 ${start} 颗草莓。小红吃了 ${less} 颗，妈妈又放进 ${more} 颗。现在有多少颗？`,
      ],
      answer: end,
      ways: [`${start}-${less}+${more}=${end}`, `现在有${end}`],
      keys: [
        [`下去 ${less} 人`, '人少了，用减法。'],
        [`借走 ${less} 本`, '书少了，用减法。'],
        [`吃了 ${less} 颗`, '草莓少了，用减法。'],
      ],
      analysis: `<p>先减后加：${start} − ${less} = ${start - less}，${start - less} + ${more} = <b>${end}</b>。</p>`,
      slips: [
        [start - less, '步骤跳跃', `后来又多了 ${more}，还要加上。`],
        more !== 2 * less && [start + less - more, '审题错误', '哪一次变多，哪一次变少，正好弄反了。'],
        [start - less - more, '审题错误', '第二次是变多，要用加法。'],
      ],
      layers: [
        '先变少，再变多，求现在有多少。',
        '练习按事情的先后列算式。',
        '- 加减混合\n- 易错：只算了一步',
        '只有加法和减法，从左往右一步一步地算。',
        `1. 先变少：${start} − ${less} = ${start - less}。\n2. 再变多：${start - less} + ${more} = **${end}**。`,
        '算式就像在讲故事：先发生什么，就先写什么。',
      ],
    }
  },
  proves: (answer, start, less, more) => Number(answer) + less === start + more,
})

drawn({
  id: 'm12-people-between',
  topic: '解释计算结果',
  figures: (dice, step) => {
    const front = dice.whole(1, [5, 12, 25][step])
    return [front, front + dice.whole(3, [8, 15, 30][step])]
  },
  fit: (front, back) => back !== 2 * front && back !== 2 * front + 1,
  few: 22,
  ask: (front, back) => ({
    content: [
      `小朋友排成一队上车，小红排第 ${front}，小明排第 ${back}。小红和小明中间有几个人？`,
      `一排房子从左到右数，邮局是第 ${front} 间，书店是第 ${back} 间。邮局和书店中间有几间房子？`,
    ],
    answer: back - front - 1,
    ways: [`${back}-${front}-1=${back - front - 1}`, `有${back - front - 1}`],
    keys: [
      ['小红和小明中间', '小红和小明自己都不算。'],
      ['邮局和书店中间', '邮局和书店自己都不算。'],
    ],
    analysis: `<p>从第 ${front + 1} 个到第 ${back - 1} 个，一共有 ${back} − ${front} − 1 = <b>${back - front - 1}</b>。</p>`,
    slips: [
      [back - front, '审题错误', `两头的都不算，中间的还要再少 1。`],
      [back - front + 1, '审题错误', '这样把两头的都算进去了。'],
      [back + front, '概念混淆', '“第几”是位置，不能相加。'],
    ],
    layers: [
      '知道两个位置，求中间有几个。',
      '分清“第几个”和“有几个”。',
      '- 中间有几个\n- 易错：把两头也算进去',
      '“第几”说的是位置，“几个”说的是多少。',
      `1. 中间从第 ${front + 1} 个开始。\n2. 到第 ${back - 1} 个为止。\n3. 一共 **${back - front - 1}** 个。`,
      '画一画最清楚：两头画三角，中间画圆圈，再数圆圈。',
    ],
  }),
  proves: (answer, front, back) =>
    Array.from({ length: 60 }, (_, place) => place).filter((place) => place > front && place < back).length ===
    Number(answer),
})

drawn({
  id: 'm2-plates-and-some-more',
  topic: '解释计算结果',
  figures: (dice, step) => [
    dice.whole(2, [5, 8, 9][step]),
    dice.whole(2, [4, 7, 9][step]),
    dice.whole(1, [3, 7, 8][step]),
    dice.pick(step ? ['多', '少'] : ['多']),
  ],
  fit: (each, count, rest, way) => rest < each && each !== count && (way === '多' || count > 2),
  few: 12,
  ask: (each, count, rest, way) => {
    const isMore = way === '多'
    const right = isMore ? each * count + rest : each * count - rest
    return {
      content: [
        isMore
          ? `每盘放 ${each} 个包子，放满了 ${count} 盘，还多 ${rest} 个。一共有多少个包子？`
          : `有 ${count} 个盘子，每盘能放 ${each} 个包子。最后一盘还差 ${rest} 个才放满，别的都满了。一共有多少个包子？`,
      ],
      answer: right,
      ways: [`${right}个`, `${each}×${count}${isMore ? '+' : '-'}${rest}=${right}`],
      keys: [
        [
          isMore ? `还多 ${rest} 个` : `还差 ${rest} 个`,
          isMore ? '先算装满的，再加多出来的。' : '先当作全都放满，再去掉差的。',
        ],
      ],
      analysis: `<p>${each} × ${count} ${isMore ? '+' : '−'} ${rest} = <b>${right}</b>。</p>`,
      slips: [
        [each * count, '步骤跳跃', isMore ? '多出来的也要算。' : '最后一盘没有满，要去掉差的。'],
        [
          isMore ? each + count + rest : each * count + rest,
          isMore ? '概念混淆' : '审题错误',
          isMore ? `${count} 盘是 ${count} 个 ${each}，要用乘法。` : '还差就是少了，不是多了。',
        ],
      ],
      layers: [
        '数出一共有多少。',
        '练习用乘加和乘减。',
        '- 乘加、乘减\n- 易错：漏掉零散的',
        '先算相同的几份，再加上或者去掉零散的。',
        `1. ${each} × ${count} = ${each * count}。\n2. ${isMore ? '加' : '减'} ${rest}。\n3. 得 **${right}**。`,
        '大多数一样多时，先用乘法，比一个一个地数快得多。',
      ],
    }
  },
  // Counts plate by plate.
  proves: (answer, each, count, rest, way) => {
    const plates = Array(count).fill(each)
    if (way === '多') plates.push(rest)
    else plates[count - 1] -= rest
    return Number(answer) === plates.reduce((sum, one) => sum + one, 0)
  },
})
