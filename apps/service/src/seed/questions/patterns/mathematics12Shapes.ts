import { shuffled } from '#domain/random.ts'
import { amountOf } from '../figures.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'

const { drawn, listed } = patternsFor('数学', 'primary')

/** What stands in a toy shop, by its shape. */
const THINGS: Record<string, string[]> = {
  球: ['足球', '皮球', '玻璃珠', '乒乓球'],
  正方体: ['魔方'],
  长方体: ['牙膏盒', '砖头', '鞋盒'],
  圆柱: ['电池', '圆笔筒', '饮料罐'],
}

const LOOKS: Record<string, string> = {
  球: '球没有平平的面。',
  正方体: '正方体的 6 个面一样大。',
  长方体: '长方体的 6 个面有大有小。',
  圆柱: '圆柱有两个圆圆的平面。',
}

drawn({
  id: 'm1-count-by-shape',
  topic: '辨认立体图形和平面图形',
  since: ['一年级上', '一年级上', '一年级上'],
  figures: (dice, step) => {
    const things = shuffled(Object.values(THINGS).flat(), () => dice.between(0, 1)).slice(0, step ? 5 : 4)
    return [things.join('、'), dice.pick(step ? Object.keys(THINGS) : ['球', '长方体'])]
  },
  fit: (things, shape) => {
    const count = things.split('、').filter((thing) => THINGS[shape].includes(thing)).length
    return count > 0 && 2 * count !== things.split('、').length
  },
  ask: (things, shape) => {
    const all = things.split('、')
    const fitting = all.filter((thing) => THINGS[shape].includes(thing))
    return {
      content: [`桌上有：${things}。样子是${shape}的有几个？`, `箱子里有：${things}。几个是${shape}？`],
      answer: fitting.length,
      ways: [`${fitting.length}个`, `有${fitting.length}个。`],
      keys: [
        [`样子是${shape}的`, '一个一个地想它的样子。'],
        [`几个是${shape}`, '一个一个地想它的样子。'],
      ],
      analysis: `<p>${fitting.join('、')}是${shape}，有 <b>${fitting.length}</b> 个。</p>`,
      slips: [
        [all.length, '审题错误', `这是全部的东西，题目只问${shape}。`],
        all.length !== 2 * fitting.length + 1 && [all.length - fitting.length, '审题错误', `这些正好不是${shape}。`],
        all.length > fitting.length + 1 && [fitting.length + 1, '概念混淆', `多了一个。${LOOKS[shape]}`],
      ],
      layers: [
        `数一数有几个${shape}。`,
        '练习认识立体图形。',
        '- 认识立体图形\n- 易错：把圆柱当成球',
        '球没有平平的面。圆柱有两个圆圆的平面。长方体和正方体有 6 个平平的面，正方体的面一样大。',
        `1. 一个一个地看。\n2. ${fitting.join('、')}是${shape}。\n3. 一共 **${fitting.length}** 个。`,
        '东西有大有小，颜色也不一样，样子却可以相同。',
      ],
    }
  },
  proves: (answer, things, shape) =>
    Number(answer) ===
    things.split('、').reduce((count, thing) => count + Number(THINGS[shape].some((one) => one === thing)), 0),
})

listed({
  id: 'm1-solids-in-the-hand',
  topic: '辨认立体图形和平面图形',
  rows: `
    哪一个能往四面八方滚？ | 四面八方 | 用手推一推，想一想。 | 球 | 球没有平平的面，往哪边都能滚。 | 正方体 | 正方体有平平的面，推它会滑。 | 圆柱 | 圆柱躺着只能往前后滚。
    哪一个的 6 个面都是一样大的正方形？ | 一样大的正方形 | 想一想魔方的样子。 | 正方体 | 正方体的 6 个面都一样大。 | 长方体 | 长方体的面有大有小。 | 圆柱 | 圆柱的上面和下面是圆。
    哪一个上面和下面都是圆的，站着能放稳？ | 上面和下面都是圆的 | 想一想圆笔筒的样子。 | 圆柱 | 圆柱有两个圆圆的平面。 | 球 | 球没有平平的面。 | 长方体 | 长方体没有圆圆的面。
    搭积木时，哪一个最不容易放稳？ | 最不容易放稳 | 哪一个会滚走？ | 球 | 球会滚走。 | 正方体 | 它的面是平的，放得稳。 | 长方体 | 它的面是平的，放得稳。
    把两块一样的正方体拼在一起，成了什么？ | 两块一样的正方体 | 拼好以后，还是每个面都一样大吗？ | 长方体 | 有一个方向变长了。 | 正方体 | 拼成以后，面不再都一样大。 | 圆柱 | 没有圆圆的面。
    圆柱躺在地上，轻轻一推会怎样？ | 躺在地上 | 它弯弯的面碰着地。 | 会滚 | 弯弯的面碰着地，就会滚。 | 会跳 | 轻轻一推，它不会跳起来。 | 动不了 | 弯弯的面一推就滚。
  `,
  ask: choiceRow('概念混淆', [
    '想一想立体图形的样子。',
    '认识球、正方体、长方体和圆柱。',
    '- 立体图形\n- 易错：把球和圆柱弄混',
    '有平平的面就放得稳，有弯弯的面就能滚。',
    '看一看，摸一摸，推一推，就能记住它们的样子。',
  ]),
})

listed({
  id: 'm12-solids',
  topic: '辨认立体图形和平面图形',
  rows: `
    魔方 | 魔方是什么形状的？ | 正方体 | 长方体 | 魔方的每个面都是一样大的正方形。 | 长方体的面不都是正方形，魔方的面都是。
    足球 | 足球是什么形状的？ | 球 | 圆柱 | 足球圆圆的，朝哪边都能滚。 | 圆柱有两个平平的圆面，足球没有平平的面。
    装牙膏的纸盒 | 装牙膏的纸盒是什么形状的？ | 长方体 | 正方体 | 牙膏盒长长的，有六个平平的面。 | 正方体的每条边都一样长，牙膏盒有长有短。
    易拉罐 | 易拉罐的样子最像哪种图形？ | 圆柱 | 球 | 易拉罐上下是圆圆的面，中间直直的，放倒了能滚。 | 球立不住，也没有平平的面，易拉罐可以站在桌上。
    砖头 | 砌墙的砖头是什么形状的？ | 长方体 | 正方体 | 砖头六个面都是平的，边有长有短。 | 正方体的每条边都一样长，砖头不是。
    弹珠 | 玻璃弹珠是什么形状的？ | 球 | 圆柱 | 弹珠没有平平的面，朝哪边都能滚。 | 圆柱立着放不会滚，弹珠怎么放都会滚。
    硬币 | 把十枚一元硬币对齐摞起来，这一摞是什么形状的？ | 圆柱 | 球 | 上下都是平平的圆面，一样大，摞起来直直的。 | 球没有平平的面，这一摞能稳稳地立着。
    每个面都是正方形 | 一块积木，每个面都是正方形。它是什么形状的？ | 正方体 | 长方体 | 六个面都是正方形的，就是正方体。 | 一般的长方体，面有长有短。
    朝哪边都能滚 | 小明闭着眼睛摸到一样东西：没有平平的面，朝哪边都能滚。它是什么形状的？ | 球 | 圆柱 | 没有平平的面，又能向各个方向滚，只有球。 | 圆柱有两个平平的面，放倒了也只能前后滚。
    两个平平的圆面 | 一样东西有两个平平的圆面，一样大；放倒了能滚，立起来不滚。它是什么形状的？ | 圆柱 | 球 | 两头是一样大的圆面，放倒能滚，是圆柱。 | 球没有平平的面，怎么放都可能滚。
    排成两排，摞成两层 | 8 块一样大的正方体积木，每排 2 块，排成两排，摞成两层。拼成了什么形状？ | 正方体 | 长方体 | 长、宽、高都是 2 块积木，每条边一样长，是正方体。 | 三个方向都是 2 块，一样长，所以每个面都是正方形。
  `,
  ask: (clue, question, solid, mistaken, reason, difference) => ({
    content: `${question}选最合适的一个。`,
    options: ['长方体', '正方体', '圆柱', '球'],
    answer: solid,
    keys: [[clue, '想一想它有几个平平的面，能不能滚。']],
    analysis: `<p>${reason}选<b>${solid}</b>。</p>`,
    slips: [
      [mistaken, '概念混淆', difference],
      /方体/.test(solid)
        ? ['圆柱', '概念混淆', '圆柱有圆圆的面，这里的面都是方的。']
        : ['长方体', '概念混淆', '长方体的面都是平平的，不会滚。'],
    ],
    layers: [
      '说出一样东西的形状。',
      '认识四种立体图形。',
      '- 长方体、正方体、圆柱、球\n- 易错：只看大概的样子',
      '长方体和正方体的面都是平的；圆柱有两个平的圆面；球没有平的面。',
      `1. 看面：平的还是弯的。\n2. ${reason}\n3. 是**${solid}**。`,
      '形状不一样，用处也不一样：平平的面放得稳，圆圆的面滚得动。',
    ],
  }),
})

drawn({
  id: 'm12-sticks',
  topic: '辨认立体图形和平面图形',
  since: ['一年级下', '二年级上', '二年级上'],
  figures: (dice, step) => [dice.whole(1, [3, 5, 9][step]), dice.whole(1, [3, 5, 9][step])],
  few: 8,
  ask: (triangles, squares) => {
    const sum = 3 * triangles + 4 * squares
    return {
      content: [
        `用一样长的小棒摆图形，每条边用一根，图形和图形不连在一起。摆 ${triangles} 个三角形和 ${squares} 个正方形，一共要多少根小棒？`,
        `小红剪了 ${triangles} 张三角形纸片和 ${squares} 张正方形纸片。这些纸片一共有多少个角？`,
      ],
      answer: sum,
      ways: [`${3 * triangles}+${4 * squares}=${sum}`, `一共${sum}`],
      keys: [
        [`${triangles} 个三角形`, '三角形有 3 条边。'],
        [`${triangles} 张三角形`, '三角形有 3 个角。'],
      ],
      analysis: `<p>三角形 ${triangles} 个 3 是 ${3 * triangles}，正方形 ${squares} 个 4 是 ${4 * squares}，合起来是 <b>${sum}</b>。</p>`,
      slips: [
        triangles !== squares && [4 * triangles + 3 * squares, '概念混淆', '三角形是 3，正方形是 4，弄反了。'],
        [triangles + squares, '审题错误', '这是图形的个数。'],
        [3 * (triangles + squares), '概念混淆', '正方形有 4 条边、4 个角，不是 3。'],
      ],
      layers: [
        '知道两种图形各有几个，数一共有几条边或几个角。',
        '认识三角形和正方形的边和角。',
        '- 边和角的个数\n- 易错：只数图形的个数',
        '三角形有 3 条边、3 个角；正方形有 4 条边、4 个角。',
        `1. 三角形：${triangles} 个 3，是 ${3 * triangles}。\n2. 正方形：${squares} 个 4，是 ${4 * squares}。\n3. 一共 **${sum}**。`,
        '名字里就有答案：三角形有三个角，也就有三条边。',
      ],
    }
  },
  proves: (answer, triangles, squares) =>
    [...Array(triangles).fill('△△△'), ...Array(squares).fill('□□□□')].join('').length === Number(answer),
})

listed({
  id: 'm12-flat-shapes',
  topic: '辨认立体图形和平面图形',
  since: ['一年级下', '一年级下', '一年级下'],
  rows: `
    一元硬币的正面 | 圆 | 正方形 | 硬币的边是弯弯的一圈，没有角。 | 正方形有四个角，硬币没有角。
    红领巾 | 三角形 | 长方形 | 红领巾有三条边、三个角。 | 长方形有四条边，红领巾只有三条。
    教室的黑板面 | 长方形 | 正方形 | 黑板有四个角，长长的，对着的边一样长。 | 正方形四条边一样长，黑板的长和高不一样。
    魔方的一个面 | 正方形 | 长方形 | 魔方的面四条边一样长，四个角方方正正。 | 它的四条边一样长，最合适的名字是正方形。
    数学书的封面 | 长方形 | 三角形 | 封面有四条边，对着的边一样长。 | 三角形只有三条边，封面有四条。
    圆柱形茶叶罐的盖面 | 圆 | 三角形 | 盖面的边是弯弯的一圈。 | 三角形有角，盖面没有角。
    把一张正方形纸沿两个对着的角剪开，每一块 | 三角形 | 正方形 | 剪开以后，每块有三条边、三个角。 | 剪开以后少了一个角，不再是正方形。
    把一张正方形纸上下对折，折好的纸 | 长方形 | 正方形 | 对折以后，一边还是原来那么长，另一边只有一半。 | 对折以后，相邻的两条边不再一样长。
    把圆柱积木立着按在沙子上，印出来的痕迹 | 圆 | 长方形 | 圆柱的底面是平平的圆。 | 圆柱立着放，印出来的是底面，边是弯弯的。
    三根小棒首尾相接，摆出来的 | 三角形 | 正方形 | 三根小棒就是三条边。 | 摆正方形要用四根小棒。
    两个一样的正方形并排拼在一起，拼出来的 | 长方形 | 正方形 | 拼好以后，一边是两个正方形那么长，另一边只有一个。 | 四条边不再一样长了。
    四个一样的小正方形拼成两排，每排两个，拼出来的 | 正方形 | 长方形 | 每条边都是两个小正方形那么长。 | 它的四条边一样长，最合适的名字是正方形。
  `,
  ask: (thing, shape, mistaken, reason, difference) => {
    const shapes = ['长方形', '正方形', '三角形', '圆']
    return {
      content: `${thing}是什么图形？选最合适的一个。`,
      options: shapes,
      answer: shape,
      keys: [[thing, '数一数有几条边、几个角，再看边一样长吗。']],
      analysis: `<p>${reason}选<b>${shape}</b>。</p>`,
      slips: shapes
        .filter((other) => other !== shape)
        .map((other) => [other, '概念混淆', other === mistaken ? difference : reason]),
      layers: [
        '说出一个面是什么图形。',
        '认识四种平面图形。',
        '- 长方形、正方形、三角形、圆\n- 易错：分不清长方形和正方形',
        '正方形四条边一样长，长方形对着的边一样长，三角形有三条边，圆没有角。',
        `1. 先看有没有角。\n2. ${reason}\n3. 是**${shape}**。`,
        '把立体的东西按在纸上描一圈，就得到平面图形：它们是立体图形的一个面。',
      ],
    }
  },
})

drawn({
  id: 'm12-ribbon',
  topic: '厘米和米',
  since: ['二年级上', '二年级下', '二年级下'],
  figures: (dice, step) => [
    step ? dice.whole(2, 9) : 1,
    step ? dice.whole(step === 1 ? 11 : 101, step === 1 ? 99 : 189) : 5 * dice.whole(1, 19),
  ],
  few: 15,
  ask: (metres, cut) => {
    const rest = metres * 100 - cut
    return {
      content: [
        `一根彩带长 ${metres} 米。剪去 ${cut} 厘米，还剩多少厘米？`,
        `一根绳子长 ${metres} 米，捆书用去了 ${cut} 厘米。剩下的绳子长多少厘米？`,
      ],
      answer: rest,
      ways: [`${rest}厘米`, `${metres * 100}-${cut}=${rest}`],
      keys: [[`长 ${metres} 米`, `${metres} 米就是 ${metres * 100} 厘米。`]],
      analysis: `<p>${metres} 米 = ${metres * 100} 厘米，${metres * 100} − ${cut} = <b>${rest}</b>（厘米）。</p>`,
      slips: [
        [metres * 100 + cut, '审题错误', `少了一段就会变短，得数应该比 ${metres * 100} 小。`],
        cut % 10 > 0 && [rest + 10, '计算错误', '个位不够减，从十位退了 1，别忘了十位要少 1。'],
        metres > 1 && cut < 100 && [100 - cut, '审题错误', `原来有 ${metres} 米，不是 1 米。`],
      ],
      layers: [
        '从几米长里去掉几厘米，求剩下的厘米数。',
        '练习米和厘米的关系。',
        '- 1 米 = 100 厘米\n- 易错：单位不同就相减',
        '单位一样才能直接相减。',
        `1. ${metres} 米 = ${metres * 100} 厘米。\n2. ${metres * 100} − ${cut} = **${rest}**。`,
        '米尺上从 0 到 100，一共有 100 个 1 厘米，所以 1 米就是 100 厘米。',
      ],
    }
  },
  proves: (answer, metres, cut) => amountOf(`${Number(answer) + cut}厘米`, '米') === metres,
})

listed({
  id: 'm12-how-long',
  topic: '厘米和米',
  rows: `
    一支新铅笔的长 | 18 厘米 | 18 米 | 18 米比一间教室还长。 | 2 厘米 | 2 厘米只有手指头那么宽，握都握不住。
    教室门的高 | 2 米 | 2 厘米 | 2 厘米的门，蚂蚁才走得进去。 | 20 米 | 20 米有六七层楼那么高。
    数学书的长边 | 26 厘米 | 26 米 | 26 米比一辆大公共汽车还长。 | 3 厘米 | 3 厘米比一块橡皮还短。
    一张床的长 | 2 米 | 20 厘米 | 20 厘米只有一把小尺子长，躺不下人。 | 20 米 | 20 米长的床，一间屋子放不下。
    一块橡皮的长 | 4 厘米 | 4 米 | 4 米和一辆小汽车差不多长。 | 40 厘米 | 40 厘米比文具盒还长，装不进去。
    一个二年级小朋友的身高 | 125 厘米 | 125 米 | 125 米是一座高楼。 | 25 厘米 | 25 厘米只有一本书那么高。
    课桌的高 | 70 厘米 | 7 厘米 | 7 厘米还没有一个茶杯高。 | 70 米 | 70 米是二十多层楼的高度。
    一根牙签的长 | 6 厘米 | 6 米 | 6 米有两层楼那么高。 | 60 厘米 | 60 厘米快到课桌那么高了。
    一辆小汽车的长 | 4 米 | 4 厘米 | 4 厘米是玩具车，也是很小的那种。 | 40 米 | 40 米有十辆小汽车接起来那么长。
    一张课桌的长 | 60 厘米 | 6 厘米 | 6 厘米放不下一本书。 | 60 米 | 60 米要跑十几秒才能从这头到那头。
    一层楼的高 | 3 米 | 3 厘米 | 3 厘米的楼，人站不进去。 | 30 米 | 30 米大约有十层楼高。
    一根跳绳的长 | 2 米 | 20 厘米 | 20 厘米的绳子绕不过头顶。 | 20 米 | 20 米太长，一个人甩不动。
  `,
  ask: (thing, length, one, whyNotOne, other, whyNotOther) => ({
    content: `${thing}大约是多少？选出最合适的长度。`,
    options: [length, one, other],
    answer: length,
    keys: [[thing, '用手比一比，或者想想它和自己比谁长。']],
    analysis: `<p>${whyNotOne}${whyNotOther}最合适的是 <b>${length}</b>。</p>`,
    slips: [
      [one, '概念混淆', whyNotOne],
      [other, '概念混淆', whyNotOther],
    ],
    layers: [
      `估计${thing}。`,
      '练习用合适的长度和单位。',
      '- 厘米和米\n- 易错：只看数，不看单位',
      '1 厘米大约是一个手指头的宽，1 米大约是张开两臂的长。',
      `1. ${whyNotOne}\n2. ${whyNotOther}\n3. 选 **${length}**。`,
      '心里记住几样熟悉的长度，见到别的东西就能拿来比。',
    ],
  }),
})

drawn({
  id: 'm12-longest',
  topic: '厘米和米',
  since: ['二年级下', '二年级下', '二年级下'],
  // Three lengths, of which one is in metres.
  figures: (dice, step) => {
    const metres = step ? dice.whole(1, [1, 3, 6][step]) : 1
    const round = metres * 100
    return [
      metres,
      round - dice.whole(2, [40, 30, 20][step]),
      round + dice.whole(2, [40, 30, 20][step]),
      dice.pick(['长', '短']),
    ]
  },
  ask: (metres, less, more, word) => {
    const [longest, shortest, middle] = [`${more} 厘米`, `${less} 厘米`, `${metres} 米`]
    const answer = word === '长' ? longest : shortest
    return {
      content: [
        `三根彩带，红的长 ${metres} 米，黄的长 ${less} 厘米，蓝的长 ${more} 厘米。最${word}的一根长多少？`,
        `小军量了三根绳子，分别长 ${more} 厘米、${metres} 米和 ${less} 厘米。最${word}的是哪一个长度？`,
      ],
      options: [longest, shortest, middle],
      answer,
      keys: [[`${metres} 米`, `${metres} 米就是 ${metres * 100} 厘米。`]],
      analysis: `<p>${metres} 米 = ${metres * 100} 厘米。${less} ＜ ${metres * 100} ＜ ${more}，最${word}的是 <b>${answer}</b>。</p>`,
      slips: [
        [word === '长' ? shortest : longest, '审题错误', `题目问的是最${word}的。`],
        [middle, '概念混淆', `只看数不行，${metres} 米是 ${metres * 100} 厘米。`],
      ],
      layers: [
        `比较三个长度，找出最${word}的。`,
        '练习米和厘米的关系。',
        '- 1 米 = 100 厘米\n- 易错：只比数，不看单位',
        '先换成一样的单位，再比大小。',
        `1. ${metres} 米 = ${metres * 100} 厘米。\n2. 三个数排一排：${less}、${metres * 100}、${more}。\n3. 选 **${answer}**。`,
        '单位不同，就像一个数大步，一个数小步，数一样多，走的路却不一样长。',
      ],
    }
  },
  proves: (answer, metres, less, more, word) => {
    const all = [less, more, metres * 100]
    return amountOf(answer, '厘米') === (word === '长' ? Math.max(...all) : Math.min(...all))
  },
})

listed({
  id: 'm2-why-the-same-measure',
  topic: '厘米和米',
  rows: `
    用尺子量铅笔，铅笔的一头应当对准尺子的哪里？ | 一头 | 这样另一头的数就是长度。 | 刻度 0 | 从 0 量起，读数最方便。 | 刻度 1 | 这样读出的数会多 1。 | 尺子的最边上 | 有的尺子，0 不在最边上。
    1 米和 100 厘米，哪个长？ | 100 厘米 | 1 米里有几厘米？ | 一样长 | 1 米就是 100 厘米。 | 1 米长 | 1 米正好是 100 厘米。 | 100 厘米长 | 100 比 1 大，可是单位不同。
    小明和爸爸用拃量同一张桌子，小明量得 8 拃，爸爸量得 6 拃。这是为什么？ | 同一张桌子 | 桌子没有变，什么不一样？ | 爸爸的一拃比较长 | 一拃越长，拃数越少。 | 桌子变短了 | 是同一张桌子，长短没有变。 | 爸爸一定数错了 | 手的大小不同，拃数就会不同。
    量教室的长，用哪个单位合适？ | 教室的长 | 教室比你高得多。 | 米 | 教室大约长 9 米。 | 厘米 | 用厘米，数会很大。 | 拃 | 每个人的拃不一样长。
    要买一块玻璃配窗户，怎样告诉店里的人窗户多长？ | 告诉店里的人 | 店里的人没有看见你的窗户。 | 说有多少厘米 | 厘米到哪里都一样长。 | 说有多少拃 | 店里的人不知道你的一拃多长。 | 说比桌子长 | 桌子有长有短。
    一根绳子对折一次，量得 50 厘米。绳子全长多少？ | 对折一次 | 对折以后，有几个 50 厘米？ | 1 米 | 两个 50 厘米是 100 厘米，就是 1 米。 | 50 厘米 | 这是对折以后的长。 | 2 米 | 两个 50 厘米只有 100 厘米。
    下面哪一个最接近 1 厘米？ | 最接近 1 厘米 | 1 厘米很短。 | 食指的宽 | 食指大约宽 1 厘米。 | 铅笔的长 | 新铅笔大约长 18 厘米。 | 课桌的高 | 课桌大约高 70 厘米。
    下面哪一个最接近 1 米？ | 最接近 1 米 | 伸开两只胳膊比一比。 | 讲台的高 | 讲台大约高 1 米。 | 铅笔盒的长 | 铅笔盒大约长 20 厘米。 | 教学楼的高 | 教学楼有十几米高。
    一把断了的尺子，只剩下刻度 4 到刻度 12。它最长能量多少厘米？ | 刻度 4 到刻度 12 | 从 4 到 12，有几个 1 厘米？ | 8 厘米 | 12 − 4 = 8。 | 12 厘米 | 前面的 4 厘米已经断掉了。 | 9 厘米 | 数的是格子，不是刻度线。
  `,
  ask: choiceRow('概念混淆', [
    '想一想怎样量长度。',
    '懂得为什么要用同样的单位。',
    '- 厘米和米\n- 易错：只看数，不看单位',
    '1 米 = 100 厘米；单位一样，量出的数才能比。',
    '大家用同样的尺子，说出的长度别人才听得懂。',
  ]),
})

drawn({
  id: 'm12-ruler',
  topic: '估一估，量一量',
  figures: (dice, step) => {
    const start = dice.whole(1, [6, 12, 40][step])
    return [start, start + dice.whole([3, 8, 15][step], [9, 30, 59][step])]
  },
  fit: (start, end) => end !== 2 * start,
  few: 36,
  ask: (start, end) => ({
    content: [
      `小明量一根木条，木条的一头对着尺子上的 ${start}，另一头对着 ${end}。尺子上的数表示厘米。木条长多少厘米？`,
      `用${end > 20 ? '米尺' : '直尺'}量一条彩带，彩带从刻度 ${start} 开始，到刻度 ${end} 结束，单位是厘米。彩带长多少厘米？`,
    ],
    answer: end - start,
    ways: [`${end - start}厘米`, `${end}-${start}=${end - start}`],
    keys: [
      [`一头对着尺子上的 ${start}`, '不是从 0 开始量的。'],
      [`从刻度 ${start} 开始`, '不是从 0 开始量的。'],
    ],
    analysis: `<p>从 ${start} 到 ${end}，一共有 ${end} − ${start} = <b>${end - start}</b>（厘米）。</p>`,
    slips: [
      [end, '审题错误', `从 0 开始量时才能直接读 ${end}，这里是从 ${start} 开始的。`],
      start > 1 && [end - start + 1, '概念混淆', '要数中间有几个 1 厘米的小段，不是数有几条刻度线。'],
      [end + start, '概念混淆', '前面空着的一段不属于它，要去掉，不是加上。'],
    ],
    layers: [
      '没有从 0 量起，求物体的长。',
      '练习看刻度尺。',
      '- 用尺子量\n- 易错：只看最后的刻度',
      '两个刻度之间有几个 1 厘米，就长几厘米。',
      `1. 开始的刻度是 ${start}。\n2. 结束的刻度是 ${end}。\n3. ${end} − ${start} = **${end - start}**。`,
      '断了头的尺子也能量长度，因为每个 1 厘米都一样长，从哪里开始数都可以。',
    ],
  }),
  proves: (answer, start, end) => start + Number(answer) === end,
})

drawn({
  id: 'm12-laid-end-to-end',
  topic: '估一估，量一量',
  figures: (dice, step) => [dice.whole([2, 3, 6][step], [5, 7, 9][step]), dice.whole([3, 4, 6][step], [6, 9, 9][step])],
  // With 2 and 4 a sum and a missing piece come to the same.
  fit: (each, count) => each !== count && each + count !== each * (count - 1),
  few: 12,
  ask: (each, count) => {
    const long = each * count
    return {
      content: [
        `一张卡片宽 ${each} 厘米。小红把同样的卡片一张接一张地摆在彩带旁边，摆了 ${count} 张，正好和彩带一样长。彩带长多少厘米？`,
        `一块积木长 ${each} 厘米。小军把 ${count} 块同样的积木首尾相接，正好和一根绳子一样长。绳子长多少厘米？`,
      ],
      answer: long,
      ways: [`${long}厘米`, `${each}×${count}=${long}`],
      keys: [
        [`摆了 ${count} 张`, `就是 ${count} 个 ${each} 厘米。`],
        ['首尾相接', `就是 ${count} 个 ${each} 厘米连在一起。`],
      ],
      analysis: `<p>${count} 个 ${each} 厘米是 ${each} × ${count} = <b>${long}</b>（厘米）。</p>`,
      slips: [
        [each + count, '概念混淆', `${count} 是个数，不是厘米数，不能和 ${each} 厘米相加。`],
        [each * (count - 1), '计算错误', `只算了 ${count - 1} 个，还少一个 ${each} 厘米。`],
      ],
      layers: [
        '用一样小东西去量，求大东西有多长。',
        '练习借助熟悉的长度来量。',
        '- 几个几厘米\n- 易错：把个数当成厘米数',
        '一个接一个地摆，不重叠，也不留空。',
        `1. 一个长 ${each} 厘米。\n2. 摆了 ${count} 个。\n3. 一共 **${long}** 厘米。`,
        '尺子也是这样做成的：把一个个 1 厘米接在一起。',
      ],
    }
  },
  proves: (answer, each, count) => Number(answer) / count === each,
})

drawn({
  id: 'm12-draw-a-line',
  topic: '估一估，量一量',
  figures: (dice, step) => [dice.whole(step ? 3 : 1, [8, 18, 45][step]), dice.whole(2, [9, 12, 40][step])],
  fit: (start, long) => start !== long,
  few: 50,
  ask: (start, long) => ({
    content: [
      `小红画一条长 ${long} 厘米的线段。她从尺子上的 ${start} 开始画，应该画到几？（尺子上的数表示厘米）`,
      `一根长 ${long} 厘米的吸管放在尺子旁边，左边的一头对着刻度 ${start}。右边的一头对着刻度几？（单位是厘米）`,
    ],
    answer: start + long,
    ways: [`${start}+${long}=${start + long}`],
    keys: [
      [`从尺子上的 ${start} 开始画`, `从 ${start} 往后数 ${long} 个 1 厘米。`],
      [`对着刻度 ${start}`, `从 ${start} 往后数 ${long} 个 1 厘米。`],
    ],
    analysis: `<p>从 ${start} 往后 ${long} 厘米，${start} + ${long} = <b>${start + long}</b>。</p>`,
    slips: [
      [long, '审题错误', `从 0 开始才到 ${long}，这里是从 ${start} 开始的。`],
      start > 1 && [start + long - 1, '概念混淆', `要数 ${long} 个小段，不是数 ${long} 条刻度线。`],
    ],
    layers: [
      '知道开始的刻度和长度，求结束的刻度。',
      '练习用刻度尺画线段。',
      '- 画线段\n- 易错：总是画到和长度一样的数',
      '每相邻两个数之间是 1 厘米。',
      `1. 从 ${start} 开始。\n2. 往后 ${long} 个 1 厘米。\n3. 到 **${start + long}**。`,
      '画好以后，用结束的数减去开始的数，就能检查画得对不对。',
    ],
  }),
  proves: (answer, start, long) => Number(answer) - start === long,
})

drawn({
  id: 'm2-paced-out',
  topic: '估一估，量一量',
  figures: (dice, step) => [50, dice.whole(4, [14, 18, 20][step])],
  // Whole metres.
  fit: (each, steps) => (each * steps) % 100 === 0 && steps > 2,
  few: 4,
  ask: (each, steps) => {
    const right = (each * steps) / 100
    return {
      content: [
        `小明走一步大约 ${each} 厘米。${right > 5 ? `他从教室这头走到那头，走了 ${steps} 步。教室` : `他沿着花坛的一边走了 ${steps} 步。这一边`}大约长几米？`,
      ],
      answer: right,
      ways: [`${right}米`, `大约${right}米`],
      keys: [[`大约 ${each} 厘米`, '想一想几步是 1 米，也就是 100 厘米。']],
      analysis: `<p>${steps} 个 ${each} 厘米是 ${each * steps} 厘米，也就是 <b>${right}</b> 米。</p>`,
      slips: [
        [steps, '审题错误', '这是步数，一步没有 1 米长。'],
        [each * steps, '审题错误', '这是厘米数，题目问几米。'],
      ],
      layers: [
        '用步子估计长度。',
        '练习借助熟悉的长度来估计。',
        '- 估测\n- 易错：把步数当成米数',
        '1 米 = 100 厘米。',
        `1. 算出一共多少厘米。\n2. 每 100 厘米是 1 米。\n3. 大约 **${right}** 米。`,
        '知道自己一步有多长，走到哪里都带着一把尺子。',
      ],
    }
  },
  proves: (answer, each, steps) =>
    Number(answer) * 100 ===
    Array(steps)
      .fill(each)
      .reduce((sum, one) => sum + one, 0),
})
