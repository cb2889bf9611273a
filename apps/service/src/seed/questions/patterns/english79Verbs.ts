/*
 * Registers grammar practice sets for English learners whose prompts and explanations are in
 * Chinese. Everything happens at import time: each top-level call hands one object to a function
 * obtained from sentencesFor or mendingFor, and the results are not kept or exported, so importing
 * the module is what puts the sets in place. A set joins a table of exercise rows, written as text
 * with one row per line, to the teaching notes that surround them. The rows carry the answer and
 * the reasons why other choices fail, so an edit to a sentence usually has to be followed through
 * the other cells of its row.
 */
import { mendingFor, sentencesFor } from '../sentences.ts'

/**
 * Both helpers are bound to 'junior' once, so the sets below do not repeat the level. These
 * constants must stay above the calls, because the calls run while the module loads and a const
 * cannot be read before its declaration. The two helpers take different row markup: sentences uses
 * a ____ gap, mending puts a wrong word in square brackets.
 */
const sentences = sentencesFor('junior')
const mending = mendingFor('junior')

// Cells run in this order: cue, English sentence, Chinese translation, answer, wrong choices with
// reasons, closing explanation. In the first row the cue is yesterday, (buy) gives the base verb,
// bought fills the gap, and the choices are separated by a slash with the reason after a colon.
// Two rows reverse the pattern: after didn't and did the answer is the base form, catch and write,
// and the past forms become wrong choices. The read row offers reads and readed but not plain read
// as a mistake, since the past form has the same spelling.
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

// Three lookalike patterns are told apart by whether be comes first and what the subject is. "He
// is used to" takes getting, but "This knife is used to" takes cut, because a knife cannot form a
// habit; its cue cell carries an extra hint after a colon for that reason. The position of the gap
// matters too: in the lake row be is already printed, so the answer is just used to, while in the
// dogs row the answer is be, needed before afraid. After Did the form drops its d, giving use to.
sentences({
  id: 'en9-used-to',
  topic: 'used to',
  notice: '说的是过去常做，还是现在已经习惯？',
  rows: `
    过去常 | I used to ____ to school, but now I go by bike. | 我过去常走路上学，现在骑自行车。 | walk | walking: “过去常做”后面用原形。 / walked: used to 后面用原形。 | used to do 是“过去常做”。
    习惯 | He is used to ____ up early now. | 他现在习惯早起了。 | getting | get: be used to 是“习惯”，后面用 doing。 / got: be used to 后面用 doing。 | be used to doing 是“习惯做”。
    以前有 | There ____ be a small lake here. | 这里以前有一个小湖。 | used to | is used to: 这是“习惯”，湖不会习惯。 / uses to: used to 没有现在的形式。 | 过去有，现在没有了，用 used to。
    以前 | Did you ____ live in the country? | 你以前住在乡下吗？ | use to | used to be: 后面已经有 live。 / using to: did 后面用原形。 | did 已经说明是过去，used 变回 use。
    用来: 刀不会习惯，说的是它“被用来”做什么。 | This knife is used to ____ bread. | 这把刀是用来切面包的。 | cut | cutting: be used to doing 是“习惯做”，刀不会习惯。 / cuts: to 后面用原形。 | be used to do 是“被用来做”。
    以前怕 | My sister used to ____ afraid of dogs, but she isn't now. | 我妹妹以前怕狗，现在不怕了。 | be | being: “过去常”后面用原形。 / was: used to 后面用原形。 | afraid 前面要有 be，used to 后面用原形。
  `,
  practises: '练习说过去常有、现在没有了的事。',
  points: '- used to do、be used to doing、be used to do\n- 易错：三种说法混在一起',
  rule: 'used to do 过去常做；be used to doing 习惯做；be used to do 被用来做。',
  deeper: '前面有没有 be，意思就变了：没有 be，说的是从前；有 be，说的是现在的状态。',
})

// The stated range settles the answer: with three boxes or four girls a comparative is wrong, so
// each range phrase has to stay in its sentence. Spelling is tested as well: heavy becomes heavi
// and then heaviest, which makes heavyest a wrong choice. The star marks such malformed words in
// rows that print a base word in brackets; difficultest has no star, and its row has no bracketed
// word. The cities row tests the plural after "one of", and the Li Ming row tests of against in,
// because five children are the group he belongs to rather than a place.
sentences({
  id: 'en8-tallest',
  topic: '形容词和副词的最高级',
  notice: '在三个或更多里面比，用最高级。',
  rows: `
    in our class | Tom is the ____ (tall) boy in our class. | 汤姆是我们班最高的男孩。 | tallest | taller: 全班人一起比，不止两个。 / tall: 前面有 the，后面有范围，要用最高级。 | 全班人一起比，tall 加 est。
    of the three | This box is the ____ (heavy) of the three. | 这个箱子是三个里面最重的。 | heaviest | heavier: 有三个，不用比较级。 / *heavyest: y 要先变成 i。 | 三个里面比，heavy 的 y 变成 i，再加 est。
    of all | This is the ____ (good) film of all. | 这是所有电影里最好的。 | best | better: 有很多部，不用比较级。 / *goodest: good 不加 est。 | good 的最高级是 best。
    in the world | The Nile is one of the ____ rivers in the world. | 尼罗河是世界上最长的河流之一。 | longest | longer: 和世界上所有的河比，要用最高级。 / most long: long 很短，加 est。 | one of the 后面用最高级加复数。
    in China: “之一”说明最大的不止一个。 | Shanghai is one of the biggest ____ in China. | 上海是中国最大的城市之一。 | cities | city: “之一”说明最大的城市有好几个。 / city's: 这里要用复数，不是“城市的”。 | one of 后面的名词用复数。
    in the book | This is the ____ question in the book. | 这是书里最难懂的问题。 | most difficult | difficultest: 长的形容词不加 est。 / more difficult: 和书里所有的问题比，要用最高级。 | 长的形容词前面加 most。
    of the four | Amy runs the ____ (fast) of the four girls. | 艾米是四个女孩里跑得最快的。 | fastest | faster: 有四个人，不用比较级。 / *fastliest: fast 自己就是副词，直接加 est。 | fast 加 est。
    the five children: 后面是地方，还是一起比的人？ | Li Ming is the youngest ____ the five children. | 李明是五个孩子里最小的。 | of | in: in 后面是地方或者班级、队伍。 / than: than 跟着比较级。 | 后面是五个孩子，李明是其中一个，用 of。
    最厉害 | It was the ____ (bad) storm in ten years. | 那是十年来最厉害的一场暴风雨。 | worst | worse: 和十年里所有的暴风雨比，要用最高级。 / *baddest: bad 不加 est。 | bad 的最高级是 worst。
  `,
  practises: '练习说“最……”。',
  points: '- 最高级\n- 易错：漏掉 the，或者 in 和 of 不分',
  rule: '短的加 est，长的前面加 most；good – best，bad – worst。地方用 in，同类的人和物用 of。',
  deeper: '“最高的”只有一个，听的人知道是哪一个，所以前面有 the。',
})

// The form between the two as words stays plain even when the meaning is unequal or a multiple, so
// "twice as ____" still takes heavy, not heavier. What varies is the word class: writes needs
// carefully, a film needs good, books need many and milk needs much. The row about the rooms
// leaves the English cell empty, so the answer and the wrong choices are complete sentences, full
// stop included. The empty cell must keep its two bars, or the translation would slide into the
// sentence position.
sentences({
  id: 'en8-as-as',
  topic: '原级比较',
  notice: '两边一样，还是一方不如另一方？',
  rows: `
    一样高 | Tom is as ____ as his father. | 汤姆和他爸爸一样高。 | tall | taller: 两个 as 中间用原级。 / tallest: 两个 as 中间用原级。 | 一样高，两个 as 中间用原级 tall。
    不如 | This film is not as ____ as that one. | 这部电影不如那部好看。 | good | better: 两个 as 中间用原级。 / well: 说电影怎么样用形容词。 | not as … as 是“不如”，中间用原级。
    一样快 | She runs as ____ as her brother. | 她跑得和她哥哥一样快。 | fast | faster: 两个 as 中间用原级。 / fastly: 英语里没有 fastly 这个词。 | 两个 as 中间用原级；fast 自己就能修饰动作。
    一样仔细 | He writes as ____ as you. | 他写字和你一样仔细。 | carefully | careful: 修饰动作 writes，要用副词。 / more carefully: 两个 as 中间用原级。 | 说的是写得怎么样，用副词 carefully。
    books | I have as ____ books as you. | 我的书和你的一样多。 | many | much: books 能数，用 many。 / more: 两个 as 中间用原级。 | books 能数，用 many。
    milk | He drinks as ____ milk as his sister. | 他喝的牛奶和他姐姐一样多。 | much | many: 牛奶不能数，用 much。 / more: 两个 as 中间用原级。 | 牛奶不能数，用 much。
    不如 |  | 我的房间不如你的大。 | My room is not as big as yours. | My room is not as bigger as yours.: 两个 as 中间用原级。 / My room is not as big than yours.: 有了前面的 as，后面还是 as，不用 than。 | not as 加原级，再加 as。
    两倍: “两倍”放在第一个 as 前面，两个 as 中间怎么用？ | This box is twice as ____ as that one. | 这个箱子的重量是那个的两倍。 | heavy | heavier: 两个 as 中间用原级。 / heavily: 说箱子怎么样用形容词。 | 倍数放在第一个 as 前面，中间仍然用原级。
  `,
  practises: '练习说“和……一样”和“不如……”。',
  points: '- as … as、not as … as\n- 易错：中间用比较级，或者后一个 as 写成 than',
  rule: 'as 加原级加 as 是“一样”，前面加 not 是“不如”。修饰动作时，中间用副词。',
  deeper: '两个 as 像天平的两只盘子，两边一样重，中间就不需要“更”。',
})

// The gap covers a different part of the pattern from row to row. With taller already printed the
// answer is only much, and more would double the comparative; with nothing printed the answer is
// the whole phrase hotter and hotter. Long adjectives repeat more instead, giving more and more
// beautiful. The careful row opens its sentence with the gap, so the answer and both wrong choices
// start with a capital. In the Beijing row that stands for the weather, which is uncountable, so
// those cannot fit.
sentences({
  id: 'en8-much-taller',
  topic: '比较级的常用句式',
  notice: '看看是“……得多”“越来越……”，还是“越……就越……”。',
  rows: `
    高得多 | He is ____ taller than me. | 他比我高得多。 | much | very: very 不能修饰比较级。 / more: taller 已经是比较级。 | “……得多”在比较级前面加 much。
    一点 | Today is ____ colder than yesterday. | 今天比昨天冷一点。 | a little | a few: a few 是“几个”。 / very: very 不能修饰比较级。 | “……一点”在比较级前面加 a little。
    越来越热 | It's getting ____. | 天气越来越热。 | hotter and hotter | hot and hot: 要用两个比较级。 / more and more hot: hot 很短，加 er，不用 more。 | “越来越”把比较级说两遍，中间用 and。
    越来越美丽 | Our city is becoming ____. | 我们的城市越来越美丽。 | more and more beautiful | beautifuler and beautifuler: 长的形容词不加 er。 / more beautiful and beautiful: 要把 more 说两遍。 | 长的形容词把 more 说两遍。
    越仔细 | ____ you are, the fewer mistakes you will make. | 你越仔细，错误就越少。 | The more careful | More careful: 前面少了 the。 / The most careful: 前半句也要用比较级。 | “越……就越……”两边都用 the 加比较级。
    甚至更热 | Yesterday was hot, but today is ____. | 昨天很热，今天甚至更热。 | even hotter | very hotter: very 不能修饰比较级。 / even hot: 今天和昨天比，要用比较级。 | “甚至更……”在比较级前面加 even。
    比: 天气要和天气比，用哪个词代替 the weather？ | The weather here is warmer than ____ in Beijing. | 这里的天气比北京的暖和。 | that | it: 后面跟着 in Beijing，不能用 it。 / those: weather 不能数，不用 those。 | 天气要和天气比，用 that 代替 the weather。
  `,
  practises: '练习把比较说得更准确。',
  points: '- much taller、hotter and hotter、the more … the more …\n- 易错：用 very 修饰比较级',
  rule: '比较级前面可以加 much、a little、even；“越来越”说两遍；“越……越……”两边都加 the。',
  deeper: 'very 说的是“很”，不需要比；much 说的是“差多少”，正好放在比较级前面。',
})

// The tickets row is the exception in a set about will: the tickets are already bought, which
// shows an earlier plan and calls for are going to see. Its wrong choices fail on form, one
// lacking are and the other using will seeing; plain will see would be grammatical there, so it
// would make a poor wrong choice. Elsewhere the usual trap is a missing be: sunny and late are
// adjectives, so the answers are will be and won't be. The points string uses double quotes
// because it contains an apostrophe.
sentences({
  id: 'en8-will',
  topic: 'will 表示将来',
  cause: '时态/语态错误',
  notice: '这是预测、许诺、刚刚的决定，还是早就有的打算？',
  rows: `
    tomorrow | It ____ sunny tomorrow. | 明天会是晴天。 | will be | will is: will 后面用动词原形。 / will: sunny 前面少了 be。 | will 后面用动词原形 be。
    promise | I promise I ____ late again. | 我保证不再迟到。 | won't be | won't: late 前面少了 be。 / don't will be: will 的否定是 won't。 | 许诺用 will，“不会”是 won't。
    in 2050 | What ____ our life be like in 2050? | 2050 年我们的生活会是什么样？ | will | is: 后面有 be，前面要用 will。 / does: 2050 年还没有到。 | 预测将来用 will，提问时放到主语前面。
    There | There ____ a football match this Saturday. | 这个星期六会有一场足球赛。 | will be | will have: “某处有”用 there be，不用 have。 / will is: will 后面用动词原形。 | there be 的将来是 there will be。
    票 | I've already bought the tickets. We ____ a film tonight. | 票我已经买好了。我们今晚打算看电影。 | are going to see | going to see: 前面少了 are。 / will seeing: will 后面用动词原形。 | 票都买好了，是早就有的打算，用 be going to。
    不会 | Don't worry. The dog ____ bite you. | 别担心，这只狗不会咬你。 | won't | willn't: will 和 not 合起来是 won't。 / isn't: isn't 后面不能跟动词原形。 | “不会”是 will not，合起来是 won't。
  `,
  practises: '练习说将来的事。',
  points: "- will 和 won't\n- 易错：will 后面漏掉 be，或者用 is",
  rule: '预测、许诺、当场的决定用 will；早就有的打算用 be going to。后面都用动词原形。',
  deeper: 'will 本来是“愿意”。话一出口就愿意去做的事，正好用它来说。',
})

// Several of these verbs overlap in meaning, so the wrong choices have to be picked with care. In
// the hurry row the answer is needn't, and don't have to would be equally right, so it must not be
// listed there as a mistake; in the fire row it is a fair wrong choice, because it removes the
// ban. Likewise, must would fit the little brother sentence, which offers have to and must to
// instead. "No, you ____" takes needn't, since mustn't would forbid finishing today. The past has
// no must of its own here, so last night takes had to.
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

// Rows here show a sentence with its mistake in square brackets, and the answer replaces only the
// bracketed part. In "We [must] to wait" the printed to stays, so the answer is had; writing had
// to would give "had to to wait". The lunch row accepts three corrections, separated by slashes in
// the answer cell: needn't, don't have to and don't need to. Each row lists one further wrong
// form, and the bracketed error is explained by the closing cell. The set has no practises entry,
// unlike the sentences sets.
mending({
  id: 'en79-mend-must',
  topic: 'must、have to 与 need',
  notice: '先看意思是“必须”“不准”还是“不必”，再看动词的形式。',
  rows: `
    must | You must [finishes] your homework first. | 你必须先做完作业。 | finish | finishing: must 后面用动词原形。 | must 后面用动词原形。
    She | She [have] to get up early on Mondays. | 她星期一不得不早起。 | has | having: 前面没有 be，“不得不”也不用进行时。 | she 后面用 has to。
    不必 | You [mustn't] bring lunch. We can eat at school. | 你不必带午饭，我们可以在学校吃。 | needn't / don't have to / don't need to | must: 这样就成了“必须带午饭”。 | “不必”是 needn't，也可以说 don't have to；mustn't 是“不准”。
    yesterday | We [must] to wait for an hour yesterday. | 我们昨天不得不等了一个小时。 | had | have: yesterday 是过去。 | 后面有 to，又是昨天的事，用 had to。
    Does | Does he [has] to wear a uniform? | 他必须穿校服吗？ | have | having: Does 后面用原形。 | Does 已经变了，后面用 have to。
    don't | I don't [has] to cook today. | 我今天不用做饭。 | have | had: don't 后面用原形。 | don't 后面用原形 have to。
  `,
  points: "- must、have to、mustn't、needn't\n- 易错：“不准”和“不必”弄反",
  rule: "must 后面用原形；have to 跟着人和时间变；mustn't 不准，needn't 不必。",
  deeper: 'must 没有过去的样子，说过去的事就请 had to 来代替。',
})

// Both patterns take a bare verb, so the common wrong choice adds to, as in to eat and to see. The
// place of not differs from ordinary verbs: should gives shouldn't, while had better is followed
// by not and then the verb, so the gap after "had better" is filled by not go. In the umbrella row
// the English cell is blank and whole sentences are compared, which lets the fixed phrase itself
// be tested: You have better is one of the mistakes.
sentences({
  id: 'en8-should',
  topic: 'should 与 had better',
  notice: '提建议时，后面直接跟动词原形。',
  rows: `
    应该 | You should ____ more vegetables. | 你应该多吃蔬菜。 | eat | to eat: should 后面不用 to。 / eating: should 后面用动词原形。 | should 后面用动词原形。
    不应该 | You ____ eat so much sugar. | 你不应该吃那么多糖。 | shouldn't | don't should: should 自己就能加 not。 / not should: not 要放在 should 后面。 | should 的否定是 shouldn't。
    最好 | You had better ____ a doctor. | 你最好去看医生。 | see | to see: had better 后面不用 to。 / saw: had better 后面用动词原形。 | had better 后面用动词原形。
    最好不要 | You had better ____ out. It's too cold. | 你最好不要出去。天太冷了。 | not go | not to go: had better 后面不用 to。 / don't go: 否定时直接加 not。 | “最好不要”是 had better not，后面用原形。
    该怎么办 | What ____ I do? I've lost my key. | 我该怎么办？我把钥匙弄丢了。 | should | am: am 后面不能跟原形 do。 / had: 问“该做什么”用 should。 | 请别人给建议，用 should 提问。
    最好 |  | 你最好带把伞。 | You had better take an umbrella. | You have better take an umbrella.: 固定说 had better，不说 have better。 / You had better taking an umbrella.: had better 后面用动词原形。 | had better 是固定的，后面用动词原形 take。
  `,
  practises: '练习给人提建议。',
  points: '- should、had better\n- 易错：后面加 to，或者把 not 放错地方',
  rule: "should do、shouldn't do；had better do、had better not do。",
  deeper: 'had better 里虽然有 had，说的却是现在：这样做会更好。',
})

sentences({
  id: 'en9-must-be',
  topic: '情态动词表示推测',
  cause: '词义混淆',
  forms: {
    must: 'must 是“一定”，很有把握。',
    might: 'might 是“也许”，没有把握。',
    "can't": "can't 是“不可能”。",
    "mustn't": "mustn't 是“不准”，不用来推测。",
  },
  notice: '看看说话的人有多大的把握。',
  rows: `
    一定 | The light is on. Someone ____ be at home. | 灯亮着，一定有人在家。 | must | can't / mustn't | 灯亮着，很有把握，用 must。
    不可能 | It ____ be Tom. He is in Beijing now. | 这不可能是汤姆。他现在在北京。 | can't | must / mustn't | 汤姆在北京，不可能在这里，用 can't。
    也许 | I'm not sure. This ____ be Amy's pen. | 我拿不准。这也许是艾米的钢笔。 | might | must / can't | 说的人拿不准，用 might。
    名字 | This book ____ be Li Ming's. His name is on it. | 这本书一定是李明的，上面有他的名字。 | must | can't / might | 书上有名字，很有把握，用 must。
    不可能 | She ____ be hungry. She has just had a big lunch. | 她不可能饿。她刚吃了一顿丰盛的午饭。 | can't | must / mustn't | 刚吃过，不可能饿，用 can't。
    也许 | Take an umbrella. It ____ rain later. | 带把伞吧，晚些时候也许会下雨。 | might | can't / mustn't | 下不下还不一定，用 might。
  `,
  practises: '练习按把握的大小来推测。',
  points: "- must、might、can't\n- 易错：“一定不是”说成 mustn't be",
  rule: "must be 一定是，may 或 might be 也许是，can't be 不可能是。",
  deeper: '推测要有证据：亮着的灯、写着的名字。证据越足，用的词就越肯定。',
})

// Two tenses share this set, and the role of the action decides between them. A background action
// takes was or were plus doing, while an event that breaks in takes the simple past: having a bath
// is the background, so the phone rang. For the same reason was hearing is rejected for a sudden
// noise. In the last row doing is already printed, so the gap holds only were. The subject decides
// the form of be, which is why was playing is wrong after they.
sentences({
  id: 'en8-was-doing',
  topic: '过去进行时',
  cause: '时态/语态错误',
  notice: '说的是过去某一刻正在做的事。',
  rows: `
    at eight last night | I ____ (do) my homework at eight last night. | 昨晚八点我正在做作业。 | was doing | am doing: 昨晚已经过去。 / doing: 前面少了 was。 | 昨晚八点那一刻正在做，I 用 was doing。
    at this time yesterday | They ____ (play) football at this time yesterday. | 昨天这个时候他们正在踢足球。 | were playing | are playing: 昨天已经过去。 / was playing: they 不止一个人，用 were。 | 昨天那一刻正在做，they 用 were playing。
    When | When I got home, Mum ____. | 我到家的时候，妈妈正在做饭。 | was cooking | is cooking: 说的是过去。 / cooks: 说的是过去那一刻。 | 到家那一刻，饭正做着，用 was cooking。
    when: 洗澡是背景，电话响是忽然插进来的。 | I was having a bath when the phone ____. | 我正在洗澡，电话响了。 | rang | is ringing: 说的是过去。 / rings: 说的是过去。 | 洗澡是背景，电话响是忽然发生的，用一般过去时。
    While | While Dad was reading, I ____ a model plane. | 爸爸看书的时候，我正在做飞机模型。 | was making | am making: 说的是过去。 / making: 前面少了 was。 | 两件事在过去同时进行，都用过去进行时。
    when: 做作业是背景，听到声音是忽然发生的。 | I was doing my homework when I ____ a strange noise. | 我正在做作业，忽然听到一个奇怪的声音。 | heard | was hearing: 忽然听到，不是一直在听。 / hear: 说的是过去。 | 做作业是背景，听到声音是忽然发生的，用一般过去时。
    at ten yesterday morning | What ____ you doing at ten yesterday morning? | 昨天上午十点你在做什么？ | were | are: 说的是过去。 / did: 后面有 doing，要用 be 动词。 | you 的过去进行时用 were。
  `,
  practises: '练习说过去某一刻正在做的事。',
  points: '- was doing、were doing\n- 易错：忽然发生的事也用进行时',
  rule: '过去某一刻正在进行用 was 或 were 加 doing；忽然插进来的事用一般过去时。',
  deeper: '过去进行时像画面的背景，一般过去时像忽然走进画面的人。',
})

// A time word is a clue but not proof. "I ____ the answer now" contains now, yet takes know,
// because knowing is a state; belongs follows the same reasoning. The two rows that contrast
// usually with today put the gap on opposite sides: drives sits in the usual half, is wearing in
// the today half, so the half with the gap decides. The bare verb is a wrong choice after singular
// subjects such as it, he and the manager. The boiling point sentence names sea level so that the
// statement holds as a general fact.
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

// The printed words after the gap decide between the two question words. In "____ next" the verb
// do still lacks an object, so the answer is what to do; in "____ it" the object is present, so it
// is how to do. Adding or removing it would swap the answers. For the negative, not goes in front
// of to, giving not to buy, and the choice to not buying fails because to is followed by the bare
// verb. Agreed is already the main verb of its sentence, so took cannot follow it.
sentences({
  id: 'en8-decide-to',
  topic: '不定式作宾语',
  cause: '固定搭配错误',
  notice: '这个动词后面接 to 加动词原形。',
  rows: `
    decided | We decided ____ at home. | 我们决定待在家里。 | to stay | staying: decide 后面用 to 加原形。 / stay: 少了 to。 | decide 后面接 to do。
    hope | I hope ____ you soon. | 我希望很快见到你。 | to see | seeing: hope 后面用 to 加原形。 / see: 少了 to。 | hope 后面接 to do。
    plan | They plan ____ Xi'an next month. | 他们计划下个月去西安游览。 | to visit | visiting: plan 后面用 to 加原形。 / visits: plan 后面不能跟 visits。 | plan 后面接 to do。
    不买 | She decided ____ the expensive coat. | 她决定不买那件很贵的大衣。 | not to buy | to not buying: to 后面用动词原形。 / don't buy: “不做”在 to 前面加 not。 | “决定不做”是 decide not to do。
    怎么 | Can you show me ____ the machine? | 你能教我怎么用这台机器吗？ | how to use | how use: how 后面少了 to。 / to how use: how 要放在 to 前面。 | “怎么用”是 how to use。
    做什么 | I don't know ____ next. | 我不知道接下来该做什么。 | what to do | how to do: do 后面少了“什么”，要用 what。 / what do: what 后面少了 to。 | do 的宾语是 what，所以说 what to do。
    怎么做 | Can you tell me ____ it? | 你能告诉我怎么做这件事吗？ | how to do | what to do: do 后面已经有 it，不能再用 what。 / how do: how 后面少了 to。 | do 后面已经有宾语 it，问的是方法，用 how to do it。
    同意 | Dad agreed ____ me to the zoo. | 爸爸同意带我去动物园。 | to take | taking: agree 后面用 to 加原形。 / took: 句子已经有了动词 agreed。 | agree 后面接 to do。
  `,
  practises: '练习在 decide、hope、plan 后面接动词。',
  points: '- decide、hope、plan、agree to do\n- 易错：what to do 和 how to do it 混在一起',
  rule: 'decide、hope、plan、want、agree 后面接 to do；疑问词也可以加 to do。',
  deeper: '决定、希望、计划的事都还在前面，to 就指向那个还没到的时候。',
})

// The first verb sorts the rows into two groups: ask, tell and want keep to before the second
// verb, let and make drop it. The first wrong choice often has the shape of the other group, such
// as to stay after let or clean after told. Because the verb alone decides, changing told to made
// in a sentence means changing the answer, the choices and the pattern in the last cell. The
// negative row sets not before to: not to play.
sentences({
  id: 'en8-ask-to',
  topic: '不定式作宾语补足语',
  cause: '固定搭配错误',
  notice: '前面的动词决定后面要不要 to。',
  rows: `
    asked | The teacher asked us ____ quiet. | 老师要我们安静。 | to be | be: ask 的宾语后面少了 to。 / being: ask 的宾语后面用 to 加原形。 | ask sb. to do。
    let | My parents let me ____ up late on Saturdays. | 父母允许我星期六晚睡。 | stay | to stay: let 的宾语后面省去 to。 / staying: let 的宾语后面用动词原形。 | let sb. do，不用 to。
    told | Mum told me ____ my room. | 妈妈叫我打扫房间。 | to clean | clean: tell 的宾语后面少了 to。 / cleaned: 句子已经有了动词 told。 | tell sb. to do。
    made | The sad film made her ____. | 这部悲伤的电影使她哭了。 | cry | to cry: make 的宾语后面省去 to。 / crying: make 的宾语后面用动词原形。 | make sb. do，不用 to。
    不要 | He told the children ____ in the street. | 他叫孩子们不要在街上玩。 | not to play | don't play: “叫人不要做”用 not to do。 / to not playing: to 后面用动词原形。 | tell sb. not to do。
    want | Do you want me ____ you? | 你想要我帮你吗？ | to help | help: want 的宾语后面少了 to。 / helping: want 的宾语后面用 to 加原形。 | want sb. to do。
    老板 | The boss made them ____ ten hours a day. | 老板让他们一天工作十个小时。 | work | to work: make 的宾语后面省去 to。 / worked: make 的宾语后面用动词原形。 | make sb. do，不用 to。
  `,
  practises: '练习说让别人做什么。',
  points: '- ask、tell、want sb. to do；make、let sb. do\n- 易错：make 和 let 后面也加 to',
  rule: 'ask、tell、want 后面有 to，make、let 后面没有 to。',
  deeper: 'ask 和 tell 之后，事情做不做还不一定；make 和 let 一发生，事情就跟着发生了，中间不隔着 to。',
})

// A second action cannot simply follow the main verb: after went, neither buy nor bought fits
// without a joining word, so purpose takes to buy. In the baby row the words in order are already
// printed, and the gap supplies the rest, not to wake, with not ahead of to. Two gaps begin a
// sentence, so To keep and To learn have capitals, as do their wrong choices. The reply to Why may
// be a bare purpose phrase with no main verb.
sentences({
  id: 'en8-in-order-to',
  topic: '不定式作目的状语',
  notice: '后面说的是“为了什么”。',
  rows: `
    买 | She went to the shop ____ some bread. | 她去商店买面包。 | to buy | buy: 句子已经有了动词 went，前面要加 to。 / bought: 两个动词中间少了 and。 | 去商店的目的是买面包，用 to buy。
    为了 | He got up early ____ the first bus. | 他早起是为了赶头班车。 | to catch | catching: 说目的用 to 加动词原形。 / caught: 两个动词中间少了 and。 | 早起的目的是赶车，用 to catch。
    为了 | ____ healthy, you should do more sport. | 为了保持健康，你应该多运动。 | To keep | Keep: 后面没有 and，不能这样开头。 / Kept: 说目的用 to 加动词原形。 | 目的可以放在句首：To keep healthy。
    为了不 | We walked quietly in order ____ the baby. | 我们轻轻地走，为了不吵醒宝宝。 | not to wake | to not waking: to 后面用动词原形。 / don't wake: “为了不”是 in order not to。 | “为了不做”是 in order not to do。
    为什么 | — Why did you come here? — ____ Chinese. | 你为什么来这里？来学中文。 | To learn | Learn: 回答目的要加 to。 / Learned: 回答目的要用 to 加动词原形。 | 用 why 问目的，可以直接用 to do 回答。
  `,
  practises: '练习说做一件事是为了什么。',
  points: '- to do、in order to do\n- 易错：两个动词直接连在一起',
  rule: '说目的用 to do 或 in order to do；“为了不”用 in order not to do。',
  deeper: 'to 本来是“向着”。做事的时候心里向着的那个地方，就是目的。',
})

// The hard case is to, which is a preposition in look forward to, so "looking forward to ____"
// takes seeing and not see. Learners who treat that to like the one in want to do would choose the
// base form. The bracketed verb supplies the base, and two rows also test how ing is added: write
// loses its e to give writing, and swim doubles its m to give swimming. The starred writeing and
// swiming are the matching spelling errors.
sentences({
  id: 'en8-enjoy-doing',
  topic: '动词 -ing 形式作宾语',
  cause: '固定搭配错误',
  notice: '这个动词或介词后面接 doing。',
  rows: `
    enjoy | I enjoy ____ (read) in bed. | 我喜欢躺在床上看书。 | reading | to read: enjoy 后面用 doing。 / read: enjoy 后面用 doing。 | enjoy 后面接 doing。
    finished | Have you finished ____ (write) your report? | 你写完报告了吗？ | writing | to write: finish 后面用 doing。 / *writeing: write 要先去掉 e。 | finish 后面接 doing；write 去掉 e 再加 ing。
    practises | She practises ____ (play) the piano every day. | 她每天练习弹钢琴。 | playing | to play: practise 后面用 doing。 / plays: 句子已经有了动词 practises。 | practise 后面接 doing。
    good at | He is good at ____ (swim). | 他擅长游泳。 | swimming | to swim: at 是介词，后面用 doing。 / *swiming: m 要写两个。 | at 是介词，后面接 doing。
    without | She left without ____ (say) goodbye. | 她没有说再见就走了。 | saying | say: without 是介词，后面用 doing。 / to say: without 是介词，后面用 doing。 | without 是介词，后面接 doing。
    looking forward to | I'm looking forward to ____ (see) you. | 我盼望着见到你。 | seeing | see: 这里的 to 是介词，后面用 doing。 / saw: 这里的 to 是介词，后面用 doing。 | look forward to 里的 to 是介词，后面接 doing。
  `,
  practises: '练习在 enjoy、finish、mind 和介词后面接动词。',
  points: '- enjoy、finish、mind、practise doing；介词加 doing\n- 易错：看到 to 就用原形',
  rule: 'enjoy、finish、mind、practise 和介词后面用 doing。',
  deeper: '介词后面本来要跟名词。动词加上 ing，就能当名词用了。',
})

sentences({
  id: 'en8-stop-doing',
  topic: '接 to do 与接 doing 的区别',
  cause: '词义混淆',
  notice: '用 to do 还是 doing，意思不一样，要看上下文。',
  rows: `
    别说话 | Stop ____! The baby is sleeping. | 别说话了！宝宝在睡觉。 | talking | to talk: stop to talk 是“停下来去说话”。 / talk: stop 后面不能直接跟原形。 | 不要再说话，用 stop doing。
    停下来休息 | We were tired, so we stopped ____ a rest. | 我们累了，所以停下来休息。 | to have | having: stop having 是“不再休息”。 / had: 两个动词中间少了 and。 | 停下手里的事，去休息，用 stop to do。
    记得 | Remember ____ the door when you leave. | 离开时记得关门。 | to close | closing: remember closing 是“记得已经关过”。 / closed: remember 后面不能这样用过去式。 | 还没有做的事，用 remember to do。
    记得 | I remember ____ him once, when I was five. | 我记得五岁时见过他一次。 | meeting | to meet: remember to meet 是“记得要去见”。 / meet: remember 后面不能直接跟原形。 | 已经做过的事，用 remember doing。
    忘了带 | Oh no! I forgot ____ my umbrella, and now it's raining. | 糟了！我忘了带伞，现在下雨了。 | to bring | bringing: forget bringing 是“忘记已经带过”。 / brought: forgot 后面不能这样用过去式。 | 伞没有带，事情没有做，用 forget to do。
    永远不会忘记 | I'll never forget ____ the sea for the first time. | 我永远不会忘记第一次看见大海的情景。 | seeing | to see: forget to see 是“忘了要去看”。 / saw: forget 后面不能这样用过去式。 | 大海已经看见过了，用 forget doing。
  `,
  practises: '练习从意思判断用 to do 还是 doing。',
  points: '- stop、remember、forget\n- 易错：不看事情做了没有',
  rule: 'stop doing 不再做，stop to do 停下来去做；remember、forget 加 to do 说还没做的事，加 doing 说做过的事。',
  deeper: 'to 指向前面，事情还没有做；ing 留在身后，事情已经做了。',
})

// The past participle is what goes after have, and irregular verbs show the difference from the
// past form: see has saw and seen, eat has ate and eaten. Finish has finished for both, so its row
// offers finish and finishing as mistakes instead. The key row tests agreement, she with has, and
// its second sentence shows the present result. Yet fits the negative lunch sentence where already
// does not. The short answer repeats the helper of the question, so Has leads to hasn't.
sentences({
  id: 'en8-have-done',
  topic: '现在完成时表示经历和结果',
  cause: '时态/语态错误',
  notice: '说的是到现在为止有没有做过，或者做完后留下了什么。',
  rows: `
    already | I have already ____ (finish) my homework. | 我已经做完作业了。 | finished | finish: have 后面用过去分词。 / finishing: have 后面用过去分词。 | have 加过去分词 finished。
    ever | Have you ever ____ (see) a panda? | 你见过熊猫吗？ | seen | saw: saw 是过去式，have 后面用过去分词。 / see: have 后面用过去分词。 | see 的过去分词是 seen。
    hasn't | She hasn't had lunch ____. | 她还没有吃午饭。 | yet | already: already 用在肯定句里。 / ever: ever 是“曾经”。 | 否定句里说“还没有”，用 yet。
    She | She ____ lost her key. She can't get in. | 她把钥匙弄丢了，进不去。 | has | have: she 后面用 has。 / is: 丢钥匙的是她，不用 is。 | 钥匙丢了，到现在还进不去；she 用 has。
    never | I have never ____ (eat) a mango. | 我从来没有吃过芒果。 | eaten | ate: ate 是过去式，have 后面用过去分词。 / *eated: eat 的过去分词是 eaten。 | eat 的过去分词是 eaten。
    Has | — Has Tom come back yet? — No, he ____. | 汤姆回来了吗？还没有。 | hasn't | didn't: 用 has 问，就用 has 答。 / isn't: 用 has 问，就用 has 答。 | 用 has 提问，说“没有”用 hasn't。
  `,
  practises: '练习说经历和已经做完的事。',
  points: '- have done、has done\n- 易错：过去式和过去分词不分',
  rule: 'have 或 has 加过去分词；already 在肯定句，yet 在否定句和疑问句句尾。',
  deeper: '现在完成时一只脚站在过去，一只脚站在现在：钥匙是过去丢的，进不去是现在。',
})

sentences({
  id: 'en8-for-since',
  topic: '现在完成时与 for、since',
  cause: '时态/语态错误',
  notice: '后面是一段时间，还是开始的那一刻？动作能不能一直延续？',
  rows: `
    three years | I have lived here ____ three years. | 我在这里住了三年。 | for | since: since 后面是开始的时间。 / in: 说持续了多久用 for。 | three years 是一段时间，用 for。
    2018 | She has worked here ____ 2018. | 她从 2018 年起就在这里工作。 | since | for: for 后面是一段时间。 / in: 说从那时到现在用 since。 | 2018 是开始的时间，用 since。
    三年 | My brother has ____ the army for three years. | 我哥哥参军三年了。 | been in | joined: join 是一下子的动作，不能延续三年。 / been joined: 不是军队被参加，join 也不能延续三年。 | 参军三年，就是在军队里三年，用 been in。
    买了 | I have ____ this bike for two years. | 这辆自行车我买了两年了。 | had | bought: buy 是一下子的动作，不能延续两年。 / have: 前面的 have 后面要用过去分词。 | 买了两年，就是拥有了两年，用 had。
    去世 | His grandfather has been ____ for ten years. | 他爷爷去世十年了。 | dead | died: die 是一下子的动作，不能延续十年。 / death: death 是名词“死亡”。 | 要说延续的状态，用 be dead。
    since | He has been my best friend since he ____ to our school. | 从他来到我们学校起，他就是我最好的朋友。 | came | comes: 来学校的那一刻在过去。 / has come: since 后面说开始的那一刻，用过去式。 | since 后面说开始的那一刻，用一般过去时。
    开始 | The film has been ____ for ten minutes. | 电影已经开始十分钟了。 | on | begun: begin 是一下子的动作，不能延续十分钟。 / started: start 是一下子的动作，不能延续十分钟。 | 要说延续的状态，用 be on。
  `,
  practises: '练习说一种情况持续了多久。',
  points: '- for 加一段时间，since 加开始的时间\n- 易错：buy、join、die 这样的动词和一段时间连用',
  rule: 'join – be in，buy – have，die – be dead，begin – be on。',
  deeper: '买东西只要一下子，拥有却可以很多年。说“多久”的时候，要选能拉长的那一个。',
})

// Only been and gone are ever answers here; went and go serve as wrong choices, for the same
// reason wherever they appear, which is why forms can hold one line for each word. The answer
// depends on where the person is now. "He will be back on Friday" and the empty classroom show
// people still away, so gone fits. Twice, never and how many times ask about experience, so been
// fits. The photo row uses we: the speakers are here with their pictures, so they have returned.
sentences({
  id: 'en8-been-gone',
  topic: 'have been to 与 have gone to',
  cause: '词义混淆',
  forms: {
    been: 'been 说的是去过，人已经回来了。',
    gone: 'gone 说的是去了，人还没有回来。',
    went: 'have 后面要用过去分词，不用 went。',
    go: 'have 后面要用过去分词，不用 go。',
  },
  notice: '人现在回来了没有？',
  rows: `
    He will be back on Friday | — Where is Dad? — He has ____ to Beijing. He will be back on Friday. | 爸爸在哪里？他去北京了，星期五回来。 | gone | been / went | 人还在北京，没有回来，用 gone。
    两次 | I have ____ to Shanghai twice. | 我去过上海两次。 | been | gone / went | 去过两次，人已经回来了，用 been。
    从来没有 | My grandma has never ____ to the sea. | 我奶奶从来没有去过海边。 | been | gone / go | 说的是经历“去过没有”，用 been。
    空的 | The classroom is empty. The students have ____ to the library. | 教室是空的。学生们去图书馆了。 | gone | been / went | 教室空着，人还没有回来，用 gone。
    几次 | How many times have you ____ to that museum? | 你去过那个博物馆几次？ | been | gone / go | 问去过几次，用 been。
    刚去过 | Look at these photos! We have just ____ to the zoo. | 看这些照片！我们刚去过动物园。 | been | gone / went | 照片都拿回来了，人已经回来，用 been。
  `,
  practises: '练习分清“去过”和“去了”。',
  points: '- have been to、have gone to\n- 易错：只看“去”，不想人在哪里',
  rule: 'have been to 去过，已经回来；have gone to 去了，还没有回来。',
  deeper: 'gone 就是“不在了”。自己正在说话，人就在这里，所以很少说 I have gone to …。',
})

sentences({
  id: 'en8-did-or-have',
  topic: '现在完成时与一般过去时的区别',
  cause: '时态/语态错误',
  notice: '句子里有没有说明过去的时间？',
  rows: `
    yesterday | I ____ him yesterday. | 我昨天见到他了。 | saw | have seen: 有 yesterday，不用现在完成时。 / see: 昨天已经过去。 | yesterday 是过去的时间，用一般过去时。
    twice | I ____ this film twice, so I know the story. | 这部电影我看过两遍，所以我知道故事。 | have seen | have saw: have 后面用过去分词 seen。 / seeing: 前面没有 be。 | 看过两遍，对现在的影响是知道故事，用现在完成时。
    two days ago | They ____ two days ago. | 他们两天前离开了。 | left | have left: 有 ago，不用现在完成时。 / leave: 两天前已经过去。 | ago 说明是过去，用一般过去时。
    When | When ____ you buy this coat? | 你是什么时候买这件大衣的？ | did | have: 问过去的什么时候，不用现在完成时。 / are: 后面有原形 buy，不用 are。 | when 问的是过去的一个时间，用 did。
    so far | We ____ 500 words so far this term. | 到现在为止，我们这学期学了 500 个单词。 | have learned | are learned: 不是我们被学。 / has learned: we 后面用 have。 | so far 是“到现在为止”，用现在完成时。
    last week | — Have you been to the new park? — Yes, I ____ there last week. | 你去过新公园吗？去过，我上星期去的。 | went | have been: 有 last week，不用现在完成时。 / go: 上星期已经过去。 | 问的是经历，回答说出了过去的时间，用一般过去时。
  `,
  practises: '练习在两种时态里选一种。',
  points: '- 有过去的时间用一般过去时\n- 易错：看到汉语的“了”“过”就用现在完成时',
  rule: 'yesterday、ago、last week、when 用一般过去时；so far、ever、already、twice 多用现在完成时。',
  deeper: '说出了过去的时间，就像关上了通往现在的门，所以不能再用现在完成时。',
})

// Each subject receives the action, so the plain active form fails on meaning: cars do not make
// things and English does not speak. The other wrong choices fail on form, either in number, is
// made after cars, or in the participle, is spoke for is spoken. Paper is uncountable and takes
// is. In the rice row the wrong choice is growing up refers to people becoming adults; without up
// it would read as an acceptable sentence and could no longer count as a mistake.
sentences({
  id: 'en9-is-made',
  topic: '一般现在时的被动语态',
  cause: '时态/语态错误',
  notice: '主语是做事的，还是被做的？',
  rows: `
    制造 | These cars ____ in China. | 这些汽车是在中国制造的。 | are made | make: 汽车不会自己制造东西。 / is made: cars 是复数，用 are。 | 汽车是被制造的，用 are made。
    English | English ____ in many countries. | 很多国家说英语。 | is spoken | speaks: 英语不会自己说话。 / is spoke: 要用过去分词 spoken。 | 英语是被人说的，用 is spoken。
    Paper | Paper ____ from wood. | 纸是用木头做的。 | is made | makes: 纸是被做出来的。 / are made: 纸不能数，用 is。 | 纸是被做出来的，用 is made。
    打扫 | Our classroom ____ every day. | 我们的教室每天都有人打扫。 | is cleaned | cleans: 教室不会自己打扫。 / is cleaning: 教室是被打扫的。 | 教室是被打扫的，用 is cleaned。
    种 | Rice ____ in the south. | 南方种植水稻。 | is grown | is grew: 要用过去分词 grown。 / is growing up: grow up 是“长大成人”。 | 水稻是被种的，用 is grown。
    by | The film ____ by young people. | 这部电影受年轻人喜爱。 | is loved | loves: 电影是被喜爱的。 / is loving: 电影是被喜爱的。 | by 引出喜爱它的人，所以用 is loved。
  `,
  practises: '练习说某物通常怎样被制造或使用。',
  points: '- am、is、are 加过去分词\n- 易错：漏掉 be，或者用过去式代替过去分词',
  rule: '主语是被做的，用 be 加过去分词；be 跟着主语变。',
  deeper: '谁做的不重要，东西怎么样才重要时，就让东西当主语。',
})

// The number of the subject picks was or were: one bridge was built, several letters were written,
// so a change from letters to letter changes the answer. The time phrase rules out the present, as
// in is built for 1990. Two rows leave the main pattern. The window row prints was broken and asks
// only for by, and the accident row needs the active happened, since that verb takes no object and
// so has no passive; its cue carries a hint saying so.
sentences({
  id: 'en9-was-built',
  topic: '一般过去时的被动语态',
  cause: '时态/语态错误',
  notice: '主语是被做的，而且事情已经过去。',
  rows: `
    1990 | The bridge ____ in 1990. | 这座桥建于 1990 年。 | was built | built: 桥不会自己建东西。 / is built: 1990 年已经过去。 | 桥是在过去被建的，用 was built。
    发明 | The World Wide Web ____ by Tim Berners-Lee. | 万维网是蒂姆·伯纳斯-李发明的。 | was invented | invented: 万维网是被发明的。 / were invented: 万维网是单数，用 was。 | by 后面是发明的人，万维网是被发明的。
    写 | These letters ____ by my grandfather in 1960. | 这些信是我爷爷在 1960 年写的。 | were written | were wrote: 要用过去分词 written。 / was written: letters 是复数，用 were。 | 信是被写的，又有好几封，用 were written。
    被一个足球 | The window was broken ____ a football. | 窗户被一个足球打破了。 | by | from: 说被什么打破用 by。 / for: 说被什么打破用 by。 | by 引出做这件事的人或物。
    偷 | My bike ____ last night. | 我的自行车昨晚被偷了。 | was stolen | stole: 自行车不会偷东西。 / was stole: 要用过去分词 stolen。 | 自行车是被偷的，用 was stolen。
    发生: happen 后面不能跟宾语，所以没有被动语态。 | The accident ____ yesterday morning. | 事故发生在昨天早上。 | happened | was happened: happen 没有被动语态。 / is happened: happen 没有被动语态。 | happen 后面不能跟宾语，所以没有被动语态。
  `,
  practises: '练习说某物何时被发明、建成或损坏。',
  points: '- was、were 加过去分词\n- 易错：happen 也用被动',
  rule: 'was 或 were 加过去分词，用 by 引出做事的人；happen 没有被动语态。',
  deeper: '只有能“对别的东西做”的动作，才能反过来说“被”。',
})

// Be keeps its base form after a modal whatever the subject is, so must is finished is wrong
// although the work is singular. The gap starts in different places: where must, can or should is
// printed, the answer begins with be, as in be finished, but in the school and medicine rows the
// modal belongs to the answer, giving will be built and shouldn't be kept. In the question about
// the stars, Can moves to the front and be seen stays after the subject.
sentences({
  id: 'en9-must-be-done',
  topic: 'will 和情态动词后的被动语态',
  cause: '时态/语态错误',
  notice: '情态动词后面用原形；主语是被做的，就用 be 加过去分词。',
  rows: `
    必须 | The work must ____ today. | 这项工作今天必须完成。 | be finished | finish: 工作是被完成的。 / is finished: must 后面用原形 be。 | must 加 be 加过去分词。
    可以 | This book can ____ for two weeks. | 这本书可以借两个星期。 | be kept | keep: 书是被人留着的。 / be keep: be 后面用过去分词 kept。 | can 加 be 加过去分词。
    明年 | A new school ____ here next year. | 明年这里将建一所新学校。 | will be built | will build: 学校是被建的。 / is built: next year 是将来。 | will 加 be 加过去分词。
    不应该 | Medicine ____ near children. | 药不应该放在孩子身边。 | shouldn't be kept | shouldn't keep: 药是被人放的。 / shouldn't be keep: be 后面用过去分词 kept。 | shouldn't 加 be 加过去分词。
    应该 | The flowers should ____ every day. | 这些花应该每天浇水。 | be watered | water: 花是被浇水的。 / be watering: 花是被浇水的。 | should 加 be 加过去分词。
    能看见 | Can the stars ____ from here? | 从这里能看见星星吗？ | be seen | see: 星星是被看见的。 / be saw: be 后面用过去分词 seen。 | 问句里 can 提前，后面仍是 be 加过去分词。
  `,
  practises: '练习说某事将要、可以或必须被做。',
  points: '- will、can、must、should be done\n- 易错：漏掉 be，或者用 is',
  rule: '情态动词加 be 加过去分词，be 保持原形。',
  deeper: '情态动词说“能不能、该不该”，be done 说“被做”，各管一半。',
})

// The form of the subject can mislead in both directions. News ends in s but is uncountable and
// takes is; the police has no s but takes are. In "Each of the students" the true subject is each,
// so the nearby plural does not count and the answer is has. Two hours is treated as one block of
// time and takes is. Some wrong choices fail for another reason: has and have do not fit before an
// adjective such as enough or exciting, where be is needed.
sentences({
  id: 'en9-agree',
  topic: '谓语与主语在数上一致',
  notice: '先找出真正的主语，再看它算一个还是几个。',
  rows: `
    Everyone | Everyone ____ happy today. | 今天人人都很高兴。 | is | are: everyone 当作单数。 / be: 句子里不用原形。 | everyone 是“每一个人”，用单数。
    Swimming | Swimming ____ good for your health. | 游泳对健康有好处。 | is | are: 只说了一项活动。 / be: 句子里不用原形。 | 一项活动当作单数。
    The news | The news ____ very exciting. | 这个消息令人激动。 | is | are: news 虽然以 s 结尾，却不能数。 / have: 后面是形容词，要用 be。 | news 不能数，当作单数。
    The police | The police ____ looking for the boy. | 警察正在寻找那个男孩。 | are | is: the police 说的是警察们，当作复数。 / has: 后面是 looking，要用 be。 | the police 没有 s，却当作复数。
    Each of | Each of the students ____ a dictionary. | 每个学生都有一本词典。 | has | have: each 说的是“每一个”。 / are: 这里说的是“有”。 | 主语是 each，不是 students，用单数。
    Two hours | Two hours ____ enough for the work. | 做这项工作两个小时足够了。 | is | are: 两个小时在这里当作一整段时间。 / has: 后面是形容词，要用 be。 | 一段时间当作一个整体，用单数。
    My trousers | My trousers ____ too long. | 我的裤子太长了。 | are | is: trousers 总是复数。 / has: 后面是形容词，要用 be。 | 裤子有两条裤腿，trousers 总是用复数。
  `,
  practises: '练习让谓语和主语配上。',
  points: '- everyone、each、news、police、活动、时间\n- 易错：看到 s 就用复数',
  rule: 'everyone、each、不能数的名词、doing、一段时间都当作单数；police、trousers 当作复数。',
  deeper: '看的不是词尾有没有 s，而是心里想的是一个整体，还是好几个。',
})

sentences({
  id: 'en9-nearest',
  topic: '就近一致',
  notice: '谓语跟着离它最近的那个主语。',
  rows: `
    he | Either you or he ____ right. | 不是你对，就是他对。 | is | are: 离谓语最近的是 he。 / be: 句子里不用原形。 | 离谓语最近的是 he，用 is。
    I | Neither Tom nor I ____ from London. | 汤姆和我都不是伦敦人。 | am | is: 离谓语最近的是 I。 / be: 句子里不用原形。 | 离谓语最近的是 I，用 am。
    parents | Neither Ben nor his parents ____ at home. | 本和他的父母都不在家。 | are | is: 离谓语最近的是 parents。 / am: am 只跟着 I。 | 离谓语最近的是 his parents，用 are。
    the teacher | Not only the students but also the teacher ____ the song. | 不但学生们，连老师也喜欢这首歌。 | likes | like: 离谓语最近的是 the teacher。 / liking: 句子里不能只有 ing 形式。 | 离谓语最近的是 the teacher，动词加 s。
    Both: both … and 说的是两个人，不看最近的那个。 | Both my father and my mother ____ teachers. | 我爸爸和妈妈都是老师。 | are | is: both … and 说的是两个人，不看最近的那个。 / be: 句子里不用原形。 | both … and 不用就近的办法，总是复数。
    dogs | Either the cat or the dogs ____ eaten the fish. | 不是猫就是狗把鱼吃了。 | have | has: 离谓语最近的是 the dogs。 / are: 鱼是被吃的，狗不是。 | 离谓语最近的是 the dogs，用 have。
  `,
  practises: '练习看最近的主语来选谓语。',
  points: '- either … or、neither … nor、not only … but also\n- 易错：把两个主语加起来算',
  rule: 'either … or、neither … nor、not only … but also 看最近的；both … and 用复数。',
  deeper: 'or 说的是其中一个，不能相加，说话的人就顺着最后听到的那个来。',
})
