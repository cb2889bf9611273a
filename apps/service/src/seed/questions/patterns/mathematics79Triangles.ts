/*
 * Registers junior exercises on triangles, from the lengths of sides and the sums of angles to
 * congruence, bisectors and isosceles shapes. Many tuples end in a selector, the step itself or a
 * word for the quantity wanted, and ask and proves have to read it in the same way, as it changes
 * which figure is given and which is the answer. fit excludes impossible triangles and many draws
 * where a mistake would equal the right result. To test an answer, proves tries out candidates,
 * places a triangle in coordinates, or splits free angles and lengths in a few ways to show that
 * the split doesn't matter.
 */
import { fraction, isSame, numbersIn, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

const { drawn, listed } = patternsFor('数学', 'junior')

drawn({
  id: 'm8-third-side',
  topic: '三角形的边与重要线段',
  // The step picks the question directly: the longest third side, the shortest one, or the number
  // of possible lengths.
  figures: (dice, step) => [
    dice.whole(3, [9, 15, 24][step]),
    dice.whole(2, [8, 12, 20][step]),
    ['最大', '最小', '个数'][step],
  ],
  // A difference of at least 2 makes the shortest third side 3 or more, so it cannot equal the
  // mistake of answering 1.
  fit: (one, other) => one > other + 1,
  few: 20,
  ask: (one, other, wanted) => {
    // Both bounds are strict, so the whole lengths begin one above the difference and end one
    // below the sum. For 7 and 4 they run from 4 to 10, which makes 7 lengths. Counting the two
    // bounds as well would give 9, and forgetting one end would give 6.
    const [low, high] = [one - other + 1, one + other - 1]
    const right = { 最大: high, 最小: low, 个数: high - low + 1 }[wanted]!
    // The texts for all three questions are built and wanted picks one pair. The mistakes are
    // guarded by the same word, so those belonging to the other questions leave false in the list.
    // There are two key phrases because each wording names the whole length differently.
    return {
      content: {
        最大: [
          `三角形的两边长分别是 ${one} 和 ${other}，第三边的长是整数。第三边最长是多少？`,
          `用长 ${one} cm、${other} cm 的两根木条和一根整厘米长的木条钉成三角形，第三根最长是多少厘米？`,
        ],
        最小: [
          `三角形的两边长分别是 ${one} 和 ${other}，第三边的长是整数。第三边最短是多少？`,
          `用长 ${one} cm、${other} cm 的两根木条和一根整厘米长的木条钉成三角形，第三根最短是多少厘米？`,
        ],
        个数: [
          `三角形的两边长分别是 ${one} 和 ${other}，第三边的长是整数。这样的三角形有多少个？`,
          `长 ${one} cm、${other} cm 的两根木条，和一根整厘米长的木条钉成三角形。第三根的长度有多少种可能？`,
        ],
      }[wanted]!,
      answer: right,
      ways: [`是${right}`, `x=${right}`],
      keys: [
        ['整数', `第三边大于 ${one - other}，小于 ${one + other}，两头都取不到。`],
        ['一根整厘米长', `第三根大于 ${one - other} cm，小于 ${one + other} cm，两头都取不到。`],
      ],
      analysis: `<p>第三边大于 ${one} − ${other} = ${one - other}，小于 ${one} + ${other} = ${one + other}，整数从 ${low} 到 ${high}。所以是 <b>${right}</b>。</p>`,
      slips: [
        wanted === '最大' && [one + other, '推理不严谨', '这时三条线段重合成一条，围不成三角形。'],
        wanted === '最大' && [one, '概念混淆', '第三边可以比已知的两边都长。'],
        wanted === '最小' && [one - other, '推理不严谨', '这时三条线段重合成一条，围不成三角形。'],
        wanted === '最小' && [1, '步骤跳跃', `第三边还要大于两边的差 ${one - other}。`],
        wanted === '个数' && [high - low + 3, '推理不严谨', `第三边不能等于 ${one - other} 和 ${one + other}。`],
        wanted === '个数' && [high - low, '计算错误', `从 ${low} 到 ${high}，两头都要数。`],
      ],
      layers: [
        '由三角形的两边，求第三边的整数长度。',
        '练习运用三边关系。',
        '- 三角形的三边关系\n- 易错：把两头的值也算上',
        '第三边大于另外两边的差，小于另外两边的和。',
        `1. 求出两边的差 ${one - other} 和两边的和 ${one + other}。\n2. 第三边在它们之间。\n3. 得 **${right}**。`,
        '两点之间线段最短，所以绕过另一个顶点的两条边，总比直接走的一条边长。',
      ],
    }
  },
  // Tries all lengths.
  proves: (answer, one, other, wanted) => {
    // The candidates start at 0 and go past the sum of both sides, so both bounds are found by the
    // triangle inequality alone and not by the formula in ask.
    const lengths = Array.from({ length: one + other + 5 }, (_, at) => at).filter(
      (third) => third + other > one && one + other > third && third + one > other,
    )
    // The candidates are in rising order and filter keeps it, so the ends of the list are the
    // shortest and the longest side.
    return Number(answer) === { 最大: lengths.at(-1), 最小: lengths[0], 个数: lengths.length }[wanted]
  },
})

drawn({
  id: 'm8t-parted-by-median',
  topic: '三角形的边与重要线段',
  // A multiple of 4 keeps both the half and the quarter of the area whole.
  figures: (dice, step) => [4 * dice.whole(3, [12, 20, 30][step]), step],
  few: 10,
  ask: (area, step) => {
    // The three rows follow the step: the name of the part, the number to divide by, and the hint.
    // AD halves the triangle, and BE halves △ABD again. △BCE takes one half of each side of AD, so
    // it is a half once more.
    const [asked, parts, hint] = [
      ['△ABD', 2, 'BD = CD，两个三角形的底相等，高也相同。'],
      ['△ABE', 4, 'AD 先平分△ABC，BE 再平分△ABD。'],
      ['△BCE', 2, 'BE、CE 分别平分△ABD 和△ACD。'],
    ][step] as [string, number, string]
    // An area of 40 gives 20, 10 and 20 for the three steps. The first mistake uses the other
    // divisor, so it is a quarter where a half is right and a half where a quarter is right.
    const right = area / parts
    return worked(
      [
        `△ABC 的面积是 ${area} 平方厘米，AD 是它的中线${step ? '，E 是 AD 的中点' : ''}。求${asked} 的面积（平方厘米）。`,
        `在△ABC 中，D 是 BC 的中点${step ? '，E 是 AD 的中点' : ''}，△ABC 的面积是 ${area} 平方厘米。${asked} 的面积是多少平方厘米？`,
      ],
      [`${area} ÷ ${parts}`, right, '平方厘米'],
      [[step ? 'E 是 AD 的中点' : 'D', hint]],
      [
        [
          area / (step === 1 ? 2 : 4),
          '步骤跳跃',
          step === 1 ? '只平分了一次，E 又把△ABD 分成了两半。' : '这只是其中的一小部分。',
        ],
        [Number((area / 3).toFixed(2)), '概念混淆', '中线把三角形分成面积相等的两部分，不是三部分。'],
      ],
      [
        '由中线求三角形一部分的面积。',
        '练习用中线平分面积。',
        '- 三角形的中线\n- 易错：平分了几次没有数清',
        '三角形的中线把它分成两个面积相等的三角形。',
        '面积只看底和高，形状不同的三角形，面积也可以相等。',
      ],
    )
  },
  // With corners at (0, 0), (4, 0) and (1, 6), whose area is 12.
  proves: (answer, area, step) => {
    // D is the midpoint of BC and E the midpoint of AD, written out as numbers. If a corner is
    // changed, both midpoints and the 12 used below have to change with it.
    const [b, c, a, d, e] = [
      [0, 0],
      [4, 0],
      [1, 6],
      [2, 0],
      [1.5, 3],
    ]
    // Half of the cross product of two edges is the area. Its sign depends on the order of the
    // corners, and abs removes it.
    const sizeOf = ([p, q, r]: number[][]) =>
      Math.abs((q[0] - p[0]) * (r[1] - p[1]) - (r[0] - p[0]) * (q[1] - p[1])) / 2
    // Multiplying crosswise avoids a division, and these coordinates are exact in binary, so a
    // strict comparison works. The parts measure 6, 3 and 6 out of 12, and an area of 40 with the
    // answer 10 gives 120 on both sides at step 1.
    return (
      worthOf(answer) * 12 ===
      area *
        sizeOf(
          [
            [a, b, d],
            [a, b, e],
            [b, c, e],
          ][step],
        )
    )
  },
})

drawn({
  id: 'm8t-perimeters-apart',
  topic: '三角形的边与重要线段',
  figures: (dice, step) => [
    dice.whole(6, [15, 25, 40][step]),
    dice.whole(2, [5, 9, 14][step]),
    dice.pick(['长', '短']),
  ],
  // AC has to come out longer than 1 cm even when apart is subtracted. If AB were twice the
  // difference, the mistake made by doubling it would be a length of 0.
  fit: (known, apart, side) => known > apart + 1 && known !== 2 * apart && (side === '长' || known > apart),
  few: 50,
  // BD = CD and the shared side AD cancel, so the perimeters differ by AB − AC. With AB 12 and a
  // difference of 3, AC is 9 or 15. The mistake from doubling the difference is left out when it
  // equals known − apart: 6 and 4 give 2 both ways, which is already the right answer or the first
  // mistake.
  ask: (known, apart, side) => {
    const right = side === '长' ? known - apart : known + apart
    return worked(
      [
        `AD 是△ABC 的中线，AB = ${known} cm。△ABD 的周长比△ACD 的周长${side === '长' ? '多' : '少'} ${apart} cm。求 AC 的长（厘米）。`,
      ],
      [`${known} ${side === '长' ? '−' : '+'} ${apart}`, right, '厘米'],
      [['中线', 'BD = CD，AD 是公共边，两个周长只差在 AB 和 AC 上。']],
      [
        [
          side === '长' ? known + apart : known - apart,
          '审题错误',
          `△ABD 的周长${side === '长' ? '较大，所以 AB 比 AC 长' : '较小，所以 AB 比 AC 短'}。`,
        ],
        Math.abs(known - 2 * apart) !== known - apart && [
          Math.abs(known - 2 * apart),
          '概念混淆',
          '周长的差就是 AB 和 AC 的差，不用乘 2。',
        ],
      ],
      [
        '由两个小三角形的周长差求一条边。',
        '练习找出公共的部分。',
        '- 三角形的中线\n- 易错：把长短弄反',
        '中线把一边分成相等的两段，两个小三角形还有一条公共边。',
        '比较两个量时，先去掉它们相同的部分，剩下的就是差别。',
      ],
    )
  },
  proves: (answer, known, apart, side) => {
    // Both lengths are arbitrary, as they appear in each perimeter and drop out of the difference.
    const [half, median] = [7, 9]
    const difference = known + half + median - (worthOf(answer) + half + median)
    return difference === (side === '长' ? apart : -apart)
  },
})

drawn({
  id: 'm8-outer-angle',
  topic: '三角形的内角和与外角',
  // At step 2 the angle is doubled so that 90 + one ÷ 2 is whole, and the second figure is only a
  // 0 that holds the place.
  figures: (dice, step) => [
    step === 2 ? dice.whole(10, 70) * 2 : dice.whole(25, 85),
    step === 2 ? 0 : dice.whole(25, 85),
    step,
  ],
  // An angle of 60° at step 2 would give 120°, the same as the mistake 180° − 60°. In the other
  // steps a sum of 90° would make the outer angle equal to the inner one next to it, which is
  // offered as a mistake.
  fit: (one, other, step) =>
    one !== other && (step === 2 ? one !== 60 && one !== 90 : one + other !== 90 && one + other < 160),
  few: 50,
  ask: (one, other, step) => {
    const outer = one + other
    // Step 1 turns step 0 around: the second angle is hidden and the outer one given. Angles of
    // 50° and 60° give 110° at step 0 and 60° at step 1. At step 2 an angle of 80° leaves 100° for
    // the other two, half of that is 50°, and 130° remain at the incentre.
    const right = [outer, other, 90 + one / 2][step]
    return {
      content: [
        [
          `在△ABC 中，∠A = ${one}°，∠B = ${other}°，延长 BC 到点 D。∠ACD 是多少度？`,
          `三角形有两个内角是 ${one}° 和 ${other}°。与它们都不相邻的外角是多少度？`,
        ],
        [
          `在△ABC 中，延长 BC 到点 D，∠ACD = ${outer}°，∠A = ${one}°。∠B 是多少度？`,
          `三角形的一个外角是 ${outer}°，与它不相邻的两个内角中，有一个是 ${one}°。另一个是多少度？`,
        ],
        [
          `在△ABC 中，∠A = ${one}°，∠ABC 和∠ACB 的平分线相交于点 I。∠BIC 是多少度？`,
          `△ABC 的两条角平分线 BE、CF 相交于点 O，∠A = ${one}°。求∠BOC 的度数。`,
        ],
      ][step],
      answer: `${right}°`,
      ways: [`${right}度`, right],
      keys: [
        step === 2
          ? [`∠A = ${one}°`, `另外两个内角的和是 180° − ${one}°，平分后各取一半。`]
          : step
            ? [`${outer}°`, '外角等于与它不相邻的两个内角的和。']
            : [`${one}°`, '外角等于与它不相邻的两个内角的和。'],
      ],
      analysis: [
        `<p>${one}° + ${other}° = <b>${right}°</b>。</p>`,
        `<p>${outer}° − ${one}° = <b>${right}°</b>。</p>`,
        `<p>另外两个内角的和是 ${180 - one}°，它们的一半合起来是 ${(180 - one) / 2}°，180° − ${(180 - one) / 2}° = <b>${right}°</b>。</p>`,
      ][step],
      slips: [
        step === 0 && [`${180 - outer}°`, '概念混淆', '这是第三个内角，不是外角。'],
        step === 0 && [`${180 - one}°`, '概念混淆', '外角和它相邻的内角互补，这个内角不相邻。'],
        step === 1 && [`${180 - outer}°`, '概念混淆', '这是与外角相邻的内角。'],
        step === 1 && [`${180 - outer + one}°`, '概念混淆', `外角是两个不相邻内角的和，要用 ${outer}° 去减。`],
        step === 2 && [`${(180 - one) / 2}°`, '步骤跳跃', '这是两个半角的和，还要从 180° 里减去。'],
        step === 2 && [`${180 - one}°`, '步骤跳跃', '这是另外两个内角的和，角平分线只取一半。'],
      ],
      layers: [
        '由三角形中已知的角，求另一个角。',
        '练习运用内角和与外角的性质。',
        `- 内角和与外角\n- 易错：${step === 2 ? '忘了取一半' : '分不清相邻和不相邻的内角'}`,
        '三角形的内角和是 180°，外角等于与它不相邻的两个内角的和。',
        `1. 画出图形，标上已知的角。\n2. ${step === 2 ? '先求另外两个角的和，再取一半' : '找到外角和与它不相邻的两个内角'}。\n3. 得 **${right}°**。`,
        '外角和相邻的内角合成平角，另外两个内角加上它也是 180°，所以外角就等于那两个角的和。',
      ],
    }
  },
  proves: (answer, one, other, step) => {
    const angle = Number.parseFloat(answer)
    // At step 0 the inner angle beside the answer must complete the triangle to 180°, and at step
    // 1 the answer and the given angle must make up the outer one. The bisectors are left for the
    // line below, where the largest angle of 140° still leaves 40° for both corners, more than the
    // 35° tried there.
    if (step < 2) return step ? angle + one === one + other : 180 - angle + one + other === 180
    // For any way to part the rest between both corners.
    return [20, 35].every((corner) => angle + corner / 2 + (180 - one - corner) / 2 === 180)
  },
})

drawn({
  id: 'm8t-angles-in-ratio',
  topic: '三角形的内角和与外角',
  figures: (dice, step) => [
    dice.whole(1, 5),
    dice.whole(1, [5, 7, 9][step]),
    dice.whole(2, [7, 9, 10][step]),
    dice.pick(['最大', '最小']),
  ],
  // The parts have to rise strictly so that the largest, the middle and the smallest angle are
  // distinct. Their sum must divide 180, which makes one part a whole number of degrees.
  fit: (a, b, c) => a < b && b < c && 180 % (a + b + c) === 0,
  few: 6,
  // For 2∶3∶4 one part is 20°, so the smallest angle is 40° and the largest 80°. The filter on the
  // slips drops a mistake that equals the right answer or an earlier mistake. That happens when
  // the first part is 1: in 1∶2∶3 one part is 30°, which is also the smallest angle.
  ask: (a, b, c, wanted) => {
    const [all, part] = [a + b + c, wanted === '最大' ? c : a]
    const right = (180 / all) * part
    return {
      content: [
        `三角形三个内角的比是 ${a}∶${b}∶${c}，${wanted}的内角是多少度？`,
        `在△ABC 中，∠A∶∠B∶∠C = ${a}∶${b}∶${c}。求${wanted}的内角的度数。`,
      ],
      answer: `${right}°`,
      ways: [`${right}度`, right],
      keys: [[`${a}∶${b}∶${c}`, `三个内角一共 ${all} 份，合起来是 180°。`]],
      analysis: `<p>180 ÷ ${all} = ${180 / all}，${180 / all} × ${part} = <b>${right}</b>，所以是 ${right}°。</p>`,
      slips: [
        [`${180 / all}°`, '步骤跳跃', `这是一份，${wanted}的内角占 ${part} 份。`],
        [`${(180 / all) * b}°`, '审题错误', `这是中间的角，题目问${wanted}的。`],
        [
          `${(180 / all) * (wanted === '最大' ? a : c)}°`,
          '审题错误',
          `这是${wanted === '最大' ? '最小' : '最大'}的角。`,
        ],
      ].filter(([given], at, all) => given !== `${right}°` && all.findIndex(([other]) => other === given) === at) as [
        string,
        string,
        string,
      ][],
      layers: [
        '由三个内角的比求一个角。',
        '练习运用三角形的内角和。',
        '- 内角和与比\n- 易错：求出一份就停下',
        '三角形的内角和是 180°。',
        `1. 一共 ${all} 份。\n2. 一份是 ${180 / all}°。\n3. ${part} 份是 **${right}°**。`,
        '不管三角形是什么形状，三个内角的和不变，所以只知道比就能求出每个角。',
      ],
    }
  },
  proves: (answer, a, b, c, wanted) => {
    const angle = Number.parseFloat(answer)
    // The answer is divided back into one part, and the three angles built from it must fill 180°.
    // The tolerance covers the rounding of that division.
    const one = angle / (wanted === '最大' ? c : a)
    return Math.abs(one * a + one * b + one * c - 180) < 1e-9
  },
})

drawn({
  id: 'm8t-height-and-bisector',
  topic: '三角形的内角和与外角',
  figures: (dice, step) => [dice.whole(20, [45, 50, 60][step]), dice.whole(50, [75, 80, 85][step])],
  // An even difference makes the answer whole and, with it, half of ∠BAC. Both base angles are
  // acute by their ranges, so the foot of the height lies between B and C.
  fit: (b, c) => c > b + 2 && (c - b) % 2 === 0 && b + c !== 120 && 180 - b - c > 20 && b + c !== 90,
  ask: (b, c) => {
    // ∠CAE is half of 180 − b − c and ∠CAD is 90 − c, and their difference shortens to (c − b) ÷
    // 2. For 40° and 70° these are 35° and 20°, which leaves 15°.
    const right = (c - b) / 2
    const half = (180 - b - c) / 2
    return {
      content: [
        `在△ABC 中，∠B = ${b}°，∠C = ${c}°，AD 是 BC 边上的高，AE 平分∠BAC，交 BC 于点 E。求∠DAE 的度数。`,
        `△ABC 中，AE 是角平分线，AD 是高，∠B = ${b}°，∠C = ${c}°。AD 和 AE 的夹角是多少度？`,
      ],
      answer: `${right}°`,
      ways: [`${right}度`, right],
      keys: [[`∠C = ${c}°`, `AD 是高，所以∠CAD = 90° − ${c}° = ${90 - c}°。`]],
      analysis: `<p>∠BAC = ${2 * half}°，∠CAE = ${half}°，∠CAD = ${90 - c}°，${half} − ${90 - c} = <b>${right}</b>，所以是 ${right}°。</p>`,
      slips: [
        [`${90 - c}°`, '步骤跳跃', '这是∠CAD，还要从∠CAE 里减去它。'],
        [`${half}°`, '步骤跳跃', '这是∠CAE，题目问两条线的夹角。'],
        [`${c - b}°`, '计算错误', '角平分线只取∠BAC 的一半。'],
      ],
      layers: [
        '求同一个顶点出发的高和角平分线的夹角。',
        '练习用内角和推算角。',
        '- 高和角平分线\n- 易错：把两条线当成同一条',
        '高与底边垂直，角平分线把角分成相等的两个。',
        `1. ∠BAC = 180° − ${b}° − ${c}° = ${2 * half}°。\n2. ∠CAE = ${half}°，∠CAD = ${90 - c}°。\n3. 相减得 **${right}°**。`,
        '∠B 和∠C 相差越多，高就离角平分线越远；两个角相等时，它们重合。',
      ],
    }
  },
  // By co-ordinates: the height stands in the origin.
  proves: (answer, b, c) => {
    const rad = (angle: number) => (angle * Math.PI) / 180
    // With a height of 1, the foot is 1 ÷ tan away from each corner, and the arctangent of that is
    // the angle between the height and the side. 40° and 70° give 50° and 20°. The bisector halves
    // the whole angle at A, so it leans from the height by half of their difference, 15°.
    const [left, right] = [Math.atan(1 / Math.tan(rad(b))), Math.atan(1 / Math.tan(rad(c)))]
    return Math.abs(((left - right) / 2) * (180 / Math.PI) - Number.parseFloat(answer)) < 1e-6
  },
})

// A row has three fields: the given equalities, the rule that follows, and the reason. The reason
// has to read well in three places, as ask uses it in the analysis, in the steps, and as the reply
// to both wrong choices.
listed({
  id: 'm8-congruence-reason',
  topic: '全等三角形',
  rows: `
    AB = DE，BC = EF，AC = DF | SSS | 三条边分别相等。
    AB = DE，∠B = ∠E，BC = EF | SAS | ∠B 是 AB 和 BC 的夹角，两边和夹角分别相等。
    ∠A = ∠D，AB = DE，∠B = ∠E | ASA | AB 是∠A 和∠B 的夹边，两角和夹边分别相等。
    AC = DF，∠A = ∠D，AB = DE | SAS | ∠A 是 AC 和 AB 的夹角，两边和夹角分别相等。
    ∠A = ∠D，∠B = ∠E，BC = EF | AAS | BC 是∠A 的对边，两角和其中一角的对边分别相等。
    ∠B = ∠E，BC = EF，∠C = ∠F | ASA | BC 是∠B 和∠C 的夹边，两角和夹边分别相等。
    ∠A = ∠D，∠B = ∠E，∠C = ∠F | 不能判定 | 三个角相等只说明形状相同，大小可以不同。
    AB = DE，BC = EF，∠A = ∠D | 不能判定 | ∠A 是 BC 的对角，不是两边的夹角，这样能画出两种不同的三角形。
    ∠C = ∠F = 90°，AB = DE，AC = DF | HL | 两个都是直角三角形，斜边和一条直角边分别相等。
    ∠C = ∠F，∠B = ∠E，AC = DF | AAS | AC 是∠B 的对边，两角和其中一角的对边分别相等。
    AC = DF，BC = EF，∠B = ∠E | 不能判定 | ∠B 是 AC 的对角，不是两边的夹角，这样能画出两种不同的三角形。
    ∠A = ∠D = 90°，BC = EF，AB = DE | HL | 两个都是直角三角形，BC 和 EF 是斜边，斜边和一条直角边分别相等。
  `,
  ask: (given, rule, reason) => {
    // All the names except the right one, against which the wrong options are checked further
    // down.
    const others = ['SSS', 'SAS', 'ASA', 'AAS', 'HL', '不能判定'].filter((other) => other !== rule)
    // Two that are easily taken for it.
    const close = {
      SSS: ['SAS', '不能判定'],
      SAS: ['SSS', 'ASA'],
      ASA: ['AAS', 'SAS'],
      AAS: ['ASA', '不能判定'],
      HL: ['SAS', '不能判定'],
    }
    // The table has no entry for the rows that prove nothing, so those fall through to the second
    // part. If a side AB or AC is given, the tempting rules are SAS and HL. The row with three
    // angles names no side and gets ASA and SSS. The cast only satisfies the type of the index.
    const [first, second] =
      close[rule as 'SSS'] ?? (given.includes('AB') || given.includes('AC') ? ['SAS', 'HL'] : ['ASA', 'SSS'])
    // The right rule leads the options. The filter keeps it and those candidates that are among
    // the known names, so a misspelt entry in the table would vanish from the choice.
    return {
      content: `在△ABC 和△DEF 中，${given}。能判定这两个三角形全等吗？依据是什么？`,
      options: [rule, first, second].filter((option) => option === rule || others.includes(option)),
      answer: rule,
      keys: [[given, '数一数有几组边、几组角，再看角是夹角还是对角。']],
      analysis: `<p>${reason}所以选 <b>${rule}</b>。</p>`,
      slips: [
        [first, '概念混淆', reason],
        [second, '概念混淆', reason],
      ],
      layers: [
        '根据已知条件，选出判定全等的依据。',
        '练习选择全等的判定方法。',
        '- 全等三角形的判定\n- 易错：把两边和一边的对角当成 SAS',
        '判定全等可用 SSS、SAS、ASA、AAS，直角三角形还可以用 HL。',
        `1. 画两个三角形，标上相等的边和角。\n2. ${reason}\n3. 选 **${rule}**。`,
        '条件够用时，只能画出一种三角形；还能画出不同的，就判定不了。',
      ],
    }
  },
})

drawn({
  id: 'm8t-matching-side',
  topic: '全等三角形',
  // The three sides are rolled from the same range, and the last figure is the index of the side
  // to be found.
  figures: (dice, step) => {
    const one = () => dice.whole(4, [10, 18, 30][step])
    return [one(), one(), one(), dice.pick([0, 1, 2])]
  },
  // Three different lengths make sure that naming another side is really wrong. The longest must
  // be shorter than the other two together, or the triangle would not close.
  fit: (a, b, c) => new Set([a, b, c]).size === 3 && 2 * Math.max(a, b, c) < a + b + c,
  ask: (ab, bc, ca, wanted) => {
    const sides = [ab, bc, ca]
    // The names stand in matching order, so the same index finds a side and its partner: AB with
    // DE, BC with EF, CA with FD.
    const [first, second] = [
      ['AB', 'BC', 'CA'],
      ['DE', 'EF', 'FD'],
    ]
    // The two sides that are given. For 7, 9 and 12 with index 1, these are 7 and 12, and the
    // perimeter 28 leaves 9. Taking away only the first of them would give 21, one of the
    // mistakes.
    const others = [0, 1, 2].filter((at) => at !== wanted)
    const all = ab + bc + ca
    const right = sides[wanted]
    return worked(
      [
        `△ABC ≌ △DEF，△ABC 的周长是 ${all} cm，${others.map((at) => `${first[at]} = ${sides[at]} cm`).join('，')}。求 ${second[wanted]} 的长（厘米）。`,
        `两块三角形玻璃△ABC 和△DEF 全等，字母按对应的顺序写。${others.map((at) => `${second[at]} = ${sides[at]} cm`).join('，')}，△DEF 的周长是 ${all} cm。${first[wanted]} 长多少厘米？`,
      ],
      [`${all} − ${sides[others[0]]} − ${sides[others[1]]}`, right, '厘米'],
      [
        ['≌', `对应顶点写在对应的位置上，${second[wanted]} 对应 ${first[wanted]}。`],
        ['按对应的顺序写', `${first[wanted]} 对应 ${second[wanted]}。`],
      ],
      [
        [sides[others[0]], '概念混淆', `${second[wanted]} 和 ${first[wanted]} 对应，不和 ${first[others[0]]} 对应。`],
        [sides[others[1]], '概念混淆', `${second[wanted]} 和 ${first[wanted]} 对应，不和 ${first[others[1]]} 对应。`],
        [all - sides[others[0]], '步骤跳跃', '周长里还要减去另一条边。'],
      ],
      [
        '由全等三角形的周长和两边，求对应边。',
        '练习找全等三角形的对应边。',
        '- 全等三角形的性质\n- 易错：对应边找错',
        '全等三角形的对应边相等，周长也相等。',
        '全等就是能够重合，所以对应的顶点重合时，对应的边也重合。',
      ],
    )
  },
  proves: (answer, ab, bc, ca, wanted) => worthOf(answer) === { 0: ab, 1: bc, 2: ca }[wanted],
})

// Nine fields to a row: question, quoted phrase, hint, right condition and reason, then two wrong
// ones with theirs. Several wrong conditions would also prove congruence, only by another rule, so
// the question has to keep naming the rule it wants.
listed({
  id: 'm8t-one-more-condition',
  topic: '全等三角形',
  rows: `
    △ABC 和△DEF 中，AB = DE，∠B = ∠E。再添哪个条件，能用 SAS 判定它们全等？ | SAS | ∠B 和∠E 要是夹角，夹它的另一边是哪条？ | BC = EF | ∠B 是 AB 和 BC 的夹角，所以添 BC = EF。 | AC = DF | ∠B 不是 AB 和 AC 的夹角。 | ∠A = ∠D | 这样用的是 ASA，不是 SAS。
    △ABC 和△DEF 中，AB = DE，∠A = ∠D。再添哪个条件，能用 ASA 判定它们全等？ | ASA | AB 和 DE 要是两个角的夹边。 | ∠B = ∠E | AB 夹在∠A 和∠B 之间，DE 夹在∠D 和∠E 之间。 | ∠C = ∠F | 这样用的是 AAS，AB 不是夹边。 | AC = DF | 这样用的是 SAS。
    △ABC 和△DBC 中，AB = DB。再添哪个条件，能用 SSS 判定它们全等？ | △ABC 和△DBC | 两个三角形有一条公共边 BC。 | AC = DC | 加上公共边 BC，三边分别相等。 | BC = BC | 公共边本来就相等，不用再添。 | ∠A = ∠D | SSS 只用三条边，不用角。
    线段 AC 和 BD 相交于点 O，OA = OC。再添哪个条件，能用 SAS 判定△AOB 和△COD 全等？ | 相交于点 O | 对顶角∠AOB = ∠COD 是隐含的条件。 | OB = OD | 两边和它们所夹的对顶角分别相等。 | AB = CD | 对顶角不是 OA 和 AB 的夹角。 | ∠A = ∠C | 这样用的是 ASA。
    在 Rt△ABC 和 Rt△DEF 中，∠C = ∠F = 90°，AC = DF。再添哪个条件，能用 HL 判定它们全等？ | HL | HL 指斜边和一条直角边。 | AB = DE | AB 和 DE 是斜边，AC 和 DF 是直角边。 | BC = EF | 两条都是直角边，用的是 SAS。 | ∠A = ∠D | 这样用的是 ASA。
    AD 平分∠BAC，点 D 在 BC 上。再添哪个条件，能用 SAS 判定△ABD 和△ACD 全等？ | 平分 | ∠BAD = ∠CAD，AD 是公共边。 | AB = AC | AB、AC 和公共边 AD 分别夹着相等的角。 | BD = CD | ∠BAD 不是 AD 和 BD 的夹角。 | ∠B = ∠C | 这样用的是 AAS。
    要量池塘两端 A、B 的距离，在平地上取点 C，延长 AC 到 D，使 CD = CA，延长 BC 到 E，使 CE = CB。量出哪条线段，就知道 AB 的长？ | CD = CA | △ABC 和△DEC 全等，AB 对应哪条边？ | DE | 两边和对顶角分别相等，所以 DE = AB。 | AD | AD 是 CA 的 2 倍，和 AB 没有固定的关系。 | BE | BE 是 CB 的 2 倍，和 AB 没有固定的关系。
    一块三角形玻璃碎成三片：第一片只有一个完整的角，第二片没有完整的角，第三片有两个完整的角和它们的夹边。带哪一片去，就能配一块同样的？ | 就能配一块同样的 | 哪一片上的条件能确定整个三角形？ | 第三片 | 两角和夹边确定一个三角形，依据是 ASA。 | 第一片 | 只有一个角，两边能画长也能画短。 | 第二片 | 没有完整的角，也没有完整的边。
    △ABC 和△DEF 中，AB = DE，AC = DF，∠B = ∠E = 40°，AC 比 AB 短。它们一定全等吗？ | ∠B = ∠E | ∠B 是 AC 的对角，不是 AB 和 AC 的夹角。 | 不一定全等 | 以 A 为圆心、AC 为半径画弧，可能和 BC 所在的射线交于两点，得到两个不同的三角形。 | 一定全等，依据 SAS | 相等的角不是两边的夹角。 | 一定全等，依据 SSS | 没有说第三边相等。
  `,
  ask: choiceRow('推理不严谨', [
    '为判定两个三角形全等选择条件。',
    '练习根据已知条件选择判定方法。',
    '- 全等的判定\n- 易错：用了两边和其中一边的对角',
    'SAS 要两边和夹角，ASA 要两角和夹边；公共边、公共角和对顶角是隐含的条件。',
    '条件够了，画出的三角形就只有一种大小和形状，所以一定能重合。',
  ]),
})

drawn({
  id: 'm8-bisector-distance',
  topic: '角平分线的性质',
  // The side is doubled to keep half of distance × side whole. Step 2 sets the flag for the
  // reversed question, in which the area is given and CD is asked.
  figures: (dice, step) => [dice.whole(2, [6, 9, 12][step]), dice.whole(3, [10, 15, 20][step]) * 2, step === 2 ? 1 : 0],
  // D lies no farther from C than 0.3 AB, whatever the angle.
  fit: (distance, side) => 10 * distance < 3 * side && distance !== 2,
  few: 10,
  ask: (distance, side, isBack) => {
    // D is as far from AB as from C, so CD serves as the height on AB. A distance of 4 and a side
    // of 20 give an area of 40, and backwards 40 × 2 ÷ 20 leads to 4 again. fit leaves out the
    // distance 2, with which the area would be the same number as AB.
    const area = (distance * side) / 2
    const right = isBack ? distance : area
    return {
      content: isBack
        ? [
            `在 Rt△ABC 中，∠C = 90°，AD 平分∠BAC，交 BC 于点 D，AB = ${side}，△ABD 的面积是 ${area}。求 CD 的长。`,
            `在△ABC 中，∠C = 90°，∠A 的平分线交 BC 于点 D。已知 AB = ${side}，△ABD 的面积是 ${area}，CD 等于多少？`,
          ]
        : [
            `在 Rt△ABC 中，∠C = 90°，AD 平分∠BAC，交 BC 于点 D，CD = ${distance}，AB = ${side}。求△ABD 的面积。`,
            `在△ABC 中，∠C = 90°，∠A 的平分线交 BC 于点 D。已知 CD = ${distance}，AB = ${side}，△ABD 的面积是多少？`,
          ],
      answer: right,
      ways: [`=${right}`, `是${right}`],
      keys: [['平分', '角平分线上的点到角两边的距离相等。']],
      analysis: `<p>过 D 作 DE ⊥ AB 于点 E，则 DE = CD。${isBack ? `${area} = AB × DE ÷ 2，DE = ${area} × 2 ÷ ${side} = ${distance}，所以 CD = <b>${right}</b>` : `面积 = AB × DE ÷ 2 = ${side} × ${distance} ÷ 2 = <b>${right}</b>`}。</p>`,
      slips: [
        !isBack && [distance * side, '公式误用', '三角形的面积还要除以 2。'],
        !isBack && [fraction(area, 2), '公式误用', '不用再分一半，AB 边上的高正好等于 CD。'],
        isBack > 0 && [fraction(area, side), '公式误用', '由面积求高，要先把面积乘 2。'],
        isBack > 0 && [2 * distance, '计算错误', '多乘了一个 2。'],
      ],
      layers: [
        isBack ? '由面积求角平分线上的点到边的距离。' : '由角平分线上的点到一边的距离，求三角形的面积。',
        '练习向角的另一边作垂线。',
        '- 角平分线的性质\n- 易错：找不到 AB 边上的高',
        '角平分线上的点到角两边的距离相等。',
        `1. 作 DE ⊥ AB。\n2. DE = CD。\n3. 用面积公式得 **${right}**。`,
        '沿角平分线对折，角的两边重合，两条垂线段也重合，所以相等。',
      ],
    }
  },
  // The answer is put back into the area formula. The reversed question compares areas, the other
  // one recovers the height from the area and compares it with the distance.
  proves: (answer, distance, side, isBack) =>
    isSame(
      isBack ? (Number(answer) * side) / 2 : (Number(answer) * 2) / side,
      isBack ? (distance * side) / 2 : distance,
    ),
})

drawn({
  id: 'm8t-inner-point',
  topic: '角平分线的性质',
  // An even perimeter makes the area whole. For an inner circle of radius r the smallest perimeter
  // is that of the equilateral triangle, about 10.4 × r, so the factor 11 in fit stays just above
  // it.
  figures: (dice, step) => [2 * dice.whole(8, [20, 35, 50][step]), dice.whole(2, [5, 6, 8][step])],
  // A triangle with this perimeter has to be large enough.
  fit: (round, distance) => round > 11 * distance,
  few: 12,
  // Lines from O to the corners cut the triangle into three with equal heights, whose bases add up
  // to the perimeter. 40 and 3 give 60. The unit stays empty because the wordings use different
  // ones, square centimetres and square metres. Dividing by 6 is the mistake of taking a single
  // small triangle as a third of the area.
  ask: (round, distance) =>
    worked(
      [
        `△ABC 的周长是 ${round} cm，∠ABC 和∠ACB 的平分线相交于点 O，OD ⊥ BC 于点 D，OD = ${distance} cm。求△ABC 的面积（平方厘米）。`,
        `三角形草地的周长是 ${round} 米，两条角平分线的交点到一边的距离是 ${distance} 米。这块草地的面积是多少平方米？`,
      ],
      [`${round} × ${distance} ÷ 2`, (round * distance) / 2, ''],
      [
        ['平分线相交于点 O', `点 O 到三边的距离都是 ${distance}。`],
        ['角平分线的交点', `这一点到三边的距离都是 ${distance}。`],
      ],
      [
        [round * distance, '公式误用', '三个小三角形的面积都要除以 2。'],
        [(round * distance) / 6, '步骤跳跃', '三条边上的小三角形都要加起来。'],
      ],
      [
        '由周长和角平分线的交点到一边的距离，求面积。',
        '练习利用角平分线得到相等的距离。',
        '- 角平分线的性质\n- 易错：只算了一边上的三角形',
        '角平分线上的点到角两边的距离相等，所以两条角平分线的交点到三边的距离都相等。',
        '连接 O 和三个顶点，大三角形分成三个小三角形，它们的高相等，底合起来正好是周长。',
      ],
    ),
  proves: (answer, round, distance) => {
    // The perimeter falls into three sides of any lengths.
    const sides = [round * 0.3, round * 0.33, round * 0.37]
    // The shares of the perimeter add up to 1, so the three small areas must add up to the answer.
    // Fractions such as 0.33 are not exact, hence the tolerance.
    return Math.abs(sides.reduce((sum, side) => sum + (side * distance) / 2, 0) - worthOf(answer)) < 1e-6
  },
})

drawn({
  id: 'm8t-two-sides-and-distance',
  topic: '角平分线的性质',
  // fit takes these three and asks for an even product of the summed sides and the distance, which
  // makes the area whole. It also keeps the shorter side above twice the distance, and the two
  // sides different.
  figures: (dice, step) => [
    dice.whole(8, [14, 22, 30][step]),
    dice.whole(6, [12, 20, 28][step]),
    dice.whole(2, [4, 5, 6][step]),
  ],
  // Half of a right angle lies between both at most.
  fit: (ab, ac, distance) => ab !== ac && Math.min(ab, ac) > 2 * distance && ((ab + ac) * distance) % 2 === 0,
  few: 50,
  // The height from D is the same on AB and on AC, so both parts can be added before halving.
  // Sides of 14 and 10 with a distance of 3 give 24 × 3 ÷ 2 = 36, of which △ABD alone is 21.
  ask: (ab, ac, distance) =>
    worked(
      [
        `在△ABC 中，AD 是角平分线，DE ⊥ AB 于点 E，DE = ${distance} cm，AB = ${ab} cm，AC = ${ac} cm。求△ABC 的面积（平方厘米）。`,
      ],
      [`(${ab} + ${ac}) × ${distance} ÷ 2`, ((ab + ac) * distance) / 2, '平方厘米'],
      [['角平分线', `点 D 到 AC 的距离也是 ${distance} cm。`]],
      [
        [(ab * distance) / 2, '步骤跳跃', '这只是△ABD 的面积，还要加上△ACD。'],
        [(ab + ac) * distance, '公式误用', '三角形的面积要除以 2。'],
      ],
      [
        '由角平分线上的点到一边的距离，求三角形的面积。',
        '练习向角的另一边作垂线。',
        '- 角平分线的性质\n- 易错：只求了一半的三角形',
        '角平分线上的点到角两边的距离相等。',
        'AD 把三角形分成两块，它们以 AB 和 AC 为底时，高正好相等。',
      ],
    ),
  // After the part over AB is taken away, the part over AC must remain. Halves are exact in
  // binary, so no tolerance is needed.
  proves: (answer, ab, ac, distance) => worthOf(answer) - (ab * distance) / 2 === (ac * distance) / 2,
})

drawn({
  id: 'm8-bisector-perimeter',
  topic: '线段的垂直平分线',
  // The step goes into the tuple because step 2 turns the question round and gives the perimeter
  // instead of BC.
  figures: (dice, step) => [dice.whole(4, [12, 20, 30][step]), dice.whole(5, [15, 25, 40][step]), step],
  // Otherwise it meets AC, not BC.
  fit: (side, base) => base > side + 1 && base < 2 * side,
  few: 30,
  ask: (side, base, step) => {
    // AD can be swapped for BD, so the small perimeter is AC + BC. With 8 and 12 it is 20, and in
    // the reversed question 20 − 8 leads back to 12.
    const all = side + base
    const isBack = step === 2
    const right = isBack ? base : all
    return {
      content: isBack
        ? [
            `在△ABC 中，AB 的垂直平分线交 BC 于点 D，连接 AD。已知 AC = ${side}，△ACD 的周长是 ${all}。求 BC 的长。`,
            `△ABC 中，边 AB 的垂直平分线与 BC 相交于点 D，△ACD 的周长是 ${all} cm，AC = ${side} cm。BC 长多少厘米？`,
          ]
        : [
            `在△ABC 中，AB 的垂直平分线交 BC 于点 D，连接 AD。已知 AC = ${side}，BC = ${base}。求△ACD 的周长。`,
            `△ABC 中，边 AB 的垂直平分线与 BC 相交于点 D，AC = ${side} cm，BC = ${base} cm。△ACD 的周长是多少厘米？`,
          ],
      answer: right,
      ways: [`=${right}`, `是${right}`],
      keys: [['垂直平分线', '点 D 在它上面，所以 AD = BD。']],
      analysis: `<p>AD = BD，所以△ACD 的周长 = AC + CD + AD = AC + CD + BD = AC + BC。${isBack ? `BC = ${all} − ${side} = <b>${right}</b>` : `${side} + ${base} = <b>${right}</b>`}。</p>`,
      slips: [
        isBack
          ? [all, '步骤跳跃', '这是 AC 与 BC 的和，还要减去 AC。']
          : [base, '步骤跳跃', '这只是 AD 与 CD 的和，还要加上 AC。'],
        [isBack ? all + side : all + base, '概念混淆', isBack ? 'AC 要减去，不是加上。' : 'BC 只算一次。'],
        !isBack && [2 * side + base, '概念混淆', 'AD 等于 BD，不等于 AC。'],
      ],
      layers: [
        isBack ? '由小三角形的周长求一条边。' : '求一个小三角形的周长。',
        '练习用垂直平分线转化相等的线段。',
        '- 垂直平分线的性质\n- 易错：找不到相等的线段',
        '线段垂直平分线上的点，到线段两端的距离相等。',
        `1. AD = BD。\n2. 把 AD 换成 BD，CD + BD = BC。\n3. 得 **${right}**。`,
        '不用知道每条线段有多长，只要能换到同一条直线上，就能合起来算。',
      ],
    }
  },
  proves: (answer, side, base, step) =>
    step === 2 ? Number(answer) + side === side + base : Number(answer) - side === base,
})

drawn({
  id: 'm8t-two-bisectors',
  topic: '线段的垂直平分线',
  // The angle at A starts at 95° because it has to be obtuse: then D lies nearer to B than E does,
  // and ∠DAE, which is 2 × angle − 180, is positive. The length of BC is rolled for both
  // questions, but the question about the angle does not mention it.
  figures: (dice, step) => [
    dice.whole(95, [120, 140, 160][step]),
    step === 2 ? dice.pick(['角', '长']) : step ? '角' : '长',
    dice.whole(8, 30),
  ],
  // At 120° the answer would be 60°, and both mistakes, 180 − angle and angle ÷ 2, would be 60°
  // too.
  fit: (angle, _, long) => angle !== 108 && angle !== 120 && angle !== 135 && angle !== 144 && long > 0,
  few: 30,
  ask: (angle, wanted, long) => {
    const isAngle = wanted === '角'
    // The two isosceles triangles take ∠B and ∠C out of the angle at A. For 110° these are 70°
    // together, so 40° remain. For the perimeter, AD and AE unfold onto BC, and the answer is the
    // drawn length itself.
    const right = isAngle ? 2 * angle - 180 : long
    return {
      content: [
        isAngle
          ? `在△ABC 中，∠BAC = ${angle}°，AB、AC 的垂直平分线分别交 BC 于点 D、E。求∠DAE 的度数。`
          : `在△ABC 中，∠BAC = ${angle}°，BC = ${long} cm，AB、AC 的垂直平分线分别交 BC 于点 D、E。求△ADE 的周长（厘米）。`,
      ],
      answer: isAngle ? `${right}°` : right,
      ways: isAngle ? [`${right}度`, right] : [`${right}厘米`, `${right}cm`],
      keys: [['垂直平分线', 'D 到 A、B 的距离相等，E 到 A、C 的距离相等。']],
      analysis: isAngle
        ? `<p>∠BAD = ∠B，∠CAE = ∠C，它们的和是 180° − ${angle}° = ${180 - angle}°。${angle} − ${180 - angle} = <b>${right}</b>，所以∠DAE = ${right}°。</p>`
        : `<p>AD = BD，AE = CE，所以 AD + DE + AE = BD + DE + CE = BC = <b>${right}</b> cm。</p>`,
      slips: isAngle
        ? [
            [`${180 - angle}°`, '步骤跳跃', '这是∠BAD 与∠CAE 的和，还要从∠BAC 里减去。'],
            [`${angle / 2}°`, '推理不严谨', '没有条件说明 D、E 把∠BAC 平均分开。'],
          ]
        : [
            [2 * long, '概念混淆', '三条线段接起来正好是 BC，没有重复。'],
            [long / 2, '推理不严谨', '要把 AD 换成 BD，把 AE 换成 CE，三段接起来正好是 BC。'],
          ],
      layers: [
        isAngle ? '由两条垂直平分线求角。' : '由两条垂直平分线求周长。',
        '练习转化相等的线段。',
        '- 垂直平分线的性质\n- 易错：没有把相等的线段或角换过来',
        '垂直平分线上的点到线段两端的距离相等，于是得到等腰三角形。',
        isAngle
          ? `1. △ABD 和△ACE 都是等腰三角形。\n2. ∠BAD + ∠CAE = ∠B + ∠C = ${180 - angle}°。\n3. ∠DAE = **${right}°**。`
          : `1. AD = BD，AE = CE。\n2. 周长等于 BD + DE + CE。\n3. 就是 BC，**${right}** cm。`,
        '把不在一起的线段或角换到一起，就能整体来算。',
      ],
    }
  },
  // For any way to part the rest between B and C.
  proves: (answer, angle, wanted, long) =>
    wanted === '长'
      ? Number(answer) === long
      : [0.4, 0.55].every((part) => {
          // The outer angles of the isosceles triangles at D and E are 2b and 2c, and they are the
          // angles of △ADE at those points. For 110° they add up to 140° in either split, which
          // leaves 40° for the answer.
          const [b, c] = [(180 - angle) * part, (180 - angle) * (1 - part)]
          return Math.abs(2 * b + 2 * c + Number.parseFloat(answer) - 180) < 1e-9
        }),
})

drawn({
  id: 'm8t-bisector-in-isosceles',
  topic: '线段的垂直平分线',
  // Doubling the roll makes the top angle even and the base angle whole. The highest roll is 29,
  // so the top stays at 58° or less. Below 60° the base angle is larger than the top, and ∠DBC is
  // positive.
  figures: (dice, step) => [2 * dice.whole([15, 10, 8][step], [28, 29, 29][step])],
  // At 36° the base angle is 72° and BD would really halve it. The answer 36° would then equal two
  // of the mistakes, the top angle and half the base angle.
  fit: (top) => top !== 36 && top !== 60 && top !== 45,
  few: 10,
  ask: (top) => {
    const base = (180 - top) / 2
    // BD cuts an angle equal to ∠A off the base angle, because DA = DB. A top of 40° gives a base
    // of 70° and leaves 30°.
    const right = base - top
    return {
      content: [
        `在△ABC 中，AB = AC，∠A = ${top}°，AB 的垂直平分线交 AC 于点 D，连接 BD。求∠DBC 的度数。`,
        `等腰三角形 ABC 的顶角∠A = ${top}°，点 D 在腰 AC 上，也在 AB 的垂直平分线上。∠DBC 是多少度？`,
      ],
      answer: `${right}°`,
      ways: [`${right}度`, right],
      keys: [[`∠A = ${top}°`, `底角是 ${base}°；DA = DB，所以∠ABD = ∠A。`]],
      analysis: `<p>∠ABC = (180° − ${top}°) ÷ 2 = ${base}°，∠ABD = ∠A = ${top}°，${base} − ${top} = <b>${right}</b>，所以是 ${right}°。</p>`,
      slips: [
        [`${base}°`, '步骤跳跃', '这是∠ABC，还要减去∠ABD。'],
        [`${top}°`, '审题错误', '这是∠ABD，题目问∠DBC。'],
        [`${base / 2}°`, '推理不严谨', 'BD 不是∠ABC 的平分线。'],
      ],
      layers: [
        '等腰三角形里有一条腰的垂直平分线，求一个角。',
        '练习把垂直平分线和等腰三角形结合起来。',
        '- 等边对等角\n- 易错：把 BD 当成角平分线',
        '垂直平分线上的点到两端距离相等；等腰三角形的两个底角相等。',
        `1. ∠ABC = ${base}°。\n2. DA = DB，∠ABD = ${top}°。\n3. 相减得 **${right}°**。`,
        '一条垂直平分线又带来一个等腰三角形，于是角也能换过来。',
      ],
    }
  },
  proves: (answer, top) => {
    // The test closes △BCD instead of subtracting: for a top of 40° the angles 30°, 70° and 80°
    // make 180°.
    const [dbc, c] = [Number.parseFloat(answer), (180 - top) / 2]
    // The outer angle BDC of triangle ABD is twice the angle A.
    return dbc + c + 2 * top === 180
  },
})

drawn({
  id: 'm8-isosceles-perimeter',
  topic: '等腰三角形',
  // The range for the longer side moves up with the step, but it may still fall below twice the
  // shorter one. Those draws allow two triangles and are refused by fit.
  figures: (dice, step) => [dice.whole(2, [6, 12, 20][step]), dice.whole([5, 9, 15][step], [15, 30, 48][step])],
  // With the shorter one as legs they wouldn't meet.
  fit: (short, long) => 2 * short <= long,
  few: 25,
  ask: (short, long) => {
    // Only the longer side can be the leg. For 4 and 9 the perimeter is 4 + 18 = 22, while the
    // mistake 4 + 4 + 9 = 17 belongs to a figure that doesn't close.
    const right = short + 2 * long
    return {
      content: [
        `等腰三角形的两边长分别是 ${short} 和 ${long}。它的周长是多少？`,
        `一个等腰三角形花架，有两条边分别长 ${short} dm 和 ${long} dm。它的周长是多少分米？`,
      ],
      answer: right,
      ways: [`是${right}`, `=${right}`],
      keys: [[`${short} `, '没有说哪条是腰，要分两种情况，再用三边关系检验。']],
      analysis: `<p>如果腰是 ${short}，${short} + ${short} = ${2 * short}，不大于 ${long}，围不成三角形。所以腰是 ${long}，周长是 ${long} × 2 + ${short} = <b>${right}</b>。</p>`,
      slips: [
        [2 * short + long, '推理不严谨', `${short}、${short}、${long} 围不成三角形。`],
        [short + long, '步骤跳跃', '腰有两条，只加了一条。'],
      ],
      layers: [
        '由两条边的长求等腰三角形的周长。',
        '练习分情况讨论，并用三边关系检验。',
        '- 等腰三角形\n- 易错：不检验能否围成三角形',
        '等腰三角形有两条边相等；任意两边的和要大于第三边。',
        `1. 分清腰和底边的两种可能。\n2. 去掉围不成的一种。\n3. 得 **${right}**。`,
        '两条短边连起来还够不到长边的两端，就合不拢。',
      ],
    }
  },
  proves: (answer, short, long) => {
    // Both ways of choosing the leg are tried, and the strict comparison also rejects the flat
    // case where two legs just equal the base. Exactly one has to survive, so this also confirms
    // that the question has a single answer.
    const possible = [
      [short, short, long],
      [long, long, short],
    ].filter(([leg, , base]) => 2 * leg > base)
    return possible.length === 1 && Number(answer) === possible[0].reduce((sum, side) => sum + side)
  },
})

drawn({
  id: 'm8t-one-angle-of-isosceles',
  topic: '等腰三角形',
  // Step 0 gives an obtuse angle, which leads to one solution, and later steps give an acute one,
  // which leads to two. The word for the wanted angle is rolled freely, and fit refuses it where
  // it doesn't suit the step.
  figures: (dice, step) => [step ? dice.whole(20, 85) : dice.whole(91, 150), dice.pick(['顶角', '底角']), step],
  // At 60° both cases would give the same triangle. Even angles keep the halved remainder whole.
  // Step 0 accepts only the base angle, as an obtuse angle is itself the top, step 1 accepts only
  // the top angle, and step 2 takes both.
  fit: (angle, wanted, step) => angle !== 60 && angle % 2 === 0 && (step === 2 || wanted === (step ? '顶角' : '底角')),
  few: 25,
  ask: (angle, wanted) => {
    const fromBase = 180 - 2 * angle
    const half = (180 - angle) / 2
    // The first entry is the case where the given angle already is the wanted one, and the second
    // is the case where it has to be worked out. For 40° the top is 40° or 100°, and the base
    // angle 40° or 70°. The slips rely on this order when they point to the case that was
    // forgotten.
    const found = wanted === '顶角' ? [angle, fromBase] : [angle, half]
    // An obtuse angle can't occur twice, so only the halved remainder counts: 100° gives 40°.
    // Otherwise both cases are joined into one answer.
    const right = angle > 90 ? `${half}°` : found.map((one) => `${one}°`).join(' 或 ')
    return {
      content: [`等腰三角形的一个内角是 ${angle}°，它的${wanted}是多少度？写出所有可能的答案。`],
      answer: right,
      ways: angle > 90 ? [`${half}度`, half] : [`${found[1]}°或${found[0]}°`, `${found[0]}度或${found[1]}度`],
      keys: [['一个内角', '它是顶角还是底角？题目没有说，两种情况都要想。']],
      analysis:
        angle > 90
          ? `<p>${angle}° 大于 90°，只能是顶角。(180 − ${angle}) ÷ 2 = <b>${half}</b>，底角是 ${half}°。</p>`
          : `<p>${angle}° 是顶角时，底角是 ${half}°；${angle}° 是底角时，顶角是 ${fromBase}°。所以${wanted}是 <b>${right}</b>。</p>`,
      slips:
        angle > 90
          ? [
              [`${180 - angle}°`, '步骤跳跃', '这是两个底角的和，还要平分。'],
              [`${angle}°`, '推理不严谨', `底角不能是 ${angle}°，两个这样的角就超过 180° 了。`],
            ]
          : [
              [`${found[0]}°`, '推理不严谨', `还有一种情况：${wanted}是 ${found[1]}°。`],
              [`${found[1]}°`, '推理不严谨', `还有一种情况：${angle}° 正好就是${wanted}。`],
            ],
      layers: [
        `知道等腰三角形的一个角，求${wanted}。`,
        '练习分情况讨论。',
        '- 分类讨论\n- 易错：只想到一种情况',
        '等腰三角形的两个底角相等，内角和是 180°。',
        `1. 先设 ${angle}° 是顶角。\n2. 再设它是底角，看行不行。\n3. 得 **${right}**。`,
        '题目没有指明的，就可能有几种情况；钝角只能是顶角，这时才只有一种。',
      ],
    }
  },
  proves: (answer, angle, wanted) => {
    // All isosceles triangles with whole angles or halves that hold this one.
    const found = new Set<number>()
    // Steps of one half are exact in binary, so the base angles can be compared with ===. Each
    // base fixes its top, and a triangle counts if either of them is the given angle. The set
    // merges cases that lead to the same value.
    for (let base = 0.5; base < 90; base += 0.5) {
      const top = 180 - 2 * base
      if (base === angle || top === angle) found.add(wanted === '顶角' ? top : base)
    }
    const given = numbersIn(answer)
    // The count has to agree as well, so an answer that names only one of two possible angles
    // fails although that angle is right.
    return given.length === found.size && given.every((one) => found.has(one))
  },
})

drawn({
  id: 'm8t-half-of-longest',
  topic: '等腰三角形',
  // Step 2 asks for the chain of two 30° triangles, and the earlier steps for a single one, with
  // either the short side or the hypotenuse wanted.
  figures: (dice, step) => [
    dice.whole(3, [20, 40, 60][step]),
    [dice.pick(['短', '长']), dice.pick(['短', '长']), '段'][step],
  ],
  few: 30,
  ask: (short, wanted) => {
    // In the single triangle this is the hypotenuse. In the chain it is BC, halfway to the answer:
    // BD = 5 gives BC = 10 and AB = 20, and AD = 15 is offered as a mistake.
    const long = 2 * short
    if (wanted === '段')
      return worked(
        [
          `在 Rt△ABC 中，∠ACB = 90°，∠A = 30°，CD ⊥ AB 于点 D，BD = ${short}。求 AB 的长。`,
          `直角三角形 ABC 中，∠ACB = 90°，∠A = 30°，斜边上的高是 CD，BD = ${short}。AB 等于多少？`,
        ],
        [`${short} × 2 × 2`, 4 * short, ''],
        [['∠A = 30°', '∠BCD 也是 30°，所以 BC = 2BD，AB = 2BC。']],
        [
          [long, '步骤跳跃', '这是 BC，AB 是 BC 的 2 倍。'],
          [3 * short, '计算错误', '这是 AD，AB 还要加上 BD。'],
        ],
        [
          '在含 30° 角的直角三角形中求斜边。',
          '练习连续两次运用 30° 角的性质。',
          '- 30° 角的直角三角形\n- 易错：只用了一次',
          '直角三角形中，30° 角所对的直角边等于斜边的一半。',
          '斜边上的高分出的小三角形，和原来的三角形有同样的角。',
        ],
      )
    const right = wanted === '短' ? short : long
    // Both directions share the hints and the layers, and only the texts, the sum and the mistakes
    // depend on wanted. The unit is empty because one wording of each pair has a unit and the
    // other has none.
    return worked(
      wanted === '短'
        ? [
            `一架斜放的滑梯，滑道是直的，长 ${long} 分米，和地面成 30° 角。滑道的顶端离地面多少分米？`,
            `在 Rt△ABC 中，∠C = 90°，∠A = 30°，AB = ${long}。求 BC 的长。`,
          ]
        : [
            `一段直的山路和水平面成 30° 角。小林沿着它走，升高了 ${short} 米。他走了多少米？`,
            `在 Rt△ABC 中，∠C = 90°，∠A = 30°，BC = ${short}。求 AB 的长。`,
          ],
      wanted === '短' ? [`${long} ÷ 2`, right, ''] : [`${short} × 2`, right, ''],
      [['30°', '30° 角所对的直角边等于斜边的一半。']],
      [
        [wanted === '短' ? 2 * long : short / 2, '公式误用', '斜边最长，是那条直角边的 2 倍。'],
        [wanted === '短' ? long : short, '推理不严谨', '斜边比直角边长，它们不会相等。'],
      ],
      [
        '直角三角形有一个 30° 的角，求一条边。',
        '练习运用 30° 角的性质。',
        '- 30° 角的直角三角形\n- 易错：倍数弄反',
        '直角三角形中，30° 角所对的直角边等于斜边的一半。',
        '两个这样的三角形可以拼成一个等边三角形，那条直角边正好是一边的一半。',
      ],
    )
  },
  proves: (answer, short, wanted) => {
    const sine = Math.sin(Math.PI / 6)
    // Going from a short side to its hypotenuse is a division by the sine of 30°, and the chain
    // needs it twice, from BD to BC and from BC to AB. The computed sine is not exactly one half,
    // so the result is compared with a tolerance.
    const hypotenuse = wanted === '段' ? short / sine / sine : short / sine
    return Math.abs((wanted === '短' ? hypotenuse * sine : hypotenuse) - worthOf(answer)) < 1e-6
  },
})
