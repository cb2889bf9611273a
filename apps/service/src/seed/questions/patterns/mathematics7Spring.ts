// A third way to ask what the spring of year 7 teaches.
import { fraction, gcd, isSame, numbersIn, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

/**
 * Both makers are bound to one subject and level. The tuple that figures returns is what fit and
 * ask take as parameters, and proves takes the answer first and then the same tuple. Adding,
 * dropping or moving a figure therefore means changing every function of that pattern together. A
 * function may name fewer parameters than there are figures, so a shifted order can pass without
 * an error.
 */
const { drawn, listed } = patternsFor('数学', 'junior')

// Two questions share one angle: the supplement from a given complement, or the angle itself from
// how its supplement compares with a multiple of its complement.
drawn({
  id: 'm7s-up-to-ninety-and-more',
  topic: '相交线',
  // A times of 0 is no multiple but the switch to the plain question, and only step 0 gives it.
  // Later steps draw 3 or more, which also keeps the divisor times − 1 in the worked term away
  // from zero.
  figures: (dice, step) => [dice.whole(11, 79), step ? dice.whole(3, 3 + step) : 0],
  // At 45° the angle equals its own complement, so a wrong answer would equal the right one: 90 −
  // 45 in the question with a multiple, 90 + 45 in the plain one. The second half keeps the told
  // surplus or shortfall within 60°.
  fit: (angle, times) => angle !== 45 && (!times || Math.abs(180 - angle - times * (90 - angle)) < 61),
  few: 60,
  ask: (angle, times) => {
    // How far the supplement lies above the multiple of the complement. For angle 70 and times 5
    // that is 110 − 5 × 20 = 10, told as 10° more. A negative value is told as less, with its sign
    // taken off.
    const more = 180 - angle - times * (90 - angle)
    // A difference of exactly 0 needs its own wording and a term without a summand. It occurs for
    // angle 60 and times 4, where 120 = 4 × 30.
    const compared = more
      ? `比它的余角的 ${times} 倍${more > 0 ? '多' : '少'} ${Math.abs(more)}°`
      : `是它的余角的 ${times} 倍`
    // The term solves 180 − x = times × (90 − x) + more for x. With times 5 and more 10 it reads
    // (90 × 5 + 10 − 180) ÷ 4 = 70. In the plain question the two subtractions are nested instead,
    // so the given complement is what the term starts from.
    return worked(
      times ? [`一个角的补角${compared}。这个角是多少度？`] : [`一个角的余角是 ${90 - angle}°。它的补角是多少度？`],
      times
        ? [
            `(90 × ${times}${more ? ` ${more > 0 ? '+' : '−'} ${Math.abs(more)}` : ''} − 180) ÷ ${times - 1}`,
            angle,
            '度',
          ]
        : [`180 − (90 − ${90 - angle})`, 180 - angle, '度'],
      [
        [
          times ? '补角' : '余角',
          times
            ? '设这个角是 x°，它的补角是 (180 − x)°，余角是 (90 − x)°。'
            : `先求这个角：90° − ${90 - angle}° = ${angle}°。`,
        ],
      ],
      [
        [times ? 90 - angle : angle, '审题错误', times ? '这是它的余角。' : '这是这个角，还要求它的补角。'],
        [
          times ? 180 - angle : 90 + angle,
          '概念混淆',
          times ? '这是它的补角。' : '用 180° 减去的应当是这个角，不是它的余角。',
        ],
      ],
      [
        '由余角和补角求角。',
        '练习余角与补角的关系。',
        '- 余角和补角\n- 易错：把 90° 和 180° 弄混',
        '两个角的和是 90°，互为余角；和是 180°，互为补角。',
        '同一个角的补角总比余角大 90°。',
      ],
    )
  },
  proves: (answer, angle, times) => {
    const found = worthOf(answer)
    // The plain question is checked by a property that ask doesn't compute with: a supplement
    // exceeds the complement of the same angle by 90. For angle 70 that is 110 − 20 = 90. With a
    // multiple, the answer must give back the drawn angle.
    return times ? found === angle : found - (90 - angle) === 90
  },
})

// A left turn is followed by one or two more, and the last turn is asked for, so that the road
// ends up in its first direction or in the opposite one.
drawn({
  id: 'm7s-road-with-bends',
  topic: '平行线的判定与性质',
  // The second turn is 0 unless the step is 2, the only step with three turns. Code further down
  // relies on that 0 to use one formula for two kinds.
  figures: (dice, step) => [
    dice.whole(20, 75),
    step === 2 ? dice.whole(20, 75) : 0,
    ['同', dice.pick(['同', '反']), '三'][step],
  ],
  // With three turns, this leaves a last turn of at least 5°, and rules out 0°, for which there
  // would be no side to name. With second at 0 it holds for every first from 20 on.
  fit: (first, second) => Math.abs(first - second) > 4,
  few: 50,
  ask: (first, second, kind) => {
    // The road turns back against the surplus. After 60° left and 35° right it still points 25° to
    // the left, so the last turn goes right; had the second turn been larger, it would go left. To
    // end up opposite, it keeps on turning left.
    const side = kind === '反' || (kind === '三' && second > first) ? '左' : '右'
    // For two turns that end in the same direction, second is 0, so the difference is simply
    // first. For the opposite direction the rest up to 180° is needed.
    const turn = kind === '反' ? 180 - first : Math.abs(first - second)
    const last = kind === '三' ? '第三次' : '第二次'
    // The first call fixes the kind of mistake and the layers. The function it returns takes nine
    // texts: question, key phrase, hint, right option, its reason, then two wrong options each
    // followed by its reason. The rows of the listed patterns here use the same order.
    return choiceRow('概念混淆', [
      '求最后一次拐弯的方向和角度。',
      '用平行线的知识解释方向。',
      '- 平行线的判定\n- 易错：没有画图，弄错左右',
      '拐弯后方向和原来相同，前后两段路平行：同位角或者内错角相等。',
      '向左拐的角度和向右拐的角度一样多，方向就回到原来。',
    ])(
      `一条公路第一次向左拐 ${first}°，${kind === '三' ? `第二次向右拐 ${second}°，` : ''}${last}拐弯以后，行驶方向和原来${kind === '反' ? '正好相反' : '相同'}。${last}是怎样拐的？`,
      kind === '反' ? '正好相反' : '和原来相同',
      kind === '反' ? '方向相反，一共要转 180°。' : '向左和向右拐的角度要一样多。',
      `向${side}拐 ${turn}°`,
      kind === '反'
        ? `180° − ${first}° = ${turn}°，继续向左拐。`
        : kind === '三'
          ? `前两次合起来，向${side === '左' ? '右' : '左'}拐了 ${turn}°，要拐回来。`
          : `第一次向左拐 ${first}°，要向右拐回来。`,
      `向${side === '左' ? '右' : '左'}拐 ${turn}°`,
      '左右弄反了，画一画就能看出来。',
      `向${side}拐 ${kind === '三' ? first + second : 180 - turn}°`,
      kind === '三'
        ? '前两次的方向相反，角度要相减。'
        : kind === '反'
          ? `这样一共只转了 ${2 * first}°，不是 180°。`
          : '拐弯的角度，是新方向和原来方向的延长线之间的角。',
    )
  },
  proves: (answer, first, second, kind) => {
    // Headings are summed with left as plus and right as minus, and the side is read from the
    // answer text itself. For 60, 35 and a last turn of 25 to the right: 60 − 35 − 25 = 0.
    const turned = first - second + (answer.includes('左') ? 1 : -1) * numbersIn(answer)[0]
    // The absolute value lets a half turn count whichever way it was made.
    return Math.abs(turned) === (kind === '反' ? 180 : 0)
  },
})

// Each row holds nine columns in the order in which the function from choiceRow takes them. The
// second column is a phrase that stands word for word in the question of its row, so rewording a
// question means checking that phrase too. The fourth column is the right option; the sixth and
// eighth are wrong, each followed by its reason.
listed({
  id: 'm7s-what-a-proof-needs',
  topic: '命题与证明',
  rows: `
    把“对顶角相等”写成“如果……那么……”，条件是什么？ | 条件 | “如果”后面的是条件。 | 两个角是对顶角 | 如果两个角是对顶角，那么它们相等。 | 两个角的大小相等 | 这是结论。 | 两条直线互相平行 | 这个命题没有说到平行。
    “同一个角的两个余角相等”的结论是什么？ | 结论 | 结论是由条件推出来的。 | 这两个角相等 | 条件是它们都是同一个角的余角，结论是它们相等。 | 它们是同一个角的余角 | 这是条件。 | 这两个角的和是 90° | 和是 90° 的是其中一个角与原来的角。
    下面哪一句话是命题？ | 命题 | 命题要对一件事情作出判断。 | 两个负数的和是负数。 | 它作出了判断，而且是对的。 | 画一条 3 cm 长的线段。 | 这是要求做一件事，没有判断。 | 这两条直线平行吗？ | 这是提问，没有判断。
    用反证法证明“一个三角形里不能有两个直角”，先假设什么？ | 先假设 | 假设要证明的结论不成立。 | 有一个三角形里有两个直角 | 从它出发，会推出内角和大于 180°，产生矛盾。 | 每个三角形里都有一个直角 | 它不是结论的反面。 | 所有的三角形都没有直角 | 它不是结论的反面。
    用反证法证明“a 和 b 中至少有一个大于 0”，先假设什么？ | 至少有一个 | “至少有一个”的反面是“一个也没有”。 | a 和 b 都不大于 0 | 一个也没有，就是两个都不大于 0。 | a 和 b 都大于 0 | 这时结论是成立的。 | a 和 b 中只有一个大于 0 | 这时结论也是成立的。
    小明量了 20 个三角形，内角和都接近 180°。这能证明所有三角形都这样吗？ | 所有三角形 | 三角形有多少个？ | 不能，因为没有量到所有的三角形 | 三角形有无数个，要靠推理才能证明。 | 能，因为 20 个三角形已经很多了 | 再多的例子，也不是全部。 | 能，因为每一次的结果都差不多 | 测量有误差，例子也不是全部。
    证明“两直线平行，内错角相等”时，可以用哪一句作依据？ | 作依据 | 依据要是已经知道的，方向也要对。 | 两直线平行，同位角相等 | 再加上对顶角相等，就能推出结论。 | 内错角相等，两直线平行 | 条件和结论反过来了。 | 两直线平行，内错角相等 | 不能用要证明的话来证明它自己。
    下面哪个命题是真命题？ | 真命题 | 用负数试一试。 | 如果 a = b，那么 a² = b² | 相等的数，平方也相等。 | 如果 a² = b²，那么 a = b | 2 和 −2 的平方相等，它们却不相等。 | 如果 a > b，那么 a² > b² | 1 > −2，可是 1 < 4。
    下面哪一句是基本事实，不用证明就能使用？ | 不用证明 | 基本事实是推理的起点。 | 两点确定一条直线 | 它是大家公认的起点。 | 对顶角相等 | 它能由“同角的补角相等”推出来。 | 内错角相等，两直线平行 | 它能由“同位角相等，两直线平行”推出来。
  `,
  ask: choiceRow('推理不严谨', [
    '回答一个关于命题和证明的问题。',
    '弄清什么是条件、结论和证明。',
    '- 命题与证明\n- 易错：把条件和结论弄反',
    '命题由条件和结论组成；证明从条件出发，每一步都有依据。',
    '例子能帮我们猜想，也能推翻一个猜想，却不能代替证明。',
  ]),
})

// A square slides along one of its sides by less than its length. Asked for is the overlap, the
// whole area covered, or, backwards, the distance.
drawn({
  id: 'm7s-sheet-pushed-along',
  topic: '平移',
  // The third figure names the question: 重 for the overlap, 盖 for the area covered, 回 for the way
  // back from overlap to distance. The backward question can only come up at the last step.
  figures: (dice, step) => [
    dice.whole(4, [10, 12, 15][step]),
    dice.whole(1, 9),
    ['重', dice.pick(['重', '盖']), dice.pick(['盖', '回'])][step],
  ],
  // The move has to be shorter than the side, or nothing would overlap. A move of half the side is
  // left out because the overlap and the uncovered strip would then be equal, and a wrong answer
  // would be right.
  fit: (side, way, kind) => way < side && 2 * way !== side && (kind !== '回' || way > 1),
  few: 25,
  ask: (side, way, kind) => {
    // Both areas are rectangles with one edge equal to the side. For side 10 and way 3, the
    // overlap is 10 × 7 = 70 and the area covered is 10 × 13 = 130.
    const shared = side * (side - way)
    const covered = side * (side + way)
    const stem = `一张边长 ${side} cm 的正方形纸片，沿着一条边的方向平移`
    // Here the distance is undone from the area: 10 − 70 ÷ 10 = 3. The wrong answers are the
    // intermediate width 7 and the uncovered area 30. This branch returns early, so the code after
    // it deals with two kinds only.
    if (kind === '回')
      return worked(
        [`${stem}。平移后的位置和原来的位置重叠了 ${shared} cm²。纸片平移了多少厘米？`],
        [`${side} − ${shared} ÷ ${side}`, way, '厘米'],
        [['重叠', `重叠的部分是长方形，一条边是 ${side} cm。`]],
        [
          [side - way, '步骤跳跃', '这是重叠部分的宽，平移的距离是剩下的部分。'],
          [side * way, '概念混淆', '这是没有重叠的面积，不是距离。'],
        ],
        [
          '由重叠的面积求平移的距离。',
          '理解平移的距离。',
          '- 平移\n- 易错：把重叠的宽当成平移的距离',
          '平移时每一点移动的距离都相等。',
          '纸片的边移动了多少，整张纸片就移动了多少。',
        ],
      )
    // Every choice below hangs on this flag, including the first wrong answer: the uncovered strip
    // for the overlap, or two full squares, with the overlap counted twice, for the area covered.
    const isShared = kind === '重'
    return worked(
      [
        `${stem} ${way} cm。${isShared ? '平移后的位置和原来的位置重叠的部分，面积是多少平方厘米？' : '平移前后的两个位置一共盖住桌面多少平方厘米？'}`,
      ],
      isShared
        ? [`${side} × (${side} − ${way})`, shared, '平方厘米']
        : [`${side} × (${side} + ${way})`, covered, '平方厘米'],
      [[isShared ? '重叠的部分' : '一共盖住', `它是一个长方形，一条边是 ${side} cm。`]],
      [
        [
          isShared ? side * way : 2 * side * side,
          '概念混淆',
          isShared ? '这是没有重叠的那一条的面积。' : '重叠的部分算了两次。',
        ],
        [side * side, '审题错误', '这是整张纸片的面积，没有考虑平移。'],
      ],
      [
        '求平移前后两个位置的关系。',
        '理解平移的距离。',
        '- 平移\n- 易错：没有画出新的位置',
        '平移不改变图形的形状和大小，每一点移动的距离都相等。',
        '画出两个位置，重叠的部分和多出的部分就清楚了。',
      ],
    )
  },
  // Counts the square centimetres under both places.
  proves: (answer, side, way, kind) => {
    // Cuts the covered stretch into strips 1 cm wide and notes for each how many of the two
    // positions lie on it. With side 10 and way 3 there are 13 strips, and strips 3 to 9 count
    // twice, giving 7 × 10 = 70. Because way is below side, no strip is left with a count of 0,
    // which is why the plain number of strips serves as the width covered.
    const strips = Array.from({ length: side + way }, (_, at) => Number(at < side) + Number(at >= way))
    const shared = side * strips.filter((times) => times === 2).length
    const right = { 重: shared, 盖: side * strips.length, 回: way }[kind as '重' | '盖' | '回']
    return worthOf(answer) === right
  },
})

// An area or a volume is given, a root has to be taken, and in three of the four kinds a further
// step follows.
drawn({
  id: 'm7s-back-to-the-edge',
  topic: '平方根与立方根',
  // Only the last step draws a factor other than 1. For 铸 it sets the number of cubes melted
  // together; for 面 it just makes the edge larger.
  figures: (dice, step) => [
    dice.whole(2, [12, 10, 6][step]),
    step === 2 ? dice.whole(2, 4) : 1,
    [dice.pick(['方', '棱']), dice.pick(['棱', '面']), dice.pick(['铸', '面'])][step],
  ],
  // For 铸, equal values would make the number of cubes and the volume of one cube the same number,
  // such as 27 and 27. For 面 with a factor of 1, an edge of 6 is left out because volume and
  // surface would both be 216.
  fit: (edge, times, kind) => (kind === '铸' ? edge !== times : kind !== '面' || edge !== 6),
  few: 12,
  ask: (edge, times, kind) => {
    // The edge that the root has to yield. With edge 3 and times 2 it is 6: eight cubes of edge 3
    // have the volume 8 × 27 = 216.
    const size = edge * times
    // All four entries are built and one is picked by kind, so each has to be computable for any
    // drawn figures. The ten places are read by position, and the tuple type at the end is a cast:
    // it tells the compiler which places hold numbers, but would not catch two texts that were
    // swapped.
    const [stem, term, result, unit, key, hint, slip, flaw, other, fault] = {
      方: [
        `一块正方形地砖的面积是 ${size ** 2} dm²。它的周长是多少分米？`,
        `√${size ** 2} × 4`,
        size * 4,
        '分米',
        '面积',
        '先求面积的算术平方根，得到边长。',
        size,
        '这是边长，还要求周长。',
        size ** 2 * 4,
        '要先开平方，求出边长。',
      ],
      棱: [
        `一个正方体盒子的体积是 ${size ** 3} cm³。它所有棱的长度一共是多少厘米？`,
        `³√${size ** 3} × 12`,
        size * 12,
        '厘米',
        '所有棱',
        '先求体积的立方根，得到棱长；正方体有 12 条棱。',
        size,
        '这是一条棱的长。',
        size * 8,
        '正方体有 8 个顶点、12 条棱。',
      ],
      面: [
        `一个正方体盒子的体积是 ${size ** 3} cm³。它的表面积是多少平方厘米？`,
        `(³√${size ** 3})² × 6`,
        size ** 2 * 6,
        '平方厘米',
        '表面积',
        '先求体积的立方根，得到棱长。',
        size ** 2,
        '这是一个面的面积。',
        size ** 2 * 4,
        '正方体有 6 个面。',
      ],
      铸: [
        `把 ${times ** 3} 块棱长 ${edge} cm 的正方体铁块，熔铸成一个大正方体。大正方体的棱长是多少厘米？`,
        `³√(${times ** 3} × ${edge ** 3})`,
        size,
        '厘米',
        '熔铸',
        '体积不变，先求总体积，再开立方。',
        times ** 3 * edge,
        '棱长不能直接相加，要看体积。',
        times ** 3 * edge ** 3,
        '这是体积，还要开立方。',
      ],
    }[kind as '方' | '棱' | '面' | '铸'] as [
      string,
      string,
      number,
      string,
      string,
      string,
      number,
      string,
      number,
      string,
    ]
    return worked(
      [stem],
      [term, result, unit],
      [[key, hint]],
      [
        [slip, '步骤跳跃', flaw],
        [other, '概念混淆', fault],
      ],
      [
        '由面积或体积求长度。',
        '练习开平方和开立方。',
        '- 平方根与立方根\n- 易错：把面积或体积当成长度',
        '由面积求边长要开平方，由体积求棱长要开立方。',
        '乘方和开方互为逆运算，一个走过去，一个走回来。',
      ],
    )
  },
  proves: (answer, edge, times, kind) => {
    // Starts again from the total volume instead of reusing the product from ask. The cube root is
    // a floating-point number, hence isSame below instead of a strict comparison.
    const size = Math.cbrt(times ** 3 * edge ** 3)
    // The cast only satisfies the type of the lookup; at run time kind may be any of the four
    // keys.
    return isSame(worthOf(answer), { 方: 4 * size, 棱: 12 * size, 面: 6 * size * size, 铸: size }[kind as '方'])
  },
})

// Bars around a root minus a whole number can only be removed once it is known which of the two is
// larger.
drawn({
  id: 'm7s-root-between-bars',
  topic: '实数',
  figures: (dice, step) => [
    dice.whole(2, [30, 60, 90][step]),
    dice.whole(1, 10),
    ['只', dice.pick(['只', '加']), '加'][step],
  ],
  // A perfect square under the root would leave nothing irrational to estimate. The second
  // condition keeps the whole number within 1.5 of the root, so the comparison takes some thought:
  // √20 is about 4.47 and may meet 3, 4 or 5.
  fit: (under, whole) => Math.sqrt(under) % 1 !== 0 && Math.abs(Math.sqrt(under) - whole) < 1.5,
  few: 60,
  ask: (under, whole, kind) => {
    // Comparing squares avoids any rounding. For 20 and 5, 25 is above 20, so the root is the
    // smaller one and the difference inside the bars is negative.
    const isLess = whole ** 2 > under
    const root = `√${under}`
    const [large, small] = isLess ? [whole, root] : [root, whole]
    // With a root added behind the bars, the sign decides whether the roots cancel. For √20 and 5:
    // 5 − √20 + √20 = 5. For √20 and 4: √20 − 4 + √20 = 2√20 − 4. The first wrong option is what
    // comes out when the bars are removed with the other sign.
    const [right, wrong, other] =
      kind === '只'
        ? [`${large} − ${small}`, `${small} − ${large}`, `${root} + ${whole}`]
        : isLess
          ? [`${whole}`, `2${root} − ${whole}`, `2${root} + ${whole}`]
          : [`2${root} − ${whole}`, `${whole}`, `2${root} + ${whole}`]
    return choiceRow('负号/符号处理错误', [
      '去掉绝对值符号。',
      '练习估计无理数的大小。',
      '- 实数的大小和绝对值\n- 易错：不比较大小就去掉绝对值符号',
      '正数的绝对值是它本身，负数的绝对值是它的相反数。',
      '不必算出根号的值，比较平方就知道谁大。',
    ])(
      `化简 |${root} − ${whole}|${kind === '加' ? ` + ${root}` : ''}，结果是什么？`,
      `|${root} − ${whole}|`,
      `${whole}² = ${whole ** 2}，和 ${under} 比一比。`,
      right,
      `${root} 比 ${whole} ${isLess ? '小' : '大'}，所以 |${root} − ${whole}| = ${large} − ${small}。`,
      wrong,
      `${root} − ${whole} 是${isLess ? '负' : '正'}数，${isLess ? '要取它的相反数' : '绝对值是它本身'}。`,
      other,
      '绝对值不是把减号改成加号。',
    )
  },
  proves: (answer, under, whole, kind) => {
    const root = Math.sqrt(under)
    // Turns a subtraction into the addition of a negative part, so one split gives all summands:
    // 2√20 − 4 becomes 2√20 and −4. The pattern looks for the typographic minus that ask writes,
    // so both places have to use the same character.
    const found = answer
      .replace(/^(.+) − (.+)$/, '$1 + −$2')
      .split(' + ')
      .reduce((sum, part) => {
        // Every group may be empty, so the match can't fail and the assertion holds. The digits
        // behind the root sign are not read; the root comes from the drawn figure.
        const [, minus, times, isRoot] = /^(−?)(\d*)(√?)/.exec(part)!
        // A root without a number in front counts once. For 2√20 − 4 the sum is about 8.944 − 4 =
        // 4.944, the same as the difference 0.472 plus the root 4.472.
        return sum + (minus ? -1 : 1) * (isRoot ? Number(times || 1) * root : Number(times))
      }, 0)
    return isSame(found, Math.abs(root - whole) + (kind === '加' ? root : 0))
  },
})

// One side of the triangle is parallel to an axis or lies on it, so base and height can be read
// straight from the coordinates.
drawn({
  id: 'm7s-triangle-by-points',
  topic: '平面直角坐标系',
  // The first two figures are the ends of the base, the third is the place of C along it, level is
  // the height at which the base lies and high is how far C is from it, with a sign. At step 0 the
  // base lies on the x axis and C above it.
  figures: (dice, step) => [
    dice.whole(-6, 2),
    dice.whole(-1, 7),
    dice.whole(-6, 7),
    step ? dice.whole(-4, 4) : 0,
    dice.whole(2, 8) * dice.pick(step ? [1, -1] : [1]),
    step === 2 ? dice.pick(['竖', '横']) : '横',
  ],
  // C may not stand straight over an end of the base, and base times height has to be even so that
  // the area is a whole number.
  fit: (from, to, top, _level, high) =>
    to - from > 1 && top !== from && top !== to && ((to - from) * high) % 2 === 0 && Math.abs(high) > 1,
  ask: (from, to, top, level, high, kind) => {
    // For an upright base the two coordinates change places. That mirrors the triangle and leaves
    // its area as it is, so the rest of the code needs no second case.
    const at = (along: number, across: number) => (kind === '横' ? `(${along}, ${across})` : `(${across}, ${along})`)
    // For A(-2, 1), B(4, 1) and C(1, 5) the base is 6, the height 4 and the area 12. Counting the
    // points from -2 to 4 instead of the gaps gives 7, which is the second wrong answer.
    const [base, height] = [to - from, Math.abs(high)]
    return worked(
      [
        `在平面直角坐标系中，△ABC 的顶点是 A${at(from, level)}、B${at(to, level)}、C${at(top, level + high)}。它的面积是多少个平方单位？`,
      ],
      [`${base} × ${height} ÷ 2`, (base * height) / 2, ''],
      [
        [
          `A${at(from, level)}、B${at(to, level)}`,
          `A 和 B 的${kind === '横' ? '纵' : '横'}坐标相同，AB 和${kind === '横' ? ' x ' : ' y '}轴平行或在轴上，长 ${base}。`,
        ],
      ],
      [
        [base * height, '公式误用', '三角形的面积还要除以 2。'],
        [((base + 1) * height) / 2, '计算错误', `从 ${from} 到 ${to} 有 ${base} 个单位长，不要数点的个数。`],
      ],
      [
        '由顶点的坐标求面积。',
        '练习由坐标求距离。',
        '- 坐标与距离\n- 易错：坐标有负数时算错长度',
        '两点的纵坐标相同，距离就是横坐标的差；横坐标相同，距离就是纵坐标的差。',
        '选和坐标轴平行的边作底，底和高都能直接从坐标得到。',
      ],
    )
  },
  // By the corners one after the other.
  proves: (answer, from, to, top, level, high) => {
    // The corners are written as for a level base, whatever kind says. Swapped coordinates would
    // only turn the sign of the sum below, and the absolute value removes it.
    const corners = [
      [from, level],
      [to, level],
      [top, level + high],
    ]
    // Adds the cross product of each corner with the next, which gives twice the area without
    // using base or height. The remainder by 3 leads from C back to A. For the corners (-2, 1),
    // (4, 1), (1, 5) the terms are -6, 19 and 11, together 24, so the area is 12.
    const doubled = corners.reduce((sum, [x, y], at) => {
      const [nextX, nextY] = corners[(at + 1) % 3]
      return sum + x * nextY - nextX * y
    }, 0)
    return worthOf(answer) === Math.abs(doubled) / 2
  },
})

// Both coordinates of P depend on m, and the shift has to bring one of them to 0.
drawn({
  id: 'm7s-pushed-onto-an-axis',
  topic: '图形的运动与坐标',
  // The sign of way carries the direction: up or right is plus, down or left is minus. At step 0
  // the only case is a shift upwards onto the x axis.
  figures: (dice, step) => [
    dice.whole(1, [6, 8, 9][step]),
    dice.whole(1, [6, 8, 9][step]),
    dice.whole(1, 7) * dice.pick(step ? [1, -1] : [1]),
    dice.pick(step ? ['x', 'y'] : ['x']),
  ],
  // The first condition for each axis keeps the moved point off the origin, where it would lie on
  // both axes. The second keeps m from being 0.
  fit: (a, b, way, axis) => (axis === 'x' ? b - way !== -a && b !== way : -a - way !== b && a !== -way),
  ask: (a, b, way, axis) => {
    const isX = axis === 'x'
    // On the x axis, m − b + way = 0 gives m = b − way; on the y axis, m + a + way = 0 gives m =
    // −a − way. For a 3, b 5 and way 2 these are 3 and −5, and each serves as the wrong answer for
    // the other axis.
    const right = isX ? b - way : -a - way
    const name = isX ? (way > 0 ? '上' : '下') : way > 0 ? '右' : '左'
    const step = `${way > 0 ? '+' : '−'} ${Math.abs(way)}`
    // This entry is written out in full instead of going through worked. It has six layers, with
    // the numbered steps in fifth place, while the calls to worked pass five layers and no steps.
    return {
      content: [
        `把点 P(m + ${a}, m − ${b}) 向${name}平移 ${Math.abs(way)} 个单位长度，它正好落在 ${axis} 轴上。求 m 的值。`,
      ],
      answer: `${right}`,
      ways: [`m = ${right}`, `m=${right}`],
      keys: [[`${axis} 轴上`, `${axis} 轴上的点，${isX ? '纵' : '横'}坐标是 0。`]],
      analysis: `<p>平移后${isX ? '纵' : '横'}坐标是 0：m ${isX ? `− ${b}` : `+ ${a}`} ${step} = 0，所以 <b>m = ${right}</b>。</p>`,
      slips: [
        [`${isX ? b + way : way - a}`, '负号/符号处理错误', `向${name}平移，坐标要${way > 0 ? '加' : '减'}。`],
        [`${isX ? -a - way : b - way}`, '概念混淆', `${axis} 轴上的点，${isX ? '纵坐标' : '横坐标'}才是 0。`],
      ],
      layers: [
        '由平移后的位置求字母。',
        '练习平移与坐标的关系。',
        '- 平移与坐标\n- 易错：弄混横坐标和纵坐标',
        '左右平移改变横坐标，上下平移改变纵坐标；向右、向上是加。',
        `1. 写出平移后的${isX ? '纵' : '横'}坐标。\n2. 让它等于 0。\n3. **m = ${right}**。`,
        '图形怎样移动，坐标就怎样加减，所以能用方程来求。',
      ],
    }
  },
  proves: (answer, a, b, way, axis) => {
    const m = worthOf(answer)
    // Puts m back into P, moves the point along the one coordinate that the shift changes, and
    // leaves the other alone. The coordinate that has to vanish is the one across from the named
    // axis: y for the x axis.
    const [x, y] = axis === 'x' ? [m + a, m - b + way] : [m + a + way, m - b]
    return (axis === 'x' ? y : x) === 0
  },
})

/** All ways to make up a length of pieces of two lengths, both of them used. */
const cuts = (whole: number, one: number, other: number) =>
  Array.from({ length: whole }, (_, at) => at + 1)
    .map((count) => [count, (whole - one * count) / other])
    .filter(([, rest]) => rest > 0 && Number.isInteger(rest))

// Asks how many pairs of positive whole numbers solve one·x + other·y = whole.
drawn({
  id: 'm7s-cut-without-rest',
  topic: '二元一次方程组',
  figures: (dice, step) => [dice.whole(12, [24, 36, 50][step]), dice.whole(2, 5), dice.whole(3, 7)],
  // The lengths must have no common divisor, because the last layer says that the next solution is
  // reached by adding other to x and taking one from y, which would skip solutions otherwise. Two
  // to five solutions keep the list short enough to write out.
  fit: (whole, one, other) => {
    const count = cuts(whole, one, other).length
    return one < other && gcd(one, other) === 1 && count > 1 && count < 6
  },
  few: 20,
  ask: (whole, one, other) => {
    // For 24 m in pieces of 2 m and 3 m, the pairs are (3, 6), (6, 4) and (9, 2). The pair (12, 0)
    // is dropped because both lengths have to be used, so the answer is 3.
    const found = cuts(whole, one, other)
    const all = found.map(([x, y]) => `x = ${x}，y = ${y}`).join('；')
    const count = found.length
    return {
      content: [
        `把一根 ${whole} m 长的钢管截成 ${one} m 和 ${other} m 的两种短管，每种至少有一根，正好用完。一共有几种截法？`,
      ],
      answer: `${count} 种`,
      ways: [count, `有${count}种`],
      keys: [
        [
          '正好用完',
          `设截成 x 根 ${one} m 的和 y 根 ${other} m 的，${one}x + ${other}y = ${whole}，x 和 y 都是正整数。`,
        ],
      ],
      analysis: `<p>${one}x + ${other}y = ${whole} 的正整数解：${all}。一共 <b>${count} 种</b>。</p>`,
      slips: [
        [`${count - 1} 种`, '推理不严谨', '漏了一种。让 y 从 1 开始，一个一个地试。'],
        [`${count + 1} 种`, '审题错误', 'x 和 y 都要是正整数，0 和分数都不行。'],
      ],
      layers: [
        '求二元一次方程的正整数解有几个。',
        '理解二元一次方程有许多解。',
        '- 二元一次方程的正整数解\n- 易错：漏解',
        '二元一次方程有无数个解，实际问题常常只要正整数解。',
        `1. 列方程：${one}x + ${other}y = ${whole}。\n2. 正整数解：${all}。\n3. **${count} 种**。`,
        `每找到一个解，x 加 ${other}、y 减 ${one}，就是下一个解。`,
      ],
    }
  },
  proves: (answer, whole, one, other) => {
    let count = 0
    // Counts from the other end: takes away one more of the longer pieces each time and asks
    // whether the rest divides evenly. It starts with one piece gone and stops before the rest is
    // 0, so both lengths occur. For 24, 2 and 3 the rests 18, 12 and 6 fit.
    for (let left = whole - other; left > 0; left -= other) if (left % one === 0) count++
    return Number.parseInt(answer, 10) === count
  },
})

// Two inequalities, each hidden behind one step of arithmetic, have to be solved and then
// combined. The kind says which way they point, and so what their common part looks like.
drawn({
  id: 'm7s-where-both-hold',
  topic: '一元一次不等式（组）',
  // The factor of x is negative only at the last step, where dividing by it has to turn the sign
  // round.
  figures: (dice, step) => [
    dice.whole(-5, 4),
    dice.whole(-3, 8),
    dice.whole(1, 9),
    dice.whole(2, 5) * (step === 2 ? -1 : 1),
    dice.pick(['大', '小', '中', '无']),
  ],
  fit: (low, high) => low < high,
  ask: (low, high, add, times, kind) => {
    // The four kinds cover each pairing of directions around low and high: both greater, both
    // less, towards each other, and away from each other, which leaves no solution because low is
    // below high.
    const first = kind === '大' || kind === '中' ? '>' : '<'
    const second = kind === '大' || kind === '无' ? '>' : '<'
    // The sign that is printed, turned round beforehand when the factor is negative. For x > 3 and
    // a factor of −2 the question shows −2x < −6, and solving it leads back to x > 3.
    const shown = times > 0 ? second : second === '>' ? '<' : '>'
    const between = `${low} < x < ${high}`
    const inside = `${low} 和 ${high} 之间的数`
    const [right, wrong, flaw, other, fault] = {
      大: [`x > ${high}`, `x > ${low}`, `${inside}不满足 x > ${high}。`, between, `这些数不满足 x > ${high}。`],
      小: [`x < ${low}`, `x < ${high}`, `${inside}不满足 x < ${low}。`, between, `这些数不满足 x < ${low}。`],
      中: [between, `x > ${high}`, `这些数不满足 x < ${high}。`, '无解', `${inside}，两个不等式都满足。`],
      无: ['无解', between, '这些数一个不等式也不满足。', `x > ${high}`, `这些数不满足 x < ${low}。`],
    }[kind as '大' | '小' | '中' | '无']
    return choiceRow('概念混淆', [
      '解不等式组。',
      '练习找两个解集的公共部分。',
      '- 一元一次不等式组\n- 易错：没有画数轴，凭感觉写',
      '先分别解两个不等式，再找解集的公共部分。',
      '不等式组的解，要让每一个不等式都成立。',
    ])(
      `x 同时满足 x + ${add} ${first} ${low + add} 和 ${times}x ${shown} ${times * high}。x 的取值范围是什么？`,
      '同时满足',
      `分别解出来：x ${first} ${low}，x ${second} ${high}。在数轴上画一画。`,
      right,
      kind === '无' ? '两个解集没有公共部分。' : `两个解集的公共部分是 ${right}。`,
      wrong,
      flaw,
      other,
      fault,
    )
  },
  proves: (answer, low, high, add, times, kind) => {
    const [first, second] = { 大: [1, 1], 小: [-1, -1], 中: [1, -1], 无: [-1, 1] }[kind as '大']
    const [from, to = from] = numbersIn(answer)
    // Tests 41 places from −10.25 to 9.75, half a unit apart. The odd quarter keeps each of them
    // off the whole-number bounds, and the range reaches past the smallest and the largest bound
    // that can be drawn.
    return Array.from({ length: 41 }, (_, at) => at / 2 - 10.25).every((x) => {
      // Puts x into the inequalities as they stand in the question. The sign of times undoes the
      // turn that a negative factor brings.
      const holds = (x + add - (low + add)) * first > 0 && (times * x - times * high) * second * Math.sign(times) > 0
      // For no solution there are no numbers to read, so the first test has to come before the
      // bounds are used.
      const isSaid =
        answer !== '无解' &&
        (answer.includes('< x <') ? x > from && x < to : answer.includes('>') ? x > from : x < from)
      return holds === isSaid
    })
  },
})

drawn({
  id: 'm7s-last-one-gets-less',
  topic: '不等式的应用',
  figures: (dice, step) => [
    dice.whole(2, 4),
    dice.whole(4, [6, 7, 8][step]),
    dice.whole(4, [9, 12, 15][step]),
    dice.whole(1, 4),
  ],
  // Fewer than so many for the last one that only one number of pupils fits.
  fit: (few, many, pupils, last) => many - few > 1 && last <= many - few && last + many * (pupils - 1) > few * pupils,
  few: 80,
  ask: (few, many, pupils, last) => {
    // The total is what the last pupil gets plus full shares for the others; what goes beyond few
    // for each pupil is left over. For 3, 5, 6 pupils and 2 for the last: 2 + 25 = 27, and 27 − 18
    // = 9.
    const rest = last + many * (pupils - 1) - few * pupils
    // One more pupil lowers the last share by many − few. The window from 1 up to that number
    // holds exactly as many whole values, so only one number of pupils lands in it. In the example
    // the last share is 15 − 1 − 2x = 14 − 2x, which must lie between 0 and 3, so x is 6.
    const limit = many - few + 1
    const less = many - few
    return {
      content: [
        `老师把一些练习本分给学生。每人分 ${few} 本，还剩 ${rest} 本；每人分 ${many} 本，最后一人能分到，但是不到 ${limit} 本。有多少个学生？`,
      ],
      answer: `${pupils} 个`,
      answers: [`${pupils} 人`, `${pupils} 名`],
      ways: [pupils, `${pupils}人`],
      keys: [
        [
          `不到 ${limit} 本`,
          `设有 x 个学生，一共有 (${few}x + ${rest}) 本；最后一人分到 ${few}x + ${rest} − ${many}(x − 1) 本，比 0 多，比 ${limit} 少。`,
        ],
      ],
      analysis: `<p>最后一人分到 (${rest + many} − ${less}x) 本。它大于 0，所以 x 小于 ${fraction(rest + many, less)}；它小于 ${limit}，所以 x 大于 ${fraction(rest + many - limit, less)}。x 是整数，只能是 <b>${pupils}</b>。</p>`,
      slips: [
        [`${pupils + 1} 个`, '推理不严谨', `这时最后一人分不到。`],
        [`${pupils - 1} 个`, '计算错误', `这时最后一人分到的不止 ${limit - 1} 本。`],
      ],
      layers: [
        '由两种分法求人数。',
        '练习列不等式组。',
        '- 不等式的应用\n- 易错：忘了最后一人前面有 (x − 1) 人',
        '“能分到”是大于 0，“不到”是小于；人数是整数。',
        `1. 用 x 表示最后一人分到的本数。\n2. 列出两个不等式，求出 x 的范围。\n3. 取整数：**${pupils} 个**。`,
        '不等式给出一个范围，人数是整数，就只剩下一个答案。',
      ],
    }
  },
  // Tries every number of pupils.
  proves: (answer, few, many, pupils, last) => {
    const rest = last + many * (pupils - 1) - few * pupils
    const fitting = Array.from({ length: 99 }, (_, at) => at + 1).filter((x) => {
      const left = few * x + rest - many * (x - 1)
      return left > 0 && left < many - few + 1
    })
    // It is not enough that the answer fits: the search over 1 to 99 must find it alone, or the
    // question would have a second answer.
    return fitting.length === 1 && fitting[0] === Number.parseInt(answer, 10)
  },
})

// The columns are those of the other listed pattern, nine to a row, and the key phrase in the
// second again occurs word for word in its question.
listed({
  id: 'm7s-a-fair-sample',
  topic: '抽样调查',
  rows: `
    为了了解全校学生的视力，检查了 80 名学生。总体是什么？ | 总体 | 想了解的全部对象是什么？ | 全校学生的视力情况 | 要了解的是全校每个学生的视力。 | 全校的男生和女生 | 考察的是视力，不是学生本身。 | 这 80 名学生的视力情况 | 这是样本。
    想了解全校学生每天看多久的书，怎样选人最合适？ | 最合适 | 每个学生被选到的机会要差不多。 | 从每个班里抽签选出 5 人 | 各个班的学生都有机会被选到。 | 在图书馆里随意问 100 人 | 去图书馆的学生，看书的时间往往更长。 | 请读书小组的同学来回答 | 他们看书的时间往往更长。
    要从全班选 8 人调查，下面哪种做法是简单随机抽样？ | 简单随机抽样 | 每个人被选到的机会要相等。 | 把名字写在纸条上，摇匀后抽 8 张 | 每个名字被抽到的机会相等。 | 请坐在第一排的 8 个同学来回答 | 坐在后面的同学没有机会。 | 请最先举手的 8 个同学来回答 | 不爱举手的同学很难被选到。
    工作日的上午，调查员往居民家里打电话，问市民喜不喜欢运动。这样选人有什么问题？ | 工作日的上午 | 这时谁在家里？ | 上班和上学的人很少被问到 | 接电话的多半是在家的老人，代表不了全体市民。 | 喜欢运动的人都不愿意回答 | 没有理由这样认为。 | 没有问到每一位市民 | 抽样调查本来就不用问每一个人。
    从某校七年级随机抽了 50 人，其中 40 人会骑自行车。这个结果最适合用来估计谁的情况？ | 最适合 | 样本是从哪里抽出来的？ | 这所学校的七年级学生 | 样本就是从他们中间随机抽出来的。 | 这座城市的全部中学生 | 别的学校的学生没有机会被抽到。 | 这所学校的老师和学生 | 老师和别的年级没有机会被抽到。
    两个小组各随机调查了 50 名同学，得到的平均身高是 158.2 cm 和 157.6 cm。怎样解释？ | 怎样解释 | 两次抽到的是同一些人吗？ | 抽到的人不同，结果会有差别 | 随机抽样的结果会在总体的平均数附近变动。 | 两个小组里一定有一个算错了 | 都没有算错，结果也会有差别。 | 随机抽样不能用来估计身高 | 两个结果很接近，正说明可以用来估计。
    工厂检查一批罐头的质量，为什么用抽样调查？ | 为什么 | 检查一个罐头，要怎么做？ | 打开检查过的罐头不能再卖 | 每个都检查，就没有罐头可以卖了。 | 抽样的结果比全面调查准确 | 全面调查没有抽样的误差。 | 同一批罐头的质量完全相同 | 如果完全相同，就只要检查一个了。
  `,
  ask: choiceRow('概念混淆', [
    '回答一个关于抽样的问题。',
    '弄清怎样的样本能代表总体。',
    '- 总体、样本和随机抽样\n- 易错：只问最方便问到的人',
    '样本要有代表性：总体中的每个个体被抽到的机会相等。',
    '尝一勺汤就知道咸淡，前提是先把汤搅匀。',
  ]),
})

// Three of four groups are known and the last follows from the total. It is asked for as a count,
// as a percentage, or as a count from percentages.
drawn({
  id: 'm7s-what-the-last-group-holds',
  topic: '扇形图与频数直方图',
  figures: (dice, step) => [
    dice.pick([20, 25, 40, 50]),
    dice.whole(2, 9),
    dice.whole(4, 15),
    dice.whole(4, 15),
    ['数', '占', '比'][step],
  ],
  // Beyond a last group of at least 2, the inequalities keep answers apart: the last group may not
  // be half of all, the two wrong counts may not coincide, and neither may the two wrong answers
  // for 比. Where percentages are shown, each group must give a whole one.
  fit: (all, a, b, c, kind) => {
    const rest = all - a - b - c
    const isWhole = (part: number) => (part * 100) % all === 0
    return (
      rest > 1 &&
      2 * rest !== all &&
      2 * (a + b) + c !== all &&
      all - rest !== (rest * 100) / all &&
      (kind === '数' || [a, b, c].every(isWhole))
    )
  },
  few: 25,
  ask: (all, a, b, c, kind) => {
    const rest = all - a - b - c
    // Rounding only tidies floating-point results here, since fit admits whole percentages alone
    // for the kinds that print them. For 40 pupils, groups of 6, 10 and 14 are 15%, 25% and 35%.
    const share = (part: number) => Math.round((part * 100) / all)
    const stem = `${all} 名学生一分钟跳绳的次数分成四组，画成频数直方图。`
    const layers: [string, string, string, string, string] = [
      '求最后一组的频数或者它占的百分比。',
      '理解频数和总数的关系。',
      '- 频数\n- 易错：把频数当成百分比',
      '各组频数的和等于总数；各组占的百分比的和是 100%。',
      '每个数据正好在一组里，不多也不少，所以能由总数求出缺少的一组。',
    ]
    // The example runs backwards here: 40 × (100 − 15 − 25 − 35) ÷ 100 = 10. The wrong answers are
    // the 30 pupils of the first three groups and the bare percentage 25.
    if (kind === '比')
      return worked(
        [`${stem}前三组的人数分别占 ${share(a)}%、${share(b)}%、${share(c)}%。第四组有多少人？`],
        [`${all} × (100 − ${share(a)} − ${share(b)} − ${share(c)}) ÷ 100`, rest, '人'],
        [['分别占', `第四组占 ${share(rest)}%。`]],
        [
          [all - rest, '审题错误', '这是前三组一共的人数。'],
          [share(rest), '概念混淆', '这是百分比，还要求人数。'],
        ],
        layers,
      )
    const isCount = kind === '数'
    return worked(
      [
        `${stem}前三组的频数是 ${a}、${b}、${c}。${isCount ? '第四组的频数是多少？' : '第四组的人数占全部的百分之几？'}`,
      ],
      isCount
        ? [`${all} − ${a} − ${b} − ${c}`, rest, '']
        : [`(${all} − ${a} − ${b} − ${c}) ÷ ${all}`, `${share(rest)}%`, ''],
      [['前三组', `前三组一共 ${a + b + c} 人。`]],
      [
        isCount
          ? [all - rest, '步骤跳跃', '这是前三组的和。']
          : [`${share(all - rest)}%`, '步骤跳跃', '这是前三组一共占的百分比。'],
        isCount
          ? [all - a - b, '审题错误', '第三组还没有减去。']
          : [`${rest}%`, '概念混淆', `${rest} 是人数，还要除以总数。`],
      ],
      layers,
    )
  },
  proves: (answer, all, a, b, c, kind) => {
    const rest = numbersIn(answer)[0]
    // Fills the four groups up to the total again. A percentage is turned into a count first, as
    // in 25 × 40 ÷ 100 = 10; the other two kinds already answer with a count.
    return isSame(a + b + c + (kind === '占' ? (rest * all) / 100 : rest), all)
  },
})
