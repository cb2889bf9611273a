/*
 * Registers generated junior maths questions about polygon angles, diagonals, parallelograms,
 * special quadrilaterals and midlines, as a side effect of loading the module. In each
 * registration, figures turns dice and a step from 0 to 2 into a tuple, and ask and proves take
 * that tuple as arguments in the same order, as does fit where there is one. ask builds the
 * wording, answer, hints, typical mistakes and explanations, either as a literal object or through
 * worked. proves checks the answer against the same tuple, mostly by a different route, so a slip
 * in the formula of ask does not simply repeat itself there.
 */
import { fraction, isSame, neat, TRIPLES, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { worked } from '../worked.ts'

/**
 * drawn comes bound to this subject and level, so the registrations below name only their own id
 * and topic.
 */
const { drawn } = patternsFor('数学', 'junior')

// The step selects the kind of question: 0 asks for the angle sum, 1 gives an outer angle and 2
// gives the sum, both asking for the number of sides.
drawn({
  id: 'm8-polygon-angles',
  topic: '多边形的内角和与外角和',
  // Step 1 picks from divisors of 360, so the outer angle in the wording is whole: 24 sides give
  // 15°, where 7 would give an endless decimal. The other steps never show that angle and may use
  // any count. Starting at 5 keeps the answer away from 360°, the sum for four sides, which is
  // offered as a mistake.
  figures: (dice, step) => [
    step === 1 ? dice.pick([5, 6, 8, 9, 10, 12, 15, 18, 20, 24, 30, 36]) : dice.whole(5, step ? 40 : 20),
    ['内角和', '外角', '边数'][step],
  ],
  few: 12,
  ask: (sides, kind) => {
    const all = (sides - 2) * 180
    // Computed for every kind, though only 外角 puts it into the question. For the other kinds it
    // may be a long fraction that ends up in table rows nobody selects.
    const outer = 360 / sides
    // The kind is the key into this table and the ones for content, keys and analysis. The
    // exclamation mark silences the compiler, so a new kind needs a row in each of them or it
    // yields undefined at run time.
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
  // Works back from the answer. An angle sum is turned into sides again: 540 / 180 + 2 = 5. A
  // number of sides is multiplied by the inner angle of a regular polygon and must give the whole
  // sum: 8 × 135 = 1080. That angle can be fractional, hence isSame instead of strict equality.
  proves: (answer, sides, kind) => {
    const figure = worthOf(answer)
    return kind === '内角和' ? figure / 180 + 2 === sides : isSame(figure * (180 - 360 / sides), (sides - 2) * 180)
  },
})

// Draws the diagonals from one corner rather than the corners, so the smallest case, 2 diagonals,
// is a pentagon.
drawn({
  id: 'm8s-lines-from-one-corner',
  topic: '多边形的内角和与外角和',
  // Step 0 asks for the angle sum, step 2 for the number of all diagonals, and step 1 for either.
  // The upper limit grows with the step.
  figures: (dice, step) => [dice.whole(2, [9, 12, 15][step]), ['角', dice.pick(['角', '线']), '线'][step]],
  few: 8,
  ask: (lines, kind) => {
    // A corner has no diagonal to itself or to its two neighbours, hence the 3. With 4 lines there
    // are 7 corners, 5 triangles, a sum of 900° and 7 × 4 ÷ 2 = 14 diagonals. That last division
    // comes out even because lines and lines + 3 are never both odd.
    const corners = lines + 3
    const sum = 180 * (corners - 2)
    const isAngle = kind === '角'
    // worked takes the calculation as text and its result as a number, side by side. Nothing here
    // derives one from the other, so a change to a formula has to be made in both.
    return worked(
      isAngle
        ? [`从一个多边形的一个顶点出发，可以画 ${lines} 条对角线。这个多边形的内角和是多少度？`]
        : [`一个多边形的内角和是 ${sum}°。它一共有多少条对角线？`],
      isAngle
        ? [`(${lines} + 1) × 180`, sum, '度']
        : [`${corners} × (${corners} − 3) ÷ 2`, (corners * lines) / 2, '条'],
      [
        isAngle
          ? ['一个顶点', `${lines} 条对角线把它分成 ${lines + 1} 个三角形。`]
          : ['内角和', `${sum} ÷ 180 + 2 = ${corners}，它是 ${corners} 边形。`],
      ],
      [
        isAngle
          ? [lines * 180, '推理不严谨', `${lines} 条对角线分出的三角形有 ${lines + 1} 个。`]
          : [corners * lines, '推理不严谨', '每条对角线连着两个顶点，算了两次。'],
        isAngle
          ? [(lines + 3) * 180, '公式误用', `它是 ${corners} 边形，内角和要用边数减 2。`]
          : [lines, '步骤跳跃', '这只是从一个顶点出发的对角线。'],
      ],
      [
        '由对角线求内角和，或者反过来。',
        '理解内角和公式从哪里来。',
        '- 多边形的对角线\n- 易错：对角线的条数与三角形的个数弄混',
        'n 边形从一个顶点可以画 (n − 3) 条对角线，分成 (n − 2) 个三角形。',
        '把多边形分成三角形，内角和就能算出来。',
      ],
    )
  },
  // Joins all corners by pairs.
  proves: (answer, lines, kind) => {
    // For the diagonals, all pairs of corners are counted and the sides, as many as the corners,
    // are taken off: 7 corners make 21 pairs, and 21 − 7 = 14. No formula for diagonals is used.
    const corners = lines + 3
    if (kind === '角') return worthOf(answer) / 180 === corners - 2
    let count = 0
    for (let one = 0; one < corners; one++) for (let other = one + 1; other < corners; other++) count++
    return worthOf(answer) === count - corners
  },
})

// Asks for diagonals from one corner (线), triangles (形), all diagonals (全), or the sides when the
// angle sum is a multiple of the outer sum (倍).
drawn({
  id: 'm8m-sides-of-polygon',
  topic: '多边形的内角和与外角和',
  figures: (dice, step) => [
    dice.whole(5, [10, 14, 18][step]),
    dice.pick(
      [
        ['线', '形'],
        ['线', '全', '倍'],
        ['倍', '全'],
      ][step],
    ),
  ],
  // The multiple is (sides − 2) / 2, which is whole only for an even number of sides: 8 sides give
  // 3 times, 7 would give 2.5.
  fit: (sides, kind) => kind !== '倍' || sides % 2 === 0,
  few: 9,
  ask: (sides, kind) => {
    const all = (sides * (sides - 3)) / 2
    const times = (sides - 2) / 2
    // Each row holds the stem, the answer, the phrase the hint belongs to, the hint, the
    // calculation, a wrong answer and the reason it is wrong. The order must match the names on
    // the left, because the cast at the end hides a row with swapped entries. All four rows are
    // built on each call, so an odd number of sides gives a fractional multiple in the unused 倍
    // row.
    const [stem, right, key, hint, sum, wrong, why] = {
      线: [
        `从 ${sides} 边形的一个顶点出发，可以画几条对角线？`,
        sides - 3,
        '一个顶点',
        '不能连到自己，也不能连到相邻的两个顶点。',
        `${sides} − 3`,
        sides - 1,
        '相邻的两个顶点连成的是边，不是对角线。',
      ],
      形: [
        `从 ${sides} 边形的一个顶点出发画对角线，把它分成几个三角形？`,
        sides - 2,
        '分成几个三角形',
        `可以画 ${sides - 3} 条对角线。`,
        `${sides} − 2`,
        sides - 3,
        '这是对角线的条数，三角形多一个。',
      ],
      全: [
        `${sides} 边形一共有多少条对角线？`,
        all,
        '一共有多少条',
        `每个顶点有 ${sides - 3} 条，每条对角线有两个端点。`,
        `${sides} × (${sides} − 3) ÷ 2`,
        sides * (sides - 3),
        '每条对角线数了两次。',
      ],
      倍: [
        `一个多边形的内角和是外角和的 ${times} 倍。它是几边形？`,
        sides,
        `${times} 倍`,
        `外角和总是 360°，所以内角和是 ${360 * times}°。`,
        `${360 * times} ÷ 180 + 2`,
        2 * times,
        `内角和是 (n − 2) × 180°，还要加 2。`,
      ],
    }[kind] as [string, number, string, string, string, number, string]
    return worked(
      [stem],
      [sum, right, ''],
      [[key, hint]],
      [
        [wrong, '推理不严谨', why],
        [kind === '倍' ? times + 2 : sides, '概念混淆', kind === '倍' ? '外角和是 360°，不是 180°。' : '这是边数。'],
      ],
      [
        '数多边形的对角线、三角形或边。',
        '练习把多边形分成三角形。',
        '- 多边形\n- 易错：把边也当成对角线',
        '从 n 边形的一个顶点可以画 (n − 3) 条对角线，分成 (n − 2) 个三角形。',
        '多边形的内角和、对角线，都可以从一个顶点看出来。',
      ],
    )
  },
  // Counts pairs of corners that aren't neighbours.
  proves: (answer, sides, kind) => {
    const value = worthOf(answer)
    if (kind === '倍') return (value - 2) * 180 === 360 * ((sides - 2) / 2)
    // Expects one < other. A gap of 1 is a side, and a gap of sides − 1 is the side that closes
    // the polygon between the last corner and the first.
    const isDiagonal = (one: number, other: number) => other - one > 1 && other - one < sides - 1
    let [fromFirst, all] = [0, 0]
    for (let one = 0; one < sides; one++)
      for (let other = one + 1; other < sides; other++)
        if (isDiagonal(one, other)) {
          all++
          // Adds 1 only for diagonals that start at corner 0. In an octagon these go to corners 2
          // to 6, so there are 5, with 6 triangles and 20 diagonals in all.
          fromFirst += Number(one === 0)
        }
    return value === { 线: fromFirst, 形: fromFirst + 1, 全: all }[kind]
  },
})

// The bisector makes triangle ABE isosceles, so BE equals AB. That is why side stands for both
// lengths, while rest is EC.
drawn({
  id: 'm8-bisector-in-parallelogram',
  topic: '平行四边形',
  figures: (dice, step) => [
    dice.whole(2, [7, 12, 20][step]),
    dice.whole(1, [6, 10, 15][step]),
    ['线段', '周长', '边'][step],
  ],
  // With equal lengths E would be the middle of BC. Then BE and half of BC, both offered as
  // mistakes when EC is asked for, would be the right answer.
  fit: (side, rest) => side !== rest,
  few: 30,
  ask: (side, rest, kind) => {
    // With side 5 and rest 3, BC is 8 and the perimeter 2 × (5 + 8) = 26. Going back from the
    // perimeter, 2x + 3 = 13 gives x = 5.
    const base = side + rest
    const all = 2 * (side + base)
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
    // Half the perimeter, AB + BC, with BC already split into BE and EC. The numbers are whole or
    // halves, so strict comparison works.
    const half = 2 * side + rest
    return { 线段: value + side === side + rest, 周长: value / 2 === half, 边: 2 * value + rest === half }[kind]!
  },
})

/** As a pupil writes down a mistake that doesn't come out even. */
const rounded = (value: number) => Number(value.toFixed(2))

// One area is written with two bases. Steps 0 and 1 ask for the second height, step 2 gives the
// perimeter and both heights and asks for AB.
drawn({
  id: 'm8s-two-heights-one-area',
  topic: '平行四边形',
  figures: (dice, step) => [
    dice.whole(4, [10, 15, 20][step]),
    dice.whole(5, [12, 18, 24][step]),
    dice.whole(2, [8, 12, 18][step]),
    step === 2 ? '周' : '高',
  ],
  // Each height is shorter than the other side.
  fit: (one, other, high) => one < other && high < other && (one * high * 10) % other === 0 && one !== high,
  few: 30,
  ask: (one, other, high, kind) => {
    // For sides 6 and 10 and a height of 5 on AB this gives 3. The reverse question then computes
    // 16 × 3 ÷ (5 + 3) = 6, which works because 6 × 5 and 10 × 3 are the same area.
    const second = neat((one * high) / other)
    const isRound = kind === '周'
    return worked(
      isRound
        ? [
            `▱ABCD 的周长是 ${2 * (one + other)} cm，AB 边上的高是 ${high} cm，BC 边上的高是 ${second} cm。求 AB 的长（厘米）。`,
          ]
        : [`在▱ABCD 中，AB = ${one} cm，BC = ${other} cm，AB 边上的高是 ${high} cm。求 BC 边上的高（厘米）。`],
      isRound
        ? [`${one + other} × ${second} ÷ (${high} + ${second})`, one, '厘米']
        : [`${one} × ${high} ÷ ${other}`, second, '厘米'],
      [
        [
          'AB 边上的高',
          isRound
            ? `面积相等：${high}·AB = ${second}·BC，而且 AB + BC = ${one + other}。`
            : `平行四边形的面积是 ${one * high} cm²，用哪一条边作底都一样。`,
        ],
      ],
      [
        isRound
          ? [other, '审题错误', '这是 BC 的长。']
          : [rounded((other * high) / one), '公式误用', '底和高要对应：高越短，底越长。'],
        isRound
          ? [neat((one + other) / 2), '概念混淆', '邻边不一定相等。']
          : [high, '概念混淆', '两条边不相等，它们上的高也不相等。'],
      ],
      [
        '由面积求高或边长。',
        '练习平行四边形的面积。',
        '- 平行四边形的底和高\n- 易错：底和高不对应',
        '面积 = 底 × 这条底边上的高，换一条底，面积不变。',
        '同一个面积用两种方法表示，就得到一个方程。',
      ],
    )
  },
  // Compares the two areas instead of repeating the division. For 周, BC is what the answer leaves
  // over from half the perimeter, so a wrong AB spoils both sides of the equation.
  proves: (answer, one, other, high, kind) => {
    const found = worthOf(answer)
    return kind === '周'
      ? isSame(found * high, (one + other - found) * neat((one * high) / other))
      : isSame(found * other, one * high)
  },
})

// The diagonals halve each other, so triangle AOB has the sides AC / 2, BD / 2 and AB. Both
// diagonals are drawn as even numbers to keep the halves whole.
drawn({
  id: 'm8m-half-diagonals',
  topic: '平行四边形',
  figures: (dice, step) => [
    2 * dice.whole(3, [8, 12, 20][step]),
    2 * dice.whole(3, [8, 12, 20][step]),
    dice.whole(3, [10, 16, 28][step]),
    step ? dice.pick(['周长', '边']) : '周长',
  ],
  // The bounds on ab are the triangle inequality for AOB: with diagonals 10 and 14, AB must lie
  // strictly between 2 and 12. Equal diagonals are left out, as they would make the figure a
  // rectangle.
  fit: (ac, bd, ab) => ac !== bd && ab < (ac + bd) / 2 && ab > Math.abs(ac - bd) / 2,
  few: 70,
  ask: (ac, bd, ab, kind) => {
    // For 边 the answer is the largest whole number below the sum of the halves, so 5 + 7 − 1 = 11.
    // Here ab has no part in the question. For 周长 with AB = 6 the result is 5 + 7 + 6 = 18.
    const right = kind === '周长' ? ac / 2 + bd / 2 + ab : ac / 2 + bd / 2 - 1
    if (kind === '边')
      return worked(
        [`平行四边形 ABCD 的对角线 AC = ${ac}，BD = ${bd}，边 AB 的长是整数。AB 最长是多少？`],
        [`${ac} ÷ 2 + ${bd} ÷ 2 − 1`, right, ''],
        [['对角线 AC', `设对角线相交于点 O，OA = ${ac / 2}，OB = ${bd / 2}，它们和 AB 围成三角形。`]],
        [
          [right + 1, '推理不严谨', '这时 A、O、B 在一条直线上，围不成三角形。'],
          [ac + bd - 1, '步骤跳跃', 'OA 和 OB 都只是对角线的一半。'],
        ],
        [
          '由两条对角线，求一条边最长是多少。',
          '练习把对角线互相平分和三边关系结合起来。',
          '- 平行四边形的对角线\n- 易错：忘了取一半',
          '平行四边形的对角线互相平分；三角形两边之和大于第三边。',
          '两条对角线像一把剪刀，张得越开，一组对边就越长，但不能张成一条直线。',
        ],
      )
    return worked(
      [
        `平行四边形 ABCD 的对角线相交于点 O，AC = ${ac} cm，BD = ${bd} cm，AB = ${ab} cm。△AOB 的周长是多少厘米？`,
        `在平行四边形 ABCD 中，AC、BD 相交于 O，AC = ${ac} cm，BD = ${bd} cm，CD = ${ab} cm。求△COD 的周长（厘米）。`,
      ],
      [`${ac} ÷ 2 + ${bd} ÷ 2 + ${ab}`, right, '厘米'],
      [['相交于', '平行四边形的对角线互相平分。']],
      [
        [ac + bd + ab, '步骤跳跃', '三角形的两条边只是对角线的一半。'],
        [ac / 2 + bd / 2, '审题错误', '还要加上第三条边。'],
      ],
      [
        '由对角线和一边求三角形的周长。',
        '练习用对角线互相平分。',
        '- 平行四边形的对角线\n- 易错：忘了取一半',
        '平行四边形的对角线互相平分。',
        '两条对角线的交点是平行四边形的对称中心。',
      ],
    )
  },
  proves: (answer, ac, bd, ab, kind) => {
    const [oa, ob, value] = [ac / 2, bd / 2, worthOf(answer)]
    // For 边 the value must be below the sum of the halves but no more than 1 below it. Since that
    // sum is whole, only one whole number satisfies both.
    return kind === '周长' ? value - ab === oa + ob : value < oa + ob && value + 1 >= oa + ob
  },
})

// a and b are half the diagonals and c is the side, so the three must form a right-angled
// triangle.
drawn({
  id: 'm8-rhombus',
  topic: '矩形、菱形和正方形',
  figures: (dice, step) => {
    // Multiplying all three numbers by the same factor keeps a² + b² = c², which the perimeter and
    // the height rely on.
    const [a, b, c] = dice.pick(TRIPLES.slice(0, 4))
    const times = dice.whole(1, [5, 4, 3][step])
    return [a * times, b * times, c * times, ['面积', '周长', '高'][step]]
  },
  few: 12,
  ask: (a, b, c, wanted) => {
    const [one, other] = [2 * a, 2 * b]
    // Half the product of the whole diagonals, 2a × 2b ÷ 2. For 3, 4 and 5 the diagonals are 6 and
    // 8, the area 24, the perimeter 20 and the height 24/5.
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
    // For the perimeter the squares of the side are compared, so c is not used and a triple that
    // isn't right-angled would fail. The height is multiplied by the side to get back to the area.
    return isSame(
      { 面积: value, 周长: (value / 4) ** 2, 高: value * c }[wanted]!,
      wanted === '周长' ? a * a + b * b : area,
    )
  },
})

// size is a length in cm for 面 and an angle in degrees for the other two kinds, which is why the
// range changes after step 0.
drawn({
  id: 'm8s-point-on-a-diagonal',
  topic: '矩形、菱形和正方形',
  figures: (dice, step) => [dice.whole(step ? 10 : 4, step ? 80 : 40), ['面', '外', '等'][step]],
  // At 45° P is the centre of the square. Both 45 + size and 135 − size are then 90, so the
  // mistake offered would equal the answer. For a diagonal, 45 is an ordinary length.
  fit: (size, kind) => kind === '面' || size !== 45,
  few: 37,
  ask: (size, kind) => {
    if (kind === '面')
      return worked(
        [`正方形的对角线长 ${size} cm。它的面积是多少平方厘米？`],
        [`${size} × ${size} ÷ 2`, neat((size * size) / 2), '平方厘米'],
        [['对角线', '正方形也是菱形，两条对角线互相垂直，而且一样长。']],
        [
          [size * size, '公式误用', '对角线不是边，对角线的积还要除以 2。'],
          [neat((size * size) / 4), '步骤跳跃', '这只是一半的面积，对角线把正方形分成两个这样的三角形。'],
        ],
        [
          '由对角线求正方形的面积。',
          '练习把正方形看作菱形。',
          '- 正方形的对角线\n- 易错：把对角线当成边',
          '对角线互相垂直的四边形，面积等于对角线的积的一半。',
          '正方形既是矩形又是菱形，两种图形的性质它都有。',
        ],
      )
    const isOutside = kind === '外'
    return worked(
      [`正方形 ABCD 中，点 P 在对角线 BD 上，∠PAB = ${size}°。∠${isOutside ? 'APD' : 'BPC'} 是多少度？`],
      isOutside ? [`45 + ${size}`, 45 + size, '度'] : [`180 − 45 − ${size}`, 135 - size, '度'],
      [
        [
          '对角线 BD',
          isOutside
            ? 'BD 平分直角，∠ABD = 45°；∠APD 是△ABP 的外角。'
            : `△ABP 和△CBP 全等，∠PCB = ∠PAB = ${size}°，∠PBC = 45°。`,
        ],
      ],
      [
        [isOutside ? 135 - size : 45 + size, '审题错误', `这是∠${isOutside ? 'APB' : 'DPC'}，两个角合起来是平角。`],
        [isOutside ? 90 - size : size, '概念混淆', `这是∠${isOutside ? 'PAD' : 'PCB'}。`],
      ],
      [
        '由正方形对角线上的一点求角。',
        '练习正方形的性质。',
        '- 正方形的对角线\n- 易错：没有用上 45° 的角',
        '正方形的每条对角线平分一组对角，分成的角都是 45°。',
        '对角线是正方形的对称轴，所以一边的角在另一边也能找到。',
      ],
    )
  },
  // In the plane: A lies in the origin, B at (1, 0).
  proves: (answer, size, kind) => {
    const found = worthOf(answer)
    if (kind === '面') return isSame(Math.hypot(Math.sqrt(found), Math.sqrt(found)), size)
    const slope = Math.tan((size * Math.PI) / 180)
    // P is where the ray from A at the given angle, y = slope · x, meets the diagonal BD, x + y =
    // 1.
    const [x, y] = [1 / (1 + slope), slope / (1 + slope)]
    const wayTo = ([toX, toY]: number[]) => (Math.atan2(toY - y, toX - x) * 180) / Math.PI
    // The ends of the two arms of the angle at P: A and D for ∠APD, B and C for ∠BPC.
    const ends =
      kind === '外'
        ? [
            [0, 0],
            [0, 1],
          ]
        : [
            [1, 0],
            [1, 1],
          ]
    const turned = Math.abs(wayTo(ends[0]) - wayTo(ends[1]))
    // atan2 jumps from 180° to −180°, so the difference may be the long way round. For 30° the
    // directions to A and D are −150° and 135°, which differ by 285°, and 360 − 285 = 75 is the
    // angle wanted.
    return Math.abs(Math.min(turned, 360 - turned) - found) < 1e-6
  },
})

drawn({
  id: 'm8m-special-diagonals',
  topic: '矩形、菱形和正方形',
  // side is a length for 矩 and 菱, but for 角 it is turned into an angle of side + 40 degrees. With
  // at most 40 that angle stays at 80° or less, so it never reaches 90°, where ∠OBC and ∠OBA would
  // both be 45° and the mistake would be right.
  figures: (dice, step) => [dice.whole(3, [12, 25, 40][step]), dice.pick([['矩'], ['矩', '菱'], ['菱', '角']][step])],
  few: 9,
  ask: (side, kind) => {
    const [stem, sum, right, key, hint, wrong, why, unit] = {
      矩: [
        `矩形 ABCD 的对角线相交于点 O，∠AOB = 60°，AB = ${side}。求对角线 AC 的长。`,
        `2 × ${side}`,
        2 * side,
        '∠AOB = 60°',
        'OA = OB，所以△AOB 是等边三角形。',
        side,
        '这是 OA，AC 是它的 2 倍。',
        '',
      ],
      菱: [
        `菱形 ABCD 中，∠A = 60°，对角线 BD = ${side}。求菱形的周长。`,
        `4 × ${side}`,
        4 * side,
        '∠A = 60°',
        'AB = AD，所以△ABD 是等边三角形，AB = BD。',
        2 * side,
        '菱形有四条相等的边。',
        '',
      ],
      角: [
        `矩形 ABCD 的对角线相交于点 O，∠AOB = ${side + 40}°。∠OBC 是多少度？`,
        `(${side} + 40) ÷ 2`,
        (side + 40) / 2,
        '相交于点 O',
        '∠BOC = 180° − ∠AOB，而且 OB = OC。',
        90 - (side + 40) / 2,
        '这是∠OBA，它和∠OBC 合起来是直角。',
        '',
      ],
    }[kind] as [string, string, number, string, string, number, string, string]
    return worked(
      [stem],
      [sum, right, unit],
      [[key, hint]],
      [
        [wrong, '审题错误', why],
        [
          kind === '角' ? side + 40 : 3 * side,
          '推理不严谨',
          kind === '角' ? '∠OBC 和∠AOB 不相等。' : '先找出图中的等边三角形。',
        ],
      ],
      [
        '由特殊平行四边形的对角线和角，求长度或角度。',
        '练习运用矩形和菱形的性质。',
        '- 矩形与菱形\n- 易错：把两者的性质弄混',
        '矩形的对角线相等且互相平分；菱形的四条边相等，对角线互相垂直平分。',
        '矩形的对角线带来等腰三角形，菱形的边也带来等腰三角形，遇到 60° 就成了等边三角形。',
      ],
    )
  },
  // For 矩, half of ∠A's partner triangle is avoided by using AB = AC · sin 30°, as ∠ACB is 30°.
  // For 菱, a quarter of the perimeter is the side, and BD is twice the side times sin 30°. Neither
  // relies on the equilateral triangle named in the hints.
  proves: (answer, side, kind) => {
    const value = worthOf(answer)
    if (kind === '矩') return isSame(Math.sin(Math.PI / 6) * value, side)
    if (kind === '菱') return isSame(2 * (value / 4) * Math.sin(Math.PI / 6), side)
    // The corner B of the rectangle is a right angle.
    return isSame(value + (180 - side - 40) / 2, 90)
  },
})

drawn({
  id: 'm8-midline',
  topic: '三角形的中位线',
  // The tuple has two meanings. In step 2 it holds the three sides of the small triangle. Before
  // that two is 0 and three is a flag: 0 asks for the midline, 1 for the side it belongs to.
  figures: (dice, step) => [
    dice.whole(3, [15, 30, 40][step]),
    step === 2 ? dice.whole(5, 30) : 0,
    step === 2 ? dice.whole(5, 30) : step,
  ],
  // A zero in two marks a question about a single midline, where there is no triangle to test.
  fit: (one, two, three) => !two || (one + two > three && two + three > one && one + three > two),
  few: 12,
  ask: (one, two, three) => {
    const all = one + two + three
    const isRound = two > 0
    // With one = 7, flag 0 shows a side of 14 and wants 7, and flag 1 shows a midline of 7 and
    // wants 14. Midlines of 7, 8 and 9 give a perimeter of 48. all includes the flag before step
    // 2, so only the perimeter questions may use it.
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
    return two ? value / 2 - one - two === three : three ? value / 2 === one : value * 2 === 2 * one
  },
})

// Joins the middles of the sides one to three times, up to once more with each step, and asks for
// the perimeter or, from step 1 on, possibly the area.
drawn({
  id: 'm8s-triangle-in-triangle',
  topic: '三角形的中位线',
  // A multiple of 8 can be halved three times, so perimeters stay whole.
  figures: (dice, step) => [8 * dice.whole(2, 15), dice.whole(1, step + 1), dice.pick(step ? ['周', '面'] : ['周'])],
  few: 12,
  ask: (whole, times, kind) => {
    const isRound = kind === '周'
    // Each joining divides the perimeter by 2 and the area by 4. Starting from 80, two joinings
    // leave a perimeter of 20 or an area of 5.
    const ratio = (isRound ? 2 : 4) ** times
    const right = neat(whole / ratio)
    const unit = isRound ? 'cm' : 'cm²'
    // Holds one wording for each possible number of joinings, so raising the upper limit of times
    // needs another entry here.
    const told = [
      '连接三边的中点，得到一个小三角形。它的',
      '连接三边的中点，得到一个小三角形；再连接小三角形三边的中点。最后得到的三角形的',
      '连接三边的中点，得到一个小三角形；照这样一共连接 3 次。最后得到的三角形的',
    ][times - 1]
    return worked(
      [
        `△ABC 的${isRound ? '周长' : '面积'}是 ${whole} ${unit}。${told}${isRound ? '周长是多少厘米' : '面积是多少平方厘米'}？`,
      ],
      [`${whole} ÷ ${ratio}`, right, isRound ? '厘米' : '平方厘米'],
      [
        [
          '中点',
          `中位线是第三边的一半，所以每连接一次，${isRound ? '周长变为一半' : '分成四个全等的三角形，面积变为四分之一'}。`,
        ],
      ],
      [
        isRound
          ? [rounded(whole / 4 ** times), '概念混淆', '周长是长度，每次只变为一半。']
          : [rounded(whole / 2 ** times), '概念混淆', '边长变为一半，面积变为四分之一。'],
        [
          rounded(whole / 3 ** times),
          '公式误用',
          isRound ? '中位线是第三边的一半，不是三分之一。' : '分成的是四个全等的三角形，不是三个。',
        ],
      ],
      [
        '求连接中点得到的三角形的大小。',
        '练习三角形的中位线定理。',
        '- 三角形的中位线\n- 易错：弄混周长和面积的变化',
        '三角形的中位线平行于第三边，并且等于第三边的一半。',
        '边长每次减半，形状却始终不变。',
      ],
    )
  },
  // With a right triangle in the plane.
  proves: (answer, whole, times, kind) => {
    let corners = [
      [0, 0],
      [3, 0],
      [0, 4],
    ]
    for (let at = 0; at < times; at++)
      corners = corners.map(([x, y], corner) => {
        const [nextX, nextY] = corners[(corner + 1) % 3]
        return [(x + nextX) / 2, (y + nextY) / 2]
      })
    const [a, b, c] = corners
    const round =
      Math.hypot(a[0] - b[0], a[1] - b[1]) + Math.hypot(b[0] - c[0], b[1] - c[1]) + Math.hypot(c[0] - a[0], c[1] - a[1])
    const area = Math.abs((b[0] - a[0]) * (c[1] - a[1]) - (c[0] - a[0]) * (b[1] - a[1])) / 2
    // 12 and 6 are the perimeter and area of the starting 3-4-5 triangle, so the shrunken triangle
    // is scaled to the size in the question. After one joining they are 6 and 1.5, which turns a
    // whole of 80 into 40 or 20.
    return isSame(worthOf(answer), kind === '周' ? (whole * round) / 12 : (whole * area) / 6)
  },
})

drawn({
  id: 'm8m-joined-middles',
  topic: '三角形的中位线',
  figures: (dice, step) => [
    dice.whole(6, [15, 25, 40][step]),
    dice.whole(6, [15, 25, 40][step]),
    dice.whole(6, [15, 25, 40][step]),
    ['三', dice.pick(['三', '四']), '四'][step],
  ],
  // For 四, a and b are the diagonals and c goes unused. For 三 the midlines must form a real
  // triangle, so the longest has to be shorter than the other two together.
  fit: (a, b, c, kind) => (kind === '四' ? a !== b : 2 * Math.max(a, b, c) < a + b + c),
  few: 80,
  ask: (a, b, c, kind) =>
    kind === '三'
      ? worked(
          [`△ABC 的三条中位线长 ${a}、${b}、${c}。△ABC 的周长是多少？`],
          [`(${a} + ${b} + ${c}) × 2`, 2 * (a + b + c), ''],
          [['三条中位线', '每条边都是一条中位线的 2 倍。']],
          [
            [a + b + c, '步骤跳跃', '这是三条中位线围成的小三角形的周长。'],
            [neat((a + b + c) / 2), '公式误用', '中位线是第三边的一半，所以边比中位线长。'],
          ],
          [
            '由三条中位线求三角形的周长。',
            '练习运用中位线定理。',
            '- 三角形的中位线\n- 易错：乘 2 和除以 2 弄反',
            '中位线平行于第三边，并且等于它的一半。',
            '三条中位线把三角形分成四个全等的小三角形。',
          ],
        )
      : worked(
          [`四边形 ABCD 的对角线 AC = ${a}，BD = ${b}。依次连接四条边的中点，得到一个四边形。它的周长是多少？`],
          [`${a} + ${b}`, a + b, ''],
          [['四条边的中点', '每条边都是某个三角形的中位线，等于一条对角线的一半。']],
          [
            [neat((a + b) / 2), '步骤跳跃', '这只是相邻两边的和，四边形有四条边。'],
            [2 * (a + b), '公式误用', '每条边只是对角线的一半。'],
          ],
          [
            '求连接四边中点所得四边形的周长。',
            '练习在有多个中点的图形中运用中位线。',
            '- 中点四边形\n- 易错：不连接对角线',
            '连接对角线，四边形分成三角形，中点的连线就是中位线。',
            '不管四边形是什么形状，中点四边形的对边总是平行且相等。',
          ],
        ),
  // By co-ordinates.
  proves: (answer, a, b, c, kind) => {
    const middle = ([x, y]: number[], [u, v]: number[]) => [(x + u) / 2, (y + v) / 2]
    const roundOf = (points: number[][]) =>
      points.reduce((sum, [x, y], at) => {
        const [u, v] = points[(at + 1) % points.length]
        return sum + Math.hypot(x - u, y - v)
      }, 0)
    // Places the third corner at distance b from the origin and c from (a, 0), by the law of
    // cosines. Only the triangle uses it. Math.max keeps a rounding error from putting a negative
    // number under the root.
    const x = (a * a + b * b - c * c) / (2 * a)
    const corners =
      kind === '三'
        ? [
            [0, 0],
            [a, 0],
            [x, Math.sqrt(Math.max(0, b * b - x * x))],
          ]
        : [
            [0, 0],
            [a / 3, -b / 3],
            [a, 0],
            [a / 3, (2 * b) / 3],
          ]
    const middles = corners.map((corner, at) => middle(corner, corners[(at + 1) % corners.length]))
    const found = worthOf(answer)
    // A triangle as large as answered has these lines between its middles.
    if (kind === '三') return Math.abs((roundOf(middles) * found) / roundOf(corners) - (a + b + c)) < 1e-6
    return Math.abs(roundOf(middles) - found) < 1e-6
  },
})
