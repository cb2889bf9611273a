// More about plants, air, water, sky and weather for the youngest.
import { whichBelongs } from '../groups.ts'
import { patternsFor } from '../pattern.ts'
import { choiceRow } from '../rows.ts'

const { drawn, listed } = patternsFor('科学', 'primary')

drawn(
  whichBelongs({
    id: 'science12-which-plant-care',
    topic: '植物需要水和阳光',
    asks: ['谁会照顾小花？', '照顾小花', '小花需要水、阳光和空气。'],
    belong: `
      小文给干干的土浇水 | 土干了，小花要喝水。
      小丽把小花放在窗台上 | 窗台上有阳光。
      小明拔掉花盆里的杂草 | 没有杂草来抢，小花长得好。
      小华冬天把小花搬进屋里 | 屋里暖和，小花不会冻坏。
      小兰每天看看土干不干 | 看一看，才知道要不要浇水。
    `,
    others: `
      小强把小花关进柜子里 | 柜子里没有阳光。
      小军给小花浇汽水 | 小花要喝清水。
      小刚摘光了叶子 | 没有叶子，小花长不好。
      小亮一个月都不浇水 | 没有水，小花会干死。
      小东把热水倒进花盆 | 热水会烫伤根。
    `,
    cause: '生活经验误用',
    layers: [
      '找出会照顾小花的人。',
      '学习照顾植物。',
      '- 水、阳光和空气',
      '土干了再浇水，放在有阳光的地方。',
      '你照顾过哪一种植物？',
    ],
  }),
)

drawn(
  whichBelongs({
    id: 'science12-which-rainy',
    topic: '各种各样的天气',
    asks: ['下雨天出门，哪一样最有用？', '下雨天', '雨水会把衣服和鞋子淋湿。'],
    belong: `
      雨伞 | 雨伞能挡雨。
      雨衣 | 雨衣不漏水，能挡雨。
      雨鞋 | 雨鞋不漏水，脚不会湿。
    `,
    others: `
      太阳镜 | 太阳镜是大晴天戴的。
      扇子 | 扇子是天热时用的。
      风筝 | 风筝要在晴天、有风时放。
      布鞋 | 布鞋一下雨就湿了。
      草帽 | 草帽是挡太阳的，会漏雨。
    `,
    cause: '生活经验误用',
    layers: [
      '找出下雨天有用的东西。',
      '学习根据天气做准备。',
      '- 不漏水的东西能挡雨',
      '出门以前，看一看天气。',
      '天气不一样，带的东西也不一样。',
    ],
  }),
)

drawn(
  whichBelongs({
    id: 'science12-which-windy',
    topic: '各种各样的天气',
    asks: ['看到哪件事，就知道外面有风？', '有风', '风会推动轻轻的东西。'],
    belong: `
      红旗飘起来了 | 是风把红旗吹起来的。
      树枝摇来摇去 | 是风把树枝吹动的。
      地上的落叶跑起来了 | 是风把落叶吹跑的。
      风车自己转起来了 | 是风推着风车转。
    `,
    others: `
      太阳出来了 | 太阳出来不等于有风。
      地上有水 | 地上有水，可能下过雨。
      石头躺在路边 | 石头很重，不能告诉我们有没有风。
      小狗在睡觉 | 小狗睡觉和风没有关系。
      天黑了 | 天黑和风没有关系。
    `,
    cause: '观察遗漏',
    layers: [
      '找出有风的样子。',
      '学习观察天气。',
      '- 风看不见，但能推动东西',
      '看红旗、树枝和落叶，就知道有没有风。',
      '看不见的风，也会留下线索。',
    ],
  }),
)

const SENSES = [
  ['眼睛', '看', ['老鹰在天上找小兔', '小猫看着飞来飞去的蝴蝶', '青蛙发现面前飞过的小虫']],
  ['耳朵', '听', ['小狗知道门外有脚步声', '兔子发现草丛里有沙沙声', '小猫知道墙里有老鼠在叫']],
  ['鼻子', '闻', ['小狗找到藏在盒子里的肉', '警犬跟着气味找人', '小猪找到埋在土里的食物']],
] as const

drawn({
  id: 'science12-organs',
  topic: '动物怎样感知环境',
  few: 3,
  figures: (dice, step) => [dice.pick([...SENSES])[0] as string, step],
  ask: (organ, at) => {
    const [, does, cases] = SENSES.find(([each]) => each === organ)!
    return {
      content: `${cases[at]}，主要靠什么？`,
      options: SENSES.map(([each]) => each),
      answer: organ,
      keys: [[cases[at], '想一想它是看到的、听到的，还是闻到的。']],
      analysis: `<p>它是${does}到的，主要靠<b>${organ}</b>。</p>`,
      slips: SENSES.filter(([each]) => each !== organ).map(([each, use]) => [
        each,
        '生活经验误用',
        `${each}是用来${use}的。`,
      ]),
      layers: [
        '想一想动物靠哪里知道。',
        '学习动物怎样感知环境。',
        '- 眼睛看\n- 耳朵听\n- 鼻子闻',
        '动物用眼睛、耳朵和鼻子找食物、躲危险。',
        `1. 它是${does}到的。\n2. ${does}要用${organ}。\n3. 选：**${organ}**`,
        '闭上眼睛，听一听、闻一闻，你能发现什么？',
      ],
    }
  },
  // By the words of what it does.
  proves: (answer, organ, at) => {
    const deed = SENSES.find(([each]) => each === organ)![2][at]
    return answer === (/声|叫/.test(deed) ? '耳朵' : /藏|气味|埋/.test(deed) ? '鼻子' : '眼睛')
  },
})

drawn({
  id: 'science12-sun-side',
  topic: '太阳东升西落',
  few: 4,
  figures: (dice, step) => [
    dice.pick(['早上', '傍晚']),
    dice.pick(
      [
        ['前面', '后面'],
        ['前面', '后面'],
        ['左边', '右边'],
      ][step],
    ),
  ],
  ask: (time, side) => {
    const ahead = time === '早上' ? '东' : '西'
    const around: Record<string, string> =
      time === '早上'
        ? { 前面: '东', 后面: '西', 左边: '北', 右边: '南' }
        : { 前面: '西', 后面: '东', 左边: '南', 右边: '北' }
    const right = around[side]
    return {
      content: [
        `${time}，你面向太阳站着。你的${side}是什么方向？`,
        `${time}，小红看着太阳的方向。她的${side}是哪一方？`,
      ],
      options: ['东', '南', '西', '北'],
      answer: right,
      keys: [[time, `${time}的太阳在${ahead}边。`]],
      analysis: `<p>${time}太阳在${ahead}边，${side === '前面' ? '' : `前面是${ahead}，`}所以${side}是<b>${right}</b>。</p>`,
      slips: Object.entries(around)
        .filter(([place]) => place !== side)
        .map(([place, direction]) => [direction, '概念混淆', `${direction}在${place}。`]),
      layers: [
        '看太阳，找方向。',
        '学习借助太阳辨认方向。',
        '- 早上太阳在东边\n- 傍晚太阳在西边\n- 不能直接盯着太阳',
        '太阳早上在东边，傍晚在西边。',
        `1. ${time}太阳在${ahead}边。\n2. 前面是${ahead}。\n3. ${side}是 **${right}**。`,
        '迷路时先想一想：现在是早上还是傍晚？',
      ],
    }
  },
  // Turned step by step to the right, from the front on.
  proves: (answer, time, side) => {
    const clockwise = ['北', '东', '南', '西']
    const turns = ['前面', '右边', '后面', '左边'].indexOf(side)
    return clockwise[(clockwise.indexOf(time === '早上' ? '东' : '西') + turns) % 4] === answer
  },
})

listed({
  id: 'science12-air-more',
  topic: '认识空气',
  rows: `
    用手在脸前扇一扇，脸上凉凉的。是什么碰到了脸？ | 扇一扇 | 它看不见，可是能感觉到。 | 空气 | 手一扇，空气就流动起来了。 | 水 | 脸上没有湿。 | 阳光 | 扇手不会让阳光动起来。
    给自行车轮胎打气，打进去的是什么？ | 打气 | 打气筒把身边的什么装进去？ | 空气 | 轮胎里装满空气，就鼓起来了。 | 水 | 打气筒里没有水。 | 沙子 | 轮胎里不装沙子。
    吹一个肥皂泡，泡泡里面是什么？ | 泡泡里面 | 你对着它做了什么？ | 吹进去的空气 | 薄薄的肥皂水包住了空气。 | 满满的水 | 泡泡很轻，里面不是水。 | 什么也没有 | 什么也没有，泡泡就鼓不起来。
    鱼缸里的小管子“咕噜咕噜”冒泡，给水里送去什么？ | 冒泡 | 小鱼也要呼吸。 | 空气 | 有了空气，小鱼就能呼吸。 | 鱼食 | 鱼食不会变成泡泡。 | 热水 | 热水会烫伤小鱼。
  `,
  ask: choiceRow('观察遗漏', [
    '找一找身边的空气。',
    '学习认识空气。',
    '- 空气会流动\n- 空气能装进轮胎和泡泡',
    '空气没有颜色，没有气味，可是到处都有。',
    '再吹一个泡泡，看看空气住在哪里。',
  ]),
})

listed({
  id: 'science12-water-more',
  topic: '认识水',
  rows: `
    用手去抓，哪一样抓也抓不住？ | 抓也抓不住 | 它会从手指间流下来。 | 水 | 水会流动，手抓不住。 | 石头 | 石头一抓就抓住了。 | 木头 | 木头一抓就抓住了。
    把水倒进圆杯子，再倒进方盒子。什么变了？ | 方盒子 | 水还是那么多。 | 水的形状 | 装在什么里面，就是什么形状。 | 水的颜色 | 水还是没有颜色。 | 水的气味 | 水还是没有气味。
    有三杯：清水、牛奶、橙汁。哪一杯能看见杯底的小勺子？ | 看见杯底 | 要透明的才行。 | 清水 | 水是透明的，能看见里面的东西。 | 牛奶 | 牛奶是白白的，看不见勺子。 | 橙汁 | 橙汁是黄黄的，不透明。
    桌上有一杯不认识的水一样的东西。怎么做最安全？ | 不认识 | 看起来像水，不一定是水。 | 不喝，问问大人 | 可能是白醋，也可能是有毒的东西。 | 喝一点试试 | 不认识的东西一点也不能尝。 | 倒进别的饮料里 | 别人喝了会有危险。
  `,
  ask: choiceRow('观察遗漏', [
    '看一看水是什么样的。',
    '学习认识水。',
    '- 透明、会流动\n- 形状跟着容器变',
    '水是透明的，没有颜色和气味，会流动。',
    '洗手时看一看，水是怎样流过手指的。',
  ]),
})
