/*
 * Defines exercises with drawn numbers on proportional segments, similar triangles and scaling
 * from a centre, handing one object after another to drawn. In each object figures turns the dice
 * and a step of 0, 1 or 2 into a tuple, and ask turns that tuple into the question, the right
 * answer, typical slips and explanations. Where fit is given, it states which tuples are
 * acceptable, and proves checks the finished answer against the same tuple. These functions take
 * the tuple's members by position, so reordering figures means changing the others with it.
 */
import { fraction, gcd, isSame, neat, numbersIn, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { worked } from '../worked.ts'

const { drawn } = patternsFor('数学', 'junior')

drawn({
  id: 'm9p-golden-place',
  topic: '成比例线段',
  // The list is built before step picks from it, so the dice is used for the middle entry at every
  // step, even when that entry is dropped. Step 0 asks for the longer part, step 2 for the shorter
  // one.
  figures: (dice, step) => [5 * dice.whole(2, 8), ['远', dice.pick(['远', '近']), '近'][step]],
  few: 6,
  ask: (wide, kind) => {
    // For a stage of 10 m the products are 6.18 and 3.82. Both are needed whichever end is asked
    // for, because the other one becomes the first slip.
    const [long, short] = [neat(wide * 0.618), neat(wide * 0.382)]
    const isFar = kind === '远'
    return worked(
      [
        `舞台宽 ${wide} m。主持人站在舞台前沿的黄金分割点上，较长的一段按全长的 0.618 倍计算。主持人离较${isFar ? '远' : '近'}的一端多少米？`,
      ],
      isFar ? [`${wide} × 0.618`, long, '米'] : [`${wide} × (1 − 0.618)`, short, '米'],
      [['0.618', `较长的一段是 ${wide} × 0.618 米。`]],
      [
        [isFar ? short : long, '审题错误', `这是离较${isFar ? '近' : '远'}的一端的距离。`],
        [wide / 2, '概念混淆', '这是中点，不是黄金分割点。'],
      ],
      [
        '求黄金分割点的位置。',
        '认识黄金分割。',
        '- 黄金分割\n- 易错：弄混较长和较短的一段',
        '较长的一段与全长的比，等于较短的一段与较长的一段的比，约是 0.618。',
        '站在这里，舞台看上去既不呆板，也不失去平衡。',
      ],
    )
  },
  // The longer part is the mean of the whole and the shorter one.
  proves: (answer, wide, kind) => {
    // An answer for the nearer end is the shorter part, so the longer one is what remains of the
    // width.
    const long = kind === '远' ? worthOf(answer) : wide - worthOf(answer)
    // The tolerance is needed because 0.618 is itself rounded: at 10 m the two ratios are 0.618
    // and 3.82 / 6.18 ≈ 0.6181, close but not equal.
    return Math.abs(long / wide - (wide - long) / long) < 0.001
  },
})

drawn({
  id: 'm9-cut-by-parallels',
  topic: '成比例线段',
  // The last member is a flag: at step 2 the whole DF is wanted, before that only EF.
  figures: (dice, step) => [
    dice.whole(2, [6, 9, 12][step]),
    dice.whole(1, [5, 8, 11][step]),
    dice.whole(2, [5, 6, 9][step]),
    step === 2 ? 1 : 0,
  ],
  // With equal terms DE and EF would be the same length, and the slip that turns the ratio round
  // would give the right answer.
  fit: (one, other, times) => one !== other && gcd(one, other) === 1 && times !== one && times !== other,
  few: 25,
  ask: (one, other, times, isWhole) => {
    // Multiplying both terms by one factor keeps the lengths whole and in the ratio. For 2, 3 and
    // 4, DE is 8 and EF is 12, so the answer is 12, or 20 when DF is wanted. The slips for EF are
    // then 16/3 from the inverted ratio and 9 from equal differences.
    const [first, second] = [one * times, other * times]
    const right = isWhole ? first + second : second
    return {
      content: [
        `直线 l₁ ∥ l₂ ∥ l₃，直线 a 与它们依次交于 A、B、C，直线 b 与它们依次交于 D、E、F。AB = ${one}，BC = ${other}，DE = ${first}。求 ${isWhole ? 'DF' : 'EF'} 的长。`,
      ],
      answer: right,
      ways: [`=${right}`, `是${right}`],
      keys: [['∥', '平行线截两条直线，所得的对应线段成比例。']],
      analysis: `<p>AB∶BC = DE∶EF，${one}∶${other} = ${first}∶EF，EF = ${second}${isWhole ? `，DF = ${first} + ${second}` : ''}，得 <b>${right}</b>。</p>`,
      slips: [
        [
          isWhole ? second : fraction(first * one, other),
          isWhole ? '步骤跳跃' : '概念混淆',
          isWhole ? '这是 EF，还要加上 DE。' : '对应的线段弄反了。',
        ],
        [isWhole ? 2 * first + other - one : first + other - one, '概念混淆', '对应线段是比相等，不是差相等。'],
      ],
      layers: [
        '由一组平行线截得的三条线段，求另一条。',
        '练习平行线分线段成比例。',
        '- 平行线分线段成比例\n- 易错：找错对应线段',
        '两条直线被一组平行线所截，所得的对应线段成比例。',
        `1. 写出 AB∶BC = DE∶EF。\n2. 代入，EF = ${second}。\n3. 得 **${right}**。`,
        '平行线之间的距离一定，两条直线穿过时，各段总按同样的比分开。',
      ],
    }
  },
  // DE is first taken off again when the answer is DF, so that EF over DE is compared in both
  // forms. With 2, 3 and 4 that is (20 − 8) / 8 = 3 / 2.
  proves: (answer, one, other, times, isWhole) =>
    isSame((Number(answer) - (isWhole ? one * times : 0)) / (one * times), other / one),
})

drawn({
  id: 'm9s-combined-ratio',
  topic: '成比例线段',
  figures: (dice, step) => [dice.whole(1, 9), dice.whole(2, 9), ['加', dice.pick(['加', '减']), '倍'][step]],
  // The difference form needs a > b to keep its value positive. Being coprime also leaves the
  // fractions built in ask in lowest terms, since a shared factor of top and bottom would have to
  // divide both a and b.
  fit: (a, b, form) => gcd(a, b) === 1 && a !== b && (form !== '减' || a > b),
  few: 25,
  ask: (a, b, form) => {
    // Top and bottom are the values of the term with k left out. For a = 3 and b = 2 the three
    // forms give 5/2, 1/2 and 8/5.
    const [top, bottom, term] = {
      加: [a + b, b, '(a + b)/b'],
      减: [a - b, b, '(a − b)/b'],
      倍: [2 * a + b, a + b, '(2a + b)/(a + b)'],
    }[form] as [number, number, string]
    const right = fraction(top, bottom)
    // A coefficient of 1 is dropped for a, giving "a = k". For b this isn't needed, as it is drawn
    // from 2 upwards.
    const shares = `a = ${a === 1 ? '' : a}k，b = ${b}k`
    return {
      content: [`已知 a/b = ${a}/${b}，求 ${term} 的值。`, `线段 a 与 b 的比是 ${a}∶${b}。${term} 等于多少？`],
      answer: right,
      ways: [`=${right}`, `${top}/${bottom}`],
      keys: [
        [`a/b = ${a}/${b}`, `可以设 ${shares}。`],
        [`${a}∶${b}`, `可以设 ${shares}。`],
      ],
      analysis: `<p>设 ${shares}，代入得 ${top === 1 ? '' : top}k/(${bottom}k) = <b>${right}</b>。</p>`,
      slips: [
        [fraction(bottom, top), '概念混淆', '分子和分母颠倒了。'],
        [fraction(a, b), '步骤跳跃', '这是 a 与 b 的比，还要代入算式。'],
      ],
      layers: [
        '由两条线段的比，求一个算式的值。',
        '练习设一份为 k。',
        '- 比例的性质\n- 易错：把 a、b 当成两个确定的数，却没有验证',
        `a∶b = ${a}∶${b}，就可以设 ${shares}。`,
        `1. 设 ${shares}。\n2. 代入，约去 k。\n3. 得 **${right}**。`,
        '线段可以有各种长度，但比不变，所以 k 总能约去。',
      ],
    }
  },
  proves: (answer, a, b, form) => {
    // Two actual lengths, seven times the terms, stand in for the segments. The forms are then
    // computed as x/y + 1, x/y − 1 and x/(x + y) + 1, not by the sums used in ask: 3 and 2 become
    // 21 and 14, and 21/35 + 1 is 1.6, the same as 8/5.
    const [x, y] = [7 * a, 7 * b]
    return isSame(worthOf(answer), form === '加' ? x / y + 1 : form === '减' ? x / y - 1 : x / (x + y) + 1)
  },
})

drawn({
  id: 'm9-shadow-and-area',
  topic: '相似三角形',
  figures: (dice, step) => [
    dice.whole(2, [6, 9, 9][step]),
    dice.whole(1, [5, 8, 8][step]),
    dice.whole(2, [12, 9, 9][step]),
    ['影长', '边', '面积'][step],
  ],
  // one > other makes the wanted side, shadow or area the larger, which the hint on the inverted
  // ratio relies on when it says the result should be larger.
  fit: (one, other, unit) => one > other && other > 1 && gcd(one, other) === 1 && unit !== one && unit !== other,
  few: 25,
  // The ratio is always read as other to one, from the known figure to the wanted one. With one =
  // 3, other = 2 and unit = 5, a length goes from 10 to 15, while an area goes from 2² × 5 = 20 to
  // 3² × 5 = 45.
  ask: (one, other, unit, kind) => {
    // The small one is known, the large one wanted.
    const known = kind === '面积' ? other * other * unit : other * unit
    const right = kind === '面积' ? one * one * unit : one * unit
    // The texts of all three kinds are built and one is then looked up by kind, so a new kind in
    // figures needs an entry in both lookups, content and analysis.
    return {
      content: {
        影长: [
          `同一时刻，一根 ${other} 米长的竖直竹竿影长是 ${one} 米，旁边一棵树高 ${known} 米。树的影长是多少米？`,
          `阳光下，高 ${other} 米的标杆影长 ${one} 米。同一时刻，高 ${known} 米的旗杆在平地上的影子长多少米？`,
        ],
        边: [
          `△ABC ∽ △DEF，相似比是 ${other}∶${one}，AB = ${known}。求 DE 的长。`,
          `△ABC 与△DEF 相似，AB 与 DE 是对应边，相似比是 ${other}∶${one}。AB = ${known} 时，DE 长多少？`,
        ],
        面积: [
          `△ABC ∽ △DEF，相似比是 ${other}∶${one}，△ABC 的面积是 ${known}。△DEF 的面积是多少？`,
          `两个相似三角形对应边的比是 ${other}∶${one}，小三角形的面积是 ${known}。大三角形的面积是多少？`,
        ],
      }[kind]!,
      answer: right,
      ways: [`是${right}`, `=${right}`],
      keys: [
        kind === '影长'
          ? ['同一时刻', '阳光是平行的，物高与影长组成相似三角形。']
          : [`${other}∶${one}`, kind === '面积' ? '面积比等于相似比的平方。' : '对应边的比都等于相似比。'],
      ],
      analysis: {
        影长: `<p>物高 ∶ 影长 = ${other}∶${one}，影长 = ${known} × ${one} ÷ ${other} = <b>${right}</b>（米）。</p>`,
        边: `<p>AB ∶ DE = ${other}∶${one}，DE = ${known} × ${one} ÷ ${other} = <b>${right}</b>。</p>`,
        面积: `<p>面积比是 ${other}²∶${one}² = ${other * other}∶${one * one}，${known} × ${one * one} ÷ ${other * other} = <b>${right}</b>。</p>`,
      }[kind]!,
      slips: [
        [fraction(known * other, one), '审题错误', '比的顺序弄反了，要求的应该更大。'],
        kind === '面积'
          ? [fraction(known * one, other), '公式误用', '面积比是相似比的平方。']
          : [known + one - other, '概念混淆', '相似是比相等，不是差相等。'],
      ],
      layers: [
        '利用相似求未知的量。',
        '练习运用相似比。',
        `- 相似三角形的性质\n- 易错：${kind === '面积' ? '忘了平方' : '比的顺序弄反'}`,
        '相似三角形对应边的比等于相似比，面积比等于相似比的平方。',
        `1. 写出对应的比。\n2. 代入已知的量。\n3. 得 **${right}**。`,
        '每条边都放大同样的倍数，底和高都变了，所以面积要乘两次。',
      ],
    }
  },
  // For areas the root brings the quotient back to the ratio of sides: 45 / 20 is 2.25, and its
  // root 1.5 equals 3 / 2. Lengths are compared directly.
  proves: (answer, one, other, unit, kind) =>
    kind === '面积'
      ? isSame(Math.sqrt(Number(answer) / (other * other * unit)), one / other)
      : isSame(Number(answer) / (other * unit), one / other),
})

drawn({
  id: 'm9s-parallel-inside',
  topic: '相似三角形',
  figures: (dice, step) => [
    dice.whole(1, [4, 6, 9][step]),
    dice.whole(1, [4, 6, 9][step]),
    dice.whole(2, [6, 9, 12][step]),
    dice.pick(step ? ['DE', 'BC'] : ['DE']),
  ],
  // If AD and DB were equal, the slip that takes DB for AD would lead to the right answer.
  fit: (ad, db) => gcd(ad, db) === 1 && ad !== db,
  few: 40,
  ask: (ad, db, times, wanted) => {
    // DE belongs to AD and BC to the whole side AB, not to DB. For AD = 2, DB = 3 and a factor of
    // 4, DE is 8 and BC is 20; the slips for DE are then 20 × 2 / 3 ≈ 13.33 and 20 × 3 / 5 = 12.
    const [de, bc] = [ad * times, (ad + db) * times]
    const right = wanted === 'DE' ? de : bc
    return worked(
      [
        `在△ABC 中，DE ∥ BC，点 D、E 分别在 AB、AC 上，AD = ${ad}，DB = ${db}，${wanted === 'DE' ? `BC = ${bc}` : `DE = ${de}`}。求 ${wanted} 的长。`,
      ],
      wanted === 'DE' ? [`${bc} × ${ad} ÷ ${ad + db}`, right, ''] : [`${de} × ${ad + db} ÷ ${ad}`, right, ''],
      [['DE ∥ BC', `△ADE ∽ △ABC，AB = ${ad} + ${db} = ${ad + db}。`]],
      [
        [
          Number((wanted === 'DE' ? (bc * ad) / db : (de * db) / ad).toFixed(2)),
          '概念混淆',
          `对应边是 AD 和 AB，不是 AD 和 DB。`,
        ],
        [
          Number((wanted === 'DE' ? (bc * db) / (ad + db) : (de * (ad + db)) / db).toFixed(2)),
          '审题错误',
          `DE 所在的小三角形，一边是 AD，不是 DB。`,
        ],
      ],
      [
        '由平行线求三角形里的线段。',
        '练习找相似三角形的对应边。',
        '- 平行线与相似三角形\n- 易错：用 AD∶DB 代替 AD∶AB',
        'DE ∥ BC，△ADE 与△ABC 相似，AD∶AB = DE∶BC。',
        '平行线把大三角形缩小成一个形状相同的小三角形，每条边都缩小相同的倍数。',
      ],
    )
  },
  // By co-ordinates: A in the origin, AB upwards.
  proves: (answer, ad, db, times, wanted) => {
    // The slope is how much wider the triangle gets for each unit along AB. Times the distance of
    // a parallel from A it gives that parallel's length, at AD for DE and at AD + DB for BC.
    const slope = ((ad + db) * times) / (ad + db)
    return isSame(slope * (wanted === 'DE' ? ad : ad + db), worthOf(answer))
  },
})

drawn({
  id: 'm9s-sizes-of-similar',
  topic: '相似三角形',
  figures: (dice, step) => [
    dice.whole(1, [3, 5, 7][step]),
    dice.whole(2, [5, 7, 9][step]),
    dice.whole(2, 12),
    dice.pick([['周长'], ['周长', '面积'], ['面积']][step]),
  ],
  // unit !== large also rules out 1, 2 and 2. There the areas 2 and 8 differ by 6, and adding that
  // to the perimeter 6 would give 12, which is the right answer and not a slip.
  fit: (small, large, unit) => small < large && gcd(small, large) === 1 && unit !== large,
  few: 30,
  ask: (small, large, unit, wanted) => {
    if (wanted === '面积') {
      // Dividing the areas leaves only the squares, so the pupil can recover small to large by a
      // root. For 2, 3 and 5 the areas are 20 and 45, the perimeter goes from 12 to 18, and unit
      // has no influence on it.
      const [less, more] = [small * small * unit, large * large * unit]
      return worked(
        [`两个相似三角形的面积分别是 ${less} 和 ${more}，较小的三角形的周长是 ${small * 6}。求较大的三角形的周长。`],
        [`${small * 6} × ${large} ÷ ${small}`, large * 6, ''],
        [
          [
            `面积分别是 ${less} 和 ${more}`,
            `面积的比是 ${small * small}∶${large * large}，开平方得相似比 ${small}∶${large}。`,
          ],
        ],
        [
          [
            Number(((small * 6 * large * large) / small / small).toFixed(2)),
            '概念混淆',
            '周长的比等于相似比，不等于面积的比。',
          ],
          [small * 6 + more - less, '知识迁移错误', '相似图形的大小成倍数变化，不是加上同一个数。'],
        ],
        [
          '由两个相似三角形的面积，求周长。',
          '练习由面积的比求相似比。',
          '- 面积的比与相似比\n- 易错：忘了开平方',
          '周长的比等于相似比，面积的比等于相似比的平方。',
          '长度放大几倍，面积就在两个方向上各放大几倍，所以是平方。',
        ],
      )
    }
    // Here unit scales the perimeters themselves: 2, 3 and 5 give 10 and 15.
    const [less, more] = [small * unit, large * unit]
    return worked(
      [`△ABC ∽ △DEF，AB∶DE = ${small}∶${large}，△ABC 的周长是 ${less}。△DEF 的周长是多少？`],
      [`${less} × ${large} ÷ ${small}`, more, ''],
      [[`${small}∶${large}`, '周长的比等于相似比。']],
      [
        [Number(((less * large * large) / small / small).toFixed(2)), '公式误用', '周长的比等于相似比，不用平方。'],
        [Number(((less * small) / large).toFixed(2)), '审题错误', '△DEF 较大，它的大小应当更大。'],
      ],
      [
        '由相似比求周长。',
        '练习运用相似三角形的性质。',
        '- 相似比\n- 易错：分不清周长的比和面积的比',
        '周长的比等于相似比，面积的比等于相似比的平方。',
        '每条边都放大同样的倍数，加起来的周长也放大同样的倍数。',
      ],
    )
  },
  proves: (answer, small, large, unit, wanted) => {
    const known = wanted === '面积' ? 6 * small : small * unit
    // Both forms ask for a perimeter, so one check does: the growth of the perimeter must be the
    // root of the growth of the area. The unit cancels out under the root.
    return isSame(worthOf(answer) / known, Math.sqrt((large * large * unit) / (small * small * unit)))
  },
})

/** As a pupil writes down a mistake that doesn't come out even. */
const rounded = (value: number) => Number(value.toFixed(2))

drawn({
  id: 'm9p-part-behind-the-corner',
  topic: '位似',
  figures: (dice, step) => [
    dice.whole(1, [1, 3, 4][step]),
    dice.whole(1, [5, 5, 7][step]),
    dice.whole(2, 12),
    dice.pick(step ? ['周', '面'] : ['周']),
  ],
  fit: (near, more) => gcd(near, more) === 1,
  few: 30,
  // The similarity ratio is near to near + more, because distances count from O and AA′ is only
  // the rest. For 2, 3 and size 4 the perimeter goes from 8 to 20 and the area from 16 to 100. The
  // first slip uses 3 instead of 5, giving 12 or 36.
  ask: (near, more, size, kind) => {
    const isRound = kind === '周'
    const power = isRound ? 1 : 2
    const [small, large] = [size * near ** power, size * (near + more) ** power]
    const name = isRound ? '周长' : '面积'
    return worked(
      [
        `△ABC 和△A′B′C′ 位似，位似中心是 O，点 A 在线段 OA′ 上，OA∶AA′ = ${near}∶${more}。△ABC 的${name}是 ${small}，△A′B′C′ 的${name}是多少？`,
      ],
      [isRound ? `${small} × ${near + more} ÷ ${near}` : `${small} × ${(near + more) ** 2} ÷ ${near ** 2}`, large, ''],
      [[`OA∶AA′ = ${near}∶${more}`, `先求 OA∶OA′ = ${near}∶${near + more}，这才是相似比。`]],
      [
        [rounded((small * more ** power) / near ** power), '审题错误', 'AA′ 不是从位似中心量起的，相似比是 OA∶OA′。'],
        [
          rounded(isRound ? (small * (near + more) ** 2) / near ** 2 : (small * (near + more)) / near),
          '概念混淆',
          isRound ? '周长的比等于相似比，不用平方。' : '面积的比等于相似比的平方。',
        ],
      ],
      [
        `求位似图形的${name}。`,
        '练习位似和相似比。',
        '- 位似\n- 易错：把 OA∶AA′ 当成相似比',
        '位似图形上对应点到位似中心的距离的比，等于相似比。',
        '像投影仪一样，离中心越远，像就越大。',
      ],
    )
  },
  // Moves real corners away from O.
  proves: (answer, near, more, size, kind) => {
    const scale = (near + more) / near
    // Half the absolute cross product of two sides from the first corner, which works for corners
    // in either direction of turning.
    const area = ([a, b, c]: number[][]) => Math.abs((b[0] - a[0]) * (c[1] - a[1]) - (c[0] - a[0]) * (b[1] - a[1])) / 2
    const corners = [
      [1, 1],
      [4, 1],
      [1, 5],
    ]
    // This is the growth of the area, so a perimeter's growth is squared before it is compared.
    // With 2 and 3 the scale is 2.5 and times is 6.25, matching (20 / 8)² as well as 100 / 16.
    const times = area(corners.map((corner) => corner.map((part) => part * scale))) / area(corners)
    const found = numbersIn(answer)[0]
    return kind === '周' ? isSame((found / (size * near)) ** 2, times) : isSame(found / (size * near ** 2), times)
  },
})

drawn({
  id: 'm9q-image-of-scaling',
  topic: '位似',
  figures: (dice, step) => [
    dice.whole(1, [2, 4, 5][step]),
    dice.whole(2, [4, 7, 9][step]),
    dice.whole(2, 9),
    dice.pick([['边'], ['边', '距'], ['距', '面']][step]),
  ],
  // The comparison binds tighter than ===, so the middle part reads: b leaves a remainder on
  // division by a exactly when a is above 1. Thus 1 and 4 pass, while 2 and 4 don't.
  fit: (a, b, unit) => a < b && b % a > 0 === a > 1 && unit !== b && unit !== a,
  few: 15,
  ask: (a, b, unit, kind) => {
    // OA to OD is a to b in each kind, though 面 states it as OA to AD. For 2, 3 and 5 the side
    // goes from 10 to 15, the distance AD is 15 − 10 = 5, and the area goes from 20 to 45.
    const [stem, sum, right, wrong, why] = {
      边: [
        `△ABC 与△DEF 位似，位似中心是 O，OA∶OD = ${a}∶${b}，AB = ${a * unit}。求 DE 的长。`,
        `${a * unit} × ${b} ÷ ${a}`,
        b * unit,
        (b - a) * unit,
        '这是两条边的差。',
      ],
      距: [
        `△ABC 与△DEF 位似，位似中心是 O，A、D 在 O 的同侧，AB∶DE = ${a}∶${b}，OA = ${a * unit}。求 AD 的长。`,
        `${a * unit} × ${b} ÷ ${a} − ${a * unit}`,
        (b - a) * unit,
        b * unit,
        '这是 OD，还要减去 OA。',
      ],
      面: [
        `△ABC 与△DEF 位似，位似中心是 O，OA∶AD = ${a}∶${b - a}，A 在 O、D 之间。△ABC 的面积是 ${a * a * unit}，求△DEF 的面积。`,
        `${a * a * unit} × ${b}² ÷ ${a}²`,
        b * b * unit,
        a * b * unit,
        '面积的比是相似比的平方。',
      ],
    }[kind] as [string, string, number, number, string]
    return worked(
      [stem],
      [sum, right, ''],
      [['位似', `对应边的比等于对应点到位似中心的距离的比，是 ${a}∶${b}。`]],
      [
        [wrong, kind === '面' ? '公式误用' : '审题错误', why],
        [
          neat(kind === '面' ? (a * a * unit * b * b) / Math.max(1, (b - a) ** 2) : (a * unit * a) / b),
          '概念混淆',
          kind === '面' ? 'AD 不是对应点到位似中心的距离，要用 OD。' : '△DEF 较大，比用反了。',
        ],
      ],
      [
        '由位似求长度或面积。',
        '练习找位似中的比。',
        '- 位似\n- 易错：用错了对应的距离',
        '位似图形一定相似；对应点到位似中心的距离的比等于相似比。',
        '位似像投影：离中心远几倍，图形就大几倍。',
      ],
    )
  },
  proves: (answer, a, b, unit, kind) => {
    const [scale, value] = [b / a, worthOf(answer)]
    return isSame(value, { 边: a * unit * scale, 距: a * unit * (scale - 1), 面: a * a * unit * scale * scale }[kind]!)
  },
})

drawn({
  id: 'm9-scaled-point',
  topic: '位似',
  // Doubling makes both coordinates even, so that halving them at step 2 still gives whole
  // numbers.
  figures: (dice, step) => [
    dice.whole(step ? -6 : 1, 6) * 2,
    dice.whole(step ? -6 : 1, 6) * 2,
    step === 2 ? 0.5 : dice.pick([2, 3]),
    step ? dice.pick(['同侧', '两侧']) : '同侧',
  ],
  // A point on an axis is refused: with y = 0, the slip that leaves y unscaled would be the right
  // answer.
  fit: (x, y) => x * y !== 0 && Math.abs(x) !== Math.abs(y),
  few: 50,
  ask: (x, y, times, side) => {
    // A point on the other side of the origin is reached by a negative factor. A(4, −6) halved to
    // the opposite side has factor −0.5 and becomes (−2, 3). The inverse factor serves as a slip
    // except for 3, where a third of a coordinate needn't be whole.
    const factor = side === '同侧' ? times : -times
    const pointOf = (by: number) => `(${x * by}, ${y * by})`
    const right = pointOf(factor)
    const change = times > 1 ? `放大到原来的 ${times} 倍` : '缩小到原来的一半'
    return {
      content: [
        `以原点 O 为位似中心，把△ABC ${change}，对应点在原点的${side}。点 A(${x}, ${y}) 的对应点的坐标是什么？`,
        `四边形以原点为位似中心${change}，新图形与原图形在原点的${side}。顶点 P(${x}, ${y}) 变到了哪里？写出坐标。`,
      ],
      answer: right,
      ways: [right.replace(' ', ''), right.replace('(', '（').replace(', ', '，').replace(')', '）')],
      keys: [[side, side === '同侧' ? '在原点同侧，横、纵坐标的符号不变。' : '在原点两侧，横、纵坐标的符号都要改变。']],
      analysis: `<p>横、纵坐标都乘 ${factor}，得 <b>${right}</b>。</p>`,
      slips: [
        [pointOf(-factor), '审题错误', `这个点在原点的${side === '同侧' ? '另一侧' : '同一侧'}。`],
        [`(${x * factor}, ${y})`, '步骤跳跃', '纵坐标也要变。'],
        times !== 3 && [pointOf(1 / factor), '概念混淆', '放大和缩小弄反了。'],
      ],
      layers: [
        '求位似变换后对应点的坐标。',
        '练习以原点为位似中心的变换。',
        '- 位似与坐标\n- 易错：不看对应点在哪一侧',
        '以原点为位似中心，对应点的坐标都乘相似比 k；在原点两侧时乘 −k。',
        `1. 看清是放大还是缩小。\n2. 看清在哪一侧。\n3. 得 **${right}**。`,
        '对应点与原点在一条直线上，离原点的距离按相似比变化。',
      ],
    }
  },
  // On the line through the origin, so many times as far, on the side that is told.
  proves: (answer, x, y, times, side) => {
    const [left, high] = numbersIn(answer)
    // A negative scalar product with the original point means the opposite direction; it settles
    // the side once the cross product has shown that both points share a line with the origin.
    const isOpposite = left * x + high * y < 0
    return (
      isSame(left * y, high * x) &&
      isSame(Math.hypot(left, high), times * Math.hypot(x, y)) &&
      isOpposite === (side === '两侧')
    )
  },
})
