// Which one belongs: rubbish, private things and good manners in years 3 and 4.
import { whichBelongs } from '../groups.ts'
import { patternsFor } from '../pattern.ts'
import { cellsOf } from '../rows.ts'

/**
 * Subject and stage are bound here for the whole run of patterns.
 */
const { drawn } = patternsFor('道法', 'primary')

/**
 * This list and the next two take turns: each is the right side of one sorting pattern and part of
 * the wrong side in the other two. That is why a reason ends by naming the thing's own bin, which
 * explains a right choice and a wrong one equally well.
 */
const RECYCLED = `
  旧报纸 | 旧报纸能做成再生纸，是可回收物。
  塑料瓶 | 塑料瓶能再做成塑料用品，是可回收物。
  易拉罐 | 易拉罐是金属，是可回收物。
  纸箱 | 纸箱能做成再生纸，是可回收物。
  玻璃瓶 | 玻璃瓶能熔化再用，是可回收物。
  旧衣服 | 干净的旧衣服能再利用，是可回收物。
`
const KITCHEN = `
  剩饭 | 剩饭容易腐烂，是厨余垃圾。
  香蕉皮 | 香蕉皮容易腐烂，是厨余垃圾。
  菜叶 | 菜叶容易腐烂，是厨余垃圾。
  鱼骨头 | 鱼骨头是吃剩的，容易腐烂，是厨余垃圾。
`
const HARMFUL = `
  过期的药 | 过期药品会污染土壤和水，是有害垃圾。
  废灯管 | 废灯管里有汞，是有害垃圾。
  没用完的杀虫剂 | 杀虫剂有毒，是有害垃圾。
  坏了的水银温度计 | 水银有毒，是有害垃圾。
`
/**
 * Shared by the three sorting patterns, so the words must suit whichever bin is asked for. The
 * tuple type keeps the count at five, where a bare array would be inferred as string[].
 */
const SORTING: [string, string, string, string, string] = [
  '给垃圾分类。',
  '练习垃圾分类。',
  '- 可回收物、厨余垃圾、有害垃圾、其他垃圾',
  '能再做成东西的可回收，容易腐烂的是厨余，有毒的是有害垃圾。',
  '放对了地方，垃圾也能变成宝。',
]

// KITCHEN already ends with a line break, and trimStart takes away the one that HARMFUL begins
// with. The two lists join without an empty row between them and give eight wrong choices.
drawn(
  whichBelongs({
    id: 'ethics34-which-recycled',
    topic: '爱护公物与环境',
    asks: ['哪一样应该放进可回收物的桶？', '可回收物', '可回收物能再做成有用的东西。'],
    belong: RECYCLED,
    others: KITCHEN + HARMFUL.trimStart(),
    cause: '概念混淆',
    layers: SORTING,
  }),
)

drawn(
  whichBelongs({
    id: 'ethics34-which-kitchen-waste',
    topic: '爱护公物与环境',
    asks: ['哪一样是厨余垃圾？', '厨余垃圾', '厨余垃圾来自吃的东西，容易腐烂。'],
    belong: KITCHEN,
    others: RECYCLED + HARMFUL.trimStart(),
    cause: '概念混淆',
    layers: SORTING,
  }),
)

drawn(
  whichBelongs({
    id: 'ethics34-which-harmful',
    topic: '爱护公物与环境',
    asks: ['哪一样是有害垃圾，要单独放？', '有害垃圾', '有害垃圾会伤害人，也会污染土壤和水。'],
    belong: HARMFUL,
    others: RECYCLED + KITCHEN.trimStart(),
    cause: '概念混淆',
    layers: SORTING,
  }),
)

// The test is whether a stranger could use the fact to find the child, take money or pose as
// someone. A new row under others must fail that test on every count.
drawn(
  whichBelongs({
    id: 'ethics34-which-private',
    topic: '做聪明的消费者',
    asks: ['哪一样不能告诉网上认识的人？', '不能告诉', '坏人知道了能找到你，或者拿走钱的，就不能说。'],
    belong: `
      家里的地址 | 知道了地址，陌生人就能找到你家。
      爸爸的银行卡密码 | 知道了密码，就能把钱拿走。
      妈妈的手机号码 | 骗子可能打电话骗妈妈。
      学校和班级 | 陌生人可能到学校找你。
      身份证号码 | 别人可能冒用你的身份。
      手机收到的验证码 | 有了验证码，就能登录你的账号。
    `,
    others: `
      喜欢的颜色 | 喜欢什么颜色，别人知道了也没关系。
      今天看的动画片 | 看了什么动画片，可以说。
      最爱吃的水果 | 爱吃什么水果，可以说。
      一个成语的意思 | 成语的意思人人都能查到，可以说。
      自己喜欢的运动 | 喜欢什么运动，可以说。
    `,
    cause: '观点片面',
    layers: [
      '找出不能告诉网友的信息。',
      '练习保护个人信息。',
      '- 地址、学校、电话、密码、验证码',
      '能找到你、能拿走钱的信息，都不能告诉网友。',
      '真正的朋友不会向你要密码。',
    ],
  }),
)

drawn(
  whichBelongs({
    id: 'ethics34-which-neighbourly',
    topic: '同学与邻里',
    asks: ['哪种做法让邻居更舒服？', '邻居', '想一想自己是邻居，会不会高兴。'],
    belong: `
      晚上把电视声音调小 | 晚上安静，邻居能好好休息。
      帮老奶奶按住电梯门 | 老奶奶走得慢，这样她不用着急。
      见面笑着打招呼 | 打招呼让人心里暖暖的。
      把楼道里的杂物搬走 | 楼道通畅，大家走路安全。
      浇花时不让水滴到楼下 | 楼下晒的衣服就不会弄湿。
    `,
    others: `
      清早在家里拍球 | 楼下的人会被吵醒。
      把垃圾堆在楼道里 | 楼道会发臭，也挡住了路。
      从窗户往下扔果核 | 会砸伤人，也弄脏地面。
      半夜大声唱歌 | 邻居睡不好觉。
      把自行车横放在门口 | 别人进出都不方便。
    `,
    cause: '观点片面',
    layers: [
      '找出关心邻居的做法。',
      '练习和邻居和睦相处。',
      '- 不吵闹，不占楼道\n- 互相帮忙',
      '做事以前，先替邻居想一想。',
      '远亲不如近邻，好邻居是一起做出来的。',
    ],
  }),
)

drawn(
  whichBelongs({
    id: 'ethics34-which-traffic',
    topic: '班规与交通规则',
    asks: ['哪种做法符合交通规则？', '符合交通规则', '规则是为了让每个人安全。'],
    belong: `
      绿灯亮了走人行横道 | 走人行横道，看绿灯，是对的。
      坐汽车系好安全带 | 系安全带能保护自己。
      走路走在人行道上 | 人行道是给走路的人用的。
      等公交车停稳再上车 | 停稳了再上，不会摔倒。
      从过街天桥过马路 | 有天桥就走天桥，不和汽车抢路。
    `,
    others: `
      翻过路中间的护栏 | 翻护栏会被车撞到。
      在马路上滑滑板 | 马路上有汽车，不能滑滑板。
      边看手机边过马路 | 眼睛看着手机，就看不见车。
      红灯时跟着别人一起走 | 别人闯红灯，自己也不能跟着闯。
      坐车时把手伸出窗外 | 旁边有车经过，手会受伤。
    `,
    cause: '观点片面',
    layers: [
      '找出符合交通规则的做法。',
      '练习遵守交通规则。',
      '- 看信号灯，走人行横道\n- 系安全带',
      '规则对每个人都一样，没有人看见也要遵守。',
      '等一个红灯只要几十秒，平安是一辈子的事。',
    ],
  }),
)

/** Each with the people whose festival it is. */
const PEOPLES = cellsOf(`
  傣族 | 泼水节
  蒙古族 | 那达慕
  彝族 | 火把节
  藏族 | 雪顿节
`) as [people: string, festival: string][]

drawn({
  id: 'ethics34-peoples',
  topic: '我们的祖国',
  few: 4,
  // The word names what the question is about, not what is asked for: 民族 gives the people and asks
  // for the festival, while the other two ask for the people.
  figures: (dice, step) => [dice.pick(PEOPLES)[0], ['节日', '民族', '习俗'][step]],
  ask: (people, asked) => {
    const festival = PEOPLES.find(([each]) => each === people)![1]
    // Keyed by the festival names of PEOPLES. A festival added there needs an entry here too, or
    // its sentences would read undefined.
    const customs: Record<string, string> = {
      泼水节: '人们互相泼水，送上祝福',
      那达慕: '草原上举行摔跤、赛马和射箭',
      火把节: '人们点起火把，唱歌跳舞',
      雪顿节: '人们喝酸奶，看藏戏',
    }
    // With four rows this leaves exactly the three others. The slice matters once the table grows,
    // as it holds the choices at four.
    const others = PEOPLES.filter(([each]) => each !== people).slice(0, 3)
    // Column 1 is the festival and column 0 the people. The right answer and the wrong ones are
    // read by the same place, so the choices are of one kind.
    const place = asked === '民族' ? 1 : 0
    const right = place ? festival : people
    return {
      content: {
        节日: `${festival}是哪个民族的传统节日？`,
        民族: `哪一个是${people}的传统节日？`,
        习俗: `节日里，${customs[festival]}。这是哪个民族的节日？`,
      }[asked]!,
      options: [right, ...others.map((other) => other[place])],
      answer: right,
      keys: [
        [{ 节日: festival, 民族: people, 习俗: customs[festival] }[asked]!, '想一想这个民族生活在哪里，喜欢做什么。'],
      ],
      analysis: `<p>${festival}是${people}的传统节日，${customs[festival]}。选：<b>${right}</b></p>`,
      slips: others.map((other) => [other[place], '概念混淆', `${other[0]}有${other[1]}，${customs[other[1]]}。`]),
      layers: [
        '把节日和民族连起来。',
        '认识各民族的节日。',
        '- 泼水节、那达慕、火把节、雪顿节',
        '傣族泼水节，蒙古族那达慕，彝族火把节，藏族雪顿节。',
        `1. 节日是${festival}。\n2. ${customs[festival]}。\n3. 选：**${right}**`,
        '五十六个民族是一家，节日也可以一起过。',
      ],
    }
  },
  // Holds its own copy of the pairs, so it does not lean on PEOPLES. For 蒙古族 the answer 那达慕 shares
  // an entry with it, while 泼水节 shares one with 傣族 and is refused. A new people must be added here
  // as well.
  proves: (answer, people) =>
    ['傣族泼水节', '蒙古族那达慕', '彝族火把节', '藏族雪顿节'].some(
      (pair) => pair.includes(people) && pair.includes(answer),
    ),
})
