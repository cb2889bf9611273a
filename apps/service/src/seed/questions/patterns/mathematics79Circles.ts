/*
 * Builds circle-geometry questions for junior maths, from chords and tangents to arcs and sectors,
 * each with its answer, typical wrong answers and explanations. In each pattern `figures` rolls a
 * tuple for the given step, and `ask` turns that tuple into the question. `proves` takes the
 * answer with the same tuple and tests it by its own calculation, often by putting it back into
 * the geometry. `fit`, where present, tells which tuples are usable. The tuple is positional, so
 * reordering it in `figures` means reordering the parameters of the other functions too; they may
 * leave out trailing ones.
 */
import { fraction, isSame, neat, numbersIn, TRIPLES, TURNED_TRIPLES, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

/**
 * Subject and level are bound here once, so they hold for all the patterns below.
 */
const { drawn } = patternsFor('数学', 'junior')

/** Half chords of circles whose distance to the centre is whole, too. */
const HALVES: Record<number, number[]> = { 5: [4, 3], 10: [8, 6], 13: [12, 5], 25: [24, 20, 15, 7] }

drawn({
  id: 'm79t-two-parallel-chords',
  topic: '垂径定理',
  // The two middle rolls are indexes into a radius's list in `HALVES`, not lengths. They run to 3
  // because the longest list has four entries; `fit` drops those that overshoot a shorter list.
  figures: (dice, step) => [
    dice.pick(step ? [5, 10, 13, 25] : [5, 10]),
    dice.whole(0, 3),
    dice.whole(0, 3),
    dice.pick(step ? ['同侧', '两侧'] : ['两侧']),
  ],
  fit: (radius, one, other) => {
    const halves = HALVES[radius]
    // The lists in `HALVES` descend, so `one < other` makes the first chord the longer one and
    // rules out equal chords. At step 0 just two tuples pass: indexes 0 and 1 for radius 5, and
    // the same for radius 10.
    return one < other && other < halves.length
  },
  few: 2,
  ask: (radius, one, other, side) => {
    const [long, short] = [HALVES[radius][one], HALVES[radius][other]]
    // The longer chord lies closer to the centre, so `near` belongs to `long`. Radius 25 with half
    // chords 24 and 7 gives distances 7 and 24. The roots come out whole because of how `HALVES`
    // is chosen.
    const [near, far] = [long, short].map((half) => Math.sqrt(radius * radius - half * half))
    // Chords on the same side are the difference of the distances apart, otherwise the sum: with 7
    // and 24 that is 17 or 31. The case not taken becomes the first wrong answer below.
    const right = side === '同侧' ? Math.abs(far - near) : far + near
    return worked(
      [
        `圆的半径是 ${radius} cm，两条平行的弦长 ${2 * long} cm 和 ${2 * short} cm，它们在圆心的${side}。求两条弦之间的距离（厘米）。`,
      ],
      [`${Math.max(near, far)} ${side === '同侧' ? '−' : '+'} ${Math.min(near, far)}`, right, '厘米'],
      [[`圆心的${side}`, `由勾股定理，圆心到两条弦的距离是 ${near} cm 和 ${far} cm。`]],
      [
        [
          side === '同侧' ? far + near : Math.abs(far - near),
          '审题错误',
          `两条弦在圆心的${side}，距离要${side === '同侧' ? '相减' : '相加'}。`,
        ],
        [Math.max(near, far), '步骤跳跃', '这只是一条弦到圆心的距离。'],
      ],
      [
        '求两条平行弦的距离。',
        '练习垂径定理。',
        '- 平行弦\n- 易错：不看弦在圆心的哪一侧',
        '半径² = 半弦² + 圆心到弦的距离²。',
        '弦越长，离圆心越近；同侧的两条弦，距离是两段的差。',
      ],
    )
  },
  // Gets each distance through the angle at the centre instead of Pythagoras. Sine and arccosine
  // round, hence the tolerance in place of an exact match.
  proves: (answer, radius, one, other, side) => {
    const heightOf = (half: number) => Math.sin(Math.acos(half / radius)) * radius
    const [a, b] = [heightOf(HALVES[radius][one]), heightOf(HALVES[radius][other])]
    return Math.abs((side === '同侧' ? Math.abs(a - b) : a + b) - worthOf(answer)) < 1e-6
  },
})

drawn({
  id: 'm9-chord',
  topic: '垂径定理',
  // The two legs become the distance to the centre and the half chord, and the hypotenuse the
  // radius. The step decides which quantity is asked for: chord, distance or radius.
  figures: (dice, step) => {
    const [a, b, c] = dice.pick(TURNED_TRIPLES.slice(0, 7))
    const times = dice.whole(1, [2, 3, 3][step])
    return [a * times, b * times, c * times, ['弦长', '弦心距', '半径'][step]]
  },
  few: 12,
  ask: (distance, half, radius, wanted) => {
    const chord = 2 * half
    const right = { 弦长: chord, 弦心距: distance, 半径: radius }[wanted]!
    // Height of the arc above the chord, used when the radius is wanted. With distance 3, half
    // chord 4 and radius 5 the height is 2, and r² = 4² + (r − 2)² leads back to 5.
    const rise = radius - distance
    // The lookups by `wanted` need an entry for each of the three kinds. Slips that don't apply
    // evaluate to `false` and stay in the list as such. The `half !== 2 * rise` guard prevents a
    // double: for 3, 4, 5 both wrong answers would be 4.
    return {
      content: {
        弦长: [
          `⊙O 的半径是 ${radius}，圆心 O 到弦 AB 的距离是 ${distance}。弦 AB 长多少？`,
          `在半径为 ${radius} cm 的圆中，一条弦到圆心的距离是 ${distance} cm。这条弦长多少厘米？`,
        ],
        弦心距: [
          `⊙O 的半径是 ${radius}，弦 AB 长 ${chord}。圆心 O 到 AB 的距离是多少？`,
          `在半径为 ${radius} cm 的圆中，有一条长 ${chord} cm 的弦。它到圆心的距离是多少厘米？`,
        ],
        半径: [
          `一座圆弧形桥拱的跨度是 ${chord} 米，拱高是 ${rise} 米，桥拱不超过半圆。桥拱所在圆的半径是多少米？`,
          `圆形管道里有水，水面宽 ${chord} cm，水最深处是 ${rise} cm，水面在圆心的下方。管道的半径是多少厘米？`,
        ],
      }[wanted]!,
      answer: right,
      ways: [`=${right}`, `是${right}`],
      keys: [
        [
          { 弦长: `${distance}`, 弦心距: `${chord}`, 半径: `${rise}` }[wanted]!,
          wanted === '半径'
            ? '半径 r、弦的一半、r 减去这个高，组成直角三角形。'
            : '半径、弦的一半、圆心到弦的距离，组成直角三角形。',
        ],
      ],
      analysis: {
        弦长: `<p>弦的一半是 √(${radius}² − ${distance}²) = ${half}，弦长是 ${half} × 2 = <b>${right}</b>。</p>`,
        弦心距: `<p>弦的一半是 ${half}，距离是 √(${radius}² − ${half}²) = <b>${right}</b>。</p>`,
        半径: `<p>设半径为 r，r² = ${half}² + (r − ${rise})²，解得 r = <b>${right}</b>。</p>`,
      }[wanted]!,
      slips: [
        wanted === '弦长' && [half, '步骤跳跃', '这是弦的一半，还要乘 2。'],
        wanted === '弦长' && half !== 2 * rise && [2 * rise, '概念混淆', '要用勾股定理，不能直接相减。'],
        wanted === '弦心距' && [radius - half, '概念混淆', '要用勾股定理，不能直接相减。'],
        wanted === '弦心距' && [half, '步骤跳跃', '这是弦的一半，不是圆心到弦的距离。'],
        wanted === '半径' && [half, '概念混淆', '弦不是直径，它的一半不是半径。'],
        wanted === '半径' && [distance, '审题错误', '这是圆心到弦的距离。'],
        wanted === '半径' && [2 * radius, '审题错误', '这是直径。'],
      ],
      layers: [
        `在圆中求${wanted === '弦心距' ? '圆心到弦的距离' : wanted}。`,
        '练习运用垂径定理。',
        '- 垂径定理\n- 易错：忘了弦只取一半',
        '垂直于弦的直径平分弦，所以能得到直角三角形。',
        `1. 过圆心作弦的垂线。\n2. 连接圆心和弦的一端，用勾股定理。\n3. 得 **${right}**。`,
        '圆沿直径对折会重合，所以垂直于弦的直径把弦分成相等的两半。',
      ],
    }
  },
  // Puts the answer back into the right triangle. For the radius, the answer less the arc's height
  // must serve as the distance to the centre, an equation that only the true radius satisfies.
  proves: (answer, distance, half, radius, wanted) => {
    const value = Number(answer)
    if (wanted === '半径') return isSame((value - (radius - distance)) ** 2 + half ** 2, value ** 2)
    return wanted === '弦长'
      ? isSame((value / 2) ** 2 + distance ** 2, radius ** 2)
      : isSame(value ** 2 + half ** 2, radius ** 2)
  },
})

drawn({
  id: 'm9s-arched-bridge',
  topic: '垂径定理',
  // `row` selects a triple, `turn` which of its legs is half the span, and `times` the scale.
  // Higher steps reach further down the table and allow larger scales.
  figures: (dice, step) => [dice.whole(0, [2, 4, 4][step]), dice.pick([0, 1]), dice.whole(1, [2, 3, 4][step])],
  // Caps the half chord at 30, so the printed width is at most 60.
  fit: (row, turn, times) => TRIPLES[row][turn] * times <= 30,
  few: 6,
  ask: (row, turn, times) => {
    // `1 - turn` picks the leg that `turn` did not, which becomes the distance from the centre to
    // the chord. Index 2 is the hypotenuse. `proves` repeats this mapping, so change both
    // together.
    const [half, down, radius] = [TRIPLES[row][turn], TRIPLES[row][1 - turn], TRIPLES[row][2]].map(
      (side) => side * times,
    )
    const rise = radius - down
    // Expanding r² = h² + (r − s)² gives r = (h² + s²) ÷ (2s). Half 4 and height 2 give 20 ÷ 4 =
    // 5, while using the whole chord gives the wrong 68 ÷ 4 = 17. The two hints follow the order
    // of the two stems, and each hint's key phrase occurs in its own stem only.
    return worked(
      [
        `一座石拱桥的桥拱是圆弧形，跨度（弧所对的弦长）是 ${2 * half} 米，拱高（弧的中点到弦的距离）是 ${rise} 米。求桥拱所在圆的半径（米）。`,
        `圆柱形水管平放着，里面有水，水面宽 ${2 * half} 厘米，水最深处是 ${rise} 厘米，水面低于圆心。水管的内半径是多少厘米？`,
      ],
      [`(${half}² + ${rise}²) ÷ (2 × ${rise})`, radius, ''],
      [
        ['拱高', `设半径是 r，弦的一半是 ${half}，圆心到弦的距离是 r − ${rise}。`],
        ['水最深处', `设半径是 r，水面的一半是 ${half}，圆心到水面的距离是 r − ${rise}。`],
      ],
      [
        [down, '审题错误', '这是圆心到弦的距离。'],
        [(4 * half * half + rise * rise) / (2 * rise), '步骤跳跃', '直角三角形的一边是弦的一半，不是整条弦。'],
      ],
      [
        '由弦长和弓形的高求半径。',
        '练习用垂径定理列方程。',
        '- 垂径定理\n- 易错：用了整条弦',
        `r² = ${half}² + (r − ${rise})²。`,
        '垂直于弦的直径平分弦，于是半径、半弦和圆心到弦的距离组成直角三角形。',
      ],
    )
  },
  proves: (answer, row, turn, times) => {
    const [half, down, radius] = [TRIPLES[row][turn], TRIPLES[row][1 - turn], TRIPLES[row][2]].map(
      (side) => side * times,
    )
    // The centre lies the answer minus the height away from the chord, so that distance and the
    // half chord must span the answer again.
    return isSame(Math.hypot(half, worthOf(answer) - (radius - down)), worthOf(answer))
  },
})

drawn({
  id: 'm9-inscribed-angle',
  topic: '圆周角',
  // At step 0 the roll is a central angle, doubled so that its half stays whole. At later steps it
  // is an angle on the circle and stays between 20 and 80.
  figures: (dice, step) => [dice.whole(20, 80) * (step ? 1 : 2), ['圆周角', '直径', '四边形'][step]],
  // Several of these values would make two answers coincide: at 45 the diameter case gives the
  // angle itself, at 60 the quadrilateral's 180 − 60 equals the slip 2 × 60, and at 120 both slips
  // of the central-angle case are 120.
  fit: (angle) => angle !== 90 && angle !== 45 && angle !== 60 && angle !== 120,
  few: 50,
  ask: (angle, kind) => {
    // An angle of 70 gives 35 as half the central angle, 20 as the other acute angle over a
    // diameter, and 110 as the opposite angle of the quadrilateral.
    const right = { 圆周角: angle / 2, 直径: 90 - angle, 四边形: 180 - angle }[kind]!
    return {
      content: {
        圆周角: [
          `A、B、C 是⊙O 上的三点，点 C 在优弧 AB 上，∠AOB = ${angle}°。∠ACB 是多少度？`,
          `⊙O 中，劣弧 AB 所对的圆心角是 ${angle}°，点 C 在优弧 AB 上。求∠ACB 的度数。`,
        ],
        直径: [
          `AB 是⊙O 的直径，点 C 在⊙O 上，∠BAC = ${angle}°。∠ABC 是多少度？`,
          `点 C 在以 AB 为直径的圆上，∠CAB = ${angle}°。求∠CBA 的度数。`,
        ],
        四边形: [
          `四边形 ABCD 内接于⊙O，∠A = ${angle}°。∠C 是多少度？`,
          `圆内接四边形 ABCD 中，∠A = ${angle}°。求它的对角∠C 的度数。`,
        ],
      }[kind]!,
      answer: `${right}°`,
      ways: [`${right}度`, right],
      keys: [
        {
          圆周角: [`${angle}°`, '同弧所对的圆周角是圆心角的一半。'],
          直径: ['直径', '直径所对的圆周角是直角，所以∠ACB = 90°。'],
          四边形: [`∠A = ${angle}°`, '圆内接四边形的对角互补。'],
        }[kind] as [string, string],
      ],
      analysis: {
        圆周角: `<p>∠ACB = ${angle}° ÷ 2 = <b>${right}°</b>。</p>`,
        直径: `<p>∠ACB = 90°，所以要求的角是 90° − ${angle}° = <b>${right}°</b>。</p>`,
        四边形: `<p>∠C = 180° − ${angle}° = <b>${right}°</b>。</p>`,
      }[kind]!,
      slips: [
        [`${angle}°`, '概念混淆', kind === '圆周角' ? '圆周角是圆心角的一半，不相等。' : '这两个角不相等。'],
        kind === '圆周角' && [`${180 - angle / 2}°`, '审题错误', '这是点 C 在劣弧 AB 上时的度数。'],
        kind === '直径' && [`${180 - angle}°`, '概念混淆', '还要减去直角∠ACB。'],
        kind === '四边形' && [`${angle * 2}°`, '概念混淆', '∠C 也是圆周角，不是圆心角。'],
      ],
      layers: [
        '在圆中由一个角求另一个角。',
        '练习圆周角定理和它的推论。',
        '- 圆周角\n- 易错：圆周角和圆心角混淆',
        '圆周角等于同弧所对圆心角的一半；直径所对的圆周角是 90°；圆内接四边形的对角互补。',
        `1. 看清两个角所对的弧。\n2. 用合适的结论。\n3. 得 **${right}°**。`,
        '直径所对的圆心角是 180°，圆周角是它的一半，所以是直角。',
      ],
    }
  },
  proves: (answer, angle, kind) => {
    // As arcs: an angle at the circle has half of its arc.
    const arc = 2 * Number.parseFloat(answer)
    // With a diameter, the arcs of the two acute angles fill a half circle; the arcs of opposite
    // angles in a quadrilateral fill the whole one. The figures are whole, so exact comparison
    // works.
    return { 圆周角: arc === angle, 直径: arc + 2 * angle === 180, 四边形: arc + 2 * angle === 360 }[kind]!
  },
})

drawn({
  id: 'm9a-seen-from-the-rim',
  topic: '圆周角',
  // Step 0 halves a central angle, step 1 moves to a point across the diameter, and step 2 mixes
  // that with a point on the short arc.
  figures: (dice, step) => [dice.whole(12, 78), ['心', '侧', dice.pick(['侧', '劣'])][step]],
  // Keeps the answer and both slips apart. At 45 the answer in the first two cases equals a slip;
  // at 30 both slips of the first case are 60; at 60 both slips of the short-arc case are 60.
  fit: (angle) => angle !== 45 && angle !== 30 && angle !== 60,
  few: 55,
  ask: (angle, kind) => {
    // Each row is read by position: stem, answer, key phrase, hint, then two wrong values, each
    // followed by its explanation. The cast hides a misplaced entry from the type checker, so keep
    // the order. The key phrase has to occur in the stem as written.
    const [stem, right, key, hint, slip, flaw, other, fault] = {
      心: [
        `AB 是⊙O 的直径，点 C 在圆上，∠BOC = ${2 * angle}°。∠BAC 是多少度？`,
        angle,
        '∠BOC',
        '∠BOC 和∠BAC 对着同一段弧 BC。',
        2 * angle,
        '圆周角是圆心角的一半。',
        90 - angle,
        '这是∠ABC。',
      ],
      侧: [
        `AB 是⊙O 的直径，点 C、D 在圆上，分别在 AB 的两侧，∠BAC = ${angle}°。∠ADC 是多少度？`,
        90 - angle,
        'AB 是⊙O 的直径',
        `∠ACB = 90°，所以∠ABC = ${90 - angle}°。`,
        angle,
        '∠BAC 对着弧 BC，∠ADC 对着弧 AC。',
        90 + angle,
        '∠ADC 和∠ABC 对着同一段弧，它们相等。',
      ],
      劣: [
        `A、B 是⊙O 上的两点，∠AOB = ${2 * angle}°。点 C 在劣弧 AB 上，不和 A、B 重合。∠ACB 是多少度？`,
        180 - angle,
        '劣弧 AB 上',
        '∠ACB 对着的是优弧 AB。',
        angle,
        '点 C 在优弧上时才是这样。',
        180 - 2 * angle,
        '这是三角形 AOB 的另外两个角的和。',
      ],
    }[kind as '心' | '侧' | '劣'] as [string, number, string, string, number, string, number, string]
    // The second half of the explanation, following on from `hint`. In the short-arc case with
    // `angle` 40, the central angle is 80, the long arc 280 and the answer half of that, 140.
    const reason = {
      心: `圆周角是圆心角的一半：${2 * angle}° ÷ 2 = ${right}°。`,
      侧: `∠ADC 和∠ABC 都对着弧 AC，所以∠ADC = ${right}°。`,
      劣: `优弧 AB 是 ${360 - 2 * angle}°，它的一半是 ${right}°。`,
    }[kind as '心' | '侧' | '劣']
    return {
      content: [stem],
      answer: `${right}°`,
      ways: [`${right}度`, right],
      keys: [[key, hint]],
      analysis: `<p>${hint}${reason}答案是 <b>${right}°</b>。</p>`,
      slips: [
        [`${slip}°`, '概念混淆', flaw],
        [`${other}°`, '审题错误', fault],
      ],
      layers: [
        '求圆周角。',
        '练习圆周角定理。',
        '- 圆周角\n- 易错：没有看清角对着哪一段弧',
        '圆周角是同弧所对的圆心角的一半；同弧所对的圆周角相等；直径所对的圆周角是 90°。',
        `1. ${hint}\n2. ${reason}`,
        '先找出角对着哪一段弧，再看还有哪个角也对着它。',
      ],
    }
  },
  // Puts the points on a circle and measures.
  proves: (answer, angle, kind) => {
    // Point on the unit circle at the given number of degrees.
    const at = (degrees: number) => [Math.cos((degrees * Math.PI) / 180), Math.sin((degrees * Math.PI) / 180)]
    // Angle at the second point between the directions to the first and the third, so the corner
    // goes in the middle.
    const between = ([x, y]: number[], [cornerX, cornerY]: number[], [endX, endY]: number[]) => {
      const turn = Math.atan2(y - cornerY, x - cornerX) - Math.atan2(endY - cornerY, endX - cornerX)
      const degrees = Math.abs((turn * 180) / Math.PI)
      // The difference of two `atan2` results can exceed a half turn. Taking the smaller of it and
      // its complement to 360 gives the angle inside the corner: 300 becomes 60.
      return Math.min(degrees, 360 - degrees)
    }
    // B lies at 0°, and A opposite, but for the short arc.
    const found = {
      心: between(at(0), at(180), at(2 * angle)),
      侧: between(at(180), at(-70), at(2 * angle)),
      劣: between(at(0), at(angle / 2), at(2 * angle)),
    }[kind as '心' | '侧' | '劣']
    // For the point across the diameter, −70° stands for D; C lies between 24° and 156°, so D is
    // on the other side of AB, and another spot on that lower half would give the same angle.
    // Coordinates round, hence the tolerance.
    return Math.abs(found - Number.parseFloat(answer)) < 1e-6
  },
})

drawn({
  id: 'm9s-opposite-in-circle',
  topic: '圆周角',
  // Step 0 starts at 92 because its question calls ∠A the larger of two opposite angles, which
  // needs more than 90.
  figures: (dice, step) => [dice.whole(step ? 50 : 92, 130), ['对角', dice.pick(['外角', '圆心角']), '圆心角'][step]],
  // At 90 the exterior angle would equal its slip 180 − 90. The central-angle question puts C on
  // the short arc, so its angle must be obtuse; at 120 both its slips, 180 − 120 and 120 ÷ 2,
  // would be 60.
  fit: (angle, wanted) => angle !== 90 && (wanted !== '圆心角' || (angle > 92 && angle !== 120)),
  few: 30,
  ask: (angle, wanted) => {
    // How much ∠A exceeds ∠C, since ∠C is 180 − `angle`. For 110 the excess is 40, and (180 + 40)
    // ÷ 2 leads back to 110.
    const more = 2 * angle - 180
    // The exterior angle equals ∠A because both are supplementary to ∠DCB. For the central angle,
    // 110 at C stands on an arc of 220, which leaves 140.
    const right = { 对角: angle, 外角: angle, 圆心角: 360 - 2 * angle }[wanted]!
    return {
      content: [
        {
          对角: `四边形 ABCD 内接于圆，∠A 比∠C 大 ${more}°。∠A 是多少度？`,
          外角: `四边形 ABCD 内接于圆，∠A = ${angle}°，延长 BC 到点 E。∠DCE 是多少度？`,
          圆心角: `点 A、B、C 在圆 O 上，∠ACB = ${angle}°，点 C 在劣弧 AB 上。圆心角∠AOB（小于 180°）是多少度？`,
        }[wanted]!,
      ],
      answer: `${right}°`,
      ways: [`${right}度`, right],
      keys: [
        wanted === '圆心角'
          ? ['劣弧 AB', `∠ACB 对着的是优弧，优弧所对的圆心角是 ${2 * angle}°。`]
          : ['内接于圆', '圆内接四边形的对角互补。'],
      ],
      analysis: {
        对角: `<p>∠A + ∠C = 180°，所以∠A = (180° + ${more}°) ÷ 2 = <b>${right}°</b>。</p>`,
        外角: `<p>∠DCB = 180° − ${angle}°，∠DCE 与它互补，所以是 <b>${right}°</b>。</p>`,
        圆心角: `<p>优弧 AB 所对的圆心角是 2 × ${angle}° = ${2 * angle}°，360° − ${2 * angle}° = <b>${right}°</b>。</p>`,
      }[wanted]!,
      slips: [
        [
          `${180 - angle}°`,
          '概念混淆',
          {
            对角: '这是∠C，题目问较大的∠A。',
            外角: '这是∠DCB，题目问它旁边的角。',
            圆心角: '圆心角是同弧所对圆周角的 2 倍，要先找对弧。',
          }[wanted]!,
        ],
        {
          对角: [`${180 - more}°`, '步骤跳跃', '这是∠C 的 2 倍。'],
          外角: [`${2 * angle}°`, '公式误用', '这里没有圆心角，不用乘 2。'],
          圆心角: [`${angle / 2}°`, '公式误用', '圆心角比同弧所对的圆周角大。'],
        }[wanted] as [string, string, string],
      ],
      layers: [
        '求圆中的一个角。',
        '练习运用圆周角定理的推论。',
        '- 圆内接四边形\n- 易错：找错了弧',
        '同弧所对的圆周角是圆心角的一半；圆内接四边形的对角互补。',
        `1. 看每个角对着哪条弧。\n2. 运用定理。\n3. 得 **${right}°**。`,
        '两个对角对着的弧合起来是整个圆，所以它们的和是 360° 的一半。',
      ],
    }
  },
  // By arcs.
  proves: (answer, angle, wanted) => {
    const value = Number.parseFloat(answer)
    const arc = 2 * angle
    // `arc - 180` is the excess of ∠A over ∠C, so the bracket is ∠C. The arcs of both angles must
    // close the circle.
    if (wanted === '对角') return 2 * value + 2 * (value - (arc - 180)) === 360
    // The exterior angle is first turned into its neighbour ∠DCB and doubled to an arc; a central
    // angle already is its arc. For 110 the sums are 2 × 70 + 220 and 140 + 220.
    return (wanted === '外角' ? 2 * (180 - value) : value) + arc === 360
  },
})

drawn({
  id: 'm9-tangent-length',
  topic: '直线与圆的位置关系',
  // The same three numbers serve two readings: radius, tangent length and OP in the tangent
  // question, or two legs and the hypotenuse in the incircle one.
  figures: (dice, step) => {
    const [a, b, c] = dice.pick(TURNED_TRIPLES.slice(0, 7))
    const times = dice.whole(1, 3)
    return [a * times, b * times, c * times, ['切线', '切线', '内切圆'][step]]
  },
  few: 12,
  ask: (a, b, c, kind) => {
    const isInside = kind === '内切圆'
    // The tangent pieces left on the legs make up the hypotenuse, (a − r) + (b − r) = c, so r is
    // half of a + b − c. For 3, 4, 5 that is 1. The sum is even for whole-number right triangles,
    // so r is whole.
    const right = isInside ? (a + b - c) / 2 : b
    return {
      content: isInside
        ? [
            `在 Rt△ABC 中，∠C = 90°，AC = ${a}，BC = ${b}。求△ABC 内切圆的半径。`,
            `直角三角形的两条直角边长分别是 ${a} 和 ${b}，它的内切圆的半径是多少？`,
          ]
        : [
            `PA 与⊙O 相切于点 A，⊙O 的半径是 ${a}，OP = ${c}。求 PA 的长。`,
            `从⊙O 外一点 P 引圆的切线，切点是 A。已知 OA = ${a}，OP = ${c}，切线长 PA 是多少？`,
          ],
      answer: right,
      ways: [`=${right}`, `是${right}`],
      keys: [['切', isInside ? '圆心到三边的距离都等于半径。' : '圆的切线垂直于过切点的半径，∠OAP = 90°。']],
      analysis: isInside
        ? `<p>斜边是 √(${a}² + ${b}²) = ${c}，半径 = (${a} + ${b} − ${c}) ÷ 2 = <b>${right}</b>。</p>`
        : `<p>OA ⊥ PA，PA = √(${c}² − ${a}²) = <b>${right}</b>。</p>`,
      slips: [
        isInside && [a + b - c, '步骤跳跃', '这是内切圆的直径，还要除以 2。'],
        isInside && [fraction(c, 2), '概念混淆', '斜边的一半是外接圆的半径。'],
        !isInside && [c - a, '概念混淆', '这是点 P 到圆的最短距离，不是切线长。'],
        !isInside && [c, '概念混淆', 'OP 是斜边，不等于切线长。'],
      ],
      layers: [
        isInside ? '求直角三角形内切圆的半径。' : '求切线长。',
        '练习切线的性质。',
        `- 切线\n- 易错：${isInside ? '内切圆和外接圆混淆' : '看不出直角'}`,
        '切线垂直于过切点的半径；从圆外一点引的两条切线长相等。',
        `1. 连接圆心和切点，得到直角。\n2. ${isInside ? '用切线长相等列式' : '用勾股定理'}。\n3. 得 **${right}**。`,
        '切点是直线上离圆心最近的点，最短的是垂线段，所以半径与切线垂直。',
      ],
    }
  },
  // For 3, 4, 5 and inner radius 1 both areas are 6. The tangent case puts the answer back as a
  // leg beside the radius, with OP as the hypotenuse.
  proves: (answer, a, b, c, kind) => {
    const value = Number(answer)
    // The area of the triangle is that of the three parts around the centre.
    return kind === '内切圆' ? isSame((value * (a + b + c)) / 2, (a * b) / 2) : isSame(value ** 2 + a ** 2, c ** 2)
  },
})

drawn({
  id: 'm9s-circle-inside',
  topic: '直线与圆的位置关系',
  // Step 0 asks for the circumradius, step 2 for the hypotenuse from the inradius, and step 1
  // picks either.
  figures: (dice, step) => [
    dice.whole(0, [2, 4, 4][step]),
    dice.whole(1, [2, 3, 6][step]),
    ['外接', dice.pick(['外接', '斜边']), '斜边'][step],
  ],
  few: 6,
  ask: (row, times, kind) => {
    const [a, b, c] = TRIPLES[row].map((side) => side * times)
    const inner = (a + b - c) / 2
    // The second branch runs the incircle formula backwards: it gives a + b and the inradius and
    // asks for c. With 3, 4, 5 that is 7 − 2 × 1 = 5, and taking off one radius instead of two
    // gives the wrong 6.
    return kind === '外接'
      ? worked(
          [`直角三角形的两条直角边长 ${a} 和 ${b}。求它的外接圆的半径。`],
          [`${c} ÷ 2`, c / 2, ''],
          [['外接圆', `先求斜边，是 ${c}。外接圆的圆心是斜边的中点。`]],
          [
            [inner, '概念混淆', '这是内切圆的半径。'],
            [c, '步骤跳跃', '这是直径，还要除以 2。'],
          ],
          [
            '求直角三角形外接圆的半径。',
            '区分三角形的内心和外心。',
            '- 外接圆\n- 易错：和内切圆弄混',
            '内心到三边的距离相等，外心到三个顶点的距离相等。',
            '直角所对的弦是直径，所以斜边就是外接圆的直径。',
          ],
        )
      : worked(
          [`直角三角形的两条直角边的和是 ${a + b}，内切圆的半径是 ${inner}。求斜边的长。`],
          [`${a + b} − 2 × ${inner}`, c, ''],
          [['内切圆', '从一个顶点到两个切点的线段相等；从直角顶点出发的两条都等于半径。']],
          [
            [a + b - inner, '步骤跳跃', '两条直角边上各有一段等于半径，要减去两段。'],
            [a + b, '推理不严谨', '三角形两边的和大于第三边，不会相等。'],
          ],
          [
            '由直角边的和与内切圆的半径求斜边。',
            '练习切线长定理。',
            '- 切线长\n- 易错：只减去一段半径',
            '从圆外一点引的两条切线长相等。',
            '去掉直角处的两段，直角边上剩下的两段正好拼成斜边。',
          ],
        )
  },
  // The area falls into three triangles that are as high as the inner radius.
  proves: (answer, row, times, kind) => {
    const [a, b, c] = TRIPLES[row].map((side) => side * times)
    // The hypotenuse is a diameter of the outer circle, so twice the answer must match it. It is
    // recomputed from the legs here, not read from the triple.
    if (kind === '外接') return isSame(2 * worthOf(answer), Math.hypot(a, b))
    // The answer stands in as the third side of the perimeter. For 3, 4, 5 this is 1 × (7 + 5) ÷ 2
    // = 6, the same as half the product of the legs.
    return isSame((((a + b - c) / 2) * (a + b + worthOf(answer))) / 2, (a * b) / 2)
  },
})

drawn({
  id: 'm9s-line-and-circle',
  topic: '直线与圆的位置关系',
  // The second figure is the distance minus the radius, so its sign alone settles the answer and
  // the two lengths never differ by more than 2.
  figures: (dice, step) => [
    dice.whole(3, [8, 12, 20][step]),
    dice.pick([-2, -1, 0, 1, 2]),
    step ? dice.pick(['半径', '直径']) : '半径',
  ],
  // Keeps the distance at 2 or more; the one combination it drops is radius 3 with −2.
  fit: (radius, more) => radius + more > 1,
  few: 25,
  ask: (radius, more, given) => {
    const far = radius + more
    const kinds = ['相交', '相切', '相离']
    // Maps −1, 0 and 1 to positions 0, 1 and 2, so `kinds` must stay in the order crossing,
    // touching, apart. Radius 5 with `more` −2 gives distance 3 and position 0.
    const right = kinds[Math.sign(more) + 1]
    return {
      content: [
        `圆 O 的${given}是 ${given === '直径' ? 2 * radius : radius} cm，圆心 O 到直线 l 的距离是 ${far} cm。直线 l 和圆 O 有什么位置关系？`,
      ],
      options: kinds,
      answer: right,
      keys: [[given === '直径' ? '直径' : '半径', `半径是 ${radius} cm，和距离 ${far} cm 比较。`]],
      analysis: `<p>距离 ${far} cm ${more ? (more > 0 ? '大于' : '小于') : '等于'}半径 ${radius} cm，所以<b>${right}</b>。</p>`,
      slips: kinds
        .filter((kind) => kind !== right)
        .map((kind) => [
          kind,
          given === '直径' ? '审题错误' : '概念混淆',
          `要比较圆心到直线的距离和半径：${far} 和 ${radius}。`,
        ]),
      layers: [
        '判断直线与圆的位置关系。',
        '练习比较距离与半径。',
        '- 直线与圆的位置关系\n- 易错：把直径当成半径',
        '距离小于半径，相交；等于半径，相切；大于半径，相离。',
        `1. 半径是 ${radius} cm。\n2. 距离是 ${far} cm。\n3. 所以 **${right}**。`,
        '圆心到直线的距离，就是直线上离圆心最近的点有多远；最近的点在不在圆内，决定了一切。',
      ],
    }
  },
  // The nearest point and one a little aside.
  proves: (answer, radius, more) => {
    const far = radius + more
    // Counts how many of the two points lie within the circle. None means apart, one means
    // touching, since the nearest point counts when it is exactly on the rim, and two means
    // crossing. The table below is therefore in the reverse order of `kinds`.
    const inside = [0, 0.01].filter((aside) => Math.hypot(far, aside) <= radius).length
    return answer === ['相离', '相切', '相交'][inside]
  },
})

drawn({
  id: 'm9-arc-and-sector',
  topic: '弧长与扇形面积',
  figures: (dice, step) => [
    dice.pick([30, 45, 60, 72, 90, 120, 135, 150]),
    dice.whole(2, [12, 18, 24][step]),
    step ? dice.pick(['弧长', '面积']) : '弧长',
  ],
  // The arc must be a whole multiple of π, and so must the area when it is asked for. Radius 2
  // makes arc and area the same number. A product of 720 makes the area 2r, the same as the
  // circumference: 90° and radius 8 give 16π for both.
  fit: (angle, radius, kind) =>
    (angle * radius) % 180 === 0 &&
    (kind === '弧长' || (angle * radius * radius) % 360 === 0) &&
    radius !== 2 &&
    // No two options are the same.
    angle * radius !== 720 &&
    angle !== 180 * radius,
  few: 15,
  ask: (angle, radius, kind) => {
    const isArc = kind === '弧长'
    const [arc, area] = [(angle * radius) / 180, (angle * radius * radius) / 360]
    // Writes a multiple of π, leaving out a factor of 1. `proves` relies on this form when it
    // reads the number back.
    const write = (times: number) => `${times === 1 ? '' : times}π`
    const right = write(isArc ? arc : area)
    const size = `半径是 ${radius}，圆心角是 ${angle}°`
    // The slips refer to positions 1 and 2: first the other formula's result, then the whole
    // circle. An arc of 60° with radius 6 gives 2π, 6π and 12π.
    const options = [right, write(isArc ? area : arc), write(isArc ? radius * 2 : radius * radius)]
    return {
      content: [`扇形的${size}，它的${kind}是多少？`, `一把扇子打开后是扇形，${size}。求这个扇形的${kind}。`],
      options,
      answer: right,
      keys: [[`圆心角是 ${angle}°`, `扇形占整个圆的 ${fraction(angle, 360)}。`]],
      analysis: isArc
        ? `<p>${angle} × π × ${radius} ÷ 180 = <b>${right}</b>。</p>`
        : `<p>${angle} × π × ${radius}² ÷ 360 = <b>${right}</b>。</p>`,
      slips: [
        [options[1], '公式误用', '弧长公式和面积公式弄混了。'],
        [options[2], '步骤跳跃', `这是整个圆的${isArc ? '周长' : '面积'}，扇形只占 ${fraction(angle, 360)}。`],
      ],
      layers: [
        `求扇形的${kind}。`,
        '练习弧长和扇形面积的公式。',
        '- 扇形\n- 易错：两个公式弄混',
        '弧长 = nπr ÷ 180，扇形面积 = nπr² ÷ 360。',
        `1. 扇形占整个圆的 ${fraction(angle, 360)}。\n2. 乘整个圆的${isArc ? '周长' : '面积'}。\n3. 得 **${right}**。`,
        '圆心角占周角的几分之几，弧长和面积就各占整个圆的几分之几。',
      ],
    }
  },
  proves: (answer, angle, radius, kind) => {
    const whole = kind === '弧长' ? 2 * radius : radius * radius
    // A bare π leaves an empty string, which counts as 0, so `|| 1` restores the factor. The share
    // of the whole circle must then give back the angle: 2 ÷ 12 × 360 = 60.
    return isSame((Number(answer.replace('π', '') || 1) / whole) * 360, angle)
  },
})

drawn({
  id: 'm9a-swept-by-the-wiper',
  topic: '弧长与扇形面积',
  figures: (dice, step) => [
    dice.pick([90, 120, 135, 144, 150]),
    dice.whole(4, 12) * 5,
    dice.whole(2, 8) * 5,
    ['刷', dice.pick(['刷', '扇']), dice.pick(['扇', '角'])][step],
  ],
  // Radii are multiples of 5, so the strip is at least 10 wide. The angle question needs a whole
  // multiple of π for the arc. The area questions need it for both sectors and for the slip that
  // squares the difference. Fans reach at most 40 and wipers at least 35.
  fit: (angle, far, near, kind) =>
    far - near > 9 &&
    far !== 2 * near &&
    (kind === '角'
      ? (angle * far) % 180 === 0
      : (angle * far ** 2) % 360 === 0 &&
        (angle * near ** 2) % 360 === 0 &&
        (kind === '扇' ? far < 41 : far > 34) &&
        (angle * (far - near) ** 2) % 360 === 0),
  few: 12,
  ask: (angle, far, near, kind) => {
    // The arc formula turned round: a radius of 30 and an arc of 20π give 20 × 180 ÷ 30 = 120.
    // `neat` is applied to the first slip because half of 135 is not whole.
    if (kind === '角')
      return worked(
        [`一段弯道是圆弧，半径是 ${far} m，弧长是 ${(angle * far) / 180}π m。它所对的圆心角是多少度？`],
        [`${(angle * far) / 180} × 180 ÷ ${far}`, angle, '度'],
        [['弧长', '弧长 = nπr ÷ 180，倒过来求 n。']],
        [
          [neat(angle / 2), '公式误用', '整个圆的弧长是 2πr，对着 360°。'],
          [360 - angle, '审题错误', '这是剩下的弧所对的圆心角。'],
        ],
        [
          '由弧长求圆心角。',
          '练习倒着使用弧长公式。',
          '- 弧长公式\n- 易错：把 180 和 360 弄混',
          '弧长 = nπr ÷ 180，所以 n = 弧长 × 180 ÷ (πr)。',
          '弧长占整个圆周的几分之几，圆心角就占 360° 的几分之几。',
        ],
      )
    // Fan and wiper share one calculation but not the same givens. The fan states the width of the
    // paper, so the inner radius has to be found first; the wiper states both radii.
    const isFan = kind === '扇'
    // Takes a squared radius, or a difference of squares, and writes that sector area. For 90°, 40
    // and 10 the answer is 375π, against 225π for subtracting before squaring and 400π for the
    // full sector.
    const part = (square: number) => `${(angle * square) / 360 === 1 ? '' : neat((angle * square) / 360)}π cm²`
    // The second call is positional: stem, key phrase, hint, right option and working, then each
    // wrong option followed by its explanation.
    return choiceRow('公式误用', [
      '求两个扇形之间的面积。',
      '练习扇形面积的实际应用。',
      '- 扇形面积\n- 易错：把半径先相减再平方',
      '大扇形的面积减去小扇形的面积，两个扇形的圆心角相同。',
      '不规则的图形，常常是两个规则图形的差。',
    ])(
      isFan
        ? `一把折扇打开成 ${angle}° 的扇形，扇骨长 ${far} cm，从外端往里贴了 ${far - near} cm 宽的纸。这一面纸的面积是多少？`
        : `雨刮器转过 ${angle}°，刮片的外端离转轴 ${far} cm，内端离转轴 ${near} cm。刮片刮过的面积是多少？`,
      isFan ? `${far - near} cm 宽` : '内端',
      `大扇形的半径是 ${far} cm，小扇形的半径是 ${near} cm。`,
      part(far ** 2 - near ** 2),
      `${angle}π × (${far}² − ${near}²) ÷ 360 = ${part(far ** 2 - near ** 2)}。`,
      part((far - near) ** 2),
      '要先平方，再相减。',
      part(far ** 2),
      '里面的小扇形还要减去。',
    )
  },
  // Adds up thin rings.
  proves: (answer, angle, far, near, kind) => {
    // Compares shares of a full turn; π is left out on both sides, as it cancels.
    if (kind === '角') return isSame(worthOf(answer) / 360, (angle * far) / 180 / (2 * far))
    // Each ring is one unit wide and measured at its middle radius, hence the 0.5. Ring width
    // grows evenly with radius, so the sum is exact, not an estimate. π is left out, to match the
    // factor read from the answer.
    const rings = Array.from({ length: far - near }, (_, at) => (near + at + 0.5) * 2 * (angle / 360))
    return isSame(
      numbersIn(answer)[0],
      rings.reduce((sum, ring) => sum + ring, 0),
    )
  },
})

drawn({
  id: 'm9s-bent-pipe',
  topic: '弧长与扇形面积',
  figures: (dice, step) => [
    dice.whole(2, 12) * 5,
    dice.pick([45, 60, 90, 120, 135, 150]),
    dice.whole(step + 1, 9) * 10,
  ],
  // Makes angle × radius ÷ 180 end after at most one decimal, so the arc with 3.14 has at most
  // three.
  fit: (radius, angle) => (angle * radius) % 18 === 0,
  few: 40,
  ask: (radius, angle, straight) => {
    // Rounding to four places only clears floating-point noise, as the true value is shorter. For
    // 60° and radius 30 this is 31.4; two straight parts of 20 make 71.4.
    const bend = Number(((angle * 3.14 * radius) / 180).toFixed(4))
    const right = Number((bend + 2 * straight).toFixed(4))
    return worked(
      [
        `一根弯管由两段直管和中间的一段弧形管组成。两段直管各长 ${straight} 厘米，弧形部分的中心线是半径 ${radius} 厘米、圆心角 ${angle}° 的弧。中心线一共长多少厘米？（π 取 3.14）`,
      ],
      [`${angle} × 3.14 × ${radius} ÷ 180 + 2 × ${straight}`, right, '厘米'],
      [[`圆心角 ${angle}°`, `弧长是整个圆周长的 ${fraction(angle, 360)}。`]],
      [
        [bend, '步骤跳跃', '这是弧形部分的长，还要加上两段直管。'],
        [
          Number(((angle * 3.14 * radius) / 360 + 2 * straight).toFixed(4)),
          '公式误用',
          '弧长公式里除以 180，因为周长是 2πr。',
        ],
      ],
      [
        '求弯管中心线的长度。',
        '练习用弧长公式。',
        '- 弧长公式\n- 易错：漏了直的部分，或者除以 360',
        '弧长 = nπr/180，n 是圆心角的度数。',
        '弧是圆周的一部分，圆心角占 360° 的几分之几，弧就占周长的几分之几。',
      ],
    )
  },
  // Takes off the straight parts and checks that the rest is the right share of the circumference:
  // 31.4 ÷ 188.4 is 60 ÷ 360. It uses 3.14 as the question does; with `Math.PI` correct answers
  // would miss the tolerance.
  proves: (answer, radius, angle, straight) =>
    Math.abs((worthOf(answer) - 2 * straight) / (2 * 3.14 * radius) - angle / 360) < 1e-6,
})
