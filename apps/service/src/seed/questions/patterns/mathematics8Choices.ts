// Constructions with ruler and compasses, proofs by algebra, solutions that have to make sense.
import { isSame, numbersIn, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

/**
 * Adds junior maths questions of two kinds: fixed tables given to listed, and drawn patterns whose
 * numbers vary. A table row has nine cells: the question, a phrase quoted from it, a hint, the
 * right choice with its explanation, and two wrong choices with theirs; choiceRow adds the
 * teaching text common to the table. In a drawn pattern, figures feeds the same ordered list to
 * fit, ask and proves, and ask returns either its own object or the result of worked. proves
 * recomputes or substitutes instead of trusting the answer that ask built. Nothing is shared
 * between patterns apart from the imported helpers.
 */
const { drawn, listed } = patternsFor('数学', 'junior')

// The cells must keep their order, since right and wrong choices are told apart by position alone.
// Much of the table turns on one distinction: equal distance from two points leads to a
// perpendicular bisector, equal distance from two lines to an angle bisector.
listed({
  id: 'm8c-which-construction',
  topic: '尺规作图',
  rows: `
    分别以线段 AB 的两个端点为圆心，用同样的、大于 AB 一半的半径画弧，两弧相交于两点。过这两点画直线，得到什么？ | 两个端点为圆心 | 交点到 A 和 B 的距离相等。 | AB 的垂直平分线 | 两个交点到 A、B 的距离都相等，所以都在 AB 的垂直平分线上。 | AB 的平行线 | 这条直线和 AB 相交，而且互相垂直。 | ∠A 的平分线 | 作角的平分线要从角的顶点画起，这里只有一条线段。
    以∠AOB 的顶点 O 为圆心画弧，与两边交于 M、N，再以 M、N 为圆心，用同样的半径画弧，交于角内的点 C。射线 OC 是什么？ | 交于角内的点 C | OM = ON，CM = CN，两个三角形有什么关系？ | ∠AOB 的平分线 | △OMC 和△ONC 的三边分别相等，所以两个角相等。 | OA 的垂直平分线 | OC 过点 O，不过 OA 的中点。 | OA 的平行线 | OC 和 OA 在点 O 相交，不会平行。
    要找一点，使它到线段 AB 两个端点的距离相等，又在直线 l 上，应当先作什么？ | 两个端点的距离相等 | 到两个端点距离相等的点，都在同一条直线上。 | AB 的垂直平分线 | 它和 l 的交点到 A、B 的距离相等。 | 过 A 的 l 的垂线 | 它上面的点到 A、B 的距离一般不相等。 | AB 和 l 夹角的平分线 | 它上面的点到两条线的距离相等，不是到两个端点。
    要在∠ABC 的内部找一点 P，使它到 BA 和 BC 的距离相等，P 应当在哪里？ | 到 BA 和 BC 的距离相等 | 到角两边距离相等的点，都在同一条射线上。 | ∠ABC 的平分线上 | 角的内部到两边距离相等的点，在角的平分线上。 | AC 的垂直平分线上 | 它上面的点到 A、C 两点的距离相等，不是到两边。 | 过 B 的 AC 的垂线上 | 只有 BA = BC 时，它才平分∠ABC。
    用尺规作一个角等于已知角，依据是两个三角形全等。用的是哪个判定？ | 作一个角等于已知角 | 作图时截取了哪些相等的线段？ | SSS | 两次截取的半径相等，两交点之间的距离也相等，三边分别相等。 | SAS | 作图前还不知道夹角相等，它正是要得到的。 | ASA | 作图时没有用到已经相等的角。
    过直线 l 外一点 P 作 l 的垂线。以 P 为圆心画弧，与 l 交于 A、B。下一步作什么？ | 与 l 交于 A、B | PA = PB，所以 P 在 AB 的垂直平分线上，还缺一点。 | 到 A、B 距离相等的另一点 | 这一点和 P 都在 AB 的垂直平分线上，连起来就垂直于 l。 | 过 P 的任意一条直线 | 任意一条直线不一定垂直于 l。 | ∠PAB 的平分线 | 它过点 A，不是过 P 的垂线。
    有一块圆形铁片，圆心找不到了。在圆上取三点 A、B、C，怎样找圆心？ | 圆心找不到了 | 圆心到 A、B、C 的距离都相等。 | 作 AB、BC 的垂直平分线 | 它们的交点到三点的距离相等，就是圆心。 | 作∠A、∠B 的平分线 | 它们的交点到三角形三边的距离相等，一般不是圆心。 | 作 AB、BC 边上的高 | 三条高的交点到 A、B、C 的距离一般不相等。
    点 P 在直线 AB 外，连接 PA。用尺规以 PA 为一边作∠APD，使它与∠PAB 成为相等的内错角。直线 PD 和 AB 有什么关系？ | 相等的内错角 | 内错角相等，能得到什么？ | 互相平行 | 内错角相等，两直线平行。 | 互相垂直 | 只有两条线夹成 90° 才垂直。 | 互相平分 | 直线没有长度，谈不上平分。
    三条公路两两相交，围成一个三角形区域。要在区域内建加油站，到三条公路的距离相等，应当作什么？ | 三条公路的距离相等 | 到两条相交直线距离相等，就想到角的平分线。 | 两个内角的平分线 | 它们的交点到三条边的距离都相等。 | 两边的垂直平分线 | 它们的交点到三个路口的距离相等，不是到公路。 | 两条边上的中线 | 中线的交点到三边的距离一般不相等。
  `,
  ask: choiceRow('概念混淆', [
    '判断一种作图得到什么，或者应当怎样作图。',
    '练习用尺规作图解决问题。',
    '- 基本作图\n- 易错：把到两点的距离和到两边的距离弄混',
    '到两点距离相等，作垂直平分线；到角的两边距离相等，作角平分线。',
    '圆规画出的弧，保证了一些线段相等；作图为什么正确，就从这些相等的线段说起。',
  ]),
})

drawn({
  id: 'm8c-radius-for-bisector',
  topic: '尺规作图',
  // long is twice a whole number, so half of it is whole too and the radii need no decimals.
  figures: (dice, step) => [2 * dice.whole(3, [9, 15, 30][step]), dice.whole(1, step + 1), dice.pick(['能', '不能'])],
  // Keeps the short radius, half − more, at 2 cm or above.
  fit: (long, more) => long / 2 - more > 1,
  few: 14,
  ask: (long, more, wanted) => {
    const half = long / 2
    // The right radius comes first, and the destructuring below relies on that. For 12 cm and more
    // = 2, 能 gives 8, 6, 4 and 不能 gives 4, 8, 9. The exact half, where the arcs only touch,
    // appears in the 能 variant alone, and the slips there explain wrong[0] and wrong[1] in this
    // order.
    const radii = wanted === '能' ? [half + more, half, half - more] : [half - more, half + more, half + more + 1]
    const [right, ...wrong] = radii.map((radius) => `${radius} cm`)
    return {
      content: [
        `线段 AB 长 ${long} cm。要作它的垂直平分线，分别以 A、B 为圆心，用同样的半径画弧。半径取多少时，两弧${wanted}相交于两点？`,
      ],
      options: [right, ...wrong],
      answer: right,
      keys: [['相交于两点', `两条半径合起来要比 AB 长，也就是半径要大于 ${half} cm。`]],
      analysis: `<p>半径大于 AB 的一半，即大于 ${half} cm，两弧才相交于两点。选 <b>${right}</b>。</p>`,
      slips:
        wanted === '能'
          ? [
              [wrong[0], '推理不严谨', '半径正好是一半时，两弧只在 AB 的中点碰到一次。'],
              [wrong[1], '概念混淆', '半径小于一半时，两弧碰不到一起。'],
            ]
          : wrong.map((radius) => [radius, '审题错误', `这个半径大于 ${half} cm，两弧能相交于两点。`]),
      layers: [
        '选择作垂直平分线时的半径。',
        '弄懂为什么半径要大于线段的一半。',
        '- 垂直平分线的作法\n- 易错：半径取得太小',
        '两个圆的半径相等时，半径的 2 倍大于圆心的距离，两圆才相交于两点。',
        `1. AB 的一半是 ${half} cm。\n2. 把每个半径和它比。\n3. 选 **${right}**。`,
        '交点和 A、B 组成三角形，三角形的两边之和大于第三边，所以两条半径的和要大于 AB。',
      ],
    }
  },
  // parseFloat reads the number in front of cm. Twice the radius must exceed AB exactly when 能 is
  // asked, so a radius of exactly half counts as not crossing in two points.
  proves: (answer, long, _, wanted) => Number.parseFloat(answer) * 2 > long === (wanted === '能'),
})

// Wrong choices are often refuted by one counterexample, so a changed row needs its numbers worked
// out again. For example, 12 + 21 = 33 is divisible by 11 but by neither 9 nor 10, and 21 − 12 = 9
// is divisible by 9 but by neither 11 nor 10.
listed({
  id: 'm8c-said-by-letters',
  topic: '代数推理',
  rows: `
    n 是整数，下面哪个式子一定表示奇数？ | 一定表示奇数 | 奇数比 2 的倍数多 1。 | 2n + 1 | 2n 是偶数，加 1 就是奇数。 | n + 1 | n 是奇数时，n + 1 是偶数。 | 3n + 1 | n 是奇数时，3n + 1 是偶数。
    一个两位数，十位上的数字是 a，个位上的数字是 b。这个数怎样表示？ | 十位上 | 十位上的 a 表示 a 个十。 | 10a + b | a 个十和 b 个一，合起来是 10a + b。 | a + b | 这是两个数字的和，不是这个两位数。 | a + 10b | 这是交换两个数字以后的数。
    中间一个数是 n，三个连续整数的和等于多少？ | 三个连续整数 | 另外两个数是 n − 1 和 n + 1。 | 3n | (n − 1) + n + (n + 1) = 3n，所以和一定是 3 的倍数。 | 3n + 3 | 这是把 n 当作最小的数时的和。 | n³ | 这是三个 n 相乘，不是相加。
    交换一个两位数的两个数字，把所得的数和原数相加。和一定能被哪个数整除？ | 交换 | 原数是 10a + b，新数是 10b + a。 | 11 | 和是 11a + 11b = 11(a + b)。 | 9 | 相减得 9(a − b)，相加不一定能被 9 整除：12 + 21 = 33。 | 10 | 12 + 21 = 33，不能被 10 整除。
    交换一个两位数的两个数字，用较大的数减去较小的数。差一定能被哪个数整除？ | 减去 | 原数是 10a + b，新数是 10b + a。 | 9 | 差是 9a − 9b = 9(a − b)。 | 11 | 相加得 11(a + b)，相减不一定能被 11 整除：21 − 12 = 9。 | 10 | 21 − 12 = 9，不能被 10 整除。
    要说明两个连续奇数的平方差是 8 的倍数，可以计算哪个式子？ | 两个连续奇数 | 连续奇数相差 2，n 是整数时怎样表示？ | (2n + 1)² − (2n − 1)² | 它等于 8n，一定是 8 的倍数。 | (n + 1)² − n² | n 和 n + 1 是连续整数，不都是奇数。 | (2n + 2)² − (2n)² | 2n 和 2n + 2 是连续偶数。
    小华算了 5 组数，发现两个连续整数的积加上较大的数，总等于较大数的平方。怎样才能说明它总是成立？ | 总是成立 | 举再多的例子也举不完所有的整数。 | 计算 n(n + 1) + (n + 1) | 提出 n + 1，得 (n + 1)(n + 1) = (n + 1)²，对所有整数都成立。 | 再算 100 组数 | 100 组都对，也不能保证下一组对。 | 找一组最大的数来算 | 整数没有最大的，而且一组数说明不了所有的数。
    一个三位数，百位、十位、个位上的数字依次是 a、b、c，a + b + c 是 3 的倍数。为什么这个数也是 3 的倍数？ | a + b + c 是 3 的倍数 | 把 100a + 10b + c 拆出一个 a + b + c。 | 因为 99a + 9b 是 3 的倍数 | 100a + 10b + c = (99a + 9b) + (a + b + c)，两部分都是 3 的倍数。 | 因为 100a + 10b 是 3 的倍数 | 例如 a = 1，b = 0 时，100 不是 3 的倍数。 | 因为 a、b、c 都是 3 的倍数 | 例如 111，三个数字都是 1，和是 3。
    要说明 n² + n 总是偶数（n 是整数），下面哪个理由最有力？ | 总是偶数 | 先把它写成两个数的积。 | n 与 n + 1 中必有一个偶数 | n² + n = n(n + 1)，两个连续整数里总有一个偶数，积就是偶数。 | n² 与 n 都一定是偶数 | n = 3 时，n² = 9 和 n = 3 都是奇数。 | n = 1、2、3 时都是偶数 | 只试了三个数，不能说明所有的整数。
  `,
  ask: choiceRow('推理不严谨', [
    '用字母表示整数，说明一个结论。',
    '练习代数推理。',
    '- 用字母说理\n- 易错：只举几个例子就下结论',
    '偶数写成 2n，奇数写成 2n + 1；几个例子只能帮助猜想，运算才能说明它总是成立。',
    '一个字母代表了所有的整数，所以算一次就等于算了无数次。',
  ]),
})

// Expanding the difference of squares leaves a linear expression, 2 · apart · n + apart · (2 ·
// start + apart). With apart = 3 and start = 1 that is 6n + 15, and n = 1 gives 5² − 2² = 21.
drawn({
  id: 'm8c-nth-difference',
  topic: '代数推理',
  // (n + start + apart)² − (n + start)²
  figures: (dice, step) => [
    dice.whole(1, [3, 4, 6][step]),
    dice.whole([0, 0, 1][step], [3, 5, 7][step]),
    dice.pick(['式子', '得数']),
  ],
  few: 20,
  ask: (apart, start, wanted) => {
    // The value of the nth right-hand side, used for the three printed examples, for the far one
    // and for the checks inside the wrong answers.
    const worthAt = (n: number) => (n + start + apart) ** 2 - (n + start) ** 2
    const lines = [1, 2, 3].map((n) => `${n + start + apart}² − ${n + start}² = ${worthAt(n)}`).join('，')
    // The coefficient of n and the constant. Adding times to the constant, as one wrong answer
    // does, gives the expression for n + 1, an index off by one.
    const [times, more] = [2 * apart, apart * (2 * start + apart)]
    const term = `${times}n + ${more}`
    // At least 21, well past the three equations shown. proves repeats 20 + apart by itself, so
    // the two must be changed together.
    const far = 20 + apart
    const isTerm = wanted === '式子'
    return {
      content: [
        isTerm
          ? `观察：${lines}，……照这样写下去，第 n 个等式的右边是多少？用含 n 的式子表示，并化简。`
          : `观察：${lines}，……照这样写下去，第 ${far} 个等式的右边是多少？`,
      ],
      answer: isTerm ? term : worthAt(far),
      ways: isTerm ? [`${times}n+${more}`, `${more}+${times}n`] : [`是${worthAt(far)}`],
      keys: [
        isTerm
          ? ['第 n 个等式', `左边是 (n + ${start + apart})² − ${start ? `(n + ${start})²` : 'n²'}。`]
          : [`第 ${far} 个`, `左边是 ${far + start + apart}² − ${far + start}²，可以用平方差公式。`],
      ],
      analysis: `<p>第 n 个等式的左边是 (n + ${start + apart})² − ${start ? `(n + ${start})²` : 'n²'} = ${term}。${isTerm ? `所以是 <b>${term}</b>。` : `n = ${far} 时，得 <b>${worthAt(far)}</b>。`}</p>`,
      slips: isTerm
        ? [
            [`${times}n`, '计算错误', `代入 n = 1 检验：右边是 ${worthAt(1)}，不是 ${times}。`],
            [
              `${times}n + ${more + times}`,
              '推理不严谨',
              `代入 n = 1 检验：得 ${more + 2 * times}，不是 ${worthAt(1)}，错开了一个。`,
            ],
          ]
        : [
            [worthAt(far - 1), '推理不严谨', `这是第 ${far - 1} 个等式，第 1 个等式的左边从 ${1 + start} 开始。`],
            [apart ** 2, '公式误用', '平方的差不等于差的平方。'],
          ],
      layers: [
        '由前几个等式，找出第 n 个。',
        '从特例中猜想规律，并用运算证实。',
        '- 规律与验证\n- 易错：序号错开一个',
        'a² − b² = (a + b)(a − b)。',
        `1. 看左边的数和序号差多少。\n2. 写出第 n 个等式，用平方差公式化简，得 ${term}。\n3. 答案是 **${isTerm ? term : worthAt(far)}**。`,
        '只看前几个等式是猜想；用字母算出来，才知道它对每个 n 都成立。',
      ],
    }
  },
  proves: (answer, apart, start, wanted) => {
    const sum = (n: number) => {
      // The gaps between squares are the odd numbers.
      let odds = 0
      // (k + 1)² − k² = 2k + 1, so the difference of two squares is the sum of the odd numbers
      // between them. For apart = 3, start = 1 and n = 1, k runs over 2, 3 and 4 and gives 5 + 7 +
      // 9 = 21, with no square computed.
      for (let k = n + start; k < n + start + apart; k++) odds += 2 * k + 1
      return odds
    }
    // Two linear expressions that agree at two places are the same, so three values of n are
    // enough to test the formula. In the other variant Number turns the whole answer into a
    // number, so any extra text would make it NaN and fail.
    return wanted === '式子'
      ? [1, 4, 9].every((n) => worthOf(answer, { n }) === sum(n))
      : Number(answer) === sum(20 + apart)
  },
})

// off is what the bill has too much, and 0 stands twice among its four picks, next to 1 and 2. The
// equation gives x = many − off ÷ (dear − cheap), so an off of 0 means a correct bill.
drawn({
  id: 'm8c-is-the-bill-right',
  topic: '检验解的合理性',
  // Pens at two prices; the bill may be a little off.
  figures: (dice, step) => [
    dice.whole(2, [4, 6, 9][step]),
    dice.whole([5, 8, 11][step], [8, 12, 18][step]),
    dice.whole(8, [15, 25, 40][step]),
    dice.whole(2, 7),
    dice.pick([0, 0, 1, 2]),
  ],
  // With off smaller than the price gap, a wrong bill moves x by less than one pen. x is then a
  // fraction but still positive, so 支数是负数 stays a wrong choice in both cases. At least two pens of
  // the dearer kind remain, and the two kinds are not equal in number.
  fit: (cheap, dear, count, many, off) =>
    dear - cheap > 2 && many < count - 1 && many * 2 !== count && off < dear - cheap,
  ask: (cheap, dear, count, many, off) => {
    // For prices 3 and 8, 10 pens and 4 of them cheap, the right bill is 60. With off = 2 it is
    // 62.
    const paid = cheap * many + dear * (count - many) + off
    // The same three sentences serve both cases; only the first two change places.
    const [right, wrong, other] = off
      ? ['不对，支数不是整数', '对，两种笔都买了', '不对，支数是负数']
      : ['对，两种笔都买了', '不对，支数不是整数', '不对，支数是负数']
    // A wrong bill shows x as a quotient, because it has no whole value: a bill of 62 in the
    // example above gives 18/5, or 3.6 pens.
    const found = off ? `${dear * count - paid}/${dear - cheap}` : many
    return {
      content: [
        `圆珠笔每支 ${cheap} 元，钢笔每支 ${dear} 元。小林说：“我买了 ${count} 支笔，两种都有，一共付了 ${paid} 元。”设圆珠笔买了 x 支，列方程检查，他说得对吗？`,
        `王老师买了两种笔共 ${count} 支，一种每支 ${cheap} 元，另一种每支 ${dear} 元。店员说一共 ${paid} 元。设买了每支 ${cheap} 元的 x 支，列方程检查，店员算得对吗？`,
      ],
      options: [right, wrong, other],
      answer: right,
      keys: [[`${paid} 元`, `由总价列方程 ${cheap}x + ${dear}(${count} − x) = ${paid}，看解出的 x 能不能是支数。`]],
      analysis: `<p>${cheap}x + ${dear}(${count} − x) = ${paid}，解得 x = ${found}。${off ? '支数只能是整数，所以账不对。' : `另一种买了 ${count - many} 支，都符合实际。`}选：<b>${right}</b>。</p>`,
      slips: [
        [
          wrong,
          off ? '推理不严谨' : '计算错误',
          off ? `方程有解，但 x = ${found} 不是整数，笔不能买几分之几支。` : `再解一次，x = ${many}，是整数。`,
        ],
        [other, '计算错误', `再解一次，x = ${found}，是正数。`],
      ],
      layers: [
        '列方程检查一笔账。',
        '练习检验解是否符合实际。',
        '- 解的合理性\n- 易错：解出方程就不再检验',
        '方程的解还要符合实际：支数是整数，而且不能是负数。',
        `1. 列方程：${cheap}x + ${dear}(${count} − x) = ${paid}。\n2. 解得 x = ${found}。\n3. 想一想支数能不能是这个数：**${right}**。`,
        '方程只知道数量之间的关系，不知道 x 是笔的支数，所以最后一步要由人来判断。',
      ],
    }
  },
  // Tries each number of pens.
  proves: (answer, cheap, dear, count, many, off) => {
    const paid = cheap * many + dear * (count - many) + off
    // Runs from 1 to count − 1, since both kinds were bought. If no whole number of cheap pens
    // gives the total, the bill cannot be right; the equation is not solved here at all.
    const isPossible = Array.from({ length: count - 1 }, (_, at) => at + 1).some(
      (pens) => cheap * pens + dear * (count - pens) === paid,
    )
    return answer === (isPossible ? '对，两种笔都买了' : '不对，支数不是整数')
  },
})

// less and more are the two roots of x(fence − 2x) = area, chosen first, and the question is built
// from them. This guarantees whole solutions.
drawn({
  id: 'm8c-fence-at-wall',
  topic: '检验解的合理性',
  since: ['初三上', '初三上', '初三上'],
  // Both solutions of the equation; the wall is long enough for one of them only.
  figures: (dice, step) => [dice.whole(3, [8, 10, 14][step]), dice.whole(5, [12, 16, 22][step]), dice.whole(1, 9)],
  // The upper limit on spare keeps the wall shorter than 2 · more, the side along the wall when x
  // = less. Without it both roots would fit and the question would have two answers.
  fit: (less, more, spare) => more - less > 1 && spare < 2 * (more - less),
  ask: (less, more, spare) => {
    // When x = more, the side along the wall is 2 · less, so the wall is that plus spare. For 4, 9
    // and 3 this makes a fence of 26, an area of 72 and a wall of 11: x = 9 needs 8 m of wall, x =
    // 4 would need 18 m.
    const [fence, area, wall] = [2 * (less + more), 2 * less * more, 2 * less + spare]
    return {
      content: [
        `一面墙长 ${wall} 米。用 ${fence} 米长的篱笆，靠墙围一个长方形菜园，墙作一边，其余三边是篱笆。菜园的面积是 ${area} 平方米，垂直于墙的边长多少米？`,
        `学校靠一面 ${wall} 米长的墙围长方形花圃，另外三边用了 ${fence} 米栅栏，面积是 ${area} 平方米。求垂直于墙的一边的长（米）。`,
      ],
      answer: more,
      ways: [`${more}米`, `x=${more}`],
      keys: [[`${wall} 米`, `平行于墙的边不能超过 ${wall} 米。`]],
      analysis: `<p>设垂直于墙的边长 x 米，x(${fence} − 2x) = ${area}，解得 x = ${less} 或 x = ${more}。x = ${less} 时，平行于墙的边长 ${2 * more} 米，超过墙长，舍去。所以是 <b>${more}</b> 米。</p>`,
      slips: [
        [less, '推理不严谨', `这时平行于墙的边长 ${2 * more} 米，比墙还长。`],
        [2 * less, '审题错误', '这是平行于墙的一边。'],
      ],
      layers: [
        '靠墙围长方形，由面积求边长。',
        '练习根据题意取舍方程的解。',
        '- 解的取舍\n- 易错：没用上墙的长度',
        '列方程时用了篱笆的总长和面积，墙的长度要留到检验时用。',
        `1. x(${fence} − 2x) = ${area}。\n2. 解得 x = ${less} 或 ${more}。\n3. 检查另一边是否超过 ${wall} 米，得 **${more}** 米。`,
        '两个解都满足面积的条件，但只有一个能在这面墙前围出来。',
      ],
    }
  },
  proves: (answer, less, more, spare) => {
    const side = Number(answer)
    const along = 2 * (less + more) - 2 * side
    // The area alone does not settle it, since 4 × 18 and 9 × 8 are both 72. The comparison with
    // the wall is what refuses the smaller root.
    return side * along === 2 * less * more && along <= 2 * less + spare
  },
})

drawn({
  id: 'm8c-yearly-growth',
  topic: '检验解的合理性',
  since: ['初三上', '初三上', '初三上'],
  // Step 2 mostly draws negative rates, which turn the question into one about two decreases.
  figures: (dice, step) => [
    dice.pick([100, 200, 400, 500, 600, 800, 1000, 1500, 2000]),
    dice.pick(
      [
        [10, 20, 50],
        [10, 20, 30, 40],
        [-10, -20, -30, 5, 15, 25],
      ][step],
    ),
  ],
  // Lets through only pairs whose final amount is whole: 400 with −30 gives 400 × 4900 ÷ 10000 =
  // 196.
  fit: (first, rate) => Number.isInteger((first * (100 + rate) ** 2) / 10000),
  few: 20,
  ask: (first, rate) => {
    // Multiplying before dividing keeps the arithmetic in whole numbers up to the last step. first
    // × 0.7 × 0.7 could leave a stray decimal in the printed amount.
    const last = (first * (100 + rate) ** 2) / 10000
    const [word, sign] = rate > 0 ? ['增长', '+'] : ['下降', '−']
    // The rate is shown without its sign, which the word 增长 or 下降 carries instead.
    const size = Math.abs(rate)
    // The positive square root of last ÷ first. For a rate of −30 it is 0.7; taking −0.7 instead
    // gives x = 1.7, the 170% among the wrong answers. Growth has no such entry, because its
    // second root is a negative percentage.
    const factor = (100 + rate) / 100
    return {
      content:
        rate > 0
          ? [
              `图书馆前年借出图书 ${first} 册，今年借出 ${last} 册。这两年，每年比上一年增长的百分率相同，是多少？`,
              `一个果园前年收苹果 ${first} 吨，今年收 ${last} 吨。求这两年的年平均增长率。`,
            ]
          : [
              `一种产品原价 ${first} 元，连续两次降价后是 ${last} 元。两次降价的百分率相同，是多少？`,
              `一所学校前年用纸 ${first} 千克，今年用纸 ${last} 千克。这两年，每年比上一年下降的百分率相同，是多少？`,
            ],
      answer: `${size}%`,
      ways: [`${word}率是${size}%`, size / 100],
      keys: [[rate > 0 ? '这两年' : '百分率相同', `设百分率是 x，两次变化后是 ${first}(1 ${sign} x)²。`]],
      analysis: `<p>${first}(1 ${sign} x)² = ${last}，1 ${sign} x = ±${factor}。取正值，x = ${size / 100}，即 <b>${size}%</b>。</p>`,
      slips: [
        [
          `${Number(((Math.abs(last - first) / first) * 50).toFixed(2))}%`,
          '概念混淆',
          '第二年是在第一年的基础上变化的，不能把总的百分率除以 2。',
        ],
        [`${Number(((Math.abs(last - first) / first) * 100).toFixed(2))}%`, '审题错误', '这是两年一共变化的百分率。'],
        rate < 0 && [`${200 + rate}%`, '推理不严谨', '这是取负值得到的解，不符合实际，要舍去。'],
      ],
      layers: [
        `求连续两次${word}的百分率。`,
        '练习用一元二次方程描述变化，并取舍它的解。',
        '- 平均变化率\n- 易错：把总的变化平均分成两份',
        `起始量 × (1 ${sign} x)² = 两次变化后的量。`,
        `1. ${first}(1 ${sign} x)² = ${last}。\n2. 两边除以 ${first}，再开平方，得 1 ${sign} x = ±${factor}。\n3. 取符合实际的解，x = **${size}%**。`,
        '每次变化都以前一次的结果作为 1，所以是连着乘两次。',
      ],
    }
  },
  proves: (answer, first, rate) => {
    // The answer holds no sign, so it is taken from rate: 30% with a negative rate becomes a
    // factor of 0.7.
    const step = 1 + (Math.sign(rate) * numbersIn(answer)[0]) / 100
    // Squaring loses the sign, so 170% would also reach the final amount through a factor of −0.7.
    // Asking for a positive factor rules it out.
    return step > 0 && isSame(first * step * step, (first * (100 + rate) ** 2) / 10000)
  },
})

drawn({
  id: 'm8c-way-and-back',
  topic: '从图象读信息',
  // The three times are multiples of 5 minutes and the speed a multiple of 10 metres a minute.
  // step decides which questions can come up; 相差, which needs both speeds, appears only at step 2.
  figures: (dice, step) => [
    dice.whole(2, [5, 9, 9][step]) * 5,
    dice.whole(2, [5, 8, 12][step]) * 5,
    dice.whole(2, [5, 8, 9][step]) * 5,
    dice.whole(4, 12) * 10,
    dice.pick(
      [
        ['停留', '去'],
        ['去', '回'],
        ['回', '停留', '相差'],
      ][step],
    ),
  ],
  // Three different times keep the duration of one part from being mistaken for another, and make
  // the two speeds differ, so 相差 is not 0. The speed home must be whole and between 40 and 120,
  // and the library at least 400 m away.
  fit: (go, stay, back, speed) =>
    go !== stay &&
    go !== back &&
    stay !== back &&
    (speed * go) % back === 0 &&
    speed * go >= 400 &&
    (speed * go) / back <= 120 &&
    (speed * go) / back >= 40,
  few: 40,
  ask: (go, stay, back, speed, wanted) => {
    const far = go * speed
    // Moments on the time axis, counted from leaving home, and not durations. For 15, 30 and 20
    // minutes they are 45 and 65; several wrong answers come from taking one for the other.
    const [left, home] = [go + stay, go + stay + back]
    // The speed on the way home, whole because of fit: 15 minutes at 80 is 1200 m, and over 20
    // minutes that makes 60.
    const home2 = far / back
    // All four variants are built and one is picked by name. Each tuple holds the question, the
    // calculation, the result, the unit, the phrase to look at and the hint, in the order in which
    // they are taken apart below. 相差 writes the larger speed first, so its calculation does not
    // come out negative.
    const asks: Record<string, [string, string, number, string, string, string]> = {
      停留: [
        '他在图书馆停留了多少分钟？',
        `${left} − ${go}`,
        stay,
        '分钟',
        `从 (${go}, ${far}) 到 (${left}, ${far})`,
        '距离没有变，说明他停在那里。',
      ],
      去: [
        '他去的时候，每分钟走多少米？',
        `${far} ÷ ${go}`,
        speed,
        '米',
        `从 (0, 0) 到 (${go}, ${far})`,
        `${go} 分钟走了 ${far} 米。`,
      ],
      回: [
        '他回家时，每分钟走多少米？',
        `${far} ÷ (${home} − ${left})`,
        home2,
        '米',
        `从 (${left}, ${far}) 到 (${home}, 0)`,
        `走完 ${far} 米用了 ${home} − ${left} 分钟。`,
      ],
      相差: [
        '他去的时候和回来的时候，每分钟走的路相差多少米？',
        speed > home2 ? `${far} ÷ ${go} − ${far} ÷ ${back}` : `${far} ÷ ${back} − ${far} ÷ ${go}`,
        Math.abs(speed - home2),
        '米',
        `到 (${home}, 0)`,
        `去用了 ${go} 分钟，回来用了 ${back} 分钟，分别求出速度。`,
      ],
    }
    // wanted must be one of the four keys above; a new kind in figures needs an entry here, its
    // own wrong answers and a branch in proves.
    const [question, sum, right, unit, key, hint] = asks[wanted]
    // The list of wrong answers below has two entries for each variant; those for the other
    // variants evaluate to false.
    return worked(
      [
        `小明从家去图书馆，看完书后原路回家。他离家的距离 y（米）和时间 x（分）的图象由三条线段组成：从 (0, 0) 到 (${go}, ${far})，从 (${go}, ${far}) 到 (${left}, ${far})，再从 (${left}, ${far}) 到 (${home}, 0)。${question}`,
      ],
      [sum, right, unit],
      [[key, hint]],
      [
        wanted === '停留' && [left, '概念混淆', '这是离开图书馆的时刻，要减去到达的时刻。'],
        wanted === '停留' && [back, '审题错误', '这是回家用的时间。'],
        wanted === '去' && [Number((far / left).toFixed(2)), '审题错误', '停留的时间没有走路，不能算进去。'],
        wanted === '去' && [home2, '审题错误', '这是回家的速度。'],
        wanted === '回' && [
          Number((far / home).toFixed(2)),
          '概念混淆',
          `${home} 是从出发算起的时刻，不是回家用的时间。`,
        ],
        wanted === '回' && [speed, '审题错误', '这是去的时候的速度。'],
        wanted === '相差' && [speed, '步骤跳跃', '这是去的时候的速度，还要和回来的比。'],
        wanted === '相差' && [Math.abs(go - back), '审题错误', '这是时间相差多少，题目问每分钟走的路。'],
      ],
      [
        '由图象上的线段，求停留的时间或速度。',
        '练习说出图象上点和线段的意义。',
        '- 函数图象的意义\n- 易错：把时刻当成经过的时间',
        '横坐标的差是经过的时间，纵坐标的差是走过的路；水平的线段表示停留。',
        '线段越陡，同样的时间里距离变化越多，也就是走得越快。',
      ],
    )
  },
  proves: (answer, go, stay, back, speed, wanted) => {
    const value = worthOf(answer)
    const far = go * speed
    // Adds the answer to the two journeys and expects the full time away from home.
    if (wanted === '停留') return go + value + back === go + stay + back
    // The speeds are tested by multiplying back to the distance, which stays in whole numbers.
    if (wanted === '去') return value * go === far
    if (wanted === '回') return value * back === far
    // Here two quotients are subtracted, so the comparison goes through isSame and not ===. For
    // 1200 m in 15 and in 20 minutes the difference is 80 − 60 = 20.
    return isSame(Math.abs(far / go - far / back), value)
  },
})

// The first three rows offer the same three graphs and differ in which one is right, so the shape
// of the vessel has to be read. A vessel that widens upwards fills ever more slowly, one that
// narrows ever faster. When adding such a row, match both wrong explanations to the vessels they
// describe.
listed({
  id: 'm8c-fitting-graph',
  topic: '从图象读信息',
  rows: `
    水龙头均匀地往圆柱形水桶里放水。水面高度随时间变化的图象是怎样的？ | 圆柱形 | 从下到上一样粗，每分钟升高多少？ | 一直均匀上升的线段 | 水桶上下一样粗，水面升高的快慢不变。 | 先陡后缓的上升曲线 | 容器越往上越粗，才会越升越慢。 | 先缓后陡的上升曲线 | 容器越往上越细，才会越升越快。
    水龙头均匀地往一个上宽下窄的碗里放水。水面高度随时间变化的图象是怎样的？ | 上宽下窄 | 越往上越宽，升高同样的高度需要更多的水。 | 先陡后缓的上升曲线 | 下面窄，水面升得快；上面宽，水面升得慢。 | 先缓后陡的上升曲线 | 这是下宽上窄的容器。 | 一直均匀上升的线段 | 这是上下一样粗的容器。
    水龙头均匀地往一个下宽上窄的锥形瓶里放水。水面高度随时间变化的图象是怎样的？ | 下宽上窄 | 越往上越窄，升高同样的高度只需要更少的水。 | 先缓后陡的上升曲线 | 下面宽，水面升得慢；上面窄，水面升得快。 | 先陡后缓的上升曲线 | 这是上宽下窄的容器。 | 一直均匀上升的线段 | 这是上下一样粗的容器。
    小华离家去上学，走到半路等同学，然后一起走到学校。表示“离家的距离”的图象中，等同学的一段是怎样的？ | 等同学 | 等的时候，离家的距离变了没有？ | 水平的线段 | 时间在增加，离家的距离不变。 | 竖直的线段 | 竖直的线段表示时间不变而距离变了，这不可能。 | 下降的线段 | 下降表示离家越来越近，而他没有往回走。
    一壶开水放在室内慢慢变凉。水温随时间变化的图象是怎样的？ | 慢慢变凉 | 水和室内的温度相差越大，凉得越快。 | 先陡后缓地下降，接近室温 | 开始时温差大，降得快，后来越来越慢，最后接近室温。 | 均匀地下降，一直降到 0 ℃ | 水温不会低于室温。 | 先缓后陡地下降，接近室温 | 温差越来越小，水只会凉得越来越慢。
    两人同时从同一地点出发，沿同一条路走。“路程—时间”图象上，甲的线段比乙的陡。这说明什么？ | 比乙的陡 | 同样的时间里，谁走的路多？ | 甲走得比乙快 | 同样的时间里，甲的路程增加得多。 | 甲走的路是上坡 | 图象表示路程和时间的关系，不是路的样子。 | 甲出发得比乙早 | 两人同时出发，图象都从同一点开始。
    “路程—时间”图象上，甲、乙两人的图象相交于点 (20, 1200)。两人从同一地点出发，沿同一条路走。这个点表示什么？ | (20, 1200) | 在这个点，两人的时间和路程都相同。 | 两人在 20 分时相遇 | 同一时刻离出发地一样远，而且在同一条路上。 | 两人的速度一样快 | 速度要看图象的陡缓，不是看交点。 | 两人都走了 20 分就停下 | 停下来要看后面的图象是不是水平的。
    汽车匀速行驶一段时间后，加满油继续匀速行驶。油箱里的油量随时间变化的图象是怎样的？ | 加满油 | 行驶时油减少，加油时油增加。 | 下降、上升、再下降 | 行驶时油量下降，加油时上升，继续行驶又下降。 | 上升、水平、再上升 | 这像汽车走过的路程，不是油量。 | 一直下降 | 加油的时候油量会增加。
    弹簧没有超过弹性限度，挂的物体越重，弹簧越长，每多挂 1 千克都多伸长 2 厘米。弹簧长度随所挂质量变化的图象是怎样的？ | 都多伸长 2 厘米 | 每次增加的一样多，图象是什么形状？ | 上升的线段，不从原点开始 | 增加得均匀，所以是线段；不挂物体时弹簧本来就有长度。 | 上升的线段，从原点开始 | 不挂物体时，弹簧的长度不是 0。 | 越来越陡的曲线，不从原点开始 | 每多挂 1 千克，伸长的长度都相同。
  `,
  ask: choiceRow('知识迁移错误', [
    '为一个变化过程选择相符的图象，或者说出图象的意义。',
    '练习把变化过程和图象联系起来。',
    '- 图象与变化过程\n- 易错：把图象当成路或者容器的样子',
    '图象上升表示变大，下降表示变小，水平表示不变；越陡，变化越快。',
    '图象画的是一个量怎样随另一个量变化，所以先要看清两条轴各表示什么。',
  ]),
})

drawn({
  id: 'm8c-heart-range',
  topic: '体育运动与心率',
  figures: (dice, step) => [dice.whole(12, [20, 45, 60][step]), dice.pick([50, 60, 70, 75, 80])],
  // Keeps the limit a whole number of beats. An age of 20 with 75% gives 200 × 75 ÷ 100 = 150,
  // while an age of 21 with 75% is turned down.
  fit: (age, share) => ((220 - age) * share) % 100 === 0,
  few: 10,
  ask: (age, share) => {
    // The subtraction comes before the percentage. Taking 75% of the age first gives 220 − 15 =
    // 205, which is the wrong answer for a mistaken order.
    const [most, right] = [220 - age, ((220 - age) * share) / 100]
    return worked(
      [
        `一种常用的估算方法是：每分钟的最大心率 = 220 − 年龄。教练建议一名 ${age} 岁的人运动时，心率不超过最大心率的 ${share}%。按这个方法，他的心率最高可以是每分钟多少次？`,
        `有人这样估计运动时的心率上限：先用 220 减去年龄，再乘 ${share}%。${age} 岁的人，每分钟的上限是多少次？`,
      ],
      [`(220 − ${age}) × ${share}%`, right, '次'],
      [[`${share}%`, `先求出 220 − ${age} = ${most}，再求它的 ${share}%。`]],
      [
        [most, '步骤跳跃', `这是最大心率，还要乘 ${share}%。`],
        [Number((220 - (age * share) / 100).toFixed(2)), '运算顺序错误', `要先减去年龄，再乘 ${share}%。`],
      ],
      [
        '由年龄估计运动时的心率上限。',
        '用代数式描述运动与心率的关系。',
        '- 代数式的值\n- 易错：先乘后减',
        '先求最大心率，再求它的百分之几。',
        '最大心率随年龄增加而减小，所以年龄不同的人，适合的运动强度也不同。',
      ],
    )
  },
  // Runs the calculation backwards: the answer divided by share and multiplied by 100 is the
  // maximum rate, and adding the age must lead to 220. For 150, 75% and 20 that is 200 + 20.
  proves: (answer, age, share) => isSame((worthOf(answer) / share) * 100 + age, 220),
})

drawn({
  id: 'm8c-counted-pulse',
  topic: '体育运动与心率',
  // step travels along as the last figure because fit, ask and proves need it to tell the two
  // questions apart. At step 0 there is no second count and later is just 0.
  figures: (dice, step) => [dice.pick([10, 15, 20]), dice.whole(19, 60), step ? dice.whole(12, 42) : 0, step],
  fit: (seconds, after, later, step) => {
    const [first, second] = [after, later].map((beats) => (beats * 60) / seconds)
    // Both limits apply to beats per minute, not to the raw counts. The first rate must lie
    // between 110 and 190; where there is a second, it must be above 65 and more than 20 below the
    // first. At step 0 the second rate is not looked at.
    return first > 110 && first < 190 && (!step || (second > 65 && second < first - 20))
  },
  few: 15,
  ask: (seconds, after, later, step) => {
    // 10, 15 and 20 seconds all divide a minute evenly, giving 6, 4 and 3. Another length in
    // figures should do so as well, or the hint would speak of a broken number of intervals.
    const times = 60 / seconds
    // With 15 seconds, 36 beats make 144 a minute and 24 beats make 96, so the drop is 48, the
    // same as (36 − 24) × 4.
    const [first, second] = [after * times, later * times]
    return worked(
      [
        step
          ? `小军跑完步，马上数脉搏，${seconds} 秒跳了 ${after} 次；休息 2 分钟后再数，${seconds} 秒跳了 ${later} 次。这 2 分钟里，他每分钟的心率下降了多少次？`
          : `小军跑完步，马上数脉搏，${seconds} 秒跳了 ${after} 次。照这样计算，他每分钟的心率是多少次？`,
      ],
      step ? [`(${after} − ${later}) × ${times}`, first - second, '次'] : [`${after} × ${times}`, first, '次'],
      [[`${seconds} 秒`, `1 分钟是 ${times} 个 ${seconds} 秒。`]],
      step
        ? [
            [after - later, '步骤跳跃', `这是 ${seconds} 秒里相差的次数，要换成 1 分钟。`],
            [second, '审题错误', '这是休息后的心率，题目问下降了多少。'],
          ]
        : [
            [after * seconds, '概念混淆', `要乘 1 分钟里有几个 ${seconds} 秒，不是乘 ${seconds}。`],
            [after, '审题错误', `这是 ${seconds} 秒里的次数，题目问每分钟。`],
          ],
      [
        '由短时间的脉搏推算每分钟的心率。',
        '练习收集和处理心率的数据。',
        '- 单位时间\n- 易错：忘了换成每分钟',
        '每分钟的次数 = 数到的次数 × (60 ÷ 所用的秒数)。',
        '运动刚停下，心率就会下降，所以只数十几秒，比数满一分钟更接近运动时的心率。',
      ],
    )
  },
  // Scales the rate back down to the counting time and compares it with the raw counts: 48 × 15 ÷
  // 60 = 12, which is 36 − 24.
  proves: (answer, seconds, after, later, step) =>
    isSame((worthOf(answer) * seconds) / 60, step ? after - later : after),
})

// Some explanations depend on figures in the question and must change with them. In the row with
// five resting values, the 112 taken after climbing stairs lifts the mean to 80.4, while the other
// four average 72.5. In the recovery row the drops of 30, 15, 9 and 6 are what makes slowing down
// the right description.
listed({
  id: 'm8c-study-of-heart-rate',
  topic: '体育运动与心率',
  rows: `
    要研究“跑步后心率怎样随时间恢复”，应当记录哪两个量？ | 随时间恢复 | 一个量随另一个量变化，两个都要记。 | 时间和当时的心率 | 有了每个时刻的心率，才能看出它怎样恢复。 | 跑步的路程和鞋的重量 | 这两个量都说不出心率怎样恢复。 | 每个人的身高和体重 | 这里研究的是同一个人的心率怎样随时间变化。
    想知道静坐时的心率，什么时候测最合适？ | 静坐时 | 刚活动过，心率还没有降下来。 | 安静地坐 5 分钟以后 | 身体已经平静，测到的才是静坐时的心率。 | 刚上完楼梯的时候 | 上楼梯会让心率升高。 | 刚跑完步的时候 | 这是运动后的心率。
    小组每隔 1 分钟测一次跑步后的心率，想看出它怎样变化。用哪种统计图最合适？ | 怎样变化 | 想看变化，就要把各个时刻连起来。 | 折线统计图 | 折线的升降和陡缓能看出变化的方向和快慢。 | 扇形统计图 | 它表示各部分占总体的多少。 | 频数直方图 | 它表示数据在各组里的个数，看不出先后。
    小组只测了 3 名同学，就说“全校同学跑步后的心率都是每分钟 150 次左右”。这个结论主要有什么问题？ | 只测了 3 名同学 | 3 名同学能代表全校吗？ | 测的人太少，不能代表全校 | 每个人的心率不同，样本太小，结论很可能不准。 | 心率不能用数字表示 | 心率就是每分钟跳动的次数。 | 跑步后的心率不会变化 | 运动后心率会慢慢降下来。
    要比较跳绳和跑步对心率的影响，下面哪种做法最公平？ | 最公平 | 除了运动的种类，别的条件要尽量相同。 | 同一批人，各运动 3 分钟后测 | 人和时间都相同，差别才来自运动的种类。 | 一批人跳绳，另一批人跑步 | 两批人的体质可能本来就不同。 | 跳绳 1 分钟，跑步 10 分钟后测 | 时间不同，就分不清是运动种类还是时间的影响。
    跑完步后，心率每分钟依次是 160、130、115、106、100 次。下面哪种说法符合这些数据？ | 依次是 | 算一算每分钟各下降了多少。 | 开始降得快，后来降得慢 | 依次下降 30、15、9、6，越来越慢。 | 每分钟下降得一样多 | 第一分钟下降 30，第二分钟只下降 15。 | 开始降得慢，后来降得快 | 下降的次数越来越少，不是越来越多。
    跑步后的心率一分钟比一分钟降得慢。能不能用一次函数准确地表示整个恢复过程？ | 降得慢 | 一次函数的图象是直线，变化的快慢不变。 | 不能，变化的快慢在改变 | 一次函数每分钟变化一样多，而这里越来越少。 | 能，因为心率一直在下降 | 一直下降的图象不一定是直线。 | 能，因为时间是均匀的 | 时间均匀，心率的变化却不均匀。
    一名同学 5 次测得静坐心率：72、74、73、112、71。记录里写着，第 4 次测之前他刚爬过楼。怎样处理这个数据最合适？ | 刚爬过楼 | 这次测的还是静坐时的心率吗？ | 说明原因，重新测一次 | 它不是静坐时测的，重测并写明原因，才可信。 | 悄悄改成 73 | 改动数据就不真实了。 | 和别的数一起求平均数 | 它不是静坐时的心率，会让平均数偏大。
    从散点看出，同学们每周运动的时间越长，静坐心率往往越低。下面哪个结论说得最稳妥？ | 往往越低 | “往往”说的是总的趋势，不是每个人。 | 两者有关系，原因还要再研究 | 数据只说明一起变化，没有说明是谁引起的。 | 运动时间决定了静坐心率 | 别的因素也有影响，数据不能说明是它决定的。 | 运动多的人心率一定更低 | 这是总的趋势，可能有例外。
  `,
  ask: choiceRow('推理不严谨', [
    '为心率的研究选择做法，或者判断一个结论。',
    '练习用数据研究实际问题。',
    '- 数据的收集和分析\n- 易错：用很少的数据下很大的结论',
    '收集数据前，先想清要记录什么；比较时，其余条件要相同；结论不能超出数据。',
    '数据是怎样得来的，决定了它能说明什么。',
  ]),
})
