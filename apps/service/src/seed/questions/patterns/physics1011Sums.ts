// More figures for years 10 and 11: braking, slopes, turning, fields and potentials.
import { isSame } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { worked } from '../worked.ts'

/**
 * Adds further senior physics drills, in which drawn numbers become a question with its solution
 * and tempting wrong answers. Each call gives drawn a figures function, and the same tuple then
 * feeds fit, ask and proves, so positions must agree. The checks mostly take another physical
 * route than the solution, such as mean speed instead of the energy formula, so a slip in one is
 * not repeated in the other. Where decimals or roots enter, they compare within 1e-6 rather than
 * exactly.
 */
const { drawn } = patternsFor('物理', 'senior')

drawn({
  id: 'phys1011x-under-the-line',
  topic: '匀变速直线运动',
  // The starting speed may be zero, in which case the area under the line is a triangle instead of
  // a trapezium.
  figures: (dice, step) => [dice.whole(0, [8, 12, 20][step]), dice.whole(2, 20), dice.whole(2, 10)],
  // Equal figures would make the slope, offered as a wrong answer, exactly 1 in each such
  // question.
  fit: (_, more, time) => more !== time,
  // The second figure is the gain in speed, not the final speed. With 4, 6 and 5 the line climbs
  // from 4 to 10 m/s and the area is 14 × 5 ÷ 2 = 35 m. Using the final speed throughout gives 50,
  // and the slope is 1.2.
  ask: (slow, more, time) =>
    worked(
      `物体的 v-t 图像是一段倾斜的直线：${time} s 内，速度从 ${slow} m/s 均匀增加到 ${slow + more} m/s。这段时间内的位移是多少米？`,
      [`(${slow} + ${slow + more}) ÷ 2 × ${time}`, ((2 * slow + more) * time) / 2, 'm'],
      [['v-t 图像', '位移等于图线与时间轴之间的面积，这里是一个梯形（或三角形）。']],
      [
        [(slow + more) * time, '图像误读', '不能用最后的速度乘时间，速度是慢慢增加的。'],
        [Number((more / time).toFixed(2)), '图像误读', '这是图线的斜率，也就是加速度。'],
      ],
      [
        '由 v-t 图像求位移。',
        '练习用图像描述匀变速直线运动。',
        '- 面积是位移，斜率是加速度\n- 易错：用末速度乘时间',
        '匀变速直线运动的平均速度等于初速度与末速度的平均值。',
        '把多出来的尖角剪下来补到缺的一边，梯形就变成了长方形。',
      ],
    ),
  // By the acceleration.
  proves: (answer, slow, more, time) =>
    Math.abs(slow * time + ((more / time) * time * time) / 2 - Number.parseFloat(answer)) < 1e-6,
})

drawn({
  id: 'phys1011x-resting-on-a-slope',
  topic: '力的合成与平衡',
  figures: (dice, step) => [dice.whole(2, [12, 20, 40][step]), dice.pick(['箱子', '石块'])],
  few: 22,
  // Since sin 30° is one half, the friction is five times the mass: 60 N for 12 kg. The wrong
  // answers are the weight, 120, and the part pressing into the slope, 103.9, rounded because the
  // cosine is irrational. The check uses the unrounded cosine, so the tight tolerance holds.
  ask: (mass, thing) =>
    worked(
      `质量为 ${mass} kg 的${thing}静止在倾角为 30° 的斜面上，g 取 10 m/s²。斜面对它的静摩擦力是多少牛？`,
      [`${mass} × 10 × 0.5`, mass * 5, 'N'],
      [['静止', '沿斜面方向受力平衡，静摩擦力等于重力沿斜面向下的分力，sin 30° = 0.5。']],
      [
        [mass * 10, '受力分析遗漏', '这是重力，只有沿斜面的分力要由摩擦力平衡。'],
        [
          Number((mass * 10 * Math.cos(Math.PI / 6)).toFixed(1)),
          '受力分析遗漏',
          '这是垂直于斜面的分力，由支持力平衡。',
        ],
      ],
      [
        '求静止在斜面上的物体受到的静摩擦力。',
        '练习用正交分解分析平衡。',
        '- 沿斜面：静摩擦力 = 重力 × sin 30°\n- 易错：混淆两个分力',
        '把重力分解到沿斜面和垂直于斜面的两个方向，每个方向都平衡。',
        '斜面越陡，向下的分力越大，等到摩擦力拉不住，物体就滑下去了。',
      ],
    ),
  // The weight is the diagonal over the friction and the pressure on the slope.
  proves: (answer, mass) =>
    Math.abs(Math.hypot(Number.parseFloat(answer), mass * 10 * Math.cos(Math.PI / 6)) - mass * 10) < 1e-6,
})

drawn({
  id: 'phys1011x-sliding-to-a-stop',
  topic: '牛顿运动定律',
  // The speed is even, and the friction coefficient comes from a short list instead of a range,
  // which helps enough draws to pass the whole-number test below.
  figures: (dice, step) => [
    dice.whole(2, [6, 10, 14][step]) * 2,
    dice.pick([0.2, 0.25, 0.4, 0.5, 0.8]),
    dice.whole(1, 9),
  ],
  // This is the stopping distance, v² ÷ (20 × rough), rearranged so that the divisor is a whole
  // number such as 40. Only whole distances pass: 12 m/s with 0.4 gives 720 ÷ 40 = 18, while 8 m/s
  // with 0.5 gives 6.4 and is refused.
  fit: (speed, rough) => Number.isInteger((speed * speed * 5) / (rough * 100)),
  few: 60,
  // The mass appears in the wording alone, as it cancels out of the acceleration. For 12 m/s and
  // 0.4 the slowing is 4 m/s² and the answer 18 m; forgetting the factor 2 gives 36, and 3 is the
  // time in seconds.
  ask: (speed, rough, mass) =>
    worked(
      `质量为 ${mass} kg 的物体以 ${speed} m/s 的初速度在水平地面上滑行，动摩擦因数是 ${rough}，g 取 10 m/s²。它滑行多少米后停下？`,
      [`${speed}² ÷ (2 × ${rough} × 10)`, (speed * speed) / (20 * rough), 'm'],
      [['动摩擦因数', `先由摩擦力求加速度：${rough} × 10 = ${10 * rough}（m/s²），与质量无关。`]],
      [
        [(speed * speed) / (10 * rough), '公式选取错误', '速度的二次方等于 2 倍加速度乘位移，漏了 2。'],
        [speed / (10 * rough), '概念不清', '这是停下所用的时间，单位是秒。'],
      ],
      [
        '求物体滑行的距离。',
        '练习以加速度为纽带联系受力和运动。',
        '- 先求加速度，再求位移\n- 易错：以为质量大的停得慢',
        '水平滑行时，加速度的大小等于动摩擦因数乘 g。',
        '初速度加倍，滑行的距离变成四倍，所以开快车特别难停下。',
      ],
    ),
  // Mean speed times the time until it rests.
  proves: (answer, speed, rough) => Math.abs((speed / 2) * (speed / (10 * rough)) - Number.parseFloat(answer)) < 1e-6,
})

drawn({
  id: 'phys1011x-held-on-the-disc',
  topic: '圆周运动',
  // Mass and distance from the axis are both in tenths, which is why the force is divided by 100.
  figures: (dice, step) => [dice.whole(1, [3, 4, 6][step]), dice.whole(1, 9), dice.whole(1, 8)],
  // At 1 rad/s squaring changes nothing, so the wrong answer that forgets the square would be
  // correct.
  fit: (turning, _, tenths) => turning > 1 && tenths !== turning,
  // With 3, 5 and 4, a block of 0.5 kg sits 0.4 m out and needs 0.5 × 9 × 0.4 = 1.8 N. Without the
  // square it is 0.6. The weight is 0.5 × 10 = 5 N, the same number as the mass in tenths, so the
  // bare figure serves.
  ask: (turning, mass, tenths) =>
    worked(
      `水平圆盘以 ${turning} rad/s 的角速度匀速转动，质量为 ${mass / 10} kg 的小物块随圆盘一起转动，离转轴 ${tenths / 10} m。物块受到的静摩擦力是多少牛？`,
      [`${mass / 10} × ${turning}² × ${tenths / 10}`, (mass * turning * turning * tenths) / 100, 'N'],
      [['随圆盘一起转动', '静摩擦力提供向心力，指向转轴。']],
      [
        [(mass * turning * tenths) / 100, '公式选取错误', '向心力与角速度的二次方成正比。'],
        [mass, '受力分析遗漏', '这是重力，它与支持力平衡，不提供向心力。'],
      ],
      [
        '求随圆盘转动的物块受到的静摩擦力。',
        '练习找出向心力的来源。',
        '- 向心力 = 质量 × 角速度的二次方 × 半径\n- 易错：忘记平方',
        '物块在水平面内做匀速圆周运动，合力就是静摩擦力，等于向心力。',
        '圆盘转得越快，需要的力越大，摩擦力不够时，物块就会滑出去。',
      ],
    ),
  // By the speed on the circle.
  proves: (answer, turning, mass, tenths) => {
    // Rim speed is angular speed times radius: 3 × 0.4 = 1.2 m/s, and 0.5 × 1.44 ÷ 0.4 leads back
    // to 1.8 N. The radius is at least a tenth of a metre, so the division holds.
    const [speed, radius] = [(turning * tenths) / 10, tenths / 10]
    return Math.abs(((mass / 10) * speed * speed) / radius - Number.parseFloat(answer)) < 1e-6
  },
})

drawn({
  id: 'phys1011x-brakes-at-work',
  topic: '动能定理',
  figures: (dice, step) => [dice.whole(10, 20) * 100, dice.whole(2, [4, 5, 6][step]) * 5, dice.pick([20, 25, 40, 50])],
  // Keeps the deceleration between 2 and 8 m/s² and the force a whole number of newtons.
  fit: (mass, speed, far) =>
    (speed * speed) / (2 * far) <= 8 &&
    (speed * speed) / (2 * far) >= 2 &&
    Number.isInteger((mass * speed * speed) / (2 * far)),
  few: 40,
  // For 1200 kg, 20 m/s and 40 m the force is 1200 × 400 ÷ 80 = 6000 N, a deceleration of 5 m/s².
  // Leaving out the half doubles it to 12000; not squaring the speed gives 600.
  ask: (mass, speed, far) =>
    worked(
      `质量为 ${mass} kg 的汽车以 ${speed} m/s 的速度行驶，刹车后前进 ${far} m 停下。刹车时受到的平均阻力是多少牛？`,
      [`${mass} × ${speed}² ÷ 2 ÷ ${far}`, (mass * speed * speed) / (2 * far), 'N'],
      [['停下', '动能全部用来克服阻力做功。']],
      [
        [(mass * speed * speed) / far, '公式选取错误', '动能是质量乘速度的二次方再除以 2。'],
        [(mass * speed) / far, '公式选取错误', '动能与速度的二次方成正比，不是与速度成正比。'],
      ],
      [
        '由刹车的距离求平均阻力。',
        '练习运用动能定理。',
        '- 阻力 × 距离 = 减少的动能\n- 易错：漏掉二分之一',
        '合力做的功等于动能的变化。',
        '不知道刹车用了几秒也没关系，只要知道滑了多远。',
      ],
    ),
  // By the slowing down.
  proves: (answer, mass, speed, far) => Math.abs(speed * speed - (2 * Number.parseFloat(answer) * far) / mass) < 1e-6,
})

drawn({
  id: 'phys1011x-two-fields-in-a-line',
  topic: '电场强度',
  figures: (dice, step) => [
    dice.whole(3, [12, 20, 40][step]) * 10,
    dice.whole(1, 15) * 10,
    dice.pick(['同种', '异种']),
  ],
  // The first field must be the stronger, so the difference is positive. It may not be exactly
  // double, or the difference would repeat a given figure: 80 and 40 would leave 40.
  fit: (strong, weak) => strong > weak && strong !== 2 * weak,
  // Between unlike charges the fields point the same way and add; between like charges they
  // oppose. So 120 and 50 give 170 or 70, and whichever is not the answer becomes the first wrong
  // one.
  ask: (strong, weak, kind) => {
    const [sum, difference] = [strong + weak, strong - weak]
    return worked(
      `甲、乙两个固定的点电荷带${kind}电荷。在它们连线上、两者之间的一点，甲单独产生的场强大小是 ${strong} N/C，乙单独产生的是 ${weak} N/C。这一点的合场强大小是多少 N/C？`,
      [kind === '异种' ? `${strong} + ${weak}` : `${strong} − ${weak}`, kind === '异种' ? sum : difference, 'N/C'],
      [
        [
          `带${kind}电荷`,
          kind === '异种' ? '在两者之间，两个场强都从正电荷指向负电荷，方向相同。' : '在两者之间，两个场强的方向相反。',
        ],
      ],
      [
        [kind === '异种' ? difference : sum, '概念不清', '先画出两个场强的方向，再决定相加还是相减。'],
        [strong, '条件忽视', '这只是甲产生的场强，乙也有贡献。'],
      ],
      [
        '求两个点电荷之间一点的合场强。',
        '练习电场的叠加。',
        '- 场强是矢量，先定方向\n- 易错：同种电荷就相加',
        '几个电荷共同产生的场强，等于每个电荷单独产生的场强的矢量和。',
        '在这一点放一个正的试探电荷，想一想甲推它往哪边、乙推它往哪边。',
      ],
    )
  },
  proves: (answer, strong, weak, kind) => {
    // A positive one on the left pushes to the right; what stands on the right pulls or pushes back.
    const whole = strong + (kind === '异种' ? weak : -weak)
    // The question asks for a size, so the sign of the sum, which only tells left from right, is
    // dropped.
    return isSame(Number.parseFloat(answer), Math.abs(whole))
  },
})

drawn({
  id: 'phys1011x-work-for-each-charge',
  topic: '电势能、电势与电势差',
  // The signs come in gradually: none at step 0, a possibly negative charge from step 1, and at
  // step 2 a possibly negative voltage as well.
  figures: (dice, step) => [
    dice.whole(2, 9),
    dice.whole(2, [12, 20, 40][step]),
    step ? dice.pick([1, -1]) : 1,
    step === 2 ? dice.pick([1, -1]) : 1,
  ],
  fit: (charge, volts) => charge !== volts,
  few: 60,
  // The charge's sign enters both the work and the divisor, so it cancels and the answer is volts
  // times way. With 3, 20, −1 and 1 the work is −60 and −60 ÷ (−3) = 20. Negative numbers get
  // brackets in the formula. The wrong answers are −20 and 3 × −60 = −180.
  ask: (charge, volts, sign, way) => {
    const work = charge * volts * sign * way
    return worked(
      `把电荷量为 ${sign * charge} × 10⁻⁹ C 的点电荷从 A 点移到 B 点，静电力做的功是 ${work} × 10⁻⁹ J。A、B 两点间的电势差 U_AB 是多少伏？（是负值时写上负号）`,
      [
        work < 0
          ? `(${work}) ÷ ${sign < 0 ? `(${-charge})` : charge}`
          : `${work} ÷ ${sign < 0 ? `(${-charge})` : charge}`,
        volts * way,
        'V',
      ],
      [['电势差', '电势差等于静电力做的功除以电荷量，两个量都带着正负号。']],
      [
        [-volts * way, '计算失误', '功和电荷量的正负号都要代进去，再看结果的正负。'],
        [charge * work, '公式选取错误', '应该用功除以电荷量，不是相乘。'],
      ],
      [
        '由静电力做的功求电势差。',
        '练习用电势差的定义进行计算。',
        '- 电势差 = 静电力做的功 ÷ 电荷量\n- 易错：漏掉正负号',
        '电势差由电场决定，与移动的电荷无关。',
        '像山的高度差：背的东西有轻有重，山却还是那么高。',
      ],
    )
  },
  // Swaps a typographic minus for a hyphen before parsing, then multiplies by the signed charge to
  // get the work back.
  proves: (answer, charge, volts, sign, way) =>
    isSame(Number.parseFloat(answer.replace('−', '-')) * sign * charge, charge * volts * sign * way),
})
