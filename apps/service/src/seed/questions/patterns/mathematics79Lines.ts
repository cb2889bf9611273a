import { gcd, isSame, neat, numbersIn, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

const { drawn, listed } = patternsFor('数学', 'junior')

drawn({
  id: 'm7-midpoints',
  topic: '线段与两个基本事实',
  figures: (dice, step) => [dice.whole(2, [8, 15, 30][step]) * 2, dice.whole(1, [5, 9, 14][step]) * 2, step],
  fit: (long, short) => long > short + 2 && long !== 2 * short,
  few: 15,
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
    const middle = -long / 2
    const other = [-short / 2, short / 2, -short / 2][step]
    return Number(answer) === Math.abs(other - middle)
  },
})

drawn({
  id: 'm79t-parts-of-a-segment',
  topic: '线段与两个基本事实',
  figures: (dice, step) => [
    dice.whole(1, [3, 4, 6][step]),
    dice.whole(2, [5, 7, 9][step]),
    dice.whole(2, 9),
    ['全', dice.pick(['全', '中']), '中'][step],
  ],
  fit: (a, b, unit, kind) => a < b && gcd(a, b) === 1 && (kind === '全' || ((b - a) * unit) % 2 === 0),
  few: 25,
  ask: (a, b, unit, kind) => {
    const [ac, cb] = [a * unit, b * unit]
    const isWhole = kind === '全'
    const right = isWhole ? ac + cb : (cb - ac) / 2
    return worked(
      isWhole
        ? [`点 C 在线段 AB 上，AC∶CB = ${a}∶${b}，AC = ${ac} cm。求 AB 的长（厘米）。`]
        : [`点 C 在线段 AB 上，AC = ${ac} cm，CB = ${cb} cm，M 是 AB 的中点。求 CM 的长（厘米）。`],
      isWhole ? [`${ac} ÷ ${a} × (${a} + ${b})`, right, '厘米'] : [`(${ac} + ${cb}) ÷ 2 − ${ac}`, right, '厘米'],
      [
        [
          isWhole ? `${a}∶${b}` : 'M 是 AB 的中点',
          isWhole ? `一份是 ${unit} cm，AB 共 ${a + b} 份。` : `AB = ${ac + cb} cm，AM 是它的一半。`,
        ],
      ],
      [
        [isWhole ? cb : (ac + cb) / 2, '步骤跳跃', isWhole ? '这是 CB，还要加上 AC。' : '这是 AM，还要减去 AC。'],
        [
          isWhole ? neat((ac * b) / (a + b)) : cb - ac,
          '概念混淆',
          isWhole ? `${ac} cm 是 AC，不是 AB。` : '这是 CB 与 AC 的差，CM 只有它的一半。',
        ],
      ],
      [
        '求线段的长。',
        '练习线段的和差与中点。',
        '- 线段的计算\n- 易错：没有画图，弄错了哪一段',
        '中点把线段分成相等的两段；几段的和等于全长。',
        '把线段画出来，标上已知的长度，就看得出该加还是该减。',
      ],
    )
  },
  // A stands at 0.
  proves: (answer, a, b, unit, kind) => {
    const [c, end] = [a * unit, (a + b) * unit]
    return isSame(worthOf(answer), kind === '全' ? end : Math.abs(end / 2 - c))
  },
})

drawn({
  id: 'm7m-point-on-either-side',
  topic: '线段与两个基本事实',
  figures: (dice, step) => [
    dice.whole(6, [15, 25, 40][step]),
    dice.whole(2, [10, 18, 30][step]),
    ['线段', dice.pick(['线段', '直线']), '直线'][step],
  ],
  fit: (long, short) => long > short && long !== 2 * short,
  few: 40,
  ask: (long, short, where) => {
    const isLine = where === '直线'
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
    const places = [long - short, long + short].filter((place) => where === '直线' || place <= long)
    const given = numbersIn(answer)
    return given.length === places.length && places.every((place) => given.includes(place))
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
  fit: (_, minutes, wanted) => wanted !== '度' || minutes % 6 === 0,
  ask: (degrees, minutes, wanted) => {
    const angle = `${degrees}°${minutes}′`
    if (wanted === '度') {
      const right = degrees + minutes / 60
      return {
        content: [`把 ${angle} 化成用度表示的形式。`, `${angle} 等于多少度？用小数表示。`],
        answer: `${right}°`,
        ways: [`${right}度`, right],
        keys: [[angle, '1° = 60′，把分除以 60。']],
        analysis: `<p>${minutes}′ = ${minutes} ÷ 60 = ${minutes / 60}°，所以是 <b>${right}°</b>。</p>`,
        slips: [
          [`${degrees + minutes / 100}°`, '概念混淆', '度和分之间的进率是 60，不是 100。'],
          [`${degrees + minutes / 10}°`, '概念混淆', '分化成度要除以 60，不是除以 10。'],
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
    const right = `${whole - degrees - 1}°${60 - minutes}′`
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
    const [whole, rest = 0] = numbersIn(answer.replace(/[°′]/g, ' '))
    const sum = degrees + minutes / 60
    return rest < 60 && isSame(whole + rest / 60, wanted === '度' ? sum : (wanted === '余角' ? 90 : 180) - sum)
  },
})

drawn({
  id: 'm79t-two-bisected-angles',
  topic: '角的度量与运算',
  figures: (dice, step) => [
    2 * dice.whole(10, [35, 42, 44][step]),
    2 * dice.whole(10, [35, 42, 44][step]),
    ['和', dice.pick(['和', '里']), '里'][step],
  ],
  fit: (one, other, kind) =>
    one + other < 176 && (kind === '和' ? one !== other : one > other + 4 && one !== 2 * other && one !== 3 * other),
  ask: (one, other, kind) => {
    const isSum = kind === '和'
    const right = isSum ? (one + other) / 2 : (one - other) / 2
    return {
      content: [
        isSum
          ? `射线 OB 在∠AOC 的内部，∠AOB = ${one}°，∠BOC = ${other}°。OM 平分∠AOB，ON 平分∠BOC。求∠MON 的度数。`
          : `射线 OC 在∠AOB 的内部，∠AOB = ${one}°，∠AOC = ${other}°。OM 平分∠AOB，ON 平分∠AOC。求∠MON 的度数。`,
      ],
      answer: `${right}°`,
      ways: [`${right}度`, right],
      keys: [
        ['平分', isSum ? `∠MOB = ${one / 2}°，∠BON = ${other / 2}°。` : `∠AOM = ${one / 2}°，∠AON = ${other / 2}°。`],
      ],
      analysis: `<p>${one / 2} ${isSum ? '+' : '−'} ${other / 2} = <b>${right}</b>，所以∠MON = ${right}°。</p>`,
      slips: [
        [`${isSum ? one + other : one - other}°`, '步骤跳跃', '角平分线只取每个角的一半。'],
        [
          `${isSum ? Math.abs(one - other) / 2 : (one + other) / 2}°`,
          '审题错误',
          `画出图形，看清两个半角${isSum ? '在 OB 的两边，要相加' : '重叠在一起，要相减'}。`,
        ],
      ],
      layers: [
        '求两条角平分线的夹角。',
        '练习角的和差。',
        '- 角平分线\n- 易错：不看位置就相加',
        '角平分线把一个角分成相等的两个角。',
        `1. 画出图形。\n2. 求出两个半角。\n3. ∠MON = **${right}°**。`,
        '两个角相邻时，平分线的夹角是两个角的和的一半；一个在另一个里面时，是差的一半。',
      ],
    }
  },
  // The directions of all rays, with OA at 0°.
  proves: (answer, one, other, kind) => {
    const [m, n] = kind === '和' ? [one / 2, one + other / 2] : [one / 2, other / 2]
    return Number.parseFloat(answer) === Math.abs(m - n)
  },
})

drawn({
  id: 'm7m-angle-of-hands',
  topic: '角的度量与运算',
  figures: (dice, step) => [
    dice.whole(1, 11),
    [dice.pick([0, 30]), dice.whole(1, 5) * 10, dice.whole(1, 11) * 5][step],
  ],
  fit: (hour, minute) => {
    const between = Math.abs(30 * hour - 5.5 * minute)
    return between !== 180 && between > 5
  },
  few: 20,
  ask: (hour, minute) => {
    const [short, long] = [30 * hour + minute / 2, 6 * minute]
    const between = Math.abs(short - long)
    const right = Math.min(between, 360 - between)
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
    for (let passed = 0; passed < minute; passed++) angle -= 5.5
    const between = Math.abs(angle)
    return isSame(Number.parseFloat(answer), between > 180 ? 360 - between : between)
  },
})

drawn({
  id: 'm7-crossing-lines',
  topic: '相交线',
  figures: (dice, step) => [dice.whole(20, 80), ['对顶角', '邻补角', '平分'][step]],
  fit: (angle) => angle !== 45 && angle !== 60,
  few: 50,
  ask: (angle, kind) => {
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
    const [b, d] = [180, 180 + angle]
    return Number.parseFloat(answer) === { 对顶角: d - b, 邻补角: 360 - d, 平分: 360 - (b + d) / 2 }[kind]
  },
})

drawn({
  id: 'm7m-upright-and-crossing',
  topic: '相交线',
  figures: (dice, step) => [
    dice.whole(15, 75),
    [
      ['AOC', 'COE'],
      ['COE', 'BOD'],
      ['AOC', 'EOD'],
    ][step].join(),
  ],
  fit: (angle) => angle !== 45 && angle !== 30 && angle !== 60,
  few: 50,
  ask: (angle, names) => {
    const [known, wanted] = names.split(',')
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
    const aoc = names.startsWith('AOC') ? angle : 90 - angle
    const ways: Record<string, number> = { B: 0, E: 90, A: 180, C: 180 - aoc, D: 360 - aoc }
    const [one, , other] = names.split(',')[1]
    const between = Math.abs(ways[one] - ways[other])
    return Number.parseInt(answer, 10) === Math.min(between, 360 - between)
  },
})

drawn({
  id: 'm7s-up-to-ninety-and-more',
  topic: '相交线',
  figures: (dice, step) => [dice.whole(11, 79), step ? dice.whole(3, 3 + step) : 0],
  fit: (angle, times) => angle !== 45 && (!times || Math.abs(180 - angle - times * (90 - angle)) < 61),
  few: 60,
  ask: (angle, times) => {
    const more = 180 - angle - times * (90 - angle)
    const compared = more
      ? `比它的余角的 ${times} 倍${more > 0 ? '多' : '少'} ${Math.abs(more)}°`
      : `是它的余角的 ${times} 倍`
    return worked(
      times ? [`一个角的补角${compared}。这个角是多少度？`] : [`一个角的余角是 ${90 - angle}°。它的补角是多少度？`],
      times
        ? [
            `(90 × ${times}${more ? ` ${more > 0 ? '+' : '−'} ${Math.abs(more)}` : ''} − 180) ÷ ${times - 1}`,
            angle,
            '度',
          ]
        : [`180 − (90 − ${90 - angle})`, 180 - angle, '度'],
      [
        [
          times ? '补角' : '余角',
          times
            ? '设这个角是 x°，它的补角是 (180 − x)°，余角是 (90 − x)°。'
            : `先求这个角：90° − ${90 - angle}° = ${angle}°。`,
        ],
      ],
      [
        [times ? 90 - angle : angle, '审题错误', times ? '这是它的余角。' : '这是这个角，还要求它的补角。'],
        [
          times ? 180 - angle : 90 + angle,
          '概念混淆',
          times ? '这是它的补角。' : '用 180° 减去的应当是这个角，不是它的余角。',
        ],
      ],
      [
        '由余角和补角求角。',
        '练习余角与补角的关系。',
        '- 余角和补角\n- 易错：把 90° 和 180° 弄混',
        '两个角的和是 90°，互为余角；和是 180°，互为补角。',
        '同一个角的补角总比余角大 90°。',
      ],
    )
  },
  proves: (answer, angle, times) => {
    const found = worthOf(answer)
    return times ? found === angle : found - (90 - angle) === 90
  },
})

drawn({
  id: 'm7-parallel-angles',
  topic: '平行线的判定与性质',
  figures: (dice, step) => [dice.whole(20, 85), ['同位角', '同旁内角', '平分'][step]],
  fit: (angle) => angle !== 45 && angle !== 60,
  few: 50,
  ask: (angle, kind) => {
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
    return { 同位角: value - angle, 同旁内角: value + angle - 180, 平分: 2 * value + angle - 180 }[kind] === 0
  },
})

drawn({
  id: 'm7m-bend-between-parallels',
  topic: '平行线的判定与性质',
  figures: (dice, step) => [
    dice.whole(20, 70),
    dice.whole(20, 70),
    ['和', dice.pick(['和', '差']), dice.pick(['差', '外'])][step],
  ],
  fit: (one, other, kind) => one !== other && (kind !== '差' || other > one + 5) && one + other !== 90,
  ask: (one, other, kind) => {
    // Inside the strip both angles add up; beyond, the way round is asked.
    const right = { 和: one + other, 差: other - one, 外: 360 - one - other }[kind]!
    const stem = {
      和: `AB ∥ CD，A、C 在左边，B、D 在右边。点 E 在两条平行线之间，在 BD 的左侧。∠ABE = ${one}°，∠CDE = ${other}°。求∠BED 的度数。`,
      差: `AB ∥ CD，A、C 在左边，B、D 在右边。点 E 在两条平行线之间，在 BD 的左侧。∠ABE = ${one}°，∠BED = ${other}°。求∠CDE 的度数。`,
      外: `AB ∥ CD，A、C 在左边，B、D 在右边。点 E 在两条平行线之间，在 BD 的右侧。∠ABE = ${180 - one}°，∠CDE = ${180 - other}°。求∠BED（小于 180°）的度数。`,
    }[kind]!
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
    const [b, d] = kind === '差' ? [one, value] : [one, other]
    const rad = (angle: number) => (angle * Math.PI) / 180
    // Both legs run from E to the parallels, which they meet at these angles.
    const [up, down] = [Math.atan2(Math.sin(rad(b)), Math.cos(rad(b))), Math.atan2(-Math.sin(rad(d)), Math.cos(rad(d)))]
    return Math.abs(((up - down) * 180) / Math.PI - (kind === '差' ? other : value)) < 1e-6
  },
})

drawn({
  id: 'm7s-road-with-bends',
  topic: '平行线的判定与性质',
  figures: (dice, step) => [
    dice.whole(20, 75),
    step === 2 ? dice.whole(20, 75) : 0,
    ['同', dice.pick(['同', '反']), '三'][step],
  ],
  fit: (first, second) => Math.abs(first - second) > 4,
  few: 50,
  ask: (first, second, kind) => {
    const side = kind === '反' || (kind === '三' && second > first) ? '左' : '右'
    const turn = kind === '反' ? 180 - first : Math.abs(first - second)
    const last = kind === '三' ? '第三次' : '第二次'
    return choiceRow('概念混淆', [
      '求最后一次拐弯的方向和角度。',
      '用平行线的知识解释方向。',
      '- 平行线的判定\n- 易错：没有画图，弄错左右',
      '拐弯后方向和原来相同，前后两段路平行：同位角或者内错角相等。',
      '向左拐的角度和向右拐的角度一样多，方向就回到原来。',
    ])(
      `一条公路第一次向左拐 ${first}°，${kind === '三' ? `第二次向右拐 ${second}°，` : ''}${last}拐弯以后，行驶方向和原来${kind === '反' ? '正好相反' : '相同'}。${last}是怎样拐的？`,
      kind === '反' ? '正好相反' : '和原来相同',
      kind === '反' ? '方向相反，一共要转 180°。' : '向左和向右拐的角度要一样多。',
      `向${side}拐 ${turn}°`,
      kind === '反'
        ? `180° − ${first}° = ${turn}°，继续向左拐。`
        : kind === '三'
          ? `前两次合起来，向${side === '左' ? '右' : '左'}拐了 ${turn}°，要拐回来。`
          : `第一次向左拐 ${first}°，要向右拐回来。`,
      `向${side === '左' ? '右' : '左'}拐 ${turn}°`,
      '左右弄反了，画一画就能看出来。',
      `向${side}拐 ${kind === '三' ? first + second : 180 - turn}°`,
      kind === '三'
        ? '前两次的方向相反，角度要相减。'
        : kind === '反'
          ? `这样一共只转了 ${2 * first}°，不是 180°。`
          : '拐弯的角度，是新方向和原来方向的延长线之间的角。',
    )
  },
  proves: (answer, first, second, kind) => {
    const turned = first - second + (answer.includes('左') ? 1 : -1) * numbersIn(answer)[0]
    return Math.abs(turned) === (kind === '反' ? 180 : 0)
  },
})

listed({
  id: 'm8c-which-construction',
  topic: '尺规作图',
  rows: `
    分别以线段 AB 的两个端点为圆心，用同样的、大于 AB 一半的半径画弧，两弧相交于两点。过这两点画直线，得到什么？ | 两个端点为圆心 | 交点到 A 和 B 的距离相等。 | AB 的垂直平分线 | 两个交点到 A、B 的距离都相等，所以都在 AB 的垂直平分线上。 | AB 的平行线 | 这条直线和 AB 相交，而且互相垂直。 | ∠A 的平分线 | 作角的平分线要从角的顶点画起，这里只有一条线段。
    以∠AOB 的顶点 O 为圆心画弧，与两边交于 M、N，再以 M、N 为圆心，用同样的半径画弧，交于角内的点 C。射线 OC 是什么？ | 交于角内的点 C | OM = ON，CM = CN，两个三角形有什么关系？ | ∠AOB 的平分线 | △OMC 和△ONC 的三边分别相等，所以两个角相等。 | OA 的垂直平分线 | OC 过点 O，不过 OA 的中点。 | OA 的平行线 | OC 和 OA 在点 O 相交，不会平行。
    要找一点，使它到线段 AB 两个端点的距离相等，又在直线 l 上，应当先作什么？ | 两个端点的距离相等 | 到两个端点距离相等的点，都在同一条直线上。 | AB 的垂直平分线 | 它和 l 的交点到 A、B 的距离相等。 | 过 A 的 l 的垂线 | 它上面的点到 A、B 的距离一般不相等。 | AB 和 l 夹角的平分线 | 它上面的点到两条线的距离相等，不是到两个端点。
    要在∠ABC 的内部找一点 P，使它到 BA 和 BC 的距离相等，P 应当在哪里？ | 到 BA 和 BC 的距离相等 | 到角两边距离相等的点，都在同一条射线上。 | ∠ABC 的平分线上 | 角的内部到两边距离相等的点，在角的平分线上。 | AC 的垂直平分线上 | 它上面的点到 A、C 两点的距离相等，不是到两边。 | 过 B 的 AC 的垂线上 | 只有 BA = BC 时，它才平分∠ABC。
    用尺规作一个角等于已知角，依据是两个三角形全等。用的是哪个判定？ | 作一个角等于已知角 | 作图时截取了哪些相等的线段？ | SSS | 两次截取的半径相等，两交点之间的距离也相等，三边分别相等。 | SAS | 作图前还不知道夹角相等，它正是要得到的。 | ASA | 作图时没有用到已经相等的角。
    过直线 l 外一点 P 作 l 的垂线。以 P 为圆心画弧，与 l 交于 A、B。下一步作什么？ | 与 l 交于 A、B | PA = PB，所以 P 在 AB 的垂直平分线上，还缺一点。 | 到 A、B 距离相等的另一点 | 这一点和 P 都在 AB 的垂直平分线上，连起来就垂直于 l。 | 过 P 的任意一条直线 | 任意一条直线不一定垂直于 l。 | ∠PAB 的平分线 | 它过点 A，不是过 P 的垂线。
    有一块圆形铁片，圆心找不到了。在圆上取三点 A、B、C，怎样找圆心？ | 圆心找不到了 | 圆心到 A、B、C 的距离都相等。 | 作 AB、BC 的垂直平分线 | 它们的交点到三点的距离相等，就是圆心。 | 作∠A、∠B 的平分线 | 它们的交点到三角形三边的距离相等，一般不是圆心。 | 作 AB、BC 边上的高 | 三条高的交点到 A、B、C 的距离一般不相等。
    点 P 在直线 AB 外，连接 PA。用尺规以 PA 为一边作∠APD，使它与∠PAB 成为相等的内错角。直线 PD 和 AB 有什么关系？ | 相等的内错角 | 内错角相等，能得到什么？ | 互相平行 | 内错角相等，两直线平行。 | 互相垂直 | 只有两条线夹成 90° 才垂直。 | 互相平分 | 直线没有长度，谈不上平分。
    三条公路两两相交，围成一个三角形区域。要在区域内建加油站，到三条公路的距离相等，应当作什么？ | 三条公路的距离相等 | 到两条相交直线距离相等，就想到角的平分线。 | 两个内角的平分线 | 它们的交点到三条边的距离都相等。 | 两边的垂直平分线 | 它们的交点到三个路口的距离相等，不是到公路。 | 两条边上的中线 | 中线的交点到三边的距离一般不相等。
  `,
  ask: choiceRow('概念混淆', [
    '判断一种作图得到什么，或者应当怎样作图。',
    '练习用尺规作图解决问题。',
    '- 基本作图\n- 易错：把到两点的距离和到两边的距离弄混',
    '到两点距离相等，作垂直平分线；到角的两边距离相等，作角平分线。',
    '圆规画出的弧，保证了一些线段相等；作图为什么正确，就从这些相等的线段说起。',
  ]),
})

drawn({
  id: 'm8c-radius-for-bisector',
  topic: '尺规作图',
  figures: (dice, step) => [2 * dice.whole(3, [9, 15, 30][step]), dice.whole(1, step + 1), dice.pick(['能', '不能'])],
  fit: (long, more) => long / 2 - more > 1,
  few: 14,
  ask: (long, more, wanted) => {
    const half = long / 2
    const radii = wanted === '能' ? [half + more, half, half - more] : [half - more, half + more, half + more + 1]
    const [right, ...wrong] = radii.map((radius) => `${radius} cm`)
    return {
      content: [
        `线段 AB 长 ${long} cm。要作它的垂直平分线，分别以 A、B 为圆心，用同样的半径画弧。半径取多少时，两弧${wanted}相交于两点？`,
      ],
      options: [right, ...wrong],
      answer: right,
      keys: [['相交于两点', `两条半径合起来要比 AB 长，也就是半径要大于 ${half} cm。`]],
      analysis: `<p>半径大于 AB 的一半，即大于 ${half} cm，两弧才相交于两点。选 <b>${right}</b>。</p>`,
      slips:
        wanted === '能'
          ? [
              [wrong[0], '推理不严谨', '半径正好是一半时，两弧只在 AB 的中点碰到一次。'],
              [wrong[1], '概念混淆', '半径小于一半时，两弧碰不到一起。'],
            ]
          : wrong.map((radius) => [radius, '审题错误', `这个半径大于 ${half} cm，两弧能相交于两点。`]),
      layers: [
        '选择作垂直平分线时的半径。',
        '弄懂为什么半径要大于线段的一半。',
        '- 垂直平分线的作法\n- 易错：半径取得太小',
        '两个圆的半径相等时，半径的 2 倍大于圆心的距离，两圆才相交于两点。',
        `1. AB 的一半是 ${half} cm。\n2. 把每个半径和它比。\n3. 选 **${right}**。`,
        '交点和 A、B 组成三角形，三角形的两边之和大于第三边，所以两条半径的和要大于 AB。',
      ],
    }
  },
  proves: (answer, long, _, wanted) => Number.parseFloat(answer) * 2 > long === (wanted === '能'),
})

listed({
  id: 'm7-counterexample',
  topic: '命题与证明',
  rows: `
    要说明“两个数的和是正数，这两个数就都是正数”是假命题，可以举哪个反例？ | 就都是正数 | 反例要满足条件，而不满足结论。 | 5 和 −2 | 和是 3，是正数；但 −2 不是正数。 | −5 和 2 | 和是 −3，连条件都不满足。 | 5 和 2 | 两个都是正数，结论也成立。
    要说明“互补的两个角一定是一个锐角和一个钝角”是假命题，可以举哪个反例？ | 互补的两个角 | 反例中两个角的和要是 180°。 | 90° 和 90° | 和是 180°，但两个都是直角。 | 60° 和 120° | 正好是一个锐角和一个钝角，结论成立。 | 45° 和 45° | 和是 90°，不互补，条件不满足。
    要说明“如果 a² = b²，那么 a = b”是假命题，可以举哪个反例？ | a² = b² | 反例中两个数的平方要相等，两个数却不相等。 | a = 3，b = −3 | 两个平方都是 9，但 3 不等于 −3。 | a = 3，b = 3 | 两个数相等，结论成立。 | a = 3，b = 2 | 平方是 9 和 4，条件不满足。
    要说明“一个数的绝对值一定大于这个数”是假命题，可以举哪个反例？ | 一定大于 | 找一个绝对值不大于它自己的数。 | 4 | 4 的绝对值就是 4，两者相等。 | −4 | −4 的绝对值是 4，大于 −4，结论成立。 | −0.5 | −0.5 的绝对值是 0.5，大于 −0.5，结论成立。
    要说明“如果 a > b，那么 a² > b²”是假命题，可以举哪个反例？ | a > b | 先保证 a 大于 b，再看平方。 | a = 1，b = −3 | 1 大于 −3，但平方是 1 和 9，1 小于 9。 | a = 3，b = 1 | 平方是 9 和 1，结论成立。 | a = −3，b = 1 | −3 小于 1，条件不满足。
    要说明“能被 3 整除的数都能被 6 整除”是假命题，可以举哪个反例？ | 能被 3 整除 | 反例要能被 3 整除，却不能被 6 整除。 | 9 | 9 能被 3 整除，除以 6 却余 3。 | 12 | 12 能被 6 整除，结论成立。 | 8 | 8 不能被 3 整除，条件不满足。
    要说明“两个无理数的和一定是无理数”是假命题，可以举哪个反例？ | 两个无理数 | 两个数都要是无理数，和却是有理数。 | √2 和 −√2 | 两个都是无理数，和是 0，是有理数。 | √2 和 √3 | 它们的和是无理数，不能说明命题是假的。 | 2 和 −2 | 它们是有理数，条件不满足。
    要说明“如果 ab = 0，那么 a = 0 且 b = 0”是假命题，可以举哪个反例？ | ab = 0 | 积要是 0，但不能两个都是 0。 | a = 0，b = 5 | 积是 0，但 b 不是 0。 | a = 0，b = 0 | 两个都是 0，结论成立。 | a = 1，b = 5 | 积是 5，条件不满足。
    要说明“对于任意实数 x，x² 都不小于 x”是假命题，可以举哪个反例？ | x² 都不小于 x | 找一个平方以后变小的数。 | x = 1/2 | 平方是 1/4，小于 1/2。 | x = −1/2 | 平方是 1/4，大于 −1/2，结论成立。 | x = 2 | 平方是 4，大于 2，结论成立。
  `,
  ask: choiceRow('推理不严谨', [
    '选出能说明命题是假命题的例子。',
    '练习举反例。',
    '- 反例\n- 易错：举的例子不满足条件，或者结论也成立',
    '反例要满足命题的条件，而不满足结论；举出一个就够了。',
    '命题说的是“都”或者“一定”，所以只要有一个例外，它就不成立。',
  ]),
})

listed({
  id: 'm7-converse',
  topic: '命题与证明',
  rows: `
    命题“对顶角相等”的条件是什么？ | 对顶角相等 | 先改写成“如果……那么……”。 | 两个角是对顶角 | 改写成“如果两个角是对顶角，那么这两个角相等”，“如果”后面是条件。 | 两个角相等 | 这是结论。 | 两条直线平行 | 这个命题没有说到平行线。
    命题“两直线平行，内错角相等”的结论是什么？ | 内错角相等 | “那么”后面的部分是结论。 | 内错角相等 | 改写成“如果两条平行直线被第三条直线所截，那么内错角相等”。 | 两条直线平行 | 这是条件。 | 同旁内角互补 | 这个命题没有说到同旁内角。
    下面哪一句话是命题？ | 命题 | 命题是判断一件事情的语句，不管它是真是假。 | 两个锐角的和是钝角 | 它作出了判断，虽然是假的，也是命题。 | 画线段 AB = 5 cm | 这是要求做一件事，没有作出判断。 | 这两条直线平行吗 | 这是问句，没有作出判断。
    命题“对顶角相等”的逆命题是哪一个？ | 逆命题 | 把条件和结论交换位置。 | 相等的角是对顶角 | 条件和结论交换以后，就是这一句。 | 不相等的角不是对顶角 | 除了交换，还把两部分都否定了。 | 对顶角不相等 | 没有交换，只是否定了结论。
    命题“两直线平行，同位角相等”和它的逆命题是真是假？ | 逆命题 | 逆命题是“同位角相等，两直线平行”。 | 都是真命题 | 一个是平行线的性质，一个是平行线的判定，都成立。 | 原命题真，逆命题假 | 同位角相等能判定两直线平行，逆命题也成立。 | 原命题假，逆命题真 | 平行线的同位角相等，原命题成立。
    命题“对顶角相等”和它的逆命题是真是假？ | 逆命题 | 逆命题是“相等的角是对顶角”，想想有没有反例。 | 原命题真，逆命题假 | 等腰三角形的两个底角相等，却不是对顶角。 | 都是真命题 | 相等的角不一定是对顶角。 | 都是假命题 | 对顶角相等是成立的。
    命题“如果 a = b，那么 a² = b²”和它的逆命题是真是假？ | 逆命题 | 逆命题是“如果 a² = b²，那么 a = b”，用负数试一试。 | 原命题真，逆命题假 | 3 和 −3 的平方相等，但两个数不相等。 | 都是真命题 | 平方相等的两个数，还可能互为相反数。 | 原命题假，逆命题真 | 相等的数平方以后一定相等。
    用反证法证明“三角形中至少有一个内角不小于 60°”，第一步应当假设什么？ | 至少有一个 | 假设结论不成立：“至少有一个”的反面是“一个也没有”。 | 三个内角都小于 60° | 这样三个角的和小于 180°，就会得出矛盾。 | 有一个内角小于 60° | 这和结论并不矛盾，不是它的反面。 | 三个内角都不小于 60° | 这没有否定结论。
    用反证法证明“一个三角形中不能有两个直角”，第一步应当假设什么？ | 不能有 | 假设结论不成立：“不能有”的反面是“有”。 | 一个三角形中有两个直角 | 这样内角和就超过 180°，得出矛盾。 | 一个三角形中没有直角 | 这没有否定结论。 | 一个三角形中只有一个直角 | 这也符合原来的结论，不是它的反面。
  `,
  ask: choiceRow('概念混淆', [
    '分清命题的条件、结论和它的逆命题。',
    '练习分析命题。',
    '- 命题与逆命题\n- 易错：原命题是真的，就以为逆命题也是真的',
    '交换条件和结论，就得到逆命题；反证法先假设结论不成立。',
    '条件和结论交换以后说的是另一件事，所以要重新判断真假。',
  ]),
})

listed({
  id: 'm7s-what-a-proof-needs',
  topic: '命题与证明',
  rows: `
    把“对顶角相等”写成“如果……那么……”，条件是什么？ | 条件 | “如果”后面的是条件。 | 两个角是对顶角 | 如果两个角是对顶角，那么它们相等。 | 两个角的大小相等 | 这是结论。 | 两条直线互相平行 | 这个命题没有说到平行。
    “同一个角的两个余角相等”的结论是什么？ | 结论 | 结论是由条件推出来的。 | 这两个角相等 | 条件是它们都是同一个角的余角，结论是它们相等。 | 它们是同一个角的余角 | 这是条件。 | 这两个角的和是 90° | 和是 90° 的是其中一个角与原来的角。
    下面哪一句话是命题？ | 命题 | 命题要对一件事情作出判断。 | 两个负数的和是负数。 | 它作出了判断，而且是对的。 | 画一条 3 cm 长的线段。 | 这是要求做一件事，没有判断。 | 这两条直线平行吗？ | 这是提问，没有判断。
    用反证法证明“一个三角形里不能有两个直角”，先假设什么？ | 先假设 | 假设要证明的结论不成立。 | 有一个三角形里有两个直角 | 从它出发，会推出内角和大于 180°，产生矛盾。 | 每个三角形里都有一个直角 | 它不是结论的反面。 | 所有的三角形都没有直角 | 它不是结论的反面。
    用反证法证明“a 和 b 中至少有一个大于 0”，先假设什么？ | 至少有一个 | “至少有一个”的反面是“一个也没有”。 | a 和 b 都不大于 0 | 一个也没有，就是两个都不大于 0。 | a 和 b 都大于 0 | 这时结论是成立的。 | a 和 b 中只有一个大于 0 | 这时结论也是成立的。
    小明量了 20 个三角形，内角和都接近 180°。这能证明所有三角形都这样吗？ | 所有三角形 | 三角形有多少个？ | 不能，因为没有量到所有的三角形 | 三角形有无数个，要靠推理才能证明。 | 能，因为 20 个三角形已经很多了 | 再多的例子，也不是全部。 | 能，因为每一次的结果都差不多 | 测量有误差，例子也不是全部。
    证明“两直线平行，内错角相等”时，可以用哪一句作依据？ | 作依据 | 依据要是已经知道的，方向也要对。 | 两直线平行，同位角相等 | 再加上对顶角相等，就能推出结论。 | 内错角相等，两直线平行 | 条件和结论反过来了。 | 两直线平行，内错角相等 | 不能用要证明的话来证明它自己。
    下面哪个命题是真命题？ | 真命题 | 用负数试一试。 | 如果 a = b，那么 a² = b² | 相等的数，平方也相等。 | 如果 a² = b²，那么 a = b | 2 和 −2 的平方相等，它们却不相等。 | 如果 a > b，那么 a² > b² | 1 > −2，可是 1 < 4。
    下面哪一句是基本事实，不用证明就能使用？ | 不用证明 | 基本事实是推理的起点。 | 两点确定一条直线 | 它是大家公认的起点。 | 对顶角相等 | 它能由“同角的补角相等”推出来。 | 内错角相等，两直线平行 | 它能由“同位角相等，两直线平行”推出来。
  `,
  ask: choiceRow('推理不严谨', [
    '回答一个关于命题和证明的问题。',
    '弄清什么是条件、结论和证明。',
    '- 命题与证明\n- 易错：把条件和结论弄反',
    '命题由条件和结论组成；证明从条件出发，每一步都有依据。',
    '例子能帮我们猜想，也能推翻一个猜想，却不能代替证明。',
  ]),
})
