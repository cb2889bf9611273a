// More figures for year 8: motion, sound, matter, pressure, floating and machines, each in a situation of its own.
import { isSame } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { worked } from '../worked.ts'

/**
 * Registers the year 8 physics patterns one after another through a single drawn function, each
 * pattern standing alone. In each, figures draws a tuple of numbers or words, fit where present
 * refuses unsuitable ones, ask turns the tuple into the question with its right answer and its
 * explained wrong ones, and proves checks an answer by a separate calculation. The tuple's order
 * is the contract between them: fit and ask take its values by position, and proves takes them
 * after the answer. The step indexes lists of three, so it runs from 0 to 2, and mostly widens the
 * ranges.
 */
const { drawn } = patternsFor('物理', 'junior')

drawn({
  id: 'phys8x-thread-on-a-map',
  topic: '长度和时间',
  // The length is drawn in whole tenths of a centimetre, so 21 means 2.1 cm and the upper limits
  // are 8, 15 and 24 cm. Keeping integers until the last division avoids rounding noise in the
  // text.
  figures: (dice, step) => [dice.whole(21, [80, 150, 240][step]), dice.pick([2, 5, 10, 20, 50])],
  // A multiple of ten is refused, so the length shown has a decimal part, such as 2.3 and not 3.
  fit: (tenths, scale) => tenths !== scale * 10 && tenths % 10 !== 0,
  // The answer multiplies the integers first and divides once: 23 tenths at 5 km gives 115 / 10 =
  // 11.5 km. The wrong answers for the same figures are 2.3 ÷ 5 = 0.46 and the bare 2.3.
  ask: (tenths, scale) =>
    worked(
      [
        `用一根不容易伸长的棉线沿地图上弯曲的铁路摆好，拉直后量得长 ${tenths / 10} cm。地图上 1 cm 表示 ${scale} km，这段铁路长多少千米？`,
        `小刚用棉线量地图上的一条小河，棉线拉直后长 ${tenths / 10} cm。地图上 1 cm 表示 ${scale} km，这条河长多少千米？`,
      ],
      [`${tenths / 10} × ${scale}`, (tenths * scale) / 10, 'km'],
      [[`1 cm 表示 ${scale} km`, `棉线有几个 1 cm，就有几个 ${scale} km。`]],
      [
        [Number((tenths / 10 / scale).toFixed(2)), '计算失误', '应该用棉线的长度乘比例，除反了。'],
        [tenths / 10, '条件忽视', '这是地图上的长度，不是实际的长度。'],
      ],
      [
        '由地图上棉线的长度求实际的长度。',
        '练习用棉线测量弯曲的长度。',
        '- 化曲为直\n- 易错：忘记比例尺',
        '实际长度等于地图上的长度乘每厘米表示的距离。',
        '尺子是直的，路是弯的，请一根棉线来帮忙就行了。',
      ],
    ),
  // Goes back from the answer to the map, 11.5 ÷ 5 = 2.3. Rounding to six places removes the noise
  // of the division before comparing.
  proves: (answer, tenths, scale) => isSame(Number((Number.parseFloat(answer) / scale).toFixed(6)), tenths / 10),
})

drawn({
  id: 'phys8x-seen-from-the-other',
  topic: '机械运动',
  // The first car's speed is one of the three candidates for the second, so equal speeds, and with
  // them the answer 静止, come up often enough. At step 0 both cars go east, since the opposite
  // direction is only offered later.
  figures: (dice, step) => {
    const first = dice.whole(10, 30)
    return [first, dice.pick([first, dice.whole(10, 30), dice.whole(10, 30)]), step ? dice.pick(['东', '西']) : '东']
  },
  ask: (first, second, way) => {
    // A second car going west makes the first one move east whatever the speeds, so the direction
    // has to be tested before the speeds are compared. With both going east at 20 and 25 m/s the
    // answer is 向西.
    const right = way === '西' ? '向东' : first > second ? '向东' : first < second ? '向西' : '静止'
    // Follows the same cases as the answer above and must stay in step with it, because this
    // sentence is used in the analysis, in the worked steps and as the reason against both wrong
    // options.
    const why =
      way === '西'
        ? '甲车向东，乙车向西，坐在乙车上看，甲车向东离去或者靠近，位置总在向东改变。'
        : first === second
          ? '两车方向相同、快慢相同，相互的位置不变。'
          : first > second
            ? '两车都向东，甲车更快，坐在乙车上看，甲车在向东移动。'
            : '两车都向东，甲车较慢，坐在乙车上看，甲车在向西退去。'
    return {
      content: `在笔直的公路上，甲车以 ${first} m/s 的速度向东行驶，乙车以 ${second} m/s 的速度向${way}行驶。以乙车为参照物，甲车怎样运动？`,
      options: ['向东', '向西', '静止'],
      answer: right,
      keys: [['以乙车为参照物', '设想自己坐在乙车上，把乙车看作不动。']],
      analysis: `<p>${why}选：<b>${right}</b></p>`,
      slips: ['向东', '向西', '静止'].filter((given) => given !== right).map((given) => [given, '概念不清', why]),
      layers: [
        '以一辆车为参照物，判断另一辆车怎样运动。',
        '练习选定参照物判断物体的运动。',
        '- 把参照物看作不动\n- 易错：总以地面为参照物',
        '相对于参照物，位置向哪边改变，物体就向哪边运动。',
        `1. 坐到乙车上去看。\n2. ${why}\n3. 选：**${right}**。`,
        '并排行驶的两辆车一样快时，两位司机可以从从容容地挥手。',
      ],
    }
  },
  // Where the first car is a second later, as measured from the second.
  proves: (answer, first, second, way) => {
    // West counts as negative, so 20 m/s against 25 m/s west gives 20 + 25 = 45, and against 25
    // m/s east gives −5. The sign alone decides the answer.
    const ahead = first - (way === '西' ? -second : second)
    return answer === (ahead > 0 ? '向东' : ahead < 0 ? '向西' : '静止')
  },
})

drawn({
  id: 'phys8x-steady-or-not',
  topic: '速度',
  // The change is how many metres more or less each second brings than the one before. Slowing
  // down, −1, is only offered after step 0.
  figures: (dice, step) => [dice.whole(2, 12), dice.pick(step ? [-1, 0, 1] : [0, 1]), dice.whole(4, 8)],
  // The last of the four advances is first + 3 × change, and it is the smallest when the change is
  // negative, so testing it covers the others. A first advance of 3 with −1 would end in 0 and is
  // refused, while 4 gives 4, 3, 2, 1.
  fit: (first, change) => first + 3 * change > 0,
  few: 50,
  ask: (first, change, start) => {
    const places = [start]
    // Each place is built on the one just pushed, so the list must already hold the start. From 5
    // with a first advance of 4 and a change of −1 it becomes 5, 9, 12, 14, 15.
    for (let turn = 0; turn < 4; turn++) places.push(places[turn] + first + change * turn)
    const right = change > 0 ? '越来越快' : change < 0 ? '越来越慢' : '快慢不变'
    // Dropping the first place shifts the index by one, so places[turn] is the place before the
    // current one. The list above gives back 4, 3, 2, 1.
    const steps = places.slice(1).map((place, turn) => place - places[turn])
    const why = `相邻两次之间依次前进了 ${steps.join(' m、')} m。`
    return {
      content: `小车沿直线前进，每隔 1 s 记录一次它到起点的距离：${places.join(' m、')} m。小车运动得怎样？`,
      options: ['快慢不变', '越来越快', '越来越慢'],
      answer: right,
      keys: [['每隔 1 s', '时间相同，比较每一秒前进了多少米。']],
      analysis: `<p>${why}选：<b>${right}</b></p>`,
      slips: ['快慢不变', '越来越快', '越来越慢']
        .filter((given) => given !== right)
        .map((given) => [given, '图像误读', `要比较每一秒前进的距离，不是到起点的距离。${why}`]),
      layers: [
        '由位置的记录判断小车的快慢怎样变化。',
        '练习从记录中获取运动信息。',
        '- 相等的时间，比较路程\n- 易错：距离一直变大，就以为越来越快',
        '在相等的时间里前进的路程相等，就是匀速；越来越多，就是越来越快。',
        `1. 求出每一秒前进的距离。\n2. ${why}\n3. 选：**${right}**。`,
        '走得再慢，离家也会越来越远；快不快，要看每一秒走了多少。',
      ],
    }
  },
  // Compares only the first and the last advance, which is enough because the change is constant.
  // The start is not needed, as it cancels out of the differences.
  proves: (answer, first, change) => {
    const [early, late] = [first, first + 3 * change]
    return answer === (late > early ? '越来越快' : late < early ? '越来越慢' : '快慢不变')
  },
})

drawn({
  id: 'phys8x-heard-or-not',
  topic: '声音的特性与噪声',
  // The three ranges, 2 to 19 Hz, 30 to 900 Hz and 21000 to 90000 Hz, stay clear of 20 and 20000,
  // so no question rests on a borderline value. The highest range is left out at step 0.
  figures: (dice, step) => {
    const low = [dice.whole(2, 19), dice.whole(2, 30)] as const
    const middle = [dice.whole(3, 90) * 10, dice.whole(2, 20)] as const
    const high = [dice.whole(21, 90) * 1000, dice.whole(1, 5)] as const
    const [rate, seconds] = dice.pick(step ? [low, middle, high] : [low, middle])
    return [rate, seconds]
  },
  // The text gives the total count and never the frequency directly: 15 Hz for 4 s is shown as 60
  // swings. Comparing 60 itself with 20 would lead to the wrong kind. The keys of kinds are also
  // the options, so their spelling has to match the answers below.
  ask: (rate, seconds) => {
    const kinds = {
      次声波: '低于 20 Hz 的是次声波，人听不到。',
      可听声: '20 Hz 到 20000 Hz 的是可听声，多数人能听到。',
      超声波: '高于 20000 Hz 的是超声波，人听不到。',
    }
    // Both comparisons are strict, which puts exactly 20 and 20000 Hz among 可听声, as the texts
    // above say.
    const right = rate < 20 ? '次声波' : rate > 20000 ? '超声波' : '可听声'
    return {
      content: `一个物体在 ${seconds} s 内振动了 ${rate * seconds} 次。它发出的是哪一种声波？`,
      options: Object.keys(kinds),
      answer: right,
      keys: [
        [
          `${seconds} s 内振动了 ${rate * seconds} 次`,
          `先求每秒振动的次数：${rate * seconds} ÷ ${seconds} = ${rate}（Hz）。`,
        ],
      ],
      analysis: `<p>频率是 ${rate * seconds} ÷ ${seconds} = ${rate}（Hz）。${kinds[right]}选：<b>${right}</b></p>`,
      slips: Object.entries(kinds)
        .filter(([kind]) => kind !== right)
        .map(([kind, range]) => [kind, '概念不清', `频率是每秒振动的次数，这里是 ${rate} Hz。${range}`]),
      layers: [
        '由振动的次数判断声波的种类。',
        '练习求频率，并与人的听觉范围比较。',
        '- 频率 = 振动次数 ÷ 时间\n- 易错：直接用总次数比较',
        Object.values(kinds).join(''),
        `1. 频率：${rate * seconds} ÷ ${seconds} = ${rate}（Hz）。\n2. 与 20 Hz 和 20000 Hz 比较。\n3. 选：**${right}**。`,
        '世界上有许多声音我们听不到，大象和蝙蝠却听得清清楚楚。',
      ],
    }
  },
  // As often as it swings in the whole time, and as often as the limits would.
  proves: (answer, rate, seconds) => {
    // Scales the limits up instead of dividing the count: 60 swings in 4 s are fewer than 20 × 4 =
    // 80, hence 次声波.
    const count = rate * seconds
    return answer === (count < 20 * seconds ? '次声波' : count > 20000 * seconds ? '超声波' : '可听声')
  },
})

/** Where each of them melts and boils at the usual pressure, in ℃. */
const MATTER: Record<string, [melting: number, boiling: number]> = {
  水: [0, 100],
  酒精: [-117, 78],
  水银: [-39, 357],
  萘: [80, 218],
  铅: [327, 1740],
  锡: [232, 2260],
  氧: [-218, -183],
  氮: [-210, -196],
}

drawn({
  id: 'phys8x-solid-liquid-or-gas',
  topic: '物态变化',
  // Takes the first 4, 6 or 8 names of MATTER, so the order of its rows decides what appears at
  // which step. The temperature lies at least 3 degrees from both points, so it never falls on a
  // change of state. A new row needs at least 6 degrees between melting and boiling, or the middle
  // range would be empty.
  figures: (dice, step) => {
    const name = dice.pick(Object.keys(MATTER).slice(0, [4, 6, 8][step]))
    const [melting, boiling] = MATTER[name]
    return [
      name,
      dice.pick([melting - dice.whole(3, 40), dice.whole(melting + 3, boiling - 3), boiling + dice.whole(3, 60)]),
    ]
  },
  // Keeps temperatures above absolute zero. The lowest one the present table can give is −258, for
  // 氧, so this matters when a colder substance is added.
  fit: (_, degrees) => degrees > -270,
  // The melting and boiling points are looked up again by name, since the tuple carries only the
  // name and the temperature.
  ask: (name, degrees) => {
    const [melting, boiling] = MATTER[name]
    const right = degrees < melting ? '固态' : degrees > boiling ? '气态' : '液态'
    const why = `${degrees} ℃ ${degrees < melting ? '低于熔点' : degrees > boiling ? '高于沸点' : '在熔点和沸点之间'}。`
    return {
      content: `在标准大气压下，${name}的熔点是 ${melting} ℃，沸点是 ${boiling} ℃。温度是 ${degrees} ℃ 时，${name}处于什么状态？`,
      options: ['固态', '液态', '气态'],
      answer: right,
      keys: [[`温度是 ${degrees} ℃`, '把它与熔点和沸点比较大小。']],
      analysis: `<p>${why}选：<b>${right}</b></p>`,
      slips: ['固态', '液态', '气态']
        .filter((state) => state !== right)
        .map((state) => [state, '条件忽视', `${why}低于熔点是固态，高于沸点是气态，两者之间是液态。`]),
      layers: [
        '由熔点和沸点判断物质的状态。',
        '练习运用熔点和沸点。',
        '- 与熔点、沸点比较\n- 易错：零下的温度比错大小',
        '温度低于熔点是固态，高于沸点是气态，在两者之间是液态。',
        `1. 熔点 ${melting} ℃，沸点 ${boiling} ℃。\n2. ${why}\n3. 选：**${right}**。`,
        '画一条温度线，标上熔点和沸点，就把它分成了固、液、气三段。',
      ],
    }
  },
  // Counts how many of the two points the temperature has passed and uses that as an index. 水银 at
  // 20 ℃ is above −39 but not above 357, so one point is passed and the state is 液态. The three
  // states must stay in this order.
  proves: (answer, name, degrees) => {
    const passed = MATTER[name].filter((point) => degrees > point).length
    return answer === ['固态', '液态', '气态'][passed]
  },
})

drawn({
  id: 'phys8x-same-bottle',
  topic: '密度',
  // Water comes in multiples of 50 g from 200 g up. Each liquid named here needs an entry in the
  // density tables of both ask and proves.
  figures: (dice, step) => [dice.whole(4, [10, 16, 25][step]) * 50, dice.pick(['酒精', '食用油', '牛奶'])],
  few: 15,
  // Water at 1 g/cm³ makes its mass in grams equal to the bottle's volume in cm³. So 500 g of
  // water means 500 × 0.9 = 450 g of 食用油, with 500 and 500 ÷ 0.9 = 555.56 as the wrong answers.
  ask: (water, liquid) => {
    const density = { 酒精: 0.8, 食用油: 0.9, 牛奶: 1.03 }[liquid]!
    return worked(
      `一个瓶子最多能装 ${water} g 水。用它装${liquid}，最多能装多少克？（水的密度是 1 g/cm³，${liquid}的密度是 ${density} g/cm³）`,
      [`${water} ÷ 1 × ${density}`, water * density, 'g'],
      [['最多能装', `瓶子的容积不变，先由水求出容积：${water} ÷ 1 = ${water}（cm³）。`]],
      [
        [water, '概念不清', `容积相同，密度不同，${liquid}的质量与水不同。`],
        [Number((water / density).toFixed(2)), '公式选取错误', '质量等于密度乘体积，不是相除。'],
      ],
      [
        '由能装的水求能装的另一种液体。',
        '练习用密度联系质量和体积。',
        '- 同一个瓶子，体积相等\n- 易错：以为质量相等',
        '质量等于密度乘体积；装满时，液体的体积等于瓶子的容积。',
        '同样大的桶，装油比装水轻，所以油桶上标的往往是升，不是千克。',
      ],
    )
  },
  // Divides the mass by the density to get the volume back, 450 ÷ 0.9 = 500. The densities are
  // written out a second time here and must be changed together with those in ask.
  proves: (answer, water, liquid) =>
    isSame(Number((Number.parseFloat(answer) / { 酒精: 0.8, 食用油: 0.9, 牛奶: 1.03 }[liquid]!).toFixed(6)), water),
})

drawn({
  id: 'phys8x-which-focal-length',
  topic: '凸透镜成像',
  // An even distance keeps its half a whole number. The half is at least 8 and the gap at most 6,
  // so the shortest focal length stays positive and the middle one stays below the full distance.
  // The gap's upper limit shrinks with the step, bringing the choices closer to the boundaries.
  figures: (dice, step) => [
    dice.whole(8, 20) * 2,
    dice.whole(2, [6, 5, 4][step]),
    dice.pick(step ? ['缩小', '放大'] : ['缩小']),
  ],
  few: 30,
  ask: (far, gap, kind) => {
    // At this focal length the candle would stand at exactly twice the focal length, the border
    // between a reduced and an enlarged image. For 20 cm and a gap of 3 the options are 7, 13 and
    // 23 cm.
    const half = far / 2
    // Nearer than the half, between the half and the whole, beyond the whole.
    const [short, middle, long] = [half - gap, half + gap, far + gap].map((length) => `${length} cm`) as [
      string,
      string,
      string,
    ]
    // The longest option is never right: the candle would then be inside the focal length and no
    // image would reach the screen.
    const right = kind === '缩小' ? short : middle
    const why =
      kind === '缩小'
        ? `成倒立、缩小的实像时，物距大于二倍焦距，焦距要小于 ${half} cm。`
        : `成倒立、放大的实像时，物距在一倍和二倍焦距之间，焦距要大于 ${half} cm、小于 ${far} cm。`
    return {
      content: `蜡烛在凸透镜前 ${far} cm 处，光屏上得到倒立、${kind}的像。透镜的焦距可能是多少？`,
      options: [short, middle, long],
      answer: right,
      keys: [[`倒立、${kind}的像`, kind === '缩小' ? '这时物距大于二倍焦距。' : '这时物距在一倍和二倍焦距之间。']],
      analysis: `<p>${why}选：<b>${right}</b></p>`,
      slips: [short, middle, long].filter((length) => length !== right).map((length) => [length, '条件忽视', why]),
      layers: [
        '由像的性质判断焦距可能是多少。',
        '练习反过来运用成像的规律。',
        '- 二倍焦距分大小，一倍焦距分虚实\n- 易错：只看像是倒立的',
        '物距大于二倍焦距成缩小的实像，在一倍和二倍焦距之间成放大的实像，小于焦距成虚像。',
        `1. 写出物距的范围。\n2. ${why}\n3. 选：**${right}**。`,
        '规律能正着用，也能倒着用：看见了像，就知道透镜是怎样的。',
      ],
    }
  },
  // Whether such a lens would really throw such an image on the screen.
  proves: (answer, far, _, kind) => {
    // The lens equation gives the image distance from the answer, where parseFloat ignores the
    // unit. At 20 cm, a focal length of 7 gives about 10.8, nearer than the candle and so reduced,
    // 13 gives about 37.1 and so enlarged, and 23 gives a negative distance, which is refused.
    const image = 1 / (1 / Number.parseFloat(answer) - 1 / far)
    return image > 0 && (kind === '缩小' ? image < far : image > far)
  },
})

drawn({
  id: 'phys8x-two-in-a-line',
  topic: '二力平衡与合成',
  figures: (dice, step) => [
    dice.whole(8, [30, 60, 90][step]) * 10,
    dice.whole(5, 40) * 10,
    dice.pick(['相同', '相反']),
  ],
  // The first force must be the larger, so the difference is positive. Twice the other is refused
  // because 200 − 100 would give 100, the same number as the smaller force.
  fit: (one, other) => one > other && one !== 2 * other,
  // The direction switches between sum and difference, and the first wrong answer is always the
  // opposite choice: 300 N and 120 N give 420 one way and 180 the other.
  ask: (one, other, way) =>
    worked(
      `两个人在同一直线上用力作用于一辆小车，方向${way}，大小分别是 ${one} N 和 ${other} N。这两个力的合力是多少牛？`,
      [way === '相同' ? `${one} + ${other}` : `${one} − ${other}`, way === '相同' ? one + other : one - other, 'N'],
      [[`方向${way}`, way === '相同' ? '方向相同，力的大小相加。' : '方向相反，用较大的力减去较小的力。']],
      [
        [way === '相同' ? one - other : one + other, '条件忽视', `题目说方向${way}，加减弄反了。`],
        [one, '条件忽视', '这只是其中一个力。'],
      ],
      [
        '求同一直线上两个力的合力。',
        '练习求合力的大小。',
        '- 同向相加，反向相减\n- 易错：不看方向就相加',
        '同一直线上，方向相同的两个力相加，方向相反的两个力相减。',
        '一起推，力气加在一起；对着推，力气抵消一部分。',
      ],
    ),
  // Undoes the combination to recover the larger force: 420 − 120 or 180 + 120, both 300.
  proves: (answer, one, other, way) => isSame(Number.parseFloat(answer) + (way === '相同' ? -other : other), one),
})

drawn({
  id: 'phys8x-standing-and-walking',
  topic: '压强',
  figures: (dice, step) => [
    dice.whole(9, 14) * 5,
    dice.pick([150, 160, 180, 200, 250]),
    step ? dice.pick(['站立', '行走']) : '站立',
  ],
  few: 12,
  // Tests for whole pascals with both feet down, since mass × 100000 ÷ (2 × sole) is mass × 50000
  // ÷ sole. One foot doubles that and stays whole. 45 kg on 200 cm² passes with 11250, while 160
  // cm² would give 14062.5.
  fit: (mass, sole) => (mass * 50000) % sole === 0,
  ask: (mass, sole, way) => {
    // One or two soles carry the weight, and 3 − feet below swaps the two for the wrong answer.
    // The factor 100000 joins 10 N/kg with 10000 cm² to the square metre, so 45 kg on 200 cm²
    // soles gives 11250 Pa standing and 22500 Pa on one foot.
    const feet = way === '站立' ? 2 : 1
    return worked(
      way === '站立'
        ? `小华的质量是 ${mass} kg，每只鞋底与地面的接触面积是 ${sole} cm²，g 取 10 N/kg。他双脚站立时，对地面的压强是多少帕？`
        : `小华的质量是 ${mass} kg，每只鞋底与地面的接触面积是 ${sole} cm²，g 取 10 N/kg。他行走时只有一只脚着地的一刻，对地面的压强是多少帕？`,
      [`${mass} × 10 ÷ ${(sole * feet) / 10000}`, (mass * 100000) / (sole * feet), 'Pa'],
      [
        [
          `每只鞋底与地面的接触面积是 ${sole} cm²`,
          `${way === '站立' ? '两只脚' : '一只脚'}的面积是 ${sole * feet} cm² = ${(sole * feet) / 10000} m²。`,
        ],
      ],
      [
        [
          (mass * 100000) / (sole * (3 - feet)),
          '条件忽视',
          way === '站立' ? '双脚站立时，两只鞋底都着地。' : '行走时只有一只脚着地。',
        ],
        [Number(((mass * 10) / (sole * feet)).toFixed(4)), '单位错误', '面积没有换算成平方米。'],
      ],
      [
        '求人对地面的压强。',
        '练习由压力和受力面积求压强。',
        '- 压强 = 压力 ÷ 受力面积\n- 易错：几只脚着地，面积的单位',
        '水平地面受到的压力等于人的重力，1 cm² = 0.0001 m²。',
        '抬起一只脚，地面受到的压强就加倍，所以走过雪地比站着更容易陷下去。',
      ],
    )
  },
  // Turns the pressure back into a force, 11250 × 400 ÷ 10000 = 450 N, and compares it with the
  // weight. The small tolerance takes up rounding in the division.
  proves: (answer, mass, sole, way) =>
    Math.abs((Number.parseFloat(answer) * sole * (way === '站立' ? 2 : 1)) / 10000 - mass * 10) < 1e-6,
})

drawn({
  id: 'phys8x-pressed-by-the-air',
  topic: '液体压强与大气压',
  // At step 0 the range from 4 to 20 has just 17 values, the same number as few, so narrowing it
  // means lowering few as well.
  figures: (dice, step) => [dice.whole(4, [20, 40, 60][step])],
  few: 17,
  // The powers of ten leave a factor of 10, so 20 cm² gives 200 N. Skipping the conversion gives
  // 2000000, and taking 100 cm² to the square metre gives 20000.
  ask: (area) =>
    worked(
      [
        `吸盘挂钩与墙的接触面积是 ${area} cm²，里面的空气都被挤出。大气压取 1 × 10⁵ Pa，大气对吸盘的压力是多少牛？`,
        `一个面积是 ${area} cm² 的吸盘紧贴在玻璃上，里面没有空气。大气压取 1 × 10⁵ Pa，大气对吸盘的压力是多少牛？`,
      ],
      [`1 × 10⁵ × ${area / 10000}`, area * 10, 'N'],
      [[`${area} cm²`, `面积要换算成平方米：${area} cm² = ${area / 10000} m²。`]],
      [
        [area * 100000, '单位错误', '面积没有换算成平方米。'],
        [area * 1000, '单位错误', '1 m² = 10000 cm²，不是 100 cm²。'],
      ],
      [
        '求大气对吸盘的压力。',
        '练习由大气压求压力。',
        '- 压力 = 压强 × 面积\n- 易错：面积的单位',
        '压力等于压强乘受力面积。',
        '每平方厘米就有 10 N，我们没有被压扁，是因为身体里面也有同样大的压强向外撑着。',
      ],
    ),
  proves: (answer, area) => isSame(Number.parseFloat(answer) / 100000, area / 10000),
})

drawn({
  id: 'phys8x-unloaded-ship',
  topic: '浮力',
  figures: (dice, step) => [dice.whole(2, [20, 60, 150][step]) * 10, dice.pick(['江', '湖'])],
  few: 19,
  // The factors of 1000 for the tonne and for the density cancel, so the cubic metres equal the
  // tonnes: 120 t unloaded means 120 m³ less water. The place only changes the wording.
  ask: (tons, place) =>
    worked(
      `一艘货船停在${place}中，卸下 ${tons} t 货物后，船身上浮了一些。水的密度是 1 × 10³ kg/m³，它排开的水减少了多少立方米？`,
      [`${tons} × 1000 ÷ 1000`, tons, 'm³'],
      [['卸下', '漂浮时浮力等于重力，所以少排开的水与卸下的货物一样重。']],
      [
        [tons * 1000, '单位错误', '1 t = 1000 kg，1 m³ 水的质量正好是 1000 kg。'],
        [tons * 10, '概念不清', '这里比较的是质量，不用再乘 g。'],
      ],
      [
        '船卸下货物后，求少排开多少水。',
        '练习运用漂浮的条件。',
        '- 漂浮时，排开的水与船一样重\n- 易错：单位的换算',
        '漂浮的物体，排开的水的质量等于物体的质量。',
        '看船身浸在水里多深，就大概知道它装了多少货，曹冲用的正是这个办法。',
      ],
    ),
  // Compares masses in kilograms, the water no longer displaced against the cargo taken off.
  proves: (answer, tons) => isSame(Number.parseFloat(answer) * 1000, tons * 1000),
})

drawn({
  id: 'phys8x-then-it-rolls-on',
  topic: '功和功率',
  figures: (dice, step) => [dice.whole(2, [10, 20, 40][step]) * 5, dice.whole(1, 9), dice.whole(2, 15)],
  // With equal distances the wrong answer, force times the distance rolled, would equal the right
  // one.
  fit: (_, pushed, rolled) => pushed !== rolled,
  // Only the pushed distance counts: 50 N over 4 m is 200 J, even if the box then slides 3 m.
  // Adding the slide gives 350 and using it alone gives 150.
  ask: (force, pushed, rolled) =>
    worked(
      [
        `小强用 ${force} N 的水平推力推箱子前进了 ${pushed} m，松手后箱子又滑行了 ${rolled} m。推力对箱子做了多少焦的功？`,
        `超市员工用 ${force} N 的水平推力推一排购物车前进了 ${pushed} m，松手后购物车又滑行了 ${rolled} m。推力对购物车做了多少焦的功？`,
      ],
      [`${force} × ${pushed}`, force * pushed, 'J'],
      [['松手后', '松手以后没有推力，推力就不再做功。']],
      [
        [force * (pushed + rolled), '条件忽视', '滑行时手已经离开，推力没有做功。'],
        [force * rolled, '条件忽视', '这段路程上没有推力，要用推着前进的距离。'],
      ],
      [
        '求推力对物体做的功。',
        '练习找准力和沿力的方向移动的距离。',
        '- 功 = 力 × 在力的方向上移动的距离\n- 易错：把松手后的距离也算进去',
        '只有力作用着的时候，力才做功。',
        '松手以后它继续走，是因为惯性，不是因为还有人在推。',
      ],
    ),
  proves: (answer, force, pushed) => isSame(Number.parseFloat(answer) / pushed, force),
})

drawn({
  id: 'phys8x-rope-and-load',
  topic: '简单机械',
  // Step 0 has only the single movable pulley with two ropes, so its 23 heights, 0.2 to 2.4 m, are
  // all the variety there is, matching few.
  figures: (dice, step) => [dice.pick(step ? [2, 3, 4] : [2]), dice.whole(2, [24, 30, 40][step])],
  few: 23,
  // Two ropes are worded as one movable pulley and the number is left for the reader to know,
  // while three or four are stated. 12 tenths on 3 ropes gives 36 / 10 = 3.6 m, against 1.2 and
  // 0.4 as wrong answers.
  ask: (ropes, tenths) =>
    worked(
      ropes === 2
        ? `用一个动滑轮把货物提高 ${tenths / 10} m，绳子的自由端要移动多少米？`
        : `用滑轮组把货物提高 ${tenths / 10} m，有 ${ropes} 段绳子吊着动滑轮。绳子的自由端要移动多少米？`,
      [`${tenths / 10} × ${ropes}`, (tenths * ropes) / 10, 'm'],
      [['绳子的自由端', `动滑轮由 ${ropes} 段绳子吊着，每一段都要缩短 ${tenths / 10} m。`]],
      [
        [tenths / 10, '概念不清', '定滑轮才是这样，动滑轮省力，却要多移动距离。'],
        [Number((tenths / 10 / ropes).toFixed(3)), '公式选取错误', '省力就要费距离，比例弄反了。'],
      ],
      [
        '由货物升高的距离求绳子自由端移动的距离。',
        '练习分析滑轮组的作用。',
        '- 自由端移动的距离 = 升高的距离 × 绳子段数\n- 易错：除反了',
        '有几段绳子吊着动滑轮，自由端移动的距离就是货物升高距离的几倍。',
        '力气省下来了，就要多拉绳子来还。',
      ],
    ),
  proves: (answer, ropes, tenths) => isSame(Number((Number.parseFloat(answer) / ropes).toFixed(6)), tenths / 10),
})

drawn({
  id: 'phys8x-up-the-slope',
  topic: '机械效率',
  // The slope is at least 3 m long and the height at most 2 m, so the slope is always longer than
  // it is high. No list contains 50, where the share of extra work would equal the efficiency.
  figures: (dice, step) => [
    dice.whole(2, 12) * 100,
    dice.whole(1, 2),
    dice.whole(3, 6),
    dice.pick(
      [
        [60, 75, 80],
        [60, 70, 75, 80, 90],
        [55, 60, 65, 70, 75, 80, 85, 90],
      ][step],
    ),
  ],
  // Accepts only figures whose push is a whole number of newtons: 600 N raised 1 m along 4 m at
  // 75% needs 200 N, but at 70% about 214.3 N, which is refused.
  fit: (weight, height, long, percent) =>
    isSame((weight * height * 100) / (long * percent), Math.round((weight * height * 100) / (long * percent))),
  few: 15,
  ask: (weight, height, long, percent) => {
    // Since fit lets only whole pushes through, rounding here just clears floating-point noise.
    // The efficiency is drawn first and the push derived from it, so the answer comes out exact:
    // 600 ÷ (200 × 4) = 75%.
    const pull = Math.round((weight * height * 100) / (long * percent))
    return {
      ...worked(
        `工人沿长 ${long} m 的斜面，把重 ${weight} N 的箱子匀速推到 ${height} m 高的车厢上，用的推力是 ${pull} N。斜面的机械效率是百分之多少？`,
        [`(${weight} × ${height}) ÷ (${pull} × ${long})`, `${percent}%`, ''],
        [
          [
            '机械效率',
            `有用功是 ${weight} × ${height} = ${weight * height}（J），总功是 ${pull} × ${long} = ${pull * long}（J）。`,
          ],
        ],
        [
          [`${100 - percent}%`, '概念不清', '这是克服摩擦做的额外功占的百分比。'],
          [`${Math.round((100 * pull) / weight)}%`, '公式选取错误', '要比较的是功，不是两个力。'],
        ],
        [
          '求斜面的机械效率。',
          '练习区分有用功和总功。',
          '- 有用功 = 物重 × 高，总功 = 推力 × 斜面长\n- 易错：直接用两个力相除',
          '机械效率是有用功占总功的百分比。',
          '斜面越粗糙，白费的力气越多，所以木板上有时会垫几根圆木。',
        ],
      ),
      ways: [percent / 100, `${percent}%`, `η=${percent}%`],
    }
  },
  // Works out the push again with the formula used in ask, so the two must change together. The
  // answer's share of 200 × 4 = 800 J has to equal the useful 600 J.
  proves: (answer, weight, height, long, percent) => {
    const pull = Math.round((weight * height * 100) / (long * percent))
    return Math.abs((Number.parseFloat(answer) / 100) * pull * long - weight * height) < 1e-6
  },
})
