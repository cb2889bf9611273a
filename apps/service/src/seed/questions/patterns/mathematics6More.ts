// More ways to ask what year 6 teaches.
import { fraction, gcd, isSame, neat, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

/**
 * Builds question patterns for primary maths, nearly all with numbers drawn afresh. In a drawn
 * pattern, figures rolls a row of values for a difficulty step from 0 to 2, and that row reaches
 * fit, ask and proves as arguments in the same order. Here fit states which rows are usable, ask
 * turns a row into wording, right answer, hints and typical wrong answers, and proves tests an
 * answer against the same row. Changing the order or meaning of a figure therefore means changing
 * all of these together. The one listed pattern has fixed rows of text instead. Patterns share no
 * state.
 */
const { drawn, listed } = patternsFor('数学', 'primary')

drawn({
  id: 'm6m-more-by-a-part',
  topic: '分数乘除法',
  // The last figure says which quantity is asked for: 原 is the amount before the change, 后 the
  // amount after it. Only step 2 asks backwards.
  figures: (dice, step) => [
    dice.whole(2, [9, 15, 30][step]),
    dice.whole(1, 4),
    dice.whole(3, [6, 8, 10][step]),
    dice.pick(['多', '少']),
    step === 2 ? '原' : '后',
  ],
  // The fraction must be proper and in lowest terms, and the starting amount unit × bottom must be
  // at least 12.
  fit: (unit, top, bottom) => top < bottom && gcd(top, bottom) === 1 && unit * bottom > 11 && bottom !== 2 * top,
  few: 50,
  ask: (unit, top, bottom, way, wanted) => {
    // Starting from a multiple of the denominator keeps both amounts whole. With unit 4 and 3/5,
    // before is 20 and the part is 4 × 3 = 12, so 多 gives 32 and 少 gives 8.
    const before = unit * bottom
    const after = way === '多' ? before + unit * top : before - unit * top
    const part = `${top}/${bottom}`
    const sign = way === '多' ? '+' : '−'
    const isBack = wanted === '原'
    // Both wordings share one sum and one answer, so the hints come in a pair: 比去年 occurs in the
    // first wording, 比甲班 in the second. Asked backwards from 32 with 多 3/5, the right sum is 32 ÷
    // (1 + 3/5) = 20, and the wrong answers multiply 32 by 2/5 or by 8/5. Asked forwards from 20,
    // they are the part alone, 12, and the change made in the wrong direction, 8.
    return worked(
      isBack
        ? [
            `今年植树 ${after} 棵，比去年${way} ${part}。去年植树多少棵？`,
            `乙班有图书 ${after} 本，比甲班${way} ${part}。甲班有图书多少本？`,
          ]
        : [
            `去年植树 ${before} 棵，今年比去年${way} ${part}。今年植树多少棵？`,
            `甲班有图书 ${before} 本，乙班比甲班${way} ${part}。乙班有图书多少本？`,
          ],
      [`${isBack ? after : before} ${isBack ? '÷' : '×'} (1 ${sign} ${part})`, isBack ? before : after, ''],
      [
        ['比去年', `把去年看作单位“1”，今年是它的 ${fraction(way === '多' ? bottom + top : bottom - top, bottom)}。`],
        ['比甲班', `把甲班看作单位“1”，乙班是它的 ${fraction(way === '多' ? bottom + top : bottom - top, bottom)}。`],
      ],
      [
        isBack
          ? [
              neat(way === '多' ? after * (1 - top / bottom) : after * (1 + top / bottom)),
              '概念混淆',
              '单位“1”是要求的数，不能用已知的数去乘。',
            ]
          : [unit * top, '步骤跳跃', `这只是${way}出的部分。`.replace('少出', '少掉')],
        [
          isBack
            ? neat(after * (way === '多' ? 1 + top / bottom : 1 - top / bottom))
            : way === '多'
              ? before - unit * top
              : before + unit * top,
          '审题错误',
          isBack ? '单位“1”不知道，要用除法。' : `题目说的是${way}，不是${way === '多' ? '少' : '多'}。`,
        ],
      ],
      [
        `求比一个数${way}几分之几的数，或者倒过来求。`,
        '练习找准单位“1”。',
        '- 分数的实际问题\n- 易错：单位“1”找错',
        '“比”字后面的量是单位“1”：知道它就用乘法，不知道就用除法。',
        '几分之几总是对某个量说的，找到这个量，就知道该乘还是该除。',
      ],
    )
  },
  // The answer takes the place of whichever amount was asked for, and the other is rebuilt from
  // the figures. Then the relative change must equal the signed fraction: (32 − 20) / 20 = 3/5, or
  // (8 − 20) / 20 = −3/5 for 少.
  proves: (answer, unit, top, bottom, way, wanted) => {
    const before = wanted === '原' ? worthOf(answer) : unit * bottom
    const after = wanted === '原' ? unit * bottom + (way === '多' ? 1 : -1) * unit * top : worthOf(answer)
    return isSame((after - before) / before, ((way === '多' ? 1 : -1) * top) / bottom)
  },
})

drawn({
  id: 'm6m-walk-there-and-back',
  topic: '方向与距离',
  figures: (dice, step) => [
    dice.pick(['北偏东', '北偏西', '南偏东', '南偏西']),
    dice.whole(2, 17) * 5,
    dice.whole(2, [9, 15, 20][step]) * 100,
    dice.pick(['东偏北', '等']),
  ],
  // At 45° the complement 90 − 45 is again 45, so the first wrong option would read the same as
  // the right one.
  fit: (_, angle) => angle !== 45,
  ask: (side, angle, far, kind) => {
    // A name such as 北偏东 holds its two directions at positions 0 and 2, with 偏 between them. A new
    // name in figures must keep this shape.
    const [first, second] = [side.charAt(0), side.charAt(2)]
    const opposite: Record<string, string> = { 东: '西', 西: '东', 南: '北', 北: '南' }
    const isBack = kind === '等'
    // 等 asks for the way back, which flips both directions and keeps the angle: 北偏东 30° becomes
    // 南偏西 30°. The other kind names the same direction from the other axis, so the letters swap
    // and the angle becomes its complement: 东偏北 60°.
    const right = isBack ? `${opposite[first]}偏${opposite[second]} ${angle}°` : `${second}偏${first} ${90 - angle}°`
    // For 北偏东 30° the way back gets 南偏西 60°, with the angle wrongly changed, and the outward
    // direction itself. The renaming gets 东偏北 30°, with the angle wrongly kept, and 西偏北 60°, on
    // the wrong side of north.
    const [wrong, other] = isBack
      ? [`${opposite[first]}偏${opposite[second]} ${90 - angle}°`, `${side} ${angle}°`]
      : [`${second}偏${first} ${angle}°`, `${opposite[second]}偏${first} ${90 - angle}°`]
    return {
      content: [
        isBack
          ? `小林从家出发，向${side} ${angle}° 方向走 ${far} 米到图书馆。原路回家时，他应向哪个方向走？`
          : `学校在小林家的${side} ${angle}° 方向 ${far} 米处。这个方向还可以怎样说？`,
      ],
      options: [right, wrong, other],
      answer: right,
      keys: [
        [
          `${side} ${angle}°`,
          isBack ? '回去的方向正好相反，角度不变。' : `从正${first}转 ${angle}°，离正${second}还有 ${90 - angle}°。`,
        ],
      ],
      analysis: isBack
        ? `<p>${first}和${opposite[first]}相反，${second}和${opposite[second]}相反，角度不变，所以是<b>${right}</b>。</p>`
        : `<p>${first}和${second}之间是 90°，90 − ${angle} = ${90 - angle}，所以是<b>${right}</b>。</p>`,
      slips: [
        [wrong, '计算错误', isBack ? '方向相反时，角度不变。' : '换了开始的方向，角度要用 90° 去减。'],
        [other, '概念混淆', isBack ? '这是去的方向。' : '说到了另一边。先画一个十字标出四个方向。'],
      ],
      layers: [
        isBack ? '由去的方向，说出回来的方向。' : '用另一种说法表示同一个方向。',
        '练习用角度描述方向。',
        '- 方向与角度\n- 易错：开始的方向弄错',
        '“北偏东 30°”是从正北开始，向东转 30°。',
        `1. 画出十字，标上东南西北。\n2. 标出${side} ${angle}°。\n3. 读出**${right}**。`,
        '方向是从一个地方看出去的，站的地方换了，方向也换了。',
      ],
    }
  },
  // Turns clockwise from the north.
  proves: (answer, side, angle, _, kind) => {
    // Turns a direction text into one bearing from 0 to 359, so that two different names for the
    // same direction compare equal.
    const turnOf = (name: string) => {
      // Removing the leading run of non-digits leaves a text like "30°", and parseInt stops at the
      // degree sign.
      const [first, second, size] = [name.charAt(0), name.charAt(2), Number.parseInt(name.replace(/\D+/, ''), 10)]
      const place: Record<string, number> = { 北: 0, 东: 90, 南: 180, 西: 270 }
      // The angle is added when the second direction lies a quarter turn clockwise from the first,
      // and subtracted otherwise. 北偏东 30° gives 0 + 30 = 30, and 东偏北 60° gives 90 − 60 = 30, the
      // same bearing.
      const step = (place[second] - place[first] + 360) % 360 === 90 ? size : -size
      // Adding 360 before the remainder avoids a negative result: 北偏西 30° is −30, which becomes
      // 330.
      return (place[first] + step + 360) % 360
    }
    // The way back is half a turn further on, wrapped at 360. From 北偏西 30° that is 330 + 180 =
    // 510, so 150, which is 南偏东 30°.
    return turnOf(answer) === (turnOf(`${side} ${angle}°`) + (kind === '等' ? 180 : 0)) % 360
  },
})

drawn({
  id: 'm6m-unknown-in-proportion',
  topic: '比和比例',
  // At step 2 the multiplier is halved, so it can be a value like 2.5 and the terms of the second
  // ratio need not be whole.
  figures: (dice, step) => [
    dice.whole(2, [6, 9, 12][step]),
    dice.whole(2, [7, 10, 15][step]),
    dice.whole(2, [5, 8, 9][step]) / (step === 2 ? 2 : 1),
    dice.pick(['前', '后']),
  ],
  // The given ratio is in lowest terms, and a multiplier above 1 makes the second ratio differ
  // from it.
  fit: (a, b, times) => a !== b && gcd(a, b) === 1 && times > 1,
  few: 50,
  ask: (a, b, times, side) => {
    // The second ratio is the first one scaled, so the unknown is known before the question is
    // written. With 3∶4 and times 5 it is 15∶20. 前 hides the 15, and the wrong answers are 20 × 4
    // ÷ 3 from mismatched products and 20 − 4 + 3 = 19 from adding instead of multiplying.
    const [c, d] = [a * times, b * times]
    const isFront = side === '前'
    const right = isFront ? c : d
    return {
      content: [
        isFront ? `解比例：x∶${d} = ${a}∶${b}` : `解比例：${a}∶${b} = ${c}∶x`,
        isFront
          ? `调一种饮料，果汁和水的比是 ${a}∶${b}。用 ${d} 杯水，要多少杯果汁？`
          : `调一种饮料，果汁和水的比是 ${a}∶${b}。用 ${c} 杯果汁，要多少杯水？`,
      ],
      answer: right,
      ways: [`x=${right}`, `是${right}`],
      keys: [[`${a}∶${b}`, '内项的积等于外项的积。']],
      analysis: `<p>${isFront ? `${b}x = ${d} × ${a}` : `${a}x = ${b} × ${c}`}，x = <b>${right}</b>。</p>`,
      slips: [
        [neat(isFront ? (d * b) / a : (c * a) / b), '公式误用', '乘的时候配错了：两个内项相乘，两个外项相乘。'],
        [neat(isFront ? d - b + a : c - a + b), '概念混淆', '比的前项和后项要乘同一个数，不是加同一个数。'],
      ],
      layers: [
        '求比例里的未知数。',
        '练习解比例。',
        '- 比例的基本性质\n- 易错：内项和外项弄混',
        '在比例里，两个内项的积等于两个外项的积。',
        `1. 写成乘法的等式。\n2. 两边除以 x 前面的数。\n3. x = **${right}**。`,
        '两个比相等，就是前项和后项同时放大了相同的倍数。',
      ],
    }
  },
  // Dividing the answer by its matching term in the given ratio must return the multiplier: 15 ÷ 3
  // = 5 for 前, 20 ÷ 4 = 5 for 后.
  proves: (answer, a, b, times, side) => isSame(worthOf(answer) / (side === '前' ? a : b), times),
})

drawn({
  id: 'm6m-half-a-circle',
  topic: '圆的周长和面积',
  // Doubling the roll makes the diameter even, so the radius shown in the sums is whole. The kind
  // is picked from the pair for the step, and 剪 appears only at step 2.
  figures: (dice, step) => [
    2 * dice.whole(1, [10, 12, 15][step]),
    [dice.pick(['面积', '周长']), dice.pick(['面积', '周长']), dice.pick(['剪', '周长'])][step],
  ],
  few: 18,
  ask: (diameter, wanted) => {
    const radius = diameter / 2
    // Area of the full circle, used by each kind except the perimeter. For diameter 20 it is 3.14
    // × 10 × 10 = 314.
    const whole = neat(3.14 * radius * radius)
    // The cut-out square has its own wording and returns early, so the code below deals only with
    // the half circle. For side 20 the rest is 400 − 314 = 86.
    if (wanted === '剪') {
      const right = neat(diameter * diameter - whole)
      return worked(
        [`从边长 ${diameter} 厘米的正方形纸上剪下一个最大的圆。剩下的纸的面积是多少平方厘米？（π 取 3.14）`],
        [`${diameter} × ${diameter} − 3.14 × ${radius} × ${radius}`, right, '平方厘米'],
        [['最大的圆', '圆的直径等于正方形的边长。']],
        [
          [whole, '审题错误', '这是圆的面积，题目问剩下的。'],
          [neat(diameter * diameter - 3.14 * diameter), '公式误用', '3.14 乘直径是周长，不是面积。'],
        ],
        [
          '正方形里剪去最大的圆，求剩下的面积。',
          '练习找到圆和正方形的关系。',
          '- 圆的面积\n- 易错：把直径当成半径',
          '圆的面积 = π × 半径 × 半径。',
          '最大的圆碰到正方形的四条边，所以直径和边长相等。',
        ],
      )
    }
    const isRound = wanted === '周长'
    // Half the circumference, 3.14 × diameter ÷ 2, is 3.14 × radius. For diameter 20 the arc is
    // 31.4 and the walk round the bed is 31.4 + 20 = 51.4; leaving out the straight side gives the
    // first wrong answer.
    const arc = neat(3.14 * radius)
    return worked(
      [
        isRound
          ? `一个半圆形花坛，直径是 ${diameter} 米。围着它走一圈，要走多少米？（π 取 3.14）`
          : `一个半圆形花坛，直径是 ${diameter} 米。它的面积是多少平方米？（π 取 3.14）`,
      ],
      isRound
        ? [`3.14 × ${diameter} ÷ 2 + ${diameter}`, neat(arc + diameter), '米']
        : [`3.14 × ${radius} × ${radius} ÷ 2`, neat(whole / 2), '平方米'],
      [['半圆形', isRound ? '一圈由半个圆周和一条直径组成。' : '面积是整个圆的一半。']],
      [
        isRound ? [arc, '审题错误', '还要加上直的一边，也就是直径。'] : [whole, '审题错误', '这是整个圆的面积。'],
        isRound
          ? [neat(2 * arc), '审题错误', '这是整个圆的周长。']
          : [neat((3.14 * diameter * diameter) / 2), '公式误用', '面积公式里用的是半径，不是直径。'],
      ],
      [
        isRound ? '求半圆的周长。' : '求半圆的面积。',
        '练习用圆的公式解决半圆的问题。',
        '- 半圆\n- 易错：周长漏了直径',
        '圆的周长 = π × 直径，面积 = π × 半径 × 半径。',
        '面积可以正好取一半，周长却不行，因为切开以后多了一条直边。',
      ],
    )
  },
  // Uses closed forms in the radius instead of the steps in ask. The square is 4r², so the rest is
  // r² × 0.86; the half circle has perimeter r × 5.14 and area r² × 1.57. Radius 10 gives 86, 51.4
  // and 157.
  proves: (answer, diameter, wanted) => {
    const value = worthOf(answer)
    const radius = diameter / 2
    return wanted === '剪'
      ? isSame(value, radius * radius * (4 - 3.14))
      : isSame(value, wanted === '周长' ? radius * (3.14 + 2) : radius * radius * 1.57)
  },
})

drawn({
  id: 'm6m-better-shooter',
  topic: '百分数',
  figures: (dice, step) => {
    // The numbers of throws are divisors of 100, plus 40, so a rate has at most one decimal place:
    // 13 out of 40 is 32.5%.
    const tries = () =>
      dice.pick(
        [
          [10, 20],
          [20, 25, 50],
          [25, 40, 50],
        ][step],
      )
    // Both totals are drawn first because the range for the hits depends on them. Rounding the
    // lower bound up and the upper bound down keeps each rate between 30% and 80%; for 25 throws
    // that means 8 to 20 hits.
    const [one, other] = [tries(), tries()]
    return [
      one,
      dice.whole(Math.ceil(one * 0.3), Math.floor(one * 0.8)),
      other,
      dice.whole(Math.ceil(other * 0.3), Math.floor(other * 0.8)),
    ]
  },
  // The rates are compared by cross-multiplying, which stays in whole numbers. The last test
  // demands that the player with more hits has the lower rate, as in 7 of 10 against 9 of 20,
  // where 7 < 9 but 140 > 90. Without it the explanation for the wrong name, that he scored more
  // but also threw more, would be untrue.
  fit: (one, hits, other, hits2) =>
    one !== other && hits !== hits2 && hits * other !== hits2 * one && hits > hits2 !== hits * other > hits2 * one,
  few: 20,
  ask: (one, hits, other, hits2) => {
    const [rate, rate2] = [neat((hits / one) * 100), neat((hits2 / other) * 100)]
    // There is no branch for a tie because fit rejects equal rates; 一样高 is therefore a wrong
    // option for every usable row.
    const [right, wrong] = rate > rate2 ? ['小军', '小林'] : ['小林', '小军']
    return {
      content: [`练习投篮，小军投了 ${one} 次，中 ${hits} 次；小林投了 ${other} 次，中 ${hits2} 次。谁的命中率高？`],
      options: ['小军', '小林', '一样高'],
      answer: right,
      keys: [['命中率', '命中率 = 投中的次数 ÷ 投的次数 × 100%。']],
      analysis: `<p>小军 ${hits} ÷ ${one} = ${rate}%，小林 ${hits2} ÷ ${other} = ${rate2}%，所以是<b>${right}</b>。</p>`,
      slips: [
        [wrong, '概念混淆', '他投中的次数多，可是投的次数也多。'],
        ['一样高', '计算错误', `算一算：${rate}% 和 ${rate2}% 不相等。`],
      ],
      layers: [
        '比较两个人的命中率。',
        '练习用百分数比较。',
        '- 命中率\n- 易错：只比投中的次数',
        '投的次数不同，要换成百分数再比。',
        `1. 小军的命中率是 ${rate}%。\n2. 小林的命中率是 ${rate2}%。\n3. 较高的是 **${right}**。`,
        '百分数把不同的总数都看作 100，所以能公平地比较。',
      ],
    }
  },
  // Cross products decide the winner here, independently of the rounded percentages shown in the
  // text.
  proves: (answer, one, hits, other, hits2) => answer === (hits * other > hits2 * one ? '小军' : '小林'),
})

drawn({
  id: 'm6m-water-for-each',
  topic: '水是生命之源',
  figures: (dice, step) => [
    dice.whole(120, 900),
    dice.whole(3, 6),
    dice.whole(90, 180),
    dice.pick([['天'], ['天', '省'], ['省']][step]),
  ],
  // A multiple of 10 keeps each / 10 whole for the 省 kind. For 天 the month's use must also be a
  // whole number of tonnes: 150 kg × 4 people × 30 days = 18000 kg, or 18 tonnes.
  fit: (_, people, each, wanted) => each % 10 === 0 && (wanted === '天' ? (each * people * 30) % 1000 === 0 : true),
  few: 30,
  ask: (start, people, each, wanted) => {
    if (wanted === '省') {
      // The 省 kind has no meter, so the start reading merely selects the percentage: 121 leaves
      // remainder 1 and gives 20. The same list stands in proves, and the two must stay identical.
      const saved = [10, 20, 25, 30][start % 4]
      // The former use is made up from the other two figures: 4 people and 150 give 8 + 15 = 23
      // tonnes. At 20% less the new use is 18.4, and the wrong answers are 80% and 4.6%.
      const before = people * 2 + each / 10
      const after = neat((before * (100 - saved)) / 100)
      return worked(
        [
          `小林家原来每月用水 ${before} 吨。换上节水龙头，并用洗菜水浇花以后，每月用水 ${after} 吨。用水量减少了百分之几？`,
        ],
        [`(${before} − ${after}) ÷ ${before}`, `${saved}%`, ''],
        [['减少了百分之几', `减少的吨数和原来的 ${before} 吨比。`]],
        [
          [`${100 - saved}%`, '审题错误', '这是现在的用水量占原来的百分之几。'],
          [`${neat(before - after)}%`, '概念混淆', '这是减少的吨数，还要除以原来的用水量。'],
        ],
        [
          '求用水量减少了百分之几。',
          '用数据说明节水的效果。',
          '- 减少了百分之几\n- 易错：除以现在的数',
          '减少的量 ÷ 原来的量 × 100%。',
          '用百分数说效果，用水多的和用水少的人家也能互相比较。',
        ],
      )
    }
    // Works back from the daily use per person to the month's tonnes, so the second reading is
    // start + used. With 18 tonnes and 4 people, 18 × 1000 ÷ 30 ÷ 4 returns 150.
    const used = (each * people * 30) / 1000
    return worked(
      [
        `小林家的水表，6 月 1 日零时的读数是 ${start} 吨，7 月 1 日零时的读数是 ${neat(start + used)} 吨。家里有 ${people} 人，平均每人每天用水多少千克？`,
      ],
      [`${used} × 1000 ÷ 30 ÷ ${people}`, each, '千克'],
      [['水表', `两次读数相减，一个月用了 ${used} 吨；6 月有 30 天。`]],
      [
        [each * people, '步骤跳跃', `这是全家每天的用水量，还要除以 ${people}。`],
        [each * 30, '步骤跳跃', '这是每人一个月的用水量。'],
      ],
      [
        '由水表的读数，求每人每天的用水量。',
        '练习用测量和计算了解用水的情况。',
        '- 平均用水量\n- 易错：漏除以天数或者人数',
        '用水量 = 后来的读数 − 原来的读数；1 吨 = 1000 千克。',
        '算成每人每天，就能和别的家庭比较，知道自己用得多不多。',
      ],
    )
  },
  // parseFloat reads "20%" as 20, so the percent sign does no harm. The other kind scales the
  // daily answer up to the whole household for 30 days and compares the totals.
  proves: (answer, start, people, each, wanted) =>
    wanted === '省'
      ? Number.parseFloat(answer) === [10, 20, 25, 30][start % 4]
      : isSame(worthOf(answer) * people * 30, each * people * 30),
})

drawn({
  id: 'm6m-records-with-signs',
  topic: '具有相反意义的量',
  figures: (dice, step) => [
    dice.whole(2, [9, 30, 60][step]),
    dice.whole(2, [9, 30, 60][step]),
    dice.pick(['温', '车', '钱']),
  ],
  // Equal figures would make the difference used as a wrong answer 0. For 温 the two must also add
  // up to less than 19, which limits the rise in temperature.
  fit: (one, other, kind) => one !== other && (kind !== '温' || one + other < 19),
  few: 90,
  ask: (one, other, kind) => {
    // Each kind supplies its wording, the phrase to notice, a hint and the answer. With 5 and 8, 温
    // and 车 span zero and give 5 + 8 = 13. For 钱 the second day is entered as 5 + 8 = 13, so after
    // the loss of 5 the answer is 8 and the total is a gain.
    const [stem, key, hint, right] = {
      温: [
        `早晨的气温是零下 ${one} ℃，中午是零上 ${other} ℃。中午比早晨高多少摄氏度？`,
        '零下',
        '从零下到 0，再从 0 到零上。',
        one + other,
      ],
      车: [
        `以学校为起点，向东走记作正数。小明的位置记作 +${one} 米，小红的位置记作 −${other} 米。两人相距多少米？`,
        `−${other}`,
        '一个在东，一个在西，学校在中间。',
        one + other,
      ],
      钱: [
        `小店记账，赚钱记作正数，亏钱记作负数。星期一记作 −${one} 元，星期二记作 +${one + other} 元。两天合起来赚了多少元？`,
        `−${one}`,
        `星期一亏了 ${one} 元，要用星期二赚的钱去补。`,
        other,
      ],
    }[kind] as [string, string, string, number]
    // For 钱 the sum is a subtraction, so its wrong answers differ: with 5 and 8 they are 18, from
    // adding the loss, and 13, the second day alone. The other kinds get the difference 3 and one
    // side only, 8.
    return {
      content: [stem],
      answer: right,
      ways: [`是${right}`, `${right}${{ 温: '℃', 车: '米', 钱: '元' }[kind]}`],
      keys: [[key, hint]],
      analysis: `<p>${hint}${kind === '钱' ? `${one + other} − ${one}` : `${one} + ${other}`} = <b>${right}</b>。</p>`,
      slips: [
        [
          kind === '钱' ? 2 * one + other : Math.abs(one - other),
          '概念混淆',
          kind === '钱' ? '亏的钱要减去，不是加上。' : '它们在 0 的两边，要相加。',
        ],
        [kind === '钱' ? one + other : other, '审题错误', kind === '钱' ? '这只是星期二赚的。' : '只算了 0 的一边。'],
      ],
      layers: [
        '用正数和负数记录的两个量，求相差或者合起来多少。',
        '理解正数和负数在生活中的意思。',
        '- 相反意义的量\n- 易错：不看正负号就加减',
        '正数和负数表示相反的意思，0 是它们的分界。',
        `1. 想清楚每个数表示什么。\n2. 画一条线，标出 0 和这两个数。\n3. 得 **${right}**。`,
        '有了正负号，一个数就能同时说出“多少”和“哪一边”。',
      ],
    }
  },
  proves: (answer, one, other, kind) => {
    // Puts the signed values on a number line, the negative one first. In 车 it is other that is
    // negative, in the remaining kinds it is one.
    const [low, high] = { 温: [-one, other], 车: [-other, one], 钱: [-one, one + other] }[kind]!
    // Money is added up, −5 + 13 = 8, while temperature and position need the distance, 8 − (−5) =
    // 13.
    return Number(answer) === (kind === '钱' ? low + high : high - low)
  },
})

drawn({
  id: 'm6m-work-together',
  topic: '解决实际问题',
  figures: (dice, step) => [
    dice.whole(3, [12, 20, 30][step]),
    dice.whole(4, [15, 30, 60][step]),
    step === 2 ? dice.pick(['合', '半']) : '合',
  ],
  // Divisibility makes the joint time a whole number: 10 and 15 give 150 ÷ 25 = 6. Having one
  // below other keeps the wrong answer other − one positive.
  fit: (one, other) => one < other && (one * other) % (one + other) === 0,
  few: 3,
  ask: (one, other, kind) => {
    // This is 1 ÷ (1/one + 1/other) brought to a single fraction. Half the job takes half as long,
    // so 半 may end in .5 when the full time is odd.
    const together = (one * other) / (one + other)
    const isHalf = kind === '半'
    const right = isHalf ? together / 2 : together
    return worked(
      [
        `修一条路，甲队单独修要 ${one} 天，乙队单独修要 ${other} 天。两队合修，${isHalf ? '修完这条路的一半' : '修完这条路'}要几天？`,
        `一池水，只开甲管 ${one} 小时放满，只开乙管 ${other} 小时放满。两管一起开，${isHalf ? '放到半池' : '放满'}要几小时？`,
      ],
      [`${isHalf ? '1/2' : '1'} ÷ (1/${one} + 1/${other})`, right, ''],
      [
        [`要 ${one} 天`, `把全部工作看作 1，甲队每天修 1/${one}。`],
        [`${one} 小时放满`, `把一池水看作 1，甲管每小时放 1/${one}。`],
      ],
      [
        [(one + other) / 2, '推理不严谨', '两队一起做，应当比每队单独做都快。'],
        [other - one, '推理不严谨', '不能把天数相减，要把每天完成的部分相加。'],
      ],
      [
        '求合作完成要多长时间。',
        '练习把工作总量看作 1。',
        '- 工程问题\n- 易错：把天数直接相加或者平均',
        '工作时间 = 工作总量 ÷ 每天完成的部分的和。',
        '每天完成的部分可以相加，天数却不能相加。',
      ],
    )
  },
  // Adds the shares both sides finish in the given time, which must make up the whole job or half
  // of it: 6/10 + 6/15 = 1.
  proves: (answer, one, other, kind) =>
    isSame(worthOf(answer) / one + worthOf(answer) / other, kind === '半' ? 0.5 : 1),
})

drawn({
  id: 'm6m-cone-beside-cylinder',
  topic: '圆柱和圆锥',
  // The kind follows the step: 锥 is drawn from the first two lists, 差 from the last two, and 高
  // only at step 2.
  figures: (dice, step) => [
    dice.whole(2, [15, 30, 60][step]),
    dice.pick(
      [
        ['锥', '柱'],
        ['锥', '柱', '差'],
        ['差', '高'],
      ][step],
    ),
  ],
  few: 28,
  ask: (cone, kind) => {
    // Taking the cylinder as three times the cone keeps both whole, whichever of them is asked
    // for.
    const cylinder = 3 * cone
    // Under 高 the same two numbers are heights, not volumes, and change sides: cone is the
    // cylinder's height and cylinder the cone's. With 12, the answers are 12 for 锥, 36 for 柱, 24 ÷
    // 2 = 12 for 差 and 36 for 高.
    const [stem, sum, right, key, hint, wrong, why] = {
      锥: [
        `一个圆柱的体积是 ${cylinder} 立方厘米。和它等底等高的圆锥，体积是多少立方厘米？`,
        `${cylinder} ÷ 3`,
        cone,
        '等底等高',
        '圆锥的体积是圆柱的 1/3。',
        3 * cylinder,
        '圆锥比圆柱小。',
      ],
      柱: [
        `一个圆锥的体积是 ${cone} 立方厘米。和它等底等高的圆柱，体积是多少立方厘米？`,
        `${cone} × 3`,
        cylinder,
        '等底等高',
        '圆柱的体积是圆锥的 3 倍。',
        2 * cone,
        '圆柱是圆锥的 3 倍，不是 2 倍。',
      ],
      差: [
        `把一个圆柱削成等底等高的圆锥，削去了 ${2 * cone} 立方厘米。圆锥的体积是多少立方厘米？`,
        `${2 * cone} ÷ 2`,
        cone,
        '削去了',
        '削去的部分是圆柱的 2/3，是圆锥的 2 倍。',
        neat((2 * cone) / 3),
        '削去的不是整个圆柱，不能直接除以 3。',
      ],
      高: [
        `一个圆柱和一个圆锥，底面积和体积都相等。圆柱高 ${cone} 厘米，圆锥高多少厘米？`,
        `${cone} × 3`,
        cylinder,
        '底面积和体积都相等',
        '圆锥的体积还要乘 1/3，所以要更高。',
        neat(cone / 3),
        '圆锥上面尖，同样的体积要更高。',
      ],
    }[kind] as [string, string, number, string, string, number, string]
    // The second wrong answer depends on the kind: half the cylinder for 锥, the whole cylinder for
    // 差, and the given number unchanged for 柱 and 高. Its explanation is looked up by the same
    // kind, so a new kind needs an entry in both places.
    return worked(
      [stem],
      [sum, right, ''],
      [[key, hint]],
      [
        [wrong, '公式误用', why],
        [
          kind === '锥' ? cylinder / 2 : kind === '差' ? 3 * cone : cone,
          '概念混淆',
          {
            锥: '圆锥是圆柱的 1/3，不是一半。',
            柱: '底和高相等，体积并不相等。',
            差: '这是圆柱的体积。',
            高: '底面积和高都相等时，体积就不相等了。',
          }[kind]!,
        ],
      ],
      [
        '利用圆柱和圆锥的关系求体积或高。',
        '练习运用三倍的关系。',
        '- 圆柱与圆锥\n- 易错：忘了 1/3',
        '等底等高时，圆锥的体积是圆柱的 1/3。',
        '用等底等高的圆锥装水倒进圆柱，正好倒 3 次。',
      ],
    )
  },
  // With a base of 6.
  proves: (answer, cone, kind) => {
    const value = worthOf(answer)
    // The base area cancels out in each check, so its value does not affect the result; the same
    // number must be used in both formulas and in the divisions by 6 below.
    const cylinderOf = (height: number) => 6 * height
    const coneOf = (height: number) => (6 * height) / 3
    if (kind === '锥') return isSame(coneOf((3 * cone) / 6), value)
    if (kind === '柱') return isSame(cylinderOf((3 * cone) / 6), value)
    // If the answer is the cone, the cylinder is three times that, and what was cut away is the
    // difference: 36 − 12 = 24.
    if (kind === '差') return isSame(3 * value - value, 2 * cone)
    return isSame(cylinderOf(cone), coneOf(value))
  },
})

// Each row has nine cells split by upright bars: question, phrase to notice, hint, right answer,
// its reason, then two wrong answers each followed by its explanation. The phrase is copied word
// for word from the question, so edit both together. Several rows rise together without a fixed
// ratio. The taxi costs 10 + 3 × 2 = 16 yuan for 6 km, and 16 ÷ 6 is not 10 ÷ 3.
listed({
  id: 'm6m-is-it-proportional',
  topic: '成正比的量',
  rows: `
    每支铅笔 2 元，买的支数和总价。它们成正比吗？ | 每支铅笔 2 元 | 总价除以支数，得数变不变？ | 成正比，单价一定 | 总价 ÷ 支数 = 2，比值一定。 | 不成正比，总价会变 | 两个量都会变，要看比值变不变。 | 不成正比，支数会变 | 两个量都会变，要看比值变不变。
    汽车的速度不变，行驶的时间和路程。它们成正比吗？ | 速度不变 | 路程除以时间是什么？ | 成正比，速度一定 | 路程 ÷ 时间 = 速度，比值一定。 | 不成正比，路程变长 | 时间变长时路程也变长，比值不变。 | 不成正比，单位不同 | 单位不同没有关系。
    正方形的边长和周长。它们成正比吗？ | 边长和周长 | 周长除以边长是几？ | 成正比，比值总是 4 | 周长 ÷ 边长 = 4。 | 不成正比，周长较大 | 谁大谁小没有关系，要看比值。 | 不成正比，比值会变 | 周长总是边长的 4 倍。
    正方形的边长和面积。它们成正比吗？ | 边长和面积 | 边长是 2 和 3 时，面积除以边长各是几？ | 不成正比，面积和边长的比值会变 | 4 ÷ 2 = 2，9 ÷ 3 = 3，比值不同。 | 成正比，边长越长面积越大 | 一起变大还不够，比值要一定。 | 成正比，比值总是 4 | 周长除以边长才总是 4。
    小明的年龄和他爸爸的年龄。它们成正比吗？ | 年龄 | 明年再算，比值和今年一样吗？ | 不成正比，比值会变 | 两人相差的岁数不变，比值却每年不同。 | 成正比，两人一起长大 | 一起变大还不够，比值要一定。 | 成正比，相差的岁数一定 | 要比值一定，不是差一定。
    一本 200 页的书，已经看的页数和没有看的页数。它们成正比吗？ | 没有看的页数 | 一个变多，另一个怎样变？ | 不成正比，一个多一个就少 | 它们的和一定，比值会变。 | 成正比，总页数一定 | 和一定不是比值一定。 | 成正比，书是同一本 | 要看两个量的比值。
    出租车起步价 10 元（3 千米以内），以后每千米 2 元。行驶的路程和车费成正比吗？ | 起步价 | 3 千米是 10 元，6 千米是 20 元吗？ | 不成正比，比值会变 | 6 千米是 16 元，16 ÷ 6 和 10 ÷ 3 不相等。 | 成正比，路越远车费越高 | 一起变大还不够，比值要一定。 | 成正比，每千米 2 元 | 开始的 3 千米不是这样算的。
    圆的直径和周长。它们成正比吗？ | 直径和周长 | 周长除以直径是什么数？ | 成正比，比值总是 π | 周长 ÷ 直径 = π，是一个固定的数。 | 不成正比，π 写不完 | π 的小数写不完，可是它的大小不变。 | 不成正比，圆有大有小 | 不管圆多大，比值都一样。
    圆的半径和面积。它们成正比吗？ | 半径和面积 | 半径变成 2 倍，面积变成几倍？ | 不成正比，面积和半径的比值会变 | 半径变成 2 倍，面积变成 4 倍。 | 成正比，比值总是 π | 面积除以“半径乘半径”才总是 π。 | 成正比，半径越大面积越大 | 一起变大还不够，比值要一定。
  `,
  ask: choiceRow('概念混淆', [
    '判断两个量是否成正比。',
    '练习检查比值是否一定。',
    '- 成正比的量\n- 易错：看到一起变大就说成正比',
    '两种相关联的量，一种变化，另一种也变化，而且对应的两个数的比值一定，它们就成正比。',
    '成正比的两个量总是放大相同的倍数，所以比值不变。',
  ]),
})

drawn({
  id: 'm6m-enlarged-figure',
  topic: '比例尺与图形的放缩',
  figures: (dice, step) => [
    dice.whole(2, [5, 8, 12][step]),
    dice.whole(2, [5, 8, 12][step]),
    dice.whole(2, [3, 4, 5][step]),
    dice.pick(
      [
        ['边', '周长'],
        ['周长', '面积'],
        ['面积', '倍'],
      ][step],
    ),
  ],
  // A strict long > wide leaves out squares, and the scale must differ from both sides, so the
  // three numbers in the question are all different.
  fit: (long, wide, times) => long > wide && times !== long && times !== wide,
  few: 12,
  ask: (long, wide, times, wanted) => {
    // Lengths grow with the scale and areas with its square. A 5 by 3 rectangle at 4∶1 has length
    // 20, perimeter 64 and area 240, which is 16 times as large. The wrong answers apply the scale
    // once too often to the perimeter, giving 256, and once too few to the area, giving 60.
    const [asked, sum, right, wrong, why] = {
      边: ['放大后的长是多少厘米？', `${long} × ${times}`, long * times, long + times, '放大是乘，不是加。'],
      周长: [
        '放大后的周长是多少厘米？',
        `(${long} + ${wide}) × 2 × ${times}`,
        2 * (long + wide) * times,
        2 * (long + wide) * times * times,
        '周长和边长放大相同的倍数。',
      ],
      面积: [
        '放大后的面积是多少平方厘米？',
        `${long} × ${times} × (${wide} × ${times})`,
        long * wide * times * times,
        long * wide * times,
        `长和宽都变成 ${times} 倍，面积就变成 ${times} × ${times} 倍。`,
      ],
      倍: ['放大后的面积是原来的多少倍？', `${times} × ${times}`, times * times, times, '长和宽都放大了，要乘两次。'],
    }[wanted] as [string, string, number, number, string]
    return worked(
      [`一个长方形长 ${long} 厘米，宽 ${wide} 厘米。按 ${times}∶1 把它放大，${asked}`],
      [sum, right, ''],
      [[`${times}∶1`, `每条边都变成原来的 ${times} 倍。`]],
      [
        [wrong, '概念混淆', why],
        [
          wanted === '倍'
            ? 2 * times
            : wanted === '边'
              ? wide * times
              : wanted === '周长'
                ? 2 * (long + wide)
                : long * wide,
          '审题错误',
          {
            边: '这是放大后的宽。',
            周长: '这是原来的周长。',
            面积: '这是原来的面积。',
            倍: '两个方向的倍数要相乘，不是相加。',
          }[wanted]!,
        ],
      ],
      [
        '按比放大一个长方形，求它的大小。',
        '练习放大图形，并比较面积的变化。',
        '- 图形的放大\n- 易错：面积也只乘一次',
        `按 ${times}∶1 放大，就是每条边都乘 ${times}，形状不变。`,
        '面积由两个方向决定，两个方向都放大了，所以要乘两次。',
      ],
    )
  },
  // Enlarges both sides first and measures the new rectangle: 20 by 12 has perimeter 64 and area
  // 240, and 240 ÷ 15 = 16. These are whole numbers, so strict equality is enough.
  proves: (answer, long, wide, times, wanted) => {
    const [a, b] = [long * times, wide * times]
    return worthOf(answer) === { 边: a, 周长: a + a + b + b, 面积: a * b, 倍: (a * b) / (long * wide) }[wanted]
  },
})
