import { sentencesFor } from '../sentences.ts'

const sentences = sentencesFor('primary')

sentences({
  id: 'en36-big-small',
  topic: '形容词的位置',
  cause: '词义混淆',
  forms: {
    big: 'big 是“大的”。',
    small: 'small 是“小的”。',
    long: 'long 是“长的”。',
    short: 'short 是“短的”或者“矮的”。',
    tall: 'tall 是“高的”。',
    new: 'new 是“新的”。',
    old: 'old 是“旧的”或者“老的”。',
    hot: 'hot 是“热的”。',
    cold: 'cold 是“冷的”。',
    happy: 'happy 是“高兴的”。',
    sad: 'sad 是“难过的”。',
    red: 'red 是“红色的”。',
    green: 'green 是“绿色的”。',
  },
  notice: '它说的是样子，想一想英语里是哪个词。',
  rows: `
    大 | An elephant is ____. | 大象很大。 | big | small / short | “大”是 big，放在 is 后面。
    小 | I have a ____ fish. | 我有一条小鱼。 | small | big / long | “小”是 small，放在 fish 前面。
    红 | The apple is ____. | 苹果是红色的。 | red | green / hot | “红色的”是 red，放在 is 后面。
    高兴 | I am ____ today. | 我今天很高兴。 | happy | sad / cold | “高兴”是 happy，放在 am 后面。
    冷 | The water is ____. | 水很冷。 | cold | hot / old | “冷”是 cold，放在 is 后面。
    新 | This is my ____ schoolbag. | 这是我的新书包。 | new | old / sad | “新”是 new，放在 schoolbag 前面。
    长 | Rabbits have ____ ears. | 兔子有长长的耳朵。 | long | short / tall | “长”是 long，放在 ears 前面。
    高 | My father is very ____. | 我爸爸很高。 | tall | short / long | 人长得高用 tall，不用 long。
    短 | Her hair is ____. | 她的头发很短。 | short | tall / long | “短”是 short，放在 is 后面。
    旧 | He has an ____ bike. | 他有一辆旧自行车。 | old | new / green | “旧”是 old；前面的 an 也说明后面以元音开头。
  `,
  practises: '练习说人和东西是什么样子。',
  points: '- 常见的形容词\n- 易错：把意思相反的两个词弄混',
  rule: '说样子的词放在东西前面，或者放在 am、is、are 后面。',
  deeper: '把意思相反的词放在一起记：big 和 small，long 和 short，一次记住两个。',
})

sentences({
  id: 'en36-answers',
  topic: '特殊疑问句',
  cause: '词义混淆',
  notice: '先看问句开头问的是什么，再选回答。',
  rows: `
    What's | — What's this? — ____ | 这是什么？ | It's a ruler. | It's on the desk.: 这回答的是“在哪里”。 / Yes, it is.: 问“什么”，不能用 yes 回答。 | what 问“什么”，回答要说出是什么东西。
    How old | — How old are you? — ____ | 你几岁了？ | I'm eleven. | I'm fine.: 这回答的是“你好吗”。 / I'm Tom.: 这回答的是“你是谁”。 | how old 问“几岁”，回答要说出年龄。
    Where | — Where is Tom? — ____ | 汤姆在哪里？ | He's in the garden. | He's my friend.: 这回答的是“他是谁”。 / He's ten.: 这回答的是“他几岁”。 | where 问“在哪里”，回答要说出地方。
    Who | — Who is that man? — ____ | 那个人是谁？ | He's my uncle. | He's in the car.: 这回答的是“他在哪里”。 / He's fifty.: 这回答的是“他几岁”。 | who 问“谁”，回答要说出是什么人。
    What colour | — What colour is your bike? — ____ | 你的自行车是什么颜色的？ | It's yellow. | It's new.: 这没有说颜色。 / It's at home.: 这回答的是“在哪里”。 | what colour 问颜色，yellow 是“黄色的”。
    When | — When do you have lunch? — ____ | 你什么时候吃午饭？ | At twelve. | At home.: 这回答的是“在哪里”。 / With my friends.: 这回答的是“和谁一起”。 | when 问时间，回答要说出几点。
    How | — How does your father go to work? — ____ | 你爸爸怎么去上班？ | By car. | At eight.: 这回答的是“什么时候”。 / In a hospital.: 这回答的是“在哪里”。 | how 问办法，回答说怎么去。
    Why | — Why do you like winter? — ____ | 你为什么喜欢冬天？ | Because I can make a snowman. | In December and in January.: 这回答的是“什么时候”。 / With my brother and my friends.: 这回答的是“和谁一起”。 | why 问原因，回答用 because 开头。
    What time | — What time is it? — ____ | 几点了？ | It's half past three. | It's Monday today.: 这回答的是“星期几”。 / It's sunny and warm.: 这回答的是“天气怎么样”。 | what time 问钟点，回答要说出几点几分。
    do: 开头是 what，可是要读到句尾的 do：问的是做什么工作。 | — What does your mother do? — ____ | 你妈妈是做什么工作的？ | She's a doctor. | She's cooking.: 这回答的是“她正在做什么”。 / She's very kind.: 这回答的是“她是怎样的人”。 | what does she do 问的是工作，回答要说出职业。
  `,
  practises: '练习听懂问题，答到点子上。',
  points: '- 问句开头的词\n- 易错：只听见后面的词，就急着回答',
  rule: 'what 什么，who 谁，where 哪里，when 什么时候，why 为什么，how 怎么样。',
  deeper: '问句里最要紧的词就在最前面，所以听英语问题要从第一个词听起。',
})

sentences({
  id: 'en36-price',
  topic: 'how many 和 how much',
  cause: '词义混淆',
  notice: '问的是有几个、有多少，还是多少钱？',
  rows: `
    How many | — How many apples do you want? — ____ | 你想要几个苹果？ | Six, please. | Six yuan.: 这说的是价钱。 / I'm six.: 这说的是年龄。 | how many apples 问几个苹果，回答要说出个数。
    How much | — How much is the pen? — ____ | 这支钢笔多少钱？ | Eight yuan. | Eight pens.: 这说的是几支。 / It's eight o'clock.: 这说的是时间。 | how much is 问价钱，回答要说出多少元。
    How many | — How many students are there in your class? — ____ | 你们班有多少学生？ | Forty. | Forty yuan.: 这说的是价钱。 / They are students.: 这没有说有几个。 | how many students 问人数。
    How much water | — How much water do you drink a day? — ____ | 你一天喝多少水？ | Six glasses. | Six yuan.: 问的是喝多少，不是多少钱。 / At six.: 这说的是时间。 | 水不能数，可以说几杯。
    How much | — How much are these eggs? — ____ | 这些鸡蛋多少钱？ | Ten yuan. | Ten eggs.: 这说的是几个。 / They're fresh.: 这说的是鸡蛋好不好。 | how much are 问价钱，和鸡蛋能不能数没有关系。
    How many | — How many days are there in a week? — ____ | 一个星期有几天？ | Seven. | Sunday.: 这说的是星期几。 / Seven weeks.: 问的是几天，不是几个星期。 | how many days 问天数，一个星期有七天。
  `,
  practises: '练习买东西和数东西时的回答。',
  points: '- how many 问个数，how much 问价钱和量\n- 易错：听见数字就选',
  rule: 'How much is it? 问价钱；How much water …? 问有多少。',
  deeper: 'how much 后面马上是 is 或 are，多半在问价钱。',
})

sentences({
  id: 'en36-days-a-week',
  topic: '频度副词',
  cause: '词义混淆',
  forms: {
    always: 'always 是“总是”，一次也不少。',
    usually: 'usually 是“通常”，大多数时候这样。',
    sometimes: 'sometimes 是“有时候”。',
    never: 'never 是“从来不”，一次也没有。',
  },
  notice: '数一数是每次、大多数、有几次，还是一次也没有。',
  rows: `
    seven days a week | Amy has milk seven days a week. She ____ has milk. | 艾米一个星期七天都喝牛奶。 | always | never / sometimes | 七天都喝，一天也不少，用 always。
    doesn't like | Ben doesn't like tea. He doesn't drink it at all. He ____ drinks tea. | 本不喜欢茶，一点也不喝。 | never | always / usually | 一次也不喝，用 never。
    two days | Lily walks to school two days a week. On the other days she takes the bus. She ____ walks to school. | 莉莉一个星期有两天走路上学，其他日子坐公共汽车。 | sometimes | always / never | 有两天走路，不是每天，也不是没有，用 sometimes。
    six days | Dad gets up at six on six days of the week. Only on Sunday does he sleep longer. He ____ gets up at six. | 爸爸一个星期有六天六点起床，只有星期天多睡一会儿。 | usually | always / never | 大多数日子这样，只有星期天不同，用 usually。
    every night | Tom brushes his teeth every night. He ____ goes to bed with dirty teeth. | 汤姆每天晚上刷牙。 | never | always / usually | 每天都刷，就没有一次带着脏牙睡觉，用 never。
    one Sunday a month | We go to the zoo one Sunday a month. On Sundays we ____ go to the zoo. | 我们每个月有一个星期天去动物园。 | sometimes | always / never | 四个星期天里去一次，用 sometimes。
  `,
  practises: '练习从次数选词。',
  points: '- always、usually、sometimes、never\n- 易错：不数次数，只凭感觉选',
  rule: '每次 always，大多数 usually，有几次 sometimes，一次也没有 never。',
  deeper: '说话的时候没有人真的去数，可是心里都有一个大概的数。',
})

sentences({
  id: 'en36-join',
  topic: 'and、but 和 or',
  cause: '词义混淆',
  notice: '中文用哪个词连接，英语就要说出同样的关系。',
  rows: `
    但是 |  | 我会唱歌，但是不会跳舞。 | I can sing, but I can't dance. | I can sing and dance.: 这是“会唱歌，也会跳舞”。 / I can't sing, and I can't dance.: 这是“不会唱歌，也不会跳舞”。 | “但是”用 but，后面说不会的事。
    和 |  | 我喜欢猫和狗。 | I like cats and dogs. | I like cats, but not dogs.: 这是“喜欢猫，不喜欢狗”。 / Do you like cats or dogs?: 这是在问“喜欢猫还是狗”。 | 两样都喜欢，用 and。
    还是 |  | 你想喝水还是牛奶？ | Do you want water or milk? | Do you want water and milk?: 这是“水和牛奶都要吗”。 / I want water, not milk.: 这是在回答，不是在问。 | 要选一样，用 or。
    可是 |  | 这本书很旧，可是很有意思。 | The book is old, but it's interesting. | The book is old, and it's dirty.: 这是“又旧又脏”。 / Is the book old or new?: 这是在问“旧还是新”。 | 旧却有意思，意思转了弯，用 but。
    也不 |  | 他不吃鱼，也不吃肉。 | He doesn't eat fish or meat. | He eats fish, but not meat.: 这是“吃鱼，不吃肉”。 / He eats fish and meat.: 这是“鱼和肉都吃”。 | 说两样都不，前面有 doesn't，后面用 or 来连。
    又 |  | 她又高又瘦。 | She is tall and thin. | She is tall, but not thin.: 这是“高，但是不瘦”。 / Is she tall or short?: 这是在问“高还是矮”。 | 两个样子放在一起，用 and。
  `,
  practises: '练习看懂句子里的小词。',
  points: '- and、but、or\n- 易错：只看见认识的大词，没有看小词',
  rule: 'and 和、又，but 但是，or 还是；说“也不”时用 or。',
  deeper: '大词告诉你说了什么，小词告诉你它们是什么关系。',
})
