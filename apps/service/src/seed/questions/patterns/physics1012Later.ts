// Points, composed forces, rivers and satellites; magnets, coils, gases and nuclei.
import { isSame } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

/**
 * Defines senior physics questions of two kinds: listed ones come from fixed rows of text, drawn
 * ones from random figures. The array that figures returns reaches ask and proves as parameters in
 * the same order, with the answer text put first for proves. In several patterns the result is
 * picked first and the numbers in the question are built from it, so that it comes out exact. ask
 * gives the wording, solution, wrong answers and study notes, while proves puts the answer back
 * into the physics by a different route. Where step is used, it is an index from 0 to 2 into
 * widening ranges.
 */
const { drawn, listed } = patternsFor('物理', 'senior')

// A row holds nine cells: the question, the words in it to notice, a hint, then the right option
// and two wrong ones, each followed by its reason. The words to notice stand in the question
// letter for letter, so reword both together.
listed({
  id: 'phys1012b-as-a-point',
  topic: '质点',
  rows: `
    研究高铁列车的哪个问题时，可以把它看作质点？ | 看作质点 | 问一问：列车的长度对结果有没有明显的影响？ | 求它从北京到上海的平均速度 | 全程一千多千米，列车的长度可以忽略。 | 求它完全通过一座短桥的时间 | 列车和桥差不多长，车长不能忽略。 | 分析它的车轮怎样转动 | 质点没有大小，谈不上转动。
    研究马拉松选手的哪个问题时，可以把他看作质点？ | 看作质点 | 问一问：选手的身材和动作对结果有没有明显的影响？ | 求他跑完全程的平均速度 | 全程四十多千米，身体的大小可以忽略。 | 分析他摆臂的动作 | 要看身体各部分怎样运动，不能忽略形状。 | 分析他落地时脚踝的转动 | 质点没有大小，谈不上转动。
    研究地球的哪个问题时，可以把它看作质点？ | 看作质点 | 问一问：地球的大小对结果有没有明显的影响？ | 计算它绕太阳公转的周期 | 地球到太阳的距离比地球的直径大一万多倍。 | 解释昼夜的交替 | 昼夜交替来自地球的自转，要考虑它的大小。 | 比较赤道和北京随地球自转的速度 | 地球上各处的运动不同，不能用一个点代替。
    研究乒乓球的哪个问题时，可以把它看作质点？ | 看作质点 | 物体小不一定就能看作质点，要看研究什么问题。 | 估算它从球台一端飞到另一端的时间 | 球台长近 3 米，球的直径只有 4 厘米，可以忽略。 | 分析弧圈球在空中怎样旋转 | 质点没有大小，谈不上旋转。 | 研究它被球拍击中时压扁的程度 | 研究的正是形状的变化，不能忽略形状。
    研究空间站的哪个问题时，可以把它看作质点？ | 看作质点 | 问一问：空间站的形状对结果有没有明显的影响？ | 计算它绕地球一圈的时间 | 轨道半径有六千多千米，空间站的大小可以忽略。 | 调整它与飞船对接时的姿态 | 姿态说的是朝向，质点没有朝向。 | 控制太阳能电池板转向太阳 | 电池板在转动，不能把空间站当作一个点。
  `,
  ask: choiceRow('条件忽视', [
    '从三个问题中选出可以用质点模型的一个。',
    '练习判断什么时候能用质点模型。',
    '- 质点\n- 易错：以为小的物体总能看作质点',
    '物体的大小和形状对所研究的问题没有明显影响时，可以把它看作质点。',
    '地图上的一座城市只是一个点，走进城里它就不是了，全看你想知道什么。',
  ]),
})

// A wrong unit here stops a step early, goes a step too far or multiplies where it should divide.
// For the joule, kg·m/s² is still the newton and kg·m²/s³ is already the watt.
listed({
  id: 'phys1012b-derived-units',
  topic: '力学单位制',
  rows: `
    用千克、米和秒表示，1 牛顿等于什么？ | 1 牛顿 | 从力等于质量乘加速度推出它的单位。 | 1 kg·m/s² | 质量的单位是 kg，加速度的单位是 m/s²，相乘就得到牛顿。 | 1 kg·m/s | 这是质量乘速度的单位，应该乘加速度。 | 1 kg·m²/s² | 这是力乘位移，是功的单位。
    用千克、米和秒表示，1 焦耳等于什么？ | 1 焦耳 | 从功等于力乘位移推出它的单位。 | 1 kg·m²/s² | 力的单位是 kg·m/s²，再乘米就得到焦耳。 | 1 kg·m/s² | 这是牛顿，还要乘位移的单位。 | 1 kg·m²/s³ | 这是瓦特，多除了一次秒。
    用千克、米和秒表示，1 瓦特等于什么？ | 1 瓦特 | 从功率等于功除以时间推出它的单位。 | 1 kg·m²/s³ | 功的单位是 kg·m²/s²，再除以秒就得到瓦特。 | 1 kg·m²/s² | 这是焦耳，还要除以时间的单位。 | 1 kg·m/s³ | 功里有力也有位移，米要乘两次。
    用千克、米和秒表示，1 帕斯卡等于什么？ | 1 帕斯卡 | 从压强等于压力除以面积推出它的单位。 | 1 kg/(m·s²) | 力的单位是 kg·m/s²，除以 m² 就得到帕斯卡。 | 1 kg·m/s² | 这是牛顿，还要除以面积的单位。 | 1 kg·m³/s² | 要除以面积的单位，不是乘。
  `,
  ask: choiceRow('单位错误', [
    '把一个导出单位用基本单位表示。',
    '练习由物理公式推出单位。',
    '- 基本单位和导出单位\n- 易错：用错推导的公式',
    '导出单位由基本单位按照物理公式组合而成。',
    '单位像公式的影子：公式怎么乘除，单位就怎么乘除。',
  ]),
})

drawn({
  id: 'phys1012b-at-right-angles',
  topic: '力的合成与平衡',
  figures: (dice, step) => {
    // These are the legs of right triangles with whole hypotenuses: 5, 13, 17 and 25. Scaling both
    // legs keeps the resultant whole, so 5 and 12 times 3 give 15 N, 36 N and 39 N. The smaller
    // leg must come first, or the wrong answer other - one turns negative.
    const [one, other] = dice.pick([
      [3, 4],
      [5, 12],
      [8, 15],
      [7, 24],
    ])
    // Step 0 has four pairs and eight multipliers, 32 questions in all, and few lies just below
    // that.
    const times = dice.whole(1, [8, 10, 12][step])
    return [one * times, other * times]
  },
  few: 30,
  ask: (one, other) =>
    worked(
      `两个互相垂直的力作用在同一点上，大小分别是 ${one} N 和 ${other} N。它们的合力是多少牛？`,
      [`√(${one}² + ${other}²)`, Math.hypot(one, other), 'N'],
      [['互相垂直', '平行四边形是矩形，合力是它的对角线。']],
      [
        [one + other, '条件忽视', '只有方向相同的两个力，大小才能直接相加。'],
        [other - one, '条件忽视', '只有方向相反的两个力，大小才能直接相减。'],
      ],
      [
        '求两个互相垂直的力的合力。',
        '练习平行四边形定则。',
        '- 力的合成\n- 易错：把大小直接相加',
        '两个力互相垂直时，合力的大小用勾股定理求。',
        '两个人朝不同的方向拉，总有一部分力气没有用在一起。',
      ],
    ),
  // Squares the answer instead of taking a root again. parseFloat reads the leading number and
  // stops at the unit.
  proves: (answer, one, other) => isSame(Number.parseFloat(answer) ** 2, one * one + other * other),
})

drawn({
  id: 'phys1012b-across-the-river',
  topic: '曲线运动',
  figures: (dice, step) => [dice.whole(2, 6), dice.whole(1, 5), dice.whole(4, [15, 20, 25][step]) * 5],
  // With equal speeds the first wrong answer, width divided by stream, would be the right time. A
  // stream faster than the boat is fine, because the shortest crossing does not depend on it: 120
  // m at 4 m/s takes 30 s in any current.
  fit: (boat, stream) => boat !== stream,
  ask: (boat, stream, time) =>
    worked(
      `河宽 ${boat * time} m，河水的流速是 ${stream} m/s，小船在静水中的速度是 ${boat} m/s。小船渡河最少要用多少秒？`,
      [`${boat * time} ÷ ${boat}`, time, 's'],
      [['最少', '船头垂直对着河岸时，船速全部用来过河，时间最短。']],
      [
        [Number(((boat * time) / stream).toFixed(2)), '概念不清', '水流只把船带向下游，不帮它过河。'],
        [Number(((boat * time) / (boat + stream)).toFixed(2)), '概念不清', '船速和水速方向不同，不能直接相加。'],
      ],
      [
        '求小船渡河的最短时间。',
        '练习运动的合成与分解。',
        '- 两个方向的运动互不影响\n- 易错：把水速也算进去',
        '最短时间等于河宽除以船在静水中的速度。',
        '水流再急，也只改变你在哪里上岸，不改变你什么时候上岸。',
      ],
    ),
  proves: (answer, boat, _, time) => isSame(Number.parseFloat(answer) * boat, boat * time),
})

drawn({
  id: 'phys1012b-high-above',
  topic: '万有引力定律',
  figures: (dice, step) => [dice.whole(1, [3, 4, 5][step]), dice.whole(5, 60) * 10],
  // The ground force is built as force times (radii + 1)², so the division is exact. For radii 2
  // and force 100 the question shows 900 N, the distance from the centre is 3 radii, and 900 ÷ 9 =
  // 100 N. The wrong answers are 900 ÷ 4 = 225 and 900 ÷ 3 = 300.
  ask: (radii, force) =>
    worked(
      `一个探测器在地面上受到的地球引力是 ${(radii + 1) ** 2 * force} N。它飞到离地面的高度等于地球半径的 ${radii} 倍处时，受到的地球引力是多少牛？`,
      [`${(radii + 1) ** 2 * force} ÷ ${radii + 1}²`, force, 'N'],
      [['离地面的高度', `距离要从地心量起，所以是地球半径的 ${radii + 1} 倍。`]],
      [
        [
          Number((((radii + 1) ** 2 * force) / radii ** 2).toFixed(2)),
          '条件忽视',
          '这里用了离地面的高度，应该用到地心的距离。',
        ],
        [(radii + 1) * force, '公式选取错误', '引力与距离的二次方成反比，不是与距离成反比。'],
      ],
      [
        '求探测器在高处受到的地球引力。',
        '练习万有引力定律。',
        '- 引力与距离的二次方成反比\n- 易错：从地面量距离',
        '两个物体之间的引力与它们中心距离的二次方成反比。',
        '在地面上时，我们离地心已经有一个地球半径那么远了。',
      ],
    ),
  proves: (answer, radii, force) =>
    isSame(Number.parseFloat(answer) * (radii + 1) * (radii + 1), (radii + 1) ** 2 * force),
})

drawn({
  id: 'phys1012b-two-satellites',
  topic: '人造卫星与宇宙速度',
  figures: (dice) => [dice.pick([2, 3]), dice.whole(12, 38)],
  // times * tenths is the lower satellite's speed in tenths of a km/s, held between 3.0 and 7.8,
  // under the 7.9 of an orbit skimming the Earth. That leaves tenths 15 to 38 for times 2 and 12
  // to 26 for times 3, 39 pairs, so few cannot rise much.
  fit: (times, tenths) => times * tenths <= 78 && times * tenths >= 30,
  few: 35,
  // The radius ratio is the square of times, so its root is whole. With times 2 and tenths 30, a
  // radius 4 times as large turns 6 km/s into 3 km/s.
  ask: (times, tenths) =>
    worked(
      `两颗卫星绕地球做匀速圆周运动。甲的轨道半径是乙的 ${times * times} 倍，乙的速度是 ${(times * tenths) / 10} km/s。甲的速度是多少 km/s？`,
      [`${(times * tenths) / 10} ÷ √${times * times}`, tenths / 10, 'km/s'],
      [['轨道半径', '引力提供向心力，所以速度与轨道半径的平方根成反比。']],
      [
        [(times * times * tenths) / 10, '概念不清', '轨道越高，卫星飞得越慢，这里弄反了。'],
        [Number((tenths / 10 / times).toFixed(2)), '公式选取错误', '速度与轨道半径的平方根成反比，忘记开平方了。'],
      ],
      [
        '由轨道半径之比求卫星的速度。',
        '练习比较不同轨道上的卫星。',
        '- 轨道越高，速度越小\n- 易错：以为飞得高就飞得快',
        '引力等于向心力，得到速度的二次方与轨道半径成反比。',
        '离地球越远，引力越弱，只有慢一点才不会飞走。',
      ],
    ),
  proves: (answer, times, tenths) => isSame(Number.parseFloat(answer) ** 2 * times ** 2, ((times * tenths) / 10) ** 2),
})

drawn({
  id: 'phys1012b-slanting-wire',
  topic: '安培力',
  // The field is in tenths of a tesla and the length in centimetres, in multiples of 20. The 2000
  // in the answer gathers 10, 100 and the 2 from sin 30°: 0.4 T, 5 A and 60 cm give 4 × 5 × 60 ÷
  // 2000 = 0.6 N.
  figures: (dice, step) => [dice.whole(1, 9), dice.whole(1, [5, 7, 9][step]), dice.whole(1, 9) * 20],
  ask: (tenths, amperes, length) =>
    worked(
      `一段长 ${length} cm 的直导线放在磁感应强度为 ${tenths / 10} T 的匀强磁场中，与磁场方向的夹角是 30°，通过的电流是 ${amperes} A。它受到的安培力是多少牛？`,
      [`${tenths / 10} × ${amperes} × ${length / 100} × 0.5`, (tenths * amperes * length) / 2000, 'N'],
      [['夹角是 30°', '只有垂直于导线的那部分磁场起作用，sin 30° = 0.5。']],
      [
        [(tenths * amperes * length) / 1000, '条件忽视', '这是导线与磁场垂直时的安培力。'],
        [(tenths * amperes * length) / 20, '单位错误', '导线的长度要先换算成米。'],
      ],
      [
        '求斜放在磁场中的导线受到的安培力。',
        '练习安培力的计算。',
        '- 安培力 = 磁感应强度 × 电流 × 长度 × 夹角的正弦\n- 易错：不看夹角',
        '导线与磁场垂直时安培力最大，平行时为零。',
        '导线越顺着磁感线，切到的磁感线越少，受力就越小。',
      ],
    ),
  proves: (answer, tenths, amperes, length) =>
    isSame((Number.parseFloat(answer) * 2) / (length / 100) / amperes, tenths / 10),
})

drawn({
  id: 'phys1012b-induced',
  topic: '法拉第电磁感应定律',
  // before and more are hundredths of a weber, and before is at least 1, so using the final flux
  // gives a different result from using the change. For 50 turns going from 0.03 to 0.07 Wb in 0.1
  // s, the answer is 20 V and the mistake gives 35 V.
  figures: (dice, step) => [dice.pick([20, 50, 100, 200]), dice.whole(1, 9), dice.whole(1, [5, 7, 9][step])],
  ask: (turns, before, more) =>
    worked(
      `一个 ${turns} 匝的线圈，穿过它的磁通量在 0.1 s 内从 ${before / 100} Wb 均匀增加到 ${(before + more) / 100} Wb。线圈中的感应电动势是多少伏？`,
      [`${turns} × (${(before + more) / 100} − ${before / 100}) ÷ 0.1`, (turns * more) / 10, 'V'],
      [['均匀增加到', '感应电动势由磁通量的变化量决定，先求差。']],
      [
        [more / 10, '条件忽视', '这是一匝的电动势，各匝串联，要乘匝数。'],
        [(turns * (before + more)) / 10, '概念不清', '这里用了后来的磁通量，应该用变化量。'],
      ],
      [
        '由磁通量的变化求感应电动势。',
        '练习法拉第电磁感应定律。',
        '- 电动势 = 匝数 × 磁通量的变化量 ÷ 时间\n- 易错：用磁通量代替它的变化量',
        '感应电动势与磁通量变化的快慢成正比。',
        '磁通量再大，不变就没有电动势；变得越快，电动势越大。',
      ],
    ),
  proves: (answer, turns, _, more) => isSame((Number.parseFloat(answer) * 0.1) / turns, more / 100),
})

drawn({
  id: 'phys1012b-heated-gas',
  topic: '气体实验定律',
  // Heating goes in steps of 30 K from 300 K, so each step adds a tenth of the starting pressure.
  // With steps 2 and tenths 15, 150 kPa at 27 ℃ becomes 180 kPa at 87 ℃, which is 360 K.
  figures: (dice, step) => [dice.whole(1, [10, 12, 14][step]), dice.whole(10, 25)],
  ask: (steps, tenths) =>
    worked(
      `密闭的钢瓶里装着气体，温度是 27 ℃ 时压强是 ${tenths * 10} kPa。把它加热到 ${27 + 30 * steps} ℃，不计钢瓶的膨胀，压强变为多少 kPa？`,
      [`${tenths * 10} × ${300 + 30 * steps} ÷ 300`, tenths * (10 + steps), 'kPa'],
      [['27 ℃', `要用热力学温度：27 + 273 = 300（K），加热后是 ${300 + 30 * steps} K。`]],
      [
        [
          Number(((tenths * 10 * (27 + 30 * steps)) / 27).toFixed(1)),
          '单位错误',
          '直接用了摄氏温度，应该换算成热力学温度。',
        ],
        [Number(((tenths * 100) / (10 + steps)).toFixed(1)), '公式选取错误', '体积不变时，温度升高，压强变大。'],
      ],
      [
        '求密闭气体加热后的压强。',
        '练习气体实验定律。',
        '- 体积不变时，压强与热力学温度成正比\n- 易错：用摄氏温度来比',
        '热力学温度等于摄氏温度加 273。',
        '0 ℃ 时气体仍有压强，所以成正比的温度不能从 0 ℃ 数起。',
      ],
    ),
  proves: (answer, steps, tenths) => isSame(Number.parseFloat(answer) / (300 + 30 * steps), (tenths * 10) / 300),
})

drawn({
  id: 'phys1012b-half-lives',
  topic: '原子核与衰变',
  figures: (dice, step) => [dice.whole(2, [3, 4, 5][step]), dice.whole(1, 12), dice.whole(3, 12)],
  // If both were the same number, nobody could tell from it whether the count of half-lives or the
  // days in one had been used.
  fit: (times, _, days) => times !== days,
  // The exponent is looked up at times - 2 in a list that ends at ⁵. Raising the top of the range
  // for times means adding to that list too.
  ask: (times, left, days) =>
    worked(
      `一种放射性元素的半衰期是 ${days} 天。现在有 ${2 ** times * left} g，经过 ${times * days} 天，还剩多少克没有衰变？`,
      [`${2 ** times * left} ÷ 2${['²', '³', '⁴', '⁵'][times - 2]}`, left, 'g'],
      [['半衰期', `${times * days} 天是 ${times} 个半衰期，每过一个，剩下的减半。`]],
      [
        [(2 ** times - 1) * left, '条件忽视', '这是已经衰变的质量，题目问剩下的。'],
        [Number(((2 ** times * left) / (2 * times)).toFixed(2)), '概念不清', '每次减去的是剩下的一半，不是同样多。'],
      ],
      [
        '由半衰期求剩下的质量。',
        '练习半衰期的含义。',
        '- 每过一个半衰期，剩下的减半\n- 易错：把衰变的和剩下的弄反',
        '先求经过几个半衰期，再减半几次。',
        '像一张纸对折再对折，每次都是剩下的一半。',
      ],
    ),
  // Halves it once for each half-life.
  proves: (answer, times, left) => {
    // Starts from the mass in the question and works forward, without using left as the expected
    // result: 40 g over three half-lives goes 20, 10, 5.
    let mass = 2 ** times * left
    for (let turn = 0; turn < times; turn++) mass /= 2
    return isSame(Number.parseFloat(answer), mass)
  },
})
