/*
 * Registers junior maths exercises on mirroring, turning and shifting shapes, and on views,
 * shadows and the unrolled cone. In a drawn pattern, figures makes a tuple from dice rolls and a
 * step of 0, 1 or 2, and fit, ask and proves take that tuple as positional arguments, so its order
 * has to agree in all of them. fit says which tuples give a usable question, ask writes the texts,
 * the answer and typical mistakes, and proves tests the answer, mostly by a different route from
 * the one in ask. The listed pattern holds fixed rows instead of rolls. The patterns share no
 * state, and the calls take effect when the module loads.
 */
import { fraction, isSame, neat, numbersIn, sumOf, TRIPLES, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

/**
 * Subject and stage are bound once here, so the entries below carry only their own topic.
 */
const { drawn, listed } = patternsFor('数学', 'junior')

drawn({
  id: 'm8-mirrored-point',
  topic: '轴对称',
  // Step 0 stays in the first quadrant, and later steps let both coordinates go negative. That
  // wider range also contains 0, which fit has to throw out.
  figures: (dice, step) => [dice.whole(step ? -9 : 1, 9), dice.whole(step ? -9 : 1, 9), dice.pick(['x', 'y'])],
  // A zero coordinate would put P on an axis, where one of the two mirrorings leaves it unmoved
  // and a mistake could equal the question's own point. Different absolute values make sure that
  // swapping the two coordinates of the answer gives a different point.
  fit: (x, y) => x * y !== 0 && Math.abs(x) !== Math.abs(y),
  ask: (x, y, axis) => {
    // Mirroring in the x axis negates y, and mirroring in the y axis negates x. For P(3, -5) and
    // the x axis, right is (3, 5), while other is (-3, -5), the result for the wrong axis, which
    // goes into the slips.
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
    // Number cannot read the typographic minus sign, so it is turned into a hyphen first. The
    // pattern expects a comma followed by a space. If the text doesn't match, left and high stay
    // undefined, Number makes NaN of them, and the comparison below yields false instead of an
    // exception.
    const [, left, high] = /\((.+), (.+)\)/.exec(answer.replaceAll('−', '-')) ?? []
    return axis === 'x' ? Number(left) === x && Number(high) + y === 0 : Number(high) === y && Number(left) + x === 0
  },
})

drawn({
  id: 'm8m-folded-corner',
  topic: '轴对称',
  // The array is built in full before step picks from it, so the inner pick is rolled at each
  // step, even where its result is dropped. Step 0 asks for the sum of both angles, step 2 for one
  // of them, and step 1 for either.
  figures: (dice, step) => [dice.whole(25, 80), dice.whole(40, 75), ['和', dice.pick(['和', '一']), '一'][step]],
  // With 60° the sum would be 120°, the same as the mistake 180° − 60°. When a single angle is
  // asked, the given one has to leave more than 5° of the total, and it must differ from ∠A, since
  // the mistake built from their difference would be 0°. For the sum, the second figure plays no
  // part.
  fit: (angle, one, kind) => angle !== 45 && angle !== 60 && (kind === '和' || (2 * angle > one + 5 && one !== angle)),
  few: 40,
  ask: (angle, one, kind) => {
    // The fold doubles ∠ADE and ∠AED, so two straight angles leave 360 − 2 × (180 − angle), which
    // is 2 × angle. With 50° the sum is 100°, and if one angle is known to be 30° the other is
    // 70°.
    const right = kind === '和' ? 2 * angle : 2 * angle - one
    return {
      content: [
        `在△ABC 中，∠A = ${angle}°，D、E 分别在 AB、AC 上。沿 DE 折叠，点 A 落在四边形 BCED 内部的点 A′ 处。${kind === '和' ? '∠BDA′ 与∠CEA′ 的和是多少度？' : `∠BDA′ = ${one}°，∠CEA′ 是多少度？`}`,
      ],
      answer: `${right}°`,
      ways: [`${right}度`, right],
      keys: [['沿 DE 折叠', '∠ADE = ∠A′DE，∠AED = ∠A′ED。']],
      analysis: `<p>∠ADE + ∠AED = 180° − ${angle}°，折叠后两对角一共是 2 × (180° − ${angle}°)。两个平角减去它们，得 2 × ${angle}° = ${2 * angle}°。答案是 <b>${right}°</b>。</p>`,
      slips: [
        [
          kind === '和' ? `${angle}°` : `${Math.abs(angle - one)}°`,
          '步骤跳跃',
          '折叠前后各有一个角，两个角的和是∠A 的 2 倍。',
        ],
        [
          kind === '和' ? `${180 - angle}°` : `${2 * angle}°`,
          '概念混淆',
          kind === '和' ? '这是∠ADE 与∠AED 的和。' : '这是两个角的和，还要减去已知的一个。',
        ],
      ],
      layers: [
        '三角形的一个角折叠后，求折出的角。',
        '练习找折叠前后相等的角。',
        '- 折叠与轴对称\n- 易错：漏算折过去的角',
        '折痕是对称轴，折叠前后对应的角相等。',
        `1. 由内角和得∠ADE + ∠AED = ${180 - angle}°。\n2. 折叠后，∠BDA′ + ∠CEA′ = 360° − 2 × ${180 - angle}° = ${2 * angle}°。\n3. 得 **${right}°**。`,
        '折叠就是照镜子，所以每个角都在折痕的另一边再出现一次。',
      ],
    }
  },
  // For any way to part the other two angles.
  proves: (answer, angle, one, kind) =>
    [0.45, 0.55].every((part) => {
      // The two angles at the fold add up to 180 − angle, however they are shared out. For 50° the
      // first split gives 58.5° and 71.5°, which leaves 63° and 37° beside the fold, 100°
      // together. Trying two splits shows that the result doesn't depend on the shape of the
      // triangle.
      const [ade, aed] = [(180 - angle) * part, (180 - angle) * (1 - part)]
      const sum = 180 - 2 * ade + (180 - 2 * aed)
      // parseFloat stops at the degree sign. If a single angle was asked, the given one is added
      // back, so both kinds are compared with the same sum.
      return isSame(Number.parseFloat(answer) + (kind === '和' ? 0 : one), sum)
    }),
})

drawn({
  id: 'm8m-way-by-the-river',
  topic: '轴对称',
  since: ['初二下', '初二下', '初二下'],
  // The legs of a right triangle become the sum of both distances to the bank and the distance
  // between the feet, and the hypotenuse becomes the shortest way. This makes the answer whole by
  // construction. Legs 3 and 4 doubled give up 6, along 8 and way 10, and near is then rolled from
  // 1 to 5, so that neither village stands on the bank.
  figures: (dice, step) => {
    const [a, b, c] = dice.pick(TRIPLES.slice(0, 2 + step))
    const times = dice.whole(1, [2, 2, 1][step])
    const [up, along] = dice.chance(0.5) ? [a, b] : [b, a]
    return [up * times, along * times, c * times, dice.whole(1, up * times - 1)]
  },
  // Equal distances would put P exactly halfway by symmetry, and the mirrored point wouldn't be
  // needed. The smallest total that can be split into two different whole distances is 3.
  fit: (up, _, __, near) => 2 * near !== up && up > 2,
  few: 20,
  // Mirroring A adds the two distances into one leg, so near cancels out and way can be used as it
  // was drawn. With near 2, the other distance 4 and along 8, the root of 64 + 36 is 10. The first
  // mistake, up + along, would be 14 here.
  ask: (up, along, way, near) =>
    worked(
      [
        `笔直的河岸同一侧有 A、B 两个村，到河岸的距离分别是 ${near} 千米和 ${up - near} 千米，两条垂线的垂足相距 ${along} 千米。在河岸上建一个水站 P，使 PA + PB 最小。这个最小值是多少千米？`,
      ],
      [`√(${along}² + (${near} + ${up - near})²)`, way, '千米'],
      [['PA + PB 最小', '作 A 关于河岸的对称点 A′，PA = PA′，A′、P、B 在一条直线上时最短。']],
      [
        [neat(up + along), '推理不严谨', '先垂直走到河边再沿岸走，不是最短的路。'],
        [up, '审题错误', '这是两村到河岸的距离之和。'],
      ],
      [
        '在河岸上找一点，使到两村的距离之和最小。',
        '用轴对称解决最短路径问题。',
        '- 最短路径\n- 易错：不作对称点就猜',
        '两点之间线段最短；作对称点，把折线变成直线。',
        '河岸像一面镜子，把 A 照到对岸，走到它的像和走到它自己一样远。',
      ],
    ),
  // Tries points along the bank.
  proves: (answer, up, along, _, near) => {
    // The samples run from one foot to the other in 4000 equal parts, both ends included. Each one
    // measures the broken line through a point on the bank directly, without the mirrored point
    // that ask relies on.
    const ways = Array.from({ length: 4001 }, (_, at) => {
      const x = (along * at) / 4000
      return Math.hypot(x, near) + Math.hypot(along - x, up - near)
    })
    const least = Math.min(...ways)
    // No sample can lie below the true minimum, so the lower bound allows for rounding only. The
    // upper bound is looser because the best point may fall between two samples.
    return least >= worthOf(answer) - 1e-9 && least < worthOf(answer) + 1e-3
  },
})

drawn({
  id: 'm79t-turned-and-equal',
  topic: '旋转与中心对称',
  // Besides the wider range for the turn, the step decides the question: the angle between the
  // rays AD and AC at step 0, the one between AB and AE at step 2, and either of them at step 1.
  figures: (dice, step) => [
    dice.whole(20, [60, 80, 85][step]),
    dice.whole(25, 100),
    dice.pick([['角'], ['角', '余'], ['余']][step]),
  ],
  // For the difference, AD has to fall inside ∠BAC with more than 5° to spare. For the sum,
  // staying under 170° keeps ∠BAE below a straight angle, so that it really measures angle + turn
  // and not the rest of the full circle.
  fit: (turn, angle, kind) =>
    turn !== angle &&
    turn !== 45 &&
    turn !== 60 &&
    (kind === '角' ? angle > turn + 5 : angle + turn < 170 && turn + angle !== 90),
  ask: (turn, angle, kind) => {
    // △ABC turns about A to △ADE.
    const isPart = kind === '角'
    // Measured from AB, the ray AD lies at turn, AC at angle and AE at angle + turn. A turn of 35°
    // with an angle of 80° gives ∠DAC = 45° and ∠BAE = 115°.
    const right = isPart ? angle - turn : angle + turn
    return {
      content: [
        `△ABC 绕点 A 逆时针旋转 ${turn}° 得到△ADE，B、C 的对应点分别是 D、E，从 AB 逆时针转到 AC 的角是 ${angle}°。${isPart ? '∠DAC' : '∠BAE'} 是多少度？`,
      ],
      answer: `${right}°`,
      ways: [`${right}度`, right],
      keys: [[`旋转 ${turn}°`, `∠BAD = ∠CAE = ${turn}°，∠DAE = ∠BAC = ${angle}°。`]],
      analysis: isPart
        ? `<p>∠DAC = ∠BAC − ∠BAD = ${angle}° − ${turn}° = <b>${right}°</b>。</p>`
        : `<p>∠BAE = ∠BAC + ∠CAE = ${angle}° + ${turn}° = <b>${right}°</b>。</p>`,
      slips: [
        [`${isPart ? angle + turn : Math.abs(angle - turn)}°`, '审题错误', '画出图形，看清是相加还是相减。'],
        [`${turn}°`, '概念混淆', '这是对应点与旋转中心连线的夹角。'],
      ],
      layers: [
        '由旋转角求图中的角。',
        '练习旋转的性质。',
        '- 旋转的性质\n- 易错：找错旋转角',
        '对应点与旋转中心连线的夹角都等于旋转角；旋转前后的图形全等。',
        `1. 画出旋转前后的三角形。\n2. 标出旋转角 ${turn}°。\n3. 得 **${right}°**。`,
        '每条过中心的线段都转了同样的角，所以图形的样子没有变。',
      ],
    }
  },
  // The directions of the rays from A.
  proves: (answer, turn, angle, kind) => {
    // All four directions are counted anticlockwise from AB, so each angle asked for is just the
    // distance between two of them. parseInt is enough to read the answer, as turn and angle are
    // whole numbers.
    const [b, c, d, e] = [0, angle, turn, angle + turn]
    return Number.parseInt(answer, 10) === Math.abs(kind === '角' ? c - d : e - b)
  },
})

drawn({
  id: 'm9-turned-triangle',
  topic: '旋转与中心对称',
  // After step 0 the turn is doubled and therefore even, which keeps the base angle 90 − turn ÷ 2
  // whole. The step travels in the tuple because fit, ask and proves all branch on it. The middle
  // figure is the angle AOB and counts only at step 0.
  figures: (dice, step) => [
    dice.whole(step ? 10 : 15, step ? 80 : 60) * (step ? 2 : 1),
    step ? dice.whole(15, 60) : dice.whole(70, 110),
    step,
  ],
  // A turn of 60° would make the triangle equilateral, so the right answer would equal the mistake
  // of naming the turn itself. At 90° the two mistakes, turn and 180 − turn, would coincide. At
  // step 0 the ray has to stay inside the angle, and an angle of twice the turn would again make
  // the answer equal to the turn.
  fit: (turn, angle, step) =>
    step ? turn !== 60 && turn !== 90 && turn !== 120 : angle > turn && angle !== 2 * turn && angle !== 90,
  few: 50,
  ask: (turn, angle, step) => {
    // First an angle beside the turn, then the foot of the isosceles triangle that a turned point makes.
    const right = step ? 90 - turn / 2 : angle - turn
    // A turn of 50° about A leaves AB and AD equal, so the base angle is 90 − 25 = 65°. At step 0,
    // an angle of 80° and a turn of 30° leave 50°. The step that chose the formula has to choose
    // the texts, the hint and the mistakes as well.
    return {
      content: step
        ? [
            `把△ABC 绕点 A 旋转 ${turn}°，点 B 落在点 D 处，连接 BD。∠ABD 是多少度？`,
            `线段 OP 绕点 O 旋转 ${turn}° 得到 OQ，连接 PQ。∠OPQ 是多少度？`,
          ]
        : [
            `∠AOB = ${angle}°，射线 OA 绕点 O 向∠AOB 的内部旋转 ${turn}°，得到射线 OC。∠COB 是多少度？`,
            `∠AOB = ${angle}°，把 OA 绕点 O 朝着 OB 的方向旋转 ${turn}° 到 OD 的位置。求∠DOB 的度数。`,
          ],
      answer: `${right}°`,
      ways: [`${right}度`, right],
      keys: [
        [`旋转 ${turn}°`, step ? '对应点到旋转中心的距离相等，所以得到等腰三角形。' : '转过的角就是对应线段的夹角。'],
      ],
      analysis: step
        ? `<p>对应点到旋转中心的距离相等，三角形是等腰三角形，顶角是旋转角 ${turn}°，底角是 (180° − ${turn}°) ÷ 2 = <b>${right}°</b>。</p>`
        : `<p>${angle}° − ${turn}° = <b>${right}°</b>。</p>`,
      slips: [
        [`${turn}°`, '概念混淆', '这是旋转角，不是要求的角。'],
        step > 0
          ? [`${180 - turn}°`, '步骤跳跃', '这是两个底角的和，还要除以 2。']
          : [`${angle + turn}°`, '审题错误', '是向内部旋转，角变小了。'],
      ],
      layers: [
        '利用旋转的性质求角。',
        '练习旋转的性质。',
        '- 旋转\n- 易错：找错旋转角',
        '对应点到旋转中心的距离相等；对应点与旋转中心的连线所成的角，等于旋转角。',
        `1. 找到旋转中心和旋转角。\n2. ${step ? '用等腰三角形求底角' : '用角的差'}。\n3. 得 **${right}°**。`,
        '旋转只改变位置，不改变线段的长短，所以转动前后的线段相等。',
      ],
    }
  },
  proves: (answer, turn, angle, step) => {
    const value = Number.parseFloat(answer)
    // Both tests rebuild the given total from the answer: two base angles and the turn make 180°,
    // or the remaining part and the turn make the whole angle.
    return step ? 2 * value + turn === 180 : value + turn === angle
  },
})

drawn({
  id: 'm9s-quarter-turn',
  topic: '旋转与中心对称',
  // Step 0 asks for the point mirrored in the origin with positive coordinates only. Step 1 adds
  // the clockwise quarter turn, and step 2 has quarter turns in both directions.
  figures: (dice, step) => [
    dice.whole(step ? -7 : 1, 8),
    dice.whole(step ? -7 : 1, 8),
    dice.pick([['对称'], ['对称', '顺'], ['顺', '逆']][step]),
  ],
  // If both coordinates had the same size, a quarter turn would look like a mirroring: (3, 3)
  // turned clockwise is (3, -3), which is also its image in the x axis. A point on an axis would
  // be its own image in that axis.
  fit: (x, y) => x * y !== 0 && Math.abs(x) !== Math.abs(y),
  few: 50,
  ask: (x, y, kind) => {
    // Each entry pairs the image with the word for the direction, which stays empty for the half
    // turn. (3, 5) goes to (-3, -5), clockwise to (5, -3) and anticlockwise to (-5, 3). Negating
    // both coordinates of a quarter turn gives the turn in the opposite direction, and the slips
    // make use of that.
    const [to, turned] = { 对称: [[-x, -y], ''], 顺: [[y, -x], '顺时针'], 逆: [[-y, x], '逆时针'] }[kind] as [
      number[],
      string,
    ]
    // The right answer and the mistakes go through the same function, so their notation gives no
    // hint as to which is right.
    const nameOf = ([across, up]: number[]) => `(${across}, ${up})`
    const right = nameOf(to)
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
    // Anticlockwise angles count as positive, so the clockwise turn is negative. The image is then
    // worked out with sine and cosine instead of by swapping signs.
    const angle = { 对称: Math.PI, 顺: -Math.PI / 2, 逆: Math.PI / 2 }[kind]!
    const [across, up] = numbersIn(answer)
    // The cosine of a quarter turn comes out as a tiny number and not exactly 0, so the
    // coordinates are compared with a tolerance.
    return (
      Math.abs(x * Math.cos(angle) - y * Math.sin(angle) - across) < 1e-9 &&
      Math.abs(x * Math.sin(angle) + y * Math.cos(angle) - up) < 1e-9
    )
  },
})

drawn({
  id: 'm7-stair-carpet',
  topic: '平移',
  // Tenths of a metre.
  figures: (dice, step) => [
    dice.whole(21, [40, 60, 80][step]),
    dice.whole(11, [20, 35, 50][step]),
    step ? dice.pick([2, 3]) : 0,
  ],
  // A stair is wider than it is high here, and the carpet's length is not a whole number of
  // metres.
  fit: (wide, high) => wide > high && (wide + high) % 10 > 0,
  ask: (wide, high, across) => {
    // The tenths are added as whole numbers and divided once, so 27 and 14 give 4.1 metres. across
    // is the width of the steps in metres, and its 0 at step 0 also serves as the sign that only
    // the length is wanted.
    const long = (wide + high) / 10
    const right = across ? long * across : long
    const told = `楼梯的水平宽度共 ${wide / 10} 米，总高 ${high / 10} 米`
    return {
      content: across
        ? [`在一段直楼梯的台阶上铺满地毯。${told}，每级台阶长 ${across} 米。至少需要多少平方米地毯？`]
        : [`沿一段直楼梯的台阶面从下到上铺地毯。${told}。地毯至少要多长？（单位：米）`],
      answer: right,
      ways: [`${right}${across ? '平方米' : '米'}`, `是${right}`],
      keys: [[told, '把台阶的横面都平移到地面，竖面都平移到一侧。']],
      analysis: `<p>横面合起来是 ${wide / 10} 米，竖面合起来是 ${high / 10} 米，地毯长 ${long} 米${across ? `，面积是 ${long} × ${across} = ${right} 平方米` : ''}。所以是 <b>${right}</b>。</p>`,
      slips: [
        [across ? (wide * across) / 10 : wide / 10, '步骤跳跃', '台阶的竖面也要铺。'],
        [across ? (high * across) / 10 : high / 10, '步骤跳跃', '台阶的横面也要铺。'],
      ],
      layers: [
        '求铺满楼梯需要的地毯。',
        '练习用平移简化计算。',
        '- 平移\n- 易错：漏了竖面',
        '平移不改变线段的长短。',
        `1. 横面平移后合成 ${wide / 10} 米。\n2. 竖面平移后合成 ${high / 10} 米。\n3. 得 **${right}**。`,
        '不用知道有几级台阶，横的总和与竖的总和都不变。',
      ],
    }
  },
  // Ten steps, one after another.
  proves: (answer, wide, high, across) => {
    // The figures are tenths of a metre and there are ten steps, hence the division by 100. Widths
    // of 27 and heights of 14 give 0.41 metres per step and 4.1 for ten.
    const steps = Array.from({ length: 10 }, () => wide / 100 + high / 100)
    // An area is divided by the width to get back to the length. When across is 0, dividing by 1
    // leaves the answer as it is.
    return isSame(Number(answer) / (across || 1), sumOf(steps))
  },
})

drawn({
  id: 'm7m-shifted-triangle',
  topic: '平移',
  figures: (dice, step) => [
    dice.whole(10, [20, 35, 50][step]),
    dice.whole(2, [5, 8, 12][step]),
    dice.pick([['周长'], ['周长', '距离'], ['距离']][step]),
  ],
  // The shift stays under a quarter of the perimeter. As BC is set to more than a third of it in
  // the question about the distance, E falls between B and C and the two triangles overlap.
  fit: (round, far) => round > 4 * far,
  few: 20,
  ask: (round, far, wanted) => {
    const isRound = wanted === '周长'
    // This is BC, used when the distance is asked. A perimeter of 20 gives 7, and with a shift of
    // 4 the text names BF as 11. For the other question the four sides are AB, BC + far, DF and
    // AD, so 20 becomes 20 + 2 × 4 = 28.
    const long = Math.floor(round / 3) + 1
    return worked(
      isRound
        ? [
            `△ABC 的周长是 ${round} cm。把它沿 BC 方向向右平移 ${far} cm，得到△DEF，A、B、C 的对应点分别是 D、E、F。四边形 ABFD 的周长是多少厘米？`,
          ]
        : [
            `把△ABC 沿 BC 方向向右平移得到△DEF，B、C 的对应点分别是 E、F。BC = ${long} cm，BF = ${long + far} cm。平移的距离是多少厘米？`,
          ],
      isRound ? [`${round} + 2 × ${far}`, round + 2 * far, '厘米'] : [`${long + far} − ${long}`, far, '厘米'],
      [['平移', isRound ? `AD = CF = ${far}，DF = AC。` : '对应点之间的距离 CF 就是平移的距离。']],
      [
        [
          isRound ? round + far : long + far,
          '审题错误',
          isRound ? `AD 和 CF 都是 ${far} cm，有两段。` : '这是 BF，还要减去 BC。',
        ],
        [
          isRound ? 2 * round : 2 * long + far,
          '概念混淆',
          isRound ? '四边形没有用到两个三角形的全部边。' : 'BF 由 BC 和 CF 组成，不要再加。',
        ],
      ],
      [
        '由平移的性质求长度。',
        '练习找平移中的对应点和对应线段。',
        '- 平移的性质\n- 易错：对应点找错',
        '平移不改变图形的大小；对应点连成的线段平行且相等，长度就是平移的距离。',
        '每个点都向同一个方向走了同样远，所以整个图形的样子不变。',
      ],
    )
  },
  proves: (answer, round, far, wanted) => {
    // Sides that add up to the perimeter.
    const [ab, bc] = [round * 0.3, round * 0.34]
    // The third side takes what is left, 0.36 of the perimeter. The three shares are close to each
    // other, so they do form a triangle.
    const ac = round - ab - bc
    const long = Math.floor(round / 3) + 1
    return wanted === '周长'
      ? isSame(ab + (bc + far) + ac + far, worthOf(answer))
      : long + worthOf(answer) === long + far
  },
})

drawn({
  id: 'm7s-sheet-pushed-along',
  topic: '平移',
  // As the step rises, the questions move from the shared area to the covered area and then back
  // from a given area to the distance.
  figures: (dice, step) => [
    dice.whole(4, [10, 12, 15][step]),
    dice.whole(1, 9),
    ['重', dice.pick(['重', '盖']), dice.pick(['盖', '回'])][step],
  ],
  // The sheet must move less than its own side, or nothing would overlap. At exactly half the
  // side, the shared area would equal the area left free, and the distance would equal the width
  // of the overlap, so a mistake would match the right answer.
  fit: (side, way, kind) => way < side && 2 * way !== side && (kind !== '回' || way > 1),
  few: 25,
  ask: (side, way, kind) => {
    // Both areas are rectangles with one edge equal to side. A sheet of 6 moved by 2 shares 6 × 4
    // = 24 and covers 6 × 8 = 48, which is two sheets of 36 less the 24 that were counted twice.
    const shared = side * (side - way)
    const covered = side * (side + way)
    const stem = `一张边长 ${side} cm 的正方形纸片，沿着一条边的方向平移`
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
    // The question about the distance has already returned, so only the shared and the covered
    // area are left from here on.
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
    // The table is cut into strips one centimetre wide, and each entry says how many of the two
    // places lie over that strip. Side 6 and shift 2 give 8 strips, of which the 4 from index 2 to
    // 5 count twice. Since the shift is smaller than the side, no strip in between stays bare.
    const strips = Array.from({ length: side + way }, (_, at) => Number(at < side) + Number(at >= way))
    const shared = side * strips.filter((times) => times === 2).length
    const right = { 重: shared, 盖: side * strips.length, 回: way }[kind as '重' | '盖' | '回']
    return worthOf(answer) === right
  },
})

// A row has nine fields parted by bars: the question, a phrase quoted from it, a hint on that
// phrase, the right choice with its reason, then two wrong choices, each with its own. Keep the
// phrase word for word as in the question when editing, and use no bar inside a field.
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
  // Step 0 asks for the shadow alone, and later steps may also ask for the height of the lamp. The
  // lowest lamp hangs at 3 metres and the tallest person measures 1.8, so lamp − tall stays
  // positive.
  figures: (dice, step) => [
    dice.whole(3, 9),
    dice.whole(2, [8, 12, 15][step]),
    dice.pick([1.5, 1.6, 1.7, 1.8]),
    dice.pick(step ? ['影', '灯'] : ['影']),
  ],
  // The lamp's height in metres; the length of the shadow comes out with one digit at most.
  fit: (lamp, away, tall) => {
    // The light, the head and the tip of the shadow form two similar triangles, which gives tall ÷
    // lamp = shadow ÷ (shadow + away). Solved for the shadow, a lamp of 4, a distance of 5 and a
    // height of 1.5 give 7.5 ÷ 2.5 = 3 metres.
    const shadow = (tall * away) / (lamp - tall)
    return isSame(10 * shadow, Math.round(10 * shadow)) && shadow > 0.5 && shadow < 12
  },
  few: 8,
  ask: (lamp, away, tall, wanted) => {
    // fit has let through only shadows with at most one decimal, so the rounding here removes
    // floating-point noise and changes nothing else. The same value is printed as a given when the
    // lamp's height is asked: 1.5 × (5 + 3) ÷ 3 leads back to 4.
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
    // The answer stands for the shadow or for the lamp, depending on the question, and the other
    // one comes from the drawn figures. In both cases the two ratios must agree, as in 1.5 ÷ 3 and
    // 4 ÷ 8.
    const shadow = wanted === '影' ? value : (tall * away) / (lamp - tall)
    const height = wanted === '影' ? lamp : value
    return Math.abs(tall / shadow - height / (shadow + away)) < 1e-6
  },
})

drawn({
  id: 'm9s-cone-unrolled',
  topic: '投影与三视图',
  figures: (dice, step) => [
    dice.whole(2, [6, 9, 12][step]),
    dice.whole(4, [12, 20, 30][step]),
    [dice.pick(['面积', '角']), dice.pick(['面积', '角']), '高'][step],
  ],
  // The remainder test makes the angle of the sector whole. A slant of twice the radius gives
  // 180°, where the rest of the circle equals the right answer. Two slants equal to three radii
  // give 240°, where half the angle and the rest are both 120°. For the question with the height,
  // the slant found by Pythagoras has to be whole.
  fit: (radius, slant, wanted) =>
    slant > radius &&
    (360 * radius) % slant === 0 &&
    slant !== 2 * radius &&
    2 * slant !== 3 * radius &&
    (wanted !== '高' || Number.isInteger(Math.hypot(radius, slant))),
  few: 6,
  ask: (radius, slant, wanted) => {
    if (wanted === '高') {
      // Here `slant` is the height.
      const side = Math.hypot(radius, slant)
      // A radius of 3 and a height of 4 give a slant of 5 and an area of 15π. The wrong options
      // come from using the height as the slant, 12π, and from doubling the area, 30π.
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
    // The first entry is the right one and the rest are the mistakes, which the slips below
    // address by index, so their order has to match the reasons given there. A radius of 3 and a
    // slant of 9 give 27π or 120°, with 60° and 240° as the wrong angles.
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
    const value = Number.parseFloat(answer)
    // The sector's arc is as long as the rim.
    if (wanted === '角') return isSame((value / 360) * slant, radius)
    // The angle has returned above, so this is an area, and in the height question the slant has
    // yet to be found. The area is then half of arc times radius, with π left out on both sides
    // because parseFloat stops before it.
    const side = wanted === '高' ? Math.sqrt(radius ** 2 + slant ** 2) : slant
    return isSame(value, (2 * radius * side) / 2)
  },
})
