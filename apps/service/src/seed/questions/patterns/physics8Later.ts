// Measuring mass and density, and what year 8 learns of forces, pressure, machines and energy in its second term.
import { isSame } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { belongsTo } from '../rows.ts'
import { worked } from '../worked.ts'

/**
 * Defines junior physics questions on measuring, forces, pressure, machines and energy. Drawn
 * patterns turn random figures into a worked calculation that proves checks from another side;
 * listed ones hold short scenes that the pupil sorts into a few named kinds. Figures often stand
 * for tenths, fifths or hundredths, so that the arithmetic stays in whole numbers until a last
 * division. The fit rules keep the scene physically sensible or keep a wrong answer from matching
 * the right one.
 */
const { drawn, listed } = patternsFor('物理', 'junior')

drawn({
  id: 'phys8b-balance',
  topic: '用托盘天平测质量',
  // The rider is held in fifths of a gram, from 0.4 to 4.8 g, so it stays below the smallest
  // weight and the difference is positive even with the pans swapped. The right pan is drawn only
  // at step 2. Elsewhere the list has a single item, so that the figures keep the same three
  // places.
  figures: (dice, step) => [
    dice.pick([10, 20, 30, 50, 60, 70, 80]),
    dice.whole(2, 24),
    dice.pick(step === 2 ? ['左盘', '右盘'] : ['左盘']),
  ],
  ask: (weights, fifths, pan) => {
    const isSwapped = pan === '右盘'
    // The sum is made in fifths and divided once, which avoids adding decimals. For 50 g and a
    // rider at 2.4 g the object is (250 + 12) ÷ 5 = 52.4 g, or 47.6 g when the pans are swapped.
    // The first wrong answer is the same sum with the opposite sign.
    return worked(
      isSwapped
        ? `小华测质量时，错把物体放在右盘，砝码放在左盘。天平平衡时，砝码共 ${weights} g，游码的示数是 ${fifths / 5} g。物体的质量是多少克？`
        : `用托盘天平测质量，物体放在左盘。天平平衡时，右盘里的砝码共 ${weights} g，游码的示数是 ${fifths / 5} g。物体的质量是多少克？`,
      [`${weights} ${isSwapped ? '−' : '+'} ${fifths / 5}`, (weights * 5 + (isSwapped ? -fifths : fifths)) / 5, 'g'],
      [
        [
          '游码的示数',
          isSwapped
            ? '游码总是给右盘加质量，这里右盘是物体，所以要从砝码的质量里减去它。'
            : '游码向右移，相当于往右盘里再加小砝码。',
        ],
      ],
      [
        [
          (weights * 5 - (isSwapped ? -fifths : fifths)) / 5,
          '条件忽视',
          isSwapped ? '左右放反了，游码的示数要减去。' : '砝码和游码在同一边，示数要相加。',
        ],
        [weights, '条件忽视', '漏掉了游码的示数。'],
      ],
      [
        '由砝码和游码求物体的质量。',
        '练习托盘天平的读数。',
        '- 左盘 = 右盘 + 游码\n- 易错：漏掉游码，或左右放反时仍然相加',
        '天平平衡时，左盘的质量等于右盘的质量加游码的示数。',
        '游码是右盘的小帮手，不管右盘里放的是什么。',
      ],
    )
  },
  few: 90,
  proves: (answer, weights, fifths, pan) => {
    // Puts the object on its own pan and the weights on the other. The rider then counts on the
    // right in both cases, so one equation covers both.
    const [left, right] = pan === '右盘' ? [weights, Number.parseFloat(answer)] : [Number.parseFloat(answer), weights]
    return isSame(left, right + fifths / 5)
  },
})

drawn({
  id: 'phys8b-salt-water',
  topic: '测密度',
  figures: (dice) => [dice.whole(103, 119), dice.pick([20, 40, 60]), dice.whole(60, 90)],
  // 110 is the one value in this range that would print with a single decimal, as 1.1; the others
  // show two.
  fit: (density) => density !== 110,
  // The total mass is built up from the salt water poured out and the rest. With 105, 40 and 70,
  // the 40 mL weigh 42 g, the first weighing is 112 g, and (112 − 70) ÷ 40 = 1.05 g/cm³.
  // Forgetting to subtract gives 2.8.
  ask: (density, volume, rest) =>
    worked(
      `烧杯和盐水的总质量是 ${(density * volume) / 100 + rest} g。把一部分盐水倒入量筒，体积是 ${volume} mL，烧杯和剩下的盐水的质量是 ${rest} g。盐水的密度是多少 g/cm³？`,
      [`(${(density * volume) / 100 + rest} − ${rest}) ÷ ${volume}`, density / 100, 'g/cm³'],
      [['剩下的盐水', '两次质量的差，就是量筒中盐水的质量。']],
      [
        [
          Number(((density * volume + 100 * rest) / 100 / volume).toFixed(2)),
          '实验设计缺陷',
          '总质量里还有烧杯和剩下的盐水，要先减去。',
        ],
        [(density * volume) / 100, '概念不清', '这是量筒中盐水的质量，还要除以体积。'],
      ],
      [
        '由倒出前后的质量和体积求盐水的密度。',
        '练习测量液体的密度。',
        '- 密度 = 质量 ÷ 体积\n- 易错：质量和体积说的不是同一部分盐水',
        '量筒中盐水的质量除以它的体积，就是密度。',
        '用差来算质量，就不怕杯壁上留下几滴盐水了。',
      ],
    ),
  proves: (answer, density, volume) => isSame(Number.parseFloat(answer) * volume, (density * volume) / 100),
})

// A row holds the scene, the words in it that give the effect away, the kind and the reason. The
// kind must be spelt exactly like a key of the map passed to belongsTo. Each of the three kinds
// has three rows.
listed({
  id: 'phys8b-what-forces-do',
  topic: '力及其作用效果',
  rows: `
    用手捏橡皮泥，把它捏成了小碗。 | 捏成了小碗 | 改变物体的形状 | 橡皮泥受力后变了样子。
    足球静止在草地上，被踢了一脚后向前滚去。 | 静止在草地上 | 改变速度的大小 | 足球由静止变为运动，速度变大了。
    用力拉弹簧，弹簧变长了。 | 弹簧变长 | 改变物体的形状 | 弹簧受力后伸长了。
    小车在水平的直路上滑行，越来越慢。 | 越来越慢 | 改变速度的大小 | 阻力使小车的速度变小。
    用细线拴着小球，使它快慢不变地转圈。 | 快慢不变地转圈 | 改变运动的方向 | 小球的快慢没变，方向一直在变。
    跳水运动员站在跳板的一端，跳板弯了。 | 跳板弯了 | 改变物体的形状 | 跳板受到压力后弯曲。
    汽车以不变的快慢转过一个弯。 | 转过一个弯 | 改变运动的方向 | 汽车的快慢没变，前进的方向变了。
    苹果从树上竖直落下，越落越快。 | 越落越快 | 改变速度的大小 | 重力使苹果的速度变大，方向一直向下。
    滚动的钢球从磁铁旁边经过，路线变弯了。 | 路线变弯 | 改变运动的方向 | 磁铁的吸引使钢球偏离了原来的方向。
  `,
  ask: belongsTo(
    '概念不清',
    '这里最明显的是力的哪种作用效果？',
    {
      改变物体的形状: '改变形状，是物体变弯、变长、变扁等。',
      改变速度的大小: '改变速度的大小，是物体变快、变慢、动起来或停下来。',
      改变运动的方向: '改变运动的方向，是物体拐了弯或转了向。',
    },
    [
      '练习区分力的作用效果。',
      '忘记转弯也是运动状态改变',
      '力看不见，可是它做的事看得见：变了形、变了快慢，或者变了方向。',
    ],
  ),
})

// Two kinds raise friction and two lower it, and the texts in the map say which. The words to
// notice must stay in the scene as written. Keep the kind cell and the map key the same when
// renaming one.
listed({
  id: 'phys8b-changing-friction',
  topic: '摩擦的利用与防止',
  rows: `
    鞋底上有凹凸不平的花纹。 | 花纹 | 使接触面更粗糙 | 花纹使鞋底更粗糙，走路不容易滑倒。
    旅行箱的底部装着轮子。 | 轮子 | 用滚动代替滑动 | 轮子滚动时的摩擦比箱底滑动时小得多。
    骑车时用力捏紧车闸，车停得更快。 | 用力捏紧 | 增大压力 | 闸皮把车轮压得更紧，摩擦就更大。
    给自行车的链条加润滑油。 | 润滑油 | 使接触面分开 | 油在链条和齿轮之间形成一层油膜。
    下雪后，在结冰的路面上撒沙子。 | 撒沙子 | 使接触面更粗糙 | 沙子使光滑的冰面变得粗糙。
    电风扇的转轴上装着滚珠轴承。 | 滚珠 | 用滚动代替滑动 | 滚珠在轴和轴套之间滚动。
    气垫船向下喷气，离开水面行驶。 | 向下喷气 | 使接触面分开 | 船和水面之间隔着一层空气。
    拔河时，手把绳子握得紧紧的。 | 握得紧紧的 | 增大压力 | 手对绳子的压力大，绳子不容易滑走。
    体操运动员上器械前，手上抹一些镁粉。 | 镁粉 | 使接触面更粗糙 | 镁粉吸去手汗，使手掌不再光滑。
  `,
  ask: belongsTo(
    '概念不清',
    '这是用什么办法改变摩擦的？',
    {
      增大压力: '增大压力是把两个物体压得更紧，摩擦变大。',
      使接触面更粗糙: '使接触面更粗糙，摩擦变大。',
      用滚动代替滑动: '用滚动代替滑动，摩擦变小。',
      使接触面分开: '使接触面分开，是在中间隔一层油或气，摩擦变小。',
    },
    ['练习说明改变摩擦的方法。', '分不清捏紧车闸和轮胎花纹', '先问想让摩擦变大还是变小，再找是哪一种办法。'],
  ),
})

drawn({
  id: 'phys8b-steady-pull',
  topic: '二力平衡与合成',
  figures: (dice, step) => [dice.whole(10, [30, 40, 45][step]), dice.whole(2, 9), dice.whole(2, 8)],
  // The first pull equals the sliding friction, so the first two tests hold friction between a
  // fifth and a half of the weight. At the top pull of 9 N that allows weights up to 45 N, the end
  // of the widest range. The last test keeps the answer from being the same number as the
  // friction.
  fit: (weight, pull, more) => pull * 2 <= weight && pull * 5 >= weight && pull !== more,
  // Weight serves only the wording and the fit, since friction is known from the steady motion.
  // With a 20 N block, a 6 N pull and 3 N more, friction stays 6 N and the net force is 9 − 6 = 3
  // N.
  ask: (weight, pull, more) =>
    worked(
      `用 ${pull} N 的水平拉力拉着重 ${weight} N 的木块，木块在水平桌面上做匀速直线运动。把拉力增大到 ${pull + more} N，木块仍在滑动，这时它受到的合力是多少牛？`,
      [`${pull + more} − ${pull}`, more, 'N'],
      [['匀速直线运动', `拉力与摩擦力平衡，所以摩擦力是 ${pull} N；拉力变大时它不变。`]],
      [
        [0, '条件忽视', '拉力变大后不再平衡，木块会越来越快。'],
        [pull + more, '受力分析遗漏', '这只是拉力，还有方向相反的摩擦力。'],
        [2 * pull + more, '概念不清', '两个力方向相反，合力是它们的差。'],
      ],
      [
        '先由平衡求摩擦力，再求合力。',
        '练习二力平衡和同一直线上力的合成。',
        '- 方向相反的两个力，合力是它们的差\n- 易错：以为摩擦力随拉力变大',
        '匀速直线运动时，拉力等于滑动摩擦力。',
        '滑动摩擦力只看压得多紧、面有多粗糙，不管你拉得多用力。',
      ],
    ),
  proves: (answer, _, pull, more) => isSame(Number.parseFloat(answer) + pull, pull + more),
})

// The kinds are whole phrases with a full-width comma, so their keys need quotes and must match
// the third cell to the character. In each scene just one of force and area is taken to change,
// which is what makes the kind clear.
listed({
  id: 'phys8b-changing-pressure',
  topic: '压强',
  rows: `
    书包的背带做得很宽。 | 背带做得很宽 | 增大受力面积，减小压强 | 压力不变，宽背带使压力分散在更大的面积上。
    菜刀用钝了，磨一磨更好切。 | 磨一磨 | 减小受力面积，增大压强 | 刀口磨薄了，压力集中在很小的面积上。
    规定货车不能超载，以免压坏路面。 | 不能超载 | 减小压力，减小压强 | 车轮与地面的接触面积差不多，货物少了，压力就小。
    铁轨铺在一根根枕木上。 | 枕木 | 增大受力面积，减小压强 | 枕木使火车的压力分散到更大的路基上。
    图钉的尖做得很细。 | 尖做得很细 | 减小受力面积，增大压强 | 压力集中在尖上，容易钉进木板。
    滑雪板又长又宽，人不会陷进雪里。 | 又长又宽 | 增大受力面积，减小压强 | 人的重量分散在整块滑雪板上。
    从冰面上救人时，救援者趴在冰上爬过去。 | 趴在冰上 | 增大受力面积，减小压强 | 趴下时接触冰面的面积大，冰不容易破。
    啄木鸟的嘴又尖又细，能凿开树皮。 | 又尖又细 | 减小受力面积，增大压强 | 力集中在嘴尖上。
    登山队员卸下沉重的背包后，脚在雪里陷得浅了。 | 卸下沉重的背包 | 减小压力，减小压强 | 鞋底的面积没有变，压在雪上的力变小了。
  `,
  ask: belongsTo(
    '概念不清',
    '这是怎样改变压强的？',
    {
      '增大受力面积，减小压强': '增大受力面积，是让压力分散开。',
      '减小受力面积，增大压强': '减小受力面积，是让压力集中起来。',
      '减小压力，减小压强': '减小压力，是让压上去的东西变轻。',
    },
    [
      '练习说明生活中改变压强的办法。',
      '只说变大变小，不看变的是压力还是面积',
      '先找出变了的是压力还是面积，另一个就当作不变。',
    ],
  ),
})

drawn({
  id: 'phys8b-floating-block',
  topic: '浮力',
  figures: (dice, step) => [dice.whole(20, [50, 70, 90][step]), dice.whole(4, 19)],
  // Between a fifth and a half of the block shows above the water, so its density lies between 0.5
  // and 0.8 of water's. More than half is under, so using the part above always gives too small a
  // force.
  fit: (whole, above) => above * 2 < whole && above * 5 > whole,
  // Volumes are held in units of 10 cm³, and each unit of displaced water weighs 0.1 N. A 400 cm³
  // block with 120 cm³ showing displaces 280 cm³, so the lift is 2.8 N.
  ask: (whole, above) =>
    worked(
      `体积为 ${whole * 10} cm³ 的木块浮在水面上，露出水面的体积是 ${above * 10} cm³。水的密度是 1000 kg/m³，g 取 10 N/kg，木块受到的浮力是多少牛？`,
      [`1000 × 10 × (${whole * 10} − ${above * 10}) ÷ 1000000`, (whole - above) / 10, 'N'],
      [['露出水面', '只有水面以下的部分排开了水。1 m³ = 1000000 cm³。']],
      [
        [whole / 10, '条件忽视', '用了木块的全部体积，露出的部分没有排开水。'],
        [above / 10, '条件忽视', '用了露出的体积，应该用水面以下的体积。'],
      ],
      [
        '求浮在水面上的木块受到的浮力。',
        '练习阿基米德原理。',
        '- 浮力 = 液体密度 × g × 排开的体积\n- 易错：把物体的体积当作排开的体积',
        '浮力等于排开的液体受到的重力。',
        '木块占了多少水的地方，水就用多大的力把它托起来。',
      ],
    ),
  few: 60,
  proves: (answer, whole, above) => isSame(Number.parseFloat(answer) * 10 + above, whole),
})

drawn({
  id: 'phys8b-lifting-power',
  topic: '功和功率',
  // Dividing by 20 or 25 leaves at most one decimal, so the power needs no rounding. For example,
  // 50 kg up 6 m in 20 s is 3000 J and 150 W.
  figures: (dice, step) => [dice.whole(40, 65), dice.whole(3, [6, 9, 12][step]), dice.pick([20, 25])],
  ask: (mass, height, time) =>
    worked(
      `质量为 ${mass} kg 的同学用 ${time} s 登上了 ${height} m 高的楼。g 取 10 N/kg，他克服重力做功的功率是多少瓦？`,
      [`${mass} × 10 × ${height} ÷ ${time}`, (mass * 10 * height) / time, 'W'],
      [['克服重力做功', '力是重力，距离是升高的高度。']],
      [
        [mass * 10 * height, '概念不清', '这是做的功，功率还要除以时间。'],
        [(mass * height) / time, '条件忽视', '质量不是重力，还要乘 g。'],
      ],
      [
        '求上楼时克服重力做功的功率。',
        '练习功和功率的计算。',
        '- 功率 = 功 ÷ 时间\n- 易错：用质量代替重力',
        '功等于力乘沿力的方向移动的距离，功率等于功除以时间。',
        '慢慢走和跑上楼做的功一样多，跑上去功率更大，所以更喘。',
      ],
    ),
  few: 90,
  proves: (answer, mass, height, time) => isSame((Number.parseFloat(answer) * time) / height, mass * 10),
})

drawn({
  id: 'phys8b-pulleys',
  topic: '简单机械',
  figures: (dice, step) => [dice.pick([2, 3, 4]), dice.whole(20, [60, 90, 150][step]), dice.whole(2, 9) * 2],
  // The load is built from the pull: ropes * pull less the weight of the pulley. Three ropes at 50
  // N with a 10 N pulley lift 140 N, and leaving out the pulley gives 46.67. The ranges keep the
  // load at 22 N or more.
  ask: (ropes, pull, pulley) =>
    worked(
      `用滑轮组匀速提起重 ${ropes * pull - pulley} N 的物体，有 ${ropes} 段绳子吊着动滑轮，动滑轮重 ${pulley} N。不计绳重和摩擦，绳子自由端的拉力是多少牛？`,
      [`(${ropes * pull - pulley} + ${pulley}) ÷ ${ropes}`, pull, 'N'],
      [[`${ropes} 段绳子`, '物体和动滑轮一起由这几段绳子平均承担。']],
      [
        [Number(((ropes * pull - pulley) / ropes).toFixed(2)), '受力分析遗漏', '绳子还要提起动滑轮，漏掉了它的重力。'],
        [ropes * pull, '概念不清', '这是几段绳子一共承担的力，每段只承担一份。'],
      ],
      [
        '求滑轮组绳子自由端的拉力。',
        '练习由绳子的段数求拉力。',
        '- 拉力 =（物重 + 动滑轮重）÷ 绳子段数\n- 易错：漏掉动滑轮',
        '同一根绳子各处的拉力相等，几段绳子平均承担总重。',
        '几段绳子像几个人一起抬东西，每个人都轻松，可是绳子要拉得更长。',
      ],
    ),
  proves: (answer, ropes, pull, pulley) => isSame(Number.parseFloat(answer) * ropes - pulley, ropes * pull - pulley),
})

drawn({
  id: 'phys8b-lever',
  topic: '杠杆的平衡条件',
  figures: (dice, step) => [dice.whole(1, 6), dice.whole(1, 6), dice.whole(2, [5, 6, 7][step])],
  // With equal arms the forces would be equal too, and both wrong answers would then be right.
  fit: (left, right) => left !== right,
  few: 90,
  // left and right are arm lengths in units, but each is also the force hung on the other side,
  // which makes the balance exact. With 2, 4 and 5, a 4 N weight at 10 cm is balanced by 2 N at 20
  // cm.
  ask: (left, right, unit) =>
    worked(
      `杠杆在水平位置平衡。左边离支点 ${left * unit} cm 处挂着 ${right} N 的钩码。右边离支点 ${right * unit} cm 处应挂多少牛的钩码？`,
      [`${right} × ${left * unit} ÷ ${right * unit}`, left, 'N'],
      [['平衡', '左边的力乘力臂，等于右边的力乘力臂。']],
      [
        [right, '概念不清', '两边力臂不同时，力相等就不平衡。'],
        [Number(((right * right) / left).toFixed(2)), '公式选取错误', '力臂越长，需要的力越小，比例弄反了。'],
      ],
      [
        '由杠杆的平衡条件求力。',
        '练习杠杆的平衡条件。',
        '- 动力 × 动力臂 = 阻力 × 阻力臂\n- 易错：以为两边的力要相等',
        '杠杆平衡时，两边力与力臂的乘积相等。',
        '玩跷跷板时，轻的人坐远一点，就能和重的人平衡。',
      ],
    ),
  proves: (answer, left, right, unit) => isSame(Number.parseFloat(answer) * right * unit, right * left * unit),
})

drawn({
  id: 'phys8b-efficiency',
  topic: '机械效率',
  figures: (dice, step) => [
    dice.pick([2, 3, 4]),
    dice.whole(2, 30) * 10,
    dice.whole(10, 19) * 5,
    dice.whole(2, 4 + step),
  ],
  // Accepts only whole loads. Two ropes, 50 N and 80 percent give 80 N, while three ropes, 50 N
  // and 75 percent would give 112.5 N and are refused.
  fit: (ropes, pull, percent) => (ropes * pull * percent) % 100 === 0,
  ask: (ropes, pull, percent, height) => {
    const weight = (ropes * pull * percent) / 100
    // The answer is text with a percent sign, so ways adds the same value as a fraction and with η
    // in front. It comes after the spread and so replaces any ways that worked returns. Lifting 80
    // N by 2 m with 50 N over 4 m is 160 J out of 200 J, or 80%.
    return {
      ...worked(
        `用滑轮组把重 ${weight} N 的物体匀速提高 ${height} m，绳子自由端的拉力是 ${pull} N，移动了 ${ropes * height} m。滑轮组的机械效率是百分之多少？`,
        [`(${weight} × ${height}) ÷ (${pull} × ${ropes * height})`, `${percent}%`, ''],
        [['机械效率', '有用功是提起物体的功，总功是拉力做的功。']],
        [
          [`${100 - percent}%`, '概念不清', '这是额外功占总功的百分比。'],
          [
            `${ropes * percent}%`,
            '条件忽视',
            '绳子移动的距离比物体升高的高度大，不能只比较两个力；效率也不会超过 100%。',
          ],
        ],
        [
          '由有用功和总功求机械效率。',
          '练习区分有用功和总功。',
          '- 机械效率 = 有用功 ÷ 总功\n- 易错：只比较力，忘记距离不同',
          '机械效率是有用功占总功的百分比。',
          '滑轮自己也有重量，也有摩擦，所以总有一些力气白费了。',
        ],
      ),
      ways: [percent / 100, `${percent}%`, `η=${percent}%`],
    }
  },
  // Turns the percentage back into useful work and compares it with load times height. parseFloat
  // drops the percent sign, so the division by 100 is needed.
  proves: (answer, ropes, pull, percent, height) =>
    isSame((Number.parseFloat(answer) / 100) * pull * ropes * height, ((ropes * pull * percent) / 100) * height),
})
