import { patternsFor } from '../pattern.ts'
import { belongsTo, choiceRow } from '../rows.ts'
import { kindsFor, mendingFor, sentencesFor } from '../sentences.ts'

const { listed } = patternsFor('英语', 'junior')
const sentences = sentencesFor('junior')
const mending = mendingFor('junior')
const kinds = kindsFor('junior')

sentences({
  id: 'en7-glass',
  topic: '意义随可数性变化的名词',
  cause: '词义混淆',
  notice: '这个词在这里能不能数？能不能数，意思不一样。',
  rows: `
    玻璃 | The bottle is made of ____. | 这个瓶子是玻璃做的。 | glass | glasses: glasses 是“玻璃杯”或者“眼镜”。 / a glass: a glass 是“一个玻璃杯”。 | 说的是材料“玻璃”，不能数。
    眼镜 | Grandpa can't read without his ____. | 爷爷不戴眼镜就没法看书。 | glasses | glass: glass 是“玻璃”。 / a glass: his 后面不能再用 a。 | 眼镜有两块镜片，总是用复数 glasses。
    地方 | Is there ____ for me in the car? | 车里还有我坐的地方吗？ | room | a room: a room 是“一个房间”。 / rooms: rooms 是“几个房间”。 | 说的是“空间”，不能数。
    次 | I have been there three ____. | 我去过那里三次。 | times | time: 三次是能数的，要加 s。 / hours: hours 是“小时”。 | time 说“次数”时能数，三次就是 three times。
    时间 | I don't have much ____ today. | 我今天没有多少时间。 | time | times: times 是“次数”。 / a time: 前面已经有 much，“时间”也不能数。 | 说的是“时间”，不能数，和 much 在一起。
    经历 | The trip was ____ I will never forget. | 那次旅行是我永远不会忘记的一次经历。 | an experience | experience: 不加 an 说的是“经验”。 / experiences: 只有一次旅行，不用复数。 | “一次经历”能数，用 an experience。
    经验 | This job needs a lot of ____. | 这份工作需要很多经验。 | experience | experiences: 加了 s 说的是“好几次经历”。 / an experience: a lot of 后面不再用 an。 | 说的是“经验”，不能数。
    纸 | Save ____, save trees. | 节约用纸，保护树木。 | paper | papers: papers 是“报纸”或者“文件”。 / a paper: a paper 是“一份报纸”。 | 说的是材料“纸”，不能数。
    鸡肉 | Would you like some ____ or some fish? | 你想吃鸡肉还是鱼？ | chicken | chickens: chickens 是“几只鸡”。 / a chicken: some 后面不再用 a。 | 盘子里的是“鸡肉”，不能数。
  `,
  practises: '练习从能不能数看出名词的意思。',
  points: '- glass、room、time、experience、paper、chicken\n- 易错：不管什么意思都加 s',
  rule: 'glass 玻璃，a glass 玻璃杯；room 空间，a room 房间；time 时间，three times 三次。',
  deeper: '不能数的是一整片的材料或想法；从里面分出一个、一次来，就能数了。',
})

sentences({
  id: 'en7-of',
  topic: 'of 所有格与双重所有格',
  notice: '先分清谁属于谁，再想用哪一种说法。',
  rows: `
    China | The capital ____ China is Beijing. | 中国的首都是北京。 | of | to: 表示“……的”用 of。 / for: for 是“为了”，表示“……的”用 of。 | 首都属于中国，用 of 连起来。
    房子的窗户 |  | 这座房子的窗户 | the windows of this house | this house of the windows: 顺序反了，这说的是房子。 / the windows this house: 中间少了 of。 | 先说 the windows，再用 of 说出它们属于什么。
    电影的结尾 |  | 这部电影的结尾 | the end of the film | the film of the end: 顺序反了，这说的是电影。 / the end the film: 中间少了 of。 | 先说 the end，再用 of 说出它属于什么。
    我的一个朋友 | Li Ming is a friend of ____. | 李明是我的一个朋友。 | mine | me: 这种说法里 of 后面要用“我的”，不用“我”。 / my: my 后面要有名词。 | a friend of mine 说的是“我的朋友中的一个”。
    她的一个同学 | Amy is a classmate of ____. | 艾米是她的一个同学。 | hers | her: her 后面要有名词。 / she: she 只能作主语。 | a classmate of hers 说的是“她的同学中的一个”。
    我们的几个朋友 | Some friends of ____ are coming to dinner. | 我们的几个朋友要来吃晚饭。 | ours | our: our 后面要有名词。 / we: we 只能作主语。 | some friends of ours 说的是“我们的朋友中的几个”。
    你的那只狗 | That dog of ____ has eaten my lunch! | 你的那只狗把我的午饭吃了！ | yours | your: your 后面要有名词。 / you're: you're 是 you are。 | that 和 your 不能一起放在 dog 前面，所以说 that dog of yours。
    我叔叔的一张旧地图 |  | 我叔叔的一张旧地图 | an old map of my uncle's | an my uncle's old map: an 和 my uncle's 不能一起放在名词前面。 / an old my uncle's map: my uncle's 不能夹在形容词和名词中间。 | 名词前面已经有 an，“叔叔的”就放到 of 后面。
  `,
  practises: '练习用 of 说“……的”。',
  points: '- of 所有格、双重所有格\n- 易错：说 a my friend，或者在 of 后面用 my',
  rule: "东西的一部分多用 of：the door of the room。“谁的一个”用 a friend of mine、a friend of my father's。",
  deeper: 'a、this、that 和 my、your 都是替名词打头阵的，前面只有一个位置，另一个就要绕到后面去。',
})

sentences({
  id: 'en7-leg-of-the-table',
  topic: 'of 所有格与双重所有格',
  notice: '先找出谁是主人，谁是它的一部分。',
  rows: `
    书名 |  | 这本书的书名 | the name of the book | the book of the name: 顺序反了，这说的是书。 / the name the book: 中间少了 of。 | 书名属于书，先说 the name，再说 of the book。
    照片: 照片上是谁，用哪个小词连起来？ | This is a photo ____ my family. | 这是一张我家人的照片。 | of | to: 表示“……的”用 of。 / on: on 是“在……上”。 | 照片上是我的家人，用 of。
    门 | The door ____ the classroom is open. | 教室的门开着。 | of | for: for 是“为了”。 / and: and 是“和”，门和教室不是并列的。 | 门是教室的一部分，用 of。
    他的一个堂弟: “他的堂弟中的一个”：of 后面要用能单独站着的形式。 | Tom is a cousin of ____. | 汤姆是他的一个堂弟。 | his | him: 这种说法里 of 后面要用“他的”。 / he: he 只能作主语。 | a cousin of his 说的是“他的堂弟中的一个”。
    你们的一位老师: “你们的老师中的一位”：of 后面要用能单独站着的形式。 | Is Mr Li a teacher of ____? | 李先生是你们的一位老师吗？ | yours | your: your 后面要有名词。 / you're: you're 是 you are。 | a teacher of yours 说的是“你们的老师中的一位”。
    我妹妹的这个玩具: this 和“我妹妹的”不能挤在同一个名词前面。 |  | 我妹妹的这个玩具 | this toy of my sister's | this my sister's toy: this 和 my sister's 不能一起放在名词前面。 / my sister's this toy: this 不能放在 my sister's 后面。 | 名词前面已经有 this，“妹妹的”就放到 of 后面。
  `,
  practises: '练习说东西的一部分，和“谁的一个”。',
  points: '- of 所有格、双重所有格\n- 易错：顺序反了，或者说 this my toy',
  rule: "the door of the room；a cousin of his；this toy of my sister's。",
  deeper: '汉语先说主人，英语用 of 的时候先说东西，正好反过来。',
})

sentences({
  id: 'en7-no-article',
  topic: '不用冠词的情形',
  cause: '固定搭配错误',
  forms: {
    a: '这里说的不是“某一个”，前面不用 a。',
    an: '这里说的不是“某一个”，前面不用 an。',
    the: '这里说的不是特定的某一个，前面不用 the。',
  },
  notice: '看看这个名词属于三餐、球类、学科，还是一个特定的东西。',
  rows: `
    breakfast | I have ____ breakfast at seven. | 我七点吃早饭。 | 不填 | a / the | 三餐的名称前面一般不用冠词。
    basketball | They play ____ basketball after school. | 他们放学后打篮球。 | 不填 | a / the | 球类运动前面不用冠词。
    maths | My favourite subject is ____ maths. | 我最喜欢的学科是数学。 | 不填 | a / the | 学科名称前面不用冠词。
    by: by 说的是交通方式，不是哪一辆车。 | We go to school by ____ bus. | 我们坐公共汽车上学。 | 不填 | a / the | by 说交通方式，后面的名词不用冠词。
    chess | Can you play ____ chess? | 你会下棋吗？ | 不填 | a / the | 棋类和球类一样，前面不用冠词。
    at: “在家”是固定的搭配，要整个记住。 | I was at ____ home yesterday. | 我昨天在家。 | 不填 | a / the | “在家”是 at home，中间不用冠词。
    住院: 说的是“在治病”，还是那座楼？ |  | 爷爷正在住院。 | Grandpa is in hospital. | Grandpa works in the hospital.: 这说的是在医院工作。 / Grandpa is on hospital.: “在……里”用 in。 | in hospital 说的是“住院”，中间不用冠词。
    那家医院 | My aunt is a nurse. She works in ____ hospital next to the park. | 我姑姑是护士。她在公园旁边的那家医院工作。 | the | 不填: in hospital 是“住院”，姑姑是去上班的。 / an: hospital 不以元音开头，而且说的是特定的一家。 | 说的是公园旁边那一家，用 the。
    丰盛: 三餐前面有了形容词，说的就是“一顿怎样的饭”。 | We had ____ big lunch at Grandma's. | 我们在奶奶家吃了一顿丰盛的午饭。 | a | 不填: 三餐前面有了形容词，就成了“一顿怎样的饭”。 / an: big 不以元音开头。 | lunch 前面有形容词 big，说的是“一顿”，要用 a。
  `,
  practises: '练习看出哪些名词前面不用冠词。',
  points: '- 不用冠词\n- 易错：见到名词就加 a 或 the',
  rule: '三餐、球类、棋类、学科前面，还有 by bus、at home、in hospital 这样的搭配里，不用冠词。',
  deeper: 'in hospital 说的不是那座楼，而是“在治病”这件事。名词说的是活动而不是东西，冠词就不用了。',
})

sentences({
  id: 'en7-lunch-or-a-lunch',
  topic: '不用冠词的情形',
  cause: '固定搭配错误',
  notice: '想一想这个名词前面要不要冠词。',
  rows: `
    午饭 |  | 我们十二点吃午饭。 | We have lunch at twelve. | We have the lunch at twelve.: 三餐的名称前面不用 the。 / We have a lunch at twelve.: 三餐的名称前面不用 a。 | 三餐的名称前面一般不用冠词。
    足球 |  | 他喜欢踢足球。 | He likes playing football. | He likes playing the football.: 球类运动前面不用 the。 / He likes playing a football.: 球类运动前面不用 a。 | 说的是运动，football 前面不用冠词。
    一个足球 |  | 他有一个足球。 | He has a football. | He has football.: 说的是一个球，不是运动。 / He has an football.: football 不以元音开头。 | 说的是一个球，能数，前面用 a。
    坐火车 |  | 他们坐火车去北京。 | They go to Beijing by train. | They go to Beijing by the train.: by 说交通方式时不用冠词。 / They go to Beijing by a train.: by 说交通方式时不用冠词。 | by train 说的是方式，不是哪一列火车。
    历史 |  | 她对历史感兴趣。 | She is interested in history. | She is interested in a history.: 学科名称前面不用 a。 / She is interested in an history.: 学科名称前面不用 an。 | 学科名称前面不用冠词。
    丰盛的早饭 |  | 我吃了一顿丰盛的早饭。 | I had a big breakfast. | I had big breakfast.: breakfast 前面有形容词，要加 a。 / I had an big breakfast.: big 不以元音开头。 | 早饭前面有形容词，说的是“一顿”，用 a。
  `,
  practises: '练习分清要不要冠词。',
  points: '- 三餐、球类、学科、by 加交通工具\n- 易错：football 是运动还是一个球',
  rule: 'play football 踢足球，a football 一个足球；have lunch 吃午饭，a big lunch 一顿丰盛的午饭。',
  deeper: '看得见、拿得起的东西才需要 a；一项活动、一门学问拿不起来。',
})

sentences({
  id: 'en7-mine',
  topic: '名词性物主代词',
  notice: '后面有名词吗？没有，就要用能单独站着的形式。',
  rows: `
    我的 | This book is ____ (I). | 这本书是我的。 | mine | my: my 后面要有名词。 / me: me 是“我”，不是“我的”。 | 后面没有名词，用 mine。
    你的 | Is this bike ____ (you)? | 这辆自行车是你的吗？ | yours | your: your 后面要有名词。 / *your's: yours 里没有小撇号。 | 后面没有名词，用 yours。
    她的 | — Whose coat is this? — It's ____ (she). | 这是谁的大衣？是她的。 | hers | her: her 后面要有名词。 / *her's: hers 里没有小撇号。 | 后面没有名词，用 hers。
    我的是 | That isn't my pen. ____ is blue. | 那不是我的钢笔。我的是蓝色的。 | Mine | My: My 后面要有名词。 / Me: me 不能作主语。 | mine 在这里就等于 my pen。
    她的钢笔 | My pen is blue, but ____ pen is red. | 我的钢笔是蓝色的，她的钢笔却是红色的。 | her | hers: 后面有名词 pen，要用 her。 / she: she 是“她”，不是“她的”。 | 后面有名词 pen，用 her。
    我们的 | Their house is big, but ____ is small. | 他们的房子大，我们的小。 | ours | our: our 后面要有名词。 / us: us 是“我们”，不是“我们的”。 | ours 在这里就等于 our house。
    他们的 | Our classroom is big, and ____ is even bigger. | 我们的教室很大，他们的更大。 | theirs | their: their 后面要有名词。 / them: them 是“他们”，不是“他们的”。 | theirs 在这里就等于 their classroom。
    我们的老师 | — Who is that man? — He is ____ teacher. | 那位男士是谁？他是我们的老师。 | our | ours: 后面有名词 teacher，要用 our。 / we: we 是“我们”，不是“我们的”。 | 后面有名词 teacher，用 our。
    他的 | Your answer is the same as ____ (he). | 你的答案和他的一样。 | his | him: him 是“他”，答案要和“他的答案”比。 / he: he 只能作主语。 | 和答案比的还是答案：his 等于 his answer。
    你的 | My shoes are old, but ____ (you) are new. | 我的鞋旧了，你的却是新的。 | yours | your: your 后面要有名词。 / you: you 是“你”，新的是你的鞋。 | yours 在这里就等于 your shoes，所以后面用 are。
    名字 | I know your name, but do you know ____? | 我知道你的名字，可是你知道我的吗？ | mine | my: my 后面要有名词。 / I: I 只能作主语。 | mine 在这里就等于 my name。
  `,
  practises: '练习用一个词代替“谁的什么”。',
  points: "- mine、yours、his、hers、ours、theirs\n- 易错：后面没有名词还用 my，或者写成 her's",
  rule: '后面有名词用 my、your、her、our、their；后面没有名词用 mine、yours、hers、ours、theirs。',
  deeper: '说过一次的东西不用再说，mine 把“我的”和那件东西一起装进了一个词里。',
})

mending({
  id: 'en79-mend-mine',
  topic: '名词性物主代词',
  notice: '后面有没有名词？',
  rows: `
    is blue | Your pen is red. [My] is blue. | 你的钢笔是红的，我的是蓝的。 | Mine | Me: me 是“我”，不是“我的”。 | 后面没有名词，用 Mine。
    room | This is [hers] room. | 这是她的房间。 | her | she: she 是“她”，不是“她的”。 | 后面有名词 room，用 her。
    这顶帽子 | Is this hat [your]? | 这顶帽子是你的吗？ | yours | you: you 是“你”，不是“你的”。 | 后面没有名词，用 yours。
    bags | These are [ours] bags. | 这些是我们的包。 | our | us: us 是“我们”，不是“我们的”。 | 后面有名词 bags，用 our。
    他们的 | The red car is [their]. | 红色的汽车是他们的。 | theirs | them: them 是“他们”，不是“他们的”。 | 后面没有名词，用 theirs。
    她的 | My bike is old, but [her] is new. | 我的自行车旧了，她的是新的。 | hers | she: 新的是自行车，不是她。 | 后面没有名词，用 hers。
  `,
  points: '- my 和 mine、her 和 hers\n- 易错：不看后面有没有名词',
  rule: '有名词用 my、your、her、our、their；没有名词用 mine、yours、hers、ours、theirs。',
  deeper: 'mine 的肚子里已经装着那件东西，所以后面不能再放。',
})

mending({
  id: 'en79-mend-themselves',
  topic: '反身代词',
  notice: '“自己”是谁，就用谁的形式。',
  rows: `
    I | I made this kite by [me]. | 这只风筝是我自己做的。 | myself | mine: mine 是“我的”。 | by myself 是“独自、靠自己”。
    She | She taught [himself] French. | 她自学了法语。 | herself | her: 用 her 就是教了另一个女孩。 | 主语是 she，“自己”是 herself。
    They | They enjoyed [them] at the beach. | 他们在海滩玩得很开心。 | themselves | theirs: theirs 是“他们的”。 | “玩得开心”是 enjoy oneself，they 用 themselves。
    自己 | He cut [hisself] with a knife. | 他用刀割伤了自己。 | himself | him: 用 him 就是割伤了另一个人。 | “他自己”是 himself。
    孩子们 | Children, look after [yourself]! | 孩子们，照顾好你们自己！ | yourselves | themselves: 这是在对孩子们说话，说的是“你们”。 | 对好几个人说，用 yourselves。
    We | We can do it [ourself]. | 我们自己能做。 | ourselves | us: us 不是“自己”。 | “我们自己”是 ourselves，词尾是 selves。
  `,
  points: '- myself、herself、ourselves\n- 易错：和主语对不上',
  rule: '一个人词尾是 self，几个人词尾是 selves。',
  deeper: 'self 变成 selves，和 shelf 变成 shelves 一样，f 变成了 v。',
})

sentences({
  id: 'en8-myself',
  topic: '反身代词',
  notice: '做事的人和承受这件事的人，是不是同一个？',
  rows: `
    我自己 | I can do it by ____. | 我自己就能做。 | myself | me: by me 说的不是“独自”。 / *meself: 前半部分是 my。 | “我自己”是 myself，by myself 就是“独自”。
    她 | She looked at ____ in the mirror. | 她看着镜子里的自己。 | herself | her: 用 her 就是在看另一个女孩。 / hers: hers 是“她的”。 | 看的人和被看的人都是她，用 herself。
    自己 | The boy fell and hurt ____. | 男孩摔倒，伤了自己。 | himself | him: 用 him 就是伤了另一个人。 / *hisself: 前半部分是 him。 | 受伤的就是摔倒的男孩，用 himself。
    孩子们 | Help ____ to some cake, children! | 孩子们，随便吃些蛋糕吧！ | yourselves | yourself: 孩子不止一个。 / themselves: 这是在对孩子们说话，说的是“你们”。 | 对好几个人说“你们自己”，用 yourselves。
    他们 | They enjoyed ____ at the party. | 他们在聚会上玩得很开心。 | themselves | them: enjoy 后面要用“他们自己”。 / *theirselves: 前半部分是 them。 | enjoy oneself 是“玩得开心”，they 用 themselves。
    我们: 句子已经有了宾语 the cake，这里强调是“我们自己”动手做的。 | We made the cake ____. | 这个蛋糕是我们自己做的。 | ourselves | us: 句子已经有了宾语 the cake，不能再放一个 us。 / *ourself: 我们不止一个人，词尾是 selves。 | 强调是自己动手，用 ourselves。
    自学 | My father taught ____ to play the guitar. He never had a teacher. | 我爸爸自学了弹吉他。他从来没有老师。 | himself | him: 用 him 就是教了另一个人，可他没有老师，是自己学会的。 / his: his 是“他的”。 | 教的人和学的人都是爸爸，用 himself。
    猫 | The cat is washing ____. | 猫正在清洗自己。 | itself | it: 用 it 就是在洗别的东西。 / its: its 是“它的”。 | 洗的和被洗的是同一只猫，用 itself。
    照顾 | Tom, you are old enough to look after ____. | 汤姆，你已经长大，可以照顾自己了。 | yourself | yourselves: 只对汤姆一个人说，不用复数。 / your: your 后面要有名词。 | 对一个人说“你自己”，用 yourself。
  `,
  practises: '练习说“自己”。',
  points: '- 反身代词\n- 易错：写成 hisself、theirselves，或者一个和几个不分',
  rule: 'myself、yourself、himself、herself、itself；几个人用 ourselves、yourselves、themselves。',
  deeper: '动作像一个球，扔出去又回到自己手里，所以叫“反身”。',
})

mending({
  id: 'en79-mend-anything',
  topic: '复合不定代词',
  notice: '看句子是肯定还是否定，说的是人还是东西，谓语对不对。',
  rows: `
    He didn't | He didn't say [nothing] to me. | 他什么也没对我说。 | anything | anyone: anyone 说的是人。 | didn't 已经是否定，后面用 anything。
    Everyone | Everyone [like] this song. | 人人都喜欢这首歌。 | likes | liking: 前面没有 be，喜欢也不用进行时。 | everyone 当作单数，动词加 s。
    什么也没有 | [Nobody] is in my bag. It's empty. | 我的包里什么也没有，是空的。 | Nothing | Anything: “什么也没有”放在句首用 nothing。 | 说的是东西，用 Nothing。
    didn't | I didn't buy [something] yesterday. | 我昨天什么也没买。 | anything | nothing: didn't 已经是否定。 | 有 didn't，说的是东西，用 anything。
    Something | Something [are] wrong with my bike. | 我的自行车出了点毛病。 | is | am: am 只跟着 I。 | something 当作单数，用 is。
    Everything | Everything [are] ready. Let's begin. | 一切都准备好了，我们开始吧。 | is | be: 句子里不用原形。 | everything 当作单数，用 is。
  `,
  points: '- anything、nothing、everyone、everything\n- 易错：一句话里说了两个“不”',
  rule: '否定句用 any 开头的；它们作主语时谓语用单数。',
  deeper: '两个“不”碰在一起，意思会抵消，所以英语只说一个。',
})

sentences({
  id: 'en8-something',
  topic: '复合不定代词',
  forms: {
    something: 'something 多用在肯定句里。',
    anything: 'anything 多用在否定句和疑问句里。',
    nothing: 'nothing 是“什么也没有”。',
    everything: 'everything 是“每样东西”。',
    someone: 'someone 说的是“某个人”，多用在肯定句里。',
    anyone: 'anyone 多用在否定句和疑问句里。',
    everyone: 'everyone 是“每个人”。',
    nobody: 'nobody 是“没有人”。',
  },
  notice: '说的是人还是东西？句子是肯定的还是否定的？',
  rows: `
    想吃点东西 | I'm hungry. I want ____ to eat. | 我饿了，想吃点东西。 | something | nothing / someone | 说的是东西，又是肯定句，用 something。
    didn't | I was ill yesterday. I didn't eat ____. | 我昨天病了，什么也没吃。 | anything | nothing: 前面已经有 didn't，不能再用 nothing。 / anyone | 说的是东西，前面有 didn't，用 anything。
    有人 | ____ is knocking at the door. Go and see who it is. | 有人在敲门。去看看是谁。 | Someone | Something: something 说的是东西。 / Nobody | 说的是人，而且真的有人在敲，用 someone。
    没有人 | The room was empty. ____ was there. | 房间是空的，里面没有人。 | Nobody | Everyone / Someone | 房间是空的，一个人也没有，用 nobody。
    有趣的事: 形容词放在 something 的哪一边？ |  | 有趣的事情 | something interesting | interesting something: 形容词要放在 something 后面。 / something interest: interest 是名词，这里要用形容词。 | 修饰 something 的形容词放在它后面。
    没什么重要的 | There is ____ in today's newspaper. | 今天的报纸上没什么重要的事。 | nothing important | important nothing: 形容词要放在 nothing 后面。 / nothing importantly: 这里要用形容词。 | 修饰 nothing 的形容词放在它后面。
    人人 | ____ in our class likes the new teacher. She is so kind. | 我们班人人都喜欢新老师。她真和善。 | Everyone | Nobody / Everything | 说的是“每个人”，而且后面用 likes。
    Everyone: everyone 算一个还是几个？ | Everyone ____ here. Let's begin. | 人都到齐了。我们开始吧。 | is | are: everyone 虽然说的是所有的人，却当作单数。 / be: 句子里要用 is，不用原形。 | everyone 是“每一个人”，当作单数，用 is。
    新鲜事 | Is there ____ in your village? | 你们村里有什么新鲜事吗？ | anything new | new anything: 形容词要放在 anything 后面。 / anything news: 这里要用形容词 new。 | 问“有没有”用 anything，形容词放在后面。
  `,
  practises: '练习说“某人、没有人、什么事”。',
  points: '- something、anyone、nothing、everybody\n- 易错：把形容词放到前面，或者一句话里说了两个“不”',
  rule: 'some 开头的多用在肯定句，any 开头的多用在否定句和疑问句；形容词放在它们后面；谓语用单数。',
  deeper: 'something 里的 some 已经占了前面的位置，形容词只好排到后面：something new。',
})

sentences({
  id: 'en8-both',
  topic: 'both、either、neither、all、none',
  cause: '词义混淆',
  forms: {
    both: 'both 是“两个都”。',
    all: 'all 是“三个或更多都”。',
    neither: 'neither 是“两个都不”。',
    none: 'none 是“三个或更多都不”。',
    either: 'either 是“两个里的随便哪一个”。',
    any: 'any 用在三个或更多里。',
  },
  notice: '一共有几个？说的是都、都不，还是随便一个？',
  rows: `
    My parents | My parents are ____ teachers. | 我父母都是老师。 | both | all / none | 父母是两个人，“都”用 both。
    three | I have three brothers. They are ____ taller than me. | 我有三个哥哥。他们都比我高。 | all | both / neither | 有三个人，“都”用 all。
    two | I tried two pairs of shoes, but ____ of them fitted me. | 我试了两双鞋，可是都不合脚。 | neither | all / both | 有两双，“都不”用 neither。
    20 | There are 20 students in the class, but ____ of them could answer the question. | 班里有 20 个学生，可是没有一个能回答这个问题。 | none | neither / all | 有 20 个人，“都不”用 none。
    两天 | — Shall we meet on Saturday or Sunday? — ____ is fine. I'm free on both days. | 我们星期六见面还是星期天？哪天都行，两天我都有空。 | Either | Neither / None | 两天里随便哪一天都行，用 either。
    两边 | There are trees on ____ side of the street. | 街道两边都有树。 | either | both: both 后面要用复数 sides。 / all: 街道只有两边。 | side 是单数，“两边中的每一边”用 either。
    都是: both 说的是两个人，谓语用单数还是复数？ | Both of my sisters ____ doctors. | 我的两个姐姐都是医生。 | are | is: both 说的是两个人，用复数。 / be: 句子里要用 are，不用原形。 | both 后面的谓语用复数。
    我也不: 前面说的是“不”，跟着说“我也不”。 | — I don't like coffee. — ____ do I. | 我不喜欢咖啡。我也不喜欢。 | Neither | So: 前面说的是“不”，so 用来跟着肯定的话。 / Either: “我也不”不能用 either 开头。 | 跟着别人说“我也不”，用 neither 开头。
  `,
  practises: '练习说“都”“都不”和“随便哪一个”。',
  points: '- both、either、neither 说两个，all、none 说三个或更多\n- 易错：不数一共有几个',
  rule: '两个：both 都，neither 都不，either 任一个。三个或更多：all 都，none 都不。',
  deeper: '英语对“二”特别在意，因为人有两只手、两只眼，成双的东西到处都是。',
})

sentences({
  id: 'en8-another',
  topic: 'other 与 another',
  cause: '词义混淆',
  forms: {
    another: 'another 是“又一个”，没有限定一共有几个。',
    'the other': 'the other 是“两个里的另一个”。',
    others: 'others 是“别的人或物”，后面不能再跟名词。',
    'the others': 'the others 是“剩下的全部”。',
    other: 'other 后面要跟名词。',
  },
  notice: '一共有几个，是不是都说到了？',
  rows: `
    再来 | This cake is great. Can I have ____ piece? | 这蛋糕真好吃。我能再来一块吗？ | another | other: other 后面跟复数名词，“再一块”用 another。 / the others | “再来一块”没有说一共有几块，用 another。
    有的 | Some children are singing, and ____ are dancing. | 有的孩子在唱歌，有的在跳舞。 | others | another / other | some … others … 是“有的……有的……”。
    其余 | There are 40 students in our class. Ten are boys, and ____ are girls. | 我们班有 40 个学生。十个是男生，其余的是女生。 | the others | another / the other | 一共 40 个，剩下的全部都是女生，用 the others。
    别的 | Do you have any ____ questions? | 你还有别的问题吗？ | other | others / another | 后面有名词 questions，用 other。
    另一只 | He had a book in one hand and a cup in ____ hand. | 他一只手拿着书，另一只手拿着杯子。 | the other | another / others | 人有两只手，剩下的只有一只，用 the other。
    十分钟 | Please wait ____ ten minutes. | 请再等十分钟。 | another | other: “再十分钟”把 another 放在数字前面。 / others | another 加数字是“再……”，把十分钟当作一段。
    别人 | We should think of ____ before ourselves. | 我们应该先为别人着想，再想自己。 | others | other / another | 说的是“别的人”，后面没有名词，用 others。
  `,
  practises: '练习说“另一个”和“其余的”。',
  points: '- another、the other、others、the others\n- 易错：两个里的另一个也用 another',
  rule: '两个里的另一个用 the other；随便再来一个用 another；别的一些用 others；剩下的全部用 the others。',
  deeper: '有 the，就是数得清剩下的是哪些；没有 the，外面还有很多。',
})

sentences({
  id: 'en8-few-little',
  topic: 'few 与 little',
  cause: '词义混淆',
  forms: {
    few: 'few 是“几乎没有”，后面是能数的东西。',
    'a few': 'a few 是“有几个”，后面是能数的东西。',
    little: 'little 是“几乎没有”，后面是不能数的东西。',
    'a little': 'a little 是“有一点”，后面是不能数的东西。',
  },
  notice: '看两件事：能不能数，是有一些还是几乎没有。',
  rows: `
    有几个 | I have ____ friends here. We often play together. | 我在这里有几个朋友。我们经常一起玩。 | a few | few / a little | friends 能数，而且真的有朋友，用 a few。
    一点 | There is ____ milk in the fridge. Let's make some tea with it. | 冰箱里有一点牛奶。我们用它来做奶茶吧。 | a little | little / a few | 牛奶不能数，而且真的有，用 a little。
    几乎没有朋友 | He is new here and has ____ friends. He feels lonely. | 他刚来，几乎没有朋友。他觉得孤单。 | few | a few / little | friends 能数；他觉得孤单，说明几乎没有朋友，用 few。
    几乎没有时间 | Hurry up! We have ____ time. | 快点！我们几乎没有时间了。 | little | a little / few | 时间不能数；要快点，说明几乎没有时间了，用 little。
    几乎没有学生 | The book is too hard. ____ students can understand it. | 这本书太难，几乎没有学生看得懂。 | Few | A few / Little | students 能数；书太难，看得懂的几乎没有，用 few。
    几天 | Grandma will stay with us for ____ days. | 奶奶会和我们一起住几天。 | a few | few / a little | days 能数，说的是“有几天”，用 a few。
    只会一点 | — Do you speak French? — Yes, just ____. | 你会说法语吗？会，只会一点。 | a little | little / a few | 回答说会，所以是“有一点”，用 a little。
    几乎没有下雨 | There was ____ rain last year, so the river is dry. | 去年几乎没有下雨，所以河干了。 | little | a little / few | 雨水不能数；河都干了，说明几乎没有下雨，用 little。
  `,
  practises: '练习说“有一些”和“几乎没有”。',
  points: '- few、a few、little、a little\n- 易错：只看能不能数，不看后面的意思',
  rule: '能数用 few，不能数用 little；有 a 是“有一些”，没有 a 是“几乎没有”。',
  deeper: 'a 就像手里还有的那一点。把 a 拿走，手里就几乎空了。',
})

sentences({
  id: 'en8-across',
  topic: '表示移动方向的介词',
  cause: '词义混淆',
  forms: {
    across: 'across 是从一个面的这边到那边。',
    through: 'through 是从里面穿过去。',
    along: 'along 是沿着走。',
    past: 'past 是从旁边经过。',
    into: 'into 是从外面进到里面。',
  },
  notice: '在脑子里画出路线：从面上过去、从里面穿过、沿着走，还是从旁边经过？',
  rows: `
    过马路 | Be careful when you walk ____ the street. | 过马路的时候要小心。 | across | through / into | 从街面的这边走到那边，用 across。
    穿过森林 | The path goes ____ the forest. | 这条小路穿过森林。 | through | past / along | 前后左右都是树，从里面穿过去，用 through。
    沿着 | Walk ____ the river and you'll see a bridge. | 沿着河走，你会看见一座桥。 | along | across / through | 河在身边一直陪着，用 along。
    走进 | She walked ____ the classroom and sat down. | 她走进教室，坐了下来。 | into | past / along | 从外面到了里面，用 into。
    经过 | Go ____ the bank. The school is next to it. | 经过银行，学校就在它旁边。 | past | into / through | 只从银行门前走过，没有进去，用 past。
    隧道 | The train is going ____ the tunnel. | 火车正在穿过隧道。 | through | across / past | 隧道把火车围在里面，用 through。
    到河对岸 | Can you swim ____ this river? | 你能游到河对岸吗？ | across | along / past | 从河的这边游到那边，用 across。
  `,
  practises: '练习说行进的路线。',
  points: '- across、through、along、past、into\n- 易错：“穿过”不分面上和里面',
  rule: 'across 从面上过，through 从里面过，along 沿着，past 从旁边过，into 进到里面。',
  deeper: 'across 里藏着 cross，像在地图上画一条横线；through 像线穿过针眼。',
})

sentences({
  id: 'en7-by-with-in',
  topic: '表示方式的 by、with、in',
  cause: '固定搭配错误',
  forms: {
    by: 'by 后面是交通方式，或者办法（doing）。',
    with: 'with 后面是手里或身上用的工具。',
    in: 'in 后面是语言、声音、颜色这样的东西。',
  },
  notice: '后面是交通方式、工具，还是语言？',
  rows: `
    train | We went to Xi'an ____ train. | 我们坐火车去西安。 | by | with / in | train 前面没有冠词，说的是交通方式，用 by。
    knife | He cut the apple ____ a knife. | 他用刀切苹果。 | with | by / in | 刀是拿在手里的工具，用 with。
    English | Can you say it ____ English? | 你能用英语说吗？ | in | with / by | 英语是语言，用 in。
    chopsticks | Most Chinese people eat ____ chopsticks. | 大多数中国人用筷子吃饭。 | with | in / by | 筷子是工具，用 with。
    listening: 后面是 doing，说的是办法。 | I learn English ____ listening to songs. | 我通过听歌学英语。 | by | with / in | 后面是 doing，说的是办法，用 by。
    voice: “低声地”是固定的说法。 | She spoke ____ a low voice. | 她低声说话。 | in | by / with | “用低低的声音”是固定的说法：in a low voice。
    my father's car: car 前面有了“我爸爸的”，说的是那一辆车，人坐在里面。 | I go to school ____ my father's car. | 我坐爸爸的汽车上学。 | in | by: by 后面只能是 car，不能有 my father's。 / with | car 前面有了“我爸爸的”，说的是那一辆车，人坐在里面，用 in。
    eyes | We see ____ our eyes. | 我们用眼睛看。 | with | by / in | 眼睛就像身上的工具，用 with。
    email: email 前面没有冠词，说的是传送的方式。 | You can send me the photos ____ email. | 你可以用电子邮件把照片发给我。 | by | in / with | email 前面没有冠词，和 by phone 一样，说的是传送的方式。
  `,
  practises: '练习说一件事是怎样做的。',
  points: '- by、with、in\n- 易错：“用”都说成 with',
  rule: 'by bus、by doing；with a knife；in English。',
  deeper: '工具和人在一起，所以用 with；语言像一件外衣，话穿在里面，所以用 in。',
})

sentences({
  id: 'en8-hundreds',
  topic: '大数、概数与分数',
  notice: '是准确的数、大概的数，还是分数？',
  rows: `
    两百 | There are two ____ students in our school. | 我们学校有两百名学生。 | hundred | hundreds: 前面有准确的数字，不加 s。 / hundreds of: 前面有准确的数字，不加 s，也不用 of。 | 前面有准确的数字 two，hundred 不加 s。
    成千上万 | ____ people came to the concert. | 成千上万的人来听音乐会。 | Thousands of | Thousand of: 说大概的数要加 s。 / Thousands: 后面少了 of。 | 说大概的数用 thousands of。
    三分之二 | ____ of the students are girls. | 三分之二的学生是女生。 | Two thirds | Two third: 分子大于一，third 要加 s。 / Second three: 分子用 two，分母用 third。 | 分子用基数词，分母用序数词；分子大于一，分母加 s。
    三分之一 | Only ____ of the land is used for farming. | 只有三分之一的土地用来种庄稼。 | one third | one three: 分母要用序数词。 / one thirds: 分子是一，不加 s。 | 分子是 one，分母是 third，不加 s。
    350 |  | 350（三百五十） | three hundred and fifty | three hundreds and fifty: hundred 不加 s。 / three and fifty hundred: 先说百，再说几十。 | 先说三百，加 and，再说五十。
    几百 | She has read ____ books. | 她读过几百本书。 | hundreds of | hundred of: 说大概的数要加 s。 / two hundreds of: 有准确的数字，就不加 s，也不用 of。 | “几百”是大概的数，用 hundreds of。
    四分之三 | ____ of the water is gone. | 四分之三的水没有了。 | Three quarters | Three quarter: 分子大于一，quarter 要加 s。 / Third four: 分子用 three，分母用 fourth 或 quarter。 | 四分之一是 a quarter，三个就是 three quarters。
  `,
  practises: '练习说大数、大概的数和分数。',
  points: '- hundred、hundreds of、two thirds\n- 易错：准确的数字后面也加 s',
  rule: 'two hundred，hundreds of；one third，two thirds。',
  deeper: '两个“三分之一”放在一起，就像两块蛋糕，所以 third 要加 s。',
})

sentences({
  id: 'en8-carefully',
  topic: '方式副词',
  notice: '修饰的是动作还是名词？',
  rows: `
    writes | She writes ____ (careful). | 她写得很仔细。 | carefully | careful: 修饰动作 writes，要用副词。 / *carefuly: 词尾是 lly。 | 说的是写得怎么样，careful 加 ly。
    speak | Please speak ____ (slow). | 请慢慢说。 | slowly | slows: slows 是动词。 / *slowily: 直接加 ly。 | 说的是说话怎么样，slow 加 ly。
    唱得 | Amy sings very ____. | 艾米唱得很好。 | well | good: good 修饰名词，修饰 sings 要用 well。 / goodly: good 的副词是 well。 | 说的是唱得怎么样，good 的副词是 well。
    laughed | They laughed ____ (happy). | 他们高兴地笑了。 | happily | happy: 修饰动作 laughed，要用副词。 / *happyly: y 要先变成 i。 | happy 的 y 变成 i，再加 ly。
    努力 | He works very ____. | 他工作很努力。 | hard | hardly: hardly 是“几乎不”。 / harder: very 后面用原级。 | hard 自己就能修饰动作，不加 ly。
    几乎什么也看不见: 意思是“努力”，还是“几乎不”？ | It was so dark that I could ____ see anything. | 天太黑，我几乎什么也看不见。 | hardly | hard: hard 是“努力地”。 / harder: harder 是“更努力地”。 | “几乎不”是 hardly，和 hard 的意思完全不同。
    下得 | It's raining ____ (heavy). | 雨下得很大。 | heavily | heavy: 修饰动作 raining，要用副词。 / *heavyly: y 要先变成 i。 | heavy 的 y 变成 i，再加 ly。
    looks: looks 在这里是“看起来”，后面说明汤怎么样。 | The soup looks ____. | 这汤看起来很好喝。 | good | goodly: good 的副词不是 goodly，而且这里要用形容词。 / badly: badly 是“很糟地”，意思相反。 | look 在这里是“看起来”，后面用形容词说明汤怎么样。
    友好 | She is a ____ girl. Everyone likes her. | 她是个友好的女孩，大家都喜欢她。 | friendly | friend: 名词前面要用形容词。 / friends: 名词前面要用形容词。 | friendly 虽然以 ly 结尾，却是形容词。
  `,
  practises: '练习说一件事做得怎么样。',
  points: '- 副词\n- 易错：good 和 well、hard 和 hardly 不分',
  rule: '大多数形容词加 ly 变成副词；good – well；hard 和 fast 不变。',
  deeper: '形容词给名词穿衣服，副词给动作配音乐：a slow song，sing slowly。',
})

sentences({
  id: 'en8-too-enough',
  topic: 'too、enough 与 so',
  notice: '程度够了、太过了，还是到了会有某种结果的地步？',
  rows: `
    太 | He is ____ young to go to school. | 他太小，还不能上学。 | too | so: 后面是 to go，前面用 too。 / enough: enough 要放在 young 后面。 | too … to … 是“太……，不能……”。
    够大 | She is ____ to go to school. | 她够大了，可以上学了。 | old enough | enough old: enough 要放在形容词后面。 / too old: too old to go 就成了“太大，不能去”。 | enough 放在形容词 old 后面。
    that | The box was ____ heavy that I couldn't move it. | 箱子太重，我搬不动。 | so | too: 后面是 that，前面用 so。 / enough: enough 要放在 heavy 后面。 | so … that … 是“这么……，结果……”。
    足够的钱 | I don't have ____ to buy the bike. | 我没有足够的钱买那辆自行车。 | enough money | enough moneys: money 不能数，不加 s。 / too money: too 后面不能直接跟名词。 | enough 修饰名词时，放在名词前面。
    不够快 | He didn't run ____ to catch the bus. | 他跑得不够快，没赶上公共汽车。 | fast enough | enough fast: enough 要放在副词后面。 / too fast: 跑得太快怎么会赶不上呢？ | enough 放在副词 fast 后面。
    太烫 |  | 茶太烫，喝不了。 | The tea is too hot to drink. | The tea is so hot to drink.: 后面是 to drink，前面用 too。 / The tea is too hot not to drink.: too … to … 已经有“不能”的意思，不用再加 not。 | too hot to drink 就是“太烫，不能喝”。
    that | It was ____ hot that we stayed at home all day. | 天太热，我们整天待在家里。 | so | very: very 不能和 that 配成“这么……，结果……”。 / too: 后面是 that，前面用 so。 | 后面有 that 引出结果，前面用 so。
  `,
  practises: '练习说“太……”“够……”和“这么……”。',
  points: '- too … to、enough to、so … that\n- 易错：把 enough 放在形容词前面',
  rule: 'too 和 so 放在形容词前面，enough 放在形容词后面、名词前面。',
  deeper: 'too 已经越过了线，所以“不能”；enough 刚好到线，所以“可以”。',
})

mending({
  id: 'en79-mend-bored',
  topic: '-ed 形容词与 -ing 形容词',
  cause: '词义混淆',
  notice: '是自己有这种感受，还是让别人有这种感受？',
  rows: `
    I | I am very [interesting] in science. | 我对科学很感兴趣。 | interested | interest: am very 后面要用形容词。 | 感兴趣的是我，用 interested。
    story | It is an [excited] story. | 这是一个激动人心的故事。 | exciting | excite: story 前面要用形容词。 | 故事使人激动，用 exciting。
    We | We were [surprising] at the news. | 我们对这个消息很惊讶。 | surprised | surprise: were 后面要用形容词。 | 惊讶的是我们，用 surprised。
    job | Washing dishes is a [bored] job. | 洗碗是一件无聊的活儿。 | boring | bore: job 前面要用形容词。 | 活儿使人觉得无聊，用 boring。
    Grandpa | Grandpa felt [tiring] after the walk. | 爷爷散步后觉得累了。 | tired | tire: felt 后面要用形容词。 | 觉得累的是爷爷，用 tired。
    trip | What a [relaxed] trip! I slept, read and swam. | 多么令人放松的旅行！我睡觉、看书、游泳。 | relaxing | relax: trip 前面要用形容词。 | 旅行使人放松，用 relaxing。
  `,
  points: '- interested 和 interesting\n- 易错：汉语都说“兴奋的”，英语要分两种',
  rule: '感受到的用 ed，引起感受的用 ing。',
  deeper: '问一问：是谁的心里在动？心里在动的那个用 ed。',
})

sentences({
  id: 'en8-interested',
  topic: '-ed 形容词与 -ing 形容词',
  cause: '词义混淆',
  notice: '说的是人的感受，还是引起这种感受的人或事？',
  rows: `
    film | The film is very ____. | 这部电影很有意思。 | interesting | interested: interested 说的是感到有兴趣的人。 / interest: 这里要用形容词。 | 电影使人感兴趣，用 interesting。
    We | We are ____ in this film. | 我们对这部电影感兴趣。 | interested | interesting: interesting 说的是使人感兴趣的事物。 / interest: 这里要用形容词。 | 感兴趣的是我们，用 interested。
    news | What ____ news! We won! | 多么令人激动的消息！我们赢了！ | exciting | excited: 消息自己不会激动。 / excite: 这里要用形容词。 | 消息使人激动，用 exciting。
    children | The ____ children couldn't sleep. | 激动的孩子们睡不着觉。 | excited | exciting: exciting 说的是使人激动的事物。 / excitedly: 名词前面要用形容词。 | 激动的是孩子们，用 excited。
    long day | I felt ____ after the long day. | 忙了一整天，我觉得很累。 | tired | tiring: tiring 说的是使人累的事。 / tire: 这里要用形容词。 | 觉得累的是我，用 tired。
    lesson | The lesson was so ____ that two boys fell asleep. | 这堂课太无聊，两个男生睡着了。 | boring | bored: bored 说的是感到无聊的人。 / bore: 这里要用形容词。 | 课使人觉得无聊，用 boring。
    answer | I was ____ at his answer. | 他的回答使我很惊讶。 | surprised | surprising: 感到惊讶的是我。 / surprise: 这里要用形容词。 | 惊讶的是我，用 surprised。
    look | There was a ____ look on his face. He didn't understand the question. | 他脸上露出困惑的表情。他没有听懂问题。 | puzzled | puzzling: puzzling look 是“让别人困惑的表情”。 / puzzle: 名词前面要用形容词。 | 表情说出了他心里的困惑，所以用 puzzled。
    directions | The directions were ____. We got lost. | 指路的话说得让人糊涂。我们迷路了。 | confusing | confused: 话自己不会糊涂。 / confuse: 这里要用形容词。 | 话让人糊涂，用 confusing。
  `,
  practises: '练习分清“感到……的”和“令人……的”。',
  points: '- ed 和 ing 结尾的形容词\n- 易错：以为 ed 只说人、ing 只说东西',
  rule: 'interested 感兴趣的，interesting 令人感兴趣的；excited 激动的，exciting 令人激动的。',
  deeper: 'ing 是把感受送出去，ed 是把感受收进来。人也可以把无聊送给别人：He is boring.',
})

sentences({
  id: 'en8-linking',
  topic: '连系动词',
  notice: '动词说的是“看起来、听起来、觉得、变得”，后面说明主语怎么样。',
  rows: `
    sounds | Your idea sounds ____. | 你的主意听起来很棒。 | great | greatly: 说明主意怎么样，用形容词。 / greatness: greatness 是名词“伟大”。 | sound 后面用形容词。
    tastes | The cake tastes ____. | 这蛋糕吃起来很甜。 | sweet | sweetly: 说明蛋糕怎么样，用形容词。 / sweets: sweets 是“糖果”。 | taste 后面用形容词。
    feel | I feel ____ today. | 我今天觉得很高兴。 | happy | happily: 说明我怎么样，用形容词。 / happiness: happiness 是名词“幸福”。 | feel 后面用形容词。
    became | He became ____ when he heard the news. | 他听到消息后生气了。 | angry | angrily: 说明他怎么样，用形容词。 / anger: anger 是名词“怒气”。 | become 后面用形容词。
    at: 后面有 at，look 是真的在“看”，不是“看起来”。 | She looked ____ at the broken cup. | 她悲伤地看着摔碎的杯子。 | sadly | sad: 这里的 look at 是动作“看”，要用副词修饰。 / sadness: sadness 是名词“悲伤”。 | 后面有 at，look 是真的在“看”，用副词。
    闻起来 | These flowers ____ nice. | 这些花闻起来很香。 | smell | are smelled: 不是花被闻，说的是花怎么样。 / smells: flowers 是复数，动词不加 s。 | smell 后面直接跟形容词；flowers 是复数，不加 s。
  `,
  practises: '练习在连系动词后面用形容词。',
  points: '- look、sound、taste、feel、become\n- 易错：后面用副词',
  rule: '连系动词后面用形容词；如果 look 是真的在看，就用副词。',
  deeper: '试着把动词换成 be：The cake is sweet. 换了还通，它就是连系动词。',
})

sentences({
  id: 'en8-turn-it-off',
  topic: '短语动词',
  cause: '固定搭配错误',
  notice: '动词和后面的小词合在一起，有一个新的意思。',
  rows: `
    放弃 | Don't give ____. You can do it! | 别放弃。你能行！ | up | out: give out 是“分发”。 / off: give off 是“发出”气味或热量。 | “放弃”是 give up。
    关掉 | The TV is too loud. Please ____. | 电视太吵了。请把它关掉。 | turn it off | turn off it: 代词要放在中间。 / turn on it: turn on 是“打开”，代词也要放在中间。 | it 是代词，放在 turn 和 off 中间。
    在找 | I'm looking ____ my glasses. Have you seen them? | 我在找眼镜。你看见了吗？ | for | after: look after 是“照顾”。 / up: look up 是“查找”单词。 | “寻找”是 look for。
    照顾 | Who will look ____ the cat when we are away? | 我们不在的时候，谁来照顾猫？ | after | for: look for 是“寻找”。 / at: look at 是“看”。 | “照顾”是 look after。
    穿上 | Your coat is here. ____. It's cold outside. | 你的大衣在这里。把它穿上，外面很冷。 | Put it on | Put on it: 代词要放在中间。 / Put it off: put off 是“推迟”。 | it 是代词，放在 put 和 on 中间。
    捡起来 | There are some papers on the floor. Please ____. | 地上有一些纸。请把它们捡起来。 | pick them up | pick up them: 代词要放在中间。 / pick it up: papers 是复数，用 them。 | them 是代词，放在 pick 和 up 中间。
    推迟 | The match was put ____ because of the rain. | 比赛因为下雨推迟了。 | off | on: put on 是“穿上”。 / up: put up 是“挂起”或“搭起”。 | “推迟”是 put off。
  `,
  practises: '练习理解和使用短语动词。',
  points: '- give up、turn off、look for、put on\n- 易错：把代词放到最后',
  rule: 'turn off the light 和 turn the light off 都对；代词只能放中间：turn it off。',
  deeper: '代词又短又轻，放在句尾站不稳，所以躲到两个词中间。',
})

listed({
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

listed({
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

sentences({
  id: 'en9-both-and',
  topic: '成对使用的连词',
  cause: '固定搭配错误',
  notice: '前面已经有了半对，另一半是固定的。',
  rows: `
    Both | Both Tom ____ Ben like chess. | 汤姆和本都喜欢下棋。 | and | or: or 和 either 配对。 / nor: nor 和 neither 配对。 | both 和 and 配对。
    either | You can have either tea ____ coffee. | 你可以喝茶，也可以喝咖啡，选一样。 | or | and: and 和 both 配对。 / nor: nor 和 neither 配对。 | either 和 or 配对。
    neither | He can neither read ____ write. | 他既不会读也不会写。 | nor | or: or 和 either 配对。 / and: and 和 both 配对。 | neither 和 nor 配对。
    not only | She can not only sing ____ dance. | 她不但会唱歌，还会跳舞。 | but also | and also: 和 not only 配对的是 but also。 / or: or 和 either 配对。 | not only 和 but also 配对。
    既不 | The room is ____ too big nor too small. | 这个房间既不太大，也不太小。 | neither | either: either 和 or 配对。 / both: both 和 and 配对。 | 后面有 nor，前面用 neither。
    而且 | The film is ____ interesting but also useful. | 这部电影不但有趣，而且有用。 | not only | neither: neither 和 nor 配对。 / both: both 和 and 配对。 | 后面有 but also，前面用 not only。
  `,
  practises: '练习把连词配成对。',
  points: '- both … and、either … or、neither … nor、not only … but also\n- 易错：配错了另一半',
  rule: '两个都 both … and，任选一个 either … or，两个都不 neither … nor，不但而且 not only … but also。',
  deeper: 'neither 比 either 多一个 n，nor 比 or 也多一个 n：那个 n 就是“不”。',
})

sentences({
  id: 'en9-unhappy',
  topic: '常见的前缀和后缀',
  cause: '词义混淆',
  notice: '想一想这里需要哪种意思、哪种词。',
  rows: `
    不高兴 | She looks ____ (happy) because she lost her cat. | 她看起来不高兴，因为猫丢了。 | unhappy | happy: 丢了猫，怎么会高兴？ / *dishappy: happy 前面加 un。 | un 是“不”，加在 happy 前面。
    老师 | Mr Wang is a good ____ (teach). | 王先生是一位好老师。 | teacher | teaching: teaching 是“教学”，不是人。 / *teachor: 词尾是 er。 | 加 er 表示做这件事的人。
    不同意 | I'm sorry, but I have to ____ (agree) with you. | 对不起，我不同意你的看法。 | disagree | agree: 前面说了对不起，意思是不同意。 / *unagree: agree 前面加 dis。 | dis 是“不”，加在 agree 前面。
    有帮助 | This dictionary is very ____ (help). | 这本词典很有帮助。 | helpful | helpless: helpless 是“没有办法的”。 / *helpfull: 词尾只有一个 l。 | ful 是“充满”，helpful 就是“有帮助的”。
    重写 | The teacher asked me to ____ (write) the story. | 老师让我把故事重写一遍。 | rewrite | write: 少了“重新”的意思。 / *unwrite: “重新”是 re。 | re 是“再一次”，加在 write 前面。
    粗心 | Don't be so ____ (care). Check your answers. | 别这么粗心。检查一下答案。 | careless | careful: careful 是“小心的”，意思相反。 / *carless: care 的 e 不能丢。 | less 是“没有”，careless 就是“不小心的”。
    发明 | The computer is a great ____ (invent). | 计算机是一项伟大的发明。 | invention | inventor: inventor 是“发明家”。 / invented: 这里要用名词。 | 加 ion 变成名词“发明”。
  `,
  practises: '练习用前缀和后缀变出新词。',
  points: '- un、dis、re；er、ful、less、ion\n- 易错：前缀用错，或者 ful 写成 full',
  rule: '前缀改变意思，后缀改变词性。',
  deeper: '认识一个 help，就认识了 helper、helpful、helpless：一个词带着一家人。',
})

kinds({
  id: 'en9-water-the',
  topic: '合成与转化',
  of: '词性',
  cause: '词义混淆',
  kinds: {
    名词: '是人或东西的名称。',
    动词: '说的是做什么，跟着主语和时态变化。',
    形容词: '修饰名词，说明是什么样的。',
  },
  notice: '同一个词可以有不同的用法，要看它在句子里做什么。',
  rows: `
    water | Please water the flowers. | 请给花浇水。 | 动词 | 后面有宾语 the flowers，water 在这里是“浇水”。
    homework | I do my homework after dinner. | 我晚饭后做作业。 | 名词 | homework 由 home 和 work 合成：在家里做的功课，就是“作业”。
    book | You should book the tickets early. | 你应该早点订票。 | 动词 | should 后面用动词原形，book 在这里是“预订”。
    good-looking | He is a good-looking boy. | 他是个好看的男孩。 | 形容词 | 它站在名词 boy 前面，由 good 和 looking 合成。
    hand | Could you hand me the salt? | 你能把盐递给我吗？ | 动词 | hand 后面有 me 和 the salt，在这里是“递”。
    look | Let me have a look. | 让我看一看。 | 名词 | look 前面有 a，在这里是“一看”。
    face | We must face the problem. | 我们必须面对这个问题。 | 动词 | must 后面用动词原形，face 在这里是“面对”。
    empty | They empty the bin every evening. | 他们每天晚上把垃圾桶倒空。 | 动词 | they 做的事就是 empty，在这里是“倒空”，不是“空的”。
  `,
  practises: '练习从位置认出词的用法和意思。',
  points: '- 合成词、名词用作动词\n- 易错：只记一个意思',
  rule: '前面有 to、must、should，后面有宾语，多半是动词；前面有 a、the、my，多半是名词。',
  deeper: '东西和用它做的事常常是同一个词：用水去 water，用手去 hand。',
})
