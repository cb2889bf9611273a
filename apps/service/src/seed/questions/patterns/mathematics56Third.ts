// A third way to ask what the autumns of years 5 and 6 teach.
import { gcd, isSame, neat, numbersIn, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

/**
 * Builds primary school maths questions from two kinds of entry: drawn ones, whose numbers come
 * from dice, and listed ones, whose texts are fixed rows. In a drawn entry, figures returns a
 * tuple, and fit, ask and proves take its values in the same order, so a change to the tuple has
 * to be carried through them. The argument step picks from arrays of three, so it runs from 0 to
 * 2. ask works out the answer and some likely mistakes, while proves checks an answer against the
 * same figures, often by working backwards. Entries share no state.
 */
const { drawn, listed } = patternsFor('数学', 'primary')

drawn({
  id: 'm56t-field-by-a-corner',
  topic: '选择方法估算',
  // The field is a multiple of ten, so field / 10 is a whole number of corners. fit accepts a
  // harvest ending in 1, 2, 3, 7, 8 or 9, which keeps rounding to tens clear of the doubtful cases
  // around 5.
  figures: (dice, step) => [
    dice.whole(3, 9),
    dice.whole(11, [29, 49, 89][step]),
    dice.whole(4, [20, 40, 90][step]) * 10,
    step,
  ],
  // Land gives so much on a square metre.
  fit: (corner, harvest) =>
    harvest % 10 > 0 && Math.abs((harvest % 10) - 5) > 1 && harvest >= 2 * corner && harvest <= 9 * corner,
  // With corner 6, harvest 28 and field 100, round is 30, whole is 60 and right is 300. The slips
  // are 30 × 60 = 1800, which takes 30 as the yield of one square metre, and 28 × 10 = 280, which
  // skips the rounding.
  ask: (corner, harvest, field) => {
    // A corner of so many m² was harvested; the whole is a multiple of it.
    const round = Math.round(harvest / 10) * 10
    const whole = corner * (field / 10)
    // The corner cancels out, since whole ÷ corner is field / 10 again. Its size matters to the
    // wording and the first slip, not to the answer.
    const right = round * (field / 10)
    return worked(
      [
        `一块菜地的一角有 ${corner} 平方米，收了 ${harvest} 千克白菜。整块菜地是 ${whole} 平方米，各处长得差不多。把 ${harvest} 看作最接近的整十数，估计整块菜地能收多少千克？`,
      ],
      [`${round} × (${whole} ÷ ${corner})`, right, '千克'],
      [['各处长得差不多', `整块菜地是这一角的 ${field / 10} 倍，产量也大约是 ${field / 10} 倍。`]],
      [
        [round * whole, '概念混淆', `${round} 千克是 ${corner} 平方米的产量，不是 1 平方米的。`],
        [harvest * (field / 10), '审题错误', `题目要求先把 ${harvest} 看作整十数。`],
      ],
      [
        '由一小块地的产量，估计整块地的产量。',
        '练习用部分估计整体。',
        '- 估算\n- 易错：弄错一份是多少平方米',
        '整块地里有几个这样的小块，产量就大约是它的几倍。',
        '不用全部收完再称，量一小块就能心中有数。',
      ],
    )
  },
  // Undoes the multiplication: 300 / 10 gives 30, which must be a multiple of ten less than 5 away
  // from the harvest of 28. The strict limit is enough because fit keeps out a harvest ending in
  // 5.
  proves: (answer, _, harvest, field) => {
    const each = worthOf(answer) / (field / 10)
    return each % 10 === 0 && Math.abs(each - harvest) < 5
  },
})

drawn({
  id: 'm56t-same-row-or-column',
  topic: '用数对表示位置',
  figures: (dice, step) => [
    dice.whole(1, [6, 8, 9][step]),
    dice.whole(1, [6, 8, 9][step]),
    dice.whole(1, 4),
    dice.whole(1, 4),
    dice.pick(['列', '行']),
  ],
  // Makes the two numbers differ in every pair that is shown. With column equal to row, the
  // swapped pair would be the boy's own seat again.
  fit: (column, row, off, more) => column !== row && column + off !== row && row + more !== column && off !== more,
  ask: (column, row, off, more, wanted) => {
    const own = `(${column}, ${row})`
    // For the seat (2, 5) with off 1 and more 3, these are (2, 8), (3, 5) and (5, 2): one shares
    // the first number, one the second, and the last merely swaps them.
    const [inColumn, inRow, elsewhere] = [
      `(${column}, ${row + more})`,
      `(${column + off}, ${row})`,
      `(${row}, ${column})`,
    ]
    const [right, wrong] = wanted === '列' ? [inColumn, inRow] : [inRow, inColumn]
    // choiceRow works in two stages. The first call takes the kind of mistake and the five
    // explaining texts; the function it returns takes the question, a phrase from it, a hint, the
    // right answer with its reason, then two wrong answers with theirs.
    return choiceRow('概念混淆', [
      `找出和一个座位同${wanted}的座位。`,
      '练习看懂数对。',
      '- 数对\n- 易错：列和行弄反',
      '数对先写列，再写行；第一个数相同是同列，第二个数相同是同行。',
      '两个数各管一个方向，缺了哪一个，位置都说不清。',
    ])(
      `小林的座位用数对表示是 ${own}，先写列，再写行。谁和他坐在同一${wanted}？选出那个人的座位。`,
      `同一${wanted}`,
      `同一${wanted}，数对的第${wanted === '列' ? '一' : '二'}个数相同。`,
      right,
      `${right} 和 ${own} 的第${wanted === '列' ? '一' : '二'}个数都是 ${wanted === '列' ? column : row}。`,
      wrong,
      `它和小林同${wanted === '列' ? '行' : '列'}。`,
      elsewhere,
      '两个数换了位置，就是另一个座位了。',
    )
  },
  proves: (answer, column, row, _, __, wanted) => {
    const [x, y] = numbersIn(answer)
    return wanted === '列' ? x === column : y === row
  },
})

// A row has nine cells in the order of that second call, so the right answer is the fourth. There
// is no proves here, so whoever edits a row has to check its facts by hand.
listed({
  id: 'm56t-what-chance-says',
  topic: '简单的随机现象',
  rows: `
    抛一枚硬币，连续 3 次都是正面。第 4 次会怎样？ | 第 4 次 | 硬币记得前面的结果吗？ | 正面和反面都有可能 | 每次抛都是重新开始，不受前面影响。 | 一定是反面 | 前面的结果不会影响这一次。 | 一定是正面 | 连续出现不等于以后也一定出现。
    掷一枚骰子，下面哪件事不可能发生？ | 不可能 | 骰子上有哪些点数？ | 掷出 7 点 | 骰子上最大是 6 点。 | 掷出 6 点 | 有一面是 6 点，可能掷出。 | 掷出单数 | 1、3、5 点都是单数。
    掷一枚骰子，下面哪件事一定会发生？ | 一定 | 不管掷出几点都成立的是哪一件？ | 点数小于 7 | 最大是 6 点，都小于 7。 | 点数小于 6 | 掷出 6 点时就不成立。 | 点数是双数 | 掷出 1、3、5 点时就不成立。
    盒子里只有 8 个红球。任意摸一个，会怎样？ | 只有 8 个红球 | 能摸到别的颜色吗？ | 一定摸到红球 | 盒子里没有别的球。 | 可能摸到别的颜色 | 盒子里没有别的颜色。 | 不可能摸到红球 | 全是红球，怎么摸都是。
    天气预报说明天下雨的可能性很大。这是什么意思？ | 可能性很大 | “很大”和“一定”一样吗？ | 多半会下，也可能不下 | 可能性大，不等于一定发生。 | 明天一定会下雨 | 预报没有说一定。 | 明天一整天都下雨 | 可能性说的不是下多久。
    从写着 1、2、3 的三张卡片里任意抽一张，可能有几种结果？ | 任意抽一张 | 一张一张地列出来。 | 3 种 | 可能抽到 1、2 或 3。 | 1 种 | 抽之前不知道是哪一张，每张都可能。 | 6 种 | 6 是三个数的和，不是结果的种数。
    同时抛两枚硬币，一枚 1 元，一枚 5 角。两枚的正反面合起来，可能有几种结果？ | 两枚的正反面 | 先定 1 元的，再看 5 角的。 | 4 种 | 正正、正反、反正、反反。 | 2 种 | 这是一枚硬币的结果。 | 3 种 | 1 元正 5 角反，和 1 元反 5 角正，是不同的结果。
    书包里有语文、数学、英语三本书，大小一样。不看书包，一次摸出两本，可能有几种结果？ | 一次摸出两本 | 换一个想法：剩下哪一本？ | 3 种 | 语文和数学，语文和英语，数学和英语。 | 6 种 | 两本是一起摸出的，不分先后。 | 2 种 | 漏了一种。
    一共有 10000 张奖券，其中 100 张能中奖。小华买了 100 张，他会中奖吗？ | 买了 100 张 | 能中奖的会不会全在别人手里？ | 可能中，也可能不中 | 他的 100 张可能正好都不中奖。 | 一定正好中 1 张 | 平均每 100 张有 1 张，不是每 100 张都有。 | 一定中，因为买得多 | 能中奖的可能全在别人手里。
  `,
  ask: choiceRow('推理不严谨', [
    '判断一件事会不会发生，或者有几种结果。',
    '认识随机现象。',
    '- 一定、可能和不可能\n- 易错：以为前面的结果会影响后面',
    '一定发生的和不可能发生的，是确定的；可能发生也可能不发生的，是不确定的。',
    '事先说不准是哪一个，但可以说清一共有哪几个。',
  ]),
})

drawn({
  id: 'm56t-more-of-which',
  topic: '可能性的大小',
  figures: (dice, step) => [
    dice.whole(2, 9 + step),
    dice.whole(2, 9 + step),
    dice.whole(1, 6),
    dice.pick([['加'], ['加', '记'], ['记']][step]),
  ],
  // Records are red × 10 + off and blue × 10 − off, with off at most 6. A difference of 3 balls or
  // more gives a gap of at least 30 − 12 = 18, so the recorded order can't turn against the real
  // one.
  fit: (red, blue, off, kind) => red !== blue && (kind === '加' ? red < blue : Math.abs(red - blue) > 2 && off > 0),
  few: 20,
  ask: (red, blue, off, kind) => {
    if (kind === '加') {
      // The gap only makes the colours equal, so one more ball is needed. With 3 red and 7 blue
      // the gap is 4 and the answer 5; the slips are 4, a tie, and 8, the total of red balls.
      const gap = blue - red
      return {
        content: [
          `盒子里有 ${red} 个红球和 ${blue} 个蓝球，大小一样。至少再放几个红球，摸到红球的可能性才比摸到蓝球大？`,
        ],
        answer: gap + 1,
        ways: [`${gap + 1}个`, `至少${gap + 1}个`],
        keys: [['才比摸到蓝球大', '红球要比蓝球多。']],
        analysis: `<p>红球至少要有 ${blue + 1} 个，${blue + 1} − ${red} = <b>${gap + 1}</b>。</p>`,
        slips: [
          [gap, '推理不严谨', '这样两种球一样多，可能性一样大。'],
          [blue + 1, '审题错误', '这是红球的总数，盒子里已经有一些了。'],
        ],
        layers: [
          '改变球的个数，使一种颜色更容易摸到。',
          '练习用个数控制可能性。',
          '- 可能性的大小\n- 易错：只放到一样多',
          '哪种球多，摸到哪种的可能性就大。',
          `1. 红球要比 ${blue} 多。\n2. 至少 ${blue + 1} 个。\n3. 再放 **${gap + 1}** 个。`,
          '可能性大，不等于每次都摸到，只是机会更多。',
        ],
      }
    }
    // Records of many draws.
    const [seen, other] = [red * 10 + off, blue * 10 - off]
    const [right, wrong] = seen > other ? ['红球', '蓝球'] : ['蓝球', '红球']
    return choiceRow('推理不严谨', [
      '由摸球的记录推测哪种球多。',
      '练习用记录作推测。',
      '- 由记录作推测\n- 易错：把推测说成一定',
      '摸了很多次，哪种球摸到的次数多得多，盒子里就很可能哪种球多。',
      '摸的次数越多，推测就越可靠，但仍然只是推测。',
    ])(
      `盒子里有红球和蓝球，大小一样。每次摸一个，记下颜色后放回，摇匀再摸。摸到红球 ${seen} 次，蓝球 ${other} 次。盒子里哪种球很可能多一些？`,
      '很可能多一些',
      '比较两种球摸到的次数。',
      right,
      `${right}摸到的次数多得多。`,
      wrong,
      '摸到的次数少，个数很可能也少。',
      '一样多',
      '如果一样多，次数应当差不多。',
    )
  },
  proves: (answer, red, blue, _, kind) => {
    if (kind === '加') {
      // Tests that the number is the least one: it must be enough, and one ball fewer must not be.
      // For 3 and 7, 8 > 7 holds and 7 <= 7 holds too.
      const more = Number(answer)
      return red + more > blue && red + more - 1 <= blue
    }
    // Looks at the balls themselves and not at the records, which agree with them thanks to the
    // gap that fit demands.
    return answer === (red > blue ? '红球' : '蓝球')
  },
})

drawn({
  id: 'm56t-how-far-on-the-map',
  topic: '方向与距离',
  figures: (dice, step) => [
    dice.whole(2, [6, 9, 12][step]) * 100,
    dice.whole(2, [6, 9, 12][step]) * 100,
    dice.pick(step ? ['线', '角'] : ['线']),
    dice.whole(2, 16) * 5,
  ],
  fit: (one, other) => one !== other,
  few: 20,
  ask: (one, other, kind, angle) => {
    // The two bearings with the same angle are exact opposites, so the angle drops out and the
    // distances subtract. The absolute value covers walking past home: 300 metres out and 500 back
    // ends 200 away.
    if (kind === '角')
      return {
        content: [
          `小林先从家向北偏东 ${angle}° 方向走 ${one} 米到书店，再从书店向南偏西 ${angle}° 方向走 ${other} 米。他现在离家多少米？`,
        ],
        answer: Math.abs(one - other),
        ways: [`${Math.abs(one - other)}米`, `离家${Math.abs(one - other)}米`],
        keys: [[`南偏西 ${angle}°`, '它和去的方向正好相反，他往回走了。']],
        analysis: `<p>第二段正好往回走，${Math.max(one, other)} − ${Math.min(one, other)} = <b>${Math.abs(one - other)}</b>（米）。</p>`,
        slips: [
          [one + other, '审题错误', '两个方向相反，不是一直往前走。'],
          [other, '审题错误', '这是他离书店的距离。'],
        ],
        layers: [
          '走了两段相反的路，求离家多远。',
          '练习画路线图。',
          '- 路线图\n- 易错：把两段路直接相加',
          '北偏东和南偏西，角度相同时，方向正好相反。',
          `1. 画出第一段。\n2. 第二段沿原路往回。\n3. 离家 **${Math.abs(one - other)}** 米。`,
          '走过的路程和离开的距离不是一回事。',
        ],
      }
    // Asks for the length of the drawn route, not the straight line to school. Both legs are
    // multiples of 100, so 300 and 500 metres give a whole 8 centimetres.
    return worked(
      [
        `按图上 1 厘米表示 100 米画路线图。小林从家向东走 ${one} 米，再向北走 ${other} 米到学校。图上的路线一共长多少厘米？`,
      ],
      [`(${one} + ${other}) ÷ 100`, (one + other) / 100, '厘米'],
      [['1 厘米表示 100 米', '路线有两段，都要画。']],
      [
        [one + other, '审题错误', '这是实际走的米数。'],
        [Math.max(one, other) / 100, '步骤跳跃', '只画了一段。'],
      ],
      [
        '求路线图上的长度。',
        '练习按比例画路线。',
        '- 路线图\n- 易错：漏了一段',
        '图上的厘米数 = 实际的米数 ÷ 1 厘米表示的米数。',
        '路线图把很长的路画在纸上，方向不变，长度都缩小相同的倍数。',
      ],
    )
  },
  proves: (answer, one, other, kind) => {
    const value = worthOf(answer)
    return kind === '角' ? value === Math.max(one, other) - Math.min(one, other) : value * 100 - one === other
  },
})

drawn({
  id: 'm56t-showers-and-buckets',
  topic: '水是生命之源',
  figures: (dice, step) => [
    dice.whole(6, 15),
    dice.whole(5, 15),
    dice.whole(2, 5),
    dice.pick([['淋'], ['淋', '年'], ['年']][step]),
  ],
  fit: (litres, minutes, people) => people > 1 && minutes > 3 && litres !== minutes,
  few: 30,
  ask: (litres, minutes, people, kind) => {
    const each = litres * minutes
    if (kind === '年') {
      // Litres per person per day. With 8 litres and 4 people, saved is 16 and the month comes to
      // 16 × 4 × 30 = 1920; the slips leave out the people (480) or the days (64).
      const saved = litres * 2
      return worked(
        [
          `一个淋浴喷头每分钟出水 ${litres} 升。一家 ${people} 口人，每人每天少淋浴 2 分钟，一个月（按 30 天算）能节约多少升水？`,
        ],
        [`${litres} × 2 × ${people} × 30`, saved * people * 30, '升'],
        [['少淋浴 2 分钟', `每人每天节约 ${saved} 升。`]],
        [
          [saved * 30, '步骤跳跃', `这只是一个人的，还要乘 ${people}。`],
          [saved * people, '步骤跳跃', '这只是一天的，还要乘 30。'],
        ],
        [
          '求一家人一个月节约的水。',
          '用数据说明节水的效果。',
          '- 连乘\n- 易错：漏乘人数或者天数',
          '每人每天节约的 × 人数 × 天数。',
          '每次省得不多，人多了，日子长了，就很可观。',
        ],
      )
    }
    // In this question people merely scales the water for wiping, to 25 litres at most. A shower
    // takes at least 6 × 5 = 30, so the saving stays positive.
    const wiped = 5 * people
    return worked(
      [`淋浴喷头每分钟出水 ${litres} 升，小林每次淋浴 ${minutes} 分钟。改用 ${wiped} 升的水擦洗，一次能节约多少升水？`],
      [`${litres} × ${minutes} − ${wiped}`, each - wiped, '升'],
      [['每分钟出水', `一次淋浴用水 ${litres} × ${minutes} = ${each} 升。`]],
      [
        [each, '步骤跳跃', '这是一次淋浴的用水量。'],
        [each + wiped, '审题错误', '节约的是两种用水量的差。'],
      ],
      [
        '比较两种洗法的用水量。',
        '练习通过计算了解用水。',
        '- 用水量\n- 易错：只算了一种',
        '用水量 = 每分钟的出水量 × 时间。',
        '算出具体的数，才知道哪种习惯更省水。',
      ],
    )
  },
  proves: (answer, litres, minutes, people, kind) => {
    const value = worthOf(answer)
    const each = litres * minutes
    return kind === '年' ? isSame(value / 30 / people / 2, litres) : value + 5 * people === each
  },
})

drawn({
  id: 'm56t-parts-and-whole',
  topic: '比和比例',
  figures: (dice, step) => [
    dice.whole(1, [5, 7, 9][step]),
    dice.whole(2, [7, 9, 12][step]),
    dice.whole(2, [9, 15, 30][step]),
    ['一份', dice.pick(['一份', '三']), '三'][step],
    dice.whole(1, 6),
  ],
  // The ratio is in lowest terms, and the concrete question needs a < b < c. Equal parts would
  // make the slip about another part the same number as the answer.
  fit: (a, b, unit, kind, c) =>
    a !== b && gcd(a, b) === 1 && (kind !== '三' || (a < b && b < c)) && unit !== Math.abs(a - b),
  few: 60,
  ask: (a, b, unit, kind, c) => {
    const [first, second, third] = [a * unit, b * unit, c * unit]
    if (kind === '三')
      return worked(
        [`水泥、沙子和石子按 ${a}∶${b}∶${c} 配成混凝土。要配 ${first + second + third} 吨混凝土，需要多少吨沙子？`],
        [`${first + second + third} × ${b}/${a + b + c}`, second, '吨'],
        [[`${a}∶${b}∶${c}`, `一共 ${a + b + c} 份，沙子占 ${b} 份。`]],
        [
          [first, '审题错误', '这是水泥的质量。'],
          [neat((first + second + third) / 3), '概念混淆', '三种材料不一样多，不能平均分。'],
        ],
        [
          '按三个数的比分配。',
          '练习按比例分配。',
          '- 按比例分配\n- 易错：看错了哪一份',
          '先求一共多少份，再求每种占几分之几。',
          '配得多还是少，各种材料的比都不变，混凝土才一样结实。',
        ],
      )
    // Works from one part to the whole: for 2∶3 and unit 4, 8 boys give 8 ÷ 2 × 5 = 20 singers.
    // The slips are 12, the girls, and 8 × 2 / 5 = 3.2, which takes the boys for the whole choir.
    return worked(
      [`合唱队里男生和女生的人数比是 ${a}∶${b}，男生有 ${first} 人。合唱队一共有多少人？`],
      [`${first} ÷ ${a} × (${a} + ${b})`, first + second, '人'],
      [[`${a}∶${b}`, `男生占 ${a} 份，每份 ${unit} 人。`]],
      [
        [second, '审题错误', '这是女生的人数。'],
        [neat((first * a) / (a + b)), '概念混淆', `${first} 人只是男生，不是全队。`],
      ],
      [
        '由一部分和比，求总数。',
        '练习找出一份是多少。',
        '- 比的应用\n- 易错：份数和人数对错了',
        '先求一份是多少，再求几份。',
        '比说明有几份，只要知道其中几份是多少，就都能求出来。',
      ],
    )
  },
  proves: (answer, a, b, unit, kind, c) => {
    const value = worthOf(answer)
    // Compares shares instead of tonnes: the sand over the whole mix must equal b parts out of a +
    // b + c.
    if (kind === '三') return isSame(value / (unit * (a + b + c)), b / (a + b + c))
    return value === unit * a + unit * b
  },
})
