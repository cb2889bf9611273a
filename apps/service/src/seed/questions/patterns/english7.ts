/*
 * Declares grammar drills for Chinese-speaking learners of English as plain data and hands each
 * one to a helper while the module is being imported. Nothing is exported and no return value is
 * kept, so a drill takes effect through its call alone. Two shapes are used: one asks which named
 * category part of a sentence belongs to, the other asks for the words that fill a gap or render a
 * Chinese phrase. In both, the rows text is a table with one question per line and cells parted by
 * a vertical bar, so position gives a cell its meaning.
 */
import { kindsFor, sentencesFor } from '../sentences.ts'

/**
 * Rows for this helper have six cells: label, English sentence with ____ for the gap, Chinese
 * meaning, right answer, wrong answers, explanation. A hint may follow the label after a colon.
 * Wrong answers are parted by a slash with a space on both sides, and each may carry its own
 * reason after a half-width colon and a space. Prose inside hints, reasons and explanations uses
 * the full-width colon instead, which keeps the two apart; hold to that when adding text.
 */
const sentences = sentencesFor('junior')
/**
 * Rows for this helper have five cells: the part being asked about, the sentence, its Chinese
 * meaning, the category, and the explanation. There is no cell for wrong answers. The fourth cell
 * has to be spelt exactly like a key of the drill's kinds object, as 宾语 is in the football row.
 * The first cell copies the words as they stand in the sentence, capital included, which is why
 * Yesterday and Reading are not in lower case.
 */
const kinds = kindsFor('junior')

// 初一上

kinds({
  id: 'en7-parts',
  topic: '句子的主要成分',
  of: '成分',
  kinds: {
    主语: '说的是谁或什么，谓语讲的就是它。',
    谓语: '是句子的动词，讲主语做什么。',
    宾语: '是动作所及的人或物，跟在及物动词后面。',
    表语: '跟在 be 等连系动词后面，说明主语是什么、怎么样。',
    定语: '修饰名词，说明是什么样的或哪一个。',
    状语: '说明动作的时间、地点或方式等。',
  },
  notice: '先找到动词，再看这个部分和动词、名词是什么关系。',
  rows: `
    My brother | My brother plays chess. | 我哥哥下棋。 | 主语 | 下棋的是 my brother，它在动词 plays 前面，是做事的人。
    football | We play football. | 我们踢足球。 | 宾语 | play 的对象是 football，它跟在动词后面。
    happy | She is happy. | 她很高兴。 | 表语 | happy 跟在 is 后面，说明 she 怎么样。
    sing | The girls sing every day. | 女孩们每天唱歌。 | 谓语 | sing 是句子的动词，讲女孩们做什么。
    new | I have a new bike. | 我有一辆新自行车。 | 定语 | new 在名词 bike 前面，说明是什么样的自行车。
    in the park | They run in the park. | 他们在公园里跑步。 | 状语 | in the park 说明在哪里跑。
    a teacher | My mother is a teacher. | 我妈妈是老师。 | 表语 | a teacher 跟在 is 后面，说明 my mother 是什么人。她没有对老师做什么，所以不是宾语。
    Yesterday | Yesterday we visited a farm. | 昨天我们参观了一个农场。 | 状语 | yesterday 虽然在句首，说的却是时间；参观的是 we。
    fast | He runs fast. | 他跑得快。 | 状语 | fast 说明跑得怎么样，修饰动词 runs。
    Reading | Reading makes me happy. | 阅读使我快乐。 | 主语 | 使我快乐的是 reading，它在动词 makes 前面，当名词用。
    on the desk | The book on the desk is mine. | 桌上的那本书是我的。 | 定语 | on the desk 紧跟在 the book 后面，说明是哪一本书。
    him | Everyone knows him. | 人人都认识他。 | 宾语 | him 跟在动词 knows 后面，是被认识的人。
  `,
  practises: '练习把句子拆开，看每个部分起什么作用。',
  points: '- 主语、谓语、宾语、表语、定语、状语\n- 易错：把 be 动词后面的部分当成宾语',
  rule: '主语和谓语是骨架；宾语和表语跟在动词后面；定语修饰名词，状语说明时间、地点、方式。',
  deeper: '同样的词放在不同的地方，作用就不同：in the park 跟着动词是状语，跟着名词就可能是定语。',
})

// Four rows leave the second cell empty because the learner builds the whole phrase instead of
// filling a gap. The bars round the empty cell must stay, or the later cells would each move one
// place. For 电影的结尾 the answer is the end of the film, and the wrong choices show the two usual
// slips: reversed order and a dropped of. The later rows turn to the double possessive, where a,
// an or that already holds the place before the noun, so the owner moves behind of, as in that dog
// of yours.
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
    我爸爸的一个朋友 |  | 我爸爸的一个朋友 | a friend of my father's | a my father's friend: a 和 my father's 不能一起放在名词前面。 / my father's a friend: a 不能放在 my father's 后面。 | a 和“爸爸的”不能挤在同一个名词前面，把后者放到 of 后面去。
    你的那只狗 | That dog of ____ has eaten my lunch! | 你的那只狗把我的午饭吃了！ | yours | your: your 后面要有名词。 / you're: you're 是 you are。 | that 和 your 不能一起放在 dog 前面，所以说 that dog of yours。
    我叔叔的一张旧地图 |  | 我叔叔的一张旧地图 | an old map of my uncle's | an my uncle's old map: an 和 my uncle's 不能一起放在名词前面。 / an old my uncle's map: my uncle's 不能夹在形容词和名词中间。 | 名词前面已经有 an，“叔叔的”就放到 of 后面。
  `,
  practises: '练习用 of 说“……的”。',
  points: '- of 所有格、双重所有格\n- 易错：说 a my friend，或者在 of 后面用 my',
  rule: "东西的一部分多用 of：the door of the room。“谁的一个”用 a friend of mine、a friend of my father's。",
  deeper: 'a、this、that 和 my、your 都是替名词打头阵的，前面只有一个位置，另一个就要绕到后面去。',
})

// The answer 不填 means that the gap stays empty, so it is a real choice and not a missing value.
// Bare wrong answers such as a / the give no reason in the row; their reasons stand under the same
// words in forms. The last two rows turn the rule round to stop learners from dropping articles
// everywhere: a particular hospital takes the, and lunch with an adjective before it takes a.
// There 不填 becomes a wrong answer, and each wrong choice has its own reason because the general
// ones no longer fit.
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

// 初一下

sentences({
  id: 'en7-must',
  topic: 'must、have to 与 need',
  notice: '是必须、不得不、不必，还是不准？',
  rows: `
    必须 | You ____ be quiet in the library. | 在图书馆里你必须保持安静。 | must | must to: must 后面不用 to。 / needn't: 这样就成了“不必安静”。 | “必须”是 must，后面直接跟动词原形。
    不得不 | She ____ look after her little brother. | 她不得不照看小弟弟。 | has to | have to: she 后面要用 has to。 / must to: must 后面不用 to。 | “不得不”是 have to，主语是 she，变成 has to。
    不准 | You ____ play with fire. | 你不准玩火。 | mustn't | needn't: needn't 是“不必”，没有禁止的意思。 / don't have to: 这是“不必”，没有禁止的意思。 | 不准做的事用 mustn't。
    不必 | We have plenty of time. You ____ hurry. | 我们时间很多，你不必着急。 | needn't | mustn't: mustn't 是“不准”。 / must: 这样就成了“必须着急”。 | 时间很多，没有必要着急，用 needn't。
    Must I | — Must I finish it today? — No, you ____. | 我必须今天做完吗？不，不必。 | needn't | mustn't: mustn't 是“不准”，老师没有不准你今天做完。 / can't: can't 是“不能”。 | 用 must 提问，说“不必”时用 needn't 回答。
    穿校服: 前面已经有了 do，后面的说法要能和 do 一起用，而且用原形。 | Do you ____ wear a uniform at school? | 你们在学校一定要穿校服吗？ | have to | must: 前面有了 do，不能再用 must。 / has to: 前面有了 do，后面用原形。 | do 后面用原形 have to。
    last night | The last bus had gone, so we ____ walk home last night. | 末班车已经开走，昨晚我们只好走回家。 | had to | must: must 不能这样说过去的事。 / have to: last night 是过去，have 要变成 had。 | 过去的“不得不”用 had to。
    需要: 这里的 need 是普通动词，后面的动词要用什么形式？ | You need ____ more water. | 你需要多喝水。 | to drink | drink: 这里的 need 是普通动词，后面要有 to。 / drank: need 后面不用过去式。 | need 作普通动词，后面接 to 加动词原形。
    不用 | Tomorrow is Sunday. He ____ get up early. | 明天是星期天，他不用早起。 | doesn't have to | don't have to: 主语是 he，用 doesn't。 / mustn't: mustn't 是“不准”，星期天早起并没有人禁止。 | “不必”也可以说 don't have to，he 用 doesn't。
  `,
  practises: '练习说必须做、不必做和不准做的事。',
  points: "- must、have to、need\n- 易错：把“不必”说成 mustn't",
  rule: "must 必须，have to 不得不；mustn't 不准，needn't 和 don't have to 不必。",
  deeper: 'must 加上 not，否定的不是“必须”，而是后面的事：必须不做，也就是不准做。',
})

// Two rows, 她的钢笔 and 我们的老师, have a noun after the gap and so need her and our. Without them a
// learner could pick the long form each time and never look at what follows. Some sentences give a
// pronoun in brackets as a cue, while the others depend on the Chinese meaning to say whose thing
// it is. The star before your's and her's marks spellings that do not exist, unlike your or her,
// which are real words in the wrong place. Mine has a capital in the row where it opens a
// sentence.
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

// Most rows name the two other prepositions bare, and forms explains what each of them goes with.
// The row about my father's car overrides this for by: the general text says that by goes with
// transport, which would seem to support the wrong choice, so the row says instead that by takes a
// plain car without an owner. That pair is the hard case of the drill: by bus names a way of
// travelling, while in my father's car names one car with a person inside it. Keep a specific
// reason wherever the general one would mislead.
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

// Most nouns here come in neighbouring rows that need opposite forms: glass the material against
// glasses for the eyes, three times against much time, an experience against experience. The right
// answer of one row is therefore often a wrong answer in the next, so reasons are written per row
// and there is no shared forms table. Each reason says what the wrong form would mean, for example
// that a room is 一个房间 when the sentence speaks of space in a car. The cause is set to confused
// meaning, since the forms themselves are good English.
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

// In three rows the gap is the whole reply to a question. The Chinese meaning then includes the
// reply too, such as 骑车 or 她是护士, because the question alone would allow either option. The wrong
// replies begin with Yes or No, and their reasons say that such a word does not tell which option
// was picked. These choices are full sentences with their own full stop, so the colon that opens
// the reason comes straight after it. The remaining rows test or itself, and which for a choice
// between named things.
sentences({
  id: 'en7-or',
  topic: '选择疑问句',
  notice: '问句给了几个选项，要从里面挑一个说出来。',
  rows: `
    还是 | Is your bike red ____ blue? | 你的自行车是红色的还是蓝色的？ | or | and: and 是“和”，这里要从两样里选。 / but: but 是“但是”。 | 让人从两样里选，用 or。
    tea or coffee | — Would you like tea or coffee? — ____ | 您喝茶还是咖啡？请给我茶。 | Tea, please. | Yes, please.: 别人问的是哪一种，不能用 yes 回答。 / Yes, I do.: 别人问的是哪一种，不能用 yes 回答。 | 直接说出选的是哪一样。
    by bus or by bike | — Do you come by bus or by bike? — ____ | 你坐公共汽车来还是骑车来？骑车。 | By bike. | No, I don't.: 别人问的是哪一种，不能用 no 回答。 / Yes, by bus and bike.: 别人问的是哪一种，不能用 yes 回答。 | 直接说出选的是哪一样。
    哪一个 | ____ do you like better, summer or winter? | 夏天和冬天，你更喜欢哪一个？ | Which | Where: where 问地方。 / When: when 问时间。 | 后面给出了两个选项，问“哪一个”用 which。
    还是你哥哥 | Who is taller, you ____ your brother? | 谁更高，你还是你哥哥？ | or | and: 要从两个人里选一个，不用 and。 / with: with 是“和……在一起”。 | 从两个人里选一个，用 or。
    a doctor or a nurse | — Is she a doctor or a nurse? — ____ | 她是医生还是护士？她是护士。 | She is a nurse. | Yes, she is.: 别人问的是哪一种，这样还是不知道。 / No, she isn't.: 别人问的是哪一种，不能用 no 回答。 | 直接说出她是哪一种。
  `,
  practises: '练习问“是这个还是那个”，并且答得清楚。',
  points: '- 选择疑问句\n- 易错：用 Yes 或 No 来回答',
  rule: '用 or 给出选项，回答时直接说出选的那一个，不用 Yes 或 No。',
  deeper: '别人问你要茶还是咖啡，你只说“是”，他还是不知道该倒哪一样。',
})

// Wrong answers tend to split into one with the wrong tense and one with the wrong verb form, so a
// slip shows which point was missed: for is cooking, cooks is the habit form and cook fails to
// agree with Dad. Two rows set usually against today in a single sentence and place the gap in
// different halves, giving drives in one and is wearing in the other. Know and belong go against
// the signal words, because a state takes the simple present even beside now; the row for know
// says so in its hint.
sentences({
  id: 'en7-now-or-always',
  topic: '现在进行时与一般现在时的区别',
  cause: '时态/语态错误',
  notice: '是这一刻在做，还是平时一直这样？',
  rows: `
    now | Dad ____ in the kitchen now. | 爸爸现在正在厨房做饭。 | is cooking | cooks: cooks 说的是平时做饭。 / cook: 爸爸是一个人，而且说的是这一刻。 | now 说明是这一刻，用现在进行时。
    every Sunday | We ____ our grandparents every Sunday. | 我们每个星期天去看望爷爷奶奶。 | visit | are visiting: 每个星期天都这样，不是这一刻。 / visits: we 后面的动词不加 s。 | 每个星期天都这样，是习惯，用一般现在时。
    Look | Look! It ____. | 看！下雪了。 | is snowing | snows: snows 说的是平时会下雪。 / snow: it 后面的动词不能用原形。 | 叫人看，说明正在下雪。
    知道: know 说的是状态，不是动作，有 now 也不用进行时。 | I ____ the answer now. | 我现在知道答案了。 | know | am knowing: know 说的是状态，通常不用进行时。 / knowing: 前面没有 be，而且 know 通常不用进行时。 | 虽然有 now，know 却不是一个动作，用一般现在时。
    usually | He usually ____ to work, but today he is taking the bus. | 他通常开车上班，但今天坐公共汽车。 | drives | is driving: usually 说的是平时。 / drive: he 后面的动词要加 s。 | 前半句有 usually，说的是平时。
    today | She usually wears a skirt, but today she ____ trousers. | 她通常穿裙子，但今天穿着长裤。 | is wearing | wears: 后半句说的是今天，和平时不同。 / wear: she 后面的动词不能用原形。 | 后半句说今天眼前的样子，用现在进行时。
    属于 | This bag ____ to my sister. | 这个包属于我姐姐。 | belongs | is belonging: belong 说的是状态，通常不用进行时。 / belong: 一个包可以换成 it，动词要加 s。 | belong 说的不是动作，用一般现在时。
    at the moment | Please call later. The manager ____ at the moment. | 请稍后再打来。经理这会儿正在开会。 | is having a meeting | having a meeting: 前面少了 is。 / have a meeting: 经理是一个人，而且说的是这一刻。 | at the moment 是“这会儿”，用现在进行时。
    沸腾 | Water ____ at 100 degrees Celsius at sea level. | 在海平面上，水在 100 摄氏度沸腾。 | boils | is boiling: 这是永远不变的道理，不是这一刻的事。 / boil: 水不能数，动词要加 s。 | 永远不变的道理用一般现在时。
  `,
  practises: '练习分清眼下的事和平时的事。',
  points: '- 两种现在时\n- 易错：know、belong、want 也用进行时',
  rule: 'now、look、at the moment 多用 be doing；every day、usually 用一般现在时；表示状态的动词通常不用进行时。',
  deeper: '能用照相机拍下“正在做”的是动作。“知道”和“属于”拍不出来，所以通常没有进行时。',
})

// The base verb stands in brackets after the gap, so the question tests its form and not its
// meaning. In the didn't and did rows the answer equals that base form, catch and write, since the
// helper verb already carries the past; they check that learners do not change verbs blindly. A
// star marks an invented form such as buyed or teached. Felt has no star, being the real past of
// feel, and its reason says so. Labels are time words and yesterday labels several rows, so a
// label does not identify a row.
sentences({
  id: 'en7-bought',
  topic: '不规则动词的过去式',
  cause: '时态/语态错误',
  notice: '事情已经过去，这个动词的过去式却不是加 ed。',
  rows: `
    yesterday | I ____ (buy) a new pen yesterday. | 我昨天买了一支新钢笔。 | bought | buy: 昨天的事要用过去式。 / *buyed: buy 不加 ed。 | buy 的过去式是 bought。
    last week | She ____ (come) to see us last week. | 她上个星期来看我们了。 | came | come: 上个星期的事要用过去式。 / *comed: come 不加 ed。 | come 的过去式是 came。
    last night | We ____ (have) a big dinner last night. | 我们昨晚吃了一顿丰盛的晚饭。 | had | have: 昨晚的事要用过去式。 / *haved: have 不加 ed。 | have 的过去式是 had。
    last year | Mr Wang ____ (teach) us history last year. | 王老师去年教我们历史。 | taught | teaches: 去年的事要用过去式。 / *teached: teach 不加 ed。 | teach 的过去式是 taught。
    yesterday | Tom ____ (bring) his dog to school yesterday. | 汤姆昨天把狗带到了学校。 | brought | bring: 昨天的事要用过去式。 / *bringed: bring 不加 ed。 | bring 的过去式是 brought，比 bought 多一个 r。
    two days ago | Grandma ____ (fall) on the ice two days ago. | 奶奶两天前在冰上摔倒了。 | fell | fall: 两天前的事要用过去式。 / felt: felt 是 feel（感觉）的过去式。 | fall 的过去式是 fell。
    didn't: didn't 已经说明是过去，后面的动词用原形。 | He didn't ____ (catch) the early bus. | 他没有赶上早班车。 | catch | caught: didn't 已经说明是过去，后面用原形。 / catches: didn't 后面用原形。 | didn't 后面用动词原形。
    did: did 已经说明是过去，后面的动词用原形。 | When did you ____ (write) this letter? | 你是什么时候写这封信的？ | write | wrote: did 已经说明是过去，后面用原形。 / written: did 后面用原形。 | did 后面用动词原形。
    this morning | The little boy ____ (break) a window this morning. | 那个小男孩今天早上打破了一扇窗户。 | broke | breaks: 早上已经过去了。 / *breaked: break 不加 ed。 | break 的过去式是 broke。
    in 2020 | They ____ (build) this bridge in 2020. | 他们在 2020 年建了这座桥。 | built | build: 2020 年已经过去了。 / *builded: build 不加 ed。 | build 的过去式是 built，d 变成 t。
    yesterday | I ____ (read) the whole book yesterday. | 我昨天把整本书读完了。 | read | reads: 昨天的事，read 不加 s。 / *readed: read 不加 ed。 | read 的过去式写法不变，读音却和 red 一样。
  `,
  practises: '练习写不规则的过去式。',
  points: '- 不规则动词\n- 易错：都加 ed，或者 did 后面又用过去式',
  rule: 'buy – bought，bring – brought，teach – taught，catch – caught，fall – fell；did 后面用原形。',
  deeper: '这些是英语里最老、最常用的动词，大家天天说，老样子就一直留了下来。',
})
