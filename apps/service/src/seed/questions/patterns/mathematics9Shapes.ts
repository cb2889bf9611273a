// More about similar triangles, circles, views and shadows, and what belongs to their chapters.
import { fraction, gcd, isSame, numbersIn, TRIPLES, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

/**
 * Supplies questions on similar triangles, cones, views and shadows, trigonometry, circles,
 * turning and chance. One pattern is a fixed list of written rows; the others are drawn from
 * numbers and carry their own check in proves. Many start from the solution, such as a scaled
 * right triangle from TRIPLES or a chosen ratio, and work back to what the question reveals, which
 * keeps the results tidy. What is asked often depends on a last figure, so ask and proves have to
 * branch on it in the same way.
 */
const { drawn, listed } = patternsFor('数学', 'junior')

// A line holds one question in nine parts divided by bars, in the order that the second call of
// choiceRow takes them: question, phrase, hint, right choice, reason, and two wrong choices, each
// with its reply. The phrase is copied word for word from the question, so rewording one means
// rewording the other. There is no proves here, so the facts rest on the rows as written.
listed({
  id: 'm9s-body-by-views',
  topic: '投影与三视图',
  rows: `
    一个几何体的主视图、左视图和俯视图都是一样大的圆。它是什么几何体？ | 都是一样大的圆 | 从哪个方向看都一样，它是什么形状？ | 球 | 只有球从各个方向看都是一样大的圆。 | 圆柱 | 圆柱平放或竖放，总有一个视图是长方形。 | 圆锥 | 圆锥的主视图是三角形。
    一个几何体的主视图和左视图都是长方形，俯视图是圆。它是什么几何体？ | 俯视图是圆 | 从上面看是圆，从前面看是长方形。 | 圆柱 | 竖放的圆柱，从上面看是圆，从前面和左面看是长方形。 | 圆锥 | 圆锥从前面看是三角形。 | 长方体 | 长方体从上面看是长方形。
    一个几何体的主视图和左视图都是三角形，俯视图是圆和圆心处的一个点。它是什么几何体？ | 圆心处的一个点 | 这个点是从上面看到的尖顶。 | 圆锥 | 圆锥从前面看是三角形，从上面看是圆，尖顶是圆心处的点。 | 圆柱 | 圆柱从前面看是长方形。 | 三棱锥 | 三棱锥从上面看是三角形。
    一个几何体的主视图和左视图都是长方形，俯视图是三角形。它是什么几何体？ | 俯视图是三角形 | 底面是三角形，上下一样大。 | 三棱柱 | 竖放的三棱柱，底面是三角形，侧面是长方形。 | 三棱锥 | 三棱锥从前面看是三角形。 | 四棱柱 | 四棱柱的底面是四边形。
    上午，操场上两根竖直的旗杆在阳光下有影子。两条影子有什么关系？ | 在阳光下 | 太阳光线可以看作互相平行。 | 互相平行 | 平行的光线照在竖直的旗杆上，影子的方向相同。 | 互相垂直 | 影子都指向背着太阳的方向。 | 相交于旗杆脚 | 两根旗杆的影子从各自的杆脚开始，方向相同，不会相交。
    晚上，小明从路灯下走开，越走越远。他的影子怎样变化？ | 从路灯下走开 | 画出灯、头顶和影子的顶端，它们在一条直线上。 | 越来越长 | 离灯越远，光线越斜，影子就越长。 | 越来越短 | 走向路灯时，影子才变短。 | 长短不变 | 在阳光下走一小段路时，影子才几乎不变。
    一天里，从早晨到中午，竖直的旗杆在阳光下的影子怎样变化？ | 从早晨到中午 | 太阳越升越高，光线越来越陡。 | 越来越短 | 太阳升高，光线变陡，影子变短。 | 越来越长 | 从中午到傍晚，影子才变长。 | 长短不变 | 太阳的高度在变，影子也在变。
    根据两根竖直标杆和它们在灯光下的影子，怎样找出灯泡的位置？ | 在灯光下 | 灯泡、杆顶和影子的顶端在一条直线上。 | 连接杆顶和影子顶端的直线的交点 | 两条光线都从灯泡出发，所以相交在灯泡处。 | 连接两根标杆顶端的直线的中点 | 灯泡不一定在两根标杆之间。 | 两条影子所在直线的交点 | 它在地面上，是灯泡正下方的点。
    一个圆柱平放在桌上，圆面朝着左右两边。从前面、左面和上面看，各是什么图形？ | 圆面朝着左右两边 | 从左面正好看到圆面。 | 长方形、圆、长方形 | 从前面和上面看到侧面的轮廓，从左面看到圆面。 | 圆、长方形、长方形 | 圆面朝着左右，不朝前面。 | 长方形、长方形、圆 | 圆柱竖放时，从上面看才是圆。
    一个正方体的正上方中间，放着一个较小的正方体。它的俯视图是什么样子？ | 俯视图 | 从上面能看到两个正方体的上面。 | 大正方形里面有一个小正方形 | 下面的轮廓较大，上面的在中间。 | 上下两个正方形 | 这是从前面看到的样子。 | 只有一个大正方形 | 小正方体的轮廓也看得见，要画出来。
    把圆锥的侧面沿一条母线剪开，铺平以后是什么图形？ | 铺平以后 | 尖顶到底面边缘的每条线段都一样长。 | 扇形 | 母线都相等，成了扇形的半径。 | 三角形 | 底面的边缘是弯的，铺平以后是一段弧。 | 长方形 | 这是圆柱的侧面展开图。
    一个长方体长 5、宽 3、高 4，从前面看，看到的面长 5、高 4。它的左视图是什么图形？ | 左视图 | 从左面看不到长，只看到宽和高。 | 宽 3、高 4 的长方形 | 左视图反映宽和高。 | 长 5、宽 3 的长方形 | 这是俯视图，反映长和宽。 | 长 5、高 4 的长方形 | 这是主视图，反映长和高。
  `,
  ask: choiceRow('概念混淆', [
    '由视图或影子，判断物体的形状和位置。',
    '练习在物体、视图和影子之间转换。',
    '- 投影与三视图\n- 易错：把几个方向弄混',
    '主视图反映长和高，左视图反映宽和高，俯视图反映长和宽；阳光是平行光，灯光从一点发出。',
    '一个视图只告诉我们两个方向的大小，三个合起来才能确定物体的样子。',
  ]),
})

drawn({
  id: 'm9s-shadow-of-lamp',
  topic: '投影与三视图',
  // The lowest lamp, 3 metres, is still above the tallest person, 1.8 metres, so lamp − tall stays
  // positive. Asking for the lamp's height starts at step 1.
  figures: (dice, step) => [
    dice.whole(3, 9),
    dice.whole(2, [8, 12, 15][step]),
    dice.pick([1.5, 1.6, 1.7, 1.8]),
    dice.pick(step ? ['影', '灯'] : ['影']),
  ],
  // The lamp's height in metres; the length of the shadow comes out with one digit at most.
  fit: (lamp, away, tall) => {
    // From tall ÷ shadow = lamp ÷ (shadow + away). A lamp of 6, a distance of 6 and a height of
    // 1.5 give 9 ÷ 4.5 = 2. The comparison goes through isSame because the division seldom gives
    // an exact decimal.
    const shadow = (tall * away) / (lamp - tall)
    return isSame(10 * shadow, Math.round(10 * shadow)) && shadow > 0.5 && shadow < 12
  },
  few: 8,
  ask: (lamp, away, tall, wanted) => {
    // fit let through only lengths with one decimal, so the rounding removes floating-point noise
    // and no real digits. That matters for 灯, where this length is printed as a given figure: 1.5
    // × (6 + 2) ÷ 2 leads back to 6.
    const shadow = Number(((tall * away) / (lamp - tall)).toFixed(1))
    const isShadow = wanted === '影'
    return worked(
      [
        isShadow
          ? `路灯的灯泡离地面 ${lamp} 米。身高 ${tall} 米的小林站在离灯杆底部 ${away} 米处，他的影子长多少米？`
          : `晚上，身高 ${tall} 米的小林站在离路灯杆底部 ${away} 米处，影子长 ${shadow} 米。灯泡离地面多少米？`,
      ],
      isShadow
        ? [`${tall} × ${away} ÷ (${lamp} − ${tall})`, shadow, '米']
        : [`${tall} × (${away} + ${shadow}) ÷ ${shadow}`, lamp, '米'],
      [[`${away} 米处`, '灯泡、头顶和影子的顶端在一条直线上，两个直角三角形相似。']],
      [
        isShadow
          ? [Number(((tall * away) / lamp).toFixed(2)), '概念混淆', '大三角形的底边是人到灯杆的距离加上影长。']
          : [Number(((tall * away) / shadow).toFixed(2)), '概念混淆', '大三角形的底边是人到灯杆的距离加上影长。'],
        [isShadow ? away : Number((tall + away).toFixed(1)), '推理不严谨', '要列出对应边的比来算。'],
      ],
      [
        '由灯光下的影子求长度。',
        '用相似三角形解决中心投影的问题。',
        '- 中心投影\n- 易错：大三角形的底边找错',
        `身高 ÷ 灯高 = 影长 ÷ (影长 + 人到灯杆的距离)。`,
        '灯光从一点发出，所以离灯远近不同，影子的长短就不同。',
      ],
    )
  },
  proves: (answer, lamp, away, tall, wanted) => {
    const value = worthOf(answer)
    // Whichever of the two lengths was asked comes from the answer, and the other from the
    // figures. The shadow is worked out afresh without rounding.
    const shadow = wanted === '影' ? value : (tall * away) / (lamp - tall)
    const height = wanted === '影' ? lamp : value
    // Seen from the tip of the shadow, the person and the lamp rise at the same slope: 1.5 ÷ 2 and
    // 6 ÷ 8 are both 0.75.
    return Math.abs(tall / shadow - height / (shadow + away)) < 1e-6
  },
})

drawn({
  id: 'm9s-cone-unrolled',
  topic: '投影与三视图',
  // At step 2 the kind is 高, and the second number then means the height of the cone, not its
  // slant.
  figures: (dice, step) => [
    dice.whole(2, [6, 9, 12][step]),
    dice.whole(4, [12, 20, 30][step]),
    [dice.pick(['面积', '角']), dice.pick(['面积', '角']), '高'][step],
  ],
  // The sector's angle has to be whole. A slant of twice the radius is refused because the two
  // wrong areas would be equal, and the angle of 180° would equal what is left of the circle. A
  // slant of one and a half radii gives 240°, whose half and remainder are both 120°. For 高 the
  // true slant must be whole.
  fit: (radius, slant, wanted) =>
    slant > radius &&
    (360 * radius) % slant === 0 &&
    slant !== 2 * radius &&
    2 * slant !== 3 * radius &&
    (wanted !== '高' || Number.isInteger(Math.hypot(radius, slant))),
  few: 6,
  ask: (radius, slant, wanted) => {
    // This kind needs one step more, from the height to the slant. Radius 5 and height 12 give a
    // slant of 13 and an area of 65π; taking the height for the slant gives 60π, and doubling
    // gives 130π.
    if (wanted === '高') {
      // Here `slant` is the height.
      const side = Math.hypot(radius, slant)
      return {
        content: [
          `圆锥形帐篷的底面半径是 ${radius} 分米，高是 ${slant} 分米。它的侧面积是多少平方分米？`,
          `一个圆锥的底面半径是 ${radius}，高是 ${slant}。求它的侧面积。`,
        ],
        options: [`${radius * side}π`, `${radius * slant}π`, `${2 * radius * side}π`],
        answer: `${radius * side}π`,
        keys: [['侧面积', `先由半径和高求母线：√(${radius}² + ${slant}²) = ${side}。`]],
        analysis: `<p>母线长 ${side}，侧面积是 π × ${radius} × ${side} = <b>${radius * side}π</b>。</p>`,
        slips: [
          [`${radius * slant}π`, '概念混淆', '公式里用的是母线，不是高。'],
          [`${2 * radius * side}π`, '公式误用', '圆锥的侧面积是 πrl，不用乘 2。'],
        ],
        layers: [
          '由底面半径和高求圆锥的侧面积。',
          '练习先求母线，再求侧面积。',
          '- 圆锥的侧面积\n- 易错：把高当成母线',
          '侧面积 = π × 底面半径 × 母线长。',
          `1. 用勾股定理求母线 ${side}。\n2. π × ${radius} × ${side}。\n3. 得 **${radius * side}π**。`,
          '侧面展开是扇形，它的半径是母线，弧长是底面的周长。',
        ],
      }
    }
    const [area, angle] = [radius * slant, (360 * radius) / slant]
    // The right choice comes first and the slips further down take the wrong ones by position, so
    // the order in both lists matters. Radius 4 and slant 12 give 48π, 96π and 144π for the area,
    // or 120°, 60° and 240° for the angle.
    const [right, ...wrong] =
      wanted === '面积'
        ? [`${area}π`, `${2 * area}π`, `${slant * slant}π`]
        : [`${angle}°`, `${angle / 2}°`, `${Number((360 - angle).toFixed(1))}°`]
    return {
      content: [
        `圆锥的底面半径是 ${radius}，母线长 ${slant}。它的侧面展开图的${wanted === '面积' ? '面积是多少' : '圆心角是多少度'}？`,
        `用扇形纸片围成一个圆锥形纸帽，不重叠。纸帽的底面半径是 ${radius} 厘米，母线长 ${slant} 厘米。扇形的${wanted === '面积' ? '面积是多少平方厘米' : '圆心角是多少度'}？`,
      ],
      options: [right, ...wrong],
      answer: right,
      keys: [[`底面半径是 ${radius}`, `底面的周长 2π × ${radius} 就是扇形的弧长，母线就是扇形的半径。`]],
      analysis:
        wanted === '面积'
          ? `<p>π × ${radius} × ${slant} = <b>${area}π</b>。</p>`
          : `<p>弧长是整圆的 ${fraction(radius, slant)}，360° × ${fraction(radius, slant)} = <b>${angle}°</b>。</p>`,
      slips:
        wanted === '面积'
          ? [
              [wrong[0], '公式误用', '扇形的面积是弧长乘半径的一半，所以是 πrl。'],
              [wrong[1], '概念混淆', '这是半径为母线的整个圆，展开图只是其中一部分。'],
            ]
          : [
              [wrong[0], '计算错误', `弧长占整圆周长的 ${fraction(radius, slant)}，圆心角也占 360° 的这么多。`],
              [wrong[1], '审题错误', '这是剩下的部分的圆心角。'],
            ],
      layers: [
        '由圆锥的底面半径和母线，求展开图的大小。',
        '练习在圆锥和它的展开图之间转换。',
        '- 圆锥的侧面展开图\n- 易错：弄不清扇形的半径和弧长',
        '扇形的半径 = 母线长，扇形的弧长 = 底面周长。',
        `1. 弧长 2π × ${radius}，半径 ${slant}。\n2. 代入公式。\n3. 得 **${right}**。`,
        '围起来时，扇形的弧正好绕底面一圈，所以两者相等。',
      ],
    }
  },
  proves: (answer, radius, slant, wanted) => {
    // parseFloat stops at the first character that can't belong to a number, so the trailing π or
    // ° does no harm.
    const value = Number.parseFloat(answer)
    // The sector's arc is as long as the rim.
    if (wanted === '角') return isSame((value / 360) * slant, radius)
    const side = wanted === '高' ? Math.sqrt(radius ** 2 + slant ** 2) : slant
    // A sector's area is half its arc times its radius. The arc is 2 × radius and the sector's
    // radius is the slant, both with π left out, so the number before π can be compared directly.
    return isSame(value, (2 * radius * side) / 2)
  },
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
  // Equal parts would hide the commonest slip, since taking DB for AD would change nothing. Having
  // no common factor keeps the ratio in its lowest terms; times supplies the size.
  fit: (ad, db) => gcd(ad, db) === 1 && ad !== db,
  few: 40,
  ask: (ad, db, times, wanted) => {
    // Both lengths are built from the ratio, so the answer is whole. With AD = 2, DB = 3 and times
    // = 4, DE is 8 and BC is 20; using AD∶DB for DE gives 20 × 2 ÷ 3 = 13.33, and using DB for AD
    // gives 12.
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
    // The width of the triangle grows evenly with the distance from A, here by BC ÷ AB for each
    // unit along AB. DE lies at distance AD and BC at distance AB, so one multiplication gives
    // either length: 20 ÷ 5 × 2 = 8.
    const slope = ((ad + db) * times) / (ad + db)
    return isSame(slope * (wanted === 'DE' ? ad : ad + db), worthOf(answer))
  },
})

drawn({
  id: 'm9s-sizes-of-similar',
  topic: '相似三角形',
  // The last figure tells which sizes are given, not which are asked: both kinds ask for a
  // perimeter. With 面积 the ratio has to be found from the areas first.
  figures: (dice, step) => [
    dice.whole(1, [3, 5, 7][step]),
    dice.whole(2, [5, 7, 9][step]),
    dice.whole(2, 12),
    dice.pick([['周长'], ['周长', '面积'], ['面积']][step]),
  ],
  fit: (small, large, unit) => small < large && gcd(small, large) === 1 && unit !== large,
  few: 30,
  ask: (small, large, unit, wanted) => {
    if (wanted === '面积') {
      // The shared factor unit disguises the squares without changing their ratio. For 2∶3 and
      // unit 5 the areas are 20 and 45, and a perimeter of 12 becomes 18. Forgetting the square
      // root gives 12 × 9 ÷ 4 = 27, and adding the difference of the areas gives 37.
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
    // Here unit scales the perimeters themselves: 2∶3 with unit 5 gives 10 and 15. Squaring the
    // ratio gives 22.5, and turning it round gives 6.67.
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
    // The known perimeter must match the one that ask prints: 6 × small when areas are given,
    // otherwise small × unit.
    const known = wanted === '面积' ? 6 * small : small * unit
    // Takes the ratio of lengths as the root of the ratio of areas for both kinds; unit cancels
    // out. For 2∶3 and unit 5 that is √(45 ÷ 20) = 1.5.
    return isSame(worthOf(answer) / known, Math.sqrt((large * large * unit) / (small * small * unit)))
  },
})

drawn({
  id: 'm9s-sine-to-others',
  topic: '锐角三角函数',
  // The first figure is an index into TRIPLES, so its upper bounds depend on how many rows that
  // list has. The second decides which leg lies opposite ∠A.
  figures: (dice, step) => [
    dice.whole(0, [1, 3, 4][step]),
    dice.pick([0, 1]),
    dice.pick(['sin', 'cos', 'tan']),
    dice.pick(['sin', 'cos', 'tan']),
  ],
  fit: (_, __, known, wanted) => known !== wanted,
  few: 20,
  ask: (row, turn, known, wanted) => {
    // a lies opposite the angle, b beside it and c is the hypotenuse. A triangle with sides 3, 4
    // and 5 gives sin 3/5, cos 4/5 and tan 3/4; swapping the legs in the sine gives the slip 4/5,
    // and subtracting instead of using Pythagoras gives 2/5.
    const [a, b, c] = [TRIPLES[row][turn], TRIPLES[row][1 - turn], TRIPLES[row][2]]
    const worthAt = (name: string) => ({ sin: `${a}/${c}`, cos: `${b}/${c}`, tan: `${a}/${b}` })[name]!
    const sides = { sin: '对边和斜边', cos: '邻边和斜边', tan: '对边和邻边' }[known]
    // Names the side that the known ratio leaves out, which the worked solution has to find first.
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
    // The triangle's shape fixes the angle, so the check doesn't need to know which ratio was
    // given, and that figure is ignored. The sine, cosine or tangent is then taken from the angle
    // itself, hence the small tolerance.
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
  // The first two figures are indexes into SPECIAL. At step 0 they stop at 2, the last entry
  // before the squared terms begin, so reordering the table would change how hard the first step
  // is.
  figures: (dice, step) => [
    dice.whole(0, [2, 7, 7][step]),
    dice.whole(0, [2, 7, 7][step]),
    dice.whole(2, [6, 6, 9][step]),
    dice.pick(['+', '−']),
  ],
  fit: (one, other) => one !== other,
  few: 40,
  ask: (one, other, times, sign) => {
    const [[first, x], [second, y]] = [SPECIAL[one], SPECIAL[other]]
    const add = (left: number, right: number) => (sign === '+' ? left + right : left - right)
    // The factor belongs to the first term only. With 4, cos² 30° and tan 45° and a minus sign,
    // the answer is 4 × 0.75 − 1 = 2. Leaving out the factor gives −0.25, putting it on the wrong
    // term gives 4 − 0.75 = 3.25, and the wrong sign gives 4.
    const right = add(times * x, y)
    const term = `${times} ${first} ${sign} ${second}`
    // The values in SPECIAL are multiples of a quarter, so four times the result is whole and can
    // be handed to fraction for a second way of writing the answer.
    return {
      content: [`计算：${term}`],
      answer: right,
      ways: [`=${right}`, fraction(4 * right, 4)],
      keys: [[first, `${first} = ${x}${first.includes('²') ? '，先求出函数值再平方' : ''}。`]],
      analysis: `<p>${times} × ${x} ${sign} ${y} = <b>${right}</b>。</p>`,
      slips: [
        [add(x, y), '步骤跳跃', `漏乘了前面的 ${times}。`],
        [add(times * y, x), '计算错误', `${times} 乘的是 ${first}。`],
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
    const worthAt = (term: string) => {
      // The pattern matches only the digits 0 to 9, so the raised ² in a term such as sin² 45° is
      // passed over and 45 is found.
      const angle = (Number.parseInt(/\d+/.exec(term)![0], 10) * Math.PI) / 180
      const value = term.startsWith('sin')
        ? Math.sin(angle)
        : term.startsWith('cos')
          ? Math.cos(angle)
          : Math.tan(angle)
      // The square applies to the function's value, not to the angle.
      return term.includes('²') ? value * value : value
    }
    const [x, y] = [worthAt(SPECIAL[one][0]), worthAt(SPECIAL[other][0])]
    // Sines and cosines come out as floating-point numbers, so the square of sin 45° may miss 0.5
    // by a hair; an exact comparison could reject a right answer.
    return Math.abs(times * x + (sign === '+' ? y : -y) - worthOf(answer)) < 1e-9
  },
})

drawn({
  id: 'm9s-height-by-angle',
  topic: '解直角三角形',
  // An even distance times 0.75 has at most one decimal, so the heights can be given to one
  // decimal without loss. The eye height is drawn for the three kinds alike but counts only for 仰.
  figures: (dice, step) => [
    2 * dice.whole(4, [14, 20, 30][step]),
    dice.pick([1.5, 1.6, 1.7]),
    [dice.pick(['仰', '平']), '仰', '两'][step],
  ],
  few: 20,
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
    // With far = 20 and eye = 1.6, 仰 gives 15 + 1.6 = 16.6, while 平 measures from the ground and
    // stops at 15.
    const height = 0.75 * far + (kind === '仰' ? eye : 0)
    const right = Number(height.toFixed(1))
    // Two of the three slips below hang on the kind: the forgotten eye height makes sense only for
    // 仰, and taking the distance for the height is used only for 平. The one that doesn't suit
    // stays in the list as false.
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
    if (kind === '两') return isSame(height / (height + far), 0.75)
    // The eye height must come off first, because the angle is measured from the eye and not from
    // the ground.
    return isSame((height - (kind === '仰' ? eye : 0)) / far, 0.75)
  },
})

drawn({
  id: 'm9s-width-of-dam',
  topic: '解直角三角形',
  // An other of 0, as at step 0, means that there is just one slope; ask and proves both read it
  // that way.
  figures: (dice, step) => [
    dice.whole(2, [6, 10, 15][step]),
    dice.whole(3, 9),
    dice.pick([1.5, 2, 2.5, 3]),
    step ? dice.pick([1, 1.5, 2, 2.5]) : 0,
  ],
  // Steepnesses with halves may give fractions, so the two horizontal widths together must come to
  // a whole number of metres.
  fit: (high, top, one, other) => one !== other && Number.isInteger(high * (one + other)) && top > 0,
  few: 15,
  ask: (high, top, one, other) => {
    const right = top + high * (one + other)
    // A single slope has no crest to add, so top plays no part. A height of 4 at 1∶1.5 gives 6;
    // dividing gives 2.67 and adding gives 5.5.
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
    // The base is the crest plus the two widths under the slopes: 5 + 4 × 1.5 + 4 × 2 = 19.
    // Forgetting the crest gives 14, and forgetting the second slope gives 11.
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
  // Works back from the width to the sum of the two slopes, (19 − 5) ÷ 4 = 3.5. The crest may be
  // taken off only where the question mentions it.
  proves: (answer, high, top, one, other) => isSame((worthOf(answer) - (other ? top : 0)) / high, one + other),
})

drawn({
  id: 'm9s-combined-ratio',
  topic: '成比例线段',
  figures: (dice, step) => [dice.whole(1, 9), dice.whole(2, 9), ['加', dice.pick(['加', '减']), '倍'][step]],
  // The ratio is shown in lowest terms, and 减 needs a > b so that the value stays positive.
  fit: (a, b, form) => gcd(a, b) === 1 && a !== b && (form !== '减' || a > b),
  few: 25,
  ask: (a, b, form) => {
    // Puts a and b themselves in for ak and bk, as k cancels. For 5∶3 the three forms give 8/3,
    // 2/3 and 13/8.
    const [top, bottom, term] = {
      加: [a + b, b, '(a + b)/b'],
      减: [a - b, b, '(a − b)/b'],
      倍: [2 * a + b, a + b, '(2a + b)/(a + b)'],
    }[form] as [number, number, string]
    const right = fraction(top, bottom)
    // Writes k rather than 1k. The text is used for both keys, one for each wording of the
    // question, since the ratio appears once as a fraction and once with a colon.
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
    // Seven is just one choice of k; another would do as well. The form with 2a is split into a/(a
    // + b) + 1, so that 35 ÷ 56 + 1 gives 13/8 without repeating the sum in ask.
    const [x, y] = [7 * a, 7 * b]
    return isSame(worthOf(answer), form === '加' ? x / y + 1 : form === '减' ? x / y - 1 : x / (x + y) + 1)
  },
})

drawn({
  id: 'm9s-arched-bridge',
  topic: '垂径定理',
  figures: (dice, step) => [dice.whole(0, [2, 4, 4][step]), dice.pick([0, 1]), dice.whole(1, [2, 3, 4][step])],
  // Limits half the chord after scaling, so the span in the question never exceeds 60.
  fit: (row, turn, times) => TRIPLES[row][turn] * times <= 30,
  few: 6,
  ask: (row, turn, times) => {
    // One leg is half the chord and the other is the distance from the centre to the chord; turn
    // decides which is which. The hypotenuse is the radius, so the answer is known before the
    // question is worded.
    const [half, down, radius] = [TRIPLES[row][turn], TRIPLES[row][1 - turn], TRIPLES[row][2]].map(
      (side) => side * times,
    )
    // The hypotenuse is longer than either leg, so the rise is positive and the formula can divide
    // by it. Sides 3, 4 and 5 with a half chord of 3 give a rise of 1 and (9 + 1) ÷ 2 = 5; using
    // the whole chord of 6 gives 18.5.
    const rise = radius - down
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
    // Puts the answer in as the radius: the half chord and the radius less the rise must have that
    // same radius as their hypotenuse.
    return isSame(Math.hypot(half, worthOf(answer) - (radius - down)), worthOf(answer))
  },
})

drawn({
  id: 'm9s-opposite-in-circle',
  topic: '圆周角',
  // 对角 appears only at step 0, where the angle starts at 92°. That keeps the difference between ∠A
  // and ∠C positive, as its wording requires.
  figures: (dice, step) => [dice.whole(step ? 50 : 92, 130), ['对角', dice.pick(['外角', '圆心角']), '圆心角'][step]],
  // At 90° the angle and its supplement are the same, so a slip would equal the answer. 圆心角 needs
  // more than 90° because C lies on the short arc, and at 120° its two slips would both be 60°.
  fit: (angle, wanted) => angle !== 90 && (wanted !== '圆心角' || (angle > 92 && angle !== 120)),
  few: 30,
  ask: (angle, wanted) => {
    // ∠A − ∠C, as ∠C is 180° − ∠A. For 110° it is 40°.
    const more = 2 * angle - 180
    // Two of the kinds lead back to the drawn angle, since an outer angle equals the opposite
    // inner one. For 110° the angle at the centre is 360 − 220 = 140°.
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
    // Opposite angles stand on arcs that fill the circle, and an arc is twice its angle at the
    // rim: 220 + 140 = 360. The figures are whole numbers, so a strict comparison is enough.
    if (wanted === '对角') return 2 * value + 2 * (value - (arc - 180)) === 360
    // For 外角 the answer is turned back into ∠DCB before its arc is taken; an angle at the centre
    // already equals its arc.
    return (wanted === '外角' ? 2 * (180 - value) : value) + arc === 360
  },
})

drawn({
  id: 'm9s-circle-inside',
  topic: '直线与圆的位置关系',
  figures: (dice, step) => [
    dice.whole(0, [2, 4, 4][step]),
    dice.whole(1, [2, 3, 6][step]),
    ['外接', dice.pick(['外接', '斜边']), '斜边'][step],
  ],
  few: 6,
  ask: (row, times, kind) => {
    const [a, b, c] = TRIPLES[row].map((side) => side * times)
    // The tangents from the right angle cut a piece as long as the inner radius off each leg, and
    // what is left of the legs makes up the hypotenuse: a + b − 2r = c. For 3, 4 and 5 that gives
    // 1.
    const inner = (a + b - c) / 2
    // 外接 halves the hypotenuse, 2.5 for the triangle above. 斜边 goes the other way, from the sum of
    // the legs and the inner radius: 7 − 2 × 1 = 5, where taking off the radius once gives 6.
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
    if (kind === '外接') return isSame(2 * worthOf(answer), Math.hypot(a, b))
    // Half the inner radius times the perimeter must equal half the product of the legs. For 3, 4
    // and 5, 1 × 12 ÷ 2 and 3 × 4 ÷ 2 are both 6.
    return isSame((((a + b - c) / 2) * (a + b + worthOf(answer))) / 2, (a * b) / 2)
  },
})

drawn({
  id: 'm9s-line-and-circle',
  topic: '直线与圆的位置关系',
  figures: (dice, step) => [
    dice.whole(3, [8, 12, 20][step]),
    dice.pick([-2, -1, 0, 1, 2]),
    step ? dice.pick(['半径', '直径']) : '半径',
  ],
  // Turns down a distance of 1, which comes up with radius 3 and a difference of −2.
  fit: (radius, more) => radius + more > 1,
  few: 25,
  ask: (radius, more, given) => {
    const far = radius + more
    const kinds = ['相交', '相切', '相离']
    // The sign of more is −1, 0 or 1, and adding 1 turns it into an index, so kinds must stay in
    // the order from nearest to farthest.
    const right = kinds[Math.sign(more) + 1]
    // Only the printed size is doubled when the diameter is given; the comparison keeps using the
    // radius. With radius 5 and distance 6 the question may say 10, and someone who takes that for
    // the radius would wrongly find that the line cuts the circle.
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
    // Counts which of two points on the line, the nearest and one 0.01 to the side, lie in or on
    // the circle. A cutting line has both, a tangent only the nearest, and a line farther off
    // neither. The distances differ from the radius by whole centimetres, so 0.01 is small enough.
    // The list below is therefore ordered from none to two.
    const inside = [0, 0.01].filter((aside) => Math.hypot(far, aside) <= radius).length
    return answer === ['相离', '相切', '相交'][inside]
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
  // Makes the angle times the radius, divided by 180, a number with one decimal at most, so that
  // multiplying by 3.14 leaves no more than three.
  fit: (radius, angle) => (angle * radius) % 18 === 0,
  few: 40,
  ask: (radius, angle, straight) => {
    // The rounding to four places therefore removes only floating-point noise. For radius 30 and
    // 60° the bend is 31.4, and with two straight pieces of 20 the whole is 71.4. Dividing by 360
    // instead of 180 gives 15.7 + 40 = 55.7.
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
  // Takes off the straight pieces and compares the rest with the full circumference, using the
  // same 3.14 as the question: 31.4 ÷ 188.4 equals 60 ÷ 360.
  proves: (answer, radius, angle, straight) =>
    Math.abs((worthOf(answer) - 2 * straight) / (2 * 3.14 * radius) - angle / 360) < 1e-6,
})

drawn({
  id: 'm9s-quarter-turn',
  topic: '旋转与中心对称',
  figures: (dice, step) => [
    dice.whole(step ? -7 : 1, 8),
    dice.whole(step ? -7 : 1, 8),
    dice.pick([['对称'], ['对称', '顺'], ['顺', '逆']][step]),
  ],
  // On an axis, one of the reflections used as a slip would land on the right point. With equal
  // distances to both axes, nobody could see whether the two co-ordinates had been swapped.
  fit: (x, y) => x * y !== 0 && Math.abs(x) !== Math.abs(y),
  few: 50,
  ask: (x, y, kind) => {
    // A quarter turn swaps the co-ordinates and changes one sign. (3, 5) goes to (5, −3)
    // clockwise, to (−5, 3) the other way, and to (−3, −5) through the origin.
    const [to, turned] = { 对称: [[-x, -y], ''], 顺: [[y, -x], '顺时针'], 逆: [[-y, x], '逆时针'] }[kind] as [
      number[],
      string,
    ]
    const nameOf = ([across, up]: number[]) => `(${across}, ${up})`
    const right = nameOf(to)
    // For a quarter turn, negating both results gives the turn in the opposite direction, which
    // serves as the first slip, and negating the original point gives the half turn. For 对称 the
    // slips are the reflections in the two axes.
    return {
      content: [
        kind === '对称'
          ? `点 P(${x}, ${y}) 关于原点对称的点的坐标是什么？`
          : `把点 P(${x}, ${y}) 绕原点按${turned}方向旋转 90°，得到的点的坐标是什么？`,
      ],
      answer: right,
      ways: [`(${to[0]},${to[1]})`, `是(${to[0]}，${to[1]})`],
      keys: [
        kind === '对称'
          ? ['关于原点对称', '两个点在原点的两边，而且一样远，横、纵坐标都变成相反数。']
          : [`按${turned}方向旋转 90°`, '画出点 P 和两条坐标轴，看横着的距离转到了哪里。'],
      ],
      analysis:
        kind === '对称'
          ? `<p>横、纵坐标都取相反数，得 <b>${right}</b>。</p>`
          : `<p>旋转 90° 后，到两条轴的距离互换，再由所在的象限确定符号，得 <b>${right}</b>。</p>`,
      slips: [
        [
          nameOf(kind === '对称' ? [x, -y] : [-to[0], -to[1]]),
          kind === '对称' ? '概念混淆' : '审题错误',
          kind === '对称' ? '这是关于 x 轴对称的点。' : '旋转的方向反了。',
        ],
        [
          nameOf(kind === '对称' ? [-x, y] : [-x, -y]),
          '概念混淆',
          kind === '对称' ? '这是关于 y 轴对称的点。' : '这是旋转 180° 得到的点。',
        ],
      ],
      layers: [
        '求一个点旋转后的坐标。',
        '把旋转和坐标联系起来。',
        '- 旋转与坐标\n- 易错：方向或者符号弄反',
        '关于原点对称，就是绕原点旋转 180°；旋转 90° 时，到两条轴的距离互换。',
        `1. 在坐标系中画出点 P。\n2. 绕原点转动。\n3. 得 **${right}**。`,
        '旋转不改变点到原点的距离，所以两个坐标的大小还是那两个数，变的是位置和符号。',
      ],
    }
  },
  proves: (answer, x, y, kind) => {
    // Angles count anticlockwise, so the clockwise turn is negative. The usual rotation formulas
    // then give the point without relying on the swapping rule in ask.
    const angle = { 对称: Math.PI, 顺: -Math.PI / 2, 逆: Math.PI / 2 }[kind]!
    const [across, up] = numbersIn(answer)
    return (
      Math.abs(x * Math.cos(angle) - y * Math.sin(angle) - across) < 1e-9 &&
      Math.abs(x * Math.sin(angle) + y * Math.cos(angle) - up) < 1e-9
    )
  },
})

drawn({
  id: 'm9s-sum-of-two-dice',
  topic: '用列举法求概率',
  figures: (dice, step) => [dice.whole(2, 12), dice.pick([['等于'], ['等于', '大于'], ['大于', '小于']][step])],
  // Keeps 大于 and 小于 away from the ends, so that between 3 and 33 of the 36 results fit and the
  // event is neither impossible nor certain.
  fit: (sum, kind) => (kind === '等于' ? sum > 1 : kind === '大于' ? sum < 11 && sum > 2 : sum > 3 && sum < 12),
  few: 10,
  ask: (sum, kind) => {
    // Keeps repeated totals on purpose: these are 36 equally likely results, not 11 different
    // sums.
    const all = [1, 2, 3, 4, 5, 6].flatMap((one) => [1, 2, 3, 4, 5, 6].map((other) => one + other))
    const isMeant = (total: number) => (kind === '等于' ? total === sum : kind === '大于' ? total > sum : total < sum)
    const count = all.filter(isMeant).length
    const right = fraction(count, 36)
    // Counts the different totals for the slip that treats them as equally likely. For more than
    // 8, ten results fit, so the answer is 10 in 36, but there are just four totals, which gives
    // 4/11.
    const sums = new Set(all.filter(isMeant)).size
    // The last slip uses 21, the number of pairs when order is ignored. It is left out when a
    // single result fits, as for a sum of 2 or 12, where the two dice show the same number and
    // there is no order to forget.
    return {
      content: [
        `同时掷两枚均匀的骰子，点数之和${kind} ${sum} 的概率是多少？`,
        `小华先后掷两次骰子，两次的点数相加。和${kind} ${sum} 的概率是多少？`,
      ],
      answer: right,
      ways: [`${count}/36`, `概率是${right}`],
      keys: [[`${kind} ${sum}`, `列表：一枚有 6 种，另一枚也有 6 种，一共 36 种等可能的结果。`]],
      analysis: `<p>36 种结果里，和${kind} ${sum} 的有 ${count} 种，概率是 <b>${right}</b>。</p>`,
      slips: [
        [fraction(sums, 11), '概念混淆', '和有 11 种，但它们出现的可能性不一样大。'],
        [fraction(36 - count, 36), '审题错误', '这是相反的事件的概率。'],
        count > 1 && [fraction(Math.ceil(count / 2), 21), '推理不严谨', '(2, 3) 和 (3, 2) 是两种不同的结果。'],
      ],
      layers: [
        '求两枚骰子点数之和的概率。',
        '练习用列表法不重不漏地列举。',
        '- 列表法\n- 易错：把两枚骰子的结果当成没有先后',
        '概率 = 符合的结果数 ÷ 所有等可能的结果数。',
        `1. 列出 6 × 6 = 36 种结果。\n2. 数出符合的 ${count} 种。\n3. 概率是 **${right}**。`,
        '给两枚骰子涂上不同的颜色，就看得出每种结果都是分开的。',
      ],
    }
  },
  // Counts pairs by the number of ways to make each sum.
  proves: (answer, sum, kind) => {
    let ways = 0
    // A total can be made in 6 − |7 − total| ways, most often for 7 and once for 2 and 12. For
    // more than 8 that adds 4 + 3 + 2 + 1 = 10, without listing pairs as ask does.
    for (let total = 2; total <= 12; total++)
      if (kind === '等于' ? total === sum : kind === '大于' ? total > sum : total < sum) ways += 6 - Math.abs(7 - total)
    return isSame(worthOf(answer), ways / 36)
  },
})

drawn({
  id: 'm9s-living-trees',
  topic: '用频率估计概率',
  figures: (dice, step) => [
    dice.whole(80, 97),
    dice.whole(2, [9, 20, 40][step]) * 100,
    step ? dice.pick(['活', '需']) : '活',
  ],
  // The number of trees to plant must come out whole. The other kind needs no such test, because
  // count is a multiple of 100 and the rate a whole percentage.
  fit: (rate, count, wanted) => rate !== 50 && (wanted === '活' || Number.isInteger((count * 100) / rate)),
  ask: (rate, count, wanted) => {
    const tried = [200, 500, 1000, 2000]
    // Lets the records settle: the rate is off by 2, −1 and 0.4 points and then exact. For 90%
    // that gives 184 of 200, 445 of 500, 904 of 1000 and 1800 of 2000. The last entry must stay
    // exact, since the question wants the rate read off as a whole percentage.
    const living = tried.map((many, at) => Math.round((many * (rate + [2, -1, 0.4, 0][at])) / 100))
    const records = tried.map((many, at) => `${many} 棵活了 ${living[at]} 棵`).join('，')
    // 活 multiplies by the rate and 需 divides by it. At 90%, planting 600 leaves 540 alive, while
    // having 900 alive takes 1000; multiplying there gives the slip 810.
    const right = wanted === '活' ? (count * rate) / 100 : (count * 100) / rate
    return worked(
      [
        `某种树苗的几次移植记录：${records}。${wanted === '活' ? `照这样移植 ${count} 棵，估计能活多少棵？（成活率取整数百分比）` : `要有 ${count} 棵成活，估计至少要移植多少棵？（成活率取整数百分比）`}`,
      ],
      wanted === '活' ? [`${count} × ${rate}%`, right, '棵'] : [`${count} ÷ ${rate}%`, right, '棵'],
      [['移植记录', `移植得越多，频率越稳定，在 ${rate}% 附近。`]],
      [
        [
          wanted === '活' ? count - right : (count * rate) / 100,
          '审题错误',
          wanted === '活' ? '这是估计不能成活的棵数。' : '移植的棵数应当比成活的多。',
        ],
        [count, '推理不严谨', '不是每棵都能成活。'],
      ],
      [
        '由移植记录估计成活的棵数。',
        '练习用稳定的频率估计概率。',
        '- 频率与概率\n- 易错：只看第一次记录',
        '试验的次数很多时，频率稳定在概率附近。',
        '次数少时偶然的影响大，次数多了，偶然的偏差就互相抵消。',
      ],
    )
  },
  // In both kinds living trees are divided by planted ones, so the answer stands above the line
  // for 活 and below it for 需.
  proves: (answer, rate, count, wanted) =>
    isSame(wanted === '活' ? worthOf(answer) / count : count / worthOf(answer), rate / 100),
})
