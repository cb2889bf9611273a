/*
 * Builds question patterns for early primary maths (sorting, money, clock time and compass
 * directions) and passes them to two functions from patternsFor; nothing is exported, so importing
 * the module is what runs them. In a drawn pattern, figures turns dice and a step from 0 to 2 into
 * a tuple, and ask turns that tuple into wording, answer, hints and explained wrong answers. Where
 * present, fit tells whether a tuple is usable, and proves checks the answer by a different
 * calculation from the one in ask. The tuple order is a contract: fit, ask and proves take the
 * figures by position, so a reordering must be made in all of them. Listed patterns use written
 * rows instead, whose cells line up with the parameters of ask.
 */
import { shuffled } from '#domain/random.ts'
import { amountOf, money } from '../figures.ts'
import { patternsFor } from '../pattern.ts'

const { drawn, listed } = patternsFor('数学', 'primary')

drawn({
  id: 'm12-sorted-twice',
  topic: '分类与整理',
  // The colours are drawn before the shape count because its upper bound depends on their total.
  // Stopping at total - 2 leaves at least two square pieces, and a minimum of 2 per drawn colour
  // keeps that range non-empty, since the total is at least 4.
  figures: (dice, step) => {
    const most = [6, 12, 25][step]
    // Step 0 uses two colours. The third stays in the tuple as 0, so ask and proves keep the same
    // parameters at every step.
    const colours = [dice.whole(2, most), dice.whole(2, most), step ? dice.whole(2, most) : 0]
    const total = colours[0] + colours[1] + colours[2]
    return [colours[0], colours[1], colours[2], dice.whole(1, total - 2)]
  },
  ask: (red, yellow, blue, round) => {
    const total = red + yellow + blue
    // A blue count of 0 makes the && expression yield 0, which filter(Boolean) removes, so a
    // two-colour question never mentions blue. The sum below drops the zero in the same way: 5, 4,
    // 0 reads "5 + 4". With 3 round pieces the answer is then 6, and the slips are 9 (the total)
    // and 12 (round added again).
    const colours = (unit: string) =>
      [`红的 ${red} ${unit}`, `黄的 ${yellow} ${unit}`, blue && `蓝的 ${blue} ${unit}`].filter(Boolean).join('，')
    const sum = [red, yellow, blue].filter(Boolean).join(' + ')
    return {
      content: [
        `一盒纽扣，按颜色分：${colours('颗')}。同样这盒纽扣，按形状分：圆的 ${round} 颗，其余是方的。方的有多少颗？`,
        `一堆卡片，按颜色分：${colours('张')}。把它们收拢，再按形状分：圆的 ${round} 张，其余是方的。方的有多少张？`,
      ],
      answer: total - round,
      ways: [`${total}-${round}=${total - round}`, `方的有${total - round}`],
      keys: [
        ['同样这盒纽扣', '换一种分法，总数不变。'],
        ['把它们收拢，再按形状分', '换一种分法，总数不变。'],
      ],
      analysis: `<p>一共 ${sum} = ${total}，方的有 ${total} − ${round} = <b>${total - round}</b>。</p>`,
      slips: [
        [total, '步骤跳跃', '这是总数，还要去掉圆的。'],
        [total + round, '概念混淆', '圆的已经算在总数里了，不能再加一次。'],
      ],
      layers: [
        '同样的东西分了两次，求第二次里的一类有几个。',
        '明白分法不同，总数一样。',
        '- 分类的标准\n- 易错：把两次分类的数混在一起加',
        '一次分类里，每样东西只算一次，合起来就是总数。',
        `1. 按颜色算总数：${sum} = ${total}。\n2. 去掉圆的 ${round}。\n3. 方的有 **${total - round}**。`,
        '东西没有多也没有少，只是换了一种看法，所以两次合起来的数一定相同。',
      ],
    }
  },
  // Adds the round pieces back to the answer and compares with the colour total, which is the
  // reverse of the subtraction in ask.
  proves: (answer, red, yellow, blue, round) => Number(answer) + round === red + yellow + blue,
})

// Cell order matters in these rows: the rule, the item that does not belong, three items that do,
// then the reason. The answer is taken from the second cell, so swapping items there changes which
// one is marked correct.
listed({
  id: 'm12-odd-one-out',
  topic: '分类与整理',
  rows: `
    能不能吃 | 铅笔 | 苹果 | 面包 | 香蕉 | 苹果、面包和香蕉都能吃，铅笔是写字用的。
    会不会飞 | 金鱼 | 燕子 | 蜜蜂 | 蝴蝶 | 燕子、蜜蜂和蝴蝶都会飞，金鱼只会游。
    是不是穿在脚上的 | 手套 | 袜子 | 运动鞋 | 拖鞋 | 袜子和两种鞋都穿在脚上，手套戴在手上。
    有没有轮子 | 小木船 | 自行车 | 小汽车 | 公共汽车 | 三种车都有轮子，小木船没有。
    有几条腿 | 公鸡 | 小猫 | 小狗 | 小兔 | 小猫、小狗和小兔都有四条腿，公鸡只有两条。
    是水果还是蔬菜 | 梨 | 白菜 | 菠菜 | 萝卜 | 白菜、菠菜和萝卜是蔬菜，梨是水果。
    得数是不是 10 | 5 + 6 | 3 + 7 | 6 + 4 | 8 + 2 | 别的得数都是 10，5 + 6 = 11。
    要不要用电 | 扫帚 | 电视机 | 洗衣机 | 冰箱 | 电视机、洗衣机和冰箱都要用电，扫帚用手扫。
    是单数还是双数 | 17 | 8 | 14 | 20 | 8、14 和 20 都能两个两个地数完，17 会剩下 1 个。
    有几个角 | 三角尺 | 正方形手帕 | 长方形黑板 | 正方形地砖 | 正方形和长方形都有 4 个角，三角尺只有 3 个角。
    是平面图形还是立体图形 | 正方体 | 正方形 | 圆 | 三角形 | 正方形、圆和三角形能画在纸上，是平面图形；正方体是立体图形。
    是量长度的还是量时间的 | 钟表 | 直尺 | 米尺 | 卷尺 | 三种尺子都用来量长度，钟表用来看时间。
  `,
  // The reason is inserted directly before further text in the analysis and after the rule in each
  // slip, with no separator added, so every row's reason has to be a complete sentence with its
  // own full stop.
  ask: (rule, odd, one, two, three, reason) => ({
    content: `按“${rule}”来分，下面哪一个和另外三个不在一类？`,
    options: [odd, one, two, three],
    answer: odd,
    keys: [[rule, '只按这一条来分，先不管别的。']],
    analysis: `<p>${reason}选<b>${odd}</b>。</p>`,
    slips: [one, two, three].map((thing) => [thing, '审题错误', `要按“${rule}”来分。${reason}`]),
    layers: [
      `按“${rule}”分类，找出不同类的一个。`,
      '练习按一个标准分类。',
      '- 分类的标准\n- 易错：分着分着换了标准',
      '分类时先定一个标准，从头到尾都用它。',
      `1. 标准是“${rule}”。\n2. ${reason}\n3. 选**${odd}**。`,
      '标准换了，分出来的结果也会换，所以说分类的结果时，要说清是按什么分的。',
    ],
  }),
})

drawn({
  id: 'm12-all-in-jiao',
  topic: '认识人民币',
  since: ['一年级下', '二年级下', '二年级下'],
  // The jiao part starts at 1, so there is something to add after converting the yuan, and the
  // slip that forgets the jiao differs from the answer. It stays below 10 because 10 jiao would
  // make another yuan.
  figures: (dice, step) => [dice.whole([1, 2, 10][step], [9, 19, 50][step]), dice.whole(1, 9)],
  few: 72,
  ask: (yuan, jiao) => {
    const all = yuan * 10 + jiao
    // The milk wording is last so that slice can drop it once the price reaches 10 yuan, leaving
    // the two wordings that suit larger sums. For 3 yuan 4 jiao the answer is 34, and the slips
    // are 7, 304 and 30.
    return {
      content: [
        `${yuan} 元 ${jiao} 角 = （　）角`,
        `小红有 ${yuan} 元 ${jiao} 角，想全部换成 1 角的硬币。能换多少枚？`,
        `一盒牛奶的价钱是 ${yuan} 元 ${jiao} 角，也就是多少角？`,
      ].slice(0, yuan > 9 ? 2 : 3),
      answer: all,
      ways: [`${yuan * 10}+${jiao}=${all}`, `是${all}`],
      keys: [[`${yuan} 元 ${jiao} 角`, '1 元等于 10 角。']],
      analysis: `<p>${yuan} 元 = ${yuan * 10} 角，${yuan * 10} + ${jiao} = <b>${all}</b>（角）。</p>`,
      slips: [
        [yuan + jiao, '概念混淆', '元和角不一样大，要先把元换成角。'],
        [yuan * 100 + jiao, '知识迁移错误', '1 元是 10 角，不是 100 角。'],
        [yuan * 10, '步骤跳跃', `还有 ${jiao} 角没有加上。`],
      ],
      layers: [
        '把几元几角全部换成角。',
        '练习元和角的换算。',
        '- 1 元 = 10 角\n- 易错：元数和角数直接相加',
        '单位相同的钱，才能直接相加。',
        `1. ${yuan} 元是 ${yuan * 10} 角。\n2. 再加 ${jiao} 角。\n3. 一共 **${all}** 角。`,
        '钱没有变多，只是每一份小了，所以份数就多了。',
      ],
    }
  },
  // Converts the answer and the original amount to yuan and compares them there, so the check does
  // not reuse the multiplication by 10 from ask.
  proves: (answer, yuan, jiao) => amountOf(`${answer}角`, '元') === amountOf(`${yuan}元${jiao}角`, '元'),
})

drawn({
  id: 'm12-pay-exactly',
  topic: '认识人民币',
  // The figures are the number of 5-yuan notes, 1-yuan notes and 1-jiao coins. Step 0 sets the
  // coins to 0 without drawing, because a range from 1 to 0 would be empty.
  figures: (dice, step) => [
    dice.whole(1, [2, 4, 6][step]),
    dice.whole(1, [4, 6, 9][step]),
    step ? dice.whole(1, [0, 4, 9][step]) : 0,
  ],
  few: 8,
  ask: (fives, ones, jiao) => {
    // The total is held in jiao so it stays a whole number until it is shown. Two fives, three
    // ones and 4 jiao give (10 + 3) * 10 + 4 = 134, which ways writes as 13.4 yuan.
    const all = (fives * 5 + ones) * 10 + jiao
    const coins = [`${fives} 张 5 元`, `${ones} 张 1 元`, jiao && `${jiao} 枚 1 角`].filter(Boolean).join('、')
    // Two slips are conditional because they would otherwise equal the right answer. Counting a
    // single 5-yuan note takes off (fives - 1) * 50 jiao, which is nothing when there is one note,
    // and reading jiao as yuan changes nothing when there are no coins. For 2, 3 and 4 the slips
    // are 9 yuan, 84 jiao and 17 yuan.
    return {
      content: [`小军的钱包里有 ${coins}。一共有多少钱？`, `买一本书，妈妈正好付了 ${coins}。这本书多少钱？`],
      answer: money(all),
      ways: [`${all / 10}元`, `一共${money(all)}`],
      keys: [[`${fives} 张 5 元`, `${fives} 个 5 元是 ${fives * 5} 元。`]],
      analysis: `<p>${fives * 5} 元加 ${ones} 元${jiao ? `，再加 ${jiao} 角` : ''}，是 <b>${money(all)}</b>。</p>`,
      slips: [
        [`${fives + ones + jiao} 元`, '概念混淆', '这是张数，不是钱数。一张 5 元等于五张 1 元。'],
        fives > 1 && [money(all - (fives - 1) * 50), '审题错误', `5 元的有 ${fives} 张，不是 1 张。`],
        jiao > 0 && [`${fives * 5 + ones + jiao} 元`, '概念混淆', '角不能当成元来加。'],
      ],
      layers: [
        '知道每种面值有几张，求一共多少钱。',
        '认识人民币的面值。',
        '- 面值和张数\n- 易错：把张数加起来',
        '先算每种面值合起来是多少，再加在一起。',
        `1. 5 元的：${fives * 5} 元。\n2. 1 元的：${ones} 元。\n3. 一共 **${money(all)}**。`,
        '张数多，钱不一定多，还要看每张值多少。',
      ],
    }
  },
  // Works in jiao from the answer text: 134 - 4 = 130, which matches 2 * 50 + 3 * 10.
  proves: (answer, fives, ones, jiao) => amountOf(answer, '角') - jiao === fives * 50 + ones * 10,
})

drawn({
  id: 'm12-clock-hands',
  topic: '认识时、分、秒',
  // Full and half hours at first, then every five minutes, then each minute.
  figures: (dice, step) => [
    dice.whole(1, 12),
    [30 * dice.whole(0, 1), 5 * dice.whole(1, 11), 5 * dice.whole(1, 10) + dice.whole(1, 4)][step],
  ],
  // Rules out exactly 12 o'clock. Both hands would point at 12, and the slip for swapped hands
  // would read 12 hours 60 minutes, which is not a clock time.
  fit: (hour, minute) => minute > 0 || hour < 12,
  few: 20,
  ask: (hour, minute) => {
    // After 12 the hour hand heads for 1, which the remainder handles: 12 % 12 + 1 = 1, while 3
    // gives 4.
    const next = (hour % 12) + 1
    // The minute hand is described by the last numeral it passed plus the small marks beyond it,
    // so 37 minutes becomes numeral 7 and 2 marks. Zero minutes gives a quotient of 0, which ||
    // turns into 12, the numeral at the top. The last slip adds the two parts as if a numeral were
    // worth one minute, giving 9 instead of 37.
    const [mark, more] = [Math.floor(minute / 5) || 12, minute % 5]
    const short = minute ? `在 ${hour} 和 ${next} 之间` : `正对着 ${hour}`
    const long = more ? `走过 ${mark} 以后又走了 ${more} 小格` : `正对着 ${mark}`
    const time = minute ? `${hour} 时 ${minute} 分` : `${hour} 时`
    return {
      content: [
        `钟面上，时针${short}，分针${long}。这时是${minute ? '几时几分' : '几时'}？`,
        `小丽抬头看钟：短针${short}，长针${long}。这时是${minute ? '几时几分' : '几时'}？`,
      ],
      answer: time,
      ways: [`${hour}:${String(minute).padStart(2, '0')}`, minute ? `${hour}点${minute}分` : `${hour}点`],
      keys: [[short, minute ? `过了 ${hour} 时，还不到 ${next} 时。` : '时针正对着哪个数，就是几时。']],
      analysis: `<p>时针${short}，是 ${hour} 时${minute ? '多' : ''}；分针${long}，是 ${minute} 分。所以是 <b>${time}</b>。</p>`,
      slips: [
        minute > 0 && [`${next} 时 ${minute} 分`, '概念混淆', `时针还没有走到 ${next}，所以还是 ${hour} 时多。`],
        !minute && [`12 时 ${hour * 5} 分`, '概念混淆', '短的是时针，长的是分针，看反了。'],
        [`${hour} 时 ${mark + more} 分`, '概念混淆', '分针走一大格是 5 分，不是 1 分。'],
      ],
      layers: [
        '根据时针和分针的位置说出时刻。',
        '练习看钟面。',
        '- 时针和分针\n- 易错：把分针指的数当成分数',
        '时针走过几，就是几时；分针走 1 小格是 1 分，1 大格是 5 分。',
        `1. 先看短的时针：${hour} 时。\n2. 再看长的分针：${minute} 分。\n3. 合起来是 **${time}**。`,
        '分针走一圈，时针才走一大格。所以时针在两个数中间时，这个小时还没有走完。',
      ],
    }
  },
  proves: (answer, hour, minute) => amountOf(answer, '分') === hour * 60 + minute,
})

drawn({
  id: 'm12-how-many-minutes',
  topic: '认识时、分、秒',
  // Within one hour at first, then over the full hour.
  figures: (dice, step) => {
    const start = 5 * dice.whole(step ? 6 : 1, step ? 11 : 5)
    // At step 0 the start is in the first half of the hour; later it is at 30 minutes or after,
    // which steers the draw towards the matching half of fit. Only step 2 moves the start off the
    // five-minute marks. The duration is a multiple of 5 and at least 10.
    return [dice.whole(7, step ? 10 : 11), step === 2 ? start + dice.whole(0, 4) : start, 5 * dice.whole(2, 9)]
  },
  // An end exactly on the hour fails both halves of this test. It would make the time left to the
  // full hour equal the whole duration, so the slip that stops at the hour would be the right
  // answer.
  fit: (_, minute, lasts) => (minute < 30 && minute + lasts < 60) || (minute >= 30 && minute + lasts > 60),
  ask: (hour, minute, lasts) => {
    // Takes minutes counted from the start hour and may go past 59: with hour 8, the value 80
    // becomes 9:20. The figures keep the hour low enough that a carry stays within the same
    // morning.
    const time = (at: number) => `${hour + Math.floor(at / 60)}:${String(at % 60).padStart(2, '0')}`
    const [start, end] = [time(minute), time(minute + lasts)]
    const over = minute + lasts > 60
    // Across the hour, this is the result of subtracting clock readings as if an hour had 100
    // minutes: 8:50 to 9:20 read as 920 - 850 gives 70, which is 30 + 40. Within one hour, it is a
    // tens digit one too high.
    const asDecimals = lasts + (over ? 40 : 10)
    return {
      content: [
        `动画片 ${start} 开始，${end} 结束。播放了多少分钟？`,
        `小华 ${start} 开始画画，${end} 画完。小华画了多少分钟？`,
        `爸爸带小军散步，${start} 出门，${end} 回到家。他们走了多少分钟？`,
      ],
      answer: lasts,
      ways: [`${lasts}分`, `${lasts}分钟`],
      keys: [[end, over ? `中间经过了 ${hour + 1} 时整，可以分两段算。` : '还在同一个小时里，只看分。']],
      analysis: over
        ? `<p>到 ${hour + 1} 时是 ${60 - minute} 分钟，再过 ${minute + lasts - 60} 分钟，一共 <b>${lasts}</b> 分钟。</p>`
        : `<p>${minute + lasts} − ${minute} = <b>${lasts}</b>（分钟）。</p>`,
      slips: [
        [asDecimals, over ? '知识迁移错误' : '计算错误', over ? '1 时是 60 分，不是 100 分。' : '十位上多算了 1。'],
        [
          over ? 60 - minute : minute + lasts,
          '步骤跳跃',
          over ? `这只算到 ${hour + 1} 时，后面还有一段。` : '这是结束时的分，还要减去开始时的分。',
        ],
      ],
      layers: [
        '知道开始和结束的时刻，求经过了多久。',
        '练习计算经过的时间。',
        '- 经过的时间\n- 易错：把 1 时当成 100 分',
        '1 时 = 60 分。',
        over
          ? `1. ${start} 到 ${hour + 1}:00 是 ${60 - minute} 分钟。\n2. ${hour + 1}:00 到 ${end} 是 ${minute + lasts - 60} 分钟。\n3. 一共 **${lasts}** 分钟。`
          : `1. 时没有变，只看分。\n2. ${minute + lasts} − ${minute} = **${lasts}**。`,
        '在钟面上跟着分针走一遍，数它走过几个大格，每个大格是 5 分。',
      ],
    }
  },
  // Only the minute reading is compared, so the remainder alone would also accept 90 for a true
  // 30. The bound below 60 removes those extra matches, and it holds for genuine answers because
  // durations are well under an hour.
  proves: (answer, hour, minute, lasts) =>
    (hour * 60 + minute + Number(answer)) % 60 === (minute + lasts) % 60 && Number(answer) < 60,
})

/**
 * Clockwise order is required: one index up is a quarter turn to the right, and two up is the
 * opposite side. The facing and map patterns both calculate with these positions.
 */
const DIRECTIONS = ['北', '东', '南', '西']

drawn({
  id: 'm12-facing',
  topic: '东、南、西、北',
  // All three figures count quarter turns to the right. Side is 1 for the right hand, 2 for behind
  // and 3 for the left; turn is 0 for none, 1 for right and 3 for left, since three right turns
  // equal one left turn.
  figures: (dice, step) => [dice.whole(0, 3), dice.whole(1, 3), step === 2 ? dice.pick([1, 3]) : 0],
  few: 12,
  ask: (facing, side, turn) => {
    // Gives the direction a number of quarter turns to the right of where the child faces after
    // turning. Facing east (1) and turning left (3) gives 4 % 4 = 0, north, so the right hand is
    // at 5 % 4 = 1, east.
    const towards = (quarters: number) => DIRECTIONS[(facing + turn + quarters) % 4]
    const hand = ['', '右手边', '背后', '左手边'][side]
    const turned = turn ? `，再向${turn === 1 ? '右' : '左'}转` : ''
    // Swapping left and right means adding 2 to side, but for the back that comes round to the
    // direction faced, which is already the last slip. The back therefore uses the right hand as
    // its wrong choice, keeping the slips distinct.
    return {
      content: [
        `小明面向${DIRECTIONS[facing]}站好${turned}。这时他的${hand}是哪个方向？`,
        `操场上，小丽面向${DIRECTIONS[facing]}立正${turned}。现在她的${hand}是哪个方向？`,
      ],
      options: DIRECTIONS,
      answer: towards(side),
      keys: [
        [`面向${DIRECTIONS[facing]}`, turn ? `转了以后，就面向${towards(0)}了。` : '可以站起来，转一转身子试一试。'],
      ],
      analysis: `<p>面向${towards(0)}时，背后是${towards(2)}，左手边是${towards(3)}，右手边是${towards(1)}。所以选<b>${towards(side)}</b>。</p>`,
      slips: [
        side !== 2 && [towards(side + 2), '概念混淆', '左手边和右手边弄反了。'],
        side === 2 && [towards(1), '审题错误', '这是右手边，题目问背后。'],
        [towards(0), '审题错误', `这是面向的方向，题目问${hand}。`],
      ],
      layers: [
        '知道面向哪里，说出另一边的方向。',
        '练习由一个方向找出其他方向。',
        '- 东、南、西、北\n- 易错：左右弄反',
        '东和西相对，南和北相对；从北开始向右转，依次是东、南、西。',
        `1. 现在面向${towards(0)}。\n2. ${hand}是**${towards(side)}**。`,
        '人转了身，左右也跟着变，可是东、南、西、北不会变。',
      ],
    }
  },
  // Walks one quarter turn at a time and wraps from west to north by hand, instead of using the
  // remainder as ask does.
  proves: (answer, facing, side, turn) => {
    let at = facing
    for (let turns = side + turn; turns > 0; turns--) at = at === 3 ? 0 : at + 1
    return DIRECTIONS.indexOf(answer) === at
  },
})

drawn({
  id: 'm12-school-map',
  topic: '东、南、西、北',
  // First as it is drawn, then seen from the other place.
  figures: (dice, step) => {
    // Taking the first two entries of a shuffled list guarantees two different places. The shuffle
    // is given the dice as its source of numbers, so the places come from the same source as the
    // other figures.
    const [one, other] = shuffled(['操场', '食堂', '图书馆', '教学楼', '花坛', '音乐教室'], () => dice.between(0, 1))
    return [dice.whole(0, 3), one, other, step]
  },
  ask: (side, one, other, step) => {
    // Lists the map edges in the order of DIRECTIONS, so one index names both: 1 is the right edge
    // and east.
    const drawnAt = ['上方', '右边', '下方', '左边'][side]
    const opposite = DIRECTIONS[(side + 2) % 4]
    // Step 0 asks where the first place lies from the second; any later step asks the reverse, so
    // the direction flips. If the first is drawn to the right of the second, the answers are east
    // and west respectively. The first slip is whichever of the two was not asked for, and the
    // second is a quarter turn away from both.
    const right = step ? opposite : DIRECTIONS[side]
    const map = `校园平面图是按上北下南、左西右东画的，${one}画在${other}的正${drawnAt}。`
    return {
      content: [
        `${map}${step ? other : one}在${step ? one : other}的哪一面？`,
        `${map}小军要从${step ? one : other}去${step ? other : one}，应该往哪一面走？`,
      ],
      options: DIRECTIONS.map((direction) => `${direction}面`),
      answer: `${right}面`,
      keys: [['上北下南、左西右东', `图的${drawnAt}是${DIRECTIONS[side]}。`]],
      analysis: `<p>图的${drawnAt}是${DIRECTIONS[side]}，${one}在${other}的${DIRECTIONS[side]}面${step ? `，反过来，${other}在${one}的${opposite}面` : ''}。选<b>${right}面</b>。</p>`,
      slips: [
        [
          `${step ? DIRECTIONS[side] : opposite}面`,
          '审题错误',
          `要看清从哪里看：是从${step ? one : other}看${step ? other : one}。`,
        ],
        [`${DIRECTIONS[(side + 1) % 4]}面`, '概念混淆', '记住：上北，下南，左西，右东。'],
      ],
      layers: [
        '看平面图，说出一个地方在另一个地方的哪一面。',
        '练习看上北下南的平面图。',
        '- 平面图上的方向\n- 易错：弄反从哪里看',
        '上北下南，左西右东。',
        `1. 图的${drawnAt}是${DIRECTIONS[side]}。\n2. 站在${step ? one : other}，看${step ? other : one}。\n3. 是**${right}面**。`,
        '两个地方互相看，方向正好相反：你在我的东面，我就在你的西面。',
      ],
    }
  },
  proves: (answer, side, _one, _other, step) => {
    // As steps to the right and up.
    const [right, up] = [
      [0, 1],
      [1, 0],
      [0, -1],
      [-1, 0],
    ][side].map((way) => (step ? -way : way))
    // Exactly one component is non-zero, so a non-zero up decides between north and south, and
    // otherwise the sign of right decides between east and west. Negating a zero leaves it falsy,
    // so the reversed question follows the same path.
    return answer === (up ? (up > 0 ? '北面' : '南面') : right > 0 ? '东面' : '西面')
  },
})

/**
 * Every symbol is a single UTF-16 unit, which lets row.length serve as the number of shapes. The
 * first three are used at step 0, and the star joins from step 1.
 */
const SHAPES = ['○', '△', '□', '☆']

drawn({
  id: 'm12-count-the-shapes',
  topic: '分类与整理',
  figures: (dice, step) => {
    const kinds = step ? 4 : 3
    const row = Array.from({ length: [8, 12, 16][step] }, () => dice.whole(0, kinds - 1))
    return [
      row.map((kind) => SHAPES[kind]).join(''),
      dice.whole(0, kinds - 1),
      dice.whole(0, kinds - 1),
      step === 2 ? 'more' : 'count',
    ]
  },
  // The row and the two kinds are drawn independently, so the kinds may coincide or be missing
  // from the row. At least two of the asked kind keep the slip of missing one above zero. For a
  // comparison, the second kind must be present, or the first count alone would be the answer, and
  // the lead must be at least 2.
  fit: (row, kind, other, wanted) => {
    // Splitting on a symbol gives one more piece than there are occurrences, hence the - 1; a
    // symbol that does not occur gives 0.
    const count = (of: number) => row.split(SHAPES[of]).length - 1
    return (
      kind !== other && count(kind) > 1 && count(other) > 0 && (wanted === 'count' || count(kind) > count(other) + 1)
    )
  },
  ask: (row, kind, other, wanted) => {
    const count = (of: number) => row.split(SHAPES[of]).length - 1
    const [shape, second] = [SHAPES[kind], SHAPES[other]]
    const isMore = wanted === 'more'
    const answer = isMore ? count(kind) - count(other) : count(kind)
    const question = isMore ? `${shape} 比 ${second} 多几个？` : `${shape} 有几个？`
    return {
      content: [`把这些图形分一分，再数一数：${row}。${question}`, `小红盖了一排印章：${row}。${question}`],
      answer,
      ways: [`${answer}个`, `有${answer}个`],
      keys: [[question, '数一个，画掉一个，就不会漏。']],
      analysis: isMore
        ? `<p>${shape} 有 ${count(kind)} 个，${second} 有 ${count(other)} 个，${count(kind)} − ${count(other)} = <b>${answer}</b>。</p>`
        : `<p>一个一个地数，${shape} 有 <b>${answer}</b> 个。</p>`,
      slips: isMore
        ? [
            [count(kind), '步骤跳跃', `这是 ${shape} 的个数，还要减去 ${second} 的。`],
            [count(kind) + count(other), '审题错误', '问的是多几个，要用减法。'],
          ]
        : [
            [count(kind) - 1, '计算错误', '漏数了一个，从头再数一遍。'],
            [count(other), '审题错误', `这是 ${second} 的个数。`],
            [row.length, '审题错误', '这是所有图形的个数。'],
          ],
      layers: [
        '一排图形混在一起，数其中一种有几个。',
        '练习分类计数。',
        '- 分类计数\n- 易错：漏数或者重复数',
        '同样的图形归为一类，再分别数一数。',
        isMore
          ? `1. 数 ${shape}：${count(kind)} 个。\n2. 数 ${second}：${count(other)} 个。\n3. 相差 **${answer}** 个。`
          : `1. 从左边开始找 ${shape}。\n2. 找到一个，画掉一个。\n3. 一共 **${answer}** 个。`,
        '先分好类再数，比混在一起数更快，也更不容易出错。',
      ],
    }
  },
  // Goes through the row once instead of splitting it. The asked kind adds one, and in a
  // comparison the other kind takes one away, so 6 circles and 3 triangles end at 3.
  proves: (answer, row, kind, other, wanted) => {
    let left = 0
    for (const shape of row) {
      if (shape === SHAPES[kind]) left++
      if (wanted === 'more' && shape === SHAPES[other]) left--
    }
    return left === Number(answer)
  },
})

// In each row the three times share one number and differ only in the unit, so the choice rests on
// the unit. The correct time comes first, followed by each wrong time with its own reason. The
// reasons are joined without a separator, so each must end as a full sentence.
listed({
  id: 'm12-how-long-it-takes',
  topic: '认识时、分、秒',
  rows: `
    上一节课 | 40 分 | 40 秒 | 40 秒只够拿出书来。 | 40 时 | 40 时比一天一夜还长。
    小学生夜里睡一觉 | 10 时 | 10 分 | 10 分只是打个盹。 | 10 秒 | 10 秒只够闭一闭眼睛。
    系好一双鞋的鞋带 | 20 秒 | 20 分 | 20 分都可以吃完一顿饭了。 | 20 时 | 20 时差不多是一整天。
    早上刷牙 | 3 分 | 3 秒 | 3 秒只够把牙刷放进嘴里。 | 3 时 | 3 时是一个上午那么长。
    50 米赛跑 | 10 秒 | 10 分 | 10 分可以绕操场走两圈多。 | 10 时 | 10 时是整个白天。
    吃一顿午饭 | 20 分 | 20 秒 | 20 秒只够吃几口。 | 20 时 | 20 时差不多是一整天。
    看一场儿童电影 | 90 分 | 90 秒 | 90 秒只够放一段广告。 | 90 时 | 90 时有三天多。
    打一个喷嚏 | 1 秒 | 1 分 | 1 分可以慢慢数到 60。 | 1 时 | 1 时比一节课还长。
    课间休息 | 10 分 | 10 秒 | 10 秒还走不到操场。 | 10 时 | 10 时以后天都黑了。
    从北京坐高铁到上海 | 5 时 | 5 分 | 5 分火车刚刚开出车站。 | 5 秒 | 5 秒只够坐下来。
    把一首五言古诗读一遍 | 15 秒 | 15 分 | 15 分可以读几十遍。 | 15 时 | 15 时比整个白天还长。
    等红灯变成绿灯 | 60 秒 | 60 分 | 60 分就是 1 时，路口早就堵住了。 | 60 时 | 60 时有两天多。
  `,
  ask: (thing, time, one, whyNotOne, other, whyNotOther) => ({
    content: `${thing}，大约要多长时间？选出最合适的。`,
    options: [time, one, other],
    answer: time,
    keys: [[thing, '想一想自己做这件事时过了多久。']],
    analysis: `<p>${whyNotOne}${whyNotOther}最合适的是 <b>${time}</b>。</p>`,
    slips: [
      [one, '概念混淆', whyNotOne],
      [other, '概念混淆', whyNotOther],
    ],
    layers: [
      '估计做一件事要多长时间。',
      '练习选择时间单位。',
      '- 时、分、秒\n- 易错：只看数，不看单位',
      '1 时 = 60 分，1 分 = 60 秒。',
      `1. ${whyNotOne}\n2. ${whyNotOther}\n3. 选 **${time}**。`,
      '拍一下手大约 1 秒，慢慢数到 60 大约 1 分，记住这些就能估计别的时间。',
    ],
  }),
})

drawn({
  id: 'm12-in-minutes',
  topic: '认识时、分、秒',
  // The two unit names travel as one string so that they are always a matching pair, and ask and
  // proves split it again at the space. Either pair converts by 60, which is why one formula
  // serves both. The smaller part stays from 1 to 59, so it never amounts to another whole larger
  // unit.
  figures: (dice, step) => [dice.whole(1, [2, 3, 6][step]), dice.whole(1, 59), dice.pick(['时 分', '分 秒'])],
  ask: (big, small, units) => {
    const [unit, part] = units.split(' ')
    const all = big * 60 + small
    // For 2 hours 15 minutes the answer is 135. The slips use 100 or 10 in place of 60, giving 215
    // and 35, or add the bare numbers, giving 17.
    return {
      content: [
        `${big} ${unit} ${small} ${part} = （　）${part}`,
        unit === '时'
          ? `爸爸带小华爬山，走了 ${big} 时 ${small} 分，一共是多少分？`
          : `小军踢毽子，一口气踢了 ${big} 分 ${small} 秒，一共是多少秒？`,
      ],
      answer: all,
      ways: [`${all}${part}`, `${big * 60}+${small}=${all}`],
      keys: [[`${big} ${unit} ${small} ${part}`, `1 ${unit}等于 60 ${part}。`]],
      analysis: `<p>${big} ${unit} = ${big * 60} ${part}，${big * 60} + ${small} = <b>${all}</b>（${part}）。</p>`,
      slips: [
        [big * 100 + small, '知识迁移错误', `1 ${unit}是 60 ${part}，不是 100 ${part}。`],
        [big * 10 + small, '知识迁移错误', `1 ${unit}是 60 ${part}，不是 10 ${part}。`],
        [big + small, '概念混淆', '单位不同，不能直接相加。'],
      ],
      layers: [
        `把几${unit}几${part}全部换成${part}。`,
        '练习时间单位的换算。',
        '- 60 进 1\n- 易错：当成 100',
        '1 时 = 60 分，1 分 = 60 秒。',
        `1. ${big} ${unit} = ${big * 60} ${part}。\n2. 再加 ${small} ${part}。\n3. 得 **${all}** ${part}。`,
        '钟面一圈有 60 小格，长针走完一圈，短的那一根才走到下一个数。',
      ],
    }
  },
  // Runs the conversion backwards: taking the small part off 135 leaves 120 minutes, which
  // amountOf must read as the original 2 hours.
  proves: (answer, big, small, units) => {
    const [unit, part] = units.split(' ')
    return amountOf(`${Number(answer) - small}${part}`, unit) === big
  },
})
