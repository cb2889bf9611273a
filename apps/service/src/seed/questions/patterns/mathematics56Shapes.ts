/*
 * Builds primary-school maths questions on areas, angles, solids, circles, scale, direction and
 * symmetry, and passes them to drawn or listed as the module loads; it exports nothing. In a drawn
 * question, figures makes one tuple, and fit, ask and proves take its members as parameters in the
 * same order, so a change to that order has to be made in all of them. fit is the condition on the
 * numbers, ask turns them into wording, answer, wrong answers and explanations, and proves works
 * back from an answer to the figures. Listed questions take their values from the columns of a
 * text table instead and carry no proves.
 */
import { isSame } from '../figures.ts'
import { patternsFor } from '../pattern.ts'

const { drawn, listed } = patternsFor('数学', 'primary')

// Covers three shapes with one set of figures: step 0 is a parallelogram, 1 a triangle, 2 a
// trapezium. The top side is 0 for the first two, which lets the triangle share the trapezium
// formula.
drawn({
  id: 'm56-polygon-area',
  topic: '多边形的面积',
  // step indexes three-member arrays here and in ask, so it has to stay within 0 to 2. It is
  // passed on as the last figure because the later functions need to know the shape.
  figures: (dice, step) => [
    step === 2 ? dice.whole(3, 18) : 0,
    dice.whole([5, 6, 8][step], [25, 40, 30][step]),
    dice.whole(4, 20),
    step,
  ],
  // Halving must leave a whole area, so the product has to be even unless step is 0, where nothing
  // is halved. A triangle with base 9 and height 5 gives 45 and is refused; base 9 and height 4
  // gives 36, hence an area of 18.
  fit: (top, base, high, step) => top < base && base !== high && (step === 0 || ((top + base) * high) % 2 === 0),
  ask: (top, base, high, step) => {
    // With top at 0 the first branch reduces to base × high ÷ 2. A trapezium of 4, 10 and 6 gives
    // 14 × 6 ÷ 2 = 42.
    const area = step ? ((top + base) * high) / 2 : base * high
    const shape = ['平行四边形', '三角形', '梯形'][step]
    const size =
      step === 2 ? `上底是 ${top} 米，下底是 ${base} 米，高是 ${high} 米` : `底是 ${base} 米，高是 ${high} 米`
    const sum = [`${base} × ${high}`, `${base} × ${high} ÷ 2`, `(${top} + ${base}) × ${high} ÷ 2`][step]
    // Both wordings in content share the one answer, so they must ask for the same quantity in the
    // same unit. A key pairs a phrase quoted from the wording with a hint, so a reworded question
    // needs its key changed too. A slip holds a wrong answer, the kind of mistake and an
    // explanation; the guards put false in place of slips that don't suit the shape.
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
        [2 * (top + base + high), '概念混淆', '面积要用乘法，不能把长度都加起来。'],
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
  id: 'm56-hectares',
  topic: '土地面积与估测',
  // Lengths are whole hundreds and widths hundreds or fifties, which keeps the converted area to a
  // few decimal places: 300 × 150 is 45000 square metres, or 4.5 公顷. The unit travels as a figure,
  // and its exact text is what ask and proves compare against.
  figures: (dice, step) => [
    dice.whole(2, [9, 30, 80][step]) * 100,
    dice.whole([1, 2, 5][step], [9, 20, 60][step]) * (step ? 50 : 100),
    step === 2 ? '平方千米' : '公顷',
  ],
  fit: (long, wide) => long > wide,
  few: 30,
  ask: (long, wide, unit) => {
    // Any unit text other than 公顷 falls through to the square-kilometre factor, so a third unit
    // would need its own case here and in proves.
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
  // parseFloat reads the number at the front of an answer such as "4.5 公顷" and ignores the unit.
  // Going back, 4.5 × 10000 ÷ 150 gives the length 300. Areas can be decimals, so the comparison
  // goes through isSame rather than ===.
  proves: (answer, long, wide, unit) =>
    isSame((Number.parseFloat(answer) * (unit === '公顷' ? 1e4 : 1e6)) / wide, long),
})

// Mixes two kinds of question. A second angle above 0 means a plain triangle with two known
// angles; 0 marks an isosceles triangle, where the last figure tells whether the known angle is a
// base angle (1) or the apex (0).
drawn({
  id: 'm56-isosceles-angles',
  topic: '三角形的边和角',
  // The isosceles angle is doubled to keep it even, so that (180 − one) ÷ 2 is a whole number of
  // degrees: an apex of 50° gives 65°.
  figures: (dice, step) => [
    step ? dice.whole(10, 80) * 2 : dice.whole(20, 100),
    step ? 0 : dice.whole(20, 100),
    step === 2 ? dice.pick([0, 1]) : 0,
  ],
  // For a plain triangle the sum limit leaves more than 20° for the third angle. For an isosceles
  // one, 60° is refused because apex and base angles would then be equal and the mix-up slip would
  // match the right answer. A base angle must stay under 90°, since two of them have to leave
  // something for the apex.
  fit: (one, other, isBase) => (other ? one + other < 160 && one !== other : one !== 60) && (!isBase || one < 90),
  few: 70,
  ask: (one, other, isBase) => {
    const isPlain = other > 0
    // For a known 40° the three cases differ: with a second angle of 60° the answer is 80°, as a
    // base angle it gives 100°, as an apex 70°. The mix-up slip swaps the last two formulas, and
    // for an apex it is kept only below 90°, where 180 − 2 × one is still positive.
    const right = isPlain ? 180 - one - other : isBase ? 180 - 2 * one : (180 - one) / 2
    // One of the layers cuts the value off the end of this text by the length of "是 50°", leaving
    // just the name of the angle. Both variants must therefore keep ending in exactly that form.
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
    // Adds the angles back up to 180. Strict equality works because the even apex angles make the
    // halves whole numbers.
    return other ? one + other + angle === 180 : isBase ? 2 * one + angle === 180 : one + 2 * angle === 180
  },
})

// Asks one of three things about the same box: its volume, the total length of its edges, or the
// material for a box without a lid. The last figure names which, and that word is the lookup key
// in the tables of ask, so a new kind needs an entry in each of them.
drawn({
  id: 'm56-open-tank',
  topic: '长方体和正方体',
  figures: (dice, step) => [
    dice.whole(4, [9, 12, 15][step]),
    dice.whole(2, [6, 9, 11][step]),
    dice.whole(2, [6, 9, 11][step]),
    ['容积', '棱长', '玻璃'][step],
  ],
  // Keeps the three sides different, with the length the largest, so no box has a square face.
  fit: (long, wide, high) => long > wide && long > high && wide !== high,
  few: 40,
  ask: (long, wide, high, wanted) => {
    const size = `长 ${long} 分米、宽 ${wide} 分米、高 ${high} 分米`
    // All three quantities are worked out whichever one is asked, because those not asked for
    // supply wrong answers. A 5 × 4 × 3 box has volume 60, edges 48 and a full surface of 94.
    const [volume, edges, surface] = [
      long * wide * high,
      4 * (long + wide + high),
      2 * (long * wide + long * high + wide * high),
    ]
    // Only one long × wide face is missing, the top; the bottom stays. For the 5 × 4 × 3 box that
    // is 94 − 20 = 74.
    const glass = surface - long * wide
    const [right, unit, sum] = {
      容积: [volume, '立方分米', `${long} × ${wide} × ${high}`],
      棱长: [edges, '分米', `(${long} + ${wide} + ${high}) × 4`],
      玻璃: [glass, '平方分米', `${long} × ${wide} + (${long} × ${high} + ${wide} × ${high}) × 2`],
    }[wanted] as [number, string, string]
    // The lidless case has two keys because its wordings differ, one saying 没有盖 and the other 无盖;
    // each key quotes one of them.
    return {
      content: {
        容积: [
          `一个长方体木箱从里面量${size}。它能装多少立方分米的东西？`,
          `一块长方体石料${size}。它的体积是多少立方分米？`,
        ],
        棱长: [
          `用铁丝做一个${size}的长方体框架，至少要多少分米铁丝？接头不计。`,
          `一个长方体灯笼架${size}，每条棱都用一根竹条。一共要多少分米竹条？`,
        ],
        玻璃: [
          `做一个${size}的长方体鱼缸，上面没有盖。至少要多少平方分米玻璃？`,
          `一个无盖的长方体纸盒${size}。做这个纸盒至少要多少平方分米纸板？`,
        ],
      }[wanted]!,
      answer: right,
      ways: [`${right}${unit}`, `${sum}=${right}`.replaceAll(' ', '')],
      keys: {
        容积: [[size, '体积 = 长 × 宽 × 高。']],
        棱长: [[size, '长、宽、高各有 4 条。']],
        玻璃: [
          ['没有盖', '只要 5 个面，上面不用算。'],
          ['无盖', '只要 5 个面，上面不用算。'],
        ],
      }[wanted] as [string, string][],
      analysis: `<p>${sum} = <b>${right}</b>（${unit}）。</p>`,
      slips: [
        wanted === '玻璃' && [surface, '审题错误', '上面没有盖，要少算一个面。'],
        wanted === '玻璃' && [
          long * wide + long * high + wide * high,
          '步骤跳跃',
          '前后、左右各有两个面，只算了一个。',
        ],
        wanted === '棱长' && [long + wide + high, '步骤跳跃', '长、宽、高各有 4 条，还要乘 4。'],
        wanted !== '容积' && [volume, '概念混淆', '这是体积，不是题目要的。'],
        wanted === '容积' && [surface, '概念混淆', '这是 6 个面的面积，不是体积。'],
        wanted === '容积' && [long + wide + high, '公式误用', '体积要用长、宽、高相乘，不是相加。'],
      ],
      layers: [
        { 容积: '求长方体的体积。', 棱长: '求长方体所有棱的总长。', 玻璃: '求无盖长方体 5 个面的面积。' }[wanted]!,
        '练习分清棱长、表面积和体积。',
        '- 长方体\n- 易错：分不清要求的是长度、面积还是体积',
        '框架看 12 条棱，外皮看面的面积，能装多少看体积。',
        `1. 想清楚要求的是什么。\n2. 列式：${sum}。\n3. 得 **${right}** ${unit}。`,
        '长度是一条线，面积是一层皮，体积是里面占的地方，所以单位也不同。',
      ],
    }
  },
  // Undoes the formula for the wanted quantity without reusing the sums in ask. Volume and edges
  // are taken apart until only the height is left.
  proves: (answer, long, wide, high, wanted) => {
    const sides = [long, wide, high]
    if (wanted === '容积') return Number(answer) / long / wide === high
    if (wanted === '棱长') return Number(answer) / 4 - long - wide === high
    // Five faces: one less than all six.
    const faces = sides.flatMap((side, at) => [side * sides[(at + 1) % 3], side * sides[(at + 1) % 3]])
    // Each side is paired with the next one round, and each pair counted twice, which gives all
    // six faces. Adding the missing lid to the answer must then match: 74 + 20 = 94 for a 5 × 4 ×
    // 3 box.
    return Number(answer) + long * wide === faces.reduce((sum, face) => sum + face)
  },
})

drawn({
  id: 'm56-risen-water',
  topic: '体积和容积',
  // The water rises by tenths of a centimetre in the end.
  figures: (dice, step) => [
    dice.whole(10, [16, 20, 25][step]),
    dice.whole(8, [12, 15, 18][step]),
    dice.whole([5, 5, 8][step], 15),
    step === 2 ? dice.whole(11, 49) : dice.whole(1, step ? 5 : 3) * 10,
  ],
  // A rise equal to the depth is refused, since the volume of the water, one of the slips, would
  // equal the answer. A rise of 5 cm or more needs a depth under 12 cm. The last test keeps the
  // volume whole: 15 × 10 × 24 tenths is 3600, so 360 cubic centimetres.
  fit: (long, wide, deep, rise) =>
    long > wide && deep * 10 !== rise && (rise < 50 || deep < 12) && (long * wide * rise) % 10 === 0,
  ask: (long, wide, deep, rise) => {
    // The rise stays in whole tenths until the product is complete, so dividing by 10 last gives
    // an exact whole volume; multiplying by 2.4 directly could bring in rounding. At a rise of 10
    // tenths the volume equals the base area, which is why the base-area slip is dropped there.
    const [up, volume] = [rise / 10, (long * wide * rise) / 10]
    return {
      content: [
        `一个长方体玻璃缸从里面量长 ${long} 厘米、宽 ${wide} 厘米，水深 ${deep} 厘米。放进一块石头，石头完全没入水中，水面上升了 ${up} 厘米，没有水溢出。石头的体积是多少立方厘米？`,
        `从装着水的长方体水槽里取出一个完全没入水中的铁球，水面从 ${deep + up} 厘米降到 ${deep} 厘米。水槽从里面量长 ${long} 厘米、宽 ${wide} 厘米。铁球的体积是多少立方厘米？`,
      ],
      answer: volume,
      ways: [`${volume}立方厘米`, `${long}×${wide}×${up}=${volume}`],
      keys: [
        [`水面上升了 ${up} 厘米`, '上升的那一层水的体积，就是石头的体积。'],
        [`从 ${deep + up} 厘米降到 ${deep} 厘米`, '少掉的那一层的体积，就是铁球的体积。'],
      ],
      analysis: `<p>水面变化了 ${up} 厘米：${long} × ${wide} × ${up} = <b>${volume}</b>（立方厘米）。</p>`,
      slips: [
        [long * wide * deep, '审题错误', '这是水的体积，不是放进去的东西的体积。'],
        [long * wide * (deep + up), '步骤跳跃', '这是水和东西一共的体积，还要减去水的体积。'],
        rise !== 10 && [long * wide, '步骤跳跃', '这是底面积，还要乘水面变化的高度。'],
      ],
      layers: [
        '利用水面的变化，求不规则物体的体积。',
        '练习用排水的方法测量体积。',
        '- 不规则物体的体积\n- 易错：用了水深，没有用水面的变化',
        '物体的体积 = 容器的底面积 × 水面变化的高度。',
        `1. 水面变化了 ${up} 厘米。\n2. ${long} × ${wide} × ${up}。\n3. 得 **${volume}** 立方厘米。`,
        '东西占了水的地方，水只好往上升；升高的那部分正好和它一样大。',
      ],
    }
  },
  // Adds the water to the object and divides by the base to get the final level. With a 15 × 10
  // base, depth 8 and volume 360, that is (360 + 1200) ÷ 150 = 10.4, matching 8 + 2.4.
  proves: (answer, long, wide, deep, rise) =>
    isSame((Number(answer) + long * wide * deep) / long / wide, deep + rise / 10),
})

drawn({
  id: 'm56-wheel-turns',
  topic: '圆的周长和面积',
  // Step 0 fixes a single turn and doesn't use the 0 among the upper bounds. Only step 2 gives the
  // radius; the other two give the diameter.
  figures: (dice, step) => [
    dice.whole(3, [39, 30, 60][step]),
    step ? dice.whole(2, [0, 20, 100][step]) : 1,
    step === 2 ? '半径' : '直径',
  ],
  fit: (size, turns) => size !== turns,
  few: 30,
  ask: (size, turns, told) => {
    // Turns either measure into a diameter, so the later sums need one formula: a radius of 5
    // becomes 10.
    const across = told === '直径' ? size : 2 * size
    const right = 3.14 * across * turns
    const sum = told === '直径' ? `3.14 × ${size}` : `2 × 3.14 × ${size}`
    // A single turn gets wordings about one circle, more turns get wordings about rolling or
    // winding. The single-turn wordings use different units, 米 and 分米, so the answer and its
    // analysis carry no unit; adding one would be wrong for one of them.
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
        [
          told === '直径' ? right * 2 : right / 2,
          '公式误用',
          told === '直径' ? '已知的是直径，不用再乘 2。' : '已知的是半径，要先乘 2。',
        ],
        turns > 1 && [3.14 * across, '步骤跳跃', `这只是一圈，一共有 ${turns} 圈。`],
        [(3.14 * across * across) / 4, '公式误用', '这是圆的面积，不是周长。'],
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
  // Dividing out the turns and the given measure leaves π when that measure is the diameter and 2π
  // when it is the radius.
  proves: (answer, size, turns, told) => isSame(Number(answer) / turns / size, told === '直径' ? 3.14 : 6.28),
})

drawn({
  id: 'm56-ring-path',
  topic: '圆的周长和面积',
  // A path width of 0 means a plain circle, and ask and proves branch on it. Only step 2 draws a
  // real width, from 1 up, which makes the question a ring.
  figures: (dice, step) => [dice.whole(2, [20, 20, 40][step]), step === 2 ? dice.whole(1, 5) : 0, step],
  few: 18,
  ask: (size, path, step) => {
    const [inner, outer] = [size, size + path]
    // Subtracts the squares of the radii, not the square of their difference, which is offered as
    // a slip. With radius 6 and a path of 2 that is 64 − 36 = 28 times 3.14, or 87.92.
    const right = path ? 3.14 * (outer ** 2 - inner ** 2) : 3.14 * inner ** 2
    // size is the radius at each step; step 1 merely states it doubled, so the pupil has to halve
    // it first.
    const told = step === 1 ? `直径是 ${2 * size} 米` : `半径是 ${size} 米`
    const sum = path ? `3.14 × (${outer}² − ${inner}²)` : `3.14 × ${inner}²`
    // The second key applies only to rings. Its guard leaves false for a plain circle, and the
    // filter takes that out here, whereas the slips list is handed on with its false entries.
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
  // Uses the difference of squares in factored form, so it doesn't repeat the sum in ask: for
  // radius 6 and path 2, 2 × (12 + 2) = 28.
  proves: (answer, size, path) => isSame(Number(answer) / 3.14, path ? path * (2 * size + path) : size * size),
})

drawn({
  id: 'm56-round-bodies',
  topic: '圆柱和圆锥',
  // Cone heights are multiples of 3, so the division by 3 comes out even and adds no endless
  // decimals: radius 3 and height 12 give 3.14 × 36.
  figures: (dice, step) => [
    dice.whole(1, [6, 9, 9][step]),
    dice.whole(2, [12, 15, 12][step]) * (step === 1 ? 3 : 1),
    ['圆柱', '圆锥', '侧面'][step],
  ],
  // A radius of 2 is refused because the volume and the side area then have the same number, 3.14
  // × 4 × high, and each serves as a slip for the other.
  fit: (radius, high) => radius !== high && high !== 2 * radius && radius !== 2,
  few: 40,
  ask: (radius, high, kind) => {
    // Worked out for all three kinds: it is the cylinder's answer, three times the cone's, and a
    // wrong answer for both the cone and the side area.
    const cylinder = 3.14 * radius ** 2 * high
    const side = 2 * 3.14 * radius * high
    // The kind picks the answer, the written sum and the unit together, so the unit can't drift
    // from the quantity: cubic for the two volumes, square for the side area.
    const [right, sum, unit] = {
      圆柱: [cylinder, `3.14 × ${radius}² × ${high}`, '立方厘米'],
      圆锥: [cylinder / 3, `3.14 × ${radius}² × ${high} ÷ 3`, '立方厘米'],
      侧面: [side, `2 × 3.14 × ${radius} × ${high}`, '平方厘米'],
    }[kind] as [number, string, string]
    const size = `底面半径 ${radius} 厘米，高 ${high} 厘米`
    return {
      content: {
        圆柱: [
          `一个圆柱形零件，${size}。它的体积是多少立方厘米？（π 取 3.14）`,
          `一个圆柱形杯子从里面量，${size}。它能装多少立方厘米的水？（π 取 3.14）`,
        ],
        圆锥: [
          `一个圆锥形铅锤，${size}。这个铅锤的体积是多少立方厘米？（π 取 3.14）`,
          `一个圆锥形零件，${size}。它的体积是多少立方厘米？（π 取 3.14）`,
        ],
        侧面: [
          `做一节圆柱形铁皮管，${size}，接头不计。至少要多少平方厘米铁皮？（π 取 3.14）`,
          `一个圆柱形茶叶罐，${size}。给它的侧面贴满一圈包装纸，接头不计，要多少平方厘米纸？（π 取 3.14）`,
        ],
      }[kind]!,
      answer: right,
      ways: [`${right}${unit}`, `约${right}`],
      keys: {
        圆柱: [[size, '体积 = 底面积 × 高。']],
        圆锥: [['圆锥形', '等底等高时，圆锥的体积是圆柱的 1/3。']],
        侧面: [
          ['铁皮管', '管子两头是空的，只要算侧面。'],
          ['侧面贴满一圈', '侧面展开是长方形，长是底面周长，宽是高。'],
        ],
      }[kind] as [string, string][],
      analysis: `<p>${sum} = <b>${right}</b>（${unit}）。</p>`,
      slips: [
        kind === '圆锥' && [cylinder, '公式误用', '这是等底等高的圆柱的体积，圆锥还要除以 3。'],
        kind === '圆柱' && [cylinder / 3, '公式误用', '圆柱的体积不用除以 3。'],
        kind !== '侧面' && [side, '公式误用', '这是侧面积，不是体积。'],
        kind === '侧面' && [side + 2 * 3.14 * radius ** 2, '审题错误', '两个底面不用算。'],
        kind === '侧面' && [cylinder, '公式误用', '这是体积，不是侧面积。'],
      ],
      layers: [
        kind === '侧面' ? '求圆柱的侧面积。' : `求${kind}的体积。`,
        '练习圆柱和圆锥的公式。',
        `- 圆柱和圆锥\n- 易错：${kind === '圆锥' ? '忘了除以 3' : '侧面积和体积混淆'}`,
        {
          圆柱: '圆柱的体积 = 底面积 × 高。',
          圆锥: '圆锥的体积 = 底面积 × 高 ÷ 3。',
          侧面: '圆柱的侧面积 = 底面周长 × 高。',
        }[kind]!,
        `1. 想清楚要求的是${kind === '侧面' ? '侧面积' : '体积'}。\n2. 列式：${sum}。\n3. 得 **${right}** ${unit}。`,
        kind === '圆锥'
          ? '用等底等高的圆锥往圆柱里倒水，正好三次倒满。'
          : kind === '侧面'
            ? '把圆柱的侧面沿高剪开，就展成一个长方形。'
            : '底面一层一层往上叠，叠到多高，就用底面积乘多高。',
      ],
    }
  },
  proves: (answer, radius, high, kind) => {
    // What remains after these divisions depends on the kind: the radius for a cylinder, a third
    // of it for a cone, and 2 for the side area. The next step brings each back to the radius, so
    // with radius 5 the side area gives 2 × 5 ÷ 2 = 5.
    const layer = Number(answer) / high / radius / 3.14
    return isSame({ 圆柱: layer, 圆锥: layer * 3, 侧面: (layer * radius) / 2 }[kind]!, radius)
  },
})

drawn({
  id: 'm56-map-scale',
  topic: '比例尺与图形的放缩',
  // The map distance is held in tenths of a centimetre. Step 0 draws whole centimetres, the later
  // steps go down to single tenths, and only step 2 may ask for the map distance instead of the
  // real one.
  figures: (dice, step) => [
    dice.whole(step ? 11 : 2, step ? 99 : 12) * (step ? 1 : 10),
    dice.pick(
      [
        [1, 2, 5, 10],
        [2, 3, 4, 5, 6],
        [15, 25, 35, 45],
      ][step],
    ),
    step === 2 ? dice.pick(['图上', '实际']) : '实际',
  ],
  // Refuses multiples of 100 tenths: 100, which is 10 cm on the map, fails, while 35 and 120 pass.
  fit: (tenths) => tenths % 10 > 0 || tenths % 100 > 0,
  few: 30,
  ask: (tenths, km, wanted) => {
    const onMap = tenths / 10
    // A kilometre is 100000 centimetres, so 2 km to the centimetre is written 1∶200000. The key
    // quotes this same string, ratio sign included, as it stands in the question.
    const scale = `1∶${km * 100000}`
    const real = onMap * km
    const isReal = wanted === '实际'
    // Holds the number, one space and the unit. The accepted short form removes that single space,
    // and proves relies on the number coming first.
    const right = isReal ? `${real} 千米` : `${onMap} 厘米`
    return {
      content: isReal
        ? [
            `在比例尺是 ${scale} 的地图上，量得两地的距离是 ${onMap} 厘米。两地的实际距离是多少千米？`,
            `一幅地图的比例尺是 ${scale}，图上一条公路长 ${onMap} 厘米。这条公路实际长多少千米？`,
          ]
        : [
            `两地相距 ${real} 千米。在比例尺是 ${scale} 的地图上，它们的距离是多少厘米？`,
            `一条铁路长 ${real} 千米。把它画在比例尺是 ${scale} 的地图上，要画多少厘米？`,
          ],
      answer: right,
      ways: [isReal ? real : onMap, right.replace(' ', '')],
      keys: [[scale, `图上 1 厘米表示实际 ${km * 100000} 厘米，也就是 ${km} 千米。`]],
      analysis: isReal
        ? `<p>图上 1 厘米表示 ${km} 千米，${onMap} × ${km} = ${real}，所以是 <b>${right}</b>。</p>`
        : `<p>图上 1 厘米表示 ${km} 千米，${real} ÷ ${km} = ${onMap}，所以是 <b>${right}</b>。</p>`,
      slips: [
        isReal && [`${real * 100} 千米`, '计算错误', '1 千米 = 100000 厘米，换算时少去掉了两个 0。'],
        isReal && [`${real * 10} 千米`, '计算错误', '1 千米 = 100000 厘米，换算时少去掉了一个 0。'],
        !isReal && [`${onMap * 10} 厘米`, '计算错误', `实际 ${km} 千米才画 1 厘米，再数一数 0 的个数。`],
        !isReal && [`${real * km} 厘米`, '概念混淆', `${km} 千米画 1 厘米，要用除法。`],
      ],
      layers: [
        isReal ? '由图上距离求实际距离。' : '由实际距离求图上距离。',
        '练习运用比例尺。',
        '- 比例尺\n- 易错：厘米和千米换算时数错 0',
        '比例尺 = 图上距离 ∶ 实际距离，两个距离的单位要相同。',
        `1. ${km * 100000} 厘米 = ${km} 千米。\n2. 图上 1 厘米表示 ${km} 千米。\n3. 得 **${right}**。`,
        '地图把所有的距离都缩小同样的倍数，所以图上的形状和实际一样。',
      ],
    }
  },
  // Works in tenths to match the figure. With 35 tenths at 2 km to the centimetre, an answer of 7
  // 千米 gives 70 = 35 × 2; an answer of 3.5 厘米 gives 35 again.
  proves: (answer, tenths, km, wanted) =>
    isSame(Number.parseFloat(answer) * 10, wanted === '实际' ? tenths * km : tenths),
})

// The columns are the starting place, the other place, the direction from the first to the second,
// the direction back, and the distance in metres. The way back is written out by hand, so both
// directions must be edited together, with opposite compass words and the same angle.
listed({
  id: 'm56-way-back',
  topic: '方向与距离',
  rows: `
    学校 | 书店 | 东偏北 30° | 西偏南 30° | 300
    公园 | 车站 | 西偏北 20° | 东偏南 20° | 800
    小华家 | 邮局 | 东偏南 40° | 西偏北 40° | 450
    体育馆 | 图书馆 | 西偏南 25° | 东偏北 25° | 600
    灯塔 | 渔船 | 北偏东 35° | 南偏西 35° | 5000
    码头 | 小岛 | 南偏东 50° | 北偏西 50° | 3000
    气象站 | 观测点 | 北偏西 15° | 南偏东 15° | 2000
    山脚 | 凉亭 | 南偏西 65° | 北偏东 65° | 700
    雷达站 | 轮船 | 北偏东 10° | 南偏西 10° | 9000
  `,
  ask: (from, to, way, back, metres) => {
    // Makes the wrong option in which the angle is taken from 90°: 西偏南 30° becomes 西偏南 60°. A row
    // with 45° would make this option equal the right answer, so the table must not hold one.
    const flipped = back.replace(/\d+/, (angle) => `${90 - Number(angle)}`)
    // Each wrong option appears again, letter for letter, as the answer of a slip, so the two
    // lists have to change together. The second slip reads the angle by skipping three characters,
    // so a direction must begin with exactly three, as 东偏北 does.
    return {
      content: `${to}在${from}的${way}方向 ${metres} 米处。${from}在${to}的什么方向、多远的地方？`,
      options: [`${back}方向 ${metres} 米处`, `${way}方向 ${metres} 米处`, `${flipped}方向 ${metres} 米处`],
      answer: `${back}方向 ${metres} 米处`,
      keys: [[`${from}在${to}的`, `现在要站在${to}看${from}，参照点变了。`]],
      analysis: `<p>参照点换了，方向正好相反，角度和距离不变，所以是<b>${back}方向 ${metres} 米处</b>。</p>`,
      slips: [
        [`${way}方向 ${metres} 米处`, '审题错误', `这是从${from}看${to}的方向，题目反过来问。`],
        [
          `${flipped}方向 ${metres} 米处`,
          '概念混淆',
          `偏的角度不变，还是 ${Number.parseInt(way.slice(3), 10)}°，不用从 90° 里减。`,
        ],
      ],
      layers: [
        `已知${to}在${from}的什么位置，反过来说${from}的位置。`,
        '练习改变参照点以后描述位置。',
        '- 方向的相对性\n- 易错：忘了换参照点',
        '两地互相看，方向相反，角度和距离相同：东对西，南对北。',
        `1. 原来的方向是${way}。\n2. 东西对换，南北对换。\n3. 得 **${back}**，距离不变。`,
        `沿着原路往回走，走的是同一条直线，只是面朝相反的方向。`,
      ],
    }
  },
})

// The columns are the shape, its number of axes, the reason, a wrong number and what is wrong with
// it. The wrong number must differ from the count and from 0, as 0 is added to each row as a slip
// of its own.
listed({
  id: 'm56-symmetry-axes',
  topic: '平移、旋转和轴对称',
  rows: `
    长方形（不是正方形） | 2 | 沿两组对边中点的连线对折，两边完全重合；沿对角线对折不重合。 | 4 | 沿对角线对折时两边不能重合，对角线不是对称轴。
    正方形 | 4 | 两条对边中点的连线和两条对角线，都是对称轴。 | 2 | 沿对角线对折也能完全重合，别漏掉。
    等边三角形 | 3 | 每个顶点和对边中点的连线都是对称轴。 | 1 | 三条边一样长，从每个顶点都能对折。
    等腰三角形（不是等边三角形） | 1 | 只有从顶角的顶点到底边中点的直线能使两边重合。 | 3 | 三条边都相等时才有 3 条。
    等腰梯形 | 1 | 只有上底和下底中点的连线能使两边重合。 | 2 | 上底和下底不一样长，横着对折不能重合。
    半圆形 | 1 | 只有垂直于直径、经过圆心的直线能使两边重合。 | 2 | 直径是它的一条边，沿着它没法把图形对折。
    正五边形 | 5 | 每个顶点和对边中点的连线都是对称轴。 | 10 | 一条对称轴连着一个顶点和对边的中点，不能算两次。
    菱形（不是正方形） | 2 | 两条对角线都是对称轴；对边中点的连线不是。 | 4 | 沿对边中点的连线对折，两边不重合。
    正六边形 | 6 | 相对顶点的连线有 3 条，对边中点的连线有 3 条。 | 3 | 除了相对顶点的连线，对边中点的连线也是对称轴。
  `,
  // The reason is a full sentence with its own closing mark, so the templates add none after it.
  ask: (shape, count, reason, wrong, flaw) => ({
    content: `${shape}有几条对称轴？`,
    answer: count,
    ways: [`${count}条`, `有${count}条`],
    keys: [['对称轴', '想象沿一条直线对折，两边能不能完全重合。']],
    analysis: `<p>${reason}一共有 <b>${count}</b> 条。</p>`,
    slips: [
      [wrong, '概念混淆', flaw],
      ['0', '思路空白', '它是轴对称图形，至少有一条对称轴。'],
    ],
    layers: [
      '数出一个图形的对称轴。',
      '练习用对折的方法找对称轴。',
      '- 轴对称图形\n- 易错：漏数，或者把不能重合的也算上',
      '沿一条直线对折，两边完全重合，这条直线就是对称轴。',
      `1. 画出图形，试着沿不同的直线对折。\n2. ${reason}\n3. 有 **${count}** 条。`,
      '把图形画在纸上剪下来，折一折就能检验。',
    ],
  }),
})

// The figures are seven values in one flat list: three stack heights for the front row, three for
// the row behind, then the side to look from. The back row is all zeros unless step is 2.
drawn({
  id: 'm56-seen-cubes',
  topic: '从不同方向看物体',
  // How high the cubes stand at each place of the front row, then of the one behind it.
  figures: (dice, step) => [
    ...Array.from({ length: 3 }, () => dice.whole(1, step ? 4 : 5)),
    ...Array.from({ length: 3 }, () => (step === 2 ? dice.whole(1, 4) : 0)),
    dice.pick(step === 2 ? ['前面', '左面'] : ['前面', '上面', '左面']),
  ],
  // The three views must give three different counts, otherwise the count from another side, used
  // as a slip, could equal the right answer. Stacks of 3, 1 and 2 show 6, 3 and 3 squares and are
  // refused; 4, 1 and 2 show 7, 3 and 4 and pass.
  fit: (...figures) => new Set(['前面', '上面', '左面'].map((side) => seenFrom(side, figures))).size === 3,
  few: 60,
  ask: (...figures) => {
    const side = figures[6] as string
    const [front, behind] = [figures.slice(0, 3), figures.slice(3, 6)]
    const right = seenFrom(side, figures)
    // Checking the first stack is enough, because the back row is either filled throughout or zero
    // throughout.
    const isDeep = Number(behind[0]) > 0
    const told = isDeep
      ? `前后摆两排，每排从左到右有 3 摞。前排各摞的个数是 ${front.join('、')}，后排是 ${behind.join('、')}`
      : `从左到右摆成一排，共 3 摞，各摞的个数是 ${front.join('、')}`
    // These sentences have no closing mark, since the analysis and the steps add punctuation after
    // them.
    const reason = {
      前面: isDeep ? '从前面看，前后两摞挡在一起，每一列看到较高的那一摞' : '从前面看，每一摞的每个小正方体都看得见',
      上面: '从上面看，每一摞只看到最上面的一个面',
      左面: isDeep ? '从左面看，每一排只看到最高的那一摞' : '从左面看，只看到最高的那一摞的高度',
    }[side]
    return {
      content: [
        `用同样大的小正方体紧挨着叠放：${told}。从${side}看到的图形由几个小正方形组成？`,
        `桌上紧挨着叠着一些同样大的小正方体，${told}。画出从${side}看到的图形，要画几个小正方形？`,
      ],
      answer: right,
      ways: [`${right}个`, `是${right}`],
      keys: [[`从${side}看到`, `想象自己站在${side}，哪些面会重叠在一起。`]],
      analysis: `<p>${reason}，一共是 <b>${right}</b> 个。</p>`,
      slips: ['前面', '上面', '左面']
        .filter((other) => other !== side)
        .map((other) => [seenFrom(other, figures), '审题错误', `这是从${other}看到的个数。`]),
      layers: [
        `想象从${side}看到的图形。`,
        '练习从不同方向观察物体。',
        '- 观察物体\n- 易错：弄错观察的方向',
        '从一个方向看，前后重叠的面只看到一个。',
        `1. 想清楚站在哪一面。\n2. ${reason}。\n3. 得 **${right}** 个。`,
        '看到的是一个平面图形，所以物体的前后远近看不出来。',
      ],
    }
  },
  // Looks through each line of places, level by level.
  proves: (answer, ...figures) => {
    // Counts without seenFrom, so an error there isn't repeated here. Each cube becomes a key for
    // the square it shows: column and level from the front, place alone from above, row and level
    // from the left. Hidden cubes produce a key already in the set, so its size is the count.
    const [side, heights] = [figures[6], figures.slice(0, 6).map(Number)]
    const seen = new Set<string>()
    for (const [at, height] of heights.entries())
      for (let level = 0; level < height; level++)
        seen.add({ 前面: `${at % 3} ${level}`, 上面: `${at}`, 左面: `${at < 3} ${level}` }[side as '前面'])
    return Number(answer) === seen.size
  },
})

/** How many squares of some stacks are seen from a side. */
function seenFrom(side: string, figures: (number | string)[]): number {
  // Drops the side name that may follow the six heights. As a function declaration this is
  // hoisted, so the question above can use it before this point in the file is reached.
  const heights = figures.slice(0, 6).map(Number)
  if (side === '上面') return heights.filter(Boolean).length
  // From the left the two rows stand side by side, so their tallest stacks add up: 4, 1, 2 in
  // front of 1, 3, 2 gives 4 + 3 = 7. An absent back row is zeros and adds nothing.
  if (side === '左面') return Math.max(...heights.slice(0, 3)) + Math.max(...heights.slice(3))
  // From the front a stack hides the one behind it, so each column counts its taller stack: 4, 1,
  // 2 before 1, 3, 2 gives 4 + 3 + 2 = 9. A side name not handled above also ends up here.
  return [0, 1, 2].reduce((sum, at) => sum + Math.max(heights[at], heights[at + 3]), 0)
}
