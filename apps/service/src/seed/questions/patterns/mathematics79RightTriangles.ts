/*
 * Makes questions on right triangles, from the Pythagorean theorem and its converse through
 * medians and heights to sine, cosine, tangent and measured heights. Side lengths mostly come from
 * whole-number triples, scaled or with the legs swapped, so that roots and ratios stay exact. The
 * angle questions use a fit to avoid sizes at which a typical mistake would give the right result.
 * The proves methods mostly go another way than ask, by squares, angle sums, co-ordinates or the
 * Math functions. Wanted items are passed as short text keys, and the same keys select the
 * wording, the answer and the check, so a renamed key must change in all of them.
 */
import { fraction, isSame, TRIPLES, TURNED_TRIPLES, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { worked } from '../worked.ts'

const { drawn } = patternsFor('数学', 'junior')

drawn({
  id: 'm8-pythagoras',
  topic: '勾股定理',
  figures: (dice, step) => {
    // The first three triples also appear with their legs swapped, since a is the leg that is
    // always given and b the one that may be asked for.
    const [a, b, c] = dice.pick([
      [3, 4, 5],
      [5, 12, 13],
      [8, 15, 17],
      [7, 24, 25],
      [4, 3, 5],
      [12, 5, 13],
      [15, 8, 17],
    ])
    // Scaling all three sides by one whole factor keeps the angle right and the sides whole.
    const times = dice.whole(1, [3, 4, 6][step])
    return [a * times, b * times, c * times, step ? '直角边' : '斜边']
  },
  few: 15,
  ask: (a, b, c, wanted) => {
    const isLong = wanted === '斜边'
    // The hypotenuse from both legs, or the second leg from the hypotenuse and the first: 6 and 8
    // give 10, while 10 and 6 give 8.
    const right = isLong ? c : b
    return {
      content: isLong
        ? [
            `直角三角形的两条直角边长分别是 ${a} 和 ${b}。斜边长多少？`,
            `一艘船从港口向正东航行 ${a} 千米，再向正北航行 ${b} 千米。它离港口多少千米？`,
          ]
        : [
            `在 Rt△ABC 中，∠C = 90°，AB = ${c}，AC = ${a}。求 BC 的长。`,
            `一根拉直的钢索长 ${c} 米，一端固定在旗杆上，另一端固定在离杆底 ${a} 米的平地上。固定点离地面多高？（单位：米）`,
          ],
      answer: right,
      ways: [`=${right}`, `是${right}`],
      keys: isLong
        ? [
            ['两条直角边', '斜边的平方等于两条直角边的平方和。'],
            ['向正北', '正东和正北互相垂直，两段路是直角边。'],
          ]
        : [
            ['∠C = 90°', 'AB 对着直角，是斜边。'],
            ['旗杆', '旗杆与地面垂直，钢索是斜边。'],
          ],
      analysis: isLong
        ? `<p>${a}² + ${b}² = ${a * a} + ${b * b} = ${c * c}，√${c * c} = <b>${right}</b>。</p>`
        : `<p>${c}² − ${a}² = ${c * c} − ${a * a} = ${b * b}，√${b * b} = <b>${right}</b>。</p>`,
      slips: [
        [isLong ? a + b : c - a, '概念混淆', isLong ? '是平方相加，不是长度相加。' : '是平方相减，不是长度相减。'],
        [isLong ? c * c : b * b, '步骤跳跃', '这是所求长度的平方，还要开方。'],
        !isLong && [`√${c * c + a * a}`, '公式误用', '已知的有斜边，要用斜边的平方减去直角边的平方。'],
      ],
      layers: [
        `求直角三角形的${wanted}。`,
        '练习用勾股定理求长度。',
        '- 勾股定理\n- 易错：分不清斜边和直角边',
        '直角三角形中，两条直角边的平方和等于斜边的平方。',
        `1. 找到直角，它对着的是斜边。\n2. 求出${wanted}的平方。\n3. 开方得 **${right}**。`,
        '以三条边为边长各画一个正方形，两个小的面积合起来，正好等于大的。',
      ],
    }
  },
  // Checks the theorem rearranged: for the hypotenuse 10² − 6² must be 8², for a leg 8² + 6² must
  // be 10².
  proves: (answer, a, b, c, wanted) =>
    wanted === '斜边' ? isSame(Number(answer) ** 2 - a * a, b * b) : isSame(Number(answer) ** 2 + a * a, c * c),
})

/** Ladders in 分米, with two ways to lean them whose sides are whole: foot and height, twice. */
const LADDERS = [
  [25, 7, 24, 15, 20],
  [50, 14, 48, 30, 40],
  [65, 16, 63, 25, 60],
  [65, 16, 63, 33, 56],
  [65, 25, 60, 33, 56],
  [65, 25, 60, 39, 52],
  [65, 33, 56, 39, 52],
]

drawn({
  id: 'm8t-ladder-slides',
  topic: '勾股定理',
  // The first figure is a row index into LADDERS, whose last index is 6, so the ranges have to be
  // adjusted whenever rows are added or removed. The cast is there because a spread argument needs
  // a tuple of known length.
  figures: (dice, step) => [
    dice.whole(
      ...([
        [0, 1],
        [0, 4],
        [2, 6],
      ][step] as [number, number]),
    ),
    dice.pick(['底端', '顶端']),
  ],
  few: 4,
  ask: (row, wanted) => {
    // The columns are the length, then foot and height before the slide, then foot and height
    // after it.
    const [long, foot, high, foot2, high2] = LADDERS[row]
    const isFoot = wanted === '底端'
    // Both results are positive because in each row the foot moves out and the top comes down. The
    // ladder of 25 goes from 7 and 24 to 15 and 20, so the foot slides 8 and the top 4; the slide
    // of the other end serves as a slip.
    const right = isFoot ? foot2 - foot : high - high2
    return worked(
      [
        isFoot
          ? `一架长 ${long} 分米的梯子斜靠在竖直的墙上，底端离墙脚 ${foot} 分米。顶端沿墙下滑 ${high - high2} 分米后，底端向外滑了多少分米？`
          : `一架长 ${long} 分米的梯子斜靠在竖直的墙上，顶端离地面 ${high} 分米。底端向外滑了 ${foot2 - foot} 分米后，顶端下滑了多少分米？`,
      ],
      isFoot ? [`${foot2} − ${foot}`, right, '分米'] : [`${high} − ${high2}`, right, '分米'],
      [[`长 ${long} 分米`, '梯子滑动前后一样长，都是直角三角形的斜边。']],
      [
        [isFoot ? high - high2 : foot2 - foot, '推理不严谨', '两端滑动的距离一般不相等，要用勾股定理来算。'],
        [isFoot ? foot2 : high2, '步骤跳跃', `这是滑动后的位置，还要和原来的 ${isFoot ? foot : high} 分米比。`],
      ],
      [
        '梯子滑动后，求另一端移动的距离。',
        '练习用勾股定理求长度。',
        '- 勾股定理的应用\n- 易错：以为两端滑动得一样多',
        `滑动前：${foot}² + ${high}² = ${long}²。滑动后：${foot2}² + ${high2}² = ${long}²。`,
        '梯子的长度不变，所以两条直角边的平方和也不变，一条变短，另一条就变长。',
      ],
    )
  },
  proves: (answer, row, wanted) => {
    const [long, foot, high, foot2, high2] = LADDERS[row]
    const slid = worthOf(answer)
    // Adds the slide to the old position and takes the other leg from after the slide; together
    // they must again make the ladder's length. For the foot: (7 + 8)² + 20² = 25².
    return wanted === '底端'
      ? (foot + slid) ** 2 + high2 ** 2 === long ** 2
      : (high - slid) ** 2 + foot2 ** 2 === long ** 2
  },
})

drawn({
  id: 'm8t-which-is-right-angled',
  topic: '勾股定理',
  figures: (dice, step) => [
    dice.whole(0, [2, 4, 6][step]),
    dice.whole(1, step + 1),
    dice.whole(0, 3),
    dice.whole(1, 2),
  ],
  few: 24,
  ask: (row, times, other, off) => {
    // Relies on the legs standing first in a triple and the longest side last. The scaling is
    // applied here, while the second wrong triple below is taken unscaled.
    const [a, b, c] = TRIPLES[row].map((side) => side * times)
    const [d, e, f] = TRIPLES[other]
    const nameOf = (sides: number[]) => sides.join('、')
    // Both wrong triples are certain to fail. Lengthening just the longest side breaks the
    // equality, and adding 1 to each side leaves a difference of 2(a + b − c) + 1, which is above
    // 0 in any triangle: 3, 4, 5 becomes 4, 5, 6, with 41 against 36.
    const [right, wrong, second] = [nameOf([a, b, c]), nameOf([a, b, c + off]), nameOf([d + 1, e + 1, f + 1])]
    return {
      content: [
        '下面哪三条线段能围成直角三角形？（单位：cm）',
        '木工要检查一个角是不是直角，做了三个三角形木架，三边长如下（单位：分米）。哪一个有直角？',
      ],
      options: [right, wrong, second],
      answer: right,
      keys: [
        ['直角三角形', '看两条短边的平方和等不等于最长边的平方。'],
        ['哪一个有直角', '看两条短边的平方和等不等于最长边的平方。'],
      ],
      analysis: `<p>${a}² + ${b}² = ${a * a + b * b} = ${c}²，所以是 <b>${right}</b>。</p>`,
      slips: [
        [wrong, '计算错误', `${a}² + ${b}² = ${a * a + b * b}，而 ${c + off}² = ${(c + off) ** 2}，不相等。`],
        [
          second,
          '推理不严谨',
          `${d + 1}² + ${e + 1}² = ${(d + 1) ** 2 + (e + 1) ** 2}，而 ${f + 1}² = ${(f + 1) ** 2}，不相等。`,
        ],
      ],
      layers: [
        '找出能围成直角三角形的三条线段。',
        '练习运用勾股定理的逆定理。',
        '- 勾股定理的逆定理\n- 易错：只看两边的和大于第三边',
        '两条短边的平方和等于最长边的平方，三角形就是直角三角形。',
        `1. 找出每组里最长的边。\n2. 比较平方：${a}² + ${b}² = ${c}²。\n3. 选 **${right}**。`,
        '边长同时放大相同的倍数，三角形的形状不变，角也不变；每边都加 1 就不行了。',
      ],
    }
  },
  proves: (answer) => {
    // Splits on the same mark that nameOf joins with, and counts on the longest side being last.
    const [a, b, c] = answer.split('、').map(Number)
    return a * a + b * b === c * c
  },
})

drawn({
  id: 'm8t-folded-sheet',
  topic: '勾股定理',
  // A corner is folded onto the opposite long side.
  figures: (dice, step) => [dice.whole(0, [1, 3, 5][step]), dice.whole(1, [4, 4, 5][step]), dice.pick([0, 1])],
  fit: (row, times, turn) => {
    // The triple describes triangle ABF: one leg is AB, the other is BF, and the hypotenuse AF
    // equals the long side of the sheet, because folding carries AD onto AF. The turn decides
    // which leg is which.
    const [wide, long] = [TRIPLES[row][1 - turn] * times, TRIPLES[row][2] * times]
    const rest = long - TRIPLES[row][turn] * times
    // CE must have at most one decimal, which the factor 10 in the remainder test ensures, and
    // must be positive, which needs wide > rest. The other limits keep the sheet to a sensible
    // size.
    return long < 80 && ((wide * wide - rest * rest) * 10) % (2 * wide) === 0 && wide > rest && wide > 5
  },
  few: 5,
  ask: (row, times, turn) => {
    const [foot, wide, long] = [TRIPLES[row][turn], TRIPLES[row][1 - turn], TRIPLES[row][2]].map((side) => side * times)
    const rest = long - foot
    // Solves x² + rest² = (wide − x)², where x² drops out. A triangle of 6, 8 and 10 gives a sheet
    // 8 by 10 with rest 4, so x = (64 − 16) / 16 = 3.
    const right = (wide * wide - rest * rest) / (2 * wide)
    return worked(
      [
        `长方形纸片 ABCD 中，AB = ${wide} cm，BC = ${long} cm。点 E 在 CD 上，沿 AE 折叠，点 D 正好落在 BC 边上的点 F 处。求 CE 的长（厘米）。`,
      ],
      [`(${wide}² − ${rest}²) ÷ (2 × ${wide})`, right, '厘米'],
      [['沿 AE 折叠', `AF = AD = ${long}，所以 BF = ${foot}，CF = ${rest}；再设 CE = x，EF = DE = ${wide} − x。`]],
      [
        [wide - right, '审题错误', '这是 DE，题目问 CE。'],
        [rest, '步骤跳跃', '这是 CF，还要在△CEF 中再用一次勾股定理。'],
      ],
      [
        '长方形折叠后，求一条线段的长。',
        '练习设未知数，用勾股定理列方程。',
        '- 折叠与勾股定理\n- 易错：找不到折叠前后相等的线段',
        `在直角三角形 CEF 中，x² + ${rest}² = (${wide} − x)²。`,
        '折叠不改变长度，所以折过去的边都能在原来的位置上找到相等的一条。',
      ],
    )
  },
  proves: (answer, row, times, turn) => {
    const [foot, wide, long] = [TRIPLES[row][turn], TRIPLES[row][1 - turn], TRIPLES[row][2]].map((side) => side * times)
    const ce = worthOf(answer)
    // CE and CF are the legs of triangle CEF, and its hypotenuse EF is what remains of CD. In the
    // example the hypotenuse of 3 and 4 is 5, equal to 8 − 3.
    return Math.abs(Math.hypot(ce, long - foot) - (wide - ce)) < 1e-6
  },
})

drawn({
  id: 'm8-median-to-hypotenuse',
  topic: '直角三角形的性质',
  figures: (dice, step) => [dice.whole(2, [12, 25, 45][step]), ['中线', '斜边', '角'][step]],
  // Only the angle case is limited. At 30° the slip 90° − ∠A would be 60°, the same as the right
  // answer 2 × 30°.
  fit: (half, kind) => kind !== '角' || (half > 9 && half !== 30),
  few: 10,
  ask: (half, kind) => {
    // The whole table is built first and one entry is taken by its key. Half the hypotenuse equals
    // the median, and angle BDC is twice angle A because it is an outer angle of the isosceles
    // triangle ACD.
    const right = { 中线: `${half}`, 斜边: `${2 * half}`, 角: `${2 * half}°` }[kind]!
    return {
      content: {
        中线: [
          `在 Rt△ABC 中，∠ACB = 90°，AB = ${2 * half}，点 D 是 AB 的中点。求 CD 的长。`,
          `直角三角形的斜边长 ${2 * half} cm，斜边上的中线长多少厘米？`,
        ],
        斜边: [
          `在 Rt△ABC 中，∠ACB = 90°，斜边 AB 上的中线 CD = ${half}。求 AB 的长。`,
          `直角三角形斜边上的中线长 ${half} cm，斜边长多少厘米？`,
        ],
        角: [
          `在 Rt△ABC 中，∠ACB = 90°，点 D 是 AB 的中点，∠A = ${half}°。∠BDC 是多少度？`,
          `CD 是 Rt△ABC 斜边 AB 上的中线，∠A = ${half}°。求∠CDB 的度数。`,
        ],
      }[kind]!,
      answer: right,
      ways: kind === '角' ? [`${2 * half}度`, 2 * half] : [`=${right}`, `是${right}`],
      keys: [
        ['Rt△ABC', '直角三角形斜边上的中线等于斜边的一半。'],
        ...(kind === '角' ? [] : [['直角三角形', '斜边上的中线等于斜边的一半。'] as [string, string]]),
      ],
      analysis: {
        中线: `<p>斜边上的中线等于斜边的一半，${2 * half} ÷ 2 = <b>${right}</b>。</p>`,
        斜边: `<p>斜边是中线的 2 倍，${half} × 2 = <b>${right}</b>。</p>`,
        角: `<p>CD = AD，所以∠ACD = ∠A = ${half}°。∠BDC 是△ACD 的外角，等于 ${half}° + ${half}° = <b>${right}</b>。</p>`,
      }[kind]!,
      slips: [
        kind === '中线' && [2 * half, '概念混淆', '中线是斜边的一半，不等于斜边。'],
        kind === '中线' && [4 * half, '概念混淆', '应该除以 2，不是乘 2。'],
        kind === '斜边' && [half, '概念混淆', '斜边是中线的 2 倍，不相等。'],
        kind === '斜边' && [fraction(half, 2), '概念混淆', '中线是斜边的一半，不是斜边是中线的一半。'],
        kind === '角' && [`${90 - half}°`, '概念混淆', '这是∠B，不是∠BDC。'],
        kind === '角' && [`${180 - 2 * half}°`, '审题错误', '这是∠ADC，它和∠BDC 互补。'],
      ],
      layers: [
        '利用斜边上的中线求长度或者角。',
        '练习直角三角形的性质。',
        '- 斜边上的中线\n- 易错：弄反一半和 2 倍',
        '直角三角形斜边上的中线等于斜边的一半。',
        `1. 找到斜边和它的中点。\n2. 中线把三角形分成两个等腰三角形。\n3. 得 **${right}**。`,
        '两个一样的直角三角形拼成长方形，它的两条对角线相等，又互相平分。',
      ],
    }
  },
  proves: (answer, half, kind) => {
    // The angle answer ends in a degree sign, which parseFloat ignores and Number would turn into
    // NaN.
    const value = Number.parseFloat(answer)
    // The two angles at the foot of the isosceles triangle ACD and the one at D make 180°.
    return { 中线: value * 2 === 2 * half, 斜边: value / 2 === half, 角: half + half + (180 - value) === 180 }[kind]!
  },
})

drawn({
  id: 'm8t-height-to-longest',
  topic: '直角三角形的性质',
  // Two names are joined into one figure: the first letter is the known angle and the other three
  // are the wanted one, so ABCD means that A is given and BCD is asked for.
  figures: (dice, step) => [
    dice.whole(12, 78),
    [
      ['A', 'BCD'],
      ['A', 'ACD'],
      ['B', 'BCD'],
    ][step].join(''),
  ],
  // At 45° an angle equals its complement, so both slips would be right.
  fit: (angle) => angle !== 45,
  few: 60,
  ask: (angle, names) => {
    const [known, wanted] = [names.charAt(0), names.slice(1)]
    // A local boolean that hides the imported isSame function inside this method. The wanted angle
    // equals the known one for A with BCD and for B with ACD, as both are then complements of the
    // same angle; otherwise the two are complements of each other.
    const isSame = (known === 'A') === (wanted === 'BCD')
    // With angle A at 35°, BCD is 35° and ACD is 55°.
    const right = isSame ? angle : 90 - angle
    return {
      content: [
        `在 Rt△ABC 中，∠ACB = 90°，CD ⊥ AB 于点 D，∠${known} = ${angle}°。求∠${wanted} 的度数。`,
        `直角三角形 ABC 的直角顶点是 C，CD 是斜边 AB 上的高，∠${known} = ${angle}°。∠${wanted} 是多少度？`,
      ],
      answer: `${right}°`,
      ways: [`${right}度`, right],
      keys: [[`∠${known} = ${angle}°`, '图中有三个直角三角形，每个的两个锐角都互余。']],
      analysis: isSame
        ? `<p>∠${wanted} 和∠${known} 都与∠${known === 'A' ? 'B' : 'A'} 互余，所以相等，是 <b>${right}°</b>。</p>`
        : `<p>在有直角的△${wanted} 中，∠${wanted} 与∠${known} 互余：90 − ${angle} = <b>${right}</b>，所以是 ${right}°。</p>`,
      slips: [
        [`${90 - right}°`, '概念混淆', isSame ? '同角的余角相等，这里不用再减。' : '它们互余，不是相等。'],
        ['45°', '推理不严谨', '斜边上的高一般不平分直角。'],
      ],
      layers: [
        '直角三角形中作斜边上的高，求一个角。',
        '练习利用两锐角互余推算。',
        '- 直角三角形的两个锐角互余\n- 易错：把高当成角平分线',
        '直角三角形的两个锐角互余；同角的余角相等。',
        `1. 找出∠${wanted} 所在的直角三角形。\n2. 看它和∠${known} 互余还是相等。\n3. 得 **${right}°**。`,
        '斜边上的高把原来的三角形分成两个小的，三个三角形的角都一样。',
      ],
    }
  },
  proves: (answer, angle, names) => {
    // Works out both acute angles of the large triangle whichever was given. ACD then shares A
    // with it and BCD shares B, which leaves a plain angle sum.
    const [a, b] = names.startsWith('A') ? [angle, 90 - angle] : [90 - angle, angle]
    // In the triangles ACD and BCD the third angle is 90°.
    return Number.parseFloat(answer) + 90 + (names.endsWith('ACD') ? a : b) === 180
  },
})

drawn({
  id: 'm8t-angle-at-median',
  topic: '直角三角形的性质',
  figures: (dice, step) => [dice.whole(15, [44, 70, 75][step]), ['ACD', 'BCD', 'ADC'][step]],
  // At 45° the median is also the height and halves the right angle, so the slips 45° and 90°
  // would be true. At 60° angle ADC would be 60° as well, the same as the slip that stops at ACD.
  fit: (angle) => angle !== 45 && angle !== 60 && angle !== 30,
  few: 25,
  ask: (angle, wanted) => {
    // The median makes CD equal to AD, so ACD equals A and the others follow. An angle of 40°
    // gives 40°, 50° and 100°.
    const right = { ACD: angle, BCD: 90 - angle, ADC: 180 - 2 * angle }[wanted]!
    return {
      content: [
        `在 Rt△ABC 中，∠ACB = 90°，D 是斜边 AB 的中点，∠A = ${angle}°。求∠${wanted} 的度数。`,
        `CD 是 Rt△ABC 斜边 AB 上的中线，∠A = ${angle}°。∠${wanted} 是多少度？`,
      ],
      answer: `${right}°`,
      ways: [`${right}度`, right],
      keys: [
        ['斜边 AB 的中点', 'CD 等于斜边的一半，所以 CD = AD = BD。'],
        ['斜边 AB 上的中线', 'CD 等于斜边的一半，所以 CD = AD = BD。'],
      ],
      analysis: `<p>CD = AD，所以∠ACD = ∠A = ${angle}°。${{ ACD: '', BCD: `∠BCD = 90° − ${angle}°。`, ADC: `∠ADC = 180° − ${angle}° × 2。` }[wanted]}答案是 <b>${right}°</b>。</p>`,
      slips: [
        [
          wanted === 'ACD' ? `${90 - angle}°` : `${angle}°`,
          '步骤跳跃',
          wanted === 'ACD' ? '这是∠BCD，题目问∠ACD。' : '这是∠ACD，还要再算一步。',
        ],
        [
          wanted === 'ADC' ? '90°' : '45°',
          '推理不严谨',
          wanted === 'ADC' ? '中线一般不是高。' : '中线一般不平分直角。',
        ],
      ],
      layers: [
        '由斜边上的中线求角。',
        '练习运用斜边上中线的性质。',
        '- 斜边上的中线\n- 易错：把中线当成高或角平分线',
        '直角三角形斜边上的中线等于斜边的一半。',
        `1. CD = AD = BD。\n2. △ACD 和△BCD 都是等腰三角形。\n3. 得 **${right}°**。`,
        '斜边的中点到三个顶点的距离相等，所以一条中线带来两个等腰三角形。',
      ],
    }
  },
  // By co-ordinates, with C in the origin.
  proves: (answer, angle, wanted) => {
    // Lengths of AC and BC for a hypotenuse of 1, so that the angle at A comes out as given.
    const [a, b] = [Math.cos((angle * Math.PI) / 180), Math.sin((angle * Math.PI) / 180)]
    const points: Record<string, number[]> = { A: [a, 0], B: [0, b], C: [0, 0], D: [a / 2, b / 2] }
    // Spreading the name gives its three letters, and the middle one is the corner of the angle.
    const [one, corner, other] = [...wanted].map((name) => points[name])
    const wayTo = ([x, y]: number[]) => Math.atan2(y - corner[1], x - corner[0])
    const turned = Math.abs(((wayTo(one) - wayTo(other)) * 180) / Math.PI)
    // Two directions can differ by more than 180° in the atan2 count, so the smaller of the two
    // turns is the angle. The tolerance allows for rounding in the trigonometric functions.
    return Math.abs(Math.min(turned, 360 - turned) - Number.parseFloat(answer)) < 1e-6
  },
})

drawn({
  id: 'm9-sine-from-sides',
  topic: '锐角三角函数',
  figures: (dice, step) => {
    const [a, b, c] = dice.pick(TURNED_TRIPLES.slice(0, 8))
    // The last figure is a flag: from step 1 on, one side that the ratio needs is kept back and
    // has to be found first.
    return [a, b, c, dice.whole(1, 3), dice.pick(['sin A', 'cos A', 'tan A']), step ? 1 : 0]
  },
  few: 40,
  ask: (a, b, c, times, wanted, isHidden) => {
    // Uses the unscaled sides, because the common factor cancels out of a ratio. A 3, 4, 5
    // triangle doubled to 6, 8 and 10 still has sin A = 3/5.
    const right = { 'sin A': fraction(a, c), 'cos A': fraction(b, c), 'tan A': fraction(a, b) }[wanted]!
    // BC lies opposite angle A, AC beside it, and AB opposite the right angle. The slips and the
    // check depend on a being the opposite side.
    const [BC, AC, AB] = [a * times, b * times, c * times]
    // For the tangent the side left out is AC, for sine and cosine it is AB, so in each case the
    // theorem is needed before the ratio can be written down.
    const told = isHidden
      ? wanted === 'tan A'
        ? `AB = ${AB}，BC = ${BC}`
        : `AC = ${AC}，BC = ${BC}`
      : `AC = ${AC}，BC = ${BC}，AB = ${AB}`
    const rule = {
      'sin A': '∠A 的对边 BC 与斜边 AB 的比',
      'cos A': '∠A 的邻边 AC 与斜边 AB 的比',
      'tan A': '∠A 的对边 BC 与邻边 AC 的比',
    }[wanted]
    return {
      content: [
        `在 Rt△ABC 中，∠C = 90°，${told}。求 ${wanted} 的值。`,
        `△ABC 中，∠C 是直角，${told}。${wanted} 等于多少？`,
      ],
      answer: right,
      ways: [`${wanted}=${right}`.replace(' ', ''), `=${right}`],
      keys: [[wanted, `它是${rule}。`]],
      analysis: `<p>${isHidden ? (wanted === 'tan A' ? `AC = √(${AB}² − ${BC}²) = ${AC}。` : `AB = √(${AC}² + ${BC}²) = ${AB}。`) : ''}${wanted} 是${rule}，等于 <b>${right}</b>。</p>`,
      slips: [
        [
          { 'sin A': fraction(b, c), 'cos A': fraction(a, c), 'tan A': fraction(b, a) }[wanted]!,
          '概念混淆',
          '对边和邻边弄反了。',
        ],
        [
          { 'sin A': fraction(a, b), 'cos A': fraction(b, a), 'tan A': fraction(a, c) }[wanted]!,
          '概念混淆',
          wanted === 'tan A' ? '正切是对边比邻边，不用斜边。' : '正弦和余弦的分母都是斜边。',
        ],
      ],
      layers: [
        '由直角三角形的边求锐角三角函数。',
        '练习锐角三角函数的定义。',
        '- 正弦、余弦和正切\n- 易错：对边和邻边弄反',
        '正弦是对边比斜边，余弦是邻边比斜边，正切是对边比邻边。',
        `1. 找到∠A 的对边、邻边和斜边。\n2. 按定义写出比。\n3. 得 **${right}**。`,
        '角不变时，直角三角形不管多大都相似，所以这个比只由角决定。',
      ],
    }
  },
  proves: (answer, a, b, c, _, wanted) => {
    // Gets the angle from the two legs and applies the real function to it, so the fraction in the
    // answer is compared with a value worked out independently. The extra test c > a makes sure
    // that the hypotenuse really is the longer side.
    const angle = Math.atan2(a, b)
    return isSame(worthOf(answer), { 'sin A': Math.sin, 'cos A': Math.cos, 'tan A': Math.tan }[wanted]!(angle)) && c > a
  },
})

drawn({
  id: 'm9s-sine-to-others',
  topic: '锐角三角函数',
  figures: (dice, step) => [
    dice.whole(0, [1, 3, 4][step]),
    dice.pick([0, 1]),
    dice.pick(['sin', 'cos', 'tan']),
    dice.pick(['sin', 'cos', 'tan']),
  ],
  // Asking for the function that is already given would be no question.
  fit: (_, __, known, wanted) => known !== wanted,
  few: 20,
  ask: (row, turn, known, wanted) => {
    // The turn picks which leg lies opposite angle A, so one triple yields two different angles.
    const [a, b, c] = [TRIPLES[row][turn], TRIPLES[row][1 - turn], TRIPLES[row][2]]
    // Gives the ratios as text, and the hint replaces the slash to name the two sides. For 3, 4, 5
    // the sine is 3/5, the cosine 4/5 and the tangent 3/4.
    const worthAt = (name: string) => ({ sin: `${a}/${c}`, cos: `${b}/${c}`, tan: `${a}/${b}` })[name]!
    const sides = { sin: '对边和斜边', cos: '邻边和斜边', tan: '对边和邻边' }[known]
    // Names the side that does not occur in the given ratio: from sin A = 3/5 the pupil has to
    // find the adjacent side, 4.
    const third = { sin: `邻边是 ${b}`, cos: `对边是 ${a}`, tan: `斜边是 ${c}` }[known]
    return {
      content: [
        `∠A 是锐角，${known} A = ${worthAt(known)}。求 ${wanted} A 的值。`,
        `在 Rt△ABC 中，∠C = 90°，${known} A = ${worthAt(known)}。${wanted} A 等于多少？`,
      ],
      answer: worthAt(wanted),
      ways: [`${wanted}A=${worthAt(wanted)}`],
      keys: [
        [
          `${known} A = ${worthAt(known)}`,
          `画一个直角三角形，让${sides}分别是 ${worthAt(known).replace('/', ' 和 ')}。`,
        ],
      ],
      analysis: `<p>设${sides}分别是 ${worthAt(known).replace('/', ' 和 ')}，由勾股定理得${third}。所以 ${wanted} A = <b>${worthAt(wanted)}</b>。</p>`,
      slips: [
        [{ sin: `${b}/${c}`, cos: `${a}/${c}`, tan: `${b}/${a}` }[wanted]!, '概念混淆', '对边和邻边弄反了。'],
        [`${c - a}/${c}`, '公式误用', '要用勾股定理求第三边，不能直接相减。'],
      ],
      layers: [
        '知道锐角的一个三角函数值，求另一个。',
        '练习画出直角三角形来想。',
        '- 三角函数的定义\n- 易错：对边和邻边弄反',
        'sin A = 对边/斜边，cos A = 邻边/斜边，tan A = 对边/邻边。',
        `1. 画直角三角形，标出两边。\n2. ${third}。\n3. ${wanted} A = **${worthAt(wanted)}**。`,
        '一个三角函数值就确定了这个角，于是其余的值也跟着确定。',
      ],
    }
  },
  proves: (answer, row, turn, _, wanted) => {
    // Takes the angle from the legs, without reading the given ratio, and compares numbers rather
    // than fraction texts.
    const angle = Math.atan(TRIPLES[row][turn] / TRIPLES[row][1 - turn])
    return (
      Math.abs({ sin: Math.sin(angle), cos: Math.cos(angle), tan: Math.tan(angle) }[wanted]! - worthOf(answer)) < 1e-9
    )
  },
})

/** Values of special angles whose squares or sums stay rational. */
const SPECIAL: [term: string, value: number][] = [
  ['sin 30°', 0.5],
  ['cos 60°', 0.5],
  ['tan 45°', 1],
  ['sin² 45°', 0.5],
  ['cos² 30°', 0.75],
  ['sin² 60°', 0.75],
  ['tan² 60°', 3],
  ['cos² 45°', 0.5],
]

drawn({
  id: 'm9s-special-values',
  topic: '锐角三角函数',
  // The first two figures are indexes into SPECIAL, whose last row is 7. At step 0 they stay among
  // the first rows, before the squared terms begin.
  figures: (dice, step) => [
    dice.whole(0, [2, 7, 7][step]),
    dice.whole(0, [2, 7, 7][step]),
    dice.whole(2, [6, 6, 9][step]),
    dice.pick(['+', '−']),
  ],
  // Rules out the same term twice. Different terms can still have equal values, such as sin 30°
  // and cos 60°, which is why one slip below is tested with x !== y.
  fit: (one, other) => one !== other,
  few: 40,
  ask: (one, other, times, sign) => {
    const [[first, x], [second, y]] = [SPECIAL[one], SPECIAL[other]]
    const add = (left: number, right: number) => (sign === '+' ? left + right : left - right)
    // The factor belongs to the first term alone: 3 tan 45° + sin 30° is 3 × 1 + 0.5 = 3.5. Each
    // value in SPECIAL is a multiple of a quarter, so the result is exact and 4 × right is whole
    // for the fraction form.
    const right = add(times * x, y)
    const term = `${times} ${first} ${sign} ${second}`
    return {
      content: [`计算：${term}`],
      answer: right,
      ways: [`=${right}`, fraction(4 * right, 4)],
      keys: [[first, `${first} = ${x}${first.includes('²') ? '，先求出函数值再平方' : ''}。`]],
      analysis: `<p>${times} × ${x} ${sign} ${y} = <b>${right}</b>。</p>`,
      slips: [
        [add(x, y), '步骤跳跃', `漏乘了前面的 ${times}。`],
        x !== y && [add(times * y, x), '计算错误', `${times} 乘的是 ${first}。`],
        [sign === '+' ? times * x - y : times * x + y, '负号/符号处理错误', '看清中间的符号。'],
      ],
      layers: [
        '计算特殊角的三角函数值。',
        '练习记住并运用特殊角的值。',
        '- 特殊角\n- 易错：30° 和 60° 的值弄混',
        'sin 30° = 1/2，sin 45° = √2/2，sin 60° = √3/2；tan 45° = 1，tan 60° = √3。',
        `1. 写出每个函数值。\n2. 代入得 ${times} × ${x} ${sign} ${y}。\n3. 得 **${right}**。`,
        '等边三角形的一半有 30° 和 60° 的角，正方形的一半有 45° 的角，记不清时画出来就能算。',
      ],
    }
  },
  proves: (answer, one, other, times, sign) => {
    // Reads the function and the angle out of the term's text and computes the value afresh, which
    // also checks the numbers typed into SPECIAL.
    const worthAt = (term: string) => {
      // The superscript ² is no digit for \d, so the first match in sin² 45° is 45.
      const angle = (Number.parseInt(/\d+/.exec(term)![0], 10) * Math.PI) / 180
      const value = term.startsWith('sin')
        ? Math.sin(angle)
        : term.startsWith('cos')
          ? Math.cos(angle)
          : Math.tan(angle)
      return term.includes('²') ? value * value : value
    }
    const [x, y] = [worthAt(SPECIAL[one][0]), worthAt(SPECIAL[other][0])]
    // Computed sines and tangents are slightly off the exact values, hence the small tolerance.
    return Math.abs(times * x + (sign === '+' ? y : -y) - worthOf(answer)) < 1e-9
  },
})

drawn({
  id: 'm9-slope-height',
  topic: '解直角三角形',
  // Doubling makes the size even, so that half of it, the height of a 30° slope, is whole.
  figures: (dice, step) => [
    dice.whole(3, [20, 40, 60][step]) * 2,
    dice.pick(
      [
        ['30°', '45°'],
        ['30°', '45°'],
        ['30°', '坡度'],
      ][step],
    ),
  ],
  few: 25,
  ask: (size, kind) => {
    // The size means something different in each kind: the slope itself at 30°, the level distance
    // at 45°, and the height for a gradient of 1∶2. A size of 40 gives 20, 40 and 80.
    const right = kind === '30°' ? size / 2 : kind === '45°' ? size : size * 2
    return {
      content: {
        '30°': [
          `一段笔直的山坡长 ${size} 米，坡角是 30°。从坡底走到坡顶，升高了多少米？`,
          `一条笔直的登山索道长 ${size} 米，与水平面成 30° 角。它的上端比下端高多少米？`,
        ],
        '45°': [
          `在离旗杆底部 ${size} 米的平地上，测得杆顶的仰角是 45°，测角仪的高度不计。旗杆高多少米？`,
          `从地面上一点看楼顶，仰角是 45°，这点离楼底 ${size} 米，眼睛的高度不计。楼高多少米？`,
        ],
        坡度: [
          `一段堤坝的坡度是 1∶2，坝高 ${size} 米。坡面的水平宽度是多少米？`,
          `斜坡的坡度是 1∶2，从坡底到坡顶升高了 ${size} 米。水平方向前进了多少米？`,
        ],
      }[kind]!,
      answer: right,
      ways: [`${right}米`, `${right}m`],
      keys: [
        {
          '30°': ['30°', '高是 30° 角的对边，坡面是斜边，用正弦。'],
          '45°': ['45°', '高是对边，到底部的距离是邻边，用正切。'],
          坡度: ['坡度是 1∶2', '坡度是铅直高度与水平宽度的比。'],
        }[kind] as [string, string],
      ],
      analysis: {
        '30°': `<p>${size} × sin 30° = ${size} × 1/2 = <b>${right}</b>（米）。</p>`,
        '45°': `<p>${size} × tan 45° = ${size} × 1 = <b>${right}</b>（米）。</p>`,
        坡度: `<p>高 ∶ 水平宽度 = 1∶2，${size} × 2 = <b>${right}</b>（米）。</p>`,
      }[kind]!,
      slips: [
        kind !== '45°' && [kind === '30°' ? 2 * size : size / 2, '概念混淆', '一半和 2 倍弄反了。'],
        kind === '45°' && [size / 2, '公式误用', 'sin 30° 才是 1/2，tan 45° 是 1。'],
        kind === '45°' && [2 * size, '概念混淆', '仰角是 45° 时，高和水平距离相等。'],
        kind !== '45°' && [size, '概念混淆', '这两条边不相等。'],
      ],
      layers: [
        '把测量问题变成解直角三角形。',
        '练习运用特殊角和坡度。',
        '- 解直角三角形\n- 易错：用错三角函数',
        'sin 30° = 1/2，tan 45° = 1；坡度 = 铅直高度 ∶ 水平宽度。',
        `1. 画出直角三角形，标上已知的量。\n2. 选合适的三角函数。\n3. 得 **${right}** 米。`,
        '不能爬上去量的高度，量出一个角和一段距离就能算出来。',
      ],
    }
  },
  proves: (answer, size, kind) => {
    const value = Number(answer)
    if (kind === '坡度') return isSame(size / value, 1 / 2)
    // Turns the answer back into an angle. The slope is the hypotenuse at 30° and so needs asin,
    // while the distance at 45° is a leg and needs atan.
    return isSame(
      kind === '30°' ? Math.asin(value / size) : Math.atan(value / size),
      Math.PI / (kind === '30°' ? 6 : 4),
    )
  },
})

drawn({
  id: 'm9s-height-by-angle',
  topic: '解直角三角形',
  // The array of kinds is built before the step picks from it, so the inner pick is rolled at each
  // step though just step 0 uses it. The eye height is rolled for all kinds too, but counts only
  // for 仰.
  figures: (dice, step) => [
    2 * dice.whole(4, [14, 20, 30][step]),
    dice.pick([1.5, 1.6, 1.7]),
    [dice.pick(['仰', '平']), '仰', '两'][step],
  ],
  few: 20,
  // The kind 两 returns early with its own question. There the tower x satisfies x = 0.75(x + far),
  // because at 45° the nearer distance equals the height, so x = 3 × far: 20 metres walked give
  // 60.
  ask: (far, eye, kind) => {
    // tan 37° is taken for 0.75.
    if (kind === '两')
      return worked(
        [
          `在平地上测塔高。先在 A 处测得塔顶的仰角是 37°，向塔底直走 ${far} 米到 B 处，测得仰角是 45°。不计测角仪的高度，塔高多少米？（tan 37° 取 0.75）`,
        ],
        [`0.75 × ${far} ÷ (1 − 0.75)`, 3 * far, '米'],
        [['仰角是 45°', '设塔高 x 米，B 到塔底也是 x 米，A 到塔底是 x 加上走过的路。']],
        [
          [0.75 * far, '步骤跳跃', `${far} 米只是走过的路，不是 A 到塔底的距离。`],
          [4 * far, '审题错误', '这是 A 到塔底的距离。'],
        ],
        [
          '由两处的仰角求塔高。',
          '练习设未知数，用两个直角三角形列方程。',
          '- 解直角三角形\n- 易错：把走过的路当成到塔底的距离',
          `x = 0.75(x + ${far})。`,
          '塔高是两个直角三角形的公共边，所以用它把两次测量联系起来。',
        ],
      )
    // The angle of 37° is measured from the eye, so its height is added when someone is standing
    // there: 0.75 × 20 + 1.6 = 16.6. From a point on the ground nothing is added.
    const height = 0.75 * far + (kind === '仰' ? eye : 0)
    // One decimal is enough, since far is even and 0.75 × far is therefore a multiple of a half.
    const right = Number(height.toFixed(1))
    return worked(
      [
        kind === '仰'
          ? `小林站在离旗杆底部 ${far} 米的平地上，看旗杆顶端的仰角是 37°，他的眼睛离地面 ${eye} 米。旗杆高多少米？（tan 37° 取 0.75）`
          : `在离树底 ${far} 米的平地上，从地面一点看树顶的仰角是 37°。树高多少米？（tan 37° 取 0.75）`,
      ],
      [`0.75 × ${far}${kind === '仰' ? ` + ${eye}` : ''}`, right, '米'],
      [['仰角是 37°', '仰角的对边是竖直的高度，邻边是水平的距离。']],
      [
        kind === '仰' && [0.75 * far, '步骤跳跃', '仰角从眼睛量起，还要加上眼睛离地面的高度。'],
        [Number((far / 0.75 + (kind === '仰' ? eye : 0)).toFixed(1)), '公式误用', '正切是对边比邻边，求对边要乘。'],
        kind === '平' && [far, '推理不严谨', '仰角是 45° 时，高度才等于距离。'],
      ],
      [
        '由仰角和水平距离求高度。',
        '把测量问题转化为解直角三角形。',
        '- 仰角与正切\n- 易错：忘了加上眼睛的高度',
        '高度差 = 水平距离 × tan 仰角。',
        '够不着的高度，可以用够得着的距离和角来换算。',
      ],
    )
  },
  proves: (answer, far, eye, kind) => {
    const height = worthOf(answer)
    // Checks the tangent at the farther point, whose distance is the height plus the walk: 60 / 80
    // = 0.75.
    if (kind === '两') return isSame(height / (height + far), 0.75)
    return isSame((height - (kind === '仰' ? eye : 0)) / far, 0.75)
  },
})

drawn({
  id: 'm9s-width-of-dam',
  topic: '解直角三角形',
  // A second gradient of 0 at step 0 means that there is a single slope and no dam.
  figures: (dice, step) => [
    dice.whole(2, [6, 10, 15][step]),
    dice.whole(3, 9),
    dice.pick([1.5, 2, 2.5, 3]),
    step ? dice.pick([1, 1.5, 2, 2.5]) : 0,
  ],
  // Keeps the total level width whole: a height of 4 with 1.5 and 2 gives 14, a height of 3 gives
  // 10.5 and is dropped. Two equal slopes are left out as well.
  fit: (high, top, one, other) => one !== other && Number.isInteger(high * (one + other)) && top > 0,
  few: 15,
  ask: (high, top, one, other) => {
    const right = top + high * (one + other)
    // The single slope returns here with high × one as its answer. The crest width that was rolled
    // plays no part in it.
    if (!other)
      return worked(
        [`一段斜坡的坡度是 1∶${one}（竖直高度∶水平宽度），坡顶比坡底高 ${high} 米。斜坡的水平宽度是多少米？`],
        [`${high} × ${one}`, high * one, '米'],
        [[`1∶${one}`, `每升高 1 米，水平前进 ${one} 米。`]],
        [
          [Number((high / one).toFixed(2)), '概念混淆', `水平宽度是高度的 ${one} 倍，不是几分之一。`],
          [high + one, '公式误用', '坡度是两个长度的比，要用乘法。'],
        ],
        [
          '由坡度和高度求水平宽度。',
          '理解坡度的意义。',
          '- 坡度\n- 易错：比的前后项弄反',
          '坡度 = 竖直高度∶水平宽度。',
          '坡度就是坡角的正切值，越大，坡越陡。',
        ],
      )
    // The base is the crest plus the level width under each side. A crest of 5, a height of 4 and
    // gradients of 1∶1.5 and 1∶2 give 5 + 6 + 8 = 19.
    return worked(
      [
        `一条水坝的横断面是梯形，坝顶宽 ${top} 米，坝高 ${high} 米，两边斜坡的坡度分别是 1∶${one} 和 1∶${other}。坝底宽多少米？`,
      ],
      [`${top} + ${high} × ${one} + ${high} × ${other}`, right, '米'],
      [['坡度分别是', `坡度是竖直高度与水平宽度的比，两边的水平宽度是 ${high * one} 米和 ${high * other} 米。`]],
      [
        [high * (one + other), '步骤跳跃', '这是两边斜坡的水平宽度，中间还有坝顶那么宽。'],
        [top + high * one, '审题错误', '两边都有斜坡，都要加上。'],
      ],
      [
        '由坡度求水坝底部的宽度。',
        '把梯形分成长方形和两个直角三角形。',
        '- 坡度与梯形\n- 易错：漏掉一边的斜坡',
        '坡度 = 竖直高度∶水平宽度；坝底宽 = 坝顶宽 + 两边斜坡的水平宽度。',
        '从坝顶的两端向下作垂线，复杂的图形就变成了会算的图形。',
      ],
    )
  },
  // Takes the crest off for a dam only, then divides by the height to get back the sum of the
  // gradients: (19 − 5) / 4 = 3.5. For a single slope the second one adds 0.
  proves: (answer, high, top, one, other) => isSame((worthOf(answer) - (other ? top : 0)) / high, one + other),
})
