// Motion, density, pressure, buoyancy and machines; heat and circuits.
import { isSame } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { worked } from '../worked.ts'

/**
 * Defines junior physics questions whose numbers are all drawn, from speed and density to heat and
 * resistance. Small decimals are held as whole tenths and divided by 10 only for the wording and
 * the answer. Each pattern picks its figures, lets fit refuse awkward combinations where it has
 * one, words the question in ask, and has proves work back from the answer text to a given
 * quantity. Parameters keep the order of the figures array, so reordering that array means
 * reordering them in each function of the pattern.
 */
const { drawn } = patternsFor('物理', 'junior')

drawn({
  id: 'phys79-speed',
  topic: '速度',
  figures: (dice, step) => [dice.whole(3, 8), dice.whole(20, [60, 90, 150][step])],
  // The distance is built as speed times time, so the division is exact. Both wordings share one
  // solution and one set of wrong answers, so each must give the same figures and contain the
  // words 平均速度. For 200 m in 40 s the answer is 5 m/s, and 18 is the same speed in km/h.
  ask: (speed, time) =>
    worked(
      [
        `小明骑自行车，${time} s 前进了 ${speed * time} m。他的平均速度是多少 m/s？`,
        `公交车在市区行驶了 ${speed * time} m，用时 ${time} s。它的平均速度是多少 m/s？`,
      ],
      [`${speed * time} ÷ ${time}`, speed, 'm/s'],
      [['平均速度', '用全部路程除以全部时间。']],
      [
        [speed * 3.6, '单位错误', '这是以 km/h 为单位的数值，题目要的是 m/s。'],
        [speed * time * time, '公式选取错误', '路程要除以时间，不是乘时间。'],
      ],
      [
        '由路程和时间求平均速度。',
        '练习用速度描述运动的快慢。',
        '- 速度 = 路程 ÷ 时间\n- 易错：单位没有看清',
        '速度等于路程与时间之比。',
        '速度说的是“每秒走多远”，所以把路程平均分给每一秒。',
      ],
    ),
  proves: (answer, speed, time) => isSame(Number.parseFloat(answer) * time, speed * time),
})

drawn({
  id: 'phys79-tunnel',
  topic: '速度',
  figures: (dice, step) => [dice.pick([200, 400]), dice.pick([20, 25, 40, 50]), dice.whole(30, [60, 70, 90][step])],
  // The tunnel's length is what remains of speed times time after the train's own length. A 200 m
  // train at 20 m/s for 40 s covers 800 m, so the tunnel is 600 m. Leaving out the train gives 30
  // s, and subtracting it gives 20 s. The marked words 车尾离 are cut short so that they occur in
  // both wordings.
  ask: (train, speed, time) =>
    worked(
      [
        `一列长 ${train} m 的火车以 ${speed} m/s 的速度匀速通过长 ${speed * time - train} m 的隧道。从车头进隧道到车尾离开，需要多少秒？`,
        `长 ${train} m 的火车匀速驶过一座长 ${speed * time - train} m 的大桥，速度是 ${speed} m/s。从车头上桥到车尾离桥，需要多少秒？`,
      ],
      [`(${speed * time - train} + ${train}) ÷ ${speed}`, time, 's'],
      [['车尾离', '车尾也要出来，所以火车走的路程比隧道或桥多一个车长。']],
      [
        [time - train / speed, '条件忽视', '这时车头刚到出口，车身还没有出来。'],
        [time - (2 * train) / speed, '概念不清', '车长要加上，不是减去。'],
      ],
      [
        '火车完全通过隧道或大桥，求时间。',
        '练习找准运动的路程。',
        '- 时间 = 路程 ÷ 速度\n- 易错：忘记车身的长度',
        '完全通过时，路程等于隧道或桥的长度加上车长。',
        '盯住车头看：车尾离开出口时，车头已经在出口前面一个车长的地方。',
      ],
    ),
  // Makes the tunnel more than twice as long as the train, which also keeps the second wrong time
  // above zero.
  fit: (train, speed, time) => speed * time > 3 * train,
  // Where the tail is after that time: it starts a train's length before the entrance.
  proves: (answer, train, speed, time) => isSame(speed * Number.parseFloat(answer) - train, speed * time - train),
})

drawn({
  id: 'phys79-wire',
  topic: '长度和时间',
  // The diameter is 0.3 to 1.2 mm, held in tenths. With at least 10 turns, forgetting to divide
  // gives a result at least ten times too large: 20 turns of 0.5 mm measure 10 mm.
  figures: (dice, step) => [dice.whole(3, 12), dice.whole(10, [25, 30, 40][step])],
  ask: (tenths, turns) =>
    worked(
      `把细铜丝在铅笔上紧密地绕 ${turns} 圈，量得线圈的总宽度是 ${(tenths * turns) / 10} mm。铜丝的直径是多少毫米？`,
      [`${(tenths * turns) / 10} ÷ ${turns}`, tenths / 10, 'mm'],
      [['紧密地绕', '圈与圈之间没有空隙，总宽度就是许多个直径相加。']],
      [
        [(tenths * turns) / 10, '概念不清', '这是所有圈合起来的宽度，还要除以圈数。'],
        [(tenths * turns * turns) / 10, '公式选取错误', '一圈的宽度比总宽度小，应该除以圈数。'],
      ],
      [
        '由许多圈的总宽度求一根铜丝的直径。',
        '练习用累积法测量很小的长度。',
        '- 累积法\n- 易错：忘记除以圈数',
        '直径等于总宽度除以圈数。',
        '一根铜丝太细，刻度尺量不准；许多根并排，误差就被大家分担了。',
      ],
    ),
  proves: (answer, tenths, turns) => isSame(Number.parseFloat(answer) * turns * 10, tenths * turns),
})

drawn({
  id: 'phys79-echo',
  topic: '声的产生与传播',
  // The second figure is a word, used only in the wording, so proves leaves it out. Step 0 offers
  // 19 times and 3 things, 57 questions, just above few.
  figures: (dice, step) => [dice.whole(2, [20, 40, 60][step]), dice.pick(['海底', '沉船', '潜水器'])],
  few: 50,
  // Half of 1500 m/s over a tenth of a second is 75 m, hence 75 * tenths. The 17 comes the same
  // way from 340 m/s, so that mistake still halves the path: 0.8 s gives 600 m, or 136 m with the
  // speed in air.
  ask: (tenths, thing) =>
    worked(
      `探测船向正下方的${thing}发出超声波，${tenths / 10} s 后收到回声。声音在海水中的速度取 1500 m/s，${thing}离船多少米？`,
      [`1500 × ${tenths / 10} ÷ 2`, 75 * tenths, 'm'],
      [['收到回声', '声音走了一个来回，单程只用一半的时间。']],
      [
        [150 * tenths, '条件忽视', '这是声音来回的路程，距离只有它的一半。'],
        [17 * tenths, '条件忽视', '340 m/s 是空气中的声速，这里声音在海水中传播。'],
      ],
      [
        '由回声的时间求距离。',
        '练习把声速用在回声测距上。',
        '- 回声测距\n- 易错：忘记除以 2',
        '距离等于声速乘时间，再除以 2。',
        '回声是去了又回来的声音，就像到朋友家再走回来，走了两倍的路。',
      ],
    ),
  proves: (answer, tenths) => isSame((2 * Number.parseFloat(answer)) / 1500, tenths / 10),
})

drawn({
  id: 'phys79-density',
  topic: '密度',
  figures: (dice, step) => [dice.whole(21, 34), dice.whole(2, [5, 6, 8][step]) * 5, dice.pick([40, 50, 60])],
  // The mass is built from the density, while the starting water level affects only the wording
  // and the first wrong answer. With 26, 20 and 50, a 52 g stone lifts the water from 50 to 70 mL,
  // giving 2.6 g/cm³, whereas dividing by 70 gives 0.74.
  ask: (tenths, volume, water) =>
    worked(
      `一块石头的质量是 ${(tenths * volume) / 10} g。把它浸没在量筒的水里，水面从 ${water} mL 升到 ${water + volume} mL。石头的密度是多少 g/cm³？`,
      [`${(tenths * volume) / 10} ÷ (${water + volume} − ${water})`, tenths / 10, 'g/cm³'],
      [['水面从', '水面升高的部分就是石头的体积，1 mL = 1 cm³。']],
      [
        [
          Number(((tenths * volume) / 10 / (water + volume)).toFixed(2)),
          '概念不清',
          '除以的是水和石头的总体积，应该只除以石头的体积。',
        ],
        [volume, '概念不清', '这是石头的体积，还没有求密度。'],
      ],
      [
        '用排水法测出体积，再求密度。',
        '练习测量固体的密度。',
        '- 密度 = 质量 ÷ 体积\n- 易错：把水的体积也算进去',
        '密度等于质量与体积之比。',
        '石头占了水的地方，水只好往上升，升高多少，石头就有多大。',
      ],
    ),
  proves: (answer, tenths, volume) => isSame(Number.parseFloat(answer) * volume * 10, tenths * volume),
})

drawn({
  id: 'phys79-pressure',
  topic: '压强',
  // Weights are multiples of 8 so that every sole gives a whole pressure. The hard case is 160
  // cm², where 5000 ÷ 160 = 31.25 needs the factor 8: 480 N on two such soles gives 15000 Pa.
  figures: (dice) => [dice.whole(45, 80) * 8, dice.pick([125, 160, 200, 250])],
  ask: (weight, sole) =>
    worked(
      `一名同学重 ${weight} N，每只鞋底与地面的接触面积是 ${sole} cm²。他双脚站立时，对水平地面的压强是多少 Pa？`,
      [`${weight} ÷ ${(2 * sole) / 1e4}`, (weight * 5000) / sole, 'Pa'],
      [['双脚站立', `受力面积是两只鞋底：${2 * sole} cm² = ${(2 * sole) / 1e4} m²。`]],
      [
        [(weight * 10000) / sole, '条件忽视', '这是单脚站立时的压强，双脚站立有两只鞋底受力。'],
        [weight / (2 * sole), '单位错误', '面积要先换算成平方米，1 cm² = 0.0001 m²。'],
      ],
      [
        '求人双脚站立时对地面的压强。',
        '练习找准压力和受力面积。',
        '- 压强 = 压力 ÷ 受力面积\n- 易错：面积的单位和鞋底的只数',
        '压强等于压力与受力面积之比，面积的单位用平方米。',
        '抬起一只脚，体重没有变，受力面积却少了一半，压强就加倍。',
      ],
    ),
  // Works in cm², so the weight is multiplied by 10000 to match pascals times cm².
  proves: (answer, weight, sole) => isSame(Number.parseFloat(answer) * 2 * sole, weight * 1e4),
})

drawn({
  id: 'phys79-depth',
  topic: '液体压强与大气压',
  // The water is at least 20 cm deep and the point at most 9 cm above the bottom, so its depth is
  // at least 11 cm. Measuring from the bottom therefore never gives the right pressure by chance.
  figures: (dice, step) => [dice.whole(20, [40, 60, 80][step]), dice.whole(3, 9)],
  // One centimetre of water adds 1000 × 10 × 0.01 = 100 Pa. At 6 cm above the bottom of 30 cm of
  // water the depth is 24 cm and the answer 2400 Pa.
  ask: (deep, above) =>
    worked(
      `容器里的水深 ${deep} cm，A 点在水中，离容器底 ${above} cm。水的密度是 1000 kg/m³，g 取 10 N/kg。水在 A 点产生的压强是多少 Pa？`,
      [`1000 × 10 × ${(deep - above) / 100}`, 100 * (deep - above), 'Pa'],
      [[`离容器底 ${above} cm`, `深度要从水面向下量：${deep} − ${above} = ${deep - above}（cm）。`]],
      [
        [100 * above, '概念不清', '这里用了到容器底的距离，深度是到水面的距离。'],
        [100 * deep, '条件忽视', '这是容器底受到的水的压强，A 点没有那么深。'],
        [10000 * (deep - above), '单位错误', '深度要先换算成米。'],
      ],
      [
        '求水中一点受到的水的压强。',
        '练习找准深度。',
        '- 液体压强 = 液体密度 × g × 深度\n- 易错：从容器底量深度',
        '液体的压强等于液体密度、g 和深度的乘积。',
        '压在这一点上面的是它上方的水，所以深度从水面量起。',
      ],
    ),
  proves: (answer, deep, above) => isSame(Number.parseFloat(answer) / 100 + above, deep),
})

drawn({
  id: 'phys79-weighed-in-water',
  topic: '浮力的大小',
  figures: (dice, step) => [dice.whole(20, [35, 45, 50][step]), dice.whole(4, 15)],
  ask: (weight, lift) =>
    worked(
      `弹簧测力计下挂着一个金属块，在空气中示数是 ${weight / 10} N。金属块浸没在水中、不碰容器底时，示数是 ${(weight - lift) / 10} N。金属块受到的浮力是多少牛？`,
      [`${weight / 10} − ${(weight - lift) / 10}`, lift / 10, 'N'],
      [['不碰容器底', '金属块只受重力、拉力和浮力，示数减小的部分就是浮力。']],
      [
        [(weight - lift) / 10, '受力分析遗漏', '这是测力计的拉力，不是浮力。'],
        [(2 * weight - lift) / 10, '受力分析遗漏', '浮力和拉力一起托住金属块，两次示数要相减。'],
      ],
      [
        '由测力计的两次示数求浮力。',
        '练习用称重法测浮力。',
        '- 浮力 = 重力 − 浸没时的示数\n- 易错：把拉力当作浮力',
        '浮力等于物体在空气中和在水中时测力计示数的差。',
        '水帮忙托住一部分重量，测力计就少用这么多力。',
      ],
    ),
  // Keeps the reading in water above 1.2 times the lift, so the pull and the lift can't be the
  // same number. With 27 and 10 the readings are 2.7 N and 1.7 N and the lift is 1.0 N.
  fit: (weight, lift) => weight > 2.2 * lift,
  proves: (answer, weight, lift) => isSame(Number.parseFloat(answer) * 10 + (weight - lift), weight),
})

drawn({
  id: 'phys79-specific-heat',
  topic: '比热容',
  figures: (dice, step) => [dice.whole(1, [5, 8, 10][step]), dice.whole(15, 30), dice.whole(20, 60)],
  ask: (mass, cold, rise) =>
    worked(
      `把 ${mass} kg 的水从 ${cold} ℃ 加热到 ${cold + rise} ℃。水的比热容是 4200 J/(kg·℃)，水吸收的热量是多少焦？`,
      [`4200 × ${mass} × (${cold + rise} − ${cold})`, 4200 * mass * rise, 'J'],
      [[`加热到 ${cold + rise} ℃`, `“加热到”说的是末温，升高的温度是 ${rise} ℃。`]],
      [
        [4200 * mass * (cold + rise), '概念不清', '这里用了末温，应该用升高的温度。'],
        [4200 * rise, '条件忽视', '这是 1 kg 水吸收的热量，还要乘水的质量。'],
      ],
      [
        '求水升温时吸收的热量。',
        '练习用比热容计算热量。',
        '- 吸收的热量 = 比热容 × 质量 × 升高的温度\n- 易错：分不清“升高到”和“升高了”',
        '吸收的热量等于比热容、质量和升高的温度的乘积。',
        '比热容是一份的量：1 kg 水升高 1 ℃ 要 4200 J，有多少份就乘多少。',
      ],
    ),
  // With 1 kg, forgetting the mass would still give the right heat. The end temperature has to
  // stay under 100 ℃, where water boils at normal pressure; the present ranges reach 90.
  fit: (mass, cold, rise) => mass > 1 && cold + rise < 100,
  // Works back to the end temperature given in the question.
  proves: (answer, mass, cold, rise) => isSame(Number.parseFloat(answer) / 4200 / mass + cold, cold + rise),
})

drawn({
  id: 'phys79-ohm',
  topic: '欧姆定律',
  figures: (dice, step) => [dice.whole(1, 5), dice.whole(5, [20, 25, 30][step]), dice.whole(2, 3)],
  // times changes only the wording and one wrong answer, because the resistance stays the same;
  // proves ignores it for that reason. At 3 V and 0.2 A the answer is 15 Ω, and doubling the
  // voltage tempts the pupil to say 30.
  ask: (tenths, ohms, times) =>
    worked(
      `一个定值电阻两端的电压是 ${(tenths * ohms) / 10} V 时，通过它的电流是 ${tenths / 10} A。把它两端的电压变为原来的 ${times} 倍，它的电阻是多少欧？`,
      [`${(tenths * ohms) / 10} ÷ ${tenths / 10}`, ohms, 'Ω'],
      [['定值电阻', '电阻是导体本身的性质，不随电压改变。']],
      [
        [ohms * times, '概念不清', '电压变大时电流也同样变大，电阻不变。'],
        [(tenths * tenths * ohms) / 100, '公式选取错误', '电阻等于电压除以电流，不是相乘。'],
      ],
      [
        '由一组电压和电流求定值电阻的阻值。',
        '练习欧姆定律，理解电阻是导体的性质。',
        '- 电阻 = 电压 ÷ 电流\n- 易错：以为电压变大，电阻也变大',
        '电阻等于同一时刻导体两端的电压与通过它的电流之比。',
        '电压和电流一起变，它们的比却不变，这个比说的正是导体自己。',
      ],
    ),
  proves: (answer, tenths, ohms) => isSame((Number.parseFloat(answer) * tenths) / 10, (tenths * ohms) / 10),
})
