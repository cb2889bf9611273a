import { fraction, isSame, neat, numbersIn, worthOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'
import { worked } from '../worked.ts'

const { drawn, listed } = patternsFor('数学', 'junior')

drawn({
  id: 'm7-sample-estimate',
  topic: '抽样调查',
  figures: (dice, step) => [
    dice.whole(3, [9, 19, 24][step]),
    dice.pick([40, 50, 60, 80]),
    dice.whole(4, [15, 25, 40][step]),
  ],
  fit: (hits, size, times) => hits < size && times !== hits,
  ask: (hits, size, times) => {
    const all = size * times
    const right = hits * times
    return {
      content: [
        `为了解全校 ${all} 名学生的视力，随机抽查了 ${size} 名，其中 ${hits} 名视力不良。估计全校视力不良的学生有多少名？`,
        `从一批 ${all} 个零件中随机抽取 ${size} 个检查，有 ${hits} 个不合格。估计这批零件中不合格的有多少个？`,
      ],
      answer: right,
      ways: [`约${right}`, `大约${right}`],
      keys: [['随机抽', '样本是随机抽的，可以用样本中的比例估计总体。']],
      analysis: `<p>${all} × ${hits}/${size} = <b>${right}</b>。</p>`,
      slips: [
        [all - right, '审题错误', '这是另外那一部分的数量。'],
        [hits, '步骤跳跃', '这只是样本里的数量，还要推算到总体。'],
        [fraction(all, hits), '概念混淆', '应该用总体的数量乘样本中的比例。'],
      ],
      layers: [
        '由样本的情况估计总体。',
        '练习用样本估计总体。',
        '- 用样本估计总体\n- 易错：没有先求比例',
        '样本有代表性时，样本中的比例接近总体中的比例。',
        `1. 样本中的比例是 ${hits}/${size}。\n2. 乘总体的数量 ${all}。\n3. 约是 **${right}**。`,
        '就像尝一勺汤就知道咸淡，只要先搅匀，也就是随机抽取。',
      ],
    }
  },
  proves: (answer, hits, size, times) => isSame(Number(answer) / (size * times), hits / size),
})

listed({
  id: 'm7m-all-or-some',
  topic: '抽样调查',
  rows: `
    要知道一批灯泡能用多久，用哪种调查方式合适？ | 能用多久 | 测完以后，灯泡还能卖吗？ | 抽样调查 | 测一个就用坏一个，只能抽查一部分。 | 全面调查 | 全部测完，就没有灯泡可卖了。 | 不用调查 | 灯泡的寿命要测了才知道。
    飞机起飞前要检查每名乘客是否带了危险品，用哪种调查方式合适？ | 每名乘客 | 漏查一个人会怎样？ | 全面调查 | 关系到安全，不能漏掉一个人。 | 抽样调查 | 没有抽到的人可能带了危险品。 | 不用调查 | 不检查就无法保证安全。
    要了解全国中学生的睡眠时间，用哪种调查方式合适？ | 全国中学生 | 人数很多，逐个去问做得到吗？ | 抽样调查 | 人数太多，抽取一部分来估计。 | 全面调查 | 花的人力和时间太多。 | 只问自己的同桌 | 一个人不能代表全国的中学生。
    从全校 1200 名学生中抽取 100 名，测量他们的身高。总体是什么？ | 测量他们的身高 | 调查的对象是人，还是身高？ | 1200 名学生的身高 | 考察的是身高，总体是全体的身高。 | 1200 名学生 | 考察的是身高，不是学生本身。 | 100 名学生的身高 | 这是样本。
    从全校 1200 名学生中抽取 100 名，测量他们的身高。样本容量是多少？ | 抽取 100 名 | 样本容量是样本里个体的数目。 | 100 | 样本里有 100 个身高。 | 100 名学生的身高 | 这是样本，不是样本容量。 | 1200 | 这是总体里个体的数目。
    要了解一个城市居民的运动习惯，怎样抽取样本最合适？ | 一个城市居民 | 样本里要有各种各样的人。 | 从全市居民名单中随机抽取 | 每个人被抽到的机会相同，比较有代表性。 | 在健身房门口询问顾客 | 去健身房的人多半爱运动。 | 在一所中学里询问学生 | 中学生不能代表各个年龄的居民。
    为了解全校学生每天做家务的时间，小林只问了自己班的女生。这个样本有什么问题？ | 只问了自己班的女生 | 别的班和男生有没有机会被问到？ | 缺少代表性 | 男生和别的班级没有机会被抽到。 | 问的问题太难 | 做家务的时间不难回答。 | 人数太多 | 一个班的女生并不多。
    两次抽样调查同一所学校的近视率，第一次抽 20 人，第二次抽 300 人，都是随机抽取的。用哪一次来估计更可靠？ | 抽 20 人 | 样本越大，偶然的影响越小。 | 第二次 | 样本容量大，估计通常更准确。 | 第一次 | 只有 20 人，偶然的影响较大。 | 两次一样 | 样本容量不同，可靠的程度也不同。
    从池塘里捕 50 条鱼，做上记号放回。过几天再捕 100 条，其中 5 条有记号。估计池塘里有多少条鱼？ | 5 条有记号 | 有记号的鱼约占 5/100。 | 1000 条 | 50 ÷ (5/100) = 1000。 | 500 条 | 有记号的占 5%，50 是全部的 5%，不是 10%。 | 150 条 | 两次捕到的鱼不是池塘里全部的鱼。
  `,
  ask: choiceRow('概念混淆', [
    '选择调查方式，或者认出总体和样本。',
    '练习评价抽样调查。',
    '- 抽样调查\n- 易错：把人或物当成总体，而不是要考察的数据',
    '有破坏性、范围很大时用抽样调查；要求精确、不能遗漏时用全面调查。',
    '尝一勺汤就知道整锅的味道，前提是先搅匀：样本要能代表总体。',
  ]),
})

listed({
  id: 'm7s-a-fair-sample',
  topic: '抽样调查',
  rows: `
    为了了解全校学生的视力，检查了 80 名学生。总体是什么？ | 总体 | 想了解的全部对象是什么？ | 全校学生的视力情况 | 要了解的是全校每个学生的视力。 | 全校的男生和女生 | 考察的是视力，不是学生本身。 | 这 80 名学生的视力情况 | 这是样本。
    想了解全校学生每天看多久的书，怎样选人最合适？ | 最合适 | 每个学生被选到的机会要差不多。 | 从每个班里抽签选出 5 人 | 各个班的学生都有机会被选到。 | 在图书馆里随意问 100 人 | 去图书馆的学生，看书的时间往往更长。 | 请读书小组的同学来回答 | 他们看书的时间往往更长。
    要从全班选 8 人调查，下面哪种做法是简单随机抽样？ | 简单随机抽样 | 每个人被选到的机会要相等。 | 把名字写在纸条上，摇匀后抽 8 张 | 每个名字被抽到的机会相等。 | 请坐在第一排的 8 个同学来回答 | 坐在后面的同学没有机会。 | 请最先举手的 8 个同学来回答 | 不爱举手的同学很难被选到。
    工作日的上午，调查员往居民家里打电话，问市民喜不喜欢运动。这样选人有什么问题？ | 工作日的上午 | 这时谁在家里？ | 上班和上学的人很少被问到 | 接电话的多半是在家的老人，代表不了全体市民。 | 喜欢运动的人都不愿意回答 | 没有理由这样认为。 | 没有问到每一位市民 | 抽样调查本来就不用问每一个人。
    从某校七年级随机抽了 50 人，其中 40 人会骑自行车。这个结果最适合用来估计谁的情况？ | 最适合 | 样本是从哪里抽出来的？ | 这所学校的七年级学生 | 样本就是从他们中间随机抽出来的。 | 这座城市的全部中学生 | 别的学校的学生没有机会被抽到。 | 这所学校的老师和学生 | 老师和别的年级没有机会被抽到。
    两个小组各随机调查了 50 名同学，得到的平均身高是 158.2 cm 和 157.6 cm。怎样解释？ | 怎样解释 | 两次抽到的是同一些人吗？ | 抽到的人不同，结果会有差别 | 随机抽样的结果会在总体的平均数附近变动。 | 两个小组里一定有一个算错了 | 都没有算错，结果也会有差别。 | 随机抽样不能用来估计身高 | 两个结果很接近，正说明可以用来估计。
    工厂检查一批罐头的质量，为什么用抽样调查？ | 为什么 | 检查一个罐头，要怎么做？ | 打开检查过的罐头不能再卖 | 每个都检查，就没有罐头可以卖了。 | 抽样的结果比全面调查准确 | 全面调查没有抽样的误差。 | 同一批罐头的质量完全相同 | 如果完全相同，就只要检查一个了。
  `,
  ask: choiceRow('概念混淆', [
    '回答一个关于抽样的问题。',
    '弄清怎样的样本能代表总体。',
    '- 总体、样本和随机抽样\n- 易错：只问最方便问到的人',
    '样本要有代表性：总体中的每个个体被抽到的机会相等。',
    '尝一勺汤就知道咸淡，前提是先把汤搅匀。',
  ]),
})

drawn({
  id: 'm7-sector-angle',
  topic: '扇形图与频数直方图',
  figures: (dice, step) => [
    dice.whole(2, [9, 19, 39][step]),
    dice.pick(
      [
        [20, 30],
        [40, 60],
        [60, 90, 120],
      ][step],
    ),
    step,
  ],
  fit: (part, all) => part < all / 2 && (part * 360) % all === 0 && part * 4 !== all,
  few: 12,
  ask: (part, all, step) => {
    const angle = (part * 360) / all
    const right = step === 2 ? part : angle
    return {
      content:
        step === 2
          ? [
              `调查 ${all} 名学生最喜欢的书，画成扇形图，“科普”对应的圆心角是 ${angle}°。最喜欢科普书的有多少人？`,
              `扇形图表示 ${all} 名学生的上学方式，“骑车”那一块的圆心角是 ${angle}°。骑车上学的有多少人？`,
            ]
          : [
              `调查 ${all} 名学生最喜欢的书，有 ${part} 人选了科普书。画成扇形图，“科普”对应的圆心角是多少度？`,
              `${all} 名学生中有 ${part} 名骑车上学。在扇形图上，“骑车”那一块的圆心角是多少度？`,
            ],
      answer: step === 2 ? right : `${right}°`,
      ways: step === 2 ? [`${right}人`, `是${right}`] : [`${right}度`, right],
      keys: [['圆心角', '整个圆是 360°，表示全部的人。']],
      analysis:
        step === 2
          ? `<p>${all} × ${angle}/360 = <b>${right}</b>（人）。</p>`
          : `<p>360° × ${part}/${all} = <b>${right}°</b>。</p>`,
      slips:
        step === 2
          ? [
              [angle, '概念混淆', '这是圆心角的度数，不是人数。'],
              [all - part, '审题错误', '这是其余的人数。'],
            ]
          : [
              [`${(part * 100) / all}°`, '概念混淆', '这是所占的百分比，圆心角要用 360° 去乘。'],
              [`${(part * 180) / all}°`, '公式误用', '整个圆是 360°，不是 180°。'],
            ],
      layers: [
        step === 2 ? '由扇形的圆心角求人数。' : '求一部分对应的圆心角。',
        '练习扇形图的计算。',
        '- 扇形图的圆心角\n- 易错：用 100 或者 180 去乘',
        '圆心角 = 360° × 这部分所占的比例。',
        `1. 求出比例。\n2. ${step === 2 ? `乘 ${all}` : '乘 360°'}。\n3. 得 **${right}${step === 2 ? '' : '°'}**。`,
        '圆心角占周角的几分之几，扇形就占整个圆的几分之几。',
      ],
    }
  },
  proves: (answer, part, all, step) => isSame(Number.parseFloat(answer) / (step === 2 ? all : 360), part / all),
})

drawn({
  id: 'm7m-two-charts',
  topic: '扇形图与频数直方图',
  figures: (dice, step) => [
    dice.whole(2, [8, 15, 30][step]) * 10,
    dice.pick([10, 15, 20, 25, 30, 35, 40]),
    dice.pick([10, 20, 30, 40]),
    dice.pick([['总数'], ['总数', '另一'], ['另一', '其余']][step]),
  ],
  fit: (all, one, other) =>
    one !== other && one + other < 90 && one + other !== 50 && (all * one) % 100 === 0 && (all * other) % 100 === 0,
  few: 30,
  ask: (all, one, other, wanted) => {
    const [part, second] = [(all * one) / 100, (all * other) / 100]
    const rest = all - part - second
    const [asked, sum, right] = {
      总数: ['一共调查了多少人？', `${part} ÷ ${one}%`, all],
      另一: ['喜欢跑步的有多少人？', `${part} ÷ ${one}% × ${other}%`, second],
      其余: ['其余的同学都喜欢游泳，有多少人？', `${part} ÷ ${one}% × (1 − ${one}% − ${other}%)`, rest],
    }[wanted] as [string, string, number]
    return worked(
      [
        `调查一些同学最喜欢的运动。条形图上，喜欢球类的有 ${part} 人；扇形图上，球类占 ${one}%，跑步占 ${other}%。${asked}`,
      ],
      [sum, right, '人'],
      [[`球类占 ${one}%`, `球类的人数两幅图都有：总数 × ${one}% = ${part}。`]],
      [
        [
          wanted === '总数' ? neat((part * one) / 100) : all,
          wanted === '总数' ? '概念混淆' : '步骤跳跃',
          wanted === '总数' ? '总数比一部分多，要用除法。' : '这是调查的总人数。',
        ],
        [
          wanted === '其余' ? second : wanted === '总数' ? part + one : neat((part * other) / 100),
          '审题错误',
          wanted === '其余'
            ? '这是喜欢跑步的人数。'
            : wanted === '总数'
              ? '人数和百分数不能相加。'
              : '百分数对的是总人数，不是喜欢球类的人数。',
        ],
      ],
      [
        '综合条形图和扇形图求人数。',
        '练习在两幅图中找同一部分。',
        '- 统计图\n- 易错：只看一幅图',
        '总数 = 一部分的数量 ÷ 它所占的百分比。',
        '一幅图说数量，一幅图说比例，同一部分把它们连接起来。',
      ],
    )
  },
  proves: (answer, all, one, other, wanted) => {
    const value = worthOf(answer)
    const share = { 总数: 100, 另一: other, 其余: 100 - one - other }[wanted]!
    return isSame(value * one, ((all * one) / 100) * share)
  },
})

drawn({
  id: 'm7s-what-the-last-group-holds',
  topic: '扇形图与频数直方图',
  figures: (dice, step) => [
    dice.pick([20, 25, 40, 50]),
    dice.whole(2, 9),
    dice.whole(4, 15),
    dice.whole(4, 15),
    ['数', '占', '比'][step],
  ],
  fit: (all, a, b, c, kind) => {
    const rest = all - a - b - c
    const isWhole = (part: number) => (part * 100) % all === 0
    return (
      rest > 1 &&
      2 * rest !== all &&
      2 * (a + b) + c !== all &&
      all - rest !== (rest * 100) / all &&
      (kind === '数' || [a, b, c].every(isWhole))
    )
  },
  few: 25,
  ask: (all, a, b, c, kind) => {
    const rest = all - a - b - c
    const share = (part: number) => Math.round((part * 100) / all)
    const stem = `${all} 名学生一分钟跳绳的次数分成四组，画成频数直方图。`
    const layers: [string, string, string, string, string] = [
      '求最后一组的频数或者它占的百分比。',
      '理解频数和总数的关系。',
      '- 频数\n- 易错：把频数当成百分比',
      '各组频数的和等于总数；各组占的百分比的和是 100%。',
      '每个数据正好在一组里，不多也不少，所以能由总数求出缺少的一组。',
    ]
    if (kind === '比')
      return worked(
        [`${stem}前三组的人数分别占 ${share(a)}%、${share(b)}%、${share(c)}%。第四组有多少人？`],
        [`${all} × (100 − ${share(a)} − ${share(b)} − ${share(c)}) ÷ 100`, rest, '人'],
        [['分别占', `第四组占 ${share(rest)}%。`]],
        [
          [all - rest, '审题错误', '这是前三组一共的人数。'],
          [share(rest), '概念混淆', '这是百分比，还要求人数。'],
        ],
        layers,
      )
    const isCount = kind === '数'
    return worked(
      [
        `${stem}前三组的频数是 ${a}、${b}、${c}。${isCount ? '第四组的频数是多少？' : '第四组的人数占全部的百分之几？'}`,
      ],
      isCount
        ? [`${all} − ${a} − ${b} − ${c}`, rest, '']
        : [`(${all} − ${a} − ${b} − ${c}) ÷ ${all}`, `${share(rest)}%`, ''],
      [['前三组', `前三组一共 ${a + b + c} 人。`]],
      [
        isCount
          ? [all - rest, '步骤跳跃', '这是前三组的和。']
          : [`${share(all - rest)}%`, '步骤跳跃', '这是前三组一共占的百分比。'],
        isCount
          ? [all - a - b, '审题错误', '第三组还没有减去。']
          : [`${rest}%`, '概念混淆', `${rest} 是人数，还要除以总数。`],
      ],
      layers,
    )
  },
  proves: (answer, all, a, b, c, kind) => {
    const rest = numbersIn(answer)[0]
    return isSame(a + b + c + (kind === '占' ? (rest * all) / 100 : rest), all)
  },
})

drawn({
  id: 'm8-weighted-mean',
  topic: '平均数、中位数和众数',
  figures: (dice, step) => [
    dice.whole(14, 19) * 5,
    dice.whole(14, 19) * 5,
    step ? dice.whole(14, 19) * 5 : 0,
    ...dice.pick(
      step
        ? [
            [5, 3, 2],
            [2, 3, 5],
            [4, 3, 3],
            [6, 3, 1],
            [2, 2, 1],
          ]
        : [
            [6, 4, 0],
            [7, 3, 0],
            [4, 6, 0],
            [3, 2, 0],
            [3, 7, 0],
          ],
    ),
  ],
  fit: (one, two, three) => new Set([one, two, three]).size === 3,
  few: 60,
  ask: (one, two, three, p, q, r) => {
    const weights = p + q + r
    const right = (one * p + two * q + three * r) / weights
    const plain = r ? (one + two + three) / 3 : (one + two) / 2
    const parts = r ? `笔试、面试和实践` : '笔试和面试'
    const marks = r ? `${one} 分、${two} 分和 ${three} 分` : `${one} 分和 ${two} 分`
    const ratio = r ? `${p}∶${q}∶${r}` : `${p}∶${q}`
    const sum = `${one} × ${p} + ${two} × ${q}${r ? ` + ${three} × ${r}` : ''}`
    return {
      content: [
        `竞选学生会干部，${parts}按 ${ratio} 计算总成绩。小林的${parts}成绩分别是 ${marks}，他的总成绩是多少分？`,
        `招聘讲解员，${parts}的成绩按 ${ratio} 的比确定总分。一名应聘者的${parts}分别得 ${marks}。总分是多少？`,
      ],
      answer: right,
      ways: [`${right}分`, `=${right}`],
      keys: [[ratio, '每项成绩的重要程度不同，这是一个加权平均数。']],
      analysis: `<p>(${sum}) ÷ ${weights} = <b>${right}</b>（分）。</p>`,
      slips: [
        [Number(plain.toFixed(2)), '概念混淆', '这是普通的平均数，没有按比计算。'],
        [one * p + two * q + three * r, '步骤跳跃', `还要除以权的和 ${weights}。`],
      ],
      layers: [
        '按给定的比计算总成绩。',
        '练习求加权平均数。',
        '- 加权平均数\n- 易错：直接求普通的平均数',
        '加权平均数 = 各数乘它的权的和 ÷ 权的和。',
        `1. 各项乘自己的权，再相加。\n2. 除以 ${weights}。\n3. 得 **${right}** 分。`,
        '权大的一项对结果影响大，就像同样的分数被多算了几次。',
      ],
    }
  },
  // Counts each mark as often as it weighs.
  proves: (answer, one, two, three, p, q, r) => {
    const marks = [...Array(p).fill(one), ...Array(q).fill(two), ...Array(r).fill(three)]
    return isSame(
      Number(answer) * marks.length,
      marks.reduce((sum, mark) => sum + mark, 0),
    )
  },
})

drawn({
  id: 'm8s-all-changed-alike',
  topic: '平均数、中位数和众数',
  figures: (dice, step) => [
    dice.whole(5, [20, 40, 60][step]),
    step ? dice.whole(2, 5) : 1,
    dice.whole(1, 9) * dice.pick([1, -1]),
    dice.pick(['平均数', '中位数', '众数']),
  ],
  fit: (middle, times, more) => middle * times + more > 0 && middle !== -more,
  ask: (middle, times, more, kind) => {
    const sign = more > 0 ? '+' : '−'
    const act = more > 0 ? '加' : '减'
    const away = Math.abs(more)
    return worked(
      [
        `一组数据的${kind}是 ${middle}。把每个数据都${times > 1 ? `先乘 ${times}，再` : ''}${act} ${away}，新的一组数据的${kind}是多少？`,
      ],
      [`${times > 1 ? `${middle} × ${times}` : middle} ${sign} ${away}`, middle * times + more, ''],
      [['每个数据', `每个数据都这样变化，大小的顺序不变，${kind}也跟着这样变化。`]],
      [
        [middle, '概念混淆', `${kind}会随着数据一起变化。`],
        [
          times > 1 ? middle * times : middle * 1 - more,
          times > 1 ? '步骤跳跃' : '审题错误',
          times > 1 ? `还要${act} ${away}。` : `每个数据都是${act} ${away}。`,
        ],
      ],
      [
        `求变化以后的${kind}。`,
        '理解数据的集中趋势。',
        '- 平均数、中位数和众数\n- 易错：以为它们不随数据变化',
        '每个数据都加上同一个数、乘同一个正数，平均数、中位数和众数也同样变化。',
        '知道了这个规律，就能先把大数变小再求平均数。',
      ],
    )
  },
  // With a list of its own.
  proves: (answer, middle, times, more, kind) => {
    const list = [middle - 3, middle, middle, middle + 1, middle + 2].map((value) => value * times + more)
    const found = { 平均数: list.reduce((sum, value) => sum + value, 0) / 5, 中位数: list[2], 众数: list[1] }
    return isSame(worthOf(answer), found[kind as '平均数'])
  },
})

drawn({
  id: 'm8m-middle-of-list',
  topic: '平均数、中位数和众数',
  figures: (dice, step) => {
    const count = [5, 6, 8][step]
    return [
      Array.from({ length: count }, () => dice.whole(60, 99)).join('，'),
      step ? dice.pick(['中位数', '平均数']) : '中位数',
    ]
  },
  fit: (list, kind) => {
    const all = list.split('，').map(Number)
    const sum = all.reduce((one, other) => one + other, 0)
    return new Set(all).size === all.length && (kind === '中位数' || (10 * sum) % all.length === 0)
  },
  ask: (list, kind) => {
    const all = list.split('，').map(Number)
    const sorted = all.toSorted((one, other) => one - other)
    const half = all.length / 2
    const middleOf = (row: number[]) => (all.length % 2 ? row[Math.floor(half)] : (row[half - 1] + row[half]) / 2)
    const mean = neat(all.reduce((one, other) => one + other, 0) / all.length)
    const isMiddle = kind === '中位数'
    const right = isMiddle ? middleOf(sorted) : mean
    return {
      content: [`${all.length} 名同学的成绩是：${list}。求这组数据的${kind}。`],
      answer: right,
      ways: [`是${right}`, `${kind}是${right}`],
      keys: [[`这组数据的${kind}`, isMiddle ? '先从小到大排列。' : '先求总和，再除以人数。']],
      analysis: isMiddle
        ? `<p>排列后是 ${sorted.join('，')}，${all.length % 2 ? '正中间的数' : '中间两个数的平均数'}是 <b>${right}</b>。</p>`
        : `<p>总和是 ${neat(mean * all.length)}，除以 ${all.length}，得 <b>${right}</b>。</p>`,
      slips: [
        [
          isMiddle ? middleOf(all) : middleOf(sorted),
          isMiddle ? '步骤跳跃' : '概念混淆',
          isMiddle ? '没有排列就取了中间的数。' : '这是中位数。',
        ],
        [
          isMiddle && all.length % 2 === 0 ? sorted[half] : (sorted[0] + sorted.at(-1)!) / 2,
          '概念混淆',
          isMiddle && all.length % 2 === 0
            ? '数据的个数是偶数，要取中间两个数的平均数。'
            : '这是最大和最小的两个数的平均数。',
        ],
      ],
      layers: [
        `求一组数据的${kind}。`,
        '练习计算表示集中趋势的数。',
        '- 平均数与中位数\n- 易错：没有排序就找中位数',
        '中位数是排列后中间的数，个数是偶数时取中间两个的平均数；平均数是总和除以个数。',
        `1. ${isMiddle ? '从小到大排列' : '求总和'}。\n2. ${isMiddle ? '找中间的数' : '除以个数'}。\n3. 得 **${right}**。`,
        '平均数会被特别大或特别小的数拉动，中位数不会。',
      ],
    }
  },
  // As many lie below as above; or the deviations cancel each other.
  proves: (answer, list, kind) => {
    const [value, all] = [worthOf(answer), list.split('，').map(Number)]
    if (kind === '平均数')
      return isSame(
        all.reduce((sum, one) => sum + one - value, 0),
        0,
      )
    const [below, above] = [all.filter((one) => one < value), all.filter((one) => one > value)]
    return (
      below.length === above.length &&
      (all.length % 2 ? all.includes(value) : isSame(value - Math.max(...below), Math.min(...above) - value))
    )
  },
})

drawn({
  id: 'm8-variance',
  topic: '方差',
  figures: (dice, step) => {
    const middle = dice.whole(5, [9, 20, 80][step])
    const [a, b] = [dice.whole(1, step + 2), dice.whole(0, step + 2)]
    return [middle, a, b]
  },
  // Five numbers whose mean is the one in the middle.
  fit: (middle, a, b) => middle > a + b && a !== b,
  few: 14,
  ask: (middle, a, b) => {
    const numbers = [middle + a, middle - b, middle, middle - a, middle + b]
    const squares = 2 * (a * a + b * b)
    const right = squares / 5
    const told = numbers.join('，')
    return {
      content: [`求数据 ${told} 的方差。`, `小明五次投篮练习的进球数是：${told}。这组数据的方差是多少？`],
      answer: right,
      ways: [`s²=${right}`, `是${right}`],
      keys: [['方差', '先求平均数，再求各数与它的差的平方，最后求平方的平均数。']],
      analysis: `<p>平均数是 ${middle}，差的平方和是 ${squares}，${squares} ÷ 5 = <b>${right}</b>。</p>`,
      slips: [
        [squares, '步骤跳跃', '这是离差平方和，还要除以 5。'],
        [middle, '概念混淆', '这是平均数，不是方差。'],
        [(2 * (a + b)) / 5, '公式误用', '差要先平方，再求平均数。'],
      ],
      layers: [
        '求一组数据的方差。',
        '练习按步骤求方差。',
        '- 方差\n- 易错：忘了平方，或者忘了除以个数',
        '方差是各数与平均数之差的平方的平均数；方差越小，数据越稳定。',
        `1. 平均数是 ${middle}。\n2. 差的平方和是 ${squares}。\n3. 除以 5，得 **${right}**。`,
        '差有正有负，直接加起来会抵消成 0，所以先平方。',
      ],
    }
  },
  // From the squares of the numbers themselves.
  proves: (answer, middle, a, b) => {
    const numbers = [middle + a, middle - b, middle, middle - a, middle + b]
    const mean = (list: number[]) => list.reduce((sum, number) => sum + number) / list.length
    return isSame(Number(answer), mean(numbers.map((number) => number ** 2)) - mean(numbers) ** 2)
  },
})

drawn({
  id: 'm8s-spread-after-a-change',
  topic: '方差',
  figures: (dice, step) => [
    dice.whole(2, [12, 20, 30][step]) / (step === 2 ? 2 : 1),
    ['加', dice.pick(['加', '乘']), '乘'][step],
    dice.whole(2, [9, 6, 6][step]),
  ],
  fit: (spread, _kind, by) => spread !== by,
  few: 50,
  ask: (spread, kind, by) => {
    const isMoved = kind === '加'
    const right = isMoved ? spread : neat(spread * by * by)
    const asked = worked(
      [
        isMoved
          ? `一组数据的方差是 ${spread}。把每个数据都加 ${by}，新数据的方差是多少？`
          : `一组数据的方差是 ${spread}。把每个数据都乘 ${by}，新数据的方差是多少？`,
      ],
      isMoved ? ['新方差 = 原方差', right, ''] : [`${spread} × ${by}²`, right, ''],
      [
        [
          '每个数据',
          isMoved
            ? `平均数也加 ${by}，每个数据与平均数的差没有变。`
            : `每个数据与平均数的差都变为 ${by} 倍，差的平方就变为 ${by * by} 倍。`,
        ],
      ],
      [
        isMoved
          ? [spread + by, '概念混淆', '数据一起移动，波动的大小不变。']
          : [neat(spread * by), '公式误用', '方差由差的平方得到，要乘两次。'],
        isMoved
          ? [spread + by * by, '公式误用', '差没有变，平方也不会变。']
          : [spread, '概念混淆', '数据之间拉开了距离，方差会变大。'],
      ],
      [
        '求变化以后的方差。',
        '理解方差表示什么。',
        '- 方差\n- 易错：以为方差和平均数一样变化',
        '每个数据都加同一个数，方差不变；都乘 k，方差乘 k²。',
        '方差只看数据离平均数有多远，不看它们在哪里。',
      ],
    )
    return isMoved ? { ...asked, ways: [`方差不变，还是 ${right}`, `是${right}`] } : asked
  },
  // With two figures, as far apart as the spread wants it.
  proves: (answer, spread, kind, by) => {
    const list = [10 - Math.sqrt(spread), 10 + Math.sqrt(spread)].map((value) =>
      kind === '加' ? value + by : value * by,
    )
    const mean = (list[0] + list[1]) / 2
    return isSame(worthOf(answer), ((list[0] - mean) ** 2 + (list[1] - mean) ** 2) / 2)
  },
})

drawn({
  id: 'm8m-steadier-one',
  topic: '方差',
  figures: (dice, step) => [
    dice.whole(75, 92),
    dice.whole(5, 60) / 10,
    dice.whole(5, 60) / 10,
    dice.whole(5, 60) / 10,
    step ? dice.pick(['稳定', '波动']) : '稳定',
  ],
  fit: (_, a, b, c) => new Set([a, b, c]).size === 3,
  ask: (mean, a, b, c, wanted) => {
    const spreads = { 甲: a, 乙: b, 丙: c }
    const sorted = Object.entries(spreads)
      .sort(([, one], [, other]) => one - other)
      .map(([name]) => name)
    const order = wanted === '稳定' ? sorted : sorted.toReversed()
    return {
      content: [
        `甲、乙、丙三人几次测验的平均分都是 ${mean} 分，方差分别是 ${a}、${b}、${c}。谁的成绩${wanted === '稳定' ? '最稳定' : '波动最大'}？`,
        `三台机器包装糖果，每袋平均都是 ${mean * 5} 克，抽查得到的方差分别是：甲 ${a}，乙 ${b}，丙 ${c}。哪一台${wanted === '稳定' ? '装得最均匀' : '装得最不均匀'}？`,
      ],
      options: ['甲', '乙', '丙'],
      answer: order[0],
      keys: [['方差', '方差越小，数据离平均数越近。']],
      analysis: `<p>${order[0]}的方差${wanted === '稳定' ? '最小' : '最大'}，所以选<b>${order[0]}</b>。</p>`,
      slips: [
        [order[2], '概念混淆', `弄反了：方差大，说明波动大。`],
        [order[1], '审题错误', '比较三个方差，它在中间。'],
      ],
      layers: [
        '由方差比较波动的大小。',
        '练习用方差作判断。',
        '- 方差的意义\n- 易错：以为方差越大越好',
        '平均数相同时，方差越小，数据越稳定。',
        `1. 平均数都一样。\n2. 比较方差。\n3. 选 **${order[0]}**。`,
        '方差是每个数离平均数的距离平方后的平均，离得越散，它就越大。',
      ],
    }
  },
  proves: (answer, _, a, b, c, wanted) => {
    const own = [a, b, c]['甲乙丙'.indexOf(answer)]
    return [a, b, c].every((one) => (wanted === '稳定' ? own <= one : own >= one))
  },
})

/** The first number, and what each of the others adds to the one before. */
function orderedFrom([start, ...more]: (number | string)[]): number[] {
  const ordered = [Number(start)]
  for (const gap of more.slice(0, 6)) ordered.push(ordered.at(-1)! + Number(gap))
  return ordered
}

drawn({
  id: 'm8-quartile',
  topic: '四分位数与箱线图',
  // Seven numbers, for which all ways to count agree; the order in which they are told is mixed.
  figures: (dice, step) => [
    dice.whole(60, 120),
    ...Array.from({ length: 6 }, () => dice.whole(1, [4, 6, 9][step])),
    ['中位数', '第一四分位数', '第三四分位数'][step],
  ],
  ask: (...figures) => {
    const wanted = figures.at(-1) as string
    const ordered = orderedFrom(figures)
    const told = [4, 6, 1, 5, 3, 2, 0].map((at) => ordered[at])
    const place = { 中位数: 3, 第一四分位数: 1, 第三四分位数: 5 }[wanted]!
    const right = ordered[place]
    return {
      content: [
        `七名同学一分钟跳绳的个数是：${told.join('，')}。这组数据的${wanted}是多少？`,
        `求数据 ${told.join('，')} 的${wanted}。`,
      ],
      answer: right,
      ways: [`是${right}`, `等于${right}`],
      keys: [[wanted, '先把数据从小到大排好。']],
      analysis: `<p>从小到大排列：${ordered.join('，')}。${wanted}是第 ${place + 1} 个数，<b>${right}</b>。</p>`,
      slips: [
        [told[place], '步骤跳跃', '要先从小到大排好，再数位置。'],
        [ordered[wanted === '第一四分位数' ? 5 : 1], '概念混淆', '数错了位置，再看看要求的是哪一个。'],
        wanted !== '中位数' && [ordered[3], '概念混淆', '这是中位数，也就是第二四分位数。'],
      ],
      layers: [
        `求一组数据的${wanted}。`,
        '练习求四分位数。',
        '- 四分位数\n- 易错：没有先排序',
        '三个四分位数把排好序的数据分成个数相等的四段，中间的一个就是中位数。',
        `1. 从小到大排序。\n2. 找到第 ${place + 1} 个数。\n3. 得 **${right}**。`,
        '箱线图的箱子两端就是第一和第三四分位数，中间的一半数据都在箱子里。',
      ],
    }
  },
  // As many are smaller and larger as there should be.
  proves: (answer, ...figures) => {
    const smaller = orderedFrom(figures).filter((number) => number < Number(answer)).length
    return (
      smaller === { 中位数: 3, 第一四分位数: 1, 第三四分位数: 5 }[figures.at(-1) as string] &&
      orderedFrom(figures).includes(Number(answer))
    )
  },
})

drawn({
  id: 'm8s-which-box-is-narrower',
  topic: '四分位数与箱线图',
  figures: (dice) => [
    dice.whole(60, 78),
    dice.whole(5, 20),
    dice.whole(60, 78),
    dice.whole(5, 20),
    dice.whole(3, 12),
    dice.pick(['集中', '分散']),
  ],
  fit: (low, wide, other, width, away) =>
    Math.abs(wide - width) > 1 && low + wide + 15 - away < 101 && other + width + away < 101,
  ask: (low, wide, other, width, away, kind) => {
    const write = (from: number, size: number, least: number) =>
      `最小值 ${from - least}，下四分位数 ${from}，上四分位数 ${from + size}，最大值 ${from + size + 15 - least}`
    const isFirst = (kind === '集中') === wide < width
    const [right, wrong] = isFirst ? ['一班', '二班'] : ['二班', '一班']
    return choiceRow('概念混淆', [
      '比较两组数据中间的一半。',
      '练习读箱线图。',
      '- 箱线图\n- 易错：只看最大值和最小值',
      '箱子从下四分位数到上四分位数，里面是中间一半的数据。',
      '箱子越短，中间的一半数据越集中。',
    ])(
      `两个班成绩的箱线图上：一班${write(low, wide, away)}；二班${write(other, width, 15 - away)}。哪个班中间一半学生的成绩更${kind}？`,
      '中间一半',
      '看箱子的长度：上四分位数减去下四分位数。',
      right,
      `一班的箱子长 ${wide}，二班的箱子长 ${width}。`,
      wrong,
      `箱子${kind === '集中' ? '短' : '长'}的才更${kind}。`,
      '两个班一样',
      `${wide} 和 ${width} 不相等。`,
    )
  },
  proves: (answer, low, wide, other, width, _away, kind) => {
    const lead = low + wide - low - (other + width - other)
    return answer === (lead === 0 ? '两个班一样' : lead < 0 === (kind === '集中') ? '一班' : '二班')
  },
})

drawn({
  id: 'm8m-read-the-box',
  topic: '四分位数与箱线图',
  figures: (dice, step) => {
    const gaps = Array.from({ length: 4 }, () => dice.whole(3, 14))
    const low = dice.whole(40, 58)
    const marks = [low]
    for (const gap of gaps) marks.push(marks.at(-1)! + gap)
    return [
      marks.join('，'),
      dice.whole(5, 20) * 4,
      dice.pick(
        [
          ['中位', '箱长'],
          ['箱长', '人数'],
          ['人数', '中间'],
        ][step],
      ),
    ]
  },
  fit: (marks) => {
    const [low, first, middle, third, high] = marks.split('，').map(Number)
    return high <= 100 && middle - first !== third - middle && high - low !== 2 * (third - first)
  },
  ask: (marks, people, kind) => {
    const [low, first, middle, third, high] = marks.split('，').map(Number)
    const [asked, sum, right, hint, wrong, why, other, why2] = {
      中位: [
        '中位数是多少？',
        '中位数',
        middle,
        '箱体中间的线表示中位数。',
        (low + high) / 2,
        '这是最大值和最小值的平均数。',
        (first + third) / 2,
        '中间的线不一定在箱体的正中。',
      ],
      箱长: [
        '第三四分位数与第一四分位数的差是多少？',
        `${third} − ${first}`,
        third - first,
        '箱体的两端就是这两个四分位数。',
        high - low,
        '这是最大值与最小值的差。',
        middle - first,
        '这只是箱体的一部分。',
      ],
      人数: [
        `这个年级有 ${people} 人，成绩各不相同。成绩高于第三四分位数的大约有多少人？`,
        `${people} ÷ 4`,
        people / 4,
        '三个四分位数把数据分成个数相等的四段。',
        people / 2,
        '这是高于中位数的人数。',
        (people * 3) / 4,
        '这是低于第三四分位数的人数。',
      ],
      中间: [
        `这个年级有 ${people} 人，成绩各不相同。成绩在箱体两端之间的大约有多少人？`,
        `${people} ÷ 2`,
        people / 2,
        '箱体包含中间的两段。',
        people / 4,
        '箱体包含两段，不是一段。',
        (people * 3) / 4,
        '箱体外面的两边各有一段。',
      ],
    }[kind] as [string, string, number, string, number, string, number, string]
    return worked(
      [
        `某年级一次测验成绩的箱线图，从左到右五个位置依次是：最小值 ${low}，箱体左端 ${first}，箱体中间的线 ${middle}，箱体右端 ${third}，最大值 ${high}。${asked}`,
      ],
      [sum, right, ''],
      [['箱线图', hint]],
      [
        [wrong, '概念混淆', why],
        [other, '概念混淆', why2],
      ],
      [
        '从箱线图读出数据的分布。',
        '练习读箱线图。',
        '- 箱线图\n- 易错：以为箱体长的一段数据多',
        '箱体两端是第一和第三四分位数，中间的线是中位数，每一段的数据个数都约占四分之一。',
        '每段的个数一样多，所以一段越长，那里的数据就越分散。',
      ],
    )
  },
  proves: (answer, marks, people, kind) => {
    const [, first, middle, third] = marks.split('，').map(Number)
    // A list that has these quartiles.
    const value = numbersIn(answer).at(-1)!
    if (kind === '中位') return value === middle
    if (kind === '箱长') return first + value === third
    const quarter = Array.from({ length: people }, (_, at) => Math.floor((4 * at) / people))
    return value === quarter.filter((one) => (kind === '人数' ? one === 3 : one === 1 || one === 2)).length
  },
})
