// Which one belongs: public manners, state organs and inventions in years 5 and 6.
import { whichBelongs } from '../groups.ts'
import { patternsFor } from '../pattern.ts'

/**
 * One binding of subject and stage serves the patterns that follow.
 */
const { drawn } = patternsFor('道法', 'primary')

// 人民医院 stands among the others on purpose of the lesson: its name has 人民 in it, yet it exercises
// no state power, and the third layer warns of just that mistake.
drawn(
  whichBelongs({
    id: 'ethics56-which-organ',
    topic: '国家机构',
    asks: ['哪一个是国家机关？', '国家机关', '国家机关行使国家权力。'],
    belong: `
      县人民政府 | 人民政府是国家行政机关。
      市人民法院 | 人民法院是国家的审判机关。
      市公安局 | 公安局是政府的部门，属于国家机关。
      县人民检察院 | 人民检察院是国家的法律监督机关。
      市人民代表大会 | 人民代表大会是国家权力机关。
      县监察委员会 | 监察委员会是国家的监察机关。
    `,
    others: `
      中心小学 | 学校教学生读书，不行使国家权力。
      人民医院 | 医院给人看病，名字里有“人民”，却不是国家机关。
      新华书店 | 书店卖书，是企业。
      社区超市 | 超市做买卖，是企业。
      动物园 | 动物园让人参观，不行使国家权力。
      律师事务所 | 律师事务所给人提供法律服务，不是国家机关。
    `,
    cause: '概念混淆',
    layers: [
      '找出国家机关。',
      '练习认识国家机关。',
      '- 人大、政府、监察、法院、检察院\n- 易错：只看名字里有没有“人民”',
      '国家机关的权力来自人民，用来为人民服务。',
      '有事该找谁办，先要认得它们。',
    ],
  }),
)

drawn(
  whichBelongs({
    id: 'ethics56-which-civil',
    topic: '公共生活中的文明',
    asks: ['在公共场所，哪种做法文明？', '公共场所', '想一想会不会给别人添麻烦。'],
    belong: `
      在医院里轻声说话 | 病人需要安静。
      上车时让老人先上 | 老人走得慢，让一让更安全。
      在电影院把手机调成静音 | 铃声不会打扰别人看电影。
      参观时在黄线外排队 | 排队参观，大家都看得清。
      把垃圾带到有垃圾桶的地方 | 不乱扔，地面才干净。
      吃完饭把餐盘送到回收处 | 下一位客人就有干净的桌子。
    `,
    others: `
      在车厢里外放音乐 | 别的乘客不一定想听。
      在景区的石头上刻字 | 刻了就很难恢复，还可能违法。
      乘扶梯时倒着跑 | 会撞到人，也容易摔倒。
      看演出时站起来拍照 | 会挡住后面的人。
      用书包占住空座位 | 别人就没有地方坐。
      在博物馆用手摸文物 | 手上的汗会损坏文物。
    `,
    cause: '观点片面',
    layers: [
      '找出文明的做法。',
      '练习遵守社会公德。',
      '- 安静、排队、礼让、整洁',
      '公共场所是大家的，每个人都要为别人想一想。',
      '文明常常只是多想一秒钟。',
    ],
  }),
)

// The right choice here is the unlawful act, so belong holds the wrongs and others the lawful
// conduct. The two shop rows differ in whether the shop sells or refuses, which makes the pupil
// read to the end.
drawn(
  whichBelongs({
    id: 'ethics56-which-illegal',
    topic: '法律保护我们',
    asks: ['哪种做法违反了保护未成年人的法律？', '违反', '法律保护未成年人的身体、学习和成长。'],
    belong: `
      商店向小学生卖香烟 | 法律禁止向未成年人销售烟、酒。
      工厂招 14 岁的孩子做工 | 法律禁止招用不满 16 周岁的孩子做工。
      父母不让 10 岁的女儿上学 | 孩子有接受义务教育的权利。
      网吧让中学生进去上网 | 法律禁止网吧接待未成年人。
      把 5 岁的孩子独自留在家里一整天 | 年幼的孩子需要有人照看，不能让他独自在家。
    `,
    others: `
      学校组织学生去参观科技馆 | 参观科技馆有利于学习，是合法的。
      爸爸让儿子每天洗自己的碗 | 做力所能及的家务，是合法的。
      老师批评上课吵闹的学生 | 讲道理的批评教育是合法的。
      图书馆免费让学生看书 | 这对成长有好处，是合法的。
      妈妈规定晚上九点睡觉 | 关心孩子的休息，是合法的。
      商店不卖酒给小学生 | 商店这样做正是守法。
    `,
    cause: '概念混淆',
    layers: [
      '找出违法的做法。',
      '练习认识法律对未成年人的保护。',
      '- 不向未成年人卖烟酒\n- 禁止童工，保护受教育的权利',
      '家庭、学校、社会都有责任保护未成年人。',
      '遇到这样的事，可以告诉老师，也可以打 12355。',
    ],
  }),
)

/** Who did what; the last cell is a second thing to know of him. */
const PEOPLE = [
  ['张衡', '地动仪', '东汉的科学家'],
  ['祖冲之', '把圆周率算到小数点后第七位', '南北朝的数学家'],
  ['李时珍', '《本草纲目》', '明代的医药学家'],
  ['毕昇', '活字印刷术', '宋代的发明家'],
  ['蔡伦', '改进造纸术', '东汉的发明家'],
] as const

drawn({
  id: 'ethics56-old-masters',
  topic: '灿烂的古代文明',
  few: 5,
  // 成就 and 介绍 give clues and ask for the person; 人物 gives the person and asks for the work.
  figures: (dice, step) => [dice.pick([...PEOPLE])[0] as string, ['成就', '人物', '介绍'][step]],
  ask: (person, asked) => {
    const at = PEOPLE.findIndex(([name]) => name === person)
    const [, work, who] = PEOPLE[at]
    // The next row and the one three further on, counted round the table. 蔡伦 at 4 gives 张衡 at 0
    // and 李时珍 at 2. In a table of five neither step can land on the person asked about.
    const others = [1, 3].map((further) => PEOPLE[(at + further) % PEOPLE.length])
    const place = asked === '人物' ? 1 : 0
    const right = place ? work : person
    return {
      content: {
        成就: `看到“${work}”，应该想到哪位古人？`,
        人物: `${person}最有名的成就是哪一项？`,
        介绍: `他是${who}，成就是：${work}。他是谁？`,
      }[asked]!,
      options: [right, ...others.map((other) => other[place])],
      answer: right,
      keys: [[asked === '人物' ? person : work, '把人物和成就连起来想。']],
      analysis: `<p>${person}是${who}，他的成就是：${work}。选：<b>${right}</b></p>`,
      slips: others.map((other) => [other[place], '概念混淆', `${other[0]}是${other[2]}，他的成就是：${other[1]}。`]),
      layers: [
        '把古代的人物和成就连起来。',
        '认识古代的科技成就。',
        '- 张衡、祖冲之、李时珍、毕昇、蔡伦',
        '张衡造地动仪，祖冲之算圆周率，李时珍写《本草纲目》，毕昇发明活字印刷，蔡伦改进造纸术。',
        `1. 找到题目里的线索。\n2. ${person}的成就是：${work}。\n3. 选：**${right}**`,
        '他们没有电脑，却做出了让世界惊叹的成就。',
      ],
    }
  },
  // The pairs are repeated here in full, and an answer passes when it shares an entry with the
  // person. The wording of a work must therefore be the same here and in PEOPLE, down to the book
  // marks.
  proves: (answer, person) =>
    ['张衡地动仪', '祖冲之把圆周率算到小数点后第七位', '李时珍《本草纲目》', '毕昇活字印刷术', '蔡伦改进造纸术'].some(
      (both) => both.includes(person) && both.includes(answer),
    ),
})

/** In the order in which they happened. */
const EVENTS = [
  ['虎门销烟', 1839],
  ['圆明园被烧毁', 1860],
  ['辛亥革命', 1911],
  ['五四运动', 1919],
  ['中国共产党成立', 1921],
  ['红军开始长征', 1934],
  ['抗日战争胜利', 1945],
  ['新中国成立', 1949],
] as const

drawn({
  id: 'ethics56-what-came-first',
  topic: '百年追梦',
  few: 20,
  figures: (dice, step) => {
    // A set drops repeats, so the loop runs until three different events are found; it would not
    // end with fewer than three in EVENTS. The set keeps the order of drawing, so the choices are
    // not lined up by year.
    const places = new Set<number>()
    while (places.size < 3) places.add(dice.whole(0, EVENTS.length - 1))
    // The first two steps ask for the earliest event and the last step for the latest.
    return [...Array.from(places, (place) => EVENTS[place][0] as string), step > 1 ? '晚' : '早'] as [
      string,
      string,
      string,
      string,
    ]
  },
  ask: (one, other, third, side) => {
    const yearOf = (event: string) => EVENTS.find(([name]) => name === event)![1]
    // Sorts a new array, so one, other and third keep their drawn order for the choices. For 1911,
    // 1860 and 1949 the sort puts 1860 first; when 晚 is asked, the reversal puts 1949 there. The
    // first is then right and the other two become the slips.
    const order = [one, other, third].sort((a, b) => yearOf(a) - yearOf(b))
    if (side === '晚') order.reverse()
    const [right, ...later] = order as [string, string, string]
    return {
      content: `这三件大事，哪一件发生得最${side}？`,
      options: [one, other, third],
      answer: right,
      keys: [[`最${side}`, '想一想每件事大约在哪一年。']],
      analysis: `<p>${[one, other, third].map((event) => `${event}在 ${yearOf(event)} 年`).join('，')}。最${side}的是<b>${right}</b>。</p>`,
      slips: later.map((event) => [
        event,
        '概念混淆',
        `${event}在 ${yearOf(event)} 年，${right}在 ${yearOf(right)} 年。`,
      ]),
      layers: [
        '比较三件大事的先后。',
        '了解近代以来的历程。',
        '- 虎门销烟、五四运动、党的成立、长征、新中国成立',
        '从 1839 年虎门销烟到 1949 年新中国成立，中间有一百多年的抗争。',
        `1. 想出每件事的年份。\n2. 题目问最${side}的。\n3. 是 **${right}**。`,
        '记住先后，就能看懂前一件事怎样带来后一件。',
      ],
    }
  },
  // By their place in what every pupil learns by heart.
  proves: (answer, one, other, third, side) => {
    // Judges by position in the table and not by year, so rows and years have to agree. 虎门销烟
    // begins at 0, 圆明园被烧毁 at 5 and 辛亥革命 at 12, and the smallest or largest position must be that
    // of the answer.
    const story = EVENTS.map(([name]) => name).join('；')
    const places = [one, other, third].map((event) => story.indexOf(event))
    return story.indexOf(answer) === (side === '晚' ? Math.max(...places) : Math.min(...places))
  },
})
