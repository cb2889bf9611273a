import { isSame, neat, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

const { drawn, listed } = patternsFor('数学', 'primary')

drawn({
  id: 'm56-isosceles-angles',
  topic: '三角形的边和角',
  figures: (dice, step) => [
    step ? dice.whole(10, 80) * 2 : dice.whole(20, 100),
    step ? 0 : dice.whole(20, 100),
    step === 2 ? dice.pick([0, 1]) : 0,
  ],
  fit: (one, other, isBase) => (other ? one + other < 160 && one !== other : one !== 60) && (!isBase || one < 90),
  few: 70,
  ask: (one, other, isBase) => {
    const isPlain = other > 0
    const right = isPlain ? 180 - one - other : isBase ? 180 - 2 * one : (180 - one) / 2
    const told = isBase ? `一个底角是 ${one}°` : `顶角是 ${one}°`
    const wanted = isBase ? '顶角' : '一个底角'
    return {
      content: isPlain
        ? [
            `三角形的两个内角分别是 ${one}° 和 ${other}°，第三个内角是多少度？`,
            `一块三角形玻璃碎了一个角，剩下的两个角是 ${one}° 和 ${other}°。碎掉的角原来是多少度？`,
          ]
        : [`等腰三角形的${told}，它的${wanted}是多少度？`, `一面等腰三角形的小旗，${told}。它的${wanted}是多少度？`],
      answer: `${right}°`,
      ways: [`${right}度`, right],
      keys: [
        isPlain
          ? [`${one}° 和 ${other}°`, '三角形的内角和是 180°。']
          : [told, '等腰三角形的两个底角相等，内角和是 180°。'],
      ],
      analysis: isPlain
        ? `<p>180° − ${one}° − ${other}° = <b>${right}°</b>。</p>`
        : isBase
          ? `<p>两个底角一样大：180° − ${one}° × 2 = <b>${right}°</b>。</p>`
          : `<p>两个底角一样大：(180° − ${one}°) ÷ 2 = <b>${right}°</b>。</p>`,
      slips: [
        isPlain && [`${one + other}°`, '步骤跳跃', '这是两个角的和，还要从 180° 里减去。'],
        isPlain && [`${180 - one}°`, '步骤跳跃', `还要减去 ${other}°。`],
        !isPlain && [`${180 - one}°`, '步骤跳跃', isBase ? '底角有两个，要减两次。' : '这是两个底角的和，还要除以 2。'],
        !isPlain &&
          (isBase > 0 || one < 90) && [
            `${isBase ? (180 - one) / 2 : 180 - 2 * one}°`,
            '审题错误',
            isBase ? '已知的是底角，不是顶角。' : '已知的是顶角，它只有一个。',
          ],
      ],
      layers: [
        '由三角形里已知的角，求另外的角。',
        '练习运用三角形的内角和。',
        `- 内角和是 180°\n- 易错：${isPlain ? '只减去一个角' : '分不清顶角和底角'}`,
        '三角形三个内角的和是 180°，等腰三角形的两个底角相等。',
        isPlain
          ? `1. 已知两个角的和是 ${one + other}°。\n2. 从 180° 里减去。\n3. 得 **${right}°**。`
          : `1. 分清${told.slice(0, -`是 ${one}°`.length)}。\n2. 用内角和 180° 列式。\n3. 得 **${right}°**。`,
        '把三个角撕下来拼在一起，正好拼成一个平角，所以和是 180°。',
      ],
    }
  },
  proves: (answer, one, other, isBase) => {
    const angle = Number.parseFloat(answer)
    return other ? one + other + angle === 180 : isBase ? 2 * one + angle === 180 : one + 2 * angle === 180
  },
})

drawn({
  id: 'm5m-third-stick',
  topic: '三角形的边和角',
  figures: (dice, step) => [dice.whole(4, [9, 14, 20][step]), dice.whole(3, [8, 12, 18][step]), dice.whole(1, 4)],
  fit: (one, other, more) => one > other && one - other > 1 && more < one + other && one + other - more > one - other,
  few: 60,
  ask: (one, other, more) => {
    const [right, long, short] = [one + other - more, one + other, one - other]
    return {
      content: [
        `两根小棒长 ${one} 厘米和 ${other} 厘米。再选哪一根，三根能首尾相接围成三角形？`,
        `三角形的两条边长 ${one} 厘米和 ${other} 厘米。第三条边可能长多少？`,
      ],
      options: [right, long, short].map((length) => `${length} 厘米`),
      answer: `${right} 厘米`,
      keys: [[`${one} 厘米和 ${other} 厘米`, `第三条边比 ${long} 厘米短，比 ${short} 厘米长。`]],
      analysis: `<p>两条较短的边合起来要比最长的边长。<b>${right} 厘米</b>可以。</p>`,
      slips: [
        [`${long} 厘米`, '推理不严谨', `${one} + ${other} 正好等于 ${long}，三条边会重合在一起。`],
        [`${short} 厘米`, '推理不严谨', `${other} + ${short} 正好等于 ${one}，三条边会重合在一起。`],
      ],
      layers: [
        '选出能围成三角形的第三条边。',
        '练习判断三条线段能不能围成三角形。',
        '- 三角形的三边\n- 易错：以为正好相等也可以',
        '三角形任意两边的和大于第三边。',
        `1. 找出每组里最长的一根。\n2. 另外两根的和要比它长。\n3. 选 **${right} 厘米**。`,
        '两点之间线段最短，所以绕一个角走的路总比直走长。',
      ],
    }
  },
  proves: (answer, one, other) => {
    const [a, b, c] = [one, other, Number.parseInt(answer, 10)].sort((x, y) => x - y)
    return a + b > c
  },
})

drawn({
  id: 'm5m-last-angle',
  topic: '三角形的边和角',
  figures: (dice, step) => [dice.whole(15, step ? 54 : 75), ['直', dice.pick(['直', '倍']), '倍'][step]],
  fit: (angle, kind) => angle !== 45 && (kind === '直' || ![30, 36].includes(angle)),
  few: 37,
  ask: (angle, kind) => {
    const isRight = kind === '直'
    const [right, sum] = isRight ? [90 - angle, `90 − ${angle}`] : [180 - 3 * angle, `180 − ${angle} − ${2 * angle}`]
    const hint = isRight ? '有一个角是 90°，另外两个角的和也是 90°。' : `另一个角是 ${2 * angle}°。`
    return {
      content: [
        isRight
          ? `直角三角形的一个锐角是 ${angle}°，另一个锐角是多少度？`
          : `三角形的一个角是 ${angle}°，另一个角是它的 2 倍。第三个角是多少度？`,
      ],
      answer: `${right}°`,
      ways: [`${right}度`, right],
      keys: [[isRight ? '直角三角形' : '2 倍', hint]],
      analysis: `<p>${sum} = <b>${right}</b>，是 ${right}°。</p>`,
      slips: [
        isRight
          ? [`${180 - angle}°`, '步骤跳跃', '还有一个直角要减去。']
          : [`${180 - 2 * angle}°`, '步骤跳跃', '两个角都要减去。'],
        [`${180 + right}°`, '公式误用', '三角形三个角的和是 180°，不是 360°。'],
      ],
      layers: [
        '求三角形的一个角。',
        '练习运用三角形的内角和。',
        '- 三角形的内角和\n- 易错：漏减一个角',
        '三角形三个角的和是 180°。',
        `1. ${hint}\n2. ${sum} = ${right}。\n3. 是 **${right}°**。`,
        '把三个角撕下来拼在一起，正好是一个平角，三角形大小都一样。',
      ],
    }
  },
  proves: (answer, angle, kind) => Number.parseInt(answer, 10) + angle + (kind === '直' ? 90 : 2 * angle) === 180,
})

drawn({
  id: 'm56-wheel-turns',
  topic: '圆的周长和面积',
  figures: (dice, step) => [
    dice.whole(3, [39, 30, 60][step]),
    step ? dice.whole(2, [0, 20, 100][step]) : 1,
    step === 2 ? '半径' : '直径',
  ],
  fit: (size, turns) => size !== turns,
  few: 30,
  ask: (size, turns, told) => {
    const across = told === '直径' ? size : 2 * size
    const right = 3.14 * across * turns
    const sum = told === '直径' ? `3.14 × ${size}` : `2 × 3.14 × ${size}`
    return {
      content:
        turns > 1
          ? [
              `一个滚轮的${told}是 ${size} 厘米。它向前滚动 ${turns} 圈，前进多少厘米？（π 取 3.14）`,
              `一个圆形线轴的${told}是 ${size} 厘米，上面紧紧绕着 ${turns} 圈线。这些线大约长多少厘米？（π 取 3.14）`,
            ]
          : [
              `一个圆形花坛的${told}是 ${size} 米。绕它走一圈是多少米？（π 取 3.14）`,
              `用铁丝围一个${told}是 ${size} 分米的圆，接头不计，要多少分米铁丝？（π 取 3.14）`,
            ],
      answer: right,
      ways: [`约${right}`, `${sum}${turns > 1 ? `×${turns}` : ''}=${right}`.replaceAll(' ', '')],
      keys: [[`${told}是 ${size}`, told === '直径' ? '周长 = π × 直径。' : '周长 = 2 × π × 半径。']],
      analysis: `<p>${turns > 1 ? `一圈是 ${sum} = ${3.14 * across}，${turns} 圈是 ${3.14 * across} × ${turns} = ` : `${sum} = `}<b>${right}</b>。</p>`,
      slips: [
        [(3.14 * across * across) / 4, '公式误用', '这是圆的面积，不是周长。'],
        turns > 1 && [3.14 * across, '步骤跳跃', `这只是一圈，一共有 ${turns} 圈。`],
        [
          told === '直径' ? right * 2 : right / 2,
          '公式误用',
          told === '直径' ? '已知的是直径，不用再乘 2。' : '已知的是半径，要先乘 2。',
        ],
      ],
      layers: [
        turns > 1 ? `求 ${turns} 个圆周长一共是多少。` : '求圆的周长。',
        '练习运用圆的周长公式。',
        `- 圆的周长\n- 易错：分不清半径和直径`,
        '圆的周长 = π × 直径 = 2 × π × 半径。',
        `1. 一圈是 ${sum} = ${3.14 * across}。\n2. ${turns > 1 ? `再乘 ${turns} 圈` : '写上单位'}。\n3. 得 **${right}**。`,
        '不管圆有多大，周长总是直径的 π 倍，也就是 3 倍多一点。',
      ],
    }
  },
  proves: (answer, size, turns, told) => isSame(Number(answer) / turns / size, told === '直径' ? 3.14 : 6.28),
})

drawn({
  id: 'm56-ring-path',
  topic: '圆的周长和面积',
  figures: (dice, step) => [dice.whole(2, [20, 20, 40][step]), step === 2 ? dice.whole(1, 5) : 0, step],
  few: 17,
  ask: (size, path, step) => {
    const [inner, outer] = [size, size + path]
    const right = path ? 3.14 * (outer ** 2 - inner ** 2) : 3.14 * inner ** 2
    const told = step === 1 ? `直径是 ${2 * size} 米` : `半径是 ${size} 米`
    const sum = path ? `3.14 × (${outer}² − ${inner}²)` : `3.14 × ${inner}²`
    return {
      content: path
        ? [
            `一个圆形花坛的${told}，花坛外面有一圈 ${path} 米宽的小路。小路的面积是多少平方米？（π 取 3.14）`,
            `圆形水池的${told}，沿水池外边铺一圈 ${path} 米宽的石子路。石子路的面积是多少平方米？（π 取 3.14）`,
          ]
        : [
            `一个圆形花坛的${told}。它的面积是多少平方米？（π 取 3.14）`,
            `一块圆形草坪的${told}。它占地多少平方米？（π 取 3.14）`,
          ],
      answer: right,
      ways: [`${right}平方米`, `约${right}`],
      keys: [
        [told, step === 1 ? '面积公式里用的是半径，先把直径除以 2。' : '面积 = π × 半径 × 半径。'],
        path > 0 && [`${path} 米宽`, `大圆的半径是 ${inner} + ${path} = ${outer} 米。`],
      ].filter((key) => key !== false) as [string, string][],
      analysis: `<p>${path ? `大圆的半径是 ${outer} 米，用大圆的面积减去小圆的面积：` : ''}${sum} = <b>${right}</b>（平方米）。</p>`,
      slips: [
        path > 0 && [3.14 * path ** 2, '概念混淆', '不能用两个半径的差去求圆的面积，要用两个圆的面积相减。'],
        path > 0 && [3.14 * outer ** 2, '步骤跳跃', '这是大圆的面积，还要减去中间的圆。'],
        path === 0 && [2 * 3.14 * inner, '公式误用', '这是周长，不是面积。'],
        step === 1 && [3.14 * (2 * inner) ** 2, '审题错误', '已知的是直径，要先除以 2。'],
        step === 0 && [(3.14 * inner ** 2) / 4, '审题错误', '已知的就是半径，不用再除以 2。'],
      ],
      layers: [
        path ? '求圆环形小路的面积。' : '求圆的面积。',
        '练习运用圆的面积公式。',
        `- 圆的面积\n- 易错：${path ? '用半径的差求面积' : '把直径当半径，或者求成周长'}`,
        path ? '圆环的面积 = 大圆的面积 − 小圆的面积。' : '圆的面积 = π × 半径的平方。',
        `1. 找到半径。\n2. 列式：${sum}。\n3. 得 **${right}** 平方米。`,
        '把圆平均分成很多小块，能拼成近似的长方形：长是周长的一半，宽是半径。',
      ],
    }
  },
  proves: (answer, size, path) => isSame(Number(answer) / 3.14, path ? path * (2 * size + path) : size * size),
})

drawn({
  id: 'm6m-half-a-circle',
  topic: '圆的周长和面积',
  figures: (dice, step) => [
    2 * dice.whole(1, [10, 12, 15][step]),
    [dice.pick(['面积', '周长']), dice.pick(['面积', '周长']), dice.pick(['剪', '周长'])][step],
  ],
  few: 18,
  ask: (diameter, wanted) => {
    const radius = diameter / 2
    const whole = neat(3.14 * radius * radius)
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
  proves: (answer, diameter, wanted) => {
    const value = worthOf(answer)
    const radius = diameter / 2
    return wanted === '剪'
      ? isSame(value, radius * radius * (4 - 3.14))
      : isSame(value, wanted === '周长' ? radius * (3.14 + 2) : radius * radius * 1.57)
  },
})

drawn({
  id: 'm56-polygon-area',
  topic: '多边形的面积',
  figures: (dice, step) => [
    step === 2 ? dice.whole(3, 18) : 0,
    dice.whole([5, 6, 8][step], [25, 40, 30][step]),
    dice.whole(4, 20),
    step,
  ],
  fit: (top, base, high, step) => top < base && base !== high && (step === 0 || ((top + base) * high) % 2 === 0),
  ask: (top, base, high, step) => {
    const area = step ? ((top + base) * high) / 2 : base * high
    const shape = ['平行四边形', '三角形', '梯形'][step]
    const size =
      step === 2 ? `上底是 ${top} 米，下底是 ${base} 米，高是 ${high} 米` : `底是 ${base} 米，高是 ${high} 米`
    const sum = [`${base} × ${high}`, `${base} × ${high} ÷ 2`, `(${top} + ${base}) × ${high} ÷ 2`][step]
    return {
      content: [
        `一块${shape}菜地，${size}。它的面积是多少平方米？`,
        `公园里有一块${shape}草坪，${size}。铺满这块草坪要多少平方米草皮？`,
      ],
      answer: area,
      ways: [`${area}平方米`, `${sum}=${area}`.replaceAll(' ', ''), `${area}m²`],
      keys: [
        [
          size,
          step
            ? `两个一样的${shape}能拼成一个平行四边形，所以要除以 2。`
            : '平行四边形能剪拼成长方形，底和高就是长和宽。',
        ],
      ],
      analysis: `<p>${sum} = <b>${area}</b>（平方米）。</p>`,
      slips: [
        step > 0 && [(top + base) * high, '公式误用', `这是两个${shape}拼成的平行四边形的面积，还要除以 2。`],
        step === 0 && [(base * high) / 2, '公式误用', '平行四边形的面积不用除以 2，三角形才要。'],
        step === 2 && [(base * high) / 2, '公式误用', '梯形要用上底与下底的和来乘高。'],
        [step ? top + base + high : 2 * (base + high), '概念混淆', '面积要用乘法，不能把长度都加起来。'],
      ],
      layers: [
        `求${shape}的面积。`,
        '练习用面积公式解决问题。',
        `- ${shape}的面积\n- 易错：${step ? '忘记除以 2' : '多除以 2'}`,
        `${['平行四边形的面积 = 底 × 高', '三角形的面积 = 底 × 高 ÷ 2', '梯形的面积 = (上底 + 下底) × 高 ÷ 2'][step]}。`,
        `1. 找到${step === 2 ? '两条底' : '底'}和高。\n2. 列式：${sum}。\n3. 得 **${area}** 平方米。`,
        step
          ? `两个完全一样的${shape}可以拼成平行四边形，一个就是它的一半。`
          : '沿高剪下一个三角形，移到另一边，就拼成了长方形，面积没有变。',
      ],
    }
  },
  // Two of a triangle or trapezium make a parallelogram.
  proves: (answer, top, base, high, step) => (Number(answer) * (step ? 2 : 1)) / high === top + base,
})

drawn({
  id: 'm5m-height-from-area',
  topic: '多边形的面积',
  figures: (dice, step) => [
    dice.whole(4, [12, 20, 30][step]),
    dice.whole(3, [10, 15, 24][step]),
    dice.pick([['平行四边形'], ['平行四边形', '三角形'], ['三角形', '梯形']][step]),
    dice.whole(2, 8),
  ],
  fit: (base, high, shape, top) =>
    base !== high &&
    base !== 2 * high &&
    (shape === '平行四边形' || (base * high) % 2 === 0) &&
    (shape !== '梯形' || (top < base && ((top + base) * high) % 2 === 0)),
  few: 50,
  ask: (base, high, shape, top) => {
    const size =
      shape === '平行四边形' ? base * high : shape === '三角形' ? (base * high) / 2 : ((top + base) * high) / 2
    const sum = {
      平行四边形: `${size} ÷ ${base}`,
      三角形: `${size} × 2 ÷ ${base}`,
      梯形: `${size} × 2 ÷ (${top} + ${base})`,
    }[shape]!
    const sides = shape === '梯形' ? `上底 ${top} 厘米，下底 ${base} 厘米` : `底 ${base} 厘米`
    const half = shape === '平行四边形' ? 2 * high : high / 2
    return worked(
      [`一个${shape}的面积是 ${size} 平方厘米，${sides}。它的高是多少厘米？`],
      [sum, high, '厘米'],
      [
        [
          `面积是 ${size}`,
          shape === '平行四边形' ? '面积 ÷ 底 = 高。' : `面积公式里除以了 2，倒过来先乘 2，变成 ${2 * size}。`,
        ],
      ],
      [
        [half, '公式误用', shape === '平行四边形' ? '平行四边形的面积公式里没有除以 2。' : '倒过来算时，忘了先乘 2。'],
        shape === '梯形'
          ? [neat((2 * size) / base), '公式误用', '要除以上底与下底的和。']
          : [size - base, '公式误用', '面积是乘出来的，倒过来用除法。'],
      ],
      [
        `由${shape}的面积求高。`,
        '练习倒过来使用面积公式。',
        '- 面积公式\n- 易错：忘了乘 2',
        {
          平行四边形: '平行四边形的面积 = 底 × 高。',
          三角形: '三角形的面积 = 底 × 高 ÷ 2。',
          梯形: '梯形的面积 = (上底 + 下底) × 高 ÷ 2。',
        }[shape]!,
        '公式说明了几个量的关系，知道其中的几个，就能倒过来求剩下的一个。',
      ],
    )
  },
  // By the strips of one unit's height.
  proves: (answer, base, high, shape, top) => {
    const upper = { 平行四边形: base, 三角形: 0, 梯形: top }[shape]!
    return isSame(((upper + base) / 2) * worthOf(answer), ((upper + base) / 2) * high)
  },
})

drawn({
  id: 'm5m-cut-off-corner',
  topic: '多边形的面积',
  figures: (dice, step) => [
    dice.whole(8, [12, 20, 30][step]),
    dice.whole(5, [10, 15, 25][step]),
    2 * dice.whole(1, 4),
    dice.whole(2, [4, 6, 8][step]),
    step ? dice.pick(['剪', '补']) : '剪',
  ],
  fit: (long, wide, a, b) => long > wide && a < long && b < wide && a !== b,
  ask: (long, wide, a, b, way) => {
    const [whole, corner] = [long * wide, (a * b) / 2]
    const right = way === '剪' ? whole - corner : whole + corner
    return worked(
      [
        way === '剪'
          ? `长方形铁皮长 ${long} 分米，宽 ${wide} 分米。从一个角上剪去一个直角三角形，它的两条直角边长 ${a} 分米和 ${b} 分米。剩下的面积是多少平方分米？`
          : `一块地由一个长方形和一个直角三角形拼成，不重叠。长方形长 ${long} 米，宽 ${wide} 米；三角形的两条直角边长 ${a} 米和 ${b} 米。这块地的面积是多少平方米？`,
      ],
      [`${long} × ${wide} ${way === '剪' ? '−' : '+'} ${a} × ${b} ÷ 2`, right, ''],
      [['直角三角形', '两条直角边互相垂直，一条作底，另一条就是高。']],
      [
        [way === '剪' ? whole - a * b : whole + a * b, '公式误用', '三角形的面积要除以 2。'],
        [
          way === '剪' ? whole + corner : whole - corner,
          '审题错误',
          way === '剪' ? '剪去了一块，面积变小。' : '拼上了一块，面积变大。',
        ],
      ],
      [
        '求组合图形的面积。',
        '练习用分割或添补的方法。',
        '- 组合图形的面积\n- 易错：三角形忘了除以 2',
        '长方形的面积 = 长 × 宽；三角形的面积 = 底 × 高 ÷ 2。',
        '不会算的图形，可以看成会算的图形拼起来，或者剪去了一部分。',
      ],
    )
  },
  // By the corners of the sheet that is left, or of both parts.
  proves: (answer, long, wide, a, b, way) => {
    const sizeOf = (points: number[][]) =>
      Math.abs(
        points.reduce((sum, [x, y], at) => {
          const [u, v] = points[(at + 1) % points.length]
          return sum + x * v - u * y
        }, 0),
      ) / 2
    const sheet =
      way === '剪'
        ? [
            [a, 0],
            [long, 0],
            [long, wide],
            [0, wide],
            [0, b],
          ]
        : [
            [0, 0],
            [long, 0],
            [long, wide],
            [0, wide],
          ]
    return isSame(
      worthOf(answer),
      sizeOf(sheet) +
        (way === '剪'
          ? 0
          : sizeOf([
              [0, 0],
              [a, 0],
              [0, b],
            ])),
    )
  },
})

drawn({
  id: 'm56-hectares',
  topic: '土地面积与估测',
  figures: (dice, step) => [
    dice.whole(2, [9, 30, 80][step]) * 100,
    dice.whole([1, 2, 5][step], [9, 20, 60][step]) * (step ? 50 : 100),
    step === 2 ? '平方千米' : '公顷',
  ],
  fit: (long, wide) => long > wide,
  few: 30,
  ask: (long, wide, unit) => {
    const worth = unit === '公顷' ? 10000 : 1000000
    const area = (long * wide) / worth
    return {
      content: [
        `一块长方形麦田长 ${long} 米，宽 ${wide} 米。它的面积是多少${unit}？`,
        `一个长方形林场长 ${long} 米，宽 ${wide} 米，占地多少${unit}？`,
      ],
      answer: `${area} ${unit}`,
      ways: [`${area}${unit}`, area],
      keys: [[unit, `先算出平方米数，再换算；1 ${unit} = ${worth} 平方米。`]],
      analysis: `<p>${long} × ${wide} = ${long * wide}（平方米），${long * wide} ÷ ${worth} = ${area}，所以是 <b>${area} ${unit}</b>。</p>`,
      slips: [
        [`${area * 10} ${unit}`, '计算错误', `1 ${unit}是 ${worth} 平方米，数一数少移了几位。`],
        [`${area * 100} ${unit}`, '概念混淆', `1 ${unit}是 ${worth} 平方米，不是 ${worth / 100} 平方米。`],
        [`${long * wide} ${unit}`, '步骤跳跃', `这是平方米数，还没有换算成${unit}。`],
      ],
      layers: [
        `求长方形土地的面积，用${unit}作单位。`,
        '练习较大的面积单位。',
        `- ${unit}\n- 易错：进率记错`,
        '1 公顷 = 10000 平方米，1 平方千米 = 100 公顷。',
        `1. 长乘宽，得 ${long * wide} 平方米。\n2. 除以 ${worth}。\n3. 得 **${area} ${unit}**。`,
        unit === '公顷' ? '边长 100 米的正方形，面积就是 1 公顷。' : '边长 1 千米的正方形，面积就是 1 平方千米。',
      ],
    }
  },
  proves: (answer, long, wide, unit) =>
    isSame((Number.parseFloat(answer) * (unit === '公顷' ? 1e4 : 1e6)) / wide, long),
})

drawn({
  id: 'm5m-size-of-leaf',
  topic: '土地面积与估测',
  figures: (dice, step) => [
    dice.whole(8, [20, 40, 60][step]),
    2 * dice.whole(3, [8, 12, 20][step]),
    step === 2 ? dice.pick([25, 100]) : 1,
  ],
  fit: (whole, part) => whole !== part && 2 * whole !== part,
  few: 60,
  ask: (whole, part, each) => {
    const right = (whole + part / 2) * each
    const isLake = each > 1
    return worked(
      [
        isLake
          ? `地图上画着方格，每格表示 ${each} 平方米。一个池塘占了 ${whole} 个整格，还有 ${part} 个不满一格。不满一格的按半格算，池塘的面积大约是多少平方米？`
          : `把一片树叶放在方格纸上描下来，每格 1 平方厘米。整格有 ${whole} 个，不满一格的有 ${part} 个，都按半格算。树叶的面积大约是多少平方厘米？`,
      ],
      [`${isLake ? '(' : ''}${whole} + ${part} ÷ 2${isLake ? `) × ${each}` : ''}`, right, ''],
      [['按半格算', `${part} 个半格合成 ${part / 2} 个整格。`]],
      [
        [(whole + part) * each, '概念混淆', '不满一格的当成了整格，估得太大。'],
        [whole * each, '审题错误', '不满一格的也占了地方，要按半格算进去。'],
        isLake && [whole + part / 2, '步骤跳跃', `这是格数，每格表示 ${each} 平方米。`],
      ],
      [
        '估计边线弯曲的图形的面积。',
        '练习用数方格的方法估计面积。',
        '- 不规则图形的面积\n- 易错：把不满一格的当成整格',
        '先数整格，再把不满一格的按半格算。',
        '不满一格的有大有小，按半格算，多估的和少估的大致抵消。',
      ],
    )
  },
  proves: (answer, whole, part, each) => isSame((worthOf(answer) / each - whole) * 2, part),
})

listed({
  id: 'm5m-fitting-land-unit',
  topic: '土地面积与估测',
  rows: `
    教室地面的面积大约是 60（　）。括号里填哪个单位？ | 教室地面 | 教室大约长 9 米、宽 7 米。 | 平方米 | 9 × 7 = 63，大约是 60 平方米。 | 公顷 | 1 公顷有 10000 平方米，比教室大得多。 | 平方分米 | 60 平方分米还不到 1 平方米。
    中国的陆地面积大约是 960 万（　）。括号里填哪个单位？ | 中国的陆地面积 | 国家的面积用最大的单位。 | 平方千米 | 国土面积用平方千米表示。 | 公顷 | 960 万公顷只有 9.6 万平方千米。 | 平方米 | 960 万平方米不到 10 平方千米。
    一个标准足球场的面积大约是 7000（　）。括号里填哪个单位？ | 足球场 | 足球场大约长 100 米、宽 70 米。 | 平方米 | 100 × 70 = 7000，是 7000 平方米。 | 公顷 | 7000 公顷是 70 平方千米，像一座小城。 | 平方千米 | 7000 平方千米比许多城市都大。
    边长 100 米的正方形土地，面积是多少？ | 边长 100 米 | 100 × 100 = 10000（平方米）。 | 1 公顷 | 10000 平方米就是 1 公顷。 | 1 平方千米 | 边长 1000 米的正方形才是 1 平方千米。 | 100 平方米 | 面积是边长乘边长，不是边长。
    边长 1000 米的正方形土地，面积是多少？ | 边长 1000 米 | 1000 × 1000 = 1000000（平方米）。 | 1 平方千米 | 1000 米是 1 千米，1 × 1 = 1（平方千米）。 | 1 公顷 | 边长 100 米的正方形才是 1 公顷。 | 1000 平方米 | 面积是边长乘边长，不是边长。
    一所小学占地 2 公顷，也就是多少平方米？ | 2 公顷 | 1 公顷是 10000 平方米。 | 20000 平方米 | 2 × 10000 = 20000。 | 2000 平方米 | 少了一个 0，1 公顷不是 1000 平方米。 | 200 平方米 | 200 平方米只有几间教室那么大。
    一个水库的面积是 3 平方千米，也就是多少公顷？ | 3 平方千米 | 1 平方千米是 100 公顷。 | 300 公顷 | 3 × 100 = 300。 | 3000 公顷 | 1 平方千米是 100 公顷，不是 1000 公顷。 | 30 公顷 | 1 平方千米是 100 公顷，不是 10 公顷。
    一个公园占地 45000 平方米，也就是多少公顷？ | 45000 平方米 | 每 10000 平方米是 1 公顷。 | 4.5 公顷 | 45000 ÷ 10000 = 4.5。 | 45 公顷 | 要除以 10000，不是除以 1000。 | 450 公顷 | 要除以 10000，不是除以 100。
    大约多少个 50 平方米的教室，合起来有 1 公顷？ | 1 公顷 | 1 公顷是 10000 平方米。 | 200 个 | 10000 ÷ 50 = 200。 | 20 个 | 20 个只有 1000 平方米。 | 2000 个 | 2000 个有 100000 平方米，是 10 公顷。
  `,
  ask: choiceRow('概念混淆', [
    '选择或者换算土地的面积单位。',
    '练习用合适的单位描述土地的大小。',
    '- 公顷和平方千米\n- 易错：弄错单位之间的进率',
    '1 公顷 = 10000 平方米，1 平方千米 = 100 公顷。',
    '把单位想成一块看得见的地，例如 1 公顷是边长 100 米的正方形，就不容易弄错。',
  ]),
})
