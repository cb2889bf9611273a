/*
 * Supplies question patterns for junior mathematics, from triangles, factorising and functions to
 * statistics. A drawn pattern rolls its figures by step, may turn unsuitable ones away with fit,
 * and has ask build wording, answer, wrong answers and explanation from them; proves then tests
 * the answer, mostly by another route than ask took. The figures reach these functions by
 * position, so their order has to agree within a pattern. Where step decides the kind of question,
 * it is handed on as one of the figures or turned into a word, because the later functions don't
 * receive it otherwise. The one listed pattern works from fixed rows, and no pattern changes
 * anything another one reads.
 */
import { fraction, isSame, TRIPLES, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'

const { drawn, listed } = patternsFor('数学', 'junior')

// The third side has to stay strictly between difference and sum of the other two; its largest
// value, its smallest value or the number of whole lengths is asked for.
drawn({
  id: 'm8-third-side',
  topic: '三角形的边与重要线段',
  figures: (dice, step) => [
    dice.whole(3, [9, 15, 24][step]),
    dice.whole(2, [8, 12, 20][step]),
    ['最大', '最小', '个数'][step],
  ],
  // Keeps the difference at 2 or more. At a difference of 1, the two wrong answers for the
  // shortest side, the difference itself and 1, would be the same.
  fit: (one, other) => one > other + 1,
  few: 20,
  ask: (one, other, wanted) => {
    // Both ends are moved inwards by 1 because a side equal to the difference or the sum would
    // flatten the triangle. For 9 and 5 the whole lengths run from 5 to 13.
    const [low, high] = [one - other + 1, one + other - 1]
    // Counting includes both ends, so 5 to 13 makes 9. The wrong counts are 11, with the forbidden
    // lengths 4 and 14 taken in, and 8, from a bare subtraction.
    const right = { 最大: high, 最小: low, 个数: high - low + 1 }[wanted]!
    // The two wordings must have the same answer. Each key phrase occurs in one of them, so the
    // list covers both. Entries in slips that belong to another kind come out as false, not as a
    // pair.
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
    // Filters lengths from 0 to a little beyond the sum by all three triangle inequalities. They
    // stay in ascending order, so the first and last entries are the shortest and longest side,
    // and the length of the list is the count.
    const lengths = Array.from({ length: one + other + 5 }, (_, at) => at).filter(
      (third) => third + other > one && one + other > third && third + one > other,
    )
    return Number(answer) === { 最大: lengths.at(-1), 最小: lengths[0], 个数: lengths.length }[wanted]
  },
})

// Three questions about one triangle: the outer angle from two inner ones, an inner angle from the
// outer one, and the angle at which two bisectors meet.
drawn({
  id: 'm8-outer-angle',
  topic: '三角形的内角和与外角',
  // For the bisectors the angle is made even, so that half of it is whole, and the second angle is
  // unused and set to 0.
  figures: (dice, step) => [
    step === 2 ? dice.whole(10, 70) * 2 : dice.whole(25, 85),
    step === 2 ? 0 : dice.whole(25, 85),
    step,
  ],
  // A sum of 90° would make the outer angle equal to its neighbour, which is offered as a wrong
  // answer. For the bisectors, 60° is left out because 180 − 60 and the right answer 90 + 30 are
  // both 120.
  fit: (one, other, step) =>
    one !== other && (step === 2 ? one !== 60 && one !== 90 : one + other !== 90 && one + other < 160),
  few: 50,
  ask: (one, other, step) => {
    const outer = one + other
    // For the bisectors, the other two angles add up to 180 − one and the halves to half of that.
    // With 70° the halves make 55°, and 180 − 55 = 125 = 90 + 35.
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
    // Reads the number and stops at the degree sign.
    const angle = Number.parseFloat(answer)
    // The outer angle is tested through its neighbour, which together with the two known angles
    // must make 180. The inner angle is tested by adding the known one back.
    if (step < 2) return step ? angle + one === one + other : 180 - angle + one + other === 180
    // For any way to part the rest between both corners.
    return [20, 35].every((corner) => angle + corner / 2 + (180 - one - corner) / 2 === 180)
  },
})

// A row holds the given equalities, the rule that applies and the reason. The letters are matched
// in order, A with D, B with E and C with F, and the reasons depend on which side lies between or
// opposite the named angles.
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
    // The full set of names that may appear as an option; the filter on options lets through the
    // rule itself and the names left here.
    const others = ['SSS', 'SAS', 'ASA', 'AAS', 'HL', '不能判定'].filter((other) => other !== rule)
    // Two that are easily taken for it.
    const close = {
      SSS: ['SAS', '不能判定'],
      SAS: ['SSS', 'ASA'],
      ASA: ['AAS', 'SAS'],
      AAS: ['ASA', '不能判定'],
      HL: ['SAS', '不能判定'],
    }
    // The table has no entry for a row that can't be decided, so the fallback chooses. Rows that
    // name AB or AC are those with two sides and an angle, for which SAS and HL are tempting; the
    // row with three angles gets ASA and SSS.
    const [first, second] =
      close[rule as 'SSS'] ?? (given.includes('AB') || given.includes('AC') ? ['SAS', 'HL'] : ['ASA', 'SSS'])
    // The reason of the row explains both wrong options and is also the second of the steps, so it
    // has to make sense in all those places.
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

// Two lengths are given without saying which is the leg. Only one reading closes to a triangle,
// and finding it is the point of the question.
drawn({
  id: 'm8-isosceles-perimeter',
  topic: '等腰三角形',
  // The two ranges overlap at every step, so drawing alone doesn't ensure that only the longer one
  // can be the leg; fit does.
  figures: (dice, step) => [dice.whole(2, [6, 12, 20][step]), dice.whole([5, 9, 15][step], [15, 30, 48][step])],
  // With the shorter one as legs they wouldn't meet.
  fit: (short, long) => 2 * short <= long,
  few: 25,
  ask: (short, long) => {
    // The longer length has to be the leg. For 4 and 9, two sides of 4 reach only 8, so the
    // perimeter is 4 + 18 = 22. The wrong answers are 17, from the triangle that can't close, and
    // 13, with one leg forgotten.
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
    // Tries both readings and keeps those in which two legs are longer than the base; the other
    // two inequalities hold by themselves when two sides are equal.
    const possible = [
      [short, short, long],
      [long, long, short],
    ].filter(([leg, , base]) => 2 * leg > base)
    // Demands that a single reading is left, so a pair of lengths with two valid triangles fails
    // even if the answer fits one of them.
    return possible.length === 1 && Number(answer) === possible[0].reduce((sum, side) => sum + side)
  },
})

// The height of triangle ABD over AB equals CD, because D lies on the bisector of the angle at A.
// Area and distance can therefore be worked out from each other.
drawn({
  id: 'm8-bisector-distance',
  topic: '角平分线的性质',
  // The side is doubled to make it even, which keeps the area a whole number. The last figure is 1
  // when the distance is asked for from the area.
  figures: (dice, step) => [dice.whole(2, [6, 9, 12][step]), dice.whole(3, [10, 15, 20][step]) * 2, step === 2 ? 1 : 0],
  // D lies no farther from C than 0.3 AB, whatever the angle.
  fit: (distance, side) => 10 * distance < 3 * side && distance !== 2,
  few: 10,
  ask: (distance, side, isBack) => {
    // For a distance of 4 and AB of 20 the area is 40; backwards, 40 × 2 ÷ 20 gives 4 again. A
    // distance of 2 is turned away by fit, since the area would then be the same number as AB.
    const area = (distance * side) / 2
    const right = isBack ? distance : area
    // The direction flag is a number, so the wrong answers for the backward question test whether
    // it is above 0. A bare flag would leave a 0 in the list where the other entries leave false.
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
      keys: [
        ['平分', '角平分线上的点到角两边的距离相等。'],
        ['∠A 的平分线', '角平分线上的点到角两边的距离相等。'],
      ],
      analysis: `<p>过 D 作 DE ⊥ AB 于点 E，则 DE = CD。${isBack ? `${area} = AB × DE ÷ 2，DE = ${area} × 2 ÷ ${side} = ${distance}，所以 CD = <b>${right}</b>` : `面积 = AB × DE ÷ 2 = ${side} × ${distance} ÷ 2 = <b>${right}</b>`}。</p>`,
      slips: [
        !isBack && [distance * side, '公式误用', '三角形的面积还要除以 2。'],
        !isBack && [fraction(area, 2), '思路空白', '不用再分一半，AB 边上的高正好等于 CD。'],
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
  // Works against the direction of the question: from an area it recovers the height and compares
  // it with the distance, from a distance it rebuilds the area.
  proves: (answer, distance, side, isBack) =>
    isSame(
      isBack ? (Number(answer) * side) / 2 : (Number(answer) * 2) / side,
      isBack ? (distance * side) / 2 : distance,
    ),
})

// A point on the perpendicular bisector of AB is equally far from A and B, so the sides CD and AD
// can be laid end to end along BC.
drawn({
  id: 'm8-bisector-perimeter',
  topic: '线段的垂直平分线',
  // The step itself is passed on as the third figure; at 2 the question is turned round.
  figures: (dice, step) => [dice.whole(4, [12, 20, 30][step]), dice.whole(5, [15, 25, 40][step]), step],
  // Otherwise it meets AC, not BC.
  fit: (side, base) => base > side + 1 && base < 2 * side,
  few: 30,
  ask: (side, base, step) => {
    // The perimeter of ACD is AC + CD + AD, and with AD = BD this is AC + BC. For 10 and 15 it is
    // 25. The turned question gives 25 and 10 and asks for 15.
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
  // Removes AC from the perimeter and expects BC to be left, or puts AC and the answer together to
  // get the perimeter.
  proves: (answer, side, base, step) =>
    step === 2 ? Number(answer) + side === side + base : Number(answer) - side === base,
})

// The value is found from sum and product alone, without solving for the two numbers.
drawn({
  id: 'm8-sum-and-product',
  topic: '乘法公式',
  // At step 0 both numbers are positive. Then the second may be negative, and at the last step the
  // first as well, which changes the signs of sum and product.
  figures: (dice, step) => [dice.whole(step === 2 ? -6 : 1, 9), dice.whole(step ? -9 : 1, 9), step],
  // A product of 0 would make the uncorrected square of the sum the right answer, and equal
  // numbers would make the square of their difference 0.
  fit: (a, b) => a > b && a * b !== 0 && a + b !== 0 && Math.abs(a * b) > 1,
  few: 30,
  ask: (a, b, step) => {
    // For 5 and −3 the sum is 2 and the product −15. The sum of squares is 4 + 30 = 34, and the
    // square of the difference is 4 + 60 = 64. Subtracting a negative product adds to the result,
    // and that is where the second wrong answer goes astray.
    const [sum, product] = [a + b, a * b]
    // In the end the square of the difference.
    const right = step === 2 ? (a - b) ** 2 : a * a + b * b
    const wanted = step === 2 ? '(a − b)²' : 'a² + b²'
    // How many products have to be taken from the square of the sum. The text, the steps and all
    // three wrong answers use it, so it must agree with the expression in wanted.
    const times = step === 2 ? 4 : 2
    return {
      content: [
        `已知 a + b = ${sum}，ab = ${product}，求 ${wanted} 的值。`,
        `两个数 a、b 的和是 ${sum}，积是 ${product}。${wanted} 等于多少？`,
      ],
      answer: right,
      ways: [`原式=${right}`, `=${right}`],
      keys: [[wanted, `不用求出 a 和 b，从 (a + b)² 里减去 ${times}ab。`]],
      analysis: `<p>${wanted} = (a + b)² − ${times}ab = ${sum ** 2} + ${-times * product} = <b>${right}</b>。</p>`,
      slips: [
        [sum ** 2, '公式误用', `(a + b)² = a² + 2ab + b²，还要减去 ${times}ab。`],
        [sum ** 2 + times * product, '负号/符号处理错误', `要减去 ${times}ab，不是加上。`],
        [sum ** 2 - product * (times - 1), '公式误用', `减去的是 ${times}ab，系数弄错了。`],
      ],
      layers: [
        '由两数的和与积，求另一个式子的值。',
        '练习完全平方公式的变形。',
        '- 完全平方公式\n- 易错：漏掉中间的 2ab',
        '(a + b)² = a² + 2ab + b²，(a − b)² = (a + b)² − 4ab。',
        `1. (a + b)² = ${sum ** 2}。\n2. 减去 ${times}ab，也就是 ${times * product}。\n3. 得 **${right}**。`,
        '边长 a + b 的正方形可以分成两个小正方形和两个长方形，去掉长方形，就剩 a² + b²。',
      ],
    }
  },
  // Computes the value from the two numbers themselves, which the question doesn't reveal, with
  // the square of the difference multiplied out.
  proves: (answer, a, b, step) => worthOf(answer) === (step === 2 ? a * a - 2 * a * b + b * b : a * a + b * b),
})

// The options look alike, so the check has two parts: no x² may be left in the answer, and its
// value must agree with the polynomial at 3, 20 and 31. Two polynomials of degree two or less that
// agree at three places are the same.
drawn({
  id: 'm8-factorise',
  topic: '因式分解',
  // At step 0 the common factor is 1 and only a difference of squares comes up. The second step
  // adds a factor to take out, and the third changes to a perfect square.
  figures: (dice, step) => [
    dice.whole(2, step ? 12 : 15),
    step ? dice.whole(2, 9) : 1,
    ['平方差', '平方差', '完全平方'][step],
  ],
  few: 12,
  ask: (root, factor, kind) => {
    // A factor of 1 is left unwritten, so the term reads x² and not 1x².
    const front = factor > 1 ? `${factor}` : ''
    const isPair = kind === '平方差'
    const term = isPair
      ? `${front}x² − ${factor * root * root}`
      : `${front}x² − ${2 * factor * root}x + ${factor * root * root}`
    // For root 3 and factor 2, the term 2x² − 18 becomes 2(x + 3)(x − 3), and 2x² − 12x + 18
    // becomes 2(x − 3)².
    const right = isPair ? `${front}(x + ${root})(x − ${root})` : `${front}(x − ${root})²`
    // The stage at which the factor is out but the bracket not yet split. It becomes an option
    // only for factors above 1; otherwise it would just repeat the term in brackets.
    const half = isPair ? `${front}(x² − ${root * root})` : `${front}(x² − ${2 * root}x + ${root * root})`
    // The result of the other formula with the same root, so mixing up the two formulas leads to
    // an option that is on offer.
    const other = isPair ? `${front}(x − ${root})²` : `${front}(x + ${root})(x − ${root})`
    // Who takes the last or the middle figure as it stands.
    const wide = isPair ? `${front}(x + ${root * root})(x − ${root * root})` : `${front}(x − ${2 * root})²`
    return {
      content: [`把 ${term} 因式分解，正确的是哪一个？`, `多项式 ${term} 分解因式的结果是什么？`],
      options: [right, other, wide, ...(factor > 1 ? [half] : [])],
      answer: right,
      keys: [
        [
          term,
          factor > 1 ? `每一项都有因数 ${factor}，先提出来，再看能不能用公式。` : '是两个平方的差，用平方差公式。',
        ],
      ],
      analysis: `<p>${factor > 1 ? `${term} = ${half} = ` : `${term} = `}<b>${right}</b>。</p>`,
      slips: [
        [other, '公式误用', isPair ? `展开后中间会多出一项 ${2 * factor * root}x。` : '展开后没有含 x 的一次项。'],
        [
          wide,
          '公式误用',
          isPair
            ? `${root * root} 是 ${root} 的平方，括号里要写 ${root}。`
            : `中间一项是 2 × ${root}x，括号里要写 ${root}。`,
        ],
        factor > 1 && [half, '步骤跳跃', '括号里还能继续分解，要分解到底。'],
      ],
      layers: [
        '把一个多项式写成几个整式的积。',
        '练习提公因式法和公式法。',
        '- 因式分解\n- 易错：没有分解到底，或者用错公式',
        'a² − b² = (a + b)(a − b)，a² − 2ab + b² = (a − b)²。',
        `1. ${factor > 1 ? `提出公因式 ${factor}` : '看出两个平方'}。\n2. 套用公式。\n3. 得 **${right}**，展开检验。`,
        '因式分解是整式乘法反过来，所以总可以乘回去检验。',
      ],
    }
  },
  // As far as it goes: the factors hold no square any more.
  proves: (answer, root, factor, kind) =>
    !answer.includes('x²') &&
    [3, 20, 31].every(
      (x) => worthOf(answer, { x }) === factor * (kind === '平方差' ? x * x - root * root : (x - root) ** 2),
    ),
})

// The figures stand for top/(x + more) = other/x. They are chosen so that the solution comes out
// whole.
drawn({
  id: 'm8-fraction-equation',
  topic: '分式方程',
  figures: (dice, step) => [
    dice.whole(2, [6, 9, 12][step]),
    dice.whole(2, [6, 8, 11][step]),
    dice.whole(step ? -9 : 1, 9),
  ],
  // top/(x + more) = other/x
  fit: (top, other, more) => top !== other && more !== 0 && (other * more) % (top - other) === 0,
  few: 40,
  ask: (top, other, more) => {
    // Multiplying out gives top·x = other·x + other·more. For 6, 4 and 3 that is 12 ÷ 2 = 6, and
    // indeed 6/9 = 4/6. Since fit rules out equal numerators and a more of 0, the divisor is not 0
    // and the solution is neither 0 nor −more.
    const x = (other * more) / (top - other)
    const equation = `${top}/(x + ${more}) = ${other}/x`
    // The wrong answers follow single slips in the same solution: a turned sign, the factor left
    // off the second term in the bracket, and a term moved across without changing its sign. For
    // 6, 4 and 3 they are −6, 3/2 and 12/10.
    return {
      content: [`解分式方程：${equation}`, `x 取什么值时，分式 ${top}/(x + ${more}) 与 ${other}/x 的值相等？`],
      answer: `x = ${x}`,
      ways: [`x=${x}`, x],
      keys: [[`(x + ${more})`, `两边同乘 x(x + ${more})，化成整式方程，最后要检验。`]],
      analysis: `<p>两边同乘 x(x + ${more})，得 ${top}x = ${other}(x + ${more})，解得 x = ${x}。检验：x = ${x} 时，x(x + ${more}) ≠ 0，所以 <b>x = ${x}</b> 是原方程的解。</p>`,
      slips: [
        [`x = ${-x}`, '负号/符号处理错误', '移项时符号弄错了，代回原方程检验一下。'],
        [`x = ${fraction(more, top - other)}`, '步骤跳跃', `去括号时，${other} 也要乘 ${more}。`],
        [`x = ${fraction(other * more, top + other)}`, '负号/符号处理错误', `${other}x 移到左边要变号。`],
      ],
      layers: [
        '求使分式方程成立的 x。',
        '练习去分母解分式方程。',
        '- 分式方程\n- 易错：去括号漏乘，或者不检验',
        '两边同乘最简公分母，化成整式方程；使分母为 0 的值不是解。',
        `1. 去分母，得 ${top}x = ${other}(x + ${more})。\n2. 解得 x = ${x}。\n3. 检验分母不为 0，**x = ${x}**。`,
        '乘的式子如果等于 0，两边就都变成 0，什么都“成立”，所以必须检验。',
      ],
    }
  },
  proves: (answer, top, other, more) => {
    const x = worthOf(answer)
    // First makes sure that neither denominator vanishes, then compares the two sides as numbers.
    // The quotients are floating-point values, so they are compared with isSame.
    return x !== 0 && x !== -more && isSame(top / (x + more), other / x)
  },
})

drawn({
  id: 'm8-simplify-root',
  topic: '二次根式',
  // A second coefficient of 0 means that there is one root to simplify and nothing to combine.
  // Subtraction comes only at the last step.
  figures: (dice, step) => [
    dice.whole(2, [9, 9, 7][step]),
    dice.pick([2, 3, 5, 6, 7]),
    step ? dice.whole(2, 6) : 0,
    step === 2 ? -1 : 1,
  ],
  // With the coefficient equal to the number inside, swapping the two would give the right answer
  // again. In a subtraction, the coefficient left over has to be at least 2.
  fit: (one, inside, other, sign) => one !== other && one !== inside && (sign > 0 || one - other > 1),
  few: 30,
  ask: (one, inside, other, sign) => {
    // With other at 0 this is simply the first coefficient. For 5 and 2 with 3 inside, √75 − √12
    // is 5√3 − 2√3 = 3√3.
    const total = one + sign * other
    const right = `${total}√${inside}`
    const [first, second] = [one * one * inside, other * other * inside]
    const term = other ? `√${first} ${sign > 0 ? '+' : '−'} √${second}` : `√${first}`
    // For the same figures the wrong options are √63, from subtracting under the root, and 3√6,
    // from adding the insides. With a single root √75 they are 25√3, where the square was taken
    // out unopened, and 3√5, with the numbers swapped.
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
  // The value alone is not enough, since √27 equals 3√3 without being simplified. The second test
  // demands that exactly the drawn number, which has no square factor, is left under the root.
  proves: (answer, one, inside, other, sign) =>
    isSame(worthOf(answer), Math.sqrt(one * one * inside) + sign * Math.sqrt(other * other * inside)) &&
    Number(answer.split('√')[1]) === inside,
})

// The figures are all three sides of a right-angled triangle. The question leaves one of them out.
drawn({
  id: 'm8-pythagoras',
  topic: '勾股定理',
  // Whole-number triangles are scaled up, so the root comes out whole. Three of them are also
  // listed with the legs swapped, so that either the longer or the shorter leg can be the missing
  // one.
  figures: (dice, step) => {
    const [a, b, c] = dice.pick([
      [3, 4, 5],
      [5, 12, 13],
      [8, 15, 17],
      [7, 24, 25],
      [4, 3, 5],
      [12, 5, 13],
      [15, 8, 17],
    ])
    const times = dice.whole(1, [3, 4, 6][step])
    return [a * times, b * times, c * times, step ? '直角边' : '斜边']
  },
  few: 15,
  ask: (a, b, c, wanted) => {
    const isLong = wanted === '斜边'
    // The missing leg is the second figure, never the first. Scaling 3, 4, 5 by 2 gives 36 + 64 =
    // 100 and a hypotenuse of 10, or 100 − 36 = 64 and a leg of 8.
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
        [isLong ? c * c : b * b, '步骤跳跃', '这是边长的平方，还要开方。'],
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
  // Uses the theorem turned round: subtracts a leg from the square of an answered hypotenuse, and
  // adds it to the square of an answered leg.
  proves: (answer, a, b, c, wanted) =>
    wanted === '斜边' ? isSame(Number(answer) ** 2 - a * a, b * b) : isSame(Number(answer) ** 2 + a * a, c * c),
})

// The number of sides is drawn, and either the sum of the inner angles is asked for or the number
// itself, from that sum or from one outer angle.
drawn({
  id: 'm8-polygon-angles',
  topic: '多边形的内角和与外角和',
  // For outer angles the sides are picked from divisors of 360, so that each angle is a whole
  // number of degrees. The other kinds may take any number of sides in the range.
  figures: (dice, step) => [
    step === 1 ? dice.pick([5, 6, 8, 9, 10, 12, 15, 18, 20, 24, 30, 36]) : dice.whole(5, step ? 40 : 20),
    ['内角和', '外角', '边数'][step],
  ],
  few: 12,
  ask: (sides, kind) => {
    const all = (sides - 2) * 180
    // Only the question about outer angles shows this value. For the other kinds it may be
    // fractional, as for 7 sides, which does no harm because it isn't printed.
    const outer = 360 / sides
    // For 8 sides the sum is 6 × 180 = 1080° and each outer angle is 45°. Two of the three kinds
    // have the same answer, and only the sum carries a degree sign.
    const right = { 内角和: `${all}°`, 外角: `${sides}`, 边数: `${sides}` }[kind]!
    return {
      content: {
        内角和: [`${sides} 边形的内角和是多少度？`, `一个多边形有 ${sides} 条边，它的内角加起来是多少度？`],
        外角: [
          `一个正多边形的每个外角都是 ${outer}°。它有几条边？`,
          `小明沿正多边形的花坛边走，每到一个顶点就转过 ${outer}°，走一圈回到起点。花坛有几条边？`,
        ],
        边数: [`一个多边形的内角和是 ${all}°。它有几条边？`, `一个多边形所有内角的和是 ${all}°，这个多边形是几边形？`],
      }[kind]!,
      answer: right,
      ways: kind === '内角和' ? [`${all}度`, all] : [`${sides}条`, `n=${sides}`],
      keys: {
        内角和: [[`${sides} `, `从一个顶点引对角线，能分成 ${sides - 2} 个三角形。`]],
        外角: [[`${outer}°`, '多边形的外角和总是 360°。']],
        边数: [[`${all}°`, '列方程 (n − 2) × 180 = 内角和。']],
      }[kind] as [string, string][],
      analysis: {
        内角和: `<p>(${sides} − 2) × 180° = <b>${all}°</b>。</p>`,
        外角: `<p>360° ÷ ${outer}° = <b>${sides}</b>。</p>`,
        边数: `<p>(n − 2) × 180 = ${all}，n − 2 = ${sides - 2}，n = <b>${sides}</b>。</p>`,
      }[kind]!,
      slips: [
        kind === '内角和' && [`${sides * 180}°`, '公式误用', '要减去 2：三角形的个数比边数少 2。'],
        kind === '内角和' && ['360°', '概念混淆', '360° 是外角和。'],
        kind === '外角' && [fraction(180, outer), '公式误用', '外角和是 360°，不是 180°。'],
        kind === '外角' && [sides + 2, '公式误用', '外角的个数就是边数，不用加 2。'],
        kind === '边数' && [sides - 2, '步骤跳跃', '这是三角形的个数，边数还要加 2。'],
        kind === '边数' && [fraction(all, 360), '概念混淆', '360° 是外角和，和内角和没有这样的关系。'],
      ],
      layers: [
        kind === '内角和' ? '由边数求内角和。' : '由多边形的角求边数。',
        '练习运用内角和与外角和。',
        '- 多边形的内角和\n- 易错：忘了减 2 或者加 2',
        'n 边形的内角和是 (n − 2) × 180°，外角和总是 360°。',
        `1. 看清已知的是内角和还是外角。\n2. 代入公式。\n3. 得 **${right}**。`,
        '把多边形分成三角形，每个三角形的内角和是 180°，合起来就是多边形的内角和。',
      ],
    }
  },
  proves: (answer, sides, kind) => {
    const figure = worthOf(answer)
    // A sum is turned back into sides: 1080 ÷ 180 + 2 = 8. An answered number of sides is
    // multiplied by the size of one inner angle and has to give the sum. That angle can be a
    // fraction, hence isSame.
    return kind === '内角和' ? figure / 180 + 2 === sides : isSame(figure * (180 - 360 / sides), (sides - 2) * 180)
  },
})

// Half the diagonals and one side form a right-angled triangle, four of which make up the rhombus.
drawn({
  id: 'm8-rhombus',
  topic: '矩形、菱形和正方形',
  // The first two figures are halves of the diagonals and the third is the side of the rhombus.
  // Whole-number triples make the side whole as well.
  figures: (dice, step) => {
    const [a, b, c] = dice.pick(TRIPLES.slice(0, 4))
    const times = dice.whole(1, [5, 4, 3][step])
    return [a * times, b * times, c * times, ['面积', '周长', '高'][step]]
  },
  few: 12,
  ask: (a, b, c, wanted) => {
    // For 3, 4 and 5 the diagonals are 6 and 8, the area 24 and the perimeter 20. The height is 24
    // ÷ 5, which need not be whole and is therefore written through fraction.
    const [one, other] = [2 * a, 2 * b]
    const area = 2 * a * b
    const right = { 面积: `${area}`, 周长: `${4 * c}`, 高: fraction(area, c) }[wanted]!
    return {
      content: [
        `菱形的两条对角线长分别是 ${one} 和 ${other}。它的${wanted}是多少？`,
        `菱形 ABCD 中，AC = ${one}，BD = ${other}。求这个菱形的${wanted}。`,
      ],
      answer: right,
      ways: [`=${right}`, `是${right}`],
      keys: [[`${one}`, '菱形的对角线互相垂直平分，分出四个直角三角形。']],
      analysis: {
        面积: `<p>${one} × ${other} ÷ 2 = <b>${right}</b>。</p>`,
        周长: `<p>对角线的一半是 ${a} 和 ${b}，边长是 √(${a}² + ${b}²) = ${c}，周长是 ${c} × 4 = <b>${right}</b>。</p>`,
        高: `<p>边长是 √(${a}² + ${b}²) = ${c}，面积是 ${one} × ${other} ÷ 2 = ${area}，高是 ${area} ÷ ${c} = <b>${right}</b>。</p>`,
      }[wanted]!,
      slips: [
        wanted === '面积' && [one * other, '公式误用', '对角线的积还要除以 2。'],
        wanted === '面积' && [a * b, '公式误用', '这只是面积的一半。'],
        wanted === '周长' && [2 * (one + other), '概念混淆', '对角线不是边。'],
        wanted === '周长' && [c, '步骤跳跃', '这是一条边的长，菱形有四条边。'],
        wanted === '高' && [fraction(2 * area, c), '公式误用', '菱形的面积是对角线积的一半。'],
        wanted === '高' && [c, '概念混淆', '这是边长，不是高。'],
      ],
      layers: [
        `由菱形的两条对角线求${wanted}。`,
        '练习利用菱形的对角线。',
        '- 菱形的对角线\n- 易错：用整条对角线去求边长',
        '菱形的对角线互相垂直平分；面积等于对角线积的一半，也等于边长乘高。',
        `1. 对角线的一半是 ${a} 和 ${b}。\n2. ${wanted === '面积' ? '对角线的积除以 2' : `用勾股定理，边长是 ${c}`}。\n3. 得 **${right}**。`,
        '两条对角线把菱形分成四个一样的直角三角形，所以都能从一个三角形算起。',
      ],
    }
  },
  proves: (answer, a, b, c, wanted) => {
    const value = worthOf(answer)
    // Four right-angled triangles.
    const area = 4 * ((a * b) / 2)
    // The perimeter is tested without a root, through the square of a quarter of it. The height is
    // multiplied by the side and has to give the area of the four triangles.
    return isSame(
      { 面积: value, 周长: (value / 4) ** 2, 高: value * c }[wanted]!,
      wanted === '周长' ? a * a + b * b : area,
    )
  },
})

// Two or three marks are combined by weight. A third weight of 0 means that there are only two
// marks, and the texts leave the third out.
drawn({
  id: 'm8-weighted-mean',
  topic: '平均数、中位数和众数',
  // Marks are multiples of 5 and each set of weights adds up to 5 or 10, so the result has at most
  // one decimal, a half.
  figures: (dice, step) => [
    dice.whole(14, 19) * 5,
    dice.whole(14, 19) * 5,
    step ? dice.whole(14, 19) * 5 : 0,
    ...dice.pick(
      step
        ? [
            [5, 3, 2],
            [2, 3, 5],
            [4, 3, 3],
            [6, 3, 1],
            [2, 2, 1],
          ]
        : [
            [6, 4, 0],
            [7, 3, 0],
            [4, 6, 0],
            [3, 2, 0],
            [3, 7, 0],
          ],
    ),
  ],
  // No two marks may be equal. With two marks the third figure is 0, which differs from both
  // anyway, so only those two are compared.
  fit: (one, two, three) => new Set([one, two, three]).size === 3,
  few: 60,
  ask: (one, two, three, p, q, r) => {
    const weights = p + q + r
    // For 80 and 90 at 6 to 4 this is (480 + 360) ÷ 10 = 84.
    const right = (one * p + two * q + three * r) / weights
    // The unweighted mean, offered as a wrong answer, must divide by the number of marks that are
    // really there. The unused 0 would pull it down if it counted. It can be periodic, so it is
    // cut to two decimals where it is used.
    const plain = r ? (one + two + three) / 3 : (one + two) / 2
    const parts = r ? `笔试、面试和实践` : '笔试和面试'
    const marks = r ? `${one} 分、${two} 分和 ${three} 分` : `${one} 分和 ${two} 分`
    const ratio = r ? `${p}∶${q}∶${r}` : `${p}∶${q}`
    const sum = `${one} × ${p} + ${two} × ${q}${r ? ` + ${three} × ${r}` : ''}`
    return {
      content: [
        `竞选学生会干部，${parts}按 ${ratio} 计算总成绩。小林的${parts}成绩分别是 ${marks}，他的总成绩是多少分？`,
        `招聘讲解员，${parts}的成绩按 ${ratio} 的比确定总分。一名应聘者的${parts}分别得 ${marks}。总分是多少？`,
      ],
      answer: right,
      ways: [`${right}分`, `=${right}`],
      keys: [[ratio, '每项成绩的重要程度不同，这是一个加权平均数。']],
      analysis: `<p>(${sum}) ÷ ${weights} = <b>${right}</b>（分）。</p>`,
      slips: [
        [Number(plain.toFixed(2)), '概念混淆', '这是普通的平均数，没有按比计算。'],
        [one * p + two * q + three * r, '步骤跳跃', `还要除以权的和 ${weights}。`],
      ],
      layers: [
        '按给定的比计算总成绩。',
        '练习求加权平均数。',
        '- 加权平均数\n- 易错：直接求普通的平均数',
        '加权平均数 = 各数乘它的权的和 ÷ 权的和。',
        `1. 各项乘自己的权，再相加。\n2. 除以 ${weights}。\n3. 得 **${right}** 分。`,
        '权大的一项对结果影响大，就像同样的分数被多算了几次。',
      ],
    }
  },
  // Counts each mark as often as it weighs.
  proves: (answer, one, two, three, p, q, r) => {
    // Writes the marks 80 and 90 out six and four times and compares the sums: 84 × 10 = 840. A
    // weight of 0 adds nothing to the list.
    const marks = [...Array(p).fill(one), ...Array(q).fill(two), ...Array(r).fill(three)]
    return isSame(
      Number(answer) * marks.length,
      marks.reduce((sum, mark) => sum + mark, 0),
    )
  },
})

// One offer charges per unit only, the other a fixed fee and a lower price. Asked for is the
// quantity at which both cost the same.
drawn({
  id: 'm8-two-prices',
  topic: '一次函数的应用',
  figures: (dice, step) => [
    dice.whole(3, [12, 18, 24][step]) * 10,
    dice.whole(8, [16, 20, 30][step]),
    dice.whole(3, [9, 14, 20][step]),
  ],
  // A price gap of 1 would make the answer equal to the fee, which is one of the wrong answers.
  // The fee must be a multiple of the gap for a whole quantity, and not the gap itself, or the
  // answer would be 1.
  fit: (fee, high, low) => high > low + 1 && fee % (high - low) === 0 && fee !== high - low,
  few: 50,
  ask: (fee, high, low) => {
    // Each unit saves the gap until the fee is earned back. For a fee of 120 with prices of 20 and
    // 12 that takes 120 ÷ 8 = 15 units.
    const right = fee / (high - low)
    return {
      content: [
        `游泳馆有两种收费办法：不办卡每次 ${high} 元；办一张 ${fee} 元的会员卡，每次只付 ${low} 元。游多少次时，两种办法花的钱一样多？`,
        `印制纪念册，甲店每本 ${high} 元；乙店先付 ${fee} 元制版费，每本再付 ${low} 元。印多少本时，两家店的总价相同？`,
      ],
      answer: right,
      ways: [`x=${right}`, `是${right}`],
      keys: [[`${fee} 元`, `它只付一次，所以一种是 y = ${high}x，另一种是 y = ${low}x + ${fee}。`]],
      analysis: `<p>设数量是 x，${high}x = ${low}x + ${fee}，${high - low}x = ${fee}，x = <b>${right}</b>。</p>`,
      slips: [
        [fraction(fee, high), '步骤跳跃', `另一种办法每次也要付 ${low} 元。`],
        [fraction(fee, high + low), '负号/符号处理错误', `${low}x 移到左边要变号。`],
        [fee, '步骤跳跃', `还要除以每次省下的 ${high - low} 元。`],
      ],
      layers: [
        '求两种收费办法总价相同时的数量。',
        '练习用一次函数比较方案。',
        '- 两个一次函数的交点\n- 易错：忘了一种办法还有固定的费用',
        '总价 = 单价 × 数量 + 固定的费用；总价相同时，两条直线相交。',
        `1. 写出两个函数。\n2. 令它们相等。\n3. 得 **${right}**。`,
        `每次能省 ${high - low} 元，省够 ${fee} 元时就持平，再多就是办卡或者制版的划算。`,
      ],
    }
  },
  // Compares the two totals at the answered quantity: 15 × 20 and 15 × 12 + 120 are both 300.
  proves: (answer, fee, high, low) => isSame(Number(answer) * high, Number(answer) * low + fee),
})

drawn({
  id: 'm8-reduce-and-put-in',
  topic: '分式',
  // The ranges do the work of a fit. At every step x is farther from 0 than root can be, so the
  // denominator is not 0 and neither is the value. Widening either range would need a check for
  // that.
  figures: (dice, step) => [dice.whole(2, step ? 12 : 9), dice.whole([11, 21, -60][step], [30, 99, -13][step])],
  ask: (root, x) => {
    const term = `(x² − ${root * root})/(x − ${root})`
    // After cancelling x − root, only x + root is left. For root 5 and x 21 that is 26, the same
    // as 416 ÷ 16.
    const right = x + root
    return {
      content: [`先化简，再求值：${term}，其中 x = ${x}。`, `当 x = ${x} 时，分式 ${term} 的值是多少？`],
      answer: right,
      ways: [`原式=${right}`, `x+${root}=${right}`],
      keys: [[term, '分子能用平方差公式分解，再和分母约分。']],
      analysis: `<p>${term} = (x + ${root})(x − ${root})/(x − ${root}) = x + ${root}，x = ${x} 时，值是 <b>${right}</b>。</p>`,
      slips: [
        [x - root, '公式误用', `约去的是 x − ${root}，剩下的是 x + ${root}。`],
        [x * x - root * root, '步骤跳跃', '这是分子的值，还要除以分母。'],
      ],
      layers: [
        '化简分式，再代入求值。',
        '练习分式的约分。',
        '- 分式的化简\n- 易错：没有分解就约分',
        '分子、分母先分解因式，再约去公因式，公因式不能等于 0。',
        `1. 分子分解成 (x + ${root})(x − ${root})。\n2. 约去 x − ${root}。\n3. 代入得 **${right}**。`,
        '和分数一样，只能约去整个分子和整个分母的公因式。',
      ],
    }
  },
  // Multiplies the answer by the denominator and expects the numerator, so the check doesn't lean
  // on the cancelling.
  proves: (answer, root, x) => isSame(worthOf(answer) * (x - root), x * x - root * root),
})

// Half the hypotenuse equals the median to it. That gives two questions about lengths, and one
// about an angle through the isosceles triangle it cuts off.
drawn({
  id: 'm8-median-to-hypotenuse',
  topic: '直角三角形的性质',
  figures: (dice, step) => [dice.whole(2, [12, 25, 45][step]), ['中线', '斜边', '角'][step]],
  // For the angle question, half stands for the angle at A in degrees. At 30 the angle at B, 60°,
  // would equal the doubled angle, so a wrong answer would be right.
  fit: (half, kind) => kind !== '角' || (half > 9 && half !== 30),
  few: 10,
  ask: (half, kind) => {
    // The same figure is read as a length or as an angle, depending on kind. With 20 the median is
    // 20, the hypotenuse 40, and the angle BDC 40°.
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
    const value = Number.parseFloat(answer)
    // The two angles at the foot of the isosceles triangle ACD and the one at D make 180°.
    return { 中线: value * 2 === 2 * half, 斜边: value / 2 === half, 角: half + half + (180 - value) === 180 }[kind]!
  },
})

// The bisector from A meets BC at E, and the parallel sides make triangle ABE isosceles, so BE is
// as long as AB.
drawn({
  id: 'm8-bisector-in-parallelogram',
  topic: '平行四边形',
  figures: (dice, step) => [
    dice.whole(2, [7, 12, 20][step]),
    dice.whole(1, [6, 10, 15][step]),
    ['线段', '周长', '边'][step],
  ],
  // If both parts were equal, E would be the midpoint of BC, and giving BE instead of EC would be
  // right by chance.
  fit: (side, rest) => side !== rest,
  few: 30,
  ask: (side, rest, kind) => {
    // BC is put together from BE, which equals AB, and the rest EC. For 7 and 4 it is 11, and the
    // perimeter is 2 × (7 + 11) = 36.
    const base = side + rest
    const all = 2 * (side + base)
    // Each kind tells two of the lengths and asks for a third, always about the same figure. Going
    // back from the perimeter, 2(2x + 4) = 36 gives x = 7.
    const [told, asks, right] = {
      线段: [`AB = ${side}，BC = ${base}`, '求 EC 的长', rest],
      周长: [`BE = ${side}，EC = ${rest}`, '求平行四边形 ABCD 的周长', all],
      边: [`EC = ${rest}，平行四边形的周长是 ${all}`, '求 AB 的长', side],
    }[kind] as [string, string, number]
    return {
      content: [
        `在平行四边形 ABCD 中，∠BAD 的平分线交 BC 于点 E，${told}。${asks}。`,
        `平行四边形 ABCD 中，AE 平分∠BAD，点 E 在边 BC 上，${told}。${asks}。`,
      ],
      answer: right,
      ways: [`=${right}`, `是${right}`],
      keys: [['平', 'AD ∥ BC，又有角平分线，所以∠BAE = ∠AEB，AB = BE。']],
      analysis: {
        线段: `<p>∠BAE = ∠DAE = ∠AEB，所以 BE = AB = ${side}，EC = ${base} − ${side} = <b>${right}</b>。</p>`,
        周长: `<p>∠BAE = ∠DAE = ∠AEB，所以 AB = BE = ${side}，BC = ${base}，周长是 2 × (${side} + ${base}) = <b>${right}</b>。</p>`,
        边: `<p>∠BAE = ∠DAE = ∠AEB，所以 AB = BE。设 AB = x，BC = x + ${rest}，2(2x + ${rest}) = ${all}，x = <b>${right}</b>。</p>`,
      }[kind]!,
      slips: [
        kind === '线段' && [side, '步骤跳跃', '这是 BE 的长。'],
        kind === '线段' && [fraction(base, 2), '推理不严谨', '点 E 不一定是 BC 的中点。'],
        kind === '周长' && [side + base, '步骤跳跃', '这是一组邻边的和，还要乘 2。'],
        kind === '周长' && [2 * (side + rest), '审题错误', 'BC 的长是 BE 与 EC 的和。'],
        kind === '边' && [side + rest, '审题错误', '这是 BC 的长。'],
        kind === '边' && [2 * side, '计算错误', '邻边的和里有两个 x，还要除以 2。'],
      ],
      layers: [
        '由平行四边形中的角平分线求长度。',
        '练习平行四边形的性质。',
        '- 平行线加角平分线\n- 易错：看不出等腰三角形',
        '平行四边形的对边平行且相等；等角对等边。',
        `1. 由平行和平分得两个角相等。\n2. AB = BE。\n3. 得 **${right}**。`,
        '平行线把角平分线分出的一个角搬到了对边上，就出现了等腰三角形。',
      ],
    }
  },
  proves: (answer, side, rest, kind) => {
    const value = Number(answer)
    // Half the perimeter holds AB twice, once as a side and once as BE, plus the rest: 14 + 4 = 18
    // in the example.
    const half = 2 * side + rest
    return { 线段: value + side === side + rest, 周长: value / 2 === half, 边: 2 * value + rest === half }[kind]!
  },
})

// The segment joining two midpoints is half the third side; at the last step all three such
// segments form a small triangle.
drawn({
  id: 'm8-midline',
  topic: '三角形的中位线',
  // The third figure has two meanings. At the last step it is a side length; before that it is the
  // step itself, 0 to halve and 1 to double. The second figure tells the two apart, being 0 unless
  // there are three sides.
  figures: (dice, step) => [
    dice.whole(3, [15, 30, 40][step]),
    step === 2 ? dice.whole(5, 30) : 0,
    step === 2 ? dice.whole(5, 30) : step,
  ],
  // Three drawn lengths have to satisfy every triangle inequality. With a single length there is
  // nothing to check.
  fit: (one, two, three) => !two || (one + two > three && two + three > one && one + three > two),
  few: 12,
  ask: (one, two, three) => {
    const all = one + two + three
    const isRound = two > 0
    // Three midlines of 5, 6 and 7 add up to 18, so the outer perimeter is 36. For a single length
    // of 5, the answer is 10 when the side is asked for and 5 when the midline is.
    const right = isRound ? 2 * all : three ? 2 * one : one
    return {
      content: isRound
        ? [
            `△ABC 三边的中点分别是 D、E、F，△DEF 的三边长是 ${one}、${two}、${three}。求△ABC 的周长。`,
            `顺次连接一个三角形三边的中点，得到的三角形三边长是 ${one}、${two}、${three}。原来三角形的周长是多少？`,
          ]
        : three
          ? [
              `池塘两端 A、B 不能直接测量。在岸上取一点 C，找到 CA、CB 的中点 D、E，量得 DE = ${one} 米。A、B 相距多少米？`,
              `在△ABC 中，D、E 分别是 AB、AC 的中点，DE = ${one}。求 BC 的长。`,
            ]
          : [
              `在△ABC 中，D、E 分别是 AB、AC 的中点，BC = ${2 * one}。求 DE 的长。`,
              `三角形的一边长 ${2 * one} cm，连接另外两边中点的线段长多少厘米？`,
            ],
      answer: right,
      ways: [`=${right}`, `是${right}`],
      keys: [['中点', '连接两边中点的线段是中位线，等于第三边的一半。']],
      analysis: isRound
        ? `<p>原来的每条边都是对应中位线的 2 倍，周长是 (${one} + ${two} + ${three}) × 2 = <b>${right}</b>。</p>`
        : three
          ? `<p>第三边是中位线的 2 倍，${one} × 2 = <b>${right}</b>。</p>`
          : `<p>中位线是第三边的一半，${2 * one} ÷ 2 = <b>${right}</b>。</p>`,
      slips: [
        isRound && [all, '步骤跳跃', '这是小三角形的周长。'],
        isRound && [4 * all, '概念混淆', '周长是 2 倍，面积才是 4 倍。'],
        !isRound && [three ? one : 2 * one, '概念混淆', '中位线和第三边平行，但不相等。'],
        !isRound && [three ? fraction(one, 2) : 4 * one, '概念混淆', '一半和 2 倍弄反了。'],
      ],
      layers: [
        '利用中位线求长度。',
        '练习三角形的中位线定理。',
        '- 中位线\n- 易错：一半和 2 倍弄反',
        '三角形的中位线平行于第三边，并且等于它的一半。',
        `1. 找到两个中点。\n2. 看中位线对着哪条边。\n3. 得 **${right}**。`,
        '从一个顶点看，整个三角形正好是小三角形放大到 2 倍。',
      ],
    }
  },
  proves: (answer, one, two, three) => {
    const value = Number(answer)
    // The order of the tests matters: the second figure has to be looked at first, because only
    // then is it known whether the third is a length or a flag.
    return two ? value / 2 - one - two === three : three ? value / 2 === one : value * 2 === 2 * one
  },
})

// A steady loss is described, and either its formula or its value at one time is asked for.
drawn({
  id: 'm8-candle',
  topic: '函数的概念',
  figures: (dice, step) => [dice.whole(15, 40), dice.whole(1, [3, 5, 6][step]), step ? dice.whole(2, 8) : 0],
  // More has to be there than is used up in one unit of time beyond the one asked about, so what
  // remains is larger than a single loss.
  fit: (long, each, hours) => long > each * (hours + 1) && hours !== each,
  few: 50,
  ask: (long, each, hours) => {
    // Zero hours stand for the question about the formula. With 30 at the start, 4 lost each hour
    // and 5 hours, 30 − 20 = 10 is left; without hours the answer is y = 30 − 4x.
    const right = hours ? `${long - each * hours}` : `y = ${long} − ${each}x`
    return {
      content: hours
        ? [
            `一支蜡烛长 ${long} cm，点燃后每小时缩短 ${each} cm。剩下的长度 y（cm）是燃烧时间 x（时）的函数。x = ${hours} 时，函数值是多少？`,
            `水箱里有 ${long} 升水，每分钟放出 ${each} 升，剩下的水量 y（升）是时间 x（分）的函数。求 x = ${hours} 时的函数值。`,
          ]
        : [
            `一支蜡烛长 ${long} cm，点燃后每小时缩短 ${each} cm。写出剩下的长度 y（cm）与燃烧时间 x（时）的函数解析式。`,
            `水箱里有 ${long} 升水，每分钟放出 ${each} 升。写出剩下的水量 y（升）与时间 x（分）的函数解析式。`,
          ],
      answer: right,
      ways: hours ? [`y=${right}`, `是${right}`] : [`y=${long}-${each}x`, `y=-${each}x+${long}`],
      keys: [
        ['缩短', '剩下的 = 原来的 − 减少的。'],
        ['放出', '剩下的 = 原来的 − 减少的。'],
      ],
      analysis: hours
        ? `<p>y = ${long} − ${each}x，x = ${hours} 时，y = ${long} − ${each} × ${hours} = <b>${right}</b>。</p>`
        : `<p>x 个单位时间减少 ${each}x，所以 <b>${right}</b>。</p>`,
      slips: hours
        ? [
            [each * hours, '审题错误', '这是减少的量，题目问剩下的。'],
            [long - each, '步骤跳跃', `这是 x = 1 时的函数值。`],
          ]
        : [
            [`y = ${long} + ${each}x`, '审题错误', '它越来越少，要用减法。'],
            [`y = ${each}x`, '审题错误', '这是减少的量，题目问剩下的。'],
          ],
      layers: [
        hours ? '求函数值。' : '写出函数的解析式。',
        '练习用函数表示变化。',
        '- 函数\n- 易错：把减少的量当成剩下的量',
        'x 每取一个值，y 都有唯一的值和它对应，y 就是 x 的函数。',
        `1. 减少的量是 ${each}x。\n2. 用原来的量减去它。\n3. 得 **${right}**。`,
        '时间一定，剩下多少也就定了，这就是“对应”。',
      ],
    }
  },
  // What is left plus what was lost must give the start. A formula is tried at 1 and at 2, which
  // is enough to fix a straight line.
  proves: (answer, long, each, hours) =>
    (hours ? [hours] : [1, 2]).every((x) => worthOf(answer, { x }) + each * x === long),
})

// The crossing with the x axis is drawn and the constant of the line is derived from it, so the
// crossing comes out whole.
drawn({
  id: 'm8-line-meets-axes',
  topic: '一次函数与方程',
  figures: (dice, step) => [dice.whole(step ? -6 : 1, 6), dice.whole(step ? -9 : 1, 9), ['x 轴', 'x 轴', '面积'][step]],
  // Neither slope nor crossing may be 0, or there would be no triangle with the axes. Both are
  // also kept away from 1 and −1.
  fit: (k, x) => k * x !== 0 && x !== -k * x && Math.abs(k) > 1 && Math.abs(x) > 1,
  few: 30,
  ask: (k, x, kind) => {
    // Chosen so that k·x + b is 0. For k 2 and x 3 it is −6, and the triangle with the axes has
    // legs of 3 and 6 and an area of 9.
    const b = -k * x
    const line = `y = ${k}x + ${b}`
    const area = Math.abs(x * b) / 2
    const right = kind === '面积' ? `${area}` : `(${x}, 0)`
    return {
      content:
        kind === '面积'
          ? [
              `直线 ${line} 与两条坐标轴围成的三角形面积是多少？`,
              `一次函数 ${line} 的图象与 x 轴、y 轴分别交于点 A、B，O 是原点。求△AOB 的面积。`,
            ]
          : [`直线 ${line} 与 x 轴的交点坐标是什么？`, `一次函数 ${line} 的图象与 x 轴交于点 A。写出点 A 的坐标。`],
      answer: right,
      ways: kind === '面积' ? [`=${right}`, `是${right}`] : [`(${x},0)`, `（${x}，0）`],
      keys: [
        kind === '面积'
          ? [line, '先求与两条轴的交点，得到两条直角边。']
          : ['x 轴', 'x 轴上的点纵坐标是 0，所以解方程 y = 0。'],
      ],
      analysis:
        kind === '面积'
          ? `<p>y = 0 时 x = ${x}，x = 0 时 y = ${b}。两条直角边长 ${Math.abs(x)} 和 ${Math.abs(b)}，面积是 <b>${right}</b>。</p>`
          : `<p>令 y = 0，${k}x + ${b} = 0，x = ${x}，交点是 <b>${right}</b>。</p>`,
      slips:
        kind === '面积'
          ? [
              [2 * area, '公式误用', '三角形的面积要除以 2。'],
              [-area, '负号/符号处理错误', '边长要取绝对值，面积不会是负数。'],
            ]
          : [
              [`(0, ${b})`, '概念混淆', '这是与 y 轴的交点。'],
              [`(${-x}, 0)`, '负号/符号处理错误', '解方程时移项要变号。'],
            ],
      layers: [
        kind === '面积' ? '求直线与坐标轴围成的面积。' : '求直线与 x 轴的交点。',
        '练习一次函数与方程的联系。',
        '- 直线与坐标轴的交点\n- 易错：两条轴弄反',
        '直线与 x 轴交点的横坐标，就是方程 kx + b = 0 的解。',
        `1. 令 y = 0，求 x。\n2. ${kind === '面积' ? '令 x = 0，求 y' : '写成坐标'}。\n3. 得 **${right}**。`,
        '解方程就是找函数值等于 0 的地方，图象正好在那里穿过 x 轴。',
      ],
    }
  },
  proves: (answer, k, x, kind) => {
    if (kind === '面积') return isSame(Number(answer) * 2, Math.abs(x) * Math.abs(k * x))
    // A typographic minus is turned into a hyphen first, since Number reads only that. If the text
    // is no pair of coordinates, the empty fallback leads to NaN, and the comparison below fails
    // without an exception.
    const [, left, high] = /\((.+), (.+)\)/.exec(answer.replaceAll('−', '-')) ?? []
    return Number(high) === 0 && k * Number(left) === k * x
  },
})

// The five numbers lie in pairs around the middle one, which makes it their mean and keeps the
// differences whole.
drawn({
  id: 'm8-variance',
  topic: '方差',
  figures: (dice, step) => {
    const middle = dice.whole(5, [9, 20, 80][step])
    // The second distance may be 0, which puts the middle value three times into the data. The
    // first is at least 1, so the numbers are not all the same.
    const [a, b] = [dice.whole(1, step + 2), dice.whole(0, step + 2)]
    return [middle, a, b]
  },
  // Five numbers whose mean is the one in the middle.
  fit: (middle, a, b) => middle > a + b && a !== b,
  few: 15,
  ask: (middle, a, b) => {
    // Told out of order, so the mean isn't given away by the place of the middle number. For 10, 3
    // and 1 they are 13, 9, 10, 7 and 11.
    const numbers = [middle + a, middle - b, middle, middle - a, middle + b]
    // Each distance occurs once above and once below the mean, hence the factor 2. For 3 and 1
    // this gives 2 × (9 + 1) = 20 and a variance of 20 ÷ 5 = 4.
    const squares = 2 * (a * a + b * b)
    const right = squares / 5
    const told = numbers.join('，')
    return {
      content: [`求数据 ${told} 的方差。`, `小明五次投篮练习的进球数是：${told}。这组数据的方差是多少？`],
      answer: right,
      ways: [`s²=${right}`, `是${right}`],
      keys: [['方差', '先求平均数，再求各数与它的差的平方，最后求平方的平均数。']],
      analysis: `<p>平均数是 ${middle}，差的平方和是 ${squares}，${squares} ÷ 5 = <b>${right}</b>。</p>`,
      slips: [
        [squares, '步骤跳跃', '这是离差平方和，还要除以 5。'],
        [middle, '概念混淆', '这是平均数，不是方差。'],
        [(2 * (a + b)) / 5, '公式误用', '差要先平方，再求平均数。'],
      ],
      layers: [
        '求一组数据的方差。',
        '练习按步骤求方差。',
        '- 方差\n- 易错：忘了平方，或者忘了除以个数',
        '方差是各数与平均数之差的平方的平均数；方差越小，数据越稳定。',
        `1. 平均数是 ${middle}。\n2. 差的平方和是 ${squares}。\n3. 除以 5，得 **${right}**。`,
        '差有正有负，直接加起来会抵消成 0，所以先平方。',
      ],
    }
  },
  // From the squares of the numbers themselves.
  proves: (answer, middle, a, b) => {
    const numbers = [middle + a, middle - b, middle, middle - a, middle + b]
    const mean = (list: number[]) => list.reduce((sum, number) => sum + number) / list.length
    // The mean of the squares less the square of the mean is the same variance by another formula.
    // For 13, 9, 10, 7 and 11 it is 104 − 100 = 4.
    return isSame(Number(answer), mean(numbers.map((number) => number ** 2)) - mean(numbers) ** 2)
  },
})

// Mirroring at an axis keeps the coordinate along that axis and turns the sign of the other.
drawn({
  id: 'm8-mirrored-point',
  topic: '轴对称',
  figures: (dice, step) => [dice.whole(step ? -9 : 1, 9), dice.whole(step ? -9 : 1, 9), dice.pick(['x', 'y'])],
  // A coordinate of 0 would make the point its own mirror image in one of the axes, so that right
  // and wrong answers could no longer be told apart.
  fit: (x, y) => x * y !== 0 && Math.abs(x) !== Math.abs(y),
  ask: (x, y, axis) => {
    // For (3, 5) and the x axis this is (3, -5). The wrong answers are (-3, 5), from the other
    // axis, and (-3, -5), from the origin.
    const right = axis === 'x' ? `(${x}, ${-y})` : `(${-x}, ${y})`
    const other = axis === 'x' ? `(${-x}, ${y})` : `(${x}, ${-y})`
    return {
      content: [
        `点 P(${x}, ${y}) 关于 ${axis} 轴对称的点的坐标是什么？`,
        `把坐标纸沿 ${axis} 轴对折，点 A(${x}, ${y}) 与哪个点重合？写出它的坐标。`,
      ],
      answer: right,
      ways: [right.replace(' ', ''), right.replace('(', '（').replace(', ', '，').replace(')', '）')],
      keys: [[`${axis} 轴`, `对称轴是 ${axis} 轴，点沿着它的垂线到了另一侧。`]],
      analysis: `<p>关于 ${axis} 轴对称，${axis === 'x' ? '横坐标不变，纵坐标' : '纵坐标不变，横坐标'}变成相反数，得 <b>${right}</b>。</p>`,
      slips: [
        [other, '概念混淆', `这是关于 ${axis === 'x' ? 'y' : 'x'} 轴对称的点。`],
        [`(${-x}, ${-y})`, '概念混淆', '这是关于原点对称的点。'],
      ],
      layers: [
        '求一个点关于坐标轴的对称点。',
        '练习用坐标表示轴对称。',
        '- 对称点的坐标\n- 易错：变错了坐标',
        '关于 x 轴对称，横坐标不变；关于 y 轴对称，纵坐标不变。',
        `1. 看清对称轴。\n2. 改变另一个坐标的符号。\n3. 得 **${right}**。`,
        '对称轴垂直平分两点的连线，所以两点到轴的距离相等，方向相反。',
      ],
    }
  },
  // The midpoint lies on the axis, and both points level with each other.
  proves: (answer, x, y, axis) => {
    const [, left, high] = /\((.+), (.+)\)/.exec(answer.replaceAll('−', '-')) ?? []
    // The turned coordinate is tested by its sum with the old one, which puts the midpoint at 0.
    // Text that can't be read as a pair gives NaN and fails.
    return axis === 'x' ? Number(left) === x && Number(high) + y === 0 : Number(high) === y && Number(left) + x === 0
  },
})

// Of seven ordered numbers, the second, fourth and sixth are the quartiles, so no value has to be
// averaged.
drawn({
  id: 'm8-quartile',
  topic: '四分位数与箱线图',
  // Seven numbers, for which all ways to count agree; the order in which they are told is mixed.
  figures: (dice, step) => [
    dice.whole(60, 120),
    ...Array.from({ length: 6 }, () => dice.whole(1, [4, 6, 9][step])),
    ['中位数', '第一四分位数', '第三四分位数'][step],
  ],
  // Takes the figures as a list: a start, six gaps and, at the very end, the name of the quartile.
  // The gaps are at least 1, so no two numbers are equal.
  ask: (...figures) => {
    const wanted = figures.at(-1) as string
    // Both ask and proves rebuild the data here. The helper stands further down as a function
    // declaration, which is hoisted and can be called even while the module is still loading.
    const ordered = orderedFrom(figures)
    // A fixed mix in which places 1, 3 and 5 each hold a number that belongs elsewhere. Picking a
    // value from the unsorted list is one of the wrong answers, so it must not hit the right one;
    // a new mix has to keep this.
    const told = [4, 6, 0, 5, 2, 3, 1].map((at) => ordered[at])
    // Places count from 0. In 100, 102, 103, 107, 110, 111, 113 the quartiles are 102, 107 and
    // 111.
    const place = { 中位数: 3, 第一四分位数: 1, 第三四分位数: 5 }[wanted]!
    const right = ordered[place]
    return {
      content: [
        `七名同学一分钟跳绳的个数是：${told.join('，')}。这组数据的${wanted}是多少？`,
        `求数据 ${told.join('，')} 的${wanted}。`,
      ],
      answer: right,
      ways: [`是${right}`, `等于${right}`],
      keys: [[wanted, '先把数据从小到大排好。']],
      analysis: `<p>从小到大排列：${ordered.join('，')}。${wanted}是第 ${place + 1} 个数，<b>${right}</b>。</p>`,
      slips: [
        [told[place], '步骤跳跃', '要先从小到大排好，再数位置。'],
        [ordered[wanted === '第一四分位数' ? 5 : 1], '概念混淆', '数错了位置，再看看要求的是哪一个。'],
        wanted !== '中位数' && [ordered[3], '概念混淆', '这是中位数，也就是第二四分位数。'],
      ],
      layers: [
        `求一组数据的${wanted}。`,
        '练习求四分位数。',
        '- 四分位数\n- 易错：没有先排序',
        '三个四分位数把排好序的数据分成个数相等的四段，中间的一个就是中位数。',
        `1. 从小到大排序。\n2. 找到第 ${place + 1} 个数。\n3. 得 **${right}**。`,
        '箱线图的箱子两端就是第一和第三四分位数，中间的一半数据都在箱子里。',
      ],
    }
  },
  // As many are smaller and larger as there should be.
  proves: (answer, ...figures) => {
    const smaller = orderedFrom(figures).filter((number) => number < Number(answer)).length
    // Counting the smaller numbers gives the place without relying on an index. The second test is
    // needed because a value between two data points can have the right count too: 105 also has
    // three smaller ones in that list, but isn't part of it.
    return (
      smaller === { 中位数: 3, 第一四分位数: 1, 第三四分位数: 5 }[figures.at(-1) as string] &&
      orderedFrom(figures).includes(Number(answer))
    )
  },
})

/** The first number, and what each of the others adds to the one before. */
function orderedFrom([start, ...more]: (number | string)[]): number[] {
  // The list mixes numbers with a name, so the values are typed loosely and converted before
  // adding.
  const ordered = [Number(start)]
  // Only six entries are gaps. Cutting the rest off keeps the quartile's name out of the sum,
  // where it would become NaN.
  for (const gap of more.slice(0, 6)) ordered.push(ordered.at(-1)! + Number(gap))
  return ordered
}
