// Electric fields, circuits, momentum and waves; motion, forces and energy.
import { isSame } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { worked } from '../worked.ts'

/**
 * Builds questions on electricity, momentum and waves from drawn whole numbers. Usually the
 * answer, or a quantity close to it, is drawn first and the givens are computed from it, so
 * results stay short decimals. Figures run in one fixed order from figures through fit and ask to
 * proves, and proves puts the answer back into the law to recover a given. Several fit rules exist
 * only to stop two of the offered answers from being equal, so a change to a wrong answer calls
 * for another look at the fit beside it.
 */
const { drawn } = patternsFor('物理', 'senior')

drawn({
  id: 'phys1012-touching-balls',
  topic: '静电现象与电荷守恒',
  figures: (dice, step) => [dice.whole(3, [20, 25, 30][step]), dice.whole(1, 20)],
  // Equal charges would cancel to nothing and make an offered wrong answer correct; an even
  // difference lets the two balls share whole nanocoulombs.
  fit: (plus, minus) => plus !== minus && (plus - minus) % 2 === 0,
  few: 80,
  // With 5 and 13 the balls carry +5 and −13, so −8 is left and each takes −4. Adding the sizes
  // gives 9, and forgetting to share gives −8.
  ask: (plus, minus) =>
    worked(
      `两个完全相同的金属小球分别带 +${plus} nC 和 ${-minus} nC 的电荷。它们接触后再分开，每个小球带的电荷量是多少 nC？（带负电时写上负号）`,
      [`(${plus} + ${-minus}) ÷ 2`, (plus - minus) / 2, 'nC'],
      [['完全相同', '异种电荷先中和，剩下的电荷由两个小球平分。']],
      [
        [(plus + minus) / 2, '概念不清', '两个小球带异种电荷，要先中和，不能把数值直接相加。'],
        [plus - minus, '条件忽视', '这是两个小球一共剩下的电荷，每个小球只分到一半。'],
      ],
      [
        '求两个相同的带电小球接触后的电荷量。',
        '练习运用电荷守恒定律。',
        '- 电荷守恒\n- 易错：不看电荷的正负',
        '接触前后电荷的代数和不变；小球完全相同，所以平分。',
        '电荷没有消失，只是电子从一个小球跑到了另一个小球上。',
      ],
    ),
  // Twice the answer plus the negative ball's size must return the positive charge: −8 + 13 = 5.
  // The typographic minus is replaced first, since parseFloat would return NaN.
  proves: (answer, plus, minus) => isSame(2 * Number.parseFloat(answer.replace('−', '-')) + minus, plus),
})

drawn({
  id: 'phys1012-coulomb',
  topic: '库仑定律',
  // Both factors start at 2, because a factor of 1 would leave nothing to square or to overlook.
  figures: (dice, step) => [dice.whole(2, [4, 5, 6][step]), dice.whole(2, 15), dice.whole(2, 5)],
  // If the charge factor equalled the distance factor squared, the two changes would cancel and
  // the force would stay as it was, for example 4 times the charge at twice the distance.
  fit: (far, _, charge) => charge !== far * far,
  // The first force contains the distance factor squared, so dividing by it comes out evenly. With
  // 3, 4 and 2 the force goes from 0.36 N to 0.36 × 2 ÷ 9 = 0.08 N. Dividing by 3 just once gives
  // 0.24, and ignoring the charge gives 0.04.
  ask: (far, weak, charge) =>
    worked(
      `真空中两个点电荷之间的静电力是 ${(far * far * weak) / 100} N。把其中一个的电荷量变为原来的 ${charge} 倍，把它们的距离变为原来的 ${far} 倍，静电力变为多少牛？`,
      [`${(far * far * weak) / 100} × ${charge} ÷ ${far}²`, (weak * charge) / 100, 'N'],
      [[`距离变为原来的 ${far} 倍`, `静电力与距离的二次方成反比，所以除以 ${far * far}。`]],
      [
        [(far * weak * charge) / 100, '公式选取错误', '与静电力成反比的是距离的二次方，不是距离。'],
        [weak / 100, '条件忽视', '电荷量也变了，静电力与电荷量的乘积成正比。'],
      ],
      [
        '电荷量和距离改变后，求静电力。',
        '练习用比例关系运用库仑定律。',
        '- 库仑定律\n- 易错：忘记距离要平方',
        '静电力与电荷量的乘积成正比，与距离的二次方成反比。',
        '只看各个量变为几倍，就不用知道电荷量和距离本身是多少。',
      ],
    ),
  proves: (answer, far, weak, charge) =>
    isSame((Number.parseFloat(answer) * far * far) / charge, (far * far * weak) / 100),
})

drawn({
  id: 'phys1012-field-strength',
  topic: '电场强度',
  figures: (dice, step) => [dice.whole(2, 9), dice.whole(2, [15, 20, 25][step]), dice.whole(2, 4)],
  // The force is printed as charge times field, and the millionths cancel. With 3, 12 and 2 it is
  // 36, the field is 12, and the new test charge changes nothing; the wrong answers are 24 and 36.
  ask: (charge, field, times) =>
    worked(
      `在电场中的 P 点放一个电荷量为 ${charge} × 10⁻⁶ C 的试探电荷，它受到的静电力是 ${charge * field} × 10⁻⁶ N。换用电荷量为原来 ${times} 倍的试探电荷，P 点的电场强度是多少 N/C？`,
      [`(${charge * field} × 10⁻⁶) ÷ (${charge} × 10⁻⁶)`, field, 'N/C'],
      [['试探电荷', '电场强度由电场本身决定，换试探电荷不会改变它。']],
      [
        [field * times, '概念不清', '电荷量变大，静电力也同样变大，它们的比不变。'],
        [charge * field, '概念不清', '电场强度是静电力与电荷量的比，不是静电力。'],
      ],
      [
        '由试探电荷的受力求电场强度。',
        '理解用比值定义的物理量。',
        '- 电场强度 = 静电力 ÷ 电荷量\n- 易错：以为它随试探电荷改变',
        '电场强度等于试探电荷受到的静电力与它的电荷量之比。',
        '试探电荷像一支温度计，换一支来量，被测的东西还是老样子。',
      ],
    ),
  // When the charge equals the multiplier, both wrong answers are the same product with the field.
  fit: (charge, _, times) => charge !== times,
  proves: (answer, charge, field) => isSame(Number.parseFloat(answer) * charge, charge * field),
})

drawn({
  id: 'phys1012-uniform-field',
  topic: '电势能、电势与电势差',
  figures: (dice, step) => [dice.whole(2, [20, 30, 40][step]), dice.whole(2, 12)],
  // A gap of 10 cm would make both wrong answers equal to the first figure, as 10 × 10 ÷ 100 is 1.
  fit: (_, gap) => gap !== 10,
  // The field is drawn in hundreds of V/m, which cancels the centimetres: 15 and 4 mean 60 V
  // across 0.04 m, so 1500 V/m. Dividing by plain centimetres gives 15, and multiplying by the
  // distance gives 2.4.
  ask: (hundreds, gap) =>
    worked(
      `两块平行金属板相距 ${gap} cm，板间是匀强电场，两板间的电压是 ${hundreds * gap} V。板间的电场强度是多少 V/m？`,
      [`${hundreds * gap} ÷ ${gap / 100}`, hundreds * 100, 'V/m'],
      [['匀强电场', `电场强度等于电压除以沿电场方向的距离，${gap} cm = ${gap / 100} m。`]],
      [
        [hundreds, '单位错误', '距离要先换算成米，1 cm = 0.01 m。'],
        [(hundreds * gap * gap) / 100, '公式选取错误', '电压要除以距离，不是乘距离。'],
      ],
      [
        '由电压和板间距离求匀强电场的电场强度。',
        '练习电势差与电场强度的关系。',
        '- 电场强度 = 电势差 ÷ 沿电场方向的距离\n- 易错：距离的单位',
        '匀强电场的电场强度等于沿电场方向每单位距离上的电势差。',
        '把电势想成山的高度，电场强度就是坡的陡度。',
      ],
    ),
  proves: (answer, hundreds, gap) => isSame((Number.parseFloat(answer) * gap) / 100, hundreds * gap),
})

drawn({
  id: 'phys1012-capacitance',
  topic: '电容器',
  figures: (dice, step) => [dice.whole(2, [20, 30, 50][step]), dice.whole(2, 9), dice.whole(2, 9)],
  // The voltage rises by the third figure, not to it. With 12, 3 and 5 it goes from 3 to 8 V while
  // the charge grows by 60 μC, so the answer is 60 ÷ 5 = 12. Microcoulombs per volt are already
  // microfarads, so nothing is converted.
  ask: (capacity, before, more) =>
    worked(
      `一个电容器两极板间的电压从 ${before} V 升高到 ${before + more} V，它的电荷量增加了 ${capacity * more} μC。它的电容是多少 μF？`,
      [`${capacity * more} ÷ (${before + more} − ${before})`, capacity, 'μF'],
      [['电荷量增加了', '增加的电荷量对应增加的电压，不对应后来的电压。']],
      [
        [capacity * more, '概念不清', '这是增加的电荷量，还要除以增加的电压。'],
        [capacity * more * more, '公式选取错误', '电容是电荷量与电压的比，要用除法。'],
      ],
      [
        '由电荷量和电压的变化求电容。',
        '练习电容的定义。',
        '- 电容 = 电荷量的变化 ÷ 电压的变化\n- 易错：除以后来的电压',
        '电容等于电荷量与电压之比，也等于它们的变化量之比。',
        '电容说的是：电压每升高 1 V，电容器能多装多少电荷。',
      ],
    ),
  // Compares the total charge before and after instead of dividing: 12 × 8 − 12 × 3 = 60.
  proves: (answer, capacity, before, more) =>
    isSame(Number.parseFloat(answer) * (before + more) - capacity * before, capacity * more),
})

drawn({
  id: 'phys1012-drawn-wire',
  topic: '电阻定律与串并联',
  figures: (dice, step) => [dice.whole(1, 60), dice.whole(2, [3, 4, 5][step])],
  // Stretching counts twice, once for the length and once for the thinner section. With 15 and 3,
  // a wire of 1.5 Ω becomes 1.5 × 9 = 13.5 Ω; counting the length alone gives 4.5.
  ask: (tenths, times) =>
    worked(
      `一根粗细均匀的金属丝电阻是 ${tenths / 10} Ω。把它均匀地拉长到原来的 ${times} 倍，电阻变为多少欧？`,
      [`${tenths / 10} × ${times} × ${times}`, (tenths * times * times) / 10, 'Ω'],
      [['均匀地拉长', `体积不变，长度变为 ${times} 倍时，横截面积变为原来的 1/${times}。`]],
      [
        [(tenths * times) / 10, '条件忽视', '只想到了变长，金属丝同时也变细了。'],
        [tenths / 10, '概念不清', '不变的是电阻率，电阻还与长度和横截面积有关。'],
      ],
      [
        '金属丝拉长后，求它的电阻。',
        '练习运用电阻定律。',
        '- 电阻与长度成正比，与横截面积成反比\n- 易错：忘记横截面积也变了',
        '电阻等于电阻率乘长度，再除以横截面积。',
        '拉面越拉越长，也越拉越细，两个变化都使电流更难通过。',
      ],
    ),
  // As many pieces of the old length, each of them thinner.
  proves: (answer, tenths, times) => isSame(Number.parseFloat(answer) / times ** 2, tenths / 10),
})

drawn({
  id: 'phys1012-terminal-voltage',
  topic: '闭合电路的欧姆定律',
  // The first figure is the current in tenths of an ampere. The outer resistance starts above the
  // largest inner one, so the voltage lost inside stays the smaller share.
  figures: (dice, step) => [dice.whole(2, 10), dice.whole(3, [12, 16, 20][step]), dice.whole(1, 2)],
  // The electromotive force is computed from the current, so the division comes out evenly. With
  // 5, 8 and 2 it is 5 V, the current 0.5 A, and the outer voltage 4 V; the 1 V lost inside is a
  // wrong answer.
  ask: (tenths, outer, inner) =>
    worked(
      `电源的电动势是 ${(tenths * (outer + inner)) / 10} V，内阻是 ${inner} Ω，外电路接一个 ${outer} Ω 的电阻。路端电压是多少伏？`,
      [`${(tenths * (outer + inner)) / 10} ÷ (${outer} + ${inner}) × ${outer}`, (tenths * outer) / 10, 'V'],
      [['路端电压', '先求出电流，再求外电路两端的电压。']],
      [
        [(tenths * (outer + inner)) / 10, '条件忽视', '这是电动势，电流通过内阻时还要降掉一部分电压。'],
        [(tenths * inner) / 10, '概念不清', '这是内阻上的电压，不是外电路的电压。'],
      ],
      [
        '由电动势、内阻和外电阻求路端电压。',
        '练习闭合电路的欧姆定律。',
        '- 电流 = 电动势 ÷（外电阻 + 内阻）\n- 易错：把电动势当作路端电压',
        '电动势等于路端电压与内阻上的电压之和。',
        '电源自己也有电阻，电流要先付一点“过路费”才能到外面来。',
      ],
    ),
  proves: (answer, tenths, outer, inner) =>
    isSame(Number.parseFloat(answer) + (tenths * inner) / 10, (tenths * (outer + inner)) / 10),
})

drawn({
  id: 'phys1012-motor',
  topic: '电功与电热',
  figures: (dice, step) => [dice.pick([6, 12, 24, 36]), dice.whole(1, [4, 5, 6][step]), dice.whole(2, 20)],
  // This limits the coil's heat to under 40 percent of the input power, so the mechanical output
  // is always positive and larger than the heat.
  fit: (volts, amperes, tenths) => amperes * tenths < 4 * volts,
  few: 90,
  // With 12 V, 3 A and 10 tenths of an ohm, 36 W go in, 9 W heat the coil and 27 W come out. The
  // sum is done in tenths and divided once at the end.
  ask: (volts, amperes, tenths) =>
    worked(
      `一台电动机两端的电压是 ${volts} V，正常转动时电流是 ${amperes} A，线圈的电阻是 ${tenths / 10} Ω。只考虑线圈发热的损失，它输出的机械功率是多少瓦？`,
      [
        `${volts} × ${amperes} − ${amperes}² × ${tenths / 10}`,
        (10 * volts * amperes - amperes ** 2 * tenths) / 10,
        'W',
      ],
      [['正常转动', '电动机把一部分电能变成机械能，所以不能对它用欧姆定律。']],
      [
        [volts * amperes, '条件忽视', '这是输入的电功率，还要减去线圈发热的功率。'],
        [(amperes ** 2 * tenths) / 10, '概念不清', '这是线圈发热的功率，不是输出的机械功率。'],
      ],
      [
        '求电动机输出的机械功率。',
        '练习区分电功和电热。',
        '- 输入的电功率 = 机械功率 + 发热功率\n- 易错：把输入的功率当作输出的功率',
        '输入的电功率是电压乘电流，发热功率是电流的二次方乘电阻。',
        '电能进了电动机，一部分推动转轴，另一部分让线圈发烫，加起来一点不少。',
      ],
    ),
  // Splits the voltage instead of the power: 27 ÷ 3 for the mechanical part plus 3 × 1 across the
  // coil gives the 12 V.
  proves: (answer, volts, amperes, tenths) =>
    isSame(Number.parseFloat(answer) / amperes + (amperes * tenths) / 10, volts),
})

drawn({
  id: 'phys1012-flux',
  topic: '磁通量与电磁感应现象',
  figures: (dice, step) => [dice.whole(1, 9), dice.whole(2, [15, 20, 30][step]), dice.pick([10, 20, 50, 100])],
  // The number of turns is there to be ignored. With 4, 20 and 50 the flux is 0.4 × 0.2 = 0.08 Wb,
  // and multiplying by the turns gives the wrong 4. The divisor 1000 joins tenths of a tesla with
  // hundredths of a square metre.
  ask: (tenths, area, turns) =>
    worked(
      `一个 ${turns} 匝的线圈，面积是 ${area / 100} m²，线圈平面与磁感应强度为 ${tenths / 10} T 的匀强磁场垂直。穿过线圈的磁通量是多少韦伯？`,
      [`${tenths / 10} × ${area / 100}`, (tenths * area) / 1000, 'Wb'],
      [[`${turns} 匝`, '磁通量说的是穿过这个面的磁感线，与匝数无关。']],
      [
        [(turns * tenths * area) / 1000, '概念不清', '磁通量不乘匝数，同一些磁感线穿过每一匝。'],
        [0, '概念不清', '线圈平面与磁场平行时磁通量才是零，这里是垂直。'],
      ],
      [
        '求穿过多匝线圈的磁通量。',
        '理解磁通量的含义。',
        '- 磁通量 = 磁感应强度 × 垂直于磁场的面积\n- 易错：乘上匝数',
        '平面与磁场垂直时，磁通量等于磁感应强度乘面积。',
        '把几个铁环叠在一起，让雨穿过去，穿过的雨滴并不会变多。',
      ],
    ),
  proves: (answer, tenths, area) => isSame((Number.parseFloat(answer) * 1000) / area, tenths),
})

drawn({
  id: 'phys1012-rebound',
  topic: '动量定理',
  figures: (dice, step) => [dice.whole(1, 5), dice.whole(6, [12, 16, 20][step]), dice.whole(2, 10)],
  // A slower rebound keeps the wrong answer made from the difference of the speeds above zero.
  fit: (_, there, back) => there > back,
  // Mass in tenths of a kilogram over a tenth of a second cancels, so the force is simply tenths
  // times the summed speeds: 3, 14 and 6 give 60 N. The change of momentum alone is 6, and
  // subtracting the speeds gives 24.
  ask: (tenths, there, back) =>
    worked(
      `质量为 ${tenths / 10} kg 的球以 ${there} m/s 的速度垂直撞墙，以 ${back} m/s 的速度反向弹回，与墙接触了 0.1 s。墙对球的平均作用力是多少牛？`,
      [`${tenths / 10} × (${there} + ${back}) ÷ 0.1`, tenths * (there + back), 'N'],
      [['反向弹回', '速度的方向变了，所以速度的变化量是两个速度的大小相加。']],
      [
        [tenths * (there - back), '条件忽视', '动量有方向，弹回时两个速度的大小要相加。'],
        [(tenths * (there + back)) / 10, '概念不清', '这是动量的变化量，还要除以接触的时间。'],
      ],
      [
        '球撞墙后弹回，求墙的平均作用力。',
        '练习动量定理，注意方向。',
        '- 力 × 时间 = 动量的变化量\n- 易错：不看速度的方向',
        '合力的冲量等于动量的变化量。',
        '墙先要让球停下，再把它推回去，所以比只让它停下更费力。',
      ],
    ),
  // The ball is stopped first, then thrown back.
  proves: (answer, tenths, there, back) => isSame(Number.parseFloat(answer) - tenths * there, tenths * back),
})

drawn({
  id: 'phys1012-coupled',
  topic: '动量守恒与碰撞',
  figures: (dice, step) => [dice.whole(1, 6), dice.whole(1, 6), dice.whole(2, [6, 8, 10][step])],
  // The starting speed contains the total mass, which then divides out. With 2, 3 and 4 the block
  // arrives at 2 m/s and both go on at 0.8. Halving the speed is right when the masses are equal,
  // so that entry becomes false in this case.
  ask: (first, second, part) =>
    worked(
      `光滑水平面上，质量为 ${first} kg 的滑块以 ${((first + second) * part) / 10} m/s 的速度撞上静止的质量为 ${second} kg 的滑块，撞后两者粘在一起。它们共同的速度是多少 m/s？`,
      [`${first} × ${((first + second) * part) / 10} ÷ (${first} + ${second})`, (first * part) / 10, 'm/s'],
      [['粘在一起', '撞后是一个整体，总质量要把两个滑块都算上。']],
      [
        [((first + second) * part) / 10, '条件忽视', '撞后要带着另一个滑块一起走，速度会变小。'],
        first !== second && [((first + second) * part) / 20, '概念不清', '只有两个滑块质量相等时，速度才减为一半。'],
        [(second * part) / 10, '公式选取错误', '原来运动的是前一个滑块，动量要用它的质量来算。'],
      ],
      [
        '两个滑块相撞后粘在一起，求共同的速度。',
        '练习动量守恒定律。',
        '- 碰撞前后总动量不变\n- 易错：忘记总质量变大了',
        '碰撞前的动量等于总质量乘共同的速度。',
        '动量还是那么多，要带动的质量变大了，速度就变小。',
      ],
    ),
  // Momentum after must equal momentum before: 0.8 × 5 = 2 × 2.
  proves: (answer, first, second, part) =>
    isSame(Number.parseFloat(answer) * (first + second), (first * (first + second) * part) / 10),
})

drawn({
  id: 'phys1012-crests',
  topic: '机械波',
  // At least three crests are drawn, so there are two or more gaps and taking the whole distance
  // for one wavelength is a real mistake.
  figures: (dice, step) => [dice.whole(3, 8), dice.whole(2, [12, 16, 20][step]), dice.whole(2, 9)],
  // The wavelength is in tenths of a metre. With 5, 8 and 3 the five crests span four gaps, 3.2 m,
  // so one wave is 0.8 m and the speed 2.4 m/s. The wrong answers are 0.8, the wavelength itself,
  // and 9.6, from not dividing by the gaps.
  ask: (crests, tenths, frequency) =>
    worked(
      `一列绳波的频率是 ${frequency} Hz。沿传播方向，从第 1 个波峰到第 ${crests} 个波峰的距离是 ${((crests - 1) * tenths) / 10} m。波速是多少 m/s？`,
      [`${((crests - 1) * tenths) / 10} ÷ (${crests} − 1) × ${frequency}`, (tenths * frequency) / 10, 'm/s'],
      [[`第 ${crests} 个波峰`, `${crests} 个波峰之间有 ${crests - 1} 个波长。`]],
      [
        [tenths / 10, '概念不清', '这是波长，波速等于波长乘频率。'],
        [((crests - 1) * tenths * frequency) / 10, '条件忽视', `这段距离是 ${crests - 1} 个波长，不是一个波长。`],
      ],
      [
        '由几个波峰之间的距离和频率求波速。',
        '练习波速、波长和频率的关系。',
        '- 波速 = 波长 × 频率\n- 易错：数错波长的个数',
        '相邻两个波峰的距离是一个波长，波速等于波长乘频率。',
        '波峰像路边的树，两棵树之间才有一段间隔，间隔总比树少一个。',
      ],
    ),
  // The number of crests is skipped, as the speed over the frequency must already give the
  // wavelength: 24 ÷ 3 = 8 tenths.
  proves: (answer, _, tenths, frequency) => isSame((Number.parseFloat(answer) * 10) / frequency, tenths),
})
