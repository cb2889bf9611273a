// Motion, forces and energy, as far as year 10 reckons with them.
import { isSame } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { worked } from '../worked.ts'

/**
 * Registers practice questions on motion, forces and energy for senior physics, each through one
 * call to drawn. In each call, figures draws a tuple of numbers whose upper bounds may grow with
 * step, fit (where present) turns down unsuitable tuples, ask turns a tuple into wording, formula,
 * answer, hints and wrong answers for worked, and proves takes the answer text and works back to a
 * given. The tuple order is the contract between the four: change it in figures and the parameters
 * of the others must follow. Many figures are whole tenths or halves, scaled only when printed,
 * and g is 10 throughout.
 */
const { drawn } = patternsFor('物理', 'senior')

drawn({
  id: 'phys10-turned-back',
  topic: '位移、速度和加速度',
  // The step picks the upper bound for the arriving speed. The last figure is 1 or 2 and stands
  // for tenths of a second, despite being called halves below.
  figures: (dice, step) => [dice.whole(4, [15, 20, 25][step]), dice.whole(2, 14), dice.pick([1, 2])],
  // The ball must come back slower than it arrived, which also keeps the wrong answer built on the
  // difference above zero.
  fit: (there, back) => there > back,
  few: 90,
  // With 12, 8 and 2 the ball turns from 12 m/s to 8 m/s the other way in 0.2 s, so the answer is
  // (12 + 8) × 10 ÷ 2 = 100. Multiplying by ten before dividing keeps the sum in whole numbers.
  // The wrong answers are 40, from subtracting the speeds, and 20, from forgetting the time.
  ask: (there, back, halves) =>
    worked(
      `足球以 ${there} m/s 的速度水平撞上球门柱，以 ${back} m/s 的速度沿原路弹回，撞击用了 ${halves / 10} s。这段时间内，足球平均加速度的大小是多少 m/s²？`,
      [`(${there} + ${back}) ÷ ${halves / 10}`, ((there + back) * 10) / halves, 'm/s²'],
      [['沿原路弹回', '后来的速度与原来方向相反，速度变化量的大小是两者相加。']],
      [
        [((there - back) * 10) / halves, '条件忽视', '速度有方向，弹回时变化量不是两个大小的差。'],
        [there + back, '概念不清', '这是速度的变化量，还要除以时间。'],
      ],
      [
        '足球弹回，求平均加速度的大小。',
        '练习加速度的定义，注意速度的方向。',
        '- 加速度 = 速度的变化量 ÷ 时间\n- 易错：不看速度的方向',
        '加速度等于速度的变化量与所用时间之比。',
        '球先减速到零，再向反方向加速，两段变化合起来才是全部。',
      ],
    ),
  // Works back from the acceleration to the rebound speed: 100 × 2 ÷ 10 − 12 = 8.
  proves: (answer, there, back, halves) => isSame((Number.parseFloat(answer) * halves) / 10 - there, back),
})

drawn({
  id: 'phys10-braking',
  topic: '匀变速直线运动',
  // Deceleration and stopping time are drawn, and the starting speed is their product, so the car
  // stops after a whole number of seconds. The third figure is at least 1, which puts the time
  // asked about past the stop.
  figures: (dice, step) => [dice.pick([4, 5, 6, 8]), dice.whole(2, 6), dice.whole(1, [3, 4, 6][step])],
  // Keeps the starting speed, the product of the two figures, between 8 and 32 m/s.
  fit: (slowing, stop) => slowing * stop >= 8 && slowing * stop <= 32,
  few: 40,
  // With 5, 4 and 2 the car starts at 20 m/s and the question asks about 6 s. It stands after 4 s,
  // so the answer is 20 × 4 ÷ 2 = 40 m. Putting all 6 s into the formula gives 120 − 90 = 30 m,
  // because the formula lets the car roll backwards after the stop; 80 m comes from never slowing
  // down.
  ask: (slowing, stop, more) =>
    worked(
      `汽车以 ${slowing * stop} m/s 的速度行驶，刹车时加速度的大小是 ${slowing} m/s²。从刹车开始，${stop + more} s 内汽车前进了多少米？`,
      [`${slowing * stop}² ÷ (2 × ${slowing})`, (slowing * stop * stop) / 2, 'm'],
      [[`${stop + more} s 内`, `先求停车时间：${slowing * stop} ÷ ${slowing} = ${stop}（s），后来汽车已经停住。`]],
      [
        [
          slowing * stop * (stop + more) - (slowing * (stop + more) ** 2) / 2,
          '条件忽视',
          `汽车 ${stop} s 就停了，不会再倒着开回来。`,
        ],
        [slowing * stop * stop, '公式选取错误', '这是按原来的速度匀速行驶的路程，刹车时速度一直在减小。'],
      ],
      [
        '求汽车刹车后一段时间内的位移。',
        '练习先判断汽车什么时候停住。',
        '- 匀减速直线运动\n- 易错：把停车以后的时间也代进公式',
        '停车前的位移等于初速度的二次方除以加速度大小的 2 倍。',
        '公式不知道汽车会停下，这件事要由你来告诉它。',
      ],
    ),
  // The mean speed until it stands.
  proves: (answer, slowing, stop) => isSame(Number.parseFloat(answer) / stop, (slowing * stop) / 2),
})

drawn({
  id: 'phys10-fallen',
  topic: '自由落体运动',
  // The time is drawn in tenths of a second and starts above 10. At exactly 10 both wrong answers
  // would be 10, since a tenth of the square then equals the figure itself.
  figures: (dice, step) => [dice.whole(11, [19, 24, 30][step]), dice.pick(['石子', '钢球'])],
  few: 18,
  // The height is g × t² ÷ 2 with t in tenths, which shrinks to the square over 20. For 14 that is
  // 1.4 s and 196 ÷ 20 = 9.8 m; the wrong answers are 19.6, without the half, and 14, the final
  // speed.
  ask: (tenths, thing) =>
    worked(
      `${thing}从井口由静止自由下落，${tenths / 10} s 后落到水面。不计空气阻力和声音传播的时间，g 取 10 m/s²，井口离水面多少米？`,
      [`10 × ${tenths / 10}² ÷ 2`, (tenths * tenths) / 20, 'm'],
      [['由静止自由下落', '初速度是零，加速度是 g，用位移公式。']],
      [
        [(tenths * tenths) / 10, '公式选取错误', '少乘了二分之一：平均速度只有末速度的一半。'],
        [tenths, '公式选取错误', '这是落到水面时的速度，不是下落的高度。'],
      ],
      [
        '由下落的时间求高度。',
        '练习自由落体运动的规律。',
        '- 高度 = 二分之一 × g × 时间的二次方\n- 易错：把速度当作高度',
        '自由落体是初速度为零的匀加速直线运动。',
        '越落越快，所以时间变成两倍，高度会变成四倍。',
      ],
    ),
  // Undoes the formula: 9.8 ÷ 5 = 1.96, the root is 1.4 s, and ten times that is the 14 drawn.
  proves: (answer, tenths) => isSame(Math.sqrt(Number.parseFloat(answer) / 5) * 10, tenths),
})

drawn({
  id: 'phys10-spring',
  topic: '重力、弹力与摩擦力',
  // Stiffness goes in fifties, so the printed force is a multiple of half a newton. The stretch
  // stays smaller than the natural length, which starts at 10 cm.
  figures: (dice, step) => [dice.whole(1, 8) * 50, dice.whole(2, [5, 7, 8][step]), dice.whole(10, 15)],
  // The stiffness is the answer and the force is derived from it. With 200, 5 and 12 a force of 10
  // N stretches the spring from 12 to 17 cm, and 10 ÷ 0.05 = 200. Leaving the stretch in
  // centimetres gives 2; using the whole 17 cm gives 58.8, rounded to 59 because that division
  // seldom ends neatly.
  ask: (stiffness, longer, length) =>
    worked(
      `一根弹簧的原长是 ${length} cm。用 ${(stiffness * longer) / 100} N 的力拉它，长度变为 ${length + longer} cm，没有超过弹性限度。它的劲度系数是多少 N/m？`,
      [`${(stiffness * longer) / 100} ÷ ${longer / 100}`, stiffness, 'N/m'],
      [
        [
          `长度变为 ${length + longer} cm`,
          `伸长量是 ${length + longer} − ${length} = ${longer}（cm），换算成 ${longer / 100} m。`,
        ],
      ],
      [
        [stiffness / 100, '单位错误', '伸长量要先换算成米。'],
        [
          Math.round((stiffness * longer) / (length + longer)),
          '概念不清',
          '胡克定律里用的是伸长量，不是弹簧的总长度。',
        ],
      ],
      [
        '由拉力和弹簧的长度求劲度系数。',
        '练习胡克定律。',
        '- 弹力 = 劲度系数 × 伸长量\n- 易错：把总长度当作伸长量',
        '在弹性限度内，弹力与弹簧的伸长量成正比。',
        '没人拉的时候弹簧也有长度，力只管多出来的那一段。',
      ],
    ),
  // The natural length plays no part here: stiffness times stretch in metres must give back the
  // force.
  proves: (answer, stiffness, longer) => isSame((Number.parseFloat(answer) * longer) / 100, (stiffness * longer) / 100),
})

drawn({
  id: 'phys10-pressed-block',
  topic: '重力、弹力与摩擦力',
  // The first figure is the friction coefficient in tenths, so 3 is printed as 0.3. The extra push
  // goes in steps of 5 N.
  figures: (dice, step) => [dice.whole(1, 5), dice.whole(1, [5, 7, 9][step]), dice.whole(1, 8) * 5],
  // With 3, 4 and 20 the ground carries 40 + 20 = 60 N and the friction is 0.3 × 60 = 18 N.
  // Leaving out the push gives 12, written simply as tenths times mass because the 10 of g cancels
  // the tenths.
  ask: (tenths, mass, press) =>
    worked(
      `质量为 ${mass} kg 的木块在水平地面上滑动，同时有 ${press} N 的力竖直向下压着它。动摩擦因数是 ${tenths / 10}，g 取 10 m/s²。木块受到的滑动摩擦力是多少牛？`,
      [`${tenths / 10} × (${mass} × 10 + ${press})`, (tenths * (10 * mass + press)) / 10, 'N'],
      [['竖直向下压', '地面托住的是重力和这个压力的和，支持力比重力大。']],
      [
        [tenths * mass, '受力分析遗漏', '漏掉了向下的压力，支持力不等于重力。'],
        [10 * mass + press, '概念不清', '这是支持力，还要乘动摩擦因数。'],
      ],
      [
        '木块被向下压着滑动，求滑动摩擦力。',
        '练习先求支持力，再求摩擦力。',
        '- 滑动摩擦力 = 动摩擦因数 × 支持力\n- 易错：总把支持力当作重力',
        '滑动摩擦力与接触面之间的压力成正比。',
        '用手按住橡皮再推，会觉得更费力，因为它和桌面压得更紧。',
      ],
    ),
  // Divides the friction by the coefficient and takes off the push, which must leave the weight:
  // 180 ÷ 3 − 20 = 40.
  proves: (answer, tenths, mass, press) => isSame((Number.parseFloat(answer) * 10) / tenths - press, 10 * mass),
})

drawn({
  id: 'phys10-second-law',
  topic: '牛顿运动定律',
  // The mass starts at 2, since with 1 kg the net force and the acceleration would be the same
  // number and a wrong answer would be right.
  figures: (dice, step) => [dice.whole(2, [6, 8, 12][step]), dice.whole(1, 10), dice.whole(2, 12)],
  // Both wordings carry the same figures, so one solution serves either. The acceleration is drawn
  // in halves and the pull is built from it: 4, 3 and 5 give a pull of 6 + 5 = 11 N and an answer
  // of 1.5. The wrong answers are the net force 6 and 11 ÷ 4 = 2.75, cut to two decimals because
  // the division may not end.
  ask: (mass, halves, friction) =>
    worked(
      [
        `质量为 ${mass} kg 的箱子在水平地面上受到 ${(mass * halves) / 2 + friction} N 的水平拉力，滑动时受到的摩擦力是 ${friction} N。它的加速度是多少 m/s²？`,
        `质量为 ${mass} kg 的小车受到 ${(mass * halves) / 2 + friction} N 的水平推力向前运动，阻力是 ${friction} N。它的加速度是多少 m/s²？`,
      ],
      [`(${(mass * halves) / 2 + friction} − ${friction}) ÷ ${mass}`, halves / 2, 'm/s²'],
      [['加速度', '加速度由合力决定，先把方向相反的两个力相减。']],
      [
        [(mass * halves) / 2, '概念不清', '这是合力，还要除以质量。'],
        [Number((halves / 2 + friction / mass).toFixed(2)), '受力分析遗漏', '只用了向前的力，漏掉了向后的阻力。'],
      ],
      [
        '物体受到向前的力和阻力，求加速度。',
        '练习牛顿第二定律。',
        '- 合力 = 质量 × 加速度\n- 易错：把一个力当作合力',
        '加速度等于合力除以质量。',
        '阻力先抵消掉一部分力，剩下的力才使物体越来越快。',
      ],
    ),
  proves: (answer, mass, halves, friction) =>
    isSame(Number.parseFloat(answer) * mass + friction, (mass * halves) / 2 + friction),
})

drawn({
  id: 'phys10-lift',
  topic: '超重与失重',
  // At step 0 the lift only speeds up, so the direction of travel and of the acceleration agree.
  // Later steps add slowing down, where the two are opposite.
  figures: (dice, step) => [
    dice.whole(40, 70),
    dice.whole(1, 4),
    dice.pick(step ? ['加速上升', '减速上升', '加速下降', '减速下降'] : ['加速上升', '加速下降']),
  ],
  // With 50 kg, 2 halves and a lift slowing on its way up, the acceleration is 1 m/s² downwards,
  // so the floor pushes with 500 − 50 = 450 N. The first wrong answer swaps the sign and gives
  // 550; the second is the plain weight, 500.
  ask: (mass, halves, way) => {
    // True when the acceleration points up, not when the lift moves up: slowing on the way down
    // counts, slowing on the way up does not. The sign, the hint and the first wrong answer all
    // hang on it.
    const isUp = way === '加速上升' || way === '减速下降'
    const change = (mass * halves) / 2
    return worked(
      `质量为 ${mass} kg 的同学站在电梯里。电梯正在${way}，加速度的大小是 ${halves / 2} m/s²，g 取 10 m/s²。电梯地板对他的支持力是多少牛？`,
      [`${mass} × (10 ${isUp ? '+' : '−'} ${halves / 2})`, 10 * mass + (isUp ? change : -change), 'N'],
      [[way, `${way}时加速度向${isUp ? '上，支持力大于重力' : '下，支持力小于重力'}。`]],
      [
        [10 * mass - (isUp ? change : -change), '概念不清', '超重还是失重看加速度的方向，不看运动的方向。'],
        [10 * mass, '条件忽视', '电梯有加速度，支持力不等于重力。'],
      ],
      [
        '求变速运动的电梯里地板的支持力。',
        '练习由加速度的方向判断超重和失重。',
        '- 加速度向上是超重，向下是失重\n- 易错：以为上升就是超重',
        '支持力与重力的差等于质量乘加速度。',
        '重力一直没变，变的是地板托你的力，也就是体重计的示数。',
      ],
    )
  },
  // What is left of both forces makes the speed change, upwards or downwards.
  proves: (answer, mass, halves, way) =>
    isSame(
      (Number.parseFloat(answer) - 10 * mass) / mass,
      (way.startsWith('加速') === way.endsWith('上升') ? halves : -halves) / 2,
    ),
})

drawn({
  id: 'phys10-thrown',
  topic: '平抛运动',
  // The falling time is drawn as an even number of tenths, and the height printed in the question
  // is worked out from it.
  figures: (dice, step) => [dice.whole(1, [5, 7, 10][step]) * 2, dice.whole(2, 25)],
  ask: (tenths, speed) =>
    worked(
      `小球从 ${(tenths * tenths) / 20} m 高处以 ${speed} m/s 的速度水平抛出，落在水平地面上。不计空气阻力，g 取 10 m/s²。它落地前在水平方向前进了多少米？`,
      [`${speed} × ${tenths / 10}`, (speed * tenths) / 10, 'm'],
      [['水平抛出', `竖直方向是自由落体，由高度求出时间 ${tenths / 10} s。`]],
      [
        [(tenths * tenths) / 20, '概念不清', '这是下落的高度，题目问水平方向。'],
        [(speed * tenths * tenths) / 100, '公式选取错误', '水平方向是匀速运动，速度只乘一次时间。'],
      ],
      [
        '由高度和初速度求平抛的水平距离。',
        '练习分两个方向研究平抛运动。',
        '- 水平方向匀速，竖直方向自由落体\n- 易错：混淆两个方向',
        '下落的高度决定时间，时间和初速度决定水平距离。',
        '两个方向各走各的，只有时间是共用的。',
      ],
    ),
  // At 5 m/s the two wrong answers fall together: for 0.6 s the height is 1.8, and 5 × 0.6² is 1.8
  // as well.
  fit: (_, speed) => speed !== 5,
  few: 90,
  // Recovers the time from distance and speed and checks the height: 7.2 m at 12 m/s takes 0.6 s,
  // and 5 × 0.36 = 1.8 m.
  proves: (answer, tenths, speed) => isSame(5 * (Number.parseFloat(answer) / speed) ** 2, (tenths * tenths) / 20),
})

drawn({
  id: 'phys10-arched-bridge',
  topic: '圆周运动',
  // The step is not used, so the ranges are the same throughout. Masses in whole hundreds make the
  // centripetal force come out whole with these speeds and radii.
  figures: (dice) => [dice.whole(8, 20) * 100, dice.pick([10, 20]), dice.pick([20, 25, 40, 50, 80, 100, 200])],
  // Holds the centripetal acceleration at 8 or less, below g, so the car still presses on the
  // bridge. At 20 m/s a radius of 40 m would need 10 and is refused, while 50 m needs 8 and
  // passes.
  fit: (_, speed, radius) => (speed * speed) / radius <= 8,
  ask: (mass, speed, radius) =>
    worked(
      `质量为 ${mass} kg 的汽车以 ${speed} m/s 的速度通过拱桥的最高点，桥面的圆弧半径是 ${radius} m，g 取 10 m/s²。汽车对桥面的压力是多少牛？`,
      [`${mass} × 10 − ${mass} × ${speed}² ÷ ${radius}`, mass * 10 - (mass * speed * speed) / radius, 'N'],
      [['最高点', '向心力指向下方的圆心，由重力减去支持力提供。']],
      [
        [
          mass * 10 + (mass * speed * speed) / radius,
          '受力分析遗漏',
          '这是通过凹形桥最低点时的压力，拱桥的圆心在下方。',
        ],
        [mass * 10, '条件忽视', '汽车在做圆周运动，支持力不等于重力。'],
        [(mass * speed * speed) / radius, '概念不清', '这是向心力，不是压力。'],
      ],
      [
        '求汽车通过拱桥最高点时对桥面的压力。',
        '练习找出向心力的来源。',
        '- 重力 − 支持力 = 向心力\n- 易错：把支持力和重力的方向弄反',
        '向心力等于质量乘速度的二次方，再除以半径。',
        '车开得越快，越像要从桥上飞起来，对桥面压得就越轻。',
      ],
    ),
  // Turns the force missing from the weight back into v²: for 1200 kg, 20 m/s and 50 m, (12000 −
  // 2400) ÷ 1200 × 50 = 400.
  proves: (answer, mass, speed, radius) =>
    isSame(((mass * 10 - Number.parseFloat(answer)) / mass) * radius, speed * speed),
})

drawn({
  id: 'phys10-top-speed',
  topic: '功和功率',
  // A multiple of five times an even number is a multiple of ten, so the printed power is always
  // whole kilowatts: 30 and 12 give 36 kW against 1200 N.
  figures: (dice, step) => [dice.whole(4, [10, 12, 16][step]) * 5, dice.whole(5, 20) * 2],
  ask: (speed, hundreds) =>
    worked(
      `一辆汽车的额定功率是 ${(speed * hundreds) / 10} kW，在平直公路上行驶时受到的阻力恒为 ${hundreds * 100} N。它能达到的最大速度是多少 m/s？`,
      [`${speed * hundreds * 100} ÷ ${hundreds * 100}`, speed, 'm/s'],
      [['最大速度', '速度最大时不再加速，牵引力等于阻力。']],
      [
        [speed / 1000, '单位错误', '功率要先换算成瓦，1 kW = 1000 W。'],
        [speed * 3.6, '单位错误', '这是以 km/h 为单位的数值，题目要的是 m/s。'],
      ],
      [
        '由额定功率和阻力求汽车的最大速度。',
        '练习用功率分析汽车的运动。',
        '- 功率 = 牵引力 × 速度\n- 易错：没有把千瓦换算成瓦',
        '匀速行驶时牵引力等于阻力，速度等于功率除以阻力。',
        '功率一定时，越快牵引力越小；小到和阻力一样大，车就不能更快了。',
      ],
    ),
  // Only bites at the last step, where the draw can reach 80 m/s.
  fit: (speed) => speed <= 60,
  proves: (answer, speed, hundreds) =>
    isSame((Number.parseFloat(answer) * hundreds * 100) / 1000, (speed * hundreds) / 10),
})

drawn({
  id: 'phys10-rough-slide',
  topic: '动能定理',
  // The mass is even so that half of mass times speed squared stays whole.
  figures: (dice, step) => [dice.whole(1, [5, 6, 8][step]) * 2, dice.whole(2, 8), dice.whole(2, 10)],
  // Without friction the speed squared would be 20 times the height. Staying under 16 times means
  // friction takes more than a fifth of the energy, so the answer is clearly positive.
  fit: (_, height, speed) => speed * speed < 16 * height,
  ask: (mass, height, speed) =>
    worked(
      `质量为 ${mass} kg 的物体由静止沿粗糙的曲面滑下，高度降低 ${height} m 时，速度是 ${speed} m/s。g 取 10 m/s²，物体克服摩擦力做了多少焦的功？`,
      [`${mass} × 10 × ${height} − ${mass} × ${speed}² ÷ 2`, mass * 10 * height - (mass * speed * speed) / 2, 'J'],
      [['粗糙的曲面', '摩擦力的大小一直在变，不能用力乘路程，要用动能定理。']],
      [
        [mass * 10 * height, '条件忽视', '这是重力做的功，其中一部分变成了动能。'],
        [(mass * speed * speed) / 2, '概念不清', '这是物体得到的动能，不是克服摩擦力做的功。'],
      ],
      [
        '求物体沿粗糙曲面下滑时克服摩擦力做的功。',
        '练习用动能定理处理变力做功。',
        '- 重力做的功 − 克服摩擦力做的功 = 动能的变化\n- 易错：漏掉动能',
        '合力做的功等于动能的变化量。',
        '不必知道路上每一处的摩擦力，只要比一比开头和结尾。',
      ],
    ),
  proves: (answer, mass, height, speed) =>
    isSame((2 * (10 * mass * height - Number.parseFloat(answer))) / mass, speed * speed),
})

drawn({
  id: 'phys10-reference-level',
  topic: '重力势能与弹性势能',
  figures: (dice, step) => [dice.whole(1, 9), dice.whole(1, [12, 15, 20][step]), dice.whole(7, 9)],
  // At desk height the answer would be zero, and the wrong answer with the sign turned round would
  // be zero too.
  fit: (_, height, table) => height !== table,
  // Heights are in tenths of a metre, so the 10 of g cancels them. For 3 kg at 0.5 m beside a 0.8
  // m desk the result is 3 × (5 − 8) = −9 J; measuring from the ground gives 15.
  ask: (mass, height, table) =>
    worked(
      `桌面离地面 ${table / 10} m。质量为 ${mass} kg 的物体离地面 ${height / 10} m。以桌面为参考平面，g 取 10 m/s²，物体的重力势能是多少焦？（是负值时写上负号）`,
      [`${mass} × 10 × (${height / 10} − ${table / 10})`, mass * (height - table), 'J'],
      [['以桌面为参考平面', '高度要从桌面量起，在桌面以下是负的。']],
      [
        [mass * height, '条件忽视', '这是以地面为参考平面的重力势能。'],
        [mass * (table - height), '概念不清', '正负弄反了：在参考平面以上是正的，以下是负的。'],
      ],
      [
        '以桌面为参考平面，求重力势能。',
        '理解重力势能与参考平面有关。',
        '- 重力势能 = 质量 × g × 高度\n- 易错：总从地面量高度',
        '高度从参考平面量起。',
        '像数楼层一样，先说好哪里是零，地下室就是负的。',
      ],
    ),
  // The answer may carry a typographic minus, which parseFloat cannot read, so it is changed to a
  // hyphen first.
  proves: (answer, mass, height, table) =>
    isSame(Number.parseFloat(answer.replace('−', '-')) + mass * table, mass * height),
})

drawn({
  id: 'phys10-smooth-slide',
  topic: '机械能守恒定律',
  // The speed starts at 3 because the wrong answers are its square and half its square: at 1 the
  // first would be right, at 2 the second.
  figures: (dice, step) => [dice.whole(3, [8, 10, 12][step]), dice.whole(2, 20)],
  // The mass does not affect the result, so it must not happen to equal the answer.
  fit: (speed, mass) => speed !== mass,
  few: 90,
  ask: (speed, mass) =>
    worked(
      `质量为 ${mass} kg 的物体由静止沿光滑的曲面滑下，高度降低了 ${(speed * speed) / 20} m。g 取 10 m/s²，这时它的速度是多少 m/s？`,
      [`√(2 × 10 × ${(speed * speed) / 20})`, speed, 'm/s'],
      [['由静止', '开始时没有动能，减少的重力势能全部变成动能。']],
      [
        [speed * speed, '计算失误', '这是速度的二次方，还要开平方。'],
        [(speed * speed) / 2, '公式选取错误', '这是 g 与高度的乘积，还没有求出速度。'],
      ],
      [
        '由降低的高度求物体的速度。',
        '练习机械能守恒定律。',
        '- 减少的重力势能 = 增加的动能\n- 易错：忘记开平方',
        '只有重力做功时，机械能守恒，质量可以约去。',
        '不管沿哪条光滑的路下来，降低的高度一样，速度就一样大。',
      ],
    ),
  // Goes from the speed back to the height: 6² ÷ 20 = 1.8 m.
  proves: (answer, speed) => isSame(Number.parseFloat(answer) ** 2 / 20, (speed * speed) / 20),
})
