// Which one belongs: good habits, safety and care for the youngest.
import { whichBelongs } from '../groups.ts'
import { patternsFor } from '../pattern.ts'

/**
 * Subject and school stage are fixed once here, which is why no pattern below names either.
 */
const { drawn } = patternsFor('道法', 'primary')

// A row is a thing, a bar and the sentence that explains it. The second string of asks stands word
// for word in the first, as 要上课 does in 明天要上课, and the third is a hint. Five layers are written
// here; the festival pattern further down writes six, because its fifth holds the worked steps for
// the drawn figures.
drawn(
  whichBelongs({
    id: 'ethics12-which-schoolbag',
    topic: '学习与作息习惯',
    asks: ['明天要上课。哪一样应该放进书包？', '要上课', '想一想上课时用什么。'],
    belong: `
      语文书 | 上语文课要用书。
      铅笔盒 | 写字要用铅笔。
      作业本 | 老师要看作业。
      尺子 | 画线要用尺子。
      橡皮 | 写错了要用橡皮擦。
      水杯 | 课间要喝水。
    `,
    others: `
      玩具车 | 上课时不玩玩具车。
      枕头 | 枕头是睡觉用的。
      平板游戏机 | 上课时不打游戏。
      小鱼缸 | 鱼缸会洒水，也容易碎。
      水果刀 | 小刀很危险，不能带到学校。
      打火机 | 打火机会着火，不能带到学校。
    `,
    cause: '观点片面',
    layers: [
      '选出上课要用的东西。',
      '学习自己整理书包。',
      '- 看课程表\n- 危险的东西不带',
      '睡觉以前看一看课程表，把要用的东西放好。',
      '自己整理的书包，要什么一下就能找到。',
    ],
  }),
)

/**
 * Two patterns read this list, one for its right choices and the other for its wrong ones. The
 * reasons therefore say why the thing is safe and do not call the choice right or wrong.
 */
const SAFE = `
  在草地上放风筝 | 草地上没有汽车和电线，比较安全。
  在家里搭积木 | 搭积木很安全。
  在操场上跳绳 | 操场平平的，跳绳很安全。
  和爸爸在公园散步 | 有大人陪着，很安全。
  坐在桌子前画画 | 坐着画画很安全。
`
/**
 * The other half of the pair. What stands here must be dangerous beyond doubt, since the same row
 * is a wrong choice in one pattern and a right one in the next.
 */
const DANGEROUS = `
  在马路上踢球 | 马路上有汽车，很危险。
  用湿手拔插头 | 手上有水，会触电。
  一个人到河边玩水 | 掉进水里没有人救。
  点火柴玩 | 会烧伤自己，也会着火。
  爬到窗台上 | 会从窗户掉下去。
  把手指伸进插座 | 插座里有电，会触电。
  把塑料袋套在头上 | 会透不过气来。
`

drawn(
  whichBelongs({
    id: 'ethics12-which-safe',
    topic: '注意身边的危险',
    asks: ['哪件事比较安全？', '安全', '想一想会不会受伤。'],
    belong: SAFE,
    others: DANGEROUS,
    cause: '观点片面',
    layers: [
      '找出安全的事。',
      '学习发现身边的危险。',
      '- 小心水、火、电和汽车',
      '离水、火、电和汽车远一点。',
      '玩以前先看一看四周。',
    ],
  }),
)

// The same two lists with their sides exchanged, so a row added to or taken from either list
// changes both patterns.
drawn(
  whichBelongs({
    id: 'ethics12-which-dangerous',
    topic: '注意身边的危险',
    asks: ['哪件事很危险，不能做？', '很危险', '想一想有没有水、火、电和汽车。'],
    belong: DANGEROUS,
    others: SAFE,
    cause: '观点片面',
    layers: [
      '找出危险的事。',
      '学习发现身边的危险。',
      '- 小心水、火、电和汽车',
      '危险的事，一次也不能试。',
      '看见别人这样做，也要提醒他。',
    ],
  }),
)

drawn(
  whichBelongs({
    id: 'ethics12-which-healthy',
    topic: '爱护自己的身体',
    asks: ['哪个是好习惯？', '好习惯', '好习惯让身体更健康。'],
    belong: `
      饭前洗手 | 洗掉手上的脏东西，不容易生病。
      早晚刷牙 | 刷牙能保护牙齿。
      每天吃蔬菜 | 蔬菜里有身体需要的营养。
      坐直了写字 | 坐直了，眼睛和背都舒服。
      看书久了看看远处 | 看远处能让眼睛休息。
      常常剪指甲 | 指甲短，就不容易藏脏东西。
    `,
    others: `
      躺着看书 | 躺着看书伤眼睛。
      用手揉眼睛 | 手上的脏东西会跑进眼睛。
      睡觉前吃糖 | 糖留在牙齿上，牙齿容易坏。
      只吃肉不吃菜 | 少了蔬菜，营养不够。
      咬手指 | 手上的脏东西会吃进肚子。
      和别人共用毛巾 | 共用毛巾容易传染疾病。
    `,
    cause: '观点片面',
    layers: [
      '找出好习惯。',
      '学习爱护自己的身体。',
      '- 洗手、刷牙、坐直\n- 爱护眼睛',
      '好习惯每天做，身体就会棒棒的。',
      '选一个好习惯，今天就开始。',
    ],
  }),
)

drawn(
  whichBelongs({
    id: 'ethics12-which-library',
    topic: '守规则',
    asks: ['在图书馆里，哪件事可以做？', '在图书馆里', '大家都在安静地看书。'],
    belong: `
      安静地看书 | 不吵别人，可以做。
      把书放回原来的地方 | 这样别人也找得到，可以做。
      小声问管理员 | 声音很轻，可以做。
      排队借书 | 排队很有秩序，可以做。
    `,
    others: `
      大声唱歌 | 唱歌会吵到别人。
      在书上画画 | 书是大家的，不能乱画。
      跑来跑去 | 会撞到别人，也很吵。
      撕下喜欢的一页 | 撕坏了，别人就看不到了。
      边吃薯片边看书 | 会把书弄脏，声音也吵人。
    `,
    cause: '观点片面',
    layers: [
      '找出图书馆里可以做的事。',
      '学习遵守公共场所的规则。',
      '- 安静\n- 爱护图书',
      '在图书馆里要轻轻走、小声说。',
      '安静的地方，书里的故事更好听。',
    ],
  }),
)

// The sides are divided by what a first-year pupil can do alone, not by what is useful. Cooking is
// useful work too, yet it stands among the others, and its reason names the danger.
drawn(
  whichBelongs({
    id: 'ethics12-which-housework',
    topic: '爱家人，爱劳动',
    asks: ['一年级的小朋友，哪件家务可以自己做？', '自己做', '要安全，也要做得到。'],
    belong: `
      叠自己的袜子 | 叠袜子很安全，也做得到。
      摆碗筷 | 轻轻摆好就行，做得到。
      收拾玩具 | 自己的玩具自己收。
      给花浇水 | 用小水壶浇水，做得到。
      擦桌子 | 用抹布擦一擦，做得到。
      把垃圾放进垃圾桶 | 这件事很简单，做得到。
    `,
    others: `
      用菜刀切肉 | 菜刀很锋利，会切到手。
      端一大锅热汤 | 热汤会烫伤人。
      站在窗台上擦玻璃 | 会从窗户掉下去。
      打开煤气炒菜 | 火和煤气都很危险。
      修理插座 | 插座里有电，要请电工来修。
    `,
    cause: '观点片面',
    layers: [
      '找出自己能做的家务。',
      '学习做力所能及的家务。',
      '- 安全的、做得到的',
      '小小的家务也能帮到家人。',
      '今天回家，你想帮忙做哪一件？',
    ],
  }),
)

// No child's name stands on both sides, so two choices shown together cannot say opposite things
// about the same child.
drawn(
  whichBelongs({
    id: 'ethics12-which-classroom',
    topic: '我爱我们班',
    asks: ['哪个同学在爱护我们的教室？', '爱护', '想一想教室会不会更好。'],
    belong: `
      小文把椅子摆整齐 | 椅子整齐，走路也方便。
      小丽给窗台上的花浇水 | 花长得好，教室更漂亮。
      小明最后走时关了灯 | 关灯能节约用电。
      小华把图书放回书架 | 书放好了，大家都找得到。
      小兰捡起地上的纸 | 地上没有纸，教室就干净。
    `,
    others: `
      小强在墙上乱画 | 墙画脏了，很难擦掉。
      小军站在课桌上跳 | 桌子会踩坏，人也会摔下来。
      小刚把果皮塞进抽屉 | 果皮会发臭，还会引来小虫。
      小亮摘了窗台上的花 | 花是给大家看的。
      小东用刀在桌上刻字 | 桌子刻坏了，就不好写字了。
    `,
    cause: '观点片面',
    layers: [
      '找出爱护教室的同学。',
      '学习爱护班里的东西。',
      '- 整齐、干净、节约',
      '教室里的东西是大家的，人人都要爱护。',
      '教室漂亮了，上课也更开心。',
    ],
  }),
)

drawn(
  whichBelongs({
    id: 'ethics12-which-honest',
    topic: '礼貌与诚实',
    asks: ['谁做得对？', '做得对', '想一想谁有礼貌、说真话。'],
    belong: `
      小文捡到钱包交给老师 | 别人的东西要还给别人。
      小丽借了书按时还 | 说好什么时候还，就什么时候还。
      小明碰倒同学后说“对不起” | 做错了先道歉。
      小华打破碗后告诉妈妈 | 做错了说真话，是诚实。
      小兰进办公室前先敲门 | 先敲门，等人答应再进去，是有礼貌。
    `,
    others: `
      小强没写作业，说忘在家里了 | 没有写就说没有写，不能说假话。
      小军拿走了同桌的新橡皮 | 不能随便拿别人的东西。
      小刚答应同学的事不去做 | 答应了就要做到。
      小亮见到客人不理不睬 | 见到客人要问好。
      小东打断老师的话 | 要等别人说完再说。
    `,
    cause: '观点片面',
    layers: [
      '找出做得对的同学。',
      '学习讲礼貌，讲诚实。',
      '- 道歉、归还、说真话',
      '不说假话，不拿别人的东西，答应了就做到。',
      '做对的事，心里会很踏实。',
    ],
  }),
)

/** Each with its day and what people do and eat then. */
const FESTIVALS = [
  ['春节', '农历正月初一', '贴春联、拜年'],
  ['元宵节', '农历正月十五', '吃元宵、看花灯'],
  ['端午节', '农历五月初五', '吃粽子、赛龙舟'],
  ['中秋节', '农历八月十五', '吃月饼、赏月'],
  ['重阳节', '农历九月初九', '登高、敬老人'],
] as const

// The pairs are written out a second time in proves, apart from FESTIVALS, so a changed custom has
// to be changed in both places. The days stand in FESTIVALS alone.
drawn({
  id: 'ethics12-festival',
  topic: '传统节日',
  few: 5,
  // The step settles what is given: custom, festival or day. The spread makes a mutable copy,
  // because as const leaves the table read-only.
  figures: (dice, step) => [dice.pick([...FESTIVALS])[0] as string, ['习俗', '做什么', '日子'][step]],
  ask: (festival, given) => {
    const [, day, custom] = FESTIVALS.find(([name]) => name === festival)!
    // The column that the choices come from. Given a custom or a day, the pupil looks for the
    // festival in column 0; given the festival, for the custom in column 2. Zero also counts as
    // false in the test for right below.
    const place = { 习俗: 0, 做什么: 2, 日子: 0 }[given] as 0 | 2
    const at = FESTIVALS.findIndex(([name]) => name === festival)
    // Steps of 1 and 3 round a table of five reach two different rows and never the festival
    // itself. 中秋节 at 3 gives 重阳节 at 4 and, through 6 % 5, 元宵节 at 1. With three rows the step of 3
    // would come back to the start.
    const others = [1, 3].map((further) => FESTIVALS[(at + further) % FESTIVALS.length])
    // The words that the question gives away, spelt as in the question, so that the hint in keys
    // can point to them.
    const known = { 习俗: custom, 做什么: festival, 日子: day }[given]!
    const right = place ? custom : festival
    return {
      content: { 习俗: `${custom}，是哪个节日？`, 做什么: `${festival}，人们常常做什么？`, 日子: `${day}是什么节日？` }[
        given
      ]!,
      options: [right, ...others.map((other) => other[place])],
      answer: right,
      keys: [[known, '想一想家里怎样过节。']],
      analysis: `<p>${day}是${festival}，人们${custom}。选：<b>${right}</b></p>`,
      slips: others.map((other) => [other[place], '概念混淆', `${other[0]}在${other[1]}，人们${other[2]}。`]),
      layers: [
        '把节日和习俗、日子连起来。',
        '学习传统节日。',
        '- 春节、元宵节、端午节、中秋节、重阳节',
        '春节贴春联，元宵节看花灯，端午节赛龙舟，中秋节赏月，重阳节敬老人。',
        `1. 想一想家里怎样过节。\n2. ${festival}，人们${custom}。\n3. 选：**${right}**`,
        '节日一个接一个，一年就热热闹闹地过去了。',
      ],
    }
  },
  // By the order of the year: an answer stands at the same place as what is given.
  proves: (answer, festival) =>
    [
      '春节贴春联、拜年',
      '元宵节吃元宵、看花灯',
      '端午节吃粽子、赛龙舟',
      '中秋节吃月饼、赏月',
      '重阳节登高、敬老人',
    ].some((both) => both.includes(festival) && both.includes(answer)),
})

/**
 * The third cell needs three cases, because the step is used as its index. The wording matters as
 * well: proves knows a fire by 火 and an illness or injury by 晕, 摔 or 疼, and takes the rest for the
 * police.
 */
const CALLS = [
  ['110', '找警察', ['有小偷进了家门', '有坏人跟着你', '有人在砸别人的车']],
  ['119', '找消防员', ['邻居家着火了', '楼下的垃圾桶着火了', '有人困在着火的屋子里']],
  ['120', '叫救护车', ['爷爷突然晕倒了', '有人从高处摔下来，站不起来', '奶奶胸口很疼，喘不过气']],
] as const

drawn({
  id: 'ethics12-calls',
  topic: '注意身边的危险',
  few: 3,
  // The step itself is the second figure and picks the case, so the three numbers and three steps
  // give nine questions.
  figures: (dice, step) => [dice.pick([...CALLS])[0] as string, step],
  ask: (number, at) => {
    const [, purpose, cases] = CALLS.find(([each]) => each === number)!
    return {
      content: `${cases[at]}。先打哪个电话？`,
      options: CALLS.map(([each]) => each),
      answer: number,
      keys: [[cases[at], '想一想最需要谁来帮忙。']],
      analysis: `<p>这时要${purpose}，打 <b>${number}</b>。说清楚你在哪里。</p>`,
      slips: CALLS.filter(([each]) => each !== number).map(([each, use]) => [
        each,
        '概念混淆',
        `${each} 是${use}的电话。`,
      ]),
      layers: [
        '有了危险，选对求助电话。',
        '学习求助。',
        '- 110 找警察\n- 119 找消防员\n- 120 叫救护车',
        '打电话时，要说清楚在哪里、出了什么事。',
        `1. 想一想最需要谁。\n2. 这时要${purpose}。\n3. 打 **${number}**。`,
        '这些电话不能打着玩，要留给真正需要的人。',
      ],
    }
  },
  // By what has happened.
  proves: (answer, number, at) => {
    const danger = CALLS.find(([each]) => each === number)![2][at]
    // Fire is tested first, so a case that spoke of both fire and pain would count as 119. 爷爷突然晕倒了
    // has no 火 but has 晕, which gives 120.
    return answer === (danger.includes('火') ? '119' : /晕|摔|疼/.test(danger) ? '120' : '110')
  },
})
