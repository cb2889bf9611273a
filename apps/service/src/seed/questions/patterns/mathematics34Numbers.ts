import { withNumerals } from '#server/quantities.ts'
import { amountOf, isSame, spoken, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'

const { drawn } = patternsFor('数学', 'primary')

drawn({
  id: 'm34-write-large',
  topic: '万以上的数',
  // How many 亿, 万 and ones; some group is shorter than four digits.
  figures: (dice, step) => [
    step === 2 ? dice.whole(1, 99) : 0,
    dice.whole(1, [99, 9999, 9999][step]),
    dice.pick([dice.whole(1, 999), dice.whole(1000, 9999)]),
  ],
  fit: (hundredMillions, tenThousands, ones) => ones < 1000 || (hundredMillions > 0 && tenThousands < 1000),
  ask: (...groups) => {
    const used = groups.filter(Boolean)
    const number = used.map((group, at) => String(group).padStart(at ? 4 : 1, '0')).join('')
    const name = spoken(Number(number))
    const lost = used.join('')
    return {
      content: [`用数字写出这个数：${name}。`, `一个网上图书馆去年被打开了${name}次。这个数用数字怎么写？`],
      answer: number,
      ways: [`写作${number}`, `${number}次`],
      keys: [[name, `先找“${groups[0] ? '亿”和“万' : '万'}”字，把数分成几级。`]],
      analysis: `<p>一级一级地写，除了最高一级，每级都要写满四位，不够就用 0 补：<b>${number}</b>。</p>`,
      slips: [
        [lost, '概念混淆', '后面的每一级都要写满四位，不够的用 0 占位。'],
        [
          used.map((group, at) => `${group}${'0000'.repeat(used.length - 1 - at)}`).join(''),
          '概念混淆',
          '听到“万”不用先写四个 0，万级后面接着写个级的四位。',
        ],
      ],
      layers: [
        '把读出来的大数用数字写下来。',
        '练习分级写数。',
        '- 写大数\n- 易错：一级不够四位时漏写 0',
        '从右边起每四位是一级：个级、万级、亿级。',
        `1. 按“亿”“万”把数分成 ${used.length} 级。\n2. 从高到低写，后面的每级写满四位。\n3. 写作 **${number}**。`,
        '每一级里都是千、百、十、个四位，所以会写四位数，就会写很大的数。',
      ],
    }
  },
  proves: (answer, ...groups) => {
    const [, ...heard] = /(?:(.+)亿)?(?:(.+)万)?(.*)/.exec(spoken(Number(answer))) ?? []
    return heard.every((group = '', at) => Number(withNumerals(group)) === groups[at])
  },
})

drawn({
  id: 'm34-round-large',
  topic: '万以上的数',
  figures: (dice, step) => [
    step === 2 ? dice.whole(1e8, 99e8) : dice.whole(step ? 100001 : 10001, step ? 9999999 : 99999),
    step === 2 ? '亿' : '万',
  ],
  fit: (number, unit) => number % (unit === '亿' ? 1e8 : 1e4) > 0,
  ask: (number, unit) => {
    const worth = unit === '亿' ? 1e8 : 1e4
    const digit = Math.floor((number % worth) / (worth / 10))
    const [low, high] = [Math.floor(number / worth), Math.ceil(number / worth)]
    const [near, far] = digit > 4 ? [high, low] : [low, high]
    const place = unit === '亿' ? '千万' : '千'
    return {
      content: [
        `省略 ${number} ${unit}位后面的尾数，得到的近似数是多少？`,
        `去年有 ${number} 人次坐过这家公司的公共汽车。四舍五入到${unit}位，是多少人次？`,
      ],
      answer: `${near} ${unit}`,
      ways: [`约${near}${unit}`, near * worth],
      keys: [
        [`${unit}位后面的尾数`, `只看${place}位上的数字，决定舍去还是进 1。`],
        [`四舍五入到${unit}位`, `只看${place}位上的数字，决定舍去还是进 1。`],
      ],
      analysis: `<p>${place}位上是 ${digit}，${digit > 4 ? '满 5，向前一位进 1' : '不满 5，舍去'}，大约是 <b>${near} ${unit}</b>。</p>`,
      slips: [
        [`${far} ${unit}`, '概念混淆', `${place}位上是 ${digit}，应该${digit > 4 ? '进 1' : '舍去'}。`],
        [String(near), '步骤跳跃', `后面要写上“${unit}”字，不然数就小了很多。`],
      ],
      layers: [
        `把一个大数四舍五入到${unit}位。`,
        '练习求大数的近似数。',
        `- 四舍五入\n- 易错：漏写“${unit}”`,
        '看要省略的最高一位：不满 5 舍去，满 5 就向前一位进 1。',
        `1. 找到${unit}位。\n2. 看它后面的${place}位，是 ${digit}。\n3. 大约是 **${near} ${unit}**。`,
        `四舍五入就是找离它最近的整${unit}数，所以误差最小。`,
      ],
    }
  },
  proves: (answer, number, unit) => {
    const worth = unit === '亿' ? 1e8 : 1e4
    return answer.endsWith(unit) && Math.abs(Number.parseFloat(answer) * worth - number) <= worth / 2
  },
})

drawn({
  id: 'm34-written-in-wan',
  topic: '万以上的数',
  figures: (dice, step) => [
    dice.whole([2, 100, 2][step], [99, 9999, 99][step]),
    step === 2 ? dice.pick(['万', '亿']) : '万',
    step === 2 ? 'back' : 'on',
  ],
  fit: (count) => count % 10 > 0,
  few: 80,
  ask: (count, unit, way) => {
    const zeros = unit === '亿' ? 8 : 4
    const long = `${count}${'0'.repeat(zeros)}`
    const isBack = way === 'back'
    return {
      content: isBack
        ? [
            `${count} ${unit}，不用“${unit}”字，写成数是多少？`,
            `报纸上说一共生产了 ${count} ${unit}支铅笔。把“${unit}”字去掉，这个数怎样写？`,
          ]
        : [`把 ${long} 改写成用“${unit}”作单位的数。`, `一个县去年种了 ${long} 棵树。用“${unit}”作单位，是多少棵？`],
      answer: isBack ? long : `${count} ${unit}`,
      ways: isBack ? [`是${long}`, `${count}${unit}=${long}`] : [`${long}=${count}${unit}`, `是${count}${unit}`],
      keys: [[isBack ? `${count} ${unit}` : long, `1 ${unit}的后面有 ${zeros} 个 0。`]],
      analysis: isBack
        ? `<p>去掉“${unit}”字，要在 ${count} 后面添上 ${zeros} 个 0，是 <b>${long}</b>。</p>`
        : `<p>去掉末尾的 ${zeros} 个 0，再写上“${unit}”字，是 <b>${count} ${unit}</b>。</p>`,
      slips: isBack
        ? [
            [`${long}0`, '计算错误', `1 ${unit}的后面是 ${zeros} 个 0，多写了一个。`],
            [long.slice(0, -1), '计算错误', `1 ${unit}的后面是 ${zeros} 个 0，少写了一个。`],
          ]
        : [
            [`${count}0 ${unit}`, '计算错误', `要去掉 ${zeros} 个 0，少去了一个。`],
            [String(count), '步骤跳跃', `去掉了 0，别忘了写上“${unit}”字。`],
          ],
      layers: [
        isBack ? `把用“${unit}”作单位的数写完整。` : `把一个大数改写成用“${unit}”作单位的数。`,
        '练习改写大数。',
        '- 改写大数\n- 易错：0 的个数弄错，或者漏写单位',
        '1 万是 10000，1 亿是 100000000。',
        `1. 1 ${unit}的后面有 ${zeros} 个 0。\n2. ${isBack ? `添上 ${zeros} 个 0` : `去掉 ${zeros} 个 0，写上“${unit}”`}。\n3. 是 **${isBack ? long : `${count} ${unit}`}**。`,
        '改写只是换了一种写法，数的大小没有变，所以用等号连接。',
      ],
    }
  },
  proves: (answer, count, unit, way) => {
    const worth = unit === '亿' ? 1e8 : 1e4
    return way === 'back'
      ? Number(answer) / worth === count
      : answer.endsWith(unit) && Number.parseFloat(answer) === count
  },
})

drawn({
  id: 'm34-like-fractions',
  topic: '分数的初步认识',
  figures: (dice, step) => {
    const bottom = dice.whole([3, 6, 6][step], [9, 12, 12][step])
    return [dice.whole(1, bottom - 1), dice.whole(1, bottom - 1), bottom, step === 2 ? '−' : '+']
  },
  fit: (one, other, bottom, sign) => (sign === '+' ? one + other < bottom : one > other),
  few: 80,
  ask: (one, other, bottom, sign) => {
    const top = sign === '+' ? one + other : one - other
    const [left, right] = [`${one}/${bottom}`, `${other}/${bottom}`]
    return {
      content:
        sign === '+'
          ? [
              `计算：${left} + ${right}`,
              `一块月饼平均切成 ${bottom} 小块。爸爸吃了这块月饼的 ${left}，小红吃了 ${right}。两人一共吃了这块月饼的几分之几？`,
            ]
          : [`计算：${left} − ${right}`, `一大瓶果汁还有 ${left} 瓶，又喝掉了 ${right} 瓶。还剩几分之几瓶？`],
      answer: `${top}/${bottom}`,
      ways: [`${bottom}分之${top}`, `${left}${sign === '+' ? '+' : '-'}${right}=${top}/${bottom}`],
      keys: [
        [`${left} ${sign} ${right}`, `都是几个 1/${bottom}，可以直接算。`],
        sign === '+' ? ['一共吃了', '合起来，用加法。'] : ['还剩', '从有的里面去掉喝掉的，用减法。'],
      ],
      analysis: `<p>${one} 个 1/${bottom} ${sign === '+' ? '加' : '减'} ${other} 个 1/${bottom}，是 ${top} 个 1/${bottom}，也就是 <b>${top}/${bottom}</b>。</p>`,
      slips: [
        sign === '+' && [`${top}/${bottom * 2}`, '概念混淆', '分母表示每份有多大，每份没有变，分母也不变。'],
        sign === '−' && [`${one + other}/${bottom}`, '审题错误', '这里要用减法。'],
        [String(top), '概念混淆', `是 ${top} 个 1/${bottom}，不是 ${top} 个 1。`],
      ],
      layers: [
        `求两个分母是 ${bottom} 的分数${sign === '+' ? '一共是' : '相差'}多少。`,
        '练习同分母分数加减法。',
        '- 同分母分数加减\n- 易错：分母也跟着加减',
        '分母不变，只把分子相加减。',
        `1. 分母都是 ${bottom}，每份一样大。\n2. ${one} ${sign} ${other} = ${top}。\n3. 得 **${top}/${bottom}**。`,
        '好像数苹果：2 个苹果加 3 个苹果是 5 个苹果，苹果还是苹果。',
      ],
    }
  },
  proves: (answer, one, other, bottom, sign) =>
    isSame(worthOf(answer) * bottom, sign === '+' ? one + other : one - other),
})

drawn({
  id: 'm34-part-left',
  topic: '分数的初步认识',
  figures: (dice, step) => {
    const bottom = dice.whole([3, 5, 7][step], [10, 12, 16][step])
    return [dice.whole(1, bottom - 1), step ? dice.whole(1, bottom - 2) : 0, bottom]
  },
  fit: (one, other, bottom) => one + other < bottom && bottom !== 2 * (one + other),
  few: 30,
  ask: (one, other, bottom) => {
    const left = bottom - one - other
    const gone = one + other
    const more = (text: string) => (other ? text : '')
    return {
      content: [
        `一根彩带平均分成 ${bottom} 段，小红用了 ${one} 段${more(`，小丽用了 ${other} 段`)}。剩下的是这根彩带的几分之几？`,
        `一张纸平均折成 ${bottom} 格，${one} 格涂红色${more(`，${other} 格涂蓝色`)}，其余不涂。没有涂色的部分是这张纸的几分之几？`,
      ],
      answer: `${left}/${bottom}`,
      ways: [`${bottom}分之${left}`, `1-${gone}/${bottom}=${left}/${bottom}`],
      keys: [
        ['剩下的', `一共 ${bottom} 段，先算还剩几段。`],
        ['没有涂色的', `一共 ${bottom} 格，先算还有几格没涂。`],
      ],
      analysis: `<p>还有 ${bottom} − ${gone} = ${left} 份，每份是 1/${bottom}，一共是 <b>${left}/${bottom}</b>。</p>`,
      slips: [
        [`${gone}/${bottom}`, '审题错误', '这正好是另外的部分，再看看题目问的是哪一部分。'],
        [`${left}/${gone}`, '概念混淆', `分母是一共分成的份数 ${bottom}，不是另一部分的份数。`],
      ],
      layers: [
        '知道一共分成几份、去掉几份，求其余的是几分之几。',
        '理解分子和分母的意思。',
        '- 几分之几\n- 易错：用一部分的份数作分母',
        '分母是平均分成的份数，分子是要说的份数。',
        `1. 一共 ${bottom} 份，分母是 ${bottom}。\n2. 还有 ${bottom} − ${gone} = ${left} 份，分子是 ${left}。\n3. 是 **${left}/${bottom}**。`,
        `整个可以看作 ${bottom}/${bottom}，也就是 1，所以也能用 1 去减。`,
      ],
    }
  },
  proves: (answer, one, other, bottom) => isSame(worthOf(answer) + (one + other) / bottom, 1),
})

drawn({
  id: 'm34-share-sizes',
  topic: '分数的初步认识',
  // Parts of one whole at first, then several parts of the same size.
  figures: (dice, step) => {
    const bottom = dice.whole([2, 3, 5][step], [12, 15, 16][step])
    return step === 1
      ? [dice.whole(1, bottom - 1), bottom, dice.whole(1, bottom - 1), bottom]
      : [1, bottom, 1, dice.whole(2, step ? 20 : 12)]
  },
  fit: (top, bottom, otherTop, other) => top / bottom !== otherTop / other,
  few: 60,
  ask: (top, bottom, otherTop, other) => {
    const [one, second] = [`${top}/${bottom}`, `${otherTop}/${other}`]
    const isFirst = top / bottom > otherTop / other
    const [larger, smaller] = isFirst ? [one, second] : [second, one]
    const isSameBottom = bottom === other
    const why = isSameBottom
      ? `每份一样大，${Math.max(top, otherTop)} 份比 ${Math.min(top, otherTop)} 份多`
      : `分的份数越少，每份越大，${Math.min(bottom, other)} 份比 ${Math.max(bottom, other)} 份的每份大`
    return {
      content: [
        `${one} 和 ${second}，哪个大？`,
        `两张一样大的饼，小红吃了其中一张的 ${one}，小军吃了另一张的 ${second}。吃得多的人吃了一张饼的几分之几？`,
      ],
      options: [one, second, '一样大'],
      answer: larger,
      keys: [
        [`${one} 和 ${second}`, isSameBottom ? '分母一样，每份就一样大。' : '都只有 1 份，看哪一份更大。'],
        ['两张一样大的饼', isSameBottom ? '分母一样，每份就一样大。' : '都只有 1 份，看哪一份更大。'],
      ],
      analysis: `<p>${why}，所以 <b>${larger}</b> 大。</p>`,
      slips: [
        [smaller, '概念混淆', `${why}。`],
        ['一样大', '概念混淆', `${isSameBottom ? '取的份数不同' : '每份的大小不同'}，不会一样大。`],
      ],
      layers: [
        '比较两个分数的大小。',
        '练习从分数的意思来比较。',
        '- 比较分数\n- 易错：以为分母大，分数就大',
        '分母相同，分子大的分数大；分子都是 1，分母小的分数大。',
        `1. 先看${isSameBottom ? '分母，它们相同' : '分子，它们都是 1'}。\n2. ${why}。\n3. 选 **${larger}**。`,
        '一张饼，分的人越多，每个人得到的就越少。',
      ],
    }
  },
  proves: (answer, top, bottom, otherTop, other) =>
    answer !== '一样大' && isSame(worthOf(answer), Math.max(top / bottom, otherTop / other)),
})

drawn({
  id: 'm34-price-tags',
  topic: '小数的初步认识',
  // In tenths: added at first, then subtracted.
  figures: (dice, step) => [
    dice.whole([11, 15, 50][step], [49, 99, 199][step]),
    dice.whole([11, 15, 12][step], [49, 99, 99][step]),
    step === 2 ? '−' : '+',
  ],
  fit: (one, other, sign) =>
    one % 10 > 0 &&
    other % 10 > 0 &&
    (sign === '+' ? (one % 10) + (other % 10) > 10 : one > other + 10 && one % 10 < other % 10),
  ask: (one, other, sign) => {
    const [left, right] = [one / 10, other / 10]
    const result = (sign === '+' ? one + other : one - other) / 10
    const tenths = (one % 10) + (other % 10)
    return {
      content:
        sign === '+'
          ? [
              `计算：${left} + ${right}`,
              `一盒牛奶 ${left} 元，一个面包 ${right} 元。买这两样一共要多少元？`,
              `一根竹竿插进水里，水下有 ${left} 分米，水上有 ${right} 分米。竹竿长多少分米？`,
            ]
          : [
              `计算：${left} − ${right}`,
              `一本故事书 ${left} 元，一本练习册 ${right} 元。故事书比练习册贵多少元？`,
              `一根绳子长 ${left} 米，用去 ${right} 米。还剩多少米？`,
            ],
      answer: result,
      ways: [`${left}${sign === '+' ? '+' : '-'}${right}=${result}`, `是${result}`],
      keys:
        sign === '+'
          ? [
              [`${left} + ${right}`, '小数点对齐，从末位算起。'],
              ['一共要多少元', '把两样的价钱合起来，用加法。'],
              ['竹竿长多少', '水上和水下的合起来，就是全长。'],
            ]
          : [
              [`${left} − ${right}`, '小数点对齐，从末位算起。'],
              ['贵多少元', '求相差多少，用减法。'],
              ['还剩多少米', '从全长里去掉用去的，用减法。'],
            ],
      analysis: `<p>小数点对齐，${sign === '+' ? '十分位满十，向个位进 1' : '十分位不够减，从个位退 1'}：${left} ${sign} ${right} = <b>${result}</b>。</p>`,
      slips: [
        sign === '+' && [
          `${Math.floor(left) + Math.floor(right)}.${tenths}`,
          '计算错误',
          `十分位上有 ${tenths} 个 0.1，满十要向个位进 1。`,
        ],
        [
          sign === '+' ? result - 1 : result + 1,
          '计算错误',
          `别忘了${sign === '+' ? '向个位进的 1' : '个位已经退掉了 1'}。`,
        ],
        [sign === '+' ? one + other : one - other, '步骤跳跃', '得数里漏了小数点。'],
      ],
      layers: [
        `求两个一位小数的${sign === '+' ? '和' : '差'}。`,
        '练习一位小数的加减法。',
        `- 小数点对齐\n- 易错：忘了${sign === '+' ? '进位' : '退位'}`,
        '小数点对齐，相同数位就对齐了，再像整数一样算。',
        `1. 对齐小数点。\n2. 先算十分位，再算个位。\n3. 得 **${result}**。`,
        '3.5 元就是 3 元 5 角。角和角算，元和元算，满 10 角就换成 1 元。',
      ],
    }
  },
  proves: (answer, one, other, sign) => isSame(Number(answer) * 10 - one, sign === '+' ? other : -other),
})

drawn({
  id: 'm34-as-decimal',
  topic: '小数的初步认识',
  figures: (dice, step) => [
    dice.whole([1, 10, 0][step], [9, 49, 99][step]),
    dice.whole(1, 9),
    dice.pick(['元 角', '米 分米', '分米 厘米']),
  ],
  ask: (whole, tenths, units) => {
    const [unit, part] = units.split(' ')
    const given = `${whole ? `${whole} ${unit} ` : ''}${tenths} ${part}`
    const decimal = `${whole}.${tenths}`
    return {
      content: [
        `${given} = （　）${unit}，括号里填小数。`,
        `小明在记录里写的是 ${given}。用${unit}作单位，写成小数是多少${unit}？`,
      ],
      answer: decimal,
      ways: [`${decimal}${unit}`, `${given}=${decimal}${unit}`],
      keys: [[given, `1 ${part}是 1 ${unit}的 1/10，也就是 0.1 ${unit}。`]],
      analysis: `<p>${tenths} ${part}是 0.${tenths} ${unit}${whole ? `，加上 ${whole} ${unit}` : ''}，是 <b>${decimal}</b> ${unit}。</p>`,
      slips: [
        [
          `${whole}.0${tenths}`,
          '概念混淆',
          `${tenths} ${part}是 ${tenths} 个 0.1 ${unit}，${tenths} 要写在小数点后面第一位。`,
        ],
        [whole * 10 + tenths, '审题错误', `这是用${part}作单位的数，题目要用${unit}作单位。`],
      ],
      layers: [
        `把${given}写成用${unit}作单位的小数。`,
        '练习用小数表示钱数和长度。',
        '- 小数的含义\n- 易错：多写一个 0',
        '1 角 = 0.1 元，1 分米 = 0.1 米，1 厘米 = 0.1 分米。',
        `1. 小数点前面写整${unit}数：${whole}。\n2. 小数点后面第一位写 ${tenths}。\n3. 是 **${decimal}** ${unit}。`,
        `把 1 ${unit}平均分成 10 份，每份就是 1 ${part}，所以${part}数写在十分位上。`,
      ],
    }
  },
  proves: (answer, whole, tenths, units) => {
    const [unit, part] = units.split(' ')
    return isSame(amountOf(`${answer}${unit}`, part), whole * 10 + tenths)
  },
})

drawn({
  id: 'm34-largest-decimal',
  topic: '小数的初步认识',
  figures: (dice, step) => {
    const near = dice.whole(1, [3, 9, 20][step])
    const one = () => (step === 0 ? dice.whole(11, 99) : (near + dice.whole(0, 1)) * 10 + dice.whole(0, 9))
    return [one(), one(), one(), dice.pick(['大', '小'])]
  },
  fit: (...figures) => new Set(figures).size === 4 && figures.slice(0, 3).every((figure) => Number(figure) % 10 > 0),
  ask: (one, two, three, word) => {
    const all = [one, two, three]
      .toSorted((a, b) => (word === '大' ? b - a : a - b))
      .map((tenths) => String(tenths / 10))
    const told = [one, two, three].map((tenths) => tenths / 10)
    const [answer, second, last] = all
    return {
      content: [
        `${told.join('、')} 三个数中，最${word}的是哪个？`,
        `三种饮料的价钱分别是 ${told.join(' 元、')} 元。最${word === '大' ? '贵' : '便宜'}的是多少元？`,
      ],
      options: all,
      answer,
      keys: [
        [`最${word}的是哪个`, '先比整数部分，一样大再比小数点后面的一位。'],
        ['三种饮料的价钱', '先比整数部分，一样大再比小数点后面的一位。'],
      ],
      analysis: `<p>从${word}到${word === '大' ? '小' : '大'}排好：${all.join('、')}，最${word}的是 <b>${answer}</b>。</p>`,
      slips: [
        [last, '审题错误', `这是最${word === '大' ? '小' : '大'}的。`],
        [second, '计算错误', `${answer} 比它更${word}，先比整数部分，再比十分位。`],
      ],
      layers: [
        `比较三个小数，找出最${word}的。`,
        '练习比较一位小数。',
        '- 比较小数\n- 易错：只看小数点后面的数字',
        '先比整数部分，整数部分相同，再比十分位。',
        `1. 先比整数部分。\n2. 相同就比十分位。\n3. 选 **${answer}**。`,
        '想成几元几角就容易了：元多的就多，元一样多，再看角。',
      ],
    }
  },
  proves: (answer, one, two, three, word) =>
    [one, two, three].every((tenths) =>
      word === '大' ? Number(answer) * 10 >= tenths : Number(answer) * 10 <= tenths,
    ),
})
