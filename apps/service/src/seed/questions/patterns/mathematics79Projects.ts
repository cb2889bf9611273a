/*
 * Sets up junior maths questions on heart rate during exercise and on planning school grounds,
 * nearly all with random figures. For a drawn question, figures rolls an array of numbers for a
 * difficulty step of 0, 1 or 2, and fit, ask and proves take those numbers as arguments in the
 * same order, so reordering the array means changing all of them. The ask method writes the text,
 * answer, typical slips and explanations, while proves checks the answer by another route than the
 * one that made it. The one listed entry has fixed text rows instead.
 */
import { isSame, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

const { drawn, listed } = patternsFor('数学', 'junior')

drawn({
  id: 'm8c-heart-range',
  topic: '体育运动与心率',
  figures: (dice, step) => [dice.whole(12, [20, 45, 60][step]), dice.pick([50, 60, 70, 75, 80])],
  // Keeps the limit a whole number of beats: age 20 at 70% gives 200 × 70 = 14000 and passes,
  // while age 21 gives 13930, which leaves 30, and is turned down.
  fit: (age, share) => ((220 - age) * share) % 100 === 0,
  few: 10,
  ask: (age, share) => {
    // The maximum is kept apart from the answer because it is also the slip of stopping halfway.
    // Age 20 at 70% gives 200 and 140.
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
  // Works backwards to the constant 220: 140 / 70 × 100 + 20.
  proves: (answer, age, share) => isSame((worthOf(answer) / share) * 100 + age, 220),
})

drawn({
  id: 'm8c-counted-pulse',
  topic: '体育运动与心率',
  // The step travels along as the last figure, since the other methods use it to tell the two
  // questions apart. At step 0 there is no second count and later is 0.
  figures: (dice, step) => [dice.pick([10, 15, 20]), dice.whole(19, 60), step ? dice.whole(12, 42) : 0, step],
  // Keeps the pulse believable: between 110 and 190 a minute after the run and, if there is a
  // second count, above 65 and more than 20 below the first. With 10 seconds, 25 and then 15 beats
  // give 150 and 90, which pass, while 32 beats give 192 and fail.
  fit: (seconds, after, later, step) => {
    const [first, second] = [after, later].map((beats) => (beats * 60) / seconds)
    return first > 110 && first < 190 && (!step || (second > 65 && second < first - 20))
  },
  few: 15,
  ask: (seconds, after, later, step) => {
    // A whole number, 6, 4 or 3, because figures picks 10, 15 or 20 seconds. Another length must
    // also divide 60, or the explanation about how many such spans make a minute breaks.
    const times = 60 / seconds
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
  // Scales the answer back down to the counting time: a drop of 60 a minute over 10 seconds is 10
  // beats, which must equal 25 − 15.
  proves: (answer, seconds, after, later, step) =>
    isSame((worthOf(answer) * seconds) / 60, step ? after - later : after),
})

// Each row has nine cells split by bars: question, a phrase from it, a hint for that phrase, the
// right choice and its reason, then two wrong choices, each followed by its reason. The phrase is
// copied from the question word for word, so reword both together.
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

drawn({
  id: 'm7p-lawn-with-paths',
  topic: '设计校园平面方案',
  // The price is 0 except at step 2, where it is a multiple of 5. Zero means that the question
  // asks for the area and not for the cost.
  figures: (dice, step) => [
    dice.whole(20, [30, 45, 60][step]),
    dice.whole(12, [19, 30, 40][step]),
    dice.whole(1, [2, 3, 3][step]),
    step === 2 ? dice.whole(2, 6) * 5 : 0,
  ],
  // The text calls the first side the length, so it has to be the greater one.
  fit: (long, wide) => long > wide,
  ask: (long, wide, path, price) => {
    // Pushing both paths to the edges leaves one rectangle. For 30 by 20 metres with paths of 2
    // metres this is 28 × 18 = 504; taking both strips off 600 gives 500, as the 4 square metres
    // of the crossing go twice.
    const lawn = (long - path) * (wide - path)
    const right = price ? lawn * price : lawn
    const asked = price ? `草皮每平方米 ${price} 元，铺满其余部分需要多少元？` : '其余部分铺草皮，需要多少平方米？'
    const sum = `(${long} − ${path}) × (${wide} − ${path})${price ? ` × ${price}` : ''}`
    return worked(
      [
        `校园里有一块长 ${long} 米、宽 ${wide} 米的长方形空地。要修两条宽 ${path} 米的直路，一条与长边平行，一条与宽边平行，都通到对边。${asked}`,
        `学校设计一个长方形花园，长 ${long} 米，宽 ${wide} 米，中间修一横一竖两条宽 ${path} 米的小路，都与边平行，并通到对边。${asked}`,
      ],
      [sum, right, price ? '元' : '平方米'],
      [[`宽 ${path} 米的`, '把两条路平移到空地的边上，剩下的草地就拼成一个长方形。']],
      [
        [(long * wide - path * (long + wide)) * (price || 1), '步骤跳跃', '两条路交叉的地方减了两次，要加回来一次。'],
        [long * wide * (price || 1), '审题错误', '路上不铺草皮，要去掉。'],
        price > 0 && [lawn, '审题错误', '这是草地的面积，题目问多少元。'],
      ],
      [
        '空地上有两条交叉的路，求草地的大小或费用。',
        '练习用平移简化面积的计算。',
        '- 平移与面积\n- 易错：交叉的部分减了两次',
        '平移不改变图形的大小，所以可以把路移到边上再算。',
        '路移到哪里，占的面积都一样；移到边上，四块草地就合成了一块。',
      ],
    )
  },
  // Counts the squares of a metre that no path covers.
  proves: (answer, long, wide, path, price) => {
    let lawn = 0
    // Both paths lie along the edges at 0 here, so a square is lawn once both co-ordinates have
    // passed the path width. The count is exact because the sides and the path are whole metres.
    for (let x = 0; x < long; x++) for (let y = 0; y < wide; y++) lawn += Number(x >= path && y >= path)
    return worthOf(answer) === lawn * (price || 1)
  },
})

drawn({
  id: 'm7p-start-lines',
  topic: '设计校园平面方案',
  // The last figure is the number of laps: half a lap, with one bend, at step 2 and a full lap
  // otherwise.
  figures: (dice, step) => [
    dice.pick([1, 1.1, 1.2, 1.25]),
    step ? dice.whole(2, 6) : dice.whole(1, 5),
    step === 2 ? 0.5 : 1,
  ],
  few: 20,
  ask: (lane, apart, laps) => {
    // Only the bends differ between lanes, by 2π times the gap in radius for a full lap. Three
    // lanes of 1.2 metres apart give 2 × 3.14 × 3.6 = 22.608, and half of that for half a lap.
    // Four decimals lose nothing, as 3.14 and the lane widths have at most two each; rounding just
    // removes floating-point noise.
    const right = Number((2 * 3.14 * lane * apart * laps).toFixed(4))
    const [first, last] = [`第 1 道`, `第 ${1 + apart} 道`]
    return worked(
      [
        `环形跑道由两段直道和两个半圆组成，每条跑道宽 ${lane} 米。比赛跑${laps === 1 ? '一圈' : '半圈，正好经过一个弯道'}，终点线相同，${last}的起跑线应比${first}靠前多少米？（π 取 3.14）`,
      ],
      [`${laps === 1 ? 2 : 1} × 3.14 × ${lane} × ${apart}`, right, '米'],
      [
        [
          laps === 1 ? '两个半圆' : '一个弯道',
          `直道一样长，只有弯道不同：${last}的弯道半径比${first}大 ${lane * apart} 米。`,
        ],
      ],
      [
        [lane * apart, '概念混淆', '这是半径相差的长度，弯道相差的长度还要按圆周来算。'],
        [
          Number((right * (laps === 1 ? 0.5 : 2)).toFixed(4)),
          '审题错误',
          laps === 1 ? '一圈有两个半圆，合起来是一个整圆。' : '只经过一个弯道，是半个圆。',
        ],
      ],
      [
        '求两条跑道的起跑线相差多远。',
        '用圆的周长解决场地设计的问题。',
        '- 圆的周长\n- 易错：把跑道的宽当成起跑线的差',
        '圆的周长是 2πr，半圆的弧长是 πr；半径增加多少，弧长就增加它的 2π 倍或 π 倍。',
        '弯道相差多少只和跑道的宽度有关，和操场的大小没有关系。',
      ],
    )
  },
  // With bends of any size.
  proves: (answer, lane, apart, laps) =>
    [30, 36.5].every((bend) => {
      const lengthOf = (radius: number) => laps * 2 * 3.14 * radius
      // The inner radius cancels out, so both sample bends must give the same stagger. The
      // tolerance absorbs the rounding of the subtraction.
      return Math.abs(lengthOf(bend + lane * apart) - lengthOf(bend) - worthOf(answer)) < 1e-6
    }),
})

drawn({
  id: 'm7p-scale-for-sheet',
  topic: '设计校园平面方案',
  figures: (dice, step) => [
    dice.whole(6, 36) * 5,
    dice.whole(4, 24) * 5,
    dice.pick(
      [
        [20, 15],
        [25, 18],
        [40, 28],
      ][step],
    ),
    step,
  ],
  // Requires that the ground fits at 1∶1000 but not at 1∶200, so a right choice exists and the
  // largest scale on offer is always too large. On the 20 by 15 sheet, 100 by 60 metres needs 50
  // cm at 1∶200 but 20 by 12 at 1∶500, so 1∶500 wins.
  fit: (long, wide, sheet, step) => {
    const [width, height] = [
      [20, 15],
      [25, 18],
      [40, 28],
    ][step]
    const fits = [200, 500, 1000].map((scale) => (long * 100) / scale <= width && (wide * 100) / scale <= height)
    return long > wide && [width, height].includes(sheet) && fits[2] && !fits[0]
  },
  few: 60,
  ask: (long, wide, _, step) => {
    const [width, height] = [
      [20, 15],
      [25, 18],
      [40, 28],
    ][step]
    const isRoom = (scale: number) => (long * 100) / scale <= width && (wide * 100) / scale <= height
    const scales = [200, 500, 1000]
    // The scales ascend, and a smaller second term means a larger drawing, so the first that fits
    // is the best. The assertion holds because fit demands room at 1∶1000.
    const best = scales.find(isRoom)!
    const drawnAt = (scale: number) => `${(long * 100) / scale} 厘米长、${(wide * 100) / scale} 厘米宽`
    return {
      content: [
        `要把长 ${long} 米、宽 ${wide} 米的长方形操场画在长 ${width} 厘米、宽 ${height} 厘米的纸上，图要尽量大，又要画得下，纸横着用。选哪个比例尺？`,
      ],
      options: scales.map((scale) => `1∶${scale}`),
      answer: `1∶${best}`,
      keys: [['尽量大，又要画得下', '分别算出图上的长和宽，再和纸比一比。']],
      analysis: `<p>按 1∶${best} 画，图是 ${drawnAt(best)}，画得下。${best > 200 ? `按 1∶${scales[scales.indexOf(best) - 1]} 画，图是 ${drawnAt(scales[scales.indexOf(best) - 1])}，画不下。` : ''}选 <b>1∶${best}</b>。</p>`,
      slips: scales
        .filter((scale) => scale !== best)
        .map((scale) => [
          `1∶${scale}`,
          isRoom(scale) ? '审题错误' : '计算错误',
          isRoom(scale) ? `画得下，但图只有 ${drawnAt(scale)}，还可以更大。` : `图是 ${drawnAt(scale)}，纸上画不下。`,
        ]),
      layers: [
        '为一张平面图选比例尺。',
        '练习按纸的大小选择比例尺。',
        '- 比例尺\n- 易错：以为后项越大，图就越大',
        '图上距离 = 实际距离 × 比例尺；先把米化成厘米。',
        `1. ${long} 米 = ${long * 100} 厘米，${wide} 米 = ${wide * 100} 厘米。\n2. 除以比例尺的后项，得到图上的长和宽。\n3. 画得下的图里，最大的是 **1∶${best}**。`,
        '比例尺的后项越小，图画得越大，细节也越清楚，但需要更大的纸。',
      ],
    }
  },
  proves: (answer, long, wide, _, step) => {
    const [width, height] = [
      [20, 15],
      [25, 18],
      [40, 28],
    ][step]
    // Splits at the ratio sign ∶ that ask puts into the options, which is not the ASCII colon.
    // Changing it in one place alone would make this NaN.
    const scale = Number(answer.split('∶')[1])
    const isRoom = (one: number) => width * one >= long * 100 && height * one >= wide * 100
    // The chosen scale must have room, and each scale with a smaller second term must not.
    return isRoom(scale) && [200, 500, 1000].every((other) => other >= scale || !isRoom(other))
  },
})
