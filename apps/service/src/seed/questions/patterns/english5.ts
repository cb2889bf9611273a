/*
 * Defines ten sets of multiple-choice English grammar exercises, with the hints and explanations
 * written in Chinese. Each call passes one object whose rows string is a small table: a cue with
 * an optional note, the sentence with a blank, its translation, the right answer, two wrong
 * options split by a slash, and the explanation. A wrong option carries its reason after a colon,
 * or stands bare when the set's forms map has a line for that word. Nothing is exported and the
 * calls' results are dropped, so the module matters only for what those calls do when it is
 * imported.
 */
import { sentencesFor } from '../sentences.ts'

/**
 * Binds the level once, so the sets below need not repeat it. The constant must stay above the
 * first call: the calls run from top to bottom as the module loads, and using a const before its
 * declaration throws a ReferenceError.
 */
const sentences = sentencesFor('primary')

// The wrong options are bare here because the forms map explains at, on and in for every row; any
// other word offered as an option would need its own reason after a colon. The answers are
// balanced, four rows for each preposition. Some rows set a trap: "June 1st" contains a month,
// which suggests in, but it names one day, so the answer is on. "Sunday morning" takes on for the
// same reason, while "the morning" takes in. The notice cannot settle "night", so that row's cue
// adds its own hint.
sentences({
  id: 'en5-at-on-in',
  topic: '时间介词 at、on、in',
  cause: '固定搭配错误',
  forms: {
    at: 'at 用在几点钟前面。',
    on: 'on 用在星期几和某一天前面。',
    in: 'in 用在月份、季节和年份前面。',
  },
  notice: '这是几点钟、某一天，还是更长的一段时间？',
  rows: `
    seven o'clock | I get up ____ seven o'clock. | 我七点钟起床。 | at | on / in | 七点钟是钟点，用 at。
    Monday | We have art ____ Monday. | 我们星期一有美术课。 | on | at / in | 星期一是一天，用 on。
    May | My birthday is ____ May. | 我的生日在五月。 | in | on / at | 五月是月份，用 in。
    winter | It is cold here ____ winter. | 这里冬天很冷。 | in | on / at | 冬天是季节，用 in。
    half past four | School is over ____ half past four. | 四点半放学。 | at | in / on | 四点半是钟点，用 at。
    June 1st | Children's Day is ____ June 1st. | 儿童节在六月一日。 | on | in / at | 虽然有 June，说的却是六月里的一天，用 on。
    2015 | Amy was born ____ 2015. | 艾米出生在 2015 年。 | in | on / at | 2015 是年份，用 in。
    the morning | I drink milk ____ the morning. | 我早上喝牛奶。 | in | at / on | “在早上”是 in the morning，要整个记住。
    noon | We have lunch ____ noon. | 我们中午吃午饭。 | at | on / in | noon 是中午十二点，和钟点一样用 at。
    Sunday morning | We visit Grandma ____ Sunday morning. | 我们星期天早上去看奶奶。 | on | in / at | 说的是星期天的早上，是某一天的早上，用 on，不用 in。
    my birthday | I got this book ____ my birthday. | 我在生日那天得到了这本书。 | on | in / at | 生日是一天，用 on。
    night: night 很特别，“在夜里”要整个记住。 | Owls can see well ____ night. | 猫头鹰在夜里看得很清楚。 | at | on / in | night 前面没有 the，“在夜里”是 at night。
  `,
  practises: '练习说事情在什么时候。',
  points: '- at、on、in\n- 易错：看到月份就用 in，没有看到后面还有日期',
  rule: '钟点用 at，某一天用 on，月份、季节、年份用 in。',
  deeper: '时间越长，用的词装得越多：at 是一个点，on 是一天，in 是一大段。',
})

// There is no forms map because the same option can be wrong for different reasons: gets fails
// after "My parents" since the subject is plural, but fails after "doesn't" since the auxiliary
// already carries the ending. Each option therefore explains itself. The sentence must show that
// the action is habitual, otherwise an -ing option is harder to rule out; "My sister" does this
// with a second sentence, "She sings every day". The sun row has no time phrase and relies on a
// permanent fact. The points string uses double quotes because it contains an apostrophe.
sentences({
  id: 'en5-habits',
  topic: '一般现在时',
  cause: '时态/语态错误',
  notice: '说的是平时的生活，不是刚才，也不是过去。',
  rows: `
    every day | I ____ to school by bike every day. | 我每天骑自行车上学。 | go | going: 少了 am，而且说的也不是这一刻。 / goes: goes 跟着 he、she、it。 | 每天都这样，说的是习惯；I 后面用原形 go。
    every morning | We ____ milk every morning. | 我们每天早上喝牛奶。 | drink | drinks: drinks 跟着 he、she、it。 / drinking: 少了 are，而且说的也不是这一刻。 | 每天早上都这样，说的是习惯；we 后面用原形 drink。
    My sister | My sister ____ music. She sings every day. | 我姐姐喜欢音乐。她每天唱歌。 | likes | like: 姐姐是一个人，动词要加 s。 / liking: 喜欢是一直的，不用 ing。 | 姐姐可以换成 she，动词加 s。
    on Sundays | They ____ football on Sundays. | 他们星期天踢足球。 | play | plays: they 不止一个人，动词不加 s。 / playing: 少了 are，而且说的也不是这一刻。 | on Sundays 是“每个星期天”；they 后面用原形 play。
    usually | My parents usually ____ home at six. | 我父母通常六点到家。 | get | gets: 父母是两个人，动词不加 s。 / getting: 少了 are，而且说的也不是这一刻。 | usually 说的是平时；父母可以换成 they，用原形 get。
    every evening | — What ____ you do every evening? — I read. | 你每天晚上做什么？我看书。 | do | are: 后面有原形 do，要请 do 来提问。 / does: does 跟着 he、she、it。 | 问平时的事，you 请 do 来帮忙。
    after school | Ben ____ his homework after school every day. | 本每天放学后做作业。 | does | do: 本是一个人，do 要变成 does。 / doing: 少了 is，而且说的也不是这一刻。 | 本可以换成 he，do 变成 does。
    always | The shop always ____ at nine. | 这家商店总是九点开门。 | opens | open: 一家商店可以换成 it，动词要加 s。 / opening: 少了 is，而且说的也不是这一刻。 | 总是这样，说的是平时；一家商店可以换成 it，动词加 s。
    The sun | The sun ____ in the east. | 太阳从东方升起。 | rises | rise: 太阳可以换成 it，动词要加 s。 / rising: 少了 is，而且说的也不是这一刻。 | 天天如此、永远不变的事，用一般现在时。
    doesn't | My brother doesn't ____ up early on Sundays. | 我哥哥星期天不早起。 | get | gets: doesn't 已经变了，动词就用原形。 / getting: doesn't 后面用动词原形。 | doesn't 后面用动词原形。
  `,
  practises: '练习说平时的生活和习惯。',
  points: "- 一般现在时\n- 易错：he、she、it 后面忘了加 s，doesn't 后面又多加 s",
  rule: '说每天、平时、总是这样的事，用动词原形；he、she、it 后面加 s。',
  deeper: '“现在”不只是这一秒，也是现在这段日子：这段日子里天天这样，就用它。',
})

// Several adverbs would be grammatical in most of these blanks, so the translation or the context
// must fix the answer. "He ____ walks to school, but today he is on the bus" rules out always and
// leaves usually. The numbers in the texts agree: four school days out of five equals eight times
// out of ten, which fits the forms line for usually. The last three rows leave the sentence field
// empty and offer whole sentences instead, testing word order; the forms map has no entry for a
// sentence, so each wrong one gives its own reason.
sentences({
  id: 'en5-how-often',
  topic: '频度副词',
  cause: '词义混淆',
  forms: {
    always: 'always 是“总是”，一次也不少。',
    usually: 'usually 是“通常”，十次里有八九次。',
    often: 'often 是“经常”。',
    sometimes: 'sometimes 是“有时候”。',
    never: 'never 是“从来不”，一次也没有。',
  },
  notice: '想一想十次里有几次是这样。',
  rows: `
    总是 | I ____ brush my teeth before bed. | 我睡觉前总是刷牙。 | always | sometimes / never | 每天都刷，一次也不少，用 always。
    从来不 | My grandpa ____ drinks coffee. | 我爷爷从来不喝咖啡。 | never | always / often | 一次也不喝，用 never。
    有时候 | We ____ eat noodles for breakfast. | 我们早饭有时候吃面条。 | sometimes | always / never | 有几天吃，有几天不吃，用 sometimes。
    经常 | She ____ helps her mother. | 她经常帮妈妈做事。 | often | never / sometimes | 帮忙的次数很多，用 often。
    通常 | He ____ walks to school, but today he is on the bus. | 他通常走路上学，但今天坐公共汽车。 | usually | never / always | 今天不一样，所以不是 always；大多数日子走路，用 usually。
    every day | I have breakfast every day. I ____ go to school hungry. | 我每天都吃早饭。我从来不饿着肚子上学。 | never | always / usually | 每天都吃早饭，就一次也不会饿着上学，用 never。
    从不迟到 |  | 她上学从不迟到。 | She is never late for school. | She never late for school.: 这里少了 is。 / She isn't never late for school.: isn't 和 never 都是“不”，只能用一个。 | never 放在 is 后面，它自己就有“不”的意思。
    经常 |  | 我经常看书。 | I often read books. | I read often books.: often 要放在 read 的前面。 / I am often read books.: read 是动作，不用 am。 | often 放在动作 read 的前面。
    总是 |  | 他总是很高兴。 | He is always happy. | He always happy.: 这里少了 is。 / He always happy is.: is 要放在 always 的前面。 | happy 说的是样子，要有 is；always 站在 is 的后面。
  `,
  practises: '练习说一件事多久做一次。',
  points: '- always、usually、often、sometimes、never\n- 易错：有了 never 还加 not',
  rule: '从多到少：always，usually，often，sometimes，never。它们在动作前面，在 is、am、are 后面。',
  deeper: '一个星期上五天学：五天都走路是 always，四天是 usually，一两天是 sometimes，一天也没有是 never。',
})

// Mixes ability, requests and short answers, which share one rule: can keeps its shape for every
// subject and the next verb stays in its base form. In the baby and penguin rows, can is
// grammatical but contradicts the meaning, so its reason speaks about sense and not form. The
// short answers repeat the word used in the question, which is why are, do, isn't and doesn't fail
// there. The cue 不会 appears twice, so a cue cannot be used as a unique key for a row.
sentences({
  id: 'en5-can',
  topic: 'can 表示能力和请求',
  notice: '说的是“会”“能”还是“可以吗”，都可以请 can 来帮忙。',
  rows: `
    会 | I can ____. | 我会游泳。 | swim | swimming: can 后面用动词原形。 / to swim: can 后面不用 to。 | can 后面直接跟动词原形。
    会说 | She can ____ English. | 她会说英语。 | speak | speaks: 有了 can，动词就不用加 s。 / speaking: can 后面用动词原形。 | 不管谁会，can 后面都用动词原形。
    不会 | The baby ____ walk. | 这个宝宝还不会走路。 | can't | can: 这样就变成“会走路”了。 / isn't: isn't 后面不能跟动词原形。 | “不会”是 can't。
    你会 | ____ you play the piano? | 你会弹钢琴吗？ | Can | Are: are 后面不能跟动词原形 play。 / Is: is 不跟 you，也不跟动词原形。 | 问“会不会”，把 can 放到最前面。
    我可以 | ____ I use your pen, please? | 我可以用你的钢笔吗？ | Can | Am: am 后面不能跟动词原形 use。 / Is: is 不跟 I，也不跟动词原形。 | 请求别人允许，用 Can I …?
    可以 | — Can I go out now? — Yes, you ____. | 我现在可以出去吗？可以。 | can | are: 别人用 can 问，就用 can 答。 / do: 别人用 can 问，就用 can 答。 | 用 can 提问，就用 can 来回答。
    不会 | — Can your brother ride a bike? — No, he ____. | 你弟弟会骑自行车吗？不会。 | can't | isn't: 别人用 can 问，就用 can't 答。 / doesn't: 别人用 can 问，就用 can't 答。 | 用 can 提问，说“不会”用 can't。
    会做饭 |  | 我爸爸会做饭。 | My father can cook. | My father cans cook.: can 跟着谁都不加 s。 / My father can cooks.: can 后面用动词原形。 | can 不变，cook 也不变。
    能看见 |  | 你能看见那只鸟吗？ | Can you see that bird? | Do you can see that bird?: can 自己会提问，不用请 do。 / Can you seeing that bird?: can 后面用动词原形。 | 把 can 放到 you 的前面就是问句。
    能飞 | Penguins are birds, but they ____ fly. | 企鹅是鸟，但是它们不能飞。 | can't | can: but 后面说的是不能。 / aren't: aren't 后面不能跟动词原形。 | “不能”是 can't，它跟着谁都一样。
  `,
  practises: '练习说会做什么，以及有礼貌地请求。',
  points: "- can 和 can't\n- 易错：can 后面的动词加 s 或者 ing",
  rule: 'can 跟着谁都不变，后面用动词原形；提问时把它放到最前面。',
  deeper: 'can 自己挑起了句子的担子，后面的动词就能轻轻松松，保持原来的样子。',
})

// Agreement follows the noun nearest the blank, not the total. "a pen and three rulers" is four
// things but takes is, because a pen comes first; the next row swaps the order and takes are. Keep
// the two rows together, since they show the rule only as a pair. In "How many days ____ there in
// June?" the noun comes before the blank, so the general notice about what follows does not fit
// and the cue carries its own hint. The forms keys are lower case even though options that start a
// sentence are capitalised.
sentences({
  id: 'en5-there-is',
  topic: 'there is 和 there are',
  forms: {
    is: 'is 后面要先说一个，或者先说不能数的东西。',
    are: 'are 后面要先说几个东西。',
    have: '说某个地方有什么，不用 have。',
    has: '说某个地方有什么，不用 has。',
  },
  notice: '紧跟在后面的东西是一个还是几个？',
  rows: `
    a book | There ____ a book on the desk. | 课桌上有一本书。 | is | are / have | 紧跟着的是一本书，用 is。
    two cats | There ____ two cats under the tree. | 树下有两只猫。 | are | is / have | 紧跟着的是两只猫，用 are。
    some water: 水不能数，当作一样东西。 | There ____ some water in the glass. | 杯子里有一些水。 | is | are / has | 水不能数，用 is。
    many people | There ____ many people in the park. | 公园里有很多人。 | are | is / have | people 是“人们”，不止一个，用 are。
    a lake | ____ there a lake near your home? | 你家附近有湖吗？ | Is | Are / Has | 问句把 be 放到前面；说的是一个湖，用 Is。
    any eggs | ____ there any eggs in the box? | 盒子里有鸡蛋吗？ | Are | Is / Have | 问句把 be 放到前面；eggs 是复数，用 Are。
    a pen | There ____ a pen and three rulers in my bag. | 我的书包里有一支钢笔和三把尺子。 | is | are / have | 离横线最近的是一支钢笔，用 is。
    three rulers | There ____ three rulers and a pen in my bag. | 我的书包里有三把尺子和一支钢笔。 | are | is / have | 离横线最近的是三把尺子，用 are。
    没有: 说的是“没有”；牛奶不能数，当作一样东西。 | There ____ any milk in the fridge. | 冰箱里没有牛奶。 | isn't | aren't: 牛奶不能数，用 isn't。 / doesn't: there be 句子说“没有”，在 be 后面加 not。 | 牛奶不能数，用 is；说“没有”，再加 not。
    How many: 问的是几天，days 站到了前面：是一天还是好几天？ | How many days ____ there in June? | 六月有多少天？ | are | is / have | days 是复数，用 are。
    有 |  | 房间里有一张床。 | There is a bed in the room. | There has a bed in the room.: there 后面用 is 或 are，不用 has。 / The room there is a bed.: 地方要放到最后，前面加 in。 | 先说 There is，再说有什么，最后说在哪里。
  `,
  practises: '练习说某个地方有什么。',
  points: '- there is 和 there are\n- 易错：用 have，或者把所有东西加起来数',
  rule: '后面先说一个或者不能数的，用 there is；先说几个，用 there are。',
  deeper: '汉语的“有”一个字管两件事；英语分得清：人有东西用 have，地方有东西用 there is。',
})

// Position decides the answer: before the verb the subject form, after a verb or preposition the
// object form. The forms map says this once for each pronoun, so nearly all wrong options are
// bare. The exception is He in the Amy row: it is in the right position, so the position line
// would not explain the mistake, and the inline reason points to gender instead. "Tom and ____
// are" and "between Amy and ____" show that a joined name changes nothing: the first needs I, the
// second me.
sentences({
  id: 'en5-i-me',
  topic: '人称代词的主格和宾格',
  forms: {
    i: 'I 用在做事的位置，要放在动作前面。',
    he: 'he 用在做事的位置，要放在动作前面。',
    she: 'she 用在做事的位置，要放在动作前面。',
    we: 'we 用在做事的位置，要放在动作前面。',
    they: 'they 用在做事的位置，要放在动作前面。',
    me: 'me 用在动作和介词的后面。',
    him: 'him 用在动作和介词的后面。',
    her: 'her 是“她”，用在动作和介词的后面。',
    us: 'us 用在动作和介词的后面。',
    them: 'them 用在动作和介词的后面。',
    my: 'my 是“我的”，后面要有东西。',
    his: 'his 是“他的”，后面要有东西。',
    our: 'our 是“我们的”，后面要有东西。',
    their: 'their 是“他们的”，后面要有东西。',
  },
  notice: '这个人是在做事，还是跟在动作或介词的后面？',
  rows: `
    help | Please help ____. | 请帮帮我。 | me | I / my | 横线在 help 后面，“我”是被帮的人，用 me。
    他 | ____ is my uncle. | 他是我叔叔。 | He | Him / His | 横线在 is 前面，说的就是他，用 He。
    know | Do you know ____? | 你认识他吗？ | him | he / his | 横线在 know 后面，用 him。
    like | The dogs are cute. I like ____. | 这些狗很可爱。我喜欢它们。 | them | they / their | 横线在 like 后面，狗有好几只，用 them。
    我们 | ____ are in Class Three. | 我们在三班。 | We | Us / Our | 横线在 are 前面，说的就是“我们”，用 We。
    with | Come and play with ____! | 来和我们一起玩！ | us | we / our | 横线在 with 后面，用 us。
    for | This present is for ____. | 这个礼物是给他们的。 | them | they / their | 横线在 for 后面，用 them。
    tells | Grandma tells ____ stories. | 奶奶给我讲故事。 | me | I / my | 奶奶在讲，“我”是听的人，跟在 tells 后面，用 me。
    Amy | This is Amy. ____ is from Canada. | 这是艾米。她是加拿大人。 | She | Her / He: he 是“他”，艾米是女孩。 | 横线在 is 前面，用 She。
    Tom and | Tom and ____ are good friends. | 汤姆和我是好朋友。 | I | me / my | 汤姆和我一起站在 are 的前面，用 I。
    between | Ben sits between Amy and ____. | 本坐在艾米和我中间。 | me | I / my | 艾米和我一起跟在 between 后面，用 me。
    asks | Our teacher asks ____ a question and we answer it. | 老师问我们一个问题，我们回答。 | us | we / our | 老师在问，“我们”跟在 asks 后面，用 us。
  `,
  practises: '练习看位置选 I 或 me、they 或 them。',
  points: '- 主格和宾格\n- 易错：在动作后面也用 I、he、they',
  rule: '动作前面用 I、he、she、we、they；动作和介词后面用 me、him、her、us、them。',
  deeper: '汉语里“我帮他”和“他帮我”只换了位置；英语换了位置，还要换一件衣服。',
})

// The brackets give the base verb, and the first wrong option repeats it unchanged. Apart from
// liking, the second is a misspelling marked with a leading asterisk, which separates it from real
// words used wrongly. The letter before a final y decides the spelling: play has the vowel a, so
// it becomes plays, while fly has l, so it becomes flies. The endings o, sh, ch and x take es, and
// have becomes has. A new row should keep a singular subject, or the unchanged verb would become a
// correct answer.
sentences({
  id: 'en5-adds-s',
  topic: '动词的第三人称单数',
  notice: '做事的是 he、she、it 或者一个人，动词就要变。',
  rows: `
    She | She ____ (like) apples. | 她喜欢苹果。 | likes | like: she 后面的动词要加 s。 / liking: 说的是平时的喜好，不用 ing。 | 大多数动词加 s 就行。
    He | He ____ (play) basketball every day. | 他每天打篮球。 | plays | play: he 后面的动词要加 s。 / *plaies: y 前面是元音字母 a，y 不变。 | play 的 y 前面是元音字母 a，直接加 s。
    My mother | My mother ____ (read) to me every night. | 妈妈每天晚上读书给我听。 | reads | read: 妈妈可以换成 she，动词要加 s。 / *reades: 直接加 s。 | 妈妈可以换成 she，read 加 s。
    Tom | Tom ____ (do) his homework every day. | 汤姆每天做作业。 | does | do: 汤姆可以换成 he，do 要变。 / *dos: 以 o 结尾的 do 要加 es。 | do 以 o 结尾，加 es。
    Amy | Amy always ____ (wash) her hands before dinner. | 艾米总是在饭前洗手。 | washes | wash: 艾米可以换成 she，动词要变。 / *washs: 以 sh 结尾，要加 es。 | wash 以 sh 结尾，加 es。
    The bird | The bird ____ (fly) to the south every autumn. | 这种鸟每年秋天飞到南方去。 | flies | fly: 鸟可以换成 it，动词要变。 / *flys: y 前面是 l，要把 y 变成 i 再加 es。 | fly 的 y 前面不是元音字母，y 变 i，再加 es。
    My sister | My sister ____ (study) English every day. | 我姐姐每天学习英语。 | studies | study: 姐姐可以换成 she，动词要变。 / *studys: y 前面是 d，要把 y 变成 i 再加 es。 | study 的 y 前面不是元音字母，y 变 i，再加 es。
    Mr Li | Mr Li ____ (teach) us English every Monday. | 李老师每个星期一教我们英语。 | teaches | teach: 李老师是一个人，动词要变。 / *teachs: 以 ch 结尾，要加 es。 | teach 以 ch 结尾，加 es。
    Ben | Ben ____ (have) lunch at school every day. | 本每天在学校吃午饭。 | has | have: 本可以换成 he，have 要变。 / *haves: have 不加 s，而是变成 has。 | have 很特别，变成 has。
    The baby | The baby ____ (cry) when he is hungry. | 宝宝饿了就哭。 | cries | cry: 一个宝宝可以换成 he，动词要变。 / *crys: y 前面是 r，要把 y 变成 i 再加 es。 | cry 的 y 前面不是元音字母，y 变 i，再加 es。
    My uncle | My uncle often ____ (fix) old bikes. | 我叔叔经常修理旧自行车。 | fixes | fix: 叔叔可以换成 he，动词要变。 / *fixs: 以 x 结尾，要加 es。 | fix 以 x 结尾，加 es。
  `,
  practises: '练习给动词加 s 或 es。',
  points: '- 第三人称单数\n- 易错：忘了加，或者 y 没有变成 i',
  rule: '一般加 s；以 s、x、ch、sh、o 结尾加 es；y 前面不是元音字母，y 变 i 再加 es；have 变成 has。',
  deeper: '动词加 s 和名词加 s 用的是同一套办法，学会了一个，就会了两个。',
})

sentences({
  id: 'en5-yes-no',
  topic: '一般疑问句',
  forms: {
    do: 'do 为 I、you、we、they 的动作提问。',
    does: 'does 为 he、she、it 的动作提问。',
    is: 'is 为一个人、一样东西提问，后面不能跟动词原形。',
    are: 'are 为 you、we、they 提问，后面不能跟动词原形。',
    am: 'am 只跟着 I。',
  },
  notice: '先看句子里有没有动作，再看说的是谁。',
  rows: `
    like | ____ you like apples? | 你喜欢苹果吗？ | Do | Are / Does | like 是动作，you 请 do 来提问。
    a nurse | ____ she a nurse? | 她是护士吗？ | Is | Does: 句子里没有别的动作，“是”就用 is。 / Are | “她是”是 she is，把 is 放到前面。
    live | ____ he live in Shanghai? | 他住在上海吗？ | Does | Is / Do | live 是动作，he 请 does 来提问。
    happy | ____ they happy? | 他们高兴吗？ | Are | Do: happy 不是动作，不用请 do。 / Is | happy 说的是样子，they 用 are。
    Do you: 用什么问，就用什么答。 | — Do you have a pet? — Yes, I ____. | 你有宠物吗？有。 | do | am: 别人用 do 问，就用 do 答。 / does: does 跟着 he、she、it。 | 用 do 提问，就用 do 来回答。
    Is this: 用什么问，就用什么答。 | — Is this your book? — No, it ____. | 这是你的书吗？不是。 | isn't | doesn't: 别人用 is 问，就用 is 答。 / aren't: it 是一样东西，不用 are。 | 用 is 提问，说“不是”用 isn't。
    Does Tom: 用什么问，就用什么答。 | — Does Tom like fish? — Yes, he ____. | 汤姆喜欢鱼吗？喜欢。 | does | is: 别人用 does 问，就用 does 答。 / likes: 简短回答只用 does，不重复动作。 | 用 does 提问，就用 does 来回答。
    Does: 前面已经有 Does，后面的动词用原来的样子。 | Does your father ____ to work by bus? | 你爸爸坐公共汽车上班吗？ | go | goes: Does 已经变了，后面就用原形。 / going: Does 后面用动词原形。 | 有了 Does，后面的动词用原形。
    parents | ____ your parents speak English? | 你的父母会说英语吗？ | Do | Does / Are | speak 是动作；父母是两个人，可以换成 they，用 do。
    你是 | — Are you a student? — Yes, I ____. | 你是学生吗？是的。 | am | are: 回答的人说的是自己，I 后面用 am。 / do: 别人用 are 问，不能用 do 答。 | 问“你”用 are，答“我”就用 am。
    喜欢 |  | 她喜欢唱歌吗？ | Does she like singing? | Is she like singing?: like 是动作，要请 does 来提问。 / Does she likes singing?: 有了 does，like 就不用加 s。 | she 请 does 来提问，like 用原形。
  `,
  practises: '练习提问，再用 Yes 或 No 回答。',
  points: '- 一般疑问句\n- 易错：有动作时用 is 或 are 提问，或者问和答用的词不一样',
  rule: '有 be 动词和 can，就把它们放到最前面；是别的动作，就请 do 或 does。用什么问，就用什么答。',
  deeper: '问和答像拍手游戏：你出 do，我就还你 do；你出 is，我就还你 is。',
})

// The first wrong option is the plain number, which tests meaning; the second is usually a
// misspelling, which tests the ending. Each irregular ending is explained in its own row: five
// becomes fif before th, nine drops its e, eight adds only h, twelve turns ve into f, and twenty
// turns y into ie. In twenty-first only the last part changes, so twentieth-first is wrong. Where
// the sentence has no bracketed Chinese number, as with third, the translation has to supply it,
// because other ordinals would fit the sentence too.
sentences({
  id: 'en5-first',
  topic: '序数词',
  cause: '词义混淆',
  notice: '说的是第几，不是有几个。',
  rows: `
    第一 | January is the ____ (第一) month of the year. | 一月是一年的第一个月。 | first | one: one 是“一”，“第一”是 first。 / *frist: i 在 r 的前面。 | “第一”是 first，和 one 长得不一样。
    第二 | My classroom is on the ____ (第二) floor. | 我的教室在第二层。 | second | two: two 是“二”，“第二”是 second。 / *secend: 中间是 o，不是 e。 | “第二”是 second，和 two 长得不一样。
    第四 | April is the ____ (第四) month of the year. | 四月是一年的第四个月。 | fourth | four: four 是“四”，“第四”要加 th。 / *forth: 里面的 u 不能丢，forth 是另一个词。 | four 后面加 th。
    第三 | Ben was ____ in the race. | 本在赛跑中得了第三名。 | third | three: three 是“三”，不是“第三”。 / thirty: thirty 是 30。 | “第三名”说的是名次，用 third。
    第五 | My seat is in the ____ (第五) row. | 我的座位在第五排。 | fifth | five: five 是“五”，不是“第五”。 / *fiveth: five 先变成 fif，再加 th。 | five 先变成 fif，再加 th。
    第九 | September is the ____ (第九) month of the year. | 九月是一年的第九个月。 | ninth | nine: nine 是“九”，不是“第九”。 / *nineth: nine 要先去掉 e，再加 th。 | nine 先去掉 e，再加 th。
    第八 | August is the ____ (第八) month of the year. | 八月是一年的第八个月。 | eighth | eight: eight 是“八”，不是“第八”。 / *eightth: eight 已经有 t，只加 h。 | eight 已经以 t 结尾，只加 h。
    第十二 | December is the ____ (第十二) month of the year. | 十二月是一年的第十二个月。 | twelfth | twelve: twelve 是“十二”，不是“第十二”。 / *twelveth: ve 要先变成 f，再加 th。 | twelve 的 ve 先变成 f，再加 th。
    第二十 | Today is Grandpa's ____ day in the village. | 今天是爷爷在村子里的第二十天。 | twentieth | twenty: twenty 是“二十”，不是“第二十”。 / twelfth: twelfth 是“第十二”。 | twenty 的 y 变成 ie，再加 th。
    第二十一 | This is the ____ lesson in the book. | 这是书里的第二十一课。 | twenty-first | twenty-one: 这是“二十一”，没有“第”。 / twentieth-first: 只有最后一个数变成“第几”。 | 前面的 twenty 不变，只把 one 变成 first。
  `,
  practises: '练习说第几。',
  points: '- 序数词\n- 易错：用 one、two 说第几，或者词尾写错',
  rule: '第一、第二、第三是 first、second、third，后面的大多加 th；小心 fifth、eighth、ninth、twelfth。',
  deeper: '汉语在数字前面加一个“第”，英语在数字后面加一个 th。',
})

// The blank usually covers both the be verb and the -ing form, so a wrong option can drop one
// half, use the habitual tense or misspell the ending: write loses its e, swim doubles its m.
// Where a be verb is already printed, as in "It isn't ____ now", the answer is raining alone. Two
// rows mix habit with the present moment, and the half holding the blank decides. Grandma's blank
// sits beside "every afternoon", so it takes sleeps although now comes later; that cue has its own
// hint because the notice would point the wrong way.
sentences({
  id: 'en5-now',
  topic: '现在进行时',
  cause: '时态/语态错误',
  notice: '事情正在发生，要用 am、is 或 are 加动词的 ing 形式。',
  rows: `
    now | I ____ (read) a book now. | 我现在正在看书。 | am reading | reading: 前面少了 am。 / read: 这样说的是平时看书。 | I 用 am，read 加 ing。
    Look | Look! The birds ____ (sing). | 看！鸟儿正在唱歌。 | are singing | singing: 前面少了 are。 / sing: 这样说的是平时唱歌。 | 鸟不止一只，用 are，sing 加 ing。
    now | She ____ (write) a letter now. | 她现在正在写信。 | is writing | writes: 这样说的是平时写信。 / *is writeing: write 要先去掉 e。 | write 以不发音的 e 结尾，去掉 e 再加 ing。
    Look | Look! The boys ____ (swim) in the lake. | 看！男孩们正在湖里游泳。 | are swimming | swim: 这样说的是平时游泳。 / *are swiming: m 要写两个。 | swim 读得又短又重，m 写两个，再加 ing。
    正在 | Mum ____ (make) a cake. I can smell it. | 妈妈正在做蛋糕。我闻到香味了。 | is making | makes: 这样说的是平时做蛋糕。 / *is makeing: make 要先去掉 e。 | make 以不发音的 e 结尾，去掉 e 再加 ing。
    正在做什么 | — What ____ you doing? — I'm drawing. | 你正在做什么？我正在画画。 | are | do: 后面是 doing，前面要用 be 动词。 / is: is 不跟 you。 | 后面有 doing，you 用 are。
    Listen | Listen! Someone ____ at the door. | 听！有人正在敲门。 | is knocking | knocks: 这样说的是平时敲门。 / knocking: 前面少了 is。 | Listen! 说明声音正在响；someone 是一个人，用 is。
    every afternoon: every afternoon 说的是平时，不是这一刻。 | Grandma ____ every afternoon, but now she is watching TV. | 奶奶每天下午都睡觉，但现在她正在看电视。 | sleeps | is sleeping: every afternoon 说的是平时，不是这一刻。 / sleeping: 句子里不能只有 ing 形式。 | 前半句说每天下午，是平时的事；后半句有 now，才用 is watching。
    isn't | It isn't ____ now. Let's go out. | 现在不下雨了。我们出去吧。 | raining | rain: isn't 后面要用 ing 形式。 / rains: isn't 后面要用 ing 形式。 | 说的是现在，isn't 后面用 raining。
    now | Tom usually walks to school, but now he ____ a bike. | 汤姆通常走路上学，但现在他正骑着自行车。 | is riding | rides: 后半句说的是这一刻。 / riding: 前面少了 is。 | 前半句说平时，后半句有 now，说的是这一刻。
    Be quiet | Be quiet! Grandma ____. | 安静！奶奶正在睡觉。 | is sleeping | sleeps: 这样说的是平时睡觉。 / sleep: 奶奶是一个人，而且说的是这一刻。 | 叫人安静，是因为奶奶正在睡觉。
  `,
  practises: '练习说这一刻正在做的事。',
  points: '- 现在进行时\n- 易错：漏掉 am、is、are，或者 ing 前面拼错',
  rule: 'am、is、are 加动词的 ing 形式。make 去掉 e：making；swim 写两个 m：swimming。',
  deeper: 'is 说“是现在”，ing 说“还没做完”。两个合在一起，就像一段正在播放的录像。',
})
