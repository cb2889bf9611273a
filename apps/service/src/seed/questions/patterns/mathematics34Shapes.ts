import { shuffled } from '#domain/random.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'

const { drawn, listed } = patternsFor('数学', 'primary')

drawn({
  id: 'm34a-how-many-lines',
  topic: '线段、射线和直线',
  figures: (dice, step) => [dice.whole([3, 4, 6][step], [5, 7, 10][step]), dice.pick(['点', '城', '射'])],
  few: 9,
  ask: (count, kind) => {
    const right = (count * (count - 1)) / 2
    const [stem, key, hint] = {
      点: [
        `一条线段上，连同两个端点一共标了 ${count} 个点。图中一共有多少条线段？`,
        '一共有多少条线段',
        '任意两个点之间都有一条线段。',
      ],
      城: [
        `平面上有 ${count} 个点，其中任意三个都不在一条直线上。每两个点之间画一条线段，一共要画多少条？`,
        '每两个点之间',
        '两个点之间只画一条，不要数两次。',
      ],
      射: [
        `直线上有 ${count} 个点。以这些点为端点，在这条直线上一共有多少条射线？`,
        '射线',
        '每个点可以向左，也可以向右。',
      ],
    }[kind]!
    const answer = kind === '射' ? 2 * count : right
    return {
      content: [stem],
      answer,
      ways: [`${answer}条`, `一共${answer}`],
      keys: [[key, hint]],
      analysis:
        kind === '射'
          ? `<p>每个点是 2 条射线的端点，${count} × 2 = <b>${answer}</b>。</p>`
          : `<p>从第一个点起，依次有 ${Array.from({ length: count - 1 }, (_, at) => count - 1 - at).join(' + ')} = <b>${answer}</b> 条。</p>`,
      slips: [
        [
          kind === '射' ? count : count - 1,
          '概念混淆',
          kind === '射' ? '每个点都能向两边各引一条。' : '任意两个点之间都有一条，还没有数全。',
        ],
        [
          kind === '射' ? 2 * count - 2 : count * (count - 1),
          '计算错误',
          kind === '射' ? '最外面的两个点也各有两条。' : '每条线段数了两次。',
        ],
      ],
      layers: [
        kind === '射' ? '数直线上的射线。' : '数两点之间的线段。',
        '练习有顺序地数。',
        '- 线段和射线\n- 易错：漏数或者重复数',
        '线段有两个端点，射线只有一个端点。',
        `1. 从第一个点开始数。\n2. 按顺序数完每个点。\n3. 一共 **${answer}** 条。`,
        '有顺序地数，就不会漏掉，也不会重复。',
      ],
    }
  },
  // Counts pairs of points, or ways out of each.
  proves: (answer, count, kind) => {
    let lines = 0
    for (let one = 0; one < count; one++)
      for (let other = 0; other < count; other++) lines += Number(kind === '射' ? other < 2 : other > one)
    return Number(answer) === lines
  },
})

/**
 * Asks which of some names fits. A row holds a clue in the question, the question, the name and its reason, and the name that
 * is mistaken for it with what speaks against it.
 */
const whichName = (
  id: string,
  topic: string,
  options: string[],
  [told, practised, points, rule, why]: [told: string, practised: string, points: string, rule: string, why: string],
  rows: string,
) =>
  listed({
    id,
    topic,
    rows,
    ask: (clue, question, name, reason, mistaken, against) => ({
      content: question,
      options,
      answer: name,
      keys: [[clue, '这里说出了它的特点。']],
      analysis: `<p>${reason}选<b>${name}</b>。</p>`,
      slips: options
        .filter((option) => option !== name)
        .map((option) => [option, '概念混淆', option === mistaken ? against : reason]),
      layers: [told, practised, points, rule, `1. 抓住“${clue}”。\n2. ${reason}\n3. 选**${name}**。`, why],
    }),
  })

whichName(
  'm34-kinds-of-line',
  '线段、射线和直线',
  ['线段', '射线', '直线'],
  [
    '根据特点分清三种线。',
    '练习认识线段、射线和直线。',
    '- 端点的个数\n- 易错：把射线当成直线',
    '线段有两个端点，射线有一个端点，直线没有端点。',
    '有端点的地方就停住了，没有端点的一头可以一直延伸，所以只有线段能量出长度。',
  ],
  `
    两个端点 | 有两个端点，能量出长度的是哪一种线？ | 线段 | 线段两头都有端点，长短是确定的。 | 直线 | 直线没有端点，量不出长度。
    没有端点 | 没有端点，两头都可以无限延伸的是哪一种线？ | 直线 | 直线一个端点也没有。 | 射线 | 射线有一个端点，只有一头能延伸。
    只有一个端点 | 只有一个端点，另一头可以无限延伸的是哪一种线？ | 射线 | 射线从一个端点出发，一直向前。 | 直线 | 直线没有端点，两头都能延伸。
    黑板的上边 | 长方形黑板的上边，可以看作哪一种线？ | 线段 | 黑板的上边从一个角到另一个角，两头都有端点。 | 直线 | 黑板的边虽然是直的，可是两头都停住了。
    拉紧 | 两只手捏住一段线的两头，把线拉紧。两手之间的线可以看作哪一种线？ | 线段 | 两手捏住的地方就是两个端点。 | 射线 | 射线有一头是没有尽头的，这里两头都捏住了。
    向一个方向无限延长 | 把一条线段的一头固定，另一头向一个方向无限延长，得到哪一种线？ | 射线 | 固定的一头还是端点，另一头没有了端点。 | 直线 | 两头都无限延长，才得到直线。
    两头都无限延长 | 把一条线段的两头都无限延长，得到哪一种线？ | 直线 | 两个端点都没有了，就成了直线。 | 射线 | 只延长一头，才得到射线。
    角的两条边 | 从一个点出发画两条线，就画出了一个角。角的两条边是哪一种线？ | 射线 | 角的边从顶点出发，可以一直延伸。 | 线段 | 角的边画多长都可以，不会改变角的大小，所以不是线段。
    最短 | 连接两点可以画出许多条线，其中最短的是哪一种线？ | 线段 | 两点之间线段最短。 | 直线 | 直线两头都没有尽头，不能说长短。
    距离 | 两个点之间的距离，指的是连接它们的哪一种线的长度？ | 线段 | 连接两点的线段有多长，距离就是多少。 | 射线 | 射线没有尽头，量不出长度。
    无数条 | 经过一个点可以画无数条，经过两个点却只能画一条，而且两头都没有尽头。这是哪一种线？ | 直线 | 两点确定一条直线。 | 线段 | 线段两头都有端点，不会没有尽头。
  `,
)

drawn({
  id: 'm34-detour',
  topic: '线段、射线和直线',
  figures: (dice, step) =>
    [1, 1, 1].map(() => dice.whole([11, 21, 111][step], [60, 90, 600][step]) * (step === 2 ? 1 : 10)) as [
      number,
      number,
      number,
    ],
  // The three ways make a real triangle.
  fit: (one, other, straight) => one + other > straight * 1.05 && straight * 0.95 > Math.abs(one - other),
  ask: (one, other, straight) => {
    const round = one + other
    return {
      content: [
        `从小红家到学校，走直路是 ${straight} 米。要是先到书店，再去学校，就要走 ${one} 米和 ${other} 米两段。直路比经过书店近多少米？`,
        `从村口到车站有一条直路，长 ${straight} 米。绕过小桥走，先走 ${one} 米，再走 ${other} 米。绕路要多走多少米？`,
      ],
      answer: round - straight,
      ways: [`${one}+${other}-${straight}=${round - straight}`, `${round - straight}米`],
      keys: [
        ['走直路', '两点之间，直直的线段最短。'],
        ['有一条直路', '两点之间，直直的线段最短。'],
      ],
      analysis: `<p>绕着走一共 ${one} + ${other} = ${round}（米），${round} − ${straight} = <b>${round - straight}</b>（米）。</p>`,
      slips: [
        [round, '步骤跳跃', '这是绕着走的路程，还要和直路比一比。'],
        [Math.abs(straight - one), '审题错误', '绕着走有两段路，要先加起来。'],
      ],
      layers: [
        '比较直路和绕路相差多少。',
        '体会两点之间线段最短。',
        '- 两点之间线段最短\n- 易错：只算了一段路',
        '两点之间所有的连线中，线段最短。',
        `1. 绕路：${one} + ${other} = ${round}。\n2. 相差：${round} − ${straight} = **${round - straight}**。`,
        '只要拐了弯，路就变长了，所以人们修路、拉线都愿意取直。',
      ],
    }
  },
  proves: (answer, one, other, straight) => straight + Number(answer) - other === one,
})

listed({
  id: 'm34a-lines-to-lines',
  topic: '平行与垂直',
  rows: `
    长方形相对的两条边是什么关系？ | 相对的两条边 | 把它们延长，会相交吗？ | 互相平行 | 长方形的对边怎样延长也不相交。 | 互相垂直 | 相邻的两条边才互相垂直。 | 相交但不垂直 | 对边不会相交。
    在同一张纸上画两条直线，它们怎样延长也不相交。它们是什么关系？ | 怎样延长也不相交 | 同一平面内，不相交的两条直线叫什么？ | 互相平行 | 同一平面内不相交的两条直线互相平行。 | 互相垂直 | 互相垂直的直线相交成直角。 | 相交但不垂直 | 题目说它们不相交。
    直线 a 和 b 都与直线 c 垂直，三条直线在同一张纸上。a 和 b 是什么关系？ | 都与直线 c 垂直 | 画出来看看 a 和 b 会不会相交。 | 互相平行 | 同一平面内，与同一条直线垂直的两条直线互相平行。 | 互相垂直 | 画一画就看到，它们不相交。 | 相交但不垂直 | 画一画就看到，它们不相交。
    直线 a 与 b 平行，b 与 c 平行，三条是不同的直线，都在同一张纸上。a 和 c 是什么关系？ | b 与 c 平行 | 三条直线的方向相同吗？ | 互相平行 | 三条直线方向相同，怎样延长也不相交。 | 互相垂直 | 方向相同的直线不会相交。 | 相交但不垂直 | 方向相同的直线不会相交。
    直线 a 与 b 平行，直线 c 与 a 垂直，它们在同一张纸上。c 和 b 是什么关系？ | 直线 c 与 a 垂直 | a 和 b 方向相同，c 和 a 成直角，那么和 b 呢？ | 互相垂直 | b 和 a 方向相同，所以 c 和 b 也相交成直角。 | 互相平行 | c 和 b 会相交。 | 相交但不垂直 | 它们相交成直角。
    把一张长方形纸上下对折一次，再左右对折一次，打开后的两条折痕是什么关系？ | 上下对折一次，再左右对折一次 | 一条折痕横着，一条折痕竖着。 | 互相垂直 | 两条折痕在中间相交成直角。 | 互相平行 | 两次对折的方向不同，折痕会相交。 | 相交但不垂直 | 边对齐了折，折痕相交成直角。
    把一张长方形纸朝同一个方向对折两次，打开后的三条折痕是什么关系？ | 朝同一个方向 | 折痕的方向相同吗？ | 互相平行 | 三条折痕方向相同，不会相交。 | 互相垂直 | 换一个方向对折，折痕才会垂直。 | 相交但不垂直 | 折痕的方向相同，不会相交。
    钟面上 6 时整，时针和分针在一条直线上。它们所在的直线和 3、9 的连线是什么关系？ | 3、9 的连线 | 从 12 到 6 是竖着的，从 3 到 9 是横着的。 | 互相垂直 | 12 和 6 的连线与 3 和 9 的连线相交成直角。 | 互相平行 | 两条连线在钟面中心相交。 | 相交但不垂直 | 相邻两个整点之间是 30°，隔 3 个正好是 90°。
  `,
  ask: choiceRow('概念混淆', [
    '判断两条直线的位置关系。',
    '练习辨认平行和垂直。',
    '- 平行与垂直\n- 易错：没有画图就判断',
    '同一平面内，不相交的两条直线互相平行；相交成直角的两条直线互相垂直。',
    '平行的直线方向相同，垂直的直线相差一个直角。',
  ]),
})

whichName(
  'm34-parallel-or-upright',
  '平行与垂直',
  ['互相平行', '互相垂直', '既不平行也不垂直'],
  [
    '判断两条直线的位置关系。',
    '练习辨认平行和垂直。',
    '- 平行与垂直\n- 易错：以为相交就是垂直',
    '在同一平面内，永不相交的两条直线互相平行；相交成直角的两条直线互相垂直。',
    '垂直是相交里特别的一种：相交成的四个角都是直角。',
  ],
  `
    上边和下边 | 长方形黑板的上边和下边是什么关系？ | 互相平行 | 上边和下边之间处处一样宽，怎么延长都不会碰到。 | 互相垂直 | 垂直的两条线会相交，上边和下边不会。
    上边和左边 | 长方形黑板的上边和左边是什么关系？ | 互相垂直 | 长方形的角是直角，相邻的两条边垂直。 | 互相平行 | 上边和左边碰在一起，不会平行。
    铁轨 | 一段笔直的铁路上，两条铁轨是什么关系？ | 互相平行 | 两条铁轨之间处处一样宽，不会相交。 | 互相垂直 | 两条铁轨从不相交，所以不会垂直。
    加号 | 写一个端正的加号“+”，它的一横和一竖是什么关系？ | 互相垂直 | 横和竖相交成四个直角。 | 既不平行也不垂直 | 加号的横是平的，竖是直的，相交成直角。
    3 时整 | 钟面上 3 时整，时针和分针是什么关系？ | 互相垂直 | 3 时整，两根针组成的角是直角。 | 既不平行也不垂直 | 从 12 到 3 正好是钟面的四分之一，是 90°。
    两根横杠 | 体育课上用的双杠，一样高的两根横杠是什么关系？ | 互相平行 | 两根横杠之间处处一样宽。 | 互相垂直 | 两根横杠朝着同一个方向，不会相交。
    直角的两条边 | 三角尺上直角的两条边是什么关系？ | 互相垂直 | 两条边相交成直角，就是垂直。 | 互相平行 | 两条边在顶点处相交，不会平行。
    60° | 两条直线相交，其中一个角是 60°。它们是什么关系？ | 既不平行也不垂直 | 相交了就不平行，相交成的角不是 90°，也就不垂直。 | 互相垂直 | 相交成直角才叫垂直。
    2 时整 | 钟面上 2 时整，时针和分针是什么关系？ | 既不平行也不垂直 | 2 时整两根针组成的角是 60°，不是直角。 | 互相垂直 | 3 时整才是直角，2 时整的角要小一些。
    都和第三条直线垂直 | 在同一张纸上，两条不同的直线都和第三条直线垂直。这两条直线是什么关系？ | 互相平行 | 它们朝着同一个方向，不会相交。 | 互相垂直 | 画一画就知道，这两条直线不会碰到一起。
    都和第三条直线平行 | 在同一张纸上，两条不同的直线都和第三条直线平行。这两条直线是什么关系？ | 互相平行 | 三条直线都朝着同一个方向。 | 互相垂直 | 它们的方向一样，不会相交，更不会垂直。
    和其中一条垂直 | 两条直线互相平行，第三条直线和其中一条垂直。它和另一条是什么关系？ | 互相垂直 | 平行的两条线方向一样，和一条垂直，就和另一条也垂直。 | 既不平行也不垂直 | 两条平行线的方向一样，相交成的角也一样，都是直角。
  `,
)

drawn({
  id: 'm34-shortest-path',
  topic: '平行与垂直',
  figures: (dice, step) => {
    const upright = dice.whole([20, 60, 110][step], [60, 200, 700][step])
    const [one, other] = [dice.whole(5, 40), dice.whole(41, 90)]
    const [first, second, third] = shuffled([upright, upright + one, upright + other], () => dice.between(0, 1))
    return [first, second, third]
  },
  ask: (...ways) => {
    const [least, middle, most] = ways.toSorted((one, other) => one - other)
    const told = `${ways[0]} 米、${ways[1]} 米和 ${ways[2]} 米`
    return {
      content: [
        `从村庄到一条笔直的公路，画了三条直直的小路，分别长${told}，其中只有一条和公路垂直。垂直的这条长多少米？`,
        `从水塔向一条笔直的水渠铺水管，有三种直直的铺法，分别长${told}，其中一种和水渠垂直。水塔到水渠的距离是多少米？`,
      ],
      answer: least,
      ways: [`${least}米`, `是${least}`],
      keys: [['垂直', '从一点到一条直线，垂直的线段最短。']],
      analysis: `<p>从直线外一点到这条直线，垂直的线段最短，所以是 <b>${least}</b> 米。</p>`,
      slips: [
        [most, '概念混淆', '垂直的线段最短，不是最长。'],
        [middle, '概念混淆', `${least} 米比它还短，所以它不是垂直的那条。`],
      ],
      layers: [
        '从几条线段中找出和直线垂直的一条。',
        '理解点到直线的距离。',
        '- 垂直的线段最短\n- 易错：以为斜着走更近',
        '从直线外一点到这条直线所画的垂直线段最短，它的长度叫作点到直线的距离。',
        `1. 只有一条是垂直的。\n2. 垂直的最短。\n3. 最短的是 **${least}** 米。`,
        '越往两边斜，线就拉得越长；正对着走过去，路才最近。',
      ],
    }
  },
  proves: (answer, ...ways) => ways.every((way) => Number(answer) <= way) && ways.includes(Number(answer)),
})

const ANGLES = ['锐角', '直角', '钝角', '平角']

drawn({
  id: 'm34-kind-of-angle',
  topic: '角的度量',
  // One angle, two joined, and what is left of a straight one.
  figures: (dice, step) => {
    const one = dice.whole(step ? 15 : 20, step === 2 ? 165 : step ? 120 : 179)
    const special = dice.chance(0.15)
    if (step === 1) return [special ? dice.whole(15, 75) : one, special ? 90 : dice.whole(10, 60), special ? 1 : 0]
    return [special ? 90 : one, step === 2 ? 180 : 0, 0]
  },
  fit: (one, other) => other === 180 || one + other < 180,
  ask: (one, other) => {
    const isLeft = other === 180
    const size = isLeft ? 180 - one : one + other
    const kind = size < 90 ? 0 : size === 90 ? 1 : 2
    const why = ['比 90° 小', '正好是 90°', '比 90° 大，比 180° 小'][kind]
    return {
      content: isLeft
        ? [
            `把一个平角分成两个角，其中一个是 ${one}°。另一个是什么角？`,
            `一张纸的直边上有一个点，从这个点折一下，把平角分成两部分，一部分是 ${one}°。另一部分是什么角？`,
          ]
        : other
          ? `把 ${one}° 和 ${other}° 的两个角拼在一起，拼成的大角是什么角？`
          : [`一个角是 ${one}°。它是什么角？`, `小丽用量角器量出一个角是 ${one}°。它是什么角？`],
      options: ANGLES,
      answer: ANGLES[kind],
      keys: [
        [
          `${one}°`,
          isLeft ? '平角是 180°，先算另一个角的度数。' : other ? '先把两个角的度数加起来。' : '和 90° 比一比。',
        ],
      ],
      analysis: `<p>${isLeft ? `180° − ${one}° = ` : other ? `${one}° + ${other}° = ` : ''}${size}°，${why}，是<b>${ANGLES[kind]}</b>。</p>`,
      slips: [
        [ANGLES[kind === 2 ? 0 : 2], '概念混淆', `${size}° ${why}。`],
        [
          ANGLES[kind === 1 ? 3 : 1],
          '概念混淆',
          kind === 1 ? '平角是 180°，两条边成一条直线。' : '直角正好是 90°，多一点、少一点都不是。',
        ],
      ],
      layers: [
        '根据度数说出是什么角。',
        '练习给角分类。',
        '- 角的分类\n- 易错：分不清锐角和钝角',
        '锐角小于 90°，直角等于 90°，钝角大于 90° 而小于 180°，平角等于 180°。',
        `1. 这个角是 ${size}°。\n2. 它${why}。\n3. 是**${ANGLES[kind]}**。`,
        '拿三角尺的直角去比一比，张得比它小的是锐角，张得比它大的是钝角。',
      ],
    }
  },
  proves: (answer, one, other) => {
    const size = Math.abs(other - one * (other === 180 ? 1 : -1))
    return answer === (size < 90 ? '锐角' : size > 90 ? '钝角' : '直角')
  },
})

drawn({
  id: 'm34-protractor',
  topic: '角的度量',
  figures: (dice, step) => {
    const start = step ? dice.whole(1, [0, 8, 70][step]) * (step === 1 ? 10 : 1) : 10 * dice.whole(1, 9)
    return [start, start + dice.whole([2, 11, 11][step], [12, 95, 105][step]) * (step ? 1 : 5)]
  },
  fit: (start, end) => end < 180 && end - start !== 90 && end !== 2 * start && start + end !== 180,
  few: 70,
  ask: (start, end) => {
    const size = end - start
    return {
      content: [
        `用量角器量角，顶点对准了中心。角的一条边对着外圈刻度 ${start}°，另一条边对着外圈刻度 ${end}°。这个角是多少度？`,
        `小军量角时，没有把边对准 0° 刻度线。同一圈刻度上，一条边指着 ${start}°，另一条边指着 ${end}°。这个角是多少度？`,
      ],
      answer: size,
      ways: [`${size}°`, `${end}-${start}=${size}`],
      keys: [
        [`一条边对着外圈刻度 ${start}°`, '不是从 0° 开始的，要用两个刻度相减。'],
        [`一条边指着 ${start}°`, '不是从 0° 开始的，要用两个刻度相减。'],
      ],
      analysis: `<p>${end}° − ${start}° = <b>${size}°</b>。</p>`,
      slips: [
        [end, '审题错误', '一条边对准 0° 时，才能直接读另一条边的刻度。'],
        end !== 90 && [180 - size, '概念混淆', '两条边看的是同一圈刻度，只要相减。'],
        [start + end, '概念混淆', '两条边之间的部分才是这个角，要用减法。'],
      ],
      layers: [
        '没有从 0° 量起，求角的度数。',
        '练习看量角器。',
        '- 量角器\n- 易错：只读一条边的刻度',
        '两条边在同一圈刻度上相差几度，角就是几度。',
        `1. 一条边在 ${start}°。\n2. 另一条边在 ${end}°。\n3. ${end} − ${start} = **${size}**。`,
        '和用尺子量长度一样，从哪里开始都行，只要数清中间有多少。',
      ],
    }
  },
  proves: (answer, start, end) => start + Number.parseFloat(answer) === end,
})

drawn({
  id: 'm34-clock-angle',
  topic: '角的度量',
  figures: (dice, step) => [dice.whole([1, 7, 1][step], [6, 11, 11][step])],
  few: 5,
  ask: (hour) => {
    const gaps = Math.min(hour, 12 - hour)
    const angle = gaps * 30
    const which = gaps === 6 ? '角' : '较小的角'
    return {
      content: [
        `钟面上 ${hour} 时整，时针和分针夹成的${which}是多少度？`,
        `小丽 ${hour}:00 抬头看钟，时针和分针夹成的${which}是多少度？`,
      ],
      answer: angle,
      ways: [`${angle}°`, `${gaps}×30=${angle}`],
      keys: [[which, `时针和分针之间隔着 ${gaps} 大格。`]],
      analysis: `<p>每大格是 360° ÷ 12 = 30°，两针之间隔 ${gaps} 大格，${gaps} × 30° = <b>${angle}°</b>。</p>`,
      slips: [
        [gaps, '步骤跳跃', '这是大格的个数，每大格是 30°。'],
        [gaps * 5, '概念混淆', `两针之间隔着 ${gaps} 大格，每大格是 30°。`],
        hour > 6 && [hour * 30, '审题错误', '这是较大的那个角，从另一边数格子更少。'],
      ],
      layers: [
        '求整时的时候两根针组成的角。',
        '练习用大格算角的度数。',
        '- 钟面上的角\n- 易错：把一大格当成 5°',
        '钟面一圈是 360°，有 12 大格，每大格 30°。',
        `1. 分针指着 12，时针指着 ${hour}。\n2. 隔着 ${gaps} 大格。\n3. ${gaps} × 30 = **${angle}**。`,
        '整时的分针总指着 12，所以角的大小只由时针的位置决定。',
      ],
    }
  },
  proves: (answer, hour) => {
    const turned = hour * 30
    return Number.parseFloat(answer) === (turned > 180 ? 360 - turned : turned)
  },
})

const TRIANGLES = ['锐角三角形', '直角三角形', '钝角三角形']

drawn({
  id: 'm34-triangle-by-angles',
  topic: '三角形和四边形的分类',
  figures: (dice, step) => {
    const kind = dice.whole(0, 2)
    const biggest = [dice.whole(61, 89), 90, dice.whole(step === 2 ? 91 : 95, step === 2 ? 100 : 140)][kind]
    const second = dice.whole(10, 89)
    const [one, two, three] = shuffled([biggest, second, 180 - biggest - second], () => dice.between(0, 1))
    return [one, two, three]
  },
  fit: (...angles) => angles.every((angle) => angle > 9) && angles.filter((angle) => angle > 89).length < 2,
  ask: (...angles) => {
    const biggest = Math.max(...angles)
    const kind = biggest < 90 ? 0 : biggest === 90 ? 1 : 2
    const told = angles.map((angle) => `${angle}°`).join('、')
    const [name, wrong, other] = [TRIANGLES[kind], TRIANGLES[kind ? 0 : 2], TRIANGLES[kind === 1 ? 2 : 1]]
    return {
      content: [
        `一个三角形的三个角分别是 ${told}。它是什么三角形？`,
        `小红量出一块三角形花布的三个角：${told}。按角来分，它是什么三角形？`,
      ],
      options: TRIANGLES,
      answer: name,
      keys: [[told, `最大的角是 ${biggest}°，看它就够了。`]],
      analysis: `<p>最大的角是 ${biggest}°，是${['锐角', '直角', '钝角'][kind]}，所以是<b>${name}</b>。</p>`,
      slips: [
        [
          wrong,
          '概念混淆',
          kind ? '每个三角形都至少有两个锐角，三个都是锐角才叫锐角三角形。' : '三个角都比 90° 小，没有钝角。',
        ],
        [other, '概念混淆', `最大的角是 ${biggest}°，${kind === 1 ? '正好是直角' : '不是直角'}。`],
      ],
      layers: [
        '知道三个角，给三角形分类。',
        '练习按角给三角形分类。',
        '- 三角形按角分类\n- 易错：看到锐角就说是锐角三角形',
        '看最大的角：它是什么角，就是什么三角形。',
        `1. 最大的角是 ${biggest}°。\n2. 它是${['锐角', '直角', '钝角'][kind]}。\n3. 是**${name}**。`,
        '一个三角形里，直角或钝角最多只有一个，所以由最大的角来决定名字。',
      ],
    }
  },
  proves: (answer, ...angles) => {
    const count = [angles.every((angle) => angle < 90), angles.includes(90), angles.some((angle) => angle > 90)]
    return count[TRIANGLES.indexOf(answer)]
  },
})

whichName(
  'm34-quadrilaterals',
  '三角形和四边形的分类',
  ['长方形', '正方形', '平行四边形', '梯形'],
  [
    '根据特点说出四边形最准确的名字。',
    '练习给四边形分类。',
    '- 四边形的分类\n- 易错：只看像不像，不看特点',
    '两组对边分别平行的是平行四边形，只有一组对边平行的是梯形；长方形和正方形是特殊的平行四边形。',
    '名字越特殊，条件就越多：正方形既要四个直角，又要四条边一样长。',
  ],
  `
    只有一组对边平行 | 一个四边形只有一组对边平行。它是什么图形？ | 梯形 | 只有一组对边平行，正是梯形的特点。 | 平行四边形 | 平行四边形的两组对边都平行。
    四条边一样长 | 一个四边形四条边一样长，四个角都是直角。它最准确的名字是什么？ | 正方形 | 四条边相等，四个角都是直角，是正方形。 | 长方形 | 它也符合长方形的条件，但四条边都相等，更准确的名字是正方形。
    四个角都是直角 | 一个四边形长 8 厘米，宽 5 厘米，四个角都是直角。它最准确的名字是什么？ | 长方形 | 四个角都是直角，长和宽不相等，是长方形。 | 正方形 | 正方形的四条边一样长，这里的长和宽不一样。
    拉歪 | 用四根木条钉成一个长方形，再捏住两个对角把它拉歪。它变成了什么图形？ | 平行四边形 | 边的长短没有变，两组对边还是平行，只是角不再是直角。 | 梯形 | 拉歪以后两组对边都还平行，不是只有一组。
    没有直角 | 一个四边形的两组对边分别平行，相邻的两条边不一样长，也没有直角。它最准确的名字是什么？ | 平行四边形 | 两组对边分别平行，又没有直角，就是一般的平行四边形。 | 长方形 | 长方形的四个角都是直角。
    斜着剪一刀 | 一张长方形纸，从上边到下边斜着剪一刀，剪成两个四边形。每一块是什么图形？ | 梯形 | 上边和下边还平行，左边和剪开的斜边不平行，只有一组对边平行。 | 平行四边形 | 剪开的边是斜的，和竖着的边不平行。
    延长后会相交 | 一个四边形，上下两条边平行，左右两条边延长后会相交。它是什么图形？ | 梯形 | 左右两条边会相交，就不平行，所以只有一组对边平行。 | 平行四边形 | 平行四边形的左右两条边怎样延长都不会相交。
    剪短到和宽一样 | 把一张长方形纸的长剪短到和宽一样，剪好的纸还有四个直角。它最准确的名字是什么？ | 正方形 | 长和宽一样，四条边就都相等了。 | 长方形 | 四条边都相等的长方形，更准确的名字是正方形。
    腰一样长 | 一个四边形只有上下两条边平行，左右两条腰一样长。它是什么图形？ | 梯形 | 只有一组对边平行，是梯形；两腰相等的叫等腰梯形。 | 平行四边形 | 左右两条边虽然一样长，可是不平行。
    有一个角是直角 | 一个平行四边形有一个角是直角，相邻的两条边不一样长。它最准确的名字是什么？ | 长方形 | 平行四边形有一个直角，另外三个角也都是直角，所以是长方形。 | 平行四边形 | 它确实是平行四边形，但有了直角，更准确的名字是长方形。
  `,
)

drawn({
  id: 'm34-isosceles',
  topic: '三角形和四边形的分类',
  // Asks for the way round, then for the base.
  figures: (dice, step) => [
    dice.whole([4, 9, 14][step], [15, 40, 60][step]),
    dice.whole([2, 5, 6][step], [12, 35, 50][step]),
    step === 2 ? 'base' : 'round',
  ],
  fit: (leg, base) => leg !== base && base < 2 * leg - 1,
  ask: (leg, base, wanted) => {
    const round = 2 * leg + base
    const isBase = wanted === 'base'
    return {
      content: isBase
        ? [
            `用一根 ${round} 厘米长的铁丝正好围成一个等腰三角形，腰长 ${leg} 厘米。底边长多少厘米？`,
            `一面等腰三角形小旗，三条边一共长 ${round} 厘米，一条腰长 ${leg} 厘米。底边长多少厘米？`,
          ]
        : [
            `一个等腰三角形的腰长 ${leg} 厘米，底边长 ${base} 厘米。三条边一共长多少厘米？`,
            `给一面等腰三角形小旗的三条边缝上花边。小旗的腰长 ${leg} 厘米，底边长 ${base} 厘米，花边至少要多少厘米？`,
          ],
      answer: isBase ? base : round,
      ways: [isBase ? `${round}-${leg}×2=${base}` : `${leg}×2+${base}=${round}`, `${isBase ? base : round}厘米`],
      keys: [['等腰三角形', '等腰三角形的两条腰一样长。']],
      analysis: isBase
        ? `<p>两条腰 ${leg} × 2 = ${leg * 2}，${round} − ${leg * 2} = <b>${base}</b>（厘米）。</p>`
        : `<p>两条腰 ${leg} × 2 = ${leg * 2}，${leg * 2} + ${base} = <b>${round}</b>（厘米）。</p>`,
      slips: isBase
        ? [
            [round - leg, '概念混淆', '腰有两条，要减两次。'],
            [leg, '概念混淆', '等腰三角形只有两条腰相等，底边不一定和腰一样长。'],
          ]
        : [
            [leg + base, '概念混淆', '腰有两条，少加了一条。'],
            [leg + 2 * base, '概念混淆', '一样长的两条是腰，不是底边。'],
          ],
      layers: [
        isBase ? '知道三边的总长和腰，求底边。' : '知道腰和底边，求三边的总长。',
        '练习认识等腰三角形的腰和底。',
        '- 等腰三角形\n- 易错：只算了一条腰',
        '等腰三角形有两条边相等，它们叫作腰，另一条边叫作底。',
        `1. 两条腰：${leg * 2}。\n2. ${isBase ? `用 ${round} 减` : `加上底边 ${base}`}。\n3. 得 **${isBase ? base : round}** 厘米。`,
        '把等腰三角形沿中间对折，两条腰正好重合，所以一样长。',
      ],
    }
  },
  proves: (answer, leg, base, wanted) =>
    (wanted === 'base' ? leg + leg + Number(answer) : Number(answer)) === leg + leg + base,
})

drawn({
  id: 'm34a-seen-from-above',
  topic: '观察物体',
  figures: (dice, step) => [
    dice.whole(2, 3 + step),
    dice.whole(2, [4, 5, 6][step]),
    dice.whole(1, [2, 4, 6][step]),
    step ? dice.pick(['上面', '一共']) : '上面',
  ],
  fit: (rows, each, upper) => upper < rows * each,
  few: 10,
  ask: (rows, each, upper, wanted) => {
    const lower = rows * each
    const right = wanted === '上面' ? lower : lower + upper
    return {
      content: [
        `用一样大的小正方体搭积木：下层摆 ${rows} 行，每行 ${each} 个，紧紧靠着；上层放 ${upper} 个，每个都正好放在下层的一个上面。${wanted === '上面' ? '从上面看，能看到几个小正方形？' : '一共用了几个小正方体？'}`,
      ],
      answer: right,
      ways: [`${right}个`, `是${right}`],
      keys: [
        wanted === '上面'
          ? ['从上面看', '上层的正好挡住下面的，每个位置只看到一个面。']
          : ['一共用了', '被挡住的也要算。'],
      ],
      analysis:
        wanted === '上面'
          ? `<p>每个位置看到一个正方形，${rows} × ${each} = <b>${right}</b>。</p>`
          : `<p>下层 ${rows} × ${each} = ${lower}，上层 ${upper}，一共 <b>${right}</b>。</p>`,
      slips: [
        wanted === '上面' && [lower + upper, '概念混淆', '被挡住的看不到。上层的一个和它下面的一个，只看到一个面。'],
        [
          lower - upper,
          '概念混淆',
          wanted !== '上面'
            ? '被挡住的正方体还在那里，要算进去。'
            : lower === 2 * upper
              ? '上层的能看到，下层没有被挡住的也能看到。'
              : '上层的正方体自己也有上面，能看到。',
        ],
        (wanted !== '上面' || lower !== 2 * upper) && [
          wanted === '上面' ? upper : lower,
          '审题错误',
          wanted === '上面' ? '下层没有被挡住的，也能看到。' : '还有上层的。',
        ],
      ],
      layers: [
        wanted === '上面' ? '想象从上面看到的样子。' : '数出一共有几个小正方体。',
        '练习想象被挡住的部分。',
        '- 观察物体\n- 易错：分不清“有几个”和“看到几个”',
        '从上面看，每个位置只看到最上面的一个面。',
        `1. 下层有 ${lower} 个位置。\n2. ${wanted === '上面' ? '每个位置看到一个面' : `再加上层的 ${upper} 个`}。\n3. 是 **${right}** 个。`,
        '站在不同的地方，看到的样子不同，东西本身却没有变。',
      ],
    }
  },
  // Builds it and looks.
  proves: (answer, rows, each, upper, wanted) => {
    const heights = Array.from({ length: rows * each }, (_, at) => (at < upper ? 2 : 1))
    return Number(answer) === (wanted === '上面' ? heights.length : heights.reduce((sum, height) => sum + height, 0))
  },
})

whichName(
  'm34-where-the-photo-was-taken',
  '观察物体',
  ['前面', '后面', '侧面', '上面'],
  [
    '根据照片里的样子，判断是从哪一面拍的。',
    '练习把看到的样子和位置对应起来。',
    '- 从不同位置看\n- 易错：只想物体的样子，不想人站在哪里',
    '站的位置不同，看到的部分也不同。',
    '想象自己拿着相机绕着它走一圈，每走到一面，看见的东西都会换。',
  ],
  `
    两只眼睛、鼻子和嘴 | 一张照片里，小华的两只眼睛、鼻子和嘴都看得清清楚楚。照片是从小华的哪一面拍的？ | 前面 | 整张脸都看得见，相机就在他前面。 | 侧面 | 从侧面拍，只看得见半张脸。
    后脑勺 | 一张照片里，只看得见小华的后脑勺和背上的书包。照片是从小华的哪一面拍的？ | 后面 | 看得见后脑勺和书包，相机在他背后。 | 前面 | 从前面拍，看见的是脸。
    一长排车窗 | 一张照片里，看得见公共汽车的一长排车窗和前后两个车轮。照片是从汽车的哪一面拍的？ | 侧面 | 车窗排在车身两旁，从侧面才看得到一长排。 | 前面 | 从前面拍，看见的是挡风玻璃和两个大灯。
    圆圆的壶盖 | 一张照片里，茶壶只露出圆圆的壶盖和壶身的一圈边，壶盖是完整的圆。照片是从茶壶的哪一面拍的？ | 上面 | 从上往下看，才能看见完整的圆形壶盖。 | 侧面 | 从侧面拍，壶盖看起来是扁扁的。
    两个大灯 | 一张照片里，看得见小汽车的挡风玻璃和照路的两个大灯。照片是从汽车的哪一面拍的？ | 前面 | 照路的大灯装在车头，相机在车的前面。 | 后面 | 从后面拍，看见的是红色的尾灯。
    只看得见一只眼睛 | 一张照片里，小鸟的嘴朝着左边，只看得见一只眼睛和一边翅膀。照片是从小鸟的哪一面拍的？ | 侧面 | 只看得见一只眼睛和一边翅膀，相机在它旁边。 | 前面 | 从前面拍，两只眼睛都看得见。
    看不见凳腿 | 一张照片里，只看得见方方的凳面，看不见凳腿。照片是从凳子的哪一面拍的？ | 上面 | 凳面挡住了凳腿，相机在凳子的正上方。 | 前面 | 从前面拍，凳腿都看得见。
    椅背挡住了坐垫 | 一张照片里，高高的椅背挡住了坐垫，只看得见椅背和椅腿。照片是从椅子的哪一面拍的？ | 后面 | 椅背在坐垫的后面，从后面看才会挡住坐垫。 | 前面 | 从前面拍，先看见坐垫，椅背在它后面。
    整条跑道 | 一张照片里，操场的整条跑道像一个扁扁的圈，人只是一个个小点。照片是从操场的哪一面拍的？ | 上面 | 从高处往下看，才能看到整条跑道围成的圈。 | 侧面 | 站在旁边拍，跑道会被看成窄窄的一条。
    尾巴离相机最近 | 一张照片里，小狗的尾巴离相机最近，看不见它的脸。照片是从小狗的哪一面拍的？ | 后面 | 尾巴长在身体后面，离相机最近，相机就在后面。 | 侧面 | 从侧面拍，头和尾巴一左一右，都看得见。
    车头在最左边 | 一张照片里，火车的车头在最左边，一节节车厢向右排开。照片是从火车的哪一面拍的？ | 侧面 | 看得见所有车厢排成一排，相机在火车旁边。 | 前面 | 从前面拍，车头会挡住后面的车厢。
    只看得见屋顶 | 一张照片里，房子只看得见屋顶，门窗和墙都看不见。照片是从房子的哪一面拍的？ | 上面 | 从正上方往下看，屋顶挡住了墙和门窗。 | 后面 | 从后面拍，看得见后墙。
  `,
)

drawn({
  id: 'm34-stacks-of-cubes',
  topic: '观察物体',
  // How high each stack is, from left to right, and where one looks from.
  figures: (dice, step) => [
    ...([1, 2, 3, 4].map((place) => (place > 3 && !step ? 0 : dice.whole(1, [3, 4, 5][step]))) as [
      number,
      number,
      number,
      number,
    ]),
    dice.pick(['前面', '上面', '左面']),
  ],
  few: 45,
  ask: (one, two, three, four, from) => {
    const stacks = [one, two, three, four].filter(Boolean)
    const [all, highest] = [stacks.reduce((sum, stack) => sum + stack), Math.max(...stacks)]
    const seen = { 前面: all, 上面: stacks.length, 左面: highest }[from]!
    const why = {
      前面: '每个小正方体都露出一个面，全部加起来',
      上面: '每一摞只看得见最上面的一个，有几摞就看见几个',
      左面: '几摞前后挡在一起，只看得出最高的一摞有几层',
    }[from]
    const told = stacks.join('、')
    return {
      content: [
        `把一样大的小正方体从左到右摆成一排，紧紧靠着，每摞的层数依次是 ${told}。从${from}看，能看到几个正方形？`,
        `小丽用一样大的方块从左到右搭了一排紧挨着的“高楼”，层数依次是 ${told}。从${from}看，看到的图形由几个正方形组成？`,
      ],
      answer: seen,
      ways: [`${seen}个`, `看到${seen}个`],
      keys: [[`从${from}看`, `${why}。`]],
      analysis: `<p>从${from}看，${why}，是 <b>${seen}</b> 个。</p>`,
      slips: [
        from !== '前面' && [all, '审题错误', `这是从前面看到的，题目问从${from}看。`],
        from !== '上面' && [
          stacks.length,
          '审题错误',
          `这是从上面${from === '前面' && stacks.length === highest ? '或者左面' : ''}看到的，题目问从${from}看。`,
        ],
        from !== '左面' &&
          (from === '上面' || stacks.length !== highest) && [
            highest,
            '审题错误',
            `这是从左面看到的，题目问从${from}看。`,
          ],
      ],
      layers: [
        `想象从${from}看一排方块，会看到几个正方形。`,
        '练习从不同位置观察物体。',
        '- 从前面、上面、左面看\n- 易错：不管从哪面看，都数方块的总数',
        '从前面看，看得出有几摞、每摞几层；从上面看，看得出有几摞；从左面看，看得出最高有几层。',
        `1. 一共有 ${stacks.length} 摞。\n2. ${why}。\n3. 能看到 **${seen}** 个。`,
        '可以用积木摆一摆，再蹲下来从三个方向看，被挡住的就看不见了。',
      ],
    }
  },
  proves: (answer, one, two, three, four, from) => {
    // Each cube leaves its mark on the picture; those behind each other leave the same.
    const marks = [one, two, three, four].flatMap((high, column) =>
      Array.from({ length: high }, (_, level) => ({ 前面: `${column} ${level}`, 上面: column, 左面: level })[from]),
    )
    return new Set(marks).size === Number(answer)
  },
})

whichName(
  'm34-slide-or-turn',
  '平移和旋转现象',
  ['平移', '旋转', '两种都有'],
  [
    '判断物体是怎样运动的。',
    '练习分辨平移和旋转。',
    '- 平移和旋转\n- 易错：把转动的一部分和整个物体弄混',
    '平移是沿直线移动，方向不变；旋转是绕着一个点或一根轴转动。',
    '看物体上的一个箭头：平移时它一直指着原来的方向，旋转时它指的方向在变。',
  ],
  `
    电梯 | 人站在电梯里从一楼升到五楼。电梯的运动是哪一种？ | 平移 | 电梯沿着直线向上，方向没有变。 | 旋转 | 电梯没有绕着什么转。
    风车 | 风吹着风车的叶片。叶片的运动是哪一种？ | 旋转 | 叶片绕着中间的轴转动。 | 平移 | 叶片的方向一直在变，没有沿直线移动。
    抽屉 | 把书桌的抽屉直直地拉出来。抽屉的运动是哪一种？ | 平移 | 抽屉沿着直线移动，样子和方向都没有变。 | 旋转 | 抽屉没有绕着什么转。
    时针 | 钟面上，时针从 1 走到 2。时针的运动是哪一种？ | 旋转 | 时针绕着钟面的中心转动。 | 平移 | 时针的一头固定在中心，指的方向变了。
    沿着旗杆 | 国旗沿着旗杆升上去。国旗整个的运动是哪一种？ | 平移 | 国旗沿着旗杆直直地向上移动。 | 旋转 | 国旗没有绕着旗杆转圈。
    方向盘 | 司机转弯时转动方向盘。方向盘的运动是哪一种？ | 旋转 | 方向盘绕着中心转动。 | 平移 | 方向盘还在原来的位置，没有移走。
    推拉窗 | 把一扇推拉窗向左推开。窗扇的运动是哪一种？ | 平移 | 窗扇在滑槽里沿直线移动。 | 旋转 | 向外推开、绕着窗轴转的窗才是旋转。
    绕着门轴 | 推开教室的门，门绕着门轴打开。门的运动是哪一种？ | 旋转 | 门的一边固定在门轴上，整扇门绕着它转。 | 平移 | 门的朝向变了，不是沿直线移动。
    算盘珠 | 把算盘珠从下面拨到上面。算盘珠的运动是哪一种？ | 平移 | 算盘珠沿着小杆直直地向上移动。 | 旋转 | 这里是把珠子推上去，不是转动它。
    自行车的车轮 | 自行车在直路上向前骑。自行车的车轮是怎样运动的？ | 两种都有 | 车轮绕着车轴转动，同时又跟着车向前移动。 | 平移 | 车轮向前移动时，自己也在转。
    直直地向上飞 | 直升机直直地向上飞。它头顶的螺旋桨是怎样运动的？ | 两种都有 | 螺旋桨绕着轴转动，同时又跟着飞机向上移动。 | 旋转 | 螺旋桨在转，可是也跟着飞机升高了。
    滚到 | 保龄球沿着直直的球道向前滚到另一头。球是怎样运动的？ | 两种都有 | 球一边自己转动，一边沿着直线向前。 | 平移 | 球是滚过去的，不是滑过去的，它自己也在转。
  `,
)

drawn({
  id: 'm34-hand-turns',
  topic: '平移和旋转现象',
  since: ['四年级上', '四年级上', '四年级上'],
  // In quarters at first, then by any number of hours.
  figures: (dice, step) => [
    dice.whole(1, 12),
    step === 2 ? dice.whole(1, 11) : 3 * dice.whole(1, 3),
    step && dice.chance(0.5) ? '逆时针' : '顺时针',
  ],
  fit: (_, hours) => hours !== 6,
  few: 24,
  ask: (start, hours, way) => {
    const at = (place: number) => ((((place - 1) % 12) + 12) % 12) + 1
    const sign = way === '顺时针' ? 1 : -1
    const end = at(start + sign * hours)
    return {
      content: [
        `钟面上，一根指针指着 ${start}。它按${way}方向旋转 ${hours * 30}° 以后，指着几？`,
        `一个转盘像钟面一样标着 1 到 12，指针指着 ${start}。指针绕中心按${way}方向旋转 ${hours * 30}°，这时指着几？`,
      ],
      answer: end,
      ways: [`指着${end}`, `是${end}`],
      keys: [[`按${way}方向旋转 ${hours * 30}°`, `相邻两个数之间是 30°，${hours * 30}° 就是 ${hours} 大格。`]],
      analysis: `<p>${hours * 30} ÷ 30 = ${hours}，从 ${start} 开始按${way}方向走 ${hours} 大格，指着 <b>${end}</b>。</p>`,
      slips: [
        [
          at(start - sign * hours),
          '概念混淆',
          `方向弄反了。${way}方向${sign > 0 ? '和钟表指针走的方向一样' : '和钟表指针走的方向相反'}。`,
        ],
        [at(start + sign * (hours - 1)), '计算错误', `${start} 自己不算，走到它旁边的数才是第 1 格。`],
      ],
      layers: [
        '指针绕中心转了一个角度，问它指到哪里。',
        '练习描述旋转的方向和角度。',
        '- 顺时针和逆时针\n- 易错：弄反方向',
        '钟面一圈是 360°，有 12 大格，每大格 30°。',
        `1. ${hours * 30}° 是 ${hours} 大格。\n2. 按${way}方向数 ${hours} 格。\n3. 指着 **${end}**。`,
        '旋转时，指针的长短没有变，中心的位置也没有变，变的只是它指的方向。',
      ],
    }
  },
  proves: (answer, start, hours, way) => {
    let at = start
    for (let turn = 0; turn < hours; turn++) {
      at += way === '顺时针' ? 1 : -1
      if (at > 12) at = 1
      if (at < 1) at = 12
    }
    return Number(answer) === at
  },
})

drawn({
  id: 'm35s-what-stays',
  topic: '平移和旋转现象',
  figures: (dice, step) => [
    dice.whole(1, 9),
    dice.whole(1, 9),
    dice.whole(2, [5, 8, 9][step]),
    dice.pick(['右', '左', '上', '下']),
  ],
  fit: (column, row, far, way) => (way !== '左' || column > far) && (way !== '下' || row > far) && column !== row,
  ask: (column, row, far, way) => {
    const right = way === '右' ? column + far : way === '左' ? column - far : way === '上' ? row + far : row - far
    const isAcross = way === '右' || way === '左'
    const [start, name] = isAcross ? [column, '列'] : [row, '行']
    return {
      content: [
        `方格纸上，一个小正方形占一格，它在第 ${column} 列、第 ${row} 行。列从左往右数，行从下往上数。把它向${way}平移 ${far} 格，它到了第几${name}？`,
      ],
      answer: right,
      ways: [`第${right}${name}`, `到了第${right}${name}。`],
      keys: [[`向${way}`, `向${way}走，${name}数变${way === '右' || way === '上' ? '大' : '小'}，另一个数不变。`]],
      analysis: `<p>${start} ${way === '右' || way === '上' ? '+' : '−'} ${far} = <b>${right}</b>，到了第 ${right} ${name}。</p>`,
      slips: [
        [isAcross ? row : column, '审题错误', `这是没有变的${isAcross ? '行' : '列'}数。`],
        [way === '右' || way === '上' ? right - 1 : right + 1, '计算错误', '从下一格开始数，原来的格子不算。'],
      ],
      layers: [
        '求平移以后的位置。',
        '练习数平移的格数。',
        '- 平移\n- 易错：把原来的格子也数进去',
        '平移时，物体的样子、大小和方向都不变，只有位置变了。',
        `1. 看向哪边移。\n2. 从下一格开始数 ${far} 格。\n3. 到第 **${right}** ${name}。`,
        '平移就像在轨道上滑动，自己不转动。',
      ],
    }
  },
  proves: (answer, column, row, far, way) => {
    let place = way === '右' || way === '左' ? column : row
    for (let step = 0; step < far; step++) place += way === '右' || way === '上' ? 1 : -1
    return Number(answer) === place
  },
})

listed({
  id: 'm34-which-is-symmetrical',
  topic: '轴对称现象',
  rows: `
    字母 | A | F | J | R | 沿竖直的中线对折，A 的左右两边完全重合。
    汉字 | 中 | 上 | 千 | 力 | 沿中间的一竖对折，“中”的左右两边完全重合。
    图形 | 正方形 | 三条边都不相等的三角形 | 四条边都不相等的四边形 | 有一个直角、两腰不等的梯形 | 沿正方形的中线对折，两边完全重合。
    数字 | 0 | 2 | 5 | 7 | 沿竖直的中线对折，0 的左右两边完全重合。
    字母 | M | G | N | P | 沿竖直的中线对折，M 的左右两边完全重合。N 对折以后，斜线的方向是相反的。
    汉字 | 田 | 下 | 月 | 九 | 沿中间的一竖对折，“田”的左右两边完全重合。
    标志 | 左右一样的红十字 | 向右转弯的箭头 | 逗号 | 问号 | 沿红十字中间的一竖对折，左右两边完全重合。
    字母 | T | S | L | Q | 沿竖直的中线对折，T 的左右两边完全重合。S 倒过来看虽然一样，对折却不重合。
    数字 | 8 | 4 | 6 | 9 | 沿竖直的中线对折，8 的左右两边完全重合。
  `,
  ask: (kind, right, one, two, three, reason) => ({
    content: `写得或画得端端正正时，下面哪个${kind}是轴对称图形？`,
    options: [right, one, two, three],
    answer: right,
    keys: [['轴对称图形', '想一想能不能找到一条线，对折以后两边完全重合。']],
    analysis: `<p>${reason}选：<b>${right}</b></p>`,
    slips: [one, two, three].map((other) => [other, '概念混淆', `找不到一条线，能让它对折以后两边完全重合。${reason}`]),
    layers: [
      '从几个图形里找出轴对称的一个。',
      '练习用对折的办法判断。',
      '- 轴对称图形\n- 易错：只看大概像不像',
      '对折以后两边能完全重合的图形，是轴对称图形。',
      `1. 在心里画一条中线。\n2. ${reason}\n3. 选**${right}**。`,
      '不放心时就画在纸上剪下来，折一折，看看边有没有对齐。',
    ],
  }),
})

drawn({
  id: 'm34-folded-and-cut',
  topic: '轴对称现象',
  // Holes away from the fold, half holes on it, and how often the paper was folded.
  figures: (dice, step) => [dice.whole(1, 12), step === 1 ? dice.whole(1, 5) : 0, step === 2 ? 2 : 1],
  few: 11,
  ask: (away, onFold, folds) => {
    const layers = 2 ** folds
    const holes = away * layers + onFold
    const how = folds > 1 ? '对折，再对折一次' : '对折一次'
    const cut = `在没有折痕的地方剪了 ${away} 个小圆洞${onFold ? `，又在折痕上剪了 ${onFold} 个半圆` : ''}`
    return {
      content: [
        `小红把一张纸${how}，${cut}。把纸全部展开，一共有几个洞？`,
        `做窗花时，奶奶把一张红纸${how}，${cut}。窗花展开以后，一共有几个洞？`,
      ],
      answer: holes,
      ways: [`${away}×${layers}${onFold ? `+${onFold}` : ''}=${holes}`, `一共${holes}`],
      keys: [[how, `剪的时候有 ${layers} 层纸。`]],
      analysis: `<p>剪一下，${layers} 层纸都有洞，${away} × ${layers} = ${away * layers}${onFold ? `；折痕上的半圆展开后成为 1 个整圆，再加 ${onFold}` : ''}，一共 <b>${holes}</b> 个。</p>`,
      slips: [
        [away + onFold, '审题错误', `纸有 ${layers} 层，每一层都剪到了。`],
        onFold > 0 && [(away + onFold) * 2, '概念混淆', '折痕上的半圆，两层展开后合成一个圆，不是两个。'],
        folds > 1 && [away * 2, '概念混淆', '对折两次，纸就有 4 层，不是 2 层。'],
        folds === 1 && !onFold && [away * 4, '概念混淆', '对折一次，纸有 2 层，不是 4 层。'],
      ],
      layers: [
        '想象对折剪纸展开以后有几个洞。',
        '练习想象轴对称图形的另一半。',
        '- 对折和对称\n- 易错：忘了纸有好几层',
        '折痕就是对称轴，一边有什么，另一边对应的地方也有什么。',
        `1. 纸有 ${layers} 层。\n2. 没有折痕处的洞：${away} × ${layers} = ${away * layers}。\n3. 一共 **${holes}** 个。`,
        '两层纸叠在一起剪，剪出来的形状完全一样，所以展开后左右对称。',
      ],
    }
  },
  proves: (answer, away, onFold, folds) => {
    let holes = away
    for (let turn = 0; turn < folds; turn++) holes += holes
    return Number(answer) - onFold === holes
  },
})

listed({
  id: 'm34-fold-lines',
  topic: '轴对称现象',
  rows: `
    长方形 | 2 | 4 | 上下对折、左右对折都能完全重合。 | 长方形斜着沿对角线对折，两边不重合，所以没有 4 条。
    等腰三角形（三条边不全相等） | 1 | 3 | 只有从顶点到底边中点的一条。 | 三条边都相等的三角形才有 3 条。
    正方形 | 4 | 2 | 上下、左右对折各一条，沿两条对角线对折又有两条。 | 沿两条对角线对折也能完全重合，漏了 2 条。
    等边三角形 | 3 | 1 | 从每个顶点到对边中点都有一条。 | 三条边都相等，每个顶点都能对折出一条。
    等腰梯形 | 1 | 2 | 只有穿过上底和下底中点的一条。 | 上下对折时，上底和下底不一样长，不会重合。
    正五角星 | 5 | 1 | 每个尖角都对着一条对称轴。 | 五个尖角一模一样，每个都能对折出一条。
  `,
  ask: (shape, count, mistaken, reason, against) => ({
    content: `${shape}有几条对称轴？`,
    answer: count,
    ways: [`${count}条`, `有${count}条`],
    keys: [[shape, '想一想有几种对折的办法，能让两边完全重合。']],
    analysis: `<p>${reason}一共有 <b>${count}</b> 条。</p>`,
    slips: [
      [mistaken, '概念混淆', against],
      ['0', '概念混淆', `它是轴对称图形。${reason}`],
    ],
    layers: [
      '数一个图形有几条对称轴。',
      '练习用对折找对称轴。',
      '- 对称轴的条数\n- 易错：漏掉斜着的，或者把对角线都算上',
      '对折后两边完全重合，折痕所在的直线就是对称轴。',
      `1. 横着、竖着、斜着都试一试。\n2. ${reason}\n3. 是 **${count}** 条。`,
      '图形越规整，能重合的折法就越多，对称轴也就越多。',
    ],
  }),
})
