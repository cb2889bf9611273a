// About knowledge points whose requirement holds much more than they do.
import { isSame } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { belongsTo, choiceRow } from '../rows.ts'

/**
 * Builds six question patterns for three subjects, two for each knowledge point named here. A
 * `drawn` pattern works from numbers: `figures` picks them, `ask` takes them in the same order to
 * build the wording, answer, wrong answers and explanations, and `proves` checks an answer against
 * those same numbers. A `listed` pattern has no numbers to draw. Its facts stand in a table of
 * rows, and `choiceRow` or `belongsTo` supplies the wording that all its rows share. The patterns
 * share only the object that `patternsFor` returns for their subject.
 */
const mathematics = patternsFor('数学', 'primary')

// Gives the total and the ratio and asks for the smaller amount. With a sum of 48 and times 3
// there are 4 equal parts, so the answer is 48 ÷ 4 = 12.
mathematics.drawn({
  id: 'sum-and-times',
  topic: '常见的数量关系',
  point: 'math-books',
  // The smaller amount is drawn first and multiplied by times + 1, so the sum always divides into
  // whole parts. Drawing the sum directly could leave a fraction of a paper crane. `step` indexes
  // arrays of three, so it must be 0, 1 or 2; larger steps widen both ranges.
  figures: (dice, step) => {
    const times = dice.whole(2 + step, 4 + 2 * step)
    return [dice.whole([5, 12, 25][step], [40, 60, 120][step]) * (times + 1), times]
  },
  // The smaller amount is recovered from the sum, so `figures` need not pass it on. Two wrong
  // answers are guarded by a remainder test: forgetting the extra part (sum ÷ times) and halving
  // the sum appear only when they come out whole, since a fraction would give itself away. When a
  // test fails, the entry is `false` instead of a row. For 48 and 3 both pass, giving 16 and 24
  // next to 36, the larger amount.
  ask: (sum, times) => {
    const less = sum / (times + 1)
    return {
      content: [
        `小红和妈妈一共折了 ${sum} 只纸鹤，妈妈折的是小红的 ${times} 倍。小红折了多少只？`,
        `农场里有鸡和鹅共 ${sum} 只，鸡的只数是鹅的 ${times} 倍。鹅有多少只？`,
      ],
      answer: less,
      ways: [`${less}只`, `${sum}÷(${times}+1)=${less}`],
      keys: [
        [`妈妈折的是小红的 ${times} 倍`, `小红折的是 1 份，妈妈折的就是 ${times} 份。`],
        [`鸡的只数是鹅的 ${times} 倍`, `鹅是 1 份，鸡就是 ${times} 份。`],
      ],
      analysis: `<p>一共 ${times} + 1 = ${times + 1} 份，${sum} ÷ ${times + 1} = <b>${less}</b>（只）。</p>`,
      slips: [
        [less * times, '审题错误', '这是较多的那一种，题目问的是较少的。'],
        sum % times === 0 && [sum / times, '概念混淆', '总数里还有较少的那 1 份，要除以倍数加 1。'],
        sum % 2 === 0 && [sum / 2, '概念混淆', '两种不一样多，不能平均分成两份。'],
      ],
      layers: [
        '知道两种一共有多少，也知道多的是少的几倍，求少的。',
        '练习把“几倍”看成“几份”。',
        '- 和倍问题\n- 易错：忘了较少的自己也占 1 份',
        '较小的数 = 和 ÷（倍数 + 1）。',
        `1. 较少的是 1 份，较多的是 ${times} 份。\n2. 一共 ${times + 1} 份，是 ${sum} 只。\n3. 1 份：${sum} ÷ ${times + 1} = **${less}**（只）。`,
        '每份一样多，所以用总数除以总份数，就知道 1 份是多少。',
      ],
    }
  },
  // Puts the answer back into the story instead of repeating the division: 12 × 3 + 12 = 48. Whole
  // numbers make the strict comparison exact.
  proves: (answer, sum, times) => Number(answer) * times + Number(answer) === sum,
})

// Same situation as the pattern above, but asks for the larger amount, so one part has to be found
// first and then multiplied.
mathematics.drawn({
  id: 'sum-and-times-greater',
  topic: '常见的数量关系',
  point: 'math-books',
  figures: (dice, step) => {
    const times = dice.whole(2 + step, 4 + 2 * step)
    return [dice.whole([3, 11, 21][step], [38, 60, 90][step]) * (times + 1), times]
  },
  // For 48 and 3, `less` is 12 and `more` is 36. Here `less` becomes a wrong answer, for a pupil
  // who stops after the first step, while in the pattern above it is the right one.
  ask: (sum, times) => {
    const less = sum / (times + 1)
    const more = less * times
    return {
      content: [
        `一根彩带长 ${sum} 厘米，剪成两段，长的一段是短的 ${times} 倍。长的一段是多少厘米？`,
        `两根木条接起来一共长 ${sum} 厘米，长木条是短木条的 ${times} 倍。长木条是多少厘米？`,
      ],
      answer: more,
      ways: [`${more}厘米`, `${sum}÷(${times}+1)×${times}=${more}`],
      keys: [
        [`长的一段是短的 ${times} 倍`, `短的是 1 份，长的就是 ${times} 份。`],
        [`长木条是短木条的 ${times} 倍`, `短木条是 1 份，长木条就是 ${times} 份。`],
      ],
      analysis: `<p>1 份是 ${sum} ÷ ${times + 1} = ${less}（厘米），长的有 ${times} 份：${less} × ${times} = <b>${more}</b>（厘米）。</p>`,
      slips: [
        [less, '审题错误', '这是短的一段，题目问的是长的。'],
        [sum * times, '概念混淆', '倍数是长的和短的相比，不是和总长相比。'],
        sum > times && [sum - times, '概念混淆', '“几倍”不是“长几厘米”，不能用减法。'],
      ],
      layers: [
        '知道两段一共多长，也知道长的是短的几倍，求长的。',
        '练习先求 1 份，再求几份。',
        '- 和倍问题\n- 易错：求出 1 份就停下来',
        '先用和 ÷（倍数 + 1）求出短的，再乘倍数。',
        `1. 一共 ${times + 1} 份。\n2. 1 份：${sum} ÷ ${times + 1} = ${less}（厘米）。\n3. ${times} 份：${less} × ${times} = **${more}**（厘米）。`,
        `验算很容易：${less} + ${more} = ${sum}，两个条件都用上了。`,
      ],
    }
  },
  // Takes the answer away from the sum to get the shorter piece, then checks the ratio: (48 − 36)
  // × 3 = 36.
  proves: (answer, sum, times) => (sum - Number(answer)) * times === Number(answer),
})

const english = patternsFor('英语', 'junior')

// Each row has nine cells: the sentence, a clue copied word for word from it, a hint, the right
// word with its reason, then two wrong words with theirs. Judge a wrong word together with what
// follows the blank: before "to the summer holidays", "up" reads as "look up to", and its reason
// says so. In "look it ____", "for" fails on word order, not only on meaning.
english.listed({
  id: 'look-and-its-small-words',
  topic: '短语动词',
  point: 'english-look',
  rows: `
    Look ____ the blackboard, please. The teacher is drawing a map on it. | blackboard | 黑板就在前面，请大家看着它。 | at | look at 是“看着”。 | for | look for 是“寻找”，黑板不用找。 | after | look after 是“照顾”，黑板不用照顾。
    I can't find my glasses. Please help me look ____ them. | can't find | 找不到的东西，要去做什么？ | for | look for 是“寻找”。 | at | look at 是“看着”，可是眼镜还没找到。 | after | look after 是“照顾”，不是“寻找”。
    My little sister is only two. Mum is at work, so I have to look ____ her all day. | only two | 两岁的孩子整天都要有人照看。 | after | look after 是“照顾”。 | for | look for 是“寻找”，妹妹并没有走丢。 | up | look up 是“查阅”，后面不接要照看的人。
    Tom has the same eyes and nose as his father. He looks ____ his father. | the same eyes and nose | 眼睛和鼻子都一样，说明两个人怎么样？ | like | look like 是“看起来像”。 | after | look after 是“照顾”，这里说的是长相。 | for | look for 是“寻找”，这里说的是长相。
    I don't know this word. I'll look it ____ in the dictionary. | in the dictionary | 在词典里，我们查单词。 | up | look up 是“查阅”，it 放在两个词中间。 | for | look for 的两个词不能分开，it 要放在 for 后面。 | after | look after 是“照顾”，两个词也不能分开。
    Look ____! There's a car coming. | a car coming | 有车来了，要提醒别人什么？ | out | look out 是“当心”，可以单独说。 | for | look for 后面要说出找什么。 | after | look after 后面要说出照顾谁。
    We are all looking ____ to the summer holidays. | to the summer holidays | 暑假还没到，大家心里盼着它。 | forward | look forward to 是“期待”。 | up | look up to 是“敬佩”，说的是人。 | out | look out 是“当心”，暑假没有危险。
    We had an hour before lunch, so we walked through the old town and looked ____. | walked through the old town | 第一次来，一边走一边往四处看。 | around | look around 是“四处看看”。 | for | look for 后面要说出找什么。 | after | look after 后面要说出照顾谁。
    Please look ____ your paper for mistakes before you hand it in. | for mistakes | 交卷以前，把它从头到尾看一遍。 | through | look through 是“从头到尾看一遍”。 | like | look like 是“看起来像”，和找错没有关系。 | after | look after 是“照顾”，试卷不用照顾。
    The police are looking ____ the accident. They want to know how it happened. | how it happened | 警察想弄清事故的经过。 | into | look into 是“调查”。 | like | look like 是“看起来像”，不是警察要做的事。 | after | look after 是“照顾”，事故不能照顾。
    The boy looks ____ to his grandfather, who saved many people as a doctor. | saved many people | 爷爷救过很多人，孩子心里怎样看他？ | up | look up to 是“敬佩”。 | forward | look forward to 是“期待”，说的是将来的事。 | out | look out 是“当心”，后面不接 to。
    Don't look ____ on others just because they make mistakes. | just because they make mistakes | 别人出了错，也不该看不起他。 | down | look down on 是“看不起”。 | up | “敬佩”是 look up to，不用 on。 | forward | “期待”是 look forward to，不用 on。
  `,
  ask: choiceRow('固定搭配错误', [
    '句子里有 look，要选后面的小词。',
    '练习分清 look 的各个短语。',
    '- look 的短语\n- 易错：只记 look 是“看”，不管后面的小词',
    'look 后面的小词不同，整个短语的意思就不同。',
    '把短语和一个句子一起记，下次看到相似的情景就想得起来。',
  ]),
})

// Rows have four cells here and carry no wrong choices: situation, clue copied from it, phrase,
// reason. The third cell must match a key of the map given to `belongsTo` exactly, so a new phrase
// needs an entry there too.
english.listed({
  id: 'which-look',
  topic: '短语动词',
  point: 'english-look',
  rows: `
    我的钥匙不见了，我正到处找。 | 到处找 | look for | 要找的东西还没找到，是“寻找”。
    邻居出差了，请我每天喂他的猫，陪它玩。 | 喂他的猫 | look after | 喂它、陪它，就是“照顾”它。
    这个单词我不认识，我翻开了词典。 | 翻开了词典 | look up | 在词典里找解释，是“查阅”。
    离春游还有三天，大家天天数日子。 | 天天数日子 | look forward to | 盼着还没到的事，是“期待”。
    球朝弟弟飞过去，我大喊一声，让他躲开。 | 让他躲开 | look out | 提醒别人有危险，是“当心”。
    小明在书架之间走来走去，想借一本《西游记》。 | 走来走去 | look for | 书还没找到，是“寻找”。
    奶奶病了，爸爸请了假，在家给她做饭。 | 给她做饭 | look after | 病人需要有人“照顾”。
    我想知道长城有多长，就打开了百科全书。 | 打开了百科全书 | look up | 在书里找一个答案，是“查阅”。
    笔友说暑假要来看我，我真想那一天快点到。 | 快点到 | look forward to | 希望那一天快点到，是“期待”。
    路上结了冰，姐姐拉住我，提醒我别滑倒。 | 提醒我别滑倒 | look out | 提醒别人有危险，是“当心”。
    表哥毕业了，每天在网上看哪家公司要人。 | 哪家公司要人 | look for | 他想得到一份工作，是“寻找”。
    学校的小菜园由我们班浇水、除草。 | 浇水、除草 | look after | 浇水、除草，是在“照顾”菜园。
  `,
  ask: belongsTo(
    '固定搭配错误',
    '用英语说这件事，应该用哪个短语？',
    {
      'look for': 'look for 是“寻找”。',
      'look after': 'look after 是“照顾”。',
      'look up': 'look up 是“查阅”。',
      'look forward to': 'look forward to 是“期待”。',
      'look out': 'look out 是“当心”。',
    },
    [
      '练习根据情景选 look 的短语。',
      '看到“看”字就选，不想整句话的意思',
      '先用汉语说清楚在做什么，再找意思相同的短语。',
    ],
  ),
})

const physics = patternsFor('物理', 'junior')

// Uses the nine-cell rows of `look-and-its-small-words`. Some wrong units measure the right
// quantity and fail only on the number: 30 m/s is 108 km/h, and 1000 kg/m³ is 1 g/cm³. Changing a
// number in a sentence means checking these choices and their reasons again.
physics.listed({
  id: 'unit-of-a-quantity',
  topic: '长度和时间',
  point: 'physics-units',
  since: ['初二上', '初二上', '初二下'],
  rows: `
    小华跑 100 m 用了 14（　　）。 | 用了 | 跑步“用了”多少，说的是时间。 | s | 时间的国际单位是秒，符号是 s。 | m | 米是长度的单位。 | min | 14 min 能走一千多米，跑 100 m 不用这么久。
    一辆汽车每秒前进 30 m，它的速度是 30（　　）。 | 每秒前进 | 速度是路程除以时间，单位也这样相除。 | m/s | 米除以秒，就是 m/s。 | m | 这只是路程的单位，漏了时间。 | km/h | 30 m/s 合 108 km/h，数值不是 30。
    一根琴弦每秒振动 440 次，频率是 440（　　）。 | 每秒振动 | 每秒振动的次数有自己的单位。 | Hz | 频率的单位是赫兹，符号是 Hz。 | dB | 分贝表示声音强弱的等级。 | s | 秒是时间的单位。
    一块橡皮的体积约是 10（　　）。 | 体积 | 体积由长、宽、高三个长度相乘得到。 | cm³ | 三个厘米相乘，是立方厘米。 | cm² | 平方厘米是面积的单位。 | cm | 厘米是长度的单位。
    一袋大米的质量是 10（　　）。 | 一袋大米 | 想一想：一个鸡蛋约 50 g，一袋大米呢？ | kg | 质量的国际单位是千克，10 kg 约是 200 个鸡蛋的质量。 | g | 10 g 大米只有一小把。 | N | 牛是力的单位，不是质量的单位。
    每立方米水的质量是 1000 kg，水的密度是 1000（　　）。 | 每立方米 | 密度是质量除以体积，单位也这样相除。 | kg/m³ | 千克除以立方米，就是 kg/m³。 | kg | 这只是质量的单位，漏了体积。 | g/cm³ | 水的密度合 1 g/cm³，数值不是 1000。
    健康的人体温约是 37（　　）。 | 体温 | 体温说的是冷热的程度。 | ℃ | 常用的温度单位是摄氏度，符号是 ℃。 | ° | 这是角度的符号，少了字母 C。 | kg | 千克是质量的单位。
    用弹簧测力计提起书包，示数是 30（　　）。 | 弹簧测力计 | 测力计测的是力的大小。 | N | 力的单位是牛，符号是 N。 | kg | 千克是质量的单位，测力计测的是力。 | Pa | 帕是压强的单位。
    1 m² 的地面受到 100 N 的压力，压强是 100（　　）。 | 压强 | 压强是压力除以受力面积。 | Pa | 1 N/m² 叫作 1 帕，符号是 Pa。 | N | 牛是压力的单位，漏了面积。 | J | 焦是功的单位。
    用 10 N 的力把箱子沿力的方向推动 1 m，做的功是 10（　　）。 | 做的功 | 功是力乘物体在力的方向上移动的距离。 | J | 1 N·m 叫作 1 焦，符号是 J。 | N | 牛是力的单位，漏了距离。 | W | 瓦是功率的单位。
    一台电动机每秒做功 500 J，它的功率是 500（　　）。 | 每秒做功 | 功率是功除以时间。 | W | 1 J/s 叫作 1 瓦，符号是 W。 | J | 焦是功的单位，漏了时间。 | Pa | 帕是压强的单位。
  `,
  ask: choiceRow('单位错误', [
    '给出一个物理量的数值，要选它的单位。',
    '练习把物理量和它的单位对应起来。',
    '- 物理量的单位\n- 易错：只写出一部分单位',
    '物理量怎样相乘、相除，单位就怎样相乘、相除。',
    '忘了单位时，可以从这个量的定义推出来。',
  ]),
})

/** From, to, and how many of the one are one of the other. */
const CONVERSIONS: [from: string, to: string, many: number][][] = [
  [
    ['m', 'cm', 100],
    ['min', 's', 60],
    ['kg', 'g', 1000],
  ],
  [
    ['h', 'min', 60],
    ['m/s', 'km/h', 3.6],
    ['km', 'm', 1000],
  ],
  [
    ['m/s', 'km/h', 3.6],
    ['g/cm³', 'kg/m³', 1000],
    ['h', 's', 3600],
  ],
]

// Every conversion goes from a larger unit to a smaller one, so `many` is above 1. The
// explanations rely on this when they say the number must grow; a row in the other direction would
// make them false.
physics.drawn({
  id: 'into-another-unit',
  topic: '长度和时间',
  point: 'physics-units',
  // `step` also selects the group of conversions. At step 2 the whole number is divided by 5,
  // which gives amounts with one decimal, such as 37 ÷ 5 = 7.4. The picked row is spread so that
  // its cells land in `from`, `to` and `many`.
  figures: (dice, step) => [dice.whole(2, 60) / (step === 2 ? 5 : 1), ...dice.pick(CONVERSIONS[step])],
  // Rounding to three places removes floating-point noise without losing real digits, because the
  // amount and the factor have at most one decimal each: 7.4 × 3.6 = 26.64. The division mistake
  // keeps four places, so even 0.4 ÷ 3600 shows as 0.0001 and not as 0.
  ask: (amount, from, to, many) => {
    const result = Number((amount * many).toFixed(3))
    return {
      content: [
        `${amount} ${from} 等于多少 ${to}？`,
        `实验记录上写着 ${amount} ${from}，计算时要用 ${to} 作单位。应该写成多少 ${to}？`,
      ],
      answer: result,
      ways: [`${result} ${to}`, `${amount}×${many}=${result}`],
      keys: [[`${amount} ${from}`, `先想 1 ${from} 等于多少 ${to}。`]],
      analysis: `<p>1 ${from} = ${many} ${to}，${amount} × ${many} = <b>${result}</b>（${to}）。</p>`,
      slips: [
        [Number((amount / many).toFixed(4)), '单位错误', `${to} 比 ${from} 小，换算后的数值应该变大，要用乘法。`],
        [Number((result * 10).toFixed(3)), '单位错误', `1 ${from} 是 ${many} ${to}，进率多乘了 10。`],
      ],
      layers: [
        '把一个量换成另一个单位来表示。',
        '练习单位换算。',
        '- 单位换算\n- 易错：该乘的时候用了除',
        `1 ${from} = ${many} ${to}。`,
        `1. 写出进率：1 ${from} = ${many} ${to}。\n2. ${amount} × ${many} = ${result}。\n3. 等于 **${result} ${to}**。`,
        '量的大小没有变。单位变小了，数值就要变大。',
      ],
    }
  },
  // Converts back by dividing, 26.64 ÷ 3.6 = 7.4. Decimals can leave a tiny remainder here, so
  // `isSame` takes the place of the strict comparison used for whole numbers.
  proves: (answer, amount, _from, _to, many) => isSame(Number(answer) / many, amount),
})
