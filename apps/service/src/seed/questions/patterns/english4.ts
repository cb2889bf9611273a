/*
 * Registers sets of fill-in-the-blank and translation exercises on primary-level English grammar,
 * with the teaching text in Chinese. One call to the imported helper yields a function, and each
 * topic is handed to it as a single object while the module loads. Nothing is exported and no
 * result is kept, so the calls matter only for their effect. Within a set, the pipe-separated rows
 * hold the questions, while the remaining fields hold the hint, rule and notes that its rows
 * share.
 */
import { sentencesFor } from '../sentences.ts'

/**
 * Each call below goes through this one function, so all the sets are made for 'primary'. The row
 * layout they share is: cue, English sentence with ____, Chinese meaning, answer, wrong options
 * split by " / ", explanation. Pipes, slashes and ASCII colons act as separators here, which is
 * why the Chinese prose uses the full-width colon. The cue is copied exactly from the English or
 * the Chinese cell, so rewording a sentence means checking its cue too.
 */
const sentences = sentencesFor('primary')

sentences({
  id: 'en4-have',
  topic: 'have 和 has',
  forms: {
    have: 'have 跟着 I、you、we、they，或者不止一个人。',
    has: 'has 只跟着 he、she、it，或者一个人、一样东西。',
    am: 'am 的意思是“是”，这里要说“有”。',
    is: 'is 的意思是“是”，这里要说“有”。',
    are: 'are 的意思是“是”，这里要说“有”。',
  },
  notice: '谁有？看这个人能不能换成 he、she 或 it。',
  rows: `
    I | I ____ a new bike. | 我有一辆新自行车。 | have | has / am | 说自己“有”，用 have。
    She | She ____ two brothers. | 她有两个哥哥。 | has | have / is | she 后面用 has。有几个哥哥没有关系。
    We | We ____ a big classroom. | 我们有一间大教室。 | have | has / are | we 后面用 have。
    They | They ____ a small dog. | 他们有一只小狗。 | have | has / are | they 后面用 have。
    The cat | The cat ____ green eyes. | 这只猫有一双绿眼睛。 | has | have / is | 一只猫可以换成 it，用 has。
    My father | My father ____ a blue car. | 我爸爸有一辆蓝色的汽车。 | has | have / is | 爸爸可以换成 he，用 has。
    My parents | My parents ____ a small shop. | 我父母有一家小店。 | have | has / are | 父母是两个人，可以换成 they，用 have。
    Tom and Amy | Tom and Amy ____ the same book. | 汤姆和艾米有一样的书。 | have | has / are | 汤姆和艾米是两个人，可以换成 they，用 have。
    An elephant | An elephant ____ a long nose. | 大象有长长的鼻子。 | has | have / is | 一头大象可以换成 it，用 has。
    Does: 前面已经有 Does，后面的动词用原来的样子。 | Does he ____ any sisters? | 他有姐妹吗？ | have | has: Does 已经变了，后面的动词就用原来的样子。 / is | 前面有了 Does，后面就用原来的样子 have。
    Rabbits | Rabbits ____ long ears and a short tail. | 兔子有长耳朵和短尾巴。 | have | has / are | rabbits 说的是许多兔子，可以换成 they，用 have。
    One of | One of my friends ____ a parrot. | 我的一个朋友有一只鹦鹉。 | has | have / is | 有鹦鹉的只是其中一个朋友，用 has。
  `,
  practises: '练习说谁有什么。',
  points: '- have 和 has\n- 易错：看有几样东西，不看是谁有',
  rule: 'I、you、we、they 用 have；he、she、it 用 has。',
  deeper: '有多少东西都不要紧，要紧的是谁有：她有一本书用 has，有一百本书还是用 has。',
})

// There is no forms table because a wrong option here is usually a spelling of that row's own
// noun, so each one carries its reason after a colon. An empty second cell means there is no
// sentence to fill, and the answer is the whole English phrase or sentence for the Chinese cell.
// The last two rows belong together: girls already ends in a plural s and takes only the
// apostrophe, girls', while children is plural without an s and takes 's. The 谁的 row replaces the
// shared hint, since whose takes no ending at all.
sentences({
  id: 'en4-whose',
  topic: '名词所有格',
  notice: '想一想东西是谁的，再给主人的名字加上小尾巴。',
  rows: `
    艾米的 | That is ____ kite. | 那是艾米的风筝。 | Amy's | Amy: 只说了名字，没有说“的”。 / Amys: 少了小撇号。 | 风筝是艾米的，在名字后面加 's。
    本的 | ____ dog is very clever. | 本的狗很聪明。 | Ben's | Ben: 只说了名字，没有说“的”。 / Ben is: 这是“本是”，不是“本的”。 | 狗是本的，在名字后面加 's。
    妈妈的 | This is my ____ (mother) bag. | 这是我妈妈的包。 | mother's | mother: 少了“的”。 / mothers: 少了小撇号，就成了“几位妈妈”。 | 包是妈妈的，在 mother 后面加 's。
    哥哥的 | My ____ (brother) room is small. | 我哥哥的房间很小。 | brother's | brother: 少了“的”。 / brothers: 少了小撇号，就成了“几个哥哥”。 | 房间是哥哥的，在 brother 后面加 's。
    谁的: 问“谁的”有自己的一个词，不加小尾巴。 | — ____ umbrella is this? — It's Lily's. | 这是谁的伞？是莉莉的。 | Whose | Who: who 是“谁”，“谁的”是 whose。 / Who's: who's 是 who is，意思是“谁是”。 | 回答说是莉莉的，所以问的是“谁的”，用 whose。
    我们老师的 |  | 我们老师的名字 | our teacher's name | our teacher name: 老师后面少了 's。 / our name's teacher: 顺序反了，主人要在前面。 | 名字是老师的：先说主人 our teacher，加 's，再说 name。
    爷爷的 |  | 这是我爷爷的帽子。 | This is my grandpa's hat. | This is my hat's grandpa.: 顺序反了，这样爷爷就成了帽子的。 / This is my grandpa hat.: 少了 's。 | 先说主人 my grandpa，加 's，再说他的帽子。
    这两个女孩 | These two ____ names are Lily and Lucy. | 这两个女孩的名字叫莉莉和露西。 | girls' | girl's: 这是“一个女孩的”。 / girls: 少了小撇号，没有说“的”。 | 女孩有两个，先变成 girls；词尾已经有 s，再加一个小撇号就行。
    儿童节 | ____ Day is on June 1st. | 儿童节在六月一日。 | Children's | Childrens': children 已经是复数，不用再加 s。 / Children: 少了“的”。 | children 已经是“孩子们”，词尾没有 s，所以加 's。
  `,
  practises: '练习说东西是谁的。',
  points: '- 名词所有格\n- 易错：漏掉小撇号，或者把主人放到后面',
  rule: "一般加 's；词尾已经有复数的 s，只加一个小撇号。",
  deeper: '没有小撇号，s 说的是“好几个”；有了小撇号，s 说的是“谁的”。一个小点，意思就不同了。',
})

// Each row is a short dialogue, and the cue comes from the reply because the reply is what settles
// the question word. By bus names a means, so the answer is How. A new row needs a reply that
// rules out both wrong options, or two answers would be right. In October is there to stop
// learners from linking in with places: October is a time, so When is correct and Where is the
// trap. The keys in forms are lower case although the options are capitalised to open a sentence.
sentences({
  id: 'en4-question-words',
  topic: '特殊疑问句',
  cause: '词义混淆',
  forms: {
    what: 'what 问“什么”。',
    who: 'who 问“谁”。',
    where: 'where 问“在哪里”。',
    when: 'when 问“什么时候”。',
    why: 'why 问“为什么”。',
    how: 'how 问“怎么样”或者“怎么做”。',
  },
  notice: '先读回答：它说的是什么，前面问的就是什么。',
  rows: `
    My name | — ____ is your name? — My name is Tom. | 你叫什么名字？我叫汤姆。 | What | Who / Where | 问的是“叫什么”，用 what。
    my sister | — ____ is that girl? — She is my sister. | 那个女孩是谁？她是我妹妹。 | Who | Where / When | 回答说的是一个人，问“谁”用 who。
    In the bag | — ____ is my ruler? — In the bag. | 我的尺子在哪里？在包里。 | Where | What / Who | 回答说的是地方，问“在哪里”用 where。
    By bus | — ____ do you go to school? — By bus. | 你怎么去上学？坐公共汽车。 | How | What / Where | 回答说的是办法，问“怎么去”用 how。
    At seven | — ____ do you get up? — At seven. | 你什么时候起床？七点。 | When | Where / Who | 回答说的是时间，问“什么时候”用 when。
    Because | — ____ are you late? — Because I missed the bus. | 你为什么迟到了？因为我没赶上公共汽车。 | Why | When / Who | because 是“因为”，前面问的是“为什么”，用 why。
    I'm fine | — ____ are you? — I'm fine, thank you. | 你好吗？我很好，谢谢。 | How | What / When | 回答说的是身体好不好，用 how。
    Beijing | — ____ are you from? — I'm from Beijing. | 你是哪里人？我是北京人。 | Where | When / Why | 北京是地方，用 where。
    Red | — ____ colour is your bike? — Red. | 你的自行车是什么颜色的？红色。 | What | How / Where | 问“什么颜色”是 what colour。
    Our teacher | — ____ can help us? — Our teacher. | 谁能帮助我们？我们的老师。 | Who | When / Where | 回答说的是一个人，用 who。
    In October | — ____ is your birthday? — In October. | 你的生日在什么时候？在十月。 | When | Where / Who | 十月是时间，虽然有 in，问的也不是地方。
    a new computer | — ____ does she want? — She wants a new computer. | 她想要什么？她想要一台新电脑。 | What | Who / When | 回答说的是一样东西，问“什么”用 what。
  `,
  practises: '练习挑对问句的第一个词。',
  points: '- what、who、where、when、why、how\n- 易错：不看回答就选',
  rule: 'what 什么，who 谁，where 哪里，when 什么时候，why 为什么，how 怎么样、怎么做。',
  deeper: '这些词像一张张小口袋，回答正好装进去：where 装地方，when 装时间。',
})

// Wrong options fail in two main ways, a plural s on the wrong word or a missing of, and each
// needs its own reason. With a measure word the count falls on the container: 两杯牛奶 gives two cups
// of milk, with cup plural and milk unchanged. A word in brackets, as in (egg), is the base form
// to adapt, and (juice) is the case where it stays as it is, which leaves just one wrong option.
// In the soup row the noun nearest the blank decides, so is holds despite the two spoons; putting
// the spoons first would change the answer.
sentences({
  id: 'en4-cup-of',
  topic: '可数名词与不可数名词',
  notice: '这样东西能一个一个地数吗？',
  rows: `
    苹果 |  | 三个苹果 | three apples | three apple: 能数，又不止一个，要加 s。 / three of apples: 数词后面直接说 apples。 | 苹果能一个一个地数，前面用 three，后面加 s。
    米饭 |  | 一些米饭 | some rice | some rices: rice 不能数，不加 s。 / a rice: rice 不能数，前面不能用 a。 | 米饭不能一个一个地数，不加 s。
    面包 |  | 一片面包 | a piece of bread | a bread: bread 不能数，要借 piece 来数。 / a piece bread: piece 和 bread 中间少了 of。 | 面包不能数，能数的是“片”：a piece of bread。
    水 |  | 一杯水 | a glass of water | a glass water: glass 和 water 中间少了 of。 / a glass of waters: water 不能数，不加 s。 | 水不能数，能数的是杯子：a glass of water。
    牛奶 |  | 两杯牛奶 | two cups of milk | two cup of milk: 杯子有两个，cup 要加 s。 / two cups of milks: milk 不能数，不加 s。 | 杯子能数，有两个就加 s；牛奶不能数，保持原样。
    The milk | The milk ____ in the fridge. | 牛奶在冰箱里。 | is | are: milk 不能数，当作一样东西，用 is。 / have: have 是“有”，这里说的是牛奶在哪里。 | 不能数的东西当作一样，用 is。
    鸡蛋 | There are four ____ (egg) in the box. | 盒子里有四个鸡蛋。 | eggs | egg: 鸡蛋能数，四个要加 s。 / *egges: 直接加 s。 | 鸡蛋能一个一个地数，四个要加 s。
    果汁 | I want some ____ (juice). | 我想要一些果汁。 | juice | juices: 果汁不能数，不加 s。 | 果汁不能一个一个地数，some 后面保持原样。
    瓶 |  | 五瓶水 | five bottles of water | five bottle of waters: 加 s 的应该是瓶子。 / five waters of bottle: 先说瓶子，再说水。 | 瓶子有五个，用 bottles；水保持原样。
    纸 |  | 两张纸 | two pieces of paper | two piece of paper: 有两张，piece 要加 s。 / two pieces paper: pieces 后面少了 of。 | 纸用 piece 来数，两张就是 two pieces of paper。
    汤 | There ____ some soup and two spoons on the table. | 桌上有一些汤和两把勺子。 | is | are: 离横线最近的是 soup，它不能数。 / have: 说某处有什么，用 there is 或 there are。 | 离横线最近的是 soup，汤不能数，用 is。
  `,
  practises: '练习说能数的和不能数的东西。',
  points: '- 可数与不可数\n- 易错：给 milk、rice 加 s，或者漏掉 of',
  rule: '能数的东西不止一个加 s；不能数的不加 s，要用 a cup of、a piece of 来量。',
  deeper: '苹果切开就不再是一个苹果；水倒出一半，还是水。分开以后还叫原来名字的，多半不能数。',
})

// The note for some says the sentence means "none", which is true only of negative sentences. That
// is why the two question rows offer a and an as wrong options and never some; adding some there
// would show a false reason, and some can also be correct English in a question. The notes for a
// and an likewise assume a plural or uncountable noun after the blank, so a row with a singular
// countable noun would break them. Where a sentence has two halves, the cue comes from the half
// with the blank: isn't, not is.
sentences({
  id: 'en4-some-any',
  topic: 'some 和 any',
  forms: {
    some: 'some 用在“有一些”的句子里，这里说的是“没有”。',
    any: 'any 用在说“没有”或者问“有没有”的句子里。',
    a: 'a 是“一个”，后面不能是复数或者不能数的东西。',
    an: 'an 是“一个”，后面不能是复数或者不能数的东西。',
  },
  notice: '先看句子说的是“有”“没有”还是在问“有没有”。',
  rows: `
    I have | I have ____ apples. | 我有一些苹果。 | some | any / an | 说“有一些”，用 some。
    don't | I don't have ____ money. | 我没有钱。 | any | some / a | 有 don't，说的是“没有”，用 any。
    There are | There are ____ birds in the tree. | 树上有一些鸟。 | some | any / a | 说“有一些”，用 some。
    Are there | Are there ____ eggs in the box? | 盒子里有鸡蛋吗？ | any | a / an | 问“有没有”，用 any；eggs 是复数，不能用 a 或 an。
    aren't | There aren't ____ chairs in the room. | 房间里没有椅子。 | any | some / a | 有 aren't，说的是“没有”，用 any。
    wants | She wants ____ milk. | 她想要一些牛奶。 | some | any / a | 说想要“一些”，用 some；牛奶不能数，不能用 a。
    doesn't | He doesn't have ____ brothers. | 他没有兄弟。 | any | some / a | 有 doesn't，说的是“没有”，用 any。
    Do you have | Do you have ____ questions? | 你们有问题吗？ | any | a / an | 问“有没有”，用 any；questions 是复数，不能用 a 或 an。
    isn't | There is some tea, but there isn't ____ milk. | 有一些茶，但是没有牛奶。 | any | some / a | 横线在后半句，那里有 isn't，说的是“没有”，用 any。
    I can see | I can't see any stars, but I can see ____ clouds. | 我看不见星星，但是看得见一些云。 | some | any / a | 横线在后半句，说的是看得见“一些”，用 some。
  `,
  practises: '练习在不同的句子里说“一些”。',
  points: '- some 和 any\n- 易错：只看后面的东西，不看句子说的是有还是没有',
  rule: '“有一些”用 some；“没有”和“有没有”用 any。',
  deeper: 'any 的意思是“随便多少”。没有 any，就是随便多少都没有，连一点点也没有。',
})

// The notes for a and an explain why they lose to the, so they fit only rows whose answer is the.
// Where the answer is a or an, the wrong options bring their own reasons, and the has no shared
// note. Those rows also need a second sentence to rule out the: "Any pen is OK" shows that no
// particular pen is meant, so a is right. In the morning is a fixed phrase that the shared
// question about a known thing does not settle, so that row has its own hint.
sentences({
  id: 'en4-the',
  topic: '定冠词 the 的基本用法',
  forms: {
    a: 'a 说的是随便哪一个，这里大家都知道是哪一个。',
    an: 'an 说的是随便哪一个，而且只用在元音前面。',
  },
  notice: '听的人知道说的是哪一个吗？',
  rows: `
    dog | I have a dog. ____ dog is brown. | 我有一只狗。这只狗是棕色的。 | The | A / An | 第二次说到同一只狗，用 the。
    sun | ____ sun is very big. | 太阳很大。 | The | A / An | 天上只有一个太阳，用 the。
    sister | Tom has ____ sister. Her name is Amy. | 汤姆有一个妹妹，她叫艾米。 | a | the: 第一次说到这个妹妹，听的人还不知道是谁。 / an: sister 不是元音开头。 | 第一次说到一个人，用 a。
    door | Please close ____ door. | 请把门关上。 | the | a / an | 两个人都知道是哪扇门，用 the。
    moon | Look at ____ moon! | 看月亮！ | the | a / an | 夜空里只有一个月亮，用 the。
    morning: in … morning 是固定的说法，要整个记住。 | I read English in ____ morning. | 我早上读英语。 | the | a / an | “在早上”是 in the morning，要整个记住。
    girl | There is a girl in the garden. ____ girl is my cousin. | 花园里有一个女孩。这个女孩是我的表妹。 | The | A / An | 前一句已经说到她，再说就用 the。
    Any pen | I need ____ pen. Any pen is OK. | 我需要一支钢笔，哪支都行。 | a | the: 哪支都行，说的不是某一支。 / an: pen 不是元音开头。 | 哪支都行，还没有说定，用 a。
    sky | Birds are flying in ____ sky. | 鸟儿在天空中飞。 | the | a / an | 天空只有一个，用 the。
    Great Wall | We want to visit ____ Great Wall. | 我们想去参观长城。 | the | a / an | 长城只有一座，前面用 the。
    first | Today is ____ first day of school. | 今天是开学的第一天。 | the | a / an | “第一天”只有一天，first 前面用 the。
    Any one | I'd like ____ apple. Any one is fine. | 我想要一个苹果，哪个都行。 | an | the: 哪个都行，说的不是某一个。 / a: apple 是元音开头，前面用 an。 | 哪个都行，还没有说定；apple 是元音开头，用 an。
    cake | Mum made a cake and a pie. ____ cake is for you. | 妈妈做了一个蛋糕和一个馅饼。蛋糕是给你的。 | The | A / An | 蛋糕前面已经说到了，再说就用 the。
  `,
  practises: '练习什么时候用 the。',
  points: '- 定冠词 the\n- 易错：每次都用 a',
  rule: '再次说到的、大家都知道的、只有一个的，前面用 the；第一次说到的，用 a 或 an。',
  deeper: '说 the 的时候，好像用手指轻轻一点：就是那一个。',
})

// Reasons stay with each option because the same word can be right in one row and wrong in
// another. Don't is the answer before run, but before late it is wrong, since late is not an
// action and needs be: Don't be late. The same point gives Be for quiet, with Is and Are as traps.
// In the rows answered by a full sentence, the answer and the wrong options end with the same
// punctuation, so it gives nothing away.
sentences({
  id: 'en4-do-this',
  topic: '祈使句',
  notice: '这是在叫人做事、不让人做事，还是提议一起做？',
  rows: `
    请 | ____ the window, please. | 请打开窗户。 | Open | Opens: 叫人做事，动词用原来的样子。 / Opening: 叫人做事，动词用原来的样子。 | 叫人做事，用动词的原形开头。
    别 | ____ run in the classroom. | 别在教室里跑。 | Don't | Not: not 不能自己站在动词前面，要有 do。 / No: no 后面不能跟 run。 | 不让人做事，用 Don't 开头。
    吧 | ____ go to the park. | 我们去公园吧。 | Let's | Let: 少了“我们”，let's 就是 let us。 / Don't: 这样就变成“别去”了。 | 提议一起做，用 Let's 开头。
    安静 | ____ quiet, please. | 请安静。 | Be | Is: 叫人做事用原形，is 的原形是 be。 / Are: 叫人做事用原形，are 的原形是 be。 | quiet 说的是样子，前面要有 be，而且用原形。
    一起 | Let's ____ a song. | 我们一起唱首歌吧。 | sing | singing: let's 后面用动词原形。 / to sing: let's 后面不用 to。 | Let's 后面直接跟动词原形。
    不要 | Don't ____ on the grass. | 不要在草地上走。 | walk | walks: Don't 后面用动词原形。 / walking: Don't 后面用动词原形。 | Don't 后面跟动词原形。
    坐下 |  | 请坐下。 | Sit down, please. | Sits down, please.: 叫人做事，动词不加 s。 / You sitting down, please.: 叫人做事，用动词原形开头，不用说 you。 | 叫人做事，直接从动词原形 sit 开始。
    别迟到 | ____ late for school. | 上学别迟到。 | Don't be | Don't: late 不是动作，前面少了 be。 / Not be: 不让人做事，要用 Don't 开头。 | late 说的是样子，要有 be；不让人做，前面加 Don't。
    别忘了 |  | 别忘了你的书。 | Don't forget your books. | Not forget your books.: not 前面少了 do。 / Don't forgets your books.: Don't 后面用动词原形。 | 用 Don't 加动词原形 forget。
    让我 | Let me ____ you. | 让我来帮你。 | help | helping: let me 后面用动词原形。 / helps: let me 后面用动词原形。 | let me 和 let's 一样，后面跟动词原形。
  `,
  practises: '练习叫人做事、劝人别做和提议一起做。',
  points: "- 祈使句\n- 易错：动词变了样子，或者用 No 代替 Don't",
  rule: "叫人做事用动词原形开头，不让人做用 Don't，一起做用 Let's。",
  deeper: '叫人做事的时候，对方就在面前，谁都知道是“你”，所以 you 不用说。',
})

// Two things decide each answer, distance and number, so a row has to make both clear. Wrong
// options usually flip one of them at a time: for 这是 the answer is This, That misses the distance
// and These misses the number. The shoes row counts a pair as plural, so it takes these. The 它是
// and 它们 rows ask for a pronoun that stands for something already pointed at, so they replace the
// shared hint and explain They and it inline, as forms has no entry for either. The cue 那些 occurs
// twice, so a cue does not identify a row within its set.
sentences({
  id: 'en4-this-that',
  topic: '指示代词',
  cause: '词义混淆',
  forms: {
    this: 'this 是“这个”，只说身边的一个。',
    that: 'that 是“那个”，只说远处的一个。',
    these: 'these 是“这些”，说身边的几个。',
    those: 'those 是“那些”，说远处的几个。',
  },
  notice: '看两件事：是近还是远，是一个还是几个。',
  rows: `
    这是 | ____ is my pen. | 这是我的钢笔。 | This | That / These | 在身边，又只有一支，用 this。
    那是 | ____ is my school. | 那是我的学校。 | That | This / Those | 在远处，又只有一所，用 that。
    这些 | ____ are my books. | 这些是我的书。 | These | This / Those | 在身边，又有好几本，用 these。
    那些 | ____ are pandas. | 那些是熊猫。 | Those | These / That | 在远处，又有好几只，用 those。
    那些星星 | Look at ____ stars! | 看那些星星！ | those | this / these | 星星在很远的地方，又有很多，用 those。
    这双鞋 | Are ____ your shoes? | 这双鞋是你的吗？ | these | this / those | 一双鞋有两只，shoes 是复数，又在身边，用 these。
    那边的 | Is ____ man over there your father? | 那边的那个男人是你爸爸吗？ | that | this / those | over there 是“在那边”，又只有一个人，用 that。
    它是: 前面已经指过这样东西，回答时用一个词代替它：是一个还是几个？ | — What is that? — ____ is a kite. | 那是什么？它是一只风筝。 | It | They: 问的是一样东西，they 是“它们”。 / These | 别人指着一样东西问，回答时用 it 来代替它。
    它们: 前面已经指过这些东西，回答时用一个词代替它们：是一个还是几个？ | — Are those horses? — Yes, ____ are. | 那些是马吗？是的，它们是马。 | they | it: it 只代替一个。 / this | 别人问的是好几匹，回答时用 they 来代替它们。
    那些 | I like these apples, but I don't like ____ pears over there. | 我喜欢这些苹果，但是不喜欢那边那些梨。 | those | these / that | 梨在那边，又不止一个，用 those。
  `,
  practises: '练习指着东西说话。',
  points: '- this、that、these、those\n- 易错：只看远近，忘了看有几个',
  rule: '近处一个 this，几个 these；远处一个 that，几个 those。',
  deeper: '手伸得到的是 this 和 these，手伸不到的是 that 和 those。',
})

// The noun right after the blank decides, not the nouns further on: "cups of tea" takes How many
// because cups can be counted, and "water is there in the bottle" takes How much although a bottle
// can. Price rows are the exception, and there the reply decides. Shoes are countable and plural,
// but "They are 90 yuan" makes it a price, so How much is right. Those rows need the reply,
// because without it nothing in the English would show that money is meant. The forms keys are
// quoted because they contain a space.
sentences({
  id: 'en4-how-many',
  topic: 'how many 和 how much',
  forms: {
    'how many': 'how many 后面要跟能数的东西，而且要用复数。',
    'how much': 'how much 问价钱，或者问不能数的东西有多少。',
    'how old': 'how old 问几岁。',
  },
  notice: '问的是能数的东西、不能数的东西，还是价钱？',
  rows: `
    pens | ____ pens do you have? | 你有几支钢笔？ | How many | How much / How old | 钢笔能一支一支地数，用 how many。
    多少钱 | — ____ is this bag? — Fifty yuan. | 这个包多少钱？五十元。 | How much | How many / How old | 回答是五十元，问的是价钱，用 how much。
    milk | ____ milk do you want? | 你想要多少牛奶？ | How much | How many / How old | 牛奶不能一个一个地数，用 how much。
    days | ____ days are there in a week? | 一个星期有几天？ | How many | How much / How old | 日子能一天一天地数，用 how many。
    eggs | ____ eggs are there in the fridge? | 冰箱里有几个鸡蛋？ | How many | How much / How old | 鸡蛋能一个一个地数，用 how many。
    多少钱 | — ____ are the shoes? — They are 90 yuan. | 这双鞋多少钱？九十元。 | How much | How many / How old | 鞋子虽然能数，可回答是九十元，问的是价钱，用 how much。
    bread | ____ bread do we need? | 我们需要多少面包？ | How much | How many / How old | bread 不能数，用 how much。
    children | ____ children are in the park? | 公园里有几个孩子？ | How many | How much / How old | children 是“孩子们”，能数，用 how many。
    cups | ____ cups of tea do you drink a day? | 你一天喝几杯茶？ | How many | How much / How old | 紧跟着的是 cups，问的是几杯，杯子能数，用 how many。
    water | ____ water is there in the bottle? | 瓶子里有多少水？ | How much | How many / How old | 问的是水，不是瓶子；水不能数，用 how much。
    bottles | ____ bottles of water are there in the box? | 箱子里有几瓶水？ | How many | How much / How old | 紧跟着的是 bottles，瓶子能数，用 how many。
  `,
  practises: '练习问有多少和多少钱。',
  points: '- how many 和 how much\n- 易错：问价钱时用 how many',
  rule: '能数的用 how many，后面用复数；不能数的和价钱用 how much。',
  deeper: 'many 是“很多个”，much 是“很多量”。价钱是一个总量，所以也用 much。',
})
